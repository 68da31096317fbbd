/*
 * Builds the meshes of a temple's trade, from an incense bowl and a wall of niches to small wares,
 * umbrellas and a great bell, and draws them into the MeshBuilder passed in. The overrides are
 * entry points that need no order among themselves; they share read-only paints, the gift table
 * and helpers such as Emblem, Thrown and Vase. What carries over between calls lives in the
 * builder: b.Paint colours the calls that take no paint, and b.Place opens a frame that lasts
 * until it is disposed. Fronts face -z, so a smaller z is nearer to the viewer. Where b.Coarse is
 * set, simpler shapes take over.
 */
using System;
using System.Numerics;
using static Art.OldTownKit;

namespace Art;

/// East: what pilgrims need, around a bell.
sealed class TempleTrade() : Trade("TEMPLE", Limed(0xC08C78), Woven(0x6C5488), Glazed(0xC89838), Foliage(0xF4B4C4))
{
    /// <summary>
    /// Shared by the methods below and not changed by them: Tint, Towards and with yield another
    /// paint for a single use.
    /// </summary>
    static readonly Paint bronze = new(0x5C5A38, .6f, Grain.Scratches, .6f), petal = new(0xE88CA0, .1f, Glow: .06f),
        flame = new(0xFFC060, 0, Glow: .5f),
        ember = new(0xF04810, 0, Glow: .5f), incense = new(0x5C2C28), ash = new(0x4C4644, .05f, Grain.Drift, .8f), clay = new(0xB0684C, .15f), leaf = new(0x5C8448, .05f),
        sandstone = Granite with { Rgb = 0xDCB888 };

    public override float Sheer => .7f;

    /// A bronze bowl for incense, on four feet.
    public override void Goods(MeshBuilder b)
    {
        int sides = b.Coarse ? 10 : 26;
        b.Slab(Granite, 0, 0, 0, 1.9f, .2f, .76f);                                                              // plinth
        // The feet run from .2 to .5 and so reach into the bowl, which begins at .42.
        foreach (int x in LeftAndRight)
            foreach (int z in LeftAndRight) b.Chunk(bronze.Tint(.85f), x * .66f, .2f, z * .2f, .2f, .3f, .2f, 1.4f, 1.2f);
        b.Slab(bronze.Tint(.4f), 0, .2f, 0, 1.2f, .26f, .3f);                                             // so that nobody is seen below it
        b.Paint = bronze;
        b.Loft([new(.42f, .62f, .22f, Square: 2.6f), new(.56f, .87f, .34f, Square: 2.6f), new(.74f, .92f, .37f, Square: 2.6f),
            new(.88f, .86f, .33f, Square: 2.6f), new(.98f, .84f, .32f, Square: 2.6f)], sides, 0, false, false);  // bowl
        // Both rings lie at 1.1, so the loft between them is the flat top of the rim, .12 wide at
        // its ends. The flare and the upright lip below share the outer ring at .99, and so meet
        // without a gap.
        Ring outer = new(1.1f, .98f, .4f, Square: 2.6f), inner = new(1.1f, .86f, .29f, Square: 2.6f);
        b.Paint = bronze.Tint(.8f);
        b.Loft([new(.96f, .84f, .32f, Square: 2.6f), outer with { Y = .99f }], sides, 0, false, false);          // rim
        b.Loft([outer with { Y = .99f }, outer], sides, 0, false, false);
        b.Paint = Gold.Tint(.78f);                                          // hands have kept its rim bright
        b.Loft([outer, inner], sides, 0, false, false);
        b.Paint = ash;
        // The ash goes down the inner wall from 1.1 to 1, then rises inwards to 1.1 again, so the
        // middle of the heap is level with the rim.
        b.Loft([inner, inner with { Y = 1 }, inner with { Y = 1 }, new(1.04f, .55f, .18f), new(1.1f, .06f, .02f)], sides, 0, false);   // heaped
        foreach (int end in LeftAndRight)                                                                       // ears
        {
            // At x = .91 the ears stand on the rim, between its inner .86 and outer .98. They
            // start at 1.09, just under its top, and end at 1.22, inside the crossbar that begins
            // at 1.2.
            foreach (int side in LeftAndRight) b.Slab(bronze, end * .91f, 1.09f, side * .12f, .06f, .13f, .05f);
            b.Slab(bronze.Tint(1.1f), end * .91f, 1.2f, 0, .07f, .05f, .31f);
        }
        b.BothSides(_ =>
        {
            using (b.Place(0, .72f, -.28f, 0, -90)) b.Disc(bronze.Tint(.5f), 0, .13f, .23f, 18);               // medal
            using (b.Place(0, .7f, -.425f, scale: .36f)) Emblem(b, Gold);
        });
        for (int i = 0; i < 15 && !b.Coarse; i++)                                                               // sticks, in three bunches
        {
            // The remainder picks the bunch and i / 3 the stick in it. Over the five sticks of a
            // bunch i * 2 % 5 takes the values 0 to 4 once each, so no two share a lean or an
            // aside: i = 7 is the middle stick of the middle bunch, with lean 0 and aside .06.
            float x = (i % 3 - 1) * .42f, lean = (i / 3 - 2) * .05f, aside = i * 2 % 5 * .03f - .06f;
            // The foot at y = 1 is buried, as the ash lies higher there. Lean and aside count for
            // more at the tip than at the foot, which makes a bunch open upwards; tips end between
            // 1.24 and 1.3.
            Vector3 low = new(x + lean * .4f, 1, aside * .5f), tip = new(x + lean * 1.9f, 1.24f + i * 3 % 4 * .02f, aside * 1.8f);
            b.Paint = incense;
            b.Bar(low, tip, .01f, sides: 4);
            b.Paint = ember;
            // The direction is normalized first, so the glowing end is .03 long however long its
            // stick is.
            b.Bar(tip, tip + Vector3.Normalize(tip - low) * .03f, .013f, sides: 4, closed: true);
        }
        // Their height follows the heap, from 1.095 in the middle to 1.055 at both ends, so that
        // they lie on the ash and don't sink into it. A change to the heap's rings must be made
        // here too.
        for (int i = 0; i < 9 && !b.Coarse; i++)                            // what has burnt down glows on in the ash
            b.Pool(ember.Tint(.6f + i % 3 * .3f), (i - 4) * .16f, 1.055f + MathF.Max(0, .04f - MathF.Abs(i - 4) * .012f), i * 5 % 4 * .05f - .08f, .05f, .035f);
    }

