using System;
using System.Numerics;

namespace Art;

/// The valley around the depot.
static class DepotLand
{
    static readonly Paint
        needles = new(0x34584A, .1f),
        meadow = new(0x52684A, .05f),
        rock = new(0x66727C, .1f),
        snow = new(0xDCE4EC, .1f);

    /// A wood of that size around its origin.
    public static void Firs(MeshBuilder b, Vector3 size, int seed)
    {
        const float groundATree = 30;
        var chance = new Random(seed);
        for (int tree = 0; tree < size.X * size.Z / groundATree; tree++)
            using (b.Place((chance.NextSingle() - .5f) * size.X, 0, (chance.NextSingle() - .5f) * size.Z, chance.Next(360)))
                Fir(b, 9 + chance.NextSingle() * 7, .8f + chance.NextSingle() * .45f);
    }

    // Boughs in tiers that hang over each other: their tips reach out and down.
    static void Fir(MeshBuilder b, float height, float tint)
    {
        const int tiers = 4;
        int tips = b.Coarse ? 4 : 5;
        for (int tier = 0; tier < tiers; tier++)
        {
            float share = tier / (float)tiers, radius = height * (.25f - share * .2f), foot = height * (.1f + share * .78f);
            var top = new Vector3(0, MathF.Min(foot + height * .34f, height), 0);
            for (int i = 0; i < tips * 2; i++)
            {
                Vector3 from = Hem(i), to = Hem(i + 1);
                b.Triangle(Corner(top, .62f), Corner(from, i % 2 == 0 ? 1.25f : .85f), Corner(to, i % 2 == 0 ? .85f : 1.25f));
                if (!b.Coarse && i % 2 == 0) b.Facing(top, new(0, foot + height * .05f, 0), Hem(i + 1), Hem(i - 1), needles.Tint(tint * .5f));     // their shade
            }

            Vector3 Hem(int i)
            {
                var way = Symmetry.Around(i + tier * .9f, tips * 2) * radius * (i % 2 == 0 ? 1 : .74f);
                return new(way.X, foot - (i % 2 == 0 ? height * .035f : 0), way.Y);
            }

            int Corner(Vector3 at, float light)
            {
                b.Paint = needles.Tint(tint * light * (1 + share * .25f));
                return b.Add(at, Vector3.Normalize(new(at.X, radius * .6f, at.Z)), default);
            }
        }
    }

    /// Meadows out to a ring of peaks.
    public static void Mountains(MeshBuilder b)
    {
        const int peaks = 17;
        var chance = new Random(4);
        b.Paint = meadow;
        b.Sheet(-300, -300, 300, 300, -.2f, 75);    // meadow
        for (int peak = 0; peak < peaks; peak++)
            using (b.Place(0, 0, 0, peak * 360f / peaks))
            using (b.Place(0, -1, 220 + chance.Next(70), chance.Next(90)))
                Peak(b, 85 + chance.Next(35), 62 + chance.Next(60), chance);
    }

    // Spurs run down from a crest that is longer than broad, with gullies between them: one side of each spur lies in the shade.
    static void Peak(MeshBuilder b, float radius, float height, Random chance)
    {
        const int sides = 12;
        ReadOnlySpan<(float Out, float Up)> slope = [(1.3f, 0), (.9f, .2f), (.62f, .42f), (.4f, .64f), (.18f, .86f)];
        var corners = new Vector3[slope.Length + 1, sides];
        float notch = chance.Between(.1f, .26f);
        for (int side = 0; side < sides; side++)
        {
            var way = Symmetry.Around(side + chance.Within(.2f), sides);
            bool isSpur = side % 2 == 0;
            float reach = (isSpur ? 1.2f : .66f) + chance.Within(.16f), crest = 1 - MathF.Abs(way.X) * notch + chance.Within(.03f);
            for (int ring = 0; ring < slope.Length; ring++)
            {
                var (outward, up) = slope[ring];
                corners[ring, side] = new(way.X * (outward * reach * (1 + chance.Within(.14f)) + .22f) * radius, up * crest * (isSpur ? 1 : 1 - .16f * (1 - up)) * height, way.Y * outward * reach * radius);
            }
            corners[slope.Length, side] = new(way.X * .2f * radius, crest * height, 0);
        }
        var layer = new Vector3[2, sides];
        for (int ring = 1; ring <= slope.Length; ring++)
        {
            for (int side = 0; side < sides; side++) (layer[0, side], layer[1, side]) = (corners[ring - 1, side], corners[ring, side]);
            float hold = ring == 2 ? .8f : .62f;        // where snow lies
            bool isWood = ring == 1;
            b.Crag(layer, (_, normal) => isWood ? needles : normal.Y > hold ? snow : rock.Tint(.5f + normal.Y * .6f));
        }
    }
}
