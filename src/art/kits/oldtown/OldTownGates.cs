using System;
using System.Numerics;
using static Art.DockKit;
using static Art.OldTownKit;

namespace Art;

/// The walls between the courts, and the ways through. All run along x.
static class OldTownGates
{
    const float WallHeight = 3.4f, WallThickness = .5f;

    /// Spans a lane of 7.2 m. Towards the market it names the trade that lies behind it.
    public static void OfHonour(MeshBuilder b, Trade trade)
    {
        foreach (int side in LeftAndRight)
        {
            b.Slab(Granite, side * 3.3f, 0, 0, .6f, 1.1f, .6f);           // pedestal
            b.Upright(Lacquer, side * 3.3f, 1.1f, 0, .44f, 3.7f, .44f);   // column
            b.Lantern(side * 2.3f, 3.8f, 0, .32f);
            using (b.Place(side * 2.5f, 4.8f, 0)) TiledRoofs.Gabled(b, trade.Tiles, 2.2f, 1.6f, .55f);
        }
        b.Slab(Lacquer, 0, 3.8f, 0, 7.2f, .28f, .3f);                     // lintel
        b.Upright(trade.Cloth, 0, 4.08f, 0, 6.4f, .65f, .2f);             // frieze
        b.Slab(Lacquer, 0, 4.08f, 0, 3.2f, 1.5f, .3f);                    // tablet
        b.Plaque(trade.Name, 4.75f, -.15f, 2.8f, .9f);
        using (b.Place(0, 0, 0, 180)) b.Plaque("MARKET", 4.75f, -.15f, 2.8f, .9f);
        using (b.Place(0, 5.6f, 0)) TiledRoofs.Hipped(b, trade.Tiles, 4.8f, 2.4f, 1);
    }

    /// The way out of the quarter, shut for the night: 7 m wide, its front at z = 0.
    public static void OfTheTown(MeshBuilder b, Trade trade)
    {
        b.Upright(Brick.Tint(1.2f), 0, 0, 2, 7, 5.2f, 4);                                             // gatehouse
        b.Door(trade.Cloth, 0, 0, 3.2f, 3.6f);
        b.Slab(Granite, 0, 4.9f, 1.9f, 7.2f, .3f, 4.2f);                                              // cornice
        for (int i = -3; i <= 3; i++) b.Patch(Brick.Tint(1.2f), i * 1.05f, 5.2f, -.1f, .65f, .55f);   // battlements
        b.Upright(Lacquer, 0, 5.2f, 2.2f, 5, 2.6f, 2.6f);                                             // guard room
        b.Lattice(Paper, 0, 6.1f, .9f, 4.2f, 1.3f);
        using (b.Place(0, 7.8f, 2.2f)) TiledRoofs.OverStreet(b, trade.Tiles, 7.6f, 5, 1.9f);
        b.Lantern(0, 4.9f, -.5f, .45f);
    }

    /// A covered bridge between two houses, high above an alley.
    public static void Archway(MeshBuilder b, float width)
    {
        b.Slab(Timber, 0, 3.4f, 0, width, .3f, 1.2f);       // floor
        b.Upright(Boards, 0, 3.7f, 0, width, 1.5f, 1.1f);   // walls
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn)) b.Lattice(Paper, 0, 4.2f, -.55f, width - 1.2f, .75f);
        using (b.Place(0, 5.2f, 0)) TiledRoofs.Gabled(b, Slate, width, 2, .6f);
        b.Lantern(0, 3.4f, 0, .26f);
    }

    public static void Wall(MeshBuilder b, Trade trade, float length)
    {
        b.Upright(trade.Wall, 0, 0, 0, length, WallHeight, WallThickness);   // wall
        b.Upright(Brick, 0, 0, 0, length, .7f, WallThickness + .06f);        // brick foot
        Coping(b, trade, length);
        if (length < 3) return;
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn)) b.Lattice(trade.Tiles, 0, 1.6f, -WallThickness / 2, 1.3f, 1);
    }

    /// 5.2 m of wall with a round opening.
    public static void Moon(MeshBuilder b, Trade trade)
    {
        const float Half = 2.6f, Radius = 1.8f, Middle = 1.15f, Rim = .24f, Face = WallThickness / 2;
        int steps = b.Coarse ? 12 : 18;
        float foot = MathF.Acos(-Middle / Radius);
        for (int i = 0; i < steps; i++)
        {
            float from = foot * (2f * i / steps - 1), to = from + 2 * foot / steps;
            b.Paint = Brick.Tint(i % 2 == 0 ? .85f : .95f);
            TiledRoofs.Quad(b, Vector3.UnitY * Middle - On(from, Radius, 0),
                On(from, Radius, -Face - .03f), On(to, Radius, -Face - .03f), On(to, Radius, Face + .03f), On(from, Radius, Face + .03f));
            foreach (int side in LeftAndRight)
            {
                float z = side * Face, proud = side * (Face + .03f);
                b.Paint = Brick.Tint(i % 2 == 0 ? .85f : .95f);
                TiledRoofs.Quad(b, Vector3.UnitZ * side,
                    On(from, Radius, proud), On(to, Radius, proud), On(to, Radius + Rim, proud), On(from, Radius + Rim, proud));
                b.Paint = trade.Wall;
                TiledRoofs.Quad(b, Vector3.UnitZ * side, On(from, Radius, z), On(to, Radius, z), Outside(to, z), Outside(from, z));
            }
        }
        Coping(b, trade, Half * 2);

        static Vector3 On(float angle, float radius, float z) => new(radius * MathF.Sin(angle), Middle + radius * MathF.Cos(angle), z);

        // The place on the wall's outline that belongs to one on the opening: along the top first, then down the side.
        static Vector3 Outside(float angle, float z)
        {
            float way = MathF.Abs(angle) / MathF.Acos(-Middle / Radius) * 3;
            return new(MathF.Sign(angle) * Half * MathF.Min(1, way), WallHeight * MathF.Min(1, (3 - way) / 2), z);
        }
    }

    static void Coping(MeshBuilder b, Trade trade, float length)
    {
        using (b.Place(0, WallHeight + .08f, 0)) TiledRoofs.Gabled(b, trade.Tiles, length, 1.1f, .32f, .9f);
    }
}
