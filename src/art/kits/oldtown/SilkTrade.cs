/*
 * Gives the silk trade its shapes: the overrides of Trade draw goods, shelves, wares, a canopy or
 * the emblem around the builder's current origin, and private helpers draw the single roll, pile
 * or robe. Colour comes mostly from Dyed, which turns a running number into one of the dyes, so
 * that callers get a mixture without random values. Coarse and Distant on the builder lessen the
 * detail. Loft, Bar, Flat and Add use the builder's current Paint, which therefore has to be set
 * before them.
 */
using System;
using System.Numerics;
using static Art.OldTownKit;

namespace Art;

/// South: weavers and dyers, who hang their cloth over everything.
sealed class SilkTrade() : Trade("SILK", Limed(0x8CA0BC), Indigo, Glazed(0x44649C), Foliage(0xB898EC))
{
    /// <summary>
    /// Dyes are chosen by their place here, through sums such as dye + i * 3, so the order and the
    /// length of the list both decide which colours lie together. With six of them, steps of 3
    /// alternate between two dyes, and steps of 5 go back by one each time.
    /// </summary>
    static readonly uint[] dyes = [0x4C74A8, 0xE4DCC8, 0x88A4CC, 0x8C74B4, 0x54989C, 0xC86C84];

    public override bool Weeps => true;
    public override float Sheer => .8f;

    /// <summary>
    /// The number wraps round, so 7 gives the same dye as 1. It must not be negative, since % keeps
    /// the sign and the index would fail; hence sums such as side + 1, where side may be -1.
    /// </summary>
    static Paint Dyed(int number) => Woven(dyes[number % dyes.Length]) with { Gloss = .4f, Rough = .3f };

    /// Two vats of dye, into which cloth hangs from a pole, and one length between them that drips.
    public override void Goods(MeshBuilder b)
    {
        const float pole = 1.15f, rim = .8f;
        int sides = b.Coarse ? 9 : 16;
        foreach (int side in LeftAndRight)
            using (b.Place(side * .53f, 0, 0))
            {
                b.Paint = Boards.Tint(.74f);
                b.Loft([new(0, .4f, .35f), new(.45f, .45f, .385f), new(rim, .46f, .39f)], sides, 0, false, false);     // staves
                foreach (float hoop in b.Distant ? [] : (ReadOnlySpan<float>)[.1f, .58f])
                    b.Ring(Palette.SteelDark, hoop, .06f, .436f + hoop * .045f, .376f + hoop * .04f, sides);
                b.Ring(Boards.Tint(1.12f), rim - .02f, .05f, .475f, .4f, sides);
                b.Loft([new(rim + .03f, .475f, .4f), new(rim + .03f, .435f, .365f)], sides, 0, false, false);
                b.Paint = Boards.Tint(.6f);
                b.Loft([new(rim + .03f, .435f, .365f), new(rim - .1f, .42f, .35f)], sides, 0, false, false);
                var dye = Dyed(side + 1).Tint(.42f) with { Gloss = .4f, Grain = Grain.None };     // more, and it would mirror the sky
                b.Paint = dye;
                // What counts here is the upper end, which is the surface of the dye: at rim - .07
                // = .73, a tenth below the top of the rim at .83.
                b.Loft([new(rim - .1f, .42f, .35f), new(rim - .07f, .42f, .35f)], sides, 0, closeStart: false);
                b.BothSides(face =>
                {
                    // It hangs from pole + .02 = 1.17 by pole - rim + .1 = .45, so the hem ends at
                    // .72, just under the surface of the dye. As both ends are reckoned from pole
                    // and rim, it still dips in when either is changed.
                    using (b.Place(0, pole + .02f, -.05f)) b.Drape(Dyed(side + 1), dye, .78f, pole - rim + .1f, 4, .1f, .74f);
                });
            }
        b.BothSides(face =>
        {
            using (b.Place(0, pole + .02f, -.08f)) b.Drape(Dyed(4), Dyed(1), .36f, .96f, 2, .14f, .86f);
        });
        b.Paint = Bamboo;
        b.Bar(new(-1, pole, 0), new(1, pole, 0), .045f, sides: 7, closed: true);
        // Each leg goes from .3 at the ground past the middle to .03 on the other side, so two of
        // them cross at a height of about 1.09, close under the pole, which lies in their fork.
        foreach (int side in LeftAndRight)                                                              // its trestles
            foreach (int lean in LeftAndRight) b.Bar(new(side * .95f, 0, lean * .3f), new(side * .95f, pole + .05f, lean * -.03f), .03f, sides: 5);
        if (b.Coarse) return;
        for (int i = 0; i < 5; i++)
            using (b.Place(i * .41f - .8f, Decals.Coat * (1.2f + i * .2f), i % 2 == 0 ? -.55f : .52f)) Spilt(b, .07f + i % 3 * .05f, i);
    }

