/*
 * Builds small objects as meshes from boxes, cylinders, balls and lofts, and wraps each as a
 * ModelPicture. Most go through Ware, which makes the builder, coarse or fine, runs the build
 * action on it and sets a common view; Cup and Rifles call the constructor themselves because they
 * need other settings. The builder carries state from step to step: a Paint holds until the next
 * one is set, and a Place holds until its using ends. The methods at the end are shared building
 * blocks, some of them public for use elsewhere.
 */
using System;
using System.Numerics;

namespace Art;

/// What shop and inventory show one by one: materials, gold, and what is thrown in a match.
static class Wares
{
    public const float Width = 120, Height = 96;

    /// <summary>
    /// Static fields are filled from top to bottom, so the paints stand above the pictures that use
    /// them.
    /// </summary>
    internal static readonly Paint Gold = new(0xB06A0C, .7f), BrightGold = new(0xD48A12, .7f), Dark = new(0x15181C, .1f), Steel = new(0x79838C, .7f),
        White = new(0xC8D2D8, .5f), Leather = new(0x8A5228, .3f), Sky = new(0x3A9AD8, .5f), Olive = new(0x4A6628, .3f), Red = new(0xB8301E, .4f);

    static readonly Paint rust = new(0xA8552A, .3f), brightSteel = new(0x6F879A, .9f), cupGold = new(0xC47C10, 1),
        copper = new(0xD0703A, .8f), ember = new(0xFF9A2A, .2f, Glow: .8f);

    // What raises weapons, from the poorest to the best.
    public static readonly ModelPicture
        Scrap = Ware(b =>
        {
            b.Paint = rust;
            using (b.Place(.24f, .36f, -.12f, yaw: 14, roll: 9))
            {
                b.Box(0, 0, 0, .5f, .7f, .06f, .015f, taperX: .8f);
                b.Paint = BrightGold;
                b.Box(0, .2f, .028f, .38f, .07f, .02f, .004f);
                b.Paint = brightSteel;
                foreach (var (x, y) in ((float, float)[])[(-.2f, -.29f), (.2f, -.29f), (-.16f, .3f), (.16f, .3f)]) b.Ball(x, y, .03f, .028f, .028f, .02f, 10);
            }
            b.Paint = brightSteel;
            // Twelve blunt points make the cog. A plate faces along x, and the yaw of 90 turns it
            // to face along z.
            using (b.Place(-.2f, .28f, .1f, yaw: 90)) b.Plate(Star(12, .3f, .235f), .12f, .024f);
            b.Bar(new(.5f, .08f, .16f), new(-.44f, .74f, -.1f), .06f, -1, 18, closed: true);
            b.Paint = Sky;
            // The pitch lays the upright cylinder along z. The cog's face is at z .16, this disc
            // ends at .185 and the dark one after it at .21, so each stands out from the one
            // behind.
            using (b.Place(-.2f, .28f, .165f, pitch: 90)) b.Cylinder(-.02f, .02f, .15f, -1, 24);
            b.Paint = Dark;
            using (b.Place(-.2f, .28f, .19f, pitch: 90)) b.Cylinder(-.02f, .02f, .075f, -1, 18);
            b.Paint = copper;           // a spring
            var coil = new Vector3[25];
            // A step of 1.26 radians is close to a fifth of a turn, so 25 points wind not quite
            // five times round while x goes from .16 to .484.
            for (int i = 0; i < coil.Length; i++) coil[i] = new(.16f + i * .0135f, .1f + MathF.Sin(i * 1.26f) * .075f, .26f + MathF.Cos(i * 1.26f) * .075f);
            b.Hose(coil, .022f, 8, 3);
        }),
        SteelBars = Ware(b => { Bar(b, .25f, 0); Bar(b, -.25f, 0); Bar(b, 0, .25f); }),
        FineBars = Ware(b =>
        {
            // The bars are .08 thick and .13 apart, which leaves .05 of air, and each is turned
            // differently so that all three show.
            foreach (var (paint, y, turn) in ((Paint, float, float)[])[(Steel, 0, -14), (Sky, .13f, 4), (White, .26f, -24)])
                using (b.Place(0, y, 0, yaw: turn))
                {
                    b.Paint = paint;
                    b.Box(0, 0, 0, .95f, .08f, .62f, .025f);
                }
        }),
        Titanium = Ware(b =>
        {
            foreach (var (x, y) in ((float, float)[])[(-.21f, 0), (.21f, 0), (0, .36f)])
                using (b.Place(x, y, 0, yaw: -24, pitch: 90))
                {
                    b.Paint = White;
                    b.Cylinder(-.42f, .42f, .2f, -1, 28, .02f);
                    b.Paint = Dark;
                    // Longer than the bar by .015 at both ends but thinner, so it shows as a dark
                    // disc on each end face.
                    b.Cylinder(-.435f, .435f, .13f, -1, 24);
                }
        }),
        Meteor = Ware(b =>
        {
            // The glowing core comes first; the dark lumps around it leave gaps through which it
            // shows.
            b.Paint = ember;
            b.Ball(0, 0, 0, .43f, .36f, .4f, 16);
            b.Paint = new(0x39414C, .5f);
            foreach (var (x, y, z, size) in ((float, float, float, float)[])[(.2f, .14f, .16f, .3f), (-.22f, .1f, .17f, .28f), (-.02f, -.16f, .22f, .27f),
                (0, .26f, -.06f, .3f), (.3f, -.14f, 0, .27f), (-.32f, -.14f, 0, .25f), (0, 0, -.2f, .36f)])
                using (b.Place(x, y, z, yaw: x * 200, roll: y * 260)) b.Ball(0, 0, 0, size, size * .86f, size, 6, 2.6f);
        });

