/*
 * Draws the planting of a court into a shared MeshBuilder: a tree's stone bed with its cat, the
 * tree itself, and a flower trough, coloured from the Trade. Bed and tree are separate calls
 * around the same origin, so the bed can be drawn alone. Coarse and Distant drop small parts or
 * use fewer sides. The builder's Paint, Edge and Place are state that later calls inherit, so they
 * are set again, cleared or closed by a using.
 */
using System;
using System.Numerics;
using static Art.OldTownKit;

namespace Art;

/// The trees of the courts, and troughs of flowers.
static class OldTownGarden
{
    static readonly Paint shrub = new(0x6C9450, .1f), earth = new(0x544438, .05f), moss = Granite.Mixed(new(0x5C7848), .55f),
        bark = new(0x84664E, .05f, Grain.Plaster, .5f);

    static readonly Paint[] cats = [new(0xD08840, .05f), new(0x3A3638, .1f), new(0xB8B0A8, .05f), new(0x8C6A50, .05f)];

    /// The stone bed of a tree. It stays where the camera leaves out the tree, as the ground under it is dark.
    public static void TreeBed(MeshBuilder b, Trade trade)
    {
        b.Paint = Granite;
        // The profile climbs the outside to .16, crosses the top from .8 in to .66 and drops to .1
        // inside.
        b.Loft([new(0, .84f, .84f), new(.16f, .8f, .8f), new(.16f, .66f, .66f), new(.1f, .66f, .66f)], b.Coarse ? 8 : 14, 0, false, false);   // kerb
        b.Disc(earth, .04f, .07f, .68f, 8);
        // The spot is .73 from the middle, on the kerb's top between .66 and .8, and 43 degrees is
        // its bearing off -z. The coat is Seed / 7, then the remainder by the number of coats:
        // seeds 7 to 13 all give the second one. Seed must not be negative.
        using (b.Place(-.5f, .16f, -.53f, 43)) Cat(b, cats[trade.Seed / 7 % cats.Length]);
        for (int i = 0; i < 16 && !b.Coarse; i++)                                   // what has fallen
        {
            // Steps of 2.4 radians, close to the golden angle, scatter the leaves without visible
            // spokes, while the reach grows from .95, outside the kerb, to 2.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            float reach = .95f + i * .07f, size = .026f + i % 3 * .008f;
            using (b.Place(sin * reach, Decals.Coat * 2, cos * reach, i * 50, 90))
                b.Decal(trade.Leaves.Tint(.9f + i % 3 * .14f), 0, [new(-size, 0), new(0, size * 1.5f), new(size, 0), new(0, -size * .8f)]);
        }
    }

    // Each court has one. It sits on the warm kerb and looks at whoever comes, to -z, its tail round its feet.
    static void Cat(MeshBuilder b, Paint fur)
    {
        if (b.Distant) return;
        // Rows of height, radius and paint. Most stand .04 apart to suit the stripes below, which
        // turn height * 25 into a whole number: .04 gives 1 and stays light, .08 gives 2 and is
        // darkened to .66. Moving a row can change its stripe. The reshaping shifts the middle
        // from z .07 at the ground to -.02 at .3, so the cat leans forwards.
        ReadOnlySpan<(float, float, Paint)> body = [(0, .1f, fur.Tint(.7f)), (.04f, .122f, fur.Tint(.9f)), (.08f, .122f, fur), (.12f, .114f, fur), (.16f, .102f, fur),
            (.2f, .088f, fur), (.24f, .07f, fur.Tint(1.1f)), (.3f, .046f, fur)];
        // Tigered on its back.
        b.Vessel(b.Coarse ? 8 : 14, body, at => at with { Z = at.Z * 1.2f + .07f - at.Y * .3f }, tone: at => at.Z > -.02f && (int)(at.Y * 25 + .5f) % 2 == 0 ? .66f : 1);
        b.Paint = fur.Tint(1.08f);
        b.Ball(0, .335f, -.045f, .078f, .064f, .066f, 12);
        foreach (int side in LeftAndRight) b.Ball(side * .09f, .075f, .055f, .05f, .07f, .085f, 9);         // haunches
        if (!b.Coarse)
        {
            b.Paint = fur.Tint(.6f);
            foreach (int stripe in (ReadOnlySpan<int>)[-1, 0, 1]) b.Bar(new(stripe * .024f, .398f, -.06f), new(stripe * .03f, .388f, .002f), .008f, .004f, 4);
            b.Paint = Plaster;
            b.Ball(0, .2f, -.072f, .05f, .085f, .035f, 9);                                                   // bib
            b.Ball(0, .315f, -.1f, .036f, .024f, .026f, 9);                                                  // muzzle
            // The muzzle reaches z -.1 - .026 = -.126, so the nose at -.127 lies just in front of
            // it.
            b.Spot(new(0xB06858), 0, .326f, -.127f, .01f, 6);
            b.Paint = fur.Tint(.9f);
            foreach (int side in LeftAndRight) b.Ball(side * .085f, .018f, -.04f, .03f, .02f, .05f, 7);      // hind paws
        }
        foreach (int side in LeftAndRight)
        {
            b.Paint = fur.Tint(.8f);
            b.Bar(new(side * .044f, .365f, -.036f), new(side * .06f, .43f, -.042f), .032f, .004f, 5);        // ears
            b.Paint = Plaster;
            b.Bar(new(side * .042f, .2f, -.06f), new(side * .042f, .012f, -.1f), .024f, .03f, 5, closed: true);     // forelegs, in white socks
            b.Spot(Gold with { Glow = .3f }, side * .03f, .345f, -.113f, .014f, 6);
        }
        b.Paint = fur.Tint(.82f);
        // From behind the body, out past the haunch on +x, and in again before the forelegs, which
        // end at z -.1.
        b.Hose([new(.03f, .03f, .19f), new(.15f, .025f, .12f), new(.15f, .025f, -.03f), new(.06f, .03f, -.13f)], .026f, 5, 3, .016f);
    }