    // It has darkened the stones, and run out in tongues with drops around them.
    static void Spilt(MeshBuilder b, float radius, int number)
    {
        const int corners = 18;
        b.Paint = new(0x363E54, .12f);
        // The middle has to be added first and the corners right after it, as JoinTo looks for
        // them from middle + 1 on.
        int middle = b.Add(default, Vector3.UnitY, default);
        for (int i = 0; i < corners; i++)
        {
            // Two and five whole waves go round, so the outline closes without a step. Together
            // they swing by at most .3 + .2, which keeps this distance between .5 and 1.5 radii
            // and away from the middle; number shifts the waves and so gives each stain its own
            // outline.
            var at = Around(i, corners) * radius * (1 + .3f * MathF.Sin(i * MathF.Tau * 2 / corners + number) + .2f * MathF.Sin(i * MathF.Tau * 5 / corners - number));
            b.Add(new(at.X * 1.3f, 0, at.Y), Vector3.UnitY, at);
        }
        b.JoinTo(middle, middle + 1, corners);
        for (int drop = 0; drop < 3; drop++)
        {
            var at = Around(drop + number * .3f, 3) * radius * (1.7f + drop * .3f);
            using (b.Place(at.X, 0, at.Y, 0, 90)) b.Spot(b.Paint, 0, 0, 0, radius * (.13f + drop * .05f), 7);
        }
    }

    /// Silk on long rolls, and folded in piles; here and there an end hangs down.
    public override void Stock(MeshBuilder b)
    {
        OldTownMarket.Rack(b, 4, .3f, Cloth, this);
        b.BothSides(side =>
        {
            // The shelves are at .08, .66, 1.24 and 1.82. The two calls of Over further down name
            // 1.82 and .66 themselves, and have to follow if this spacing changes.
            for (int shelf = 0; shelf < 4; shelf++)
                using (b.Place(0, .08f + shelf * .58f, 0))
                    for (int i = 0; i < 3; i++)
                    {
                        float x = (i - 1) * .73f;
                        if (b.Distant) b.Patch(Dyed(shelf + i * 2), x, 0, -.5f, .66f, .4f);
                        else if ((shelf + i + side) % 3 == 0) Bolts(b, x, shelf + i * 2);
                        else Fold(b, x, shelf + i * 2);
                    }
            if (b.Distant) return;
            Over(-.73f, 1.82f, Dyed(side + 3), Dyed(1), .54f);
            Over(.73f, .66f, Dyed(side + 5), Gold, .46f);
        });

        // A length that lies on a shelf and falls over its edge.
        void Over(float x, float shelf, Paint silk, Paint hem, float drop)
        {
            const float wide = .56f, edge = -.6f;
            b.Slab(silk.Tint(1.1f), x, shelf, edge + .1f, wide, .016f, .22f);
            using (b.Place(x, shelf + .016f, edge - .012f)) b.Drape(silk, hem, wide, drop, 3, .035f, .94f);
        }
    }

