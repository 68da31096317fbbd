using System;
using System.Linq;
using System.Numerics;

namespace Art;

/// What sits on the head.
sealed partial class SoldierShape
{
    /// The inside of a helmet.
    static readonly Form plainLiner = new(26,
    [
        new(1.53f, .058f, .074f, 0, .008f),             // under the jaw
        new(1.57f, .08f, .1f, 0, .002f, 2.2f),
        new(1.62f, .09f, .11f, 0, -.005f, 2.3f),        // nape
        new(1.7f, .093f, .11f, 0, -.003f, 2.3f),        // brow
        new(1.735f, .088f, .105f, 0, -.004f, 2.25f),
        new(1.764f, .075f, .09f, 0, -.005f, 2.2f),
        new(1.786f, .054f, .066f, 0, -.006f, 2.1f),
        new(1.798f, .028f, .035f, 0, -.007f),
        new(1.802f, 0, 0, 0, -.007f),                   // crown
    ]);

    /// How thick helmets are.
    const float Plate = .013f;

    /// From afar only what is thicker counts as part of the outline.
    float Steel => Near ? Plate : .02f;

    static readonly Form plainShell = plainLiner.Raised(Plate);

    /// Whoever is looked at from near has round ones: no outline shows where one face meets the next.
    static readonly Form roundLiner = plainLiner.Flowing(.009f, Top), roundShell = roundLiner.Raised(Plate);

    /// What is before one's eyes: brim and goggles.
    static readonly Form roundFront = roundShell with { Sides = 42 };

    readonly Form liner = b.Roundness > 1 ? roundLiner : plainLiner, shell = b.Roundness > 1 ? roundShell : plainShell;

    /// <summary>A cut through a cowl from shoulder to shoulder over the head.</summary>
    /// <param name="Ahead">Where its top is, and where its ends are.</param>
    readonly record struct Arch(float Half, float Top, float Ahead, float Below, float Tint);

    /// From its shady lining to the seam behind, where it hangs down in a point.
    static readonly Arch[] cowl =
    [
        new(.075f, 1.748f, .088f, .05f, .5f), new(.095f, 1.78f, .116f, .064f, 1.14f), new(.104f, 1.806f, .076f, .03f, 1.04f),
        new(.107f, 1.812f, 0, -.02f, 1), new(.101f, 1.796f, -.07f, -.066f, .95f), new(.08f, 1.76f, -.126f, -.1f, .88f),
        new(0, 1.69f, -.164f, -.12f, .72f),
    ];

    /// The same with two cuts more between each two: round from near.
    static readonly Arch[] finerCowl = [.. Enumerable.Range(0, (cowl.Length - 1) * 3 + 1).Select(i => Between(i / 3, i % 3 / 3f))];

    static Arch Between(int i, float t)
    {
        Arch before = cowl[Math.Max(i - 1, 0)], a = cowl[i], z = cowl[Math.Min(i + 1, cowl.Length - 1)], after = cowl[Math.Min(i + 2, cowl.Length - 1)];
        return new(i < 1 ? float.Lerp(a.Half, z.Half, t) : Flow(arch => arch.Half), Flow(arch => arch.Top), Flow(arch => arch.Ahead), Flow(arch => arch.Below),
            float.Lerp(a.Tint, z.Tint, t));

        float Flow(Func<Arch, float> of) => a == z ? of(a) : Smoothing.Through(of(before), of(a), of(z), of(after), t);
    }

    static readonly Form beret = new(18,
    [
        new(0, .088f, .106f, Square: 2.3f),             // sweatband
        new(.018f, .092f, .109f, Square: 2.3f),
        new(.032f, .112f, .119f, .014f, -.004f),        // soft: it stands up over the badge and hangs over to the other side
        new(.054f, .121f, .125f, .028f, -.009f),
        new(.076f, .103f, .108f, .028f, -.01f),
        new(.09f, .056f, .06f, .024f, -.009f),
        new(.094f, 0, 0, .02f, -.008f),                 // top
    ]);

    Paint Felt => ForSide(o.Accent.Tint(.8f) with { Gloss = 0, Grain = Grain.Worn, Rough = .2f }, o);

