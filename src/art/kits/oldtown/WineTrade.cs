/*
 * Builds the goods, casks, booth roof, landmark and sign of the wine trade into the caller's
 * MeshBuilder. The public overrides only arrange things; the shapes come from a few helpers: Jar
 * for glazed jars, Lying for casks on their side, Cask for small upright ones, and Emblem, which
 * also marks jars, casks and balconies. A using around b.Place ends each placement, while b.Paint
 * stays as last set. Coarse and Distant choose simpler shapes on the way. Nothing is remembered
 * between calls: variety comes from the number passed in.
 */
using System;
using System.Numerics;
using static Art.OldTownKit;

namespace Art;

/// West: wine merchants, and the kitchens that live off their guests.
sealed class WineTrade() : Trade("WINE", Limed(0xC4A47C), Woven(0x7C3430), Glazed(0x70443C), Foliage(0xE8B040))
{
    static readonly Paint glaze = new(0x8C6C4C, .55f), clay = new(0xD8B084, .08f, Grain.Plaster, .3f), red = Silk with { Glow = 0 },
        seal = new(0x94443C, .12f, Grain.Cloth, .4f), oak = Boards.Tint(.86f), pot = new(0x3C4448, .5f), dough = new(0xF0E4CC, .1f),
        linen = new(0xCCB488, .05f, Grain.Cloth, .5f), cord = new(0xA83C30, .1f);

    /// <summary>
    /// Picked by number % 3, so a jar's number must not be negative.
    /// </summary>
    static readonly Paint[] glazes = [new(0x9C5828, .8f), new(0x4C6C60, .8f), new(0x6C4434, .8f)];

    /// Jars on a bench.
    public override void Goods(MeshBuilder b)
    {
        b.Slab(Timber.Tint(.7f), 0, 0, 0, 1.92f, .27f, .72f);
        // The board ends at .27 + .08 = .35 m, and the jars on it are .85 m high: together the 1.2
        // m of low cover.
        b.Chunk(Timber.Tint(1.3f), 0, .27f, 0, 2, .08f, .8f);
        if (!b.Coarse) b.BothSides(_ =>
        {
            foreach (int side in LeftAndRight) b.Lath(Timber.Tint(1.15f), side * .86f, 0, -.36f, .16f, .27f, .03f);
        });
        for (int i = -1; i <= 1; i++)
            using (b.Place(i * .66f, .35f, 0, i * 14)) Jar(b, .85f, i + 1, 1);
    }

    /// The same in a rack.
    public override void Stock(MeshBuilder b)
    {
        OldTownMarket.Rack(b, 2, .5f, seal, this);
        b.BothSides(side =>
        {
            // Columns at -.7, 0 and .7, rows at .08 and 1.24. The i / 3 in the number skips one
            // between the rows: 0 1 2 below and 4 5 6 above, so no jar stands over one of its own
            // glaze. Half a jar is enough, as the other side has its own.
            for (int i = 0; i < 6; i++)
                using (b.Place((i % 3 - 1) * .7f, .08f + i / 3 * 1.16f, -.25f)) Jar(b, 1, i + i / 3 + (side + 1) / 2, .5f);
        });
    }

    /// Casks, two on two.
    public override void Pile(MeshBuilder b)
    {
        // Casks of 1.17 m stand 1.2 m apart, which leaves .03 between neighbours. The upper row is
        // 1.13 m higher, a little less than a diameter, so that it sinks into the lower one; its
        // top is at .665 + 1.13 + .585 = 2.38, just under the 2.4 of high cover.
        const float radius = .585f;
        b.Slab(Timber, 0, 0, 0, 2.4f, .1f, 1.2f);
        b.Slab(Timber.Tint(.8f), 0, .1f, 0, 2.2f, 2.1f, .8f);                                                 // what one sees between them
        for (int i = 0; i < 4; i++)
            using (b.Place((i % 2 - .5f) * 1.2f, radius + .08f + i / 2 * (radius * 2 - .04f), 0)) Lying(b, radius, .58f, i, 11);
    }

