using System;
using System.Linq;
using System.Numerics;

namespace Engine;

/// Smoke, dust and fire, drawn in a few tones: round lobes, each with a light and a dark side. A cloud's opacity
/// is how deep within it a place lies: by that it can grow from its hearts and wear away to them. Fire has firm rims, smoke frays.
static class Clouds
{
    /// A ball, and how far towards the eye its middle lies.
    readonly record struct Lobe(float X, float Y, float Radius, float Ahead)
    {
        public float Away(float x, float y) => MathF.Sqrt((x - X) * (x - X) + (y - Y) * (y - Y));
    }

    /// Lobes, how fine the crests on them are, and how far wisps tear their rims: in a small cloud those would be crumbs.
    readonly record struct Body(float Fineness, float Wispy, params Lobe[] Lobes);

    // Of different size: like ones would look like clay. None is small and at the rim: that would be a finger.
    static readonly Body smoke = new(1, .5f,
        new(0, -.02f, .56f, 0), new(-.34f, -.24f, .42f, .1f), new(.34f, .2f, .44f, .02f), new(.4f, -.28f, .36f, .12f), new(-.3f, .36f, .4f, 0),
        new(-.04f, .02f, .36f, .14f));
    static readonly Body dust = new(.6f, .26f,
        new(0, -.04f, .58f, 0), new(-.33f, -.2f, .44f, .1f), new(.28f, .2f, .46f, .02f), new(.38f, -.24f, .38f, .12f), new(-.22f, .32f, .44f, 0));

    const float Deep = .85f;                    // in from its rim, of half the picture, lies its heart
    const float Rim = .06f, RimBreadth = .02f;   // of its opacity comes within so much: so the rim is firm, and keeps its colour
    const float Melted = 24, Swollen = 1.4f;    // how far lobes keep apart, and by how much they so grow
    const float Flat = .66f, Rough = .24f, Torn = .22f, Frayed = .13f;      // how round lobes are, and how far the crests on them rise and widen the rim
    static readonly Vector3 toLight = Vector3.Normalize(new(0, .8f, .6f));

    // Of a thin cloud's own colour, in its shade.
    static readonly Vector3 between = new(.84f, .86f, .91f);

    // What is left of a burning piece's own colour from its rim inwards.
    static readonly Vector3 ember = new(.86f, .24f, .06f), flame = new(1, .58f, .14f);

    /// Thick smoke.
    public static (float Opacity, Vector3 Ink) Billow(float u, float v) => Smoke(smoke, u, v);

    /// A smaller cloud, as a foot or a shot raises it.
    public static (float Opacity, Vector3 Ink) Dust(float u, float v) => Smoke(dust, u, v);

    /// Thin smoke and steam: a veil of wisps.
    public static (float Opacity, Vector3 Ink) Puff(float u, float v)
    {
        var place = Within(dust, u, v);
        float wisps = Wisps(u, v), thick = Math.Clamp((place.Inside + .04f) / WispsTo, 0, 1);
        float light = place.Light * .7f + wisps * .3f;
        thick += (wisps - .5f) * .8f * Smoothing.Step(0, .25f, thick);
        return (Smoothing.Step(.02f, .9f, thick) * Framed(u, v), Vector3.Lerp(between, Vector3.One, Smoothing.Step(.3f, .8f, light)));
    }

    /// A place on a heap of lobes: how far within it lies, and where it faces.
    readonly record struct Place(float Inside, Vector2 Facing)
    {
        /// How it is turned to a light from above.
        public float Light => .5f + .5f * Vector3.Dot(new(Facing, MathF.Sqrt(MathF.Max(0, 1 - Facing.LengthSquared()))), toLight);
    }

    /// Lobes that lie before each other, and melt into wisps at their rims. The ink tells where a place faces; card.frag makes its tones of that and of
    /// where the sun stands.
    static (float Opacity, Vector3 Ink) Smoke(in Body body, float u, float v)
    {
        const float Even = .6f;
        float wisps = Wisps(u, v);
        float thick = Math.Clamp(Inside(body, u, v, Even) / WispsTo, 0, 1);
        thick = Math.Clamp(thick + (wisps - .5f) * body.Wispy * Smoothing.Step(0, .12f, thick) * (1 - thick), 0, 1);
        return (thick * Framed(u, v), Faced(Facing(body, u, v), Even + (1 - Even) * wisps));
    }

    /// Where smoke is turned to.
    static Vector2 Facing(in Body body, float u, float v)
    {
        const float Steep = .8f;
        return Turned(Roll(body, u, v), Roll(body, u + Beside, v), Roll(body, u, v + Beside), Steep);
    }

    /// Where a place is turned to, by its height and those beside it.
    static Vector2 Turned(float height, float right, float up, float steep)
    {
        var slope = new Vector2(height - right, height - up) / Beside * steep;
        return slope / MathF.Sqrt(1 + slope.LengthSquared());
    }

    const float Beside = .012f;

    const float WispsTo = .6f;              // in from its rim

    /// As Rise, for smoke: its lobes melt into each other, and few and low crests sit on them. More would make rock of it.
    static float Roll(in Body body, float u, float v)
    {
        const float Soft = 14, Low = .16f;
        var (x, y) = Bent(u, v, .12f);
        var (a, b) = Bent(u, v, .3f);
        return Domes(body, x, y, Soft) + Low * (.8f * Crest(a * 2.4f + 8, b * 2.4f + 8, 5) + .2f * Crest(a * 5 + 16, b * 5 + 16, 6));
    }

