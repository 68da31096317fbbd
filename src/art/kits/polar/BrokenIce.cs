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

    /// What has been in it since long ago.
    public IceFind Find { get; init; }
}

enum IceFind { None, Fish, Shoal, Lost }

/// Ice as it breaks: bodies between flat planes. Their edges are pale where the ice is thin, and snow lies on their tops.
static partial class BrokenIce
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

    // A trace of glow stands for the daylight within.
    static readonly Paint foot = new(0x2C6C98, .5f, Grain.Winters, .9f, .1f), top = foot with { Rgb = 0x84BCD0 }, edge = foot with { Rgb = 0xDCECE8, Glow = .14f };

    /// How much larger than life a wall shows the grain, across and up: so its cracks run far up it, and nobody sees where the picture repeats.
    static readonly Vector2 winterScale = new(2.9f, 5.2f);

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
        foreach (int side in LeftAndRight)
            for (int chip = 0; chip < 3; chip++)        // and its faces have flaked, each time along another plane
                Flake(side, (chip - 1) * .62f + chance.Within(.2f), chance.Between(.25f, .85f));
        cuts.Add(Cut.Through(new(0, high, 0), new(-lump.Slope, 1, chance.Within(.16f))));
        if (lump.Cleft != 0) cuts.Add(Cut.Through(new(-lump.Cleft * w * .35f, high, 0), new(lump.Cleft * lump.Steep, 1, chance.Within(.3f))));
        using (b.Place((lump.Left + lump.Right) / 2 * size.X, 0, (lump.Back + lump.Front) / 2 * size.Z)) Show(b, cuts, high, lump.Lean, .17f, find: lump.Find);

        void Flake(int side, float across, float up)
        {
            Vector3 way = new(across * .5f + chance.Within(.12f), chance.Within(.2f), side);
            for (int tries = 0; tries < 9 && IsGrazed(b, way); tries++) way.X += .12f * MathF.Sign(across + .01f);
            cuts.Add(Cut.Through(new(across * w, high * up, side * d * (.97f - MathF.Abs(across) * .1f)), way));
        }
    }

    /// A block of a wall of ice that faces -z, and goes on behind; one sees it from a height up. To its neighbours there is a crack that narrows inwards.
    public static void Cliff(MeshBuilder b, float wide, float high, float lean, float seenFrom, Random chance)
    {
        const float deep = 2.7f, crack = 1.3f;
        float w = wide / 2, ridge = chance.Within(.45f) * w, brow = high * chance.Between(.6f, .78f);
        int broken = LeftAndRight[chance.Next(2)];
        List<Cut> cuts =
        [
            new(-Vector3.UnitY, -seenFrom), new(Vector3.UnitZ, deep),
            Cut.Through(new(0, high, 0), new(chance.Within(.16f) - lean, 1, -.22f)),
            Facing(new(broken * w * chance.Between(.2f, .5f), high, 0), new(broken, chance.Between(.55f, .9f), -.5f)),     // this corner has come down
            Facing(new(ridge, brow, high * .03f), new(chance.Within(.3f), chance.Between(.4f, .62f), -1)),
        ];
        foreach (int side in LeftAndRight)
        {
            cuts.Add(Cut.Through(new(side * w, high * .3f, crack), new(side, side * -lean, chance.Between(-.5f, -.25f))));
            // No edge runs straight to the top.
            for (int chip = 0; chip < 2 && seenFrom == 0; chip++)
                cuts.Add(Facing(new(side * (w - .45f - chip * .2f), .8f + chip * 1.5f + chance.Within(.4f), .25f),
                    new(side, .22f + chip * .26f + chance.Within(.08f), -.6f)));
            // Its face is two planes that meet in a slanting ridge.
            cuts.Add(Facing(new(ridge, high * .35f, 0), new(side * chance.Between(.16f, .42f), .06f + side * broken * chance.Between(.04f, .12f), -1)));
        }
        for (int chip = 0; chip < (int)(wide / 1.7f); chip++)
        {
            float across = chance.Within(.8f), up = chance.Between(.1f, .85f);
            cuts.Add(Facing(new(across * w, up * high, .22f + MathF.Abs(across * w - ridge) * .2f),
                new(across * .9f + chance.Within(.2f), chance.Within(.42f), -1)));
        }
        Show(b, cuts, high, lean, .55f, isWall: true);
        for (int step = 0; step < (seenFrom > 0 ? 0 : wide > 5 ? 3 : wide > 3 ? 2 : 0); step++)
            Step(high * (.2f + step * .17f + chance.Within(.05f)), (step % 2 - .5f) * broken * w * chance.Between(.5f, 1.1f), chance.Between(.7f, 1.3f));

        // What has slid down before it and frozen to it again: a lower block with snow on its shoulder.
        void Step(float up, float across, float half)
        {
            float face = 0, ahead = chance.Between(.25f, .5f), ridge = across + chance.Within(half * .6f);
            foreach (var cut in cuts)
                if (cut.Normal.Z < -.4f) face = MathF.Max(face, (cut.Reach - cut.Normal.X * across - cut.Normal.Y * up) / cut.Normal.Z);
            Vector3 front = new(ridge, up, face - ahead);
            List<Cut> step =
            [
                new(-Vector3.UnitY, 0), new(Vector3.UnitZ, face + 1.6f), Cut.Through(new(across, up, face), new(chance.Within(.16f), 1, -.2f)),
                Facing(front, new(-chance.Between(.24f, .5f), .08f, -1)), Facing(front, new(chance.Between(.24f, .5f), .14f, -1)),
                Facing(front with { Y = up * .93f }, new(chance.Within(.3f), .7f, -1)),
            ];
            foreach (int side in LeftAndRight)
                step.Add(Cut.Through(new(across + side * half, up * .6f, front.Z + .3f), new(side, chance.Between(.02f, .16f), -chance.Between(.1f, .5f))));
            Show(b, step, high, lean, .3f, isWall: true);
        }

        Cut Facing(Vector3 place, Vector3 normal)
        {
            for (int tries = 0; tries < 9 && IsGrazed(b, normal); tries++) normal.X *= .85f;
            return Cut.Through(place, normal);
        }
    }

    // Along such a plane the edge of a shadow would be a comb of teeth.
    static bool IsGrazed(MeshBuilder b, Vector3 normal) =>
        Vector3.Dot(Vector3.Normalize(Vector3.TransformNormal(normal, b.At)), PolarDistance.ToSun) is > -.02f and < .3f;

    /// What one sees in a sawn block, by the place and by how far away its next edge is.
    public static Paint Sawn(Vector3 at, float edge, float up) => Depths.Sawn(at, edge, up);

    /// A small one.
    public static void Splinter(MeshBuilder b, float size, Random chance)
    {
        if (b.Coarse) return;
        Vector3 upwards = new(chance.Within(.6f), 1, chance.Within(.6f));
        for (int tries = 0; tries < 9 && IsGrazed(b, upwards); tries++) upwards = Vector3.Lerp(upwards, Vector3.UnitY, .25f);
        var cuts = new List<Cut> { new(-Vector3.UnitY, 0), Cut.Through(new(0, size * .7f, 0), upwards) };
        for (int side = 0; side < 4; side++)
        {
            float turn = side * MathF.PI / 2 + chance.Within(.6f), up = chance.Between(0, .42f);
            for (int tries = 0; tries < 9 && IsGrazed(b, Facing()); tries++) turn += .4f;
            cuts.Add(Cut.Through(Facing() with { Y = 0 } * size * chance.Between(.38f, .56f), Facing()));

            Vector3 Facing() => new(MathF.Sin(turn), up, MathF.Cos(turn));
        }
        foreach (var cut in cuts)
            if (cut.Normal.Y > -.9f && Outline(cut, cuts) is { Count: > 2 } outline) Plane(b, outline, size);
    }

    /// How level a top must be to keep its snow: what slopes less than a roof does.
    const float HoldsSnow = .68f;

    static void Show(MeshBuilder b, List<Cut> cuts, float high, float lean, float snow, bool isWall = false, IceFind find = IceFind.None)
    {
        const float least = .42f;         // metres: a smaller face would look like a plate stuck on
        for (int i = cuts.Count - 1; i > 0 && !isWall; i--)
            if (MathF.Abs(cuts[i].Normal.Y) < .9f && Outline(cuts[i], cuts) is var left && (left.Count < 3 || Extent(left).Widest < least)) cuts.RemoveAt(i);
        int faces = cuts.Count;
        var depths = new Depths(b, cuts, high, lean, isWall);
        for (int i = 0; i < faces; i++)
        {
            var cut = cuts[i];
            if (cut.Normal.Y < -.9f && cut.Reach > 0) continue;        // stands on the ground
            if (isWall && (cut.Normal.Z > .9f || cut.Normal.Y < -.9f)) continue;
            var outline = Outline(cut, cuts);
            if (outline.Count < 3) continue;
            for (int corner = 0; corner < outline.Count && !isWall; corner++) outline[corner] += new Vector3(lean * outline[corner].Y, 0, 0);
            if (cut.Normal.Y > (isWall ? .8f : HoldsSnow) && Extent(outline).Widest > .45f)
            {
                Snowfall(b, outline, snow, isWall, b.Coarse ? 3 : isWall ? .8f : .6f, new Random(i + faces * 3));
                if (!isWall && !b.Coarse) Icicles(b, outline, snow, new Random(i + faces), IsFree);
            }
            else
            {
                depths.Show(outline, isWall ? lean + .08f : 0);
                if (find != IceFind.None && !b.Coarse) Show(b, find, outline, depths);
            }
        }

        bool IsFree(Vector3 at)
        {
            at.X -= lean * at.Y;
            return cuts.Exists(cut => cut.Above(at) > 0);
        }
    }

    // A small piece gets clearer from its foot up. Its edges are thin, and pale: the heart of each face lies blue between them.
    static void Plane(MeshBuilder b, List<Vector3> outline, float high)
    {
        var normal = NormalOf(outline);
        float bright = .9f + .24f * Facing(b, normal), snowed = Math.Clamp(normal.Y * 2.2f - .7f, 0, .3f);
        var middle = Extent(outline).Middle;
        int first = b.Vertices.Count, corners = outline.Count;
        foreach (var corner in outline) Corner(b, corner, normal, PaintAt(corner).Towards(edge, .5f), 0);
        Corner(b, middle, normal, PaintAt(middle).Towards(foot, .3f), 0);
        for (int i = 0; i < corners; i++) b.Triangle(first + corners, first + i, first + (i + 1) % corners);

        // The light goes through one that is no thicker than a hand is long.
        Paint PaintAt(Vector3 at) =>
            foot.Towards(top, .5f + Math.Clamp(at.Y / high, 0, 1) * .5f).Tint(bright).Towards(Snow, snowed) with { Glow = .2f };
    }

    static float Facing(MeshBuilder b, Vector3 normal) => Vector3.Dot(Vector3.Normalize(Vector3.TransformNormal(normal, b.At)), light);

    // The grain lies level on each plane, or dips; a wall shows it larger.
    static void Corner(MeshBuilder b, Vector3 at, Vector3 normal, Paint paint, float dip)
    {
        var aside = new Vector2(-normal.Z, normal.X);
        float along = Vector2.Dot(new(at.X, at.Z), aside) / MathF.Max(aside.Length(), .3f);
        b.Paint = paint;
        var place = new Vector2(along, at.Y + along * dip);
        b.Add(at, normal, dip == 0 ? place : place / winterScale + new Vector2(b.At.Translation.Z * .37f, 0));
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

    static Vector3 NormalOf(List<Vector3> outline)
    {
        var normal = Vector3.Zero;
        for (int i = 2; i < outline.Count; i++) normal += Vector3.Cross(outline[i - 1] - outline[0], outline[i] - outline[0]);
        return Vector3.Normalize(normal);
    }

    // They hang from the snow where it leans out over a long edge, the longest between shorter ones; not where the ice goes on below it.
    static void Icicles(MeshBuilder b, List<Vector3> corners, float snow, Random chance, Predicate<Vector3> isFree)
    {
        var (middle, _) = Extent(corners);
        b.Paint = edge.Towards(top, .3f);
        for (int i = 0; i < corners.Count; i++)
        {
            Vector3 from = corners[i], to = corners[(i + 1) % corners.Count];
            if (Vector3.Distance(from, to) < .6f || chance.Next(3) == 0) continue;
            var outward = Vector3.Normalize(((from + to) / 2 - middle) with { Y = 0 }) * (.05f + snow * .2f);      // under the lip
            float longest = chance.Between(.4f, .75f), at = chance.Between(.12f, .6f);
            if (!isFree(Vector3.Lerp(from, to, at + .09f) + outward - Vector3.UnitY * longest)) continue;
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
                float sag = thick * (isEnd ? .2f : isWall ? sides * 2 % 5 * .32f + .2f : .75f + .3f * MathF.Sin(sides * 1.3f) + chance.Within(.1f));
                float over = thick * (isEnd ? .06f : isWall ? .16f : .42f);
                b.Add(at - Vector3.UnitY * sag, outward - Vector3.UnitY, default);
                b.Add(at + outward * (over + sag * .2f) - Vector3.UnitY * sag * .4f, outward - Vector3.UnitY * .1f, default);
                b.Add(at + outward * (over * .7f) + Vector3.UnitY * thick * (isWall ? .55f : .3f), outward + Vector3.UnitY, default);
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
