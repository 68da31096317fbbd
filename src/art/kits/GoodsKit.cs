/*
 * Builds crates, cases, barrels, pallets, barriers, sandbag walls, containers and filled racks out
 * of simple solids, all written into the MeshBuilder that the caller hands in. The public methods
 * do not call one another and keep nothing between calls. What they share is state on the builder:
 * Paint holds until it is set again, so it must be set before the pieces it colours, and a using
 * around Place bounds a shift or turn. Coarse and Distant cut detail for far views. Random layouts
 * come from a seed, so equal arguments give an equal layout.
 */
using System;
using System.Numerics;

namespace Art;

/// Cover and goods for any level. Each stands on y = 0 around its own origin; sizes in metres.
static class GoodsKit
{
    /// Wooden crate: planks inside a frame.
    public static void Crate(MeshBuilder b, float w = 1.1f, float h = 1.1f, float d = 1.1f)
    {
        // Thickness of posts and rails. Planks, braces and labels are all set out from it, so w, h
        // and d must each stay well above 2 * t = .18.
        const float t = .09f;
        Paint board = Palette.Wood with { Rgb = 0xC09468 }, frame = Palette.Wood with { Rgb = 0xDCBC90 };
        // A quarter turn swaps width and depth, so turn % 180 picks both the sheet's width and its
        // distance from the centre. Each sheet lies t / 2 = .045 behind the outer face of the
        // frame, which leaves posts and rails standing proud.
        foreach (int turn in AllRound)
            using (b.Place(0, t, 0, turn)) Planks(b, (turn % 180 == 0 ? w : d) - 2 * t, h - 2 * t, t / 2 - (turn % 180 == 0 ? d : w) / 2, foot: .62f);
        // The same upright sheet tipped by 90 degrees becomes the top: it starts at the inner edge
        // of one rail, runs d - 2 * t to the other, and sits .02 below the rim. With foot at 1 it
        // has no dark end.
        using (b.Place(0, h - .02f, t - d / 2, 0, 90)) Planks(b, w - 2 * t, d - 2 * t, 0, foot: 1);
        b.Paint = frame;
        foreach (int x in LeftAndRight)
            foreach (int z in LeftAndRight)
                b.Block(x * (w - t) / 2, 0, z * (d - t) / 2, t, h, t, .014f);   // corner post
        // Rails are shortened by 2 * t so that they end at the posts instead of running through
        // them, where coplanar faces would flicker.
        foreach (int s in LeftAndRight)
            foreach (float y in new[] { 0, h - t })
            {
                b.Paint = frame.Tint(y == 0 ? .92f : 1);                        // damp and dirty below
                b.Block(0, y, s * (d - t) / 2, w - 2 * t, t, t, .014f);         // long rail
                b.Block(s * (w - t) / 2, y, 0, t, t, d - 2 * t, .014f);         // short rail
            }
        foreach (int s in LeftAndRight)
        {
            // The brace is t / 2 thick and centred .054 behind the outer face, so its front is
            // .0315 deep: behind the frame, but ahead of the planks at .045. Passing s as lean
            // mirrors the diagonal on opposite sides.
            Brace(0, s * (d / 2 - t * .6f), 0, w, s);
            Brace(s * (w / 2 - t * .6f), 0, 90, d, s);
        }
        if (!b.Distant)
            foreach (int turn in AllRound)
                using (b.Place(0, 0, 0, turn)) Consigned(turn % 180 == 0 ? w : d, (turn % 180 == 0 ? d : w) / 2, turn / 90);

        // Irons hold its corners; in what its brace leaves free it says who gets it and which way is up, and a corner of the frame is chipped.
        void Consigned(float wide, float face, int side)
        {
            // Length of each leg of a corner iron. The upright leg begins where the flat one ends:
            // below, the flat leg covers .008 to .082 and the upright runs from t - .008 = .082 up
            // to .2, so the two never overlap.
            const float arm = .2f;
            Paint iron = Palette.Steel.Tint(.62f), ink = Palette.Blue.Tint(.7f);
            foreach (int x in LeftAndRight)
                foreach (int up in LeftAndRight)
                {
                    float y = up > 0 ? h - t : 0;
                    b.Patch(iron, x * (wide - arm) / 2, y + .008f, -face - .006f, arm - .012f, t - .016f);
                    b.Patch(iron, x * (wide - t) / 2, up > 0 ? h - arm : t - .008f, -face - .006f, t - .016f, arm - t + .008f);
                    if (!b.Coarse) b.Spot(iron.Tint(1.9f), x * (wide - t) / 2, y + t / 2, -face - .012f, .016f, 6);
                }
            // The planks lie at t / 2 - face, and board is .004 in front of them so that the label
            // does not flicker against the wood. Later layers subtract another .004. The arrows'
            // tips reach high + .22, which is .12 under the top rail.
            float board = -face + t / 2 - .004f, low = t + .06f, high = h - t - .34f;
            int lean = side is 0 or 3 ? -1 : 1;         // away from its brace
            b.Patch(Palette.Cream, lean * wide * .2f, low, board, .26f, .19f);
            b.Patch(ink, lean * wide * .2f, low + .125f, board - .004f, .26f, .065f);
            // The second line is .04 shorter and shifted by half of that, so both start at the
            // same left edge: 0 - .1 and -.02 - .08.
            for (int line = 0; line < 2; line++) b.Patch(Palette.Steel, lean * wide * .2f - line * .02f, low + .035f + line * .042f, board - .004f, .2f - line * .04f, .016f);
            for (int arrow = 0; arrow < 2; arrow++)
            {
                float x = -lean * wide * .2f + (arrow - .5f) * .14f;
                b.Patch(ink, x, high, board, .036f, .13f);
                b.Decal(ink, board, [new(x - .052f, high + .13f), new(x + .052f, high + .13f), new(x, high + .22f)]);
            }
            if (!b.Coarse) b.Decal(frame.Tint(.6f), -face - .005f, [new(-.16f, h - .016f), new(-.11f, h - .034f), new(.02f, h - .028f), new(.05f, h - .016f)]);
        }

        // As far as the frame lets one see them. The light in its corners must not count for all of them.
        void Planks(MeshBuilder b, float wide, float high, float z, float foot)
        {
            // Uneven steps keep the outer cells narrow, so shading taken at the corners fades
            // within 16% of the sheet and does not spread over its middle.
            ReadOnlySpan<float> shares = [0, .16f, .84f, 1];
            for (int i = 0; i < 16; i++)
            {
                Vector2 at = new((shares[i % 4] - .5f) * wide, shares[i / 4] * high);
                // Darkens towards the ground: with foot = .62 the rows get .62, about .71, 1 and
                // 1, since .84 * 1.4 is capped at 1.
                b.Paint = board.Tint(float.Lerp(foot, 1, MathF.Min(1, shares[i / 4] * 1.4f)));
                int here = b.Add(new(at, z), -Vector3.UnitZ, b.GrainAt(at - new Vector2(0, high / 2), new(wide, high * .8f), default));
                // Joins a corner with its left neighbour and the two below, four indices back.
                // This needs the corners to be added one after another with nothing in between.
                // The first row and first column have no such neighbours and are skipped.
                if (i > 4 && i % 4 > 0) b.Quad(here, here - 1, here - 5, here - 4);
            }
        }

        void Brace(float x, float z, float turn, float side, int lean)
        {
            // The diagonal of the opening inside the frame. For the default crate across and up
            // are .92, so run is about 1.30 and the angle 45 degrees; the box is cut by t * 1.1 so
            // that its square ends stay near the corners.
            float across = side - 2 * t, up = h - 2 * t, run = MathF.Sqrt(across * across + up * up);
            using (b.Place(x, h / 2, z, turn, 0, lean * MathF.Atan2(up, across) * 180 / MathF.PI))
                b.Box(0, 0, 0, run - t * 1.1f, t, t * .5f, .01f);               // brace
        }
    }

