using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// <summary>
/// A rounded body, given by rings from the bottom up, that other parts are laid on: what follows its surface neither floats nor sinks in.
/// A place on it is a height and a bearing in degrees: 0 in front, 90 on the right, 180 behind.
/// </summary>
/// <param name="Sides">How many faces go round it in the finest detail.</param>
sealed record Form(int Sides, Ring[] Rings)
{
    /// From this thickness on a patch is part of the outline: it keeps its edges far away, and casts a shadow.
    const float Bulky = .02f;

    /// From this thickness on a plate of steel has a rolled rim, which catches the light.
    const float Rolled = .0119f;

    /// From inside a rim to its foot: how far from the edge against its breadth, how high against its height, and how far its face looks outwards.
    static readonly (float In, float Up, float Away)[] rim = [(1, -.1f, -.7f), (.45f, 1, .25f)],
        roundRim = [(1.1f, -.1f, -.9f), (.72f, .9f, -.35f), (.26f, .85f, .5f), (0, .1f, 1.6f)];

    static readonly Paint bright = new(0xF4E8D0);

    /// After so many metres round a limb the folds of clothes repeat.
    const float FoldsRepeat = .5f;

    /// Where in the picture of its grain it begins: two legs side by side have different folds.
    public Vector2 Pattern { get; init; }

    /// How far what lies on it is raised, or sunk in.
    public float Lift { get; init; }

    /// Bones and hollows of a face, the same on both sides. Its front is built from more faces than its back.
    public Bump[] Bumps { get; init; } = [];

    /// Over how many metres to each side its slope is measured: the less, the clearer are its planes.
    public float Softness { get; init; } = .014f;

    /// How much of its bones and hollows the light shows: less makes soft skin.
    public float Relief { get; init; } = 1;

    /// A jaw: how much higher than in front its lowest rings are beside and behind, and the height from which on they are level.
    public (float Rise, float UpTo) Jaw { get; init; }

    /// The same form, thicker all round: for what lies on a patch.
    public Form Raised(float by) => this with { Lift = Lift + by };

    /// The same with these rings alone.
    public Form Of(params int[] rings) => this with { Rings = Array.ConvertAll(rings, ring => Rings[ring]) };

    /// The same with more rings up to a height, no farther apart than this: folds get round backs.
    public Form Finer(float apart, float upTo)
    {
        var rings = new List<Ring>();
        for (int i = 0; i + 1 < Rings.Length; i++)
        {
            int steps = Rings[i].Y < upTo ? Math.Max(1, (int)MathF.Round((Rings[i + 1].Y - Rings[i].Y) / apart)) : 1;
            for (int s = 0; s < steps; s++)
            {
                float t = s / (float)steps;
                rings.Add(Between(Rings[i], Rings[i + 1], Smoothing.Ease(t)) with { Y = float.Lerp(Rings[i].Y, Rings[i + 1].Y, t) });
            }
        }
        return this with { Rings = [.. rings, Rings[^1]] };
    }

    /// The same with more rings up to a height, on one flowing line: no corner shows in a cheek.
    public Form Flowing(float apart, float upTo)
    {
        var rings = new List<Ring>();
        for (int i = 0; i + 1 < Rings.Length; i++)
        {
            Ring a = Rings[i], z = Rings[i + 1], before = Rings[Math.Max(i - 1, 0)], after = Rings[Math.Min(i + 2, Rings.Length - 1)];
            int steps = a.Y < upTo ? Math.Max(1, (int)MathF.Round((z.Y - a.Y) / apart)) : 1;
            float high = z.Y - a.Y;
            for (int s = 0; s < steps; s++)
            {
                float t = s / (float)steps;
                rings.Add(Between(a, z, t) with { Y = a.Y + high * t, Rx = Flow(ring => ring.Rx), Rz = Flow(ring => ring.Rz), Cz = Flow(ring => ring.Cz) });

                float Flow(Func<Ring, float> of) => Flowing((before.Y, of(before)), (a.Y, of(a)), (z.Y, of(z)), (after.Y, of(after)), t);
            }
        }
        return this with { Rings = [.. rings, Rings[^1]] };
    }

