/*
 * Builds the glowing and heavy iron pieces of a foundry as geometry: runners, grates, furnaces,
 * ladles, flues, moulds and billets. A public method takes a MeshBuilder and some sizes, computes
 * how many parts fit, and hands the work to private helpers that add faces to that same builder.
 * The builder carries the state they share: Place moves the origin until its using ends, while
 * Paint and Edge stay as they were last set, so the order of calls matters. Where the builder is
 * Coarse, small parts are left out or simplified. Variation comes from seeds, hashes and sines of
 * the part's number, so equal arguments yield equal shapes.
 */
using System;
using System.Numerics;
using static Art.FoundryKit;

namespace Art;

/// What glows at a soldier's height. Each piece stands on its origin.
static class FoundryHeat
{
    /// <summary>
    /// Tied to the runner's width, so that a grate can carry on the line of a trough without a step
    /// at its sides.
    /// </summary>
    public const float GrateWidth = RunnerWidth;

    /// <summary>
    /// Two banks of .35 leave a channel of 1.9 within the 2.6, and the iron lies .14 below their
    /// tops. Runner, its walls and the grate derive their sizes from these, so a change here moves
    /// them together.
    /// </summary>
    const float RunnerWidth = 2.6f, Bank = .35f, RunnerHeight = .55f, MeltHeight = .41f;

    static readonly Paint crust = new(0x2E2220, .1f, Glow: .02f),
        black = new(0x30323A, .28f, Grain.Plates, .8f), grating = new(0x343E4A, .3f), hook = Palette.Steel with { Rgb = 0x5C7484 },
        arms = Palette.Steel with { Rgb = 0x3C4650, Gloss = .35f },
        ember = new(0x3C1A14, 0, Glow: .08f);

