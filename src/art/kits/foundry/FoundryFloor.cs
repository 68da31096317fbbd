using System;
using static Art.DockKit;
using static Art.FoundryHall;

namespace Art;

/// The foundry's floor: cast slabs, and iron plates along the runner.
static class FoundryFloor
{
    const float Tile = Bay / 2, Coat = .012f;

    static readonly Paint
        slab = Palette.Floor with { Rgb = 0x868A8C, Rough = .55f },
        plate = Palette.Floor with { Rgb = 0x6C6460, Gloss = .6f },
        yellow = Palette.Floor with { Rgb = 0xD8A838 },
        rail = Palette.Floor with { Rgb = 0x484E56, Gloss = .8f };

    public static void Build(MeshBuilder b)
    {
        var chance = new Random(7);
        for (float z = -Length / 2; z < Length / 2 - 1; z += Tile)
            for (float x = -Width / 2; x < Width / 2 - 1; x += Tile)
            {
                b.Paint = (MathF.Abs(x + Tile / 2) < Tile ? plate : slab).Tint(.94f + chance.NextSingle() * .1f);
                b.Sheet(x, z, x + Tile, z + Tile, 0, Tile - .1f);
            }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, Coat, 0, turn, 90)) Signs(b);
    }

    // One bank's, drawn upright and laid flat: y runs along the hall.
    static void Signs(MeshBuilder b)
    {
        for (float z = -Length / 2; z < Length / 2 - 1; z += Tile)
        {
            b.Patch(yellow, -Tile, z + .3f, 0, .16f, Tile - .6f);
            foreach (int side in LeftAndRight) b.Patch(rail, -13.75f + side * .5f, z, 0, .1f, Tile);
        }
    }
}
