/*
 * Builds the bow of a ship jutting out of the ice towards -z, with her rigging, lanterns and the
 * broken ice around her. The stations table holds her shape, and On turns a station, a side and a
 * share of the height into a point of the hull, from which planks, rail, ports, deck, shrouds and
 * icicles take their places. Mast, bowsprit and stem have coordinates of their own. One seeded
 * Random runs through splinters, broken blocks and icicles in that order, so an added draw changes
 * what comes after it.
 */
using System;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

/// A wooden ship that the glacier took long ago, and now gives back: her bow has come out of it, high over the snow. Somebody has hung lanterns in her.
static class LostShip
{
    static readonly Paint
        planks = new(0x8C4C30, .15f, Grain.Wood, .5f), boot = planks with { Rgb = 0x50303C },
        line = planks with { Rgb = 0xE0C48C }, timber = planks with { Rgb = 0x5C3828 },
        canvas = new(0xD8C8B0, .05f, Grain.Cloth, .4f);

    // From within the ice to her stem: how far out, half her breadth, her keel, her rail.
    static readonly (float Z, float Wide, float Low, float High)[] stations =
    [
        (2.8f, 2.3f, 2.8f, 6.5f), (1, 2.3f, 2.8f, 6.5f), (-.6f, 2.15f, 2.85f, 6.6f), (-2, 1.8f, 3.05f, 6.8f),
        (-3.2f, 1.25f, 3.45f, 7.05f), (-4.1f, .65f, 4, 7.3f), (-4.8f, .07f, 4.8f, 7.6f),
    ];

    /// She faces -z.
    public static void Build(MeshBuilder b)
    {
        // Shares of the height from keel to rail, each starting where the last ends, so that no
        // gap opens. A strake is straight from its lower edge to its upper, so the cut at .12 lets
        // the boot bend once more where the hull curves most.
        ReadOnlySpan<(float From, float To, Paint Paint)> strakes =
            [(0, .12f, boot), (.12f, .32f, boot), (.32f, .5f, planks), (.5f, .68f, planks.Tint(1.12f)), (.68f, .76f, line), (.76f, 1, planks.Tint(.86f))];
        foreach (int side in LeftAndRight)
        {
            foreach (var (from, to, paint) in strakes) Strake(b, side, from, to, paint);
            b.Paint = Snow;
            var rail = new Vector3[stations.Length];
            for (int i = 0; i < rail.Length; i++) rail[i] = On(stations[i], side, 1) + Vector3.UnitY * .04f;
            b.Hose(rail, .13f, 6, 1);
            for (int i = 1; i < 4; i++)
            {
                // Lit from within.
                var (one, other) = (stations[i], stations[i + 1]);
                Vector3 at = (On(one, side, .56f) + On(other, side, .56f)) / 2, along = On(one, side, .56f) - On(other, side, .56f);
                // Along points aft, and the quarter turn makes local -z look out of the hull: on
                // side 1 between stations 1 and 2 the angle is about 4 degrees and yaw about -86.
                // The offsets -.05 and -.07 then lift both discs off the planks, the smaller in
                // front.
                float yaw = float.RadiansToDegrees(MathF.Atan2(along.X, along.Z)) + side * -90;
                using (b.Place(at.X, at.Y, at.Z, yaw))
                {
                    b.Spot(Yolk, 0, 0, -.05f, .27f, 12);
                    b.Spot(Warm, 0, 0, -.07f, .19f, 12);
                }
            }
        }
        b.Paint = Snow;         // on her deck
        for (int i = 1; i < stations.Length; i++)
            b.Flat(Vector3.UnitY, On(stations[i - 1], -1, .95f), On(stations[i], -1, .95f), On(stations[i], 1, .95f), On(stations[i - 1], 1, .95f));
        b.Paint = timber;
        // These points run about .1 below the keel and cover the line where both sides meet at x =
        // 0. They do not follow stations by themselves, so change both together.
        b.Hose([new(0, 2.72f, 1), new(0, 2.95f, -2), new(0, 3.9f, -4.1f), new(0, 4.8f, -4.88f), new(0, 7.7f, -5.1f)], .14f, 5, 2);
        Rig(b);
        // The ice still holds her.
        var chance = new Random(5);
        for (int i = 0; i < 7; i++)
        {
            // Way sweeps an arc under the hull: at 0 the splinter sits lowest, at y 2.3, and at
            // 1.1 it is out at x 2.2 and up at y 3.4.
            float way = float.Lerp(-1.1f, 1.1f, i / 6f), size = i % 2 == 0 ? 1.4f : 1.05f;
            var (sin, cos) = MathF.SinCos(way);
            using (b.Place(sin * 2.5f, 4.4f - cos * 2.1f, 1.6f, chance.Within(12), -90 + chance.Within(14), chance.Within(14)))
                BrokenIce.Splinter(b, size, chance);
        }
        // On either side stands what has broken off as she came out.
        foreach (int side in LeftAndRight)
            using (b.Place(side * 3.2f, 0, .5f + side * .2f))
                BrokenIce.Build(b, new(-.5f, .5f, -.5f, .5f, 1) { Lean = side * -.05f, Cleft = side, Steep = .7f },
                    new(2.4f, side > 0 ? 6.8f : 5.8f, 2), chance);
        Icicles(b, chance);
    }

