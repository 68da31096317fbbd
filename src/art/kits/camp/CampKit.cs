using System;
using System.Numerics;

namespace Art;

/// Pieces for an army camp in the yard of an old desert fort. Where it says so, `mark` names the district.
static class CampKit
{
    static readonly Paint canvas = new(0x7C8456, .05f, Grain.Cloth, .5f),
        timber = new(0x8A6238, .05f, Grain.Wood, .9f), shadow = new(0x3A2A20, .05f);

    // Half of the ground that covers fill.
    static readonly Vector2 low = new(1, .4f), high = new(1.2f, .6f);

    public static void Register()
    {
        Cover("Camp/Baskets", low, (district, b) => district.Baskets(b));
        InDistrict("Camp/Gabions", (b, district, _) => district.Baskets(b));       // the same on a paved floor, where no grass grows
        Cover("Camp/Wares", low, (district, b) => district.Wares(b));
        Cover("Camp/Supplies", low, (district, b) => district.Supplies(b));
        Cover("Camp/Stock", high, (district, b) => district.Stock(b));
        Cover("Camp/Pile", high, (district, b) => district.Pile(b));
        InDistrict("Camp/House", (b, district, o) => CampHouses.House(b, district, o.SizeOr(2.4f, 2.8f, 1.2f), o.Seed));
        InDistrict("Camp/Arcade", (b, district, o) => CampHouses.House(b, district, o.SizeOr(2.4f, 2.8f, 1.2f), o.Seed, open: true));
        InDistrict("Camp/Townhouse", (b, district, o) => CampOutskirts.House(b, district, o.SizeOr(7, 6, 6), o.Seed));
        InDistrict("Camp/Giant", (b, district, _) => district.Giant(b));
        InDistrict("Camp/Rampart", (b, district, o) => CampWall.Build(b, district, o.SizeOr(50, 2.8f, .6f)));
        InDistrict("Camp/Bunting", (b, district, o) => Bunting(b, district, o.SizeOr(7, 3.6f, 0)));
        InDistrict("Ground/Yard", (b, district, _) => district.Yard(b));
        Shapes.Add("Ground/Court", (b, _) => CampGround.Court(b));
        Shapes.Add("Ground/Camp", (b, o) => CampGround.Sand(b, o.PaintOr(CampGround.Golden), o.SizeOr(76, 0, 76).X));
        Shapes.Add("Camp/Cart", (b, _) => SpiceMarket.Cart(b));
        Shapes.Add("Camp/Ruin", (b, _) => OldFort.Ruin(b));
        Shapes.Add("Camp/Well", (b, _) => OasisGarden.Well(b));
        Shapes.Add("Camp/Wheel", (b, _) => OasisGarden.Wheel(b));
        Shapes.Add("Camp/Boards", (b, _) => ArmyCamp.Boards(b));
        Shapes.Add("Camp/Tent", (b, o) => Tent(b, o.SizeOr(7, 5.4f, 9)));
        Shapes.Add("Camp/Watchtower", (b, o) => Watchtower(b, o.PaintOr(Palette.Orange)));
        Shapes.Add("Camp/WaterTower", (b, o) => WaterTower(b));
        Shapes.Add("Camp/Scrub", (b, o) => Scrub(b, o.SizeOr(24, 0, 24), o.Seed));
        Shapes.Add("Camp/StoneArch", (b, o) => CampHorizon.StoneArch(b, o.SizeOr(70, 46, 0), o.Seed));
        Shapes.Add("Camp/Needles", (b, o) => CampHorizon.Needles(b, o.SizeOr(0, 60, 0).Y, o.Seed));
        Shapes.Add("Camp/Citadel", (b, o) => CampHorizon.Citadel(b));
        Shapes.Add("Camp/Dunes", (b, o) => Dunes(b, o.PaintOr(Palette.Sand)));
    }

    static void Cover(string name, Vector2 half, Action<District, MeshBuilder> build) => InDistrict(name, (b, district, _) =>
    {
        build(district, b);
        CampStrewn.Around(b, district, half, hasMat: name == "Camp/Supplies", seed: name.Length);
    });

