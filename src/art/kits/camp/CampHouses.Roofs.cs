using System;
using System.Numerics;

namespace Art;

/// What people do with their roofs.
static partial class CampHouses
{
    static void Top(MeshBuilder b, District district, Paint wall, Vector3 size, int seed)
    {
        switch ((seed + seed / 7 * 2) % 7)       // so that no two districts have the same one in the same place
        {
            case 0: BrokenStorey(b, wall, size, 1.5f); break;
            case 1 or 6: Parapet(b, wall, size); Creeper(b, district, size, seed); break;
            case 2: SunRoof(b, district, wall, size); break;
            case 3: Parapet(b, wall, size); Jars(b, size); break;
            case 4: BrokenStorey(b, wall, size, .9f); break;
            default: Parapet(b, wall, size); Washing(b, district, size); break;
        }
    }

    // Somebody waters it: it grows over the parapet and hangs down on the sunny side.
    static void Creeper(MeshBuilder b, District district, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        Paint green = new(0x7C9848, .1f), flowers = district.Cloth.Tint(1.25f) with { Grain = Grain.None };
        int clumps = (int)(size.X / 1.1f);
        for (int i = 0; i < clumps; i++)
        {
            Vector3 at = new(((i + .5f) / clumps - .5f) * (size.X - .7f), .4f + i % 2 * .1f, chance.Within(.16f));
            b.Tuft(green.Tint(.95f + i % 2 * .12f), at, .68f, chance, .62f, sheer: .3f, aloft: true);
        }
        b.BothSides(side =>
        {
            int vines = clumps + 1;
            for (int i = 0; i < vines; i++)
                b.Vine(green, flowers, new(((i + .5f) / vines - .5f) * size.X * .86f * side + chance.Within(.1f), .42f, -size.Z / 2 - .064f), i % 2 == 0 ? 1.15f : .7f, chance);
        });
    }

    // Two poles, and what hangs on the line between them.
    static void Washing(MeshBuilder b, District district, Vector3 size)
    {
        const float high = 1.75f;
        float reach = size.X / 2 - .3f;
        foreach (int side in LeftAndRight) b.Upright(district.Wood, side * reach, 0, 0, .08f, high + .1f, .08f);
        b.Paint = hollow;
        b.Bar(new(-reach, high, 0), new(reach, high, 0), .014f, sides: 3);
        int lengths = size.X > 3 ? 4 : 3;
        b.BothSides(side =>
        {
            for (int i = 0; i < lengths; i++)
                using (b.Place(((i + .5f) / lengths - .5f) * (reach * 2 - .1f) * side, high, -.01f))
                    b.Drape((i % 3 == 1 ? district.Cloth : district.OtherCloth).Tint(1 - i % 2 * .08f), district.OtherCloth.Tint(.8f), reach * 2 / lengths - .1f,
                        1.05f + i * 3 % 4 * .1f, 1, .05f);
        });
    }

    /// A corner of the upper floor still stands.
    static void BrokenStorey(MeshBuilder b, Paint wall, Vector3 size, float height)
    {
        const float thick = .3f;
        float w = size.X / 2, d = size.Z / 2, end = -w + thick / 2;
        b.Chunk(wall.Tint(1.12f), 0, -.06f, 0, size.X + .1f, .14f, size.Z + .1f);                   // the upper floor
        using (b.Place(0, -.04f, d - thick / 2))
            b.Profile(wall, thick, [new(-w, 0), new(-w, height), new(-w * .5f, height * .97f), new(-w * .42f, height * .72f),
                new(-w * .02f, height * .7f), new(w * .1f, height * .45f), new(w * .5f, height * .4f),
                new(w * .58f, height * .2f), new(w, height * .16f), new(w, 0)]);
        // It ends within the other: two faces in one place would flicker.
        using (b.Place(end + .01f, -.04f, 0, 90))
            b.Profile(wall, thick, [new(thick / 2 - d, 0), new(thick / 2 - d, height * .98f), new(0, height * .9f),
                new(d * .2f, height * .5f), new(d, height * .4f), new(d, 0)]);
        b.Slab(Palette.Stone, w * .4f, 0, -size.Z * .2f, .5f, .16f, .3f);                           // rubble
        b.Slab(Palette.StoneDark, w * .1f, 0, -size.Z * .1f, .3f, .2f, .34f);
    }

    /// A cloth on four poles, for hot nights.
    static void SunRoof(MeshBuilder b, District district, Paint wall, Vector3 size)
    {
        float w = size.X / 2 - .12f, d = size.Z / 2 - .12f, height = 1.25f;
        b.Chunk(wall, 0, 0, 0, size.X, .22f, size.Z);
        foreach (int x in LeftAndRight)
            foreach (int z in LeftAndRight) b.Upright(district.Wood, x * w, .2f, z * d, .09f, height - .1f, .09f);
        for (int i = -2; i <= 2; i++)
            b.Slab(district.Stripe(i), i * size.X / 5, height + .1f - Math.Abs(i) * .03f, 0, size.X / 5 + .04f, .05f, size.Z + .5f);
    }

    static void Parapet(MeshBuilder b, Paint wall, Vector3 size)
    {
        if (b.Distant)
        {
            b.Upright(wall, 0, 0, 0, size.X, .4f, size.Z);
            return;
        }
        foreach (int side in LeftAndRight)
        {
            b.Slab(wall, 0, 0, side * (size.Z / 2 - .11f), size.X, .4f, .22f);
            b.Slab(wall, side * (size.X / 2 - .11f), 0, 0, .22f, .4f, size.Z - .44f);     // between them: faces in one place would flicker
            foreach (int other in LeftAndRight)
                b.Chunk(wall, side * (size.X / 2 - .17f), .36f, other * (size.Z / 2 - .17f), .34f, .42f, .34f, .5f, .5f);     // horn
        }
    }

    static void Jars(MeshBuilder b, Vector3 size)
    {
        for (int i = 0; i < 2; i++)
            using (b.Place(size.X * (.18f - i * .34f), 0, 0))
            {
                b.Paint = clay.Tint(1 - i * .15f);
                b.Loft([new(0, .16f, .16f), new(.42f, .3f, .3f), new(.78f, .14f, .14f), new(.86f, .19f, .19f)], 10, 0);
            }
    }
}
