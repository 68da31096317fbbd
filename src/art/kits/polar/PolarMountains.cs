using System;
using System.Collections.Generic;
using System.Numerics;

namespace Art;

/// The range behind the station: broad massifs with shoulders, spurs and gullies, snow above and below a band of rock. Light and shade are painted on.
static class PolarMountains
{
    /// Where it stands, as seen from the station: degrees from north by west, and metres.
    readonly record struct Massif(float Bearing, float Away, float Width, float Height, int Crest);

    static readonly Massif[] range =
    [
        new(-8, 335, 190, 58, 2), new(14, 325, 290, 100, 0), new(42, 310, 270, 88, 1), new(70, 295, 270, 122, 3),
        new(102, 295, 260, 104, 2), new(132, 305, 280, 114, 1), new(160, 320, 270, 88, 4), new(184, 325, 270, 104, 3),
        new(2, 262, 190, 44, 4), new(29, 256, 190, 58, 2), new(146, 258, 190, 54, 0), new(172, 262, 190, 46, 5), new(194, 285, 150, 36, 2),
    ];

    // From side to side, how far along and how high, in shares. From every second place a spur runs down, and a gully from those between.
    static readonly Vector2[][] crests =
    [
        [new(-1, 0), new(-.86f, .31f), new(-.76f, .36f), new(-.62f, .57f), new(-.52f, .55f), new(-.38f, .77f), new(-.29f, .74f), new(-.13f, .94f), new(-.03f, .88f),
            new(.09f, 1), new(.21f, .87f), new(.33f, .89f), new(.46f, .71f), new(.58f, .71f), new(.74f, .48f), new(.86f, .4f), new(1, 0)],
        [new(-1, 0), new(-.88f, .42f), new(-.76f, .48f), new(-.64f, .71f), new(-.53f, .68f), new(-.4f, .88f), new(-.28f, .77f), new(-.17f, .84f), new(-.05f, .81f),
            new(.1f, 1), new(.23f, .87f), new(.34f, .85f), new(.48f, .66f), new(.6f, .66f), new(.74f, .46f), new(.88f, .38f), new(1, 0)],
        [new(-1, 0), new(-.86f, .4f), new(-.74f, .42f), new(-.6f, .66f), new(-.49f, .65f), new(-.34f, .87f), new(-.22f, .84f), new(-.08f, 1), new(.06f, .9f),
            new(.19f, .96f), new(.34f, .77f), new(.46f, .81f), new(.58f, .61f), new(.7f, .59f), new(.8f, .4f), new(.9f, .31f), new(1, 0)],
    ];

    static readonly Paint
        litSnow = new(0xF4E8DC, 0), snow = new(0x88A0CC, 0), litRock = new(0x5C3C2C, 0), rock = new(0x101828, 0), mist = new(0xC4CEDC, 0);

    /// What lies before all that is far away.
    public static readonly Paint Air = new(0xA8BCDC, 0);

    public static void Build(MeshBuilder b)
    {
        var chance = new Random(11);
        foreach (var massif in range) Raise(b, massif, chance);
    }

