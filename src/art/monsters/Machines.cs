using System;
using System.Numerics;
using static Art.Livery;

namespace Art;

/// The parts of the small machines. What moves by itself is a shape of its own, with its joint at the origin and its front along z.
public static class Machines
{
    public static void Register()
    {
        Add("Target", (b, _) => Target(b));
        Shapes.Add("Machine/Board", (b, _) => Board(b));
        Add("Drone", (b, o) => { Drone(b, o.PaintOr(armour)); Weather.Wear(b, -.3f, .05f); });
        Add("Dart", (b, o) => { Dart(b, o.PaintOr(armour)); Weather.Wear(b, -.3f, .05f); });
        Add("Rotor", (b, _) => Rotor(b));
        Add("Cradle", (b, o) => Cradle(b, o.SizeOr(.13f, .17f, .56f)));
        Add("Crab", (b, _) => Crab(b));
        Add("CrabLeg", (b, _) => CrabLeg(b));
        Add("Pedestal", (b, _) => { Pedestal(b); Weather.Wear(b, 0, .6f); });
        Add("SentryHead", (b, _) => { SentryHead(b); Weather.Wear(b, -.5f, 0); });
        Add("Dish", (b, _) => Dish(b));
        Add("Scrap", (b, _) => Scrap(b));
        Add("Vent", (b, o) => Vent(b, o.SizeOr(.4f, .2f, .2f)));
        Add("HotKnee", (b, _) => HotKnee(b));
        Add("LooseArm", (b, _) => MechShape.LooseArm(b));
        Add("Glow", (b, o) => Glow(b, o.SizeOr(.1f, .1f, .1f), o.PaintOr(eye)));

        static void Add(string name, Action<MeshBuilder, ShapeOptions> build) => Shapes.Add("Machine/" + name, build, handheld: true);
    }

    /// What is built around y lies along z instead.
    static MeshBuilder.Scope Ahead(MeshBuilder b, float x, float y, float z) => b.Place(x, y, z, 0, 90);

    /// A man of cardboard on a stake, with rings on chest and head.
    static void Target(MeshBuilder b)
    {
        b.Paint = Palette.SteelDark;
        b.Block(0, 0, 0, .5f, .08f, .16f);                                                                      // foot
        b.Paint = Palette.WoodDark;
        b.Block(0, .04f, -.04f, .08f, 1.4f, .05f, .01f);                                                        // stake
        b.Paint = Palette.Card;
        using (b.Place(0, 0, 0, 90))
            b.Plate([new(-.24f, .68f), new(.24f, .68f), new(.33f, 1.36f), new(.24f, 1.5f),
                new(-.24f, 1.5f), new(-.33f, 1.36f)], .04f);                                                    // trunk
        using (Ahead(b, 0, 1.66f, 0)) b.Cylinder(-.021f, .01f, .17f, sides: 20);                                // head
        Rings(b, 1.13f, .24f, 4);
        Rings(b, 1.66f, .12f, 2);
    }

