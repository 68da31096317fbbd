using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// Vehicles on axle stands, their noses along x. The large ones fill 6 x 2.4 m from the sill upwards.
static class RepairVehicles
{
    /// Below this height there is only air and stands: shots pass, and boots show.
    const float Sill = .6f;
    const float Width = 2.36f, Side = -Width / 2;

    public static void Bus(MeshBuilder b, Paint paint, string line)
    {
        b.Profile(paint, Width, [new(-3, Sill), new(3, Sill), new(3, 1.7f), new(-3, 1.7f)], .06f);          // body
        b.Profile(Ivory, Width, [new(-3, 1.7f), new(3, 1.7f), new(2.95f, 2.6f),
            new(2.6f, 2.9f), new(-2.7f, 2.9f), new(-3, 2.6f)], .12f);                                       // roof
        b.BothSides(way =>
        {
            for (int i = 0; i < 6; i++)
                b.Patch(i == 3 + way ? Hollow : Pane, -2.3f + i * .92f, 1.86f, Side - .01f, .78f, .66f);    // windows
            b.Patch(Zinc, 0, 1.5f, Side - .01f, 5.8f, .08f);                                                // trim
            b.Patch(Primer, way * -.1f, Sill + .1f, Side - .01f, 1.1f, .4f);                                // mended panel
            b.Words(Tread, line, 0, 1.3f, Side - .012f, .24f);
            Axles(b, way, 1.9f, Side);
        });
        Front(b, 3, Width, 1.86f, 2.5f);
        Rear(b, -3, Width, Pane);
    }

    public static void Lorry(MeshBuilder b, Paint paint, string firm)
    {
        Cab(b, paint);
        b.Chunk(Ivory, -.9f, 1.25f, 0, 4.2f, 1.65f, Width);             // box
        b.BothSides(way =>
        {
            b.Patch(paint, way * -.9f, 1.4f, Side - .01f, 4.1f, .3f);   // stripe
            b.Words(paint.Tint(.75f), firm, way * -.9f, 2.25f, Side - .012f, .5f);
        });
        Rear(b, -3, Width, Zinc);
    }

    public static void Tanker(MeshBuilder b, Paint paint, string load)
    {
        Cab(b, paint);
        b.Paint = Zinc.Tint(1.08f);
        using (b.Place(-.9f, 2, 0, 0, 0, 90))
            b.Loft([Hoop(-2.1f, .8f), Hoop(-1.9f, 1), Hoop(1.9f, 1), Hoop(2.1f, .8f)], 16);                 // tank
        b.Paint = paint;
        foreach (float x in (float[])[-2.5f, .7f])
            using (b.Place(x, 2, 0, 0, 0, 90))
                b.Loft([Hoop(-.14f, 1.02f), Hoop(.14f, 1.02f)], 16, closeStart: false, closeEnd: false);    // bands
        b.Slab(paint, -.9f, 2.8f, 0, .7f, .16f, .7f);                                                       // manhole
        using (b.Place(-3.02f, 0, 0, 90))
        {
            b.Stripes(0, Sill + .2f, .05f, Width - .2f, .3f);
            b.Spot(paint, 0, 2, 0, .42f, 4);                                                                // warning sign
            b.Spot(Tread, 0, 2, -.015f, .14f);                                                              // its mark
        }
        b.BothSides(way => b.Words(Petrol, load, way * -.9f, 2, Side - .012f, .42f));

        static Ring Hoop(float along, float size) => new(along, .84f * size, Width / 2 * size, Square: 3.2f);
    }

    public static void Van(MeshBuilder b, Paint paint, string firm)
    {
        b.Profile(paint, 1.8f, [new(-2.1f, Sill), new(2.1f, Sill), new(2.1f, 1.55f), new(-2.1f, 1.55f)], .06f);     // body
        b.Profile(Ivory, 1.8f,
            [new(-2.1f, 1.55f), new(2.1f, 1.55f), new(2.06f, 2.25f), new(1.7f, 2.45f), new(-1.9f, 2.45f), new(-2.1f, 2.25f)], .1f);  // roof
        b.BothSides(way =>
        {
            b.Patch(Pane, way * 1.45f, 1.68f, -.91f, .85f, .52f);                                                   // window
            b.Words(paint.Tint(.7f), firm, way * -.55f, 1.98f, -.912f, .32f);
            Axles(b, way, 1.25f, -.9f, .8f);
        });
        Front(b, 2.1f, 1.8f, 1.68f, 2.2f);
        Rear(b, -2.1f, 1.8f, Pane);
    }

