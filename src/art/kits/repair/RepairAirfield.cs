using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What looks over the fence from the airfield behind it: aircraft and a windsock. The fence is z = 0 and the yard lies before it.
static class RepairAirfield
{
    public static void Build(MeshBuilder b)
    {
        using (b.Place(-9, 0, 10, -90)) Guardian(b);
        Parked(b, new(0x1F5A86), Ivory, new(17, 9), -12);       // dark, to stand out from the hills in the haze
        using (b.Place(-21.5f, 0, 3.5f)) Windsock(b);
    }

    /// It waits above the field, its nose along z, and lays its shade on a third of the yard.
    public static void Airship(MeshBuilder b)
    {
        const float fat = 4.2f;
        Paint skin = Ivory with { Gloss = .3f, Grain = Grain.None }, trim = skin with { Rgb = 0xF0A828 };
        int sides = b.Coarse ? 12 : 16;
        using (b.Place(0, 0, 0, 0, 90))
        {
            b.Paint = skin;
            b.Loft([new(-13, .3f, .3f), new(-9.5f, 1.9f, 1.9f), new(-4, 3.6f, 3.6f), new(1, fat, fat), new(6, 3.9f, 3.9f), new(9.4f, 2.8f, 2.8f)], sides, 0);
            b.Shell(trim with { Rgb = 0x2C7088 }, 6.6f, 3.9f, 7.8f, 3.55f, sides);
            b.Paint = trim;
            b.Loft([new(9.4f, 2.8f, 2.8f), new(11.6f, 1.6f, 1.6f), new(12.6f, .3f, .3f)], sides, 0, closeStart: false);
        }
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, 0, 0, turn + 45)) b.Plate([new(-13.4f, .6f), new(-7.6f, 2), new(-10.6f, 4.8f), new(-13.4f, 4.8f)], .25f, 0);
        b.Chunk(Petrol, 0, -fat - 1.1f, 1.6f, 1.4f, 1.4f, 4.6f);                                                // where its crew sits
        foreach (int side in LeftAndRight)
        {
            b.Slab(Pane, side * .71f, -fat - .5f, 1.6f, .06f, .5f, 4);
            using (b.Place(0, 0, 1, side * -90)) b.Words(Petrol, "MAIL", 0, 0, -fat - .08f, 2);
        }
    }

    // The airfield's first mail plane turns for ever above the gate, on a trestle. Its nose points along z, and it shows the yard its wings from above.
    static void Guardian(MeshBuilder b)
    {
        const float high = 9.6f;
        Paint body = Palette.Orange with { Rgb = 0xE07820, Gloss = .5f }, trim = Ivory.Tint(1.05f) with { Gloss = .5f };
        b.Paint = Petrol;
        foreach (int side in LeftAndRight)
        {
            b.Bar(new(0, 0, side * 2.6f), new(0, high - .5f, side * .35f), .24f, .17f, 8);
            b.Bar(new(0, 5.2f, side * 1.3f), new(0, 6.6f, -side * 1), .09f, sides: 6);
        }
        using var _ = b.Place(0, high, 0, 0, -10, 50);
        using (b.Place(0, 0, 0, 0, 90))
        {
            int sides = b.Coarse ? 10 : 16;
            b.Paint = body;
            b.Loft([new(-4.9f, .06f, .2f, 0, -.35f), new(-3.4f, .34f, .46f, 0, -.22f), new(-1.4f, .7f, .8f, 0, -.08f), new(.8f, .92f, .98f),
                new(2.6f, .95f, .95f)], sides, 0, closeEnd: false);
            b.Paint = trim;
            b.Loft([new(2.6f, .98f, .98f), new(3.1f, 1, 1), new(3.7f, .9f, .9f), new(3.95f, .62f, .62f)],
                sides, 0, closeStart: false);       // cowling
            b.Paint = Petrol;
            b.Loft([new(3.9f, .34f, .34f), new(4.3f, .24f, .24f), new(4.6f, .04f, .04f)], 10, 0, closeStart: false);      // spinner
        }
        b.Paint = new(0x24404E, .6f);
        b.Ball(0, .8f, .3f, .5f, .72f, 1.3f, 12);
        b.Paint = trim;
        foreach (float z in (ReadOnlySpan<float>)[-.3f, .75f])
            if (!b.Coarse) b.Hose([new(-.56f, .8f, z), new(-.4f, 1.3f, z), new(0, 1.52f, z), new(.4f, 1.3f, z), new(.56f, .8f, z)], .055f, 5, 2);      // cockpit's frame
        b.Plate([new(-3.3f, .6f), new(-4.1f, 2.1f), new(-4.6f, 2.45f), new(-5.2f, 2.35f), new(-5.35f, 1.6f), new(-5, .4f)], .2f, .06f);      // fin
        using (b.Place(0, -.4f, 0, 0, 90))
        {
            // Broad at the root, round at the tips; a bright band before each of these, and a sign that can be read from the yard.
            b.Profile(body, .2f, [new(-4.2f, .1f), new(0, -.4f), new(4.2f, .1f), new(4.2f, 1.95f), new(0, 2.7f), new(-4.2f, 1.95f)]);
            foreach (int side in LeftAndRight)
            {
                b.Profile(trim, .2f, [new(side * 4.2f, .1f), new(side * 5.4f, .3f), new(side * 6, .62f), new(side * 6.25f, 1.05f), new(side * 6, 1.45f),
                    new(side * 5.4f, 1.72f), new(side * 4.2f, 1.95f)]);
                foreach (int face in FrontAndBack)
                    using (b.Place(side * 2.9f, 1.08f, 0, face))
                    {
                        b.Spot(trim, 0, 0, -.112f, .74f, b.Coarse ? 10 : 20);
                        b.Spot(Petrol, 0, 0, -.124f, .56f, b.Coarse ? 8 : 18);
                        b.Spot(Butter.Tint(1.2f), 0, 0, -.136f, .26f, b.Coarse ? 6 : 12);
                    }
            }
        }
        foreach (int side in LeftAndRight)
        {
            RepairAircraft.Aerofoil(b, trim, new(0, .45f, -4.4f), 1.2f, new(side * 2, .5f, -4.6f), .8f, 8);
            b.Paint = trim;
            b.Ball(side * 1.7f, -1.25f, 1.5f, .24f, .42f, .75f, 8);      // its wheel's shoe
            b.Strut(new(side * 1.6f, -.4f, 1.3f), new(side * 1.7f, -1.1f, 1.4f), .1f);
        }
        for (int blade = 0; blade < 3; blade++)
            using (b.Place(0, 0, 4.12f, 0, 0, blade * 120 + 20))
                b.Profile(Tread, .06f, [new(-.08f, .2f), new(.08f, .2f), new(.17f, 1), new(.1f, 1.7f), new(-.1f, 1.7f), new(-.17f, 1)]);
        using (b.Place(0, 0, 0, -90)) b.BothSides(way => b.Words(Petrol, "31", way * -4.6f, 1.55f, -.115f, .7f));
    }

    // Seen from behind: its back and its fin stand above the fence.
    static void Parked(MeshBuilder b, Paint paint, Paint mark, Vector2 at, float turn)
    {
        const float back = 5.1f, thick = .3f;
        using var _ = b.Place(at.X, 0, at.Y, turn);
        using (b.Place(0, back - 1.3f, 0, 0, 0, -90))
        {
            int sides = b.Coarse ? 10 : 16;
            b.Paint = paint;        // a white back would look like snow on the fence
            b.Loft([new(-6, .45f, .5f, .7f), new(-3, 1, 1), new(2, 1.35f, 1.35f), new(7, 1.35f, 1.35f), new(9, .5f, .5f)], sides, 0);
            b.Shell(mark, 2.6f, 1.38f, 3.4f, 1.38f, sides);
        }
        b.Profile(paint, thick, [new(-6.4f, back - .5f), new(-2.2f, back - .5f), new(-3.9f, back + 1), new(-5.1f, back + 4.3f), new(-6.9f, back + 4.3f)]);
        b.Slab(paint.Tint(.9f), -5.6f, back + .1f, 0, 1.6f, .16f, 6.4f);                                        // tailplane
        b.BothSides(way =>
        {
            b.Decal(mark, -thick / 2 - .02f, [new(way * -6.72f, back + 3.2f), new(way * -4.74f, back + 3.2f), new(way * -4.95f, back + 3.75f), new(way * -6.82f, back + 3.75f)]);
        });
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
