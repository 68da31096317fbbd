using System;
using System.Collections.Generic;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

/// A lump of ice in a box, in shares of it: from and to along x and z, and how high.
readonly record struct IceLump(float Left, float Right, float Back, float Front, float High)
{
    /// Metres that it leans towards +x for each one up.
    public float Lean { get; init; }

    /// How much its top rises a metre along x.
    public float Slope { get; init; }

    /// The side, along x, that has broken off its top; how steeply.
    public float Cleft { get; init; }
    public float Steep { get; init; }

    /// How much wider it gets a metre up.
    public float Flare { get; init; }

    /// Where it begins: it may be held up by others.
    public float From { get; init; }
}

/// Ice as it breaks: bodies between flat planes. Their edges are pale where the ice is thin, and snow lies on their tops.
static class BrokenIce
{
    readonly record struct Cut(Vector3 Normal, float Reach, bool IsEdge = false)
    {
        public static Cut Through(Vector3 place, Vector3 normal, bool isEdge = false)
        {
            normal = Vector3.Normalize(normal);
            return new(normal, Vector3.Dot(normal, place), isEdge);
        }

        public float Above(Vector3 place) => Vector3.Dot(Normal, place) - Reach;
    }

    // A trace of glow stands for the daylight within: most of it where the ice is thin.
    static readonly Paint foot = new(0x0C4C60, .4f, Grain.Ice, .2f, .1f), heart = foot with { Rgb = 0x2C90B4, Glow = .12f },
        top = foot with { Rgb = 0x90D4F4, Glow = .18f }, edge = foot with { Rgb = 0xF0F8F4, Glow = .2f };

    // Up to this share of its height the ice is dark.
    const float Dark = .3f;

    // Painted on from the side, light tells one face from the next also where the sun does not reach.
    static readonly Vector3 light = Vector3.Normalize(new(.6f, .3f, -.74f));

    public static void Build(MeshBuilder b, IceLump lump, Vector3 size, Random chance)
    {
        float w = (lump.Right - lump.Left) / 2 * size.X, d = (lump.Front - lump.Back) / 2 * size.Z, high = lump.High * size.Y, low = lump.From * size.Y;
        var cuts = new List<Cut> { new(-Vector3.UnitY, .05f - low) };
        foreach (int side in LeftAndRight)
        {
            cuts.Add(Cut.Through(new(side * w, .7f, 0), new(side, chance.Between(.01f, .07f) - lump.Flare, chance.Within(.1f))));
            cuts.Add(Cut.Through(new(0, .7f, side * d), new(chance.Within(.08f), chance.Between(.02f, .1f) - lump.Flare * .6f, side)));
            foreach (int end in LeftAndRight)       // each corner has chipped in its own way
                cuts.Add(Cut.Through(new(side * (w - chance.Between(.1f, .34f)), chance.Between(.4f, 1.6f), end * d),
                    new(side, chance.Between(-.04f, .3f), end * chance.Between(.5f, 1.2f))));
        }
        cuts.Add(Cut.Through(new(0, high, 0), new(-lump.Slope, 1, chance.Within(.16f))));
        if (lump.Cleft != 0) cuts.Add(Cut.Through(new(-lump.Cleft * w * .35f, high, 0), new(lump.Cleft * lump.Steep, 1, chance.Within(.3f))));
        using (b.Place((lump.Left + lump.Right) / 2 * size.X, 0, (lump.Back + lump.Front) / 2 * size.Z)) Show(b, cuts, high, lump.Lean, .16f, chance);
    }

