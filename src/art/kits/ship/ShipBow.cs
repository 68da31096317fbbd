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
