using System;
using System.Numerics;
using static Art.OldTownKit;

namespace Art;

/// What stands on the market and in the lanes. Low cover fills 2 x 1.2 x 0.8 m, high cover is 2.4 m high below its roof.
static class OldTownMarket
{
    static readonly Paint glaze = new(0x5E8C94, .6f), hedge = new(0x648050, .05f, Grain.Plaster, 1),
        sacking = new(0xC8B48C, .05f, Grain.Cloth, .6f);
    static readonly Paint fruit = new(0xD87838, .3f);
    static readonly Paint[] wares = [glaze, Bamboo, Plaster, hedge];

    /// A sagging line of lanterns along z.
    public static void Lanterns(MeshBuilder b, float length) => Line(b, length, 2, (at, i) => b.Lantern(0, at.Y, at.Z));

    /// The same with lengths of cloth in the colour of a trade.
    public static void Bunting(MeshBuilder b, Trade trade, float length) => Line(b, length, 1.1f, (at, i) =>
    {
        float drop = 1 + i * 3 % 4 * .15f;
        foreach (int side in LeftAndRight)
            using (b.Place(0, at.Y, at.Z, side * 90, side * (i % 3 - 1) * 5))
                b.Patch(i % 3 == 1 ? Plaster : trade.Cloth.Tint(1 + i % 2 * .3f), 0, -drop, -.01f, .7f, drop);
    });

    static void Line(MeshBuilder b, float length, float spacing, Action<Vector3, int> hang)
    {
        int count = (int)(length / spacing);
        for (int i = 0; i < count; i++)
        {
            b.Paint = Palette.Black;
            if (i % 2 == 0) b.Bar(On(i), On(Math.Min(count, i + 2)), .015f, sides: 3);      // line
            if (i > 0) hang(i % 2 == 0 ? On(i) : (On(i - 1) + On(Math.Min(count, i + 1))) / 2, i);
        }

        Vector3 On(int step) => new(0, -.22f * length * step * (count - step) / (count * count), length * step / count);
    }

