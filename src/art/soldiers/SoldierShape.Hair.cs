using System;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Art;

/// <summary>
/// Hair: a few large locks that lie on the head like the leaves of a bud, each broad in its middle and lighter there. They are few, as
/// one sees the back of a head for a whole match.
/// </summary>
sealed partial class SoldierShape
{
    /// Without the sky's sheen, which would look like skin.
    readonly Paint hair = o.Hair with { Gloss = .01f, Rough = .6f };

    /// How much lighter a lock is in its middle: dark ones would be one black lump.
    readonly float shine = (o.Hair.Rgb >> 16 & 255) < 0x38 ? 1.1f : .24f;

    static readonly Vector3 midHead = new(0, 1.69f, -.002f);

    /// What locks lie on: the skull without its corners.
    static readonly Vector3 scalp = new(.087f, .104f, .103f);

    /// <summary>A place on the head as seen from its middle, in degrees: around it, 0 in front and 90 on the right, and above the ears.</summary>
    /// <param name="Off">How far the lock is off the head there, in metres.</param>
    readonly record struct OnHead(float Bearing, float Rise, float Off = 0)
    {
        public OnHead On(int side) => this with { Bearing = Bearing * side };

        public Vector3 Ray
        {
            get
            {
                var (around, ahead) = MathF.SinCos(float.DegreesToRadians(Bearing));
                var (up, level) = MathF.SinCos(float.DegreesToRadians(Rise));
                return new(around * level, up, ahead * level);
            }
        }
    }

    /// What is left of it where it is shaven.
    readonly Paint stubble = new(((o.Skin.Rgb & 0xFEFEFE) + (o.Hair.Tint(.4f).Rgb & 0xFEFEFE)) / 2, .04f, Grain.Cloth, .2f);

    /// A level of a growth: how far down it is, how far out against the thickest one, and its tint; without one it has the colour of the skin.
    readonly record struct Layer(float Down, float Off, float Tint);

    /// <summary>One thick piece in broad clumps that grows out of the skin.</summary>
    /// <param name="high">Where it begins, from its middle to its sides.</param>
    /// <param name="low">Where it ends.</param>
    /// <param name="half">How many columns it has to each side.</param>
    /// <param name="atSides">How thick it is there, against the middle.</param>
    /// <param name="hang">How much longer it is in the middle than what it grows on.</param>
    void Growth(float bearing, float reach, ReadOnlySpan<float> high, ReadOnlySpan<float> low, ReadOnlySpan<Layer> layers, int half,
        float thick, float atSides, float hang)
    {
        int row = half * 2 + 1;
        var at = new Vector3[layers.Length, row];
        for (int r = 0; r < layers.Length; r++)
            for (int c = 0; c < row; c++)
            {
                float across = c / (float)half - 1, aside = MathF.Abs(across), middle = 1 - aside * aside,
                    clump = aside == 1 ? .1f : r == 0 ? 1 : (c + half) % 2 == 1 ? .8f : 1;
                var place = skull.Frame(bearing + across * reach, float.Lerp(Form.Hem(high, aside), Form.Hem(low, aside), MathF.Min(layers[r].Down, 1)));
                at[r, c] = place.Translation - Vector3.UnitY * (hang * layers[r].Down * middle * middle * clump)
                    + new Vector3(place.M31, place.M32 * .3f, place.M33) * (thick * layers[r].Off * clump * float.Lerp(atSides, 1, middle));
            }
        for (int r = 0; r < layers.Length; r++)
            for (int c = 0; c < row; c++)
            {
                var along = at[r, Math.Min(c + 1, row - 1)] - at[r, Math.Max(c - 1, 0)];
                var up = at[Math.Max(r - 1, 0), c] - at[Math.Min(r + 1, layers.Length - 1), c];
                var outwards = Vector3.Normalize(Vector3.Cross(along, up));
                b.Paint = hair.Tint(layers[r].Tint * ((c + half) % 2 == 1 ? .8f : 1.08f));
                if (layers[r].Tint == 0)
                {
                    float place = bearing + (c / (float)half - 1) * reach;
                    var skin = skull.Frame(place, at[r, c].Y);
                    (b.Paint, outwards) = (Complexion(place, at[r, c].Y), new(skin.M31, skin.M32, skin.M33));
                }
                int made = b.Add(at[r, c], outwards, new(at[r, c].X, at[r, c].Y));
                if (r > 0 && c > 0) b.Quad(made, made - row, made - row - 1, made - 1);
            }
    }

    /// A lock's own measure from 0 to 1, as if by chance.
    static float Own(int strand) => .5f + .3f * MathF.Sin(strand * 2.4f + 1) + .2f * MathF.Sin(strand * 5.3f);

    /// The light on a lock from one of its edges, 0, to the other: lightest beside its middle, dark where the next begins.
    static float RoundTone(float across) => 1.12f - .44f * MathF.Pow(MathF.Abs(across * 2 - .84f) / 1.16f, 2.4f);

    /// Where a lock begins among so many: some are broad and some narrow.
    static float Parting(int strand, int locks) =>
        strand == 0 || strand == locks ? strand / (float)locks : (strand + .62f * Own(strand) - .31f) / locks;

    static float Within(int strand, int locks, float across) => float.Lerp(Parting(strand, locks), Parting(strand + 1, locks), across);

