/*
 * Builds the mesh of a freight aircraft, in detail that depends on the builder's Coarse and
 * Distant flags. Build draws body, tail, wings, three engines and an empty mount into one
 * MeshBuilder; LooseEngine draws the fourth engine on its own, hung from a rope. The table of
 * frames gives the body its shape: Fuselage skins it, and On finds places on that skin, by sector
 * from the keel and by z, for panes, doors, flaps and stains to lie on. The parts share the
 * builder's current paint and placement, so paint is set before the vertices that should carry it,
 * and a placement ends with its using block.
 */
using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// The yard's landmark: a freight aircraft on jacks, high enough to fight under. Its nose points along z.
static class RepairAircraft
{
    // The nose of it is black, the top matt as far as the windscreen; the last: two frames from which the skin is off.
    const int Sectors = 20, Radome = 4, Screen = 7, Opened = 17;

    // From this frame on her skin is the same in every version: blocks of scenery meet there, and one can be drawn finely beside a plain one.
    const int Tail = 22;

    /// <summary>
    /// Wing takes its spar and chord from these two, and engines and mount hang from WingHeight, so
    /// they follow when the wing is moved. The tailplane and the fin have numbers of their own and
    /// stay where they are.
    /// </summary>
    const float WingHeight = 6.5f, HalfSpan = 17.5f;

    /// Her livery.
    public static readonly Paint
        White = Ivory with { Rgb = 0xD8D8D0, Gloss = .5f, Grain = Grain.Plates, Rough = .35f },
        Gold = White with { Rgb = 0xF0A828 },
        Stripe = White with { Rgb = 0x2C7088 },
        Keel = White with { Rgb = 0x5C94BC };

    /// <summary>
    /// Static fields are set in the order in which they stand, and two of these copy White, so they
    /// have to stay below the livery.
    /// </summary>
    static readonly Paint
        metal = White with { Rgb = 0xB8C4CC },
        glass = new(0x2C4A58, .8f), sky = new(0x84B4CC, .9f),
        matt = White with { Rgb = 0x3C4C58, Gloss = .1f };

    // The fuselage's frames from nose to tail.
    static readonly (float Z, float Y, float Radius)[] frames =
    [
        (13.4f, 4.14f, .02f), (13.34f, 4.14f, .24f), (13.17f, 4.15f, .47f), (12.9f, 4.17f, .7f), (12.5f, 4.2f, .94f), (12, 4.24f, 1.15f),
        (11.6f, 4.28f, 1.28f), (11.2f, 4.33f, 1.385f), (10.55f, 4.52f, 1.61f), (10.1f, 4.67f, 1.77f), (9.5f, 4.76f, 1.86f), (8.8f, 4.8f, 1.9f),
        (7, 4.8f, 1.9f), (5, 4.8f, 1.9f), (3, 4.8f, 1.9f), (1, 4.8f, 1.9f), (-1, 4.8f, 1.9f), (-3, 4.8f, 1.9f),
        (-4.6f, 4.8f, 1.9f), (-6.2f, 4.8f, 1.9f), (-8.5f, 5.1f, 1.62f), (-11, 5.6f, 1.2f), (-13.5f, 6.1f, .75f), (-15.4f, 6.4f, .35f),
        (-15.7f, 6.4f, .02f),
    ];

    /// <summary>
    /// Fuselage leaves an opening in both flanks, which Frames has to fill. Engines hang at -9.6,
    /// -5 and 5 on x; at 9.6 Mount shows the place of the missing one.
    /// </summary>
    public static void Build(MeshBuilder b)
    {
        Fuselage(b);
        Belly(b);
        Cockpit(b);
        if (!b.Coarse) Hatch(b);
        using (b.Place(0, 0, 0, -90)) b.BothSides(way => Flank(b, way));
        Fin(b);
        foreach (int side in LeftAndRight)
        {
            Frames(b, side);
            Wing(b, side);
            Aerofoil(b, metal, new(0, 6.5f, -13), 3.4f, new(side * 6, 6.7f, -14), 1.6f);    // tailplane
            Fairing(b, side);
            using (b.Place(side * 5, WingHeight - .45f, 1.5f)) Engine(b, side * 20);
        }
        using (b.Place(-9.6f, WingHeight - .35f, 1.2f)) Engine(b, 55);
        using (b.Place(9.6f, WingHeight - .35f, 1.2f)) Mount(b);
    }

