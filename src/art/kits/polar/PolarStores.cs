/*
 * Builds a loaded sledge, stacked cases, drums, a heater, crates and a fuel tank into a
 * MeshBuilder, with y 0 as the ground and front and back faces drawn by turning the same half
 * round. Public methods compose a whole object and hand its parts to private ones, which draw in
 * whatever place the caller has opened with b.Place, so those calls only make sense inside that
 * scope. Where b.Coarse is set, fewer or plainer shapes are added and small details are left out.
 * Low objects share one height, Top for the goods and Cap for the snow on them, through Snowed.
 * The tank's parts share its radius, end and middle, and lay their details on its surface through
 * OnTank and OnDish.
 */
using System;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

/// What lies about in the snow. Low cover is 2 x 1.2 x 0.8 m, its snow included.
static class PolarStores
{
    /// <summary>
    /// Goods end near Top and their snow rises Cap above it, 1.21 m together. Tracks, the list and
    /// the mug are set from this sum, so a change here moves them along, while literals such as the
    /// sledge's deck stay where they are.
    /// </summary>
    const float Top = 1.1f, Cap = .11f;

    /// A load under a lashed tarpaulin, on runners along x.
    public static void Sledge(MeshBuilder b, Paint tarpaulin)
    {
        b.Paint = Palette.Wood;
        foreach (int side in LeftAndRight)
        {
            // The place lasts to the end of the loop's body, so the legs are drawn in the runner's
            // space as well.
            using var runner = b.Place(0, 0, side * .4f);
            b.Profile(Palette.Wood, .08f, [new(-1.14f, 0), new(.92f, 0), new(1.1f, .05f), new(1.22f, .18f), new(1.28f, .46f),
                new(1.2f, .46f), new(1.14f, .25f), new(1.05f, .14f), new(.9f, .085f), new(-1.14f, .085f)]);     // runner: so low that no drift hides it
            for (int leg = -1; leg <= 1 && !b.Coarse; leg++) b.Block(leg * .75f, .05f, 0, .07f, .2f, .05f, 0);                     // legs
        }
        b.Block(0, .24f, 0, 2.1f, .07f, .86f, 0);                                                                                  // deck
        // Kept as cloth, because b.Paint is changed again for single sacks and the ends still need
        // the untinted colour.
        var cloth = b.Paint = tarpaulin with { Grain = Grain.Cloth, Gloss = .1f, Rough = .14f };
        // The coarse load is one block. Its name stands at x -.245, which is where the second sack
        // carries it in the fine one, so it does not jump when the detail changes.
        if (b.Coarse)
        {
            b.Block(0, .3f, 0, 2, Top - .28f, .8f, .1f, .97f, .9f);                                                                // load
            foreach (int turn in FrontAndBack) using (b.Place(-.245f, 0, 0, turn)) b.Words(White, "MAIL", 0, .84f, -.39f, .13f);
        }
        else
            for (int sack = 0; sack < 4; sack++)        // it bulges between the straps
            {
                // The sacks at either end are narrower. Their centres come out at -.695, -.245,
                // .245 and .694, so neighbours overlap by about .04 around -.49, 0 and .49, and
                // the straps at those places hide the joints.
                bool isOuter = sack % 3 == 0;
                // Only the second sack is full: it stands .04 higher and .03 deeper than the rest,
                // and what lies on its face has to move out by half of that, .015.
                float at = isOuter ? sack * .463f - .695f : sack * .49f - .735f, full = sack == 1 ? 1 : 0;
                b.Paint = cloth.Tint(1 - sack % 3 * .06f);
                b.Block(at, .3f, 0, isOuter ? .45f : .53f, Top - .3f + full * .04f, .8f + full * .03f, .12f, .96f, .88f);
                // A side of -1 gives a turn of 0 and a side of 1 gives 180 degrees, so the same
                // face is drawn on both long sides.
                foreach (int side in LeftAndRight)
                    using (b.Place(at, .39f, 0, side * 90 + 90))
                    {
                        b.Spot(Alloy, 0, 0, -.425f, .03f, 6);                                                                      // eyelet
                        // Leans with the cloth. The sack narrows to .88 of its depth, .048 on each
                        // side over a height of .8, and that is a slope of 3.4 degrees.
                        using var face = b.Place(0, 0, full * -.015f - .405f, 0, 3.4f);
                        // Folds run up from where the cloth is tied down.
                        foreach (int fold in LeftAndRight)
                        {
                            // A dark fold with a light one beside it reads as a crease.
                            // Multiplying x by fold mirrors the pair about the eyelet.
                            b.Decal(cloth.Tint(.87f), -.008f, [new(fold * .02f, .05f), new(fold * .055f, .035f), new(fold * .15f, .3f + fold * .06f)]);
                            b.Decal(cloth.Tint(1.06f), -.008f, [new(fold * .065f, .035f), new(fold * .09f, .02f), new(fold * .155f, .3f + fold * .06f)]);
                        }
                        if (sack == 1) b.Words(White, "MAIL", 0, .47f, -.01f, .13f);
                    }
            }
        // SackEnd is modelled towards -z and turned here to face along x. Its rim at z .2 comes to
        // lie .8 from the middle, inside the outer sack, which reaches to .92, so no gap opens
        // between them.
        foreach (int end in LeftAndRight)
            using (b.Place(end, 0, 0, end * -90)) SackEnd(b, cloth);
        for (int strap = -1; strap <= 1; strap++)
        {
            b.Paint = Yolk;
            // Wider than the load by .03 on each side and narrowing almost as it does, so a strap
            // stays just outside the cloth all the way up.
            b.Block(strap * .49f, .26f, 0, .07f, Top - .3f, .86f, 0, 1, .89f);                                                     // straps
            foreach (int side in LeftAndRight) b.Slab(Alloy, strap * .49f, .52f, side * .42f, .1f, .09f, .05f);                    // their ratchets
        }
        Snowed(b, 1.9f, .74f);
        Tracks(b, Top + Cap, 1.6f);
    }