    /// <summary>Hair that is cut short, from the crown to the nape: locks of their own breadth and length, each with a light and a dark edge,
    /// so that one sees where the next begins.</summary>
    /// <param name="reach">Degrees from the middle of the back to where it ends on either side.</param>
    void Crop(float reach, float top, float[] hem, int locks, int columns, float thick)
    {
        Layer[] layers = Close
            ? [new(0, .3f, .85f), new(.25f, .78f, 1), new(.5f, 1, 1.08f), new(.72f, 1, 1.02f), new(.9f, .8f, .9f), new(.98f, .4f, .75f), new(1, .05f, .6f)]
            : [new(0, .3f, .85f), new(.5f, 1, 1.08f), new(.88f, .92f, .94f), new(1, .05f, .6f)];
        for (int strand = 0; strand < locks; strand++)
            for (int c = 0; c <= columns; c++)
                for (int r = 0; r < layers.Length; r++)
                {
                    float u = c / (float)columns;
                    Vector3 at = At(r, u), aside = At(r, u + .1f) - At(r, u - .1f), up = At(Math.Max(r - 1, 0), u) - At(Math.Min(r + 1, layers.Length - 1), u);
                    float hairs = Fine ? .08f * MathF.Sin((strand + u) * 31) : 0;
                    b.Paint = hair.Tint(layers[r].Tint * (RoundTone(u) + .16f * (Own(strand + 7) - .5f) + hairs));
                    int made = b.Add(at, Vector3.Normalize(Vector3.Cross(aside, up)), new(at.X, at.Y));
                    if (r > 0 && c > 0) b.Quad(made, made - layers.Length, made - layers.Length - 1, made - 1);

                    Vector3 At(int layer, float u)
                    {
                        float across = Within(strand, locks, u) * 2 - 1, aside = MathF.Min(1, MathF.Abs(across)), middle = 1 - aside * aside;
                        var (down, off, _) = layers[layer];
                        var place = skull.Frame(Back + across * reach, float.Lerp(top, Form.Hem(hem, aside), down));
                        float full = aside == 1 ? .1f : layer == 0 ? 1 : .78f + .3f * MathF.Sin((.1f + .8f * u) * MathF.PI), tip = u * 2 - .8f;
                        float shorter = ((Close ? .02f : .015f) * Own(strand + 3) + (Close ? .011f : .007f) * tip * tip) * MathF.Min(1, middle * (Close ? 2.2f : 1.1f));
                        if (down < .8f) shorter = 0;
                        return place.Translation + Vector3.UnitY * shorter
                            + new Vector3(place.M31, place.M32 * .3f, place.M33) * (thick * off * full * float.Lerp(.7f, 1, middle));
                    }
                }
    }

    /// Where hair that is cut short ends, from the nape up behind the ear, over it, and down before it: all of the ear is free.
    static readonly float[] aroundEar = [1.576f, 1.577f, 1.579f, 1.584f, 1.592f, 1.607f, 1.634f, 1.672f, 1.692f, 1.689f, 1.659f, 1.66f, 1.695f],
        intoBeard = [.. aroundEar[..9], 1.688f, 1.645f, 1.648f, 1.69f];

    /// The same from near, in two layers of locks: the upper ones end on the lower ones.
    void Layered()
    {
        foreach (var (bearing, tint) in ((float, float)[])[(180, .86f), (154, .96f), (129, .84f), (206, .92f), (231, .88f)])
        {
            var end = new OnHead(180 + (bearing - 180) * .92f, -56, .003f);
            Lock(new(bearing, 26, .006f), new(bearing, -10, .014f), end, .037f, .014f, root: .8f, tip: .4f, tint);
        }
        ReadOnlySpan<(float Bearing, float End, float Tint)> upper =
            [(167, -30, 1.08f), (141, -24, 1), (116, -16, 1.1f), (194, -25, 1), (219, -31, 1.08f), (244, -16, .98f)];
        foreach (var (bearing, end, tint) in upper)
            Lock(new(bearing, 52, .006f), new(bearing, 14, .021f), new(bearing, end, .009f), .038f, .015f, root: .8f, tip: .35f, tint);
        float lies = o.Head == Headgear.Beret ? .3f : 1;        // under its band
        Locks(new(92, 48, .004f * lies), new(92, 22, .014f * lies), new(86, 6, .006f * lies), .03f, .013f * lies, root: .8f, tip: .4f, tint: .94f);     // over the ear
        Locks(new(69, 42, .002f * lies), new(71, 12, .007f * lies), new(75, o.Beard ? -26 : -14, .002f), .016f, .009f * lies, root: .9f, tip: .4f, tint: .9f);
    }

    /// What shows under a hat: his is cut short to the neck, hers is gathered in the nape.
    void ShortHair()
    {
        if (!Near)
        {
            Patch(hair, skull, Back, 118, [1.6f, 1.6f, 1.61f, 1.64f, 1.672f, 1.645f, 1.69f], [o.Head == Headgear.Beret ? 1.7f : 1.728f], .008f);
            return;
        }
        if (!o.Slim)
        {
            bool isFlat = o.Head is Headgear.Beanie or Headgear.FurHat or Headgear.HardHat;         // under wool, fur and a narrow shell
            if (Close && !isFlat) Layered();
            else Crop(122, 1.74f, o.Beard ? intoBeard : aroundEar, Fine ? 17 : Close ? 11 : 9, Fine ? 5 : Close ? 3 : 2,
                isFlat ? .01f : .0145f);
            return;
        }
        Combed(new(180, -14));
        if (Close) Locks(new(50, 30, .004f), new(66, 12, .014f), new(62, -24, .006f), .021f, .014f, root: .8f, tip: .25f, tint: 1.08f);      // before the ear
        int first = b.Vertices.Count;
        In(hair.Tint(1 + shine * .4f)).Ball(0, 1.66f, -.124f, .046f, .042f, .036f, Bun);
        Twist(first);
    }

