/*
 * Models the front of a tractor: windscreen, slatted bonnet, two lamps, bumper and belly plate,
 * then mirrors and brow lamps. Build calls one method for each part, and all of them write into
 * the same MeshBuilder. Forward is -z, so whatever must show before something else gets a smaller
 * z. Blocks, balls, bars, struts and hoses take the builder's current Paint, which has to be set
 * before them, while slabs, patches and spots are handed theirs. For a coarse builder, early
 * returns leave just the large shapes.
 */
using System;
using System.Numerics;
using static Art.PolarKit;

namespace Art;

/// The face of the station's tractor, towards -z: whoever comes back to the fight stands before it.
static class TractorFront
{
    /// <summary>
    /// The plane of the front sheet. Bonnet and Lamp stack thin layers before it: the sheet at
    /// .005, slats at .006, seams at .011. Faces at one depth would flicker through each other, so
    /// a new layer needs a step of its own.
    /// </summary>
    const float Wall = -2.35f;

    static readonly Paint seam = new(0x6C4414, .2f), rubber = Palette.Rubber.Tint(1.5f), hollow = Palette.Black.Tint(.9f), packed = Snow.Tint(1.04f);

    /// <summary>
    /// The parts above the coarse check thin themselves out; mirrors and brow lamps have no coarse
    /// form and are left out whole.
    /// </summary>
    public static void Build(MeshBuilder b, Paint paint)
    {
        Screen(b);
        Bonnet(b, paint);
        foreach (int side in LeftAndRight) Lamp(b, side * .79f, 1.24f);
        Bumper(b);
        Belly(b);
        if (b.Coarse) return;
        foreach (int side in LeftAndRight)
        {
            Mirror(b, paint, side);
            b.Slab(rubber, side * .74f, 2.44f, -1.58f, .26f, .13f, .16f);                                       // lamps on its brow
            // The slab is .16 deep about z -1.58, so its face is at -1.66 and this glowing pane
            // lies .004 before it. Move one and the other must follow.
            b.Patch(Curtain.Tint(1.1f) with { Glow = .35f }, side * .74f, 2.46f, -1.664f, .2f, .09f);
        }
    }

    // The joints of its sheets, a grille that the snow has got into, and what road and weather have left below.
    static void Bonnet(MeshBuilder b, Paint paint)
    {
        const float half = .5f, low = 1.04f, high = 1.44f;
        Paint dirty = paint.Towards(new(0x5C5450), .62f), worn = paint.Towards(new(0x5C5450), .18f);
        // The lower corners are dirty and the upper ones worn, so the grime fades out between
        // heights .88 and 1.12.
        b.Blend(-Vector3.UnitZ, (new(-1.05f, .88f, Wall - .005f), dirty), (new(1.05f, .88f, Wall - .005f), dirty),
            (new(1.05f, 1.12f, Wall - .005f), worn), (new(-1.05f, 1.12f, Wall - .005f), worn));
        b.Slats(paint.Tint(1.1f), Alloy.Tint(.9f), 0, low, Wall - .006f, half * 2, high - low, b.Coarse ? 2 : 5);
        if (b.Coarse) return;
        foreach (int side in LeftAndRight)
        {
            b.Patch(seam, side * .585f, .9f, Wall - .011f, .016f, .63f);                                        // the bonnet's edge
            b.Slab(rubber, side * .585f, 1.46f, Wall - .02f, .09f, .05f, .05f);                                 // and its clips
            foreach (float y in (ReadOnlySpan<float>)[.93f, 1.5f]) b.Spot(seam, side * 1.04f, y, Wall - .011f, .018f, 6);
        }
        b.Patch(seam, 0, .965f, Wall - .011f, 1.17f, .014f);
        b.Slab(White, 0, 1.19f, Wall - .06f, .34f, .12f, .03f);                                                 // its name
        // The plate spans heights 1.19 to 1.31, so 1.25 is its middle; its face is at Wall - .075,
        // which leaves the letters .005 clear.
        b.Words(Navy, "AURORA", 0, 1.25f, Wall - .08f, .052f);
        // Packed between the slats, thickest in the corners, and a ledge of it on the frame.
        foreach (var (x, y, wide, up) in (ReadOnlySpan<(float, float, float, float)>)
            [(-.4f, low, .13f, .07f), (-.2f, low, .2f, .03f), (.38f, low, .16f, .05f), (.1f, high + .05f, .5f, .025f), (-.36f, high + .05f, .24f, .035f)])
        {
            b.Paint = packed;
            b.Ball(x, y, Wall - .055f, wide * .75f, up, .03f, 8);
        }
    }

