using System;
using System.Numerics;

namespace Art;

/// The upper floor of the larger houses. It stands out over the lane on both sides, above all heads.
static partial class CampHouses
{
    static void UpperFloor(MeshBuilder b, District district, Paint wall, Vector3 below)
    {
        const float overhang = .17f, beam = .2f;       // more, and it would look as if it stood on a post
        Vector3 size = new(below.X + .3f, 2.7f, below.Z + 2 * overhang);
        b.Slab(Palette.WoodDark, 0, .016f, 0, size.X + .12f, beam - .016f, size.Z + .12f);
        b.BothSides(_ =>
        {
            // Its brackets.
            foreach (int side in LeftAndRight)
            {
                float x = side * (below.X / 2 - .14f);
                b.Paint = Palette.WoodDark;
                b.Strut(new(x, -.62f, -below.Z / 2), new(x, .04f, -size.Z / 2 + .08f), .055f);
                if (!b.Coarse) b.Lath(Palette.WoodDark.Tint(.8f), x, -.8f, -below.Z / 2, .17f, .36f, .07f);            // the board that it stands on
            }
        });
        using var _ = b.Place(0, beam, 0);
        b.Upright(wall.Tint(1.04f), 0, 0, 0, size.X, size.Y, size.Z);
        b.BothSides(_ =>
        {
            using var front = b.Place(0, 0, -size.Z / 2);
            b.Patch(district.Dado, 0, .08f, -.014f, size.X, .2f);
            Weathered(b, district, wall, size.X, size.Y);
            Oriel(b, district, size);
            foreach (int side in LeftAndRight) Window(b, district, side * (size.X * .5f - .68f), .78f);
        });
        foreach (int side in LeftAndRight)
            using (b.Place(side * size.X / 2, 0, 0, side * -90))
            {
                b.Patch(district.Dado, 0, .08f, -.014f, size.Z, .2f);
                Weathered(b, district, wall, size.Z, size.Y);
                Window(b, district, 0, .78f);
            }
        using (b.Place(0, size.Y, 0)) Crown(b, district, wall, size);
    }

    // Dark below the roof's edge and pale at its foot. The ends of the beams stick out far enough to throw long shadows, and at a corner the bricks show.
    static void Weathered(MeshBuilder b, District district, Paint wall, float width, float height)
    {
        const float skin = -.006f, foot = .28f;
        Paint low = wall.Towards(sunlit, .16f).Tint(1.06f), middle = wall.Tint(.98f), high = wall.Tint(.66f);
        float shaded = height - .42f, half = width / 2;
        b.Blend(-Vector3.UnitZ, (new(-half, foot, skin), low), (new(half, foot, skin), low), (new(half, shaded, skin), middle), (new(-half, shaded, skin), middle));
        b.Blend(-Vector3.UnitZ, (new(-half, shaded, skin), middle), (new(half, shaded, skin), middle), (new(half, height, skin), high), (new(-half, height, skin), high));
        int beams = Math.Max(2, (int)(width / .62f));
        for (int i = 0; i < beams; i++) b.Slab(Palette.WoodDark.Tint(1.1f), ((i + .5f) / beams - .5f) * width, height - .3f, -.2f, .12f, .12f, .44f);
        if (!b.Coarse && !district.IsTidy) b.BareBricks(wall, bricks, half - .24f, .47f, skin - .004f, .34f, (int)(width * 10));
    }

    // A round-headed window in a thick pale frame.
    static void Window(MeshBuilder b, District district, float x, float y)
    {
        b.Arch(district.Wall.Tint(1.2f), x, y - .1f, -.016f, .8f, 1.34f);
        Opening(b, district, district.Wall.Tint(.74f), x, y, -.032f, .58f, 1.14f, (int)MathF.Abs(x * 7) + district.Seed / 7);
        if (!b.Coarse) b.Slab(district.Wood, x, y - .14f, -.08f, .86f, .08f, .16f);
    }

    // The wooden bay in the middle, from where one looks down on the lane: the front's one strong colour.
    static void Oriel(MeshBuilder b, District district, Vector3 size)
    {
        const float wide = 1.24f, high = 1.62f, foot = .42f, deep = .34f;
        b.Slab(district.Wood, 0, foot, -deep / 2, wide, high, deep);
        b.Slab(district.Wood.Tint(1.25f), 0, foot + high, -deep / 2 - .03f, wide + .16f, .1f, deep + .06f);
        b.Slab(district.Wood.Tint(.7f), 0, foot - .08f, -deep / 2 - .02f, wide + .08f, .1f, deep + .04f);
        foreach (int side in LeftAndRight) Opening(b, district, district.Wood.Tint(.6f), side * .29f, foot + .56f, -deep - .014f, .46f, .9f, 0);
        b.Patch(district.Cloth, 0, foot + .1f, -deep - .014f, wide - .14f, .34f);
    }

    static void Crown(MeshBuilder b, District district, Paint wall, Vector3 size)
    {
        b.Slab(wall.Tint(1.14f), 0, 0, 0, size.X + .2f, .2f, size.Z + .2f);
        district.HouseRoof(b, wall, size);
    }
}
