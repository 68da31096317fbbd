/*
 * Builds a row of six workshop bays into a mesh, on axes where x runs along the row, y goes up and
 * smaller z is nearer the yard. Workshops walks the bays and, within a placement at each bay's
 * middle, calls the helpers for gable, dado, awning, wall fittings and shutter; open bays also get
 * a furnished room, closed ones a painted mural. The bay index is handed on as the trade and picks
 * colours, goods and picture. The MeshBuilder carries the current placement and paint, so b.Paint
 * has to be set before calls that take no paint of their own. Flat details are layered by small
 * steps in z, and several helpers leave out the finer ones when b.Coarse is set.
 */
using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// The workshops: six trades side by side.
static partial class RepairBuildings
{
    // Each has one strong colour: on its roof's edge, sign, shutter, awning and the foot of its wall.
    // The wall itself is pale, so that men stand out before it.
    static readonly uint[] washes = [0x9C9890, 0x949894, 0xA09888, 0x989A98, 0x98948C, 0xA29C90];
    /// <summary>
    /// Picked by the same index as washes and the trades in Workshops, so a seventh trade needs an
    /// entry in all three, or the loop runs past the end of an array. Only Rgb is replaced; the
    /// rest of the paint stays Petrol's.
    /// </summary>
    static readonly Paint[] liveries =
        [Petrol with { Rgb = 0xC08420 }, Petrol with { Rgb = 0x1C589C }, Petrol with { Rgb = 0x207848 }, Petrol with { Rgb = 0xBC6028 },
            Petrol with { Rgb = 0x5C4C70 }, Petrol with { Rgb = 0x14727C }];

    /// Six bays under a saw-tooth roof.
    public static void Workshops(MeshBuilder b)
    {
        string[] trades = ["TYRES", "BRAKES", "MOTORS", "WELDING", "PAINT", "OFFICE"];
        // The bay's width follows Length, but door, sign and window stand at fixed distances from
        // the bay's middle. A change of Length or of the number of trades therefore calls for a
        // look at those numbers too.
        float bay = Length / trades.Length;
        Weeds(b, 3);
        // The middle of bay i is (i + .5) * bay - Length / 2, which centres the row on 0. Inside
        // the block x runs from -bay / 2 to bay / 2.
        for (int i = 0; i < trades.Length; i++)
            using (b.Place((i + .5f) * bay - Length / 2, 0, 0))
            {
                // The open bays are the even ones. Their wall profile starts at 4 m instead of at
                // the ground, and Room fills in the wall to the left and right of the doorway
                // below that height.
                bool open = i is 0 or 2 or 4;
                var wall = plaster with { Rgb = washes[i], Grain = Grain.Brick, Rough = .45f };
                using (b.Place(0, 0, 4.05f))
                    b.Profile(wall, 8, [new(-bay / 2, open ? 4 : 0), new(bay / 2, open ? 4 : 0), new(bay / 2, 8.4f), new(-bay / 2, 5.8f)]);  // bay
                if (open) Room(b, wall, bay, i);
                // Both ends are lifted by the same .35 m, so the band keeps its height along the
                // slope from 5.8 to 8.4.
                b.Profile(liveries[i], .7f, [new(-bay / 2, 5.8f), new(bay / 2, 8.4f),
                    new(bay / 2, 8.75f), new(-bay / 2, 6.15f)]);                                        // roof's edge
                Gable(b, wall, liveries[i], bay);
                // Two pieces leave the doorway free. With a bay of 9 m the first runs from -4.5 to
                // -3.1 and the second from 1.5 to 4.5, which meets the shutter's guides.
                Dado(b, liveries[i], -3.8f, bay - 7.6f);
                Dado(b, liveries[i], 3, bay - 6);
                Awning(b, liveries[i], 2.9f, 3.98f);
                Wallside(b, i);
                b.Slab(wall.Tint(.85f), bay / 2, 0, 0, .5f, 8.4f, .3f);                              // pilaster
                if (i % 2 == 0)
                {
                    b.Spot(Petrol, 2.4f, 6.6f, .02f, .7f, 14);                                          // round window's frame
                    b.Spot(window, 2.4f, 6.6f, -.01f, .56f, 14);                                        // its pane
                    // A patch is placed by its lower edge, a spot by its centre: 6.04 to 7.16 is
                    // the pane's 6.6 plus and minus .56. The two glazing bars differ by .005 in z
                    // so that they do not flicker where they cross.
                    b.Patch(Petrol, 2.4f, 6.04f, -.03f, .08f, 1.12f);
                    b.Patch(Petrol, 2.4f, 6.56f, -.035f, 1.12f, .08f);
                }
                else
                {
                    b.Patch(Petrol, 2.4f, 6, .02f, 1.7f, 1.1f);                                         // a fan's louvres
                    for (int slat = 0; slat < 4; slat++) b.Patch(Zinc, 2.4f, 6.1f + slat * .25f, -.01f, 1.5f, .14f);
                }
                // Exactly 0 means closed and makes Shutter paint its mural; 3.3 leaves just the
                // lowest slats showing under the roller box.
                Shutter(b, liveries[i].Towards(slate, .2f), i, open ? 3.3f : 0);
                b.Paint = Zinc;
                b.Strut(new(bay / 2 - .45f, 0, -.06f), new(bay / 2 - .45f, 7.9f, -.06f), .07f);         // downpipe
                b.Slab(Petrol, -.8f, 5.42f, -.25f, .7f, .1f, .5f);                                      // lamp over the sign
                b.Slab(Palette.Lamp, -.8f, 5.38f, -.3f, .5f, .05f, .3f);
                // The sign is .2 deep about z = 0, so its front lies at -.1 and the words at -.12
                // stand clear of it.
                b.Slab(liveries[i], -.8f, 4.4f, 0, 4.8f, .9f, .2f);                                          // sign
                b.Words(Ivory, trades[i], -.8f, 4.85f, -.12f, .52f);
                b.Patch(sheet.Tint(.6f), 2.9f, 1.8f, .015f, 1.7f, 1.9f);                                // window's frame
                b.Slab(wall.Tint(1.08f), 2.9f, 1.68f, -.06f, 1.9f, .12f, .26f);                      // its sill
                b.Slab(wall.Tint(.9f), 2.9f, 3.7f, -.04f, 1.9f, .14f, .2f);                          // its lintel
                // The remainder gives the column and the whole-number division the row: pane 3
                // lands at x = 3.3, y = 2.8. Panes of .72 by .82 at steps of .8 and .9 leave .08
                // of frame showing between them.
                for (int pane = 0; pane < 4; pane++) b.Mirroring(window, 2.5f + pane % 2 * .8f, 1.9f + pane / 2 * .9f, -.01f, .72f, .82f);
            }
    }

