/*
 * Builds the steel parts of a hall into a MeshBuilder handed in by the caller: column, roof truss,
 * lamp, travelling crane and catwalk. The methods don't call one another and keep no state; they
 * work around the builder's current origin, so the caller places the builder first. b.Paint
 * applies to the shapes that follow it, so colour and shape must keep their order. Box is centred
 * on its point while Block stands on it, which explains the half-heights in the numbers.
 */
using System;

namespace Art;

/// The bones of a hall: columns, trusses, crane, catwalks. Metres, standing on y = 0 unless they hang.
static class Steelwork
{
    /// Steel column on a striped concrete foot.
    public static void Pillar(MeshBuilder b, float height, string mark = "")
    {
        b.Paint = Palette.Concrete;
        b.Block(0, 0, 0, .78f, 1.15f, .78f, .05f);                                                          // foot
        // The foot's faces lie at .39, half of .78; stripes at .394 stay just clear of the
        // concrete.
        foreach (int a in AllRound)
            using (b.Place(0, 0, 0, a))
            {
                using (b.Place(-.33f, .72f, -.394f)) Markings.Hazard(b, .66f, .28f, .13f);
            }
        b.Paint = Palette.Steel;
        b.Block(0, 1.15f, 0, .56f, .05f, .56f, .012f);                                                      // base plate
        foreach (int s in LeftAndRight) b.Block(0, 1.15f, s * .2f, .42f, height - 1.15f, .05f, .012f);      // flanges
        b.Block(0, 1.15f, 0, .06f, height - 1.15f, .36f, .01f);                                             // web
        // A height of 6 puts these at 2.2, 3.8 and 5.4. Flanges and web need a height above 1.15,
        // the top of the foot.
        for (float y = 2.2f; y < height; y += 1.6f) b.Block(0, y, 0, .36f, .04f, .36f, .006f);              // stiffeners
        // The flange's outer face is at .225 and the sign's back at .226, so they don't coincide.
        // The sign spans 2.5 to 3.0 whatever the height.
        if (mark != "") using (b.Place(0, 2.75f, -.232f))
        {
            b.Paint = Palette.Yellow;
            b.Box(0, 0, 0, .4f, .5f, .012f, .004f);                                                         // sign
            using (b.Place(0, 0, -.009f))
            {
                b.Paint = Palette.Black;
                Markings.Stencil(b, mark, .26f);
            }
        }
    }

    /// Roof truss along x: two chords and a zigzag.
    public static void Truss(MeshBuilder b, float span, float depth = .9f)
    {
        b.Paint = Palette.Steel;
        b.Box(0, 0, 0, span, .16f, .16f, .02f);                                     // lower chord
        b.Box(0, depth, 0, span, .16f, .16f, .02f);                                 // upper chord
        // Rounding down keeps bays at least 1.3 wide: a span of 10 gives 7 bays of 1.43. Below 1.3
        // there are chords but no braces.
        int n = (int)(span / 1.3f);
        for (int i = 0; i < n; i++)
        {
            float x = -span / 2 + (i + .5f) * span / n, s = span / n / 2;
            b.Bar(new(x - s, .05f, 0), new(x, depth - .05f, 0), .04f, sides: 4);    // brace up
            b.Bar(new(x, depth - .05f, 0), new(x + s, .05f, 0), .04f, sides: 4);    // brace down
        }
    }

    /// Hanging bell lamp.
    public static void Lamp(MeshBuilder b, float drop)
    {
        b.Paint = Palette.SteelDark;
        // The origin is the shade's neck, so the lamp is placed drop below the ceiling.
        b.Bar(new(0, 0, 0), new(0, drop, 0), .024f, sides: 4);                  // cord
        b.Paint = Palette.Teal.Tint(.8f);
        // shade
        b.Loft([new(.05f, .06f, .06f), new(0, .1f, .1f), new(-.1f, .22f, .22f), new(-.22f, .3f, .3f), new(-.25f, .3f, .3f)],
            14, closeEnd: false);
        b.Paint = Palette.Lamp;
        using (b.Place(0, -.2f, 0)) b.Cylinder(0, -.02f, .25f, sides: 12);      // bulb
    }

