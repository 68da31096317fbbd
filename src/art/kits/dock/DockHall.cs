/*
 * Builds the dock hall's repeating side bays, its gate ends and the foreman's cabin, as geometry
 * added to a MeshBuilder. Bays walks the length and for both sides turns a frame so that the wall
 * in question faces -z; Wall, Panes, Slope, HalfTruss and Lamp then draw in that frame without
 * knowing which side they are on. Gable composes one end and calls Sunburst for the painted
 * picture, while Office calls OfficeWindow for its row of windows. Placements nest, so a part
 * lands where the frames open around its call put it. Struts, lofts and bars take their colour
 * from b.Paint, which has to be set before them.
 */
using System;
using System.Numerics;

namespace Art;

/// A hall under a pitched roof with skylights, around its origin. Walls are built facing -z and then turned into place.
static class DockHall
{
    /// <summary>
    /// Length comes to 11 * 5.5 = 60.5, centred on the origin, so the bays run from z = -30.25 to
    /// 30.25.
    /// </summary>
    public const float Width = 33, Bay = 5.5f, Length = BayCount * Bay, RailHeight = 8;
    public const int BayCount = 11;
    public const float Dado = 2.6f, Sill = 5.6f, GateWidth = 11;
    /// <summary>
    /// Half is both the distance from the middle to a wall's inner face and the run of one roof
    /// slope. The windows fill 5.6 to 7.7, and Lintel has to stay under the crane rail, which
    /// begins at RailHeight - .1 = 7.9.
    /// </summary>
    const float Half = Width / 2, Eaves = 10, Rise = 3, Lintel = 7.7f, GateHeight = 6;

    public static readonly Paint plaster = Palette.WallHigh with { Rgb = 0x9CA6A8 };          // in it the sun's patches show

    static readonly Paint
        gable = Palette.WallHigh with { Rgb = 0x4C5660 },        // darker, so that men stand out from the far end
        southern = Palette.WallLow with { Rgb = 0x48908A, Grain = Grain.Brick, Rough = .4f },
        northern = Palette.WallLow with { Rgb = 0x5A7E9C },
        frame = Palette.Steel with { Rgb = 0x56707E },
        sheeting = Palette.WallHigh with { Rgb = 0x3C4A52, Rough = .1f },
        chord = Palette.Steel with { Rgb = 0x80563C, Gloss = .05f },           // red lead: the great beams stand out from the roof that they carry
        brace = Palette.Steel with { Rgb = 0x3E4C55, Gloss = .05f },            // before the skylights the rest is to keep quiet
        clerestory = Palette.WallHigh with { Rgb = 0x4E6470 },
        dusty = new(0xA4B8BC, .3f, Glow: .12f),
        litWindow = new(0xFFD890, 0, Glow: .35f), hull = new(0x24384C, 0, Glow: .02f);

    /// <summary>
    /// Sunburst picks from these modulo the array's length, so colours may be added or removed as
    /// long as one is left.
    /// </summary>
    static readonly Paint[] cargo =
        [new(0xC8503C, 0, Glow: .05f), new(0x3C88B8, 0, Glow: .05f), new(0xF0E4C8, 0, Glow: .05f), new(0x3C9C84, 0, Glow: .05f), new(0xE0A030, 0, Glow: .05f)];

