/*
 * Builds the cargo that stands about the dock, and holds the measures and paints that its crates
 * share. Each public method adds one piece to a MeshBuilder, standing on y = 0 with its front
 * towards -z, and draws a side once before turning it with b.Place, whose disposal brings the
 * former placement back. b.Coarse and b.Distant choose plainer shapes. b.Paint and b.Edge are
 * state of the builder: set them before the shapes that take no paint of their own, and clear Edge
 * afterwards. Sizes are fitted to each other, so a change in one height or depth often asks for
 * another.
 */
using System;
using System.Numerics;

namespace Art;

/// Cargo to hide behind. Each fills its box, so that what looks open is open: low ones 2 x 1.2 x 0.8 m, tall ones 2.4 x 2.4 x 1.2 m.
static partial class DockCargo
{
    /// <summary>
    /// Sacks and BoardDrums take this off their height before they share out the rest, so a thicker
    /// pallet makes thinner sacks and lower drums.
    /// </summary>
    public const float PalletHeight = .14f;
    /// <summary>
    /// Crates measure posts, braces, labels and arrows from this width.
    /// </summary>
    public const float BattenWidth = .13f;

    // Paler than raw wood, which in the sun would come close to the enemy's colours.
    public static readonly Paint
        Pine = Palette.Wood with { Rgb = 0xCCA880, Rough = .6f },
        Batten = Palette.Wood with { Rgb = 0x9C7A58, Rough = .6f },
        Carton = Palette.Card with { Rgb = 0xA08C74 },
        Paper = Palette.Card with { Rgb = 0xD8D4C4 };

    /// <summary>
    /// Puts a pallet of w by d on the ground; its load starts at PalletHeight.
    /// </summary>
    public static void Pallet(MeshBuilder b, float w, float d)
    {
        b.Slab(Batten, 0, .1f, 0, w, PalletHeight - .1f, d);            // deck
        // From afar one darker block, set back by .05 all round, stands for bearers and shadow.
        if (b.Coarse) { b.Slab(Batten.Tint(.45f), 0, 0, 0, w - .1f, .1f, d - .1f); return; }
        b.Upright(Batten.Tint(.3f), 0, .02f, 0, w - .3f, .08f, d - .3f);    // the dark below it
        // The outer bearers end flush with the deck: their middles lie .09 in, half of their
        // width. The dark block stands .15 back, so they show before it.
        for (int bearer = -1; bearer <= 1; bearer++) b.Upright(Batten.Tint(.8f), bearer * (w / 2 - .09f), 0, 0, .18f, .1f, d - .03f);
    }

    static readonly Paint painted = Palette.Blue with { Rgb = 0x3C6070 };

