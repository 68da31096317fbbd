using System;
using System.Numerics;
using static Art.FoundryHall;

namespace Art;

/// What work has left on the foundry's floor. All but the crumbs is drawn into the ground's picture.
static partial class FoundryFloor
{
    // Where ladles are set down, and the ways on which they are taken from the runner to the moulds; these have twins half a turn away.
    static readonly (float X, float Z)[] ladles = [(-5.8f, 10), (-12.3f, 8.5f), (-7.9f, -3.8f), (12.3f, -8.5f), (-17, -31)];
    static readonly (Vector2 From, Vector2 To)[] ladleWays =
        [(new(-2, 6), new(-12, 3.2f)), (new(-2.4f, -21), new(-18.6f, -16.5f)), (new(-2, 20), new(-18.6f, 16.5f)), (new(-3, -5), new(-16.8f, -7.4f))];

    // Soot around the fires, drops of iron that have burnt into the floor, and cracks where it is heated and cools.
    static void Wear(MeshBuilder b, Random chance)
    {
        foreach (var (x, z, halfWide, halfLong) in furnaces)
        {
            float reach = MathF.Max(halfWide, halfLong);
            b.Draw(new(x, z - halfLong), new(x, z + halfLong), halfWide * 2 + 3.4f, .6f, 2.4f);
            for (int i = 0; i < 16; i++) Drop(new Vector2(x, z) + Around(chance.NextSingle(), 1) * (reach + chance.Between(.9f, 3)));
            for (int i = 0; i < 3; i++)
                b.Crack(new Vector2(x, z) + Around(i + chance.NextSingle() * .5f, 3) * (reach + 1), chance.Next(360), chance.Between(1.5f, 3), chance);
        }
        for (int i = 0; i < 90; i++) Drop(new(chance.Within(6), chance.Within(Length / 2 - 3)));
        foreach (int side in LeftAndRight)
        {
            b.Lane(2.2f, .76f, new(side * 9.5f, -Length / 2), new(side * 9.5f, Length / 2));
            b.Draw(new(side * Track, -Length / 2), new(side * Track, Length / 2), 1.9f, .66f, .12f);                     // its bed, on sleepers
            for (float z = -Length / 2; z < Length / 2; z += .8f) b.Draw(new(side * Track - .72f, z), new(side * Track + .72f, z), .22f, .8f, .03f);
            // Its rails lie sunk into the floor, with a groove on the inner side for the wheels' rims. In the picture they stay whole from afar.
            foreach (int edge in LeftAndRight)
            {
                float x = side * Track + edge * .52f;
                b.Draw(new(x - edge * .04f, -Length / 2), new(x - edge * .04f, Length / 2), .22f, .5f, .03f);
                b.Draw(new(x, -Length / 2), new(x, Length / 2), .11f, 2.5f, .025f);
            }
        }
        for (int i = 0; i < 13; i++)        // where trolleys have turned
            b.Tyres(chance.Within(17), chance.Within(28), chance.Next(360), chance.Between(5, 11), chance.Within(14), 1.2f, .17f, .42f);
        for (int i = 0; i < 14; i++) Footprint(new(chance.Within(19), chance.Within(30)), chance.Between(.55f, .95f), chance.Next(6));

        // Burnt in by a ladle's foot, in a ring that is not quite closed.
        void Footprint(Vector2 at, float radius, int gap)
        {
            const int parts = 18;
            for (int i = 0; i < parts - 3; i++) b.Draw(at + Around(i + gap * 3, parts) * radius, at + Around(i + 1 + gap * 3, parts) * radius, .12f, .52f, .04f);
        }

        void Drop(Vector2 at) => b.Draw(at, at + new Vector2(chance.Within(.05f), chance.Within(.05f)), chance.Between(.05f, .13f), .62f);
    }

    // Before the moulders' bed: sand that boots and a barrow's wheel have carried along the aisle, and where flasks were set down.
    static void Moulders(MeshBuilder b, Random chance)
    {
        const float x = 19.3f, z = 2.75f;
        for (int i = 0; i < 9; i++)
        {
            Vector2 at = new(x + chance.Within(.7f), z + chance.Within(2.6f));
            b.Draw(at, at + new Vector2(chance.Within(.3f), chance.Within(.9f)), chance.Between(.25f, .7f), 1.3f, .22f);
        }
        b.Footprints(new(x - .2f, z - .4f), new(x - 1.1f, z - 7.5f), .62f);
        b.Footprints(new(x - .9f, z + 1), new(x + .1f, z + 8), .66f);
        b.Tyres(x - .1f, z - 7, 4, 13, 1.2f, .02f, .09f, .5f);
        foreach (var (aside, along, turn) in (ReadOnlySpan<(float, float, float)>)[(-.35f, -4.3f, 8), (.1f, 4.4f, -5)])
            using (b.Place(x + aside, 0, z + along, turn))
            {
                ReadOnlySpan<Vector2> corners = [new(-.5f, -.7f), new(.5f, -.7f), new(.5f, .7f), new(-.5f, .7f)];
                for (int i = 0; i < 4; i++) b.Draw(corners[i], corners[(i + 1) % 4], .09f, 1.45f, .03f);
            }
        for (int i = 0; i < 160; i++)
        {
            Vector2 at = new(16.9f + chance.Within(2.6f), 3.5f + (i % 2 * 2 - 1) * (.7f + chance.NextSingle() * chance.NextSingle() * 1.8f));        // round the ingots
            b.Flake(at, chance.Between(.03f, .1f), chance);
        }
    }

