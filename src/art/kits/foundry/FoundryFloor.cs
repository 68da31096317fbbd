using System;
using System.Numerics;
using static Art.Decals;
using static Art.FoundryHall;

namespace Art;

/// The foundry's floor: cast slabs that redden towards the fires.
static class FoundryFloor
{
    const float Tile = Bay / 2, Shine = 3.2f;

    // Where the level has them: middle, and half of what they cover.
    static readonly (float X, float Z, float HalfWide, float HalfLong)[] furnaces =
    [
        (-6.7f, 14.3f, 1.2f, 2.5f), (6.7f, -14.3f, 1.2f, 2.5f), (-6.4f, 2.7f, 1.8f, .6f), (-18, 10.8f, 1.2f, .6f),
        (-13.4f, -9.7f, 1.2f, 1.2f), (-14.1f, 18.5f, 1.2f, 1.2f),
        (-21.3f, -19.25f, .65f, 2.4f), (-21.3f, 8.25f, .65f, 2.4f), (-21.3f, 24.75f, .65f, 2.4f),
    ];

    static readonly Paint
        slab = Palette.Floor with { Rgb = 0x7C8288, Rough = .3f },
        firelight = new(0xB4602C),
        yellow = Palette.Floor with { Rgb = 0xE0B040, Glow = .1f },
        rail = Palette.Floor with { Rgb = 0x484E56, Gloss = .8f };

    public static void Build(MeshBuilder b)
    {
        var chance = new Random(7);
        for (float z = -Length / 2; z < Length / 2 - 1; z += Tile)
            for (float x = -Width / 2; x < Width / 2 - 1; x += Tile)
            {
                float tint = .94f + chance.NextSingle() * .1f;
                int parts = FireLight(x + Tile / 2, z + Tile / 2, Shine + Tile / 2) > 0 ? 2 : 1;    // where the light changes quickly
                float part = Tile / parts;
                for (int i = 0; i < parts * parts; i++) Slab(x + i % parts * part, z + i / parts * part, part);

                void Slab(float east, float north, float size) =>
                    b.Quad(At(east, north), At(east + size, north), At(east + size, north + size), At(east, north + size));

                int At(float east, float north) => Corner(b, east, north, tint);
            }
        b.Joints(slab.Tint(.5f), -Width / 2, -Length / 2, Width / 2, Length / 2, Tile);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, Coat, 0, turn, 90)) Signs(b);
    }

    // Iron that lies in a trough cannot light the floor beside it by rays, so its shine is painted on.
    static int Corner(MeshBuilder b, float x, float z, float tint)
    {
        float heat = Heat(x, z);
        b.Paint = (slab.Towards(firelight, heat) with { Glow = .02f + .2f * heat * heat }).Tint(tint);
        return b.Add(new(x, 0, z), Vector3.UnitY, new(x, z));
    }

    // 1 at the runner, the pour and the two furnaces; 0 far from them.
    static float Heat(float x, float z)
    {
        float toPour = new Vector2(x, z).Length(), toFurnace = new Vector2(x, MathF.Abs(z) - 27).Length();
        float fromIron = 1 - MathF.Min(MathF.Abs(x) / 7, MathF.Min(toPour, toFurnace) / 12);
        return MathF.Max(fromIron, FireLight(x, z, Shine));
    }

    // 1 at the brick furnaces on the floor, 0 so far from them.
    static float FireLight(float x, float z, float reach)
    {
        float nearest = reach;
        foreach (var (east, north, halfWide, halfLong) in furnaces)
            nearest = MathF.Min(nearest, Vector2.Max(Vector2.Abs(new(x - east, z - north)) - new Vector2(halfWide, halfLong), default).Length());
        return 1 - nearest / reach;
    }

    // One bank's, drawn upright and laid flat: y runs along the hall.
    static void Signs(MeshBuilder b)
    {
        for (float z = -Length / 2; z < Length / 2 - 1; z += Tile)
        {
            b.Patch(yellow, -Tile, z + .3f, 0, .16f, Tile - .6f);                                       // walkway's edge
            foreach (int side in LeftAndRight) b.Patch(rail, -13.75f + side * .5f, z, 0, .1f, Tile);    // rails
        }
    }
}