    /// A piece of a wall of ice that faces -z, and goes on behind; one sees it from a height up.
    public static void Cliff(MeshBuilder b, float wide, float high, float seenFrom, Random chance)
    {
        const float deep = 3.6f;
        int side = LeftAndRight[chance.Next(2)];
        float w = wide / 2 + .1f + seenFrom * .01f;       // rows behind each other do not end in one plane
        List<Cut> cuts =
        [
            new(-Vector3.UnitY, -seenFrom), new(Vector3.UnitZ, deep), new(Vector3.UnitX, w), new(-Vector3.UnitX, w),
            Cut.Through(default, new(chance.Within(.16f), chance.Between(.04f, .12f), -1)),
            Cut.Through(new(side * w * .3f, high * .5f, 0), new(side * .75f, chance.Between(-.1f, .12f), -1)),                  // a broad face that has split off
            Cut.Through(new(-side * w * .72f, high * .3f, 0), new(-side * 1.1f, .16f, -1)),
            Cut.Through(new(0, high * chance.Between(.72f, .86f), .2f), new(chance.Within(.4f), .9f, -1)),                      // and what has come off its brow
            Cut.Through(new(0, high, 0), new(chance.Within(.24f), 1, -.12f)),
        ];
        Show(b, cuts, high, 0, .34f, chance, isWall: true);
    }

    /// A small one.
    public static void Splinter(MeshBuilder b, float size, Random chance)
    {
        if (b.Coarse) return;
        var cuts = new List<Cut> { new(-Vector3.UnitY, 0), Cut.Through(new(0, size, 0), new(chance.Within(.6f), 1, chance.Within(.6f))) };
        for (int side = 0; side < 4; side++)
        {
            var (sin, cos) = MathF.SinCos(side * MathF.PI / 2 + chance.Within(.5f));
            cuts.Add(Cut.Through(new Vector3(sin, 0, cos) * size * chance.Between(.5f, .9f), new(sin, chance.Between(.1f, .5f), cos)));
        }
        foreach (var cut in cuts)
            if (cut.Normal.Y > -.9f) Face(b, Outline(cut, cuts), size, cut.Normal.Y > .6f ? .9f : .4f, isEdge: false);
    }

    static void Show(MeshBuilder b, List<Cut> cuts, float high, float lean, float snow, Random all, bool isWall = false)
    {
        var chance = new Random(all.Next());        // the coarse version draws less from it, and what follows must not differ
        int faces = cuts.Count;
        if (!b.Coarse) Bevel(cuts, chance);
        for (int i = 0; i < cuts.Count; i++)
        {
            var cut = cuts[i];
            if (cut.Normal.Y < -.9f && cut.Reach > 0) continue;        // stands on the ground
            if (isWall && (cut.Normal.Z > .9f || cut.Normal.Y < -.9f)) continue;
            var outline = Outline(cut, cuts);
            if (outline.Count < 3) continue;
            for (int corner = 0; corner < outline.Count; corner++) outline[corner] += new Vector3(lean * outline[corner].Y, 0, 0);
            if (cut.Normal.Y > .8f && !cut.IsEdge) Snowfall(b, outline, snow);
            else
            {
                if (cut.IsEdge) Face(b, outline, high, 0, isEdge: true);
                else Broad(b, outline, high, cut.Normal, new Random(i * 31 + faces + (int)(high * 100)));
                if (i < faces && !b.Coarse && chance.Next(14) == 0) Crack(b, outline, chance);
            }
        }
    }

    // Where two faces meet at a sharp angle, the edge is worn.
    static void Bevel(List<Cut> cuts, Random chance)
    {
        int faces = cuts.Count;
        var edges = new List<Cut>();
        for (int i = 0; i < faces; i++)
        {
            var outline = Outline(cuts[i], cuts);
            for (int corner = 0; corner < outline.Count; corner++)
            {
                Vector3 from = outline[corner], to = outline[(corner + 1) % outline.Count];
                if (Vector3.Distance(from, to) < .3f) continue;
                for (int j = i + 1; j < faces; j++)
                    if (MathF.Abs(cuts[j].Above(from)) < .002f && MathF.Abs(cuts[j].Above(to)) < .002f && Vector3.Dot(cuts[i].Normal, cuts[j].Normal) is < .88f and > -.7f
                        && cuts[i].Normal.Y > -.9f && cuts[j].Normal.Y > -.9f && MathF.Max(cuts[i].Normal.Y, cuts[j].Normal.Y) < .8f)
                    {
                        var normal = Vector3.Normalize(cuts[i].Normal + cuts[j].Normal);
                        float half = MathF.Acos(Vector3.Dot(cuts[i].Normal, normal));
                        edges.Add(new(normal, Vector3.Dot(normal, from) - MathF.Tan(half) * chance.Between(.032f, .06f), true));
                    }
            }
        }
        cuts.AddRange(edges);
    }

