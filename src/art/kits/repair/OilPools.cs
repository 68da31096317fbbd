using System;
using System.Numerics;
using static Art.Decals;

namespace Art;

/// Oil that has run out on concrete: a flat film with a clear edge, in which light makes two clean bands of colour. The joint below shows through it. It is
/// no darker than a joint, or it would be taken for a hole.
static class OilPools
{
    // Above all that is painted on the yard.
    const float Sheen = Coat * 3.4f, Shine = Sheen + .004f;

    static readonly Paint film = new(0x50545C, .5f), sea = new(0x5A949A, .5f), plum = new(0x826A8C, .5f);

    // From its rim inwards.
    static readonly (float From, float To, Paint Paint)[] bands = [(1, .8f, film), (.8f, .66f, sea), (.66f, .54f, plum), (.54f, 0, film)];

    // Beside covers of one half, where engines and lorries have stood.
    static readonly (float X, float Z, float Radius)[] places =
    [
        (-12f, -18.3f, .34f), (1.3f, -11.1f, .4f), (20.6f, -12.6f, .3f), (-12.6f, -4.6f, .38f), (4.6f, -21f, .32f),
    ];

    public static void Build(MeshBuilder b, Random chance)
    {
        foreach (var (x, z, radius) in places) Pool(b, x, z, radius, chance);
    }

    static void Pool(MeshBuilder b, float x, float z, float radius, Random chance)
    {
        float first = chance.NextSingle() * 6, second = chance.NextSingle() * 6, third = chance.NextSingle() * 6;
        int corners = b.Coarse ? 20 : 36;
        using var _ = b.Place(x, 0, z, chance.Next(360));
        for (int i = 0; i < 6; i++)                                                     // this has dripped on the way
        {
            var drop = new Vector2(radius * (1.7f + i * .5f), chance.Within(.12f));
            b.Draw(drop, drop, chance.Between(.05f, .12f), .5f, .01f);
        }
        foreach (var (from, to, paint) in bands) b.Rings(Sheen, corners, [(from, paint), (to, paint)], Rim);
        b.Rings(Shine, corners, [(1, Water(0x50)), (0, Water(0x68))], Rim);

        // The film is thickest where it ran to: there its bands run out, and they are crescents.
        Vector2 Rim(float angle, float share)
        {
            float reach = radius * share
                * (1 + .13f * MathF.Sin(angle * 2 + first) + .08f * MathF.Sin(angle * 3 + second) + .05f * MathF.Sin(angle * 5 + third));
            return new(MathF.Cos(angle) * 1.3f * reach - (1 - share) * radius * .8f, MathF.Sin(angle) * reach);
        }
    }
}
