using System;
using System.Numerics;

namespace Engine;

/// <summary>
/// All effects are of one make, from smoke and gas to fire and flashes:
/// - bodies roll in great painted heads with a clear outline, and light models each body as one mass, in three tones;
/// - what is hot goes in a few clear tones from a white heart over yellow and orange to dark smoke at its rim;
/// - they stand on the ground, light lies there and falls off, and what burns or bursts leaves a mark.
/// Here are smoke, dust, gas and fire: heaps of round puffs. Their opacity is how thick they are, from the rim to the heart: by that card.frag wears them away.
/// </summary>
static class Clouds
{
    readonly record struct Lobe(float X, float Y, float Radius);

    // The farthest first: a puff lies over those above it. A few great ones, and small ones only at the rim: many alike would be a heap of pebbles.
    static readonly Lobe[] large =
    [
        new(-.28f, .6f, .2f), new(.3f, .56f, .26f), new(-.02f, .44f, .42f), new(.62f, .3f, .24f), new(-.6f, .28f, .26f), new(.74f, .02f, .2f), new(-.74f, -.08f, .2f),
        new(.3f, .06f, .54f), new(-.3f, 0, .54f), new(.62f, -.34f, .27f), new(-.64f, -.36f, .24f), new(.12f, -.36f, .52f), new(-.3f, -.5f, .36f), new(.44f, -.62f, .2f),
    ];
    static readonly Lobe[] small =
    [
        new(-.3f, .5f, .26f), new(.24f, .44f, .38f), new(-.64f, .16f, .24f), new(.68f, .08f, .24f), new(-.16f, .04f, .58f), new(-.5f, -.3f, .38f),
        new(.36f, -.26f, .52f), new(-.06f, -.52f, .32f),
    ];

    const float Dented = .04f;          // so much its puffs are no circles
    const float Whole = .9f;            // the radius of the ball that all of it is lit as

    /// How a cloud is painted: how much of a puff's light is its own, and how dark it is behind the next; over which share of itself it melts into those above
    /// it; how sharply puffs meet in the outline; how steeply it grows thick from there, and how much less so above, where it thins out; how torn it is.
    readonly record struct Hand(float Own, float Shade, float Melts, float Rim, float Steep, float Airy, float Torn = 0);
    static readonly Hand smoke = new(.45f, .22f, .85f, 20, 4, .75f, .2f), dust = new(.5f, .3f, .8f, 18, 2.5f, .7f, .2f),
        fire = new(.9f, .6f, .4f, 24, 4, 0, .16f),
        gas = new(.75f, .4f, .65f, 18, 2, .5f, .35f);
    const float VeilCover = .5f;

    // Of a thin cloud's own colour, in its shade.
    static readonly Vector3 between = new(.84f, .86f, .91f);

    // What is left of a burning piece's own colour from its rim inwards.
    static readonly Vector3 ember = new(.86f, .24f, .06f), flame = new(1, .58f, .14f);

    /// Thick smoke.
    public static (float Opacity, Vector3 Ink) Billow(float u, float v) => Heap(large, u, v, smoke);

    /// A smaller cloud, as a foot, a shot or a small fire raises it.
    public static (float Opacity, Vector3 Ink) Dust(float u, float v) => Heap(small, u, v, dust);

    /// Smoke that burns: each of its puffs has tones of its own.
    public static (float Opacity, Vector3 Ink) Blaze(float u, float v) => Heap(large, u, v, fire);

    /// Gas, and smoke that rises from a fire: a vapour with no outline.
    public static (float Opacity, Vector3 Ink) Fume(float u, float v) => Heap(small, u, v, gas);

    /// Thin smoke and steam: half seen through and without tones.
    public static (float Opacity, Vector3 Ink) Puff(float u, float v)
    {
        var (thick, ink) = Heap(small, u, v, dust);
        return (Smoothing.Step(0, 1, thick) * VeilCover, Vector3.Lerp(between, Vector3.One, Smoothing.Step(.3f, .7f, ink.Y)));
    }

    /// The ink tells where a place faces, and how open it is; card.frag makes its tones of that and of where the sun stands.
    static (float Opacity, Vector3 Ink) Heap(Lobe[] puffs, float u, float v, in Hand hand)
    {
        const float Shade = .5f, Steepest = .98f, Least = .06f, Outer = .14f, Lobes = 1.4f;
        var place = Bent(u, v, Dented, 3);
        Vector2 whole = place / Whole, facing = whole;
        float inside = 0, open = 1;
        foreach (var puff in puffs)
        {
            var off = (place - new Vector2(puff.X, puff.Y)) / puff.Radius;
            float away = off.Length(), above = Math.Clamp(off.Y / (away + .001f) * 1.1f + .2f, 0, 1);
            inside += MathF.Exp(hand.Rim * puff.Radius * (1 - away));
            if (away > 1) open = MathF.Min(open, 1 - above * MathF.Max(0, 1 - (away - 1) / Shade));
            // It ends clearly above, and melts into the rest below.
            float covers = Math.Clamp((1 - away) / hand.Melts, 0, 1) * Smoothing.Step(-.8f, .3f, off.Y);
            (facing, open) = (Vector2.Lerp(facing, Vector2.Lerp(whole, off, hand.Own), covers), float.Lerp(open, 1, covers));
        }
        // Vapour is torn: small curls on all of it, and threads at its rim.
        facing += hand.Torn * 3 * new Vector2(Curls(7, 3, 53), Curls(7, 3, 59));
        facing *= MathF.Min(1, Steepest / MathF.Max(facing.Length(), .001f));
        // Each of its puffs is thickest in its own middle: so it comes apart into them as it goes. A little more towards its middle, or it would go as so many dots.
        float within = MathF.Log(inside) / hand.Rim + hand.Torn * Curls(6, 4, 61), steep = hand.Steep * (1 - hand.Airy * Smoothing.Step(-.2f, .7f, whole.Y));
        float thick = MathF.Min(within * steep, Least + Outer * MathF.Max(0, 1 - whole.LengthSquared()) + Lobes * within);
        return (Math.Clamp(thick, 0, 1) * Framed(u, v), new(.5f + .5f * facing.X, .5f + .5f * facing.Y, 1 - hand.Shade * (1 - open)));

        float Curls(int wide, int layers, int seed) => Noise.Layers((u + 1) / 2, (v + 1) / 2, wide, wide, layers, seed) - .5f;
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
