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
        Add("Drone", (b, o) => Drone(b, o.PaintOr(armour)));
        Add("Dart", (b, o) => Dart(b, o.PaintOr(armour)));
        Add("Rotor", (b, _) => Rotor(b));
        Add("Cradle", (b, o) => Cradle(b, o.SizeOr(.13f, .17f, .56f)));
        Add("Crab", (b, _) => Crab(b));
        Add("CrabLeg", (b, _) => CrabLeg(b));
        Add("Pedestal", (b, _) => Pedestal(b));
        Add("SentryHead", (b, _) => SentryHead(b));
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

    /// A gunship of 1.4 m between two ducts, all eye from the front; its rotors sit at x = ±.5.
    static void Drone(MeshBuilder b, Paint shell)
    {
        b.Paint = frame;
        b.Plate([new(-.36f, -.06f), new(-.1f, -.18f), new(.26f, -.17f), new(.38f, -.04f),
            new(.32f, .12f), new(-.34f, .1f)], .44f, .03f);                                                 // hull
        b.Block(0, -.25f, .02f, .1f, .12f, .2f, .01f);                                                      // pylon of the gun
        b.Bar(new(0, .06f, -.3f), new(0, .12f, -.62f), .08f, .04f, 8, true);                                // tail
        b.Paint = shell;
        b.Plate([new(-.02f, .07f), new(.4f, .1f), new(.28f, .22f), new(-.02f, .28f)], .54f, .045f);         // brow
        b.Paint = plate;
        b.Plate([new(-.42f, .04f), new(-.05f, .04f), new(-.05f, .25f), new(-.34f, .19f)], .48f, .045f);     // back
        b.Plate([new(.08f, -.21f), new(.28f, -.2f), new(.37f, -.12f), new(.08f, -.09f)], .48f, .02f);       // chin
        Louvres(b, new(0, .23f, -.2f), .3f, 3);
        foreach (int s in LeftAndRight)
        {
            using (b.Place(s * .5f, .05f, 0)) Duct(b, .26f, shell);
            b.Paint = plate;
            b.Box(s * .25f, .03f, 0, .1f, .12f, .26f, .025f);                                               // root of the duct
            using (b.Place(s * .03f, .11f, -.54f, 0, 0, s * -40))
                b.Plate([new(-.1f, 0), new(.12f, 0), new(-.08f, .26f), new(-.18f, .26f)], .03f);            // fin
            b.Paint = eye;
            b.Box(s * .775f, .05f, 0, .025f, .04f, .12f, .008f);                                            // position light
        }
        using (Ahead(b, 0, -.03f, .33f)) Lens(b, .165f);
        Face(b, new(0, .115f, .45f), .2f);
        foreach (int s in LeftAndRight) Fang(b, new(s * .17f, -.13f, .28f), s * -14, 1.25f);
        Belly(b);
    }

    /// Over an eye it frowns, as the walker does.
    static void Face(MeshBuilder b, Vector3 brow, float width)
    {
        b.Paint = frame;
        foreach (int s in LeftAndRight)
            using (b.Place(brow.X + s * width * .52f, brow.Y, brow.Z, s * 10, 0, s * 20)) b.Box(0, 0, 0, width * 1.15f, .045f, .12f, .012f);
    }

    /// Half of a jaw: a curved blade on a hinge, which points forward and down.
    static void Fang(MeshBuilder b, Vector3 at, float turn, float size)
    {
        using var _ = b.Place(at.X, at.Y, at.Z, turn);
        b.Paint = frame;
        b.Box(0, 0, 0, .06f * size, .09f * size, .1f * size, .014f);
        b.Paint = steel.Tint(.5f);
        b.Plate([new(-.02f * size, -.045f * size), new(.09f * size, .02f * size), new(.19f * size, -.03f * size), new(.23f * size, -.17f * size),
            new(.14f * size, -.095f * size), new(.06f * size, -.07f * size)], .034f * size, .01f);
    }

    // Most see a drone from below.
    static void Belly(MeshBuilder b)
    {
        b.Paint = plate;
        b.Box(0, -.18f, -.16f, .24f, .04f, .22f, .012f);                                                    // hatch
        foreach (int s in LeftAndRight)
        {
            b.Paint = eye;
            b.Box(s * .08f, -.203f, -.16f, .03f, .012f, .16f, .004f);                                       // its lamps
            b.Paint = steel;
            b.Bar(new(s * .27f, -.12f, -.2f), new(s * .27f, -.12f, .16f), .05f, .05f, 8, true);             // rocket under the strut
            b.Paint = heat;
            b.Bar(new(s * .27f, -.12f, .16f), new(s * .27f, -.12f, .27f), .05f, .012f, 8, true);            // its head
        }
    }

    /// A flying bomb of .9 m: round and black, with an eye for a fuse and a ring of fins, between two small ducts at x = ±.38.
    static void Dart(MeshBuilder b, Paint shell)
    {
        using (Ahead(b, 0, 0, 0))
        {
            b.Paint = frame;
            b.Loft([new(-.34f, .06f, .06f), new(-.22f, .13f, .13f), new(-.06f, .195f, .195f), new(.08f, .205f, .205f),
                new(.2f, .165f, .165f), new(.27f, .11f, .11f)], 16);                                                        // charge
            b.Paint = shell;
            b.Loft([new(.13f, .197f, .197f), new(.14f, .204f, .204f), new(.21f, .166f, .166f), new(.29f, .12f, .12f)], 16);     // its nose
            b.Paint = Palette.Yellow;
            b.Cylinder(-.015f, .055f, .212f, .214f, 16);                                                                    // band
            b.Paint = steel;
            b.Cylinder(-.44f, -.32f, .075f, .055f);                                                                         // nozzle
        }
        using (Ahead(b, 0, 0, .25f)) Lens(b, .14f);
        Face(b, new(0, .125f, .33f), .17f);
        foreach (int s in LeftAndRight) Fang(b, new(s * .11f, -.11f, .17f), s * -16, 1);
        b.Paint = frame;
        b.Box(0, .03f, -.04f, .56f, .04f, .09f, .01f);                                                                      // yoke of the ducts
        for (int fin = 0; fin < 4; fin++)
            using (b.Place(0, 0, 0, 0, 0, fin * 90 + 45))
            {
                b.Paint = steel;
                b.Plate([new(-.24f, .1f), new(-.2f, .13f), new(-.36f, .21f), new(-.46f, .21f), new(-.44f, .05f)], .03f);        // fin
            }
        using (Ahead(b, 0, 0, -.4f)) Duct(b, .2f, shell);                                                                   // ring round the fins
        foreach (int s in LeftAndRight)
            using (b.Place(s * .38f, .04f, -.04f)) Duct(b, .16f, shell);
    }

    /// A low ring, so that the blades above it show.
    static void Duct(MeshBuilder b, float radius, Paint shell)
    {
        const int Staves = 12;
        for (int i = 0; i < Staves; i++)
        {
            using var _ = b.Place(0, 0, 0, i * 360f / Staves);
            b.Paint = shell;
            b.Box(0, radius * -.12f, radius, radius * .58f, radius * .34f, .045f, .004f);           // stave
        }
        b.Paint = frame;
        b.Box(0, radius * -.2f, 0, radius * 2, .025f, .04f, .004f);                                 // spar
        b.Cylinder(radius * -.3f, .045f, radius * .14f, radius * .2f, 8);                           // motor
    }

    /// Holds a carried gun by all but its muzzle, so that it is part of the machine. The origin is the web of a hand.
    static void Cradle(MeshBuilder b, Vector3 size)
    {
        const float Top = .095f, Butt = -.3f;
        float front = Butt + size.Z, middle = Butt + size.Z / 2, low = Top - size.Y;
        b.Paint = frame;
        b.Box(0, Top - size.Y / 2, middle, size.X, size.Y, size.Z, .025f);                                  // receiver
        b.Box(0, low - .05f, .1f, size.X * .85f, .14f, .19f, .02f);                                         // round its magazine
        b.Cylinder(0, .22f, .05f, .06f);                                                                    // bearing
        b.Paint = armour;
        foreach (int s in LeftAndRight)
            b.Box(s * size.X * .56f, Top - size.Y / 2, middle + .06f, .03f, size.Y * .76f, size.Z * .6f, .012f);    // cheek
        b.Paint = plate;
        b.Box(0, Top - size.Y / 2, front, size.X * 1.12f, size.Y * 1.08f, .03f, .01f);                      // collar of the muzzle
        b.Paint = steel;
        foreach (int s in LeftAndRight)
            b.Bar(new(s * size.X * .4f, .06f, front), new(s * size.X * .3f, .05f, front + .14f), .014f, sides: 6);      // recoil spring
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

    /// Dark slats across a top, one behind the other.
    static void Louvres(MeshBuilder b, Vector3 at, float width, int count)
    {
        b.Paint = rubber;
        for (int i = 0; i < count; i++) b.Box(at.X, at.Y, at.Z + (i - (count - 1) / 2f) * .06f, width, .04f, .03f, .006f);
    }

    /// Three blades of radius .25 with bright tips.
    static void Rotor(MeshBuilder b)
    {
        for (int i = 0; i < 3; i++)
            using (b.Place(0, .045f, 0, i * 120, 0, 16))
            {
                b.Paint = frame;
                b.Box(0, 0, .1f, .075f, .014f, .18f, .003f);                                            // blade
                b.Paint = Palette.Yellow;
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

    /// Round, for it turns with its gun.
    static void Pedestal(MeshBuilder b)
    {
        b.Paint = frame;
        b.Cylinder(0, .12f, .66f, .62f, 24, .03f);                                                      // base
        b.Cylinder(.1f, .66f, .4f, .24f, 16, .02f);                                                     // cone
        for (int i = 0; i < 18; i++)
        {
            using var _ = b.Place(0, 0, 0, i * 20);
            b.Paint = i % 2 == 0 ? Palette.Yellow : rubber;
            b.Box(0, .125f, .54f, .2f, .02f, .1f, .004f);                                               // striped rim
            if (i % 3 != 0) continue;
            using var leaning = b.Place(0, .15f, .42f, 0, -17);
            b.Paint = plate;
            b.Block(0, 0, 0, .4f, .5f, .07f, .025f, .62f);                                              // plate
            b.Paint = armour;
            b.Block(0, .31f, .004f, .31f, .1f, .075f, .008f, .92f);                                     // its band
            b.Paint = steel;
            foreach (int s in LeftAndRight) b.Ball(s * .14f, .07f, .036f, .02f, .02f, .014f, 6);        // rivets
        }
        b.Paint = steel;
        b.Cylinder(.6f, .95f, .13f, sides: 16);                                                         // column
        b.Paint = plate;
        b.Cylinder(.64f, .72f, .27f, .22f, 16, .015f);                                                  // collar
        b.Paint = frame;
        b.Cylinder(.9f, 1.04f, .24f, .32f, 16, .02f);                                                   // turntable
        foreach (int s in LeftAndRight) b.Block(s * .31f, .96f, 0, .08f, .46f, .26f, .02f, 1, .6f);     // cheeks
        b.Paint = rubber;
        b.Hose([new(.12f, .98f, -.22f), new(.2f, .8f, -.4f), new(.1f, .62f, -.26f)], .03f);             // cable
    }

    /// A housing with two shields, a barrel on its right and an eye; a carried gun fits on its left.
    static void SentryHead(MeshBuilder b)
    {
        b.Paint = frame;
        b.Box(0, 0, -.06f, .5f, .34f, .7f, .05f);                                                                   // housing
        b.Bar(new(-.2f, .2f, -.38f), new(-.22f, .72f, -.46f), .012f, .006f, 6);                                     // aerial
        b.Paint = armour;
        b.Plate([new(-.44f, .12f), new(.2f, .12f), new(.44f, .2f), new(.24f, .3f), new(-.34f, .3f)], .56f, .04f);   // hood
        Louvres(b, new(0, .29f, -.16f), .34f, 4);
        foreach (int s in LeftAndRight)
        {
            using var _ = b.Place(s * .44f, 0, .24f, s * 24, -8);
            b.Paint = plate;
            b.Box(0, 0, 0, .34f, .58f, .06f, .025f, .75f);                                                          // shield
            b.Paint = armour;
            b.Box(0, .14f, .006f, .27f, .05f, .06f, .004f);                                                         // stripe
            b.Paint = steel;
            foreach (int t in LeftAndRight) b.Ball(t * .11f, -.22f, .03f, .02f, .02f, .014f, 6);                    // rivets
        }
        b.Paint = plate;
        using (b.Place(0, -.02f, -.52f, 0, 0, 90)) b.Cylinder(-.22f, .22f, .19f, sides: 14, bevel: .025f);          // drum
        using (Ahead(b, .12f, -.06f, .28f)) Barrel(b);
        using (Ahead(b, 0, .09f, .29f)) Lens(b, .105f);
    }

    static void Barrel(MeshBuilder b)
    {
        b.Paint = steel;
        b.Cylinder(0, .72f, .038f, sides: 8);                                                               // bore
        b.Paint = frame;
        for (int rib = 0; rib < 5; rib++) b.Cylinder(rib * .08f, rib * .08f + .055f, .075f, sides: 10);     // cooling ribs
        b.Cylinder(.66f, .8f, .058f, sides: 8);                                                             // muzzle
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
