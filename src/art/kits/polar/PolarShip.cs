using System;
using System.Numerics;
using System.Runtime.InteropServices;
using static Art.PolarKit;

namespace Art;

/// The ice-breaker that waits off the shelf for the last of the station's people: whoever looks out to sea has her before him.
static class PolarShip
{
    const float HalfLength = 21, Deck = 4.6f;

    static readonly Paint
        hull = new(0x284C70, 0), boot = new(0xD87C2C, 0), cream = new(0xFFF4DC, 0), funnel = new(0xF0A828, 0),
        dark = new(0x2C3848, 0), lamp = new(0xE89C48, 0, Glow: .1f), rust = new(0x8C5034, 0),
        snow = new(0xF4F4FF, 0), steel = new(0x788CA0, 0);

    /// She lies along z at the water's level, her bow towards +z, and is seen from -x.
    public static void Build(MeshBuilder b)
    {
        int first = b.Vertices.Count;
        Hull(b);
        House(b);
        Gear(b);
        PaintLightOn(b, first);
        Windows(b);
    }

    // Stations from stern to bow: how far from her middle, half her breadth at the deck and at the water, how high her deck is.
    static void Hull(MeshBuilder b)
    {
        ReadOnlySpan<(float Z, float Wide, float Low, float High)> stations =
        [
            (-HalfLength, 3.2f, 2, Deck + .5f), (-HalfLength + 2, 4.3f, 3.6f, Deck + .2f), (-8, 4.8f, 4.5f, Deck),
            (6, 4.8f, 4.5f, Deck + .2f), (13, 4.1f, 3, Deck + 1.1f), (18, 2.4f, .9f, Deck + 2), (HalfLength + 1.6f, .1f, .05f, Deck + 2.9f),
        ];
        for (int i = 1; i < stations.Length; i++)
        {
            var (one, other) = (stations[i - 1], stations[i]);
            // From the water up: what the ice has scraped, the hull, a line, and her bulwark.
            ReadOnlySpan<(float Up, Paint Paint)> strakes = [(0, boot), (.24f, hull), (.8f, cream), (.86f, hull)];
            for (int strake = 0; strake < strakes.Length; strake++)
            {
                float from = strakes[strake].Up, to = strake + 1 < strakes.Length ? strakes[strake + 1].Up : 1;
                b.Paint = strakes[strake].Paint;
                b.Flat(-Vector3.UnitX, At(one, from), At(other, from), At(other, to), At(one, to));
            }
            b.Paint = snow;
            b.Flat(Vector3.UnitY, At(one, .9f), At(other, .9f), At(other, .9f) with { X = other.Wide }, At(one, .9f) with { X = one.Wide });
        }
        b.Paint = hull;
        b.Flat(-Vector3.UnitZ, At(stations[0], 0), At(stations[0], 1), At(stations[0], 1) with { X = 3.2f }, At(stations[0], 0) with { X = 2 });
        using (b.Place(-4.24f, 2.95f, 12.1f, 96, 3)) b.Words(cream, "NARWHAL", 0, 0, -.3f, 1);
        Side(b);
        Waterline(b);

        static Vector3 At((float Z, float Wide, float Low, float High) station, float up) =>
            new(-float.Lerp(station.Low, station.Wide, MathF.Sqrt(up)), station.High * up, station.Z);
    }

    // What tells that she is built of plates, that people live in her, and how large she is.
    static void Side(MeshBuilder b)
    {
        Paint seam = hull.Tint(.78f), worn = hull.Tint(1.22f);
        using var _ = b.Place(0, 0, 0, 90);     // x runs aft
        for (int plate = 0; plate < 5; plate++)       // before them stands her name
        {
            float x = 4.6f - plate * 2.8f, z = -4.86f;
            b.Patch(seam, x, 1.35f, z, .09f, 2.5f);
            if (plate < 4) b.Patch(plate % 3 == 1 ? worn : seam, x - 1.3f, 2.5f, z, 2.5f, .07f);
            b.Spot(cream, x - 1.3f, 3.25f, z - .01f, .3f, 10);
            b.Spot(plate % 4 == 2 ? lamp : dark, x - 1.3f, 3.25f, z - .04f, .21f, 10);
            if (plate % 3 != 0) continue;
            float before = z - .02f;                                                            // below a drain
            b.Blend(-Vector3.UnitZ, (new(x - .5f, 2.2f, before), rust), (new(x - .2f, 2.2f, before), rust), (new(x - .28f, 1, before), hull), (new(x - .4f, 1.1f, before), hull));
        }
        b.Patch(dark, -5.2f, 2.5f, -4.9f, 1.5f, 1.9f);                                          // a port for cargo, and its ladder
        b.Patch(boot, -5.2f, 2.35f, -4.92f, 1.7f, .16f);
        for (int rung = 0; rung < 6; rung++) b.Patch(cream, -7.1f, .9f + rung * .55f, -4.9f, .6f, .1f);
    }

    // Ice has closed in on her: she lies in broken floes, and rime has climbed up her side.
    static void Waterline(MeshBuilder b)
    {
        for (int floe = 0; floe < 13; floe++)
        {
            float z = -20 + floe * 3.2f, wide = 1.2f + floe * 7 % 5 * .3f, aft = MathF.Max(0, z - 8) * .3f;
            using (b.Place(-4.9f + aft - wide * .3f, -.1f, z, floe * 37 % 60 - 30))
                b.Slab(snow.Tint(floe % 2 == 0 ? 1 : .94f), 0, 0, 0, wide * 1.5f, .42f + floe % 3 * .1f, wide * 1.9f);
        }
    }

