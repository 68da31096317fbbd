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
        Coat(b);
        foreach (int side in LeftAndRight)
        {
            b.Paint = fur.Tint(.72f);
            b.Ball(.34f, 1.5f, side * .33f, .12f, .19f, .05f, 8);
            b.Paint = dark;
            b.Ball(.735f, 1.5f, side * .2f, .05f, .075f, .065f, 8);
            b.Paint = ivory;
            b.Ball(.775f, 1.53f, side * .212f, .016f, .022f, .02f, 5);
            b.Hose([new(.7f, 1.14f, side * .16f), new(.92f, .72f, side * .32f), new(1.1f, .78f, side * .42f), new(1.12f, 1.12f, side * .36f)],
                .09f, 8, 4, .025f);
        }
    }

    // Long hair in layers, each over the one below it, combed down and back; the longest hangs from his belly.
    static void Coat(MeshBuilder b)
    {
        var chance = new Random(4);
        ReadOnlySpan<(float Y, float Long, int Locks)> rows = [(.62f, .42f, 15), (.98f, .56f, 14), (1.36f, .6f, 12), (1.7f, .56f, 10)];
        foreach (var (y, length, locks) in rows)
            for (int i = 0; i < locks; i++)
            {
                float turn = (i + y * 7 % 1 * .5f) * MathF.Tau / locks;
                if (MathF.Cos(turn) > .86f && y > .7f) continue;         // behind his head
                float back = MathF.Sin(turn) * .16f;
                Vector3 root = On(y + .06f, turn, .01f), knee = On(MathF.Max(y - length * .45f, .45f), turn + back * .4f, .05f);
                Vector3 tip = On(MathF.Max(y - length * .8f, .45f), turn + back, .06f);
                Lock(b, root, knee, tip with { Y = y - length * chance.Between(.85f, 1.1f) }, root - On(y, turn, -.2f), .32f, chance.Between(.86f, 1.24f));
            }
        // And it falls over his brow.
        for (int row = 0; row < 2; row++)
            for (int i = -3; i <= 3; i++)
            {
                float turn = i * .42f + row * .2f;
                var (sin, cos) = MathF.SinCos(turn);
                Vector3 root = new(.44f + cos * .1f, 2.1f - row * .03f, sin * .1f);
                Vector3 tip = new(.47f + cos * (.33f - row * .02f), 1.68f + row * .12f + i * i * .012f, sin * .33f);
                Lock(b, root, Vector3.Lerp(root, tip, .45f) + new Vector3(cos, .7f, sin) * .03f, tip, new(cos, .7f, sin), .17f, 1.1f + row * .12f, tuft);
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

    // Two strands that meet in a ridge, one in the light and one in its shade; both end in one tip.
    static void Lock(MeshBuilder b, Vector3 root, Vector3 knee, Vector3 tip, Vector3 outward, float wide, float light, Paint? paint = null)
    {
        var normal = Vector3.Normalize(outward);
        var aside = Vector3.Normalize(Vector3.Cross(tip - root, normal)) * (wide / 2);
        foreach (int side in LeftAndRight)
        {
            int first = b.Vertices.Count;
            float tone = light * (side < 0 ? 1.06f : .84f);
            foreach (var (at, shade) in (ReadOnlySpan<(Vector3, float)>)
                [(root, .8f), (root + aside * side, .74f), (knee + aside * side, .84f), (knee + normal * .035f, 1), (tip, 1.12f)])
            {
                b.Paint = (paint ?? fur).Tint(tone * shade);
                b.Add(at, Vector3.Normalize(normal + aside * (side * 1.5f)), default);
            }
            b.Quad(first, first + 1, first + 2, first + 3);
            b.Triangle(first + 3, first + 2, first + 4);
        }
    }
}
