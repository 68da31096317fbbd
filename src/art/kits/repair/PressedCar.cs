using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press leaves of a car: flat as a chest and folded a few times, but one still knows its face, its bonnet, its cabin and its boot. It lies along x,
/// its face towards +x; the next one lies on its roof.
sealed class PressedCar
{
    /// <summary>A fold across its side, and where that meets the two long ones.</summary>
    /// <param name="Along">-1 at its tail, 1 at its face.</param>
    /// <param name="Crease">Half its width and its height are 1: so far out and up is the long fold above the wheels.</param>
    /// <param name="Belt">And the one below the windows.</param>
    /// <param name="HasWheel">Between the last fold and this one.</param>
    readonly record struct Fold(float Along, Vector2 Crease, Vector2 Belt, bool HasWheel = false);

    static readonly Fold[] folds =
    [
        new(-1, new(.94f, .36f), new(.9f, .58f)), new(-.84f, new(1, .45f), new(.9f, .67f)), new(-.42f, new(.97f, .43f), new(1, .62f), HasWheel: true),
        new(0, new(.82f, .33f), new(.97f, .69f)), new(.42f, new(1, .45f), new(.9f, .6f)), new(.84f, new(.98f, .43f), new(.97f, .65f), HasWheel: true),
        new(1, new(.94f, .36f), new(.9f, .57f)),
    ];

    /// Its roof, pressed in, from back to front.
    static readonly (float Along, float Left, float Middle, float Right)[] roofs = [(-.5f, .96f, .87f, .99f), (-.06f, .89f, .8f, .93f), (.36f, .99f, .88f, .95f)];

    static readonly Paint chrome = Zinc.Tint(1.02f) with { Gloss = .8f, Rough = .25f };

    readonly MeshBuilder b;
    readonly Paint paint, roof;
    readonly int kind;
    readonly Vector3 half;
    readonly float high;

    public static void Build(MeshBuilder b, Vector3 size, Paint paint, int kind) => new PressedCar(b, size, paint, kind).Build();

    PressedCar(MeshBuilder b, Vector3 size, Paint paint, int kind)
    {
        (this.b, this.kind, half, high) = (b, kind, size / 2, size.Y);
        this.paint = paint with { Gloss = .45f, Grain = Grain.Rust, Rough = .5f };
        roof = kind % 3 == 0 ? Ivory.Tint(.95f) with { Gloss = .4f, Grain = Grain.Rust } : this.paint.Tint(.86f);
    }

    void Build()
    {
        // The dark that one sees where wheels and windows were.
        b.Slab(Hollow.Tint(.5f), 0, high * .03f, 0, half.X * 1.9f, high * .5f, half.Z * 1.5f);
        b.Slab(Hollow.Tint(.5f), half.X * -.04f, high * .53f, 0, half.X * .74f, high * .26f, half.Z * 1.5f);
        int last = folds.Length - 1;
        foreach (int side in LeftAndRight)
            for (int i = 1; i <= last; i++)
            {
                if (folds[i].HasWheel) Wheel(i, side);
                else Sheet(paint, i % 2 == 0, At(i - 1, 0, side), At(i, 0, side), At(i, 1, side), At(i - 1, 1, side));
            }
        foreach (int side in LeftAndRight) Shoulder(side);
        foreach (int end in LeftAndRight)
        {
            int fold = end < 0 ? 0 : last;
            for (int row = 1; row < 3; row++) Sheet(paint, false, At(fold, row - 1, -1), At(fold, row - 1, 1), At(fold, row, 1), At(fold, row, -1));
            Lid(end < 0 ? 0 : last - 2, new(end * half.X * .68f, high * (end < 0 ? .76f : .84f), half.Z * (kind % 3 - 1) * .22f));
            if (!b.Distant) using (b.Place(0, 0, 0, end * -90)) Nose(isFront: end > 0);
        }
        Roof();
        if (!b.Coarse) foreach (int side in LeftAndRight) Edges(side);
    }

    // Rows are the sill, the crease and the belt. No two cars have folded quite alike.
    Vector3 At(int fold, int row, int side)
    {
        var (along, crease, belt, _) = folds[fold];
        var at = row switch { 0 => new(.86f, .06f), 1 => crease, _ => belt };
        float uneven = MathF.Sin(fold * 2.3f + row * 4.1f + side + kind * 1.7f);
        return new(along * half.X, high * (at.Y + (row == 0 ? 0 : .03f * uneven)), side * half.Z * (at.X - .03f * (1 + uneven)));
    }

    // Between crease and belt it has bent without a fold, from end to end.
    void Shoulder(int side)
    {
        int first = b.Vertices.Count;
        for (int fold = 0; fold < folds.Length; fold++)
            for (int row = 1; row < 3; row++)
            {
                var at = At(fold, row, side);
                b.Paint = paint.Tint(row == 1 ? .96f : 1.12f);
                b.Add(at, Vector3.Normalize(new(folds[fold].Along * .3f, row == 1 ? .1f : .7f, side)), new(at.X, at.Y));
            }
        b.Weave(first, 2);
    }

    // Bonnet or boot: it has buckled up to a point, from the belt around it.
    void Lid(int first, Vector3 peak)
    {
        ReadOnlySpan<Vector3> around = [At(first, 2, -1), At(first + 1, 2, -1), At(first + 2, 2, -1), At(first + 2, 2, 1), At(first + 1, 2, 1), At(first, 2, 1)];
        for (int i = 0; i < around.Length; i++) Facet(paint, around[i], around[(i + 1) % around.Length], peak);
    }

