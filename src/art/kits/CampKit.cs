using System;
using System.Numerics;

namespace Art;

/// Pieces for an army camp in the yard of an old desert fort. Cover fills its size, so that a box collider matches it.
static class CampKit
{
    static readonly Paint canvas = new(0x7C8456, .05f, Grain.Cloth, .5f), sacking = new(0xC4AC7C, .05f, Grain.Cloth, .6f),
        timber = new(0x8A6238, .05f, Grain.Wood, .9f), shadow = new(0x3A2A20, .05f);

    public static void Register()
    {
        Shapes.Add("Camp/Baskets", (b, o) => Baskets(b, o.SizeOr(2, 1.2f, .8f)));
        Shapes.Add("Camp/Ruin", (b, o) => Ruin(b, o.SizeOr(2.4f, 2.8f, 1.2f), o.PaintOr(Palette.Lime), o.Seed));
        Shapes.Add("Camp/Stores", (b, o) => Stores(b, o.SizeOr(2.4f, 2.4f, 1.2f)));
        Shapes.Add("Camp/Rampart", (b, o) => Rampart(b, o.SizeOr(50, 2.8f, .6f)));
        Shapes.Add("Camp/Tent", (b, o) => Tent(b, o.SizeOr(7, 5.4f, 9)));
        Shapes.Add("Camp/Watchtower", (b, o) => Watchtower(b, o.PaintOr(Palette.Orange)));
        Shapes.Add("Camp/WaterTower", (b, o) => WaterTower(b));
        Shapes.Add("Camp/Scrub", (b, o) => Scrub(b, o.SizeOr(24, 0, 24), o.Seed));
        Shapes.Add("Camp/Dunes", (b, o) => Dunes(b, o.PaintOr(Palette.Sand)));
    }

    /// A row of wire baskets, lined with sacking and filled with sand.
    static void Baskets(MeshBuilder b, Vector3 size)
    {
        float w = size.X / 3;
        for (int i = -1; i <= 1; i++)
        {
            b.Paint = sacking.Tint(.9f + i * .08f);
            b.Block(i * w, 0, 0, w - .02f, size.Y, size.Z - .02f, .06f);                                                // basket
            b.Paint = Palette.Olive;
            b.Block(i * w, size.Y - .24f, 0, w - .005f, .14f, size.Z, .03f);                                            // rim
            b.Paint = Palette.StoneDark;
            for (int k = 1; k < 4; k++) b.Block(i * w, k * .24f, 0, w - .1f, .02f, size.Z + .01f, 0);                   // wires across
            for (int k = -1; k <= 1; k++) b.Block((i + k * .28f) * w, 0, 0, .02f, size.Y - .24f, size.Z + .02f, 0);     // wires upright
        }
    }

    /// What stands of a house: plaster on a stone foot, a painted band, beam ends, bare bricks, a ragged top.
    static void Ruin(MeshBuilder b, Vector3 size, Paint plaster, int seed)
    {
        var r = new Random(seed);
        b.Paint = plaster;
        b.Block(0, 0, 0, size.X, size.Y, size.Z, .06f);                                                                 // wall
        for (float x = -size.X / 2 + .3f; x < size.X / 2; x += .6f)
            b.Block(x, size.Y - .08f, 0, .58f, .1f + r.NextSingle() * .25f, size.Z - .06f, .04f);                       // ragged top
        b.Paint = Palette.StoneDark;
        b.Block(0, 0, 0, size.X + .08f, .4f, size.Z + .08f, .04f);                                                      // foot
        b.Paint = Palette.Teal with { Gloss = .05f };
        b.Block(0, 2.05f, 0, size.X + .02f, .14f, size.Z + .02f, .02f);                                                 // band
        b.Paint = timber;
        for (float x = -size.X / 2 + .4f; x < size.X / 2; x += .8f)
            b.Box(x, size.Y - .3f, 0, .13f, .13f, size.Z + .4f, .02f);                                                  // beam ends
        float patchX = (r.NextSingle() - .6f) * (size.X - 1.4f), patchY = .7f + r.NextSingle() * .6f;
        for (int i = 0; i < 7; i++)
        {
            b.Paint = Palette.StoneDark.Tint(.9f + r.NextSingle() * .4f);
            b.Box(patchX + i % 2 * .32f + i / 2 % 2 * .15f, patchY + i / 2 * .15f, 0, .29f, .12f, size.Z + .04f, 0);    // bare bricks
        }
    }

    /// Two crates, and on them a load strapped down under canvas.
    static void Stores(MeshBuilder b, Vector3 size)
    {
        float half = size.Y / 2;
        foreach (int s in LeftAndRight)
        {
            using (b.Place(s * size.X / 4, 0, 0)) GoodsKit.Crate(b, size.X / 2, half, size.Z);
            b.Paint = sacking;
            b.Block(s * size.X / 4, half, 0, .09f, half + .015f, size.Z + .03f, .02f);      // straps
        }
        b.Paint = canvas;
        b.Block(0, half, 0, size.X, half, size.Z, .09f);                                    // load
    }

