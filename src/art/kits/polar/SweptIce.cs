using System;
using System.Numerics;
using static Art.Decals;
using static Art.PolarKit;

namespace Art;

/// Where the wind has swept the shelf bare: old ice, blue in its depth and cracked through, that mirrors the sky. Feet find it level with the snow.
static class SweptIce
{
    const int Corners = 30;
    const float Low = Coat * 1.1f, Wet = Low + .004f, Cracked = Wet + .004f;

    // A trace of glow stands for the daylight in it, so that it stays ice in the shade.
    static readonly Paint dense = new(0x2C7CC4, .5f, Grain.Winters, .5f, .16f), clear = dense with { Rgb = 0x70C8F0, Glow = .2f },
        shaded = dense with { Rgb = 0x2860A0, Glow = .08f }, split = new(0xD0F0FC, .3f, Glow: .24f);

    static readonly Vector2 toSun = Vector2.Normalize(new(PolarDistance.ToSun.X, PolarDistance.ToSun.Z));

    public static void Build(MeshBuilder b, float x, float z, float turn, float length, float width, Random chance)
    {
        float first = chance.NextSingle() * 6, second = chance.NextSingle() * 6, third = chance.NextSingle() * 6;
        using var _ = b.Place(x, 0, z, turn);
        Brink(b);
        b.Heap(Lip);
        b.Rings(Low, Corners, [(1, shaded), (.9f, clear), (.62f, dense.Towards(clear, .5f)), (0, dense)], Rim);
        for (int i = 0; i < 3; i++)
        {
            float angle = i * 2.1f + chance.Within(.5f);
            Crack(Rim(angle, .98f), Rim(angle + chance.Within(.8f), chance.Between(.05f, .4f)), .034f);
        }
        b.Rings(Wet, Corners, [(.97f, Water(0)), (.88f, Water(0x8C)), (0, Water(0x90))], Rim);

        static Vector3 At(Vector2 place) => new(place.X, Cracked, place.Y);

        // Snow reaches over it in tongues.
        Vector2 Rim(float angle, float share)
        {
            float reach = share / 2 * (.9f + .15f * MathF.Sin(angle * 2 + first) + .12f * MathF.Sin(angle * 3 + second) + .08f * MathF.Sin(angle * 7 + third));
            var (sin, cos) = MathF.SinCos(angle);
            return new(cos * reach * length, sin * reach * width);
        }

        // The snow around it is higher: its edge lies in the sun on the far side, and on the near one throws a shade.
        void Brink(MeshBuilder b)
        {
            for (int i = 0; i < Corners; i++)
            {
                float angle = i * MathF.Tau / Corners;
                Vector2 from = Rim(angle, 1.03f), to = Rim(angle + MathF.Tau / Corners, 1.03f);
                var outward = Vector3.TransformNormal(new(from.X, 0, from.Y), b.At);
                float sunny = -Vector2.Dot(Vector2.Normalize(new(outward.X, outward.Z)), toSun);
                b.Draw(from, to, .1f, 1 + (sunny > 0 ? .24f : .34f) * sunny, .06f);
            }
        }

        // A soft edge of snow, as high as a boot's sole, from which one looks down on the ice.
        void Lip(MeshBuilder ground)
        {
            ReadOnlySpan<(float Share, float Up, float Steep, float Tone)> rings =
                [(1.3f, -.002f, 0, 1), (1.1f, .05f, .3f, 1.08f), (1.02f, .052f, -.3f, 1.2f), (.97f, .004f, -1.6f, .86f)];
            int first = ground.Vertices.Count;
            foreach (var (share, up, steep, tone) in rings)
                for (int i = 0; i < Corners; i++)
                {
                    var at = Rim(i * MathF.Tau / Corners, share);
                    var outward = Vector2.Normalize(at) * steep;
                    ground.Paint = Snow.Tint(tone);
                    ground.Add(new(at.X, up, at.Y), Vector3.Normalize(new(outward.X, 1, outward.Y)), default);
                }
            ground.JoinRings(first, 4, Corners, closed: false);
            PolarGround.Settle(ground, first);
        }

        // It opens at the rim, and closes on its way in.
        void Crack(Vector2 from, Vector2 to, float thick)
        {
            const int parts = 5;
            var aside = Vector2.Normalize(new(from.Y - to.Y, to.X - from.X));
            var before = from;
            float was = thick;
            b.Paint = split;
            for (int part = 1; part <= parts; part++)
            {
                float share = part / (float)parts, wide = thick * (1 - share) * (1 - share);
                var here = Vector2.Lerp(from, to, share) + aside * chance.Within(part < parts ? .13f : 0);
                b.Flat(Vector3.UnitY, At(before - aside * was), At(before + aside * was), At(here + aside * wide), At(here - aside * wide));
                if (part == 2)
                {
                    var twig = here + (Vector2.Normalize(here - before) + aside * LeftAndRight[chance.Next(2)]) * chance.Between(.14f, .3f);
                    b.Flat(Vector3.UnitY, At(here - aside * wide * .7f), At(here + aside * wide * .7f), At(twig + aside * .002f), At(twig - aside * .002f));
                }
                (before, was) = (here, wide);
            }
        }
    }
}
