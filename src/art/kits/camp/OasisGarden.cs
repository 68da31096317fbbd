/*
 * Builds the garden district's geometry: basin, planted trough, jars, casks, arbour, the wind
 * pump's tower and wheel, and a well. Nothing is kept between calls; the methods write into the
 * MeshBuilder they are given. Two things there act as shared state: b.Paint, which has to be set
 * before shapes that take no paint of their own, and b.Place, whose shift and turn hold until it
 * is disposed. Many shapes are drawn towards -z and repeated by b.BothSides or by turned
 * placements. With b.Coarse set, small details are dropped or made simpler.
 */
using System;
using System.Numerics;
using static Art.CampWall;

namespace Art;

/// West: gardeners around the only well. They have stayed.
sealed class OasisGarden() : District("OASIS", Limed(0xE4DCC8), Limed(0x5C94A4), Painted(0x3F6C8C), Woven(0x4C90A0), Woven(0xE4E0D0))
{
    /// <summary>
    /// Methods derive their shades from these with Tint and with, which leave the fields as they
    /// are. A change here therefore reaches several things at once: water is in the basin, the jars
    /// and the well, earth in the trough and under the arbour.
    /// </summary>
    static readonly Paint water = new(0x4C98A8, .9f), clay = new(0xC0764C, .12f, Grain.Plaster, .5f),
        earth = new(0x5C4430, .05f, Grain.Plaster, .9f),
        leaf = new(0x84A048, .15f, Grain.Cloth, .6f), blossom = new(0xD86C7C, .1f);

    /// <summary>
    /// Six bays in order, the gate being the third. The initializer runs once per instance, so
    /// callers get the same array each time and a write to it would stay.
    /// </summary>
    public override WallBay[] Rampart { get; } =
        [new(HighWall, Awning), new(Merlons, Banners), Gate, new(Creepers, Windows), new(Terrace, OldBricks), new(Merlons, Awning)];

    public override bool IsTidy => true;

    /// A tiled basin, full to the brim.
    public override void Baskets(MeshBuilder b)
    {
        // The wall ends at 1.08 and the coping on it at 1.2. The water has to lie between those
        // two heights: lower and the wall's solid top would cover it, higher and it would spill
        // over the stones.
        const float rim = 1.08f, thick = .16f;
        b.Upright(Wall, 0, 0, 0, 1.92f, rim, .72f);
        b.Upright(Wall.Tint(.85f), 0, 0, 0, 2, .16f, .8f);                                                           // foot
        foreach (int side in LeftAndRight)
        {
            // Three stones of 2/3 centred on -2/3, 0 and 2/3 fill the length from -1 to 1. The
            // lighter one is where stone equals side, so the two light stones lie at opposite
            // corners.
            for (int stone = -1; stone <= 1; stone++) Coping(stone * 2 / 3f, side * (.4f - thick / 2), 2 / 3f, thick, stone == side ? 1.1f : 1.02f);
            // The end stones fit between the long rows: .8 less twice .16 leaves .48.
            Coping(side * (1 - thick / 2), 0, thick, .8f - 2 * thick, 1.06f);
        }
        // At 1.13 the water is 5 cm above the wall's top and 7 cm below the coping's. Its 1.68 by
        // .48 is just the opening that the coping leaves.
        Pond(b, rim + .05f, 2 - 2 * thick, .8f - 2 * thick);
        // The faces given here, .365 and below .965, are half the wall's 0.72 and 1.92 plus 5 mm,
        // so the tiles' backing clears the wall. If the wall changes, these must follow.
        b.BothSides(_ => Tiles(b, 6, 1.92f, .365f));
        foreach (int side in LeftAndRight)
            using (b.Place(0, 0, 0, side * 90)) Tiles(b, 2, .72f, .965f);

        // Cut stones that touch.
        void Coping(float x, float z, float wide, float deep, float tone)
        {
            // Block is given no paint, so the tone has to be set first. The 12 mm taken off each
            // stone's width leaves a thin joint to its neighbour.
            b.Paint = Wall.Tint(tone - .1f);
            b.Block(x, rim, z, wide - .012f, 1.2f - rim, deep, .021f);
        }
    }

