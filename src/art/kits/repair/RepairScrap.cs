using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What is beyond repair.
static class RepairScrap
{
    const float WreckHeight = .8f;

    /// Flattened cars on top of each other, 4.2 x 1.8 m.
    public static void Wrecks(MeshBuilder b, int count, int seed)
    {
        var chance = new Random(seed);
        b.Slab(Hollow, 0, 0, 0, 3.7f, count * WreckHeight - .4f, 1.4f);     // nobody sees through between them
        for (int i = 0; i < count; i++)
            using (b.Place(chance.Between(-.08f, .08f), i * WreckHeight, 0, i * 180 + chance.Between(-3, 3), 0, chance.Between(-2, 2)))
                Wreck(b, CarPaint(seed + i), .3f);
    }

    /// A car under a magnet, on a rope of that length below the origin.
    public static void Catch(MeshBuilder b, float rope)
    {
        b.Paint = Hollow;
        b.Strut(default, new(0, -rope, 0), .05f);                                       // rope
        using (b.Place(0, -rope, 0)) b.Drum(Tread, Palette.Yellow, .9f, .45f, 12);      // magnet
        using var hanging = b.Place(0, -rope - 1.1f, 0, 0, 0, 6);
        Wreck(b, Sky, .62f);
        b.BothSides(way => b.RoadWheel(Ivory, 1.3f, 0, -.92f, .36f, .24f));
    }

    static void Wreck(MeshBuilder b, Paint paint, float roof)
    {
        float top = .5f + roof;
        b.Profile(paint, 1.76f, [new(-2.05f, .04f), .. WheelWell(-1.3f), .. WheelWell(1.3f),
            new(2.05f, .04f), new(2.08f, .42f), new(1, .54f), new(-2, .56f)]);                                              // body
        b.Slab(Hollow, 0, .05f, 0, 3.9f, .4f, 1.3f);                                                                        // what is seen in its wheel wells
        b.Profile(Pane, 1.5f, [new(-1.5f, .5f), new(1, .5f), new(.55f, top - .05f), new(-1.15f, top - .05f)]);              // windows
        b.Slab(paint, -.3f, top - .06f, 0, 1.8f, .07f, 1.62f);                                                              // roof
        b.Slab(paint, -.25f, .5f, 0, .14f, roof - .05f, 1.6f);                                                              // pillars
        b.BothSides(way =>
        {
            foreach (int end in LeftAndRight)
            {
                b.Paint = paint;
                b.Strut(new(end > 0 ? 1 : -1.5f, .5f, -.77f), new(end > 0 ? .55f : -1.15f, top - .04f, -.77f), .05f);       // corner pillar
                b.Slab(Hollow, way * .35f + end * .42f, .42f, -.885f, .16f, .035f, .02f);                                   // door handle
            }
            b.Slab(paint.Tint(.7f), 0, .06f, -.88f, 1.75f, .07f, .04f);                                                     // sill
            b.Decal(Rust, -.89f, [new(-.7f, .15f), new(.4f, .15f), new(.1f, .28f), new(-.5f, .36f)]);                       // rust
        });
        foreach (int end in LeftAndRight) b.Slab(Zinc.Tint(.85f), end * 2.07f, .06f, 0, .1f, .1f, 1.7f);                    // bumpers
        using var nose = b.Place(2.09f, 0, 0, -90);
        b.Patch(Hollow, 0, .18f, 0, .9f, .18f);                                                                             // grille
        foreach (int side in LeftAndRight)
            b.Turned(side * .64f, .28f, 0, b.Coarse ? 6 : 10, (.12f, 0, Zinc), (.12f, -.03f, Zinc), (.09f, -.03f, Ivory), (0, -.01f, Ivory));  // headlamp
    }

    static ReadOnlySpan<Vector2> WheelWell(float axle) =>
        (Vector2[])[new(axle - .36f, .04f), new(axle - .3f, .27f), new(axle - .13f, .41f), new(axle + .13f, .41f), new(axle + .3f, .27f), new(axle + .36f, .04f)];