    void Helmet()
    {
        Band(o.Armour, liner, [1.708f, 1.706f, 1.692f, 1.688f, 1.645f, 1.622f, 1.618f], [Top], Steel);          // shell
        if (detail == Detail.Far) In(darkArmour).Loft([new(1.684f, .121f, .138f, 0, -.003f, 2.3f), new(1.712f, .12f, .136f, 0, -.003f, 2.3f)],
            liner.Sides, 0, closeStart: false, closeEnd: false);                                                // straps, as one from afar
        if (!Near) return;
        Patch(hair.Tint(.8f), skull, Back, 80, [1.588f, 1.6f, 1.618f], [1.66f], .004f);                            // hair in the nape
        Patch(darkArmour, shell, Back, 62, [1.618f, 1.622f, 1.646f], [1.644f, 1.648f, 1.664f], .006f);          // neck guard
        Patch(darkArmour, Fine ? roundFront : shell, Front, 56, [1.707f, 1.705f, 1.694f], [1.72f, 1.718f, 1.708f], .007f);          // brim
        foreach (int bearing in (int[])[0, 180])
        {
            Patch(o.Gear with { Grain = o.Armour.Grain }, shell, bearing, 17, [bearing == 0 ? 1.722f : 1.645f], [Top], .0035f);      // a broad stripe from the brow to the nape
            Patch(o.Armour.Tint(1.12f), shell, bearing, 5.5f, [bearing == 0 ? 1.765f : 1.71f], [Top], .009f);         // and a ridge on it
        }
        Patch(o.Vest, shell, Back, 58, [1.684f, 1.688f, 1.698f], [1.704f, 1.708f, 1.718f], .005f);              // the battery's strap
        Pouch(webbing, shell, Back, 1.695f, .078f, .05f, .02f, .013f);                                          // battery
        Pouch(signal, shell, Back, 1.697f, .048f, .013f, .024f, .003f);                                         // its lamp
        if (!OnStage) Pouch(rubber, shell, Front, 1.74f, .036f, .034f, .015f, .006f);                           // mount
        foreach (int side in sides)
        {
            Patch(o.Vest, shell, side * 94, 30, [1.696f], [1.722f], .009f);                                     // rail
            if (Fine) Patch(rubber, skull, side * 87, 5, [1.55f], [1.64f], .004f);                              // chin strap, behind the cheek's outline
            else Patch(rubber, skull, side * 62, 5, [1.556f], [1.66f], .004f);
        }
        EarCups();
    }

    /// Whoever is only looked at has them up on his helmet, and shows his face.
    void Goggles()
    {
        if (OnStage)
        {
            Patch(rubber, roundFront, Front, 57, [1.727f, 1.721f, 1.719f, 1.7205f, 1.726f, 1.741f], [1.7725f, 1.7725f, 1.772f, 1.77f, 1.765f, 1.752f], .015f);      // frame
            Pane(roundFront, Front, 49, [1.735f, 1.729f, 1.727f, 1.7285f, 1.733f, 1.743f], [1.7655f, 1.7655f, 1.765f, 1.7635f, 1.7595f, 1.751f], .019f);
            foreach (int side in sides) Patch(o.Vest, shell, side * 86, 34, [1.736f], [1.754f], .005f);         // strap
            return;
        }
        var face = skull with { Bumps = [] };
        Patch(rubber, face, Front, 68, [1.658f, 1.642f, 1.643f, 1.655f], [1.704f], .017f);                      // frame, notched
        Pane(face.Raised(.017f), Front, 54, [1.668f, 1.652f, 1.652f, 1.664f], [1.695f, 1.695f, 1.692f], .004f);
        if (!Near) Film(skull, o.Lens, -.066f, .066f, 4, _ => 1.651f, _ => 1.698f, .014f);                       // as one from afar
    }

