using System;
using System.Numerics;
using static Art.Livery;
using static Art.MechShape;

namespace Art;

/// What flies. The body beneath is dark, so that the gaps between the plates on it are seams.
public static partial class Machines
{
    /// The gunship's body along its flight, from its sting to its face; the depth of a ring is how far it hangs.
    static readonly Form wasp = new(24,
    [
        new(-.53f, .045f, .045f, 0, .12f), new(-.45f, .115f, .105f, 0, .085f), new(-.33f, .19f, .165f, 0, .045f), new(-.2f, .25f, .21f, 0, .012f),
        new(-.04f, .282f, .235f), new(.12f, .282f, .235f), new(.27f, .23f, .2f),
    ]);

    /// The dart's, from its tail to its snout: deep in the chest, slim towards the tail.
    static readonly Form swordfish = new(20,
    [
        new(-.98f, .045f, .07f), new(-.8f, .062f, .09f), new(-.52f, .12f, .155f), new(-.22f, .182f, .225f), new(.06f, .212f, .262f, 0, .01f), new(.28f, .2f, .24f, 0, .012f),
        new(.46f, .148f, .172f, 0, .012f), new(.58f, .092f, .1f, 0, .004f),
    ]);

    /// The hunter's: round from behind, too.
    static readonly Form ball = new(24,
    [
        new(-.33f, .1f, .1f), new(-.27f, .18f, .17f), new(-.16f, .245f, .23f), new(-.03f, .27f, .252f), new(.1f, .255f, .24f), new(.2f, .215f, .21f), new(.26f, .19f, .19f),
    ]);

    const float Top = 180, Below = 0;        // bearings on a form that lies along a flight
    const float Plated = .017f;              // a plate's thickness: from some steps away its edges are not worth their triangles
    const float Painted = .0115f;            // and a band's, which runs all round and has no rolled rim
    const float Fine = .008f;                // breadth of what is neither seen from there nor casts a shadow

    /// A gunship of 1.5 m like a wasp: one great eye between two tusks, a striped tail with a sting, and a duct at each side; its rotors sit
    /// at x = ±.5.
    public static void Drone(MeshBuilder b, Paint shell)
    {
        using (Ahead(b, 0, 0, 0))
        {
            b.Paint = frame.Tint(.7f);
            wasp.BuildExactly(b);
            b.Paint = shell;
            wasp.Patch(b, Top, 64, [-.17f, -.13f], [.215f, .19f], Plated);                           // helmet
            foreach (int s in LeftAndRight)
            {
                wasp.Patch(b, s * 79, 31, [-.13f, -.15f], [.19f, .2f], Plated);                     // cheeks
                wasp.Patch(b, s * 27, 17, [-.15f], [.2f], Plated);                                  // and throat
            }
            b.Paint = warning;
            wasp.Patch(b, Top, 180, [-.265f], [-.19f], Painted);                                    // its stripes
            wasp.Patch(b, Top, 180, [-.385f], [-.315f], Painted);
            wasp.Patch(b, Top, 180, [-.485f], [-.43f], Painted);
            b.Paint = steel;
            using (b.Place(0, -.5f, .115f, 0, -14)) b.Cylinder(-.15f, .02f, .004f, .04f, 10);       // sting
        }
        Gaze(b, 0, 0, .25f, .19f, 0xFF3C0C, 0xFFD070, warning);
        foreach (int s in LeftAndRight)
        {
            b.Paint = Fang;
            b.Hose([new(s * .18f, -.15f, .2f), new(s * .255f, -.235f, .34f), new(s * .235f, -.31f, .47f), new(s * .15f, -.325f, .57f)], .048f, 8, 4, .005f);
            b.Paint = frame;
            b.Bar(new(s * .17f, -.13f, .17f), new(s * .205f, -.18f, .25f), .066f, .06f, 10, true);  // root of its tusk
            b.Paint = rubber;
            b.Hose([new(s * .1f, .2f, .02f), new(s * .16f, .36f, -.03f), new(s * .25f, .45f, -.16f)], .012f, 6, 4, .007f);      // feeler,
            b.Paint = eye;
            b.Ball(s * .25f, .455f, -.165f, .02f, .02f, .02f, 8);                                   // with a lamp at its end
            using (Facing(b, new(s * .3f, .015f, .01f), new(s, .06f, 0)))
            {
                Slits(b, s * -.12f, 0, .006f, .1f, 3);
                if (b.Shows(Fine)) using (b.Place(0, 0, 0, 180)) b.Words(armour, "21", s * .04f, .005f, -.012f, .1f);
            }
        }
        Pylon(b);
        Ducts(b, shell);
    }

