/*
 * Builds double-sided racks from thin painted layers, filled by Doors, Wheels or Parts. Rack makes
 * the body with its lit board and dressed ends, Shelf adds a level, and a callback then fills both
 * faces, drawn as if they faced -z, so a smaller z lies in front. Shelf needs the depth given to
 * Rack, since both place their light and shade on the board by it. Goods, paints and decorations
 * follow from the seed by remainders, not by random draws, so the same seed gives the same rack.
 * Many helpers have a plainer shape for a coarse or distant builder; its sizes repeat the fine
 * one's, so change both together.
 */
using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// Racks, and the parts on them.
static partial class RepairStock
{
    // By its frame's colour one knows a rack from afar.
    static readonly Paint
        blue = Petrol with { Rgb = 0x34608C }, ochre = Petrol with { Rgb = 0x947040 }, green = Petrol with { Rgb = 0x447058 };

    /// <summary>
    /// The near can and its far patch share oil, so the colour holds when the detail changes.
    /// </summary>
    static readonly Paint
        oil = Palette.Orange with { Rgb = 0xB04C2C, Gloss = .5f },
        plus = Palette.Orange with { Rgb = 0xB83428 };

    /// A rack hung with salvaged car doors.
    public static void Doors(MeshBuilder b, int seed)
    {
        Rack(b, blue, Petrol.Tint(1.1f), .72f, "DOORS", seed);
        // The shelf's top, 1.17 + .07 = 1.24, lies just under the upper floor used below, .13 +
        // 1.12 = 1.25. Move them together.
        Shelf(b, Petrol.Tint(1.1f), 1.17f, .72f);
        b.BothSides(way =>
        {
            // Beside each stands what came off the same car.
            for (int tier = 0; tier < 2; tier++)
            {
                // Tier 0 has its door at x = -.55 and tier 1 at .55, which leaves the other half
                // of each level for the wheel or the two parts.
                float side = tier * 2 - 1, floor = .13f + tier * 1.12f;
                var paint = CarPaint(1 + (seed + tier + way) % 2);
                // For a seed of zero or more the turn is between -4 and 4 in steps of 2 and the
                // roll -1.8, -.6, .6 or 1.8, so no door stands quite straight. Glass is missing
                // where the sum divides by three.
                using (b.Place(side * .55f, floor, -.48f, (seed + tier * 2) % 5 * 2 - 4, 5, (seed + tier * 3) % 4 * 1.2f - 1.8f))
                    Door(b, paint, hasGlass: (seed + tier + way) % 3 > 0, seed * 2 + tier * 3 + way);
                // With a radius of .43 and its middle .44 above the floor, the wheel clears it by
                // .01.
                if (tier == 0) b.RoadWheel(paint, .55f, floor + .44f, -.5f, .43f, .2f, spokes: 5);
                else
                    for (int part = 0; part < 2; part++)
                        using (b.Place(-.83f + part * .54f, floor, -.42f, scale: 1.15f)) Part(b, (seed + part * 3 + way + 1) % 7, paint);
            }
        });
    }

