using System;
using System.Linq;
using System.Numerics;

namespace Engine;

/// <summary>
/// Smoke, dust, gas and fire. Each picture is one soft heap of a few large swells, on which round heads stand half out.
/// Heads that stand out all the way, or many on a small cloud, were a heap of stones; without them it was a blur.
/// A cloud's opacity is how thick it is, from its rim to its heart: card.frag draws a clear line around what has not worn away.
/// </summary>
static class Clouds
{
    readonly record struct Lobe(float X, float Y, float Radius)
    {
        public float Away(Vector2 place) => Vector2.Distance(place, new(X, Y)) / Radius;
    }

    static readonly Lobe[] large =
        [new(-.1f, .38f, .42f), new(.3f, .3f, .32f), new(-.5f, .1f, .36f), new(.52f, -.02f, .36f), new(-.3f, -.36f, .4f), new(.26f, -.36f, .4f), new(.02f, 0, .5f)];
    static readonly Lobe[] small = [new(.06f, .3f, .46f), new(-.42f, 0, .38f), new(.46f, -.06f, .36f), new(-.14f, -.3f, .42f), new(.2f, -.3f, .36f), new(0, 0, .46f)];

    const float Melted = 15;            // how far its swells run into each other
    const float Deep = .38f;            // in from its rim, of half the picture, lies its heart
    const float Warped = .05f, Frayed = .13f;       // how far its swells are drawn aside, and how much of its rim is torn
    const float Rounded = .85f;         // how steeply it rises
    const float Rolls = .46f, SmallRolls = .2f;     // how high the small swells stand on the large ones
    const float Heads = 1.35f, Finer = 2.3f, Curled = .16f;     // how many heads lie side by side, smaller ones on them, and how much those count
    const float Crowned = .5f, SmallCrowned = .45f, FireCrowned = .5f, Covered = .8f;       // how clearly the heads stand apart, and the shade between them
    const float VeilCover = .5f;

    // Of a thin cloud's own colour, in its shade.
    static readonly Vector3 between = new(.84f, .86f, .91f);

    // What is left of a burning piece's own colour from its rim inwards.
    static readonly Vector3 ember = new(.86f, .24f, .06f), flame = new(1, .58f, .14f);

    /// Thick smoke.
    public static (float Opacity, Vector3 Ink) Billow(float u, float v) => Smoke(large, u, v, 3);

    /// A smaller cloud, as a foot, a shot or a small fire raises it.
    public static (float Opacity, Vector3 Ink) Dust(float u, float v) => Smoke(small, u, v, 5, SmallRolls, SmallCrowned);

    /// Smoke that burns: its fire shows in the gaps between the swells.
    public static (float Opacity, Vector3 Ink) Blaze(float u, float v)
    {
        const float Threads = .55f;
        var (thick, ink) = Smoke(large, u, v, 37, crowned: FireCrowned);
        var place = Bent(u, v, .2f, 3);
        return (thick, ink with { Z = ink.Z * (1 - Threads * (1 - .6f * Heaps(place * 6, 43) - .4f * Heaps(place * 15, 47))) });
    }

    /// Gas: as smoke, in deeper folds.
    public static (float Opacity, Vector3 Ink) Fume(float u, float v)
    {
        const float Folds = .3f;
        var (thick, ink) = Smoke(large, u, v, 61);
        return (thick, ink with { Z = ink.Z * (1 - Folds * (1 - Heaps(Bent(u, v, .2f, 2) * 4, 67))) });
    }

    /// Thin smoke and steam: half seen through and without tones.
    public static (float Opacity, Vector3 Ink) Puff(float u, float v)
    {
        var (thick, ink) = Smoke(small, u, v, 5, SmallRolls);
        return (Smoothing.Step(0, 1, thick) * VeilCover, Vector3.Lerp(between, Vector3.One, Smoothing.Step(.3f, .7f, ink.Y)));
    }

