using System;
using static Art.Decals;
using static Art.DockHall;

namespace Art;

/// The hall's floor: cast slabs, no two alike, with walkways and painted signs.
static class DockFloor
{
    const float Tile = Bay / 2, Walkway = 11;

    static readonly Paint
        concrete = Palette.Floor with { Rgb = 0x969084, Rough = .5f },
        walkway = Palette.Floor with { Rgb = 0x6E8C7C, Rough = .5f },
        yellow = Palette.Floor with { Rgb = 0xD8A838 },
        white = Palette.Floor with { Rgb = 0xC4C2B6 };

    public static void Build(MeshBuilder b)
    {
        var chance = new Random(3);
        for (float z = -Length / 2; z < Length / 2 - 1; z += Tile)
            for (float x = -Width / 2; x < Width / 2 - 1; x += Tile)
            {
                bool walked = MathF.Abs(MathF.Abs(x + Tile / 2) - Walkway - Tile / 2) < .1f;
                b.Paint = (walked ? walkway : concrete).Tint(.95f + chance.NextSingle() * .09f);
                b.Sheet(x, z, x + Tile, z + Tile, 0, Tile - .1f);
            }
        b.Joints(concrete.Tint(.5f), -Width / 2, -Length / 2, Width / 2, Length / 2, Tile);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
                foreach (int side in LeftAndRight)
                    for (float z = 3; z < Length / 2; z += Tile * 3) b.Drain(side * (Walkway - .5f), z, 1.6f, 90);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            using (b.Place(0, Coat, 0, 0, 90)) Signs(b, turn == 0 ? 1 : 2);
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
        for (float x = -5.2f; x < 5.3f; x += 1.3f) b.Patch(yellow, x, -Length / 2 + .3f, 0, .65f, 1.6f);    // stripes at the gate
        b.Words(white, $"{half}A", -5.6f, -19.8f, 0, 1.3f);
        b.Words(white, $"{half}B", 6.4f, -11, 0, 1.3f);
        b.Words(yellow, "KEEP CLEAR", -.4f, -2.2f, 0, .45f);
    }
}
