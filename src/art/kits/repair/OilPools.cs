using System;
using System.Numerics;
using static Art.Decals;

namespace Art;

/// Oil that has run out on concrete: a thin film of bays and tongues with a soft sheen of colours in it. The concrete has drunk of it all round. It is no
/// darker than a joint, or it would be taken for a hole.
static class OilPools
{
    // Above all that is painted on the yard.
    const float Sheen = Coat * 3.4f, Shine = Sheen + .004f;

    // From its rim inwards: the wet floor, and then the colours that light makes of a thin film.
    static readonly (float Share, Paint Paint)[] sheen =
        [(.95f, new(0x5C5C60, .5f)), (.84f, new(0x545660, .5f)), (.66f, new(0x6A5E80, .5f)), (.46f, new(0x567E86, .5f)), (.24f, new(0x8C8460, .5f)), (0, new(0x645A70, .5f))];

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
            b.Draw(rim * .5f, rim * .8f, radius * .6f, .7f, radius * .4f);
        }
        for (int i = 0; i < 9; i++)                                                     // this has dripped on the way
        {
            var drop = new Vector2(radius * (1.5f + i * .34f), chance.Within(.16f));
            b.Draw(drop, drop, chance.Between(.05f, .13f), .45f, .015f);
        }
        b.Rings(Sheen, b.Coarse ? 20 : 36, b.Coarse ? [sheen[0], sheen[2], sheen[^1]] : sheen, Rim);
        b.Rings(Shine, b.Coarse ? 20 : 36, [(.95f, Water(0)), (.66f, Water(0x68)), (0, Water(0x74))], Rim);

        Vector2 Rim(float angle, float share)
        {
            float reach = radius * share
                * (1 + .15f * MathF.Sin(angle * 2 + first) + .12f * MathF.Sin(angle * 3 + second) + .05f * MathF.Sin(angle * 5 + third));
            return new(MathF.Cos(angle) * 1.3f * reach, MathF.Sin(angle) * reach);
        }
    }
}