    /// The ink tells where a place faces, and how open it is; card.frag makes its light of that and of where the sun stands.
    static (float Opacity, Vector3 Ink) Smoke(Lobe[] body, float u, float v, int seed, float rolls = Rolls, float crowned = Crowned)
    {
        const float Step = .02f, Hollow = 3.2f;
        float swells = Swells(u, v, seed), inside = Inside(body, Bent(u, v, Warped, 1));
        float height = inside * Rounded + swells * rolls;
        var facing = Vector3.Normalize(new((height - Height(u + Step, v)) / Step, (height - Height(u, v + Step)) / Step, 1));
        float torn = Frayed * (Noise.Layers((u + 1) / 2, (v + 1) / 2, 6, 6, 4, seed + 3) - .3f) + Frayed * .6f * (.5f - swells);
        float thick = Math.Clamp((inside - torn * Smoothing.Step(.6f, 0, inside)) / Deep, 0, 1);
        var place = Bent(u, v, .1f, 4);
        var (crown, open) = Crowns(place * Heads, seed);
        var (curl, clear) = Crowns(place * Heads * Finer, seed + 1);
        facing = Vector3.Normalize(facing + (crown + curl * Curled) * crowned);
        float shade = Covered * crowned * MathF.Max(1 - open, Curled * (1 - clear));
        return (thick * Framed(u, v),
            new(.5f + .5f * facing.X, .5f + .5f * facing.Y, Math.Clamp(1 - Hollow * rolls * (.6f - swells), 0, 1) * (1 - shade)));

        float Height(float x, float y) => Inside(body, Bent(x, y, Warped, 1)) * Rounded + Swells(x, y, seed) * rolls;
    }

    /// Round heaps with smaller ones on them, which melt into each other: 0 to 1.
    static float Swells(float u, float v, int seed)
    {
        var place = Bent(u, v, .07f, 1);
        return .79f * Heaps(place * 2.2f, seed) + .21f * Heaps(place * 4.6f, seed + 1);
    }

    /// Round heads before each other, as a painter sets them: the lower one is nearer, and its light top ends clearly before the shade that it throws
    /// on the one behind. At its flanks it melts into that one: an upright line would be a seam. Where a place on them faces, and how little of that
    /// shade lies there.
    static (Vector3 Facing, float Open) Crowns(Vector2 place, int seed)
    {
        const float Least = .62f, More = .34f, Shade = .42f, Top = .03f, Flank = .35f;
        int x = (int)MathF.Floor(place.X), y = (int)MathF.Floor(place.Y);
        Span<Lobe> heads = stackalloc Lobe[9];
        for (int i = 0; i < heads.Length; i++)
        {
            int column = x + i % 3 - 1, row = y + i / 3 - 1, key = column * 5 + row * 23 + seed * 11 & within.Length - 1;
            heads[i] = new(column + within[key].X, row + within[key].Y, Least + More * Somewhere(key, 2));
        }
        heads.Sort(static (one, other) => other.Y.CompareTo(one.Y));
        float open = 1;
        var facing = Vector3.UnitZ;
        foreach (var head in heads)
        {
            float away = head.Away(place), above = Math.Clamp((place.Y - head.Y) / (away * head.Radius + .001f), 0, 1);
            if (away >= 1)
            {
                open = MathF.Min(open, 1 - above * MathF.Max(0, 1 - (away - 1) / Shade));
                continue;
            }
            float covers = MathF.Min(1, (1 - away) / float.Lerp(Flank, Top, above));
            facing = Vector3.Lerp(facing, new((place - new Vector2(head.X, head.Y)) / head.Radius, MathF.Sqrt(1 - away * away)), covers);
            open = float.Lerp(open, 1, covers);
        }
        return (facing, open);
    }

    /// One a cell, each somewhere within it.
    static float Heaps(Vector2 place, int seed)
    {
        const float Soft = 3.6f;
        int x = (int)MathF.Floor(place.X), y = (int)MathF.Floor(place.Y);
        float sum = 0;
        for (int j = y - 1; j <= y + 1; j++)
            for (int i = x - 1; i <= x + 1; i++)
                sum += MathF.Exp(-Soft * Vector2.DistanceSquared(place, new Vector2(i, j) + within[i * 5 + j * 23 + seed * 11 & within.Length - 1]));
        return Smoothing.Step(0, 1, 1 + MathF.Log(sum) / Soft);
    }

    static readonly Vector2[] within = [.. Enumerable.Range(0, 128).Select(i => new Vector2(Somewhere(i, 0), Somewhere(i, 1)))];

    static float Somewhere(int i, int side) => .25f + .5f * Noise.Cells(i, side, 128, 2, 5);

