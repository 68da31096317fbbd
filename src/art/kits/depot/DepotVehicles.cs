using System;
using static Art.DepotKit;

namespace Art;

/// The road's and the railway's. All stand along x, with their noses at +x; wagons are 10 m long.
static class DepotVehicles
{
    const float Deck = 1.15f, Gauge = 1.44f;
    static readonly Paint glass = new(0x2C4450, .9f), canvas = new(0x7C8460, .15f, Grain.Cloth, .5f);

    public static void Truck(MeshBuilder b, Paint paint)
    {
        b.Slab(Palette.SteelDark, 0, .55f, 0, 6.4f, .4f, 1.9f);                                         // chassis
        b.Paint = paint;
        b.Block(2.55f, .85f, 0, 1.3f, .85f, 1.8f, .1f);                                                 // bonnet
        b.Block(1.3f, .85f, 0, 1.4f, 1.75f, 2.2f, .1f, .9f, .94f);                                      // cab
        b.Block(-1.35f, .95f, 0, 3.7f, .7f, 2.3f, .04f);                                                // bed
        b.Paint = canvas;
        b.Block(-1.35f, 1.65f, 0, 3.66f, 1.35f, 2.26f, .16f, 1, .86f);                                  // tilt
        b.Slab(glass, 1.35f, 1.85f, 0, .85f, .55f, 2.16f);                                              // side windows
        b.Slab(glass, 1.5f, 1.85f, 0, .96f, .55f, 1.75f);                                               // windscreen
        b.Slab(Palette.Black, 3.2f, 1, 0, .06f, .55f, .9f);                                             // grille
        foreach (int side in LeftAndRight) b.Slab(Lit, 3.2f, 1.25f, side * .68f, .06f, .2f, .24f);      // headlamps
        b.BothSides(way =>
        {
            foreach (float x in (float[])[-2.3f, -1.1f, 2.3f]) b.RoadWheel(paint, x * way, .54f, -1.16f, .54f, .4f);
            b.Slab(paint.Tint(.8f), way * 2.3f, 1.1f, -1, 1, .08f, .36f);                               // mudguard
            foreach (int end in LeftAndRight)
                using (b.Place(way * 2.3f + end * .48f, 1.17f, -1, 0, 0, end * 50)) b.Slab(paint.Tint(.8f), 0, -.4f, 0, .07f, .4f, .36f);   // its ends
            b.Slab(Palette.SteelDark, way * 1.3f, .62f, -1.02f, .8f, .08f, .26f);                       // step
            b.Patch(paint.Tint(.7f), way * 1.33f, .95f, -1.125f, .03f, .8f);                            // door's edge
            for (int hoop = 0; hoop < 4; hoop++)
                b.Slab(canvas.Tint(.8f), way * (-2.85f + hoop), 1.5f, -1.12f, .05f, .75f, .06f);        // straps of the tilt
        });
    }

    static void Wheels(MeshBuilder b, float x, float radius, float width, Paint tyre, Paint hub)
    {
        using var _ = b.Place(x, radius, 0, 0, 90);
        b.Paint = tyre;
        b.Cylinder(-width / 2, width / 2, radius, sides: 12, bevel: 0);                                     // tyres
        b.Paint = hub;
        if (!b.Coarse) b.Cylinder(-width / 2 - .03f, width / 2 + .03f, radius / 2, sides: 8, bevel: 0);     // hubs
    }

    static void Underframe(MeshBuilder b)
    {
        b.Slab(Palette.SteelDark, 0, Deck - .3f, 0, 9.4f, .3f, 2.5f);   // floor
        b.Slab(Palette.Black, 0, Deck - .3f, 0, 10.2f, .2f, .4f);       // couplings
        foreach (float x in (float[])[-3.6f, -2.5f, 2.5f, 3.6f]) Wheels(b, x, .46f, Gauge + .2f, Palette.Black, Rust);
    }

