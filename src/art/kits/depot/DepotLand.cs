using System;
using System.Numerics;

namespace Art;

/// The valley around the depot.
static class DepotLand
{
    static readonly Paint
        needles = new(0x34543A, .1f), sunny = new(0x94A850, .1f), bark = new(0x5C4634, .1f),
        meadow = new(0x4C5030, .05f, Grain.Leaves, .8f);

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
        int tiers = b.Distant ? 5 : b.Coarse ? 7 : 8, tips = b.Coarse ? 5 : 7;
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
                if (!b.Coarse && tier < 3) b.Facing(top, below, left, right, needles.Tint(young * .42f));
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

    /// Out to where the mountains begin, which are painted into the sky.
    public static void Meadow(MeshBuilder b)
    {
        b.Paint = meadow;
        b.Sheet(-300, -300, 300, 300, -.2f, 75);
    }
}