    /// A car's. It stands on y and shows its outside to -z.
    public static void Door(MeshBuilder b, Paint paint, bool hasGlass, int number)
    {
        // belt is the lower edge of the window and top the upper edge of the frame. The coarse
        // outline and the fine parts are both measured from them.
        const float belt = .52f, top = .97f;
        if (b.Coarse) b.Decal(paint, -.05f, [new(-.48f, .01f), new(.48f, .01f), new(.48f, top), new(-.1f, top), new(-.48f, belt)]);
        else
        {
            // Its face lies at z = -.06. The paint, dents and trim that follow step out from
            // there, from -.0637 to -.075.
            b.Chunk(paint, 0, 0, 0, .96f, belt, .12f);
            b.Slab(paint, .445f, belt - .02f, .01f, .07f, top - belt, .06f);                                    // frame
            b.Slab(paint.Tint(1.1f), .17f, top - .07f, .01f, .56f, .07f, .085f);
            b.Paint = paint.Tint(.9f);
            b.Strut(new(-.43f, belt - .03f, .01f), new(-.1f, top - .04f, .01f), .042f);
            // The sky on its upper half, the ground on its lower one, and a dent from another door.
            b.Blend(-Vector3.UnitZ, (new(-.46f, .3f, -.0637f), paint.Tint(.94f)), (new(.46f, .3f, -.0637f), paint),
                (new(.46f, belt - .04f, -.0637f), paint.Towards(Sky, .35f).Tint(1.15f)),
                (new(-.46f, belt - .04f, -.0637f), paint.Towards(Sky, .2f).Tint(1.1f)));
            // This lower blend ends at .29 and the upper one starts at .3. The crease drawn later
            // covers .29 to .32 and so hides the join.
            b.Blend(-Vector3.UnitZ, (new(-.46f, .1f, -.0637f), paint.Towards(Rust, .3f).Tint(.62f)),
                (new(.46f, .1f, -.0637f), paint.Towards(Rust, .2f).Tint(.66f)),
                (new(.46f, .29f, -.0637f), paint.Tint(.92f)), (new(-.46f, .29f, -.0637f), paint.Tint(.86f)));
            // A dark spot with a smaller bright one set off to its side reads as a hollow. number
            // moves both together: remainders 0, 1 and 2 put the dark one at x = -.12, -.02 and
            // .08.
            b.Spot(paint.Tint(.68f), -.12f + number % 3 * .1f, .21f, -.0712f, .052f, 9);
            b.Spot(paint.Tint(1.12f), -.112f + number % 3 * .1f, .203f, -.075f, .038f, 9);
            // Drawn with or without glass, so an empty window shows as a dark opening.
            b.Decal(Hollow.Tint(.8f), -.004f, [new(-.42f, belt - .01f), new(.43f, belt - .01f), new(.43f, top - .05f),
                new(-.1f, top - .05f)]);          // rubber
            b.Slab(Hollow, .3f, .39f, -.06f, .2f, .035f, .035f);                                                // handle
        }
        // A coarse door gets its pane even without glass, because its single painted outline
        // covers the window too and would look like solid sheet.
        if (hasGlass || b.Coarse)
        {
            float z = b.Coarse ? -.065f : 0;
            b.Decal(Pane.Tint(1.3f), z, [new(-.37f, belt), new(.41f, belt), new(.41f, top - .07f), new(-.08f, top - .07f)]);
            if (!b.Coarse) b.Decal(Pane.Tint(.7f), z - .012f, [new(-.37f, belt), new(.41f, belt), new(.41f, .66f), new(-.28f, .61f)]);      // the yard in it
            if (!b.Coarse) b.Decal(Pane.Towards(Sky, .7f).Tint(1.2f), z - .016f,
                [new(.06f, .64f), new(.16f, .64f), new(.3f, top - .08f), new(.2f, top - .08f)]);
        }
        b.Patch(paint.Tint(.7f), 0, .29f, -.073f, .9f, .03f);                                                   // crease
        b.Patch(paint.Tint(.55f), 0, .04f, -.073f, .88f, .07f);                                                 // sill
        if (b.Coarse) return;
        b.Patch(Hollow, 0, belt - .03f, -.0675f, .9f, .022f);                                                    // the pane's seal
        b.Spot(Hollow, .36f, .355f, -.0675f, .018f, 7);                                                          // lock
        // One corner is rust and the other three are the door's paint, so the stain fades out
        // without an edge.
        b.Blend(-Vector3.UnitZ, (new(-.44f, .11f, -.0675f), Rust.Tint(.7f)), (new(.1f, .11f, -.0675f), paint), (new(-.3f, .2f, -.0675f), paint),
            (new(-.44f, .26f, -.0675f), paint));                                                                 // it rusts from its foot
        // Compared with 0 because an odd negative number leaves -1, not 1. Abs then keeps the
        // digit within 1 to 9: number -1 gives 1 % 9 + 1 = 2.
        if (number % 2 == 0) return;
        using (b.Place(-.22f, .4f, -.068f, 0, 0, 6)) b.Words(Palette.Cream, $"{Math.Abs(number) % 9 + 1}", 0, 0, 0, .13f);       // chalked on
    }

