using System;
using System.Numerics;
using static Art.FoundryKit;

namespace Art;

/// A brick hall around its origin, with a roof that is open along the ridge to let the heat out. Walls are built facing -z.
static class FoundryHall
{
    public const float Width = 44, Bay = 5.5f, Length = BayCount * Bay, RailHeight = 11;
    const int BayCount = 12;
    const float LampHeight = 10.8f;      // above the names on the gables, as seen from the floor
    const float Half = Width / 2, Eaves = 13, Rise = 4.5f, Dado = 3, Gallery = 4.8f, Sill = 6.2f, Lintel = 10.4f, Vent = 3.2f;

    static readonly Paint
        limewash = Palette.WallHigh with { Rgb = 0xB8A890, Grain = Grain.Brick, Rough = .45f },       // pale and warm: men in cold light stand before it
        clinker = Palette.WallHigh with { Rgb = 0x5C6C80, Grain = Grain.Brick, Rough = .7f },       // of the gables
        redBrick = clinker with { Rgb = 0x6E4E48 }, greenBrick = clinker with { Rgb = 0x446662 },     // behind the west and the east bank
        frame = Palette.Steel with { Rgb = 0x4C6070 },
        sheeting = Palette.WallHigh with { Rgb = 0x5E6E82 },
        roofing = Palette.WallHigh with { Rgb = 0x2A3644 },
        piping = Palette.Steel with { Rgb = 0x5C808C, Gloss = .5f },
        truss = Palette.Steel with { Rgb = 0x222C3A },
        rail = Palette.Steel with { Rgb = 0x7490A0 },
        slate = Palette.Concrete with { Rgb = 0x323C42 },
        coat = Palette.Tarp with { Rgb = 0x5C6A70 },
        skyline = new(0x242424, 0),
        board = new(0x182430, 0, Glow: .03f), redBoard = board with { Rgb = 0x5C1C14 },
        lateShift = new(0x90A098, 0, Glow: .2f),
        unlit = new(0x3C4C60, .3f),
        tube = new(0xC8E4FF, 0, Glow: .7f),
        worklight = new(0xDCE8FF, 0, Glow: .8f),
        warmlight = new(0xFFC470, 0, Glow: .9f),
        lamplight = new(0xE0E4C8, 0, Glow: .34f);

    static readonly Paint[] panes = [new(0x88A0A0, .3f), new(0x3C4854, .2f), new(0x5C6870, .1f, Grain.Plates), new(0x98948C, .3f), new(0x2C343C, .1f)];

    public static void Bays(MeshBuilder b)
    {
        for (int bay = 0; bay < BayCount; bay++)
            foreach (int side in LeftAndRight)
                using (b.Place(0, 0, (bay + .5f) * Bay - Length / 2, side * 90))
                {
                    bool gate = side > 0 && bay is 3 or 8, lit = bay % 2 == (side > 0 ? 0 : 1);
                    using (b.Place(0, 0, Half))
                    {
                        int number = side < 0 ? bay / 4 + 1 : (BayCount - 1 - bay) / 4 + 4;
                        Paint brick = side < 0 ? redBrick : greenBrick;
                        Wall(b, gate ? bay / 5 + 1 : null, side < 0 ? 0 : bay is 2 or 7 ? -1 : bay is 4 or 9 ? 1 : 0, lit, brick, OfBay(number), bay);
                        if (bay % 4 == (side < 0 ? 1 : 2)) Board(b, number);
                        if (!gate) Fittings(b, bay * 2 + (side > 0 ? 1 : 0), brick);
                        if (side < 0 && bay is 4 or 5) ControlRoom(b);
                        if (side > 0 && bay is 5) using (b.Place(0, 8.3f, -.9f)) b.Clock(Soot, lamplight with { Rgb = 0xE8DCC0 }, Soot, 1.5f, 2, 38);
                    }
                    Slope(b);
                    if (!lit) continue;
                    using (b.Place(-Bay / 2, Eaves, 0)) HalfTruss(b);       // every other bay: few and thick, so that they stay lines from afar
                    using (b.Place(-Bay / 2, LampHeight, 13)) Lamp(b, bay / 2 % 2 == (side > 0 ? 0 : 1) ? worklight : warmlight);
                }
    }

    static void Wall(MeshBuilder b, int? gate, int besideGate, bool lit, Paint brick, Paint ofBay, int bay)
    {
        const float window = 3.2f, pier = (Bay - window) / 2;
        if (gate is { } number) Gate(b, number);
        else
        {
            Smoked(b, limewash, 0, Dado, .74f);
            Smoked(b, brick, Dado, Gallery - Dado, .6f);
            b.Patch(limewash.Towards(ofBay, .6f), 0, 0, -.018f, Bay, 1.1f);                                                            // skirting
            Pipe(b, besideGate);
        }
        b.Screen(brick, 0, Gallery, Bay, Sill - Gallery);
        b.Screen(brick, 0, Lintel, Bay, Eaves + .3f - Lintel);
        foreach (int side in LeftAndRight)
        {
            b.Screen(brick, side * (Bay - pier) / 2, Sill, pier, Lintel - Sill);
            b.Patch(Soot, side * window / 6, Sill, .01f, .1f, Lintel - Sill);                                   // mullion
        }
        for (float y = Sill + 1.05f; y < Lintel - .5f; y += 1.05f) b.Patch(Soot, 0, y, .015f, window, .08f);    // transoms
        for (int i = 0; i < 5 && !b.Distant; i++)                   // panes that have been put in since: of other glass, of tin, and blind with soot
        {
            int pane = (bay * 7 + i * 5) % 12;
            b.Patch(panes[(bay + i) % panes.Length], (pane % 3 - 1) * window / 3, Sill + pane / 3 * 1.05f, .02f, window / 3, 1.05f);
        }
        b.Patch(brick.Tint(1.36f), 0, Lintel, -.02f, window + .5f, .42f);                                       // its bricks stand on end
        b.Slab(limewash, 0, Sill - .16f, -.08f, window + .4f, .16f, .2f);
        if (!b.Coarse) b.Patch(brick.Tint(.66f), 0, Sill - .3f, -.02f, window + .4f, .14f);                     // its shade
        foreach (float y in (ReadOnlySpan<float>)[11.3f, 12.2f]) b.Patch(brick.Tint(1.24f), 0, y, -.02f, Bay, .2f);
        using (b.Place(-Bay / 2, 0, 0)) Post(b, ofBay, bay);
        b.Slab(frame, 0, RailHeight - .6f, -.6f, Bay, .6f, .6f);                                                // crane rail
        b.Slab(Soot, 0, Gallery - .15f, -.8f, Bay, .15f, 1.6f);                                                 // gallery
        if (lit) using (b.Place(0, Gallery - .2f, -.9f, 0, 180)) b.Pool(warmlight, 0, 0, 0, 1.8f, .3f);
        else using (b.Place(0, Gallery - .62f, -1.5f)) Globe(b);
        using (b.Place(0, Gallery, -1.58f)) Railing(b);
        if (lit) Bulkhead(b);
    }

