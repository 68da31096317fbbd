using System;
using System.Numerics;

namespace Engine;

/// Smoke, dust, gas and fire, painted as one hand would: round lobes in three flat tones, lit from above; Cards adds the side of
/// the sun. A cloud's opacity is how thick it is there: by that it can grow from its hearts and wear away to them.
static class Clouds
{
    /// Lasting: the less, the sooner it has worn away.
    readonly record struct Lobe(Vector3 At, float Radius, float Lasting);

    static readonly Lobe[] smoke =
    [
        new(new(-.06f, .02f, .1f), .6f, 1), new(new(-.55f, -.2f, .06f), .38f, .9f), new(new(.46f, -.26f, 0), .44f, .86f),
        new(new(.16f, .5f, -.06f), .42f, .9f), new(new(-.38f, .42f, -.1f), .36f, .76f), new(new(-.08f, -.52f, .08f), .38f, .8f),
        new(new(.6f, .2f, -.08f), .34f, .78f),
    ];
    static readonly Lobe[] dust =
    [
        new(new(-.06f, .02f, .1f), .6f, 1), new(new(.46f, -.16f, .02f), .42f, .88f), new(new(-.5f, -.24f, .04f), .4f, .84f),
        new(new(.14f, .42f, -.1f), .48f, .9f), new(new(-.46f, .2f, -.1f), .4f, .8f), new(new(.04f, -.34f, 0), .5f, .92f),
    ];

    // Of a cloud's own colour, in its shade and between that and its light.
    static readonly Vector3 shade = new(.68f, .7f, .78f), between = new(.84f, .86f, .91f);

    // What is left of a burning piece's own colour from its rim inwards.
    static readonly Vector3 ember = new(.86f, .24f, .06f), flame = new(1, .58f, .14f);

    /// Thick smoke.
    public static (float Opacity, Vector3 Ink) Billow(float u, float v) => Smoke(smoke, u, v);

    /// A smaller cloud, as a foot or a shot raises it.
    public static (float Opacity, Vector3 Ink) Dust(float u, float v) => Smoke(dust, u, v);

    /// Thin smoke, steam and gas: a veil with wisps that are drawn out sideways.
    public static (float Opacity, Vector3 Ink) Puff(float u, float v)
    {
        float rim = Step(1, .7f, u * u + v * v);
        (u, v) = Bent(u, v, .22f);
        float r2 = u * u + v * v * 1.25f;
        if (r2 >= 1) return default;
        float wisps = Noise.Layers((u + 1) / 2, (v + 1) / 2, 3, 7, 3, 53) - .5f;
        float veil = Step(0, .85f, 1 - r2 + wisps * 1.5f * Step(0, .5f, r2)) * rim;
        return (veil * (.8f + wisps * .9f), Vector3.Lerp(between, Vector3.One, Step(-.5f, .4f, v + wisps * 1.6f)));
    }

    const float Ragged = .5f;

    /// Each tone is a heap of its own, smaller and higher than the darker one below it: so all edges are round, as a brush draws them. In its shade
    /// a cloud is bluer than in its light.
    static (float Opacity, Vector3 Ink) Smoke(Lobe[] heap, float u, float v)
    {
        (u, v) = Bent(u * 1.1f, v * 1.1f, .1f);
        float thick = Thickness(heap, u, v);
        thick -= Ragged * (1 - thick) * Noise.Layers((u + 1) / 2, (v + 1) / 2, 7, 7, 3, 59);
        return thick <= 0 ? default : (thick, Tone(heap, u, v));
    }

    static Vector3 Tone(Lobe[] heap, float u, float v) =>
        Vector3.Lerp(Vector3.Lerp(shade, between, Within(heap, u, v, .92f, .32f, -1)), Vector3.One, Within(heap, u, v, .76f, .4f, -.1f));

    /// 1 within a smaller heap of those lobes that stand high enough; they have moved up by a share of their radius.
    static float Within(Lobe[] heap, float u, float v, float size, float up, float lowest)
    {
        const float Edge = .13f;
        float inside = -1;
        foreach (ref readonly var lobe in heap.AsSpan())
        {
            if (lobe.At.Y < lowest) continue;
            float x = u - lobe.At.X, y = v - lobe.At.Y - lobe.Radius * up;
            inside = MathF.Max(inside, lobe.Radius * size - MathF.Sqrt(x * x + y * y));
        }
        return Step(-Edge, Edge, inside);
    }

    static float Thickness(Lobe[] heap, float u, float v)
    {
        float thick = 0;
        foreach (ref readonly var lobe in heap.AsSpan())
        {
            float x = (u - lobe.At.X) / lobe.Radius, y = (v - lobe.At.Y) / lobe.Radius, deep = 1 - x * x - y * y;
            if (deep > 0) thick = MathF.Max(thick, MathF.Sqrt(deep) - (1 - lobe.Lasting) * 1.3f * Step(0, .25f, deep));
        }
        return thick;
    }