    /// A rack of spare wheels.
    public static void Wheels(MeshBuilder b, int seed)
    {
        Rack(b, ochre, Hollow, .76f, "WHEELS", seed + 2);
        Shelf(b, Hollow, 1.16f, .76f);
        b.BothSides(way =>
        {
            for (int i = 0; i < 4; i++)
            {
                // The remainder picks the column, the whole division the row: i = 2 gives x =
                // -.55, y = 1.72. Less the radius of .49 that is 1.23, the top of the shelf at
                // 1.16 + .07.
                float x = i % 2 * 1.1f - .55f, y = .62f + i / 2 * 1.1f;
                b.RoadWheel(CarPaint(i * 2 + way + 1), x, y, -.58f, .49f, .2f, i switch { 0 => 5, 3 => 7, _ => b.Coarse ? 6 : 0 });
                if (b.Coarse) continue;
                // The letters after this ring form two words of five, with two places of each
                // seven left empty. Letter 7 stands at 7 * 9 + 117 = 180 degrees, so the second
                // word starts opposite the first; i * 40 turns the pair differently on each wheel.
                b.Turned(x, y, -.585f, 20, (.425f, 0, Tread.Tint(1.8f)), (.4f, 0, Tread));          // raised edge
                // What the maker has pressed into its side, white where somebody has gone over it with chalk.
                for (int letter = 0; letter < 14; letter++)
                    if (letter % 7 < 5)
                        using (b.Place(x, y, -.592f, 0, 0, i * 40 + letter * 9 + letter / 7 * 117)) b.Patch(Ivory.Tint(.9f), 0, .345f, 0, .034f, .042f + letter % 2 * .008f);
            }
        });
    }

    /// A rack of small parts, each told at a glance: spark plugs, springs, batteries, oil, filters, headlamps.
    public static void Parts(MeshBuilder b, int seed)
    {
        const float tier = .72f, face = -.3f;
        Rack(b, green, Petrol.Tint(1.1f), .5f, "PARTS", seed);
        for (int shelf = 1; shelf < 3; shelf++) Shelf(b, Petrol.Tint(1.1f), .1f + shelf * tier, .5f);
        b.BothSides(way =>
        {
            // Four to a row, in three rows. The upper rows stand at .89 and 1.61, exactly on the
            // shelves' tops. Steps of 3 share no factor with 7, so any seven places in a row show
            // all seven kinds. The added 1 keeps the sum from going below zero at seed 0 when way
            // is -1.
            for (int place = 0; place < 12; place++)
                using (b.Place(place % 4 * .55f - .825f, .17f + place / 4 * tier, face - .1f, scale: 1.15f))
                    Part(b, (place * 3 + seed + way + 1) % 7, CarPaint(place + seed));
        });
    }

    /// <summary>
    /// kind is expected from 0 to 6. The goods stand on y = 0 and show their front to -z; any
    /// number without a case of its own becomes a headlamp.
    /// </summary>
    static void Part(MeshBuilder b, int kind, Paint paint)
    {
        // From afar a part is two patches, its colour and a label. The battery's is .3 high
        // instead of .4, as its case and lid reach only .295.
        if (!b.Shows(.03f))
        {
            Paint far = kind switch { 0 => DockCargo.Carton, 1 => Hollow, 2 => oil, 3 => Palette.Orange, 4 => Zinc, _ => Ivory };
            b.Patch(far.Tint(1.1f), 0, 0, -.17f, .42f, kind is 1 ? .3f : .4f);
            b.Patch(kind is 2 ? Ivory : paint.Tint(.9f), 0, .1f, -.182f, .3f, .14f);
            return;
        }
        switch (kind)
        {
            case 0:         // a carton, with a picture of the wheel nut in it
                b.Upright(DockCargo.Carton.Tint(1.1f), 0, 0, 0, .44f, .34f, .34f);
                b.Pool(DockCargo.Carton.Tint(1.25f), 0, .34f, 0, .44f, .34f);
                b.Patch(Ivory.Tint(1.15f), 0, .05f, -.176f, .3f, .23f);
                // Six corners make this spot the nut, and the pale one on it its hole.
                b.Spot(Petrol, 0, .165f, -.182f, .085f, 6);
                b.Spot(Ivory.Tint(1.15f), 0, .165f, -.188f, .042f, 10);
                break;
            case 1: Battery(b); break;
            case 2:
                foreach (int side in LeftAndRight) using (b.Place(side * .12f, 0, side * .03f)) OilCan(b, side > 0 ? oil : Sky.Tint(1.1f));
                break;
            case 3: AirFilterOnEdge(b); break;
            case 4:
                foreach (int side in LeftAndRight) using (b.Place(side * .12f, 0, 0)) Spring(b, side > 0 ? Palette.Orange : Zinc.Tint(1.25f));
                break;
            case 5:
                // The square brings the middle plug to z = -.05 and leaves the outer two at 0, so
                // it stands in front.
                for (int plug = -1; plug <= 1; plug++) using (b.Place(plug * .15f, 0, plug * plug * .05f - .05f)) SparkPlug(b);
                break;
            default:        // a headlamp
                b.Turned(0, .2f, -.06f, b.Coarse ? 8 : 16, (.19f, .16f, Zinc), (.19f, 0, Zinc.Tint(1.3f)), (.16f, .01f, Zinc));
                b.Spot(Hollow, 0, .2f, -.052f, .162f, 16);
                b.Spot(Ivory with { Rgb = 0xD8CC9C, Gloss = .9f }, 0, .2f, -.06f, .146f, 16);
                b.Spot(Ivory.Tint(1.35f), -.05f, .25f, -.07f, .035f, 7);
                break;
        }
    }

