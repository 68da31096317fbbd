using System;
using System.Numerics;

namespace Art;

/// <summary>
/// Small houses and what is left of larger ones. Up to the roof, a house fills its size, so that a box collider matches it;
/// what rises from the roof is above all heads and changes no line of fire.
/// </summary>
static class CampHouses
{
    const float Ledge = .95f, DoorHeight = 2.05f;

    static readonly Paint hollow = new(0x2E221C, .02f), clay = new(0xB06C44, .1f, Grain.Plaster, .6f);

    public static void House(MeshBuilder b, District district, Vector3 size, int seed)
    {
        seed += district.Seed;
        var chance = new Random(seed);
        var wall = district.Wall.Tint(.93f + chance.NextSingle() * .12f);
        b.Chunk(wall, 0, 0, 0, size.X, size.Y, size.Z);
        b.Upright(district.Dado, 0, 0, 0, size.X + .04f, Ledge, size.Z + .04f);
        CampGround.Drift(b, size.X, size.Z, seed);
        b.BothSides(side => Front(b, district, size, seed + side, chance));
        foreach (int side in LeftAndRight)
            using (b.Place(side * size.X / 2, 0, 0, side * -90)) Gable(b, district, size.Z, seed + (side + 1) / 2);
        Beams(b, size);
        using (b.Place(0, size.Y, 0))
            if (size.Z > 2) district.Landmark(b);
            else Top(b, district, wall, size, seed);
    }

    /// What a wall shows to a lane.
    static void Front(MeshBuilder b, District district, Vector3 size, int seed, Random chance)
    {
        float reach = size.X / 2, door = chance.Within(reach - .8f);
        using (b.Place(0, 0, -size.Z / 2))
        {
            switch (seed & 3)
            {
                case 0:
                    if (size.X > 3) door = MathF.CopySign(MathF.Max(MathF.Abs(door), 2.25f - reach), door);     // clear of the shutters
                    Door(b, district, door);
                    if (size.X > 3) Window(b, district, door > 0 ? -reach + .85f : reach - .85f);
                    break;
                case 1:
                    Window(b, district, size.X > 3 ? -.85f : 0);
                    if (size.X > 3) Window(b, district, .85f);
                    Awning(b, district, size.X - .2f);
                    break;
                case 2:
                    Door(b, district, size.X > 3 ? .7f : 0);
                    Awning(b, district, size.X > 3 ? size.X - .4f : 1.7f);
                    break;
                default:
                    Bricks(b, district, chance.Within(reach - .9f), 1.2f + chance.NextSingle() * .4f, chance);
                    Carpet(b, district, door > 0 ? -reach + .7f : reach - .7f);
                    break;
            }
        }
    }

    static void Door(MeshBuilder b, District district, float x)
    {
        const float width = .98f, leaf = .84f;
        bool arched = district.Name is "SPICE" or "OASIS";
        if (arched)
        {
            b.Arch(district.Wall.Tint(1.12f), x, 0, -.04f, width + .3f, DoorHeight + .3f);          // frame
            b.Arch(hollow, x, 0, -.06f, width, DoorHeight + .15f);
            b.Arch(district.Wood, x, .06f, -.08f, leaf, DoorHeight);
        }
        else
        {
            Frame(b, district, x, 0, width, DoorHeight);
            b.Patch(hollow, x, 0, -.04f, width, DoorHeight);
            b.Patch(district.Wood, x, .06f, -.06f, leaf, DoorHeight - .1f);
        }
        for (int i = -1; i <= 1; i++)
            b.Patch(district.Wood.Tint(.5f), x + i * leaf / 4, .08f, -.095f, .022f, DoorHeight - .3f);  // between planks
        foreach (float y in (float[])[.4f, 1.5f]) b.Patch(Palette.SteelDark, x, y, -.11f, leaf, .07f);  // iron bands
        b.Spot(Palette.Yellow.Tint(.7f), x + leaf * .34f, 1.05f, -.11f, .045f, 6);                  // knob
        b.Slab(Palette.Stone, x, 0, -.14f, 1.3f, .1f, .28f);                                        // step
    }

    static void Window(MeshBuilder b, District district, float x)
    {
        const float sill = 1.15f, width = .62f, height = .85f;
        Hollow(b, district, x, sill, width, height);
        using (b.Place(x, sill, 0)) district.Sill(b, width, height);
        Frame(b, district, x, sill, width, height);
        foreach (int side in LeftAndRight)
        {
            float middle = x + side * (width * .78f + .1f);
            b.Slab(district.Wood, middle, sill, -.03f, width * .5f, height, .05f);                  // shutter
            for (float y = .12f; y < height - .1f; y += .16f)
                b.Patch(district.Wood.Tint(.66f), middle, sill + y, -.06f, width * .38f, .05f);     // slats
        }
        b.Slab(district.Wood.Tint(.8f), x, sill - .08f, -.07f, width + .2f, .08f, .16f);            // sill
    }

