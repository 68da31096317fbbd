using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press leaves of a car: a block of sheet in folds, out of which still look a lamp, a grille, its number and a flattened wheel.
sealed class PressedCar
{
    const int Columns = 4;

    static readonly Paint
        chrome = Zinc.Tint(1.02f) with { Gloss = .8f, Rough = .25f },
        seat = new(0x7C4A34, .35f), lining = new(0x34444C, .2f);

    // How high each fold begins, and how far it has been pushed in there.
    static readonly (float Up, float In)[] folds = [(0, .05f), (.13f, .01f), (.27f, .085f), (.4f, .015f), (.63f, .03f), (.74f, .1f), (.86f, .012f), (1, .05f)];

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
                if (!b.Distant) FlatWheel(half.X);
            }
        }
        Lid(isTop);
    }

    static float Chance(int one, int other, int third)
    {
        float wave = MathF.Sin(one * 12.99f + other * 78.23f + third * 37.72f) * 437.58f;
        return wave - MathF.Floor(wave);
    }

    // One side, towards -z. Its corners meet those of the next.
    void Folds(float wide, float deep, int number)
    {
        int columns = b.Distant ? 1 : b.Coarse ? 2 : Columns;
        for (int row = 1; row < folds.Length; row++)
            for (int column = 0; column < columns; column++)
            {
                Vector3 low = At(column, row - 1), aside = At(column + 1, row - 1), far = At(column + 1, row), up = At(column, row);
                Paint sheet = row switch { 3 => lining, 5 => roof, 6 => (column + number) % 3 == 0 ? seat : roof, _ => paint };
                sheet = sheet.Tint(.88f + .2f * Chance(column, row, number + kind));
                Vector3 way = Vector3.Normalize(Vector3.Cross(far - low, aside - up));
                if (way.Z > 0) way = -way;
                b.Quad(Corner(low, row - 1), Corner(aside, row - 1), Corner(far, row), Corner(up, row));

                // Where it stands out it is rubbed pale; in a fold it is dark.
                int Corner(Vector3 at, int ring)
                {
                    float depth = folds[ring].In;
                    b.Paint = depth < .04f ? sheet.Tint(1.2f).Towards(chrome, .2f) : sheet.Tint(depth > .08f ? .5f : .74f);
                    return b.Add(at, way, new(at.X, at.Y));
                }
            }

        Vector3 At(int column, int row)
        {
            var (up, inwards) = folds[row];
            float across = column * 2f / columns - 1, y = up * half.Y * 2;
            if (column == 0 || column == columns) return new(across * (wide - inwards), y, inwards - deep);
            float bent = Chance(column, row, number * 5 + kind);
            if (row > 0 && row < folds.Length - 1) y += (bent - .5f) * .09f;
            return new(across * wide + (Chance(row, column, number + kind * 3) - .5f) * wide * .22f, y, inwards * .6f + bent * .04f - deep);
        }
    }

    // The bonnet lies over it, creased like paper, with the stripes that somebody was proud of.
    void Lid(bool isTop)
    {
        float high = half.Y * 2, wide = half.X - .05f, deep = half.Z - .05f;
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

    // What one still knows a car by: its face to one side, its tail to the other.
    void Nose(bool isFront)
    {
        float high = half.Y * 2, face = -half.Z, lean = kind % 3 * 5 - 7;
        using (b.Place(half.X * (kind % 3 == 1 ? -.2f : .14f), high * .47f, face, 0, 0, lean))
        {
            float wide = half.X * .56f;
            if (isFront)
            {
                b.Slab(chrome, 0, 0, .015f, wide * 1.5f, .2f, .06f);
                b.Patch(Hollow.Tint(.6f), 0, .025f, -.022f, wide * 1.4f, .15f);
                for (int tooth = -3; tooth <= 3 && !b.Coarse; tooth++)
                    using (b.Place(tooth * wide * .2f, .025f, -.028f, 0, 0, tooth * tooth % 5 * 3 - 4)) b.Patch(chrome, 0, 0, 0, .03f, .15f);
            }
            else
            {
                b.Slab(Hollow, 0, .02f, .01f, .5f, .15f, .05f);
                b.Patch(Ivory.Tint(1.2f), 0, .035f, -.022f, .46f, .12f);
                if (!b.Coarse) b.Words(Petrol.Tint(.5f), $"{kind * 37 % 90 + 10} RY", 0, .095f, -.03f, .085f);
            }
        }
        float lamp = half.X * (kind % 3 == 1 ? .7f : -.66f), at = high * (kind % 3 == 1 ? .62f : .54f);
        if (!isFront)
        {
            b.Slab(chrome, lamp, at - .1f, face + .02f, .2f, .2f, .07f);
            b.Patch(Palette.Orange with { Gloss = .8f }, lamp, at - .08f, face - .022f, .16f, .1f);
        }
        else if (b.Coarse)
        {
            b.Spot(chrome, lamp, at, face - .01f, .13f, 8);
            b.Spot(Ivory.Tint(1.25f), lamp, at, face - .02f, .1f, 8);
        }
        else b.Headlamp(lamp, at, face + .01f, .12f, kind % 2 == 0);
        // Its bumper has been bent round it.
        b.Paint = chrome;
        float low = high * .2f, fall = high * (isFront ? .09f : -.07f);
        if (b.Coarse) using (b.Place(0, low, face, 0, 0, isFront ? -5 : 4)) b.Slab(chrome, 0, -.05f, .01f, half.X * 1.8f, .09f, .06f);
        else b.Hose([new(-half.X * .97f, low + fall, face * .7f), new(-half.X * .95f, low + fall, face), new(-half.X * .2f, low + fall * .2f, face - .015f),
            new(half.X * .3f, low - fall * .8f, face + .01f), new(half.X * .94f, low - fall, face)], .05f, 6, 2);
    }

    // Between the folds of a short side: pressed flat, and on its way out.
    void FlatWheel(float deep)
    {
        using var _ = b.Place(half.Z * .1f, half.Y * .86f, -deep, 0, 0, 14 - kind % 3 * 12);
        using var pressed = b.Place(Matrix4x4.CreateScale(1.16f, .66f, 1));
        float size = MathF.Min(.36f, half.Z * .62f);
        if (b.Coarse)
        {
            b.Spot(Tread, 0, 0, -.02f, size, 10);
            b.Spot(chrome.Tint(.7f), 0, 0, -.035f, size * .58f, 8);
        }
        else b.RoadWheel(chrome.Tint(.8f), 0, 0, -.01f, size, .09f);
    }
}