    // Over all heads each shop's bricks are washed with its own colour, above a course of pale stone; rain has drawn dirt from the roof.
    static void Gable(MeshBuilder b, Paint wall, Paint livery, float bay)
    {
        const float low = 5.36f, z = .035f;
        // The right edge stops .2 m short of the bay's end, .05 m behind the pilaster, which
        // begins at .25 m.
        float left = -bay / 2, right = bay / 2 - .2f;
        Paint wash = wall.Towards(livery, .5f), worn = wash.Towards(wall, .45f);
        // The upper corners take their height from Roof, so the wash follows the slope; paint runs
        // from worn at the bottom to the full wash under the roof.
        b.Blend(-Vector3.UnitZ, (new(left, low, z), worn), (new(right, low, z), worn), (new(right, Roof(right), z), wash), (new(left, Roof(left), z), wash));
        // The course is centred on the wash's lower edge and lies nearer the yard, so it covers
        // the seam.
        b.Patch(wall.Tint(1.18f) with { Grain = Grain.Concrete }, (left + right) / 2, low - .07f, .02f, right - left, .14f);
        for (int run = 0; run < 7 && !b.Coarse; run++)
        {
            // The remainders scatter the streaks without chance, so each build gives the same
            // wall. Run 2 sits at .3 + 2 * .15 = .6 of its seventh and has a half-width of .08;
            // the offset stays between .3 and .75, so no streak leaves its own seventh.
            float x = left + (run + .3f + run * 3 % 4 * .15f) * (right - left) / 7, wide = .05f + run * 5 % 3 * .03f;
            // The height is taken at the streak's left side, where the roof is lower, so its level
            // top does not poke above the slope. Lengths run from .5 to 1.3 m; with a bay of 9 m
            // run 0 ends near 5.39, just above the wash's lower edge.
            float top = Roof(x - wide), end = top - .5f - run * 7 % 5 * .2f;
            b.Blend(-Vector3.UnitZ, (new(x - wide, top, z - .006f), wash.Tint(.86f)), (new(x + wide, top, z - .006f), wash.Tint(.86f)),
                (new(x + wide * .4f, end, z - .006f), wash), (new(x - wide * .4f, end, z - .006f), wash));
        }

        // Repeats the slope of the wall profile in Workshops: 5.8 at the left end, 7.1 in the
        // middle, 8.4 at the right. Change both together, or the wash leaves the roof's edge.
        float Roof(float x) => 5.8f + 2.6f * (x / bay + .5f);
    }

