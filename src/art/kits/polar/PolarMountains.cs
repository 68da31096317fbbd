using System;
using System.Numerics;

namespace Art;

/// The range behind the station: each summit is a few large planes, white above a jagged snow line. Light and shade are painted on.
static class PolarMountains
{
    readonly record struct Summit(float X, float Z, float Radius, float Height, int Spurs, float Turn);

    static readonly Summit[] summits =
    [
        new(-14, 286, 82, 88, 5, .2f), new(22, 300, 60, 62, 4, .7f), new(76, 322, 62, 50, 4, .1f), new(-92, 244, 84, 112, 5, .5f),
        new(-60, 262, 52, 78, 4, .9f), new(-150, 186, 76, 84, 5, .3f), new(-182, 150, 60, 64, 4, .6f), new(-214, 74, 88, 124, 5, 0),
        new(-206, 116, 50, 86, 4, .4f), new(-226, 14, 58, 72, 4, .8f), new(-222, -48, 80, 100, 5, .35f), new(-196, -92, 52, 78, 4, .15f),
        new(-166, -160, 84, 116, 5, .65f), new(-132, -192, 54, 74, 4, .25f), new(-88, -246, 78, 92, 5, .45f), new(-50, -270, 50, 66, 4, .95f),
        new(6, -292, 78, 106, 5, .55f), new(40, -304, 52, 66, 4, .05f), new(84, -318, 54, 44, 4, .75f),
    ];

    static readonly Paint
        litSnow = new(0xFFFFF4, 0), snow = new(0x98B0E8, 0), litRock = new(0x9C7C84, 0), rock = new(0x445488, 0), mist = new(0xD8DCEC, 0);

    public static void Build(MeshBuilder b)
    {
        var chance = new Random(11);
        foreach (var summit in summits)
        {
            Raise(b, summit, chance);
            // A lower one leans on each, to the left or the right as one sees it.
            var aside = Vector2.Normalize(new(summit.Z, -summit.X)) * (LeftAndRight[chance.Next(2)] * summit.Radius * chance.Between(.42f, .6f));
            Raise(b, summit with { X = summit.X + aside.X, Z = summit.Z + aside.Y, Height = summit.Height * chance.Between(.6f, .8f), Radius = summit.Radius * .7f, Spurs = 4 }, chance);
        }
    }

    // Spurs run down from the top, with gullies between them, in which the snow has slid off.
    static void Raise(MeshBuilder b, Summit summit, Random chance)
    {
        int sides = summit.Spurs * 2;
        bool isBehindGlacier = summit.X < -100 && MathF.Abs(summit.Z) < 140;
        float high = summit.Height * .86f;
        Vector3 top = new(summit.X + chance.Within(.16f) * summit.Radius, high, summit.Z + chance.Within(.16f) * summit.Radius);
        Vector3[] foot = new Vector3[sides], line = new Vector3[sides];
        for (int side = 0; side < sides; side++)
        {
            bool isSpur = side % 2 == 0;
            var (sin, cos) = MathF.SinCos((side + chance.Within(.24f)) * MathF.Tau / sides + summit.Turn * 6);
            float reach = summit.Radius * (isSpur ? 1.16f : .78f) * chance.Between(.9f, 1.1f), up = isSpur ? chance.Between(.36f, .5f) : chance.Between(.58f, .7f);
            foot[side] = new(summit.X + cos * reach, -3, summit.Z + sin * reach);
            reach *= (1 - up) * chance.Between(.66f, 1.04f);
            line[side] = new(summit.X + cos * reach, high * up, summit.Z + sin * reach);
        }
        for (int side = 0; side < sides; side++)
        {
            int next = (side + 1) % sides;
            Facet(top, line[side], line[next], litSnow, snow);
            if (isBehindGlacier && MathF.Max(line[side].Y, line[next].Y) < 36) continue;
            Facet(line[side], foot[side], foot[next], litRock, rock);
            Facet(line[side], foot[next], line[next], litRock, rock);
        }

        void Facet(Vector3 p, Vector3 q, Vector3 r, Paint lit, Paint shaded)
        {
            // Each plane is in the sun or in the shade as a whole.
            var normal = Vector3.Normalize(Vector3.Cross(q - p, r - p));
            if (normal.Y < 0) (normal, q, r) = (-normal, r, q);
            float sun = Math.Clamp((PolarDistance.Side(normal, (p + q + r) / 3) - .4f) * 5, 0, 1) * .94f + chance.NextSingle() * .06f;
            b.Facet(p, r, q, (at, _) => Hazy(shaded.Towards(lit, sun), at));
        }
    }

    // Haze gathers at the foot alone, so that the summits stand out from the sky.
    static Paint Hazy(Paint paint, Vector3 at)
    {
        float away = Math.Clamp((new Vector2(at.X, at.Z).Length() - 215) / 110, 0, 1), low = Math.Clamp(1 - at.Y / 44, 0, 1);
        return paint.Towards(mist, .02f + away * .08f + .5f * low * low);
    }
}
