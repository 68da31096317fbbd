using System;
using System.Numerics;

namespace Art;

/// What soldiers take cover behind. Each fills its size, so that a box collider matches it.
static class CampStores
{
    static readonly Paint sacking = new(0xC4AC7C, .05f, Grain.Cloth, .6f), leaf = new(0x7C9448, .15f, Grain.Cloth, .6f),
        earth = new(0x5C4430, .05f, Grain.Plaster, .9f);

    static readonly uint[] spices = [0xB0703C, 0xC0984C, 0x84503C, 0x84845C];

    /// A row of wire baskets, lined with sacking and filled with sand.
    public static void Baskets(MeshBuilder b, District district, Vector3 size)
    {
        float w = size.X / 3;
        for (int i = -1; i <= 1; i++)
        {
            b.Paint = sacking.Tint(.9f + i * .08f);
            b.Block(i * w, 0, 0, w - .02f, size.Y, size.Z - .02f, .06f);                                                // basket
            b.Paint = i == 0 ? district.Cloth : district.OtherCloth;
            b.Block(i * w, size.Y - .24f, 0, w - .005f, .14f, size.Z, .03f);                                            // rim
        }
        b.BothSides(_ =>
        {
            for (int i = -1; i <= 1; i++) Wires(b, i * w, w, size.Y - .24f, size.Z / 2 + .005f);
        });
        foreach (int side in LeftAndRight)
            using (b.Place(0, 0, 0, side * 90)) Wires(b, 0, size.Z, size.Y - .24f, size.X / 2 + .002f);
    }

    static void Wires(MeshBuilder b, float x, float width, float height, float face)
    {
        for (int k = 1; k < 4; k++) b.Patch(Palette.StoneDark, x, k * .24f, -face, width - .1f, .02f);
        for (int k = -1; k <= 1; k++) b.Patch(Palette.StoneDark, x + k * .28f * width, 0, -face, .02f, height);
    }

    /// What the district lives on, in wood.
    public static void Wares(MeshBuilder b, District district, Vector3 size)
    {
        switch (district.Name)
        {
            case "SPICE": Counter(b, district, size); break;
            case "OASIS": Planter(b, district, size); break;
            default: Chests(b, district, size); break;
        }
    }

    /// A market counter with trays of spice.
    static void Counter(MeshBuilder b, District district, Vector3 size)
    {
        const float table = .86f;
        b.Slab(Palette.Wood, 0, 0, 0, size.X - .1f, table, size.Z - .1f);
        for (int i = -2; i <= 2; i++)
            b.Upright(district.Stripe(i), i * size.X / 5, .18f, 0, size.X / 5, table - .18f, size.Z - .04f);        // cloth
        b.Slab(Palette.WoodDark, 0, table, 0, size.X, .08f, size.Z);
        for (int i = 0; i < 4; i++)
        {
            float x = (i - 1.5f) * size.X / 4;
            b.Slab(Palette.Wood.Tint(.85f + i % 2 * .2f), x, table + .08f, 0, size.X / 4 - .03f, .17f, size.Z - .04f);          // tray
            b.Paint = new(spices[i], .03f, Grain.Plaster, .5f);
            b.Block(x, table + .24f, 0, size.X / 4 - .1f, size.Y - table - .24f, size.Z - .12f, 0, .35f, .35f);                 // heap
        }
    }

    /// A wooden trough with herbs.
    static void Planter(MeshBuilder b, District district, Vector3 size)
    {
        const float rim = .84f;
        for (int i = 0; i < 3; i++)
            b.Slab(district.Wood.Tint(1.05f - i % 2 * .16f), 0, i * rim / 3, 0, size.X - .06f, rim / 3 - .015f, size.Z - .06f);  // boards
        foreach (int side in LeftAndRight) b.Slab(Palette.Cream, side * (size.X / 2 - .12f), 0, 0, .14f, rim, size.Z);          // posts
        b.Slab(Palette.Cream, 0, rim, 0, size.X, .07f, size.Z);
        b.Pool(earth, 0, rim + .085f, 0, size.X - .16f, size.Z - .16f);
        var chance = new Random(4);
        for (int i = 0; i < 7; i++)
        {
            float height = (size.Y - rim) / 2;
            b.Paint = leaf.Tint(.7f + chance.NextSingle() * .5f);
            b.Ball((i - 3) * size.X / 7.6f, rim + height, chance.Within(.08f), .19f, height, .26f, 7);      // bush
        }
    }

