/*
 * Models the overhead crane, the propeller that hangs from it and a generator that serves as
 * cover. Crane and Propeller are built separately and meet only through the height of the hub, so
 * whoever places them has to line them up. Both machines with two like sides, crane and generator,
 * draw one side and repeat it turned round. Propeller calls Blade for each blade, which refines
 * its outline through Rounded and writes vertices itself. Generator chooses between flat
 * substitutes and the full Panel, Engine and HoodTop by b.Coarse. The builder's Paint and Edge
 * carry over from one call to the next, so their order matters.
 */
using System;
using System.Numerics;

namespace Art;

/// What lifts and what is lifted.
static class DockMachines
{
    static readonly Paint bronze = new(0xB07834, .3f, Grain.Scratches, .3f);

    /// The bridge across the hall, on its rails at y = 0, with two slings down to the propeller's hub: the trolley stands so far along it.
    public static void Crane(MeshBuilder b, float along)
    {
        // The span follows the hall's width: 33 - .5 = 32.5. The hub is the propeller's centre,
        // 3.35 below the rails; the slings end .4 above it, so a propeller placed at another
        // height would hang loose.
        const float span = DockHall.Width - .5f, hub = -3.35f;
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                // Five lengths of 6.5 make up one girder at z = -.7. The turned pass adds the
                // second girder, and its lettering reads from the other side.
                for (int part = -2; part <= 2; part++) b.Slab(Palette.Yellow, part * span / 5, 0, -.7f, span / 5, .95f, .35f);     // girder
                // Places run from -15 to 15 in steps of 2.5, but only those beyond 8 are drawn,
                // which keeps the middle free for the lettering and the hazard stripes.
                for (float x = 1.25f - span / 2; x < span / 2; x += 2.5f)
                    if (MathF.Abs(x) > 8) b.Patch(Palette.Yellow.Tint(.72f), x, 0, -.89f, .1f, .95f);                           // stiffener
                b.Words(Palette.Black, "40 T", -5, .48f, -.89f, .52f);
                using (b.Place(3.4f, .2f, -.89f)) Markings.Hazard(b, 3.6f, .55f, .36f);
                // Just one end in each pass; the turn supplies the other. It covers 15.75 to 16.35
                // from the middle, over the hall's rail at 15.85 to 16.35.
                b.Slab(Palette.SteelDark, span / 2 - .2f, -.02f, 0, .6f, .6f, 2.8f);                                         // end carriage
            }
        // From here to the end of the method everything moves with the trolley, so parts of the
        // fixed bridge have to come before this line.
        using var trolley = b.Place(along, 0, 0);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                b.Strut(new(0, -.5f, -.1f), new(0, hub + .4f, -.62f), .04f);                                                        // sling
                b.Strut(new(.16f, .9f, 0), new(.12f, -.3f, 0), .03f);                                                               // rope
            }
        b.Slab(Palette.SteelDark, 0, .95f, 0, 2, .25f, 1.9f);                                                                     // trolley
        b.Paint = Palette.Orange;
        b.Block(0, 1.2f, 0, 1.4f, .45f, 1.5f, .06f);                                                                                // winch
        b.Box(0, -.4f, 0, .5f, .55f, .34f, .06f);                                                                                   // block
    }

    /// A ship's screw, 5 m across, around its hub; the shaft would lie along z.
    public static void Propeller(MeshBuilder b)
    {
        const int blades = 4, bolts = 8;
        int sides = b.Coarse ? (int)MathF.Round(16 / b.Roundness) : 16;         // it is looked at from afar
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            using (b.Place(0, 0, 0, 0, -90))
            {
                b.Paint = bronze.Tint(.8f);
                b.Loft([new(0, .52f, .52f), new(.46f, .48f, .48f)], sides, 0, false, false);                          // boss
                b.Paint = bronze.Tint(1.2f);
                b.Loft([new(.46f, .54f, .54f), new(.54f, .54f, .54f), new(.54f, .54f, .54f), new(.54f, .3f, .3f)], sides, 0, false, false);    // flange
                b.Paint = bronze.Tint(.66f);
                b.Loft([new(.54f, .31f, .31f), new(.72f, .3f, .3f), new(.9f, .22f, .22f), new(1, .08f, .08f)], 12, 0, closeStart: false);    // cap
                // Shows is asked in the condition, so bolts too small to be seen cost nothing. At
                // .43 from the axis they sit on the flange's face, between the cap's .31 and the
                // rim's .54.
                for (int i = 0; i < bolts && b.Shows(.05f); i++)
                {
                    var at = Symmetry.Around(i, bolts) * .43f;
                    using (b.Place(at.X, .54f, at.Y)) b.Disc(Palette.SteelDark, 0, .06f, .055f, 6);
                }
            }
        // Blades stand at 30, 120, 210 and 300 degrees around the shaft.
        for (int blade = 0; blade < blades; blade++)
            using (b.Place(0, 0, 0, 0, 0, 30 + blade * 360f / blades)) Blade(b);
    }

    // Cast thin and ground sharp. Its face is dark at the root, and a polished edge and one clean gleam run along it.
    static void Blade(MeshBuilder b)
    {
        // Across it, from the edge that cuts the water to the other: where a strip of paint begins, and how bright it is.
        ReadOnlySpan<(float Across, float Light)> strips = [(-1, 1.4f), (-.9f, 1), (-.38f, 1.34f), (-.24f, 1), (1, 0)];
        // Each ring gives the distance from the hub, half the breadth, half the thickness and a
        // sideways shift that sweeps the blade. Seven of them become thirteen.
        var rings = Rounded(
        [
            new(.4f, .3f, .1f), new(.8f, .46f, .085f, -.1f), new(1.3f, .7f, .06f, .02f), new(1.75f, .82f, .045f, .24f),
            new(2.1f, .72f, .03f, .46f), new(2.36f, .42f, .02f, .62f), new(2.46f, .08f, .012f, .7f),
        ]);
        foreach (int face in LeftAndRight)
            for (int strip = 0; strip + 1 < strips.Length; strip++)
            {
                // A strip takes the light of its first edge. The last entry only closes the last
                // strip, so its light of 0 is never read.
                float light = strips[strip].Light;
                // Each strip has vertices of its own, even along shared edges, so that its
                // brightness ends sharply and does not blend into the next.
                int first = b.Vertices.Count;
                for (int i = 0; i < rings.Length; i++)
                {
                    // The polished edge shines along its whole length, the inner gleam only on
                    // rings 4 to 9 of the thirteen. Elsewhere the light is held to 1.
                    bool gleams = light > 1 && (strip == 0 || i is > 3 and < 10);
                    // The factor grows from .72 at the root to .72 + .3 * 12 / 13, about 1, at the
                    // tip.
                    b.Paint = bronze.Tint((gleams ? light : MathF.Min(light, 1)) * (.72f + .3f * i / rings.Length));
                    for (int edge = 0; edge < 2; edge++)
                    {
                        float across = strips[strip + edge].Across;
                        // The normal comes from differences between neighbouring points along and
                        // across the blade. Clamping makes them one-sided at the ends, so neither
                        // runs off the array or past the edges. A ring with no breadth and no
                        // thickness would leave nothing to normalise.
                        Vector3 at = On(rings[i], across), along = On(rings[Math.Min(i + 1, rings.Length - 1)], across) - On(rings[Math.Max(i - 1, 0)], across),
                            aside = On(rings[i], MathF.Min(1, across + .2f)) - On(rings[i], MathF.Max(-1, across - .2f));
                        var normal = Vector3.Normalize(Vector3.Cross(along, aside));
                        // The cross product points the same way for both faces, so it is flipped
                        // wherever it disagrees with the face being built.
                        b.Add(at, normal.Z * face < 0 ? -normal : normal, default);
                    }
                    // Joins the last two pairs of vertices. The indices hold only while each pass
                    // adds exactly two vertices and nothing else is added in between.
                    if (i > 0) b.Quad(first + i * 2 - 2, first + i * 2 - 1, first + i * 2 + 1, first + i * 2);
                }

                Vector3 On(Ring ring, float across)
                {
                    // It winds: steep at the hub, flat at the tip.
                    var (sin, cos) = MathF.SinCos(float.Lerp(.78f, .24f, ring.Y / 2.46f));
                    // The thickness falls to 0 at across = -1 and 1, where the two faces meet in a
                    // sharp edge, and is greatest in the middle.
                    float x = ring.Cx + across * ring.Rx, z = face * ring.Rz * (1 - across * across);
                    return new(x * cos - z * sin, ring.Y, x * sin + z * cos);
                }
            }
    }

    // Another ring between each two, on the curve through all of them.
    static Ring[] Rounded(ReadOnlySpan<Ring> rings)
    {
        // Given rings keep the even places and new ones fill the odd. One ring comes back alone;
        // none would ask for an array of length -1 and throw.
        var all = new Ring[rings.Length * 2 - 1];
        for (int i = 0; i < rings.Length; i++)
        {
            all[i * 2] = rings[i];
            if (i + 1 == rings.Length) break;
            // At the ends, where a neighbour is missing, the end ring itself stands in for it.
            Ring before = rings[Math.Max(i - 1, 0)], from = rings[i], to = rings[i + 1], after = rings[Math.Min(i + 2, rings.Length - 1)];
            all[i * 2 + 1] = new(Between(r => r.Y), Between(r => r.Rx), Between(r => r.Rz), Between(r => r.Cx));

            // The weights 9, 9, -1 and -1 add up to 16, so level values stay level. The first half
            // breadth between .3 and .46 becomes (9 * .76 - .3 - .7) / 16 = .365, slightly less
            // than the plain mean of .38.
            float Between(Func<Ring, float> of) => (9 * (of(from) + of(to)) - of(before) - of(after)) / 16;
        }
        return all;
    }

    /// Low cover: 2 x 1.2 x 0.8 m. Each side has its switches on the right; on the left one sees the engine.
    public static void Generator(MeshBuilder b, Paint paint)
    {
        // Wall is the outer face of the closed half, bay the back of the open one; the engine has
        // to fit in the .265 between them.
        const float wall = -.375f, bay = -.11f;
        Paint iron = Palette.SteelDark, engine = Palette.Yellow with { Rgb = 0xC89434 }, rim = paint.Tint(.7f), dark = iron.Tint(.5f) with { Gloss = 0 };
        b.Slab(iron, 0, 0, 0, 2, .16f, .8f);                                                                            // skid
        (b.Paint, b.Edge) = (paint.Tint(.9f), paint.Tint(1.25f));
        b.Block(0, 1.02f, 0, 1.98f, .18f, .79f, .05f, .97f, .9f);                                                       // hood
        // The light edge is meant for the hood alone; left set, it would carry over to the blocks
        // that follow.
        b.Edge = null;
        foreach (int side in LeftAndRight)
        {
            b.Slab(iron, side * .97f, .16f, 0, .06f, .87f, .78f);                                                       // ends
            b.Slab(Palette.Yellow, side * .45f, 1.19f, 0, .14f, .06f, .05f);                                            // lifting eye
        }
        b.Paint = iron;
        b.Bar(new(-.8f, 1.24f, .12f), new(-.34f, 1.24f, .12f), .07f, sides: b.Coarse ? 6 : 14, closed: true);           // silencer
        if (!b.Coarse) b.Hose([new(-.8f, 1.24f, .12f), new(-.87f, 1.24f, .12f), new(-.92f, 1.26f, .14f), new(-.93f, 1.28f, .22f)], .028f, 8, 2);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                b.Paint = paint;
                // Fills the right half from the middle out to the wall. Turned round, the same
                // block lies behind the other side's open half.
                b.Block(.47f, .16f, wall / 2, .94f, .87f, -wall, .02f);                                                 // the half with the switches
                b.Patch(dark, -.47f, .16f, bay, .94f, .87f);
                b.Slab(iron, .5f, .5f, wall - .01f, .7f, .46f, .05f);                                                   // panel
                b.Slab(Palette.Yellow, .47f, .2f, wall - .004f, .9f, .16f, .02f);
                b.Patch(Palette.Lamp with { Rgb = 0x70F0A0, Glow = .3f }, .32f, .74f, wall - .047f, .24f, .13f);         // display
                // Flat shapes replace Panel and Engine from afar. They repeat those methods'
                // positions, such as gauges at .57 and .74 and sockets from .3 in steps of .17, so
                // a part moved there has to move here too or it will jump as one comes near.
                if (b.Coarse)
                {
                    b.Slab(engine.Tint(.8f), -.5f, .25f, -.2f, .62f, .25f, .2f);
                    if (b.Distant) continue;
                    for (int cylinder = 0; cylinder < 3; cylinder++)
                        b.Patch(Palette.SteelBright.Tint(.9f), -.7f + cylinder * .2f, .5f, -.29f, .13f, .26f);
                    b.Spot(iron.Tint(1.5f), -.72f, .36f, -.31f, .1f, 8);                // a wheel of its belt
                    foreach (float x in (ReadOnlySpan<float>)[.57f, .74f]) b.Spot(DockCargo.Paper, x, .81f, wall - .042f, .062f, 8);
                    for (int socket = 0; socket < 3; socket++)
                        b.Patch(socket == 1 ? Palette.Blue.Tint(1.2f) : Palette.Yellow, .3f + socket * .17f, .55f, wall - .042f, .1f, .1f);
                    b.Words(Palette.Black, "POWER", .36f, .28f, wall - .02f, .1f);
                    continue;
                }
                b.Words(Palette.Black, "POWER", .36f, .28f, wall - .02f, .1f);
                // The panel's front face: the plate is centred at wall - .01 and .05 thick, so it
                // ends at wall - .035.
                Panel(b, wall - .035f);
                b.Paint = Palette.Orange;                                                                               // somebody draws on it
                b.Hose([new(.64f, .59f, wall - .08f), new(.65f, .5f, wall - .13f), new(.82f, .26f, wall - .05f), new(.88f, .03f, wall - .02f)], .022f, 6, 2);
                Engine(b, engine, iron);
                b.Slab(rim, -.02f, .16f, wall + .02f, .05f, .87f, .06f);                                                // the opening's frame
                b.Slab(rim, -.47f, .97f, wall + .02f, .9f, .06f, .06f);
                b.Slab(rim, -.47f, .16f, wall + .02f, .9f, .09f, .06f);
            }
        if (!b.Coarse) HoodTop(b, paint);
    }

    // Two gauges, sockets under lids, a switch, and the screws that hold it.
    static void Panel(MeshBuilder b, float wall)
    {
        // Lies .006 before the plate and behind the display, which Generator has drawn at .012;
        // the two marks that follow come before both, at .018.
        b.Patch(Palette.Black, .32f, .72f, wall - .006f, .28f, .17f);                                                   // about the display
        b.Patch(new(0x183C30, 0), .29f, .765f, wall - .018f, .12f, .02f);
        b.Patch(new(0x183C30, 0), .27f, .8f, wall - .018f, .08f, .04f);
        foreach (float x in (ReadOnlySpan<float>)[.57f, .74f])
        {
            b.Hoop(Palette.SteelBright, x, .81f, wall, .055f, .014f, .016f, 12);
            b.Spot(DockCargo.Paper, x, .81f, wall - .005f, .058f, 16);
            // Five ticks from -84 to 84 degrees. Turning about the gauge's centre first lets one
            // patch, set off towards the rim, serve for them all.
            for (int tick = -2; tick <= 2; tick++) using (b.Place(x, .81f, wall - .0095f, 0, 0, tick * 42)) b.Patch(Palette.Black, 0, .036f, 0, .006f, .014f);
            // The angle is taken from x, so the two needles differ: about 91 and 118 degrees.
            using (b.Place(x, .81f, wall - .014f, 0, 0, x * 160)) b.Patch(Palette.Orange, 0, -.01f, 0, .01f, .05f);
        }
        for (int socket = 0; socket < 3; socket++)
        {
            float x = .3f + socket * .17f;
            var paint = socket == 1 ? Palette.Blue.Tint(1.2f) : Palette.Yellow;
            // Tilted so that the profile, which rises along y, comes out of the panel. The third
            // socket has a dark middle and no hinge: its lid is missing and one looks in.
            using (b.Place(x, .6f, wall, 0, -90))
                b.Vessel(9, [(0, .058f, paint.Tint(.6f)), (.035f, .055f, paint), (.045f, .046f, paint.Tint(1.15f)), (.045f, 0, paint.Tint(socket == 2 ? .4f : .9f))]);
            if (socket < 2) b.Slab(paint.Tint(.8f), x, .652f, wall - .03f, .05f, .018f, .04f);                           // its lid's hinge
        }
        b.Slab(Palette.SteelDark.Tint(1.5f), .77f, .55f, wall, .07f, .1f, .02f);
        b.Slab(Palette.Orange, .77f, .6f, wall - .01f, .04f, .035f, .035f);
        foreach (int side in LeftAndRight)
            foreach (float y in (ReadOnlySpan<float>)[.525f, .935f]) b.Spot(Palette.SteelBright, .5f + side * .325f, y, wall - .005f, .013f, 6);
    }

    // Three round cylinders with their cooling ribs on a crank case; before it a belt runs over two wheels.
    static void Engine(MeshBuilder b, Paint block, Paint iron)
    {
        const float axis = -.21f, face = -.33f;
        b.Paint = block.Tint(.8f);
        b.Block(-.5f, .25f, axis, .62f, .25f, .2f, .03f);
        b.Slab(iron.Tint(1.2f), -.5f, .2f, axis, .68f, .06f, .22f);                                                     // bed
        for (int cylinder = 0; cylinder < 3; cylinder++)
            using (b.Place(-.7f + cylinder * .2f, .5f, axis))
            {
                Paint dark = Palette.Steel.Tint(.6f), rib = Palette.SteelBright.Tint(1.05f);
                // The radius goes back and forth between .07 and .088 every .05 of height, which
                // makes the ribs out of one profile.
                b.Vessel(8, [(0, .07f, dark), (.035f, .088f, rib), (.05f, .07f, dark), (.085f, .088f, rib), (.1f, .07f, dark),
                    (.135f, .088f, rib), (.15f, .07f, dark)], arc: .6f);
                b.Paint = block.Tint(1.1f);
                b.Block(0, .15f, 0, .165f, .1f, .17f, .025f);                                                           // valves
                b.Paint = Palette.Rubber;
                b.Hose([new(0, .24f, 0), new(.02f, .32f, -.01f), new(.12f, .34f, .06f)], .013f, 4, 1);                  // lead
            }
        // Centre and radius of the two wheels; the two strands of the belt below are fitted to
        // these numbers by hand.
        foreach (var (x, y, radius) in (ReadOnlySpan<(float, float, float)>)[(-.68f, .36f, .11f), (-.34f, .42f, .07f)])
        {
            b.Hoop(iron.Tint(1.3f), x, y, face + .03f, radius - .03f, .03f, .04f, 12);
            b.Spot(Palette.SteelBright.Tint(.8f), x, y, face + .012f, radius - .02f, 14);
            b.Spot(iron, x, y, face + .007f, radius * .3f, 8);
        }
        // The upper strand runs over the tops of the wheels, .36 + .11 = .47 and .42 + .07 = .49;
        // the lower one passes their undersides at .25 and .35. Both lie before the wheels.
        b.Decal(Palette.Black, face - .013f, [new(-.69f, .475f), new(-.69f, .455f), new(-.34f, .48f), new(-.34f, .5f)]);
        b.Decal(Palette.Black, face - .013f, [new(-.67f, .265f), new(-.67f, .245f), new(-.33f, .34f), new(-.33f, .36f)]);
        using (b.Place(-.12f, .26f, axis - .04f))                                                                       // oil filter
            b.Vessel(10, [(0, .05f, Palette.Blue), (.02f, .065f, Palette.Blue.Tint(1.2f)), (.24f, .065f, Palette.Blue.Tint(1.2f)), (.25f, .07f, Palette.SteelBright),
                (.29f, .07f, Palette.SteelBright), (.3f, 0, Palette.SteelBright)], arc: .6f);
    }

    // Whoever kneels behind it looks down on slits for the air, and on what he should not do.
    static void HoodTop(MeshBuilder b, Paint paint)
    {
        // The hood ends at 1.02 + .18 = 1.2, and the marks lie .006 above it so that they are not
        // lost in its surface.
        const float top = 1.206f;
        for (int slit = 0; slit < 6; slit++)
        {
            b.Pool(paint.Tint(.3f), .02f + slit * .07f, top, .1f, .03f, .3f);
            b.Pool(paint.Tint(1.3f), .04f + slit * .07f, top, .1f, .01f, .3f);
        }
        b.Pool(Palette.Yellow, .74f, top, .02f, .24f, .2f);
        // Decals are drawn upright, facing -z; the quarter turn lays the sign flat, and its local
        // -z becomes up. That is why the yellow stroke at -.005 lies over the black triangle.
        using var _ = b.Place(.74f, top + .006f, .02f, 0, 90);
        b.Decal(Palette.Black, 0, [new(-.07f, -.06f), new(.07f, -.06f), new(0, .07f)]);
        b.Decal(Palette.Yellow, -.005f, [new(-.012f, .03f), new(.012f, .03f), new(.005f, -.02f), new(-.005f, -.02f)]);
    }
}