    static void InDistrict(string name, Action<MeshBuilder, District, ShapeOptions> build) =>
        Shapes.Add(name, (b, o) => build(b, District.Named(o.Mark), o));

    /// A line with pennants or sails, between walls or poles on roofs.
    static void Bunting(MeshBuilder b, District district, Vector3 size)
    {
        const float clear = 1.25f;          // of the walls that the line ends in: cloth would run into them
        float w = size.X / 2, top = size.Y + .5f;
        Vector3 On(float t) => new((t * 2 - 1) * w, top - 2.4f * t * (1 - t), 0);
        foreach (int side in LeftAndRight) b.Upright(timber, side * w, 2.7f, 0, .08f, top - 2.6f, .08f);
        b.Paint = shadow;
        for (int i = 0; i < 6; i++)
        {
            Vector3 from = On(i / 6f), to = On((i + 1) / 6f);
            if (b.Coarse) b.BothSides(side => b.Decal(shadow, 0, [new(side * from.X, from.Y - .016f), new(side * to.X, to.Y - .016f),
                new(side * to.X, to.Y + .016f), new(side * from.X, from.Y + .016f)]));      // without it the cloth would float
            else b.Bar(from, to, .018f, sides: 3);
        }
        district.Overhead(b, w - clear, x => On((x / w + 1) / 2).Y);
    }

    /// A ridge tent; its door looks to -z.
    static void Tent(MeshBuilder b, Vector3 size)
    {
        float w = size.X / 2, eaves = size.Y * .55f;
        b.Paint = canvas;
        using (b.Place(0, 0, 0, 90))
            b.Plate([new(-w, 0), new(-w * .9f, eaves), new(0, size.Y), new(w * .9f, eaves), new(w, 0)], size.Z, .08f);      // canvas
        b.Paint = shadow;
        b.Block(0, 0, -size.Z / 2, 2, eaves, .08f, 0, .3f);                                                                 // door
        b.Paint = timber;
        foreach (int s in LeftAndRight) b.Block(0, 0, s * (size.Z / 2 + .1f), .12f, size.Y + .6f, .12f, 0);                 // poles
    }

    /// A corner tower. The colour of its roof and banners tells the corners apart.
    static void Watchtower(MeshBuilder b, Paint colour)
    {
        b.Paint = Palette.Lime;
        b.Block(0, 0, 0, 4.4f, 7.6f, 4.4f, .08f, .84f, .84f);       // shaft
        b.Paint = timber;
        b.Block(0, 7.6f, 0, 4.7f, 1, 4.7f, .05f);                   // platform
        for (int side = 0; side < 4; side++)
            using (b.Place(0, 0, 0, side * 90))
            {
                b.Paint = timber;
                b.Block(2.1f, 8.6f, 2.1f, .2f, 1.6f, .2f, 0);       // post
                b.Paint = colour with { Grain = Grain.Cloth, Gloss = .05f };
                b.Block(0, 4.2f, 2.1f, 1.3f, 3.4f, .05f, 0);        // banner
                foreach (int slit in LeftAndRight)
                {
                    b.Slab(timber.Tint(.8f), slit * 1.6f, 7.15f, -2.1f, .26f, .45f, .7f);                       // what bears the platform
                    b.Patch(Palette.Lime.Tint(.86f), slit * 1.3f, 5.1f, -2.01f, .46f, 1.3f);
                    b.Patch(shadow, slit * 1.3f, 5.2f, -2.03f, .2f, 1.05f);
                }
                b.Patch(timber.Tint(.6f), 0, 8.06f, -2.37f, 4.6f, .07f);                                        // between its boards
            }
        using (b.Place(0, 9.3f, 0, scale: 2.4f)) CampHouses.Lantern(b);
        b.Block(0, 10.2f, 0, 5.5f, 1.5f, 5.5f, .04f, .05f, .05f);   // roof
    }

