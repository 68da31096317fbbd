/*
 * Builds the props of a market street from boxes, patches and cloth: hanging lines, stalls,
 * awnings, jars, racks, counters and carts. The public methods add geometry to the MeshBuilder
 * they are given, in its current frame, and nested Place scopes move, turn and scale what is drawn
 * inside them. Where a Trade is passed, it supplies the colours, the emblem or the wares. Line
 * drives Lanterns and Bunting through a callback, while Stall fills its shelves through Fill, Gift
 * and Books and shares Signboard with Rack. Bar, Block, Flat and Plate take their colour from
 * b.Paint, so it has to be set before them; b.Coarse and b.Distant thin out small parts.
 */
using System;
using System.Numerics;
using static Art.OldTownKit;

namespace Art;

/// What stands on the market and in the lanes. Low cover fills 2 x 1.2 x 0.8 m, high cover is 2.4 m high below its roof.
static class OldTownMarket
{
    public static readonly Paint Sacking = new(0xC8B48C, .05f, Grain.Cloth, .6f);

    /// Behind wares under lanterns, which would have bare boards outshine a fight.
    static readonly Paint shaded = Timber.Tint(.62f);

    /// A sagging line of lanterns along z.
    public static void Lanterns(MeshBuilder b, float length) => Line(b, length, 2, (at, i) => b.Lantern(0, at.Y, at.Z));

    /// The same with lengths of cloth in the colour of a trade.
    public static void Bunting(MeshBuilder b, Trade trade, float length) => Line(b, length, 1.1f, (at, i) =>
    {
        // Sheets, towels and scarves, as they came out of the tub: no two beside each other are alike, and one has been taken in.
        var (wide, drop) = lengths[i % lengths.Length];
        // Zero width marks a gap: the line runs on, but nothing hangs at this step.
        if (wide == 0) return;
        // Steps 1, 4, 7 and so on are pale with figures in the trade's colour; the others are the
        // trade's cloth with gold figures, tinted 1.05 at even steps and 1.35 at odd ones.
        bool isPale = i % 3 == 1;
        Paint cloth = isPale ? Plaster with { Grain = Grain.Cloth } : trade.Cloth.Tint(1.05f + i % 2 * .3f);
        Paint figures = isPale ? trade.Cloth : Gold with { Gloss = .05f, Grain = Grain.Cloth };
        // The cloth is drawn once for each side of the line. The lean is -5, 0 or 5 degrees by
        // step, and its sign flips with the side, because the two faces are turned opposite ways
        // and should lean as one cloth.
        foreach (int side in LeftAndRight)
            using (b.Place(0, at.Y, at.Z, side * 90, side * (i % 3 - 1) * 5))
            {
                b.Hang(cloth, figures, wide, drop, i);
                // Even steps carry the emblem, scaled to the width of the cloth. The else belongs
                // to the whole condition, so in a distant mesh the even steps get the two plain
                // stripes as well.
                if (i % 2 == 0 && !b.Distant) using (b.Place(0, drop * -.5f - .05f, -.085f, scale: wide * .62f)) trade.Emblem(b, figures);
                else foreach (float down in (ReadOnlySpan<float>)[.3f, .42f])
                    b.Patch(figures, 0, -down * drop - .08f, -.075f, wide * .93f, .05f);
                // Pegs.
                foreach (int end in LeftAndRight) if (!b.Coarse) b.Patch(Bamboo, end * (wide / 2 - .025f), -.07f, -.035f, .035f, .11f);
            }
    });

    /// <summary>
    /// Read in a circle by step number, so the gap falls on steps 3, 10, 17 and so on. Seven shares
    /// no factor with the cycles of two and three that choose colour, figure and lean, so the same
    /// combination returns only after 42 steps.
    /// </summary>
    static readonly (float Wide, float Drop)[] lengths = [(.6f, .8f), (.96f, 1.25f), (.5f, .62f), (0, 0), (.84f, 1.4f), (.62f, .9f),
        (1, 1.05f)];

