/*
 * Builds the meshes of a ship's deck gear from the simple shapes that a MeshBuilder draws. The
 * public methods stand alone; each works about its own origin, with y up from the deck, and calls
 * private helpers for details. A detail is drawn as if on a wall facing -z, and Place turns the
 * builder so that the same code serves other sides; the using ends that placement. Shapes that
 * take no paint use b.Paint, set just before them, and b.Edge is put back to null after the blocks
 * it is meant for. Flat details lie a few millimetres before one another, since two in one plane
 * would flicker. Coarse, Distant and Shows decide how many sides and details are drawn.
 */
using System;
using System.Numerics;
using static Art.ShipKit;

namespace Art;

/// Deck gear to hide behind. Each fills its box, so that what looks open is open: low 2 x 1.2 x 0.8 m, tall 2.4 x 2.4 x 1.2 m.
static class ShipFittings
{
    // Not as the deck is: in the shade the two would be one.
    static readonly Paint casing = Buff;

    static readonly Paint primer = new(0x94602C, .15f), lit = new(0xFFE4B0, 0, Glow: .4f);

    static readonly Paint pipe = new(0x8C9CA8, .6f, Grain.Scratches, .3f);

    /// A mooring winch: a full drum of rope between its gear cases.
    public static void Winch(MeshBuilder b)
    {
        // The bed gives the full 2 x 0.8 m of the footprint. What stands on it starts at its top,
        // y 0.16, and both cases reach 0.16 + 1.04 = 1.2.
        b.Slab(Navy.Tint(1.3f), 0, 0, 0, 2, .16f, .8f);                                                                 // bed
        b.Slab(Navy.Tint(1.1f), 0, .16f, 0, 1.4f, .4f, .4f);                                                            // stand
        b.Paint = casing;
        b.Edge = casing.Tint(1.16f);                                                                                    // rubbed bare
        b.Block(-.76f, .16f, 0, .48f, 1.04f, .78f, .09f);                                                               // gear case
        b.Block(.87f, .16f, 0, .26f, 1.04f, .78f, .07f);                                                                // bearing
        b.Edge = null;
        // A half turn mirrors x, so the covers are told which way the gear case lies: 1 on the
        // front, -1 on the back.
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn)) GearCovers(b, turn == 0 ? 1 : -1);
        // The gear case ends at x -0.76 - 0.24 = -1 and the bearing at 0.87 + 0.13 = 1. Placed
        // there and turned, either outer wall lies at z 0 and faces -z, as EndCover expects.
        foreach (int end in LeftAndRight)
            using (b.Place(end, 0, 0, end * -90)) EndCover(b);
        // Rolled by 90 degrees, the builder's y runs along -x and its x points up. Drum and rope
        // are thus measured from the bearing's inner wall at 0.74; the far flange ends at 1.26,
        // which is x -0.52, just where the gear case begins. The placement holds to the end of the
        // method, so the rope's loose end is given in it too.
        using var _ = b.Place(.74f, .8f, 0, 0, 0, 90);
        b.Paint = White;
        foreach (float flange in (float[])[0, 1.2f]) b.Cylinder(flange, flange + .06f, .42f, sides: b.Coarse ? 12 : 24, bevel: 0);      // flanges
        // The turns fill the gap between the flanges, 0.06 to 1.2: at 0.126 a turn that is about
        // nine. Their radius, 0.4, stays under the flanges' 0.42.
        b.Turns(Rope, .06f, 1.2f, .4f, .126f);
        // Its end has slipped off the last turn and leans on the stand, with an eye spliced round a thimble.
        b.Laid(Rope, [new(.3f, .3f, -.3f), new(.04f, .28f, -.42f), new(-.3f, .34f, -.41f), new(-.5f, .48f, -.36f), new(-.54f, .66f, -.32f), new(-.5f, .82f, -.3f),
            new(-.4f, .9f, -.3f), new(-.34f, 1, -.29f), new(-.4f, 1.1f, -.29f), new(-.5f, 1.1f, -.3f), new(-.56f, 1, -.31f), new(-.54f, .84f, -.32f)], .052f);
        if (b.Coarse) return;
        // The thimble is centred in the loop that the last points of the rope make, x -0.56 to
        // -0.34 and y 0.9 to 1.1. Move one and the other must follow.
        b.Hoop(Palette.SteelBright, -.45f, 1, -.26f, .04f, .022f, .07f, 12);
        b.Paint = Palette.Yellow;
        // Follows the rope between its points at y 0.66 and 0.82, and is thicker than it (0.073
        // against 0.052), or it would vanish inside.
        b.Bar(new(-.545f, .7f, -.317f), new(-.525f, .8f, -.311f), .073f, sides: 8, closed: true);                      // whipping
    }

    /// What hangs on a container that faces -z, below its name: a hose on its reel, or a lifebuoy, and beside it a notice. A lamp is above the name.
    public static void AlleyGear(MeshBuilder b, int kind)
    {
        // The front of the Navy board, which stands 0.03 out from the container. The notice is
        // 0.025 thick, so what is painted on it at this depth lies 5 mm before its face.
        const float board = -.03f;
        b.Lath(Navy, 0, .36f, 0, .86f, .88f, .03f);
        // Kind 0 is the hose, with a yellow notice; any other number gives the lifebuoy, with a
        // green one.
        if (kind == 0) b.HoseReel(Palette.Yellow, 0, .84f, board, .78f);
        else b.Lifebuoy(Navy.Tint(1.5f), 0, .8f, board - .03f);
        b.Slab(Palette.SteelDark, 0, 2.42f, -.09f, .34f, .13f, .13f);                                                   // lamp
        // The lamp's box is centred on z -0.09 and 0.13 deep, so its front is at -0.155; the
        // glowing patch goes 6 mm before that.
        b.Patch(lit, 0, 2.44f, -.161f, .27f, .08f);
        if (!b.Coarse) using (b.Place(1.95f, 1.24f, 0)) HungNet(b);
        // From here to the end of the method all is measured from the foot of the notice, so
        // anything placed from the container's own origin has to come earlier.
        using var _ = b.Place(.8f, .5f, 0);
        b.Lath(White, 0, 0, 0, .5f, .68f, .025f);                                                                       // notice
        b.Patch(kind == 0 ? Palette.Yellow : Green, 0, .48f, board, .5f, .2f);
        if (b.Coarse) return;
        b.Words(kind == 0 ? Palette.Black : White, kind == 0 ? "HOSE" : "MUSTER", 0, .58f, board - .006f, kind == 0 ? .1f : .076f);
        // Four strokes pass for text: they go down from y 0.38 to 0.11, under the coloured head
        // that starts at 0.48, and their widths alternate between 0.36 and 0.27 for a ragged edge.
        for (int line = 0; line < 4; line++) b.Patch(Navy, line * -.012f - .03f, .38f - line * .09f, board, .36f - line % 2 * .09f, .03f);
    }

    /// What hangs on the side of a container that faces the rail, towards -z: a ladder to the one above, a net that dries, and a line on its peg.
    public static void SideGear(MeshBuilder b)
    {
        const float line = -1.15f;
        b.Rungs(Palette.Yellow.Tint(.9f), -2.32f, .2f, -.03f, 2.3f);
        // Two rings make the coiled line. The outer is darker and 6 mm less deep (0.073 against
        // 0.079), so their fronts do not fall together.
        foreach (float radius in (ReadOnlySpan<float>)[.21f, .27f]) b.Hoop(Rope.Tint(radius > .25f ? .8f : 1), line, .92f, 0, radius, .05f, .1f - radius * .1f, b.Coarse ? 10 : 18);
        b.Slab(Palette.SteelDark, line, 1.14f, -.06f, .05f, .06f, .12f);                                                // its peg
        if (!b.Coarse) using (b.Place(.3f, 1.2f, 0)) HungNet(b);
    }

    // A scrambling net, hung up by three hooks to dry: it sags between them; floats are tied along its foot.
    static void HungNet(MeshBuilder b)
    {
        // Keep the columns even, so that a knot hangs at the middle hook: On lets the net sag by
        // the sine of a full turn, which is nil at columns 0, 6 and 12, where the three hooks are.
        const int columns = 12, rows = 6;
        const float wide = 1.5f, high = .72f;
        Paint cord = Rope.Tint(1.15f), shade = Rope.Tint(.5f);
        foreach (int hook in (ReadOnlySpan<int>)[-1, 0, 1])
        {
            // Gives -0.75, 0 and 0.75, the x that On returns for the top knots of columns 0, 6 and
            // 12.
            float x = hook * wide / 2;
            b.Slab(White.Tint(.85f), x, -.05f, -.008f, .07f, .13f, .016f);
            b.Paint = Palette.SteelBright;
            // The hook leaves its plate above the net's top cord, which hangs at y 0 here, bends
            // down in front of it and comes back beneath, so that the cord seems to rest in it.
            b.Hose([new(x, .03f, -.01f), new(x, .03f, -.09f), new(x, -.03f, -.115f), new(x, -.035f, -.07f)], .012f, 5, 2);
        }
        // A cell is crossed by both its diagonals, which gives a mesh of lozenges, and each column
        // adds a piece of the head and foot cords: 12 x (6 x 2 + 2) = 168 strips in all. That is
        // why the callers leave the net out when Coarse.
        for (int column = 0; column < columns; column++)
        {
            for (int row = 0; row < rows; row++)
            {
                Cord(On(column, row), On(column + 1, row + 1), .011f, (column + row) % 3 == 0 ? shade : cord);
                Cord(On(column + 1, row), On(column, row + 1), .011f, cord);
            }
            Cord(On(column, 0), On(column + 1, 0), .024f, cord);
            Cord(On(column, rows), On(column + 1, rows), .028f, cord);
            // Columns 1, 4, 7 and 10 carry a float. Steps of three change between odd and even, so
            // the colours alternate: Navy, White, Navy, White.
            if (column % 3 != 1) continue;
            var at = On(column, rows);
            b.Paint = column % 2 == 0 ? White : Navy.Tint(1.3f);
            b.Ball(at.X, at.Y, at.Z - .03f, .075f, .055f, .055f, 8);
        }

        static Vector3 On(int column, int row)
        {
            // Turns a knot's place in the grid into a point, with both fractions from 0 to 1; the
            // casts keep the division from being done in integers. The foot is 8 % narrower than
            // the head and sags half as much, and the sines make it uneven. On(3, 0) lies at a
            // quarter of the width, where the sag is full: x -0.375, y -0.13. On(3, 6), below it,
            // comes to x -0.345 and y about -0.81.
            float along = column / (float)columns, down = row / (float)rows, sag = MathF.Abs(MathF.Sin(along * MathF.Tau));
            return new((along - .5f) * wide * (1 - .08f * down), -.13f * sag * (1 - .5f * down) - high * down * (1 + .1f * MathF.Sin(along * 11)),
                -.075f - .05f * down - .02f * MathF.Sin(along * 17 + down * 4));
        }

        void Cord(Vector3 from, Vector3 to, float half, Paint paint)
        {
            b.Paint = paint;
            // The strip is a flat quad facing -z, with its width laid to both sides of the line:
            // aside is the way turned by 90 degrees in the xy plane. The two ends must differ, or
            // Normalize divides by zero; neighbouring knots do.
            var way = Vector3.Normalize(to - from);
            Vector3 aside = new Vector3(-way.Y, way.X, 0) * half;
            b.Flat(-Vector3.UnitZ, from - aside, to - aside, to + aside, from + aside);
        }
    }

    // On the side that faces -z; x runs the other way on the back.
    static void GearCovers(MeshBuilder b, int way)
    {
        // Half the 0.78 depth of gear case and bearing, as Winch builds them.
        const float face = -.39f;
        // On the back way is -1 and the gear case is sought at 0.76, which after the half turn is
        // the same case at -0.76.
        float gears = way * -.76f, bearing = way * .87f;
        Hub(b, gears, .84f, face, .13f, 6);
        // At y 0.8, the height of the drum's axis in Winch.
        Hub(b, bearing, .8f, face, .066f, 4);
        if (b.Coarse) return;
        b.Patch(Palette.Steel, gears, .4f, face - .006f, .34f, .17f);                                                  // maker's plate
        // Plate, field and lettering go forward by 5 mm each, so that the later one covers the
        // earlier.
        b.Patch(Navy.Tint(1.2f), gears, .415f, face - .011f, .31f, .14f);
        b.Words(White, "MW 8", gears, .51f, face - .016f, .062f);
        b.Patch(White, gears, .437f, face - .016f, .22f, .014f);
        for (int rib = 0; rib < 3; rib++) b.Slab(casing.Tint(.85f), gears, .22f + rib * .05f, face, .36f, .025f, .03f);      // cooling ribs
        // The chips keep to the flat of the wall, inside the bevels of the blocks in Winch. For
        // the gear case, with a bevel of 0.09, that is 0.48 - 0.18 wide, from 0.16 + 0.09 = 0.25
        // up to 1.2 - 0.09 = 1.11; the bearing's bevel of 0.07 gives the numbers below. Change a
        // block and these must follow.
        Chips(b, gears, .48f - .18f, .25f, 1.11f, face, 3);
        Chips(b, bearing, .26f - .14f, .23f, 1.13f, face, 5);
    }

    // A shaft's end in its bolted flange, on a wall that faces -z.
    static void Hub(MeshBuilder b, float x, float y, float wall, float radius, int bolts)
    {
        int sides = b.Coarse ? 8 : 14;
        // The hub is a pile of discs, each smaller and nearer to the viewer than the one before:
        // shade, flange, hollow. When Coarse that is all of it.
        b.Spot(casing.Tint(.42f), x, y, wall - .005f, radius * 1.36f, sides);                                         // grease and shade about it
        b.Spot(White.Tint(.93f), x, y, wall - .022f, radius * 1.16f, sides);
        b.Spot(Palette.SteelDark, x, y, wall - .027f, radius * .62f, b.Coarse ? 6 : 10);
        if (b.Coarse) return;
        // Pitched by -90 degrees, the builder's y points out of the wall. The two shells are the
        // rims that join the discs to it: the flange from 0 to 0.022, the shaft from there to
        // 0.052, where the next disc closes it.
        using (b.Place(x, y, wall, 0, -90))
        {
            b.Shell(White.Tint(.8f), 0, radius * 1.16f, .022f, radius * 1.16f, sides);
            b.Shell(Palette.Steel, .022f, radius * .46f, .052f, radius * .46f, 10);
        }
        b.Spot(Palette.SteelBright, x, y, wall - .052f, radius * .46f, 10);
        for (int bolt = 0; bolt < bolts; bolt++)
        {
            // The bolts stand midway on the flange, at 0.88 of the radius, between the hollow's
            // 0.62 and the flange's 1.16. The half step turns their ring by half a gap.
            var at = Around(bolt + .5f, bolts) * radius * .88f;
            b.Spot(Palette.SteelDark, x + at.X, y + at.Y, wall - .027f, radius * .15f, 6);
            // A smaller, paler disc set a little high on the dark one, so that the bolt's head
            // looks lit from above.
            b.Spot(Palette.Steel, x + at.X, y + at.Y + radius * .02f, wall - .032f, radius * .1f, 6);
        }
    }

    // Where ropes and boots have struck the paint off its edges one sees the primer, and steel in the middle.
    static void Chips(MeshBuilder b, float x, float width, float low, float high, float wall, int seed)
    {
        // A fixed seed gives the same chips whenever the mesh is built. Size and place are drawn
        // in turn from one sequence, so another draw in the loop would move the chips that follow.
        var chance = new Random(seed);
        for (int chip = 0; chip < 4; chip++)
        {
            bool isAbove = chip < 2;
            // Chips 0 and 1 lie on the upper edge; 2 and 3 on the upright edges, where side
            // becomes -1 and then 1.
            float side = chip % 2 * 2 - 1, size = chance.Between(.01f, .032f);
            Vector2 at = isAbove ? new(x + chance.Within(.4f) * width, high) : new(x + side * width / 2, float.Lerp(low, high, chance.NextSingle()));
            Vector2 along = isAbove ? Vector2.UnitX : Vector2.UnitY, inward = isAbove ? -Vector2.UnitY : new(-side, 0);
            Chip(primer, size, wall - .005f);
            // Steel covers the same shape at 0.7 of the size, 4.5 mm further out, which leaves a
            // rim of primer round it.
            Chip(Palette.Steel.Tint(.8f), size * .7f, wall - .0095f);

            // The first and last points lie on the edge itself and the three between bite inward
            // by uneven amounts. With a half of 0.02 the chip is 0.084 long and at most 0.018
            // deep.
            void Chip(Paint paint, float half, float z) => b.Decal(paint, z, [at - along * half * 2, at - along * half * .7f + inward * half * .7f,
                at + along * half * .4f + inward * half * .5f, at + along * half + inward * half * .9f, at + along * half * 2.2f]);
        }
    }

    // Whoever kneels beside it has one of its ends before his eyes: the shaft behind a bolted cover, and how the winch is worked.
    static void EndCover(MeshBuilder b)
    {
        const float shaft = .78f;
        // When Coarse a wider, darker disc at -0.008 takes the place of the rim, so the white one
        // must come forward to -0.018, or that disc would hide it.
        b.Spot(White, 0, shaft, b.Coarse ? -.018f : -.006f, .2f, b.Coarse ? 10 : 18);
        if (b.Coarse)
        {
            b.Spot(casing.Tint(.7f), 0, shaft, -.008f, .25f, 10);
            b.Spot(Palette.Steel, 0, shaft, -.028f, .07f, 6);
            return;
        }
        b.Hoop(casing.Tint(.7f), 0, shaft, 0, .2f, .05f, .02f, 20);
        using (b.Place(0, shaft, 0, 0, -90)) b.Disc(Palette.SteelBright, 0, .04f, .07f, 12);
        // The circle of bolts, at 0.165, lies inside the white cover's radius of 0.2 and 6 mm
        // before it.
        for (int bolt = 0; bolt < 8; bolt++) b.Spot(Palette.SteelDark, Around(bolt, 8).X * .165f, shaft + Around(bolt, 8).Y * .165f, -.012f, .016f, 6);
        b.Stripes(0, .24f, -.006f, .6f, .1f);
        b.Patch(Palette.Yellow, 0, .4f, -.006f, .34f, .1f);
        b.Words(Palette.Black, "SWL 8 T", 0, .45f, -.012f, .055f);
        // Width 0.6 is the gear case's depth of 0.78 less its bevel of 0.09 on both sides. The
        // seed is fixed, so both ends get the same chips.
        Chips(b, 0, .6f, .36f, 1.09f, 0, 8);
    }

    /// A chest of planks between steel bands, with handles of rope.
    public static void Chest(MeshBuilder b, Paint paint, string contents)
    {
        b.Slab(Palette.SteelDark, 0, 0, 0, 1.8f, .1f, .66f);                                                                    // feet
        // The with makes a changed copy, so the caller's paint keeps its own grain.
        paint = paint with { Grain = Grain.Wood, Rough = .8f };
        b.Paint = paint;
        b.Block(0, .1f, 0, 1.92f, .9f, .73f, .03f);                                                                             // chest
        b.Paint = Navy.Tint(1.25f);
        b.Edge = White;                                                                                                         // rubbed bare
        // The last two numbers shrink the top to 1.96 x 0.72; the bands that LidTop lays across,
        // 0.7 long, just fit on it.
        b.Block(0, 1, 0, 2, .2f, .8f, .03f, .98f, .9f);                                                                         // lid
        b.Edge = null;
        LidTop(b, paint, contents);
        foreach (int turn in FrontAndBack)
        {
            using (b.Place(0, 0, 0, turn))
            {
                foreach (int side in LeftAndRight)
                {
                    // The chest's wall is at z -0.365. Corner and band are centred near it, so
                    // they are partly sunk in, with fronts at -0.38 and -0.375.
                    b.Slab(Navy.Tint(1.1f), side * .93f, .1f, -.355f, .1f, .9f, .05f);                                          // corner
                    b.Slab(Navy.Tint(1.1f), side * .68f, .1f, -.36f, .07f, .9f, .03f);                                          // band
                }
                // The bands leave 2 x (0.68 - 0.035) = 1.29 between them; plinth, joints and
                // boards are 1.28 wide to fit.
                b.Slab(paint.Tint(.72f), 0, .12f, -.36f, 1.28f, .13f, .03f);                                                    // plinth
                // An exact match, capitals and all, which LidTop makes again for its own word:
                // change the text in both. With a reel the name and the lower joint move up,
                // because the window takes the wall from y 0.14 to 0.61.
                bool hasReel = contents == "FIRE HOSE";
                // Long names get smaller letters: FIRE HOSE has nine characters and gets 1.3 / 9 =
                // 0.144, while six or fewer stay at 0.2. An empty text also ends at 0.2, since the
                // float division gives infinity.
                b.Words(Navy, contents, 0, hasReel ? .765f : .68f, -.376f, MathF.Min(.2f, 1.3f / contents.Length));
                foreach (float y in (ReadOnlySpan<float>)[hasReel ? .64f : .49f, .87f]) b.Patch(paint.Tint(.6f), 0, y, -.376f, 1.28f, .014f);     // joints of its boards
                b.Patch(paint.Tint(.86f), 0, .25f, -.37f, 1.28f, .24f);
                if (hasReel) Reel(b);
                // This goes straight on to the next turn, so it leaves out the rope handle below
                // as well; the using ends the placement on the way.
                if (b.Coarse) continue;
                foreach (int side in LeftAndRight)
                {
                    // Latches reach from y 0.84 to 1.08, over the joint at 1 where the lid meets
                    // the chest, and sit on the steel bands at 0.68.
                    b.Slab(Palette.SteelBright, side * .68f, .84f, -.395f, .1f, .24f, .03f);                                    // latches
                    b.Slab(Palette.SteelDark, side * .68f, .88f, -.415f, .05f, .08f, .02f);
                }
                b.RustStreak(paint, .8f, .94f, -.366f, .5f);
            }
            if (b.Coarse) continue;
            // A further quarter turn brings the end of the chest to the front. Its wall is at
            // 0.96, so the rope starts just inside it, at 0.95, and hangs out to 1.
            using (b.Place(0, 0, 0, turn + 90))
            {
                b.Paint = Rope;
                b.Hose([new(-.2f, .72f, -.95f), new(-.17f, .58f, -1), new(.17f, .58f, -1), new(.2f, .72f, -.95f)], .026f, 5, 3);    // handle
            }
        }
    }

    // Through a window in its front one sees the hose on its reel, and beside that where it is screwed on.
    static void Reel(MeshBuilder b)
    {
        // y is the middle of the window, 0.14 + 0.47 / 2. The wall lies before the boards,
        // lettering and bands that Chest has drawn, so the window covers them.
        const float y = .375f, wall = -.384f;
        Paint canvas = new(0xD0AC60, .1f, Grain.Cloth, .5f), hollow = Palette.SteelDark.Tint(.7f);
        b.Patch(hollow, -.16f, .14f, wall, .86f, .47f);
        // Each turn of hose is a dark disc with a slightly smaller canvas one before it, which
        // leaves a dark ring 12 mm wide. The next pair is smaller and 12 mm nearer, with radii
        // 0.225, 0.177, 0.129 and 0.081.
        for (int turn = 0; turn < 4; turn++)
        {
            float radius = .225f - turn * .048f;
            b.Spot(hollow, -.16f, y, wall - .006f - turn * .012f, radius + .006f, b.Coarse ? 16 : 18);
            b.Spot(canvas.Tint(1.1f - turn * .1f), -.16f, y + .004f, wall - .012f - turn * .012f, radius - .006f, b.Coarse ? 16 : 18);
            // Returns from the whole method after the outermost turn, so hub, window frame,
            // coupling and loose hose are left out too.
            if (b.Coarse) return;
        }
        b.Spot(Navy.Tint(1.3f), -.16f, y, wall - .06f, .06f, 12);
        b.Spot(Palette.SteelBright, -.16f, y, wall - .066f, .025f, 8);
        foreach (int side in LeftAndRight) b.Slab(Navy.Tint(1.2f), side * .43f - .16f, .13f, wall, .05f, .49f, .05f);
        Coupling(b, .46f, .44f);
        b.Paint = canvas;                                                                           // ready to be pulled out
        // Starts at the place given to Coupling above, so move both together. It hangs down in a
        // bow and ends just before the discs of the reel.
        b.Hose([new(.46f, .44f, -.4f), new(.46f, .42f, -.47f), new(.44f, .24f, -.48f), new(.3f, .17f, -.47f),
            new(.12f, .22f, -.46f), new(.02f, .32f, -.44f)], .028f, 6, 2);
    }

    // Where a hose is screwed on.
    static void Coupling(MeshBuilder b, float x, float y)
    {
        Paint brass = new(0xE0A83C, .8f);
        b.Hoop(brass, x, y, -.37f, .05f, .035f, .06f, 12);
        b.Spot(Palette.Black, x, y, -.378f, .052f, 10);
    }

    // Whoever stands behind it sees little else: boards between steel bands. Nothing lies on it, or it would hide a face.
    static void LidTop(MeshBuilder b, Paint paint, string contents)
    {
        // The top of the lid in Chest, 1 + 0.2; it must follow if the lid's height changes.
        const float top = 1.2f;
        foreach (int side in LeftAndRight) b.Pool(Palette.SteelBright, side * .68f, top + .012f, 0, .09f, .7f);
        // Detail falls away in steps: the steel bands are drawn at any distance, the boards if
        // something of 0.05 m still shows, and the rest if the mesh is not Coarse.
        if (!b.Shows(.05f)) return;
        b.Pool(paint.Tint(.94f), 0, top + .01f, 0, 1.22f, .6f);
        if (b.Coarse) return;
        foreach (int side in LeftAndRight) b.Pool(paint.Tint(.6f), 0, top + .016f, side * .1f, 1.22f, .012f);          // joints of its boards
        // Pitched by 90 degrees, what faces -z now faces up: y is read as z on the lid, and a z of
        // -0.005 is 5 mm above it.
        using var _ = b.Place(0, top + .016f, 0, 0, 90);
        b.Decal(paint.Tint(.86f), 0, [new(-.5f, -.28f), new(-.16f, -.29f), new(-.22f, -.23f), new(-.36f, -.24f), new(-.46f, -.2f)]);      // where elbows lie
        b.Decal(paint.Tint(.88f), 0, [new(.14f, .29f), new(.52f, .28f), new(.44f, .22f), new(.24f, .25f)]);
        b.Patch(Palette.SteelDark, 0, -.06f, -.005f, .26f, .12f);                                                       // a ring in its hollow, to lift it by
        b.Patch(paint.Tint(.5f), 0, -.045f, -.01f, .23f, .09f);
        b.Hoop(Palette.SteelBright, 0, 0, -.01f, .03f, .012f, .01f, 10);
        b.Words(Navy.Tint(1.2f), contents == "FIRE HOSE" ? "FIRE" : "LIFT", .4f, -.19f, -.005f, .1f);
    }

    /// Two life rafts in their canisters, on a stand.
    public static void Rafts(MeshBuilder b)
    {
        b.Paint = Navy.Tint(1.25f);
        // The last two numbers scale the top, so the depth goes from 0.8 to 0.68. A side leans in
        // by 0.06 over a height of 0.62, which is 5.5 degrees, and at half height it is at z
        // -0.37: hence the place and pitch of the name plate below. They must change together.
        b.Block(0, 0, 0, 2, .62f, .8f, .03f, 1, .85f);                                                                              // stand
        b.Slab(Navy, 0, .62f, 0, .1f, .5f, .5f);                                                                                  // divider
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            using (b.Place(0, .31f, -.375f, 0, 5.5f))
            {
                b.Patch(White, 0, -.13f, -.006f, 1.4f, .26f);                                                                       // plate
                b.Words(Navy, "RAFTS", 0, 0, -.012f, .19f);
            }
        // The canisters' axes are at y 0.82, so with a radius of 0.362 they sink 0.16 into the
        // stand, whose top is at 0.62, and their lashings end just under 1.2. Each is a metre
        // long, so the two fill the stand from -1 to 1.
        foreach (int side in LeftAndRight)
            using (b.Place(side * .5f, .82f, 0)) Canister(b, side);
    }

    // Two shells of grey plastic with ribs, lashed together: in the sun anything paler would be a white spot. It lies along x.
    static void Canister(MeshBuilder b, int number)
    {
        const float radius = .362f, flange = .016f;
        int sides = b.Coarse ? 12 : 16;
        Paint shell = new(0xA4A49C, .2f, Grain.Scratches, .2f), rib = shell.Tint(.72f), edge = shell.Tint(1.12f);
        // The rings are a profile to be turned about the axis: place along it, radius, paint.
        // Radius 0 at either end closes the shell; the dips of 0.018 at 0.34 are its grooves. When
        // Coarse six rings remain.
        ReadOnlySpan<(float, float, Paint)> rings = b.Coarse
            ? [(-.49f, 0, rib), (-.49f, .26f, rib), (-.42f, radius, shell), (.42f, radius, shell), (.49f, .26f, rib), (.49f, 0, rib)]
            : [(-.49f, 0, shell), (-.484f, .15f, shell), (-.466f, .26f, shell), (-.44f, .325f, shell), (-.4f, radius, edge), (-.36f, radius, shell),
                (-.34f, radius - .018f, rib), (-.32f, radius, edge), (.32f, radius, edge), (.34f, radius - .018f, rib), (.36f, radius, shell),
                (.4f, radius, edge), (.44f, .325f, shell), (.466f, .26f, shell), (.484f, .15f, shell), (.49f, 0, shell)];
        // After this roll y runs along the canister and x points up.
        using (b.Place(0, 0, 0, 0, 0, 90))
        {
            // The tone goes from about 0.67 at the very bottom to 0.89 at the middle, and is full,
            // 1.02, from 0.6 of the radius upward.
            b.Vessel(sides, rings, tone: at => .8f + .22f * Math.Clamp(at.X / radius + .4f, -1, 1));                             // x is up here: dark below
            b.Paint = shell.Tint(.6f);
            // The outline follows the fine rings above, 0.016 further out, so that a narrow rim
            // stands out from the shell. If the rings change, it has to change with them.
            if (!b.Coarse)                                                                                                       // the seam of its halves
                b.Plate([new(.15f, -.484f - flange), new(.26f, -.466f - flange), new(.33f, -.44f - flange), new(radius + flange, -.4f),
                    new(radius + flange, .4f), new(.33f, .44f + flange), new(.26f, .466f + flange), new(.15f, .484f + flange),
                    new(-.15f, .484f + flange), new(-.26f, .466f + flange), new(-.33f, .44f + flange), new(-radius - flange, .4f),
                    new(-radius - flange, -.4f), new(-.33f, -.44f - flange), new(-.26f, -.466f - flange), new(-.15f, -.484f - flange)], .022f, 0);
            b.Paint = Buff;
            // A lashing is 0.06 wide, so these run from -0.25 to -0.19 and from 0.19 to 0.25.
            // Their middles are at -0.22 and 0.22, where the slip hooks go below.
            foreach (float strap in (float[])[-.25f, .19f])
                b.Loft([new(strap, .374f, .374f), new(strap + .06f, .374f, .374f)], sides, 0, false, false);                     // lashing
        }
        if (b.Coarse) return;
        foreach (int end in LeftAndRight)                                                                                        // which of them it is
            using (b.Place(0, 0, 0, end * -90))
            {
                b.Spot(Navy, 0, 0, -.508f, .13f, 18);
                // The number is read for its sign: Rafts passes -1 for the left canister and 1 for
                // the right.
                b.Words(White, number > 0 ? "2" : "1", 0, 0, -.514f, .13f);
            }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                foreach (float strap in (ReadOnlySpan<float>)[-.22f, .22f])
                {
                    b.Slab(Palette.SteelDark, strap, -.05f, -.385f, .085f, .1f, .035f);                                          // its slip hook
                    b.Patch(Palette.SteelBright, strap, -.012f, -.409f, .05f, .024f);
                }
                // The pitch is about the canister's own axis, so the same distance of 0.37 slides
                // round the shell: 33 degrees puts the text about 0.2 above the middle, -16 puts
                // the coloured patch 0.1 below it.
                using (b.Place(0, 0, 0, 0, 33))                                                                                  // who fits in, and when it was looked at
                {
                    b.Words(Navy, "FOR 25", 0, .06f, -.374f, .066f);
                    b.Patch(Navy, -.02f, -.035f, -.37f, .26f, .016f);
                    b.Patch(Navy, -.05f, -.068f, -.371f, .2f, .016f);
                }
                using (b.Place(0, 0, 0, 0, -16)) b.Patch(number > 0 ? Rescue : Navy.Tint(1.3f), 0, -.05f, -.372f, .3f, .09f);
            }
    }

    /// A trunk that leads below, under a lid that is clamped down all round and opened with a wheel.
    public static void Hatch(MeshBuilder b, Paint paint)
    {
        // The trunk's walls are at x 0.94 and z 0.34, on which ribs, rust and wheel rely. With the
        // lid's 0.15 it comes to y 1.2, where Tread begins.
        b.Slab(paint, 0, 0, 0, 1.88f, 1.05f, .68f);                                                                     // trunk
        b.Slab(paint.Tint(.7f), 0, 0, 0, 1.96f, .08f, .76f);                                                            // its foot
        b.Paint = paint.Tint(1.15f);
        b.Edge = White;                                                                                                 // worn by boots
        b.Block(0, 1.05f, 0, 2, .15f, .8f, .03f);                                                                       // lid
        b.Edge = null;
        Tread(b, paint);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                foreach (int side in LeftAndRight)
                {
                    b.Slab(paint.Tint(.86f), side * .62f, .08f, -.365f, .07f, .74f, .06f);                              // ribs
                    b.Slab(paint.Tint(.86f), side * .9f, .08f, -.365f, .07f, .74f, .06f);
                }
                // Starts at the trunk's left edge and runs its whole width of 1.88, from y 0.82,
                // where the ribs end.
                using (b.Place(-.94f, .82f, -.352f)) Markings.Hazard(b, 1.88f, .2f, .24f);
                // Turn goes into the seed, so front and back do not rust alike.
                b.RustedFoot(paint, 0, .08f, -.346f, 1.86f, .46f, turn + 1);
                // One end is drawn in each turn: it is the right one as seen from this side, and
                // the half turn makes that the other end.
                using (b.Place(.94f, 0, 0, -90)) HatchEnd(b, paint, turn);
                if (b.Coarse) continue;
                // The clamps go from y 0.9 to 1.16, over the joint at 1.05 between trunk and lid,
                // and stand between the ribs at 0.62 and 0.9.
                for (int dog = -1; dog <= 1; dog++)                                                                     // clamps
                {
                    b.Slab(Buff, dog * .76f, .9f, -.385f, .07f, .26f, .05f);
                    b.Slab(Palette.SteelBright, dog * .76f, .86f, -.4f, .11f, .06f, .04f);
                }
                HandWheel(b, .45f, -.35f);
                b.RustStreak(paint, .3f, .8f, -.34f, .45f);
            }
    }

    // Two steps up, and what boots have done to the paint below them.
    static void HatchEnd(MeshBuilder b, Paint paint, int seed)
    {
        // Adding 7 keeps the seeds of the ends apart from those of the long sides, which Hatch
        // makes as turn + 1.
        b.RustedFoot(paint, 0, .08f, -.01f, .66f, .46f, seed + 7);
        foreach (float up in (ReadOnlySpan<float>)[.36f, .7f])
        {
            b.Slab(Buff, 0, up, -.05f, .36f, .035f, .09f);
            if (b.Coarse) continue;
            foreach (int side in LeftAndRight) b.Slab(Buff.Tint(.75f), side * .15f, up - .07f, -.02f, .04f, .08f, .03f);
        }
    }

    // What one stands on while climbing out: a rough panel in a yellow frame, with the number of the way down.
    static void Tread(MeshBuilder b, Paint paint)
    {
        const float top = 1.2f;
        // The yellow frame is what the smaller, higher panel leaves uncovered: 0.04 on all sides.
        b.Pool(Buff, 0, top + .005f, 0, 1.6f, .56f);
        b.Pool(paint.Tint(.6f), 0, top + .01f, 0, 1.52f, .48f);
        if (b.Coarse) return;
        // Seven places 0.21 apart; the middle one, rib 3, stays empty for the number.
        for (int rib = 0; rib < 7; rib++)
            if (rib != 3) b.Pool(paint.Tint(.82f), (rib - 3) * .21f, top + .015f, 0, .1f, .4f);
        b.BothSides(_ =>
        {
            // The number is set 0.12 from the middle and is 0.15 high, so it keeps to its own half
            // of the lid and leaves the other half to its twin.
            using (b.Place(0, top + .021f, 0, 0, 90)) b.Words(White, "2", 0, -.12f, 0, .15f);
        });
    }

    /// <summary>
    /// The given z is the wall the wheel is mounted on; rim and spokes stand out from it towards
    /// -z.
    /// </summary>
    static void HandWheel(MeshBuilder b, float y, float z)
    {
        b.Spot(Palette.SteelDark, 0, y, z + .002f, .12f, 12);                                       // boss
        b.Hoop(White, 0, y, z - .03f, .17f, .045f, .035f, 16);                                      // rim
        // Three bars across the whole wheel, at 0, 60 and 120 degrees, make its six spokes.
        for (int spoke = 0; spoke < 180; spoke += 60)
            using (b.Place(0, y, z - .045f, 0, 0, spoke)) b.Slab(White, 0, -.18f, 0, .035f, .36f, .02f);      // spoke
        b.Hoop(Palette.SteelBright, 0, y, z, 0, .05f, .075f, 8);                                    // hub
    }

    /// A strapped bundle of steel pipes.
    public static void Pipes(MeshBuilder b)
    {
        const float radius = .19f;
        // Fills the gaps between the pipes. The fine mouths are open to 0.66 from the middle, so
        // the core must end before that, at 0.65, or it would show inside them. Coarse mouths are
        // flat discs, and it can reach 0.95.
        b.Slab(Palette.SteelDark, 0, 0, 0, b.Coarse ? 1.9f : 1.3f, 1, .4f);                     // core
        // The axes are two radii apart, so the pipes touch: at y 0.25, 0.63 and 1.01 and at z
        // -0.19 and 0.19. The topmost ends at 1.2.
        for (int tier = 0; tier < 3; tier++)
            foreach (int side in LeftAndRight)
                using (b.Place(0, .25f + tier * 2 * radius, side * radius, 90))
                {
                    // The remainder picks one of three tints, 0.72, 0.89 or 1.06. From the lowest
                    // tier up the left column gets 0, 2, 1 and the right 2, 1, 0, so no two pipes
                    // side by side or one upon the other are alike.
                    b.Paint = pipe.Tint(.72f + (tier * 2 + side + 1) % 3 * .17f);
                    b.Bar(new(0, 0, -1), new(0, 0, 1), radius, sides: b.Coarse ? 10 : 18);      // pipe
                    b.Paint = tier == 1 ? Palette.Yellow : Navy.Tint(1.5f);
                    if (!b.Coarse)
                        foreach (int end in LeftAndRight)       // its maker's rings
                            b.Bar(new(0, 0, end * .86f), new(0, 0, end * .96f), radius + .005f, sides: 18);
                    foreach (int turn in FrontAndBack)
                        using (b.Place(0, 0, 0, turn)) PipeMouth(b, radius);
                }
        // Solid slabs put right through the bundle; being 0.8 deep and 1.21 high against its 0.76
        // and 1.2, they show as thin bands on its outside.
        foreach (int side in LeftAndRight) b.Slab(Buff, side * .62f, 0, 0, .09f, 1.21f, .8f);   // straps
        if (b.Coarse) return;
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
                for (int tier = 0; tier < 3; tier++)
                {
                    float y = .25f + tier * 2 * radius;
                    // The pipes' outermost line is at z -2 * radius = -0.38, and the lettering
                    // goes 0.01 before it, on the top tier.
                    if (tier == 2) b.Words(Navy.Tint(.9f), "DN 400", .1f, y, -2 * radius - .01f, .08f);                 // its size
                    foreach (int side in LeftAndRight)
                    {
                        b.Slab(Palette.SteelDark, side * .62f, y - .04f, -.408f, .13f, .08f, .03f);                         // buckles
                        b.Patch(pipe.Tint(.62f), side * .45f - .02f, y - .09f, -2 * radius - .004f, .014f, .18f);            // a weld
                    }
                }
    }

    static void PipeMouth(MeshBuilder b, float radius)
    {
        if (b.Coarse)
        {
            // From afar the mouth is two flat discs on the pipe's end, the dark one nearer to the
            // viewer.
            b.Spot(Grey, 0, 0, -1, radius, 5);
            b.Spot(Palette.Rubber, 0, 0, -1.01f, radius * .8f, 5);
            return;
        }
        const float deep = .66f;
        float bore = radius * .84f;
        b.Spot(Palette.Black, 0, 0, -deep, bore, 18);
        // Pitched by 90 degrees, y runs along the pipe. The rings go from the black bottom to the
        // mouth at -1 and then out over the rim. Two rings at one place with different paints make
        // a sharp change of colour instead of a blend.
        using (b.Place(0, 0, 0, 0, 90))
            b.Vessel(18, [(-deep, bore, Palette.Black), (-.9f, bore, Grey.Tint(.5f)), (-1, bore, Grey.Tint(.95f)),
                (-1, bore, Grey.Tint(1.2f)), (-1, radius, Grey.Tint(1.2f))]);
    }

    /// Ropes on pallets: two coils in the ship's colours, strapped all round, with an end that hangs loose.
    public static void Hawsers(MeshBuilder b)
    {
        const float foot = .14f, top = 2.38f, radius = .59f;
        b.Slab(Palette.Wood with { Rgb = 0x9C7A58 }, 0, 0, 0, 2.4f, foot, 1.2f);
        foreach (int side in LeftAndRight)
            using (b.Place(side * .6f, 0, 0, side * 20))
            {
                // The coils differ in where their colours meet, 1.1 or 1.42, and in which lies
                // below, so that the two do not look like copies.
                float waist = side < 0 ? 1.1f : 1.42f;
                var (lower, upper) = side < 0 ? (Rope.Tint(1.12f), Navy.Towards(White, .3f)) : (Green.Tint(1.35f), Rope.Tint(1.12f));
                b.Turns(lower, foot, waist, radius, .2f);
                b.Turns(upper, waist, top, radius - .02f, .2f);
                // The upright straps stand at 20, 110, 200 and 290 degrees; the two that cross the
                // top at 20 and 110 join them in pairs.
                for (int strap = 0; strap < 4; strap++)
                    using (b.Place(0, 0, 0, strap * 90 + 20))
                        b.Slab(Buff, 0, foot, .03f - radius, .07f, top - foot + .01f, .08f);
                // The angle also serves as a small lift, 0.0016 at 20 and 0.0088 at 110, so that
                // the straps do not share a plane where they cross.
                foreach (int across in (int[])[20, 110])
                    using (b.Place(0, 0, 0, across)) b.Slab(Buff, 0, top + across * .00008f, 0, .07f, .02f, 2 * radius + .02f);
                if (b.Coarse) continue;
                b.Laid(upper, [new(-.2f, top - .06f, -.5f), new(.06f, top - .05f, -.64f), new(.2f, top - .35f, -.645f), new(.14f, top - .8f, -.65f)], .06f);
                b.Paint = upper;
                // Goes on from the last point of the rope above. The yellow whipping is thicker
                // and starts 0.04 higher, so it covers the joint.
                b.Bar(new(.14f, top - .8f, -.65f), new(.13f, top - .92f, -.65f), .06f, .056f, 8, closed: true);
                b.Paint = Palette.Yellow;
                b.Bar(new(.14f, top - .76f, -.65f), new(.134f, top - .86f, -.65f), .067f, sides: 8, closed: true);      // its whipping
            }
    }

    /// A tank in the frame of a short container, 3 x 2.6 x 2.44 m.
    public static void Tank(MeshBuilder b, Paint frame)
    {
        b.Edge = frame.Tint(1.6f);
        foreach (int x in LeftAndRight)
            foreach (int z in LeftAndRight)
            {
                // The posts are 0.16 thick, so from 1.42 and 1.14 they reach 1.5 and 1.22, the
                // outside of the container.
                b.Chunk(frame, x * 1.42f, 0, z * 1.14f, .16f, 2.6f, .16f);                                      // corner posts
                if (!b.Coarse) using (b.Place(x * 1.42f, 0, z * 1.14f)) PostEnds(b, frame);
            }
        b.Edge = null;
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                // Rails fit between the posts: 2 x (1.42 - 0.08) = 2.68 and 2 x (1.14 - 0.08) =
                // 2.12. A turn draws one side and one end, below and above; the half turn gives
                // the opposite ones.
                foreach (float y in (float[])[0, 2.44f])
                {
                    b.Slab(frame, 0, y, 1.14f, 2.68f, .16f, .16f);                                              // side rail
                    b.Slab(frame, 1.42f, y, 0, .16f, .16f, 2.12f);                                              // end rail
                }
                // Reaches from the middle to z -1.1; the other turn adds the other half. Its top
                // at 0.52 is above the tank's lowest point, 1.3 - 1.18 = 0.12, so the tank lies in
                // it.
                b.Slab(frame.Tint(.9f), .9f, .1f, -.55f, .2f, .42f, 1.1f);                                      // cradle
                b.Slab(frame.Tint(.9f), -.9f, .1f, -.55f, .2f, .42f, 1.1f);
                using var name = b.Place(0, 1.3f, 0);
                // The words are pitched about the tank's axis, 12 mm off its shell. At 9.5 degrees
                // either way they lie about 0.2 above and below the middle.
                foreach (var (text, pitch) in (ReadOnlySpan<(string, float)>)[("FRESH", 9.5f), ("WATER", -9.5f)])      // painted on, so round as the tank
                    using (b.Place(0, 0, 0, 0, pitch)) b.Words(frame.Tint(.8f), text, 0, 0, -1.192f, .23f);
            }
        // From here to the end of the method the origin is on the tank's axis; Waves, OnShell and
        // TankEnd count on that.
        using var _ = b.Place(0, 1.3f, 0);
        int sides = b.Coarse ? 26 : 40;
        Paint band = frame.Tint(1.2f), steel = White with { Gloss = .5f }, bead = steel.Tint(1.22f), under = steel.Tint(.74f);
        using (b.Place(0, 0, 0, 0, 0, 90))
        {
            // The doubled rings at 0.68 and 0.82 switch from steel to band at once. As x points up
            // here, Soiled takes it for the height: the tone is 1.02 from 0.45 above the axis,
            // 0.88 on it and 0.66 from 0.73 below.
            b.Vessel(sides, [(-TankStraight, TankRadius, steel), (-.82f, TankRadius, steel), (-.82f, TankRadius, band), (-.68f, TankRadius, band),
                (-.68f, TankRadius, steel), (.68f, TankRadius, steel), (.68f, TankRadius, band), (.82f, TankRadius, band), (.82f, TankRadius, steel),
                (TankStraight, TankRadius, steel)], tone: at => Soiled(at.X));
            // The left end is the right one rolled by 180 degrees, which turns x upside down as
            // well; end * at.X makes up for that, or the dirt would lie on top.
            foreach (int end in LeftAndRight)
                using (b.Place(0, 0, 0, 0, 0, end > 0 ? 0 : 180))
                    if (b.Coarse) b.Vessel(sides, [(TankStraight, TankRadius, steel), Dished(45), Dished(80)], tone: at => Soiled(end * at.X));
                    else
                    {
                        // The weld stands 0.014 proud of the shell over the joint between barrel
                        // and end.
                        b.Vessel(sides, [(TankStraight - .03f, TankRadius, under), (TankStraight - .02f, TankRadius + .014f, bead),
                            (TankStraight + .005f, TankRadius + .014f, bead), (TankStraight + .015f, TankRadius - .004f, under)]);     // welded on
                        b.Vessel(sides, [(TankStraight, TankRadius, steel), Dished(22), Dished(42), Dished(60), Dished(80)], tone: at => Soiled(end * at.X));
                    }
        }
        foreach (int turn in FrontAndBack)
        {
            using (b.Place(0, 0, 0, turn + 90)) TankEnd(b, steel, band);
            using (b.Place(0, 0, 0, turn)) Waves(Palette.Teal.Tint(1.35f), frame);
            if (b.Coarse) continue;
            using (b.Place(0, 0, 0, turn, 34))
            {
                b.Patch(under, 0, -.016f, -TankRadius - .004f, 2 * TankStraight - .06f, .014f);                  // the seam along it
                b.Patch(bead, 0, -.002f, -TankRadius - .005f, 2 * TankStraight - .06f, .016f);
            }
            // The angles are degrees above the waist. The streaks start at 30 to 33, just under
            // the seam at 34, and fade into the steel as they run down.
            using (b.Place(0, 0, 0, turn))
                foreach (var (x, from, to) in (ReadOnlySpan<(float, float, float)>)[(-1.02f, 30, -14), (-.6f, 33, 16), (.95f, 33, -12), (1.05f, 33, 12)])
                    b.Run(steel.Towards(Washed, .5f), steel, .016f, at => OnShell(x, float.Lerp(from, to, at)));
        }

        // What is in it is painted on its belly: a pale wave before a deep one.
        void Waves(Paint crest, Paint sea)
        {
            const float end = TankStraight - .03f;
            int steps = b.Coarse ? 8 : 16;
            // Rows go down the belly in degrees. Two stand at 9, one in each paint, so that the
            // crest ends in a sharp line.
            ReadOnlySpan<(float Down, Paint Paint)> rows = [(0, crest), (9, crest), (9, sea), (21, sea), (33, sea), (45, sea), (57, sea.Tint(.7f))];
            // The builder may hold vertices already, so rows and neighbours are counted from here.
            int first = b.Vertices.Count;
            for (int step = 0; step <= steps; step++)
                foreach (var (down, paint) in rows)
                {
                    // x goes from one end of the barrel to the other while the swing makes two
                    // whole waves. With 8 steps that is 0, 1, 0, -1 in each wave, enough to keep
                    // its full height.
                    float x = end * (2f * step / steps - 1), swing = MathF.Sin(step * MathF.Tau * 2 / steps);
                    // The swing dies out downward: the top row moves 5 degrees about -24, the last
                    // stays at -24 - 57 = -81, a straight edge.
                    var (at, normal) = OnShell(x, -24 + 5 * swing * (1 - down / 57) - down);
                    b.Paint = paint;
                    // Vertices are added column by column, so the same row of the previous step is
                    // rows.Length, that is 7, earlier. This needs Add to be called once for every
                    // row.
                    int here = b.Add(at + normal * .004f, normal, new(x, down * .02f)), before = here - rows.Length;
                    // Joins a vertex with the one above it and the same two of the step before.
                    // The first step has nothing before it, row 0 has nothing above, and between
                    // rows 1 and 2 there is no height, so five quads are made in each later step.
                    if (before > first && (here - first) % rows.Length is var row && row != 0 && row != 2) b.Quad(before - 1, before, here, here - 1);
                }
        }

        // Below its waist all that runs down it has stayed.
        static float Soiled(float up) => .66f + .36f * Math.Clamp(up / TankRadius + .62f, 0, 1);

        static (Vector3, Vector3) OnShell(float x, float degrees)
        {
            // 0 degrees faces -z at the height of the axis and positive angles go up. The point
            // lies 0.012 off the shell, so what is painted there is not hidden in it; the normal
            // is the true one.
            var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
            return (new(x, sin * (TankRadius + .012f), -cos * (TankRadius + .012f)), new(0, sin, -cos));
        }

        (float, float, Paint) Dished(float degrees)
        {
            // A quarter ellipse: 0 degrees is the barrel's rim, 90 would be the middle of the end.
            // The rings stop at 80, which leaves a hole of radius 1.18 x cos 80 = 0.2 that the
            // manhole in TankEnd covers.
            var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
            return (TankStraight + TankDish * sin, TankRadius * cos, steel.Tint(1 - .1f * sin));
        }
    }

    // The castings by which the crane takes it, and where chains have struck the paint off.
    static void PostEnds(MeshBuilder b, Paint frame)
    {
        // Half the post's thickness, since the origin is on its axis.
        const float wall = -.08f;
        Paint casting = frame.Towards(Palette.Steel, .6f);
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                // The castings are 0.196 high, so they end at 0.2 and 2.596, within the post's
                // 2.6. The hole goes at half that height, 6 mm before the casting's face.
                foreach (float y in (ReadOnlySpan<float>)[.004f, 2.4f])
                {
                    b.Lath(casting, 0, y, wall, .17f, .196f, .016f);
                    b.Spot(Palette.Black, 0, y + .098f, wall - .022f, .042f, 8);
                }
                b.Patch(Palette.Yellow, 0, 1.98f, wall - .005f, .12f, .16f);                                    // so that one sees it at night
                // Two opposite sides have chips. Their seeds, 2 and 4, make them differ, and the
                // range ends at 2.39, just under the upper casting.
                if (turn % 180 == 0) Chips(b, 0, .1f, .5f, 2.39f, wall, turn / 90 + 2);
            }
    }

    /// <summary>
    /// Measured from the tank's middle: the barrel goes TankStraight to either side and the ends
    /// bulge by TankDish more, to 1.38. Tank draws the shell from these and TankEnd lays its
    /// details on it.
    /// </summary>
    const float TankRadius = 1.18f, TankStraight = 1.14f, TankDish = .24f;

    // Its end towards -z: plates welded to each other, the manhole, and below it the valve.
    static void TankEnd(MeshBuilder b, Paint steel, Paint band)
    {
        // The neck starts 0.03 inside the dish's outermost point, so no gap shows round it. The
        // lid's face is 0.11 further out, the last ring of the vessel below.
        const float neck = -TankStraight - TankDish + .03f, lid = -1.46f, valve = -.74f;
        Paint dark = band.Tint(.62f), bright = Palette.SteelBright;
        if (b.Coarse)
        {
            // From afar one disc stands for the manhole, and also closes the hole in the middle of
            // the dish.
            b.Spot(band, 0, 0, lid, .42f, 20);
            return;
        }
        for (int seam = 0; seam < 6; seam++)
        {
            var way = Around(seam, 6);
            // A seam runs from 0.4, hidden under the lid's edge at 0.43, to 1.15, just short of
            // the rim.
            b.Run(steel.Tint(.82f), steel.Tint(.86f), .012f, at => OnDish(way * float.Lerp(.4f, 1.15f, at)));
        }
        // The stains begin about 0.42 from the middle, at the lower edge of the lid, and fade into
        // the steel as they go straight down.
        foreach (var (x, from, to) in (ReadOnlySpan<(float, float, float)>)[(-.3f, -.3f, -.78f), (-.17f, -.4f, -.62f), (.12f, -.4f, -.95f), (.27f, -.32f, -.6f)])
            b.Run(steel.Towards(Washed, .6f), steel, .02f, at => OnDish(new(x, float.Lerp(from, to, at))));
        // The profile goes out from the dish: a neck of 0.36, the wider lid up to 0.43, then
        // inward over its face to the middle. Doubled rings again give sharp edges between paints.
        using (b.Place(0, 0, neck, 0, -90))
            b.Vessel(24, [(0, .36f, steel.Tint(.55f)), (.04f, .36f, steel.Tint(.8f)), (.04f, .42f, dark), (.055f, .43f, band.Tint(1.4f)), (.075f, .43f, band),
                (.085f, .42f, band.Tint(1.5f)), (.085f, .42f, band), (.085f, .29f, band), (.085f, .29f, dark), (.1f, .27f, band.Tint(1.3f)), (.11f, 0, band.Tint(1.1f))]);
        // Bolts at 0.36 lie on the flat ring of the lid between 0.29 and 0.42, whose face is 0.085
        // from the neck.
        for (int bolt = 0; bolt < 12; bolt++)
        {
            var at = Around(bolt, 12) * .36f;
            b.Spot(dark, at.X, at.Y - .006f, neck - .088f, .036f, 6);
            b.Slab(bright, at.X, at.Y - .02f, neck - .095f, .04f, .04f, .024f);
        }
        b.Paint = bright;
        b.Hose([new(-.13f, 0, lid + .01f), new(-.12f, 0, lid - .035f), new(.12f, 0, lid - .035f), new(.13f, 0, lid + .01f)], .018f, 6, 2);     // its handle

        b.Paint = steel.Tint(.8f);
        // At this height the dish is at z -1.33, so a pipe that starts at -1.2 comes out of it
        // without a gap.
        b.Bar(new(0, valve, -1.2f), new(0, valve, -1.41f), .1f, sides: 12);
        b.Hoop(band, 0, valve, -1.38f, .08f, .08f, .05f, 14);
        b.Spot(dark, 0, valve, -1.415f, .09f, 12);
        b.Paint = bright;
        b.Bar(new(0, valve, -1.4f), new(0, valve, -1.47f), .022f, sides: 6);
        b.Hoop(Palette.Yellow, 0, valve, -1.45f, .1f, .026f, .025f, 14);
        foreach (int spoke in (ReadOnlySpan<int>)[0, 60, 120])
            using (b.Place(0, valve, 0, 0, 0, spoke)) b.Patch(Palette.Yellow.Tint(.8f), 0, -.11f, -1.468f, .024f, .22f);

        static (Vector3, Vector3) OnDish(Vector2 at)
        {
            // The end is half an ellipsoid, and bulge is the share of its depth at this place: 1
            // in the middle, 0 at the rim. Max keeps it at 0 beyond the rim, where the root would
            // be NaN.
            float bulge = MathF.Sqrt(MathF.Max(0, 1 - at.LengthSquared() / TankRadius / TankRadius));
            // The gradient of the ellipsoid's equation, which is square to its surface; in the
            // middle it is (0, 0, -1). The point is then lifted 0.016 along it, clear of the
            // steel.
            var normal = Vector3.Normalize(new(at / TankRadius / TankRadius, -bulge / TankDish));
            return (new Vector3(at, -TankStraight - TankDish * bulge) + normal * .016f, normal);
        }
    }

    /// A pair of mooring posts along z, with a turn of rope.
    public static void Bitts(MeshBuilder b)
    {
        b.Slab(Palette.SteelDark, 0, 0, 0, .5f, .06f, 1.3f);                                                    // base
        foreach (int end in LeftAndRight)
            using (b.Place(0, 0, end * .36f))
            {
                int sides = b.Coarse ? 10 : 16;
                Paint post = Palette.Black.Tint(1.15f), worn = Palette.Steel.Tint(1.1f), cap = Palette.Yellow;
                // Starts on top of the base, at 0.06. The narrow part from 0.1 to 0.52 is where
                // the line lies.
                b.Vessel(sides, [(.06f, .185f, post), (.1f, .16f, post), (.4f, .155f, worn), (.52f, .165f, post)]);                  // ropes have polished it
                // The cap is wider than the post and ends at radius 0, which closes the top.
                b.Vessel(sides, b.Coarse ? [(.52f, .215f, cap), (.59f, .2f, cap), (.6f, 0, cap)]
                    : [(.515f, .16f, cap.Tint(.5f)), (.515f, .21f, cap.Tint(.7f)), (.54f, .225f, cap), (.575f, .222f, cap),
                        (.595f, .2f, cap), (.605f, 0, cap)]);
            }
        // A line lies about them in eights, turn upon turn.
        if (b.Coarse)
        {
            b.Slab(Rope.Tint(.8f), 0, .14f, 0, .4f, .22f, 1.12f);
            return;
        }
        // Four points go round a post, so 17 make two full eights and lead back to the first post.
        Span<Vector3> line = stackalloc Vector3[17];
        for (int i = 0; i < line.Length; i++)
        {
            // Points 0 to 3 are at the post towards +z, 4 to 7 at the other, and so on.
            int end = i / 4 % 2 == 0 ? 1 : -1;
            // The angles are -93, -31, 31 and 93 degrees round the outer side of a post. The line
            // thus leaves at one side in x and reaches the next post at the other, and that makes
            // it cross between them.
            var (sin, cos) = MathF.SinCos((i % 4 - 1.5f) * 62 * MathF.PI / 180);
            // It climbs 0.0128 a point, so after a whole eight, 8 points, it is 0.102 higher and
            // clears the turn beneath, which is 0.092 thick. The radius of 0.222 leaves room for
            // the rope's 0.046 outside the post.
            line[i] = new(sin * .222f, .145f + i * .0128f, end * (.36f + cos * .222f));
        }
        b.Laid(Rope, line, .046f);
    }

    /// A mooring line, laid down in turns; its end lies beside it.
    public static void Coil(MeshBuilder b)
    {
        const float thick = .07f, radius = .4f;
        b.Turns(Rope, 0, thick * 2, radius, thick);
        using (b.Place(0, thick * 2, 0, 0, 90))
            for (int turn = 0; turn < 4; turn++)                                                    // the turns within, and what is between them
            {
                // The radii are 0.376, 0.296, 0.215 and 0.135. Each rope disc has a dark one
                // before it, smaller by the rope's thickness, and the next rope disc covers all
                // but a ring of about 0.01; the last dark one stays open as the hole in the
                // middle. Pitched as it is, the smaller discs lie higher, or the larger would hide
                // them.
                float outer = radius * .94f - turn * thick * 1.15f;
                b.Spot(Rope.Tint(1.08f - turn * .06f), 0, 0, -.004f - turn * .01f, outer, b.Distant ? 10 : 20);
                b.Spot(Rope.Tint(turn == 3 ? .2f : .5f), 0, 0, -.009f - turn * .01f, outer - thick * (turn == 3 ? .9f : 1), b.Distant ? 10 : 20);
            }
        if (!b.Shows(thick)) return;
        b.Paint = Rope.Tint(.9f);
        // The end has half the thickness as its radius and lies at that height, so it rests on the
        // deck. It starts inside the coil's outer turn.
        b.Hose([new(radius * .95f, thick / 2, .1f), new(radius * .9f, thick / 2, .34f), new(.1f, thick / 2, .56f), new(-.24f, thick / 2, .5f)], thick / 2, 5, 3);
        b.Paint = Rescue;
        // Goes on from the last point of the rope and is a little thicker, so it covers the cut
        // end.
        b.Bar(new(-.24f, thick / 2, .5f), new(-.34f, thick / 2, .47f), thick * .56f, thick * .5f, 6, closed: true);      // whipped
    }
}
