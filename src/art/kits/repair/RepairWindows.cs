using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// The glazed band of a vehicle, its nose along x. In the upper part of a pane lies the sky; through the lower one sees seats, and the far panes from within.
/// Those show nothing but daylight: shots do not pass a vehicle, so nobody is to see an enemy through it.
static class RepairWindows
{
    const float Post = .12f, Deep = .06f;      // how far the glass lies behind the posts' faces

    static readonly Paint
        dark = new(0x6C6454, .1f, Glow: .05f), day = new(0x7CA0B0, 0, Glow: .14f), rubber = Tread.Tint(.75f) with { Gloss = .3f },
        seat = new(0xB07C3C, 0, Glow: .07f), cover = new(0xE4DCC0, 0, Glow: .1f);

    /// A row all round, set in between posts; two panes in front and at the back.
    public static void All(MeshBuilder b, Paint posts, float from, float to, float width, float sill, float lintel, int count)
    {
        float high = lintel - sill, length = to - from, middle = (from + to) / 2;
        b.BothSides(way =>
        {
            for (int i = 0; i <= count; i++) b.Slab(posts, way * middle + PostAt(length, count, i), sill, (Post - width) / 2, Post, high, Post);
            for (int i = 0; i < count; i++) Pane(b, way * middle + PostAt(length, count, i + .5f), sill, Deep - width / 2, (length - Post) / count - Post, high);
        });
        foreach (int end in LeftAndRight)
            using (b.Place(end < 0 ? from : to, 0, 0, end * -90))
            {
                b.Slab(posts, 0, sill, Post / 2, Post, high, Post);
                foreach (int side in LeftAndRight)
                {
                    float wide = (width - Post) / 2 - Post, x = side * (wide + Post) / 2;
                    if (end > 0) Pane(b, x, sill, Deep, wide, high);
                    else
                    {
                        b.Mirroring(RepairKit.Pane, x, sill, Deep, wide, high);
                        if (!b.Coarse) Daylight(b, x, sill, Deep, wide, high);
                    }
                }
            }
        if (!b.Coarse) Inside(b, from, to, width, sill, count);
    }

    static float PostAt(float length, int count, float number) => (number / count - .5f) * (length - Post);

    // Glass in a rubber frame with round corners.
    static void Pane(MeshBuilder b, float x, float y, float z, float w, float h)
    {
        if (b.Coarse)
        {
            b.Mirroring(RepairKit.Pane, x, y, z, w, h);
            return;
        }
        b.SkyOnGlass(x, y, z, w, h);
        Daylight(b, x, y, z, w, h);
        const float rim = .028f, round = .075f;
        b.Paint = rubber;
        Span<int> outer = stackalloc int[4], before = stackalloc int[4], after = stackalloc int[4];
        for (int i = 0; i < 4; i++)
        {
            Vector2 way = new(i is 0 or 3 ? -1 : 1, i < 2 ? -1 : 1), corner = new(way.X * w / 2, way.Y * h / 2), inner = corner - way * rim;
            Vector2 upright = new(0, way.Y * round), level = new(way.X * round, 0);
            outer[i] = At(corner);
            before[i] = At(inner - (i % 2 == 0 ? upright : level));
            after[i] = At(inner - (i % 2 == 0 ? level : upright));
            int bend = At(inner - way * round * .29f);
            b.Triangle(outer[i], before[i], bend);
            b.Triangle(outer[i], bend, after[i]);
        }
        for (int i = 0; i < 4; i++) b.Quad(outer[i], outer[(i + 1) % 4], before[(i + 1) % 4], after[i]);

        int At(Vector2 at) => b.Add(new(x + at.X, y + h / 2 + at.Y, z - .014f), -Vector3.UnitZ, default);
    }

    // Seen from within only.
    static void Daylight(MeshBuilder b, float x, float y, float z, float w, float h)
    {
        using (b.Place(x, y, z + .012f, 180)) b.Patch(day, 0, 0, 0, w, h);
    }

    static void Inside(MeshBuilder b, float from, float to, float width, float sill, int count)
    {
        b.Pool(dark, (from + to) / 2, sill + .008f, 0, to - from - .08f, width - .08f);
        for (int row = 0; row < count; row++)
            foreach (int side in LeftAndRight)
                using (b.Place(to - .78f - row * (to - from - Post) / count, sill, side * width * .24f, -90, 8)) Back(b, width * .33f);
        using (b.Place(to, 0, 0, -90)) Wheel(b, width * .25f, sill, .28f);
    }

    // Its back and a white cloth over it, seen from the front.
    static void Back(MeshBuilder b, float wide)
    {
        b.Slab(seat, 0, 0, 0, wide, .42f, .1f);
        b.Slab(cover, 0, .3f, 0, wide * .7f, .135f, .115f);
    }

    // What one sees of it over the dashboard.
    static void Wheel(MeshBuilder b, float x, float sill, float z)
    {
        const int sides = 14;
        const float radius = .21f;
        using var _ = b.Place(x, sill + .08f, z, 0, 24);
        b.Paint = rubber;
        for (int i = -1; i <= sides / 2; i++) b.Quad(Rim(i, 1), Rim(i + 1, 1), Rim(i + 1, .84f), Rim(i, .84f));
        b.Patch(rubber, 0, -.05f, 0, .05f, radius);

        int Rim(int corner, float share) => b.Add(new(Around(corner, sides) * radius * share, 0), -Vector3.UnitZ, default);
    }
}
