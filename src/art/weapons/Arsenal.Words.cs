using System;
using System.Collections.Generic;
using static Engine.FlatShapes;

namespace Art;

/// The words that weapons and gear are said in.
public static partial class Arsenal
{
    static FigurePart B(Finish m, float x, float y, float w, float h, float round = .6f) =>
        new(m, Box(x, y, w, h, round)) { Form = FigureForm.Block, Measures = [x, y, w, h, round] };
    static FigurePart T(Finish m, float x, float y, float w, float h, float round = .6f, float apart = 0) =>
        new(m, Box(x, y, w, h, round)) { Form = FigureForm.Tube, Measures = [x, y, w, h, round], Across = (apart, 0) };
    static FigurePart Chambers(Finish m, float x, float y, float w, float h, int count) =>
        new(m, Box(x, y, w, h, 1)) { Form = FigureForm.Chambers, Measures = [x, y, w, h, count] };
    static FigurePart Can(Finish m, float x, float y, float w, float h, float round) =>
        new(m, Box(x, y, w, h, round)) { Form = FigureForm.Can, Measures = [x, y, w, h, round] };

    /// Turned on a lathe: its upper edge from the rear to the front, x and y each, above an axis.
    static FigurePart Turned(Finish m, float axis, params float[] xy)
    {
        var both = new List<float>(xy);
        for (int i = xy.Length - 2; i >= 0; i -= 2) if (xy[i + 1] != axis) both.AddRange([xy[i], 2 * axis - xy[i + 1]]);
        return new(m, Poly([.. both]).Grow(.4f)) { Form = FigureForm.Turned, Measures = [.. xy, axis] };
    }

    /// <summary>Carved along the barrel, as stocks and fore-ends are: rounded all round, and at both ends.</summary>
    /// <param name="cuts">From the rear to the front: x, the upper edge, the lower edge, and how thick it is.</param>
    static FigurePart Stock(Finish m, params float[] cuts) => Carved(m, false, cuts);

