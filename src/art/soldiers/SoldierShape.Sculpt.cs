using System;
using System.Collections.Generic;
using System.Numerics;

namespace Art;

/// A face that somebody looks at from near: one skin over skull, nose, lips and folds, with most corners where it has most form.
sealed partial class SoldierShape
{
    /// <summary>A nose, in metres above the ground and before the skull.</summary>
    /// <param name="Root">How far its root stands out, and how far the tip.</param>
    /// <param name="Hump">How far the bridge is bent outwards, or inwards.</param>
    /// <param name="Wing">How far its wings are from the middle, and how thick they are.</param>
    readonly record struct NoseBuild(float Root, float TipY, float Tip, float Round, float Hump, float Wing, float Thick);

    readonly NoseBuild noseBuild = o.Nose switch
    {
        Art.Nose.Snub => new(-.0075f, 1.6465f, .0165f, .0112f, -.002f, .0128f, .0074f),
        Art.Nose.Broad => new(-.0045f, 1.6405f, .0185f, .0138f, .0005f, .018f, .0092f),
        Art.Nose.Hooked => new(-.0035f, 1.6385f, .0185f, .0112f, .0042f, .0138f, .0076f),
        _ => new(-.0045f, 1.641f, .019f, .011f, .0012f, .0134f, .0076f),
    };

    /// Between the lips, against which all of the mouth is measured.
    const float Seam = .0004f;

    /// Half the mouth's breadth, and how full the lips are.
    readonly float mouthHalf = (o.Slim ? .0282f : .0335f) * Of(o.Mood).Wide
        * o.Face switch { Art.Face.Narrow => .9f, Art.Face.Round => .98f, Art.Face.Pointed => 1.06f, _ => 1 },
        fullLips = o.Face switch
        {
            Art.Face.Broad => 1.15f, Art.Face.Narrow => .88f, Art.Face.Round => 1.25f, Art.Face.Pointed => 1.1f, _ => 1
        };

    /// How much higher the mouth is there than its middle usually is.
    float MouthBend(float x)
    {
        float across = Math.Clamp(x / mouthHalf, -1, 1);
        return looks.Smile * across * across + looks.Pull * (across > 0 ? across * across : across * .25f);
    }

    float MouthOpen(float x) => looks.Laugh * (1 - MathF.Pow(MathF.Min(1, MathF.Abs(x / mouthHalf)), 2.4f));

    static float Bell(float off, float width) => MathF.Exp(-off * off / (width * width));

    static float SoftMin(float a, float b, float soft)
    {
        float near = MathF.Max(soft - MathF.Abs(a - b), 0) / soft;
        return MathF.Min(a, b) - near * near * soft / 4;
    }

    /// About how far a point is out of an ellipsoid.
    static float Off(Vector3 at, Vector3 radii)
    {
        float far = (at / radii).Length();
        return far < 1e-4f ? -MathF.Min(radii.X, radii.Y) : far * (far - 1) / (at / (radii * radii)).Length();
    }

    /// How far a point is out of the nose; z is counted from the skull.
    float OffNose(Vector3 at)
    {
        var n = noseBuild;
        float narrow = o.Slim ? 1.3f : .98f, x = MathF.Abs(at.X) * narrow;
        Vector2 root = new(1.692f, n.Root), tip = new(n.TipY, n.Tip), here = new(at.Y, at.Z), way = tip - root;
        float along = Math.Clamp(Vector2.Dot(here - root, way) / way.LengthSquared(), 0, 1);
        var spine = root + way * along;
        spine.Y += n.Hump * MathF.Sin(along * MathF.PI);
        float flat = MathF.Max(x - float.Lerp(.0022f, .003f, along), 0);      // a back with an edge on either side
        float bridge = float.Hypot(flat, Vector2.Distance(here, spine)) - float.Lerp(.0076f, n.Round, along * along);
        float wing = Off(new(x - n.Wing, at.Y - n.TipY + .0048f, at.Z - .0062f), new(n.Thick, n.Thick * 1.06f, .0112f));
        float under = Off(new(x, at.Y - n.TipY + .0078f, at.Z - .0105f), new(.0052f, .0052f, .0105f));
        float nose = SoftMin(SoftMin(bridge, under, .004f), wing, .0034f);
        float hole = Off(new(x - n.Wing * .52f, at.Y - n.TipY + .0122f, at.Z - .0118f), new(n.Thick * .56f, .0046f, .0072f));
        return -SoftMin(-nose, hole, .002f);
    }