    // Its two poles on top, and what they are on its label.
    static void Battery(MeshBuilder b)
    {
        // Just before the case, whose front is at -.15, and the lid, at -.155.
        const float face = -.156f;
        b.Slab(Hollow.Tint(1.3f), 0, 0, 0, .44f, .25f, .3f);
        b.Slab(Palette.Yellow, 0, .25f, 0, .45f, .045f, .31f);
        b.Patch(Ivory.Tint(1.15f), 0, .035f, face, .38f, .18f);
        b.Decal(Palette.Orange, face - .006f, [new(.03f, .2f), new(-.05f, .115f), new(0, .115f), new(-.03f, .05f), new(.055f, .14f), new(.005f, .14f)]);
        foreach (int side in LeftAndRight)
        {
            var pole = side > 0 ? plus : Hollow;
            // The signs for plus and minus are left out here; the colour alone tells the poles
            // apart.
            if (b.Coarse)
            {
                b.Patch(pole, side * .14f, .295f, -.09f, .08f, .07f);
                continue;
            }
            b.Slab(pole, side * .14f, .295f, -.05f, .08f, .06f, .08f);
            b.Slab(Zinc.Tint(1.3f), side * .14f, .355f, -.05f, .045f, .03f, .045f);
            // This bar is the minus. On the right an upright from .086 to .166 crosses it at the
            // same middle, .126, and makes it a plus.
            b.Patch(pole, side * .13f, .115f, face - .006f, .08f, .022f);
            if (side > 0) b.Patch(pole, side * .13f, .086f, face - .006f, .022f, .08f);
        }
    }

    // Of tinplate: a slanted shoulder, a handle, a screw cap, and a drop on its label.
    static void OilCan(MeshBuilder b, Paint paint)
    {
        const float face = -.1f;
        if (b.Coarse)
        {
            b.Upright(paint, 0, 0, 0, .2f, .36f, .2f);
            b.Patch(Hollow.Tint(1.4f), -.035f, .36f, face, .07f, .06f);
            b.Patch(Ivory.Tint(1.15f), 0, .05f, face - .006f, .17f, .21f);
            b.Decal(Hollow, face - .012f, [new(0, .24f), new(-.045f, .13f), new(0, .08f), new(.045f, .13f)]);
            return;
        }
        // Edge stays set on the builder, so it has to go back to null after the body or later
        // shapes would take it over.
        b.Edge = paint.Tint(1.35f);
        b.Chunk(paint, 0, 0, 0, .2f, .32f, .2f);
        b.Edge = null;
        b.Paint = paint.Tint(1.25f);
        // The shoulder rises from .32 at the front to .39 at the middle. The first argument is the
        // way it faces, and the two cheeks and the pool on top close what is left open around it.
        b.Flat(new(0, 1, -1), new(-.1f, .32f, face), new(.1f, .32f, face), new(.1f, .39f, 0), new(-.1f, .39f, 0));
        foreach (int side in LeftAndRight)
            b.Flat(Vector3.UnitX * side, new(side * .1f, .32f, face), new(side * .1f, .32f, .1f), new(side * .1f, .39f, .1f), new(side * .1f, .39f, 0));
        b.Pool(paint.Tint(1.3f), 0, .39f, .05f, .2f, .1f);
        using (b.Place(-.035f, .34f, -.055f))
            b.Vessel(14, [(0, .03f, Zinc), (.03f, .03f, Zinc), (.03f, .038f, Hollow), (.07f, .038f, Hollow.Tint(1.6f)), (.076f, .032f, Hollow.Tint(2)),
                (.076f, 0, Hollow.Tint(1.4f))]);
        // Hose takes its colour from Paint, which still holds the shoulder's lighter tint.
        b.Paint = paint.Tint(.7f);
        b.Hose([new(-.075f, .38f, .05f), new(-.06f, .45f, .05f), new(.06f, .45f, .05f), new(.075f, .38f, .05f)], .011f, 5, 2);
        b.Patch(Ivory.Tint(1.15f), 0, .05f, face - .006f, .17f, .21f);
        b.Decal(Hollow, face - .012f, [new(0, .24f), new(-.035f, .17f), new(-.045f, .13f), new(-.03f, .095f), new(0, .08f),
            new(.03f, .095f), new(.045f, .13f), new(.035f, .17f)]);
    }

