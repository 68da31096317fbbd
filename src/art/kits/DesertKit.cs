/*
 * Builds the pieces of a desert town, from houses and palms to the ground and the far mountains,
 * by adding geometry to the mesh builder it is given. The methods keep no state between calls, but
 * the builder does: Paint holds for whatever is drawn next, and Place shifts and turns what is
 * drawn until it is disposed. Where chance plays a part it comes from a Random with a given or
 * fixed seed, so a piece looks the same each time, and one more draw in the middle changes what
 * follows. House hangs up an Awning, Mesa has Strata lay its rock, and Dunes and Litter share
 * Height so that stones lie on the sand.
 */
using System;
using System.Collections.Generic;
using System.Numerics;

namespace Art;

/// Pieces for a desert town. Each stands on y = 0 around its own origin; sizes in metres.
static class DesertKit
{
    static readonly Paint door = new(0x2F6F78, .15f, Grain.Wood, .9f),
        cloth = new(0xC04A34, .05f, Grain.Cloth, .5f), cloth2 = new(0xE0D2B4, .05f, Grain.Cloth, .5f),
        trunk = new(0x8A6238, .05f, Grain.Wood, .9f), leaf = new(0x6C9C3C, .1f, Grain.Cloth, .4f), dark = new(0x3A2A20, .05f);

