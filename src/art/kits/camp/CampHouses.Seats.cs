namespace Art;

/// What people keep at the wall of their house: a seat in the shade, goods, carpets.
static partial class CampHouses
{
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
        if (b.Coarse)
        {
            b.Paint = (kind % 3) switch { 0 => clay, 1 => leaf, _ => flame };
            if (!b.Distant) b.Loft([new(0, .08f, .08f), new(.28f, .06f, .06f)], 4, 0, false);
            return;
        }
        const int sides = 7;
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
            if (b.Distant && i % 2 == 1) continue;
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
}
