using System;
using System.Numerics;
using static Art.Decals;

namespace Art;

/// Oil that has run out on concrete: a dark spot of bays and tongues that the concrete drinks from its rim inwards. Where it still stands it mirrors the sky,
/// and along some of its rim it thins out into a fine line of colours.
static class OilPools
{
    // Above all that is painted on the yard.
    const float Sheen = Coat * 3.4f, Shine = Sheen + .004f;

    // What light makes of a film that thins out, from one end of a line to the other.
    static readonly Paint[] colours = [new(0x343840, .3f), new(0x48405C, .4f), new(0x6C5048, .4f), new(0x6C6640, .4f), new(0x345C5C, .4f), new(0x343840, .3f)];

    // Beside covers of one half, where engines and lorries have stood.
    static readonly (float X, float Z, float Radius)[] places =
    [
        (-12f, -18.3f, .5f), (1.3f, -11.1f, .6f), (20.6f, -12.6f, .42f), (-12.6f, -4.6f, .55f), (4.6f, -21f, .45f),
    ];

    // The lines of colours: from which angle on, and how far round.
    static readonly (float From, float Length)[] lines = [(.2f, 1.3f), (2.5f, .9f), (4.1f, 1.5f)];

    public static void Build(MeshBuilder b, Random chance)
    {
        foreach (var (x, z, radius) in places) Pool(b, x, z, radius, chance);
    }

    static void Pool(MeshBuilder b, float x, float z, float radius, Random chance)
    {
        float first = chance.NextSingle() * 6, second = chance.NextSingle() * 6, third = chance.NextSingle() * 6;
        using var _ = b.Place(x, 0, z, chance.Next(360));
        const int arms = 26;
        for (int i = 0; i < arms; i++)
        {
            var rim = Rim(i * MathF.Tau / arms, 1);
            b.Draw(rim * .4f, rim * .86f, radius * .3f, .62f, radius * .09f);
            b.Draw(default, rim * .6f, radius * .3f, .46f, radius * .12f);
        }
        for (int i = 0; i < 9; i++)                                                     // this has dripped on the way
        {
            var drop = new Vector2(radius * (1.5f + i * .34f), chance.Within(.16f));
            b.Draw(drop, drop, chance.Between(.05f, .13f), .45f, .015f);
        }
        if (!b.Coarse)
            foreach (var (from, length) in lines) Colours(from + first, length);
        b.Rings(Shine, b.Coarse ? 14 : 26, [(.95f, Water(0)), (.66f, Water(0x68)), (0, Water(0x74))], Rim);

        Vector2 Rim(float angle, float share)
        {
            float reach = radius * share
                * (1 + .2f * MathF.Sin(angle * 2 + first) + .16f * MathF.Sin(angle * 3 + second) + .11f * MathF.Sin(angle * 5 + third) + .05f * MathF.Sin(angle * 8 + first));
            return new(MathF.Cos(angle) * 1.3f * reach, MathF.Sin(angle) * reach);
        }

        // A line that runs along its rim, and thins out towards both ends.
        void Colours(float from, float length)
        {
            int steps = (colours.Length - 1) * 2;
            for (int step = 0; step <= steps; step++)
            {
                float along = step / (float)steps, angle = from + along * length, half = .03f * MathF.Sin(along * MathF.PI) + .001f;
                b.Paint = step % 2 == 0 ? colours[step / 2] : colours[step / 2].Towards(colours[step / 2 + 1], .5f);
                foreach (int side in LeftAndRight)
                {
                    var at = Rim(angle, .86f + .04f * MathF.Sin(angle * 4) + side * half);
                    int here = b.Add(new(at.X, Sheen, at.Y), Vector3.UnitY, at);
                    if (side > 0 && step > 0) b.Quad(here - 3, here - 2, here, here - 1);
                }
            }
        }
    }
}