    /// The walker's own: a bull. A square block with horns, a lower jaw and a ring in its nose, and a pod of rockets under each duct.
    static void Escort(MeshBuilder b, Paint shell)
    {
        b.Paint = frame.Tint(.8f);
        b.Box(0, -.09f, -.03f, .44f, .2f, .66f, .04f);                                              // keel
        (b.Paint, b.Edge) = (shell, bare);
        b.Box(0, .09f, -.04f, .56f, .24f, .72f, .05f, .74f, .8f);                                   // back
        b.Box(0, -.19f, .345f, .36f, .07f, .15f, .018f, 1.06f, 1.1f);                               // lower jaw
        b.Edge = null;
        b.Paint = Fang;
        foreach (var (x, high) in (ReadOnlySpan<(float, float)>)[(-.145f, .12f), (-.055f, .07f), (.055f, .07f), (.145f, .12f)])
            using (b.Place(x, -.165f, .392f, 0, -10)) b.Loft([new(0, .027f, .024f), new(high, .003f, .003f)], 7, 0, false);
        using (b.Place(0, -.19f, .426f, 0, -4))                                                     // what it has bitten shows on its chin
        {
            for (int i = 0; i < 4; i++) Rivet(b, (i - 1.5f) * .105f, 0, 0, .011f);
            using (b.Place(0, 0, -.003f, scale: .5f)) Flakes(b, 0, 0, 0, .56f, .07f, 7);
        }
        foreach (int s in LeftAndRight)
        {
            b.Paint = Fang;
            b.Hose([new(s * .16f, .18f, .1f), new(s * .27f, .33f, .12f), new(s * .31f, .46f, .2f), new(s * .27f, .58f, .32f)], .062f, 8, 3, .006f);     // horn
            b.Paint = frame;
            b.Bar(new(s * .145f, .17f, .1f), new(s * .2f, .235f, .107f), .078f, .07f, 10, true);    // its socket
            b.Paint = steel;
            using (b.Place(s * .2f, -.165f, .33f, 0, 0, 90)) b.Cylinder(-.03f, .03f, .05f, sides: 12, bevel: .008f);        // hinge of the jaw
            using (Facing(b, new(s * .243f, .085f, -.06f), new(s, .31f, 0)))                        // its flank
            {
                using (b.Place(0, 0, 0, scale: .5f))
                {
                    Panel(b, s * .24f, 0, .018f, .42f, .3f, shell.Tint(.76f));
                    Flakes(b, 0, .02f, .008f, 1, .38f, 12 + s);
                }
                Slits(b, s * -.12f, 0, .008f, .13f, 4);
                if (b.Shows(Fine)) using (b.Place(0, 0, 0, 180)) b.Words(Palette.Cream, "08", s * -.12f, 0, -.022f, .085f);
            }
            Pod(b, s);
            b.Paint = rubber;
            b.Hose([new(s * .12f, .06f, -.38f), new(s * .25f, .03f, -.46f), new(s * .34f, -.08f, -.36f), new(s * .33f, -.14f, -.18f)], .022f);
        }
        using (b.Place(0, .212f, -.06f, 0, -90))                                                    // on its back
        using (b.Place(0, 0, 0, scale: .5f))
        {
            Panel(b, 0, .1f, 0, .46f, .4f, plate);
            Stripes(b, 0, -.3f, -.004f, .6f, .16f);
        }
        Gaze(b, 0, .04f, .29f, .16f, 0xE01068, 0xFFA0C8, graphite.Tint(.7f));
        Pylon(b);
        Ducts(b, shell);
    }

