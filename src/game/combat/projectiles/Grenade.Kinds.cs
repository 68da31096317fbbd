/*
 * Carries out a grenade's effect according to its eGrenadeType. _StartExplosion calls GoOff, which
 * deals the harm or healing and then sets deActiveTime, the delay that _StartExplosion hands to
 * _Deactive afterwards. Gas goes on pulse by pulse in CheckGasDamage. gasMarks is shared by gas
 * and EMP: it holds the effects put on victims until RemoveGasMarks gives them back, at the end of
 * the gas or in ClearProjectile.
 */
using System.Numerics;

namespace Game;

// What each kind does when it goes off.
public sealed partial class Grenade
{
    const float HealedShare = .4f;      // of the full health
    const float Afterglow = .1f;

    [Stored] public float flashBangTime = 5, smokeTime = 10;

    FlashBangEffect? _flashBang;
    readonly List<SceneObject?> gasMarks = [];      // by victim

    /// <summary>
    /// Gas harms the Human armour type and EMP the Mechanic type; a null victim is not immune.
    /// </summary>
    public override bool IsImmuneDamage(GameActor? victimActor) => victimActor != null && eGrenadeType switch
    {
        EGrenadeType.Gas => victimActor.eActorArmorType != EArmorType.Human,
        EGrenadeType.EMP => victimActor.eActorArmorType != EArmorType.Mechanic,
        _ => false,
    };

    void GoOff(Vector3 point, Vector3 normal)
    {
        explosionPoint = point;
        switch (eGrenadeType)
        {
            case EGrenadeType.Bomb or EGrenadeType.EMP or EGrenadeType.TimerGrenade:
                if (eGrenadeType == EGrenadeType.EMP) MarkShocked(point);
                ProjectileDamage(point, normal, null, IgnoresStats);
                break;
            case EGrenadeType.Flash: FlashBangDamage(point); break;
            case EGrenadeType.Flame: FlameGrenadeDamage(point); break;
            case EGrenadeType.Gas: GasGrenadeDamage(point); break;
            case EGrenadeType.Heal: HealGrenade(); break;
        }
        // Until now this was the fuse; from here it is the time until clearing, so it has to
        // outlast the effect: 5 s of flash give 5.1. The kinds not listed keep the fuse's value.
        deActiveTime = eGrenadeType switch
        {
            EGrenadeType.Flash => flashBangTime + Afterglow,
            EGrenadeType.Smoke => smokeTime + Afterglow,
            EGrenadeType.Flame or EGrenadeType.Gas => dotDamageInfo.dotDamageTime + LingerSeconds,
            _ => deActiveTime,
        };
    }

    // Halts bots and blinds me; other players are blinded where they sit.
    void FlashBangDamage(Vector3 point)
    {
        foreach (var enemy in EnemiesWithin(point, fRange))
        {
            if (enemy.Object.Tag == GameTags.Guard) continue;
            if (enemy is CharacterHuman man) man.Reel();
            if (enemy.bAIControlled || enemy.bMercenaryAIControlled)
            {
                if (enemy.Controller is AIController mind) mind.AIPauseDurationTime(flashBangTime, true);
            }
            else if (enemy.GamePlayerStatus == ePlayerStatus.Mine && _flashBang != null) _flashBang.FlashBangOccur(flashBangTime);
        }
    }

    // Each pulse does the grenade's whole damage.
    void FlameGrenadeDamage(Vector3 point) => Burn(point, DamageAs(EDamageType.Grenade));

    // The gas stays with those whom it has caught, wherever they go.
    void GasGrenadeDamage(Vector3 point)
    {
        // The victims are chosen once, at the burst: whoever walks in later is not affected.
        var caught = EnemiesWithin(point, LastingReach);
        if (caught.Count > 0) Run(CheckGasDamage(caught));
    }

    Steps CheckGasDamage(List<GameCharacter> targets)
    {
        dotDamageInfo.startDotDamageTime = 0;
        var damage = PerPulse(DamageAs(EDamageType.Grenade));
        // Marks are added even when null, because gasMarks[i] has to belong to targets[i] in the
        // loop below.
        foreach (var target in targets) gasMarks.Add(MarkGassed(target));
        while (true)
        {
            // Once the match is decided, the pulses run on without harm and the marks are hidden;
            // without a mode it counts as undecided.
            bool isDecided = Util.GetGameMode<Mode>() is var mode && mode != null && mode.GameResult != eResult.None;      // the winner stands in clean air
            for (int i = 0; i < targets.Count; i++)
                if (!isDecided && targets[i] != null && !targets[i].IsDead()) Hurt(targets[i], damage, targets[i].collisionCenter);
                else Effects.Show(gasMarks[i], false);
            // Tested after the harm, so the first pulse lands at once and no wait follows the
            // last.
            if (LastPulseDone) break;
            yield return NextPulse();
        }
        RemoveGasMarks();
    }

    // It does men no harm, but its lightning plays over them, too.
    void MarkShocked(Vector3 point)
    {
        foreach (var enemy in EnemiesWithin(point, fRange)) gasMarks.Add(MarkGassed(enemy));
        if (OwnerActor == null || OwnerActor.teamInfo is not { } team) return;
        // Both sides are searched, but just for men whom this grenade cannot hurt: with EMP, those
        // whose armour is not Mechanic.
        foreach (var actor in (GameActor[])[.. team.enemies, .. team.actorTeamMember])
            if (actor is CharacterHuman man && IsImmuneDamage(man) && !man.IsDead() && Vector3.Distance(man.position, point) <= fRange) man.Crackle();
    }

    SceneObject? MarkGassed(GameCharacter target)
    {
        var mark = GasEffect != null ? Resources.Spawn(GasEffect.Name, target.position, Quaternion.Identity) : null;
        Effects.ShowOn(mark, target.Object);
        return mark;
    }

    void RemoveGasMarks()
    {
        foreach (var mark in gasMarks)
        {
            if (mark == null || GasEffect == null) continue;
            // Detached first, so that the pooled effect does not stay under the victim.
            mark.SetParent(null);
            Resources.Despawn(GasEffect.Name, mark);
        }
        gasMarks.Clear();
    }

    void HealGrenade()
    {
        if (OwnerActor == null || OwnerActor.teamInfo == null) return;
        foreach (var mate in CharactersWithin(OwnerActor.teamInfo.actorTeamMember, position, fRange))
        {
            if (mate.Object.Tag == GameTags.Guard || mate.Status is not { MaxHealth: var full }) continue;
            // With a full health of 1000, 300 becomes 700, and 700 stops at 1000 rather than 1100.
            mate.fHealth_s = MathF.Min(mate.fHealth_s + HealedShare * full, full);
            mate.Healing();
        }
    }
}