    /// <summary>A lock from its root over the head to its tip.</summary>
    /// <param name="half">Half its breadth, where it is broadest.</param>
    /// <param name="root">How broad it begins, against that.</param>
    /// <param name="tip">How broad it ends.</param>
    /// <param name="hangs">Below the ears it falls straight down.</param>
    void Lock(OnHead start, OnHead over, OnHead end, float half, float thick = .016f, float root = .6f, float tip = .15f, float tint = 1,
        bool hangs = false)
    {
        if (detail > Detail.Far) return;
        bool free = end.Off > .024f, lifted = Near && !free && (over.Off > .01f || thick > .02f);     // one sees under it; between it and the head
        ReadOnlySpan<float> across = Fine ? [-1, -.9f, -.77f, -.63f, -.49f, -.35f, -.21f, -.07f, .07f, .21f, .35f, .49f, .63f, .77f, .9f, 1]
            : Close ? [-1, -.78f, -.5f, -.1f, .3f, .66f, 1] : Near ? [-1, -.62f, -.1f, .5f, 1] : [-1, -.15f, 1];
        float gap = Close ? .6f : Near ? .5f : .26f;     // so dark it is between two of them: with fewer corners they would run into one
        int steps = Fine ? 11 : Close ? 8 : Near ? 7 : 3, row = across.Length + (free || lifted ? 2 : 0);
        for (int i = 0; i <= steps; i++)
        {
            float t = i / (float)steps;
            var (at, outwards, lies) = On(t);
            var along = On(MathF.Min(t + .05f, 1)).At - On(MathF.Max(t - .05f, 0)).At;
            var side = Vector3.Normalize(Vector3.Cross(outwards, along));
            outwards = Vector3.Normalize(Vector3.Cross(along, side));
            float full = t < .4f ? float.Lerp(root, 1, MathF.Sin(t / .4f * MathF.PI / 2)) : float.Lerp(1, tip, MathF.Pow((t - .4f) / .6f, 1.7f));
            float wide = half * full, high = thick * MathF.Sqrt(full);
            float sheen = .86f + shine * MathF.Max(0, 1 - MathF.Abs(t - .42f) * 3.4f);
            int made = b.Vertices.Count;
            foreach (float u in across)
            {
                float bulge = 1 - u * u, edge = u * wide;
                float strand = 1, groove = 0, longer = 0;
                if (Fine)
                {
                    groove = Strands(u);
                    strand = 1 + .24f * groove;
                    longer = .011f * Strands(u * 1.7f + 2) * Smoothing.Step(.55f, 1, t);      // no two end together
                }
                b.Paint = hair.Tint(tint * sheen * strand * (gap + (1.06f - gap) * MathF.Sqrt(bulge)));
                float off = (high + .0011f * groove) * bulge - .004f * u * u - edge * edge * 4.6f;
                float leans = u * (.35f + high / wide * .6f) - (Fine ? .16f * (Strands(u + .07f) - Strands(u - .07f)) : 0);
                b.Add(at + side * edge + outwards * off + Vector3.Normalize(along) * longer, outwards + side * leans, new(edge, t * .2f));
            }
            for (int c = 1; c < across.Length && i > 0; c++)
                b.Quad(made + c - 1, made + c, made + c - row, made + c - row - 1);
            if (lifted)         // its edges go down to the head, or the sky would show there
            {
                b.Paint = hair.Tint(tint * .55f);
                int last = made + across.Length - 1, foot = last + 1;
                foreach (int edge in sides) b.Add(at + side * (edge * wide * .65f) - outwards * (lies + .034f + wide * wide * 4.6f), side * edge + outwards * .4f, default);
                if (i == 0 || i == steps && !Fine)          // and so do its ends, where they are not ragged
                {
                    var (from, to) = i == 0 ? (foot + 1, foot) : (foot, foot + 1);
                    b.Triangle(from, to, i == 0 ? made : last);
                    for (int c = made; c < last; c++) if (i == 0) b.Triangle(from, c, c + 1); else b.Triangle(from, c + 1, c);
                }
                if (i == 0) continue;
                b.Quad(foot, made, made - row, foot - row);
                b.Quad(last, foot + 1, foot + 1 - row, last - row);
            }
            if (!free) continue;
            b.Paint = hair.Tint(tint * .5f);
            var under = at - outwards * (.005f + wide * wide * 4.6f);
            int below = b.Add(under - side * wide, -outwards, new(0, t * .2f));
            b.Add(under + side * wide, -outwards, new(wide, t * .2f));
            if (i > 0) b.Quad(below, below + 1, below - row + 1, below - row);
        }

        // Some thick, some thin, and otherwise in each lock.
        float Strands(float u) => .6f * MathF.Sin(u * 13 + start.Bearing) + .4f * MathF.Sin(u * 23 + end.Rise);

        (Vector3 At, Vector3 Out, float Off) On(float t)
        {
            var ray = Vector3.Normalize(Vector3.Lerp(Vector3.Lerp(start.Ray, over.Ray, t), Vector3.Lerp(over.Ray, end.Ray, t), t));
            float off = float.Lerp(float.Lerp(start.Off, over.Off, t), float.Lerp(over.Off, end.Off, t), t);
            var from = hangs && ray.Y < 0 ? (ray / scalp) with { Y = 0 } : ray / scalp;
            var outwards = Vector3.Normalize(from);
            return (midHead + ray / from.Length() + outwards * off, outwards, off);
        }
    }

