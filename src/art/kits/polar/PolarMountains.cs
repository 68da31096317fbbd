using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// The range behind the station: one land, cut into facets that get larger with distance. Light and shade are painted on.
static class PolarMountains
{
    readonly record struct Summit(float X, float Z, float Radius, float Height, int Spurs, float Turn);

    static readonly Summit[] summits =
    [
        new(-14, 286, 82, 88, 6, .2f), new(22, 300, 60, 62, 5, .7f), new(76, 322, 62, 50, 5, .1f), new(-92, 244, 84, 112, 6, .5f),
        new(-60, 262, 52, 78, 5, .9f), new(-150, 186, 76, 84, 6, .3f), new(-182, 150, 60, 64, 5, .6f), new(-214, 74, 88, 124, 7, 0),
        new(-206, 116, 50, 86, 5, .4f), new(-226, 14, 58, 72, 5, .8f), new(-222, -48, 80, 100, 6, .35f), new(-196, -92, 52, 78, 5, .15f),
        new(-166, -160, 84, 116, 6, .65f), new(-132, -192, 54, 74, 5, .25f), new(-88, -246, 78, 92, 6, .45f), new(-50, -270, 50, 66, 5, .95f),
        new(6, -292, 78, 106, 6, .55f), new(40, -304, 52, 66, 5, .05f), new(84, -318, 54, 44, 5, .75f),
    ];

    static readonly Paint
        lit = new(0xFFE8D8, 0), dim = new(0x6484C0, 0), rock = new(0x3C5080, 0), litRock = new(0x8C7C80, 0), mist = new(0xE4D4DC, 0);

    public static void Build(MeshBuilder b)
    {
        const int columns = 96;
        const float first = -24, last = 204;        // degrees from north over west
        ReadOnlySpan<float> reaches = [118, 150, 178, 203, 226, 248, 270, 292, 316, 345];
        var chance = new Random(11);
        var land = new Vector3[columns + 1, reaches.Length];
        for (int column = 0; column <= columns; column++)
            for (int row = 0; row < reaches.Length; row++)
            {
                float bearing = float.Lerp(first, last, (column + row % 2 * .5f + chance.Within(.16f)) / columns);
                float reach = reaches[row] + chance.Within(4);
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(bearing));
                land[column, row] = new Vector3(-sin, 0, cos) * reach;
            }
        foreach (var summit in summits) Nearest(land, summit) = new(summit.X, 0, summit.Z);     // or the grid would cut off its top
        foreach (ref var corner in MemoryMarshal.CreateSpan(ref land[0, 0], land.Length)) corner.Y = HeightAt(corner.X, corner.Z);
        for (int column = 0; column < columns; column++)
            for (int row = 1; row < reaches.Length; row++)
            {
                Vector3 p = land[column, row - 1], q = land[column + 1, row - 1], r = land[column + 1, row], s = land[column, row];
                if (row % 2 == 0) { Facet(p, q, s); Facet(q, r, s); }
                else { Facet(p, q, r); Facet(p, r, s); }
            }

        void Facet(Vector3 p, Vector3 q, Vector3 r)
        {
            bool isBehindGlacier = p.X < -100 && MathF.Abs(p.Z) < 140;
            if (MathF.Max(p.Y, MathF.Max(q.Y, r.Y)) <= (isBehindGlacier ? 36 : 0)) return;
            // Each face has one light and is bare or under snow as a whole: what runs from corner to corner looks like fog.
            var middle = (p + q + r) / 3;
            bool isBare = IsBare(middle, Vector3.Normalize(Vector3.Cross(q - p, r - p)));
            float sun = SunOn(middle);
            b.Facet(p, r, q, (at, _) => PaintAt(at, sun, isBare));
        }
    }

    static ref Vector3 Nearest(Vector3[,] land, Summit summit)
    {
        int column = 0, row = 0;
        for (int i = 0; i < land.GetLength(0); i++)
            for (int j = 0; j < land.GetLength(1); j++)
                if (From(land[i, j]) < From(land[column, row])) (column, row) = (i, j);
        return ref land[column, row];

        float From(Vector3 at) => Vector2.DistanceSquared(new(at.X, at.Z), new(summit.X, summit.Z));
    }

    // Each summit sends down spurs with gullies between them; where two meet there is a saddle.
    static float HeightAt(float x, float z)
    {
        float highest = -3;
        foreach (var summit in summits)
        {
            Vector2 away = new(x - summit.X, z - summit.Z);
            float far = away.Length() / summit.Radius, bearing = MathF.Atan2(away.Y, away.X) / MathF.Tau;
            float spur = Fold(bearing * summit.Spurs + summit.Turn + far * .3f);
            float fork = Fold(bearing * summit.Spurs * 2 + summit.Turn * 3 - far * .5f);
            float reach = .74f + spur * .5f + fork * .14f * Math.Clamp(far * 2, 0, 1);
            float down = MathF.Min(far / reach, 1);
            highest = MathF.Max(highest, summit.Height * .86f * (1 - down) * (1 + down * .5f) - 2);     // steeper below its shoulders
        }
        return highest;
    }

    // From 0 to 1 and back, with a sharp turn.
    static float Fold(float at) => 2 * MathF.Abs(at - MathF.Floor(at) - .5f);

    // Snow lies wherever it finds a hold, and thick on the summits.
    static bool IsBare(Vector3 at, Vector3 normal)
    {
        float band = MathF.Sin(at.Y * .2f + MathF.Sin(at.X * .05f + at.Z * .04f) * 1.6f);
        return MathF.Abs(normal.Y) < .66f + band * .16f && at.Y < 74;
    }

    // The whole flank of a spur is in the sun or in the shade, whatever way its single faces turn.
    static float SunOn(Vector3 at)
    {
        const float far = 9;
        var flank = Vector3.Normalize(new(HeightAt(at.X - far, at.Z) - HeightAt(at.X + far, at.Z), 2 * far, HeightAt(at.X, at.Z - far) - HeightAt(at.X, at.Z + far)));
        return PolarDistance.Side(flank, at);
    }

    // Haze gathers at the foot alone, so that the summits stand out from the sky.
    static Paint PaintAt(Vector3 at, float sun, bool isBare)
    {
        float away = Math.Clamp((new Vector2(at.X, at.Z).Length() - 215) / 110, 0, 1);
        float low = Math.Clamp(1 - at.Y / 38, 0, 1);
        return (isBare ? rock.Towards(litRock, sun) : dim.Towards(lit, sun)).Towards(mist, .03f + away * .12f + .6f * low * low);
    }
}
