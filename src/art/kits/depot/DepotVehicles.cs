/*
 * Builds the depot's truck, wagons, locomotive, track and level crossing by adding simple solids
 * and flat patches to the MeshBuilder that the caller hands in. The railway vehicles begin with
 * Underframe, which sets down its axles through WheelSet, and then add their own bodies; Engine
 * goes on to EngineSide, Windscreen (which seats the Driver) and Nose. What the methods share is
 * the builder's state: Paint has to be set before a Block, Bar, Ball or Cylinder that is to wear
 * it, and a Place holds until its using ends. Fronts are modelled facing -z and turned by -90 to
 * look along +x. Coarse and Distant leave out small parts, so the order in which parts are made
 * decides what remains.
 */
using System;
using System.Numerics;
using static Art.DepotKit;

namespace Art;

/// The road's and the railway's. All stand along x, with their noses at +x; wagons are 10 m long.
static class DepotVehicles
{
    /// <summary>
    /// Deck is the upper side of the underframe, from which bodies are measured. Gauge serves both
    /// WheelSet and Track, so that wheels and rails stay at the same z, .72 either side of the
    /// middle.
    /// </summary>
    const float Deck = 1.15f, Gauge = 1.44f;
    /// <summary>
    /// Glass and sheen are the lower and upper ends of the blend in CabFront; runsOn is the bright
    /// strip along the top of the rails.
    /// </summary>
    static readonly Paint glass = new(0x2C4450, .9f), sheen = new(0x6C94A8, .9f), canvas = new(0x7C8460, .15f, Grain.Cloth, .5f),
        sleeper = new(0x2C2622, .15f, Grain.Wood, .95f),
        runsOn = new(0xB8C8D0, .9f, Grain.Scratches, .3f);

    /// <param name="isBurnt">Its lamps are out.</param>
    public static void Truck(MeshBuilder b, Paint paint, bool isBurnt = false)
    {
        // It reaches from x = -3.2 to 3.2, as far as bonnet and bed do. Its top is at .95, where
        // the bed begins; bonnet and cab start at .85 and so sink into it without a gap.
        b.Slab(Palette.SteelDark, 0, .55f, 0, 6.4f, .4f, 1.9f);                                         // chassis
        b.Paint = paint;
        b.Block(2.55f, .85f, 0, 1.3f, .85f, 1.8f, .1f);                                                 // bonnet
        b.Block(1.3f, .85f, 0, 1.4f, 1.75f, 2.2f, .1f, .9f, .94f);                                      // cab
        b.Block(-1.35f, .95f, 0, 3.7f, .7f, 2.3f, .04f);                                                // bed
        b.Paint = canvas;
        // Stands on the bed's upper edge, .95 + .7 = 1.65, and is a little smaller than the bed,
        // so that their sides do not coincide.
        b.Block(-1.35f, 1.65f, 0, 3.66f, 1.35f, 2.26f, .16f, 1, .86f);                                  // tilt
        // One slab right through the cab makes the windows of both sides. It is narrower than the
        // cab's foot, 2.16 against 2.2, but the cab leans inwards as it rises and is only about
        // 2.12 wide at the sill, so the glass stands out.
        b.Slab(glass, 1.35f, 1.85f, 0, .85f, .55f, 2.16f);                                              // side windows
        // At x = -2.85, -1.85, -.85 and .15. They end at 3.03, just above the tilt's top at 3.
        for (int hoop = 0; hoop < 4 && !b.Coarse; hoop++) b.Slab(canvas.Tint(1.14f), -2.85f + hoop, 2.97f, 0, .13f, .06f, 1.8f);     // what carries the tilt
        // The cab's front face is at x = 2 and the bonnet's at 3.2. Move or resize either block
        // and its front must follow, or it will sink in or float.
        using (b.Place(2.02f, 0, 0, -90)) CabFront(b, paint);
        using (b.Place(3.2f, 0, 0, -90)) BonnetFront(b, paint, isBurnt);
        b.Slab(paint.Tint(.8f), 2.55f, 1.69f, 0, 1.2f, .05f, .16f);                                     // the bonnet's hinge
        // Both sides are written as the one at -z. Multiplying x by way keeps a part at the same
        // end of the truck when the side is turned round; without it the front wheel of one side
        // would come to the rear.
        b.BothSides(way =>
        {
            foreach (float x in (float[])[-2.3f, -1.1f, 2.3f]) b.RoadWheel(paint, x * way, .54f, -1.16f, .54f, .4f);
            b.Slab(paint.Tint(.8f), way * 2.3f, 1.1f, -1, 1, .08f, .36f);                               // mudguard
            // These need no way: both ends are made on each side, so turning round merely swaps
            // them. Each hangs from its upper edge, which is the point it tilts about.
            foreach (int end in LeftAndRight)
                using (b.Place(way * 2.3f + end * .48f, 1.17f, -1, 0, 0, end * 50)) b.Slab(paint.Tint(.8f), 0, -.4f, 0, .07f, .4f, .36f);   // its ends
            b.Slab(Palette.SteelDark, way * 1.3f, .62f, -1.02f, .8f, .08f, .26f);                       // step
            b.Slab(Palette.SteelDark, way * 1.86f, 2.22f, -1.14f, .03f, .03f, .24f);                    // mirror
            b.Slab(Palette.Black, way * 1.86f, 1.92f, -1.24f, .06f, .36f, .2f);
            // Flat things lie in steps before the cab's side at -1.1: the edges at -1.125, the
            // number at -1.13. At equal depth they would flicker through one another.
            foreach (float x in (ReadOnlySpan<float>)[.86f, 1.8f]) b.Patch(paint.Tint(.5f), way * x, .95f, -1.125f, .035f, .86f);     // door's edges
            b.Slab(Palette.SteelDark, way * 1.05f, 1.62f, -1.12f, .2f, .05f, .08f);                     // its handle
            b.Words(Palette.Cream, "7", way * 1.35f, 1.36f, -1.13f, .42f);
            for (int slot = 0; slot < 4; slot++) b.Patch(Palette.Black, way * (2.3f + slot * .18f), 1.25f, -.908f, .07f, .26f);       // the engine's heat
            b.Slab(Palette.SteelDark.Tint(1.3f), way * -.02f, .58f, -.98f, .8f, .4f, .36f);             // tank
            // Same x as the hoops above, so that each strap continues a hoop. They start at 1.5,
            // below the bed's edge at 1.65, and so tie the tilt to the bed.
            for (int hoop = 0; hoop < 4; hoop++)
                b.Slab(canvas.Tint(.8f), way * (-2.85f + hoop), 1.5f, -1.13f, .05f, .75f, .07f);        // straps of the tilt
        });
    }

