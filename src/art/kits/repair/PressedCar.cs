using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press leaves of a car: flat as a chest, but one still knows its bonnet, its cabin and its boot. It lies along x, its face towards +x;
/// the next one lies on its roof.
sealed class PressedCar
{
    enum Sheet { Body, Glass, Roof }

    /// A cut across it.
    /// <param name="Along">-1 at its tail, 1 at its face.</param>
    /// <param name="Top">A share of its height.</param>
    /// <param name="Side">What it has above its belt from the last cut to this one.</param>
    /// <param name="Over">And what lies on top there.</param>
    readonly record struct Cut(float Along, float Top, Sheet Side = Sheet.Body, Sheet Over = Sheet.Body);

    static readonly Cut[]
        fine =
        [
            new(-1, .72f), new(-.86f, .86f), new(-.68f, .7f), new(-.54f, .76f), new(-.43f, .99f, Sheet.Roof, Sheet.Glass), new(-.12f, .93f, Sheet.Glass, Sheet.Roof),
            new(-.03f, 1, Sheet.Roof, Sheet.Roof), new(.25f, .95f, Sheet.Glass, Sheet.Roof), new(.33f, .98f, Sheet.Roof, Sheet.Roof), new(.47f, .7f, Sheet.Roof, Sheet.Glass),
            new(.62f, .92f), new(.8f, .76f), new(1, .7f),
        ],
        coarse = [new(-1, .72f), new(-.54f, .74f), new(-.43f, .99f, Sheet.Roof, Sheet.Glass), new(.33f, .98f, Sheet.Glass, Sheet.Roof), new(.47f, .7f, Sheet.Roof, Sheet.Glass),
            new(.62f, .92f), new(1, .7f)],
        distant = [new(-1, .7f), new(-.43f, 1), new(.33f, 1, Sheet.Glass, Sheet.Roof), new(1, .65f)];

    // One half of a cut, from its belly to its top, whose height each cut has itself.
    static readonly (float Up, float Out, float Light)[] ring = [(.04f, .82f, .45f), (.15f, .96f, .8f), (.38f, 1, 1.14f), (.56f, .95f, .98f), (1, .84f, 1.1f)];

    static readonly Paint
        chrome = Zinc.Tint(1.02f) with { Gloss = .8f, Rough = .25f },
        glass = new(0x24404C, .6f);

    readonly MeshBuilder b;
    readonly Paint paint, roof;
    readonly int kind;
    readonly Vector3 half;
    readonly Cut[] cuts;

    public static void Build(MeshBuilder b, Vector3 size, Paint paint, int kind) => new PressedCar(b, size, paint, kind).Build();

    PressedCar(MeshBuilder b, Vector3 size, Paint paint, int kind)
    {
        (this.b, this.kind, half) = (b, kind, size / 2);
        cuts = b.Distant ? distant : b.Coarse ? coarse : fine;
        this.paint = paint with { Gloss = .45f, Grain = Grain.Rust, Rough = .5f };
        roof = kind % 3 == 0 ? Ivory.Tint(.95f) with { Gloss = .4f, Grain = Grain.Rust } : this.paint.Tint(.8f);
    }

    void Build()
    {
        for (int cut = 1; cut < cuts.Length; cut++) Between(cut - 1, cut);
        foreach (int end in LeftAndRight)
        {
            int last = end < 0 ? 0 : cuts.Length - 1;
            for (int row = 1; row < ring.Length; row++)
                Sheeting(paint, new(end, 0, 0), (last, row - 1, -1), (last, row, -1), (last, row, 1), (last, row - 1, 1));
            if (!b.Distant) using (b.Place(0, 0, 0, end * -90)) Nose(isFront: end > 0);
        }
        foreach (int side in LeftAndRight)
            using (b.Place(0, 0, 0, side < 0 ? 0 : 180)) Flank(-side);
    }

    static float Chance(int one, int other, int third)
    {
        float wave = MathF.Sin(one * 12.99f + other * 78.23f + third * 37.72f) * 437.58f;
        return wave - MathF.Floor(wave);
    }

    // Both sides, and what lies on top between them.
    void Between(int from, int to)
    {
        var cut = cuts[to];
        foreach (int side in LeftAndRight)
            for (int row = 1; row < ring.Length; row++)
            {
                if (b.Coarse && row == 1) continue;         // as one with the next
                int below = b.Coarse && row == 2 ? 0 : row - 1;
                var sheet = row == ring.Length - 1 && cut.Side == Sheet.Glass ? glass : paint;
                Sheeting(sheet, new(0, 0, side), (from, below, side), (to, below, side), (to, row, side), (from, row, side));
            }
        int top = ring.Length - 1;
        Sheeting(Of(cut.Over), Vector3.UnitY, (from, top, -1), (to, top, -1), (to, top, 1), (from, top, 1));

        Paint Of(Sheet sheet) => sheet switch { Sheet.Glass => glass, Sheet.Roof => roof, _ => paint };
    }