    /// The fourth engine, on a rope of that length below the origin.
    public static void LooseEngine(MeshBuilder b, float rope)
    {
        // The length counts down to the engine's axis, not to the hook: with a rope of 8 the hook
        // end is at -5.8 and the axis at -8. It has to be longer than 2.2, or the hook would not
        // hang below the origin.
        b.Paint = Hollow;
        b.Strut(default, new(0, 2.2f - rope, 0), .05f);                                                             // rope
        foreach (int end in LeftAndRight) b.Strut(new(0, 2.2f - rope, 0), new(0, .5f - rope, .8f + end), .04f);     // slings
        b.Chunk(Palette.Yellow, 0, 2 - rope, 0, .5f, .7f, .3f);                                                     // hook block
        using (b.Place(0, -rope, -.6f)) Engine(b, 10);
    }

    static void Fuselage(MeshBuilder b)
    {
        for (int frame = 0; frame + 1 < frames.Length; frame++)
            for (int sector = 0; sector < Sectors; sector++)
            {
                if (IsOpen(frame, sector)) continue;
                // Corner adds new vertices for each quad, so this paint ends sharply at the
                // panel's edge and does not blend into the next one.
                b.Paint = Panel(frame, sector);
                // Half a sector makes the body twice as round. Whole ones do for the tail and,
                // from frame 11 on, for sectors 7 to 12, three on either side of the spine.
                float step = b.Coarse || frame >= Tail || frame > Screen + 3 && sector is > 6 and < Sectors - 7 ? 1 : .5f;       // nobody is close to its spine
                for (float at = sector; at < sector + 1; at += step)
                    b.Quad(Corner(frame, at), Corner(frame, at + step), Corner(frame + 1, at + step), Corner(frame + 1, at));
            }

        int Corner(int frame, float sector)
        {
            // The quarter turn taken off below puts sector 0 at the keel, 5 towards +x and 10 at
            // the spine.
            var (z, y, radius) = frames[frame];
            // The slope is measured between the neighbours of a frame; the first and the last
            // frame stand in for the neighbour they lack, so the index stays within the table.
            var (before, after) = (frames[Math.Max(frame - 1, 0)], frames[Math.Min(frame + 1, frames.Length - 1)]);
            var way = Around(sector - Sectors / 4, Sectors);
            // The last fine ring of quads ends on frame 22, where the tail goes on in whole
            // sectors. A half corner on the circle would stand out from the straight edge there
            // and leave a crack; the cosine of 9 degrees, half a sector, draws it in onto that
            // edge.
            if (frame >= Tail && sector % 1 != 0) way *= MathF.Cos(MathF.PI / Sectors);         // between two corners of the tail
            // How much the normal leans towards the nose: growth of radius, and rise of the axis
            // as seen in this direction, per metre towards the tail. At frame 5 on the flank that
            // is (1.28 - .94) / (12.5 - 11.6), about .38; along the straight hold it is 0, and
            // where the body narrows it turns negative.
            float slope = (after.Radius - before.Radius + (after.Y - before.Y) * way.Y) / (before.Z - after.Z);
            return b.Add(new(way.X * radius, y + way.Y * radius, z), Vector3.Normalize(Lit(way) + Vector3.UnitZ * slope), new(z, sector * .6f));
        }
    }

    // Where she turns away from the sky her paint is in the shade, before the sun's light would only graze it and break up into steps.
    static Vector3 Lit(Vector2 way) => new(way.X, way.Y - .45f * Math.Clamp(.3f - way.Y, 0, 1), 0);

