using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press leaves of a car: a block that is still one to each side. It looks out with its lamps, and has its wheels, doors and windows;
/// above them lie roof and bonnet, in folds.
sealed class PressedCar
{
    /// What a strip of its sides is made of.
    enum Sheet { Body, Window, Roof, Lining }

    static readonly Paint
        chrome = Zinc.Tint(1.02f) with { Gloss = .8f, Rough = .25f },
        glass = new(0x24404C, .6f), lining = new(0x7C5038, .2f);

    // How high each fold begins, how far it has been pushed in there, and what reaches up to it.
    static readonly (float Up, float In, Sheet Sheet)[] folds =
    [
        (0, .035f, default), (.07f, 0, Sheet.Body), (.54f, 0, Sheet.Body), (.575f, .06f, Sheet.Body), (.7f, .07f, Sheet.Window), (.74f, .006f, Sheet.Roof),
        (.83f, .006f, Sheet.Roof), (.865f, .06f, Sheet.Lining), (.905f, 0, Sheet.Body), (1, .012f, Sheet.Body),
    ];

    // Where its sides are divided: the outer strips are the posts beside the windows.
    static readonly float[] fine = [-1, -.76f, -.4f, .1f, .44f, .76f, 1], coarse = [-1, -.76f, .76f, 1], distant = [-1, 1];

    readonly MeshBuilder b;
    readonly Paint paint, roof;
    readonly int kind;
    readonly Vector3 half;

    /// <param name="hidden">The side at which the next one lies: 1 at +x, -1 at -x.</param>
    /// <param name="isTop">Nothing lies on it, and one sees what its bonnet was like.</param>
    public static void Build(MeshBuilder b, Vector3 size, Paint paint, int kind, int hidden = 0, bool isTop = true) =>
        new PressedCar(b, size, paint, kind).Build(hidden, isTop);

    PressedCar(MeshBuilder b, Vector3 size, Paint paint, int kind)
    {
        (this.b, this.kind, half) = (b, kind, size / 2);
        this.paint = paint with { Gloss = .45f, Grain = Grain.Rust, Rough = .4f };
        roof = kind % 2 == 0 ? Ivory.Tint(.95f) with { Gloss = .4f, Grain = Grain.Rust } : this.paint.Tint(.72f);
    }

    void Build(int hidden, bool isTop)
    {
        foreach (int side in LeftAndRight)
        {
            using (b.Place(0, 0, 0, side > 0 ? 0 : 180))
            {
                Folds(half.X, half.Z, side + 1);
                if (!b.Distant) Nose(isFront: side * (kind % 2 * 2 - 1) > 0);
            }
            if (side == hidden) continue;
            using (b.Place(0, 0, 0, side * -90))
            {
                Folds(half.Z, half.X, side + 2);
                if (!b.Distant) Door(half.X);
            }
        }
        Lid(isTop);
    }

    static float Chance(int one, int other, int third)
    {
        float wave = MathF.Sin(one * 12.99f + other * 78.23f + third * 37.72f) * 437.58f;
        return wave - MathF.Floor(wave);
    }

    // One side, towards -z. Its corners meet those of the next; between them its folds sag.
    void Folds(float wide, float deep, int number)
    {
        float[] columns = b.Distant ? distant : b.Coarse ? coarse : fine;
        for (int row = 1; row < folds.Length; row++)
        {
            if (b.Coarse && IsFine(row)) continue;
            int below = b.Coarse && IsFine(row - 1) ? row - 2 : row - 1;
            var (from, to) = (folds[below], folds[row]);
            var way = Vector3.Normalize(new(0, to.In - from.In, (from.Up - to.Up) * half.Y * 2));
            for (int column = 1; column < columns.Length; column++)
            {
                bool isPillar = column == 1 || column == columns.Length - 1;
                Paint sheet = to.Sheet switch
                {
                    Sheet.Window => isPillar && !b.Distant ? roof.Tint(.8f) : glass,
                    Sheet.Roof => roof,
                    Sheet.Lining => lining,
                    _ => paint,
                };
                b.Quad(Corner(column - 1, below), Corner(column, below), Corner(column, row), Corner(column - 1, row));

                // Where it stands out it is rubbed pale; in a fold it is dark.
                int Corner(int column, int ring)
                {
                    b.Paint = sheet.Tint(folds[ring].In > .05f ? to.Sheet == Sheet.Window && ring == row ? 1.9f : .5f : ring == 0 ? .6f : ring is 1 or 3 ? .92f : 1.16f);
                    var at = At(column, ring);
                    return b.Add(at, way, new(at.X, ring * .13f));
                }
            }
        }

        static bool IsFine(int ring) => ring is 1 or 3 or 6;

        Vector3 At(int column, int ring)
        {
            var (up, inwards, _) = folds[ring];
            Vector3 at = new(columns[column] * (wide - inwards), up * half.Y * 2, inwards - deep);
            if (ring < 2 || ring == folds.Length - 1) return at;
            at.Y += Bent(at) * (ring == 2 ? .5f : 1);
            if (MathF.Abs(columns[column]) > .7f) return at;
            float dent = Chance(column, (ring + 1) / 2, number + kind);
            return at + new Vector3(0, ring == 2 ? 0 : (dent - .6f) * .06f, dent * .05f);
        }
    }

    // The press has not come down evenly: all folds go up here and down there, together, and two sides meet at their corner.
    float Bent(Vector3 at)
    {
        var place = Vector3.Transform(at, b.At);
        return (MathF.Sin(place.X * 5.3f + kind * 1.7f) + MathF.Sin(place.Z * 4.7f + kind * 2.3f)) * half.Y * .09f;
    }

