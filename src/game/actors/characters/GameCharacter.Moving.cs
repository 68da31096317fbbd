/*
 * Runs the character's movement as a state machine held in eMovingState. MoveTo, ToggleCover and
 * other requests go to ChangeMoving, which may refuse them, tells the other clients where this one
 * decides, and then calls _ChangeMoving. Messages from the net enter through ChangeMovingByNet and
 * skip that gate, so they are not sent back. _ChangeMoving leaves the old state, stores the new
 * one and starts what belongs to it; the idle and cover tasks loop only while eMovingState still
 * names their state.
 */
using System.Numerics;

namespace Game;

// The moving states. Every request passes one gate, which knows whether this client may decide it and must tell the others.
public partial class GameCharacter
{
    const float CoverSearchRadius = 5;

    public EMovingState eMovingState = EMovingState.None;
    /// <summary>
    /// MoveTo refills the same movingstateParam, so whoever keeps the reference sees the next
    /// move's values.
    /// </summary>
    public readonly NetStateParam movingstateParam = new(), actionstateParam = new();
    public WayPoint? waypointTo, waypointCurrent, originMoveStartWayPoint;
    public bool bMoveByForce;                   // it is made to run

    public bool IsMoving() => eMovingState is EMovingState.MoveWayPoint or EMovingState.MoveToLocation;

    // None while it stands.
    public WayPoint? RunsTo => eMovingState == EMovingState.MoveWayPoint ? waypointTo : null;

    /// <summary>
    /// Null is no CoverPoint and gives Idle.
    /// </summary>
    public static EMovingState DecideIdleMoving(WayPoint? wp) => wp is CoverPoint ? EMovingState.CoverMove : EMovingState.Idle;

    public void MoveTo(WayPoint? wp)
    {
        if (wp == null) return;
        (movingstateParam.actorVar1, movingstateParam.vecVar1, movingstateParam.floatVar1) = (wp, ChooseBerth(wp).Sent, ChooseBox(wp));
        ChangeMoving(EMovingState.MoveWayPoint, movingstateParam);
    }

    // Where at the point it is going to stand.
    protected virtual Berth ChooseBerth(WayPoint point) => default;

    // The id of the item box that it takes on the way, or 0.
    protected virtual int ChooseBox(WayPoint goal) => 0;

    public void ToggleCover()
    {
        // With no point in reach the search gives null, which MoveTo ignores, so he stays idle.
        // States other than these two ignore the toggle.
        if (eMovingState == EMovingState.Idle) MoveTo(FindClosestWayPoint(CoverSearchRadius));
        else if (eMovingState == EMovingState.CoverMove) ChangeMoving(EMovingState.Idle);
    }

    public WayPoint? FindClosestWayPoint(float radius)
    {
        WayPoint? closest = null;
        foreach (var place in Scene.WithTag("WayPoint"))
        {
            float distance = Vector3.Distance(place.Position, position);
            // The radius shrinks to the best distance so far: from 5, points at 4, 3 and 4.5 leave
            // 4, then 3, and the last is refused. At equal distance the later one wins. A place
            // without a WayPoint does not shrink it.
            if (distance <= radius && place.Get<WayPoint>() is var point && point != null) (closest, radius) = (point, distance);
        }
        return closest;
    }

    public void ChangeMoving(EMovingState eNewstate, NetStateParam? param = null)
    {
        if (IsLocalPlay)
        {
            // The same state again is ignored, except MoveWayPoint, whose goal may be a new one.
            if (eNewstate != eMovingState || eNewstate == EMovingState.MoveWayPoint) _ChangeMoving(eNewstate, param);
            return;
        }
        if (!Util.IsMultiPlay() || !Registry.IsMultiGamePlayStart || !MayMoveOnline) return;
        // Sent before it is applied here. An AI without a seat moves on this client and nothing is
        // sent for it.
        if (IsMyPlayerActor() || IsAIPlayerActor() && FillsASeat) _SendMoveState(eNewstate, param);
        _ChangeMoving(eNewstate, param);
    }