    /// Flat-roofed house: leaning plaster walls, parapet, beam ends, sunk windows. The door looks to -z.
    public static void House(MeshBuilder b, float w, float h, float d, int seed, bool awning = false)
    {
        var r = new Random(seed);
        // The remainder picks the plaster: seed 3 gives Lime, 4 Sand, 5 Stone. The tint then
        // varies it by up to 5 % either way.
        var wall = (seed % 3 == 0 ? Palette.Lime : seed % 3 == 1 ? Palette.Sand : Palette.Stone).Tint(.95f + r.NextSingle() * .1f);
        b.Paint = Palette.StoneDark;
        b.Block(0, 0, 0, w + .16f, .45f, d + .16f, .05f, .985f, .985f);                                     // foot
        b.Paint = wall;
        // The top is .95 of the base, so the wall's upper edge lies at w * .475 and d * .475 from
        // the middle. Parapets, horns, beam ends and openings reckon with this lean; change them
        // together.
        b.Block(0, 0, 0, w, h, d, .07f, .95f, .95f);                                                        // walls
        foreach (int s in LeftAndRight)
        {
            // Half a thickness is taken off so that the outer face is flush with the wall's edge:
            // for w = 6 the middle lies at 2.85 - .15 = 2.7. The front and back ones are .6
            // shorter to fit between these, and the .02 sinks them into the wall so that no gap
            // shows.
            b.Block(s * (w * .475f - .15f), h - .02f, 0, .3f, .55f, d * .95f, .05f);                        // side parapets
            b.Block(0, h - .02f, s * (d * .475f - .15f), w * .95f - .6f, .55f, .3f, .05f);                  // front and back parapets
            // Its z does not depend on s, so the horns stand on the two front corners.
            b.Block(s * (w * .475f - .18f), h + .5f, -d * .475f + .18f, .42f, .3f, .42f, .08f, .7f, .7f);   // corner horns
        }
        b.Paint = trunk;
        // For w = 6 the beams lie at -2.3, -1.35, -.4, .55, 1.5 and 2.45. Each starts in front of
        // the wall and ends inside it.
        for (float x = -w / 2 + .7f; x < w / 2 - .4f; x += .95f)
            b.Bar(new(x, h - .45f, -d * .475f - .32f), new(x, h - .45f, -d * .4f), .075f, sides: 7, closed: true);  // beam end

        // Openings: a dark hollow, a stone frame, shutters ajar.
        void Opening(float x, float y, float ow, float oh, bool isDoor)
        {
            // Finds the leaning front wall at the opening's middle height, and goes .01 further
            // out. With d = 4, h = 4 and a middle at 2 m that is -2 * (1 - .025) - .01 = -1.96.
            float z = -d / 2 * (1 - .05f * (y + oh / 2) / h) - .01f;
            b.Paint = dark;
            b.Block(x, y, z, ow, oh, .06f, 0);                                                              // opening
            b.Paint = Palette.Lime.Tint(.92f);
            foreach (int s in LeftAndRight) b.Block(x + s * (ow / 2 + .07f), y, z - .02f, .14f, oh, .16f, .025f);  // jambs
            b.Block(x, y + oh, z - .02f, ow + .4f, .17f, .2f, .03f);                                        // lintel
            b.Paint = door;
            if (isDoor)
            {
                // The layers are staggered so that no two share a plane: the hollow's front is at
                // z - .03, the door's at z - .065, the battens' at z - .085. The jambs reach z -
                // .1, which makes the door look sunk.
                b.Block(x, y, z - .03f, ow - .06f, oh - .04f, .07f, .01f);                                  // door
                b.Paint = door.Tint(.75f);
                for (int i = 0; i < 3; i++) b.Block(x, y + .25f + i * .65f, z - .06f, ow - .1f, .1f, .05f, .01f);  // battens
            }
            else
            {
                b.Block(x, y - .1f, z - .03f, ow + .3f, .1f, .22f, .02f);                                   // sill
                // The origin is set on the hinge and the leaf drawn outwards from there, so the
                // turn swings it about its edge; s mirrors left and right.
                foreach (int s in LeftAndRight)
                    // shutter
                    using (b.Place(x + s * (ow / 2 + .02f), y, z - .08f, s * 62)) b.Block(s * ow * .22f, 0, 0, ow * .46f, oh, .045f, .01f);
            }
        }
        Opening(-w * .18f, 0, .95f, 2.1f, true);
        // A house no wider than 4 goes without the right-hand windows. The upper row ends at 3.2 +
        // .95 + .17 = 4.32 with its lintel, hence the test for h. So 6 by 5 gets a door and three
        // windows, 4 by 4 just the door.
        if (w > 4) Opening(w * .25f, 1.25f, .75f, .95f, false);
        if (h > 4.5f) { Opening(-w * .2f, 3.2f, .7f, .95f, false); if (w > 4) Opening(w * .25f, 3.2f, .7f, .95f, false); }

        // Patches where the plaster has gone: a few bricks show.
        for (int p = 0; p < 3; p++)
        {
            float px = (r.NextSingle() - .5f) * w * .7f, py = .8f + r.NextSingle() * (h - 1.8f);
            for (int i = 0; i < 6; i++)
            {
                b.Paint = Palette.StoneDark.Tint(.85f + r.NextSingle() * .4f);
                // The division is in whole numbers, so six bricks make three rows of two, .13
                // apart, with the middle row shifted by .14 as in a bond. Their z follows the
                // wall's lean at this height; otherwise they would sink in or float.
                float by = py + i / 2 * .13f;
                // bare bricks
                b.Box(px + (i % 2) * .3f + (i / 2 % 2) * .14f, by, -d / 2 * (1 - .05f * by / h), .27f, .11f, .05f, .012f);
            }
        }
        // The poles of an awning reach 2.6 below its origin, so at a height of 2.55 their feet end
        // .05 under the ground.
        if (awning) using (b.Place(w * .12f, 2.55f, -d / 2 - .1f)) Awning(b, w * .7f, 1.7f);
    }

