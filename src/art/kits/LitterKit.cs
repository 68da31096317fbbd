using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What work leaves on a floor. It lies so flat that feet and shots pass over it.
static class LitterKit
{
    static readonly Paint
        board = Palette.Card with { Rgb = 0xB89870 },
        hose = Palette.Yellow with { Gloss = .2f },
        steel = Palette.SteelDark.Tint(1.1f),
        oil = new(0x14161A, .7f),
        rag = Palette.Blue.Tint(1.25f) with { Grain = Grain.Cloth },
        glove = Palette.Orange.Tint(.9f) with { Grain = Grain.Cloth };

    public static void Register()
    {
        Shapes.Add("Litter/Hose", (b, o) => Hose(b, o.PaintOr(hose)));
        Shapes.Add("Litter/Cartons", (b, _) => Cartons(b));
        Shapes.Add("Litter/Tools", (b, _) => Tools(b));
        Shapes.Add("Litter/Tray", (b, _) => Tray(b));
        Shapes.Add("Litter/Creeper", (b, o) => Creeper(b, o.PaintOr(Sky)));
    }

    // Coiled once, with its nozzle away from the coil; 3 m long.
    static void Hose(MeshBuilder b, Paint paint)
    {
        const float up = .05f;
        b.Paint = paint;
        b.Hose([new(-1.4f, up, .2f), new(-.5f, up, .5f), new(.3f, up, .42f), new(.5f, up, -.2f), new(0, up, -.5f), new(-.4f, up, 0),
            new(.2f, up * 2.2f, .3f), new(1.2f, up, -.3f)],
            .05f, 6, b.Coarse ? 2 : 4);
        using (b.Place(1.2f, up, -.3f, 120)) b.Slab(Zinc, 0, -.04f, .1f, .09f, .1f, .26f);
    }

    // Two that somebody has trodden flat, and the tape.
    static void Cartons(MeshBuilder b)
    {
        using (b.Place(0, .03f, 0, 12)) Sheet(board);
        using (b.Place(.5f, .055f, .42f, -31)) Sheet(board.Tint(1.12f));
        using (b.Place(-.95f, 0, .35f)) b.Disc(board.Tint(.75f), .01f, .07f, .1f, 10);
        foreach (int side in LeftAndRight) using (b.Place(side * .3f - .7f, .03f + side * .005f, -.75f, side * 38))
            b.Pool(Palette.Blue, 0, 0, 0, .9f, .045f);      // straps

        void Sheet(Paint paint)
        {
            b.Pool(paint, 0, 0, 0, 1.3f, .62f);
            foreach (int side in LeftAndRight)
                for (int flap = 0; flap < 3; flap++) b.Pool(paint.Tint(.94f - flap * .03f), flap * .44f - .44f, .005f, side * .45f, .42f, .27f);
            foreach (int fold in LeftAndRight) b.Pool(paint.Tint(.8f), fold * .22f, .012f, 0, .03f, .62f);
        }
    }

    // On a piece of board: spanners, bolts, a rag and a pair of gloves.
    static void Tools(MeshBuilder b)
    {
        b.Pool(board, 0, .03f, 0, 1.25f, .8f);
        using var _ = b.Place(0, .036f, 0, 0, 90);
        for (int spanner = 0; spanner < 3; spanner++)
            using (b.Place(spanner * .2f - .42f, .05f, 0, 0, 0, spanner * 7 - 4))
            {
                float length = .34f + spanner * .06f;
                b.Patch(steel, 0, -length / 2, 0, .05f, length);
                foreach (int end in LeftAndRight) b.Spot(steel, 0, end * length / 2, -.001f, .055f, 6);
            }
        b.Decal(rag, -.001f, [new(.2f, -.3f), new(.52f, -.24f), new(.56f, .04f), new(.38f, .1f), new(.24f, -.04f)]);
        foreach (int side in LeftAndRight)
            b.Decal(glove, -.006f, [new(.3f + side * .1f, .16f), new(.38f + side * .1f, .16f), new(.4f + side * .11f, .3f),
                new(.33f + side * .1f, .35f), new(.28f + side * .1f, .28f)]);
    }

    // It has caught the oil of an engine that stood over it.
    static void Tray(MeshBuilder b)
    {
        b.Slab(Zinc.Tint(.8f), 0, 0, 0, .95f, .05f, .7f);
        b.Pool(oil, 0, .062f, 0, .83f, .58f);
        b.Pool(Zinc.Tint(1.5f), -.2f, .074f, .12f, .22f, .05f);         // the sky in it
        using (b.Place(.72f, 0, .2f)) b.Drum(Butter, Tread, .11f, .24f, 8);
    }

    // The board on wheels on which a mechanic lies.
    static void Creeper(MeshBuilder b, Paint paint)
    {
        b.Slab(paint, 0, .07f, 0, 1.15f, .05f, .5f);
        b.Slab(Tread, -.44f, .12f, 0, .22f, .05f, .4f);
        foreach (int end in LeftAndRight)
            foreach (int side in LeftAndRight) b.Slab(Hollow, end * .46f, 0, side * .19f, .1f, .07f, .07f);
    }
}
