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
}

/// Ice as it breaks: bodies between flat planes. Their edges are pale where the ice is thin, and snow lies on their tops.
static class BrokenIce
{
    readonly record struct Cut(Vector3 Normal, float Reach)
    {
        public static Cut Through(Vector3 place, Vector3 normal)
        {
            normal = Vector3.Normalize(normal);
            return new(normal, Vector3.Dot(normal, place));
        }

        public float Above(Vector3 place) => Vector3.Dot(Normal, place) - Reach;
    }

    // A trace of glow stands for the daylight within: most of it where the ice is thin.
    static readonly Paint foot = new(0x14587C, .5f, Grain.Ice, .12f, .2f), top = foot with { Rgb = 0x7CB8C8, Glow = .12f },
        edge = foot with { Rgb = 0xDCECE0, Glow = .16f };

    // Painted on from the side, light tells one face from the next also where the sun does not reach.
    static readonly Vector3 light = Vector3.Normalize(new(.6f, .3f, -.74f));

    public static void Build(MeshBuilder b, IceLump lump, Vector3 size, Random chance)
    {
        float w = (lump.Right - lump.Left) / 2 * size.X, d = (lump.Front - lump.Back) / 2 * size.Z, high = lump.High * size.Y;
        var cuts = new List<Cut> { new(-Vector3.UnitY, .05f) };
        foreach (int side in LeftAndRight)
        {
            cuts.Add(Cut.Through(new(side * w, .7f, 0), new(side, chance.Between(.01f, .07f) - lump.Flare, chance.Within(.1f))));
            float ridge = chance.Within(.3f) * w, slant = chance.Between(.1f, .2f) * LeftAndRight[chance.Next(2)];
            foreach (int end in LeftAndRight)       // its broad face has broken along a slanting ridge
                cuts.Add(Cut.Through(new(ridge, .9f, side * d), new(end * chance.Between(.1f, .2f), end * slant + .06f - lump.Flare * .6f, side)));
            cuts.Add(Cut.Through(new(ridge, high * .62f, side * d * .97f), new(chance.Within(.2f), chance.Between(.14f, .24f), side)));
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
        float w = wide / 2 + .1f + seenFrom * .01f;       // rows behind each other do not end in one plane
        List<Cut> cuts =
        [
            new(-Vector3.UnitY, -seenFrom), new(Vector3.UnitZ, deep), new(Vector3.UnitX, w), new(-Vector3.UnitX, w),
            Cut.Through(new(0, high, 0), new(chance.Within(.2f), 1, -.3f)),
        ];
        // Its front bulges, and has broken into planes that touch the bulge. None leans so far aside that the sun would only graze it.
        int rows = seenFrom > 3 ? 2 : 3;
        for (int row = 0; row < rows; row++)
            foreach (int side in LeftAndRight)
            {
                float across = side * chance.Between(.3f, .75f) + (row % 2 - .5f) * .35f, up = (row + chance.Between(.2f, .8f)) / rows;
                float back = across * across * w * .3f + up * up * high * .08f;
                cuts.Add(Cut.Through(new(across * w, seenFrom + up * (high - seenFrom), back), new(across * .6f, up * .16f * high / (high - seenFrom), -1)));
            }
        Show(b, cuts, high, 0, .34f, chance, isWall: true, isNear: seenFrom == 0);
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
            if (cut.Normal.Y > -.9f) Face(b, Outline(cut, cuts), at => at.Y / size * .4f + (cut.Normal.Y > .6f ? .6f : .2f));
    }

    static void Show(MeshBuilder b, List<Cut> cuts, float high, float lean, float snow, Random all, bool isWall = false, bool isNear = true)
    {
        var chance = new Random(all.Next());        // the coarse version draws less from it, and what follows must not differ
        int faces = cuts.Count;
        for (int i = 0; i < faces; i++)
        {
            var cut = cuts[i];
            if (cut.Normal.Y < -.9f && cut.Reach > 0) continue;        // stands on the ground
            if (isWall && (cut.Normal.Z > .9f || cut.Normal.Y < -.9f)) continue;
            var outline = Outline(cut, cuts);
            if (outline.Count < 3) continue;
            for (int corner = 0; corner < outline.Count; corner++) outline[corner] += new Vector3(lean * outline[corner].Y, 0, 0);
            if (cut.Normal.Y > .8f && Extent(outline).Widest > .45f)
            {
                Snowfall(b, outline, snow, isWall, b.Coarse ? 3 : isNear ? .6f : 1.4f, new Random(i + faces * 3));
                if (!isWall && !b.Coarse) Icicles(b, outline, snow, new Random(i + faces));
            }
            else
            {
                float tone = (i * 31 + (int)(high * 100)) % 5 * .09f - .1f;       // neighbours differ
                Face(b, outline, at => at.Y / high * .8f + tone, 1 + i * 3 % 5 * .09f - .18f, isNear && (!isWall || cut.Normal.Z < -.6f));
            }
        }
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

    static (Vector3 Middle, float Widest) Extent(List<Vector3> outline)
    {
        var middle = Vector3.Zero;
        foreach (var corner in outline) middle += corner / outline.Count;
        float widest = 0;
        foreach (var corner in outline) widest = MathF.Max(widest, Vector3.Distance(corner, middle));
        return (middle, widest);
    }

    // One plane. It gets clearer from its foot up. Near the eye, light comes through its edges, most through the upper ones; its middle is deep.
    static void Face(MeshBuilder b, List<Vector3> outline, Func<Vector3, float> clearAt, float bright = 1, bool isNear = false)
    {
        if (outline.Count < 3) return;
        var normal = NormalOf(outline);
        float lit = Vector3.Dot(Vector3.Normalize(Vector3.TransformNormal(normal, b.At)), light);
        var (middle, _) = Extent(outline);
        float narrow = Narrowest(outline, middle);
        if (!isNear || b.Coarse || narrow < .06f)
        {
            Fill(b, outline, PaintAt);
            return;
        }
        float low = float.MaxValue, head = float.MinValue;
        foreach (var corner in outline) (low, head) = (MathF.Min(low, corner.Y), MathF.Max(head, corner.Y));
        float wide = MathF.Min(.3f, narrow * .5f);
        var inner = Inset(outline, middle, wide);
        while (Folds(outline, inner, normal) && wide > .01f) inner = Inset(outline, middle, wide *= .6f);
        Fill(b, inner, at => PaintAt(at).Tint(.86f));
        for (int i = 0; i < outline.Count; i++)
        {
            int next = (i + 1) % outline.Count;
            b.Quad(Thin(outline[i]), Thin(outline[next]), Deep(inner[next]), Deep(inner[i]));
        }

        Paint PaintAt(Vector3 at) => foot.Towards(top, Math.Clamp(clearAt(at), 0, 1)).Tint((.8f + lit * .24f) * bright);

        int Thin(Vector3 at)
        {
            float up = (at.Y - low) / MathF.Max(head - low, .1f);
            return Corner(at, PaintAt(at).Towards(edge, .04f + up * up * up * .4f));
        }

        int Deep(Vector3 at) => Corner(at, PaintAt(at).Tint(.86f));

        int Corner(Vector3 at, Paint paint)
        {
            b.Paint = paint;
            return b.Add(at, normal, new(at.X + at.Z, at.Y));
        }
    }

    // How close an edge comes to the middle.
    static float Narrowest(List<Vector3> outline, Vector3 middle)
    {
        float narrowest = float.MaxValue;
        for (int i = 0; i < outline.Count; i++)
        {
            Vector3 here = outline[i], way = outline[(i + 1) % outline.Count] - here;
            if (way.LengthSquared() > 1e-6f) narrowest = MathF.Min(narrowest, Vector3.Cross(middle - here, Vector3.Normalize(way)).Length());
        }
        return narrowest;
    }

    // Whether the band between two outlines, or what is within, would lie over itself.
    static bool Folds(List<Vector3> outline, List<Vector3> inner, Vector3 normal)
    {
        for (int i = 0; i < outline.Count; i++)
        {
            int next = (i + 1) % outline.Count;
            if (Turned(outline[i], outline[next], inner[next]) || Turned(outline[i], inner[next], inner[i])) return true;
            if (i > 1 && Turned(inner[0], inner[i - 1], inner[i])) return true;
        }
        return false;

        bool Turned(Vector3 a, Vector3 b, Vector3 c) => Vector3.Dot(Vector3.Cross(b - a, c - a), normal) < -1e-5f;
    }

    static List<Vector3> Inset(List<Vector3> outline, Vector3 middle, float wide)
    {
        var inner = new List<Vector3>();
        for (int i = 0; i < outline.Count; i++)
        {
            Vector3 here = outline[i], back = outline[(i + outline.Count - 1) % outline.Count] - here, on = outline[(i + 1) % outline.Count] - here;
            if (back.LengthSquared() > 0) back = Vector3.Normalize(back);
            if (on.LengthSquared() > 0) on = Vector3.Normalize(on);
            var aside = (back + on) * (wide / MathF.Max(Vector3.Cross(back, on).Length(), .2f));
            float most = Vector3.Distance(here, middle) * .5f;
            inner.Add(here + (aside.Length() > most ? Vector3.Normalize(aside) * most : aside));
        }
        return inner;
    }

    static void Fill(MeshBuilder b, List<Vector3> outline, Func<Vector3, Paint> paintAt)
    {
        var normal = NormalOf(outline);
        int first = b.Vertices.Count;
        foreach (var corner in outline)
        {
            b.Paint = paintAt(corner);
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

    // They hang from the snow where it leans out over a long edge, the longest between shorter ones.
    static void Icicles(MeshBuilder b, List<Vector3> corners, float snow, Random chance)
    {
        var (middle, _) = Extent(corners);
        b.Paint = edge.Towards(top, .3f);
        for (int i = 0; i < corners.Count; i++)
        {
            Vector3 from = corners[i], to = corners[(i + 1) % corners.Count];
            if (Vector3.Distance(from, to) < .6f || chance.Next(3) == 0) continue;
            var outward = Vector3.Normalize(((from + to) / 2 - middle) with { Y = 0 }) * (.07f + snow * .2f);
            float longest = chance.Between(.4f, .75f), at = chance.Between(.12f, .6f);
            foreach (var (along, share) in (ReadOnlySpan<(float, float)>)[(0, .4f), (.09f, 1), (.16f, .62f), (.27f, .28f)])
            {
                var root = Vector3.Lerp(from, to, at + along) + outward - Vector3.UnitY * snow * .2f;
                float thick = .02f + longest * share * .05f;
                b.Loft([new(root.Y - longest * share, 0, 0, root.X, root.Z), new(root.Y, thick, thick, root.X, root.Z)], 4, closeEnd: false);
            }
        }
    }

    // Snow that hangs over the edge in one long soft wave. On a wall it does so to the front, and nobody sees its back.
    static void Snowfall(MeshBuilder b, List<Vector3> corners, float thick, bool isWall, float lobe, Random chance)
    {
        var middle = Vector3.Zero;
        foreach (var corner in corners) middle += corner / corners.Count;
        int first = b.Vertices.Count, sides = 0, back = -1;
        b.Paint = Snow;
        for (int corner = 0; corner < corners.Count; corner++)
        {
            Vector3 from = corners[corner], to = corners[(corner + 1) % corners.Count], before = corners[(corner + corners.Count - 1) % corners.Count];
            bool isFront = !isWall || Outward(from, to).Z < -.4f;
            // Its ends lie in the dark within the neighbours: a corner close to each keeps that off the rest.
            int begins = isWall && isFront && Outward(before, from).Z > -.4f ? 1 : 0;
            int ends = isWall && isFront && Outward(to, corners[(corner + 2) % corners.Count]).Z > -.4f ? 1 : 0;
            int whole = isFront ? Math.Max((int)(Vector3.Distance(from, to) / lobe), 1) : 1, parts = whole + begins + ends;
            float close = MathF.Min(.35f / Vector3.Distance(from, to), .4f);
            if (isWall && Outward(from, to).Z > .9f) back = sides;
            for (int part = 0; part < parts; part++, sides++)
            {
                float along = part == 0 ? 0 : part == begins ? close : ends > 0 && part == parts - 1 ? 1 - close : (part - begins + chance.Within(.2f)) / whole;
                var at = Vector3.Lerp(from, to, along);
                var outward = Outward(from, to);
                if (part == 0) outward = Vector3.Normalize(outward + Outward(before, from));
                bool isEnd = isWall && (!isFront || part == 0 && Outward(before, from).Z > -.4f);       // there it thins out
                float sag = thick * (isEnd ? .2f : .75f + .3f * MathF.Sin(sides * 1.3f) + chance.Within(.1f)), over = thick * (isEnd ? .06f : .3f);
                b.Add(at - Vector3.UnitY * sag, outward - Vector3.UnitY, default);
                b.Add(at + outward * (over + sag * .2f) - Vector3.UnitY * sag * .4f, outward - Vector3.UnitY * .1f, default);
                b.Add(at + outward * (over * .7f) + Vector3.UnitY * thick * .55f, outward + Vector3.UnitY, default);
                b.Add(Vector3.Lerp(at, middle, .25f) + Vector3.UnitY * thick, outward * .15f + Vector3.UnitY, default);
            }
        }
        int summit = b.Add(middle + Vector3.UnitY * thick * 1.2f, Vector3.UnitY, default);
        for (int side = 0; side < sides; side++)
        {
            int here = first + side * 4, next = first + (side + 1) % sides * 4;
            for (int ring = 0; ring < 3 && side != back; ring++) b.Quad(here + ring, next + ring, next + ring + 1, here + ring + 1);
            b.Triangle(here + 3, next + 3, summit);
        }

        Vector3 Outward(Vector3 from, Vector3 to)
        {
            var aside = Vector3.Normalize(new Vector3(to.Z - from.Z, 0, from.X - to.X));
            return Vector3.Dot(aside, from - middle) < 0 ? -aside : aside;
        }
    }
}
