/*
 * Draws the depot's sheds, hall, tank and pipe bridge straight into the MeshBuilder it is handed.
 * Shed, Hangar, Tank and PipeBridge are the entry points; the private methods draw parts of the
 * first two in the frame that their caller has set with Place, mostly a wall whose front looks
 * towards -z. Plate, Cylinder and Bar are given no paint, so b.Paint has to be set before them,
 * and it stays changed afterwards. Where b.Coarse is set, small detail is left out. Nothing is
 * random: variation comes from remainders of bay, pane and row numbers, so equal arguments take
 * the same path.
 */
using System;
using System.Numerics;
using static Art.DepotKit;

namespace Art;

static class DepotBuildings
{
    /// <summary>
    /// Shed divides by this and rounds down, so real bays are this wide or wider: 18 m gives 4 bays
    /// of 4.5 m. Front measures its pilaster from it.
    /// </summary>
    const float Bay = 4;
    static readonly Paint mains = new(0x9C5C38, .3f, Grain.Rust, .7f);

    /// A store of sheet steel with its ridge along x. Every second bay has a door, all have a lit window.
    public static void Shed(MeshBuilder b, Vector3 size, Paint paint, string mark)
    {
        // The ridge rises by a fifth of the depth: a shed 10 m deep and 5 m high at the eaves has
        // its ridge at 7 m.
        float half = size.Z / 2, ridge = size.Y + size.Z * .2f;
        // Rounded down, and below 4 m it is 0. The loop then does not run, so neither walls nor
        // fronts are drawn, and the division by bays, which stands inside it, is not reached.
        int bays = (int)(size.X / Bay);
        b.Paint = paint;
        // The outline lies across z and the plate is as thick as the shed is long, so this one
        // prism closes both ends.
        b.Plate([new(-half, size.Y), new(0, ridge), new(half, size.Y)], size.X, 0);                         // gables
        b.Paint = Roof;
        b.Plate([new(-half - .6f, size.Y - .2f), new(0, ridge), new(half + .6f, size.Y - .2f),
            new(half + .6f, size.Y), new(0, ridge + .25f), new(-half - .6f, size.Y)], size.X + .8f, 0);     // roof
        // A slab is given by the middle of its foot (x, y, z) and then by width, height and depth.
        // The .12 extra lets the plinth stand .06 out of the wall on each side; Shutter has to
        // clear that.
        b.Slab(Slabs.Tint(.85f), 0, 0, 0, size.X + .12f, 1.1f, size.Z + .12f);                              // plinth
        for (int bay = 0; bay < bays; bay++)
            using (b.Place((bay + .5f) * size.X / bays - size.X / 2, 0, 0))
            {
                // Odd bays are 7 % darker, which keeps a long wall from looking like one piece.
                // Sheets gets the same tint, so that the wall and its covering agree.
                b.Slab(paint.Tint(1 - bay % 2 * .07f), 0, 0, 0, size.X / bays, size.Y, size.Z);             // walls
                using (b.Place(0, 0, -half))
                {
                    Sheets(b, paint.Tint(1 - bay % 2 * .07f), size.X / bays, size.Y, bay);
                    // Two neighbouring bays share one look, and the first letter of the mark
                    // shifts it, so that sheds differ. With mark "A" (65), bays 0 and 1 have look
                    // 65, bays 2 and 3 have 66. It is not negative, which the remainders taken
                    // from it further down rely on.
                    Front(b, paint, size.Y, hasDoor: bay % 2 == 1, bay / 2 + (mark == "" ? 0 : mark[0]));
                }
            }
        // Along all bays, flat against them: behind a gap the wall would be dark.
        b.Slab(mains, 0, 3.56f, -half - .08f, size.X - .3f, .13f, .16f);
        // The quarter turn, with its sign taken from the side, brings the mark onto each end wall;
        // .02 keeps it in front of the sheet.
        foreach (int side in LeftAndRight)
            using (b.Place(side * (size.X / 2 + .02f), 0, 0, side * -90)) b.Words(Palette.Cream, mark, 0, size.Y - .8f, 0, 1.3f);
    }

