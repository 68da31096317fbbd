using System;
using System.Numerics;

namespace Art;

/// The houses around the palm: what stands on each is of another outline, above all heads.
static partial class CampHouses
{
    const float Floor = .2f;

    // Its beams' ends carry a floor that stands out a little.
    static void Terrace(MeshBuilder b, Paint wall, Vector3 size)
    {
        b.Slab(Palette.WoodDark, 0, .016f, 0, size.X + .36f, .1f, size.Z + .36f);
        b.Slab(wall.Tint(1.14f), 0, .116f, 0, size.X + .3f, Floor - .116f, size.Z + .3f);
    }

    // Four walls under a roof, lighter at their foot, with a painted band.
    static void Room(MeshBuilder b, District district, Paint wall, float x, Vector3 size)
    {
        foreach (int turn in AllRound)
        {
            var (wide, deep) = turn % 180 == 0 ? (size.X, size.Z) : (size.Z, size.X);
            using var _ = b.Place(x, Floor, 0, turn);
            Paint low = wall.Towards(sunlit, .14f).Tint(1.08f), high = wall.Tint(.92f);
            Vector3 left = new(-wide / 2, 0, -deep / 2), right = left with { X = wide / 2 };
            b.Blend(-Vector3.UnitZ, (left, low), (right, low), (right with { Y = size.Y }, high), (left with { Y = size.Y }, high));
            b.Patch(district.Dado, 0, .06f, -deep / 2 - .014f, wide, .16f);
        }
        b.Slab(wall.Tint(1.16f), x, Floor + size.Y, 0, size.X + .16f, .14f, size.Z + .16f);
    }

    /// A prayer room under a great dome, between two small ones.
    public static void Domed(MeshBuilder b, District district, Paint wall, Vector3 below)
    {
        const float wide = 1.5f, high = 1.62f, radius = .74f;
        int sides = b.Distant ? 8 : b.Coarse ? 12 : 18;
        Terrace(b, wall, below);
        Room(b, district, wall, 0, new(wide, high, wide));
        b.Shell(wall.Tint(1.1f), Floor + high + .14f, radius, Floor + high + .44f, radius, sides);
        CampGiants.Dome(b, district.Glaze, Floor + high + .44f, radius, sides);
        b.BothSides(_ =>
        {
            using (b.Place(0, Floor, -wide / 2)) Window(b, district, 0, .35f);
        });
        foreach (int side in LeftAndRight)
            using (b.Place(side * 1.28f, Floor, 0))
            {
                b.Upright(wall.Tint(1.05f), 0, 0, 0, .96f, .5f, 1.2f);
                b.Slab(wall.Tint(1.16f), 0, .5f, 0, 1.02f, .08f, 1.26f);
                CampGiants.Dome(b, district.Cloth with { Grain = Grain.None, Gloss = .3f }, .58f, .42f, sides * 2 / 3);
            }
    }

    /// A watchman's room at one end; outside it a stair leads up to its roof, where he has his awning.
    public static void Stepped(MeshBuilder b, District district, Paint wall, Vector3 below)
    {
        const float wide = 1.9f, high = 1.9f, stair = 1.5f;
        const int steps = 8;
        float end = below.X / 2, deep = below.Z + .2f, x = wide / 2 - end;
        Terrace(b, wall, below);
        Room(b, district, wall, x, new(wide, high, deep));
        b.BothSides(side =>
        {
            using (b.Place(side * x, Floor, -deep / 2)) Window(b, district, 0, .42f);
        });
        for (int i = 0; i < steps; i++)
        {
            float tread = stair / steps, tall = high * (steps - i) / (steps + 1f);
            b.Slab(wall.Tint(1.02f + i % 2 * .06f), wide - end + (i + .5f) * tread, Floor, .14f, tread, tall, .8f);
        }
        foreach (int side in LeftAndRight) b.Slab(wall.Tint(1.1f), x, Floor + high + .14f, side * (deep / 2 - .06f), wide, .34f, .14f);
        // Poles at the corners, and striped cloth between them.
        const float top = 1.5f;
        using var _ = b.Place(x, Floor + high + .14f, 0);
        foreach (int side in LeftAndRight)
            foreach (int other in LeftAndRight) b.Slab(district.Wood, side * (wide / 2 - .1f), 0, other * (deep / 2 - .1f), .07f, top, .07f);
        const int stripes = 5;
        for (int i = 0; i < stripes; i++)
        {
            float strip = (wide + .5f) / stripes, left = (i - stripes / 2f) * strip;
            b.BothSides(side =>
            {
                float from = side > 0 ? left : -left - strip;
                Vector3 ridge = new(from, top + .42f, 0), edge = new(from, top - .04f, -deep / 2 - .3f), along = new(strip, 0, 0);
                b.Paint = district.Stripe(i);
                b.Flat(Vector3.UnitY, ridge, ridge + along, edge + along, edge);
                b.Paint = b.Paint.Tint(.7f);
                Vector3 thick = new(0, .03f, 0);
                b.Flat(-Vector3.UnitY, ridge - thick, ridge + along - thick, edge + along - thick, edge - thick);
            });
        }
    }

    /// A siege has left one end of its upper floor, and a window through which one sees the sky.
    public static void Ruined(MeshBuilder b, District district, Paint wall, Vector3 below)
    {
        BrokenStorey(b, wall, below, 2.7f);
        const float thick = .3f;
        float x = -below.X * .33f;
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, below.Z / 2 - thick / 2, turn))
            using (b.Place(0, 0, -thick / 2)) Window(b, district, turn == 0 ? x : -x, .62f);
        b.Paint = district.Wood;
        b.Bar(new(.1f - below.X / 2, 2.4f, .2f), new(.1f - below.X / 2, 4.3f, .2f), .04f, sides: 5);
        float pole = .12f - below.X / 2;
        b.BothSides(side => b.Decal(district.Cloth, -.21f * side, [new(side * pole, 4.2f), new(side * pole, 3.5f), new(side * (pole + 1.08f), 3.74f)]));
    }

    /// A tower that catches the wind for the rooms below, over a roof garden.
    public static void WindTower(MeshBuilder b, District district, Paint wall, Vector3 below)
    {
        const float wide = 1.16f, high = 3.5f;
        float x = wide / 2 - below.X / 2 + .1f;
        Terrace(b, wall, below);
        Room(b, district, wall, x, new(wide, high, wide));
        foreach (int turn in AllRound)
            using (b.Place(x, Floor, 0, turn))
                for (int i = -1; i <= 1; i++)
                {
                    b.Arch(wall.Tint(1.2f), i * .34f, 1.5f, -wide / 2 - .014f, .3f, 1.7f);
                    b.Arch(shade.Tint(.8f), i * .34f, 1.56f, -wide / 2 - .03f, .2f, 1.56f);
                }
        CampGiants.Dome(b, district.Glaze, Floor + high + .14f, .5f, b.Coarse ? 8 : 14);
        using (b.Place(wide / 2, Floor, 0))
        {
            Vector3 roof = new(below.X - wide, 0, below.Z + .28f);       // its vines hang before the floor
            Parapet(b, wall, roof);
            Creeper(b, district, roof, 3);
        }
    }
}
