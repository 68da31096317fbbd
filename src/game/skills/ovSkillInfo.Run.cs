/*
 * Carries a skill through its life. InitSkill binds it to its owner and has to come before the
 * rest; CheckSkillUsable then fills the SkillParam that EnterSkill reads. UpdateSkill runs until
 * it returns Complete, by the actions, the duration or the exit event, and ExitSkill undoes what
 * entering has changed on the owner. The uses come from two stores, remainUseCountEx and
 * remainUseCount, and isExtraSpent remembers which of them paid for the present use.
 */
namespace Game;

// A copy is bound once; then each use is entered, updated until it is complete, and left.
public partial class ovSkillInfo
{
    const string ExitEvent = "ExitSkill";

    public virtual void InitSkill(GameCharacter owner)
    {
        // The owner comes first: InitActions and the sounds reach for him.
        ownerCharacter = owner;
        InitActions();
        (remainUseCount, remainUseCountEx, bSkipAnimation) = (SkillMaxUsingCount, 0, false);
        SkillAnimInfo.Init();
        SkillEndAnimInfo.Init();
        StartInitCoolTime();
        // The list is added to and not cleared, so a second binding would enter the way points
        // twice.
        if (WalksWayPoints) CollectWayPoints();
        HandOverSounds();
    }

    public virtual void ReFindBulletStart(GameCharacter owner) { }

    // Also writes the target into the parameters. A target out of range refuses even a forced start.
    public virtual bool CheckSkillUsable(SkillParam param, bool bForceUse)
    {
        if (!bForceUse && !isUsable) return false;
        if (eTargetType == ESkillTargetType.TargetPosition) param.vectorVar[0] = ownerCharacter.GetSkillTargetPosition(SkillMaxRange);
        if (!NeedsTargetActor) return true;

        var target = ownerCharacter.GetSkillTarget();
        // A human owner may start without a target, and actorVar1 is then null. Others are
        // refused.
        if (target == null ? ownerCharacter is not CharacterHuman : IsOutOfRange(target)) return false;
        param.actorVar1 = target;
        return true;
    }

    public virtual void EnterSkill(SkillParam param)
    {
        // Cleared before StartAnimation, or ChangeAction would leave an action of the previous use
        // once more.
        currentAction = previousAction = null;
        (IsPlaying, fLastEnterTime, fStateTime, bExit) = (true, Clock.Now, 0, false);
        StartAnimation();
        SpendUse();
        if (SkillMoveSpeed > 0) ownerCharacter.RestoreMoveSpeed();
        // The target is settled before the effects are spawned and before an override of
        // EnterSkill goes on after its base call.
        TakeTarget(param);
        foreach (var entry in weaponHide) ownerCharacter.HideWeapon(entry.slot, entry.Hide);
        if (bGod) ownerCharacter.bGodMode = true;
        if (ownerCharacter.Controller != null) ownerCharacter.Controller.bExitSkillOccur = false;
        if (WalksWayPoints) GetPlayerInfoWaypoint();
        foreach (var effect in EffectInfos)
            if (effect.autoStartEnter) SkillSpawnEffect(effect);
    }

    /// <summary>
    /// Holds from one SpendUse to the next, so that GiveBackUse pays into the store the use came
    /// from.
    /// </summary>
    bool isExtraSpent;

    void SpendUse()
    {
        // Must be read before the count changes. With 1 extra use and 3 ordinary ones, the first
        // use takes the extra and the second takes the ordinary count to 2.
        isExtraSpent = remainUseCountEx >= 1;
        ChangeUses(-1);
    }

    // It has come to nothing.
    public void GiveBackUse()
    {
        ChangeUses(1);
        StartCoolTime(0);
    }

    void ChangeUses(int by)
    {
        AddUsingCount(isExtraSpent ? 0 : by, isExtraSpent ? by : 0);
        ShowUses();
    }

    // What he still holds in his hand he has not used up yet.
    protected virtual bool IsInHand => false;