    public static void Bays(MeshBuilder b)
    {
        // Bay 0 lies at the southern end: its middle is at .5 * 5.5 - 30.25 = -27.5. The two sides
        // are turned opposite ways, so local x runs along the hall in opposite directions on them.
        for (int bay = 0; bay < BayCount; bay++)
            foreach (int side in LeftAndRight)
                using (b.Place(0, 0, (bay + .5f) * Bay - Length / 2, side * 90))
                {
                    // Only the wall and what is fixed to it move out to Half. The slope, lamp and
                    // truss below stay in the bay's own frame, where z = 0 lies under the ridge.
                    using (b.Place(0, 0, Half))
                    {
                        // BayCount / 2 is 5 in whole numbers, so bays 0 to 4 take the southern
                        // dado and bays 5 to 10 the northern one.
                        Wall(b, bay < BayCount / 2 ? southern : northern);
                        // Even numbers go to one side and odd ones to the other, which gives the
                        // 22 wall sections the distinct numbers 0 to 21 and so varies their panes.
                        Panes(b, bay * 2 + (side > 0 ? 1 : 0));
                        DockWalls.Fittings(b, bay, isEast: side > 0);
                    }
                    // Odd bays on one side and even bays on the other have the high skylight, so
                    // the two slopes over a bay never match.
                    Slope(b, high: bay % 2 == (side > 0 ? 1 : 0));
                    // The lamp shares the truss's offset along the wall. Its cord ends at 7 + 2.9
                    // = 9.9, within the height of a truss's lower chord, 9.8 to 10.04.
                    if (bay % 2 == 1) using (b.Place(-Bay / 2, 7, 8.6f)) Lamp(b);
                    // Local -Bay / 2 is the southern edge of a bay on one side and the northern
                    // edge on the other. The halves of truss 3 therefore come from bay 3 where
                    // side is negative and from bay 2 where it is positive.
                    int behind = side < 0 ? bay : bay + 1;          // bays from the southern gable up to its truss
                    // Positions 0 and 11 are the gables themselves and get no truss; 1 and 10 are
                    // the ones next to them.
                    if (behind % BayCount != 0) using (b.Place(-Bay / 2, Eaves, 0)) HalfTruss(b, isBeforeGable: behind is 1 or BayCount - 1);
                }
    }

    static void Wall(MeshBuilder b, Paint dado)
    {
        // A slab is centred on x and z but stands on its y. With z = .15 and a depth of .3 its
        // inner face lies at z = 0, and whatever is to show before it needs a negative z.
        b.Slab(dado, 0, 0, .15f, Bay, Dado, .3f);                                                               // dado
        b.Slab(plaster, 0, Dado, .15f, Bay, Sill - Dado, .3f);                                                  // below the windows
        b.Slab(clerestory, 0, Lintel, .15f, Bay, Eaves + .3f - Lintel, .3f);                                     // above them
        b.Patch(Palette.Yellow, 0, Dado - .07f, -.012f, Bay, .14f);                                             // stripe
        // Three bars at -Bay / 4, 0 and Bay / 4 part the opening into four columns; together with
        // the transom they make the 4 x 2 grid that Panes fills.
        for (int bar = 1; bar < 4; bar++) b.Patch(frame, (bar - 2) * Bay / 4, Sill, .1f, .1f, Lintel - Sill);   // mullions
        b.Patch(frame, 0, (Sill + Lintel) / 2, .11f, Bay, .08f);                                                // transom
        // One post for each bay, at its -Bay / 2 edge: the neighbouring bay brings the post for
        // the other edge.
        b.Slab(frame, -Bay / 2, 0, -.1f, .5f, Eaves, .4f);                                                      // post
        b.Slab(frame, 0, RailHeight - .1f, -.4f, Bay, .5f, .5f);                                                // crane rail
    }

    // Most are clean. One is blind with dust, one was mended with board, and here and there a vent stands open.
    static void Panes(MeshBuilder b, int number)
    {
        const float wide = Bay / 4, high = (Lintel - Sill) / 2;
        // Clean panes are not drawn at all: the opening stays empty there. Number 5 puts its dust
        // in column 15 % 4 = 3, row 1.
        Pane(number * 3 % 4, number % 2, dusty);
        // Two columns further and in the other row, so the board cannot fall on the dusty pane.
        // Number 9 has dust in column 3, row 1, and board in column 1, row 0.
        if (number % 3 == 0) Pane((number * 3 + 2) % 4, (number + 1) % 2, DockCargo.Batten.Tint(.8f));
        // What passes has a remainder of 1, so the vent hangs in column 1 of the upper row. Such
        // numbers are odd, which puts their dust in column 3 and any board in the lower row, clear
        // of the vent.
        if (number % 4 != 1) return;
        // The frame hinges at the top edge of the opening and is tilted by 28 degrees. The hinge
        // placement lasts to the end of the method, so a call to Pane after this line would be
        // tilted too.
        using var hinge = b.Place((number % 4 - 1.5f) * wide, Sill + high * 2 - .05f, .05f, 0, -28);
        b.Slab(frame, 0, -high + .04f, 0, wide - .12f, .06f, .05f);
        foreach (int side in LeftAndRight) b.Slab(frame, side * (wide / 2 - .09f), -high + .04f, 0, .06f, high - .04f, .05f);

        void Pane(int column, int row, Paint paint) => b.Patch(paint, (column - 1.5f) * wide, Sill + row * high, .13f, wide - .06f, high - .04f);
    }