    // Paint as high as a trolley bumps, dirty where the yard is washed down.
    static void Dado(MeshBuilder b, Paint livery, float x, float wide)
    {
        const float z = .02f, top = 1.3f, splashed = .42f;
        Paint paint = livery.Towards(plaster, .1f), dirt = paint.Towards(Rust.Tint(.45f), .75f);
        Vector3 left = new(x - wide / 2, 0, z), right = left with { X = x + wide / 2 }, up = new(0, splashed, 0), end = new(0, top, 0);
        // The dirt fades out at .42 m on the left and at .42 * 1.3, about .55 m, on the right, so
        // the splash line is not level. The next quad starts from the same two points, which
        // leaves no gap between them.
        b.Blend(-Vector3.UnitZ, (left, dirt), (right, dirt), (right + up * 1.3f, paint), (left + up, paint));
        b.Blend(-Vector3.UnitZ, (left + up, paint), (right + up * 1.3f, paint), (right + end, paint), (left + end, paint));
        b.Lath(livery.Tint(.7f), x, top, z, wide, .07f, .03f);
    }

    // Striped cloth over a window, by the middle of its upper edge.
    static void Awning(MeshBuilder b, Paint livery, float x, float y)
    {
        // An odd number gives both outer stripes the livery's colour.
        const int stripes = 7;
        const float wide = 2.24f, falls = .62f, reach = 1, hem = .2f;
        for (int i = 0; i < stripes; i++)
        {
            // The cast keeps i / stripes from being a whole-number division, which would give 0
            // for every stripe. Each is .32 m wide; for x = 2.9 the first runs from 1.78 to 2.1.
            float left = x + (i / (float)stripes - .5f) * wide, right = left + wide / stripes, middle = (left + right) / 2;
            var paint = (i % 2 == 0 ? livery.Tint(1.2f) : Ivory.Tint(1.15f)) with { Grain = Grain.Cloth };
            // This is square to the cloth, which drops .62 for each metre it comes forward: 1 *
            // -.62 + -.62 * -1 = 0. It has to follow falls and reach, or the light on the cloth
            // will not fit its slope.
            Vector3 up = new(0, 1, -falls / reach);
            b.Paint = paint;
            b.Flat(up, new(left, y, -.03f), new(right, y, -.03f), new(right, y - falls, -reach), new(left, y - falls, -reach));
            // The hem hangs .12 m at the stripe's sides and .2 m at its middle, which gives it a
            // point.
            b.Decal(paint.Tint(.9f), -reach, [new(left, y - falls), new(right, y - falls), new(right, y - falls - hem * .6f),
                new(middle, y - falls - hem), new(left, y - falls - hem * .6f)]);
        }
        b.Paint = livery.Tint(.45f);
        // The underside is a sheet of its own, facing down and .02 m lower, so that the awning has
        // a dark lining when seen from the yard.
        b.Flat(-Vector3.UnitY, new(x - wide / 2, y - .02f, -.03f), new(x + wide / 2, y - .02f, -.03f), new(x + wide / 2, y - falls - .02f, .02f - reach),
            new(x - wide / 2, y - falls - .02f, .02f - reach));                                             // from below
        b.Paint = Zinc;
        foreach (int side in LeftAndRight) b.Strut(new(x + side * wide * .48f, y - falls - .7f, -.02f), new(x + side * wide * .48f, y - falls - .03f, .05f - reach), .025f);
    }

