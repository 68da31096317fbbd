using System.Numerics;

namespace Game;

// The action Fire: when the weapon may shoot, how each kind is triggered, and when he lowers it again.
public sealed partial class CharacterHuman
{
    const float LeftHandAimDrop = 2;                // degrees

    static EShotMode ShotmodeState;
    static EWeaponType WeaponTypeState;

    [Stored] public float AI_SnipeFireDelayMinTime = 1, AI_SnipeFireDelayMaxTime = 2;
    public bool bDisableAim;                        // he shoots without taking the aiming pose
    public bool bEnableFire;                        // the weapon is up
    public bool bUnderSnipeFireReady;               // a weapon of single shots waits for its trigger
    public bool bBurstReady;                        // it stays up, and each press is a shot

    bool bBurstShotOccur, bBurstShotEnable;
    float aimsUntil;

    // He lowers a weapon that fires when the button is let go.
    public bool HasCalledOffShot { get; private set; }

    bool bAI_Character_Delay_Fire, bAI_Character_Delay_Fire_Finish;

    // Of my player's weapon, for the input layer.
    public static EShotMode ShotModeGet => ShotmodeState;
    public static EWeaponType WeaponTypeStateGet => WeaponTypeState;

    string ShotFlag => currentWeapon != null ? currentWeapon.strShotAnimFlag : "Shot";

    void NoteMyWeapon()
    {
        if (currentWeapon != null) (ShotmodeState, WeaponTypeState) = (currentWeapon.eShotMode, currentWeapon.eType);
    }

    public void SetAICharacter_FireDeleayTime(float minTime, float maxTime) =>
        (AI_SnipeFireDelayMinTime, AI_SnipeFireDelayMaxTime) = (minTime, maxTime);

    void EnterFire()
    {
        HasJoinedIn = true;
        runsOnAfter = false;
        _StartCameraTrasition(EActionState.Fire);
        AimWithHand();
        if (!bDisableAim) SetFlag("Fire", true);
        if (currentWeapon != null)
        {
            if (!bDisableAim) UpperAnimBlend(true, true);
            PlaySoundQZ(SoundTag.FireDraw);
        }
        LeaveCover();
        HideIndicators();
    }

    void AimWithHand() => AimOffsetAdj = HoldsInLeftHand
        ? new Vector2(-originAimOffsetAdj.X, originAimOffsetAdj.Y - LeftHandAimDrop)
        : AimOffsetAdj with { X = originAimOffsetAdj.X };

    void ExitFire()
    {
        ClearFlags("ShotSniper", "Shot", "Fire");
        if (currentWeapon != null) currentWeapon.StopFire();
        ForgetTrigger();
        strikesCover = 0;
        PlaySoundQZ(SoundTag.FireSheath);
        if (bNaviMoveStopByFire) UpperAnimBlend(false, true);
        ChangeMoving(EMovingState.CoverMove, FrontAfterFire);
        hasFired = true;
        DuckSoon(BetweenBursts);
        ShowIndicators();
    }

    // Whatever waits for a trigger would keep the next Fire from ending, also with another weapon.
    void ForgetTrigger()
    {
        bEnableFire = bUnderSnipeFireReady = bBurstReady = bBurstShotOccur = HasCalledOffShot = false;
        bAI_Character_Delay_Fire = bAI_Character_Delay_Fire_Finish = false;
        Stop(nameof(CheckBurstModeFireButton));
        Stop(nameof(AI_Character_Delay_FireTimeCheck));
    }

    // He fires no more, and stays up for a while, so that the picture of a match's last shot shows him. If he has ducked already he rises again.
    public void KeepAiming(float seconds)
    {
        aimsUntil = Clock.Now + seconds;
        if (currentWeapon == null) return;
        currentWeapon.StopFire();
        if (eActionState == EActionState.Idle && eMovingState == EMovingState.CoverMove) SwitchAction(EActionState.Idle, EActionState.Fire);
    }

    void UpdateFire(float seconds)
    {
        if (IsMine) NoteMyWeapon();
        if (Animator == null || Clock.Now < aimsUntil) return;
        if (currentWeapon != null)
        {
            if (!bEnableFire && HasRaisedWeapon(Animator)) Arm(currentWeapon);
            if (bEnableFire && !currentWeapon.InFireState && IsPosedToShoot) PullTrigger(currentWeapon, seconds);
            if (_AvailableSending(false, seconds)) RelayShot(currentWeapon, starts: false);
        }
        bool isOver = !IsFireStateHold() && !bUnderSnipeFireReady && !bBurstReady && !AutoReload();
        if (isOver || currentWeapon != null && HasCoverInTheWay(currentWeapon, seconds)) OnChangeActionState(ActionCommand.Idle);
    }

