using System.Numerics;

namespace Game;

// The edge of what hides my soldier, as he would feel along it: the upper one of low cover, or the upright one of a wall that he looks round.
static class CoverEdge
{
    const float Low = .55f, Eye = 1.6f, Crown = 2;      // metres above the ground: by what is taller than his eyes he stands
    const float Step = .1f, Farthest = 1.9f;            // along it, to either side
    const float Bend = .16f, Ledge = .2f;               // from one step to the next it is still the same edge
    const float Beyond = .5f, Within = .06f, Before = .05f;
    const float Shortest = .7f, AtHand = 1.3f;
    const float Breadth = .11f, Foot = .3f, Tip = 1.85f;

    // False while what is seen of the cover is still being built.
    public static bool Find(Shelter shelter, EdgeLight light)
    {
        light.Count = 0;
        if (NearestSide(shelter) is not { } side || !IsWall(shelter.Place, Shelter.Way(side), shelter.WallAt(side)!.Value + Beyond, out var wall)) return true;
        if (wall.Object.Get<Model>() is var model && model != null && !model.IsBuilt) return false;
        var inward = Vectors.Normalise(-wall.Normal with { Y = 0 });
        if (inward == default) inward = Shelter.Way(side);
        light.Inward = inward;
        var along = Vector3.Cross(Vector3.UnitY, inward);
        float depth = Vector3.Dot(wall.Point - shelter.Place, inward);
        if (IsTall(shelter.Place, inward, depth)) FindUpright(light, shelter.Place, inward, along, depth);
        else FindUpper(light, shelter.Place, inward, along, depth);
        return true;
    }

    static int? NearestSide(Shelter shelter)
    {
        (int? nearest, float least) = (null, float.PositiveInfinity);
        for (int side = 0; side < Shelter.Sides; side++)
            if (shelter.WallAt(side) is { } away && away < least) (nearest, least) = (side, away);
        return nearest;
    }

    static bool IsWall(Vector3 foot, Vector3 inward, float reach, out RayHit wall) =>
        Physics.Ray(foot + Vector3.UnitY * Low, inward, out wall, reach, GameRayCheckLayer.GroundLayerMask);

    static bool IsTall(Vector3 foot, Vector3 inward, float depth) =>
        Physics.Ray(foot + Vector3.UnitY * Eye, inward, out _, depth + Ledge, GameRayCheckLayer.GroundLayerMask);

    // How far off the wall is so far along it; none beyond its end.
    static float? DepthAt(Vector3 place, Vector3 inward, Vector3 along, float way, float before) =>
        IsWall(place + along * way, inward, before + Beyond, out var wall) && MathF.Abs(wall.Distance - before) < Bend ? wall.Distance : null;

    static readonly float[] sunk = new float[EdgeLight.Most];       // metres from the one down to the other

    static void FindUpper(EdgeLight light, Vector3 place, Vector3 inward, Vector3 along, float depth)
    {
        Span<Vector3> line = stackalloc Vector3[EdgeLight.Most];
        int first = EdgeLight.Most / 2, last = first, sampled = 0;     // the next free ones
        if (TopAt(0, depth, out _) is not { } middle) return;
        line[first--] = middle;
        last++;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            var (before, top, unseen) = (depth, middle, 0);
            for (float way = Step; way < Farthest; way += Step)
            {
                if (DepthAt(place, inward, along, way * side, before) is not { } next || TopAt(way * side, next, out bool isSeen) is not { } point
                    || MathF.Abs(point.Y - top.Y) > Ledge) break;
                unseen = isSeen ? 0 : unseen + 1;
                if (unseen > 1) break;          // a joint is narrower: what is seen ends before what stops shots
                (before, top) = (next, point);
                if (side < 0) line[first--] = point;
                else line[last++] = point;
            }
        }
        line[(first + 1)..last].CopyTo(light.Line);
        // A straight line, as high as most of what is seen: a heap of spice slopes down to its tray, and cloth is rounded at its edge.
        Array.Sort(sunk, 0, sampled);
        for (int i = 0; i < last - first - 1 && sampled > 0; i++) light.Line[i].Y -= sunk[sampled / 2];
        (light.Count, light.Breadth) = (last - first - 1, -Vector3.UnitY * Breadth);
        if (light.Length < Shortest) light.Count = 0;       // a stub would seem to be a flaw

        Vector3? TopAt(float way, float away, out bool isSeen)
        {
            isSeen = false;
            var foot = place + along * way;
            if (IsTall(foot, inward, away)) return null;
            var above = foot + inward * (away + Within) + Vector3.UnitY * Crown;
            if (!Physics.Ray(above, -Vector3.UnitY, out var top, Crown - Low, GameRayCheckLayer.GroundLayerMask)) return null;
            float? seen = HeightOf(top, above, inward);
            isSeen = seen != null;
            if (isSeen) sunk[sampled++] = MathF.Max(0, top.Point.Y - seen!.Value);
            return (foot + inward * (away - Before)) with { Y = top.Point.Y };
        }
    }

    // What stops shots may be higher than what is seen.
    static float? HeightOf(in RayHit top, Vector3 above, Vector3 inward)
    {
        const float Deeper = .05f, Deepest = .16f;
        if (top.Object.Get<Model>() is var model && model == null) return top.Point.Y;
        float? highest = null;
        for (float way = 0; way < Deepest; way += Deeper)
            if (model.TopBelow(above + inward * way, Crown - Low) is { } seen) highest = MathF.Max(highest ?? seen, seen);
        return highest;
    }

    static void FindUpright(EdgeLight light, Vector3 place, Vector3 inward, Vector3 along, float depth)
    {
        (float end, float side) = (float.PositiveInfinity, 0);
        foreach (int way in (ReadOnlySpan<int>)[-1, 1])
            if (EndOf(way) is var found && found < end) (end, side) = (found, way);
        if (end > AtHand) return;
        var foot = place + along * (end * side) + inward * (depth - Before);
        const int Points = 10;
        for (int i = 0; i < Points; i++) light.Line[i] = foot + Vector3.UnitY * float.Lerp(Foot, Tip, i / (Points - 1f));
        (light.Count, light.Breadth) = (Points, -along * (side * Breadth));

        float EndOf(int side)
        {
            const int Halvings = 4;
            float on = 0, before = depth;
            while (on < AtHand && DepthAt(place, inward, along, (on + Step) * side, before) is { } next) (on, before) = (on + Step, next);
            float off = on + Step;
            for (int i = 0; i < Halvings; i++)
            {
                float half = (on + off) / 2;
                if (DepthAt(place, inward, along, half * side, before) != null) on = half;
                else off = half;
            }
            return on;
        }
    }
}
