using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What looks over the fence from the airfield behind it: parked aircraft, sheds and a windsock. The fence is z = 0 and the yard lies before it.
static class RepairAirfield
{
    public static void Build(MeshBuilder b)
    {
        Parked(b, Butter, Petrol, "12", new(-24, 8), 14);
        using (b.Place(-9, 1.05f, 22, 212)) RepairAircraft.Parked(b, Clay.Tint(1.1f), Petrol, "31");
        Parked(b, Mint, Ivory, "08", new(17, 9), -12);
        foreach (var (x, z, high) in ((float, float, float)[])[(-29, 7, 7), (6, 13, 7.4f)]) Tree(b, new(x, 0, z), high);
        Shed(b, Mint, "C", new(6, 46), 24);
        Shed(b, Sky, "D", new(33, 44), 22);
        using (b.Place(-7.5f, 0, 3.5f)) Windsock(b);
    }

    // Seen from behind: its back and its fin stand above the fence.
    static void Parked(MeshBuilder b, Paint paint, Paint mark, string number, Vector2 at, float turn)
    {
        const float back = 4.3f, thick = .3f;
        using var _ = b.Place(at.X, 0, at.Y, turn);
        using (b.Place(0, back - 1.3f, 0, 0, 0, -90))
        {
            int sides = b.Coarse ? 7 : 10;
            b.Paint = paint with { Grain = Grain.Plates, Rough = .5f };         // a white back would look like snow on the fence
            b.Loft([new(-6, .45f, .5f, .7f), new(-3, 1, 1), new(2, 1.35f, 1.35f), new(7, 1.35f, 1.35f), new(9, .5f, .5f)], sides, 0);
            b.Shell(mark, 2.6f, 1.38f, 3.4f, 1.38f, sides);
        }
        b.Profile(paint, thick, [new(-6.4f, back - .5f), new(-2.2f, back - .5f), new(-3.9f, back + 1), new(-5.1f, back + 4.3f), new(-6.9f, back + 4.3f)]);
        b.Slab(paint.Tint(.9f), -5.6f, back + .1f, 0, 1.6f, .16f, 6.4f);                                        // tailplane
        b.BothSides(way =>
        {
            b.Decal(mark, -thick / 2 - .02f, [new(way * -6.72f, back + 3.2f), new(way * -4.74f, back + 3.2f), new(way * -4.95f, back + 3.75f), new(way * -6.82f, back + 3.75f)]);
            b.Words(mark, number, way * -5.4f, back + 2, -thick / 2 - .02f, 1.1f);
        });
    }

    static void Tree(MeshBuilder b, Vector3 at, float high)
    {
        var chance = new Random((int)(at.X * 10));
        Paint leaves = new(0x5C8440);
        b.Paint = Palette.WoodDark;
        b.Strut(at, at with { Y = high * .6f }, .16f);
        b.Tuft(leaves, at with { Y = high * .62f }, high * .3f, chance, .9f, aloft: true);
        b.Tuft(leaves.Tint(1.1f), at + new Vector3(high * .17f, high * .82f, -.3f), high * .2f, chance, .9f, aloft: true);
    }

    // A round roof, its gable towards the yard.
    static void Shed(MeshBuilder b, Paint roof, string letter, Vector2 at, float wide)
    {
        const int steps = 8;
        const float wall = 4.5f;
        Span<Vector2> gable = stackalloc Vector2[steps + 3], cover = stackalloc Vector2[steps + 3];
        for (int i = 0; i <= steps; i++)
        {
            var way = Around(i, steps * 2);
            (gable[i], cover[i]) = (new(way.X * wide / 2, wall + way.Y * wide * .27f), new(way.X * (wide / 2 + .5f), wall + way.Y * (wide * .27f + .5f)));
        }
        (gable[steps + 1], gable[steps + 2]) = (new(-wide / 2, 0), new(wide / 2, 0));
        (cover[steps + 1], cover[steps + 2]) = (new(-wide / 2 - .5f, wall - .6f), new(wide / 2 + .5f, wall - .6f));
        using var _ = b.Place(at.X, 0, at.Y);
        b.Profile(roof, 22, cover);
        b.Decal(Ivory.Tint(1.1f), -11.3f, gable);
        b.Patch(roof.Tint(.75f), 0, 0, -11.4f, wide * .7f, wall + .8f);
        b.Words(roof.Tint(.7f), letter, 0, wall + wide * .15f, -11.4f, wide * .09f);
    }

    static void Windsock(MeshBuilder b)
    {
        const int bands = 5;
        const float mast = 7.6f, band = .62f;
        b.Paint = Ivory;
        b.Strut(default, new(0, mast + .4f, 0), .07f);
        using var _ = b.Place(0, mast, 0, 0, 0, -98);
        for (int i = 0; i < bands; i++)
            b.Shell(i % 2 == 0 ? Palette.Orange : Ivory.Tint(1.25f), i * band, .52f - i * .055f, (i + 1) * band, .465f - i * .055f, b.Coarse ? 6 : 9);
    }
}