    /// <param name="flat">The more, the less the swellings tell.</param>
    static Vector3 Normal(Lobe[] heap, float u, float v, float flat)
    {
        const float Near = .05f;
        float here = Height(heap, u, v);
        return Vector3.Normalize(new((here - Height(heap, u + Near, v)) / Near, (here - Height(heap, u, v + Near)) / Near, flat));
    }

    static float Height(Lobe[] heap, float u, float v)
    {
        const float Melted = 6;
        float sum = 0;
        foreach (ref readonly var lobe in heap.AsSpan())
        {
            float x = (u - lobe.At.X) / lobe.Radius, y = (v - lobe.At.Y) / lobe.Radius;
            sum += MathF.Exp(Melted * (lobe.At.Z + lobe.Radius * (1 - x * x - y * y)));
        }
        return MathF.Log(sum) / Melted + Noise.Layers((u + 1) / 2, (v + 1) / 2, 3, 4, 2, 67) * .4f;
    }

    const float Rim = .75f;          // so much heat is lost there: between two balls of fire lies a dark red gap

    /// Smoke that burns, lit from within: hottest below and where it is turned to the eye. The ink tells how hot and how light a place is; card.frag makes
    /// its colours of that.
    public static (float Opacity, Vector3 Ink) Blaze(float u, float v)
    {
        (u, v) = Bent(u * 1.05f, v * 1.05f, .08f);
        float thick = Thickness(smoke, u, v);
        if (thick <= 0) return default;
        var normal = Normal(smoke, u, v, 1.1f);
        float heat = .1f + .75f * Step(.35f, 1, normal.Z) - .35f * normal.Y - Rim * (1 - Step(.15f, .85f, thick));
        return (thick, new(Math.Clamp(heat, 0, 1), Tone(smoke, u, v).Y, 0));
    }

    /// A wisp that rises from its foot and winds up in itself, paler on its upper side.
    public static (float Opacity, Vector3 Ink) Curl(float u, float v)
    {
        const float Heart = .1f, Opening = .2f, Turns = 1.6f, Foot = .75f, Share = .3f;        // the last: of its distance from the heart, how thick it is
        float x = u - .05f, y = v - .2f, r = MathF.Sqrt(x * x + y * y), turn = MathF.Atan2(y, x) / MathF.Tau + Foot, inside = -1, side = 0;
        for (float wound = turn - MathF.Floor(turn) - 1; wound <= Turns; wound++)
        {
            float along = Math.Clamp(wound, 0, Turns), way = Heart * MathF.Exp(along * MathF.Tau * Opening);
            float thick = Share * way * MathF.Min(1, (Turns - along) * 2.4f) + .04f, off = r - way;
            float here = thick - MathF.Abs(off) - MathF.Abs(wound - along) * way * 6;
            if (here > inside) (inside, side) = (here, off * y / MathF.Max(r, .01f) / thick);
        }
        float opacity = Math.Clamp(inside * 34, 0, 1) * Math.Clamp((.98f - MathF.Max(MathF.Abs(u), MathF.Abs(v))) * 12, 0, 1);
        return (opacity, Vector3.Lerp(between, Vector3.One, Step(-.2f, .1f, side)));
    }

    /// What a flying splinter draws behind it: its head is on the right, and it ends in a thread.
    public static (float Opacity, Vector3 Ink) Wake(float u, float v)
    {
        float along = (u + 1) / 2, puffs = Noise.Layers(along, .5f, 9, 1, 2, 31) - .5f;
        float width = .8f * MathF.Pow(along, 1.3f) * MathF.Min(1, MathF.Sqrt(MathF.Max(0, 1 - along) * 7)) * (1 + puffs * .9f);
        float off = width <= 0 ? 1 : (v - puffs * .3f * along) / width, inside = 1 - MathF.Abs(off);
        if (inside <= 0) return default;
        return (MathF.Min(1, inside * 2.4f) * MathF.Min(1, along * 3), Vector3.Lerp(between, Vector3.One, Step(-.1f, .25f, off)));
    }

    /// The trail of a burning piece: white-hot at its head, and all fire down to its thread.
    public static (float Opacity, Vector3 Ink) Comet(float u, float v)
    {
        float along = (u + 1) / 2, width = .85f * MathF.Pow(along, 2) * MathF.Min(1, MathF.Sqrt(MathF.Max(0, 1 - along) * 12));
        float inside = width <= 0 ? 0 : 1 - MathF.Abs(v) / width;
        if (inside <= 0) return default;
        var ink = Vector3.Lerp(ember, flame, Step(.3f, .6f, along + inside * .2f));
        return (MathF.Min(1, inside * 3) * MathF.Min(1, along * 2), Vector3.Lerp(ink, Vector3.One, Step(.72f, .95f, along * .7f + inside * .4f)));
    }

    /// So that no lobe is quite round.
    static (float U, float V) Bent(float u, float v, float by) =>
        (u + by * (Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 4, 2, 41) - .5f) * 2, v + by * (Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 4, 2, 47) - .5f) * 2);

    static float Step(float from, float to, float value)
    {
        float share = Math.Clamp((value - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }
}