    /// Coloured glass. Who looks at it alone sees the sky in its upper half, the ground in its lower one, and two streaks of light.
    void Pane(Form on, float bearing, float half, ReadOnlySpan<float> low, ReadOnlySpan<float> high, float thick)
    {
        Patch(o.Lens, on, bearing, half, low, high, thick);
        if (!Fine) return;
        const int Columns = 64, Rows = 12;
        for (int c = 0; c <= Columns; c++)
            for (int r = 0; r <= Rows; r++)
            {
                float across = c * 2f / Columns - 1, up = r / (float)Rows;
                var place = on.Frame(bearing + across * half * .985f, float.Lerp(Form.Hem(low, across) + .0008f, Form.Hem(high, across) - .0008f, up));
                Vector3 outwards = new(place.M31, place.M32, place.M33);
                float horizon = .4f + .07f * MathF.Sin(across * 5 + 1), sky = Math.Clamp((up - horizon) * 9, 0, 1);
                float streak = MathF.Max(Streak(across + .46f - up * .2f, .1f), Streak(across + .25f - up * .2f, .03f));
                var glass = o.Lens.Tint(float.Lerp(.24f + .3f * up, .62f + .6f * up, sky) * (1 - .45f * across * across));
                // Under a stage's lamps what does not glow would mirror them, and be white.
                glass = glass.Mixed(new(0xFFFFFF), streak * (.25f + .5f * up)) with { Gloss = 1, Glow = o.Lens.Glow * (sky * .8f + streak + (OnStage ? .3f : 0)) };
                int made = In(glass).Add(place.Translation + outwards * (thick + .0012f), outwards, new(across, up));
                if (c > 0 && r > 0) b.Quad(made, made - 1, made - Rows - 2, made - Rows - 1);
            }

        static float Streak(float off, float half) => Math.Clamp((half - MathF.Abs(off)) * 30, 0, 1);
    }

    void EarCups()
    {
        foreach (int side in sides) Knob(rubber, skull, side * 92, 1.652f, .037f, .028f);                       // cup
        if (Close) foreach (int side in sides) Knob(darkArmour, skull, side * 92, 1.652f, .022f, .034f);        // its cap
        Strand(rubber, 5, new(-.1f, 1.635f, .02f, .005f), new(-.085f, 1.61f, .08f, .005f), new(-.04f, 1.604f, .116f, .007f)); // microphone
    }

    void Headset()
    {
        if (!Near) return;
        foreach (int side in sides) Patch(rubber, skull.Raised(o.Head == Headgear.Hair ? .021f : .009f), side * 92, 9, [1.68f], [Top], .008f);    // bow
        EarCups();
    }

    void Cap()
    {
        Band(Felt, skull, [1.712f, 1.7f, 1.682f], [Top], Near ? .014f : .022f);                                              // crown
        using (b.Place(0, 1.712f, .1f, 0, 10)) In(Felt.Tint(.8f)).Ball(0, 0, 0, .078f, .008f, .088f, 12, 2.6f); // peak
        if (!Near) return;
        Pouch(o.Armour, skull.Raised(.014f), Front, 1.745f, .044f, .026f, .003f, .002f);                        // badge
        Patch(o.Vest, skull.Raised(.014f), Back, 30, [1.686f], [1.702f], .004f);                                // strap
    }

    /// Of felt, with four dents and a broad stiff brim.
    void BrimmedHat()
    {
        var felt = upper.Tint(.8f) with { Gloss = .06f };
        using var tilted = b.Place(0, 1.724f, 0, 0, 5);
        In(felt).Loft([new(.006f, .165f, .192f), new(.022f, .168f, .195f), new(.012f, .1f, .116f)], Outline(22), 0);     // brim
        In(felt).Loft(Round([new(.008f, .098f, .114f), new(.05f, .092f, .106f), new(.082f, .066f, .082f, 0, -.004f), new(.1f, .03f, .044f, 0, -.01f),
            new(.103f, 0, 0, 0, -.01f)]), Outline(16), 0, closeStart: false);                                             // crown
        In(o.Accent).Loft([new(.01f, .1015f, .1175f), new(.034f, .0995f, .1145f)], Outline(16), 0, false, false);          // ribbon
        if (Near) In(metal).Box(0, .036f, .113f, .026f, .03f, .008f, .003f);                                    // badge
    }

    /// A builder's: smooth, with a ridge and a rim all round.
    void HardHat()
    {
        Band(o.Armour, liner, [1.724f, 1.718f, 1.706f, 1.698f, 1.692f], [Top], Steel + .002f);
        using (b.Place(0, 1.715f, .012f, 0, -4)) In(o.Armour.Tint(.85f)).Loft([new(0, .13f, .158f), new(.012f, .128f, .156f)], 20, .006f);    // rim
        Patch(o.Accent, shell, Front, 13, [1.73f], [Top], .003f);                                                 // ridge
        Patch(o.Accent, shell, Back, 13, [1.73f], [Top], .003f);
        if (!Near) return;
        Pouch(rubber, shell, Front, 1.745f, .05f, .036f, .014f, .006f);                                         // lamp
        Pouch(o.Lens, shell, Front, 1.745f, .036f, .022f, .018f, .004f);
    }

