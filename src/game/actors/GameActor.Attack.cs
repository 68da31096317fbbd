using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Game;

// The attacker's side of a hit: what it does, and who tells the server.
public partial class GameActor
{
    const int SeedCount = 5000;
    protected const float GuardBreakingDamage = 100_000;

    public HitBoxRatio[] hitboxRatio = [];      // by body part, Head to Leg

    // Works out one hit of this actor on the target. Carried weapons and projectiles override this and deliver it, too: see Settle.
    public virtual bool ExecuteAttack(GameActor? target, DamageInfoStruct? damageinfo, Vector3 vHitPosition, Vector3 vHitNormal,
        EHitBox ehitbox, HitBox? hitboxcomp, string? bonename, [NotNullWhen(true)] out DamageInstance? inst, bool bIgnoreStats = false)
    {
        inst = null;
        if (damageinfo == null || target == null || target.IsDead()) return false;
        if (target.bShieldState)
        {
            if (target.shield != null) target.shield.Strike(vHitPosition, vHitNormal);
            return false;
        }
        if (ehitbox != EHitBox.None && hitboxcomp == null) hitboxcomp = ToHitBoxComp(ehitbox);

        var hit = new DamageInstance { attackerTop = GetTopAttacker(), eDamageType = damageinfo.eDamageType };
        SetupAttackerParam(ref hit);
        hit.Seed = Chance.Game.Range(0, SeedCount);
        (hit.vHitPosition, hit.vHitNormal, hit.eHitBoxAttacked, hit.hitBox) = (vHitPosition, vHitNormal, ehitbox, hitboxcomp);
        inst = hit;

        if (target.compareObjectTag(GameTags.Target) && !CountsInTraining(hit, target)) return false;
        if (target.compareObjectTag(GameTags.Guard) && BreaksGuards(hit))
        {
            hit.fDamageAmount = GuardBreakingDamage;
            return true;
        }
        bool weakPoint = hitboxcomp != null && hitboxcomp.bWeakPoint;
        DamageCalculator.CalcDamage(ref hit, target, damageinfo, weakPoint, bIgnoreStats, BodyPartRatio(hitboxcomp), false);
        inst = hit;
        return true;
    }

    // Weapons and projectiles add themselves.
    public virtual void SetupAttackerParam(ref DamageInstance inst) => inst.attackerTop = GetTopAttacker();

    // Only the player's own bullets and projectiles fell a target.
    static bool CountsInTraining(DamageInstance hit, GameActor target)
    {
        if (target is not CharacterBot || hit.attackerTop == null || !hit.attackerTop.IsMyPlayerActor()) return false;
        if (hit.attackerWeapon is Weapon gun) return gun.eFireType is Weapon.EFireType.InstantHit or Weapon.EFireType.Projectile;
        return hit.attackerWeapon != null && hit.attackerProjectile != null;
    }

    bool BreaksGuards(DamageInstance hit) =>
        compareObjectTag(GameTags.Monster) && hit.attackerWeapon != hit.attackerTop
        && hit.attackerWeapon is Weapon { eType: EWeaponType.Sniper };

    float BodyPartRatio(HitBox? box)
    {
        if (box == null || box.eHitBoxType > EHitBox.Leg) return 1;
        if (hitboxRatio.Length == 0) ReadHitBoxRatios();        // a projectile can strike before it has started
        return (int)box.eHitBoxType < hitboxRatio.Length ? hitboxRatio[(int)box.eHitBoxType].damageRatio : 1;
    }

    void ReadHitBoxRatios()
    {
        if (GameFactory.Find<ovGameConfigure>(0) is var rules && rules != null) hitboxRatio = rules.hitboxRatio;
    }

    // A hit on the scenery.
    public virtual bool HitLevelObject(SceneObject? hitObject, Vector3 hitPosition, Vector3 hitNormal, DamageInfoStruct? dmgInfo)
    {
        if (hitObject == null) return false;
        if (Impacts is var impacts && impacts != null)
        {
            var model = hitObject.InParents<Model>();       // a wall may have several colliders
            var struck = model != null ? model.StruckAt(hitPosition, hitNormal) : null;
            var surface = impacts.SurfaceOf(hitObject.Get<Collider>() is var shape && shape != null ? shape.Surface : null, struck?.Grain);
            impacts.SpawnEffect(surface, hitPosition, hitNormal, model, struck?.Color);
            impacts.SpawnSound(surface, hitPosition, impacts.IsHighVolumeLevelObejct(hitObject.Name));
        }
        return true;
    }

    // A claw tears open the cover that it meets on its way.
    public void ClawAt(Vector3 victim, Vector3 from)
    {
        const float Deep = .3f, Over = 1.5f;
        var way = victim - from;
        if (!Physics.Ray(from, Vectors.Normalise(way), out var cover, way.Length(), GameRayCheckLayer.GroundLayerMask)) return;
        HitLevelObject(cover.Object, cover.Point, cover.Normal, null);
        var (impacts, model) = (Impacts, cover.Object.Get<Model>());
        if (impacts == null || model == null) return;
        impacts.Gouge(model, cover.Point, cover.Normal);
        // And over its edge, where he sees it who is behind.
        var edge = cover.Point - cover.Normal * Deep;
        if (Physics.Ray(edge + Vector3.UnitY * Over, -Vector3.UnitY, out var top, Over, GameRayCheckLayer.GroundLayerMask) && top.Object == cover.Object)
            impacts.Gouge(model, top.Point, top.Normal);
    }

    protected GameEffect? Impacts => inGameScene == null ? null : inGameScene.IngameEffect;

    public virtual void NotifyShot() { }
    public virtual void NotifyAttackBoxTouched(GameActor attacked, EHitBox hitBoxType) { }

    // Every hit ends here. Where no server takes part it counts at once; else it is reported, and the server's word counts.
    protected static void Settle(GameCharacter? attacker, GameActor target, DamageInstance hit)
    {
        if (!IsLocalPlay)
        {
            if (attacker != null && target is GameCharacter victim) attacker._ProcessAttacked_MultiPlay(attacker, victim, hit);
        }
        else if (target is GameCharacter { Invincible: true }) return;
        else if (target.IsMaster() || Util.IsNotConnectPlay()) target.OnAttacked(attacker, hit, false);
        else target.AttackedSimulated(hit);
    }

    // By the one client that answers for the attacker.
    public void _ProcessAttacked_MultiPlay<T>(GameCharacter owner, T attacked, DamageInstance damage) where T : GameActor
    {
        // The server knows nothing of god mode: it would lower a health that the victim's client keeps.
        if (attacked is GameCharacter { Invincible: true } or GameCharacter { bGodMode: true } || !Util.IsPVPModePlay()) return;
        bool answersForOwner = owner.GamePlayerStatus switch
        {
            ePlayerStatus.Mine => true,
            ePlayerStatus.AI => owner.IsDrone ? attacked.iActorID != owner.iActorID : Util.IsHost(),
            _ => false,
        };
        if (answersForOwner) _SendDamageInfo(owner, attacked, damage);
    }

    // A drone carries its owner's net id, so a hit on it must not travel.
    public void _SendDamageInfo(GameActor attacker, GameActor attacked, DamageInstance damage)
    {
        if (attacked is GameCharacter { IsDrone: true } || !ActorMessages.Begin(out var packet)) return;
        packet.Write(attacker.uNetId);
        DamageRecord.Of(damage, attacked).Write(packet);
        ActorMessages.Send(WYUSER_GAMESERVER_PROTOCOL.WY_PLAY_DAMAGE_REQ);
    }
}
