using System.Numerics;

namespace Game;

// What the input slots do, whether a player or a bot presses them.
public sealed partial class CharacterHuman
{
    const float FarthestMove = 30;

    [Stored] public bool bTutorialNotMove;
    [Stored] public bool bTutorialUseSkillCheckButton;      // only the skill that the tutorial waits for may start
    [Stored] public int tutorialSkillArrayIndex;
    public bool bDisableFireInput, bCutsceneInputDisable;
    public bool bThrowEnable;                       // he has been back in cover since his last throw

    const float SkillPatience = 1.5f;               // seconds
    int? skillToCome;                               // asked for while his hands were busy
    float skillComesUntil;
    const float SkillAtScope = .15f;                // seconds: a skill that asks nothing of his hands is used within some frames
    float aimsOnUntil;
    Weapon? reloadsLater;                           // a skill has broken it off

    // The weapon comes down for it, and up again if the trigger is still held: his eye stays at the scope.
    public bool AimsOnAfterSkill => Clock.Now < aimsOnUntil;

    // What he asks for needs the hands that he fires with.
    public ovSkillInfo? SkillToCome => skillToCome is { } index ? skillManager.GetSkillByIndex(index) : null;

    public bool HoldsGrenade => skillManager.currentSkill is ovSkillThrow { IsPlaying: true };

    // Not while he runs into the fight, or to the safe side of his cover.
    public bool MayChooseRun => !Util.IsPVPModePlay() || IsDead() || bFirstMoveArrived && !bLockInput && !CrossesToFire;

    // No key moves him at this moment.
    public bool IsBusy => IsInSkill || !_IsAllowActionOnMove(eActionState) || eMovingState == EMovingState.MoveWayPoint && !MayLeaveRun;

    // Before the call to fight, or on his way back into it.
    public bool AwaitsStart => Util.IsPVPModePlay() && !IsDead() && (bLockInput || bMoveByForce);

    bool IsDirected => bMoveByForce || bCutsceneInputDisable;

    public override void OnInput(EInputCommand eCommand, InputValue? commandValue)
    {
        if (commandValue == null || IsDead()) return;
        switch (eCommand)
        {
            case EInputCommand.SkillUse or EInputCommand.ChangeWeapon when !bFirstMoveArrived: TellNotNow(); break;
            case var _ when !bFirstMoveArrived: break;
            case EInputCommand.CoverToggle when HoldsGrenade: PutGrenadeBack(); break;
            case EInputCommand.CoverToggle: CallOffShot(); break;
            case EInputCommand.Move: RequestMove(commandValue.iValue); break;
            case var _ when commandValue.strFsmCommand is { Length: > 0 } command: RequestAction(eCommand, command); break;
            case EInputCommand.AxisRotation when !bLockAxisInput:
                if (commandValue.vAxis != default) turnsViewUntil = Clock.Now + TurnsOn;
                LookAround(commandValue.vAxis.Y, commandValue.vAxis.X);
                NoteTurnOfView();
                break;
            case EInputCommand.SkillUse: UseSkill(commandValue.iValue); break;
            case EInputCommand.FastBackRotation when !bFastBackRotation: Run(FastBackRotation()); break;
            case EInputCommand.Interaction: HoldBomb(); break;
        }
    }

    // Fire, reload and change of weapon come as the word that the button's template gives them.
    void RequestAction(EInputCommand slot, string command)
    {
        bool fire = command == ActionCommand.Fire;
        if (IsInSkill)
        {
            if (fire && skillManager.currentSkill is var skill && skill != null) skill.inputCommand = slot;
        }
        else if (!bLockInput && !IsDirected && !(fire && bDisableFireInput)) OnChangeActionState(command);
        else if (slot == EInputCommand.ChangeWeapon) TellNotNow();
    }

    void RequestMove(int slot)
    {
        if (IsInSkill || bLockInput || bTutorialNotMove || bCutsceneInputDisable || !_IsAllowActionOnMove(eActionState)) return;
        if (eMovingState == EMovingState.MoveWayPoint && !MayLeaveRun) return;
        var goal = WayPointInSlot(slot);
        if (goal == null) return;
        iMoveCoverDirection = slot;
        if (!IsInReach(goal)) return;
        if (goal == waypointCurrent && slot == SlotToBox) FetchBox(boxAtHand!);
        else if (goal == waypointCurrent && MayGoRound) GoRound(saferSide!.Value);
        else if (!underWay && FindBoxOnRun(goal) is var box && box != null) FetchBox(box, ref goal);
        else MoveTo(goal);
        SetTargetWaypoint(PlaceAt(goal));
        SetShowTargetWaypoint(IsMoving());
    }

    // On the run he may be sent on to a point beyond his goal.
    bool IsInReach(WayPoint goal) => Vector3.Distance(goal.position, position) < FarthestMove;

