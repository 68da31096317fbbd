/*
 * Builds the meshes of a polar camp: huts with gear on their walls, a station on stilts and an
 * arched hangar. No state is kept here. The building methods write into the MeshBuilder they are
 * given, and what carries over between calls is its current Paint and its placement, which ends
 * with the using block that opened it. Hut turns each side in turn to face -z, so the wall helpers
 * share one frame: x runs along the wall, y up, and wall is the z of its surface, with smaller z
 * further out. Where Coarse is set, many helpers draw fewer or flatter shapes.
 */
using System;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

/// Where the crew lives and works. All fronts face -z.
static class PolarBuildings
{
    /// <summary>
    /// Heights add up from these: a module's roof lies at 4.2 + 3.6 = 7.8, and there the station's
    /// upper floor begins. The hangar's radius is half its width at the ground, while its height is
    /// set apart, so the arch is an ellipse and not a circle.
    /// </summary>
    const float Stilts = 4.2f, ModuleHeight = 3.6f, ModuleDepth = 6, HangarRadius = 8.5f, HangarHeight = 8, HangarDepth = 11;

    /// <summary>
    /// Roof adds the number of the front to the seed of its snow, so another order here changes the
    /// snow on huts that already stand.
    /// </summary>
    enum Front { Porch, WoodStore, Mast }

    // What a hut is for tells what it looks like and who is in. A room without a lamp is number 3.
    static (Front Front, int Room) UseOf(string mark) => mark switch
    {
        "STORE" => (Front.Porch, 3), "DOGS" => (Front.Porch, Cat), "DOCTOR" => (Front.Porch, 2),
        "SAUNA" => (Front.WoodStore, 2), "MESS" => (Front.WoodStore, 0), "DRILL" => (Front.WoodStore, 3),
        "RADIO" => (Front.Mast, 0), "METEO" => (Front.Mast, 1), "OZONE" => (Front.Mast, 2),
        _ => (Front.Porch, 0),
    };

