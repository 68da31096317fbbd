using System;
using System.Numerics;
using static Art.Decals;
using static Art.DockHall;

namespace Art;

/// The hall's floor: cast slabs, no two alike, with walkways and painted signs.
static class DockFloor
{
    const float Tile = Bay / 2, Walkway = 11;

    static readonly Paint
        concrete = Palette.Floor with { Rgb = 0xB4AA9A, Gloss = .5f, Rough = .4f },
        southern = Palette.Floor with { Rgb = 0x649C8C, Gloss = .7f, Rough = .3f },
        northern = southern with { Rgb = 0x7E929E },
        yellow = Palette.Floor with { Rgb = 0xD8A838 },
        white = Palette.Floor with { Rgb = 0xC4C2B6 };

    public static void Build(MeshBuilder b)
    {
        var chance = new Random(3);
        for (float z = -Length / 2; z < Length / 2 - 1; z += Tile)
            for (float x = -Width / 2; x < Width / 2 - 1; x += Tile)
            {
                bool walked = MathF.Abs(MathF.Abs(x + Tile / 2) - Walkway - Tile / 2) < .1f;
                b.Paint = (!walked ? concrete : z < -Tile / 2 ? southern : northern).Tint(.95f + chance.NextSingle() * .09f);
                b.Sheet(x, z, x + Tile, z + Tile, 0, Tile - .1f);
            }
        b.Joints(concrete.Tint(.7f), -Width / 2, -Length / 2, Width / 2, Length / 2, Tile);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
                foreach (int side in LeftAndRight)
                    for (float z = 3; z < Length / 2; z += Tile * 3) b.Drain(side * (Walkway - .5f), z, 1.6f, 90);
        for (int track = 0; track < 14; track++)
            Tyres(b, chance.Within(Walkway - 2), chance.Within(Length / 2 - 4), chance.Next(-35, 35), chance.Next(-9, 10));
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            using (b.Place(0, Coat * 1.3f, 0, 0, 90)) Signs(b, turn == 0 ? 1 : 2);
    }

    // What a forklift leaves where it turns: two lines that bend by so many degrees a metre.
    static void Tyres(MeshBuilder b, float x, float z, float turn, float bend)
    {
        const int pieces = 6;
        b.Paint = concrete.Tint(.88f);
        foreach (int side in LeftAndRight)
        {
            int first = b.Vertices.Count;
            using var _ = b.Place(x, Coat * .88f, z, turn);
            for (int i = 0; i <= pieces; i++)
            {
                float angle = i * bend * MathF.PI / 180, wide = i is 0 or pieces ? .02f : .06f;
                var (sin, cos) = MathF.SinCos(angle);
                Vector3 middle = new(sin * i * .35f + side * .46f * cos, 0, i * .8f - side * .46f * sin);
                foreach (int edge in LeftAndRight)
                {
                    var at = middle + new Vector3(cos, 0, -sin) * (edge * wide);
                    b.Add(at, Vector3.UnitY, new(at.X, at.Z));
                }
            }
            for (int i = 0; i < pieces; i++) b.Quad(first + i * 2, first + i * 2 + 1, first + i * 2 + 3, first + i * 2 + 2);
        }
    }

    // Drawn upright and laid flat: y runs along the hall.
    static void Signs(MeshBuilder b, int half)
    {
        for (float z = -Length / 2; z < -1; z += Tile)
            foreach (int side in LeftAndRight)
            {
                b.Patch(yellow, side * Walkway, z, 0, .14f, Tile);                                          // walkway's edge
                if (z > 2 - Length / 2) b.Patch(white, side * 2.75f, z + .6f, 0, .14f, 1.5f);               // dashes
            }
        for (float z = 6 - Length / 2; z < -4; z += 9)
            foreach (int side in LeftAndRight)
                using (b.Place(side * (Walkway + 1.4f), z, 0, 0, 0, side * 90)) b.Words(white, ">>", 0, 0, 0, .9f);     // this way
        for (float x = -5.2f; x < 5.3f; x += 1.3f) b.Patch(yellow, x, -Length / 2 + .3f, 0, .65f, 1.6f);    // stripes at the gate
        b.Words(white, $"{half}A", -5.6f, -19.8f, 0, 1.3f);
        b.Words(white, $"{half}B", 6.4f, -11, 0, 1.3f);
        b.Words(yellow, "KEEP CLEAR", -.4f, -2.2f, 0, .45f);
    }
}