    // Slag that has been broken off and kicked aside: along the runner, and before the furnaces. Some of it still glows.
    static void Crumbs(MeshBuilder b, Random chance)
    {
        for (int i = 0; i < 84 && !b.Coarse; i++)
        {
            Vector2 at = new((i % 2 * 2 - 1) * (1.45f + chance.NextSingle() * chance.NextSingle() * 2.4f), chance.Within(Length / 2 - 4));
            if (i % 3 == 0)
            {
                var (x, z, halfWide, halfLong) = furnaces[i / 3 % furnaces.Length];
                at = new Vector2(x, z) + Around(chance.NextSingle(), 1) * (MathF.Max(halfWide, halfLong) + chance.Between(.3f, 1.8f));
            }
            float size = chance.Between(.05f, .125f);
            using (b.Place(at.X, size * .25f, at.Y, chance.Next(360), chance.Within(30), chance.Within(30)))
                b.Ore(i % 4 == 0 ? i % 8 == 0 ? FoundryKit.Molten : FoundryKit.Cooling : new Paint(0x34302E).Tint(chance.Between(.8f, 1.5f)), size);
        }
    }

    // What falls off hot iron: flakes before the fires and around ladles, drops along their ways.
    static void Scale(MeshBuilder b, Random chance)
    {
        foreach (var (x, z, halfWide, halfLong) in furnaces)
            for (int i = 0; i < 90; i++)
            {
                float along = chance.Within(halfWide + .8f), ahead = chance.NextSingle() * chance.NextSingle() * 3.2f + .2f;
                int side = i % 2 * 2 - 1;
                Vector2 at = halfLong > halfWide ? new(side * (halfWide + ahead), along * halfLong / halfWide) : new(along, side * (halfLong + ahead));
                b.Flake(new Vector2(x, z) + at, chance.Between(.025f, .08f), chance);
            }
        foreach (var (x, z) in ladles)
        {
            b.Draw(new(x, z), new(x, z), 3.6f, .66f, 1.1f);
            for (int i = 0; i < 50; i++)
            {
                float away = 1.15f + chance.NextSingle() * chance.NextSingle() * 2;
                b.Flake(new Vector2(x, z) + Around(chance.NextSingle(), 1) * away, chance.Between(.03f, .11f), chance);
            }
        }
        foreach (var (from, to) in ladleWays)
            foreach (int turn in FrontAndBack)
                using (b.Place(0, 0, 0, turn))
                    for (float gone = 0; gone < 1; gone += chance.Between(.008f, .05f))
                    {
                        var at = Vector2.Lerp(from, to, gone) + new Vector2(chance.Within(.3f), chance.Within(.3f));
                        b.Draw(at, at + new Vector2(chance.Within(.06f), chance.Within(.06f)), chance.Between(.04f, .14f), .5f, .02f);
                    }
    }

    // Some slabs are chipped along their joints, and the yellow has come off its lines in flakes.
    static void Chips(MeshBuilder b, Random chance)
    {
        for (float z = Tile - Length / 2; z < Length / 2 - 1; z += Tile)
            for (float x = Tile - Width / 2; x < Width / 2 - 1; x += Tile)
            {
                if (chance.Next(3) > 0) continue;
                Vector2 corner = new(x, z), way = Around(chance.Next(4), 4) * 1.3f;
                for (int i = 0; i < 24; i++)
                {
                    Vector2 aside = new(chance.Within(.05f), chance.Within(.05f));
                    b.Flake(corner + way * chance.NextSingle() + aside, chance.Between(.025f, .06f), chance);
                }
            }
        foreach (int side in LeftAndRight)
        {
            for (int i = 0; i < 260; i++) Bare(new(side * (WalkwayEdge + chance.Within(.05f)), chance.Within(Length / 2)), 0);
            foreach (var (low, high) in keptClear)
                for (int i = 0; i < 130; i++)
                {
                    // Along one of its stripes, which lie aslant.
                    float most = high - low - .24f, along = chance.NextSingle() * most;
                    float across = chance.Next(7) * .9f - most + along + chance.Between(.07f, .2f);
                    if (across > .05f && across < ClearEast - ClearWest - .4f) Bare(new Vector2(ClearWest + .12f + across, low + .12f + along) * side, 45);
                }
        }

        void Bare(Vector2 at, float degrees)
        {
            var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
            b.Draw(at, at + new Vector2(sin, cos) * chance.Between(.02f, .16f), chance.Between(.03f, .07f), .5f);
        }
    }

    extension(MeshBuilder b)
    {
        void Flake(Vector2 at, float size, Random chance) =>
            b.Draw(at, at + new Vector2(chance.Within(size), chance.Within(size)), size, chance.Next(4) == 0 ? 1.35f : .5f);
    }
}
