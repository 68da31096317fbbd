using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press leaves of a car: half as long, half as high, dented, its roof sunk between broken windows and its tyres flat. One still knows
/// whether it was a round one, a saloon with fins or an estate. It lies along x, its face towards +x; the next one lies on its roof.
sealed class PressedCar
{
    /// <param name="Lines">From its tail at -1 to its face at 1. Half of its box and all of its height are 1.</param>
    /// <param name="Tail">Where its cabin begins, and where it ends.</param>
    /// <param name="Bent">How much higher its ends lie than its middle.</param>
    /// <param name="Sunk">How deep its roof is pressed in, from tail to nose.</param>
    sealed record Make(CarLine[] Lines, float Tail, float Nose, float Bent, Vector3 Sunk);

    static readonly Make
        round = new([new(-1, .8f, .4f, .42f), new(-.86f, .9f, .5f, .6f), new(-.5f, .97f, .56f, .68f), new(.35f, .97f, .56f, .6f), new(.66f, .94f, .55f, .78f),
            new(.9f, .9f, .5f, .6f), new(1, .84f, .42f, .46f)], -.62f, .44f, 0, new(.02f, .16f, .03f)),
        fins = new([new(-1, .92f, .66f, .48f), new(-.8f, .96f, .66f, .54f), new(-.4f, .97f, .57f, .6f), new(.3f, .97f, .55f, .58f), new(.62f, .96f, .56f, .55f),
            new(.9f, .94f, .55f, .62f), new(1, .9f, .5f, .52f)], -.46f, .36f, .02f, new(.12f, .14f, 0)),
        estate = new([new(-1, .88f, .52f, .52f), new(-.9f, .95f, .58f, .58f), new(.3f, .97f, .55f, .57f), new(.6f, .95f, .54f, .72f), new(.9f, .92f, .52f, .54f),
            new(1, .88f, .46f, .48f)], -.93f, .38f, .02f, new(.01f, .06f, .19f));

    static readonly Make[] makes = [round, fins, estate];
    static readonly float[] near = [-1, -.9f, -.73f, -.56f, -.36f, -.12f, .12f, .36f, .56f, .73f, .9f, 1], far = [-1, -.9f, -.5f, 0, .45f, .7f, 1];

    static readonly Paint chrome = Zinc.Tint(1.02f) with { Gloss = .8f, Rough = .25f }, dark = Hollow.Tint(.55f),
        glass = new(0x7CA4B4, .5f), crack = new(0xC8DCE0, .3f);

    readonly MeshBuilder b;
    readonly Make make;
    readonly Paint paint, roof;
    readonly int kind;
    readonly Vector3 half;
    readonly float high;

    public static void Build(MeshBuilder b, Vector3 size, Paint paint, int kind) => new PressedCar(b, size, paint, kind).Build();

    PressedCar(MeshBuilder b, Vector3 size, Paint paint, int kind)
    {
        (this.b, this.kind, half, high, make) = (b, kind, size / 2, size.Y, makes[kind % makes.Length]);
        this.paint = paint with { Gloss = .45f, Grain = Grain.Rust, Rough = .35f };
        roof = make == fins ? Ivory.Tint(.95f) with { Gloss = .4f, Grain = Grain.Rust, Rough = .35f } : this.paint;
    }

    void Build()
    {
        Hull();
        Cabin();
        foreach (int side in LeftAndRight)
        {
            foreach (int end in LeftAndRight) Wheel(end, side);
            if (!b.Coarse) Doors(side);
        }
        if (b.Distant) return;
        foreach (int end in LeftAndRight)
            using (b.Place(0, 0, 0, end * -90)) Nose(isFront: end > 0);
    }

    // One skin from sill to sill over bonnet and boot.
    void Hull()
    {
        ReadOnlySpan<float> places = b.Coarse ? far : near;
        // Sheet steel has a hard edge along its shoulders: each row there belongs to its side, and once more to its lid.
        ReadOnlySpan<(int Row, int From, int To)> rows = b.Coarse ? [(-4, -4, -3), (-2, -3, -1), (0, -1, 1), (2, 1, 3), (4, 3, 4)]
            : [(-4, -4, -3), (-3, -4, -2), (-2, -3, -2), (-2, -2, -1), (-1, -2, 0), (0, -1, 1), (1, 0, 2), (2, 1, 2), (2, 2, 3), (3, 2, 4), (4, 3, 4)];
        int first = b.Vertices.Count;
        foreach (float along in places)
            foreach (var (row, from, to) in rows)
            {
                b.Paint = paint.Tint(1 - .4f * Dent(along, row)).Towards(Rust.Tint(.8f), MathF.Abs(row) == 4 ? .45f : 0);
                var at = On(along, row);
                b.Add(at, Normal(along, row, from, to), new(at.X, at.Y + at.Z));
            }
        b.Weave(first, rows.Length);
        foreach (int end in LeftAndRight)
        {
            b.Paint = paint.Tint(.86f);
            int cap = b.Vertices.Count;
            foreach (var (row, _, _) in rows) b.Add(On(end, row), new(end, 0, 0), new(row, 0));
            for (int i = 2; i < rows.Length; i++) b.Triangle(cap, cap + i - 1, cap + i);
        }
    }