    // Spare wheels in their rack, two on two.
    static void TyreRack(MeshBuilder b, float x)
    {
        foreach (int side in LeftAndRight) b.Slab(Butter, x + side * .82f, 0, -.22f, .08f, 1.62f, .36f);
        foreach (float y in (ReadOnlySpan<float>)[.06f, .84f])
        {
            // The shelf's top is at y, and the wheels, .37 m in radius, have their centres at y +
            // .37, so they stand on it. At .39 m to either side of the middle they keep .04 m
            // between them.
            b.Slab(Butter, x, y - .06f, -.22f, 1.56f, .06f, .36f);
            foreach (int side in LeftAndRight)
            {
                // The hub's colour goes by the sign of side * (y - .5): lower left and upper right
                // are Ivory, the other two Orange, so the colours lie crosswise.
                b.Turned(x + side * .39f, y + .37f, -.34f, b.Coarse ? 9 : 16, (.37f, .26f, Tread), (.37f, .02f, Tread), (.34f, 0, Tread.Tint(1.3f)),
                    (.22f, 0, side * (y - .5f) > 0 ? Ivory : Palette.Orange), (.07f, .04f, Hollow));
                b.Spot(Hollow, x + side * .39f, y + .37f, -.32f, .07f, 8);
            }
        }
    }

    // What hangs beside each shop's door and below its window.
    static void Wallside(MeshBuilder b, int trade)
    {
        const float side = -3.74f;
        Paint paper = trade % 2 == 0 ? Ivory.Tint(1.2f) : Butter.Tint(1.1f), ink = trade % 2 == 0 ? Clay : Petrol;
        if (!b.Coarse) b.Patch(Hollow, side, 1.62f, -.004f, .68f, .94f);                                     // a bill in its frame
        b.Patch(paper, side, 1.65f, -.016f, .62f, .88f);
        if (trade == 0) TyreRack(b, 2.9f);
        // The bill's paper and the rack of tyres come before this and remain in the coarse model;
        // what follows is drawn only in the fine one.
        if (b.Coarse) return;
        Outside(b, trade);
        b.Spot(ink, side, 2.15f, -.028f, .22f, 12);
        // Trades 0 and 3 get a six-sided hole in the ink, like a nut; the others get a wider,
        // rounder one, which leaves a ring.
        b.Spot(paper, side, 2.15f, -.04f, trade % 3 == 0 ? .1f : .14f, trade % 3 == 0 ? 6 : 10);
        b.Patch(ink, side, 1.8f, -.028f, .46f, .06f);
        b.Patch(ink, side, 1.71f, -.028f, .32f, .04f);
        // The tyre rack already fills the space below this shop's window, so neither fuse box nor
        // air pipe is added.
        if (trade == 0) return;
        if (trade % 2 == 0)
        {
            b.Chunk(Zinc.Tint(1.05f), 2.1f, .62f, -.06f, .5f, .62f, .16f);                                   // a fuse box and its cables
            // The box's front lies at -.06 - .08 = -.14; its label and handle need a z just before
            // that to be seen.
            b.Patch(Butter, 2.1f, .95f, -.146f, .17f, .17f);
            b.Patch(Hollow, 2.28f, .86f, -.146f, .03f, .12f);
            b.Paint = Hollow;
            b.Strut(new(2, 0, -.02f), new(2, .64f, -.02f), .025f);
            // At x = 1.86 the cable climbs past the window's frame, which begins at 2.05.
            b.Strut(new(1.86f, 1.2f, -.02f), new(1.86f, 4.4f, -.02f), .025f);
            b.Strut(new(1.86f, 1.2f, -.02f), new(2.08f, 1.2f, -.02f), .025f);
        }
        else
        {
            b.Paint = Butter;
            b.Strut(new(1.75f, .95f, -.06f), new(4.1f, .95f, -.06f), .04f);                                   // compressed air, to a reel of hose
            foreach (float x in (ReadOnlySpan<float>)[1.95f, 3.9f]) b.Slab(Zinc, x, .88f, -.04f, .06f, .14f, .12f);
            b.Turned(2.9f, .72f, -.1f, 14, (.34f, .12f, Petrol), (.34f, 0, Petrol.Tint(1.2f)), (.26f, 0, Palette.Orange), (.12f, 0, Petrol));
            b.Spot(Petrol, 2.9f, .72f, -.102f, .12f, 8);
            b.Paint = Palette.Orange;
            b.Strut(new(3.14f, .6f, -.1f), new(3.18f, .04f, -.12f), .028f);
        }
    }

