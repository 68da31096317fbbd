using System;
using static Art.DockKit;
using static Art.OldTownKit;

namespace Art;

/// The shop houses that close the square, and the stones that it is paved with.
static class OldTownHouses
{
    const float Depth = 6, Storey = 3.3f;

    static readonly Paint shutter = new(0xA08462, .1f, Grain.Wood, .7f), unlit = new(0x56647A, .5f);
    static readonly Paint[] signs = [Jade, Indigo, Lacquer];

    /// Houses wall to wall along x, their fronts at z = 0.
    public static void Row(MeshBuilder b, float length, Paint wall, int seed)
    {
        var chance = new Random(seed);
        int count = (int)MathF.Round(length / 7);
        float width = length / count;
        for (int i = 0; i < count; i++)
            using (b.Place((i + .5f) * width - length / 2, 0, 0))
                House(b, width, (i + seed) % 3 != 0, wall.Tint(.88f + chance.NextSingle() * .14f), chance);
    }

    static void House(MeshBuilder b, float width, bool upstairs, Paint wall, Random chance)
    {
        float height = upstairs ? Storey * 2 - .3f + chance.NextSingle() * .9f : Storey + .5f;
        b.Slab(wall, 0, 0, Depth / 2, width, height, Depth);                                                        // walls
        b.Patch(Brick, 0, 0, -.05f, width, .7f);                                                                    // brick foot
        b.Patch(Timber, 0, 2.85f, -.1f, width, .25f);                                                               // beam
        foreach (int side in LeftAndRight) b.Patch(Timber, side * (width / 2 - .12f), 0, -.07f, .24f, height);      // corner posts
        Shop(b, width, chance);
        if (upstairs) UpperFloor(b, width, chance);
        using (b.Place(0, height, Depth / 2)) TiledRoofs.OverStreet(b, Slate, width + .9f, Depth + 1.8f, 2.3f);
    }

    // Closed for the night, in quiet colours: soldiers are seen against it.
    static void Shop(MeshBuilder b, float width, Random chance)
    {
        float door = (chance.Next(2) * 2 - 1) * width * .17f;
        for (int i = 0; i < 6; i++) b.Patch(shutter.Tint(i % 2 == 0 ? 1 : .88f), door + (i - 2.5f) * .5f, 0, -.08f, .5f, 2.3f);
        b.Lattice(Paper, door, 2.38f, -.03f, 2.84f, .38f);
        b.Lattice(chance.Next(2) == 0 ? Paper : unlit, -door * 1.55f, 1.3f, 0, 1.2f, 1.1f);
        b.Lantern(door * -.55f, 3.25f, -.42f, .28f);
    }

    static void UpperFloor(MeshBuilder b, float width, Random chance)
    {
        using (b.Place(0, Storey, 0)) TiledRoofs.Pent(b, Slate, width);
        for (int i = -1; i <= 1; i++) b.Lattice(chance.Next(3) > 0 ? Paper : unlit, i * width * .28f, 4.35f, 0, 1.35f, 1.2f);

        // A sign that stands out into the street, to be read from both ways.
        var board = signs[chance.Next(signs.Length)];
        foreach (int turn in LeftAndRight)
            using (b.Place(width / 2 - .15f, 3.95f, -.48f, turn * 90))
            {
                b.Patch(board, 0, 0, -.03f, .66f, 1.9f);    // signboard
                for (int i = 0; i < 3; i++)
                    // character
                    using (b.Place(0, .36f + i * .58f, -.07f, 0, 0, 45)) b.Patch(Gold with { Glow = .3f }, 0, -.14f, 0, .28f, .28f);
            }
    }

    /// Slabs in a running bond: a pale court under the tower, and a pale way from it to each gate.
    public static void Paving(MeshBuilder b)
    {
        const int Edge = 26, Lane = 4, End = 38;
        var chance = new Random(5);
        Paint grey = Palette.Floor with { Rgb = 0x9C9484, Rough = .28f }, pale = grey with { Rgb = 0xB8A88C };
        for (int z = -End; z < End; z++)
        {
            int reach = Math.Abs(z + .5f) < Lane ? End : Math.Abs(z + .5f) < Edge ? Edge + 1 : Lane * 3;
            for (int x = -reach - ((z + reach) & 1); x < reach; x += 2)
            {
                float across = MathF.Abs(x + 1), along = MathF.Abs(z + .5f);
                bool walked = MathF.Min(across, along) < 2.2f || float.Hypot(across, along) < 8.5f;
                b.Paint = (walked ? pale : grey).Tint(.89f + chance.NextSingle() * .2f);
                b.Sheet(x, z, x + 2, z + 1);
            }
        }
    }
}