    // A flat piece of metal: where it has been pushed in it is dark, and its folds are sharp.
    void Sheeting(Paint sheet, Vector3 outwards, params ReadOnlySpan<(int Cut, int Row, int Side)> corners)
    {
        Span<Vector3> at = stackalloc Vector3[4];
        for (int i = 0; i < 4; i++) at[i] = At(corners[i].Cut, corners[i].Row, corners[i].Side);
        var normal = Vector3.Normalize(Vector3.Cross(at[2] - at[0], at[3] - at[1]));
        if (Vector3.Dot(normal, outwards) < 0) normal = -normal;
        int first = b.Vertices.Count;
        for (int i = 0; i < 4; i++)
        {
            b.Paint = sheet.Tint(ring[corners[i].Row].Light - Dent(corners[i].Cut, corners[i].Row, corners[i].Side) * 4.5f);
            b.Add(at[i], Rounded(normal, outwards, corners[i].Row, corners[i].Side), new(at[i].X, at[i].Y + at[i].Z * outwards.Y));
        }
        b.Quad(first, first + 1, first + 2, first + 3);
        if (sheet == glass && !b.Coarse) Shatter(at, normal);
    }

    // Sheet metal bends before it folds: light runs on from piece to piece, and shows the folds besides.
    static Vector3 Rounded(Vector3 normal, Vector3 outwards, int row, int side)
    {
        if (outwards.X != 0) return normal;
        ReadOnlySpan<float> up = [-.5f, -.15f, .1f, .3f, .9f];
        var soft = outwards.Y > 0 ? new Vector3(0, 1, side * .35f) : new(0, up[row], side);
        return Vector3.Normalize(Vector3.Lerp(normal, Vector3.Normalize(soft), .65f));
    }

    // The press has burst it: a hole, and cracks that run from it to the frame.
    void Shatter(ReadOnlySpan<Vector3> pane, Vector3 normal)
    {
        const int rays = 9;
        var hit = Vector3.Lerp(Vector3.Lerp(pane[0], pane[1], .42f), Vector3.Lerp(pane[3], pane[2], .58f), .45f);
        Vector3 along = pane[1] - pane[0], up = pane[3] - pane[0];
        int first = b.Vertices.Count;
        b.Paint = Hollow.Tint(.4f);
        for (int ray = 0; ray < rays; ray++) b.Add(At(ray, ray % 2 == 0 ? .3f : .17f, .008f), normal, default);
        for (int ray = 2; ray < rays; ray++) b.Triangle(first, first + ray - 1, first + ray);
        b.Paint = new(0x98B4BC, .5f);
        for (int ray = 0; ray < rays; ray += 2)
        {
            Vector3 from = At(ray, .3f, .016f), to = At(ray + .3f, .44f, .016f), aside = Vector3.Normalize(Vector3.Cross(to - from, normal)) * .006f;
            b.Flat(normal, from - aside, from + aside, to + aside * .3f, to - aside * .3f);
        }

        Vector3 At(float ray, float share, float proud)
        {
            var (sin, cos) = MathF.SinCos(ray * MathF.Tau / rays + kind);
            return hit + along * (cos * share) + up * (sin * share) + normal * proud;
        }
    }

    Vector3 At(int cut, int row, int side)
    {
        var (along, top, _, _) = cuts[cut];
        var (up, wide, _) = ring[row];
        bool isEnd = cut == 0 || cut == cuts.Length - 1, isTop = row == ring.Length - 1;
        float x = along * half.X, y = MathF.Min(isTop ? top : up, top) * half.Y * 2;
        if (!isEnd && !b.Coarse) x += (Chance(cut, row, side + kind) - .5f) * .07f;
        // The press has not come down evenly: its folds go up here and down there. It still carries the next one with its roof.
        if (row is 2 or 3) y += MathF.Sin(x * 2.9f + kind * 1.7f) * half.Y * .13f;
        return new(x, y, side * (half.Z * wide - Dent(cut, row, side)));
    }

    // Metres.
    float Dent(int cut, int row, int side)
    {
        float chance = Chance(cut + 3, row, side * 2 + kind);
        return b.Coarse || row == 0 ? 0 : chance * chance * .1f;
    }

