using System;
using System.Numerics;
using static Art.FoundryKit;

namespace Art;

/// Cabinets for what drives the foundry: switches, meters, valves.
static partial class FoundryStock
{
    static readonly Paint handles = new(0xC8A030, .45f);

    /// Cabinets of switches, 2.4 m high and 1.2 m deep.
    /// <param name="state">OPEN: one lacks its door. BURNT: one has had a short. PIPES: valves for the cooling water instead of meters.</param>
    public static void Switchgear(MeshBuilder b, Paint paint, float width, string state)
    {
        // Cabinets keep a pitch of 1.2 whatever the width, so the width should be a multiple of
        // it: 2.4 gives 2, 3.6 gives 3. Plinth, top and ends follow the width itself and would not
        // meet the cabinets otherwise.
        int count = (int)MathF.Round(width / 1.2f);
        b.Slab(Soot, 0, 0, 0, width - .04f, .2f, 1.14f);    // plinth
        b.Edge = rim.Towards(Palette.Cream, .45f);
        b.Chunk(rim, 0, 2.3f, 0, width, .1f, 1.2f);         // top, rubbed and warm with the fires' light
        b.Edge = paint.Tint(1.35f);
        // Centres the row on x = 0: two cabinets stand at -.6 and .6, three at -1.2, 0 and 1.2.
        for (int i = 0; i < count; i++)
            using (b.Place((i + .5f - count / 2f) * 1.2f, 0, 0))
            {
                // On one side the first of them is special, on the other the second.
                bool isOpen = state is "OPEN" or "PIPES" && i is 0 or 1;
                // The patterns bind tighter than &&: the state must be OPEN or PIPES, and the
                // cabinet one of the first two. Cabinet 0 is open to the front and cabinet 1 to
                // the back; further ones stay closed.
                if (isOpen)
                {
                    const float bay = .3f;
                    int back = i == 0 ? 1 : -1;
                    // The body loses the depth of the bay on the open side and keeps its other
                    // face in place: for cabinet 0 it reaches from z = -.28 to .58, so the door
                    // behind still fits. Cheeks, floor and lintel then frame the bay from -.58 to
                    // -.28.
                    b.Chunk(paint with { Grain = Grain.Plates, Rough = .7f }, 0, .2f, back * bay / 2, 1.19f, 2.1f, 1.16f - bay);
                    foreach (int side in LeftAndRight) b.Slab(paint.Tint(.9f), side * .56f, .2f, -back * (.58f - bay / 2), .07f, 2.1f, bay);
                    foreach (float y in (ReadOnlySpan<float>)[.2f, 2.2f]) b.Slab(paint.Tint(.8f), 0, y, -back * (.58f - bay / 2), 1.06f, .1f, bay);
                    // Turns the bay of cabinet 1 to the back. The frame ends with this block,
                    // before the doors below set their own turn.
                    using var room = b.Place(0, 0, 0, i * 180);
                    if (state == "PIPES") Valves(b, .58f - bay);
                    else Wiring(b, .58f - bay);
                }
                else b.Chunk(paint with { Grain = Grain.Plates, Rough = .7f }, 0, .2f, 0, 1.19f, 2.1f, 1.16f);
                foreach (int turn in FrontAndBack)
                {
                    // Must agree with the side on which the bay was opened above: cabinet 0 at the
                    // front, cabinet 1 at the back. With a single cabinet the back has nothing
                    // special.
                    bool isSpecial = i == (turn == 0 ? 0 : 1);
                    if (isSpecial && isOpen) continue;
                    using var _ = b.Place(0, 0, 0, turn);
                    // Even cabinets have meters and odd ones the warning, on both faces alike.
                    CabinetDoor(b, paint, meters: i % 2 == 0, isBurnt: isSpecial && state == "BURNT");
                    if (isSpecial && state == "BURNT") Scorch(b, paint);
                }
            }
        // The edge colour would otherwise stay on the builder and tint whatever is built next.
        b.Edge = null;
        foreach (int side in LeftAndRight)
            using (b.Place(0, 0, 0, side * 90)) CabinetSide(b, paint, width / 2, side);
    }

