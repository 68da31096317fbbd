using System;
using System.Numerics;
using static Art.ShipKit;

namespace Art;

/// Where the ship keeps her paint. The shutters of both long sides are up: behind each are three deep shelves, filled as painters put things back.
static class ShipPaintStore
{
    const float Width = 1.96f, Foot = .3f, Shelf = .47f, Head = Foot + 3 * Shelf;
    const float Front = -.585f, Back = -.2f;

    static readonly Paint[] colours = [Palette.Yellow, Navy.Tint(1.6f), White.Tint(1.08f), Palette.Teal.Tint(1.15f), Buff, Green.Tint(1.5f)];

    static readonly Paint steel = Palette.SteelBright with { Grain = Grain.None };

    /// The house around them: its corners, what the shutters roll up into, and the wall that parts the two sides.
    public static void Frame(MeshBuilder b, Paint wall, Paint trim)
    {
        const float side = 1.175f, eave = 2.28f, corner = side - Width / 2;
        foreach (int end in LeftAndRight)
        {
            float x = end * (side - corner / 2);
            b.Slab(Plated(wall).Tint(.92f), x, 0, 0, corner, eave, 1.152f);
            b.Slab(trim.Tint(1.1f), x, 0, 0, corner + .02f, .84f, 1.17f);
        }
        b.Slab(Plated(wall).Tint(.9f), 0, Head, 0, Width, eave - Head, 1.152f);
        b.Slab(trim.Tint(1.1f), 0, 0, 0, Width, Foot - .05f, 1.17f);
        // A lamp hangs above each side: the wall is brightest at the top.
        Paint lit = new(0xE0B880, 0, Glow: .12f), dim = new(0xA07C54, 0, Glow: .05f);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
                for (int row = 0; row < 3; row++)
                {
                    Vector3 low = new(-Width / 2, Foot + row * Shelf, Back), across = new(Width, 0, 0), up = new(0, Shelf, 0);
                    b.Blend(-Vector3.UnitZ, (low, dim), (low + across, dim), (low + across + up, lit), (low + up, lit));
                }
    }

    /// On the side that faces -z.
    public static void Shelves(MeshBuilder b)
    {
        b.Slab(Navy, 0, 1.74f, -.61f, Width + .2f, .4f, .09f);                                         // board, over the shutter's roll
        b.Words(White.Tint(1.15f), "PAINT", 0, 1.94f, -.662f, .24f);
        foreach (int side in LeftAndRight)
        {
            b.Slab(Grey.Tint(1.15f), side * (Width / 2 + .035f), .2f, -.6f, .08f, 1.56f, .09f);         // the shutter's rails
            for (int i = 0; i < 3; i++) b.Spot(colours[i + (side > 0 ? 3 : 0)], side * (.62f + i * .14f), 1.94f, -.66f, .055f, 14);
        }
        for (int row = 0; row < 3; row++)
        {
            float top = Foot + row * Shelf;
            b.Slab(Palette.Wood, 0, top - .04f, (Front + Back) / 2, Width, .04f, Back - Front);
            b.Slab(Palette.Wood.Tint(1.2f), 0, top - .045f, Front, Width, .075f, .022f);                  // a lip: she rolls
            if (!b.Coarse) b.Patch(steel.Tint(1.1f), 0, top + .1f, Front - .004f, Width, .014f);          // and a rod
        }
        foreach (var (row, x, y, radius, tall, paint) in stock) Tin(b, colours[paint], x, Foot + row * Shelf + y, radius, tall, (paint + row) % 3);
        Brushes(b, .16f, Foot + Shelf);
    }

    // Buckets below, the small ones in piles above: shelf, place on it, size, colour.
    static readonly (int Row, float X, float Y, float Radius, float Tall, int Paint)[] stock =
    [
        (0, -.76f, 0, .165f, .34f, 1), (0, -.38f, 0, .165f, .34f, 0), (0, -.04f, 0, .125f, .17f, 5), (0, -.03f, .17f, .125f, .17f, 2), (0, .3f, 0, .155f, .25f, 3),
            (0, .72f, 0, .165f, .34f, 4),
        (1, -.8f, 0, .13f, .3f, 3), (1, -.5f, 0, .13f, .3f, 3), (1, -.18f, 0, .14f, .2f, 0), (1, .46f, 0, .15f, .3f, 2), (1, .79f, 0, .15f, .22f, 1),
        (2, -.8f, 0, .11f, .14f, 5), (2, -.56f, 0, .11f, .14f, 4), (2, -.68f, .14f, .11f, .14f, 0), (2, -.2f, 0, .15f, .3f, 1), (2, .15f, 0, .12f, .2f, 2),
            (2, .47f, 0, .135f, .28f, 4), (2, .8f, 0, .135f, .28f, 5),
    ];