    // What the others leave of one plane.
    static List<Vector3> Outline(Cut cut, List<Cut> cuts)
    {
        const float far = 30;
        Vector3 along = Vector3.Normalize(Vector3.Cross(cut.Normal, MathF.Abs(cut.Normal.Y) < .9f ? Vector3.UnitY : Vector3.UnitX)) * far;
        Vector3 aside = Vector3.Cross(cut.Normal, along), middle = cut.Normal * cut.Reach;
        List<Vector3> outline = [middle - along - aside, middle + along - aside, middle + along + aside, middle - along + aside];
        foreach (var other in cuts)
            if (other != cut) outline = Below(other, outline);
        return outline;
    }

    static List<Vector3> Below(Cut cut, List<Vector3> outline)
    {
        var left = new List<Vector3>();
        for (int i = 0; i < outline.Count; i++)
        {
            Vector3 here = outline[i], next = outline[(i + 1) % outline.Count];
            float above = cut.Above(here), then = cut.Above(next);
            if (above <= 0) left.Add(here);
            if (above < 0 && then > 0 || above > 0 && then < 0) left.Add(Vector3.Lerp(here, next, above / (above - then)));
        }
        return left;
    }

    // A broad face shows planes within the ice: a slanting one parts it into a clear and a dense half.
    static void Broad(MeshBuilder b, List<Vector3> outline, float high, Vector3 normal, Random chance)
    {
        Vector3 middle = Vector3.Zero, along = Vector3.Cross(normal, Vector3.UnitY);
        foreach (var corner in outline) middle += corner / outline.Count;
        float widest = 0;
        foreach (var corner in outline) widest = MathF.Max(widest, Vector3.Distance(corner, middle));
        float tone = chance.Within(.1f);
        if (widest < .8f || along.Length() < .4f)
        {
            Face(b, outline, high, tone, isEdge: false);
            return;
        }
        int way = LeftAndRight[chance.Next(2)];
        var within = Cut.Through(middle + along * chance.Within(widest * .3f), along * way + Vector3.UnitY * chance.Between(.35f, .8f));
        var level = new Cut(Vector3.UnitY, high * Dark);
        foreach (var (cut, shift) in (ReadOnlySpan<(Cut, float)>)[(within, tone - .09f), (Turned(within), tone + .13f)])
        {
            var half = Below(cut, outline);
            Face(b, Below(level, half), high, shift, isEdge: false);
            Face(b, Below(Turned(level), half), high, shift, isEdge: false);
        }

        static Cut Turned(Cut cut) => new(-cut.Normal, -cut.Reach);
    }

    // The ice is dark green at its foot, blue above, and clear where it is thin.
    static void Face(MeshBuilder b, List<Vector3> outline, float high, float tone, bool isEdge)
    {
        if (outline.Count < 3) return;
        var normal = NormalOf(outline);
        float lit = Vector3.Dot(Vector3.Normalize(Vector3.TransformNormal(normal, b.At)), light);
        int first = b.Vertices.Count;
        foreach (var corner in outline)
        {
            float up = Math.Clamp(corner.Y / high, 0, 1);
            var paint = up < Dark ? foot.Towards(heart, up / Dark) : heart.Towards(top, (up - Dark) / (1 - Dark));
            paint = tone > 0 ? paint.Towards(top, tone * 1.6f) : paint.Towards(foot, -tone * 1.6f);
            if (isEdge) paint = paint.Towards(edge, .2f * up);
            b.Paint = paint.Tint(lit > 0 ? 1 - lit * .3f : 1 + lit * .16f);      // the sun bleaches what it reaches
            b.Add(corner, normal, new(corner.X + corner.Z, corner.Y));
        }
        for (int i = 2; i < outline.Count; i++) b.Triangle(first, first + i - 1, first + i);
    }

