using System;
using System.Numerics;

namespace Art;

/// What lifts and what is lifted.
static class DockMachines
{
    static readonly Paint bronze = new(0xC08A48, .95f, Grain.Scratches, .25f), glass = new(0x7CA4B4, .9f);

    /// The bridge across the hall, on its rails at y = 0, with two slings down to the propeller's hub.
    public static void Crane(MeshBuilder b)
    {
        const float span = DockHall.Width - .5f, hub = -3.1f;
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                for (int part = -2; part <= 2; part++) b.Slab(Palette.Yellow, part * span / 5, 0, -.7f, span / 5, .95f, .35f);     // girder
                for (float x = 1.25f - span / 2; x < span / 2; x += 2.5f)
                    if (MathF.Abs(x) > 8) b.Patch(Palette.Yellow.Tint(.72f), x, 0, -.89f, .1f, .95f);                           // stiffener
                b.Words(Palette.Black, "40 T", -5, .48f, -.89f, .52f);
                using (b.Place(3.4f, .2f, -.89f)) Markings.Hazard(b, 3.6f, .55f, .36f);
                b.Slab(Palette.SteelDark, span / 2 - .2f, -.02f, 0, .6f, .6f, 2.8f);                                         // end carriage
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
        const int blades = 4;
        b.Paint = bronze.Tint(.85f);
        using (b.Place(0, 0, 0, 0, 90))
            b.Loft([new(-.95f, .1f, .1f), new(-.7f, .42f, .42f), new(0, .56f, .56f), new(.7f, .44f, .44f), new(.95f, .1f, .1f)], 20);
        b.Paint = bronze;
        for (int blade = 0; blade < blades; blade++)
            using (b.Place(0, 0, 0, 0, 0, 30 + blade * 360f / blades))
            using (b.Place(0, 0, 0, 24)) Blade(b);
    }

    static void Blade(MeshBuilder b)
    {
        ReadOnlySpan<Ring> sections =
        [
            new(.35f, .36f, .14f), new(.8f, .52f, .12f, -.12f), new(1.3f, .82f, .1f, .02f), new(1.75f, .95f, .08f, .32f),
            new(2.05f, .86f, .06f, .6f), new(2.25f, .56f, .04f, .78f), new(2.32f, .15f, .02f, .85f),
        ];
        // In two halves, as a longer loft loses rings from afar; and as many sides there as here: its shadow, which is
        // that of the fine version, would else fall on the coarse one in teeth.
        int sides = b.Coarse ? (int)MathF.Round(12 / b.Roundness) : 12;
        b.Loft(sections[..4], sides, closeStart: false, closeEnd: false);
        b.Loft(sections[3..], sides, closeStart: false);
    }

    /// Along x and 3.6 m long, with two crates on its forks.
    public static void Forklift(MeshBuilder b)
    {
        b.Paint = Palette.Yellow;
        b.Block(-.7f, .22f, 0, 2.1f, .85f, 1.1f, .1f);                                                          // body
        b.Block(-.6f, 2.14f, 0, 1.6f, .12f, 1.14f, .04f);                                                       // roof
        b.Block(-1.55f, .42f, 0, .5f, .85f, 1.16f, .1f);                                                        // counterweight
        b.Slab(Palette.SteelDark, -1.56f, .2f, 0, .5f, .24f, 1.12f);                                            // bumper
        using (b.Place(-1.808f, 0, 0, 90))
        {
            using (b.Place(-.46f, .54f, 0)) Markings.Hazard(b, .92f, .2f, .15f);
            for (int slot = 0; slot < 3; slot++) b.Patch(Palette.Black, 0, .84f + slot * .11f, 0, .7f, .05f);   // grille
        }
        b.Paint = glass;
        b.Block(-.6f, 1.07f, 0, 1.6f, 1.07f, 1.02f, 0, .9f);                                                    // cabin
        foreach (int turn in FrontAndBack)
            using (b.Place(-.6f, 0, 0, turn))
                foreach (int pane in LeftAndRight)      // the sky in its windows
                    b.Decal(glass.Tint(1.3f), -.515f, [new(pane * .36f - .22f, 1.2f), new(pane * .36f - .04f, 1.2f), new(pane * .36f + .2f, 2), new(pane * .36f + .02f, 2)]);
        b.Slab(Palette.Lamp with { Rgb = 0xFFA030, Glow = .4f }, -1.1f, 2.26f, 0, .14f, .14f, .14f);            // beacon
        foreach (int side in LeftAndRight)
        {
            b.Slab(Palette.SteelDark, .45f, .1f, side * .38f, .18f, 2.3f, .14f);                                // mast
            b.Slab(Palette.SteelDark, 1.1f, .1f, side * .38f, 1.3f, .06f, .14f);                                // fork
            b.Strut(new(-1.4f, 1.07f, side * .52f), new(-1.32f, 2.14f, side * .52f), .055f);                    // rear pillar
            b.Strut(new(.2f, 1.07f, side * .52f), new(.12f, 2.14f, side * .52f), .055f);                        // front pillar
            b.Strut(new(-.6f, 1.07f, side * .52f), new(-.6f, 2.14f, side * .52f), .035f);                       // middle pillar
        }
        foreach (float x in (float[])[-1.15f, -.05f]) using (b.Place(x, .36f, 0, 0, 90)) Axle(b);
        using (b.Place(1.18f, .16f, 0)) DockCargo.Crate(b, new(1.24f, 1.15f, 1.2f), "");
        using (b.Place(1.15f, 1.31f, 0)) DockCargo.Crate(b, new(1.16f, 1.05f, 1.1f), "KX-7", 1.08f);
    }

    static void Axle(MeshBuilder b)
    {
        b.Paint = Palette.Rubber;
        b.Cylinder(-.57f, .57f, .36f, sides: 14, bevel: 0);     // tyres
        b.Paint = Palette.SteelBright;
        b.Cylinder(-.6f, .6f, .17f, sides: 8, bevel: 0);        // hubs
    }

    /// Low cover: 2 x 1.2 x 0.8 m.
    public static void Generator(MeshBuilder b, Paint paint)
    {
        b.Slab(Palette.SteelDark, 0, 0, 0, 2, .16f, .8f);                                                                           // skid
        b.Paint = paint;
        b.Block(0, .16f, 0, 1.96f, 1.04f, .78f, .06f);                                                                            // housing
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                for (int slot = 0; slot < 5; slot++) b.Patch(paint.Tint(.45f), -.42f, .36f + slot * .14f, -.396f, .85f, .07f);    // louvres
                b.Patch(Palette.SteelDark, .5f, .66f, -.396f, .56f, .34f);                                                          // panel
                b.Patch(Palette.Lamp with { Rgb = 0x70F0A0, Glow = .3f }, .42f, .8f, -.402f, .26f, .12f);                         // display
                b.Patch(Palette.Yellow, .66f, .36f, -.396f, .22f, .16f);                                                          // warning
            }
    }
}