    // Deep, with glints on it and the leaves of a water lily in flower.
    static void Pond(MeshBuilder b, float y, float wide, float deep)
    {
        Paint still = water with { Rgb = 0x1C6074, Gloss = .1f }, pad = leaf.Tint(.8f) with { Gloss = .35f };
        // The surface alone is enough from afar; what follows lies on it and is left out when
        // coarse.
        b.Pool(still, 0, y, 0, wide, deep);
        if (b.Coarse) return;
        // The quarter turn lays the drawing plane on the water: local y now runs along z, and a
        // negative local z is height above the surface. The layers below rely on that, rising from
        // 4 mm for the shade through 8 for glints and 18 for leaves to 36 for the flower's heart,
        // so that none flickers through another.
        using var _ = b.Place(0, y, 0, 0, 90);
        b.Patch(still.Tint(.6f), 0, deep / 2 - .09f, -.004f, wide, .09f);                                              // the rim's shade
        foreach (var (x, z, half) in (ReadOnlySpan<(float, float, float)>)[(-.5f, .04f, .2f), (-.36f, -.06f, .12f), (.54f, -.02f, .19f), (.42f, -.12f, .1f)])
            b.Decal(still.Tint(2), -.008f, [new(x - half, z), new(x - half * .3f, z - .012f), new(x + half, z + .012f), new(x + half * .2f, z + .018f)]);    // glints
        // One buffer serves all three leaves, since each pass writes all twelve points again. It
        // stays outside the loop because stack memory is freed only when the method returns.
        Span<Vector2> outline = stackalloc Vector2[12];
        foreach (var (x, z, radius, turn) in (ReadOnlySpan<(float, float, float, float)>)[(.02f, -.08f, .12f, 1), (.2f, .07f, .09f, 4), (-.14f, .1f, .075f, 2.4f)])
        {
            outline[0] = new(x, z);         // a round leaf lacks a slice
            for (int i = 1; i < outline.Length; i++)
            {
                // Eleven rim points run from turn + .52 to turn + 5.7, a sweep of 5.18 radians.
                // The 1.1 left of the full circle, about 63 degrees, is the missing slice, whose
                // sides meet at the centre in outline[0].
                var (sin, cos) = MathF.SinCos(turn + i * 5.7f / (outline.Length - 1));
                outline[i] = outline[0] + new Vector2(cos, sin) * radius;
            }
            // Larger leaves come out lighter: a radius of .12 gives 1.09, one of .075 gives .98.
            b.Decal(pad.Tint(.8f + radius * 2.4f), -.018f, outline);
        }
        // Petals stand 60 degrees apart about the flower's middle. Odd ones are darker and lie 6
        // mm higher, which keeps overlapping neighbours in separate layers.
        for (int petal = 0; petal < 6; petal++)
            using (b.Place(.03f, -.07f, -.022f, 0, 0, petal * 60))
                b.Decal(blossom.Tint(petal % 2 == 0 ? 1.15f : .95f), petal % 2 * -.006f, [new(0, 0), new(.022f, .035f), new(0, .065f), new(-.022f, .035f)]);
        b.Spot(Palette.Yellow, .03f, -.07f, -.036f, .016f, 6);
    }

    // A band of tiles in two blues.
    void Tiles(MeshBuilder b, int count, float width, float face)
    {
        const float proud = .02f;
        float size = width / count;
        // The dark backing goes from .4 to .82. Tiles are 22 mm narrower than their share of the
        // width and stop short of it above and below, so it shows between them as joints.
        b.Patch(Wall.Tint(.6f), 0, .4f, -face, width, .42f);                                                         // joints
        for (int i = 0; i < count; i++)
        {
            // Centres the row on x = 0: six tiles of .32 stand from -.8 to .8.
            float x = (i + .5f - count / 2f) * size;
            // The remainder mixes the shades without a random source: i from 0 to 5 gives steps 0,
            // 3, 2, 1, 0, 3, hence tints from .62 to .80.
            b.Lath(Cloth.Tint(.62f + i * 3 % 4 * .06f) with { Gloss = .6f }, x, .415f, -face, size - .022f, .39f, proud);
            // The lozenge lies 12 mm before the tile's front and the dot a further 12 mm, each in
            // a layer of its own.
            b.Decal((i % 2 == 0 ? OtherCloth : Cloth.Tint(1.3f)) with { Gloss = .5f }, -face - proud - .012f,
                [new(x - size * .4f, .61f), new(x, .45f), new(x + size * .4f, .61f), new(x, .77f)]);
            if (!b.Coarse) b.Spot(Cloth.Tint(.7f) with { Gloss = .5f }, x, .61f, -face - proud - .024f, size * .12f, 8);
        }
        // The two strips end at .40 and begin at .82, just where the backing stops, and so cover
        // its edges.
        foreach (float y in (ReadOnlySpan<float>)[.34f, .82f]) b.Lath(Wall.Tint(1.12f), 0, y, -face, width, .06f, .03f);    // mouldings
    }