    // He does not wait for the end of the blend into the pose: a short click has to shoot.
    bool HasRaisedWeapon(Animator animator)
    {
        bool armsAreBusy = fCurrentUpperWeight == 1 && animator.Changing(UpperLayer) || Plays(UpperLayer, iReloadStateHash);
        return _actionStateTime >= cameraTransitionTime[(int)EActionState.Fire] && !armsAreBusy;
    }

    bool IsPosedToShoot => bUnderSnipeFireReady || Plays(BaseLayer, iFireStateHash) || Plays(BaseLayer, iRunStateHash);

    void Arm(Weapon weapon)
    {
        bEnableFire = true;
        if (bDisableAim) bUnderSnipeFireReady = true;
        if (bDisableAim || !weapon.IsOneShot) return;
        if (!IsPlayedByPerson)
            Run(AI_Character_Delay_FireTimeCheck(Chance.Game.Range(AI_SnipeFireDelayMinTime, AI_SnipeFireDelayMaxTime)
                + (Controller is MercenaryAIController ai ? ai.SecondsToFind : 0)));
        if (weapon.eShotMode == EShotMode.Burst) Run(CheckBurstModeFireButton());
    }

    void PullTrigger(Weapon weapon, float seconds)
    {
        if (!weapon.IsOneShot)
        {
            weapon.StartFire();
            return;
        }
        bool byPlayer = IsMine && !bMercenaryAIControlled;
        bUnderSnipeFireReady = false;
        if (byPlayer && HasThoughtBetterOfIt(weapon)) return;
        bUnderSnipeFireReady = !(byPlayer ? TakePlayersShot(weapon) : TakeBotsShot());
        if (!bUnderSnipeFireReady && weapon.StartFire() && _AvailableSending(true, seconds)) RelayShot(weapon, starts: true);
    }

    void CallOffShot()
    {
        bBurstReady = false;
        HasCalledOffShot = eActionState == EActionState.Fire && currentWeapon != null && currentWeapon.IsOneShot;
    }

    // The weapon comes down without a shot: the player has lowered it, or auto fire has lost its target, or his scope has not opened.
    bool HasThoughtBetterOfIt(Weapon weapon) => HasCalledOffShot
        || GameInput != null && !GameInput.GetButton(EInputCommand.Fire1)
        && (GameInput.AutoShot != null || (weapon.eShotMode == EShotMode.Burst ? !bBurstReady : AwaitsScope(weapon)));

    // It stays closed before a wall, and the shot would only strike that.
    bool AwaitsScope(Weapon weapon) => weapon.eType == EWeaponType.Sniper && AimedAt == null && currentCamera is GameCamera { IsSniperZoom: false };

    // A single shot goes off when the button is let go, one of a burst when it is pressed.
    bool TakePlayersShot(Weapon weapon)
    {
        if (GameInput == null) return false;
        if (GameInput.AutoShot is { } now) return now;
        if (weapon.eShotMode != EShotMode.Burst) return !GameInput.GetButton(EInputCommand.Fire1);
        bool pressed = bBurstShotOccur;
        bBurstShotOccur = false;
        return pressed;
    }

    // The shots of another client's player come by relay.
    bool TakeBotsShot()
    {
        if (!bAI_Character_Delay_Fire) return Util.IsSinglePlay() || IsAIPlayerActor();
        if (!bAI_Character_Delay_Fire_Finish) return false;
        bAI_Character_Delay_Fire = bAI_Character_Delay_Fire_Finish = bBurstReady = false;
        return true;
    }

    Steps AI_Character_Delay_FireTimeCheck(float delayTime)
    {
        (bAI_Character_Delay_Fire, bAI_Character_Delay_Fire_Finish) = (true, false);
        yield return Wait.Seconds(delayTime);
        bAI_Character_Delay_Fire_Finish = true;
    }

    Steps CheckBurstModeFireButton()
    {
        (bBurstReady, bBurstShotEnable, bBurstShotOccur) = (true, false, false);
        while (bBurstReady && GameInput != null)
        {
            bool held = GameInput.GetButton(EInputCommand.Fire1);
            if (held && bBurstShotEnable) bBurstShotOccur = true;
            bBurstShotEnable = !held;
            if (currentWeapon == null || currentWeapon.iRemainAmmun < 1) bBurstReady = false;
            yield return Wait.Frame;
        }
    }

    public override void NotifyShot()
    {
        if (iFireAnimLayerIndex >= 0)
        {
            SetLayerWeight(iFireAnimLayerIndex, bDisableAim ? 0 : 1);
            SetFlag(ShotFlag, true);
        }
        if (IsMine && currentWeapon != null) currentWeapon.RecoilOccur();
    }
}
