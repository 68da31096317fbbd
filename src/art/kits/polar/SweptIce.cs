using System;
using System.Numerics;
using static Art.Decals;

namespace Art;

/// Where the wind has swept the shelf bare: old ice, blue in its depth and cracked through, that mirrors the sky. Feet find it level with the snow.
static class SweptIce
{
    const int Corners = 30;
    const float Low = Coat * 1.1f, Wet = Low + .004f, Cracked = Wet + .004f;

    // A trace of glow stands for the daylight in it, so that it stays ice in the shade.
    static readonly Paint dense = new(0x48A0D4, .5f, Grain.Winters, .6f, .14f), clear = dense with { Rgb = 0x90D0EC }, rime = dense with { Rgb = 0xC8E4EC },
        white = new(0xE4F4F8, .3f, Glow: .1f);

    static readonly Vector2 toSun = Vector2.Normalize(new(PolarDistance.ToSun.X, PolarDistance.ToSun.Z));

    public static void Build(MeshBuilder b, float x, float z, float turn, float length, float width, Random chance)
    {
        float first = chance.NextSingle() * 6, second = chance.NextSingle() * 6, third = chance.NextSingle() * 6;
        using var _ = b.Place(x, 0, z, turn);
        Brink(b);
        b.Rings(Low, Corners, [(1, rime), (.86f, clear), (.5f, dense.Towards(clear, .3f)), (0, dense)], Rim);
        for (int i = 0; i < 3; i++)
        {
            float angle = i * 2.1f + chance.Within(.5f);
            Crack(Rim(angle, .95f), Rim(angle + MathF.PI + chance.Within(.7f), .95f), .022f);
        }
        b.Paint = white;
        for (int i = 0; i < 12; i++)        // air that was on its way up
        {
            Vector2 at = Rim(chance.NextSingle() * 6.3f, chance.Between(.1f, .75f));
            float size = chance.Between(.02f, .06f);
            b.Flat(Vector3.UnitY, At(at + new Vector2(-size, 0)), At(at + new Vector2(0, -size)), At(at + new Vector2(size, 0)), At(at + new Vector2(0, size)));
        }
        b.Rings(Wet, Corners, [(.97f, Water(0)), (.84f, Water(0x48)), (0, Water(0x70))], Rim);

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

        void Crack(Vector2 from, Vector2 to, float thick)
        {
            const int parts = 7;
            var aside = Vector2.Normalize(new(from.Y - to.Y, to.X - from.X));
            var before = from;
            b.Paint = white;
            for (int part = 1; part <= parts; part++)
            {
                float share = part / (float)parts, wide = thick * (1.1f - share * .8f);
                var here = Vector2.Lerp(from, to, share) + aside * chance.Within(part < parts ? .11f : 0);
                b.Flat(Vector3.UnitY, At(before - aside * wide), At(before + aside * wide), At(here + aside * wide * .9f), At(here - aside * wide * .9f));
                if (part % 3 == 1)
                {
                    var twig = here + (Vector2.Normalize(here - before) + aside * LeftAndRight[part / 3 % 2]) * chance.Between(.14f, .3f);
                    b.Flat(Vector3.UnitY, At(here - aside * wide * .7f), At(here + aside * wide * .7f), At(twig + aside * .002f), At(twig - aside * .002f));
                }
                before = here;
            }
        }
    }
}