    bool MayUseSkill(int index)
    {
        if (!hasSkills || IsInSkill || IsDirected || eActionState is EActionState.Fire or EActionState.ChangeWeapon) return false;
        return (bTutorialUseSkillCheckButton ? index == tutorialSkillArrayIndex : !bLockInput) && skillManager.IsSkillUsable(index);
    }

    bool HasHandsFor(int index) => !IsInSkill && eActionState is not (EActionState.Fire or EActionState.ChangeWeapon)
        && !(IsMine && !bThrowEnable && skillManager.GetSkillByIndex(index) is ovSkillThrow);

    // What he asks for while he changes the weapon or lowers it counts as soon as he has his hands free.
    void UseSkillToCome()
    {
        if (skillToCome is not { } index) return;
        if (CrossesToFire) skillComesUntil = Clock.Now + SkillPatience;     // round a broad cover it takes longer
        bool isLate = Clock.Now > skillComesUntil;
        if (!isLate && (CrossesToFire || !HasHandsFor(index))) return;
        skillToCome = null;
        if (isLate) TellWhyNotSkill(index);
        else UseSkill(index);
    }

    void UseSkill(int index)
    {
        var skill = hasSkills ? skillManager.GetSkillByIndex(index) : null;
        if (IsInSkill && skillManager.currentSkill == skill)
        {
            PutGrenadeBack();
            return;
        }
        if (IsPlayedByPerson && IsMine && skill != null && skill.isUsable && !HasHandsFor(index))
        {
            (skillToCome, skillComesUntil) = (index, Clock.Now + SkillPatience);
            if (eActionState != EActionState.Fire) return;
            CallOffShot();
            if (skill is ovSkillBuff) aimsOnUntil = Clock.Now + SkillAtScope;
            return;
        }
        if (!MayUseSkill(index))
        {
            TellWhyNotSkill(index);
            return;
        }
        if (skill is ovSkillThrow && CrossToThrow())
        {
            (skillToCome, skillComesUntil) = (index, Clock.Now + SkillPatience);
            return;
        }
        if (IsMine && skill != null)
        {
            if (skill is ovSkillThrow) bThrowEnable = false;
            skill.bPlayerSkill = true;
        }
        bool runs = eMovingState == EMovingState.MoveWayPoint;
        if (skill is not ovSkillBuff) StopToAct();
        runsOnAfter = skill is ovSkillHealing or ovSkillThrow && runs && bNaviMoveStopByFire;
        bool started = skillManager.CheckAndStartSkill(index, false, null);
        if (started) OnSkillStarted(index);
        else
        {
            TellNotNow();
            PlayerSkillExit();
        }
    }

    // The one that he holds, if he has not thrown it yet: he has it for another time.
    void PutGrenadeBack()
    {
        if (skillManager.currentSkill is not ovSkillThrow { bThrowTargeting: true } grenade) return;
        skillManager.ForceSkillEnd();
        grenade.GiveBackUse();
        if (Util.IsMultiPlay()) OnSendP2P_ActionState(EActionState.Idle);
    }

    void OnSkillStarted(int index)
    {
        if (bReloadOccur) AbandonReload();
        HideIndicators();
        if (IsMine && index == ovSkillManager.GunSkillIndex)
        {
            gunSkillManager.InitGunSkillGage();
            bool isLesson = Util.IsTrainingModePlay();      // in a fight he may still need the reminder
            if (!isLesson && GameUI.instance != null) GameUI.instance.NoteGunSkill();
        }
        if (IsMine && skillManager.GetSkillByIndex(index) is ovSkillThrow) GameUI.Learn(GameUI.GrenadeThrown);
        if (!bTutorialUseSkillCheckButton) return;
        bTutorialUseSkillCheckButton = false;
        if (CutSceneControl.instance != null) CutSceneControl.instance.TutorialSkillButtonCheckExit();
    }

    // He has asked for it, and takes it up again as soon as the skill lets him.
    void ResumeReload()
    {
        if (reloadsLater == null || IsInSkill) return;
        bool isInHand = reloadsLater == currentWeapon;
        reloadsLater = null;
        if (isInHand && eActionState == EActionState.Idle) Reload();
    }

    void AbandonReload()
    {
        (bReloadOccur, reloadsLater) = (false, IsMine && IsPlayedByPerson ? currentWeapon : null);
        SetFlag("Reload", false);
        UpperAnimBlend(true, true);
        SetIKEnable(false);
        OnChangeActionState(ActionCommand.Idle);
    }

    // Who has stopped for the skill takes cover where he is.
    public void PlayerSkillExit()
    {
        if (IsDead() || eActionState == EActionState.Fire) return;      // a buff may end at any time
        if (eMovingState == EMovingState.None && bNotWayPoint) ChangeMoving(EMovingState.CoverMove, FrontAfterFire);
        ShowIndicators();
        DuckSoon();
    }
}
