using System;
using System.Numerics;
using static Art.OldTownKit;

namespace Art;

/// What players steer by, besides the tower in the middle: the pavilion of each court, and the new city far behind the roofs.
static class OldTownLandmarks
{
    static readonly Paint unlitTower = new(0x282E58, .1f), plum = new(0x4C2C58, .1f), dusk = new(0x8884B0, .1f), evening = new(0xE8A088, .1f),
        eaves = new(0x283050, .1f), slates = new(0x50709C, .1f), office = new(0xF8B868, 0, Glow: .2f), mist = new(0xD0B4B0, .05f), sign = new(0xFF7040, 0, Glow: .3f);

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
                b.Patch(OldTownHouses.Panelling(trade), 0, .55f, -Half - .012f, Half * 2, .24f);
                b.Patch(Gold with { Gloss = .1f }, 0, .76f, -Half - .03f, Half * 2, .05f);
                foreach (int side in LeftAndRight) Charm(b, trade, side * 1.42f);
                for (int floor = 1; floor <= 2; floor++) Storey(b, trade, floor * Floor);
                b.Plaque(trade.Name, 2.88f, -Half, 2.2f, .62f);
            }
        for (int floor = 1; floor <= 2; floor++)
            using (b.Place(0, floor * Floor, 0)) TiledRoofs.Skirt(b, trade.Tiles, Half, [0, 90]);
        using (b.Place(0, Floor * 3, 0)) TiledRoofs.Hipped(b, trade.Tiles, 6.4f, 6.3f, 2.3f, 2.2f);
        b.Lantern(-2.6f, Floor - .1f, -2.6f, .3f);
    }

    // A window between beams, under a carved field that is dark below the next roof.
    static void Storey(MeshBuilder b, Trade trade, float y)
    {
        const float wall = -2.05f, half = 1.78f, lintel = 2.9f, eaves = 3.3f;
        Paint field = OldTownHouses.Panelling(trade), shade = field.Tint(.5f);
        b.Lattice(Paper, 0, y + 1.3f, wall, 2.8f, 1.4f);
        b.Blend(-Vector3.UnitZ, (new(-half, y + lintel, wall - .012f), field), (new(half, y + lintel, wall - .012f), field),
            (new(half, y + eaves, wall - .012f), shade), (new(-half, y + eaves, wall - .012f), shade));
        b.Patch(Timber, 0, y + lintel - .06f, wall - .034f, half * 2, .12f);
        b.Patch(field, 0, y + .8f, wall - .012f, half * 2, .36f);
        for (int i = -2; i <= 2 && !b.Coarse; i++) b.Spot(Gold with { Gloss = .1f }, i * .66f, y + 3.14f, wall - .026f, .1f, 4);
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

    /// The new city all around, in two rows that rise out of the haze: towers under the roofs of the old town, others that narrow in steps, slabs
    /// behind a great sign, and needles.
    public static void Skyline(MeshBuilder b)
    {
        var chance = new Random(8);
        for (int i = 0; i < 30; i++)
        {
            bool near = i % 2 == 0;
            float width = 15 + chance.Next(7), height = (near ? 36 : 58) + chance.Next(near ? 26 : 34);
            var wall = (i % 3 == 0 ? plum : unlitTower).Towards(dusk, near ? 0 : .3f);
            // Nearer and smaller than it seems: so the haze leaves it its lights and shades.
            using (b.Place(0, 0, 0, i * 12 + chance.Next(5), scale: .42f))
            using (b.Place(0, 0, near ? 150 + chance.Next(20) : 215))
                switch ((near ? i / 2 : i / 2 + 2) % 4)
                {
                    case 0: Roofed(b, wall, width, height, 4, near, chance); break;
                    case 1 when near: Roofed(b, wall, width * 1.6f, height * .66f, 2, near, chance); break;
                    case 2 when near: Roofed(b, wall, width * 1.2f, height * .84f, 3, near, chance); break;
                    case 1: Stepped(b, wall, width, height, near, chance); break;
                    case 2: Signed(b, wall, width * .8f, height, near, chance); break;
                    default: Needle(b, wall, height * 1.25f, near); break;
                }
        }
    }

    // Storey upon storey, each under tiles that turn up at their ends, with the lamps below them lit.
    static void Roofed(MeshBuilder b, Paint wall, float width, float height, int tiers, bool near, Random chance)
    {
        float y = 0, first = .4f + .12f * (4 - tiers), high = height * first;
        for (int tier = 0; tier < tiers; tier++, high = height * (1 - first) / (tiers - 1))
        {
            float w = width * (1 - tier * .17f), next = tier == tiers - 1 ? w * .34f : w - width * .17f;
            Block(b, tier == 0 ? mist : wall, wall, y, high, w);
            Windows(b, wall, w, MathF.Max(y + 1, 20), y + high - 3, near, chance);
            y += high;
            b.Patch(office, 0, y - 1.5f, -.6f, w * .9f, .9f);
            Tiles(b, y, w, next, tier == tiers - 1 ? 7.5f : 4);
        }
        b.Patch(eaves, 0, y + 7, -1.6f, width * .34f, 1);           // ridge
        foreach (int side in LeftAndRight)
            b.Decal(eaves, -1.6f, [new(side * width * .14f, y + 7.4f), new(side * width * .2f, y + 9.6f), new(side * width * .18f, y + 7)]);
    }

    // One side of a roof, from its eaves up, with a dark rim all round and the evening sun on its western half.
    static void Tiles(MeshBuilder b, float y, float wide, float top, float high)
    {
        const float rim = .55f;
        int west = WestOf(b);
        b.Decal(eaves, -1, [new(0, y - .6f), new(-wide * .5f, y - .6f), new(-wide * .7f, y + 2.2f), new(-wide * .56f, y + 1.9f), new(-top * .5f, y + high),
            new(top * .5f, y + high), new(wide * .56f, y + 1.9f), new(wide * .7f, y + 2.2f), new(wide * .5f, y - .6f)]);
        foreach (int side in LeftAndRight)
        {
            var tiles = side == west ? slates.Towards(evening, .62f) : slates;
            b.Decal(tiles, -1.3f, [new(0, y + rim), new(side * wide * .48f, y + rim), new(side * wide * .58f, y + 1.5f),
                new(side * top * .46f, y + high - rim), new(0, y + high - rim)]);
            for (int i = 1; i < 4; i += 2)                          // rows of tiles
            {
                float foot = side * wide * .14f * i, head = side * top * .12f * i;
                b.Decal(eaves.Towards(tiles, .5f), -1.5f, [new(foot - .16f, y + rim), new(head - .1f, y + high - rim),
                    new(head + .1f, y + high - rim), new(foot + .16f, y + rim)]);
            }
        }
    }

    // A crown of three steps, with ribs that run up to it and a mast.
    static void Stepped(MeshBuilder b, Paint wall, float width, float height, bool near, Random chance)
    {
        float y = 0;
        foreach (var (wide, high) in (ReadOnlySpan<(float, float)>)[(1, .68f), (.74f, .18f), (.46f, .14f)])
        {
            Block(b, y == 0 ? mist : wall, wall, y, high * height, width * wide);
            if (y == 0) Windows(b, wall, width * wide, 20, high * height - 4, near, chance);
            else for (int i = -1; i <= 1; i++) b.Patch(office, i * width * wide * .3f, y + 1.5f, -.5f, width * wide * .09f, high * height - 3);
            y += high * height;
            b.Patch(eaves, 0, y - .7f, -.7f, width * wide + 1.4f, 1.2f);
        }
        b.Decal(eaves, -.7f, [new(-width * .17f, y), new(0, y + width * .5f), new(width * .17f, y)]);
        b.Patch(eaves, 0, y + width * .3f, -.7f, .7f, 11);
    }

    // Its roof slopes, and a sign of three lit squares hangs down one side.
    static void Signed(MeshBuilder b, Paint wall, float width, float height, bool near, Random chance)
    {
        Block(b, mist, wall, 0, height, width);
        b.Decal(wall.Tint(.82f), 0, [new(-width / 2, height), new(-width / 2, height + width * .55f), new(width / 2, height)]);
        Windows(b, wall, width, 20, height - 3, near, chance);
        float side = width * .34f, x = width * .5f;
        b.Patch(eaves, x, height - side * 4.1f, -1, side + 1.2f, side * 3.7f);
        for (int i = 0; i < 3; i++)
            using (b.Place(x, height - side * (1.05f + i * 1.15f), -1.5f, 0, 0, i * 45))
                b.Spot(sign, 0, 0, 0, side * .46f, i == 1 ? 4 : 8);
    }

    // A shaft with two round decks, the lower one lit.
    static void Needle(MeshBuilder b, Paint wall, float height, bool near)
    {
        float r = near ? 4.4f : 5.4f, deck = height * .7f;
        b.Blend(-Vector3.UnitZ, (new(-r, 0, 0), mist), (new(r, 0, 0), mist), (new(r * .3f, height * .9f, 0), wall), (new(-r * .3f, height * .9f, 0), wall));
        Paint lit = wall.Towards(evening, .62f);
        float from = MathF.Min(0, WestOf(b) * r), to = from + r;
        b.Blend(-Vector3.UnitZ, (new(from, 0, -.3f), mist), (new(to, 0, -.3f), mist),
            (new(to * .3f, height * .9f, -.3f), lit), (new(from * .3f, height * .9f, -.3f), lit));
        b.Decal(wall.Tint(.86f), -.5f, [new(-r * .8f, deck - r), new(-r * 1.7f, deck), new(-r * 1.3f, deck + r), new(r * 1.3f, deck + r),
            new(r * 1.7f, deck), new(r * .8f, deck - r)]);
        b.Patch(office, 0, deck + .2f, -1, r * 2.8f, 1.3f);
        b.Spot(wall.Tint(.86f), 0, height * .9f, -.5f, r * .8f, 10);
        b.Patch(eaves, 0, height * .9f, -.7f, .8f, height * .2f);
    }

    const float Corner = .16f;

    static int WestOf(MeshBuilder b) => Vector3.TransformNormal(-Vector3.UnitX, b.At).X < 0 ? -1 : 1;

    // One sees two of its sides, and the evening sun on the one that looks west.
    static void Block(MeshBuilder b, Paint foot, Paint top, float y, float height, float width)
    {
        int west = WestOf(b);
        float corner = west * width * Corner;
        Vector3 up = new(0, height, 0);
        Side(-width / 2, corner, west < 0);
        Side(corner, width / 2, west > 0);

        void Side(float from, float to, bool lit)
        {
            Vector3 left = new(from, y, 0), right = new(to, y, 0);
            Paint low = lit ? foot.Towards(evening, .3f) : foot.Tint(.92f), high = lit ? top.Towards(evening, .7f) : top.Tint(.64f);
            b.Blend(-Vector3.UnitZ, (left, low), (right, low), (right + up, high), (left + up, high));
        }
    }

    // Floors where people still work, here and there.
    static void Windows(MeshBuilder b, Paint wall, float width, float from, float to, bool near, Random chance)
    {
        int west = WestOf(b);
        float corner = west * width * Corner, step = near ? 4.2f : 6.4f;
        for (float y = from; y < to; y += step)
            foreach (int side in LeftAndRight)
            {
                if (chance.Next(4) == 0) continue;
                float left = side < 0 ? -width / 2 + .9f : corner + .8f, right = side < 0 ? corner - .8f : width / 2 - .9f;
                int panes = Math.Max(1, (int)((right - left) / (near ? 4 : 12)));
                var glass = side == west ? wall.Towards(evening, .2f) : wall.Towards(office, near ? 1 : .7f) with { Glow = near ? .4f : .2f };
                for (int pane = 0; pane < panes; pane++)
                    if (chance.Next(3) > 0) b.Patch(glass, float.Lerp(left, right, (pane + .5f) / panes), y, -.5f, (right - left) / panes * .56f, step * .5f);
            }
    }
}