    // What a missing door shows: switches in rows, copper bars and loose cables. Somebody keeps his tea warm in there.
    static void Wiring(MeshBuilder b, float back)
    {
        // A little before the bay's rear wall: with back = .28 it lies at z = -.292, and all
        // depths below count from it towards the viewer at -.58.
        float face = -back - .012f;
        b.Patch(new Paint(0x9CA090, .1f, Grain.Scratches, .6f), 0, .3f, face, 1.05f, 1.9f);
        foreach (int bar in (ReadOnlySpan<int>)[-1, 0, 1]) b.Lath(Bronze.Tint(1.1f), bar * .13f - .24f, 1.16f, face, .07f, .96f, .06f);
        ReadOnlySpan<Paint> wires = [new(0xC8402C, .3f), new(0xE0A828, .3f), new(0x3878B0, .3f)];
        for (int row = 0; row < 3; row++)
        {
            // Rows start at 1.24, 1.54 and 1.84. The remainders below scatter the levers without a
            // random source: of twelve, two glow (the third in the lowest row, the fourth in the
            // next) and four are down.
            float y = 1.24f + row * .3f;
            b.Lath(Soot.Tint(.7f), .24f, y, face, .44f, .2f, .09f);
            for (int i = 0; i < 4 && b.Shows(.03f); i++)
                b.Lath((row * 4 + i) % 5 == 2 ? new Paint(0xFF7030, 0, Glow: .6f) : Palette.Cream,
                    .09f + i * .1f, y + ((row + i) % 3 == 0 ? .04f : .09f), face - .09f, .045f, .07f, .03f);
        }
        b.Slab(Soot, 0, .72f, face - .1f, 1.05f, .04f, .2f);                                                            // shelf
        // From afar three flat stripes stand for the five cables, and the small things on the
        // shelf are left out.
        if (b.Coarse)
        {
            for (int i = 0; i < 3; i++) b.Patch(wires[i], i * .14f - .36f, .78f, face - .05f, .06f, .46f);
            return;
        }
        for (int i = 0; i < 5; i++)
        {
            // Cables leave the copper bars at y = 1.2 and end at the lowest row of switches. Odd
            // ones hang .08 lower and .04 further out, so that neighbours do not run into one
            // another.
            float from = i * .09f - .4f;
            b.Paint = wires[i % 3];
            b.Hose([new(from, 1.2f, face - .05f), new(from + .05f, .98f - i % 2 * .08f, face - .16f - i % 2 * .04f), new(from + .34f, .92f + i % 3 * .05f, face - .17f),
                new(.08f + i * .09f, 1.26f, face - .1f)], .019f, 5, 3);
        }
        b.Paint = wires[0];
        // The loose one. From y = .9 down it keeps at least .2 before the wall, which is where the
        // shelf ends, so it hangs in front of the shelf and does not cut through it.
        b.Hose([new(.46f, 1.24f, face - .05f), new(.44f, .9f, face - .2f), new(.36f, .5f, face - .24f), new(.4f, .38f, face - .25f)], .02f, 5, 3);
        using (b.Place(-.22f, .76f, face - .12f))
        {
            Paint tin = new(0xE0E4D8, .4f), blue = new(0x2C6098, .4f);
            // Pairs are height and radius. A height given twice with the same radius starts a new
            // paint with a hard edge, as between blue and tin at .04; the last pair closes the tea
            // at .12, just under the brim at .13.
            b.Vessel(12, [(0, .075f, blue), (.04f, .085f, blue), (.04f, .085f, tin), (.13f, .08f, tin), (.13f, .07f, tin.Tint(.7f)), (.12f, 0, new(0x6C3A1C, .4f))]);
            b.Hoop(tin, .105f, .07f, 0, .026f, .014f, .014f, 8);
        }
        // The three slabs rest on one another from the shelf's top at .76: .81, then .825. Move
        // one and the rest must follow.
        b.Slab(Firebrick.Tint(.9f), .12f, .76f, face - .11f, .22f, .05f, .13f);                                         // his bread
        b.Slab(new Paint(0xE8B840), .12f, .81f, face - .11f, .24f, .015f, .14f);
        b.Slab(Firebrick.Tint(.95f), .12f, .825f, face - .11f, .22f, .05f, .13f);
        for (int slat = 0; slat < 3; slat++) b.Patch(Soot, 0, .38f + slat * .1f, face - .006f, .8f, .04f);
    }

