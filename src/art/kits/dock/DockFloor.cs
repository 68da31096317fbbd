using System;
using System.Numerics;
using static Art.Decals;
using static Art.DockHall;

namespace Art;

/// The hall's floor: cast slabs, no two alike, with walkways and painted signs.
static class DockFloor
{
    const float Tile = Bay / 2, Walkway = 11, Crossing = 4.5f * Tile;

    static readonly Paint
        concrete = Palette.Floor with { Rgb = 0xA2978A, Gloss = .5f, Rough = .3f },
        driven = concrete with { Rgb = 0x787470, Gloss = .5f },         // coated, for wheels
        anew = concrete with { Rgb = 0x82786E, Gloss = .4f },
        southern = Palette.Floor with { Rgb = 0x649C8C, Gloss = .7f, Rough = .3f },
        northern = southern with { Rgb = 0x7E929E },
        yellow = Palette.Floor with { Rgb = 0xD8A838 },
        white = Palette.Floor with { Rgb = 0xE4E2D6 },
        bay = Palette.Floor with { Rgb = 0x4C7890, Gloss = .5f };

    public static void Build(MeshBuilder b)
    {
        var chance = new Random(3);
        for (float z = -Length / 2; z < Length / 2 - 1; z += Tile)
            for (float x = -Width / 2; x < Width / 2 - 1; x += Tile)
            {
                bool walked = MathF.Abs(MathF.Abs(x + Tile / 2) - Walkway - Tile / 2) < .1f;
                bool isDriven = MathF.Abs(x + Tile / 2) < Tile || MathF.Abs(MathF.Abs(z + Tile / 2) - Crossing) < .1f;     // ground smooth by wheels
                var laid = walked ? z < -Tile / 2 ? southern : northern : isDriven ? driven : IsAnew(x + Tile / 2, z + Tile / 2) ? anew : concrete;
                b.Paint = laid.Tint(.95f + chance.NextSingle() * (laid == anew ? .03f : .09f));
                b.Sheet(x, z, x + Tile, z + Tile, 0, Tile - .1f);
            }
        b.Joints(-Width / 2, -Length / 2, Width / 2, Length / 2, Tile);
        Trodden(b, new(21));
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
                foreach (var (x, z) in fields)
                    using (b.Place(x, 0, z))
                    {
                        b.Cover(2 * Tile - .3f, 2 * Tile - .3f);        // cast in one piece
                        b.Crack(new(Tile, -Tile), 140, 3.4f, chance);
                    }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
                foreach (int side in LeftAndRight)
                    for (float z = 3; z < Length / 2; z += Tile * 3) b.Drain(side * (Walkway - .5f), z, 1.6f, 90);
        // Forklifts run along the middle and turn off between the stacks: their wheels have worn the coat off.
        foreach (int side in LeftAndRight)
        {
            b.Lane(.62f, 1.28f, new(side * .95f, -Length / 2), new(side * .95f, Length / 2));
            foreach (int end in LeftAndRight) b.Lane(.5f, 1.2f, new(-Walkway, end * (Crossing + side * .55f)), new(Walkway, end * (Crossing + side * .55f)));
        }
        // What turns off or brakes there leaves its rubber.
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
                foreach (var (x, z, way, bend) in (ReadOnlySpan<(float, float, float, float)>)
                    [(-1.5f, -26, -14, 4), (1.2f, -20, 24, -7), (-6.9f, -17, 8, -4), (-2.2f, -12, -38, 9), (8.8f, -12, 6, -5), (2.6f, -7, 30, -8)])
                    Treads(b, x, z, way, chance.Between(3.5f, 6), bend, chance);
        // Broad sweeps, where loaded trucks swing round between the stacks and the lane.
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
                foreach (var (x, z, way, length, bend) in (ReadOnlySpan<(float, float, float, float, float)>)
                    [(1.6f, -27, 8, 9, 9), (-1.4f, -19.5f, -12, 8, -11), (9.4f, -17.5f, 150, 7, 13), (-9.6f, -13, 20, 8.5f, 12),
                        (2, -13.2f, 30, 7, 12), (10, -6.5f, -60, 8, -12), (-11.5f, -1.6f, 84, 8, 9), (-5.6f, -3.4f, -50, 7, -13), (6, -2.2f, 70, 7.5f, -10)])
                {
                    Sweep(b, x, z, way, length, bend, .58f);
                    Sweep(b, x + .3f, z + .5f, way + 5, length * .8f, bend * 1.1f, .72f);
                }
        for (int i = 0; i < 5; i++)
            b.Mended(chance.Within(Walkway - 3), chance.Within(Length / 2 - 4), chance.Between(.8f, 2.2f), chance.Between(.7f, 1.5f), 0, chance.Between(.78f, .9f));
        for (int i = 0; i < 12; i++)
            b.Crack(new(Tile * chance.Next(-2, 3), Tile * chance.Next(-5, 6)), chance.Next(360), chance.Between(1, 2.6f), chance);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                // Oil, where trucks are parked and loads drip.
                foreach (var (x, z, radius) in (ReadOnlySpan<(float, float, float)>)[(-3.1f, -14.5f, .42f), (6.6f, -5.4f, .5f), (8.9f, -10.6f, .36f), (-6.8f, -3.2f, .34f)])
                    b.Spill(x, z, radius, chance);
                // The paint of signs has gone where wheels turn on it.
                b.Chips(new(5.2f, -7), new(8, -3.2f), 1, 60, 1.3f, chance);
                b.Chips(new(5.2f, -3.4f), new(8, -6.6f), .8f, 40, .74f, chance);
            }
        // The runners of pallets have left their prints where loads stand before they are stacked.
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
                foreach (var (x, z, way) in (ReadOnlySpan<(float, float, float)>)
                    [(-7, -2.6f, 8), (6.8f, -4.4f, -12), (-6.4f, -13.6f, 4), (7.4f, -17.6f, 95), (2, -21.6f, -6), (-3.4f, -8.2f, 84)])
                    using (b.Place(x, 0, z, way))
                        for (int runner = -1; runner <= 1; runner++)
                        {
                            float from = chance.Between(-.62f, -.4f), to = chance.Between(.3f, .62f);
                            b.Draw(new(from, runner * .42f), new(to, runner * .42f), .1f, .8f, .012f);
                            b.Draw(new(from, runner * .42f - .05f), new(to * .8f, runner * .42f - .05f), .015f, .6f);
                        }
        // It drips from the skylights, and what is damp is dark.
        foreach (var (x, z, radius) in (ReadOnlySpan<(float, float, float)>)
            [(5.2f, -13.6f, .9f), (-7.8f, -12.6f, 1.1f), (-1.4f, -20, .8f), (-5.6f, 13.7f, .9f), (7.7f, 12.9f, 1.1f), (1, 19.6f, .8f)])
            for (int i = 0; i < 5; i++)
            {
                Vector2 at = new Vector2(x, z) + Around(i, 5) * radius * chance.Between(.4f, .8f);
                b.Draw(at, at + new Vector2(chance.Within(.5f), chance.Within(.3f)), radius * chance.Between(.7f, 1.3f), .74f, .03f);
            }
        // Where forks turn into the walkways its paint has come off.
        foreach (int side in LeftAndRight)
            for (int i = 0; i < 4; i++)
                b.Chips(new(side * (Walkway + .1f), i * 12 - 21), new(side * (Walkway + .6f), i * 12 - 18), .5f, 16, 1.35f, chance);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            using (b.Place(0, Coat * 1.3f, 0, 0, 90)) Signs(b, turn == 0 ? 1 : 2);
    }

    // What one sees at his boots: edges of slabs that broke off in flakes, scratches of what was dragged, and dents of what fell.
    static void Trodden(MeshBuilder b, Random chance)
    {
        const float near = Length / 2 - 2;
        for (int i = 0; i < 520; i++)
        {
            bool isAlong = i % 2 == 0;
            float line = Tile * chance.Next(isAlong ? -5 : -10, isAlong ? 6 : 11), along = chance.Within(isAlong ? near : Width / 2 - 1), length = chance.Between(.05f, .24f);
            float aside = line + chance.Within(.03f);
            b.Groove(isAlong ? new(aside, along) : new(along, aside), isAlong ? new(aside, along + length) : new(along + length, aside),
                chance.Between(.03f, .075f), chance.Between(.5f, .72f));
        }
        for (int i = 0; i < 110; i++)
        {
            Vector2 at = new(chance.Within(Walkway), chance.Within(near)), way = Around(chance.Next(48), 48) * chance.Between(.25f, 1.3f);
            b.Groove(at, at + way, .016f, chance.Between(.55f, .8f));
            if (i % 3 == 0) b.Groove(at + new Vector2(.04f, .02f), at + way * .7f + new Vector2(.05f, .02f), .012f, .7f);
        }
        for (int i = 0; i < 340; i++)
        {
            Vector2 at = new(chance.Within(Walkway), chance.Within(near));
            b.Groove(at, at + Around(chance.Next(9), 9) * .02f, chance.Between(.025f, .06f), chance.Between(.45f, .7f));
        }
    }

    // Where the old slabs had broken, two by two of them are one: by their middles, in one half.
    static readonly (float X, float Z)[] fields = [(2 * Tile, -2 * Tile), (-2 * Tile, -7 * Tile)];

    static bool IsAnew(float x, float z)
    {
        foreach (var (middle, along) in fields)
            foreach (int turn in LeftAndRight)
                if (MathF.Abs(turn * x - middle) < Tile && MathF.Abs(turn * z - along) < Tile) return true;
        return false;
    }

    // Of each of two small hard wheels the print of its tread: two thin lines, which come and go.
    static void Treads(MeshBuilder b, float x, float z, float turn, float length, float bend, Random chance)
    {
        const float half = .038f;
        b.Tracks(x, z, turn, length, bend, apart: .98f, step: .16f, (at, to, across, gone) =>
        {
            var aside = across * half;
            float tone = .46f + .4f * MathF.Abs(gone / length * 2 - 1);         // faint where it begins and ends
            if (chance.NextSingle() <= (tone - .46f) * 1.4f) return;
            b.Draw(at - aside, to - aside, .03f, tone, .015f);
            b.Draw(at + aside, to + aside, .045f, tone, .015f);
        });
    }

    // The prints of two broad tyres in a bend: bar beside bar, set aslant, between two edges. Where it begins and ends only some have printed.
    static void Sweep(MeshBuilder b, float x, float z, float turn, float length, float bend, float tone)
    {
        const float step = .125f, half = .1f;
        b.Tracks(x, z, turn, length, bend, apart: 1.24f, step, (at, _, across, gone) =>
        {
            Vector2 aside = across * half, ahead = new Vector2(-across.Y, across.X) * .05f;
            float share = MathF.Min(1, MathF.Min(gone, length - gone) * .5f), strong = float.Lerp(.94f, tone, share);
            if (share <= .3f && (int)(gone / step) % 3 == 0) return;
            b.Draw(at - aside * .92f, at - aside * .1f + ahead, .055f, strong, .008f);
            b.Draw(at + aside * .1f + ahead, at + aside * .92f, .055f, strong, .008f);
        });
    }

    // Drawn upright and laid flat: y runs along the hall.
    static void Signs(MeshBuilder b, int half)
    {
        for (float z = -Length / 2; z < -1; z += Tile)
            foreach (int side in LeftAndRight)
            {
                b.Patch(yellow, side * Walkway, z, 0, .14f, Tile);                                          // walkway's edge
                if (z > 2 - Length / 2 && MathF.Abs(z + Tile / 2 + Crossing) > .1f) b.Patch(white, side * Tile, z, 0, .14f, Tile);          // lane's edge
            }
        for (float z = 6 - Length / 2; z < -4; z += 9)
            foreach (int side in LeftAndRight)
                using (b.Place(side * (Walkway + 1.4f), z, 0, 0, 0, side * 90)) b.Words(white, ">>", 0, 0, 0, .9f);     // this way
        for (float x = -5.2f; x < 5.3f; x += 1.3f) b.Patch(yellow, x, -Length / 2 + .3f, 0, .65f, 1.6f);    // stripes at the gate
        Place("A", -5.6f, -19.8f);
        Place("B", 6.4f, -11);
        using (b.Place(6.3f, -5.1f, 0)) b.KeepClear(yellow.Towards(concrete, .4f), -1.5f, -1.9f, 1.5f, 1.9f);           // trucks turn here
        Berth(half, -8.2f, -11.4f);
        Berth(half + 2, 0, -17.6f);
        Berth(half + 4, 6, -18.9f);
        b.Words(yellow, "KEEP CLEAR", -.4f, -2.2f, 0, .45f);
        foreach (int side in LeftAndRight)
            for (float x = -2.4f; x < 1.7f; x += .7f)
                b.Decal(yellow, 0, [new(x, -2.2f + side * .62f - .12f), new(x + .2f, -2.2f + side * .62f + .12f), new(x + .5f, -2.2f + side * .62f + .12f),
                    new(x + .3f, -2.2f + side * .62f - .12f)]);

        // A bay's number, as large as the trucks' drivers need it.
        void Berth(int number, float x, float y)
        {
            const float high = 2.3f;
            b.Words(MathF.Abs(x) < Tile ? white : bay, $"{number}", x, y, 0, high);
            foreach (int side in LeftAndRight)
            {
                b.Patch(yellow, x + side * 1.45f, y - high / 2 - .35f, 0, .2f, .9f);                       // its corners
                b.Patch(yellow, x + side * 1.2f, y - high / 2 - .55f, 0, .7f, .2f);
                b.Patch(yellow, x + side * 1.45f, y + high / 2 - .55f, 0, .2f, .9f);
                b.Patch(yellow, x + side * 1.2f, y + high / 2 + .35f, 0, .7f, .2f);
            }
        }

        // A field of its own, where loads are put down.
        void Place(string letter, float x, float y)
        {
            const float wide = 3.6f, high = 2.2f, line = .12f;
            b.Patch(bay, x, y - high / 2, 0, wide, high);
            foreach (int side in LeftAndRight)
            {
                b.Patch(white, x + side * (wide / 2 + line), y - high / 2 - line, 0, line, high + 2 * line);
                b.Patch(white, x, y + side * (high / 2 + line) - line / 2, 0, wide, line);
            }
            b.Words(white, $"{half}{letter}", x, y, -Coat * .7f, 1.3f);
        }
    }
}