    /// A wall of niches, full of what visitors take home.
    public override void Stock(MeshBuilder b)
    {
        // Four cells of .575 fill the wall's 2.3, and three rows of .592 reach from .34 to 2.116,
        // just behind the lower edge of the lacquer at 2.1. Four times three must equal the number
        // of gifts, as Card and Niche index that table unchecked.
        const int across = 4;
        b.Slab(sandstone, 0, 0, 0, 2.4f, .34f, 1.2f);                                                             // plinth
        // A solid block serves only the coarse wall, whose cards lie in front of it. From close by
        // its face at z = -.55 would close the hollows of the niches, so only the two ends are
        // drawn and the niches themselves make up the front and back.
        if (b.Coarse) b.Upright(sandstone.Tint(1.04f), 0, .34f, 0, 2.3f, 1.8f, 1.1f);
        else
            foreach (int side in LeftAndRight)
                using (b.Place(side * 1.15f, .34f, 0, side * -90)) b.Patch(sandstone.Tint(1.04f), 0, 0, 0, 1.1f, 1.8f);
        foreach (int side in LeftAndRight)
            using (b.Place(side * 1.15f, 2.12f, 0, side * -90))
            {
                using (b.Place(0, 0, -.012f)) b.Drape(Cloth, Gold, .7f, 1.5f, 3, .035f);
                using (b.Place(0, -.72f, -.055f, scale: .6f)) Emblem(b, Gold);
            }
        b.Slab(Lacquer.Tint(.8f), 0, 2.1f, 0, 2.31f, .1f, 1.11f);
        b.Slab(Lacquer, 0, 2.2f, 0, 2.4f, .2f, 1.2f);                                                           // beam
        // Cells are numbered along a row first, then upwards: i = 6 is column 2 of row 1, at x =
        // .2875 and y = .932.
        b.BothSides(_ =>
        {
            using (b.Place(0, 2.28f, -.615f, scale: .26f)) Emblem(b, Gold);
            for (int i = 0; i < across * 3; i++)
                using (b.Place((i % across - 1.5f) * .575f, .34f + i / across * .592f, -.55f))
                    if (b.Coarse) Card(b, i);
                    else Niche(b, i);
        });
    }

    /// A free-standing screen with a roof of its own: fretwork, behind which the next court's lamps shimmer, around a carved flower.
    public override void Pile(MeshBuilder b)
    {
        // The cornice stands at a literal 2.3, which is foot + high; change one of them and the
        // posts and the fretwork no longer end at it.
        const float width = 2.4f, post = .2f, foot = .6f, high = 1.7f, face = -.44f;
        b.Slab(Granite, 0, 0, 0, width, foot, 1.2f);                                                            // plinth
        foreach (int side in LeftAndRight) b.Upright(Lacquer, side * (width - .1f - post) / 2, foot, 0, post, high, 1.14f);
        b.Slab(Lacquer, 0, 2.3f, 0, width, .22f, 1.2f);                                                         // cornice
        b.BothSides(_ =>
        {
            // The clear width between the posts: they are centred at 1.05 to either side and .2
            // wide, so their inner faces are 1.9 apart.
            const float inside = width - .1f - 2 * post;
            b.Pierced(Lacquer.Tint(.8f), Paper.Tint(.95f), Cloth.Tint(.6f) with { Grain = Grain.None, Glow = .05f }, 0, foot, face, inside, high, .19f, .7f);
            // The upper lath starts its own height below the top, at 2.23, so that both lie within
            // the opening.
            foreach (float y in (ReadOnlySpan<float>)[foot, foot + high - .07f]) b.Lath(Gold.Tint(.8f), 0, y, face - .08f, inside, .07f, .04f);
            using (b.Place(0, foot + high / 2, face)) Medallion(b);
            if (b.Coarse) return;
            // Nothing is cut out of the plinth. A dark patch shows .02 to .025 around a lighter
            // one, which reads as a shaded edge. The layers lie at -.604, -.61 and -.615, before
            // the plinth's face at -.6, so that none hides in another.
            for (int i = -1; i <= 1; i++)                                                                       // the plinth's sunk fields
            {
                b.Patch(Granite.Tint(.6f), i * .74f, .14f, -.604f, .64f, .34f);
                b.Patch(Granite.Tint(1.1f), i * .74f, .165f, -.61f, .6f, .29f);
                b.Boss(Granite.Tint(1.05f), i * .74f, .31f, -.615f, .1f, .02f);
            }
        });
        // The underside of the eaves hangs .1 below the roof's origin, at 2.5, which is under the
        // cornice's top at 2.52: no gap shows between them. At a depth of 1.7 the roof's two end
        // faces get no rows of tiles.
        using (b.Place(0, 2.6f, 0)) TiledRoofs.Hipped(b, Tiles, width + .5f, 1.7f, .55f);
    }

