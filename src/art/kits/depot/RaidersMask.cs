using System;
using System.Numerics;

namespace Art;

/// The raiders' sign over their way into the yard: the one-eyed, horned mask that they wear, made of scrap on the front of a container.
/// Whoever walks below it walks through its teeth.
static class RaidersMask
{
    const float Foot = 2.6f, Eye = 4.06f;       // metres up
    const float Out = -.16f;                    // how far its plates stand before the container

    static readonly Paint
        hood = new(0x503C82, .3f, Grain.Rust, .6f), black = new(0x1C1A1E, .2f), bone = new(0xE4D6BC, .25f), rust = new(0x7E4C36, .25f, Grain.Rust, .9f),
        white = new(0xD2CCC0, .3f, Grain.Scratches, .5f), lit = new(0xE08C18, 0, Glow: .4f);

    public static void Build(MeshBuilder b)
    {
        Hood(b);
        Glass(b);
        Teeth(b);
        foreach (int side in LeftAndRight) Horn(b, side);
    }

    // Plates that do not quite fit, each with its own tint.
    static void Hood(MeshBuilder b)
    {
        (b.Edge, b.Paint) = (Palette.Steel, hood);
        using (b.Place(0, 0, Out / 2))
        {
            b.Profile(hood, -Out, [new(-3.04f, Foot), new(-1.02f, Foot), new(-1.02f, 5.66f), new(-2.2f, 5.4f), new(-3.1f, 4.5f)], .03f);
            b.Profile(hood.Tint(1.12f), -Out, [new(-.98f, Foot), new(1, Foot), new(1, 5.72f), new(0, 5.96f), new(-.98f, 5.72f)], .03f);
            b.Profile(hood.Tint(.9f), -Out, [new(1.04f, Foot), new(3.04f, Foot), new(3.1f, 4.5f), new(2.2f, 5.4f), new(1.04f, 5.66f)], .03f);
        }
        b.Paint = rust;
        using (b.Place(2.26f, 3.3f, Out - .02f, roll: 7)) b.Box(0, 0, 0, 1.1f, .8f, .06f, .015f);       // patches
        using (b.Place(-2.3f, 4.5f, Out - .02f, roll: 24)) b.Box(0, 0, 0, .9f, .56f, .06f, .015f);
        b.Paint = hood.Tint(1.3f);
        b.Box(0, Foot + .06f, Out - .08f, 6.1f, .22f, .26f, .04f);                                     // gum
        b.Edge = null;
        if (b.Coarse) return;
        b.Paint = Palette.SteelBright;
        for (int i = 0; i < 3; i++)
            foreach (float x in (ReadOnlySpan<float>)[-2.86f, -1.14f, 1.16f, 2.88f])
                if (MathF.Abs(x) > 2 || i != 1) b.Ball(x, 2.98f + i * .72f + (MathF.Abs(x) < 2 ? i * .5f : 0), Out, .055f, .055f, .04f, 7);
    }

    /// A lamp behind thick glass in a white ring, with a slit for a pupil, under a frown.
    static void Glass(MeshBuilder b)
    {
        if (b.Coarse)           // flat from afar, but round: it is what one sees first
        {
            const int sides = 60;
            b.Spot(black, 0, Eye, Out - .006f, 1.32f, sides);
            b.Spot(white, 0, Eye, Out - .1f, 1.05f, sides);
            b.Spot(lit, 0, Eye, Out - .17f, .85f, sides);
        }
        else
        {
            b.Spot(black, 0, Eye, Out - .006f, 1.32f, 24);
            b.Hoop(white, 0, Eye, Out, .95f, .2f, .24f, 24);
            b.Paint = lit;
            b.Ball(0, Eye, Out, .9f, .9f, .2f, 22);
        }
        using (b.Place(0, Eye, Out - .19f)) b.Profile(black, .05f, [new(-.2f, 0), new(0, -.76f), new(.2f, 0), new(0, .76f)]);
        b.Edge = Palette.Steel;
        foreach (int side in LeftAndRight)
            using (b.Place(side * .78f, 4.98f, Out - .2f, side > 0 ? 0 : 180, roll: 17))
                b.Profile(hood.Tint(1.3f), .3f, [new(-.84f, -.2f), new(1.06f, -.12f), new(1.16f, .2f), new(-.76f, .3f)], .03f);
        b.Edge = null;
    }

    // Short enough in the middle for the tallest to pass below them.
    static void Teeth(MeshBuilder b)
    {
        b.Paint = bone;
        foreach (int side in LeftAndRight)
            foreach (var (x, length, thick) in (ReadOnlySpan<(float, float, float)>)
                [(.24f, .28f, .15f), (.68f, .36f, .18f), (1.14f, .3f, .16f), (1.6f, .44f, .2f), (2.2f, .95f, .27f), (2.78f, .4f, .17f)])
                b.Bar(new(side * x, Foot, Out - .08f), new(side * (x - length * .12f), Foot - length, Out - .14f), thick, .012f, b.Coarse ? 5 : 8);
    }

    static void Horn(MeshBuilder b, int side)
    {
        b.Paint = bone;
        b.Hose([new(side * 2.2f, 5, -.1f), new(side * 3.1f, 5.36f, -.3f), new(side * 3.62f, 6.1f, -.46f), new(side * 3.5f, 7.3f, -.5f)],
            .36f, b.Coarse ? 6 : 10, 4, .02f);
        b.Paint = rust;
        b.Bar(new(side * 2.16f, 4.98f, -.1f), new(side * 2.56f, 5.14f, -.18f), .44f, .4f, 10, true);
    }
}