    /// Three rockets in a drum that hangs from a strap.
    static void Pod(MeshBuilder b, int s)
    {
        using var _ = Ahead(b, s * .33f, -.17f, 0);
        b.Paint = graphite;
        b.Cylinder(-.2f, .2f, .115f, sides: 24, bevel: .02f);
        b.Paint = rubber;
        b.Cylinder(-.24f, -.19f, .08f, .095f, 16, .01f);                                            // where the fire comes out
        foreach (float strap in (ReadOnlySpan<float>)[-.13f, .03f])
        {
            b.Paint = steel;
            b.Cylinder(strap, strap + .03f, .121f, sides: 24, bevel: .004f);
            b.Box(0, strap + .015f, -.125f, .05f, .045f, .04f, .006f);                              // its lock
        }
        if (b.Shows(Fine)) Hazard(b, .125f, .113f, .05f, 14);
        b.Paint = steel.Tint(1.2f);
        b.Cylinder(.18f, .24f, .125f, sides: 24, bevel: .012f);                                     // face
        for (int i = 0; i < 3; i++)
        {
            using (b.Place(MathF.Sin(i * MathF.Tau / 3) * .058f, 0, MathF.Cos(i * MathF.Tau / 3) * .058f))
            {
                b.Paint = Palette.Black;
                b.Cylinder(.2f, .264f, .046f, sides: 16, bevel: 0);                                 // a tube,
                b.Paint = Palette.Cream;
                b.Cylinder(.24f, .285f, .031f, .026f, 12, 0);                                       // and the rocket in it
                b.Paint = heat with { Rgb = 0xE03018, Glow = .3f };
                b.Ball(0, .285f, 0, .027f, .045f, .027f, 12);
            }
            using (b.Place(0, .252f, 0, i * 120 + 60)) Rivet(b, 0, 0, .092f, .013f, up: true);
        }
    }

    /// What the gun hangs on.
    static void Pylon(MeshBuilder b)
    {
        b.Paint = frame;
        b.Block(0, -.3f, 0, .17f, .12f, .24f, .025f);
        b.Paint = steel;
        b.Cylinder(-.315f, -.285f, .1f, sides: 16, bevel: .006f);                                   // it turns there
    }

    /// Armoured rings round both rotors, which lean forward so that one sees their blades, and the arms that hold them.
    static void Ducts(MeshBuilder b, Paint shell)
    {
        foreach (int s in LeftAndRight)
        {
            b.Paint = frame;
            b.Bar(new(s * .2f, .02f, -.02f), new(s * .27f, .03f, -.01f), .075f, .055f, 12, true);   // joint of the arm
            b.Paint = rubber;
            b.Hose([new(s * .19f, .09f, -.1f), new(s * .27f, .13f, -.12f), new(s * .33f, .1f, -.13f)], .016f, 6, 3);
            using (b.Place(s * .5f, .03f, 0, 0, 38)) Duct(b, s, .262f, .055f, .032f, shell);
        }
    }