    /// A share of the way from a to z on a line that comes from before them and goes on behind: level where it turns back, so that it never
    /// swings out farther than these say.
    public static float Flowing((float At, float Is) before, (float At, float Is) a, (float At, float Is) z, (float At, float Is) after, float t)
    {
        float high = z.At - a.At;
        float leaves = Slope(a.Is - before.Is, a.At - before.At, z.Is - a.Is, high), arrives = Slope(z.Is - a.Is, high, after.Is - z.Is, after.At - z.At);
        return a.Is + (z.Is - a.Is) * Smoothing.Ease(t) + high * t * (1 - t) * (leaves * (1 - t) - arrives * t);

        static float Slope(float rise, float run, float nextRise, float nextRun) => run <= 0 ? nextRise / nextRun : nextRun <= 0 ? rise / run
            : rise * nextRise <= 0 ? 0 : 2 / (run / rise + nextRun / nextRise);
    }

    /// The same, stuffed between seams that run round it from one height to another: flat in the middle, and steep at the seams.
    public Form Puffed(int puffs, float low, float high, float thick)
    {
        ReadOnlySpan<(float Up, float Full)> puff = [(0, 0), (.09f, .6f), (.33f, 1), (.67f, 1), (.91f, .6f)];
        var rings = new List<Ring>();
        foreach (var ring in Rings) if (ring.Y < low - .01f) rings.Add(ring);
        for (int i = 0; i <= puffs * puff.Length; i++)
        {
            var (up, full) = puff[i % puff.Length];
            float y = float.Lerp(low, high, (i / puff.Length + up) / puffs);
            var ring = RingAt(RunTo(y));
            rings.Add(ring with { Y = y, Rx = ring.Rx + thick * full, Rz = ring.Rz + thick * full });
        }
        foreach (var ring in Rings) if (ring.Y > high + .01f) rings.Add(ring);
        return this with { Rings = [.. rings] };
    }

    /// The bare form, open at its ends.
    public void Build(MeshBuilder b) => b.Loft(Rings, Sides, closeStart: false, closeEnd: false);

    /// The same with every ring, however coarse the builder is: for a form that carries thin patches.
    /// <param name="tone">The paint for a bearing and a height, if it changes.</param>
    /// <param name="upTo">Rings above this height are left out.</param>
    public void BuildExactly(MeshBuilder b, Func<float, float, Paint>? tone = null, float upTo = float.MaxValue)
    {
        int sides = (int)MathF.Round(Sides * b.Roundness);
        var middle = Rings[Rings.Length / 2];
        float girth = MathF.Max(1, MathF.Round((middle.Rx + middle.Rz) * MathF.PI / FoldsRepeat)) * FoldsRepeat;      // folds go round without a seam
        foreach (var ring in Rings)
        {
            if (ring.Y > upTo) break;
            for (int s = 0; s <= sides; s++)
            {
                float run = RunTo(ring.Y), bearing = s * 360f / sides + (b.Roundness > 1 ? 180 : 0);        // on a stage its seam is behind
                if (Bumps.Length > 0) bearing -= 34 * MathF.Sin(float.DegreesToRadians(bearing));
                if (tone != null) b.Paint = tone(bearing, ring.Y);
                var spot = Surface(bearing, run);
                int made = b.Add(spot.At, spot.Out, new Vector2(s * girth / sides, run) + Pattern);
                if (s > 0 && run > 0) b.Quad(made, made - 1, made - sides - 2, made - sides - 1);
            }
        }
    }

    /// A place on the surface.
    public Vector3 Place(float bearing, float y) => Point(bearing, RunTo(y));

    /// A place on the surface, z pointing out of it and y up along it.
    public Matrix4x4 Frame(float bearing, float y)
    {
        var (at, outwards, up) = Surface(bearing, RunTo(y));
        return MeshBuilder.Frame(Vector3.Cross(up, outwards), up, outwards, at);
    }