    // A ring of pleated paper between two of rubber.
    static void AirFilterOnEdge(MeshBuilder b)
    {
        // As high as its outer radius, so the filter touches the shelf.
        const float middle = .2f, face = -.1f;
        const int pleats = 16;
        b.Turned(0, middle, face, 20, (.2f, .2f, Ivory), (.2f, 0, Palette.Orange), (.175f, 0, Ivory.Tint(1.1f)),
            (.105f, .012f, Palette.Orange), (.085f, .012f, Hollow), (0, .1f, Hollow));
        // One pleat every 22.5 degrees. Each runs from .108 to .172 from the middle, which keeps
        // it on the paper between the rings at .105 and .175.
        for (int pleat = 0; pleat < pleats; pleat++)
            using (b.Place(0, middle, face - .004f, 0, 0, pleat * 360f / pleats)) b.Patch(Rust.Tint(.75f), 0, .108f, 0, .014f, .064f);
    }

    /// <summary>
    /// A wire wound upwards around y, climbing .1 with each turn, from .02 to .42.
    /// </summary>
    static void Spring(MeshBuilder b, Paint paint)
    {
        const int turns = 4, steps = 6;
        const float rise = .1f, radius = .085f;
        if (b.Coarse)
        {
            // Only the front of each turn, as a slanted band.
            for (int turn = 0; turn < turns; turn++)
                b.Decal(paint, -radius, [new(-radius, .02f + turn * rise), new(radius, .05f + turn * rise), new(radius, .09f + turn * rise), new(-radius, .06f + turn * rise)]);
            return;
        }
        // Four turns of six steps need 25 points, as the last step needs an end. The size is
        // constant and small, which suits the stack.
        Span<Vector3> wire = stackalloc Vector3[turns * steps + 1];
        for (int i = 0; i < wire.Length; i++)
        {
            var way = Around(i, steps) * radius;
            wire[i] = new(way.X, .02f + i * rise / steps, way.Y);
        }
        b.Paint = paint;
        b.Hose(wire, .02f, 4, 1);
    }

    // On end, as large as those of a ship's engine.
    static void SparkPlug(MeshBuilder b)
    {
        // Three patches for thread, nut and insulator. They end at .16 + .22 = .38, as does the
        // fine plug with its cap, .33 + .05.
        if (b.Coarse)
        {
            b.Patch(Zinc, 0, 0, -.05f, .068f, .1f);
            b.Patch(Zinc.Tint(1.25f), 0, .1f, -.05f, .13f, .06f);
            b.Patch(Ivory.Tint(1.2f), 0, .16f, -.05f, .08f, .22f);
            return;
        }
        b.Shell(Zinc.Tint(.8f), 0, .034f, .1f, .034f, 8);           // thread
        b.Disc(Zinc.Tint(1.25f), .1f, .06f, .066f, 6);              // nut
        b.Paint = Ivory.Tint(1.3f) with { Gloss = .7f };
        // Its start may stay open: it lies at .16, inside the nut that reaches .166.
        b.Loft([new(.16f, .045f, .045f), new(.33f, .03f, .03f)], 8, 0, closeStart: false);
        b.Shell(Sky, .21f, .045f, .235f, .043f, 8);
        b.Disc(Zinc.Tint(1.3f), .33f, .05f, .018f, 6);
    }

