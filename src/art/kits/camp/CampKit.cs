using System;
using System.Numerics;

namespace Art;

/// Pieces for an army camp in the yard of an old desert fort. Where it says so, `mark` names the district.
static class CampKit
{
    static readonly Paint canvas = new(0x7C8456, .05f, Grain.Cloth, .5f),
        timber = new(0x8A6238, .05f, Grain.Wood, .9f), shadow = new(0x3A2A20, .05f);

    public static void Register()
    {
        InDistrict("Camp/Baskets", (b, district, _) => district.Baskets(b));
        InDistrict("Camp/Wares", (b, district, _) => district.Wares(b));
        InDistrict("Camp/Supplies", (b, district, _) => district.Supplies(b));
        InDistrict("Camp/Stock", (b, district, _) => district.Stock(b));
        InDistrict("Camp/Pile", (b, district, _) => district.Pile(b));
        InDistrict("Camp/House", (b, district, o) => CampHouses.House(b, district, o.SizeOr(2.4f, 2.8f, 1.2f), o.Seed));
        InDistrict("Camp/Townhouse", (b, district, o) => CampOutskirts.House(b, district, o.SizeOr(7, 6, 6), o.Seed));
        InDistrict("Camp/Giant", (b, district, _) => CampGiants.Build(b, district));
        InDistrict("Camp/Rampart", (b, district, o) => Rampart(b, district, o.SizeOr(50, 2.8f, .6f)));
        InDistrict("Camp/Bunting", (b, district, o) => Bunting(b, district, o.SizeOr(7, 3.6f, 0)));
        InDistrict("Ground/Yard", (b, district, _) => district.Yard(b));
        Shapes.Add("Ground/Court", (b, _) => CampGround.Court(b));
        Shapes.Add("Ground/Camp", (b, o) => CampGround.Sand(b, o.PaintOr(Palette.Sand), o.SizeOr(76, 0, 76).X));
        Shapes.Add("Camp/Cart", (b, _) => SpiceMarket.Cart(b));
        Shapes.Add("Camp/Ruin", (b, _) => OldFort.Ruin(b));
        Shapes.Add("Camp/Well", (b, _) => OasisGarden.Well(b));
        Shapes.Add("Camp/Wheel", (b, _) => OasisGarden.Wheel(b));
        Shapes.Add("Camp/Tent", (b, o) => Tent(b, o.SizeOr(7, 5.4f, 9)));
        Shapes.Add("Camp/Watchtower", (b, o) => Watchtower(b, o.PaintOr(Palette.Orange)));
        Shapes.Add("Camp/WaterTower", (b, o) => WaterTower(b));
        Shapes.Add("Camp/Scrub", (b, o) => Scrub(b, o.SizeOr(24, 0, 24), o.Seed));
        Shapes.Add("Camp/StoneArch", (b, o) => CampHorizon.StoneArch(b, o.SizeOr(70, 46, 0), o.Seed));
        Shapes.Add("Camp/Needles", (b, o) => CampHorizon.Needles(b, o.SizeOr(0, 60, 0).Y, o.Seed));
        Shapes.Add("Camp/Citadel", (b, o) => CampHorizon.Citadel(b));
        Shapes.Add("Camp/Dunes", (b, o) => Dunes(b, o.PaintOr(Palette.Sand)));
    }

    static void InDistrict(string name, Action<MeshBuilder, District, ShapeOptions> build) =>
        Shapes.Add(name, (b, o) => build(b, District.Named(o.Mark), o));