    /// A trough of running iron along z: too high to step over, too low to hide behind.
    public static void Runner(MeshBuilder b, float length, int seed)
    {
        // The channel between the banks, 2.6 - 2 * .35 = 1.9; the ends of the trough are made just
        // as wide and so fit between the banks.
        const float inner = RunnerWidth - 2 * Bank, level = MeltHeight;
        // The count is rounded first and the block then stretched to suit, so that the blocks fill
        // the length exactly: 10 / 1.7 = 5.9 gives 6 blocks of 1.67.
        int blocks = (int)MathF.Round(length / 1.7f);
        float block = length / blocks;
        for (int i = 0; i < blocks; i++)
            foreach (int side in LeftAndRight)
                using (b.Place(side * (RunnerWidth - Bank) / 2, 0, (i + .5f) * block - length / 2, side * -90))
                {
                    // Turned by a quarter, the block's own x runs along the trough and its -z
                    // looks outwards. The .09 taken off its width is the joint to the next block.
                    // The extra .012 lifts the banks over the end pieces, so that their tops never
                    // share a plane.
                    b.Upright(Soot, 0, 0, 0, block - .09f, RunnerHeight + .012f, Bank);                                        // bank
                    Lit(b, block - .09f, Bank);
                    // InnerWall draws towards -z as well, hence the half turn: from here -z is the
                    // side of the iron.
                    using (b.Place(0, 0, 0, 180)) InnerWall(b, block - .09f, Bank / 2);
                }
        // The sheet of iron is .05 wider on each side than the channel and runs .14 under each end
        // piece, so no gap shows where it meets the walls. The seed alone decides how the stream
        // winds and the crust breaks.
        using (b.Place(0, level, 0)) Melt(b, inner + .1f, length - .2f, new Random(seed));
        // The bed stops .04 below the iron, which keeps the two surfaces apart.
        b.Slab(Cooling, 0, 0, 0, RunnerWidth - .12f, level - .04f, length - .12f);  // bed
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                b.Slab(Soot, 0, 0, .12f - length / 2, inner, RunnerHeight, .24f);   // end
                using (b.Place(0, 0, .12f - length / 2)) Lit(b, inner, .24f);
                using (b.Place(0, 0, .12f - length / 2, 180)) InnerWall(b, inner, .12f);
            }
    }

    // The top of a bank whose outer side looks to -z: steel, that the iron has reddened along its inner edge alone.
    static void Lit(MeshBuilder b, float width, float deep)
    {
        // Shares of the way from the outer edge to the inner one. The last quarter alone goes from
        // charred to red: on a bank .35 deep that is a strip of about .09.
        ReadOnlySpan<(float Share, Paint Paint)> rows = [(0, Soot.Tint(.8f).Matt), (.75f, Charred), (1, Cooling)];
        Vector3 outer = new(-width / 2, RunnerHeight + .012f, -deep / 2), along = new(width, 0, 0), inwards = new(0, 0, deep);
        for (int i = 1; i < rows.Length; i++)
        {
            // Neighbouring strips use the same edge and the same paint on it, so the colour runs
            // on without a seam.
            Vector3 low = outer + inwards * rows[i - 1].Share, high = outer + inwards * rows[i].Share;
            b.Blend(Vector3.UnitY, (low, rows[i - 1].Paint), (low + along, rows[i - 1].Paint), (high + along, rows[i].Paint), (high, rows[i].Paint));
        }
    }

    // From the iron up to the brink of its bank.
    static void InnerWall(MeshBuilder b, float width, float face)
    {
        // It starts .02 below the surface of the iron, so that no slit opens there, and stands
        // .006 before the bank's own face, so that the two do not flicker. The height is what
        // remains up to .56, just short of the bank's top.
        Vector3 low = new(-width / 2, MeltHeight - .02f, -face - .006f), along = new(width, 0, 0), up = new(0, RunnerHeight + .01f - low.Y, 0);
        b.Blend(-Vector3.UnitZ, (low, Molten), (low + along, Molten), (low + along + up, Cooling), (low + up, Cooling));
    }

    // A white-hot stream that winds between red banks, where a crust has set and torn into plates.
    static void Melt(MeshBuilder b, float width, float length, Random chance)
    {
        // Seven points from bank to bank, as shares of half the width, with their heat. They must
        // stay in rising order, for neighbours are joined into faces.
        ReadOnlySpan<(float Aside, float Heat)> across = [(-1, .3f), (-.55f, .52f), (-.2f, .8f), (0, 1), (.2f, .8f), (.55f, .52f), (1, .3f)];
        // The one draw from chance is this seed, which bends the stream and also breaks the crust.
        // At least two rows are kept however short the trough is; a length of 9.8 gives 10 rows,
        // or 4 when coarse.
        int seed = chance.Next(1000), along = Math.Max(2, (int)(length / (b.Coarse ? 2.4f : .9f)));
        for (int row = 0; row <= along; row++)
            for (int i = 0; i < across.Length; i++)
            {
                var (aside, heat) = across[i];
                float z = ((float)row / along - .5f) * length;
                // The shift fades towards the banks: at aside 0 the stream moves in full, at -1 or
                // 1 not at all, so the edges stay put. With a shift of .3, 0 becomes .3, .2
                // becomes .44 and 1 stays 1. As the shift never exceeds .3, the points keep their
                // order.
                Vector2 at = new((aside + Stream(z, seed) * (1 - MathF.Abs(aside))) * width / 2, z);
                // Comparing with 1 is exact here, as the heat comes straight from the table: the
                // middle point alone is drawn towards the blinding colour. The sine adds a slight
                // ripple of .05 at most.
                b.Paint = FoundryFire.Heated(heat + .05f * MathF.Sin(row * 2.3f + i * 1.9f)).Towards(Blinding, heat == 1 ? .7f : 0);
                int here = b.Add(new(at.X, 0, at.Y), Vector3.UnitY, at);
                // A row adds seven vertices and nothing else is added in between, so the vertex
                // seven back is the same point one row earlier. Counted from the first, vertex 8
                // is joined with 0, 1 and 7. Whatever adds another vertex in this loop breaks that
                // sum.
                if (row > 0 && i > 0) b.Quad(here - across.Length - 1, here - across.Length, here, here - 1);
            }
        // It takes the same seed, since Crust asks Stream again where the iron runs and leaves
        // that way open.
        Crust(b, width, length, seed);
    }

    // How far from the middle it runs there, as a share of half the width.
    static float Stream(float z, int seed) => .3f * MathF.Sin(z * 1.1f + seed);

    // Its plates share their corners and have drawn apart: long ones along the banks, shards towards the stream, which carries them off.
    static void Crust(MeshBuilder b, float width, float length, int seed)
    {
        // A plate's rim lies .012 over the iron and its middle .045 higher still; its glowing
        // border is .075 wide. The nominal length of .4 is stretched to fit.
        const float high = .012f, arch = .045f, melted = .075f, plate = .4f;
        // The lines between the columns of plates, as shares of half the width. This has to be an
        // array: Joint captures it, and a local function cannot capture a span.
        float[] lines = [-1, -.56f, -.3f, -.1f, .12f, .28f, .6f, 1];
        // A length of 9.8 holds 24 plates. Joints lie half a plate apart, about .2 here, which
        // lets a plate have a corner in the middle of its side too.
        int columns = lines.Length - 1, plates = (int)(length / plate);
        float half = length / plates / 2;
        // Room for the largest plate: three joined have 3 * 2 + 1 = 7 joints on each of two sides.
        // It is reserved once, outside the loops, because stack memory is freed only when the
        // method returns.
        Span<Vector2> all = stackalloc Vector2[14];
        for (int column = 0; column < columns; column++)
            for (int i = 0, joined; i < plates; i += joined)
            {
                float z = (i + .5f) * half * 2 - length / 2, aside = (lines[column] + lines[column + 1]) / 2;
                // The distance from the stream, in half widths. It steers what follows: how long a
                // plate is, whether it is there, how red it is and how hot its rim.
                float bank = Math.Clamp(MathF.Abs(aside - Stream(z, seed)), 0, 1);                  // 0 in the stream
                // Near the stream a plate mostly stays single; at a full 1 the factor is 2.9, so
                // up to three are joined. The minimum keeps the last one from running past the
                // end. It has to be set before the continue below, as the loop steps on by it,
                // over gaps too.
                joined = Math.Min(plates - i, 1 + (int)(Chance(column, i, 5) * (.6f + bank * 2.3f)));
                // Leaves holes. The limit is 0 or less up to a bank of about .22, so the stream
                // runs open; it is .65 at .5, and from about .65 on it passes 1 and no plate is
                // missing.
                if (Chance(column, i, 2) > bank * 2.3f - .5f) continue;
                // Odd columns start half a plate later, as bricks do in a wall. A plate ends on
                // the joint where the next one in its column begins: from grows by 2 for each
                // plate joined, and so does its last joint.
                int from = i * 2 + column % 2, side = joined * 2 + 1;
                var corners = all[..(side * 2)];
                var sum = Vector2.Zero;
                for (int corner = 0; corner < corners.Length; corner++)
                    sum += corners[corner] = corner < side ? Joint(column, from + corner) : Joint(column + 1, from + side * 2 - 1 - corner);
                // The plate is shrunk by a gap of .012 to .042, through which the iron below
                // shows. Its rim cools from .6 beside the stream to .38 at the bank.
                Plate(corners, sum / corners.Length, .012f + Chance(column, i, 3) * .03f,
                    crust.Tint(.55f + Chance(column, i, 4) * .8f).Towards(Cooling, (1 - bank) * .3f), FoundryFire.Heated(.6f - .22f * bank));
            }

        // Builds a plate from its middle outwards: a raised centre, a ring at the same height,
        // then a low glowing rim. It adds straight to the captured builder.
        void Plate(ReadOnlySpan<Vector2> outline, Vector2 middle, float gap, Paint paint, Paint rim)
        {
            b.Paint = paint.Tint(.62f);
            int inner = b.Add(new(middle.X, high + arch, middle.Y), Vector3.UnitY, middle);
            // The ring that is drawn in further comes first, since each ring is joined to what was
            // added before it. When coarse, the inner ring is skipped and the centre joined
            // directly to the rim, which then takes the plate's plain paint.
            foreach (float drawn in (ReadOnlySpan<float>)[gap + melted, gap])
            {
                bool isRim = drawn == gap;
                if (b.Coarse && !isRim) continue;
                b.Paint = isRim && !b.Coarse ? rim : paint.Towards(Cooling, .3f);
                // Read before the corners are added, so it is the index of the ring's first
                // vertex.
                int ring = b.Vertices.Count;
                foreach (var corner in outline)
                {
                    var way = corner - middle;
                    // Moves the corner inwards by a distance and not by a share, so gaps are
                    // equally wide round small and large plates: .03 off a corner .2 away leaves
                    // .85 of the way. The floor of .1 stops small plates from turning inside out,
                    // and that of .01 avoids a division by zero.
                    var at = middle + way * MathF.Max(.1f, 1 - drawn / MathF.Max(.01f, way.Length()));
                    b.Add(new(at.X, isRim ? high : high + arch, at.Y), Vector3.UnitY, at);
                }
                b.JoinTo(inner, ring, outline.Length);
                inner = ring;
            }
        }

        // Gives a corner from its line and number alone, so plates on both sides of a line get the
        // same point. Draws 0 and 1 of Chance belong to the joints and 2 to 5 to the plates, which
        // keeps the one from following the other.
        Vector2 Joint(int column, int number)
        {
            // Joints step out and in by turns, .04 either way, with up to .06 of chance on top.
            // The first and the last line get neither and stay straight along the banks.
            float bulge = (column + number) % 2 == 0 ? .04f : -.04f, aside = column == 0 || column == columns ? 0 : bulge + (Chance(column, number, 0) - .5f) * .12f;
            // A joint strays by at most .4 of the spacing, so two neighbours cannot change places.
            // The clamp holds those of the shifted columns, which would reach half a plate too
            // far, within the length of the iron.
            return new(lines[column] * width / 2 + aside, Math.Clamp((number + (Chance(column, number, 1) - .5f) * .8f) * half - length / 2, -length / 2, length / 2));
        }

        // From 0 to 1, the same for all plates that meet there.
        float Chance(int column, int number, int what) =>
            (uint)((column * 73 + number * 179 + what * 283 + seed * 547 + 11) * 2654435761u) / (float)uint.MaxValue;
    }

    /// Where the iron runs under the floor, and soldiers cross: steel bars in a frame over black plates that keep its light in. Men stand out before it.
    /// <param name="isHot">It lies over a flue, in which embers glow.</param>
    public static void Grate(MeshBuilder b, float length, bool isHot = false)
    {
        const float bed = .03f, high = .068f, frame = .13f, apart = .2f;
        // The opening within the frame: half its width is 1.17, and from is the z at which the
        // bars begin. It is negative, so -from serves as half the length below.
        float half = RunnerWidth / 2 - frame, from = frame - length / 2, bar = isHot ? .11f : .085f;
        Paint iron = isHot ? grating.Tint(.7f) : grating;
        // Rounded, with the step then fitted, so that the bars fill the frame evenly: a length of
        // 4 leaves 3.74 inside, which gives 19 bars about .197 apart.
        int bars = (int)MathF.Round((length - 2 * frame) / apart);
        float step = (length - 2 * frame) / bars;
        if (isHot) Embers(b, bed, half, -from);
        else b.Pool(grating.Tint(.45f), 0, bed, 0, half * 2, length - 2 * frame);
        foreach (int side in LeftAndRight)
        {
            // The long beams take the full length and the cross beams fit between them, so they do
            // not overlap in the corners. Their top at .076 lies above both the bars and the ribs.
            b.Slab(grating.Tint(1.3f), side * (half + frame / 2), 0, 0, frame, high + .008f, length);
            b.Slab(grating.Tint(1.3f), 0, 0, side * (length - frame) / 2, half * 2, high + .008f, frame);
        }
        for (int i = 0; i < bars; i++)
        {
            float z = from + (i + .5f) * step;
            b.Pool(iron, 0, high, z, half * 2, bar);
            // Over a plain bed a bar is its upper face and no more. Sides are added just where
            // embers below would light them, and where someone is near enough to see it.
            if (!isHot || b.Coarse) continue;
            foreach (int turn in FrontAndBack)          // its sides, lit from below
                using (b.Place(0, 0, z, turn))
                    b.Blend(-Vector3.UnitZ, (new(-half, bed, -bar / 2), Cooling), (new(half, bed, -bar / 2), Cooling),
                        (new(half, high, -bar / 2), iron.Tint(.4f)), (new(-half, high, -bar / 2), iron.Tint(.4f)));
        }
        // Three ribs across the bars, .004 above them so that they do not share a plane, and still
        // .004 below the frame.
        for (int rib = -1; rib <= 1; rib++) b.Pool(iron.Tint(1.25f), rib * half * .5f, high + .004f, 0, .06f, length - 2 * frame);
        // The number's lowest bit picks the beam and the rest one of four places along it: 0 to 7
        // become two rows at -1.5, -.5, .5 and 1.5 thirds of the length. The first and the last
        // thus sit in the frame's corners.
        for (int bolt = 0; bolt < 8 && !b.Coarse; bolt++)
            using (b.Place((bolt % 2 * 2 - 1) * (half + frame / 2), high + .012f, (bolt / 2 - 1.5f) * (length - frame) / 3, 0, 90)) b.Spot(Iron, 0, 0, 0, .03f, 6);
    }

    // They glow in the middle of their bed, here more, there less, and are dead along its rim.
    static void Embers(MeshBuilder b, float y, float halfWide, float halfLong)
    {
        const int columns = 4, rows = 6;
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
                b.Blend(Vector3.UnitY, At(column, row), At(column + 1, row), At(column + 1, row + 1), At(column, row + 1));

        (Vector3, Paint) At(int column, int row)
        {
            float x = column * 2f / columns - 1, z = row * 2f / rows - 1;
            // Each factor falls to 0 at its own rim, so the whole border is dead whatever the sine
            // says; the sine varies the rest between half and full heat. Halfway to one side, at x
            // = -.5, three quarters remain.
            float heat = (1 - x * x) * (1 - z * z) * (.75f + .25f * MathF.Sin(column * 2.3f + row * 4.1f));
            // Neighbouring faces ask for the same column and row and so get the same point and
            // paint, which leaves no seams.
            return (new(x * halfWide, y, z * halfLong), ember.Towards(Molten, heat) with { Glow = float.Lerp(ember.Glow, Molten.Glow, heat) });
        }
    }

    // Open on a roaring fire; half down over embers; down; open on a chamber that is being mended.
    enum Door { Roaring, Half, Shut, Cold }

    /// A brick furnace in a steel frame. Along its front and its back are iron doors that run up and down: one at least is open on a
    /// fire, and no two that stand side by side are at the same work.
    /// <param name="isAtWall">Nobody sees its front.</param>
    public static void Furnace(MeshBuilder b, Vector3 size, Paint bricks, bool isAtWall)
    {
        // As many doors as fit at 1.6 each, and one at least. The remainder is shared out, less .2
        // for the stays: a width of 5 gives three bays of 1.6.
        int doors = Math.Max(1, (int)(size.X / 1.6f));
        float wall = size.Y - .45f, door = (size.X - .2f) / doors, face = size.Z / 2 - .08f;
        b.Slab(Soot, 0, 0, 0, size.X - .04f, .3f, size.Z - .04f);                                                       // foot
        // Edge is held by the builder, so it is cleared straight after the roof; otherwise the
        // pieces that follow would be drawn with it too.
        b.Edge = DarkIron.Tint(1.1f);
        b.Chunk(DarkIron.Tint(.6f), 0, wall, 0, size.X, size.Y - wall, size.Z, .94f, .85f);
        b.Edge = null;
        foreach (int turn in FrontAndBack)
        {
            // Turn 0 is the front. Against a wall it shrinks to one dark face, while the back and
            // both ends are still built in full.
            if (isAtWall && turn == 0) b.Patch(Soot, 0, .3f, -face, size.X - .04f, wall - .3f);
            else using (b.Place(0, 0, 0, turn))
            {
                // One stay more than there are doors, as they stand on the borders of the bays: at
                // -2.4, -.8, .8 and 2.4 for three bays of 1.6. The doors below use the centres,
                // -1.6, 0 and 1.6.
                for (int i = 0; i <= doors; i++)
                    if (b.Coarse) b.Patch(DarkIron, (i - doors / 2f) * door, .3f, -face - .02f, .2f, wall - .3f);         // stay seen from afar
                    else b.Upright(DarkIron, (i - doors / 2f) * door, .3f, -face, .2f, wall - .3f, .16f);                      // stay
                // A chamber goes three quarters of the way to the furnace's middle, so those of
                // the front and the back do not run into each other.
                for (int i = 0; i < doors; i++)
                    using (b.Place((i + .5f - doors / 2f) * door, .3f, -face)) Chamber(b, bricks, DoorOf(doors, i, turn == 0), door, wall - .3f, face * .75f, i);
                b.Patch(DarkIron, 0, wall - .2f, -face - .012f, size.X - .2f, .12f);                                        // tie
                for (int i = 0; i <= doors && !b.Coarse; i++) Riveted(b, (i - doors / 2f) * door, wall, -face - .08f);
                if (!b.Coarse) Strap(b, wall, size.X, size.Z / 2);
            }
            using (b.Place(0, 0, 0, turn + 90))
            {
                // In the turned place the end wall looks to -z, hence the minus. It sits a little
                // within the roof's outline.
                float end = -size.X / 2 + .038f;
                StokeHole(b, bricks, end, face, wall);
            }
        }
    }

    // A stay has a rubbed edge, rivets with a little rust, and is brown from the heat in its middle.
    static void Riveted(MeshBuilder b, float x, float wall, float face)
    {
        // Two faces share the brown edge at y = 1.07, so the colour rises from cold at .62 and
        // falls back to cold at 1.52.
        Paint cold = DarkIron, brown = DarkIron.Towards(Rust, .45f);
        Vector3 left = new(x - .098f, .62f, face - .0045f), right = left with { X = x + .098f }, up = new(0, .45f, 0);
        b.Blend(-Vector3.UnitZ, (left, cold), (right, cold), (right + up, brown), (left + up, brown));
        b.Blend(-Vector3.UnitZ, (left + up, brown), (right + up, brown), (right + up * 2, cold), (left + up * 2, cold));
        b.Patch(DarkIron.Tint(1.7f), x - .09f, .3f, face - .009f, .018f, wall - .3f);
        // Starts at .42 and goes on by .38 as long as it is clear of the roof: a wall of 3 gets
        // seven rivets. Each has a larger dark spot a little behind and below it, which reads as
        // its shadow.
        for (float y = .42f; y < wall - .1f; y += .38f)
        {
            b.Spot(Soot.Tint(.4f), x + .03f, y - .005f, face - .009f, .033f, 6);
            b.Spot(Iron.Tint(1.1f), x + .03f, y, face - .014f, .025f, 6);
        }
    }

    // It holds the roof's plates together.
    static void Strap(MeshBuilder b, float wall, float width, float half)
    {
        b.Lath(DarkIron.Tint(.85f), 0, wall + .035f, -half, width - .08f, .1f, .014f);
        // The count is cut down to a whole number and the rivets spread evenly over the strap: a
        // width of 5 has 14. They sit halfway up its height of .1.
        int rivets = (int)(width / .34f);
        for (int i = 0; i < rivets; i++) b.Spot(Iron.Tint(.95f), ((i + .5f) / rivets - .5f) * (width - .14f), wall + .085f, -half - .019f, .022f, 6);
    }

    /// <summary>
    /// The arms are tried from the top, so those for one and two doors must precede the general
    /// ones. Three doors show half, roaring and shut at the front, and cold, roaring and half at
    /// the back. The last arm takes number 2 and all above it.
    /// </summary>
    static Door DoorOf(int doors, int number, bool isFront) => (doors, number) switch
    {
        (1, _) => isFront ? Door.Roaring : Door.Half,
        (2, 0) => isFront ? Door.Roaring : Door.Shut,
        (2, _) => isFront ? Door.Cold : Door.Roaring,
        (_, 0) => isFront ? Door.Half : Door.Cold,
        (_, 1) => Door.Roaring,
        _ => isFront ? Door.Shut : Door.Half,
    };

    // One part of the wall that faces -z, from the foot up, and its door between two rails.
    static void Chamber(MeshBuilder b, Paint bricks, Door door, float width, float height, float depth, int number)
    {
        // The opening is 1 wide and .9 high, from .3 up. The leaf is wider by .08 on each side, so
        // it covers the edges when it is down.
        const float sill = .3f, wide = 1, high = .9f, leaf = 1.16f;
        Paint iron = Cast.Tint(.72f), rail = DarkIron.Tint(.7f);
        if (door != Door.Shut)
            b.FireWall(bricks, 0, 0, 0, width, height, new(sill, wide, high, depth, .24f,
                door switch { Door.Roaring => FoundryFire.Blaze.Flames, Door.Cold => FoundryFire.Blaze.Out, _ => FoundryFire.Blaze.Embers }));
        else
        {
            // A shut door needs no opening, so plain brick takes its place, in two faces that are
            // darkest at y = 1.2, where the top of an opening would be, and clean towards foot and
            // roof.
            Paint cold = bricks with { Glow = .02f }, sooty = bricks.Towards(Soot, .75f) with { Glow = .02f };
            float half = width / 2, middle = sill + high;
            b.Blend(-Vector3.UnitZ, (new(-half, 0, 0), cold), (new(half, 0, 0), cold), (new(half, middle, 0), sooty), (new(-half, middle, 0), sooty));
            b.Blend(-Vector3.UnitZ, (new(-half, middle, 0), sooty), (new(half, middle, 0), sooty), (new(half, height, 0), cold), (new(-half, height, 0), cold));
        }
        if (door == Door.Cold && !b.Coarse) Tools(b, sill, high, depth);
        // The foot of the leaf tells how far it is up: .24 when shut, just below the sill, .768
        // when half down, and 1.173 otherwise, which leaves .873 of the opening's .9 free.
        float low = door switch { Door.Shut => sill - .06f, Door.Half => sill + high * .52f, _ => sill + high * .97f };
        // Shut, it reaches from .24 to 1.26 and so past the opening at both ends. Raised, it is
        // cut short where the wall is low, so that it stays .08 below the top: a wall of 2 leaves
        // .747 for an open door.
        float tall = door == Door.Shut ? high + .12f : MathF.Min(.96f, height - low - .08f);
        foreach (int side in LeftAndRight) b.Lath(rail, side * (leaf / 2 + .035f), .1f, 0, .09f, height - .14f, .079f);
        b.Lath(iron, 0, low, 0, leaf, tall, .068f);
        Paint edge = iron.Tint(1.35f);
        foreach (float up in (ReadOnlySpan<float>)[.06f, tall - .13f]) b.Patch(edge, 0, low + up, -.077f, leaf - .06f, .07f);             // its ribs
        if (door is Door.Roaring or Door.Half)
        {
            // The fire has reddened its lower edge.
            Vector3 from = new(-leaf / 2, low, -.073f), across = new(leaf, 0, 0), up = new(0, .3f, 0);
            // The red fades into the leaf's own paint within .3. Doors over a fire are finished
            // here, so what follows concerns cold and shut ones.
            b.Blend(-Vector3.UnitZ, (from, Cooling), (from + across, Cooling), (from + across + up, iron with { Glow = .02f }), (from + up, iron with { Glow = .02f }));
            return;
        }
        if (door == Door.Cold)
        {
            if (!b.Coarse) b.Words(Palette.Cream.Tint(.8f), "OFF", 0, low + tall * .48f, -.075f, .2f);
            return;
        }
        b.HotSlot(0, low - .035f, -.03f, leaf - .1f, .035f);         // it does not close tightly
        if (!b.Coarse)
        {
            b.Words(Palette.Cream.Tint(.8f), $"{number + 2}", 0, low + .6f, -.075f, .3f);
            b.Patch(Soot.Tint(.5f), 0, low + .26f, -.075f, .4f, .09f);                                                  // peephole's flap
        }
        if (b.Coarse) return;
        // Four bolts on each rib, at .2 and .46 to either side. The heights are the middles of the
        // ribs above: .06 or .13 from the leaf's edge, plus or minus half of .07.
        foreach (int side in LeftAndRight)
            foreach (float y in (ReadOnlySpan<float>)[low + .095f, low + tall - .095f])
                for (int bolt = 0; bolt < 2; bolt++) b.Spot(Iron.Tint(1.2f), side * (.2f + bolt * .26f), y, -.08f, .022f, 6);
    }

    // What the men have left in a chamber that they clean: a shovel, a rake, a pail, and the lamp by which they see.
    static void Tools(MeshBuilder b, float sill, float high, float depth)
    {
        Paint shaft = Palette.Wood with { Rgb = 0xB08850, Gloss = .1f }, steel = Iron.Tint(1.2f);
        foreach (var (foot, head, isRake) in (ReadOnlySpan<(float, float, bool)>)[(-.12f, -.3f, false), (.02f, .1f, true)])
        {
            // Both shafts lean from near the mouth of the chamber to deep inside it, at two thirds
            // of the opening's height; the table gives their x at foot and head.
            Vector3 from = new(foot, sill + .04f, depth * .1f), to = new(head, sill + high * .68f, depth * .7f);
            b.Paint = shaft;
            b.Bar(from, to, .02f, sides: 5);
            // This place lasts until the end of the loop's round, so the tool's head is drawn
            // around the tip of its shaft and the next shaft starts from the chamber's own origin
            // again.
            using var _ = b.Place(to.X, to.Y, to.Z - .03f, 0, 0, isRake ? -6 : 14);
            if (isRake) b.Lath(steel, 0, -.02f, 0, .26f, .07f, .03f);
            else b.Decal(steel, -.02f, [new(-.08f, -.04f), new(.08f, -.04f), new(.09f, .1f), new(0, .19f), new(-.09f, .1f)]);
        }
        using (b.Place(.28f, sill + .12f, depth * .16f))
            b.Vessel(10, [(0, .09f, Enamel), (.2f, .12f, Enamel.Tint(1.3f)), (.2f, .11f, steel), (.12f, .1f, Soot), (.12f, 0, ember)]);
        b.Paint = Soot;
        // Rod, cap and lamp hang below one another from the top of the opening, each reaching a
        // little into the next, so that nothing floats.
        b.Strut(new(.3f, sill + high, depth * .2f), new(.3f, sill + high * .78f, depth * .2f), .008f);
        b.Slab(Soot, .3f, sill + high * .76f, depth * .2f, .1f, .03f, .1f);
        b.Slab(Palette.Lamp with { Rgb = 0xFFE0A0, Glow = .8f }, .3f, sill + high * .64f, depth * .2f, .07f, .11f, .07f);
    }

    // The end wall up to a height, held by iron straps, with an iron door that is shut. Smoke has blackened the bricks above it.
    static void StokeHole(MeshBuilder b, Paint bricks, float face, float half, float top)
    {
        const float low = 1, wide = .84f, high = .56f, strap = .11f;
        Paint cold = bricks with { Glow = .02f }, warm = cold.Tint(.84f);
        Paint smoked = cold.Towards(Soot.Tint(.3f), .62f) with { Glow = .02f };
        // The grid of the wall. Its second row lies behind the door's middle, which hides where
        // the smoke begins. The third is held below the top, so that rows stay in order on a low
        // furnace. Corner is handed both spans, for a local function cannot capture them.
        ReadOnlySpan<float> across = [-half, -wide * .36f, wide * .36f, half], up = [.3f, low + high * .5f, MathF.Min(low + high + .34f, top - .02f), top];
        for (int row = 1; row < up.Length; row++)
            for (int i = 1; i < across.Length; i++)
                b.Blend(-Vector3.UnitZ, Corner(i - 1, row - 1, across, up), Corner(i, row - 1, across, up), Corner(i, row, across, up), Corner(i - 1, row, across, up));
        b.Patch(Soot.Tint(.3f), 0, low, face - .012f, wide, high);
        // Three plates .17 wide at steps of .25 leave slits of .08, through which the dark patch
        // behind them shows.
        for (int slot = -1; slot <= 1; slot++) b.Patch(DarkIron.Tint(1.3f), slot * .25f, low + .06f, face - .024f, .17f, high - .12f);
        foreach (int side in LeftAndRight) b.Lath(DarkIron, side * wide / 2, low - .06f, face, .12f, high + .12f, .07f);
        foreach (float y in (ReadOnlySpan<float>)[low - .06f, low + high - .06f]) b.Lath(DarkIron, 0, y, face, wide - .12f, .12f, .07f);
        // One strap below the door and one halfway between its head, at 1.56, and the top of the
        // wall, wherever that is.
        foreach (float y in (ReadOnlySpan<float>)[.56f, (low + high + top) / 2])
        {
            b.Patch(DarkIron.Tint(.85f), 0, y, face - .035f, half * 2, strap);
            if (b.Coarse) continue;
            // The two thin sides are turned to look up and down; the upper is bright and the lower
            // dark, as if lit from above.
            foreach (int edge in LeftAndRight)          // its upper and its lower side
                using (b.Place(0, y + strap * (edge + 1) / 2, face - .0175f, 0, edge * 90))
                    b.Patch(DarkIron.Tint(edge > 0 ? 1.5f : .5f), 0, -.0175f, 0, half * 2, .035f);
            foreach (int end in LeftAndRight) b.Spot(Iron, end * half * .8f, y + strap / 2, face - .04f, .028f, 6);
        }

        (Vector3, Paint) Corner(int column, int row, ReadOnlySpan<float> across, ReadOnlySpan<float> up) =>
            (new(across[column], up[row], face + .012f), column is 0 or 3 ? cold : row switch { 1 => warm, 2 or 3 => smoked, _ => cold });
    }

    /// A full ladle on its way along the crane's rail, on chains of that length above its yoke.
    public static void Hoist(MeshBuilder b, float chains)
    {
        // A height that lies within the ladle's own yoke: this starts at 2.95 and is about .34
        // high where the chains take hold, .9 from the middle. If the ladle changes its height,
        // this has to follow.
        const float yoke = 3.25f;
        Ladle(b, isHigh: true);
        Underside(b);
        b.Paint = Soot;
        // The chains lean together, from .9 to .45, and end inside the block of the hook, which
        // begins .1 lower.
        foreach (int side in LeftAndRight) b.Strut(new(side * .9f, yoke, 0), new(side * .45f, yoke + chains, 0), .07f);
        b.Slab(hook, 0, yoke + chains - .1f, 0, 1.6f, .5f, .8f);
    }

    // Who walks below it sees its rim, and plates within on two skids: the iron has heated their middle.
    static void Underside(MeshBuilder b)
    {
        // The rim has the radius of the ladle's foot, so the two meet at y = 0. The plates lie .12
        // higher, within it.
        const float rim = 1.02f, inner = .84f, up = .12f, hot = .5f;
        int sides = b.Coarse ? 9 : 16;
        Paint plates = Soot.Tint(.62f).Matt, heated = new(0x6C2810, 0, Glow: .2f);
        for (int i = 0; i < sides; i++)
        {
            Vector2 p = Around(i, sides), q = Around(i + 1, sides);
            b.Paint = Iron.Tint(.5f);
            b.Flat(-Vector3.UnitY, On(p, rim, 0), On(q, rim, 0), On(q, inner, 0), On(p, inner, 0));
            b.Paint = Soot.Tint(.4f);
            // The wall between rim and plates looks inwards: the sum of both directions points out
            // through the middle of the side, so its negative points to the axis.
            b.Flat(-new Vector3(p.X + q.X, 0, p.Y + q.Y), On(p, inner, 0), On(q, inner, 0), On(q, inner, up), On(p, inner, up));
            b.Blend(-Vector3.UnitY, (On(p, inner, up), plates), (On(q, inner, up), plates), (On(q, hot, up), ember), (On(p, hot, up), ember));
            // At radius 0 both points fall together, so these last faces are triangles that meet
            // in the hot middle.
            b.Blend(-Vector3.UnitY, (On(p, hot, up), ember), (On(q, hot, up), ember), (On(q, 0, up), heated), (On(p, 0, up), heated));
        }
        // The skids reach .02 below the rim and so are the lowest part.
        foreach (int side in LeftAndRight) b.Slab(Iron.Tint(.6f), side * .36f, -.02f, 0, .13f, .13f, 1.5f);

        static Vector3 On(Vector2 way, float far, float y) => new(way.X * far, y, way.Y * far);
    }

    /// The pipe from a furnace's top to the roof, or a short one with a hat.
    public static void Flue(MeshBuilder b, float height)
    {
        Paint pipe = Cast.Tint(.8f) with { Gloss = .25f };
        b.Shell(pipe, 0, .9f, 1, .42f, 12);
        // The cone takes the first metre, and the pipe starts where it ends. It stops at 4 even if
        // the flue is taller; the rest follows below with a collar over the joint.
        b.Shell(pipe, 1, .42f, MathF.Min(4, height), .42f, 12);
        b.Shell(Soot, 1, .45f, 1.2f, .45f, 12);
        // A short flue ends in a hat: for a height of 3 the collar starts at 2.8, a dark disc
        // closes the pipe at 2.95, and the hat spans 3.25 to 3.55 on two posts that reach into it.
        if (height < 4)
        {
            b.Shell(Soot, height - .2f, .45f, height, .45f, 12);
            b.Disc(Soot.Tint(.4f), height - .05f, .02f, .42f, 12);
            foreach (int side in LeftAndRight) b.Slab(Soot, side * .38f, height, 0, .06f, .3f, .1f);
            b.Paint = Soot;
            b.Loft([new(height + .25f, .7f, .7f), new(height + .55f, .08f, .08f)], 12, 0);
            return;
        }
        b.Shell(pipe, 4, .42f, height, .42f, 12);
        b.Shell(Soot, 4, .45f, 4.2f, .45f, 12);
    }

    /// A full ladle that has been set down, 2.3 m across: its iron is dark and sooty, what it holds stands above the hot brim.
    /// <param name="isHigh">It hangs overhead: nobody sees into it, or its bolts.</param>
    public static void Ladle(MeshBuilder b, bool isHigh = false)
    {
        int sides = isHigh ? 16 : 22;
        const float brim = 2.4f, lip = 1.17f;
        Paint sooty = DarkIron.Tint(.5f), charred = sooty with { Gloss = 0, Glow = .02f };
        Paint foot = DarkIron.Tint(.6f) with { Gloss = .12f };
        b.Vessel(sides, [(0, 1.02f, foot), (.25f, .92f, foot)]);
        b.Vessel(sides, [(.25f, .92f, DarkIron.Tint(.85f)), (1.1f, 1.1f, DarkIron), (2.3f, 1.14f, sooty)]);     // on behind the lip
        // The paint is the same at the first two heights, so the lip stays charred up to 2.33, and
        // the last .07 alone turns red.
        b.Vessel(sides, [(2.24f, lip, charred), (2.33f, lip, charred), (brim, lip, Cooling)]);
        // Seventeen lumps round the lip, set off their even spacing by a sine. Products and
        // remainders of the number stand in for chance: the sizes run through four steps from .11
        // to .185, and each ladle has the same lumps.
        for (int lump = 0; lump < 17 && !b.Coarse && !isHigh; lump++)        // slag that has set on the lip
        {
            var at = Around(lump + .3f * MathF.Sin(lump * 2.3f), 17) * (lip - .03f);
            using (b.Place(at.X, brim - .01f, at.Y, lump * 67, lump * 41 % 50, lump * 29 % 40))
                b.Ore(new Paint(0x120E10).Tint(.8f + lump % 4 * .25f), .11f + lump * 5 % 4 * .025f);
        }
        // From below, a plain glowing cone over the brim is enough; a ladle on the floor gets a
        // proper bath.
        if (isHigh) b.Shell(Molten, brim, 1.06f, brim + .14f, .6f, 12);
        else b.Bath(brim, 1.06f, sides, lip, heap: .2f);
        if (!b.Coarse && !isHigh) b.Ring(DarkIron.Tint(1.1f), 1.08f, .18f, 1.135f, 1.135f, sides);                    // hoop
        if (!isHigh)
        {
            foreach (int turn in FrontAndBack) Load(b, turn);
            // Five runs at 20, 101, 182, 263 and 308 degrees, with lengths of .38 to .78 in mixed
            // order, so that they do not look counted out.
            for (int run = 0; run < 5 && !b.Coarse; run++)
                using (b.Place(0, 0, 0, run * 72 + run * 5 % 4 * 9 + 20)) b.Drip(0, brim, .38f + run * 3 % 5 * .1f, .042f + run % 3 * .009f, lip + .01f, 2.22f, 1.152f);
        }
        foreach (int side in LeftAndRight)
            using (b.Place(side * 1.08f, 1.25f, 0, side * -90)) Trunnion(b, brim + .65f - 1.25f, isHigh);
        using (b.Place(0, brim + .55f, 0)) Yoke(b, isHigh);
    }

    // What it holds, in letters that go round it.
    static void Load(MeshBuilder b, float turn)
    {
        const string load = "25 T";
        const float apart = 18;
        // Centres the text on the turn: the four characters, the blank among them, stand at 27, 9,
        // -9 and -27 degrees from it.
        for (int i = 0; i < load.Length; i++)
            using (b.Place(0, 0, 0, turn + ((load.Length - 1) / 2f - i) * apart)) b.Words(Palette.Cream.Tint(.86f), $"{load[i]}", 0, 1.74f, -1.136f, .36f);
    }

    // Forged, and thickest in the middle, where the crane's hook takes it.
    static void Yoke(MeshBuilder b, bool isHigh)
    {
        const float deep = .2f, face = -deep / 2 - .008f;
        Paint lifting = Lifting.Tint(.66f);         // what it hangs over lights it: it is not to outshine that
        if (b.Coarse)
        {
            b.Slab(lifting, 0, .08f, 0, 2.62f, .26f, deep);
            return;
        }
        b.Edge = lifting.Towards(DarkIron, .5f);
        b.Paint = lifting;
        // The quarter turn brings the plate's outline in line with the slab that takes its place
        // from afar.
        using (b.Place(0, 0, 0, 90))
            b.Plate([new(-1.33f, 0), new(-1.02f, 0), new(-.8f, .13f), new(.8f, .13f), new(1.02f, 0), new(1.33f, 0), new(1.33f, .2f), new(1.05f, .32f),
                new(.4f, .4f), new(.24f, .52f), new(-.24f, .52f), new(-.4f, .4f), new(-1.05f, .32f), new(-1.33f, .2f)], deep, isHigh ? 0 : .03f);
        b.Edge = null;
        if (isHigh) return;
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                b.Words(Soot.Tint(.6f), "MAX 25 T", -.5f, .235f, face, .1f);
                b.Spot(Soot.Tint(.4f), 0, .37f, face, .09f, 14);                                            // eye
                foreach (int side in LeftAndRight)
                {
                    b.Patch(Soot.Tint(.8f), side * 1.18f, .02f, face, .24f, .2f);                            // scorched where the arms begin
                    foreach (float y in (ReadOnlySpan<float>)[.07f, .17f]) b.Spot(hook.Tint(1.3f), side * 1.18f, y, face - .008f, .032f, 8);
                }
            }
    }

    // What a ladle turns on, towards -z: a bolted plate, the eye of the arm that it hangs by, and the pin through both.
    static void Trunnion(MeshBuilder b, float arm, bool isHigh)
    {
        // The distances count outwards along -z: the arm spans -.13 to -.22, which puts it through
        // the yoke's end.
        const float near = -.13f, thick = .09f, eye = .25f;
        b.Edge = arms.Tint(1.5f);
        b.Paint = arms;
        // Seen from afar or from below, a plain bar that starts inside the eye replaces the shaped
        // arm.
        if (isHigh || b.Coarse) b.Slab(arms, 0, eye * .8f, near - thick / 2, .17f, arm - eye * .8f, thick);
        else using (b.Place(0, 0, near - thick / 2, 90))
            b.Plate([new(-.17f, eye * .7f), new(.17f, eye * .7f), new(.1f, eye + .2f), new(.085f, arm * .6f), new(.16f, arm - .12f), new(.16f, arm),
                new(-.16f, arm), new(-.16f, arm - .12f), new(-.085f, arm * .6f), new(-.1f, eye + .2f)], thick, .025f);
        b.Edge = null;
        if (!b.Coarse && !isHigh) Fishplate(b, arm, near - thick, eye);
        // Holds to the end of the method, so heights in the profiles below are distances outwards
        // from the ladle's side. Whatever is meant to stand upright has to be drawn before it.
        using var _ = b.Place(0, 0, 0, 0, -90);         // y is outwards
        if (b.Coarse || isHigh)
        {
            Round(DarkIron.Tint(.8f), -.07f, .118f, .37f);
            Round(arms.Tint(1.25f), .118f, .232f, eye);
            Round(DarkIron.Tint(1.3f), .232f, .3f, .13f);
            return;
        }
        Paint bearing = DarkIron.Tint(.8f), ring = arms.Tint(1.25f), worn = Iron.Tint(1.1f), pin = DarkIron.Tint(1.3f), gap = Soot.Tint(.4f);
        // A point that occurs twice with two paints makes a sharp change of colour; points that
        // differ in place blend into each other. This is how the worn edges are set off.
        b.Vessel(16, [(-.07f, .37f, bearing), (.095f, .37f, bearing.Tint(1.2f)), (.095f, .37f, bearing.Tint(1.9f)), (.118f, .345f, bearing.Tint(1.9f)),
            (.118f, .345f, bearing), (.119f, .24f, bearing.Tint(.6f))]);
        b.Vessel(16, [(.118f, eye, ring.Tint(.7f)), (.212f, eye, ring), (.212f, eye, worn), (.232f, eye - .022f, worn), (.232f, eye - .022f, ring), (.233f, .17f, ring)]);
        b.Vessel(12, [(.236f, .185f, gap), (.236f, .135f, gap), (.236f, .135f, pin.Tint(.7f)), (.29f, .135f, pin), (.29f, .135f, worn), (.305f, .12f, worn),
            (.305f, .12f, pin), (.306f, 0, pin)]);
        // Turns back, so that flat spots look outwards again, just above the bearing's face at
        // .119.
        using var outside = b.Place(0, .123f, 0, 0, 90);
        for (int bolt = 0; bolt < 8; bolt++)
        {
            // The bolts sit at .305, between the eye's ring, which ends at .25, and the bevel of
            // the bearing at .345. The half step keeps them off the axes.
            var at = Around(bolt + .5f, 8) * .305f;
            b.Spot(bolt is 5 or 6 ? Rust : gap, at.X, at.Y - .006f, 0, .036f, 6);
            b.Spot(Iron.Tint(.95f), at.X, at.Y, -.005f, .027f, 6);
        }
        using (b.Place(0, 0, -.188f, 0, 0, 24)) b.Patch(gap, 0, -.013f, 0, .16f, .026f);        // the slot for its key: a round hole would be an eye

        // Only its outer end shows.
        void Round(Paint paint, float from, float to, float radius)
        {
            b.Shell(paint, from, radius, to, radius, 12);
            using (b.Place(0, to, 0, 0, 90)) b.Spot(paint, 0, 0, 0, radius, 12);
        }
    }

    // Riveted on the arm, in the colour of all that is lifted; below it the arm is blue from the heat.
    static void Fishplate(MeshBuilder b, float arm, float face, float eye)
    {
        // The plate begins where the last of the heat colours ends, .62 above the eye, and stops
        // .2 below the arm's end. For an arm of 1.8 that is .87 to 1.6.
        float low = eye + .62f, high = arm - .2f;
        // Heights, half widths and colours of the tempered stretch. It narrows with the arm and
        // stays inside its outline, and the last colour is the arm's own, so it ends without an
        // edge.
        ReadOnlySpan<(float Up, float Half, uint Rgb)> heats =
            [(eye + .2f, .082f, 0x4A4038), (eye + .3f, .078f, 0x7C6440), (eye + .4f, .074f, 0x5C4868), (eye + .5f, .07f, 0x34507C), (eye + .62f, .066f, 0x3C4650)];
        for (int i = 1; i < heats.Length; i++)
        {
            var (from, to) = (heats[i - 1], heats[i]);
            Paint below = arms with { Rgb = from.Rgb }, above = arms with { Rgb = to.Rgb };
            b.Blend(-Vector3.UnitZ, (new(-from.Half, from.Up, face - .004f), below), (new(from.Half, from.Up, face - .004f), below),
                (new(to.Half, to.Up, face - .004f), above), (new(-to.Half, to.Up, face - .004f), above));
        }
        // Each layer lies a little further out than the one before: backing, plate, bright edge,
        // shadows, rivets. Keep that order of depths when one of them changes.
        b.Lath(Lifting.Tint(.8f), 0, low - .03f, face, .15f, high - low + .06f, .014f);
        b.Lath(Lifting, 0, low, face - .014f, .12f, high - low, .02f);
        b.Patch(Lifting.Tint(1.35f), -.052f, low, face - .038f, .012f, high - low);
        foreach (float y in (ReadOnlySpan<float>)[low + .06f, (low + high) / 2, high - .06f])
        {
            b.Spot(Soot.Tint(.5f), .003f, y - .004f, face - .039f, .031f, 7);
            b.Spot(Iron, 0, y, face - .044f, .024f, 6);
            b.Patch(Rust, .002f, y - .11f, face - .038f, .014f, .08f);
        }
    }

    /// Tall moulds side by side on a car, 2.4 m high and 1.2 m deep; the ingots look out of their tops.
    public static void IngotMoulds(MeshBuilder b, float width)
    {
        // Moulds stand 1.2 apart around the middle: a width of 4.8 has four, at -1.8, -.6, .6 and
        // 1.8. The width ought to be a multiple of 1.2, as the ends are placed by it and not by
        // the count.
        int count = (int)MathF.Round(width / 1.2f);
        b.Slab(Soot, 0, 0, 0, width, .35f, 1.2f);                               // car
        b.Slab(Soot.Tint(.7f), 0, .35f, 0, width - .3f, 1.75f, .7f);            // what shows between them
        for (int i = 0; i < count; i++)
            using (b.Place((i + .5f - count / 2f) * 1.2f, 0, 0))
            {
                Paint iron = black.Tint(.9f + i % 3 * .1f);
                b.Slab(iron, 0, .35f, 0, 1.08f, 1.7f, 1.06f);
                b.Edge = iron.Tint(1.7f);
                foreach (float y in (ReadOnlySpan<float>)[.42f, 1.36f]) b.Chunk(iron.Tint(1.2f), 0, y, 0, 1.19f, .17f, 1.17f);      // hoop
                b.Chunk(iron, 0, 2, 0, 1.19f, .25f, 1.19f);                     // lip
                b.Edge = null;
                foreach (int turn in FrontAndBack)
                    using (b.Place(0, 0, 0, turn))
                    {
                        foreach (int side in LeftAndRight)
                        {
                            b.Lath(iron.Tint(1.3f), side * .41f, .59f, -.53f, .13f, 1.41f, .045f);                   // rib
                            if (b.Coarse) continue;
                            // The heights are the middles of the two hoops and, nearly, of the
                            // lip.
                            foreach (float y in (ReadOnlySpan<float>)[.505f, 1.445f, 2.12f]) b.Spot(Iron.Tint(.8f), side * .41f, y, -.6f, .036f, 6);
                        }
                        Tempered(b, iron);
                        b.Words(Palette.Cream, $"{i + 3}", 0, .98f, -.54f, .28f);
                        b.Lath(Palette.Cream.Tint(.75f), 0, 1.64f, -.53f, .34f, .2f, .03f);                         // plate
                        b.Words(Soot, i % 2 == 0 ? "HOT" : "9 T", 0, 1.74f, -.568f, .1f);
                    }
                // It starts .01 below the lip's top, so no gap shows. The mould's number is the
                // seed, so neighbours have different heaps.
                Melt(b, 2.24f, .45f, .45f, .16f, new Random(i + 5));
            }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn + 90)) MouldEnd(b, -width / 2);
    }

    // What has stood full for days is blue and straw-coloured below its lip, and bears the casters' tally.
    static void Tempered(MeshBuilder b, Paint iron)
    {
        // The stretch between the upper hoop, which ends at 1.53, and the lip at 2, drawn .007
        // before the mould's side. MouldEnd relies on this depth when it shifts the whole to its
        // own face.
        const float low = 1.53f, high = 2, half = .34f, face = -.537f;
        Paint cold = iron.Matt, blue = iron.Matt with { Rgb = 0x3C4C70 }, straw = iron.Matt with { Rgb = 0x64584C };
        b.Blend(-Vector3.UnitZ, (new(-half, low, face), cold), (new(half, low, face), cold), (new(half, 1.78f, face), blue), (new(-half, 1.78f, face), blue));
        b.Blend(-Vector3.UnitZ, (new(-half, 1.78f, face), blue), (new(half, 1.78f, face), blue), (new(half, high, face), straw), (new(-half, high, face), straw));
        if (!b.Shows(.03f) || b.Coarse) return;
        // Four strokes, at -.24 to -.09, and a fifth that crosses them through their centre at
        // -.165. They are left out when too small to show.
        for (int stroke = 0; stroke < 4; stroke++) b.Patch(Palette.Cream.Tint(.8f), stroke * .05f - .24f, .66f, face, .013f, .13f);
        using (b.Place(-.165f, .725f, face - .006f, 0, 0, 62)) b.Patch(Palette.Cream.Tint(.8f), 0, -.1f, 0, .013f, .2f);
    }

    // Ribs, and what warns those who come round the corner.
    static void MouldEnd(MeshBuilder b, float face)
    {
        b.Stripes(0, .07f, face - .005f, 1, .22f);
        foreach (int side in LeftAndRight) b.Lath(black.Tint(1.3f), side * .36f, .59f, face + .06f, .1f, 1.41f, .045f);
        if (!b.Coarse)
        {
            // The shift takes up Tempered's own -.537, so the colours land at face + .053, just
            // before the mould's side at face + .06.
            using (b.Place(0, 0, face + .59f)) Tempered(b, black);
            b.Words(Palette.Cream, "9T", 0, 1.02f, face + .053f, .24f);
            foreach (int side in LeftAndRight)
                foreach (float y in (ReadOnlySpan<float>)[.505f, 1.445f, 2.12f]) b.Spot(Iron.Tint(.8f), side * .46f, y, face - .002f, .036f, 6);
        }
        b.Patch(Palette.Cream.Tint(.75f), 0, 1.58f, face + .04f, .34f, .3f);
        if (b.Shows(.05f)) b.Decal(Soot, face + .034f, [new(-.12f, 1.62f), new(.12f, 1.62f), new(0, 1.84f)]);
    }

    // It stands above the lip in a heap and has set: only the gaps between lumps of crust still glow, dull red.
    static void Melt(MeshBuilder b, float y, float halfWide, float halfDeep, float high, Random chance)
    {
        int sides = b.Coarse ? 8 : 16;
        // From the edge to the top. Each ring has one vertex more than it has sides: the last
        // repeats the first, which closes the heap without a special case.
        ReadOnlySpan<(float Out, float Up)> rings = [(1, 0), (.95f, .5f), (.7f, .86f), (0, 1)];
        using var _ = b.Place(0, y, 0);
        int before = 0;
        for (int ring = 0; ring < rings.Length; ring++)
        {
            var (outward, up) = rings[ring];
            int here = b.Vertices.Count;
            for (int i = 0; i <= sides; i++)
            {
                var way = Around(i % sides, sides);
                // Rounds the circle out towards a square to fill the mould: on the axis it stays
                // at 1, on the diagonal .707 grows to .841.
                var square = way / MathF.Pow(MathF.Pow(MathF.Abs(way.X), 4) + MathF.Pow(MathF.Abs(way.Y), 4), .25f) * outward;
                // The edge stays level and the top a single point, so the two rings between them
                // alone are lumpy. The remainder makes the repeated vertex match the first.
                float lumpy = ring is 1 or 2 ? .16f * MathF.Sin(i % sides * 2.3f + ring * 1.7f) : 0;
                b.Paint = ring > 0 && (i % sides * 5 + ring * 3) % 7 < 2 ? Cooling : ember;
                b.Add(new(square.X * halfWide, (up + lumpy) * high, square.Y * halfDeep), Vector3.Normalize(new(way.X * outward, up + .2f, way.Y * outward)), square);
                if (ring > 0 && i > 0) b.Quad(before + i - 1, before + i, here + i, here + i - 1);
            }
            before = here;
        }
        for (int lump = 0; lump < 21 && !b.Coarse; lump++)      // crust in lumps, with what glows between them
        {
            // Three rows of lumps, 11 + 7 + 3 = 21, each higher and closer to the middle. All
            // draws come from one sequence, so an added or reordered draw changes the lumps after
            // it.
            var (count, outward, up) = lump < 11 ? (11, .84f, .5f) : lump < 18 ? (7, .5f, .84f) : (3, .2f, .98f);
            var at = Around(lump + chance.Within(.2f), count) * (outward + chance.Within(.08f));
            using var lying = b.Place(at.X * halfWide, high * up, at.Y * halfDeep, chance.Next(360), chance.Within(20), chance.Within(20));
            b.Ore(crust.Tint(chance.Between(.8f, 1.5f)), chance.Between(.13f, .25f));
        }
    }

    /// Low cover: square bars in a cradle.
    public static void Billets(MeshBuilder b)
    {
        const float bar = .27f;
        for (int i = 0; i < 4; i++)
            foreach (int side in LeftAndRight)
            {
                // Layers are shifted .03 to and fro, the two sides against each other. The fourth
                // layer starts at .93 and ends at 1.175, just below the cradle's 1.2.
                float x = (i % 2 - .5f) * .06f * side, y = .12f + i * bar;
                // The remainder keeps its sign, so it is -1 for the first bar with side -1: the
                // tint runs from .54 to .78.
                var bare = RawIron.Tint(.62f + (i + side) % 3 * .08f);
                b.Edge = bare.Tint(1.35f);
                b.Chunk(bare, x, y, side * .18f, 1.94f, bar - .025f, .33f);
                b.Edge = null;
                if (b.Coarse) continue;
                // Turns the bar's outer side to -z, so that stripe and number are drawn alike for
                // both.
                using (b.Place(x, y, side * .18f, side < 0 ? 0 : 180))      // the checker's stripe, and its heat
                {
                    b.Patch(i % 2 == 0 ? Palette.Teal : Palette.Cream, .46f, .012f, -.176f, .07f, bar - .05f);
                    b.Words(Palette.Cream.Tint(.8f), $"{47 + i * 3}-{side + 2}", -.3f, bar * .46f, -.176f, .1f);
                }
                foreach (int end in LeftAndRight)       // sawn off, and marked with the heat's colour
                    using (b.Place(x + end * .976f, y + .02f, side * .18f, end * -90))
                    {
                        // The caps lie .006 beyond the bar's ends, at .97 + .006 = .976. The band
                        // on them has the same colour as the stripe on the side.
                        b.Patch(Iron.Tint(1.3f), 0, 0, 0, .29f, bar - .065f);
                        b.Patch(i % 2 == 0 ? Palette.Teal : Palette.Cream, 0, 0, -.006f, .29f, .06f);
                        b.Words(Soot, i % 2 == 0 ? "7" : "4", 0, .135f, -.006f, .09f);
                    }
            }
        foreach (int side in LeftAndRight) b.Slab(Enamel, side * .65f, 0, 0, .12f, 1.2f, .8f);                              // cradle
    }
}