    /// Ribbed plastic case with latches, lid and a coloured band.
    public static void Case(MeshBuilder b, Paint paint, float w = 1.2f, float h = .7f, float d = .8f, string mark = "")
    {
        // Heights are shares of h that add up to it: at h = .7 the body ends at .474, the lid
        // starts at .488 and ends at .04 + .64 * h + .36 * h - .04 = h. The lid's height is .36 *
        // h - .04, so h must be above about .12.
        b.Paint = paint;
        b.Block(0, .04f, 0, w, h * .62f, d, .035f, 1.02f, 1.02f);                                                   // body
        b.Block(0, .04f + h * .64f, 0, w * 1.03f, h * .36f - .04f, d * 1.04f, .045f, .96f, .94f);                   // lid
        b.Paint = paint.Tint(.78f);
        for (int i = -1; i <= 1; i++)
            foreach (int s in LeftAndRight)
                b.Block(i * w * .36f, .05f, s * d / 2, w * .12f, h * .56f, .05f, .018f);                            // rib
        b.Paint = Palette.SteelBright;
        // Fixed in size and set to bridge the gap under the lid: at h = .7 they run from .406 to
        // .536. Only the -z side has them.
        foreach (int s in LeftAndRight) b.Block(s * w * .18f, h * .58f, -d / 2 - .02f, .09f, .13f, .04f, .012f);    // latches
        b.Paint = Palette.Rubber;
        foreach (int s in LeftAndRight) b.Block(s * w * .4f, 0, 0, .1f, .05f, d * .9f, .01f);                       // feet
        // The ribs stand .025 out from the body, so the text is put .034 out to clear the middle
        // one. An empty mark draws nothing.
        if (mark != "") using (b.Place(0, h * .34f, -d / 2 - .034f))
        {
            b.Paint = Palette.Cream;
            Markings.Stencil(b, mark, h * .2f);
        }
    }