    // Riveted sheets above the plinth, and what the rain has drawn on them.
    static void Sheets(MeshBuilder b, Paint paint, float wide, float height, int bay)
    {
        // The plain wall slab from Shed is already there, so leaving this layer out opens no hole.
        if (b.Coarse) return;
        const float plinth = 1.1f;
        paint = paint with { Grain = Grain.Plates, Rough = .75f };
        var rust = paint.Towards(Rust with { Grain = Grain.Plates }, .5f).Tint(.6f);
        // Starts at the top of the plinth and covers the rest of the height, .008 in front of the
        // wall so that the two surfaces do not coincide. The last number changes with the bay.
        b.Stained(paint, paint.Tint(.78f), rust, 0, plinth, -.008f, wide, height - plinth, 5, bay * 3 + (int)height);
    }

    static void Front(MeshBuilder b, Paint paint, float height, bool hasDoor, int look)
    {
        // In a 4 m bay this reaches from 1.79 to 2.01 off the middle and so covers the joint with
        // the next bay.
        b.Slab(paint.Tint(.65f), Bay / 2 - .1f, 0, 0, .22f, height, .24f);                                      // pilaster
        b.Slab(Palette.SteelDark, 0, height - 1.35f, 0, 2.7f, .85f, .14f);                                      // window frame
        b.Slab(Slabs, 0, height - 1.43f, -.03f, 2.9f, .08f, .2f);                                               // its sill
        // The frame's face is at -.07, so the panes lie .01 before it. They are told of the door
        // because rooms over doors are lit by another rule.
        using (b.Place(0, height - 1.25f, -.08f)) Panes(b, hasDoor, look);
        if (!hasDoor) Fittings(b);
        else using (b.Place(0, 0, -.06f)) Shutter(b, look);        // before the plinth
    }

    // A rolling shutter between posts that have been driven into, with the number of the store behind it.
    static void Shutter(MeshBuilder b, int look)
    {
        // Nine slats of .34 make 3.06, just the height at which the roll begins. Change slat, high
        // and the 9 in the loop together.
        const float half = 1.36f, slat = .34f, high = 3.06f;
        // Look 65 leaves 1 and picks the second coat; the next door of that shed has look 66 and
        // picks the third.
        var coat = new Paint((look % 4) switch { 0 => 0x3C6C74u, 1 => 0x8C7044u, 2 => 0x5A6C80u, _ => 0x5C7850u }, .35f, Grain.Scratches, .4f);
        b.Slab(Palette.SteelDark, 0, 3.3f, -.2f, .7f, .1f, .4f);                                                // lamp over the door
        b.Patch(Lit, 0, 3.2f, -.41f, .6f, .1f);
        b.Slab(Palette.SteelDark, 0, high, -.08f, 2 * half + .36f, .2f, .22f);                                  // its roll
        foreach (int side in LeftAndRight)
        {
            b.Slab(Palette.Yellow.Tint(.7f), side * (half + .08f), 0, -.08f, .2f, high, .22f);
            // The posts' faces are at -.19, so the bands lie .005 before them. The test for Coarse
            // stands in the loop's condition: the posts themselves are still drawn.
            for (int band = 0; band < 3 && !b.Coarse; band++) b.Patch(Palette.Black, side * (half + .08f), .22f + band * .4f, -.195f, .2f, .2f);
        }
        for (int row = 0; row < 9; row++)
        {
            // Each is bent outwards: the lamp lies on its upper half.
            float low = row * slat, top = low + slat, age = row == 0 ? .7f : 1 - (row * 5 + look) % 4 * .05f;
            b.Blend(-Vector3.UnitZ, (new(-half, low, -.03f), coat.Tint(age * .5f)), (new(half, low, -.03f), coat.Tint(age * .5f)),
                (new(half, top, -.03f), coat.Tint(age * 1.3f)), (new(-half, top, -.03f), coat.Tint(age * 1.3f)));
        }
        // Gives 1 to 9: look 65 shows a 3. It stands before the return, so the number is kept in
        // the coarse mesh too.
        b.Words(Palette.Cream.Tint(.9f), $"{look % 9 + 1}", -.7f, 1.9f, -.036f, 1.05f);
        if (b.Coarse) return;
        b.Slab(Palette.SteelDark, 0, .1f, -.06f, 2 * half - .1f, .09f, .06f);                                   // its foot
        b.Slab(Palette.SteelBright, .2f, .24f, -.07f, .36f, .05f, .07f);                                        // handle
        b.Patch(Palette.Cream, .72f, 1.5f, -.036f, .62f, .44f);                                                 // what is kept in there
        b.Patch(Palette.Orange, .72f, 1.84f, -.04f, .62f, .1f);
        // The middle line is .1 shorter and moved by half of that, so all three end at x = .88,
        // like written text with one even margin.
        for (int line = 0; line < 3; line++) b.Patch(Palette.SteelDark, .66f + line % 2 * .05f, 1.57f + line * .08f, -.04f, .44f - line % 2 * .1f, .03f);
    }

