using System;
using System.Numerics;
using static Art.Decals;

namespace Art;

/// The shooting range: three lanes, 6 m from each other, from the firing line at z = 0 to the butt at z = 30.
static class DepotRange
{
    const float apart = 6, start = 3, end = 30.2f;

    static readonly Paint
        apron = new(0x7E8484, .8f, Grain.Concrete, .6f),
        turf = new(0x66743E, .05f, Grain.Plaster, .8f),
        earth = new(0x9A8266, .05f, Grain.Plaster, .8f),
        bank = new(0x52684A, .05f, Grain.Plaster, .8f),
        sleepers = new(0x443C38, .1f, Grain.Wood, .8f),     // dark, so that targets stand out
        post = new(0x6E5440, .1f, Grain.Wood, .8f),
        chalk = Palette.Cream.Tint(.95f),
        ink = Palette.Black;

    /// Mown grass, and in it the lanes that boots and bullets have laid bare.
    public static void Ground(MeshBuilder b)
    {
        var chance = new Random(6);
        b.Paint = apron;
        b.Sheet(-14, -12, 13, start, 0, 3);
        b.Joints(-14, -12, 13, start, 3);
        for (float z = start; z < 36; z += 3)
        {
            b.Paint = turf.Tint((int)z / 3 % 2 == 0 ? .92f : 1.1f);
            b.Sheet(-14, z, 13, z + 3, 0, 3);                                                       // as the mower went
        }
        DepotGround.Mark(b, Palette.Yellow.Tint(.85f), 0, 2.4f, 24, .25f);                          // firing line
        for (int lane = -1; lane <= 1; lane++) Worn(b, lane * apart, chance);
        foreach (int z in (ReadOnlySpan<int>)[10, 18, 26])
            for (int lane = -1; lane <= 1; lane++) DepotGround.Mark(b, chalk, lane * apart, z + .9f, 3.6f, .12f, Coat * 1.6f);
        b.Footprints(new(-7, -4), new(-6, 0));
        b.Footprints(new(.4f, -5), new(0, -.4f));
        b.Footprints(new(2, -1), new(12, -1.3f));
    }

    // Bare earth with a ragged edge; it widens where targets stand.
    static void Worn(MeshBuilder b, float x, Random chance)
    {
        const float step = 1.36f, fringe = .5f;
        ReadOnlySpan<(float Share, Paint Paint)> across =
            [(-1, turf), (-1, earth.Tint(.8f)), (-.5f, earth.Tint(1.06f)), (.5f, earth), (1, earth.Tint(.8f)), (1, turf)];
        int before = -1;
        for (float z = start; z <= end; z += step)
        {
            float near = MathF.Min(MathF.Abs(z - 10), MathF.Min(MathF.Abs(z - 18), MathF.Abs(z - 26)));
            float half = 1.7f + MathF.Max(0, .5f - near * .16f);
            float left = half + chance.Within(.26f), right = half + chance.Within(.26f);
            int here = b.Vertices.Count;
            for (int i = 0; i < across.Length; i++)
            {
                var (share, paint) = across[i];
                float at = x + share * (share < 0 ? left : right) + (i == 0 ? -fringe : i == across.Length - 1 ? fringe : 0);
                b.Paint = paint;
                b.Add(new(at, Coat * .8f, z), Vector3.UnitY, new(at, z));
                if (before >= 0 && i > 0) b.Quad(before + i - 1, before + i, here + i, here + i - 1);
            }
            before = here;
        }
    }

    /// What stands in the lanes: kerbs between them, and at each target's place a step of logs from behind which it rises.
    public static void Lanes(MeshBuilder b)
    {
        const float length = 4.4f;
        for (int side = -3; side <= 3; side += 2)
            for (float z = start + .3f; z < end - length; z += length)
            {
                float x = side * apart / 2;
                b.Slab(post, x, 0, z, .14f, .62f, .14f);                                            // post
                b.Slab(chalk, x, .62f, z, .15f, .1f, .15f);                                         // its white head
                b.Slab(post.Tint(1.2f), x, .38f, z + length / 2, .07f, .13f, length);               // rail
            }
    }