    // Its foot is striped, as carts pass it. On it hangs what must be at hand.
    static void Post(MeshBuilder b, Paint ofBay, int bay)
    {
        const float wide = .6f, face = -.4f;
        b.Slab(ofBay, 0, 0, -.15f, wide, Eaves, .5f);
        if (!b.Shows(.05f)) return;
        b.Stripes(0, .06f, face - .006f, wide, .36f);
        foreach (int side in LeftAndRight) using (b.Place(side * wide / 2, .06f, -.15f, side * -90)) b.Stripes(0, 0, -.006f, .5f, .36f);
        switch (bay % 3)
        {
            case 0:                                                                          // a bottle against fire, below its sign
                b.Patch(Palette.Cream, 0, 1.75f, face - .006f, .3f, .3f);
                b.Decal(Molten with { Glow = .1f }, face - .012f,
                    [new(0, 1.79f), new(.08f, 1.83f), new(.09f, 1.9f), new(.01f, 2.01f), new(-.08f, 1.9f), new(-.07f, 1.82f)]);
                using (b.Place(0, 1, face - .1f))
                    b.Vessel(9, [(0, .085f, Palette.Yellow.Tint(.8f)), (.42f, .085f, Palette.Yellow), (.5f, .03f, Palette.Yellow.Tint(1.2f)),
                        (.54f, .03f, Soot), (.58f, 0, Soot)]);
                break;
            case 1:                                                                         // a switch, its lamp and the pipe of its cable
                b.Lath(Soot.Tint(1.3f), 0, 1.3f, face, .3f, .42f, .1f);
                b.Spot(Palette.Lime with { Glow = .5f }, -.07f, 1.62f, face - .106f, .03f, 8);
                b.Spot(Palette.Yellow, .03f, 1.46f, face - .106f, .075f, 10);
                b.Spot(Molten, .03f, 1.46f, face - .112f, .05f, 10);
                b.Paint = rail;
                b.Bar(new(0, 1.72f, face - .04f), new(0, Gallery, face - .04f), .026f, sides: 5);
                break;
            default:                                                                         // buckets of sand, one in the other's lee
                foreach (int bucket in LeftAndRight)
                    using (b.Place(bucket * .15f, 1.04f, face - .13f))
                        b.Vessel(9, [(0, .08f, Enamel.Tint(.8f)), (.22f, .125f, Enamel.Tint(1.3f)), (.22f, .105f, Enamel.Tint(.6f)),
                            (.19f, .1f, MouldSand), (.21f, 0, MouldSand.Tint(1.2f))]);
                b.Slab(Palette.WoodDark, 0, .98f, face - .1f, wide + .06f, .05f, .24f);
                break;
        }
    }

    // Soot has settled on it, the more the nearer to the gallery.
    static void Smoked(MeshBuilder b, Paint wall, float y, float high, float top)
    {
        Vector3 left = new(-Bay / 2, y, 0), right = left with { X = Bay / 2 }, up = new(0, high, 0);
        b.Blend(-Vector3.UnitZ, (left, wall), (right, wall), (right + up, wall.Tint(top)), (left + up, wall.Tint(top)));
        using (b.Place(0, y, .02f, 180)) b.Patch(wall, 0, 0, 0, Bay, high);
    }

    // On the gallery's rail: where one is, in that bay's colour.
    static void Board(MeshBuilder b, int number)
    {
        using var _ = b.Place(0, Gallery - .75f, -1.66f);
        b.Slab(OfBay(number).Tint(1.1f), 0, 0, 0, 4.4f, 1.7f, .08f);
        b.Patch(OfBay(number).Tint(.7f), 0, .1f, -.052f, 4.2f, 1.5f);
        b.Words(Palette.Cream, $"BAY {number}", 0, .85f, -.064f, .95f);
    }

    // A lamp on the post, for those who walk the gallery.
    static void Bulkhead(MeshBuilder b)
    {
        using var _ = b.Place(-Bay / 2, Gallery + 2.5f, -.4f);
        b.Slab(Soot, 0, -.06f, -.08f, .4f, .62f, .16f);
        b.Patch(lamplight with { Rgb = 0xF0F4E4, Glow = .8f }, 0, 0, -.172f, .28f, .5f);
        if (!b.Coarse) b.Patch(Soot, 0, .22f, -.184f, .4f, .05f);                                               // its guard
    }