    // A lotus in a ring of petals. Its gilding is bright where hands touch it, and has come off towards the edges: red clay shows.
    void Medallion(MeshBuilder b)
    {
        // The layers come forward in order: ground at -.05, ring of petals at -.058, lotus from
        // -.07 on. Moving the field moves them all, but not the hoop.
        const float radius = .64f, rim = .08f, field = -.05f;
        const int petals = 16;
        Paint bole = new(0x94482C, .2f), bright = Gold.Tint(1.12f), ground = Cloth.Tint(.8f) with { Gloss = .2f, Grain = Grain.Plaster };
        b.Spot(ground, 0, 0, field, radius + .02f, 32);
        b.Hoop(Gold.Tint(.86f), 0, 0, 0, radius, rim, .13f, b.Coarse ? 14 : 32);
        if (b.Coarse)
        {
            using (b.Place(0, -.04f, field - .02f, scale: .98f)) Emblem(b, Gold);
            return;
        }
        // Ring petals run from .448 to .627 and so stay inside the radius of .64. Where they are
        // widest, at .548 from the middle, sixteen of them are .215 apart and .2 wide, so
        // neighbours almost touch.
        for (int i = 0; i < petals; i++)
            using (b.Place(0, 0, field - .008f, 0, 0, i * 360f / petals)) Petal(radius * .7f, .28f * radius, .1f, .03f, ground.Tint(1.25f), ground.Tint(.62f));
        // This frame holds to the end of the method, so the lotus and both laths below it move
        // together.
        using var _ = b.Place(0, -.36f, field - .02f);
        // The middle petal is the longest and lies .044 before the outermost two, so the petals
        // overlap from the middle outwards.
        for (int i = -2; i <= 2; i++)
            using (b.Place(0, 0, (Math.Abs(i) - 2) * .022f, 0, 0, i * 36)) Petal(0, .84f - Math.Abs(i) * .1f, .17f, .07f, bright, i % 2 == 0 ? bole : bole.Tint(1.2f));
        b.Lath(Gold.Tint(.9f), 0, -.13f, 0, .72f, .07f, .05f);
        b.Lath(Gold.Tint(.7f), 0, -.2f, 0, .44f, .035f, .035f);

        // Two halves that meet in a ridge.
        void Petal(float from, float length, float half, float proud, Paint ridge, Paint edge)
        {
            // Only the top is raised, by proud towards the viewer; root, tip and sides stay in the
            // plane. The ridge runs from root through top to tip, with the widest point at the
            // same .56 of the length.
            Vector3 root = new(0, from, 0), tip = new(0, from + length, 0), top = new(0, from + length * .56f, -proud);
            foreach (int side in LeftAndRight)
            {
                Vector3 low = new(side * half * .82f, from + length * .3f, 0), wide = new(side * half, from + length * .56f, 0);
                // The normal is chosen, not derived from the shape: it leans to the petal's own
                // side by the same amount for flat and for raised petals, so that one half catches
                // more light than the other.
                var facing = Vector3.Normalize(new(side * .55f, 0, -1));
                b.Blend(facing, (root, ridge.Tint(.7f)), (low, edge), (wide, edge), (top, ridge));
                b.Blend(facing, (top, ridge), (wide, edge), (tip, edge.Towards(ridge, .3f)));
            }
        }
    }

    // What stands in the niches, from the lower left one on.
    enum Gift { Candles, Vase, Lamp, Cat, Gourd, Lotus, Fan, Tea, Bell, Scrolls, Bowls }

    /// <summary>
    /// This order, not the enum's, decides what stands where, and there must be one entry for each
    /// cell. The lit gifts at 0, 3, 5 and 10 fall in columns 0, 3, 1 and 2, so each column glows
    /// once.
    /// </summary>
    static readonly Gift[] gifts = [Gift.Candles, Gift.Vase, Gift.Cat, Gift.Lamp, Gift.Fan, Gift.Lotus, Gift.Gourd, Gift.Tea,
        Gift.Bowls, Gift.Bell, Gift.Lamp, Gift.Scrolls];

    /// <summary>
    /// Card and Niche both ask here, so the same cells stay lit when the detail changes.
    /// </summary>
    static bool IsLit(Gift gift) => gift is Gift.Lamp or Gift.Candles or Gift.Lotus;

