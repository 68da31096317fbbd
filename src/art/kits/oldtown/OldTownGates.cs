using System;
using System.Numerics;
using static Art.OldTownKit;

namespace Art;

/// The walls between the courts, and the ways through. All run along x.
static class OldTownGates
{
    const float WallHeight = 3.4f, WallThickness = .5f, MoonWidth = 5.2f, MoonRadius = 1.8f, MoonMiddle = 1.15f;

    static readonly Paint climber = new(0x5C8848, .1f);

    /// Spans a lane of 7.2 m. Towards the market it names the trade that lies behind it.
    public static void OfHonour(MeshBuilder b, Trade trade)
    {
        foreach (int side in LeftAndRight)
        {
            b.Slab(Granite, side * 3.3f, 0, 0, .6f, 1.1f, .6f);             // pedestal
            b.Upright(Lacquer, side * 3.3f, 1.1f, 0, .44f, 3.7f, .44f);     // column
            b.Lantern(side * 2.3f, 3.8f, 0, .32f);
            using (b.Place(side * 2.5f, 4.8f, 0)) TiledRoofs.Gabled(b, trade.Tiles, 2.2f, 1.6f, .55f);
        }
        b.Slab(Lacquer, 0, 3.8f, 0, 7.2f, .28f, .3f);                       // lintel
        b.Upright(trade.Cloth, 0, 4.08f, 0, 6.4f, .65f, .2f);               // frieze
        b.Slab(Lacquer, 0, 4.08f, 0, 3.2f, 1.5f, .3f);                      // tablet
        b.Plaque(trade.Name, 4.75f, -.15f, 2.8f, .9f);
        using (b.Place(0, 0, 0, 180)) b.Plaque("MARKET", 4.75f, -.15f, 2.8f, .9f);
        b.BothSides(_ =>
        {
            using (b.Place(0, 3.82f, -.12f)) trade.Balcony(b, 5.8f);
        });
        using (b.Place(0, 5.6f, 0)) TiledRoofs.Hipped(b, trade.Tiles, 4.8f, 2.4f, 1);
    }

    /// The way out of the quarter, shut for the night: 7 m wide, its front at z = 0.
    public static void OfTheTown(MeshBuilder b, Trade trade)
    {
        // The evening sun stands straight before the temples' gate: of pale stone it would outshine the court behind it.
        float tone = trade is TempleTrade ? .62f : 1;
        b.Upright(Brick.Tint(1.2f * tone), 0, 0, 2, 7, 5.2f, 4);                                        // gatehouse
        for (int i = 0; i < 5; i++) b.Patch(Brick.Tint((i % 2 == 0 ? 1.02f : 1.16f) * tone), 0, i * .96f, -.02f, 7, .96f);  // courses
        TownDoor(b, trade.Tiles.Towards(Timber, .55f).Tint(.5f * MathF.Sqrt(tone)));
        BesideTownDoor(b, trade);
        using (b.Place(0, 4.92f, -.06f)) trade.Balcony(b, 5.4f, room: .9f);
        foreach (int side in LeftAndRight)
        {
            using (b.Place(side * 2.72f, 4.5f, -.05f)) b.Drape(trade.Cloth, Gold.Tint(.9f), 1, 2.4f, 4, .05f);
            using (b.Place(side * 2.72f, 3.4f, -.13f, scale: .8f)) trade.Emblem(b, Plaster);
        }
        b.Slab(Granite, 0, 4.9f, 1.9f, 7.2f, .3f, 4.2f);                                                // cornice
        for (int i = -3; i <= 3; i++) b.Patch(Brick.Tint(1.2f), i * 1.05f, 5.2f, -.1f, .65f, .55f);     // battlements
        b.Upright(Lacquer, 0, 5.2f, 2.2f, 5, 2.6f, 2.6f);                                               // guard room
        b.Lattice(Paper, 0, 6.1f, .9f, 4.2f, 1.3f);
        using (b.Place(0, 7.8f, 2.2f)) TiledRoofs.OverStreet(b, trade.Tiles, 7.6f, 5, 1.9f);
        b.Lantern(0, 4.9f, -.5f, .45f);
    }