    /// A tree that stands in its bed. Its crown begins above the camera: tufts at the ends of its boughs, with the sky between them.
    public static void Tree(MeshBuilder b, Trade trade, int seed)
    {
        var leaves = trade.Leaves;
        const int boughs = 5;
        // One sequence serves all jitter in the order of the calls, so an added or removed draw
        // changes everything after it. The roots draw from it only when the tree is not coarse.
        var chance = new Random(seed);
        // At 2.65 the trunk's middle is about (.063, -.09), between its parts at 2.5 and 3.2, and
        // its radius about .158. Boughs of .13 that start at this point are therefore hidden in
        // the wood; if fork or those parts move, it must move too.
        Vector3 knee = new(-.13f, 1.7f, .1f), fork = new(.22f, 3.2f, -.2f), within = new(.06f, 2.65f, -.08f);    // the trunk: boughs begin in it
        Trunk(b, knee, fork, seed);
        b.Paint = bark.Tint(.78f);
        for (int i = 0; i < 5 && !b.Coarse; i++)                                    // roots
        {
            var way = Around(i + chance.Within(.2f), 5);
            b.Hose([new(way.X * .16f, .42f, way.Y * .16f), new(way.X * .3f, .17f, way.Y * .3f), new(way.X * .62f, .06f, way.Y * .62f)], .1f, 5, 2, .03f);
        }
        for (int i = 0; i < boughs; i++)
        {
            var (sin, cos) = MathF.SinCos((i + chance.Within(.2f)) * MathF.Tau / boughs + seed);
            // The remainders mix long and short, high and low: the reaches run 2.1, 2.7, 2.5, 2.3,
            // 2.1 and the heights 4.5, 5.3, 4.9, 4.5, 5.3.
            float reach = 2.1f + i * 3 % 4 * .2f, y = 4.5f + i * 2 % 3 * .4f;
            Vector3 outwards = new(sin, 0, cos), aside = new(cos, 0, -sin), end = outwards * reach + Vector3.UnitY * y,
                half = fork + outwards * reach * .42f + aside * chance.Within(.22f) + Vector3.UnitY * .95f;
            b.Paint = bark.Tint(.9f);
            b.Hose([within, fork + outwards * .16f + Vector3.UnitY * .1f, half, end], .13f, 6, b.Coarse ? 1 : 2, .025f);
            Leaves(end, .6f, .94f);
            Leaves(end + outwards * .5f + aside * .55f + Vector3.UnitY * .1f, .42f, 1);
            if (!b.Coarse) Leaves(half + aside * .55f + Vector3.UnitY * .75f, .5f, 1);
            // Worked out even when coarse, as the tuft at its end is drawn then too, though the
            // twig is not.
            Vector3 twig = half - aside * .95f + outwards * .5f + Vector3.UnitY * .6f;
            if (!b.Coarse)
            {
                b.Paint = bark.Tint(.9f);
                b.Hose([half, half - aside * .4f + outwards * .2f + Vector3.UnitY * .45f, twig], .045f, 4, 2, .015f);
            }
            Leaves(twig, .54f, .97f);
            Leaves(outwards * reach * .6f + aside * .3f + Vector3.UnitY * (y + 1), .6f, 1.06f);
        }
        // Its top, in the light.
        for (int i = 0; i < 4; i++)
        {
            var way = Around(i + seed * .3f, 4);
            Leaves(new(way.X * .85f, 6.15f + i % 2 * .3f, way.Y * .85f), .66f, 1.06f);
        }
        Leaves(new(.1f, 6.95f, 0), .74f, 1.16f);
        if (b.Distant) return;
        for (int i = 0; i < (b.Coarse ? 21 : 30) && trade.Weeps; i++) Chain(i);

        // Tufts are shaded by height: the tint falls by .1 at 4.2 and below, is unchanged at 5.2,
        // and gains at most .12 from 6.4 up.
        void Leaves(Vector3 at, float radius, float tint) =>
            b.Cluster(leaves.Tint(tint + chance.Within(.04f) + Math.Clamp((at.Y - 5.2f) * .1f, -.1f, .12f)), at, 1.3f * (radius + chance.Within(.08f)),
                chance, trade.Sheer);

        // Hangs from the crown in flower: whorls of petals that become smaller and deeper in colour towards the tip.
        void Chain(int number)
        {
            var (sin, cos) = MathF.SinCos(number * 2.4f);
            // Fixed by the number alone, without chance: number 1 reaches 1.1 + 5 * .22 = 2.2 and
            // is .8 + 3 * .14 = 1.22 long.
            float reach = 1.1f + number * 5 % 7 * .22f, length = .8f + number * 3 % 5 * .14f;
            const int whorls = 7, petals = 3;
            // Stays in force until Chain returns, by the early way out as well.
            using var _ = b.Place(sin * reach, 5.1f, cos * reach, number * 40);
            Paint full = leaves with { Grain = Grain.None };
            if (b.Coarse)
            {
                b.Vessel(5, [(-length, .02f, full.Tint(.85f)), (-length * .55f, .07f, full.Tint(.98f)), (0, .1f, full.Tint(1.1f))]);
                return;
            }
            b.Paint = full.Tint(.7f);
            b.Bar(new(0, .2f, 0), new(0, -length * .85f, 0), .014f, .006f, 3);              // what it hangs by
            for (int whorl = 0; whorl < whorls; whorl++)
            {
                // Whorls stand length / 7 apart. The petals are 1.64 times that at the top, so
                // they overlap, and .86 times at the tip.
                float down = (whorl + .5f) / whorls, size = length / whorls * (1.7f - down * .9f);
                for (int i = 0; i < petals; i++)
                {
                    // Half a step more for each whorl puts its petals over the gaps of the one
                    // before.
                    var way = Around(i + whorl * .5f, petals);
                    b.Spray(full.Tint(1.2f - down * .3f), new(way.X * size * .26f, -length * down, way.Y * size * .26f),
                        new(way.X, .2f, way.Y), Vector3.Normalize(new(way.X * .5f, -1, way.Y * .5f)), size, isRound: true);
                }
            }
        }
    }

