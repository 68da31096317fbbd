using System;
using static Art.ShipKit;

namespace Art;

/// Deck gear to hide behind. Each fills its box, so that what looks open is open: low 2 x 1.2 x 0.8 m, tall 2.4 x 2.4 x 1.2 m.
static class ShipFittings
{
    static readonly Paint pipe = new(0x8C9CA8, .6f, Grain.Scratches, .3f);

    /// A mooring winch: a full drum of rope between its gear cases.
    public static void Winch(MeshBuilder b)
    {
        b.Slab(Green.Tint(.8f), 0, 0, 0, 2, .16f, .8f);                                                                 // bed
        b.Slab(Green.Tint(.7f), 0, .16f, 0, 1.4f, .4f, .4f);                                                            // stand
        b.Paint = Green.Tint(1.15f);
        b.Block(-.76f, .16f, 0, .48f, 1.04f, .78f, .09f);                                                               // gear case
        b.Block(.87f, .16f, 0, .26f, 1.04f, .78f, .07f);                                                                // bearing
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn)) GearCovers(b, turn == 0 ? 1 : -1);
        using var _ = b.Place(.74f, .8f, 0, 0, 0, 90);
        b.Paint = Buff;
        foreach (float flange in (float[])[0, 1.2f]) b.Cylinder(flange, flange + .06f, .42f, sides: 12, bevel: 0);      // flanges
        Coils(b, .06f, 1.2f, .38f);
    }

    // On the side that faces -z; x runs the other way on the back.
    static void GearCovers(MeshBuilder b, int way)
    {
        float gears = way * -.76f, bearing = way * .87f;
        b.Spot(Green.Tint(.75f), gears, .84f, -.396f, .2f, 12);                                                         // gears' cover
        b.Spot(Green.Tint(1.4f), gears, .84f, -.4f, .165f, 12);
        b.Spot(Palette.SteelBright, gears, .84f, -.404f, .06f, 8);                                                      // their shaft
        b.Spot(Green.Tint(.75f), bearing, .8f, -.396f, .09f, 8);
        if (b.Coarse) return;
        for (int bolt = 0; bolt < 6; bolt++)
        {
            var at = Around(bolt + .5f, 6) * .125f;
            b.Spot(Palette.SteelDark, gears + at.X, .84f + at.Y, -.406f, .016f, 4);
        }
        b.Patch(Palette.Yellow, gears, .42f, -.396f, .3f, .13f);                                                        // maker's plate
        b.Patch(Palette.Black, gears, .47f, -.4f, .2f, .03f);
        for (int rib = 0; rib < 3; rib++) b.Slab(Green.Tint(.95f), gears, .25f + rib * .05f, -.39f, .36f, .025f, .03f);    // cooling ribs
    }

    static void Coils(MeshBuilder b, float from, float to, float radius)
    {
        int turns = b.Coarse ? 1 : 6;
        float thick = (to - from) / turns, groove = radius - .03f;
        for (int i = 0; i < turns; i++)
        {
            float y = from + i * thick;
            b.Paint = Rope.Tint(1 - i % 3 * .07f);
            b.Loft([new(y, groove, groove), new(y + thick / 2, radius, radius), new(y + thick, groove, groove)], 10, 0, false, false);
        }
    }

    public static void Chest(MeshBuilder b, Paint paint, string contents)
    {
        b.Slab(Palette.SteelDark, 0, 0, 0, 1.8f, .1f, .66f);                                                                    // feet
        b.Paint = paint;
        b.Block(0, .1f, 0, 1.94f, .9f, .74f, .03f);                                                                             // chest
        b.Paint = Navy.Tint(1.25f);
        b.Block(0, 1, 0, 2, .2f, .8f, .05f, .98f, .9f);                                                                         // lid
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                b.Words(Navy, contents, 0, .6f, -.382f, MathF.Min(.24f, 1.5f / contents.Length));
                if (b.Coarse) continue;
                foreach (int side in LeftAndRight) b.Slab(Palette.SteelBright, side * .72f, .88f, -.395f, .08f, .2f, .03f);     // latches
                b.RustStreak(paint, -.72f, .88f, -.37f, .6f);
            }
    }

    /// Two life rafts in their canisters, on a stand.
    public static void Rafts(MeshBuilder b)
    {
        b.Paint = Navy.Tint(1.25f);
        b.Block(0, 0, 0, 2, .62f, .8f, .03f, 1, .85f);                                                                              // stand
        b.Slab(Navy, 0, .62f, 0, .1f, .5f, .5f);                                                                                  // divider
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            using (b.Place(0, .31f, -.375f, 0, 5.5f))
            {
                b.Patch(White, 0, -.13f, -.006f, 1.4f, .26f);                                                                       // plate
                b.Words(Navy, "LIFERAFTS", 0, 0, -.012f, .13f);
            }
        foreach (int side in LeftAndRight)
            using (b.Place(side * .5f, .82f, 0, 0, 0, 90))
            {
                b.Paint = White;
                b.Loft([new(-.49f, .26f, .26f), new(-.42f, .365f, .365f), new(.42f, .365f, .365f), new(.49f, .26f, .26f)], 12, 0);   // canister
                b.Slab(White.Tint(.84f), 0, -.44f, 0, .04f, .88f, .8f);                                                             // the seam of its halves
                b.Paint = Buff;
                foreach (float strap in (float[])[-.3f, .24f])
                    b.Loft([new(strap, .378f, .378f), new(strap + .06f, .378f, .378f)], 12, 0, false, false);                       // lashing
                if (b.Coarse) continue;
                foreach (int turn in FrontAndBack)
                    using (b.Place(0, 0, 0, turn))
                    {
                        b.Slab(Palette.SteelDark, 0, .235f, -.4f, .1f, .07f, .04f);                                                 // its slip hook
                        b.Slab(Rope, 0, -.32f, -.4f, .05f, .5f, .03f);                                                              // painter
                    }
            }
    }

    /// A trunk that leads below, under a lid with a hand wheel.
    public static void Hatch(MeshBuilder b, Paint paint)
    {
        b.Slab(paint, 0, 0, 0, 1.9f, 1.05f, .7f);                                                                       // trunk
        b.Paint = paint.Tint(1.15f);
        b.Block(0, 1.05f, 0, 2, .15f, .8f, .04f);                                                                       // lid
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                foreach (int side in LeftAndRight) b.Slab(paint.Tint(.82f), side * .6f, 0, -.37f, .08f, .8f, .06f);     // ribs
                using (b.Place(-.95f, .82f, -.358f)) Markings.Hazard(b, 1.9f, .2f, .24f);
                if (!b.Coarse) HandWheel(b, .45f, -.35f);
            }
    }

    static void HandWheel(MeshBuilder b, float y, float z)
    {
        b.Spot(White, 0, y, z - .01f, .23f, 14);                                                    // rim
        b.Spot(Palette.SteelDark, 0, y, z - .02f, .18f, 14);                                        // hollow
        for (int spoke = 0; spoke < 180; spoke += 60)
            using (b.Place(0, y, z, 0, 0, spoke)) b.Patch(White, 0, -.19f, -.03f, .04f, .38f);      // spoke
    }

    /// A strapped bundle of steel pipes.
    public static void Pipes(MeshBuilder b)
    {
        const float radius = .19f;
        b.Slab(Palette.SteelDark, 0, 0, 0, 1.9f, 1, .4f);                                       // core
        for (int tier = 0; tier < 3; tier++)
            foreach (int side in LeftAndRight)
                using (b.Place(0, .25f + tier * 2 * radius, side * radius, 90))
                {
                    b.Paint = pipe.Tint(.72f + (tier * 2 + side + 1) % 3 * .17f);
                    b.Bar(new(0, 0, -1), new(0, 0, 1), radius, sides: 10);                      // pipe
                    b.Paint = tier == 1 ? Palette.Yellow : Navy.Tint(1.5f);
                    if (!b.Coarse)
                        foreach (int end in LeftAndRight)       // its maker's rings
                            b.Bar(new(0, 0, end * .86f), new(0, 0, end * .96f), radius + .006f, sides: 10);
                    foreach (int turn in FrontAndBack)
                        using (b.Place(0, 0, 0, turn)) PipeMouth(b, radius);
                }
        foreach (int side in LeftAndRight) b.Slab(Buff, side * .62f, 0, 0, .09f, 1.21f, .8f);   // straps
    }

    static void PipeMouth(MeshBuilder b, float radius)
    {
        b.Spot(Grey, 0, 0, -1, radius, b.Coarse ? 5 : 10);                          // wall
        b.Spot(Palette.Rubber, 0, 0, -1.01f, radius * .8f, b.Coarse ? 5 : 10);      // bore
    }

    /// Ropes on pallets: two piles of coils in the ship's colours.
    public static void Hawsers(MeshBuilder b)
    {
        const int tiers = 4;
        const float foot = .14f, thick = (2.4f - foot) / tiers;
        Paint[] ropes = [Rope.Tint(1.1f), Rope.Towards(White, .55f), Green.Tint(1.3f) with { Grain = Grain.Cloth, Gloss = .05f, Rough = .8f }];
        b.Slab(Palette.Wood with { Rgb = 0x9C7A58 }, 0, 0, 0, 2.4f, foot, 1.2f);
        foreach (int side in LeftAndRight)
            for (int tier = 0; tier < tiers; tier++)
            {
                using var _ = b.Place(side * .6f, foot + tier * thick, 0, tier * 40);
                Coil(b, ropes[(tier / 2 + side + 1) % ropes.Length], .6f - tier % 2 * .015f, thick);
            }
    }

    static void Coil(MeshBuilder b, Paint rope, float radius, float thick)
    {
        int turns = b.Coarse ? 2 : 4;
        float turn = thick / turns;
        for (int i = 0; i < turns; i++)
        {
            float y = i * turn, groove = radius - .04f;
            b.Paint = rope.Tint(1 - i * 2 % 5 * .05f);
            b.Loft([new(y, groove, groove), new(y + turn / 2, radius, radius), new(y + turn, groove, groove)], 11, 0, false, i == turns - 1);
        }
        foreach (int lashing in FrontAndBack)
            using (b.Place(0, 0, 0, lashing + 25)) b.Slab(Buff, 0, .02f, -radius + .01f, .05f, thick - .04f, .05f);       // lashing
    }

    /// A small deckhouse; what it holds shows on its front.
    public static void Locker(MeshBuilder b, Paint trim, string contents)
    {
        Deckhouse(b, trim);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                if (contents == "PAINT") PaintStore(b);
                else
                {
                    bool isHold = contents.StartsWith("HOLD", StringComparison.Ordinal);
                    b.ShipDoor(isHold ? Buff : Navy.Tint(1.25f), -.5f, 0, -.56f);
                    if (isHold) FirePoint(b);
                    else
                    {
                        b.Lifebuoy(Navy.Tint(1.5f), .58f, 1.3f, -.55f);                                 // an orange one would pass for an enemy
                        b.Slab(Buff, .56f, .26f, -.6f, .72f, .5f, .08f);                                // hose box
                        b.Slab(Buff.Tint(1.15f), .56f, .68f, -.61f, .78f, .1f, .1f);                    // its lid
                        b.Patch(White, .56f, .42f, -.645f, .4f, .1f);                                   // its label
                    }
                }
                b.NamePlate(Navy, contents, .56f, 1.92f, -.59f, .12f);
                b.RustStreak(White, .98f, 2.2f, -.585f, .8f);
            }
        b.Paint = Buff;
        using (b.Place(-.7f, 2.4f, 0)) Mushroom(b);
    }

    static readonly Paint[] tins = [Palette.Yellow, Navy.Tint(1.5f), White, Palette.Teal, Buff, Green.Tint(1.3f)];

    // The shutter is up: tins on three shelves, and what has run down them.
    static void PaintStore(MeshBuilder b)
    {
        const float left = -.47f, width = 1;
        b.Patch(Palette.SteelDark.Tint(.5f), left, .3f, -.59f, width, 1.6f);                            // the dark inside
        b.Slab(Grey.Tint(1.15f), left, 1.62f, -.6f, width + .1f, .34f, .07f);                           // shutter
        for (int slat = 0; slat < 3; slat++) b.Patch(Grey.Tint(.75f), left, 1.69f + slat * .09f, -.642f, .95f * width, .02f);
        foreach (int side in LeftAndRight) b.Slab(Grey, left + side * (width / 2 + .03f), .26f, -.6f, .07f, 1.7f, .08f);     // its rails
        for (int shelf = 0; shelf < 3; shelf++)
        {
            float y = .3f + shelf * .45f;
            b.Slab(Palette.Wood, left, y - .03f, -.6f, width, .04f, .06f);
            for (int i = 0; i < 4; i++)
            {
                var paint = tins[(i * 2 + shelf * 3) % tins.Length];
                float x = left + (i - 1.5f) * .23f, tall = (i + shelf) % 3 == 0 ? .2f : .28f;
                if (b.Coarse) b.Slab(paint, x, y + .01f, -.605f, .19f, tall, .05f);
                else Tin(b, paint, x, y + .01f, tall, (i + shelf) % 2 == 0);
            }
        }
        b.Slab(Grey, .56f, .98f, -.6f, .62f, .62f, .04f);                                               // colour chart
        for (int i = 0; i < 6; i++) b.Patch(tins[i], .4f + i % 3 * .16f, 1.05f + i / 3 * .26f, -.624f, .13f, .2f);
        b.Slab(Palette.SteelBright, .4f, .2f, -.62f, .26f, .3f, .1f);                                   // bucket
        b.Slab(Palette.Wood, .8f, .14f, -.6f, .05f, .8f, .04f);                                         // broom
        b.Slab(Buff, .8f, .14f, -.62f, .3f, .14f, .08f);
    }

    static void Tin(MeshBuilder b, Paint paint, float x, float y, float tall, bool hasRun)
    {
        using var _ = b.Place(x, y, -.56f);
        b.Paint = Palette.SteelBright;
        b.Cylinder(0, tall, .095f, sides: 8);
        b.Paint = paint;
        b.Cylinder(.035f, tall - .05f, .1f, sides: 8);                                                  // label
        b.Patch(White, 0, tall * .42f, -.102f, .07f, .05f);
        if (hasRun) b.Patch(paint, .04f, tall - .06f, -.097f, .03f, .06f);                              // a run
    }

    // A coiled hose, an extinguisher and the plan that nobody reads.
    static void FirePoint(MeshBuilder b)
    {
        for (int turn = 0; turn < 3; turn++)                                                            // hose
            b.Spot(turn % 2 == 0 ? Buff : Buff.Tint(.72f), .42f, 1.3f, -.6f - turn * .006f, .3f - turn * .07f, 14);
        b.Spot(Palette.SteelDark, .42f, 1.3f, -.62f, .08f, 8);                                          // its reel
        b.Slab(Buff.Tint(.85f), .42f, .62f, -.6f, .06f, .5f, .05f);                                     // its end
        b.Slab(Palette.SteelBright, .42f, .5f, -.6f, .08f, .16f, .07f);                                 // its nozzle
        b.Slab(Green.Tint(1.5f), .9f, .5f, -.62f, .2f, .56f, .14f);                                     // extinguisher
        b.Slab(Palette.Black, .9f, 1.06f, -.62f, .1f, .1f, .1f);
        b.Slab(White.Tint(1.1f), .9f, 1.28f, -.595f, .3f, .42f, .02f);                                  // plan
        for (int line = 0; line < 3; line++) b.Patch(Navy, .9f, 1.36f + line * .1f, -.61f, .2f, .035f);
    }

    /// The head of a hold's air shaft: louvres in the walls, two mushroom caps on top.
    public static void Vent(MeshBuilder b, Paint trim)
    {
        Deckhouse(b, trim);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                b.Louvres(-.45f, 1.05f, -.58f, .86f, .94f);
                b.Louvres(.62f, 1.43f, -.58f, .74f, .56f);
                b.Slab(Grey, .62f, 1, -.6f, .5f, .26f, .08f);                                               // switch
                b.Patch(Palette.Yellow, .5f, 1.06f, -.645f, .14f, .14f);                                    // its warning
                b.Patch(Palette.SteelDark, .74f, 1.06f, -.645f, .1f, .14f);                                 // its lever
                b.RustStreak(White, -.8f, .95f, -.58f, .13f);
                b.Paint = Buff;
                using (b.Place(.6f, 2.4f, 0)) Mushroom(b);
            }
    }

    static void Mushroom(MeshBuilder b)
    {
        int sides = b.Coarse ? 18 : 12;
        b.Loft([new(0, .22f, .22f), new(.31f, .22f, .22f)], sides, 0, false, false);                        // shaft
        b.Loft([new(.3f, .45f, .45f), new(.46f, .4f, .4f), new(.56f, .15f, .15f)], sides, 0);               // cap
    }

    static void Deckhouse(MeshBuilder b, Paint trim)
    {
        b.Paint = White;
        b.Block(0, 0, 0, 2.36f, 2.28f, 1.16f, .05f);            // walls
        b.Slab(trim.Tint(1.1f), 0, 0, 0, 2.37f, .84f, 1.17f);   // painted up to the hip
        b.Slab(trim.Tint(.7f), 0, 0, 0, 2.39f, .14f, 1.19f);    // skirting
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                b.Patch(Buff, 0, .88f, -.586f, 2.26f, .045f);                                   // line
                b.Slab(White.Tint(.9f), 0, 2.19f, -.5925f, 2.3f, .07f, .055f);                  // rain strip
                b.Slab(White.Tint(.92f), .08f, .16f, -.585f, .07f, 1.98f, .05f);                // stiffener
                b.Slab(Grey.Tint(.85f), -1.1f, .14f, -.6f, .06f, 2.14f, .06f);                  // drain pipe
            }
        b.Paint = Grey;
        b.Block(0, 2.28f, 0, 2.4f, .12f, 1.2f, .03f);   // roof
        foreach (int side in LeftAndRight)
            using (b.Place(side * 1.18f, 0, 0, side * -90))
                if (side > 0) SwitchBox(b);
                else
                {
                    b.Rungs(Buff, -.22f, .3f, 0, 2.1f);
                    b.Porthole(.24f, 1.55f, -.01f, .15f);
                    b.RustStreak(White, .24f, 1.36f, 0, .5f);
                }
    }

    static void SwitchBox(MeshBuilder b)
    {
        b.Slab(Grey, -.12f, 1.2f, -.02f, .44f, .56f, .08f);         // box
        b.Patch(Palette.Yellow, -.12f, 1.48f, -.07f, .16f, .16f);   // warning
        b.Patch(Grey.Tint(.7f), -.12f, 1.76f, -.01f, .05f, .52f);   // cable
        b.RustStreak(White, 0, 1.2f, 0, .33f);
    }

    /// A tank in the frame of a short container, 3 x 2.6 x 2.44 m.
    public static void Tank(MeshBuilder b, Paint frame)
    {
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                foreach (int side in LeftAndRight) b.Slab(frame, 1.42f, 0, side * 1.14f, .16f, 2.6f, .16f);     // corner posts
                foreach (float y in (float[])[0, 2.44f])
                {
                    b.Slab(frame, 0, y, 1.14f, 2.68f, .16f, .16f);                                              // side rail
                    b.Slab(frame, 1.42f, y, 0, .16f, .16f, 2.12f);                                              // end rail
                }
                b.Words(frame, "FRESH WATER", 0, 1.3f, -1.21f, .19f);
            }
        b.Paint = White;
        using var _ = b.Place(0, 1.3f, 0, 0, 0, 90);
        b.Loft([Shell(-1.46f, .8f), Shell(-1.32f, 1.18f), Shell(1.32f, 1.18f), Shell(1.46f, .8f)], 20);         // tank
        b.Paint = frame.Tint(1.2f);
        foreach (int end in LeftAndRight)
        {
            b.Loft([Shell(end * .75f - .07f, 1.195f), Shell(end * .75f + .07f, 1.195f)], 20, 0, false, false);  // hoops
            b.Disc(frame.Tint(1.2f), end * 1.49f - .03f, .06f, .42f, 16);                                       // manhole
            b.Disc(Palette.SteelBright, end * 1.52f - .02f, .04f, .12f, 8);                                     // its valve
            b.Paint = frame.Tint(1.2f);
        }

        static Ring Shell(float along, float radius) => new(along, radius, radius, Square: 3);
    }

    /// A pair of mooring posts along z, with a turn of rope.
    public static void Bitts(MeshBuilder b)
    {
        b.Slab(Palette.SteelDark, 0, 0, 0, .5f, .06f, 1.3f);                                                    // base
        foreach (int end in LeftAndRight)
            using (b.Place(0, 0, end * .36f))
            {
                b.Paint = Palette.Black;
                b.Bar(default, new(0, .52f, 0), .16f);                                                          // post
                b.Paint = Palette.Yellow;
                b.Cylinder(.52f, .58f, .21f, sides: 8, bevel: 0);                                               // cap
            }
        b.Paint = Rope;
        b.Loft([new(.14f, .2f, .58f, Square: 3), new(.34f, .2f, .58f, Square: 3)], 10, 0, closeStart: false);   // rope
    }
}
