using System;
using static Art.Decals;

namespace Art;

/// The ground, with all that is painted on it, in the level's own measures: the depot's road runs north along x = 0.
static class DepotGround
{
    static readonly Paint
        asphalt = new(0x666C74, .84f, Grain.Concrete, .6f),
        apron = new(0x7E8484, .8f, Grain.Concrete, .6f),
        water = new(0x3A4450, .95f),
        ballast = new(0x6A6058, .2f, Grain.Stone, .9f),
        white = Palette.Cream.Tint(.9f),
        yellow = Palette.Yellow.Tint(.85f);

    public static void Depot(MeshBuilder b)
    {
        Area(b, apron, -13, -12, 24, 6);
        Area(b, asphalt, -13, 6, 24, 36);
        Area(b, asphalt, -24, 36, 24, 72);
        Area(b, apron, -24, 72, 24, 80);
        Area(b, ballast, -40, 80, 24, 90);
        Area(b, apron, -24, 90, 24, 140);
        b.Joints(-13, -12, 24, 6, 3);
        Road(b);
        Square(b);
        Wear(b);
        Puddles(b);
        for (int z = 12; z < 70; z += 9) b.Drain(z % 2 == 0 ? 4.2f : -4.2f, z, 1.2f, 90);
    }

    static void Road(MeshBuilder b)
    {
        for (int z = 9; z < 70; z += 5) Mark(b, white, 0, z, .2f, 2.4f);                    // centre line
        foreach (int side in LeftAndRight)
            for (int z = 12; z < 72; z += 11) Mark(b, yellow, side * 3.4f, z, .16f, 11);    // edges
        for (float x = -2.7f; x < 3; x += .9f) Mark(b, white, x, 3.4f, .45f, 2.2f);         // crossing
        foreach (float x in (float[])[-11, -7, -3]) Lettering(b, yellow, ">", x, -2.6f, 1.2f);
        Lettering(b, white, "STOP", 0, 68, 1.3f);
    }

    static void Square(MeshBuilder b)
    {
        const int dashes = 20;
        b.Joints(-21, 89, 21, 125, 6);
        for (int dash = 0; dash < dashes; dash++)
            using (b.Place(0, .004f, 113, dash * 360f / dashes)) Mark(b, yellow, 0, 6.5f, 1.5f, .35f);      // landing circle
        Lettering(b, white, "7", 0, 113, 5);
    }

    // Asphalt that was dug up and filled again, tracks of lorries that braked, and covers of the drains.
    static void Wear(MeshBuilder b)
    {
        var chance = new Random(21);
        for (float z = 9; z < 70; z += 5.3f)
        {
            float x = chance.Between(-9, 9), w = chance.Between(1.2f, 3.4f), d = chance.Between(.9f, 2.2f);
            Mark(b, asphalt.Tint(.6f), x, z, w, d, Coat * .35f);                                                    // tar in the cut
            Mark(b, asphalt.Tint(chance.Between(.74f, 1.16f)), x, z, w - .1f, d - .1f, Coat * .68f);
        }
        (float X, float Z, float Turn, float Bend)[] tracks =
        [
            (-1.5f, 24, 4, .5f), (6, 33, 24, 1.6f), (2.2f, 58, -6, -.7f), (-6, 62, 14, 1.2f), (-3, 106, 30, 2), (9, 111, -48, 1.5f),
        ];
        foreach (var (x, z, turn, bend) in tracks)
            b.Tyres(x, z, turn, 9, bend * 4, 1.9f, .24f, .6f);
        for (int i = 0; i < 6; i++)
            using (b.Place(i % 2 * 4.4f - 2.2f, Coat * 2.2f, 15 + i * 18.5f, 0, 90))
            {
                b.Spot(Palette.SteelDark, 0, 0, 0, .42f, 12);                                                       // cover
                b.Spot(Palette.Steel, 0, 0, -.005f, .34f, 12);
                for (int bar = -1; bar <= 1; bar++) b.Patch(Palette.SteelDark, 0, bar * .16f - .02f, -.01f, .4f, .04f);
            }
    }

    // Large ones stand under the lamps of the road, where they mirror them; the small ones lie anywhere.
    static void Puddles(MeshBuilder b)
    {
        var chance = new Random(9);
        ReadOnlySpan<(float X, float Z, float Size)> large = [(.4f, 15.4f, 1.3f), (.5f, 24.2f, 1.9f), (-8.2f, 28.9f, 1.25f),
            (2.2f, 49.6f, 1.5f), (-1.6f, 59, 1.8f), (4.4f, 108, 1.9f), (-4.8f, 100.4f, 1.4f)];
        foreach (var (x, z, size) in large)
            using (b.Place(0, Coat * 1.6f, 0)) b.Puddle(z < 72 ? asphalt : apron, water, null, x, z, size, chance);
        for (float z = 9; z < 122; z += 8.3f)
            if (z is < 79 or > 91)
                b.Puddle(z < 72 ? asphalt : apron, water, null, chance.Between(5, 10) * (chance.Next(2) * 2 - 1), z, chance.Between(.4f, .9f), chance);
    }

    static void Area(MeshBuilder b, Paint paint, float x0, float z0, float x1, float z1)
    {
        b.Paint = paint;
        b.Sheet(x0, z0, x1, z1, 0, 3);
    }

    /// A patch that lies flat, by its middle.
    public static void Mark(MeshBuilder b, Paint paint, float x, float z, float w, float d, float y = Coat)
    {
        b.Paint = paint;
        b.Sheet(x - w / 2, z - d / 2, x + w / 2, z + d / 2, y, 100);
    }

    static void Lettering(MeshBuilder b, Paint paint, string text, float x, float z, float height)
    {
        using (b.Place(x, Coat * 1.5f, z, 0, 90)) b.Words(paint, text, 0, 0, 0, height);
    }
}