    // A niche from afar.
    static void Card(MeshBuilder b, int number)
    {
        bool lit = IsLit(gifts[number]);
        // The arch has the foot, width and height of the opening in Niche; keep them equal, or the
        // openings jump when one takes the other's place.
        b.Arch(lit ? Paper.Tint(.8f) : Timber.Tint(.6f), 0, .09f, -.01f, .4f, .44f);
        if (lit) b.Decal(flame, -.018f, [new(0, .34f), new(-.05f, .2f), new(0, .1f), new(.05f, .2f)]);
        else if (!b.Distant) b.Spot(Glaze(number), 0, .22f, -.018f, .1f, 7);
    }

    /// <summary>
    /// Goes by a number alone. The stacked bowls pass 0, 3 and 6, which gives jade, petal and gold,
    /// so no two of them match.
    /// </summary>
    static Paint Glaze(int number) => (number % 4) switch { 0 => Jade.Tint(1.2f), 1 => clay, 2 => Gold, _ => petal };

    // A cell of the wall, 0.575 x 0.6 m, with a hollow behind its arch. What burns in there lights the hollow and the stone around it.
    static void Niche(MeshBuilder b, int number)
    {
        const float foot = .09f, deep = .2f;
        var gift = gifts[number];
        bool lit = IsLit(gift);
        // Everything that tells a lit cell from a dark one is settled here, before the gift itself
        // is drawn: the stone, the arch's edge and the two tones of the hollow.
        Paint stone = sandstone.Tint(lit ? 1.08f : .98f), edge = lit ? Gold with { Gloss = .3f, Glow = .05f } : Lacquer.Tint(1.1f) with { Grain = Grain.None },
            low = lit ? Paper.Tint(1.15f) : Timber.Tint(.95f), high = lit ? Paper.Tint(.5f) with { Glow = .08f } : Timber.Tint(.42f);
        b.Alcove(stone, edge, low, high, new(.575f, .592f), foot, new(.4f, .44f), deep, lit ? stone.Towards(new(0xFFCC60), .6f).Tint(1.2f) : stone.Tint(.86f));
        // Its shade on the sill, and its light on the wall behind.
        using (b.Place(.012f, foot + .005f, deep * .46f, 0, 90)) b.Spot(low.Tint(lit ? .62f : .4f) with { Glow = 0 }, 0, 0, 0, .15f, 9);
        // At .188 the light lies just before the back of the hollow, at .2. Its glow is cut to .2
        // from the flame's own, so that the gift's flame stays the brighter one.
        if (lit) b.Spot(flame with { Glow = .2f }, 0, foot + .18f, deep - .012f, .13f, 10);
        // Holds to the end of the method: every gift is built from y = 0 on the sill, .001 above
        // its shade, and enlarged by 1.16. The gourd's .32 thus becomes .37, which still fits
        // under an arch .44 high.
        using var _ = b.Place(0, foot + .006f, deep * .42f, 0, 0, 0, 1.16f);
        switch (gift)
        {
            case Gift.Lamp:
                Paint silk = Silk with { Glow = .05f }, heart = SilkLit with { Glow = .16f };
                b.Vessel(14, [(.03f, .07f, silk.Tint(.8f)), (.07f, .12f, silk), (.145f, .145f, heart), (.22f, .12f, silk), (.26f, .07f, silk.Tint(.8f))],
                    arc: .5f);
                b.Turned(Gold, (0, .07f), (.035f, .07f));
                b.Turned(Gold, (.255f, .07f), (.3f, .05f));
                break;
            case Gift.Candles:
                for (int i = 0; i < 3; i++)
                    using (b.Place((i - 1) * .1f, 0, i == 1 ? .03f : -.03f))
                    {
                        // Gives heights of .1, .19 and .145: the tallest candle is the middle one,
                        // which stands farther back and shows above the other two.
                        float tall = .1f + i * 2 % 3 * .045f;
                        Thrown(b, (0, .034f, Plaster.Tint(.9f)), (tall, .032f, Plaster.Tint(1.15f)), (tall + .004f, 0, petal));
                        b.Decal(flame, -.012f, [new(0, tall), new(-.022f, tall + .03f), new(0, tall + .085f), new(.022f, tall + .03f)]);
                    }
                break;
            case Gift.Lotus:
                // Seven petals fan out from -81 to 81 degrees. The even ones are lighter and lie
                // .014 nearer than the odd ones; the flame at -.075 is before them all.
                for (int i = 0; i < 7; i++)
                    using (b.Place(0, 0, i % 2 * .014f - .05f, 0, 0, (i - 3) * 27))
                        b.Decal(petal.Tint(i % 2 == 0 ? 1.1f : .84f), 0, [new(0, 0), new(-.045f, .1f), new(0, .17f), new(.045f, .1f)]);
                b.Decal(flame, -.075f, [new(0, .05f), new(-.035f, .1f), new(0, .2f), new(.035f, .1f)]);
                break;
            case Gift.Vase:
                Vase(b, Jade);
                b.Paint = Timber;                                                                                       // a sprig in flower
                // The sprig starts at .28, inside the neck that ends at .3, and leads to the first
                // bloom.
                b.Bar(new(0, .28f, 0), new(.07f, .345f, -.02f), .008f, sides: 3);
                b.Paint = petal;
                foreach (var bloom in (ReadOnlySpan<Vector3>)[new(.07f, .34f, -.03f), new(.02f, .325f, -.03f), new(-.04f, .34f, -.02f)]) b.Blossom(bloom, new(0, .3f, -1), .028f);
                break;
            case Gift.Cat:                                                                                              // it waves to customers
                Paint fur = Plaster.Tint(1.16f) with { Grain = Grain.None };
                Thrown(b, (0, .1f, fur.Tint(.8f)), (.05f, .115f, fur), (.13f, .085f, fur), (.15f, .07f, Silk), (.17f, .07f, Silk));
                // The head begins at .16, inside the collar that reaches .17, so no gap opens at
                // the neck.
                Thrown(b, (.16f, .06f, fur.Tint(.85f)), (.2f, .095f, fur), (.25f, .085f, fur), (.285f, 0, fur));
                foreach (int side in LeftAndRight)
                {
                    b.Decal(fur, -.03f, [new(side * .085f, .235f), new(side * .075f, .325f), new(side * .02f, .275f)]);
                    b.Spot(Timber.Tint(.3f), side * .036f, .222f, -.094f, .011f, 6);
                }
                // The nose at z = -.1 lies just before the head, whose ring at this height has a
                // radius of .095. Whoever widens the head must bring the face forward too, or it
                // sinks in.
                b.Spot(petal, 0, .2f, -.1f, .01f, 5);
                b.Paint = fur;
                b.Bar(new(.09f, .11f, -.03f), new(.125f, .235f, -.045f), .028f, .03f, 6, closed: true);
                b.Spot(Gold, 0, .125f, -.118f, .028f, 9);
                break;
            case Gift.Tea:
                Thrown(b, (0, .07f, Jade.Tint(.8f)), (.03f, .115f, Jade), (.085f, .12f, Jade.Tint(1.25f)), (.14f, .065f, Jade.Tint(1.3f)),
                    (.15f, .02f, Gold), (.18f, .022f, Gold), (.19f, 0, Gold));
                b.Paint = Jade;
                b.Bar(new(.08f, .06f, 0), new(.165f, .145f, 0), .028f, .015f, 6);
                b.Hose([new(-.07f, .12f, 0), new(-.05f, .24f, 0), new(.05f, .24f, 0), new(.07f, .12f, 0)], .011f, 5, 3);
                break;
            case Gift.Bell:
                Thrown(b, (0, .135f, bronze.Tint(.9f)), (.03f, .12f, bronze.Tint(1.5f)), (.05f, .115f, Gold), (.07f, .11f, Gold),
                    (.07f, .11f, bronze.Tint(1.3f)), (.2f, .085f, bronze.Tint(1.5f)),
                    (.25f, .03f, bronze), (.3f, .025f, Gold), (.31f, 0, Gold));
                break;
            case Gift.Gourd:
                Thrown(b, (0, .06f, clay), (.05f, .125f, Gold), (.11f, .12f, Gold.Tint(1.15f)), (.165f, .05f, Silk),
                    (.18f, .05f, Silk), (.23f, .08f, Gold.Tint(1.15f)), (.28f, .03f, Gold), (.32f, .012f, Timber));
                break;
            case Gift.Scrolls:
                for (int i = 0; i < 6; i++)
                {
                    // Stacks three, two and one. Scrolls .047 in radius lie .096 apart, and a row
                    // is .083 higher than the last, the height of an equal-sided triangle of that
                    // side, so each upper scroll rests in the dip between two lower ones.
                    float x = i < 3 ? (i - 1) * .096f : i < 5 ? (i - 3.5f) * .096f : 0, y = .048f + (i < 3 ? 0 : i < 5 ? .083f : .166f);
                    using (b.Place(x, y, -.02f, 0, 90)) b.Shell((i % 3 == 0 ? petal : i % 3 == 1 ? Plaster : Jade).Tint(.85f), -.08f, .047f, .1f, .047f, 8);
                    b.Spot((i % 3 == 0 ? petal : i % 3 == 1 ? Plaster : Jade).Tint(1.15f), x, y, -.11f, .046f, 10);
                    b.Spot(Timber.Tint(.6f), x, y, -.118f, .016f, 6);
                }
                break;
            case Gift.Bowls:
                // A bowl is .082 high but the next one starts only .062 up, so it sits .02 deep in
                // the one below. The middle one is shifted by .012.
                for (int i = 0; i < 3; i++)
                    using (b.Place(i % 2 * .012f, i * .062f, 0))
                        Thrown(b, (0, .05f, Glaze(i * 3).Tint(.8f)), (.02f, .06f, Glaze(i * 3)), (.075f, .13f, Glaze(i * 3).Tint(1.2f)), (.082f, .12f, Glaze(i * 3).Tint(.5f)));
                break;
            case Gift.Fan:
                b.Slab(Timber, 0, 0, 0, .2f, .03f, .08f);
                Fan(b, petal);
                break;
        }
    }

