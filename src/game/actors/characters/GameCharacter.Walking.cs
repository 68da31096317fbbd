using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Game;

// How fast the character is, and how it walks to any place of the level.
public partial class GameCharacter
{
    const float CrawlSpeed = .1f, ArrivalDistance = .1f;

    static readonly List<Vector3> pathCorners = [];

    public Agent? naviAgent;
    [Stored] public float fMoveSpeed_s = 5;             // metres per second
    public float curWeaponWeightMoveSpeed;              // what the weapon in hand takes off
    public Vector3 vVelocity, movetoPoint;

    float speedRate = 1, unslowedSpeed;                 // a debuff scales whatever weapon and skills make of the speed
    int walkCount;
    float? usualRotationSpeed;                          // while a walk has its own

    [MemberNotNullWhen(true, nameof(naviAgent))]
    public bool HasActiveAgent => naviAgent != null && naviAgent.Enabled;

    protected override void OnStatusChanged() => RestoreMoveSpeed();

    public void ChangeMoveSpeedWeaponValue(float weightRatio)
    {
        curWeaponWeightMoveSpeed = weightRatio;
        RestoreMoveSpeed();
    }

    public void ChangeMoveSpeed(float addSpeed)
    {
        if (Status == null) return;
        float speed = Status.Speed - curWeaponWeightMoveSpeed + addSpeed;
        SetMoveSpeed(speed < 0 ? CrawlSpeed : speed);
    }

    // What the skills that run at this moment make of it.
    public void RestoreMoveSpeed() => ChangeMoveSpeed(skillManager.BestMoveSpeed);

    // Also an agent that is off takes it: it would run at the old speed when it is switched on again.
    void SetMoveSpeed(float speed)
    {
        (unslowedSpeed, fMoveSpeed_s) = (speed, speed * speedRate);
        if (naviAgent != null) naviAgent.Speed = fMoveSpeed_s;
    }

    void SetSpeedRate(float rate)
    {
        float speed = speedRate == 1 ? fMoveSpeed_s : unslowedSpeed;
        speedRate = rate;
        SetMoveSpeed(speed);
    }

    // On the way already, only the agent learns the new place.
    public void MoveToLocation(Vector3 destination)
    {
        if (eMovingState == EMovingState.MoveToLocation)
        {
            if (HasActiveAgent) naviAgent.GoTo(destination);
            return;
        }
        (movingstateParam.floatVar1, movingstateParam.vecVar1) = (Status?.Speed ?? fMoveSpeed_s, destination);
        ChangeMoving(EMovingState.MoveToLocation, movingstateParam);
    }

    // Without an agent something else must move the body.
    public virtual Steps MovingToLocation(Vector3 destinationPosition)
    {
        int walk = ++walkCount;
        movetoPoint = destinationPosition;
        RestoreRotationSpeed();
        if (HasActiveAgent)
        {
            if (!naviAgent.GoTo(destinationPosition)) yield break;
            if (!naviAgent.TurnsBody) SpreadTurnOverWalk(naviAgent);
        }
        do
        {
            yield return Wait.FrameEnd;         // also when it is there already: whoever sent it is not ready to hear so
            if (walk != walkCount) yield break;
        }
        while (eMovingState == EMovingState.MoveToLocation && !HasReachedLocation());
        RestoreRotationSpeed();
        if (eMovingState != EMovingState.MoveToLocation) yield break;
        ChangeMoving(EMovingState.Idle);        // first: whoever hears of the arrival may walk on, or die
        if (naviAgent != null) OnArrive();
    }

    bool HasReachedLocation()
    {
        if (naviAgent == null) return Vector3.Distance(position, movetoPoint) < ArrivalDistance;
        if (naviAgent.Enabled) vVelocity = naviAgent.Velocity;
        return IsNavAgentReach();
    }

    // The body is to finish its turn as the walk ends.
    void SpreadTurnOverWalk(Agent agent)
    {
        agent.FindPath(movetoPoint, pathCorners);
        float length = 0;
        for (int i = 1; i < pathCorners.Count; i++) length += Vector3.Distance(pathCorners[i - 1], pathCorners[i]);
        pathCorners.Clear();
        if (length == 0) return;
        usualRotationSpeed = fRotationSpeed;
        fRotationSpeed = Vectors.Angle(movetoPoint - position, forward) * agent.Speed / length;
    }

    void RestoreRotationSpeed()
    {
        fRotationSpeed = usualRotationSpeed ?? fRotationSpeed;
        usualRotationSpeed = null;
    }

    public void StopMove()
    {
        if (naviAgent == null || !naviAgent.HasPath) return;
        naviAgent.Halt();
        vVelocity = Vector3.Zero;
    }

    public bool IsNavAgentReach() => IsNavAgentReach(naviAgent);

    public static bool IsNavAgentReach(Agent? agent) =>
        agent != null && agent.Enabled && !agent.PathPending && agent.RemainingDistance <= agent.StoppingDistance
        && (!agent.HasPath || agent.Velocity == Vector3.Zero);

    public float NaviAgentRemainDistance() => HasActiveAgent ? naviAgent.RemainingDistance : 0;

    // Does nothing while the agent is off.
    public void Warp(Vector3 newposition)
    {
        if (naviAgent == null) Object.Position = newposition;
        else if (naviAgent.Enabled) naviAgent.Warp(newposition);
    }
}
