using System;
using System.Numerics;
using static Art.OldTownKit;

namespace Art;

/// What players steer by: the tower in the middle, a pavilion and a tree in each court, and the new city far behind the roofs.
static class OldTownLandmarks
{
    const float Deck = 4.4f;

    static readonly Paint unlitTower = new(0x4C5474, .1f);

    /// Three storeys of eight sides, on a base of 8.4 m square.
    public static void Tower(MeshBuilder b)
    {
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn)) Base(b);
        b.Slab(Granite, 0, Deck - .3f, 0, 8.9f, .3f, 8.9f);     // deck
        Storey(b, Deck + .3f, 3.3f, 2.7f);
        Storey(b, Deck + 4.1f, 2.7f, 2.1f);
        Storey(b, Deck + 7.9f, 2.1f, .1f);
        b.Paint = Gold;                                         // the finial
        using (b.Place(0, Deck + 12.8f, 0))
            b.Loft([new(0, .5f, .5f), new(.5f, .2f, .2f), new(.9f, .45f, .45f), new(1.3f, .12f, .12f), new(3, .02f, .02f)], 8);
    }

    static void Base(MeshBuilder b)
    {
        const float Face = -4.17f, Rail = -4.3f;
        for (int i = 0; i < 5; i++) b.Patch(Granite.Tint(i % 2 == 0 ? 1.02f : 1.1f), 0, i * .82f, Face, 8.34f, .82f);   // courses
        b.Upright(Brick, 4, 0, -4, .44f, Deck - .3f, .44f);                                                             // corner
        b.Patch(Brick, 0, 0, Face - .03f, 8, .6f);                                                                      // foot
        b.Door(Jade.Tint(.85f), 0, Face, 2.2f, 2.7f);
        using (b.Place(0, 3.15f, Face)) TiledRoofs.Pent(b, Jade, 3.4f);
        foreach (int side in LeftAndRight) b.Lantern(side * 2.6f, Deck - .55f, Face - .3f, .36f);
        b.Slab(Lacquer, 0, Deck + .8f, Rail, 8.7f, .1f, .12f);                                                          // handrail
        for (int i = -4; i <= 4; i++) b.Patch(Lacquer, i * 1.07f, Deck, Rail - .07f, .14f, 1.05f);                      // balusters
    }

    static void Storey(MeshBuilder b, float y, float distance, float next)
    {
        const float Height = 2.7f;
        float side = distance * TiledRoofs.HalfSide * 2;
        for (int turn = 0; turn < 360; turn += 45)
            using (b.Place(0, y, 0, turn))
            {
                b.Patch(Plaster, 0, -.3f, -distance, side, Height + .3f);                                               // wall
                b.Patch(Jade, 0, Height - .5f, -distance - .03f, side, .4f);                                            // frieze
                b.Lattice(Paper, 0, .7f, -distance, side * .62f, 1.3f);
                using (b.Place(0, 0, 0, 22.5f)) b.Patch(Lacquer, 0, -.3f, -distance * 1.085f, .34f, Height + .3f);      // post
            }
        using (b.Place(0, y + Height, 0)) TiledRoofs.Octagonal(b, Jade, distance + 1.6f, next, next < 1 ? 2.5f : 1.2f);
    }

    /// The house of a trade's guild, 4.1 m square and three storeys high, in a corner of the quarter. It shows its -x and -z sides.
    public static void Pavilion(MeshBuilder b, Trade trade)
    {
        const float Half = 2.05f, Floor = 3.3f;
        b.Upright(trade.Wall, 0, 0, 0, Half * 2, Floor * 3, Half * 2);                          // walls
        for (int turn = 0; turn <= 90; turn += 90)
            using (b.Place(0, 0, 0, turn))
            {
                foreach (int side in LeftAndRight)
                    b.Patch(Lacquer, side * (Half - .13f), 0, -Half - .02f, .3f, Floor * 3);    // posts
                b.Door(trade.Cloth, 0, -Half, 1.6f, 2.2f);
                b.Lattice(Paper, 0, Floor + 1.3f, -Half, 2.8f, 1.4f);
                b.Lattice(Paper, 0, Floor * 2 + 1.3f, -Half, 2.8f, 1.4f);
                b.Plaque(trade.Name, 2.88f, -Half, 2.2f, .62f);
            }
        for (int floor = 1; floor <= 2; floor++)
            using (b.Place(0, floor * Floor, 0)) TiledRoofs.Skirt(b, trade.Tiles, Half, [0, 90]);
        using (b.Place(0, Floor * 3, 0)) TiledRoofs.Hipped(b, trade.Tiles, 6.4f, 6.3f, 2.3f, 1);
        b.Lantern(-2.6f, Floor - .1f, -2.6f, .3f);
    }

    /// A tree in a stone bed. Its crown begins above the camera.
    public static void Tree(MeshBuilder b, Paint leaves, int seed)
    {
        const int Clouds = 6;
        var chance = new Random(seed);
        Vector3 knee = new(-.08f, 1.9f, .05f), fork = new(.2f, 3.1f, 0);
        b.Paint = Granite;
        b.Loft([new(0, .8f, .8f), new(.14f, .8f, .8f)], 8, 0, closeStart: false);   // bed
        b.Paint = Timber;
        b.Loft([new(0, .3f, .3f), new(.5f, .23f, .23f), new(knee.Y, .19f, .19f, knee.X, knee.Z),
            new(fork.Y, .15f, .15f, fork.X, fork.Z)], 8, 0, false, false);          // trunk
        for (int i = 0; i < Clouds; i++)
        {
            bool top = i == Clouds - 1;
            float reach = top ? .3f : 1.55f + chance.Within(.2f), wide = top ? 1.7f : 1.2f + chance.NextSingle() * .3f;
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / (Clouds - 1) + seed);
            var at = new Vector3(sin * reach, top ? 5.6f : 4.65f + i % 2 * .4f, cos * reach);
            b.Paint = Timber;
            b.Bar(fork, at, .11f, .05f, 4);                                         // bough
            b.LeafCloud(leaves.Tint(top ? 1.04f : .8f + i % 2 * .1f), at, new(wide, wide * .62f, wide), 20, chance);
        }
    }

    /// Stepped office towers all around, with some floors still lit.
    public static void Skyline(MeshBuilder b)
    {
        var chance = new Random(8);
        for (int turn = 0; turn < 360; turn += 18)
        {
            float width = 13 + chance.Next(10), height = 32 + chance.Next(48), distance = 160 + chance.Next(50);
            using (b.Place(0, 0, 0, turn + chance.Next(6)))
            {
                b.Patch(unlitTower, 0, 0, distance, width, height);                             // tower
                b.Patch(unlitTower, 0, height, distance, width * .6f, 3 + chance.Next(10));     // its top
                for (float y = 20; y < height - 3; y += 4)
                    if (chance.Next(3) > 0)
                        b.Patch(Paper, (chance.NextSingle() - .5f) * width * .5f, y, distance - .5f, width * .35f, 1.1f);
            }
        }
    }
}
