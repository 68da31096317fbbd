using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// A mechanic's chest, with what lies and hangs on it.
static partial class RepairStock
{
    static readonly Paint
        grip = Palette.Orange with { Rgb = 0x2C7088, Gloss = .5f },
        bench = Palette.Wood with { Rgb = 0x9C6C3C };

    /// Drawers on one half of it, a cupboard on the other, and on its worktop what is in use.
    public static void ToolChest(MeshBuilder b, Paint paint)
    {
        const float front = -.38f, drawerHigh = .215f;
        Paint frame = paint.Tint(.6f), sheet = paint.Tint(1.08f) with { Rough = .5f }, dirt = sheet.Towards(Hollow, .5f);
        b.Slab(Hollow, 0, 0, 0, 1.8f, .12f, .66f);                                                              // plinth
        b.Chunk(frame, 0, .12f, 0, 1.96f, 1, .76f);                                                             // chest
        b.Chunk(bench, 0, 1.12f, 0, 2, .08f, .8f);                                                              // worktop
        b.BothSides(way =>
        {
            float x = way * .46f;
            for (int i = 0; i < 4; i++)
            {
                bool open = i == 2 && !b.Coarse;
                float y = .17f + i * (drawerHigh + .018f), face = open ? -.45f : front - .03f;
                if (open) Drawer(b, sheet, x, y, drawerHigh, face);
                else b.Lath(i == 3 ? sheet.Tint(1.12f) : sheet, x, y, front, .86f, drawerHigh, .03f);
                Handle(b, x, y + drawerHigh - .085f, face, .46f);
                if (b.Coarse) continue;
                b.Patch(Ivory, x - .33f, y + .05f, face - .006f, .13f, .07f);                                   // what is in it
                b.Patch(Hollow, x - .33f, y + .075f, face - .012f, .09f, .018f);
                b.Spot(Zinc.Tint(1.3f), x + .36f, y + .1f, face - .006f, .02f, 6);                              // lock
            }
            x = way * -.46f;
            if (b.Coarse)
            {
                b.Patch(sheet, x, .17f, front - .03f, .86f, .91f);
                if (!b.Distant) b.Spot(Butter, x - .16f, .86f, front - .038f, .11f, 8);
            }
            else
            {
                b.Lath(dirt, x, .17f, front, .86f, .91f, .024f);
                b.Stained(sheet, sheet.Tint(.9f), dirt, x, .17f, front - .03f, .86f, .91f, 3, way + 5);         // oil has run down its door
                Stickers(b, x, front - .036f);
            }
            using (b.Place(x + way * .33f, .62f, front - .03f, 0, 0, 90)) Handle(b, 0, 0, 0, .3f);
            if (!b.Coarse && way > 0) Rag(b, .72f, Sky.Tint(1.05f));
        });
        foreach (int end in LeftAndRight)
            using (b.Place(end * .98f, 0, 0, end * -90)) Pegs(b, sheet);
        // Over either end looks whoever kneels at its side: what stands upright keeps to the middle.
        const float top = 1.2f, vice = -.02f, oiler = .32f, tools = -.56f;
        if (b.Coarse)
        {
            if (b.Distant) return;
            b.Slab(grip, vice, top, .06f, .14f, .09f, .19f);
            b.Slab(Butter, oiler, top, .16f, .12f, .13f, .12f);
            return;
        }
        b.Pool(Hollow.Tint(.8f), tools, top + .012f, 0, .7f, .56f);                                             // a rubber mat
        using (b.Place(tools, top + .04f, .02f, -62, 90, scale: 1.45f)) Spanner(b);
        using (b.Place(oiler, top, .16f, 80)) Oiler(b);
        using (b.Place(vice, top, .06f, 180)) Vice(b);
    }

    // On each end: a board of pale sheet, with spanners by their size and a bar to push the chest by.
    static void Pegs(MeshBuilder b, Paint sheet)
    {
        Paint board = sheet.Tint(1.35f);
        b.Patch(board, 0, .2f, -.012f, .62f, .84f);
        if (b.Coarse) return;
        for (int i = 0; i < 3; i++)
        {
            float x = (i - 1) * .17f, low = .28f + i * .09f, wide = .056f - i * .008f;
            Hung(board.Tint(.5f), x + .014f, low - .012f, -.018f, wide);
            Hung(steel.Tint(1.25f), x, low, -.026f, wide);
            foreach (float jaw in (ReadOnlySpan<float>)[low - wide * 1.4f, .8f + wide * .4f]) b.Patch(board.Tint(.7f), x, jaw, -.032f, wide * .8f, wide);
        }
        b.Slab(Zinc.Tint(.9f), 0, .93f, -.045f, .56f, .04f, .03f);

        void Hung(Paint paint, float x, float low, float z, float wide)
        {
            b.Patch(paint, x, low, z, wide * .8f, .8f - low);
            foreach (float end in (ReadOnlySpan<float>)[low, .8f]) b.Spot(paint, x, end, z, wide * 1.15f, 8);
        }
    }

