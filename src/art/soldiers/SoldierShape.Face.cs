using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// <summary>
/// What somebody's face says. Lids, brows and the corners of the mouth are all that tell it: large, simple eyes are read from some steps
/// away, and a face that does little looks at ease.
/// </summary>
public enum Mood { Calm, Stern, Merry, Sly, Bold, Weary }

/// The face: nose, eyes, brows and mouth lie on the skull, in metres beside its middle and above the ground.
sealed partial class SoldierShape
{
    /// <param name="Open">How far the upper lid is raised.</param>
    /// <param name="Slant">How much higher the outer corner of an eye is than the inner one.</param>
    /// <param name="Frown">How much lower the brow is at the nose than outside.</param>
    /// <param name="Raised">How far the brows stand above their usual place.</param>
    /// <param name="Smile">How much higher the corners of the mouth are than its middle.</param>
    /// <param name="Pull">How much higher one of them is than the other; the brow above it goes along.</param>
    readonly record struct Looks(float Open, float Slant, float Frown, float Raised, float Smile, float Pull);

    static Looks Of(Mood mood) => mood switch
    {
        Mood.Stern => new(.0068f, .0014f, .011f, -.001f, -.003f, .002f),
        Mood.Merry => new(.0088f, -.0006f, -.004f, .0065f, .013f, .0015f),
        Mood.Sly => new(.0066f, .0026f, .005f, .001f, .0076f, .008f),
        Mood.Bold => new(.0092f, .0028f, .007f, .002f, .0092f, .0042f),
        Mood.Weary => new(.006f, -.0022f, -.0065f, .002f, -.002f, .002f),
        _ => new(.0084f, .0014f, .0035f, .002f, .0062f, .0034f),
    };

    const float EyeY = 1.667f, EyeX = .0395f, MouthY = 1.602f;

    static readonly Paint eyeWhite = new(0xCFC6BA, .04f), gleam = new(0xFFFFFF, .2f, Glow: .2f),
        pupil = new(0x1A1413, .1f), darkGlass = new(0x15181C, .9f);

    /// Light hair goes with light eyes.
    readonly Paint iris = new((o.Hair.Rgb >> 16 & 255) > 0x8A ? 0x2C5E74u : (o.Skin.Rgb >> 16 & 255) > 0xC8 ? 0x456A30u : 0x4A280Fu, .1f);

    readonly Looks looks = Of(o.Mood);

    /// What the parts of an eye lie on: rounder than the hollow around it.
    Form Eyeball => Near ? skull with { Bumps = [], Lift = -.0042f } : skull;

    /// A level of the nose: its height, half its breadth, and how far it stands out.
    readonly record struct Ridge(float Y, float Half, float Raised);

    /// From the bridge down.
    static readonly Ridge[] nose =
    [
        new(1.694f, .009f, .001f), new(1.681f, .0068f, .0056f), new(1.664f, .0078f, .0118f), new(1.649f, .0122f, .0205f),
        new(1.64f, .0162f, .0244f), new(1.633f, .0154f, .0208f), new(1.6275f, .0105f, .006f), new(1.6255f, .009f, 0),
    ];

    static readonly Ridge[] plainNose = [nose[0], nose[2], nose[4], nose[5], nose[7]];

    void Face()
    {
        if (o.Beard) Beard();
        if (detail > Detail.Far) return;
        bool goggles = o.Head == Headgear.Helmet;
        if (Near) Nose(goggles); else FarNose();
        if (!o.Beard || Near) Mouth();
        if (goggles) return;
        foreach (int side in sides)
        {
            if (Near) Ear(side);
            Brow(side);
            if (o.Glasses) Glass(side); else Eye(side);
        }
    }

    /// <summary>A thin piece on the face, from one curve up to another.</summary>
    /// <param name="low">Its lower edge, for a place from 0 to 1 of the way.</param>
    /// <param name="thick">How far its lower edge stands out, and its upper one.</param>
    void Film(Form on, Paint paint, float from, float to, int steps, Func<float, float> low, Func<float, float> high,
        float thick, float thickAbove = -1)
    {
        b.Paint = paint;
        for (int i = 0; i <= steps; i++)
        {
            float t = i / (float)steps, x = float.Lerp(from, to, t), under = low(t);
            var (foot, outwards) = on.Before(x, under);
            int made = b.Add(foot + outwards * thick, outwards, new(x, under));
            float over = MathF.Max(under, high(t));
            (foot, outwards) = on.Before(x, over);
            b.Add(foot + outwards * (thickAbove < 0 ? thick : thickAbove), outwards, new(x, over));
            if (i > 0) b.Quad(made, made + 1, made - 1, made - 2);
        }
    }