    void Beanie()
    {
        Band(Felt, skull, [1.72f, 1.715f, 1.69f, 1.67f, 1.66f], [Top], .016f);
        Band(Felt.Tint(.78f), skull, [1.716f, 1.71f, 1.682f, 1.658f, 1.64f], [1.754f, 1.748f, 1.722f, 1.703f, 1.69f], .027f);      // turned up
        using (b.Place(0, 1.802f, -.012f)) In(Felt.Tint(.9f)).Ball(0, 0, 0, .027f, .022f, .027f, 8);   // bobble
    }

    void Beret()
    {
        using var tilted = b.Place(0, 1.713f, 0, 0, -7, -14);
        var felt = Near ? beret with { Sides = Close && !Fine ? 26 : Close ? 18 : 30 } : beret;
        Bare(Felt, Near ? felt.Flowing(Fine ? .005f : Close ? .012f : .018f, Top) : felt);
        if (!Near) return;
        Band(o.Leather, beret, [0], [.014f], Close ? .007f : .004f);                                            // sweatband
        Knob(metal, beret, -22, .036f, .014f, .005f);                                                           // badge
    }

    /// A deep cowl of one piece of cloth, with a peak over the brow.
    void Hood()
    {
        const float Middle = 1.675f, Side = .6f;            // how much of an arch is over the head
        var hoodTrim = o.Feathers ? ForSide(o.Accent, o) : o.Accent;
        float ends = o.Scarf ? 1.54f : 1.485f;
        var arches = Close ? finerCowl : cowl;
        int half = Fine ? 24 : Close ? 16 : Near ? 7 : 4, row = half * 2 + 1, rim = Close ? 3 : 1;
        var at = new Vector3[arches.Length, row];
        for (int r = 0; r < arches.Length; r++)
            for (int c = 0; c < row; c++)
            {
                float across = c / (float)half - 1, aside = MathF.Abs(across), down = MathF.Max(0, (aside - Side) / (1 - Side));
                var arch = arches[r];
                var (sin, cos) = MathF.SinCos(MathF.Min(aside / Side, 1) * MathF.PI / 2);
                float fold = r <= rim ? 1 : Close ? 1 - .03f * Fold(c) * down : Near && c % 2 == 1 ? .955f : 1;
                float peak = MathF.Max(0, 1 - aside * 3.2f) * Math.Clamp(2 - r / (float)rim, 0, 1);
                float y = float.Lerp(Middle + (arch.Top - Middle) * cos, ends, down);
                float z = float.Lerp(arch.Below, arch.Ahead, (y - ends) / (arch.Top - ends));
                at[r, c] = new(MathF.Sign(across) * arch.Half * sin * fold * (1 - .08f * down), y + peak * .012f, z + peak * .013f);
            }
        for (int r = 0; r < arches.Length; r++)
            for (int c = 0; c < row; c++)
            {
                float across = c / (float)half - 1;
                var along = at[r, Math.Min(c + 1, row - 1)] - at[r, Math.Max(c - 1, 0)];
                var back = at[Math.Min(r + 1, arches.Length - 1), c] - at[Math.Max(r - 1, 0), c];
                float shade = r <= rim ? 1.06f : Close ? 1.06f - .2f * Fold(c) : c % 2 == 1 ? .8f : 1.06f;
                int made = In((r < rim ? hoodTrim : Smooth(hood)).Tint(arches[r].Tint * shade))
                    .Add(at[r, c], arches[r].Half == 0 ? -Vector3.UnitZ : Vector3.Normalize(Vector3.Cross(along, back)), new(r * .3f / arches.Length, across * .3f));
                if (r > 0 && c > 0) b.Quad(made, made - row, made - row - 1, made - 1);
            }
        if (o.Fangs) return;
        b.Paint = hoodTrim;                                                                                     // a stripe from the crown to the seam
        for (int r = 3 * rim; r < arches.Length; r++)
        {
            var outwards = Vector3.Normalize(at[r, half] - new Vector3(0, 1.66f, 0));
            foreach (int side in sides) b.Add(at[r, half] + outwards * .003f + new Vector3(side * .0125f, 0, 0), outwards, new(side * .01f, r * .05f));
            int made = b.Vertices.Count - 1;
            if (r > 3 * rim) b.Quad(made, made - 1, made - 3, made - 2);
        }

        float Fold(int c) => .5f + .5f * MathF.Sin(MathF.Abs(c - half) * (Fine ? 1.13f : 1.7f));
    }