    // From the ridge down to the wall at +z. Skylights lie high and low by turns, so that every lane gets its share of sun.
    static void Slope(MeshBuilder b, bool high)
    {
        // The foot reaches .8 past Half, measured along the slope. The slope itself is about 16.77
        // long up to the wall, so the sheeting overhangs the wall's inner face by about half a
        // metre.
        const float span = 4.4f, width = 4.2f, edge = (Bay - width) / 2, foot = Half + .8f;
        // A high skylight covers 2.2 to 6.6 down the slope and a low one 10.6 to 15, so the two
        // leave a gap between them and end before the foot at 17.3.
        float from = high ? 2.2f : 10.6f, to = from + span, middle = from + span / 2;
        // Tilted about the ridge by atan(3 / 16.5), some 10.3 degrees, z runs down along the roof.
        // The measures below are therefore lengths along the slope and not across the floor.
        using var _ = b.Place(0, Eaves + Rise, 0, 0, MathF.Atan2(Rise, Half) * 180 / MathF.PI);
        // It runs from -.1 to the skylight's upper edge; the .1 beyond the ridge laps over the
        // opposite slope and closes the joint.
        b.Slab(sheeting, 0, 0, from / 2 - .05f, Bay, .15f, from + .1f);                                                // above the skylight
        b.Slab(sheeting, 0, 0, (to + foot) / 2, Bay, .15f, foot - to);                                                  // below it
        foreach (int side in LeftAndRight) b.Slab(sheeting, side * (Bay - edge) / 2, 0, middle, edge, .15f, span);      // beside it
        b.Slab(frame, 0, 0, middle, .1f, .08f, span);                                                                   // bar along
        b.Slab(frame, 0, .01f, middle, width, .08f, .1f);                                                               // bar across
    }

    // Those before the gables are open below: their ties would cross out the names there.
    static void HalfTruss(MeshBuilder b, bool isBeforeGable)
    {
        const int panels = 2;
        // Two and a half panels of 6.6 fit into Half. The loop draws the two whole ones, with feet
        // at 3.3 and 9.9, and the half panel by the wall stays open since the chords nearly meet
        // there.
        const float step = Half / (panels + .5f);
        b.Paint = chord;
        b.Strut(new(0, Rise - .15f, 0), new(0, -.1f, Half), .16f);                      // upper chord
        if (isBeforeGable) return;
        b.Slab(chord, 0, -.2f, Half / 2, .2f, .24f, Half);                              // lower chord
        b.Paint = brace;
        for (int panel = 0; panel < panels; panel++)
        {
            float z = panel * step;
            b.Strut(new(0, Top(z), z), new(0, 0, z + step / 2), .08f);                  // brace down
            b.Strut(new(0, 0, z + step / 2), new(0, Top(z + step), z + step), .08f);    // brace up
        }

        // Height of the upper chord over z, by the roof's pitch less .15 to stay under the
        // sheeting: Top(6.6) = 3 * .6 - .15 = 1.65. The braces end on it, so it has to follow any
        // change of the chord.
        static float Top(float z) => Rise * (1 - z / Half) - .15f;
    }

    static void Lamp(MeshBuilder b)
    {
        b.Paint = Palette.SteelDark;
        b.Strut(new(0, 0, 0), new(0, 2.9f, 0), .025f);                                                  // cord
        b.Paint = Palette.Teal;
        b.Loft([new(.1f, .1f, .1f), new(-.3f, .5f, .5f)], 10, closeStart: false, closeEnd: false);      // shade
        b.Paint = Palette.Lamp;
        b.Loft([new(-.3f, .48f, .48f), new(-.44f, 0, 0)], 10, closeStart: false);                       // bulb
    }