    /// A ridge that grows out of the skull without a seam.
    void Nose(bool onlyTip)
    {
        var rows = Close ? nose : plainNose;
        int columns = Close ? 6 : 4, first = onlyTip ? rows.Length / 2 : 0;
        b.Paint = o.Flushed(.3f);
        for (int r = first; r < rows.Length; r++)
            for (int c = 0; c <= columns; c++)
            {
                float across = c * 2f / columns - 1;
                var at = Spot(r, across);
                var down = Spot(Math.Min(r + 1, rows.Length - 1), across) - Spot(Math.Max(r - 1, 0), across);
                var aside = Spot(r, MathF.Min(across + .3f, 1)) - Spot(r, MathF.Max(across - .3f, -1));
                var normal = Vector3.Normalize(Vector3.Cross(down, aside));
                if (normal.Z < 0) normal = -normal;
                var skin = skull.Before(across * rows[r].Half, rows[r].Y).Out;
                float seam = MathF.Abs(across) > .99f || r == 0 ? 1 : 0;
                int made = b.Add(at, Vector3.Normalize(Vector3.Lerp(normal, skin, seam)), new(at.X, at.Y));
                if (r > first && c > 0) b.Quad(made, made - 1, made - columns - 2, made - columns - 1);
            }
        if (Close && !onlyTip)
            foreach (int side in sides)
                In(o.Skin.Tint(.35f)).Ball(side * .0062f, 1.6292f, skull.Before(0, 1.629f).At.Z + .0105f, .0032f, .0022f, .0042f, 6);      // nostril

        Vector3 Spot(int r, float across)
        {
            var (at, outwards) = skull.Before(across * rows[r].Half, rows[r].Y);
            return at + (outwards * .3f + Vector3.UnitZ * .7f) * (rows[r].Raised * (1 - MathF.Pow(MathF.Abs(across), 1.8f)) - .0004f);
        }
    }

    /// A wedge, for its light and its shade.
    void FarNose()
    {
        var skin = In(o.Flushed(.35f).Tint(.95f));
        var (bridge, tip, lip) = (skull.Before(0, 1.688f).At, skull.Before(0, 1.632f).At + new Vector3(0, 0, .026f), skull.Before(0, 1.6275f).At);
        foreach (int side in sides)
        {
            var wing = skull.Before(side * .021f, 1.63f).At;
            var outwards = Vector3.Normalize(Vector3.Cross(tip - bridge, wing - bridge) * side);
            int made = skin.Add(bridge, outwards, default);
            skin.Add(tip, Vector3.Normalize(outwards + Vector3.UnitZ * .5f), default);
            skin.Add(wing, outwards, default);
            skin.Triangle(made, made + (side > 0 ? 2 : 1), made + (side > 0 ? 1 : 2));
            made = skin.Add(lip, -Vector3.UnitY, default);
            skin.Add(wing, -Vector3.UnitY, default);
            skin.Add(tip, -Vector3.UnitY, default);
            skin.Triangle(made, made + (side > 0 ? 2 : 1), made + (side > 0 ? 1 : 2));
        }
    }

    /// What lies within nose and mouth is in the dark, and would spread it over the skin around them like a beard.
    public static void LightLip(MeshBuilder mesh)
    {
        const uint Least = 0xD4;
        foreach (ref var v in CollectionsMarshal.AsSpan(mesh.Vertices))
            if (v.Position is { Z: > .03f, Y: > MouthY - .066f and < EyeY - .01f } at && MathF.Abs(at.X) < .075f && (v.Baked & 255) < Least)
                v.Baked = v.Baked & 0xFF000000 | Least * 0x010101;
    }

    void Beard()
    {
        ReadOnlySpan<Layer> layers = Near
            ? [new(0, Close ? .03f : .14f, 0), new(.2f, .7f, 1.04f), new(.7f, 1, .96f), new(1.1f, .72f, .7f), new(1.15f, -.6f, .45f)]
            : [new(0, .1f, .9f), new(.4f, 1, 1), new(1.1f, .6f, .7f)];
        bool trimmed = o.Face == Art.Face.Old;
        Growth(Front, 104, [1.591f, 1.602f, 1.632f, 1.65f, 1.69f], [1.552f, 1.554f, 1.562f, 1.584f, 1.64f], layers, Close ? 9 : Near ? 6 : 3,
            trimmed ? .017f : Girth(.017f, .024f, .019f), .3f, trimmed ? .02f : Girth(.012f, .026f, .013f));
        if (!Near) return;
        foreach (int side in sides)                                                                             // moustache
            Film(skull, hair.Tint(.92f), 0, side * .041f, Close ? 6 : 3, t => 1.6095f - .0135f * t * t,
                t => 1.6235f - .002f * t - .0175f * t * t, .0165f, .006f);
    }

