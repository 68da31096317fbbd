using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press leaves of cars. Old sleepers keep them apart.
static class RepairCrushed
{
    const float Tie = .1f;

    // Faded, but for the last, which stands where one would see nothing but pale ones.
    static readonly uint[] cars = [0x44708C, 0xB4843C, 0x5C8070, 0x98644C, 0x1C8C90];

    static readonly Paint sleeper = Palette.WoodDark with { Rgb = 0x9C8468 };

    /// On a pallet.
    public static void Loose(MeshBuilder b, Vector3 size, int seed)
    {
        const float pallet = .1f;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        using (b.Place(0, pallet, 0)) Build(b, size with { Y = size.Y - pallet }, seed);
    }

    /// One on the other, each looking the other way. They fill their box.
    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        int count = Math.Max(1, (int)MathF.Round(size.Y / 1.2f));
        float high = (size.Y - (count - 1) * Tie) / count;
        for (int i = 0; i < count; i++)
            using (b.Place(0, i * (high + Tie), 0, (i + seed) % 2 * 180))
            {
                int kind = seed + i;
                PressedCar.Build(b, size with { Y = high }, Mint with { Rgb = cars[kind % cars.Length] }, kind);
                if (i + 1 == count) continue;
                foreach (int side in LeftAndRight)
                    b.Slab(sleeper.Tint(side > 0 ? 1 : .85f), side * size.X * .3f, high - .02f, 0, .26f, Tie + .02f, size.Z * .94f);
            }
    }
}