    // On what is left of its posts.
    void Roof()
    {
        for (int i = 1; i < roofs.Length; i++)
            foreach (int side in LeftAndRight)
                Sheet(roof, i == 1, OnRoof(i - 1, 0), OnRoof(i, 0), OnRoof(i, side), OnRoof(i - 1, side));
        if (b.Distant) return;
        var thick = new Vector3(0, high * -.06f, 0);
        b.Paint = Hollow.Tint(.7f);         // from below
        for (int i = 1; i < roofs.Length; i++)
            b.Flat(-Vector3.UnitY, OnRoof(i - 1, -1) + thick, OnRoof(i, -1) + thick, OnRoof(i, 1) + thick, OnRoof(i - 1, 1) + thick);
        foreach (int side in LeftAndRight)
            for (int i = 0; i < roofs.Length; i++)
            {
                Vector3 top = OnRoof(i, side), foot = At(i + 2, 2, side), wide = new(.05f, 0, 0);
                b.Paint = paint.Tint(.72f);
                b.Flat(new(0, 0, side), foot - wide, foot + wide, top + thick + wide * .7f, top + thick - wide * .7f);
                b.Paint = roof.Tint(.7f);
                if (i > 0) b.Flat(new(0, 0, side), OnRoof(i - 1, side), top, top + thick, OnRoof(i - 1, side) + thick);
                if (i != 1) b.Flat(new(i - 1, 0, 0), OnRoof(i, 0), top, top + thick, OnRoof(i, 0) + thick);
            }
    }

    Vector3 OnRoof(int row, int side)
    {
        var (along, left, middle, right) = roofs[row];
        return new(along * half.X, high * (side == 0 ? middle : side < 0 ? left : right), side * half.Z * .86f);
    }

    // Four corners that are not in one plane: it bends along one of its diagonals.
    void Sheet(Paint sheet, bool other, Vector3 p, Vector3 q, Vector3 r, Vector3 s)
    {
        Facet(sheet, p, q, other ? s : r);
        Facet(sheet, other ? q : p, r, s);
    }

    // What looks up is in the light.
    void Facet(Paint sheet, Vector3 p, Vector3 q, Vector3 r)
    {
        var heart = new Vector3((p.X + q.X + r.X) / 3 * .9f, high * .3f, 0);
        var normal = Vector3.Normalize(Vector3.Cross(r - p, q - p));
        float up = Vector3.Dot(normal, (p + q + r) / 3 - heart) < 0 ? -normal.Y : normal.Y;
        b.Facing(heart, p, q, r, sheet.Tint(.94f + .2f * up));
    }

    // The gap between its doors, and bare metal along the crease where the paint has split.
    void Edges(int side)
    {
        var proud = new Vector3(0, 0, side * .006f);
        b.Paint = paint.Tint(.3f);
        for (int row = 1; row < 3; row++)
        {
            Vector3 low = At(3, row - 1, side) + proud, top = At(3, row, side) + proud, wide = new(.009f, 0, 0);
            b.Flat(new(0, 0, side), low - wide, low + wide, top + wide, top - wide);
        }
        proud *= 2;         // over the gap between the doors
        b.Paint = paint.Towards(chrome, .5f).Tint(1.25f);
        for (int i = 1; i < folds.Length; i++)
        {
            Vector3 from = At(i - 1, 1, side) + proud, to = At(i, 1, side) + proud, thin = new(0, .008f, 0);
            b.Flat(new(0, 0, side), from - thin * .3f, to - thin, to + thin, from + thin * .3f);
        }
    }

    // In its arch, without air: it has sunk on its rim. One or the other is gone but for its drum.
    void Wheel(int fold, int side)
    {
        float x = (folds[fold - 1].Along + folds[fold].Along) / 2 * half.X, size = MathF.Min(half.X * .185f, high * .36f), sunk = size * .66f;
        var rim = kind % 2 == 0 ? chrome : Ivory;
        bool isGone = (fold + side + kind * 3) % 7 == 0;
        using var _ = b.Place(x, 0, side * half.Z * .9f, side < 0 ? 0 : 180);
        if (isGone)
        {
            b.Spot(Zinc.Tint(.62f), 0, sunk, 0, size * .5f, b.Coarse ? 8 : 12);
            return;
        }
        if (!b.Distant) b.Slab(Tread, 0, 0, .05f, size * 1.7f, size * .16f, .13f);
        using var pressed = b.Place(Matrix4x4.CreateScale(1.08f, .7f, 1) * Matrix4x4.CreateTranslation(0, sunk, 0));
        if (b.Coarse)
        {
            b.Spot(Tread.Tint(1.1f), 0, 0, 0, size, 10);
            b.Spot(rim, 0, 0, -.012f, size * .58f, 8);
        }
        else b.Turned(0, 0, 0, 14, (size, .08f, Tread), (size, .02f, Tread), (size * .93f, 0, Tread.Tint(1.25f)), (size * .6f, .004f, rim.Tint(1.1f)),
            (size * .5f, .04f, rim.Tint(.8f)), (size * .2f, .014f, rim.Tint(1.1f)));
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
}