    // Its bark runs up in a few long ridges with dark grooves between them; where a bough was lost there is a knot.
    static void Trunk(MeshBuilder b, Vector3 knee, Vector3 fork, int seed)
    {
        // The vessel gets two sides for each ridge, so its corners are ridge and groove by turns.
        // The parts must stay in rising order of Y, as Bent takes the last one that is not above
        // the point.
        const int ridges = 7;
        (float Y, float Radius, float X, float Z, float Light)[] parts = [(.06f, .42f, 0, 0, .5f), (.26f, .27f, -.02f, 0, .66f), (.9f, .2f, -.09f, .13f, .9f),
            (knee.Y, .175f, knee.X, knee.Z, 1), (2.5f, .16f, .02f, -.06f, 1.02f), (fork.Y, .15f, fork.X, fork.Z, .86f)];
        var rings = new (float, float, Paint)[parts.Length];
        for (int i = 0; i < parts.Length; i++) rings[i] = (parts[i].Y, parts[i].Radius, bark.Tint(parts[i].Light));
        b.Vessel(ridges * 2, rings, Bent, tone: at => b.Coarse ? 1 : Ridge(at) ? 1.14f : .66f);
        if (b.Coarse) return;
        // About the trunk's middle at this height, so that the seed's turn carries the knot round
        // the stem.
        using (b.Place(-.11f, 1.3f, .05f, seed * 77))
        {
            b.Hoop(bark.Tint(.86f), 0, 0, -.15f, .05f, .035f, .045f, 8);
            b.Spot(bark.Tint(.36f), 0, 0, -.185f, .055f, 8);
        }

        Vector3 Bent(Vector3 at)
        {
            // Vessel makes rings round a straight axis; this moves each ring to its part's X and
            // Z, and pushes ridges out and grooves in: a radius of .2 becomes .208 or .18.
            var part = parts[0];
            foreach (var other in parts) if (other.Y <= at.Y) part = other;
            float wide = b.Coarse || Ridge(at) ? 1.04f : .9f;
            return new(at.X * wide + part.X, at.Y, at.Z * wide + part.Z);
        }

        // Turns the angle round the axis into the number of the nearest of 14 corners; even ones
        // are ridges. Where the angle jumps from half a turn to minus half, the numbers are 21 and
        // 7, both odd, so the corner there is a groove from either side.
        static bool Ridge(Vector3 at) => (int)MathF.Round(MathF.Atan2(at.X, -at.Z) / MathF.Tau * ridges * 2 + ridges * 2) % 2 == 0;
    }