    /// A trough with herbs in flower.
    public override void Wares(MeshBuilder b)
    {
        const float rim = .8f;
        for (int i = 0; i < 3; i++)
            b.Slab(Wood.Tint(1.05f - i % 2 * .16f), 0, i * rim / 3, 0, 1.94f, rim / 3 - .015f, .74f);               // boards
        foreach (int side in LeftAndRight) b.Slab(Palette.Cream, side * .88f, 0, 0, .14f, rim, .8f);                // posts
        b.Slab(Palette.Cream, 0, rim, 0, 2, .07f, .8f);
        // The trough is solid. Its top board ends at .87 and the earth lies at .885 over it, 8 cm
        // in from the edges, so that what stays visible of the board looks like a rim.
        b.Pool(earth, 0, rim + .085f, 0, 1.84f, .64f);
        // The bushes start at .86, a little under the earth, so no gap shows below them.
        b.Bushes(leaf, blossom, [new(-.74f, rim + .06f, .06f, .26f), new(-.4f, rim + .06f, -.14f, .22f), new(-.06f, rim + .06f, .1f, .29f),
            new(.34f, rim + .06f, -.1f, .25f), new(.74f, rim + .06f, .04f, .27f)], .3f, new(4));
    }

    /// Jars of water in a frame.
    public override void Supplies(MeshBuilder b)
    {
        // The jars stand 2 cm deep in the base board, whose top is at .08. For i = -1 the
        // expression i & 1 is 1, where i % 2 would be -1; both outer jars thus get 1.08 and the
        // middle one .94.
        for (int i = -1; i <= 1; i++)
            using (b.Place(i * .64f, .06f, 0)) WaterJar(b, clay.Tint(.94f + (i & 1) * .14f), i == 0 ? Cloth : OtherCloth);
        b.Slab(Palette.WoodDark, 0, 0, 0, 2, .08f, .8f);
        foreach (int side in LeftAndRight)
        {
            b.Slab(Wood, 0, .4f, side * .37f, 1.96f, .1f, .06f);                                                       // rails
            foreach (int end in LeftAndRight) b.Slab(Wood.Tint(.85f), end * .95f, .05f, side * .37f, .08f, .8f, .07f);
        }
    }

    // Of the potter's wheel, 1.14 m high and deeper than it is wide: a painted shoulder, a thick round lip, and water far down in the dark.
    static void WaterJar(MeshBuilder b, Paint skin, Paint band)
    {
        Paint lip = skin.Tint(1.16f), inside = clay.Tint(.3f);
        // Entries are height, radius and paint, from the foot up over the lip and down again
        // inside the neck. A height and radius given twice with different paints makes a sharp
        // colour edge instead of a blend. The last function stretches the depth by 14 percent up
        // to .75, by 7 at .85 and not at all from .95, so the neck stays round.
        b.Vessel(14, [(0, .18f, skin.Tint(.72f)), (.2f, .27f, skin), (.42f, .31f, skin), (.58f, .315f, skin), (.66f, .305f, skin), (.66f, .305f, band),
            (.8f, .235f, band), (.8f, .235f, skin), (.89f, .165f, skin), (.97f, .135f, skin.Tint(.86f)), (1.04f, .14f, skin), (1.07f, .175f, lip.Tint(.8f)),
            (1.105f, .19f, lip), (1.135f, .178f, lip), (1.14f, .155f, lip), (1.115f, .135f, skin.Tint(.7f)), (1.02f, .115f, inside), (.96f, .12f, inside)],
            at => at with { Z = at.Z * (1 + .14f * Math.Clamp((.95f - at.Y) * 5, 0, 1)) });
        using (b.Place(0, .985f, 0, 0, 90))
        {
            b.Spot(water.Tint(.34f), 0, 0, 0, .122f, 9);
            if (!b.Coarse) b.Decal(water.Tint(1.3f), -.006f, [new(-.07f, .03f), new(-.02f, .065f), new(.035f, .06f), new(-.02f, .045f)]);     // the sky in it
        }
    }

