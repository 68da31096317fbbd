/*
 * Adds the shallow furnishings of the hall's walls to a MeshBuilder, as thin layers on a wall in
 * the plane z = 0 that is seen from -z. Fittings dresses one bay of a long wall and picks by the
 * bay's place which helpers to call; BesideGate does the same for the wall beside a gate. Patches
 * are placed by the middle of their lower edge, and whatever lies in front has the more negative
 * z, mostly by steps of about .012. The paints are shared and never change, and detail thins out
 * by b.Shows and b.Coarse.
 */
using System;
using System.Numerics;
using static Art.DockHall;

namespace Art;

/// What those who work in the hall have hung on its walls, stood against them and painted on them. Only where neither racks nor containers hide it.
static class DockWalls
{
    /// <summary>
    /// A paint made by "with" keeps everything of its base but Rgb, so box still behaves as steel
    /// and handle as wood.
    /// </summary>
    static readonly Paint
        sky = new(0x58B0C8), evening = new(0xF4D8A0), sea = new(0x245C88), hull = new(0xC85830), cream = new(0xF4ECD8), gold = new(0xE8A830), ink = new(0x203C54),
        baize = Palette.Teal.Tint(.62f), box = Palette.Steel with { Rgb = 0x56707E }, steel = Palette.SteelBright, handle = Palette.Wood with { Rgb = 0xB07840 };

    /// <summary>
    /// Fittings takes these in turn by bay, so bay 5 gets the second, 5 % 4 = 1. A fifth entry
    /// would recolour the bays from index 4 on.
    /// </summary>
    static readonly Paint[] signs = [Palette.Teal, Palette.Yellow with { Rgb = 0xD09428 }, Palette.Blue with { Rgb = 0x2C5CA0 }, Palette.Olive with { Rgb = 0x5C7C3C }];

    /// A bay of a long wall that faces -z: its number, a pipe along it, and below it whatever has room there. Both walls are alike after a half turn.
    public static void Fittings(MeshBuilder b, int bay, bool isEast)
    {
        // Asked once and handed down, so that all fittings of a bay gain or lose their small parts
        // together.
        bool near = b.Shows(.03f);
        // Bar is given no paint of its own, so this must come before it. Nothing here sets it back
        // afterwards.
        b.Paint = Palette.SteelBright;
        // It runs from edge to edge of the bay, so that the pipes of neighbouring bays meet in one
        // line.
        b.Bar(new(-Bay / 2, 5, -.22f), new(Bay / 2, 5, -.22f), .12f, sides: 6);                                 // pipe
        // Each bay has its colour, by which one finds one's way.
        b.Patch(signs[bay % signs.Length], 1.3f, Dado + .07f, -.008f, 1.9f, 2.2f);
        b.Words(cream, $"{bay + 1}", 1.3f, 3.75f, -.018f, 1.3f);
        // The other wall is counted from its far end, so that its last bay gets 0 as the first bay
        // of the east wall does. Number and colour above go by bay itself and are not turned
        // round.
        int open = isEast ? bay : BayCount - 1 - bay;
        // These are the same three places that the switch below furnishes.
        if (open is 0 or 5 or 6) b.Patch(Palette.SteelDark, 0, 0, -.012f, Bay, .2f);                            // skirting
        switch (open)
        {
            case 0:
                Notices(b, .3f, near);
                break;
            case 5:         // half of it stands open
                // What hangs in this bay keeps to its -x half: the notices end at x = -.3, the
                // fire point at -.55.
                Line(b, isEast ? "NORDVIK" : "HALCYON", isEast ? sea : baize);
                if (isEast) Notices(b, -1.3f, near);
                else FirePoint(b, -1.5f, near);
                break;
            case 6:
                Line(b, isEast ? "CORAL" : "PIER 9", isEast ? hull.Towards(plaster, .2f) : sea);
                if (isEast)
                {
                    // The tool board ends at x = -.85 and the cabinet begins at -.15, so the two
                    // stay clear of each other.
                    Tools(b, -1.65f, near);
                    Cabinet(b, .3f, near);
                }
                else Mural(b, near);
                break;
        }
    }

