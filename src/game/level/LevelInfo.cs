using System.Numerics;

namespace Game;

// What a level tells about itself. Every battle level has one, on an object tagged "LevelInfo".
public partial class LevelInfo : GameActor
{
    const string WayPointTag = "WayPoint";
    const float Farthest = 10_000;

    [Stored] public string ActName = "";                            // "Chapter4 Act2", "PvP 3v3"
    [Stored] public DemolitionBomb[] demolitionBombList = [];
    [Stored] public SceneObject[] demolitionBombIcon = [];          // on the map, in the order of the bombs
    [Stored] public Color mapFloor, mapAround;                      // of the small map: a tint, and what lies where nobody gets

    readonly List<SceneObject> wayPoints = [];

    // Of the battle that runs.
    public static string[] CurrentActWords()
    {
        var level = Scene.First<LevelInfo>();
        return level != null ? level.ActName.Split(' ', StringSplitOptions.RemoveEmptyEntries) : [];
    }

    public SceneObject[] FindWayPoint() => [.. Scene.WithTag(WayPointTag)];

    // Among those that the team may use; a negative team may use all.
    public WayPoint? FindClosestWayPoint(Vector3 position, int teamID)
    {
        wayPoints.Clear();
        Scene.WithTag(WayPointTag, wayPoints);
        WayPoint? closest = null;
        float least = Farthest * Farthest;
        foreach (var place in wayPoints)
        {
            var point = place.Get<WayPoint>();
            if (point == null || teamID >= 0 && point.TeamID != -1 && point.TeamID != teamID) continue;
            float distance = Vector3.DistanceSquared(place.Position, position);
            if (distance < least) (closest, least) = (point, distance);
        }
        return closest;
    }
}