    // Beside the doors somebody is in; over them most rooms are dark.
    static void Panes(MeshBuilder b, bool isOver, int look)
    {
        var inside = new Paint(0x6E4420, 0, Glow: .1f);
        for (int pane = -1; pane <= 1; pane++)
        {
            // Over a door, pane 1 is always dark and the other two are lit only if look divides by
            // 3. Beside a door, only pane -1 can be dark, when look % 4 is 3. Look 65 gives a dark
            // window over the door and three lit panes beside it.
            bool isDark = isOver ? look % 3 != 0 || pane == 1 : look % 4 == 3 && pane == -1;
            if (isDark) b.Patch(Dark.Tint(1 - pane * .15f), pane * .86f, 0, 0, .76f, .65f);
            else LitPane(b, pane * .86f, 0, 0, .76f, .65f, 1 - pane * .07f);
        }
        if (isOver)
        {
            // For this look the rule above has left all three panes dark; the board runs from .44
            // to 1.26 and so crosses the whole of pane 1.
            if (look % 3 == 1) b.Decal(Palette.Wood.Tint(.8f), -.02f, [new(.44f, .02f), new(.44f, .2f), new(1.26f, .62f), new(1.26f, .44f)]);     // boarded up
            return;
        }
        // A remainder of 3 has no case: that window shows just its one dark pane.
        switch (look % 4)
        {
            case 0:                                                                                             // a man at the window
                b.Spot(inside, .1f, .34f, -.01f, .13f, 10);
                b.Patch(inside, .1f, 0, -.01f, .46f, .2f);
                break;
            case 1:                                                                                             // blinds, half down
                for (int pane = -1; pane <= 1; pane++)
                    for (int slat = 0; slat < 3 - pane; slat++) b.Patch(Palette.Sand.Tint(.55f), pane * .86f, .57f - slat * .11f, -.01f, .76f, .07f);
                break;
            case 2:                                                                                             // shelves
                b.Patch(inside, -.86f, .3f, -.01f, .76f, .05f);
                // x is negative here, so the subtraction adds: the boxes are about .23, .2 and .17
                // high.
                foreach (float x in (ReadOnlySpan<float>)[-1.1f, -.84f, -.62f]) b.Patch(inside, x, .34f, -.01f, .17f, .1f - x * .12f);
                b.Patch(inside, .86f, 0, -.01f, .5f, .3f);
                break;
        }
    }

    // The lamp hangs from the ceiling of the room behind: its light does not reach the lower corners.
    static void LitPane(MeshBuilder b, float x, float y, float z, float w, float h, float tone)
    {
        Paint near = Lit.Tint(tone), far = Lit.Towards(new(0xB4602C, 0, Glow: .12f), .75f).Tint(tone);
        float left = x - w / 2, right = x + w / 2;
        // Corners go round from the lower left to the upper left, as in the other calls of Blend
        // here; keep that order. The lower right corner is darkened once more, so the light falls
        // off aslant.
        b.Blend(-Vector3.UnitZ, (new(left, y, z), far), (new(right, y, z), far.Tint(.8f)), (new(right, y + h, z), near), (new(left, y + h, z), near));
    }

