/*
 * Builds the depot's walls, cover, gateway, door, masts, signs and small props by adding shapes to
 * the MeshBuilder it is given. The public methods don't depend on each other; Wall alone hands
 * work on, to Mains and Fitting. Slab, Patch and Words are given their paint, but Block, Strut,
 * Bar, Hose, Ball, Cylinder and Loft are not, so b.Paint has to be set before them. Faces are
 * modelled once, looking to -z, and repeated inside a turned b.Place. Flat details lie a few
 * millimetres further out than what they cover, because surfaces in one plane would flicker.
 */
using System;
using System.Numerics;
using static Art.DepotKit;

namespace Art;

/// What shuts the depot in, and what watches over it.
static class DepotWalls
{
    /// Concrete slabs along x, with wire on top.
    public static void Wall(MeshBuilder b, Vector3 size)
    {
        // Rounds to the nearest whole number of slabs and stretches them to fill the wall: 10 m /
        // 2.6 gives 3.85, so four slabs of 2.5 m. Max keeps a very short wall at one slab and the
        // division below away from zero.
        int count = Math.Max(1, (int)MathF.Round(size.X / 2.6f));
        float width = size.X / count;
        for (int i = 0; i < count; i++)
        {
            float x = (i + .5f) * width - size.X / 2;
            // i * 7 % 5 runs 0, 2, 4, 1, 3, so neighbours differ in shade and the pattern repeats
            // after five slabs. Each slab is 5 cm narrower than its share, which leaves the gap
            // for the joint.
            b.Slab(Slabs.Tint(.9f + i * 7 % 5 * .04f), x, 0, 0, width - .05f, size.Y, size.Z - .2f);                    // slab
            if (!b.Coarse) b.Slab(Palette.SteelDark, x, size.Y, 0, .06f, .7f, .06f);                                    // wire's post
        }
        // One darker core through the whole wall, 5 cm behind the slabs' faces, so that the gaps
        // show a joint and not daylight.
        b.Slab(Slabs.Tint(.55f), 0, 0, 0, size.X - .02f, size.Y - .1f, size.Z - .3f);                                          // joints
        b.Slab(Palette.WallLow, 0, 0, 0, size.X, .9f, size.Z);                                                          // plinth
        // Starts 12 cm below the top and ends 2 cm above it, which hides the upper ends of slabs
        // and core, and juts out 3 cm beyond the plinth on both faces.
        b.Slab(Slabs.Tint(.72f), 0, size.Y - .12f, 0, size.X + .04f, .14f, size.Z + .06f);                               // coping
        foreach (float y in (float[])[.3f, .62f]) b.Slab(Palette.SteelDark, 0, size.Y + y, 0, size.X, .03f, .03f);      // wires
        // Both faces are dressed by the same code. The z passed on, .1 - size.Z / 2, is the slabs'
        // face, since they are .2 thinner than the wall.
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, -0f, turn))
            {
                if (size.X > 10) Mains(b, size.X, .1f - size.Z / 2, width);
                // Steps of 5 modulo 7 go through all seven kinds before one returns. With four
                // slabs the front gets 4, 2, 0, 5 and the back, one further on, 5, 3, 1, 6.
                for (int i = 0; i < count; i++) Fitting(b, (i * 5 + count + turn / 180) % 7, (i + .5f) * width - size.X / 2, .1f - size.Z / 2);
            }
    }

    /// <summary>
    /// Shared by the mains and the pipe that comes down from them, so that the two match.
    /// </summary>
    static readonly Paint pipe = new(0x6C4C42, .3f, Grain.Rust, .6f);

    // Two pipes along a long wall, on brackets over its joints.
    static void Mains(MeshBuilder b, float length, float z, float width)
    {
        if (b.Coarse)
        {
            // Lies where the front of the upper pipe's slab would be: .1 plus half of .14 is .17.
            // The lower pipe and the brackets are left out.
            b.Patch(pipe, 0, 2.66f, z - .17f, length - .3f, .15f);
            return;
        }
        b.Slab(pipe, 0, 2.66f, z - .1f, length - .3f, .15f, .14f);
        b.Slab(Palette.Teal.Tint(.9f), 0, 2.48f, z - .07f, length - .3f, .08f, .08f);
        // The first joint is one slab's width from the left end. For 10.4 m in slabs of 2.6 m the
        // brackets stand at -2.6, 0 and 2.6; the .5 keeps one off the far end even when the
        // additions round badly. The width must be above zero, or the loop would not end.
        for (float x = width - length / 2; x < length / 2 - .5f; x += width) b.Patch(Palette.SteelDark, x, 2.42f, z - .175f, .09f, .44f);
    }

    // What soldiers have hung, painted and run along their wall, slab by slab.
    static void Fitting(MeshBuilder b, int kind, float x, float z)
    {
        // Kind 3 goes on to the switch and is built in full even when coarse; the others get one
        // flat patch at most.
        if (b.Coarse && kind != 3)      // what throws a shadow must not leave it behind
        {
            if (kind == 1) b.Patch(Lit, x, 2.1f, z - .1f, 1.16f, .17f);
            else if (kind == 4) b.Patch(pipe, x, .2f, z - .17f, .15f, 2.5f);
            else if (kind == 6) b.Patch(Palette.WoodDark, x, 1.1f, z - .06f, 1.5f, 1.05f);
            // Kinds 0, 2 and 5 are only paint and stains, so they match no branch above and leave
            // the slab bare.
            return;
        }
        switch (kind)
        {
            case 0:
                // Board, stripe and letters lie 20, 26 and 30 mm before the wall, each in front of
                // the last.
                b.Patch(Palette.Cream, x, 1.45f, z - .02f, 1.5f, .9f);                                              // warning
                b.Patch(Palette.Orange, x, 2.05f, z - .026f, 1.4f, .24f);
                b.Words(Palette.Black, "NO ENTRY", x, 1.75f, z - .03f, .17f);
                break;
            case 1:
                // The housing's front is at z - .16, the light at z - .17 and the bars at z - .18;
                // in another order the housing would swallow the light or the light the bars.
                b.Slab(Palette.SteelDark, x, 2.06f, z - .08f, 1.3f, .26f, .16f);                                    // lamp in a cage
                b.Patch(Lit, x, 2.1f, z - .17f, 1.16f, .17f);
                foreach (float bar in (ReadOnlySpan<float>)[-.3f, 0, .3f]) b.Patch(Palette.SteelDark, x + bar, 2.06f, z - .18f, .035f, .26f);
                break;
            case 2:
                b.Words(Slabs.Tint(.66f), "7", x, 1.6f, z - .012f, 1.2f);                                           // stencilled
                break;
            case 3:
                b.Slab(Palette.Steel.Tint(1.2f), x + .3f, 1.3f, z - .1f, .6f, .8f, .22f);                           // telephone
                b.Patch(Palette.Yellow, x + .3f, 1.8f, z - .215f, .4f, .18f);
                // Begins at 2.1, the top of the box (1.3 + .8), and runs up the wall from there.
                b.Patch(Palette.SteelDark, x + .3f, 2.1f, z - .014f, .05f, .9f);                                    // its cable
                break;
            case 4:
                // Reaches up to 2.7 and so just into the upper main, whose underside is at 2.66,
                // on walls long enough to have one.
                b.Slab(pipe, x, .2f, z - .1f, .15f, 2.5f, .14f);                                         // down from the mains, with a wheel to shut it
                // The smaller dark disc in front leaves a ring 7 cm broad, and the bar below,
                // centred on the same height of 1.3, becomes its spoke.
                b.Spot(Palette.Orange, x, 1.3f, z - .24f, .2f, 9);
                b.Spot(Palette.SteelDark, x, 1.3f, z - .245f, .13f, 6);
                b.Patch(Palette.Orange, x, 1.27f, z - .25f, .34f, .06f);
                break;
            case 6:
                b.Patch(Palette.WoodDark, x, 1.1f, z - .06f, 1.5f, 1.05f);                                           // orders of the day
                // Each sheet is given as offset from the slab's middle, lower edge, width, height
                // and shade. They must stay within the board, .75 to either side and from 1.1 to
                // 2.15.
                foreach (var (aside, up, wide, high, shade) in (ReadOnlySpan<(float, float, float, float, float)>)
                    [(-.5f, 1.5f, .36f, .5f, 1), (-.06f, 1.62f, .34f, .4f, .85f), (.42f, 1.46f, .42f, .56f, .94f), (-.14f, 1.2f, .5f, .32f, .9f)])
                    b.Patch(Palette.Cream.Tint(shade), x + aside, up, z - .066f, wide, high);
                b.Patch(Palette.Orange, x + .42f, 1.86f, z - .07f, .42f, .1f);
                break;
            case 5:
                // The last number comes from the slab's place, x = 3.9 giving 11, so it differs
                // along the wall yet is the same at every build.
                b.Stained(Slabs.Tint(.95f), Slabs.Tint(.78f), Slabs.Tint(.6f), x, .92f, z - .012f, 2.2f, 2.14f, 6, (int)(x * 3));     // rain
                break;
        }
    }

    /// Cover, 2 x 1.2 x 0.8 m: old sleepers in four layers, the second laid across, in steel bands.
    public static void Sleepers(MeshBuilder b, string mark)
    {
        // The height of a layer includes the gap above it, so the stack ends at 4 * .296 - .012 =
        // 1.172 m.
        const float layer = .296f, gap = .012f;
        Paint tarred = new(0x5C4A3E, .12f, Grain.Wood, .9f), sawn = new(0x8C7460, .08f, Grain.Wood, .7f);
        // A fixed seed makes every stack alike. The draws are taken in order, so one more or one
        // fewer changes all sleepers after it.
        var chance = new Random(7);
        for (int row = 0; row < 4; row++)
        {
            bool isAcross = row == 1;
            // When coarse, a whole layer becomes a single block.
            int count = b.Coarse ? 1 : isAcross ? 7 : 3;
            float pitch = (isAcross ? 2f : .8f) / count;
            for (int i = 0; i < count; i++)
            {
                // Centres the row on the origin: three sleepers at a pitch of .267 lie at -.267, 0
                // and .267. The second value shifts each one along its own length.
                float at = (i + .5f - count / 2f) * pitch, off = chance.Within(.02f);
                var paint = tarred.Tint(chance.Between(.8f, 1.15f));
                if (isAcross) b.Slab(paint, at, row * layer, off, pitch - gap, layer - gap, .76f);
                else b.Slab(paint, off, row * layer, at, 1.96f, layer - gap, pitch - gap);
                if (b.Coarse) continue;
                // Ends face z in the layer laid across and x in the others, hence the extra
                // quarter turn. A half turn mirrors the local x, so the sign of the position has
                // to change with it. The patches lie at .402 and 1.002, just outside an end that
                // is shifted by .02 (.38 + .02 and .98 + .02).
                foreach (int turn in FrontAndBack)          // sawn ends
                    using (b.Place(0, 0, 0, isAcross ? turn : turn + 90))
                        b.Patch(sawn.Tint(chance.Between(.78f, 1)), turn == 0 == isAcross ? at : -at, row * layer + .02f, isAcross ? -.402f : -1.002f, pitch - .05f, layer - .05f);
            }
        }
        if (b.Coarse) return;
        foreach (int side in LeftAndRight)
        {
            // The band over the top lies 6 mm above the highest layer, and its two ends meet the
            // strips down the long faces.
            b.Pool(Palette.Steel, side * .62f, 4 * layer - gap + .006f, 0, .07f, .8f);
            foreach (int turn in FrontAndBack)
                using (b.Place(0, 0, 0, turn)) b.Patch(Palette.Steel, side * .62f, 0, -.408f, .07f, 4 * layer - gap);
        }
        // Centred on the third layer, at .74 m. Its depth is between the sawn ends (.402) and the
        // bands (.408), so a mark that is too long runs behind the bands.
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn)) b.Words(Palette.Cream.Tint(.85f), mark, 0, 2.5f * layer, -.404f, .16f);
    }

    /// Two piers around an opening, and a sign across them.
    public static void Gateway(MeshBuilder b, float width, float height, string mark)
    {
        const float pier = 1.2f, proud = .03f;       // of walls that end at the opening
        // From the centre of the opening to that of a pier: a width of 6 gives 3.6. With the 3 cm
        // that the pier stands proud, its inner face is at 2.97.
        float middle = (width + pier) / 2;
        b.Slab(Palette.SteelDark, 0, height - 1.3f, 0, width, 1.1f, .5f);                        // sign
        foreach (int side in LeftAndRight)
        {
            b.Paint = Slabs.Tint(1.1f);
            // Begins 10 cm below ground and is as much taller, so the top is still at height,
            // where the warning light is placed.
            b.Block(side * middle, -.1f, 0, pier + 2 * proud, height + .1f, pier, .06f);    // pier
            using (b.Place(side * middle, height, 0)) WarningLight(b, .15f);
        }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                b.Words(Lit, mark, 0, height - .75f, -.27f, .55f);
                foreach (int side in LeftAndRight)
                {
                    float face = -pier / 2 - .012f;
                    // turn + side gives a different number for each of the four faces, so they
                    // need not be stained alike.
                    b.Stained(Slabs.Tint(1.1f), Slabs.Tint(.82f), Slabs.Tint(.66f), side * middle, 1.4f, face, pier - .1f, height - 1.5f, 4, turn + side);
                    foreach (float y in (ReadOnlySpan<float>)[2.2f, 3.6f])                              // where it was cast anew
                        b.Patch(Slabs.Tint(.5f), side * middle, y, face - .006f, pier - .1f, .03f);
                    using (b.Place(side * middle - .5f, .3f, -pier / 2 - .02f)) Markings.Hazard(b, 1, 1, .25f);
                }
            }
    }

    /// The leaf of a sliding door.
    public static void Door(MeshBuilder b, Vector3 size, Paint paint, string mark)
    {
        b.Slab(paint, 0, 0, 0, size.X, size.Y, size.Z);                                                                     // leaf
        // The turn has to come before the shift: then -size.Z / 2 leads outwards on either side,
        // and z = 0 is the door's face for all that follows.
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            using (b.Place(0, 0, -size.Z / 2))
            {
                foreach (float y in (float[])[.9f, size.Y - .2f]) b.Slab(paint.Tint(.7f), 0, y, 0, size.X, .2f, .12f);      // rails
                // Stiles stand 7 cm out and rails 6 cm, so where they cross the stile covers the
                // rail and neither flickers.
                foreach (int side in LeftAndRight)
                    b.Slab(paint.Tint(.7f), side * (size.X / 2 - .1f), 0, 0, .2f, size.Y, .14f);                            // stiles
                using (b.Place(.2f - size.X / 2, .15f, -.01f)) Markings.Hazard(b, size.X - .4f, .6f, .4f);
                // The lower of two limits: 35 % of the door's height, or 70 % of its width shared
                // among the letters. On a door 4 m wide and 3 m high, two letters are 1.05 m high
                // and six are .47 m. An empty mark counts as one letter.
                b.Words(Palette.Cream, mark, 0, size.Y * .6f, -.01f, MathF.Min(size.Y * .35f, size.X * .7f / Math.Max(1, mark.Length)));
            }
    }

    /// A cabin on four legs, 11 m high.
    public static void Tower(MeshBuilder b)
    {
        const float deck = 7.5f;
        // Each turn adds one leg, one side's braces and one window.
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                b.Paint = Palette.Steel;
                b.Strut(new(1.7f, 0, 1.7f), new(1.3f, deck, 1.3f), .13f);           // leg
                // Ends at 1.5 to the side at half height, which is on the next leg, as that leans
                // in from 1.7 to 1.3. The upper brace starts from the same point.
                b.Strut(new(1.7f, 0, 1.7f), new(-1.5f, deck / 2, 1.5f), .06f);      // lower brace
                b.Strut(new(-1.5f, deck / 2, 1.5f), new(1.3f, deck, 1.3f), .06f);   // upper brace
                b.Patch(Lit, 0, deck + 1.3f, -1.52f, 2.4f, .8f);                    // window
                b.Patch(Palette.SteelDark, 0, deck + 1.3f, -1.54f, .14f, .8f);      // its bar
            }
        b.Slab(Palette.SteelDark, 0, deck, 0, 3.8f, .2f, 3.8f);                     // deck
        b.Slab(Sheet, 0, deck + .2f, 0, 3, 2.2f, 3);                                // cabin
        b.Paint = Roof;
        b.Block(0, deck + 2.4f, 0, 4.2f, .9f, 4.2f, 0, .2f, .2f);                   // roof
    }

    /// A mast of 8 m whose lamps shine down and to -z.
    public static void Floodlight(MeshBuilder b)
    {
        b.Slab(Slabs, 0, 0, 0, .6f, .7f, .6f);                          // foot
        b.Paint = Palette.Steel;
        b.Bar(new(0, .7f, 0), new(0, 8, 0), .12f, .07f, 6);             // mast
        b.Slab(Palette.Steel, 0, 7.7f, 0, 1.9f, .1f, .1f);              // cross arm
        foreach (int side in LeftAndRight)
            using (b.Place(side * .6f, 7.6f, -.2f, 0, -25))
            {
                b.Slab(Palette.SteelDark, 0, 0, 0, .8f, .55f, .3f);     // housing
                // One centimetre before the housing's front, with .06 of the housing showing all
                // round.
                b.Patch(Palette.Lamp, 0, .06f, -.16f, .68f, .43f);      // lamp
            }
    }

    /// Two lamps on a bar that shine down and to -z.
    public static void Worklight(MeshBuilder b)
    {
        b.Slab(Palette.SteelDark, 0, -.12f, .05f, 1.3f, .08f, .08f);        // bar
        foreach (int side in LeftAndRight)
            using (b.Place(side * .36f, 0, -.08f, 0, -30))
            {
                b.Slab(Palette.Yellow, 0, -.05f, 0, .5f, .36f, .16f);       // housing
                b.Patch(Palette.Lamp, 0, 0, -.09f, .4f, .26f);              // lamp
            }
    }

    /// A lamp in the middle of a cable that hangs over the road between two masts, with small bulbs along it. The lamp is at the origin.
    public static void RoadLamp(MeshBuilder b, float west, float east)
    {
        // Heights are measured from the lamp, so the road is below zero: the masts run from -5.9
        // to 1.1 and are 7 m long.
        const float up = .9f, sag = .24f, ground = -5.9f, apart = 1.9f;
        b.Paint = Palette.Steel;
        foreach (float x in (ReadOnlySpan<float>)[-west, east]) b.Bar(new(x, ground, 0), new(x, up + .2f, 0), .11f, .08f, 6, true);     // masts
        b.Paint = cable;
        // West and east are distances, both positive. The cable goes through points of the curve
        // that Height describes, .9 at the masts, .405 halfway and .24 above the lamp.
        b.Hose([new(-west, up, 0), new(-west * .5f, Height(.5f), 0), new(0, sag, 0), new(east * .5f, Height(.5f), 0), new(east, up, 0)],
            b.Distant ? .05f : .028f, 5, b.Distant ? 2 : 4);       // from afar it is as broad as a pixel, or the bulbs would float
        b.Paint = Palette.Lamp with { Rgb = 0xFFC468 };
        // Pairs every 1.9 m, ending half a metre before the mast: a west of 8 gives 1.9, 3.8 and
        // 5.7. At 2.4 or less there are none.
        for (float x = apart; x < west - .5f; x += apart)
            foreach (int side in LeftAndRight) b.Ball(side * x, Height(x / west) - .13f, 0, .07f, .09f, .07f, 16);     // bulbs
        b.Paint = Palette.SteelDark;
        b.Cylinder(.1f, .34f, .1f, .05f, 8);                                                        // holder
        b.Paint = Palette.Yellow.Tint(.9f);
        b.Loft([new(-.06f, .42f, .42f), new(.03f, .36f, .36f), new(.16f, .12f, .12f)], 14, 0, false);    // shade
        b.Paint = Palette.Lamp;
        b.Ball(0, -.03f, 0, .2f, .12f, .2f, 10);                                                    // bulb

        // A parabola from sag at the lamp (share 0) to up at the mast (share 1). The bulbs use it
        // too, so they hang .13 below the cable's line.
        static float Height(float share) => sag + (up - sag) * share * share;
    }

    static readonly Paint cable = new(0x4C5660, .3f, Glow: .05f);         // it just shows before the night, or the bulbs would float

    /// Half a drum on bricks, full of burning planks.
    /// A drum that has burnt many nights: its rim is eaten away, its sides are black with soot from the top and glow through the holes
    /// that were struck into them.
    public static void FireDrum(MeshBuilder b)
    {
        const float radius = .3f, mouth = .82f;
        const int sides = 20;
        Paint coat = new(0x8C4630, .25f, Grain.Rust, .8f), burnt = new(0x3A302C, .1f, Grain.Rust, .9f), rim = new(0xA8735A, .3f, Grain.Rust, .6f),
            bark = new(0x4A3628, .05f, Grain.Wood, .9f), coal = new(0x1C1816, .05f, Grain.Wood, .9f), glow = new(0xFF7A20, 0, Glow: .9f);
        // Rings from the bottom up as height, radius and paint. The short steps outwards at .05,
        // .285 and .545 are beads pressed into the sheet.
        b.Vessel(sides, [(0, radius, coat.Tint(.45f)), (.05f, radius + .012f, coat.Tint(.8f)), (.08f, radius, coat), (.26f, radius, coat),
            (.285f, radius + .02f, coat.Tint(1.25f)), (.31f, radius, coat.Tint(.7f)), (.52f, radius, coat), (.545f, radius + .02f, coat.Tint(1.1f)),
            (.57f, radius, coat.Tint(.8f)), (.68f, radius, coat.Towards(burnt, .6f)), (.76f, radius, burnt), (mouth, radius + .006f, burnt.Tint(.8f))], Beaten, tone: Sooty);
        // Starts on the outer shell's last ring and goes over the rim and down the inside. Both
        // shells must pass through Beaten, or the eaten edge would split open.
        b.Vessel(sides, [(mouth, radius + .006f, rim), (mouth + .004f, radius - .02f, rim), (.7f, radius - .03f, glow with { Glow = .5f })], Beaten);
        b.Paint = glow;
        using (b.Place(0, .7f, 0)) b.Cylinder(0, .02f, radius - .02f, sides: 12);                  // embers
        foreach (var (turn, high, size) in (ReadOnlySpan<(float, float, float)>)[(20, .16f, .026f), (52, .41f, .034f), (118, .2f, .03f), (170, .4f, .026f),
            (214, .17f, .032f), (262, .42f, .028f), (318, .19f, .03f)])
            using (b.Place(0, 0, 0, turn))
            {
                // The dark shape is 1.3 times as large and 6 mm further in, so a burnt border
                // shows around the glow.
                Hole(burnt.Tint(.6f), high, size * 1.3f, radius + .006f);
                Hole(glow, high, size, radius + .012f);
            }
        // Split logs, charred where they lie in the fire.
        foreach (var (turn, lean, length, thick) in (ReadOnlySpan<(float, float, float, float)>)[(24, .2f, 1.16f, .05f), (98, .24f, 1.04f, .042f),
            (160, .15f, 1.22f, .046f), (236, .25f, 1.1f, .052f), (300, .18f, .98f, .04f)])
            using (b.Place(0, 0, 0, turn))
            {
                // The foot is below the embers at .7, and the waist, 62 % of the way up, is where
                // char gives way to bark. For the first log that is at .62 + .62 * .54 = .95 m,
                // above the rim.
                Vector3 foot = new(.02f, .62f, .1f), head = new(-.03f, length, -lean - .08f), waist = Vector3.Lerp(foot, head, .62f);
                b.Paint = coal;
                b.Bar(foot, waist, thick * .8f, thick, 6, true);
                b.Paint = bark;
                b.Bar(waist, head, thick, thick * 1.06f, 6, true);
                b.Paint = rim.Tint(1.2f) with { Grain = Grain.Wood };
                b.Bar(head, head + Vector3.Normalize(head - waist) * .008f, thick * .86f, thick * .8f, 6, true);       // its pale end
            }

        // Kicked and rolled about; the rim has burnt through in places.
        static Vector3 Beaten(Vector3 at)
        {
            // The angle is 0 at -z. The dent is deepest at turn .5 and height .4, where the radius
            // shrinks by 9 %, and is gone .25 above and below.
            float turn = MathF.Atan2(at.X, -at.Z), dent = 1 - .1f * MathF.Max(0, MathF.Cos(turn - .5f) - .7f) * MathF.Max(0, 1 - MathF.Abs(at.Y - .4f) * 4) * 3;
            // Moves only rings from .8 up, by less than 5 cm, so the mouth at .82 stays above the
            // ring at .76. Whole multiples of turn let the edge close without a step at the back.
            float eaten = at.Y < mouth - .02f ? 0 : .026f * (MathF.Sin(turn * 3 + 1) + MathF.Sin(turn * 7) * .9f);
            return new(at.X * dent, at.Y + eaten, at.Z * dent);
        }

        static float Sooty(Vector3 at)
        {
            float turn = MathF.Atan2(at.X, -at.Z), tongue = .46f + .09f * MathF.Sin(turn * 4) + .05f * MathF.Sin(turn * 9 + 2);
            // Full colour below the tongue, falling to .34 over the 25 cm above it. At turn 0 the
            // tongue is at .505, so a point at .6 keeps .75.
            return 1 - .66f * Math.Clamp((at.Y - tongue) * 4, 0, 1);
        }

        // Struck with a pick: no two corners alike.
        void Hole(Paint paint, float high, float size, float away) =>
            b.Decal(paint, -away, [new(-size, high - size * .4f), new(-size * .5f, high + size * .9f), new(size * .3f, high + size * 1.2f),
                new(size, high + size * .2f), new(size * .4f, high - size)]);
    }

    /// Held at its origin and pointing ahead: two sausages and a piece of bread on a peeled stick.
    public static void Skewer(MeshBuilder b)
    {
        Paint sausage = new(0xA84A2C, .6f), crust = new(0xC88A48, .2f);
        b.Paint = Palette.Wood.Tint(.9f);
        // The stick runs from .16 behind the hand to .98 ahead along +z; bread and sausages are
        // threaded on its far end.
        b.Bar(new(0, .01f, -.16f), new(0, .03f, .98f), .011f, .007f, 5, true);
        b.Paint = crust;
        b.Ball(0, .027f, .68f, .055f, .05f, .045f, 8);
        foreach (float z in (ReadOnlySpan<float>)[.78f, .9f])
        {
            b.Paint = sausage.Tint(z > .8f ? .7f : 1);
            b.Ball(0, .03f, z, .088f, .034f, .036f, 9);
        }
    }

    /// Of enamel, held by its handle.
    public static void Mug(MeshBuilder b)
    {
        Paint enamel = Palette.Cream, rim = new(Palette.Ours, .5f);
        // The profile goes up the outside, over the rim and down to the drink at .03, where radius
        // 0 closes it. The ring at .055 is given twice, in both paints, so that the colour changes
        // at a sharp line.
        b.Vessel(12, [(-.06f, 0, enamel), (-.06f, .05f, enamel), (.055f, .052f, enamel), (.055f, .052f, rim), (.066f, .056f, rim),
            (.064f, .046f, enamel.Tint(.6f)), (.03f, .044f, new(0x3A2418, .8f)), (.03f, 0, new(0x3A2418, .8f))]);
    }

    /// <summary>
    /// The board grows with its text, .36 per letter and .4 for the margins, so eight letters make
    /// 3.28 m.
    /// </summary>
    public static void Signboard(MeshBuilder b, Paint paint, string mark)
    {
        float width = mark.Length * .36f + .4f;
        // The posts stand behind the board, .15 in from its ends, and are 2.3 m high to finish
        // level with its top (1.6 + .7).
        foreach (int side in LeftAndRight)
            b.Slab(Palette.SteelDark, side * (width / 2 - .15f), 0, .06f, .08f, 2.3f, .08f);    // posts
        b.Slab(paint, 0, 1.6f, 0, width, .7f, .06f);                                            // board
        b.Words(Palette.Black, mark, 0, 1.95f, -.04f, .34f);
    }
}
