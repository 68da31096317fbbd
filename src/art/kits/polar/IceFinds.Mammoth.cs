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

    // Of three browns: the wool below, the long hair, and what the sun has bleached.
    static readonly Paint[] hair = [fur with { Rgb = 0x8E5430 }, fur with { Rgb = 0xA66638 }, fur with { Rgb = 0xBC8046 }];
    static readonly Paint tuft = fur with { Rgb = 0xD89850 }, glint = fur with { Rgb = 0xFFFFFF, Glow = .5f };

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
        b.Loft(rings, 9);         // little of it shows
        b.Paint = fur.Tint(.94f);
        b.Loft([new(.96f, .17f, .17f, .68f), new(1.2f, .3f, .31f, .58f), new(1.5f, .36f, .36f, .52f), new(1.78f, .33f, .32f, .48f),
            new(2.02f, .22f, .23f, .46f), new(2.14f, 0, 0, .45f)], 14);
        b.Hose([new(.74f, 1.25f, 0), new(.94f, .92f, 0), new(.94f, .52f, 0), new(1.04f, .27f, 0), new(1.15f, .36f, 0)], .17f, 10, 3, .065f);
        Coat(b);
        foreach (int side in LeftAndRight)
        {
            b.Paint = fur.Tint(.72f);
            b.Ball(.34f, 1.5f, side * .38f, .13f, .2f, .05f, 8);
            Eye(b, side);
            b.Paint = ivory;
            b.Hose([new(.6f, 1.24f, side * .16f), new(.8f, .98f, side * .36f), new(.94f, .72f, side * .58f), new(1.06f, .62f, side * .7f),
                new(1.13f, .74f, side * .68f), new(1.14f, .95f, side * .5f)], .095f, 8, b.Coarse ? 1 : 2, .012f);
        }
    }

    // Half shut under a heavy lid: he was tired.
    static void Eye(MeshBuilder b, int side)
    {
        const float x = .775f, y = 1.46f, z = .235f;
        b.Paint = b.Coarse ? fur.Tint(.6f) : ivory;
        b.Ball(x, y, side * z, .05f, .07f, .06f, 7);
        b.Paint = dark;
        b.Ball(x + .014f, y - .012f, side * (z + .01f), .042f, .05f, .046f, 7);
        if (b.Coarse) return;
        b.Paint = glint;
        b.Ball(x + .05f, y + .004f, side * (z + .022f), .01f, .014f, .012f, 5);
        b.Paint = fur.Tint(.7f);
        b.Ball(x - .004f, y + .045f, side * (z - .002f), .07f, .055f, .082f, 8);
        b.Ball(x - .006f, y - .07f, side * z, .05f, .022f, .066f, 6);
    }

    // Long hair in layers, each over the one below it, combed down and back; the longest hangs from his belly.
    static void Coat(MeshBuilder b)
    {
        var chance = new Random(4);
        ReadOnlySpan<(float Y, float Long, int Locks)> rows = [(.7f, .5f, 17), (1.02f, .62f, 17), (1.38f, .66f, 15), (1.72f, .66f, 13)];
        for (int row = 0; row < rows.Length; row++)
        {
            var (y, length, locks) = rows[row];
            for (int i = 0; i < locks; i++)
            {
                float turn = (i + row % 2 * .5f) * MathF.Tau / locks;
                if (MathF.Cos(turn) > .74f && y > .7f) continue;         // behind his head
                float back = MathF.Sin(turn) * .12f, low = y - length * chance.Between(.92f, 1.08f);
                Vector3 root = On(y + .08f, turn, -.01f), knee = On(MathF.Max(y - length * .35f, .42f), turn + back * .4f, .05f);
                Vector3 tip = On(MathF.Max(low, .42f), turn + back, .05f) with { Y = low };
                Lock(b, root, knee, tip, root - On(y, turn, -.2f), .27f, hair[(i * 2 + row) % 3]);
            }
        }
        // From his crown it falls all round, and twice over his brow.
        for (int row = 0; row < 2; row++)
            for (int i = row == 0 ? -7 : -3; i <= (row == 0 ? 7 : 3); i++)
            {
                float turn = i * .4f + row * .2f;
                var (sin, cos) = MathF.SinCos(turn);
                Vector3 root = new(.46f + cos * .02f, 2.19f - row * .03f, sin * .02f);
                Vector3 tip = new(.49f + cos * (.36f - row * .02f), 1.7f + row * .12f + MathF.Min(i * i, 9) * .012f, sin * .36f);
                Lock(b, root, Vector3.Lerp(root, tip, .45f) + new Vector3(cos, .7f, sin) * .03f, tip, new(cos, .7f, sin), .2f, row == 0 ? hair[2] : tuft);
            }

        // Cheeks and crown are as shaggy as the rest of him; his eyes stay free.
        for (int row = 0; row < 3 && !b.Coarse; row++)
            for (int i = 0; i < 4; i++)
                foreach (int side in LeftAndRight)
                {
                    float turn = side * (.95f + i * .42f + row % 2 * .2f), y = 1.42f + row * .24f, round = row == 2 ? .14f : .34f;       // the upper ones begin at his crown
                    var (sin, cos) = MathF.SinCos(turn);
                    Vector3 root = new(.48f + cos * round, y + (row == 2 ? .2f : .12f), sin * round), tip = new(.5f + cos * .42f, y - .36f, sin * .43f);
                    Lock(b, root, Vector3.Lerp(root, tip, .45f) + new Vector3(cos, 0, sin) * .04f, tip, new(cos, .2f, sin), .22f, hair[(i + row) % 3]);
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

    // A strand that lies round over the ones below it and closes towards its tip.
    static void Lock(MeshBuilder b, Vector3 root, Vector3 knee, Vector3 tip, Vector3 outward, float wide, Paint paint)
    {
        var normal = Vector3.Normalize(outward);
        var aside = Vector3.Normalize(Vector3.Cross(tip - root, normal)) * (wide / 2);
        var low = Vector3.Lerp(knee, tip, .66f);
        foreach (int side in LeftAndRight)
        {
            int first = b.Vertices.Count;
            Add(root, .86f, 0);
            Add(root + aside * (side * .8f), .82f, 1);
            Add(knee + aside * side, .9f, 1);
            Add(knee + normal * .04f, 1, 0);
            Add(low + aside * (side * .68f), .98f, 1);
            Add(low + normal * .03f, 1.06f, 0);
            Add(tip, 1.06f, 0);
            b.Quad(first, first + 1, first + 2, first + 3);
            if (b.Coarse)
            {
                b.Triangle(first + 3, first + 2, first + 6);
                continue;
            }
            b.Quad(first + 3, first + 2, first + 4, first + 5);
            b.Triangle(first + 5, first + 4, first + 6);

            void Add(Vector3 at, float light, float turned)
            {
                b.Paint = paint.Tint(light);
                b.Add(at, Vector3.Normalize(normal + aside * (side * turned * 2)), default);
            }
        }
    }
}