    /// The camp's landmark, 20 m high.
    static void WaterTower(MeshBuilder b)
    {
        static Vector3 Leg(int side, float y) => new(side * (3.2f - y * .09f), y, 3.2f - y * .09f);
        Paint legs = new(0x8C7C6C, .15f);           // sand and sun have bleached them: dark ones would be a cage before the pale cliffs
        b.Paint = legs;
        for (int side = 0; side < 4; side++)
            using (b.Place(0, 0, 0, side * 90))
            {
                b.Bar(Leg(1, 0), Leg(1, 13.5f), .16f, sides: 6);                                            // leg
                for (float y = 0; y < 13; y += 4.5f)
                    foreach (int s in LeftAndRight) b.Bar(Leg(s, y), Leg(-s, y + 4.5f), .07f, sides: 4);    // braces
            }
        b.Paint = legs.Tint(1.5f);
        b.Cylinder(13.4f, 13.7f, 3.7f, sides: 18);                                                          // platform
        b.Paint = Palette.Cream;
        b.Cylinder(13.7f, 18.4f, 3.1f, sides: 18);                                                          // tank
        b.Paint = Palette.Orange;
        b.Cylinder(15.4f, 16.7f, 3.15f, sides: 18);                                                         // band
        b.Cylinder(18.4f, 20, 3.4f, .2f, 18);                                                               // cap
    }

    /// Where grass finds shade and what runs off a roof: the ends of a quarter's houses, the foot of its wall and some stones, off all ways.
    static readonly (float X, float Z, int Turn)[] sheltered =
    [
        (-1.7f, .75f, 170), (5.25f, 11.2f, 70), (6.15f, 8.4f, 70), (-4.95f, 15.25f, 55), (-3.45f, 12.95f, 55), (10.85f, 14.2f, 120),
        (1.15f, 13.25f, 45), (3.85f, 10.55f, 45), (-3.2f, 18.7f, 115), (-18, 24.75f, 0), (4.4f, 24.75f, 0),
        (12.2f, 24.75f, 0), (17.3f, 11.9f, 20), (7.3f, 17.9f, 60), (13.1f, 8.9f, 130),
    ];

    /// Pebbles all over a quarter, and dry grass in clumps. What is left out from afar takes its chances too, so that the rest stays in its place.
    static void Scrub(MeshBuilder b, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        for (int i = 0; i < 18; i++) Pebble(chance.NextSingle() * size.X, chance.NextSingle() * size.Z, .05f + chance.NextSingle() * chance.NextSingle() * .14f);
        foreach (var (x, z, turn) in sheltered)
            using (b.Place(x, 0, z, turn))
            {
                foreach (int side in LeftAndRight) Boulder(b, side * chance.Between(.3f, .42f), chance.Within(.1f), side > 0 ? .15f : .1f, chance);
                foreach (var (aside, height, blades) in (ReadOnlySpan<(float, float, int)>)[(-.16f, .5f, 5), (.14f, .68f, 6)])
                    using (b.Place(aside + chance.Within(.08f), -.02f, chance.Within(.12f), chance.Next(360)))
                        Grass(b, height * chance.Between(.85f, 1.15f), blades, chance);
            }

        Stones(b, new(seed + 3));

        void Pebble(float x, float z, float half)
        {
            using var _ = b.Place(x, -.01f, z, chance.Next(360));
            b.Paint = Palette.Stone.Tint(chance.Between(.7f, 1.2f));
            if (MathF.Max(x, z) > 21.5f) return;            // carpets are spread there
            if (!b.Coarse || half >= .08f) b.Loft([new(0, half, half * .75f), new(half * .7f, half * .6f, half * .45f)], 4, 0, closeStart: false);
        }
    }