    public static void Tank(MeshBuilder b, Paint paint, string number)
    {
        b.Profile(Tread, Width - .1f,
            [new(-2.5f, Sill), new(2.4f, Sill), new(3, 1.15f), new(2.85f, 1.45f), new(-2.9f, 1.45f), new(-3, 1.1f)]);   // tracks
        b.Profile(paint, Width, [new(-3, 1.36f), new(3, 1.36f), new(2.95f, 1.7f), new(2.2f, 1.95f), new(-2.95f, 1.95f)], .06f);  // hull
        b.Chunk(paint, -.3f, 1.95f, 0, 2.7f, .8f, 2, .78f, .8f);                                                        // turret
        b.Chunk(paint.Tint(.85f), -.6f, 2.75f, .3f, .7f, .16f, .7f);                                                    // hatch
        b.Slab(Primer, .95f, 2.1f, 0, .4f, .5f, .7f);                                                                   // mantlet
        b.Paint = paint;
        b.Bar(new(1, 2.35f, 0), new(4, 3.3f, 0), .13f, .09f);                                                           // gun
        b.Paint = Tread;
        b.Bar(new(3.8f, 3.24f, 0), new(4.25f, 3.38f, 0), .15f, closed: true);                                           // muzzle brake
        b.BothSides(way =>
        {
            for (int i = 0; i < 6; i++)
            {
                b.Spot(paint, -2.2f + i * .87f, 1.02f, Side + .03f, .36f);                                              // wheel
                b.Spot(Hollow, -2.2f + i * .87f, 1.02f, Side + .015f, .11f, 5);                                         // its hub
            }
            b.Words(Ivory, number, way * .8f, 1.65f, Side - .012f, .3f);
            b.Slab(paint.Tint(.8f), way * -1.7f, 1.48f, Side, 1.3f, .34f, .1f);                                         // tool box
            foreach (int end in LeftAndRight) Stand(b, end * 1.9f, Side + .3f);
        });
    }

    // With the chassis behind it.
    static void Cab(MeshBuilder b, Paint paint)
    {
        b.Profile(paint, Width, [new(1.25f, Sill), new(3, Sill), new(3, 1.8f),
            new(2.94f, 2.55f), new(2.6f, 2.8f), new(1.25f, 2.8f)], .08f);   // cab
        b.Slab(Palette.Steel, -.85f, Sill, 0, 4.2f, .66f, Width - .06f);    // chassis
        b.BothSides(way =>
        {
            b.Patch(Primer, way * 2.2f, 1.5f, Side - .01f, 1.15f, 1.08f);   // door
            b.Patch(Pane, way * 2.2f, 1.9f, Side - .025f, .95f, .58f);      // its window
            b.Slab(Zinc, way * .1f, .7f, Side + .1f, 1.3f, .46f, .24f);     // fuel tank
            Axles(b, way, 2, Side);
        });
        Front(b, 3, Width, 1.86f, 2.5f);
    }

    // One side's: a wheel on one axle, a bare brake drum on the other.
    static void Axles(MeshBuilder b, int way, float reach, float side, float size = 1)
    {
        foreach (int end in LeftAndRight)
        {
            b.Arch(Hollow, end * reach, Sill, side - .02f, 1.2f * size, .72f * size);           // wheel arch
            if (end > 0) b.RoadWheel(Ivory, end * reach, .7f, side - .07f, .48f * size, .3f);
            else b.Spot(way > 0 ? Zinc : Rust, end * reach, .82f, side - .04f, .22f * size);    // brake drum
            Stand(b, end * (reach - .8f * size), side + .3f);
        }
    }

    static void Stand(MeshBuilder b, float x, float z)
    {
        b.Paint = Palette.Yellow;
        b.Block(x, 0, z, .4f, Sill, .4f, 0, .25f, .25f);
    }

    static void Front(MeshBuilder b, float x, float width, float screenFrom, float screenTo)
    {
        using var facing = b.Place(x, 0, 0, -90);
        b.Slab(Zinc, 0, Sill, -.02f, width, .2f, .16f);                                                     // bumper
        b.Patch(Hollow, 0, .92f, -.01f, width * .44f, .48f);                                                // grille
        for (int bar = 0; bar < 3; bar++) b.Patch(Zinc, 0, 1 + bar * .14f, -.025f, width * .44f, .04f);     // its bars
        foreach (int side in LeftAndRight)
        {
            b.Spot(Ivory.Tint(1.15f), side * width * .35f, 1.15f, -.015f, .15f, 8);                         // headlamp
            b.Patch(Pane, side * width * .215f, screenFrom, -.01f, width * .39f, screenTo - screenFrom);    // windscreen
        }
    }

    static void Rear(MeshBuilder b, float x, float width, Paint panels)
    {
        using var facing = b.Place(x, 0, 0, 90);
        b.Stripes(0, Sill + .06f, -.015f, width - .2f, .2f);
        foreach (int side in LeftAndRight)
            b.Patch(panels, side * width * .21f, 1.75f, -.015f, width * .36f, width * .26f);    // doors or windows
    }
}
