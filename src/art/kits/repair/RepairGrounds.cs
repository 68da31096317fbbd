using System;
using System.Numerics;
using static Art.Decals;

namespace Art;

/// The apron that the yard stands on, and the country around it.
static class RepairGrounds
{
    const float Half = 36, Tile = 3;

    // Where one half of the level has its vehicles: middle, turn, length. The other half has them after a half turn.
    static readonly (float X, float Z, float Turn, float Length)[] bays =
    [
        (-18.3f, -2.1f, 45, 6), (14.5f, -7.9f, 90, 6), (-11.1f, -7.9f, 120, 6), (3.9f, -10.5f, 30, 6),
        (-10.5f, -16.1f, 15, 4.2f), (1.8f, -1.3f, 75, 4.2f), (-18.6f, -7.2f, 60, 4.2f),
    ];

    // What some bays are painted with.
    static readonly uint?[] colours = [0x46627A, null, 0x8C6434, 0x2E6C64, 0x5C6470, null, 0x3C5C78];

    static readonly Paint
        slab = Palette.Floor with { Rgb = 0x6C7074, Rough = .3f },
        yellow = slab with { Rgb = 0xE8A418 },
        white = slab with { Rgb = 0xC4C8C8 },
        oil = slab with { Rgb = 0x24282E, Gloss = .7f },
        leaves = Palette.Concrete with { Rgb = 0x62843E };