    /// A step of logs before a target, with earth thrown up behind it. Its striped rail shows from afar where one will rise.
    public static void Step(MeshBuilder b)
    {
        b.Paint = earth.Tint(.9f);
        b.Block(0, -.05f, .3f, 2.3f, .3f, 1, .05f, .86f, .5f);
        for (int row = 0; row < 2; row++)
            using (b.Place(row * .05f, .1f + row * .17f, -.12f, 0, 0, 90))
            {
                b.Paint = post.Tint(1.1f + row * .2f);
                b.Loft([new(-1.05f, .095f, .095f), new(1.05f, .095f, .095f)], 8, 0);                // logs
            }
        foreach (int side in LeftAndRight) b.Slab(post.Tint(.8f), side * .8f, 0, -.25f, .1f, .44f, .08f);    // stakes
        for (int stripe = -3; stripe <= 3; stripe++)
            b.Slab(stripe % 2 == 0 ? new(0xE85A20, .2f) : chalk, stripe * .3f, .2f, -.31f, .3f, .17f, .04f);
    }

    /// A roof over the firing line, 22 m long; no post stands between a stand and its targets.
    public static void Shelter(MeshBuilder b)
    {
        const float west = -12.6f, east = 9.3f, eaves = 3.25f, back = -.3f, front = 2.1f, rise = .4f;
        foreach (float x in (ReadOnlySpan<float>)[west + .25f, -3, 3, 9])
        {
            b.Slab(DepotKit.Slabs, x, 0, front - .15f, .34f, .3f, .34f);                            // foot
            b.Slab(post.Tint(1.15f), x, .3f, front - .15f, .14f, eaves + rise - .4f, .14f);         // post
            b.Paint = post;
            b.Strut(new(x, eaves - .45f, front - .15f), new(x, eaves + rise * .6f, front - 1.1f), .06f);
            b.Strut(new(x, eaves, back), new(x, eaves + rise - .06f, front), .08f);                 // rafter
        }
        b.Slab(post.Tint(1.2f), (west + east) / 2, eaves + rise - .24f, front - .15f, east - west, .2f, .14f);   // beam
        const int sheets = 12;
        for (int i = 0; i < sheets; i++)
        {
            float left = float.Lerp(west, east, (float)i / sheets), right = float.Lerp(west, east, (i + 1f) / sheets);
            Vector3 p = new(left, eaves, back), q = new(right, eaves, back), r = new(right, eaves + rise, front + .3f), s = new(left, eaves + rise, front + .3f);
            b.Paint = DepotKit.Sheet.Tint(.9f + i * 5 % 4 * .07f);
            b.Flat(Vector3.UnitY, p, q, r, s);
            b.Paint = DepotKit.Sheet.Tint(.62f + i % 2 * .06f);
            b.Flat(-Vector3.UnitY, p - Thick, q - Thick, r - Thick, s - Thick);
            b.Paint = DepotKit.Sheet.Tint(1.1f);
            b.Flat(Vector3.UnitZ, s, r, r - Thick, s - Thick);
            b.Flat(-Vector3.UnitZ, p, q, q - Thick, p - Thick);
        }
    }

    static Vector3 Thick => new(0, .05f, 0);

    /// How far it is.
    public static void Distance(MeshBuilder b, string mark)
    {
        foreach (int side in LeftAndRight) b.Slab(post, side * .86f, 0, .08f, .12f, 2.75f, .1f);    // posts
        b.Slab(Palette.Yellow, 0, 2.1f, 0, 1.9f, .6f, .07f);                                        // plate
        b.Words(ink, mark, 0, 2.4f, -.045f, .36f);
    }

    /// The bank of earth behind the targets, 25 m wide, faced with timber and numbered by lanes. It bears no rings: what has them counts.
    public static void Butt(MeshBuilder b)
    {
        b.Paint = bank;
        b.Block(0, 0, 2.6f, 25, 5.4f, 5, .3f, .94f, .3f);                                                               // bank
        for (int row = 0; row < 6; row++)
            for (int part = -2; part <= 2; part++)
                b.Slab(sleepers.Tint(.95f + (row * 3 + part + 2) % 4 * .09f), part * 5, row * .5f, 0, 5, .47f, .4f);    // timber
        for (float x = -12.5f; x < 13; x += 5) b.Slab(Palette.SteelDark, x, 0, -.1f, .3f, 3.3f, .5f);                   // posts
        for (int lane = -1; lane <= 1; lane++)
        {
            b.Slab(Palette.Yellow, lane * apart, 4.05f, -.1f, 1.1f, 1, .12f);                                           // lane's board
            b.Words(ink, $"{lane + 2}", lane * apart, 4.55f, -.18f, .74f);
        }
    }
}