    /// An end of the hall with its open gate, in a colour by which one knows it from the other. The hall lies towards -z.
    public static void Gable(MeshBuilder b, Paint colour, string name)
    {
        // Flank is the wall on either side of the gate, (33 - 11) / 2 = 11. Foot, at 9.65, is
        // where the coloured wall ends and the dark gable with the name begins.
        const float flank = (Width - GateWidth) / 2, band = 2.1f, foot = Eaves - .35f;       // the name stands above all stacks
        Paint wall = gable.Towards(colour.Tint(1.25f), .7f), lowest = Palette.WallLow with { Rgb = colour.Towards(plaster, .74f).Rgb };
        foreach (int side in LeftAndRight)
        {
            float x = side * (GateWidth + flank) / 2;
            b.Slab(lowest, x, 0, .15f, flank, Dado, .3f);                                                                          // dado
            b.Slab(wall, x, Dado, .15f, flank, GateHeight - Dado, .3f);                                                            // wall
            b.Patch(Palette.Yellow, x, Dado - .07f, -.012f, flank, .14f);                                                          // stripe
            b.Slab(Palette.Yellow, side * GateWidth / 2, 0, .05f, .5f, GateHeight, .6f);                                            // jamb
            using (b.Place(side * GateWidth / 2 - .25f, .3f, -.262f)) Markings.Hazard(b, .5f, .5f, .25f);
        }
        DockWalls.BesideGate(b, colour);
        for (int third = -1; third <= 1; third++)
        {
            // Three slabs of 11 side by side: the middle one spans the gate and the outer two
            // stand exactly on the flanks.
            b.Slab(wall, third * Width / 3, GateHeight, .15f, Width / 3, foot - GateHeight, .3f);
            b.Slab(gable, third * Width / 3, foot, .15f, Width / 3, Eaves + Rise + .2f - foot, .3f);                        // gable
            b.Stained(wall, wall.Tint(.72f), wall.Tint(.6f), third * Width / 3, GateHeight + .2f, -.006f, Width / 3, foot - GateHeight - .2f, b.Coarse ? 0 : 6, third + 4);
        }
        // Joints lie 2.75 apart. Those beyond 2 stand over the flanks and begin above the stripe
        // at 2.67; the inner ones begin above the gate at 6.1. The one at 0 is left out, where the
        // clock hangs.
        for (int panel = -5; panel <= 5; panel++)                                                                          // joints of its panels
            if (panel != 0) b.Patch(wall.Tint(.5f), panel * Width / 12, MathF.Abs(panel) > 2 ? Dado + .07f : GateHeight + .1f, -.014f, .06f,
                foot - (MathF.Abs(panel) > 2 ? Dado + .07f : GateHeight + .1f));
        b.Slab(frame, 0, foot - .1f, -.06f, Width, .22f, .3f);                                                              // a girder, and pipes below it
        b.Paint = Palette.Orange.Towards(wall, .3f);
        b.Bar(new(-Half, foot - .5f, -.2f), new(Half, foot - .5f, -.2f), .09f, sides: 4);
        foreach (int side in LeftAndRight) b.Bar(new(side * Half * .8f, foot - .5f, -.2f), new(side * Half * .8f, 0, -.2f), .09f, sides: 4);
        // The name stands on a board that hangs before the wall.
        float board = name.Length * 1.06f + 1.3f, front = -.42f;
        b.Slab(Palette.Cream.Tint(.9f), 0, foot + .16f, front + .06f, board, band - .2f, .12f);
        b.Slab(colour.Tint(.8f), 0, foot + .26f, front - .01f, board - .2f, band - .4f, .06f);
        // Brackets from the wall to the back of the board: they reach from z = .01 to -.31, just
        // into the board, which begins at -.3.
        foreach (int side in LeftAndRight) b.Slab(Palette.SteelDark, side * board * .36f, foot + .1f, front / 2 + .06f, .16f, band, -front - .1f);
        b.Slab(Palette.SteelBright, 0, GateHeight - .6f, -.15f, GateWidth + .7f, .7f, .6f);                               // the gate's roll
        b.Words(Palette.Cream with { Rgb = 0xF8F4E8, Grain = Grain.None, Glow = .08f }, name, 0, foot + .06f + band / 2, front - .06f, 1.2f);
        // The name does more than label the gate: exactly "YARD" chooses one set of colours here,
        // and any other name the second set.
        Sunburst(b, colour, name == "YARD");
        using (b.Place(0, GateHeight + 1.8f, -.06f)) b.Clock(frame, litWindow with { Rgb = 0xFFF4DC }, Palette.Black, 1.2f, 10, 9);
    }

