using System;
using System.Numerics;

namespace Art;

/// Containers and racks, built sparingly: the hall holds dozens.
static class DockStorage
{
    const float Height = 2.6f, Depth = 2.44f, Post = .18f;

    /// Of any length along x, with its doors at +x.
    public static void Container(MeshBuilder b, Paint paint, float length, string mark)
    {
        var frame = paint.Tint(.84f);
        b.Slab(frame, 0, 0, 0, length, Post, Depth);                                                                        // bottom rails
        b.Slab(frame, 0, Height - Post, 0, length, Post, Depth);                                                            // top rails
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                foreach (int end in LeftAndRight)
                    b.Slab(frame, end * (length - Post) / 2, Post, (Post - Depth) / 2, Post, Height - 2 * Post, Post);      // corner post
                using (b.Place(0, 0, .03f - Depth / 2)) Folds(b, paint, length - 2 * Post);
                b.Words(Lettering(paint), mark, 0, Height * .62f, .015f - Depth / 2, length > 4 ? .55f : .32f);
            }
        using (b.Place(.03f - length / 2, 0, 0, 90)) Folds(b, paint, Depth - 2 * Post);
        using (b.Place(length / 2 - .08f, 0, 0, -90)) Doors(b, paint);
    }

    static Paint Lettering(Paint on) => (on.Rgb >> 8 & 255) > 0xB0 ? Palette.Blue : Palette.Cream;

    // Corrugated sheet that faces -z. From afar stripes do as well.
    static void Folds(MeshBuilder b, Paint paint, float length)
    {
        ReadOnlySpan<Vector2> fold = [new(0, 0), new(.34f, 0), new(.5f, .06f), new(.84f, .06f), new(1, 0)];
        int count = (int)(length / .42f);
        float pitch = length / count;
        if (b.Coarse)
        {
            b.Patch(paint, 0, Post, .05f, length, Height - 2 * Post);                                                   // side
            for (int i = 0; i < count; i++)
                b.Patch(paint.Tint(.82f), (i + .9f) * pitch - length / 2, Post, 0, pitch * .2f, Height - 2 * Post);     // fold
            return;
        }
        for (int i = 0; i < count; i++)
            for (int k = 1; k < fold.Length; k++)
            {
                b.Paint = fold[k].Y < fold[k - 1].Y ? paint.Tint(.88f) : paint;
                Strip(b, At(i, fold[k - 1]), At(i, fold[k]));
            }

        Vector2 At(int i, Vector2 corner) => new((i + corner.X) * pitch - length / 2, corner.Y);
    }

    static void Strip(MeshBuilder b, Vector2 from, Vector2 to)
    {
        var normal = Vector3.Normalize(new(to.Y - from.Y, 0, from.X - to.X));
        b.Quad(Corner(from, Post), Corner(to, Post), Corner(to, Height - Post), Corner(from, Height - Post));

        int Corner(Vector2 at, float y) => b.Add(new(at.X, y, at.Y), normal, new(at.X, y));
    }

    static void Doors(MeshBuilder b, Paint paint)
    {
        b.Patch(paint, 0, Post, 0, Depth - 2 * Post, Height - 2 * Post);                // doors
        b.Patch(Palette.Rubber, 0, Post, -.01f, .04f, Height - 2 * Post);               // seal
        foreach (int side in LeftAndRight)
            foreach (float y in (float[])[.3f, .86f, 1.42f, 1.98f]) b.Patch(paint.Tint(.84f), side * .52f, y, -.006f, .9f, .34f);      // pressed panels
        b.Patch(Lettering(paint), .54f, 1.5f, -.012f, .34f, .2f);                       // plate
        foreach (float x in (float[])[-.8f, -.28f, .28f, .8f])
        {
            b.Patch(Palette.SteelBright, x, Post, -.04f, .05f, Height - 2 * Post);      // locking bar
            if (b.Coarse) continue;
            foreach (float y in (float[])[.3f, 1.24f, 2.24f]) b.Slab(Palette.Steel, x, y, -.02f, .13f, .06f, .06f);        // its guides
            b.Strut(new(x, 1.05f, -.05f), new(x + .2f, 1.05f, -.05f), .02f);            // handle
        }
    }

    /// A row of pallet racks along x, 1.2 m deep, with its back to a wall at +z.
    public static void Racks(MeshBuilder b, float length, int seed)
    {
        const float bay = 2.8f, tier = 1.45f;
        const int tiers = 4;
        var chance = new Random(seed);
        for (float x = -length / 2; x < length / 2 + .1f; x += bay)
            foreach (int side in LeftAndRight) b.Slab(Palette.Blue, x, 0, side * .55f, .12f, tiers * tier - .6f, .12f);     // uprights
        for (int level = 0; level < tiers; level++)
        {
            if (level > 0) b.Slab(Palette.Orange, 0, level * tier - .14f, 0, length, .14f, 1.16f);                          // shelf
            for (float x = bay / 4 - length / 2; x < length / 2; x += bay / 2)
                using (b.Place(x, level * tier, 0, chance.Next(-3, 4))) Load(b, chance);
        }
    }

    static void Load(MeshBuilder b, Random chance)
    {
        Paint[] wrappers = [DockCargo.Carton, DockCargo.Carton, DockCargo.Pine, DockCargo.Paper,
            Palette.Tarp.Tint(1.3f), Palette.Olive, Palette.Cream, Palette.Blue.Tint(1.2f)];
        if (chance.Next(7) == 0) return;
        var paint = wrappers[chance.Next(wrappers.Length)].Tint(.85f + chance.NextSingle() * .25f);
        float w = .85f + chance.NextSingle() * .3f, h = .6f + chance.NextSingle() * .55f;
        b.Slab(paint, 0, 0, 0, w, h, 1);                                    // goods
        if (!b.Shows(.03f)) return;
        b.Patch(paint.Tint(.75f), 0, 0, -.508f, .1f, h);                    // strap
        b.Patch(DockCargo.Paper, w * .28f, h * .55f, -.508f, .22f, .16f);   // label
    }
}