    // A bar of bright steel before its own shade.
    static void Handle(MeshBuilder b, float x, float y, float face, float wide)
    {
        b.Patch(Hollow.Tint(.7f), x, y - .03f, face - .006f, wide + .04f, .055f);
        if (b.Coarse) b.Patch(steel, x, y, face - .016f, wide, .03f);
        else b.Slab(steel, x, y, face - .035f, wide, .028f, .03f);
    }

    // What its owner has stuck on the door: a wheel, a number, a strip from a tin of oil.
    static void Stickers(MeshBuilder b, float x, float face)
    {
        b.Spot(Palette.Yellow, x - .12f, .83f, face, .15f, 14);
        b.Spot(Hollow, x - .12f, .83f, face - .006f, .115f, 14);
        b.Spot(Palette.Yellow, x - .12f, .83f, face - .012f, .05f, 10);
        for (int spoke = 0; spoke < 3; spoke++)
            using (b.Place(x - .12f, .83f, face - .012f, 0, 0, spoke * 60 + 12)) b.Patch(Palette.Yellow, 0, -.11f, 0, .03f, .22f);
        using (b.Place(x + .06f, .36f, face, 0, 0, -5))
        {
            b.Patch(Ivory.Tint(1.1f), 0, -.09f, 0, .44f, .18f);
            b.Patch(Palette.Orange, 0, -.09f, -.006f, .44f, .045f);
            b.Words(Hollow, "OILS", 0, .022f, -.006f, .1f);
        }
    }

    // A can for oil: a cone with a long spout towards +x and a handle behind.
    static void Oiler(MeshBuilder b)
    {
        Paint tin = Palette.Yellow with { Gloss = .6f };
        b.Paint = tin;
        b.Loft([new(0, .115f, .115f), new(.02f, .12f, .12f), new(.12f, .115f, .115f), new(.2f, .05f, .05f), new(.235f, .036f, .036f)], 14, 0, closeStart: false);
        b.Ring(Hollow, .045f, .045f, .121f, .121f, 14);
        b.Paint = steel.Tint(1.3f);
        b.Hose([new(0, .22f, 0), new(.05f, .27f, 0), new(.15f, .33f, 0), new(.27f, .36f, 0)], .017f, 6, 2, .008f);
        b.Paint = Hollow;
        b.Hose([new(-.04f, .21f, 0), new(-.13f, .22f, 0), new(-.17f, .15f, 0), new(-.11f, .06f, 0)], .014f, 5, 2);
    }

    // On a swivel on the worktop. One jaw is cast with its anvil, the other rides on the slide that the screw draws towards -z.
    static void Vice(MeshBuilder b)
    {
        const float axis = .085f, round = .012f;
        Paint cast = Sky with { Rgb = 0x2C5C94, Gloss = .5f }, bright = steel.Tint(1.4f), dark = Hollow.Tint(.8f);
        b.Disc(dark, 0, .03f, .115f, 16);
        foreach (int side in LeftAndRight)
            using (b.Place(side * .135f, 0, 0))
            {
                b.Slab(dark, side * -.02f, 0, 0, .09f, .025f, .07f);                        // lug and bolt
                b.Disc(bright, .025f, .018f, .02f, 6);
            }
        b.Disc(cast.Tint(.75f), .03f, .03f, .08f, 16);                                      // swivel
        b.Slab(steel, 0, .06f, -.06f, .055f, .045f, .2f);                                   // slide
        b.Paint = cast;
        b.Plate([new(.01f, .05f), new(.14f, .05f), new(.165f, .07f), new(.172f, .13f), new(.16f, .142f), new(.1f, .142f), new(.075f, .15f),
            new(.055f, .172f), new(.01f, .172f)], .09f, round);                             // body, with its anvil behind the jaw
        b.Plate([new(-.055f, .05f), new(-.055f, .172f), new(-.095f, .172f), new(-.115f, .155f), new(-.135f, .125f), new(-.15f, .11f),
            new(-.15f, .06f), new(-.135f, .05f)], .09f, round);
        b.Block(0, .14f, .12f, .07f, .008f, .06f, .003f);
        foreach (int jaw in LeftAndRight)
            using (b.Place(0, 0, -.0225f + jaw * .052f))
            {
                b.Paint = cast.Tint(1.12f);
                b.Block(0, .112f, 0, .2f, .066f, .05f, round);
                b.Paint = bright;
                b.Block(0, .134f, jaw * -.024f, .19f, .05f, .014f, .003f);                   // its plate
            }
        const int turns = 7;
        Span<Ring> thread = stackalloc Ring[turns * 2];
        for (int i = 0; i < thread.Length; i++) thread[i] = new(i * .006f, i % 2 == 0 ? .015f : .021f, i % 2 == 0 ? .015f : .021f);
        using (b.Place(0, axis, -.145f, 0, -90)) b.Loft(thread, 8, 0, closeStart: false, closeEnd: false);
        b.Bar(new(0, axis, -.215f), new(0, axis, -.26f), .03f, sides: 12, closed: true);    // its head
        Vector3 head = new(0, axis, -.24f), arm = new(.11f, .055f, 0);
        b.Bar(head - arm, head + arm, .011f, sides: 8);
        foreach (int end in LeftAndRight)
            if (head + arm * end is var knob) b.Ball(knob.X, knob.Y, knob.Z, .019f, .019f, .019f, 8);
    }

