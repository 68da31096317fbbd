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

    // From the farthest to the nearest, of many sizes.
    static readonly Lobe[] large =
    [
        new(.06f, .32f, .54f), new(-.5f, .26f, .34f), new(-.3f, .58f, .2f), new(.56f, .22f, .34f), new(.76f, .04f, .19f),
        new(-.74f, .06f, .19f), new(-.24f, -.06f, .48f), new(.42f, -.14f, .42f), new(-.66f, -.3f, .26f), new(.06f, .12f, .23f),
        new(.08f, -.44f, .44f), new(.62f, -.46f, .28f), new(-.38f, -.58f, .32f)
    ];
    static readonly Lobe[] small =
    [
        new(0, .27f, .54f), new(-.5f, .18f, .35f), new(.5f, .22f, .34f), new(-.68f, -.18f, .24f), new(.06f, -.16f, .48f),
        new(.68f, -.28f, .23f), new(-.36f, -.4f, .38f), new(.36f, -.5f, .36f)
    ];

    static readonly Lobe[] heap = [new(.04f, .3f, .6f), new(-.42f, -.04f, .48f), new(.44f, -.1f, .46f), new(-.02f, -.38f, .5f)];

    const float Deep = .45f;                    // in from its rim, of half the picture, lies its heart
    const float Outline = 22;       // how far the crowns keep apart in their outline
    const float Uneven = .06f, Frayed = .04f, Filled = .03f;        // its rim is a little uneven, and it hides as much as a whole one
    const float Domed = .35f;       // a place faces as its crown does, and a little as the whole heap does
    const float FootFrom = -.95f, FootTo = -.1f;            // over which it melts away downwards
    const float VeilCover = .46f;

    // Of a thin cloud's own colour, in its shade.
    static readonly Vector3 between = new(.84f, .86f, .91f);

    // What is left of a burning piece's own colour from its rim inwards.
    static readonly Vector3 ember = new(.86f, .24f, .06f), flame = new(1, .58f, .14f);

    /// Thick smoke.
    public static (float Opacity, Vector3 Ink) Billow(float u, float v) => Smoke(large, u, v);

    /// A smaller cloud, as a foot, a shot or a small fire raises it. It is seen small, and many crowns that each have a light and a dark side
    /// would be a heap of pebbles: it has few, and is lit as one soft heap in which they only just show.
    public static (float Opacity, Vector3 Ink) Dust(float u, float v)
    {
        const float Whole = .6f, Round = .75f;
        var (thick, ink) = Smoke(heap, u, v);
        return (thick, Vector3.Lerp(ink, new(.5f + .5f * Round * u, .5f + .5f * Round * v, 1), Whole));
    }

    /// Smoke that burns: its fire shows in the gaps between the crowns.
    public static (float Opacity, Vector3 Ink) Blaze(float u, float v)
    {
        const float Gaps = .4f;
        var (thick, ink) = Smoke(large, u, v);
        return (thick, ink with { Z = 1 - Gaps * (1 - ink.Z) });
    }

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
        var place = Bent(u, v, Uneven);
        var (facing, open) = Surface(body, place, new(u, v));
        float thick = Math.Clamp((Inside(body, place) + Filled + Frayed * 2 * (Noise.Layers((u + 1) / 2, (v + 1) / 2, 6, 6, 5, 53) - .5f)) / Deep, 0, 1);
        float foot = Smoothing.Step(FootFrom, FootTo, v + .35f * (Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 4, 3, 59) - .5f));
        return (MathF.Min(thick, foot) * Framed(u, v), new(.5f + .5f * facing.X, .5f + .5f * facing.Y, open));
    }

    /// Each crown stands before those above it, as a round arc against their shade, and melts away downwards. The last one is the nearest.
    static (Vector3 Facing, float Open) Surface(Lobe[] body, Vector2 place, Vector2 off)
    {
        const float Sharp = 40, MeltsFrom = .65f, MeltsTo = -.5f, Shaded = .3f, Shadeless = .16f, Darkest = .42f;
        var facing = Vector3.Zero;
        float open = 0, left = 1, shade = 1;
        for (int i = body.Length - 1; i >= 0 && left > .001f; i--)
        {
            var lobe = body[i];
            var aside = (place - new Vector2(lobe.X, lobe.Y)) / lobe.Radius;
            float away = aside.Length(), inside = (1 - away) * lobe.Radius;
            float share = left * Math.Clamp(inside * Sharp + .5f, 0, 1) * Smoothing.Step(MeltsTo, MeltsFrom, aside.Y);
            facing += share * new Vector3(aside / MathF.Max(1, away), MathF.Sqrt(MathF.Max(0, 1 - away * away)));
            open += share * shade;
            left -= share;
            // A small one throws little shade, or it would be a hole.
            float dark = Math.Clamp((lobe.Radius - Shadeless) / (Darkest - Shadeless), 0, 1);
            float above = Smoothing.Step(-.2f, .6f, aside.Y / MathF.Max(1, away));
            shade = MathF.Min(shade, 1 - dark * Smoothing.Step(Shaded, 0, -inside) * above);
        }
        facing += left * new Vector3(off, 0);
        return (Vector3.Normalize(facing + new Vector3(off * Domed, .1f)), open + left);
    }

    /// How far within all forms together a place lies: their rim is a row of round crowns.
    static float Inside(Lobe[] body, Vector2 place)
    {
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