    /// A stone trough with shrubs, in flower in the colour of the trade's tree.
    public static void Planter(MeshBuilder b, Trade trade)
    {
        // The trough is -2 * face deep, which puts its front at face. What lies on it is set
        // further out in small steps, from .004 for moss to .023 for the flowers' hearts, so that
        // no two layers share a plane.
        const float face = -.365f, tile = .31f, low = .22f;
        b.Upright(Granite.Tint(.7f), 0, 0, 0, 1.8f, .1f, .64f);
        b.Paint = Granite.Tint(.9f);
        b.Block(0, .07f, 0, 1.92f, .66f, -2 * face, .03f);                              // trough
        // Edge holds for the blocks that follow, so it is cleared again after the rim.
        b.Edge = Granite.Tint(1.2f);
        b.Paint = Granite.Tint(1.06f);
        b.Block(0, .71f, 0, 2, .13f, .8f, .035f);                                       // rim
        b.Edge = null;
        b.BothSides(side =>
        {
            // Glazed tiles in a frame of stone, each from another firing.
            b.Patch(trade.Tiles.Tint(.4f), 0, low, face - .005f, 5 * tile + .02f, tile);
            for (int i = -2; i <= 2; i++)
            {
                float x = i * tile, middle = low + tile / 2;
                // Each tile is .016 smaller than its place, and the dark patch behind shows as the
                // joint. The remainder moves by 3 of 4 from tile to tile, so neighbours never have
                // the same tint.
                b.Patch(trade.Tiles.Tint(.94f + (i + side + 4) * 3 % 4 * .07f), x, low + .008f, face - .011f, tile - .016f, tile - .016f);
                if (b.Coarse) continue;
                b.Decal(Plaster, face - .017f, [new(x - .125f, middle), new(x, middle - .125f), new(x + .125f, middle), new(x, middle + .125f)]);
                b.Spot(trade.Cloth, x, middle, face - .023f, .045f, 6);
            }
            foreach (float y in (ReadOnlySpan<float>)[low - .06f, low + tile]) b.Lath(Granite.Tint(1.1f), 0, y, face, 5 * tile + .14f, .06f, .03f);
            foreach (int end in LeftAndRight) b.Lath(Granite.Tint(1.1f), end * (2.5f * tile + .04f), low, face, .06f, tile, .03f);
            if (b.Coarse) return;
            foreach (var (x, wide, high) in (ReadOnlySpan<(float, float, float)>)[(-.82f, .24f, .16f), (.52f, .5f, .09f)])
                b.Decal(moss, face - .004f, [new(x - wide / 2, .1f), new(x + wide / 2, .1f), new(x + wide * .3f, .1f + high * .6f), new(x, .1f + high),
                    new(x - wide * .34f, .1f + high * .4f)]);
        });
        // The rim ends at .71 + .13 = .84, just below the earth. The bushes start at .83, so their
        // feet are sunk in it.
        b.Pool(earth, 0, .85f, 0, 1.8f, .6f);
        // Each has grown as it liked: between them one sees earth and twigs.
        b.Bushes(shrub, trade.Petals, [new(-.72f, .83f, -.04f, .27f), new(-.31f, .83f, .13f, .22f), new(-.2f, .83f, -.15f, .2f), new(.2f, .83f, .05f, .3f),
            new(.56f, .83f, -.16f, .19f), new(.76f, .83f, .1f, .25f)], .3f, new(4));
    }
}