    CarLine At(float along) => CarLine.At(make.Lines, along);

    // Rows run from one sill at -4 over the middle to the other.
    Vector3 On(float along, float row)
    {
        var at = At(along);
        float dent = Dent(along, row);
        var (wide, up) = MathF.Abs(row) switch
        {
            > 3.5f => (.93f, .07f),
            > 2.5f => (1, .32f),
            > 1.5f => (.96f, at.Shoulder - .04f),
            > .5f => (.76f, float.Lerp(at.Shoulder, at.Middle, .5f) + .03f),
            _ => (0, at.Middle),
        };
        float lean = .025f * MathF.Sin(kind * 2.3f) * along;       // it is twisted a little
        return new(along * half.X, high * (up + make.Bent * along * along + lean * MathF.Sign(row) - .07f * dent),
            half.Z * MathF.Sign(row) * at.Wide * (wide - (MathF.Abs(row) > 1.5f ? .13f * dent : 0)));
    }

    Vector3 Normal(float along, int row, int from, int to)
    {
        const float e = .04f;
        var ahead = On(MathF.Min(along + e, 1), row) - On(MathF.Max(along - e, -1), row);
        return Vector3.Normalize(Vector3.Cross(On(along, to) - On(along, from), ahead));
    }

    // Where something stood out from the press's plate: round hollows, on each car elsewhere.
    float Dent(float along, float row)
    {
        float deepest = 0;
        for (int i = 0; i < 4; i++)
        {
            float x = MathF.Sin(kind * 2.7f + i * 2.1f) * .85f, y = (i % 2 * 2 - 1) * (1.6f + i * .45f + kind % 2 * .4f);
            float far = (along - x) * (along - x) / .035f + (row - y) * (row - y) / 1.7f;
            deepest = MathF.Max(deepest, 1 - far);
        }
        return deepest;
    }

    // Posts, what is left of its panes before the dark, and a roof that has sunk in.
    void Cabin()
    {
        int sides = b.Coarse ? 8 : 16;
        b.Paint = dark;
        for (int side = 0; side < sides; side++) b.Quad(Pane(side, 0), Pane(side + 1, 0), Pane(side + 1, 1), Pane(side, 1));
        if (!b.Coarse)
            for (int side = 0; side < sides; side++) Shards(side);
        foreach (var (post, wide) in (ReadOnlySpan<(float, float)>)[(.125f, .013f), (.25f, .001f), (.375f, .013f), (.625f, .013f), (.75f, .001f), (.875f, .013f)])
        {
            if (b.Distant) break;
            b.Paint = paint.Tint(.85f);
            b.Quad(Out(post - wide, 0), Out(post + wide, 0), Out(post + wide, 1), Out(post - wide, 1));
        }
        int eaves = b.Vertices.Count;
        ReadOnlySpan<float> rings = b.Coarse ? [1.07f, 0] : [1.03f, 1.07f, .6f, 0];
        for (int side = 0; side <= sides; side++)
            foreach (float ring in rings)
            {
                b.Paint = ring == 1.03f ? roof.Tint(.6f) : roof.Tint(1.1f - .9f * Sink(side / (float)sides, ring));
                var at = OnRoof(side / (float)sides, ring);
                if (ring == 1.03f) at.Y -= high * .09f;
                var up = new Vector3(at.X / half.X * .3f * ring, 1, at.Z / half.Z * .5f * ring);
                // It is hollow towards its middle.
                if (ring is > .3f and < .8f) up = new(-at.X / half.X * .5f, 1, -at.Z / half.Z * .6f);
                b.Add(at, Vector3.Normalize(ring == 1.03f ? up with { Y = 0 } : up), new(at.X, at.Z));
            }
        b.Weave(eaves, rings.Length);

        int Pane(float side, float share) => Corner(side / sides, share, 1);
        int Out(float u, float share) => Corner(u, share, 1.062f);

        int Corner(float u, float share, float size)
        {
            var at = Outline(u, share, size);
            return b.Add(at, Vector3.Normalize(at with { Y = high * .2f, X = at.X - Middle * half.X }), new(at.X, at.Y));
        }

        // Jagged pieces stand in the frame, here more and there less; or the pane is whole, and cracked from corner to corner.
        void Shards(int side)
        {
            float from = side / 16f, to = (side + 1) / 16f;
            int piece = (side * 5 + kind * 3) % 7;
            if (piece > 4) return;
            b.Paint = glass.Tint(.8f + piece * .08f);
            if (piece < 2)
            {
                b.Quad(Corner(from, 0, 1.02f), Corner(to, 0, 1.02f), Corner(to, 1, 1.02f), Corner(from, 1, 1.02f));
                b.Paint = crack;
                b.Triangle(Corner(from, .9f, 1.036f), Corner(to, .1f, 1.036f), Corner(to, .2f, 1.036f));
                b.Triangle(Corner(from, .1f, 1.036f), Corner(float.Lerp(from, to, .6f), .5f, 1.036f), Corner(from, .2f, 1.036f));
                return;
            }
            b.Triangle(Corner(from, 0, 1.02f), Corner(to, 0, 1.02f), Corner(float.Lerp(from, to, piece * .2f), .35f + piece * .12f, 1.02f));
        }
    }

