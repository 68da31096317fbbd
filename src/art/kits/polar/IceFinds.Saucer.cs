/*
 * Builds the flying saucer that Block sets in the ice when its seed is odd: round lofts stacked
 * into a hull, details repeated round it, a pilot, and a glass dome over him. Saucer sets one
 * lifted and tilted frame, and Seam, Pilot and Canopy work within it, so a new part belongs inside
 * that frame. Brow gives the height of the upper hull and keeps seams, lamps and pilot on it.
 * Afterwards Sink tints, veils and bends the vertices.
 */
using System;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

static partial class IceFinds
{
    static readonly Paint
        hull = new(0xECE8E0, 0, Glow: .12f), trim = hull with { Rgb = 0x50586C }, lamp = new(0xFFB040, 0, Glow: .6f), jet = new(0x58E8F0, 0, Glow: .3f),
        canopy = hull with { Rgb = 0x68B0A8 }, pilot = hull with { Rgb = 0x90DC48, Glow = .2f };

    // Nobody at the station speaks about it.
    static void Saucer(MeshBuilder b)
    {
        const int plates = 12;
        using var _ = b.Place(0, .98f, 0, 20, 0, 15);
        b.Paint = hull.Tint(.8f);
        b.Loft([new(-.27f, .36f, .36f), new(-.21f, .6f, .6f), new(-.1f, .88f, .88f), new(-.03f, 1, 1)], 24, closeStart: false, closeEnd: false);
        b.Paint = trim;
        // This band bridges the gap between the lower shell, which ends at -.03, and the upper
        // one, which starts at Brow(.98) = .07.
        b.Loft([new(-.04f, .98f, .98f), new(-.02f, 1.05f, 1.05f), new(.05f, 1.05f, 1.05f), new(.08f, .97f, .97f)],
            24, closeStart: false, closeEnd: false);
        b.Paint = hull;
        b.Loft([new(Brow(.98f), .98f, .98f), new(Brow(.84f), .84f, .84f), new(Brow(.66f), .66f, .66f), new(Brow(.5f), .5f, .5f)],
            24, closeStart: false, endBevel: 0);
        b.Paint = trim;
        b.Loft([new(.25f, .55f, .55f), new(.31f, .53f, .53f), new(.33f, .48f, .48f)], 20, closeStart: false, closeEnd: false);
        b.Paint = jet;
        b.Loft([new(-.3f, .26f, .26f), new(-.26f, .37f, .37f)], 16, closeEnd: false);
        for (int i = 0; i < plates; i++)
        {
            // The turn ends with each pass, on continue too, so a plate is turned from the hull
            // and not from the plate before. Each takes 30 degrees; the even ones get a lamp, and
            // 0, 4 and 8 also a leg.
            using var turned = b.Place(0, 0, 0, i * 360f / plates);
            if (!b.Coarse) Seam(b);
            if (i % 2 != 0) continue;
            using (b.Place(0, Brow(.78f), .78f, 0, 20))
            {
                b.Paint = trim;
                if (!b.Coarse) b.Loft([new(-.02f, .115f, .115f), new(.016f, .1f, .1f)], 10, closeStart: false, closeEnd: false);
                b.Paint = lamp;
                b.Loft([new(.005f, .09f, .09f), new(.045f, .07f, .07f), new(.065f, 0, 0)], 10, closeStart: false);
            }
            if (i % 4 != 0) continue;
            b.Paint = trim;             // a leg, with its foot
            b.Bar(new(0, -.2f, .5f), new(0, -.52f, .66f), .045f, .03f, 7);
            if (!b.Coarse) b.Loft([new(-.57f, .11f, .11f, 0, .67f), new(-.51f, .05f, .05f, 0, .67f)], 9, closeEnd: false);
        }
        using (b.Place(0, Brow(.5f), 0)) Pilot(b);
        Canopy(b, .3f);
    }

    /// <summary>
    /// Height of the upper hull at a radius: .27 at .5, about .19 at .78, .07 at .98. Below .5 the
    /// base turns negative, and its power of 1.6 is NaN, so radius must be at least .5.
    /// </summary>
    static float Brow(float radius) => .27f - .2f * MathF.Pow((radius - .5f) / .48f, 1.6f);