    // A round tin with a broad label, bright where the daylight falls along it. Paint has run down some of them.
    static void Tin(MeshBuilder b, Paint paint, float x, float y, float radius, float tall, int kind)
    {
        const float middle = (Front + Back) / 2 - .01f;
        if (b.Coarse)
        {
            b.Patch(paint, x, y, middle - radius, 2 * radius, tall);
            if (b.Shows(.03f)) b.Patch(steel.Tint(1.1f), x, y + tall * .86f, middle - radius - .01f, 2.1f * radius, tall * .14f);
            return;
        }
        const int sides = 10;
        paint = paint with { Gloss = .55f, Grain = Grain.None };
        Paint label = kind == 2 ? paint.Tint(.55f) : White.Tint(1.1f) with { Gloss = .4f, Grain = Grain.None };
        float high = tall * .87f, from = tall * (kind == 0 ? .2f : .3f), to = tall * (kind == 0 ? .64f : .58f), rim = radius * 1.05f;
        using var _ = b.Place(x, y, middle, x * -14);
        b.Vessel(sides, [(0, radius * .97f, paint.Tint(.45f)), (tall * .06f, radius, paint.Tint(.9f)), (from, radius, paint), (from, radius, label), (to, radius, label),
            (to, radius, paint), (high, radius, paint.Tint(1.06f))], arc: .68f, tone: Rounded);
        // A rolled rim, and the fresh paint in it.
        Paint fresh = paint.Tint(1.1f) with { Gloss = .8f, Glow = .1f };
        b.Vessel(sides, [(high, rim, steel.Tint(.7f)), (tall, rim, steel.Tint(1.25f)), (tall, rim, steel.Tint(1.35f)), (tall, radius * .9f, steel.Tint(1.2f)),
            (tall - .02f, radius * .88f, steel.Tint(.55f)), (tall - .02f, radius * .88f, fresh), (tall - .02f, 0, fresh)]);
        float heart = (from + to) / 2, sign = (to - from) * .34f;
        if (kind == 0) b.Spot(paint.Tint(.85f), 0, heart, -radius - .005f, sign, 14);                       // what it is for: a drop, a coat, a hull
        else if (kind == 1) b.Patch(paint.Tint(.85f), 0, heart - sign * .4f, -radius - .004f, sign * 2.4f, sign * .8f);
        else b.Decal(White.Tint(1.1f), -radius - .005f, [new(-sign * 1.2f, heart + sign * .6f), new(-sign * .7f, heart - sign * .7f), new(sign * .7f, heart - sign * .7f),
            new(sign * 1.2f, heart + sign * .6f)]);
        if (radius > .16f) Handle();
        if (kind != 1) return;
        float end = tall * .5f;
        using (b.Place(0, 0, 0, -30))
            b.Decal(paint.Tint(1.2f), -rim - .004f, [new(-.032f, tall), new(.03f, tall), new(.016f, tall * .88f), new(.018f, end), new(0, end - .024f), new(-.018f, end),
                new(-.013f, tall * .84f)]);

        float Rounded(Vector3 at)
        {
            float turn = MathF.Atan2(at.X, -at.Z), gleam = MathF.Max(0, 1 - MathF.Abs(turn + .43f) * 2.4f);
            return .58f + .42f * MathF.Max(0, MathF.Cos(turn * .85f + .2f)) + .45f * gleam;
        }

        void Handle()
        {
            b.Paint = steel.Tint(.9f);
            b.Hose([new(-rim, high * .96f, -.01f), new(-rim * .8f, tall * .7f, -radius * .74f), new(0, tall * .6f, -rim - .012f),
                new(rim * .8f, tall * .7f, -radius * .74f), new(rim, high * .96f, -.01f)], .006f, 4, 2);
        }
    }

    // In a jar, heads up.
    static void Brushes(MeshBuilder b, float x, float y)
    {
        if (b.Coarse) return;
        using var _ = b.Place(x, y, -.46f);
        b.Vessel(10, [(0, .068f, Glass.Tint(1.4f)), (.15f, .072f, Glass.Tint(2.2f)), (.16f, .066f, Glass.Tint(2.8f)), (.1f, .06f, Glass)]);
        for (int i = 0; i < 3; i++)
            using (b.Place((i - 1) * .035f, .05f, -.02f * i, 0, 0, (1 - i) * 13))
            {
                b.Slab(Palette.Wood.Tint(1.2f), 0, 0, 0, .022f, .2f, .014f);
                b.Slab(Palette.SteelBright, 0, .2f, 0, .05f, .03f, .018f);
                b.Slab(colours[i * 2].Tint(.9f), 0, .23f, 0, .055f, .07f, .018f);
            }
    }
}