    static void Line(MeshBuilder b, float length, float spacing, Action<Vector3, int> hang)
    {
        // Rounded down, so the real spacing is never below the one asked for: 9 m at 2 m gives 4
        // steps of 2.25 m. A length below one spacing gives 0, and nothing is drawn.
        int count = (int)(length / spacing);
        for (int i = 0; i < count; i++)
        {
            // Set again on each pass, because Bar draws in the builder's current paint and the
            // callback may have changed it.
            b.Paint = Palette.Black;
            // One straight bar spans two steps, cut short at the end of the line when the count is
            // odd.
            if (i % 2 == 0) b.Bar(On(i), On(Math.Min(count, i + 2)), .015f, sides: 3);      // line
            // Even steps lie on a joint of the bars, but odd ones lie halfway along a bar, so they
            // take its midpoint and not the curve. With 10 m in 5 steps, step 1 hangs at -.264,
            // where the curve would be at -.352, below the bar. Step 0 is left out and the loop
            // stops before the last, so nothing hangs at either end.
            if (i > 0) hang(i % 2 == 0 ? On(i) : (On(i - 1) + On(Math.Min(count, i + 1))) / 2, i);
        }

        // A parabola that is 0 at both ends and sags by .055 of the length in the middle, which is
        // .55 m for 10 m.
        Vector3 On(int step) => new(0, -.22f * length * step * (count - step) / (count * count), length * step / count);
    }