    // Where nobody goes stones lie together, half in the sand, with grass in their lee.
    static void Stones(MeshBuilder b, Random chance)
    {
        const int groups = 9;
        for (int group = 0, tries = 0; group < groups && tries < 400; tries++)
        {
            Vector2 at = new(chance.Between(0, 23), chance.Between(0, 23));
            if (!CampGround.IsBare(at)) continue;
            group++;
            foreach (var (aside, size) in (ReadOnlySpan<(float, float)>)[(0, .34f), (.46f, .2f), (-.36f, .13f), (.2f, .1f)])
                Boulder(b, at.X + aside, at.Y + chance.Within(.3f), size, chance);
            foreach (var (x, z, high) in (ReadOnlySpan<(float, float, float)>)[(.24f, -.4f, .46f), (-.2f, .42f, .6f)])
                using (b.Place(at.X + x, 0, at.Y + z, chance.Next(360))) Grass(b, high, 6, chance);
            if (group % 3 == 0)
                using (b.Place(at.X - .7f, 0, at.Y - .2f, chance.Next(360))) CampHouses.LostJar(b, new(group));
        }
        // Beside the ways grow single tufts.
        for (int tuft = 0, tries = 0; tuft < 12 && tries < 300; tries++)
        {
            Vector2 at = new(chance.Between(0, 23), chance.Between(0, 23));
            if (!CampGround.IsBare(at, beside: .95f)) continue;
            tuft++;
            using (b.Place(at.X, 0, at.Y, chance.Next(360))) Grass(b, chance.Between(.24f, .4f), 5, chance);
        }
    }

    // A third of it lies in the ground.
    static void Boulder(MeshBuilder b, float x, float z, float size, Random chance)
    {
        using var _ = b.Place(x, size * -.3f, z, chance.Next(360), chance.Within(9), chance.Within(9));
        float tone = chance.Between(.78f, 1.06f);
        int sides = size > .15f ? 6 : 4;
        var corners = Bodies.Rough([(1.1f, 0), (1.02f, .55f), (.66f, 1), (0, 1.04f)], sides, new(size, size * .95f, size * .8f), .05f, chance);
        if (!b.Coarse || size > .3f) b.Crag(corners, (_, normal) => CampGround.Slate.Tint(tone * (.72f + .5f * MathF.Max(0, normal.Y))));
    }

    /// A tuft of thin blades that bow outwards, the shorter the farther: green at their root, bleached at their tips.
    public static void Grass(MeshBuilder b, float height, int blades, Random chance)
    {
        Paint root = new(0x56602C, .1f), tip = new(0xC4B868, .1f);
        for (int blade = 0; blade < blades * 2; blade++)
        {
            float outer = blade % 2, high = height * (1.05f - outer * .3f) * chance.Between(.75f, 1), bow = high * (outer * .45f + chance.Between(.16f, .42f));
            float way = (blade + chance.Within(.4f)) * 180f / blades, sear = chance.NextSingle() * .6f;
            if (b.Coarse) continue;
            Paint dry = tip.Towards(new(0xB08848, .1f), sear), green = root.Towards(dry, .55f);
            using var _ = b.Place(0, 0, 0, way);
            Vector3 knee = new(0, high * .5f, bow * .28f), end = new(0, high * (1 - outer * .14f), bow);
            foreach (int side in FrontAndBack)
            {
                var normal = new Vector3(0, .8f, side == 0 ? -.6f : .6f);
                b.Blend(normal, (new(0, -.05f, 0), root), (knee + new Vector3(.021f, 0, 0), green), (end, dry), (knee - new Vector3(.021f, 0, 0), green));
            }
        }
    }

    /// A blade of grass, seen from both sides.
    public static void Blade(MeshBuilder b, float height)
    {
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn)) b.Decal(b.Paint, 0, [new(-.025f, 0), new(0, height), new(.025f, 0)]);
    }

    /// Sand to the horizon. It lies below the level's own ground for 45 m around, and rises from there.
    static void Dunes(MeshBuilder b, Paint sand)
    {
        b.Paint = sand;
        b.Ground(-300, -300, 300, 300, 20, 20, (x, z) =>
        {
            float outside = MathF.Max(0, MathF.Max(MathF.Abs(x), MathF.Abs(z)) - 45);
            return MathF.Min(outside * .14f, 8) * (1 + .8f * MathF.Sin(x * .06f + z * .03f) * MathF.Sin(z * .05f - x * .02f)) - .15f;
        });
    }
}
