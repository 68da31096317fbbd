using System;
using static Art.OldTownKit;

namespace Art;

/// What tells one court of the old quarter from the next: its colours, its goods (low cover, 2 x 1.2 x 0.8 m) and its stock
/// (a corner, 2.4 x 2.4 x 1.2 m), and its sign, 1 m high around the origin.
sealed record Trade(string Name, Paint Wall, Paint Cloth, Paint Tiles, Paint Leaves, Action<MeshBuilder> Goods, Action<MeshBuilder> Stock,
    Action<MeshBuilder, Paint> Emblem)
{
    static readonly Paint glaze = new(0x8C6C4C, .55f), bronze = new(0x7C6C4C, .6f, Grain.Scratches, .5f);
    static readonly uint[] dyes = [0x4C6884, 0xD9D0BE, 0x7C94B4, 0x8474A0, 0x5C8C90];

    static readonly Trade[] all =
    [
        new("TEA", Plaster, Woven(0x4C8470), Jade, Foliage(0x7C9C50), b => Chests(b, 2, .6f, 2, .8f), b => Chests(b, 3, .8f, 2.4f, 1.2f), Leaf),
        new("SILK", Limed(0xD0D4D4), Indigo, Glazed(0x44649C), Foliage(0xB09CD8), Vats, Bolts, Moth),
        new("WINE", Limed(0xE4D4B0), Woven(0xA88440), Glazed(0x80604C), Foliage(0xE0B040), JarBench, JarRack, Gourd),
        new("TEMPLE", Limed(0xE0D0C4), Woven(0x645874), Glazed(0xC89838), Foliage(0xF0B0BC), Censer, Stele, Lotus),
    ];

    /// Keeps the houses of two trades from being alike.
    public int Seed => 7 * Array.IndexOf(all, this);

    public static Trade Named(string name) => Array.Find(all, trade => trade.Name == name) ?? all[0];

    static Paint Limed(uint colour) => Plaster with { Rgb = colour };
    static Paint Woven(uint colour) => Indigo with { Rgb = colour };
    static Paint Glazed(uint colour) => Jade with { Rgb = colour };
    static Paint Foliage(uint colour) => new(colour, .05f, Grain.Plaster, 1, Glow: .05f);

    static void Chests(MeshBuilder b, int layers, float height, float width, float depth)
    {
        for (int i = 0; i < layers * 2; i++)
            using (b.Place((i % 2 - .5f) * width / 2, i / 2 * height, 0))
            {
                b.Paint = Boards.Tint(.85f + i * 7 % 5 * .06f);
                b.Block(0, 0, 0, width / 2 - .01f, height, depth - .04f, .03f);                                         // chest
                using (b.Place(0, 0, 0, i % 2 == 0 ? 90 : -90))                                                         // its outer end
                    if (b.Coarse) b.Patch(i / 2 % 2 == 0 ? Jade : Plaster, 0, height * .25f, -width / 4 - .01f, depth * .4f, height / 2);
                    else
                    {
                        foreach (int side in LeftAndRight)
                            b.Patch(Timber, side * (depth / 2 - .12f), .02f, -width / 4 - .005f, .08f, height - .04f);
                        if (i / 2 % 2 == 0)
                            using (b.Place(0, height / 2, -width / 4 - .01f, scale: height * .5f)) Leaf(b, Jade);
                    }
                foreach (int turn in FrontAndBack)
                    using (b.Place(0, 0, 0, turn))
                    {
                        b.Patch(i % 3 == 0 ? Jade : Plaster, 0, height * .25f, -depth / 2, width * .3f, height / 2);    // label
                        if (b.Coarse) continue;
                        if (i % 3 == 0) b.Words(Plaster, "TEA", 0, height / 2, -depth / 2 - .015f, height * .25f);
                        else
                            using (b.Place(0, height / 2, -depth / 2 - .015f, scale: height * .42f)) Leaf(b, Jade);
                        foreach (int side in LeftAndRight)
                            b.Patch(Timber, side * (width / 4 - .06f), .02f, -depth / 2 - .01f, .08f, height - .04f);  // battens
                    }
            }
    }

    // Two leaves and a bud.
    static void Leaf(MeshBuilder b, Paint paint)
    {
        foreach (int lean in (ReadOnlySpan<int>)[-50, 0, 50])
            using (b.Place(0, -.42f, 0, 0, 0, lean))
                b.Decal(paint.Tint(lean == 0 ? .85f : 1), Math.Abs(lean) * -.0004f, [new(0, 0), new(-.18f, .42f), new(0, .9f), new(.18f, .42f)]);
    }

    static void Moth(MeshBuilder b, Paint paint)
    {
        foreach (int side in LeftAndRight)
        {
            b.Decal(paint, 0, [new(side * .05f, 0), new(side * .2f, .44f), new(side * .5f, .4f), new(side * .46f, .08f)]);
            b.Decal(paint.Tint(.86f), 0, [new(side * .05f, -.04f), new(side * .4f, -.06f), new(side * .34f, -.4f), new(side * .14f, -.3f)]);
        }
        b.Patch(paint, 0, -.3f, 0, .06f, .56f);
    }

    static void Gourd(MeshBuilder b, Paint paint)
    {
        b.Spot(paint, 0, -.2f, 0, .3f, 9);
        b.Spot(paint.Tint(.94f), 0, .17f, -.016f, .19f, 7);
        b.Patch(paint, .04f, .32f, 0, .08f, .18f);
    }

    static void Lotus(MeshBuilder b, Paint paint)
    {
        for (int i = -2; i <= 2; i++)
            using (b.Place(0, -.3f, (Math.Abs(i) - 2) * .016f, 0, 0, i * 36))
                b.Decal(paint.Tint(i % 2 == 0 ? 1 : .86f), 0, [new(0, 0), new(-.15f, .4f), new(0, .78f - Math.Abs(i) * .08f), new(.15f, .4f)]);
        b.Patch(paint, 0, -.44f, 0, .7f, .08f);
    }

    // Two vats of dye, with wet cloth over a pole.
    static void Vats(MeshBuilder b)
    {
        foreach (int side in LeftAndRight)
            using (b.Place(side * .52f, 0, 0))
            {
                b.Paint = Boards.Tint(.8f);
                b.Loft([new(0, .44f, .36f), new(.9f, .49f, .4f)], 10, 0, false, false);                 // vat
                b.Paint = Woven(dyes[side + 1]) with { Gloss = .7f };
                b.Loft([new(.8f, .5f, .41f), new(.9f, .5f, .41f)], 10, 0, closeStart: false);           // dye
            }
        b.Slab(Bamboo, 0, 1.12f, 0, 2, .06f, .06f);                                                     // pole
        for (int i = -1; i <= 1; i++) b.Slab(Woven(dyes[i + 3]), i * .64f, .3f, 0, .62f, .9f, .12f);    // cloth
    }

    // Silk on long rolls, and folded in piles.
    static void Bolts(MeshBuilder b)
    {
        Rack(b, 4, .3f);
        b.BothSides(_ =>
        {
            for (int shelf = 0; shelf < 4; shelf++)
            {
                float y = .08f + shelf * .58f;
                for (int i = 0; i < 3; i++)
                    if (shelf % 2 == 0) Pile(b, (i - 1) * .73f, y, shelf + i * 2);
                    else if (i < 2)
                        using (b.Place((i - .5f) * 1.12f, y + .21f, -.36f, 0, 0, 90)) Roll(b, Silken(i + shelf), .5f, .2f + i * .02f);
            }
        });
    }

    static Paint Silken(int dye) => Woven(dyes[dye % 5]) with { Gloss = .5f };

    static void Pile(MeshBuilder b, float x, float y, int dye)
    {
        for (int i = 0; i < 3 - dye % 2; i++)
            b.Slab(Silken(dye + i * 3), x + i % 2 * .03f, y + i * .14f, -.36f + i * .02f, .62f - i * .04f, .125f, .42f);
    }

    // Along y, on a core of bamboo.
    static void Roll(MeshBuilder b, Paint silk, float half, float radius)
    {
        b.Paint = silk;
        b.Loft([new(-half, radius, radius), new(half, radius, radius)], 9, 0);
        b.Paint = Bamboo;
        b.Loft([new(-half - .05f, .05f, .05f), new(half + .05f, .05f, .05f)], 5, 0);
    }

    static void JarBench(MeshBuilder b)
    {
        b.Slab(Timber.Tint(1.2f), 0, 0, 0, 2, .35f, .8f);   // bench
        Jars(b, .35f, .85f, .39f);
    }

    static void JarRack(MeshBuilder b)
    {
        Rack(b, 2, .5f);
        Jars(b, .08f, 1, .58f);
        Jars(b, 1.24f, 1, .58f);
    }

    static void Rack(MeshBuilder b, int shelves, float backDepth)
    {
        b.Slab(Timber.Tint(.8f), 0, 0, 0, 2.3f, 2.36f, backDepth);                                                      // back
        foreach (int side in LeftAndRight) b.Slab(Boards.Tint(.8f), side * 1.16f, 0, 0, .08f, 2.4f, 1.2f);              // sides
        for (int i = 0; i <= shelves; i++) b.Slab(Timber.Tint(1.2f), 0, i * 2.32f / shelves, 0, 2.24f, .08f, 1.18f);    // shelves
    }

    // Three sealed jars of wine in a row.
    static void Jars(MeshBuilder b, float y, float height, float depth)
    {
        for (int i = -1; i <= 1; i++)
            using (b.Place(i * .66f, y, 0))
            {
                b.Paint = glaze.Tint(1.15f + i * .14f);
                Ring foot = new(0, .26f, depth * .75f), belly = new(height * .6f, .36f, depth), neck = new(height * .9f, .2f, .2f);
                b.Loft([foot, belly, neck], 9, 0, false, false);                                                // jar
                b.Paint = Plaster;
                b.Loft([new(height * .86f, .28f, .28f), new(height * 1.02f, 0, 0)], 9, 0, closeStart: false);   // seal
                if (b.Coarse) continue;
                b.BothSides(_ =>
                {
                    using var label = b.Place(0, height * .52f, -depth * .99f, 0, 0, 45);
                    b.Patch(Silk with { Glow = 0 }, 0, -.14f, 0, .28f, .28f);
                    using (b.Place(0, 0, -.012f, 0, 0, -45, .24f)) Gourd(b, Gold);
                });
            }
    }

    // A bronze trough for incense, with glowing sticks.
    static void Censer(MeshBuilder b)
    {
        b.Slab(Granite, 0, 0, 0, 1.9f, .4f, .76f);                                                              // plinth
        b.Paint = bronze;
        b.Block(0, .4f, 0, 1.6f, .68f, .6f, .05f, 1.18f, 1.2f);                                                 // trough
        b.Slab(bronze.Tint(.8f), 0, 1.06f, 0, 2, .12f, .8f);                                                    // rim
        b.BothSides(_ =>
        {
            using (b.Place(0, .74f, -.36f, 0, 6, 0, .42f)) Lotus(b, Gold);
            foreach (int side in LeftAndRight) b.Patch(Gold, side * .42f, .7f, -.36f, .3f, .05f);
        });
        b.Slab(Plaster.Tint(.8f), 0, 1.1f, 0, 1.8f, .1f, .6f);                                                  // ash
        foreach (int side in LeftAndRight) b.Slab(bronze.Tint(.9f), side * .88f, 1.18f, 0, .08f, .16f, .42f);      // handles
        if (b.Coarse) return;
        for (int i = -1; i <= 1; i++) b.Upright(Silk, i * .12f - .5f, 1.2f, i * .05f, .012f, .14f, .012f);      // sticks
    }

    // A stone with an inscription in gold.
    static void Stele(MeshBuilder b)
    {
        b.Paint = Granite;
        b.Block(0, 0, 0, 2.4f, .5f, 1.2f, .05f);                                                    // plinth
        b.Block(0, .5f, 0, 2.32f, 1.75f, 1.1f, .05f);                                               // stone
        b.Block(0, 2.25f, 0, 2.4f, .35f, 1.2f, .05f, .8f, .7f);                                     // cap
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                b.Patch(Slate, 0, .75f, -.57f, 1.7f, 1.3f);                                         // tablet
                for (int i = -2; i <= 2; i++)
                    b.Patch(Gold, i * .28f, .9f + (i & 1) * .3f, -.59f, .07f, 1 - (i & 1) * .3f);   // inscription
            }
    }
}
