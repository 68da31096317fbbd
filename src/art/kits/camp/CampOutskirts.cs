/*
 * Builds a house to be seen over a wall: House raises the body, then adds the parapet, the rows of
 * windows on the front, one window on each side and the roof, all into the same MeshBuilder. The
 * front looks to -z, and the back gets no detail. One Random made from the seed is handed on
 * through floors and windows, so the order of its draws is part of the look: a draw more or less
 * changes those that follow in that house.
 */
using System;
using System.Numerics;

namespace Art;

/// The houses behind the wall. One sees only what rises above it, and no back.
static class CampOutskirts
{
    /// <summary>
    /// The body starts 1 below Hidden, so it hangs open from the ground up to 1.6 and needs
    /// something in front of it.
    /// </summary>
    const float Storey = 2.7f, Hidden = 2.6f;

    static readonly Paint glow = new(0xF0B870, 0, Glow: .12f), dark = new(0x6A5444, .1f), dust = new(0xC8B49C);

    public static void House(MeshBuilder b, District district, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        float w = size.X, h = size.Y, d = size.Z;
        // A third calmer than what stands within the wall: there the eye belongs.
        var wall = (seed % 3 == 0 ? Palette.Lime : seed % 3 == 1 ? district.Wall : Palette.Sand).Towards(dust, .4f).Tint(.92f + chance.NextSingle() * .12f);
        b.Upright(wall, 0, Hidden - 1, 0, w, h - Hidden + 1, d);
        Parapet(b, wall, size);
        using (b.Place(0, 0, -d / 2))
        {
            // Counted from the top down, so that the upper row keeps its distance from the roof: a
            // height of 6 gives one row at 4, a height of 8.8 gives two, at 6.8 and 4.1.
            for (float y = h - Storey + .7f; y > Hidden; y -= Storey) Floor(b, district, wall, w, y, chance);
            b.Paint = Palette.WoodDark;
            for (float x = .6f - w / 2; x < w / 2 - .3f; x += 1.1f) b.Block(x, h - .5f, -.16f, .16f, .16f, .34f, 0);           // beam ends
        }
        // Turned so that -z points out of the side wall, as Window expects.
        foreach (int side in LeftAndRight)
            using (b.Place(side * w / 2, 0, 0, side * -90)) Window(b, district, wall, chance.Within(d * .2f), h - Storey + .8f, chance);
        using (b.Place(0, h, 0)) Roof(b, district, wall, size, seed);
    }

    static void Parapet(MeshBuilder b, Paint wall, Vector3 size)
    {
        float w = size.X, h = size.Y, d = size.Z;
        b.Slab(wall.Tint(1.08f), 0, h - .06f, .1f - d / 2, w + .2f, .6f, .4f);
        foreach (int side in LeftAndRight)
        {
            b.Slab(wall.Tint(1.04f), side * (w / 2 - .1f), h - .06f, .2f, .4f, .6f, d - .4f);
            b.Chunk(wall.Tint(1.1f), side * (w / 2 - .12f), h + .5f, .12f - d / 2, .5f, .5f, .5f, .5f, .5f);                  // horn
        }
        // Lies .02 above the top of the body, so that the two faces don't coincide.
        b.Pool(wall.Tint(.8f), 0, h + .02f, 0, w - .4f, d - .4f);
    }

    // A row of windows, and by chance a balcony or an arcade.
    static void Floor(MeshBuilder b, District district, Paint wall, float width, float y, Random chance)
    {
        // A width of 7 gives three windows, at -2.13, 0 and 2.13; below 2.1 there are none. Kinds
        // 2 and 3 leave the row plain.
        int windows = (int)(width / 2.1f), kind = chance.Next(4);
        for (int i = 0; i < windows; i++) Window(b, district, wall, ((i + .5f) / windows - .5f) * (width - .6f), y, chance);
        if (kind == 0)
        {
            b.Slab(district.Wood, 0, y - .22f, -.4f, width * .66f, .12f, .8f);                                                  // balcony
            b.Slab(district.Wood, 0, y + .5f, -.76f, width * .66f, .08f, .08f);
            for (int i = -4; i <= 4; i++) b.Patch(district.Wood.Tint(.9f), i * width * .08f, y - .12f, -.77f, .07f, .66f);
        }
        else if (kind == 1)
            for (int i = 0; i < 5; i++)                                                                                        // washing
                b.Patch(district.Stripe(i).Towards(dust, .35f).Tint(1 + i % 3 * .08f), (i - 2) * width * .14f, y + 1.06f - (.8f + i * 3 % 4 * .1f), -.3f,
                    width * .1f, .8f + i * 3 % 4 * .1f);
    }

