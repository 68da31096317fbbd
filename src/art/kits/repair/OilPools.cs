using System;
using System.Numerics;
using static Art.Decals;

namespace Art;

/// Oil that has run out on concrete, and soaked into it along its rim: the sky stands in it, and here and there a thin rainbow. The joint below shows
/// through it. It is no darker than a joint, or it would be taken for a hole.
static class OilPools
{
    // Above all that is painted on the yard.
    const float Sheen = Coat * 3.4f, Shine = Sheen + .004f;

    // Of the rainbow, from the rim inwards.
    static readonly Paint[] colours = [new(0x8C6C94, .4f), new(0x5C98A0, .4f), new(0xB0A068, .4f)];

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
        int corners = b.Coarse ? 20 : 40;
        using var _ = b.Place(x, 0, z, chance.Next(360));
        for (int i = 0; i < 6; i++)                                                     // this has dripped on the way
        {
            var drop = new Vector2(radius * (1.7f + i * .5f), chance.Within(.12f));
            b.Draw(drop, drop, chance.Between(.05f, .12f), .5f, .01f);
        }
        for (float angle = 0; angle < MathF.Tau; angle += .7f) b.Draw(Rim(angle, .3f), Rim(angle, .74f), radius * .5f, .62f, .04f);      // what the ground has drunk
        b.Rings(Sheen, corners, [(1, Water(0x10)), (.9f, Water(0x78)), (.6f, Water(0xA8)), (0, Water(0xC0))], Rim);
        if (b.Distant) return;
        Rainbow(first, 2.1f);
        Rainbow(first + 3.3f, 1.2f);

        // It runs out at both ends.
        void Rainbow(float from, float length)
        {
            const int steps = 12;
            const float thick = .036f;
            for (int band = 0; band < colours.Length; band++)
                for (int i = 0; i <= steps; i++)
                {
                    float share = i / (float)steps, wide = thick * MathF.Sin(share * MathF.PI), outer = .86f - band * wide, angle = from + length * share;
                    b.Paint = colours[band];
                    foreach (float reach in (ReadOnlySpan<float>)[outer, outer - wide])
                    {
                        var at = Rim(angle, reach);
                        b.Add(new(at.X, Shine, at.Y), Vector3.UnitY, at);
                    }
                    int here = b.Vertices.Count - 2;
                    if (i > 0) b.Quad(here - 2, here - 1, here + 1, here);
                }
        }

        Vector2 Rim(float angle, float share)
        {
            float reach = radius * share
                * (1 + .16f * MathF.Sin(angle * 2 + first) + .14f * MathF.Sin(angle * 3 + second) + .1f * MathF.Sin(angle * 5 + third));
            return new(MathF.Cos(angle) * 1.3f * reach, MathF.Sin(angle) * reach);
        }
    }
}
