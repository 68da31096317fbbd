/*
 * Turns skill events into weapon fire. EnterSkill triggers the events marked to start at once,
 * OnAnimEvent finds others by name, and both go through TriggerFireEvent, which starts or stops a
 * weapon slot. UpdateSkill counts down the timed events, while SetTargetPosition picks the aim by
 * target type and AimAll hands it to the weapons. bEnterFire marks the running events; ExitSkill
 * stops all fire and clears it.
 */
using System.Numerics;

namespace Game;

// Lets a monster fire the weapons that it carries. They shoot by their own rules; this aims them and works the trigger.
[Stored]
public class ovSkillRangeWeapon : ovSkillInfo
{
    public enum EFireAction { Start, End }

    [Stored]
    public sealed class FireEvent
    {
        public string eventName = "";
        public EWeaponSlot weaponSlot;
        public EFireAction fireAction;
        public bool bAutoStartEnter;
        public float duration;                              // 0 or less: until it is stopped
        [RunTime] public bool bEnterFire;
        [RunTime] public float fRemainFireTime;
    }

    public FireEvent[] fireEvents = [];
    public bool autoRotateToTarget = true, autoRatateToTargetY_axisEnable;
    public bool changeTargetEnable;

    public override void EnterSkill(SkillParam param)
    {
        base.EnterSkill(param);
        foreach (var fire in fireEvents)
            if (fire.bAutoStartEnter) TriggerFireEvent(fire);
            else fire.bEnterFire = false;
        Tell(SkillStartInformation.RangeAttackStart);
        if (!changeTargetEnable) Tell(SkillStartInformation.ScanEnemyPause);
    }

    public override void OnAnimEvent(string eventName)
    {
        base.OnAnimEvent(eventName);
        if (GetFireEvent(eventName) is { } fire) TriggerFireEvent(fire);
    }

    /// <summary>
    /// Of two events with the same name only the first in the array is found. An unknown name gives
    /// null, and OnAnimEvent then triggers nothing.
    /// </summary>
    public FireEvent? GetFireEvent(string eventName) => Array.Find(fireEvents, fire => fire.eventName == eventName);

    public void TriggerFireEvent(FireEvent fire)
    {
        if (fire.fireAction == EFireAction.End)
        {
            ownerCharacter.StopFire(fire.weaponSlot);
            // A stop works on the slot, not on one event: whichever event started this slot loses
            // its flag, so its timer cannot stop the slot again later. Events of other slots keep
            // theirs.
            foreach (var other in fireEvents) other.bEnterFire &= other.weaponSlot != fire.weaponSlot;
            return;
        }
        (fire.bEnterFire, fire.fRemainFireTime) = (true, fire.duration);
        AimAll(SkillTargetPosition);
        AimForVolley();
        ownerCharacter.StartFire(fire.weaponSlot);
    }

    public override ESkillUpdateResult UpdateSkill(float timeDelta)
    {
        var result = base.UpdateSkill(timeDelta);
        foreach (var fire in fireEvents)
        {
            // Only running events with a duration lose time, and the stop comes once the rest
            // falls below zero: a duration of 1 with steps of 0.5 reaches 0 on the second update
            // and stops on the third.
            if (!fire.bEnterFire || fire.duration <= 0 || (fire.fRemainFireTime -= timeDelta) >= 0) continue;
            fire.bEnterFire = false;
            ownerCharacter.StopFire(fire.weaponSlot);
        }
        if (autoRotateToTarget) AutoRotateToTarget(autoRatateToTargetY_axisEnable);
        return result;
    }

    public override void SetTargetPosition()
    {
        switch (eTargetType)
        {
            // If AimAtEnemy returns false no case matches, and AimAll is not called.
            case ESkillTargetType.TargetActor when AimAtEnemy():
            case ESkillTargetType.TargetPosition: AimAll(SkillTargetPosition); break;
            case ESkillTargetType.OwnerRelative: AimAll(OffsetFrom(ownerCharacter.position)); break;
            case ESkillTargetType.OwnerDirection: AimAll(AheadOf(ownerCharacter.position)); break;
            case ESkillTargetType.WeaponDirection:
                foreach (var fire in fireEvents) ownerCharacter.SetWeaponTargetWeaponDir(fire.weaponSlot);
                break;
            case ESkillTargetType.TargetCoverNode or ESkillTargetType.TargetCoverNodeSpecial:
                AimAll(ownerCharacter.GetTagetSkillCoverNode(bTargetCoverNodeRandom, false));
                // Set after the call, so continuous random tracing passes the flag as it stood
                // this time and leaves it true for the next.
                bTargetCoverNodeRandom |= eTraceType == ETargetTraceType.TracecontinuousRandom;
                break;
        }
    }

    void AimAll(Vector3 point)
    {
        SkillTargetPosition = skillTargetDest = point;
        foreach (var fire in fireEvents) ownerCharacter.SetWeaponTarget(fire.weaponSlot, point);
    }

    public override void ExitSkill()
    {
        base.ExitSkill();
        ownerCharacter.StopFireAll();
        foreach (var fire in fireEvents) fire.bEnterFire = false;
        Tell(SkillStartInformation.RangeAttackEnd);
        Tell(SkillStartInformation.ScanEnemyResume);
    }
}