    // Pulled out by a hand's breadth: what lies in it shows.
    static void Drawer(MeshBuilder b, Paint paint, float x, float y, float high, float face)
    {
        b.Slab(paint, x, y, face + .05f, .86f, high, .1f);
        b.Pool(Hollow, x, y + high + .01f, face + .045f, .78f, .07f);
        for (int tool = 0; tool < 4; tool++) b.Pool(tool % 2 == 0 ? steel : grip, x + tool * .19f - .28f, y + high + .02f, face + .045f, .13f, .035f);
    }

    // One cloth: it lies on the worktop, bends over its edge and hangs before the handles. Its folds run through.
    static void Rag(MeshBuilder b, float x, Paint cloth)
    {
        const int columns = 8;
        ReadOnlySpan<(float Y, float Z, float Deep, float Wide, float Up)> rows =
            [(1.206f, .04f, .012f, .37f, 1), (1.212f, -.37f, .012f, .32f, 1), (1.19f, -.425f, .014f, .31f, .5f), (.95f, -.475f, .035f, .34f, 0)];
        for (int column = 0, first = b.Vertices.Count; column <= columns; column++)
            for (int row = 0; row < rows.Length; row++)
            {
                var (y, z, deep, wide, up) = rows[row];
                var (sin, cos) = MathF.SinCos(column * MathF.PI / 2);
                float fold = deep * (1 + cos) / 2, uneven = row is 0 or 3 ? .012f * MathF.Sin(column * .7f + row) : 0;
                b.Paint = (column is 1 or columns - 1 ? Ivory.Tint(1.2f) : cloth).Tint(1 + cos * .12f);         // with a woven stripe at each side
                int corner = b.Add(new(x + (column / (float)columns - .5f) * wide, y + fold * up + uneven * (1 - up), z - fold * (1 - up) + uneven * up),
                    Vector3.Normalize(new(sin * .5f, up + .1f, up - 1)), new(column * .04f, row * .2f));
                if (column > 0 && row > 0) b.Quad(corner - rows.Length - 1, corner - 1, corner, corner - rows.Length);
            }
    }

    // Drop-forged: a round head with a jaw at each end, turned a little out of the shaft's line, and a hollow along the shaft.
    static void Spanner(MeshBuilder b)
    {
        const float thick = .03f, middle = .18f, head = .062f, jaw = .027f, turned = .26f;
        ReadOnlySpan<Vector2> half = [Rim(-62), Rim(-35), Rim(-8), Rim(19), Rim(44), Rim(62), new(jaw, -.002f), new(jaw * .5f, -.018f),
            new(jaw * -.5f, -.018f), new(-jaw, -.002f), Rim(118), Rim(136), Rim(161), Rim(188), Rim(215), Rim(242)];
        Span<Vector2> outline = stackalloc Vector2[half.Length * 2];
        for (int i = 0; i < half.Length; i++)
        {
            var corner = Vector2.Transform(half[i], Matrix3x2.CreateRotation(turned)) + new Vector2(0, middle);
            (outline[i], outline[i + half.Length]) = (corner, -corner);
        }
        b.Profile(steel.Tint(1.1f), thick, outline, .007f);
        b.Patch(steel.Tint(.7f), 0, -.095f, -thick / 2 - .004f, .022f, .19f);

        static Vector2 Rim(float degrees) => MathF.SinCos(degrees * MathF.PI / 180) is var (sin, cos) ? new Vector2(cos, sin) * head : default;
    }
}
