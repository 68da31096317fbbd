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

    static void Fir(MeshBuilder b, float height, float tint)
    {
        for (int tier = 0; tier < 3; tier++)
        {
            float radius = height * (.22f - tier * .05f), foot = height * (.08f + tier * .26f);
            b.Paint = needles.Tint(tint + tier * .08f);
            b.Loft([new(foot, radius, radius),
                new(foot + height * .42f, .05f, .05f)], 6, 0, closeStart: tier > 0, closeEnd: false);   // boughs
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

    static void Peak(MeshBuilder b, float radius, float height, Random chance)
    {
        ReadOnlySpan<(float, float)> slope = [(1.25f, 0), (.82f, .24f), (.5f, .52f), (.22f, .8f), (0, 1)];
        b.Crag(Bodies.Rough(slope, 9, new(radius, height, radius), .13f, chance), (at, normal) =>
            at.Y < height * .3f ? needles : at.Y > height * .6f && normal.Y > .45f ? snow : rock.Tint(.7f + normal.Y * .35f));
    }
}