    // What the main wheels fold into: it grows out of the skin below the golden line, and sinks into it again.
    static void Fairing(MeshBuilder b, int side)
    {
        // Half an ellipsoid, open towards the body's middle: x goes from .7 out to 1.85 at its
        // widest, y from 2.7 to 3.7, z from -3.4 to 3.4.
        const float inside = .7f, wide = 1.15f, middle = 3.2f, high = .5f, length = 3.4f;
        int stations = b.Distant ? 6 : b.Coarse ? 8 : 14, rows = b.Coarse ? 5 : 8, first = b.Vertices.Count;
        b.Paint = Keel.Tint(.94f);
        for (int station = 0; station <= stations; station++)
            for (int row = 0; row <= rows; row++)
            {
                // The cosine sets the stations closer together near both ends, where the shape
                // curves most. There along is -1 or 1 and size 0, so the whole row shrinks to one
                // point inside the skin.
                float along = -MathF.Cos(station * MathF.PI / stations), size = MathF.Pow(1 - along * along, .6f);
                var (up, aside) = MathF.SinCos((row / (float)rows - .5f) * MathF.PI);
                b.Add(new(side * (inside + wide * size * aside), middle + high * size * up, along * length),
                    Vector3.Normalize(Lit(new(side * aside, up)) + Vector3.UnitZ * along * .4f), new(along * length, row * .3f));
                if (station == 0 || row == 0) continue;
                // The quad reaches back by index: a station has rows + 1 vertices, so the same row
                // of the station before is at here - rows - 1. Nothing else may add vertices
                // inside these loops.
                int here = b.Vertices.Count - 1;
                b.Quad(here - rows - 2, here - rows - 1, here, here - 1);
            }
        foreach (int end in LeftAndRight)
            using (b.Place(side * 1.35f, 2.98f, end * .62f, side * -90))
            {
                b.Paint = Tread;
                if (b.Coarse) b.Spot(Tread, 0, 0, -.16f, .44f, 10);
                else b.RoadWheel(White, 0, 0, -.16f, .44f, .32f);
            }
    }

    /// <summary>
    /// The pattern binds as (frame 17 or 18) and (sector 4, 5, 14 or 15): two sectors on each
    /// flank, level with the body's axis. Frames draws its hold for just this gap, so both must
    /// change together.
    /// </summary>
    static bool IsOpen(int frame, int sector) => frame is Opened or Opened + 1 && sector % 10 is 4 or 5;

    // Rows count from the keel (0) to the spine (9) on both sides.
    static Paint Panel(int frame, int sector) => (frame, Math.Min(sector, Sectors - 1 - sector)) switch
    {
        (< Radome, _) => Tread,
        (< Screen, >= 7) => matt,
        (12, 1 or 2) => Primer,
        (_, 4) => Stripe,
        (_, 3) => Gold,
        (_, < 3) => Keel,
        _ => White,
    };

