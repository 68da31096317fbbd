using System;
using System.Numerics;

namespace Engine;

/// <summary>
/// Smoke, dust, gas and fire. Each picture is a small heap of round crowns that melts away downwards: cards before each other so become one
/// cloud with rows of crowns, where whole balls would be a heap of stones. A cloud's opacity is how deep within it a place lies: by that it wears away.
/// </summary>
static class Clouds
{
    readonly record struct Lobe(float X, float Y, float Radius)
    {
        public float Away(Vector2 place) => Vector2.Distance(place, new(X, Y)) / Radius;
    }

    // Few and large, with buds along the rim: more of those would be wool, none a heap of balloons.
    static readonly Lobe[] large =
        [new(0, -.04f, .5f), new(-.44f, .08f, .33f), new(.45f, .03f, .35f), new(-.22f, .41f, .31f), new(.28f, .38f, .33f), new(-.64f, -.24f, .24f),
            new(.67f, -.24f, .24f), new(0, -.4f, .5f), new(-.54f, .4f, .23f), new(.05f, .63f, .23f), new(.58f, .36f, .23f), new(-.71f, .1f, .18f)];
    static readonly Lobe[] small =
        [new(0, .3f, .44f), new(-.42f, .08f, .38f), new(.44f, .02f, .39f), new(-.66f, -.26f, .24f), new(.68f, -.28f, .24f), new(0, -.34f, .52f),
            new(-.36f, .48f, .25f), new(.39f, .44f, .26f), new(.06f, .64f, .2f), new(.7f, .1f, .19f)];

    const float Deep = .45f;                    // in from its rim, of half the picture, lies its heart
    const float Outline = 16, Skin = 12, Creases = 7;       // how far the crowns keep apart in their outline and on their skin; less finds the creases
    const float Uneven = .06f, Frayed = .04f, Filled = .03f;        // its rim is a little uneven, and it hides as much as a whole one
    const float Bulging = .7f, Domed = .8f;     // a place faces as its crown does, and as the whole heap does
    const float FootFrom = -.95f, FootTo = -.1f;            // over which it melts away downwards
    const float VeilCover = .46f;

    // Of a thin cloud's own colour, in its shade.
    static readonly Vector3 between = new(.84f, .86f, .91f);

    // What is left of a burning piece's own colour from its rim inwards.
    static readonly Vector3 ember = new(.86f, .24f, .06f), flame = new(1, .58f, .14f);

    /// Thick smoke.
    public static (float Opacity, Vector3 Ink) Billow(float u, float v) => Smoke(large, u, v);

    /// A smaller cloud, as a foot or a shot raises it: its forms are no smaller than those of thick smoke beside it.
    public static (float Opacity, Vector3 Ink) Dust(float u, float v) => Smoke(small, u, v);

    /// Smoke that burns: its fire shows in the gaps between the crowns.
    public static (float Opacity, Vector3 Ink) Blaze(float u, float v) => Smoke(large, u, v);

    /// Gas rolls: its crowns are curled up, each about a middle of its own.
    public static (float Opacity, Vector3 Ink) Fume(float u, float v)
    {
        const float Turns = 1.2f, Crease = .24f, Curled = .62f;
        var (thick, ink) = Smoke(large, u, v);
        var place = Bent(u, v, Uneven);
        float curled = 0;
        for (int i = 0; i < curls.Length; i++)
        {
            float away = curls[i].Away(place);
            if (away >= 1) continue;
            float turn = MathF.Atan2(place.Y - curls[i].Y, place.X - curls[i].X) / MathF.Tau * (i % 2 * 2 - 1) + away * Turns;
            curled = MathF.Max(curled, Smoothing.Step(Crease, 0, MathF.Abs(turn - MathF.Round(turn)) / (.25f + away)) * Smoothing.Step(1, .75f, away));
        }
        return (thick, ink with { Z = ink.Z * (1 - Curled * curled) });
    }

    static readonly Lobe[] curls = [new(-.04f, .06f, .4f), new(-.46f, .06f, .3f), new(.46f, .04f, .32f), new(-.2f, .5f, .24f), new(.3f, .46f, .27f)];

    /// Thin smoke and steam: the same crowns, half seen through and without tones.
    public static (float Opacity, Vector3 Ink) Puff(float u, float v)
    {
        var (thick, ink) = Smoke(small, u, v);
        return (Smoothing.Step(0, .8f, thick) * VeilCover, Vector3.Lerp(between, Vector3.One, Smoothing.Step(.3f, .7f, ink.Y)));
    }

    /// The ink tells where a place faces, and how open it is; card.frag makes its tones of that and of where the sun stands.
    static (float Opacity, Vector3 Ink) Smoke(Lobe[] body, float u, float v)
    {
        const float Near = 1 / 128f, Steepest = 2;
        var (height, open) = Surface(body, u, v);
        float x = Slope(Surface(body, u + Near, v).Height), y = Slope(Surface(body, u, v + Near).Height);
        var facing = Vector3.Normalize(new(u * Domed - x * Bulging, v * Domed - y * Bulging, 1));
        float thick = Math.Clamp((Inside(body, u, v) + Filled + Frayed * 2 * (Noise.Layers((u + 1) / 2, (v + 1) / 2, 6, 6, 5, 53) - .5f)) / Deep, 0, 1);
        float foot = Smoothing.Step(FootFrom, FootTo, v + .35f * (Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 4, 3, 59) - .5f));
        return (MathF.Min(thick, foot) * Framed(u, v), new(.5f + .5f * facing.X, .5f + .5f * facing.Y, open));

        float Slope(float there) => Math.Clamp((there - height) / Near, -Steepest, Steepest);
    }

    /// How high the heap is towards the eye, and how little a place lies in a crease between two crowns.
    static (float Height, float Open) Surface(Lobe[] body, float u, float v)
    {
        const float Rim = .95f, Falls = 3.2f;       // beyond its rim a ball goes on as a slope
        var place = Bent(u, v, Uneven);
        float fine = 0, coarse = 0;
        foreach (var lobe in body)
        {
            float away = lobe.Away(place), height = lobe.Radius * (MathF.Sqrt(1 - MathF.Pow(MathF.Min(away, Rim), 2)) - MathF.Max(0, away - Rim) * Falls);
            fine += MathF.Exp(Skin * height);
            coarse += MathF.Exp(Creases * height);
        }
        float surface = MathF.Log(fine) / Skin;
        return (surface, Math.Clamp(1 - (MathF.Log(coarse) / Creases - surface - .06f) * 2.4f, 0, 1));
    }

    /// How far within all forms together a place lies: their rim is a row of round crowns.
    static float Inside(Lobe[] body, float u, float v)
    {
        var place = Bent(u, v, Uneven);
        float depths = 0;
        foreach (var lobe in body) depths += MathF.Exp(Outline * lobe.Radius * (1 - lobe.Away(place)));
        return MathF.Log(depths) / Outline;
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

    static Vector2 Bent(float u, float v, float by) =>
        new(u + by * (Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 4, 3, 41) - .5f) * 2, v + by * (Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 4, 3, 47) - .5f) * 2);
}