    /// <summary>
    /// depth is the thickness of the board, whose faces lie half of it to either side of the
    /// middle. number chooses what hangs on the ends: the left one takes number, the right one
    /// number + 1.
    /// </summary>
    static void Rack(MeshBuilder b, Paint frame, Paint board, float depth, string goods, int number)
    {
        b.Slab(board, 0, .12f, 0, 2.24f, 2.2f, depth);                                          // board
        b.BothSides(_ => Lit(b, board, depth / -2));
        // The head starts at 2.28, a little below the board's upper edge at 2.32, so no gap opens
        // between them.
        foreach (float y in (float[])[0, 2.28f]) b.Slab(frame, 0, y, 0, 2.24f, .12f, 1.18f);   // foot and head
        // Each end is turned outwards, so everything on it can be drawn towards -z like a face.
        foreach (int side in LeftAndRight)
            using (b.Place(side * 1.16f, 0, 0, side * -90))
            {
                b.Slab(frame, 0, 0, 0, 1.2f, 2.4f, .08f);                                      // side
                b.Stripes(0, .2f, -.05f, 1, .25f);
                b.Patch(Ivory.Tint(1.1f), 0, 1.86f, -.053f, .96f, .22f);                        // what it holds
                foreach (int edge in LeftAndRight) b.Patch(frame.Tint(1.4f), edge * .565f, .14f, -.052f, .05f, 2.12f);     // worn bright
                if (!b.Distant) b.Words(frame.Tint(.5f), goods, 0, 1.97f, -.066f, .15f);
                if (b.Coarse)
                {
                    // The same sum as for HungUp below, so an end keeps its subject when the
                    // detail changes. From a distance nothing hangs there at all.
                    if (!b.Distant) HungUpAfar(b, (number + (side + 1) / 2) % 4);
                    continue;
                }
                Pressed(b, frame);
                HungUp(b, number + (side + 1) / 2);
            }
    }

    // Of steel, with a yellow edge. Below it the board lies in its shade.
    static void Shelf(MeshBuilder b, Paint board, float y, float depth)
    {
        // .02 less than foot and head, which therefore stand out a little beyond the shelf.
        const float deep = 1.16f, shade = .5f;
        b.Slab(Petrol.Tint(.7f), 0, y, 0, 2.3f, .07f, deep);
        b.BothSides(_ =>
        {
            b.Patch(Palette.Yellow, 0, y + .012f, deep / -2 - .008f, 2.24f, .046f);
            // Before the lamp's light, which lies .008 off the board. With another depth than the
            // rack's, the shade would float or vanish inside the board.
            float face = depth / -2 - .014f;
            // From the plain board colour .5 below the shelf to .3 of it right underneath, so the
            // lower edge does not show.
            b.Blend(-Vector3.UnitZ, (new(-1.1f, y - shade, face), board), (new(1.1f, y - shade, face), board),
                (new(1.1f, y, face), board.Tint(.3f)), (new(-1.1f, y, face), board.Tint(.3f)));
        });
    }

    // A lamp below its head shines on the board, which is full of holes for hooks.
    static void Lit(MeshBuilder b, Paint board, float face)
    {
        // dim is nearly the board's own colour, so the light runs out towards the foot.
        Paint pale = Ivory.Towards(board, .5f) with { Glow = .07f }, dim = Ivory.Towards(board, .92f) with { Glow = .03f };
        const float half = 1.1f, low = .14f, high = 2.26f;
        b.Blend(-Vector3.UnitZ, (new(-half, low, face - .008f), dim), (new(half, low, face - .008f), dim), (new(half, high, face - .008f), pale),
            (new(-half, high, face - .008f), pale));
        b.Patch(Palette.Lamp with { Glow = .7f }, 0, 2.2f, face - .05f, 1.7f, .035f);
        if (b.Coarse) return;
        // The lamp's housing ends at 2.235 + .045 = 2.28, flush with the underside of the head.
        b.Slab(Petrol.Tint(.7f), 0, 2.235f, face - .03f, 1.8f, .045f, .06f);
        // Nine holes to a row, from x = -.96 to .96, and .006 in front of the light so that it
        // does not cover them.
        for (int row = 0; row < 3; row++)
            for (int i = 0; i < 9; i++) b.Patch(Hollow, (i - 4) * .24f, 1.98f + row * .075f, face - .014f, .02f, .02f);
    }

