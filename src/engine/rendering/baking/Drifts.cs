using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>
/// Where the ground is sand or snow, the wind has piled it against the foot of whatever stands there, in one go around things that touch:
/// low banks that belong to the ground, and so show its light and its colour without a seam. Nobody walks on them or hides behind them.
/// </summary>
sealed class Drifts
{
    /// Metres: where the outlines are taken, and a pixel of the map that they are drawn on.
    const float Cut = .1f, Pixel = .08f;

    /// Metres: smaller things are bare; the largest have the highest banks.
    const float Smallest = .6f, Large = 5, Low = .15f, High = .44f;

    /// Square metres.
    const float Yard = 60;

    /// Metres between two places of a bank, close enough for it to lean as the ground does all along its edge; and how far it may cut a corner.
    const float Step = .8f, Simple = .2f;

    static readonly Vector2 wind = Vector2.Normalize(new(.8f, .6f));

    readonly MeshBuilder ground;
    readonly GroundBelow below;
    readonly Vertex loose;
    readonly Vector2 from;
    readonly int width, height;
    readonly int[] map;     // the piece that stands at a pixel, from 1 on; Open where one can get from outside

    const int Open = -1, Closed = -2;

    /// Sand or snow.
    public static bool IsLoose(Vertex vertex) => vertex.Baked >> 28 == (uint)Grain.Drift;

    public Drifts(MeshBuilder ground, in Bounds area)
    {
        (this.ground, loose) = (ground, ground.Vertices.Find(IsLoose) with { Normal = Vector3.UnitY });
        Vector3 size = area.Size;
        from = new(area.Min.X, area.Min.Z);
        (width, height) = ((int)(size.X / Pixel), (int)(size.Z / Pixel));
        below = new(ground, (int)size.X * 2, (int)size.Z * 2, new(1 / size.X, 1 / size.Z, -from.X / size.X, -from.Y / size.Z));
        map = new int[width * height];
    }

    /// Draws the outline of a piece, which is these triangles.
    public void Add(MeshBuilder things, int first, int end, int piece)
    {
        for (int t = first; t < end; t++)
        {
            var (a, b, c) = things.CornersOf(t);
            if (ContactShade.Section(a.Position, b.Position, c.Position, Cut) is not var (start, stop)) continue;
            int steps = 1 + (int)(Vector2.Distance(start, stop) / Pixel * 2);
            for (int step = 0; step <= steps; step++)
            {
                var at = (Vector2.Lerp(start, stop, step / (float)steps) - from) / Pixel;
                if (at.X >= 1 && at.Y >= 1 && at.X < width - 1 && at.Y < height - 1) map[(int)at.Y * width + (int)at.X] = piece + 1;
            }
        }
    }

    /// <summary>Builds the banks. Each part goes with the piece that it leans against: returns from which triangle on that is which.</summary>
    public List<(int Triangle, int Piece)> Build()
    {
        FindOpen();
        var parts = new List<(int, int)>();
        foreach (var outline in Outlines()) Bank(outline, parts);
        return parts;
    }

    /// What lies within walls is open too if it is as large as a yard: the insides of houses are not.
    void FindOpen()
    {
        var next = new Stack<int>();
        var found = new List<int>();
        for (int start = 0; start < map.Length; start++)
        {
            if (map[start] != 0) continue;
            next.Push(start);
            found.Clear();
            while (next.TryPop(out int at))
            {
                if (map[at] != 0) continue;
                map[at] = Open;
                found.Add(at);
                int x = at % width, y = at / width;
                if (x > 0) next.Push(at - 1);
                if (x < width - 1) next.Push(at + 1);
                if (y > 0) next.Push(at - width);
                if (y < height - 1) next.Push(at + width);
            }
            if (found.Count * Pixel * Pixel < Yard)
                foreach (int at in found) map[at] = Closed;
        }
    }

    /// Around all that is not open, as corners of pixels; the open side lies to the left.
    List<List<Vector2>> Outlines()
    {
        var ways = new Dictionary<(int X, int Y), Stack<(int X, int Y)>>();
        var starts = new List<(int X, int Y)>();
        for (int y = 1; y < height - 1; y++)
            for (int x = 1; x < width - 1; x++)
            {
                int at = y * width + x;
                if (map[at] == Open) continue;
                if (map[at - width] == Open) Way((x + 1, y), (x, y));
                if (map[at + width] == Open) Way((x, y + 1), (x + 1, y + 1));
                if (map[at - 1] == Open) Way((x, y), (x, y + 1));
                if (map[at + 1] == Open) Way((x + 1, y + 1), (x + 1, y));
            }
        var outlines = new List<List<Vector2>>();
        foreach (var start in starts)
        {
            var outline = new List<Vector2>();
            for (var at = start; ways[at].TryPop(out var next); at = next) outline.Add(from + new Vector2(next.X, next.Y) * Pixel);
            if (outline.Count > 3) outlines.Add(outline);
        }
        return outlines;

        void Way((int, int) start, (int, int) end)
        {
            if (!ways.TryGetValue(start, out var onward)) ways[start] = onward = new();
            onward.Push(end);
            starts.Add(start);
        }
    }