    // What raises soldiers.
    public static readonly ModelPicture
        Notes = Ware(b =>
        {
            // Declared without a block, so the tilt holds for all that follows in this action.
            using var _ = b.Place(0, 0, 0, yaw: -20, roll: 6);
            b.Paint = Olive;
            b.Box(0, 0, 0, .66f, .86f, .06f, .02f);
            b.Paint = White;
            b.Box(0, -.04f, .04f, .54f, .68f, .03f, .005f);
            b.Paint = Steel;
            // The fourth line of writing is shorter, .26 instead of .4, and moved by .07 so that
            // it still ends at x .2 like the others.
            for (int i = 0; i < 4; i++) b.Box(i == 3 ? .07f : 0, .14f - i * .11f, .058f, i == 3 ? .26f : .4f, .03f, .01f, 0);
            b.Box(0, .39f, .06f, .28f, .13f, .07f, .02f);
            b.Paint = BrightGold;
            b.Bar(new(-.12f, -.42f, .12f), new(-.44f, .1f, .12f), .035f, -1, 6);
        }),
        Film = Ware(b => { using (b.Place(0, .3f, 0, yaw: -24, pitch: 90, scale: 1.5f)) Reel(b); }),
        Diary = Ware(b =>
        {
            using var _ = b.Place(0, 0, 0, yaw: 64, roll: -6, scale: 2);
            Book(b, Red);
            b.Paint = BrightGold;
            // The cover's outer face is at x -.06, so a star .02 thick centred at -.066 sits
            // partly in it and partly proud of it.
            b.Plate(Star(5, .1f, .045f), .02f, .004f, -.066f);
        });