    /// The same on both sides of the head.
    void Locks(OnHead start, OnHead over, OnHead end, float half, float thick = .016f, float root = .6f, float tip = .15f, float tint = 1)
    {
        foreach (int side in sides)
            Lock(start.On(side), over.On(side), end.On(side), half, thick, root, tip, tint);
    }

    /// <summary>Single short hairs where it begins: without them it would sit on the skin like a cap.</summary>
    /// <param name="from">From which bearing to which, on both sides.</param>
    /// <param name="hem">The height where the hair begins, from the first bearing to the last.</param>
    /// <param name="lean">How many degrees to the side a hair's tip lies, away from the middle.</param>
    void Down(float from, float to, ReadOnlySpan<float> hem, float length, float lean, int count)
    {
        if (!Fine) return;
        for (int i = 0; i < count; i++)
            foreach (int side in sides)
            {
                float t = (i + .5f) / count, uneven = MathF.Sin(i * 2.4f + side) * .6f + MathF.Sin(i * 5.7f) * .4f;
                float bearing = float.Lerp(from, to, t) + uneven, root = Form.Hem(hem, t) + .008f, tip = root - .008f - length * (.75f + .4f * uneven);
                for (int step = 0; step <= 3; step++)
                {
                    float down = step / 3f, y = float.Lerp(root, tip, down), half = 1.15f * (1 - down * .85f);
                    float at = bearing + lean * (1 + .5f * uneven) * down * down;
                    for (int edge = -1; edge <= 1; edge += 2)
                    {
                        var place = skull.Frame(side * (at + edge * half), y);
                        Vector3 outwards = new(place.M31, place.M32, place.M33);
                        b.Paint = hair.Tint(.72f + .2f * uneven).Mixed(o.Skin, .1f + .55f * down * down);
                        int made = b.Add(place.Translation + outwards * (.0014f + .0016f * (1 - down)), outwards, new(edge, down));
                        if (step == 0 || edge < 0) continue;
                        if (side > 0) b.Quad(made, made - 2, made - 3, made - 1); else b.Quad(made, made - 1, made - 3, made - 2);
                    }
                }
            }
    }

    /// What is between locks from some steps away. From afar it is all there is, as dark as they are on the whole, or the blond
    /// would look bald.
    void FarHair(float thick, ReadOnlySpan<float> hem)
    {
        if (!Near) Band(hair.Tint(detail == Detail.Far ? .7f : .82f), skull, hem, [Top], detail == Detail.Far ? .007f : thick);
    }

    /// Shaggy, down to the nape.
    void FullHair()
    {
        FarHair(.022f, [1.748f, 1.738f, 1.705f, 1.668f, 1.6f, 1.585f, 1.58f]);
        if (detail > Detail.Far) return;
        if (!Close) Combed(new(180, 66));
        if (Close) Layered();
        else if (Near) Crop(128, 1.783f, o.Beard ? intoBeard : aroundEar, 9, 2, .026f);
        Lock(new(-30, 40), new(-44, 72, .006f), new(-164, 56, -.004f), .05f, .024f, root: .8f, tip: .4f, tint: .96f);          // back from the brow
        Lock(new(24, 40), new(34, 74, .008f), new(164, 54, -.004f), .054f, .026f, root: .8f, tip: .4f, tint: 1.04f);
        if (!Close) return;
        Lock(new(-38, 46, .012f), new(0, 50, .03f), new(38, 28, .014f), .034f, .018f, root: .3f, tip: .25f, tint: 1.08f);       // over the brow
        Lock(new(-42, 50, .012f), new(-16, 48, .03f), new(12, 26, .012f), .028f, .016f, root: .3f, tip: .2f, tint: .96f);
        Lock(new(-62, 54, .01f), new(-54, 46, .026f), new(-50, 20, .01f), .03f, .014f, root: .3f, tip: .25f, tint: 1.02f);
    }

    /// From behind the ears to the middle.
    static readonly float[] nape = [1.602f, 1.595f, 1.59f, 1.588f];

    /// Combed back and up to a tie from which it falls in one large swing.
    void TiedHair()
    {
        FarHair(.015f, hairline);
        Combed(new(180, 33));
        Lock(new(-28, 44, .004f), new(24, 43, .032f), new(78, -10, .01f), .044f, .026f, root: .5f, tip: .2f, tint: 1.14f); // over the brow
        Lock(new(-30, 46, .004f), new(-46, 33, .022f), new(-68, -2, .01f), .03f, .018f, root: .5f, tint: 1.06f);         // and on the other side
        Locks(new(52, 34), new(70, 14, .008f), new(58, -34, .006f), .017f, .012f, root: .7f, tip: .2f, tint: 1.04f);    // down to the jaw
        Down(4, 64, [1.752f, 1.746f, 1.738f, 1.722f, 1.7f], .012f, 5, 26);
        Down(134, 178, nape, .012f, -2, 15);
        PonyTail();
    }

    /// Where such hair begins: every 15 degrees from the brow over the ear, all of which is free, to the nape.
    static readonly float[] drawnBack = [1.748f, 1.745f, 1.738f, 1.724f, 1.709f, 1.702f, 1.703f, 1.69f, 1.64f, 1.611f, 1.599f, 1.592f, 1.588f];