    // Panes in frames round the front, by their corners as rows from the keel and places on z: the lower edge, then the upper one.
    static void Cockpit(MeshBuilder b)
    {
        // The negative side gives negative sectors, which mirror the positive ones across the
        // keel; Around and On take them as they are.
        foreach (int side in LeftAndRight)
        {
            Pane((7.95f, 11.06f), (9.84f, 11.06f), (9.84f, 10.4f), (7.95f, 10.3f));
            Pane((5.6f, 11.06f), (7.65f, 11.06f), (7.65f, 10.3f), (5.5f, 10.35f));
            Pane((5.5f, 10.15f), (7.6f, 10.1f), (7.1f, 9.3f), (5.5f, 9.1f));
            if (b.Coarse) continue;
            b.Paint = Tread;
            b.Strut(On(side * 8.1f, 11.12f, .07f), On(side * 9.2f, 10.7f, .07f), .018f);        // wiper
            foreach (float seam in (ReadOnlySpan<float>)[7.6f, 4.4f, 1.9f, -.4f, -2.7f]) Seam(seam);

            void Seam(float z)
            {
                b.Paint = White.Tint(.62f);
                for (float row = 5; row < 9.9f; row++)
                    b.Quad(Skin(side, row, z + .012f, .006f), Skin(side, row + 1, z + .012f, .006f), Skin(side, row + 1, z - .012f, .006f), Skin(side, row, z - .012f, .006f));
            }

            void Pane(params ReadOnlySpan<(float Row, float Z)> corners)
            {
                // The first two corners are the front edge and the last two the rear one. In
                // Patch, along runs from front to rear and up from the lower row to the upper.
                Vector2 a = At(corners[0]), c = At(corners[1]), d = At(corners[2]), e = At(corners[3]), middle = (a + c + d + e) / 4;
                Patch(metal.Tint(.8f), metal.Tint(1.1f), 0, 1, .16f, .02f);             // frame
                if (!b.Coarse) Patch(Tread, Tread, 0, 1, .06f, .035f);                  // rubber
                Patch(glass.Tint(.7f), glass.Tint(1.5f), 0, .5f, 0, .05f);              // one looks into the dark below what is the sky in it
                Patch(sky.Tint(.8f), sky.Tint(1.25f), .5f, 1, 0, .05f);

                // Its lower edge is the one that lies further down on the body.
                void Patch(Paint low, Paint high, float from, float to, float grown, float lift)
                {
                    // A whole pane gets four rows and each half of the glass two, so every layer
                    // bends at the same quarters and the lower ones do not poke through the upper.
                    int steps = b.Coarse ? 1 : 3, rows = to - from > .6f ? 4 : 2;
                    for (int i = 0; i < steps; i++)
                        for (int row = 0; row < rows; row++)
                        {
                            float bottom = float.Lerp(from, to, row / (float)rows), top = float.Lerp(from, to, (row + 1f) / rows);
                            b.Quad(Corner(i, bottom), Corner(i + 1, bottom), Corner(i + 1, top), Corner(i, top));
                        }

                    int Corner(int step, float up)
                    {
                        float along = step / (float)steps;
                        var at = Vector2.Lerp(Vector2.Lerp(a, e, along), Vector2.Lerp(c, d, along), up);
                        var away = at - middle;
                        // Only the outer edge grows, away from the middle. Across it is counted in
                        // sectors and along in metres, hence two factors: .16 gives .24 of a
                        // sector, about .12 m at a radius of 1.6, and .128 m on z.
                        at += new Vector2(up is 0 or 1 ? MathF.Sign(away.X) * grown * 1.5f : 0, step == 0 || step == steps ? MathF.Sign(away.Y) * grown * .8f : 0);
                        b.Paint = low.Towards(high, (up - from) / (to - from));
                        // The front pane ends at row 9.84, and its frame would reach 10.08. It is
                        // cut at the spine, row 10, so that the frames of both sides meet there
                        // and do not overlap.
                        return Skin(side, MathF.Min(at.X, 10), at.Y, lift);
                    }
                }

                static Vector2 At((float Row, float Z) corner) => new(corner.Row, corner.Z);
            }
        }

        // Ahead of 9.3 the body narrows towards the nose, so the normal gets a share of forward
        // there; farther back it points straight out.
        int Skin(int side, float row, float z, float lift) =>
            b.Add(On(side * row, z, lift), Vector3.Normalize(new(Around(side * row - Sectors / 4, Sectors), z > 9.3f ? .45f : 0)), new(z, row * .6f));
    }

    // The crew's door stands open.
    static void Hatch(MeshBuilder b)
    {
        // From the middle of row 3 to the middle of row 6. Steps of half a sector match the
        // corners of the skin here, so the patches follow its facets.
        const float front = 8.68f, back = 7.95f, low = 3.5f, high = 6.5f, step = .5f;
        foreach (int side in LeftAndRight)
            for (float row = low; row < high; row += step)
            {
                b.Paint = metal.Tint(.55f);
                b.Quad(Skin(row, front + .07f, .012f), Skin(row + step, front + .07f, .012f), Skin(row + step, back - .07f, .012f), Skin(row, back - .07f, .012f));
                // Panel is asked for frame 7, the first one that neither the black nose nor the
                // matt top covers, so the shut door carries on the bands of the livery: gold in
                // row 3, stripe in row 4, white above.
                b.Paint = side > 0 ? Hollow.Tint(.55f + (row - low) * .1f) : Panel(Screen, (int)row).Tint(1.04f);       // the other side's is shut
                b.Quad(Skin(row, front, .024f), Skin(row + step, front, .024f), Skin(row + step, back, .024f), Skin(row, back, .024f));
                if (side < 0) continue;
                // The door hangs on the front edge of its opening and swings out and forward. The
                // vector is .71 long, nearly the .73 between front and back.
                Vector3 hinge = On(row, front, .03f), next = On(row + step, front, .03f), open = new(.62f, 0, .34f);
                foreach (int face in LeftAndRight)
                {
                    b.Paint = face > 0 ? Panel(Screen, (int)row) : Primer.Tint(.9f);
                    // Two skins .05 apart: the forward one is the outside with its livery, the
                    // other the bare inside.
                    var off = new Vector3(0, 0, face * .025f);
                    b.Flat(new(-.5f * face, 0, face), hinge + off, next + off, next + open + off, hinge + open + off);
                }

                int Skin(float at, float z, float lift) => b.Add(On(side * at, z, lift), new(Around(side * at - Sectors / 4, Sectors), 0), new(z, at * .6f));
            }
    }