    // Below the gallery's edge: from afar a string of warm lights runs behind whoever is out on the floor.
    static void Globe(MeshBuilder b)
    {
        b.Shell(Soot, .3f, .24f, .47f, .05f, 6);
        b.Shell(warmlight, 0, .1f, .16f, .2f, 6);
        b.Shell(warmlight, .16f, .2f, .3f, .2f, 6);
    }

    // It runs along the wall and through its posts, with a collar on both sides of each. Beside a gate it bends up to the gallery.
    static void Pipe(MeshBuilder b, int besideGate)
    {
        const float y = 3.7f, z = -.21f, radius = .16f, bend = .5f;
        float from = -Bay / 2, to = Bay / 2;
        if (besideGate > 0) to -= 1.15f;
        if (besideGate < 0) from += 1.15f;
        b.Paint = piping;
        b.Bar(new(from, y, z), new(to, y, z), radius, sides: b.Coarse ? 5 : 8);
        if (besideGate != 0)
        {
            float end = besideGate > 0 ? to : from;
            b.Hose([new(end, y, z), new(end + besideGate * bend * .7f, y + bend * .3f, z), new(end + besideGate * bend, y + bend, z),
                new(end + besideGate * bend, Gallery, z)], radius, 6, b.Coarse ? 1 : 2);
            Collar(end);
        }
        if (besideGate >= 0) Collar(from + .36f);
        if (besideGate <= 0) Collar(to - .36f);

        void Collar(float x)
        {
            if (b.Coarse) return;
            using (b.Place(x, y, z, 0, 0, 90)) b.Shell(Iron.Tint(.85f), -.06f, radius + .06f, .06f, radius + .06f, 6);
        }
    }

    // On the lower wall, by turns: what the shift works with and lives by. Here and there the limewash has come off the bricks.
    static void Fittings(MeshBuilder b, int bay, Paint brick)
    {
        bool near = b.Shows(.03f);
        if (bay % 5 != 2) Bare(b, (bay * 3 % 4 - 1.5f) * 1.1f, 1 + bay % 3 * .5f, bay, brick);
        switch (bay % 5)
        {
            case 0:
                b.Patch(Palette.WoodDark, 0, .95f, -.03f, 2.9f, 1.75f);                                         // rack
                b.Patch(Palette.WoodDark.Tint(.6f), 0, 2.4f, -.045f, 2.9f, .12f);                               // its pegs
                for (int i = 0; i < 8 && near; i++) Tool(b, i * .35f - 1.22f, i * 3 % 4);
                break;
            case 1:
                b.HoseReel(rail, -1.3f, 1.7f, -.02f);
                b.Patch(Soot, .9f, 1.1f, -.03f, 1.5f, 1.3f);                                                    // sign
                if (!near) break;
                // A flame with one tongue, and its hollow core.
                b.Decal(Palette.Cream.Tint(.8f), -.045f, [new(.88f, 1.6f), new(1.03f, 1.63f), new(1.12f, 1.74f), new(1.13f, 1.88f), new(1.07f, 2.02f), new(.98f, 2.14f),
                    new(.95f, 2.34f), new(.82f, 2.2f), new(.72f, 2.02f), new(.66f, 1.86f), new(.67f, 1.73f), new(.75f, 1.63f)]);
                b.Decal(Soot, -.055f, [new(.89f, 1.64f), new(.98f, 1.69f), new(1, 1.78f), new(.95f, 1.88f), new(.9f, 2), new(.81f, 1.87f),
                    new(.78f, 1.77f), new(.81f, 1.68f)]);
                b.Words(Palette.Cream.Tint(.8f), "HOT", .9f, 1.36f, -.05f, .28f);
                Bottles(b, .9f);
                break;
            case 2:
                Gauges(b, -.7f);
                FuseBox(b, 1.15f);
                break;
            case 3:
                b.Patch(Palette.WoodDark, -.5f, 1.05f, -.03f, 2.3f, 1.5f);                                      // blackboard
                b.Patch(slate, -.5f, 1.15f, -.045f, 2.1f, 1.3f);
                b.Patch(Palette.WoodDark, 1.5f, 1.05f, -.03f, 1, 1.5f);                                         // cards
                if (!near) break;
                Bench(b, -.5f);
                b.Words(Palette.Cream, "HEAT 7", -.5f, 2.2f, -.06f, .24f);
                b.Words(Palette.Cream, "1450", -.8f, 1.85f, -.06f, .2f);
                for (int stroke = 0; stroke < 9; stroke++) b.Patch(Palette.Cream, stroke * .13f - 1.3f, 1.3f, -.06f, .03f, .26f);
                for (int card = 0; card < 12; card++)
                    b.Patch(card % 5 == 2 ? rail : Palette.Cream, 1.2f + card % 3 * .3f, 1.15f + card / 3 * .34f, -.045f, .2f, .24f);
                break;
            default:
                for (int locker = 0; locker < 4; locker++)
                {
                    float x = locker * .62f - 1.5f;
                    b.Patch(Enamel.Tint(locker == 1 ? 1.1f : .9f), x, .1f, -.06f, .58f, 2.1f);                  // lockers
                    if (!near) continue;
                    for (int slat = 0; slat < 3; slat++) b.Patch(Enamel.Tint(.5f), x, 1.7f + slat * .11f, -.075f, .34f, .05f);
                    b.Patch(Palette.SteelBright, x + .2f, 1.1f, -.075f, .05f, .16f);
                }
                b.Decal(coat, -.05f, [new(1.4f, 2.15f), new(1.75f, 1.95f), new(1.82f, 1), new(1.1f, 1), new(1.12f, 1.95f)]);    // a coat on its hook
                if (near) b.Decal(Palette.Yellow, -.065f, [new(1.2f, 2.2f), new(1.62f, 2.2f), new(1.56f, 2.36f), new(1.4f, 2.42f),
                    new(1.26f, 2.36f)]);      // and a helmet
                break;
        }
    }

