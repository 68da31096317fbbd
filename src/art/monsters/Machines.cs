using System;
using System.Numerics;
using static Art.Livery;

namespace Art;

/// The parts of the small machines. What moves by itself is a shape of its own, with its joint at the origin and its front along z.
public static class Machines
{
    static readonly int[] Sides = [-1, 1];

    public static void Register()
    {
        Add("Target", (b, _) => Target(b));
        Add("Drone", (b, o) => Drone(b, o.PaintOr(armour)));
        Add("Dart", (b, o) => Dart(b, o.PaintOr(armour)));
        Add("Rotor", (b, _) => Rotor(b));
        Add("Crab", (b, _) => Crab(b));
        Add("CrabLeg", (b, _) => CrabLeg(b));
        Add("Pedestal", (b, _) => Pedestal(b));
        Add("SentryHead", (b, _) => SentryHead(b));
        Add("Dish", (b, _) => Dish(b));
        Add("Scrap", (b, _) => Scrap(b));
        Add("Glow", (b, o) => Glow(b, o.SizeOr(.1f, .1f, .1f), o.PaintOr(eye)));

        static void Add(string name, Action<MeshBuilder, ShapeOptions> build) => Shapes.Add("Machine/" + name, build, handheld: true);
    }

    /// What is built around y lies along z instead.
    static MeshBuilder.Scope Ahead(MeshBuilder b, float x, float y, float z) => b.Place(x, y, z, 0, 90);

    /// A man of cardboard on a stake, with rings on chest and head.
    static void Target(MeshBuilder b)
    {
        b.Paint = Palette.SteelDark;
        b.Block(0, 0, 0, .5f, .08f, .16f);
        b.Paint = Palette.WoodDark;
        b.Block(0, .04f, -.04f, .08f, 1.4f, .05f, .01f);
        b.Paint = Palette.Card;
        using (b.Place(0, 0, 0, 90))
            b.Plate([new(-.24f, .68f), new(.24f, .68f), new(.33f, 1.36f), new(.24f, 1.5f), new(-.24f, 1.5f), new(-.33f, 1.36f)], .04f);
        using (Ahead(b, 0, 1.66f, 0)) b.Cylinder(-.021f, .021f, .17f, sides: 20);
        Rings(1.13f, .24f, 4);
        Rings(1.66f, .12f, 2);

        void Rings(float y, float radius, int count)
        {
            using var _ = Ahead(b, 0, y, .02f);
            for (int i = 0; i < count; i++)
            {
                b.Paint = i % 2 == 0 ? Palette.Cream : new(Palette.Theirs, .1f);
                b.Cylinder(-.02f, .006f * (i + 1), radius * (count - i) / count, sides: 24, bevel: .001f);
            }
        }
    }

    /// A gunship of 1.4 m between two ducts; its rotors sit at x = ±.5.
    static void Drone(MeshBuilder b, Paint shell)
    {
        b.Paint = frame;
        b.Plate([new(-.36f, -.06f), new(-.1f, -.16f), new(.26f, -.14f), new(.38f, 0), new(.3f, .1f), new(-.34f, .1f)], .34f, .03f);
        b.Box(0, .04f, 0, .62f, .07f, .14f);
        b.Block(0, -.24f, .02f, .07f, .12f, .16f, .01f);
        b.Paint = shell;
        b.Plate([new(-.44f, .04f), new(.44f, .05f), new(.3f, .17f), new(0, .23f), new(-.34f, .18f)], .42f, .04f);
        foreach (int s in Sides)
        {
            using (b.Place(s * .5f, .05f, 0)) Duct(b, .25f, shell);
            b.Paint = plate;
            using (b.Place(s * .13f, .14f, -.34f, 0, 0, s * -24))
                b.Plate([new(-.16f, 0), new(.1f, 0), new(-.14f, .24f), new(-.24f, .24f)], .03f);
        }
        b.Paint = eye;
        b.Box(0, -.02f, .36f, .22f, .055f, .06f, .012f);
    }

    /// A flying charge of .9 m: a warhead between two small ducts at x = ±.3.
    static void Dart(MeshBuilder b, Paint shell)
    {
        using (Ahead(b, 0, 0, 0))
        {
            b.Paint = shell;
            b.Loft([new(-.36f, .04f, .04f), new(-.14f, .13f, .12f), new(.16f, .14f, .13f), new(.3f, .09f, .085f)]);
            b.Paint = Palette.Yellow;
            b.Cylinder(.04f, .11f, .144f);
        }
        b.Paint = eye;
        b.Ball(0, 0, .3f, .07f, .07f, .06f);
        b.Paint = frame;
        b.Box(0, .03f, -.04f, .4f, .04f, .1f, .01f);
        b.Plate([new(-.4f, 0), new(-.16f, .08f), new(-.36f, .22f), new(-.44f, .22f)], .025f);
        foreach (int s in Sides)
            using (b.Place(s * .3f, .04f, -.04f)) Duct(b, .16f, shell);
    }

    static void Duct(MeshBuilder b, float radius, Paint shell)
    {
        const int Staves = 10;
        b.Paint = shell;
        for (int i = 0; i < Staves; i++)
            using (b.Place(0, 0, 0, i * 360f / Staves)) b.Box(0, 0, radius, radius * .7f, radius * .44f, .035f, .004f);
        b.Paint = frame;
        b.Box(0, -.02f, 0, radius * 2, .025f, .04f, .004f);
        b.Cylinder(-.05f, .03f, radius * .22f, sides: 8);
    }