    protected void ShowUses()
    {
        int held = IsInHand ? 1 : 0;
        // A negative count is not shown, nor is that of a skill which is not mine.
        if (remainUseCount < 0 || !IsMine) return;
        // What is in hand is added back to the store it was taken from: with 2 ordinary uses left
        // and one held, 3 are shown.
        QZManager.SkillCountProcess(this, remainUseCount + (isExtraSpent ? 0 : held), remainUseCountEx + (isExtraSpent ? held : 0), isExtraSpent);
    }

    public virtual ESkillUpdateResult UpdateSkill(float timeDelta)
    {
        // Actions come first; if they complete the skill, neither its time nor its cooldown moves
        // on in this update.
        if (AdvanceActions(timeDelta) == ESkillUpdateResult.Complete) return ESkillUpdateResult.Complete;
        fStateTime += timeDelta;
        // A duration of 0 or less sets no limit. Stop works through this test by setting the time
        // to float.MaxValue.
        if (SkillDuration > 0 && fStateTime > SkillDuration) return ESkillUpdateResult.Complete;
        if (bUpdateTargetPosition) UpdateTargetPosition(timeDelta);
        // Tested before the time is added, so with an ExitTimeByEvent of 0 the first update after
        // the event still works and the next one completes.
        if (bExit && exitStartTime > ExitTimeByEvent)
        {
            bExit = false;
            return ESkillUpdateResult.Complete;
        }
        if (bExit) exitStartTime += Clock.Delta;
        fRemainCoolTime -= timeDelta;
        return ESkillUpdateResult.Working;
    }

    // Lets its time run out.
    public void Stop() => fStateTime = float.MaxValue;

    public virtual void ExitSkill()
    {
        // currentAction may be null once the row has run out; ExitAction accepts that.
        if (bUseSkillAction) ExitAction(currentAction);
        StartCoolTime(1);
        fLastExitTime = Clock.Now;
        if (!ownerCharacter.IsDead()) SkillEndAnimInfo.StartAnim(ownerCharacter.Animator);
        DestroyEffects();
        foreach (var entry in weaponHide) ownerCharacter.HideWeapon(entry.slot, !entry.Hide);
        if (ownerCharacter.Controller != null) ownerCharacter.Controller.bExitSkillOccur = true;
        if (bGod) ownerCharacter.bGodMode = false;
        ReleasePlayer();
        IsPlaying = false;
        ownerCharacter.RestoreMoveSpeed();
    }

    // Who has stopped for it takes cover, and my player sees again where he can run.
    internal void ReleasePlayer()
    {
        if ((bPlayerSkill || ownerCharacter.IsAIPlayerActor()) && ownerCharacter is CharacterHuman human) human.PlayerSkillExit();
        // Cleared so that ExitSkill does not release a human again if this was already called
        // during the use; an AI player is released on both calls.
        bPlayerSkill = false;
    }

    public override void DestroyItem()
    {
        // Covers an item that is destroyed in the middle of a use, when ExitSkill has not cleared
        // the effects.
        DestroyEffects();
        base.DestroyItem();
    }

    public virtual void OnAnimEvent(string eventName)
    {
        foreach (var effect in EffectInfos)
            if (effect.EventTag == eventName) SkillSpawnEffect(effect);
        foreach (var entry in weaponHideEvents)
        {
            if (entry.eventName != eventName) continue;
            ownerCharacter.HideWeapon(entry.slot, entry.Hide);
            // Showing a weapon also switches the owner's IK on; hiding one leaves the IK alone.
            if (!entry.Hide) ownerCharacter.SetIKEnable(true);
        }
        // The event does not end the skill by itself but starts the wait that UpdateSkill counts.
        // A second event starts the wait again.
        if (eventName == ExitEvent && ExitSkillByEvent) (bExit, exitStartTime) = (true, 0);
    }

    public virtual void OnActorEvent(ActorEvent actorEv) { }

    public virtual void NotifyAttackBox(GameActor? attacked, EHitBox hitboxtype) { }
}