    // Old wood under iron and gilded studs, dark at its foot from carts and boots. Above, it is pierced: the street's lamps shimmer through.
    static void TownDoor(MeshBuilder b, Paint leaves)
    {
        const float width = 3.2f, height = 3.6f, leaf = width / 4, face = -.116f;
        b.Door(leaves, 0, 0, width, height, hasRings: false);
        if (b.Distant) return;
        Paint iron = Palette.Steel.Tint(.42f) with { Gloss = .4f };
        foreach (int side in LeftAndRight)
        {
            for (int i = 0; i < 9; i++)
            {
                float x = side * leaf + (i % 3 - 1) * .34f, y = .58f + i / 3 * .42f;
                if (!b.Coarse) b.Spot(leaves.Tint(.4f), x - .015f, y - .025f, face, .115f, 10);          // their shade
                b.Boss(Gold.Tint(.95f), x, y, face - .006f, .09f, .07f, 8);
            }
            b.Pierced(leaves.Tint(1.3f), Paper, leaves.Tint(.7f) with { Grain = Grain.None, Glow = .05f }, side * leaf, 2.3f, face, 1.12f, 1.08f, .16f);
            foreach (float y in (ReadOnlySpan<float>)[1.69f, 2.1f]) b.Patch(iron, side * leaf, y, face, width / 2 - .06f, .1f);
            if (b.Coarse) continue;
            b.Spot(iron, side * .36f, 1.95f, face - .012f, .17f, 10);
            b.Spot(Gold.Tint(.8f), side * .36f, 1.97f, face - .02f, .07f, 8);
            b.Hoop(iron.Tint(1.5f), side * .36f, 1.83f, face - .02f, .13f, .035f, .04f, 12);            // ring to pull it by
            float left = side * leaf - width / 4 + .02f, right = left + width / 2 - .04f;
            b.Blend(-Vector3.UnitZ, (new(left, .04f, face + .02f), leaves.Tint(.25f)), (new(right, .04f, face + .02f), leaves.Tint(.25f)),
                (new(right, .42f, face + .02f), leaves.Tint(.8f)), (new(left, .42f, face + .02f), leaves.Tint(.8f)));
        }
    }