    // White rails about a deck, as far as one sees them.
    static void Rail(MeshBuilder b, float x, float y, float from, float to)
    {
        b.Slab(snow, x, y + .95f, (from + to) / 2, .1f, .1f, to - from);
        b.Slab(snow, x, y + .5f, (from + to) / 2, .07f, .07f, to - from);
        for (float z = from; z <= to + .01f; z += 1.9f) b.Slab(snow, x, y, z, .1f, 1, .1f);
    }

    static void House(MeshBuilder b)
    {
        Rail(b, -4, Deck + 2.8f, -9.8f, -6.6f);
        Rail(b, -3.7f, Deck + 5.5f, -6.4f, -.9f);
        Rail(b, -4.4f, Deck + 7.7f, -.8f, 3.2f);
        Rail(b, -4.5f, Deck + .1f, 4.4f, 8.2f);
        b.Slab(cream, 0, Deck - .4f, -3, 8, 3.2f, 14);
        b.Slab(cream, 0, Deck + 2.8f, -1.6f, 7.2f, 2.6f, 9.6f);
        b.Slab(cream, 0, Deck + 5.4f, 1.2f, 8.8f, 2.2f, 4);                                     // bridge, with its wings
        b.Slab(boot, 0, Deck + 5.1f, 1.2f, 8.9f, .4f, 4.1f);
        foreach (var (y, z, w, d) in (ReadOnlySpan<(float, float, float, float)>)[(2.8f, -8, 8.2f, 4), (5.4f, -4, 7.4f, 5), (7.6f, 1.2f, 9, 4.3f)])
        {
            b.Slab(snow, 0, Deck + y, z, w, .3f, d);
            b.Slab(steel, 0, Deck + y - .3f, z, w - .7f, .3f, d - .1f);                          // and the shade below it
        }
        b.Paint = funnel;
        b.Block(0, Deck + 5.4f, -3.8f, 3, 4, 3.2f, 0, .9f, .8f);
        b.Slab(dark, 0, Deck + 9.3f, -3.8f, 2.8f, .7f, 2.7f);
        b.Slab(hull, 0, Deck + 7, -3.8f, 3, .9f, 3.05f);
    }

    // A mast with her lamps, a crane over the hold, and the horn of her namesake.
    static void Gear(MeshBuilder b)
    {
        b.Paint = funnel;
        b.Bar(new(0, Deck + 7.6f, 1.6f), new(0, Deck + 14, 1.2f), .26f, .14f, 5);
        b.Bar(new(-.2f, Deck + 11.4f, -.8f), new(-.2f, Deck + 11.4f, 3.4f), .12f, sides: 4);
        b.Bar(new(0, Deck, 9), new(0, Deck + 6, 9), .5f, .4f, 6);
        b.Bar(new(0, Deck + 5.6f, 9), new(-1.2f, Deck + 8.4f, 17.4f), .34f, .16f, 5);
        b.Slab(snow, 0, Deck + 14, 1.2f, .9f, .7f, .9f);                                         // crow's nest, snowed in
        b.Slab(boot, -3, Deck, 8.8f, 2, 1.2f, 2.6f);                                            // what is still to be landed
        b.Slab(steel, -2.6f, Deck, 12.4f, 2, 1, 2);
        b.Paint = snow;
        b.Bar(new(0, Deck + 2.6f, HalfLength + 1), new(0, Deck + 4.6f, HalfLength + 7), .34f, .04f, 5);
        foreach (float z in (ReadOnlySpan<float>)[-15, -11.6f])                                  // boats
        {
            b.Paint = boot;
            b.Block(-3.4f, Deck + 1.2f, z, 1.4f, 1.1f, 2.9f, 0, .9f, .8f);
            b.Slab(steel, -3, Deck, z, .2f, 1.3f, 2);
        }
    }

    // Somebody is always awake: after the light has been painted on, so that they glow.
    static void Windows(MeshBuilder b)
    {
        using var _ = b.Place(0, 0, 0, 90);
        for (int i = 0; i < 8; i++)
            if (i == 5)         // a door
            {
                b.Patch(boot, 8.6f - i * 1.6f, Deck - .1f, -4.04f, .95f, 2.1f);
                b.Patch(dark, 8.6f - i * 1.6f, Deck + 1.2f, -4.08f, .5f, .5f);
            }
            else Window(8.6f - i * 1.6f, Deck + .95f, -4.04f, .66f, i % 3 == 1);
        for (int i = 0; i < 5; i++) Window(5 - i * 1.8f, Deck + 3.7f, -3.64f, .8f, i == 3);
        b.Patch(lamp, -1.2f, Deck + 6.2f, -4.44f, 3.5f, .85f);
        for (int i = -1; i <= 1; i++) b.Patch(dark, i * .9f - 1.2f, Deck + 6.2f, -4.48f, .14f, .85f);

        void Window(float x, float y, float z, float size, bool isDark)
        {
            b.Patch(steel, x, y - .1f, z, size + .24f, size + .2f);
            b.Patch(isDark ? dark : lamp, x, y, z - .04f, size, size);
            if (!isDark) b.Patch(cream, x - size * .3f, y, z - .08f, size * .25f, size);       // a curtain
        }
    }

    // Blue in the shade, warm where the low sun rakes along her.
    static void PaintLightOn(MeshBuilder b, int first)
    {
        foreach (ref var vertex in CollectionsMarshal.AsSpan(b.Vertices)[first..])
        {
            var normal = vertex.Normal;
            float light = Math.Clamp(normal.Y * .8f - normal.Z * .75f + MathF.Abs(normal.X) * .34f, 0, 1);
            vertex = vertex.Tint(Vector3.Lerp(new(.74f, .68f, .78f), new(1.04f, .95f, .84f), light));
        }
    }
}
