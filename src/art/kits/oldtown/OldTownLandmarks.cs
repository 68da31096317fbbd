using System;
using System.Numerics;
using static Art.OldTownKit;

namespace Art;

/// What players steer by: the tower in the middle, a pavilion and a tree in each court, and the new city far behind the roofs.
static class OldTownLandmarks
{
    const float Deck = 4.4f;

    static readonly Paint unlitTower = new(0x444C70, .1f), dusk = new(0x9894B8, .1f), evening = new(0xE0A898, .1f),
        lampless = new(0x6C78A0, .1f), sign = new(0xE87848, 0, Glow: .16f);

    /// Three storeys of eight sides, on a base of 8.4 m square. Each side of the base shows whose quarter it looks to.
    public static void Tower(MeshBuilder b)
    {
        ReadOnlySpan<string> trades = ["SILK", "WINE", "TEA", "TEMPLE"];
        for (int side = 0; side < 4; side++)
            using (b.Place(0, 0, 0, side * 90)) Base(b, Trade.Named(trades[side]));
        b.Slab(Granite, 0, Deck - .3f, 0, 8.9f, .3f, 8.9f);     // deck
        Storey(b, Deck + .3f, 3.3f, 2.7f);
        Storey(b, Deck + 4.1f, 2.7f, 2.1f);
        Storey(b, Deck + 7.9f, 2.1f, .1f);
        b.Paint = Gold;                                         // the finial
        using (b.Place(0, Deck + 12.8f, 0))
            b.Loft([new(0, .5f, .5f), new(.5f, .2f, .2f), new(.9f, .45f, .45f), new(1.3f, .12f, .12f), new(3, .02f, .02f)], 8);
    }

    static void Base(MeshBuilder b, Trade trade)
    {
        const float Face = -4.17f, Rail = -4.3f;
        for (int i = 0; i < 5; i++) b.Patch(Granite.Tint(i % 2 == 0 ? 1.02f : 1.1f), 0, i * .82f, Face, 8.34f, .82f);   // courses
        b.Upright(Brick, 4, 0, -4, .44f, Deck - .3f, .44f);                                                             // corner
        b.Patch(Brick, 0, 0, Face - .03f, 8, .6f);                                                                      // foot
        b.Door(Jade.Tint(.85f), 0, Face, 2.2f, 2.7f);
        using (b.Place(0, 3.15f, Face)) TiledRoofs.Pent(b, Jade, 3.4f);
        foreach (int side in LeftAndRight)
        {
            b.Lantern(side * 2.6f, Deck - .55f, Face - .3f, .36f);
            b.Patch(Timber, side * 2.65f, 1.02f, Face - .02f, 1.5f, 1.5f);                                              // panel
            b.Patch(trade.Cloth, side * 2.65f, 1.1f, Face - .035f, 1.34f, 1.34f);
            using (b.Place(side * 2.65f, 1.77f, Face - .05f, scale: 1.05f)) trade.Emblem(b, Plaster);
        }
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

    /// A tree in a stone bed. Its crown begins above the camera, and lets the sky through.
    public static void Tree(MeshBuilder b, Paint leaves, int seed)
    {
        const int boughs = 6;
        var chance = new Random(seed);
        Vector3 knee = new(-.08f, 1.9f, .05f), fork = new(.2f, 3.2f, 0);
        b.Paint = Granite;
        b.Loft([new(0, .8f, .8f), new(.14f, .8f, .8f)], 8, 0, closeStart: false);   // bed
        b.Paint = Timber;
        b.Loft([new(0, .36f, .36f), new(.4f, .22f, .22f), new(knee.Y, .18f, .18f, knee.X, knee.Z),
            new(fork.Y, .15f, .15f, fork.X, fork.Z)], 7, 0, false, false);          // trunk
        for (int i = 0; i < boughs; i++)
        {
            var (sin, cos) = MathF.SinCos((i + chance.Within(.2f)) * MathF.Tau / boughs + seed);
            float reach = 1.75f + chance.Within(.25f), wide = .92f + chance.NextSingle() * .3f, y = 4.6f + i % 2 * .55f;
            Vector3 end = new(sin * reach, y, cos * reach), inner = new(sin * reach * .42f, y + .95f, cos * reach * .42f);
            b.Paint = Timber;
            b.Bar(fork, Vector3.Lerp(fork, end, .9f), .1f, .035f, 4);
            b.Clump(leaves.Tint(.86f + i % 3 * .08f), end, new(wide, wide * .66f, wide), chance);
            if (i % 2 == 0 && !b.Coarse) b.Clump(leaves.Tint(1.04f), inner, new(wide * .95f, wide * .66f, wide * .95f), chance);
        }
        b.Clump(leaves.Tint(1.12f), new(.1f, 6.2f, 0), new(.95f, .62f, .95f), chance);
        if (b.Coarse) return;
        for (int i = 0; i < 22; i++)                                                // what has fallen
        {
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            float reach = .95f + i * .07f, size = .06f + i % 3 * .02f;
            using (b.Place(sin * reach, Decals.Coat * 2, cos * reach, i * 50, 90))
                b.Decal(leaves.Tint(.9f + i % 3 * .14f), 0, [new(-size, 0), new(0, size * 1.5f), new(size, 0), new(0, -size * .8f)]);
        }
    }

    /// The new city: office towers all around in two rows, with some windows still lit.
    public static void Skyline(MeshBuilder b)
    {
        var chance = new Random(8);
        for (int turn = 0; turn < 360; turn += 12)
        {
            bool near = turn % 24 == 0;
            float width = 14 + chance.Next(9), height = (near ? 26 : 46) + chance.Next(40), distance = near ? 150 + chance.Next(20) : 215;
            Paint foot = unlitTower.Towards(dusk, near ? .45f : .8f), top = unlitTower.Towards(dusk, near ? 0 : .5f);
            using (b.Place(0, 0, 0, turn + chance.Next(6)))
            {
                Tower(b, foot, top, 0, height, width, distance);
                Tower(b, top, top, height, 3 + chance.Next(11), width * (.4f + chance.NextSingle() * .3f), distance);
                if (near) Windows(b, width, height, distance - .5f, chance);
            }
        }

        // One sees two of its sides, and the evening sun on the one that looks west.
        static void Tower(MeshBuilder b, Paint foot, Paint top, float y, float height, float width, float z)
        {
            var west = Vector3.TransformNormal(-Vector3.UnitX, b.At).X < 0 ? -1 : 1;
            float corner = west * width * .14f;
            Vector3 up = new(0, height, 0);
            Side(-width / 2, corner, west < 0);
            Side(corner, width / 2, west > 0);

            void Side(float from, float to, bool lit)
            {
                Vector3 left = new(from, y, z), right = new(to, y, z);
                Paint low = lit ? foot.Towards(evening, .3f) : foot, high = lit ? top.Towards(evening, .42f) : top;
                b.Blend(-Vector3.UnitZ, (left, low), (right, low), (right + up, high), (left + up, high));
            }
        }
    }

    // Floors of small windows, and here and there a sign.
    static void Windows(MeshBuilder b, float width, float height, float z, Random chance)
    {
        const int across = 3;
        for (float y = 18; y < height - 3; y += 4)
            for (int i = 0; i < across; i++)
                if (chance.Next(5) < 3)
                    b.Patch(chance.Next(3) == 0 ? Paper : lampless, ((i + .5f) / across - .5f) * width * .86f, y, z, width * .16f, 1.9f);
        if (chance.Next(3) == 0) b.Patch(sign, width * .5f - .6f, height * .52f, z - .3f, 1.7f, height * .36f);
    }
}
