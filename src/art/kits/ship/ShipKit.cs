/*
 * Links shape names to the code that builds them, and holds the paints, deck measures and wall
 * details the freighter's shapes share. Register hands Shapes a lambda per name, which unpacks the
 * options and passes them on to a builder class. The extension methods add geometry straight to a
 * MeshBuilder, and larger ones call smaller: ShipDoor sets a Porthole, FarContainer adds FarDoors.
 * The builder carries state between calls: Paint colours the vertices added after it is set, and
 * Place shifts the coordinates until it is disposed. Where the builder reports Coarse or Distant,
 * details are simplified or left out.
 */
using System;
using System.Numerics;

namespace Art;

/// The freighter: her hull and house, what stands on her deck, and the sea around her. The bow lies towards +z.
static class ShipKit
{
    /// The open deck, from its middle to the rail and to either end; and how far below it the sea lies.
    public const float HalfBeam = 12.8f, HalfDeck = 26.5f, Freeboard = 6;

    /// The opening of the hold amidships, from its middle.
    public const float HalfHoldWidth = 4.6f, HalfHoldLength = 2.8f;

    /// <summary>
    /// Several of these double as fallbacks in Register, and many tints are worked out from them,
    /// so a change here spreads far. Washed is the colour that RustStreak and FarDoors blend into a
    /// wall's own paint.
    /// </summary>
    public static readonly Paint
        White = new(0xCCC8BC, .25f, Grain.Plaster, .22f),
        Cream = new(0xE0CCA0, .25f, Grain.Plaster, .22f),
        Grey = new(0x848E90, .3f, Grain.Scratches, .45f),
        Navy = new(0x28486C, .35f, Grain.Scratches, .4f),
        Buff = new(0xD49C44, .3f, Grain.Scratches, .4f),
        Green = new(0x44705C, .3f, Grain.Scratches, .5f),
        Rust = new(0x9A6644, .1f, Grain.Rust, .8f), Washed = new(0xA4582C),
        Glass = new(0x1C3848, .9f),
        Rope = new(0xB09468, .05f, Grain.Cloth, .9f),
        Rescue = new(0xEC6A24, .4f);

    /// <summary>
    /// Used in Porthole alone: blended into the lower glass, and tinted for the two gleams.
    /// </summary>
    static readonly Paint mirrored = new(0x6C9CB0, .6f);

    /// The same paint on plates that are welded and riveted, as large walls are.
    public static Paint Plated(Paint paint) => paint with { Grain = Grain.Plates, Rough = .34f };

