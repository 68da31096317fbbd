using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// Where people can stand in the level: a grid of columns, each with its spots, one above the other.
/// It is made from the level's colliders when an agent first asks for a way.
sealed partial class WalkGrid
{
    const float Finest = .25f, MostColumns = 90_000;
    internal const int None = -1;

    static readonly bool reset = Statics.OnReset(() => current = null);
    static WalkGrid? current;
    static (int Levels, int Pieces) made;

    /// The grid of the level that is being played. It takes in what is added to the level, and of what goes, that which bars a way.
    internal static WalkGrid Current
    {
        get
        {
            if (current != null && made == (Level.Count, WalkSurvey.Pieces)) return current;
            made = (Level.Count, WalkSurvey.Pieces);
            return current = new();
        }
    }

    readonly float cell = Finest;
    readonly Vector2 corner;
    readonly int wide, deep;
    readonly int[] first = [0];   // the first spot of each column; one more marks the end
    readonly List<Vector3> spots = [];
    readonly int[] links = [];   // eight of each spot
    readonly int[] islands = [];   // spots of one island can reach each other

    WalkGrid()
    {
        var survey = new WalkSurvey();
        if (survey.Area.IsEmpty) return;
        var size = survey.Area.Size;
        cell = MathF.Max(cell, MathF.Sqrt(size.X * size.Z / MostColumns));
        // The columns lie on the world's own raster. So a level that is the same after a half turn has the same ways on both sides.
        corner = new(MathF.Floor(survey.Area.Min.X / cell) * cell, MathF.Floor(survey.Area.Min.Z / cell) * cell);
        wide = (int)MathF.Ceiling((survey.Area.Max.X - corner.X) / cell);
        deep = (int)MathF.Ceiling((survey.Area.Max.Z - corner.Y) / cell);
        first = new int[wide * deep + 1];
        for (int z = 0; z < deep; z++)
        {
            survey.Row(corner.Y + (z + .5f) * cell);
            for (int x = 0; x < wide; x++)
            {
                first[z * wide + x] = spots.Count;
                survey.Column(corner.X + (x + .5f) * cell, spots);
            }
        }
        first[^1] = spots.Count;
        links = Link();
        islands = Part();
    }

    int[] Link()
    {
        var links = new int[spots.Count * 8];
        for (int z = 0; z < deep; z++)
            for (int x = 0; x < wide; x++)
                for (int spot = first[z * wide + x]; spot < first[z * wide + x + 1]; spot++)
                {
                    for (int way = 0; way < 8; way++)
                        links[spot * 8 + way] = At(x + around[way].X, z + around[way].Z, spots[spot].Y, WalkSurvey.Step);
                    for (int way = 4; way < 8; way++)   // no cutting of corners
                        if (links[spot * 8 + way - 4] == None || links[spot * 8 + (way - 3) % 4] == None) links[spot * 8 + way] = None;
                }
        return links;
    }

    int[] Part()
    {
        var islands = new int[spots.Count];
        var open = new Stack<int>();
        int island = 0;
        for (int spot = 0; spot < spots.Count; spot++)
        {
            if (islands[spot] != 0) continue;
            islands[spot] = ++island;
            open.Push(spot);
            while (open.TryPop(out int at))
                for (int way = 0; way < 8; way++)
                    if (links[at * 8 + way] is not None and var next && islands[next] == 0) { islands[next] = island; open.Push(next); }
        }
        return islands;
    }

    /// The spot of a column that is closest to a height, if one is near enough.
    int At(int x, int z, float y, float reach)
    {
        int best = None;
        if ((uint)x >= wide || (uint)z >= deep) return best;
        for (int i = first[z * wide + x]; i < first[z * wide + x + 1]; i++)
            if (MathF.Abs(spots[i].Y - y) is var off && off <= reach) { reach = off; best = i; }
        return best;
    }
}
