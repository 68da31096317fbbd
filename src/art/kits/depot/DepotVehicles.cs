using System;
using System.Numerics;
using static Art.DepotKit;

namespace Art;

/// The road's and the railway's. All stand along x, with their noses at +x; wagons are 10 m long.
static class DepotVehicles
{
    const float Deck = 1.15f, Gauge = 1.44f;
    static readonly Paint glass = new(0x2C4450, .9f), canvas = new(0x7C8460, .15f, Grain.Cloth, .5f),
        sleeper = new(0x6A5A4C, .25f, Grain.Wood, .95f);

    /// <param name="isBurnt">Its lamps are out.</param>
    public static void Truck(MeshBuilder b, Paint paint, bool isBurnt = false)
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
        foreach (int side in LeftAndRight) b.Slab(isBurnt ? Palette.Black : Lit, 3.2f, 1.25f, side * .68f, .06f, .2f, .24f);      // headlamps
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

    /// Two wheels on an axle; what is nearest the eye is round.
    static void WheelSet(MeshBuilder b, float x)
    {
        const float Radius = .46f, Tread = .07f;
        using var _ = b.Place(x, Radius, 0, 0, 90);
        b.Paint = Palette.SteelDark.Tint(.6f);
        b.Cylinder(-Gauge / 2, Gauge / 2, .08f, sides: 8, bevel: 0);                                        // axle
        foreach (int side in LeftAndRight)
        {
            float at = side * Gauge / 2;
            b.Paint = Palette.SteelDark;
            b.Cylinder(at - Tread, at + Tread, Radius, sides: b.Coarse ? 12 : 20, bevel: .015f);            // wheel
            if (b.Coarse) continue;
            b.Paint = Rust;
            b.Cylinder(at - Tread - .035f, at + Tread + .035f, Radius * .76f, sides: 18, bevel: 0);         // its web
            b.Paint = Palette.Steel;
            b.Cylinder(at - Tread - .06f, at + Tread + .06f, .13f, sides: 10, bevel: .01f);                 // hub
        }
    }

    static void Underframe(MeshBuilder b)
    {
        b.Slab(Palette.SteelDark, 0, Deck - .3f, 0, 9.4f, .3f, 2.5f);   // floor
        b.Slab(Palette.Black, 0, Deck - .3f, 0, 10.2f, .2f, .4f);       // couplings
        foreach (float x in (float[])[-3.6f, -2.5f, 2.5f, 3.6f]) WheelSet(b, x);
    }