    /// <summary>What is raised from the skull or sunk into it beside the nose.</summary>
    /// <param name="above">How far above the line between the lips.</param>
    float Raised(float x, float y, float above)
    {
        float aside = MathF.Abs(x), raised = 0;
        if (!o.Beard && aside < mouthHalf * 1.6f) raised += Lips(x, aside / mouthHalf, y, above);
        // The cheek lies over the fold from the nose to beside the mouth.
        float down = Math.Clamp((1.636f - y) / .036f, 0, 1), off = aside - (.0235f + .0195f * MathF.Sqrt(down));
        float deep = (o.Face == Art.Face.Old ? .0036f : o.Slim ? .0012f : .002f) + MathF.Max(looks.Smile, 0) * .11f
            + MathF.Max(looks.Pull * MathF.Sign(x), 0) * .1f;
        raised += deep * Smoothing.Step(-.005f, .0085f, off) * Smoothing.Step(.04f, .0085f, off)
            * Smoothing.Step(1.652f, 1.628f, y) * Smoothing.Step(1.582f, 1.61f, y);
        if (o.Beard || o.Slim) return raised;
        // A man's chin.
        return raised + .0026f * Bell(aside, .016f) * Bell(y - 1.5665f, .0095f) - .0012f * Bell(aside, .003f) * Bell(y - 1.563f, .007f);
    }

    /// Two lips, the line between them, the hollow below them, and the groove up to the nose.
    float Lips(float x, float aside, float y, float above)
    {
        var (upper, lower) = LipsAt(x);
        float full = MathF.Max(0, 1 - aside * aside), raised;
        if (above > upper) raised = .0027f * Bell(above - upper, .0022f);
        else if (above > 0) raised = .0021f + .0021f * MathF.Sin(MathF.PI * above / upper) + .0006f * above / upper;
        else if (-above < lower) raised = .003f + .0032f * MathF.Sin(MathF.PI * -above / lower);
        else raised = .003f * Bell(above + lower, .003f);
        raised = full * (raised - .003f * Bell(above + lower + .0065f, .0045f))
            - .0042f * MathF.Max(0, 1 - MathF.Pow(aside, 4)) * Bell(above, .0011f)
            - .002f * Bell((aside - 1.04f) * mouthHalf, .0045f) * Bell(above, .0045f);
        float groove = Smoothing.Step(upper * .8f, upper + .004f, above) * Smoothing.Step(1.637f, 1.63f, y);
        return raised + groove * (.0009f * Bell(MathF.Abs(x) - .0052f, .0026f) - .0012f * Bell(x, .0034f));
    }

    /// How high the upper lip is there, and the lower one.
    (float Upper, float Lower) LipsAt(float x)
    {
        float u = MathF.Min(1, MathF.Abs(x) / mouthHalf), upper = o.Slim ? .0086f : .0066f, lower = o.Slim ? .0122f : .0104f;
        upper *= fullLips * (1 - MathF.Pow(u, 1.7f));
        return (upper - .0014f * Bell(x, .0036f) + .0002f, lower * fullLips * (1 - MathF.Pow(u, 2.2f)) + .0002f);
    }

    /// The middle between the eyes, from which all of a face is in sight, also the nose from below.
    static readonly Vector3 within = new(0, 1.682f, .01f);