    // The front half of what was made on a wheel: the light comes from the left, and a streak of it lies on the glaze.
    static void Thrown(MeshBuilder b, params ReadOnlySpan<(float, float, Paint)> rings) =>
        b.Vessel(13, Vessels.Smooth(rings), arc: .54f, tone: at =>
        {
            // Measured from the front: 0 faces the viewer at -z, and negative angles lie towards
            // -x.
            float turn = MathF.Atan2(at.X, -at.Z);
            // The streak covers about -43 to -14 degrees. Elsewhere the tone is 1.08 on the lit
            // side and falls by .3 per radian from -.3 on: .99 at the front, about .52 at the
            // right edge.
            return turn is > -.75f and < -.25f ? 1.42f : 1.08f - MathF.Max(0, turn + .3f) * .3f;
        });

    static void Vase(MeshBuilder b, Paint glaze)
    {
        // Only Ware can get here with a coarse builder, as niches are not drawn then.
        if (b.Coarse) b.Turned(glaze, (0, .06f), (.1f, .12f), (.17f, .1f), (.24f, .04f), (.3f, .07f));
        else Thrown(b, (0, .06f, glaze.Tint(.7f)), (.05f, .1f, glaze), (.11f, .12f, glaze.Tint(1.15f)), (.18f, .09f, glaze.Tint(1.2f)),
            (.24f, .04f, glaze), (.3f, .07f, glaze.Tint(1.2f)));
    }