    /// Robes on a wall of their own.
    public override void Pile(MeshBuilder b)
    {
        b.Slab(Lacquer.Tint(.7f), 0, 0, 0, 2.4f, .2f, 1.2f);
        b.Upright(Timber.Tint(.8f), 0, .2f, 0, 2.3f, 2.05f, 1.06f);
        b.Slab(Lacquer, 0, 2.24f, 0, 2.4f, .16f, 1.2f);
        b.BothSides(face =>
        {
            foreach (int side in LeftAndRight)
                using (b.Place(side * .57f, .34f, -.55f)) Robe(b, side > 0 ? 1 : 3 + face * 2);
        });
        foreach (int side in LeftAndRight)
            using (b.Place(0, .34f, 0, side * 90))
            using (b.Place(0, 0, -1.17f)) Robe(b, side + 2);
    }

    // 1.1 m wide and 1.8 m high, spread out on its pole.
    void Robe(MeshBuilder b, int dye)
    {
        // The lining is two dyes further on, so it cannot match the silk. The pieces cover each
        // other by z, from the skirt at -.012 over the body at -.026 and the pattern at -.034 to
        // the collar at -.038; sash and emblem come last and stand out furthest.
        Paint silk = Dyed(dye), lining = Dyed(dye + 2);
        b.Patch(Bamboo, 0, 1.72f, -.008f, 1.1f, .05f);
        foreach (int side in LeftAndRight)
            using (b.Place(side * .39f, 1.77f, -.004f)) b.Drape(silk.Tint(.9f), lining, .3f, .8f, 2, .03f);                      // sleeve
        using (b.Place(0, 1, -.012f)) b.Drape(silk, lining, .52f, .99f, 4, .045f, 1.34f);                                       // skirt
        b.Decal(silk, -.026f, [new(0, 1.79f), new(-.26f, 1.78f), new(-.27f, .96f), new(.27f, .96f), new(.26f, 1.78f)]);
        b.Slab(lining.Tint(.85f), 0, .92f, -.04f, .56f, .15f, .05f);                                                            // sash
        using (b.Place(0, .5f, -.085f, scale: .34f)) Emblem(b, lining.Tint(.9f));                                               // the house's mark
        if (!b.Coarse)
            for (int i = 0; i < 5; i++)                                                                                         // woven into its back
                using (b.Place((i % 2 - .5f) * .3f, 1.2f + i * .1f, -.034f, 0, 0, 45)) b.Patch(lining, 0, -.026f, 0, .052f, .052f);
        foreach (int side in LeftAndRight)
            b.Decal(lining, -.038f, [new(side * .02f, 1.08f), new(side * .17f, 1.78f), new(side * .07f, 1.78f),
                new(side * -.06f, 1.08f)]);          // collar
    }

    // Lengths that were folded over: each shows its round edge, and some are woven with a pattern.
    static void Fold(MeshBuilder b, float x, int dye)
    {
        const float thick = .1f;
        for (int i = 0; i < 4 - dye % 2; i++)
        {
            // The remainders shift the lengths aside by 0, 1, 2, 0 steps and back by 0, 2, 1, 0,
            // while half shrinks towards the top, so that the pile looks as if laid by hand. y is
            // the middle of a layer, not its underside.
            float half = .3f - i * .012f, aside = x + i * 7 % 3 * .014f, y = (i + .5f) * thick, front = -.575f + i * 5 % 3 * .02f;
            var silk = Dyed(dye + i * 3);
            using (b.Place(aside, y, front + .22f, 0, 0, 90))
            {
                b.Paint = silk;
                b.Loft([new(-half, thick * .5f, .22f, Square: 3), new(half, thick * .5f, .22f, Square: 3)], b.Coarse ? 6 : 12, 0);
            }
            if (b.Coarse) continue;
            b.Patch(silk.Tint(.6f), aside, y - .006f, front - .003f, half * 2 - .02f, .011f);                // where the layers meet
            if ((dye + i) % 3 == 0)
                for (int k = -3; k <= 3; k++)
                    using (b.Place(aside + k * .08f, y, front - .006f, 0, 0, 45)) b.Patch(Plaster, 0, -.019f, 0, .038f, .038f);
        }
    }