    public virtual void ChangeMovingByNet(EMovingState state, NetStateParam? param) => _ChangeMoving(state, param);

    /// <summary>
    /// Case does not matter, so "Player" passes too.
    /// </summary>
    bool FillsASeat => objectTag.Equals("player", StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// A seated AI is decided by the host alone: on a guest both sides of the "or" are false and
    /// the request is refused. An AI of the monster team is refused on the host as well.
    /// </summary>
    bool MayMoveOnline => GamePlayerStatus switch
    {
        ePlayerStatus.Mine or ePlayerStatus.Opponent => true,
        ePlayerStatus.AI => TeamID != (int)ETeam.Monster && (!FillsASeat || Util.IsHost()),
        _ => false,
    };

    // The task of the state that is left ends by itself at its next step.
    void _ChangeMoving(EMovingState eNewstate, NetStateParam? param)
    {
        if (IsDead() && eNewstate != EMovingState.Dead) return;         // he may have set off before he heard of it
        // A limp copy has to be raised before it can take up another state; a new death leaves it
        // lying.
        if (eNewstate != EMovingState.Dead && IsCopyLyingLimp && Object.Get<PlayerRagdoll>() is var ragdoll && ragdoll != null) ragdoll.Resurrect();
        // Needs the old state, so it runs before the next line overwrites it.
        OnExitMoveState(eMovingState);
        // Set before the tasks start, because their loops test it and would otherwise end at once.
        eMovingState = eNewstate;
        LightBody();
        OnEnterMovingState(eNewstate, param);
        switch (eNewstate)
        {
            case EMovingState.Idle: RunIfShown(MovingIdle()); break;
            case EMovingState.MoveWayPoint: SetOff(param?.actorVar1 as WayPoint); break;
            case EMovingState.CoverMove: RunIfShown(MovingCover()); break;
            case EMovingState.Dead: DeadState(); break;
            // Without a param the target is the place where it stands.
            case EMovingState.MoveToLocation: RunIfShown(MovingToLocation(param?.vecVar1 ?? position)); break;
        }
    }

    bool IsCopyLyingLimp =>
        this is CharacterHuman && Animator != null && !Animator.Enabled
        && (IsOpponentPlayerActor() || IsAIPlayerActor()) && Util.IsMultiPlay();

    // Messages also arrive for a character that is hidden.
    protected void RunIfShown(Steps steps)
    {
        // Only the task is dropped for a hidden character; its state has already changed.
        if (Object.ActiveInTree) Run(steps);
    }

    void SetOff(WayPoint? goal)
    {
        // Stored even when null, so that RunsTo does not go on naming the old goal.
        waypointTo = goal;
        if (goal == null) return;
        bHandFlip = false;
        SetWeaponHandType();
        MovingWayPointExcute();
    }

    /// <summary>
    /// Empty hooks for subclasses. SetOff calls MovingWayPointExcute only with a goal, and after
    /// the weapon hand is set.
    /// </summary>
    public virtual void MovingWayPointExcute() { }
    public virtual void SetCoverType() { }
    public virtual void OnEnterMovingState(EMovingState eState, NetStateParam? param) { }
    public virtual void OnExitMoveState(EMovingState eState) { }

    public virtual Steps MovingIdle()
    {
        // Done once when the task starts, not in the loop.
        StopMove();
        while (eMovingState == EMovingState.Idle) yield return Wait.FrameEnd;
    }

    public virtual Steps MovingCover()
    {
        // With no current point the task ends at once, while the state stays CoverMove.
        if (waypointCurrent == null) yield break;
        while (eMovingState == EMovingState.CoverMove) yield return Wait.FrameEnd;
    }

    public void OnArrive()
    {
        // A running skill hears of the arrival before the controller does.
        if (skillManager.IsInSkillState) skillManager.OnActorEvent(new ActorEvent(EActorEvent.Arrived));
        if (Controller != null) Controller.OnArrived();
    }
}
