using System;
using System.Numerics;
using static Art.Decals;

namespace Art;

/// Oil that has run out on concrete: a black pool of bays and tongues with a soft sheen of colours in it. The concrete has drunk of it all round.
static class OilPools
{
    // Above all that is painted on the yard.
    const float Sheen = Coat * 3.4f, Shine = Sheen + .004f;

    // From its rim inwards: black where it is thick, and between that and its heart the colours that light makes of a thin film.
    static readonly (float Share, Paint Paint)[] sheen =
        [(.95f, new(0x2C3036, .5f)), (.8f, new(0x32363E, .5f)), (.62f, new(0x544870, .5f)), (.44f, new(0x3C6C74, .5f)), (.24f, new(0x847848, .5f)), (0, new(0x4C4058, .5f))];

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
        float first = chance.NextSingle() * 6, second = chance.NextSingle() * 6, third = chance.NextSingle() * 6;
        using var _ = b.Place(x, 0, z, chance.Next(360));
        b.Cover(radius * 1.7f, radius * 1.3f);                  // it has filled the joints
        const int arms = 20;
        for (int i = 0; i < arms; i++)
        {
            var rim = Rim(i * MathF.Tau / arms, 1);
            b.Draw(rim * .5f, rim * .9f, radius * .3f, .62f, radius * .1f);
        }
        for (int i = 0; i < 9; i++)                                                     // this has dripped on the way
        {
            var drop = new Vector2(radius * (1.5f + i * .34f), chance.Within(.16f));
            b.Draw(drop, drop, chance.Between(.05f, .13f), .45f, .015f);
        }
        b.Rings(Sheen, b.Coarse ? 12 : 24, b.Coarse ? [sheen[0], sheen[2], sheen[^1]] : sheen, Rim);
        b.Rings(Shine, b.Coarse ? 10 : 16, [(.95f, Water(0)), (.66f, Water(0x68)), (0, Water(0x74))], Rim);

        Vector2 Rim(float angle, float share)
        {
            float reach = radius * share
                * (1 + .15f * MathF.Sin(angle * 2 + first) + .12f * MathF.Sin(angle * 3 + second) + .05f * MathF.Sin(angle * 5 + third));
            return new(MathF.Cos(angle) * 1.3f * reach, MathF.Sin(angle) * reach);
        }
    }
}