    /// Water in casks of two makes: three large ones, and where the fourth has been a heap of kegs.
    public override void Stock(MeshBuilder b)
    {
        const float radius = .575f, half = .57f, keg = .275f;
        // This dark core reaches .4 to front and back. The casks are fronts whose staves run .5
        // inwards and end inside it, so their open backs stay hidden.
        b.Slab(Palette.Wood.Tint(.5f), 0, .1f, 0, 2.32f, 2.1f, .8f);                                // what one sees between them
        b.Slab(Palette.WoodDark, 0, 0, 0, 2.4f, .1f, 1.2f);
        b.BothSides(_ =>                                                                            // the frame that holds them, of painted posts
        {
            foreach (int side in LeftAndRight) b.Slab(Palette.Cream, side * 1.14f, .1f, -.54f, .11f, 2.2f, .1f);
            b.Slab(Palette.Cream, 0, .1f, -.53f, .1f, 2.2f, .08f);
            b.Slab(Wood.Tint(1.15f), 0, 2.3f, -.53f, 2.4f, .1f, .12f);
            b.Slab(Wood.Tint(.9f), .565f, 1.18f, -.455f, 1.03f, .07f, .25f);                        // a shelf
            Cask(b, -.585f, .68f, radius, half, Palette.Wood, Palette.SteelDark.Tint(1.3f), 4);
            Cask(b, .585f, .66f, radius * .9f, half - .04f, Palette.Wood.Tint(.8f), Palette.SteelDark.Tint(1.3f), -6);
            Cask(b, -.585f, 1.79f, radius * .88f, half - .025f, clay.Tint(1.1f), Palette.Yellow.Tint(.7f), 3);
            // The kegs' centres are .56 apart, just over two radii, and the third sits 1.72 radii
            // higher in the hollow between them. It tops out at 2.28, under the beam at 2.3; a
            // larger keg would run into it.
            foreach (var (x, y, number) in (ReadOnlySpan<(float, float, int)>)[(.29f, 0, 0), (.85f, 0, 1), (.57f, keg * 1.72f, 2)])
                Cask(b, x, 1.26f + keg + y, keg, half - .05f - number * .03f, number == 1 ? OtherCloth with { Grain = Grain.Wood } : Palette.Wood.Tint(1.1f),
                    Palette.SteelDark, number * 5 - 4);
            using (b.Place(-.585f, .74f, -half - .02f, scale: .34f)) Emblem(b, OtherCloth);
            b.Slab(Palette.Yellow.Tint(.7f), -.585f, .26f, -half - .03f, .07f, .1f, .12f);          // tap
            b.Slab(Palette.Yellow.Tint(.7f), .585f, .26f, -half + .01f, .07f, .1f, .12f);
        });
    }

    // What one sees of a cask that lies with its head to -z: an iron hoop, the ends of its staves, and in their ring the head, of upright boards that a bar holds.
    static void Cask(MeshBuilder b, float x, float y, float radius, float front, Paint wood, Paint iron, float turned)
    {
        // Puts the origin at the middle of the cask's front, with +z leading into the cask. The
        // depths below are measured from there.
        using var _ = b.Place(x, y, -front, 0, 0, turned);
        float rim = radius * .93f, inner = radius * .8f, boards = radius * .84f, deep = radius * .11f;
        if (b.Coarse)
        {
            b.Turned(0, 0, 0, 12, (rim + .03f, .5f, iron), (rim + .03f, .03f, wood.Tint(1.1f)), (inner, 0, wood.Tint(1.1f)));
            b.Spot(wood.Tint(.95f), 0, 0, -.004f, inner, 12);
            return;
        }
        int sides = radius < .4f ? 10 : 16;
        // Runs from the back of the staves to their front ends, then inwards and down to the
        // sunken head. The hoop lies between depths .16 and .05.
        b.Turned(0, 0, 0, sides, (radius, .5f, wood.Tint(.8f)), (rim + .03f, .16f, iron), (rim + .03f, .05f, iron.Tint(1.3f)), (rim, .05f, wood.Tint(.7f)),
            (rim, 0, wood.Tint(1.25f)), (inner, 0, wood.Tint(.4f)), (inner, deep, wood.Tint(.4f)));
        // Shares of the half breadth at which boards meet: three unequal boards on a keg, five on
        // a large cask.
        ReadOnlySpan<float> joints = radius < .4f ? [-1, -.3f, .36f, 1] : [-1, -.64f, -.2f, .24f, .66f, 1];
        for (int board = 1; board < joints.Length; board++)
        {
            float left = joints[board - 1] * boards, right = joints[board] * boards - .012f;
            b.Paint = wood.Tint(.92f + board * 5 % 4 * .12f) with { Grain = Grain.Worn };
            b.Flat(-Vector3.UnitZ, On(left, -1), On(right, -1), On(right, 1), On(left, 1));
        }

        if (radius > .4f) b.Slab(wood.Tint(.72f) with { Grain = Grain.Worn }, 0, -.055f, deep - .022f, boards * 1.94f, .11f, .03f);

        // A board ends where the circle does, at the root of boards² - at². At the outer edge that
        // would be 0, so the half height is kept to at least .4 of boards. Those corners then lie
        // at about .905 of the radius, behind the ring of stave ends, which reaches to .93.
        Vector3 On(float at, int side) => new(at, side * MathF.Sqrt(MathF.Max(boards * boards - at * at, boards * boards * .16f)), deep - .004f);
    }