    // Of paper, open, on its rivet.
    static void Fan(MeshBuilder b, Paint paper)
    {
        const int folds = 8;
        const float reach = .185f, ribs = .08f;
        for (int i = 0; i < folds; i++) b.Decal(paper.Tint(i % 2 == 0 ? 1.1f : .82f), -.03f, [new(0, .06f), On(i, reach), On(i + 1, reach)]);
        // A single shape of four corners over the paper, .012 nearer, stands for the ribs.
        b.Decal(Gold, -.042f, [new(0, .04f), On(0, ribs), On(folds / 2, ribs), On(folds, ribs)]);

        static Vector2 On(int fold, float radius)
        {
            // The fan opens from .06 to .94 of a half turn, 10.8 to 169.2 degrees, so a fold takes
            // 19.8. Eight is a valid fold here: it closes the last one.
            var (sin, cos) = MathF.SinCos((.06f + fold * .88f / folds) * MathF.PI);
            return new(cos * radius, .06f + sin * radius);
        }
    }

    /// Pots of shrubs in flower.
    public override void Load(MeshBuilder b)
    {
        // The seed is fixed, so the shrubs come out the same at every build. The pots share one
        // sequence: a draw added to one shrub changes the rest of it and those after it.
        var chance = new Random(8);
        for (int i = 0; i < 4; i++)
        {
            Vector3 at = new((i - 1.5f) * .48f, 0, i % 2 * .16f - .08f);
            b.Paint = clay.Tint(.9f + i % 3 * .14f);
            using (b.Place(at.X, 0, at.Z))
                b.Loft([new(0, .1f, .1f), new(.15f, .15f, .15f), new(.16f, .17f, .17f), new(.2f, .17f, .17f)], b.Coarse ? 6 : 10, 0, closeStart: false);
            if (b.Coarse) b.Tuft(leaf.Tint(.95f + i % 2 * .15f), at with { Y = .29f }, .25f, chance, .8f);
            else Shrub(b, leaf.Tint(.95f + i % 2 * .15f), at with { Y = .2f }, chance);
            // Flowers alternate between an outer circle of .17 and an inner one of .09. The
            // farther out, the lower they sit, at .385 and .425, and the more they tilt outwards,
            // so they follow the shrub's round crown.
            for (int k = 0; k < 6 && !b.Coarse; k++)
            {
                var way = Around(k + i * .4f, 6) * (k % 2 == 0 ? .17f : .09f);
                b.Paint = i % 2 == 0 ? petal : Gold;
                b.Blossom(at + new Vector3(way.X, .47f - way.Length() * .5f, way.Y), Vector3.Normalize(new(way.X * 4, 1, way.Y * 4)), .045f);
            }
        }
    }

    // Leaves from the rim of its pot to its crown, around a dark heart. The upper ones stand up, so that they are its outline.
    static void Shrub(MeshBuilder b, Paint leaves, Vector3 at, Random chance)
    {
        using var _ = b.Place(at.X, at.Y, at.Z, chance.Next(360));
        // Begins .02 under the pot's rim and fills the middle, so that one doesn't see through
        // between the leaves.
        b.Turned(leaves.Tint(.5f), (-.02f, .12f), (.08f, .15f), (.16f, .14f), (.26f, .05f));
        foreach (var (count, outward, up, rise, light) in (ReadOnlySpan<(int, float, float, float, float)>)
            [(9, .18f, .02f, -.9f, .74f), (10, .2f, .1f, -1.4f, .88f), (9, .17f, .16f, 1.5f, .98f), (7, .12f, .23f, 1.4f, 1.1f), (4, .05f, .28f, 1.8f, 1.26f)])
            for (int i = 0; i < count; i++)
            {
                // The row's own height turns it against its neighbours, by .9 of a step at .1 and
                // 1.44 at .16, so leaves don't line up above each other.
                var way = Around(i + up * 9 + chance.Within(.3f), count);
                // A negative rise lets the leaves of the two lowest rows hang over the rim, while
                // a positive one makes the upper three rows stand.
                b.Spray(leaves.Tint(light + chance.Within(.1f)), new(way.X * outward, up + chance.Within(.02f), way.Y * outward), new(way.X, .5f + up, way.Y),
                    Vector3.Normalize(new(way.X * .7f + chance.Within(.4f), rise, way.Y * .7f + chance.Within(.4f))), chance.Between(.16f, .2f));
            }
    }