    /// <summary>
    /// Must run before a shape is asked for by name. The lambdas read their options when they are
    /// called, not here.
    /// </summary>
    public static void Register()
    {
        Shapes.Add("Ground/Deck", (b, o) => ShipDeck.Plating(b));
        Shapes.Add("Ship/Hold", (b, o) => ShipDeck.Hold(b));
        Shapes.Add("Ship/Side", (b, o) => ShipDeck.Side(b));
        Shapes.Add("Ship/House", (b, o) => ShipHouse.Build(b, o.Mark));
        Shapes.Add("Ship/Radar", (b, o) => ShipHouse.Radar(b));
        Shapes.Add("Ship/Bow", (b, o) => ShipBow.Build(b));
        Shapes.Add("Ship/Crane", (b, o) => ShipRigging.Crane(b, o.SizeOr(0, 16, 10), o.Seed, o.Mark));
        // Only the height of the size reaches Load; its X and Z have no effect.
        Shapes.Add("Ship/Load", (b, o) => ShipRigging.Load(b, o.SizeOr(0, 8, 0).Y));
        Shapes.Add("Ship/Lashings", (b, o) => ShipRigging.Lashings(b));
        // The fallback applies only if the whole size is zero. A size of (0, 2, 0) is passed on as
        // it is, zeros included, and not filled up from (0, 0, 8).
        Shapes.Add("Ship/Flags", (b, o) => ShipRigging.Flags(b, o.Size == default ? new(0, 0, 8) : o.Size));
        Shapes.Add("Ship/Winch", (b, o) => ShipFittings.Winch(b));
        Shapes.Add("Ship/Chest", (b, o) => ShipFittings.Chest(b, o.PaintOr(White), o.Mark));
        Shapes.Add("Ship/Rafts", (b, o) => ShipFittings.Rafts(b));
        Shapes.Add("Ship/Hatch", (b, o) => ShipFittings.Hatch(b, o.PaintOr(Grey)));
        Shapes.Add("Ship/Pipes", (b, o) => ShipFittings.Pipes(b));
        Shapes.Add("Ship/Hawsers", (b, o) => ShipFittings.Hawsers(b));
        Shapes.Add("Ship/Locker", (b, o) => ShipDeckhouses.Locker(b, o.PaintOr(Green), o.Mark));
        Shapes.Add("Ship/Fan", (b, o) => ShipDeckhouses.Fan(b));
        Shapes.Add("Ship/Tank", (b, o) => ShipFittings.Tank(b, o.PaintOr(Navy)));
        Shapes.Add("Ship/Coil", (b, o) => ShipFittings.Coil(b));
        Shapes.Add("Ship/AlleyGear", (b, o) => ShipFittings.AlleyGear(b, o.Seed));
        Shapes.Add("Ship/SideGear", (b, o) => ShipFittings.SideGear(b));
        Shapes.Add("Ship/Boat", (b, o) => ShipBoat.Hung(b));
        Shapes.Add("Ship/Bitts", (b, o) => ShipFittings.Bitts(b));
        Shapes.Add("Sea/Water", (b, o) => Seascape.Water(b), backdrop: true);
        Shapes.Add("Sea/Islands", (b, o) => SeaIslands.Build(b, o.Seed), backdrop: true);
        Shapes.Add("Sea/Offing", (b, o) => Seascape.Offing(b), backdrop: true);
        Shapes.Add("Sea/BowWave", (b, o) => Seascape.BowWave(b, o.Seed), backdrop: true);
        Shapes.Add("Sea/Gulls", (b, o) => Seascape.Gulls(b, o.SizeOr(12, 0, 0).X, o.Seed));
    }

    /// <summary>
    /// Walls here face -z, so a smaller z is nearer to the viewer. The small steps in z between
    /// layers keep one from hiding or flickering through another; keep their order when you move
    /// one.
    /// </summary>
    extension(MeshBuilder b)
    {
        /// Its glass lies deep in a brass frame and mirrors the sea's light in its lower half.
        public void Porthole(float x, float y, float z, float radius)
        {
            if (b.Coarse)
            {
                b.Spot(Buff.Tint(.75f), x, y, z - .01f, radius * 1.25f);
                b.Spot(Glass, x, y, z - .02f, radius);
                return;
            }
            // A door's porthole, of radius .13, gets 12 sides; only those above .14 get 20.
            int sides = radius > .14f ? 20 : 12;
            int first = b.Vertices.Count;
            for (int i = 0; i < sides; i++)
            {
                var way = Around(i, sides);
                // The mirrored share grows downwards: none from way.Y = .75 up, .3 at middle
                // height, .7 at the lowest point. It is set per corner, so the colours run into
                // each other across the pane.
                b.Paint = Glass.Tint(.55f).Towards(mirrored, MathF.Max(0, .3f - .4f * way.Y));
                // The pane reaches .004 beyond the radius at which the brass hoop is laid, so that
                // no gap opens between them.
                b.Add(new(new Vector2(x, y) + way * (radius + .004f), z - .008f), -Vector3.UnitZ, default);
            }
            // A fan from the first corner: 12 sides make 10 triangles. It relies on the corners
            // having been added one after another from first.
            for (int i = 2; i < sides; i++) b.Triangle(first, first + i - 1, first + i);
            // Half sets both measures of a gleam: .5 gives one radius wide and .14 high, .34 gives
            // .68 by .06. At .22 or less the height would be zero or negative.
            foreach (var (aside, half) in (ReadOnlySpan<(float, float)>)[(-.2f, .5f), (.14f, .34f)])               // two gleams
                using (b.Place(x, y, z - .013f, 0, 0, 40))
                    b.Patch(mirrored.Tint(.84f), 0, (aside - .06f) * radius, 0, half * 2 * radius, (half - .22f) * .5f * radius);
            b.Hoop(Buff.Tint(.85f), x, y, z + .004f, radius, radius * .3f, .05f, sides);
            for (int bolt = 0; bolt < 6; bolt++)
            {
                // The quarter step turns the ring of six bolts by 15 degrees.
                var at = Around(bolt + .25f, 6) * radius * 1.16f;
                b.Spot(Palette.SteelDark, x + at.X, y + at.Y, z - .052f, radius * .075f, 5);
            }
        }

