using System.Numerics;

namespace Game;

// A move is a skill: the controller tells it where to go, carries it out and reports the arrival.
public partial class AIController
{
    const int LongestSpawnRoute = 5;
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

}