    // Gas for the torches, chained to the wall.
    static void Bottles(MeshBuilder b, float x)
    {
        ReadOnlySpan<Paint> gases = [Palette.Yellow.Tint(.8f), Enamel.Tint(1.3f), Palette.Orange.Tint(.6f), Enamel.Tint(1.3f)];
        for (int i = 0; i < gases.Length; i++)
            using (b.Place(x + (i - 1.5f) * .29f, 0, -.16f))
                b.Vessel(9, [(0, .12f, gases[i].Tint(.7f)), (.72f, .12f, gases[i]), (.82f, .07f, gases[i].Tint(1.2f)), (.86f, .035f, Bronze),
                    (.94f, .045f, Bronze), (.96f, 0, Bronze)]);
        b.Slab(Soot, x, .55f, -.28f, 1.24f, .035f, .03f);
    }

    // For the break: helmets, a flask and a tin lie on it.
    static void Bench(MeshBuilder b, float x)
    {
        Paint wood = Palette.Wood.Tint(.9f);
        b.Slab(wood, x, .44f, -.22f, 2.1f, .06f, .36f);
        foreach (int side in LeftAndRight) b.Slab(Soot, x + side * .86f, 0, -.22f, .08f, .44f, .3f);
        foreach (var (aside, paint) in (ReadOnlySpan<(float, Paint)>)[(-.7f, Palette.Yellow), (-.34f, Palette.Cream)])
            using (b.Place(x + aside, .5f, -.2f))
                b.Vessel(10, [(0, .17f, paint.Tint(.8f)), (.02f, .17f, paint), (.03f, .135f, paint), (.1f, .115f, paint.Tint(1.1f)),
                    (.15f, .05f, paint.Tint(1.2f)), (.155f, 0, paint.Tint(1.2f))]);
        b.Slab(Enamel.Tint(1.4f), x + .36f, .5f, -.2f, .3f, .15f, .18f);
        using (b.Place(x + .76f, .5f, -.2f))
            b.Vessel(8, [(0, .055f, OfBay(1)), (.2f, .055f, OfBay(1).Tint(1.2f)), (.2f, .045f, Iron), (.28f, .04f, Iron.Tint(1.2f)), (.28f, 0, Iron)]);
    }

    // Two dials on a board, fed by pipes with a valve each.
    static void Gauges(MeshBuilder b, float x)
    {
        b.Lath(Iron, x, 1.2f, -.01f, 1.25f, .85f, .08f);
        foreach (int side in LeftAndRight)
        {
            float at = x + side * .31f;
            b.Paint = Rust;
            if (!b.Coarse) b.Strut(new(at, 1.2f, -.09f), new(at, .1f, -.09f), .045f);
            b.Spot(Palette.Cream, at, 1.67f, -.112f, .21f, b.Coarse ? 8 : 12);
            if (b.Coarse) continue;
            b.Spot(Soot, at, 1.67f, -.1f, .26f, 12);
            b.Hoop(Bronze, at, 1.67f, -.09f, .22f, .05f, .06f, 12);
            using (b.Place(at, 1.67f, -.124f, 0, 0, side * 40)) b.Patch(Palette.Orange, 0, -.03f, 0, .03f, .2f);      // needle
            b.Hoop(Palette.Yellow, at, .72f, -.14f, .09f, .035f, .04f, 8);                                      // valve's wheel
            b.Patch(Palette.Yellow, at, .705f, -.16f, .2f, .03f);
        }
    }

    // A grey cupboard with its door ajar in a frame: hinges, a handle, and the cables that come down to it.
    static void FuseBox(MeshBuilder b, float x)
    {
        const float low = .75f, high = 1.65f, wide = 1.05f, face = -.21f;
        Paint body = Palette.SteelBright with { Grain = Grain.Plates, Rough = .5f };
        b.Lath(body.Tint(.6f), x, low, -.01f, wide, high, .2f);
        b.Lath(body.Tint(.92f), x, low + .06f, face, wide - .12f, high - .12f, .035f);                          // door
        b.Pool(body, x, low + high, -.11f, wide, .2f);
        b.Patch(Palette.Yellow, x, low + 1.08f, face - .043f, .36f, .32f);
        if (b.Coarse) return;
        b.Decal(Soot, face - .05f, [new(x + .05f, low + 1.37f), new(x - .08f, low + 1.22f), new(x - .005f, low + 1.22f), new(x - .04f, low + 1.1f),
            new(x + .09f, low + 1.26f), new(x + .02f, low + 1.26f)]);                                            // its warning
        foreach (float y in (ReadOnlySpan<float>)[low + .25f, low + high - .4f]) b.Slab(Soot, x - wide / 2 + .05f, y, face - .03f, .07f, .17f, .07f);     // hinge
        b.Slab(Soot, x + .36f, low + .72f, face - .05f, .05f, .2f, .06f);                                       // handle
        for (int slat = 0; slat < 4; slat++) b.Patch(body.Tint(.4f), x, low + .2f + slat * .1f, face - .043f, .6f, .045f);
        b.Paint = Palette.Rubber;
        foreach (float cable in (ReadOnlySpan<float>)[-.3f, -.16f, .22f])
            b.Strut(new(x + cable, low + high, -.1f), new(x + cable, Dado - .2f, -.1f), .032f);
    }