        /// A wall from side to side of the ship that faces -z; in panels, since light is only measured at corners.
        public void Bulkhead(float height, float depth)
        {
            const float beam = HalfBeam + .3f;
            // Slabs are centred in z, so this one's front lies at .02, just behind the sheet at 0
            // that forms the visible wall.
            b.Slab(White, 0, 0, depth / 2 + .02f, 2 * beam, height, depth);
            // The sheet is laid out flat and tipped upright by the pitch, so its second extent
            // becomes the wall's height.
            using (b.Place(0, 0, 0, pitch: -90)) b.Sheet(-beam, 0, beam, height, 0, 2.5f);
            b.Patch(Green, 0, 0, -.01f, 2 * beam, .3f);
        }

        /// A weathertight door in a wall that faces -z. One that nobody gets near to is plain.
        public void ShipDoor(Paint paint, float x, float y, float z, bool isFar = false)
        {
            b.Slab(Grey.Tint(.8f), x, y + .04f, z - .04f, 1, .1f, .24f);                    // step
            b.Slab(Palette.Lamp, x, y + 2.08f, z - .07f, .2f, .07f, .1f);                   // lamp
            b.Slab(Grey.Tint(.6f), x, y + 2.15f, z - .08f, .3f, .035f, .16f);               // its hood
            // The plain door keeps the measures of the full one below, so change both together or
            // the door will jump when the detail changes.
            if (b.Coarse || isFar)
            {
                b.Patch(White.Tint(.8f), x, y + .14f, z - .045f, 1.06f, 1.92f);             // frame, before the wall's paint
                b.Slab(paint, x, y + .22f, z, .84f, 1.74f, .13f);
                b.Patch(paint.Tint(.8f), x, y + .32f, z - .078f, .62f, .28f);               // kicking plate
                // Porthole looks only at Coarse, so a far door on a fine mesh still gets the full
                // glass, hoop and bolts.
                b.Porthole(x, y + 1.56f, z - .065f, .13f);
                b.Spot(Palette.SteelBright, x, y + 1.04f, z - .08f, .13f, 8);               // wheel
                b.Spot(paint.Tint(.62f), x, y + 1.04f, z - .092f, .08f, 6);
                for (int hinge = 0; hinge < 3; hinge++) b.Patch(Palette.SteelBright.Tint(.8f), x + .41f, y + .52f + hinge * .6f, z - .078f, .15f, .07f);
                return;
            }
            // From here on the origin is the foot of the frame. Both placements last until the
            // method returns and are undone in reverse order.
            using var _ = b.Place(x, y + .14f, z);
            Leaf(White.Tint(.8f), .53f, 1.92f, .06f, .16f, 0);                              // frame
            // Raised by .08, the leaf of 1.74 leaves .08 of the 1.92 frame showing below it and .1
            // above.
            using var leaf = b.Place(0, .08f, 0);
            Leaf(paint, .42f, 1.74f, .13f, .12f, .025f);
            b.Slab(paint.Tint(.8f), 0, .1f, -.07f, .62f, .28f, .02f);                       // kicking plate
            b.Porthole(0, 1.34f, -.065f, .13f);
            b.Spot(Palette.SteelBright, 0, .82f, -.085f, .12f, 12);                         // wheel
            b.Spot(paint.Tint(.62f), 0, .82f, -.09f, .085f, 12);
            b.Patch(Palette.SteelBright, 0, .8f, -.095f, .2f, .035f);                       // its spoke
            // The wide pieces at +x are the hinges, on the same side as in the plain door; the
            // narrow ones at -x are the dogs.
            foreach (float height in (float[])[.3f, .9f, 1.5f])
                foreach (int side in LeftAndRight)                                          // hinges and dogs
                    b.Slab(Palette.SteelBright.Tint(.8f), side * .41f, height, -.07f, side < 0 ? .08f : .15f, .055f, .04f);

            // With cut corners; it stands on y = 0.
            void Leaf(Paint paint, float half, float height, float thick, float cut, float bevel) => b.Profile(paint, thick,
                [new(-half, cut), new(-half, height - cut), new(cut - half, height), new(half - cut, height),
                    new(half, height - cut), new(half, cut), new(half - cut, 0), new(cut - half, 0)], bevel);
        }