    /// Where the skin is over a place on the skull: a bearing, and a height as if the mouth were straight and shut.
    Vector3 SkinAt(float bearing, float y, float noseFoot)
    {
        var bone = skull.Place(bearing, y);
        if (MathF.Abs(bearing) > 84 || y > 1.72f) return bone;
        float above = y - MouthY, x = bone.X;
        float goes = Smoothing.Step(.056f, .017f, MathF.Abs(above)) * Smoothing.Step(mouthHalf * 2.2f, mouthHalf, MathF.Abs(x));
        if (goes > 0 && !o.Beard) bone = skull.Place(bearing, y += goes * (MouthBend(x) - (above < 0 ? MouthOpen(x) : 0)));
        return Over(bone, y, above, noseFoot);
    }

    Vector3 Over(Vector3 bone, float y, float above, float noseFoot)
    {
        var way = Vector3.Normalize(bone - within);
        float raised = Raised(bone.X, y, above) * Smoothing.Step(84, 60, MathF.Abs(float.RadiansToDegrees(MathF.Atan2(bone.X, bone.Z))));
        if (MathF.Abs(bone.X) > .042f || y is < 1.612f or > 1.712f) return bone + way * raised;
        float out_ = .05f, soft = float.Lerp(.0048f, o.Slim ? .011f : .0125f, Smoothing.Step(1.643f, 1.668f, y));
        for (int i = 0; i < 24; i++)        // from before the nose back to its skin
        {
            var at = bone + way * out_;
            float off = SoftMin((out_ - raised) * .9f, OffNose(at - new Vector3(0, 0, noseFoot)), soft);
            out_ -= off * .8f;
            if (off < 5e-5f) break;
        }
        return bone + way * out_;
    }

    /// A place on the skin before a point, and the way out of the skull there.
    (Vector3 At, Vector3 Out) OnSkin(float x, float y)
    {
        var (bone, outwards) = skull.Before(x, y);
        return Close && !Masked ? (Over(bone, y, y - MouthY - MouthBend(x), skull.Before(0, 1.65f).At.Z), outwards) : (bone, outwards);
    }

    /// From the neck up: every step is as fine as what it has to show.
    float[] SkinRows(float upTo)
    {
        var rows = new List<float> { 1.537f, 1.5385f, 1.5405f, 1.543f, 1.546f, 1.5495f };
        Go(1.584f, .0029f);
        ReadOnlySpan<float> mouth =
        [
            -.0162f, -.0148f, -.0134f, -.012f, -.0106f, -.0092f, -.0078f, -.0064f, -.005f, -.0037f, -.0025f, -.0015f, -Seam,
            Seam, .0015f, .0025f, .0036f, .0048f, .006f, .0072f, .0085f, .0099f, .0115f, .0132f,
        ];
        for (int i = 0; i < mouth.Length; i++)
            if (Fine && !o.Beard || i % 3 == 0 || !o.Beard && i is 11 or 12 or 13 or 14) rows.Add(MouthY + mouth[i]);        // a beard hides it
        Go(1.654f, .00165f);
        Go(1.704f, .0031f);
        Go(1.73f, .0055f);
        Go(1.79f, .0085f);
        rows.Add(1.794f);
        rows.RemoveAll(y => y > upTo);
        return [.. rows];

        void Go(float to, float step)
        {
            float from = rows[^1];
            int count = (int)MathF.Ceiling((to - from) / (Fine ? step : step * 2));
            for (int i = 1; i <= count; i++) rows.Add(float.Lerp(from, to, i / (float)count));
        }
    }

    /// The bearing of a column, from -1 to 1: close together in front.
    static float Ahead(float s) => s * 74 + MathF.Pow(s, 5) * 106;

    /// Four corners in turn, folded along the shorter way: else a crease that runs aslant would be a saw.
    void Cell(int one, int two, int three, int four)
    {
        bool isShort = Vector3.DistanceSquared(At(one), At(three)) < Vector3.DistanceSquared(At(two), At(four));
        b.Triangle(one, two, isShort ? three : four);
        b.Triangle(isShort ? one : two, three, four);

        Vector3 At(int corner) => b.Vertices[corner].Position;
    }