    float Middle => (make.Tail + make.Nose) / 2;

    // Around the cabin, from the nose over +z; from the foot of its windows to the eaves.
    Vector3 Outline(float u, float share, float size)
    {
        var (sin, cos) = MathF.SinCos(u * MathF.Tau);
        float reach = (make.Nose - make.Tail) / 2 * float.Lerp(1, .8f, share) * size, x = Middle + reach * Bent(cos), z = float.Lerp(.84f, .76f, share) * size * Bent(sin);
        float foot = At(x).Shoulder - .05f + make.Bent * x * x;
        return new(x * half.X, high * float.Lerp(foot, .9f - Sink(u, 1), share), z * half.Z);

        static float Bent(float v) => MathF.CopySign(MathF.Pow(MathF.Abs(v), .55f), v);
    }

    Vector3 OnRoof(float u, float ring)
    {
        var eaves = Outline(u, 1, 1.07f);
        float x = float.Lerp(Middle * half.X, eaves.X, ring / 1.07f), z = eaves.Z * ring / 1.07f;
        return new(x, high * (.97f - Sink(u, ring)), z);
    }

    // How much lower its roof lies there: the less the nearer to the edge.
    float Sink(float u, float ring)
    {
        float along = MathF.Cos(u * MathF.Tau) * ring;
        float sunk = along < 0 ? float.Lerp(make.Sunk.Y, make.Sunk.X, -along) : float.Lerp(make.Sunk.Y, make.Sunk.Z, MathF.Min(along, 1));
        return MathF.Min(.2f, sunk * (1.2f - .5f * ring) + .02f * MathF.Sin(u * 12 + kind));
    }

    // The joints between its doors, and what is left of a handle.
    void Doors(int side)
    {
        foreach (float along in (ReadOnlySpan<float>)[make.Nose - .06f, (make.Nose + MathF.Max(make.Tail, -.5f)) / 2, MathF.Max(make.Tail, -.5f) + .06f])
        {
            b.Paint = paint.Tint(.32f);
            for (int row = 3; row > 1; row--)
            {
                Vector3 low = On(along, side * (row + 1)), top = On(along, side * row), proud = new(0, 0, side * .007f), wide = new(.008f, 0, 0);
                b.Flat(new(0, 0, side), low - wide + proud, low + wide + proud, top + wide + proud, top - wide + proud);
            }
        }
    }