    /// Striped cloth on two poles, sloping towards -z.
    public static void Awning(MeshBuilder b, float w, float depth)
    {
        // Stripes are about .45 wide and fill the width exactly: w = 4.2 gives 9 of .467. A narrow
        // awning still gets 4.
        int n = Math.Max(4, (int)(w / .45f));
        for (int i = 0; i < n; i++)
        {
            b.Paint = i % 2 == 0 ? cloth : cloth2;
            // The sine lowers the middle stripes by up to .12 and the outer ones hardly at all, so
            // the cloth seems to hang between its poles.
            float x = -w / 2 + (i + .5f) * w / n, sag = MathF.Sin((i + .5f) / n * MathF.PI) * .12f;
            using (b.Place(x, -sag, 0, 0, 0))
                b.Plate([new(.1f, .02f), new(-depth * .5f, -.3f), new(-depth, -.42f), new(-depth - .02f, -.62f),    // stripe
                    new(-depth - .05f, -.62f), new(-depth - .04f, -.38f), new(-depth * .5f, -.25f), new(.1f, .06f)], w / n, .004f);
        }
        b.Paint = trunk;
        // poles
        foreach (int s in LeftAndRight)
            b.Bar(new(s * w * .47f, -.42f, -depth + .05f), new(s * w * .47f, -2.6f, -depth + .05f), .045f, sides: 7);
    }

    /// A wall with a pointed arch, across x; the way through runs along z.
    public static void Arch(MeshBuilder b, float w = 7, float h = 5.4f, float thick = 1.1f)
    {
        // Plate takes its outline in z and y and gives it thickness along x. The quarter turn lays
        // the outline across x instead.
        using (b.Place(0, 0, 0, 90))
        {
            // One closed line runs up the left side, over the top, down the right and then round
            // the gateway, which is open at the bottom and so needs no hole. The points must stay
            // in this order. The gateway is 3.2 wide and 4.15 high whatever the arguments, so w
            // and h must be larger than that.
            List<Vector2> o = [new(-w / 2, 0), new(-w / 2 + .12f, h), new(w / 2 - .12f, h), new(w / 2, 0), new(1.6f, 0), new(1.6f, 2.3f)];
            for (int i = 1; i < 8; i++)
            {
                float a = i / 8f;
                // The .98 keeps the curve from closing: at a = 1 it would reach x = .05, y = 4.05.
                // The apex added after the loop, at 4.15, therefore makes a point and not a round
                // top.
                o.Add(new(1.6f * MathF.Cos(a * MathF.PI / 2 * .98f), 2.3f + 1.75f * MathF.Sin(a * MathF.PI / 2)));
            }
            o.Add(new(0, 4.15f));
            // Counts backwards, so that the left half carries on from the apex down to the jamb.
            for (int i = 7; i > 0; i--)
            {
                float a = i / 8f;
                o.Add(new(-1.6f * MathF.Cos(a * MathF.PI / 2 * .98f), 2.3f + 1.75f * MathF.Sin(a * MathF.PI / 2)));
            }
            o.Add(new(-1.6f, 2.3f)); o.Add(new(-1.6f, 0));
            b.Paint = Palette.Sand;
            b.Plate([.. o], thick, .07f);                                       // wall
        }
        b.Paint = Palette.StoneDark;
        foreach (int s in LeftAndRight)
        {
            b.Block(s * 1.95f, 0, 0, .62f, .5f, thick + .2f, .05f);             // plinth
            // Spans 2.15 to 2.37 and so hides the place at 2.3 where the jamb turns into the
            // curve.
            b.Block(s * 1.92f, 2.15f, 0, .6f, .22f, thick + .16f, .04f);        // capital
        }
        b.Paint = Palette.Lime;
        b.Block(0, h - .05f, 0, w - .05f, .26f, thick + .25f, .05f);            // coping
        for (float x = -w / 2 + .5f; x < w / 2; x += 1.0f)
            b.Block(x, h + .2f, 0, .56f, .6f, thick * .8f, .06f, .8f, .9f);     // battlements
    }