    public static readonly ModelPicture
        Coins = Ware(b =>
        {
            Stack(b, .34f, 0, 4);
            Stack(b, .02f, -.12f, 7);
            Stack(b, -.3f, .04f, 3);
            using (b.Place(.02f, .19f, .3f, pitch: 74)) Coin(b, 1.25f);
        }),
        Purse = Ware(b =>
        {
            b.Paint = Leather;
            b.Loft([new(-.02f, .3f, .24f), new(.12f, .42f, .34f), new(.34f, .4f, .32f), new(.56f, .16f, .14f), new(.72f, .26f, .22f)], 22);
            b.Paint = BrightGold;
            b.Cylinder(.53f, .59f, .185f, -1, 20);
            using (b.Place(0, .26f, .34f, pitch: 82)) Coin(b, 1.1f);
            Stack(b, -.46f, .2f, 3);
        }),
        NameTags = Ware(b =>
        {
            b.Paint = Dark;
            // The chain ends at the point where it began, which closes the loop.
            b.Hose([new(-.02f, .3f, 0), new(.2f, .5f, -.04f), new(0, .66f, -.06f), new(-.2f, .5f, -.04f), new(-.02f, .3f, 0)], .022f);
            foreach (var (paint, lean, z) in ((Paint, float, float)[])[(Steel, -24, 0), (BrightGold, 16, .07f)])
                using (b.Place(0, .34f, z, roll: lean))
                {
                    b.Paint = paint;
                    // The box hangs .3 below the placed point, so the lean swings the tag about
                    // its upper end. The tags are .05 thick and .07 apart in depth and do not cut
                    // into each other.
                    b.Box(0, -.3f, 0, .4f, .64f, .05f, .02f);
                    b.Paint = Dark;
                    for (int i = 0; i < 3; i++) b.Box(0, -.24f - i * .1f, .025f, .24f, .035f, .015f, 0);
                }
        });

    // Large, for what is won and for all weapons at once; small ones are emblems.
    public static readonly ModelPicture
        Cup = new(_ => Trophy(), new(.2f, .34f, 1), -Vector3.UnitX, .74f, smallUpTo: 0),
        Rifles = new(fine =>
        {
            const float Lean = 36, Apart = .03f;
            var b = fine ? new MeshBuilder() : new MeshBuilder { MinSize = .0105f, Roundness = .8f };
            var gun = Arsenal.Kestrel;
            // The way from the grip to the middle of the gun's drawing, scaled to model size. Held
            // must be set for this gun, or this line throws.
            var middle = (new Vector2(gun.Width, gun.Height) / 2 - gun.Held!.Grip) * WeaponShape.ScaleOf(gun);
            // The second gun is turned by 180 degrees, so the same lean tips it the other way and
            // the two cross. Apart keeps them side by side in depth.
            foreach (var (x, yaw) in ((float, float)[])[(Apart, 0), (-Apart, 180)])
                using (b.Place(x, 0, 0, yaw, -Lean))
                using (b.Place(0, middle.Y, -middle.X)) WeaponShape.Build(b, gun, WeaponLook.Staged, named: false);
            return b;
        }, new(1, .1f, 0), Vector3.UnitZ, 1.4f, smallUpTo: 90, pale: true);

