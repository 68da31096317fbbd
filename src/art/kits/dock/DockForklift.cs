/*
 * Builds a forklift out of simple solids and flat marks, all added to one MeshBuilder. Build makes
 * body, cabin and mast in the truck's own coordinates, then sets the wheels and the two crates in
 * place. The parts meet only through shared measures and the builder's state: Paint colours shapes
 * that are given no paint, Edge stays on until cleared, and Place holds until its using ends. So a
 * method that sets Edge puts it back to null before it returns. Where Coarse is set, small details
 * are dropped and round shapes get fewer sides.
 */
using System;
using System.Numerics;

namespace Art;

/// A lift truck along x, 3.6 m long, with two crates on its forks at +x.
static class DockForklift
{
    /// <summary>
    /// Back, Front and Tail are places along x, Sill and Roof are heights, and Half is half the
    /// cabin's width. Sill is the bonnet's top as well as the cabin's floor, so moving it carries
    /// posts, seat and dash along.
    /// </summary>
    const float Back = -1.3f, Front = .16f, Sill = 1.12f, Roof = 2.14f, Half = .5f, Tail = -1.81f;

    static readonly Paint body = Palette.Yellow, iron = Palette.SteelDark, rubbed = Palette.Yellow.Tint(1.3f), leather = new(0x344C6C, .3f), rod = Palette.SteelBright;

    public static void Build(MeshBuilder b)
    {
        Hull(b);
        Stern(b);
        Cabin(b);
        Mast(b);
        // A wheel is drawn for one flank only and turned to serve the other. Its axle stands at
        // .36, the tyre's radius, so the tread just reaches the ground at y = 0.
        foreach (float x in (ReadOnlySpan<float>)[-1.15f, -.05f])
            foreach (int turn in FrontAndBack)
                using (b.Place(x, .36f, 0, turn)) Wheel(b);
        // The lower crate stands on the forks, whose top is at .1 + .06 = .16, and the upper one
        // on the lower, at .16 + 1.15 = 1.31. Change one height and those above must follow.
        using (b.Place(1.18f, .16f, 0)) DockCargo.Crate(b, new(1.24f, 1.15f, 1.2f), "");
        using (b.Place(1.15f, 1.31f, 0)) DockCargo.Crate(b, new(1.16f, 1.05f, 1.1f), "KX-7", 1.08f);
    }

