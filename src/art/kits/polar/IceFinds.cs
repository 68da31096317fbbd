using System;
using System.Numerics;
using System.Runtime.InteropServices;
using static Art.PolarKit;

namespace Art;

/// What the ice lab has sawn out of the glacier: a block so clear that one sees what has been in it since long ago.
static partial class IceFinds
{
    static readonly Paint
        heart = new(0x206CAC, 0, Glow: .06f), clear = heart with { Rgb = 0x58B8D8 }, thin = heart with { Rgb = 0xB0E8EC, Glow = .11f },
        frost = new(0x84B0CC, .5f, Grain.Winters, .4f), brink = new(0x94C4D8, .7f), bubble = new(0x6CA8C8, .4f),
        // Where the ice gets clear it looks as what lies behind it, in the sun too.
        melted = new(0x4CA4D8, .2f, Glow: .05f), melting = new(0x2C74A8, .2f),
        fur = new(0xB46C3C, 0, Glow: .12f), ivory = fur with { Rgb = 0xF0DCB0, Glow = .14f }, dark = fur with { Rgb = 0x2C1C1C };

    /// It fills its box.
    public static void Block(MeshBuilder b, Vector3 size, int seed)
    {
        const float low = .36f, cap = .2f;      // higher than the snow that drifts against it
        float high = size.Y - cap * .5f;
        Within(b, size with { Y = high - low }, low);
        int first = b.Vertices.Count;
        using (b.Place(0, low, 0, scale: .96f))
            if (seed % 2 == 0) Mammoth(b);
            else Saucer(b);
        Sink(b, first, low, high);
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn)) Face(b, turn % 180 == 0 ? size.X : size.Z, high, (turn % 180 == 0 ? size.Z : size.X) / -2, turn + seed * 7);
        if (b.Coarse) b.SnowCap(0, high - .04f, 0, size.X + .04f, size.Z + .04f, cap * 1.5f, 6);
        else b.SnowLid(high - .03f, size.X + .06f, size.Z + .06f, cap);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn)) b.Icicles(0, high - .03f, size.Z / -2 - .03f, size.X * .9f, .26f);
    }

    // Its far sides, seen from inside: the near ones are left out, as they turn away. Their corners are soft, so that nobody takes it for a room.
    static void Within(MeshBuilder b, Vector3 size, float low)
    {
        ReadOnlySpan<float> shares = b.Coarse ? [0, .5f, 1] : [0, .08f, .25f, .5f, .75f, .92f, 1];
        var middle = new Vector3(0, low + size.Y / 2, 0);
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                float wide = (turn % 180 == 0 ? size.X : size.Z) - .05f, deep = (turn % 180 == 0 ? size.Z : size.X) / 2 - .025f;
                Side(shares, (u, v) => new((u - .5f) * wide, low + v * size.Y, deep), -Vector3.UnitZ);
            }
        Side(b.Coarse ? shares : [0, .12f, .5f, .88f, 1], (u, v) => Level(u, v, low), Vector3.UnitY);
        Side(shares, (u, v) => Level(u, v, low + size.Y - .02f), -Vector3.UnitY);

        Vector3 Level(float u, float v, float y) => new((u - .5f) * (size.X - .05f), y, (v - .5f) * (size.Z - .05f));

        void Side(ReadOnlySpan<float> shares, Func<float, float, Vector3> at, Vector3 inwards)
        {
            int count = shares.Length;
            for (int row = 0; row < count; row++)
                for (int column = 0; column < count; column++)
                {
                    float u = shares[column], v = shares[row], edge = MathF.Min(MathF.Min(u, 1 - u), MathF.Min(v, 1 - v));
                    var place = at(u, v);
                    float up = (place.Y - low) / size.Y;
                    float cloud = .5f + .5f * MathF.Sin(place.X * 2.3f + place.Y * 1.7f + 2 * MathF.Sin(place.Z * 1.9f + place.Y));
                    b.Paint = heart.Towards(clear, up * .8f + cloud * .3f).Towards(thin, MathF.Exp(-edge * 6) * (.25f + .5f * up) + cloud * up * .3f);
                    int here = b.Add(place, Vector3.Normalize(Vector3.Normalize(middle - place) + inwards * .3f), default);
                    if (row > 0 && column > 0) b.Quad(here, here - 1, here - count - 1, here - count);
                }
        }
    }

    // The ice that one looks through towards -z: its edges have melted round and catch the light, and frost grows in from them in needles.
    static void Face(MeshBuilder b, float wide, float high, float face, int seed)
    {
        const float round = .04f;
        var chance = new Random(seed);
        float half = wide / 2 - round;
        int steps = b.Coarse ? 3 : 16;
        bool isSunny = Vector3.Dot(Vector3.TransformNormal(-Vector3.UnitZ, b.At), PolarDistance.ToSun) > 0;
        foreach (int side in LeftAndRight)
            Needles(i => new(side * half, i * high), _ => new(-side, 0), _ => .02f, .035f, side * .5f);
        Needles(i => new((i * 2 - 1) * half, high), _ => new(0, -1), _ => .1f, .1f, 0);
        Needles(i => new((i * 2 - 1) * half, .02f), _ => new(0, 1), i => .4f + .18f * MathF.Abs(i * 2 - 1), .14f, 0);
        Brink();
        if (b.Coarse) return;
        // Old air rises in strings, and stays there.
        for (int i = 0; i < 2; i++)
        {
            Vector2 at = new(chance.Within(.42f) * wide, chance.Between(.25f, .5f) * high);
            for (int ball = 0; ball < 5; ball++, at += new Vector2(chance.Within(.07f), chance.Between(.09f, .2f)))
                b.Spot(bubble, at.X, at.Y, face - .006f, chance.Between(.006f, .016f), 6);
        }

        void Needles(Func<float, Vector2> edge, Func<float, Vector2> inwards, Func<float, float> least, float more, float turned)
        {
            int first = b.Vertices.Count;
            for (int i = 0; i <= steps; i++)
            {
                float share = i / (float)steps, wave = b.Coarse ? .4f : .4f + .4f * MathF.Sin(i * 1.3f + seed) + chance.Between(0, .3f);
                float length = least(share) + more * wave;
                Vector2 from = edge(share), to = from + inwards(share) * length;
                float proud = turned == 0 ? face - .005f : face;         // it lies over what grows in from the sides
                b.Paint = isSunny ? frost.Tint(.84f) : frost;
                b.Add(new(from, proud), Vector3.Normalize(new(turned, 0, -1)), from);
                b.Paint = isSunny ? melting : melted;
                b.Add(new(to, proud), -Vector3.UnitZ, to);
                if (i > 0) b.Quad(first + i * 2, first + i * 2 + 1, first + i * 2 - 1, first + i * 2 - 2);
            }
        }

        // The upright edge to the right, which is the left one of the next face.
        void Brink()
        {
            int first = b.Vertices.Count;
            ReadOnlySpan<(float Out, float Back, Paint Paint)> across = [(0, 0, frost), (round * .7f, round * .3f, brink), (round, round, frost)];
            foreach (float y in (ReadOnlySpan<float>)[.02f, high - .03f])
                foreach (var (outward, back, paint) in across)
                {
                    b.Paint = paint;
                    var normal = Vector3.Normalize(new(.5f + outward / round, 0, back / round - 1.5f));
                    b.Add(new(half + outward, y, face + back), normal, new(outward + back, y));
                }
            for (int i = 0; i < 2; i++) b.Quad(first + i, first + i + 1, first + i + 4, first + i + 3);
        }
    }

    // Light comes down to it through the ice, and what lies deeper is bluer.
    static void Sink(MeshBuilder b, int first, float low, float high)
    {
        foreach (ref var vertex in CollectionsMarshal.AsSpan(b.Vertices)[first..])
        {
            float up = Math.Clamp((vertex.Position.Y - low) / (high - low), 0, 1), light = .6f + .3f * vertex.Normal.Y + .46f * up;
            vertex = vertex.Tint(Vector3.Lerp(new(.62f, .86f, 1.16f), Vector3.One, .35f + .65f * up) * light);
        }
    }
}
