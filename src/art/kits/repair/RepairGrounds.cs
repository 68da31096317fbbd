using System;
using System.Numerics;
using static Art.Decals;
using static Art.RepairKit;

namespace Art;

/// The apron that the yard stands on, and the country around it.
static class RepairGrounds
{
    const float Half = 36, Tile = 3;

    static readonly Paint
        slab = Palette.Floor with { Rgb = 0x8C887C, Rough = .3f },
        yellow = slab with { Rgb = 0xD8AC40 },
        white = slab with { Rgb = 0xC8C8BC },
        green = slab with { Rgb = 0x6C908C },
        leaves = Palette.Concrete with { Rgb = 0x62843E };

    public static void Apron(MeshBuilder b)
    {
        var chance = new Random(3);
        for (float z = -Half; z < Half; z += Tile)
            for (float x = -Half; x < Half; x += Tile)
            {
                b.Paint = slab.Tint(chance.Next(12) == 0 ? .95f : chance.Between(.98f, 1.02f));
                b.Sheet(x, z, x + Tile, z + Tile, 0, Tile);                                             // slab
            }
        b.Joints(slab.Tint(.72f), -Half, -Half, Half, Half, Tile);
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn))
                for (float x = -12; x < 12; x += 9) b.Drain(x, 15, 2.4f);
        // Drawn upright and laid flat: y runs along the aircraft.
        using (b.Place(0, Coat, 0, 45, 90)) Stand(b);
        using (b.Place(0, Coat * 2, 0, 0, 90))
            for (int i = 0; i < 20; i++) Stain(b, new(chance.Between(-25, 25), chance.Between(-25, 25)), chance);
        foreach (int turn in AllRound)
            using (b.Place(0, Coat, 0, turn, 90))
                for (float x = -22.5f; x < 24; x += Tile) b.Patch(white, x, 24.4f, 0, 1.8f, .18f);      // dashes at the edge
    }

    // The aircraft's painted place and the line that leads to it.
    static void Stand(MeshBuilder b)
    {
        Circle(b, green, 6.6f, 8.4f);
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

    // Oil: dark in the middle, and the colour of the concrete at its rim.
    static void Stain(MeshBuilder b, Vector2 at, Random chance)
    {
        const int Corners = 9;
        (float Size, float Tint)[] rings = [(.25f, .55f), (.6f, .78f), (1, 1)];
        float radius = chance.Between(.5f, 1.3f), fromMiddle = at.Length(), turn = chance.Next(6);
        bool onPaint = fromMiddle is > 5.4f and < 9.8f or > 16.8f and < 19.4f || MathF.Abs(at.X - at.Y) < 2;
        if (onPaint) return;
        b.Paint = slab.Tint(.5f);
        int middle = b.Add(new(at, 0), -Vector3.UnitZ, at), inner = middle;
        foreach (var (size, tint) in rings)
        {
            int ring = b.Vertices.Count;
            b.Paint = slab.Tint(tint);
            for (int i = 0; i < Corners; i++)
            {
                var corner = at + Around(i, Corners) * radius * size * (1 + .25f * MathF.Sin(i * 1.9f + turn));
                b.Add(new(corner, 0), -Vector3.UnitZ, corner);
            }
            for (int i = 0; i < Corners; i++)
            {
                int next = (i + 1) % Corners;
                if (inner == middle) b.Triangle(middle, ring + i, ring + next);
                else b.Quad(inner + i, ring + i, ring + next, inner + next);
            }
            inner = ring;
        }
    }

    /// A row along x.
    public static void Poplars(MeshBuilder b, float length, int seed)
    {
        var chance = new Random(seed);
        for (float x = -length / 2; x <= length / 2; x += chance.Between(4.4f, 6.4f))
            using (b.Place(x, 0, chance.Between(-1, 1), chance.Next(360), scale: chance.Between(.8f, 1.15f)))
            {
                b.Shell(Palette.WoodDark, 0, .3f, 2, .24f, 6);                                                          // trunk
                var crown = Bodies.Rough([(.2f, 0), (.85f, .1f), (1, .28f), (.86f, .5f), (.58f, .74f), (.28f, .9f), (0, 1)], 9, new(1.25f, 9.4f, 1.25f), .05f, chance);
                using (b.Place(0, 1.3f, 0)) b.Crag(crown, (at, normal) => leaves.Tint(.74f + normal.Y * .35f + at.Y * .028f));
            }
    }

    /// Meadows, and hills on the horizon.
    public static void Country(MeshBuilder b)
    {
        var chance = new Random(5);
        b.Paint = leaves;
        foreach (int turn in AllRound)
            using (b.Place(0, 0, 0, turn)) b.Sheet(-Half, Half, 240, 240, 0, 100);      // meadow
        for (int i = 0; i < 11; i++)
        {
            var at = Around(i, 11) * chance.Between(190, 240);
            float height = chance.Between(28, 50);
            var green = leaves with { Rgb = i % 2 == 0 ? 0x4C7058u : 0x647C4Cu };
            var hill = Bodies.Rough([(1, 0), (.74f, .34f), (.46f, .7f), (.2f, .94f), (0, 1)], 11, new(105, height, 105), .05f, chance);
            using (b.Place(at.X, 0, at.Y)) b.Crag(hill, (_, normal) => green.Tint(.8f + normal.Y * .3f));
        }
    }
}
