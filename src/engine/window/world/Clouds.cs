using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace Engine;

/// <summary>
/// All effects are of one make, from smoke and gas to fire and flashes:
/// - bodies roll in great round heads, and light goes through each of them as one mass, from a warm crown to a cool foot;
/// - what is hot goes in a few clear tones from a white heart over yellow and orange to dark smoke at its rim;
/// - they stand on the ground, light lies there and falls off, and what burns or bursts leaves a mark.
/// Here are smoke, dust, gas and fire, which are bodies of vapour, and what flies out of them.
/// </summary>
static class Clouds
{
    // The first is the heart, the others stand about it. No two reach equally far, or the whole would be a ball.
    static readonly Vapour.Ball[] great =
    [
        new(0, -.04f, .1f, .6f), new(-.38f, .36f, 0, .36f), new(.18f, .48f, .05f, .38f), new(.54f, .18f, -.05f, .34f), new(-.6f, -.06f, .05f, .3f),
        new(.48f, -.34f, -.05f, .34f), new(-.36f, -.46f, -.05f, .34f), new(.06f, -.56f, 0, .32f), new(-.1f, .16f, -.42f, .34f), new(.3f, -.14f, -.42f, .3f),
        new(-.34f, -.22f, -.4f, .3f), new(-.44f, .2f, -.32f, .3f), new(.28f, .3f, -.34f, .32f), new(.02f, -.42f, -.34f, .3f),
    ];
    static readonly Vapour.Ball[] small =
    [
        new(0, -.04f, .1f, .58f), new(-.34f, .4f, 0, .38f), new(.36f, .34f, 0, .4f), new(.56f, -.14f, 0, .34f), new(-.58f, -.08f, 0, .34f),
        new(.26f, -.5f, -.1f, .36f), new(-.26f, -.5f, -.1f, .36f), new(.05f, .05f, -.4f, .36f),
    ];

    static readonly (CardShape Shape, Vapour.Ball[] Balls, Vapour.Make Make)[] bodies =
    [
        (CardShape.Billow, great, new(.65f, 2f, 4, .08f, .12f, 26, 6, .3f, 1)),
        (CardShape.Dust, small, new(.7f, 2.2f, 3, .12f, .18f, 20, 5, .32f, 4)),
        (CardShape.Blaze, great, new(.8f, 2.2f, 4, .04f, .05f, 40, 8, .2f, 7)),
        (CardShape.Fume, small, new(.66f, 1.9f, 3, .2f, .3f, 16, 4.8f, .3f, 10)),
    ];

    /// All that card.frag lights and wears away, by shape.
    public static Dictionary<CardShape, byte[]> Paint() =>
        bodies.AsParallel().ToDictionary(body => body.Shape, body => Vapour.Paint(body.Balls, body.Make));

    const float VeilCover = .5f;

    // Of a thin cloud's own colour, in its shade.
    static readonly Vector3 between = new(.84f, .86f, .91f);

    // What is left of a burning piece's own colour from its rim inwards.
    static readonly Vector3 ember = new(.86f, .24f, .06f), flame = new(1, .58f, .14f);

    /// Thin smoke and steam: half seen through and without tones.
    public static (float Opacity, Vector3 Ink) Puff(byte[] dust, int x, int y)
    {
        int at = (y * Vapour.Wide + x) * 4;
        return (Smoothing.Step(0, 1, dust[at + 3] / 255f) * VeilCover, Vector3.Lerp(between, Vector3.One, Smoothing.Step(.4f, .75f, dust[at + 1] / 255f)));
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
}
