using System;
using System.Numerics;
using static Art.Decals;
using static Art.FoundryHall;

namespace Art;

/// The foundry's floor: cast slabs that redden towards the fires, paved with brick around furnaces and with iron along the runner.
static partial class FoundryFloor
{
    const float Tile = Bay / 2, Track = -13.75f, ClearWest = -12.75f, ClearEast = -10.6f,
        WalkwayEdge = Tile + .16f,       // beside the joint
        Aisle = Tile * 6;

    // Where the level has them: middle, and half of what they cover.
    static readonly (float X, float Z, float HalfWide, float HalfLong)[] furnaces =
    [
        (-6.7f, 14.3f, 1.2f, 2.5f), (6.7f, -14.3f, 1.2f, 2.5f), (-6.4f, 2.7f, 1.8f, .6f), (6.4f, -2.7f, 1.8f, .6f), (-18, 10.8f, 1.2f, .6f),
        (-13.4f, -9.7f, 1.2f, 1.2f), (-14.1f, 18.5f, 1.2f, 1.2f),
        (-21.3f, -19.25f, .65f, 2.4f), (-21.3f, 8.25f, .65f, 2.4f), (-21.3f, 24.75f, .65f, 2.4f),
    ];

    // What throws its light on the floor and has a twin half a turn away: the furnaces in the walls.
    static readonly (float X, float Z, float Reach, float Strength)[] fires =
    [
        (-21.3f, -19.25f, 9.5f, 1), (-21.3f, 8.25f, 9.5f, 1), (-21.3f, 24.75f, 9.5f, 1),
    ];

    // Full ladles and crucibles, which shine on the floor around them.
    static readonly (float X, float Z)[] pots =
        [(-5.8f, 10), (-12.3f, 8.5f), (-7.9f, -3.8f), (12.3f, -8.5f), (-12.1f, 2), (-3.5f, -19.9f), (3.5f, 19.9f), (-7.7f, 23.2f), (7.7f, -23.2f)];

    // Where a flue runs below the floor, on either bank: clear of covers and rails.
    static readonly (float X, float Z, float Turn)[] pits = [(-16, 3.4f, 0), (-6.3f, 6.1f, 0), (-16.1f, -13, 180)];

    // Below the hoists nothing may stand, from there to there along the hall.
    static readonly (float Low, float High)[] keptClear = [(-22.8f, -18.6f), (12.9f, 16)];

    // Two greys close to each other: what is bright here is molten, or tells the way. Warm fires on a blue floor would make lilac of it.
    static readonly Paint
        slab = Palette.Floor with { Rgb = 0x484D4E, Rough = .45f },
        aisle = slab with { Rgb = 0x324B50 },                                           // where people walk, along the walls: one sees it from everywhere
        paving = Palette.Floor with { Rgb = 0x46484C, Gloss = .1f, Rough = .6f },
        iron = Palette.Floor with { Rgb = 0x3C4045, Gloss = .7f, Rough = .3f },
        firelight = new(0xF07424),
        crust = Palette.Floor with { Rgb = 0x241E20, Gloss = 0, Glow = .02f },
        spilt = Palette.Floor with { Rgb = 0x403A3A, Gloss = 0, Glow = .02f },
        yellow = Palette.Floor with { Rgb = 0xA8945C }, edge = Palette.Floor with { Rgb = 0xA8A490 };

