using System;
using System.Numerics;

namespace Art;

/// <summary>
/// Small houses and what is left of larger ones. Up to the roof, a house fills its size, so that a box collider matches it;
/// what rises from the roof is above all heads and changes no line of fire.
/// </summary>
static class CampHouses
{
    const float Ledge = .95f, DoorHeight = 2.05f, Pier = .3f, Back = .05f, Behind = .08f;

    static readonly Paint hollow = new(0x2E221C, .02f), leaf = new(0x6C8C44, .05f), flame = new(0xFFB860, 0, Glow: .5f),
        clay = new(0xB06C44, .1f, Grain.Plaster, .6f), bricks = new(0xB87850, .05f, Grain.Brick, .9f);

    /// Below its landmark, a district's own tower stands on a room; what is thinner is a piece of an old street wall.
    public static void House(MeshBuilder b, District district, Vector3 size, int seed)
    {
        seed += district.Seed;
        var chance = new Random(seed);
        var wall = district.Wall.Tint(.93f + chance.NextSingle() * .12f);
        bool isTower = size.Z > 2;
        Piers(b, district, wall, size);
        b.BothSides(side => Front(b, district, wall, size, seed + side, isTower));
        foreach (int side in LeftAndRight)
            using (b.Place(side * (size.X / 2 - Back), 0, 0, side * -90))
            {
                Panel(b, district, wall, 0, size.Z - 2 * Pier + Behind, size.Y);
                Gable(b, district, seed + (side + 1) / 2);
            }
        Beams(b, size);
        using (b.Place(0, size.Y, 0))
            if (isTower) district.Landmark(b);
            else Top(b, district, wall, size, seed);
    }

    // Stout ones at the corners, their edges worn round. The walls between them stand back by a hand.
    static void Piers(MeshBuilder b, District district, Paint wall, Vector3 size)
    {
        const float half = Pier / 2, round = .07f, bevel = round * 1.4142f, flat = Pier - 2 * round, edge = half - round / 2;
        // From one wall around the corner to the next: the middle of each face, which way it looks, how broad it is.
        ReadOnlySpan<(float X, float Z, float Turn, float Wide)> faces = b.Coarse
            ? [(0, -half, 0, Pier), (half, 0, -90, Pier)]
            : [(-edge, -edge, 45, bevel), (0, -half, 0, flat), (edge, -edge, -45, bevel), (half, 0, -90, flat), (edge, edge, -135, bevel)];
        ReadOnlySpan<(int X, int Z, float Turn)> corners = [(1, -1, 0), (1, 1, -90), (-1, 1, 180), (-1, -1, 90)];
        foreach (var corner in corners)
            using (b.Place(corner.X * (size.X / 2 - half), 0, corner.Z * (size.Z / 2 - half), corner.Turn))
                foreach (var (x, z, turn, wide) in faces)
                    using (b.Place(x, 0, z, turn))
                    {
                        b.Patch(district.Dado, 0, 0, 0, wide, Ledge);
                        b.Patch(wall.Tint(1.08f), 0, Ledge, 0, wide, size.Y - Ledge);
                    }
        b.Pool(wall, 0, size.Y - .01f, 0, size.X - .1f, size.Z - .1f);
    }

    // The wall between two piers, or a part of it: its foot is painted up to a rail.
    static void Panel(MeshBuilder b, District district, Paint wall, float x, float width, float height)
    {
        b.Patch(wall, x, Ledge, 0, width, height - Ledge);
        b.Patch(district.Dado.Tint(.94f), x, 0, 0, width, Ledge);
        b.Lath(wall.Tint(1.14f), x, Ledge - .03f, 0, width, .07f, .03f);
    }

    /// What a wall shows to a lane.
    static void Front(MeshBuilder b, District district, Paint wall, Vector3 size, int seed, bool isTower)
    {
        float width = size.X - 2 * Pier + Behind;
        using var _ = b.Place(0, 0, Back - size.Z / 2);
        if (isTower)
        {
            Panel(b, district, wall, 0, width, size.Y);
            Door(b, district, 0);
            return;
        }
        int kind = seed & 3;
        bool wide = width > 2;
        if (kind is 0 or 2)
        {
            // A seat in the shade; beside it, if there is room, what the neighbours hang out.
            float x = !wide ? 0 : kind == 0 ? .7f : -.7f, side = MathF.Sign(x), left = x - Cell / 2 + width / 2, right = width - left - Cell;
            using (b.Place(x, 0, 0)) Seat(b, district, wall, size.Y, seed);
            if (left > .01f) Panel(b, district, wall, (left - width) / 2, left, size.Y);
            if (right > .01f) Panel(b, district, wall, (width - right) / 2, right, size.Y);
            if (!wide) return;
            if (kind == 0) Carpet(b, district, x - side * 1.4f, seed / 4);
            else Tiles(b, district, x - side * 1.4f);
            return;
        }
        Panel(b, district, wall, 0, width, size.Y);
        if (kind == 1)
        {
            if (wide) Window(b, district, wall, -.75f);
            Window(b, district, wall, wide ? .75f : 0);
            Awning(b, district, size.X - .2f);
            return;
        }
        float place = wide ? .7f : 0;
        if (district.Name == "OASIS") Tiles(b, district, -place * 1.1f);       // they keep theirs in order
        else if (wide) b.BareBricks(wall, bricks, -place * 1.1f, 1.75f, 0, 1.3f, seed / 4);
        else b.BareBricks(wall, bricks, .3f, 2.05f, 0, .95f, seed / 4);
        if (wide) Carpet(b, district, place, seed / 4);
        else if (district.Name != "OASIS") Shelf(b, district, -.2f, seed);
    }