    // A shipping line's sign, painted on the plaster long ago: a flag in a ring of paint, and the name.
    static void Line(MeshBuilder b, string name, Paint colour)
    {
        // The flag is centred on y + .12, since it reaches from y - .3 to y + .54; ring and letter
        // use that same height.
        const float x = -1.1f, y = 4.02f, z = -.008f;
        Paint faded = colour.Towards(plaster, .4f), pale = cream.Towards(plaster, .45f);
        b.Patch(faded, x, y - .3f, z, 1.3f, .84f);
        // A slanting band from one corner of the flag to the opposite one: its outer points lie at
        // .65, half of the flag's 1.3.
        b.Decal(pale, z - .01f, [new(x - .65f, y - .3f), new(x - .4f, y - .3f), new(x + .65f, y + .54f), new(x + .4f, y + .54f)]);
        b.Spot(pale, x, y + .12f, z - .02f, .25f, b.Coarse ? 8 : 16);
        // The first letter stands in the ring, as P for PIER 9. An empty name would throw here.
        b.Words(faded, name[..1], x, y + .12f, z - .03f, .3f);
        b.Words(faded, name, x, 3.3f, z, .4f);
    }

    // Baize in a white frame: the week's shifts, a tide table, a photo and whatever somebody has lost.
    static void Notices(MeshBuilder b, float x, bool near)
    {
        // The frame shows .06 wide all round, because the baize is .12 smaller each way and starts
        // .06 higher.
        b.Lath(cream, x, 1.12f, 0, 2, 1.24f, .05f);
        b.Patch(baize, x, 1.18f, -.06f, 1.88f, 1.12f);
        // X is measured from the middle of the board and Y is a sheet's lower edge. Kind 1 is the
        // photo, 3 the plan, 2 a gold sheet with a dark heading, and 0 plain paper with a blue
        // one.
        ReadOnlySpan<(float X, float Y, float W, float H, int Kind)> sheets =
            [(-.66f, 1.5f, .42f, .6f, 0), (-.16f, 1.72f, .36f, .46f, 1), (.3f, 1.56f, .3f, .42f, 0),
                (.72f, 1.66f, .3f, .5f, 2), (-.2f, 1.26f, .44f, .34f, 3), (.62f, 1.28f, .34f, .26f, 0)];
        foreach (var (left, y, w, h, kind) in sheets)
        {
            float at = x + left;
            b.Patch(kind == 2 ? gold : DockCargo.Paper, at, y, -.072f, w, h);
            // From afar the bare sheets are enough; pins and print are left out.
            if (!near) continue;
            b.Spot(hull, at, y + h - .03f, -.084f, .016f, 5);                                                   // pin
            if (kind == 1)          // a photo of the old ship
            {
                // It starts .12 up but ends .06 below the top, which leaves the broad lower margin
                // of a print.
                b.Patch(sky, at, y + .12f, -.084f, w - .06f, h - .18f);
                b.Decal(ink, -.096f, [new(at - .12f, y + .18f), new(at + .1f, y + .18f), new(at + .14f, y + .26f), new(at - .14f, y + .25f)]);
                b.Patch(cream, at - .06f, y + .255f, -.096f, .08f, .08f);
            }
            else if (kind == 3)     // the hall's plan
            {
                b.Patch(sea, at, y + .04f, -.084f, w - .08f, h - .12f);
                foreach (float wall in (ReadOnlySpan<float>)[.09f, .17f]) b.Patch(cream, at, y + wall, -.096f, w - .14f, .012f);
            }
            else
            {
                b.Patch(kind == 2 ? ink : sea, at, y + h - .12f, -.084f, w - .08f, .05f);                       // heading
                // Lines stop at h - .16 so that none runs into the heading at h - .12. A sheet .6
                // high gets six, from .06 to .41; one of .26 gets a single line.
                for (float line = .06f; line < h - .16f; line += .07f) b.Patch(ink.Towards(DockCargo.Paper, .5f), at, y + line, -.084f, w - .1f, .018f);
            }
        }
    }

