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

    static readonly Paint hollow = new(0x2E221C, .02f), leaf = new(0x6C8C44, .05f), flame = new(0xFFB860, 0, Glow: .5f), clay = new(0xB06C44, .1f, Grain.Plaster, .6f);

    public static void House(MeshBuilder b, District district, Vector3 size, int seed)
    {
        seed += district.Seed;
        var chance = new Random(seed);
        var wall = district.Wall.Tint(.93f + chance.NextSingle() * .12f);
        b.Chunk(wall, 0, 0, 0, size.X, size.Y, size.Z);
        b.Upright(district.Dado, 0, 0, 0, size.X + .04f, Ledge, size.Z + .04f);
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
                    float side = door > 0 ? 1 : -1;
                    switch (seed / 4 % 3)
                    {
                        case 0 when district.Name != "OASIS":       // they keep theirs in order
                            Bricks(b, district, side * (reach - .95f), 1.25f + chance.NextSingle() * .4f, chance);
                            if (size.X > 3)
                                using (b.Place(side * (.75f - reach), 0, 0)) Niche(b, district, seed);
                            break;
                        case 1:
                            Shelf(b, district, side * (reach - .8f), seed);
                            Carpet(b, district, side * (.7f - reach), seed / 4);
                            break;
                        default:
                            using (b.Place(side * (reach - .7f), 0, 0)) Niche(b, district, seed);
                            Tiles(b, district, side * (.75f - reach));
                            break;
                    }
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

    /// Where the plaster has crumbled off the bricks, course by course.
    static void Bricks(MeshBuilder b, District district, float x, float y, Random chance)
    {
        const float brick = .23f, high = .105f, rim = .05f;
        int courses = chance.Next(5, 9);
        Span<(float From, float To)> spans = stackalloc (float, float)[courses];
        for (int course = 0; course < courses; course++)
        {
            float along = (course + .5f) / courses * 2 - 1, half = .62f * MathF.Sqrt(1 - along * along) + .06f;
            spans[course] = (x - half * chance.Between(.76f, 1.06f), x + half * chance.Between(.76f, 1.06f));
        }
        for (int course = 0; course < courses; course++)
        {
            var (from, to) = spans[course];
            var above = course + 1 < courses ? spans[course + 1] : (From: from + .16f, To: to - .2f);
            var below = course > 0 ? spans[course - 1] : (From: from + .2f, To: to - .14f);
            float foot = y + (course - courses / 2f) * high, top = foot + high, middle = foot + high / 2;
            // The plaster's broken edge, and the shade that it throws.
            Course(district.Wall.Tint(1.14f), -.012f, rim);
            Course(Palette.StoneDark.Tint(.5f), -.024f, 0);
            for (float joint = from + .01f - chance.NextSingle() * brick; joint < to; joint += brick)
            {
                float left = MathF.Max(from + .015f, joint), right = MathF.Min(to - .015f, joint + brick - .018f);
                if (right - left > .05f) b.Patch(Palette.Stone.Tint(chance.Between(.66f, .92f)), (left + right) / 2, foot + .008f, -.036f, right - left, high - .018f);
            }

            void Course(Paint paint, float z, float more)
            {
                float low = course == 0 ? foot - more : foot, high = course == courses - 1 ? top + more : top;
                b.Decal(paint, z, [new((from + below.From) / 2 - more, low), new(from - more, middle), new((from + above.From) / 2 - more, high),
                    new((to + above.To) / 2 + more, high), new(to + more, middle), new((to + below.To) / 2 + more, low)]);
            }
        }
    }

    /// What somebody keeps by his door.
    static void Shelf(MeshBuilder b, District district, float x, int seed)
    {
        b.Slab(district.Wood, x, 1.3f, -.1f, 1, .05f, .2f);
        foreach (int side in LeftAndRight) b.Slab(district.Wood.Tint(.75f), x + side * .36f, 1.1f, -.06f, .05f, .2f, .1f);
        for (int i = 0; i < 3; i++)
            using (b.Place(x + (i - 1) * .3f, 1.35f, -.1f, 0, 0, 0, .85f + (i + seed) % 3 * .12f)) Keepsake(b, district, i + seed);
    }

    // A jar, a plant in its pot, or a lamp, 0.3 m high.
    static void Keepsake(MeshBuilder b, District district, int kind)
    {
        int sides = b.Coarse ? 5 : 9;
        switch (kind % 3)
        {
            case 0:
                b.Paint = clay;
                b.Loft([new(0, .05f, .05f), new(.14f, .1f, .08f), new(.26f, .045f, .045f), new(.3f, .065f, .06f)], sides, 0, false);
                break;
            case 1:
                b.Paint = district.Dado;
                b.Loft([new(0, .06f, .06f), new(.12f, .09f, .08f)], sides, 0, false);
                b.Paint = leaf;
                for (int i = 0; i < 5; i++)
                {
                    var way = Symmetry.Around(i, 5) * .1f;
                    b.Bar(new(0, .11f, 0), new(way.X, .3f - i % 2 * .05f, way.Y * .5f), .022f, .004f, 3);
                }
                break;
            default:
                b.Paint = Palette.SteelDark;
                b.Loft([new(0, .08f, .07f), new(.03f, .08f, .07f)], sides, 0, false);
                b.Loft([new(.2f, .085f, .075f), new(.29f, .01f, .01f)], sides, 0);
                b.Paint = flame;
                b.Loft([new(.03f, .06f, .055f), new(.2f, .065f, .06f)], sides, 0, false, false);
                break;
        }
    }

    /// Hung out to air.
    static void Carpet(MeshBuilder b, District district, float x, int pattern)
    {
        b.Slab(district.Wood, x, 2.42f, -.07f, 1.2f, .06f, .06f);                                   // pole
        b.Patch(district.Cloth, x, .95f, -.075f, 1, 1.5f);
        b.Patch(district.OtherCloth, x, 1.08f, -.09f, .78f, 1.24f);
        b.Patch(district.Cloth.Tint(.75f), x, 1.2f, -.105f, .58f, 1);
        switch (pattern & 3)
        {
            case 0:
                for (float y = 1.4f; y < 2.1f; y += .3f)
                    b.Decal(district.OtherCloth, -.12f, [new(x - .18f, y), new(x, y - .13f), new(x + .18f, y), new(x, y + .13f)]);
                break;
            case 1:     // a sun
                b.Spot(district.OtherCloth, x, 1.7f, -.12f, .22f, 12);
                b.Spot(district.Cloth, x, 1.7f, -.135f, .12f, 10);
                foreach (int end in LeftAndRight) b.Patch(district.OtherCloth, x, 1.68f + end * .37f, -.12f, .4f, .05f);
                break;
            case 2:     // waves
                for (int i = 0; i < 4; i++)
                    for (int half = -1; half <= 1; half += 2)
                        b.Decal(district.OtherCloth, -.12f, [new(x, 1.3f + i * .22f), new(x, 1.38f + i * .22f), new(x + half * .26f, 1.5f + i * .22f),
                            new(x + half * .26f, 1.42f + i * .22f)]);
                break;
            default:    // the district's sign
                using (b.Place(x, 1.7f, -.12f, scale: .56f)) district.Emblem(b, district.OtherCloth);
                break;
        }
    }

    // Glazed ones in the wall, three by three.
    static void Tiles(MeshBuilder b, District district, float x)
    {
        const float tile = .3f;
        b.Patch(district.Wall.Tint(1.15f), x, 1.24f, -.02f, tile * 3 + .12f, tile * 3 + .12f);
        for (int i = 0; i < 9; i++)
        {
            float at = x + (i % 3 - 1) * tile, up = 1.3f + i / 3 * tile;
            b.Patch(district.Stripe(i) with { Gloss = .4f }, at, up + .01f, -.032f, tile - .02f, tile - .02f);
            if (!b.Coarse) b.Spot(district.Stripe(i + 1), at, up + tile / 2, -.044f, tile * .3f, 4);
        }
    }

    static void Niche(MeshBuilder b, District district, int seed)
    {
        b.Arch(district.Wall.Tint(1.12f), 0, 1.06f, -.02f, .66f, .98f);
        b.Arch(district.Wall.Tint(.45f), 0, 1.16f, -.04f, .46f, .78f);
        b.Slab(district.Wood, 0, 1.1f, -.06f, .7f, .08f, .14f);
        using (b.Place(0, 1.18f, -.07f, scale: 1.25f)) Keepsake(b, district, seed);
    }

    /// The narrow side, which most people see first.
    static void Gable(MeshBuilder b, District district, float width, int seed)
    {
        switch (seed % 3)
        {
            case 0:
                Niche(b, district, seed / 3);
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
        switch ((seed + seed / 7 * 2) % 7)       // so that no two districts have the same one in the same place
        {
            case 0: BrokenStorey(b, wall, size, 1.5f); break;
            case 1: Dome(b, district, wall, size); break;
            case 2: SunRoof(b, district, wall, size); break;
            case 3: Parapet(b, wall, size); Jars(b, size); break;
            case 4: BrokenStorey(b, wall, size, .9f); break;
            case 5: Dovecote(b, district, wall, size); break;
            default: Arcade(b, district, wall, size); break;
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

    /// A round tower for pigeons.
    static void Dovecote(MeshBuilder b, District district, Paint wall, Vector3 size)
    {
        const float height = 2.1f;
        float radius = MathF.Min(size.Z * .46f, .8f), x = size.X * .2f;
        int sides = b.Coarse ? 9 : 16;
        b.Chunk(wall, 0, 0, 0, size.X, .2f, size.Z);
        using (b.Place(x, .18f, 0))
        {
            b.Paint = wall.Tint(1.06f);
            b.Loft([new(0, radius, radius), new(height, radius * .84f, radius * .84f)], sides, 0, false, false);
            b.Shell(district.Dado, height * .74f, radius * .9f, height * .9f, radius * .875f, sides);              // band
            b.Paint = wall.Tint(1.14f);
            b.Loft([new(height, radius * .98f, radius * .98f), new(height + .12f, radius * .98f, radius * .98f)], sides, 0);
            b.Paint = district.Cloth;
            b.Loft([new(height + .12f, radius * .9f, radius * .9f), new(height + .5f, radius * .5f, radius * .5f), new(height + .95f, .02f, .02f)], sides, 0, false);
            for (int hole = 0; hole < 12; hole++)
                using (b.Place(0, height * (.22f + hole % 2 * .26f), 0, hole * 30))
                {
                    b.Arch(hollow, 0, 0, -radius * (.98f - hole % 2 * .04f) - .01f, .16f, .24f);
                    b.Slab(district.Wood, 0, -.04f, -radius, .2f, .04f, .12f);                                      // perch
                }
        }
    }

    /// Three arches and a flat roof, where one sits in the evening.
    static void Arcade(MeshBuilder b, District district, Paint wall, Vector3 size)
    {
        const float height = 1.55f;
        float width = size.X - .16f, depth = size.Z - .16f, bay = width / 3;
        b.Chunk(wall, 0, 0, 0, size.X, .2f, size.Z);
        b.Upright(wall.Tint(1.04f), 0, .2f, 0, width - .1f, height - .2f, depth - .1f);
        b.BothSides(_ =>
        {
            using var face = b.Place(0, .2f, .05f - depth / 2);
            for (int i = 0; i <= 3; i++) b.Slab(wall.Tint(1.12f), (i - 1.5f) * bay * .94f, 0, 0, .16f, height - .2f, .14f);    // piers
            for (int i = -1; i <= 1; i++)
            {
                b.Arch(district.Dado, i * bay * .94f, 0, -.012f, bay * .74f, height - .36f);
                b.Arch(hollow, i * bay * .94f, 0, -.024f, bay * .6f, height - .44f);
                b.Slab(district.Wood, i * bay * .94f, .3f, -.04f, bay * .78f, .05f, .05f);                          // rail
            }
        });
        b.Chunk(wall.Tint(1.12f), 0, height, 0, size.X, .16f, size.Z);                                              // roof
        b.Slab(district.Dado, 0, height + .15f, 0, size.X - .3f, .12f, size.Z - .3f);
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
