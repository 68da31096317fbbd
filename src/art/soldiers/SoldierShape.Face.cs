using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// <summary>
/// What somebody's face says. Lids, brows and the corners of the mouth are all that tell it: large, simple eyes are read from some steps
/// away, and a face that does little looks at ease.
/// </summary>
public enum Mood { Calm, Stern, Merry, Sly, Bold, Weary, Dry, Warm, Hearty, Keen, Proud, Impish }

/// The face: nose, eyes, brows and mouth lie on the skull, in metres beside its middle and above the ground.
sealed partial class SoldierShape
{
    /// <param name="Open">How far the upper lid is raised.</param>
    /// <param name="Slant">How much higher the outer corner of an eye is than the inner one.</param>
    /// <param name="Frown">How much lower the brow is at the nose than outside.</param>
    /// <param name="Raised">How far the brows stand above their usual place.</param>
    /// <param name="Smile">How much higher the corners of the mouth are than its middle.</param>
    /// <param name="Pull">How much higher one of them is than the other; the brow above it goes along.</param>
    /// <param name="Cock">How much further one brow is raised than the other.</param>
    /// <param name="Wide">The mouth's breadth against the usual.</param>
    /// <param name="Laugh">How far the mouth is open: his teeth show.</param>
    readonly record struct Looks(float Open, float Slant, float Frown, float Raised, float Smile, float Pull, float Cock = 0, float Wide = 1, float Laugh = 0);

    static Looks Of(Mood mood) => mood switch
    {
        Mood.Stern => new(.0072f, .004f, .0165f, -.0036f, -.0012f, .0056f, .0062f, 1),
        Mood.Merry => new(.0102f, -.001f, -.0085f, .0105f, .0165f, .0005f, .002f, 1.2f, .0125f),
        Mood.Sly => new(.0082f, .003f, .0085f, -.0005f, .0085f, .0125f, .0135f, 1.08f),
        Mood.Bold => new(.0096f, .0034f, .0095f, .0015f, .0085f, .0075f, .0095f, .93f),                                     // smiles with one corner
        Mood.Weary => new(.0066f, -.003f, -.009f, .0015f, -.004f, .001f, 0, .95f),
        Mood.Dry => new(.0062f, -.001f, .005f, -.0005f, -.0035f, .0085f, .0195f, 1),                                    // has heard it before
        Mood.Warm => new(.009f, -.0025f, -.0105f, .0085f, .0165f, 0, .001f, 1.06f),                                  // smiles with her eyes
        Mood.Hearty => new(.0076f, -.0015f, -.0055f, .0125f, .0165f, .0005f, .001f, 1.24f, .0145f),                            // laughs with his eyes
        Mood.Keen => new(.0122f, 0, -.009f, .0122f, .0125f, .0015f, .0045f, 1, .0075f),                                       // all eyes
        Mood.Proud => new(.0074f, .0052f, .0075f, .003f, .0065f, .0055f, .0095f, .94f),                                 // looks down on it
        Mood.Impish => new(.01f, .0038f, .0135f, .0035f, .0125f, .0105f, .0155f, 1.1f, .0085f),                             // is up to something
        _ => new(.0102f, .001f, .001f, .003f, .0026f, 0, 0, .94f),
    };

    /// Shut lids wait within the head, so far behind where they are seen; and so much higher they are half shut.
    internal const float LidsBehind = .022f, HalfShut = .0085f;

    const float EyeY = 1.667f, EyeX = .0375f, MouthY = 1.602f;

    static readonly Paint eyeWhite = new(0xDCD4C8, .04f), gleam = new(0xFFFFFF, .2f, Glow: .5f),
        pupil = new(0x1A1413, .1f), darkGlass = new(0x15181C, .9f);

    /// Light hair goes with light eyes.
    readonly Paint iris = o.Eyes ?? new((o.Hair.Rgb >> 16 & 255) > 0x8A ? 0x2C5E74u : (o.Skin.Rgb >> 16 & 255) > 0xC8 ? 0x456A30u : 0x4C2C14u, .1f);

    Looks looks => slung && !OnStage ? Strained(Of(o.Mood)) : Of(o.Mood);

    /// Whoever carries two weapons is there to fight: narrow eyes under a low brow. The mouth is shut, and keeps half of his own mood, a corner always up:
    /// a straight one would make a mask of the face.
    static Looks Strained(Looks own) => own with
    {
        Open = MathF.Min(own.Open, .0082f), Slant = .0036f, Frown = .0135f, Raised = own.Raised * .3f - .002f,
        Smile = own.Smile * .5f, Pull = MathF.Max(own.Pull * .8f, .0065f), Cock = MathF.Max(own.Cock, .0045f), Wide = MathF.Max(own.Wide, 1.08f), Laugh = 0,
    };

    /// How far to a side both eyes look, in metres on them: at whoever looks at him.
    public float Gaze { get; init; }

    /// A level of the nose: its height, half its breadth, and how far it stands out.
    readonly record struct Ridge(float Y, float Half, float Raised);

    /// From the bridge down.
    static readonly Ridge[] straightNose =
    [
        new(1.695f, .0098f, .001f), new(1.681f, .0088f, .0082f), new(1.664f, .0102f, .0142f), new(1.649f, .0146f, .0212f),
        new(1.6405f, .0184f, .0248f), new(1.6325f, .0176f, .0228f), new(1.6265f, .0128f, .0108f), new(1.6245f, .0098f, 0),
    ];

    /// Short and turned up.
    static readonly Ridge[] snubNose =
    [
        new(1.692f, .0084f, .001f), new(1.681f, .0076f, .0058f), new(1.667f, .0088f, .0096f), new(1.654f, .0132f, .0172f),
        new(1.6455f, .0176f, .0232f), new(1.6375f, .017f, .0224f), new(1.6305f, .0124f, .0112f), new(1.6285f, .0094f, 0),
    ];