    // A deep bowl behind ribbed glass, with a rim, a guard and snow on its lid.
    static void Lamp(MeshBuilder b, float x, float y)
    {
        const float radius = .15f, deep = .11f;
        b.Hoop(Alloy.Tint(1.1f), x, y, Wall, radius, .035f, deep);
        // Three discs, each nearer, smaller and lighter, give the bowl its depth: radius .15, then
        // .117, then .06. They stay behind the guard, which sits at the hoop's full depth of .11.
        b.Spot(Alloy.Tint(.6f), x, y, Wall - .012f, radius, 14);
        b.Spot(Curtain.Tint(1.02f) with { Glow = .22f }, x, y - .01f, Wall - .02f, radius * .78f, 14);
        b.Spot(White.Tint(1.2f) with { Glow = .7f }, x, y - .015f, Wall - .028f, radius * .4f, 10);
        if (b.Coarse) return;
        foreach (int side in LeftAndRight) b.Slab(rubber, x + side * .055f, y - radius, Wall - deep, .014f, radius * 2, .012f);
        // Starting .007 below the middle centres a bar .014 high, and .004 more forward keeps its
        // face off the uprights where they cross.
        b.Slab(rubber, x, y - .007f, Wall - deep - .004f, radius * 2, .014f, .012f);
        b.Paint = packed;
        b.Ball(x, y + radius + .03f, Wall - .05f, .11f, .03f, .06f, 8);
    }

    // A channel between two cheeks that carries a winch, its hook, a plate, fog lamps and what it has pushed aside.
    static void Bumper(MeshBuilder b)
    {
        b.Slab(Alloy.Tint(.86f), 0, .76f, -2.42f, 1.5f, .15f, .16f);
        foreach (int side in LeftAndRight)
        {
            b.Paint = Alloy;
            // A cheek .42 wide about .94 begins at .73, while the channel ends at .75: the overlap
            // of .02 closes the joint.
            b.Block(side * .94f, .7f, -2.41f, .42f, .25f, .2f, .04f);
            b.Patch(Flame.Tint(1.1f) with { Glow = .12f }, side * .98f, .78f, -2.516f, .2f, .08f);              // indicator
            // Not a return, since the second cheek and its indicator are still to come; the method
            // leaves after the loop.
            if (b.Coarse) continue;
            b.Hoop(rubber, side * .56f, .62f, -2.42f, .07f, .022f, .07f, 10);                                   // fog lamp
            b.Spot(Yolk.Tint(1.3f) with { Glow = .2f }, side * .56f, .62f, -2.43f, .07f, 10);
            for (int hole = 0; hole < 2; hole++) b.Spot(hollow, side * (.34f + hole * .2f), .835f, -2.506f, .026f, 8);
            b.Slab(Flame, side * .3f, .58f, -2.42f, .09f, .18f, .14f);                                          // towing eye
            b.Spot(hollow, side * .3f, .65f, -2.496f, .028f, 8);
        }
        if (b.Coarse) return;
        b.Slab(rubber, 0, .7f, -2.46f, .44f, .2f, .2f);                                                         // winch
        b.Paint = Alloy.Tint(.7f);
        b.Bar(new(-.15f, .8f, -2.54f), new(.15f, .8f, -2.54f), .07f, sides: 8, closed: true);
        foreach (float turn in (ReadOnlySpan<float>)[-.08f, 0, .08f]) b.Slab(Alloy.Tint(1.2f), turn, .74f, -2.61f, .02f, .12f, .02f);
        b.Paint = Flame;
        // It starts at the depth of the cable's turns, -2.61, drops to .55 and rises again to .63,
        // which bends the hook.
        b.Hose([new(.04f, .76f, -2.61f), new(.05f, .62f, -2.62f), new(-.03f, .55f, -2.62f), new(-.06f, .63f, -2.62f)], .018f, 5, 3);
        b.Paint = packed;
        // Snow rests on what is below it: .95 is the cheek's top (.7 + .25), and .91 in the next
        // line the channel's (.76 + .15).
        b.Ball(-.88f, .95f, -2.41f, .2f, .03f, .09f, 8);
        b.Ball(.5f, .91f, -2.42f, .22f, .025f, .07f, 8);
    }

    // A plate that slides over what lies in the way, ribbed and scraped, with snow packed behind it.
    static void Belly(MeshBuilder b)
    {
        Paint low = Alloy.Tint(.86f), high = Alloy.Tint(.42f);
        const float half = .47f;
        // The plate comes forward by .36 as it rises by .54, so its normal points forward and
        // down. The foot is the lighter end, where it scrapes.
        b.Blend(new(0, -.3f, -1), (new(-half, .2f, -1.98f), low), (new(half, .2f, -1.98f), low), (new(half, .74f, -2.34f), high), (new(-half, .74f, -2.34f), high));
        if (b.Coarse) return;
        foreach (float x in (ReadOnlySpan<float>)[-.3f, 0, .3f])
        {
            b.Paint = Palette.Steel.Tint(1.1f);
            // Ribs follow the plate's slope, .02 before it at both ends; a change to the plate has
            // to be made here too.
            b.Strut(new(x, .2f, -2), new(x, .74f, -2.36f), .028f);
        }
        b.Paint = packed;
        b.Ball(-.2f, .14f, -2, .34f, .13f, .1f, 8);
        b.Ball(.3f, .1f, -2.02f, .24f, .1f, .1f, 8);
    }