    /// The fort's wall along x, with battlements and piers.
    static void Rampart(MeshBuilder b, Vector3 size)
    {
        b.Paint = Palette.Sand.Tint(.72f);
        b.Block(0, 0, 0, size.X, size.Y, size.Z, .05f);                     // wall
        for (float x = -size.X / 2 + .8f; x < size.X / 2; x += 1.4f)
            b.Block(x, size.Y, 0, .75f, .55f, size.Z, 0, .8f, .9f);         // battlements
        b.Paint = Palette.StoneDark;
        b.Block(0, 0, 0, size.X, .5f, size.Z + .14f, .04f);                 // foot
        b.Paint = Palette.Lime;
        b.Block(0, size.Y - .2f, 0, size.X, .22f, size.Z + .16f, .04f);     // coping
        // piers
        for (float x = -size.X / 2 + 4.3f; x < size.X / 2; x += 7) b.Block(x, 0, 0, 1, size.Y + .9f, size.Z + .36f, .06f, .85f, .85f);
    }

    /// A ridge tent; its door looks to -z.
    static void Tent(MeshBuilder b, Vector3 size)
    {
        float w = size.X / 2, eaves = size.Y * .55f;
        b.Paint = canvas;
        using (b.Place(0, 0, 0, 90))
            b.Plate([new(-w, 0), new(-w * .9f, eaves), new(0, size.Y), new(w * .9f, eaves), new(w, 0)], size.Z, .08f);      // canvas
        b.Paint = shadow;
        b.Block(0, 0, -size.Z / 2, 2, eaves, .08f, 0, .3f);                                                                 // door
        b.Paint = timber;
        foreach (int s in LeftAndRight) b.Block(0, 0, s * (size.Z / 2 + .1f), .12f, size.Y + .6f, .12f, 0);                 // poles
    }

    /// A corner tower. The colour of its roof and banners tells the corners apart.
    static void Watchtower(MeshBuilder b, Paint colour)
    {
        b.Paint = Palette.Lime;
        b.Block(0, 0, 0, 4.4f, 7.6f, 4.4f, .08f, .84f, .84f);       // shaft
        b.Paint = timber;
        b.Block(0, 7.6f, 0, 4.7f, 1, 4.7f, .05f);                   // platform
        for (int side = 0; side < 4; side++)
            using (b.Place(0, 0, 0, side * 90))
            {
                b.Paint = timber;
                b.Block(2.1f, 8.6f, 2.1f, .2f, 1.6f, .2f, 0);       // post
                b.Paint = colour with { Grain = Grain.Cloth, Gloss = .05f };
                b.Block(0, 4.2f, 2.1f, 1.3f, 3.4f, .05f, 0);        // banner
            }
        b.Block(0, 10.2f, 0, 5.5f, 1.5f, 5.5f, .04f, .05f, .05f);   // roof
    }

    /// The camp's landmark, 20 m high.
    static void WaterTower(MeshBuilder b)
    {
        static Vector3 Leg(int side, float y) => new(side * (3.2f - y * .09f), y, 3.2f - y * .09f);
        b.Paint = Palette.SteelDark;
        for (int side = 0; side < 4; side++)
            using (b.Place(0, 0, 0, side * 90))
            {
                b.Bar(Leg(1, 0), Leg(1, 13.5f), .16f, sides: 6);                                            // leg
                for (float y = 0; y < 13; y += 4.5f)
                    foreach (int s in LeftAndRight) b.Bar(Leg(s, y), Leg(-s, y + 4.5f), .07f, sides: 4);    // braces
            }
        b.Cylinder(13.4f, 13.7f, 3.7f, sides: 18);                                                          // platform
        b.Paint = Palette.Cream;
        b.Cylinder(13.7f, 18.4f, 3.1f, sides: 18);                                                          // tank
        b.Paint = Palette.Orange;
        b.Cylinder(15.4f, 16.7f, 3.15f, sides: 18);                                                         // band
        b.Cylinder(18.4f, 20, 3.4f, .2f, 18);                                                               // cap
    }

    /// Pebbles and dry tufts, from the origin towards +x and +z.
    static void Scrub(MeshBuilder b, Vector3 size, int seed)
    {
        var r = new Random(seed);
        for (int i = 0; i < 150; i++)
            using (b.Place(r.NextSingle() * size.X, -.01f, r.NextSingle() * size.Z, r.Next(360)))
            {
                float s = .05f + r.NextSingle() * r.NextSingle() * .14f;
                b.Paint = i % 5 == 0 ? new(0x98944A, .1f) : Palette.Stone.Tint(.7f + r.NextSingle() * .5f);
                if (i % 5 != 0) b.Block(0, 0, 0, s * 1.6f, s * .7f, s * 1.2f, 0, .6f, .6f);     // pebble
                else
                    for (int k = 0; k < 6; k++)
                        using (b.Place(0, 0, 0, k * 60, 16 + r.Next(24)))
                            b.Block(0, 0, 0, .04f, .25f + s, .015f, 0, .1f);                    // blade
            }
    }

    /// Sand to the horizon. It lies below the level's own ground for 45 m around, and rises from there.
    static void Dunes(MeshBuilder b, Paint sand)
    {
        b.Paint = sand;
        b.Ground(-300, -300, 300, 300, 40, 40, (x, z) =>
        {
            float outside = MathF.Max(0, MathF.Max(MathF.Abs(x), MathF.Abs(z)) - 45);
            return MathF.Min(outside * .14f, 8) * (1 + .8f * MathF.Sin(x * .06f + z * .03f) * MathF.Sin(z * .05f - x * .02f)) - .15f;
        });
    }
}
