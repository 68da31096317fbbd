/*
 * Turns a change of moving state into a camera set, an animator flag and a sound, all chosen by
 * the tag from StanceOf. Entering a run may make it a jump over low cover: CheckJumpMove decides
 * this and fixes the landing place in slideStandMoveTargrt. TakeOff then starts the glide to that
 * place, Land stops it, and RunOnAfterJump hands him back to the ordinary run. SetCoverType
 * chooses his pose at the way point where he is.
 */
using System.Numerics;

namespace Game;

// How each moving state looks and sounds, the poses in cover, and the vault over it.
public sealed partial class CharacterHuman
{
    const float WidestJumpAngle = 30, JumpLength = 1.5f;

    readonly RotatorConstraint defaultViewLimit = new();
    bool bJumpRun;
    Vector3 slideStandMoveTargrt;

    // The tag names both the camera's set and the animator's flag.
    static (string Tag, string? Sound) StanceOf(EMovingState state) => state switch
    {
        EMovingState.Idle => ("Stand", null),
        EMovingState.MoveWayPoint or EMovingState.MoveToLocation => ("Run", SoundTag.MoveStart),
        EMovingState.CoverMove => ("Cover", SoundTag.MoveArrive),
        EMovingState.Dead => ("Dead", SoundTag.Dead),
        _ => ("", null)
    };

    /// <summary>
    /// What the state needs is settled first, because the jump can still replace the tag that the
    /// camera and the animator get below.
    /// </summary>
    public override void OnEnterMovingState(EMovingState eState, NetStateParam? param)
    {
        if (eState == EMovingState.CoverMove && IsDead()) return;
        var (tag, sound) = StanceOf(eState);
        if (naviAgent != null) naviAgent.TurnsBody = false;
        if (naviAgent != null && IsMoving()) naviAgent.Speed = fMoveSpeed_s;
        switch (eState)
        {
            case EMovingState.MoveWayPoint:
                if (param?.actorVar1 is WayPoint goal) TakeBerth(goal, Berth.Read(param.vecVar1));
                HearOfBox(param?.floatVar1 ?? 0);
                // No jump leaves the tag at "Run". For a jump, IK stays off until RunOnAfterJump.
                if (!CheckJumpMove(param?.actorVar1 as WayPoint)) break;
                SetIKEnable(false);
                tag = "JumpRun";
                break;
            case EMovingState.CoverMove:
                if (waypointTo is CoverPoint cover) rViewRotationLimit.CopyFrom(cover.cameraConstraint);
                if (bNaviMoveStopByFire) SettleBetweenWayPoints();
                LiftMoveLocks();
                break;
            case EMovingState.Dead:
                UpperAnimBlend(false, true);
                break;
        }
        ChangeCameraSet(tag, .1f, GameInput);
        // States without a stance have an empty tag and set no flag, though the camera has been
        // told.
        if (Animator == null || tag == "") return;
        if (Util.IsMultiPlay()) ClearFlags("ShotSniper", "Shot", "Fire");
        SetFlag("AfterDamage", false);
        SetFlag(tag, true);
        if (sound != null) PlaySoundQZ(sound);
    }

    /// <summary>
    /// Clears "Run" but not "JumpRun", which RunOnAfterJump takes back.
    /// </summary>
    public override void OnExitMoveState(EMovingState eState)
    {
        SetFlag(StanceOf(eState).Tag, false);
        HoldBreath();
    }

    public override void SetCoverType()
    {
        if (waypointCurrent == null) return;
        bool stands = waypointCurrent.coverStyle == EWayPointCoverStyle.stand;
        bool inMiddle = waypointCurrent.coverDirection == EWayPointCoverDirectionStyle.Center;
        SetBlend("StandType", stands ? 1 : 0);
        // The numbers depend on StandType: the middle is 1 for one who stands and 3 for one who
        // ducks. Ducking at an edge draws its pose by chance.
        SetBlend("CoverType", stands ? (inMiddle ? 1 : 0) : inMiddle ? 3 : Chance.Game.Range(0, 3));
        HoldWeapon(inLeftHand: HasEdgeOnLeft(waypointCurrent));
    }

    bool CheckJumpMove(WayPoint? wPoint)
    {
        bool atHurdle = bFirstMoveArrived && !bNotWayPoint && waypointCurrent != null && waypointCurrent.JumpEnable;
        bool forwards = !bInverseWP && iMoveCoverDirection != (int)EWayPointLinkDir.BackWard;
        // He jumps only from a hurdle he has reached, going forwards, to a way point nearly ahead:
        // one 20 degrees off will do, one 40 degrees off means a plain run.
        bJumpRun = atHurdle && forwards && wPoint != null && Vectors.Angle(forward, wPoint.position - position) < WidestJumpAngle;
        if (bJumpRun) slideStandMoveTargrt = position + forward * JumpLength;
        return bJumpRun;
    }

    void TakeOff()
    {
        if (IsDead()) return;
        // Land switches the agent on again under the same condition, so the two must stay a pair.
        if (bConflictBetweenCharacter && naviAgent != null) naviAgent.Enabled = false;
        Run(JumpMovingPosition());
    }

    // A tenth of the rest in each sixtieth of a second.
    Steps JumpMovingPosition()
    {
        while (!IsDead())
        {
            // The power makes the pace independent of the frame rate. At 30 frames a second .9
            // squared is .81, so 1.5 metres leave 1.215, just as two frames at 60 would.
            Object.Position = Vector3.Lerp(slideStandMoveTargrt, position, MathF.Pow(.9f, Clock.Delta * 60));
            if (Vector3.Distance(position, slideStandMoveTargrt) < Arrived) break;
            yield return Wait.Frame;
        }
        // The glide only ever nears its goal, so the last bit is set outright. If he dies on the
        // way he stays where he is.
        if (!IsDead()) Object.Position = slideStandMoveTargrt;
    }

    void Land()
    {
        // May cut the glide short, and then he goes on from where he has got to.
        Stop(nameof(JumpMovingPosition));
        if (bConflictBetweenCharacter && naviAgent != null) naviAgent.Enabled = true;
    }

    void RunOnAfterJump()
    {
        if (IsDead()) return;
        SetIKEnable(true);
        SetFlag("JumpRun", bJumpRun = false);
        // His state may have changed during the jump. Only if he is still on his way does he get
        // the "Run" flag, which "JumpRun" had replaced on entering, and move on.
        if (eMovingState != EMovingState.MoveWayPoint) return;
        SetFlag("Run", true);
        MovingWayPointExcute();
    }
}