    // A place on the fuselage: its sector from the keel, and how far above the skin.
    static Vector3 On(float sector, float z, float lift)
    {
        // Places are taken on the straight line between two half-sector corners, not on the
        // circle, since the skin is flat there. Sector 8.1 lies a fifth of the way from 8 to 8.5.
        float low = MathF.Floor(sector * 2) / 2;
        // The search runs towards the tail until z lies between two frames: 6 stops at frame 12,
        // halfway from 7 to 5. A z behind the last frame, -15.7, would run off the end of the
        // table.
        int frame = 1;
        while (frames[frame + 1].Z > z) frame++;
        var (front, back) = (frames[frame], frames[frame + 1]);
        float share = (front.Z - z) / (front.Z - back.Z);
        var way = Vector2.Lerp(Around(low - Sectors / 4, Sectors), Around(low + .5f - Sectors / 4, Sectors), (sector - low) * 2)
            * (float.Lerp(front.Radius, back.Radius, share) + lift);
        return new(way.X, float.Lerp(front.Y, back.Y, share) + way.Y, z);
    }

    // Drawn with the nose along x, times the way.
    static void Flank(MeshBuilder b, int way)
    {
        // At this height, .35 above the axis, the skin is about 1.87 from the middle, so -1.92 and
        // the portholes' -1.9 lie just outside it.
        b.Words(Stripe, "PELICAN", way * 6.05f, 5.15f, -1.92f, .56f);
        for (int port = 0; port < 4; port++) b.Spot(Pane, way * (2.2f - port * 1.4f), 5.15f, -1.9f, .22f, 8);  // portholes
        b.Words(White, "07", way * -12.9f, 10, -.26f, 1.5f);
    }

    // Where the skin is off: a hold with its ribs, stringers and loose cables.
    static void Frames(MeshBuilder b, int side)
    {
        // These have to agree with the table: frames 17 to 19 have radius 1.9 and height 4.8, and
        // an edge of a tenth of pi, 18 degrees, is one of the 20 sectors. The opening runs from -3
        // to -6.2 on z.
        const float skin = 1.9f, inside = 1.48f, edge = MathF.PI / 10, lip = .075f;
        float from = frames[Opened].Z, to = frames[Opened + 2].Z, middle = (from + to) / 2;
        for (int half = -1; half < 1; half++)
        {
            Curved(Hollow.Tint(.9f), half * edge, (half + 1) * edge, inside, from, to);
            for (int rib = 0; rib < 5; rib++)
            {
                // Five ribs, the outer ones .12 inside the ends of the opening, which leaves .74
                // from one to the next.
                float z = float.Lerp(from - .12f, to + .12f, rib / 4f);
                Curved(Primer, half * edge, (half + 1) * edge, skin - .03f, z + .05f, z - .05f);
                if (b.Coarse) continue;
                b.Paint = Primer.Tint(.7f);
                foreach (int way in LeftAndRight)
                    b.Flat(new(0, 0, way), At(half * edge, skin - .03f, z + way * .05f), At((half + 1) * edge, skin - .03f, z + way * .05f),
                        At((half + 1) * edge, inside, z + way * .05f), At(half * edge, inside, z + way * .05f));
            }
        }
        b.Paint = Primer.Tint(.55f);
        foreach (int way in LeftAndRight)
        {
            // The four walls between skin and lining, with normals that face into the opening:
            // first the upper or lower one, then the front or rear one.
            b.Flat(new(0, -way, 0), At(way * edge, skin, from), At(way * edge, skin, to), At(way * edge, inside, to), At(way * edge, inside, from));
            float z = way > 0 ? from : to;
            b.Flat(new(0, 0, -way), At(-edge, skin, z), At(edge, skin, z), At(edge, inside, z), At(-edge, inside, z));
        }
        foreach (int way in LeftAndRight)       // the rim that the panel was riveted to
        {
            // These strips run .14 past the opening at both ends, as far as the front and rear
            // strips reach, so the rim has closed corners.
            Curved(Primer, way * edge, way * (edge + lip), skin + .012f, from + .14f, to - .14f);
            for (int half = -1; half < 1; half++)
                Curved(Primer, half * edge, (half + 1) * edge, skin + .012f, way > 0 ? from + .14f : to, way > 0 ? from : to - .14f);
        }
        b.Paint = Primer.Tint(.85f);
        foreach (float turn in (ReadOnlySpan<float>)[-.5f, .45f]) b.Strut(At(edge * turn, skin - .12f, from), At(edge * turn, skin - .12f, to), .035f);
        b.Paint = Palette.Orange;
        b.Hose([At(.2f, 1.7f, from - .3f), At(0, 1.9f, from - .9f), At(-.36f, 2.02f, middle), At(-.12f, 1.9f, to + 1), At(.1f, 1.65f, to + .4f)], .035f, 5, 4);
        b.Paint = Sky;
        b.Hose([At(.26f, 1.7f, middle + .5f), At(.1f, 1.88f, middle + .2f), At(-.1f, 1.9f, middle - .5f), At(.2f, 1.7f, to + .2f)], .03f, 5, 4);

        Vector3 At(float turn, float radius, float z) => new(side * MathF.Cos(turn) * radius, 4.8f + MathF.Sin(turn) * radius, z);

        void Curved(Paint paint, float low, float high, float radius, float front, float back)
        {
            b.Paint = paint;
            b.Flat(new(side, 0, 0), At(low, radius, front), At(high, radius, front), At(high, radius, back), At(low, radius, back));
        }
    }