    // What each trade leaves at its wall, low or close to the bricks.
    static void Outside(MeshBuilder b, int trade)
    {
        // Trades 0 and 5 have no case and leave nothing here.
        switch (trade)
        {
            case 1:         // worn discs, one on the other
                for (int disc = 0; disc < 4; disc++)
                    using (b.Place(3.4f + disc % 2 * .05f, disc * .11f, -.42f)) b.Disc(disc == 2 ? Rust : Zinc.Tint(1 + disc % 2 * .3f), 0, .08f, .3f, 14);
                break;
            case 2:         // a motor's block, taken down for the day
                // The parts stack by height: pallet to .1, block to .5, its head to .62, then the
                // plugs. If one changes its height, those above it have to move.
                b.Slab(Palette.Wood, 3.2f, 0, -.45f, 1.2f, .1f, .6f);
                b.Chunk(liveries[2].Tint(1.3f), 3.2f, .1f, -.45f, .86f, .4f, .42f);
                b.Chunk(Zinc, 3.2f, .5f, -.45f, .8f, .12f, .3f, .95f, .8f);
                for (int plug = 0; plug < 4; plug++) b.Slab(Butter, 2.9f + plug * .2f, .62f, -.45f, .06f, .1f, .06f);
                break;
            case 3:         // gas, chained to the wall
                foreach (var (x, paint) in (ReadOnlySpan<(float, Paint)>)[(2.55f, Sky), (2.9f, Butter)])
                    using (b.Place(x, 0, -.24f))
                    {
                        b.Shell(paint, 0, .15f, 1.2f, .15f, 12);
                        b.Shell(paint.Tint(1.2f), 1.2f, .15f, 1.36f, .05f, 12);
                        b.Slab(Zinc, 0, 1.34f, 0, .08f, .14f, .08f);
                    }
                // The bottles reach to z = -.24 - .15 = -.39, so a chain at -.4 touches their
                // fronts; its .76 m spans both.
                b.Slab(Hollow, 2.72f, .85f, -.4f, .76f, .05f, .03f);
                break;
            case 4:         // tins, and what ran down them
                // The fourth tin, in the shop's own colour, stands at .36 on the first two: its x
                // of 2.95 is halfway between 2.75 and 3.15.
                foreach (var (x, y, paint) in (ReadOnlySpan<(float, float, Paint)>)[(2.75f, 0, Butter), (3.15f, 0, Sky), (3.55f, 0, Mint), (2.95f, .36f, liveries[4])])
                    using (b.Place(x, y, -.36f))
                    {
                        b.Shell(Ivory, 0, .17f, .34f, .17f, 12);
                        // The paint's sleeve is .005 m wider than the tin, so that it lies outside
                        // it and is not hidden.
                        b.Shell(paint.Tint(1.3f), .2f, .175f, .345f, .175f, 12);
                        b.Disc(paint.Tint(1.3f), .33f, .01f, .165f, 12);
                    }
                break;
        }
    }

