using System;
using static Art.ShipKit;

namespace Art;

/// The raised forecastle with its stacks and the foremast. Its bulkhead lies at z = 0 and faces -z.
static class ShipBow
{
    const float Height = 2.8f, Tier = 2.57f, MastHeight = 17;

    static readonly Paint[] liveries =
        [Palette.Teal, Palette.Orange, Palette.Cream, Palette.Blue.Tint(1.2f), Buff, Green, Palette.Orange.Tint(.8f)];

    public static void Build(MeshBuilder b)
    {
        Hull(b);
        Break(b);
        using var _ = b.Place(0, Height, 0);
        Stacks(b);
        using (b.Place(0, 0, 5)) Foremast(b);
    }

    // Drawn from the side and laid flat: the outline's y runs across the ship.
    static void Hull(MeshBuilder b)
    {
        const float beam = HalfBeam + .3f, depth = Height + Freeboard + 1;
        b.Paint = Navy;
        using (b.Place(0, Height - depth / 2 - .02f, 0, 0, 0, 90))
            b.Plate([new(.3f, -beam), new(9, -beam), new(18, -9), new(28, 0), new(18, 9), new(9, beam), new(.3f, beam)], depth, 0);
    }

    // Where the forecastle steps down to the deck.
    static void Break(MeshBuilder b)
    {
        b.Bulkhead(Height, .4f);
        b.Slab(Buff, 0, Height - .1f, .1f, 2 * HalfBeam + .7f, .2f, .7f);                   // deck's edge
        b.Railing(White, new(-HalfBeam, Height + .1f, 0), new(HalfBeam, Height + .1f, 0));
        b.Words(Navy, "SAFETY FIRST", 0, 1.85f, -.02f, .55f);
        b.Patch(Green.Tint(1.15f), 0, .3f, -.016f, 2 * HalfBeam, .42f);                     // scuffed by what is stowed here
        b.Patch(Buff, 0, .72f, -.016f, 2 * HalfBeam, .05f);
        b.Slab(Grey, 0, 2.49f, -.16f, 20.4f, .09f, .09f);                                   // water and air for the forecastle
        b.Slab(Buff.Tint(.8f), 0, 2.37f, -.15f, 20.4f, .055f, .055f);
        for (float x = -9; x < 10; x += 3) b.Slab(Grey.Tint(.6f), x, 2.34f, -.12f, .07f, .28f, .2f);
        Vests(b);
        foreach (int side in LeftAndRight)
        {
            b.ShipDoor(Buff, side * 5.4f, 0, 0);
            b.Lifebuoy(Rescue, side * 6.9f, 1.5f, 0);
            Ladder(b, side * 11.6f);
            foreach (float x in (float[])[4.2f, 8, 10.4f])
            {
                b.Slab(White.Tint(.9f), side * x, 0, -.06f, .12f, Height - .1f, .12f);      // stiffener
                b.RustStreak(White, side * x + .4f, Height - .1f, 0, .8f + x % 1.5f);
            }
        }
    }

    // On a rail below the words, ready for whoever goes out on deck; beside them is what puts out a fire.
    static void Vests(MeshBuilder b)
    {
        b.Slab(Grey.Tint(.6f), 0, 1.3f, -.05f, 4.1f, .04f, .06f);
        for (int i = 0; i < 6; i++)
        {
            float x = (i - 2.5f) * .66f, low = .79f + i * 5 % 3 * .02f;
            Paint vest = (i % 4 == 1 ? Buff : Palette.Yellow).Tint(.95f - i % 3 * .06f) with { Grain = Grain.Cloth, Rough = .5f };
            b.Slab(vest, x, low, -.09f, .38f, .5f, .12f);
            if (b.Coarse) continue;
            b.Patch(Navy, x, low + .3f, -.155f, .13f, .2f);                                 // collar
            foreach (float up in (ReadOnlySpan<float>)[.08f, .2f]) b.Patch(White, x, low + up, -.155f, .38f, .035f);      // belts, which shine at night
        }
        b.HoseReel(Green.Tint(1.2f), 3.2f, 1.24f, -.02f, .7f);
        b.Extinguisher(-3, .8f, -.02f);
    }

    static void Ladder(MeshBuilder b, float x)
    {
        b.Paint = Buff;
        // stringers
        foreach (int side in LeftAndRight) b.Strut(new(x + side * .25f, 0, -.3f), new(x + side * .25f, Height + 1, -.3f), .035f);
        for (float y = .35f; y < Height; y += .35f) b.Strut(new(x - .25f, y, -.3f), new(x + .25f, y, -.3f), .024f);     // rungs
    }

    // With a lane for the mast between them. Below the third tier nothing is written: there it would stand behind men's heads.
    static void Stacks(MeshBuilder b)
    {
        ReadOnlySpan<(float X, int Tiers)> stacks =
            [(-10.6f, 1), (-8, 2), (-5.4f, 3), (-2.8f, 2), (2.8f, 2), (5.4f, 3), (8, 3), (10.6f, 2)];
        int box = 0;
        foreach (var (x, tiers) in stacks)
            for (int tier = 0; tier < tiers; tier++)
                using (b.Place(x, tier * Tier, 4.4f))
                    if ((x, tier) is (-2.8f, 1) or (8, 1)) FarTank(b, x > 0 ? Buff : White.Tint(1.1f));
                    else b.FarContainer(liveries[box++ * 3 % liveries.Length].Tint(1.12f), tier == 2 ? $"{box * 7 + 10}" : "");
    }

    // A tank in a frame of a container's size: its round end is towards the deck.
    static void FarTank(MeshBuilder b, Paint paint)
    {
        const float width = 2.44f, height = 2.56f, end = 3.03f, radius = 1.1f;
        using (b.Place(0, height / 2, -end + .14f, 0, 90))
            b.Vessel(b.Coarse ? 10 : 14, [(0, radius * .5f, paint), (.14f, radius * .93f, paint.Tint(.94f)), (.3f, radius, paint.Tint(.85f)), (end * 2 - .4f, radius, paint)]);
        using (b.Place(0, height / 2, -end + .1f)) b.Spot(Navy, 0, 0, 0, radius * .52f, 12);
        foreach (int side in LeftAndRight)
        {
            b.Slab(Navy, side * (width / 2 - .08f), 0, .08f - end, .16f, height, .16f);
            b.Slab(Navy, side * (width / 2 - .08f), height - .16f, .08f, .14f, .14f, end * 2 - .2f);
            b.Slab(Navy, 0, side > 0 ? height - .16f : 0, .08f - end, width - .32f, .14f, .14f);
        }
    }

    static void Foremast(MeshBuilder b)
    {
        b.Paint = White;
        b.Cylinder(0, MastHeight, .55f, .16f, 10);                                                                      // mast
        b.Strut(new(-3.2f, 13.5f, 0), new(3.2f, 13.5f, 0), .1f);                                                        // yard
        b.Paint = Buff;
        b.Cylinder(9.4f, 10.4f, .9f, 1.1f, 10);                                                                         // lookout
        b.Slab(Palette.Lamp, 0, 14.6f, -.3f, .3f, .35f, .3f);                                                           // lamp
        b.Paint = Palette.Steel;
        foreach (int side in LeftAndRight) b.Strut(new(side * 3.1f, 13.5f, 0), new(0, MastHeight - .3f, 0), .035f);     // stays
    }
}
