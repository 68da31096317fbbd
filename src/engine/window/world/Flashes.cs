using System;
using System.Numerics;

namespace Engine;

/// What lasts for an instant and must be read in it: white at heart, then in the effect's own colour, then redder.
static class Flashes
{
    static readonly Spikes.Spike[] rays =
        [new(.1f, .97f, .06f), new(.34f, .9f, .08f), new(.78f, .74f, .065f), new(1.04f, .97f, .07f), new(1.4f, .6f, .09f), new(1.92f, .5f, .11f),
            new(2.23f, .6f, .08f), new(2.68f, .97f, .065f), new(3.05f, .6f, .08f), new(3.41f, .9f, .07f), new(3.64f, .97f, .06f), new(3.99f, .5f, .09f),
            new(4.55f, .42f, .09f), new(4.91f, .6f, .1f), new(5.23f, .74f, .09f), new(5.51f, .6f, .065f), new(5.97f, .42f, .1f)];

    /// What strikes or bursts: a white-hot heart, and thin rays of all lengths that cool into its glow.
    public static (float Opacity, Vector3 Ink) Burst(float u, float v) => Radiant(rays, .22f, .8f, u, v, new(1, .42f, .08f), new(1, .78f, .3f));

    static float Framed(float u, float v) => Math.Clamp((1 - MathF.Sqrt(u * u + v * v)) * 5, 0, 1);

    /// Light without fire: a white-hot heart in a blue glow, and soft rays that thin out into it.
    public static (float Opacity, Vector3 Ink) Flare(float u, float v) => Radiant(rays, .24f, .4f, u, v, new(.12f, .42f, 1), new(.58f, .84f, 1));

    /// It goes from white over a warm tone to a cool one, and its glow lights more than it hides: on bright ground it would else be a stain.
    static (float Opacity, Vector3 Ink) Radiant(Spikes.Spike[] rays, float heart, float thins, float u, float v, Vector3 cool, Vector3 warm)
    {
        const float Halo = .6f, Hides = .35f;
        float r = MathF.Sqrt(u * u + v * v), dark = 1 - MathF.Exp(-MathF.Pow(r / heart, 2.5f));
        foreach (var ray in rays)
        {
            var (s, c) = MathF.SinCos(ray.Bearing);
            float along = (u * c + v * s) / ray.Length;
            if (along is <= 0 or >= 1) continue;
            float off = MathF.Abs(v * c - u * s) / (ray.Width * MathF.Min(1, 1.05f - along));
            dark *= 1 - MathF.Exp(-MathF.Pow(off, 1.5f)) * MathF.Pow(1 - along, thins) * MathF.Min(1, along * 8);
        }
        float light = 1 - dark, solid = MathF.Min(1, light * 1.15f), glow = MathF.Pow(MathF.Max(0, 1 - r), 2.2f) * Halo * dark, opacity = solid + glow * Hides;
        if (opacity <= 0) return default;
        var ink = Vector3.Lerp(Vector3.Lerp(cool, warm, Smoothing.Step(.05f, .5f, light)), Vector3.One, Smoothing.Step(.45f, .9f, light));
        return (MathF.Min(1, opacity) * Framed(u, v), (ink * solid + cool * glow) / opacity);
    }

    // A tongue of a jet: how far it reaches, how far it leans aside, its width.
    static readonly (float Length, float Aside, float Width)[] tongues = [(.98f, 0, .34f), (.6f, .4f, .22f), (.52f, -.44f, .2f)];

    /// A jet of fire from the left: three tongues that leave one mouth, white-hot there, and cool and thin out on their way.
    public static (float Opacity, Vector3 Ink) Jet(float u, float v)
    {
        float along = (u + 1) / 2, cold = 1, streaks = Noise.Layers(along, (v + 1) / 2, 3, 9, 3, 37) - .5f;
        foreach (var (length, aside, width) in tongues)
        {
            float way = along / length;
            if (way >= 1) continue;
            float off = MathF.Abs(v - aside * MathF.Pow(way, .8f)) / (width * MathF.Pow(way + .06f, .45f) * MathF.Pow(1 - way, .55f));
            cold *= 1 - MathF.Exp(-MathF.Pow(off, 2.4f)) * MathF.Min(1, (1 - way) * 2.2f);
        }
        float heat = (1 - cold) * (1.25f - .55f * along) + streaks * .5f * along, opacity = Smoothing.Step(.12f, .42f, 1 - cold) * MathF.Min(1, along * 14);
        var ink = Vector3.Lerp(Vector3.Lerp(ember, amber, Smoothing.Step(.25f, .62f, heat)), Vector3.One, Smoothing.Step(.6f, .95f, heat));
        return (opacity * Math.Clamp((1 - MathF.Abs(v)) * 8, 0, 1), ink);
    }

