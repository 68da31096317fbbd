using System.Numerics;

namespace Game;

// The run from way point to way point: setting off, arriving, and stopping short.
public sealed partial class CharacterHuman
{
    const int MediumAvoidance = 2;
    const float LastStep = .5f;                     // so near its end a run is finished, whatever he is told
    const float Arrived = .1f;

    [Stored] public float slidingDistance = 1.5f;   // lengthens that last step
    public int iMoveCoverDirection = -1;            // the link that he took, an EWayPointLinkDir
    public bool bDisableKeyInputInMoving;           // the level wants every run finished
    public bool bStartFirstMove, bFirstMoveArrived;
    public bool HasJoinedIn { get; private set; }   // he has done more in this match than run to his first way point
    public bool bConflictBetweenCharacter;

    // How his last run has gone on. Only the client that decides for him cuts one short; his copies hear of it (.Copy).
    enum RunStage { Over, UnderWay, CutShort, Between }
    RunStage run;

    WayPoint? cameFrom, runsTo;
    float backupRotationSpeed;

    bool underWay => run == RunStage.UnderWay;                          // also beyond its moving state
    public bool bNaviMoveStopByFire => run == RunStage.CutShort;        // he has not yet settled where he is
    public bool bNotWayPoint => run is RunStage.CutShort or RunStage.Between;
    public bool bArriveNetPlayer => bFirstMoveArrived && !IsOnTheWay;

    bool IsOnTheWay => underWay || eMovingState == EMovingState.MoveWayPoint;
    bool IsRunning => IsOnTheWay || Plays(BaseLayer, iRunStateHash);
    float DistanceToGoal => waypointTo == null ? 0 : Flat(PlaceAt(waypointTo) - position).Length();
    bool MayLeaveRun => !bDisableKeyInputInMoving && DistanceToGoal >= slidingDistance + LastStep;

    static Vector3 Flat(Vector3 v) => v with { Y = 0 };

    public void SetObstacleAvoidance(int type) { if (naviAgent != null) naviAgent.Avoidance = type; }

    public void MoveToByCutscene(WayPoint destWP, bool bSlide)
    {
        iMoveCoverDirection = bSlide ? (int)EWayPointLinkDir.Forward : -1;
        MoveByForce(destWP);
    }

    // The locks come first: who is there already arrives within the call, and that lifts them.
    void MoveByForce(WayPoint goal)
    {
        bMoveByForce = true;
        HoldInput(InputHold.Run);
        MoveTo(goal);
    }

    public override void MovingWayPointExcute()
    {
        EndRun();
        if (!bJumpRun && waypointTo != null) Run(MovingWayPoint(waypointTo));
    }

    public void EndRun()
    {
        Stop(nameof(MovingWayPoint));
        if (underWay) run = RunStage.Over;
    }

    // It outlasts its moving state when he opens fire on the last step, and when a copy is told what its soldier does next
    // a moment before it is there. Without the arrival he would stand upright behind low cover.
    Steps MovingWayPoint(WayPoint goal)
    {
        SetOff(goal);
        while (!HasReached(goal))
        {
            PassBox(goal);
            if (naviAgent != null) vVelocity = naviAgent.Velocity;
            yield return Wait.Frame;
            if (eMovingState == EMovingState.MoveWayPoint) continue;
            if (HasReachedStop || !IsCopy && eMovingState == EMovingState.None && MayLeaveRun) _MoveStopByFire();
            if (underWay && eMovingState is EMovingState.None or EMovingState.CoverMove) continue;
            if (underWay) run = RunStage.Over;
            yield break;
        }
        Arrive(goal);
    }

    bool HasReached(WayPoint goal) => naviAgent != null
        ? stopsAt == null && !passesBox && (IsNavAgentReach() || !naviAgent.Enabled && !MayLeaveRun)
        : (goal.position - position).Length() < Arrived;

