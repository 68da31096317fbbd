using System;
using System.Numerics;
using static Art.DockKit;
using static Art.OldTownKit;

namespace Art;

/// What stands on the square. Low cover fills 2 x 1.2 x 0.8 m, high cover is 2.4 m high below its roof.
static class OldTownMarket
{
    static readonly Paint bamboo = new(0xC8A870, .1f, Grain.Wood, .6f), glaze = new(0x5E8C94, .6f),
        hedge = new(0x587844, .05f, Grain.Plaster, 1);
    static readonly Paint boards = Palette.Wood with { Rgb = 0xB89C78, Rough = .6f };
    static readonly Paint[] wares = [glaze, bamboo, Plaster, hedge];

    /// A sagging line of lanterns along z.
    public static void Lanterns(MeshBuilder b, float length)
    {
        int count = (int)(length / 2.8f);
        for (int i = 0; i < count; i++)
        {
            var next = On(i + 1);
            b.Paint = Palette.Black;
            b.Bar(On(i), next, .02f, sides: 3);
            if (i + 1 < count) b.Lantern(0, next.Y, next.Z, .27f);
        }

        Vector3 On(int step) => new(0, -4f * step * (count - step) / (count * count), length * step / count);
    }

    /// A booth with shelves of wares to both sides, under a striped awning.
    public static void Stall(MeshBuilder b, Vector3 size, Paint cloth)
    {
        float w = size.X, d = size.Z;
        b.Slab(boards.Tint(.85f), 0, 0, 0, w - .06f, 1, d - .06f);                          // base
        b.Slab(bamboo, 0, 1, 0, w - .2f, 1.4f, d - .5f);                                    // back
        b.Slab(Timber, 0, .96f, 0, w, .07f, d);                                             // counter
        b.Slab(Timber, 0, 1.6f, 0, w - .1f, .05f, d - .06f);                                // shelf
        foreach (int side in LeftAndRight)
        {
            b.Slab(boards.Tint(.8f), side * (w / 2 - .06f), 0, 0, .1f, 2.4f, d - .02f);     // side
            using (b.Place(0, 0, 0, side * 90)) b.Lattice(cloth, 0, 1.15f, -w / 2 + .01f, d - .45f, 1);
        }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                Wares(b, w, .14f - d / 2, turn / 180);
                b.Patch(cloth, 0, .2f, -d / 2, w - .5f, .6f);                               // banner
                b.Patch(Paper, 0, 2.08f, .23f - d / 2, w - .4f, .16f);                      // name board
                Awning(b, w + .3f, d / 2 + .25f, cloth);
            }
    }

    static void Wares(MeshBuilder b, float width, float z, int first)
    {
        for (int i = 0; i < 7; i++)
        {
            bool above = i > 3;
            float x = (above ? i - 5 : i - 1.5f) * width * .22f;
            float y = above ? 1.65f : 1.03f, height = .2f + i % 3 * .07f;
            var paint = wares[(i + first) % wares.Length];
            if (b.Coarse) b.Patch(paint, x, y, z - .1f, .34f, height);      // as seen from afar
            else b.Slab(paint, x, y, z, .34f, height, .2f);                 // parcel
        }
    }

    static void Awning(MeshBuilder b, float width, float reach, Paint cloth)
    {
        const int Stripes = 7;
        const float Ridge = 2.85f, Hem = 2.45f;
        for (int i = 0; i < Stripes; i++)
        {
            b.Paint = (i % 2 == 0 ? cloth : Plaster) with { Grain = Grain.Cloth };
            float left = ((float)i / Stripes - .5f) * width, right = left + width / Stripes;
            TiledRoofs.Quad(b, Vector3.UnitY, new(left, Ridge, 0), new(right, Ridge, 0), new(right, Hem, -reach), new(left, Hem, -reach));
            b.Patch(b.Paint, (left + right) / 2, Hem - .17f, -reach, right - left, .17f);                                         // valance
        }
        b.Paint = cloth;
        b.Plate([new(0, Ridge - .04f), new(.02f - reach, Hem - .04f), new(.02f - reach, Hem - .17f), new(0, 2.4f)], width, 0);      // end
    }

    /// A wayside shrine, 2.4 m square.
    public static void Shrine(MeshBuilder b)
    {
        b.Paint = Granite;
        b.Block(0, 0, 0, 2.4f, .6f, 2.4f, .05f);                    // plinth
        b.Slab(Plaster, 0, .6f, 0, 2.26f, 2.2f, 2.26f);             // walls
        for (int turn = 0; turn < 360; turn += 90)
            using (b.Place(0, 0, 0, turn))
            {
                b.Slab(Timber, 1.1f, .6f, -1.1f, .2f, 2.2f, .2f);   // corner post
                b.Patch(Jade, 0, 2.4f, -1.15f, 2, .3f);             // frieze
                b.Lattice(Paper, 0, 1.25f, -1.13f, .9f, .9f);
            }
        using (b.Place(0, 2.85f, 0)) TiledRoofs.Hipped(b, Jade, 3.4f, 3.3f, 1.1f);
    }

    /// A free-standing wall, 1.2 m thick, with a glazed panel and a roof of its own.
    public static void Screen(MeshBuilder b, float width)
    {
        b.Paint = Brick;
        b.Block(0, 0, 0, width, .6f, 1.2f, .05f);               // plinth
        b.Slab(Plaster, 0, .6f, 0, width - .1f, 1.9f, 1.08f);   // wall
        b.Slab(Brick, 0, 2.3f, 0, width, .22f, 1.2f);           // cornice
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 1.45f, 0, turn))
            using (b.Place(0, 0, -.54f, 0, 0, 45))
            {
                b.Patch(Brick, 0, -.5f, -.03f, 1, 1);           // panel's frame
                b.Patch(Jade, 0, -.4f, -.05f, .8f, .8f);        // panel
                b.Patch(Gold, 0, -.14f, -.07f, .28f, .28f);     // boss
            }
        using (b.Place(0, 2.6f, 0)) TiledRoofs.Hipped(b, Slate, width + .5f, 1.7f, .55f);
    }

    /// Tea chests, stacked to 2.4 x 2.4 x 1.2 m.
    public static void Chests(MeshBuilder b)
    {
        for (int i = 0; i < 6; i++)
            using (b.Place(i % 2 * 1.2f - .6f, i / 2 * .8f, 0))
            {
                b.Paint = boards.Tint(.85f + i * 7 % 5 * .06f);
                b.Block(0, 0, 0, 1.19f, .8f, 1.16f, .035f);                                 // chest
                foreach (int turn in FrontAndBack)
                    using (b.Place(0, 0, 0, turn))
                    {
                        b.Patch(i % 3 == 0 ? Jade : Indigo, 0, .2f, -.595f, .74f, .4f);     // label
                        if (i % 3 == 0) b.Words(Plaster, "TEA", 0, .4f, -.61f, .2f);
                    }
            }
    }

    /// A cook's counter with stacks of steamers.
    public static void Counter(MeshBuilder b)
    {
        b.Slab(boards.Tint(.8f), 0, 0, 0, 1.9f, .8f, .72f);                                         // body
        b.Slab(Indigo, 0, .3f, 0, 1.5f, .5f, .76f);                                                 // cloth
        b.Paint = Timber;
        b.Block(0, .78f, 0, 2, .08f, .8f);                                                          // top
        for (int i = -1; i <= 1; i++)
            using (b.Place(i * .66f, .86f, 0)) b.Drum(bamboo, bamboo.Tint(.75f), .32f, .34f, 10);   // steamers
    }

    /// Wine jars in a rack.
    public static void Jars(MeshBuilder b)
    {
        b.Paint = Timber.Tint(1.2f);
        b.Block(0, 0, 0, 2, .4f, .8f);                                                                                               // rack
        for (int i = -1; i <= 1; i++)
            using (b.Place(i * .65f, .4f, 0))
            {
                b.Paint = glaze.Tint(1 + i * .12f);
                b.Loft([new(0, .27f, .3f), new(.3f, .36f, .39f), new(.58f, .35f, .38f), new(.72f, .2f, .2f)], 10, 0, false, false);   // jar
                b.Paint = Plaster;
                b.Cylinder(.7f, .8f, .25f, .22f, 8, 0);                                                                              // seal
            }
    }

    /// A stone trough with a clipped hedge.
    public static void Planter(MeshBuilder b)
    {
        b.Paint = Granite;
        b.Block(0, 0, 0, 1.92f, .74f, .72f);            // trough
        b.Block(0, .72f, 0, 2, .12f, .8f, .03f);        // rim
        b.Slab(Brick, 0, .18f, 0, 1.5f, .38f, .75f);    // relief
        b.Paint = hedge;
        b.Block(0, .8f, 0, 1.9f, .4f, .7f, .1f);        // hedge
    }
}