    /// Fire that leaves a barrel, seen along it.
    public static (float Opacity, Vector3 Ink) Muzzle(float u, float v, CardShape shape) =>
        Radiant(shape switch { CardShape.Petals => petals, CardShape.Fork => fork, _ => crown }, .26f, .55f, u, v, ember, amber);

    static readonly Vector3 ember = new(1, .4f, .06f), amber = new(1, .76f, .24f);

    static readonly Spikes.Spike[]
        petals = [new(.5f, .94f, .17f), new(1.4f, .56f, .13f), new(2.55f, .88f, .18f), new(3.3f, .52f, .12f), new(4.5f, .9f, .17f), new(5.5f, .58f, .14f)],
        fork = [new(.12f, .95f, .18f), new(1.1f, .54f, .13f), new(2.1f, .7f, .14f), new(3.25f, .93f, .18f), new(4.5f, .5f, .14f), new(5.4f, .6f, .12f)],
        crown = [new(.3f, .66f, .14f), new(1.2f, .93f, .16f), new(2.1f, .6f, .13f), new(2.9f, .9f, .17f), new(3.9f, .58f, .13f), new(4.8f, .93f, .16f),
            new(5.6f, .55f, .12f)];

    /// Lightning from the left to the right, forked.
    public static (float Opacity, Vector3 Ink) Bolt(float u, float v) => Lightning(u, v, new(.1f, .2f, .62f), new(.42f, .74f, 1));

    /// The same about a hot beam.
    public static (float Opacity, Vector3 Ink) Arc(float u, float v) => Lightning(u, v, new(.6f, .1f, .05f), new(1, .6f, .34f));

    /// A thread of lightning: where it leaves the main one and ends, as shares of the whole length, how far aside it ends, and its width.
    readonly record struct Thread(float From, float To, float Aside, float Width, int Seed);

    static readonly Thread[] threads =
        [new(0, 1, 0, .036f, 3), new(.2f, .56f, .52f, .022f, 8), new(.42f, .86f, -.58f, .025f, 12), new(.62f, .94f, .4f, .018f, 19), new(.3f, .48f, -.4f, .016f, 23)];

    /// Thin, and thinner towards its ends; its glow lights more than it hides, or it would look like a shadow on bright ground.
    static (float Opacity, Vector3 Ink) Lightning(float u, float v, Vector3 edge, Vector3 middle)
    {
        float along = (u + 1) / 2, inside = -9;
        foreach (var thread in threads)
        {
            float here = Math.Clamp(along, thread.From, thread.To), way = (here - thread.From) / (thread.To - thread.From);
            float width = thread.Width * MathF.Min(1, (1 - way) * 2.2f), bent = Main(here);
            if (thread.From > 0) bent = Main(thread.From) + way * thread.Aside
                + (Zigzag(here, 22, thread.Seed) - Zigzag(thread.From, 22, thread.Seed)) * .16f * MathF.Min(1, way * 4);
            inside = MathF.Max(inside, width - MathF.Abs(v - bent) * .8f - MathF.Abs(along - here) * 3);
        }
        float rim = MathF.Min(1, MathF.Min(along, 1 - along) * 6) * Math.Clamp((1 - MathF.Abs(v)) * 5, 0, 1);
        float glow = rim * MathF.Pow(Math.Clamp(1 + inside * 2.6f, 0, 1), 4);
        float core = Math.Clamp(inside * 40 + .45f, 0, 1), opacity = MathF.Max(core, glow * .3f);
        var light = Vector3.Lerp(Vector3.Lerp(edge, middle, glow) * glow * .8f, Vector3.Lerp(middle, Vector3.One, .8f + .2f * core), core);
        return (opacity, opacity > 0 ? light / opacity : default);

        static float Main(float along) => (Zigzag(along, 8, 3) * .34f + Zigzag(along, 21, 5) * .14f) * MathF.Min(1, MathF.Min(along, 1 - along) * 6);

        static float Zigzag(float along, float turns, int seed)
        {
            float at = along * turns;
            int step = (int)at;
            return float.Lerp(Turn(step), Turn(step + 1), at - step);
            float Turn(int i) => (Noise.Cells(i, 0, 64, 1, seed) - .5f) * 1.7f;
        }
    }