    static readonly Ridge[] broadNose =
    [
        new(1.694f, .0118f, .001f), new(1.681f, .011f, .0098f), new(1.664f, .0128f, .017f), new(1.649f, .0184f, .0242f),
        new(1.639f, .0232f, .0278f), new(1.631f, .0222f, .0252f), new(1.6255f, .0158f, .0108f), new(1.6235f, .0125f, 0),
    ];

    /// High at the bridge, and long.
    static readonly Ridge[] hookedNose =
    [
        new(1.699f, .0112f, .002f), new(1.685f, .0106f, .0112f), new(1.67f, .0114f, .0188f), new(1.654f, .0142f, .0216f),
        new(1.639f, .0174f, .0252f), new(1.6305f, .0164f, .0228f), new(1.6235f, .012f, .0108f), new(1.6205f, .009f, 0),
    ];

    readonly Ridge[] nose = o.Nose switch
    {
        Art.Nose.Snub => snubNose,
        Art.Nose.Broad => broadNose,
        Art.Nose.Hooked => hookedNose,
        _ => straightNose,
    };

    void Face()
    {
        if (o.Beard) Beard();
        if (detail > Detail.Far) return;
        if (o.Beard || o.Moustache) Moustache(o.Beard ? 1 : 1.4f);
        bool goggles = o.Head == Headgear.Helmet && !OnStage;
        if (Close) Teeth();
        else if (Near) Nose(goggles); else FarNose();
        if (o.Beard ? Near : !Close) Mouth();
        if (Close) Marks();
        if (goggles) return;
        foreach (int side in sides)
        {
            if (Near && o.Head is not (Headgear.Bob or Headgear.Helmet)) Ear(side);         // such hair and such a helmet hide them
            Brow(side);
            if (o.Glasses) Glass(side); else Eye(side);
        }
    }

    /// What life has left on his skin, or he himself.
    void Marks()
    {
        const float Thin = .0036f;         // less would flicker a few steps away
        if (o.Mark == Mark.Freckles)
            foreach (int side in sides)
                foreach (var (x, y) in ((float, float)[])[(.021f, 1.6395f), (.027f, 1.634f), (.0335f, 1.6405f), (.0385f, 1.6345f),
                    (.0455f, 1.6395f), (.032f, 1.6275f), (.0505f, 1.633f)])
                    Film(skull, o.Flushed(1.1f).Tint(.74f), side * x - .0017f, side * x + .0017f, 2, t => y - .0019f * (1 - Side(t)), t => y + .0019f * (1 - Side(t)), Thin);
        if (o.Mark == Mark.Stripes)         // two fingers drawn over each cheek
            foreach (int side in sides)
                foreach (var (low, from, to) in ((float, float, float)[])[(1.6345f, .024f, .066f), (1.6235f, .029f, .061f)])
                    Smear(o.Cloth.Tint(.85f), side * from, side * to, t => low + .0085f * t * t,
                        t => .0046f - .0016f * t + .0005f * MathF.Sin(t * 19 + low * 900));
        if (o.Mark == Mark.Scar)
            Smear(o.Flushed(1).Tint(1.22f), -.0605f, -.0275f, t => 1.63f + t * .022f, t => .0028f * (1 - Side(t) * Side(t) * .7f));
        if (o.Mark == Mark.Soot)
            foreach (var (x, y, half, high) in ((float, float, float, float)[])
                [(-.045f, 1.6285f, .0175f, .0078f), (.052f, 1.6085f, .0125f, .0058f), (-.03f, 1.6165f, .0085f, .0036f)])
                Smear(o.Skin.Tint(.46f), x - half, x + half, t => y + t * .004f,
                    t => high * MathF.Sqrt(1 - Side(t) * Side(t)) * (.85f + .2f * MathF.Sin(t * 11)));
        if (o.Mark == Mark.Plaster)
        {
            Film(skull, new(0xE4BE92, .05f), -.0605f, -.0315f, 4, t => 1.6255f + t * .008f, t => 1.6365f + t * .008f, Thin);
            Film(skull, new(0xF6E4CC, .05f), -.0505f, -.0415f, 2, t => 1.629f + t * .0025f, t => 1.639f + t * .0025f, Thin * 1.6f);
        }
    }

    /// <summary>Colour that a finger left on the skin: it follows the cheek and fades out into it.</summary>
    /// <param name="middle">Its height for a place from 0 to 1 of the way.</param>
    /// <param name="half">Half its breadth there.</param>
    void Smear(Paint paint, float from, float to, Func<float, float> middle, Func<float, float> half)
    {
        const int Steps = 16;
        ReadOnlySpan<(float Up, float Full)> rows = [(-1.25f, 0), (-.8f, .82f), (0, 1), (.8f, .82f), (1.25f, 0)];
        for (int i = 0; i <= Steps; i++)
            for (int row = 0; row < rows.Length; row++)
            {
                float t = i / (float)Steps, x = float.Lerp(from, to, t), y = middle(t) + half(t) * rows[row].Up;
                var (foot, outwards) = OnSkin(x, y);
                float full = rows[row].Full * Math.Clamp(MathF.Min(t * 9, (1 - t) * 5), 0, 1) * (.9f + .1f * MathF.Sin(x * 900));
                b.Paint = Complexion(float.RadiansToDegrees(MathF.Atan2(foot.X, foot.Z)), y).Mixed(paint, full * .94f);
                int made = b.Add(foot + outwards * ((Fine ? .0016f : .0008f) + .0022f * full), outwards, new(x, y));
                if (i == 0 || row == 0) continue;
                if (to > from) b.Quad(made, made - rows.Length, made - rows.Length - 1, made - 1);
                else b.Quad(made, made - 1, made - rows.Length - 1, made - rows.Length);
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
            var (foot, outwards) = Foot(x, under);
            int made = b.Add(foot + outwards * thick, outwards, new(x, under));
            float over = MathF.Max(under, high(t));
            (foot, outwards) = Foot(x, over);
            b.Add(foot + outwards * (thickAbove < 0 ? thick : thickAbove), outwards, new(x, over));
            if (i > 0) b.Quad(made, made + 1, made - 1, made - 2);
        }

        (Vector3 At, Vector3 Out) Foot(float x, float y) => on == skull ? OnSkin(x, y) : on.Before(x, y);
    }