    static void Flowers(MeshBuilder b, int number)
    {
        b.Turned(clay.Tint(.9f + number % 3 * .14f), (0, .08f), (.11f, .11f));
        if (b.Coarse)
        {
            b.Turned(leaf, (.09f, .11f), (.16f, .14f), (.24f, .04f));
            return;
        }
        // Long leaves that bend outwards, and three flowers above them.
        b.Turned(leaf.Tint(.42f), (.1f, .095f), (.12f, .05f));
        // Even leaves start low and wide and bend outwards, odd ones start higher, near the
        // middle, and rise steeply. The count is odd, so the last leaf and the first are both low.
        for (int i = 0; i < 11; i++)
        {
            var way = Around(i + number * .3f, 11);
            bool low = i % 2 == 0;
            b.Spray(leaf.Tint(low ? .86f : 1.12f), new(way.X * (low ? .115f : .06f), low ? .15f : .21f, way.Y * (low ? .115f : .06f)), new(way.X, .7f, way.Y),
                Vector3.Normalize(new(way.X, low ? .25f : 1.3f, way.Y)), low ? .16f : .17f);
        }
        // Numbers that come here from Ware are five apart, so they alternate between odd and even,
        // and so do the colours: 2 has petal, 7 has gold.
        b.Paint = number % 2 == 0 ? petal : Gold;
        for (int i = 0; i < 3; i++)
        {
            var way = Around(i + number * .2f, 3) * .07f;
            b.Blossom(new(way.X, .27f + i * .02f, way.Y), Vector3.Normalize(new(way.X * 9, 1, way.Y * 9 - .6f)), .042f);
        }
    }

    public override void Ware(MeshBuilder b, int number)
    {
        // Wares repeat every five numbers. IsWhole names two of these cases by number, so reorder
        // both together.
        switch (number % 5)
        {
            case 0: LotusLamp(b); break;
            case 1: b.Turned(bronze.Tint(1.3f), (0, .11f), (.03f, .1f), (.17f, .07f), (.22f, .02f), (.27f, .03f)); break;    // bell
            case 2: Flowers(b, number); break;
            case 3: b.Turned(Silk with { Glow = 0 }, (0, .05f), (.22f, .045f)); b.Turned(flame, (.22f, .02f), (.3f, .005f)); break;
            default: Vase(b, Gold); break;
        }
    }

    /// <summary>
    /// True for the lotus lamps and the flower pots of Ware: 7 leaves 2 and is a pot, 8 leaves 3
    /// and is not whole.
    /// </summary>
    protected override bool IsWhole(int number) => number % 5 is 0 or 2;

    // Of wax: two rings of petals around a small flame.
    static void LotusLamp(MeshBuilder b)
    {
        int sides = b.Coarse ? 8 : 24;
        // The profile goes up the outside, in across the rim at .12 and down the inside, which
        // gives the wax its thickness. Parted then scales heights by .66 to 1.1 in eight lobes and
        // leaves the foot at 0. Only enough sides show them: at eight, every point gets the same
        // factor and the rim runs level.
        b.Vessel(sides, [(0, .05f, petal.Tint(.6f)), (.04f, .1f, petal.Tint(.85f)), (.12f, .155f, petal.Tint(1.2f)), (.12f, .14f, petal.Tint(1.25f)),
            (.05f, .06f, petal.Tint(.7f))], Parted);
        if (!b.Coarse) b.Vessel(16, [(.03f, .05f, petal.Tint(.7f)), (.1f, .085f, petal.Tint(1.1f)), (.175f, .07f, petal.Tint(1.35f)), (.15f, .055f, petal)], Parted);
        b.Vessel(8, [(.1f, .03f, flame), (.15f, .034f, flame), (.25f, 0, flame)]);

        // Between two petals the rim is lower.
        static Vector3 Parted(Vector3 at) => at with { Y = at.Y * (.66f + .44f * MathF.Abs(MathF.Cos(MathF.Atan2(at.X, at.Z) * 4))) };
    }

    /// Great paper umbrellas.
    public override void Canopy(MeshBuilder b, float width, float reach)
    {
        // Rounds to the nearest whole umbrella: a width of 4 gives 3, each .8 in radius and 1.33
        // from the next, so they overlap. Below about .68 the count is 0; the radius is then
        // infinite, but the loop draws nothing.
        int count = (int)MathF.Round(width / 1.35f);
        float radius = width / count * .6f;
        for (int i = 0; i < count; i++)
            using (b.Place(((i + .5f) / count - .5f) * width, .34f + i % 2 * .2f, 0, i * 22, 0, i % 2 * 8 - 4))
                Umbrella(b, i % 2 == 0 ? petal : Gold with { Gloss = .1f }, radius);
    }