    public static void Wagon(MeshBuilder b, Paint paint, string mark)
    {
        Underframe(b);
        b.Slab(paint, 0, Deck, 0, 9.2f, 2.4f, 2.6f);                    // body
        b.Paint = Roof;
        b.Block(0, Deck + 2.4f, 0, 9.4f, .35f, 2.8f, 0, 1, .5f);        // roof
        b.Slab(paint.Tint(.8f), 0, Deck, 0, 2.2f, 2.3f, 2.74f);         // doors
        foreach (float x in (float[])[-4.5f, -3.4f, 1.9f, 3.2f, 4.5f])
            b.Slab(paint.Tint(.7f), x, Deck, 0, .14f, 2.4f, 2.72f);     // ribs
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn)) b.Words(Palette.Cream, mark, 0, Deck + 1.5f, -1.38f, .4f);
    }

    public static void TankWagon(MeshBuilder b, Paint paint)
    {
        Underframe(b);
        using (b.Place(4.4f, Deck + 1.2f, 0, 0, 0, 90))
        {
            b.Drum(paint, Palette.Orange, 1.25f, 8.8f, 14);                                                 // tank
            b.Paint = paint.Tint(.92f);
            b.Loft([new(-.3f, .75f, .75f), new(0, 1.25f, 1.25f)], 14, 0, closeEnd: false);                  // its ends
            b.Loft([new(8.8f, 1.25f, 1.25f), new(9.1f, .75f, .75f)], 14, 0, closeStart: false);
        }
        b.Slab(Palette.SteelDark, 0, Deck + 2.35f, 0, 1, .4f, 1);                                           // dome
    }

    /// A shunter: a cab with lit windows behind a long hood, lamps over the buffer beam.
    public static void Engine(MeshBuilder b)
    {
        const float nose = 4.5f, hood = 1.75f;
        var trim = Palette.SteelDark.Tint(.9f);
        Underframe(b);
        b.Slab(Palette.Orange, 0, Deck - .34f, 0, 9.7f, .3f, 2.62f);                                                // sill
        b.Paint = Palette.Yellow;
        b.Block(1.2f, Deck, 0, 2 * (nose - 1.2f), hood, 1.9f, .15f, 1, .9f);                                        // hood
        b.Block(-3.2f, Deck, 0, 2.6f, 2.5f, 2.6f, .1f, 1, .94f);                                                    // cab
        b.Paint = trim;
        b.Block(-3.2f, Deck + 2.5f, 0, 3, .24f, 2.8f, .06f, .96f, .8f);                                             // its roof
        b.Slab(trim, 2.9f, Deck + hood - .02f, 0, .5f, .65f, .5f);                                                  // exhaust
        b.Slab(trim, 1.2f, Deck + hood - .02f, 0, 1.5f, .14f, 1.1f);                                                // fan
        foreach (int side in LeftAndRight)
            using (b.Place(0, Deck, 0, side > 0 ? 0 : 180))
            {
                int way = side > 0 ? 1 : -1;
                b.Patch(trim, way * 1.25f, .08f, -.962f, 6, .26f);                                                  // skirting
                for (int door = 0; door < 5; door++)
                {
                    float x = way * (-.8f + door * 1.05f);
                    b.Slab(Palette.Yellow.Tint(.86f), x, .5f, -.93f, .9f, .9f, .08f);                               // doors of the engine
                    for (int slat = 0; slat < 4 && door > 1; slat++) b.Patch(trim, x, .62f + slat * .18f, -.975f, .7f, .08f);
                }
                b.Words(trim, "7-01", way * -3.2f, .62f, -1.305f, .42f);
                foreach (float pane in (float[])[-3.75f, -2.65f])
                {
                    b.Patch(trim, way * pane, 1.28f, -1.29f, .98f, .92f);                                           // window's frame
                    b.Patch(Lit, way * pane, 1.36f, -1.3f, .82f, .76f);
                }
                b.Paint = Palette.Cream;
                b.Strut(new(way * -1.7f, 1.1f, -1.22f), new(way * 4.6f, 1.1f, -1.22f), .03f);                        // handrail
                foreach (float x in (float[])[-1.6f, .4f, 2.4f, 4.5f]) b.Strut(new(way * x, 0, -1.22f), new(way * x, 1.1f, -1.22f), .03f);
            }
        using (b.Place(0, Deck, 0, -90)) Front(b, -nose, trim);
        using (b.Place(0, Deck, 0, -90))
            foreach (int side in LeftAndRight) b.Patch(Lit, side * .72f, 1.84f, 1.89f, .7f, .5f);                   // the driver looks along the hood
    }

    // Of the hood, and of the beam before it.
    static void Front(MeshBuilder b, float z, Paint trim)
    {
        b.Patch(trim, 0, .95f, z - .01f, 1.3f, .55f);                                                               // grille
        for (int slat = 0; slat < 4; slat++) b.Patch(Palette.Steel, 0, 1 + slat * .12f, z - .02f, 1.2f, .05f);
        using (b.Place(-.8f, .12f, z - .01f)) Markings.Hazard(b, 1.6f, .5f, .4f);
        foreach (int side in LeftAndRight)
        {
            b.Spot(trim, side * .62f, .8f, z - .02f, .2f, 12);                                                      // headlamp
            b.Spot(Palette.Lamp, side * .62f, .8f, z - .03f, .15f, 12);
            using var buffer = b.Place(side * .85f, -.18f, z - .35f, 0, -90);
            b.Disc(Palette.Steel, 0, .3f, .1f, 8);                                                                  // buffer
            b.Disc(Palette.SteelBright, .3f, .08f, .24f, 10);
        }
    }

    /// So low that feet pass over it.
    public static void Track(MeshBuilder b, float length)
    {
        const float section = 10;
        for (float x = (section - length) / 2; x < length / 2; x += section)
            foreach (int side in LeftAndRight)
                b.Slab(Palette.SteelBright, x, 0, side * Gauge / 2, section, .09f, .09f);                       // rails
        for (float x = -length / 2; x < length / 2; x += .9f)
            if (MathF.Abs(x) < 24) DepotGround.Mark(b, Palette.WoodDark.Tint(.6f), x, 0, .3f, 2.4f, .03f);      // sleepers
    }

    /// The warning lights of a level crossing, and its raised boom.
    public static void Signal(MeshBuilder b)
    {
        b.Slab(Palette.SteelBright, 0, 0, 0, .14f, 3.8f, .14f);                                             // mast
        b.Slab(Palette.Black, 0, 2.3f, -.1f, 1.1f, .45f, .1f);                                              // board
        b.Slab(Slabs, .5f, 0, 0, .5f, 1.1f, .5f);                                                           // boom's drive
        foreach (int side in LeftAndRight)
        {
            b.Slab(Beacon, side * .32f, 2.4f, -.1f, .25f, .25f, .16f);                                      // light
            using (b.Place(0, 3.4f, -.1f, 0, 0, side * 35))
                b.Slab(Palette.Cream, 0, -.1f, 0, 1.4f, .2f, .04f + side * .01f);                           // cross
        }
        using var _ = b.Place(.5f, 1, 0, 0, 0, -12);
        for (int band = 0; band < 6; band++)
            b.Slab(band % 2 == 0 ? Palette.Cream : Palette.Orange, 0, band * .8f, 0, .16f, .8f, .08f);      // boom
    }
}
