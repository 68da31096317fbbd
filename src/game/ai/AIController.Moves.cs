using System.Numerics;

namespace Game;

// A move is a skill: the controller tells it where to go, carries it out and reports the arrival.
public partial class AIController
{
    const int LongestRoute = 5;
    const float SpawnMoveTime = 5, ArrivalDistance = .1f;

    [Stored] public MoveByMakePath? moveByMakePath;
    public AIWayPointGroup? currentWayPointGroup;
    public EReferenceMoveStateType currentReferenceMoveStateType = EReferenceMoveStateType.MultyMove;
    public bool bArrived;
    public bool bCutsceneMoveOccured, bAIPauseResumeByArrived;

    // The way into the level, given by the spawner; -1 stands for no skill, and for the skill's own speed.
    public bool bSpawnMovingRoute, bSpawnMove;
    public AIWayPointGroup? spawnMovingRoute;
    public int spawnMoveingRouteSkillIndex = -1;
    public float spawnMoveSpeed = -1;

    // A move along a straight line.
    public Vector3 startPosition, moveTargetPosition;
    public float startTime, journeyLength;

    // Zero means that there is nowhere to go.
    public override Vector3 MakeDestination(string skillname)
    {
        var group = bSpawnMove ? spawnMovingRoute : currentWayPointGroup;
        bSpawnMove = false;
        return group != null ? group.getRandomPosition(Body) : Vector3.Zero;
    }

    public override List<Vector3>? MakeSpawnPathTo()
    {
        bSpawnMove = false;
        if (spawnMovingRoute == null) return null;
        var points = RouteOf(spawnMovingRoute);
        if (moveByMakePath != null) moveByMakePath.SetPathByVertexList(points);
        if (points.Count == 0) return null;
        if (moveByMakePath != null) Body.movetoPoint = points[^1];
        return points;
    }

    // As many of a group's points as a move can carry.
    protected static List<Vector3> RouteOf(AIWayPointGroup group)
    {
        var points = new List<Vector3>();
        foreach (var place in group.WayPointTransforms.AsSpan(0, Math.Min(group.WayPointTransforms.Length, LongestRoute)))
            if (place != null) points.Add(place.Position);
        return points;
    }

    public override void MoveTo(Vector3 targetPosition)
    {
        Body.MoveToLocation(targetPosition);
        (MoveStartByNavi, bArrived) = (true, false);
    }

    public override void MoveViaPath(List<Vector3> pathPoints)
    {
        if (pathPoints.Count == 0) return;
        (startPosition, moveTargetPosition) = (Body.position, pathPoints[^1]);
        (startTime, journeyLength) = (Clock.Now, Vector3.Distance(pathPoints[0], pathPoints[^1]));
        (StartMoveByPath, bArrived) = (true, false);
    }

    // The flag falls before the arrival is told: whoever hears of it may order the next move at once.
    public override void CheckMovePath()
    {
        if (StartMoveByPath && (moveByMakePath != null ? FollowMover(moveByMakePath) : FollowLine()))
        {
            StartMoveByPath = false;
            Body.OnArrive();
            if (Body.IsDead()) return;
        }
        if (MoveStartByNavi && GameCharacter.IsNavAgentReach(Body.naviAgent))
        {
            MoveStartByNavi = false;
            Body.OnArrive();
        }
    }

    // These two answer whether the move is over.
    bool FollowMover(MoveByMakePath mover)
    {
        if (Body.IsDead()) (mover.bMove, mover.bArrive) = (false, true);
        return mover.bArrive;
    }

    bool FollowLine()
    {
        if (Body.IsDead() || journeyLength == 0) return true;
        float part = Math.Clamp((Clock.Now - startTime) * Body.fMoveSpeed_s / journeyLength, 0, 1);
        Body.Object.Position = Vector3.Lerp(startPosition, moveTargetPosition, part);
        return Vector3.Distance(Body.position, moveTargetPosition) <= ArrivalDistance;
    }

    public override void OnArrived()
    {
        (bArrived, bCutsceneMoveOccured) = (true, false);
        if (bAIPauseResumeByArrived) bAIPauseResumeByArrived = Pause = false;
    }

    void TakeRoutes(AIWayPointGroup? group, AIWayPointGroup? spawnRoute)
    {
        (currentWayPointGroup, spawnMovingRoute) = (group, spawnRoute);
        if (!bSpawnMovingRoute) return;
        if (spawnRoute != null && spawnMoveingRouteSkillIndex != -1) BeginSpawnMove();
        else spawnMovingRoute = null;
    }

    void BeginSpawnMove()
    {
        Skills.AllSkillEnable(false);
        After(SpawnMoveTime, AllowAllSkills);
        var skill = AllowSkill(spawnMoveingRouteSkillIndex);
        if (skill == null) return;
        if (spawnMoveSpeed != -1) skill.SkillMoveSpeed = spawnMoveSpeed;
        bSpawnMove = true;
    }
}
