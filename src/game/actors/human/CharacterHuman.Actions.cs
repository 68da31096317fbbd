/*
 * Runs a soldier's actions as a state machine driven by command strings. A command goes through
 * EventActionProcess to NextAction, which names the next state or None; SwitchAction then leaves
 * the old state and enters the new one, and the change may be relayed to other clients.
 * UpdateAction does the work of each frame, while events of the animation clips fill the magazine,
 * swap the weapons and end a change of weapon. bReloadOccur and reloadWeapon carry an unfinished
 * reload across these steps.
 */
namespace Game;

// The commands of a soldier's actions, as input templates and other code spell them.
public static class ActionCommand
{
    public const string Fire = "Check_Fire", Reload = "Check_Reload", ChangeWeapon = "Check_ChangeWeapon",
        Interaction = "Check_Interaction", Idle = "ToState_Idle";
}

// One action at a time: stand ready, fire, reload, change the weapon, work a bomb.
public sealed partial class CharacterHuman
{
    const float ReloadClipLength = 1.66f, LongestReloadStretch = 4.98f;

    // Seconds of the camera's blend, by EActionState. That of Fire is also the time before the first shot.
    [Stored] public float[] cameraTransitionTime = [.13f, .05f, .2f, 0, 0, 0];
    public EActionState eActionState = EActionState.Idle;
    public bool bChangeWeaponEnable = true;

    float _actionStateTime;
    /// <summary>
    /// Set when a reload begins, cleared when the magazine is filled or a change of weapon begins.
    /// Leaving the Reload state does not clear it, so it also marks a reload that was broken off.
    /// </summary>
    bool bReloadOccur;
    Weapon? reloadWeapon;

    public bool IsReloading => bReloadOccur;

    public static bool _IsAllowActionOnMove(EActionState state) =>
        state is EActionState.Idle or EActionState.Reload or EActionState.ChangeWeapon or EActionState.Interaction;

    public void OnChangeActionState(string newState) => EventActionProcess(eActionState, newState);
    public void Reload() => OnChangeActionState(ActionCommand.Reload);

    // One who has fallen while he fired would get up again.
    public void ChangeActionStateByForceCutscene()
    {
        // Skips NextAction, so no condition can refuse it, and EventActionProcess, so nothing is
        // relayed from here.
        if (!IsDead()) SwitchAction(eActionState, EActionState.Idle);
    }

    // Another client's player takes no commands: he follows what that client relays.
    public void EventActionProcess(EActionState state, string command)
    {
        if (IsOpponentPlayerActor()) return;
        var next = NextAction(state, command);
        // None leaves the state to itself, though NextAction may already have stopped him or begun
        // a reload.
        if (next == EActionState.None) return;
        SwitchAction(state, next);
        if (Util.IsSinglePlay()) return;
        // A bot going from Reload to Fire is relayed as Idle, which ends the reload for the
        // others; from Idle to Fire nothing is sent.
        if (IsMine) OnSendP2P_ActionState(next);
        else if (IsDecidedHere && (IsTold(state) || IsTold(next))) OnSendP2P_ActionState(IsTold(next) ? next : EActionState.Idle);
    }

    // Of a bot the others hear all but his fire, which his copies open when he leaves his cover for it.
    static bool IsTold(EActionState state) => state is EActionState.Reload or EActionState.ChangeWeapon or EActionState.Interaction;

    /// <summary>
    /// The first arm that fits wins. Some guards and results act while they are evaluated, as
    /// ReadyToFire does when it stops him, so ask only once for each command. A Reload that cannot
    /// be done during Fire gives Fire again, which leaves and re-enters that state.
    /// </summary>
    EActionState NextAction(EActionState state, string command) => (state, command) switch
    {
        (EActionState.Idle, ActionCommand.Fire) => FireOrReload(),
        (EActionState.Idle, ActionCommand.Reload) when CanReload => EActionState.Reload,
        (EActionState.Idle, ActionCommand.Interaction) when CanWorkBomb => EActionState.Interaction,
        (EActionState.Idle or EActionState.Reload, ActionCommand.ChangeWeapon) when MayChangeWeapon => EActionState.ChangeWeapon,
        (EActionState.Fire, ActionCommand.Reload) => CanReload ? EActionState.Reload : EActionState.Fire,
        (EActionState.Reload, ActionCommand.Fire) when !IsCopy => FireOutOfReload(),
        (EActionState.ChangeWeapon or EActionState.Interaction, ActionCommand.Fire) when !IsMine && ReadyToFire() => EActionState.Fire,
        (EActionState.ChangeWeapon, ActionCommand.Fire) when IsMine => StopForNextWeapon(),
        (not (EActionState.Idle or EActionState.MeleeAttack or EActionState.None), ActionCommand.Idle) => EActionState.Idle,
        _ => EActionState.None
    };