    /// <summary>
    /// A palm of height h, its foot at the origin. Detail changes the number of rings, leaves and
    /// steps but not the order of the random draws, so a coarse palm has the same lean and the same
    /// first leaves as a fine one.
    /// </summary>
    public static void Palm(MeshBuilder b, float h, int seed)
    {
        var r = new Random(seed);
        float lean = (r.NextSingle() - .5f) * 1.6f, turn = r.NextSingle() * 360;
        // The trunk's line from foot (0) to top (1). Squaring t makes it start upright and bend
        // more as it rises; the top ends up to .8 to the side.
        Vector3 At(float t) => new(lean * t * t, h * t, lean * .3f * t);
        b.Paint = trunk;
        var (rings, sides) = b.Coarse ? (5, 6) : (9, 8);
        for (int i = 0; i < rings; i++)
        {
            // Each ring widens upwards and the next begins narrower again, which gives the stepped
            // bark. The .03 added to its length below closes the joint where the trunk bends.
            float up = i / (float)rings, low = .13f - up * .045f, high = .165f - up * .054f;
            using (b.Place(MeshBuilder.Along(At(up), At((i + 1f) / rings))))        // trunk
                b.Loft([new(0, low, low), new(h / rings + .03f, high, high)], sides, 0, closeStart: false);
        }
        var top = At(1);
        for (int i = 0; i < (b.Distant ? 10 : b.Coarse ? 13 : 19); i++)
        {
            b.Paint = leaf.Tint(.75f + r.NextSingle() * .5f);
            float length = 2.1f + r.NextSingle() * .6f, rise = i % 3 == 0
                ? .75f : .25f + r.NextSingle() * .3f, droop = 1.5f + r.NextSingle() * .8f;
            // Turning by 137.5 degrees from leaf to leaf spreads them evenly for any of the three
            // counts.
            using (b.Place(top.X, top.Y - i * .008f, top.Z, turn + i * 137.5f))      // no two in one plane
            {
                // A leaf: a roof-shaped ribbon, both sides visible.
                int last = -1, steps = Math.Clamp((int)(8 * b.Roundness), 3, 6);
                for (int k = 0; k <= steps; k++)
                {
                    // The leaf first rises and then hangs: with rise .75 and droop 1.5 it is
                    // highest at t = .4, by .24, and its tip is .3 below the root. Every other row
                    // is narrowed to .66, which makes the edge jagged.
                    float t = k / (float)steps, z = length * (t - t * t * .18f), y = rise * t * 1.6f - droop * t * t,
                        w = (.25f * MathF.Sin(MathF.Min(1, t * 1.25f + .12f) * MathF.PI * .86f) + .015f) * (k % 2 == 0 ? 1 : .66f);
                    // A row has six corners: three with normals up, then the same three with
                    // normals down. The quads below count on this order.
                    int first = b.Vertices.Count;
                    foreach (int face in new[] { 1, -1 })
                    {
                        b.Add(new(-w, y - w * .55f, z), Vector3.Normalize(new Vector3(-.5f, 1, .2f)) * face, new(-w, z));
                        b.Add(new(0, y, z), new Vector3(0, 1, .2f) * face, new(0, z));
                        b.Add(new(w, y - w * .55f, z), Vector3.Normalize(new Vector3(.5f, 1, .2f)) * face, new(w, z));
                    }
                    // Offset 0 joins the upper corners of two rows, offset 3 the lower ones. The
                    // first row has none before it to join, which is what -1 stands for.
                    if (last >= 0) foreach (int o in new[] { 0, 3 })
                    {
                        b.Quad(last + o, last + o + 1, first + o + 1, first + o);           // frond
                        b.Quad(last + o + 1, last + o + 2, first + o + 2, first + o + 1);   // its other half
                    }
                    last = first;
                }
            }
        }
    }