    void SetOff(WayPoint goal)
    {
        HasJoinedIn |= bFirstMoveArrived;
        run = RunStage.UnderWay;
        crosses = edgeToTake != null && boxToFetch == null;       // on the way to a box he may fire
        stopsAt = null;
        RememberStart(goal);
        LeaveWayPoint();
        if (IsMine) ActorEventListener.OnActorEvent(EActorEvent.IndigatorClear);
        if (goal == waypointCurrent) (backupFoward, backupBackward) = (goal, null);       // should he stop on his way round it, that is where he can go
        SetVirtualWayPoint();
        RotateByCoverPoint(goal);
        if (naviAgent != null)
        {
            naviAgent.Enabled = naviAgent.MovesObject = true;
            naviAgent.GoTo(PlaceAt(goal));
            float seconds = naviAgent.RemainingDistance / (naviAgent.Speed + .000001f);
            fRotationSpeed = seconds > 0 ? Vectors.Angle(FrontOf(goal), forward) / seconds : backupRotationSpeed;
            if (passesBox) naviAgent.GoTo(boxToTake!.position);
        }
        ShowPace();         // else his first step would be one of his last run
        InverseWayPointRoutine(GetViewDirection());
        if (!bAIControlled) MoveGUICheck();
    }

    // On a run that is the point to which he was sent before.
    void RememberStart(WayPoint goal)
    {
        var from = IsOnVirtualWayPoint ? runsTo : waypointCurrent;
        if (from != goal) cameFrom = from;
        else if (!IsOnVirtualWayPoint) cameFrom = null;     // round his cover
        runsTo = goal;
    }

    // The opposite of the key that sent him off, and whichever points back: the run was a mistake.
    bool IsKeyBack(int slot)
    {
        const int Opposites = (int)EWayPointLinkDir.Forward + (int)EWayPointLinkDir.BackWard;
        const float Back = 45, Roughly = 80;        // degrees
        if (!IsMine || !underWay || !bFirstMoveArrived || !Util.IsPVPModePlay()) return false;
        if (cameFrom == null || waypointTo == null || cameFrom == waypointTo) return false;
        float off = Vectors.Angle(Flat(position - (BoxAhead is var box && box != null ? box.position : PlaceAt(waypointTo))),
            WayPoint.Axis((EWayPointLinkDir)slot, Flat(GetViewDirection())));
        return off < Back || off < Roughly && slot == Opposites - iMoveCoverDirection;
    }

    void RotateByCoverPoint(WayPoint goal)
    {
        var heading = IsMine ? GetViewDirection() : HeadingAt(goal);
        if (goal is MultyCoverPoint) FaceAtOnce(heading);
        else RotateTo(heading, Vector3.UnitY, false);
    }

    Vector3 HeadingAt(WayPoint point) => bInverseWP ? -FrontOf(point) : FrontOf(point);

    void FaceAtOnce(Vector3 heading)
    {
        StopRotate();
        RotateTo(heading, Vector3.UnitY, true);
    }

    // My player keeps his back to the camera, as he will on arriving; for the others the turn ends with the run.
    void TurnOnTheRun(float seconds)
    {
        if (IsMine && waypointTo is MultyCoverPoint) FaceAtOnce(GetViewDirection());
        else if (rtDesiredDirection.active) TurnBody(seconds);
        UpdateViewOffset();
    }

    void Arrive(WayPoint goal)
    {
        bool firing = eActionState == EActionState.Fire;
        run = RunStage.Over;
        bFirstMoveArrived = true;
        if (eMovingState == EMovingState.MoveWayPoint) ChangeMoving(DecideIdleMoving(goal), MyFrontAt(goal));
        SetFlag("Run", false);
        LiftMoveLocks();
        EnterWayPoint(goal);
        SetCoverType();
        SetCoverTypeByInverse(goal, bInverseWP);
        InverseWayPointRoutine(GetViewDirection());
        wayPointListOnMove.Clear();
        fRotationSpeed = backupRotationSpeed;
        vVelocity = default;
        if (naviAgent != null && !bConflictBetweenCharacter) naviAgent.Enabled = false;
        if (!firing) FaceAtOnce(ArrivalFront(goal));
        frontTold = null;
    }

    // My player keeps his back to the camera where he may look all round. His copies do not know his view: they are told.
    Vector3 ArrivalFront(WayPoint goal) =>
        goal is MultyCoverPoint && bIndigatorCheck ? GetViewDirection() : frontTold ?? HeadingAt(goal);

    void LeaveWayPoint()
    {
        baseWaypoint = EWayPointLinkDir.None;
        if (waypointCurrent == null) return;
        waypointCurrent.OnLeaveActor(this);
        DrawIndicators(waypointCurrent, false);
    }