    void Bank(List<Vector2> outline, List<(int, int)> parts)
    {
        Vector2 low = outline[0], high = low;
        foreach (var point in outline) (low, high) = (Vector2.Min(low, point), Vector2.Max(high, point));
        float size = Vector2.Distance(low, high), tall = float.Lerp(Low, High, MathF.Min(1, size / Large));
        if (size < Smallest) return;
        var places = Places(outline);
        int first = ground.Vertices.Count, count = places.Count;
        for (int i = 0; i < count; i++)
        {
            var at = places[i];
            Vector2 before = Vector2.Normalize(at - places[(i + count - 1) % count]), after = Vector2.Normalize(places[(i + 1) % count] - at), way = before + after;
            var outward = Vector2.Normalize(new Vector2(-way.Y, way.X) + new Vector2(1e-6f));
            float up = tall * (.62f + .38f * Grime.Blots(at.X * 1.3f + 40, at.Y * 1.3f + 40)) * (1 + .25f * Vector2.Dot(outward, wind)), reach = .15f + up * 2;
            var close = MaterialAt(at + outward * .3f) ?? default;
            if (!IsLoose(close)) (close, up) = (loose, 0);        // stone is swept
            ReadOnlySpan<(float Out, float Up, float Lean)> rings = [(-.2f, 1.1f, .8f), (reach, 0, 0)];
            foreach (var (along, share, lean) in rings)
            {
                // Where it runs out, its colour is the ground's own, or its edge would show.
                var place = at + outward * along;
                var material = MaterialAt(at + outward * MathF.Max(along, .3f)) is { } found && IsLoose(found) ? found : close;
                ground.Vertices.Add(material with
                {
                    Position = new(place.X, up * share - .004f, place.Y),
                    Normal = Vector3.Normalize(material.Normal + new Vector3(outward.X, 0, outward.Y) * lean),
                    Uv = place,
                });
            }
        }
        for (int i = 0; i < count; i++)
        {
            Ridge(first + i * 2, first + (i + 1) % count * 2);
            parts.Add((ground.TriangleCount, PieceAt(places[i])));
            int here = first + i * 2, next = first + (i + 1) % count * 2;
            if (ground.Vertices[here].Position.Y > 0 || ground.Vertices[next].Position.Y > 0) ground.Quad(here, next, next + 1, here + 1);
        }
    }

    Vertex? MaterialAt(Vector2 place) => below.Material(new(place.X, 0, place.Y));

    /// What the light makes of a bank, drawn on it, so that it has a form in the shade too: dark at the wall, bright on its back, and a little dark
    /// where it runs out.
    void Ridge(int here, int next)
    {
        if (ground.Vertices[here].Position.Y < 0 || ground.Vertices[next].Position.Y < 0) return;
        ground.Draw(At(here), At(next), .3f, .62f, .45f);
        ground.Draw(Between(here, .62f), Between(next, .62f), .16f, 1.16f, .22f);      // its back has more of the sky
        ground.Draw(At(here + 1), At(next + 1), .1f, .86f, .26f);

        Vector2 Between(int vertex, float share) => Vector2.Lerp(At(vertex), At(vertex + 1), share);

        Vector2 At(int vertex) => new(ground.Vertices[vertex].Position.X, ground.Vertices[vertex].Position.Z);
    }

    int PieceAt(Vector2 place)
    {
        var at = (place - from) / Pixel;
        int corner = (int)MathF.Round(at.Y) * width + (int)MathF.Round(at.X), piece = 1;
        foreach (int pixel in (ReadOnlySpan<int>)[corner, corner - 1, corner - width, corner - width - 1]) piece = Math.Max(piece, map[pixel]);
        return piece - 1;
    }

    /// The corners of a closed outline, and places between them at every step.
    static List<Vector2> Places(List<Vector2> outline)
    {
        var places = new List<Vector2>();
        int far = 0;
        for (int i = 1; i < outline.Count; i++)
            if (Vector2.Distance(outline[i], outline[0]) > Vector2.Distance(outline[far], outline[0])) far = i;
        Side(0, far);
        Side(far, outline.Count);
        return places;

        // As straight as will do.
        void Side(int start, int end)
        {
            Vector2 a = outline[start], way = outline[end % outline.Count] - a;
            float length = way.Length(), most = Simple;
            int corner = -1;
            for (int i = start + 1; i < end; i++)
            {
                var aside = outline[i] - a;
                float away = MathF.Abs(way.X * aside.Y - way.Y * aside.X) / length;
                if (away > most) (most, corner) = (away, i);
            }
            if (corner >= 0)
            {
                Side(start, corner);
                Side(corner, end);
                return;
            }
            int parts = Math.Max(1, (int)MathF.Round(length / Step));
            for (int part = 0; part < parts; part++) places.Add(a + way * (part / (float)parts));
        }
    }
}
