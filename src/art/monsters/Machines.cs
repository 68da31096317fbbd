using System;
using System.Numerics;
using static Art.Livery;
using static Art.MechShape;

namespace Art;

/// The parts of the small machines. What moves by itself is a shape of its own, with its joint at the origin and its front along z.
public static partial class Machines
{
    public static void Register()
    {
        Add("Target", (b, _) => Target(b));
        Shapes.Add("Machine/Board", (b, _) => Board(b));
        Add("Drone", (b, o) => { Drone(b, o.PaintOr(shell)); Weather.Wear(b, -.3f, .05f); });
        Add("Escort", (b, o) => { Escort(b, o.PaintOr(shell)); Weather.Wear(b, -.3f, .05f); });
        Add("Dart", (b, o) => { Dart(b, o.PaintOr(warning)); Weather.Wear(b, -.3f, .05f); });
        Add("Hunter", (b, o) => { Hunter(b, o.PaintOr(warning)); Weather.Wear(b, -.3f, .05f); });
        Add("Lance", (b, _) => Lance(b));
        Add("Bomb", (b, _) => Bomb(b));
        Add("Rotor", (b, _) => Rotor(b));
        Add("DeadEye", (b, o) => DeadEye(b, o.SizeOr(.19f, 0, 0).X));
        Add("Cradle", (b, _) => { Cradle(b); Weather.Wear(b, -.3f, 0); });
        Add("Crab", (b, _) => Crab(b));
        Add("CrabLeg", (b, _) => CrabLeg(b));
        Add("Pedestal", (b, _) => { Pedestal(b); Weather.Wear(b, 0, .6f); });
        Add("SentryHead", (b, _) => { SentryHead(b); Weather.Wear(b, -.5f, 0); });
        Add("Dish", (b, _) => Dish(b));
        Add("Scrap", (b, _) => Scrap(b));
        Add("Hulk", (b, _) => Hulk(b));
        Add("Crater", (b, _) => b.Heaved(rubble, 1.12f, .8f, .5f, 15, new(4), coat: landing));       // where the walker has come down
        Add("BurntGuard", (b, _) => Burnt(b, mesh => MechShape.Guard(mesh, -1)));
        Add("Vent", (b, o) => Vent(b, o.SizeOr(.4f, .2f, .2f)));
        Add("HotKnee", (b, _) => HotKnee(b));
        Add("DeadFace", (b, _) => DeadFace(b));
        Add("Wound", (b, _) => Wound(b));
        Add("LooseArm", (b, _) => Burnt(b, MechShape.LooseArm));
        Add("Glow", (b, o) => Glow(b, o.SizeOr(.1f, .1f, .1f), o.PaintOr(eye)));

        static void Add(string name, Action<MeshBuilder, ShapeOptions> build) => Shapes.Add("Machine/" + name, build, handheld: true);
    }

    /// What is built around y lies along z instead.
    static MeshBuilder.Scope Ahead(MeshBuilder b, float x, float y, float z) => b.Place(x, y, z, 0, 90);

