/*
 * Builds a brazier in a single call, from the drum outwards to its small parts: a far one is only
 * the drum, a coarse one gains its bricks, and a near one also its glowing holes and loose coals.
 */
using System;
using System.Numerics;
using static Art.FoundryKit;

namespace Art;

/// A drum full of glowing coke, by which the shift warms its hands: 0.7 m across, on three bricks.
static class Brazier
{
    const float Radius = .31f, Foot = .1f, Rim = .82f;

    public static void Build(MeshBuilder b)
    {
        const int sides = 12, holes = 6;
        Paint drum = Soot with { Gloss = 0 };
        // The profile climbs the outside, turns over the rim and comes down inside to the coke,
        // which closes it at radius 0.
        b.Vessel(sides, [(Foot, Radius * .96f, drum.Tint(.7f)), (Foot + .16f, Radius, RedHot.Towards(drum, .75f)), (.5f, Radius, drum.Tint(.8f)),
            (.52f, Radius + .018f, drum), (.55f, Radius, drum), (Rim - .03f, Radius, drum.Towards(RedHot, .25f)),
            (Rim, Radius + .02f, drum.Tint(1.3f)), (Rim - .02f, Radius - .025f, Cooling),
            (Rim - .12f, Radius - .04f, RedHot), (Rim - .08f, 0, Molten)]);
        if (b.Distant) return;
        for (int i = 0; i < 3; i++) using (b.Place(0, 0, 0, i * 120)) b.Slab(Hearthstone, 0, 0, Radius * .66f, .24f, Foot + .01f, .12f);
        if (b.Coarse) return;
        // A face spans 30 degrees, so 15 and 45 plus steps of 60 hit middles; there it lies at
        // Radius times cos 15°, or .966.
        for (int i = 0; i < holes; i++)         // each in the middle of a face
            foreach (var (aside, y) in (ReadOnlySpan<(int, float)>)[(15, .24f), (45, .36f)])
                using (b.Place(0, 0, 0, aside + i * 360f / holes)) b.Spot(i % 2 == 0 ? Molten : RedHot, 0, y, -Radius * .966f - .006f, .036f, 7);
        for (int coal = 0; coal < 9; coal++)
        {
            // Eight lie in a ring, the ninth in the centre.
            var way = Around(coal, 8) * (coal == 8 ? 0 : .17f);
            using (b.Place(way.X, Rim - .05f + coal * 3 % 4 * .014f, way.Y, coal * 47, coal * 31))
                b.Ore(coal % 3 == 0 ? Molten : coal % 3 == 1 ? RedHot : Charred, .17f);
        }
    }
}
