/*
 * Works out the damage a prop takes from a weapon and the harm its blast does. ExecuteAttack calls
 * RaiseToWeaponDamage before it wears a piece down, and Break calls ShowExplosion for each broken
 * piece. Once all pieces are gone, _ProcessAttack collects the actors in reach and either hits
 * them directly or reports the hits to the game server. HitOn builds the damage for both ways, so
 * they agree on the amount.
 */
using System.Numerics;

namespace Game;

// What a weapon does to the prop, and what its explosion does to those around it.
public sealed partial class InteractiveObject
{
    const float PvpHealthShare = .65f, StrayShare = .25f;

    static GameActor? _dummy_attacked;      // a target without armour; it goes with its level
    static readonly bool reset = Statics.OnReset(() => _dummy_attacked = null);

    /// <summary>
    /// Metres. At 0 nobody is hurt, the camera does not shake and stray shots are not weakened.
    /// </summary>
    [Stored] public float radius;
    [Stored] public int absoluteDamage;     // among players it takes a share of the full health instead

    SceneObject? _explosionPrefab;          // its own copy
    /// <summary>
    /// Reused for every weapon hit, so it has to be cleaned before each calculation.
    /// </summary>
    DamageInstance weaponHit = new();

    void RaiseToWeaponDamage(GameActor attacker, DamageInfoStruct damageInfo)
    {
        // Without a character holding a weapon, the damage stays as it was handed in.
        if (attacker is not GameCharacter shooter || shooter.currentWeapon == null) return;
        if (_dummy_attacked == null) _dummy_attacked = new SceneObject("Neutral target").Add<GameActor>();
        weaponHit.CleanUp();
        (weaponHit.attackerTop, weaponHit.attackerWeapon) = (shooter, shooter.currentWeapon);
        DamageCalculator.CalcDamage(ref weaponHit, _dummy_attacked, damageInfo, false, true, 0, true);
        // The figure can only rise: 100 with a weapon result of 140 becomes 140, while 300 stays
        // 300.
        damageInfo.fAbsoluteDamage = MathF.Max(damageInfo.fAbsoluteDamage, weaponHit.fDamageAmount);
    }

    // Where a person has taken cover, the shots that miss him would else soon be his end.
    bool IsAtAPerson(GameActor attacker) => radius > 0 && Util.IsPVPModePlay() && attacker.IsAIPlayerActor()
        && ActorsWithinReach().Exists(one => one is CharacterHuman { IsPlayedByPerson: true } && !one.IsSameTeam(attacker));

    // It is shown once, so that its sounds are there when they are needed.
    void PrepareExplosion(ovInteractiveInfo record)
    {
        if (record.ExplosionPrefab == null) return;
        _explosionPrefab = Scene.Create(record.ExplosionPrefab);
        // Hidden until ShowExplosion places it and switches it on.
        _explosionPrefab.Active = false;
    }

    void ShowExplosion(Vector3 place)
    {
        if (_explosionPrefab == null) return;
        // Off first, because the copy may still be active from the other piece, and only a change
        // from off to on shows it anew.
        _explosionPrefab.Active = false;
        _explosionPrefab.Place(place, Quaternion.Identity);
        _explosionPrefab.Active = true;
        if (radius > 0) ShakeCamera(place);
        if (_explosionPrefab.Get<EventSound>() is not EventSound sounds) return;
        if (sounds.GetAudioSource(SoundTag.Explosion) is not Sound bang) return;
        bang.Object.Position = place;
        bang.Play();
    }

    static void ShakeCamera(Vector3 place)
    {
        const float Force = .4f, Range = 30, Seconds = .7f;
        if (GameCamera.Current is not GameCamera view || view == null) return;
        // Falls evenly with distance: at 15 metres the share is .5 and the force .2; from 30
        // metres on there is no shake.
        float share = 1 - Vector3.Distance(view.Object.Position, place) / Range;
        if (share > 0) view.StartShakeCamera(Force * share, Seconds);
    }

    void _ProcessAttack(GameActor attacker)
    {
        var victims = ActorsWithinReach();
        // In single play teams are not compared, so friends in reach are hurt as well; only actors
        // tagged as targets are left out.
        if (Util.IsSinglePlay())
        {
            foreach (var victim in victims)
                if (victim.objectTag != GameTags.Target) victim.OnAttacked(attacker, HitOn(victim, attacker), false);
            return;
        }
        // Has to run before the removal below, which takes the attacker's team-mates out of the
        // list.
        if (GameUI.instance != null && victims.Exists(one => one.IsMyPlayerActor() && attacker.IsSameTeam(one))) GameUI.instance.NoteSpared();
        victims.RemoveAll(victim =>
            attacker.IsSameTeam(victim) || victim is GameCharacter { Invincible: true } or GameCharacter { bGodMode: true });
        if (Util.IsNotConnectPlay())
            foreach (var victim in victims) victim.OnAttacked(attacker, HitOn(victim, attacker), false);
        else if (attacker is GameCharacter { IsDecidedHere: true } || attacker.TeamID == TeamInfo.TeamMonster && Util.IsHost())
            Report(attacker, victims);
    }

    List<GameActor> ActorsWithinReach(float beyond = 0)
    {
        var colliders = new List<Collider>();
        // The query takes a bit mask, hence the shift of the layer number.
        Physics.InSphere(Object.Position, radius + beyond, 1 << GameRayCheckLayer.CharacterLayer, colliders);
        var actors = new List<GameActor>();
        foreach (var collider in colliders)
            if (collider.Object.Get<GameActor>() is GameActor actor && !actor.IsDead() && !actors.Contains(actor)) actors.Add(actor);
        return actors;
    }

    /// <summary>
    /// Distance does not lessen the hit. In PvP a victim with 1000 full health loses 650 anywhere
    /// in reach; one without a status takes absoluteDamage.
    /// </summary>
    DamageInstance HitOn(GameActor victim, GameActor attacker) => new()
    {
        attackerTop = attacker,
        eDamageType = EDamageType.ObjectExplosion,
        fDamageAmount = Util.IsPVPModePlay() && victim.CurrentStatus is { } status ? PvpHealthShare * status.MaxHealth : absoluteDamage,
        vHitPosition = victim.collisionCenter,
    };

    // A drone carries its owner's net id, so a hit on it must not travel.
    void Report(GameActor attacker, List<GameActor> victims)
    {
        victims.RemoveAll(victim => victim is GameCharacter { IsDrone: true });
        // Tested after the drones are gone, so that no packet is begun for an empty list.
        if (victims.Count == 0 || !ActorMessages.Begin(out var packet)) return;
        packet.Write(attacker.uNetId);
        // The count precedes the records and must equal their number; as a byte it holds up to
        // 255.
        packet.Write((byte)victims.Count);
        foreach (var victim in victims) DamageRecord.Of(HitOn(victim, attacker), victim).Write(packet);
        ActorMessages.Send(WYUSER_GAMESERVER_PROTOCOL.WY_PLAY_MULTIDAMAGE_REQ);
    }
}