    // What whoever fights under it looks at.
    static void Belly(MeshBuilder b)
    {
        Hatch(10, 8.9f, .9f);           // over the nose wheel
        Hatch(6.9f, 4.1f, 1.6f);
        Hatch(-3.3f, -5.9f, 1.3f);
        Hatch(-7.2f, -12.4f, 2.6f);     // the ramp that freight comes up
        foreach (float z in (ReadOnlySpan<float>)[3.2f, 2.1f, -2.4f]) Framed(Keel.Tint(1.14f), z, z - .55f, 1.15f, 2.05f);      // service flaps
        foreach (float z in (ReadOnlySpan<float>)[8.1f, 2.8f, -1.2f]) Framed(Keel.Tint(.84f), z, z - .5f, -2.3f, -1.5f);
        Leak(3.2f, -2.2f, .5f, .34f);
        Leak(2.1f, -.8f, 1.5f, .24f);
        Leak(-1.2f, -5.4f, -1.7f, .3f);
        Leak(8.1f, 5.6f, -1.9f, .22f);
        if (b.Coarse) return;
        foreach (float seam in (ReadOnlySpan<float>)[8.45f, 7.3f, 3.65f, .6f, -.55f, -2.9f, -6.5f])
            Strip(Keel.Tint(.5f), seam + .016f, seam - .016f, -2.9f, 2.9f, .006f);
        b.Slab(Hollow, 0, 2.7f, 1.6f, .05f, .24f, .4f);                                                      // aerials
        b.Slab(Gold, 0, 2.74f, 7.8f, .05f, .2f, .3f);

        // Doors of a hold, with orange corners.
        void Hatch(float from, float to, float reach)
        {
            Framed(Keel.Tint(1.08f), from, to, -reach, reach);
            Strip(Hollow, from, to, -.03f, .03f, .024f);
            foreach (int side in LeftAndRight)
                foreach (int end in LeftAndRight)
                {
                    // The sign of end leads each corner mark from its own end towards the middle
                    // of the hatch; Strip sorts its bounds, so the mirrored calls need no care.
                    float z = end > 0 ? from - .12f : to + .12f, across = side * (reach - .14f);
                    Strip(Gold, z, z - end * .5f, across, across - side * .14f, .024f);
                    Strip(Gold, z, z - end * .1f, across - side * .14f, across - side * .7f, .024f);
                }
        }

        void Framed(Paint paint, float from, float to, float left, float right)
        {
            // Layers are kept apart by lift so that they do not flicker: seams at .006, this dark
            // gap at .01, the panel at .018, its markings at .024 and oil at .026.
            Strip(Hollow.Tint(1.3f), from + .035f, to - .035f, left - .06f, right + .06f, .01f);
            Strip(paint, from, to, left, right, .018f);
        }

        // Oil that the wind has drawn backwards.
        void Leak(float from, float to, float at, float wide)
        {
            float middle = float.Lerp(from, to, .45f);
            foreach (int side in LeftAndRight)
            {
                float edge = at + side * wide;
                // Each corner has its own share of oil, .8 at the source and 0 along the rim and
                // at the far end, so the stain fades into the keel's paint.
                int start = Corner(edge, from, 0), heart = Corner(at, from, .8f), half = Corner(at, middle, .5f), rim = Corner(edge, middle, 0);
                b.Quad(start, heart, half, rim);
                b.Triangle(rim, half, Corner(at, to, 0));
            }

            int Corner(float sector, float z, float oil)
            {
                b.Paint = Keel.Towards(Hollow, oil);
                return b.Add(On(sector, z, .026f), -Vector3.UnitY, new(z, sector * .6f));
            }
        }

        // Between two places on z, and two around the keel in sectors. It bends with the skin at each of her frames.
        void Strip(Paint paint, float from, float to, float left, float right, float lift)
        {
            if (left > right) (left, right) = (right, left);
            b.Paint = paint;
            // Each pass goes to the nearest frame behind front, or to the end if there is none:
            // from 10 to 8.9 it breaks once, at 9.5. The small margin keeps it from choosing the
            // frame where it already stands.
            for (float front = MathF.Max(from, to), end = MathF.Min(from, to); front > end;)
            {
                float back = end;
                foreach (var (z, _, _) in frames) if (z < front - .001f && z > back) back = z;
                for (float at = left; at < right - .001f;)
                {
                    // Goes on to the next half sector, where the skin has a corner: -.9 to .9
                    // breaks at -.5, 0 and .5. The .001 keeps a place that rounding left just
                    // short of a corner from yielding a sliver.
                    float next = MathF.Min(MathF.Floor(at * 2 + .001f) / 2 + .5f, right);
                    b.Quad(Round(at, front), Round(next, front), Round(next, back), Round(at, back));
                    at = next;
                }
                front = back;
            }

            int Round(float sector, float z) => b.Add(On(sector, z, lift), Vector3.Normalize(Lit(Around(sector - Sectors / 4, Sectors))), new(z, sector * .6f));
        }
    }