    static void Window(MeshBuilder b, District district, Paint wall, float x, float y, Random chance)
    {
        const float width = .74f, height = 1.2f;
        b.Arch(wall.Tint(1.14f), x, y - .1f, -.02f, width + .3f, height + .25f);
        // Surround, pane and shutters each stand .03 farther out than the last, so that none hides
        // or flickers through another.
        b.Arch(chance.Next(5) == 0 ? glow : dark, x, y, -.05f, width, height);
        if (chance.Next(2) > 0) return;
        // shutters
        foreach (int side in LeftAndRight)
            b.Patch(district.Wood.Towards(dust, .35f).Tint(.9f + chance.NextSingle() * .3f), x + side * width * .78f, y, -.08f, width * .48f, height * .8f);
    }

    static void Roof(MeshBuilder b, District district, Paint wall, Vector3 size, int seed)
    {
        float w = size.X, d = size.Z;
        // Taken from the seed, not from chance, so draws in the floors can't change the roof. Seed
        // 5 gives the cloth; a negative seed that four doesn't divide falls to the default.
        switch (seed % 4)
        {
            case 0:
                b.Upright(wall, 0, 0, 0, w * .5f, .9f, d * .5f);
                // The dome starts at .85, inside the block of .9, so no gap shows at its foot.
                b.Paint = district.Dado.Towards(dust, .35f).Tint(1.2f);
                // dome
                b.Loft([new(.85f, w * .24f, w * .24f), new(1.5f, w * .22f, w * .22f), new(2.1f, w * .12f, w * .12f), new(2.35f, 0, 0)], 10, 0,
                    false, false);
                b.Slab(Palette.Yellow.Tint(.8f), 0, 2.3f, 0, .07f, .7f, .07f);
                break;
            case 1:
                // cloth against the sun
                for (int i = -2; i <= 2; i++) b.Slab(district.Stripe(i).Towards(dust, .35f), i * w * .14f, 2.1f - Math.Abs(i) * .06f, 0, w * .14f, .06f, d * .7f);
                // The posts end at 2, within the outermost strips, which hang from 1.98 to 2.04.
                foreach (int x in LeftAndRight)
                    foreach (int z in LeftAndRight) b.Upright(Palette.WoodDark, x * w * .33f, 0, z * d * .32f, .12f, 2, .12f);
                break;
            case 2:
                b.Upright(wall.Tint(.94f), w * .2f, 0, d * .1f, w * .36f, 2.2f, d * .5f);    // a room on the roof
                b.Slab(wall.Tint(1.1f), w * .2f, 2.2f, d * .1f, w * .4f, .2f, d * .54f);
                // The room's front: its centre at d * .1 less half its depth, d * .25.
                using (b.Place(w * .2f, 0, -d * .15f)) b.Arch(dark, 0, 0, -.02f, .9f, 1.7f);
                break;
            default:
                b.Upright(wall, -w * .22f, 0, 0, 1.3f, 3.2f, 1.3f);    // a tower that catches the wind
                b.Slab(wall.Tint(1.1f), -w * .22f, 3.2f, 0, 1.6f, .22f, 1.6f);
                for (int i = -1; i <= 1; i++) b.Patch(dark, -w * .22f + i * .36f, 1.7f, -.67f, .2f, 1.2f);
                break;
        }
    }
}