    // Soot above what has burnt, blistered paint around it, and what the men think of it.
    static void Scorch(MeshBuilder b, Paint paint)
    {
        // Before the door's sheet at -.59 and the number stencilled at -.594, so that soot covers
        // both, yet behind the fold and the lever, which stand out further.
        const float face = -.598f;
        const int rays = 14;
        Paint black = Soot.Tint(.22f).Matt, brown = paint.Towards(new(0x4C3424), .8f).Matt;
        Vector2 heart = new(.08f, 1.14f);
        int first = b.Vertices.Count;
        foreach (var (share, tone) in (ReadOnlySpan<(float, Paint)>)[(.42f, black), (.7f, brown), (1, paint.Matt)])
            for (int i = 0; i <= rays; i++)
            {
                var way = Around(i % rays, rays);
                // Reaches .25 to the sides and below but up to .41 straight above, as soot rises.
                // The two inner rings are ragged by a factor from .865 to 1.135; one ray has the
                // same factor in both, and .7 * 1.135 stays below 1, so rings cannot cross. The
                // outer one is smooth and has the door's own colour, into which the soot fades.
                float reach = (.25f + MathF.Max(way.Y, 0) * .16f) * (share < 1 ? 1 + (i % rays * 5 % 4 - 1.5f) * .09f : 1) * share;
                Vector2 at = heart + way * reach;
                b.Paint = tone;
                b.Add(new(at, face), -Vector3.UnitZ, at);
            }
        b.Paint = black;
        int middle = b.Add(new(heart, face), -Vector3.UnitZ, heart);
        for (int i = 0; i < rays; i++)
        {
            // A ring has rays + 1 vertices, the last on top of the first, so i + 1 needs no
            // wrapping. The fan fills the middle, and the inner loop runs twice, for the bands
            // between the three rings.
            b.Triangle(middle, first + i, first + i + 1);
            for (int ring = first; ring <= first + rays + 1; ring += rays + 1) b.Quad(ring + i, ring + i + 1, ring + rays + i + 2, ring + rays + i + 1);
        }
        if (b.Coarse) return;
        using (b.Place(.06f, 1.02f, face - .008f, 0, 0, 7)) b.Words(Palette.Cream, "OOPS", 0, 0, 0, .13f);
    }

