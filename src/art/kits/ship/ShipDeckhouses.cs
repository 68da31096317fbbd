/*
 * Builds small deckhouses into a MeshBuilder from two entry points: Locker, whose text picks one
 * of three kinds of house, and Fan. Both first call Walls, which raises the shell and roof and
 * draws the two short ends, handing the +x end to a method passed in as a delegate. They then draw
 * the two long fronts in a loop that turns the builder half round, so both fronts share one set of
 * coordinates, with smaller z standing further out. What goes on the roof is built after that. The
 * state passed between calls is the builder's own: its current place, which each using restores,
 * its Paint, and Coarse, at which many methods stop early or use fewer sides.
 */
using System;
using System.Numerics;
using static Art.ShipKit;

namespace Art;

/// Small houses on deck, 2.4 x 2.4 x 1.2 m below their roofs. What they are for gives each its own outline.
static class ShipDeckhouses
{
    /// <summary>
    /// Front is the z of a long front's lower wall, half of its 1.17 depth, and parts in front of
    /// it are given as Front minus something. Eave is where the walls end and the roof begins; the
    /// two roof sheets of .09 and .03 bring the top to 2.4, on which Mast and Companion stand.
    /// </summary>
    const float Front = -.585f, Eave = 2.28f;

    /// What it holds shows on its front.
    public static void Locker(MeshBuilder b, Paint trim, string contents)
    {
        // The match is exact and case-sensitive: "PAINT" gives the open store, "HOLD 2" a house
        // with tools and a mast, and other text falls through to the living quarters with flags,
        // boots and a stair. Null fails here, in StartsWith.
        bool isPaint = contents == "PAINT", isHold = contents.StartsWith("HOLD", StringComparison.Ordinal);
        // Trim is used for the paint store and the holds; the third kind is buff below, whatever
        // the caller passes.
        Walls(b, isPaint || isHold ? White : Cream, isPaint || isHold ? trim : Buff.Tint(.9f), isPaint ? Washing : isHold ? ToolBoard : Cabin,
            isPlain: isPaint, isOpen: isPaint);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                // With isOpen the long walls were left out, so the shelves fill the opening, and
                // neither a door nor a name plate is hung in it.
                if (isPaint) ShipPaintStore.Shelves(b);
                else
                {
                    b.ShipDoor(isHold ? Grey.Tint(1.24f) : Navy.Tint(1.25f), -.5f, 0, -.56f);
                    // The last argument mixes the side with the length of the text, so it differs
                    // between the two fronts of one house.
                    b.RustedFoot((isHold ? trim : Buff.Tint(.9f)).Tint(1.1f), .65f, .14f, -.5905f, 1.05f, .42f, turn + contents.Length);
                    // The higher streak is the shorter: .3 - 1.09 * .1 gives .191, .3 - 1.69 * .1
                    // gives .131.
                    foreach (float y in (ReadOnlySpan<float>)[1.09f, 1.69f])
                        if (!b.Coarse) b.RustStreak(White.Tint(.8f), -.015f, y, -.592f, .3f - y * .1f);          // below its hinges
                    if (isHold) FirePoint(b);
                    else
                    {
                        FlagRack(b, .6f);
                        Boots(b, .34f);
                    }
                }
                if (!isPaint) b.NamePlate(isHold ? trim : Navy, contents, .56f, 1.92f, -.59f, .15f);
                if (isHold) b.RustStreak(White.Tint(.9f), 1, 2.16f, -.585f, .8f);
            }
        if (isPaint) return;        // nothing stands on its roof: whoever leans on it has the ship before him
        if (isHold) Mast(b);
        else Companion(b);
    }

    /// <summary>
    /// Each pair is a roll's outer cloth and the colour seen at its heart. FlagRack steps through
    /// the table by 3, so its length should not be a multiple of 3, or only a third of the pairs
    /// would show.
    /// </summary>
    static readonly (Paint Cloth, Paint Other)[] flags =
        [(Navy.Tint(1.7f), Navy.Tint(1.3f)), (Buff.Tint(.8f), Navy), (Navy.Tint(1.9f), Navy.Tint(1.4f)), (Palette.Teal, Navy.Tint(1.2f)),
            (Palette.Teal.Tint(1.2f), Navy), (Navy.Tint(1.4f), Navy), (Cream.Tint(.7f), Navy.Tint(1.4f))];

    // The signals of the ship, each rolled into its own hole; one is out for mending, one hangs out.
    static void FlagRack(MeshBuilder b, float x)
    {
        const int columns = 4, rows = 5;
        // Wall is the back of the rack and face its front, .073 further out; the frame's slabs are
        // centred between the two. Four cells of .235 by five of .232 make it .94 wide and 1.16
        // high.
        const float cell = .235f, high = .232f, foot = .4f, wall = -.602f, face = -.675f, width = columns * cell, height = rows * high;
        Paint frame = Navy.Tint(1.3f), dark = Navy.Tint(.4f);
        // The dark back goes in first and stays visible wherever a hole has no roll.
        b.Patch(dark, x, foot, wall - .004f, width, height);
        foreach (int side in LeftAndRight) b.Slab(frame, x + side * (width / 2 + .025f), foot - .05f, (wall + face) / 2, .05f, height + .1f, wall - face);
        foreach (float edge in (ReadOnlySpan<float>)[-.05f, height]) b.Slab(frame, x, foot + edge, (wall + face) / 2, width, .05f, wall - face);
        for (int row = 1; row < rows; row++) b.Slab(frame.Tint(.85f), x, foot + row * high - .011f, face + .025f, width, .022f, .04f);
        for (int column = 1; column < columns; column++) b.Patch(frame.Tint(.85f), x + (column - columns / 2f) * cell, foot, face + .012f, .022f, height);
        for (int i = 0; i < columns * rows; i++)
        {
            // Counting from the lower left, 6 is the third hole of the second row and 13 the
            // second hole of the fourth.
            if (i is 6 or 13) continue;
            // As 3 and 7 share no factor, seven holes in a row show all seven pairs. The hole
            // above is four on, which moves the index by 12 % 7 = 5, so neighbours differ upwards
            // as well as sideways.
            var (cloth, other) = flags[i * 3 % flags.Length];
            // The division i / columns is a whole number and gives the row: hole 5 is column 1,
            // row 1, so its centre is at x - .1175 and up = .4 + .232 + .1 = .732. The radius runs
            // through .086, .098 and .092; even the widest roll, .196 across, fits its cell.
            float at = x + (i % columns - (columns - 1) / 2f) * cell, up = foot + i / columns * high + .1f, radius = .086f + i * 5 % 3 * .006f;
            if (b.Coarse)
            {
                b.Spot(cloth, at, up, wall - .03f, radius, 6);
                continue;
            }
            // The pitch lays the vessel's axis along -z, out of the wall. Its furthest ring is .07
            // out, at -.676, about level with the frame's face at -.675, and the last point goes
            // back to .055 so that the roll looks hollow.
            using (b.Place(at, up, wall - .004f, 0, -90))
                b.Vessel(9, [(0, radius, cloth.Tint(.4f)), (.05f, radius, cloth), (.07f, radius * .6f, cloth.Tint(.8f)),
                    (.07f, radius * .6f, other), (.055f, 0, other.Tint(.5f))]);
        }
        if (b.Coarse) return;
        // The flag that hangs out takes the second pair, and lies just before the rack's face so
        // that it covers the frame and the holes behind it.
        var (hung, fly) = flags[1];
        b.Decal(hung, face - .008f, [new(x - .2f, foot + high * 1.35f), new(x - .04f, foot + high * 1.35f), new(x - .03f, foot - .14f),
            new(x - .11f, foot - .2f), new(x - .21f, foot - .12f)]);
        b.Patch(fly, x - .12f, foot + .02f, face - .014f, .172f, .09f);
    }

    // He goes below in socks.
    static void Boots(MeshBuilder b, float x)
    {
        if (b.Coarse) return;
        // The angles are 13 and -5 degrees, so the pair stands a little askew. The toes point away
        // from the wall, towards -z.
        foreach (int side in LeftAndRight)
            using (b.Place(x + side * .075f, 0, -.69f, side * 9 + 4))
            {
                b.Chunk(Navy.Tint(.8f), 0, .02f, 0, .1f, .25f, .11f);
                b.Chunk(Navy.Tint(.8f), 0, .02f, -.07f, .1f, .09f, .2f);
                b.Slab(White, 0, 0, -.04f, .108f, .025f, .22f);                                      // soles
                b.Slab(White, 0, .25f, 0, .106f, .03f, .116f);
            }
    }

    // The roof rises over the head of a stair.
    static void Companion(MeshBuilder b)
    {
        const float half = 1.2f, low = 2.4f, high = 3.1f;
        // The outline is given in x and y and drawn out along z. It is high from the -x edge to x
        // = -.1 and falls from there to the roof at +x; its foot is sunk .02 into the roof so that
        // no gap shows.
        b.Profile(Cream, 1.16f, [new(-half + .03f, low - .02f), new(-half + .03f, high), new(-.1f, high), new(half - .06f, low - .02f)], .03f);
        b.Profile(Grey.Tint(1.1f), 1.26f, [new(-half - .03f, high - .02f), new(-half - .03f, high + .07f), new(-.08f, high + .07f),
            new(half + .02f, low + .07f), new(half + .02f, low - .01f), new(-.1f, high - .02f)]);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                // The half turn swaps left and right, so the high side, at -x of the house, is at
                // +x in the second front's own coordinates. Whatever belongs under the high roof
                // is multiplied by this sign.
                int tall = turn == 0 ? -1 : 1;              // the side on which the roof is high
                b.Porthole(tall * .74f, 2.76f, -.585f, .17f);
                b.RustStreak(Cream, tall * .74f, 2.55f, -.582f, .13f);
                if (b.Coarse) continue;
                // Multiplying by tall and by -1 puts the rivets at the same places along the house
                // on both fronts: with turn 0, tall * -x is x itself, and with the half turn it is
                // -x, which the turn brings back to x.
                foreach (float x in (ReadOnlySpan<float>)[-.96f, -.5f, -.04f, .42f]) b.Spot(Cream.Tint(.6f), tall * -x, 2.46f, -.586f, .014f, 5);
                b.Patch(Cream.Tint(.62f), tall * .36f, 2.43f, -.585f, .014f, .64f);                      // two plates meet
                // The .013 is not mirrored: the bright edge lies to the same hand of the dark one
                // on both fronts.
                b.Patch(Cream.Tint(1.12f), tall * .36f + .013f, 2.43f, -.585f, .012f, .64f);
                Bell(b, tall * .1f, 2.84f);
            }
        // Must come before the sloping place below, which holds to the end of the method and would
        // tilt the pipe too.
        AirPipe(b);
        // Atan2(.7, 1.2) is about 30 degrees, close to the fall of the roof, and (.56, 2.82) is a
        // point on its upper surface. In this place y points out of the slope, so the skylight is
        // stacked on it with plain heights.
        using var slope = b.Place(.56f, 2.82f, 0, 0, 0, -MathF.Atan2(high - low, half) * 180 / MathF.PI);
        b.Slab(Buff, 0, 0, 0, .66f, .05f, .8f);             // skylight
        b.Slab(Glass, 0, .03f, 0, .54f, .035f, .68f);
        for (int bar = -1; bar <= 1; bar++) b.Slab(Buff, 0, .06f, bar * .2f, .56f, .02f, .03f);
    }

    // It tells the watches.
    static void Bell(MeshBuilder b, float x, float y)
    {
        Paint brass = new(0x9C6C24, .12f);
        b.Slab(Palette.SteelDark, x, y, -.68f, .04f, .035f, .2f);
        using var _ = b.Place(x, y - .2f, -.72f);
        // Pairs of height and radius from the open lip up to the crown, where radius 0 closes it.
        // The place is .2 below the bracket and the bell .2 high, so the crown touches it.
        b.Vessel(10, [(0, .125f, brass.Tint(.6f)), (.02f, .122f, brass.Tint(1.25f)), (.07f, .085f, brass), (.15f, .068f, brass.Tint(1.1f)),
            (.19f, .035f, brass.Tint(1.3f)), (.2f, 0, brass)]);
        b.Slab(Rope, 0, -.14f, 0, .018f, .15f, .018f);
    }

    // Out of the low end of the roof, bent so that no spray gets in.
    static void AirPipe(MeshBuilder b)
    {
        // The foot is below the sloping roof, which is at about 2.6 where x is .96, so the pipe
        // comes out through the slope without a gap.
        const float x = .96f, z = .3f, foot = 2.44f, top = 2.95f, radius = .055f;
        b.Paint = Buff;
        b.Bar(new(x, foot, z), new(x, top, z), radius, sides: 8);
        if (b.Coarse) return;
        // Starts where the bar ends, rises .13, goes back and ends at 2.92, below its start, with
        // the mouth facing down. A coarse mesh keeps the straight pipe alone.
        b.Hose([new(x, top, z), new(x, top + .13f, z - .07f), new(x, top + .11f, z - .2f), new(x, top - .03f, z - .22f)], radius, 8, 2);
        b.Disc(Grey.Tint(.8f), foot, .06f, .1f, 8);
    }

    // A short mast with lamps for the work at night.
    static void Mast(MeshBuilder b)
    {
        const float top = 1.9f, yard = 1.35f;        // no higher, or it would stand before the load's name
        // Heights from here on count from the roof's top at 2.4.
        using var _ = b.Place(.1f, 2.4f, 0);
        b.Paint = Grey;
        b.Cylinder(0, .14f, .42f, sides: 12);                                                       // foot
        b.Paint = Buff;
        b.Bar(new(0, .1f, 0), new(0, top, 0), .17f, .12f, 10, closed: true);                        // mast
        b.Bar(new(-.95f, yard, 0), new(.95f, yard, 0), .06f, sides: 6, closed: true);               // yard
        foreach (int side in LeftAndRight)
        {
            b.Paint = Buff with { Gloss = 0 };     // in the sun so thin a gleam is all there is
            b.Strut(new(side * .9f, yard, 0), new(0, top - .1f, 0), .02f);
            // One stay runs down to the left and front, the other to the right and back. With the
            // mast's shift of .1 their feet are at x = -.95 and 1.15, still on the roof, which is
            // 1.2 to each side.
            b.Strut(new(side * 1.05f, .02f, side * .4f), new(0, yard, 0), .02f);                    // stays
            // The lamp's top is at yard - .06, which is the underside of the yard with its radius
            // of .06, so it hangs without a gap.
            b.Slab(Palette.SteelDark, side * .78f, yard - .3f, 0, .34f, .24f, .2f);                       // lamp
            foreach (int turn in FrontAndBack) using (b.Place(side * .78f, 0, 0, turn)) b.Patch(Palette.Lamp, 0, yard - .27f, -.106f, .28f, .18f);
        }
        foreach (int turn in FrontAndBack) using (b.Place(0, 0, 0, turn)) b.Rungs(Grey, 0, .2f, -.12f, yard - .2f);
    }

    // A hose on its reel, an extinguisher and the plan that nobody reads.
    static void FirePoint(MeshBuilder b)
    {
        b.HoseReel(White.Tint(.86f), .42f, 1.34f, -.6f, .66f);
        b.Extinguisher(.9f, .46f, -.6f);
        b.Slab(White.Tint(.94f), .9f, 1.28f, -.595f, .3f, .42f, .02f);                                  // plan
        for (int line = 0; line < 3; line++) b.Patch(Grey, .9f, 1.36f + line * .1f, -.61f, .2f, .035f);
    }

    /// The fan of a hold: a great wheel behind bars, the pipes beside it, and two bent air pipes on top.
    public static void Fan(MeshBuilder b)
    {
        Paint steel = new(0x86A4B4, .3f, Grain.Scratches, .4f), wall = White with { Rgb = 0xE0D4B8 };      // light, since its long sides lie in the shade
        // Plain, as the plate of the wheel covers x from -1.03 to .43, where the stiffener would
        // stand, and reaches down to .63, past the height of the rubbing strake.
        Walls(b, wall, steel.Tint(.62f), SwitchBox, isPlain: true);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                b.RustedFoot(steel.Tint(.68f), .1f, .14f, -.5905f, 2.14f, .42f, turn);
                Wheel(b, steel, -.3f, 1.36f);
                Valves(b, .74f);
                b.RustStreak(wall, 1.08f, 2.1f, -.585f, .7f);
                Notice(b, 1.075f, 1.02f);
                b.NamePlate(Navy, turn == 0 ? "FAN 1" : "FAN 2", -.3f, .4f, -.6f, .1f);
                b.Paint = Buff;
                // The second pipe is seen after a half turn, so the two stand at x = -.62 and +.5
                // of the house rather than mirrored. Its foot is .02 below the roof's top.
                using var _ = b.Place(turn == 0 ? -.62f : -.5f, 2.38f, .05f);
                b.Shell(Buff.Tint(.8f), 0, .27f, .08f, .27f, 12);
                // Set again because Hose is given no paint of its own, and should not depend on
                // what Shell leaves behind.
                b.Paint = Buff;
                b.Hose([new(0, 0, .12f), new(0, .42f, .12f), new(0, .66f, -.08f), new(0, .56f, -.34f), new(0, .4f, -.42f)], .2f, b.Coarse ? 8 : 16, b.Coarse ? 1 : 3);
                // A pitch of 207 degrees turns y to about (0, -.89, -.45), the direction of the
                // hose's last step, (0, -.16, -.08), so the mouth sits square on the pipe's end.
                // Change that step and this angle must follow.
                using var mouth = b.Place(0, .4f, -.42f, 0, 207);
                if (b.Coarse)
                {
                    b.Disc(Palette.Black, -.026f, .03f, .215f, 12);
                    continue;
                }
                // The rings widen to the lip, roll over it and go back inside in black; the final
                // radius of 0 closes the mouth, so nobody looks into an empty pipe.
                b.Vessel(20, [(-.1f, .198f, Buff), (-.03f, .222f, Buff), (.02f, .262f, Buff.Tint(1.1f)), (.045f, .264f, Buff.Tint(1.25f)), (.05f, .245f, Buff.Tint(1.1f)),
                    (.01f, .2f, Palette.Black), (-.02f, 0, Palette.Black.Tint(.5f))]);       // its lip is rolled
                using var grille = b.Place(0, .03f, 0, 0, -90);
                // The outer bars are shorter, .36 against .42, to follow the round of the mouth.
                foreach (int bar in (ReadOnlySpan<int>)[-1, 0, 1]) b.Patch(Palette.Steel, bar * .1f, -.21f + .03f * bar * bar, 0, .022f, .42f - .06f * bar * bar);
            }
    }

    // It starts by itself: mind your fingers.
    static void Notice(MeshBuilder b, float x, float y)
    {
        if (b.Coarse) return;
        b.Patch(White.Tint(1.2f), x, y, -.592f, .17f, .27f);
        b.Decal(Palette.Yellow, -.597f, [new(x - .07f, y + .13f), new(x + .07f, y + .13f), new(x, y + .25f)]);
        b.Patch(Palette.Black, x, y + .15f, -.602f, .016f, .06f);
        foreach (float line in (ReadOnlySpan<float>)[.03f, .07f]) b.Patch(Grey.Tint(.6f), x, y + line, -.597f, .12f, .018f);
    }

    // On a square plate: a deep round shroud with a guard before it, and twisted blades before a shaft in which a lamp burns.
    static void Wheel(MeshBuilder b, Paint steel, float x, float y)
    {
        // Radius is the shroud's inside, deep how far it stands out, and plate half the side of
        // the square plate. The layers go outwards from Front: plate, dark disc, blades, then bars
        // and guard; each z offset keeps one from sinking into the next.
        const float radius = .62f, deep = .1f, plate = .73f;
        int sides = b.Coarse ? 16 : 36;
        b.Slab(steel.Tint(.86f), x, y - plate, Front, 2 * plate, 2 * plate, .03f);
        b.Slab(Navy, x, y + plate + .03f, Front - .06f, .9f, .1f, .12f);                                                   // work lamp
        b.Patch(Palette.Lamp, x, y + plate + .045f, Front - .124f, .8f, .05f);
        // Paint is set before each Add, so the centre gets the glow and the rim the dark: the
        // triangles between them shade from lamplight to black with no lamp modelled.
        b.Paint = new(0xD08C40, 0, Glow: .16f);
        int shaft = b.Add(new(x, y, Front - .02f), -Vector3.UnitZ, default);
        b.Paint = steel.Tint(.16f) with { Grain = Grain.None, Gloss = 0 };
        // One rim point more than there are sides: the last repeats the first place and closes the
        // ring. Index rim - 1 is the point before only as long as nothing else is added to the
        // mesh within this loop.
        for (int i = 0; i <= sides; i++)
        {
            int rim = b.Add(new(new Vector2(x, y) + Around(i, sides) * (radius + .01f), Front - .02f), -Vector3.UnitZ, default);
            if (i > 0) b.Triangle(shaft, rim - 1, rim);
        }
        for (int blade = 0; blade < 6; blade++)
            using (b.Place(x, y, Front - .022f, 0, 0, blade * 60))
                foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(.1f, .36f), (.36f, .59f)])
                {
                    // The two strips share the line at .5 and its shade of .6, so the tone runs on
                    // from front edge to back without a break.
                    Strip(0, .9f, .5f, .6f, from, to);
                    Strip(.5f, .6f, 1, .3f, from, to);
                }
        b.Hoop(steel.Tint(1.1f), x, y, Front - .012f, radius, .075f, deep, sides);                                         // shroud
        using (b.Place(x, y, Front, 0, 90))
        {
            b.Paint = Buff;
            b.Cylinder(0, -deep + .01f, .13f, sides: b.Coarse ? 8 : 16);                                                    // hub
        }
        // A bar spans the whole shroud, so four of them, 45 degrees apart, make eight spokes. The
        // 22 keeps them from standing quite upright or level.
        foreach (int bar in (int[])[0, 45, 90, 135])
            using (b.Place(x, y, Front - deep - .006f, 0, 0, bar + 22)) b.Slab(Grey.Tint(1.1f), 0, -radius - .03f, 0, .022f, 2 * radius + .06f, .02f);
        if (b.Coarse) return;
        foreach (float wire in (ReadOnlySpan<float>)[.2f, .34f, .48f])                                                      // guard
            using (b.Place(x, y, Front - deep - .018f, 0, 90))
            {
                b.Paint = Grey.Tint(1.2f);
                b.Loft([new(0, wire, wire), new(0, wire + .016f, wire + .016f)], sides, 0, false, false);
            }
        for (int bolt = 0; bolt < 8; bolt++)
        {
            // The half step puts the bolts between the eighths of the circle, and .66 is about the
            // middle of the shroud's ring, which runs from .62 to .695.
            var at = Around(bolt + .5f, 8) * (radius + .04f);
            b.Spot(Palette.SteelDark, x + at.X, y + at.Y, Front - deep - .016f, .018f, 6);
        }
        foreach (int side in LeftAndRight)
            foreach (int up in LeftAndRight)
            {
                Vector2 corner = new(x + side * (plate - .02f), y + up * (plate - .02f));
                b.Decal(steel.Tint(1.1f), Front - .019f, [corner, corner - new Vector2(side * .24f, 0), corner - new Vector2(0, up * .24f)]);
                b.Spot(Palette.SteelDark, corner.X - side * .065f, corner.Y - up * .065f, Front - .024f, .026f, 6);
            }

        // From a blade's front edge, which stands out and lies in the light, to its back edge.
        void Strip(float front, float light, float back, float shade, float from, float to) => b.Blend(-Vector3.UnitZ,
            (Blade(front, from), steel.Tint(light)), (Blade(back, from), steel.Tint(shade)),
            (Blade(back, to), steel.Tint(shade * 1.2f)), (Blade(front, to), steel.Tint(light * 1.2f)));

        // Across goes from 0 at the front edge to 1 at the back, away is the distance from the
        // shaft. At .1 the blade spans -11.4 to 39.4 degrees, at .59 about 1.3 to 46.3, which
        // gives the twist. The front edge stands .06 out and the back edge not at all. As both
        // spans are under 60 degrees, six blades leave gaps through which the glow is seen.
        static Vector3 Blade(float across, float away) => At(float.Lerp(-14 + away * 26, 38 + away * 14, across), away) - Vector3.UnitZ * (.06f * (1 - across));

        // Bearings count as on a compass: 0 is up and 90 is towards +x.
        static Vector3 At(float bearing, float away)
        {
            var (sin, cos) = MathF.SinCos(bearing * MathF.PI / 180);
            return new(sin * away, cos * away, 0);
        }
    }

    // Two pipes from the deck to the roof, with flanges, a hand wheel and a gauge.
    static void Valves(MeshBuilder b, float x)
    {
        foreach (int side in LeftAndRight)
        {
            // The pipe on the left carries the hand wheel, the one on the right the gauge; below,
            // x - .17 and x + .17 stand for them.
            float at = x + side * .17f;
            b.Paint = side < 0 ? Buff : Navy.Tint(1.5f);
            b.Bar(new(at, 0, Front - .02f), new(at, 2.28f, Front - .02f), .075f, sides: b.Coarse ? 8 : 12);
            if (b.Coarse) continue;
            b.Paint = Grey;
            b.Bar(new(at, 0, Front - .02f), new(at, .06f, Front - .02f), .14f, sides: 9, closed: true);        // into the deck
            foreach (float flange in (float[])[.5f, 1.72f])
            {
                // The flanges are staggered by .08 between the two pipes, so that they don't line
                // up.
                var foot = new Vector3(at, flange + side * .04f, Front - .02f);
                b.Bar(foot, foot + Vector3.UnitY * .06f, .11f, sides: 9, closed: true);
            }
        }
        b.Slab(Palette.SteelDark, x + .17f, 1.2f, Front - .08f, .22f, .26f, .08f);                  // gauge
        b.Spot(White.Tint(1.2f), x + .17f, 1.34f, Front - .124f, .08f, 12);
        if (b.Coarse) return;
        b.Hoop(Grey.Tint(1.2f), x + .17f, 1.34f, Front - .12f, .08f, .014f, .014f, 16);
        // Nine ticks over 260 degrees, from 130 down to -130. The last two, at -97.5 and -130, are
        // red; the needle below is set to -40, between the sixth and seventh tick, so it reads
        // short of the red.
        for (int tick = 0; tick < 9; tick++)
            using (b.Place(x + .17f, 1.34f, Front - .127f, 0, 0, 130 - tick * 32.5f)) b.Patch(tick > 6 ? Rescue : Palette.Black, 0, .052f, 0, .009f, .02f);
        using (b.Place(x - .17f, 1.1f, Front - .09f, 0, 90))
        {
            b.Paint = Palette.SteelDark;
            b.Cylinder(0, -.05f, .03f, sides: 6);
        }
        b.Hoop(White.Tint(1.1f), x - .17f, 1.1f, Front - .12f, .115f, .035f, .025f);
        // Two strips through the centre make the four spokes; they lie just before the end of the
        // hub.
        foreach (int spoke in (int[])[0, 90])
            using (b.Place(x - .17f, 1.1f, Front - .142f, 0, 0, spoke + 30)) b.Patch(White.Tint(1.1f), 0, -.12f, 0, .03f, .24f);
        using (b.Place(x + .17f, 1.34f, Front - .13f, 0, 0, -40)) b.Patch(Palette.Black, 0, 0, 0, .015f, .065f);
    }

    /// <param name="aside">What the short wall without the ladder shows.</param>
    /// <param name="isPlain">Without what parts a front in two.</param>
    /// <param name="isOpen">Both long sides are open, and one sees what is in it.</param>
    static void Walls(MeshBuilder b, Paint wall, Paint trim, Action<MeshBuilder, Paint> aside, bool isPlain = false, bool isOpen = false)
    {
        // The bent wall is made smaller by coat, so its sides lie .004 behind the weathered
        // plates: half of 1.152 is .576, and the plates are at .58. In one plane the two would
        // flicker. High stops the plates .04 short of the eave.
        const float coat = .008f, high = Eave - .84f - .04f;
        if (isOpen) ShipPaintStore.Frame(b, wall, trim);
        else
        {
            Bent(b, wall.Tint(.92f), .84f, 2.36f - coat, Eave - .84f, 1.16f - coat);
            Bent(b, trim.Tint(1.1f), 0, 2.37f, .84f, 1.17f);        // painted up to the hip
        }
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                // The places at 0 and 180 face the long sides, the others the short ones.
                bool isLong = turn % 180 == 0;
                // The plates cover only the flat part between the bends, 2.1 or .9 wide. An open
                // house keeps those on its short walls, as its long sides must stay free.
                if (!isLong || !isOpen) b.Weathered(Plated(wall), 0, .84f, isLong ? -.58f : -1.18f, (isLong ? 2.36f : 1.16f) - 2 * Bend, high);
            }
        Bent(b, trim.Tint(.7f), 0, 2.39f, .14f, 1.19f);         // skirting
        // Covers the joint at .84, where the upper wall steps back from the lower; it needs a lid
        // because one looks down on it.
        if (!isPlain) Bent(b, Buff.Tint(.9f), .84f, 2.4f, .055f, 1.2f, isLid: true);    // rubbing strake
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                if (!isPlain) b.Slab(wall.Tint(.9f), 0, 2.19f, -.5925f, 2.3f, .07f, .055f);                   // rain strip
                if (!isPlain) b.Slab(wall.Tint(.92f), .08f, .16f, -.585f, .07f, 1.98f, .05f);   // stiffener
                b.Slab(Grey.Tint(.85f), -1.1f, .14f, -.6f, .06f, 2.14f, .06f);                 // drain pipe
                if (b.Coarse) continue;
                if (!isPlain) Seam(b, wall, .13f, 1.16f, 1.66f, -.586f);
            }
        Bent(b, Grey, Eave, 2.44f, .09f, 1.24f, isLid: true);   // roof
        Bent(b, Grey.Tint(1.12f), Eave + .09f, 2.4f, .03f, 1.2f, isLid: true);
        // The place is on the short wall's plates, with -z pointing outwards, so what the delegate
        // draws counts from z = 0 at the wall. It is called once, for the +x end, with whatever
        // place and Paint it needs left for it to set.
        foreach (int side in LeftAndRight)
            using (b.Place(side * 1.18f, 0, 0, side * -90))
                if (side > 0) aside(b, wall);
                else
                {
                    Ladder(b, -.24f);
                    b.Porthole(.24f, 1.6f, -.006f, .155f);
                    b.RustStreak(wall, .24f, 1.38f, 0, .4f);
                    b.Slats(trim.Tint(.9f), trim.Tint(1.25f), .24f, .3f, -.012f, .36f, .34f, b.Coarse ? 2 : 4);
                }
    }

    static void Ladder(MeshBuilder b, float x)
    {
        if (b.Coarse)
        {
            b.Rungs(Buff, x, .3f, 0, 2.1f);
            return;
        }
        foreach (int side in LeftAndRight) b.Slab(Buff, x + side * .19f, .25f, -.06f, .045f, 2.15f, .045f);
        // Seven rungs, from .42 to 2.22. Their .34 just fills the .335 between the stiles, which
        // reach 2.4, the top of the roof.
        for (float up = .42f; up < 2.3f; up += .3f) b.Slab(Buff.Tint(.88f), x, up, -.06f, .34f, .035f, .03f);
    }

    /// <summary>
    /// The radius of a rounded corner. Bent needs a width and depth of at least twice this, and
    /// Walls takes the same amount off its plates, so that they end where the bend begins.
    /// </summary>
    const float Bend = .13f;

    // Sheet steel that is bent round the corners, as no sea likes an edge; y is its foot. Only a lid is seen from above and from below.
    static void Bent(MeshBuilder b, Paint paint, float y, float w, float h, float d, bool isLid = false)
    {
        // Stays set after the call, so whoever draws next with b.Paint must set it first.
        b.Paint = paint;
        if (b.Coarse)
        {
            b.Block(0, y, 0, w, h, d, 0);
            return;
        }
        const int steps = 4, corners = 4 * steps;
        // Taken before anything is added: step i puts its lower point at first + 2i and its upper
        // one at first + 2i + 1, and the quads count on that.
        int first = b.Vertices.Count;
        // Seventeen steps for sixteen points: the last comes back to the first through i % corners
        // and closes the wall.
        for (int i = 0; i <= corners; i++)
        {
            var (at, outward) = Corner(i % corners);
            // The place along the face, for the pattern: z on a side that looks mainly along x,
            // otherwise x. The points of a bend are at 0, 30, 60 and 90 degrees, so the two are
            // not equal in any of them.
            float along = MathF.Abs(outward.X) > MathF.Abs(outward.Z) ? at.Z : at.X;
            b.Add(at with { Y = y }, outward, new(along, y));
            b.Add(at with { Y = y + h }, outward, new(along, y + h));
            if (i > 0) b.Quad(first + i * 2, first + i * 2 - 2, first + i * 2 - 1, first + i * 2 + 1);
        }
        if (!isLid) return;
        foreach (int side in LeftAndRight)
        {
            // The lid needs points of its own, since its normals go up or down while those of the
            // wall go sideways.
            int lid = b.Vertices.Count;
            for (int i = 0; i < corners; i++)
            {
                var (at, _) = Corner(i);
                b.Add(at with { Y = side > 0 ? y + h : y }, Vector3.UnitY * side, new(at.X, at.Z));
                // A fan from the first point, which works because the outline is convex. The order
                // is swapped for the underside, so that it faces down.
                if (i > 1) b.Triangle(lid, side > 0 ? lid + i - 1 : lid + i, side > 0 ? lid + i : lid + i - 1);
            }
        }

        (Vector3 At, Vector3 Outward) Corner(int i)
        {
            // The quotient picks the corner, the remainder the point on it, from 0 to a full
            // quarter turn. Points 3 and 4 both look at 90 degrees but belong to different
            // corners, so the quad between them is the flat side. For i = 0 the point is (w/2, d/2
            // - Bend), for i = 3 it is (w/2 - Bend, d/2).
            var (sin, cos) = MathF.SinCos((i / steps + i % steps / (steps - 1f)) * MathF.PI / 2);
            float right = i / steps is 0 or 3 ? 1 : -1, ahead = i / steps < 2 ? 1 : -1;
            return (new(right * (w / 2 - Bend) + cos * Bend, 0, ahead * (d / 2 - Bend) + sin * Bend), new(cos, 0, sin));
        }
    }

    // Where one plate laps over the next: its edge, the shade below and a row of rivets.
    static void Seam(MeshBuilder b, Paint wall, float left, float right, float y, float z)
    {
        float middle = (left + right) / 2, wide = right - left;
        b.Patch(wall.Tint(.64f), middle, y - .014f, z, wide, .014f);
        b.Patch(wall.Tint(1.14f), middle, y, z, wide, .012f);
        // From .13 to 1.16 this sets six rivets, at .21 to 1.01, as the next would be past the
        // edge.
        for (float x = left + .08f; x < right; x += .16f) b.Spot(wall.Tint(.7f), x, y + .045f, z, .013f, 5);
    }

    // The window of whoever works in there: a lamp is on, the kettle too, and a hood keeps the rain off.
    static void Cabin(MeshBuilder b, Paint wall)
    {
        const float wide = .74f, high = .56f, y = 1.26f, z = -.012f;
        Paint lit = new(0xF0BC70, 0, Glow: .16f), dim = new(0x8C6038, 0, Glow: .04f);
        // Four corners with paints of their own: dim at the sill, bright at the top where the lamp
        // hangs, and a fifth darker to the right.
        b.Blend(-Vector3.UnitZ, (new(-wide / 2, y, z), dim), (new(wide / 2, y, z), dim.Tint(.8f)),
            (new(wide / 2, y + high, z), lit.Tint(.8f)), (new(-wide / 2, y + high, z), lit));
        foreach (int side in LeftAndRight) b.Slab(Navy.Tint(1.2f), side * (wide + .07f) / 2, y - .07f, -.035f, .07f, high + .14f, .07f);
        b.Slab(Navy.Tint(1.2f), 0, y + high, -.035f, wide, .07f, .07f);
        b.Slab(Navy.Tint(1.35f), 0, y - .08f, -.07f, wide + .2f, .08f, .14f);                               // sill
        b.Slab(Grey.Tint(.9f), 0, y + high + .1f, -.1f, wide + .24f, .04f, .2f);                            // hood
        if (b.Coarse) return;
        Paint ink = dim.Tint(.36f);
        b.Patch(ink, 0, y + .24f, z - .006f, wide, .022f);                                                  // shelf
        // Things on the shelf as x, width and height. They stand at y + .262, the shelf's foot
        // plus its thickness of .022, and the colour goes by x, so moving one may repaint it.
        foreach (var (x, w, h) in (ReadOnlySpan<(float, float, float)>)[(-.3f, .07f, .13f), (-.2f, .09f, .1f), (-.08f, .05f, .16f), (.27f, .12f, .12f)])
            b.Patch(x > 0 ? Navy.Tint(1.6f) : x < -.25f ? Palette.Teal : dim.Tint(.6f), x, y + .262f, z - .006f, w, h);
        b.Patch(ink, .1f, y + high - .12f, z - .006f, .014f, .12f);                                         // lamp
        b.Decal(ink, z - .006f, [new(.02f, y + high - .2f), new(.18f, y + high - .2f), new(.13f, y + high - .11f), new(.07f, y + high - .11f)]);
        b.Patch(Palette.Lamp, .1f, y + high - .225f, z - .006f, .08f, .025f);
        b.Spot(White, -.16f, y + .08f, z - .008f, .085f, 10);                                    // kettle
        b.Decal(White.Tint(.9f), z - .008f, [new(-.1f, y + .06f), new(.02f, y + .15f), new(-.01f, y + .17f), new(-.1f, y + .11f)]);
        b.Patch(ink, -.16f, y + .16f, z - .01f, .05f, .025f);
        b.Patch(Navy.Tint(1.2f), 0, y, -.04f, .035f, high);                                                  // mullion
        b.RustStreak(wall, .3f, y - .09f, -.004f, .26f);
        Seam(b, wall, -.56f, .56f, 1.02f, -.006f);
        b.Stripes(0, .2f, -.012f, 1.04f, .11f);
    }

    // Each tool hangs before its own outline, so that it is missed.
    static void ToolBoard(MeshBuilder b, Paint wall)
    {
        const float z = -.05f;
        Paint steel = Palette.SteelBright, handle = Palette.Wood.Tint(1.25f), painted = Navy.Tint(.55f);
        b.Slab(Navy.Tint(1.15f), 0, 1, -.02f, 1, .98f, .04f);
        b.Slab(wall.Tint(.78f), 0, 2, -.08f, 1.1f, .04f, .18f);                                             // a hood over it
        foreach (var (x, y, w, h) in (ReadOnlySpan<(float, float, float, float)>)[(-.34f, 1.36f, .034f, .52f), (-.06f, 1.08f, .036f, .7f)])
        {
            // The outline is larger than the handle and shifted right and down, so it shows beside
            // it like a shadow. It lies just before the board's face at -.04.
            b.Patch(painted, x + .03f, y - .02f, -.046f, w + .03f, h + .03f);
            b.Slab(handle, x, y, z - .01f, w, h, .03f);
        }
        b.Decal(steel, z - .012f, [new(-.44f, 1.4f), new(-.44f, 1.17f), new(-.34f, 1.07f), new(-.24f, 1.17f), new(-.24f, 1.4f)]);       // shovel
        b.Patch(handle, -.34f, 1.86f, z - .02f, .13f, .035f);
        // Further out than the shovel's blade, as it must pass before its handle, whose face is at
        // -.075.
        b.Decal(Buff, z - .032f, [new(-.09f, 1.76f), new(-.09f, 1.62f), new(.1f, 1.54f), new(.12f, 1.69f), new(.1f, 1.84f)]);             // axe
        b.Decal(steel.Tint(1.2f), z - .044f, [new(.085f, 1.548f), new(.1f, 1.54f), new(.12f, 1.69f), new(.1f, 1.84f), new(.085f, 1.83f)]);
        if (b.Coarse) return;
        b.Patch(painted, .31f, 1.2f, -.0455f, .09f, .56f);                                                   // spanner
        b.Patch(steel.Tint(.9f), .29f, 1.22f, z, .06f, .52f);
        foreach (float end in (ReadOnlySpan<float>)[1.2f, 1.76f])
        {
            b.Spot(steel.Tint(.9f), .29f, end, z - .004f, .082f, 10);
            // The jaw is a patch in the board's colour laid over the round end: down from the
            // lower one, up from the upper one. If the board is repainted this has to follow.
            using (b.Place(.29f, end, z - .008f, 0, 0, 20)) b.Patch(Navy.Tint(1.15f), 0, end < 1.5f ? -.1f : -.02f, 0, .06f, .12f);
        }
        foreach (int side in LeftAndRight) foreach (float y in (ReadOnlySpan<float>)[1.05f, 1.93f]) b.Spot(Grey, side * .45f, y, -.044f, .018f, 5);
        b.Stripes(0, .2f, -.012f, 1.04f, .11f);
    }

    // Whoever paints a ship washes his overalls every night. They dry on a line between two hooks.
    static void Washing(MeshBuilder b, Paint wall)
    {
        const float z = -.05f;
        b.Patch(Palette.SteelDark, 0, 1.93f, z, 1.06f, .016f);
        foreach (var (x, cloth, low) in (ReadOnlySpan<(float, Paint, float)>)[(-.27f, Navy.Tint(1.7f), 1.02f), (.26f, Buff.Tint(.95f), 1.1f)])
        {
            // All of an overall's lower measures hang from low: 1.02 gives hips at 1.46, and 1.1
            // gives 1.54, so the two hang at different heights from one line.
            float hip = low + .44f;
            // On the wall itself, not at the line's z, and shifted to the right, so that the cloth
            // seems to hang free of it.
            b.Decal(wall.Tint(.6f), -.008f, [new(x - .12f, 1.86f), new(x - .1f, low - .05f), new(x + .26f, low - .05f), new(x + .25f, 1.86f)]);      // their shade
            b.Decal(cloth, z, [new(x - .17f, 1.93f), new(x - .16f, hip), new(x + .17f, hip), new(x + .17f, 1.93f)]);
            foreach (int leg in LeftAndRight)
            {
                var limb = cloth.Tint(leg > 0 ? .84f : .95f);
                b.Decal(limb, z, [new(x + leg * .005f, hip), new(x + leg * .04f, low), new(x + leg * .2f, low + .02f), new(x + leg * .17f, hip)]);
                b.Decal(limb, z - .004f, [new(x + leg * .16f, 1.92f), new(x + leg * .14f, 1.74f), new(x + leg * .22f, 1.46f), new(x + leg * .27f, 1.49f)]);
                if (b.Coarse) continue;
                b.Patch(Palette.Wood.Tint(1.4f), x + leg * .13f, 1.89f, z - .012f, .022f, .07f);             // peg
                b.Spot(leg > 0 ? White.Tint(1.1f) : Palette.Teal.Tint(1.2f), x + leg * .09f, hip - .14f + leg * .05f, z - .006f, .028f, 7);
            }
            if (b.Coarse) continue;
            b.Patch(cloth.Tint(.7f), x, 1.62f, z - .006f, .16f, .11f);                                       // bib's pocket
            b.Patch(cloth.Tint(1.2f), x, 1.715f, z - .012f, .16f, .015f);
            b.Spot(Palette.Yellow, x - .06f, 1.55f, z - .008f, .022f, 6);
        }
        b.Stripes(0, .2f, -.012f, 1.04f, .11f);
    }

    // From the roof down to the box and past it into the deck, in clips.
    static void Conduits(MeshBuilder b)
    {
        // The first two runs end at 1.76, the top of the switch box. The third, at x = -.46,
        // passes clear of the box, whose edge is at -.34, and goes on down to .02.
        ReadOnlySpan<(float X, float From, Paint Paint)> runs = [(-.2f, 1.76f, Palette.SteelDark), (-.06f, 1.76f, Rescue.Tint(.8f)), (-.46f, .02f, Buff)];
        foreach (var (x, from, paint) in runs)
        {
            b.Paint = paint;
            b.Bar(new(x, from, -.05f), new(x, 2.26f, -.05f), x < -.4f ? .045f : .028f, sides: b.Coarse ? 4 : 8);
        }
        if (b.Coarse) return;
        foreach (float y in (ReadOnlySpan<float>)[1.86f, 2.1f]) b.Slab(Grey, -.13f, y, -.045f, .26f, .035f, .08f);
        foreach (float y in (ReadOnlySpan<float>)[.34f, 1.02f, 1.7f]) b.Slab(Grey, -.46f, y, -.05f, .14f, .045f, .11f);
    }

    static void SwitchBox(MeshBuilder b, Paint wall)
    {
        // The box's face is at -.07, its door's at -.08, and the warning, handle and sign follow
        // further out, each before the last.
        b.Slab(Grey, -.12f, 1.2f, -.02f, .44f, .56f, .1f);          // box
        b.Slab(Grey.Tint(1.2f), -.12f, 1.24f, -.06f, .36f, .48f, .04f);     // its door
        b.Patch(Palette.Yellow, -.12f, 1.5f, -.086f, .14f, .14f);   // warning
        b.Slab(Palette.SteelDark, .01f, 1.36f, -.09f, .03f, .1f, .03f);     // its handle
        Conduits(b);
        b.Slats(wall.Tint(.8f), wall.Tint(1.2f), .02f, .42f, -.012f, .8f, .5f, b.Coarse ? 3 : 6);          // where the air comes in
        b.RustStreak(wall, .02f, 1.2f, 0, .3f);
        b.Stripes(0, .2f, -.012f, 1.04f, .11f);
        if (b.Coarse) return;
        b.Decal(Palette.Black, -.091f, [new(-.12f, 1.575f), new(-.1f, 1.625f), new(-.138f, 1.56f), new(-.122f, 1.56f), new(-.14f, 1.515f), new(-.1f, 1.575f)]);
        b.NamePlate(Navy, "440 V", .34f, 1.86f, 0, .062f);
        // Two rings side by side, from .07 to .11 and from .11 to .15; the outer stands out a
        // little more, and in its darker paint reads as a second turn.
        for (int turn = 0; turn < 2; turn++)                        // spare cable, tied and hung on its peg
            b.Hoop(Palette.SteelDark.Tint(turn == 0 ? 1.5f : .9f), .33f, 1.34f, 0, .07f + turn * .04f, .04f, .04f + turn * .014f, 10);
        b.Slab(Buff, .33f, 1.4f, -.035f, .045f, .1f, .07f);
        foreach (int side in LeftAndRight)
            for (float y = 1; y < 2.2f; y += .29f) b.Spot(wall.Tint(.66f), side * .53f, y, -.008f, .016f, 4);       // rivets
    }
}