    /// A ridge with a back and two flanks that grows out of the skull without a seam.
    void Nose(bool onlyTip)
    {
        ReadOnlySpan<float> levels = [0, 2, 4, 5, 7], across = [-1, -.5f, 0, .5f, 1];
        int columns = across.Length - 1, first = onlyTip ? 1 : 0;
        for (int r = first; r < levels.Length; r++)
            for (int c = 0; c <= columns; c++)
            {
                float beside = MathF.Abs(across[c]), level = levels[r];
                var row = At(level);
                var at = Spot(level, across[c]);
                var down = Spot(MathF.Min(level + .5f, 7), across[c]) - Spot(MathF.Max(level - .5f, 0), across[c]);
                var aside = Spot(level, MathF.Min(across[c] + .2f, 1)) - Spot(level, MathF.Max(across[c] - .2f, -1));
                var normal = Vector3.Normalize(Vector3.Cross(down, aside));
                if (normal.Z < 0) normal = -normal;
                var skin = skull.Before(across[c] * row.Half, row.Y).Out;
                float seam = r == 0 ? 1 : Math.Clamp((beside - .7f) / .3f, 0, 1);
                float soft = MathF.Max(seam, .45f * (1 - level / 5));
                float bearing = float.RadiansToDegrees(MathF.Atan2(at.X, at.Z));
                var flank = Complexion(bearing, row.Y);        // it ends in the colour of the skin around it
                var own = o.Flushed(.2f + .09f * level).Tint(float.Lerp(1.05f, o.Slim ? .96f : .9f, beside))
                    .Mixed(flank, level < 2 ? .5f : .15f);
                b.Paint = own.Mixed(flank, seam);
                int made = b.Add(at, Vector3.Normalize(Vector3.Lerp(normal, skin, soft)), new(at.X, at.Y));
                if (r > first && c > 0) b.Quad(made, made - 1, made - columns - 2, made - columns - 1);
            }

        Ridge At(float level)
        {
            int i = Math.Min((int)level, nose.Length - 2);
            float t = level - i;
            if (t == 0) return nose[i];
            Ridge a = nose[Math.Max(i - 1, 0)], b = nose[i], c = nose[i + 1], d = nose[Math.Min(i + 2, nose.Length - 1)];
            return new(float.Lerp(b.Y, c.Y, t), Curve(a.Half, b.Half, c.Half, d.Half), Curve(a.Raised, b.Raised, c.Raised, d.Raised));

            float Curve(float a, float b, float c, float d) => b + t / 2 * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
        }

        Vector3 Spot(float level, float across)
        {
            var row = At(level);
            var (at, outwards) = skull.Before(across * row.Half * (o.Slim ? .84f : 1.1f), row.Y);
            float beside = MathF.Abs(across), high = beside < .38f ? 1 - beside * .2f : (1 - beside) * 1.49f;
            float raised = onlyTip && row.Y > 1.66f ? .014f : row.Raised;       // there it comes out of the goggles
            return at + (outwards * .3f + Vector3.UnitZ * .7f) * (raised * high - .0004f);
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
            if (v.Position is { Z: > .03f, Y: > MouthY - .066f and < EyeY + .078f, X: > -.09f and < .09f }
                && (v.Position.Y < EyeY - .01f || IsSkin(v)) && (v.Baked & 255) < Least)
                v.Baked = v.Baked & 0xFFFFFF00 | Least;
    }

    static bool IsSkin(Vertex v) => v.Baked >> 28 == (uint)Grain.Skin;

    /// The same for elbows and knees, and on a stage for wrists: they lie within the cloth, and come out of it when the limb bends.
    public static void LightJoints(MeshBuilder mesh, bool wristsToo)
    {
        const uint Least = 0xC8;
        const float Wrist = .055f;          // metres around the joint; between the fingers it stays dark
        foreach (ref var v in CollectionsMarshal.AsSpan(mesh.Vertices))
        {
            var bone = (Bone)(v.Skin & 255);
            bool isWithin = bone switch
            {
                Bone.ArmL or Bone.ArmR or Bone.ForearmL or Bone.ForearmR => v.Position.Y is > 1.07f and < 1.22f,
                Bone.ThighL or Bone.ThighR or Bone.ShinL or Bone.ShinR => v.Position.Y is > .43f and < .61f,
                Bone.HandL or Bone.HandR => wristsToo && Vector3.Distance(v.Position, Rig.Rest[(int)bone]) < Wrist,
                _ => false,
            };
            if (isWithin && (v.Baked & 255) < Least) v.Baked = v.Baked & 0xFFFFFF00 | Least;
        }
    }

    void Beard()
    {
        ReadOnlySpan<Layer> layers = Near
            ? [new(0, Close ? .03f : .14f, 0), new(.2f, .7f, 1.04f), new(.7f, 1, .96f), new(1.1f, .72f, .7f), new(1.15f, -.6f, .45f)]
            : [new(0, .1f, .9f), new(.4f, 1, 1), new(1.1f, .6f, .7f)];
        bool trimmed = o.Face == Art.Face.Old;
        Growth(Front, 104, [1.591f, 1.602f, 1.632f, 1.65f, 1.69f], [1.552f, 1.554f, 1.562f, 1.584f, 1.64f], layers, Close ? 13 : Near ? 6 : 3,
            trimmed ? .0215f : Girth(.017f, .024f, .019f), Close ? .1f : .3f, trimmed ? .02f : Girth(.012f, .026f, .013f));
    }

    /// <param name="bulk">How thick it is; the thicker, the farther its ends hang down beside the mouth.</param>
    void Moustache(float bulk)
    {
        if (!Near && o.Beard) return;
        float drawn = MathF.Max(0, looks.Smile) * 1.15f, hangs = .0155f * bulk;         // drawn up by a smile, with the corners of the mouth
        foreach (int side in sides)
            if (!Close)
                Film(skull, hair.Tint(.92f), 0, side * .041f, Near ? 3 : 1, t => 1.6052f - .012f * (bulk - 1) - (.0105f * bulk - drawn) * t * t,
                    t => 1.6235f - .002f * t - (.0175f * bulk - drawn) * t * t, .0165f, .006f);
            else
                Tuft(hair, side * -.0008f, side * .0445f, t => 1.6142f - .007f * (bulk - 1) - .003f * t - (hangs - drawn) * t * t * t,
                    t => .0092f * bulk * MathF.Sqrt(MathF.Min(1, (bulk > 1 ? .86f : .55f) + t * 3.4f)) * (1 - t * t * t), .008f, .0075f * bulk, 7, 1.6f, .3f);
    }

    /// <summary>Short hair that grows on the face, from near: thick in its middle, thin at its hems, in locks that all lean one way.</summary>
    /// <param name="middle">Its height for a place from 0 to 1 of the way.</param>
    /// <param name="half">Half its breadth there.</param>
    /// <param name="root">How far its hems are off the skin.</param>
    /// <param name="lean">How many locks farther its upper hem is than its lower one.</param>
    /// <param name="thin">How much skin shows through its hems.</param>
    void Tuft(Paint paint, float from, float to, Func<float, float> middle, Func<float, float> half, float root, float thick, int locks, float lean,
        float thin)
    {
        int columns = Fine ? 30 : Close ? 8 : 4, rows = Fine ? 5 : Close ? 3 : 2;
        for (int i = 0; i <= columns; i++)
            for (int row = 0; row <= rows; row++)
            {
                float t = i / (float)columns, up = row * 2f / rows - 1, full = MathF.Sqrt(1 - up * up), lies = MathF.Min(1, half(t) * 260);
                var (sin, cos) = MathF.SinCos((t * locks + (locks > 0 ? .35f * MathF.Sin(t * 17) : 0) + up * lean / 2) * MathF.Tau);
                float x = float.Lerp(from, to, t), y = middle(t) + half(t) * up * (1 + (Fine ? .05f : .1f) * cos);
                var (foot, outwards) = OnSkin(x, y);
                b.Paint = paint.Tint((.94f + .09f * cos) * (.8f + .2f * full + .12f * up)).Mixed(o.Skin, thin * (1 - full * MathF.Min(1, .4f + t * 5)));
                int made = b.Add(foot + outwards * ((root + (thick + .0003f * cos) * full) * lies - .0008f),
                    outwards + Vector3.UnitY * (up * 1.1f) - Vector3.UnitX * (MathF.Sign(to - from) * sin * .12f), new(x + y * 1.2f, y));
                if (i > 0 && row > 0) b.Quad(made, made - 1, made - rows - 2, made - rows - 1);
            }
    }

    /// From the middle, 0, to either end, 1.
    static float Side(float t) => MathF.Abs(t * 2 - 1);

    /// A line that one corner pulls up, over a full lower lip with its shade.
    void Mouth()
    {
        var (wide, lips) = o.Face switch
        {
            Art.Face.Broad => (1, 1.2f), Art.Face.Narrow => (.9f, .86f), Art.Face.Round => (.98f, 1.3f), Art.Face.Pointed => (1.06f, 1.1f), _ => (1, 1),
        };
        float half = (o.Slim ? .0282f : .0335f) * looks.Wide * wide * (o.Beard ? .88f : 1), over = o.Beard ? Close ? .0072f : .0095f : 0;
        if (!Near)
        {
            Film(skull, o.Skin.Tint(.45f), -half, half, 2, t => Line(t) - .003f, t => Line(t) + .003f, .003f);
            return;
        }
        var lip = o.Lips ?? (o.Slim ? o.Flushed(1).Tint(.8f) : o.Flushed(.6f).Tint(.76f));
        float thick = Close ? .0013f : .0031f, ends = Close ? .9f : .5f;       // from afar a finer line is gone
        if (!Close)     // shut: lips and teeth would be less than a pixel each, and look like fangs
        {
            Film(skull, lip, -half * .7f, half * .7f, 4, t => Line(t, .7f) - .0105f * (1 - MathF.Pow(Side(t), 2.6f)), t => Line(t, .7f), over + .0015f);
            Film(skull, o.Skin.Tint(.34f), -half, half, 4, t => Line(t) - Gap(t) * 1.1f, t => Line(t) + Gap(t) * 1.1f, over + .0045f);
            return;
        }
        // In a beard, on which the moustache lies, little of them shows. A bare mouth belongs to the skin: see Sculpt.
        (lip, lips) = (o.Flushed(.5f).Tint(.62f), lips * .7f);
        float shut = over + .002f, full = over + .0034f;
        Lip(lip, .9f, over * .4f + .0012f, full, t => Line(t, .9f) - .0102f * lips * (1 - MathF.Pow(Side(t), 2.2f)) - Open(t),
            t => Line(t, .9f) - Gap(t, .9f) - Open(t));
        Lip(lip.Tint(.7f), .9f, full, over * .4f + .0012f, t => Line(t, .9f) + Gap(t, .9f), t => Line(t, .9f) + .0065f * (1 - MathF.Pow(Side(t), 2.2f)));
        Within();

        // The dark between the lips, and teeth in it if they are open.
        void Within()
        {
            int columns = Fine ? 18 : 10;
            Paint dark = o.Flushed(1.6f).Tint(.24f), teeth = new(0xEFE6D8, .1f);
            ReadOnlySpan<(float Up, Paint Paint)> rows = looks.Laugh == 0 ? [(0, dark), (1, dark)]
                : [(0, dark.Tint(1.7f)), (.3f, dark), (.36f, dark), (.36f, teeth.Tint(.9f)), (.7f, teeth), (1, teeth.Tint(.72f))];
            for (int i = 0; i <= columns; i++)
                for (int row = 0; row < rows.Length; row++)
                {
                    float t = i / (float)columns, gap = Gap(t, .9f), up = float.Lerp(-gap - Open(t), gap, rows[row].Up);
                    var (foot, outwards) = skull.Before(float.Lerp(-half, half, t) * .9f, Line(t, .9f) + up);
                    b.Paint = rows[row].Paint.Tint(1 - .6f * MathF.Pow(Side(t), 4));
                    int made = b.Add(foot + outwards * shut, outwards, new(t, up));
                    if (i > 0 && row > 0) b.Quad(made, made - rows.Length, made - rows.Length - 1, made - 1);
                }
        }

        float Open(float t) => looks.Laugh * (1 - MathF.Pow(Side(t) * .96f, 2.4f));

        // Round from its lower edge to its upper one: it takes the light as a lip does.
        void Lip(Paint paint, float part, float thick, float thickAbove, Func<float, float> low, Func<float, float> high)
        {
            const int Columns = 10, Rows = 3;
            b.Paint = paint;
            for (int i = 0; i <= Columns; i++)
                for (int row = 0; row <= Rows; row++)
                {
                    float t = i / (float)Columns, up = row / (float)Rows, x = float.Lerp(-half, half, t) * part, y = float.Lerp(low(t), MathF.Max(low(t), high(t)), up);
                    var (foot, outwards) = skull.Before(x, y);
                    float round = MathF.Sin(up * MathF.PI) * (1 - Side(t) * Side(t)), ends = MathF.Pow(Side(t), 3);      // at the corners it runs into the cheek
                    int made = b.Add(foot + outwards * (float.Lerp(float.Lerp(thick, thickAbove, up), over + .0004f, ends) + .0026f * round),
                        Vector3.Normalize(outwards + Vector3.UnitY * ((up - .5f) * 1.7f)), new(x, y));
                    if (i > 0 && row > 0) b.Quad(made, made - Rows - 1, made - Rows - 2, made - 1);
                }
        }

        // `part`: for a piece that reaches so far to the corners.
        float Line(float t, float part = 1)
        {
            float across = (t * 2 - 1) * part;
            return MouthY + looks.Smile * across * across + looks.Pull * (across > 0 ? across * across : across * .25f);
        }
        float Gap(float t, float part = 1) => thick * (1 - ends * Side(t) * part);
    }

    void Ear(int side)
    {
        using var leaning = b.Place(side * .083f, 1.655f, -.002f, side * 16, -10, scale: Close ? 1.2f : 1);
        if (Close)
        {
            EarShell(side);
            return;
        }
        In(o.Flushed(.5f).Tint(.95f)).Ball(0, 0, 0, .011f, .03f, .0215f, 17, 2.2f);
        In(o.Flushed(1).Tint(.6f)).Ball(side * .0065f, .003f, .004f, .0065f, .0165f, .0115f, 10);
    }

    /// An ear's levels, from where it goes in to behind its rim: how far out of the middle, how far off the head, and their tint.
    static readonly (float Reach, float Off, float Tint)[] earShell =
        [(0, -.0014f, .58f), (.26f, -.0012f, .62f), (.4f, -.0006f, .68f), (.52f, .0002f, .76f), (.64f, .001f, .84f), (.74f, .0022f, .9f), (.84f, .0046f, .98f),
            (.93f, .0066f, 1.1f), (1, .005f, 1.08f), (1.02f, .001f, .92f), (.94f, -.006f, .7f), (.7f, -.014f, .6f)];

    /// An ear from near: one soft shape with a rim that runs out into the lobe, and in front into the cheek.
    void EarShell(int side)
    {
        int round = Fine ? 30 : 14;
        var skin = o.Flushed(.42f);
        foreach (int level in (ReadOnlySpan<int>)(Fine ? [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11] : [0, 3, 6, 7, 8, 10, 11]))
            for (int i = 0; i <= round; i++)
            {
                Vector3 at = At(level, i), along = At(level, i + 1) - At(level, i - 1),
                    outwards = At(Math.Min(level + 1, earShell.Length - 1), i) - At(Math.Max(level - 1, 0), i);
                var normal = Vector3.Normalize(Vector3.Cross(along, outwards) + new Vector3(1e-6f, 0, 0)) * side;
                if (level == 0) normal = new(side, 0, 0);
                int made = In(skin.Tint(float.Lerp(earShell[level].Tint, .98f, Plain(i) * (level > 8 ? 0 : .85f)))).Add(at, normal, new(at.Z, at.Y));
                if (level > 0 && i > 0) b.Quad(made, made - 1, made - round - 2, made - round - 1);
            }

        // Where it has no folds: at the lobe.
        float Plain(int i) => MathF.Pow(MathF.Max(0, -MathF.Sin(i * MathF.Tau / round + .12f)), 5);

        Vector3 At(int level, int i)
        {
            var (up, ahead) = MathF.SinCos(i * MathF.Tau / round);
            var (reach, off, _) = earShell[level];
            float plain = Plain(i), high = up > 0 ? .0285f : .0275f, wide = (ahead > 0 ? .0125f : .0185f) * (up < 0 ? 1 - .34f * up * up : 1);
            float inFront = MathF.Pow(MathF.Max(0, ahead), 3);
            off = float.Lerp(off, .0036f * (1 - reach * reach * .5f), level > 8 ? 0 : plain * .9f);
            if (level is > 4 and < 10) off = float.Lerp(off, -.002f, inFront);
            return new(side * (off + .0042f), up * high * reach, ahead * wide * reach);
        }
    }

    /// Grey or white: darker than that, brows would be lost on the skin.
    readonly bool isGrey = (o.Hair.Rgb >> 16 & 255) > 0x90 && (o.Hair.Rgb & 255) > 0x80;

    /// The skin shines through: black ones would look stuck on.
    readonly Paint brow = o.Hair.Mixed(o.Skin, .2f) with { Gloss = .01f, Rough = 0, Grain = Grain.None };

    /// A thick wedge right above the eye: it sets the mood from afar.
    void Brow(int side)
    {
        var (bulk, arch) = o.Brows switch { Brows.Fine => (.66f, .0075f), Brows.Heavy => (.94f, .0032f), _ => (.88f, .0046f) };
        float thick = (o.Slim ? .0108f : .0146f) * bulk,
            middle = EyeY + (o.Slim ? .0305f : .0275f) + looks.Raised + (side > 0 ? looks.Pull * .3f + looks.Cock : 0) + (Near ? .0015f : .0065f)
                + (o.Glasses ? .005f : 0);
        float brim = o.Head switch
        {
            Headgear.Helmet => 1.7015f, Headgear.FurHat => 1.705f, Headgear.HardHat => 1.706f, Headgear.Beanie => 1.708f, Headgear.SteelHat => 1.712f, _ => Top
        };
        middle = MathF.Min(middle, brim - thick);
        float Way(float t) => middle + looks.Frown * (t - .5f) + arch * MathF.Sin(t * 2.6f) - .006f * t * t;
        float Breadth(float t) => thick * MathF.Min(1, .5f + t * 3) * (t < .6f ? .86f + .24f * t : 1 - (t - .6f) * 1.9f);
        // From near one sweep: round at the nose, broadest before its bend, and drawn out to a point.
        float Sweep(float t) => thick * .82f * MathF.Sqrt(MathF.Min(1, .1f + t * 5)) * (1 - .8f * MathF.Pow(t, 2.2f)) * MathF.Min(1, (1 - t) * 6);
        if (Close)
            Tuft(isGrey ? o.Hair.Tint(1.04f) : brow.Tint(.74f), side * .0125f, side * .067f, t => Way(t) + .0022f * MathF.Sin(t * MathF.PI), Sweep, .0006f,
                isGrey ? .0046f : .0028f, 0, 0, .4f);
        else if (Near) Tuft(isGrey ? o.Hair : brow.Tint(.7f), side * .0115f, side * .066f, Way, t => Breadth(t) * .86f, .0058f, .0034f, 0, 0, 0);
        else Film(skull, hair.Tint(.62f), side * .0115f, side * .066f, 2, t => Way(t) - Breadth(t), t => Way(t) + Breadth(t), .0092f, .0068f);
    }

    /// A ball between two lids that lie on it: white, a large iris that the upper lid touches, and one light, on the same side of both.
    void Eye(int side)
    {
        const float Pupil = .0068f, Towards = .0008f;
        var (half, wider, deeper, slant, bend, fold) = o.Lids switch
        {
            Lids.Round => (.0264f, .0034f, .0024f, -.0012f, 2, .0076f),
            Lids.Almond => (.0298f, -.0004f, -.0014f, .005f, 1.7f, .0064f),
            Lids.Hooded => (.0284f, -.0022f, -.0004f, .0016f, 3.1f, .0128f),
            Lids.Kind => (.0272f, .0004f, .0008f, -.0046f, 2.2f, .0092f),
            _ => o.Face switch
            {
                Art.Face.Round => (.0278f, .0018f, 0f, -.001f, 2.3f, .0086f),
                Art.Face.Old => (.0278f, -.0012f, 0f, -.0022f, 2.3f, .0098f),
                _ => (.0286f, .0026f, .0018f, .0015f, 2.3f, .0076f),
            },
        };
        float disc = .0148f + wider * .25f;
        var ball = skull with { Bumps = [], Lift = -.0062f };
        if (!Near)
        {
            Film(ball, pupil, side * (EyeX - .0145f), side * (EyeX + .0165f), 2, t => EyeY - .0125f + .005f * Side(t), t => EyeY + .007f - .004f * Side(t), .005f);
            return;
        }
        float open = looks.Open * (Close ? .86f : .9f) + (o.Slim ? .0052f : .0044f) + wider;
        float lifted = Math.Clamp(looks.Smile * 24, 0, .36f);
        float below = ((o.Slim ? .0104f : .0092f) + deeper) * (1 - lifted);        // by the cheeks, in a smile
        float inner = side * (EyeX - half), outer = side * (EyeX + half), iris0 = side * (EyeX - Towards) + Gaze, irisY = EyeY + .0004f;
        int steps = Close ? 16 : 4;
        if (Close)
        {
            Ball();
            Light(iris0 + .0056f, irisY + .0052f, .0036f);
            if (below > .008f) Light(iris0 - .0062f, irisY - .0052f, .0016f);
        }
        else
        {
            Part(eyeWhite, eyeWhite, 0, .3f, 1);
            Part(iris.Tint(.8f), pupil, .3f, .7f, 2);
            Part(eyeWhite, eyeWhite, .7f, 1, 1);
            Spark(side * EyeX + .0035f, irisY + .0034f, .003f);
        }
        float lash = o.Slim ? .0046f : .0026f;
        Lid(pupil, Upper, Lash, .0036f, .0052f);
        if (!Close)
        {
            Lid(o.Flushed(.5f).Tint(.74f), Lash, Crease, .0056f, .0022f);
            return;
        }
        Lid(o.Flushed(.36f).Tint(.98f), Lash, Crease, .0054f, .0026f, round: .0022f);
        Lid(o.Flushed(.6f).Tint(.5f), Crease, t => Crease(t) + .0017f * (1 - Side(t) * Side(t)), .0026f, .0016f);
        Lid(o.Flushed(.6f).Tint(.92f), t => Lower(t) - .0046f * (1.1f - Side(t)), Lower, .0004f, .0036f, round: .001f);
        if (OnStage) ShutLid();

        float Crease(float t) => Lash(t) + fold * MathF.Sqrt(1 - Side(t) * Side(t) * .8f);      // where the lid folds in
        float Lash(float t) => Upper(t) + lash * (o.Slim ? .35f + t * .9f : .8f);
        float Upper(float t) => Corners(t) + open * Arch(t, .44f);
        float Lower(float t) => Corners(t) - below * Arch(t, .56f);
        float Corners(float t) => EyeY - .0012f + (looks.Slant + slant) * (t - .5f) * 2 + .0012f * t;

        // From a corner of the eye over its highest place to the other one.
        float Arch(float t, float top) => 1 - MathF.Pow(MathF.Abs(t < top ? (t - top) / top : (t - top) / (1 - top)), bend);

        void ShutLid()
        {
            int first = b.Vertices.Count;
            var usual = b.Skin;
            b.Skin = _ => new(Rig.Lids);
            Lid(o.Flushed(.36f).Tint(.94f), Lower, Lash, .0044f, .0054f, round: .0022f);
            Lid(pupil, t => Lower(t) - lash * .6f, t => Lower(t) + lash * .5f, .0058f, .0064f);
            b.Skin = usual;
            foreach (ref var vertex in CollectionsMarshal.AsSpan(b.Vertices)[first..]) vertex.Position.Z -= LidsBehind;
        }

        (Vector3 At, Vector3 Out) OnBall(float x, float y)
        {
            var (at, outwards) = ball.Before(x, y);
            float u = (x - side * EyeX) / .034f, v = (y - EyeY) / .026f;
            return (at + outwards * (.0092f * MathF.Max(0, 1 - u * u - v * v)), Vector3.Normalize(outwards + new Vector3(u * .4f, v * .4f, 0)));
        }

        // `round`: how far it stands out in its middle. It faces the viewer: an outline's light on it would part it from the eye.
        void Lid(Paint paint, Func<float, float> low, Func<float, float> high, float thick, float thickAbove, float round = 0)
        {
            int rows = round > 0 ? 4 : 1;
            b.Paint = paint;
            for (int i = 0; i <= steps; i++)
                for (int row = 0; row <= rows; row++)
                {
                    float t = i / (float)steps, up = row / (float)rows, x = float.Lerp(inner, outer, t), y = float.Lerp(low(t), high(t), up);
                    var (foot, outwards) = OnBall(x, y);
                    int made = b.Add(foot + outwards * (float.Lerp(thick, thickAbove, up) + round * MathF.Sin(up * MathF.PI)),
                        Vector3.Normalize(outwards + new Vector3(0, round > 0 ? up * 1.3f - .5f : 0, .8f)), new(x, y));
                    if (i > 0 && row > 0) b.Quad(made, made - rows - 1, made - rows - 2, made - 1);
                }
        }

        void Light(float x, float y, float radius)
        {
            const int Round = 10;
            var (at, outwards) = OnBall(x, y);
            int middle = In(gleam).Add(at + outwards * .0034f, outwards, default);
            for (int i = 0; i < Round; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / Round);
                (at, outwards) = OnBall(x + sin * radius, y + cos * radius);
                b.Add(at + outwards * .0034f, outwards, default);
            }
            for (int i = 0; i < Round; i++) b.Triangle(middle, middle + 1 + (i + 1) % Round, middle + 1 + i);
        }

        // The same light from some steps away.
        void Spark(float x, float y, float half)
        {
            int made = In(gleam).Vertices.Count;
            foreach (var (aside, up) in ((int, int)[])[(-1, -1), (1, -1), (1, 1), (-1, 1)])
            {
                var (at, outwards) = OnBall(x + aside * half, y + up * half);
                b.Add(at + outwards * .0042f, outwards, default);
            }
            b.Quad(made, made + 1, made + 2, made + 3);
        }

        // Darkest in its middle, as an iris is round its pupil.
        void Part(Paint paint, Paint middle, float from, float to, int count)
        {
            for (int i = 0; i <= count; i++)
            {
                float t = float.Lerp(from, to, i / (float)count), x = float.Lerp(inner, outer, t);
                var (low, outwards) = OnBall(x, Lower(t));
                int made = In(i == 1 && count == 2 ? middle : paint).Add(low + outwards * .0024f, outwards, new(t, 0));
                (low, outwards) = OnBall(x, Upper(t));
                b.Add(low + outwards * .0024f, outwards, new(t, 1));
                if (i > 0) b.Quad(made, made + 1, made - 1, made - 2);
            }
        }

        // Rings round the pupil, out to the lids. They lie side by side, not on each other: those would flicker a few steps away.
        void Ball()
        {
            const int Round = 36;
            ReadOnlySpan<(float Radius, Paint Paint)> rings =
            [
                (0, pupil), (Pupil, pupil), (Pupil + .0009f, iris.Tint(.95f)), (disc * .74f, iris.Tint(1.12f)), (disc * .88f, iris.Tint(.72f)),
                (disc, iris.Tint(.3f)), (disc + .0008f, eyeWhite), (1, eyeWhite),
            ];
            float toOuter = MathF.Atan2(Corners(1) - irisY, MathF.Abs(outer - iris0)), toInner = MathF.Atan2(Corners(0) - irisY, -MathF.Abs(inner - iris0));
            if (toInner < 0) toInner += MathF.Tau;
            for (int i = 0; i <= Round; i++)
            {
                float t = i * 2f / Round;         // over the upper half to the inner corner, and back below
                var (up, out_) = MathF.SinCos(t < 1 ? float.Lerp(toOuter, toInner, t) : float.Lerp(toInner, toOuter + MathF.Tau, t - 1));
                float reach = Reach(out_, up);
                for (int ring = 0; ring < rings.Length; ring++)
                {
                    float radius = MathF.Min(rings[ring].Radius, reach), x = iris0 + side * out_ * radius, y = irisY + up * radius;
                    // Shady below the lid, and light gathers in the lower half of an iris.
                    float shade = Smoothing.Step(-.0005f, .0085f, Upper(Across(x)) - y), gathered = ring is > 1 and < 5 ? 1.1f - .42f * up : 1;
                    var (at, outwards) = OnBall(x, y);
                    int made = In(rings[ring].Paint.Tint(gathered * float.Lerp(.62f, 1, shade))).Add(at + outwards * .0024f, outwards, new(x, y));
                    if (i == 0 || ring == 0) continue;
                    if (side > 0) b.Quad(made, made - 1, made - rings.Length - 1, made - rings.Length);
                    else b.Quad(made, made - rings.Length, made - rings.Length - 1, made - 1);
                }
            }

            float Across(float x) => Math.Clamp((x - inner) / (outer - inner), 0, 1);

            // How far the ball is free in a direction.
            float Reach(float aside, float up)
            {
                float free = 0, hidden = half * 2.2f;
                for (int step = 0; step < 12; step++)
                {
                    float middle = (free + hidden) / 2, x = iris0 + side * aside * middle, y = irisY + up * middle, t = (x - inner) / (outer - inner);
                    if (t is > 0 and < 1 && y < Upper(t) && y > Lower(t)) free = middle; else hidden = middle;
                }
                return free;
            }
        }
    }