    // A board behind all of it, so that it is found in smoke, and a bucket of sand.
    static void FirePoint(MeshBuilder b, float x, bool near)
    {
        // Gold shows as a border .06 wide round the dark board that is laid over it.
        b.Patch(gold, x, .5f, -.012f, 1.9f, 1.9f);
        b.Patch(ink, x, .56f, -.022f, 1.78f, 1.78f);
        b.HoseReel(Palette.Yellow, x - .36f, 1.62f, -.026f);
        // Only the extinguisher itself goes at a distance; the sign above it stays.
        if (near) b.Extinguisher(x + .54f, .86f, -.026f);
        b.Patch(cream, x + .54f, 1.62f, -.032f, .5f, .5f);                                                      // a sign: flames
        b.Decal(hull, -.044f, [new(x + .4f, 1.68f), new(x + .68f, 1.68f), new(x + .72f, 1.84f), new(x + .6f, 1.92f),
            new(x + .54f, 2.06f), new(x + .46f, 1.9f), new(x + .36f, 1.84f)]);
        if (near) b.Decal(gold, -.056f, [new(x + .48f, 1.69f), new(x + .6f, 1.69f), new(x + .63f, 1.78f), new(x + .55f, 1.88f), new(x + .46f, 1.78f)]);
    }

    // Each tool hangs before its own outline.
    static void Tools(MeshBuilder b, float x, bool near)
    {
        // Heights on the board are counted from this lower edge, so the whole set can be moved by
        // it.
        const float low = 1.16f;
        b.Lath(handle.Tint(.75f), x, low, 0, 1.6f, 1.22f, .04f);
        b.Patch(baize.Tint(.8f), x, low + .05f, -.05f, 1.5f, 1.12f);
        // Its top lies at low - .03, and the small boxes at the end of the method stand at just
        // that height.
        b.Lath(handle, x, low - .08f, -.04f, 1.6f, .05f, .16f);                                                 // a shelf for what is small
        for (int i = 0; i < 4; i++)             // spanners, each shorter than the last
        {
            // All hang from one height, low + 1.06, and grow shorter downwards: .62, .53, .44 and
            // .35.
            float at = x - .62f + i * .16f, high = .62f - i * .09f, top = low + 1.06f;
            b.Patch(steel.Tint(.95f), at, top - high, -.062f, .045f, high);
            // A head at either end: 0 puts it at the top, 1 a whole length lower.
            foreach (float end in (ReadOnlySpan<float>)[0, 1]) b.Spot(steel.Tint(.95f), at, top - high * end, -.066f, .055f - i * .006f, near ? 8 : 5);
            // The jaws are cut by painting the board's own colour over the heads, so this tint
            // must match the board's. A patch grows upwards from its y, hence .06 less at the
            // lower end, whose jaw opens downwards.
            if (near) foreach (float end in (ReadOnlySpan<float>)[0, 1]) b.Patch(baize.Tint(.8f), at, top - high * end - (end == 0 ? 0 : .06f), -.074f, .04f, .06f);
        }
        b.Patch(handle, x + .12f, low + .34f, -.062f, .05f, .6f);                                               // hammer
        // The head lies one layer before the handle and overlaps its top by .04, so no gap shows
        // between them.
        b.Patch(steel.Tint(.8f), x + .12f, low + .9f, -.074f, .26f, .12f);
        b.Decal(steel.Tint(1.1f), -.062f, [new(x + .34f, low + .3f), new(x + .42f, low + .26f), new(x + .6f, low + .86f), new(x + .36f, low + .86f)]);       // saw
        b.Decal(handle, -.074f, [new(x + .34f, low + .84f), new(x + .62f, low + .84f), new(x + .58f, low + 1.06f), new(x + .36f, low + 1.06f)]);
        if (!near) return;
        for (int i = 0; i < 4; i++)             // screwdrivers
        {
            float at = x - .6f + i * .12f;
            b.Patch(i % 2 == 0 ? gold : hull, at, low + .24f, -.062f, .045f, .15f);
            b.Patch(steel, at, low + .1f, -.062f, .016f, .15f);
        }
        // The middle one is gold and .15 high, the outer two blue and .1, as i % 2 is 1 only for i
        // = 1.
        for (int i = 0; i < 3; i++) b.Slab(i == 1 ? gold : sea, x - .5f + i * .46f, low - .03f, -.13f, .16f, .1f + i % 2 * .05f, .1f);
    }