    /// <summary>A raised piece with sloping edges, `half` degrees to each side of its bearing; 180 goes all round.</summary>
    /// <param name="low">The heights of its lower hem, evenly from its middle to its sides.</param>
    /// <param name="high">Those of its upper hem.</param>
    public void Patch(MeshBuilder b, float bearing, float half, ReadOnlySpan<float> low, ReadOnlySpan<float> high, float thick)
    {
        float length = MathF.Max(RunTo(high[0]) - RunTo(low[0]), RunTo(high[^1]) - RunTo(low[^1]));
        var middle = RingAt(RunTo(float.Lerp(low[0], MathF.Min(high[0], Rings[^1].Y), .25f)));
        float radius = (middle.Rx + middle.Rz) / 2, arc = float.DegreesToRadians(half * 2);
        float step = MathF.Tau / MathF.Max(4, Sides * b.Roundness);
        if (MathF.Min(length, arc * radius) < b.MinSize || thick < Bulky && b.MinSize > .1f) return;

        int columns = Math.Max(1, (int)MathF.Round(arc / step)), rows = Math.Max(1, (int)MathF.Round(length / (radius * step)));
        int hems = Math.Max(low.Length, high.Length) - 1;
        if (hems > 1 && b.Roundness > 1) columns = columns * 5 / 4;
        if (hems > 0) columns += columns % 2;       // a corner in the middle
        bool edged = thick >= Bulky || thick > b.MinSize * .8f;     // an edge of less than a pixel would sparkle
        thick = MathF.Max(thick, 1.5f * radius * (1 - MathF.Cos(arc / columns / 2)));       // flat faces must clear the round form

        bool isPlate = MathF.Min(length, arc * radius) > .05f;      // what is smaller has no paint left to lose
        var grid = new Spot[columns + 1, rows + 1];
        int first = b.Vertices.Count;
        for (int c = 0; c <= columns; c++)
        {
            float across = c * 2f / columns - 1, from = RunTo(b.Roundness > 1 ? Curve(low, across) : Hem(low, across));
            float to = RunTo(b.Roundness > 1 ? Curve(high, across) : Hem(high, across));
            for (int r = 0; r <= rows; r++)
            {
                float run = float.Lerp(from, to, r / (float)rows);
                var spot = grid[c, r] = Surface(bearing + across * half, run);
                float along = half < 180 ? across : MathF.Abs(across);      // all round its grain has no seam
                int made = b.Add(spot.At + spot.Out * thick, spot.Out, new(along * arc * radius / 2, run));
                if (c > 0 && r > 0) b.Quad(Top(c - 1, r - 1), Top(c, r - 1), Top(c, r), Top(c - 1, r));
                if (!isPlate) continue;
                float aside = half < 180 && columns > 1 ? (1 - MathF.Abs(across)) * arc * radius / 2 : Vertex.Border;
                float above = high[0] < Rings[^1].Y ? to - run : Vertex.Border, upright = rows > 1 ? MathF.Min(run - from, above) : Vertex.Border;
                CollectionsMarshal.AsSpan(b.Vertices)[made].PutFromEdge(MathF.Min(aside, upright));
            }
        }
        if (!edged) return;
        var paint = b.Paint;
        bool isRolled = isPlate && paint.Grain == Grain.Scratches && thick >= Rolled && b.MinSize < (half < 180 ? .02f : .01f);        // seen from some steps away
        var profile = !isRolled ? [] : b.Roundness > 1 ? roundRim : rim;
        float broad = MathF.Min(.0095f, MathF.Min(length, arc * radius) * .16f), raised = broad * .44f;
        b.Paint = isRolled ? OfRim(paint) : paint with { Gloss = 0 };         // light on so narrow a face would sparkle
        Edge(columns, i => (i, 0), spot => -spot.Up);
        if (high[0] < Rings[^1].Y) Edge(columns, i => (i, rows), spot => spot.Up);
        if (half < 180)
        {
            Edge(rows, i => (0, i), spot => Vector3.Cross(spot.Out, spot.Up));
            Edge(rows, i => (columns, i), spot => Vector3.Cross(spot.Up, spot.Out));
        }
        b.Paint = paint;

        int Top(int c, int r) => first + c * (rows + 1) + r;

        // Faces from one border down into the form.
        void Edge(int count, Func<int, (int C, int R)> border, Func<Spot, Vector3> away)
        {
            for (int i = 0, topBefore = 0; i <= count; i++)
            {
                var (c, r) = border(i);
                var spot = grid[c, r];
                var slope = (c == 0 || c == columns) && (r == 0 || r == rows) && half < 180 ? Corner(spot, c, r) : away(spot);
                int top = Top(c, r);
                foreach (var (inside, up, outwards) in profile)
                {
                    top = b.Add(spot.At + spot.Out * (thick + raised * up) - slope * (broad * inside), spot.Out + away(spot) * outwards, b.Vertices[top].Uv);
                    if (i > 0 && inside < 1) b.Quad(top, top - 1, top - profile.Length - 2, top - profile.Length - 1);
                }
                var foot = spot.At + slope * MathF.Min(thick * .4f, .006f) - spot.Out * thick * .3f;
                int made = b.Add(foot, away(spot) * MathF.Min(1, thick / Bulky) + spot.Out * .5f, b.Vertices[top].Uv);
                if (i > 0) b.Quad(topBefore, top, made, made - 1 - profile.Length);
                topBefore = top;
            }
        }

        // Lighter than its plate, and on a pale one darker: white on white would be one spot.
        static Paint OfRim(Paint plate) => (plate.Rgb >> 8 & 255) > 0xA0 ? plate.Tint(.72f) : plate.Mixed(bright, .36f);

        static Vector3 Corner(Spot spot, int c, int r) =>
            spot.Up * (r == 0 ? -1 : 1) + Vector3.Cross(spot.Up, spot.Out) * (c == 0 ? -1 : 1);
    }