    /// A rock: a few bevelled, tapered blocks leaning into each other.
    public static void Rock(MeshBuilder b, float size, int seed)
    {
        var r = new Random(seed);
        for (int i = 0; i < 4; i++)
        {
            b.Paint = Palette.Stone.Tint(.8f + r.NextSingle() * .3f);
            // The blocks shrink to 1, .8, .6 and .4 of the size. Each is sunk by a tenth of its
            // own so that its tilt does not lift it clear of the ground.
            float s = size * (1 - i * .2f);
            using (b.Place((r.NextSingle() - .5f) * size * .9f, -.1f * s,
                (r.NextSingle() - .5f) * size * .9f, r.Next(360), r.Next(-14, 14), r.Next(-14, 14)))
                b.Block(0, 0, 0, s * (.8f + r.NextSingle() * .5f), s * (.6f + r.NextSingle() * .5f),
                    s * (.8f + r.NextSingle() * .4f), s * .13f, .55f + r.NextSingle() * .2f, .55f + r.NextSingle() * .2f);
        }
    }

    /// A table mountain for the horizon: scree, and cliffs in layers above it.
    public static void Mesa(MeshBuilder b, float w, float h, float d, int seed)
    {
        // Pairs of width and height, as shares of the mountain's size, from the foot up. The first
        // lies below the ground to hide the rim, and the last, of width 0, closes the top. Ten
        // pairs leave nine bands between them, one for each paint below.
        ReadOnlySpan<(float, float)> slope = [(1.75f, -.05f), (1.16f, .3f), (1.04f, .33f), (1, .52f), (1.07f, .55f), (.97f, .6f), (.93f, .8f),
            (1, .84f), (.95f, 1), (0, 1)];
        var red = CampHorizon.Red;
        ReadOnlySpan<Paint> layers = [red.Tint(1.1f), red.Tint(1.2f), red.Tint(.76f), red, red.Tint(1.22f), red.Tint(.86f), red.Tint(1.04f), red.Tint(1.14f), red.Tint(1.24f)];
        Strata(b, Bodies.Rough(slope, 11, new(w / 2, h, d / 2), .03f, new Random(seed)), layers);
    }

    /// Facets over rings of corners, from the lowest ring up, with a paint for each layer.
    public static void Strata(MeshBuilder b, Vector3[,] corners, ReadOnlySpan<Paint> layers)
    {
        // Each seam ends at a share of the band's height and has its own tone. The last must end
        // at 1, or the cliff would stay open at the top.
        ReadOnlySpan<(float To, float Tone)> seams = [(.34f, 1), (.46f, .62f), (.72f, 1.12f), (.8f, 1.4f), (1, .9f)];
        // Holds the lower and upper edge of one seam, and is overwritten for the next.
        var layer = new Vector3[2, corners.GetLength(1)];
        for (int i = 0; i < corners.GetLength(0) - 1; i++)
        {
            // A band counts as cliff when it rises by more than 13 % of the top's height, measured
            // at corner 0. In a Mesa .33 to .52 is one and .55 to .6 is not; the lowest band is
            // scree and is left out however high it is.
            bool isCliff = corners[i + 1, 0].Y - corners[i, 0].Y > corners[corners.GetLength(0) - 1, 0].Y * .13f && i > 0;     // thin seams of other stone run through it
            float from = 0;
            foreach (var (to, tone) in isCliff ? seams : [(1, 1)])
            {
                for (int side = 0; side < corners.GetLength(1); side++)
                {
                    Vector3 low = corners[i, side], high = corners[i + 1, side];
                    (layer[0, side], layer[1, side]) = (Vector3.Lerp(low, high, from), Vector3.Lerp(low, high, to));
                }
                var paint = layers[i % layers.Length].Tint(tone);
                b.Crag(layer, (_, _) => paint);
                // The next seam starts on the edge where this one ended, so no gap opens between
                // them.
                from = to;
            }
        }
    }

