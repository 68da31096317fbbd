using System;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

static partial class IceFinds
{
    // His body by height: how long and how broad it is there, and where its middle lies.
    static readonly (float Y, float Long, float Broad, float Middle)[] trunk =
    [
        (.42f, .46f, .3f, -.26f), (.52f, .74f, .46f, -.26f), (.95f, .82f, .54f, -.25f),
        (1.35f, .72f, .48f, -.18f), (1.68f, .46f, .36f, -.02f), (1.86f, .2f, .2f, .08f),
    ];

    static readonly Paint tuft = new(0xC88448, 0, Glow: .12f);

    // He walks towards +x, and has gone to sleep.
    static void Mammoth(MeshBuilder b)
    {
        b.Paint = fur.Tint(.8f);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-.72f, .24f), (-.66f, -.26f), (.12f, .27f), (.24f, -.25f)])
            b.Loft([new(0, .19f, .17f, x, z), new(.1f, .16f, .15f, x, z), new(.75f, .24f, .2f, x, z)], 9, closeEnd: false);
        b.Paint = fur.Tint(.82f);
        var rings = new Ring[trunk.Length + 1];
        for (int i = 0; i < trunk.Length; i++) rings[i] = new(trunk[i].Y, trunk[i].Long, trunk[i].Broad, trunk[i].Middle);
        rings[^1] = new(1.92f, 0, 0, .1f);
        b.Loft(rings, 14);
        b.Loft([new(.98f, .15f, .16f, .66f), new(1.25f, .27f, .28f, .56f), new(1.6f, .31f, .31f, .5f), new(1.86f, .27f, .27f, .46f),
            new(2.04f, .16f, .17f, .44f), new(2.12f, 0, 0, .43f)], 14);
        b.Hose([new(.72f, 1.25f, 0), new(.9f, .9f, 0), new(.9f, .5f, 0), new(1.02f, .26f, 0), new(1.12f, .34f, 0)], .15f, 9, 3, .06f);
        if (!b.Coarse) Coat(b);
        foreach (int side in LeftAndRight)
        {
            b.Paint = fur.Tint(.72f);
            b.Ball(.34f, 1.5f, side * .33f, .12f, .19f, .05f, 8);
            b.Paint = dark;
            b.Ball(.735f, 1.52f, side * .2f, .03f, .045f, .045f, 8);
            b.Paint = ivory;
            b.Ball(.757f, 1.54f, side * .205f, .012f, .014f, .014f, 4);
            b.Hose([new(.7f, 1.14f, side * .16f), new(.92f, .72f, side * .32f), new(1.1f, .78f, side * .42f), new(1.12f, 1.12f, side * .36f)],
                .075f, 8, 4, .02f);
        }
    }

    // Long hair in layers, each over the one below it; the longest hangs from his belly.
    static void Coat(MeshBuilder b)
    {
        var chance = new Random(4);
        ReadOnlySpan<(float Y, float Long, int Locks)> rows =
            [(.6f, .34f, 18), (.86f, .36f, 18), (1.14f, .34f, 16), (1.42f, .32f, 14), (1.68f, .28f, 10)];
        foreach (var (y, length, locks) in rows)
            for (int i = 0; i < locks; i++)
            {
                float turn = (i + y * 7 % 1 * .5f) * MathF.Tau / locks;
                if (MathF.Cos(turn) > .86f && y > .7f) continue;         // behind his head
                Vector3 root = On(y + .05f, turn, .01f), tip = On(MathF.Max(y - length * .7f, .45f), turn + chance.Within(.1f), .05f);
                Lock(b, root, tip with { Y = y - length * chance.Between(.8f, 1.15f) }, root - On(y, turn, -.2f), .19f, chance.Between(.95f, 1.25f));
            }
        // And it falls over his brow.
        for (int row = 0; row < 2; row++)
            for (int i = -3; i <= 3; i++)
            {
                float turn = i * .42f + row * .2f;
                var (sin, cos) = MathF.SinCos(turn);
                Vector3 root = new(.44f + cos * .1f, 2.1f - row * .03f, sin * .1f);
                Vector3 tip = new(.47f + cos * (.33f - row * .02f), 1.68f + row * .12f + i * i * .012f, sin * .33f);
                Lock(b, root, tip, new(cos, .7f, sin), .15f, 1.2f + row * .2f, tuft);
            }

        static Vector3 On(float y, float turn, float off)
        {
            int i = 1;
            while (i < trunk.Length - 1 && trunk[i].Y < y) i++;
            var (low, high) = (trunk[i - 1], trunk[i]);
            float share = Math.Clamp((y - low.Y) / (high.Y - low.Y), 0, 1);
            var (sin, cos) = MathF.SinCos(turn);
            return new(float.Lerp(low.Middle, high.Middle, share) + cos * (float.Lerp(low.Long, high.Long, share) + off), y,
                sin * (float.Lerp(low.Broad, high.Broad, share) + off));
        }
    }

    // Dark at its root, and light at its tip.
    static void Lock(MeshBuilder b, Vector3 root, Vector3 tip, Vector3 outward, float wide, float light, Paint? paint = null)
    {
        var normal = Vector3.Normalize(outward);
        var aside = Vector3.Normalize(Vector3.Cross(tip - root, normal)) * (wide / 2);
        var knee = Vector3.Lerp(root, tip, .45f) + normal * .03f;
        int first = b.Vertices.Count;
        foreach (var (at, tone) in (ReadOnlySpan<(Vector3, float)>)
            [(root - aside * .8f, .82f), (root + aside * .8f, .82f), (knee + aside, .9f), (tip, light), (knee - aside, .82f)])
        {
            b.Paint = (paint ?? fur).Tint(tone);
            b.Add(at, normal, default);
        }
        b.Quad(first, first + 1, first + 2, first + 4);
        b.Triangle(first + 2, first + 3, first + 4);
    }
}