    // Three rolls with their ends to the front.
    static void Bolts(MeshBuilder b, float x, int dye)
    {
        const float radius = .155f;
        for (int i = 0; i < 3; i++)
        {
            // Two rolls lie side by side and the third rests in the groove between them. With
            // their middles 2.05 radii apart it would just touch them at a height of 2.72 radii;
            // 2.68 lets it sink in a little, so that no gap shows.
            float aside = x + (i == 2 ? 0 : (i - .5f) * radius * 2.05f), y = i == 2 ? radius * 2.68f : radius;
            float front = -.56f + i * .025f;
            var silk = Dyed(dye + i * 2);
            using (b.Place(aside, y, -.3f, 0, 90))
            {
                b.Paint = silk;
                // The turn makes the shape's own y run towards -z, starting from -.3. Its end at
                // -front - .3 therefore arrives at z = front: .26 becomes -.56 for the first roll.
                // Both ends are left open, and the disc that follows closes the one that faces
                // out.
                b.Loft([new(-.25f, radius, radius), new(front * -1 - .3f, radius, radius)], b.Coarse ? 7 : 12, 0, false, false);
            }
            b.Spot(silk.Tint(1.12f), aside, y, front, radius, 12);
            if (b.Coarse) continue;
            b.Spot(silk.Tint(.66f), aside, y, front - .008f, radius * .74f, 12);                            // as it was wound
            b.Spot(silk.Tint(1.12f), aside + .006f, y - .006f, front - .016f, radius * .6f, 12);
            b.Spot(Bamboo, aside, y, front - .024f, radius * .3f, 8);
            b.Spot(Timber.Tint(.4f), aside, y, front - .032f, radius * .16f, 6);
        }
    }

    // Along y, on a core of bamboo.
    static void Roll(MeshBuilder b, Paint silk, float half, float radius)
    {
        b.Paint = silk;
        b.Loft([new(-half, radius, radius), new(half, radius, radius)], b.Coarse ? 9 : 18, 0);
        if (b.Coarse) return;
        b.Paint = Bamboo;
        b.Loft([new(-half - .05f, .035f, .035f), new(half + .05f, .035f, .035f)], 7, 0);
        // Four discs lie on each end, dark and light by turns, each smaller and .0045 further out.
        // Together they add .018, less than the .05 by which the core stands out, so the bamboo
        // still comes through them.
        foreach (int end in LeftAndRight)
            using (b.Place(0, 0, 0, 0, end * 90))
                for (int layer = 0; layer < 4; layer++)
                    b.Spot(silk.Tint(layer % 2 == 0 ? .62f : 1.15f), 0, 0, -half - .0045f * (layer + 1), radius * (.84f - layer * .13f), 14);
    }

    /// Rolls, three under two. The upper ones have come loose, and hang over the sides.
    public override void Load(MeshBuilder b)
    {
        for (int i = 0; i < 5; i++)
            using (b.Place(i % 2 * .06f, i < 3 ? .11f : .28f, i < 3 ? (i - 1) * .23f : (i - 3.5f) * .23f, 0, 0, 90))
                Roll(b, Dyed(i), .92f - i * 3 % 4 * .05f, .115f);
        // Each cloth repeats the dye, place and radius of the upper roll that it comes from: 4 at
        // z = .115, turned round to fall the other way, and 3 at -.115. If the loop above changes,
        // these numbers must too.
        foreach (int side in LeftAndRight)
            using (b.Place(side * .1f, .28f, side * .115f, side > 0 ? 180 : 0)) Unrolled(b, Dyed(side > 0 ? 4 : 3), .115f, .62f);
    }

