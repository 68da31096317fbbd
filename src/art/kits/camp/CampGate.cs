using System;
using System.Numerics;

namespace Art;

/// A district's gate in the wall, shut since the fighting began: two turrets, and over the arch the district's name. It is seen over all roofs.
static class CampGate
{
    /// Of the gap that it needs in the wall.
    public const float Half = 3.3f;

    const float Door = 2.7f, High = 2.6f, Deep = .4f, Turret = 1.35f, Roof = 5.3f;


    /// By the middle of its foot, on the wall's face towards -z.
    public static void Build(MeshBuilder b, District district, float wallHeight)
    {
        Paint wall = district.Wall.Tint(.95f), pale = district.Wall.Tint(1.14f), wood = district.Wood, ink = district.Dado.Tint(.72f);
        const float room = Half * 2 - Turret, upper = 4.4f, middle = .75f;
        b.Alcove(wall, pale, wall.Tint(.6f), wall.Tint(.4f), new(room, wallHeight), .02f, new(Door, High), Deep, steps: 12);
        b.Slab(wall, 0, 0, Deep + .15f, room, wallHeight, .2f);                                        // no light comes through
        using (b.Place(0, 0, Deep - .03f)) Leaves(b, district, wood);

        // The room over the arch stands out on a row of stones.
        b.Slab(wall, 0, wallHeight, middle - .12f, upper, Roof - wallHeight, 1.7f);
        for (int i = -3; i <= 3; i++) b.Slab(pale, i * .66f, wallHeight - .2f, 0, .26f, .22f, .3f);
        b.Slab(pale, 0, Roof, middle - .12f, upper, .22f, 1.95f);
        for (int i = -2; i <= 2; i++) b.Slab(wall, i * .94f, Roof + .2f, -.05f, .6f, .5f, .4f);
        const float face = middle - .12f - .85f;
        b.Patch(ink, 0, wallHeight + .52f, face - .015f, 4, 1.42f);
        b.Patch(pale, 0, wallHeight + .6f, face - .03f, 3.84f, 1.26f);
        b.Words(ink, district.Name, 0, wallHeight + 1.23f, face - .045f, .86f);

        foreach (int side in LeftAndRight)
            using (b.Place(side * (Half - Turret / 2 + .12f), 0, middle - .04f)) Tower(b, district, wall, pale, wallHeight);
    }

    // Planks, bands of iron, and the district's sign.
    static void Leaves(MeshBuilder b, District district, Paint wood)
    {
        b.Arch(wood, 0, 0, 0, Door + .02f, High + .02f);
        for (int i = -4; i <= 4; i++)
        {
            float x = i * .29f, top = High - Door / 2 + MathF.Sqrt(Door * Door / 4 - x * x);
            b.Patch(wood.Tint(.45f), x, 0, -.014f, i == 0 ? .05f : .022f, top - .03f);
        }
        foreach (float y in (ReadOnlySpan<float>)[.36f, 1.36f]) b.Patch(Palette.SteelDark, 0, y, -.028f, Door - .04f, .12f);
        foreach (int side in LeftAndRight)
        {
            b.Spot(district.OtherCloth, side * .62f, .93f, -.03f, .34f, 14);
            using (b.Place(side * .62f, .93f, -.044f, scale: .52f)) district.Emblem(b, district.Cloth);
        }
    }

    static void Tower(MeshBuilder b, District district, Paint wall, Paint pale, float wallHeight)
    {
        const float deep = 1.7f, front = -deep / 2;
        b.Chunk(CampGround.Slate.Tint(.86f), 0, 0, 0, Turret + .1f, .6f, deep + .1f, .97f, .97f);
        b.Chunk(wall.Tint(1.04f), 0, .48f, 0, Turret, Roof + .6f, deep, .94f, .94f);
        b.Slab(pale, 0, Roof + 1.05f, 0, Turret + .24f, .2f, deep + .2f);
        using (b.Place(0, wallHeight + 1.7f, front + .015f))
        {
            b.Slab(district.Wood, 0, 0, -.05f, .96f, .07f, .08f);
            b.Drape(district.Cloth, district.OtherCloth, .84f, 2.5f, 3, .06f);
            using (b.Place(0, -1.05f, -.075f, scale: .6f)) district.Emblem(b, district.OtherCloth);
        }
        b.Slab(Palette.SteelDark, 0, 1.78f, front - .06f, .04f, .04f, .22f);                            // a lantern on its bracket
        using (b.Place(0, 1.42f, front - .11f, scale: 1.25f)) CampHouses.Lantern(b);
        using var _ = b.Place(0, Roof + 1.25f, 0);
        district.TurretRoof(b, wall, new(Turret, deep));
    }
}
