using System;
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
        litSnow = new(0xFFFFFF, 0), snow = new(0x8498C0, 0), litRock = new(0x807068, 0), rock = new(0x485470, 0), mist = new(0xC4CEDC, 0), air = new(0xA8BCDC, 0);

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
                // Under a cap of snow the spurs are bare rock, with tongues of snow between them.
                bool isBare = (spurAt * 3 + massif.Crest) % 5 > 0;
                if (row != 3)
                {
                    Facet(spur, lowSpur, lowGully, isBare && row > 1, row < 3);
                    Facet(spur, gully, lowGully, false, row < 3);
                }
                else
                {
                    Facet(spur, gully, lowSpur, isBare, false);
                    Facet(gully, lowGully, lowSpur, isBare, false);
                }
            }

        void Facet(Vector3 p, Vector3 q, Vector3 r, bool isRock, bool isCap)
        {
            // Each plane is in the sun or in the shade as a whole.
            var normal = Vector3.Normalize(Vector3.Cross(q - p, r - p));
            if (Vector3.Dot(normal, Vector3.UnitY - outward) < 0) (normal, q, r) = (-normal, r, q);
            float sun = Math.Clamp((Vector3.Dot(normal, light) - .24f) * 5, 0, 1) * .9f + chance.NextSingle() * .1f;
            if (isCap) sun = .3f + sun * .7f;
            var paint = isRock ? rock.Towards(litRock, sun) : snow.Towards(litSnow, sun) with { Glow = sun * .08f };      // brighter than the sky
            b.Facet(p, r, q, (at, _) => Hazy(paint, at, massif.Away));
        }
    }

    // The range behind is pale and blue like the air before it, and both fade into the haze at their feet.
    static Paint Hazy(Paint paint, Vector3 at, float away)
    {
        float low = Math.Clamp(1 - at.Y / (away > 290 ? 74 : 46), 0, 1);
        return paint.Towards(air, away > 290 ? .42f : .12f).Towards(mist, .8f * low * low);
    }
}