    /// An arbour that a climber has half grown over.
    public override void Pile(MeshBuilder b)
    {
        const float width = 2.4f, height = 2.4f, depth = 1.2f, trough = .5f;
        b.Slab(Wood.Tint(1.05f), 0, 0, 0, width + .06f, trough - .07f, depth + .06f);
        b.Slab(Palette.Cream, 0, trough - .07f, 0, width + .16f, .07f, depth + .16f);
        b.Pool(earth, 0, trough + .012f, 0, width + .04f, depth + .04f);
        // Its posts and beams look out at the top.
        foreach (int x in LeftAndRight)
            foreach (int z in LeftAndRight) b.Upright(Palette.Cream, x * (width / 2 - .2f), height - .4f, z * (depth / 2 - .2f), .11f, .5f, .11f);
        foreach (int z in LeftAndRight) b.Slab(Wood.Tint(1.1f), 0, height + .06f, z * (depth / 2 - .2f), width + .5f, .12f, .09f);
        // The climber covers the posts lower down, so only their tops are built. These five cross
        // bars rest on the beams, whose top is at 2.58, and are skipped when b.Distant is set.
        for (int i = -2; i <= 2 && !b.Distant; i++) b.Slab(Palette.Cream, i * .52f, height + .18f, 0, .08f, .09f, depth + .4f);
        using (b.Place(0, trough, 0)) b.Climber(leaf.Towards(new(0x4C8C3C), .55f), blossom, Palette.Cream, new(width, height - trough, depth), new(6));
    }

    public override void OverArcade(MeshBuilder b, Paint wall, Vector3 size) => CampHouses.WindTower(b, this, wall, size);

    /// The tower of a wind pump; its wheel turns by itself.
    public override void Landmark(MeshBuilder b)
    {
        const float height = 4.6f, foot = .95f, top = .24f;
        b.Chunk(Wall.Tint(1.05f), 0, -.05f, 0, 2.5f, .3f, 2.5f);
        for (int leg = 0; leg < 4; leg++)
            using (b.Place(0, 0, 0, leg * 90))
            {
                b.Paint = OtherCloth with { Grain = Grain.Wood };
                b.Bar(On(-1, 0), On(-1, 1), .075f, sides: 4);
                b.Paint = Wood;
                // One zigzag per face, each bar starting where the last one ended: left to right
                // up to a third, back to the left at two thirds, and right again at the top. The
                // four turns add the other faces and legs.
                for (int i = 0; i < 3; i++) b.Bar(On(i % 2 * 2 - 1, i / 3f), On(1 - i % 2 * 2, (i + 1) / 3f), .045f, sides: 3);
            }
        b.Slab(Wood, 0, height, 0, .8f, .12f, .8f);
        b.Paint = Palette.Steel;
        b.Bar(new(0, height + .5f, -.7f), new(0, height + .5f, 1.9f), .06f, sides: 4);                              // shaft
        b.Slab(Palette.Steel, 0, height + .1f, 0, .3f, .6f, .5f);
        foreach (int side in LeftAndRight)
            using (b.Place(0, height + .5f, 0, side * 90))
                // vane
                b.Decal(Cloth, -.02f, [new(side * -1.5f, 0), new(side * -2.4f, .5f), new(side * -2.9f, .5f), new(side * -2.6f, 0),
                    new(side * -2.9f, -.5f), new(side * -2.4f, -.5f)]);

        // A point on the front face, whose half breadth shrinks from .95 to .24; a third of the
        // way up it is .71. Legs and braces both use it and therefore meet.
        Vector3 On(int side, float up) => new(side * float.Lerp(foot, top, up), height * up, -float.Lerp(foot, top, up));
    }

