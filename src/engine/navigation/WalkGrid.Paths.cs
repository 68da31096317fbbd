using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Ways over the grid.
sealed partial class WalkGrid
{
    const float Reach = 2;   // how far off the grid somebody may stand
    const float Margin = .35f;   // how close to walls, where the grid has no spots, a way may end
    const float Bend = 1.4142135f;

    static readonly (int X, int Z)[] around = [(1, 0), (0, 1), (-1, 0), (0, -1), (1, 1), (-1, 1), (-1, -1), (1, -1)];
    static readonly int[] ways = [6, 3, 7, 2, None, 0, 5, 1, 4];   // of the above, by row and column

    readonly PriorityQueue<int, float> open = new();
    readonly List<Vector3> bends = [];
    float[] costs = [];
    int[] before = [], search = [];   // what `costs` and `before` say holds for spots of the latest search
    int searches;

    /// The shortest way as a list of corners, first and last included. When the goal cannot be reached, the way to the
    /// closest place that can, and false. No corners when nobody can stand at the start.
    internal bool Find(Vector3 from, Vector3 to, List<Vector3> corners)
    {
        corners.Clear();
        int start = Near(from, 0);
        if (start == None) return false;
        int goal = Near(to, islands[start]);
        bool whole = goal != None;
        if (!whole) goal = Closest(to, islands[start]);
        var spot = spots[goal];
        if (new Vector2(to.X - spot.X, to.Z - spot.Z).Length() > Margin) to = spot;   // somewhere within a wall
        else if (MathF.Abs(to.Y - spot.Y) > WalkSurvey.Step) to.Y = spot.Y;
        corners.Add(from);
        if (!Clear(from, to))
        {
            Search(start, goal);
            Straighten(corners, goal, to);
        }
        corners.Add(to);
        return whole;
    }

    /// Whether one can stand right there, and walk there from somewhere else.
    internal bool AreJoined(Vector3 from, Vector3 to)
    {
        const float Storey = 1.5f;      // metres
        int start = Near(from, 0);
        if (start == None) return false;
        var (x, z) = Column(to);
        for (int row = Math.Max(0, z - 1); row <= Math.Min(deep - 1, z + 1); row++)
            for (int column = Math.Max(0, x - 1); column <= Math.Min(wide - 1, x + 1); column++)
                for (int spot = first[row * wide + column]; spot < first[row * wide + column + 1]; spot++)
                    if (islands[spot] == islands[start] && MathF.Abs(spots[spot].Y - to.Y) < Storey) return true;
        return false;
    }

    /// The closest spot within reach, on one island or (with 0) on any.
    int Near(Vector3 point, int island)
    {
        int best = None, cells = (int)MathF.Ceiling(Reach / cell);
        float least = Reach * Reach;
        var (x, z) = Column(point);
        for (int row = Math.Max(0, z - cells); row <= Math.Min(deep - 1, z + cells); row++)
        {
            int left = Math.Max(0, x - cells), right = Math.Min(wide - 1, x + cells);
            if (left > right) continue;
            for (int spot = first[row * wide + left]; spot < first[row * wide + right + 1]; spot++)
                if ((island == 0 || islands[spot] == island) && Vector3.DistanceSquared(spots[spot], point) is var far
                    && far < least) { least = far; best = spot; }
        }
        return best;
    }

    int Closest(Vector3 point, int island)
    {
        int best = None;
        float least = float.MaxValue;
        for (int spot = 0; spot < spots.Count; spot++)
            if (islands[spot] == island && Vector3.DistanceSquared(spots[spot], point) is var far && far < least)
            {
                least = far;
                best = spot;
            }
        return best;
    }

    (int X, int Z) Column(Vector3 point) => ((int)MathF.Floor((point.X - corner.X) / cell), (int)MathF.Floor((point.Z - corner.Y) / cell));

    /// Whether one can walk straight from one place to another.
    internal bool Clear(Vector3 from, Vector3 to)
    {
        var (x, z) = Column(from);
        int spot = At(x, z, from.Y, 2 * WalkSurvey.Step);
        if (spot == None) return false;
        int parts = (int)(new Vector2(to.X - from.X, to.Z - from.Z).Length() / cell * 2) + 1;
        for (int i = 1; i <= parts; i++)
        {
            var (nextX, nextZ) = Column(Vector3.Lerp(from, to, (float)i / parts));
            if (nextX == x && nextZ == z) continue;
            if (links[spot * 8 + ways[(nextZ - z) * 3 + nextX - x + 4]] is not (>= 0 and var next)) return false;
            (x, z, spot) = (nextX, nextZ, next);
        }
        return MathF.Abs(spots[spot].Y - to.Y) <= 2 * WalkSurvey.Step;
    }

    void Search(int start, int goal)
    {
        if (costs.Length < spots.Count) (costs, before, search) = (new float[spots.Count], new int[spots.Count], new int[spots.Count]);
        searches++;
        open.Clear();
        open.Enqueue(start, 0);
        (costs[start], before[start], search[start]) = (0, None, searches);
        while (open.TryDequeue(out int at, out float rank))
        {
            if (at == goal) return;
            float cost = costs[at];
            if (rank > cost + Guess(at, goal) + .001f) continue;   // a better way here was found since
            for (int way = 0; way < 8; way++)
            {
                int next = links[at * 8 + way];
                if (next == None) continue;
                float sum = cost + (way < 4 ? cell : cell * Bend);
                if (search[next] == searches && costs[next] <= sum) continue;
                (costs[next], before[next], search[next]) = (sum, at, searches);
                open.Enqueue(next, sum + Guess(next, goal));
            }
        }
    }

    float Guess(int from, int to)
    {
        float x = MathF.Abs(spots[from].X - spots[to].X), z = MathF.Abs(spots[from].Z - spots[to].Z);
        return MathF.Max(x, z) + (Bend - 1) * MathF.Min(x, z);
    }

    /// Leaves out every bend that one can walk past in a straight line.
    void Straighten(List<Vector3> corners, int goal, Vector3 to)
    {
        bends.Clear();
        bends.Add(to);
        for (int spot = goal, after = None; spot != None; after = spot, spot = before[spot])
            if (after == None || before[spot] == None
                || Vector3.DistanceSquared(spots[spot] - spots[before[spot]], spots[after] - spots[spot]) > 1e-4f) bends.Add(spots[spot]);
        for (int at = bends.Count; at > 0;)
        {
            int next = at - 1;
            while (next > 0 && Clear(corners[^1], bends[next - 1])) next--;
            if (next > 0) corners.Add(bends[next]);
            at = next;
        }
    }
}
