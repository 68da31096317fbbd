using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press leaves of a car: a cube of creased sheet steel that shows on every side what it was. Its face has both lamps, its back a wheel that was
/// caught in between, and its outer side a door; all are as large as ever. It stands on y, its face towards -z.
sealed class PressedCar
{
    // Where a side is creased from top to bottom, from -1 to 1: sheet breaks, it does not bend.
    static readonly float[] near = [-1, -.36f, .3f, 1], far = [-1, 1];

    static readonly Paint chrome = Zinc.Tint(1.1f) with { Gloss = .8f, Rough = .25f }, dark = Hollow.Tint(.6f),
        pane = Petrol.Tint(.42f) with { Gloss = .9f };

    readonly MeshBuilder b;
    readonly Paint paint, roof;
    readonly int kind;
    readonly Vector3 half;
    readonly float high;
    readonly float[] creases;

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
        // How high each fold reaches, and what it was: the floor, wings and doors, the roof.
        ReadOnlySpan<(float Top, Paint Paint)> folds = (kind % 3) switch
        {
            0 => [(.12f, Rust.Tint(.8f)), (.62f, paint), (.78f, paint.Tint(.9f)), (1, roof)],
            1 => [(.2f, Rust.Tint(.85f)), (.34f, paint.Tint(.9f)), (.84f, paint), (1, roof)],
            _ => [(.16f, paint.Tint(.85f)), (.7f, paint), (.86f, roof), (1, paint)],
        };
        float from = 0;
        foreach (var (top, sheet) in folds)
        {
            Fold(from, top, sheet);
            from = top;
        }
        if (isTop) Lid(folds[^1].Paint);
        Face();
        using (b.Place(0, 0, 0, 180)) Wheel();
        using (b.Place(0, 0, 0, outer * -90)) Door();
    }

    // It comes out of the dark, breaks at a worn edge, and goes in again.
    void Fold(float from, float to, Paint sheet)
    {
        const float deep = .07f;        // where it meets the next one
        float edge = float.Lerp(from, to, .5f + .3f * MathF.Sin(kind * 1.7f + to * 9)), worn = b.Coarse ? 0 : .006f / high;
        Strip(from, deep, sheet.Towards(dark, .75f), edge - worn, 0, sheet.Tint(.94f));
        if (!b.Coarse) Strip(edge - worn, 0, sheet.Tint(1.5f), edge + worn, 0, sheet.Tint(1.5f));
        Strip(edge + worn, 0, sheet.Tint(1.06f), to, to == 1 ? .03f : deep, to == 1 ? sheet : sheet.Towards(dark, .6f));
    }

    void Strip(float low, float lowIn, Paint lowPaint, float up, float upIn, Paint upPaint)
    {
        for (int side = 0; side < 4; side++)
            for (int i = 1; i < creases.Length; i++)
            {
                Vector3 foot = On(side, creases[i - 1], low, lowIn), top = On(side, creases[i], up, upIn),
                    footAfter = On(side, creases[i], low, lowIn), topBefore = On(side, creases[i - 1], up, upIn);
                var normal = Vector3.Normalize(Vector3.Cross(top - foot, footAfter - topBefore));
                b.Quad(Corner(foot, lowPaint), Corner(footAfter, lowPaint), Corner(top, upPaint), Corner(topBefore, upPaint));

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
        inwards += MathF.Abs(at) < 1 ? .035f * flat * (1 + MathF.Sin(chance * 9 + up * 14)) : .02f * flat * (1 + chance);
        up += .03f * flat * chance;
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

    // Its lower half still stands, its window was folded down on it. Dark glass, a bright frame, a handle: by these one knows it from afar.
    void Door()
    {
        float wide = half.Z * 1.5f, door = high * .36f, window = high * .24f, lean = kind % 3 * 3 - 3, proud = b.Coarse ? .01f : .03f;
        using var _ = b.Place(half.Z * (kind % 2 * .12f - .06f), high * .16f, b.Coarse ? -half.X : .015f - half.X, 0, 0, lean);
        if (b.Coarse) b.Patch(paint.Tint(1.1f), 0, 0, -proud, wide, door);
        else b.Chunk(paint.Tint(1.1f), 0, 0, 0, wide, door, proud * 2);
        using (b.Place(0, door, -proud, 0, -4, -lean * 1.6f))
        {
            b.Patch(chrome, 0, 0, -.004f, wide * .92f, window);
            b.Patch(pane, 0, .04f, -.014f, wide * .92f - .1f, window - .08f);
        }
        b.Patch(chrome.Tint(1.2f), wide * .3f, door * .7f, -proud - .014f, .17f, .04f);
        if (b.Coarse) return;
        using (b.Place(0, door, -proud, 0, -4, -lean * 1.6f))                   // the sky in it, on both sides of a crack
        {
            float left = wide * -.4f, top = window - .05f;
            b.Decal(pane.Tint(2.1f), -.02f, [new(left + .02f, .05f), new(left + .16f, .05f), new(left + .3f, top), new(left + .18f, top)]);
            b.Decal(pane.Tint(1.6f), -.02f, [new(left + .2f, .05f), new(left + .24f, .05f), new(left + .38f, top), new(left + .34f, top)]);
            b.Decal(chrome, -.026f, [new(wide * .1f, .05f), new(wide * .12f, .05f), new(wide * .2f, top * .6f), new(wide * .16f, top)]);
        }
        // A fold across its sheet: dark above, and its edge takes the light.
        Vector2 from = new(wide * -.44f, door * .7f), to = new(wide * .16f, door * .46f), down = new(0, -.022f);
        b.Decal(paint.Tint(.66f), -proud - .006f, [from, to, to + down, from + down * 1.6f]);
        b.Decal(paint.Tint(1.5f), -proud - .006f, [from + down * 1.6f, to + down, to + down * 1.7f, from + down * 2.4f]);
        b.Patch(dark, wide * .3f, door * .7f - .022f, -proud - .008f, .19f, .024f);
        b.Patch(chrome, 0, door * .3f, -proud - .008f, wide * .96f, .03f);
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