    static Vector3 NormalOf(List<Vector3> outline)
    {
        var normal = Vector3.Zero;
        for (int i = 2; i < outline.Count; i++) normal += Vector3.Cross(outline[i - 1] - outline[0], outline[i] - outline[0]);
        return Vector3.Normalize(normal);
    }

    // A white one that runs in from an edge of a large face and forks.
    static void Crack(MeshBuilder b, List<Vector3> outline, Random chance)
    {
        Vector3 normal = NormalOf(outline), middle = Vector3.Zero;
        foreach (var corner in outline) middle += corner / outline.Count;
        int side = chance.Next(outline.Count);
        var start = Vector3.Lerp(outline[side], outline[(side + 1) % outline.Count], chance.Between(.3f, .7f));
        if (Vector3.Distance(start, middle) < .7f) return;
        var across = Vector3.Cross(normal, Vector3.Normalize(middle - start));
        float bend = Vector3.Distance(start, middle) * chance.Between(.05f, .2f) * LeftAndRight[chance.Next(2)];
        var first = Vector3.Lerp(start, middle, .42f) + across * bend;
        var second = Vector3.Lerp(start, middle, .74f) - across * bend * .4f;
        b.Paint = edge;
        Line(start, first, .05f, .04f);
        Line(first, second, .04f, .03f);
        Line(second, middle + across * bend, .03f, .012f);
        Line(first, Vector3.Lerp(first, middle, .6f) + across * bend * 1.6f, .034f, .012f);

        void Line(Vector3 from, Vector3 to, float wide, float narrow)
        {
            Vector3 aside = Vector3.Cross(normal, Vector3.Normalize(to - from)) / 2, off = normal * .012f;
            b.Quad(Corner(from - aside * wide), Corner(from + aside * wide), Corner(to + aside * narrow), Corner(to - aside * narrow));

            int Corner(Vector3 at) => b.Add(at + off, normal, default);
        }
    }

    // Snow as thick as a hand that hangs a little over the edge.
    static void Snowfall(MeshBuilder b, List<Vector3> corners, float thick)
    {
        int sides = corners.Count, first = b.Vertices.Count;
        var middle = Vector3.Zero;
        foreach (var corner in corners) middle += corner / sides;
        b.Paint = Snow;
        for (int side = 0; side < sides; side++)
        {
            var outward = Vector3.Normalize((corners[side] - middle) with { Y = 0 });
            float sag = thick * (.3f + side * 5 % 3 * .4f);
            b.Add(corners[side] - Vector3.UnitY * sag, outward - Vector3.UnitY * .5f, default);
            b.Add(corners[side] + outward * thick * .34f + Vector3.UnitY * thick * .2f, outward + Vector3.UnitY * .2f, default);
            b.Add(Vector3.Lerp(corners[side], middle, .22f) + Vector3.UnitY * thick, outward * .3f + Vector3.UnitY, default);
        }
        int summit = b.Add(middle + Vector3.UnitY * thick * 1.2f, Vector3.UnitY, default);
        for (int side = 0; side < sides; side++)
        {
            int here = first + side * 3, next = first + (side + 1) % sides * 3;
            for (int ring = 0; ring < 2; ring++) b.Quad(here + ring, next + ring, next + ring + 1, here + ring + 1);
            b.Triangle(here + 2, next + 2, summit);
        }
    }
}