    void EnterWayPoint(WayPoint point)
    {
        waypointCurrent = point;
        point.OnEnterActor(this);
        baseWaypoint = EWayPointLinkDir.None;
        SetShowTargetWaypoint(false);
        if (IsMine)
        {
            bIndigatorCheck |= eActionState != EActionState.Fire;
            GetWaypointInformationByViewDir(GetViewDirection());
        }
        if (!bAIControlled) MoveGUICheck();
    }

    // The first run, and one that he is made to take, lock his input.
    void LiftMoveLocks()
    {
        HoldInput(InputHold.Run, false);
        bMoveByForce = false;
        if (!bStartFirstMove) return;
        bStartFirstMove = bGodMode = false;
        HoldView(InputHold.Run, false);
        if (Controller is MercenaryAIController mercenary) mercenary.StartSelfControl();
    }

    // Whoever fires or uses an item stops for it, but not on the last step.
    void StopToAct()
    {
        if (MayLeaveRun && !IsCopy) _MoveStopByFire();
    }

    void _MoveStopByFire()
    {
        if (!IsRunning) return;
        run = RunStage.CutShort;
        HaltAgent();
        if (eMovingState == EMovingState.CoverMove) SettleBetweenWayPoints();       // a copy that hears so before it has stopped
        else if (eMovingState != EMovingState.None) LeaveCover();
        UpperAnimBlend(true, true);
        ClearFlags("Run", "JumpRun");
        rViewRotationLimit.CopyFrom(defaultViewLimit);
        fRotationSpeed = backupRotationSpeed;
        SetShowTargetWaypoint(false);
        if (!IsMine || waypointTo == null) return;
        DrawIndicators(waypointTo, false);
        if (waypointTo.LinkForward is [_, ..]) foreach (var link in waypointTo.LinkWayPoints()) PlayArrow(link, false);
    }

    // After a run that was cut short: the ways on from here.
    void SettleBetweenWayPoints()
    {
        SetVirtualWayPoint();
        run = RunStage.Between;
        if (frontTold is { } front) FaceAtOnce(front);
        frontTold = null;
    }

    // The trigger stops him also when there is nothing to shoot with.
    void StopWhereHeIs()
    {
        if (eMovingState == EMovingState.MoveToLocation) StopMove();
        if (eMovingState != EMovingState.MoveWayPoint || !MayLeaveRun) return;
        _MoveStopByFire();
        ChangeMoving(EMovingState.CoverMove, FrontAfterFire);
        ShowIndicators();
    }

    void HaltAgent() { if (naviAgent != null) naviAgent.Halt(); }

    public void WarpPosition(Vector3 pos)
    {
        if (naviAgent == null) return;
        EndRun();
        naviAgent.Warp(pos);
        figureYaw = null;
    }

    public void WarpToWaypoint(WayPoint waypointAct)
    {
        if (naviAgent == null) return;
        TakeBerth(waypointAct, default);        // a script means the point itself: who stands there is warped next
        WarpPosition(waypointAct.position);
        LeaveWayPoint();
        waypointTo = waypointAct;
        ForgetBrokenRun(waypointAct);
        if (eMovingState == EMovingState.MoveWayPoint) Arrive(waypointAct);
        else EnterWayPoint(waypointAct);
    }

    // Else he would settle beside the point when he ceases fire, with no way but to that very point.
    void ForgetBrokenRun(WayPoint point)
    {
        if (bNaviMoveStopByFire)
        {
            UpperAnimBlend(false, true);
            if (eMovingState == EMovingState.None) ChangeMoving(DecideIdleMoving(point));
        }
        run = RunStage.Over;
    }

    // The ring on the ground where my player is running to.
    public void SetShowTargetWaypoint(bool bShow)
    {
        if (!IsMine || targetWaypointPrefab == null) return;
        targetWaypointPrefab.Active = bShow;
        if (bShow && targetWaypointPrefab.InChildren<Particles>() is var ring && ring != null) ring.Restart();
    }

    public void SetTargetWaypoint(Vector3 endPosition)
    {
        if (IsMine && targetWaypointPrefab != null) targetWaypointPrefab.Position = endPosition;
    }
}