    // It hangs from its peg: a rake, tongs, a ladle or a shovel.
    static void Tool(MeshBuilder b, float x, int kind)
    {
        const float peg = 2.44f;
        float length = .86f + kind * .07f;
        Paint ash = Palette.Wood.Tint(1.12f), steel = Palette.SteelBright.Tint(.86f), edge = Palette.SteelBright.Tint(1.25f),
            black = Soot.Tint(.8f);
        using var _ = b.Place(x, peg - length, 0);
        if (!b.Coarse)
            using (b.Place(.055f, -.05f, -.05f)) Drawn(_ => Palette.WoodDark.Tint(.45f), 0);            // its shadow on the board
        Drawn(paint => paint, b.Coarse ? .07f : .085f);
        if (!b.Coarse) b.Slab(Soot, 0, length - .03f, -.07f, .03f, .03f, .07f);                         // peg

        // Its handle ends at the origin.
        void Drawn(Func<Paint, Paint> lit, float z)
        {
            switch (kind)
            {
                case 0:         // a rake for slag: an iron rod with a broad blade across it
                    b.Patch(lit(steel), 0, -.04f, -z, .04f, length + .04f);
                    b.Decal(lit(black), -z - .006f, [new(-.17f, -.17f), new(.17f, -.17f), new(.15f, -.02f), new(-.15f, -.02f)]);
                    b.Patch(lit(edge), 0, -.175f, -z - .012f, .33f, .026f);
                    Ring(lit(steel));
                    break;
                case 1:         // tongs: two legs that cross at a rivet, and bent jaws
                    foreach (int side in LeftAndRight)
                    {
                        b.Decal(lit(side > 0 ? steel : steel.Tint(.78f)), -z - side * .004f,
                            [new(side * .11f, length), new(side * .075f, length), new(side * -.05f, .1f), new(side * -.01f, .1f)]);
                        Vector2 outside = new(side * -.12f, -.02f), inside = new(side * -.07f, -.02f);
                        b.Decal(lit(black), -z - .01f, [new(side * -.01f, .14f), new(side * -.05f, .12f), outside, inside]);
                        b.Decal(lit(black), -z - .01f, [outside, new(side * -.03f, -.17f), new(side * -.01f, -.13f), inside]);
                    }
                    b.Spot(lit(edge), 0, .17f, -z - .016f, .034f, 8);
                    break;
                case 2:         // a ladle with a lip, burnt where it was dipped
                    b.Patch(lit(steel), 0, .02f, -z, .04f, length - .02f);
                    b.Decal(lit(black), -z - .006f, [new(-.16f, .05f), new(-.145f, -.09f), new(-.08f, -.18f), new(.08f, -.18f),
                        new(.145f, -.09f), new(.16f, .05f)]);
                    b.Decal(lit(steel.Tint(1.1f)), -z - .012f, [new(-.17f, .04f), new(.17f, .04f), new(.225f, .085f), new(.15f, .09f),
                        new(-.17f, .08f)]);
                    b.Decal(lit(Palette.Orange.Tint(.62f)), -z - .012f, [new(-.1f, -.1f), new(-.06f, -.15f), new(.06f, -.15f),
                        new(.1f, -.1f), new(.02f, -.07f)]);
                    Ring(lit(steel));
                    break;
                default:        // a shovel: its handle of ash, its blade bright at the tip
                    b.Patch(lit(ash), 0, .03f, -z, .048f, length - .03f);
                    b.Patch(lit(ash.Tint(.8f)), 0, length - .05f, -z - .006f, .17f, .05f);
                    b.Decal(lit(steel.Tint(.8f)), -z - .006f, [new(-.03f, .14f), new(-.125f, .07f), new(-.13f, -.14f), new(0, -.25f),
                        new(.13f, -.14f), new(.125f, .07f), new(.03f, .14f)]);
                    b.Decal(lit(edge), -z - .012f, [new(-.13f, -.14f), new(0, -.25f), new(.13f, -.14f), new(0, -.2f)]);
                    b.Patch(lit(steel.Tint(.5f)), 0, -.1f, -z - .012f, .02f, .2f);
                    break;
            }

            // By which it hangs.
            void Ring(Paint paint)
            {
                if (!b.Coarse) b.Hoop(paint, 0, length - .03f, -z, .03f, .018f, .006f, 8);
            }
        }
    }

    // Where the limewash is gone.
    static void Bare(MeshBuilder b, float x, float y, int seed, Paint brick)
    {
        float wide = .55f + seed % 3 * .2f, high = .3f + seed % 2 * .18f;
        b.Decal(brick.Tint(.92f), -.012f, [new(x - wide, y), new(x - wide * .3f, y - high), new(x + wide * .8f, y - high * .7f), new(x + wide, y + high * .2f),
            new(x + wide * .3f, y + high), new(x - wide * .6f, y + high * .8f)]);
    }

    // On the west gallery, lit: by it one knows the side.
    static void ControlRoom(MeshBuilder b)
    {
        const float front = -1.45f, high = 2.9f;
        b.Slab(Enamel, 0, Gallery, front / 2, Bay, high, -front);
        b.Slab(Soot, 0, Gallery + high, front / 2 - .1f, Bay, .2f, .3f - front);                                // roof
        b.Patch(rail, 0, Gallery + .82f, front - .01f, Bay, .1f);
        for (int pane = -1; pane <= 1; pane++)
        {
            Vector3 left = new(pane * 1.75f - .78f, Gallery + 1.05f, front - .012f), right = left with { X = left.X + 1.56f }, up = new(0, 1.5f, 0);
            b.Blend(-Vector3.UnitZ, (left, lamplight.Tint(.55f)), (right, lamplight.Tint(.7f)), (right + up, lamplight), (left + up, lamplight));
            if (!b.Coarse) Shift(b, pane, Gallery + 1.05f, front - .02f);
        }
    }