    void GasMask()
    {
        if (o.Fangs)
        {
            OneEye();
            return;
        }
        Knob(rubber, skull, Front, 1.605f, .036f, .042f);                                                       // snout
        if (!Near)
        {
            foreach (int side in sides) Film(skull, o.Lens, side * .011f, side * .059f, 3, t => 1.678f - Round(t), t => 1.678f + Round(t), .01f);       // glasses
            return;
        }
        Knob(darkArmour, skull, Front, 1.605f, .024f, .048f);                                                   // valve
        foreach (int side in sides)
        {
            Knob(darkArmour, skull, side * 25, 1.678f, .031f, .012f);                                           // rim
            Knob(o.Lens, skull, side * 25, 1.678f, .0215f, .015f);                                               // glass
            Knob(o.Armour, skull, side * 42, 1.598f, .025f, .036f);                                             // filter
            if (!Fine) continue;
            Knob(o.Lens.Tint(.5f), skull, side * 25, 1.6745f, .0165f, .0158f, sunk: 0);                         // the ground in the glass, and the sky
            Knob(gleam, skull, side * 25 - 3, 1.6855f, .0042f, .0166f, sunk: 0);
            Knob(rubber, skull, side * 42, 1.598f, .0165f, .0375f, sunk: 0);                                    // holes of the filter
        }

        static float Round(float t) => .008f + .015f * MathF.Min(1, 2 - 2 * Side(t));
    }

    void ClosedHelmet()
    {
        In(rubber).Cylinder(1.49f, 1.57f, .064f);                                                               // neck
        Band(o.Armour, liner, [1.535f, 1.56f, 1.585f], [Top], Steel);                                            // shell
        if (o.Fangs) HornedJaw();
        if (!Near)
        {
            var plates = liner.Raised(Steel);
            Patch(rubber, plates, Front, 68, [1.63f], [1.71f], .006f);                                          // visor and slit
            Film(plates, o.Lens, -.075f, .075f, 3, _ => 1.662f, _ => 1.696f, .015f);
            return;
        }
        Patch(rubber, shell, Front, 70, [1.625f, 1.64f, 1.655f], [1.708f, 1.712f, 1.7f], .005f);                // visor
        var dark = o.Vest.Tint(1.35f);
        if (!o.Fangs) Pane(shell.Raised(.005f), Front, 58, [1.655f, 1.666f, 1.676f], [1.688f, 1.696f, 1.694f], .003f);     // its slit
        if (!o.Fangs)
        {
            Patch(darkArmour, shell, Front, 58, [1.54f, 1.56f], [1.612f, 1.6f, 1.625f], .012f);                   // jaw
            Pouch(rubber, shell, Front, 1.584f, Close ? .058f : .05f, .036f, .02f, .006f);                       // vent,
            for (int bar = -1; bar < 2 && Close; bar++) Pouch(metal, shell, Front, 1.584f + bar * .0095f, .046f, .0045f, .023f, .0015f);     // with bars,
            if (Close) foreach (int side in sides) Knob(dark, shell, side * 41, 1.582f, .0165f, .019f, 14);       // and a filter on each cheek
            if (Fine) foreach (int side in sides) Knob(rubber, shell, side * 41, 1.582f, .0105f, .0205f, 12, sunk: 0);
        }
        Patch(dark, shell, Back, 66, [1.566f, 1.574f, 1.59f], [1.626f, 1.63f, 1.645f], .01f);                    // neck guard
        Patch(dark, shell, Back, 84, [1.672f, 1.668f, 1.656f], [1.702f, 1.696f, 1.676f], .006f);                 // from hinge to hinge
        Pouch(darkArmour, shell, Back, 1.688f, .092f, .05f, .02f, .0135f);                                        // battery
        if (!o.Fangs) Patch(o.Accent, shell, Front, 13, [1.722f], [Top], .009f);                                // crest, in front
        Patch(o.Accent, shell, Back, 13, [1.715f], [Top], .009f);                                                // and behind
        Pouch(o.Lens, shell, Back, 1.69f, .054f, .013f, .024f, .003f);                                           // its tail light
        foreach (int side in sides)
        {
            if (o.Fangs) break;
            Knob(dark, shell, side * 94, 1.655f, .04f, .012f, 17);                                               // hinge
            Knob(o.Accent, shell, side * 94, 1.655f, .018f, .016f, 10);                                          // its bolt
        }
    }
}