    // What the dockers have painted over their gate, with the clock for its sun: however hazy the hall is, the eye finds its far end.
    static void Sunburst(MeshBuilder b, Paint colour, bool isYard)
    {
        const float half = 7.4f, low = GateHeight + .3f, high = 9.05f, middle = GateHeight + 1.8f;
        // Rays are 360 / 22 = 16.4 degrees apart, while a short side of the frame spans about 21
        // degrees seen from the middle. So a ray turns at most one corner, and four points
        // suffice; with fewer than 18 rays that would no longer be certain.
        const int rays = 22;
        Paint warm = new(isYard ? 0xE0B048u : 0xE08838, 0, Grain.Plaster, .5f, Glow: .06f), pale = new(isYard ? 0x58A88Cu : 0xF0C868, 0, Grain.Plaster, .5f, Glow: .06f);
        // The picture is built up in layers towards the viewer: ground at -.024, rays at -.034,
        // sea at -.044, hulls at -.054, then cargo and superstructure. Equal depths would let
        // overlapping colours flicker through each other.
        b.Patch(Palette.Cream.Tint(.86f), 0, low - .1f, -.024f, half * 2 + .2f, high - low + .2f);
        // One buffer outside the loop serves all rays, so the stack does not grow. Only the first
        // count points belong to the current ray; the fourth may be left from an earlier one.
        Span<Vector2> ray = stackalloc Vector2[4];
        for (int i = 0; i < rays; i++)
        {
            Vector2 from = Rim(i), to = Rim(i + 1);
            int count = 0;
            (ray[count++], ray[count++]) = (new(0, middle), from);
            // When both coordinates differ, the ends lie on two different edges. The corner takes
            // x from the end further out sideways and y from the one further from the middle. The
            // exact comparison works only because Rim sets its points precisely onto the edges.
            if (from.X != to.X && from.Y != to.Y)       // round a corner
                ray[count++] = new(MathF.Abs(from.X) > MathF.Abs(to.X) ? from.X : to.X, MathF.Abs(from.Y - middle) > MathF.Abs(to.Y - middle) ? from.Y : to.Y);
            ray[count++] = to;
            b.Decal(i % 2 == 0 ? warm : pale, -.034f, ray[..count]);
        }
        // The sea, and what comes in on it from both sides.
        Paint sea = colour.Towards(new(0x2C6C98), .5f) with { Glow = .03f };
        b.Patch(sea, 0, low, -.044f, half * 2, .42f);
        for (int wave = 0; wave < 12; wave++)
        {
            // Crests are 7.4 / 6 = 1.233 apart and 1.24 wide at their base, so they join without
            // gaps.
            float x = (wave - 5.5f) * half / 6;
            b.Decal(sea, -.044f, [new(x - .62f, low + .4f), new(x + .62f, low + .4f), new(x + .2f, low + .62f)]);
        }
        foreach (int side in LeftAndRight)
        {
            float bow = side * 2.3f, stern = side * 6.6f;
            b.Decal(hull, -.054f, [new(stern, low + .3f), new(bow + side * .5f, low + .3f), new(bow, low + 1), new(stern + side * .2f, low + .9f)]);
            // Four boxes below and two on top: box 5 stands in column 1 of the upper row. At a
            // distance the condition fails at once and no box is drawn.
            for (int box = 0; box < 6 && !b.Distant; box++)
                b.Patch(cargo[(box + (isYard ? 2 : 0)) % cargo.Length], side * (3.3f + box % 4 * .72f), low + .96f + box / 4 * .4f, -.062f, .66f, .36f);
            b.Patch(Palette.Cream with { Glow = .06f }, side * 6.15f, low + .92f, -.07f, .7f, .95f);
            b.Patch(Palette.Orange with { Glow = .06f }, side * 6.2f, low + 1.87f, -.07f, .3f, .34f);
        }

        // Where a ray meets the frame.
        static Vector2 Rim(int ray)
        {
            var way = Symmetry.Around(ray + .5f, rays);
            // The nearer of the side edge and the upper or lower edge stops the ray. The floor of
            // .001 keeps a level or upright ray from dividing by zero, and the huge reach that
            // results loses to the other edge.
            float reach = MathF.Min(half / MathF.Max(MathF.Abs(way.X), .001f), (way.Y > 0 ? high - middle : middle - low) / MathF.Max(MathF.Abs(way.Y), .001f));
            // Rounding may leave y a hair off the edge, which would look like a corner to the
            // caller; within .001 it becomes exactly high or low, as Snapped does for x.
            return new(Snapped(way.X * reach, half), way.Y * reach + middle is var y && MathF.Abs(y - high) < .001f ? high : MathF.Abs(y - low) < .001f ? low : y);
        }

        static float Snapped(float at, float edge) => MathF.Abs(MathF.Abs(at) - edge) < .001f ? MathF.CopySign(edge, at) : at;
    }

