using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press leaves of cars: flat sheets with sharp creases between them. Each still has its bonnet, roof and boot, its doors,
/// half of its wheels and a face.
sealed class RepairCrushed
{
    // Faded, and none as strong as what a soldier wears.
    static readonly uint[] cars = [0x3A5C74, 0x8A6C38, 0x4A6458, 0x74665A, 0x4A5862];

    static readonly Paint
        chrome = Zinc.Tint(1.05f) with { Gloss = .7f, Grain = Grain.None },
        rust = Zinc with { Rgb = 0x5C3C28 },
        glass = new(0x2C4854, .8f), sky = new(0x7C9CA4, .6f);

    /// Where a side is creased from top to bottom, by half its length. Two lines close together are a door's joint.
    static readonly float[] creases = [-1, -.93f, -.27f, -.25f, 0, .25f, .27f, .93f, 1];

    /// Where the posts of its cabin stand, from the tail, and how far the press has pushed their heads.
    static readonly (float Foot, float Head)[] posts = [(-.66f, -.52f), (-.58f, -.46f), (-.2f, -.16f), (-.13f, -.09f), (.29f, .12f), (.36f, .18f)];

    const float Sill = .07f, Belt = .67f, Eaves = .93f;         // by its height
    const float Cut = .07f;                                     // at its corners, in metres

    readonly MeshBuilder b;
    readonly Vector3 size;
    readonly int kind;
    readonly bool isTop;
    readonly Paint paint;
    readonly Vector2 half;      // of its plan, without what stands out from it

    /// On a pallet.
    public static void Loose(MeshBuilder b, Vector3 size, int seed)
    {
        const float pallet = .1f;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        using (b.Place(0, pallet, 0)) Build(b, size with { Y = size.Y - pallet }, seed);
    }

