using System;
using System.Numerics;
using static Art.Decals;

namespace Art;

/// Fresh oil on wet concrete: a dark blue-grey that mirrors the sky, and on it a thin sheen in a few torn bands.
static class OilPools
{
    // Above all that is painted on the yard.
    const float Film = Coat * 3.4f, Sheen = Film + .004f, Shine = Sheen + .004f;

    // From its rim inwards. What soaks away at the rim is as pale as the wet concrete around it, so that nothing is cut out of that.
    static readonly (float Share, Paint Paint)[] film =
        [(1.08f, new(0x5A5E64, .3f)), (.97f, new(0x4A545E, .45f)), (.84f, new(0x404C5A, .55f)), (0, new(0x3E4C5C, .6f))];

    // What light makes of a film that thins out, along each band.
    static readonly Paint[] colours = [new(0x4A5A78, .5f), new(0x6C5E80, .5f), new(0x8A7868, .5f), new(0x54787C, .5f), new(0x46586C, .5f)];

    // Beside covers of one half, where engines and lorries have stood.
    static readonly (float X, float Z, float Radius)[] places =
    [
        (-12f, -18.3f, .5f), (1.3f, -11.1f, .6f), (20.6f, -12.6f, .42f), (-12.6f, -4.6f, .55f), (4.6f, -21f, .45f),
    ];

    // Where the sheen has not torn: how far out, from which angle on, and how far round.
    static readonly (float Share, float From, float Length)[] bands = [(.86f, .3f, 1.5f), (.7f, .7f, .9f), (.84f, 2.9f, 1.1f), (.62f, 3.6f, 1.3f), (.87f, 4.9f, .7f)];

    public static void Build(MeshBuilder b, Random chance)
    {
        foreach (var (x, z, radius) in places) Pool(b, x, z, radius, chance);
    }

    static void Pool(MeshBuilder b, float x, float z, float radius, Random chance)
    {
        int corners = b.Coarse ? 14 : 30;
        float first = chance.NextSingle() * 6, second = chance.NextSingle() * 6;
        using var _ = b.Place(x, 0, z, chance.Next(360));
        b.Draw(new(radius * -.4f, 0), new(radius * .5f, 0), radius * 2.3f, .72f, radius * .3f);        // the concrete has drunk of it
        for (int i = 0; i < 9; i++)                                                                     // and this has dripped on the way
        {
            var drop = new Vector2(radius * (1.5f + i * .34f), chance.Within(.16f));
            b.Draw(drop, drop, chance.Between(.05f, .13f), .45f, .015f);
        }
        b.Rings(Film, corners, film, Rim);
        if (!b.Coarse)
            foreach (var (share, from, length) in bands) Torn(share, from + first, length);
        b.Rings(Shine, corners, [(.98f, Water(0)), (.78f, Water(0x74)), (0, Water(0x88))], Rim);

        // Round, but poured by nobody with a compass.
        Vector2 Rim(float angle, float share)
        {
            float reach = radius * share * (1 + .07f * MathF.Sin(angle * 2 + first) + .05f * MathF.Sin(angle * 3 + second));
            return new(MathF.Cos(angle) * 1.25f * reach, MathF.Sin(angle) * reach);
        }

        // A band of the sheen: it runs along the rim, in all its colours from end to end, and thins out towards both.
        void Torn(float share, float from, float length)
        {
            const int steps = 8;
            for (int step = 0; step <= steps; step++)
            {
                float along = step / (float)steps, angle = from + along * length, half = .035f * MathF.Sin(along * MathF.PI) + .001f;
                float drift = share + .05f * MathF.Sin(angle * 3);
                b.Paint = colours[step * (colours.Length - 1) / steps];
                foreach (int side in LeftAndRight)
                {
                    var at = Rim(angle, drift + side * half);
                    int here = b.Add(new(at.X, Sheen, at.Y), Vector3.UnitY, at);
                    if (side > 0 && step > 0) b.Quad(here - 3, here - 2, here, here - 1);
                }
            }
        }
    }
}
