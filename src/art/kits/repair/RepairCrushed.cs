using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press leaves of cars. Old sleepers keep them apart.
static class RepairCrushed
{
    const float Tie = .1f, Into = .015f;     // how far neighbours have been pushed into each other

    // Years in the sun and the rain have taken the colour out of them.
    static readonly uint[] cars = [0x48687C, 0xA08048, 0x5C7064, 0xA89C84, 0x486C70];

    static readonly Paint sleeper = Palette.WoodDark with { Rgb = 0x9C8468 };

    /// On a pallet.
    public static void Loose(MeshBuilder b, Vector3 size, int seed)
    {
        const float pallet = .1f;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        using (b.Place(0, pallet, 0)) Build(b, size with { Y = size.Y - pallet }, seed);
    }

    /// Blocks side by side and on each other. They fill their box.
    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        int rows = Math.Max(1, (int)MathF.Round(size.Y / 1.2f)), columns = Math.Max(1, (int)MathF.Round(size.X / 1.1f));
        float high = (size.Y - (rows - 1) * Tie) / rows, wide = size.X / columns;
        for (int row = 0; row < rows; row++)
        {
            float y = row * (high + Tie);
            if (columns > 1) b.Slab(Hollow.Tint(.6f), 0, y, 0, .4f, high - .06f, size.Z - .24f);      // nobody sees through between them
            for (int column = 0; column < columns; column++)
            {
                int kind = seed + row * 3 + column, side = columns == 1 ? 0 : column == 0 ? 1 : -1;
                using (b.Place((column - (columns - 1) / 2f) * wide + side * Into, y, 0))
                    PressedCar.Build(b, new(wide + Into * 2, high - column * .01f, size.Z - column * .05f), Mint with { Rgb = cars[kind % cars.Length] }, kind, side,
                        isTop: row + 1 == rows);
            }
            if (row + 1 == rows) continue;
            foreach (int side in LeftAndRight)
                b.Slab(sleeper.Tint(side > 0 ? 1 : .85f), side * size.X * .3f, y + high - .05f, 0, .26f, Tie + .05f, size.Z * .94f);
        }
    }
}
