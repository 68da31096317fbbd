using System;
using System.Numerics;
using System.Runtime.InteropServices;
using static Art.PolarKit;

namespace Art;

/// What the ice lab has sawn out of the glacier: a block so clear that one sees what has been in it since long ago.
static class IceFinds
{
    static readonly Paint
        heart = new(0x2C74AC, 0, Glow: .05f), clear = heart with { Rgb = 0x5CA8CC }, thin = heart with { Rgb = 0xB4E0E8, Glow = .1f },
        frost = new(0xB4D0E0, .3f, Grain.Winters, .3f), sheen = new(0xA8DCEC, .4f, Glow: .04f),
        fur = new(0xA86438, 0, Glow: .1f), tuft = fur with { Rgb = 0xD89850 }, ivory = fur with { Rgb = 0xF0DCB0, Glow = .14f }, dark = fur with { Rgb = 0x2C1C1C },
        hull = new(0xC4D0D0, 0, Glow: .1f), dome = hull with { Rgb = 0x8CF0A0, Glow = .16f }, lamp = new(0xFFB040, 0, Glow: .3f);

    /// It fills its box. Its floor lies higher than the snow that drifts against it.
    public static void Block(MeshBuilder b, Vector3 size, int seed)
    {
        const float low = .36f, cap = .2f;
        float high = size.Y - cap * .5f;
        Within(b, size with { Y = high - low }, low);
        int first = b.Vertices.Count;
        using (b.Place(0, low, 0, scale: .96f))
            if (seed % 2 == 0) Mammoth(b);
            else Saucer(b);
        Sink(b, first, low, high);
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn)) Face(b, turn % 180 == 0 ? size.X : size.Z, high, (turn % 180 == 0 ? size.Z : size.X) / -2, turn + seed * 7);
        b.SnowCap(0, high - .04f, 0, size.X + .04f, size.Z + .04f, cap * 1.5f, 6);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn)) b.Icicles(0, high - .03f, size.Z / -2 - .05f, size.X * .9f, .3f);
    }

    // Its far sides, seen from inside: the near ones are left out, as they turn away. Blue in their middles, and bright where the ice is thin.
    static void Within(MeshBuilder b, Vector3 size, float low)
    {
        ReadOnlySpan<float> shares = b.Coarse ? [0, .5f, 1] : [0, .07f, .24f, .5f, .76f, .93f, 1];
        foreach (int turn in AllRound)
            using (b.Place(0, low, 0, turn))
            {
                float wide = (turn % 180 == 0 ? size.X : size.Z) - .02f, deep = (turn % 180 == 0 ? size.Z : size.X) / 2 - .01f;
                Side(shares, (u, v) => new((u - .5f) * wide, v * size.Y, deep), -Vector3.UnitZ);
            }
        Side(shares, (u, v) => new((u - .5f) * size.X, low, (v - .5f) * size.Z), Vector3.UnitY);
        Side(shares, (u, v) => new((u - .5f) * size.X, low + size.Y - .02f, (v - .5f) * size.Z), -Vector3.UnitY);

        void Side(ReadOnlySpan<float> shares, Func<float, float, Vector3> at, Vector3 inwards)
        {
            int first = b.Vertices.Count, count = shares.Length;
            for (int row = 0; row < count; row++)
                for (int column = 0; column < count; column++)
                {
                    float u = shares[column], v = shares[row], edge = MathF.Min(MathF.Min(u, 1 - u), MathF.Min(v, 1 - v));
                    float upward = inwards.Y == 0 ? v : inwards.Y < 0 ? 1 : 0;
                    b.Paint = heart.Towards(clear, upward).Towards(thin, MathF.Exp(-edge * 9) * (.35f + .65f * upward));
                    int here = b.Add(at(u, v), inwards, default);
                    if (row > 0 && column > 0) b.Quad(here, here - 1, here - count - 1, here - count);
                }
        }
    }

    // The ice that one looks through towards -z: rime along its edges, thick at its foot, and two gleams where the saw has left it smooth.
    static void Face(MeshBuilder b, float wide, float high, float face, int seed)
    {
        var chance = new Random(seed);
        const int steps = 7;
        foreach (int side in LeftAndRight) Rime(i => new(side * wide / 2, i * high), _ => new(-side * (.05f + chance.Between(0, .06f)), 0));
        Rime(i => new((i - .5f) * wide, 0), i => new(0, .4f + chance.Between(0, .1f) + .3f * MathF.Abs(i - .5f)));
        Rime(i => new((i - .5f) * wide, high), _ => new(0, -.08f - chance.Between(0, .08f)));
        if (b.Coarse) return;
        foreach (var (x, thick, low) in (ReadOnlySpan<(float, float, float)>)[(.37f, .022f, .76f), (.43f, .008f, .8f)])
            b.Decal(sheen, face - .006f, [In(x - thick - (.9f - low) * .4f, low), In(x + thick - (.9f - low) * .4f, low), In(x + thick, .9f), In(x - thick, .9f)]);
        // Old air rises in strings, and stays there.
        for (int i = 0; i < 3; i++)
        {
            Vector2 at = In(chance.Within(.4f), chance.Between(.25f, .5f));
            for (int ball = 0; ball < 4; ball++, at += new Vector2(chance.Within(.05f), chance.Between(.07f, .16f)))
                b.Spot(sheen, at.X, at.Y, face - .006f, chance.Between(.008f, .022f), 6);
        }

        Vector2 In(float u, float v) => new(u * wide, v * high);

        void Rime(Func<float, Vector2> edge, Func<float, Vector2> inwards)
        {
            int first = b.Vertices.Count;
            for (int i = 0; i <= steps; i++)
            {
                var from = edge(i / (float)steps);
                b.Paint = frost.Tint(1.1f);
                b.Add(new(from, face), -Vector3.UnitZ, from);
                b.Paint = frost;
                var to = from + inwards(i / (float)steps);
                b.Add(new(to, face), -Vector3.UnitZ, to);
                if (i > 0) b.Quad(first + i * 2, first + i * 2 + 1, first + i * 2 - 1, first + i * 2 - 2);
            }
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

    // He walks towards +x, and has gone to sleep.
    static void Mammoth(MeshBuilder b)
    {
        b.Paint = fur;
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-.72f, .24f), (-.66f, -.26f), (.12f, .27f), (.24f, -.25f)])
            b.Loft([new(0, .19f, .17f, x, z), new(.1f, .16f, .15f, x, z), new(.75f, .24f, .2f, x, z)], 9, closeEnd: false);
        b.Loft([new(.42f, .46f, .3f, -.26f), new(.52f, .74f, .46f, -.26f), new(.95f, .82f, .54f, -.25f), new(1.35f, .72f, .48f, -.18f),
            new(1.68f, .46f, .36f, -.02f), new(1.86f, .2f, .2f, .08f), new(1.92f, 0, 0, .1f)], 14);
        b.Loft([new(.98f, .15f, .16f, .66f), new(1.25f, .27f, .28f, .56f), new(1.6f, .3f, .3f, .5f), new(1.9f, .22f, .23f, .46f),
            new(2.06f, .1f, .12f, .44f), new(2.1f, 0, 0, .44f)], 12);
        b.Hose([new(.72f, 1.25f, 0), new(.9f, .9f, 0), new(.9f, .5f, 0), new(1.02f, .26f, 0), new(1.12f, .34f, 0)], .15f, 8, 3, .06f);
        // Long hair hangs from his belly and brow, and stands on his head.
        for (int i = 0; i < 9 && !b.Coarse; i++)
            foreach (int side in LeftAndRight)
            {
                float along = i / 8f, x = float.Lerp(-.92f, .42f, along), aside = .36f + .12f * MathF.Sin(along * MathF.PI);
                b.Paint = fur.Tint(i % 2 == 0 ? 1 : 1.14f);
                Tuft(b, new(x, .78f + .05f * (i % 3), side * aside), new(x - .07f, .3f + .07f * (i % 2), side * (aside - .02f)), .17f);
            }
        b.Paint = tuft;
        for (int i = -2; i <= 2; i++)
        {
            Tuft(b, new(.42f, 1.98f, i * .06f), new(.36f - i * i * .03f, 2.2f - i * i * .03f, i * .11f), .1f);
            Tuft(b, new(.6f, 1.96f, i * .07f), new(.82f - i * i * .02f, 1.72f, i * .09f), .08f);
        }
        foreach (int side in LeftAndRight)
        {
            b.Paint = fur.Tint(.8f);
            b.Ball(.34f, 1.5f, side * .32f, .13f, .2f, .05f, 8);
            b.Paint = dark;
            b.Ball(.7f, 1.5f, side * .225f, .05f, .02f, .03f, 6);
            b.Paint = ivory;
            b.Hose([new(.7f, 1.14f, side * .16f), new(.92f, .72f, side * .32f), new(1.1f, .78f, side * .42f), new(1.12f, 1.12f, side * .36f)], .075f, 7, 4, .02f);
        }
    }

    static void Tuft(MeshBuilder b, Vector3 root, Vector3 tip, float thick)
    {
        using (b.Place(MeshBuilder.Along(root, tip))) b.Loft([new(0, thick, thick * .6f), new(Vector3.Distance(root, tip), 0, 0)], 5, closeStart: false);
    }

    // Nobody at the station speaks about it.
    static void Saucer(MeshBuilder b)
    {
        using var _ = b.Place(0, 1.05f, 0, 20, 0, 16);
        b.Paint = hull;
        b.Loft([new(-.34f, .3f, .3f), new(-.22f, .56f, .56f), new(0, 1.04f, 1.04f), new(.05f, 1.06f, 1.06f),
            new(.1f, 1.02f, 1.02f), new(.3f, .5f, .5f)], 20, closeEnd: false);
        b.Paint = dome;
        b.Loft([new(.28f, .5f, .5f), new(.48f, .46f, .46f), new(.68f, .28f, .28f), new(.76f, 0, 0)], 14, closeStart: false);
        b.Paint = lamp;
        for (int i = 0; i < 10; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 10);
            b.Ball(cos * .8f, .18f, sin * .8f, .08f, .05f, .08f, 6);
        }
        b.Paint = dark;
        foreach (int leg in LeftAndRight) b.Bar(new(leg * .3f, -.25f, 0), new(leg * .5f, -.62f, 0), .04f, sides: 5);
    }
}