    /// A ring about y, with plates on its outer side and a motor under the rotor.
    static void Duct(MeshBuilder b, int s, float radius, float height, float thickness, Paint shell)
    {
        b.Paint = frame;
        Hoop(b, radius, height, thickness);
        b.Paint = steel;
        b.Cylinder(-.05f, .03f, .05f, .04f, 12, .008f);                                             // motor
        for (int i = 0; i < 3; i++)
        {
            var (sin, cos) = MathF.SinCos((i * 120 + 30) * MathF.PI / 180);
            b.Bar(new(0, -.03f, 0), new(sin * radius, -.03f, cos * radius), .014f, .018f, 6);       // what holds it
        }
        float outside = radius + thickness * .86f, half = height * .8f;
        var round = new Form(32, [new(-height, outside, outside), new(height, outside, outside)]);
        b.Paint = shell;
        round.Patch(b, s * 90 + 42, 33, [-half], [half], Plated);
        round.Patch(b, s * 90 - 42, 33, [-half], [half], Plated);
        b.Paint = warning;
        round.Patch(b, s * 90, 7, [-half * 1.15f], [half * 1.15f], .03f);                           // a clasp between them, with a lamp
        b.Paint = s < 0 ? eye : heat with { Rgb = 0x40E070, Glow = 1 };
        b.Ball(s * (outside + .03f), 0, 0, .016f, .022f, .022f, 8);
        b.Paint = rubber;
        for (int i = -1; i <= 1 && b.Shows(Fine); i++) round.Patch(b, i * 13, 3.4f, [-half], [half], .006f);      // and stripes in front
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

    /// A flying bomb, long as a man, like a swordfish: its harpoon is the sword, and it looks past it with an eye on each side. It hangs between
    /// two rings that lean forward, at x = ±.385, so that their blades are seen by whoever it dives at.
    static void Dart(MeshBuilder b, Paint shell)
    {
        using (Ahead(b, 0, 0, 0))
        {
            b.Paint = frame.Tint(.7f);
            swordfish.BuildExactly(b);
            b.Paint = shell;
            swordfish.Patch(b, Top, 104, [-.92f], [-.56f], Painted);                                // its back, in three plates
            swordfish.Patch(b, Top, 104, [-.53f], [-.16f], Plated);
            swordfish.Patch(b, Top, 100, [-.13f], [.14f], Plated);
            swordfish.Patch(b, Top, 62, [.17f], [.5f, .44f], Plated);                               // and its brow
            b.Paint = graphite;
            foreach (int s in LeftAndRight) swordfish.Patch(b, s * 84, 25, [.2f], [.5f, .44f], Plated);      // cheeks
            b.Paint = Livery.shell;
            swordfish.Patch(b, Below, 70, [-.9f], [-.56f], Painted);                                // a pale belly
            swordfish.Patch(b, Below, 70, [-.53f], [-.16f], Plated);
            swordfish.Patch(b, Below, 74, [-.13f], [.17f], Plated);
            swordfish.Patch(b, Below, 58, [.2f], [.4f, .34f], Plated);
            b.Paint = rubber;
            foreach (float stripe in (ReadOnlySpan<float>)[-.76f, -.42f, -.28f]) swordfish.Patch(b, Top, 66, [stripe, stripe + .05f], [stripe + .07f], .022f);
            b.Paint = new(0x40C8FF, 0, Glow: .8f);
            b.Cylinder(-.99f, -.97f, .042f, sides: 12);                                             // where its engine burns
        }
        Jaws(b);
        foreach (int s in LeftAndRight)
        {
            using (Facing(b, new(s * .125f, .065f, .31f), new(s, .12f, .62f))) Gaze(b, 0, 0, 0, .142f, 0xD80C0C, 0xFFA050, shell.Tint(.9f), s, .45f);
            for (int gill = 0; gill < 3; gill++)                                                    // the fire within shows in its gills
                using (Facing(b, new(s * .214f, -.02f - gill * .008f, .075f - gill * .075f), new(s, -.06f, .1f)))
                {
                    b.Paint = rubber;
                    b.Box(0, 0, .012f, .046f, .2f - gill * .03f, .03f, .008f);
                    b.Paint = heat with { Glow = 1 };
                    b.Box(0, 0, .02f, .018f, .15f - gill * .03f, .022f, .004f);
                }
            using (Facing(b, new(s * .16f, .1f, -.36f), new(s, .5f, -.2f)))
            using (b.Place(0, 0, .012f, scale: .5f))
            {
                Scar(b, s * .1f, 0, .006f, .2f, 30);
                Flakes(b, s * -.12f, 0, .004f, .5f, .2f, 8);
            }
        }
        SmallDucts(b);
        Sail(b, shell, .2f, [new(-.5f, -.08f), new(.2f, .02f), new(.1f, .2f), new(-.08f, .36f), new(-.36f, .46f), new(-.27f, .28f), new(-.36f, .12f)]);
        foreach (int s in LeftAndRight)                                                             // a crescent for a tail
            Sail(b, shell, 0, [new(-.8f, 0), new(-.84f, s * .12f), new(-1.02f, s * .34f), new(-1.3f, s * .48f), new(-1.16f, s * .22f), new(-1.06f, 0)]);
        foreach (int s in LeftAndRight)
            using (b.Place(s * .07f, -.13f, -.5f, 0, 0, s * 128))
                Sail(b, shell, 0, [new(-.16f, 0), new(.1f, 0), new(.02f, .14f), new(-.2f, .26f), new(-.14f, .12f)]);
    }

    /// They are open round its sword.
    static void Jaws(MeshBuilder b)
    {
        (b.Paint, b.Edge) = (graphite.Tint(.7f), bare);
        using (b.Place(0, -.15f, .44f, 0, 16)) b.Box(0, 0, 0, .2f, .055f, .34f, .016f, .9f, .92f);
        using (b.Place(0, .085f, .52f, 0, 12)) b.Box(0, 0, 0, .17f, .05f, .26f, .016f, .86f, .9f);
        b.Edge = null;
        b.Paint = Fang;
        foreach (int s in LeftAndRight)
            for (int i = 0; i < 3; i++)
            {
                b.Bar(new(s * .078f, -.145f - i * .028f, .42f + i * .085f), new(s * .07f, -.055f - i * .03f, .45f + i * .085f), .022f, .003f, 6);
                b.Bar(new(s * .068f, .065f - i * .012f, .48f + i * .065f), new(s * .06f, -.005f - i * .016f, .5f + i * .065f), .018f, .003f, 6);
            }
    }

    /// A fin of sheet metal in the plane of the flight, with a bright tip.
    static void Sail(MeshBuilder b, Paint shell, float y, ReadOnlySpan<Vector2> outline)
    {
        using var _ = b.Place(0, y, 0);
        (b.Paint, b.Edge) = (shell, bare);
        b.Plate(outline, .05f, .014f);
        b.Edge = null;
    }

    static void SmallDucts(MeshBuilder b)
    {
        foreach (int s in LeftAndRight)
            using (b.Place(s * .385f, .03f, -.04f, 0, 52, s * -8)) Duct(b, s, .195f, .06f, .036f, graphite);
    }

    /// The players': one plain ball with an eye before and a nozzle behind. Its rotors stand well away from it at x = ±.48 and lie almost flat,
    /// so that each is seen as what it is from behind too, and its bomb hangs apart, below the hook.
    static void Hunter(MeshBuilder b, Paint shell)
    {
        using (Ahead(b, 0, 0, -.04f))
        {
            b.Paint = frame.Tint(.7f);
            ball.BuildExactly(b);
            b.Paint = shell;
            foreach (int s in LeftAndRight)
            {
                ball.Patch(b, Top - s * 43, 39, [-.26f], [-.01f], Plated);
                ball.Patch(b, Below + s * 43, 39, [-.26f], [-.01f], Plated);
                ball.Patch(b, s * 90, 86, [.015f], [.17f], Plated);
            }
        }
        using (Ahead(b, 0, 0, 0))
        {
            b.Paint = frame;
            b.Cylinder(-.41f, -.33f, .125f, .15f, 20, .014f);                                       // nozzle
            b.Paint = new(0x40C8FF, 0, Glow: .8f);
            b.Cylinder(-.416f, -.4f, .092f, .092f, 20);
        }
        Gaze(b, 0, 0, .22f, .175f, 0xD80C0C, 0xFF6040, frame);
        b.Paint = frame;
        b.Box(0, -.27f, -.04f, .07f, .14f, .12f, .014f);                                            // hook
        foreach (int s in LeftAndRight)
        {
            using (b.Place(s * .27f, .12f, -.04f, 0, 0, s * 12)) b.Box(0, 0, 0, .16f, .05f, .09f, .012f);       // arm
            using (b.Place(s * .48f, .15f, -.04f, 0, 24)) Duct(b, s, .2f, .045f, .026f, shell);
        }
    }

    /// What a diving drone strikes with: a harpoon along z, with the teeth of a saw along both sides.
    static void Lance(MeshBuilder b)
    {
        b.Paint = frame;
        b.Bar(new(0, 0, -.3f), new(0, 0, .42f), .05f, .04f, 8, true);                               // shaft
        using (Ahead(b, 0, 0, 0))
        {
            for (int i = 0; i < 4; i++)
            {
                b.Paint = i % 2 == 0 ? Palette.Yellow : rubber;
                b.Cylinder(.16f + i * .045f, .205f + i * .045f, .052f, sides: 12, bevel: 0);
            }
            b.Paint = steel;
            b.Cylinder(.34f, .4f, .072f, .066f, 12, .01f);                                          // socket
            b.Paint = steel.Tint(1.3f);
            b.Loft([new(.38f, .06f, .045f), new(.46f, .07f, .05f), new(.72f, .05f, .034f), new(.96f, .003f, .003f)], 8, .004f);       // blade
            foreach (int s in LeftAndRight)
                for (int tooth = 0; tooth < 5; tooth++)
                {
                    float at = .45f + tooth * .085f, root = .056f - tooth * .005f;
                    b.Bar(new(s * root, at, 0), new(s * (root + .085f - tooth * .01f), at + .035f, 0), .024f - tooth * .002f, .003f, 6);
                }
        }
    }

    /// What a hunting drone carries below it.
    static void Bomb(MeshBuilder b)
    {
        b.Paint = rubber;
        b.Block(0, -.1f, 0, .1f, .16f, .3f, .02f);                                                  // its rack
        using var _ = Ahead(b, 0, -.3f, 0);
        b.Paint = new(0x44505C, .4f, Grain.Scratches, .5f);
        b.Loft([new(-.38f, .08f, .08f), new(-.22f, .2f, .2f), new(.08f, .25f, .25f), new(.24f, .18f, .18f), new(.33f, .04f, .04f)], 16);     // shell
        b.Paint = Palette.Yellow;
        b.Loft([new(-.06f, .246f, .246f), new(.03f, .256f, .256f)], 16, .006f);                     // its mark
        b.Paint = frame;
        for (int fin = 0; fin < 4; fin++)
            using (b.Place(0, -.35f, 0, 45 + fin * 90)) b.Box(0, 0, .13f, .03f, .16f, .16f, .006f);   // its tail
        b.Paint = eye;
        b.Ball(0, .31f, 0, .08f, .06f, .08f, 10);                                                   // fuse
    }

    /// Holds a carried gun by all but its muzzle, so that it is part of the machine: a dark receiver between two cheeks of armour, a drum whose
    /// rounds are seen, and their belt. The origin is the web of a hand.
    static void Cradle(MeshBuilder b)
    {
        const float Front = .26f, Cheek = .078f;
        b.Paint = frame.Tint(.75f);
        b.Box(0, .01f, -.02f, .13f, .17f, .56f, .03f);                                                      // receiver
        b.Box(0, -.125f, .1f, .11f, .14f, .19f, .02f);                                                      // round its magazine
        b.Paint = frame;
        b.Cylinder(.08f, .22f, .05f, .06f);                                                                 // bearing
        foreach (int s in LeftAndRight)
        {
            (b.Paint, b.Edge) = (warning, bare);
            b.Plate([new(-.3f, .02f), new(-.22f, -.085f), new(.03f, -.085f), new(.08f, -.04f), new(.27f, -.04f), new(.27f, .085f), new(-.2f, .105f)],
                .034f, .008f, s * Cheek);
            b.Edge = null;
            using (Facing(b, new(s * (Cheek + .018f), .028f, 0), new(s, 0, 0)))                             // x runs forward on his left, and back on his right
            {
                Slits(b, s * -.17f, 0, 0, .07f, 3);
                foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-.25f, -.008f), (-.2f, -.088f), (.01f, -.088f), (.245f, .032f), (.245f, -.044f)])
                    Rivet(b, s * -x, y, 0, .011f);
            }
            b.Paint = steel;
            b.Bar(new(s * .055f, .2f, -.02f), new(s * .085f, .08f, .09f), .014f, .014f, 8, true);           // it is steadied by these
        }
        b.Paint = graphite;
        b.Box(0, .01f, Front, .15f, .185f, .05f, .014f);                                                    // collar of the muzzle
        for (int i = 0; i < 4; i++) Rivet(b, (i % 2 - .5f) * .11f, .01f + (i / 2 - .5f) * .145f, Front + .025f, .011f);
        b.Paint = rubber;
        for (int i = 0; i < 3 && b.Shows(Fine); i++) b.Box(0, -.095f - i * .032f, .1f, .115f, .012f, .195f, .003f);     // ribs of the magazine's well
        Barrel(b, Front);
        Rounds(b);
        b.Paint = graphite;
        b.Box(.115f, .055f, .2f, .05f, .06f, .13f, .012f);                                                  // his lamp
        b.Paint = eye;
        using (Ahead(b, .115f, .055f, .265f)) b.Cylinder(-.01f, .012f, .021f, sides: 12, bevel: .004f);
    }

    /// Of the gun in the cradle: a pierced jacket, and a brake with ports.
    static void Barrel(MeshBuilder b, float front)
    {
        using var _ = Ahead(b, 0, .06f, 0);
        b.Paint = frame.Tint(1.3f);
        b.Cylinder(front, front + .2f, .064f, .058f, 14, .01f);                                             // jacket
        b.Paint = rubber;
        for (int i = 0; i < 6 && b.Shows(Fine); i++)
            using (b.Place(0, front + .1f, 0, i * 60 + 30)) b.Box(0, 0, .057f, .024f, .1f, .012f, .003f);
        b.Paint = steel.Tint(.6f);
        b.Cylinder(front + .18f, front + .36f, .04f, sides: 12);                                            // barrel
        b.Paint = steel;
        b.Cylinder(front + .29f, front + .4f, .058f, sides: 14, bevel: .01f);                               // brake
        b.Paint = rubber;
        foreach (int s in LeftAndRight) b.Box(s * .052f, front + .345f, 0, .02f, .05f, .05f, .004f);        // its ports
        b.Cylinder(front + .39f, front + .416f, .034f, sides: 14, bevel: .001f);                            // bore
    }

    /// A drum at the cradle's side, open all round, and the belt that climbs from it into the receiver.
    static void Rounds(MeshBuilder b)
    {
        var brass = new Paint(0xBC8A34, .75f);
        using (b.Place(-.1f, -.06f, -.02f, 0, 0, 90))                                                       // y runs away from the receiver
        {
            b.Paint = rubber;
            b.Cylinder(0, .12f, .08f, sides: 14);                                                           // core
            b.Paint = graphite;
            b.Cylinder(0, .02f, .118f, sides: 20, bevel: .006f);
            b.Cylinder(.115f, .14f, .118f, sides: 20, bevel: .008f);                                        // its lids
            b.Paint = warning;
            b.Cylinder(.135f, .148f, .075f, sides: 16, bevel: .004f);
            b.Paint = steel;
            b.Cylinder(.14f, .165f, .028f, sides: 6, bevel: .006f);                                         // nut
            b.Paint = brass;
            for (int i = 0; i < 14; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 14);
                b.Bar(new(sin * .094f, .015f, cos * .094f), new(sin * .094f, .12f, cos * .094f), .017f, sides: 7);
            }
            for (int i = 0; i < 6; i++)
                using (b.Place(0, .148f, 0, i * 60)) Rivet(b, 0, 0, .093f, .009f, up: true);
        }
        for (int i = 0; i < 7; i++)
        {
            float up = i / 6f;
            using var link = Ahead(b, -.185f + up * .12f, .058f + MathF.Sin(up * MathF.PI) * .05f + up * .03f, .02f + up * .04f);
            b.Paint = brass;
            b.Loft([new(0, .0125f, .0125f), new(.075f, .0125f, .0125f), new(.115f, .003f, .003f)], 8, 0);           // a round on its way,
            b.Paint = rubber;
            b.Box(0, .03f, 0, .027f, .018f, .027f, .003f);                                                         // in its link
        }
    }

    /// A frame for what lies on a face: z looks out of it, y goes up along it.
    static MeshBuilder.Scope Facing(MeshBuilder b, Vector3 at, Vector3 outwards)
    {
        var z = Vector3.Normalize(outwards);
        var x = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, z));
        return b.Place(MeshBuilder.Frame(x, Vector3.Cross(z, x), z, at));
    }

    /// A bolt's head on a face that looks along z, or up.
    static void Rivet(MeshBuilder b, float x, float y, float z, float radius, bool up = false)
    {
        if (!b.Shows(Fine)) return;
        b.Paint = steel.Tint(1.15f);
        using (b.Place(x, y, z, 0, up ? 0 : 90)) b.Loft([new(-.002f, radius, radius), new(radius * .6f, radius * .64f, radius * .64f)], 6, 0, false);
    }

    /// Upright openings side by side in a face that looks along z.
    static void Slits(MeshBuilder b, float x, float y, float z, float height, int count)
    {
        const float Apart = .034f;
        if (!b.Shows(Fine)) return;
        for (int i = 0; i < count; i++)
        {
            b.Paint = rubber;
            b.Box(x + (i - (count - 1) / 2f) * Apart, y, z, .017f, height, .014f, .003f);
        }
    }

    /// Three broad blades of radius .24 with yellow tips.
    static void Rotor(MeshBuilder b)
    {
        for (int i = 0; i < 3; i++)
            using (b.Place(0, .045f, 0, i * 120, 0, 20))
            {
                b.Paint = steel.Tint(1.15f);
                b.Box(0, 0, .1f, .085f, .014f, .18f, .003f);                                            // blade
                b.Paint = Palette.Yellow;
                b.Box(0, 0, .21f, .088f, .015f, .05f, .003f);                                           // its tip
            }
        b.Paint = frame;
        b.Ball(0, .05f, 0, .045f, .045f, .045f, 8);                                                     // hub
    }
}