    // From the top of a roll along x over the one below it, towards -z, and down in folds to a woven hem.
    static void Unrolled(MeshBuilder b, Paint silk, float radius, float half)
    {
        int columns = b.Coarse ? 2 : 16;
        // Out and Up are counted in radii of the roll. Rows 6 and 7 have the same values, but a
        // Light of 0 marks the second as the start of the golden hem: two rows at that height let
        // the colour change at a line and not blend across a field. The seam: 7 below is the
        // number of that row and must move with it.
        ReadOnlySpan<(float Out, float Up, float Light)> rows = [(0, 1.04f, 1.1f), (.75f, .76f, 1.16f), (1.25f, -.2f, .8f), (1.88f, -.62f, 1.1f), (2.2f, -1.4f, 1),
            (2.28f, -2.6f, .9f), (2.28f, -3.5f, .95f), (2.28f, -3.5f, 0), (2.3f, -4.1f, 0)];
        int first = b.Vertices.Count;
        for (int column = 0; column <= columns; column++)
            for (int row = 0; row < rows.Length; row++)
            {
                var (away, up, light) = rows[row];
                // The looseness grows from 0 at the top to 1 at the hem, so the cloth lies tight
                // on its roll and waves more the further it hangs. The 8 is the number of the last
                // row.
                float across = column / (float)columns * 2 - 1, loose = row / 8f, fold = b.Coarse ? 0 : MathF.Sin(column * 1.7f) * loose;
                b.Paint = light == 0 ? Gold with { Gloss = .2f, Grain = Grain.Cloth } : silk.Tint(light * (1 + .16f * fold));
                b.Add(new(across * half * (1 - .06f * loose), (up - .25f * loose * loose * across) * radius, -(away + .14f * fold + .04f) * radius),
                    Vector3.Normalize(new(-.5f * fold, 1.2f - loose * 1.6f, -.4f - loose)), new(across * half, up * radius));
            }
        b.Weave(first, rows.Length, seam: 7);
        for (int i = 0; i < 7 && !b.Coarse; i++)            // a row of stitched leaves above the hem
            using (b.Place((i - 3) * half * .27f, -2.9f * radius, -2.5f * radius, 0, 0, 45)) b.Patch(Plaster, 0, -.022f, 0, .044f, .044f);
    }

    public override void Ware(MeshBuilder b, int number)
    {
        // Distant is asked before Coarse, so a builder for which both are true gets the single
        // patch.
        if (b.Distant) b.Patch(Dyed(number), 0, 0, -.14f, .24f, .26f);
        else if (b.Coarse)
            for (int i = 0; i < 4; i++)         // light runs over each as over a fold
            {
                Paint silk = Dyed(number + i * 5), shade = silk.Tint(.5f);
                Vector3 low = new(i % 2 * .012f - .125f, i * .07f, -.14f), high = low + new Vector3(0, .069f, 0), across = new(.25f, 0, 0);
                b.Blend(-Vector3.UnitZ, (low, shade), (low + across, shade), (high + across, silk), (high, silk));
            }
        else if (number % 3 == 0)
            for (int i = 0; i < 4; i++) b.Slab(Dyed(number + i * 5), i % 2 * .012f, i * .07f, 0, .25f, .064f, .24f);        // folded
        else
            foreach (int above in (ReadOnlySpan<int>)[0, 1])
                using (b.Place(above * .03f, .075f + above * .147f, -.02f))                                                 // rolls on end
                {
                    var silk = Dyed(number + above * 2);
                    using (b.Place(0, 0, 0, 0, 90)) b.Shell(silk, -.13f, .075f, .13f, .075f, 12);
                    b.Spot(silk.Tint(1.15f), 0, 0, -.13f, .075f, 12);
                    b.Spot(silk.Tint(.6f), 0, 0, -.1345f, .058f, 8);
                    b.Spot(Bamboo, 0, 0, -.139f, .026f, 5);
                }
    }

