using System;
using System.Collections.Generic;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press leaves of a car: a cube of creased sheet steel that shows on every side what it was. Its face has both lamps, its back a wheel that was
/// caught in between, its outer side a door, and all around it lies what is left of its windows. It stands on y, its face towards -z.
sealed class PressedCar
{
    // Where a side is creased from top to bottom, from -1 to 1: sheet breaks, it does not bend. Door and windows end at the outer ones.
    static readonly float[] near = [-1, -.72f, -.2f, .28f, .74f, 1], far = [-1, 1];

    const float Deep = .075f;       // metres: where two folds meet

    static readonly Paint chrome = Zinc.Tint(1.1f) with { Gloss = .8f, Rough = .25f }, dark = Hollow.Tint(.6f),
        pane = Petrol.Tint(.42f) with { Gloss = .9f };

    readonly MeshBuilder b;
    readonly Paint paint, roof;
    readonly int kind;
    readonly Vector3 half;
    readonly float high;
    readonly float[] creases;
    readonly List<(float Up, float Inwards)> rows = [];         // from the foot up

    /// <param name="isTop">Whether its lid shows.</param>
    /// <param name="outer">The side on which nothing stands beside it: 1 towards +x.</param>
    public static void Build(MeshBuilder b, Vector3 size, Paint paint, int kind, bool isTop, int outer) =>
        new PressedCar(b, size, paint, kind).Build(isTop, outer);

    PressedCar(MeshBuilder b, Vector3 size, Paint paint, int kind)
    {
        (this.b, this.kind, half, high, creases) = (b, kind, size / 2, size.Y, b.Coarse ? far : near);
        this.paint = paint with { Gloss = .6f, Grain = Grain.Rust, Rough = .3f };
        roof = kind % 2 == 0 ? Ivory.Tint(.95f) with { Gloss = .5f, Grain = Grain.Rust, Rough = .35f } : this.paint.Tint(.8f);
    }

    void Build(bool isTop, int outer)
    {
        // How high each fold reaches: the floor, two of the doors, the windows, the roof.
        ReadOnlySpan<float> folds = (kind % 3) switch
        {
            0 => [.13f, .4f, .64f, .84f, 1],
            1 => [.17f, .36f, .66f, .87f, 1],
            _ => [.12f, .42f, .6f, .81f, 1],
        };
        Fold(0, folds[0], Rust.Tint(.85f), Rust.Tint(1.2f));
        Fold(folds[0], folds[1], paint.Tint(.94f), paint.Tint(1.5f));
        Fold(folds[1], folds[2], paint, chrome);                                // its trim
        Fold(folds[2], folds[3], roof, chrome.Tint(1.15f), hasPanes: true);
        Fold(folds[3], 1, roof, roof.Tint(1.4f));
        if (isTop) Lid(roof);
        Face();
        using (b.Place(0, 0, 0, 180)) Wheel();
        if (!b.Distant) Door(outer > 0 ? 1 : 3, folds[0], folds[2]);
    }

    // It comes out of the dark, breaks at an edge that shows what it is made of, and goes in again.
    void Fold(float from, float to, Paint sheet, Paint edge, bool hasPanes = false)
    {
        float at = float.Lerp(from, to, .5f + .26f * MathF.Sin(kind * 1.7f + to * 9)), worn = b.Coarse ? 0 : .007f / high, last = to == 1 ? .03f : Deep;
        Strip(from, Deep, sheet.Towards(dark, .6f), at - worn, 0, sheet.Tint(.9f), hasPanes);
        if (!b.Coarse) Strip(at - worn, 0, edge, at + worn, 0, edge);
        Strip(at + worn, 0, sheet.Tint(1.1f), to, last, to == 1 ? sheet : sheet.Towards(dark, .35f), hasPanes);
        rows.AddRange([(from, Deep), (at, 0), (to, last)]);
    }

    void Strip(float low, float lowIn, Paint lowPaint, float up, float upIn, Paint upPaint, bool hasPanes = false)
    {
        for (int side = 0; side < 4; side++)
            for (int i = 1; i < creases.Length; i++)
            {
                Vector3 foot = On(side, creases[i - 1], low, lowIn), top = On(side, creases[i], up, upIn),
                    footAfter = On(side, creases[i], low, lowIn), topBefore = On(side, creases[i - 1], up, upIn);
                var normal = Vector3.Normalize(Vector3.Cross(top - foot, footAfter - topBefore));
                bool isPane = hasPanes && (b.Coarse || i > 1 && i < creases.Length - 1);
                // Splinters look different ways: one shows the sky, the next one the dark behind it.
                float sky = 1 + MathF.Abs(MathF.Sin(side * 2.3f + i * 1.9f + up * 11 + kind)) * (b.Coarse ? .4f : 1.5f);
                var glass = pane with { Gloss = b.Coarse ? .2f : .6f };
                Paint below = isPane ? glass.Tint(sky * .8f) : lowPaint, above = isPane ? glass.Tint(sky * 1.2f) : upPaint;
                b.Quad(Corner(foot, below), Corner(footAfter, below), Corner(top, above), Corner(topBefore, above));

                int Corner(Vector3 at, Paint paint)
                {
                    b.Paint = paint;
                    return b.Add(at, normal, new(side + creases[i] * .5f, at.Y));
                }
            }
    }