    /// One on the other, each looking the other way.
    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        const float sunk = .05f;        // into the roof of the one below
        int count = Math.Max(1, (int)MathF.Round(size.Y / .7f));
        float pitch = (size.Y - sunk) / count, high = pitch + sunk;
        var chance = new Random(seed);
        for (int i = 0; i < count; i++)
            using (b.Place(0, i * pitch, 0, (i + seed) % 2 * 180 + chance.Within(1.5f), 0, chance.Within(1.2f)))
                new RepairCrushed(b, new(size.X - chance.Between(.02f, .09f), high, size.Z - chance.Between(.02f, .07f)), seed + i, i == count - 1).Build();
        b.Slab(Hollow.Tint(.4f), 0, .1f, 0, size.X - .5f, size.Y - .1f - high * .4f, size.Z - .4f);      // nobody is to be seen between two
    }

    RepairCrushed(MeshBuilder b, Vector3 size, int kind, bool isTop)
    {
        (this.b, this.size, this.kind, this.isTop) = (b, size, kind, isTop);
        paint = Mint with { Rgb = cars[kind % cars.Length], Gloss = .12f, Grain = Grain.Rust, Rough = .5f };
        half = new(size.X / 2 - .05f, size.Z / 2 - .03f);
    }

    float Wheel => half.X * .6f;

    float CabinAt => (posts[0].Foot + posts[^1].Foot) / 2 * half.X;

    void Build()
    {
        if (b.Coarse)
        {
            Outline();
            return;
        }
        foreach (int side in LeftAndRight) Side(side);
        Lid(posts[^1].Foot, 1, .2f);
        Lid(posts[0].Foot, -1, .1f);
        Cabin();
        b.Paint = Hollow;
        b.Flat(-Vector3.UnitY, On(-1, Sill, -1, Cut), On(1, Sill, -1, Cut), On(1, Sill, 1, Cut), On(-1, Sill, 1, Cut));
        b.BothSides(way =>
        {
            Handle(way);
            foreach (int end in LeftAndRight) Tyre(end * Wheel);
        });
        using (b.Place(half.X, 0, 0, -90)) Front();
        using (b.Place(-half.X, 0, 0, 90)) Rear();
    }

    void Outline()
    {
        b.Slab(paint, 0, size.Y * Sill, 0, half.X * 2, size.Y * (Belt - Sill), half.Y * 2);
        b.Slab(paint.Tint(1.05f), CabinAt, size.Y * Belt, 0, half.X * .86f, size.Y * (1 - Belt), half.Y * 1.7f);
        if (!b.Shows(.1f)) return;
        b.BothSides(way =>
        {
            foreach (int end in LeftAndRight) b.Patch(Tread, end * Wheel, .01f, -half.Y - .015f, .42f, size.Y * .34f);
            b.Patch(glass, CabinAt * way, size.Y * (Belt + .05f), -half.Y * .85f - .015f, half.X * .7f, size.Y * .22f);
        });
    }

    /// A place by half its length, by its height, and in metres from its side.
    Vector3 On(float along, float up, int side, float inwards) => new(along * half.X, up * size.Y, side * (half.Y - inwards));

    /// Two flat halves that meet in a crease from p to r.
    void Sheet(Paint paint, Vector3 p, Vector3 q, Vector3 r, Vector3 s)
    {
        Face(paint, p, q, r);
        Face(paint, p, r, s);
    }

    // Flat, and turned outwards. Rust has begun at its foot.
    void Face(Paint paint, Vector3 p, Vector3 q, Vector3 r)
    {
        Vector3 normal = Vector3.Normalize(Vector3.Cross(r - p, q - p)), heart = new(0, size.Y * .3f, 0);
        if (Vector3.Dot(normal, (p + q + r) / 3 - heart) < 0) normal = -normal;
        b.Triangle(Corner(p), Corner(q), Corner(r));

        int Corner(Vector3 at)
        {
            b.Paint = at.Y > size.Y * (Sill + .01f) ? paint : paint.Mixed(rust, .55f);
            return b.Add(at, normal, MathF.Abs(normal.Y) > .7f ? new(at.X, at.Z) : new(at.X + at.Z, at.Y));
        }
    }

    // Two long faces meet in a ridge. Where the press has caught a door, this lies in and is creased askew.
    void Side(int side)
    {
        for (int i = 1; i < creases.Length; i++)
            for (int row = 1; row < 3; row++)
            {
                Vector3 p = At(i - 1, row - 1), q = At(i, row - 1), r = At(i, row), s = At(i - 1, row);
                Paint sheet = creases[i] - creases[i - 1] < .03f ? paint.Tint(.25f) : paint;
                if ((i + row + kind) % 2 > 0) Sheet(sheet, p, q, r, s);
                else Sheet(sheet, q, r, s, p);
            }

        Vector3 At(int i, int row)
        {
            float x = creases[i], along = MathF.Abs(x);
            bool isCaught = along < .3f && x > 0 == kind % 2 > 0;
            var (up, inwards) = (row, isCaught) switch
            {
                (0, _) => (Sill, .05f),
                (1, false) => (.42f, 0),
                (1, true) => (.36f, .075f),
                _ => (Belt, .03f),
            };
            return On(x, up, side, along == 1 ? Cut : inwards);
        }
    }

    // Bonnet or boot, folded up across: from the side one looks below it.
    void Lid(float from, int to, float fold)
    {
        float ridge = float.Lerp(from, to, .5f + .05f * (kind % 3)), lean = .07f * (kind % 2 * 2 - 1);
        Vector3 At(float x, float up, int side) => On(x, Belt + up, side, .05f);
        Vector3 p = At(from, 0, -1), q = At(ridge - lean, fold, -1), r = At(to, 0, -1), far = At(from, 0, 1), high = At(ridge + lean, fold * .75f, 1), end = At(to, 0, 1);
        Sheet(paint.Tint(1.05f), p, far, high, q);
        Sheet(paint.Tint(1.05f), q, high, end, r);
        Face(Hollow, p, q, r);
        Face(Hollow, far, high, end);
    }

    // Panes between bent posts, below a roof that has slipped.
    void Cabin()
    {
        float slip = .05f * (kind % 2 * 2 - 1);
        foreach (int side in LeftAndRight)
            for (int i = 1; i < posts.Length; i++)
            {
                Vector3 p = Foot(i - 1, side), q = Foot(i, side), r = Head(i, side), s = Head(i - 1, side);
                if (i % 2 > 0) Sheet(paint.Tint(.9f), p, q, r, s);
                else Pane(p, q, r, s, isBroken: (i / 2 + kind + side) % 3 == 0);
            }
        foreach (int i in (ReadOnlySpan<int>)[0, posts.Length - 1]) Pane(Foot(i, -1), Foot(i, 1), Head(i, 1), Head(i, -1), isBroken: false);

        ReadOnlySpan<float> along = [posts[0].Head - .03f, -.2f, posts[^1].Head + .04f];
        for (int i = 1; i < along.Length; i++)
        {
            foreach (int side in LeftAndRight) Sheet(paint, Roof(along[i - 1], 0, side), Roof(along[i], 0, side), Roof(along[i], 1, side), Roof(along[i - 1], 1, side));
            if (isTop) Sheet(paint.Tint(1.08f), Roof(along[i - 1], 1, -1), Roof(along[i], 1, -1), Roof(along[i], 1, 1), Roof(along[i - 1], 1, 1));
        }
        foreach (float end in (ReadOnlySpan<float>)[along[0], along[^1]]) Sheet(paint, Roof(end, 0, -1), Roof(end, 0, 1), Roof(end, 1, 1), Roof(end, 1, -1));

        Vector3 Foot(int post, int side) => On(posts[post].Foot, Belt, side, .05f);
        Vector3 Head(int post, int side) => On(posts[post].Head + slip * side, Eaves, side, .13f);
        Vector3 Roof(float x, int edge, int side) => On(x + slip * side, (edge > 0 ? 1 : Eaves - .02f) - (x == -.2f ? .05f : 0), side, edge > 0 ? .13f : .1f);
    }

    // The sky lies in its upper half, along a slanting line.
    void Pane(Vector3 p, Vector3 q, Vector3 r, Vector3 s, bool isBroken)
    {
        if (isBroken)
        {
            Sheet(Hollow.Tint(.6f), p, q, r, s);
            return;
        }
        Vector3 left = Vector3.Lerp(p, s, .35f), right = Vector3.Lerp(q, r, .75f);
        Sheet(glass, p, q, right, left);
        Sheet(sky, left, right, r, s);
    }

    void Handle(int way) => b.Lath(chrome, -.16f * half.X * way, size.Y * .5f, -half.Y, .17f, .035f, .02f);

    // The upper half of a wheel, pressed into its arch.
    void Tyre(float x)
    {
        const int steps = 6;
        const float radius = .215f;
        float high = size.Y * .31f;
        using var _ = b.Place(x, size.Y * .02f, -half.Y);
        Half(Tread, 1, -.014f);
        Half(chrome.Tint(.6f), .52f, -.024f);
        b.Paint = paint;
        for (int step = 0; step < steps; step++)
            b.Flat(new(Way(step), -1), At(step, 1, -.014f), At(step + 1, 1, -.014f), At(step + 1, 1.2f, .05f), At(step, 1.2f, .05f));

        void Half(Paint paint, float share, float z)
        {
            Span<Vector2> outline = stackalloc Vector2[steps + 1];
            for (int step = 0; step <= steps; step++) outline[step] = new(At(step, share, 0).X, At(step, share, 0).Y);
            b.Decal(paint, z, outline);
        }

        static Vector2 Way(int step) => Around(step, steps * 2);
        Vector3 At(int step, float share, float z) => new(Way(step).X * radius * share, Way(step).Y * high * share, z);
    }

    void Front()
    {
        float lamp = half.Y - Cut - .07f, wide = 2 * (lamp - .1f), y = size.Y * .3f, high = size.Y * .22f;
        Nose();
        b.Patch(chrome, 0, y, -.012f, wide, high);
        b.Patch(Hollow, 0, y + .018f, -.022f, wide - .036f, high - .036f);
        for (int bar = -2; bar <= 2; bar++) b.Patch(chrome, bar * wide * .17f, y + .018f, -.032f, .022f, high - .036f);
        foreach (int side in LeftAndRight)
        {
            bool isBroken = side > 0 == kind % 2 > 0;
            b.Spot(chrome, side * lamp, size.Y * .47f, -.014f, .08f, 8);
            b.Spot(isBroken ? Hollow.Tint(.6f) : Ivory with { Rgb = 0xD0C8A8, Gloss = .9f }, side * lamp, size.Y * .47f, -.024f, .062f, 8);
        }
        Bumper(.03f);
    }

    void Rear()
    {
        Nose();
        foreach (int side in LeftAndRight)
        {
            float x = side * (half.Y - Cut - .05f);
            b.Patch(chrome, x, size.Y * .32f, -.012f, .1f, size.Y * .22f);
            b.Patch(Palette.Orange.Tint(.75f), x, size.Y * .34f, -.022f, .065f, size.Y * .18f);
        }
        Bumper(-.02f);
        if (kind % 3 == 0) return;      // its plate is lost
        using (b.Place(0, size.Y * .42f, -.014f, 0, 0, -5))
        {
            b.Patch(Ivory, 0, -.055f, 0, .33f, .11f);
            b.Words(Petrol.Tint(.5f), $"{kind * 37 % 90 + 10} RY", 0, 0, -.01f, .065f);
        }
    }

    void Nose() => b.Patch(paint, 0, size.Y * Sill, 0, (half.Y - Cut) * 2, size.Y * (Belt - Sill));

    // Bent in the middle.
    void Bumper(float lean)
    {
        float x = half.Y * .96f, y = size.Y * .14f;
        foreach (int side in LeftAndRight)
            using (b.Place(side * x / 2, y, -.02f, side * 5, 0, side * lean * 90)) b.Slab(chrome, 0, 0, 0, x + .02f, .075f, .05f);
    }
}