    /// A booth with shelves of wares to both sides, under a striped awning.
    public static void Stall(MeshBuilder b, Vector3 size, Trade trade)
    {
        var cloth = trade.Cloth;
        float w = size.X, d = size.Z;
        b.Upright(Boards.Tint(.85f), 0, 0, 0, w - .06f, 1, d - .06f);                                   // base
        b.Upright(Boards, 0, 1, 0, w - .2f, 1.4f, d - .5f);                                             // back
        b.Slab(Timber, 0, .96f, 0, w, .07f, d);                                                         // counter
        b.Slab(Timber, 0, 1.6f, 0, w - .1f, .05f, d - .06f);                                            // shelf
        foreach (int side in LeftAndRight)
        {
            b.Upright(Boards.Tint(.8f), side * (w / 2 - .06f), 0, 0, .1f, 2.4f, d - .02f);              // side
            using (b.Place(0, 0, 0, side * 90)) b.Patch(cloth, 0, 1.15f, -w / 2 - .01f, d - .45f, 1);   // side cloth
        }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                Wares(b, w, .14f - d / 2, turn / 180);
                b.Patch(cloth, 0, .2f, -d / 2, w - .5f, .6f);                                           // banner
                using (b.Place(0, .5f, -d / 2 - .015f, scale: .44f)) trade.Emblem(b, Plaster);
                foreach (int side in LeftAndRight) b.Patch(Plaster, side * (w / 2 - .4f), .27f, -d / 2 - .015f, .05f, .46f);
                b.Patch(Paper, 0, 2.08f, .23f - d / 2, w - .4f, .16f);                                  // name board
                Awning(b, w + .3f, d / 2 + .25f, cloth);
            }
    }

    static void Wares(MeshBuilder b, float width, float z, int first)
    {
        for (int i = 0; i < 6; i++)
        {
            bool above = i > 3;
            float x = (above ? (i - 4.5f) * 1.7f : i - 1.5f) * width * .22f, y = above ? 1.65f : 1.03f;
            var paint = wares[(i + first) % wares.Length];
            if (b.Coarse) b.Patch(paint, x, y, z, .3f, .28f);
            else
                using (b.Place(x, y, z + (above ? .12f : -.1f), scale: above ? .8f : 1.1f)) Ware(b, paint, above ? i * 2 : i + first);
        }
    }

    // A jar, a basket of fruit, a bowl or a chest of tea.
    static void Ware(MeshBuilder b, Paint paint, int kind)
    {
        const int sides = 6;
        b.Paint = paint;
        switch (kind % 4)
        {
            case 0:
                b.Loft([new(0, .1f, .1f), new(.17f, .16f, .16f), new(.3f, .06f, .06f), new(.35f, .1f, .1f)], sides, 0, closeStart: false);
                break;
            case 1:
                b.Loft([new(0, .14f, .14f), new(.14f, .19f, .19f)], sides, 0, false, false);            // basket
                b.Paint = fruit;
                for (int i = 0; i < 3; i++)
                    using (b.Place(.08f * (i - 1), .1f + i % 2 * .06f, .06f * (i % 2 * 2 - 1)))
                        b.Loft([new(0, .07f, .07f), new(.07f, .09f, .09f), new(.14f, .03f, .03f)], 5, 0, closeStart: false);
                break;
            case 2:
                b.Loft([new(0, .07f, .07f), new(.11f, .17f, .17f)], sides, 0, false, false);            // bowl
                b.Paint = Bamboo.Tint(.8f);
                b.Loft([new(.08f, .15f, .15f), new(.13f, .04f, .04f)], sides, 0, closeStart: false);    // what is in it
                break;
            default:
                b.Slab(paint, 0, 0, 0, .3f, .22f, .2f);
                b.Patch(Plaster, 0, .05f, -.105f, .14f, .12f);                                          // label
                break;
        }
    }

    static void Awning(MeshBuilder b, float width, float reach, Paint cloth)
    {
        const int Stripes = 5;
        const float Ridge = 2.85f, Hem = 2.45f;
        for (int i = 0; i < Stripes; i++)
        {
            b.Paint = (i % 2 == 0 ? cloth : Plaster) with { Grain = Grain.Cloth };
            float left = ((float)i / Stripes - .5f) * width, right = left + width / Stripes;
            b.Flat(Vector3.UnitY, new(left, Ridge, 0), new(right, Ridge, 0), new(right, Hem, -reach), new(left, Hem, -reach));
            b.Patch(b.Paint, (left + right) / 2, Hem - .17f, -reach, right - left, .17f);                                         // valance
        }
        b.Paint = cloth;
        b.Plate([new(0, Ridge - .04f), new(.02f - reach, Hem - .04f), new(.02f - reach, Hem - .17f), new(0, 2.4f)], width, 0);    // ends
    }

    /// A wayside shrine, 2.4 m square.
    public static void Shrine(MeshBuilder b, Trade trade)
    {
        b.Slab(Granite, 0, 0, 0, 2.4f, .6f, 2.4f);                      // plinth
        b.Upright(trade.Wall, 0, .6f, 0, 2.26f, 2.2f, 2.26f);           // walls
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                b.Upright(Timber, 1.1f, .6f, -1.1f, .2f, 2.2f, .2f);    // corner post
                b.Patch(trade.Cloth, 0, 2.4f, -1.15f, 2, .3f);          // frieze
                b.Lattice(Paper, 0, 1.25f, -1.13f, .9f, .9f);
            }
        using (b.Place(0, 2.85f, 0)) TiledRoofs.Hipped(b, trade.Tiles, 3.2f, 3.1f, 1.1f);
    }

    /// A free-standing wall of 2.4 x 1.2 m, with a glazed panel and a roof of its own.
    public static void Screen(MeshBuilder b, Trade trade)
    {
        const float Width = 2.4f;
        b.Slab(Brick, 0, 0, 0, Width, .6f, 1.2f);                       // plinth
        b.Upright(trade.Wall, 0, .6f, 0, Width - .1f, 1.9f, 1.08f);     // wall
        b.Slab(Brick, 0, 2.3f, 0, Width, .22f, 1.2f);                   // cornice
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 1.45f, 0, turn))
            using (b.Place(0, 0, -.54f, 0, 0, 45))
            {
                b.Patch(Brick, 0, -.52f, -.03f, 1.04f, 1.04f);          // panel's frame
                b.Patch(trade.Tiles, 0, -.44f, -.05f, .88f, .88f);      // panel
                b.Patch(trade.Tiles.Tint(.7f), 0, -.37f, -.065f, .74f, .74f);
                using (b.Place(0, 0, -.08f, 0, 0, -45, .56f)) trade.Emblem(b, Gold);
            }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
                foreach (int side in LeftAndRight)
                {
                    b.Patch(Timber, side * 1.06f, .6f, -.57f, .16f, 1.7f);                                      // posts
                    b.Patch(trade.Cloth.Tint(1.2f), side * .82f, .78f, -.555f, .1f, 1.34f);                     // borders
                }
        using (b.Place(0, 2.6f, 0)) TiledRoofs.Hipped(b, trade.Tiles, Width + .5f, 1.7f, .55f);
    }

    /// A cook's counter with stacks of steamers.
    public static void Counter(MeshBuilder b)
    {
        b.Upright(Boards.Tint(.8f), 0, 0, 0, 1.9f, .8f, .72f);                                                      // body
        b.Upright(Indigo, 0, .3f, 0, 1.5f, .5f, .76f);                                                              // cloth
        b.BothSides(_ =>
        {
            b.Decal(Plaster, -.39f, [new(-.2f, .57f), new(.2f, .57f), new(.12f, .4f), new(-.12f, .4f)]);            // a bowl
            for (int i = -1; i <= 1; i++) b.Patch(Plaster, i * .1f, .61f + (i & 1) * .02f, -.39f, .03f, .12f);      // and its steam
        });
        b.Slab(Timber, 0, .78f, 0, 2, .08f, .8f);                                                                   // top
        for (int i = -1; i <= 1; i++)
            using (b.Place(i * .66f, .86f, 0))
            {
                b.Paint = Bamboo;
                b.Loft([new(0, .32f, .32f), new(.24f, .33f, .33f), new(.32f, .12f, .12f), new(.34f, 0, 0)], 10, 0, closeStart: false);     // steamers
                if (b.Coarse) continue;
                b.Shell(Timber, .11f, .335f, .15f, .335f, 10);                                                          // where one stands on the other
            }
    }

    /// A hand cart with sacks of rice.
    public static void Cart(MeshBuilder b)
    {
        b.Upright(Timber.Tint(.7f), 0, 0, 0, 1.7f, .4f, .4f);                                                   // frame
        b.Slab(Boards, 0, .36f, 0, 2, .56f, .68f);                                                              // bed
        b.Paint = sacking;
        for (int i = -1; i <= 1; i++)
            using (b.Place(i * .64f, .9f, 0))
                b.Loft([new(0, .31f, .29f, Square: 2.8f), new(.19f, .32f, .32f, Square: 2.8f), new(.28f, .06f, .06f), new(.34f, .13f, .1f)], 8, 0,
                    closeStart: false);                                                                         // sacks, tied up
        foreach (int side in LeftAndRight)
            using (b.Place(-.2f, .44f, side * .34f, 0, side * 90))
            {
                b.Paint = Timber.Tint(1.1f);
                b.Loft([new(0, .44f, .44f), new(.06f, .44f, .44f)], 12, 0, closeStart: false);                  // wheel
                using (b.Place(0, .07f, 0, 0, 90)) Spokes(b);
            }
    }

    static void Spokes(MeshBuilder b)
    {
        if (!b.Coarse) b.Spot(Timber.Tint(.35f), 0, 0, 0, .36f, 12);                                            // one sees through
        for (int i = 0; i < 3; i++)
            using (b.Place(0, 0, -.008f, 0, 0, i * 60)) b.Patch(Timber.Tint(1.25f), 0, -.37f, 0, .06f, .74f);
        b.Spot(Palette.SteelDark, 0, 0, -.02f, .1f, 8);                                                         // hub
    }

    /// A stone trough with a clipped hedge.
    public static void Planter(MeshBuilder b)
    {
        b.Upright(Granite, 0, 0, 0, 1.92f, .74f, .72f);     // trough
        b.Slab(Granite, 0, .72f, 0, 2, .12f, .8f);          // rim
        b.Upright(Brick, 0, .18f, 0, 1.5f, .38f, .75f);     // relief
        var chance = new Random(3);
        for (int i = 0; i < 5; i += b.Coarse ? 2 : 1)       // hedge
        {
            float top = 1.13f + i * 5 % 3 * .05f;
            b.Clump(hedge.Tint(.96f + i * 3 % 4 * .07f), new((i - 2) * .38f, (top + .74f) / 2, (i % 2 - .5f) * .05f),
                new(b.Coarse ? .42f : .31f, (top - .74f) / 1.8f, .36f), chance);
        }
    }
}