    /// A ball of light: next to nothing in its middle, so that one sees through it, and bright where one looks along its skin.
    public static (float Opacity, Vector3 Ink) Shell(float u, float v)
    {
        const float Hexagons = 2.6f, Skin = .95f;
        float r = MathF.Sqrt(u * u + v * v) / Skin;
        if (r >= 1.05f) return default;
        float round = r < .01f ? 1 : MathF.Asin(MathF.Min(1, r)) / r / Skin, x = u * round * Hexagons, y = v * round * Hexagons * 1.1547f;
        // It has a bright rim, lit from above, and cells that one sees towards it.
        float above = Math.Clamp(.62f + v * .5f, 0, 1), edge = Math.Clamp((1 - r) * 40 + .5f, 0, 1), rim = MathF.Pow(MathF.Min(1, r), 6);
        float outline = above * Math.Clamp(1.2f - MathF.Abs(r - .975f) * 80, 0, 1), lines = Math.Clamp(1.1f - Cell(x, y).Seam * 17, 0, 1);
        float shine = MathF.Pow(Math.Clamp(1 - MathF.Abs(r - .8f) * 7, 0, 1), 2) * MathF.Pow(Math.Clamp((v - u) / r / 1.4f, 0, 1), 6);
        float opacity = edge * Math.Clamp(.1f + .62f * rim * above + outline + lines * .75f * MathF.Pow(MathF.Min(1, r), 2.4f) + shine * .85f, 0, 1);
        return (opacity, Vector3.Lerp(new(.2f, .6f, 1), Vector3.One, Math.Clamp(outline * .8f + shine + lines * .4f, 0, 1)));
    }

    /// A few of its cells, which light up where something strikes: those in the middle most.
    public static (float Opacity, Vector3 Ink) Cells(float u, float v)
    {
        const float Hexagons = 2.5f, Border = .035f;
        var (seam, middle) = Cell(u * Hexagons, v * Hexagons * 1.1547f);
        float chance = Noise.Cells(MathF.Round(middle.X * 2), MathF.Round(middle.Y * 2), 64, 64, 83), away = middle.Length() / Hexagons;
        float lit = Math.Clamp(1.12f - away * 1.3f - chance * .45f, 0, 1) * Smoothing.Step(Border, Border + .04f, seam) * (.55f + .45f * Smoothing.Step(.4f, .05f, seam));
        float line = Math.Clamp(1.2f - seam * 20, 0, 1) * Math.Clamp(1.15f - MathF.Sqrt(u * u + v * v) * 1.25f, 0, 1);
        return (MathF.Max(lit * .9f, line), Vector3.Lerp(new(.2f, .6f, 1), Vector3.One, Math.Clamp(MathF.Max(lit * 1.1f - .25f, line * .9f), 0, 1)));
    }

    /// How far a place is from the nearest border between two hexagons, whose middles lie in rows that are shifted by a half; and the middle of its own.
    static (float Seam, Vector2 Middle) Cell(float x, float y)
    {
        float first = 9, second = 9;
        Vector2 own = default;
        int row = (int)MathF.Floor(y);
        for (int j = row - 1; j <= row + 2; j++)
        {
            float shift = (j & 1) * .5f, middle = MathF.Round(x - shift) + shift;
            for (int i = -1; i <= 1; i++)
            {
                var off = new Vector2(x - middle - i, (y - j) * .866f);
                float away = off.Length();
                if (away < first) (first, second, own) = (away, first, new Vector2(x, y * .866f) - off);
                else if (away < second) second = away;
            }
        }
        return ((second - first) / 2, own);
    }

    /// The sign of healing: round at its ends.
    public static (float Opacity, Vector3 Ink) Cross(float u, float v)
    {
        const float Arm = .44f, Half = .13f, Round = .07f;
        float x = MathF.Abs(u), y = MathF.Abs(v);
        return Glowing(MathF.Min(Away(x, y), Away(y, x)), new(.1f, .86f, .42f));

        static float Away(float along, float across)        // from the edge of one bar, below 0 within it
        {
            var outside = new Vector2(MathF.Max(along - Arm, 0), MathF.Max(across - Half, 0));
            return outside.Length() + MathF.Min(MathF.Max(along - Arm, across - Half), 0) - Round;
        }
    }