        /// Rungs on a wall that faces -z; x is their middle.
        public void Rungs(Paint paint, float x, float y, float z, float height)
        {
            foreach (int side in LeftAndRight) b.Patch(paint, x + side * .2f, y, z - .05f, .05f, height);       // stringers
            // Rungs start at .2 and stay below the height: a height of 1 gives rungs at .2, .5 and
            // .8, or just .2 and .8 if coarse. With .2 or less there are none.
            for (float up = .2f; up < height; up += b.Coarse ? .6f : .3f) b.Patch(paint, x, y + up, z - .06f, .4f, .045f);
        }

        /// Hangs on a wall that faces -z, by its middle.
        public void Lifebuoy(Paint paint, float x, float y, float z)
        {
            const float radius = .3f, thick = .075f;
            // Parts must be a multiple of 12, since the bands below come from whole divisions by 4
            // and 12.
            int parts = b.Coarse ? 12 : 24, round = b.Coarse ? 2 : 4;
            for (int i = 0; i < parts; i++)
            {
                // White takes the first third of each quarter: parts 0 and 1 of 6, or 0 of 3 if
                // coarse. Each part has corners of its own, so the colours meet in a sharp edge.
                b.Paint = i % (parts / 4) < parts / 12 ? White : paint;
                int first = b.Vertices.Count;
                for (int end = 0; end < 2; end++)
                    for (int side = 0; side <= round; side++)                                   // its back is at the wall
                    {
                        // Half a turn only: the normal goes from outward, over -z, to inward. The
                        // side towards the wall stays open.
                        var (up, along) = MathF.SinCos(side * MathF.PI / round);
                        // Shifting back by parts / 24 centres a white band on each quarter
                        // direction: with 24 parts its edges run from -1 to 1. The rope loops are
                        // tied at those same directions.
                        var way = Around(i + end - parts / 24f, parts);
                        Vector3 normal = new(way * along, -up);
                        b.Add(new Vector3(new Vector2(x, y) + way * radius, z - .02f) + normal * thick, normal, default);
                    }
                for (int side = 0; side < round; side++)
                    b.Quad(first + side, first + side + 1, first + side + round + 2, first + side + round + 1);
            }
            if (b.Coarse) return;
            // Hose is given no paint, and the last part of the ring has left its own behind.
            b.Paint = Rope;
            for (int loop = 0; loop < 4; loop++)                                                // the line to hold on to
                b.Hose([OnRing(loop, radius + .07f), OnRing(loop + .22f, radius + .1f), OnRing(loop + .5f, radius + .112f), OnRing(loop + .78f, radius + .1f),
                    OnRing(loop + 1, radius + .07f)], .012f, 3, 1);

            Vector3 OnRing(float quarter, float away) => new(new Vector2(x, y) + Around(quarter, 4) * away, z - .05f);
        }