    /// A disc as high as two men, for whoever shoots for the first time.
    static void Board(MeshBuilder b)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) b.Slab(Palette.WoodDark, side * .6f, 0, -.08f, .12f, 2.4f, .06f);     // stakes
        Rings(b, 1.45f, 1.45f, 6, sides: 48);
    }

    static void Rings(MeshBuilder b, float y, float radius, int count, int sides = 24)
    {
        using var _ = Ahead(b, 0, y, .02f);
        for (int i = 0; i < count; i++)
        {
            b.Paint = i % 2 == 0 ? Palette.Cream : new(Palette.Theirs, .1f);
            b.Cylinder(-.02f, .006f * (i + 1), radius * (count - i) / count, sides: sides, bevel: .001f);       // ring
        }
    }

    /// A gunship of 1.4 m: one broad armoured body between two ducts, with a slit of light round its black nose; its rotors sit at x = ±.5.
    static void Drone(MeshBuilder b, Paint shell)
    {
        using (Ahead(b, 0, 0, 0))
        {
            b.Paint = frame;                                                                        // keel
            b.Loft([new(-.4f, .05f, .05f, 0, .02f), new(-.2f, .2f, .13f, 0, .07f), new(.16f, .22f, .14f, 0, .07f), new(.36f, .1f, .06f, 0, .07f)], 24);
            b.Paint = shell;                                                                        // back
            b.Loft([new(-.56f, .03f, .05f, 0, -.12f), new(-.4f, .13f, .11f, 0, -.07f), new(-.14f, .27f, .175f, 0, -.035f, 2.5f),
                new(.12f, .32f, .19f, 0, -.02f, 2.7f), new(.29f, .285f, .165f, 0, 0, 2.7f)], 40, .03f);
            b.Paint = rubber;                                                                       // nose
            b.Loft([new(.27f, .277f, .157f, 0, 0, 2.7f), new(.36f, .235f, .13f, 0, .01f, 2.6f), new(.42f, .17f, .09f, 0, .015f, 2.4f),
                new(.45f, .09f, .045f, 0, .015f)], 40, .01f);
            b.Paint = eye;                                                                          // slit
            b.Loft([new(.29f, .285f, .017f), new(.36f, .247f, .017f), new(.42f, .184f, .017f), new(.463f, .09f, .017f)], 40, .004f);
        }
        b.Paint = frame;
        b.Block(0, -.27f, .02f, .14f, .12f, .22f, .02f);                                            // pylon of the gun
        foreach (int s in LeftAndRight)
        {
            b.Box(s * .3f, .02f, 0, .2f, .07f, .2f, .03f);                                          // root of the duct
            using (b.Place(s * .5f, .03f, 0)) Hoop(b, .265f, .05f, .026f);
            b.Box(s * .5f, -.01f, 0, .5f, .025f, .045f, .006f);                                     // its spar
        }
    }

    /// A smooth ring about y.
    static void Hoop(MeshBuilder b, float radius, float height, float thickness)
    {
        const int Profile = 6;
        int sides = Math.Max(8, (int)(40 * b.Roundness));
        for (int p = 0; p <= Profile; p++)
            for (int i = 0; i <= sides; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                var (up, outwards) = MathF.SinCos((p + .5f) * MathF.Tau / Profile);
                float at = radius + outwards * thickness;
                int made = b.Add(new(sin * at, up * height, cos * at), new(sin * outwards, up, cos * outwards), new(i * .1f, p * .05f));
                if (p > 0 && i > 0) b.Quad(made, made - 1, made - sides - 2, made - sides - 1);
            }
    }

    /// A flying bomb of .9 m: a fat shell with three lenses in a black nose, and a ring round its tail, between two small ducts at x = ±.38.
    static void Dart(MeshBuilder b, Paint shell)
    {
        using (Ahead(b, 0, 0, 0))
        {
            b.Paint = shell;
            b.Loft([new(-.42f, .06f, .06f), new(-.26f, .14f, .14f), new(-.06f, .215f, .215f), new(.1f, .235f, .235f), new(.22f, .215f, .215f)], 40);
            b.Paint = rubber;                                                                       // nose
            b.Loft([new(.2f, .205f, .205f), new(.27f, .19f, .19f), new(.33f, .145f, .145f), new(.36f, .07f, .07f)], 40, .02f);
            b.Paint = frame;
            b.Cylinder(-.5f, -.38f, .085f, .06f);                                                   // nozzle
        }
        b.Paint = eye;
        for (int i = 0; i < 3; i++)
            using (b.Place(0, 0, .338f, 0, 0, i * 120)) b.Ball(0, .105f, 0, .055f, .055f, .05f, 12);     // lens
        b.Paint = frame;
        b.Box(0, .03f, -.04f, .56f, .04f, .1f, .014f);                                              // yoke of the ducts
        for (int fin = 0; fin < 4; fin++)
            using (b.Place(0, 0, 0, 0, 0, fin * 90 + 45)) b.Plate([new(-.22f, .1f), new(-.36f, .21f), new(-.46f, .21f), new(-.42f, .04f)], .03f);
        using (Ahead(b, 0, 0, -.42f)) Hoop(b, .215f, .05f, .022f);
        foreach (int s in LeftAndRight)
            using (b.Place(s * .38f, .04f, -.04f)) Hoop(b, .165f, .034f, .018f);
    }

    /// Holds a carried gun by all but its muzzle, so that it is part of the machine. The origin is the web of a hand.
    static void Cradle(MeshBuilder b, Vector3 size)
    {
        const float Top = .095f, Butt = -.3f;
        float front = Butt + size.Z, middle = Butt + size.Z / 2, low = Top - size.Y;
        b.Paint = frame;
        b.Box(0, Top - size.Y / 2, middle, size.X, size.Y, size.Z, .035f);                                  // receiver
        b.Box(0, low - .05f, .1f, size.X * .85f, .14f, .19f, .02f);                                         // round its magazine
        b.Cylinder(0, .22f, .05f, .06f);                                                                    // bearing
        b.Paint = plate;
        b.Box(0, Top - size.Y / 2, front, size.X * 1.12f, size.Y * 1.08f, .05f, .014f);                     // collar of the muzzle
    }

    /// An eye in its mount; it looks along y.
    static void Lens(MeshBuilder b, float radius)
    {
        b.Paint = steel;
        b.Cylinder(0, radius * .62f, radius * 1.15f, radius * 1.04f, 16);                // mount
        b.Paint = rubber;
        b.Cylinder(radius * .6f, radius * .66f, radius * .9f, radius * .86f, 16, .002f);
        b.Paint = eye;
        b.Ball(0, radius * .6f, 0, radius * .7f, radius * .42f, radius * .7f, 14);      // eye
    }

    /// Three blades of radius .25 with bright tips.
    static void Rotor(MeshBuilder b)
    {
        for (int i = 0; i < 3; i++)
            using (b.Place(0, .045f, 0, i * 120, 0, 16))
            {
                b.Paint = frame;
                b.Box(0, 0, .1f, .075f, .014f, .18f, .003f);                                            // blade
                b.Paint = steel;
                b.Box(0, 0, .22f, .08f, .015f, .06f, .003f);                                            // its tip
            }
        b.Paint = steel;
        b.Ball(0, .05f, 0, .04f, .035f, .04f, 8);                                                       // hub
    }

    /// A mine with eyes: six plates over a hot charge.
    static void Crab(MeshBuilder b)
    {
        b.Paint = frame;
        b.Cylinder(-.14f, .02f, .2f, .32f, 12, .02f);                                                   // belly
        b.Loft([new(.05f, .32f, .32f), new(.14f, .26f, .26f), new(.2f, .13f, .13f)]);                   // dome
        b.Paint = heat;
        b.Cylinder(.06f, .1f, .325f, .3f);                                                              // charge
        b.Paint = steel;
        b.Cylinder(.19f, .26f, .11f, .09f);                                                             // seat of the fuse
        for (int i = 0; i < 12; i++)
        {
            using var _ = b.Place(0, 0, 0, i * 30);
            b.Paint = i % 2 == 0 ? Palette.Yellow : rubber;
            b.Box(0, .02f, .33f, .19f, .06f, .06f, .01f);                                               // striped rim
            if (i % 2 == 1) continue;
            b.Paint = i % 4 == 0 ? ember : plate;
            using (b.Place(0, .06f, .37f, 0, -56)) b.Block(0, 0, 0, .31f, .3f, .05f, .018f, .35f);      // plate
            b.Paint = steel;
            b.Bar(new(0, .15f, .24f), new(0, .27f, .32f), .026f, .012f, 6, true);                       // horn
        }
        foreach (int s in LeftAndRight)
        {
            using (Ahead(b, s * .085f, -.06f, .27f)) Lens(b, .05f);
            b.Paint = plate;
            b.Bar(new(s * .17f, -.08f, .2f), new(s * .24f, -.1f, .42f), .04f, .055f, 6, true);          // mandible
            b.Paint = steel;
            b.Bar(new(s * .24f, -.1f, .42f), new(s * .08f, -.12f, .58f), .05f, .01f, 6, true);          // its tip
        }
    }

    /// It reaches out along z, and down to the ground .34 below its hip.
    static void CrabLeg(MeshBuilder b)
    {
        Vector3 knee = new(0, .14f, .26f), tip = new(0, -.34f, .44f);
        b.Paint = frame;
        b.Bar(default, knee, .04f, sides: 6);                                                                           // thigh
        b.Bar(knee, tip, .04f, .012f, 6, true);                                                                         // shin
        b.Paint = steel;
        using (b.Place(knee.X, knee.Y, knee.Z, 0, 0, 90)) b.Cylinder(-.06f, .06f, .042f, sides: 8);                     // knee
        b.Paint = ember;
        b.Plate([new(.24f, .2f), new(.33f, .19f), new(.41f, .02f), new(.42f, -.17f), new(.31f, -.02f)], .09f, .015f);   // guard
    }

    /// Round, for it turns with its gun: one bell on a broad foot.
    static void Pedestal(MeshBuilder b)
    {
        b.Paint = frame;
        b.Cylinder(0, .12f, .66f, .6f, 40, .03f);                                                       // foot
        b.Paint = plate;
        b.Loft([new(.1f, .52f, .52f), new(.2f, .47f, .47f), new(.42f, .33f, .33f), new(.66f, .245f, .245f), new(.84f, .225f, .225f)], 36);     // bell
        b.Paint = armour;
        b.Loft([new(.2f, .482f, .482f), new(.31f, .412f, .412f)], 36, .01f);                            // its band
        b.Paint = frame;
        b.Cylinder(.84f, 1.06f, .27f, .34f, 36, .03f);                                                  // turntable
    }

    /// One great helmet with a bar of light over one great gun with two barrels. The left one hides the gun that is carried.
    static void SentryHead(MeshBuilder b)
    {
        using (Ahead(b, 0, 0, 0))
        {
            b.Paint = armour;
            b.Loft([new(-.55f, .2f, .13f, 0, -.05f, 3), new(-.46f, .29f, .22f, 0, -.05f, 3), new(-.1f, .345f, .27f, 0, -.05f, 3),
                new(.2f, .335f, .255f, 0, -.05f, 3), new(.31f, .27f, .18f, 0, -.05f, 3)], 40, .03f);               // helmet
            b.Paint = frame;
            b.Loft([new(.2f, .29f, .15f, 0, .07f, 3), new(.42f, .28f, .145f, 0, .065f, 3), new(.5f, .24f, .115f, 0, .06f, 3)], 32, .02f);    // mantlet
        }
        b.Paint = frame;
        b.Box(0, -.24f, .32f, .4f, .2f, .42f, .05f, 1.1f);                                                          // ammunition
        foreach (float x in (ReadOnlySpan<float>)[-.13f, .12f])
            using (Ahead(b, x, -.05f, 0))
            {
                b.Paint = frame.Tint(1.3f);
                b.Cylinder(.48f, .7f, .088f, .08f, 24);                                                             // jacket
                b.Paint = steel.Tint(.6f);
                b.Cylinder(.68f, .9f, .056f, sides: 20);                                                            // barrel
                b.Cylinder(.84f, .945f, .08f, .084f, 24, .01f);                                                     // its brake
                b.Paint = rubber;
                b.Cylinder(.93f, .962f, .054f, sides: 20, bevel: .001f);                                            // bore
            }
        b.Paint = rubber;
        b.Box(0, .175f, .3f, .48f, .1f, .14f, .03f);                                                                // visor
        b.Paint = eye;
        b.Box(0, .175f, .368f, .41f, .045f, .02f, .008f);                                                           // its bar of light
    }

    /// The walker's aerial.
    static void Dish(MeshBuilder b)
    {
        b.Paint = steel;
        b.Cylinder(0, .6f, .04f, sides: 8);                 // mast
        using var _ = b.Place(0, .66f, 0, 0, 76);
        b.Paint = frame;
        b.Cylinder(-.08f, .03f, .09f, .06f, 10);                                                        // joint
        b.Paint = armour;
        b.Loft([new(-.01f, .07f, .07f), new(.06f, .2f, .2f), new(.15f, .31f, .31f), new(.165f, .315f, .315f)], 18, 0, false, false);     // dish
        b.Paint = plate.Tint(1.5f);
        Hollow(b, [new(.315f, .165f), new(.295f, .16f), new(.19f, .08f), new(.02f, .045f)]);            // and its inside
        b.Paint = steel;
        b.Bar(new(0, .01f, 0), new(0, .3f, 0), .026f, .02f, 6);                                         // feed
        foreach (int s in LeftAndRight) b.Bar(new(s * .28f, .15f, 0), new(0, .29f, 0), .017f, sides: 5);     // its stays
        b.Paint = eye;
        b.Ball(0, .31f, 0, .05f, .05f, .05f, 8);                                                        // light
    }

    /// The inside of a bowl that opens along y: radius and height from its rim inwards.
    static void Hollow(MeshBuilder b, ReadOnlySpan<Vector2> rings)
    {
        int sides = (int)(18 * b.Roundness);
        for (int r = 0; r < rings.Length; r++)
            for (int i = 0; i <= sides; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                var at = new Vector3(sin * rings[r].X, rings[r].Y, cos * rings[r].X);
                int made = b.Add(at, new Vector3(0, .45f, 0) - at, new(i * .1f, r * .1f));
                if (r > 0 && i > 0) b.Quad(made, made - 1, made - sides - 2, made - sides - 1);
            }
    }

    /// A burnt-out hull and what has come off it.
    static void Scrap(MeshBuilder b)
    {
        b.Paint = frame.Tint(.7f);
        using (b.Place(0, .14f, 0, 20, 8, 12)) b.Box(0, 0, 0, .42f, .24f, .56f, .05f, .8f);     // hull
        b.Paint = heat;
        b.Box(.04f, .25f, .02f, .14f, .05f, .2f);                                               // embers
        for (int i = 0; i < 5; i++)
        {
            b.Paint = (i % 2 == 0 ? armour : plate).Tint(.55f);
            using (b.Place(0, .08f, 0, i * 77, -14 + i * 5, i * 9))
                b.Box(0, 0, .34f + i % 3 * .06f, .24f, .035f, .3f, .01f, .6f);                  // torn plate
        }
    }

    static void Glow(MeshBuilder b, Vector3 size, Paint paint, float strength = 1)
    {
        b.Paint = paint with { Gloss = 0, Grain = Grain.None, Glow = strength };
        b.Box(0, 0, 0, size.X, size.Y, size.Z, MathF.Min(size.X, MathF.Min(size.Y, size.Z)) * .3f);
    }

    /// Thick glass in a steel frame, with a white-hot core behind it.
    static void Vent(MeshBuilder b, Vector3 size)
    {
        var (w, h, d) = (size.X, size.Y, size.Z);
        var glass = new Paint(0xF0701C, 0, Glow: .28f);
        b.Paint = glass;
        b.Box(0, 0, 0, w * .97f, h * .9f, d * .97f, .02f);                                              // glass
        b.Paint = new(0xFFC860, 0, Glow: .8f);
        b.Box(0, 0, 0, w * .78f, h * .3f, d * .985f, .01f);                                             // core, seen from the front
        b.Box(0, 0, 0, w * .985f, h * .3f, d * .7f, .01f);                                              // and from the sides
        b.Paint = frame;
        foreach (int up in LeftAndRight) b.Box(0, up * h * .46f, 0, w + .02f, MathF.Min(.045f, h * .2f), d + .02f, .012f);
        foreach (int s in LeftAndRight)
            foreach (int t in LeftAndRight) b.Box(s * w * .49f, 0, t * d * .49f, .045f, h, .045f, .01f);     // posts
    }

    /// The walker's knee while it is his weak spot: an armour plate has swung up, and behind it and in the joint's ends he glows.
    static void HotKnee(MeshBuilder b)
    {
        Paint deep = new(0xE0480C, 0, Glow: .3f), hot = new(0xFFB040, 0, Glow: .8f);
        using (b.Place(0, .05f, .2f, 0, 14))
        {
            b.Paint = frame;
            b.Box(0, 0, 0, .36f, .3f, .12f, .03f);                                              // housing
            b.Paint = deep;
            b.Box(0, 0, .05f, .28f, .22f, .03f, .004f);                                         // its glowing ground
            b.Paint = hot;
            b.Box(0, 0, .056f, .22f, .1f, .028f, .004f);                                        // and heart
            b.Paint = frame;
            for (int i = -1; i <= 1; i++)
                using (b.Place(0, i * .072f, .078f, 0, -30)) b.Box(0, 0, 0, .3f, .014f, .05f, .004f);       // slats
            b.Paint = plate;
            foreach (int s in LeftAndRight) b.Box(s * .19f, 0, .02f, .05f, .34f, .2f, .018f);   // cheeks
            b.Paint = armour;
            using (b.Place(0, .17f, .07f, 0, -38)) b.Box(0, 0, .08f, .4f, .04f, .24f, .014f);   // the plate that has swung up
        }
        foreach (int s in LeftAndRight)
            using (b.Place(s * .2f, 0, 0, 0, 0, 90))
            {
                b.Paint = frame;
                b.Cylinder(-.045f, .045f, .15f, sides: 16, bevel: .012f);                       // the joint's ends
                b.Paint = deep;
                b.Cylinder(-.05f, .05f, .115f, sides: 16, bevel: .004f);
                b.Paint = hot;
                b.Cylinder(-.056f, .056f, .065f, sides: 12, bevel: .004f);
            }
    }
}