    // Its face, or its tail, towards -z.
    void Nose(bool isFront)
    {
        float high = half.Y * 2, face = -half.X, wide = half.Z, lean = kind % 3 * 4 - 4;
        using (b.Place(0, high * .33f, face, 0, 0, lean))
            if (isFront)
            {
                b.Slab(chrome, 0, -.01f, .01f, wide * .8f, .15f, .06f);
                b.Patch(Hollow.Tint(.6f), 0, .01f, -.026f, wide * .72f, .11f);
                for (int tooth = -3; tooth <= 3 && !b.Coarse; tooth++)
                    using (b.Place(tooth * wide * .1f, .01f, -.032f, 0, 0, tooth * tooth % 5 * 3 - 4)) b.Patch(chrome, 0, 0, 0, .026f, .11f);
            }
            else
            {
                b.Slab(Ivory.Tint(1.2f), 0, .005f, -.01f, .36f, .12f, .03f);
                if (!b.Coarse) b.Words(Petrol.Tint(.5f), $"{kind * 37 % 90 + 10} RY", 0, .065f, -.03f, .066f);
            }
        foreach (int side in LeftAndRight)
        {
            float x = side * (wide - .15f), y = high * .46f + side * lean * .005f;
            if (!isFront) b.Slab(Palette.Orange with { Gloss = .8f }, x, y - .06f, face + .01f, .15f, .1f, .06f);
            else if (b.Coarse) b.Spot(Ivory.Tint(1.25f), x, y, face - .02f, .09f, 8);
            else
                using (b.Place(x, y, face - .02f, side * 14, side * lean * 3))          // they stare past each other
                    b.Headlamp(0, 0, 0, .095f, isBroken: side * (kind % 4 - 1) > 0);
        }
        // Its bumper has been bent round it.
        b.Paint = chrome;
        float low = high * .15f, fall = high * (isFront ? .07f : -.06f);
        if (b.Coarse) using (b.Place(0, low, face, 0, 0, isFront ? -3 : 2)) b.Slab(chrome, 0, -.04f, -.01f, wide * 1.9f, .08f, .06f);
        else b.Hose([new(-wide * .98f, low + fall, face * .84f), new(-wide * .96f, low + fall, face - .03f), new(-wide * .2f, low + fall * .2f, face - .05f),
            new(wide * .3f, low - fall * .8f, face - .02f), new(wide * 1.02f, low - fall, face - .06f)], .042f, 5, 1);
    }

    // Towards -z: a door that no longer shuts, and the wheels, wrung off their axles and pressed oval. One or the other is gone.
    void Flank(int way)
    {
        float high = half.Y * 2, wide = half.Z, size = high * .36f;
        foreach (int end in LeftAndRight)
        {
            float x = end * half.X * .66f;
            b.Spot(Hollow.Tint(.7f), x, high * .27f, -wide - .005f, size * 1.04f, b.Coarse ? 8 : 12);
            if (Chance(end + 2, way, kind) < .24f)           // only its drum is left
            {
                if (b.Coarse) b.Spot(Zinc.Tint(.7f), x, high * .27f, -wide - .017f, size * .55f, 8);
                else b.Turned(x, high * .27f, -wide - .01f, 12, (size * .56f, 0, Rust.Tint(.7f)), (size * .56f, -.05f, Rust), (size * .24f, -.056f, Rust.Tint(.8f)),
                    (size * .22f, -.1f, Zinc), (0, -.1f, Zinc.Tint(1.2f)));
                continue;
            }
            using var _ = b.Place(x + end * .03f, high * .25f, -wide, (Chance(end + 2, way + 5, kind) - .5f) * 44, 0, end * 12);
            using var pressed = b.Place(Matrix4x4.CreateScale(1.14f, .84f, 1));
            var rim = kind % 2 == 0 ? chrome : Ivory;
            if (b.Coarse)
            {
                b.Spot(Tread, 0, 0, -.05f, size, 10);
                b.Spot(rim, 0, 0, -.062f, size * .58f, 8);
            }
            else b.Turned(0, 0, -.085f, 14, (size, .13f, Tread), (size, .02f, Tread), (size * .93f, 0, Tread.Tint(1.3f)), (size * .6f, .004f, rim.Tint(1.1f)),
                (size * .5f, .04f, rim.Tint(.8f)), (size * .2f, .014f, rim.Tint(1.1f)));
        }
        if (b.Coarse) return;
        foreach (float joint in (ReadOnlySpan<float>)[-.3f, .02f, .34f])
            b.Patch(paint.Tint(.28f), joint * way * half.X, high * .14f, -wide - .003f, .02f, high * .42f);
        // What the breakers have sprayed on its door.
        if (kind % 4 != 1) b.Words(Ivory.Tint(1.1f), $"{kind * 7 % 9 + 1}", .18f * way * half.X, high * .32f, -wide - .012f, high * .26f);
        b.Slab(chrome, -.05f * way * half.X, high * .45f, -wide - .012f, .13f, .03f, .04f);
    }
}