    /// From the middle, 0, to either end, 1.
    static float Side(float t) => MathF.Abs(t * 2 - 1);

    /// A line that one corner pulls up, over a full lower lip with its shade.
    void Mouth()
    {
        float half = o.Slim ? .0262f : .0315f, over = o.Beard ? .0095f : 0;
        if (!Near)
        {
            Film(skull, o.Skin.Tint(.45f), -half, half, 2, t => Line(t) - .003f, t => Line(t) + .003f, .003f);
            return;
        }
        var lip = o.Slim ? o.Flushed(1).Tint(.8f) : o.Flushed(.45f).Tint(.84f);
        int steps = Close ? 8 : 4;
        float thick = .0031f, shut = over + .003f;
        Film(skull, lip, -half * .78f, half * .78f, steps, t => Line(t, .78f) - (o.Slim ? .0112f : .0098f) * (1 - MathF.Pow(Side(t), 2.6f)),
            t => Line(t, .78f) - Gap(t, .78f), over + .002f, shut);                                               // lower lip
        if (!o.Beard && (o.Slim || Close))
            Film(skull, lip.Tint(.84f), -half * .84f, half * .84f, steps, t => Line(t, .84f) + Gap(t, .84f),
                t => Line(t, .84f) + (o.Slim ? .0074f : .0046f) * (1 - MathF.Pow(Side(t), 1.6f)), shut, over + .001f);
        Film(skull, o.Skin.Tint(.3f), -half, half, steps, t => Line(t) - Gap(t), t => Line(t) + Gap(t), shut);        // between them

        // `part`: for a piece that reaches so far to the corners.
        float Line(float t, float part = 1)
        {
            float across = (t * 2 - 1) * part;
            return MouthY + looks.Smile * across * across + looks.Pull * (across > 0 ? across * across : across * .25f);
        }
        float Gap(float t, float part = 1) => thick * (1 - .5f * Side(t) * part);
    }

    void Ear(int side)
    {
        using var leaning = b.Place(side * .083f, 1.655f, -.002f, side * 16, -10);
        In(o.Flushed(.45f)).Ball(0, 0, 0, .011f, .028f, .02f, Close ? 10 : 15, 2.8f);
        if (Close) In(o.Flushed(.8f).Tint(.72f)).Ball(side * .0065f, .003f, .003f, .006f, .018f, .011f, 7);      // its hollow
    }

    /// A thick wedge right above the eye: it sets the mood from afar.
    void Brow(int side)
    {
        float thick = o.Slim ? .0046f : .006f, middle = EyeY + (o.Slim ? .0325f : .0285f) + looks.Raised + (side > 0 ? looks.Pull * .55f : 0) + (Near ? .0015f : .0065f);
        float Way(float t) => middle + looks.Frown * (t - .5f) + .004f * MathF.Sin(t * 2.6f) - .006f * t * t;
        float Breadth(float t) => thick * MathF.Min(1, .5f + t * 3) * (t < .6f ? .86f + .24f * t : 1 - (t - .6f) * 1.9f);
        Film(skull, hair.Tint(.62f), side * .0115f, side * .066f, Close ? 9 : Near ? 4 : 2,
            t => Way(t) - Breadth(t), t => Way(t) + Breadth(t), .0092f, .0068f);
    }

