using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press leaves of a car: a cube of folded sheet steel. On one side one still knows its face, with both lamps, and on the other a wheel
/// that was caught in between; both are as large as ever. It stands on y, its face towards -z.
sealed class PressedCar
{
    // Where the corners of each fold stand on a side of the cube, from -1 to 1.
    static readonly float[] near = [-.9f, -.5f, 0, .5f, .9f], far = [-.9f, .9f];

    static readonly Paint chrome = Zinc.Tint(1.1f) with { Gloss = .8f, Rough = .25f }, dark = Hollow.Tint(.6f);

    readonly MeshBuilder b;
    readonly Paint paint, roof;
    readonly int kind;
    readonly Vector3 half;
    readonly float high;
    readonly float[] along;

    /// <param name="isTop">Whether its lid shows.</param>
    public static void Build(MeshBuilder b, Vector3 size, Paint paint, int kind, bool isTop) => new PressedCar(b, size, paint, kind).Build(isTop);

    PressedCar(MeshBuilder b, Vector3 size, Paint paint, int kind)
    {
        (this.b, this.kind, half, high, along) = (b, kind, size / 2, size.Y, b.Coarse ? far : near);
        this.paint = paint with { Gloss = .45f, Grain = Grain.Rust, Rough = .4f };
        roof = kind % 2 == 0 ? Ivory.Tint(.95f) with { Gloss = .4f, Grain = Grain.Rust, Rough = .4f } : this.paint.Tint(.8f);
    }

    void Build(bool isTop)
    {
        // How high each fold reaches, and what it was: wings and doors, the floor, the roof.
        ReadOnlySpan<(float Top, Paint Paint)> folds = (kind % 3) switch
        {
            0 => [(.34f, paint), (.74f, paint.Tint(.94f)), (1, roof)],
            1 => [(.24f, Rust.Tint(.85f)), (.64f, paint), (1, paint.Tint(1.06f))],
            _ => [(.4f, paint), (.66f, roof), (1, paint)],
        };
        float from = 0;
        foreach (var (top, sheet) in folds)
        {
            Fold(from, top, sheet);
            from = top;
        }
        if (isTop) Lid(folds[^1].Paint);
        if (b.Distant) return;
        Face();
        using (b.Place(0, 0, 0, 180)) Wheel();
    }

    // It comes out of the dark, turns round a worn edge, and goes in again.
    void Fold(float from, float to, Paint sheet)
    {
        float edge = float.Lerp(from, to, .5f + .16f * MathF.Sin(kind * 1.7f + to * 9)), worn = b.Coarse ? 0 : .012f / high;
        Strip(from, .075f, sheet.Towards(dark, .75f), edge - worn, 0, sheet.Tint(.94f));
        if (!b.Coarse) Strip(edge - worn, 0, sheet.Tint(1.3f), edge + worn, 0, sheet.Tint(1.3f));
        Strip(edge + worn, 0, sheet.Tint(1.06f), to, to == 1 ? .03f : .075f, to == 1 ? sheet : sheet.Towards(dark, .6f));
    }

    void Strip(float low, float lowIn, Paint lowPaint, float up, float upIn, Paint upPaint)
    {
        int first = b.Vertices.Count, corners = along.Length * 4;
        for (int corner = 0; corner <= corners; corner++)
        {
            Vector3 foot = On(corner, low, lowIn), top = On(corner, up, upIn);
            var normal = Vector3.Normalize(Vector3.Cross(top - foot, On(corner + 1, low, lowIn) - On(corner - 1, low, lowIn)));
            b.Paint = upPaint;
            b.Add(top, normal, new(corner * .2f, top.Y));
            b.Paint = lowPaint;
            b.Add(foot, normal, new(corner * .2f, foot.Y));
        }
        b.Weave(first, 2);
    }

    // Around the cube from its face over +x. Folds run up and down a little, and here and there they are pressed in.
    Vector3 On(int corner, float up, float inwards)
    {
        int corners = along.Length * 4;
        corner = (corner + corners) % corners;
        int side = corner / along.Length;
        float at = along[corner % along.Length], round = (side + at / 2) * MathF.PI / 2;
        float dent = MathF.Max(0, MathF.Sin(round * 3 + kind * 2.1f + up * 7)) * .035f, flat = 4 * up * (1 - up);
        up += flat * (.035f * MathF.Sin(round * 2 + kind) + .025f * MathF.Sin(round * 5 + kind * 3 + up * 4));
        inwards += dent * MathF.Min(1, flat * 2);
        if (side == 2 && at is > -.8f and < .8f) inwards += .09f * MathF.Min(1, flat * 1.4f);     // the wheel's bed
        Vector2 place = side switch
        {
            0 => new(at * half.X, inwards - half.Z),
            1 => new(half.X - inwards, at * half.Z),
            2 => new(-at * half.X, half.Z - inwards),
            _ => new(inwards - half.X, -at * half.Z),
        };
        return new(place.X, up * high, place.Y);
    }

    // The plate has pressed it flat, but for a hollow.
    void Lid(Paint sheet)
    {
        int first = b.Vertices.Count, corners = along.Length * 4;
        ReadOnlySpan<(float Share, float Deep, float Light)> rings = b.Coarse ? [(1, 0, 1), (0, .03f, .9f)] : [(1, 0, 1.1f), (.62f, .01f, 1.04f), (0, .06f, .8f)];
        for (int corner = 0; corner <= corners; corner++)
            foreach (var (share, deep, light) in rings)
            {
                b.Paint = sheet.Tint(light);
                var at = On(corner, 1, .03f) * new Vector3(share, 1, share);
                at.Y -= deep;
                b.Add(at, Vector3.Normalize(new(-at.X * deep * 3, 1, -at.Z * deep * 3)), new(at.X, at.Z));
            }
        b.Weave(first, rings.Length);
    }

    // Lamps, mouth and bumper, bent as the press left them.
    void Face()
    {
        float wide = half.X * .9f, lean = kind % 3 * 3 - 3, lamp = MathF.Min(.125f, high * .12f);
        using var _ = b.Place(0, high * (.44f + kind % 2 * .06f), -half.Z, 0, 0, lean);
        b.Chunk(paint.Tint(1.04f), 0, -lamp * 1.25f, .06f, wide * 2, lamp * 2.5f, .1f);
        float mouth = wide - lamp * 2.6f;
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