    /// The sign of strength and speed: an arrow's head that points up and tapers to both ends.
    public static (float Opacity, Vector3 Ink) Arrow(float u, float v)
    {
        const float Reach = .58f, Top = .5f, Thickness = .15f;
        var at = new Vector2(MathF.Abs(u), v - Top + Thickness);
        var down = Vector2.Normalize(new(1, -.95f));
        float along = Math.Clamp(Vector2.Dot(at, down), 0, Reach / down.X), left = 1 - along * down.X / Reach;
        return Glowing((at - down * along).Length() - Thickness * (.3f + .7f * left), new(1, .72f, .45f));
    }

    /// An arrow of road paint that points up: as broad at its ends as at its tip, so that it is one from every side.
    public static float Pointer(float u, float v)
    {
        const float Half = .76f, Top = .84f, Fall = .95f, Thick = .74f;
        float x = MathF.Abs(u), below = (v - Top + Fall * x) / MathF.Sqrt(1 + Fall * Fall);
        return Math.Clamp(.5f - 26 * MathF.Max(x - Half, MathF.Max(below, -below - Thick / MathF.Sqrt(1 + Fall * Fall))), 0, 1);
    }

    /// The sign of a sure aim: a gun's sight.
    public static (float Opacity, Vector3 Ink) Sight(float u, float v)
    {
        const float Circle = .46f, Line = .065f, TickFrom = .28f, TickTo = .68f, Point = .1f;
        float x = MathF.Abs(u), y = MathF.Abs(v), r = MathF.Sqrt(u * u + v * v), along = MathF.Max(x, y), across = MathF.Min(x, y);
        float tick = new Vector2(along - Math.Clamp(along, TickFrom, TickTo), across).Length() - Line;
        return Glowing(MathF.Min(r - Point, MathF.Min(MathF.Abs(r - Circle) - Line, tick)), new(.62f, .3f, 1));
    }

    /// What lies at the feet of a soldier with a buff: strokes as bright as the signs that rise from there.
    public static (float Opacity, Vector3 Ink) Seal(float u, float v, CardShape shape)
    {
        float r = MathF.Sqrt(u * u + v * v), turn = MathF.Atan2(v, u) / MathF.Tau + .5f;
        var (away, edge) = shape switch
        {
            CardShape.Scope => (Scope(), new Vector3(.55f, .22f, 1)),
            CardShape.Surge => (Surge(), new(1, .5f, .08f)),
            _ => (Dash(), new(.1f, .85f, .6f)),
        };
        float halo = MathF.Max(0, 1 - away / .13f);
        return (MathF.Max(Math.Clamp(-away * 40 + .5f, 0, 1), MathF.Min(1, halo * halo) * .6f) * Framed(u, v), Vector3.Lerp(edge, Vector3.One, Math.Clamp(-away * 45 - .3f, 0, 1)));

        float Scope()
        {
            float across = MathF.Min(MathF.Abs(u), MathF.Abs(v)), along = MathF.Max(MathF.Abs(u), MathF.Abs(v));
            float circle = MathF.Max(MathF.Abs(r - .64f) - .036f, .15f - across), tick = MathF.Max(across - .05f * (1.5f - along), MathF.Abs(along - .66f) - .2f);
            return MathF.Min(circle, tick);
        }

        float Surge()
        {
            const int wedges = 7;
            float aside = MathF.Abs(turn * wedges % 1 - .5f) * MathF.Tau / wedges * r;
            return MathF.Min(MathF.Max(aside - .19f * (.86f - r) / .28f, .58f - r), MathF.Abs(r - .48f) - .03f);
        }

        float Dash()
        {
            const int blades = 3;
            float along = turn * blades % 1, broad = .12f * (1 - along) * MathF.Min(1, along * 9);
            return MathF.Abs(r - .7f + .1f * along) - broad;
        }
    }

    /// A sign of light: white at heart, in a glow of its own; `away` from its edge, below 0 within it.
    static (float Opacity, Vector3 Ink) Glowing(float away, Vector3 edge)
    {
        const float Halo = .34f;
        float halo = MathF.Max(0, 1 - away / Halo);
        return (MathF.Max(Math.Clamp(-away * 30 + .5f, 0, 1), MathF.Min(1, halo * halo) * .55f), Vector3.Lerp(edge, Vector3.One, Math.Clamp(-away * 14 - .2f, 0, 1)));
    }
}