    /// Sheet metal pressed into layers and strapped to a pallet.
    public static void Bales(MeshBuilder b, Vector3 size, int seed)
    {
        const float Pallet = .12f;
        var chance = new Random(seed);
        int layers = (int)MathF.Round(size.Y / .36f);
        float height = (size.Y - Pallet) / layers;
        b.Slab(Palette.Wood, 0, 0, 0, size.X, Pallet, size.Z);                                      // pallet
        b.Slab(Hollow, 0, Pallet, 0, size.X - .24f, size.Y - .2f, size.Z - .24f);                   // dark core
        for (int layer = 0; layer < layers; layer++)
        {
            float seam = chance.Between(-.25f, .25f) * size.X;
            foreach (int side in LeftAndRight)
            {
                float end = side * (size.X / 2 - chance.Between(0, .08f));
                b.Paint = CarPaint(chance.Next(7)).Tint(.95f) with { Rough = 1 };
                float length = MathF.Abs(end - seam), depth = size.Z - chance.Between(.04f, .08f) - (side + 1) * .03f;
                using (b.Place((seam + end) / 2, Pallet + layer * height, 0, chance.Between(-2, 2), 0, chance.Between(-4, 4)))
                {
                    b.Block(0, 0, 0, length, height - .02f, depth, 0, .93f, .93f);                  // layer
                    if (!b.Coarse) Pressed(b, b.Paint, length, height, depth / 2, layer * 2 + side + 1);
                }
            }
        }
        foreach (int side in LeftAndRight)
            b.Slab(Tread, side * size.X * .3f, Pallet, 0, .06f, size.Y - Pallet + .01f, size.Z);    // straps
    }

    // Folds of the sheet, dark below and bright above; here and there a lamp has stayed whole.
    static void Pressed(MeshBuilder b, Paint paint, float length, float height, float face, int kind) => b.BothSides(way =>
    {
        for (int fold = 0; fold < 2; fold++)
        {
            float y = height * (.28f + fold * .34f), left = -length * (.44f - (kind + fold) % 3 * .09f), right = length * (.44f - (kind + fold * 2) % 3 * .12f);
            float lean = ((kind + fold) % 3 - 1) * .02f;
            b.Decal(paint.Tint(.6f), -face - .004f, [new(left, y), new(right, y + lean), new(right, y + lean + .035f), new(left, y + .045f)]);
            b.Decal(paint.Tint(1.25f), -face - .004f, [new(left, y + .045f), new(right, y + lean + .035f), new(right, y + lean + .05f), new(left, y + .065f)]);
        }
        if (kind % 4 == 1) b.Patch(way > 0 ? Palette.Orange : Ivory, way * length * .4f, height * .4f, -face - .009f, .12f, .08f);
    });

    /// A hill of sheet metal, pipes and car bodies.
    public static void Heap(MeshBuilder b, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        b.Paint = Rust with { Rgb = 0x84644C, Rough = 1 };
        b.Loft([Level(0), Level(.35f), Level(.7f), Level(1)], 12, closeStart: false);           // hill
        for (int i = 0; i < 44; i++)
        {
            var ring = Level(chance.Between(.25f, 1));
            var way = Around(chance.Between(-.1f, .6f), 1);                                     // the side towards z: nobody sees the other
            var (yaw, pitch, roll) = (chance.Next(360), chance.Between(10, 40), chance.Between(-25, 25));
            using var lying = b.Place(way.X * ring.Rx, ring.Y + .3f, way.Y * ring.Rz, yaw, pitch, roll);
            var paint = i % 3 == 0 ? Rust : CarPaint(i);
            if (i % 16 == 1) Wreck(b, paint, .45f);
            else if (i % 6 == 0) b.Slab(Zinc, 0, 0, 0, .2f, chance.Between(1.2f, 2.4f), .2f);   // pipe
            else b.Slab(paint, 0, -.2f, 0, chance.Between(1.4f, 3), chance.Between(.2f, .9f), chance.Between(.9f, 1.7f));  // sheet
        }

        Ring Level(float share) => new(share * size.Y, (1.08f - share) * size.X / 2, (1.08f - share) * size.Z / 2);
    }
}