    // What is thrown, each kind in the colour that it has in a match.
    public static readonly ModelPicture
        Frag = Ware(Grenade),
        BlueGrenade = Ware(b =>         // smooth, so that nobody takes it for the real one
        {
            b.Paint = new(0x1C58A8, .5f);
            b.Ball(0, 0, 0, .17f, .19f, .17f, 22, 2.2f);
            b.Paint = White;
            b.Cylinder(-.035f, .035f, .182f, -1, 22);
            Fuse(b);
        }),
        Flash = Ware(b => Canister(b, White, Sky)),
        FireGrenade = Ware(b => Canister(b, Red, BrightGold)),
        Drone = Ware(b => { using (b.Place(0, 0, 0, yaw: 28)) Machines.Drone(b, White); }),
        Shield = Ware(b =>              // the dome as it stands in a match, over what throws it up
        {
            b.Paint = Sky;
            Ordnance.Dome(b);
            b.Paint = White;
            // Slightly larger than the dome, so that the lattice lies outside its surface.
            using (b.Place(0, 0, 0, scale: 1.012f)) Ordnance.Lattice(b, .02f, columns: 18);
            b.Paint = Dark;
            b.Cylinder(-.13f, .01f, 1.07f, -1, 40, .02f);
            b.Paint = BrightGold;
            b.Cylinder(-.09f, -.04f, 1.085f, -1, 40);
        }),
        MedKit = Ware(b =>
        {
            using var _ = b.Place(0, 0, 0, yaw: -18);
            b.Paint = White;
            b.Box(0, 0, 0, .96f, .62f, .34f, .06f);
            b.Paint = Steel;
            b.Box(0, .14f, 0, .98f, .03f, .36f, .01f);
            b.Paint = Dark;
            // The ends of the handle are at y .3, just under the lid at .31, so no gap shows.
            b.Hose([new(-.2f, .3f, 0), new(-.17f, .43f, 0), new(.17f, .43f, 0), new(.2f, .3f, 0)], .035f);
            b.Paint = Red;
            b.Box(0, -.05f, .17f, .13f, .4f, .05f, .01f);
            b.Box(0, -.05f, .17f, .4f, .13f, .05f, .01f);
        });

    static ModelPicture Ware(Action<MeshBuilder> build) => new(fine =>
    {
        // Both forms run the same action and differ in these two settings, so an action may run
        // more than once and must build the same each time.
        var b = fine ? new MeshBuilder() : new MeshBuilder { MinSize = .02f, Roundness = .8f };
        build(b);
        return b;
    }, new(.3f, .5f, 1), -Vector3.UnitX, .74f, smallUpTo: 50);

    // Cast, stamped on top, and with the blue end of its kind.
    static void Bar(MeshBuilder b, float x, float y)
    {
        b.Paint = brightSteel;
        // Block is given the height of its foot, whereas Box is given its middle. The two bands
        // that follow are a little wider and higher than the bar, so they cover it instead of
        // sharing its surface.
        b.Block(x, y, 0, .46f, .23f, .6f, .03f, .76f, .88f);
        b.Block(x, y, .2f, .468f, .236f, .1f, .02f, .76f, .97f);
        b.Paint = Steel.Tint(.5f);
        b.Box(x, y + .229f, -.04f, .2f, .008f, .26f, .004f);
        b.Paint = Sky;
        b.Block(x, y, .215f, .474f, .24f, .07f, .01f, .76f, .98f);
    }