        /// What rain has washed down a wall that faces -z from a bolt at y: thin runs of unequal length that end in a point.
        public void RustStreak(Paint wall, float x, float y, float z, float length)
        {
            ReadOnlySpan<(float X, float Half, float Share)> runs = b.Coarse ? [(0, .02f, .8f)] : [(-.05f, .011f, .5f), (-.004f, .017f, 1), (.036f, .009f, .34f)];
            foreach (var (at, widest, share) in runs)
            {
                // Streaks shorter than about .45 also get thinner, so they don't turn into blots:
                // a length of .2 gives .44 of the full width.
                float half = widest * MathF.Min(1, length * 2.2f);
                // Rust fades from .8 at the bolt to .3 at the tip, blended with the wall's paint;
                // pass the paint the wall really has, or the tip will stand out. The uneven
                // numbers keep the two edges from matching.
                int left = Corner(-half, 0, .8f), right = Corner(half, 0, .7f), low = Corner(-half * .9f, .45f, .55f), aside = Corner(half * .7f, .5f, .5f);
                b.Quad(left, right, aside, low);
                b.Triangle(low, aside, Corner(half * .2f, 1, .3f));

                // Down is a share of this run's own length: for the run with share .34 and a
                // length of 1, down = 1 ends .34 below y.
                int Corner(float u, float down, float rust)
                {
                    b.Paint = wall.Towards(Washed, rust);
                    Vector2 place = new(x + at + u, y - down * share * length);
                    return b.Add(new(place, z - .006f), -Vector3.UnitZ, place);
                }
            }
            if (!b.Coarse) b.Spot(Palette.SteelDark, x, y, z - .012f, .022f, 6);
        }

        /// Rope that is wound about y, turn upon turn from one height to another. The boards of the wood's grain, set aslant, are its strands.
        public void Turns(Paint rope, float from, float to, float radius, float thick)
        {
            // From 0 to .6 with a thickness of .1 makes 6 turns, or 3 of double height where the
            // grooves would be too small to show. There is at least one.
            int turns = Math.Max(1, (int)MathF.Round((to - from) / thick / (b.Shows(thick * .18f) ? 1 : 2))), sides = b.Distant ? 10 : b.Coarse ? 16 : 20;
            // Taken from the rounded count, so the turns fill the height exactly even if thick
            // doesn't divide it.
            float high = (to - from) / turns, groove = radius - thick * .22f;
            // Rounded to a whole number so that the strands meet at the seam, where side 0 and the
            // last side share a place: radius .3 and thickness .1 give 23.56, so 24.
            int strands = (int)MathF.Round(MathF.Tau * radius / (thick * .8f));
            var shaded = rope.Tint(.42f);
            ReadOnlySpan<(float Up, float Out, float Lean)> rows = b.Coarse ? [(0, groove, -1.3f), (.5f, radius, 0), (1, groove, 1.3f)]
                : [(0, groove, -1.3f), (.18f, radius, -.4f), (.82f, radius, .4f), (1, groove, 1.3f)];
            for (int turn = 0; turn < turns; turn++)
            {
                int first = b.Vertices.Count;
                // The seam has two columns of corners, because the grain and the climb differ
                // there between start and end.
                for (int side = 0; side <= sides; side++)
                {
                    var way = Around(side, sides);
                    // One turn leads up into the next; the first and the last lie flat.
                    float climb = turns < 3 || b.Coarse ? 0 : side / (float)sides - .5f;
                    // A turn ends half a turn's height up, just where the next begins at -.5.
                    // Clamping keeps the first turn's lower edge from dipping below from and the
                    // last one's upper edge from rising above to.
                    float low = turn == 0 ? MathF.Max(climb, 0) : climb, top = turn == turns - 1 ? MathF.Min(climb, 0) : climb;
                    foreach (var (up, outward, lean) in rows)
                    {
                        b.Paint = (outward < radius ? shaded : rope) with { Grain = Grain.Wood, Rough = .95f };
                        float y = from + (turn + up + float.Lerp(low, top, up)) * high;
                        b.Add(new(way.X * outward, y, way.Y * outward), new(way.X, lean, way.Y),
                            new(up * thick, (side / (float)sides * strands + up * .9f) * MeshBuilder.BoardWidth));
                    }
                    if (side == 0) continue;
                    for (int row = 1; row < rows.Length; row++)
                    {
                        // Corners lie column by column, rows.Length to each, so the same row one
                        // side back is rows.Length lower.
                        int here = first + side * rows.Length + row;
                        b.Quad(here, here - 1, here - rows.Length - 1, here - rows.Length);
                    }
                }
            }
            b.Disc(shaded, to - high * .3f, high * .2f, groove, sides);
        }

