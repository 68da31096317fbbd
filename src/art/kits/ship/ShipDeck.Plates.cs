using System;
using System.Numerics;
using static Art.Decals;
using static Art.ShipKit;

namespace Art;

/// The deck's steel: plates with their welds, treads that hold a boot, and what salt water does to both.
static partial class ShipDeck
{
    const float Strake = 2;

    // How far above the plates each lies, so that none flickers through another. Strips of paint and worn places lie at one height, and apart.
    const float Water = Coat * .34f, Thinned = Coat / 2, Rust = Coat * .82f, Signwork = Coat * 1.15f;

    // Where the coat changes. The grain has its seams on whole metres across, and on even ones along: so have the plates.
    static readonly float[] across = [-HalfBeam, -Gangway, -HalfHoldWidth, 0, HalfHoldWidth, Gangway, HalfBeam],
        along = [-HalfDeck, -22, -18, -14, -10, -6, -HalfHoldLength, 0];

    // The half towards -z, around the hold.
    static void Plates(MeshBuilder b, Random chance)
    {
        for (int row = 1; row < along.Length; row++)
            for (int column = 1; column < across.Length; column++)
            {
                float left = across[column - 1], right = across[column], low = along[row - 1], high = along[row];
                if (high == 0 && MathF.Abs(left + right) / 2 < HalfHoldWidth) continue;
                if (IsLid(left, right, high))
                {
                    b.Paint = lid.Tint(chance.Between(.88f, 1.08f));
                    b.Sheet(left, low, right, high, 0, 3);
                    Planks(b, left, low, right, high, chance);
                    b.Joint(new(left, low), new(right, low));
                    b.Joint(new(right, low), new(right, high));
                    continue;
                }
                // Neighbouring rows begin with another breadth, as bricks do.
                float first = MathF.Ceiling(left + .5f) + row % 2;
                for (float from = left, to = MathF.Min(first, right); from < right; from = to, to = right - to < Strake + .5f ? right : to + Strake)
                {
                    b.Paint = CoatAt((from + to) / 2, (low + high) / 2);
                    b.Sheet(from, low, to, high, 0, 1000);
                    Weld(b, new(from, low), new(to, low), chance);
                    Weld(b, new(from, low), new(from, high), chance);
                    Scratched(b, from, low, to, high, chance);
                }
            }
    }

    static bool IsLid(float left, float right, float high) => MathF.Abs(left + right) / 2 < HalfHoldWidth && high is > -18 and <= -6;

    // No two plates have come from the same pot.
    static Paint CoatAt(float x, float z)
    {
        float pot = MathF.Sin(MathF.Floor(x / 2) * 2.7f + MathF.Floor(z / 4) * 4.3f);
        return (MathF.Abs(x) > Gangway ? gangway : plate).Tint(1 + .09f * pot);
    }

    // A bead that boots keep bright, the dark line where its paint has split, and what gathers along both.
    static void Weld(MeshBuilder b, Vector2 from, Vector2 to, Random chance)
    {
        var aside = Vector2.Normalize(new(to.Y - from.Y, from.X - to.X)) * .045f;
        b.Draw(from, to, .2f, .84f, .12f);
        b.Draw(from + aside, to + aside, .04f, 1.3f, .01f);
        b.Groove(from, to, tone: .5f);
        b.Chips(from, to, .16f, (int)(Vector2.Distance(from, to) * 5), chance.Next(2) == 0 ? 1.3f : .6f, chance);
    }

    static void Scratched(MeshBuilder b, float left, float low, float right, float high, Random chance)
    {
        for (int scratch = 0; scratch < 2; scratch++)
        {
            Vector2 from = new(chance.Between(left, right), chance.Between(low, high)), way = new(chance.Within(.5f), chance.Between(.4f, 1.5f));
            for (int line = 0; line < 3; line++) b.Draw(from + new Vector2(line * .06f, line * .11f), from + way * chance.Between(.6f, 1), .022f, 1.3f);
        }
    }

    // Raised lugs, each across its neighbours, along the middle of both gangways.
    static void Treads(MeshBuilder b)
    {
        const float pitch = .17f, half = .04f, inner = 9.7f, outer = 11.4f;
        foreach (int side in LeftAndRight)
        {
            int row = 0;
            for (float z = -HalfDeck + .2f; z < 0; z += pitch, row++)
            {
                int lug = row;
                for (float x = inner; x < outer; x += pitch, lug++)
                {
                    Vector2 at = new(side * x, z), lean = new(half, lug % 2 == 0 ? half : -half);
                    b.Groove(at - lean, at + lean, .02f, .5f);
                }
            }
            foreach (float x in (ReadOnlySpan<float>)[inner - .14f, outer + .06f]) b.Draw(new(side * x, -HalfDeck), new(side * x, 0), .05f, 1.26f, .01f);
        }
    }

    // Where cargo lands and winches are hauled the paint thins out, and its last flakes lie about: no such place has an edge.
    static void Worn(MeshBuilder b, Random chance)
    {
        foreach (var (x, z, wide, deep, bearing) in (ReadOnlySpan<(float, float, float, float, float)>)[(-6.4f, -7, 1.2f, .45f, 8), (6, -21.6f, 1.2f, .5f, -18),
            (-7.6f, -16.9f, 1.2f, .5f, 62), (7.3f, -11.9f, 1.4f, .6f, 14), (-10.2f, -17.2f, 1.1f, .5f, -35), (10.3f, -8.4f, .9f, .5f, 20)])
        {
            Spread(b, x, Thinned, z, wide, deep, bearing, [(1, undercoat, 0), (.66f, undercoat, .34f), (.46f, undercoat, .5f), (.24f, steel, .5f), (0, steel, .6f)]);
            using var _ = b.Place(x, 0, z, bearing);
            for (int flake = 0; flake < 46; flake++)
            {
                var (sin, cos) = MathF.SinCos(chance.Between(0, MathF.Tau));
                Vector2 at = new Vector2(cos * wide, sin * deep) * chance.Between(.35f, 1.15f);
                b.Draw(at, at + new Vector2(chance.Within(.12f), chance.Within(.05f)), chance.Between(.03f, .09f), flake % 3 == 0 ? 1.25f : .72f, .01f);
            }
        }
    }