    static void OfficeWindow(MeshBuilder b, float x, float y, bool isWatched)
    {
        // The cabin's front lies at .4 - .8 = -.4, so the window's frame sits .015 before it and
        // the glass another .015 before that.
        const float wide = 1.5f, high = 1, z = -.415f;
        b.Patch(frame, x, y - .07f, z, wide + .14f, high + .14f);
        Vector3 foot = new(x - wide / 2, y, z - .015f), top = foot with { Y = y + high }, across = new(wide, 0, 0);
        Paint shade = litWindow.Tint(.6f);
        // The corners go round from the lower left, full light at the bottom and .6 of it at the
        // top, so the pane fades upwards.
        b.Blend(-Vector3.UnitZ, (foot, litWindow), (foot + across, litWindow), (top + across, shade), (top, shade));
        // From afar the frame and the lit pane are enough; the sill, the man and the blind are
        // left out.
        if (b.Coarse) return;
        b.Slab(frame, x, y - .1f, z - .05f, wide + .2f, .06f, .12f);                                    // sill
        if (isWatched)          // the foreman in his cap, with a mug
        {
            Paint man = hull.Towards(litWindow, .16f) with { Glow = .04f };
            b.Decal(man, z - .025f, [new(x + .06f, y), new(x + .7f, y), new(x + .64f, y + .36f), new(x + .48f, y + .48f),
                new(x + .28f, y + .48f), new(x + .12f, y + .36f)]);
            b.Spot(man, x + .38f, y + .62f, z - .026f, .15f, 10);
            b.Decal(man, z - .028f, [new(x + .1f, y + .68f), new(x + .56f, y + .68f), new(x + .54f, y + .82f), new(x + .24f, y + .84f)]);
            b.Patch(Palette.Orange with { Glow = .08f }, x - .3f, y, z - .026f, .14f, .2f);
            return;
        }
        b.Patch(frame, x, y, z - .03f, .07f, high);                                                     // mullion
        for (int slat = 0; slat < 3; slat++) b.Patch(plaster.Tint(.8f), x - wide / 4, y + high - .1f - slat * .1f, z - .025f, wide / 2 - .08f, .07f);   // blind
    }

    /// The foreman's cabin on a gallery, 9 x 2.4 m, with its back to +z.
    public static void Office(MeshBuilder b, Paint colour)
    {
        const float deck = 3.1f;
        b.Slab(frame, 0, deck - .25f, 0, 9, .25f, 2.4f);                                                                            // deck
        for (int leg = -1; leg <= 1; leg++) b.Slab(frame, leg * 4.3f, 0, .2f, .18f, deck - .25f, .18f);                             // legs
        b.Slab(Palette.Cream, 0, deck, .4f, 7, 2.4f, 1.6f);                                                                         // cabin
        b.Slab(colour, 0, deck + 2.4f, .25f, 7.4f, .2f, 1.9f);                                                                      // roof
        b.Patch(colour, -2.7f, deck, -.415f, .9f, 2);                                                                               // door
        // A coloured band under the windows. It runs from -2.2 to 3.1 and so begins just beside
        // the door, which ends at -2.25.
        b.Patch(colour, .45f, deck, -.412f, 5.3f, .8f);
        b.Patch(Palette.Yellow, 0, deck - .2f, -1.212f, 9, .16f);                                                                   // the deck's edge
        // The windows are centred at -.9, .8 and 2.5, and the middle one shows the foreman.
        for (int window = 0; window < 3; window++) OfficeWindow(b, window * 1.7f - .9f, deck + 1, isWatched: window == 1);
        b.Paint = Palette.Yellow;
        foreach (float y in (float[])[.55f, 1.05f]) b.Strut(new(-4.45f, deck + y, -1.15f), new(4.45f, deck + y, -1.15f), .035f);    // rails
        // posts
        for (int post = -2; post <= 2; post++) b.Strut(new(post * 2.22f, deck, -1.15f), new(post * 2.22f, deck + 1.05f, -1.15f), .035f);
        foreach (float x in (float[])[3.7f, 4.2f]) b.Strut(new(x, 0, .8f), new(x, deck, .8f), .035f);                              // ladder
        for (float y = .4f; y < deck - .3f; y += .4f) b.Strut(new(3.7f, y, .8f), new(4.2f, y, .8f), .02f);                          // rungs
    }
}
