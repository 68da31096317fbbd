using System;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

static partial class IceFinds
{
    // His body from rump to neck: where its middle lies, and how far it reaches up and aside. He has a hump over his shoulders.
    static readonly (float X, float Y, float High, float Wide)[] trunk =
    [
        (-1.08f, 1.12f, .02f, .02f), (-1.04f, 1.12f, .24f, .2f), (-.92f, 1.14f, .43f, .38f), (-.66f, 1.18f, .55f, .5f), (-.3f, 1.26f, .6f, .55f),
        (.02f, 1.36f, .64f, .53f), (.26f, 1.4f, .52f, .42f), (.44f, 1.42f, .34f, .3f),
    ];

    // Of three browns: the wool below, the long hair, and what the sun has bleached. Under the ice's blue all of them are duller, so they are redder than life.
    static readonly Paint wool = fur with { Rgb = 0x944824, Glow = .32f }, mane = wool with { Rgb = 0xC8682C }, bleached = wool with { Rgb = 0xE89444 },
        tuft = wool with { Rgb = 0xF8B45C }, glint = fur with { Rgb = 0xFFFFFF, Glow = .5f };

    // He walks towards +x, and has gone to sleep.
    static void Mammoth(MeshBuilder b)
    {
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-.76f, .27f), (-.6f, -.28f), (.1f, .29f), (.28f, -.27f)])
        {
            b.Paint = wool;
            b.Loft([new(0, .19f, .18f, x, z), new(.09f, .17f, .16f, x, z), new(.8f, .21f, .19f, x, z)], 10, closeEnd: false);
            if (b.Coarse) continue;
            b.Paint = ivory.Tint(.8f);
            for (int nail = -1; nail <= 1; nail++) b.Ball(x + .165f - MathF.Abs(nail) * .03f, .05f, z + nail * .085f, .035f, .04f, .035f, 6);
        }
        Body(b);
        b.Hose([new(-1.02f, 1.34f, 0), new(-1.13f, 1.16f, .02f), new(-1.12f, .86f, .05f)], .05f, 6, 2, .02f);          // tail
        Skirts(b);
        Head(b);
    }

    static void Body(MeshBuilder b)
    {
        int sides = b.Coarse ? 10 : 20, first = b.Vertices.Count;
        for (int ring = 0; ring < trunk.Length; ring++)
            for (int i = 0; i <= sides; i++)
            {
                var (x, y, high, wide) = trunk[ring];
                var (before, after) = (trunk[Math.Max(ring - 1, 0)], trunk[Math.Min(ring + 1, trunk.Length - 1)]);
                var (aside, up) = MathF.SinCos(i * MathF.Tau / sides);
                float slope = (before.High - after.High + (before.Y - after.Y) * up) / (after.X - before.X);
                b.Paint = wool.Towards(mane, Math.Clamp(.6f + up * .7f, 0, 1)).Towards(bleached, Math.Clamp(up * 1.4f - .7f, 0, .6f));
                int here = b.Add(new(x, y + high * up, wide * aside), Vector3.Normalize(new(slope, up, aside)), new(x, i * .1f));
                if (ring > 0 && i > 0) b.Quad(here - sides - 2, here - sides - 1, here, here - 1);
            }
    }

    // Long locks hang from his flanks, none as long as the next, combed back. They leave his feet free.
    static void Skirts(MeshBuilder b)
    {
        var chance = new Random(4);
        foreach (var (y, longest, first, last, paint) in (ReadOnlySpan<(float, float, int, int, Paint)>)[(1.06f, .74f, 0, 15, wool), (1.5f, .78f, 1, 12, mane)])
            for (int i = first; i < last; i++)
                foreach (int side in LeftAndRight)
                {
                    float x = .36f - i * .094f + chance.Within(.02f), length = longest * chance.Between(.62f, 1), below = MathF.Max(y - length, .36f);
                    Vector3 root = On(x, y + chance.Between(0, .16f), side), knee = On(x - .02f, y - length * .4f, side) + new Vector3(0, 0, side * .045f);
                    Vector3 tip = new(x - .07f - chance.Between(0, .06f), below, knee.Z - side * .02f);
                    Lock(b, root, knee, tip, new(x * .2f, .15f, side), .17f, paint.Towards(bleached, i % 3 * .16f));
                }

        // On his skin, or below its broadest place as far out as that.
        static Vector3 On(float x, float y, int side)
        {
            int i = 1;
            while (i < trunk.Length - 1 && trunk[i].X < x) i++;
            var (from, to) = (trunk[i - 1], trunk[i]);
            float share = Math.Clamp((x - from.X) / (to.X - from.X), 0, 1), middle = float.Lerp(from.Y, to.Y, share);
            float up = Math.Clamp((y - middle) / float.Lerp(from.High, to.High, share), 0, .95f);
            return new(x, y, side * (float.Lerp(from.Wide, to.Wide, share) * MathF.Sqrt(1 - up * up) + .01f));
        }
    }

    // High and round, lighter than his body, with a trunk that reaches down to his feet and curls up again.
    static void Head(MeshBuilder b)
    {
        const float x = .62f;
        int sides = b.Coarse ? 10 : 18;
        b.Vessel(sides, [(1.2f, .12f, mane), (1.28f, .24f, mane), (1.46f, .33f, mane.Towards(bleached, .3f)), (1.68f, .35f, mane.Towards(bleached, .5f)),
            (1.9f, .3f, bleached), (2.08f, .2f, bleached), (2.2f, .1f, tuft), (2.23f, 0, tuft)], at => new(at.X * .95f + x - (at.Y - 1.6f) * .08f, at.Y, at.Z));
        b.Paint = mane.Towards(bleached, .35f);
        b.Hose([new(x + .2f, 1.5f, 0), new(x + .38f, 1.2f, 0), new(x + .4f, .8f, 0), new(x + .34f, .44f, 0), new(x + .4f, .24f, 0), new(x + .52f, .26f, 0),
            new(x + .54f, .38f, 0)], .19f, 12, b.Coarse ? 1 : 3, .06f);
        foreach (int side in LeftAndRight)
        {
            Ear(b, side);
            Eye(b, side);
            b.Paint = ivory;
            b.Hose([new(x + .14f, 1.3f, side * .2f), new(x + .24f, 1.04f, side * .36f), new(x + .34f, .76f, side * .52f), new(x + .48f, .62f, side * .62f),
                new(x + .55f, .7f, side * .6f), new(x + .55f, .86f, side * .52f)], .1f, 9, b.Coarse ? 1 : 3, .03f);
        }
        for (int i = -2; i <= 2; i++)            // over his brow
        {
            var (sin, cos) = MathF.SinCos(i * .42f);
            Vector3 root = new(x - .04f + cos * .04f, 2.21f, sin * .05f), tip = new(x + cos * .33f, 1.84f + i * i * .02f, sin * .33f);
            Lock(b, root, Vector3.Lerp(root, tip, .5f) + new Vector3(cos * .07f, .08f, sin * .07f), tip, new(cos, .6f, sin), .2f, tuft.Tint(i % 2 == 0 ? 1 : .86f));
        }
    }

    // It stands off behind his cheek: dark, with a pale rim.
    static void Ear(MeshBuilder b, int side)
    {
        using var _ = b.Place(.42f, 1.64f, side * .42f, side * 26, 0, 8);
        b.Paint = bleached;
        b.Ball(0, 0, 0, .22f, .29f, .035f, b.Coarse ? 8 : 14);
        b.Paint = mane.Tint(.8f);
        b.Ball(0, -.01f, side * .014f, .165f, .23f, .04f, b.Coarse ? 6 : 12);
    }

    // Half shut under a heavy lid: he was tired.
    static void Eye(MeshBuilder b, int side)
    {
        const float x = .8f, y = 1.6f, z = .285f;
        b.Paint = ivory;
        b.Ball(x, y, side * z, .065f, .08f, .05f, 10);
        b.Paint = dark;
        b.Ball(x + .016f, y - .014f, side * (z + .014f), .046f, .056f, .046f, 9);
        if (b.Coarse) return;
        b.Paint = glint;
        b.Ball(x + .04f, y + .01f, side * (z + .05f), .013f, .017f, .014f, 6);
        b.Paint = mane.Tint(.8f);
        b.Ball(x - .004f, y + .062f, side * (z - .004f), .082f, .05f, .072f, 10);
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