    public static void Wagon(MeshBuilder b, Paint paint, string mark)
    {
        Underframe(b);
        b.Slab(paint, 0, Deck, 0, 9.2f, 2.4f, 2.6f);                    // body
        b.Paint = Roof;
        b.Block(0, Deck + 2.4f, 0, 9.4f, .35f, 2.8f, 0, 1, .5f);        // roof
        b.Slab(paint.Tint(.86f), 0, Deck + .04f, 0, 2.2f, 2.2f, 2.74f);         // doors
        var frame = paint.Tint(.58f);
        foreach (float x in (float[])[-4.53f, -3.4f, -2.3f, -1.16f, 1.16f, 2.3f, 3.4f, 4.53f])
            b.Slab(frame, x, Deck, 0, .12f, 2.4f, 2.78f);               // ribs
        foreach (float up in (float[])[0, 2.26f]) b.Slab(frame, 0, Deck + up, 0, 9.14f, .12f, 2.82f);       // the doors' rails
        foreach (int end in LeftAndRight)
        {
            // Ribs of its ends.
            foreach (float z in (float[])[-1.24f, -.42f, .42f, 1.24f]) b.Slab(frame, end * 4.62f, Deck, z, .12f, 2.4f, .13f);
            b.Slab(frame, end * 4.62f, Deck + 1.1f, 0, .1f, .12f, 2.6f);
        }
        b.BothSides(way =>
        {
            foreach (int side in LeftAndRight)
                using (b.Place(side * .55f, Deck + 1.16f, -1.385f, 0, 0, side * 27)) b.Slab(frame, 0, -1.08f, 0, .09f, 2.16f, .05f);    // braces
            b.Slab(Palette.Steel, way * .9f, Deck + .95f, -1.42f, .07f, .4f, .07f);                          // handle
            for (int rung = 0; rung < 6; rung++) b.Slab(Palette.Steel, way * 4.05f, Deck + .25f + rung * .36f, -1.4f, .5f, .04f, .05f);   // ladder
        });
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn)) b.Words(Palette.Cream, mark, -2.85f, Deck + 1.5f, -1.31f, .28f);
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

    /// The depot's locomotive: the driver's cab at its nose, lit from within, and a long engine room behind.
    public static void Engine(MeshBuilder b)
    {
        const float back = -4.7f, cab = 1.9f, room = 2.15f, roof = 2.75f;
        Paint coat = Palette.Teal.Tint(.9f), band = Palette.Cream, nose = Palette.Yellow.Tint(.82f);
        Underframe(b);
        b.Slab(Palette.SteelDark, 0, .35f, 0, 3, .6f, 2.3f);                                                    // fuel tank
        foreach (float x in (float[])[-3.05f, 3.05f]) b.Slab(Palette.SteelDark.Tint(.8f), x, .38f, 0, 2.3f, .34f, 1.9f);    // bogies
        using (b.Place(0, Deck, 0))
        {
            b.Slab(Palette.SteelDark, -.05f, -.06f, 0, 9.5f, .12f, 2.76f);                                      // running board
            float middle = (back + cab) / 2, length = cab - back;
            b.Chunk(coat, middle, 0, 0, length, room, 2.2f);                                                    // engine room
            b.Paint = Roof;
            b.Block(middle, room, 0, length, .32f, 2.2f, 0, .98f, .6f);                                         // its roof
            foreach (float x in (float[])[-3.6f, -1.9f])
            {
                using var _ = b.Place(x, room + .3f, 0);
                b.Disc(Palette.Steel, 0, .12f, .52f, 10);                                                       // fan
            }
            b.Slab(Palette.SteelDark, .9f, room + .2f, 0, .5f, .55f, .6f);                                      // exhaust

            Vector2[] side = [new(cab - .1f, 0), new(cab - .1f, roof), new(3.45f, roof), new(4.15f, 1.6f), new(4.55f, 1.35f), new(4.65f, 0)];
            b.Profile(nose, 2.5f, side, .04f);                                                                  // cab
            b.Slab(Roof, 2.65f, roof, 0, 1.9f, .12f, 2.6f);                                                     // its roof
            b.Slab(Palette.SteelDark, 2.4f, roof + .12f, .5f, .5f, .1f, .12f);                                  // horn
            b.BothSides(way => EngineSide(b, way, coat, band, middle, length));
            using (b.Place(3.8f, 2.175f, 0, -90, 31)) Windscreen(b);
            using (b.Place(4.66f, 0, 0, -90)) Nose(b);
        }
    }

    static void EngineSide(MeshBuilder b, int way, Paint coat, Paint band, float middle, float length)
    {
        b.Patch(band, way * middle, .34f, -1.115f, length - .1f, .2f);                                          // stripe
        for (int door = 0; door < 5; door++)
        {
            float x = way * (-4.05f + door * 1.18f);
            b.Patch(coat.Tint(.72f), x, .66f, -1.115f, 1.02f, 1.3f);                                            // engine door
            if (b.Coarse) continue;
            for (int slat = 0; slat < 4; slat++) b.Patch(coat.Tint(.42f), x, 1.12f + slat * .2f, -1.12f, .8f, .09f);    // its louvres
        }
        b.Patch(Palette.SteelDark, way * 2.66f, 1.45f, -1.265f, 1.3f, 1.06f);                                   // window frame
        b.Patch(Lit, way * 2.66f, 1.53f, -1.27f, 1.14f, .9f);
        b.Patch(Palette.SteelDark, way * 2.78f, 1.53f, -1.275f, .3f, .42f);                                     // the driver's shoulders
        b.Spot(Palette.SteelDark, way * 2.78f, 2.06f, -1.275f, .13f);                                           // and head
        b.Words(Palette.Black, "707", way * 2.95f, .85f, -1.265f, .5f);
        if (b.Coarse) return;
        foreach (float x in (float[])[-4.4f, -2.2f, 0, 1.7f]) b.Slab(Palette.Cream, way * x, 0, -1.32f, .05f, .95f, .05f);     // rail's posts
        b.Slab(Palette.Cream, way * -1.35f, .95f, -1.32f, 6.2f, .05f, .05f);                                    // handrail
        for (int step = 0; step < 3; step++) b.Slab(Palette.Steel, way * 1.75f, -.3f - step * .26f, -1.25f, .5f, .05f, .3f);    // steps
    }

    static void Windscreen(MeshBuilder b)
    {
        b.Patch(Palette.SteelDark, 0, -.62f, -.045f, 2.36f, 1.2f);                                              // frame
        foreach (int side in LeftAndRight)
        {
            b.Patch(Lit, side * .57f, -.53f, -.05f, 1.04f, 1.02f);
            b.Patch(Palette.Black, side * .4f, -.5f, -.055f, .04f, .7f);                                        // wiper
        }
        b.Patch(Palette.SteelDark, -.55f, -.53f, -.06f, .46f, .4f);                                             // the driver's shoulders
        b.Spot(Palette.SteelDark, -.55f, .02f, -.06f, .17f);                                                    // and head
    }

    static void Nose(MeshBuilder b)
    {
        using (b.Place(-1.2f, .08f, -.03f)) Markings.Hazard(b, 2.4f, .42f, .3f);
        b.Words(Palette.Black, "707", 0, .98f, -.03f, .34f);
        foreach (int side in LeftAndRight)
        {
            b.Slab(Palette.SteelDark, side * .86f, .6f, -.1f, .56f, .5f, .3f);                                  // housing of
            b.Spot(Palette.Lamp, side * .86f, .85f, -.26f, .2f, 12);                                            // a headlamp
            b.Slab(Palette.SteelDark, side * .85f, -.42f, -.25f, .42f, .36f, .5f);                              // buffer
        }
        b.Slab(Palette.Orange.Tint(.9f), 0, -.5f, .05f, 2.6f, .52f, .2f);                                       // buffer beam
        b.Slab(Palette.Steel, 0, -.98f, -.02f, 2.3f, .42f, .12f);                                               // plough
        b.Slab(Palette.SteelDark, 0, 2.62f, .95f, .5f, .3f, .3f);                                               // housing of
        b.Spot(Palette.Lamp, 0, 2.77f, .79f, .12f, 10);                                                         // the lamp on the roof
    }

    /// So low that feet pass over it.
    public static void Track(MeshBuilder b, float length)
    {
        const float section = 10;
        var chance = new Random(5);
        for (float x = (section - length) / 2; x < length / 2; x += section)
            foreach (int side in LeftAndRight)
            {
                b.Slab(Rust.Tint(.55f), x, 0, side * Gauge / 2, section, .07f, .15f);                           // rails: rusty but where wheels run
                b.Slab(Palette.SteelBright, x, .07f, side * Gauge / 2, section, .03f, .08f);
            }
        for (float x = -length / 2; x < length / 2; x += .9f)
        {
            if (MathF.Abs(x) > 24) continue;
            using var _ = b.Place(x, 0, chance.Within(.05f), chance.Within(2));
            b.Slab(sleeper.Tint(chance.Between(.8f, 1.2f)), 0, -.02f, 0, .28f, .065f, 2.5f + chance.Within(.07f));
            foreach (int side in LeftAndRight) b.Pool(Palette.SteelDark, 0, .049f, side * Gauge / 2, .2f, .36f);     // plates that hold the rails
        }
    }

    /// The warning lights of a level crossing, and what moves its boom.
    public static void Signal(MeshBuilder b)
    {
        b.Slab(Palette.SteelBright, 0, 0, 0, .14f, 3.8f, .14f);                                             // mast
        b.Slab(Palette.Black, 0, 2.3f, -.1f, 1.1f, .45f, .1f);                                              // board
        b.Slab(Slabs, .5f, 0, 0, .5f, 1.1f, .5f);                                                           // boom's drive
        foreach (int side in LeftAndRight)
        {
            using (b.Place(side * .32f, 2.52f, -.16f, 0, -90)) DepotKit.WarningLight(b, .13f);
            using (b.Place(0, 3.4f, -.1f, 0, 0, side * 35))
                b.Slab(Palette.Cream, 0, -.1f, 0, 1.4f, .2f, .04f + side * .01f);                           // cross
        }
    }

    /// Its boom, from the hinge up.
    public static void Boom(MeshBuilder b)
    {
        for (int band = 0; band < 6; band++)
            b.Slab(band % 2 == 0 ? Palette.Cream : Palette.Orange, 0, band * .8f, 0, .16f, .8f, .08f);
        b.Slab(Palette.SteelDark, 0, -.7f, 0, .3f, .5f, .24f);                                              // counterweight
    }
}