    // Behind an open door: a lit workshop, 3.5 m deep, with a car on its lift. A low gate keeps everybody out.
    static void Room(MeshBuilder b, Paint wall, float bay, int trade)
    {
        const float left = -3.13f, right = 1.53f, middle = (left + right) / 2, wide = right - left, high = 4, deep = 3.6f;
        Paint car = (trade switch { 0 => Sky with { Rgb = 0x2C68A8 }, 2 => Butter with { Rgb = 0xDC9C20 }, _ => Mint with { Rgb = 0x2C948C } }).Tint(1.2f);
        Paint foot = liveries[trade].Tint(1.1f), pale = Ivory.Tint(1.08f);
        // The two slabs reach from the bay's ends to the doorway and stop at high, where the open
        // bay's wall profile starts. With a bay of 9 m this one is 1.37 m wide, from -4.5 to
        // -3.13.
        b.Slab(wall, (left - bay / 2) / 2, 0, 4.05f, left + bay / 2, high, 8);
        b.Slab(wall, (right + bay / 2) / 2, 0, 4.05f, bay / 2 - right, high, 8);
        b.Patch(foot, middle, 0, deep, wide, 1.4f);                                                         // back wall
        b.Patch(pale, middle, 1.4f, deep, wide, high - 1.4f);
        b.Pool(sheet.Tint(1.1f), middle, .02f, deep / 2, wide, deep);                                        // floor
        b.Paint = pale.Tint(.8f);
        // The ceiling hangs .01 m below the wall's underside, as two faces at the same height
        // would flicker.
        b.Flat(-Vector3.UnitY, new(left, high - .01f, .1f), new(right, high - .01f, .1f), new(right, high - .01f, deep), new(left, high - .01f, deep));
        foreach (int side in LeftAndRight)
        {
            b.Slab(Palette.Lamp, middle + side * 1.2f, high - .16f, 1.8f, .2f, .08f, 2.6f);                 // lamps
            b.Slab(Butter, middle + side * 1.3f, 0, 2, .22f, 2.6f, .3f);                                    // lift
            using (b.Place(middle + side * (wide / 2 - .02f), 0, deep / 2, side * 90)) BayWall(b, pale, foot, deep, 1.4f, high, side);
        }
        // The open trades 0, 2 and 4 turn their cars by -4, 4 and 12 degrees, so the three do not
        // hang alike; trade / 2 below hands RepairCar 0, 1 or 2.
        using (b.Place(middle, 1.4f, 2, trade * 4 - 4))
            if (b.Shows(.03f)) RepairCar.Build(b, car, trade / 2, isPlain: true);
            else
            {
                b.Slab(car, 0, .05f, 0, 4.1f, .48f, 1.76f);                                 // as much of it as one sees from afar
                b.Slab(Pane, -.3f, .53f, 0, 2.2f, .5f, 1.5f);
            }
        // Furnished builds towards smaller z, so its origin belongs at the back wall and its goods
        // come forward into the room.
        using (b.Place(middle, 0, deep - .02f)) Furnished(b, liveries[trade]);
        using (b.Place(middle, 0, .02f)) Gate(b, wide);
    }

    // Laths that fold up like scissors, drawn across as high as a belt.
    static void Gate(MeshBuilder b, float wide)
    {
        const float low = .14f, high = 1.02f;
        const int folds = 7;
        float step = wide / folds;
        for (int fold = 0; fold < folds; fold++)
            foreach (int way in LeftAndRight)
            {
                // For way 1 the lath climbs from the fold's left edge to its right, for way -1
                // from right to left, so each fold shows a cross. With wide at 4.66, fold 0 spans
                // -2.33 to about -1.66. One way lies .012 nearer, which settles which lath passes
                // in front.
                float from = (fold + .5f - way * .5f) * step - wide / 2, to = from + way * step, half = .03f;
                b.Decal(way > 0 ? Palette.Yellow : Palette.Yellow.Tint(.7f), way > 0 ? -.012f : 0,
                    [new(from - half, low), new(from + half, low), new(to + half, high), new(to - half, high)]);
            }
        b.Slab(Hollow, 0, high - .03f, -.02f, wide, .07f, .05f);
        b.Slab(Hollow, 0, .02f, -.02f, wide, .05f, .05f);
        foreach (int end in LeftAndRight) b.Slab(Palette.Yellow, end * (wide / 2 - .05f), 0, -.02f, .1f, 1.16f, .1f);
        b.Slab(Ivory.Tint(1.15f), 0, .42f, -.03f, .7f, .36f, .02f);                                         // a sign on it
        b.Words(Petrol, "STAFF", 0, .6f, -.05f, .16f);
    }