        /// A loose end of such a rope, along a curve through points.
        public void Laid(Paint rope, ReadOnlySpan<Vector3> way, float radius)
        {
            const int strands = 3;
            // Way needs at least two points, as t is divided by steps. Four points give 9 steps,
            // or 3 if coarse.
            int steps = (way.Length - 1) * (b.Coarse ? 1 : 3), sides = b.Coarse ? 5 : 8, first = b.Vertices.Count;
            Vector3 last = way[0], aside = default;
            float length = 0;
            b.Paint = rope with { Grain = Grain.Wood, Rough = .95f };
            for (int step = 0; step <= steps; step++)
            {
                float t = step * (way.Length - 1f) / steps;
                Vector3 at = MeshBuilder.OnCurve(way, t);
                // The direction comes from two points close by on the curve, clamped at its ends.
                // They must differ, or normalizing yields NaN.
                var ahead = Vector3.Normalize(MeshBuilder.OnCurve(way, MathF.Min(t + .05f, way.Length - 1)) - MeshBuilder.OnCurve(way, MathF.Max(t - .05f, 0)));
                // Any start will do that isn't parallel to the rope; a steep one therefore takes x
                // instead of y.
                if (step == 0) aside = MathF.Abs(ahead.Y) > .9f ? Vector3.UnitX : Vector3.UnitY;
                // Carries the last ring's direction on and only squares it to the new heading.
                // Choosing it afresh at each step could make the rope twist suddenly.
                aside = Vector3.Normalize(aside - ahead * Vector3.Dot(aside, ahead));
                var up = Vector3.Cross(ahead, aside);
                length += Vector3.Distance(last, at);
                last = at;
                for (int side = 0; side <= sides; side++)
                {
                    var round = Around(side, sides);
                    var outward = aside * round.X + up * round.Y;
                    float turn = side / (float)sides;
                    // The term with length slants the strands: they move on by one board for every
                    // 1.67 radii. Strands being whole closes the pattern around the rope.
                    b.Add(at + outward * radius, outward, new(turn * radius * 4, (length / radius * .6f + turn * strands) * MeshBuilder.BoardWidth));
                    int here = first + step * (sides + 1) + side;
                    if (step > 0 && side > 0) b.Quad(here, here - 1, here - sides - 2, here - sides - 1);
                }
            }
        }

        /// A name on a plate, on a wall that faces -z, by its middle.
        public void NamePlate(Paint plate, string name, float x, float y, float z, float height)
        {
            if (name == "") return;
            // Slabs stand on their y, so the plate starts one height lower to have the name in its
            // middle. Five letters of height .2 get a plate 1.08 wide and .4 high.
            b.Slab(plate, x, y - height, z - .01f, height * (name.Length + .4f), height * 2, .03f);
            b.Words(White.Tint(1.15f), name, x, y, z - .03f, height);
        }

