using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// The valley around the depot.
static class DepotLand
{
    static readonly Paint
        needles = new(0x34584A, .1f), sunny = new(0x94A850, .1f), bark = new(0x5C4634, .1f),
        meadow = new(0x52684A, .05f),
        rock = new(0x343E4A, .05f),
        mist = new(0x4C5C70, .02f),
        snow = new(0xB4BCC4, .05f);

    /// A wood of that size around its origin.
    public static void Firs(MeshBuilder b, Vector3 size, int seed)
    {
        const float groundATree = 30;
        var chance = new Random(seed);
        for (int tree = 0; tree < size.X * size.Z / groundATree; tree++)
            using (b.Place((chance.NextSingle() - .5f) * size.X, 0, (chance.NextSingle() - .5f) * size.Z, chance.Next(360)))
                Fir(b, 9 + chance.NextSingle() * 7, .8f + chance.NextSingle() * .45f);
    }

    // Boughs in tiers that hang over each other, full of twigs: their tips take the light, the next tier's shade lies on their roots.
    static void Fir(MeshBuilder b, float height, float tint)
    {
        int tiers = b.Distant ? 5 : 6, tips = b.Distant ? 5 : b.Coarse ? 6 : 7;
        b.Paint = bark;
        if (!b.Coarse) b.Bar(default, new(0, height * .2f, 0), height * .022f, sides: 5);
        for (int tier = 0; tier < tiers; tier++)
        {
            float share = tier / (float)tiers, radius = height * (.235f - share * .185f), foot = height * (.12f + share * .8f), young = tint * (.9f + share * .4f);
            Vector3 top = new(0, MathF.Min(foot + height * 1.5f / tiers, height), 0), below = new(0, foot + height * .03f, 0);
            for (int tip = 0; tip < tips; tip++)
            {
                Vector3 left = Hem(tip - .5f), end = Hem(tip), right = Hem(tip + .5f);
                foreach (var notch in (ReadOnlySpan<Vector3>)[left, right]) b.Triangle(Corner(top, .36f), Corner(notch, .66f), Corner(end, 1.5f));
                if (!b.Coarse) b.Facing(top, below, left, right, needles.Tint(young * .42f));
            }

            // Round as a whole: its boughs are no facets.
            int Corner(Vector3 at, float light)
            {
                b.Paint = needles.Towards(sunny, (light - .8f) * .6f).Tint(young * light) with { Grain = Grain.Leaves, Rough = .9f };
                return b.Add(at, new(at.X, radius * .8f, at.Z), new Vector2(MathF.Atan2(at.Z, at.X) * radius, at.Y) * .4f);
            }

            Vector3 Hem(float at)
            {
                at = (at + tips) % tips;
                bool isTip = at % 1 == 0;
                float uneven = MathF.Sin(at * 2.3f + tier * 1.9f + height * 3);       // no two boughs are equally long
                var way = Symmetry.Around(at + tier * .45f, tips) * radius * (isTip ? 1.06f + uneven * .14f : .76f);
                return new(way.X, foot - (isTip ? height * (.03f + uneven * .014f) : -height * .014f), way.Y);
            }
        }
    }

    /// Meadows out to two chains of mountains, the far one higher: between them lies haze.
    public static void Mountains(MeshBuilder b)
    {
        b.Paint = meadow;
        b.Sheet(-300, -300, 300, 300, -.2f, 75);    // meadow
        Chain(b, 262, 110, 54, .74f, new(4), [(1, 0), (.62f, .2f), (.26f, .55f), (0, 1)]);
        Chain(b, 400, 150, 150, .66f, new(11), [(.56f, .26f), (.27f, .56f), (0, 1)]);
    }

    // One crest that runs round the valley, with summits and saddles. Spurs come down from it, with gullies between them; snow lies above a
    // ragged line, woods on the feet, and mist between them and what stands before. The slope runs from what can be seen of the foot up.
    static void Chain(MeshBuilder b, float distance, float depth, float height, float snowLine, Random chance, ReadOnlySpan<(float In, float Up)> slope)
    {
        const int sides = 124;
        var corners = new Vector3[slope.Length, sides];
        float first = chance.NextSingle() * 6, second = chance.NextSingle() * 6;
        for (int side = 0; side < sides; side++)
        {
            float round = side * MathF.Tau / sides, swell = MathF.Sin(round * 5 + first) * .5f + MathF.Sin(round * 13 + second) * .5f;
            float spur = MathF.Sin(side * 1.35f + second);
            float crest = height * (.66f + .26f * swell + .07f * spur + chance.Within(.05f));
            for (int ring = 0; ring < slope.Length; ring++)
            {
                var (inwards, up) = slope[ring];
                float reach = ring == 0 || ring == slope.Length - 1 ? 1 : 1 + .22f * spur + chance.Within(.07f);
                var way = Symmetry.Around(-side - chance.Within(.18f), sides) * (distance - inwards * reach * depth);
                corners[ring, side] = new(way.X, up * crest - 1, way.Y);
            }
        }
        int begun = b.Vertices.Count;
        b.Crag(corners, (at, normal) => InMist(at.Y / (height * .6f),
            at.Y > height * (snowLine + .1f * MathF.Sin(at.X * .09f + at.Z * .07f)) && normal.Y > .34f ? snow
            : rock.Tint(.55f + normal.Y * .5f)));
        foreach (ref var vertex in CollectionsMarshal.AsSpan(b.Vertices)[begun..])      // the night's soft light: no facet stands out
            vertex.Normal = Vector3.Normalize(vertex.Normal + Vector3.Normalize(new(-vertex.Position.X, distance * .8f, -vertex.Position.Z)));

        // All mist at the foot, and clear higher up.
        static Paint InMist(float up, Paint land)
        {
            float clear = Math.Clamp(up, 0, 1);
            uint Mixed(int shift) => (uint)float.Lerp(mist.Rgb >> shift & 255, land.Rgb >> shift & 255, clear) << shift;
            return land with { Rgb = Mixed(16) | Mixed(8) | Mixed(0), Glow = .05f * (1 - clear) };
        }
    }
}