    /// An open patrol car, nose to +z, 4 m long.
    public static void Buggy(MeshBuilder b, Paint paint)
    {
        b.Paint = paint;
        // The side view, z before y. The dip to .78 between -.4 and .55 is the open cabin.
        b.Plate([new(-2, .62f), new(-1.95f, 1.12f), new(-.55f, 1.1f), new(-.4f, .78f), new(.55f, .78f),         // body
            new(.72f, 1.18f), new(1.9f, 1.02f), new(2.02f, .6f), new(1.75f, .5f), new(-1.8f, .5f)], 1.56f, .07f);
        b.Paint = paint.Tint(.8f);
        // The guards stand over the same z as the wheels below, so move both together. Their
        // underside is at .9 and the tyre's top at .84.
        foreach (int s in LeftAndRight)
            foreach (float z in new[] { -1.25f, 1.3f })
                b.Plate([new(z - .58f, .62f), new(z - .42f, 1.0f), new(z + .42f, 1.0f), new(z + .58f, .62f),    // mudguard
                    new(z + .5f, .62f), new(z + .34f, .9f), new(z - .34f, .9f), new(z - .5f, .62f)], .34f, .02f, s * .82f);
        b.Paint = Palette.Rubber;
        foreach (int s in LeftAndRight)
            foreach (float z in new[] { -1.25f, 1.3f })
                using (b.Place(s * .82f, .42f, z, 0, 0, 90))
                {
                    b.Paint = Palette.Rubber;
                    // A cylinder stands along y, so the roll of 90 degrees lays it along the axle.
                    // Radius and height of the axle are both .42, which puts the tyre on y = 0;
                    // the hub is .02 longer at either end so that it shows.
                    b.Cylinder(-.15f, .15f, .42f, sides: 18, bevel: .05f);                                      // tyre
                    b.Paint = Palette.Cream;
                    b.Cylinder(-.17f, .17f, .2f, sides: 10, bevel: .02f);                                       // hub
                }
        b.Paint = Palette.SteelDark;
        foreach (int s in LeftAndRight)
            // roll cage
            b.Hose([new(s * .7f, 1.1f, .7f), new(s * .64f, 1.75f, .3f), new(s * .64f, 1.8f, -.5f), new(s * .7f, 1.1f, -1.2f)], .04f, 7, 3);
        b.Bar(new(-.64f, 1.78f, .2f), new(.64f, 1.78f, .2f), .035f, sides: 7);                                  // front bar
        b.Bar(new(-.64f, 1.8f, -.5f), new(.64f, 1.8f, -.5f), .035f, sides: 7);                                  // rear bar
        b.Box(0, .55f, 2.02f, 1.5f, .18f, .14f, .04f);                                                          // bumper
        b.Paint = Palette.Lamp with { Glow = .3f };
        // The nose slopes and lies near z = 1.95 at this height, so the lamps stand out from it.
        foreach (int s in LeftAndRight) b.Box(s * .5f, .86f, 1.99f, .2f, .14f, .06f, .02f);                     // headlights
        b.Paint = Palette.WoodDark;
        foreach (int s in LeftAndRight)
        {
            b.Box(s * .36f, .95f, -.1f, .5f, .14f, .5f, .05f);                                                  // seat
            b.Box(s * .36f, 1.2f, -.36f, .5f, .5f, .13f, .05f);                                                 // backrest
        }
        b.Paint = Palette.Olive;
        // A box is placed by its middle: 1.3 less half of .38 puts its underside at 1.11, on the
        // rear deck.
        b.Box(-.3f, 1.3f, -1.4f, .7f, .38f, .6f, .05f);                                                         // box
        b.Paint = Palette.Tarp;
        b.Box(.4f, 1.24f, -1.4f, .5f, .28f, .8f, .1f);                                                          // bundle
    }

    /// Height of the desert at a place: nearly level in the street, rising to dunes outside the town.
    public static float Height(float x, float z)
    {
        // Metres beyond the town, whose bounds are x from -17 to 17 and z from -10 to 42; inside
        // them it is 0.
        float outside = MathF.Max(0, MathF.Max(MathF.Abs(x) - 17, MathF.Abs(z - 16) - 26));
        float roll = MathF.Sin(x * .31f + z * .17f) * MathF.Sin(z * .23f - x * .11f);
        // Inside the town just the ripple of up to .07 is left. Outside, the ground climbs 1 m in
        // 20 until it has gained 3 m, 60 m out, and roll scales that by -.2 to 2.2.
        return roll * .07f + MathF.Min(outside * .05f, 3) * (1 + roll * 1.2f);
    }