    /// 1 along threads that curl, 0 between them.
    static float Wisps(float u, float v)
    {
        const float Curled = .4f, Clear = 1.6f;
        float x = (u + 1) / 2, y = (v + 1) / 2;
        float aside = (Noise.Layers(x, y, 4, 4, 3, 71) - .5f) * Curled, up = (Noise.Layers(x, y, 4, 4, 3, 73) - .5f) * Curled;
        return Math.Clamp((Noise.Layers(x + aside + 1, y + up + 1, 8, 8, 3, 79) - .5f) * Clear + .5f, 0, 1);
    }

    static Vector3 Faced(Vector2 facing, float third) => new(.5f + .5f * facing.X, .5f + .5f * facing.Y, third);

    static Place Within(in Body body, float u, float v)
    {
        const float Steep = .9f;
        var (height, crests) = Rise(body, u, v);
        return new(Inside(body, u, v, crests), Turned(height, Rise(body, u + Beside, v).Height, Rise(body, u, v + Beside).Height, Steep));
    }

    static float Inside(in Body body, float u, float v, float crests)
    {
        var (x, y) = Bent(u, v, .12f);
        float depths = 0;
        foreach (var lobe in body.Lobes) depths += MathF.Exp(Melted * (lobe.Radius - lobe.Away(x, y)));
        float rim = (crests - .6f) * Torn * body.Fineness + (Noise.Layers((u + 1) / 2, (v + 1) / 2, 9, 9, 3, 61) - .5f) * Frayed;
        return (MathF.Log(depths) - Swollen) / Melted + rim;
    }

    /// How far the lobes rise towards the eye. Round crests of ever smaller size sit on them.
    static (float Height, float Crests) Rise(in Body body, float u, float v)
    {
        var (x, y) = Bent(u, v, .12f);
        float crests = Crests(u * body.Fineness, v * body.Fineness);
        return (Domes(body, x, y, Melted) + crests * Rough, crests);
    }

    /// All lobes as one surface; the larger the number, the less they melt into each other.
    static float Domes(in Body body, float x, float y, float apart)
    {
        float heights = 0;
        foreach (var lobe in body.Lobes) heights += MathF.Exp(apart * Dome(lobe, x, y));
        return MathF.Log(heights) / apart;
    }

    /// A real ball would end in a cliff.
    static float Dome(in Lobe lobe, float x, float y)
    {
        float away = lobe.Away(x, y), r = lobe.Radius;
        return lobe.Ahead + Flat * (away < r ? r - away * away / r : 2 * (r - away));
    }

    /// 0 in the creases, 1 on the tops of what a cloud's skin is made of.
    static float Crests(float u, float v)
    {
        var (x, y) = Bent(u, v, .2f);
        return .6f * Crest(x * 2.5f + 8, y * 2.5f + 8, 5) + .34f * Crest(x * 5.4f + 16, y * 5.4f + 16, 6) + .06f * Crest(x * 11 + 32, y * 11 + 32, 7);
    }

    /// Balls that lie side by side, with soft gaps between them: in sharp ones they would look like leather.
    static float Crest(float x, float y, int seed)
    {
        const float Apart = 7;
        float sum = 0;
        int cx = (int)x, cy = (int)y;
        for (int i = cx - 1; i <= cx + 1; i++)
            for (int j = cy - 1; j <= cy + 1; j++)
            {
                float dx = i + Noise.Cells(i, j, 64, 64, seed) - x, dy = j + Noise.Cells(i, j, 64, 64, seed + 40) - y;
                sum += MathF.Exp(-Apart * (dx * dx + dy * dy));
            }
        return Math.Clamp(1 + MathF.Log(sum) / Apart, 0, 1);
    }

    static float Thickness(float inside) => Rim * Math.Clamp(inside / RimBreadth, 0, 1) + (1 - Rim) * Math.Clamp(inside / Deep, 0, 1);

    /// Smoke that burns: its ink also tells how hot a place is. Its crust has more relief than smoke.
    public static (float Opacity, Vector3 Ink) Blaze(float u, float v)
    {
        const float Crust = .2f, Wispy = .1f;
        var place = Within(smoke, u, v);
        float heart = .5f * Heart(smoke.Lobes, u, v) + .5f * MathF.Max(0, 1 - u * u - v * v);
        return (Thickness(place.Inside + (Wisps(u, v) - .5f) * Wispy) * Framed(u, v), Faced(Vector2.Lerp(Facing(smoke, u, v), place.Facing, Crust), heart));
    }

    /// How near a place is to the heart of the foremost lobe there.
    static float Heart(Lobe[] body, float u, float v)
    {
        var (x, y) = Bent(u, v, .07f);
        float nearest = float.MinValue, heart = 0;
        foreach (var lobe in body)
        {
            float off = lobe.Away(x, y);
            if (off >= lobe.Radius) continue;
            float ahead = MathF.Sqrt(lobe.Radius * lobe.Radius - off * off) + lobe.Ahead;
            if (ahead > nearest) (nearest, heart) = (ahead, 1 - off / lobe.Radius);
        }
        return heart;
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
    static float Framed(float u, float v) => Math.Clamp((.97f - MathF.Max(MathF.Abs(u), MathF.Abs(v))) * 9, 0, 1);

    static (float U, float V) Bent(float u, float v, float by) =>
        (u + by * (Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 4, 2, 41) - .5f) * 2, v + by * (Noise.Layers((u + 1) / 2, (v + 1) / 2, 4, 4, 2, 47) - .5f) * 2);
}
