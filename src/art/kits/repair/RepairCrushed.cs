using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press leaves of cars: blocks of folded sheet, tied with steel bands. One still finds a lamp, a wheel or a plate in them.
static class RepairCrushed
{
    static readonly Paint
        chrome = Zinc.Tint(.82f) with { Gloss = .8f, Grain = Grain.None },
        band = Zinc with { Rgb = 0x4A545C, Gloss = .5f, Grain = Grain.None };

    // Each pair was one car: its paint, and what was below or inside it.
    static readonly (uint Body, uint Other)[] cars =
        [(0x2C5888, 0x747C84), (0xAC741C, 0x5C646C), (0x38645C, 0x747060), (0x8C7C60, 0x5C646C), (0x40566A, 0x848C90)];

    /// On a pallet.
    public static void Loose(MeshBuilder b, Vector3 size, int seed)
    {
        const float pallet = .1f;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        using (b.Place(0, pallet, 0)) Build(b, size with { Y = size.Y - pallet }, seed);
    }

    /// Laid like bricks: one that is as long as the pile, then two that are half as long.
    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        int courses = Math.Max(1, (int)MathF.Round(size.Y / .62f));
        float high = size.Y / courses;
        var chance = new Random(seed);
        for (int course = 0; course < courses; course++)
        {
            int blocks = (course + seed) % 2 + 1;
            for (int i = 0; i < blocks; i++)
            {
                float wide = size.X / blocks;
                using (b.Place((i + .5f) * wide - size.X / 2, course * high, 0, chance.Within(1.4f)))
                    Block(b, new(wide - chance.Between(.03f, .07f), high - .012f, size.Z - chance.Between(.02f, .07f)), course * 2 + i + seed);
            }
        }
        b.Slab(Hollow.Tint(.5f), 0, .1f, 0, size.X - .3f, size.Y - .2f, size.Z - .3f);      // nobody is to be seen between two
    }

    static void Block(MeshBuilder b, Vector3 size, int kind)
    {
        var (body, other) = cars[kind % cars.Length];
        Paint paint = Mint with { Rgb = body, Gloss = .55f, Grain = Grain.None }, inner = paint with { Rgb = other, Gloss = .3f };
        if (b.Coarse)
        {
            b.Slab(paint.Tint(.92f), 0, 0, 0, size.X, size.Y, size.Z);
            b.BothSides(side =>
            {
                for (int fold = 0; fold < 3; fold++)
                    b.Patch(fold == 1 ? inner : paint.Tint(.5f), side * (fold - 1) * size.X * .12f, size.Y * (.2f + fold * .26f), -size.Z / 2 - .012f,
                        size.X * .6f, size.Y * .1f);
            });
            return;
        }
        int across = Math.Max(4, (int)(size.X / .26f)), deep = Math.Max(3, (int)(size.Z / .28f));
        float[] heights = [0, .17f, .36f, .5f, .74f, .88f, 1];
        int up = heights.Length - 1;
        Side(0, size.X, size.Z, across);
        Side(90, size.Z, size.X, deep);
        Side(180, size.X, size.Z, across);
        Side(270, size.Z, size.X, deep);
        for (int i = 0; i < across; i++)
            for (int k = 0; k < deep; k++) Crease(Top(i, k), Top(i + 1, k), Top(i + 1, k + 1), Top(i, k + 1), 0, i + k * 5, at => size.Y - at.Y);
        b.BothSides(side => Finds(b, size, paint, kind + (side > 0 ? 1 : 3)));
        foreach (int end in LeftAndRight)
        {
            Tied(end * size.X * (size.X > 1.5f ? .3f : .26f));
            using (b.Place(end * (size.X / 2 + .006f), size.Y * .5f, 0, end * -90, 0, kind % 2 * 14 - 7)) TailLamp(b);
        }

        // Drawn as a wall that faces -z.
        void Side(int turn, float wide, float far, int columns)
        {
            using var _ = b.Place(0, 0, 0, -turn);
            for (int row = 0; row < up; row++)
                for (int column = 0; column < columns; column++)
                    Crease(At(column, row), At(column + 1, row), At(column + 1, row + 1), At(column, row + 1), row, column + turn, at => at.Z + far / 2);

            Vector3 At(int column, int row)
            {
                bool isEdge = column == 0 || column == columns, isEnd = row == 0 || row == up;
                float x = (column / (float)columns - .5f) * wide, y = heights[row] * size.Y;
                // The sheets lie on each other: each comes out where it is folded and goes back in between.
                float depth = isEnd ? .03f : (row % 2 == 0 ? .008f : .04f) + .05f * Chance(column, row, turn);
                if (isEdge) return new(MathF.Sign(x) * (wide / 2 - Corner(row)), y, Corner(row) - far / 2);
                if (isEnd) return new(x, y, depth - far / 2);
                float buckled = .045f * MathF.Sin(column * 2.2f + turn + kind) + .08f * (Chance(column, row, turn + 9) - .5f);
                return new(x + .16f * (Chance(row, column, turn + 5) - .5f), y + buckled, depth - far / 2);
            }
        }

        // Where two sides meet they share it.
        float Corner(int row) => row == 0 || row == up ? .03f : row % 2 == 0 ? .014f : .05f;

        Vector3 Top(int i, int k)
        {
            bool isEdge = i == 0 || i == across || k == 0 || k == deep;
            float x = (i / (float)across - .5f) * (size.X - .06f), z = (k / (float)deep - .5f) * (size.Z - .06f);
            return new(x, size.Y - (isEdge ? 0 : .05f * Chance(i, k, 3)), z);
        }

        float Chance(int i, int k, int more)
        {
            uint hash = (uint)(i * 73856093 ^ k * 19349663 ^ (more + kind * 31) * 83492791);
            hash = (hash ^ hash >> 13) * 0x5BD1E995;
            return (hash >> 8 & 0xFFFF) / 65535f;
        }

        // Two facets, the darker the deeper they lie. A sheet runs through its whole row, and here and there bare metal shows.
        void Crease(Vector3 p, Vector3 q, Vector3 r, Vector3 s, int row, int place, Func<Vector3, float> depth)
        {
            Paint sheet = Chance(row, 1, 17) < .13f ? inner : Chance(row, place, 23) < .07f ? Zinc.Tint(.8f) with { Grain = Grain.None, Gloss = .5f } : paint;
            float worn = .93f + .1f * Chance(place, row, 29);
            Half(p, q, r);
            Half(p, r, s);

            void Half(Vector3 one, Vector3 two, Vector3 three)
            {
                var normal = Vector3.Normalize(Vector3.Cross(three - one, two - one));
                b.Triangle(Corner(one), Corner(two), Corner(three));

                int Corner(Vector3 at)
                {
                    b.Paint = sheet.Tint((worn + .25f * normal.Y) * float.Lerp(1.14f, .42f, Math.Clamp(depth(at) / .09f, 0, 1)));
                    return b.Add(at, normal, new(at.X, at.Y));
                }
            }
        }

        void Tied(float x)
        {
            const float wide = .045f;
            b.BothSides(side =>
            {
                b.Patch(band, side * x, 0, -size.Z / 2 - .002f, wide, size.Y + .004f);
                b.Patch(band.Tint(1.5f), side * x + wide / 2, 0, -size.Z / 2 - .006f, .008f, size.Y);
            });
            b.Pool(band.Tint(1.1f), x, size.Y + .004f, 0, wide, size.Z);
            b.Slab(band.Tint(.8f), x, size.Y * .52f, -size.Z / 2 - .004f, wide * 1.5f, .07f, .016f);       // its seal
        }
    }

    static void TailLamp(MeshBuilder b)
    {
        b.Slab(chrome, .06f, -.02f, .01f, .4f, .035f, .02f);
        b.Slab(chrome, -.18f, -.1f, .01f, .13f, .2f, .03f);
        b.Patch(Palette.Orange.Tint(1.1f), -.18f, -.08f, -.012f, .09f, .1f);
        b.Patch(Ivory.Tint(1.2f), -.18f, .03f, -.012f, .09f, .05f);
    }

    // What a car is known by, pressed flat.
    static void Finds(MeshBuilder b, Vector3 size, Paint paint, int kind)
    {
        float face = -size.Z / 2 - .02f, x = size.X * (kind % 3 - 1) * .06f, y = size.Y * .5f;
        switch (kind % 4)
        {
            case 0:         // a wheel, no longer round
                using (b.Place(Matrix4x4.CreateScale(1, .78f, 1) * MeshBuilder.Turn(0, 0, 14) * Matrix4x4.CreateTranslation(x, y, face)))
                    b.RoadWheel(paint.Tint(1.1f), 0, 0, 0, .27f, .1f);
                break;
            case 1:         // a face: grille, one lamp and the hole of the other
                using (b.Place(x, y, face, 0, 0, -5))
                {
                    b.Slab(chrome, 0, -.09f, .02f, .42f, .18f, .04f);
                    b.Patch(Hollow, 0, -.07f, -.004f, .37f, .14f);
                    for (int bar = -3; bar <= 3; bar++) b.Patch(chrome, bar * .052f, -.07f, -.012f, .018f, .14f);
                    foreach (int side in LeftAndRight) b.Headlamp(side * .32f, .01f, 0, .095f, isBroken: side < 0);
                }
                break;
            case 2:         // a door's handle and its trim
                using (b.Place(x, y, face, 0, 0, 7))
                {
                    b.Slab(chrome, 0, .04f, 0, size.X * .5f, .03f, .02f);
                    b.Slab(chrome, .1f, -.08f, -.01f, .17f, .04f, .05f);
                }
                break;
            default:        // a bumper, bent round a plate
                b.Paint = chrome;
                b.Hose([new(x - .48f, y + .03f, face + .06f), new(x - .36f, y + .02f, face), new(x - .08f, y - .06f, face - .012f), new(x + .12f, y - .02f, face),
                    new(x + .38f, y - .07f, face), new(x + .48f, y - .08f, face + .06f)], .036f, 6, 1);
                using (b.Place(x + .06f, y + .12f, face, 0, 0, -9))
                {
                    b.Slab(Ivory.Tint(1.2f), 0, -.05f, 0, .42f, .11f, .012f);
                    b.Words(Petrol.Tint(.5f), $"{kind * 37 % 90 + 10} RY", 0, .005f, -.012f, .075f);
                }
                break;
        }
    }
}