    // Behind a pane of 1.56 x 1.5 m: a blind, its frame, and who is on duty at a desk below a lamp.
    static void Shift(MeshBuilder b, int pane, float low, float z)
    {
        const float half = .78f, high = 1.5f;
        float drawn = pane == 0 ? .3f : .52f + pane * .16f;
        using var _ = b.Place(pane * 1.75f, low, z);
        Paint shade = lamplight with { Rgb = 0x2C3840, Glow = .04f }, blind = lamplight with { Rgb = 0x8C9C94, Glow = .14f };
        b.Patch(blind, 0, high - drawn, 0, half * 2, drawn);
        for (float y = high - drawn; y < high - .02f; y += .105f) b.Patch(shade, 0, y, -.006f, half * 2, .022f);
        // No two windows along the hall show the same.
        Vector2 at = new(b.At.M41, b.At.M43);
        OnDuty(b, shade, (int)MathF.Round(MathF.Abs(at.X * 1.3f + at.Y / 1.75f) + (at.X > 0 ? 3 : 0)) % 7);
        b.Patch(shade, 0, 0, -.008f, half * 2, .09f);                                                           // desk
        b.Patch(Soot, .1f, 0, -.016f, .05f, high);
        foreach (int side in LeftAndRight) b.Slab(Soot, side * (half + .02f), -.05f, 0, .08f, high + .1f, .07f);
        foreach (float y in (ReadOnlySpan<float>)[-.06f, high]) b.Slab(Soot, 0, y, 0, half * 2, .08f, .07f);
    }

    // Who is still up there, as a shadow on the pane.
    static void OnDuty(MeshBuilder b, Paint shade, int who)
    {
        switch (who)
        {
            case 0:                                                                                             // at his desk, in his helmet
                Body(-.3f, 0, .27f, .44f);
                b.Spot(shade, -.3f, .58f, -.004f, .135f, 10);
                b.Patch(shade, -.3f, .64f, -.006f, .34f, .05f);
                DeskLamp(.46f);
                break;
            case 1:                                                                                             // on the telephone, her hair in a bun
                Body(.2f, 0, .22f, .56f);
                b.Spot(shade, .2f, .74f, -.004f, .125f, 10);
                b.Spot(shade, .2f, .89f, -.004f, .065f, 8);
                b.Decal(shade, -.006f, [new(.38f, .3f), new(.5f, .36f), new(.36f, .76f), new(.3f, .72f)]);
                b.Patch(shade, .33f, .66f, -.006f, .05f, .17f);
                break;
            case 2:                                                                                             // a coat stand and a plant
                b.Patch(shade, -.42f, 0, -.004f, .035f, 1);
                b.Decal(shade, -.004f, [new(-.58f, .3f), new(-.3f, .26f), new(-.34f, .82f), new(-.42f, .9f), new(-.52f, .82f)]);
                b.Patch(shade, .4f, 0, -.004f, .2f, .24f);
                for (int leaf = -2; leaf <= 2; leaf++)
                    using (b.Place(.4f, .22f, -.004f, 0, 0, leaf * 28)) b.Decal(shade, 0, [new(-.02f, 0), new(.02f, 0), new(.06f, .28f), new(0, .46f), new(-.06f, .28f)]);
                break;
            case 3:                                                                                             // standing, with a mug
                Body(-.1f, 0, .2f, .78f);
                b.Spot(shade, -.1f, .92f, -.004f, .12f, 10);
                b.Decal(shade, -.006f, [new(.04f, .6f), new(.06f, .44f), new(.34f, .62f), new(.3f, .7f)]);
                b.Patch(shade, .35f, .64f, -.006f, .1f, .13f);
                break;
            case 4:                                                                                             // the works' cat, on a pile of files
                b.Patch(shade, .1f, 0, -.004f, .5f, .2f);
                b.Decal(shade, -.004f, [new(.02f, .2f), new(.28f, .2f), new(.26f, .4f), new(.14f, .56f), new(.02f, .5f)]);
                b.Spot(shade, .06f, .58f, -.004f, .09f, 8);
                foreach (int ear in LeftAndRight) b.Decal(shade, -.004f, [new(.06f + ear * .08f, .6f), new(.06f + ear * .02f, .64f), new(.06f + ear * .075f, .72f)]);
                b.Decal(shade, -.004f, [new(.26f, .2f), new(.46f, .24f), new(.5f, .46f), new(.46f, .46f), new(.42f, .28f), new(.26f, .26f)]);
                break;
            default:
                DeskLamp(who == 5 ? .46f : -.4f);
                break;
        }

        void Body(float x, float y, float half, float high) => b.Decal(shade, -.002f,
            [new(x - half, y), new(x + half, y), new(x + half * .88f, y + high * .77f), new(x + half * .37f, y + high),
                new(x - half * .37f, y + high), new(x - half * .88f, y + high * .77f)]);

        void DeskLamp(float x)
        {
            b.Patch(shade, x, 0, -.004f, .035f, .5f);
            b.Decal(shade, -.004f, [new(x - .16f, .46f), new(x + .16f, .46f), new(x + .07f, .62f), new(x - .07f, .62f)]);
        }
    }