    static void Chests(MeshBuilder b, District district, Vector3 size)
    {
        for (int i = 0; i < 4; i++)
            using (b.Place((i % 2 - .5f) * size.X / 2, i / 2 * size.Y / 2, 0))
            {
                float w = size.X / 2 - .02f, h = size.Y / 2 - .015f;
                var boards = (i is 1 or 2 ? district.Cloth : Palette.Wood).Tint(i < 2 ? .85f : 1) with { Grain = Grain.Wood };
                b.Chunk(boards, 0, 0, 0, w, h, size.Z - .04f);
                foreach (int side in LeftAndRight) b.Slab(Palette.SteelDark, side * w * .34f, 0, 0, .07f, h + .01f, size.Z);     // straps
                b.BothSides(_ => b.Slab(Palette.SteelBright.Tint(.8f), 0, h * .62f, -size.Z / 2 + .01f, .16f, .1f, .03f));       // lock
            }
    }

    /// A corner: a rack of rolled carpets, or a load strapped down on crates.
    public static void Stock(MeshBuilder b, District district, Vector3 size)
    {
        if (district.Name is "SPICE" or "OASIS") Carpets(b, district, size);
        else Load(b, district, size);
    }

    static void Carpets(MeshBuilder b, District district, Vector3 size)
    {
        const int shelves = 4, across = 5;
        float step = (size.Y - .08f) / shelves, wide = (size.X - .2f) / across, radius = wide * .46f;
        b.Slab(Palette.WoodDark.Tint(.5f), 0, 0, 0, size.X - .04f, size.Y - .04f, size.Z * .7f);                                  // back
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * (size.X / 2 - .05f), 0, 0, .1f, size.Y, size.Z);
        for (int i = 0; i <= shelves; i++) b.Slab(Palette.Wood, 0, i * step, 0, size.X - .04f, .08f, size.Z - .04f);
        Paint[] cloths = [district.Cloth, district.OtherCloth, district.Dado, district.Cloth.Tint(.75f), district.OtherCloth.Tint(.85f)];
        b.BothSides(_ =>
        {
            for (int i = 0; i < shelves * across; i++)
            {
                float x = (i % across - (across - 1) / 2f) * wide, y = i / across * step + .08f + wide * .47f;
                var cloth = cloths[(i * 3 + i / across) % cloths.Length];
                using (b.Place(x, y, 0, 0, 90))
                {
                    b.Paint = cloth;
                    b.Loft([new(-size.Z / 2 + .02f, radius, radius), new(-size.Z * .3f, radius, radius)], b.Coarse ? 16 : 10, 0, closeEnd: false);     // roll
                }
                if (!b.Coarse) Spiral(b, cloth.Tint(.55f), new(x, y), radius * .84f, .005f - size.Z / 2);
            }
        });
    }

    // The edge of rolled cloth: it narrows towards the heart.
    static void Spiral(MeshBuilder b, Paint paint, Vector2 heart, float radius, float z)
    {
        const int steps = 11, turn = 7;
        for (int i = 0; i < steps; i++)
            b.Decal(paint, z, [On(i, 0), On(i, .16f), On(i + 1, .16f), On(i + 1, 0)]);

        Vector2 On(int step, float inside) => heart + Around(step, turn) * radius * (1 - step * .075f - inside * .8f);
    }

    // Ropes that cross each other over a load.
    static void Net(MeshBuilder b, float width, float height, float z)
    {
        const float mesh = .6f, rope = .03f;
        int across = (int)MathF.Round(width / mesh);
        for (int i = 0; i < across; i++)
            foreach (int lean in LeftAndRight)
            {
                float x = (i + .5f) * width / across - width / 2, run = width / across * .48f * lean;
                b.Decal(sacking.Tint(.8f), z - (lean > 0 ? .004f : 0), [new(x - run - rope / 2, height + .06f), new(x - run + rope / 2, height + .06f),
                    new(x + run + rope / 2, height * 2 - .1f), new(x + run - rope / 2, height * 2 - .1f)]);
            }
    }

    /// Two crates, and on them a load under cloth.
    static void Load(MeshBuilder b, District district, Vector3 size)
    {
        float half = size.Y / 2;
        foreach (int s in LeftAndRight)
        {
            using (b.Place(s * size.X / 4, 0, 0)) GoodsKit.Crate(b, size.X / 2, half, size.Z);
            b.Paint = sacking;
            b.Block(s * size.X / 4, half, 0, .09f, half + .015f, size.Z + .03f, .02f);      // straps
        }
        // It sags between its ropes.
        for (int i = -1; i <= 1; i++)
        {
            b.Paint = district.Cloth.Tint(i == 0 ? 1.06f : .97f);
            b.Block(i * size.X / 3, half, 0, size.X / 3, half - (i == 0 ? 0 : .05f), size.Z, .09f);
        }
        b.BothSides(_ =>
        {
            if (!b.Coarse) Net(b, size.X, half, -size.Z / 2 - .005f);
            b.Patch(Palette.Cream, 0, half + .3f, -size.Z / 2 - .022f, 1, .5f);
            b.Words(district.Cloth.Tint(.7f), district.Name, 0, half + .55f, -size.Z / 2 - .03f, .24f);
        });
    }
}
