using System;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

/// All that is tall and thin.
static class PolarMasts
{
    /// Holds the snow off what stands behind it: slats along x between leaning posts. The wind has taken some of them.
    public static void SnowFence(MeshBuilder b, float length)
    {
        const float bay = 1.9f;
        int bays = (int)(length / bay);
        for (int i = 0; i <= bays; i++)
            using (b.Place(i * bay - length / 2, 0, 0, 0, i * 5 % 3 * 3 - 3, i * 7 % 5 * 1.6f - 3))
            {
                b.Upright(Palette.WoodDark, 0, -.5f, 0, .1f, 1.95f, .1f);
                b.Slab(Snow, 0, 1.45f, 0, .15f, .07f, .15f);
            }
        for (int i = 0; i < bays; i++)
            for (int slat = 0; slat < 4; slat++)
                if ((i * 3 + slat * 5) % 11 != 4)
                    using (b.Place((i + .5f) * bay - length / 2, .22f + slat * .31f, -.07f - i % 2 * .012f, 0, 0, (i * 5 + slat * 3) % 5 * .8f - 1.6f))
                        b.Patch((slat % 2 == 0 ? Flame : Yolk).Tint(.85f + (i + slat) % 3 * .08f), 0, 0, 0, bay + .12f, .17f);
    }

    /// Carries a rotor 1 m before its top, towards -z.
    public static void Tower(MeshBuilder b, float height)
    {
        b.Paint = White;
        b.Cylinder(0, height, .42f, .2f, 8);        // mast
        b.Paint = Flame;
        b.Box(0, height, .1f, .7f, .7f, 2, .2f);    // nacelle
        b.SnowDrift(0, 0, 3.4f, 3.4f, .8f);
    }

    /// Turns about y.
    public static void Rotor(MeshBuilder b)
    {
        b.Paint = White;
        b.Cylinder(-.2f, .5f, .34f, .1f, 8);                        // hub
        for (int blade = 0; blade < 3; blade++)
            using (b.Place(0, 0, 0, blade * 120, 90))
            {
                b.Paint = White;
                b.Block(0, .2f, 0, .55f, 3.2f, .12f, 0, .55f);      // blade
                b.Paint = Flame;
                b.Block(0, 3.4f, 0, .3f, .9f, .12f, 0, .5f);        // its tip
            }
    }

    /// A lattice mast in warning colours.
    public static void Aerial(MeshBuilder b, float height)
    {
        const int storeys = 6;
        for (int storey = 0; storey < storeys; storey++)
            for (int leg = 0; leg < 3; leg++)
            {
                b.Paint = storey % 2 == 0 ? White : Flame;
                b.Strut(Node(storey, leg), Node(storey + 1, leg), .08f);                                    // leg
                b.Strut(Node(storey, leg), Node(storey + 1, leg + 1), .05f);                                // brace
            }
        b.Paint = Alloy;
        b.Strut(new(0, height - 1, 0), new(0, height + 2.5f, 0), .06f);                                     // rod
        for (int arm = 0; arm < 3; arm++) b.Box(0, height + arm * .7f, 0, 3 - arm * .8f, .08f, .08f, 0);    // cross arms

        Vector3 Node(int storey, int leg) =>
            Vector3.Transform(new(1 - .13f * storey, height * storey / storeys, 0), MeshBuilder.Turn(leg * 120));
    }

    /// The lamps along both sides of the skiway. Whoever runs across it passes between them.
    public static void Skiway(MeshBuilder b)
    {
        foreach (int end in LeftAndRight)
            foreach (float z in (ReadOnlySpan<float>)[5.6f, 12.2f, 18.2f, 25])
                foreach (int side in LeftAndRight)
                {
                    if (z < 6 && side != end) continue;                 // there stands ice
                    using (b.Place(side * 3.1f, 0, end * z))
                    {
                        b.Disc(Palette.SteelDark, 0, .06f, .17f, 8);
                        b.Shell(Flame, .06f, .1f, .3f, .07f, 8);
                        b.Paint = Warm.Tint(1.2f);
                        b.Ball(0, .34f, 0, .085f, .08f, .085f, 8);      // lamp
                        if (!b.Coarse) b.Shell(Alloy, .27f, .1f, .31f, .1f, 8);
                    }
                }
    }

    const float Canes = 4, CaneHeight = 1.2f;      // lower than the eye: whoever is in cover beside them looks over them

    /// Canes along z.
    public static void Flags(MeshBuilder b, float length)
    {
        b.Paint = Palette.Wood;
        for (float z = -length / 2; z <= length / 2; z += Canes) b.Strut(new(0, 0, z), new(0, CaneHeight, z), .03f);
    }

    /// The canes' flags, which blow towards the sea, and a rope to hold on to in a whiteout.
    /// Built with what throws no shadow: theirs would lie on the snow like scraps and a long crack.
    public static void Rope(MeshBuilder b, float length)
    {
        int cane = 0;
        for (float z = -length / 2; z <= length / 2; z += Canes, cane++)
        {
            b.Paint = cane % 2 == 0 ? new(0xE88C20, 0) : new(0x3C70A8, 0);
            using (b.Place(0, CaneHeight - .04f, z, 50 + cane % 3 * 14)) b.Plate([new(0, 0), new(.6f, -.2f), new(0, -.34f)], .046f, 0);
        }
        b.Paint = new(0xB87810, 0);
        for (float z = -length / 2; z + Canes <= length / 2; z += Canes)
            b.Hose([new(0, .74f, z), new(0, .52f, z + Canes / 2), new(0, .74f, z + Canes)], .024f, 4, 2);
    }

    /// How far it is home.
    public static void Signpost(MeshBuilder b)
    {
        (string Words, Paint Paint, float Bearing)[] boards =
            [("POLE 912", Flame, 10), ("HOME 14300", Azure, -25), ("SAUNA", Pine, 35), ("SUMMER", Navy, -8)];
        b.Slab(Palette.WoodDark, 0, 0, 0, .12f, 3.3f, .12f);                    // post
        for (int i = 0; i < boards.Length; i++)
            using (b.Place(0, 3 - i * .32f, 0, boards[i].Bearing, roll: i % 2 * 8 - 4))
            {
                float width = boards[i].Words.Length * .13f + .3f, x = (i % 2 - .5f) * width * .5f;
                b.Slab(boards[i].Paint, x, -.12f, -.1f, width, .24f, .05f);     // board
                b.Words(White, boards[i].Words, x, 0, -.13f, .12f);
            }
        b.SnowDrift(0, 0, 1.6f, 1.6f, .35f);
    }
}