    // It stands on its rim, and what was a tyre has spread around that. One or the other is gone but for its drum.
    void Wheel(int end, int side)
    {
        float size = MathF.Min(half.X * .165f, high * .29f), hub = size * .74f, proud = half.Z * .985f;
        var rim = kind % 2 == 0 ? chrome : Ivory;
        bool isGone = (end + side * 2 + kind * 3 + 3) % 7 == 0;
        using var _ = b.Place(end * half.X * .64f, 0, side * proud, side < 0 ? 0 : 180);
        // The dark of its arch, and the wing's lip, which reaches over the tyre.
        const int steps = 8;
        Span<Vector2> arch = stackalloc Vector2[steps + 1];
        for (int i = 0; i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / steps);
            arch[i] = new(cos * size * 1.25f, high * .04f + sin * size * 1.52f);
        }
        if (!b.Coarse) b.Decal(dark, .004f, arch);
        for (int i = 0, parts = b.Coarse ? 4 : 8; i < parts && !b.Distant; i++)
        {
            Vector2 from = Lip(i / (float)parts), to = Lip((i + 1f) / parts);
            b.Paint = paint.Tint(1.06f);
            b.Flat(new(from.X, from.Y, -1), At(from, .9f, -.05f), At(to, .9f, -.05f), At(to, 1.2f, .004f), At(from, 1.2f, .004f));
        }
        if (isGone)
        {
            b.Spot(Zinc.Tint(.62f), 0, hub, -.004f, size * .5f, b.Coarse ? 8 : 12);
            return;
        }
        int corners = b.Distant ? 7 : b.Coarse ? 10 : 12, first = b.Vertices.Count;
        ReadOnlySpan<(float Size, float Deep, Paint Paint)> rings = b.Coarse ? [(1, -.008f, Tread), (0, -.012f, Tread)]
            : [(1, .05f, Tread), (1, -.012f, Tread.Tint(1.35f)), (.62f, -.024f, Tread.Tint(1.1f))];
        for (int i = 0; i <= corners; i++)
            foreach (var (share, deep, tyre) in rings)
            {
                b.Paint = tyre;
                var way = Around(i, corners);
                // Below it lies flat, and bulges to both sides.
                float low = MathF.Max(0, -way.Y);
                Vector2 at = new(way.X * size * share * (1 + .16f * low), MathF.Max(hub + way.Y * size * share, size * .02f + size * (1 - share) * .3f));
                b.Add(new(at, deep), Vector3.Normalize(new(way * (deep > 0 ? 1 : .35f), -1)), at);
            }
        b.Weave(first, rings.Length);
        if (b.Coarse) b.Spot(rim, 0, hub, -.022f, size * .58f, 8);
        else b.Turned(0, hub, 0, 10, (size * .63f, -.02f, rim.Tint(1.1f)), (size * .5f, .012f, rim.Tint(.75f)), (0, -.016f, rim));

        static Vector2 Lip(float share)
        {
            var (sin, cos) = MathF.SinCos(float.Lerp(-.1f, MathF.PI + .1f, share));
            return new(cos, sin);
        }

        Vector3 At(Vector2 way, float share, float deep) => new(way.X * size * share, hub + way.Y * size * share, deep);
    }

    // Its face, or its tail, towards -z.
    void Nose(bool isFront)
    {
        float face = -half.X, wide = half.Z * At(isFront ? 1 : -1).Wide, lean = kind % 3 * 4 - 4, up = high * make.Bent;
        using (b.Place(0, high * .25f + up, face, 0, 0, lean))
            if (isFront)
            {
                b.Slab(chrome, 0, -.01f, .01f, wide * .9f, .13f, .06f);
                b.Patch(Hollow.Tint(.6f), 0, .01f, -.026f, wide * .82f, .09f);
                for (int tooth = -3; tooth <= 3 && !b.Coarse; tooth++)
                    using (b.Place(tooth * wide * .11f, .01f, -.032f, 0, 0, tooth * tooth % 5 * 3 - 4)) b.Patch(chrome, 0, 0, 0, .026f, .09f);
            }
            else
            {
                b.Slab(Ivory.Tint(1.2f), 0, .005f, -.01f, .36f, .12f, .03f);
                if (!b.Coarse) b.Words(Petrol.Tint(.5f), $"{kind * 37 % 90 + 10} RY", 0, .065f, -.03f, .066f);
            }
        foreach (int side in LeftAndRight)
        {
            float x = side * (wide - .12f), y = high * .37f + up + side * lean * .003f;
            if (!isFront) b.Slab(Palette.Orange with { Gloss = .8f }, x, y - .06f, face + .01f, .13f, .1f, .06f);
            else if (b.Coarse) b.Spot(Ivory.Tint(1.25f), x, y, face - .02f, .085f, 8);
            else
                using (b.Place(x, y, face - .02f, side * 14, side * lean * 3))          // they stare past each other
                    b.Headlamp(0, 0, 0, .085f, isBroken: side * (kind % 4 - 1) > 0);
        }
        // Its bumper has been bent round it.
        b.Paint = chrome;
        float low = high * .13f + up, fall = high * (isFront ? .05f : -.045f);
        if (b.Coarse) using (b.Place(0, low, face, 0, 0, isFront ? -3 : 2)) b.Slab(chrome, 0, -.04f, -.01f, wide * 1.9f, .08f, .06f);
        else b.Hose([new(-wide * 1.02f, low + fall, face * .9f), new(-wide * .96f, low + fall, face - .03f), new(-wide * .2f, low + fall * .2f, face - .05f),
            new(wide * .3f, low - fall * .8f, face - .02f), new(wide * 1.02f, low - fall, face - .04f)], .036f, 5, 1);
    }
}