    static MeshBuilder Trophy()
    {
        var b = new MeshBuilder { Paint = Dark };
        b.Loft([new(0, .3f, .3f), new(.03f, .3f, .3f), new(.05f, .27f, .27f), new(.17f, .25f, .25f)], 56, .012f);
        b.Paint = cupGold;
        b.Loft([new(.04f, .272f, .272f), new(.055f, .282f, .282f), new(.07f, .27f, .27f)], 56);
        b.Box(0, .115f, .253f, .2f, .07f, .02f, .006f);
        // Marks where the bowl's vertices start, so that the shading below leaves the foot alone.
        int bowl = b.Vertices.Count;
        // The rings climb the outside to the lip at .968 and then go down again inside to .56,
        // which leaves the cup hollow.
        b.Loft([new(.17f, .2f, .2f), new(.19f, .205f, .205f), new(.21f, .19f, .19f), new(.235f, .12f, .12f), new(.27f, .065f, .065f), new(.32f, .048f, .048f),
            new(.345f, .075f, .075f), new(.365f, .085f, .085f), new(.385f, .075f, .075f), new(.41f, .05f, .05f), new(.44f, .07f, .07f), new(.465f, .14f, .14f),
            new(.5f, .21f, .21f), new(.55f, .262f, .262f), new(.61f, .297f, .297f), new(.68f, .318f, .318f), new(.76f, .33f, .33f), new(.84f, .338f, .338f),
            new(.9f, .348f, .348f), new(.945f, .372f, .372f), new(.96f, .374f, .374f), new(.968f, .364f, .364f), new(.962f, .352f, .352f), new(.93f, .335f, .335f),
            new(.86f, .322f, .322f), new(.78f, .312f, .312f), new(.7f, .3f, .3f), new(.62f, .27f, .27f), new(.56f, .2f, .2f)], 72);
        // A vertex is on the inner wall if it is above .5 and its normal points towards the axis.
        // At height .96 it keeps its full colour, at .78 about .44 of it, and from .6 down .16.
        // This has to run before further parts are added, as it goes on to the last vertex.
        for (int i = bowl; i < b.Vertices.Count; i++)       // the deeper inside, the darker
            if (b.Vertices[i] is var v && v.Position.Y > .5f && v.Position.X * v.Normal.X + v.Position.Z * v.Normal.Z < -.02f)
                b.Vertices[i] = v with { Color = Matt(v.Color, .16f + .84f * MathF.Pow(Math.Clamp((v.Position.Y - .6f) / .36f, 0, 1), 1.6f)) };
        foreach (var (y, radius) in ((float, float)[])[(.6f, .3f), (.85f, .346f)])
            b.Loft([new(y - .014f, radius - .004f, radius - .004f), new(y, radius + .01f, radius + .01f), new(y + .014f, radius, radius)], 72,
                closeStart: false, closeEnd: false);
        // The sign mirrors handle, knob and leaves, so both sides stay alike.
        foreach (int side in (int[])[-1, 1])
        {
            b.Hose([new(side * .33f, .86f, 0), new(side * .47f, .9f, 0), new(side * .56f, .8f, 0), new(side * .5f, .66f, 0), new(side * .36f, .56f, 0),
                new(side * .25f, .52f, 0)], .03f, 14, 8);
            b.Ball(side * .47f, .93f, 0, .04f, .04f, .04f, 14);
            // Half a wreath round the star.
            for (int leaf = 0; leaf < 6; leaf++)
            {
                // Six leaves at steps of 27 degrees, from -78 near the bottom to 57, which leaves
                // the wreath open at the top.
                float along = (-78 + leaf * 27) * MathF.PI / 180, x = side * MathF.Cos(along) * .145f, y = .725f + MathF.Sin(along) * .105f;
                // The root puts the leaf on a cylinder of radius .335, about that of the bowl. One
                // unit of x there is roughly 171 degrees of arc, so x * 170 turns the leaf to
                // follow the curve.
                using (b.Place(x, y, MathF.Sqrt(.335f * .335f - x * x), yaw: x * 170, roll: side * (leaf * 27 - 60))) b.Ball(0, 0, 0, .016f, .034f, .014f, 10);
            }
        }
        b.Paint = White;
        using (b.Place(0, .73f, .335f, yaw: 90)) b.Plate(Star(5, .088f, .039f), .05f, .012f);
        return b;

        static uint Matt(uint colour, float by) =>
            (uint)((colour & 255) * by) | (uint)((colour >> 8 & 255) * by) << 8 | (uint)((colour >> 16 & 255) * by) << 16;
    }

    public static void Reel(MeshBuilder b)
    {
        b.Paint = Steel;
        b.Cylinder(-.04f, .04f, .27f, -1, 26);
        b.Paint = Dark;
        // These are no holes but dark discs that stand out .012 on both faces. At .16 from the
        // middle with radius .062 they stay inside the rim of .27.
        for (int i = 0; i < 5; i++)
        {
            var (s, c) = MathF.SinCos(i * MathF.Tau / 5);
            using (b.Place(s * .16f, 0, c * .16f)) b.Cylinder(-.052f, .052f, .062f, -1, 14);
        }
        b.Cylinder(-.052f, .052f, .03f, -1, 12);
    }