    // A rounded bonnet between the wheels, a step on each side, and what the years have done to its flanks.
    static void Hull(MeshBuilder b)
    {
        b.Edge = rubbed;
        // The truck's side view, 1.12 deep about z = 0, which puts the flanks at -.56 and .56.
        b.Profile(body, 1.12f, [new(-1.385f, .34f), new(.3f, .24f), new(.3f, .86f), new(.26f, 1), new(.17f, 1.09f), new(.04f, Sill), new(-1.385f, Sill)], .045f);
        b.Edge = null;
        b.Chunk(iron, -.6f, .2f, 0, .5f, .12f, 1.22f);                                                          // step
        // Each pass draws on a flank that lies at -z. Multiplying x by way brings a mark to the
        // same end of the truck on both sides.
        b.BothSides(way =>
        {
            b.Words(iron, "FL-3", way * -.74f, .91f, -.572f, .17f);
            if (b.Coarse) return;
            // A little outside the flank at -.56. What lies on top steps out by another .004 to
            // .006, because surfaces in one plane would flicker through each other.
            const float face = -.5665f;
            Paint dirt = body.Towards(iron, .75f), seam = body.Tint(.5f), bare = body.Tint(1.3f);
            // With way = 1 these run from -1.3 to .24, with way = -1 from -.24 to 1.3. Sorting
            // them keeps the corners below in the same order round, so both quads face outward.
            float back = way * -1.3f, front = way * .24f, left = MathF.Min(back, front), right = MathF.Max(back, front);
            b.Blend(-Vector3.UnitZ, (new(left, .38f, face), dirt), (new(right, .38f, face), dirt), (new(right, .84f, face), body), (new(left, .84f, face), body));
            foreach (float x in (ReadOnlySpan<float>)[-1.24f, -.24f]) b.Patch(seam, way * x, .5f, face - .004f, .014f, .58f);      // a hatch
            b.Patch(seam, way * -.74f, .5f, face - .004f, 1, .014f);
            b.Lath(iron, way * -.31f, .54f, face, .035f, .12f, .025f);                                          // its latch
            foreach (float x in (ReadOnlySpan<float>)[-1.19f, -.29f])
                foreach (float y in (ReadOnlySpan<float>)[.8f, 1.04f]) b.Spot(seam, way * x, y, face - .005f, .014f, 6);
            // Only the middle of a scratch is multiplied by way. Its corner offsets are not, or
            // their order would turn round on one flank.
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-.2f, .9f), (-.06f, .84f), (-.62f, .6f)])
                b.Decal(bare, face - .006f, [new(way * x - .1f, y), new(way * x + .13f, y + .04f), new(way * x + .12f, y + .052f), new(way * x - .1f, y + .008f)]);
            b.Decal(iron.Tint(1.4f), face - .006f, [new(way * .2f - .05f, .4f), new(way * .2f + .05f, .4f), new(way * .2f + .04f, .5f), new(way * .2f, .56f),
                new(way * .2f - .04f, .47f)]);                                                                  // down to the steel
        });
        foreach (float x in (ReadOnlySpan<float>)[-1.15f, -.05f])
            foreach (int side in LeftAndRight)
                using (b.Place(x, .36f, side * .575f)) Mudguard(b);
    }

    // Over the upper half of a wheel.
    static void Mudguard(MeshBuilder b)
    {
        int steps = b.Coarse ? 4 : 7;
        const float inner = .375f, outer = .425f;
        // Steps + 1 points for the outer arc and as many for the inner one.
        Span<Vector2> outline = stackalloc Vector2[steps * 2 + 2];
        for (int i = 0; i <= steps; i++)
        {
            // The circle has twice as many parts as the arc has points, and the half step keeps
            // both ends clear of the horizontal. Seven steps give parts of 22.5 degrees and an arc
            // of 157.5. The outer arc fills the outline from the front, the inner one from the
            // back, so the loop closes without crossing itself.
            var way = Around(i + .5f, steps * 2 + 2);
            (outline[i], outline[^(i + 1)]) = (way * outer, way * inner);
        }
        b.Profile(iron, .09f, outline);
    }

    // The counterweight: cast in one round piece. On it lies the gas that it runs on.
    static void Stern(MeshBuilder b)
    {
        b.Edge = rubbed;
        Round(body, .52f, .54f, .05f);
        b.Edge = iron.Tint(1.6f);
        Round(iron, .26f, .26f, .03f);
        b.Edge = null;
        // From here x runs across the truck and -z points out of its tail, so a small negative z
        // lifts a mark off the casting.
        using (b.Place(Tail, 0, 0, 90))
        {
            b.Stripes(0, .58f, -.006f, .72f, .13f);
            foreach (int side in LeftAndRight)
            {
                b.Lath(iron, side * .28f, .82f, 0, .16f, .15f, .012f);
                if (!b.Coarse) b.Hoop(rod, side * .28f, .895f, -.004f, .05f, .014f, .02f, 14);
                b.Spot(Palette.Lamp with { Rgb = 0xFF9430, Glow = .35f }, side * .28f, .895f, -.018f, .052f, 12);
            }
            if (!b.Coarse) b.Slats(iron, iron.Tint(1.5f), 0, .8f, 0, .26f, .18f, 4);
        }
        // Tilted by 90 degrees, the bottle's axis lies across the truck. Its underside, at 1.2 -
        // .15 = 1.05, sinks a little into the cradle, whose top is at 1.08.
        using (b.Place(-1.53f, 1.2f, 0, 0, 90))
        {
            Paint tin = Palette.Cream.Tint(.96f) with { Gloss = .5f };
            b.Vessel(14, [(-.38f, 0, tin.Tint(.8f)), (-.37f, .08f, tin.Tint(.9f)), (-.33f, .13f, tin), (-.27f, .15f, tin), (.27f, .15f, tin), (.33f, .13f, tin),
                (.37f, .08f, tin.Tint(.9f)), (.38f, 0, tin.Tint(.8f))]);
            // The straps stand .008 off the tin and stay on its straight part, between -.27 and
            // .27.
            foreach (int strap in LeftAndRight)
                if (b.Shows(.05f)) b.Shell(iron, strap * .17f - .025f, .158f, strap * .17f + .025f, .158f, 14);
        }
        b.Slab(iron, -1.53f, 1.02f, 0, .22f, .06f, .5f);                                                        // its cradle

        // As seen from above: two round corners.
        void Round(Paint paint, float y, float high, float bevel)
        {
            const float radius = .24f, half = .56f, start = -1.39f;
            Span<Vector2> outline = stackalloc Vector2[10];
            (outline[0], outline[9]) = (new(start, -half), new(start, half));
            // Four points for each corner, 30 degrees apart: from (-1.57, -.56) on the flank to
            // (-1.81, -.32) at the tail. The other corner is the same mirrored, filled from the
            // far end, so that points 4 and 5 meet across the tail.
            for (int i = 0; i < 4; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / 6);
                outline[i + 1] = new(Tail + radius - sin * radius, -half + radius - cos * radius);
                outline[8 - i] = outline[i + 1] with { Y = -outline[i + 1].Y };
            }
            using (b.Place(0, y + high / 2, 0, 0, 90)) b.Profile(paint, high, outline, bevel);
        }
    }

    // Glass all round, and one room behind it. Shots do not pass it, so its inner walls show the hall as if it lay behind: each is seen from the other side alone.
    static void Cabin(MeshBuilder b)
    {
        const float middle = (Back + Front) / 2, wide = Front - Back;
        foreach (int turn in FrontAndBack)
        {
            // The wall stands at the far side of the room and looks back to -z. Through a window
            // one therefore sees the wall opposite, with seat and controls before it.
            using (b.Place(middle, 0, 0, turn)) HallBeyond(b, wide, Half, turn);
            using (b.Place(middle, 0, 0, turn + 90)) HallBeyond(b, Half * 2, wide / 2, turn + 1);
        }
        b.Edge = rubbed;
        using (b.Place(middle, Roof + .065f, 0, 0, 90)) b.Profile(body, .13f, Rounded(wide / 2 + .14f, .6f, .16f), .035f);
        foreach (float x in (ReadOnlySpan<float>)[Back, Front])
            foreach (int side in LeftAndRight)
            {
                b.Paint = body;
                // From .04 below Sill to .01 above Roof, so that no gap opens at either end of a
                // post.
                b.Block(x, Sill - .04f, side * Half, .1f, Roof - Sill + .05f, .1f, .024f);
            }
        b.Edge = null;
        b.BothSides(way =>
        {
            b.Slab(iron, way * -.5f, Sill, -Half, .045f, Roof - Sill, .05f);                                    // the door's frame
            if (b.Coarse) return;
            foreach (float y in (ReadOnlySpan<float>)[Sill, Roof - .035f]) b.Slab(iron, middle * way, y, -Half, wide - .1f, .035f, .03f);
            // Hose takes no paint of its own, so this must come first.
            b.Paint = rod;
            b.Hose([new(way * -.42f, Sill + .14f, -Half - .03f), new(way * -.42f, Sill + .16f, -Half - .07f), new(way * -.42f, Sill + .4f, -Half - .07f),
                new(way * -.42f, Sill + .42f, -Half - .03f)], .014f, 6, 2);
            Gleam(way * -.2f, -Half - .004f, .8f);
            Gleam(way * -.95f, -Half - .004f, 1);
        });
        if (!b.Coarse) using (b.Place(Back, 0, 0, 90)) Gleam(-.12f, -.01f, 1);
        using (b.Place(Back + .2f, Roof + .13f, 0)) Beacon(b);
        if (b.Shows(.05f)) Seat(b);
        if (!b.Coarse) Controls(b);

        // What shows that there is glass.
        void Gleam(float x, float z, float size)
        {
            // Two slanting streaks, the second thinner. Size draws out their lower end and their
            // slant, while the top stays .06 under the roof.
            Paint light = new(0xC8DCE4, .9f);
            foreach (var (from, broad) in (ReadOnlySpan<(float, float)>)[(0, .05f), (.085f, .018f)])
                b.Decal(light, z, [new(x + from - .12f * size, Roof - .46f * size), new(x + from + broad - .12f * size, Roof - .46f * size),
                    new(x + from + broad + .1f * size, Roof - .06f), new(x + from + .1f * size, Roof - .06f)]);
        }
    }

    /// <summary>
    /// Half sizes go in, and radius must not exceed either of them, or the corners' centres would
    /// pass each other.
    /// </summary>
    static Vector2[] Rounded(float x, float y, float radius)
    {
        const int steps = 3;
        var outline = new Vector2[4 * (steps + 1)];
        for (int i = 0; i < outline.Length; i++)
        {
            int corner = i / (steps + 1);
            // Each corner takes a quarter turn in three steps. Point 5 is in corner 1, a third of
            // the way on, at 120 degrees. Without the cast to float the division would drop the
            // steps between.
            var (sin, cos) = MathF.SinCos((corner + i % (steps + 1) / (float)steps) * MathF.PI / 2);
            outline[i] = new((corner is 0 or 3 ? x - radius : radius - x) + cos * radius, (corner < 2 ? y - radius : radius - y) + sin * radius);
        }
        return outline;
    }

    // Out of focus: floor, wall and the light above, with something warm and something dark that stands there.
    static void HallBeyond(MeshBuilder b, float wide, float z, int seed)
    {
        ReadOnlySpan<(float Up, uint Rgb)> rows = [(0, 0x7C7468), (.3f, 0x6C6C6C), (.42f, 0x486074), (.68f, 0x54707C), (.8f, 0x90B0BC), (1, 0x7494A4)];
        const int columns = 4;
        int first = b.Vertices.Count;
        for (int row = 0; row < rows.Length; row++)
            for (int i = 0; i <= columns; i++)
            {
                Paint there = new(rows[row].Rgb, 0, Glow: .1f);
                // The seed shifts which columns are tinted, so neighbouring walls differ. With
                // seed 0 columns 1 and 4 turn toward wood, and below column 2 toward dark steel.
                if (row is 1 or 2 && (i + seed) % 3 == 1) there = there.Towards(Palette.Wood, .6f);
                if (row is 2 or 3 && (i + seed) % 4 == 2) there = there.Towards(Palette.SteelDark, .4f);
                b.Paint = there;
                Vector2 at = new((i / (float)columns - .5f) * wide, float.Lerp(Sill, Roof, rows[row].Up));
                int here = b.Add(new(at, z), -Vector3.UnitZ, at);
                // A row has columns + 1 = 5 points, so the point beneath is 5 back. The first
                // quad, at the seventh point, joins 0, 1, 6 and 5. This holds only while nothing
                // else is added in between.
                if (row > 0 && i > 0) b.Quad(here - columns - 2, here - columns - 1, here, here - 1);
            }
    }

    static void Beacon(MeshBuilder b)
    {
        Paint amber = new(0xF08A1C, .8f);
        b.Disc(iron, 0, .035f, .1f, 16);
        b.Vessel(16, [(.035f, .075f, amber.Tint(.75f)), (.1f, .078f, amber), (.15f, .062f, amber.Tint(1.15f)), (.175f, .03f, amber.Tint(1.3f)),
            (.182f, 0, amber.Tint(1.3f))]);
    }

    static void Seat(MeshBuilder b)
    {
        Paint light = leather.Tint(1.3f);
        b.Edge = light.Tint(1.25f);
        b.Slab(iron, -.86f, Sill, 0, .4f, .05f, .36f);
        b.Chunk(leather, -.84f, Sill + .05f, 0, .5f, .13f, .5f);
        // The backrest leans about its foot, which sits .04 below the cushion's top and so stays
        // hidden in it.
        using (b.Place(-1.1f, Sill + .14f, 0, 0, 0, 8))
        {
            b.Chunk(leather, 0, 0, 0, .13f, .5f, .48f, taperZ: .84f);
            foreach (int side in LeftAndRight) if (!b.Coarse) b.Chunk(light, .07f, .04f, side * .2f, .08f, .4f, .08f, taperZ: .8f);
            b.Chunk(light, .01f, .54f, 0, .1f, .14f, .26f);
        }
        b.Edge = null;
    }

    // The wheel on its column, three levers for the mast, a gauge, and one of the bath toys for company.
    static void Controls(MeshBuilder b)
    {
        const float dash = Front - .14f, top = Sill + .2f;
        b.Paint = iron;
        b.Block(dash, Sill, 0, .16f, .2f, .9f, .022f);
        b.Strut(new(dash, Sill + .1f, 0), new(-.27f, Sill + .36f, 0), .026f);
        // The wheel's frame sits at the column's upper end. Spokes and hub step out along -z, so
        // the hub covers where the spokes meet.
        using (b.Place(-.28f, Sill + .37f, 0, 90, -58))
        {
            b.Hoop(iron.Tint(.7f), 0, 0, 0, .15f, .03f, .03f, 18);
            for (int spoke = 0; spoke < 3; spoke++) using (b.Place(0, 0, -.014f, 0, 0, spoke * 120)) b.Slab(rod.Tint(.8f), 0, 0, 0, .03f, .155f, .012f);
            b.Spot(body, 0, 0, -.022f, .04f, 10);
        }
        for (int lever = 0; lever < 3; lever++)
        {
            // The middle lever's knob stands .08 further back than the others, as if pulled.
            float z = .2f + lever * .075f, lean = lever == 1 ? .05f : -.03f;
            b.Paint = rod;
            b.Strut(new(dash - .04f, top - .02f, z), new(dash - .08f - lean, top + .17f, z), .009f);
            b.Paint = lever == 1 ? body : Palette.Black;
            b.Ball(dash - .08f - lean, top + .18f, z, .024f, .028f, .024f, 6);
        }
        using (b.Place(dash + .02f, top, -.26f, 150)) DockCartons.Duck(b, .075f, isFree: true);
    }

    // Two pairs of rails, one sliding in the other, chains and the ram that lifts them.
    static void Mast(MeshBuilder b)
    {
        Paint steel = Palette.Steel.Tint(1.3f);
        b.Edge = iron.Tint(1.7f);
        foreach (int side in LeftAndRight)
        {
            // Set anew on each pass, since the hose below leaves Paint at rubber.
            b.Paint = iron;
            b.Block(.4f, .08f, side * .42f, .16f, 2.62f, .12f, .022f);                                          // outer rail
            b.Slab(steel, .5f, .08f, side * .3f, .1f, 2.84f, .09f);                                             // inner rail
            b.Slab(iron, .47f, 1.2f, side * .12f, .04f, 1.66f, .05f);                                           // chain
            b.Slab(iron, 1.12f, .1f, side * .38f, 1.3f, .06f, .14f);                                            // fork
            if (b.Coarse) continue;
            b.Paint = Palette.Rubber;
            b.Hose([new(.24f, .98f, side * .2f), new(.3f, 1.16f, side * .21f), new(.4f, 1.3f, side * .21f), new(.42f, 1.6f, side * .21f)], .02f, 6, 3);
        }
        b.Edge = null;
        foreach (float y in (ReadOnlySpan<float>)[.5f, 1.5f, 2.56f]) b.Slab(iron, .4f, y, 0, .12f, .12f, .8f);         // its ties
        b.Slab(steel, .5f, 2.84f, 0, .12f, .1f, .7f);
        b.Slab(rod, .44f, .5f, 0, .08f, 1.6f, .08f);                                                            // ram
    }

    // It looks to -z: a tyre with round shoulders, a dished rim and its nuts.
    static void Wheel(MeshBuilder b)
    {
        Paint tyre = Palette.Rubber, rim = body.Tint(.92f), dark = rim.Tint(.45f);
        // Tilted so that heights along the vessel become distances outward along -z from the
        // truck's middle.
        using (b.Place(0, 0, 0, 0, -90))
            if (b.Coarse)
                b.Vessel(13, [(.3f, .36f, tyre), (.57f, .36f, tyre), (.57f, .36f, tyre), (.6f, .21f, tyre), (.6f, .21f, rim),
                    (.6f, 0, rim)]);
            else
            {
                b.Vessel(22, [(.33f, .36f, tyre), (.54f, .36f, tyre.Tint(1.2f)), (.58f, .325f, tyre.Tint(1.5f)), (.585f, .23f, tyre)]);
                // The rim begins just inside the tyre's last ring, stands out to .606, then drops
                // back to .55 for the dish. The hub rises from it again.
                b.Vessel(18, [(.58f, .232f, rim.Tint(1.3f)), (.606f, .21f, rim.Tint(1.3f)), (.55f, .18f, dark), (.545f, .1f, rim), (.545f, .1f, rim)]);
                b.Vessel(10, [(.545f, .095f, iron), (.605f, .08f, iron.Tint(1.4f)), (.612f, 0, iron.Tint(1.2f))]);
            }
        for (int nut = 0; nut < 6 && !b.Coarse; nut++)
        {
            var at = Around(nut, 6) * .14f;
            // Outside the tilted frame, so outward is -z again: the nuts lie just before the dish,
            // which is about .55 out.
            b.Spot(rod, at.X, at.Y, -.562f, .017f, 6);
        }
    }
}
