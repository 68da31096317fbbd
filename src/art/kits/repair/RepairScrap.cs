using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What is beyond repair.
static class RepairScrap
{
    const float WreckHeight = .8f;

    static readonly Paint sleeper = Palette.WoodDark with { Rgb = 0x8A7660 };

    /// Flattened cars on top of each other, 4.2 x 1.8 m.
    public static void Wrecks(MeshBuilder b, int count, int seed)
    {
        var chance = new Random(seed);
        b.Slab(Hollow, 0, .2f, 0, 2.5f, count * WreckHeight - .6f, 1.1f);       // nobody sees through between them
        for (int i = 0; i < count; i++)
            using (b.Place(chance.Between(-.08f, .08f), i * WreckHeight, 0, i * 180 + chance.Between(-3, 3), 0, chance.Between(-2, 2)))
            {
                Wreck(b, CarPaint(seed + i), .27f, seed + i);
                for (int beam = 0; beam < 4 && i + 1 < count; beam++)                                       // on these lies the next
                    using (b.Place(beam % 2 * 2.76f - 1.38f, .49f + beam / 2 * .17f, 0, chance.Within(4)))
                        b.Slab(sleeper.Tint(chance.Between(.85f, 1.15f)), 0, 0, 0, .24f, .16f, chance.Between(1.4f, 1.6f));
            }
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

    /// A car without wheels, 4.2 m long and along x, that has lost some of its height above the doors. By its kind it lacks a door or has a dent.
    public static void Wreck(MeshBuilder b, Paint paint, float roof, int kind = 0)
    {
        const float belt = .54f, side = -.88f;
        float top = belt + roof;
        b.Paint = paint;
        // body, round at its shoulders
        using (b.Place(0, .29f, 0, 0, 0, -90))
            b.Loft([Section(-2.1f, .15f, .76f), Section(-1.98f, .21f, .85f), Section(-1, .25f, .88f), Section(1.1f, .25f, .88f), Section(1.95f, .2f, .84f),
                Section(2.1f, .14f, .74f)], b.Coarse ? 14 : 12);
        b.Profile(paint.Tint(1.08f), 1.5f, [new(1, .4f), new(1.9f, .34f), new(1.9f, .5f), new(1.5f, .575f + roof * .12f), new(1, belt)]);      // bonnet, folded
        b.Profile(paint.Tint(.94f), 1.5f, [new(-2, .34f), new(-1.5f, .4f), new(-1.5f, belt), new(-2, .5f)]);                                // boot
        b.Profile(Pane.Tint(.6f), 1.5f, [new(-1.5f, .5f), new(1, .5f), new(.5f, top - .05f), new(-1.1f, top - .05f)]);                      // windows
        float sag = .03f * (kind % 3);
        b.Profile(paint.Tint(1.1f), 1.55f, [new(-1.18f, top - .07f), new(.58f, top - .07f), new(.5f, top + .02f), new(.1f, top + .02f - sag * .4f),
            new(-.3f, top + .025f - sag * .55f), new(-1.1f, top + .02f)], .03f);                                                            // roof
        b.BothSides(way =>
        {
            foreach (float x in (float[])[-1.3f, 1.3f]) WheelArch(x * way);
            foreach (var (low, high) in ((float, float)[])[(-1.5f, -1.1f), (-.3f, -.3f), (1, .52f)])                                        // pillars
                b.Decal(paint, -.765f, [new(low * way - .06f, belt - .06f), new(low * way + .06f, belt - .06f),
                    new(high * way + .05f, top - .04f), new(high * way - .05f, top - .04f)]);
            if (b.Shows(.1f)) foreach (float x in (float[])[-.72f, .32f])                                                                   // the sky in the glass
                b.Decal(Pane.Tint(1.7f), -.756f, [new(x * way - .17f, belt), new(x * way - .03f, belt), new(x * way + .13f, top - .07f), new(x * way - .01f, top - .07f)]);
            foreach (float x in (float[])[-.84f, .02f, .84f]) b.Patch(paint.Tint(.45f), x * way, .12f, side - .01f, .045f, .38f);          // doors' joints
            b.Patch(paint.Tint(.7f), 0, .06f, side - .004f, 1.74f, .06f);                                                                    // sill
            b.Patch(Zinc.Tint(1.2f), 0, .33f, side - .016f, 1.62f, .045f);                                                                  // trim
            if (way > 0 == kind % 2 > 0 && kind % 3 > 0) Doorway(.43f * way);
            else if (b.Shows(.03f)) foreach (int end in LeftAndRight)
                b.Patch(Hollow, (end * .43f - .28f) * way, .42f, side - .016f, .16f, .035f);      // handles
        });
        foreach (int end in LeftAndRight)
        {
            b.Chunk(Zinc.Tint(.8f), end * 2.1f, .1f, 0, .14f, .13f, 1.62f);                                                                 // bumpers
            using var face = b.Place(end * 2.115f, 0, 0, end * -90);
            if (end < 0) foreach (int lamp in LeftAndRight) b.Patch(Butter, lamp * .58f, .28f, 0, .24f, .09f);                              // rear lamps
            else
            {
                b.Patch(Hollow, 0, .25f, 0, .86f, .15f);                                                                                    // grille
                foreach (int lamp in LeftAndRight)
                    if (lamp > 0 || kind % 2 == 0)      // or only its hole
                        b.Turned(lamp * .58f, .32f, 0, b.Coarse ? 6 : 10, (.11f, 0, Zinc), (.11f, -.03f, Zinc), (.085f, -.03f, Ivory), (0, -.01f, Ivory));
                    else b.Spot(Hollow, lamp * .58f, .32f, -.004f, .1f, 8);
            }
            b.Patch(Ivory, 0, .12f, -.06f, .4f, .09f);                                                                                      // number plate
        }

        // y runs along the car.
        static Ring Section(float along, float halfHigh, float halfWide) => new(along, halfHigh, halfWide, Square: 4.5f);

        void WheelArch(float x)
        {
            const int steps = 6;
            const float radius = .36f, lip = .035f;
            Span<Vector2> arch = stackalloc Vector2[steps + 1], rim = stackalloc Vector2[steps + 1];
            for (int i = 0; i <= steps; i++)
            {
                var way = Around(i, steps * 2);
                (arch[i], rim[i]) = (new(x + way.X * radius, .05f + way.Y * radius), new(x + way.X * (radius + lip), .05f + way.Y * (radius + lip)));
            }
            if (b.Shows(.03f)) b.Decal(paint.Tint(.78f), side - .01f, rim);
            b.Decal(Hollow.Tint(.7f), side - .016f, arch);
            if (!b.Shows(.03f)) return;
            const float axle = .2f, tyre = .21f;
            if (b.Coarse)
            {
                b.Spot(Tread.Tint(1.3f), x, axle, side - .022f, tyre, 8);
                b.Spot(Zinc.Tint(1.1f), x, axle, side - .034f, tyre * .6f, 6);
            }
            else
            {
                b.Turned(x, axle, side - .02f, 11, (tyre, 0, Tread), (tyre, -.05f, Tread.Tint(1.25f)), (tyre * .6f, -.05f, Zinc.Tint(1.2f)));
                b.Spot(Zinc.Tint(1.2f), x, axle, side - .07f, tyre * .61f, 11);
                b.Spot(Hollow, x, axle, side - .082f, tyre * .2f, 6);
            }
        }

        // The door is gone: a seat shows.
        void Doorway(float x)
        {
            b.Patch(Hollow.Tint(.75f), x, .12f, side - .022f, .76f, .4f);
            b.Patch(Petrol.Tint(1.15f), x - .08f, .14f, side - .028f, .4f, .17f);
            b.Patch(Petrol.Tint(1.4f), x + .1f, .2f, side - .034f, .13f, .3f);
        }
    }

    /// A hill of several peaks, with sheets, girders, wheels and car bodies that have half sunk into it.
    public static void Heap(MeshBuilder b, Vector3 size, int seed)
    {
        const int sides = 15;
        var chance = new Random(seed);
        var hill = Peak(0, 1);
        Peak(-.27f, .7f);
        Peak(.3f, .56f);
        for (int i = 0; i < 54; i++)
        {
            int ring = chance.Next(i % 3 == 0 ? 4 : 3), side = chance.Next(9) - 1;                 // the side towards z: nobody sees the other
            Vector3 low = Corner(ring, side), along = Corner(ring, side + 1) - low, upwards = Corner(ring + 1, side) - low;
            var up = Vector3.Normalize(Vector3.Cross(upwards, along));
            var across = Vector3.Normalize(along);
            using var lying = b.Place(MeshBuilder.Frame(across, up, Vector3.Cross(across, up),
                low + along * chance.Between(.1f, .8f) + upwards * chance.Between(.1f, .8f)));
            using var slipped = b.Place(0, 0, 0, chance.Next(360), chance.Between(-16, 16), chance.Between(-16, 16));
            var paint = CarPaint(i).Towards(Rust, chance.Between(0, .5f));
            if (i % 25 == 1) Wreck(b, paint, .45f);
            else if (i % 9 == 0) using (b.Place(0, .2f, 0, 0, 90)) b.RoadWheel(Zinc, 0, 0, 0, chance.Between(.5f, .8f), .3f);
            else if (i % 5 == 2) b.Slab(Zinc.Tint(.8f), .8f, -.1f, 0, chance.Between(2, 3.8f), .2f, .2f);                  // girder
            else b.Slab(paint, 0, -.25f, 0, chance.Between(1.2f, 2.8f), chance.Between(.4f, .8f), chance.Between(.9f, 1.9f));    // sheet
        }

        Vector3 Corner(int ring, int side) => hill[ring, (side + sides) % sides];

        Vector3[,] Peak(float x, float share)
        {
            var peak = Bodies.Rough([(1.08f, 0), (.8f, .27f), (.55f, .52f), (.32f, .76f), (.13f, .95f), (0, 1)], sides,
                new(size.X * (.3f + .2f * share), size.Y * share, size.Z / 2 * (.6f + .4f * share)), .07f, chance);
            using (b.Place(x * size.X, 0, 0)) b.Crag(peak, Settled);
            return peak;
        }

        // One colour a facet, by the way it faces.
        static Paint Settled(Vector3 at, Vector3 normal)
        {
            int mixed = (int)MathF.Abs(normal.X * 77 + normal.Y * 53 + normal.Z * 91);
            return Rust.Towards(CarPaint(mixed), mixed % 3 * .22f).Tint(.5f + normal.Y * .35f + mixed % 5 * .05f);
        }
    }
}