    bool CanReload => currentWeapon != null && currentWeapon.CanReload();
    bool MayChangeWeapon => bChangeWeaponEnable && CanChangeWeapon();

    bool ReadyToFire()
    {
        if (!bFirstMoveArrived || currentWeapon == null || !currentWeapon.CanFire() || CrossToFire()) return false;
        // Comes after the checks, so that a shot refused by them does not halt him here.
        StopToAct();
        return true;
    }

    EActionState FireOrReload()
    {
        if (ReadyToFire()) return EActionState.Fire;
        // This may send a Reload command of its own, which completes its switch before returning.
        // The None below then keeps the outer command from switching over it.
        AutoReload();
        return EActionState.None;
    }

    EActionState FireOutOfReload()
    {
        // Once the magazine is filled he may fire while the clip still runs; before that he needs
        // at least one round left in it.
        bool hasRounds = !bReloadOccur || currentWeapon != null && currentWeapon.iRemainAmmun >= 1;
        if (hasRounds && ReadyToFire()) return EActionState.Fire;
        if (bReloadOccur) StopWhereHeIs();
        return EActionState.None;
    }

    // He shoots as soon as he has it in his hands, and not somewhere farther on.
    EActionState StopForNextWeapon()
    {
        StopWhereHeIs();
        return EActionState.None;
    }

    /// <summary>
    /// The state and its clock are set last, so the Exit and Enter methods still see the old
    /// eActionState. A command given inside them would be judged by that state, and its result
    /// overwritten here.
    /// </summary>
    void SwitchAction(EActionState from, EActionState to)
    {
        switch (from)
        {
            case EActionState.Fire: ExitFire(); break;
            case EActionState.Reload: ExitReload(); break;
            case EActionState.ChangeWeapon: ExitUpperBodyAction("ChangeWeapon"); break;
            case EActionState.Interaction: ExitInteraction(); break;
        }
        SetFlag("AfterDamage", false);
        switch (to)
        {
            case EActionState.Fire: EnterFire(); break;
            case EActionState.Reload: EnterReload(); break;
            case EActionState.ChangeWeapon: EnterChangeWeapon(); break;
            case EActionState.Interaction: EnterInteraction(); break;
        }
        eActionState = to;
        _actionStateTime = 0;
    }

    void UpdateAction(float seconds)
    {
        if (IsDead()) return;
        _actionStateTime += seconds;
        switch (eActionState)
        {
            case EActionState.Idle: UpdateIdle(); break;
            case EActionState.Fire: UpdateFire(seconds); break;
            case EActionState.Reload: EndActionWithItsClip(); break;
        }
        // Reads the field again, since the update above may have changed the state.
        if (eActionState is EActionState.Idle or EActionState.Reload) DuckOnSafeSide();
        LookForSaferSide();
        UseSkillToCome();
        ResumeReload();
    }

    // The arms come down after an action, wherever he is: held up they would spoil a run or a throw.
    void UpdateIdle()
    {
        // Once the arms are down their weight is 0 and this returns, so the camera's blend is not
        // started anew in each frame.
        if (Animator == null || IsUpperAnimBlendTransition() || Animator.GetWeight(UpperLayer) <= 0) return;
        if (eMovingState is EMovingState.Idle or EMovingState.CoverMove) _StartCameraTrasition(EActionState.Idle);
        UpperAnimBlend(false, true);
    }

    void EndActionWithItsClip()
    {
        bool clipIsOver = Animator != null && Animator.State(UpperLayer).Time > 1 && !Animator.Changing(UpperLayer);
        if (_actionStateTime > .1f && clipIsOver) OnChangeActionState(ActionCommand.Idle);
    }

    /// <summary>
    /// Undoes the flag and the IK setting of PlayOnUpperBody but leaves the layer's weight, which
    /// UpdateIdle takes down later.
    /// </summary>
    void ExitUpperBodyAction(string flag)
    {
        SetIKEnable(true);
        SetFlag(flag, false);
    }