    // A rack's end is of sheet steel: pressed grooves between rows of bolts, and dull with oil at its foot.
    static void Pressed(MeshBuilder b, Paint frame)
    {
        const float face = -.045f, half = .53f;
        Paint oily = frame.Towards(Hollow, .55f), light = frame.Tint(1.16f);
        // A blend knows only its corners, so the plain colour in the middle takes two of them.
        // They meet at 1.28 in the same paint, without a visible seam.
        b.Blend(-Vector3.UnitZ, (new(-half, .1f, face), oily), (new(half, .1f, face), oily), (new(half, 1.28f, face), frame), (new(-half, 1.28f, face), frame));
        b.Blend(-Vector3.UnitZ, (new(-half, 1.28f, face), frame), (new(half, 1.28f, face), frame), (new(half, 2.36f, face), light), (new(-half, 2.36f, face), light));
        foreach (float y in (ReadOnlySpan<float>)[.56f, 1.36f, 2.12f])
        {
            // A dark strip with a bright one right below it looks like a groove, though the sheet
            // stays flat.
            b.Patch(frame.Tint(.55f), 0, y, face - .006f, 2 * half - .1f, .03f);
            b.Patch(frame.Tint(1.4f), 0, y - .016f, face - .006f, 2 * half - .1f, .014f);
            foreach (int side in LeftAndRight) b.Spot(frame.Tint(.45f), side * .47f, y + .09f, face - .006f, .022f, 6);
        }
    }

    // Racks stand side by side, so each end shows something else.
    static void HungUp(MeshBuilder b, int number)
    {
        // Level with the painted sheet from Pressed. The helpers subtract from it to come forward.
        const float wall = -.045f;
        switch (number % 4)
        {
            case 0: Hubcaps(b, wall); break;
            case 1: Tools(b, wall); break;
            case 2:
                b.Extinguisher(-.3f, .72f, wall);
                JobSheet(b, wall);
                break;
            default: NumberPlates(b, wall); break;
        }
    }

    /// <summary>
    /// Repeats the places and sizes of HungUp's things as bare patches. A kind that is not 0, 1 or
    /// 2, even a negative one, shows number plates in both.
    /// </summary>
    static void HungUpAfar(MeshBuilder b, int kind)
    {
        const float wall = -.06f;
        if (kind == 1) b.Patch(bench, 0, .68f, wall, .98f, 1.1f);
        if (kind == 2) b.Patch(Ivory.Tint(1.2f), .2f, .8f, wall, .44f, .64f);
        if (kind == 2) b.Patch(Palette.Yellow, -.3f, .72f, wall, .19f, .56f);
        // Kind 2 is done by now, so the loop skips it. Tools grow from the bottom: .86 + .13 i and
        // .82 - .13 i add up to 1.68, the line on which they hang.
        for (int i = 0; i < 4 && kind != 2; i++)
            if (kind == 0) b.Spot(Zinc.Tint(1.2f), i % 2 * .52f - .26f, 1.53f - i / 2 * .53f, wall, .22f, 8);
            else if (kind == 1) b.Patch(Zinc.Tint(1.2f), i * .215f - .36f, .86f + i * .13f, wall - .012f, .07f, .82f - i * .13f);
            else b.Patch(i == 1 ? Butter : i == 2 ? Sky : Ivory.Tint(1.1f), i % 2 * .17f - .08f, .67f + i * .275f, wall, .76f, .2f);
    }

    /// <summary>
    /// Two rows of two, with radii of .235, .215, .195 and again .235.
    /// </summary>
    static void Hubcaps(MeshBuilder b, float wall)
    {
        for (int i = 0; i < 4; i++)
        {
            float x = i % 2 * .52f - .26f, y = 1.53f - i / 2 * .53f, radius = .235f - i % 3 * .02f;
            Paint metal = Zinc.Tint(1.25f) with { Gloss = .8f };
            // The depths go from the rim inwards. The last, -.035, lies before the others, so the
            // middle bulges out.
            b.Turned(x, y, wall - .07f, 18, (radius, .07f, metal.Tint(.7f)), (radius, .02f, metal), (radius * .8f, 0, metal.Tint(.75f)),
                (radius * .68f, .02f, CarPaint(i + 1)), (radius * .42f, 0, metal), (0, -.035f, metal));
        }
    }