    // Two panes in rubber, with the evening sky in their upper half; below them a ledge with the wipers' shafts.
    static void CabFront(MeshBuilder b, Paint paint)
    {
        // The foot lies above the bonnet, whose hinge ends at 1.74. The black patch is .05 larger
        // than the panes above and below, which leaves the rubber showing.
        const float foot = 1.83f, high = .56f, wide = .84f;
        b.Patch(Palette.Black, 0, foot - .05f, 0, 1.9f, high + .1f);
        foreach (int side in LeftAndRight)
        {
            // The right pane runs from .46 - .42 = .04 to .88 and the left one mirrors it, which
            // leaves a bar of .08 in the middle and .07 at the outer edges of the black patch.
            float left = side * .46f - wide / 2, right = left + wide;
            Paint low = glass.Tint(.8f), sky = sheen.Tint(side < 0 ? .8f : .95f);
            // The corners go round the pane, the lower two dark and the upper two sky. Taken
            // crosswise they would twist the quad and the blend.
            b.Blend(-Vector3.UnitZ, (new(left, foot, -.008f), low), (new(right, foot, -.008f), low),
                (new(right, foot + high, -.008f), sky), (new(left, foot + high, -.008f), sky));
            // Skips seats and wipers but not the peak, which comes after the loop.
            if (b.Coarse) continue;
            b.Decal(glass.Tint(.5f), -.012f, [new(left + .24f, foot), new(left + .24f, foot + .22f), new(left + .4f, foot + .3f),       // seats
                new(left + .56f, foot + .22f), new(left + .56f, foot)]);
            b.Paint = Palette.SteelDark;
            b.Bar(new(side * .2f, foot - .04f, -.04f), new(side * .66f, foot + .2f, -.03f), .014f, sides: 4);
        }
        b.Slab(paint.Tint(.8f), 0, foot + high + .06f, -.06f, 2, .06f, .2f);                            // peak
    }