    static void Cabinet(MeshBuilder b, float x, bool near)
    {
        // The box is .2 deep and centred on -.1, so its front is at -.2, and face lies .012 before
        // that. The layers on the door count from face.
        const float low = 1.3f, face = -.212f;
        // They start at 2.3, just behind the cabinet's top at 2.34, and end at 5, the height of
        // the pipe that Fittings lays along the bay.
        foreach (int side in LeftAndRight) b.Patch(Palette.SteelBright, x + side * .2f, 2.3f, -.03f, .1f, 2.7f);        // conduits
        b.Slab(box, x, low, -.1f, .9f, 1.04f, .2f);
        b.Patch(box.Tint(1.18f), x, low + .05f, face, .8f, .94f);
        b.Decal(gold, face - .012f, [new(x - .36f, low + .5f), new(x - .06f, low + .5f), new(x - .21f, low + .78f)]);
        if (!near) return;
        // The bolt lies on the gold triangle, which is kept at a distance without it.
        b.Decal(ink, face - .024f, [new(x - .2f, low + .7f), new(x - .25f, low + .6f), new(x - .21f, low + .61f),
            new(x - .22f, low + .53f), new(x - .16f, low + .63f), new(x - .2f, low + .62f)]);
        b.Slab(Palette.SteelDark, x + .34f, low + .42f, face - .02f, .04f, .2f, .04f);                          // handle
        for (int i = 0; i < 3; i++) b.Spot(i == 0 ? Palette.Lamp : i == 1 ? gold : sky, x + .04f + i * .11f, low + .8f, face - .012f, .035f, 8);
        for (int slit = 0; slit < 4; slit++) b.Patch(box.Tint(.5f), x, low + .12f + slit * .07f, face - .012f, .56f, .025f);
    }

    /// Beside a gate that faces -z: to one side, below the office, where the crew changes; to the other a warning.
    public static void BesideGate(MeshBuilder b, Paint colour)
    {
        // Lockers, from x = -12.4 to -8.44, and door, from -15.3 to -14.1, stand at fixed places.
        // Only the sign moves with GateWidth, its nearest corner .92 beyond the gate's edge.
        Lockers(b, colour);
        CrewDoor(b, colour, -14.7f);
        ForkliftSign(b, GateWidth / 2 + 1.7f);
    }