    // By size on their board. Where one hangs, its outline is painted.
    static void Tools(MeshBuilder b, float wall)
    {
        Paint steel = Zinc.Tint(1.25f) with { Gloss = .7f };
        b.Slab(bench, 0, .68f, wall - .015f, .98f, 1.1f, .03f);
        for (int i = 0; i < 4; i++)
        {
            // The spanners shrink from .82 to .56 but share their upper end at 1.68.
            float x = i * .215f - .36f, length = .82f - i * .13f, top = 1.68f, face = wall - .075f;
            // Set .014 aside and .03 lower, so that a strip of it stays visible beside the tool.
            b.Patch(bench.Tint(.45f), x + .014f, top - length - .03f, wall - .034f, .085f, length + .03f);
            b.Slab(Hollow, x, top - .05f, wall - .06f, .03f, .03f, .1f);                        // hook
            if (i == 3)     // a hammer
            {
                // The handle ends at 1.62 and the head begins at 1.58, so the two overlap.
                b.Slab(Palette.Wood.Tint(1.15f), x, top - .72f, face, .045f, .66f, .04f);
                b.Chunk(steel.Tint(.7f), x, top - .1f, face, .2f, .09f, .08f);
                continue;
            }
            b.Slab(steel, x, top - length + .07f, face, .05f, length - .14f, .03f);
            // A head at either end of the shank. Its centre is painted like the board, which
            // passes for a hole.
            foreach (float end in (ReadOnlySpan<float>)[top - .07f, top - length + .05f])
                b.Turned(x, end, face - .018f, 10, (.07f, .036f, steel), (.07f, 0, steel), (.036f, 0, bench.Tint(.5f)), (0, 0, bench));
        }
    }

    // What is still to be done, on a clipboard.
    static void JobSheet(MeshBuilder b, float wall)
    {
        // Holds to the end of the method, so all that follows hangs 3 degrees askew with the
        // clipboard.
        using var _ = b.Place(.2f, .78f, wall - .02f, 0, 0, -3);
        b.Slab(bench, 0, 0, 0, .5f, .72f, .03f);
        b.Patch(Ivory.Tint(1.25f), 0, .03f, -.021f, .42f, .6f);
        b.Slab(Zinc.Tint(1.2f), 0, .62f, -.03f, .2f, .07f, .04f);
        b.Patch(Palette.Orange, 0, .52f, -.028f, .34f, .05f);
        // Odd lines are .06 shorter and moved .03 to the left, so all of them begin at x = -.16
        // and only their ends differ.
        for (int line = 0; line < 5; line++) b.Patch(Petrol, line % 2 * -.03f, .08f + line * .08f, -.028f, .32f - line % 2 * .06f, .022f);
    }

    /// <summary>
    /// Plates .22 high at steps of .275 leave .055 between neighbours, room for the few degrees by
    /// which each is turned.
    /// </summary>
    static void NumberPlates(MeshBuilder b, float wall)
    {
        ReadOnlySpan<(string Text, float X, float Turn, Paint Paint)> plates =
            [("58 RY", -.06f, 3, Ivory.Tint(1.2f)), ("7 KM", .1f, -4, Butter.Tint(1.1f)), ("31 OX", -.1f, 1, Sky), ("96 RY", .07f, -2, Ivory.Tint(1.1f))];
        for (int i = 0; i < plates.Length; i++)
        {
            var (text, x, turn, paint) = plates[i];
            using var _ = b.Place(x, .66f + i * .275f, wall - .02f, 0, 0, turn);
            b.Slab(Hollow, 0, 0, 0, .78f, .22f, .03f);
            b.Patch(paint, 0, .015f, -.021f, .745f, .19f);
            // Pale letters go by the plate's colour, not its place in the list, so the plates can
            // change their order.
            b.Words(paint.Rgb == Sky.Rgb ? Ivory.Tint(1.2f) : Petrol.Tint(.45f), text, 0, .11f, -.028f, .13f);
        }
    }
}