    // On an arm, its glass turned back.
    static void Mirror(MeshBuilder b, Paint paint, int side)
    {
        b.Paint = rubber;
        b.Strut(new(side * 1.12f, 2.1f, -1.78f), new(side * 1.27f, 2.02f, -1.88f), .018f);
        b.Strut(new(side * 1.12f, 1.72f, -1.86f), new(side * 1.27f, 1.8f, -1.88f), .018f);
        b.Paint = paint.Tint(.9f);
        b.Block(side * 1.28f, 1.68f, -1.88f, .2f, .44f, .09f, .04f);
        // The block's back is at -1.835, so the glass lies .005 behind it; the negative width
        // turns the patch to face that way.
        b.Patch(Sky, side * 1.28f, 1.72f, -1.83f, -.14f, .36f);
    }

    // Frost has grown over the panes but for what the wipers keep clear: there they mirror the land and the sky.
    static void Screen(MeshBuilder b)
    {
        const float high = .78f, half = .93f;
        // This placement lasts until the method ends, Wiped included, so heights below run up the
        // leaning pane from 0 to .78.
        using var _ = b.Place(0, 1.73f, -2.045f, 0, 33);
        Paint frost = new(0x88A8C4, .3f), thick = new(0xC4D8E8, .1f), land = Glass.Tint(.6f), sky = Glass.Towards(Sky, .62f), glint = sky.Towards(thick, .4f);
        foreach (int side in LeftAndRight)
        {
            // Each pane is .93 wide about .465, so the two meet at 0, under the middle bar.
            float at = side * half / 2;
            b.Blend(-Vector3.UnitZ, (new(at - half / 2, 0, -.004f), thick), (new(at + half / 2, 0, -.004f), thick),
                (new(at + half / 2, high, -.004f), frost), (new(at - half / 2, high, -.004f), frost));
            Wiped(at);
            // Both streaks lean .2 to the right on their way up and stay inside the wiped area:
            // the furthest corner is at + .2, at height .62.
            foreach (var (from, wide) in (ReadOnlySpan<(float, float)>)[(-.2f, .12f), (-.04f, .04f)])
                b.Decal(glint, -.014f, [new(at + from, .14f), new(at + from + .2f, .62f), new(at + from + .2f + wide, .62f), new(at + from + wide, .14f)]);
        }
        if (b.Coarse) return;
        foreach (float bar in (ReadOnlySpan<float>)[-half, 0, half]) b.Slab(rubber, bar, 0, -.03f, .05f, high, .05f);
        foreach (float bar in (ReadOnlySpan<float>)[-.02f, high - .02f]) b.Slab(rubber, 0, bar, -.03f, half * 2 + .05f, .04f, .05f);
        foreach (int side in LeftAndRight)
        {
            // A second placement inside the pane's own, closed after this one slab, so the snow
            // below is again measured on the pane.
            using (b.Place(side * half / 2 + .02f, .02f, -.05f, 0, 0, -58)) b.Slab(Palette.Black, 0, 0, 0, .022f, .56f, .02f);          // wiper
            b.Paint = packed;           // and what it has pushed there
            b.Ball(side * half / 2 - .3f, .03f, -.04f, .17f, .05f, .05f, 8);
        }

        // Adds ten points around the cleared area and fills them as a fan from the first. The fan
        // needs the outline convex and its points added without a break, as the triangles count on
        // from first.
        void Wiped(float at)
        {
            const int corners = 9;
            int first = b.Vertices.Count;
            for (int i = 0; i <= corners; i++)
            {
                var (sin, cos) = MathF.SinCos(.18f + i * (MathF.PI - .36f) / corners);
                // The clamp makes straight sides: the first three points would reach .65, .58 and
                // .46 but stop at .4. The last point is set by hand, drawing the lower left corner
                // in to -.34.
                Vector2 place = i == corners ? new(at - .34f, .06f) : new(at + Math.Clamp(cos * .66f, -.4f, .4f), .03f + MathF.Min(sin * .66f, .7f));
                // Paint is set for each point before it is added, so the reflection passes from
                // land at the foot to sky by height .5.
                b.Paint = land.Towards(sky, Smoothing.Step(.04f, .5f, place.Y));
                b.Add(new(place, -.009f), -Vector3.UnitZ, default);
            }
            for (int i = 2; i <= corners; i++) b.Triangle(first, first + i - 1, first + i);
        }
    }
}