    /// The fort's wall along x, with battlements and piers. Its people have painted the side that looks to -z.
    static void Rampart(MeshBuilder b, District district, Vector3 size)
    {
        const float bay = 7;
        float face = -size.Z / 2;
        var wall = district.Wall.Tint(.86f);
        b.Paint = wall;
        b.Block(0, 0, 0, size.X, size.Y, size.Z, .05f);
        for (float x = -size.X / 2 + .8f; x < size.X / 2; x += 1.4f)
            b.Block(x, size.Y, 0, .75f, .55f, size.Z, 0, .8f, .9f);                             // battlements
        b.Patch(district.Dado, 0, .4f, face - .02f, size.X, .7f);
        b.Slab(Palette.StoneDark, 0, 0, 0, size.X, .4f, size.Z + .14f);                         // foot
        b.Slab(district.Wall.Tint(1.08f), 0, size.Y - .2f, 0, size.X, .22f, size.Z + .16f);     // coping
        CampCarpets.Drift(b, -size.X / 2 + .3f, size.X / 2 - .3f, face - .06f, district.Seed);
        int number = 0;
        for (float pier = -size.X / 2 + 4.3f; pier < size.X / 2; pier += bay)
        {
            b.Chunk(wall.Tint(1.08f), pier, 0, 0, 1, size.Y + (number % 3 == 0 ? 1.6f : .9f), size.Z + .36f, .85f, .85f);
            if (pier + bay < size.X / 2)
                using (b.Place(pier + bay / 2, 0, face)) Bay(b, district, wall, number);
            number++;
        }
    }

    /// What is between two piers: blind arches, banners, or the district's name.
    static void Bay(MeshBuilder b, District district, Paint wall, int number)
    {
        if (number == 3)
        {
            // The name in a painted field between two windows, and below it what is for sale.
            b.Patch(district.Dado, 0, 1.3f, -.02f, 3.5f, 1.12f);
            b.Patch(district.Wall.Tint(1.14f), 0, 1.36f, -.032f, 3.38f, 1);
            b.Words(district.Dado, district.Name, 0, 1.86f, -.044f, .72f);
            foreach (int side in LeftAndRight)
            {
                b.Arch(wall.Tint(1.14f), side * 2.34f, .95f, -.04f, 1.02f, 1.5f);
                CampHouses.Opening(b, district, wall.Tint(.74f), side * 2.34f, 1.05f, -.06f, .8f, 1.3f, district.Seed / 7 + side + 1);
                b.Slab(district.Wood, side * 2.34f, .93f, -.1f, 1.1f, .08f, .2f);
            }
            CampHouses.Display(b, district, 3.1f);
            return;
        }
        if (number is 0 or 2) Awning(b, district);      // not where soldiers start: it would hang before their eyes
        if (number % 2 > 0) b.BareBricks(wall, new(0xB87850, .05f, Grain.Brick, .9f), .1f, 1.75f, 0, 1.1f, number + district.Seed);
        else CampHouses.Display(b, district, 1.2f);
        foreach (int side in LeftAndRight)
            if (number % 2 == 0)
            {
                b.Arch(wall.Tint(1.14f), side * 1.4f, .4f, -.04f, 1.9f, 2.08f);                 // frame
                CampHouses.Opening(b, district, wall.Tint(.74f), side * 1.4f, .5f, -.06f, 1.5f, 1.8f, number / 2 + side + 1);
            }
            else
            {
                b.Slab(district.Wood, side * 1.6f, 2.42f, -.08f, 1.3f, .07f, .07f);             // pole
                b.Patch(district.Cloth, side * 1.6f, .8f, -.07f, 1.1f, 1.65f);                  // banner
                using (b.Place(side * 1.6f, 1.65f, -.09f, scale: .9f)) district.Emblem(b, district.OtherCloth);
            }
    }

    // Striped cloth, stretched out from the wall above all heads: traders sit in its shade.
    static void Awning(MeshBuilder b, District district)
    {
        const int stripes = 7;
        const float wide = 5.4f, high = 3.16f, low = 2.56f, reach = 2.1f, step = wide / stripes;
        for (int i = 0; i < stripes; i++)
        {
            float left = i * step - wide / 2;
            Vector3 top = new(left, high, .1f), edge = new(left, low, -reach), along = new(step, 0, 0);
            b.Paint = district.Stripe(i);
            b.Flat(Vector3.UnitY, top, top + along, edge + along, edge);
            b.Decal(b.Paint.Tint(1.06f), -reach, [new(left, low), new(left, low - .13f), new(left + step / 2, low - .22f), new(left + step, low - .13f), new(left + step, low)]);
        }
        b.Paint = district.OtherCloth.Tint(.72f);
        b.Flat(-Vector3.UnitY, new(-wide / 2, high - .03f, .1f), new(wide / 2, high - .03f, .1f), new(wide / 2, low - .03f, -reach), new(-wide / 2, low - .03f, -reach));
        // On the sand below it lies a carpet.
        using (b.Place(.5f, 0, -2.1f, 96)) CampCarpets.Carpet(b, district, 1.6f, 2.8f, district.Seed);
        b.Paint = district.Wood;
        foreach (int side in LeftAndRight) b.Strut(new(side * (wide / 2 - .06f), 1.9f, 0), new(side * (wide / 2 - .06f), low - .04f, .08f - reach), .04f);
    }