    /// On a table one sees both ends of a roll and the folds of a length.
    public override void Offer(MeshBuilder b, int number)
    {
        if (b.Coarse) Ware(b, number);
        else if (number % 3 == 0)
            for (int i = 0; i < 4; i++)
            {
                const float thick = .064f;
                float half = .125f - i % 2 * .007f;
                // This placement ends with each pass of the loop, so the shifts and turns do not
                // add up. The turns are i * 5 % 3 * 3 - 3, that is -3, 3, 0 and -3 degrees, which
                // leaves the pile a little untidy.
                using var _ = b.Place(i % 2 * .012f, (i + .5f) * thick, 0, i * 5 % 3 * 3 - 3, 0, 90);
                b.Paint = Dyed(number + i * 5);
                b.Loft([new(-half, thick * .5f, .12f, Square: 3), new(half, thick * .5f, .12f, Square: 3)], 10, 0);
            }
        else
            foreach (int above in (ReadOnlySpan<int>)[0, 1])
            {
                var silk = Dyed(number + above * 2);
                using var _ = b.Place(above * .03f, .075f + above * .147f, -.02f, above * 6 - 3);
                using (b.Place(0, 0, 0, 0, 90)) b.Shell(silk, -.13f, .075f, .13f, .075f, 16);
                foreach (int turn in FrontAndBack)
                    using (b.Place(0, 0, 0, turn, 0, number * 40)) Wound(b, silk, -.13f, .075f);
                if (above == 1) LooseEnd(b, silk, .075f, .11f);
            }
    }

    protected override bool IsWhole(int number) => true;

    // The end of a roll, which faces -z: layer over layer, around a bamboo core.
    static void Wound(MeshBuilder b, Paint silk, float z, float radius)
    {
        b.Spot(silk.Tint(1.15f), 0, 0, z, radius, 16);
        // z is lowered inside the call, so each disc lies .0046 before the last, and the core
        // below goes on from where the loop stopped. From -.13 the discs reach -.1484, then the
        // bamboo is at -.153 and its hollow at -.1576. The discs are off centre, which makes the
        // layers uneven like a real winding.
        foreach (var (size, aside, light) in (ReadOnlySpan<(float, float, float)>)[(.84f, .05f, .6f), (.76f, .02f, 1.15f), (.58f, -.04f, .6f),
            (.5f, -.02f, 1.15f)])
            b.Spot(silk.Tint(light), aside * radius, aside * radius, z -= .0046f, size * radius, 12);
        b.Spot(Bamboo, 0, 0, z - .0046f, radius * .3f, 8);
        b.Spot(Timber.Tint(.4f), 0, 0, z - .0092f, radius * .16f, 6);
    }

    // What has come unwound hangs over the roll below.
    static void LooseEnd(MeshBuilder b, Paint silk, float radius, float half)
    {
        ReadOnlySpan<(float Out, float Up, float Light)> rows = [(.5f, .9f, 1.2f), (1.02f, .3f, 1.1f), (1.16f, -.5f, .95f), (1.08f, -1.3f, .85f),
            (1.3f, -1.75f, 1.1f)];
        int first = b.Vertices.Count;
        for (int row = 0; row < rows.Length; row++)
            foreach (int side in LeftAndRight)
            {
                b.Paint = silk.Tint(rows[row].Light);
                b.Add(new(rows[row].Out * radius, (rows[row].Up + side * row * .05f) * radius, side * half * .92f),
                    Vector3.Normalize(new(1, .5f - row * .15f, 0)), default);
                // A field is joined at the second corner of its row, when all four have been
                // added; this needs LeftAndRight to give -1 before 1. Row 1 joins first, first +
                // 1, first + 3 and first + 2.
                if (row > 0 && side > 0) b.Quad(first + row * 2 - 2, first + row * 2 - 1, first + row * 2 + 1, first + row * 2);
            }
    }

