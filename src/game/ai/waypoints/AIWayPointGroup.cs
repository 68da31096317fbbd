using System.Numerics;

namespace Game;

// Places for a character of the computer's: a route to walk, or goals to choose from.
public sealed partial class AIWayPointGroup : GameActor
{
    const float ShortestMove = 1;

    [Stored] public SceneObject?[] WayPointTransforms = [];
    [Stored] public bool bUsable = true;
    public readonly List<CoverPoint> CoverPoints = [];
    readonly List<Vector3> goals = [];

    public bool hasCoverPoint => CoverPoints.Count > 0;

    public Vector3 getRandomPosition(GameActor actorMoving) => default!;
}