    // On a side of the cube, from its face over +x. Folds run up and down, and every other crease is pressed in.
    Vector3 On(int side, float at, float up, float inwards)
    {
        float flat = MathF.Min(1, 8 * up * (1 - up)), chance = MathF.Sin((side + at / 2 + 4) % 4 * 7.3f + kind * 2.1f);
        inwards += MathF.Abs(at) < 1 ? .045f * flat * (1 + MathF.Sin(chance * 9 + up * 14)) : .02f * flat * (1 + chance);
        up += .045f * flat * chance;
        float x = at * (half.X - inwards), z = at * (half.Z - inwards);
        Vector2 place = side switch
        {
            0 => new(x, inwards - half.Z),
            1 => new(half.X - inwards, z),
            2 => new(-x, half.Z - inwards),
            _ => new(inwards - half.X, -z),
        };
        return new(place.X, up * high, place.Y);
    }

    // The plate has pressed it flat, but for a hollow.
    void Lid(Paint sheet)
    {
        b.Paint = sheet.Tint(.8f);
        int heart = b.Add(new(0, high - .06f, 0), Vector3.UnitY, default);
        b.Paint = sheet.Tint(1.1f);
        for (int side = 0; side < 4; side++)
            for (int i = 1; i < creases.Length; i++) b.Triangle(heart, Rim(side, creases[i - 1]), Rim(side, creases[i]));

        int Rim(int side, float at)
        {
            var place = On(side, at, 1, .03f);
            return b.Add(place, Vector3.Normalize(new(-place.X * .2f, 1, -place.Z * .2f)), new(place.X, place.Z));
        }
    }

    // It was pressed along with the sheet around it: one knows it by the gap that follows all folds, and by its handle.
    void Door(int side, float from, float to)
    {
        const float gap = .011f;
        for (int row = 1; row < rows.Count; row++)
        {
            var (low, up) = (rows[row - 1], rows[row]);
            if (low.Up < from || up.Up > to || low.Up == up.Up) continue;
            Lay(dark, 1, -gap, gap, 0, 1, .006f);
            Lay(dark, near.Length - 2, -gap, gap, 0, 1, .006f);
            if (b.Coarse || up.Up == to || row < 4) continue;
            Lay(dark, near.Length - 3, .07f, .25f, .62f, .86f, .012f);
            Lay(chrome.Tint(1.2f), near.Length - 3, .08f, .25f, .7f, .88f, .024f);

            // On the sheet between these rows: metres along it from a crease, and shares of its height.
            void Lay(Paint paint, int crease, float start, float end, float foot, float top, float proud)
            {
                b.Paint = paint;
                b.Flat(side == 1 ? Vector3.UnitX : -Vector3.UnitX, At(start, foot), At(end, foot), At(end, top), At(start, top));

                Vector3 At(float along, float share)
                {
                    Vector3 here = Vector3.Lerp(On(side, near[crease], low.Up, low.Inwards - proud), On(side, near[crease], up.Up, up.Inwards - proud), share),
                        next = Vector3.Lerp(On(side, near[crease + 1], low.Up, low.Inwards - proud), On(side, near[crease + 1], up.Up, up.Inwards - proud), share);
                    return here + Vector3.Normalize(next - here) * along;
                }
            }
        }
    }

    // Lamps, mouth and bumper, bent as the press left them.
    void Face()
    {
        float wide = half.X * .9f, lean = kind % 3 * 3 - 3, lamp = MathF.Min(.125f, high * .12f);
        using var _ = b.Place(0, high * (.44f + kind % 2 * .06f), -half.Z, 0, 0, lean);
        float mouth = wide - lamp * 2.6f;
        if (b.Distant)
        {
            b.Patch(chrome, 0, -lamp * 2.2f, -.01f, wide * 2, .1f);
            b.Patch(dark, 0, -lamp * .8f, -.01f, mouth * 2, lamp * 1.6f);
            foreach (int side in LeftAndRight) b.Spot(Ivory.Tint(1.1f), side * (wide - lamp * 1.25f), 0, -.01f, lamp, 6);
            return;
        }
        b.Chunk(paint.Tint(1.04f), 0, -lamp * 1.25f, .06f, wide * 2, lamp * 2.5f, .1f);
        b.Slab(chrome, 0, -lamp * .8f, .01f, mouth * 2, lamp * 1.6f, .03f);
        b.Patch(dark, 0, -lamp * .62f, -.01f, mouth * 1.88f, lamp * 1.24f);
        for (int tooth = -2; tooth <= 2 && !b.Coarse; tooth++)
            using (b.Place(tooth * mouth * .34f, 0, -.016f, 0, 0, tooth * tooth % 3 * 5 - 4)) b.Patch(chrome, 0, -lamp * .62f, 0, .03f, lamp * 1.24f);
        foreach (int side in LeftAndRight)
            b.Headlamp(side * (wide - lamp * 1.25f), side * lamp * .12f, .008f, lamp, (kind + side) % 4 == 0);
        b.Paint = chrome;
        float low = -lamp * 1.95f, sag = -.04f * (kind % 2 * 2 - 1);
        if (b.Coarse) b.Slab(chrome, 0, low - .04f, .02f, wide * 2, .09f, .08f);
        else
            b.Hose([new(-wide * 1.04f, low, .05f), new(-wide * .5f, low + sag * .3f, -.005f), new(wide * .1f, low + sag, .01f),
                new(wide * 1.04f, low - sag * .4f, .05f)], .05f, 6, 2);
    }

    void Wheel()
    {
        float radius = MathF.Min(.3f, high * .28f);
        var rim = kind % 2 == 0 ? chrome : Ivory;
        using var _ = b.Place(half.X * (kind % 3 - 1) * .2f, high * .48f, -half.Z, kind % 2 * 6 - 3, 0, kind * 40);
        if (!b.Coarse)
        {
            b.RoadWheel(rim, 0, 0, -.02f, radius, .16f);
            return;
        }
        b.Spot(Tread, 0, 0, -.02f, radius, 10);
        b.Spot(rim, 0, 0, -.035f, radius * .6f, 8);
    }
}