    // It begins under bollards, coils and scuppers, and the water draws it towards the rail: no stain has an edge, and each ends in streaks.
    static void Rusted(MeshBuilder b, Random chance)
    {
        // Brown: orange it would be the light of some lamp.
        Paint old = rust.Towards(plate, .3f).Tint(.62f);
        foreach (var (x, z, wide, deep) in (ReadOnlySpan<(float, float, float, float)>)[(12.2f, -17.6f, .62f, 1.1f), (-12.2f, -7.5f, .62f, 1.1f), (-12.1f, -17.8f, .7f, .75f),
            (-12.1f, -12.3f, .7f, .7f), (12.1f, -5.7f, .7f, .7f), (9.5f, -18.6f, .4f, 1.1f), (-9.5f, -18.6f, .42f, 1), (9.5f, -7.8f, .4f, 1), (-9.5f, -7.8f, .4f, 1.2f)])
            Eaten(x, z, wide * .8f, deep * .8f);
        foreach (int side in LeftAndRight)
            for (float z = -24; z < -3; z += 3) Eaten(side * 6.86f, z, .34f + .1f * MathF.Sin(z), .27f);

        void Eaten(float x, float z, float wide, float deep)
        {
            Spread(b, x, Rust, z, wide * 1.2f, deep * 1.2f, 0, [(1, old, 0), (.6f, old, .5f), (0, old.Tint(.8f), .78f)]);
            for (int streak = 0; streak < 9; streak++)
            {
                Vector2 from = new(x + chance.Within(wide * .4f), z + chance.Within(deep * .8f)), run = new(MathF.Sign(x) * wide * chance.Between(.7f, 1.5f), chance.Within(.05f));
                b.Draw(from, from + run, chance.Between(.015f, .05f), chance.Between(.66f, .84f), .03f);
            }
        }
    }

    // The sea comes in through the rail: wet steel is dark and shows the sky, as far as each wave has run.
    static void Washed(MeshBuilder b)
    {
        const float step = .5f;
        ReadOnlySpan<(float Share, float Wet)> run = [(0, 1), (.82f, 1), (1, 0)];
        foreach (int side in LeftAndRight)
            for (int i = 0; i * step <= HalfDeck; i++)
            {
                float z = i * step - HalfDeck, reach = .66f + .34f * MathF.Sin(z * .8f + side) + .2f * MathF.Sin(z * 2.1f) + .12f * MathF.Sin(z * 4.7f + side);
                foreach (var (share, wet) in run)
                {
                    float x = side * (HalfBeam - MathF.Max(reach, .14f) * share);
                    b.Paint = Wetted(CoatAt(x, z), wet);
                    int here = b.Add(new(x, Water, z), Vector3.UnitY, new(x, z));
                    if (i > 0 && share > 0) b.Quad(here, here - 1, here - 1 - run.Length, here - run.Length);
                }
            }
        foreach (var (x, z, size) in (ReadOnlySpan<(float, float, float)>)[(-9.9f, -4.2f, .7f), (10.4f, -13.2f, 1), (6, -9.9f, .7f), (-6.2f, -3.4f, .5f)])
            Spread(b, x, Water, z, size * 1.3f, size * .7f, x * 40, [(1, plate, 0), (.84f, plate, -1), (0, plate, -1)]);
    }

    static Paint Wetted(Paint coat, float wet) => coat.Tint(1 - .36f * wet) with { Gloss = float.Lerp(coat.Gloss, .87f, wet) };

    /// A ragged place that melts into the coats around it. Rings from its rim to its heart: how far out, what shows there and how much of it; less than nothing is water.
    static void Spread(MeshBuilder b, float x, float y, float z, float wide, float deep, float bearing, ReadOnlySpan<(float Share, Paint Shows, float Much)> rings)
    {
        const int corners = 18;
        var (sin, cos) = MathF.SinCos(bearing * MathF.PI / 180);
        int before = 0;
        foreach (var (share, shows, much) in rings)
        {
            int first = b.Vertices.Count;
            for (int i = 0; i < corners; i++)
            {
                float angle = i * MathF.Tau / corners, ragged = 1 + .2f * MathF.Sin(angle * 3 + x + share * 2) + .15f * MathF.Sin(angle * 5 + z - share * 3);
                var way = Around(i, corners) * new Vector2(wide, deep) * (share * ragged);
                Vector2 at = new(Math.Clamp(x + way.X * cos + way.Y * sin, -HalfBeam, HalfBeam), z + way.Y * cos - way.X * sin);
                var coat = CoatAt(at.X, at.Y);
                b.Paint = much < 0 ? Wetted(coat, -much) : coat.Towards(shows, much);
                int here = b.Add(new(at.X, y, at.Y), Vector3.UnitY, at);
                if (share == rings[0].Share) continue;
                if (i > 0) b.Quad(before + i - 1, before + i, here, here - 1);
                if (i == corners - 1) b.Quad(before + i, before, first, here);
            }
            before = first;
        }
    }
}