    /// A man of painted boards on a stake, with rings on chest and head.
    static void Target(MeshBuilder b)
    {
        b.Paint = Palette.SteelDark;
        b.Block(0, 0, 0, .5f, .08f, .16f);                                                                      // foot
        b.Paint = Palette.WoodDark;
        b.Block(0, .04f, -.06f, .12f, 1.7f, .07f, .01f);                                                        // stake
        foreach (float up in (ReadOnlySpan<float>)[.72f, 1.46f]) b.Block(0, up, -.07f, .8f, .09f, .05f, .01f);         // battens
        Paint board = new(0xFF8A1C, .15f, Grain.Wood, .9f);                                                     // seen from 27 m, also in the shade
        b.Edge = new(0xE0BC8C, 0, Grain.Wood);                                                                  // sawn, and never painted
        using (b.Place(0, 0, -.02f, 90))
            foreach (int side in LeftAndRight)                                                                  // trunk, of four boards, none as long as the next
            {
                float low = side < 0 ? .055f : 0;
                b.Paint = board.Tint(side < 0 ? .84f : 1);
                b.Plate(Sided(side, new(.236f, .6f + low), new(.29f, .64f + low), new(.34f, .6f + low), new(.46f, 1.44f), new(.33f, 1.62f),
                    new(.236f, 1.62f)), .07f, .01f);
                b.Paint = board.Tint(side < 0 ? 1 : .88f);
                b.Plate(Sided(side, new(.006f, .6f - low), new(.224f, .62f - low), new(.224f, 1.6f + low), new(.006f, 1.62f)), .07f, .01f);
            }
        using (Ahead(b, 0, 1.86f, 0)) b.Cylinder(-.04f, .01f, .25f, sides: 40, bevel: .01f);                    // head
        b.Edge = null;
        Rings(b, 1.12f, .33f, 4);
        Leer(b);
        using (b.Place(0, 0, .017f, 180))
        {
            foreach (int side in LeftAndRight)
                foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(.12f, .68f), (.29f, .7f), (.12f, 1.56f), (.3f, 1.54f)])
                    b.Spot(Palette.SteelDark, side * x, y, 0, .02f, 6);                                         // bolts
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-.37f, 1.36f), (.36f, 1.02f), (.21f, .76f), (-.27f, .82f)])
            {
                b.Spot(Palette.Cream, x, y, 0, .034f, 7);                                                       // splintered holes
                b.Spot(Palette.Black, x, y, -.004f, .02f, 6);
            }
        }

        // Mirrored for the left, and still counter-clockwise.
        static Vector2[] Sided(int side, params Vector2[] corners)
        {
            if (side > 0) return corners;
            for (int i = 0; i < corners.Length; i++) corners[i].X = -corners[i].X;
            Array.Reverse(corners);
            return corners;
        }
    }

    /// A raider as recruits draw him: a frown, and more teeth than he needs.
    static void Leer(MeshBuilder b)
    {
        using var _ = b.Place(0, 1.86f, .014f, 180);
        foreach (int s in LeftAndRight)
        {
            b.Spot(Palette.Cream, s * .095f, .05f, 0, .068f, 12);
            b.Spot(Palette.Black, s * .08f, .04f, -.008f, .03f, 8);
            b.Decal(Palette.Black, -.012f, s < 0 ? [new(-.19f, .15f), new(-.03f, .085f), new(-.03f, .045f), new(-.19f, .11f)]
                : [new(.03f, .085f), new(.19f, .15f), new(.19f, .11f), new(.03f, .045f)]);
        }
        b.Patch(Palette.Black, 0, -.155f, 0, .29f, .105f);
        for (int i = -2; i <= 2; i++)
            b.Decal(Palette.Cream, -.008f, [new(i * .056f - .027f, -.05f), new(i * .056f + .027f, -.05f), new(i * .056f, -.135f)]);
    }

    /// A disc as high as two men, for whoever shoots for the first time.
    static void Board(MeshBuilder b)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) b.Slab(Palette.WoodDark, side * .6f, 0, -.08f, .12f, 2.4f, .06f);     // stakes
        Rings(b, 1.45f, 1.45f, 6, sides: 48);
    }

    static void Rings(MeshBuilder b, float y, float radius, int count, int sides = 48)
    {
        using var _ = Ahead(b, 0, y, .02f);
        for (int i = 0; i < count; i++)
        {
            b.Paint = i % 2 == 0 ? Palette.Cream : new(Palette.Theirs, .1f);
            b.Cylinder(-.02f, .006f * (i + 1), radius * (count - i) / count, sides: sides, bevel: .001f);       // ring
        }
    }

    /// Yellow and black by turns, round a drum about y.
    static void Hazard(MeshBuilder b, float y, float radius, float height, int count = 16)
    {
        if (!b.Shows(.05f)) return;
        for (int i = 0; i < count; i++)
            using (b.Place(0, 0, 0, i * 360f / count))
            {
                b.Paint = i % 2 == 0 ? Palette.Yellow : rubber;
                b.Box(0, y, radius, MathF.Tau * radius / count, height, .03f, .004f);
            }
    }

    /// An eye that looks along z and frowns like the walker's: a slit of a pupil in a burning iris, and heavy lids that fall towards the nose.
    /// Each part stands well before the last: nearer, they would show through each other.
    /// <param name="iris">Each kind has its own: by that he who is shot at tells them apart.</param>
    /// <param name="side">Of a pair: then one lid alone, which falls inwards.</param>
    /// <param name="bulge">How far it stands out, against its radius: a ball is seen from aside too.</param>
    static void Gaze(MeshBuilder b, float x, float y, float z, float radius, uint iris, uint heart, Paint lid, int side = 0, float bulge = .3f)
    {
        using var _ = b.Place(x, y, z);
        int sides = radius > .14f ? 28 : 18;
        using (Ahead(b, 0, 0, 0))
        {
            (b.Paint, b.Edge) = (frame, bare);
            b.Cylinder(0, radius * .5f, radius * 1.15f, radius * 1.06f, sides, radius * .1f);       // mount
            b.Edge = null;
            b.Paint = rubber;
            b.Cylinder(radius * .4f, radius * .68f, radius * .92f, radius * .88f, sides, radius * .05f);
            if (side != 0)                                                                          // a ball in its socket: dark where it turns away
            {
                b.Paint = (heat with { Rgb = iris, Glow = .12f }).Tint(.4f);
                b.Ball(0, radius * .62f, 0, radius * .84f, radius * bulge * .9f, radius * .84f, sides);
            }
            b.Paint = heat with { Rgb = iris, Glow = side == 0 ? .95f : .5f };
            b.Ball(0, radius * .64f, 0, radius * .76f, radius * bulge, radius * .76f, sides);       // iris
            b.Paint = heat with { Rgb = heart, Glow = side == 0 ? 1 : .8f };
            b.Ball(0, radius * .64f, 0, radius * .56f, radius * bulge * 1.33f, radius * .56f, sides);          // its heart
            b.Paint = rubber;
            b.Ball(0, radius * .64f, 0, radius * .15f, radius * bulge * 1.65f, radius * .48f, 14);            // pupil
            if (side != 0)
            {
                b.Paint = new(0xFFFFF0, .9f, Glow: .6f);
                b.Ball(radius * .3f, radius * (.64f + bulge * 1.12f), -radius * .28f, radius * .1f, radius * .05f, radius * .1f, 8);       // the lamps in it
            }
        }
        for (int i = 0; i < 8 && radius > .14f && b.Shows(Fine); i++)
            using (b.Place(0, 0, 0, 0, 0, i * 45 + 22.5f))
            {
                b.Paint = plate;
                b.Box(0, radius * 1.1f, radius * .24f, radius * .26f, radius * .12f, radius * .34f, radius * .03f);     // lugs of the mount
                using (b.Place(0, radius * 1.16f, radius * .24f)) Rivet(b, 0, 0, 0, radius * .06f, up: true);
            }
        if (side != 0) Lid(b, 0, radius * .74f, side * 24, radius, radius * 2.3f, lid);
        else
            foreach (int s in LeftAndRight) Lid(b, s * radius * .58f, radius * .72f, s * 20, radius, radius * 1.5f, lid);
    }

    /// A heavy beam with a plate bolted on it; a blow has left its mark on one of two.
    static void Lid(MeshBuilder b, float x, float y, float roll, float radius, float width, Paint paint)
    {
        using var _ = b.Place(x, y, radius * .57f, 0, 10, roll);
        float face = radius * .65f;
        (b.Paint, b.Edge) = (paint, bare);
        b.Box(0, 0, 0, width, radius * .46f, radius * 1.3f, radius * .1f);
        if (!b.Shows(Fine) || radius < .14f)
        {
            b.Edge = null;
            return;
        }
        b.Box(-x * .2f, radius * .26f, -radius * .08f, width * .62f, radius * .14f, radius * .96f, radius * .05f);
        b.Edge = null;
        foreach (int s in LeftAndRight) Rivet(b, s * width * .38f - x * .1f, 0, face, radius * .075f);
        using var marks = b.Place(0, 0, face - .004f, scale: radius * 2);
        if (x > 0) Scar(b, 0, 0, 0, .16f, 28);
        Flakes(b, 0, -.02f, 0, width / radius * .4f, .16f, x > 0 ? 4 : 7);
    }

    /// Lies over a gaze of that radius, for a wreck: so nobody takes it for alive.
    static void DeadEye(MeshBuilder b, float radius)
    {
        float ahead = radius * 1.18f, arm = radius * .42f;
        b.Paint = rubber;
        b.Ball(0, 0, radius * .7f, radius * .84f, radius * .84f, radius * .54f, 20);
        b.Paint = new(0xE8DCC8, .8f);
        foreach (int s in LeftAndRight) b.Bar(new(-arm, -s * arm, ahead), new(arm, s * arm, ahead), radius * .11f, radius * .11f, 6, true);
    }

    // The mine's limbs: between its pale shell and the wet floor.
    static readonly Paint shade = new(0x84766A, .4f, Grain.Scratches, .5f),
        rubble = new(0x5C5854, .1f, Grain.Concrete, .9f), landing = new(0x2C6468, .4f, Grain.Concrete, .6f);

    /// A mine with eyes: one great charge that glows in the shell on its back.
    static void Crab(MeshBuilder b)
    {
        b.Paint = shade;
        b.Cylinder(-.14f, .0f, .2f, .34f, 14, .02f);                                                    // belly
        (b.Paint, b.Edge) = (crab, b.Coarse ? null : steel);
        b.Loft([new(-.01f, .41f, .43f), new(.06f, .42f, .44f), new(.15f, .34f, .36f), new(.19f, .27f, .28f)], 18);     // shell
        b.Edge = null;
        b.Paint = warning;
        b.Cylinder(.17f, .22f, .27f, .25f, 18, .01f);                                                   // seat of the charge
        if (b.Shows(.03f))
            for (int i = 0; i < 12; i++)
                using (b.Place(0, 0, 0, 15 + i * 30))
                {
                    b.Paint = i % 2 == 0 ? warning : rubber;
                    b.Box(0, .026f, .43f, .225f, .062f, .022f, 0);                                      // what tells everybody to keep away
                    b.Paint = heat;
                    if (i % 2 == 0) b.Bar(new(0, .066f, .436f), new(0, .162f, .352f), .011f, sides: 4);     // the charge shines through between its plates
                }
        for (int i = 0; i < 6 && b.Shows(Fine); i++)
            using (b.Place(0, .1f, 0, 45 + i * 60))
            using (b.Place(0, .006f, .386f, 0, -42))                                                    // on the slope of its shell
            {
                (b.Paint, b.Edge) = (crab.Tint(i % 2 == 0 ? 1.06f : .93f), steel);
                b.Box(0, .004f, -.002f, .3f, .125f, .03f, .012f, .74f);                                 // a plate, as a crab's back has them
                b.Edge = null;
                using var raised = b.Place(0, 0, .014f);
                foreach (int s in LeftAndRight) Rivet(b, s * .09f, -.035f, 0, .012f);
                using (b.Place(0, 0, -.004f, scale: .6f))
                    if (i == 1) Scar(b, 0, 0, 0, .12f, 40);
                    else if (i != 4) Flakes(b, 0, 0, 0, .2f, .12f, 4 + i % 3);
                if (i == 4) using (b.Place(0, 0, .01f, 180)) b.Words(Palette.SteelDark, "13", 0, 0, 0, .075f);
            }
        b.Paint = shade;
        b.Cylinder(.2f, .27f, .17f, .14f, 16, .012f);                                                   // fuse
        b.Paint = heat with { Rgb = 0xFF1A08, Glow = .8f };
        b.Cylinder(.27f, .38f, .12f, .09f, 14, .02f);                                                  // its lamp
        b.Paint = steel;
        b.Cylinder(.38f, .4f, .1f, .08f, 14, .008f);
        for (int i = 0; i < 6; i++)
            using (b.Place(0, .1f, 0, i * 60))
            {
                b.Paint = new(0xD83A18, .4f);
                b.Bar(new(0, .04f, .28f), new(0, .2f, .38f), .045f, .036f, 8, true);                    // horns that set it off
                b.Paint = steel;
                b.Ball(0, .21f, .386f, .042f, .042f, .042f, 8);
            }
        foreach (int s in LeftAndRight)
        {
            b.Paint = shade;
            b.Bar(new(s * .13f, .02f, .3f), new(s * .155f, .105f, .41f), .06f, .05f, 8, true);          // it sees over whatever it runs at
            using (Facing(b, new(s * .155f, .115f, .4f), new(s * .24f, .16f, 1))) Gaze(b, 0, 0, 0, .118f, 0xE8480C, 0xFFD860, crab.Tint(.9f), s, .42f);
            Pincer(b, s);
        }
        Mouth(b);
    }

    /// Below the shell, between the arms: a grate of teeth before the fire that drives it.
    static void Mouth(MeshBuilder b)
    {
        (b.Paint, b.Edge) = (crab, b.Coarse ? null : steel);
        using (b.Place(0, -.155f, .37f, 0, 14)) b.Box(0, 0, 0, .3f, .07f, .2f, .02f, .9f);              // jaw
        b.Edge = null;
        b.Paint = rubber;
        b.Box(0, -.075f, .35f, .27f, .12f, .14f, .01f);
        b.Paint = heat with { Rgb = 0xFF6A14, Glow = .9f };
        b.Box(0, -.085f, .423f, .22f, .07f, .01f, 0);
        b.Paint = Fang;
        for (int tooth = 0; tooth < 5; tooth++)
        {
            float x = (tooth - 2) * .053f;
            b.Bar(new(x, -.02f, .432f), new(x, -.1f - tooth % 2 * .014f, .45f), .026f, .004f, 6, true);
            if (tooth < 4) b.Bar(new(x + .026f, -.15f, .45f), new(x + .026f, -.085f, .446f), .022f, .004f, 6, true);
        }
    }

    /// An arm in a joint that one sees work, a plated palm, and two fingers that close on each other.
    static void Pincer(MeshBuilder b, int s)
    {
        Vector3 shoulder = new(s * .2f, -.09f, .26f), elbow = new(s * .4f, -.09f, .46f), wrist = new(s * .38f, -.1f, .55f);
        b.Paint = shade.Tint(1.5f);
        b.Bar(shoulder, elbow, .055f, .06f, 8, true);
        b.Bar(elbow, wrist, .05f, .05f, 8, true);
        b.Ball(elbow.X, elbow.Y, elbow.Z, .085f, .085f, .085f, 12);
        Piston(b, new(s * .24f, -.03f, .3f), new(s * .38f, -.03f, .5f), .022f);
        using (b.Place(elbow.X, elbow.Y, elbow.Z))
        {
            b.Paint = frame;
            b.Cylinder(.05f, .095f, .062f, sides: 12, bevel: .012f);                                    // its pin, with a bolt
            b.Paint = steel.Tint(.8f);
            b.Cylinder(.09f, .115f, .03f, sides: 6, bevel: .005f);
        }
        using var _ = b.Place(wrist.X, wrist.Y, wrist.Z, s * -14);
        (b.Paint, b.Edge) = (crab, b.Coarse ? null : steel);
        b.Box(0, 0, .1f, .2f, .16f, .25f, .04f, .86f, .9f);                                             // palm
        if (b.Shows(Fine))
        {
            b.Paint = crab.Tint(.9f);
            using (b.Place(0, .085f, .09f)) b.Box(0, 0, 0, .14f, .024f, .17f, .01f);                    // a plate on it,
            b.Edge = null;
            b.Paint = new(0xD83A18, .3f);
            b.Box(0, .099f, .05f, .135f, .004f, .028f, 0);                                              // with a stripe and rivets
            for (int i = 0; i < 4; i++) Rivet(b, (i % 2 - .5f) * .1f, .1f, .09f + (i / 2 - .5f) * .13f, .012f, up: true);
        }
        b.Edge = null;
        b.Paint = warning;
        b.Box(0, 0, .222f, .185f, .15f, .05f, .02f);                                                    // its cuff
        b.Paint = Fang;
        b.Hose([new(s * .06f, 0, .23f), new(s * .085f, 0, .34f), new(s * .04f, -.01f, .45f), new(s * -.06f, -.02f, .5f)], .058f, 8, 3, .006f);       // fingers
        b.Hose([new(s * -.06f, 0, .23f), new(s * -.1f, 0, .31f), new(s * -.1f, -.01f, .39f), new(s * -.07f, -.02f, .44f)], .045f, 8, 3, .006f);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(.05f, .3f), (.05f, .37f), (.02f, .43f)])
            b.Bar(new(s * x, 0, z), new(s * (x - .075f), -.005f, z - .012f), .03f, .004f, 6, true);     // teeth
    }

    /// It reaches out along z, and down to the ground .34 below its hip: a thigh up to a round knee, a shin down to a foot.
    static void CrabLeg(MeshBuilder b)
    {
        Vector3 hip = new(0, .02f, .06f), knee = new(0, .2f, .36f), ankle = new(0, -.24f, .5f);
        b.Paint = shade;
        b.Ball(hip.X, hip.Y, hip.Z, .085f, .085f, .085f, 10);                                       // in the body's socket
        b.Bar(hip, knee, .062f, .055f, 8, true);                                                    // thigh
        b.Bar(knee, ankle, .05f, .036f, 8, true);                                                   // shin
        b.Block(0, -.34f, .52f, .13f, .09f, .17f, .022f, .6f, .6f);                                 // foot
        using (b.Place(knee.X, knee.Y, knee.Z, 0, 0, 90)) b.Cylinder(-.07f, .07f, .064f, sides: 14, bevel: .014f);        // knee
        (b.Paint, b.Edge) = (crab, b.Coarse ? null : steel);
        using (b.Place(0, .155f, .2f, 0, -31)) b.Box(0, 0, 0, .13f, .05f, .24f, .016f, .8f);        // guard of the thigh
        using (b.Place(0, -.02f, .475f, 0, -18))
        {
            b.Box(0, 0, 0, .14f, .3f, .055f, .016f, 1.15f);                                         // and of the shin
            b.Edge = null;
            b.Paint = warning;
            b.Box(0, .1f, .012f, .15f, .035f, .05f, .006f);                                         // with its band, bolts and wear
            b.Paint = steel;
            foreach (float up in (ReadOnlySpan<float>)[.045f, -.11f]) b.Ball(0, up, .028f, .018f, .018f, .012f, 8);
            using (b.Place(0, -.03f, .023f, scale: .4f)) Flakes(b, 0, 0, 0, .24f, .5f, 6);
        }
    }

    /// Four armoured legs that dig in, and a striped turntable on a short column.
    static void Pedestal(MeshBuilder b)
    {
        Vector3 hip = new(0, .66f, .14f), knee = new(0, .58f, .4f), ankle = new(0, .08f, .58f);
        b.Paint = frame;
        b.Cylinder(.28f, .84f, .17f, .2f, 16, .02f);                                                    // column
        for (int i = 0; i < 4; i++)
        {
            using var _ = b.Place(0, 0, 0, 45 + i * 90);
            b.Paint = frame;
            b.Bar(hip, knee, .085f, .075f, 8, true);                                                    // thigh
            b.Bar(knee, ankle, .07f, .05f, 8, true);                                                    // shin
            b.Block(0, 0, .58f, .24f, .09f, .26f, .025f, .7f, .7f);                                     // foot
            b.Paint = steel;
            foreach (int s in LeftAndRight) b.Bar(new(s * .07f, .07f, .66f), new(s * .1f, 0, .8f), .04f, .01f, 6, true);     // claws
            (b.Paint, b.Edge) = (moss, steel);
            using (b.Place(0, .69f, .32f, 0, 14)) b.Box(0, 0, 0, .2f, .06f, .26f, .018f);               // guard of the thigh
            using (b.Place(0, .36f, .56f, 0, -20))
            {
                b.Box(0, 0, 0, .22f, .4f, .07f, .02f, 1.25f);                                           // and of the shin
                Panel(b, 0, .07f, .036f, .15f, .17f, plate);
                Stripes(b, 0, -.125f, .026f, .18f, .07f);
                using (b.Place(0, .03f, .026f, scale: .5f)) Flakes(b, 0, 0, 0, .34f, .6f, i + 8);
            }
            b.Edge = null;
            b.Paint = steel;
            using (b.Place(knee.X, knee.Y, knee.Z, 0, 0, 90)) b.Cylinder(-.13f, .13f, .07f, sides: 14, bevel: .014f);       // pin of the knee
            Piston(b, new(0, .34f, .17f), new(0, .2f, .48f), .032f);
            b.Paint = rubber;
            b.Hose([new(.09f, .76f, .14f), new(.17f, .62f, .34f), new(.1f, .3f, .5f)], .018f);
        }
        b.Paint = frame;
        b.Cylinder(.82f, 1.06f, .29f, .33f, 24, .03f);                                                  // turntable
        Hazard(b, .96f, .31f, .075f);
    }

    /// A wedge with one eye under a heavy brow, over one great block with two barrels. Of the gun that is carried it leaves the tusks alone.
    static void SentryHead(MeshBuilder b)
    {
        b.Paint = frame.Tint(.7f);                                                                                  // dark, and all looks at its eye
        b.Box(0, -.06f, -.08f, .46f, .4f, .8f, .05f);                                                               // housing
        b.Box(0, -.24f, .3f, .4f, .24f, .46f, .04f);                                                                // ammunition
        b.Paint = frame;
        b.Box(0, -.07f, .52f, .56f, .3f, .72f, .05f, 1, .94f);                                                      // block of the barrels
        foreach (int s in LeftAndRight) b.Box(s * .13f, .09f, .47f, .2f, .1f, .44f, .025f, .8f, .9f);               // and its lids
        (b.Paint, b.Edge) = (warning, bare);
        b.Box(0, .17f, -.14f, .66f, .17f, .8f, .035f, .68f, .82f);                                                  // roof
        (b.Paint, b.Edge) = (moss, steel);
        foreach (int s in LeftAndRight)
            using (b.Place(s * .31f, -.06f, -.04f, 0, 0, s * -9)) b.Box(0, 0, 0, .1f, .34f, .66f, .03f, 1, .8f);    // cheek
        b.Edge = null;
        b.Paint = frame;
        b.Box(0, .17f, .3f, .36f, .26f, .26f, .03f);                                                                // socket
        Gaze(b, 0, .185f, .4f, .165f, 0xF0A020, 0xFFF8E0, moss.Tint(.7f));
        foreach (int s in LeftAndRight)
        {
            Panel(b, s * .372f, -.06f, -.1f, .3f, .2f, plate, 0, s * 90);
            b.Paint = rubber;
            b.Hose([new(s * .2f, -.12f, -.44f), new(s * .34f, -.3f, -.34f), new(s * .24f, -.3f, .1f), new(s * .16f, -.25f, .2f)], .024f);
        }
        for (int i = 0; i < 5; i++)
        {
            b.Paint = i % 2 == 0 ? Palette.Yellow : rubber;
            b.Box((i - 2) * .066f, -.29f, .535f, .062f, .09f, .016f, .003f);                                        // stripes on the ammunition
        }
        foreach (int s in LeftAndRight)
            for (int i = 0; i < 4; i++)
            {
                b.Paint = rubber;
                b.Box(s * .28f, -.07f, .3f + i * .09f, .016f, .17f, .045f, .003f);                                  // it breathes through these
            }
        foreach (int s in LeftAndRight)
        {
            using (Facing(b, new(s * .282f, -.07f, .735f), new(s, 0, 0)))
            {
                using (b.Place(0, 0, 0, scale: .6f)) Panel(b, 0, 0, 0, .34f, .36f, moss);
                if (b.Shows(Fine)) using (b.Place(0, 0, .014f, 180)) b.Words(armour, "47", 0, 0, 0, .1f);
            }
            for (int i = 0; i < 3; i++)
                using (b.Place(s * .13f, .14f, .3f + i * .16f)) Rivet(b, s * .06f, 0, 0, .014f, up: true);      // on the lids
            for (int i = 0; i < 2; i++) Rivet(b, s * .25f, -.19f + i * .23f, .88f, .016f);
        }
        using (b.Place(0, .03f, .876f, scale: .6f)) Flakes(b, 0, 0, 0, .8f, .1f, 9);
        b.Paint = Fang;                                                                                             // the raiders' taste
        for (int tooth = 0; tooth < 6; tooth++)
        {
            float x = (tooth - 2.5f) * .085f, length = tooth is 0 or 5 ? .16f : .1f;
            b.Bar(new(x, -.19f, .86f), new(x * .96f, -.2f - length, .885f), .032f, .004f, 6, true);
        }
        foreach (float x in (ReadOnlySpan<float>)[-.13f, .12f])
            using (Ahead(b, x, -.05f, 0))
            {
                b.Paint = frame.Tint(1.3f);
                b.Cylinder(.82f, .92f, .12f, .105f, 20, .012f);                                                      // jacket
                b.Paint = steel.Tint(.6f);
                b.Cylinder(.9f, 1.03f, .07f, sides: 16);                                                             // barrel
                b.Cylinder(.98f, 1.08f, .095f, .1f, 20, .012f);                                                     // its brake
                b.Paint = rubber;
                b.Cylinder(1.06f, 1.092f, .066f, sides: 16, bevel: .001f);                                          // bore
                b.Paint = warning;
                b.Cylinder(.93f, .952f, .086f, sides: 16, bevel: .004f);                                            // ring that tells how far it slides
                if (!b.Shows(Fine)) continue;
                b.Paint = rubber;
                for (int slot = 0; slot < 6; slot++)
                    using (b.Place(0, 0, 0, slot * 60 + 30)) b.Box(0, 1.022f, .094f, .04f, .05f, .016f, .002f);      // where the blast gets out
            }
    }
}