    void Sculpt(float upTo)
    {
        const float Behind = 100;
        int half = Fine ? 52 : 24, wide = half * 2 + 1, near = Fine ? 2 : 1;
        float[] rows = SkinRows(upTo);
        int high = rows.Length, upperLip = Array.IndexOf(rows, MouthY + Seam);
        float noseFoot = skull.Before(0, 1.65f).At.Z;
        bool isOpen = looks.Laugh > 0 && !o.Beard;
        var (at, bearings) = (new Vector3[high, wide], new float[wide]);
        for (int c = 0; c < wide; c++)
        {
            bearings[c] = Ahead(c / (float)half - 1);
            for (int r = 0; r < high; r++) at[r, c] = SkinAt(bearings[c], rows[r], noseFoot);
        }
        for (int round = 0; round < near; round++) Smooth();
        for (int r = 0; r < high; r++)
            for (int c = 0; c < wide; c++)
            {
                var here = at[r, c];
                var normal = Vector3.Normalize(Facing(r, c, 1) + Facing(r, c, near));
                if (r < 3 && Vector3.Dot(normal, here - within) < 0) normal = -Vector3.UnitY;
                b.Paint = Skin(r, c, normal);
                // Light along an outline belongs to that of the head: on the side of a nose it would look like plastic.
                float inner = Smoothing.Step(66, 40, MathF.Abs(bearings[c])) * .45f;
                int made = b.Add(here, normal + new Vector3(0, 0, inner), new(here.X, here.Y));
                // Behind, under hair and hats, every third row will do.
                bool isBehind = c > 0 && MathF.Abs(bearings[c] + bearings[c - 1]) > 2 * Behind;
                if (isBehind)
                {
                    int step = r % 3 == 0 ? 3 : r == high - 1 ? r % 3 : 0;
                    if (r > 0 && step > 0) b.Quad(made, made - 1, made - 1 - wide * step, made - wide * step);
                    continue;
                }
                if (r == 0 || c == 0 || isOpen && r == upperLip && MathF.Abs(here.X + at[r, c - 1].X) < mouthHalf * 1.8f) continue;
                Cell(made, made - 1, made - wide - 1, made - wide);
            }

        // Round the nose, where a crease is hardly broader than the way from one corner to the next.
        void Smooth()
        {
            var before = (Vector3[,])at.Clone();
            for (int r = 1; r < high - 1; r++)
                for (int c = 1; c < wide - 1; c++)
                    if (rows[r] is > 1.611f and < 1.7f && MathF.Abs(bearings[c]) < 50)
                    {
                        var around = before[r - 1, c] + before[r + 1, c] + before[r, c - 1] + before[r, c + 1];
                        at[r, c] = Vector3.Lerp(before[r, c], around / 4, .5f);
                    }
        }

        // The way out of the skin, over so many corners; an open mouth ends each lip.
        Vector3 Facing(int r, int c, int reach)
        {
            int lowest = 0, highest = high - 1;
            if (isOpen && MathF.Abs(at[r, c].X) < mouthHalf) (lowest, highest) = r < upperLip ? (0, upperLip - 1) : (upperLip, high - 1);
            var up = at[Math.Min(r + reach, highest), c] - at[Math.Max(r - reach, lowest), c];
            var aside = at[r, Aside(c, reach)] - at[r, Aside(c, -reach)];
            return Vector3.Normalize(Vector3.Cross(aside, up) + new Vector3(0, 0, 1e-9f));
        }

        int Aside(int c, int by) => (c + by + wide - 1) % (wide - 1);

        // How hollow the skin is there, seen over so many corners; negative where it stands out.
        float Hollow(int r, int c, int reach, Vector3 normal)
        {
            var here = at[r, c];
            Vector3 right = at[r, Aside(c, reach)], around = right + at[r, Aside(c, -reach)];
            around += at[Math.Min(r + reach, high - 1), c] + at[Math.Max(r - reach, 0), c];
            float far = Vector3.Distance(right, here) + .004f;
            return Vector3.Dot(around / 4 - here, normal) / far;
        }

        Paint Skin(int r, int c, Vector3 normal)
        {
            var here = at[r, c];
            float bearing = bearings[c], above = rows[r] - MouthY, y = rows[r];
            var skin = Complexion(bearing, y);
            if (MathF.Abs(bearing) > 88 || y > 1.725f) return skin;
            float hollow = Math.Clamp(Hollow(r, c, near, normal) * 1.1f + Hollow(r, c, near * 2 + 1, normal) * .7f, -.5f, 1);
            if (!o.Beard && MathF.Abs(here.X) < mouthHalf)
            {
                var (upper, lower) = LipsAt(here.X);
                var lip = o.Lips ?? (o.Slim ? o.Flushed(1.1f).Tint(.86f) : o.Flushed(.75f).Tint(.8f));
                skin = above > 0 ? skin.Mixed(lip.Tint(.8f), Smoothing.Step(upper + .0008f, upper - .0006f, above))
                    : skin.Mixed(lip.Tint(1.06f), Smoothing.Step(lower + .001f, lower - .0016f, -above));
                skin = skin.Mixed(o.Flushed(1.6f).Tint(.2f), Bell(above, .0012f) * .96f);
            }
            // Below the nose and on what looks away from the light it is darker, and red, as blood is near.
            float belowTip = noseBuild.TipY - here.Y, away = Smoothing.Step(.62f, -.35f, Vector3.Dot(normal, keyLight));
            float underNose = o.Beard ? 0 : Smoothing.Step(.022f, .0145f, belowTip) * Smoothing.Step(.005f, .0125f, belowTip)
                * Smoothing.Step(.021f, .009f, MathF.Abs(here.X + .0035f));
            skin = skin.Mixed(o.Flushed(1.5f).Tint(.4f), Math.Clamp(hollow * .95f + underNose * .34f + away * .34f, 0, .8f));
            if (HasBrim) skin = skin.Mixed(o.Flushed(1.2f).Tint(.45f), .62f * Smoothing.Step(1.684f, 1.71f, here.Y));
            return skin.Tint(1.02f + Math.Clamp(-hollow * .26f, 0, .12f));
        }
    }

