using System;
using System.Numerics;
using static Art.Decals;
using static Art.FoundryHall;

namespace Art;

/// The foundry's floor: cast slabs that redden towards the fires, paved with brick around furnaces and with iron along the runner.
static class FoundryFloor
{
    const float Tile = Bay / 2;

    // Where the level has them: middle, and half of what they cover.
    static readonly (float X, float Z, float HalfWide, float HalfLong)[] furnaces =
    [
        (-6.7f, 14.3f, 1.2f, 2.5f), (6.7f, -14.3f, 1.2f, 2.5f), (-6.4f, 2.7f, 1.8f, .6f), (-18, 10.8f, 1.2f, .6f),
        (-13.4f, -9.7f, 1.2f, 1.2f), (-14.1f, 18.5f, 1.2f, 1.2f),
        (-21.3f, -19.25f, .65f, 2.4f), (-21.3f, 8.25f, .65f, 2.4f), (-21.3f, 24.75f, .65f, 2.4f),
    ];

    static readonly Paint
        slab = Palette.Floor with { Rgb = 0x84827E, Rough = .3f },
        paving = Palette.Floor with { Rgb = 0x8A6654, Gloss = .1f, Rough = .6f },
        iron = Palette.Floor with { Rgb = 0x5C6064, Gloss = .7f, Rough = .3f },
        firelight = new(0xC87038),
        yellow = Palette.Floor with { Rgb = 0xE0B040, Glow = .1f },
        groove = Palette.Floor with { Rgb = 0x3C3C3E, Gloss = .2f },
        rail = Palette.Floor with { Rgb = 0x8C8C8A, Gloss = .74f };

    public static void Build(MeshBuilder b)
    {
        var chance = new Random(7);
        for (float z = -Length / 2; z < Length / 2 - 1; z += Tile)
            for (float x = -Width / 2; x < Width / 2 - 1; x += Tile)
            {
                float tint = .94f + chance.NextSingle() * .1f;
                b.Quad(Corner(b, x, z, tint), Corner(b, x + Tile, z, tint), Corner(b, x + Tile, z + Tile, tint), Corner(b, x, z + Tile, tint));
            }
        b.Joints(-Width / 2, -Length / 2, Width / 2, Length / 2, Tile);
        foreach (var (x, z, halfWide, halfLong) in furnaces)
            if (MathF.Abs(x) < Width / 2 - 2) Paving(b, x, z, halfWide + .9f, halfLong + .9f);
        Wear(b, chance);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                for (float z = Tile / 2 - Length / 2; z < Length / 2; z += Tile) Plate(b, -2, z, 1.2f, Tile - .06f);
                using (b.Place(0, Coat * 1.6f, 0, 0, 90)) Signs(b);
            }
    }

    // Soot around the fires, drops of iron that have burnt into the floor, and cracks where it is heated and cools.
    static void Wear(MeshBuilder b, Random chance)
    {
        foreach (var (x, z, halfWide, halfLong) in furnaces)
        {
            float reach = MathF.Max(halfWide, halfLong);
            b.Draw(new(x, z - halfLong), new(x, z + halfLong), halfWide * 2 + 3.4f, .72f, 2.4f);
            for (int i = 0; i < 16; i++) Drop(new Vector2(x, z) + Around(chance.NextSingle(), 1) * (reach + chance.Between(.9f, 3)));
            for (int i = 0; i < 3; i++)
                b.Crack(new Vector2(x, z) + Around(i + chance.NextSingle() * .5f, 3) * (reach + 1), chance.Next(360), chance.Between(1.5f, 3), chance);
        }
        for (int i = 0; i < 90; i++) Drop(new(chance.Within(6), chance.Within(Length / 2 - 3)));
        foreach (int side in LeftAndRight) b.Lane(2.2f, .88f, new(side * 9.5f, -Length / 2), new(side * 9.5f, Length / 2));

        void Drop(Vector2 at) => b.Draw(at, at + new Vector2(chance.Within(.05f), chance.Within(.05f)), chance.Between(.05f, .13f), .62f);
    }

    // Bricks that bear the heat, in courses along x.
    static void Paving(MeshBuilder b, float x, float z, float halfWide, float halfLong)
    {
        int courses = (int)MathF.Round(halfLong * 2 / .55f), across = (int)MathF.Round(halfWide * 2 / 1.15f);
        float course = halfLong * 2 / courses, brick = halfWide * 2 / across, west = x - halfWide, south = z - halfLong;
        b.Pool(paving, x, Coat * .9f, z, halfWide * 2, halfLong * 2);
        for (int row = 0; row <= courses; row++) Joint(west, south + row * course, x + halfWide, south + row * course);
        for (int row = 0; row < courses; row++)
            for (int i = 0; i <= across; i++)
            {
                float at = west + MathF.Min((i + row % 2 * .5f) * brick, halfWide * 2);
                Joint(at, south + row * course, at, south + (row + 1) * course);
            }

        void Joint(float fromX, float fromZ, float toX, float toZ) => b.Draw(new(fromX, fromZ), new(toX, toZ), .05f, .5f, .03f);
    }

    static void Plate(MeshBuilder b, float x, float z, float w, float d)
    {
        b.Blend(Vector3.UnitY, Warm(-1, -1), Warm(1, -1), Warm(1, 1), Warm(-1, 1));
        foreach (int side in LeftAndRight)
            foreach (int end in LeftAndRight)
            {
                Vector2 bolt = new(x + side * (w / 2 - .1f), z + end * (d / 2 - .1f));
                b.Draw(bolt, bolt, .08f, .5f);
            }

        (Vector3, Paint) Warm(int side, int end)
        {
            Vector3 corner = new(x + side * w / 2, Coat * .9f, z + end * d / 2);
            return (corner, Warmed(iron, corner.X, corner.Z));
        }
    }

    // Iron that lies in a trough cannot light the floor beside it by rays, so its shine is painted on.
    static int Corner(MeshBuilder b, float x, float z, float tint)
    {
        b.Paint = Warmed(slab, x, z).Tint(tint);
        return b.Add(new(x, 0, z), Vector3.UnitY, new(x, z));
    }

    static Paint Warmed(Paint paint, float x, float z)
    {
        float heat = Heat(x, z);
        return paint.Towards(firelight, heat) with { Glow = .02f + .3f * heat };
    }

    // 1 at the runner, the pour and the two furnaces; 0 far from them.
    static float Heat(float x, float z)
    {
        float toPour = new Vector2(x, z).Length(), toFurnace = new Vector2(x, MathF.Abs(z) - 27).Length();
        float fromIron = MathF.Max(0, 1 - MathF.Min(MathF.Abs(x) / 8, MathF.Min(toPour, toFurnace) / 12));
        return fromIron * fromIron;
    }

    // One bank's, drawn upright and laid flat: y runs along the hall.
    static void Signs(MeshBuilder b)
    {
        for (float z = -Length / 2; z < Length / 2 - 1; z += Tile)
        {
            b.Patch(yellow, -Tile, z + .3f, 0, .16f, Tile - .6f);                                       // walkway's edge
            foreach (int side in LeftAndRight)
            {
                b.Patch(groove, -13.75f + side * .5f, z, 0, .16f, Tile);
                b.Patch(rail, -13.75f + side * .5f, z, -.005f, .06f, Tile);
            }
        }
    }
}
