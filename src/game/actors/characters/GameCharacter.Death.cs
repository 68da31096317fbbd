/*
 * Handles a death in steps that are called separately. _ProcessDead sets health and movement,
 * starts the clock for the return and turns the spectators; DeadState announces the death and ends
 * skill, hand IK and shader. DeadProc only arms the removal of the body, which OnDeadProc then
 * carries out by adding up frame times. Without a connection, ResurrectAfter brings a human back.
 */
namespace Game;

// Dying, and what comes after: the body is taken away, or the soldier returns.
public partial class GameCharacter
{
    public const float ResurrectSeconds = 5;

    [Stored] public bool bAvoidDeadState;       // its animator is not told
    [Stored] public bool bHideWeaponOnDeath;
    public float _Resurrect_StartTime = float.MaxValue;
    public bool startDeadProc;
    public float deadProcWaitTime, deadProcAccumTime;

    /// <summary>
    /// Dead since 20 s, it has 2 s left at 23 s, and 0 at 26 s. Before the first death the start
    /// time of float.MaxValue makes the result huge, not 0.
    /// </summary>
    public float GetResurrectRemainTime() => MathF.Max(0, ResurrectSeconds - (Clock.RealNow - _Resurrect_StartTime));

    public virtual void SetPlayerDeadType() { }

    // Online the server's notice calls this, and the server brings him back.
    public void _ProcessDead(GameActor? attacker)
    {
        // A trigger can kill at full health, so what is left is taken away first.
        if (fHealth_s > 0) fHealth_s = 0;
        SetPlayerDeadType();
        ChangeMoving(EMovingState.Dead);
        if (bAutoDestroyOnDead) DeadProc(fAutoDestroyDelayTime);
        if (IsMyPlayerActor() && currentCamera != null)
        {
            currentCamera.SetOnGrayScale(true);
            PlaySoundQZ(SoundTag.Respawn);
        }
        _Resurrect_StartTime = Clock.RealNow;

        if (Util.IsNotConnectPlay()) RunIfShown(ResurrectAfter(ResurrectSeconds));
        if (CountsDownOnHud && GameUI.instance != null) GameUI.instance.SetGameUI_ShowResurrectTimer();
        TurnSpectators();
    }

    void TurnSpectators()
    {
        var mode = GameMode;
        if (mode == null) return;
        if (IsMyPlayerActor()) mode.StartSpectating();
        else mode.CheckNextSpectating();
    }

    bool CountsDownOnHud => IsMyPlayerActor() && Util.IsPVPModePlay() && !Util.IsDemolitionModePlay();

    public void DeadState()
    {
        if (TeamID == TeamInfo.TeamMonster && GameInfo.Current != null) GameInfo.Current.EnemyKillCount++;
        SendActorEvent(new ActorEvent(EActorEvent.Dead), null, true);
        if (skillManager.IsInSkillState) skillManager.ForceSkillEnd();
        if (!bAvoidDeadState) SetFlag("Dead", true);
        if (Controller != null) Controller.OnCharacterDead();
        if (bHideWeaponOnDeath && currentWeapon != null) currentWeapon.SetHide(true);
        // Without this PoseHands would go on reaching for the weapon with the hands of a dead
        // body.
        bUsingHandIK = false;
        if (sSkillSahderInfo.bActive) RestoreShaderSet();
    }

    Steps ResurrectAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        // Asked only after the wait, as he may be alive again by then.
        if (Registry.MyCharacter is not CharacterHuman || this is not CharacterHuman human || !IsDead()) yield break;
        if (Util.GetPlayer(uNetId) is { } player) human.Resurrect(human.FindPlayerStart(player), false);
    }

    // Takes the body away after a while; the first call counts.
    public void DeadProc(float waitTime)
    {
        if (!startDeadProc) (startDeadProc, deadProcWaitTime, deadProcAccumTime) = (true, waitTime, 0);
    }

    /// <summary>
    /// Has to be called once a frame, as it adds that frame's time. The wait must be exceeded: with
    /// 2 s and frames of 0.5 s, the fourth call reaches 2 and returns, and the fifth removes the
    /// body.
    /// </summary>
    public void OnDeadProc()
    {
        if (!startDeadProc) return;
        deadProcAccumTime += Clock.Delta;
        if (deadProcAccumTime <= deadProcWaitTime) return;
        // Comes before the object is destroyed, since the effect is placed where the character is.
        DestroyEffect();
        Object.Destroy();
        (startDeadProc, deadProcWaitTime, deadProcAccumTime) = (false, 0, 0);
    }

    public void OnTrainingDeadEvent()
    {
        if (Object.Get<TrainingDummyStandingRotation>() is var dummy && dummy != null) dummy.FallBackward(true);
    }
}