    static void Fin(MeshBuilder b)
    {
        b.Paint = Gold;
        b.Plate([new(-5.5f, 6.5f), new(-9.8f, 7.7f), new(-12.2f, 13), new(-14.2f, 13), new(-14.4f, 6.4f)], .48f, .2f);      // fin
        b.Paint = Stripe;
        // Its front edge stays about .05 behind the fin's rear edge, which leaves a narrow gap
        // between them.
        b.Plate([new(-14.25f, 13), new(-15, 12.8f), new(-15.8f, 7), new(-14.45f, 6.8f)], .3f, .1f);                         // rudder
    }

    static void Wing(MeshBuilder b, int side)
    {
        (float From, float To, Paint Paint)[] sections =
        [
            (0, 3.5f, White), (3.5f, 7.5f, metal), (7.5f, 11.5f, side > 0 ? Primer : White),
            (11.5f, 15.4f, Keel), (15.4f, HalfSpan, Gold),
        ];
        // Neighbouring sections take spar and chord from the same span, so they meet without a
        // step where the colour changes.
        foreach (var (from, to, paint) in sections) Aerofoil(b, paint, Spar(from), Chord(from), Spar(to), Chord(to));
        // Its number, for whoever stands below. The wing's underside rises by two degrees.
        const float number = 12.7f;
        // The underside is the spar's height less .075 of the chord. It rises by .025 per metre,
        // and by .011 more as the chord shrinks; .036 is the slope of 2.07 degrees. The last .02
        // keeps the number clear of the skin.
        using (b.Place(side * number, Spar(number).Y - Chord(number) * .075f - .02f, 0, 0, 0, side * 2.07f))
        using (b.Place(0, 0, 0, 0, -90)) b.Words(White, "P-07", 0, 0, 0, .8f);

        Vector3 Spar(float span) => new(side * span, WingHeight + span * .025f, 0);
        static float Chord(float span) => float.Lerp(4.8f, 2.2f, span / HalfSpan);
    }