    // Lamps in rings on both sides of the grille, a star on it, and a bumper with its hooks and number.
    static void BonnetFront(MeshBuilder b, Paint paint, bool isBurnt)
    {
        b.Patch(Palette.Black, 0, .98f, -.008f, 1, .6f);
        // Seven bars, .05 wide and .14 apart, from -.42 to .42; the black patch shows through the
        // .09 between them.
        for (int bar = -3; bar <= 3; bar++) b.Slab(paint.Tint(1.1f), bar * .14f, .98f, -.02f, .05f, .6f, .05f);
        b.Slab(paint.Tint(.75f), 0, 1.57f, -.03f, 1.06f, .06f, .08f);
        foreach (int side in LeftAndRight)
        {
            // Rim, mirror and lamp are discs of falling size, each .008 before the last, so that
            // what is left of the larger one is a ring. Being burnt changes the innermost alone.
            b.Spot(paint.Tint(.5f), side * .7f, 1.36f, -.012f, .19f, 14);
            b.Spot(Palette.SteelBright, side * .7f, 1.36f, -.02f, .16f, 14);
            b.Spot(isBurnt ? Palette.Black : Lit, side * .7f, 1.36f, -.028f, .125f, 12);
            b.Spot(Palette.Orange, side * .7f, 1.06f, -.02f, .06f, 8);                                  // indicator
            b.Slab(Palette.Orange.Tint(.8f), side * .8f, .52f, -.1f, .1f, .2f, .16f);                   // hook
        }
        b.Slab(Palette.SteelDark.Tint(1.1f), 0, .5f, .03f, 2.3f, .28f, .2f);                            // bumper
        // The bumper's face is at .03 - .1 = -.07; plate and number step out from there.
        b.Patch(Palette.Cream, 0, .54f, -.08f, .74f, .2f);
        b.Words(Palette.Black, "D7 031", 0, .64f, -.086f, .13f);
    }

    /// Two wheels on an axle; what is nearest the eye is round.
    static void WheelSet(MeshBuilder b, float x)
    {
        const float Radius = .46f, Tread = .07f;
        // Lifted by its radius, so that the wheels touch y = 0, and tipped by 90, so that
        // cylinders, which are built upright, lie across the track along z.
        using var _ = b.Place(x, Radius, 0, 0, 90);
        b.Paint = Palette.SteelDark.Tint(.6f);
        b.Cylinder(-Gauge / 2, Gauge / 2, .08f, sides: 8, bevel: 0);                                        // axle
        foreach (int side in LeftAndRight)
        {
            float at = side * Gauge / 2;
            b.Paint = Palette.SteelDark;
            b.Cylinder(at - Tread, at + Tread, Radius, sides: b.Coarse ? 24 : 20, bevel: .015f);            // wheel
            // Goes on to the other wheel, not out of the method. Web and hub each reach farther
            // out than what they sit on, by .035 and .06, and can therefore be left out one after
            // the other without leaving a hole.
            if (b.Distant) continue;
            b.Paint = Rust;
            b.Cylinder(at - Tread - .035f, at + Tread + .035f, Radius * .76f, sides: 18, bevel: 0);         // its web
            if (b.Coarse) continue;
            b.Paint = Palette.Steel;
            b.Cylinder(at - Tread - .06f, at + Tread + .06f, .13f, sides: 10, bevel: .01f);                 // hub
        }
    }

    /// <summary>
    /// Has to bear whatever body is set on it: the floor's upper side is exactly Deck. The
    /// couplings are 10.2 long, .1 beyond either end of a 10 m wagon, so those of wagons set 10 m
    /// apart meet. The axles stand in two pairs, 1.1 apart, which leaves .18 between wheels of .92.
    /// </summary>
    static void Underframe(MeshBuilder b)
    {
        b.Slab(Palette.SteelDark, 0, Deck - .3f, 0, 9.4f, .3f, 2.5f);   // floor
        b.Slab(Palette.Black, 0, Deck - .3f, 0, 10.2f, .2f, .4f);       // couplings
        foreach (float x in (float[])[-3.6f, -2.5f, 2.5f, 3.6f]) WheelSet(b, x);
    }