        /// A container along z that is out of reach: its folds and doors are painted on.
        public void FarContainer(Paint paint, string mark = "")
        {
            const float width = 2.44f, height = 2.56f, length = 6.06f;
            b.Slab(paint, 0, 0, 0, width, height, length);
            using (b.Place(0, 0, -length / 2 - .01f))
            {
                // Its doors lie deep in their frame; one is in the light.
                b.Patch(paint.Tint(.62f), 0, .12f, 0, width - .2f, height - .24f);
                foreach (int side in LeftAndRight) b.Patch(paint.Tint(side > 0 ? 1.08f : .92f), side * .54f, .2f, -.006f, 1.02f, height - .4f);
            }
            // A coarse mesh shows a blank patch in place of the mark, as does a container without
            // one.
            if (mark == "" || b.Coarse) b.Patch(Palette.Cream, .64f, 1.7f, -length / 2 - .022f, .3f, .3f);
            else b.Words(Palette.Cream, mark, 0, 1.5f, -length / 2 - .04f, .8f);
            // FarDoors sets its handles by these same four places; keep both lists alike.
            foreach (float x in (float[])[-.9f, -.35f, .35f, .9f]) b.Patch(Grey.Tint(1.2f), x, .1f, -length / 2 - .03f, .06f, height - .2f);
            if (!b.Distant) FarDoors(b, paint, length / 2, height);
            foreach (int side in LeftAndRight)
                using (b.Place(0, 0, 0, side * 90))
                    for (int fold = -3; fold <= 3; fold++)
                    {
                        b.Patch(paint.Tint(.84f), fold * .8f, .18f, -width / 2 - .01f, .3f, height - .36f);
                        // The pitch has the sign of the side, so one pass folds the roof and the
                        // other the underside. It is undone after each fold, which puts the next
                        // strip back on the side wall.
                        using var _ = b.Place(0, height / 2, 0, pitch: side * 90);
                        b.Patch(paint.Tint(.8f), fold * .8f, .15f - width / 2, -height / 2 - .01f, .3f, width - .3f);
                    }
        }
    }

    // Handles and their locks, the castings at its corners, and rust that has run down from both.
    static void FarDoors(MeshBuilder b, Paint paint, float end, float height)
    {
        Paint run = Washed.Towards(paint, .25f), faded = paint.Tint(.92f);
        // From 0 to 6, taken from the colour, so containers of one paint are marked alike without
        // a seed being passed in. Rgb 0x848E90 gives 3: its streaks sit .65 from the middle and
        // are .68 long.
        int seed = (int)(paint.Rgb % 7);
        foreach (float x in (ReadOnlySpan<float>)[-.9f, -.35f, .35f, .9f])
            b.Patch(Palette.SteelDark, x + .12f, 1.02f + (x > 0 ? .1f : 0), -end - .036f, .3f, .07f);
        foreach (int side in LeftAndRight)
        {
            // Squares of .2 centred at 1.12 end at 1.22, half of FarContainer's width; that width
            // isn't passed in, so change them together.
            foreach (float y in (ReadOnlySpan<float>)[0, height - .2f]) b.Patch(paint.Tint(.4f), side * 1.12f, y, -end - .016f, .2f, .2f);
            // The streak at +x starts at 1, near the handles; the one at -x starts .3 below the
            // top, near the upper casting.
            float x = side * (.56f + seed * .03f), half = .07f + seed * .012f, top = side > 0 ? 1 : height - .3f, foot = top - .5f - seed * .06f;
            // Rust at the top fades into nearly the door's own paint at the foot, which is .4 as
            // wide. It lies behind the bars and handles and in front of the doors.
            b.Blend(-Vector3.UnitZ, (new(x - half * .4f, foot, -end - .021f), faded), (new(x + half * .4f, foot, -end - .021f), faded),
                (new(x + half, top, -end - .021f), run), (new(x - half, top, -end - .021f), run));
        }
    }
}