    /// Whether what he wears throws its shade on his brow.
    bool HasBrim => o.Head is Headgear.Helmet or Headgear.HardHat or Headgear.SteelHat or Headgear.Brim or Headgear.Beanie or Headgear.FurHat
        or Headgear.Flyer;

    /// The dark of an open mouth, and the upper teeth in it.
    void Teeth()
    {
        if (looks.Laugh == 0 || o.Beard) return;
        const int Columns = 18;
        Paint dark = o.Flushed(1.6f).Tint(.2f), teeth = new(0xEFE6D8, .1f);
        ReadOnlySpan<(float Up, float Sunk, Paint Paint)> rows =
        [
            (-.35f, .005f, dark), (.1f, .0075f, dark.Tint(1.7f)), (.4f, .0075f, dark), (.44f, .0048f, dark),
            (.45f, .0046f, teeth.Tint(.86f)), (.8f, .0042f, teeth), (1, .004f, teeth.Tint(.66f)), (1.3f, .004f, teeth.Tint(.5f)),
        ];
        for (int i = 0; i <= Columns; i++)
            for (int row = 0; row < rows.Length; row++)
            {
                float side = i * 2f / Columns - 1, x = side * mouthHalf, open = MouthOpen(x) + .0016f;
                var (foot, outwards) = skull.Before(x, MouthY + MouthBend(x) - open * (1 - rows[row].Up) + .005f * (rows[row].Up - .5f));
                float corner = MathF.Pow(side, 4);
                b.Paint = rows[row].Paint.Tint(1 - .85f * corner);
                int made = b.Add(foot - outwards * (rows[row].Sunk + .0015f * corner), outwards + Vector3.UnitZ, new(x, foot.Y));
                if (i > 0 && row > 0) b.Quad(made, made - rows.Length, made - rows.Length - 1, made - 1);
            }
    }

    /// Where painted light falls from, as on his portrait.
    static readonly Vector3 keyLight = Vector3.Normalize(new(.42f, .5f, .72f));
}