    /// <summary>
    /// Builds a block 2 long, 1.2 high and .8 deep, with its mark on both long sides. The last
    /// character of the mark also decides whether a cup stands on it.
    /// </summary>
    public static void Barrier(MeshBuilder b, Paint paint, string mark)
    {
        b.Paint = paint;
        // The foot narrows to .75 of its depth, .8 to .6, and so meets the upper part, which is .6
        // deep.
        b.Block(0, 0, 0, 2, .36f, .8f, .03f, 1, .75f);      // foot
        b.Edge = paint.Tint(1.2f);                          // rubbed
        b.Block(0, .36f, 0, 2, .84f, .6f, .05f);            // top
        // Left set, the edge would show on the blocks that come after.
        b.Edge = null;
        if (!b.Coarse) BarrierTop(b, paint, mark);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                // The upper part ends at -.3. Paint lies at -.305, stripes at -.308, wear at -.311
                // and beyond, so each covers the one before.
                using (b.Place(-.93f, .8f, -.308f)) Markings.Hazard(b, 1.86f, .26f, .23f);
                if (b.Coarse) b.Patch(painted, 0, .41f, -.305f, 1.9f, .38f);
                b.Words(Palette.Cream, mark, .44f, .6f, -.312f, .17f);
                if (b.Coarse) continue;
                // The last number differs between the two sides, as turn is added to the mark's
                // length.
                b.Stained(painted, painted, painted.Tint(.6f), 0, .41f, -.305f, 1.9f, .38f, 5, turn + mark.Length);      // what the rain draws
                // bare again where things have leant on it
                foreach (var (x, y, wide, high) in
                    (ReadOnlySpan<(float, float, float, float)>)[(-.5f, .4f, .2f, .05f), (-.2f, .4f, .12f, .035f), (.76f, .4f, .1f, .03f)])
                    b.Decal(paint.Tint(.9f), -.311f, [new(x - wide / 2, y), new(x + wide / 2, y), new(x + wide * .36f, y + high * .6f), new(x + wide * .1f, y + high),
                        new(x - wide * .3f, y + high * .5f)]);
                // where forks have hit it
                b.Decal(paint.Tint(.74f), -.312f, [new(-.96f, .36f), new(-.7f, .36f), new(-.76f, .43f), new(-.88f, .46f), new(-.96f, .55f)]);
                b.Decal(paint.Tint(1.2f), -.312f, [new(.2f, 1.15f), new(.34f, 1.08f), new(.46f, 1.1f), new(.52f, 1.16f)]);
                // The foot slopes in by .1 over a height of .36, which is 15.5 degrees; the same
                // tilt lays the openings flat on it.
                foreach (int side in LeftAndRight)
                    using (b.Place(side * .5f, 0, -.405f, 0, 15.5f)) b.Patch(Palette.Black, 0, .03f, 0, .36f, .13f);    // for a fork
                // One end for each turn, so the two turns make both. The ends lie at -1, half the
                // length.
                using (b.Place(0, 0, 0, 90))
                {
                    using (b.Place(-.24f, .8f, -1.006f)) Markings.Hazard(b, .48f, .26f, .24f);
                    b.Patch(painted.Tint(.9f), 0, .41f, -1.006f, .48f, .38f);
                    b.Patch(paint.Tint(.34f), 0, .42f, -1.014f, .13f, .3f);                                             // the next one hooks in here
                    b.Patch(Palette.SteelDark.Tint(1.3f), 0, .54f, -1.022f, .2f, .045f);
                }
            }
    }

    // What the camera looks down on: painted edges, the eyes by which it is lifted, its number, and what somebody has left there.
    static void BarrierTop(MeshBuilder b, Paint paint, string mark)
    {
        const float top = 1.2f;
        // Drawn for both sides alike, so plate, loop and number can be seen from either.
        b.BothSides(side =>
        {
            b.Pool(Palette.Yellow.Tint(.92f), -.3f, top + .006f, -.2f, 1.2f, .07f);
            b.Pool(Palette.Yellow.Tint(.84f), .62f, top + .006f, -.2f, .5f, .07f);                          // a piece has worn off
            b.Slab(Palette.SteelDark, .66f, top - .01f, 0, .3f, .022f, .15f);                               // plate and loop for the crane
            b.Paint = Palette.SteelBright;
            // The loop starts and ends at the height of the top, so it seems to grow out of the
            // plate.
            b.Hose([new(.58f, top, 0), new(.58f, top + .05f, 0), new(.62f, top + .09f, 0),
                new(.7f, top + .09f, 0), new(.74f, top + .05f, 0), new(.74f, top, 0)], .016f, 6, 1);
            foreach (int bolt in LeftAndRight) b.Pool(Palette.SteelBright, .66f + bolt * .12f, top + .018f, 0, .03f, .03f);
            // Tipped by 90 degrees, what is drawn upright lies flat on the top.
            using (b.Place(0, top + .007f, 0, 0, 90))
            {
                b.Words(Palette.SteelDark, mark, .27f, -.0425f, 0, .085f);
                b.Decal(paint.Tint(.72f), -.006f, [new(-.95f, -.25f), new(-.74f, -.25f), new(-.8f, -.17f), new(-.9f, -.13f), new(-.95f, -.04f)]);
            }
        });
        // The length is asked first, since an empty mark has no last character. An odd character
        // code ends it here: '7' is 55 and gets no cup, '4' is 52 and gets one.
        if (mark.Length == 0 || mark[^1] % 2 > 0) return;
        using var _ = b.Place(-.4f, top, .02f);
        // Up the outside, inwards over the brim and then to the middle at the same height, so the
        // cup is closed by its contents.
        b.Vessel(9, [(0, .04f, Paper), (.09f, .046f, Paper), (.09f, .036f, Palette.WoodDark), (.09f, 0, Palette.WoodDark)]);        // cold coffee
    }

    /// Neither green nor with a cross: those are the boxes that help whoever takes them.
    public static void Cases(MeshBuilder b, Paint paint)
    {
        // One long case below and two on it, each .6 high, which makes 1.2. The upper ones reach
        // from -.99 to .19 and from .22 to .98.
        Case(b, paint, 0, 0, 2);
        // Turned round, its x of .4 comes to lie at -.4.
        using (b.Place(0, .6f, 0, 180)) Case(b, paint.Tint(1.15f), .4f, 0, 1.18f);      // one sees its hinges
        Case(b, Palette.Teal.Tint(.84f), .6f, .6f, .76f);       // red is for what bursts
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                // Beside whoever kneels before it.
                b.Patch(painted.Tint(.72f), .5f, .07f, -.376f, .74f, .21f);
                b.Words(Palette.Cream, "PARTS", .5f, .175f, -.382f, .135f);
                if (!b.Coarse) b.Words(Palette.Cream.Tint(.82f), "7-04", -.5f, .175f, -.376f, .12f);
                // The number goes on a different case on each side: from the front the small one
                // at .6, from behind the large one, which then lies at .4.
                b.Words(Palette.Cream, turn == 0 ? "7" : "12", turn == 0 ? .6f : .4f, .815f, -.376f, .2f);
            }
    }

    // Its latches are towards -z, its hinges behind.
    static void Case(MeshBuilder b, Paint paint, float x, float y, float w)
    {
        // Half depths of lid and body, the height where the lid begins, and the whole height. The
        // lid stands .03 out over the body, so each fitting has to ask which of the two it sits
        // on.
        const float deep = .4f, body = .37f, lid = .42f, high = .6f;
        Paint rubbed = paint.Tint(1.5f) with { Grain = Grain.Scratches }, iron = Palette.SteelDark.Tint(1.35f), chipped = Palette.SteelBright.Tint(.92f);
        b.Slab(paint, x, y, 0, w - .05f, .46f, body * 2);                                                                       // it reaches into the lid
        (b.Paint, b.Edge) = (paint.Tint(1.1f), rubbed);
        b.Block(x, y + lid, 0, w - .012f, high - lid - .004f, deep * 2 - .012f, .03f);                                          // lid
        b.Edge = null;
        // Where details of this size are not drawn, body and lid are all there is.
        if (!b.Shows(.05f)) return;
        foreach (int side in LeftAndRight)
            foreach (int end in LeftAndRight)
            {
                b.Slab(iron, x + side * (w / 2 - .045f), y, end * (deep - .045f), .09f, .1f, .09f);                             // foot
                (b.Paint, b.Edge) = (iron, chipped);
                // Set .01 further in than the foot but larger, so the corner iron ends at the
                // outline of the case.
                b.Block(x + side * (w / 2 - .055f), y + high - .1f, end * (deep - .055f), .11f, .1f, .11f, .018f);              // corner iron
                b.Edge = null;
            }
        // Only a case off the ground shows its lid. One is raised by its y, the other by the
        // placement around it, whose height is M42, so both are asked.
        if (!b.Coarse && (y > 0 || b.At.M42 > 0)) Lid(b, paint, x, y + high + .004f, w);
        foreach (int turn in FrontAndBack)
        {
            using (b.Place(x, y, 0, turn))
            {
                foreach (int side in LeftAndRight)
                {
                    // Ribs keep clear of the latches, which sit at .3 of the width: a wide case
                    // has its inner ribs at .06, a narrow one at .24.
                    foreach (float rib in (ReadOnlySpan<float>)[w > 1.5f ? .06f : .24f, .45f]) b.Lath(paint.Tint(.8f), side * w * rib, 0, -body, .055f, lid, .02f);
                    // The front gets latches and the back hinges, at the same places along the
                    // width.
                    if (turn == 0) Latch(side * w * .3f); else Hinge(side * w * .3f);
                }
                b.Patch(paint.Tint(.6f), 0, .5f, -deep + .001f, w - .24f, .018f);                                               // groove in the lid
                // where it has been dragged and knocked
                b.Decal(rubbed, -deep + .001f, [new(-w * .14f, .43f), new(w * .04f, .43f), new(w * .02f, .452f), new(-w * .05f, .446f), new(-w * .1f, .462f)]);
                b.Decal(paint.Tint(.56f), -body - .005f, [new(-w * .4f, 0), new(w * .4f, 0), new(w * .3f, .05f), new(w * .12f, .03f), new(-w * .1f, .07f),
                    new(-w * .3f, .034f)]);
            }
            using (b.Place(x, y, 0, turn + 90))
            {
                // The body ends .025 inside w / 2, so at .02 the hollow lies just before it and
                // still within the outline of the lid.
                b.Patch(paint.Tint(.5f), 0, .15f, .02f - w / 2, .36f, .18f);          // handle in its hollow
                b.Lath(iron, 0, .22f, .016f - w / 2, .26f, .04f, .014f);
            }
        }

        // A lever over a hook.
        void Latch(float at)
        {
            // The hook on the body and the plate on the lid, with the lever over both: it runs
            // from .32 to .51, across the seam at .42.
            b.Lath(iron, at, .3f, -body, .13f, .1f, .04f);
            b.Lath(iron, at, .455f, -deep + .006f, .13f, .08f, .016f);
            b.Lath(Palette.SteelBright, at, .32f, -deep - .008f, .07f, .19f, .016f);
            b.Patch(Palette.SteelDark.Tint(.6f), at, .34f, -deep - .029f, .04f, .035f);
        }

        // Two leaves round a pin.
        void Hinge(float at)
        {
            // One leaf on the body, one on the lid; the pin lies between them at .425, level with
            // the lid's front.
            b.Lath(iron, at, .3f, -body, .16f, .11f, .014f);
            b.Lath(iron, at, .44f, -deep + .006f, .16f, .1f, .014f);
            b.Paint = Palette.SteelBright;
            b.Bar(new(at - .085f, .425f, -deep), new(at + .085f, .425f, -deep), .02f, sides: 7, closed: true);
            foreach (int side in LeftAndRight) b.Spot(Palette.SteelBright, at + side * .05f, .34f, -body - .019f, .014f, 6);
        }
    }

    // As the camera looks down on it.
    static void Lid(MeshBuilder b, Paint paint, float x, float top, float w)
    {
        // Layers on the lid rise by .006 each: the rubbed field, then bands and label, then the
        // lines on the label.
        b.Pool(paint.Tint(.86f), x, top, 0, w - .26f, .56f);
        foreach (int side in LeftAndRight) b.Pool(Palette.SteelDark.Tint(1.2f), x + side * w * .3f, top + .006f, 0, .06f, .74f);
        b.Pool(Palette.Cream, x, top + .006f, .08f, .24f, .17f);
        foreach (int line in LeftAndRight) b.Pool(Palette.SteelDark, x - .02f, top + .012f, .08f + line * .035f, .16f, .024f);
        using var _ = b.Place(x, top + .006f, 0, 0, 90);
        b.Decal(paint.Tint(1.5f), 0, [new(-w * .22f, -.25f), new(-w * .04f, -.26f), new(-w * .08f, -.225f), new(-w * .16f, -.23f)]);       // rubbed by boots and barrels
        b.Decal(paint.Tint(1.4f), 0, [new(w * .1f, .2f), new(w * .22f, .17f), new(w * .2f, .215f), new(w * .13f, .23f)]);
    }

    /// <summary>
    /// Three drums in a row on a tray, within 2 x 1.2 x .8: .26 for the tray and .938 for a drum
    /// make just under 1.2.
    /// </summary>
    public static void Drums(MeshBuilder b, Paint paint)
    {
        b.Paint = Palette.Yellow.Tint(.9f);
        b.Block(0, 0, 0, 2, .26f, .8f, .03f);                                                                               // spill tray
        // Drums stand .665 apart, so with a radius of .318 they do not touch, though the hoops
        // come close.
        for (int drum = -1; drum <= 1; drum++)
            using (b.Place(drum * .665f, .26f, 0))
            {
                // Tints of 1.05, 1.15 and 1.25 from left to right tell the drums apart.
                var own = paint.Tint(1.15f + drum * .1f);
                if (b.Coarse)
                {
                    // The greater the Roundness, the fewer sides are asked for; the cast drops the
                    // fraction.
                    b.Barrel(own, Palette.Cream, .32f, .93f, (int)((b.Distant ? 8 : 12) / b.Roundness));
                    continue;
                }
                SteelDrum(b, own);
                // Each letter is set alone and turned by 19, 0 or -19 degrees, which bends the
                // word round the drum. The 168 degrees between drums make them look set down at
                // random.
                for (int letter = 0; letter < 3; letter++)      // round it, and turned as it was set down
                    using (b.Place(0, 0, 0, drum * 168 + (1 - letter) * 19)) b.Words(own.Tint(.6f), "OIL"[letter].ToString(), 0, .525f, -.323f, .125f);
                // The height must match the lid in SteelDrum, or the bungs would float or sink.
                using var lid = b.Place(0, .902f, 0, drum * 70 + 20, 90);
                b.Spot(Palette.SteelBright, .17f, 0, -.012f, .05f, 10);                                                     // its bungs
                b.Spot(Palette.SteelDark with { Gloss = 0 }, -.18f, .03f, -.012f, .03f, 8);
            }
    }

    // One leans on it: hoops and rim are round, and the lid lies sunk within the rim.
    static void SteelDrum(MeshBuilder b, Paint paint)
    {
        // The rim ends at .938 and the lid lies at .902, so it is sunk by .036.
        const int sides = 24;
        const float radius = .318f, bandFrom = .42f, bandTo = .63f, lid = .902f;
        Paint shade = paint.Tint(.62f), light = paint.Tint(1.22f);
        // Points run upwards as height, radius and paint. The three rings meet at the band's edges
        // with the same radius but each its own paint, so the colour changes there without a gap.
        b.Vessel(sides, [(0, radius, shade), (.214f, radius, paint), (.24f, radius + .024f, light), (.266f, radius, shade), (bandFrom, radius, paint)]);
        b.Vessel(sides, [(bandFrom, radius, Palette.Cream), (bandTo, radius, Palette.Cream)]);
        b.Vessel(sides, [(bandTo, radius, paint), (.764f, radius, paint), (.79f, radius + .024f, light), (.816f, radius, shade), (.895f, radius, paint),
            (.92f, radius + .018f, light), (.938f, radius + .004f, paint.Tint(1.4f)), (lid, radius - .016f, paint.Tint(.5f))]);
        using var _ = b.Place(0, lid, 0, 0, 90);
        // The disc is .002 wider than the inside of the rim, so no slit stays open round it.
        b.Spot(paint.Tint(.8f) with { Gloss = .06f }, 0, 0, 0, radius - .014f, sides);
    }

    public static void Sacks(MeshBuilder b)
    {
        const int rows = 4;
        // The four layers share what is left above the pallet: (1.2 - .14) / 4 = .265.
        const float thick = (1.2f - PalletHeight) / rows;
        ReadOnlySpan<string> goods = ["RICE", "FLOUR", "SUGAR"];
        // The fixed seed gives the same stack at each build. Each sack takes two numbers, first
        // for its tint and then for its turn.
        var chance = new Random(5);
        Pallet(b, 2, .8f);
        for (int row = 0; row < rows; row++)
        {
            // Layers of two and three alternate, so that the joints do not lie above each other:
            // middles at -.5 and .5, then at -.67, 0 and .67.
            int count = 2 + row % 2;
            for (int sack = 0; sack < count; sack++)
            {
                // Sack reads its cloth from b.Paint, so this has to come before the call.
                b.Paint = (Palette.Sack with { Rgb = 0xA8967A }).Tint(.9f + chance.NextSingle() * .2f);
                using (b.Place((sack + .5f) * 2 / count - 1, PalletHeight + row * thick, 0, chance.Next(-3, 4)))
                    Sack(b, 2f / count, thick, row * 3 + sack, row == rows - 1, goods[(row + sack) % goods.Length]);
            }
        }
    }

    // Full in the middle; at its ends the cloth gathers in folds below a tape that is sewn over it. Its name is printed on its sides, or on top.
    static void Sack(MeshBuilder b, float wide, float thick, int number, bool isOnTop, string name)
    {
        // squareness below 1 makes the round section boxy, half is half the depth, and sewn is
        // where the tape begins, as a share of the way from middle to end.
        const float squareness = .6f, half = .4f, sewn = .945f;
        // More than half the thickness, so that the sacks press into each other and no light shows
        // between the layers.
        float high = thick / 2 + .014f;
        Paint cloth = b.Paint, tape = cloth.Towards(Paper, .45f), thread = tape.Tint(.62f);
        if (b.Coarse)
        {
            // The tube is drawn with a radius of 1 from -1 to 1, and Filled then bends it into the
            // sack.
            b.Vessel(isOnTop ? 12 : 10, [(-1, 1, tape.Tint(.8f)), (-.6f, 1, cloth), (.6f, 1, cloth), (1, 1, tape.Tint(.8f))], Filled);
            if (b.Distant || isOnTop) return;
            foreach (int turn in FrontAndBack)          // from some steps away its letters are strokes
                using (b.Place(0, 0, 0, turn))
                    for (int letter = 0; letter < 5; letter++)
                        b.Patch(Palette.Blue, (letter - 2) * .085f, thick * .4f, -half - .012f, letter == number % 5 ? .03f : .05f, .085f);
            return;
        }
        // Marks where this sack begins, so that the loop below scales its own vertices and leaves
        // those before it alone.
        int first = b.Vertices.Count;
        int sides = isOnTop ? 14 : 10;
        // The rings stand closer towards the ends, where the cloth folds. The tone darkens the
        // folds by up to .4 and follows the same wave as the edge, so dark and light fit the
        // shape.
        b.Vessel(sides, [(-sewn, 1, cloth), (-.89f, 1, cloth), (-.74f, 1, cloth), (-.45f, 1, cloth), (.45f, 1, cloth), (.74f, 1, cloth), (.89f, 1, cloth),
            (sewn, 1, cloth)], Filled, tone: at => 1 - .2f * Gathered(at.Y) * (1 + MathF.Sin(at.Z * 17 + number)));
        b.Vessel(sides, [(-1, 1, tape), (-sewn, 1, tape)], Filled);
        b.Vessel(sides, [(sewn, 1, tape), (1, 1, tape)], Filled);
        for (int i = first; i < b.Vertices.Count; i++)          // the weave is as fine along the sack as round it
        {
            var vertex = b.Vertices[i];
            // One direction is scaled by a fixed amount and the other by the sack's length, as
            // sacks are 1 or .67 long.
            vertex.Uv *= new Vector2(.26f, wide / 2);
            b.Vertices[i] = vertex;
        }
        // Stitches are seen only on the top layer. They lie at .968, between the start of the tape
        // at .945 and its end.
        foreach (int end in LeftAndRight)
            for (int stitch = -6; stitch <= 6 && isOnTop; stitch++)
                Print(() => b.Pool(thread, end * wide / 2 * .968f, 0, stitch * .054f, .009f, .028f), OnTop);
        if (isOnTop)
            Print(() =>
            {
                // Neighbours are read from opposite sides. The letters shrink with long names:
                // "FLOUR" on a sack .67 wide gets .072.
                using (b.Place(0, 0, 0, number % 2 * 180, 90)) Label(MathF.Min(.14f, wide * .54f / name.Length));
            }, OnTop);
        else
            foreach (int turn in FrontAndBack)
                Print(() =>
                {
                    // The label is laid near the cloth first; OnSide then brings it to the
                    // surface.
                    using (b.Place(0, thick / 2, 0, turn))
                    using (b.Place(0, 0, -half)) Label(wide > .8f ? .1f : .08f);
                }, OnSide);

        void Label(float letters)
        {
            b.Words(Palette.Blue, name, 0, letters * .1f, 0, letters);
            // Three strokes, each a quarter of the word's reckoned width, lie end to end below the
            // name.
            float part = letters * .25f * name.Length;
            for (int i = -1; i <= 1; i++) b.Patch(Palette.Blue, i * part, letters * -.75f, 0, part, letters * .14f);
        }

        // How full it is there: -1 to 1 from end to end.
        float Full(float along) => .05f + .95f * MathF.Pow(MathF.Max(0, 1 - MathF.Pow(MathF.Abs(along) / sewn, 3.4f)), .55f);
        // Folds start half way out and are full at about .92.
        float Gathered(float along) => Math.Clamp((MathF.Abs(along) - .5f) * 2.4f, 0, 1);
        // Sewn edges wave, and hang down a little.
        float Wave(float along, float deep) => Gathered(along) * (.012f * MathF.Sin(deep * 17 + number) * MathF.Abs(deep) / half - .02f * MathF.Abs(along));

        // Between its corners an end is drawn in.
        float Drawn(float along, float deep) => MathF.Sign(along) * Gathered(along) * .035f * (1 - deep * deep / half / half);

        // Y is along the sack, x down, and all is as wide as 1.
        Vector3 Filled(Vector3 at)
        {
            // Takes a point of the tube apart into its distance from the axis and its direction.
            // The distance must not be zero, which the rings above ensure with their radius of 1.
            float size = MathF.Sqrt(at.X * at.X + at.Z * at.Z), up = -at.X / size, outward = at.Z / size;
            // The ends are narrower by 7 in a hundred; OnSide reckons with the same figure, so the
            // print keeps to the cloth.
            float deep = size * half * (1 - .07f * MathF.Abs(at.Y)) * Squared(outward);
            return new(at.Y * wide / 2 - Drawn(at.Y, deep), thick / 2 + size * high * Full(at.Y) * Squared(up) + Wave(at.Y, deep), deep);
        }

        // Raises a share to the power of .6 and keeps its sign: .5 becomes .66, which pushes the
        // outline out towards the corners.
        static float Squared(float share) => MathF.Sign(share) * MathF.Pow(MathF.Abs(share), squareness);
        // Gives the other coordinate of that same outline: at half the width the cloth still has
        // .97 of its height. Print on top and sides rests on it, so it has to change together with
        // Squared.
        static float Round(float share) => MathF.Pow(MathF.Max(0, 1 - MathF.Pow(MathF.Abs(share), 2 / squareness)), squareness / 2);

        // Keeps x and depth but for the drawing in, and takes the height from the cloth plus .014,
        // so the height at which something was painted is lost.
        Vector3 OnTop(Vector3 at)
        {
            float along = at.X / wide * 2;
            return new(at.X - Drawn(along, at.Z), thick / 2 + high * Full(along) * Round(at.Z / half) + Wave(along, at.Z) + .014f, at.Z);
        }

        // Keeps x and height and takes the depth from the cloth plus .005. The sign of z tells
        // which side is meant, so paint must not lie at zero. Full is at least .05, so the
        // division holds.
        Vector3 OnSide(Vector3 at)
        {
            float along = at.X / wide * 2;
            return at with { Z = MathF.Sign(at.Z) * (half * (1 - .07f * MathF.Abs(along)) * Round((at.Y - thick / 2) / high / Full(along)) + .005f) };
        }

        // Lays what is painted there onto the cloth.
        void Print(Action paint, Func<Vector3, Vector3> onto)
        {
            // Whatever paint adds from here on is moved afterwards, so it has to be finished
            // within this call.
            int first = b.Vertices.Count;
            paint();
            // Vertices are stored as placed, while onto works in the sack's own measures: each is
            // taken back, moved, and placed again. A placement that cannot be inverted leaves the
            // print flat, as it was painted.
            if (!Matrix4x4.Invert(b.At, out var inward)) return;
            for (int i = first; i < b.Vertices.Count; i++)
            {
                var vertex = b.Vertices[i];
                vertex.Position = Vector3.Transform(onto(Vector3.Transform(vertex.Position, inward)), b.At);
                b.Vertices[i] = vertex;
            }
        }
    }

    // What the drums hold, each with a band of its own.
    static readonly (string Name, uint Band)[] fillings = [("SODA", 0xD8982C), ("MALT", 0x2C7C84), ("GLUE", 0x5C7C4C), ("SALT", 0x3C6CA0)];

    /// <summary>
    /// Static fields are set in the order in which they are written, so this has to stay below
    /// Paper. The same holds for weathered and Pine.
    /// </summary>
    static readonly Paint pressed = Paper with { Rgb = 0xB49C7C };

    /// Drums of pressed board, two pallets of eight on each other, held by straps.
    public static void BoardDrums(MeshBuilder b, int seed)
    {
        // Two tiers of 1.195 make 2.39, and four drums .594 apart make 2.38. The pallet is taken
        // off a tier to give the height of a drum, 1.055.
        const float radius = .288f, apart = .594f, tier = 1.195f, high = tier - PalletHeight;
        for (int floor = 0; floor < 2; floor++)
            using (b.Place(0, floor * tier, 0))
            {
                // Each seed takes two neighbours from the list, one for each floor: 0 gives SODA
                // below MALT, 1 gives GLUE below SALT, and then it starts again. It must not be
                // negative.
                var (name, band) = fillings[(seed * 2 + floor) % fillings.Length];
                Pallet(b, 2.38f, 1.18f);
                // From here to the end of the floor heights are counted from the top of the
                // pallet.
                using var _ = b.Place(0, PalletHeight, 0);
                b.Upright(pressed.Tint(.4f), 0, 0, 0, apart * 3, high - .04f, .3f);               // nobody sees through between them
                // Each turn sets one row of four. Column 2 from the front and column 1 from behind
                // are the same place along the stack, so the gap goes right through it. The open
                // drum, column 1 above, therefore appears only in the front row.
                foreach (int turn in FrontAndBack)
                    using (b.Place(0, 0, 0, turn))
                        for (int column = 0; column < 4; column++)
                            using (b.Place((column - 1.5f) * apart, 0, -apart / 2))
                                if (floor == 1 && column == (turn == 0 ? 2 : 1)) InItsPlace(b, apart, high);
                                else BoardDrum(b, radius, high, Palette.Teal with { Rgb = band }, name, column, column * 3 + floor * 5 + turn / 90 + seed,
                                    isOpen: floor == 1 && column == 1);
                // The middles of the outer drums are the strap's corners. Its radius is .016 more
                // than theirs, which clears the folds, .012 proud.
                foreach (float y in (ReadOnlySpan<float>)[.3f, .8f]) Strap(b, y, apart * 1.5f, apart / 2, radius + .016f);
            }
    }

    // One has been taken out already. So that the others stand fast, a carton fills the gap.
    static void InItsPlace(MeshBuilder b, float wide, float high)
    {
        const float front = .27f;
        // About two thirds of a drum's height, so the gap above it still shows.
        float tall = high * .64f;
        using var _ = b.Place(0, 0, .02f, 3);
        b.Slab(Carton.Tint(.94f), 0, 0, 0, wide - .1f, tall, 2 * front);
        // The tape comes down over the upper third of the front; the line on the lid continues it.
        b.Patch(Carton.Tint(.72f), 0, tall * .66f, -front - .006f, .07f, tall * .34f);                  // tape
        b.Patch(Palette.Teal, 0, tall * .28f, -front - .006f, wide - .12f, tall * .3f);
        b.Words(Paper, "LIDS", 0, tall * .43f, -front - .012f, .095f);
        if (b.Coarse) return;
        b.Pool(Carton.Tint(.66f), 0, tall + .004f, 0, .07f, 2 * front);
        b.Patch(Paper, .12f, .03f, -front - .006f, .16f, .11f);
    }

    // Of its row it is the first to the fourth: only what can be seen of it is built. No two stand the same way round.
    static void BoardDrum(MeshBuilder b, float radius, float high, Paint colour, string name, int column, int number, bool isOpen)
    {
        const float from = .37f, to = .69f, fold = .012f;
        // Corner drums are seen from two sides and need more of their round. Of the others, those
        // with a remainder of 1 turn their name away, and it is not drawn.
        bool isCorner = column is 0 or 3, isNamed = column == 3 || number % 3 != 1;
        // The print stands .008 before the board. The remainder spreads the turns from -12 to 12
        // degrees in steps of 3.
        float face = -radius - .008f, turned = column == 3 ? -30 : number * 7 % 9 * 3 - 12;        // that at the corner is read from both aisles
        Paint board = pressed.Tint(.9f + number * 5 % 4 * .06f), steel = Palette.Steel.Tint(1.1f) with { Gloss = .5f };
        if (b.Coarse)
        {
            // Two points with the same height and radius but different paints make a sharp edge
            // between colours.
            b.Vessel(isCorner ? 9 : 6, [(0, radius, board.Tint(.7f)), (from, radius, board), (from, radius, colour), (to, radius, colour),
                (to, radius, board.Tint(.84f)), (high - .06f, radius, board), (high - .06f, radius, steel),
                    (high, radius, steel.Tint(1.2f))],
                arc: isCorner ? .8f : .56f);
            if (b.Distant) return;
            if (isNamed) Name();
            // A number divisible by 3 means a drum without a label, here as in full detail.
            if (number % 3 != 0) b.Patch(Palette.Cream, 0, .1f, -radius - .004f, .16f, .16f);
            return;
        }
        // The number chooses the lid: with a remainder of 0 in the band's colour, with 2 of board,
        // otherwise of steel.
        Paint lid = (number % 4) switch { 0 => colour.Tint(.9f), 2 => board.Tint(1.1f), _ => steel.Tint(.9f) }, filled = Palette.Cream.Tint(.9f);
        // A corner drum is turned by 45 degrees, so that the part left out faces the inside of the
        // stack. An open one gets a wall down to its contents instead of a lid.
        using (b.Place(0, 0, 0, column switch { 0 => 45, 3 => -45, _ => 0 }))
            b.Vessel(isCorner ? 10 : 7, [(0, radius, board.Tint(.6f)), (from, radius, board), (from, radius, colour), (to, radius, colour),
                (to, radius, board.Tint(.8f)), (to + .018f, radius + fold, board.Tint(1.25f)), (to + .036f, radius, board.Tint(.9f)),
                (high - .06f, radius, board.Tint(.8f)), (high - .06f, radius + fold, lid.Tint(.7f)), (high, radius + fold, lid.Tint(1.25f)),
                .. isOpen ? [(high, radius - .02f, board.Tint(1.2f)), (high - .09f, radius - .03f, board.Tint(.4f)), (high - .09f, radius - .03f, filled.Tint(.7f)),
                    (high - .03f, 0, filled)] : (ReadOnlySpan<(float, float, Paint)>)[(high - .02f, 0, lid.Tint(.85f))]], at => Dented(at, number), isCorner ? .8f : .56f);
        if (isNamed) Name();
        // With a remainder of 1 the label takes the full turn, otherwise .4 of it.
        if (number % 3 != 0)
            using (b.Place(0, 0, 0, number % 3 == 1 ? turned : turned * .4f))
            {
                b.Patch(Palette.Cream, 0, .08f, face, .17f, .17f);                               // where it goes
                for (int line = 0; line < 3; line++) b.Patch(Palette.Black, line * -.01f, .12f + line * .036f, face - .004f, .12f - line * .02f, .013f);
            }

        void Name()
        {
            // Turning the placement first lets the word start from the middle of the drum's own
            // front.
            using (b.Place(0, 0, 0, turned)) RoundWords(b, Palette.Cream, name, .53f, face, .1f);
        }
    }

    // As from a fork's heel, on some.
    static Vector3 Dented(Vector3 at, int number)
    {
        // One number in three is dented, and the rest come back as they are.
        if (number % 3 != 1) return at;
        // Even numbers are hit low and to the left, at .2, odd ones high and to the right, at .84.
        float away = Vector2.Distance(new(at.X, at.Y), new(number % 2 * .16f - .08f, number % 2 == 0 ? .2f : .84f));
        // Only the half towards -z gives way: by .14 of the radius at the centre, fading to
        // nothing at a distance of .22. At .1 the radius is still .923 of its own.
        float share = at.Z > 0 ? 1 : 1 - .14f * MathF.Max(0, 1 - away * 4.5f);
        return new(at.X * share, at.Y, at.Z * share);
    }

    // Painted on a drum, so round as it is.
    static void RoundWords(MeshBuilder b, Paint ink, string text, float y, float face, float high)
    {
        // The angle that one letter takes on the round, in degrees; face has to be negative, as
        // its opposite is the radius. Letters of .1 at .296 take about 18.6.
        float step = high * .96f / -face * 180 / MathF.PI;
        // Angles are spread evenly about the middle: four letters stand at 1.5, .5, -.5 and -1.5
        // steps.
        for (int letter = 0; letter < text.Length; letter++)
            using (b.Place(0, 0, 0, (text.Length / 2f - .5f - letter) * step)) b.Words(ink, text[letter..(letter + 1)], 0, y, face, high);
    }

    // Steel tape round a pallet's load; the middles of its corners are that far out.
    static void Strap(MeshBuilder b, float y, float x, float z, float radius)
    {
        const int corners = 5;
        const float high = .035f;
        if (b.Coarse) return;
        b.Paint = Palette.SteelDark;
        // first is where the strap begins among the vertices, and count numbers its points; both
        // are needed to join each point to the one before.
        int first = b.Vertices.Count, count = 0;
        // Four quarters of five points, and one more that comes back to the start to close the
        // ring.
        for (int quarter = 0; quarter <= 4; quarter++)
            for (int i = 0; i < (quarter < 4 ? corners : 1); i++, count++)
            {
                var (sin, cos) = MathF.SinCos((quarter + i / (corners - 1f)) * MathF.PI / 2);
                // The middle jumps from corner to corner while the direction stays the same, and
                // this makes the straight runs between the rounded corners.
                Vector3 outward = new(cos, 0, sin), at = new(x * (quarter % 4 is 0 or 3 ? 1 : -1), y, z * (quarter % 4 < 2 ? 1 : -1));
                b.Add(at + outward * radius, outward, default);
                b.Add(at + outward * radius + Vector3.UnitY * high, outward, default);
                // Each point adds a lower and an upper vertex, so its pair starts at twice its
                // number. The first has nothing behind it to join to.
                int here = first + count * 2;
                if (count > 0) b.Quad(here, here - 2, here - 1, here + 1);
            }
    }

    /// A drum of cable on its chocks.
    public static void Reel(MeshBuilder b)
    {
        // The flanges are 1.2 in radius and the cable on them 1, so they stand .2 out over it.
        const float radius = 1.2f, bore = .15f;
        b.Paint = Batten;
        b.Block(0, 0, 0, 2.4f, .4f, 1.04f, .02f, .85f);                                                                         // chocks
        // Raised by its radius the reel touches the ground; tipped by 90 degrees, what was its
        // height is now its axle.
        using var _ = b.Place(0, radius, 0, 0, 90);
        int turns = b.Coarse ? 1 : 8;
        // The cable is 8 bands of alternating tint, from -.46 to .46. The flanges begin at .45, so
        // their inner faces hide its ends.
        for (int turn = 0; turn < turns; turn++)
            b.Shell(Palette.Rubber.Tint(turn % 2 == 0 ? 1.7f : 1.15f), .92f * turn / turns - .46f, 1, .92f * (turn + 1) / turns - .46f, 1, 18);     // cable
        foreach (int side in LeftAndRight)
        {
            b.Paint = b.Coarse ? weathered.Tint(.72f) : weathered;
            // Near by the flange is .03 smaller, to leave the outline to the planks of Rim; from
            // afar it has to fill the radius alone.
            b.Cylinder(side * .5f - .05f, side * .5f + .05f, radius - (b.Coarse ? 0 : .03f), sides: b.Coarse ? 20 : 44, bevel: 0);    // flange
            // Tipped outwards on either side, so that Rim and Cheek can be drawn once, facing -z,
            // for both flanges.
            using var cheek = b.Place(0, side * .568f, 0, 0, side * 90);
            if (!b.Coarse) Rim(b, radius);
            using (b.Place(0, 0, 0, 0, 0, side < 0 ? 28 : 208)) Cheek(b, bore);       // as it came to rest
        }
    }

    /// <summary>
    /// The boards of the flanges, paler than the planks of their rim.
    /// </summary>
    static readonly Paint weathered = Pine.Tint(.8f);

    // Thick planks hold the flange together. It has been rolled on them: their edges are rubbed round and pale.
    static void Rim(MeshBuilder b, float radius)
    {
        Paint plank = Batten.Tint(.86f), rubbed = Pine.Tint(1.12f), tread = Batten.Tint(.66f);
        // Width of the ring of planks, how far it lies before and behind the cheek's plane, and
        // the rounding of its edge.
        const float inner = .15f, front = .02f, back = -.17f, round = .034f;
        // Height here runs along the axle. Points are repeated with another paint where tread,
        // rubbed edge and face meet, so that each keeps a sharp border.
        using (b.Place(0, 0, 0, 0, -90))
            b.Vessel(44, [(back, radius - inner, tread.Tint(.6f)), (back, radius, tread.Tint(.6f)), (back, radius, tread), (front - round, radius, tread),
                (front - round, radius, rubbed), (front, radius - round, rubbed), (front, radius - round, plank), (front, radius - inner, plank),
                (front, radius - inner, plank.Tint(.6f)), (-.01f, radius - inner, plank.Tint(.5f))]);
        b.Paint = plank;
        // Twelve joints 30 degrees apart, with a bolt on either side of each.
        for (int joint = 0; joint < 12; joint++)
            using (b.Place(0, 0, 0, 0, 0, joint * 30 + 11))
            {
                // The dark line ends where the rounding starts, as beyond it the flat patch would
                // stand clear of the wood.
                b.Patch(plank.Tint(.35f), 0, radius - inner, -front - .003f, .012f, inner - round);
                foreach (int bolt in LeftAndRight) b.Spot(Palette.SteelDark, bolt * .07f, radius - inner * .6f, -front - .005f, .018f, 6);
            }
    }

    // The ring of boards that holds the others, and the steel in which the axle turns.
    static void Cheek(MeshBuilder b, float bore)
    {
        const float planed = .05f, bearing = .3f;
        if (b.Coarse)
        {
            // Flat discs of falling size, each further out than the one before, so that all of
            // them show as rings.
            b.Spot(weathered.Tint(1.1f), 0, 0, -.006f, 1.06f, 18);          // within its rim
            b.Spot(weathered.Tint(.84f), 0, 0, -.012f, .72f, 16);
            b.Patch(Palette.Teal, 0, .78f, -.018f, .6f, .19f);
            b.Spot(Palette.Steel.Tint(.8f), 0, 0, -.03f, bearing, 12);
            b.Spot(Palette.Black, 0, 0, -.04f, bore, 8);
            if (b.Distant) return;
            for (int bolt = 0; bolt < 6; bolt++)
                using (b.Place(0, 0, 0, 0, 0, bolt * 60)) b.Patch(Palette.SteelDark, 0, .58f, -.018f, .05f, .05f);
            return;
        }
        // The boards reach from .52 to .72 and the steel from .15 to .3; the bolts below sit in
        // the middle of each, at .62 and .225.
        b.Hoop(Batten, 0, 0, 0, .52f, .2f, planed, 24);
        b.Hoop(Palette.Steel, 0, 0, 0, bore, bearing - bore, planed, 20);
        b.Spot(Palette.SteelDark.Tint(.3f), 0, 0, -.01f, bore, 16);
        b.Patch(Palette.Teal, 0, .76f, -.01f, .62f, .2f);                                                                       // the maker's plate
        b.Words(Palette.Cream, "NORDVIK", 0, .86f, -.018f, .1f);
        for (int bolt = 0; bolt < 8; bolt++)
        {
            b.Spot(Palette.Steel.Tint(.8f), Around(bolt, 8).X * .62f, Around(bolt, 8).Y * .62f, -planed - .004f, .032f, 6);
            // Every other bolt gets a fellow on the bearing, so that has four to the boards'
            // eight.
            if (bolt % 2 == 0) b.Spot(Palette.SteelDark, Around(bolt, 8).X * .225f, Around(bolt, 8).Y * .225f, -planed - .004f, .026f, 6);
        }
        // The cable's end is brought over the rim and clipped on.
        const float thick = .036f;
        b.Paint = Palette.Rubber.Tint(1.7f);
        // The cable starts between the flanges, at .98 from the axle and so within its windings.
        // It passes over the rim at 1.31, beyond the 1.2 of the flange, and comes down on the
        // outside.
        b.Hose([new(.5f, .84f, .34f), new(.67f, 1.08f, .2f), new(.69f, 1.11f, -.02f), new(.76f, .84f, -.07f), new(.82f, .5f, -.04f), new(.8f, .12f, -.04f)], thick, 7, 3);
        b.Paint = Palette.Yellow;
        // A sleeve over the cut end, a little thicker than the cable, which stops at .12.
        b.Bar(new(.8f, .14f, -.04f), new(.795f, .02f, -.04f), thick * 1.3f, closed: true);
        foreach (float y in (ReadOnlySpan<float>)[.26f, .56f]) b.Slab(Palette.Steel, .812f, y, -.04f, .15f, .045f, .09f);
    }
}
