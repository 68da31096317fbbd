using System.Numerics;

namespace Game;

// The soldier's fall, and his return.
public sealed partial class CharacterHuman
{
    const float SettlingTime = 1, HipsAhead = .36f, HipsBehind = .58f;      // as his clips lay him down
    const int ProtectedSeconds = 3, TextProtected = 9103;

    public bool bResurrectEnable;                   // he has lain long enough

    float fallingTwist;                             // degrees of the falling figure against the body

    // For the shot that ends a match.
    public static GameCharacter? LastKiller { get; set; }
    public static GameCharacter? LastVictim { get; set; }

    public override void SetPlayerDeadType()
    {
        bool onHisFace = Chance.Game.Range(0, 100) % (bPlayerRagdollEnable ? 2 : 3) == 0;
        SetBlend("DeadType", onHisFace ? .99f : 0);
        fallingTwist = TwistToFall(onHisFace);
        bResurrectEnable = bFastBackRotation = false;
        StopAnimatorTransition(ikDisable: true);
        HideIndicators();
        MoveGUICheck();
        if (IsMine && waypointTo != null) DrawIndicators(waypointTo, false);
        SetShowTargetWaypoint(false);
        if (IsMine && eActionState == EActionState.Interaction) Util.StopSound(Cue.BombSetup);
        SetLayerWeight(iFireAnimLayerIndex, 0);
        SetLayerWeight(iDamageAnimLayerIndex, 0);
        if (bPlayerRagdollEnable && playerRagdollComp != null) playerRagdollComp.DeadOccur();
    }

    // He falls as he faces, but along his cover rather than into it.
    float TwistToFall(bool onHisFace) => rootTr == null ? 0
        : rootTr.LocalEuler.Y + (onHisFace
            ? LyingPlace.TurnToFree(position, rootTr.Forward, HipsAhead) : LyingPlace.TurnToFree(position, -rootTr.Forward, HipsBehind));

    // Freezes him, for his death or for a cut scene.
    public void StopAnimatorTransition(bool ikDisable)
    {
        HaltAgent();
        bEnd = true;
        HoldInput(InputHold.Fall);
        if (ikDisable) SetIKEnable(false);
        LowerArms();
        CeaseFire();
        Stop(nameof(CheckAnimatorFlag));
        Run(CheckAnimatorFlag());
    }

    void CeaseFire()
    {
        if (currentWeapon == null) return;
        currentWeapon.StopFire();
        currentWeapon.InFireState = false;
    }

    // Takes back one flag a frame.
    Steps CheckAnimatorFlag()
    {
        for (float waited = 0; waited <= SettlingTime; waited += Clock.Delta)
        {
            ClearFirstActionFlag();
            yield return Wait.Frame;
        }
        bResurrectEnable = true;
    }

    void ClearFirstActionFlag()
    {
        foreach (string flag in actionFlags)
        {
            if (!HasFlag(flag)) continue;
            SetFlag(flag, false);
            return;
        }
    }

    // He simply stands, whatever he was doing.
    public void ClearAnimatorTransition()
    {
        EndRun();
        if (naviAgent != null) naviAgent.DropPath();
        SetIKEnable(false);
        LowerArms();
        CeaseFire();
        if (eActionState == EActionState.Interaction) HideWeapon(EWeaponSlot.Primary, false);
        SubClearAnimatorTransition();
        if (InventoryManager != null) InventoryManager.NextWeapon = null;       // the next change would count on from it
        eActionState = EActionState.Idle;
    }

    public void SubClearAnimatorTransition()
    {
        ClearFlags(actionFlags);
        ResetBombTriggers();
    }

    // Unless forced, his return waits for the end of his fall. The start counts for the modes that draw one.
    public void Resurrect(PlayerStart? respawnPlayerStart, bool bForceResurrect)
    {
        if (IsEscaped) return;
        bEnd = bMoveByForce = bFastBackRotation = false;
        if (Animator != null) Animator.Rebind();
        if (BodyRenderer is Art.Soldier body) body.TakeStance();
        if (naviAgent != null) naviAgent.Enabled = true;
        ForgetTrigger();
        Revive();
        SetInvincible();
        Stop(nameof(CheckStartResurrect));
        Run(CheckStartResurrect(respawnPlayerStart, bForceResurrect));
    }

    void Revive()
    {
        Stop(nameof(JumpMovingPosition));
        InitHealth();
        Harm.Forget();
        if (DeadMark != null) DeadMark.Active = false;      // the first picture of a round comes before the marks are placed anew
        if (Controller != null) Controller.OnResurrect();
    }

    Steps CheckStartResurrect(PlayerStart? start, bool forced)
    {
        while (!bResurrectEnable && !forced) yield return Wait.Frame;
        Stop(nameof(CheckAnimatorFlag));
        bResurrectEnable = false;
        SubResurrect(start);
    }