    // What a wall of a store carries: a drainpipe, the mains and a fan.
    static void Fittings(MeshBuilder b)
    {
        b.Slab(Palette.Steel.Tint(1.7f), .9f, 1.3f, -.12f, .8f, 1, .24f);                                       // mains
        b.Patch(Palette.Yellow, .9f, 1.75f, -.25f, .3f, .26f);
        b.Spot(Palette.Steel.Tint(1.6f), -.35f, 2.2f, -.08f, .54f, 12);                                         // fan
        b.Spot(Palette.SteelDark, -.35f, 2.2f, -.09f, .46f, 12);
        for (int i = 0; i < 4; i++)
            using (b.Place(-.35f, 2.2f, -.105f, 0, 0, i * 90 + 20)) b.Decal(Palette.Steel.Tint(1.5f), 0, [new(0, 0), new(-.1f, .36f), new(.16f, .38f)]);
        if (b.Coarse) return;       // the rest throws no shadow that would be left behind
        b.Patch(Palette.Steel, -1.5f, 0, -.1f, .16f, 4);                                                        // drainpipe
        for (float y = .6f; y < 4; y += 1.2f) b.Patch(Palette.SteelDark, -1.5f, y, -.115f, .26f, .07f);
        // Begins at 2.3, where the box of the mains ends, and runs up past the pipe at 3.56.
        b.Patch(Palette.Steel, 1.1f, 2.3f, -.09f, .06f, 1.6f);                                                  // its cable
    }

    /// The walker's hall: 26 m wide, from its front to z = 14, with an opening of 8 x 8.2 m.
    public static void Hangar(MeshBuilder b)
    {
        // Sheets, posts, gables and roof below are all reckoned from these. The outlines also
        // carry a bend at 6 m from the middle, 1 m under the top, which Roofline in Skylight
        // repeats: change both together.
        const float half = 13, eaves = 9.4f, top = 14.2f, depth = 14, door = 4, lintel = 8.2f;
        var plated = Sheet with { Grain = Grain.Plates, Rough = .8f };
        foreach (int side in LeftAndRight)
        {
            // Middles at 5.5, 8.5 and 11.5 fill the wall from the opening at 4 to the corner at 13
            // without a gap. The remainder of x makes the middle sheet darker: .94 against 1.02.
            for (float x = door + 1.5f; x < half; x += 3)
                b.Slab(plated.Tint(.9f + x % 2 * .08f), side * x, 0, 0, 3, eaves, .6f);                             // front wall
            b.Slab(Sheet, side * (half - .3f), 0, depth / 2, .6f, eaves, depth);                                    // side wall
            // From 4.5, where the door post ends, to 13.1.
            b.Slab(Slabs, side * (half + door + .6f) / 2, 0, 0, half - door - .4f, 1.4f, .8f);                      // plinth
            b.Slab(Slabs.Tint(1.1f), side * half, 0, -.2f, 1.2f, eaves + .3f, 1.4f);                                // corner pier
            b.Slab(Palette.Yellow.Tint(.85f), side * (door + .23f), 0, 0, .54f, lintel, .9f);                       // door post, before the wall's end
            for (int band = 0; band < 4; band++) b.Patch(Palette.Black, side * (door + .23f), .3f + band * .6f, -.46f, .54f, .3f);
            using (b.Place(side * (door + .9f), lintel + .3f, -.5f)) WarningLight(b, .2f);
            // At 7 and 10, on the joints of the 3 m sheets. Their faces reach -.36, which is why
            // WallOfHall draws at -.37.
            for (float x = door + 3; x < half - .8f; x += 3)
                b.Slab(Sheet.Tint(.62f), side * x, 1.4f, -.31f, .22f, eaves - 1.4f, .1f);                           // posts between the sheets
            HallWindow(b, side);
        }
        b.Slab(HangarDock.Dark, 0, 0, depth, 2 * half, eaves, .6f);                                                 // back wall
        // The back wall is .6 thick around z = 14, so this is its inner face.
        HangarDock.Build(b, depth - .3f);
        b.Slab(Sheet.Tint(.85f), 0, lintel, 0, 2 * door, eaves - lintel, .6f);                                      // lintel
        using (b.Place(-door, lintel + .1f, -.32f)) Markings.Hazard(b, 2 * door, .6f, .5f);
        // Open up to its roof: from the square one sees the dock over whoever stands in the gate.
        foreach (float z in (ReadOnlySpan<float>)[0, depth])
            using (b.Place(0, 0, z, 90))
            {
                b.Paint = z == 0 ? Sheet.Tint(1.1f) : HangarDock.Dark;
                b.Plate([new(-half, eaves), new(-6, top - 1), new(0, top), new(6, top - 1), new(half, eaves)], .6f, 0);     // gables
            }
        using (b.Place(0, 0, depth / 2, 90))
        {
            b.Paint = Roof;
            // The points go along the underside and back over the top to make one closed band. Two
            // metres more than the depth, set around its middle, let the roof reach 1 m past each
            // gable.
            b.Plate([new(-half - 1, eaves - .4f), new(-6, top - 1), new(0, top), new(6, top - 1), new(half + 1, eaves - .4f),
                new(half + 1, eaves + .1f), new(6, top - .5f), new(0, top + .5f), new(-6, top - .5f), new(-half - 1, eaves + .1f)],
                depth + 2, 0);                                                                                      // roof
        }
        foreach (float z in (ReadOnlySpan<float>)[4.2f, 9.4f]) b.Slab(Girder, 0, eaves + .9f, z, 2 * half - 3, .4f, .4f);   // beams
        foreach (int side in LeftAndRight) WallOfHall(b, side);
        Skylight(b, half, eaves, top);
    }