    // The bonnet lies over it, creased like paper, with the stripes that somebody was proud of.
    void Lid(bool isTop)
    {
        float high = half.Y * 2, wide = half.X - folds[^1].In, deep = half.Z - folds[^1].In;
        if (!isTop)
        {
            b.Pool(paint.Tint(.6f), 0, high - .02f, 0, wide * 2, deep * 2);
            return;
        }
        ReadOnlySpan<(float Along, float Up)> creases = [(-1, -.004f), (-.62f, -.03f), (-.3f, .0f), (.12f, -.045f), (.4f, -.006f), (.7f, -.035f), (1, -.004f)];
        ReadOnlySpan<float> across = b.Coarse ? [-1, 1] : [-1, -.5f, -.24f, .24f, .5f, 1];
        Paint stripe = kind % 3 == 0 ? Palette.Yellow : Ivory.Tint(1.15f);
        for (int i = 1; i < creases.Length; i++)
        {
            var (from, to) = (creases[i - 1], creases[i]);
            float lean = i == 1 ? 0 : .1f, next = i == creases.Length - 1 ? 0 : .1f;
            Vector3 way = Vector3.Normalize(new(from.Up - to.Up, (to.Along - from.Along) * wide, 0));
            for (int strip = 1; strip < across.Length; strip++)
            {
                Paint sheet = strip % 2 == 0 ? stripe : paint;
                float left = across[strip - 1], right = across[strip];
                b.Quad(Corner(from, lean, left), Corner(to, next, left), Corner(to, next, right), Corner(from, lean, right));

                int Corner((float Along, float Up) crease, float slant, float z)
                {
                    b.Paint = sheet.Tint(crease.Up > -.01f ? 1.15f : .62f);
                    return b.Add(new((crease.Along + slant * z) * wide, high + crease.Up, z * deep), way, new(crease.Along * wide, z * deep));
                }
            }
        }
    }

    // Its face, or its tail.
    void Nose(bool isFront)
    {
        float high = half.Y * 2, face = -half.Z, wide = half.X, lean = kind % 3 * 3 - 3;
        using (b.Place(0, high * .3f, face, 0, 0, lean))
            if (isFront)
            {
                b.Slab(chrome, 0, -.01f, .015f, wide * .66f, .2f, .06f);
                b.Patch(Hollow.Tint(.6f), 0, .015f, -.022f, wide * .6f, .15f);
                for (int tooth = -3; tooth <= 3 && !b.Coarse; tooth++)
                    using (b.Place(tooth * wide * .086f, .015f, -.028f, 0, 0, tooth * tooth % 5 * 3 - 4)) b.Patch(chrome, 0, 0, 0, .03f, .15f);
            }
            else
            {
                b.Slab(Hollow, 0, 0, .01f, .38f, .15f, .05f);
                b.Patch(Ivory.Tint(1.2f), 0, .015f, -.022f, .35f, .12f);
                if (!b.Coarse) b.Words(Petrol.Tint(.5f), $"{kind * 37 % 90 + 10} RY", 0, .07f, -.03f, .068f);
            }
        foreach (int side in LeftAndRight)
        {
            float x = side * (wide - .215f), y = high * .39f + side * lean * .006f;
            if (!isFront)
            {
                b.Slab(chrome, x, y - .1f, face + .02f, .18f, .2f, .07f);
                b.Patch(Palette.Orange with { Gloss = .8f }, x, y - .08f, face - .022f, .16f, .1f);
                b.Patch(Ivory.Tint(1.2f), x, y + .025f, face - .022f, .16f, .05f);
            }
            else if (b.Coarse)
            {
                b.Spot(chrome, x, y, face - .01f, .13f, 8);
                b.Spot(Ivory.Tint(1.25f), x, y, face - .02f, .1f, 8);
            }
            else b.Headlamp(x, y, face + .01f, .125f, isBroken: side * (kind % 4 - 1) > 0);
        }
        // Its bumper has been bent round it.
        b.Paint = chrome;
        float low = high * .15f, fall = high * (isFront ? .05f : -.04f);
        if (b.Coarse) using (b.Place(0, low, face, 0, 0, isFront ? -3 : 2)) b.Slab(chrome, 0, -.05f, .01f, half.X * 1.8f, .09f, .06f);
        else b.Hose([new(-wide * .97f, low + fall, face * .7f), new(-wide * .95f, low + fall, face), new(-wide * .2f, low + fall * .2f, face - .015f),
            new(wide * .3f, low - fall * .8f, face + .01f), new(wide * .94f, low - fall, face)], .05f, 5, 1);
    }

    // A door with its handle, and a wheel that has been pressed flat before it.
    void Door(float deep)
    {
        float high = half.Y * 2, wide = half.Z, joint = wide * (kind % 2 == 0 ? .74f : -.74f);
        b.Patch(paint.Tint(.3f), joint, high * .07f, -deep - .006f, .022f, high * .47f);
        b.Slab(chrome, joint * .62f, high * .44f, -deep - .012f, .17f, .04f, .05f);
        using var _ = b.Place(-joint * .2f, high * .25f, -deep, kind % 2 * 16 - 8, 0, 10 - kind % 3 * 9);      // it has been wrung off its axle
        using var pressed = b.Place(Matrix4x4.CreateScale(1.12f, .8f, 1));
        float size = MathF.Min(.34f, wide * .62f);
        if (b.Coarse)
        {
            b.Spot(Tread, 0, 0, -.02f, size, 10);
            b.Spot(chrome.Tint(.7f), 0, 0, -.035f, size * .58f, 8);
        }
        else b.RoadWheel(chrome.Tint(.8f), 0, 0, -.055f, size, .14f);
    }
}