    // Cooling water behind a door that has been taken off: two pipes on brackets, with a valve in each, and a lamp above them.
    static void Valves(MeshBuilder b, float back)
    {
        const float thick = .085f, axis = -.42f;
        float face = -back - .012f;
        Paint wall = new(0x3C444C, .1f, Grain.Scratches, .6f), cream = Palette.Cream.Tint(.9f) with { Gloss = .4f }, blue = new(0x4C84B0, .45f);
        b.Sheet(wall, 0, .3f, face, 1.05f, 1.9f, 3, .5f);
        b.Lath(Palette.Lamp with { Rgb = 0xFFD8A0, Glow = .55f }, 0, 2.1f, face - .05f, .34f, .05f, .06f);
        foreach (float y in (ReadOnlySpan<float>)[.5f, 1.9f]) b.Slab(Iron.Tint(.6f), 0, y, face - .03f, 1.02f, .07f, .06f);       // what the brackets are bolted to
        foreach (int side in LeftAndRight)
        {
            // The valves sit at different heights. Both must keep clear of the clips at .5 and
            // 1.9, which need plain pipe under them.
            float valve = side > 0 ? 1.4f : .98f;
            Paint pipe = side > 0 ? cream : blue, flange = pipe.Tint(.72f);
            using var _ = b.Place(side * .265f, 0, axis);
            if (b.Coarse)
            {
                b.Vessel(10, [(.3f, thick, pipe), (2.2f, thick, pipe)], arc: .6f);
                b.Hoop(handles, 0, valve, -.12f, .15f, .035f, .03f, 10);
                continue;
            }
            // The pipe is cut where its valve sits: for a valve at .98 it runs from .3 to .81 and
            // from 1.15 to 2.2. The flanges below, .07 high and .19 from the valve's middle, hide
            // the cut ends.
            foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(.3f, valve - .17f), (valve + .17f, 2.2f)])
                b.Vessel(12, [(from, thick, pipe), (to, thick, pipe)], arc: .6f);
            foreach (int end in LeftAndRight)       // two flanges, bolted together
            {
                float y = valve + end * .19f;
                // One body looks like two plates: the paint darkens towards y and starts bright
                // again at the same height, which draws the joint as a sharp line.
                b.Vessel(10, [(y - .035f, thick, flange.Tint(.6f)), (y - .035f, .135f, flange.Tint(.6f)), (y - .035f, .135f, flange), (y, .135f, flange.Tint(.5f)),
                    (y, .135f, flange), (y + .035f, .135f, flange), (y + .035f, .135f, pipe.Tint(1.3f)), (y + .035f, thick, pipe.Tint(1.3f))], arc: .55f);
                foreach (int bolt in LeftAndRight)
                    using (b.Place(0, y, 0, bolt * 30)) b.Upright(Iron.Tint(1.1f), 0, -.05f, -.115f, .026f, .1f, .026f);
            }
            b.Vessel(12, [(valve - .15f, thick, pipe.Tint(.7f)), (valve - .08f, .118f, pipe), (valve + .08f, .118f, pipe), (valve + .15f, thick, pipe.Tint(1.2f))],
                arc: .6f);
            // The same heights as the rails on the wall above; the ears reach back to them, so
            // change both together.
            foreach (float y in (ReadOnlySpan<float>)[.5f, 1.9f])
            {
                b.Vessel(12, [(y, thick + .014f, Iron.Tint(.7f)), (y + .06f, thick + .014f, Iron.Tint(1.2f))], arc: .6f);        // its clip
                foreach (int ear in LeftAndRight) b.Slab(Iron.Tint(.9f), ear * .13f, y, .06f, .07f, .06f, .03f);
            }
            using (b.Place(0, valve, -.11f, 0, -90))
                b.Vessel(8, [(0, .05f, Iron.Tint(.6f)), (.05f, .045f, Iron.Tint(.8f)), (.05f, .018f, Iron), (.09f, .018f, Iron.Tint(1.3f))]);
            // The wheel is built lying flat and tipped up to face the viewer. Its hub swallows the
            // end of the stem, and the last angle keeps the spokes of both wheels from standing
            // alike.
            using (b.Place(0, valve, -.185f, 0, -90, side * 12)) HandWheel(b, .165f);
        }
        // The pressure between them; somebody has hung his warning on a wheel.
        b.Paint = Bronze;
        // Starts inside the cream pipe, whose inner side is at x = .18, and ends behind the dial,
        // whose lower edge is at 1.805, so neither end is seen.
        b.Hose([new(.2f, 1.72f, axis), new(.08f, 1.72f, axis - .02f), new(0, 1.76f, axis - .04f), new(0, 1.85f, axis - .05f)], .016f, 5, 2);
        Dial(b, 0, 1.96f, axis - .07f, 55);
        // Hangs .03 before the plane of the blue pipe's wheel, clear of its rim. The frame lasts
        // to the end of the method: whatever is added below is placed on the tag.
        using var tag = b.Place(-.33f, .68f, axis - .215f, 0, 0, -6);
        b.Patch(Palette.Yellow, 0, 0, 0, .13f, .17f);
        b.Words(Palette.Black, "NO", 0, .1f, -.006f, .055f);
        b.Patch(Palette.Black, 0, .035f, -.006f, .09f, .014f);
        b.Patch(Soot, .01f, .17f, 0, .008f, .06f);
    }

    // About y, with a round rim on five spokes.
    static void HandWheel(MeshBuilder b, float radius)
    {
        // A number, which hides the class's paint of the same name within this method.
        const float rim = .019f;
        Paint light = handles.Tint(1.5f), shade = handles.Tint(.6f);
        b.Vessel(16, [(-rim, radius, shade), (0, radius + rim, handles), (rim, radius, light), (0, radius - rim, handles)]);
        for (int spoke = 0; spoke < 5; spoke++)
        {
            var way = Around(spoke, 5);
            b.Paint = handles;
            // Spokes run from .03, inside the hub, to .012 short of the rim's middle, inside its
            // section, so both ends are buried.
            b.Bar(new(way.X * .03f, .004f, way.Y * .03f), new(way.X * (radius - .012f), 0, way.Y * (radius - .012f)), .016f, .012f, 4);
        }
        b.Vessel(8, [(-.02f, .042f, handles), (.022f, .04f, light), (.03f, .028f, light), (.03f, 0, Iron.Tint(1.3f))]);
    }

    // Two riveted sheets in a frame, with a vent and the cable that feeds it all.
    static void CabinetSide(MeshBuilder b, Paint paint, float end, int side)
    {
        float face = -.012f - end;
        // The side enters the seed, so that the sheets at the two ends are not stained alike.
        b.Sheet(paint.Tint(.92f), 0, .28f, face, 1.02f, .92f, side + 1);
        b.Sheet(paint.Tint(.92f), 0, 1.26f, face, 1.02f, .96f, side + 4);
        if (!b.Shows(.05f)) return;
        b.Patch(paint.Tint(.6f), -.2f, .42f, face - .006f, .46f, .5f);                                              // vent
        for (int slat = 0; slat < 4 && b.Shows(.03f); slat++) b.Patch(paint.Tint(1.15f), -.2f, .47f + slat * .11f, face - .012f, .4f, .05f);
        // Ends at 1.6, where its box begins.
        b.Lath(Iron.Tint(.8f), .3f, .3f, face, .09f, 1.3f, .045f);                                            // cable
        b.Lath(Palette.Yellow, .3f, 1.6f, face, .26f, .3f, .05f);                                           // its box
        b.Words(Palette.Cream.Tint(.92f), "K5", -.2f, 1.9f, face - .006f, .3f);                                  // who runs round it sees little else
        b.Patch(Palette.Yellow.Tint(.9f), -.2f, 1.56f, face - .006f, .56f, .07f);
        b.Patch(Palette.Cream.Tint(.85f), -.24f, 1.28f, face - .006f, .3f, .22f);
        for (int line = 0; line < 3 && b.Shows(.03f); line++) b.Patch(Soot, -.25f, 1.33f + line * .05f, face - .012f, .22f - line % 2 * .06f, .018f);
        if (b.Shows(.03f)) b.Decal(Palette.Black, face - .056f,
            [new(.33f, 1.87f), new(.23f, 1.74f), new(.29f, 1.74f), new(.26f, 1.63f), new(.37f, 1.77f), new(.31f, 1.77f)]);
    }

    /// <summary>
    /// Draws one door on the face at -z of the current frame. Far off, only the panel remains;
    /// nearer, flat patches stand for hinge side, lever and number; close up, DoorLeaf models them.
    /// A burnt door goes without the coarse number, since Scorch lies over that place.
    /// </summary>
    static void CabinetDoor(MeshBuilder b, Paint paint, bool meters, bool isBurnt)
    {
        const float face = -.59f;
        if (b.Coarse) b.Patch(meters ? Soot : Palette.Yellow, 0, 1.6f, face, meters ? .84f : .5f, .42f);            // panel
        if (!b.Shows(.03f)) return;
        if (!b.Coarse) DoorLeaf(b, paint, meters, face);
        for (int slat = 0; slat < 4; slat++) b.Patch(paint.Tint(.55f), 0, .42f + slat * .11f, face, .7f, .05f);     // louvres
        if (b.Coarse)
        {
            b.Patch(paint.Tint(.5f), -.585f, .22f, face, .04f, 2.06f);                                              // joint
            b.Patch(Soot, .42f, 1.04f, face, .11f, .32f);                                                           // handle
            b.Patch(Palette.Yellow, .42f, 1.1f, face - .006f, .05f, .2f);
            if (!isBurnt) b.Words(Palette.Cream.Tint(.9f), meters ? "M2" : "K7", 0, 1.22f, face, .26f);
        }
        if (!meters && b.Coarse)        // from afar a word would be crumbs
            b.Decal(Palette.Black, face - .008f, [new(.06f, 1.99f), new(-.1f, 1.78f), new(0, 1.78f), new(-.05f, 1.63f), new(.11f, 1.84f), new(.01f, 1.84f)]);
        else if (!meters) b.Words(Palette.Black, "11KV", .1f, 1.81f, face - .046f, .13f);
        else
            foreach (int side in LeftAndRight) Dial(b, side * .2f, 1.81f, face - .012f, side * 40 - 25);
    }

    // A lit scale, red where it may not go, and its needle; turn 0 points up.
    static void Dial(MeshBuilder b, float x, float y, float z, float turn)
    {
        // The scale runs from -108 to 108 degrees in steps of 36, with the red mark at -108; a
        // turn beyond these would leave it. Scale, marks, needle and hub lie about .006 apart, or
        // they would flicker through one another.
        Paint scale = new(0xE8E0C4, 0, Glow: .12f), danger = new(0xC83C28, 0, Glow: .1f);
        if (b.Coarse)       // its rim and its needle stay
        {
            b.Spot(Soot.Tint(.5f), x, y, z, .175f, 12);
            b.Spot(scale, x, y, z - .008f, .14f, 12);
            using (b.Place(x, y, z - .016f, 0, 0, turn)) b.Patch(Soot.Tint(.4f), 0, -.03f, 0, .045f, .15f);
            return;
        }
        b.Hoop(Iron.Tint(1.5f), x, y, z, .155f, .022f, .03f, 18);
        b.Spot(scale, x, y, z - .004f, .155f, 18);
        for (int tick = -3; tick <= 3; tick++)
            using (b.Place(x, y, z - .01f, 0, 0, tick * 36)) b.Patch(tick == -3 ? danger : Soot, 0, .1f, 0, tick == -3 ? .05f : .014f, .036f);
        using (b.Place(x, y, z - .016f, 0, 0, turn)) b.Decal(Soot, 0, [new(-.012f, -.03f), new(.012f, -.03f), new(.003f, .115f), new(-.003f, .115f)]);
        b.Spot(Soot, x, y, z - .022f, .022f, 8);
    }

    // What stands out from it: a fold all round, hinges, a lever, the frame of its window or a warning on a plate, and a lamp.
    static void DoorLeaf(MeshBuilder b, Paint paint, bool meters, float face)
    {
        Paint fold = paint.Tint(1.18f);
        // Starts .01 behind the door's face, on the cabinet's body, so that no gap shows beneath
        // the fold.
        foreach (int side in LeftAndRight) b.Lath(fold, side * .52f, .3f, face + .01f, .05f, 1.92f, .03f);
        foreach (float y in (ReadOnlySpan<float>)[.3f, 2.17f]) b.Lath(fold, 0, y, face + .01f, .99f, .05f, .03f);
        foreach (float y in (ReadOnlySpan<float>)[.55f, 1.4f]) b.Slab(Iron, -.49f, y, face - .012f, .09f, .2f, .05f);
        b.Slab(Soot, .4f, 1.02f, face - .01f, .12f, .34f, .04f);
        b.Slab(Palette.Yellow, .4f, 1.1f, face - .028f, .05f, .2f, .03f);
        if (meters)
        {
            // The same panel as the coarse one in CabinetDoor, which sets the dials at its
            // mid-height, 1.81. Move all of them together.
            b.Patch(Soot, 0, 1.6f, face, .84f, .42f);
            foreach (int side in LeftAndRight) b.Lath(Iron, side * .44f, 1.56f, face + .01f, .05f, .5f, .05f);
            foreach (float y in (ReadOnlySpan<float>)[1.56f, 2.01f]) b.Lath(Iron, 0, y, face + .01f, .83f, .05f, .05f);
        }
        else
        {
            // Stands out by .035; the flash here and the word that CabinetDoor adds lie at .046,
            // just before it.
            b.Lath(Palette.Yellow, 0, 1.6f, face, .62f, .42f, .035f);
            b.Decal(Soot, face - .046f, [new(-.17f, 1.98f), new(-.27f, 1.8f), new(-.2f, 1.8f), new(-.24f, 1.65f), new(-.11f, 1.84f), new(-.18f, 1.84f)]);
        }
        // Boots have scraped its foot, hands the paint beside the lever; its number is stencilled on.
        foreach (var (x, y, wide, high) in (ReadOnlySpan<(float, float, float, float)>)[(-.3f, .355f, .26f, .05f), (.12f, .355f, .4f, .035f), (.31f, 1.06f, .07f, .24f)])
            b.Decal(paint.Towards(Iron, .55f).Tint(1.15f), face - .004f, [new(x - wide / 2, y), new(x + wide * .4f, y), new(x + wide / 2, y + high * .5f),
                new(x + wide * .1f, y + high), new(x - wide * .36f, y + high * .7f)]);
        // Each streak starts at a hinge's lower edge, narrows from .05 to .015 and fades into the
        // door's paint over .26.
        foreach (float y in (ReadOnlySpan<float>)[.55f, 1.4f])       // rust below the hinges
            b.Blend(-Vector3.UnitZ, (new(-.5f, y, face - .004f), Rust), (new(-.45f, y, face - .004f), Rust), (new(-.465f, y - .26f, face - .004f), paint),
                (new(-.48f, y - .26f, face - .004f), paint));
        b.Words(Palette.Cream.Tint(.85f), meters ? "M2" : "K7", .02f, 1.26f, face - .004f, .2f);
        b.Lath(Soot, -.3f, 1.18f, face + .01f, .17f, .17f, .03f);
        // In the middle of its plate, 1.18 + .17 / 2: green on a door with meters, orange on one
        // with the warning.
        b.Spot(meters ? new(0x70E090, 0, Glow: .5f) : new(0xFF9030, 0, Glow: .6f), -.3f, 1.265f, face - .032f, .05f, 14);
    }
}
