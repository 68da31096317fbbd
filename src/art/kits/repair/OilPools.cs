using System;
using System.Numerics;
using static Art.Decals;

namespace Art;

/// Fresh oil on wet concrete: black, with a rim of all colours, and whatever stands around it mirrored upside down.
static class OilPools
{
    // Above all that is painted on the yard.
    const float Film = Coat * 3.4f, Shine = Film + .004f;

    // From its rim inwards: how far out, and what the light makes of a film that gets thicker.
    static readonly (float Share, Paint Paint)[] film =
    [
        (1, new(0x5C5850, .3f)), (.95f, new(0x8C7A54, .4f)), (.91f, new(0x80586A, .4f)), (.87f, new(0x58648C, .4f)), (.82f, new(0x3C6C70, .4f)),
        (.74f, new(0x24282C, .6f)), (0, new(0x14161A, .7f)),
    ];

    // Beside covers of one half, where engines and lorries have stood.
    static readonly (float X, float Z, float Radius)[] places =
    [
        (-12f, -18.3f, .5f), (1.3f, -11.1f, .6f), (20.6f, -12.6f, .42f), (-12.6f, -4.6f, .55f), (4.6f, -21f, .45f),
    ];

    public static void Build(MeshBuilder b, Random chance)
    {
        foreach (var (x, z, radius) in places) Pool(b, x, z, radius, chance);
    }

    static void Pool(MeshBuilder b, float x, float z, float radius, Random chance)
    {
        int corners = b.Coarse ? 12 : 24;
        float first = chance.NextSingle() * 6, second = chance.NextSingle() * 6, third = chance.NextSingle() * 6;
        using var _ = b.Place(x, 0, z, chance.Next(360));
        b.Draw(new(radius * -.4f, 0), new(radius * .5f, 0), radius * 2.3f, .72f, radius * .3f);        // the concrete has drunk of it
        for (int i = 0; i < 9; i++)                                                                     // and this has dripped on the way
        {
            var drop = new Vector2(radius * (1.5f + i * .34f), chance.Within(.16f));
            b.Draw(drop, drop, chance.Between(.05f, .13f), .45f, .015f);
        }
        b.Rings(Film, corners, film, Rim);
        b.Rings(Shine, corners, [(.92f, Water(0)), (.76f, Water(0x60)), (0, Water(0x90))], Rim);

        // The colours run in waves of their own.
        Vector2 Rim(float angle, float share)
        {
            float reach = radius * share * (.9f + .16f * MathF.Sin(angle * 2 + first) + .13f * MathF.Sin(angle * 3 + second)
                + (.06f + .1f * (1 - share)) * MathF.Sin(angle * 5 + third + share * 3));
            return new(MathF.Cos(angle) * 1.35f * reach, MathF.Sin(angle) * reach);
        }
    }
}