    // Oiled paper that sags between its ribs, on a thin pole.
    static void Umbrella(MeshBuilder b, Paint paper, float radius)
    {
        // Keep the number even: panels alternate between two colours, and with an odd number two
        // of the same would meet where the circle closes.
        int panels = b.Coarse ? 8 : 12;
        (float Out, float Up, float Light)[] rows = [(1, 0, .92f), (.62f, .34f, 1.02f), (.2f, .54f, 1.1f), (0, .6f, 1.1f)];
        for (int i = 0; i < panels; i++)
            for (int row = 1; row < rows.Length; row++)
            {
                b.Paint = (i % 2 == 0 ? paper : Plaster.Tint(1.08f)).Tint(rows[row].Light);
                // In the last row both upper corners fall on the tip, as Out is 0 there, and the
                // four corners make a triangle.
                b.Flat(Vector3.UnitY, On(i, row - 1), On(i + 1, row - 1), On(i + 1, row), On(i, row));
                // What follows belongs to the outer edge and is needed once for each panel, not
                // once for each row.
                if (row > 1) continue;
                b.Paint = paper.Tint(.85f) with { Glow = .08f };
                // The lining rises to .4 of the radius only, while the paper climbs to .6, so it
                // stays below the paper all the way in.
                Vector3 middle = (On(i, 0) + On(i + 1, 0)) / 2, centre = new(0, radius * .4f, 0);
                b.Flat(-Vector3.UnitY, On(i, 0), On(i + 1, 0), centre, centre);                             // from below
                b.Paint = Gold with { Gloss = .2f };
                // A triangle given as four corners, the first one twice. The middle of the edge
                // also serves as the direction it faces, away from the pole.
                b.Flat(middle, On(i, 0), On(i + 1, 0), middle - new Vector3(0, radius * .09f, 0), On(i, 0));        // scalloped hem
            }
        b.Paint = Lacquer;
        b.Bar(new(0, -.75f, 0), new(0, radius * .6f, 0), .026f, sides: 7);
        b.Paint = Gold;
        b.Bar(new(0, radius * .58f, 0), new(0, radius * .6f + .16f, 0), .05f, .012f, 6);

        Vector3 On(int corner, int row)
        {
            var way = Around(corner, panels) * rows[row].Out * radius;
            return new(way.X, rows[row].Up * radius, way.Y);
        }
    }

    /// The bell, between four posts.
    public override void Landmark(MeshBuilder b)
    {
        int sides = b.Coarse ? 10 : 18;
        b.Slab(Granite, 0, 0, 0, 2.4f, .5f, 2.4f);
        // A turn adds one corner post, one beam and one lotus, so four turns close the frame
        // around the bell.
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
            {
                b.Upright(Lacquer, 1.08f, .5f, -1.08f, .22f, 2.4f, .22f);                                       // post
                b.Slab(Lacquer, 0, 2.6f, -1.08f, 2.4f, .24f, .18f);                                             // beam
                using (b.Place(0, 1.5f, -1.04f, 0, 8, 0, .62f)) Emblem(b, Gold);
            }
        b.Paint = bronze.Tint(1.1f);
        // The lowest ring is at .56, just clear of the plinth's top at .5, so the bell hangs free.
        b.Loft([new(.56f, 1.06f, 1.06f), new(.74f, 1, 1), new(1.7f, .9f, .9f), new(2.2f, .76f, .76f), new(2.5f, .3f, .3f)], sides, 0,
            closeStart: false);
        // The bands must be wider than the bell at their height. Here it measures about .996 and
        // .983, so the band stands out by some .017. They have as many sides as the bell, so that
        // its corners don't come through.
        b.Shell(bronze.Tint(.75f), .78f, 1.012f, .9f, 1, sides);
        b.Shell(bronze.Tint(.75f), 1.94f, .865f, 2.04f, .83f, sides);
        // The roof's flat underside lies at 2.76, below the tops of the beams at 2.84 and of the
        // posts at 2.9, so they end inside it.
        using (b.Place(0, 2.86f, 0)) TiledRoofs.Hipped(b, Tiles, 3.4f, 3.3f, 1.2f);
    }

    /// Paper lanterns in a row.
    public override void Balcony(MeshBuilder b, float width, float room)
    {
        int i = 0;
        // Starts 1 in from one end and stops .8 short of the other: a width of 4 puts lanterns at
        // -1, -.26 and .48, and one of 1.6 gets none.
        for (float x = 1 - width / 2; x < width / 2 - .8f; x += .74f, i++)
        {
            b.Patch(i % 2 == 0 ? petal : Paper, x, -.66f, -.06f, .36f, .5f);
            // The cap overlaps the top of the paper by .02 and lies .012 before it, so that no
            // slit shows.
            b.Patch(Gold, x, -.18f, -.072f, .4f, .06f);
        }
    }

    // A lotus.
    public override void Emblem(MeshBuilder b, Paint paint)
    {
        // The petals share a root at y = -.3 and the longest ends at .48. With the bar at -.44 the
        // figure is thus nearly centred on its origin, which is what callers place and scale. The
        // middle petal is .032 nearer than the outermost.
        for (int i = -2; i <= 2; i++)
            using (b.Place(0, -.3f, (Math.Abs(i) - 2) * .016f, 0, 0, i * 36))
                b.Decal(paint.Tint(i % 2 == 0 ? 1 : .86f), 0, [new(0, 0), new(-.15f, .4f), new(0, .78f - Math.Abs(i) * .08f),
                    new(.15f, .4f)]);
        b.Patch(paint, 0, -.44f, 0, .7f, .08f);
    }
}