    /// Travelling crane: bridge along x between rails, trolley with hook.
    public static void Crane(MeshBuilder b, float span, float trolley)
    {
        // s picks the girder's side in z and, for the carriage, the end in x.
        foreach (int s in LeftAndRight)
        {
            b.Paint = Palette.Yellow;
            b.Box(0, 0, s * .55f, span, .62f, .3f, .03f);                                                               // girder
            b.Paint = Palette.Yellow.Tint(.85f);
            for (float x = -span / 2 + .8f; x < span / 2; x += 1.6f) b.Box(x, 0, s * .55f, .05f, .6f, .36f, .008f);     // stiffeners
            b.Paint = Palette.SteelDark;
            b.Box(s * (span / 2 - .3f), -.05f, 0, .5f, .5f, 2.2f, .05f);                                                // end carriage
        }
        // The half turn reverses x, so the local shift of -3.2 moves the second band's start from
        // -1.6 to 1.6, and both bands cover the same stretch. At .706 they clear the girder's face
        // at .7.
        foreach (int s in new[] { 0, 1 })
            using (b.Place(-1.6f, -.2f, s == 0 ? -.706f : .706f, s * 180))
            using (b.Place(s == 0 ? 0 : -3.2f, 0, 0)) { Markings.Hazard(b, 3.2f, .4f, .25f); }
        using (b.Place(trolley, 0, 0))
        {
            b.Paint = Palette.SteelDark;
            b.Box(0, .45f, 0, 1.1f, .35f, 1.5f, .04f);                                                                  // trolley
            b.Paint = Palette.Orange;
            b.Box(.1f, .78f, 0, .6f, .35f, .8f, .05f);                                                                  // winch
            b.Paint = Palette.SteelDark;
            // The ropes start inside the trolley and end inside the block, so no gap shows.
            foreach (int s in LeftAndRight) b.Bar(new(s * .12f, .4f, 0), new(s * .1f, -1.9f, 0), .014f, sides: 4);      // ropes
            b.Paint = Palette.Yellow;
            b.Box(0, -2.0f, 0, .34f, .42f, .16f, .04f, .8f);                                                            // block
            b.Paint = Palette.SteelBright;
            b.Hose([new(0, -2.2f, 0), new(0, -2.36f, 0), new(.12f, -2.5f, 0), new(.02f, -2.64f, 0), new(-.12f, -2.54f, 0)], .035f);  // hook
        }
    }

    /// Catwalk along x with railings, grated floor and legs; the top is at the given height.
    public static void Catwalk(MeshBuilder b, float length, float height, float width = 1.5f, bool legs = true)
    {
        b.Paint = Palette.SteelDark;
        b.Box(0, height - .03f, 0, length, .06f, width, .01f);                                                          // floor
        b.Paint = Palette.Steel;
        foreach (int s in LeftAndRight) b.Box(0, height - .14f, s * (width / 2 - .04f), length, .2f, .08f, .015f);      // stringers
        b.Paint = Palette.Yellow;
        // Rounding up keeps posts at most 1.6 apart: length 5 gives n = 4, hence five posts 1.25
        // apart.
        int n = (int)MathF.Ceiling(length / 1.6f);
        foreach (int s in LeftAndRight)
        {
            float z = s * (width / 2 - .04f);
            b.Bar(new(-length / 2, height + 1.05f, z), new(length / 2, height + 1.05f, z), .028f, sides: 6);            // handrail
            b.Bar(new(-length / 2, height + .55f, z), new(length / 2, height + .55f, z), .02f, sides: 5);               // knee rail
            b.Box(0, height + .08f, z, length, .12f, .015f, .003f);                                                     // toe board
            for (int i = 0; i <= n; i++) b.Block(-length / 2 + i * length / n, height, z, .05f, 1.05f, .05f, .008f);    // posts
        }
        if (!legs) return;
        b.Paint = Palette.Steel;
        // The legs end .2 below the top, inside the stringers, which reach .24 below it.
        for (int i = 0; i <= 1; i++)
            // legs
            foreach (int s in LeftAndRight)
                b.Block((i * 2 - 1) * (length / 2 - .15f), 0, s * (width / 2 - .1f), .14f, height - .2f, .14f, .015f);
    }
}