    void SubResurrect(PlayerStart? respawnPlayerStart)
    {
        if (bPlayerRagdollEnable && playerRagdollComp != null) playerRagdollComp.Resurrect();
        ClearAnimatorTransition();
        bInverseWP = bTarget = bDisableFireInput = false;
        HoldInput(InputHold.Fall | InputHold.Run, false);
        RunBackIntoFight(GoToRespawnPlace(respawnPlayerStart));
        ReloadImmediatelyAllWeapon();
        if (currentWeapon != null) SetCurrentWeapon(currentWeapon);
        if (IsMine) WelcomeMyPlayerBack();
        ShakeOffDeath();
        if (IsMine && !Util.IsMultiPlay() && Core.Presenter.Get<SoundManager>() is var sounds && sounds != null) sounds.ResetResurrectionBGM();
        SetImmuneEffect(ProtectedSeconds);
        SetFlameDeBuff(false);
        SetLayerWeight(iDamageAnimLayerIndex, 1);
        foreach (var box in hitBoxArray)
            if (box.Object.Get<Collider>() is var collider && collider != null) collider.Enabled = true;
    }

    // Answers the way point that he is to run to from there.
    WayPoint? GoToRespawnPlace(PlayerStart? drawn)
    {
        var mode = Util.IsMultiPlay() ? Util.GetCurrModeInfo() : null;
        return (mode != null ? mode.respawnType : ERespawnType.NearWaypoint) switch
        {
            ERespawnType.PlayerStart => WarpToStart(plrStart = FindClosestPlayerStart()),
            ERespawnType.PlayerStart_Fixed => WarpToStart(plrStart = FindFixedPlayerStart()),
            ERespawnType.PlayerStart_FFA_Safezone or ERespawnType.PlayerStart_Team_Random => WarpToStart(drawn),
            ERespawnType.DeadPosition => null,
            _ => NearestWayPoint(TeamID)
        };
    }

    WayPoint? WarpToStart(PlayerStart? start)
    {
        if (start == null) return null;
        WarpPosition(start.Object.Position);
        return start.waypointToMove;
    }

    void RunBackIntoFight(WayPoint? goal)
    {
        if (goal == null)
        {
            ChangeMoving(EMovingState.CoverMove);
            ShowIndicators();
            return;
        }
        var way = Flat(goal.position - position);
        if (way.Length() <= LastStep) way = goal.forward;
        var fight = IsMine ? Flat(TowardsEnemy(goal.position)) : default;
        rViewRotation.FromLookDirection(IsMine ? OpenView(fight == default ? way : fight) : way, Vector3.UnitY);
        MoveByForce(goal);
        if (IsMoving()) DrawIndicators(goal, false);
    }

    // He comes back with the fight before him. The first picture is no wall or fence: he looks past it, as little aside as he can. A team's
    // enemies all come from one end, and its way leads there: he looks along the map, over the first cover, and not across.
    Vector3 OpenView(Vector3 fight)
    {
        const float Open = 16, Beside = 8, Step = 8, OverCover = .5f;       // metres and degrees; the camera looks over his head
        var (widest, worthTurning, height) = Util.IsTeamPlay() ? (24, .06f, StandingEye + OverCover) : (96, .04f, StandingEye);
        var eye = position + Vector3.UnitY * height;
        var (best, most) = (fight, float.NegativeInfinity);
        for (float side = -widest; side <= widest; side += Step)
        {
            float worth = Free(side) / 2 + (Free(side - Beside) + Free(side + Beside)) / 4 - MathF.Abs(side) * worthTurning;
            if (worth > most) (best, most) = (Turned(side), worth);
        }
        return best;

        Vector3 Turned(float degrees) => Vector3.Transform(fight, Rotations.About(Vector3.UnitY, degrees));
        float Free(float degrees) => Physics.Ray(eye, Turned(degrees), out var wall, Open, GameRayCheckLayer.GroundLayerMask) ? wall.Distance : Open;
    }

    void WelcomeMyPlayerBack()
    {
        if (Util.GetGameMode<Mode>() is var mode && mode != null) mode.StopSpectating();
        if (GameUI.instance is var hud && hud != null)
        {
            hud.ShowResurrectTimerUI(false, 0);
            hud.UIWnd_CountDown(TextProtected, ProtectedSeconds);
            ShowRoundsAndHealth(hud);       // else the first picture shows a dead man's
            PlaceMapMarks();
        }
        skillManager.RefillSkillCount();
        if (CutSceneControl.instance is var scenes && scenes != null) scenes.bWinOccur = scenes.bLoseOccur = false;
        SendActorEvent(new ActorEvent(EActorEvent.ResurrectMyPlayer), null, true, false);
    }

    // Picture, hearing and the count-down.
    void ShakeOffDeath()
    {
        StopSoundQZ(SoundTag.Respawn);
        _Resurrect_StartTime = float.MaxValue;
        if (IsMine && currentCamera != null) currentCamera.SetOnGrayScale(false);
    }

    // He gets up where he lies.
    public void Resurrect_forCutScene()
    {
        if (!IsDead() || IsEscaped) return;
        if (bPlayerRagdollEnable && playerRagdollComp != null) playerRagdollComp.Resurrect();
        Revive();
        ClearAnimatorTransition();
        SetFlag("Dead", false);
        ShakeOffDeath();
    }
}