    // A cask along z, around its middle.
    void Lying(MeshBuilder b, float radius, float half, int number, int sides)
    {
        if (b.Coarse)
        {
            sides = radius > 1 ? 16 : 12;
            // A polygon's flats lie nearer the middle than its corners. With 12 sides the corners
            // move out to 1.046 of the radius, which puts the middle of each flat at 1.01.
            radius *= 1.01f / MathF.Cos(MathF.PI / sides);          // around the round one with its hoops: that one's shade would lie on it in dots
        }
        int staves = (int)MathF.Round(sides / b.Roundness);         // afar its heads keep all their sides, so its body must, too
        using (b.Place(0, 0, 0, 0, 90))
        {
            b.Paint = oak.Tint(.94f + number % 3 * .07f);
            // Both ends stay open; the heads below close them, at the same .9 of the radius.
            b.Loft([new(-half, radius * .9f, radius * .9f), new(0, radius, radius), new(half, radius * .9f, radius * .9f)], staves, 0,
                false, false);
            foreach (float hoop in b.Distant ? [] : (ReadOnlySpan<float>)[-.86f, -.4f, .4f, .86f])
            {
                // Hoops shrink towards the heads as the staves do, but stay outside them: .998 of
                // the radius at .4 and .945 at .86, where a straight taper has .96 and .914.
                float around = radius * (1.012f - hoop * hoop * .09f);
                b.Shell(pot, hoop * half - radius * .05f, around, hoop * half + radius * .05f, around, staves);
            }
        }
        b.BothSides(_ =>
        {
            // Each layer of the head lies farther out than the last, or they would flicker through
            // each other: dark rim at 0, boards .012, seams .016, battens .02, emblem .03.
            b.Spot(Timber.Tint(.6f), 0, 0, -half, radius * .9f, sides);
            b.Spot(oak.Tint(1.1f), 0, 0, -half - .012f, radius * .8f, sides);
            if (!b.Distant)
                foreach (int side in LeftAndRight)
                {
                    b.Patch(Timber, 0, side * radius * .52f - .03f, -half - .02f, radius * 1.06f, .06f * (1 + radius));
                    // Seams end at .74 of the radius, because at .27 from the middle the pale disc
                    // of .8 reaches up only to .753.
                    if (!b.Coarse) b.Patch(Timber.Tint(.7f), side * radius * .27f, radius * -.74f, -half - .016f, .014f, radius * 1.48f);     // where its boards meet
                }
            using (b.Place(0, 0, -half - .03f, scale: radius * .82f)) Emblem(b, Plaster);
            b.Slab(Gold, 0, -radius * .68f, -half - .06f, .08f, .1f, .12f);                                     // tap
        });
    }

