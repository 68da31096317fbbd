using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press leaves of cars.
static class RepairCrushed
{
    // Years in the sun and the rain have taken the colour out of them.
    static readonly uint[] cars = [0x487488, 0xB08840, 0x9C5444, 0xB0A488, 0x5C7C68];

    /// On a pallet.
    public static void Loose(MeshBuilder b, Vector3 size, int seed)
    {
        const float pallet = .1f;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        using (b.Place(0, pallet, 0)) Build(b, size with { Y = size.Y - pallet }, seed);
    }

    /// Side by side and one on the other. They fill their box.
    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        const float cube = 1.2f, slack = .04f;
        int across = Math.Max(1, (int)MathF.Round(size.X / cube)), up = Math.Max(1, (int)MathF.Round(size.Y / cube));
        float wide = size.X / across, high = size.Y / up;
        for (int i = 0; i < across * up; i++)
        {
            int kind = seed + i * 7 + i / across;
            using (b.Place((i % across - (across - 1) / 2f) * wide, i / across * high, 0, kind % 2 * 180 + (kind * 5 % 4 - 1.5f)))
                PressedCar.Build(b, new(wide - slack, high, size.Z - slack), Mint with { Rgb = cars[(seed + i) % cars.Length] }, kind,
                    isTop: i / across == up - 1, outer: (i % across == 0 ? -1 : 1) * (kind % 2 == 0 ? 1 : -1));
        }
        b.Slab(Hollow.Tint(.5f), 0, .1f, 0, size.X * .6f, size.Y - .2f, size.Z * .3f);      // nobody sees through between them
    }
}