    /// <summary>
    /// Doors, ribs and rails are slabs through the whole width, so that one call shows on both
    /// sides. Each is deeper than the last, 2.6 for the body, then 2.74, 2.78 and 2.82, and so
    /// stands out from it. Keep that order when changing a depth.
    /// </summary>
    public static void Wagon(MeshBuilder b, Paint paint, string mark)
    {
        Underframe(b);
        b.Slab(paint, 0, Deck, 0, 9.2f, 2.4f, 2.6f);                    // body
        b.Paint = Roof;
        // The last number narrows its top to half the width, which gives the sloping sides.
        b.Block(0, Deck + 2.4f, 0, 9.4f, .35f, 2.8f, 0, 1, .5f);        // roof
        b.Slab(paint.Tint(.86f), 0, Deck + .04f, 0, 2.2f, 2.2f, 2.74f);         // doors
        var frame = paint.Tint(.58f);
        // Those at 1.16 are .12 wide and so begin at 1.1, just where the doors end.
        foreach (float x in (float[])[-4.53f, -3.4f, -2.3f, -1.16f, 1.16f, 2.3f, 3.4f, 4.53f])
            b.Slab(frame, x, Deck, 0, .12f, 2.4f, 2.78f);               // ribs
        foreach (float up in (float[])[0, 2.26f]) b.Slab(frame, 0, Deck + up, 0, 9.14f, .12f, 2.82f);       // the doors' rails
        foreach (int end in LeftAndRight)
        {
            // Ribs of its ends.
            foreach (float z in (float[])[-1.24f, -.42f, .42f, 1.24f]) b.Slab(frame, end * 4.62f, Deck, z, .12f, 2.4f, .13f);
            b.Slab(frame, end * 4.62f, Deck + 1.1f, 0, .1f, .12f, 2.6f);
        }
        b.BothSides(way =>
        {
            // Each brace turns about its middle and stays within its half of the doors: 1.08 long
            // from there at 27 degrees, it reaches about .49 to either side of x = .55, from .06
            // to 1.04.
            foreach (int side in LeftAndRight)
                using (b.Place(side * .55f, Deck + 1.16f, -1.385f, 0, 0, side * 27)) b.Slab(frame, 0, -1.08f, 0, .09f, 2.16f, .05f);    // braces
            b.Slab(Palette.Steel, way * .9f, Deck + .95f, -1.42f, .07f, .4f, .07f);                          // handle
            for (int rung = 0; rung < 6; rung++) b.Slab(Palette.Steel, way * 4.05f, Deck + .25f + rung * .36f, -1.4f, .5f, .04f, .05f);   // ladder
        });
        // No way here: on both sides the mark stands to the left of whoever reads it, midway
        // between the ribs at 2.3 and 3.4.
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn)) b.Words(Palette.Cream, mark, -2.85f, Deck + 1.5f, -1.31f, .28f);
    }

    /// <summary>
    /// The tank is built upright and laid down by a quarter turn, so its height runs from x = 4.4
    /// back to -4.4. Its axis is 1.2 above the deck with a radius of 1.25, which sinks it .05 into
    /// the floor.
    /// </summary>
    public static void TankWagon(MeshBuilder b, Paint paint)
    {
        Underframe(b);
        using (b.Place(4.4f, Deck + 1.2f, 0, 0, 0, 90))
        {
            b.Drum(paint, Palette.Orange, 1.25f, 8.8f, 14);                                                 // tank
            b.Paint = paint.Tint(.92f);
            // Each cone shares the drum's radius and 14 sides where they meet, so the seam closes.
            // The face at the joint is left open, as the drum hides it.
            b.Loft([new(-.3f, .75f, .75f), new(0, 1.25f, 1.25f)], 14, 0, closeEnd: false);                  // its ends
            b.Loft([new(8.8f, 1.25f, 1.25f), new(9.1f, .75f, .75f)], 14, 0, closeStart: false);
        }
        b.Slab(Palette.SteelDark, 0, Deck + 2.35f, 0, 1, .4f, 1);                                           // dome
    }

    /// The depot's locomotive: the driver's cab at its nose, lit from within, and a long engine room behind.
    public static void Engine(MeshBuilder b)
    {
        // All but back and cab, which are places along x, are heights above the deck, since the
        // body is built in a frame raised by Deck. The engine room spans back to cab: 6.6 long,
        // with its middle at -1.4.
        const float back = -4.7f, cab = 1.9f, room = 2.15f, roof = 2.75f;
        Paint coat = Palette.Teal.Tint(.9f), band = Palette.Cream, nose = Palette.Yellow.Tint(.82f);
        Underframe(b);
        b.Slab(Palette.SteelDark, 0, .35f, 0, 3, .6f, 2.3f);                                                    // fuel tank
        foreach (float x in (float[])[-3.05f, 3.05f]) b.Slab(Palette.SteelDark.Tint(.8f), x, .38f, 0, 2.3f, .34f, 1.9f);    // bogies
        using (b.Place(0, Deck, 0))
        {
            b.Slab(Palette.SteelDark, -.05f, -.06f, 0, 9.5f, .12f, 2.76f);                                      // running board
            float middle = (back + cab) / 2, length = cab - back;
            b.Chunk(coat, middle, 0, 0, length, room, 2.2f);                                                    // engine room
            b.Paint = Roof;
            b.Block(middle, room, 0, length, .32f, 2.2f, 0, .98f, .6f);                                         // its roof
            foreach (float x in (float[])[-3.6f, -1.9f])
            {
                using var _ = b.Place(x, room + .3f, 0);
                b.Disc(Palette.Steel, 0, .12f, .52f, 10);                                                       // fan
            }
            b.Slab(Palette.SteelDark, .9f, room + .2f, 0, .5f, .55f, .6f);                                      // exhaust

            // The cab's outline seen from the side, drawn out to a width of 2.5. It starts .1
            // inside the engine room to leave no gap. Windscreen and Nose are fitted to its slopes
            // by hand, so a change here needs a change there.
            Vector2[] side = [new(cab - .1f, 0), new(cab - .1f, roof), new(3.45f, roof), new(4.15f, 1.6f), new(4.55f, 1.35f), new(4.65f, 0)];
            b.Profile(nose, 2.5f, side, .04f);                                                                  // cab
            b.Slab(Roof, 2.65f, roof, 0, 1.9f, .12f, 2.6f);                                                     // its roof
            b.Slab(Palette.SteelDark, 2.4f, roof + .12f, .5f, .5f, .1f, .12f);                                  // horn
            b.BothSides(way => EngineSide(b, way, coat, band, middle, length));
            // Midway on the slope from (3.45, 2.75) to (4.15, 1.6), which gives 3.8 and 2.175. The
            // slope goes back .7 in a rise of 1.15, hence the lean of 31 degrees.
            using (b.Place(3.8f, 2.175f, 0, -90, 31)) Windscreen(b);
            using (b.Place(4.66f, 0, 0, -90)) Nose(b);
        }
    }

    /// <summary>
    /// Called for both sides, with y counted from the deck. The engine room's wall is at z = -1.1
    /// and the wider cab's at -1.25, so patches lie at about -1.115 on the one and from -1.265 on
    /// the other.
    /// </summary>
    static void EngineSide(MeshBuilder b, int way, Paint coat, Paint band, float middle, float length)
    {
        b.Patch(band, way * middle, .34f, -1.115f, length - .1f, .2f);                                          // stripe
        for (int door = 0; door < 5; door++)
        {
            // From -4.05 to .67 in steps of 1.18; doors of 1.02 leave .16 of wall between them.
            float x = way * (-4.05f + door * 1.18f);
            b.Patch(coat.Tint(.72f), x, .66f, -1.115f, 1.02f, 1.3f);                                            // engine door
            if (b.Coarse) continue;
            for (int slat = 0; slat < 4; slat++) b.Patch(coat.Tint(.42f), x, 1.12f + slat * .2f, -1.12f, .8f, .09f);    // its louvres
        }
        b.Patch(Palette.SteelDark, way * 2.66f, 1.45f, -1.265f, 1.3f, 1.06f);                                   // window frame
        // Frame, light and driver's shape follow at steps of .005. He is a dark patch before the
        // lit one, so he must stay the nearest.
        b.Patch(Lit, way * 2.66f, 1.53f, -1.27f, 1.14f, .9f);
        b.Patch(Palette.SteelDark, way * 2.78f, 1.53f, -1.275f, .3f, .42f);                                     // the driver's shoulders
        b.Spot(Palette.SteelDark, way * 2.78f, 2.06f, -1.275f, .13f);                                           // and head
        b.Words(Palette.Black, "707", way * 2.95f, .85f, -1.265f, .5f);
        // What follows is thin railing and steps, so doors, window and number have to come before
        // this.
        if (b.Coarse) return;
        foreach (float x in (float[])[-4.4f, -2.2f, 0, 1.7f]) b.Slab(Palette.Cream, way * x, 0, -1.32f, .05f, .95f, .05f);     // rail's posts
        // Its middle at -1.35 and length of 6.2 take it from -4.45 to 1.75, just past the
        // outermost posts.
        b.Slab(Palette.Cream, way * -1.35f, .95f, -1.32f, 6.2f, .05f, .05f);                                    // handrail
        for (int step = 0; step < 3; step++) b.Slab(Palette.Steel, way * 1.75f, -.3f - step * .26f, -1.25f, .5f, .05f, .3f);    // steps
    }

    /// <summary>
    /// Works in a frame that already leans with the slope, with its origin at the middle of the
    /// screen. The glass here glows and hides the field of the same name. Depth is only layered:
    /// dark backing at -.03, then panes, gleam, desk and streak, down to -.043.
    /// </summary>
    static void Windscreen(MeshBuilder b)
    {
        Paint glass = new(0xE09A44, .6f, Glow: .2f), gleam = new(0xFFDC9C, .6f, Glow: .35f), inside = new(0x3C2E28, .2f);
        b.Patch(inside, 0, -.62f, -.03f, 2.36f, 1.2f);
        foreach (int side in LeftAndRight)
        {
            b.Patch(glass, side * .57f, -.53f, -.034f, 1.04f, 1.02f);
            b.Patch(gleam, side * .57f, .2f, -.037f, 1.04f, .29f);                                              // below the lamp in its ceiling
            b.Patch(inside, side * .57f, -.53f, -.04f, 1.04f, .17f);                                            // desk
            b.Decal(gleam, -.043f, [new(side * .57f + .1f, -.36f), new(side * .57f + .26f, -.36f), new(side * .57f + .46f, .49f), new(side * .57f + .3f, .49f)]);
        }
        // He sits before the panes, not behind them, as a shallow relief; the frame and wipers are
        // added round him afterwards.
        using (b.Place(-.6f, 0, 0)) Driver(b);
        foreach (int side in LeftAndRight)
        {
            b.Chunk(Palette.SteelDark, side * 1.14f, -.64f, -.06f, .09f, 1.24f, .12f);                          // frame
            b.Paint = Palette.Black;
            b.Bar(new(side * .1f, -.52f, -.13f), new(side * .9f, -.4f, -.1f), .018f, sides: 4);                 // wiper, at rest
        }
        b.Chunk(Palette.SteelDark, 0, -.64f, -.06f, .1f, 1.24f, .12f);
        foreach (float y in (float[])[-.66f, .52f]) b.Chunk(Palette.SteelDark, 0, y, -.07f, 2.4f, .09f, .14f);
        b.Chunk(Roof.Tint(1.15f), 0, .6f, -.16f, 2.56f, .07f, .42f);                                            // its peak keeps the rain off
    }

    // In the light of his cab: an old hand with a white moustache, who leans forward to see what lies on the rails.
    static void Driver(MeshBuilder b)
    {
        Paint coat = new(0x2C5484, .1f, Glow: .03f), skin = new(0xD88C60, .1f, Glow: .06f), white = new(0xF4EEE0, .1f, Glow: .08f), cap = new(0x24344C, .2f, Glow: .02f);
        b.Paint = coat;
        // The last of the three radii is the depth, .075 against a width of .36: shoulders pressed
        // flat, so that he does not bulge out of the window.
        b.Ball(0, -.36f, -.03f, .36f, .3f, .075f, 14);
        b.Paint = new(0xD0402C, .1f, Glow: .04f);
        b.Ball(0, -.09f, -.085f, .13f, .05f, .035f, 8);                                                         // neckerchief
        b.Paint = skin;
        b.Ball(0, .1f, -.08f, .16f, .19f, .09f, 16);
        // From afar shoulders, neckerchief and head remain; the cap goes with the face.
        if (b.Distant) return;
        // Wears the skin colour still set for the head, so it has to come before the loop, which
        // changes Paint.
        b.Ball(0, .08f, -.17f, .036f, .045f, .04f, 8);                                                          // nose
        foreach (int side in LeftAndRight)
        {
            b.Paint = skin.Tint(.85f);
            b.Ball(side * .16f, .1f, -.07f, .03f, .05f, .03f, 6);                                               // ears
            b.Paint = Palette.Black;
            b.Ball(side * .062f, .135f, -.158f, .019f, .024f, .012f, 6);
            b.Paint = white;
            b.Bar(new(side * .012f, .035f, -.175f), new(side * .135f, -.01f, -.14f), .036f, .012f, 6);          // moustache
            b.Bar(new(side * .03f, .185f, -.165f), new(side * .1f, .175f, -.15f), .012f, sides: 4);             // brows
        }
        b.Paint = cap;
        b.Ball(0, .28f, -.08f, .21f, .08f, .1f, 14);
        b.Slab(Palette.Yellow.Tint(.9f), 0, .205f, -.1f, .31f, .035f, .15f);
        b.Chunk(Palette.Black, 0, .178f, -.17f, .27f, .026f, .09f);                                             // its peak
    }

    /// <summary>
    /// Modelled looking along -z, with x across the engine and y from the deck; a positive z
    /// therefore lies back from the nose. Details step forward from the wall at about 0.
    /// </summary>
    static void Nose(MeshBuilder b)
    {
        Paint coat = Palette.Yellow.Tint(.76f), edge = coat.Tint(1.2f), shade = coat.Tint(.5f), grime = new(0x5A4426, .1f, Grain.Rust, .8f);
        foreach (int side in LeftAndRight)
        {
            b.Paint = edge;
            // The upper end is set back to .08 because the nose itself leans back by .1 over its
            // height of 1.35.
            b.Bar(new(side * 1.2f, .02f, -.01f), new(side * 1.2f, 1.36f, .08f), .075f, sides: 8);                // rounded corners
        }
        b.Chunk(edge, 0, 1.31f, .08f, 2.5f, .09f, .24f);                                                        // ledge below the windscreen
        b.Patch(coat.Tint(.7f), 0, .52f, -.012f, 2.3f, .1f);                                                    // what runs down lies on the stripes
        // Remainders vary the runs without chance, so they are the same each time. Run 3 is at x =
        // -.27, is .03 + 3 * .022 = .096 wide and .18 + .12 = .3 high.
        for (int run = 0; run < 9; run++)
            b.Patch(grime.Tint(.9f + run % 3 * .2f), run * .27f - 1.08f, .5f, -.014f, .03f + run * 5 % 4 * .022f, .18f + run * 7 % 5 * .12f);
        using (b.Place(-1.12f, .08f, -.03f)) Markings.Hazard(b, 2.24f, .4f, .3f);
        // Larger than the door by .03 on each edge and set farther back, so that it shows as a
        // dark line round it.
        b.Chunk(shade, 0, .56f, -.005f, .96f, .72f, .05f);                                                      // gap round
        b.Chunk(coat.Tint(1.06f), 0, .59f, -.02f, .9f, .66f, .1f);                                              // a door in its nose
        b.Words(Palette.Black, "707", 0, .98f, -.078f, .3f);
        for (int slat = 0; slat < 3; slat++) b.Patch(shade, 0, .63f + slat * .055f, -.076f, .6f, .03f);
        foreach (int side in LeftAndRight)
        {
            foreach (float y in (float[])[.66f, 1.1f]) b.Slab(Palette.SteelDark, side * .45f, y, -.06f, .06f, .09f, .07f);     // hinges
            // The profile lists distance from the nose, radius and paint, and is tipped to point
            // forwards. A point given twice with another paint makes a sharp change of colour.
            // After .225 the distances fall to .13, which hollows out the mirror, and the last
            // radius of 0 closes the bulb.
            using (b.Place(side * .84f, .9f, .02f, 0, -90))                                                     // headlamp: rim, mirror, bulb
                b.Vessel(18, [(0, .31f, Palette.SteelDark), (.1f, .3f, Palette.SteelDark), (.2f, .27f, Palette.SteelDark), (.2f, .27f, Palette.SteelBright),
                    (.225f, .25f, Palette.SteelBright), (.2f, .215f, Palette.SteelBright.Tint(.7f)), (.2f, .215f, new(0xFFC878, .8f, Glow: .4f)),
                    (.13f, .13f, new(0xFFE0A8, .8f, Glow: .7f)), (.13f, .13f, Palette.Lamp), (.18f, 0, Palette.Lamp)]);
            b.Chunk(Palette.SteelDark, side * .84f, 1.18f, -.16f, .5f, .05f, .3f);                              // its hood
            using (b.Place(side * 1.06f, .56f, 0, 0, -90))
                b.Vessel(10, [(0, .07f, Palette.SteelDark), (.06f, .065f, Palette.SteelDark), (.06f, .05f, Beacon), (.08f, 0, Beacon)]);     // marker light
            // Two radii at one distance give a flat step: at .34 the rod of .08 widens at once
            // into the plate of .23.
            using (b.Place(side * .85f, -.24f, -.04f, 0, -90))                                                  // buffer
                b.Vessel(14, [(0, .16f, Palette.SteelDark), (.2f, .13f, Palette.SteelDark), (.2f, .08f, Palette.SteelBright.Tint(.7f)),
                    (.34f, .08f, Palette.SteelBright.Tint(.7f)), (.34f, .23f, Palette.SteelDark.Tint(.8f)), (.38f, .24f, Palette.Steel),
                    (.41f, .21f, Palette.Steel.Tint(1.2f)), (.42f, 0, Palette.Steel.Tint(.7f))]);
            b.Paint = Palette.Black;
            b.Hose([new(side * .3f, -.1f, -.08f), new(side * .34f, -.3f, -.3f), new(side * .36f, -.62f, -.28f), new(side * .44f, -.7f, -.1f)], .035f, 6, 4);
            b.Paint = Palette.Cream.Tint(.9f);
            b.Bar(new(side * 1.24f, .2f, -.12f), new(side * 1.24f, 1.1f, -.08f), .022f, sides: 5);               // what the shunter holds on to
        }
        b.Chunk(Palette.Orange.Tint(.8f), 0, -.5f, .05f, 2.6f, .52f, .2f);                                      // buffer beam
        for (int bolt = 0; bolt < 9; bolt++)
            foreach (float y in (float[])[-.42f, -.06f]) b.Spot(Palette.SteelDark, bolt * .3f - 1.2f, y, -.056f, .022f, 6);
        foreach (var (x, y, w, h) in (ReadOnlySpan<(float, float, float, float)>)[
            (-1.1f, -.5f, .26f, .1f), (-.42f, -.48f, .16f, .06f), (.5f, -.5f, .34f, .09f), (1.16f, -.2f, .12f, .2f)])
            b.Patch(grime, x, y, -.056f, w, h);
        b.Slab(Palette.SteelDark, 0, -.36f, -.2f, .16f, .26f, .4f);                                             // draw hook
        // Two blades turned opposite ways. Half a blade, .6 long at 14 degrees, covers about .58
        // across, so they meet in the middle.
        foreach (int side in LeftAndRight)
            using (b.Place(side * .58f, -.98f, -.12f, side * 14)) b.Chunk(Palette.Steel.Tint(.8f), 0, 0, 0, 1.2f, .42f, .1f);   // plough
        // Far back at z = .95, where the screen's slope meets the roof. Its face is at .78, and
        // mirror and lamp lie just before it.
        b.Chunk(Palette.SteelDark, 0, 2.6f, .95f, .56f, .34f, .34f);                                            // housing of
        b.Spot(Palette.SteelBright, 0, 2.77f, .775f, .14f, 12);
        b.Spot(Palette.Lamp, 0, 2.77f, .77f, .11f, 12);                                                         // the lamp on the roof
    }

    /// So low that feet pass over it: the sleepers lie in the gravel to their upper side.
    public static void Track(MeshBuilder b, float length)
    {
        // Rails are laid in whole sections from one end, so they fill the length exactly if it is
        // a multiple of 10: 30 gives middles at -10, 0 and 10, which cover -15 to 15.
        const float section = 10;
        // A fixed seed, so that the track looks alike each time it is built. Adding or reordering
        // draws below changes all sleepers after them.
        var chance = new Random(5);
        for (float x = (section - length) / 2; x < length / 2; x += section)
            foreach (int side in LeftAndRight)
            {
                b.Slab(Rust.Tint(.4f), x, 0, side * Gauge / 2, section, .07f, .15f);                            // rails: rusty but where wheels run
                // Half as wide as the rusty rail and on top of it, which brings the rail's upper
                // side to .1.
                b.Slab(runsOn, x, .07f, side * Gauge / 2, section, .03f, .075f);
            }
        for (float x = -length / 2; x < length / 2; x += .72f)
        {
            // Sleepers end 24 m from the middle while the rails run on. The test stands before the
            // draws, so skipped ones use up no chance.
            if (MathF.Abs(x) > 24) continue;
            using var _ = b.Place(x, 0, chance.Within(.05f), chance.Within(2));
            // The top is at -.02 + .034 = .014; the plates at .018 lie just clear of it.
            b.Slab(sleeper.Tint(chance.Between(.75f, 1.25f)), 0, -.02f, 0, .27f, .034f, 2.5f + chance.Within(.07f));
            foreach (int side in LeftAndRight) b.Pool(Palette.SteelDark.Tint(.7f), 0, .018f, side * Gauge / 2, .2f, .36f);     // plates that hold the rails
        }
    }

    /// The warning lights of a level crossing, and what moves its boom.
    public static void Signal(MeshBuilder b)
    {
        b.Slab(Palette.SteelBright, 0, 0, 0, .14f, 3.8f, .14f);                                             // mast
        b.Slab(Palette.Black, 0, 2.3f, -.1f, 1.1f, .45f, .1f);                                              // board
        b.Slab(Slabs, .5f, 0, 0, .5f, 1.1f, .5f);                                                           // boom's drive
        foreach (int side in LeftAndRight)
        {
            // Tipped to face -z, just before the board, whose front is at -.15.
            using (b.Place(side * .32f, 2.52f, -.16f, 0, -90)) DepotKit.WarningLight(b, .13f);
            // The two arms differ in thickness, .03 and .05, so that their faces do not coincide
            // where they cross.
            using (b.Place(0, 3.4f, -.1f, 0, 0, side * 35))
                b.Slab(Palette.Cream, 0, -.1f, 0, 1.4f, .2f, .04f + side * .01f);                           // cross
        }
    }

    /// Its boom, from the hinge up.
    public static void Boom(MeshBuilder b)
    {
        // Stands upright from the hinge at the origin, 6 * .8 = 4.8 high. Turned about that point,
        // boom and counterweight, which hangs below it, swing opposite ways.
        for (int band = 0; band < 6; band++)
            b.Slab(band % 2 == 0 ? Palette.Cream : Palette.Orange, 0, band * .8f, 0, .16f, .8f, .08f);
        b.Slab(Palette.SteelDark, 0, -.7f, 0, .3f, .5f, .24f);                                              // counterweight
    }
}