    const float Cell = 1.5f;

    // An alcove in the shade: somebody's seat, a fountain, or what he has to sell.
    static void Seat(MeshBuilder b, District district, Paint wall, float height, int seed)
    {
        const float foot = .46f, wide = 1.14f, deep = .2f;
        Paint frame = wall.Tint(1.14f), low = wall.Tint(.8f), high = wall.Tint(.42f);
        b.Alcove(frame, frame.Tint(1.06f), low, high, new(Cell, height), foot, new(wide, 1.84f), deep);
        using (b.Place(0, foot + 1.62f, -.02f, scale: .3f)) district.Emblem(b, district.Dado);
        using var _ = b.Place(0, foot, 0);
        switch (seed / 2 % 3)
        {
            case 0: Cushions(b, district, wide); break;
            case 1: Fountain(b, district, frame, deep); break;
            default: Shelves(b, district, wide, seed); break;
        }
    }

    static void Cushions(MeshBuilder b, District district, float wide)
    {
        b.Chunk(district.Wood, 0, -.07f, .02f, wide + .1f, .08f, .34f);                                 // bench
        b.Chunk(district.Cloth, 0, .01f, .03f, wide - .08f, .1f, .28f);                                 // seat
        foreach (int side in LeftAndRight)
            using (b.Place(side * .36f, .1f, .1f, 0, -14, side * 7))
                b.Chunk(side > 0 ? district.OtherCloth : district.Cloth.Tint(1.25f), 0, 0, 0, .36f, .34f, .1f);
        using (b.Place(0, .11f, .06f, scale: 1.2f)) Keepsake(b, district, district.Seed / 7);
    }

    // Before glazed tiles; its basin is full.
    static void Fountain(MeshBuilder b, District district, Paint stone, float deep)
    {
        const float tile = .24f, rim = .34f;
        for (int i = 0; i < 12; i++)
        {
            var glaze = district.Stripe(i + i / 4).Tint(i % 3 == 0 ? .9f : 1) with { Grain = Grain.None, Gloss = .4f };
            b.Patch(glaze, (i % 4 - 1.5f) * tile, rim + .04f + i / 4 * tile, deep - .015f, tile - .015f, tile - .015f);
        }
        b.Paint = stone;
        b.Loft([new(-.1f, .2f, .1f), new(.1f, .42f, .17f), new(rim - .08f, .52f, .2f), new(rim, .54f, .21f), new(rim, .47f, .16f), new(rim - .06f, .44f, .14f)],
            b.Coarse ? 8 : 14, 0, false, false);
        b.Pool(new(0x58A4B0, .9f), 0, rim - .05f, 0, .8f, .22f);
        b.Paint = Palette.Yellow.Tint(.75f);
        b.Hose([new(0, .78f, deep), new(0, .84f, .08f), new(0, .78f, .03f)], .026f, 5, 2);
        b.Paint = new(0xB4DCE0, .8f, Glow: .1f);
        b.Bar(new(0, .77f, .03f), new(0, rim - .05f, .01f), .012f, .02f, 4);
    }

