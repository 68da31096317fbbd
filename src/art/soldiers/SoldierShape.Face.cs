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
    readonly record struct Looks(float Open, float Slant, float Frown, float Raised, float Smile);

    static Looks Of(Mood mood) => mood switch
    {
        Mood.Stern => new(.0072f, .0014f, .0105f, -.0035f, -.0038f),
        Mood.Merry => new(.0092f, .0004f, -.003f, .005f, .0075f),
        Mood.Sly => new(.0066f, .003f, .0065f, .0005f, .0046f),
        Mood.Bold => new(.0098f, .0022f, .0085f, -.0005f, .0026f),
        Mood.Weary => new(.0064f, -.002f, -.0055f, .0005f, -.003f),
        _ => new(.0092f, .0012f, .003f, .0005f, .0014f),
    };

    const float EyeY = 1.667f, EyeX = .038f, MouthY = 1.605f;

    static readonly Paint eyeWhite = new(0xCCC2B6, .04f), gleam = new(0xFFFFFF, .2f, Glow: .2f),
        pupil = new(0x1E1816, .15f), darkGlass = new(0x15181C, .9f);

    /// Light hair goes with light eyes.
    readonly Paint iris = new((o.Hair.Rgb >> 16 & 255) > 0x8A ? 0x1B4158u : (o.Skin.Rgb >> 16 & 255) > 0xC8 ? 0x384E28u : 0x54301Au, .2f);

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
        if (Near) Nose(goggles);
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

    /// What lies within the nose is in the dark, and would spread it over the upper lip like a moustache.
    public static void LightLip(MeshBuilder mesh)
    {
        const uint Least = 0xC8;
        foreach (ref var v in CollectionsMarshal.AsSpan(mesh.Vertices))
            if (v.Position is { Z: > .03f, Y: > MouthY - .02f and < EyeY - .01f } at && MathF.Abs(at.X) < .05f && (v.Baked & 255) < Least)
                v.Baked = v.Baked & 0xFF000000 | Least * 0x010101;
    }

    void Beard()
    {
        Patch(o.Hair, skull, Front, 80, [1.55f, 1.55f, 1.59f], [1.594f, 1.61f, 1.634f, 1.68f], .009f);
        if (Near) Film(skull, o.Hair.Tint(.9f), -.03f, .03f, Close ? 8 : 4, t => 1.609f - .012f * Side(t) * Side(t),
            t => 1.6215f - .014f * Side(t) * Side(t), .0115f, .005f);                                           // moustache
    }

    /// From the middle, 0, to either end, 1.
    static float Side(float t) => MathF.Abs(t * 2 - 1);

    /// A line with a little shade under the lower lip; hers are painted.
    void Mouth()
    {
        float half = o.Slim ? .0225f : .0265f, over = o.Beard ? .0095f : 0;
        if (!Near)
        {
            Film(skull, o.Skin.Tint(.5f), -half, half, 1, _ => MouthY - .003f, _ => MouthY + .003f, .003f);
            return;
        }
        var lip = o.Slim ? o.Flushed(1.3f).Tint(.84f) : o.Flushed(.6f).Tint(.86f);
        int steps = Close ? 8 : 4;
        float thick = .0021f, shut = over + .003f;
        Film(skull, lip, -half * .74f, half * .74f, steps, t => Line(t) - .009f * (1 - Side(t) * Side(t)),
            t => Line(t, .74f) - Gap(t, .74f), over + .0015f, shut);                                            // lower lip
        if (!o.Beard && (o.Slim || Close))
            Film(skull, lip.Tint(.86f), -half * .9f, half * .9f, steps, t => Line(t, .9f) + Gap(t, .9f),
                t => Line(t, .9f) + (o.Slim ? .0062f : .0046f) * (1 - MathF.Pow(Side(t), 1.6f)), shut, over + .001f);
        Film(skull, o.Skin.Tint(.34f), -half, half, steps, t => Line(t) - Gap(t), t => Line(t) + Gap(t), shut);       // between them

        // `part`: for a piece that reaches so far to the corners.
        float Line(float t, float part = 1) => MouthY + looks.Smile * Side(t) * Side(t) * part * part;
        float Gap(float t, float part = 1) => thick * (1 - .4f * Side(t) * part);
    }

    void Ear(int side)
    {
        using var leaning = b.Place(side * .083f, 1.655f, -.002f, side * 16, -10);
        In(o.Flushed(.45f)).Ball(0, 0, 0, .01f, .027f, .018f, 9);
        if (Close) In(o.Flushed(.8f).Tint(.72f)).Ball(side * .006f, .003f, .003f, .0055f, .016f, .0095f, 7);      // its hollow
    }

    /// Thick at the nose, and thinner after its bend. It lies flat, or the forehead behind it would count as shady.
    void Brow(int side)
    {
        float thick = o.Slim ? .0062f : .0092f, middle = EyeY + .0312f + looks.Raised;
        float Way(float t) => middle + looks.Frown * (t - .45f) + .0042f * MathF.Sin(t * 2.6f) - .004f * t * t;
        float Breadth(float t) => thick * (t < .65f ? .8f + .3f * t : 1 - (t - .65f) * 2.1f);
        Film(skull, o.Hair.Tint(.55f), side * .0115f, side * .064f, Close ? 9 : Near ? 4 : 1,
            t => Way(t) - Breadth(t), t => Way(t) + Breadth(t), .0075f);
    }

    /// White, iris and pupil lie side by side, not on each other: they would flicker a few steps away.
    void Eye(int side)
    {
        const float Half = .0275f, Below = .0112f, Iris = .0164f, Pupil = .008f, Middle = EyeY + .0016f;
        var ball = Eyeball;
        if (!Near)
        {
            Film(ball, pupil, side * (EyeX - .0145f), side * (EyeX + .0165f), 1, _ => EyeY - .01f, _ => EyeY + .013f, .005f);
            return;
        }
        float open = looks.Open * 1.5f + (o.Slim ? .0024f : .0008f), inner = side * (EyeX - Half), outer = side * (EyeX + Half);
        float ahead = .5f - .0012f / (2 * Half), round = Iris / (2 * Half);     // it looks ahead: a little towards the nose
        int beside = Close ? 3 : 1, across = Close ? 8 : 3;
        Columns(0, ahead - round, beside);
        Columns(ahead - round, ahead + round, across);
        Columns(ahead + round, 1, beside);

        int steps = Close ? 10 : 4;
        float lash = o.Slim ? .0026f : .0018f;
        float corner = skull == fineSkull || skull == roundSkull ? 1 : .84f;        // strong bones cover the rest
        Film(ball, pupil, inner, float.Lerp(inner, outer, corner), steps, t => Upper(t * corner), t => Lash(t * corner), .0032f, .005f);
        if (!Close) return;
        Film(ball, gleam, side * EyeX - .0078f, side * EyeX - .0024f, 4, t => Middle + .005f - Arc(t), t => Middle + .005f + Arc(t), .0036f);
        Film(ball, o.Flushed(.5f).Tint(.78f), inner, outer, steps, t => Lower(t) - .0013f, Lower, .0024f);      // lower lid
        Film(ball, o.Flushed(.3f).Tint(.88f), inner, outer, steps, Lash, t => Upper(t) + .0052f * (1.1f - Side(t) * .8f), .005f, .0038f);     // upper lid

        static float Arc(float t) => .0027f * MathF.Sqrt(MathF.Max(0, 1 - Side(t) * Side(t)));
        float Lash(float t) => Upper(t) + lash * (.45f + t * .75f);
        float Upper(float t) => EyeY + looks.Slant * (t - .5f) * 2 + open * (1 - MathF.Pow(MathF.Abs(t * 2 - .92f) / 1.08f, 2.3f));
        float Lower(float t) => EyeY + looks.Slant * (t - .5f) * 2 - Below * (1 - MathF.Pow(MathF.Abs(t * 2 - 1.08f) / 1.08f, 2.2f));

        void Columns(float from, float to, int count)
        {
            for (int i = 0; i < count; i++) Column(float.Lerp(from, to, i / (float)count), float.Lerp(from, to, (i + 1f) / count));
        }

        // What the lids leave to see between two places; shady at the top.
        void Column(float from, float to)
        {
            Span<float> a = stackalloc float[6], z = stackalloc float[6];
            Edges(from, a);
            Edges(to, z);
            for (int i = 0; i < 5; i++)
            {
                var paint = i == 2 && Close ? pupil : i is 0 or 4 ? eyeWhite : Close ? iris : iris.Tint(.6f);
                Paint below = i == 1 ? paint.Tint(1.2f) : paint, above = i == 4 ? paint.Tint(.74f) : i == 3 ? paint.Tint(.5f) : paint;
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
            float off = (t - ahead) * 2 * Half, low = Lower(t), high = MathF.Max(low, Upper(t));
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