    // Dipped into its glaze head first, so that its foot stays bare; its mouth is tied up with cloth.
    // Of one that stands against something half is enough.
    void Jar(MeshBuilder b, float height, int number, float share)
    {
        // Profiles give height and radius as shares, which Formed turns into metres. It finds the
        // glaze's edge and the hem by exact comparison, so rows meant to move must use dip and hem
        // themselves, not a number close to them.
        const float dip = .36f, hem = .765f, radius = .34f, label = radius * 1.016f;
        // Clay and glaze both go by number % 3, so there are three pairs of colours; only the runs
        // of the glaze vary further.
        Paint bare = clay.Tint(.94f + number % 3 * .06f), dark = glazes[number % glazes.Length], light = dark.Tint(1.3f);
        if (b.Coarse)
        {
            // Body and cloth are one skin here. Two rows at one height with different paints make
            // a sharp edge between colours.
            b.Vessel((int)((b.Distant ? 13 : 24) * share), b.Distant
                ? [(0, .66f, bare), (dip, 1, bare), (dip, 1, dark), (.8f, .7f, dark), (.8f, .7f, linen), (.96f, .62f, linen), (1, 0, linen.Tint(1.1f))]
                : [(0, .64f, bare.Tint(.85f)), (.16f, .86f, bare), (dip, .99f, bare), (dip, .99f, dark), (.62f, .95f, light), (hem, .76f, light), (hem, .9f, linen),
                    (.85f, .62f, cord), (.885f, .62f, cord), (.91f, .7f, linen), (.965f, .68f, linen.Tint(1.1f)), (.99f, .56f, linen.Tint(1.16f)),
                    (1, 0, linen.Tint(1.2f))], Formed, share, Pleats);
            if (!b.Distant)
                foreach (int turn in share < 1 ? [0] : FrontAndBack)
                    using (b.Place(0, .42f * height, 0, turn)) b.Patch(Plaster, 0, 0, -label - .01f, radius * .62f, .2f * height);
            return;
        }
        int sides = (int)(16 * share);
        b.Vessel(sides, [(0, .64f, bare.Tint(.8f)), (.05f, .7f, bare), (.2f, .88f, bare), (dip, .99f, bare), (dip, .99f, dark.Tint(.8f)),
            (.5f, 1, dark), (.64f, .94f, light), (.75f, .78f, light), (.84f, .56f, dark)], Formed, share);
        // cloth, in pleats above and below the cord round the neck
        b.Vessel(sides * 2, [(hem, .92f, linen), (.84f, .64f, linen.Tint(.8f)), (.85f, .64f, cord), (.885f, .64f, cord), (.885f, .62f, linen.Tint(.8f)),
            (.91f, .7f, linen), (.96f, .7f, linen.Tint(1.08f)), (.985f, .62f, linen.Tint(1.16f)), (.995f, .3f, linen.Tint(1.2f)), (1, 0, linen.Tint(1.2f))],
            Formed, share, Pleats);
        foreach (int turn in share < 1 ? [0] : FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                // A strip of .19 of the circle, bent with the belly and just outside it; the flat
                // emblem goes .012 before it.
                b.Vessel(4, [(.4f, 1.016f, Plaster), (.52f, 1.022f, Plaster), (.66f, .96f, Plaster)], Formed, .19f);                    // its label
                using (b.Place(0, .53f * height, -label - .012f, scale: .2f * height)) Emblem(b, seal);
            }

        // Eight folds, from .84 to 1.16; below the hem, on the cord and at the crown the factor
        // stays 1.
        static float Pleats(Vector3 at) => at.Y < hem || at.Y is > .845f and < .89f || at.Y > .99f ? 1 : 1 + .16f * MathF.Sin(MathF.Atan2(at.X, at.Z) * 8);

        // The glaze has run down, and the cloth's hem stands out in folds.
        Vector3 Formed(Vector3 at)
        {
            float turn = MathF.Atan2(at.X, at.Z), wide = at.Y == hem ? radius * (1 + .08f * MathF.Sin(turn * 8)) : radius;
            // From 0 to .07 of the height, so glaze only runs down, from .36 to .29 at most, in
            // five tongues that the number shifts round. The clay's top row has the same height
            // and moves along, so no gap opens.
            float run = at.Y == dip ? .035f * (1 + MathF.Sin(turn * 5 + number)) : 0;
            return new(at.X * wide, (at.Y - run) * height, at.Z * wide);
        }
    }

    /// Small casks.
    public override void Load(MeshBuilder b)
    {
        for (int i = -1; i <= 1; i++)
            using (b.Place(i * .66f, 0, 0, i * 20)) Cask(b, .17f, .29f, 9);
    }

    // About y, from its foot.
    static void Cask(MeshBuilder b, float half, float radius, int sides)
    {
        b.Paint = oak;
        // The foot stays open, since a cask stands on something.
        b.Loft([new(0, radius * .88f, radius * .88f), new(half, radius, radius), new(half * 2, radius * .88f, radius * .88f)], b.Distant ? 20 : sides, 0,
            closeStart: false);
        if (b.Distant) return;
        // Bands from .3 to .5 and from 1.5 to 1.7 of half the height, evenly about the belly at 1.
        foreach (float share in (ReadOnlySpan<float>)[.3f, 1.5f])
            b.Shell(pot, half * share, radius * .965f, half * (share + .2f), radius * .98f, sides);
    }

    public override void Ware(MeshBuilder b, int number)
    {
        // Pairs are height and radius. IsWhole is not overridden here, so Display adds each ware
        // again, turned round, as its back.
        switch (number % 5)
        {
            case 0: b.Turned(glaze, (0, .09f), (.12f, .12f), (.2f, .04f), (.27f, .04f)); b.Turned(red, (.25f, .06f), (.32f, .03f)); break;
            case 1:                                                                                                                 // bowls, one in another
                b.Turned(Plaster, (0, .05f), (.025f, .06f), (.08f, .112f), (.1f, .116f));
                for (int i = 1; i < 4; i++)
                {
                    // Each bowl starts where the rim below ends: .1, .14 and .18, with the last
                    // rim up to .22.
                    b.Turned(Plaster.Tint(1 - i % 2 * .08f), (.06f + i * .04f, .096f), (.092f + i * .04f, .114f));
                    b.Turned(seal, (.092f + i * .04f, .115f), (.1f + i * .04f, .117f));
                }
                b.Turned(Plaster.Tint(.74f), (.214f, .1f), (.225f, .106f));
                break;
            case 2:
                for (int i = 0; i < 2; i++) b.Turned(Bamboo.Tint(1 - i * .14f), (i * .11f, .14f), (.1f + i * .11f, .145f));       // steamer
                b.Turned(dough, (.2f, .11f), (.27f, .03f));
                break;
            case 3: b.Turned(Gold, (0, .07f), (.08f, .11f), (.17f, .04f), (.22f, .07f), (.29f, .02f)); break;                       // gourd
            default: b.Turned(pot, (0, .11f), (.16f, .13f)); b.Turned(red.Tint(1.1f), (.13f, .11f), (.19f, .02f)); break;           // stew
        }
    }