    /// Hair that is drawn from all round the head to one place: a smooth cap in soft waves, with a band of light round that place.
    void Combed(OnHead tie)
    {
        if (detail > Detail.Far) return;
        const int Waves = 8;
        int columns = Fine ? 112 : Close ? 56 : Near ? 24 : 8, rows = Fine ? 14 : Close ? 10 : Near ? 4 : 3;
        for (int c = 0; c <= columns; c++)
            for (int r = 0; r <= rows; r++)
            {
                float around = c / (float)columns, t = r / (float)rows;
                Vector3 at = At(around, t), along = At(around, MathF.Min(t + .04f, 1)) - At(around, MathF.Max(t - .04f, 0));
                var aside = At(around + .012f, MathF.Min(t, .95f)) - At(around - .012f, MathF.Min(t, .95f));
                var outwards = Vector3.Normalize(Vector3.Cross(along, aside));
                if (Vector3.Dot(outwards, at - midHead) < 0) outwards = -outwards;
                float light = .78f + (.3f + shine) * MathF.Exp(-MathF.Pow((t - .56f) / .13f, 2)) - .3f * Smoothing.Step(.84f, 1, t);
                float hairs = Fine ? .07f * MathF.Sin(around * 410) + .05f * MathF.Sin(around * 703 + 1) : 0;
                b.Paint = hair.Tint(light * (1 + (.16f * Wave(around) + hairs) * MathF.Min(1, t * 4)));
                int made = b.Add(at, outwards, new(around * .4f, t * .2f));
                if (r > 0 && c > 0) b.Quad(made, made - 1, made - rows - 2, made - rows - 1);
            }

        static float Wave(float around) => MathF.Cos((around + .012f * MathF.Sin(around * 31)) * Waves * MathF.Tau);

        Vector3 At(float around, float t)
        {
            float bearing = around * 360;
            var root = skull.Frame(bearing, Form.Hem(drawnBack, MathF.Abs(MathF.IEEERemainder(bearing, 360)) / 180)).Translation - midHead;
            Vector3 from = Vector3.Normalize(root), to = tie.Ray;
            float apart = MathF.Acos(Math.Clamp(Vector3.Dot(from, to), -1, 1));
            var ray = (from * MathF.Sin((1 - t) * apart) + to * MathF.Sin(t * apart)) / MathF.Max(MathF.Sin(apart), 1e-4f);
            float onScalp = 1 / (ray / scalp).Length(), full = MathF.Sqrt(MathF.Min(1, t * 3.2f));
            float off = (Near ? .013f : .021f) * full + .0022f * Wave(around) * MathF.Min(1, t * 4) * (1 - t) + .006f * Smoothing.Step(.8f, 1, t);
            return midHead + ray * (float.Lerp(root.Length() - .002f, onScalp, full) + off);
        }
    }

    /// <summary>Hair that falls like a curtain, in locks of their own breadth and length.</summary>
    /// <param name="columns">Faces side by side in each of them.</param>
    /// <param name="ways">Some places across it, in order: where the hair begins there, passes and ends.</param>
    /// <param name="free">One sees under it.</param>
    /// <param name="ragged">How much shorter the shortest lock is, against the longest.</param>
    void Fall(int locks, int columns, (OnHead Start, OnHead Over, OnHead End)[] ways, float ragged, bool free = false, float tint = 1)
    {
        int rows = Close ? 12 : Near ? 4 : 3;
        float beside = Close ? .1f : .7f;
        var within = hair.Tint(.5f).Mixed(new(0x3C2010), .5f);
        foreach (int face in free ? sides : [1])
            for (int strand = 0; strand < locks; strand++)
                for (int c = 0; c <= columns; c++)
                    for (int r = 0; r <= rows; r++)
                    {
                        float u = c / (float)columns, t = r / (float)rows;
                        float light = tint * (.9f + shine * 1.1f * MathF.Max(0, 1 - MathF.Abs(t - .4f) * 3.6f) - .2f * t * t);
                        Vector3 at = At(u, r), down = At(u, Math.Min(r + 1, rows)) - At(u, Math.Max(r - 1, 0)), aside = At(u + beside, r) - At(u - beside, r);
                        var outwards = Vector3.Normalize(Vector3.Cross(down, aside));
                        if (Vector3.Dot(outwards, at - midHead) < 0) outwards = -outwards;
                        float hairs = Fine ? .09f * MathF.Sin((strand + u) * 29) : 0;
                        float edges = (RoundTone(u) - 1 + .2f * (Own(strand + 7) - .5f)) * MathF.Sqrt(t);
                        b.Paint = face < 0 ? within : hair.Tint(light * (1 + edges + hairs));
                        int made = b.Add(at - (face < 0 ? outwards * .007f : default), outwards * face, new((strand + u) * .04f, t * .2f));
                        if (r > (Close || face > 0 ? 0 : rows / 2) && c > 0) b.Quad(made, made - 1, made - rows - 2, made - rows - 1);

                        Vector3 At(float u, int row)
                        {
                            float along = Math.Clamp(Within(strand, locks, u), 0, 1) * (ways.Length - 1), tip = u * 2 - .8f;
                            int i = Math.Min((int)along, ways.Length - 2);
                            var (a, z) = (ways[i], ways[i + 1]);
                            float t = row / (float)rows, shorter = (Close ? ragged : ragged * .6f) * (.7f * Own(strand + 3) + .3f * tip * tip);
                            t *= 1 - (Close || row == rows ? shorter : ragged / 2);         // with few faces they would gape farther up
                            Vector3 start = Mid(a.Start, z.Start), over = Mid(a.Over, z.Over), end = Mid(a.End, z.End);
                            var way = Vector3.Lerp(Vector3.Lerp(start, over, t), Vector3.Lerp(over, end, t), t);
                            float off = float.Lerp(float.Lerp(Off(a.Start, z.Start), Off(a.Over, z.Over), t), float.Lerp(Off(a.Over, z.Over), Off(a.End, z.End), t), t);
                            var from = way.Y > 0 ? way / scalp : (way / scalp) with { Y = 0 };        // below the ears it hangs straight down
                            off += Close ? .0085f * (MathF.Sin((.1f + .8f * u) * MathF.PI) - .7f) * MathF.Min(t * 3, 1)
                                : .018f * t * (1 - t);      // few faces must clear the skull
                            return midHead + way / from.Length() + Vector3.Normalize(from / scalp) * off;

                            Vector3 Mid(OnHead from, OnHead to) => Vector3.Lerp(from.Ray, to.Ray, along - i);
                            float Off(OnHead from, OnHead to) => float.Lerp(from.Off, to.Off, along - i);
                        }
                    }
    }