    static void Lockers(MeshBuilder b, Paint colour)
    {
        const int count = 9;
        // The lockers are .3 deep with their backs to the wall; face is .012 before their fronts.
        const float wide = .44f, high = 1.9f, deep = .3f, from = -12.4f, face = -deep - .012f;
        Paint door = colour.Towards(plaster, .3f);
        // One body serves the whole row. Its dark paint is what shows in the .03 between the
        // doors.
        b.Slab(box.Tint(.8f), from + count * wide / 2, 0, -deep / 2, count * wide, high, deep);
        for (int i = 0; i < count; i++)
        {
            float x = from + (i + .5f) * wide;
            // The remainder is taken in whole numbers before the scaling, so the tints run .9,
            // 1.1, 1.0 and again, and no two neighbours are alike.
            b.Patch(door.Tint(.9f + i * 5 % 3 * .1f), x, .1f, face, wide - .03f, high - .14f);
            if (!b.Shows(.03f)) continue;
            foreach (float slit in (ReadOnlySpan<float>)[1.58f, 1.65f, 1.72f]) b.Patch(box.Tint(.4f), x, slit, face - .012f, .2f, .025f);
            b.Patch(steel, x + .15f, .95f, face - .012f, .035f, .12f);
            // True for the second and the sixth door: the first label is gold, the other cream.
            if (i % 4 == 1) b.Patch(i == 1 ? gold : cream, x - .04f, 1.28f, face - .012f, .17f, .2f);            // whose it is
        }
        if (b.Coarse) return;
        b.Slab(DockCargo.Carton, from + 1, high, -.15f, .5f, .28f, .26f);                                       // what finds no room in them
        // Each pair in the profile is a height and a radius. The last radius is 0, which closes
        // the crown of the helmet.
        foreach (float x in (ReadOnlySpan<float>)[2.3f, 2.68f])
            using (b.Place(from + x, high, -.15f)) b.Vessel(8, [(0, .17f, gold.Tint(.8f)), (.03f, .14f, gold), (.11f, .11f, gold.Tint(1.1f)), (.16f, 0, gold.Tint(1.1f))]);
    }

    static void CrewDoor(MeshBuilder b, Paint colour, float x)
    {
        b.Lath(box, x, 0, 0, 1.2f, 2.2f, .07f);
        // The leaf is .2 narrower and .1 lower than its frame, and both start at the floor: the
        // frame shows at the sides and on top, not below.
        b.Patch(colour, x, 0, -.082f, 1, 2.1f);
        b.Patch(Palette.Lamp.Towards(gold, .5f), x, 1.35f, -.094f, .5f, .42f);                                  // somebody is in
        b.Patch(steel, x, .08f, -.094f, .9f, .26f);
        if (!b.Coarse) b.Slab(steel, x + .4f, .95f, -.12f, .05f, .22f, .06f);
    }

    // It comes round the corner without a sound.
    static void ForkliftSign(MeshBuilder b, float x)
    {
        const float y = 1.42f, half = .78f, z = -.012f;
        b.Decal(ink, z, [new(x - half, y), new(x, y - half), new(x + half, y), new(x, y + half)]);
        // Every corner moves in by .1, which leaves a dark rim of .1 / √2, about .07, measured
        // across it.
        b.Decal(gold, z - .012f, [new(x - half + .1f, y), new(x, y - half + .1f), new(x + half - .1f, y), new(x, y + half - .1f)]);
        // The truck faces -x, towards the gate. Its fork tip is the tightest spot: .45 aside and
        // .2 down add up to .65, while the gold ends where the two add up to .68.
        b.Patch(ink, x + .08f, y - .16f, z - .024f, .4f, .2f);                                                  // its body, roof, mast and fork
        b.Patch(ink, x + .06f, y + .2f, z - .024f, .32f, .04f);
        foreach (float post in (ReadOnlySpan<float>)[-.08f, .2f]) b.Patch(ink, x + post, y, z - .024f, .03f, .22f);
        b.Patch(ink, x - .18f, y - .2f, z - .024f, .045f, .52f);
        b.Patch(ink, x - .32f, y - .2f, z - .024f, .26f, .04f);
        foreach (float wheel in (ReadOnlySpan<float>)[-.04f, .22f]) b.Spot(ink, x + wheel, y - .18f, z - .024f, .075f, b.Coarse ? 6 : 12);
    }