    void EndUpperBodyAction()
    {
        if (eMovingState == EMovingState.MoveWayPoint) UpperAnimBlend(false, true);
        // A reload goes no further: its end comes from EndActionWithItsClip.
        if (eActionState != EActionState.ChangeWeapon) return;
        OnChangeActionState(ActionCommand.Idle);
        if (IsDecidedHere) AutoReload();            // not before: a change of weapon takes no other command
    }

    void _StartCameraTrasition(EActionState state)
    {
        // The state's number is the index, so the stored array needs an entry for each state
        // passed in.
        float seconds = cameraTransitionTime[(int)state];
        string set = state switch
        {
            EActionState.Idle when eMovingState == EMovingState.CoverMove => "Cover",
            EActionState.Fire => "Fire",
            EActionState.MeleeAttack => "",
            _ => "Idle"
        };
        if (state == EActionState.Fire && currentWeapon != null && currentWeapon.eType == EWeaponType.Sniper)
        {
            currentWeapon.OnSnipeScopeSound();
            set = "Sniper";
            if (currentWeapon.eShotMode == EShotMode.SingleShot) seconds = 0;
        }
        ChangeCameraSet(set, seconds, GameInput);
    }

    void EnterReload()
    {
        _StartCameraTrasition(EActionState.Reload);
        PlayOnUpperBody("Reload");
        bReloadOccur = true;
        reloadWeapon = currentWeapon;
        if (reloadWeapon == null) return;
        float longer = reloadWeapon.reloadSpeed - ReloadClipLength;
        // Up to 1.66 s the difference goes in as it is, beyond that as a share: 1.16 s gives -.5,
        // and 4.15 s gives 2.49 / 4.98 = .5.
        SetBlend("reloadSpeed", longer <= 0 ? longer : longer / LongestReloadStretch);
        if (reloadWeapon.bMyWeapon) reloadWeapon.Play2DSoundQZ(SoundTag.Reload);
        else reloadWeapon.PlaySoundQZ(SoundTag.Reload);
    }

    void ExitReload()
    {
        reloadedAt = Clock.Now;
        // The sound belongs to the weapon that began the reload, which need not be the current one
        // any more.
        if (reloadWeapon != null) reloadWeapon.StopSoundQZ(SoundTag.Reload);
        ExitUpperBodyAction("Reload");
    }

    void FillMagazine()
    {
        // An event that comes after the reload was left, or after the weapon has changed, must
        // fill nothing.
        if (eActionState == EActionState.Reload && bReloadOccur && reloadWeapon == currentWeapon) ReloadImmediately();
    }

    // True when the weapon is being filled by it.
    public bool AutoReload()
    {
        // With bDisableAim the magazine is filled at once, without the action or its clip.
        if (bDisableAim) ReloadImmediately();
        else if (currentWeapon != null && currentWeapon.IsEnableAutoReload()) Reload();
        else return false;
        return true;
    }

    public void ReloadImmediately()
    {
        if (currentWeapon != null) currentWeapon.Reload();
        bReloadOccur = false;
    }

    public void ReloadImmediatelyAllWeapon()
    {
        ReloadImmediately();
        if (InventoryManager != null && InventoryManager.FindNextWeapon(currentWeapon) is var next && next != null) next.Reload();
    }

    void EnterChangeWeapon()
    {
        _StartCameraTrasition(EActionState.ChangeWeapon);
        PlayOnUpperBody("ChangeWeapon");
        PlaySoundQZ(SoundTag.Equip);
        // An unfinished reload belongs to the weapon being put away and is dropped with it.
        bReloadOccur = false;
    }

    void SwapWeapons()
    {
        if (eActionState == EActionState.ChangeWeapon && !IsDead() && ChangeWeapon())
        {
            SetIKEnable(false);                     // the new weapon asks for the hand, which the clip is still moving
            // In this state a Reload command is refused, so only the immediate filling can work
            // here; EndUpperBodyAction asks again once he is idle.
            AutoReload();
            if (IsMine) NoteMyWeapon();
        }
        // Cleared even when no swap took place. The action itself lasts until EndUpperBodyAction
        // or another command ends it.
        SetFlag("ChangeWeapon", false);
    }
}
