/*
 * Runs an attack as a set of fire events that are switched on and off separately. TriggerFireEvent
 * starts one, on entry or at an animation event. UpdateSkill then calls KeepFiring for each
 * running event, which times its shots, fires through FireOccur and stops when the duration is
 * over. SetTargetPosition chooses the SkillTargetPosition that the shots aim at. The skill
 * completes through its base class, a finished beam sweep or a count of projectiles, and ExitSkill
 * stops whatever still fires.
 */
using System.Numerics;

namespace Game;

// Every attack from afar that needs no carried weapon: bullets, projectiles, beams, slashes and rings of fire.
[Stored]
public sealed partial class ovSkillRange : ovSkillInfo, ILoadProjectileInterface
{
    public FireEvent[] fireEvents = [];
    public LayerSet fireRayMask;
    public bool autoRotateToTarget = true, autoRatateToTargetY_axisEnable;
    public bool changeTargetEnable;
    public bool target_type_temparary;                      // a TargetPosition lies straight ahead of the first bone

    [RunTime] public int attackObjectSpawnedcount;
    public readonly List<Projectile> projectileComp = [];
    SceneObject? warnEffectGO;

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        // Starts from 0 at each use, because NextTarget singles out the first projectile and
        // UpdateAction can end an action by this count.
        attackObjectSpawnedcount = 0;
        // Events that wait for the animation are switched off, or one still running from an
        // earlier use would fire before its cue.
        foreach (var fire in fireEvents)
            if (fire.bAutoStartEnter) TriggerFireEvent(fire);
            else fire.Off();
        if (WarningEffectPrefab != null && StrikesAtOnce) MarkTarget(WarningEffectPrefab);
        TurnParts(true);
        Tell(SkillStartInformation.RangeAttackStart);
        // With changeTargetEnable the scan goes on during the attack; ExitSkill tells the
        // controller to resume in either case.
        if (!changeTargetEnable) Tell(SkillStartInformation.ScanEnemyPause);
        PlayStartSounds();
        // Projectiles still flying from an earlier use stay in the list.
        projectileComp.RemoveAll(static projectile => projectile == null || !projectile.Object.Active);
    }

    void MarkTarget(SceneObject mark)
    {
        const float Reach = 4;      // metres: of the ring
        warnEffectGO = Scene.Create(mark, SkillTargetPosition, Quaternion.Identity);
        if (GameUI.instance is var hud && hud != null) hud.NoteMark(SkillTargetPosition, Reach);
    }

    bool StrikesAtOnce =>
        Array.Exists(fireEvents, static fire => fire.fireType is Weapon.EFireType.InstantHit or Weapon.EFireType.Radiation);

    // A machine's guns and tubes follow the target meanwhile.
    void TurnParts(bool on)
    {
        if (ownerCharacter.Controller != null) ownerCharacter.Controller.bObjectRotateInBot = on;
    }

    public override void OnAnimEvent(string eventName)
    {
        base.OnAnimEvent(eventName);
        foreach (var fire in fireEvents)
            if (fire.eventName == eventName) TriggerFireEvent(fire);
    }

    /// <summary>
    /// A start fills the interval at once, so the first shot need not wait: with a fireInterval of
    /// 0.2 and a frame of 0.02, the first update reaches 0.22 and fires.
    /// </summary>
    public void TriggerFireEvent(FireEvent fire)
    {
        // An End row fires nothing itself. It stops each row whose eventName equals its
        // targetFireEventName, along with that row's beam.
        if (fire.fireAction == EFireAction.End)
        {
            foreach (var other in fireEvents)
                if (other.eventName == fire.targetFireEventName) _TerminateEvent(other);
            return;
        }
        (fire.bEnterFire, fire.fRemainFireTime, fire.fRemainFireInterval) = (true, fire.duration, fire.fireInterval);
        // Comes before the beam is spawned, since _SpawnRadiation points it at
        // SkillTargetPosition.
        AimForVolley();
        if (fire.fireType == Weapon.EFireType.Radiation) _SpawnRadiation(fire);
    }

    public override ESkillUpdateResult UpdateSkill(float timeDelta)
    {
        if (base.UpdateSkill(timeDelta) == ESkillUpdateResult.Complete)
        {
            // Off stops the streams but leaves a beam active; ExitSkill terminates it.
            foreach (var fire in fireEvents) fire.Off();
            TurnParts(false);
            return ESkillUpdateResult.Complete;
        }
        if (bUpdateTargetPosition) UpdateTargetPosition(timeDelta);     // a second time: the rows' speeds count on it
        bool swept = false;
        foreach (var fire in fireEvents)
        {
            if (!fire.bEnterFire) continue;
            KeepFiring(fire, timeDelta);
            // Asked after KeepFiring, so a beam that went out in this update is noticed now. One
            // finished sweep is enough to complete the skill, even if other events still run.
            if (!HasSwept(fire)) continue;
            fire.Off();
            swept = true;
        }
        if (autoRotateToTarget) AutoRotateToTarget(autoRatateToTargetY_axisEnable);
        if (warnEffectGO != null) warnEffectGO.Position = SkillTargetPosition;
        return CompleteWhen(swept);
    }

    /// <summary>
    /// One update fires at most one shot, because the interval goes back to 0 and drops any
    /// surplus. With a fireInterval of 0.2 and frames of 0.15 the sums are 0.15 and 0.30, so a shot
    /// falls every second frame.
    /// </summary>
    void KeepFiring(FireEvent fire, float timeDelta)
    {
        fire.fRemainFireInterval += timeDelta;
        // If FireOccur returns false the sum is kept, and the shot is tried again at the next
        // update.
        if (fire.fRemainFireInterval > fire.fireInterval && FireOccur(fire))
        {
            fire.fRemainFireInterval = 0;
            if (fire.shotMode == EShotMode.SingleShot) fire.Off();
        }
        // A duration of 0 or less returns before any time is taken off, so such a stream runs
        // until something turns it off. Otherwise the stream ends in the update that takes the
        // rest below 0, after that update's shot.
        if (fire.duration <= 0 || (fire.fRemainFireTime -= timeDelta) >= 0) return;
        fire.Off();
        TurnParts(false);
        if (fire.radiation != null && !EndsByItself(fire.radiationHGT)) fire.radiation.Terminate();
    }

    bool FireOccur(FireEvent fire) => fire.fireType switch
    {
        Weapon.EFireType.InstantHit => InstantFire(fire),
        Weapon.EFireType.Projectile => SpawnProjectile(fire),
        Weapon.EFireType.Radiation => RadiantFire(fire),
        Weapon.EFireType.Slash => SpawnSlash(fire),
        Weapon.EFireType.Circle => CircleSlash(fire),
        _ => false,
    };

    public override ESkillUpdateResult UpdateAction(ActionInSkill action, GameInput? ownerInput, float timeDelta)
    {
        // The base runs in any case for what it does to the action; its result is dropped when
        // projectiles decide the end.
        var result = base.UpdateAction(action, ownerInput, timeDelta);
        bool counts = action.eEndCondtion == ActionInSkill.ActionEndCondtion.ProjectileCount;
        return counts ? CompleteWhen(action.ProjectileSpawnCheck(attackObjectSpawnedcount)) : result;
    }

    public override void ExitSkill()
    {
        base.ExitSkill();
        foreach (var fire in fireEvents)
        {
            _TerminateEvent(fire);
            // Off also sends the tubes back to the first one, which _TerminateEvent does not do.
            if (fire.eventName == fire.targetFireEventName) fire.Off();
        }
        warnEffectGO.Destroy();
        TurnParts(false);
        Tell(SkillStartInformation.RangeAttackEnd);
        Tell(SkillStartInformation.ScanEnemyResume);
    }

    /// <summary>
    /// Silences all streams and beams without leaving the skill: the controller is told nothing,
    /// and the tubes begin again at the first.
    /// </summary>
    public void FireEventOff()
    {
        foreach (var fire in fireEvents)
        {
            _TerminateEvent(fire);
            fire.Off();
        }
    }

    static void _TerminateEvent(FireEvent fire)
    {
        fire.bEnterFire = false;
        if (fire.radiation != null) fire.radiation.Terminate();
    }

    // Measures from the owner's feet, where other skills take his middle.
    public override void SetTargetPosition()
    {
        switch (eTargetType)
        {
            case ESkillTargetType.TargetActor: AimAtEnemy(); break;
            // Without the flag, a TargetPosition matches no case here and keeps the point already
            // set.
            case ESkillTargetType.TargetPosition when target_type_temparary: AimAlongFirstBone(); break;
            case ESkillTargetType.OwnerRelative: SkillTargetPosition = OffsetFrom(ownerCharacter.position); break;
            case ESkillTargetType.OwnerDirection or ESkillTargetType.WeaponDirection:
                SkillTargetPosition = AheadOf(ownerCharacter.position);
                break;
            case ESkillTargetType.TargetCoverNode or ESkillTargetType.TargetCoverNodeAll or ESkillTargetType.TargetCoverNodeSpecial:
                SkillTargetPosition = ownerCharacter.GetTagetSkillCoverNode(bTargetCoverNodeRandom, onlyPlayerUseCovernode);
                break;
        }
        // Zero is taken to mean that no target was found, and the first bone's direction serves
        // instead.
        if (Vectors.Same(SkillTargetPosition, Vector3.Zero)) AimAlongFirstBone();
        skillTargetDest = SkillTargetPosition;              // else a fixed point would drift towards the last one
    }

    void AimAlongFirstBone()
    {
        // Needs at least one event, and its bone; otherwise the target stays as it was.
        if (fireEvents is [{ bulletStartTr: var bone }, ..] && bone != null)
            SkillTargetPosition = bone.Position + bone.Forward * SkillMaxRange;
    }

    /// <summary>
    /// True for the player's own way point and those it links to directly, not for links of links;
    /// false while he has none.
    /// </summary>
    public bool IsPlayerConnectWayPoint(WayPoint point) =>
        playerWayPoint != null && (point == playerWayPoint || Array.IndexOf(playerWayPoint.LinkWayPoints(), point) >= 0);
}