    /// A hut of lapped boards with a door in front, lit windows, and a thick roof of snow.
    public static void Hut(MeshBuilder b, Paint paint, Vector3 size, string mark)
    {
        // How far each board's foot stands out. Once the boards are up, wall moves out by the same
        // amount, so that whatever is fixed to it starts from their outermost edge and is not cut
        // by them.
        const float lap = .03f;
        float eave = size.Y - .1f;
        var (front, room) = UseOf(mark);
        // The core is .14 smaller than the hut, so its faces lie .02 behind the plane where the
        // boards' heads end, and do not show through them.
        b.Upright(paint.Tint(.8f), 0, 0, 0, size.X - .14f, eave, size.Z - .14f);            // walls
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                // On a quarter turn the side is as wide as the hut is deep. A hut 4 wide and 3
                // deep gives width 4 and wall -1.45 in front, but width 3 and wall -1.95 on its
                // ends.
                var (width, wall) = turn % 180 == 0 ? (size.X, -size.Z / 2 + .05f) : (size.Z, -size.X / 2 + .05f);
                b.Upright(White, width / 2 - .05f, 0, wall + .02f, .13f, eave, .13f);       // corner post
                Boards(b, paint, width - .2f, eave, wall, lap, turn);
                wall -= lap;
                if (turn == 0)
                {
                    if (front == Front.WoodStore) WoodStore(b, wall, width, room);
                    else if (front == Front.Mast) Instruments(b, wall, width, room);
                    else Porch(b, wall, width, room);
                    // The board shares its x with whatever stands .68 from the right end. With a
                    // wood store that is the door, and the name goes above it at 2; with the other
                    // fronts it is the window, and at .98 the name ends at 1.1, below the casing.
                    if (mark != "") NameBoard(b, mark, width / 2 - .68f, front == Front.WoodStore ? 2 : .98f, wall);
                }
                else if (width > 2)
                {
                    bool hasShovels = turn == 180 && front != Front.WoodStore;      // there it is drums that lean on the wall
                    // The window moves aside for the shovels at -.75. Its room differs from the
                    // front's: behind a front with room 0 this one is dark, and otherwise it shows
                    // room 0.
                    HutWindow(b, hasShovels ? .2f : 0, wall, room == 0 ? 3 : 0);
                    if (hasShovels) Shovels(b, -.75f, wall);
                    else HungUp(b, wall);
                }
                else SkisAndRope(b, wall, turn);
            }
        Roof(b, paint, size, front);
        b.Banked(size.X - .1f, size.Z - .1f, .22f, .6f);
    }

    // On a long side: a pair of skis with its poles, and a buoy for whoever falls through the ice. Both hang between the window
    // and the boards' ends: behind them these would be dark, and with them the boards as a whole.
    static void HungUp(MeshBuilder b, float wall)
    {
        // The rack of the skis is .58 wide, so it spans -.97 to -.39 and ends just where the
        // window's casing begins (.33 + .06). Move the skis or widen the window and they run into
        // each other.
        const float skis = -.68f, buoy = .76f, ring = .19f, thick = .08f;
        using (b.Place(skis, 0, wall)) Skis(b, Navy);
        if (!b.Shows(.1f)) return;
        b.Slab(Palette.SteelDark, buoy, 1.62f, wall - .02f, .05f, .06f, .1f);
        b.Hoop(Flame, buoy, 1.4f, wall - .05f, ring, thick, .07f);
        if (b.Coarse) return;
        // Bands sit at 45, 135, 225 and 315 degrees. Each reaches from .185 to .275 from the
        // centre, .005 past the hoop on both sides, so that its edge does not fall together with
        // the hoop's.
        for (int band = 0; band < 4; band++)
            using (b.Place(buoy, 1.4f, wall - .134f, 0, 0, 45 + band * 90)) b.Patch(White, 0, ring - .005f, 0, .11f, thick + .01f);
    }

    // Each board's foot stands out over the next one.
    static void Boards(MeshBuilder b, Paint paint, float width, float high, float wall, float lap, int turn)
    {
        const int boards = 8;
        if (b.Coarse)
        {
            // From afar one flat sheet stands in for the boards, in the plane of their feet, with
            // only seams 2, 4 and 6 drawn on it.
            b.Patch(paint, 0, 0, wall - lap, width, high);
            for (int seam = 2; seam < boards; seam += 2) b.Patch(paint.Tint(.74f), 0, high * seam / boards, wall - lap - .006f, width, .035f);
            var rimed = paint.Towards(Snow, .55f);
            // The rime fades out over the lowest half metre. It lies .0098 before the sheet and so
            // also before the seams at .006; in one plane they would flicker.
            Vector3 low = new(-width / 2, 0, wall - lap - .0098f), across = new(width, 0, 0), up = new(0, .5f, 0);
            b.Blend(-Vector3.UnitZ, (low, rimed), (low + across, rimed), (low + across + up, paint), (low + up, paint));
            return;
        }
        // Seeded by side and colour: a hut comes out the same at each build, while its sides
        // differ. The draws come in a fixed order, tone and then joint for each board, so one more
        // draw changes every board after it.
        var chance = new Random(turn + (int)paint.Rgb);
        float step = high / boards;
        for (int board = 0; board < boards; board++)
        {
            float y = board * step;
            // The foot stands lap out and the head lies back at the wall. The next board's foot
            // starts at this head's height but lap further out, and that makes the step between
            // them.
            Vector3 foot = new(-width / 2, y, wall - lap), head = new(-width / 2, y + step, wall), along = new(width, 0, 0);
            var wood = paint.Tint((board == 0 ? .72f : 1) + chance.Within(.1f)) with { Grain = Grain.Wood, Rough = .95f };
            Rimed(b, wood, foot, head, width, turn);
            // Two lengths meet there. The joint lies on the board: a corner in it, behind a window, would darken all of it.
            float joint = width * (board % 2 == 0 ? chance.Between(.12f, .4f) : chance.Between(.6f, .88f));
            // The joint is measured from the left end. Even boards have it at .12 to .4 of the
            // width and odd ones at .6 to .88, so joints of neighbours never line up. The -.004
            // lifts it off the board.
            Vector3 gap = new(joint, 0, -.004f), thin = new(.012f, 0, 0);
            b.Paint = paint.Tint(.5f);
            b.Flat(-Vector3.UnitZ, foot + gap, foot + gap + thin, head + gap + thin, head + gap);
            // Four nails, two on each side of the gap; the .006 is half the gap's width. Their
            // depth follows the slope: a quarter of the way up the board stands .0225 out, at
            // three quarters only .0075.
            foreach (int side in LeftAndRight)                                                                      // and is nailed
                foreach (float up in (ReadOnlySpan<float>)[.25f, .75f])
                    b.Spot(b.Paint, foot.X + joint + side * .05f + .006f, y + up * step, wall - lap * (1 - up) - .005f, .013f, 3);
            // The lowest board has none below it, so it needs neither an underside nor a shade.
            if (board == 0) continue;
            // Of one tone with the shade below it: it is thinner than a pixel, and darker it would be a row of dots.
            b.Paint = paint.Tint(.6f);
            // The underside is drawn only where it starts higher than 1.5. With an eave at 2 the
            // boards are .25 high, and only the top one, at 1.75, gets it.
            if (y > 1.5f) b.Flat(-Vector3.UnitY, foot, foot + along, foot + along + Vector3.UnitZ * lap, foot + Vector3.UnitZ * lap);
            b.Patch(b.Paint, 0, y - .022f, wall - .011f, width, .022f);
        }
    }

    // Rime has grown on a board: the nearer to the ground the thicker, and most on its lower edge, which meets the wind.
    static void Rimed(MeshBuilder b, Paint wood, Vector3 foot, Vector3 head, float width, int turn)
    {
        // At right angles to the leaning board: out along -z and a little up, since the head lies
        // further back than the foot. For a board .25 high with a lap of .03 it is about (0, .12,
        // -.99).
        var normal = Vector3.Normalize(new(0, head.Z - foot.Z, foot.Y - head.Y));
        // Each call to Corner sets the paint and adds one point, and the arguments run from left
        // to right, so the points go round the board in order: foot, foot, head, head.
        b.Quad(Corner(foot, 0), Corner(foot, width), Corner(head, width), Corner(head, 0));

        int Corner(Vector3 end, float along)
        {
            // The height at which rime gives out. It waves between .4 and .8 along the wall, and
            // turn shifts the wave so that the sides are not alike.
            float up = .6f + .2f * MathF.Sin(along * 3.3f + turn);
            // The share of snow falls from the ground up. At y = .3 with up = .6 half is left,
            // which gives .375 on a foot and .25 on a head. Higher than up, the floor of .06 still
            // leaves a trace. A head and the next foot share one height, so the two factors are
            // what makes each lower edge whiter.
            b.Paint = wood.Towards(Snow, MathF.Max(1 - end.Y / up, .06f) * (end == foot ? .75f : .5f));
            var at = end + new Vector3(along, 0, 0);
            return b.Add(at, normal, new(at.X, at.Y));
        }
    }

    static void NameBoard(MeshBuilder b, string mark, float x, float y, float wall)
    {
        // The board grows with the name: five letters give .17 * 5 + .16 = 1.01. It is .24 high
        // and centred on y, and the letters stand .005 before its face.
        b.Lath(White, x, y - .12f, wall, .17f * mark.Length + .16f, .24f, .025f);
        b.Words(Navy, mark, x, y, wall - .03f, .13f);
    }

    /// <summary>
    /// Three shapes, one for each front. Each puts up its body and then hands RoofSnow a function
    /// that gives the roof's height at x, so a change to a shape must be made in its function too,
    /// or the snow floats or sinks in.
    /// </summary>
    static void Roof(MeshBuilder b, Paint paint, Vector3 size, Front front)
    {
        float eave = size.Y - .1f, half = size.X / 2 + .06f, deep = size.Z + .1f;
        // Picks the snow: the colour gives 0 to 6 and the front adds 0 to 2, so huts of different
        // paint mostly differ and the same hut keeps its snow.
        int winter = (int)(paint.Rgb % 7) + (int)front;
        if (front == Front.Porch)
        {
            // Its top comes to eave - .04 + .14 = eave + .1, which is size.Y, the height given to
            // the snow below.
            b.Slab(White, 0, eave - .04f, 0, size.X + .1f, .14f, deep);
            RoofSnow.Build(b, _ => size.Y, half, deep, winter);
        }
        else if (front == Front.WoodStore)      // a gable
        {
            // The gable's wall is .12 shorter than the roof, so its face lies .06 behind the edge.
            // The boards, the light and the icicles below are set just before that face, counted
            // from deep / 2.
            b.Profile(paint.Tint(.9f), deep - .12f, [new(.06f - half, eave), new(half - .06f, eave), new(0, eave + .72f)]);
            using (b.Place(0, eave, 0))
            {
                b.Profile(White, deep, [new(-half, -.06f), new(-half, .07f), new(0, .83f), new(half, .07f), new(half, -.06f), new(0, .7f)]);
            }
            // The upper edge of the white band just drawn: .83 over the eave at the ridge and .07
            // at either end.
            RoofSnow.Build(b, x => eave + .83f - .76f * MathF.Abs(x) / half, half, deep, winter);
            foreach (int turn in FrontAndBack)
                using (b.Place(0, 0, 0, turn))
                {
                    // Five boards, from .02 to .58 over the eave. Each is cut to the gable's width
                    // at its height: (1 - up / .72) is 1 at the eave and would be 0 at the ridge.
                    for (float up = .02f; up < .6f; up += .14f)                            // its boards
                        b.Patch(paint.Tint(.55f), 0, eave + up, .05f - deep / 2, (half - .1f) * 2 * (1 - up / .72f), .022f);
                    b.Spot(White, 0, eave + .34f, .038f - deep / 2, .15f, 12);
                    b.Spot(Warm, 0, eave + .34f, .026f - deep / 2, .1f, 10);
                    // They hang from the slope's lower edge. At .34 of the way out that is .74 *
                    // .66 - .04 = .45 over the eave, where the band's underside lies at .44, so
                    // their roots are hidden in it.
                    foreach (int side in LeftAndRight)
                        foreach (float share in (ReadOnlySpan<float>)[.34f, .8f])
                            b.Icicles(side * half * share, eave + .74f * (1 - share) - .04f, .02f - deep / 2, .32f, .26f);
                }
        }
        else                                    // a barrel
        {
            const int steps = 14;
            Span<Vector2> arch = stackalloc Vector2[steps + 1];
            for (int i = 0; i <= steps; i++)
            {
                float x = 1 - i * 2f / steps;
                // x runs from 1 to -1, as a share of half the width. The first and last points
                // drop to the eave, which gives the body upright ends and a flat bottom to close
                // on.
                arch[i] = new(x * (half - .06f), i % steps == 0 ? eave : Over(x) + .06f);
            }
            b.Profile(paint.Tint(.9f), deep - .12f, arch);
            b.Slab(White, 0, eave - .06f, 0, size.X + .1f, .13f, deep);
            foreach (int turn in FrontAndBack)
                using (b.Place(0, 0, 0, turn))
                    foreach (var (up, wide) in (ReadOnlySpan<(float, float)>)[(.2f, .76f), (.34f, .52f)])      // its boards
                        b.Patch(paint.Tint(.55f), 0, eave + up, .05f - deep / 2, half * 2 * wide, .022f);
            // Over takes a share from -1 to 1, but the snow asks in metres: hence the division by
            // half.
            RoofSnow.Build(b, x => Over(x / half), half, deep, winter, isRound: true);

            float Over(float x) => eave + .07f + .44f * (1 - x * x);
        }
        // The straight eave of a flat or barrel roof carries one row at each end; the gable has
        // hung its own along the slopes.
        if (front != Front.WoodStore)
            foreach (int turn in FrontAndBack) using (b.Place(0, 0, 0, turn)) b.Icicles(0, eave - .03f, -deep / 2, size.X, .4f);
        b.Paint = Palette.Steel;
        // The pipe starts at size.Y under whatever roof there is. On a gable 3 wide the roof is
        // .42 over the eave at this spot, so the lowest .32 of the pipe is inside and the rest
        // stands clear.
        using (b.Place(-size.X * .28f, size.Y, size.Z * .15f))
        {
            b.Cylinder(0, 1, .07f, sides: 6);                                               // stovepipe
            b.Cylinder(1, 1.12f, .15f, .02f, 6);                                            // its cowl
        }
        if (front != Front.Mast) return;
        using (b.Place(size.X * .3f, size.Y, size.Z * .1f))
        {
            b.Paint = Flame;
            b.Bar(default, new(0, 2.6f, 0), .035f, .02f, 5);                                // mast
            b.Paint = Alloy;
            foreach (float up in (float[])[1.5f, 2, 2.45f]) b.Strut(new(-.38f + up * .08f, up, 0), new(.38f - up * .08f, up, 0), .014f);
            // Counted from the mast, which stands at .3 of the width: .75 to the left of it is
            // -.45, so the stay comes down just inside the roof's left end.
            b.Strut(new(0, 2.2f, 0), new(-size.X * .75f, .1f, 0), .01f);                    // stay
        }
    }

    // A round light in the door, a little roof over it.
    static void Porch(MeshBuilder b, float wall, float width, int room)
    {
        // Door at the left and window at the right, each .68 from its end. The parts of one
        // fitting lie at growing distances from the wall, .04 for the ring and .05 for the light
        // in it: the order in depth, not the order of calls, decides what is seen.
        float door = -width / 2 + .68f;
        HutDoor(b, Navy, door, wall);
        b.Spot(Alloy, door, 1.5f, wall - .04f, .17f, 16);                   // porthole's ring
        b.Spot(Warm, door, 1.5f, wall - .05f, .12f, 14);
        b.Slab(White, door, 2.04f, wall - .1f, 1, .05f, .22f);              // its roof
        b.Slab(Snow, door, 2.09f, wall - .1f, .96f, .07f, .2f);
        b.Slab(Warm, door, 1.99f, wall - .08f, .3f, .05f, .1f);             // lamp
        HutWindow(b, width / 2 - .68f, wall, room);
    }

    // A panelled door, and logs stacked below a small window with shutters.
    static void WoodStore(MeshBuilder b, float wall, float width, int room)
    {
        // The other way round from the other fronts: door on the right, store on the left. Hut
        // counts on this when it hangs the name over the door.
        float door = width / 2 - .68f, store = .66f - width / 2;
        HutDoor(b, Palette.WoodDark, door, wall);
        b.DoorLight(door, 1.3f, wall - .04f, .42f, .42f);                   // its light, behind a cross
        b.Patch(Palette.WoodDark, door, 1.3f, wall - .046f, .03f, .42f);
        b.Patch(Palette.WoodDark, door, 1.5f, wall - .046f, .42f, .03f);
        b.Room(room, store, 1.42f, wall, .5f, .44f);
        Casing(b, store, 1.42f, wall, .5f, .44f);
        b.Patch(White, store, 1.42f, wall - .05f, .03f, .44f);              // its bar
        // The window with its casing ends at .25 + .06 = .31 from the middle, and a shutter spans
        // .34 to .48, so a narrow strip of wall stays between them.
        foreach (int side in LeftAndRight) b.Slats(White, Azure, store + side * .41f, 1.41f, wall - .02f, .14f, .46f, b.Coarse ? 3 : 6);      // shutter
        b.Slab(Palette.SteelDark, door, 2.3f, wall - .12f, .26f, .05f, .24f);                               // lamp over the name
        b.Slab(Warm.Tint(1.2f), door, 2.25f, wall - .14f, .18f, .05f, .14f);
        const float wide = 1, high = .98f;
        b.Patch(Palette.WoodDark.Tint(.35f), store, 0, wall - .014f, wide, high);                           // the dark between the logs
        foreach (int side in LeftAndRight) b.Lath(Palette.WoodDark, store + side * wide / 2, 0, wall, .07f, high + .06f, .11f);
        b.Slab(Palette.WoodDark, store, high, wall - .05f, wide + .14f, .05f, .14f);
        b.Slab(Snow, store, high + .05f, wall - .05f, wide + .1f, .08f, .13f);
        const int rows = 4, across = 4;
        const float pitch = wide / across;
        Paint bark = Palette.WoodDark.Tint(.8f), cut = Palette.Wood.Tint(1.2f);
        var chance = new Random((int)(width * 10) + room);
        // Odd rows hold one log less and start half a pitch later, so each log lies over the gap
        // between two others: centres at -.375, -.125, .125, .375 and then at -.25, 0, .25. That
        // makes 14 logs.
        for (int row = 0; row < rows; row++)
            for (int log = 0; log < across - row % 2; log++)
            {
                // Drawn before the test for Coarse, so that each log keeps its size and tone
                // whether it is seen from near or far.
                float radius = pitch * chance.Between(.42f, .5f), proud = chance.Between(.02f, .07f), tint = chance.Between(.8f, 1.1f);
                using var _ = b.Place(store + (log + .5f + row % 2 * .5f) * pitch - wide / 2, (row + .5f) * high / rows, wall - .02f);
                b.Spot(cut.Tint(tint), 0, 0, -proud, radius, 11);
                if (b.Coarse) continue;
                b.Spot(cut.Tint(tint * .78f), radius * .08f, 0, -proud - .006f, radius * .5f, 8);             // its heart
                // Turned by -90 so that the shell's upright axis points out of the wall: it
                // becomes the bark between the wall and the cut end.
                using (b.Place(0, 0, 0, 0, -90)) b.Shell(bark, 0, radius * 1.04f, proud, radius * 1.04f, 11);
            }
    }

    // A door with a long light, a ladder to the aerial, and boxes that measure what the wind brings.
    static void Instruments(MeshBuilder b, float wall, float width, int room)
    {
        float door = -width / 2 + .68f, window = width / 2 - .68f;
        HutDoor(b, Alloy.Tint(.8f), door, wall);
        b.DoorLight(door - .16f, .95f, wall - .04f, .14f, .8f);             // its light
        b.Slab(Palette.SteelDark, door, 1.98f, wall - .06f, .5f, .08f, .12f);
        b.Slab(Warm, door, 1.95f, wall - .06f, .4f, .03f, .1f);             // lamp
        HutWindow(b, window, wall, room);
        foreach (int rail in LeftAndRight) b.Slab(Flame, .02f + rail * .12f, .3f, wall - .06f, .035f, 2, .035f);        // ladder
        // Eight rungs, from .4 to 2.15; the coarse step leaves four, each in the place of a fine
        // one.
        for (float up = .4f; up < 2.2f; up += b.Coarse ? .5f : .25f) b.Slab(Flame, .02f, up, wall - .06f, .24f, .03f, .03f);
        // The cabinet ends at .72 and its cable at .86, which is where the name board's lower edge
        // lies (.98 - .12). These heights and the one in Hut go together.
        b.Slab(Alloy, window, .3f, wall - .05f, .54f, .42f, .1f);           // cabinet
        b.Patch(Navy, window - .1f, .4f, wall - .104f, .22f, .2f);
        b.Spot(Warm, window + .14f, .56f, wall - .104f, .03f, 6);
        b.Slab(Palette.SteelDark, window + .2f, .72f, wall - .02f, .03f, .14f, .03f);                                   // its cable
    }

    static void HutDoor(MeshBuilder b, Paint paint, float door, float wall)
    {
        // The door reaches from .15 to 1.9, just over the step's top at .13. Its own fittings
        // leave the upper half free for the light that the calling front puts there.
        b.Pane(paint, door, .15f, wall, .72f, 1.75f);                        // door
        b.Patch(Alloy, door, .2f, wall - .04f, .66f, .26f);                 // kick plate
        b.Lath(paint.Tint(.8f), door, .56f, wall - .03f, .52f, .3f, .015f); // panel
        foreach (float hinge in (float[])[.45f, 1.02f, 1.62f]) b.Lath(Alloy, door - .33f, hinge, wall - .03f, .12f, .07f, .035f);
        b.Slab(Palette.Steel, door, 0, wall - .18f, .9f, .13f, .42f);       // step
        b.Lath(Alloy, door + .25f, .92f, wall - .03f, .05f, .26f, .06f);    // handle
    }

    static void HutWindow(MeshBuilder b, float x, float wall, int room)
    {
        b.Room(room, x, 1.3f, wall, .66f, .5f);                 // window
        Casing(b, x, 1.3f, wall, .66f, .5f);
        b.Patch(White, x, 1.3f, wall - .05f, .03f, .5f);        // its bar
        // Only the lit branch takes the glow: the with belongs to the warmed snow and not to the
        // whole choice. Room 3 has no lamp, so its sill stays plain.
        b.Slab(room == 3 ? Snow : Snow.Towards(Warm, .6f) with { Glow = .16f }, x, 1.3f, wall - .1f, .74f, .06f, .16f);    // snow on the sill, in the lamp's light
    }

    // The boards around a window: they stand out, so that the room lies behind them.
    static void Casing(MeshBuilder b, float x, float y, float wall, float w, float h)
    {
        if (b.Coarse) return;
        const float proud = .15f, board = .06f;
        foreach (int side in LeftAndRight)
        {
            // Two turns make four boards. The uprights are longer by a board at both ends and so
            // fill the corners; the cross pieces fit between them, the left turn giving the lower
            // one and the right turn the upper.
            b.Lath(White, x + side * (w + board) / 2, y - board, wall, board, h + 2 * board, proud);
            b.Slab(White, x, side < 0 ? y - board : y + h, wall - proud / 2, w, board, proud);
        }
    }

    /// Two that were left standing in the snow, leaning against the wall.
    public static void Shovels(MeshBuilder b, float x, float wall)
    {
        // Set .12 into the snow with the foot about .3 off the wall. A lean of some 10.5 degrees
        // brings the grip, 1.4 up, back by about .26. The small terms with side keep the two from
        // standing alike.
        foreach (int side in LeftAndRight)
            using (b.Place(x + side * .2f, -.12f, wall - .3f - side * .03f, 0, 10.5f - side, side * 4)) Shovel(b, side < 0 ? Yolk : Flame);
    }

    /// <summary>
    /// Stands on the tip of its blade, with the handle up along y. Both versions keep the same
    /// heights, blade to .4 and grip at 1.4, so the change from one to the other hardly shows.
    /// </summary>
    static void Shovel(MeshBuilder b, Paint paint)
    {
        if (b.Coarse)
        {
            b.Patch(paint, 0, 0, -.01f, .3f, .4f);
            b.Patch(Palette.Wood, 0, .4f, -.01f, .05f, .9f);
            b.Patch(paint, 0, 1.3f, -.01f, .17f, .1f);
            return;
        }
        b.Profile(paint, .03f, [new(-.15f, .4f), new(.15f, .4f), new(.16f, .07f), new(.1f, 0), new(-.1f, 0), new(-.16f, .07f)]);
        b.Slab(paint.Tint(.7f), 0, .2f, -.02f, .05f, .26f, .03f);           // socket
        b.Paint = Palette.Wood;
        b.Strut(new(0, .4f, -.01f), new(0, 1.24f, -.01f), .024f);           // handle
        b.Slab(paint, 0, 1.36f, -.01f, .17f, .04f, .04f);                   // grip
        foreach (int side in LeftAndRight)
            using (b.Place(side * .04f, 1.22f, -.01f, 0, 0, side * -17)) b.Slab(paint, 0, 0, 0, .03f, .16f, .03f);
    }

    /// It stands on its end; its tip bends away from the wall.
    public static void Ski(MeshBuilder b, Paint paint, float length)
    {
        if (b.Coarse)
        {
            b.Patch(paint, 0, 0, -.01f, .085f, length);
            return;
        }
        // The straight part stops .24 short, and two bent pieces make the tip. The first, .13 long
        // at 20 degrees, rises .122 and comes out .044, and there the second starts. These lengths
        // are fixed while the bindings scale, so a ski must be much longer than .24.
        b.Slab(paint, 0, 0, 0, .085f, length - .24f, .022f);
        b.Slab(White, 0, length * .72f, 0, .097f, .05f, .036f);                // stripes
        b.Slab(White, 0, length * .77f, 0, .097f, .02f, .036f);
        b.Slab(Alloy, 0, length * .47f, -.025f, .1f, .07f, .04f);                   // binding: toe and heel
        b.Slab(Alloy, 0, length * .31f, -.02f, .06f, .06f, .035f);
        using (b.Place(0, length - .245f, 0, 0, -20)) b.Profile(paint, .022f, [new(-.0425f, 0), new(.0425f, 0), new(.04f, .13f), new(-.04f, .13f)]);
        using (b.Place(0, length - .125f, -.044f, 0, -48)) b.Profile(paint, .022f, [new(-.04f, 0), new(.04f, 0), new(.012f, .15f), new(-.012f, .15f)]);
    }

    // A pair on its rack, a hand apart, and a pole on either side.
    static void Skis(MeshBuilder b, Paint paint)
    {
        b.Slab(Palette.WoodDark, 0, 1.36f, -.03f, .58f, .06f, .05f);
        foreach (int side in LeftAndRight)
        {
            using (b.Place(side * .095f, .12f, -.085f)) Ski(b, paint, 1.8f);
            if (!b.Coarse) Pole(side * .235f);
        }

        void Pole(float x)
        {
            b.Paint = Alloy;
            b.Bar(new(x, .3f, -.08f), new(x, 1.44f, -.07f), .012f, sides: 5);
            b.Slab(Palette.Black, x, 1.42f, -.07f, .035f, .14f, .035f);             // grip
            b.Spot(Palette.Black, x, .4f, -.095f, .055f, 8);                       // basket
        }
    }

    static void SkisAndRope(MeshBuilder b, float wall, int turn)
    {
        // The rack spans .29 to either side of .21, so it ends at -.08, just where the coil of
        // rope begins (-.26 + .18). The coil is three discs, each .006 before the last, so that
        // the yellow one shows as a ring.
        using (b.Place(.21f, 0, wall)) Skis(b, turn == 90 ? Yolk : Azure);
        b.Spot(Palette.WoodDark, -.26f, 1.35f, wall - .03f, .18f, 14);                                       // rope on its peg
        b.Spot(Yolk.Tint(.85f), -.26f, 1.35f, wall - .036f, .15f, 14);
        b.Spot(Palette.WoodDark, -.26f, 1.35f, wall - .042f, .07f, 10);
    }

    /// Three modules on stilts, 38 m from end to end; the middle one has an upper floor and carries the radome.
    public static void Station(MeshBuilder b, string name)
    {
        foreach (int side in LeftAndRight)
        {
            // An outer module runs from 8 to 18.4, the middle one to 6.8. The gangway spans 6.4 to
            // 8.4 and so reaches .4 into both hulls, leaving no gap.
            using (b.Place(side * 13.2f, 0, 0)) Module(b, Navy.Tint(1.2f), 10.4f);
            b.Slab(Palette.Steel, side * 7.4f, Stilts + .6f, 0, 2, 2.4f, 2.6f);     // gangway
            // The first argument picks the room, and it is worked out from side and end so that
            // neighbours differ: 0 and 2 here, and 0, 2, 4 and 6 upstairs.
            b.FarRoom(side + 1, side * 7.4f, Stilts + 1.7f, -1.3f, .7f, .7f);        // its window
            foreach (int end in LeftAndRight)
                b.FarRoom(end + side * 2 + 3, end * 4.4f + side * .45f, Stilts + ModuleHeight + .9f, -2.5f, .7f, .8f);   // upstairs
        }
        Module(b, Flame, 13.6f);
        using (b.Place(0, Stilts + ModuleHeight, 0))
        {
            b.Paint = White;
            b.Block(0, 0, 0, 11, 2.5f, 5, .3f);                                     // upper floor
            b.Words(Navy, name, 0, 1.78f, -2.52f, .95f);          // clear of the railing
            b.Patch(Flame, 0, .25f, -2.51f, 10.2f, .22f);                           // stripe
            b.Railing(Yolk, new(-6.4f, 0, -2.6f), new(6.4f, 0, -2.6f));
            b.SnowCap(0, 2.5f, 0, 10.8f, 4.8f, .35f);
            b.Paint = Navy;
            b.Cylinder(2.5f, 3.7f, 2.1f, sides: 12);                                // radome's foot
            // The ball is open below. Its lowest ring, 2.11 in radius, lies at about 3.44, and the
            // foot, 2.1 in radius, rises to 3.7, so the foot fills the hole. Change one radius and
            // the other must follow.
            using (b.Place(0, 6.1f, 0)) Radome(b, 3.4f);
        }
        using (b.Place(-14, Stilts + ModuleHeight, 0)) Dish(b);
        Stairs(b);
    }

    static void Module(MeshBuilder b, Paint paint, float length)
    {
        const float front = -ModuleDepth / 2, top = Stilts + ModuleHeight;
        b.Paint = paint;
        // The hull in cross-section: the first number is z, the second y. Plate draws it out along
        // x, half the length to either side. The lower corners are cut by 1 and the upper ones by
        // .6.
        Vector2[] section =
        [
            new(front + 1, Stilts), new(front, Stilts + 1), new(front, top - .6f), new(front + .6f, top),
            new(-front - .6f, top), new(-front, top - .6f), new(-front, Stilts + 1), new(-front - 1, Stilts),
        ];
        b.Plate(section, length, .22f);                                                                                         // hull
        b.Patch(White, 0, Stilts + 1.1f, front - .02f, length - .5f, .2f);                                                      // stripe
        for (float x = 1.6f - length / 2; x < length / 2 - .5f; x += 1.6f)
        {
            b.Patch(paint.Tint(.66f), x, Stilts + 1.3f, front - .01f, .05f, ModuleHeight - 2.1f);                               // seam
            // Turned about the upper edge of the cut corner, so the strip lies along the slope.
            // That is 1.41 long, and the strip covers 1.2 of it.
            using (b.Place(x, Stilts + 1, front, 0, -45)) b.Patch(paint.Tint(.66f), 0, -1.3f, -.01f, .05f, 1.2f);               // and below
        }
        b.Slab(Alloy, 0, Stilts - .3f, 0, length - 2, .3f, 1.6f);                                                               // service duct
        b.Slab(Warm, 0, Stilts - .36f, -.5f, 2, .08f, .3f);                                                                     // lamp below it
        b.Slab(Snow, 0, top - .62f, front - .02f, length - .3f, .1f, .16f);                                                     // snow on the gutter
        // Counted at 1.7 each but set 1.6 apart, which leaves some wall at the ends: a module of
        // 10.4 gets six, from -4 to 4, and one of 13.6 gets eight.
        int windows = (int)(length / 1.7f);
        for (int i = 0; i < windows; i++)
        {
            float x = (i - (windows - 1) / 2f) * 1.6f;
            b.FarRoom(i * 5 + windows, x, Stilts + 1.75f, front, 1, .8f);
        }
        b.SnowCap(0, top, 0, length - .2f, ModuleDepth - 1.1f, .45f);
        foreach (int side in LeftAndRight)
        {
            float x = side * (length / 2 - 1.6f);
            b.Paint = Alloy;
            // The feet stand wider than the tops, and the tops go .2 into the hull so that no gap
            // shows beneath it.
            foreach (int row in LeftAndRight) b.Bar(new(x, 0, row * 1.9f), new(x, Stilts + .2f, row * 1.7f), .3f);              // stilts
            b.Strut(new(x, 1, -1.85f), new(x - side * 2.4f, Stilts, -1.7f), .1f);                                               // brace
            b.SnowDrift(x, -1.6f, 4, 3.4f, .8f);
        }
    }

    // A ball of flat panels.
    static void Radome(MeshBuilder b, float radius)
    {
        const int rings = 8, sides = 14;
        var corners = new Vector3[rings, sides];
        for (int ring = 0; ring < rings; ring++)
            for (int side = 0; side < sides; side++)
            {
                // From -.9 radians, below the middle, to straight up. In the last ring outward is
                // practically 0, so its corners meet in one point and close the top. Each ring is
                // turned by half a side against the one before, which staggers the panels.
                var (up, outward) = MathF.SinCos(float.Lerp(-.9f, MathF.PI / 2, ring / (rings - 1f)));
                var (sin, cos) = MathF.SinCos((side + ring * .5f) * MathF.Tau / sides);
                corners[ring, side] = new Vector3(cos * outward, up, sin * outward) * radius;
            }
        // The tone comes from the panel's normal, within 6 percent either way, so panels can be
        // told apart without a random draw.
        b.Crag(corners, (_, normal) => White.Tint(1 + MathF.Sin(normal.X * 40 + normal.Y * 70) * .06f));
        b.Paint = new(0xFF4028, Glow: 1);
        b.Block(0, radius, 0, .22f, .3f, .22f, 0);      // beacon
    }

    static void Dish(MeshBuilder b)
    {
        b.Paint = Alloy;
        b.Cylinder(0, 2, .25f, sides: 6);                                                   // post
        using (b.Place(0, 2.1f, 0, -35, -62))
        {
            b.Paint = Alloy;
            b.Loft([new(-.1f, .2f, .2f), new(.2f, 1.1f, 1.1f), new(.6f, 1.74f, 1.74f)], 18, closeEnd: false);
        }
        // The back was shaped along its upright axis at -62 degrees. Here the bowl is shaped along
        // z, so the same aim needs a quarter turn more: -62 + 90 = 28. Change both together. The
        // flame-coloured rim at 1.76 covers the back's open edge at 1.74.
        using var aimed = b.Place(0, 2.1f, 0, -35, 28);
        b.Turned(0, 0, 0, 18, (1.76f, -.6f, Flame), (1.5f, -.5f, White.Tint(.85f)), (1, -.26f, White.Tint(.72f)), (.5f, -.1f, Azure), (0, -.06f, Azure));
        b.Paint = Flame;
        // Steps 1, 5 and 9 of 12 put the three arms a third of a turn apart. They meet at the feed
        // before the bowl.
        for (int arm = 0; arm < 3; arm++) b.Strut(new(Around(arm * 4 + 1, 12) * 1.5f, -.6f), new(0, 0, -1.7f), .05f);
        b.Chunk(Navy, 0, -.2f, -1.75f, .4f, .4f, .45f);                                     // feed
    }

    static void Stairs(MeshBuilder b)
    {
        const int steps = 12;
        const float z = -3.5f, run = 5.5f, rise = Stilts + .4f;
        // Counted from 1, so that the first step is already off the ground. The last has its top
        // at rise, level with the landing, which reaches back to the gangway.
        for (int i = 1; i <= steps; i++)
            b.Slab(Alloy, 1.6f + run * i / steps, rise * i / steps - .08f, z, .5f, .08f, 1.1f);     // steps
        b.Slab(Alloy, 7.5f, rise - .1f, -2.6f, 1.3f, .1f, 2.9f);                                    // landing
        b.Paint = Yolk;
        foreach (float up in (float[])[0, 1])
            b.Strut(new(1.6f, up, z - .55f), new(1.6f + run, rise + up, z - .55f), .06f);           // stringer and handrail
        for (int post = 0; post <= 3; post++)
            b.Block(1.6f + run * post / 3, rise * post / 3, z - .55f, .07f, 1, .07f, 0);            // posts
    }

    /// An arched shelter for the plane, its door ajar. The front wall stands at z = 0.
    public static void Hangar(MeshBuilder b, string name)
    {
        Arch(b, Pine.Towards(White, .45f), 0, .4f, 1);                                          // front wall
        Arch(b, Yolk, -.1f, .2f, 1.05f, hollow: .94f);                                          // its rim
        // It starts .5 before the wall and so overhangs it. Its inner edge at 1.02 lies within the
        // rim's 1.05, which closes the seam between them.
        Arch(b, Snow, -.5f, HangarDepth, 1.12f, hollow: 1.02f);                                 // snow on the roof
        b.Patch(Navy, 0, 0, -.03f, 11.6f, 4.9f);                                                // door frame
        // The leaves stand before this picture and leave .89 open on each side of the middle. The
        // picture is .9 wide on each side, so its edges stay hidden; open the doors further and
        // they would show.
        Workshop(b, -.06f);
        foreach (int side in LeftAndRight)
        {
            for (int leaf = 0; leaf < 4; leaf++)
            {
                float x = side * (1.45f + leaf * 1.15f);
                var sheet = White.Tint(.98f - leaf % 2 * .08f);
                b.Slab(sheet, x, 0, -.2f, 1.12f, 4.6f, .16f);                                   // leaf
                for (int fold = -1; fold <= 1; fold++) b.Patch(sheet.Tint(.86f), x + fold * .34f, .5f, -.285f, .1f, 1.75f);
                b.Patch(sheet.Tint(.72f), x, 0, -.285f, 1.1f, .4f);                             // kicked and frozen
                b.Room(leaf + 3 + side, x, 3.3f, -.28f, .7f, .5f);                              // its pane
            }
            using (b.Place(side * .99f, .4f, -.29f, 0, 0, 90)) Markings.Hazard(b, 4, .16f, .3f);
            // One strip over the four leaves of a side: it spans .89 to 5.45, from the first
            // leaf's inner edge to the last one's outer edge.
            b.Patch(Pine, side * 3.17f, 2.3f, -.3f, 4.56f, .45f);                               // stripe
            b.SnowDrift(side * 8.4f, -.6f, 5.5f, 4, 1.1f);
        }
        b.Slab(Palette.Steel, 0, 4.6f, -.25f, 12, .25f, .4f);                                   // doors' rail
        b.Icicles(0, 4.62f, -.42f, 11.6f, 1);
        b.Words(Navy, name, 0, 5.9f, -.03f, .85f);
    }

    // What shows between the doors: a lamp, an engine on its stand, a bench.
    static void Workshop(MeshBuilder b, float z)
    {
        const float half = .9f, height = 4.6f;
        ReadOnlySpan<(float Up, Paint Paint)> glow = [(0, Warm), (1.1f, Dusk.Towards(Warm, .5f)), (3.2f, Warm), (height, Dusk)];
        int before = 0;
        foreach (var (up, paint) in glow)
        {
            b.Paint = paint;
            // A point takes the paint that is set when it is added, so the colours run into each
            // other between two heights. The quad takes the right-hand point to be here + 1, so
            // nothing may be added between these two calls. The first height must be 0, as it has
            // no pair below to join.
            int here = b.Add(new(-half, up, z), -Vector3.UnitZ, default);
            b.Add(new(half, up, z), -Vector3.UnitZ, default);
            if (up > 0) b.Quad(before, before + 1, here + 1, here);
            before = here;
        }
        // From here on things are dark shapes before the glow, so they need to lie nearer to the
        // viewer than it does. They keep within .9 of the middle, like the glow.
        z -= .01f;
        b.Patch(Shade, .1f, 3.3f, z, .03f, 1.3f);                                               // lamp's cord
        b.Decal(Shade, z - .005f, [new(-.16f, 3.1f), new(.36f, 3.1f), new(.2f, 3.34f), new(0, 3.34f)]);
        b.Patch(Shade, -.5f, .2f, z, .7f, .09f);                                                // stand
        foreach (float x in (float[])[-.8f, -.22f]) b.Patch(Shade, x, 0, z, .07f, 1.1f);
        b.Spot(Shade, -.5f, 1.35f, z, .42f, 12);                                                // engine
        b.Spot(Dusk.Tint(.8f), -.5f, 1.35f, z - .006f, .17f, 8);
        b.Patch(Shade, .58f, .85f, z, .64f, .09f);                                              // bench
        b.Patch(Shade, .8f, 0, z, .08f, .85f);
        b.Patch(Shade, .5f, .94f, z, .22f, .26f);
        b.Patch(Shade, .66f, 1.9f, z, .48f, .07f);                                              // shelf
        foreach (float x in (float[])[.5f, .66f, .8f]) b.Patch(Shade, x, 1.97f, z, .1f, .12f + x * .2f);
    }

    // A half ellipse drawn out along z: filled, or a band down to `hollow`.
    static void Arch(MeshBuilder b, Paint paint, float z, float depth, float scale, float hollow = 0)
    {
        const int corners = 13;
        // Both scale and hollow are shares of the hangar's half ellipse, and hollow must be the
        // smaller. At 0 the outline has only the 13 outer corners and closes along the ground.
        var outline = new Vector2[hollow > 0 ? 2 * corners : corners];
        for (int i = 0; i < corners; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / (corners - 1));
            var unit = new Vector2(cos * HangarRadius, sin * HangarHeight);
            outline[i] = unit * scale;
            // The inner corners are filled in from the back, so the outline goes over the arch and
            // returns beneath it in one loop: corner 0 is paired with 25, and 12 with 13. In the
            // same order as the outer ones it would cross itself.
            if (hollow > 0) outline[^(i + 1)] = unit * hollow;
        }
        b.Paint = paint;
        // Plate draws out along x to both sides of its middle. The quarter turn lays that along z,
        // and half the depth is added so that the front face comes to lie at z.
        using (b.Place(0, 0, z + depth / 2, 90)) b.Plate(outline, depth, .06f);
    }
}