    // Eight panes in a steel frame. Behind them are a gallery with its rail, shelves, and somebody who has stayed.
    static void HallWindow(MeshBuilder b, int side)
    {
        const float wide = .52f, high = 1.1f, foot = 5.6f, face = -.42f;
        var inside = new Paint(0x5C3820, 0, Glow: .06f);
        b.Slab(Palette.SteelDark, side * 9.4f, 5.45f, -.34f, 5, 1.4f, .14f);                                        // frame
        b.Slab(Slabs, side * 9.4f, 5.36f, -.42f, 5.2f, .1f, .3f);                                                   // sill
        for (int pane = 0; pane < 8; pane++)
        {
            float x = side * (7.3f + pane * .6f);
            // The products run 0, 5, 3, 1, 6, 4, 2, 0 over the panes, so just one is dark on each
            // side: pane 6 where side is -1, pane 5 where it is 1.
            if (pane * 5 % 7 == 3 + side) b.Patch(Dark, x, foot, face, wide, high);
            else LitPane(b, x, foot, face, wide, high, 1 - pane * 3 % 4 * .06f);
            if (b.Coarse) continue;
            b.Patch(inside, x, foot + .34f, face - .01f, wide, .05f);                                               // rail
            if (pane % 3 == 1) b.Patch(inside, x + .1f, foot, face - .014f, .2f, .2f + pane * .1f);                 // crates
        }
        if (b.Coarse) return;
        // This is the middle of pane 3, so no bar of the frame cuts through him. Rail, crates and
        // man lie .01, .014 and .018 before the glass, to keep the layers apart.
        float man = side * 9.1f;
        b.Spot(inside, man, foot + .74f, face - .014f, .12f, 10);
        b.Patch(inside, man, foot, face - .018f, .38f, .62f);
        foreach (float up in (ReadOnlySpan<float>)[.55f, .8f])
            foreach (int shelf in (ReadOnlySpan<int>)[6, 7]) b.Patch(inside, side * (7.3f + shelf * .6f), foot + up, face - .014f, wide, .04f);
    }