    /// A room behind an opening: the sun that falls in lights its floor, and the ceiling stays dark.
    static void Hollow(MeshBuilder b, District district, float x, float y, float width, float height)
    {
        Vector3 foot = new(x - width / 2, y, -.015f), top = foot with { Y = y + height }, across = new(width, 0, 0);
        b.Blend(-Vector3.UnitZ, (foot, district.Wall.Tint(.62f)), (foot + across, district.Wall.Tint(.5f)), (top + across, hollow),
            (top, hollow));
    }

    static void Frame(MeshBuilder b, District district, float x, float y, float width, float height)
    {
        var stone = district.Wall.Tint(1.12f);
        foreach (int side in LeftAndRight) b.Slab(stone, x + side * (width / 2 + .06f), y, -.03f, .12f, height, .1f);
        b.Slab(stone, x, y + height, -.04f, width + .42f, .16f, .12f);                              // lintel
    }

    /// Striped cloth, high enough to walk and aim under.
    static void Awning(MeshBuilder b, District district, float width)
    {
        const float top = 2.74f, edge = 2.4f, depth = .85f;
        int stripes = (int)MathF.Round(width / .34f) | 1;
        for (int i = 0; i < stripes; i++)
        {
            float step = width / stripes, x = (i - (stripes - 1) / 2f) * step;
            b.Paint = district.Stripe(i);
            b.Plate([new(0, top), new(-depth, edge), new(-depth - .01f, edge - .15f),
                new(-depth + .02f, edge - .15f), new(-depth + .03f, edge - .03f), new(0, top - .04f)], step, 0, x);
        }
        foreach (int side in LeftAndRight)
            b.Strut(new(side * width * .46f, 2.15f, 0), new(side * width * .46f, edge, -depth), .025f);
    }

    /// Where the plaster has fallen off.
    static void Bricks(MeshBuilder b, District district, float x, float y, Random chance)
    {
        const int corners = 9;
        Span<Vector2> edge = stackalloc Vector2[corners], hole = stackalloc Vector2[corners];
        float high = chance.Between(.4f, .56f), lean = chance.Within(.12f);
        for (int i = 0; i < corners; i++)
        {
            var way = Symmetry.Around(i + chance.Within(.3f), corners) * new Vector2(chance.Between(.58f, .7f), high);
            way.X += way.Y * lean;
            (hole[i], edge[i]) = (new Vector2(x, y) + way, new Vector2(x, y) + way * chance.Between(1.08f, 1.2f));
        }
        b.Decal(district.Wall.Tint(1.16f), -.035f, edge);                                                   // the plaster's broken rim
        b.Decal(Palette.Stone.Tint(.84f) with { Grain = Grain.Brick, Rough = .7f }, -.055f, hole);
    }

    /// Hung out to air.
    static void Carpet(MeshBuilder b, District district, float x)
    {
        b.Slab(district.Wood, x, 2.42f, -.07f, 1.2f, .06f, .06f);                                   // pole
        b.Patch(district.Cloth, x, .95f, -.075f, 1, 1.5f);
        b.Patch(district.OtherCloth, x, 1.08f, -.09f, .78f, 1.24f);
        b.Patch(district.Cloth.Tint(.75f), x, 1.2f, -.105f, .58f, 1);
        for (float y = 1.4f; y < 2.1f; y += .3f)
            b.Decal(district.OtherCloth, -.12f, [new(x - .18f, y), new(x, y - .13f), new(x + .18f, y), new(x, y + .13f)]);
    }