    /// Three blades of radius .22.
    static void Rotor(MeshBuilder b)
    {
        b.Paint = steel;
        for (int i = 0; i < 3; i++)
            using (b.Place(0, .03f, 0, i * 120, 0, 14)) b.Box(0, 0, .12f, .07f, .012f, .2f, .003f);
    }

    /// A mine with eyes.
    static void Crab(MeshBuilder b)
    {
        b.Paint = frame;
        b.Cylinder(-.12f, .02f, .22f, .32f, 12, .02f);
        b.Paint = Palette.Yellow;
        b.Cylinder(.01f, .05f, .37f, sides: 12, bevel: .01f);
        b.Paint = armour;
        b.Loft([new(.05f, .36f, .36f), new(.15f, .3f, .3f), new(.22f, .16f, .16f)]);
        b.Paint = steel;
        b.Cylinder(.2f, .25f, .09f);
        for (int i = 0; i < 5; i++)
            using (b.Place(0, 0, 0, i * 72 + 36)) b.Bar(new(0, .13f, .25f), new(0, .27f, .34f), .028f, .012f, 6, true);
        foreach (int s in Sides)
        {
            b.Paint = eye;
            b.Ball(s * .09f, -.04f, .29f, .05f, .035f, .04f, 8);
            b.Paint = plate;
            b.Bar(new(s * .16f, -.08f, .2f), new(s * .22f, -.1f, .42f), .04f, .05f, 6, true);
            b.Bar(new(s * .22f, -.1f, .42f), new(s * .08f, -.12f, .56f), .05f, .01f, 6, true);
        }
    }

    /// It reaches out along z, and down to the ground .34 below its hip.
    static void CrabLeg(MeshBuilder b)
    {
        Vector3 knee = new(0, .14f, .26f), tip = new(0, -.34f, .44f);
        b.Paint = frame;
        b.Bar(default, knee, .035f, sides: 6);
        b.Paint = steel;
        b.Ball(knee.X, knee.Y, knee.Z, .05f, .05f, .05f, 8);
        b.Paint = armour;
        b.Bar(knee, tip, .058f, .014f, 6, true);
    }

    /// Round, for it turns with its gun.
    static void Pedestal(MeshBuilder b)
    {
        b.Paint = plate;
        b.Cylinder(0, .16f, .68f, .6f, 24, .03f);
        b.Paint = Palette.Yellow;
        b.Cylinder(.16f, .21f, .5f, sides: 24, bevel: .01f);
        b.Paint = armour;
        b.Cylinder(.2f, .62f, .44f, .28f, 24, .03f);
        b.Paint = steel;
        b.Cylinder(.6f, .95f, .14f, sides: 16);
        b.Paint = frame;
        b.Cylinder(.9f, 1.04f, .26f, .32f, 16, .02f);
        foreach (int s in Sides) b.Block(s * .31f, .96f, 0, .08f, .46f, .26f, .02f, 1, .6f);
    }

    /// A housing with a shield, a barrel on its right and an eye; a carried gun fits on its left.
    static void SentryHead(MeshBuilder b)
    {
        b.Paint = frame;
        b.Box(0, 0, -.06f, .5f, .34f, .7f, .05f);
        b.Paint = armour;
        b.Plate([new(-.44f, .1f), new(.4f, .08f), new(.26f, .25f), new(-.34f, .28f)], .58f, .04f);
        foreach (int s in Sides)
            using (b.Place(s * .42f, 0, .24f, s * 24, -8)) b.Box(0, 0, 0, .32f, .56f, .06f, .025f, .75f);
        b.Paint = plate;
        b.Box(0, -.04f, -.5f, .42f, .3f, .24f, .04f);
        using (Ahead(b, .12f, -.06f, .28f))
        {
            b.Cylinder(0, .34f, .075f);
            b.Paint = steel;
            b.Cylinder(.3f, .72f, .036f, sides: 8);
            b.Paint = frame;
            b.Cylinder(.66f, .8f, .056f, sides: 8);
        }
        b.Paint = eye;
        b.Box(0, .13f, .37f, .3f, .055f, .06f, .012f);
    }

    /// The walker's aerial.
    static void Dish(MeshBuilder b)
    {
        b.Paint = steel;
        b.Cylinder(0, .6f, .04f, sides: 8);
        using var _ = b.Place(0, .66f, 0, 0, 76);
        b.Bar(default, new(0, .3f, 0), .014f);
        b.Paint = plate;
        b.Cylinder(-.06f, .07f, .08f, .3f, 14, .015f);
        b.Paint = eye;
        b.Ball(0, .31f, 0, .04f, .04f, .04f, 8);
    }

    /// A burnt-out hull and what has come off it.
    static void Scrap(MeshBuilder b)
    {
        b.Paint = frame.Tint(.7f);
        using (b.Place(0, .14f, 0, 20, 8, 12)) b.Box(0, 0, 0, .42f, .24f, .56f, .05f, .8f);
        b.Paint = heat;
        b.Box(.04f, .25f, .02f, .14f, .05f, .2f);
        for (int i = 0; i < 5; i++)
        {
            b.Paint = (i % 2 == 0 ? armour : plate).Tint(.55f);
            using (b.Place(0, .08f, 0, i * 77, -14 + i * 5, i * 9)) b.Box(0, 0, .34f + i % 3 * .06f, .24f, .035f, .3f, .01f, .6f);
        }
    }

    static void Glow(MeshBuilder b, Vector3 size, Paint paint)
    {
        b.Paint = paint with { Gloss = 0, Grain = Grain.None, Glow = 1 };
        b.Box(0, 0, 0, size.X, size.Y, size.Z, MathF.Min(size.X, MathF.Min(size.Y, size.Z)) * .3f);
    }
}
