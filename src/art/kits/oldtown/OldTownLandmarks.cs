using System;
using System.Numerics;
using static Art.OldTownKit;

namespace Art;

/// What players steer by: the tower in the middle, a pavilion and a tree in each court, and the new city far behind the roofs.
static class OldTownLandmarks
{
    const float Deck = 4.4f;

    static readonly Paint unlitTower = new(0x444C70, .1f), dusk = new(0x9894B8, .1f), evening = new(0xE0A898, .1f),
        lampless = new(0x7C88B0, .1f), office = new(0xF8B868, 0, Glow: .2f), mist = new(0xD0B4B0, .05f),
            sign = new(0xE87848, 0, Glow: .16f);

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
        b.Upright(Lacquer.Tint(1.25f), 4, .8f, -4, .44f, Deck - 1.1f, .44f);                                            // corner post
        b.Slab(Granite.Tint(1.1f), 4, 0, -4, .5f, .8f, .5f);                                                            // on its stone
        foreach (float y in (ReadOnlySpan<float>)[.95f, Deck - .75f]) b.Upright(Gold, 4, y, -4, .465f, .09f, .465f);
        b.Foot(Face - .03f, 8);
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
                b.Lattice(Paper, 0, .7f, -distance, side * .62f, 1.3f, aloft: true);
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
                b.Patch(GreyBrick, 0, 0, -Half - .012f, Half * 2, .55f);                        // foot
                foreach (int side in LeftAndRight) Charm(b, trade, side * 1.42f);
                b.Lattice(Paper, 0, Floor + 1.3f, -Half, 2.8f, 1.4f);
                b.Lattice(Paper, 0, Floor * 2 + 1.3f, -Half, 2.8f, 1.4f);
                b.Plaque(trade.Name, 2.88f, -Half, 2.2f, .62f);
            }
        for (int floor = 1; floor <= 2; floor++)
            using (b.Place(0, floor * Floor, 0)) TiledRoofs.Skirt(b, trade.Tiles, Half, [0, 90]);
        using (b.Place(0, Floor * 3, 0)) TiledRoofs.Hipped(b, trade.Tiles, 6.4f, 6.3f, 2.3f, 2.2f);
        b.Lantern(-2.6f, Floor - .1f, -2.6f, .3f);
    }

    // A strip of red paper beside a door, with the trade's sign for luck.
    static void Charm(MeshBuilder b, Trade trade, float x)
    {
        using var _ = b.Place(x, .85f, -2.05f);
        b.Patch(Gold, 0, -.03f, -.024f, .42f, 1.52f);
        b.Patch(Silk with { Glow = 0 }, 0, 0, -.036f, .36f, 1.46f);
        for (int i = 0; i < 3 && !b.Distant; i++)
            using (b.Place(0, .26f + i * .47f, -.05f, scale: .29f)) trade.Emblem(b, Gold);
    }

    /// The new city all around: office towers in two rows that rise out of the haze, the nearer ones with their windows lit.
    public static void Skyline(MeshBuilder b)
    {
        var chance = new Random(8);
        for (int turn = 0; turn < 360; turn += 12)
        {
            bool near = turn % 24 == 0;
            float width = 13 + chance.Next(9), height = (near ? 30 : 46) + chance.Next(near ? 34 : 44),
                distance = near ? 150 + chance.Next(20) : 215;
            Paint top = unlitTower.Towards(dusk, near ? .12f : .62f);
            using (b.Place(0, 0, 0, turn + chance.Next(6)))
            {
                Block(b, mist, top, 0, height, width, distance);
                float upper = width * (.45f + chance.NextSingle() * .25f), storeys = 4 + chance.Next(12);
                Block(b, top, top, height, storeys, upper, distance);
                if (turn % 36 == 0) b.Patch(top, 0, height + storeys, distance, .9f, 12);                       // mast
                Windows(b, top, width, height, distance - .5f, near, chance);
                if (turn % 48 == 12) Spire(b, top, upper, height + storeys, distance);
            }
        }

        // One sees two of its sides, and the evening sun on the one that looks west.
        static void Block(MeshBuilder b, Paint foot, Paint top, float y, float height, float width, float z)
        {
            int west = WestOf(b);
            float corner = west * width * Corner;
            Vector3 up = new(0, height, 0);
            Side(-width / 2, corner, west < 0);
            Side(corner, width / 2, west > 0);

            void Side(float from, float to, bool lit)
            {
                Vector3 left = new(from, y, z), right = new(to, y, z);
                Paint low = lit ? foot.Towards(evening, .6f) : foot.Tint(.88f), high = lit ? top.Towards(evening, .72f) : top.Tint(.82f);
                b.Blend(-Vector3.UnitZ, (left, low), (right, low), (right + up, high), (left + up, high));
            }
        }
    }

    // A roof that narrows in steps.
    static void Spire(MeshBuilder b, Paint paint, float width, float y, float z)
    {
        b.Decal(paint, z, [new(-width / 2, y), new(-width * .3f, y + width * .35f), new(width * .3f, y + width * .35f), new(width / 2, y)]);
        b.Decal(paint, z, [new(-width * .18f, y + width * .35f), new(0, y + width * .9f), new(width * .18f, y + width * .35f)]);
    }

    const float Corner = .16f;

    static int WestOf(MeshBuilder b) => Vector3.TransformNormal(-Vector3.UnitX, b.At).X < 0 ? -1 : 1;

    // A grid over each side, drawn as bands of glass with piers before them: lit in the shade, and dark where the evening sun falls.
    static void Windows(MeshBuilder b, Paint wall, float width, float height, float z, bool near, Random chance)
    {
        int west = WestOf(b);
        float corner = west * width * Corner, step = near ? 3.6f : 5.4f;
        foreach (int side in LeftAndRight)
        {
            bool sunny = side == west;
            float from = side < 0 ? -width / 2 + .7f : corner + .6f, to = side < 0 ? corner - .6f : width / 2 - .7f, breadth = to - from, middle = (from + to) / 2;
            Paint face = sunny ? wall.Towards(evening, .68f) : wall.Tint(.84f),
                glass = sunny ? face.Towards(lampless, .55f) : face.Towards(office, near ? .7f : .36f) with { Glow = near ? .12f : .05f };
            for (float y = 20; y < height - 3; y += step)
                b.Patch(chance.Next(5) == 0 ? face.Tint(.8f) : glass, middle, y, z, breadth, step * .52f);
            int piers = Math.Max(1, (int)(breadth / (near ? 2.3f : 3.4f)));
            for (int i = 1; i < piers; i++) b.Patch(face, from + breadth * i / piers, 18, z - .25f, near ? .8f : 1.1f, height - 20);
        }
        if (near && chance.Next(3) == 0) b.Patch(sign, width * .5f - .6f, height * .52f, z - .5f, 1.7f, height * .3f);
    }
}
