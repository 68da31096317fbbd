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
        canvas = Palette.Tarp with { Rgb = 0x5E7058 };

    public static void Register()
    {
        Shapes.Add("Litter/Hose", (b, o) => Hose(b, o.PaintOr(hose)));
        Shapes.Add("Litter/Cartons", (b, _) => Cartons(b));
        Shapes.Add("Litter/Tools", (b, _) => Tools(b));
        Shapes.Add("Litter/Nuts", (b, _) => Nuts(b));
        Shapes.Add("Litter/Tray", (b, _) => Tray(b));
        Shapes.Add("Litter/Wheel", (b, o) => Wheel(b, o.PaintOr(Ivory)));
        Shapes.Add("Litter/Bonnet", (b, o) => Bonnet(b, o.PaintOr(Sky)));
        Shapes.Add("Litter/Cones", (b, _) => Cones(b));
        Shapes.Add("Litter/Creeper", (b, o) => Creeper(b, o.PaintOr(Sky)));
    }

    // Coiled up, both ends beside the coil: a coupling on the one, a nozzle on the other. 1.8 m across.
    static void Hose(MeshBuilder b, Paint paint)
    {
        const float thick = .032f, inner = .34f, grows = .075f;
        const int around = 14, tail = around / 4;
        int coiled = b.Coarse ? around : around * 2;            // from afar one turn looks like two
        Span<Vector3> path = stackalloc Vector3[coiled + tail + 1];
        for (int i = 0; i < path.Length; i++)
        {
            float turns = (i + 2 * around - coiled) / (float)around, away = Math.Max(0, i - coiled) / (float)tail;
            var (sin, cos) = MathF.SinCos(turns * MathF.Tau);
            float reach = inner + turns * grows + away * away * .4f;
            path[i] = new(cos * reach, thick, sin * reach);
        }
        b.Paint = paint;
        b.Hose(path, thick, b.Coarse ? 4 : 6, b.Coarse ? 1 : 2);
        End(path[0], path[1], .1f);
        End(path[^1], path[^2], .2f);

        void End(Vector3 at, Vector3 before, float length)
        {
            var way = Vector3.Normalize(at - before);
            b.Paint = Zinc;
            b.Bar(at - way * .03f, at + way * length, thick * 1.35f, thick * .9f, 6);
        }
    }

    // Two that somebody has opened out and left: their flaps stand up a little.
    static void Cartons(MeshBuilder b)
    {
        using (b.Place(0, .002f, 0, 12)) Sheet(board, lifted: 1);
        using (b.Place(.78f, .003f, .42f, -31)) Sheet(board.Tint(.84f), lifted: -1);

        // Trodden flat but for one flap.
        void Sheet(Paint paint, int lifted)
        {
            const float half = .2f, wide = .27f, thick = .026f;          // higher than the paint on the floor
            b.Slab(paint, 0, 0, 0, 3 * wide, thick, 2 * half);
            foreach (int side in LeftAndRight) b.Pool(paint.Tint(.66f), side * wide / 2, thick + .006f, 0, .014f, 2 * half);      // folds
            b.Pool(Palette.Cream, 0, thick + .006f, .05f, .15f, .1f);                                           // label
            foreach (int side in LeftAndRight)
                for (int flap = -1; flap <= 1; flap++)
                    using (b.Place(flap * wide, .012f, side * half, 0, side * -(flap == lifted && side == lifted ? 48 : 2 + flap)))
                        b.Slab(paint.Tint(.9f - flap * .05f), 0, 0, side * .08f, wide - .02f, .01f, .15f);
        }
    }

    // A roll of canvas, open on the floor: each spanner in its pocket, and one beside it.
    static void Tools(MeshBuilder b)
    {
        const float wide = .92f, deep = .46f, thick = .022f;
        b.Slab(canvas, 0, 0, 0, wide, thick, deep);
        b.Slab(canvas.Tint(.7f), 0, thick, -deep * .3f, wide - .02f, .014f, deep * .36f);                   // pockets
        foreach (int side in LeftAndRight) b.Slab(canvas.Tint(.85f), side * wide / 2, 0, 0, .05f, thick + .02f, deep + .02f);      // rolled edges
        for (int tool = 0; tool < 6; tool++)
        {
            float x = (tool - 2.5f) * .145f;
            b.Pool(canvas.Tint(.45f), x + .0725f, thick + .018f, -deep * .3f, .012f, deep * .36f);          // seam
            if (tool == 4) continue;
            Spanner(x, thick, .02f, 0, .22f + tool % 3 * .045f, tool % 2 == 0 ? Zinc.Tint(1.25f) : steel);
        }
        Spanner(.62f, 0, -.1f, 35, .3f, Zinc.Tint(1.25f));
        using (b.Place(-.5f, 0, .38f, 24))      // a rag, dropped in folds
            b.Vessel(9, [(0, .15f, rag.Tint(.7f)), (.03f, .12f, rag), (.06f, .07f, rag.Tint(1.2f)), (.035f, 0, rag.Tint(.75f))], at =>
            {
                float fold = 1 + .3f * MathF.Sin(MathF.Atan2(at.X, at.Z) * 3 + at.Y * 30);
                return new(at.X * fold * 1.2f, at.Y * (1.4f - fold * .4f), at.Z * fold);
            });

        // By its middle, its jaws towards +z.
        void Spanner(float x, float y, float z, float turn, float length, Paint paint)
        {
            using var _ = b.Place(x, y, z, turn);
            b.Slab(paint, 0, 0, 0, .048f, .022f, length);
            b.Slab(paint, 0, 0, length / 2, .1f, .026f, .08f);
            if (!b.Coarse) b.Pool(steel.Tint(.4f), 0, .032f, length / 2 + .02f, .035f, .04f);
        }
    }

    // Out of the hand, and nobody has picked them up: nuts, two bolts, a socket and the spanner for them.
    static void Nuts(MeshBuilder b)
    {
        Paint bright = Zinc.Tint(1.25f);
        foreach (var (x, z, turn) in (ReadOnlySpan<(float, float, float)>)[(.1f, .14f, 10), (-.22f, .3f, 34), (.36f, -.08f, 50), (-.1f, -.26f, 22), (.24f, .42f, 0)])
            using (b.Place(x, 0, z, turn))
            {
                b.Disc(bright, 0, .045f, .052f, 6);
                b.Disc(steel.Tint(.4f), .044f, .006f, .026f, 8);
            }
        foreach (var (x, z, turn) in (ReadOnlySpan<(float, float, float)>)[(-.4f, 0, 60), (.5f, .3f, -25)])
            using (b.Place(x, .044f, z, turn, 0, 90))
            {
                b.Disc(bright, 0, .04f, .05f, 6);
                b.Paint = steel.Tint(1.3f);
                b.Bar(new(0, .04f, 0), new(0, .2f, 0), .024f, sides: 6, closed: true);
            }
        using (b.Place(-.46f, .05f, .46f, 130, 0, 90))
        {
            b.Disc(bright, 0, .13f, .05f, 10);
            b.Disc(steel.Tint(.4f), .128f, .008f, .034f, 6);
        }
        using (b.Place(.02f, 0, -.5f, 74))
        {
            b.Slab(Palette.Orange, 0, .012f, -.06f, .06f, .03f, .34f);        // its handle is dipped in paint
            b.Slab(bright, 0, .008f, .2f, .05f, .026f, .24f);
            b.Slab(bright, 0, .006f, .34f, .13f, .034f, .1f);
            b.Pool(steel.Tint(.4f), 0, .045f, .37f, .05f, .05f);
        }
    }

    // It has caught the oil of an engine that stood over it.
    static void Tray(MeshBuilder b)
    {
        b.Slab(Zinc.Tint(.8f), 0, 0, 0, .95f, .05f, .7f);
        b.Pool(oil, 0, .062f, 0, .83f, .58f);
        b.Pool(Zinc.Tint(1.5f), -.2f, .074f, .12f, .22f, .05f);         // the sky in it
        using (b.Place(.72f, 0, .2f)) b.Drum(Butter, Tread, .11f, .24f, 8);
    }

    // It lies where it was taken off, its nuts beside it in their cap.
    static void Wheel(MeshBuilder b, Paint rim)
    {
        using (b.Place(0, .17f, 0, 0, 90)) b.RoadWheel(rim, 0, 0, 0, .34f, .17f);
        if (b.Coarse) return;
        b.Disc(Zinc.Tint(1.3f), 0, .03f, .1f, 12);
        using (b.Place(.5f, 0, .16f))
        {
            b.Drum(Zinc.Tint(1.3f), Zinc, .12f, .04f, 12);
            for (int nut = 0; nut < 4; nut++) b.Slab(steel, nut % 2 * .07f - .035f, .042f, nut / 2 * .07f - .035f, .04f, .03f, .04f);
        }
    }

    // Of a car, on two laths, to be painted: half of it is ground down already.
    static void Bonnet(MeshBuilder b, Paint paint)
    {
        foreach (int end in LeftAndRight) b.Slab(board, end * .42f, 0, 0, .1f, .07f, 1.5f);
        using var _ = b.Place(0, .07f, -.6f, 0, 90);
        b.Profile(paint with { Gloss = .5f }, .05f, [new(-.72f, 0), new(.72f, 0), new(.7f, .9f), new(.48f, 1.24f), new(-.48f, 1.24f), new(-.7f, .9f)]);
        b.Decal(Zinc.Tint(1.1f), -.037f, [new(-.6f, .08f), new(.1f, .08f), new(-.04f, .5f), new(.05f, 1.1f), new(-.42f, 1.1f), new(-.6f, .84f)]);
        foreach (int side in LeftAndRight) b.Patch(paint.Tint(.55f), side * .26f, .1f, -.049f, .03f, 1);
    }

    // What keeps lorries off a wet place. The wind has thrown one over.
    static void Cones(MeshBuilder b)
    {
        Cone();
        using (b.Place(.66f, .17f, .3f, 25, 90)) Cone();

        void Cone()
        {
            Paint bright = Palette.Orange with { Gloss = .3f }, band = Ivory.Tint(1.15f);
            b.Slab(bright.Tint(.8f), 0, 0, 0, .34f, .035f, .34f);
            b.Vessel(14, [(.03f, .135f, bright), (.2f, .095f, bright), (.2f, .095f, band), (.31f, .07f, band), (.31f, .07f, bright),
                (.5f, .026f, bright), (.5f, 0, Tread)]);
        }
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