    /// The narrow side, which most people see first.
    static void Gable(MeshBuilder b, District district, float width, int seed)
    {
        switch (seed % 3)
        {
            case 0:
                b.Arch(district.Wall.Tint(1.12f), 0, 1.06f, -.02f, .66f, .98f);                                     // niche
                b.Arch(district.Wall.Tint(.45f), 0, 1.16f, -.04f, .46f, .78f);
                b.Slab(district.Wood, 0, 1.1f, -.06f, .7f, .08f, .14f);
                // jar
                b.Decal(clay, -.06f, [new(-.07f, 1.18f), new(-.13f, 1.36f), new(-.05f, 1.52f), new(.05f, 1.52f), new(.13f, 1.36f),
                    new(.07f, 1.18f)]);
                break;
            case 1:
                b.Slab(district.Wood, 0, 2.36f, -.06f, .94f, .06f, .07f);                                           // pole
                b.Decal(district.Cloth, -.05f, [new(-.4f, 2.36f), new(.4f, 2.36f), new(.4f, 1.2f), new(0, 1),
                    new(-.4f, 1.2f)]);     // banner
                using (b.Place(0, 1.76f, -.065f, scale: .62f)) district.Emblem(b, district.OtherCloth);
                break;
            default:
                // ladder to the roof
                foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark.Tint(1.2f), side * .24f, 0, -.03f, .07f, 3.3f, .05f);
                for (float y = .35f; y < 3.2f; y += .42f) b.Patch(Palette.WoodDark, 0, y, -.045f, .44f, .06f);
                break;
        }
    }

    static void Top(MeshBuilder b, District district, Paint wall, Vector3 size, int seed)
    {
        switch (seed % 5)
        {
            case 0: BrokenStorey(b, wall, size, 1.5f); break;
            case 1: Dome(b, district, wall, size); break;
            case 2: SunRoof(b, district, wall, size); break;
            case 3: Parapet(b, wall, size); Jars(b, size); break;
            default: BrokenStorey(b, wall, size, .9f); break;
        }
    }

    static void Beams(MeshBuilder b, Vector3 size)
    {
        for (float x = -size.X / 2 + .35f; x < size.X / 2; x += .62f)
            b.Slab(Palette.WoodDark, x, size.Y - .2f, 0, .12f, .12f, size.Z + .36f);
    }

    /// A corner of the upper floor still stands.
    static void BrokenStorey(MeshBuilder b, Paint wall, Vector3 size, float height)
    {
        const float thick = .3f;
        float w = size.X / 2, d = size.Z / 2, end = -w + thick / 2;
        b.Chunk(wall.Tint(1.12f), 0, -.06f, 0, size.X + .1f, .14f, size.Z + .1f);                   // the upper floor
        using (b.Place(0, -.04f, d - thick / 2))
            b.Profile(wall, thick, [new(-w, 0), new(-w, height), new(-w * .5f, height * .97f), new(-w * .42f, height * .72f),
                new(-w * .02f, height * .7f), new(w * .1f, height * .45f), new(w * .5f, height * .4f),
                new(w * .58f, height * .2f), new(w, height * .16f), new(w, 0)]);
        // It ends within the other: two faces in one place would flicker.
        using (b.Place(end + .01f, -.04f, 0, 90))
            b.Profile(wall, thick, [new(thick / 2 - d, 0), new(thick / 2 - d, height * .98f), new(0, height * .9f),
                new(d * .2f, height * .5f), new(d, height * .4f), new(d, 0)]);
        b.Slab(Palette.Stone, w * .4f, 0, -size.Z * .2f, .5f, .16f, .3f);                           // rubble
        b.Slab(Palette.StoneDark, w * .1f, 0, -size.Z * .1f, .3f, .2f, .34f);
    }

    static void Dome(MeshBuilder b, District district, Paint wall, Vector3 size)
    {
        float radius = MathF.Min(size.Z * .46f, .9f);
        b.Chunk(wall, 0, 0, 0, size.X, .16f, size.Z);
        b.Chunk(wall, 0, .14f, 0, radius * 2.05f, .34f, radius * 2.05f);                            // drum
        b.Paint = district.Dado;
        b.Ball(0, .46f, 0, radius, radius * 1.05f, radius, 14);
        b.Slab(Palette.Yellow.Tint(.8f), 0, .44f + radius, 0, .045f, .4f, .045f);                    // finial
    }

    /// A cloth on four poles, for hot nights.
    static void SunRoof(MeshBuilder b, District district, Paint wall, Vector3 size)
    {
        float w = size.X / 2 - .12f, d = size.Z / 2 - .12f, height = 1.25f;
        b.Chunk(wall, 0, 0, 0, size.X, .22f, size.Z);
        foreach (int x in LeftAndRight)
            foreach (int z in LeftAndRight) b.Upright(district.Wood, x * w, .2f, z * d, .09f, height - .1f, .09f);
        for (int i = -2; i <= 2; i++)
            b.Slab(district.Stripe(i), i * size.X / 5, height + .1f - Math.Abs(i) * .03f, 0, size.X / 5 + .04f, .05f, size.Z + .5f);
    }

    static void Parapet(MeshBuilder b, Paint wall, Vector3 size)
    {
        foreach (int side in LeftAndRight)
        {
            b.Slab(wall, 0, -.04f, side * (size.Z / 2 - .11f), size.X, .44f, .22f);
            b.Slab(wall, side * (size.X / 2 - .11f), -.04f, 0, .22f, .44f, size.Z - .44f);     // between them: faces in one place would flicker
            foreach (int other in LeftAndRight)
                b.Chunk(wall, side * (size.X / 2 - .17f), .36f, other * (size.Z / 2 - .17f), .34f, .42f, .34f, .5f, .5f);     // horn
        }
    }

    static void Jars(MeshBuilder b, Vector3 size)
    {
        for (int i = 0; i < 2; i++)
            using (b.Place(size.X * (.18f - i * .34f), 0, 0))
            {
                b.Paint = clay.Tint(1 - i * .15f);
                b.Loft([new(0, .16f, .16f), new(.42f, .3f, .3f), new(.78f, .14f, .14f), new(.86f, .19f, .19f)], 10, 0);
            }
    }
}