    // Between two plates of the hull, towards +z.
    static void Seam(MeshBuilder b)
    {
        // About 15 degrees, half a plate, so the seam runs midway between two plates' middles.
        const float turn = .26f;
        var (sin, cos) = MathF.SinCos(turn);
        var aside = new Vector3(cos, 0, -sin) * .009f;
        b.Paint = trim;
        ReadOnlySpan<float> radii = [.55f, .66f, .84f, .97f];
        for (int i = 1; i < radii.Length; i++)
            b.Flat(Vector3.UnitY, At(radii[i - 1]) - aside, At(radii[i - 1]) + aside, At(radii[i]) + aside, At(radii[i]) - aside);

        Vector3 At(float radius) => new(sin * radius, Brow(radius) + .008f, cos * radius);
    }

    // Glass, seen as the ice is: its far half from inside, and on the near one what it mirrors.
    static void Canopy(MeshBuilder b, float low)
    {
        const float radius = .49f, high = .5f;
        int sides = b.Coarse ? 8 : 20, rows = b.Coarse ? 2 : 5, first = b.Vertices.Count;
        for (int row = 0; row <= rows; row++)
            for (int i = 0; i <= sides; i++)
            {
                float up = row / (float)rows;
                b.Paint = canopy.Tint(.62f + .62f * up);
                var at = On(i * MathF.Tau / sides, up * MathF.PI / 2, radius);
                int here = b.Add(at, new Vector3(0, low, 0) - at, default);
                // A row holds sides + 1 vertices, the last lying on the first to close the round,
                // so here - sides - 1 is the one straight below.
                if (row > 0 && i > 0) b.Quad(here, here - 1, here - sides - 2, here - sides - 1);
            }
        if (b.Coarse) return;
        b.Paint = canopy.Tint(1.5f);
        foreach (float from in (ReadOnlySpan<float>)[.5f, 2.6f, 4.7f])
            foreach (var (left, wide) in (ReadOnlySpan<(float, float)>)[(0, .26f), (.36f, .08f)])
                for (int i = 0; i < 3; i++)
                {
                    float up = .5f + i * .17f, next = up + .17f;
                    Vector3 one = On(from + left, up, radius + .01f), other = On(from + left + wide, next, radius + .01f);
                    b.Flat(one with { Y = .3f }, one, On(from + left + wide, up, radius + .01f), other, On(from + left, next, radius + .01f));
                }

        // Up is an angle: at 0 the point lies on the rim at height low, at a quarter turn on the
        // crown, for the dome at .3 + .5 = .8.
        Vector3 On(float turn, float up, float far) =>
            new(MathF.Sin(turn) * MathF.Cos(up) * far, low + MathF.Sin(up) * far * high / radius, MathF.Cos(turn) * MathF.Cos(up) * far);
    }

    // He looks out towards +z, surprised.
    static void Pilot(MeshBuilder b)
    {
        b.Paint = trim;
        b.Loft([new(0, .17f, .14f), new(.12f, .12f, .1f), new(.17f, .05f, .05f)], 10, closeStart: false, closeEnd: false);
        b.Paint = pilot;
        b.Ball(0, .29f, 0, .19f, .145f, .16f, 12);
        foreach (int side in LeftAndRight)
        {
            b.Paint = pilot.Tint(.9f);
            b.Bar(new(side * .07f, .38f, 0), new(side * .12f, .45f, .02f), .014f, .01f, 5);
            // These knobs are his highest point: .27 + .455 + .026 = .751 above the hull's middle,
            // where the glass is at about .785. He can hardly grow.
            b.Ball(side * .12f, .455f, .02f, .026f, .026f, .026f, 5);
            b.Bar(new(side * .13f, .08f, .04f), new(side * .24f, .2f, .24f), .028f, .035f, 6, closed: true);
            b.Paint = dark;
            using (b.Place(side * .08f, .29f, .128f, side * 22, 0, side * 18)) b.Ball(0, 0, 0, .058f, .075f, .03f, 8);
            b.Paint = ivory;
            // The shift of .016 is not multiplied by side, so both glints sit on the same side of
            // their eyes, as from one light.
            b.Ball(side * .08f - .016f, .325f, .158f, .015f, .018f, .012f, 4);
        }
    }
}