    /// From the parting over the head and down, all round it.
    static readonly (OnHead Start, OnHead Over, OnHead End, float Tint)[] bob =
    [
        (new(-23, 48, .004f), new(30, 38, .027f), new(44, -40, .007f), 1.08f),
        (new(-24, 56, .01f), new(62, 46, .033f), new(72, -47, .019f), .94f),
        (new(-26, 66, .013f), new(92, 46, .029f), new(98, -49, .021f), 1.06f),
        (new(-30, 76, .016f), new(122, 44, .03f), new(124, -54, .027f), .97f),
        (new(-40, 84, .016f), new(150, 44, .027f), new(148, -52, .023f), 1.1f),
        (new(180, 86, .016f), new(176, 44, .032f), new(172, -57, .028f), .95f),
        (new(-60, 84, .016f), new(202, 44, .027f), new(196, -53, .023f), 1.05f),
        (new(-40, 76, .016f), new(230, 44, .028f), new(220, -55, .027f), .92f),
        (new(-30, 66, .013f), new(258, 46, .024f), new(244, -50, .022f), 1.08f),
        (new(-26, 58, .011f), new(284, 44, .023f), new(270, -50, .02f), .96f),
        (new(-24, 50, .008f), new(306, 36, .015f), new(296, -45, .013f), 1.1f),
        (new(-23, 46, .004f), new(320, 30, .009f), new(314, -38, .005f), 1),
    ];

    /// Parted at one side, and cut straight below the ears.
    void Bob()
    {
        FarHair(.026f, [1.748f, 1.738f, 1.7f, 1.6f, 1.58f, 1.575f, 1.575f]);
        if (detail > Detail.Far) return;
        if (Near) Combed(new(180, 64));         // seen in the parting
        if (Close)
            foreach (var (start, over, end, tint) in bob) Lock(start, over, end, .041f, .017f, root: .42f, tip: .82f, tint, hangs: true);
        Fall(Near && !Close ? 13 : 9, Close ? 2 : 1,
        [
            (new(-23, 46, .006f), new(32, 36, .036f), new(46, -40, .012f)),           // the wave over the brow
            (new(-23, 52, .01f), new(46, 46, .04f), new(64, -44, .02f)),
            (new(-24, 60, .012f), new(80, 48, .038f), new(96, -46, .024f)),           // over the ear
            (new(-28, 70, .014f), new(114, 44, .034f), new(130, -48, .026f)),
            (new(-40, 80, .014f), new(148, 42, .034f), new(158, -49, .026f)),
            (new(180, 86, .014f), new(180, 42, .036f), new(182, -50, .026f)),         // behind
            (new(-60, 80, .014f), new(212, 42, .034f), new(206, -49, .026f)),
            (new(-40, 70, .014f), new(246, 44, .032f), new(234, -48, .026f)),
            (new(-30, 60, .012f), new(280, 46, .03f), new(266, -46, .022f)),
            (new(-24, 52, .01f), new(304, 40, .026f), new(298, -44, .018f)),
            (new(-23, 46, .006f), new(318, 32, .02f), new(314, -40, .012f)),
        ], ragged: .1f, free: true, tint: Close ? .8f : 1);
    }

    /// Shaven at the sides, above like a flame in the wind.
    void SweptHair()
    {
        FarHair(.024f, [1.75f, 1.745f, 1.73f, 1.71f, 1.68f, 1.64f, 1.63f]);
        Combed(new(182, 0));
        Lock(new(-18, 40), new(-30, 80, .008f), new(192, -22, .001f), .056f, .03f, root: .8f, tip: .3f, tint: 1);
        Lock(new(14, 38), new(20, 78, .012f), new(168, -15, .003f), .056f, .029f, root: .8f, tip: .3f, tint: 1.1f);
        Lock(new(8, 34, .004f), new(-14, 50, .026f), new(-44, 56, .002f), .03f, .026f, root: .8f, tint: 1.16f);   // over the brow
    }

    /// All of it drawn up to a knot; what is below is shaven.
    void Knot()
    {
        FarHair(.012f, [1.748f, 1.742f, 1.725f, 1.71f, 1.69f, 1.68f, 1.68f]);
        Locks(new(30, 36), new(60, 56), new(170, 78), .05f, .016f, root: .9f, tip: .5f, tint: 1.04f);
        Locks(new(96, 22), new(104, 48), new(178, 76), .05f, .016f, root: .9f, tip: .5f, tint: .94f);
        Locks(new(158, 10), new(164, 42), new(180, 74), .046f, .014f, root: .9f, tip: .5f);
        Strand(hair.Tint(1.06f), 10, new(0, 1.78f, -.05f, .03f), new(0, 1.808f, -.062f, .04f), new(.004f, 1.815f, -.1f, .036f),
            new(.01f, 1.79f, -.14f, .026f), new(.02f, 1.74f, -.165f, .003f));
        In(o.Accent).Ball(0, 1.79f, -.05f, .034f, .014f, .034f, 10);                                              // tie
    }

