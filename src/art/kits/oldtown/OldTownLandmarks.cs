using System;
using System.Numerics;
using static Art.DockKit;
using static Art.OldTownKit;

namespace Art;

/// What players steer by: the tower in the middle, a different way out on each side, and the new city far behind the roofs.
static class OldTownLandmarks
{
    const float Deck = 4.4f;

    static readonly Paint unlitTower = new(0x4C5474, .1f);

    /// Three storeys of eight sides, on a deck that four piers carry.
    public static void Tower(MeshBuilder b)
    {
        using (b.Place(0, Deck, 0))
        {
            b.Paint = Timber.Tint(1.3f);
            using (b.Place(0, 0, 0, 22.5f)) b.Cylinder(0, .5f, 6.5f, sides: 8, bevel: 0);                                           // deck
            for (int turn = 0; turn < 360; turn += 45)
                using (b.Place(0, 0, 0, turn)) Railing(b, 6);
            b.Lantern(0, 0, 0, .6f);
        }
        Storey(b, Deck + .5f, 4.2f, 3.2f);
        Storey(b, Deck + 4.3f, 3.2f, 2.3f);
        Storey(b, Deck + 8.1f, 2.3f, .1f);
        b.Paint = Gold;
        using (b.Place(0, Deck + 13, 0))
            b.Loft([new(0, .5f, .5f), new(.5f, .2f, .2f), new(.9f, .45f, .45f), new(1.3f, .12f, .12f), new(3, .02f, .02f)], 8);    // finial
    }

    static void Railing(MeshBuilder b, float distance)
    {
        float side = distance * TiledRoofs.HalfSide * 2;
        b.Slab(Jade, 0, -.05f, -distance, side, .6f, .14f);                                 // fascia
        b.Slab(Lacquer, 0, 1.25f, -distance, side, .1f, .12f);                              // handrail
        for (int i = 0; i < 4; i++)
        {
            b.Patch(Lacquer, side * (i / 4f - .5f), .5f, -distance - .08f, .14f, .95f);     // baluster
            b.Patch(Gold, side * (i - 1.5f) / 4, .17f, -distance - .09f, .7f, .16f);        // inlay
        }
        b.Lantern(side / 2, -.05f, -distance, .3f);
    }

    static void Storey(MeshBuilder b, float y, float distance, float next)
    {
        const float Height = 2.7f;
        float side = distance * TiledRoofs.HalfSide * 2;
        for (int turn = 0; turn < 360; turn += 45)
            using (b.Place(0, y, 0, turn))
            {
                b.Patch(Plaster, 0, -.3f, -distance, side, Height + .3f);               // wall
                b.Patch(Jade, 0, Height - .5f, -distance - .03f, side, .4f);            // frieze
                b.Lattice(Paper, 0, .7f, -distance, side * .62f, 1.3f);
                b.Slab(Lacquer, side / 2, -.3f, -distance, .32f, Height + .3f, .32f);   // post
            }
        using (b.Place(0, y + Height, 0)) TiledRoofs.Octagonal(b, Jade, distance + 1.6f, next, next < 1 ? 2.5f : 1.2f);
    }

    public static void Pier(MeshBuilder b)
    {
        b.Paint = Granite;
        b.Block(0, 0, 0, 2.4f, .7f, 2.4f, .05f);                                                                                // foot
        b.Block(0, Deck - .4f, 0, 2.4f, .4f, 2.4f, .05f);                                                                       // cap
        for (int i = 0; i < 3; i++) b.Slab(Brick.Tint(i % 2 == 0 ? 1.12f : 1.04f), 0, .7f + i * 1.1f, 0, 2.3f, 1.1f, 2.3f);     // shaft
        for (int turn = 0; turn < 360; turn += 90)
            using (b.Place(0, 0, 0, turn)) b.Lattice(Paper, 0, 2.7f, -1.15f, .7f, .9f);
    }