    // The harbour at evening, painted on the bricks: a ship under the crane, and gulls.
    static void Mural(MeshBuilder b, bool near)
    {
        // The picture is split at water: sky above it up to high, sea below it down to low. The
        // cream behind is .07 larger on each side and makes the frame.
        const float half = 2.1f, low = .42f, water = .98f, high = 2.42f;
        b.Patch(cream, 0, low - .07f, -.012f, 2 * half + .14f, high - low + .14f);
        // The two lower corners are evening and the two upper ones sky, so the colour changes
        // evenly with height.
        b.Blend(-Vector3.UnitZ, (new(-half, water, -.026f), evening), (new(half, water, -.026f), evening), (new(half, high, -.026f), sky), (new(-half, high, -.026f), sky));
        b.Spot(cream, -1.3f, 1.78f, -.04f, .34f, 18);                                                           // sun
        b.Decal(sky.Tint(.72f), -.054f, [new(-half, water), new(half, water), new(half, 1.3f), new(1.5f, 1.16f), new(.7f, 1.36f),
            new(-.4f, 1.1f), new(-1.4f, 1.24f), new(-half, 1.14f)]);
        b.Patch(sea, 0, low, -.068f, 2 * half, water - low);
        // Her keel is at .74, under the water's edge at .98, so the hull must lie before the sea
        // to be seen there.
        b.Decal(hull, -.082f, [new(-1.5f, .74f), new(.5f, .74f), new(.86f, 1.3f), new(-.9f, 1.22f), new(-1.66f, 1.28f)]);
        b.Decal(ink, -.096f, [new(-1.5f, .74f), new(.5f, .74f), new(.58f, .86f), new(-1.53f, .86f)]);            // below her waterline
        b.Patch(cream, -1.24f, 1.22f, -.096f, .56f, .5f);                                                        // bridge
        b.Patch(hull, -1.3f, 1.72f, -.096f, .22f, .26f);                                                        // funnel
        // Whole-number division stacks them: 0 to 2 stand in the lower row, 3 and 4 on the first
        // two. In this loop box is the counter and hides the paint of that name.
        for (int box = 0; box < 5; box++)
            b.Patch(box switch { 0 or 4 => gold, 1 => ink, 2 => cream, _ => sky.Tint(.7f) }, box % 3 * .42f - .66f, 1.24f + box / 3 * .2f, -.11f, .39f, .18f);
        b.Patch(gold, 1.36f, .98f, -.096f, .13f, 1.2f);                                                          // crane: its legs, its jib and what it lifts
        b.Patch(gold, 1.74f, .98f, -.096f, .13f, 1.2f);
        b.Decal(gold, -.11f, [new(-.2f, 2.04f), new(1.96f, 2.04f), new(1.96f, 2.2f), new(1.5f, 2.3f), new(-.2f, 2.14f)]);
        // The rope fills the height from the jib's underside at 2.04 down to the load, whose top
        // is at 1.85. The load hangs over the third stack, which is only one box high.
        b.Patch(ink, .26f, 1.84f, -.11f, .03f, .2f);
        b.Patch(hull, .26f, 1.66f, -.11f, .42f, .19f);
        if (!near) return;
        b.Patch(ink, -1.24f, 1.5f, -.11f, .46f, .1f);                                                            // its windows
        // Glints on the water. They share the hull's depth, so each must stay clear of it: four
        // lie below the keel at .74, and the one at .76 lies beyond the bow.
        foreach (var (x, y, wide) in (ReadOnlySpan<(float, float, float)>)[(-1.5f, .56f, .7f), (-.3f, .62f, .9f), (1.1f, .54f, .8f), (1.5f, .76f, .6f), (.5f, .5f, .4f)])
            b.Decal(cream, -.082f, [new(x - wide / 2, y), new(x, y - .02f), new(x + wide / 2, y), new(x, y + .04f)]);
        // Two wings meet in one point. The mirrored wing lists its points in the other order, so
        // that both outlines run the same way round.
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-.62f, 2.1f), (-.3f, 1.84f), (.9f, 1.7f)])         // gulls
            foreach (int side in LeftAndRight)
                b.Decal(cream, -.082f, side > 0 ? [new(x, y), new(x + .2f, y + .06f), new(x + .1f, y + .1f)] : [new(x, y), new(x - .1f, y + .1f), new(x - .2f, y + .06f)]);
    }
}