    /// The sand: fine where people walk, coarse out to the horizon.
    public static void Dunes(MeshBuilder b)
    {
        b.Paint = Palette.Sand with { Gloss = .12f };
        b.Ground(-24, -12, 24, 46, 26, 26, Height);
        // Runs under the fine sheet as well. Its cells are over 20 m wide and cut across the
        // ripples, so it is lowered by .3 to keep it from showing through.
        b.Ground(-260, -60, 260, 360, 22, 22, (x, z) => Height(x, z) - .3f);
    }

    /// Stones, planks and tufts along a street 24 m long: they give the eye something crisp near the camera.
    public static void Litter(MeshBuilder b)
    {
        var r = new Random(11);
        for (int i = 0; i < 110; i++)
        {
            // Multiplying two random numbers favours small stones; sizes run from .03 to .15.
            float x = (r.NextSingle() - .5f) * 9.5f, z = -2.5f + r.NextSingle() * 24, size = .03f + r.NextSingle() * r.NextSingle() * .12f;
            // Two out of three stones near the middle are moved outwards, such as from 1 to 2.2.
            // The second draw is made just for those, so the condition also steers the numbers
            // that follow.
            if (MathF.Abs(x) < 2 && r.Next(3) > 0) x *= 2.2f;                               // mostly along the walls
            b.Paint = Palette.Stone.Tint(.7f + r.NextSingle() * .5f);
            using (b.Place(x, Height(x, z) - size * .2f, z, r.Next(360), r.Next(-20, 20), r.Next(-20, 20)))
                b.Block(0, 0, 0, size * 1.5f, size, size * 1.2f, size * .2f, .7f, .7f);     // stone
        }
        for (int i = 0; i < 26; i++)
        {
            // Odd and even tufts take opposite sides of the street, 3.6 to 4.8 m from its middle.
            float x = (i % 2 * 2 - 1) * (3.6f + r.NextSingle() * 1.2f), z = -1 + r.NextSingle() * 24;
            b.Paint = new(0xA89A4E, .1f);
            for (int k = 0; k < 6; k++)
                using (b.Place(x, Height(x, z), z, k * 60 + r.Next(40), 16 + r.Next(24)))
                    b.Block(0, 0, 0, .03f, .2f + r.NextSingle() * .2f, .012f, 0, .1f);      // blade
        }
    }

    /// A line with pennants, 10 m across a street.
    public static void Pennants(MeshBuilder b)
    {
        // The line's course for t from 0 to 1. It sags by 3.2 * .25 = .8 in the middle and drifts
        // .8 along z. The pennants take their places from it too, and so stay on the line.
        static Vector3 On(float t) => new(float.Lerp(-5, 5.2f, t), -3.2f * t * (1 - t), t * .8f);
        b.Paint = new(0x3A3028, .1f);
        b.Hose([On(0), On(.25f), On(.5f), On(.75f), On(1)], .024f, 4, 3);           // line
        for (int i = 1; i < 16; i++)
        {
            b.Paint = i % 3 == 0 ? Palette.Teal with { Grain = Grain.Cloth } : i % 3 == 1
                ? Palette.Orange with { Grain = Grain.Cloth } : Palette.Cream;
            var p = On(i / 16f);
            // The 90 degrees turn the outline along the line; the remainder adds 7, 14, 21 and so
            // on, below 30, so that the pennants do not hang alike.
            using (b.Place(p.X, p.Y, p.Z, 90 + i * 37 % 30))
                b.Plate([new(-.17f, 0), new(.17f, 0), new(0, -.42f)], .05f, 0);     // pennant
        }
    }
}