    static void Shelves(MeshBuilder b, District district, float wide, int seed)
    {
        b.Patch(district.Cloth, 0, -.42f, -.05f, wide * .8f, .36f);                                     // over the counter hangs his sign
        using (b.Place(0, -.24f, -.065f, scale: .27f)) district.Emblem(b, district.OtherCloth);
        for (int shelf = 0; shelf < 3; shelf++)
        {
            b.Slab(district.Wood, 0, shelf * .46f - .035f, .06f, wide + (shelf == 0 ? .12f : -.04f), .05f, shelf == 0 ? .3f : .24f);
            int count = 3 - shelf / 2;
            for (int i = 0; i < count; i++)
                using (b.Place((i - (count - 1) / 2f) * .34f, shelf * .46f + .015f, .06f, 0, 0, 0, .95f + (i + seed + shelf) % 3 * .12f))
                    Keepsake(b, district, i + shelf + seed);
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

    static void Window(MeshBuilder b, District district, Paint wall, float x)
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
        b.Washed(wall, x, sill - .08f, -.006f, width + .1f, .17f);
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
        float step = width / stripes;
        for (int i = 0; i < stripes; i++)
        {
            float left = (i - stripes / 2f) * step, right = left + step;
            var cloth = district.Stripe(i);
            b.Paint = cloth;
            b.Flat(Vector3.UnitY, new(left, top, 0), new(right, top, 0), new(right, edge, -depth), new(left, edge, -depth));
            b.Paint = cloth.Tint(.82f);
            b.Flat(-Vector3.UnitY, new(left, top - .03f, 0), new(right, top - .03f, 0), new(right, edge - .03f, -depth), new(left, edge - .03f, -depth));
            // Its hem, in scallops.
            b.Decal(cloth, -depth - .005f,
                [new(left, edge), new(left, edge - .12f), new((left + right) / 2, edge - .19f), new(right, edge - .12f), new(right, edge)]);
        }
        foreach (int side in LeftAndRight)
            b.Strut(new(side * width * .46f, 2.15f, 0), new(side * width * .46f, edge, -depth), .025f);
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
    static void Gable(MeshBuilder b, District district, int seed)
    {
        switch (seed % 3)
        {
            case 0:
                Niche(b, district, seed / 3);
                break;
            case 1:
                b.Slab(district.Wood, 0, 2.36f, -.085f, .94f, .06f, .07f);                                           // pole
                b.Decal(district.Cloth, -.075f, [new(-.4f, 2.36f), new(.4f, 2.36f), new(.4f, 1.2f), new(0, 1),
                    new(-.4f, 1.2f)]);     // banner
                using (b.Place(0, 1.76f, -.09f, scale: .62f)) district.Emblem(b, district.OtherCloth);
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
            case 1 or 6: Parapet(b, wall, size); Creeper(b, district, size, seed); break;
            case 2: SunRoof(b, district, wall, size); break;
            case 3: Parapet(b, wall, size); Jars(b, size); break;
            case 4: BrokenStorey(b, wall, size, .9f); break;
            default: Parapet(b, wall, size); Washing(b, district, size); break;
        }
    }

    // Somebody waters it: it grows over the parapet and hangs down on the sunny side.
    static void Creeper(MeshBuilder b, District district, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        Paint green = new(0x7C9848, .1f), flowers = district.Cloth.Tint(1.25f) with { Grain = Grain.None };
        int clumps = (int)(size.X / .85f);
        for (int i = 0; i < clumps; i++)
        {
            Vector3 at = new(((i + .5f) / clumps - .5f) * (size.X - .7f), .46f + i % 2 * .1f, chance.Within(.16f));
            b.Tuft(i % 3 == 1 ? flowers : green.Tint(.95f + i % 2 * .12f), at, .56f, chance, .66f, i % 3 == 1 ? .5f : 0, aloft: true);
        }
        if (b.Coarse) return;
        b.BothSides(side =>
        {
            for (int i = 0; i < 30; i++)
            {
                // In three tongues.
                float down = i / 3 * .085f, x = ((i % 3 - 1) * .3f + .06f) * size.X * side + chance.Within(.34f - down * .3f);
                var paint = (i % 4 == 2 ? flowers : green).Tint(1.1f - down * .3f + chance.Within(.1f));
                b.Spray(paint, new(x, .36f - down * (i % 3 == 1 ? .7f : 1), -size.Z / 2 - .03f),
                    new(chance.Within(.5f), .4f, -1), Vector3.Normalize(new(chance.Within(.7f), -1, -.35f)), .27f);
            }
        });
    }

    // Two poles, and what hangs on the line between them.
    static void Washing(MeshBuilder b, District district, Vector3 size)
    {
        const float high = 1.75f;
        float reach = size.X / 2 - .3f;
        foreach (int side in LeftAndRight) b.Upright(district.Wood, side * reach, 0, 0, .08f, high + .1f, .08f);
        b.Paint = hollow;
        b.Bar(new(-reach, high, 0), new(reach, high, 0), .014f, sides: 3);
        int lengths = size.X > 3 ? 4 : 3;
        b.BothSides(side =>
        {
            for (int i = 0; i < lengths; i++)
                using (b.Place(((i + .5f) / lengths - .5f) * (reach * 2 - .1f) * side, high, -.01f))
                    b.Drape((i % 3 == 1 ? district.Cloth : district.OtherCloth).Tint(1 - i % 2 * .08f), district.OtherCloth.Tint(.8f), reach * 2 / lengths - .1f,
                        1.05f + i * 3 % 4 * .1f, 1, .05f);
        });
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
            b.Slab(wall, 0, 0, side * (size.Z / 2 - .11f), size.X, .4f, .22f);
            b.Slab(wall, side * (size.X / 2 - .11f), 0, 0, .22f, .4f, size.Z - .44f);     // between them: faces in one place would flicker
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