    /// A booth with shelves to both sides. What is on them and above them is its trade's.
    public static void Stall(MeshBuilder b, Vector3 size, Trade trade)
    {
        // Only X and Z of the size are read; the heights below are fixed.
        float w = size.X, d = size.Z;
        b.Upright(Boards.Tint(.85f), 0, 0, 0, w - .06f, 1, d - .06f);                                   // base
        b.Upright(shaded, 0, 1, 0, w - .2f, 1.4f, .12f);                                                // back
        b.Slab(Timber, 0, .96f, 0, w, .07f, d);                                                         // counter
        b.Slab(Timber, 0, 1.62f, 0, w - .2f, .05f, d - .36f);                                           // shelf
        b.Slab(Timber.Tint(.8f), 0, 2.34f, 0, w, .07f, d);                                              // ceiling
        foreach (int side in LeftAndRight)
        {
            b.Upright(Boards.Tint(.8f), side * (w / 2 - .06f), 0, 0, .1f, 2.4f, d - .02f);              // side
            // Turned by a quarter, the banner's depth runs along the stall's width. So its face
            // lies w / 2 out, and its own width comes from the depth d.
            using (b.Place(0, 2.2f, 0, side * 90)) Banner(b, trade, w / 2, d - .42f);
        }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                // Staggers the kinds of ware, so that the two sides and the rows differ. At w = 2
                // the unturned side starts its shelf at 2, its counter at 4 and its front row at
                // 6; a half turn adds 180 / 60 = 3, which gives 5, 7 and 9.
                int first = turn / 60 + (int)w;
                // Wares stand on the tops of the boards above: 1.62 + .05 = 1.67 for the shelf and
                // .96 + .07 = 1.03 for the counter. Move a board and these heights must follow.
                using (b.Place(0, 1.67f, -.27f)) Fill(b, trade, w - .4f, first);
                using (b.Place(0, 1.03f, -.27f)) Fill(b, trade, w - .3f, first + 2);
                if (!b.Coarse)
                    using (b.Place(w * .12f, 1.03f, -.49f, scale: .8f)) b.Shelve(trade, w * .5f, first + 4);
                b.Patch(trade.Cloth, 0, .2f, -d / 2, w - .5f, .6f);                                     // banner
                b.Patch(Gold, 0, .2f, -d / 2 - .012f, w - .5f, .05f);
                using (b.Place(0, .53f, -d / 2 - .015f, scale: .44f)) trade.Emblem(b, Plaster);
                // In a coarse mesh a flat lit square stands in for each lantern. Its top edge,
                // 2.13 + .2, is at the height where the lantern hangs, just under the ceiling.
                foreach (int side in LeftAndRight)
                    if (!b.Coarse) b.Lantern(side * (w / 2 - .34f), 2.33f, .12f - d / 2, .11f);
                    else b.Patch(SilkLit, side * (w / 2 - .34f), 2.13f, .02f - d / 2, .2f, .2f);
            }
        using (b.Place(0, 2.41f, 0)) trade.Canopy(b, w + .3f, d / 2 + .25f);
    }

    // Wares in threes of a kind, close together, and a box between them. Behind them stand gifts and books.
    static void Fill(MeshBuilder b, Trade trade, float width, int first)
    {
        const float group = .98f;
        // The nearest whole number of groups, at least one, which then spread evenly over the
        // width. For 1.6 m, 1.63 rounds to 2, with centres at -.4 and .4.
        int groups = Math.Max(1, (int)MathF.Round(width / group));
        for (int i = 0; i < groups; i++)
            using (b.Place(((i + .5f) / groups - .5f) * width, 0, 0))
            {
                // Adding 3 per group changes odd to even, so neighbouring groups are mirrored. It
                // leaves kind % 3 as it was, so the height of the box and the place of the books
                // stay the same along one row.
                int kind = first + i * 3;
                bool turned = kind % 2 == 0;
                // All three are of one kind. A distant mesh drops the small one in front, the only
                // one with z below 0.
                foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(-.37f, .02f, 1), (.12f, .01f, .9f), (-.125f, -.03f, .72f)])
                    if (!b.Distant || z > 0)
                        using (b.Place(turned ? -x : x, 0, z, scale: size)) trade.Ware(b, kind);
                // The box takes the end that the wares leave free, so it has to switch sides
                // together with them.
                float aside = turned ? -.37f : .37f, high = .17f + kind % 3 * .05f;
                b.Slab(trade.Cloth.Tint(.75f) with { Grain = Grain.Wood }, aside, 0, 0, .24f, high, .18f);
                b.Slab(Timber.Tint(.75f), aside, high, 0, .26f, .03f, .22f);
                b.Patch(Gold, aside, .01f, -.094f, .045f, high - .01f);                                          // ribbon
                if (b.Coarse) continue;
                // Three places stand behind the wares: the one numbered kind % 3 holds books, the
                // other two hold gifts. The gifts are .27, .39 or .33 high, as (behind + kind) % 3
                // is 0, 1 or 2.
                for (int behind = 0; behind < 3; behind++)
                    using (b.Place((behind - 1) * .32f, 0, .15f))
                        if (behind == kind % 3) Books(b, trade, kind);
                        else Gift(b, ((behind + kind) % 4) switch { 0 => Lacquer.Tint(1.3f), 1 => Plaster, 2 => trade.Cloth.Tint(1.5f), _ => Jade.Tint(1.2f) },
                            .27f + (behind + kind) * 2 % 3 * .06f);
            }
    }

    // A box in coloured paper, its lid a shade lighter, tied with a ribbon.
    static void Gift(MeshBuilder b, Paint paper, float high)
    {
        const float wide = .26f, deep = .1f, face = -deep / 2;
        // A changed copy, so the shared paint that the caller tinted keeps its own grain and
        // gloss.
        paper = paper with { Grain = Grain.None, Gloss = .1f, Glow = .05f };
        Paint ribbon = Gold with { Gloss = .2f, Glow = .05f };
        b.Slab(paper, 0, 0, 0, wide, high, deep);
        // The lid is only marked by this dark line, .085 below the top. Line, ribbon and bow each
        // lie a little further out than the one before, so that no two surfaces share a depth and
        // flicker.
        b.Patch(paper.Tint(.6f), 0, high - .085f, face - .006f, wide, .012f);
        b.Patch(ribbon, 0, 0, face - .012f, .036f, high);
        foreach (int side in LeftAndRight)                                                      // bow
            b.Decal(ribbon.Tint(side > 0 ? 1.1f : .86f), face - .02f, [new(0, high - .07f), new(side * .07f, high - .02f), new(side * .08f, high - .11f)]);
    }

    // Upright, their backs to the street.
    static void Books(MeshBuilder b, Trade trade, int number)
    {
        const float wide = .062f, face = -.05f;
        for (int i = 0; i < 4; i++)
        {
            // As 3 and 4 share no factor, the four books get four different heights from .24 to
            // .306. For number 2 the steps are 2, 1, 0, 3. The covers below go through their four
            // colours in the same way.
            float x = (i - 1.5f) * wide, high = .24f + (i * 3 + number) % 4 * .022f;
            Paint cover = (((i + number) % 4) switch { 0 => trade.Cloth.Tint(1.5f), 1 => Lacquer.Tint(1.3f), 2 => Plaster.Tint(.9f), _ => Jade.Tint(1.1f) })
                with { Grain = Grain.None, Glow = .05f };
            b.Slab(cover, x, 0, 0, wide - .006f, high, .1f);
            foreach (float up in (ReadOnlySpan<float>)[.14f, .8f]) b.Patch(Gold with { Glow = .05f }, x, high * up, face - .006f, wide - .006f, .014f);
        }
    }

    // The trade's sign, on a cloth that hangs from a bamboo pole.
    static void Banner(MeshBuilder b, Trade trade, float face, float width)
    {
        // The front looks towards -z, so face is a distance outwards from the middle, and cloth,
        // pole and signboard are set at or beyond -face.
        using (b.Place(0, 0, -face)) b.Drape(trade.Cloth, Gold, width, 1.12f, 2, .07f, .94f);
        Signboard(b, trade, -.52f, -face - .092f, .27f);
        b.Slab(Bamboo, 0, -.02f, -face - .02f, width + .14f, .05f, .05f);
    }

    // Turned from one board, lacquered, with a gilded rim: the trade's sign.
    static void Signboard(MeshBuilder b, Trade trade, float y, float z, float radius)
    {
        // Disc and rim have the same 24 sides, so their edges run together. The emblem lies .007
        // in front of the disc and scales with the radius.
        b.Spot(trade.Cloth.Tint(.5f) with { Grain = Grain.Wood, Gloss = .3f }, 0, y, z - .041f, radius + .004f, 24);
        b.Hoop(Gold.Tint(1.1f), 0, y, z + .01f, radius, .04f, .045f, 24);
        using (b.Place(0, y - radius * .04f, z - .048f, scale: radius * 1.5f)) trade.Emblem(b, Plaster.Tint(1.1f));
    }

    /// Stripes of cloth to both sides of a ridge, their hems at y = 0.
    public static void Awning(MeshBuilder b, float width, float reach, Paint cloth, Paint other)
    {
        // Must stay odd. The far slope is the near one turned by half, so stripe i meets stripe 4
        // - i at the ridge, and both have the same colour only because their numbers are both even
        // or both odd.
        const int Stripes = 5;
        const float Ridge = .44f, Hem = .04f;
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
                for (int i = 0; i < Stripes; i++)
                {
                    b.Paint = (i % 2 == 0 ? cloth : other) with { Grain = Grain.Cloth };
                    // The cast keeps the division in fractions; whole numbers would put all the
                    // stripes at the same left edge.
                    float left = ((float)i / Stripes - .5f) * width, right = left + width / Stripes;
                    b.Flat(Vector3.UnitY, new(left, Ridge, 0), new(right, Ridge, 0), new(right, Hem, -reach), new(left, Hem, -reach));
                    // The slope ends at .04, and the valance hangs from there down to -.13.
                    b.Patch(b.Paint, (left + right) / 2, Hem - .17f, -reach, right - left, .17f);                               // valance
                }
        b.Paint = cloth;
        // This outline runs along the reach and is drawn out over the width. It stays .02 to .03
        // inside the cloth, so it closes the gables without touching the slopes.
        b.Plate([new(-reach + .02f, Hem - .13f), new(-reach + .02f, Hem - .02f), new(0, Ridge - .03f), new(reach - .02f, Hem - .02f),
            new(reach - .02f, Hem - .13f)], width, 0);                                                                          // ends
    }

    /// An empty one, on the ground by a wall.
    public static void Jar(MeshBuilder b, Paint glaze, float x, float z, float height)
    {
        // Heights and radii are given for a jar 1 high and scaled as a whole. At its widest the
        // radius is .5, so a jar is as wide as it is tall.
        using (b.Place(x, 0, z, scale: height))
            if (b.Coarse) b.Vessel(b.Distant ? 15 : 12, [(0, .3f, glaze.Tint(.8f)), (.55f, .5f, glaze.Tint(1.1f)), (.9f, .35f, glaze), (1, .4f, glaze.Tint(1.2f))]);
            else b.Vessel(16, [(0, .3f, glaze.Tint(.7f)), (.3f, .45f, glaze), (.58f, .5f, glaze.Tint(1.1f)), (.8f, .41f, glaze.Tint(1.15f)), (.9f, .34f, glaze),
                (1, .4f, glaze.Tint(1.2f))]);
        // The dark mouth, tipped to lie flat. It is placed outside the scaled frame, so height is
        // multiplied in by hand. Its radius of .355 fits just inside the wall, which is about .358
        // at this level in the finer shape.
        using (b.Place(x, height * .93f, z, 0, 90)) b.Spot(Timber.Tint(.35f), 0, 0, 0, height * .355f, b.Coarse ? 8 : 16);
    }

    /// An open frame with shelves, as high cover. On its ends hangs the trade's cloth.
    public static void Rack(MeshBuilder b, int shelves, float backDepth, Paint cloth, Trade trade)
    {
        // The outer face of the side boards: 1.145 plus half their thickness of .04. What hangs on
        // the ends is measured outwards from here.
        const float end = 1.165f;
        b.Slab(Timber.Tint(.8f), 0, 0, 0, 2.3f, 2.36f, backDepth);                                                      // back
        // Draws one board more than shelves, as floor and top both count: 4 gives 0, .58, 1.16,
        // 1.74 and 2.32. The top one ends at 2.4, level with the posts. The number divides, so it
        // must be at least 1.
        for (int i = 0; i <= shelves; i++) b.Slab(Timber.Tint(1.2f), 0, i * 2.32f / shelves, 0, 2.24f, .08f, 1.18f);    // shelves
        foreach (int side in LeftAndRight)
        {
            b.Slab(Timber.Tint(1.1f), side * 1.145f, 0, 0, .04f, 2.38f, 1.14f);                                         // sides
            foreach (int edge in LeftAndRight) b.Slab(Boards.Tint(.8f), side * 1.16f, 0, edge * .54f, .08f, 2.4f, .12f);        // posts
            // Lasts until the end of this pass, also when the continue below cuts it short, so the
            // other side starts from the unturned frame. The side boards and posts above need that
            // frame and must stay before it.
            using var _ = b.Place(0, 0, 0, side * 90);
            foreach (var (y, high) in (ReadOnlySpan<(float, float)>)[(0, .16f), (.74f, .1f), (2.26f, .14f)])
                b.Lath(Boards.Tint(.8f), 0, y, -end, .96f, high, .03f);                                                 // rails
            b.Lath(cloth.Tint(.8f) with { Grain = Grain.Wood }, 0, .25f, -end, .74f, .4f, .018f);                       // panel
            using (b.Place(0, 2.2f, -end - .012f)) b.Drape(cloth, Gold, .84f, 1.36f, 2, .07f, .9f);
            Signboard(b, trade, 1.58f, -end - .104f, .28f);
            if (b.Coarse) continue;
            b.Paint = Bamboo;
            b.Bar(new(-.46f, 2.2f, -end - .02f), new(.46f, 2.2f, -end - .02f), .022f, sides: 6, closed: true);
            b.Lath(Boards.Tint(.8f), 0, .41f, -end - .016f, .34f, .08f, .014f);
        }
    }

    /// A table of wares before a trade's cloth.
    public static void Counter(MeshBuilder b, Trade trade)
    {
        b.Upright(Boards.Tint(.8f), 0, 0, 0, 1.9f, .8f, .72f);                                      // body
        b.Slab(Timber, 0, .78f, 0, 2, .08f, .8f);                                                   // top
        const int wares = 6;
        // A fixed scatter, the same on each build. Remainders of i shift the wares by -.13, 0 or
        // .13 in depth, turn them by -12 to 12 degrees and scale them from 1 to 1.21. The height
        // .86 is the top of the table, .78 + .08.
        for (int i = 0; i < wares; i++)
            using (b.Place((i - (wares - 1) / 2f) * .31f, .86f, (i * 5 % 3 - 1) * .13f, i * 7 % 5 * 6 - 12, 0, 0, 1 + i * 3 % 4 * .07f)) trade.Display(b, i + 1);
        b.BothSides(_ =>
        {
            foreach (int end in LeftAndRight)                                                       // cloth, drawn aside for the trade's sign
                using (b.Place(end * .62f, .79f, -.365f)) b.Drape(trade.Cloth, Gold, .62f, .62f, 4, .035f, .9f);
            // Fills the opening between the cloths. It reaches .45 to each side, past their inner
            // edges at .31, so the bare body does not show beside them.
            b.Patch(trade.Cloth.Tint(.7f), 0, .16f, -.368f, .9f, .62f);
            using (b.Place(0, .48f, -.385f, scale: .42f)) trade.Emblem(b, Plaster);
        });
    }

    /// A hand cart on its axle; a leg at each corner keeps it level.
    public static void Cart(MeshBuilder b, Trade trade)
    {
        const float bed = .4f;
        b.Slab(Boards, 0, bed, 0, 2, .46f, .68f);
        foreach (int side in LeftAndRight) b.Slab(Timber.Tint(.8f), 0, bed - .07f, side * .22f, 1.96f, .07f, .08f);         // beams
        b.Slab(Palette.SteelDark, -.2f, bed - .09f, 0, .1f, .09f, .6f);                             // axle
        // Bales that wait for their turn: the cart stops shots down to the ground, so nobody may look through below it.
        foreach (int end in LeftAndRight)
        {
            b.Paint = (end < 0 ? Sacking : trade.Cloth).Tint(.8f) with { Grain = Grain.Cloth };
            // The bales end at .32, just below the beams at .33, and at .805 to each side, just
            // short of the legs at .82.
            b.Block(end * .405f, 0, 0, .8f, bed - .08f, .36f, .05f);
            // Slightly higher and deeper than the bale, so the cord shows on its top and both
            // faces.
            if (!b.Coarse) foreach (int cord in LeftAndRight) b.Slab(Timber.Tint(.7f), end * .405f + cord * .2f, 0, 0, .03f, bed - .075f, .375f);
        }
        foreach (int end in LeftAndRight)
        {
            foreach (int side in LeftAndRight) b.Slab(Timber, end * .86f, 0, side * .27f, .08f, bed, .08f);                 // legs
            if (!b.Coarse) b.Slab(Timber.Tint(.8f), end * .86f, .12f, 0, .05f, .06f, .46f);
        }
        if (!b.Coarse) b.BothSides(_ =>
        {
            // A joint of .012 and a board of .118 make up the step of .13. The tints come out as
            // 1.02, .9 and .78 from the bottom up. Boards, trim and irons lie further and further
            // out from the body's face at -.34, so each covers the one behind it.
            for (int board = 0; board < 3; board++)             // each from another log, with shade in the joint below it
            {
                b.Patch(Timber.Tint(.4f), 0, bed + board * .13f + .05f, -.344f, 1.98f, .012f);
                b.Patch(Boards.Tint(.78f + (board + 1) * 2 % 3 * .12f), 0, bed + board * .13f + .062f, -.35f, 1.98f, .118f);
            }
            foreach (float y in (ReadOnlySpan<float>)[bed, .79f]) b.Patch(trade.Cloth.Towards(Timber, .35f) with { Grain = Grain.Wood }, 0, y, -.357f, 2, .07f);
            foreach (int side in LeftAndRight)
            {
                b.Lath(Timber, side * .94f, bed, -.34f, .1f, .46f, .03f);
                foreach (float y in (ReadOnlySpan<float>)[bed + .05f, .8f])                                             // irons that hold the corners
                {
                    b.Patch(Palette.SteelDark, side * .87f, y - .02f, -.376f, .24f, .06f);
                    b.Spot(Palette.SteelBright, side * .8f, y + .01f, -.382f, .014f, 6);
                }
            }
        });
        // The body ends at .4 + .46 = .86, and the load starts just above it.
        using (b.Place(0, .87f, 0)) trade.Load(b);
        b.BothSides(side =>
        {
            // BothSides turns the frame by half for the second wheel, which would mirror its
            // place. Multiplying by side undoes that, so both wheels sit at x = -.2, where the
            // axle is.
            using (b.Place(side * -.2f, .44f, -.285f)) CampStores.Wheel(b, .44f);
        });
    }
}