    // Along the back wall, below the car: a bench with boxes, a chest of drawers, tools on their board, tyres.
    static void Furnished(MeshBuilder b, Paint livery)
    {
        b.Slab(Palette.Wood.Tint(1.5f), -.9f, .86f, -.3f, 1.7f, .08f, .6f);
        foreach (int leg in LeftAndRight) b.Slab(Petrol, leg * .76f - .9f, 0, -.3f, .08f, .86f, .5f);
        b.Slab(Butter.Tint(1.4f), .72f, 0, -.35f, .9f, 1.1f, .6f);
        // From afar the bench and the chest are enough; drawers, boxes, tyres and tools are left
        // out.
        if (b.Coarse) return;
        for (int drawer = 0; drawer < 4; drawer++) b.Patch(Petrol, .72f, .2f + drawer * .24f, -.66f, .74f, .04f);
        b.Slab(Sky.Tint(1.5f), -1.4f, .94f, -.3f, .4f, .26f, .3f);
        b.Slab(Palette.Orange.Tint(1.3f), -.8f, .94f, -.3f, .3f, .2f, .3f);
        for (int tyre = 0; tyre < 3; tyre++) b.Shell(Tread.Tint(1.3f), tyre * .22f, .34f, tyre * .22f + .2f, .34f, 10);
        b.Patch(livery.Tint(1.3f), 0, 2.75f, -.01f, 3.6f, .75f);
        for (int tool = 0; tool < 9; tool++)
        {
            // The nine tools spread evenly from -1.52 to 1.52. Their lengths step through .3, .38,
            // .46 and .54, and subtracting the length from 3.36 below lines up their tops.
            float x = tool * .38f - 1.52f, high = .3f + tool * 5 % 4 * .08f;
            b.Patch(Ivory.Tint(1.7f), x, 3.36f - high, -.02f, .05f, high);
            b.Patch(Ivory.Tint(1.7f), x, 3.3f, -.03f, tool % 3 == 0 ? .2f : .12f, .1f);
        }
    }

    // Raised by so much.
    static void Shutter(MeshBuilder b, Paint paint, int trade, float open)
    {
        // A closed shutter gets eight slats, from 0 to 4 m. Opened to 3.3 it gets two, and the
        // upper one ends at 4.3 inside the roller box.
        for (float y = open; y < 3.9f; y += .5f)
        {
            b.Patch(paint, -.8f, y, -.03f, 4.6f, .44f);                                                     // slat
            b.Patch(paint.Tint(.72f), -.8f, y + .44f, -.03f, 4.6f, .06f);                                   // its fold
        }
        if (open == 0)
        {
            // The picture's origin is its middle, at 2.2 m: 1.5 m either way keeps it above the
            // warning stripes and below the roller box.
            using (b.Place(-.8f, 2.2f, -.045f)) Mural(b, trade);
            b.Stripes(-.8f, .02f, -.045f, 4.5f, .34f);
        }
        foreach (int side in LeftAndRight) b.Slab(Zinc, side * 2.4f - .8f, 0, 0, .2f, 4, .2f);    // guides
        b.Slab(Zinc, -.8f, 4, -.1f, 5.2f, .3f, .5f);                                                        // roller box
    }

    // What a closed shutter shows of the trade behind it, 3 m high: a brake's disc, a welder's mask, or the face of an old car.
    static void Mural(MeshBuilder b, int trade)
    {
        Paint livery = trade == 3 ? Petrol.Tint(.6f) : Butter, pale = Ivory.Tint(1.2f), warm = Clay;
        // Only closed shops come here, so the default case is trade 5, the office. In each picture
        // a layer's z is lower than that of the one it covers.
        switch (trade)
        {
            case 1:
                Brake(b);
                break;
            case 3:
                b.Decal(livery, 0, [new(0, -1.5f), new(.5f, -1.42f), new(.95f, -.9f), new(1.12f, -.1f), new(1.1f, .6f), new(.8f, 1.12f), new(.3f, 1.36f),
                    new(-.3f, 1.36f), new(-.8f, 1.12f), new(-1.1f, .6f), new(-1.12f, -.1f), new(-.95f, -.9f), new(-.5f, -1.42f)]);
                b.Patch(pale, 0, -.12f, -.012f, 1.56f, .78f);
                b.Patch(Petrol.Tint(.6f), 0, -.02f, -.024f, 1.36f, .58f);
                b.Decal(warm.Tint(1.3f), -.036f, [new(-.5f, .06f), new(-.3f, .06f), new(.02f, .5f), new(-.18f, .5f)]);          // what it guards him from
                foreach (int side in LeftAndRight) b.Spot(pale, side * .98f, .34f, -.012f, .09f, 10);
                for (int slit = 0; slit < 3; slit++) b.Patch(pale, 0, -.62f - slit * .2f, -.012f, .8f - slit * .16f, .07f);
                break;
            default:
                b.Decal(livery, 0, [new(-1.7f, -1), new(1.7f, -1), new(1.8f, 0), new(1.35f, .3f), new(.95f, 1.3f), new(-.95f, 1.3f), new(-1.35f, .3f), new(-1.8f, 0)]);
                b.Decal(pale, -.012f, [new(-1.12f, .32f), new(1.12f, .32f), new(.8f, 1.12f), new(-.8f, 1.12f)]);                                        // windscreen
                foreach (int side in LeftAndRight)
                {
                    b.Spot(pale, side * 1.26f, -.2f, -.012f, .34f, 16);
                    b.Spot(warm, side * 1.26f, -.2f, -.024f, .22f, 12);
                }
                for (int bar = 0; bar < 3; bar++) b.Patch(pale, 0, -.5f + bar * .2f, -.012f, 1.3f - bar * .1f, .1f);
                b.Patch(pale, 0, -.94f, -.012f, 3.2f, .2f);
                break;
        }
    }

