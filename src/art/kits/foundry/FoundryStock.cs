using System;
using System.Numerics;
using static Art.FoundryKit;

namespace Art;

/// The foundry's cold things: stock, tools and castings. Low cover is 2 x 1.2 x 0.8 m; each piece stands on its origin.
static class FoundryStock
{
    static readonly Paint overfired = Firebrick with { Rgb = 0x9C8270 };

    /// Low cover: bars of metal, stacked crosswise on two skids.
    public static void Pigs(MeshBuilder b, Paint metal)
    {
        const float pig = .22f;
        metal = metal.Tint(.86f) with { Gloss = .9f };
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * .7f, 0, 0, .16f, .1f, .8f);                              // skids
        if (!b.Coarse) b.Slab(Soot, 0, .1f, 0, 1.8f, 1, .6f);                                                                        // core
        for (int layer = 0; layer < 5; layer++)
        {
            int count = b.Coarse ? 1 : 2 + layer % 2 * 2;
            for (int i = 0; i < count; i++)
            {
                b.Paint = metal.Tint(.88f + (i + layer) % 3 * .08f);
                float bevel = layer == 4 ? .03f : 0;
                b.Block((i + .5f - count / 2f) * 2 / count, .1f + layer * pig, 0, 2f / count, pig, .8f, bevel, 1 - .05f * count, .88f);   // pig
            }
        }
        if (b.Coarse) return;
        foreach (int side in LeftAndRight)
            using (b.Place(side * .5f, .1f + 5 * pig + .005f, 0, 0, 90)) Stamp(b, metal, side > 0 ? "FE 26" : "FE 31");
    }

    // What the mould has left on top: a sunk panel with a number, and scratches from the tongs.
    static void Stamp(MeshBuilder b, Paint metal, string number)
    {
        b.Patch(metal.Tint(.72f), 0, -.2f, 0, .72f, .4f);
        b.Patch(metal.Tint(.94f), .008f, -.192f, -.005f, .7f, .38f);
        b.Words(metal.Tint(.5f), number, 0, 0, -.01f, .17f);
        for (int i = 0; i < 3; i++)
            using (b.Place(.3f - i * .27f, .26f - i * .255f, -.012f, 0, 0, 20 + i * 25)) b.Patch(metal.Tint(1.3f), 0, 0, 0, .22f, .01f);
    }

    /// Moulding boxes full of sand, one on the other.
    public static void Flasks(MeshBuilder b, Paint paint, Vector3 size, string mark)
    {
        int tiers = (int)MathF.Round(size.Y / .6f);
        float tier = size.Y / tiers, face = size.Z / 2 - .06f;
        for (int i = 0; i < tiers; i++)
        {
            b.Slab(paint.Tint(i % 2 == 0 ? .88f : 1), 0, i * tier, 0, size.X - .12f, tier - .1f, face * 2);     // box
            b.Slab(Iron, 0, (i + 1) * tier - .11f, 0, size.X, .1f, size.Z);                                     // flange
            if (b.Coarse || i == tiers - 1) continue;
            foreach (int side in LeftAndRight)
                b.Slab(Palette.Yellow.Tint(.8f), side * size.X * .43f, (i + 1) * tier - .18f, 0, .07f, .24f, size.Z + .02f);   // clamp
        }
        b.Pool(MouldSand, 0, size.Y - .002f, 0, size.X - .2f, size.Z - .2f);
        foreach (int side in LeftAndRight)
        {
            b.Slab(paint.Tint(.75f), side * size.X * .3f, 0, 0, .1f, size.Y - .11f, size.Z - .02f);             // rib
            using (b.Place(side * size.X / 4, size.Y, 0))
            {
                b.Disc(Soot, -.02f, .03f, .13f, 8);                                                             // riser
                b.Bath(.014f, .105f, 8);
            }
        }
        b.Label(mark, size.Y - tier / 2 - .05f, face);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn)) Wear(b, paint, size.X, tiers, tier, face + .005f);
    }

    // Rust that runs down from the flanges, sand that the joints lose, and the moulder's chalk.
    static void Wear(MeshBuilder b, Paint paint, float width, int tiers, float tier, float face)
    {
        for (int i = 0; i < tiers; i++)
            for (int run = 0; run < 3; run++)
            {
                float x = ((run * 5 + i * 3) % 8 - 3.5f) * width * .105f, wide = .05f + run % 2 * .04f, top = (i + 1) * tier - .1f;
                b.Decal(paint.Towards(Rust, .5f), -face, [new(x - wide, top), new(x + wide, top),
                    new(x + wide * .2f, top - tier * (.3f + (run + i) % 3 * .2f))]);
            }
        if (!b.Shows(.03f)) return;
        using (b.Place(-width * .3f, tier * .42f, -face - .012f, 0, 0, 4)) b.Words(Palette.Cream, width > 2.2f ? "OK 14-3" : "OK", 0, 0, 0, .15f);
    }

    /// Low cover: a tub of coke on wheels.
    public static void Skip(MeshBuilder b, Paint paint, string mark)
    {
        b.Slab(Soot, 0, .05f, 0, 1.7f, .25f, .6f);              // undercarriage
        b.Chunk(paint, 0, .3f, 0, 1.7f, .75f, .72f, 1.14f);
        b.Chunk(paint.Tint(.8f), 0, 1.04f, 0, 2, .12f, .8f);
        b.Paint = Palette.Rubber;
        b.Block(0, 1.16f, 0, 1.8f, .05f, .64f, 0, .8f, .5f);    // coke
        foreach (int side in LeftAndRight)
            using (b.Place(side * .55f, .2f, 0, 0, 90))
            {
                if (!b.Coarse) b.Disc(Soot, -.395f, .79f, .075f, 8);                                       // axle
                foreach (int end in LeftAndRight)
                {
                    b.Disc(Iron.Tint(1.15f), end * .36f - .02f, .04f, .2f, 14);             // wheel
                    if (!b.Coarse) b.Disc(Iron.Tint(.75f), end * .31f - .04f, .08f, .165f, 10);            // what runs on the rail
                }
            }
        b.Label(mark, .7f, .36f);
    }

    /// Firebricks strapped to a pallet.
    public static void Bricks(MeshBuilder b, Vector3 size)
    {
        const float pallet = .12f;
        b.Slab(Palette.WoodDark, 0, 0, 0, size.X, pallet, size.Z);                                          // pallet
        b.Slab(Firebrick.Tint(.8f), 0, pallet, 0, size.X - .03f, size.Y - pallet - .02f, size.Z - .06f);    // bricks
        foreach (int turn in AllRound)
            using (b.Place(0, pallet, 0, turn))
                if (turn % 180 == 0) Courses(b, size.X - .03f, size.Y - pallet - .02f, size.Z / 2 - .02f);
                else Courses(b, size.Z - .06f, size.Y - pallet - .02f, size.X / 2 - .005f);
        if (!b.Coarse) using (b.Place(0, size.Y - .0155f, 0, 0, 90)) using (b.Place(0, -size.Z / 2, 0))
            Courses(b, size.X - .06f, size.Z - .04f, 0);      // seen from above
        // straps
        foreach (int side in LeftAndRight)
            b.Slab(Palette.Blue, side * size.X * .33f, pallet, 0, .06f, size.Y - pallet - .01f, size.Z - .02f);
    }

    // Chalk strokes count the layers.
    static void Courses(MeshBuilder b, float width, float height, float face)
    {
        int courses = (int)MathF.Round(height / .28f), across = b.Coarse ? 1 : (int)MathF.Round(width / .6f);
        float course = height / courses, brick = width / across;
        for (int row = 0; row < courses; row++)
            for (int i = 0; i < across; i++)
            {
                int kiln = (i * 5 + row * 3) % 8;       // some stood nearer to the fire
                var fired = (kiln == 0 ? overfired : Firebrick).Tint(.9f + kiln % 5 * .045f);
                b.Patch(fired, (i + .5f) * brick - width / 2, row * course + .03f, -face, brick - .03f, course - .03f);
            }
        if (b.Coarse || across < 3) return;
        for (int stroke = 0; stroke < 4; stroke++)
            using (b.Place(stroke * .07f - .1f, height * .42f, -face - .006f, 0, 0, stroke * 3 - 6)) b.Patch(Palette.Cream, 0, 0, 0, .014f, .16f);
        using (b.Place(.1f, height * .42f + .03f, -face - .011f, 0, 0, 62)) b.Patch(Palette.Cream, 0, 0, 0, .014f, .26f);
    }

    /// Cabinets of switches, 2.4 m high and 1.2 m deep.
    public static void Switchgear(MeshBuilder b, Paint paint, float width)
    {
        int count = (int)MathF.Round(width / 1.2f);
        b.Slab(Soot, 0, 0, 0, width - .04f, .2f, 1.14f);    // plinth
        b.Slab(Iron, 0, 2.3f, 0, width, .1f, 1.2f);         // top
        for (int i = 0; i < count; i++)
            using (b.Place((i + .5f - count / 2f) * 1.2f, 0, 0))
            {
                b.Chunk(paint, 0, .2f, 0, 1.19f, 2.1f, 1.16f);
                foreach (int turn in FrontAndBack)
                    using (b.Place(0, 0, 0, turn)) CabinetDoor(b, paint, meters: i % 2 == 0);
            }
    }

    static void CabinetDoor(MeshBuilder b, Paint paint, bool meters)
    {
        const float face = -.59f;
        Paint dial = new(0x70C890, 0, Glow: .2f);
        b.Patch(meters ? Soot : Palette.Yellow, 0, 1.6f, face, meters ? .84f : .5f, .42f);                          // panel
        if (!b.Shows(.03f)) return;
        for (int slat = 0; slat < 4; slat++) b.Patch(paint.Tint(.55f), 0, .42f + slat * .11f, face, .7f, .05f);     // louvres
        b.Patch(Soot, .44f, 1.1f, face, .05f, .26f);                                                                // handle
        if (!meters) b.Words(Palette.Black, "6KV", 0, 1.81f, face - .008f, .13f);
        else
            for (int bar = 0; bar < 5; bar++)
                b.Patch(dial, (bar - 2) * .15f, 1.67f, face - .008f, .09f, .08f + bar * 3 % 5 * .05f);              // meter
    }

    /// A gear wheel fresh from the mould, upright in its crate of 3.6 x 1.9 x 1.2 m.
    public static void Gear(MeshBuilder b)
    {
        const float radius = 1.45f;
        DockCargo.Crate(b, new(3.6f, 1.9f, 1.2f), "MILL 4");
        using var _ = b.Place(0, 1.85f, 0, 0, 90);
        b.Disc(Palette.SteelBright, -.3f, .6f, radius, 20);
        b.Disc(Iron, -.31f, .62f, radius - .3f, 20);
        b.Disc(Bronze, -.45f, .9f, .4f, 12);
        b.Paint = Palette.SteelBright;
        for (int tooth = -4; tooth <= 4; tooth++)
            using (b.Place(0, 0, 0, tooth * 20))
            using (b.Place(0, 0, .05f - radius, 0, -90)) b.Block(0, 0, 0, .32f, .3f, .58f, 0, .55f);
    }

    /// A bell on the brick core that it was cast on, 2.3 m across.
    public static void Bell(MeshBuilder b)
    {
        const int sides = 16;
        b.Disc(Firebrick, 0, 1.3f, 1.12f, sides);
        b.Disc(Iron, .3f, .14f, 1.15f, sides);
        b.Disc(Iron, 1.2f, .2f, 1.17f, sides);
        b.Disc(Bronze, 1.4f, .25f, 1.15f, sides);
        // bell
        b.Loft([new(1.65f, 1.15f, 1.15f), new(2.1f, .82f, .82f), new(3, .64f, .64f), new(3.3f, .3f, .3f)], sides, 0, closeStart: false);
        b.Disc(Bronze.Tint(.7f), 2.75f, .1f, .72f, sides);
        b.Slab(Bronze, 0, 3.3f, 0, .5f, .3f, .14f);     // crown
    }

    /// A forging hammer of 2.4 x 2.4 m with a hot block under its ram.
    public static void Hammer(MeshBuilder b)
    {
        b.Chunk(Soot, 0, 0, 0, 2.4f, .8f, 2.4f);
        foreach (int side in LeftAndRight) b.Chunk(Enamel, side * .87f, .8f, 0, .62f, 2.4f, 2.34f, 1, .85f);
        b.Slab(Molten, 0, .8f, 0, .9f, .35f, 1.9f);     // hot block
        b.Slab(Soot, 0, .8f, 0, 1.2f, 2.4f, 1.2f);      // ram
        b.Chunk(Palette.SteelBright, 0, 1.3f, 0, 1.05f, 1.2f, 2);
        b.Chunk(Enamel, 0, 3.1f, 0, 2.4f, .8f, 2.1f);
        b.Disc(Iron, 3.9f, .8f, .6f, 12);
        using (b.Place(0, 2.3f, 0, 0, 0, 90))
        {
            b.Disc(Soot, -1.22f, 2.44f, .75f, 14);
            b.Disc(Palette.Yellow, -1.25f, 2.5f, .22f, 8);
        }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn)) b.Stripes(0, 3.35f, -1.06f, 2.1f, .3f);
    }
}