    /// Dark glasses that do not sink into the eye sockets, with the sky in them.
    void Glass(int side)
    {
        var plain = skull with { Bumps = [] };
        int steps = Fine ? 18 : Close ? 8 : Near ? 4 : 2;
        if (Fine) Mirror();
        else Film(plain, Near ? darkGlass : darkGlass.Tint(1.8f), side * .0065f, side * .065f, steps,
            t => 1.6505f + .016f * MathF.Pow(MathF.Abs(t * 2 - .95f), 3), _ => 1.687f, Close ? .0125f : .006f, .006f);       // off the cheeks
        if (!Near) return;
        Film(plain, Fine ? metal.Tint(.55f) : rubber, 0, side * .068f, steps, _ => 1.6865f, _ => 1.6915f, .0075f);                        // frame, over the nose too
        Patch(rubber, skull, side * 64, 26, [1.677f], [1.685f], .006f);                                         // temple
        if (Fine) return;
        float left = side > 0 ? .026f : -.046f;
        Film(plain, darkGlass.Tint(4.5f), left, left + .02f, 2, t => 1.66f + t * .014f, t => 1.667f + t * .015f, Close ? .0125f : .0072f, Close ? .0108f : .0072f);       // sky

        // From near: the ground before him, the sky above it, and a streak of light that runs across both glasses.
        void Mirror()
        {
            const int Columns = 38, Rows = 9;
            for (int i = 0; i <= Columns; i++)
                for (int row = 0; row <= Rows; row++)
                {
                    float t = i / (float)Columns, up = row / (float)Rows, across = float.Lerp(.0065f, .065f, t);
                    float x = side * across + (up - .5f) * .014f * (1 - MathF.Pow(t * 2 - 1, 2));        // aslant, as the light on it
                    float y = float.Lerp(1.6505f + .016f * MathF.Pow(MathF.Abs(t * 2 - .95f), 3), 1.687f, up);
                    var (at, outwards) = plain.Before(x, y);
                    float sky = Smoothing.Step(.36f, .5f, up + .05f * MathF.Sin(x * 90)), off = MathF.Abs(across - .036f);
                    float streak = Smoothing.Step(.0085f, .0065f, off) + .7f * Smoothing.Step(.0022f, .0012f, MathF.Abs(off - .0125f));
                    var mirrored = new Paint(0x10151C).Mixed(new(0x3A6088), sky * (.25f + .5f * up));
                    b.Paint = mirrored.Mixed(new(0xE8F4FF), streak * (.16f + .3f * up)) with { Gloss = .9f };
                    int made = b.Add(at + outwards * (float.Lerp(.0125f, .006f, up) + .002f * MathF.Sin(up * MathF.PI)),
                        Vector3.Normalize(outwards + new Vector3(0, (up - .5f) * .5f, 0)), new(x, y));
                    if (i == 0 || row == 0) continue;
                    if (side > 0) b.Quad(made, made - Rows - 1, made - Rows - 2, made - 1);
                    else b.Quad(made, made - 1, made - Rows - 2, made - Rows - 1);
                }
        }
    }
}