    public static void Book(MeshBuilder b, Paint paint)
    {
        b.Paint = White;
        b.Box(0, 0, 0, .09f, .4f, .3f, .005f);
        b.Paint = paint;
        b.Box(-.05f, 0, 0, .02f, .43f, .33f, .008f);
        b.Box(.05f, 0, 0, .02f, .43f, .33f, .008f);
        // The spine is .12 wide, which is just the distance between the outer faces of the two
        // covers.
        b.Box(0, 0, .16f, .12f, .43f, .02f, .008f);
    }

    /// <summary>
    /// Size widens the coin but does not thicken it.
    /// </summary>
    public static void Coin(MeshBuilder b, float size = 1)
    {
        b.Paint = Gold;
        b.Cylinder(-.018f, .018f, .11f * size, -1, 18);
        b.Paint = BrightGold;
        b.Cylinder(-.023f, .023f, .075f * size, -1, 14);
    }

    static void Stack(MeshBuilder b, float x, float z, int coins)
    {
        // The sideways shift runs through 0, .024 and .012 and starts again, so a pile looks
        // uneven but is the same each time. The raised middles are about .067 thick at this scale
        // and touch at a step of .062.
        for (int i = 0; i < coins; i++)
            using (b.Place(x + i * 5 % 3 * .012f, i * .062f, z, scale: 1.45f)) Coin(b);
    }

    public static void Grenade(MeshBuilder b)
    {
        b.Paint = Olive.Tint(.5f);
        b.Ball(0, 0, 0, .155f, .19f, .155f, 18, 2.4f);
        b.Paint = Olive;
        // Four rows of nine pads. The first Place turns about the axis and the second moves
        // outwards and tips the pad, so their order matters. A ninth of the circle is about .7 of
        // the radius and a pad takes .6, which leaves the grooves.
        foreach (var (y, radius, lean) in ((float, float, float)[])[(.108f, .132f, -24), (.036f, .153f, -5), (-.036f, .153f, 5), (-.108f, .132f, 24)])
            for (int i = 0; i < 9; i++)
                using (b.Place(0, y, 0, yaw: 20 + i * 40))
                using (b.Place(0, 0, radius, pitch: lean))
                    b.Box(0, 0, 0, radius * .6f, .06f, .04f, .014f);
        b.Paint = BrightGold;
        b.Cylinder(.158f, .172f, .086f, -1, 18);
        Fuse(b);
    }

    static void Canister(MeshBuilder b, Paint body, Paint band)
    {
        b.Paint = body;
        b.Cylinder(-.2f, .17f, .13f, -1, 22, .02f);
        b.Paint = band;
        b.Cylinder(-.06f, .06f, .135f, -1, 22);
        b.Paint = Dark;
        b.Cylinder(-.215f, -.18f, .135f, -1, 22);
        Fuse(b);
    }

    static void Fuse(MeshBuilder b)
    {
        // The neck starts at .16, below the tops of the bodies it is put on, which end at .17 or
        // .19. A body of another height would need other numbers here.
        b.Paint = Steel;
        b.Cylinder(.16f, .25f, .07f, -1, 12);
        b.Hose([new(.02f, .26f, 0), new(.11f, .24f, .02f), new(.19f, .1f, .03f), new(.2f, -.06f, .03f)], .026f);
        b.Paint = BrightGold;
        b.Hose([new(-.08f, .22f, .05f), new(-.17f, .27f, .05f), new(-.18f, .16f, .05f), new(-.09f, .17f, .05f), new(-.08f, .22f, .05f)], .014f);
    }

    /// Also a cog, if its points are blunt.
    public static Vector2[] Star(int points, float outer, float inner)
    {
        var outline = new Vector2[points * 2];
        for (int i = 0; i < outline.Length; i++)
        {
            // Corners are half a point apart and the first is straight up. Star(5, …) has ten of
            // them, 36 degrees apart, even ones on the outer radius and odd ones on the inner.
            var (s, c) = MathF.SinCos(i * MathF.PI / points);
            outline[i] = new Vector2(s, c) * (i % 2 == 0 ? outer : inner);
        }
        return outline;
    }
}