    // The load's end, towards -z: full and round, and drawn in by the strap that holds it, from where folds run out.
    static void SackEnd(MeshBuilder b, Paint cloth)
    {
        const float foot = .255f, high = Top - foot;
        // Columns crowd beside the strap and at the edges, where the surface bends most. Between
        // -.1 and .1 there are none, as the strap covers that stretch.
        ReadOnlySpan<float> across = b.Coarse ? [-1, -.4f, .4f, 1] : [-1, -.95f, -.7f, -.34f, -.18f, -.1f, .1f, .18f, .34f, .7f, .95f, 1];
        int columns = across.Length, rows = b.Coarse ? 4 : 9;
        var at = new Vector3[rows, columns];
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++) at[row, column] = Bulge(across[column], Row(row));
        // Lay must get the column count that belongs to its grid, since it finds neighbouring
        // vertices by it. The row count is shared by both grids.
        Lay(at, columns, cloth);
        var strap = new Vector3[rows, 4];
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < 4; column++)
            {
                // Its edges sink into the cloth.
                var place = Bulge(0, Row(row));
                // The two outer columns lie at x -.042 and .042 on the cloth itself, the inner
                // ones at -.035 and .035 and .02 farther out, which gives the strap thickness
                // without a seam.
                strap[row, column] = place with { X = (column - 1.5f) * (column is 0 or 3 ? .028f : .07f), Z = place.Z - (column is 0 or 3 ? 0 : .02f) };
            }
        Lay(strap, 4, Yolk);
        if (b.Coarse) return;
        // Asks the same surface for its place, so the buckle follows if the bulge is reshaped. A v
        // of -.16 comes out at a height of .61.
        var buckle = Bulge(0, -.16f);
        b.Slab(Alloy, 0, buckle.Y - .05f, buckle.Z - .012f, .115f, .1f, .03f);
        b.Slab(Yolk.Tint(.8f), 0, buckle.Y - .024f, buckle.Z - .024f, .07f, .05f, .02f);

        // They lie closer where it bends.
        float Row(int row) => -MathF.Cos(row * MathF.PI / (rows - 1));

        // From -1 to 1 across and up.
        Vector3 Bulge(float u, float v)
        {
            // How far the cloth swells: 1 in the middle and 0 at the edges. The fifth power keeps
            // it full for long, still .91 at u .7 but .48 at .95. Max keeps a rounding error from
            // giving Sqrt a negative number and so a NaN vertex.
            float round = MathF.Sqrt(MathF.Max((1 - MathF.Pow(MathF.Abs(u), 5)) * (1 - MathF.Pow(MathF.Abs(v), 5)), 0)), up = v / 2 + .5f;
            // The sixth power leaves the edges straight and pulls in only the corners, to .85. The
            // strap's dent is .05 deep at u 0 and less than half of that at .18.
            float corner = 1 - .15f * MathF.Pow(u * v, 6), strapped = .05f * MathF.Exp(-u * u * 26);
            // Waves that climb aslant, out of step on either side through Sign(u), and die away
            // outwards. The clamp holds them at zero up to .1 from the middle and lets them in
            // fully from .225, so the cloth under the strap stays flat.
            float fold = MathF.Sin(v * 9 + MathF.Abs(u) * 2.4f + MathF.Sign(u)) * .026f * MathF.Exp(MathF.Abs(u) * -2.6f) * Math.Clamp((MathF.Abs(u) - .1f) * 8, 0, 1);
            // The half width falls from .4 at the foot to .352 at the top, the same taper as the
            // sacks that this end closes. Without strap or fold the deepest point is z -.08.
            return new(u * (.4f - up * .048f) * corner, foot + high * (.5f + v / 2 * corner), .2f - (.28f - strapped + fold) * round);
        }

        void Lay(Vector3[,] places, int columns, Paint paint)
        {
            b.Paint = paint;
            for (int row = 0; row < rows; row++)
                for (int column = 0; column < columns; column++)
                {
                    // The normal comes from the neighbours above and below and to either side. At
                    // the border the missing neighbour is replaced by the vertex itself. Up
                    // crossed with aside points to -z, outwards, so the order of the two matters.
                    var up = places[Math.Min(row + 1, rows - 1), column] - places[Math.Max(row - 1, 0), column];
                    var aside = places[row, Math.Min(column + 1, columns - 1)] - places[row, Math.Max(column - 1, 0)];
                    var place = places[row, column];
                    int here = b.Add(place, Vector3.Normalize(Vector3.Cross(up, aside)), new(place.X, place.Y));
                    // Counts back from the newest vertex, which works only while vertices are
                    // added row by row without others in between.
                    if (row > 0 && column > 0) b.Quad(here, here - 1, here - columns - 1, here - columns);
                }
        }
    }

    /// Insulated cases for drilled ice, each numbered with its depth.
    public static void Cores(MeshBuilder b)
    {
        const float height = Top / 3;
        // Three rows of two fill the height up to Top. The lowest and the highest are turned by
        // 2.5 degrees, opposite ways left and right, and the middle row stands straight, so the
        // stack looks set down by hand.
        for (int row = 0; row < 3; row++)
            foreach (int side in LeftAndRight)
                using (b.Place(side * .5f, row * height, (row + side) % 2 * .02f, side * (row - 1) * 2.5f))
                {
                    // With sides of -1 and 1 the sum is divisible by 3 for just two cases, the
                    // left one in the middle row and the right one on top.
                    b.Paint = (row + side) % 3 == 0 ? Curtain with { Glow = 0 } : Flame.Tint(.8f + row * .04f);
                    b.Block(0, 0, 0, .98f, height, .76f, .03f);                                             // case
                    b.Slab(Navy, 0, height * .7f, 0, .99f, .035f, .78f);                                    // lid's seam
                    if (b.Distant || row == 0) continue;        // the lowest are snowed in
                    // From farther off a patch does for the latch, and a dark bar for the number.
                    if (b.Coarse)
                    {
                        foreach (int turn in FrontAndBack)
                            using (b.Place(0, 0, 0, turn))
                            {
                                b.Patch(Palette.SteelDark, .2f, height * .5f, -.4f, .08f, .13f);
                                b.Patch(Navy.Tint(.7f), -.2f, .1f, -.386f, .34f, .07f);
                            }
                        continue;
                    }
                    // The digits run into the fixed 1: the middle row reads 61 M and 81 M, the
                    // upper one 131 M and 151 M. The lowest row never gets here, where the left
                    // case would come out negative.
                    b.Words(Navy.Tint(.7f), $"{row * 7 + side}1 M", -.2f, .14f, -.39f, .09f);
                    foreach (int turn in FrontAndBack)
                        using (b.Place(0, 0, 0, turn))
                        {
                            b.Slab(Palette.SteelDark, .2f, height * .5f, -.4f, .08f, .13f, .04f);           // latch
                            b.Patch(Navy.Tint(.6f), .36f, .06f, -.386f, .16f, .09f);                        // handle in its hollow
                            b.Slab(Alloy, .36f, .1f, -.39f, .13f, .022f, .02f);
                            foreach (int edge in LeftAndRight) b.Slab(Palette.SteelDark, edge * .465f, .01f, -.365f, .06f, .08f, .05f);   // corner
                        }
                }
        Snowed(b, 1.96f, .76f);
        b.Banked(1.96f, .76f);
        if (b.Coarse) return;
        // Stays open to the end of the method, so the board, the paper and the lines on it share
        // one turn of 14 degrees on top of the snow.
        using var list = b.Place(-.36f, Top + Cap, .04f, 14);                                                                       // what was drilled today
        b.Slab(Palette.Wood, 0, 0, 0, .26f, .016f, .36f);
        b.Pool(White.Tint(1.1f), 0, .022f, -.01f, .21f, .28f);
        b.Slab(Palette.SteelDark, 0, .016f, .15f, .1f, .02f, .03f);
        // Every second line is .03 shorter and moved by half of that, so their left ends stay in
        // one column at -.075.
        for (int line = 0; line < 4; line++) b.Pool(Navy, line % 2 * -.015f, .028f, .08f - line * .055f, .15f - line % 2 * .03f, .016f);
    }

    /// <summary>
    /// Three drums of radius .325 stand .68 apart, which leaves .03 between them and makes the row
    /// 2 m long. Each passes its number to Settled, so that no two carry the same snow.
    /// </summary>
    public static void Drums(MeshBuilder b, Paint paint)
    {
        for (int i = -1; i <= 1; i++)
            using (b.Place(i * .68f, 0, i * .02f))
            {
                b.Barrel(paint.Tint(1 + i * .08f), White, .325f, Top - .02f, 20);
                Settled(b, i);
            }
        b.Banked(2, .7f, .34f);
        if (b.Coarse) return;
        using var mug = b.Place(.06f, Top + Cap - .03f, -.05f);
        // The profile climbs the outside, steps in over the rim at the same height and ends at
        // radius 0, which closes the mug with a dark surface.
        b.Vessel(10, [(0, .045f, Flame), (.1f, .05f, Flame), (.1f, .04f, Shade), (.1f, 0, Shade)]);                                // somebody's tea
    }

    // Snow on a drum, as the wind has left it: highest to one side, hollow and blue in its lee, and eaten back from the rim where that is bare.
    static void Settled(MeshBuilder b, int number)
    {
        // Has to match the radius given to the barrel in Drums, as the rings below are shares of
        // it.
        const float radius = .325f;
        // Taken before any vertex is added, because JoinRings needs to know where the first ring
        // starts.
        int sides = b.Coarse ? 8 : 16, first = b.Vertices.Count;
        Vector2 crest = Around(number * 5 + 3, 16) * .1f;
        // From the outside in: share of the radius, share of Cap above the drum's top, lean of the
        // normal, and brightness. A negative Steep leans the normal inwards, which shades that
        // ring as the wall of a hollow.
        ReadOnlySpan<(float Out, float Up, float Steep, float Tone)> rings =
            b.Coarse ? [(1.02f, -.1f, 2, .85f), (.9f, .8f, .6f, 1), (.4f, 1, .1f, 1.06f)]
            : [(1.02f, -.3f, 4, .7f), (1.07f, .25f, 2, .9f), (.9f, .85f, .7f, 1.05f), (.62f, .8f, -.35f, .84f), (.34f, 1.25f, .5f, 1.12f)];
        foreach (var (outward, up, steep, tone) in rings)
            for (int i = 0; i < sides; i++)
            {
                var way = Around(i, sides);
                // Two bites per turn, shifted by the drum's number. The sine must pass .35 before
                // anything is lost, and at most .65 * .34, about .22 of the radius, goes.
                float turn = i * MathF.Tau / sides, eaten = MathF.Max(0, MathF.Sin(turn * 2 + number * 2.1f) - .35f) * .34f;
                float wave = MathF.Sin(turn * 3 + number * 4 + outward * 5), lee = Vector2.Dot(way, Vector2.Normalize(crest));
                // The bites weaken towards the middle, and the shift towards the crest does the
                // opposite: about .1 m for the ring at .34, but nothing for the one at 1.07, which
                // has to stay around the rim.
                var at = way * (radius * outward * (1 - eaten * MathF.Min(outward * 1.2f, 1)) + .012f * wave) + crest * (1.05f - MathF.Min(outward, 1.05f)) * 1.4f;
                b.Paint = Snow.Towards(PolarIce.Deep with { Glow = 0 }, Math.Clamp((1 - tone) * .5f - lee * .08f, 0, .3f)).Tint(tone + .05f * wave);
                // Only the rings above half the cap ride up and down with the wave and the crest.
                // The lower ones keep their height, so the edge does not lift off the drum.
                b.Add(new(at.X, Top - .02f + Cap * (up + (up > .5f ? .16f * wave + .22f * lee : 0)), at.Y), Vector3.Normalize(new(way.X * steep, 1, way.Y * steep)), at);
            }
        // Relies on the vertices lying ring after ring, each with the same number of sides, and on
        // nothing else having been added since first was taken.
        b.JoinRings(first, rings.Length, sides);
    }

    /// Blows warm air into frozen engines.
    public static void Heater(MeshBuilder b)
    {
        Paint shell = Pine.Tint(.72f);      // it stands before yellow huts and a yellow plane
        b.Slab(Palette.SteelDark, 0, 0, 0, 2.04f, .24f, .82f);                                                      // skid
        b.Paint = shell;
        // Ends at 1.12, .02 above Top, so it reaches a little into the snow and leaves no slit
        // below it.
        b.Block(0, .24f, 0, 2, Top - .22f, .78f, .06f);                                                             // housing
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                b.Slats(shell.Tint(.8f), shell.Tint(.95f), -.45f, .42f, -.39f, .78f, .5f, b.Coarse ? 3 : 5);
                Controls(b, .47f, .47f, -.39f);
                if (b.Coarse) continue;
                foreach (int side in LeftAndRight) b.Slab(Palette.SteelDark, side * .96f, .24f, -.385f, .07f, .8f, .04f);       // frame
            }
        // Its warm air goes on through a ribbed hose.
        ReadOnlySpan<Vector3> bends = [new(.95f, .74f, 0), new(1.08f, .74f, .02f), new(1.18f, .66f, .06f), new(1.24f, .52f, .13f), new(1.26f, .36f, .22f),
            new(1.22f, .21f, .34f), new(1.1f, .13f, .47f), new(.94f, .12f, .6f)];
        // Each pair of bends gets a hose of its own, so that thickness and shade can alternate.
        // Eight bends make seven ribs, and the first and the last are thick ones.
        for (int rib = 1; rib < bends.Length; rib++)
        {
            b.Paint = Flame.Tint(rib % 2 == 0 ? .55f : .95f);
            b.Hose([bends[rib - 1], bends[rib]], rib % 2 == 0 ? .105f : .125f, 8, 1);
        }
        Snowed(b, 1.99f, .77f);
        b.Banked(2, .8f);
        // The pitch of 90 degrees lays what faces -z flat on the snow, facing up. The growing
        // negative z values below therefore lift the layers one above the other.
        using var vent = b.Place(-.5f, Top + Cap, 0, 0, 90);            // its warm air has melted a hole
        b.Spot(PolarIce.Pale with { Glow = 0 }, 0, 0, -.006f, .25f, 14);
        b.Spot(shell.Tint(.7f), 0, 0, -.012f, .2f, 14);
        for (int slat = -1; slat <= 1 && !b.Coarse; slat++) b.Patch(Navy, 0, slat * .09f - .02f, -.018f, .28f, .04f);
    }

    // Below a small hood: how hot it blows, what it is doing, and what to press when it does not.
    static void Controls(MeshBuilder b, float x, float y, float wall)
    {
        const float w = .8f, h = .5f, deep = .04f;
        // Towards -z is towards the viewer. Things on the board are set off from face by a few
        // millimetres, more for what lies higher: .006 for the board, .014 for the dial, .027 for
        // the needle and .033 for its hub. Equal values would make them flicker through each
        // other.
        float face = wall - deep;
        Paint board = Navy.Tint(.62f), ink = White.Tint(1.1f);
        b.Slab(Alloy.Tint(.8f), x, y, wall - deep / 2, w, h, deep);                                                 // frame
        b.Patch(board, x, y + .03f, face - .006f, w - .06f, h - .06f);
        b.Slab(Pine.Tint(.5f), x, y + h, wall - .04f, w + .04f, .025f, .08f);                                       // hood
        float left = x - .21f, middle = y + .29f;
        b.Spot(ink, left, middle, face - .014f, .125f, 14);                                                         // gauge
        b.Spot(Yolk, x + .25f, y + .15f, face - .014f, .075f, 14);                                                  // stop
        b.Spot(Flame.Tint(.8f), x + .25f, y + .15f, face - .022f, .052f, 12);
        if (b.Coarse) return;
        b.Hoop(Alloy, left, middle, face, .125f, .02f, .035f, 14);
        // Nine ticks from 120 to -120 degrees in steps of 30, each drawn above the middle and
        // swung into place. Those after the seventh, at -90 and -120, are broad and red.
        for (int tick = 0; tick < 9; tick++)
            using (b.Place(left, middle, face - .02f, 0, 0, 120 - tick * 30)) b.Patch(tick > 6 ? Flame : Palette.Black, 0, .08f, 0, tick > 6 ? .022f : .012f, .034f);
        // At -38 degrees the needle stands just past the sixth tick and short of the red. It
        // starts .025 below the pivot, which gives it a short tail.
        using (b.Place(left, middle, face - .027f, 0, 0, -38)) b.Patch(Flame.Tint(.7f), 0, -.025f, 0, .016f, .115f);
        b.Spot(Palette.Black, left, middle, face - .033f, .02f, 8);
        b.Words(ink, "HEAT", left, y + .085f, face - .014f, .065f);
        foreach (var (at, lamp) in (ReadOnlySpan<(float, Paint)>)[(.06f, Leaf.Tint(1.9f) with { Glow = .6f }), (.18f, Warm with { Glow = .6f }), (.3f, Flame.Tint(.45f))])
        {
            b.Spot(Alloy, x + at, y + .39f, face - .012f, .038f, 10);
            b.Spot(lamp, x + at, y + .39f, face - .018f, .027f, 8);
            b.Patch(ink, x + at, y + .325f, face - .014f, .06f, .012f);
        }
        // Pitched so that the cylinder's axis points out of the board: its -.035 in y becomes
        // -.035 in z, towards the viewer.
        using (b.Place(x + .25f, y + .15f, face, 0, 90))
        {
            b.Paint = Flame.Tint(.8f);
            b.Cylinder(0, -.035f, .048f, sides: 12);
        }
        foreach (float at in (ReadOnlySpan<float>)[.03f, .11f])                                                     // two switches, one of them up
        {
            b.Patch(Alloy, x + at, y + .09f, face - .014f, .05f, .12f);
            b.Slab(Palette.Black, x + at, y + (at < .1f ? .15f : .1f), face - .03f, .026f, .05f, .04f);
        }
        foreach (int side in LeftAndRight)
            foreach (float up in (ReadOnlySpan<float>)[.016f, h - .016f]) b.Spot(Palette.SteelDark, x + side * (w / 2 - .018f), y + up, face - .006f, .011f, 5);
    }

    /// <summary>
    /// Here size includes the snow, so the box is built lower by Cap and size.Y must be greater
    /// than that. Under 1.6 m it becomes a seat, with part of its lid swept and a meal laid out
    /// there. Higher ones are snowed over completely and get tarpaulin and icicles at front and
    /// back.
    /// </summary>
    public static void Crate(MeshBuilder b, Vector3 size, string mark)
    {
        DockCargo.Crate(b, size with { Y = size.Y - Cap }, mark, 1, Chest);
        // Off a low one somebody has swept the snow where he sits at noon.
        bool isSeat = size.Y < 1.6f;
        // The shift by half the difference keeps the snow flush with the end at -x. On a crate 2 m
        // long it covers -1 to .12, and the blanket, with its middle at .6, lies on the bare part.
        float snowed = isSeat ? size.X * .56f : size.X;
        using (b.Place((snowed - size.X) / 2, 0, 0))
        {
            if (b.Coarse) b.SnowCap(0, size.Y - Cap, 0, snowed, size.Z, Cap, 10);
            else b.SnowLid(size.Y - Cap, snowed, size.Z, Cap);
            if (isSeat) Tracks(b, size.Y, snowed * .8f);
        }
        b.Banked(size.X, size.Z);
        if (isSeat)
            using (b.Place(size.X * .3f, size.Y - Cap, 0)) Noon(b);
        else
            foreach (int turn in FrontAndBack)
                using (b.Place(0, size.Y - Cap, 0, turn))
                {
                    using (b.Place(size.X * -.14f, -.01f, size.Z / -2 - .03f)) PolarIce.Sheet(b, Yolk.Tint(.9f), size.X * .42f, .56f);       // an end of its tarpaulin
                    b.Icicles(size.X * .3f, -.02f, size.Z / -2 - .03f, size.X * .34f, .34f);
                }
    }

    // A folded blanket, two tins, and the mug that goes with them.
    static void Noon(MeshBuilder b)
    {
        // The place's y 0 is the bare lid. The blanket is .05 thick, hence the same height for the
        // tins and the mug that stand on it.
        b.Slab(Flame, 0, 0, .02f, .5f, .05f, .56f);
        foreach (int side in LeftAndRight) b.Pool(Yolk, 0, .056f, side * .17f + .02f, .5f, .07f);
        foreach (var (x, z, paint) in (ReadOnlySpan<(float, float, Paint)>)[(-.14f, .12f, Azure), (.02f, .2f, Barn)])
            using (b.Place(x, .05f, z))
            {
                b.Disc(Alloy, 0, .14f, .06f, b.Coarse ? 6 : 12);
                if (!b.Coarse) b.Shell(paint, .02f, .063f, .12f, .063f, 12);
            }
        if (b.Coarse) return;
        using (b.Place(.12f, .05f, -.1f))
        {
            b.Shell(White, 0, .05f, .1f, .055f, 12);
            // Its radius of .049 stays inside the mug's wall, which is wider than .05 at this
            // height.
            b.Disc(Palette.WoodDark, .05f, .03f, .049f, 12);
            b.Paint = White;
            b.Hose([new(.05f, .08f, 0), new(.09f, .075f, 0), new(.09f, .03f, 0), new(.05f, .02f, 0)], .009f, 4, 2);
        }
    }

    /// One of those that fall apart, as it has stood there through a storm.
    public static void SnowedCrate(MeshBuilder b, Vector3 size)
    {
        // The box ends .05 below size.Y and the snow adds Cap to that, so the whole stands .06
        // higher than size.Y, whereas Crate keeps its snow within the size.
        GoodsKit.Crate(b, size.X, size.Y - .05f, size.Z);
        if (b.Coarse) b.SnowCap(0, size.Y - .05f, 0, size.X, size.Z, Cap, 10);
        else b.SnowLid(size.Y - .05f, size.X, size.Z, Cap);
    }

    /// <summary>
    /// These place the tank between sill and beam: its lowest point is at .22, above the sill's .2,
    /// and its highest at 2.26, where the beam begins. Changing one means checking the frame's
    /// heights in Tank too.
    /// </summary>
    const float TankRadius = 1.02f, TankEnd = .84f, TankMiddle = 1.24f;

    /// Fuel in a frame of 2.4 m each way: a round tank along x that is furred with frost below, with a pump and its hose on either side.
    public static void Tank(MeshBuilder b)
    {
        const float outside = -1.13f;
        Paint frame = Yolk with { Rgb = 0xA8843C };       // a step calmer than the aeroplane beside it
        // Edge stays set on the builder until it is changed, so it is cleared after the posts to
        // keep the lighter edges off the parts that follow.
        b.Edge = frame.Tint(1.3f);
        foreach (int x in LeftAndRight)
            foreach (int z in LeftAndRight) b.Chunk(frame, x * 1.13f, 0, z * 1.13f, .14f, 2.4f, .14f);                // posts
        b.Edge = null;
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                b.Slab(frame, 0, 2.26f, outside, 2.12f, .14f, .14f);                                                 // beam
                b.Slab(frame.Tint(.84f), 0, 0, outside, 2.12f, .2f, .14f);                                           // sill
                foreach (int side in LeftAndRight)                                                                  // plates that stiffen its corners
                    b.Decal(frame.Tint(.7f), outside + .05f, [new(side * 1.06f, 2.26f), new(side * 1.06f, 1.76f), new(side * .6f, 2.26f)]);
                // Turns of 0 and 180 are the long sides and get a pump, the other two face along x
                // and get the tank's ends.
                if (turn % 180 == 0) Pump(b, outside);
                else TankDish(b, outside);
            }
        // The roll lays the vessel's axis along x, so the heights in its profile run from end to
        // end, and its own x points up. That is why the tone is taken from at.X.
        using (b.Place(0, TankMiddle, 0, 0, 0, 90))
        {
            int sides = b.Coarse ? 18 : 30;
            Paint shell = White with { Gloss = .4f }, weld = shell.Tint(.62f), bead = shell.Tint(1.16f), petal = shell.Towards(Navy, .16f),
                band = Flame.Tint(.92f);
            // Two entries with the same height and radius but different paints give a hard edge of
            // colour instead of a blend.
            b.Vessel(sides, [(-TankEnd, TankRadius, weld), (-TankEnd + .02f, TankRadius, shell), (-.62f, TankRadius, shell), (-.62f, TankRadius, band),
                (-.44f, TankRadius, band), (-.44f, TankRadius, shell), (.44f, TankRadius, shell),
                (.44f, TankRadius, band), (.62f, TankRadius, band), (.62f, TankRadius, shell),
                (TankEnd - .02f, TankRadius, shell), (TankEnd, TankRadius, weld)], tone: at => Shaded(at.X));
            // One profile serves both ends. Turning it by 180 degrees also turns its x downwards,
            // and the factor end sets that right, so both are lit from above.
            foreach (int end in LeftAndRight)
                using (b.Place(0, 0, 0, 0, 0, end > 0 ? 0 : 180))
                    b.Vessel(sides, [(TankEnd, TankRadius + .014f, bead), (TankEnd + .02f, TankRadius, shell), (TankEnd + .11f, .86f, petal),
                        (TankEnd + .178f, .56f, petal), (TankEnd + .178f, .56f, weld), (TankEnd + .183f, .535f, weld),
                            (TankEnd + .183f, .535f, shell), (TankEnd + .2f, .22f, shell), (TankEnd + .21f, 0, shell)], tone: at => Shaded(end * at.X));
        }
        b.SnowCap(0, 2.4f, 0, 2.4f, 2.4f, .22f);

        // Darkest, .72, on everything lower than .6 of the radius below the middle, and brightest,
        // 1.02, from .4 above it.
        static float Shaded(float up) => .72f + .3f * Math.Clamp(up / TankRadius + .6f, 0, 1);
    }

    // Its name on the shell, and below it what fills a tractor: a cupboard with a hose on its reel, a gauge and a lamp.
    static void Pump(MeshBuilder b, float outside)
    {
        const float x = .5f, wide = .86f, wall = -1.02f;
        // The pitch is about the tank's axis, so the name slides 22 degrees up the shell and leans
        // back with it.
        using (b.Place(0, TankMiddle, 0, 0, 22)) b.Words(Navy, "FUEL", 0, 0, -TankRadius - .026f, .36f);
        b.Slab(Yolk.Tint(.8f), -.5f, .14f, -.5f, .16f, .36f, .9f);                                                  // cradle
        Paint chest = Azure.Tint(.9f);
        b.Slab(chest, x, .2f, wall + .2f, wide, .84f, .4f);
        b.Slab(chest.Tint(1.25f), x, 1.04f, wall + .17f, wide + .06f, .05f, .48f);                                  // its lid
        b.HoseReel(Yolk, x + .08f, .62f, wall, .64f);
        b.Slab(Palette.SteelDark, -.62f, .2f, wall + .1f, .1f, .72f, .1f);                                          // the pipe down to it
        if (b.Coarse) return;
        b.Spot(White.Tint(1.1f), x - .3f, .86f, wall - .012f, .075f, 12);
        b.Hoop(Alloy, x - .3f, .86f, wall, .075f, .014f, .02f, 12);
        using (b.Place(x - .3f, .86f, wall - .016f, 0, 0, 48)) b.Patch(Flame, 0, -.01f, 0, .014f, .07f);
        b.Hoop(Flame, -.62f, .58f, wall, .13f, .035f, .035f, 14);                                                   // its valve
        foreach (int spoke in LeftAndRight) using (b.Place(-.62f, .58f, wall - .02f, 0, 0, spoke * 45)) b.Patch(Flame, 0, -.13f, 0, .03f, .26f);
        b.Paint = Palette.Black;
        // Runs from the cupboard out past the sill, down to the ground, and back to x -.62, where
        // the pipe with the valve stands.
        b.Hose([new(x + .05f, .36f, wall - .1f), new(x - .2f, .12f, outside - .12f), new(x - .7f, .04f, outside - .2f),
            new(x - 1, .05f, outside - .1f), new(x - 1.12f, .3f, wall)], .035f, 6, 3);
        // Streaks given by place along the tank and by the angles where they begin and end. The
        // second angle is the lower one, so they run downwards, and OnTank bends them round the
        // shell.
        foreach (var (at, from, to) in (ReadOnlySpan<(float, float, float)>)[(-.74f, 24, -30), (-.3f, -2, -26), (.08f, 14, -8), (.7f, 30, -6)])
            b.Run(White.Towards(Flame.Tint(.5f), .5f), White, .018f, share => OnTank(at, float.Lerp(from, to, share)));
        // Frost lies on it as high as the cold fuel stands, and thins out upwards.
        const int columns = 14;
        for (int column = 0; column <= columns; column++)
            for (int row = 0; row < 4; row++)
            {
                // The upper edge wavers around -15 degrees by at most 11 either way, from two
                // sines of different pace, so it shows no plain repeat.
                float along = column * 1.86f / columns - .93f, top = -15 + 7 * MathF.Sin(column * 1.7f) + 4 * MathF.Sin(column * 4.1f);
                var (at, normal) = OnTank(along, float.Lerp(-64, top, row / 3f), .022f);
                b.Paint = Snow.Towards(White, row == 3 ? 1 : row * .12f).Tint(1.1f - row * .03f);
                int here = b.Add(at, normal, new(along, at.Y));
                // Vertices are added column by column, four to each, so 4 back is the neighbour in
                // the column before and 5 back the one below that. Another number of rows needs
                // other offsets.
                if (column > 0 && row > 0) b.Quad(here, here - 1, here - 5, here - 4);
            }
        b.Icicles(-.2f, 2.27f, outside - .06f, 1.7f, .34f);
    }

    /// <summary>
    /// A point on the side towards -z and its normal. The angle is measured from the height of the
    /// axis, upwards positive: 0 lies straight in front at z -1.026, and -90 would be the lowest
    /// point. What lies over something else needs a larger proud.
    /// </summary>
    static (Vector3, Vector3) OnTank(float x, float degrees, float proud = .006f)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        Vector3 normal = new(0, sin, -cos);
        return (new Vector3(x, TankMiddle, 0) + normal * (TankRadius + proud), normal);
    }

    // The end of it: a bolted lid, a warning, and a ladder to the snow on top.
    static void TankDish(MeshBuilder b, float outside)
    {
        // In the turned place the tank's end lies towards -z. This is .01 beyond its outermost
        // point, and lid, sign and bolts are set off from it.
        const float lid = -TankEnd - .22f;
        using (b.Place(.1f, TankMiddle, lid + .04f, 0, -90))
            b.Vessel(b.Coarse ? 12 : 20, [(0, .36f, Azure.Tint(.6f)), (.05f, .36f, Azure), (.05f, .36f, Azure.Tint(1.3f)),
                (.07f, .3f, Azure), (.08f, 0, Azure.Tint(1.1f))]);
        // The patch is measured from its lower edge, so -.15 centres it on the pivot and the turn
        // of 45 degrees makes it a diamond.
        using (b.Place(.1f, TankMiddle, lid - .05f, 0, 0, 45)) b.Patch(Yolk, 0, -.15f, 0, .3f, .3f);
        b.Decal(Palette.Black, lid - .056f, [new(.078f, TankMiddle - .03f), new(.066f, TankMiddle + .12f), new(.134f, TankMiddle + .12f), new(.122f, TankMiddle - .03f)]);
        b.Spot(Palette.Black, .1f, TankMiddle - .08f, lid - .056f, .026f, 8);
        foreach (int rail in LeftAndRight) b.Slab(Palette.Steel, rail * .17f - .74f, .2f, outside, .05f, 2.06f, .05f);
        // Six rungs, from .44 to 1.94, between rails that run from the sill to the beam.
        for (float y = .44f; y < 2.2f; y += .3f) b.Slab(Palette.Steel, -.74f, y, outside, .3f, .04f, .035f);
        if (b.Coarse) return;
        for (int rivet = 0; rivet < 18; rivet++)
        {
            // The half step puts rivets to either side of the axes, and OnDish finds the depth at
            // a radius of .92, where the end is already curving back.
            var (at, _) = OnDish(Around(rivet + .5f, 18) * .92f);
            b.Spot(White.Tint(.56f), at.X, at.Y, at.Z - .005f, .018f, 5);
        }
        Rime(b);
        for (int bolt = 0; bolt < 10; bolt++) b.Spot(Alloy, .1f + Around(bolt, 10).X * .32f, TankMiddle + Around(bolt, 10).Y * .32f, lid - .033f, .022f, 6);
        b.Icicles(.2f, 2.27f, outside - .06f, 1.5f, .45f);
    }

    // On the lower half, as high as the cold fuel stands: it thins out upwards, here higher and there lower.
    static void Rime(MeshBuilder b)
    {
        const int columns = 14;
        const float half = .93f;
        // Shares of the way from the tank's rim to the frost's upper edge. The last paint is the
        // mix used for the outer part of the tank's end, so the frost fades out there instead of
        // stopping.
        ReadOnlySpan<(float Up, Paint Paint)> rows =
            [(0, Snow.Tint(1.14f)), (.14f, Snow.Tint(1.14f)), (.3f, Snow.Tint(1.14f)), (.54f, Snow.Tint(1.12f)), (.78f, Snow.Tint(1.08f)),
                (1, White.Towards(Navy, .16f))];
        for (int column = 0; column <= columns; column++)
            foreach (var (up, paint) in rows)
            {
                // Follows a circle just inside the rim. At x .93 there is still .105 left under
                // the root, and half must stay below .98 or it turns negative and gives NaN.
                float x = (column * 2f / columns - 1) * half, foot = -MathF.Sqrt(.97f - x * x);
                // Max keeps the upper edge from falling below the foot near the sides, where the
                // column then shrinks to nothing rather than folding over.
                float top = MathF.Max(foot, -.4f + .07f * MathF.Sin(column * 1.9f) + .05f * MathF.Sin(column * 4.3f));
                var (at, normal) = OnDish(new(x, float.Lerp(foot, top, up)));
                b.Paint = paint;
                int here = b.Add(at with { Z = at.Z - .02f }, normal, new(x, at.Y));
                // Only the first row has an Up of 0, so the test skips it. The offsets count whole
                // columns and follow the length of rows by themselves.
                if (column > 0 && up > 0) b.Quad(here, here - 1, here - rows.Length - 1, here - rows.Length);
            }
    }

    // Over the rings that the end is made of.
    static (Vector3, Vector3) OnDish(Vector2 at)
    {
        // Has to agree with the profile of the ends in Tank: .11 deep at a radius of .86 and 0 at
        // 1.02. The three stretches meet, for instance at .19 for a radius of .5. Beyond 1.02 the
        // depth would turn negative, so callers keep within it.
        float away = at.Length(), bulge = away > .86f ? float.Lerp(.11f, 0, (away - .86f) / .16f)
            : away > .5f ? float.Lerp(.19f, .11f, (away - .5f) / .36f) : .21f - away * .04f;
        return (new(at.X, TankMiddle + at.Y, -TankEnd - bulge - .012f), Vector3.Normalize(new(at * .3f, -1)));
    }

    /// A bird has walked over the snow, along x.
    public static void Tracks(MeshBuilder b, float y, float length)
    {
        if (b.Coarse) return;
        const float pace = .17f;
        var shade = Snow.Towards(PolarIce.Deep, .36f) with { Glow = 0, Grain = Grain.None };
        // Only whole paces count: a length of 1.6 gives 9 prints, and the rest stays free at the
        // +x end.
        int prints = (int)(length / pace);
        // The path sways with the sine, and the remainder of 2 sets the feet .05 to either side of
        // it. Each print is turned up to 15 degrees off the way ahead and laid flat, .007 above
        // the snow so that it is not swallowed.
        for (int i = 0; i < prints; i++)
            using (b.Place((i + .5f) * pace - length / 2, y + .007f, MathF.Sin(i * .55f) * .12f + (i % 2 - .5f) * .1f, 90 + i * 37 % 30 - 15, 90))
                for (int toe = -1; toe <= 1; toe++)
                    b.Decal(shade, 0, [new(-.009f, 0), new(.009f, 0), new(toe * .042f, .075f - MathF.Abs(toe) * .014f)]);
    }

    /// <summary>
    /// Puts the snow at Top whatever lies below, so it suits only what is built up to that height.
    /// Both ways rise by Cap, and therefore tracks and other things laid on it fit at either level
    /// of detail.
    /// </summary>
    static void Snowed(MeshBuilder b, float width, float depth)
    {
        if (b.Coarse) b.SnowCap(0, Top, 0, width, depth, Cap, 9);
        else b.SnowLid(Top, width, depth, Cap);
    }
}