    // Two leaves on a rail. One stands open by an arm's length for the draught: behind it they pour. The watchman's door in that leaf has a lit pane.
    static void Gate(MeshBuilder b, int number)
    {
        const float leaf = 2.6f, high = 4.1f, gap = .84f;
        b.Screen(Soot, 0, 0, Bay, Gallery);
        b.Slab(frame, 0, high + .1f, -.12f, Bay, .3f, .24f);                                                    // rail
        using (b.Place(gap / 2 - .015f, 0, -.008f)) NextHall(b, gap + .03f, high);
        Leaf(b, -leaf / 2 - .03f, leaf, high, -1);
        Leaf(b, (gap + Bay / 2) / 2, Bay / 2 - gap, high, 1);
        b.Slab(Lifting, -1.33f, 1.95f, -.05f, 1.3f, 1.7f, .05f);                                                // number
        b.Words(Palette.Black, $"{number}", -1.33f, 2.8f, -.085f, 1.1f);
        const float door = 1.72f;
        b.Lath(rail, door, .5f, -.02f, 1.15f, 2.15f, .1f);                                            // door's frame
        b.Patch(Enamel.Tint(.85f), door, .5f, -.132f, 1, 2.08f);
        b.Patch(warmlight, door, 1.75f, -.144f, .6f, .5f);
        b.Patch(Soot, door, 1.75f, -.152f, .05f, .5f);
        b.Patch(Soot, door + .37f, 1.45f, -.144f, .08f, .2f);                                                   // handle
        if (b.Distant) return;
        b.Stripes(-leaf / 2 - .03f, .1f, -.11f, leaf - .34f, .3f);
        using (b.Place(0, high + .62f, -.24f))                                                                  // two lamps warn while they pour
            foreach (int side in LeftAndRight)
            {
                b.Slab(Soot, side * .9f, -.12f, .04f, .3f, .36f, .2f);
                b.Spot(Molten with { Glow = 1 }, side * .9f, .06f, -.075f, .11f, 10);
            }
    }

    // Braced all round. Rust runs from its bolts, and soot has settled along its upper edge.
    static void Leaf(MeshBuilder b, float x, float wide, float high, int side)
    {
        Paint brace = Enamel.Tint(1.3f);
        b.Sheet(Enamel.Tint(1.1f), x, .05f, -.02f, wide, 1.5f, 3 + side);
        b.Sheet(Enamel.Tint(1.1f), x, 1.55f, -.02f, wide, high - 1.5f, 7 + side, scorched: .8f);
        foreach (float y in (float[])[.45f, 1.5f, high - .2f]) b.Lath(brace, x, y, -.02f, wide - .03f, .16f, .065f);
        foreach (int edge in LeftAndRight) b.Lath(brace, x + edge * (wide / 2 - .08f), .05f, -.02f, .16f, high, .075f);
        foreach (float y in (float[])[.9f, 3.3f])
        {
            b.Patch(Soot, x + side * (wide / 2 - .34f), y, -.105f, .5f, .14f);                                  // hinge
            if (b.Coarse) continue;
            for (int bolt = 0; bolt < 3; bolt++) b.Spot(Iron.Tint(1.3f), x + side * (wide / 2 - .5f + bolt * .16f), y + .07f, -.111f, .026f, 6);
        }
    }

    // What one sees of it through a gap: a ladle on its hook before the glow, iron that runs out of it, and a chain across the way.
    static void NextHall(MeshBuilder b, float wide, float high)
    {
        const float floor = .55f, bright = 1.4f, hazy = 2.9f;
        Paint smoke = new(0x2C2228, 0, Glow: .1f), dark = smoke.Tint(.5f);
        Wall(0, floor, smoke, Cooling);
        Wall(floor, bright, Molten, RedHot.Tint(.8f));
        Wall(bright, hazy, RedHot.Tint(.8f), Cooling.Tint(.7f));
        Wall(hazy, high, Cooling.Tint(.7f), smoke);
        if (b.Distant) return;
        b.Patch(dark, .06f, 2.5f, -.01f, .035f, high - 2.5f);                                                   // chain
        b.Decal(dark, -.01f, [new(-.15f, 1.85f), new(.27f, 1.85f), new(.33f, 2.42f), new(-.21f, 2.42f)]);
        b.Decal(dark, -.01f, [new(-.23f, 2.42f), new(.06f, 2.62f), new(.35f, 2.42f), new(.06f, 2.5f)]);
        b.Patch(Blinding, -.25f, .62f, -.01f, .06f, 1.78f);                                                     // what runs out
        b.Decal(dark, -.014f, [new(-.42f, .2f), new(-.06f, .2f), new(-.08f, .68f), new(-.4f, .68f)]);
        b.Patch(WhiteHot, -.24f, .66f, -.018f, .28f, .05f);
        b.Stripes(0, 1, -.04f, wide, .13f);

        void Wall(float low, float top, Paint foot, Paint head) => b.Blend(-Vector3.UnitZ, (new(-wide / 2, low, 0), foot), (new(wide / 2, low, 0), foot),
            (new(wide / 2, top, 0), head), (new(-wide / 2, top, 0), head));
    }

    static void Railing(MeshBuilder b)
    {
        b.Patch(rail, 0, 1, -.02f, Bay, .11f);                                                                  // handrail
        b.Patch(rail.Tint(.8f), 0, .5f, -.02f, Bay, .09f);                                                      // knee rail
        for (int post = -1; post <= 1; post++) b.Patch(rail.Tint(.8f), post * Bay / 3, 0, -.01f, .1f, 1);      // posts
    }

    // From the ridge down to the wall at +z, with one skylight: together they make a row along the hall. The sheets around it share their
    // corners, and with them the light: else each would have a tone of its own.
    static void Slope(MeshBuilder b)
    {
        const float from = 7, span = 4.6f, width = 3.7f, foot = Half + .5f;
        using var _ = b.Place(0, Eaves + Rise, 0, 0, 90 + MathF.Atan2(Rise, Half) * 180 / MathF.PI);
        ReadOnlySpan<float> across = [-Bay / 2, -width / 2, width / 2, Bay / 2], down = [Vent, from, from + span, foot];
        b.Paint = roofing;
        int first = b.Vertices.Count;
        foreach (float y in down)
            foreach (float x in across) b.Add(new(x, y, 0), -Vector3.UnitZ, new(x, y));
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
            {
                if (row == 1 && column == 1) continue;
                int corner = first + row * 4 + column;
                b.Quad(corner, corner + 1, corner + 5, corner + 4);
                float wide = across[column + 1] - across[column], high = down[row + 1] - down[row];
                using (b.Place((across[column] + across[column + 1]) / 2, down[row], .02f, 180)) b.Patch(roofing, 0, 0, 0, wide, high);    // outside
            }
        b.Screen(truss, 0, from, .24f, span);
    }