    /// The pump's wheel. It turns about y.
    public static void Wheel(MeshBuilder b)
    {
        const int blades = 12;
        for (int i = 0; i < blades; i++)
            foreach (int side in LeftAndRight)
                using (b.Place(0, 0, 0, i * 360f / blades, side * 90))
                {
                    // The pitch of plus or minus 90 sends local y opposite ways, and -side undoes
                    // this, so both faces of a blade cover the same place.
                    Vector2 Out(float across, float reach) => new(across, reach * -side);
                    b.Decal(i % 3 == 0 ? Woven(0x4C90A0) : Woven(0xE4E0D0), side * .004f - .02f,
                        [Out(-.05f, .35f), Out(-.24f, 1.5f), Out(.24f, 1.5f), Out(.05f, .35f)]);
                }
        b.Disc(Palette.Steel, -.08f, .16f, .36f, 8);
    }

    /// The well, under a roof of its own, 2 m across.
    public static void Well(MeshBuilder b)
    {
        const float radius = .95f, rim = .85f;
        // Being static, this method and Wheel can't reach the district's own paints and repeat the
        // constructor's colours. Change them together.
        Paint stone = Limed(0xD8CCB4), tiles = Woven(0x4C90A0) with { Gloss = .5f };
        b.Shell(stone, 0, radius, .34f, radius, 12);
        b.Shell(tiles, .34f, radius + .01f, .56f, radius + .01f, 12);
        b.Shell(stone, .56f, radius, rim - .1f, radius, 12);
        b.Paint = stone.Tint(1.08f);
        b.Loft([new(rim - .1f, radius + .08f, radius + .08f), new(rim, radius + .08f, radius + .08f)], 12, 0, closeStart: false);    // kerb
        // The kerb is closed on top, so the well has no real shaft: a dark disc 12 mm above the
        // lid stands for the water.
        using (b.Place(0, rim + .012f, 0, 0, 90)) b.Spot(water.Tint(.45f), 0, 0, 0, radius * .78f, 12);
        foreach (int side in LeftAndRight)
        {
            b.Upright(Painted(0x3F6C8C), side * .86f, rim, 0, .12f, 1.5f, .12f);
            // roof
            using (b.Place(0, 2.75f, 0, 90 - side * 90))
                b.Flat(new(0, 1, -1), new(-1.25f, 0, 0), new(1.25f, 0, 0), new(1.25f, -.5f, -.95f), new(-1.25f, -.5f, -.95f));
            // The same slope again, 1 cm lower and with its normal reversed, is the roof's
            // underside.
            using (b.Place(0, 2.74f, 0, 90 - side * 90))
                b.Flat(new(0, -1, 1), new(-1.25f, 0, 0), new(1.25f, 0, 0), new(1.25f, -.5f, -.95f), new(-1.25f, -.5f, -.95f));
        }
        b.Paint = Palette.WoodDark;
        b.Bar(new(-.9f, 2.1f, 0), new(.9f, 2.1f, 0), .05f, sides: 6);                                                   // winch
        b.Bar(new(.1f, 2.1f, 0), new(.1f, 1.5f, 0), .015f, sides: 3);
        b.Paint = Palette.Wood;
        b.Loft([new(1.2f, .13f, .13f), new(1.5f, .17f, .17f)], 8, 0, closeEnd: false);                                  // bucket
    }

    public override void Giant(MeshBuilder b) => CampGiants.Aqueduct(b, this);

    /// <summary>
    /// The brook's course is written in fixed coordinates, starting near (21.4, 21.3), so it does
    /// not follow from anything in this class.
    /// </summary>
    public override void Yard(MeshBuilder b) => GardenBrook.Build(b);

    /// A drop.
    public override void Emblem(MeshBuilder b, Paint paint) =>
        b.Decal(paint, 0, [new(0, .52f), new(.13f, .26f), new(.25f, .02f), new(.3f, -.18f), new(.26f, -.35f), new(.15f, -.47f), new(0, -.51f), new(-.15f, -.47f),
            new(-.26f, -.35f), new(-.3f, -.18f), new(-.25f, .02f), new(-.13f, .26f)]);
}