    /// Shaven sides, and a row of locks from the brow to the nape that all lean back, as if he ran.
    void Crest()
    {
        const int Spikes = 5;
        if (detail == Detail.Distant) In(hair).Ball(0, 1.766f, -.03f, .047f, .066f, .108f, 16);         // one comb: single locks are too thin there
        if (Near) Comb();
        else for (int i = 0; i < Spikes; i++)
        {
            float t = i / (Spikes - 1f), rise = float.Lerp(44, 206, t), tall = Tall(t, rise + 27);
            Vector3 root = On(rise, -.016f), body = On(rise + 6, .014f), bend = On(rise + 14, tall * .62f), tip = On(rise + 27, tall);
            Strand(hair.Tint(i % 2 == 0 ? 1.12f : .86f), 9, new(root, .03f), new(body, .032f), new(bend, .021f), new(tip, .002f));
        }
        Knob(metal, skull, 92, 1.632f, .008f, .014f);                                                           // ear ring

        // All of one height.
        static float Tall(float t, float rise) =>
            MathF.Min(.046f + .05f * t, .126f / MathF.Max(MathF.Sin(float.DegreesToRadians(rise)), .3f) - scalp.Y);

        // From near: hairs that stand close together, broad at the skin and thin above, and end in locks like a cock's comb.
        void Comb()
        {
            const int Locks = 9;
            const float Lean = 25;
            int along = Locks * (Fine ? 11 : Close ? 7 : 3), rows = Fine ? 9 : Close ? 6 : 3;
            for (int i = 0; i <= along; i++)
            {
                float t = i / (float)along, rise = float.Lerp(40, 204, t), part = t * Locks % 1, ends = MathF.Min(1, MathF.Min(t, 1 - t) * 9);
                float full = MathF.Pow(MathF.Max(0, MathF.Sin(MathF.Pow(part, .75f) * MathF.PI)), .6f);
                float tall = (Tall(t, rise + Lean) + .004f) * (.64f + .36f) * (.35f + .65f * ends);
                foreach (int side in sides)
                    for (int row = 0; row <= rows; row++)
                    {
                        float up = row / (float)rows, hairs = Fine ? MathF.Sin(i * 2.1f) * .5f + MathF.Sin(i * .9f) * .5f : 0;
                        float wide = .035f * MathF.Sqrt(1 - up * up) * (.8f + .2f) * (.5f + .5f * ends) + .0006f * hairs;
                        var at = On(rise + Lean * up * up, up * (tall + .012f) - .012f) + new Vector3(side * wide, 0, 0);
                        var outwards = new Vector3(side * (1.1f - up * .5f), 0, 0) + (at - midHead) with { X = 0 } * (4 + 8 * up);
                        b.Paint = hair.Tint((.62f + .5f * up) * (.8f + .3f) * (1 + .07f * hairs));
                        int made = b.Add(at, Vector3.Normalize(outwards), new(t, up));
                        if (i == 0 || row == 0) continue;
                        int before = made - (rows + 1) * 2;
                        if (side > 0) b.Quad(made, before, before - 1, made - 1); else b.Quad(made, made - 1, before - 1, before);
                    }
            }
        }

        // Degrees from the brow over the crown, and metres above the skull.
        static Vector3 On(float rise, float off)
        {
            var (up, ahead) = MathF.SinCos(float.DegreesToRadians(rise));
            return midHead + new Vector3(0, up * (scalp.Y + off), ahead * (scalp.Z + off));
        }
    }