    /// A line with pennants between two poles on roofs.
    static void Bunting(MeshBuilder b, District district, Vector3 size)
    {
        float w = size.X / 2, top = size.Y + .5f;
        Vector3 On(float t) => new((t * 2 - 1) * w, top - 2.4f * t * (1 - t), 0);
        foreach (int side in LeftAndRight) b.Upright(timber, side * w, 2.7f, 0, .08f, top - 2.6f, .08f);
        b.Paint = shadow;
        for (int i = 0; i < 6; i++) b.Bar(On(i / 6f), On((i + 1) / 6f), .018f, sides: 3);
        district.Overhead(b, w, x => On((x / w + 1) / 2).Y);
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
            }
        b.Block(0, 10.2f, 0, 5.5f, 1.5f, 5.5f, .04f, .05f, .05f);   // roof
    }

    /// The camp's landmark, 20 m high.
    static void WaterTower(MeshBuilder b)
    {
        static Vector3 Leg(int side, float y) => new(side * (3.2f - y * .09f), y, 3.2f - y * .09f);
        b.Paint = Palette.SteelDark;
        for (int side = 0; side < 4; side++)
            using (b.Place(0, 0, 0, side * 90))
            {
                b.Bar(Leg(1, 0), Leg(1, 13.5f), .16f, sides: 6);                                            // leg
                for (float y = 0; y < 13; y += 4.5f)
                    foreach (int s in LeftAndRight) b.Bar(Leg(s, y), Leg(-s, y + 4.5f), .07f, sides: 4);    // braces
            }
        b.Cylinder(13.4f, 13.7f, 3.7f, sides: 18);                                                          // platform
        b.Paint = Palette.Cream;
        b.Cylinder(13.7f, 18.4f, 3.1f, sides: 18);                                                          // tank
        b.Paint = Palette.Orange;
        b.Cylinder(15.4f, 16.7f, 3.15f, sides: 18);                                                         // band
        b.Cylinder(18.4f, 20, 3.4f, .2f, 18);                                                               // cap
    }

    /// Pebbles and dry tufts, from the origin towards +x and +z.
    static void Scrub(MeshBuilder b, Vector3 size, int seed)
    {
        var r = new Random(seed);
        Vector2 near = default;
        for (int i = 0; i < 150; i++)
        {
            bool grass = i % 4 == 0;
            Vector2 at = new(r.NextSingle() * size.X, r.NextSingle() * size.Z);
            if (grass && i % 24 > 0) at = near + new Vector2(r.NextSingle() - .5f, r.NextSingle() - .5f) * 1.3f;       // six to a group
            if (grass) near = at;
            using (b.Place(at.X, -.01f, at.Y, r.Next(360)))
            {
                float s = .05f + r.NextSingle() * r.NextSingle() * .14f;
                b.Paint = grass ? new(0x98944A, .1f) : Palette.Stone.Tint(.7f + r.NextSingle() * .5f);
                if (b.Coarse && (grass || s < .08f)) continue;
                if (!grass) b.Loft([new(0, s, s * .75f), new(s * .7f, s * .6f, s * .45f)], 4, 0, closeStart: false);    // pebble
                for (int k = 0; grass && k < 6; k++)
                    using (b.Place(0, 0, 0, k * 60, 16 + r.Next(24))) Blade(b, .25f + s);
            }
        }
    }

    // A blade of grass, seen from both sides.
    static void Blade(MeshBuilder b, float height)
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