    // A slotted disc of steel, and the red caliper that grips it.
    static void Brake(MeshBuilder b)
    {
        Paint steel = Zinc with { Rgb = 0x808C94 }, shade = Hollow.Tint(.9f), red = Clay with { Rgb = 0x902C20 };
        b.Spot(shade, 0, 0, 0, 1.5f, 28);
        b.Spot(steel, 0, 0, -.012f, 1.42f, 28);
        const int slots = 12;
        // Slots 2 to 10 start at 60 to 300 degrees, counted from the right, and the last one's
        // head ends at 318. The caliper's dark edge reaches 41.8 degrees to either side of the
        // right, so no slot runs noticeably under it.
        for (int slot = 2; slot < slots - 1; slot++)        // the others are below the caliper
        {
            // The head lies .6 of a slot, 18 degrees, further round than the foot, which slants
            // the slot. The vector wide is square to the line from foot to head and .04 long, so
            // the slot is .08 across.
            Vector2 foot = Around(slot, slots) * .78f, head = Around(slot + .6f, slots) * 1.28f, wide = Vector2.Normalize(new(foot.Y - head.Y, head.X - foot.X)) * .04f;
            b.Decal(shade, -.024f, [foot - wide, head - wide, head + wide, foot + wide]);
        }
        b.Spot(shade, 0, 0, -.024f, .66f, 20);
        b.Spot(steel.Tint(.7f), 0, 0, -.036f, .6f, 20);
        for (int bolt = 0; bolt < 5; bolt++)
        {
            // The quarter step turns the ring so that bolt 1 stands a quarter turn from the right,
            // in line with the disc's middle.
            var at = Around(bolt + .25f, 5) * .4f;
            b.Spot(shade, at.X, at.Y, -.048f, .075f, 8);
        }
        b.Spot(shade, 0, 0, -.048f, .2f, 12);
        // The dark arc is larger than the red one on all sides, so its rim is left as an outline.
        Arc(shade, -.06f, .8f, 1.78f, 2.32f);
        Arc(red, -.074f, .86f, 1.72f, 2.2f);
        Arc(red.Tint(1.4f), -.086f, 1.5f, 1.58f, 1.9f);                                                     // light on its back
        foreach (int end in LeftAndRight)
        {
            // At 28.8 degrees to either side the pins lie within the red arc, which ends at 39.6.
            // They share the light's z but end at a radius of 1.34, short of its 1.5.
            var at = Around(end * 1.6f, 20) * 1.17f;
            b.Spot(shade, at.X, at.Y, -.086f, .17f, 12);
            b.Spot(steel, at.X, at.Y, -.098f, .11f, 6);
        }

        // Around the disc's right side, from so far below its middle to as far above, in twentieths of a turn.
        void Arc(Paint paint, float z, float inner, float outer, float half)
        {
            const int parts = 6;
            for (int part = 0; part < parts; part++)
            {
                // The factor runs from -1 to 1 over the six parts, and one part's high is the next
                // one's low, so the pieces join. For a half of 2.2 the first goes from -39.6 to
                // -26.4 degrees.
                Vector2 low = Around((part * 2f / parts - 1) * half, 20), high = Around(((part + 1) * 2f / parts - 1) * half, 20);
                b.Decal(paint, z, [low * inner, low * outer, high * outer, high * inner]);
            }
        }
    }
}