    /// A dark almond under a heavy lid. Only in a portrait is there some white in it, or he would stare.
    void Eye(int side)
    {
        const float Half = .0305f, Below = .0132f, Iris = .0182f, Pupil = .0088f, Middle = EyeY - .0005f;
        var ball = Eyeball;
        if (!Near)
        {
            Film(ball, pupil, side * (EyeX - .0145f), side * (EyeX + .0165f), 2, t => EyeY - .0125f + .005f * Side(t), t => EyeY + .007f - .004f * Side(t), .005f);
            return;
        }
        float open = looks.Open + (o.Slim ? .0038f : .0034f) + (Close ? 0 : .002f), inner = side * (EyeX - Half), outer = side * (EyeX + Half);
        int steps = Close ? 10 : 4;
        if (Close)
        {
            float ahead = .5f + side * .05f, round = Iris / (2 * Half);      // both look a little to one side
            Columns(0, ahead - round, 3);
            Columns(ahead - round, ahead + round, 8);
            Columns(ahead + round, 1, 3);
            Film(ball, gleam, side * EyeX - .0078f, side * EyeX - .0018f, 3, t => Middle + .0034f - Arc(t), t => Middle + .0034f + Arc(t), .0036f);
            Film(ball, o.Flushed(.4f).Tint(.74f), inner, outer, steps, t => Lower(t) - .0022f, Lower, .0024f);  // lower lid
        }
        else
        {
            Part(eyeWhite, 0, .3f, 1);
            Part(iris.Tint(.85f), .3f, .74f, 2);
            Part(eyeWhite, .74f, 1, 1);
        }
        float lash = o.Slim ? .0034f : .0024f;
        float lashes = o.Slim ? 1 : .78f;           // a man's end with his eye, or they would be a stroke on his temple
        if (Close || o.Slim) Film(ball, pupil, inner, float.Lerp(inner, outer, lashes), steps, t => Upper(t * lashes), t => Lash(t * lashes), .0036f, .0052f);
        Film(ball, o.Flushed(.35f).Tint(Close ? .78f : .96f), inner, outer, steps, Lash, t => Lash(t) + .0085f * (1.08f - Side(t) * .7f), .0068f, .0035f);     // upper lid

        static float Arc(float t) => .003f * MathF.Sqrt(MathF.Max(0, 1 - Side(t) * Side(t)));
        float Lash(float t) => Upper(t) + (Close || o.Slim ? lash * (.5f + t * .7f) : 0);
        float Upper(float t) => EyeY + looks.Slant * (t - .5f) * 2 + open * (1 - MathF.Pow(MathF.Abs(t * 2 - .86f) / 1.14f, 2.6f));
        float Lower(float t) => EyeY + looks.Slant * (t - .5f) * 2 - (Close ? Below : Below + .0015f) * (1 - MathF.Pow(MathF.Abs(t * 2 - 1.08f) / 1.08f, 2.2f));

        void Part(Paint paint, float from, float to, int count) => Film(ball, paint, float.Lerp(inner, outer, from), float.Lerp(inner, outer, to), count,
            t => Lower(float.Lerp(from, to, t)), t => Upper(float.Lerp(from, to, t)), .0032f);

        void Columns(float from, float to, int count)
        {
            for (int i = 0; i < count; i++) Column(float.Lerp(from, to, i / (float)count), float.Lerp(from, to, (i + 1f) / count));
        }

        // White, iris and pupil lie side by side, not on each other: they would flicker a few steps away. Shady at the top.
        void Column(float from, float to)
        {
            Span<float> a = stackalloc float[6], z = stackalloc float[6];
            Edges(from, a);
            Edges(to, z);
            for (int i = 0; i < 5; i++)
            {
                var paint = i == 2 ? pupil : i is 0 or 4 ? eyeWhite : iris;
                Paint below = i == 1 ? paint.Tint(1.5f) : paint, above = i == 4 ? paint.Tint(.6f) : i == 3 ? paint.Tint(.4f) : paint;
                int made = Corner(below, from, a[i]);
                Corner(above, from, a[i + 1]);
                Corner(above, to, z[i + 1]);
                Corner(below, to, z[i]);
                b.Quad(made, made + 1, made + 2, made + 3);
            }
        }

        int Corner(Paint paint, float t, float y)
        {
            var (at, outwards) = ball.Before(float.Lerp(inner, outer, t), y);
            return In(paint).Add(at + outwards * .0024f, outwards, new(t, y));
        }

        void Edges(float t, Span<float> heights)
        {
            float off = (t - .5f - side * .05f) * 2 * Half, low = Lower(t), high = MathF.Max(low, Upper(t));
            float iris = Reach(Iris), pupil = Reach(Pupil);
            (heights[0], heights[1], heights[2], heights[3], heights[4], heights[5]) = (low, -iris, -pupil, pupil, iris, high);
            for (int i = 1; i < 5; i++) heights[i] = Math.Clamp(Middle + heights[i], low, high);

            float Reach(float radius) => MathF.Sqrt(MathF.Max(0, radius * radius - off * off));
        }
    }

    /// Dark glasses that do not sink into the eye sockets, with the sky in them.
    void Glass(int side)
    {
        var plain = skull with { Bumps = [] };
        int steps = Close ? 8 : Near ? 4 : 2;
        Film(plain, Near ? darkGlass : darkGlass.Tint(1.8f), side * .0065f, side * .065f, steps,
            t => 1.6505f + .016f * MathF.Pow(MathF.Abs(t * 2 - .95f), 3), _ => 1.687f, .006f);
        if (!Near) return;
        Film(plain, rubber, 0, side * .068f, steps, _ => 1.6865f, _ => 1.6915f, .0075f);                        // frame, over the nose too
        Patch(rubber, skull, side * 64, 26, [1.677f], [1.685f], .006f);                                         // temple
        float left = side > 0 ? .026f : -.046f;
        Film(plain, darkGlass.Tint(4.5f), left, left + .02f, 2, t => 1.66f + t * .014f, t => 1.667f + t * .015f, .0072f);       // sky
    }
}