    static void HalfTruss(MeshBuilder b)
    {
        const int panels = 2;
        const float step = Half / panels;
        b.Paint = truss;
        b.Strut(default, new(0, 0, Half), .27f);                    // lower chord
        b.Strut(new(0, Rise - .1f, 0), new(0, -.1f, Half), .27f);   // upper chord
        for (int i = 0; i < panels; i++)
        {
            Vector3 foot = new(0, 0, (i + .5f) * step);
            b.Strut(Top(i), foot, .19f);                            // brace down
            if (i + 1 < panels) b.Strut(foot, Top(i + 1), .19f);    // brace up
        }

        static Vector3 Top(int panel) => new(0, Rise * (1 - panel / (float)panels), panel * step);
    }

    static void Lamp(MeshBuilder b, Paint light)
    {
        b.Paint = Soot;
        b.Strut(default, new(0, Eaves - LampHeight, 0), .03f);
        b.Shell(Enamel, -.35f, .55f, .05f, .1f, 8);
        b.Disc(light, -.4f, .06f, .5f, 8);
    }

    // On an arm before the wall, so that its light falls on the bricks.
    static void Washer(MeshBuilder b)
    {
        b.Paint = Soot;
        b.Strut(default, new(0, .3f, -1), .05f);
        using (b.Place(0, .1f, -1))
        {
            b.Shell(Enamel, 0, .42f, .3f, .1f, 8);
            b.Disc(warmlight, -.03f, .05f, .36f, 8);
        }
    }

    // A window to rooms where somebody still has his lamp on.
    static void Office(MeshBuilder b, int seed)
    {
        const float wide = 3.3f, high = 2.2f, pane = wide / 4, bar = .1f;
        b.Patch(Soot, 0, 0, -.03f, wide + .2f, high + .2f);
        for (int i = 0; i < 8; i++)
        {
            var glass = (i * 3 + seed) % 5 == 0 ? skyline.Tint(1.6f) : lateShift.Tint(1.15f + (i + seed) % 3 * .14f);
            b.Patch(glass, (i % 4 - 1.5f) * pane, .1f + i / 4 * high / 2 + bar / 2, -.05f, pane - bar, high / 2 - bar);
        }
        b.Slab(frame, 0, -.12f, -.1f, wide + .5f, .12f, .3f);               // sill
    }

    /// The wall that closes the hall, with the name of the works on either side of what stands before it.
    public static void Gable(MeshBuilder b, string words)
    {
        Paint name = words.StartsWith("STEEL") ? redBoard : board;
        for (float x = (Bay - Width) / 2; x < Half; x += Bay)
        {
            b.Screen(MathF.Abs(x) < 8 ? limewash.Tint(.66f) : limewash, x, 0, Bay, Dado);       // smoked behind the fires, or it would glow
            b.Screen(clinker, x, Dado, Bay, RailHeight - Dado);
            b.Screen(sheeting, x, RailHeight, Bay, Eaves + Rise + .5f - RailHeight);
            b.Slab(frame, x - Bay / 2, 0, -.05f, .5f, Eaves + Rise, .3f);   // post
            if (MathF.Abs(x) > 12) using (b.Place(x, 4, 0)) Office(b, (int)MathF.Abs(x + 40));
            foreach (float y in (ReadOnlySpan<float>)[6.9f, 10])                                            // courses that stand out
                b.Slab(limewash.Tint(.9f), x, y, -.05f, Bay, .22f, .16f);
            for (int pane = -1; pane <= 1; pane++)                                                          // the loft above has a light, too
            {
                b.Patch(Soot, x + pane * 1.5f, RailHeight + .7f, -.02f, 1.3f, 1.7f);
                b.Patch(((int)x + pane) % 3 == 0 ? warmlight with { Glow = .3f } : unlit, x + pane * 1.5f, RailHeight + .82f, -.04f, 1.06f, 1.46f);
            }
            if (MathF.Abs(x) > 8) using (b.Place(x, 10.3f, -.1f)) Washer(b);
        }
        b.Slab(frame, 0, RailHeight - .3f, -.1f, Width, .6f, .5f);          // beam
        string[] halves = words.Split(' ');
        for (int i = 0; i < halves.Length; i++)
            // Where the flues of the other end leave it free, as seen from the main ways.
            using (b.Place(i > 0 ? 15.5f : -15.8f, 8.5f, -.45f))
            {
                float wide = halves[i].Length * 1.02f + 1.3f;
                b.Slab(tube.Tint(.62f) with { Glow = .2f }, 0, -1.15f, 0, wide, 2.3f, .36f);            // name board
                b.Patch(name, 0, -1, -.19f, wide - .3f, 2);
                b.Words(tube, halves[i], 0, 0, -.21f, 1.1f);
            }
    }

    /// What the windows show of the works, towards +z: roofs and chimneys. They bear no lights: the haze takes the walls
    /// around these, and they would hang in the air.
    public static void Yard(MeshBuilder b)
    {
        var chance = new Random(5);
        for (float x = -90; x < 91; x += 15)
        {
            float height = chance.Between(11, 17), z = chance.Between(24, 32);
            b.Slab(skyline, x, 0, z + 5, 15, height, 10);                                                       // shed
            if (chance.Next(3) == 0) continue;
            using var _ = b.Place(x + 3, 0, z + 4);
            b.Shell(skyline, 0, 2, 26 + chance.Next(18), 1.2f, 8);
        }
    }
}