    public static void Build(MeshBuilder b)
    {
        var chance = new Random(7);
        for (float z = -Length / 2; z < Length / 2 - 1; z += Tile)
            for (float x = -Width / 2; x < Width / 2 - 1; x += Tile)
            {
                float tint = chance.Next(9) switch { 0 => .9f, 1 => 1.07f, _ => chance.Between(.96f, 1.03f) };       // some have been cast anew
                int parts = IsUneven(x, z) ? 2 : 1;         // the shine of a fire fades within a slab
                var coat = IsAisle(x + Tile / 2, z + Tile / 2) ? aisle : slab;
                float part = Tile / parts;
                for (int i = 0; i < parts * parts; i++)
                {
                    float west = x + i % parts * part, south = z + i / parts * part;
                    b.Quad(Corner(b, coat, west, south, tint), Corner(b, coat, west + part, south, tint), Corner(b, coat, west + part, south + part, tint),
                        Corner(b, coat, west, south + part, tint));
                }
            }
        b.Joints(-Width / 2, -Length / 2, Width / 2, Length / 2, Tile);
        foreach (var (x, z, halfWide, halfLong) in furnaces)
            if (MathF.Abs(x) < Width / 2 - 2) Paving(b, x, z, halfWide + 1.7f, halfLong + 1.7f, chance);
        foreach (int side in LeftAndRight)          // boots have worn the aisles' paint
        {
            b.Lane(1.1f, 1.22f, new(side * 18.6f, -Length / 2), new(side * 18.2f, -9), new(side * 18.8f, 8), new(side * 18.4f, Length / 2));
            b.Chips(new(side * (Aisle + .15f), -Length / 2), new(side * (Aisle + .15f), Length / 2), .5f, 260, 1.4f, new(3));
        }
        Wear(b, chance);
        Relaid(b, chance);
        for (int i = 0; i < 40; i++)        // beside the runner and the pour
        {
            float away = 2.1f + chance.NextSingle() * chance.NextSingle() * 6;
            Splash(b, (i % 2 * 2 - 1) * away, (i / 2 - 9.5f) * 3 + chance.Within(1.3f), chance.Between(.14f, .36f), chance);
        }
        Crumbs(b, chance);
        var fine = new Random(11);
        Scale(b, fine);
        Chips(b, fine);
        Moulders(b, fine);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                foreach (var (x, z, side) in pits)
                    using (b.Place(x, 0, z, side)) HotPit(b);
                for (float z = Tile / 2 - Length / 2; z < Length / 2; z += Tile)
                {
                    Plate(b, -2, z, 1.2f, Tile - .06f);
                    Tread(b, z);
                }
                using (b.Place(0, Coat * 1.6f, 0, 0, 90)) Signs(b, turn == 0 ? 1 : 4);
            }
    }

    // An iron grating over a flue. Its heat has blackened the floor all round.
    static void HotPit(MeshBuilder b)
    {
        const float length = 3, aside = FoundryHeat.GrateWidth / 2 + .06f, ahead = length / 2 + .06f;
        b.Cover(aside * 2, ahead * 2);
        ReadOnlySpan<Vector2> corners = [new(-aside, -ahead), new(aside, -ahead), new(aside, ahead), new(-aside, ahead)];
        for (int i = 0; i < 4; i++) b.Draw(corners[i], corners[(i + 1) % 4], .3f, .42f, .26f);
        FoundryHeat.Grate(b, length, isHot: true);
    }

    // Where slabs have cracked in the heat, cast plates lie in their place, some of them blued by it.
    static void Relaid(MeshBuilder b, Random chance)
    {
        for (int i = 0; i < 44; i++)
        {
            float x = (chance.Next(14) + .5f) * Tile - Width / 2 + Tile, z = (chance.Next(22) + .5f) * Tile - Length / 2 + Tile;
            if (MathF.Abs(x) < 3 || MathF.Abs(MathF.Abs(x) - 9.5f) < 2.2f || MathF.Abs(MathF.Abs(x) - MathF.Abs(Track)) < 2) continue;
            Treadplate(b, x, z, Tile - .1f, Tile - .1f);
            b.Draw(new(x - .5f, z - .6f), new(x + .5f, z + .6f), 1.3f, .72f, .7f);
        }
    }

    // Bricks that bear the heat, in courses along x.
    static void Paving(MeshBuilder b, float x, float z, float halfWide, float halfLong, Random chance)
    {
        int courses = (int)MathF.Round(halfLong * 2 / .55f), across = (int)MathF.Round(halfWide * 2 / 1.15f);
        float course = halfLong * 2 / courses, brick = halfWide * 2 / across, west = x - halfWide, south = z - halfLong;
        using (b.Place(x, 0, z)) b.Cover(halfWide * 2, halfLong * 2);                       // no slab's joint runs across
        b.Pool(Lit(iron), x, Coat * .5f, z, halfWide * 2 + .2f, halfLong * 2 + .2f);        // its frame
        b.Pool(Lit(paving), x, Coat * 1.3f, z, halfWide * 2, halfLong * 2);
        for (int row = 0; row <= courses; row++) Joint(west, south + row * course, x + halfWide, south + row * course);
        for (int row = 0; row < courses; row++)
            for (int i = 0; i <= across; i++)
            {
                float at = west + MathF.Min((i + row % 2 * .5f) * brick, halfWide * 2);
                Joint(at, south + row * course, at, south + (row + 1) * course);
                if (i == across || chance.Next(3) > 0) continue;        // some have been laid anew, some are burnt
                float middle = south + (row + .5f) * course, tone = chance.Between(.66f, 1.2f);
                b.Draw(new(at + course / 2, middle), new(MathF.Min(at + brick, x + halfWide) - course / 2, middle), course - .08f, tone, .04f);
            }

        Paint Lit(Paint paint) => Warmed(paint, x - halfWide, z);
        void Joint(float fromX, float fromZ, float toX, float toZ) => b.Groove(new(fromX, fromZ), new(toX, toZ));
    }

    // Where the trolleys run: a cast plate with a pattern against slipping.
    static void Tread(MeshBuilder b, float z)
    {
        const float x = -9.5f, wide = 1.9f;
        Treadplate(b, x, z, wide, Tile - .06f);
    }

    static void Treadplate(MeshBuilder b, float x, float z, float wide, float deep)
    {
        const float pitch = .3f;
        Plate(b, x, z, wide, deep);
        int number = 0;
        for (float along = .3f - deep / 2; along < deep / 2 - .2f; along += pitch)
            for (float across = .3f - wide / 2; across < wide / 2 - .2f; across += pitch, number++)
            {
                Vector2 at = new(x + across, z + along), half = new(.07f, number % 2 == 0 ? .07f : -.07f);
                b.Draw(at - half, at + half, .05f, 1.3f);
            }
    }

    // Iron that has spilt: it has set to a black crust, and only its heart is still dull red; drops lie around it.
    static void Splash(MeshBuilder b, float x, float z, float radius, Random chance)
    {
        const int corners = 12;
        const float high = Coat * 2.2f;
        float phase = chance.NextSingle() * 6;
        Span<float> reach = stackalloc float[corners];
        for (int i = 0; i < corners; i++)
            reach[i] = radius * (.92f + .13f * MathF.Sin(i * MathF.Tau / 6 + phase) + .1f * MathF.Sin(i * MathF.Tau / 4 - phase) + chance.Within(.04f));
        b.Paint = FoundryKit.Cooling with { Glow = .2f };
        int middle = b.Add(new(x, high, z), Vector3.UnitY, default);
        foreach (var (share, paint) in (ReadOnlySpan<(float, Paint)>)[(.5f, crust), (1, spilt)])
        {
            int ring = b.Vertices.Count;
            b.Paint = paint;
            for (int i = 0; i < corners; i++)
            {
                var at = new Vector2(x, z) + Around(i, corners) * reach[i] * share;
                b.Add(new(at.X, high, at.Y), Vector3.UnitY, default);
            }
            b.JoinTo(ring == middle + 1 ? middle : ring - corners, ring, corners);
        }
        for (int i = 0; i < 5; i++)
        {
            var at = new Vector2(x, z) + Around(chance.NextSingle(), 1) * radius * chance.Between(1.5f, 2.3f);
            b.Draw(at, at, radius * chance.Between(.14f, .34f), .45f);
        }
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
    static int Corner(MeshBuilder b, Paint coat, float x, float z, float tint)
    {
        b.Paint = Warmed(coat, x, z).Tint(tint);
        return b.Add(new(x, 0, z), Vector3.UnitY, new(x, z));
    }

    static Paint Warmed(Paint paint, float x, float z)
    {
        float heat = Heat(x, z), beside = Beside(x, z);
        return paint.Towards(firelight, heat * heat * .26f + beside * .55f) with { Glow = .02f + .05f * heat + .34f * beside };
    }

    static bool IsAisle(float x, float z) => MathF.Abs(x) > Aisle || MathF.Abs(z) > Length / 2 - Tile * 2;

    static bool IsUneven(float x, float z)
    {
        float least = 1, most = 0;
        for (int corner = 0; corner < 9; corner++)
        {
            float heat = Heat(x + corner % 3 * Tile / 2, z + corner / 3 * Tile / 2);
            (least, most) = (MathF.Min(least, heat), MathF.Max(most, heat));
        }
        return most - least > .27f;
    }

    // 1 at the runner, the pour and all furnaces; 0 far from them.
    static float Heat(float x, float z)
    {
        float toPour = new Vector2(x, z).Length(), toFurnace = new Vector2(x, MathF.Abs(z) - 27).Length();
        float fromIron = MathF.Max(0, 1 - MathF.Min(MathF.Abs(x) / 9.5f, MathF.Min(toPour, toFurnace) / 13f));
        float heat = fromIron * fromIron;
        foreach (var (fireX, fireZ, reach, strength) in fires)
            foreach (int twin in LeftAndRight)
            {
                float near = MathF.Max(0, 1 - new Vector2(x - twin * fireX, z - twin * fireZ).Length() / reach);
                heat = MathF.Max(heat, near * near * strength);
            }
        foreach (var (potX, potZ) in pots)
        {
            float near = MathF.Max(0, 1 - new Vector2(x - potX, z - potZ).Length() / 4.6f);
            heat = MathF.Max(heat, near * near * 1.3f);
        }
        foreach (var (fireX, fireZ, halfWide, halfLong) in furnaces)
        {
            Vector2 beyond = new(MathF.Max(0, MathF.Abs(x - fireX) - halfWide), MathF.Max(0, MathF.Abs(z - fireZ) - halfLong));
            float near = MathF.Max(0, 1 - beyond.Length() / 5.2f);
            heat = MathF.Max(heat, near * near);
        }
        return heat;
    }

    // 1 at the foot of the runner's banks, 0 a stride away.
    static float Beside(float x, float z) =>
        MathF.Abs(z) > 27.5f ? 0 : Math.Clamp(1 - (MathF.Abs(x) - 1.4f) / 1.2f, 0, 1);

    // One bank's, drawn upright and laid flat: y runs along the hall.
    static void Signs(MeshBuilder b, int firstBay)
    {
        foreach (var (x, z, words) in (ReadOnlySpan<(float, float, string)>)
            [(-6.4f, -17.8f, $"BAY {firstBay}"), (-11.8f, -4.8f, $"BAY {firstBay + 1}"), (-11.8f, 11.8f, $"BAY {firstBay + 2}"), (-18.35f, -13.4f, "HOT")])
            b.Words(yellow.Tint(.9f), words, x, z, 0, .6f);
        foreach (var (low, high) in keptClear) b.KeepClear(yellow.Tint(.85f), ClearWest, low, ClearEast, high);
        for (float z = -Length / 2; z < Length / 2 - 1; z += Tile)
        {
            b.Patch(yellow, -WalkwayEdge, z + .3f, 0, .16f, Tile - .6f);
            b.Patch(edge, -Aisle, z, 0, .14f, Tile);
        }
    }
}