    public static void Apron(MeshBuilder b)
    {
        var chance = new Random(3);
        for (float z = -Half; z < Half; z += Tile)
            for (float x = -Half; x < Half; x += Tile)
            {
                b.Paint = slab.Tint(chance.Next(9) switch { 0 => .74f, 1 => 1.14f, _ => chance.Between(.98f, 1.02f) });      // some are new
                b.Sheet(x, z, x + Tile, z + Tile, 0, Tile);                                             // slab
            }
        b.Joints(-Half, -Half, Half, Half, Tile);
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
                for (float x = -12; x < 12; x += 9) b.Drain(x, 15, 2.4f);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                if (!b.Coarse) WaterHose(b);
                b.Puddle(slab, oil, null, 6.4f, 1.5f, .55f, new Random(turn));      // below an engine: still wet
            }
        // Drawn upright and laid flat: y runs along the aircraft.
        using (b.Place(0, Coat, 0, 45, 90)) Stand(b);
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn)) Wear(b, chance);
        foreach (int turn in AllRound)
            using (b.Place(0, Coat, 0, turn, 90))
                for (float x = -22.5f; x < 24; x += Tile) b.Patch(white, x, 24.4f, 0, 1.8f, .18f);      // dashes at the edge
        foreach (int turn in FrontAndBack)
            using (b.Place(0, Coat * 3, 0, turn))
                for (int i = 0; i < bays.Length; i++)
                    using (b.Place(bays[i].X, 0, bays[i].Z, bays[i].Turn, 90)) Bay(b, bays[i].Length, $"{(turn == 0 ? "S" : "N")}{i + 1}", colours[(i + turn / 60) % bays.Length]);
    }

    // Coiled up beside a drain, its end lying where somebody dropped it.
    static void WaterHose(MeshBuilder b)
    {
        const int around = 12, coiled = 20;
        Span<Vector3> path = stackalloc Vector3[coiled + 6];
        for (int i = 0; i < path.Length; i++)
        {
            int tail = Math.Max(0, i - coiled);
            var way = Around(i, around) * (.42f + i * .012f + tail * tail * .045f);
            path[i] = new(way.X - 5.3f, .035f + Math.Min(i, coiled) / around * .05f * (tail > 0 ? 0 : 1), way.Y + 14.6f);
        }
        b.Paint = Palette.Orange;
        b.Hose(path, .034f, 4, 1);
    }

    // A vehicle's marked place, with its number before the nose.
    static void Bay(MeshBuilder b, float length, string number, uint? colour)
    {
        const float room = .55f, line = .13f;
        float reach = length + room * 2, wide = (length > 5 ? 2.4f : 1.8f) + room * 2;
        if (colour is { } rgb) b.Patch(slab with { Rgb = rgb }, 0, -wide / 2, Coat, reach, wide);
        foreach (int side in LeftAndRight)
        {
            b.Patch(white, 0, side * wide / 2 - line / 2, 0, reach + line, line);
            b.Patch(white, side * reach / 2, line / 2 - wide / 2, 0, line, wide - line);
        }
        using (b.Place(reach / 2 + .65f, 0, 0, 0, 0, 90)) b.Words(white, number, 0, 0, 0, .75f);
    }

    // What is towed from the workshops to the aircraft leaves its tracks.
    static void Wear(MeshBuilder b, Random chance)
    {
        for (int i = 0; i < 9; i++)
            b.Tyres(chance.Between(-18, 18), chance.Between(6, 22), chance.Next(40, 140), chance.Between(6, 11), chance.Within(9), 1.6f, .22f, .24f);
        for (int i = 0; i < 7; i++)
            b.Mended(chance.Between(-18, 18), chance.Between(5, 21), chance.Between(.8f, 2.6f), chance.Between(.7f, 1.6f),
                chance.Next(2) * 90, chance.Between(.5f, .68f));
        for (int i = 0; i < 9; i++)
        {
            Vector2 from = new(Tile * chance.Next(-7, 8), Tile * chance.Next(1, 8));
            b.Crack(from, chance.Next(360), chance.Between(1.6f, 4), chance, .4f);
            if (i % 2 == 0) Grass(b, from, chance);
        }
        for (int i = 0; i < 8; i++) b.Spill(chance.Between(-21, 21), chance.Between(6, 23), chance.Between(.3f, .65f), chance);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(9.6f, 21.6f), (-14.2f, 21.4f)]) Manhole(b, x, z);         // clear of all painted marks
        for (int i = 0; i < 2; i++)             // where something has turned on the spot
            b.Tyres(chance.Between(-16, 16), chance.Between(10, 19), chance.Next(360), chance.Between(7, 10), 28, 1.5f, .24f, .2f);
    }

    // An iron lid in its ring, with a pattern against slipping.
    static void Manhole(MeshBuilder b, float x, float z)
    {
        using var _ = b.Place(x, Coat, z, 0, 90);
        b.Spot(slab.Tint(.5f), 0, 0, 0, .46f, 20);
        b.Spot(slab.Tint(.78f), 0, 0, -.012f, .4f, 20);
        for (int bar = -2; bar <= 2; bar++) b.Patch(slab.Tint(.5f), 0, bar * .13f - .02f, -.024f, .62f - MathF.Abs(bar) * .12f, .04f);
    }

    // It grows where slabs meet and have cracked.
    static void Grass(MeshBuilder b, Vector2 at, Random chance)
    {
        for (int blade = 0; blade < (b.Coarse ? 3 : 9); blade++)
        {
            var foot = at + (blade % 2 == 0 ? new Vector2(chance.Within(.5f), chance.Within(.03f)) : new Vector2(chance.Within(.03f), chance.Within(.5f)));
            float high = chance.Between(.08f, .2f);
            using var _ = b.Place(foot.X, 0, foot.Y, chance.Next(360));
            b.Decal(leaves.Tint(chance.Between(.8f, 1.2f)), 0, [new(-.03f, 0), new(.03f, 0), new(chance.Within(.1f), high)]);
        }
    }

    // The aircraft's painted place and the line that leads to it.
    static void Stand(MeshBuilder b)
    {
        Circle(b, yellow, 7.1f, 8.4f);      // where everybody meets
        Circle(b, white, 8.4f, 8.6f);
        Circle(b, yellow, 18, 18.25f);
        for (float y = -33; y < 33; y += Tile) b.Patch(yellow, 0, y, -Coat / 2, .26f, Tile);    // taxi line
    }

    static void Circle(MeshBuilder b, Paint paint, float inner, float outer)
    {
        const int Steps = 48;
        for (int i = 0; i < Steps; i++)
        {
            var (from, to) = (Around(i, Steps), Around(i + 1, Steps));
            b.Decal(paint, 0, [from * inner, from * outer, to * outer, to * inner]);
        }
    }

    /// Meadows, and around them hills with fields, hedges and a road.
    public static void Country(MeshBuilder b)
    {
        const int columns = 50, rows = 5, road = 1;
        Paint hedge = new(0x40603C, 0), lane = new(0xD4C8A4, 0);
        Paint[] crops = [new(0x5C8440, 0), new(0x486F38, 0), new(0xA89444, 0), new(0x6C8C40, 0), new(0x50783C, 0), new(0x847444, 0), new(0x3E6838, 0)];
        b.Paint = leaves;
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn)) b.Sheet(-Half, Half, 130, 130, 0, 100);      // meadow
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                // A field is two or three columns wide, and above the road they lie otherwise than below it.
                int field = (column * 2 + row * 3) / 5, kind = (field * 5 + row * 3 + field / 3) % crops.Length;
                bool ends = (column * 2 + row * 3 + 2) / 5 != field;
                b.Paint = row == rows - 1 && field % 3 > 0 ? hedge.Tint(1.15f) : crops[kind];       // woods on the ridge
                b.Quad(Corner(column, row), Corner(column + 1, row), Corner(column + 1, row + 1), Corner(column, row + 1));
                if (row == road) Strip(lane, column, row, 2.2f);
                else if (row > 0 && (column + row) % 7 > 1) Strip(hedge, column, row, 1.3f);
                if (ends && row < rows - 1) Side(column + 1, row);
                if ((column * 7 + row * 5) % 5 == 0 && row is > 0 and < rows - 1)
                    Tree(column + .3f + column % 3 * .2f, row + (row == road ? .12f : .02f), 1.9f + column % 4 * .45f);
            }
        for (int i = 0; i < columns * 6; i++)      // woods stand along the ridge, with gaps and old trees in them
        {
            float column = i / 6f + .06f * MathF.Sin(i * 2.1f), wood = MathF.Sin(column * .9f) + MathF.Sin(column * 2.3f + 1) * .6f;
            float high = 3.6f + MathF.Max(0, wood) * 1.6f + MathF.Sin(i * 4.7f) * 1.1f;
            if (wood < -.5f) continue;
            b.Paint = hedge.Tint(.72f + i * 3 % 4 * .05f);
            float row = rows - .04f - i % 4 * .012f;
            Vector3 left = Place(column - .2f, row), right = Place(column + .2f, row), top = (left + right) / 2 + Vector3.UnitY * high;
            var facing = Vector3.Normalize(Vector3.UnitY - left / left.Length());
            b.Triangle(b.Add(left - Vector3.UnitY, facing, default), b.Add(right - Vector3.UnitY, facing, default), b.Add(top, facing, default));
        }
        foreach (var (column, row) in ((float, float)[])[(5.4f, 1.3f), (6.1f, 1.25f), (14.5f, 2.2f), (24.4f, 1.3f), (25.2f, 1.4f), (34.6f, 2.3f), (42.5f, 1.3f)])
            Farm(column, row);

        // Along the lower edge of a field.
        void Strip(Paint paint, int column, int row, float wide)
        {
            b.Paint = paint;
            b.Quad(At(column, row, .5f), At(column + 1, row, .5f), At(column + 1, row, .5f, wide), At(column, row, .5f, wide));
        }

        // Between two fields, up the slope.
        void Side(int column, int row)
        {
            b.Paint = hedge;
            b.Quad(At(column - .06f, row, .4f), At(column + .06f, row, .4f), At(column + .06f, row + 1, .4f), At(column - .06f, row + 1, .4f));
        }

        // Round, and no more than an outline from here.
        void Tree(float column, float row, float radius)
        {
            var foot = Place(column, row);
            var across = Vector3.Normalize(Vector3.Cross(foot, Vector3.UnitY)) * radius;
            int first = b.Vertices.Count;
            const int bumps = 9;
            for (int i = 0; i < bumps; i++)
            {
                var way = Around(i + .25f, bumps) * (i % 2 == 0 ? 1.08f : .88f + i % 3 * .04f);
                b.Paint = hedge.Tint(1.3f + way.Y * .35f);
                b.Add(foot + across * way.X * 1.15f + Vector3.UnitY * radius * (way.Y * .9f + .7f), Vector3.Normalize(Vector3.UnitY - foot / foot.Length()), default);
            }
            for (int i = 2; i < bumps; i++) b.Triangle(first, first + i - 1, first + i);
        }

        void Farm(float column, float row)
        {
            var foot = Place(column, row);
            using var _ = b.Place(foot.X, foot.Y - 1, foot.Z, MathF.Atan2(foot.X, foot.Z) * 180 / MathF.PI + column * 9 % 30);
            b.Slab(new(0xE8E0CC, 0), 0, 0, 0, 9, 4.5f, 6);
            b.Paint = new(0xC07848, 0);
            b.Block(0, 4.5f, 0, 10, 3, 7, 0, .9f, .05f);
        }

        int Corner(float column, float row) => At(column, row, 0);

        int At(float column, float row, float above, float further = 0)
        {
            Vector3 place = Place(column, row), outwards = Place(column, row + .05f) - place;
            place += Vector3.Normalize(outwards) * further + Vector3.UnitY * (above + further * .4f);
            return b.Add(place, Vector3.Normalize(Vector3.Cross(Place(column + .05f, row) - Place(column, row), outwards)), default);
        }

        // Columns run around, rows up to the ridge.
        static Vector3 Place(float column, float row)
        {
            float turn = (column + .3f * MathF.Sin(row * 2.3f)) * MathF.Tau / columns, share = row / rows, far = 92 + share * 140;
            float ridge = 33 + 9 * MathF.Sin(turn * 2 + 1) + 5 * MathF.Sin(turn * 5) + 3 * MathF.Sin(turn * 9 + 2);
            return new(MathF.Cos(turn) * far, ridge * share * (1.6f - .6f * share) - .5f, MathF.Sin(turn) * far);
        }
    }
}