    /// A wing of one colour, from its root to its tip.
    public static void Aerofoil(MeshBuilder b, Paint paint, Vector3 root, float rootChord, Vector3 tip, float tipChord, int sides = 12)
    {
        b.Paint = paint;
        // The loft is built upright and laid over by a quarter turn about z: its height becomes x
        // and its x becomes -y, which is why Rib passes -at.Y. The section is an ellipse, .15 of
        // the chord thick.
        using (b.Place(0, 0, 0, 0, 0, -90)) b.Loft([Rib(root, rootChord), Rib(tip, tipChord)], sides);

        static Ring Rib(Vector3 at, float chord) => new(at.X, chord * .075f, chord / 2, -at.Y, at.Z);
    }

    // Where the fourth engine belongs: the rear of its pod, a bulkhead, and the frame that it was bolted to.
    static void Mount(MeshBuilder b)
    {
        const float bulkhead = .1f, ring = 1.25f;
        using (b.Place(0, 0, 0, 0, 90))
        {
            b.Paint = White;
            b.Loft([new(-2, .2f, .2f), new(-.4f, .62f, .72f), new(bulkhead, .64f, .74f)], 12, closeEnd: false);
            b.Paint = Primer.Tint(.7f);
            // The pod's loft was left open at this end; the closed end of this short one fills the
            // mouth with a plate in another paint.
            b.Loft([new(bulkhead - .02f, .62f, .72f), new(bulkhead, .62f, .72f)], 12, closeStart: false);
            b.Paint = Stripe;
            b.Loft([new(bulkhead - .1f, .65f, .75f), new(bulkhead + .02f, .65f, .75f)], 12, closeStart: false, closeEnd: false);
        }
        b.Paint = Hollow.Tint(1.4f);
        for (int strut = 0; strut < 8; strut++)
        {
            // Struts go in pairs from one foot on the bulkhead to two places on the ring: feet at
            // eighths 1, 1, 3, 3, 5, 5, 7, 7 and tops at 0, 2, 2, 4, 4, 6, 6, 8. That makes a
            // closed zigzag, as 8 is 0 again.
            Vector2 from = Around(strut / 2 * 2 + 1, 8) * .6f, to = Around(strut / 2 * 2 + strut % 2 * 2, 8) * .5f;
            b.Strut(new(from, bulkhead), new(to, ring), .035f);
        }
        for (int part = 0; part < 8; part++) b.Strut(new(Around(part, 8) * .5f, ring), new(Around(part + 1, 8) * .5f, ring), .045f);
        if (b.Coarse) return;
        b.Paint = Palette.Orange;       // what it was fed with hangs loose
        b.Hose([new(.2f, .1f, bulkhead), new(.22f, .02f, .5f), new(.24f, -.5f, .62f), new(.2f, -.95f, .56f)], .035f, 5, 4);
        b.Paint = Sky;
        b.Hose([new(-.16f, .2f, bulkhead), new(-.2f, .1f, .6f), new(-.24f, -.4f, .74f), new(-.2f, -.7f, .7f)], .028f, 5, 4);
    }

    static void Engine(MeshBuilder b, float turned)
    {
        // The quarter turn lays the lofts along z, front end forward. Nacelle and cowling share
        // the ring at 1.8, open on both sides, so only the paint changes there. The first two
        // rings equal those of the pod in Mount.
        using (b.Place(0, 0, 0, 0, 90))
        {
            b.Paint = White;
            b.Loft([new(-2, .2f, .2f), new(-.4f, .62f, .72f), new(1.8f, .66f, .76f)], 12, closeEnd: false);         // nacelle
            b.Paint = Stripe;
            b.Loft([new(1.8f, .66f, .76f), new(2.5f, .56f, .62f), new(2.7f, .36f, .36f)], 12, closeStart: false);   // cowling
            b.Paint = Gold;
            b.Loft([new(2.7f, .34f, .34f), new(3.1f, .26f, .26f), new(3.45f, .02f, .02f)], 8, closeStart: false);   // spinner
        }
        foreach (int blade in AllRound)
            using (b.Place(0, 0, 2.9f, 0, 0, turned + blade))
            {
                b.Profile(Tread, .07f, [new(-.08f, .2f), new(.08f, .2f), new(.2f, .9f),
                    new(.15f, 1.6f), new(-.15f, 1.6f), new(-.2f, .9f)]);                                            // blade
                b.Slab(Gold, 0, 1.6f, 0, .3f, .26f, .07f);                                                        // its tip
            }
    }
}