    readonly record struct Spot(Vector3 At, Vector3 Out, Vector3 Up);

    /// Where a ray from within meets the surface, and the way out of it there.
    public (Vector3 At, Vector3 Out) Towards(Vector3 from, Vector3 ray)
    {
        float bearing = float.RadiansToDegrees(MathF.Atan2(ray.X, ray.Z)), slope = MathF.Atan2(ray.Y, float.Hypot(ray.X, ray.Z));
        float low = 0, high = RunTo(Rings[^1].Y);
        for (int i = 0; i < 14; i++)
        {
            float run = (low + high) / 2;
            var to = Point(bearing, run) - from;
            if (MathF.Atan2(to.Y, float.Hypot(to.X, to.Z)) < slope) low = run; else high = run;
        }
        var spot = Surface(bearing, low);
        return (spot.At, spot.Out);
    }

    /// Where a line from the front meets the surface, so far beside the middle and so high, and the way out of it there.
    public (Vector3 At, Vector3 Out) Before(float x, float y)
    {
        float run = RunTo(y), low = -90, high = 90;
        for (int i = 0; i < 12; i++)
        {
            float bearing = (low + high) / 2;
            if (Point(bearing, run).X < x) low = bearing; else high = bearing;
        }
        var spot = Surface((low + high) / 2, run);
        return (spot.At, spot.Out);
    }

    /// The height of a hem between its middle, 0, and its side, 1.
    public static float Hem(ReadOnlySpan<float> heights, float across)
    {
        float at = MathF.Abs(across) * (heights.Length - 1);
        return float.Lerp(heights[(int)at], heights[Math.Min((int)at + 1, heights.Length - 1)], at % 1);
    }