    /// How far within all lobes together a place lies. Each is a dome: a cone's tip would be a dimple in the smoke.
    static float Inside(Lobe[] body, Vector2 place)
    {
        const float Blunt = .2f;
        float depths = 0;
        foreach (var lobe in body)
            depths += MathF.Exp(Melted * (lobe.Radius - MathF.Sqrt(Vector2.DistanceSquared(place, new(lobe.X, lobe.Y)) + Blunt * Blunt)));
        return MathF.Log(depths) / Melted;
    }

    /// What a flying splinter draws behind it: its head is on the right, and it ends in a thread.
    public static (float Opacity, Vector3 Ink) Wake(float u, float v)
    {
        float along = (u + 1) / 2, puffs = Noise.Layers(along, .5f, 9, 1, 2, 31) - .5f;
        float width = .8f * MathF.Pow(along, 1.3f) * MathF.Min(1, MathF.Sqrt(MathF.Max(0, 1 - along) * 7)) * (1 + puffs * .9f);
        float off = width <= 0 ? 1 : (v - puffs * .3f * along) / width, inside = 1 - MathF.Abs(off);
        if (inside <= 0) return default;
        return (MathF.Min(1, inside * 2.4f) * MathF.Min(1, along * 3), Vector3.Lerp(between, Vector3.One, Smoothing.Step(-.1f, .25f, off)));
    }

    // A spout's jets: how far each reaches, how far it leans aside, its width at the foot.
    static readonly (float Length, float Aside, float Width)[] jets =
        [(.9f, .05f, .2f), (.7f, -.24f, .17f), (.78f, .33f, .15f), (.5f, -.5f, .15f), (.56f, .62f, .14f), (.34f, -.82f, .13f), (.3f, .88f, .13f), (.98f, -.12f, .07f)];
    const int Grains = 34;

    /// What a shot throws up out of sand, snow or plaster, from its foot on the left: thin jets that end in points, and grains that fly on ahead of them.
    public static (float Opacity, Vector3 Ink) Spout(float u, float v)
    {
        const float Melted = 34;
        float along = (u + 1) / 2, sum = 0;
        foreach (var (length, aside, width) in jets)
        {
            float way = along / length, thick = width * MathF.Max(0, 1 - way) * (.45f + way) - MathF.Max(0, way - 1) * 2;
            sum += MathF.Exp(Melted * (thick - MathF.Abs(v - aside * MathF.Pow(way, 1.2f)) * .8f));
        }
        for (int i = 0; i < Grains; i++)
        {
            float far = .3f + .64f * Noise.Cells(i, 0, 64, 4, 61), aside = (Noise.Cells(i, 1, 64, 4, 67) * 2 - 1) * .85f * far;
            sum += MathF.Exp(Melted * 1.6f * (.016f + .03f * Noise.Cells(i, 2, 64, 4, 71) - new Vector2((along - far) * 2, v - aside).Length()));
        }
        float inside = MathF.Log(sum) / Melted;
        // Dense and in its own shade at the foot, light and half seen through at its points.
        var ink = Vector3.Lerp(new(.74f, .7f, .7f), Vector3.One, Smoothing.Step(.05f, .6f, along + inside * 1.5f + .12f * v));
        return (Math.Clamp(inside * 16 + .2f, 0, 1) * (1 - .2f * along) * Framed(u, v), ink);
    }

    /// The trail of a burning piece: white-hot at its head, and all fire down to its thread.
    public static (float Opacity, Vector3 Ink) Comet(float u, float v)
    {
        float along = (u + 1) / 2, width = .85f * MathF.Pow(along, 2) * MathF.Min(1, MathF.Sqrt(MathF.Max(0, 1 - along) * 12));
        float inside = width <= 0 ? 0 : 1 - MathF.Abs(v) / width;
        if (inside <= 0) return default;
        var ink = Vector3.Lerp(ember, flame, Smoothing.Step(.3f, .6f, along + inside * .2f));
        return (MathF.Min(1, inside * 3) * MathF.Min(1, along * 2), Vector3.Lerp(ink, Vector3.One, Smoothing.Step(.72f, .95f, along * .7f + inside * .4f)));
    }

    /// 0 at the edge of its picture.
    static float Framed(float u, float v) => Math.Clamp((.98f - MathF.Max(MathF.Abs(u), MathF.Abs(v))) * 25, 0, 1);

    static Vector2 Bent(float u, float v, float by, int layers = 3) => new Vector2(u, v) + by * 2 * new Vector2(
        Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 4, layers, 41) - .5f, Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 4, layers, 47) - .5f);
}