    // They hang from her keel, all along it.
    static void Icicles(MeshBuilder b, Random chance)
    {
        if (b.Coarse) return;
        b.Paint = PolarIce.Pale.Towards(PolarIce.Rim, .6f);
        for (int i = 2; i < stations.Length; i++)
            foreach (float share in (ReadOnlySpan<float>)[0, .3f, .55f])
            {
                var root = Vector3.Lerp(On(stations[i - 1], 1, 0), On(stations[i], 1, 0), share + chance.Within(.08f));
                // The middle one of three is about twice as long: .54 to .81 against .27 to .41.
                // The test for .3f holds because share comes from that same literal; change it in
                // the list and here together.
                float length = chance.Between(.6f, .9f) * (share == .3f ? .9f : .45f), thick = .03f + length * .05f;
                b.Loft([new(root.Y - .1f - length, 0, 0, root.X, root.Z), new(root.Y - .04f, thick, thick, root.X, root.Z)], 6, closeEnd: false);
            }
    }

    // What is left of it: a mast with a yard, its sail still tied up, and the bowsprit.
    static void Rig(MeshBuilder b)
    {
        Vector3 tip = new(0, 9, -8.2f), top = new(0, 12.6f, -.4f);
        b.Paint = timber;
        b.Bar(new(0, 7, -3.6f), tip, .17f, .08f, 8, closed: true);
        b.Bar(new(0, 6, -.8f), top, .2f, .11f, 8, closed: true);
        b.Bar(new(-2.5f, 10, -.75f), new(2.5f, 10.5f, -.75f), .09f, sides: 6, closed: true);
        b.Strut(tip, top, .025f);
        foreach (int side in LeftAndRight) b.Strut(top, On(stations[2], side, 1), .025f);
        b.Strut(tip, new(0, 5.2f, -4.9f), .03f);
        b.Paint = canvas;
        b.Hose([new(-2.3f, 9.85f, -.9f), new(-1.1f, 9.9f, -.98f), new(0, 10.05f, -.92f), new(1.1f, 10.12f, -.98f), new(2.3f, 10.3f, -.9f)], .2f, 7, 2, .14f);
        b.Paint = Snow;
        b.Hose([new(-2.3f, 10.04f, -.9f), new(0, 10.26f, -.9f), new(2.2f, 10.48f, -.9f)], .13f, 6, 3, .06f);
        b.Bar(new(0, 7.22f, -4), new(0, 8.9f, -7.7f), .13f, .06f, 6, closed: true);
        b.Slab(timber, 0, 11.2f, -.5f, .9f, .5f, .9f);             // crow's nest
        b.SnowCap(0, 11.66f, -.5f, .9f, .9f, .2f, 3);
        // A pennant with two faces back to back, .04 apart. The second is turned half round, so
        // its x is mirrored to make both point towards -z.
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 12.4f, -.4f, 90 + turn))
                b.Decal(Flame, -.02f, turn == 0 ? [new(0, 0), new(1.3f, -.2f), new(0, -.5f)] : [new(0, 0), new(-1.3f, -.2f), new(0, -.5f)]);
        // A lantern below the bowsprit.
        b.Slab(Yolk, 0, 7.6f, -6.4f, .34f, .1f, .34f);
        // Slabs are measured from their foot, so the lantern is a stack: 7.1 + .08 = 7.18, and
        // 7.18 + .42 = 7.6. The strut above ends inside the bowsprit, which is at about 8.22
        // there.
        b.Slab(Warm, 0, 7.18f, -6.4f, .26f, .42f, .26f);
        b.Slab(Yolk, 0, 7.1f, -6.4f, .34f, .08f, .34f);
        b.Paint = timber;
        b.Strut(new(0, 7.68f, -6.4f), new(0, 8.25f, -6.4f), .025f);
    }

    static void Strake(MeshBuilder b, int side, float from, float to, Paint paint)
    {
        int first = b.Vertices.Count;
        float run = 0;
        b.Paint = paint;
        for (int i = 0; i < stations.Length; i++)
        {
            var (before, after) = (stations[Math.Max(i - 1, 0)], stations[Math.Min(i + 1, stations.Length - 1)]);
            // Counts the way along z only, from 0 to 7.6 at the stem, and is the same for all
            // strakes, so their grain lines up.
            if (i > 0) run += stations[i - 1].Z - stations[i].Z;
            foreach (float up in (ReadOnlySpan<float>)[from, to])
            {
                var at = On(stations[i], side, up);
                // The slope along the hull crossed with the slope up it. At the first and last
                // station the missing neighbour is the station itself, and the lower share stops
                // at 0 because On gives NaN below it.
                var normal = Vector3.Cross(On(after, side, up) - On(before, side, up), On(stations[i], side, up + .05f) - On(stations[i], side, MathF.Max(up - .05f, 0)));
                // The cross product points inwards on one of the sides, so it is turned to look
                // away from the middle.
                if (normal.X * side < 0) normal = -normal;
                b.Add(at, normal + new Vector3(side * .001f, 0, 0), new(run, at.Y));
            }
            if (i > 0) b.Quad(first + i * 2, first + i * 2 + 1, first + i * 2 - 1, first + i * 2 - 2);
        }
    }

    /// <summary>
    /// Up is 0 at the keel, where x is 0 on either side, and 1 at the rail. The root makes her
    /// belly round: at the station with Wide 1.8, a quarter of the way up is already .9 out. Higher
    /// points lean forward, more so at the narrow stations near the stem.
    /// </summary>
    static Vector3 On((float Z, float Wide, float Low, float High) station, int side, float up) =>
        new(side * station.Wide * MathF.Pow(up, .5f), float.Lerp(station.Low, station.High, up), station.Z - up * (station.Wide < 1 ? .25f : .1f));
}