    /// The same on one flowing line.
    static float Curve(ReadOnlySpan<float> heights, float across)
    {
        float at = MathF.Abs(across) * (heights.Length - 1);
        int i = Math.Min((int)at, heights.Length - 2), last = heights.Length - 1;
        if (heights.Length < 3) return Hem(heights, across);
        float before = heights[i == 0 ? 1 : i - 1], after = heights[Math.Min(i + 2, last)];       // its other half is the same
        return Flowing((i - 1, before), (i, heights[i]), (i + 1, heights[i + 1]), (Math.Min(i + 2, last), after), at - i);
    }

    /// <param name="run">Metres along the profile from the lowest ring: unlike heights they stay even over a dome.</param>
    Spot Surface(float bearing, float run)
    {
        var up = Vector3.Normalize(Point(bearing, run + Softness, Relief) - Point(bearing, run - Softness, Relief));
        var outwards = Vector3.Normalize(Vector3.Cross(Point(bearing + 4, run - Softness / 4, Relief) - Point(bearing - 4, run - Softness / 4, Relief), up));
        if (RingAt(run).Rx < 1e-4f) outwards = Vector3.UnitY;
        return new(Point(bearing, run) + outwards * Lift, outwards, up);
    }

    Vector3 Point(float bearing, float run, float relief = 1)
    {
        var ring = RingAt(run);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(bearing));
        float reach = MathF.Pow(MathF.Pow(MathF.Abs(sin), ring.Square) + MathF.Pow(MathF.Abs(cos), ring.Square), -1 / ring.Square);
        float x = ring.Rx * sin * reach, z = ring.Rz * cos * reach;
        if (Bumps.Length > 0)
        {
            float raised = 0;
            foreach (var bump in Bumps) raised += bump.At(bearing, ring.Y) * relief;
            (x, z) = (x + sin * raised, z + cos * raised);
        }
        float y = ring.Y;
        if (Jaw.Rise > 0 && y < Jaw.UpTo)
        {
            float aside = Math.Clamp((MathF.Abs(MathF.IEEERemainder(bearing, 360)) - 12) / 78, 0, 1);
            y += Jaw.Rise * Smoothing.Ease(aside) * Smoothing.Step(0, .072f, Jaw.UpTo - y);       // without a crease in the cheek
        }
        return new(ring.Cx + x, y, ring.Cz + z);
    }

    float Gap(int i) => float.Hypot(Rings[i + 1].Y - Rings[i].Y, (Rings[i + 1].Rx + Rings[i + 1].Rz - Rings[i].Rx - Rings[i].Rz) / 2);

    float RunTo(float y)
    {
        float run = 0;
        for (int i = 0; i + 1 < Rings.Length; i++) run += Gap(i) * Math.Clamp((y - Rings[i].Y) / (Rings[i + 1].Y - Rings[i].Y), 0, 1);
        return run;
    }

    Ring RingAt(float run)
    {
        int i = 0;
        for (; i + 2 < Rings.Length && run > Gap(i); i++) run -= Gap(i);
        return Between(Rings[i], Rings[i + 1], Math.Clamp(run / Gap(i), 0, 1));
    }

    static Ring Between(Ring a, Ring z, float t)
    {
        return new(Mix(a.Y, z.Y), Mix(a.Rx, z.Rx), Mix(a.Rz, z.Rz), Mix(a.Cx, z.Cx), Mix(a.Cz, z.Cz), Mix(a.Square, z.Square));

        float Mix(float from, float to) => float.Lerp(from, to, t);
    }
}

/// A soft rise, or a hollow if it is negative, at a bearing to both sides of the front and at a height.
/// <param name="Slant">How much higher its end behind is than its middle.</param>
readonly record struct Bump(float Bearing, float Y, float HalfWidth, float HalfHeight, float Raised, float Slant = 0)
{
    public float At(float bearing, float y)
    {
        float beside = MathF.Abs(MathF.IEEERemainder(bearing, 360)) - Bearing;
        float far = float.Hypot(beside / HalfWidth, (y - Y - Slant * beside / HalfWidth) / HalfHeight);
        return far >= 1 ? 0 : Raised * (.5f + .5f * MathF.Cos(far * MathF.PI));
    }
}