    /// <summary>
    /// Every ring of a barrel uses this one count, so that the corners of separately built parts
    /// meet without gaps.
    /// </summary>
    public const int BarrelSides = 24;

    /// <summary>
    /// The profiles run as height, radius and paint, from the ground up over the rim and then
    /// inwards. The detailed lid is sunk .03 below the rim at .88, while the coarse one closes flat
    /// at rim height.
    /// </summary>
    public static void Barrel(MeshBuilder b, Paint paint)
    {
        const float radius = .295f, lid = .85f;
        Paint light = paint.Tint(1.2f), shade = paint.Tint(.5f);
        if (b.Coarse)       // from afar it is closed, and what is left of its rim is a light ring
        {
            b.Vessel(BarrelSides, [(0, radius, paint.Tint(.8f)), (.88f, radius, paint)]);
            b.Vessel(BarrelSides, [(.88f, radius, light), (.88f, radius - .04f, light), (.88f, radius - .04f, paint.Tint(.8f)), (.88f, 0, paint.Tint(.8f))]);
            return;
        }
        // Ends at the same height, radius and shade with which the lid's profile starts below;
        // change one and the other must follow, or a slit opens between rim and lid.
        b.Vessel(BarrelSides, [(0, radius, paint.Tint(.6f)), (.06f, radius, paint), (.84f, radius, paint), (.858f, radius + .014f, light),
            (.878f, radius + .006f, paint.Tint(1.4f)), (.88f, radius - .01f, light), (lid, radius - .024f, shade)]);
        foreach (float y in (ReadOnlySpan<float>)[.3f, .6f]) b.Rib(paint, y, radius - .002f, BarrelSides);
        // Dirt lies where the lid meets its rim; what is pressed up in the middle is rubbed.
        b.Vessel(BarrelSides, [(lid, radius - .024f, shade), (lid, .215f, paint.Tint(.78f)), (lid, .2f, paint.Tint(.6f)),
            (lid + .01f, .185f, light), (lid + .01f, 0, paint.Tint(.96f))]);
        // Both bungs sit about .13 to .14 from the axis, within the raised middle, whose radius is
        // .185.
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(.11f, .07f, .042f), (-.13f, -.05f, .026f)])
            using (b.Place(x, lid + .008f, z))
            {
                b.Disc(shade, 0, .008f, size + .014f, 12);
                b.Disc(Palette.SteelBright.Tint(.8f), 0, .024f, size, 8);                                           // bung
            }
    }

    public static void Pallet(MeshBuilder b)
    {
        b.Paint = Palette.Wood.Tint(.9f);
        // Boards .19 wide at a pitch of .25 leave gaps of .06 and span 1.19 in all. They rest at
        // .11, the height of the bearers, so goods stand on the pallet at .14.
        for (int i = 0; i < 5; i++) b.Block(0, .11f, -.5f + i * .25f, 1.2f, .03f, .19f, .006f);     // boards
        b.Paint = Palette.WoodDark;
        for (int i = -1; i <= 1; i++) b.Block(i * .54f, 0, 0, .1f, .11f, 1.18f, .006f);             // bearers
    }

    /// Concrete road barrier, 2 m long along x, 0.95 m high: crouching cover.
    public static void Barrier(MeshBuilder b, float length = 2, bool stripes = true)
    {
        b.Paint = Palette.Concrete;
        b.Block(0, 0, 0, length, .12f, .62f, .025f);                                                    // foot
        // Tapers from .6 to .6 * .55 = .33 deep, which is the depth at which the top begins, so
        // the two meet without a step.
        b.Block(0, .12f, 0, length, .26f, .6f, .02f, 1, .55f);                                          // slope
        b.Block(0, .38f, 0, length, .57f, .33f, .03f, .99f, .62f);                                      // top
        // The top narrows by .063 on each side over .57 of height, about 6.3 degrees, and the band
        // leans by as much. At y = .62 the wall is .139 from the middle, so -.143 keeps the
        // stripes just in front of it. Changing the taper means changing both numbers.
        if (stripes)
            foreach (int s in FrontAndBack)
                using (b.Place(0, 0, 0, s))
                using (b.Place(-length / 2 + .06f, .62f, -.143f, 0, 6.3f)) Markings.Hazard(b, length - .12f, .2f, .17f);
        b.Paint = Palette.SteelDark;
        foreach (int s in LeftAndRight) b.Block(s * length * .28f, .93f, 0, .14f, .04f, .05f, .01f);    // lifting eyes
    }

    public static void Sandbags(MeshBuilder b, float length, int rows, int seed = 1)
    {
        var r = new Random(seed);
        for (int row = 0; row < rows; row++)
        {
            // Odd rows have one bag fewer and are centred too, which puts each bag over a joint: a
            // length of 2.1 gives rows of 4 and 3. Below .52 no bag fits and nothing is drawn.
            int n = (int)(length / .52f) - (row & 1);
            for (int i = 0; i < n; i++)
            {
                b.Paint = Palette.Sack.Tint(.85f + r.NextSingle() * .25f);
                // Bags are .57 long at a pitch of .52, so neighbours press into each other and
                // show no gap. The inner turn lays the loft's upright axis along x. Each bag draws
                // its tint first, then shift and angles; another draw in between would change
                // every bag after it.
                using (b.Place((i - (n - 1) / 2f) * .52f, row * .17f + .1f, (r.NextSingle() - .5f) * .05f, r.Next(-5, 6), 0, r.Next(-3, 4)))
                using (b.Place(Matrix4x4.CreateRotationZ(MathF.PI / 2)))
                    b.Loft([new(-.285f, .05f, .12f, 0, 0, 3), new(-.26f, .088f, .18f, 0, 0, 3), new(-.1f, .108f, .205f, 0, 0, 3),
                        new(.1f, .108f, .205f, 0, 0, 3), new(.26f, .088f, .18f, 0, 0, 3), new(.285f, .05f, .12f, 0, 0, 3)], 8);
            }
        }
    }

    /// Shipping container 6.06 x 2.6 x 2.44 m, long side along x.
    public static void Container(MeshBuilder b, Paint paint, string mark = "")
    {
        const float L = 6.06f, H = 2.6f, D = 2.44f;
        var frame = paint.Tint(.82f);
        b.Paint = frame;
        foreach (int x in LeftAndRight)
            foreach (int z in LeftAndRight)
                b.Block(x * (L / 2 - .08f), 0, z * (D / 2 - .08f), .16f, H, .16f, .02f);                                // corner post
        foreach (int z in LeftAndRight)
        {
            b.Block(0, .02f, z * (D / 2 - .06f), L - .3f, .16f, .12f, .015f);                                           // bottom rail
            b.Block(0, H - .12f, z * (D / 2 - .05f), L - .3f, .1f, .1f, .015f);                                         // top rail
        }
        foreach (int x in LeftAndRight)
        {
            b.Block(x * (L / 2 - .06f), .02f, 0, .12f, .16f, D - .3f, .015f);                                           // door sill
            b.Block(x * (L / 2 - .06f), H - .14f, 0, .12f, .12f, D - .3f, .015f);                                       // door header
        }
        b.Paint = paint.Tint(.95f);
        b.Block(0, H - .08f, 0, L - .2f, .05f, D - .2f, .01f);                                                          // roof

        b.Paint = paint;
        foreach (int a in FrontAndBack)
            using (b.Place(0, 0, 0, a))
            {
                // Ribbed faces -z and folds inwards from there, so the wall's outermost plane is
                // .03 inside the container's outline. The mark goes at .022, which is .008 in
                // front of it.
                using (b.Place(0, 0, -D / 2 + .03f)) Ribbed(b, L - .3f, .16f, H - .1f);
                if (mark != "") using (b.Place(L * .2f, H * .7f, -D / 2 + .022f))
                {
                    b.Paint = Palette.Cream;
                    Markings.Stencil(b, mark, .36f);
                    // The stencil leaves the builder cream; without this the wall of the next side
                    // and the end wall would be cream as well.
                    b.Paint = paint;
                }
            }
        using (b.Place(-L / 2 + .03f, 0, 0, 90)) Ribbed(b, D - .3f, .16f, H - .1f);

        // Doors with their locking bars at +x.
        using (b.Place(L / 2 - .03f, 0, 0, -90))
            foreach (int side in LeftAndRight)
                using (b.Place(side * (D / 4 - .03f), 0, 0)) ContainerDoor(b, paint, D / 2, H);
    }

    static void ContainerDoor(MeshBuilder b, Paint paint, float width, float height)
    {
        b.Paint = paint;
        b.Block(0, .16f, 0, width - .2f, height - .32f, .06f, .02f);                                                    // door
        b.Paint = paint.Tint(.88f);
        // Offsets are fixed, not shares of height: the top panel ends at .34 + 2 * .72 + .5 =
        // 2.28, which fits a door leaf ending at 2.44.
        for (int i = 0; i < 3; i++) b.Block(0, .34f + i * .72f, -.03f, width - .4f, .5f, .04f, .018f);                  // door panels
        b.Paint = Palette.SteelBright;
        foreach (float x in new[] { -.2f, .2f })
        {
            b.Bar(new(x, .1f, -.09f), new(x, height - .12f, -.09f), .02f, sides: 6);                                    // locking bar
            b.Block(x, 1.0f, -.1f, .05f, .1f, .05f, .01f);                                                              // its bracket
            b.Block(x + .09f, 1.03f, -.12f, .2f, .035f, .03f, .008f);                                                   // its handle
        }
    }

    /// A corrugated wall: a folded ribbon, flat-shaded by giving each fold its own corners.
    static void Ribbed(MeshBuilder b, float length, float low, float high)
    {
        // Rounds down, so a rib is .36 wide or more and the ribs fill the length exactly: 2.14
        // gives 5 ribs of .428. A length under .36 gives no ribs and draws nothing.
        int ribs = (int)(length / .36f);
        float step = length / ribs, x = -length / 2;
        for (int i = 0; i < ribs; i++, x += step)
        {
            // One rib is a flat of 34%, a slope of 16%, a flat set back by .05 and a slope out
            // again. It ends at z = 0, where the next begins.
            Span<(float X, float Z)> edges = [(x, 0), (x + step * .34f, 0), (x + step * .5f, .05f), (x + step * .84f, .05f), (x + step, 0)];
            for (int k = 0; k < 4; k++) Fold(edges[k], edges[k + 1]);
        }

        void Fold((float X, float Z) from, (float X, float Z) to)
        {
            // The run from one edge to the next, turned by a right angle in the ground plane. As x
            // grows along the wall it points to -z, so from and to must come in order of rising x.
            var normal = Vector3.Normalize(new(to.Z - from.Z, 0, -(to.X - from.X)));
            b.Quad(Corner(from, low), Corner(to, low), Corner(to, high), Corner(from, high));

            int Corner((float X, float Z) at, float y) => b.Add(new(at.X, y, at.Z), normal, new(at.X, y));
        }
    }

    /// Pallet rack bay 2.8 x 1.1 m, shelves every 1.5 m, filled with mixed goods.
    public static void Rack(MeshBuilder b, int levels, int seed, bool lastBay = true)
    {
        const float W = 2.8f, D = 1.1f;
        var r = new Random(seed);
        float H = levels * 1.5f + .35f;
        b.Paint = Palette.Blue;
        // Without lastBay only the frame at -x is built. Bays set 2.8 apart in a row then share
        // their frames, and only the last needs both.
        for (int x = -1; x <= (lastBay ? 1 : -1); x += 2)
        {
            foreach (int z in LeftAndRight) b.Block(x * W / 2, 0, z * (D / 2 - .05f), .1f, H, .1f, .014f);              // uprights
            // Two braces to a level, slanting in turn one way and the other. The highest ends at
            // levels * 1.5 + .2, still .15 below the top of the uprights.
            for (int i = 0; i < levels * 2; i++)
            {
                float y = .25f + i * .75f;
                b.Bar(new(x * W / 2, y, (i & 1) == 0 ? -D / 2 + .05f : D / 2 - .05f),                                   // brace
                    new(x * W / 2, y + .7f, (i & 1) == 0 ? D / 2 - .05f : -D / 2 + .05f), .02f, sides: 4);
            }
        }
        // Runs from 0 to levels inclusive: the lowest row of goods has no beams or shelf, so there
        // is one more row than there are shelves.
        for (int l = 0; l <= levels; l++)
        {
            float y = l == 0 ? .12f : l * 1.5f;
            if (l > 0)
            {
                b.Paint = Palette.Orange;
                foreach (int z in LeftAndRight) b.Block(0, y - .12f, z * (D / 2 - .04f), W - .1f, .13f, .06f, .012f);   // beams
                b.Paint = Palette.Wood.Tint(.8f);
                b.Block(0, y, 0, W - .12f, .03f, D - .1f, .005f);                                                       // shelf
            }
            float x = -W / 2 + .12f;
            // Stopping .5 before the end while goods may reach to .1 before it leaves the last
            // piece more than .4 of room, so the cut to w can't make it a sliver or negative.
            while (x < W / 2 - .5f)
            {
                float w = .45f + r.NextSingle() * .6f, h = .4f + r.NextSingle() * .7f, d = .6f + r.NextSingle() * .3f;
                w = MathF.Min(w, W / 2 - .1f - x);
                int kind = r.Next(8);
                // Of eight equally likely kinds, 7 leaves a gap on the shelf. Half are cartons,
                // and bin, case and bundle get one in eight each. Goods are at most 1.1 high and
                // clear the beams above.
                if (kind < 7) using (b.Place(x + w / 2, y + .03f, -.06f, r.Next(-4, 5))) ShelfGoods(b, kind, w, h, d, r);
                x += w + .03f;
            }
        }
    }

    static void ShelfGoods(MeshBuilder b, int kind, float w, float h, float d, Random chance)
    {
        switch (kind)
        {
            case < 4:
                b.Paint = Palette.Card.Tint(.8f + chance.NextSingle() * .35f);
                b.Block(0, 0, 0, w - .04f, h, d, .012f);                                                                // carton
                b.Paint = Palette.Cream.Tint(.9f);
                // The tape is a slightly larger block through the carton, showing .004 on each
                // face. Coarse is asked only after the random draw, so near and far versions keep
                // the same goods in the same places.
                if (!b.Coarse) b.Block(0, 0, 0, .08f, h + .004f, d + .008f, .002f);                                     // tape
                break;
            case 4:
                b.Paint = Palette.Teal;
                b.Block(0, 0, 0, w - .06f, h * .7f, d, .03f, 1.05f, 1.05f);                                             // bin
                break;
            case 5:
                b.Paint = Palette.Olive;
                b.Block(0, 0, 0, w - .06f, h * .8f, d, .03f);                                                           // case
                break;
            default:
                b.Paint = Palette.Tarp;
                b.Block(0, 0, 0, w - .05f, h, d, .09f, .92f, .92f);                                                     // bundle
                break;
        }
    }
}