    /// Lengths of silk that sag between the ridge and the poles at the front.
    public override void Canopy(MeshBuilder b, float width, float reach)
    {
        const float ridge = .55f, hem = .12f, sag = .15f;
        // The count is the one that brings a bay nearest to .9 m: a width of 3.7 gives 4 bays of
        // .925. A width below .45 gives none, and then only the gables, poles and streamers are
        // drawn.
        int bays = (int)MathF.Round(width / .9f);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
                for (int i = 0; i < bays; i++)
                {
                    int folds = b.Coarse ? 2 : 8;
                    float left = ((float)i / bays - .5f) * width, bay = width / bays;
                    var silk = Dyed(i * 3 + turn / 90);
                    for (int fold = 0; fold < folds; fold++)
                    {
                        float from = (float)fold / folds, to = (fold + 1f) / folds;
                        Vector3 start = Front(from), end = Front(to), behind = Ridge(to), before = Ridge(from);
                        // The x of this normal is the fall of the front edge over its length, so
                        // the light changes from fold to fold. Reversed, it serves the darker
                        // underside, whose corners are listed the other way round.
                        var lean = Vector3.Normalize(new((start.Y - end.Y) / (end.X - start.X), 1, -.35f));
                        b.Paint = silk.Tint(1.04f + (fold & 1) * .05f);
                        b.Flat(lean, before, behind, end, start);
                        b.Paint = silk.Tint(.66f);
                        b.Flat(-lean, start, end, behind, before);
                        b.Decal(silk.Tint(.9f + (fold & 1) * .07f), -reach, [new(start.X, start.Y), new(start.X, start.Y - Fringe(from)),
                            new(end.X, end.Y - Fringe(to)), new(end.X, end.Y)]);                                        // valance
                    }

                    // Sag is 0 at both ends of a bay, so neighbours meet without a gap, at .12 in
                    // front and .55 on the ridge. In the middle of a bay it is 1, and the edges
                    // hang at -.03 and .47.
                    Vector3 Front(float share) => new(left + share * bay, hem - sag * Sag(share), -reach);
                    Vector3 Ridge(float share) => new(left + share * bay, ridge - .08f * Sag(share), 0);
                }
        foreach (int side in LeftAndRight)                                                                              // streamers
            using (b.Place(side * (width / 2 - .1f), 0, 0))
            {
                using (b.Place(0, 0, 0, side * -90))                                                                   // gable
                    b.Decal(Dyed(2), -.1f, [new(0, ridge), new(-reach, hem), new(-reach, hem - .16f), new(reach, hem - .16f), new(reach, hem)]);
                b.Slab(Timber, 0, ridge - .1f, 0, .17f, .2f, .2f);                                                      // seat of the pole
                b.Slab(Bamboo, 0, ridge, 0, .07f, 2.3f - ridge, .07f);
                // One of the two faces is turned round, which swaps left and right. Multiplying by
                // face swaps them back, so that front and back of a streamer cover each other.
                b.BothSides(face => b.Decal(Dyed(side + 3), -.045f, [new(0, 2.2f), new(side * face * .55f, 2),
                    new(side * face * .42f, 1.4f),
                    new(side * face * .6f, .8f), new(0, 1)]));
            }

        static float Sag(float share) => 4 * share * (1 - share);
        static float Fringe(float share) => .16f + .08f * Sag(share);
    }