    /// A gate of honour, 8 m wide, with a fence that shuts the lane behind it.
    public static void Gate(MeshBuilder b, Paint tiles)
    {
        foreach (int side in LeftAndRight)
        {
            Post(side * 1.8f, 6.2f);
            Post(side * 3.7f, 4.5f);
            b.Slab(Indigo, side * 2.75f, 3.7f, 0, 1.9f, .6f, .24f);                         // side lintel
            b.Lantern(side * 2.75f, 3.7f, 0, .34f);
            using (b.Place(side * 3, 4.55f, 0)) TiledRoofs.Hipped(b, tiles, 2.8f, 2, .75f);
        }
        b.Slab(Indigo, 0, 4.6f, 0, 3.6f, 1.4f, .24f);                                       // middle lintel
        b.Patch(Gold, 0, 4.85f, -.15f, 2.4f, .9f);                                          // tablet's frame
        b.Patch(Timber.Tint(.6f), 0, 4.92f, -.18f, 2.26f, .76f);                            // tablet
        b.Words(Paper, "MARKET", 0, 5.3f, -.22f, .36f);
        using (b.Place(0, 6.2f, 0)) TiledRoofs.Hipped(b, tiles, 5.6f, 2.6f, 1.1f);
        for (float x = -3.9f; x < 4; x += .3f) b.Patch(Timber, x, 0, .1f, .08f, 2.3f);      // fence
        b.Slab(Timber, 0, 2, .1f, 8, .12f, .1f);                                            // upper rail
        b.Slab(Timber, 0, .4f, .1f, 8, .12f, .1f);                                          // lower rail

        void Post(float x, float height)
        {
            b.Slab(Granite, x, 0, 0, .62f, 1.1f, .62f);                                     // pedestal
            b.Slab(Lacquer, x, 1.1f, 0, .38f, height - 1.1f, .38f);                         // column
        }
    }

    /// A garden wall, 8 m wide, with a round opening behind bars.
    public static void MoonGate(MeshBuilder b)
    {
        const float Radius = 1.6f, Middle = 1.45f, Height = 3.7f;
        const int Steps = 10;
        var half = new Vector2[Steps + 5];
        for (int i = 0; i <= Steps; i++) half[i] = OnRim(i);
        (half[^4], half[^3], half[^2], half[^1]) = (new(0, -.3f), new(4, -.3f), new(4, Height), new(0, Height));
        foreach (int side in LeftAndRight)
            using (b.Place(0, 0, 0, side * 90))
            {
                b.Paint = Plaster;
                b.Plate(half, .5f, 0);                                                                                   // half of the wall
                b.Paint = Brick.Tint(.8f);
                for (int i = 0; i < Steps; i++)
                    b.Strut(new(side * .24f, OnRim(i).Y, OnRim(i).X), new(side * .24f, OnRim(i + 1).Y, OnRim(i + 1).X), .12f);      // rim
            }
        for (float x = -1.5f; x < 1.6f; x += .3f) b.Patch(Timber, x, 0, .1f, .06f, Height);                                         // bars
        foreach (int side in LeftAndRight) b.Lantern(side * 2.5f, Height - .1f, -.55f, .3f);
        using (b.Place(0, Height, 0)) TiledRoofs.Hipped(b, Slate, 8.2f, 1.5f, .5f, .4f);

        static Vector2 OnRim(int step) =>
            new(Radius * MathF.Sin(step * MathF.PI / Steps), Middle + Radius * MathF.Cos(step * MathF.PI / Steps));
    }

    public static void Tree(MeshBuilder b, Paint leaves, int seed)
    {
        var chance = new Random(seed);
        var fork = new Vector3(.25f, 3, 0);
        b.Paint = Timber;
        b.Bar(Vector3.Zero, fork, .3f, .2f, 6);                                 // trunk
        for (int i = 0; i < 7; i++)
        {
            float reach = 2.2f - i * .3f, size = 1.4f + chance.NextSingle() * .5f;
            var crown = new Vector3(MathF.Sin(i * 2.4f) * reach, 4.6f + i * .4f, MathF.Cos(i * 2.4f) * reach);
            b.Paint = Timber;
            b.Bar(fork, crown, .13f, .05f, 4);                                  // bough
            b.Paint = leaves.Tint(.85f + chance.NextSingle() * .3f) with { Gloss = .05f, Grain = Grain.Plaster, Rough = 1 };
            b.Ball(crown.X, crown.Y, crown.Z, size, size * .65f, size, 10);     // leaves
        }
    }

    /// Stepped office towers all around, with some floors still lit.
    public static void Skyline(MeshBuilder b)
    {
        var chance = new Random(8);
        for (int turn = 0; turn < 360; turn += 12)
        {
            float width = 13 + chance.Next(10), height = 32 + chance.Next(48), distance = 160 + chance.Next(50);
            using (b.Place(0, 0, 0, turn + chance.Next(6)))
            {
                b.Slab(unlitTower, 0, 0, distance + width / 2, width, height, width);                                       // tower
                b.Slab(unlitTower, 0, height, distance + width / 2, width * .6f, 3 + chance.Next(10), width * .6f);         // top
                for (float y = 20; y < height - 3; y += 4)
                    if (chance.Next(3) > 0)
                        b.Patch(Paper, (chance.NextSingle() - .5f) * width * .5f, y, distance - .5f, width * .35f, 1.1f);   // lit floor
            }
        }
    }
}