    static void Raise(MeshBuilder b, Massif massif, Random chance)
    {
        // How far down each row lies, and how much farther forward the spurs reach there.
        ReadOnlySpan<(float Down, float Spur, float Gully)> rows = [(0, 0, 0), (.2f, .3f, .1f), (.36f, .52f, .26f), (.56f, .78f, .46f), (1, 1.25f, .9f)];
        var crest = crests[massif.Crest % crests.Length];
        int columns = crest.Length, way = massif.Crest < crests.Length ? 1 : -1;
        var (sin, cos) = MathF.SinCos(massif.Bearing * MathF.PI / 180);
        Vector3 outward = new(-sin, 0, cos), aside = new Vector3(cos, 0, sin) * way;
        // From the station each spur has a side in the sun and one in the shade: the sun is moved aside for it.
        var light = aside * (way * MathF.Sign(cos * .74f - sin * .5f) * .75f) - outward * .5f + Vector3.UnitY * .4f;
        bool isBehindGlacier = massif.Bearing is > 50 and < 125;
        var places = new Vector3[rows.Length, columns];
        for (int column = 0; column < columns; column++)
        {
            bool isSpur = column % 2 == 1;
            float high = crest[column].Y * massif.Height, reach = massif.Height * (.35f + crest[column].Y * .75f);
            for (int row = 0; row < rows.Length; row++)
            {
                var (down, spur, gully) = rows[row];
                if (row is > 0 and < 4) down += chance.Within(.05f) + (isSpur ? -.05f : .07f);
                float across = crest[column].X * massif.Width / 2 * (1 + down * .1f) + (row == 0 ? 0 : chance.Within(.014f) * massif.Width);
                float near = reach * (isSpur ? spur : gully) + (isSpur ? 0 : -.1f * massif.Height);
                places[row, column] = outward * (massif.Away - near) + aside * across + Vector3.UnitY * (high * (1 - down) - 3 * down);
            }
        }
        for (int row = 1; row < rows.Length; row++)
            for (int column = 1; column < columns; column++)
            {
                int spurAt = column % 2 == 1 ? column : column - 1, gullyAt = 2 * column - 1 - spurAt;
                Vector3 spur = places[row - 1, spurAt], gully = places[row - 1, gullyAt], lowSpur = places[row, spurAt], lowGully = places[row, gullyAt];
                if (isBehindGlacier && MathF.Max(spur.Y, gully.Y) < 40) continue;
                float summit = massif.Height * (.25f + .75f * crest[spurAt].Y);
                if (row != 3)
                {
                    Facet(spur, lowSpur, lowGully, summit, row < 3);
                    Facet(spur, gully, lowGully, summit, row < 3);
                }
                else
                {
                    Facet(spur, gully, lowSpur, summit, false);
                    Facet(gully, lowGully, lowSpur, summit, false);
                }
            }

        // Below their caps the mountains are layered: bands of bare rock run aslant through them, broken at each ridge, with snow on the ledges between.
        void Facet(Vector3 p, Vector3 q, Vector3 r, float summit, bool isCap)
        {
            // Each plane is in the sun or in the shade as a whole.
            var normal = Vector3.Normalize(Vector3.Cross(q - p, r - p));
            if (Vector3.Dot(normal, Vector3.UnitY - outward) < 0) (normal, q, r) = (-normal, r, q);
            float sun = Math.Clamp((Vector3.Dot(normal, light) - .24f) * 5, 0, 1) * .9f + chance.NextSingle() * .1f;
            if (isCap) sun = .2f + sun * .8f;
            float slipped = chance.Within(.05f), tilt = chance.Within(.1f);
            bool isBare = chance.Next(5) > 0;
            List<Vector3> rest = [p, q, r];
            Fill([p + outward * 2, q + outward * 2, r + outward * 2], normal, snow.Towards(litSnow, sun * .7f));       // shows where the layers of two planes do not quite meet
            for (int layer = 0; layer < layers.Length && rest.Count > 2; layer++)
            {
                var (from, isRock) = layers[layer];
                var (above, below) = Parted(rest, at => Layer(at) - from - slipped * (layer == layers.Length - 1 ? 0 : 1));
                Fill(above, normal, isRock && isBare ? rock.Towards(litRock, sun) : snow.Towards(litSnow,
                    layer == 0 ? .72f + sun * .28f : sun) with { Glow = sun * .03f + (layer == 0 ? .034f : 0) });
                rest = below;
            }

            float Layer(Vector3 at) => at.Y / summit + (Vector3.Dot(at, aside) / massif.Width + .5f) * (.16f + tilt) - .08f;
        }

        void Fill(List<Vector3> corners, Vector3 normal, Paint paint)
        {
            int first = b.Vertices.Count;
            foreach (var corner in corners)
            {
                b.Paint = Hazy(paint, corner, massif.Away);
                b.Add(corner, normal, default);
            }
            for (int i = 2; i < corners.Count; i++) b.Triangle(first, first + i - 1, first + i);
        }
    }

    // From the summit down: where each begins, as a share of the height, and whether it is bare.
    static readonly (float From, bool IsRock)[] layers = [(.72f, false), (.53f, true), (.47f, false), (.26f, true), (-9, false)];

    static (List<Vector3> Above, List<Vector3> Below) Parted(List<Vector3> corners, Func<Vector3, float> heightOf)
    {
        List<Vector3> above = [], below = [];
        for (int i = 0; i < corners.Count; i++)
        {
            Vector3 here = corners[i], next = corners[(i + 1) % corners.Count];
            float high = heightOf(here), then = heightOf(next);
            (high > 0 ? above : below).Add(here);
            if (high > 0 == then > 0) continue;
            var cut = Vector3.Lerp(here, next, high / (high - then));
            above.Add(cut);
            below.Add(cut);
        }
        return (above, below);
    }

    // The range behind is pale and blue like the air before it, and both fade into the haze at their feet.
    static Paint Hazy(Paint paint, Vector3 at, float away)
    {
        float low = Math.Clamp(1 - at.Y / (away > 290 ? 74 : 46), 0, 1);
        return paint.Towards(Air, away > 290 ? .36f : .2f).Towards(mist, .8f * low * low);
    }
}