    /// Where the cloth dries: long strips on all four sides of a frame.
    public override void Landmark(MeshBuilder b)
    {
        const float top = 3.5f;
        b.Slab(Granite, 0, 0, 0, 2.4f, .3f, 2.4f);
        b.Upright(Dyed(0).Tint(.6f), 0, .3f, 0, 2.04f, top - .4f, 2.04f);                                               // cloth within
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                b.Upright(Bamboo, 1.1f, .3f, -1.1f, .12f, top + .5f, .12f);                                             // pole
                b.Slab(Bamboo.Tint(.9f), 0, top, -1.1f, 2.9f, .1f, .1f);                                                // bar
                for (int i = 0; i < 3; i++)
                {
                    // With a turn of 0 the feet come out at .42, .82 and .62; turn / 90 moves the
                    // order on, so the next side has .82, .62 and .42. The heights below take foot
                    // off again, and the strips all end at top + .08.
                    float x = (i - 1) * .7f, foot = .42f + (i + turn / 90) * 5 % 3 * .2f;
                    var silk = Dyed(i * 2 + turn / 90);
                    b.Patch(silk, x, foot, -1.13f - i % 2 * .03f, .66f, top + .08f - foot);
                    b.Patch(silk.Tint(1.25f), x - .16f, foot, -1.145f - i % 2 * .03f, .1f, top + .08f - foot);          // folds
                    b.Patch(silk.Tint(.75f), x + .18f, foot, -1.145f - i % 2 * .03f, .08f, top + .08f - foot);
                }
            }
    }

    /// Lengths that are shown to the market.
    public override void Balcony(MeshBuilder b, float width, float room)
    {
        int i = 0;
        // The first length hangs 1 m in from one end, and the last stays more than .8 from the
        // other. A width of 4 gives -1, -.18 and .64; a width of 1.8 or less gives none.
        for (float x = 1 - width / 2; x < width / 2 - .8f; x += .82f, i++)
        {
            // The drops run through 1.25, 2.09, 1.81 and 1.53, but no further than room allows.
            // Where room cuts them short, the odd ones stop .16 higher, so that the hems still do
            // not line up. The .05 added in the call makes up for hanging that much higher.
            float drop = MathF.Min(1.25f + i * 3 % 4 * .28f, room - i % 2 * .16f);
            using (b.Place(x, .05f, -.06f)) b.Hang(Dyed(i), Dyed(i + 2), .72f, drop + .05f, i);
        }
    }

    // A moth.
    public override void Emblem(MeshBuilder b, Paint paint)
    {
        // As large as a hand it needs no more than its outline.
        bool isSmall = b.Coarse || new Vector3(b.At.M11, b.At.M12, b.At.M13).Length() < .34f;
        foreach (int side in LeftAndRight)
        {
            Wing(paint, side, [new(.01f, .02f, 0), new(.13f, .27f, 0), new(.33f, .46f, 0), new(.52f, .45f, 0), new(.52f, .27f, 0), new(.4f, .1f, 0), new(.2f, .03f, 0)]);
            Wing(paint.Tint(.82f), side, [new(.01f, 0, 0), new(.22f, .01f, 0), new(.38f, .02f, 0), new(.43f, -.14f, 0), new(.33f, -.3f, 0), new(.27f, -.47f, 0),
                new(.17f, -.3f, 0), new(.05f, -.14f, 0)]);
            // This skips the spots and feelers of one side only; the body after the loop is drawn
            // at any size.
            if (isSmall) continue;
            b.Spot(paint.Tint(.56f), side * .38f, .31f, -.02f, .075f, 9);
            b.Spot(paint.Tint(1.1f), side * .38f, .31f, -.036f, .034f, 5);
            b.Spot(paint.Tint(.5f), side * .29f, -.13f, -.02f, .05f, 7);
            b.Decal(paint.Tint(.6f), 0, [new(0, .24f), new(side * .06f, .4f), new(side * .15f, .5f), new(side * .07f, .37f)]);        // feeler
        }
        b.Decal(paint.Tint(.56f), -.012f, [new(0, -.3f), new(.03f, -.1f), new(.04f, .12f), new(.028f, .22f), new(0, .27f), new(-.028f, .22f), new(-.04f, .12f), new(-.03f, -.1f)]);

        void Wing(Paint of, int side, ReadOnlySpan<Vector3> outline)
        {
            int steps = isSmall ? 1 : 2;
            // The + 1 is for the last point of the outline: seven points give 13 at two steps for
            // each stretch, and 7 at one. Mirroring by side waits until a point on the curve is
            // known, so both wings have the same shape.
            Span<Vector2> curve = stackalloc Vector2[(outline.Length - 1) * steps + 1];
            for (int i = 0; i < curve.Length; i++)
            {
                var at = MeshBuilder.OnCurve(outline, i / (float)steps);
                curve[i] = new(side * at.X, at.Y);
            }
            b.Decal(of, 0, curve);
        }
    }
}