    /// Hair that is wound to a bun: its strands run round the middle of its back, dark between them.
    void Twist(int first)
    {
        var bun = CollectionsMarshal.AsSpan(b.Vertices)[first..];
        Vector3 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var vertex in bun) (low, high) = (Vector3.Min(low, vertex.Position), Vector3.Max(high, vertex.Position));
        foreach (ref var vertex in bun)
        {
            var off = (vertex.Position - (low + high) / 2) / (high - low) * 2;
            float strand = MathF.Sin(MathF.Atan2(off.Y, off.X) * 2 + float.Hypot(off.X, off.Y) * 5);
            vertex = vertex.Tint(1 + (shine > 1 ? .7f : .34f) * strand);
        }
    }

    /// Round even from some steps away.
    int Bun => Close ? 15 : 26;

    /// One on each side of a parting.
    void Buns()
    {
        FarHair(.014f, hairline);
        Locks(new(6, 42), new(50, 62, .008f), new(112, 34), .058f, .024f, root: .5f, tip: .5f, tint: 1.04f);
        Locks(new(172, 58), new(150, 52), new(124, 40), .044f, .016f, root: .7f, tip: .6f, tint: 1.1f);            // from the crown
        Locks(new(167, -46), new(158, 6, .004f), new(122, 38, .004f), .052f, .02f, root: .8f, tip: .6f);            // from the nape
        Locks(new(122, -38), new(112, -2), new(112, 36), .05f, .015f, root: .7f, tip: .6f, tint: .9f);              // over the ears
        Locks(new(-6, 52, .002f), new(34, 42, .028f), new(74, -22, .012f), .027f, .02f, root: .4f, tint: 1.14f);   // beside the face
        Down(4, 66, [1.752f, 1.746f, 1.738f, 1.72f, 1.696f], .013f, 5, 26);
        Down(134, 178, nape, .012f, -2, 15);
        foreach (int side in sides)
        {
            In(hair.Tint(1.08f)).Ball(side * .076f, 1.776f, -.026f, .046f, .043f, .046f, Bun);
            if (Near) In(o.Accent).Ball(side * .062f, 1.755f, -.024f, .036f, .028f, .036f, 9);                   // tie
        }
    }

    /// Up out of its band, over in one arc, and down to a tip that turns away from the back. The fourth number is half its breadth.
    static readonly Vector4[] tail =
    [
        new(-.01f, 1.742f, -.1f, .02f), new(-.015f, 1.766f, -.13f, .026f), new(-.022f, 1.768f, -.163f, .034f), new(-.031f, 1.738f, -.19f, .039f),
        new(-.038f, 1.686f, -.198f, .041f), new(-.043f, 1.626f, -.191f, .039f), new(-.046f, 1.566f, -.181f, .034f), new(-.049f, 1.51f, -.181f, .025f),
        new(-.054f, 1.462f, -.194f, .01f),
    ];

    /// Drawn through a tie high on the back of the head, it falls to the back in a few round locks, a little to the side that no gun is on.
    void PonyTail()
    {
        using (b.Place(-.012f, 1.754f, -.118f, -58, -14))
            In(o.Accent).Loft([new(-.015f, .024f, .024f), new(-.009f, .034f, .034f), new(.009f, .034f, .034f), new(.015f, .024f, .024f)],
                Close ? 9 : 14, 0, false, false);
        b.Skin = p => new((int)Bone.Head, Rig.Hair, Smoothing.Step(1.79f, 1.6f, p.Y));
        if (!Near) Tress(0, 0, detail == Detail.Far ? 1 : 1.3f, 1, 0);
        else
        {
            Tress(-.66f, .02f, .66f, .9f, .002f);
            Tress(.66f, .02f, .66f, .98f, -.03f);
            Tress(0, -.52f, .7f, 1.08f, .018f);
            if (Close) Tress(.05f, .55f, .62f, .8f, .03f);
        }
        On(Bone.Head);
    }

    /// <summary>One lock of a tail: round, dark where it lies on the others, and with a band of light where it turns down.</summary>
    /// <param name="aside">Where it lies in the tail, against half the tail's breadth.</param>
    /// <param name="behind">The same; away from the back it is negative.</param>
    /// <param name="longer">Metres that it is longer than the others.</param>
    void Tress(float aside, float behind, float thick, float tint, float longer)
    {
        const float Turn = .75f;          // that the locks wind round each other on the way down
        int round = Fine ? 18 : Close ? 10 : Near ? 7 : 5, steps = Fine ? 5 : Near ? 2 : 1, rings = (tail.Length - 1) * steps;
        Vector3 outwards = default, before = default;
        for (int i = 0; i <= rings; i++)
        {
            float t = i / (float)rings;
            var at = On(t);
            var along = Vector3.Normalize((On(MathF.Min(t + .03f, 1)) - On(MathF.Max(t - .03f, 0))).AsVector3());
            outwards = Vector3.Normalize(i == 0 ? Vector3.Cross(along, Vector3.UnitX) : before - along * Vector3.Dot(before, along));
            before = outwards;
            var side = Vector3.Cross(along, outwards);
            var away = Vector3.Normalize((at - Middle(t)).AsVector3() + new Vector3(0, 0, -.004f));
            float light = .82f + (.5f + shine) * MathF.Exp(-MathF.Pow((t - .4f) / .085f, 2)) - .12f * t;
            int row = b.Vertices.Count;
            for (int s = 0; s <= round; s++)
            {
                var (sin, cos) = MathF.SinCos(s * MathF.Tau / round);
                var normal = outwards * cos + side * sin;
                float free = .5f + .5f * Vector3.Dot(normal, away);
                float hairs = Fine ? .06f * MathF.Sin(s * 2.1f + aside * 9) + .05f * MathF.Sin(s * 4.7f) : 0;
                b.Paint = hair.Tint(tint * light * (float.Lerp(.5f, 1.08f, MathF.Sqrt(free)) + hairs));
                b.Add(at.AsVector3() + normal * at.W, normal, new(s * .01f, t * .3f));
                if (i > 0 && s > 0) b.Quad(row + s - 1, row + s, row + s - round - 1, row + s - round - 2);
            }
        }

        Vector4 On(float t)
        {
            var middle = Middle(t);
            var (sin, cos) = MathF.SinCos(Turn * (t - .4f));
            float spread = middle.W * (1 - .3f * t * t), end = MathF.Sqrt(MathF.Max(0, 1 - MathF.Pow(t, 7)));
            return middle + new Vector4((aside * cos - behind * sin) * spread, -longer * t * t, (behind * cos + aside * sin) * spread, middle.W * (thick * end - 1));
        }

        static Vector4 Middle(float t)
        {
            float at = t * (tail.Length - 1);
            int i = Math.Min((int)at, tail.Length - 2);
            Vector4 a = tail[Math.Max(i - 1, 0)], b = tail[i], c = tail[i + 1], d = tail[Math.Min(i + 2, tail.Length - 1)];
            var place = Smoothing.Through(a.AsVector3(), b.AsVector3(), c.AsVector3(), d.AsVector3(), at - i);
            return new(place, Smoothing.Through(a.W, b.W, c.W, d.W, at - i));
        }
    }
}