    // Its number; what one has to know before one goes in; and the mains along the eaves.
    static void WallOfHall(MeshBuilder b, int side)
    {
        const float face = -.37f;
        Paint rusty = new(0x6C4830, .2f, Grain.Rust, .8f);
        b.Words(Palette.Cream.Tint(.5f), "7", side * 5.8f, 3.4f, face, 2.8f);
        b.Slab(mains, side * 8.6f, 7.9f, -.5f, 7.2f, .2f, .2f);
        // Rises from 1.2 to 8 and so runs into the level pipe, whose outer end is also at 12.2.
        b.Slab(mains, side * 12.1f, 1.2f, -.5f, .2f, 6.8f, .2f);
        b.Patch(Palette.Cream.Tint(.62f), side * 9.6f, 2.5f, face, 2.9f, 1.5f);
        b.Patch(Palette.Orange.Tint(.7f), side * 9.6f, 3.56f, face - .006f, 2.8f, .38f);
        // Both texts have to fit the same board, so the longer one is set smaller.
        b.Words(Palette.Black, side < 0 ? "KEEP CLEAR" : "MAX 40 T", side * 9.6f, 3.02f, face - .01f, side < 0 ? .28f : .36f);
        b.Slab(Palette.Steel.Tint(1.4f), side * 7.3f, 1.9f, -.42f, .7f, 1, .24f);                                   // switches of the gate
        if (b.Coarse) return;
        for (int clamp = 0; clamp < 5; clamp++) b.Slab(Palette.SteelDark, side * (5.4f + clamp * 1.6f), 7.84f, -.48f, .12f, .34f, .32f);
        b.Slab(Palette.Teal.Tint(.8f), side * 8.8f, 8.3f, -.42f, 6.6f, .1f, .12f);
        using (b.Place(side * 12.1f, 2.4f, -.68f))
        {
            b.Spot(Palette.Orange, 0, 0, 0, .3f, 12);                                                               // wheel that shuts it
            b.Spot(rusty, 0, 0, -.006f, .2f, 10);
            // Two bars at right angles make the four spokes.
            foreach (int turn in (ReadOnlySpan<int>)[20, 110]) using (b.Place(0, 0, -.012f, 0, 0, turn)) b.Patch(Palette.Orange, 0, -.03f, 0, .5f, .06f);
        }
        b.Patch(Palette.Yellow, side * 7.3f, 2.5f, -.545f, .34f, .28f);
        // From the top of the switch box at 2.9 up to 5.36, where the window's sill begins.
        b.Patch(Palette.SteelDark, side * 7.3f, 2.9f, face - .02f, .06f, 2.46f);
    }

    // The gable is of glass, and the hall's light fills it: whoever stands before the gate has his head in it. The roof's trusses stand behind.
    static void Skylight(MeshBuilder b, float half, float eaves, float top)
    {
        const float pane = 1.5f, bar = .14f, frame = .75f;
        Paint glass = new(0xA8D8F4, 0, Glow: .55f), high = new(0x5C9CC4, 0, Glow: .2f), truss = new(0x3C6C90, 0, Glow: .1f);
        // Holds until the method returns. It brings the glass in front of the gable's face, which
        // is at -.3.
        using var _ = b.Place(0, 0, -.34f);
        // Twelve panes of 1.5 m reach from -9 to 9. The roof bends at 0 and at 6 on either side,
        // and those are edges of panes, so the top of each pane is a straight line; another width
        // could cut across a bend.
        for (int i = -6; i < 6; i++)
        {
            float left = i * pane, right = left + pane, foot = eaves + .25f;
            // One dark sheet for each column. The glass laid over it is smaller by half a bar all
            // round, and what stays uncovered is the frame.
            b.Decal(Palette.SteelDark, 0, [new(left, foot - .2f), new(left, Roofline(left) - frame + .2f), new(right, Roofline(right) - frame + .2f), new(right, foot - .2f)]);
            (left, right) = (left + bar / 2, right - bar / 2);
            // The .5 measures from the middle of the pane, so both halves match: .965 beside the
            // centre, .615 at the ends.
            float aside = 1 - MathF.Abs(i + .5f) * .07f;
            for (int row = 0; row < 2; row++)
            {
                // The sum is taken before the &, which keeps it within 0 to 3 for negative i too,
                // where % could go below zero. For i = -6 and row 0, -30 & 3 is 2, so the pane
                // loses .1.
                float from = row / 2f, to = from + .5f, tone = aside - (i * 5 + row * 3 & 3) * .05f;
                // The lower row goes from 0 to .45 of the way to the upper colour and the upper
                // row from .45 to 1, so the shades meet at the bar between them.
                Paint below = glass.Towards(high, row * .45f).Tint(tone), above = glass.Towards(high, .45f + row * .55f).Tint(tone);
                b.Blend(-Vector3.UnitZ, (At(left, from, bar / 2), below), (At(right, from, bar / 2), below),
                    (At(right, to, -bar / 2), above), (At(left, to, -bar / 2), above));
                if (b.Coarse) continue;
                // In zigzag from the tie to the rafters; each pane shows its part.
                bool isRising = (i & 1) == 0;
                float start = isRising ? left : right, end = isRising ? right : left, knee = (left + right) / 2;
                (float fromX, float toX) = row == 0 ? (start, knee) : (knee, end);
                Vector3 low = At(fromX, from, bar / 2), head = At(toX, to, -bar / 2), thick = new(.06f, 0, 0), before = new(0, 0, -.015f);
                b.Blend(-Vector3.UnitZ, (low - thick + before, truss), (low + thick + before, truss),
                    (head + thick + before, truss), (head - thick + before, truss));
            }

            // Turns a share of the height, 0 at the foot and 1 under the rafters, into a point.
            // The top follows the roof at this x, so the middle bar slopes as well; inwards then
            // moves the point up or down by half a bar.
            Vector3 At(float x, float share, float inwards) => new(x, float.Lerp(foot, Roofline(x) - frame, share) + inwards, -.02f);
        }

        // Height of the gable's edge at x. Both branches give top - 1 at 6 m, so the line has no
        // step there; at 9 m it is about 11.57 with the hall's measures.
        float Roofline(float x) => MathF.Abs(x) is var aside && aside > 6 ? float.Lerp(eaves, top - 1, (half - aside) / (half - 6)) : top - aside / 6;
    }