    /// A flat lens on both flanks of an animal's head, so far from its middle: x and y of its own middle, half as wide and high as it is.
    static FigurePart Blotch(Finish m, float x, float y, float wide, float high, float aside)
    {
        const int Cuts = 7;
        var cuts = new float[Cuts * 4];
        for (int i = 0; i < Cuts; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * (i + .35f) / (Cuts - .3f));
            (cuts[i * 4], cuts[i * 4 + 1], cuts[i * 4 + 2], cuts[i * 4 + 3]) = (x - cos * wide, y - sin * high, y + sin * high, 2.4f * sin);
        }
        return Stock(m, cuts) with { Across = (aside, 0) };
    }

    /// <summary>As Stock, but from the top down, for what a hand closes round.</summary>
    /// <param name="cuts">y, the rear edge, the front edge, and how thick it is.</param>
    static FigurePart Handle(Finish m, params float[] cuts) => Carved(m, true, cuts);

    /// A Handle for a fist, with a foot that stands out below the last finger: by that one sees from afar that the fist is closed round it.
    static FigurePart Grip(Finish m, params float[] cuts)
    {
        const float Neck = 1.4f, Behind = .4f, Ahead = 1.9f, High = 1.1f;
        float neck = Neck / (cuts[^4] - cuts[^8]);
        float At(int edge) => float.Lerp(cuts[^edge], cuts[^(edge + 4)], neck);
        return Handle(m, [.. cuts[..^4], At(4), At(3), At(2), At(1), cuts[^4] + High, cuts[^3] - Behind, cuts[^2] + Ahead, cuts[^1] + Behind]);
    }

    static FigurePart Carved(Finish m, bool upright, float[] cuts)
    {
        var outline = new List<float>();
        for (int i = 0; i < cuts.Length; i += 4) Corner(i, 1);
        for (int i = cuts.Length - 4; i >= 0; i -= 4) Corner(i, 2);
        return new(m, Poly([.. outline]).Grow(.4f)) { Form = upright ? FigureForm.Handle : FigureForm.Stock, Measures = cuts };

        void Corner(int cut, int edge) =>
            outline.AddRange(upright ? [cuts[cut + edge], cuts[cut]] : [cuts[cut], cuts[cut + edge]]);
    }

    /// A band around what Stock carved from those cuts, from one x to another, and that far beyond it; around what Handle carved, from one y to another.
    static FigurePart Slice(Finish m, float[] cuts, float from, float to, float proud, bool upright = false)
    {
        const float Broad = 3;          // a narrow one needs no middle
        return Carved(m, upright, to - from < Broad ? [.. Cut(from), .. Cut(to)] : [.. Cut(from), .. Cut((from + to) / 2), .. Cut(to)]);

        float[] Cut(float x)
        {
            int i = 0;
            while (i + 8 < cuts.Length && x > cuts[i + 4]) i += 4;
            float At(int edge) => float.Lerp(cuts[i + edge], cuts[i + 4 + edge], (x - cuts[i]) / (cuts[i + 4] - cuts[i]));
            return [x, At(1) - proud, At(2) + proud, At(3) + 2 * proud];
        }
    }

    /// <summary>A lock of an animal's hair on either side, from its root down to a tip.</summary>
    /// <param name="lean">How far its tip is behind its root.</param>
    static FigurePart Lock(Finish m, float x, float y, float w, float h, float lean, float apart) =>
        Handle(m, y, x, x + w, 1.6f, y + h * .4f, x - lean * .3f, x + w - lean * .3f, 2.4f, y + h * .75f, x + w * .24f - lean * .7f, x + w * .84f - lean * .7f, 1.7f,
            y + h, x + w * .5f - lean, x + w * .62f - lean, .4f) with { Across = (apart, 0) };

    static FigurePart[] Staged(params FigurePart[] parts) => Array.ConvertAll(parts, part => part with { Staged = true });

    /// Tape wound round a grip, between two heights.
    static FigurePart[] Wound(Finish m, float[] grip, float from, float to)
    {
        const float Turn = 2.3f, Gap = .35f;
        return Row((int)((to - from) / Turn), i => Slice(m, grip, from + i * Turn, from + (i + 1) * Turn - Gap, .22f, upright: true));
    }

    /// A plate that is bent about a place, as a magazine is: from one radius to another, and between two angles that count from the rear downwards.
    static FigurePart Bent(Finish m, float x, float y, float near, float far, float from, float to, float thick)
    {
        int steps = Math.Max(1, (int)MathF.Ceiling((to - from) / 5));
        var corners = new List<float>();
        for (int i = 0; i <= steps; i++) Corner(near, i);
        for (int i = steps; i >= 0; i--) Corner(far, i);
        return P(m, [.. corners]) with { Across = (0, thick) };

        void Corner(float radius, int step)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(float.Lerp(from, to, step / (float)steps)));
            corners.AddRange([x - radius * cos, y + radius * sin]);
        }
    }

    /// A spike on the rear edge of a bow's arm, which points up or down with it.
    static FigurePart Spike(float x, float y, int way) => P(Bone, x + 1.6f, y - 1.5f, x + 1.6f, y + 1.5f, x - 3.2f, y - way * 1.2f) with { Across = (0, 1.5f) };

    static FigurePart P(Finish m, params float[] xy) => new(m, Poly(xy).Grow(.4f)) { Form = FigureForm.Plate, Measures = xy };
    static FigurePart D(Finish m, float x, float y, float r) => new(m, Disc(x, y, r)) { Form = FigureForm.Drum, Measures = [x, y, r] };
    static FigurePart L(Finish m, float x1, float y1, float x2, float y2, float width) =>
        new(m, Line(x1, y1, x2, y2, width)) { Form = FigureForm.Bar, Measures = [x1, y1, x2, y2, width] };
    /// A ring. In the round its ends overlap at the top, where a trigger guard's are out of sight.
    static FigurePart O(Finish m, float x, float y, float r, float width) =>
        new(m, Disc(x, y, r).Ring(width), .8f) { Form = FigureForm.Bow, Measures = [x, y, r, width, -95, 275] };

    /// The part of a ring that lies within a box.
    static FigurePart Bow(Finish m, float x, float y, float r, float width, Area within, float from, float to) =>
        new(m, Disc(x, y, r).Ring(width).And(Box(within.X, within.Y, within.W, within.H))) { Form = FigureForm.Bow,
            Measures = [x, y, r, width, from, to] };

    // Fittings: what only the model has.

    /// The curved blade within the trigger guard around a place.
    static FigurePart Trigger(float x, float y) => Handle(Steel, y - 4.4f, x - .8f, x + 1.8f, 1.9f, y - 2, x - 1.5f, x + .6f, 1.8f,
        y + .6f, x - 1.3f, x + .4f, 1.6f, y + 2.4f, x - .2f, x + 1.1f, 1.4f) with { Central = true };

    /// A trigger guard around a place: flat below, with round corners.
    static FigurePart Guard(Finish m, float x, float y, float r, float width) =>
        new(m, Box(x - r * 1.2f, y - r, r * 2.4f, r * 2, r * .7f).Ring(width), .8f) { Form = FigureForm.Bow, Measures = [x, y, r, width, -95, 275, .55f, 1.2f] };

    /// A ring around a tube that lies there, and that far beyond it.
    internal static FigurePart Ring(Finish m, float x, in Area tube, float w, float proud) => T(m, x, tube.Y - proud, w, tube.H + 2 * proud, .4f);

    /// The hole in a muzzle that ends at x.
    static FigurePart Bore(float x, float y, float r) => T(Hollow, x - 1, y - r, 1.06f, 2 * r);

    /// A rib on a drum around a place, from one radius to another.
    static FigurePart Spoke(Finish m, float x, float y, float from, float to, float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return L(m, x + cos * from, y + sin * from, x + cos * to, y + sin * to, 1.5f);
    }

    /// Pins, x and y each, flush with what they hold.
    static FigurePart[] Pins(params float[] xy) =>
        [.. Row(xy.Length / 2, i => D(Hollow, xy[i * 2], xy[i * 2 + 1], 1)), .. Row(xy.Length / 2, i => D(Gun, xy[i * 2], xy[i * 2 + 1], .76f))];

    /// A spot in a cat's coat: dark around a light middle.
    static FigurePart[] Rosette(float x, float y, float r) => [D(Umber, x, y, r), D(Tawny, x, y, r * .5f)];

    /// The collar that a magazine of that width sits in, from its upper edge.
    static FigurePart[] Well(Finish m, float x, float y, float w) => [B(m, x - 1, y, w + 2, 3.2f, .4f), B(m, x - 1.5f, y + 2.6f, w + 3, 1.2f, .4f)];

    /// On both sides of what is that thick there, each over the one before.
    static FigurePart[] Painted(float thick, FigurePart[] parts) => Row(parts.Length, i => parts[i] with { Across = (0, thick + i * .5f) });

    /// An angry eye below its brow.
    static FigurePart[] Glaring(float x, float y, float size, float thick) => Painted(thick,
    [
        D(Hollow, x, y, 3.2f * size), D(Amber, x, y, 2.6f * size), D(Hollow, x + .7f * size, y + .1f, 1.3f * size),
        P(Dark, x - 3.2f * size, y - 4.2f * size, x + 4 * size, y - 1.4f * size, x + 3.2f * size, y + .3f * size, x - 3.6f * size, y - 1.8f * size),
    ]);

    /// What a rocket takes with it.
    static FigurePart[] Flying(FigurePart[] parts) => Array.ConvertAll(parts, part => part with { Fired = true });

    /// Upright slits, evenly from x on.
    static FigurePart[] Slits(Finish m, int count, float x, float y, float w, float h, float step) =>
        Row(count, i => B(m, x + i * step, y, w, h, w / 2));

    /// Grooves across an upright grip or magazine, one below the other; each lies so far behind the one above.
    static FigurePart[] Grooves(Finish m, int count, float x, float y, float w, float step = 2.6f, float back = .5f) =>
        Row(count, i => B(m, x - i * back, y + i * step, w, 1, .4f));

    /// What a hand works on a sniper rifle: a bare steel bolt that bulges out of its breech, and a handle with a ball.
    static FigurePart[] Bolt(float x, float y, float w, float thick) =>
    [
        B(Hollow, x - 1, y - .4f, w + 2, 4.2f, 1.6f), Stock(Steel, x, y, y + 3.4f, thick, x + w, y, y + 3.4f, thick),
        .. Row(3, i => L(Gun, x + w * .5f + i * 2, y + 3, x + w * .5f + 1.4f + i * 2, y + .4f, .6f)),
        L(Steel, x + 2, y + 1.7f, x - .8f, y + 6.6f, 2), D(Steel, x + 2, y + 1.7f, 1.9f), D(Steel, x - 1.2f, y + 7.2f, 2.3f),
    ];

    /// A toothed rail that sights are clamped to.
    static FigurePart[] Rail(float x, float y, float w) =>
        [B(Dark, x, y, w, 1.3f, .2f), .. Row((int)(w / 2.6f), i => B(Dark, x + .5f + i * 2.6f, y - .9f, 1.4f, 1.4f, .2f))];

    /// What one aims through: a notch between two prongs, that high above y.
    static FigurePart[] Notch(float x, float y, float h) =>
    [
        B(Dark, x, y - h * .4f, h, h * .4f, .3f) with { Across = (0, h * 1.3f) },
        P(Dark, x + h * .26f, y - h, x + h * .6f, y - h, x + h * .78f, y - h * .3f, x + h * .1f, y - h * .3f) with { Across = (h * .54f, h * .28f) },
    ];

    /// And what is to stand in the notch: a slim post, that high above y.
    static FigurePart[] Post(float x, float y, float h) =>
    [
        P(Dark, x - h * .3f, y, x - h * .1f, y - h * .34f, x + h * .34f, y - h * .34f, x + h * .54f, y) with { Across = (0, h * .5f) },
        P(Dark, x, y - h, x + h * .2f, y - h, x + h * .3f, y - h * .3f, x - h * .06f, y - h * .3f) with { Across = (0, h * .22f) },
    ];

    /// The same on a pistol: a ramp that rises from the rear.
    static FigurePart Blade(float x, float y, float w, float h) =>
        P(Dark, x, y, x + w * .66f, y - h, x + w, y - h, x + w, y) with { Across = (0, h * .5f) };

    /// A handle to carry it by, as wide and high as that, on two feet that stand on y.
    static FigurePart[] Carry(float x, float y, float w, float h)
    {
        float top = y - h, end = x + w;
        return
        [
            L(Dark, x + 1.4f, y - .4f, x + 2.4f, top + 1, 1.9f) with { Central = true },
            L(Dark, end - 1.4f, y - .4f, end - 2.4f, top + 1, 1.9f) with { Central = true },
            Stock(Dark, x + 1, top - .8f, top + 1.6f, 2.6f, x + 3, top - 1, top + 2, 3.2f,
                end - 3, top - 1, top + 2, 3.2f, end - 1, top - .8f, top + 1.6f, 2.6f),
            .. Row(2, i => B(Gun, x - .6f + i * (w - 2.8f), y - 1, 4, 1.8f, .4f) with { Across = (0, 4.4f) }),
        ];
    }

    const float Round = 2.4f;       // thick is a round of a belt

    /// A belt that runs up from a box into the breech, beside what stands that far out. From afar it is a strip of brass.
    static FigurePart Belt(int rounds, float x, float y, float apart) => B(Brass, x, y, 8.4f, rounds * Round, .3f) with { Across = (apart, Round * .4f) };

    /// Its rounds, which lie along the barrel, and in the grooves between them the links that hold them together.
    static FigurePart[] Loaded(int count, float x, float y, float apart) =>
    [
        .. Row(count, i => T(Brass, x, y + i * Round + .1f, 8.4f, Round - .2f, .3f, apart)),
        .. Row(count, i => y + (i + .5f) * Round is var axis
            ? Turned(Copper, axis, x + 8, axis - .8f, x + 9.6f, axis - .74f, x + 11, axis - .44f, x + 12, axis) with { Across = (apart, 0) } : default),
        .. Row(2, i => B(Dark, x + 1.6f + i * 3.8f, y, 1.2f, count * Round, .2f) with { Across = (apart, Round * .66f) }),
    ];

    /// Three of them side by side, painted on what holds them.
    static FigurePart[] Cartridges(float x, float y) =>
        Row(3, i => P(Dark, x + i * 2.8f, y + 4, x + i * 2.8f, y + 1.5f, x + .8f + i * 2.8f, y, x + 1.6f + i * 2.8f, y + 1.5f, x + 1.6f + i * 2.8f, y + 4));

    static FigurePart[] Row(int count, Func<int, FigurePart> make)
    {
        var row = new FigurePart[count];
        for (int i = 0; i < count; i++) row[i] = make(i);
        return row;
    }
}
