using System.Numerics;
using static Game.InView;

namespace Game;

// Where a run is marked: at the box that it leads through, at its end, or at the farthest of the way that is seen, where it goes round something.
public sealed class SeenWay
{
    static readonly float[] heights = [.3f, 1.2f];                  // metres over the ground: of low cover the top is seen

    readonly List<Vector3> path = [];
    Vector3 pathTo, pathFrom;

    public bool MarksBox { get; private set; }

    static GameCharacter? MySoldier => GameUI.MySoldier;

    // If nothing is seen, the mark lies on what hides the place: higher up it would seem to mean a roof or the sky. False when the place
    // is not in the picture.
    public bool Find(WayPoint next, GameItemBox? box, out Vector3 place)
    {
        const float Steps = 12, HalfABox = .5f, AtMyFeet = 1;        // the latter two in metres: close by, a box's foot is out of the picture
        Vector3 eye = Camera.Main!.Object.Position, here = MySoldier!.position;
        var goal = GoalAt(next);
        place = goal;
        MarksBox = box != null;
        if (MarksBox && Sees(box!.position + Vector3.UnitY * HalfABox, out place)) return true;
        if (Sees(goal, out place)) return true;
        FindPath(goal);
        float stride = 1;
        for (int i = 1; i < path.Count; i++) stride += Vector3.Distance(path[i - 1], path[i]);
        stride /= Steps;
        for (int i = path.Count - 1; i > 0; i--)
        {
            float length = Vector3.Distance(path[i], path[i - 1]);
            for (float way = 0; way < length; way += stride)
                if (Vector3.Lerp(path[i], path[i - 1], way / length) is var spot && Vector3.Distance(spot, here) > AtMyFeet && Sees(spot, out place)) return true;
        }
        place = goal;
        return IsOnScreen(place);

        bool Sees(Vector3 spot, out Vector3 seen)
        {
            seen = spot;
            return IsSeenFrom(eye, ref seen);
        }
    }

    // The other side of his cover is a place of its own.
    static Vector3 GoalAt(WayPoint next) => MySoldier is CharacterHuman { MayGoRound: true } me && next == me.waypointCurrent ? me.PlaceRound : next.position;

    // As he will run it.
    void FindPath(Vector3 goal)
    {
        const float Moved = .7f;
        var me = MySoldier!;
        if (pathTo == goal && Vector3.Distance(pathFrom, me.position) < Moved) return;
        (pathTo, pathFrom) = (goal, me.position);
        if (me.naviAgent != null && me.naviAgent.FindPath(goal, path)) return;
        path.Clear();
        path.Add(me.position);
        path.Add(goal);
    }

    static bool IsSeenFrom(Vector3 eye, ref Vector3 place)
    {
        if (!IsOnScreen(place)) return false;
        foreach (float height in heights)
        {
            var above = place + Vector3.UnitY * height;
            if (!LineOfSight.IsFree(eye, above)) continue;
            place = above;
            return true;
        }
        return false;
    }

    // A goal at his feet, or below the picture: an arrow up to its edge would point into the sky.
    public static Vector3 GroundAhead(WayPoint next)
    {
        const float Ahead = 4, Steepest = .5f;
        var me = MySoldier!;
        Vector3 forward = Vectors.Normalise(Camera.Main!.Object.Forward with { Y = 0 }), way = Vectors.Normalise((GoalAt(next) - me.position) with { Y = 0 });
        return me.position + (Vector3.Dot(way, forward) > Steepest ? way : forward) * Ahead;
    }
}
