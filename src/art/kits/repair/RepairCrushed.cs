using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press leaves of cars. Old sleepers keep them apart.
static class RepairCrushed
{
    // Years in the sun and the rain have taken the colour out of them.
    static readonly uint[] cars = [0x487488, 0xB08840, 0x9C5444, 0xB0A488, 0x5C7C68];

    static readonly Paint sleeper = Palette.WoodDark with { Rgb = 0x9C8468 };

    /// On a pallet.
    public static void Loose(MeshBuilder b, Vector3 size, int seed)
    {
        const float pallet = .1f;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        using (b.Place(0, pallet, 0)) Build(b, size with { Y = size.Y - pallet }, seed);
    }

    /// One on the other. They fill their box.
    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        const float flat = .6f, slack = .05f;
        int count = Math.Max(1, (int)MathF.Round(size.Y / flat));
        float high = size.Y / count;
        for (int i = 0; i < count; i++)
        {
            int kind = seed + i * 7;
            float y = i * high;
            using (b.Place((kind % 3 - 1) * slack / 2, y, 0, kind % 2 * 180 + (kind * 5 % 4 - 1.5f)))
                PressedCar.Build(b, new(size.X - slack, high, size.Z - slack), Mint with { Rgb = cars[kind % cars.Length] }, kind);
            if (i + 1 == count) continue;
            b.Slab(Hollow.Tint(.5f), 0, y + high * .5f, 0, size.X * .78f, high * .62f, size.Z * .6f);       // nobody sees through between them
            foreach (int side in LeftAndRight)
                b.Slab(sleeper.Tint(side > 0 ? .8f : .66f), side * size.X * .37f, y + high * .62f, 0, .2f, high * .42f, size.Z * .7f);
        }
    }
}