    // A foot of grey brick like the other walls', joints between the stones, a place where the plaster has come off, and jars that wait for a cart.
    static void BesideTownDoor(MeshBuilder b, Trade trade)
    {
        const float face = -.03f, middle = 2.69f, wide = 1.62f;
        foreach (int side in LeftAndRight)
            using (b.Place(side * middle, 0, 0)) b.Foot(face - .02f, wide);
        if (b.Coarse) return;
        for (int i = 0; i < 12; i++)
        {
            int course = i / 4;
            float low = MathF.Max(.7f, course * .96f);
            b.Patch(Brick.Tint(trade is TempleTrade ? .46f : .74f), (i % 2 == 0 ? -1 : 1) * (2.05f + i / 2 % 2 * .62f + course * .2f), low, face, .022f, (course + 1) * .96f - low);
        }
        b.BareBricks(Brick.Tint(1.08f), BareBrick, -2.5f, 1.3f, face, .9f, trade.Seed / 7);
        for (int i = 0; i < 2; i++) OldTownMarket.Jar(b, i == 0 ? trade.Tiles.Tint(.7f) : Brick.Tint(1.25f), 2.3f + i * .48f, -.36f, .5f - i * .12f);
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
        b.BothSides(_ => Plastered(b, trade.Wall, length));
        b.BothSides(_ => b.Foot(-WallThickness / 2 - .03f, length + .06f));
        foreach (int side in LeftAndRight)
        {
            using (b.Place(side * length / 2, 0, 0, side * -90)) b.Patch(trade.Wall, 0, 0, 0, WallThickness, WallHeight);
            using (b.Place(side * (length / 2 + .03f), 0, 0, side * -90)) b.Foot(0, WallThickness + .06f);
        }
        Coping(b, trade, length);
        if (length < 3)
        {
            b.BothSides(_ =>
            {
                Beams(b, trade, length);
                using (b.Place(0, 0, -WallThickness / 2)) OldTownHouses.Hanging(b, trade, 0, 2.82f, length * .5f, 1.4f);
            });
            return;
        }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                float side = turn == 0 ? 1 : -1;
                int picture = trade.Seed / 7 + (turn == 0 ? 0 : 2) + (length > 5 ? 1 : 0);
                bool isHalfHidden = length > 5 && turn != 0;        // the court's landmark stands before it
                float at = side * (isHalfHidden ? 1.45f : .34f), wide = isHalfHidden ? 2 : length - 2.42f;
                using (b.Place(at, 1.1f, -WallThickness / 2)) OldTownMurals.Paint(b, trade, wide, 1.6f, picture);
                Timbers(b, trade, length, at, wide);
                if (turn == 0 && trade.Seed == 0) b.BareBricks(trade.Wall, BareBrick, side * (.74f - length / 2), 2.2f, -WallThickness / 2, 1, trade.Seed / 7);
                else if (turn == 0) b.AirBrick(Granite.Tint(1.12f), Tile, trade.Wall.Tint(.3f), side * (.78f - length / 2), 2.12f, -WallThickness / 2, .72f, .96f);
                else using (b.Place(0, 0, -WallThickness / 2)) OldTownHouses.Hanging(b, trade, side * (.78f - length / 2), 2.78f, .84f, 1.5f);
                if (turn == 0) Corner(b, trade, -length / 2);
                // A lantern over the picture, and a climber that has come over the wall beside it. It keeps off the end, whose corner it would darken,
                // and with that the plaster up to the gate.
                b.Lantern(at - side * wide * .28f, 3.3f, -WallThickness / 2 - .34f, .2f);
                var chance = new Random(trade.Seed + turn);
                if (!isHalfHidden) Climber(b, trade, side * (length / 2 - .62f), .08f, 1.7f, chance);
                for (int i = 0; i < 3; i++)
                    OldTownMarket.Jar(b, i == 1 ? trade.Tiles : Brick.Tint(1.25f), side * (length / 2 - .5f - i * .46f), -.5f,
                        .48f - i * .09f);
            }
    }

    // It has come over the wall: a soft clump under the tiles, from which three shoots hang, the longest in the middle.
    static void Climber(MeshBuilder b, Trade trade, float x, float apart, float length, Random chance)
    {
        const float face = -WallThickness / 2;
        for (int shoot = -1; shoot <= 1; shoot++)
            b.Vine(climber.Tint(shoot == 0 ? 1.08f : .86f), trade.Petals, new(x + shoot * apart, 3.16f, face - (shoot == 0 ? .09f : shoot > 0 ? .045f : .004f)),
                length * (shoot == 0 ? 1 : shoot < 0 ? .52f : .7f), chance);
        b.Tuft(climber, new(x, 3.1f, face - .03f), .14f + apart * .6f, chance, leaf: .8f);
    }

    // What somebody has left where the wall begins: a basket, and the broom for the leaves.
    static void Corner(MeshBuilder b, Trade trade, float end)
    {
        const float face = -WallThickness / 2 - .04f;
        using (b.Place(end + .52f, 0, face)) OldTownHouses.Baskets(b, 1);
        if (b.Coarse) return;
        using (b.Place(end + 1.2f, 0, face - .2f, 0, 9, 7))
        {
            b.Paint = Bamboo;
            b.Bar(new(0, .4f, 0), new(0, 1.45f, 0), .017f, sides: 5);
            b.Paint = Bamboo.Tint(.8f) with { Grain = Grain.Cloth };
            b.Loft([new(0, .17f, .05f), new(.3f, .09f, .04f), new(.46f, .025f, .025f)], 7, 0);
        }
    }

    // The colour of the trade up to the hip, a stud on either side of the picture, and a beam below the tiles. Each reaches behind the next,
    // so that no gap shows from above.
    static void Timbers(MeshBuilder b, Trade trade, float length, float picture, float wide)
    {
        Beams(b, trade, length);
        foreach (int side in LeftAndRight)
            if (MathF.Abs(picture + side * (wide / 2 + .2f)) < length / 2 - .1f)
                b.Patch(Timber, picture + side * (wide / 2 + .2f), 1.03f, -WallThickness / 2 - .024f, .13f, 1.93f);
    }

    static void Beams(MeshBuilder b, Trade trade, float length)
    {
        const float face = -WallThickness / 2;
        b.Patch(OldTownHouses.Panelling(trade), 0, .64f, face - .003f - Decals.Coat, length, .34f);
        b.Patch(Timber, 0, .95f, face - .03f, length, .08f);                                                    // rail
        b.Patch(Timber.Tint(1.1f), 0, 2.96f, face - .03f, length, .15f);                                        // beam
    }

    // In fields, so that what stands before one of them, or hangs above, takes no light from the others: a narrow one at each end has the shade of
    // the post there. No corner lies behind a picture.
    static void Plastered(MeshBuilder b, Paint wall, float length)
    {
        ReadOnlySpan<float> levels = b.Distant ? [0, WallHeight] : [0, .7f, 1.5f, 2.86f, 3.18f, WallHeight];
        const float end = .25f;
        int columns = b.Coarse || length < 4 * end ? 1 : 2 + Math.Max(1, (int)MathF.Round(length / 2)), row = levels.Length;
        for (int column = 0; column <= columns; column++)
            for (int level = 0; level < row; level++)
            {
                float along = column == 0 ? 0 : column == columns ? length : end + (column - 1) * (length - 2 * end) / (columns - 2);
                Vector2 at = new(along - length / 2, levels[level]);
                b.Paint = Weathered(wall, at.Y);
                int corner = b.Add(new(at, -WallThickness / 2), -Vector3.UnitZ, at);
                if (column > 0 && level > 0) b.Quad(corner - row - 1, corner - row, corner, corner - 1);
            }
    }

    /// 5.2 m of wall with a round opening.
    public static void Moon(MeshBuilder b, Trade trade)
    {
        const int stones = 12;
        int steps = b.Distant ? 18 : b.Coarse ? 24 : 36;         // in sixths: else the wall lacks its upper corners
        for (int i = 0; i < steps; i++)
        {
            b.Paint = Granite.Tint(.86f + i * stones / steps * 5 % 4 * .06f);
            RimStone(b, 2f * i / steps - 1, 2f * (i + 1) / steps - 1);
        }
        b.Paint = Granite.Tint(.58f);
        for (int i = 1; i < stones && !b.Distant; i++) Joint(b, 2f * i / stones - 1);
        for (int i = 0; i < stones && !b.Distant; i++) Carved(b, trade, (2f * i + 1) / stones - 1, 1f / stones, i);
        foreach (int side in LeftAndRight) AroundOpening(b, trade.Wall, side, steps);
        b.BothSides(face =>
        {
            // Its upper corners: a lantern in one, in the other what has grown over the wall.
            b.Lantern(1.78f, 3.25f, -Proud - .26f, .16f);
            if (!b.Distant) Climber(b, trade, -1.86f, .13f, 1.4f, new(trade.Seed + face));
        });
        b.BothSides(_ =>
        {
            // The wall's foot runs on up to the stones.
            const float high = .7f, course = .1f, face = -WallThickness / 2 - .03f;
            foreach (int side in LeftAndRight)
            {
                float end = side * MoonWidth / 2;
                b.Decal(GreyBrick, face, [new(end, 0), new(end, high - course), new(side * 1.9f, high - course), new(side * 1.5f, 0)]);
                b.Decal(Granite.Tint(1.08f), face - .006f, [new(end, high - course), new(end, high), new(side * 1.92f, high), new(side * 1.88f, high - course)]);
            }
        });
        foreach (int side in LeftAndRight)                          // posts, where it meets the walls beside it
        {
            b.Upright(Timber.Tint(1.05f), side * MoonWidth / 2, .4f, 0, .23f, WallHeight - .4f, WallThickness + .13f);
            b.Slab(Granite.Tint(.9f), side * MoonWidth / 2, 0, 0, .3f, .42f, WallThickness + .2f);
        }
        foreach (int side in LeftAndRight)          // what the ring stands on, to its inner edge: a worn step, a waist and a moulding
        {
            b.Chunk(Granite.Tint(.8f), side * 1.62f, 0, 0, .54f, .13f, 2 * Proud + .1f);
            b.Slab(Granite.Tint(.94f), side * 1.62f, .12f, 0, .47f, .14f, 2 * Proud + .03f);
            b.Chunk(Granite.Tint(1.06f), side * 1.62f, .24f, 0, .54f, .11f, 2 * Proud + .09f);
        }
        Coping(b, trade, MoonWidth);
    }

    const float Proud = WallThickness / 2 + .05f, Rim = .3f;

    // Between two stones, on the inside and on both faces.
    static void Joint(MeshBuilder b, float round)
    {
        const float half = .0035f, above = .004f;
        b.Flat(Vector3.UnitY * MoonMiddle - OnMoon(round, 0), OnMoon(round - half, -Proud, -above), OnMoon(round + half, -Proud, -above),
            OnMoon(round + half, Proud, -above), OnMoon(round - half, Proud, -above));
        foreach (float z in (ReadOnlySpan<float>)[-Proud - above, Proud + above])
            b.Flat(Vector3.UnitZ * z, OnMoon(round - half, z), OnMoon(round + half, z), OnMoon(round + half, z, Rim), OnMoon(round - half, z, Rim));
    }

    // What one walks through is carved: on each stone a sunk field between two bands, with a painted flower or a knot in it.
    static void Carved(MeshBuilder b, Trade trade, float middle, float half, int number)
    {
        const float deep = Proud * .66f;
        var inwards = Vector3.UnitY * MoonMiddle - OnMoon(middle, 0);
        Field(Granite.Tint(.5f), .8f, deep + .02f, -.01f);
        Field(trade.Cloth.Towards(Granite, .3f).Tint(.9f) with { Grain = Grain.Stone, Gloss = .15f }, .74f, deep, -.016f);
        Paint raised = (number % 2 == 0 ? Gold : Plaster) with { Gloss = .3f };
        b.Paint = raised;
        if (number % 2 == 0)
            foreach (int side in LeftAndRight)
                b.Flat(inwards, OnMoon(middle, 0, -.022f), OnMoon(middle + side * half * .2f, deep * .5f, -.022f), OnMoon(middle + side * half * .62f, 0, -.022f),
                    OnMoon(middle + side * half * .2f, -deep * .5f, -.022f));
        else
            b.Flat(inwards, OnMoon(middle - half * .4f, 0, -.022f), OnMoon(middle, deep * .7f, -.022f), OnMoon(middle + half * .4f, 0, -.022f),
                OnMoon(middle, -deep * .7f, -.022f));

        void Field(Paint paint, float share, float wide, float above)
        {
            b.Paint = paint;
            foreach (int side in LeftAndRight)          // in two halves, so that it follows the arch
                b.Flat(inwards, OnMoon(middle, -wide, above), OnMoon(middle + side * half * share, -wide, above), OnMoon(middle + side * half * share, wide, above),
                    OnMoon(middle, wide, above));
        }
    }

    static void RimStone(MeshBuilder b, float from, float to)
    {
        var inwards = Vector3.UnitY * MoonMiddle - OnMoon(from, 0);
        b.Flat(inwards, OnMoon(from, -Proud), OnMoon(to, -Proud), OnMoon(to, Proud), OnMoon(from, Proud));
        foreach (float z in (float[])[-Proud, Proud])
            b.Flat(Vector3.UnitZ * z, OnMoon(from, z), OnMoon(to, z), OnMoon(to, z, Rim), OnMoon(from, z, Rim));
        if (!b.Coarse) b.Flat(-inwards, OnMoon(from, -Proud, Rim), OnMoon(to, -Proud, Rim), OnMoon(to, Proud, Rim), OnMoon(from, Proud, Rim));
    }

    // Two strips from below the stones to the wall's outline: with shared corners their light has no seams.
    static void AroundOpening(MeshBuilder b, Paint wall, int side, int steps)
    {
        float z = side * WallThickness / 2;
        for (int i = 0; i <= steps; i++)
        {
            float round = 2f * i / steps - 1, way = MathF.Abs(round) * 3;   // a third along the top, the rest down the side
            Vector3 outline = new(MathF.Sign(round) * MoonWidth / 2 * MathF.Min(1, way), WallHeight * MathF.Min(1, (3 - way) / 2), z);
            Vector3 stone = OnMoon(round, z, Rim - .03f);
            int inner = Corner(stone), middle = Corner(Vector3.Lerp(stone, outline, .5f)), outer = Corner(outline);
            if (i == 0) continue;
            if (b.Coarse)
            {
                b.Quad(inner - 3, inner, outer, outer - 3);
                continue;
            }
            b.Quad(inner - 3, inner, middle, middle - 3);
            b.Quad(middle - 3, middle, outer, outer - 3);
        }

        int Corner(Vector3 at)
        {
            b.Paint = Weathered(wall, at.Y);
            return b.Add(at, Vector3.UnitZ * side, new(at.X, at.Y));
        }
    }

    // Damp rises from the ground, and soot hangs under the eaves.
    public static Paint Weathered(Paint wall, float y) => wall.Towards(BareBrick,
        Math.Clamp((1.4f - y) * .32f, 0, .24f) + Math.Clamp(MathF.Min(y - 2.5f, 3.8f - y) * .34f, 0, .26f)) with { Grain = wall.Grain };

    // Round runs from -1 at the opening's left foot over the top to 1 at its right foot.
    static Vector3 OnMoon(float round, float z, float beyond = 0)
    {
        var (sin, cos) = MathF.SinCos(round * MathF.Acos(-MoonMiddle / MoonRadius));
        return new((MoonRadius + beyond) * sin, MoonMiddle + (MoonRadius + beyond) * cos, z);
    }

    static void Coping(MeshBuilder b, Trade trade, float length)
    {
        using (b.Place(0, WallHeight + .08f, 0)) TiledRoofs.Gabled(b, trade.Tiles, length, 1.1f, .32f, .48f);
    }
}