    /// A kitchen's roof, with its chimney, and a curtain against the smoke.
    public override void Canopy(MeshBuilder b, float width, float reach)
    {
        using (b.Place(0, .1f, 0)) TiledRoofs.Gabled(b, Tiles.Tint(1.1f), width + .1f, reach * 2 + .2f, .62f, .6f);
        b.Upright(pot, width * .28f, .4f, .1f, .24f, 1.35f, .24f);
        // The shaft ends at .4 + 1.35 = 1.75, so the cap hangs .07 above its open top.
        b.Slab(pot.Tint(.8f), width * .28f, 1.82f, .1f, .44f, .06f, .44f);
        // Rounded down, so pieces are never narrower than .52 before their gap. A width of 3 gives
        // 5 pieces of .56, the outer ones centred at -1.12 and 1.12; below .52 there is no
        // curtain.
        int pieces = (int)(width / .52f);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
                for (int i = 0; i < pieces; i++)
                {
                    float x = ((i + .5f) / pieces - .5f) * (width - .2f);
                    using (b.Place(x, .08f, .06f - reach)) b.Drape(red.Tint(i % 2 == 0 ? .9f : 1), Gold, width / pieces - .04f, .46f, 2, .035f);
                    b.Spot(Plaster, x, -.1f, .012f - reach, .115f, 14);
                }
    }

    /// The greatest cask of the quarter, on its cradle.
    public override void Landmark(MeshBuilder b)
    {
        // The belly hangs down to 1.5 - 1.17 = .33, clear of the granite at .25, and the cradle's
        // beams, up to 1, hold it near both ends.
        const float radius = 1.17f, half = 1.12f, axis = 1.5f;
        b.Slab(Granite, 0, 0, 0, 2.4f, .25f, 2.4f);
        foreach (int side in LeftAndRight) b.Slab(Timber, 0, .25f, side * .8f, 2.4f, .75f, .34f);               // cradle
        using (b.Place(0, axis, 0)) Lying(b, radius, half, 1, 16);
        for (int i = -1; i <= 1; i += 2)
            using (b.Place(0, axis + radius - .06f, i * .5f)) Cask(b, .3f, .38f, 9);
    }

    /// Gourds and garlands of peppers.
    public override void Balcony(MeshBuilder b, float width, float room)
    {
        int i = 0;
        // Keeps 1 m free on the left and at least .8 on the right; a width of 1.8 or less stays
        // bare. At 4 m things hang at -1, -.38, .24 and .86, the third a gourd.
        for (float x = 1 - width / 2; x < width / 2 - .8f; x += .62f, i++)
            if (i % 3 == 2)
                using (b.Place(x, -.42f, -.06f, scale: .8f)) Emblem(b, Gold);
            else b.Decal(red.Tint(.9f + i % 2 * .2f), -.06f, [new(x - .1f, .02f), new(x + .1f, .02f), new(x + .13f, -.6f), new(x, -.95f),
                new(x - .13f, -.6f)]);
    }

    // A gourd.
    public override void Emblem(MeshBuilder b, Paint paint)
    {
        b.Spot(paint, 0, -.2f, 0, .3f, b.Coarse ? 9 : 16);
        // The upper bulb overlaps the lower from -.02 to .1, so it lies .016 before it. With the
        // stalk the gourd runs from -.5 to .5, the 1 m that callers scale.
        b.Spot(paint.Tint(.94f), 0, .17f, -.016f, .19f, b.Coarse ? 7 : 12);
        b.Patch(paint, .04f, .32f, 0, .08f, .18f);
    }
}