    public static void Tank(MeshBuilder b, Vector3 size, Paint paint)
    {
        float radius = size.X / 2;
        b.Drum(paint, Palette.Teal, radius, size.Y, 20);                                                        // tank
        b.Paint = Roof;
        // Narrows from just outside the wall to .4 at the top; the light is placed at that same
        // height.
        b.Cylinder(size.Y, size.Y + radius * .22f, radius + .15f, .4f, 20, 0);                                  // roof
        using (b.Place(0, size.Y + radius * .22f, 0)) WarningLight(b, .16f);
        foreach (int side in LeftAndRight)
            b.Slab(Palette.SteelDark, side * .3f, 0, -radius - .1f, .07f, size.Y + .8f, .07f);                  // ladder
        if (b.Coarse) return;
        // The rungs are .6 wide because the rails stand .3 to each side.
        for (float y = .5f; y < size.Y; y += .6f) b.Patch(Palette.SteelDark, 0, y, -radius - .1f, .6f, .06f);   // its rungs
    }

    /// Three pipes that cross the road 6 m up, with two lamps below.
    public static void PipeBridge(MeshBuilder b, float span)
    {
        const float height = 6;
        Paint[] pipes = [Palette.Cream, Palette.Orange, Palette.Teal];
        foreach (int side in LeftAndRight)
        {
            b.Slab(Palette.Steel, side * span / 2, 0, 0, .5f, height + 1.2f, 1.7f);                                     // pier
            b.Slab(Palette.Steel, 0, height, side * .8f, span, .25f, .14f);                                             // girder
        }
        foreach (int side in LeftAndRight)
        {
            // Fixed at 5 m from the middle whatever the span, while piers, girders and pipes
            // follow it.
            b.Slab(Palette.SteelDark, side * 5, height - .22f, 0, 1, .24f, .5f);                                        // housing of
            b.Slab(Palette.Lamp, side * 5, height - .27f, 0, .84f, .05f, .34f);                                         // a lamp
        }
        for (int i = 0; i < pipes.Length; i++)
        {
            b.Paint = pipes[i];
            // The pipes lie at z = -.5, 0 and .5, each .22 higher than the last, so the ones
            // behind stay visible from the front.
            b.Bar(new(-span / 2, height + .5f + i * .22f, i * .5f - .5f),
                new(span / 2, height + .5f + i * .22f, i * .5f - .5f), .24f);                                           // pipe
        }
        // The first is 3 m from the left end, then one every 4 m while still within the span: for
        // 20 m they stand at -7, -3, 1, 5 and 9. Each reaches from 5.98 to 7.3 and so takes in all
        // three pipes.
        for (float x = 3 - span / 2; x < span / 2; x += 4) b.Slab(Palette.SteelDark, x, height - .02f, 0, .16f, 1.32f, 1.7f);   // clamps
    }
}
