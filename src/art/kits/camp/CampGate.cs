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
        Paint wall = district.Rendered.Tint(1.04f), pale = district.Wall.Tint(1.14f), wood = district.Wood, ink = district.Dado.Tint(.72f);
        const float room = Half * 2 - Turret, upper = 4.4f, middle = .75f;
        b.Alcove(wall, pale, wall.Tint(.6f), wall.Tint(.4f), new(room, wallHeight), .02f, new(Door, High), Deep, steps: 12, isOpen: district.HasBarredGate);
        if (district.HasBarredGate)
        {
            Portcullis(b);
            Court(b, district, wallHeight);
        }
        else
        {
            b.Slab(wall, 0, 0, Deep + .15f, room, wallHeight, .2f);                                    // no light comes through
            using (b.Place(0, 0, Deep - .03f)) Leaves(b, district, wood);
        }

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

    // Let down, and near the wall's face: there shots strike.
    static void Portcullis(MeshBuilder b)
    {
        const float z = .13f, bar = .075f;
        for (int i = -4; i <= 4; i++)
        {
            float x = i * .3f, top = Top(x);
            b.Patch(Palette.SteelDark, x, .12f, z, bar, top - .12f);
            b.Decal(Palette.SteelDark, z, [new(x - bar / 2, .12f), new(x + bar / 2, .12f), new(x, .01f)]);
        }
        foreach (float y in (ReadOnlySpan<float>)[.3f, .86f, 1.42f, 1.98f])
        {
            float half = y < High - Door / 2 ? Door / 2 : MathF.Sqrt(Door * Door / 4 - (y - High + Door / 2) * (y - High + Door / 2));
            b.Patch(Palette.Steel.Tint(.7f), 0, y, z - .014f, half * 2, bar);
        }
    }

    // Of the opening, at that place from its middle.
    static float Top(float x) => High - Door / 2 + MathF.Sqrt(Door * Door / 4 - x * x);

    // What one sees through the bars: the sun stands in a small court, on a stair, a door and somebody's plants.
    static void Court(MeshBuilder b, District district, float wallHeight)
    {
        const float back = 2.75f, half = 4.2f;
        Paint sunny = district.Wall.Towards(new(0xFFD898), .6f) with { Glow = .16f }, shaded = district.Wall.Tint(.5f);
        Paint door = new(0x2C7C8C, .1f, Grain.Wood, Glow: .08f), green = new(0x6C9C3C, .1f, Glow: .1f), clay = new(0xB8603C, .1f, Glow: .08f);
        b.Pool(sunny.Tint(.86f), 0, .02f, back / 2, half * 2, back);
        b.Pool(shaded, 0, .03f, .8f, half * 2, 1.6f);                                                       // where the gate throws its shade
        b.Patch(sunny, 0, 0, back, half * 2, wallHeight + .7f);
        b.Patch(district.Cloth.Tint(1.1f) with { Glow = .08f }, 0, 0, back - .01f, half * 2, .62f);
        b.Arch(sunny.Tint(1.15f), .45f, .5f, back - .03f, 1.3f, 1.9f);
        b.Arch(door, .45f, .5f, back - .05f, 1, 1.72f);
        b.Patch(door.Tint(.5f), .45f, .5f, back - .06f, .04f, 1.7f);
        for (int step = 0; step < 3; step++) b.Slab(sunny.Tint(1.1f - step * .1f), .45f, 0, back - .15f - step * .22f, 1.5f + step * .1f, .5f - step * .17f, .24f);
        foreach (var (x, high) in (ReadOnlySpan<(float, float)>)[(-.95f, .5f), (-2, .62f), (1.75f, .56f)])
        {
            b.Chunk(clay, x, 0, back - .4f, .44f, high, .44f, 1.2f, 1.2f);
            b.Tuft(green, new(x, high + .3f, back - .4f), .52f, new((int)(x * 9 + 40)), 1);
        }
        b.Arch(shaded.Tint(.6f), -1.5f, 1.35f, back - .03f, .6f, 1);                                        // a window
        foreach (int side in LeftAndRight) b.Patch(door, -1.5f + side * .46f, 1.35f, back - .04f, .28f, .86f);
    }

    // Planks, bands of iron, and the district's sign.
    static void Leaves(MeshBuilder b, District district, Paint wood)
    {
        b.Arch(wood, 0, 0, 0, Door + .02f, High + .02f);
        for (int i = -4; i <= 4; i++)
        {
            float x = i * .29f;
            b.Patch(wood.Tint(.45f), x, 0, -.014f, i == 0 ? .05f : .022f, Top(x) - .03f);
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
        if (district.Camouflage is { } tones && !b.Distant)
            using (b.Place(0, 0, front)) CampWall.Camouflage(b, tones, 0, Turret - .1f, wallHeight + 1.9f, Roof + 1, .03f);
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
