using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press leaves of cars. Each is a flat block tied with steel bands, and still has its bonnet, roof and boot,
/// its doors, half of its wheels and a face.
sealed class RepairCrushed
{
    // Faded, and none as strong as what a soldier wears: its lower half, and its upper one with the roof.
    static readonly (uint Body, uint Upper)[] cars =
        [(0x34586C, 0x44687A), (0x7C6438, 0x8C7448), (0x3C5C4C, 0x4C6C58), (0x6C5C48, 0x7C6C54), (0x38444E, 0x4C5860)];

    static readonly Paint
        chrome = Zinc.Tint(.95f) with { Gloss = .7f, Grain = Grain.None },
        band = Zinc with { Rgb = 0x3C444A, Gloss = .5f, Grain = Grain.None },
        rust = Zinc with { Rgb = 0x5C3820, Gloss = .1f, Grain = Grain.None },
        dust = Zinc with { Rgb = 0x8C8068, Gloss = .1f, Grain = Grain.None },
        glass = new(0x3A5058, .8f), crack = new(0xA8BCBC, .4f);

    /// A line round its body: how high it is and how far it lies in, by the height of the whole and in metres.
    readonly record struct Line(float Up, float In, float Rust = 0, bool IsUpper = false);

    // From the sill over one long crease to the shoulder, and on to the middle of bonnet and boot.
    static readonly Line[] lines =
    [
        new(.04f, .05f, .6f), new(.16f, .004f), new(.395f, .008f), new(.43f, .055f, .9f), new(.465f, .01f, 0, true),
        new(.61f, 0, 0, true), new(.7f, .025f, 0, true), new(.745f, .1f, 0, true), new(.76f, 1, 0, true),
    ];

    const float Round = .1f, Shoulder = .7f, Belt = .72f, Eaves = .87f;       // its corners; its windows' lower and upper edge

    readonly MeshBuilder b;
    readonly Vector3 size;
    readonly int kind;
    readonly Paint lower, upper;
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
        int count = Math.Max(1, (int)MathF.Round(size.Y / .62f));
        const float sunk = .06f;        // into the roof of the one below
        float pitch = (size.Y - sunk) / count, high = pitch + sunk;
        var chance = new Random(seed);
        for (int i = 0; i < count; i++)
            using (b.Place(0, i * pitch, 0, (i + seed) % 2 * 180 + chance.Within(1.2f)))
                new RepairCrushed(b, new(size.X - chance.Between(.01f, .06f), high, size.Z - chance.Between(.01f, .04f)), seed + i).Build();
        b.Slab(Hollow.Tint(.5f), 0, .1f, 0, size.X - .4f, size.Y - .1f - high * .4f, size.Z - .3f);      // nobody is to be seen between two
    }

    RepairCrushed(MeshBuilder b, Vector3 size, int kind)
    {
        (this.b, this.size, this.kind) = (b, size, kind);
        var (body, over) = cars[kind % cars.Length];
        lower = Mint with { Rgb = body, Gloss = .3f, Grain = Grain.None };
        upper = lower with { Rgb = over };
        half = new(size.X / 2 - .045f, size.Z / 2 - .035f);
    }

    float Wheel => size.X * .295f;

    void Build()
    {
        if (b.Coarse)
        {
            Outline();
            return;
        }
        Body();
        Cabin();
        b.BothSides(way =>
        {
            Door(way);
            foreach (int end in LeftAndRight) Corner(end * Wheel);
        });
        using (b.Place(half.X, 0, 0, -90, 0, kind % 2 * 6 - 3)) Face();
        using (b.Place(-half.X, 0, 0, 90, 0, 3 - kind % 2 * 6)) Tail();
        foreach (int end in LeftAndRight) Tied(end * size.X * .15f);
    }

    void Outline()
    {
        b.Slab(lower, 0, .02f, 0, half.X * 2, size.Y * Belt, half.Y * 2);
        b.Slab(upper, -size.X * .05f, size.Y * Belt, 0, size.X * .5f, size.Y * (1 - Belt), half.Y * 1.7f);
        if (!b.Shows(.1f)) return;
        b.BothSides(_ =>
        {
            foreach (int end in LeftAndRight) b.Patch(Tread, end * Wheel, .01f, -half.Y - .015f, .44f, size.Y * .42f);
        });
    }

    // A wall all round with soft corners, which closes over bonnet and boot.
    void Body()
    {
        const int along = 10, across = 3, turn = 2, around = 2 * (along + across + 2 * turn);
        var places = new Vector3[around, lines.Length];
        for (int i = 0; i < around; i++)
            for (int row = 0; row < lines.Length; row++) places[i, row] = At(i, lines[row]);

        var corners = new int[around, lines.Length];
        for (int i = 0; i < around; i++)
            for (int row = 0; row < lines.Length; row++)
            {
                Vector3 next = places[(i + 1) % around, row] - places[(i + around - 1) % around, row];
                Vector3 up = places[i, Math.Min(row + 1, lines.Length - 1)] - places[i, Math.Max(row - 1, 0)];
                var line = lines[row];
                Vector3 at = places[i, row], normal = Across(up, next, Vector3.UnitY);
                b.Paint = (line.IsUpper ? upper : lower).Mixed(dust, .3f * MathF.Max(0, normal.Y)).Mixed(rust, line.Rust * (.7f + .3f * MathF.Sin(at.X * 7 + kind)))
                    .Tint((1 - line.Rust * .45f) * (.88f + .2f * normal.Y));
                corners[i, row] = b.Add(at, normal, new(at.X, at.Y));
            }
        for (int i = 0; i < around; i++)
            for (int row = 1; row < lines.Length; row++)
                b.Quad(corners[i, row - 1], corners[(i + 1) % around, row - 1], corners[(i + 1) % around, row], corners[i, row]);

        Vector3 At(int i, Line line)
        {
            bool isBack = i >= around / 2;
            i %= around / 2;
            float x = half.X - Round, z = half.Y - Round;
            var (at, angle) = i switch
            {
                <= along => (new Vector2(float.Lerp(-x, x, i / (float)along), -z), 0f),
                < along + turn => (new(x, -z), (i - along) / (float)turn),
                <= along + turn + across => (new(x, float.Lerp(-z, z, (i - along - turn) / (float)across)), 1),
                _ => (new(x, z), 1 + (i - along - turn - across) / (float)turn),
            };
            var (sin, cos) = MathF.SinCos(angle * MathF.PI / 2);
            Vector2 outwards = new(sin, -cos);
            if (isBack) (at, outwards) = (-at, -outwards);
            float column = at.X;
            if (line.Up > Shoulder) at = new(Math.Clamp(at.X, Round - x, x - Round), line.In < 1 ? at.Y : 0);
            else at += outwards * (Round - line.In - Dent(column, line.Up));
            return new(at.X, size.Y * Up(column, line.Up), at.Y);
        }
    }

    // The door has given way, and so have the wings, where bonnet and boot have folded up.
    float Dent(float x, float up) => .035f * Soft(x / (size.X * .2f)) * Soft((up - .42f) / .26f) + .05f * Fold(x) * Soft((up - .6f) / .2f);

    float Up(float x, float up)
    {
        float wave = .035f * MathF.Sin(x * 3.1f + kind * 1.7f) * Soft((up - .42f) / .25f);
        return up + wave + Fold(x) * (up > Shoulder ? .17f : up == Shoulder ? .09f : 0);
    }

    float Fold(float x) => Soft((MathF.Abs(x) / (half.X - Round) - .8f) / .22f) * (x > 0 == kind % 2 > 0 ? 1 : .6f);

    /// <param name="other">For where a sheet's corners meet in one place.</param>
    static Vector3 Across(Vector3 one, Vector3 two, Vector3 other) =>
        Vector3.Cross(one, two) is var normal && normal.LengthSquared() > 1e-12f ? Vector3.Normalize(normal) : other;

    static float Soft(float off) => MathF.Abs(off) >= 1 ? 0 : .5f + .5f * MathF.Cos(off * MathF.PI);

    /// Where its side is, as a depth towards -z.
    float Out(float x, float up)
    {
        int i = 1;
        while (i < lines.Length - 1 && up > lines[i].Up) i++;
        var (low, high) = (lines[i - 1], lines[i]);
        return half.Y - float.Lerp(low.In, high.In, (up - low.Up) / (high.Up - low.Up)) - Dent(x, up);
    }

    // Cracked panes in bent frames, below a roof that has slipped.
    void Cabin()
    {
        float x = -size.X * .045f, along = size.X * .27f, across = half.Y - .05f;
        b.Paint = glass;
        b.Loft([Ring(Belt - .04f, 1), Ring(Eaves + .02f, .92f)], 12, 0, closeStart: false, closeEnd: false);
        Roof(x, along * .97f, across * .97f);
        b.BothSides(way =>
        {
            float middle = -size.X * .045f * way, high = size.Y * (Eaves - Belt + .03f);
            foreach (var (at, lean) in (ReadOnlySpan<(float, float)>)[(-.74f, -24), (-.08f, 9), (.7f, 28)])
                using (b.Place(middle + at * along, size.Y * (Belt - .02f), -across * .95f, 0, 9, -lean)) b.Patch(upper.Tint(.85f), 0, 0, -.012f, .05f, high * 1.1f);
            foreach (var (at, turn, length) in (ReadOnlySpan<(float, float, float)>)
                [(-.42f, 24, .13f), (-.36f, -38, .1f), (-.4f, 78, .08f), (.3f, -16, .15f), (.36f, 52, .1f)])
                using (b.Place(middle + at * along, size.Y * (Belt + Eaves) / 2, -across * .97f - .006f, 0, 9, turn)) b.Patch(crack, 0, 0, 0, length, .006f);
        });

        Ring Ring(float up, float share) => new(up * size.Y, along * share, across * share, x, 0, 4);
    }

    // It has sagged along a slanting crease.
    void Roof(float middle, float along, float across)
    {
        ReadOnlySpan<float> columns = [-1, -1, -.8f, -.36f, -.1f, 0, .1f, .4f, .8f, 1, 1], rows = [-1, -1, -.8f, 0, .8f, 1, 1];
        var places = new Vector3[columns.Length, rows.Length];
        for (int i = 0; i < columns.Length; i++)
            for (int k = 0; k < rows.Length; k++)
            {
                float u = columns[i], v = rows[k], edge = MathF.Max(MathF.Abs(u), MathF.Abs(v));
                bool isSkirt = i == 0 || k == 0 || i == columns.Length - 1 || k == rows.Length - 1;
                float sag = (.03f + .05f * (1 - v * v)) * Soft(u / .5f) + (MathF.Abs(u) < .05f ? .025f : 0);
                float corner = MathF.Abs(u) == 1 && MathF.Abs(v) == 1 ? .93f : 1;
                places[i, k] = new(middle + along * corner * (u + .3f * v * (1 - MathF.Abs(u)) * (kind % 2 * 2 - 1)),
                    size.Y * (isSkirt ? Eaves - .03f : edge == 1 ? .935f - sag * .6f : .975f - sag), across * corner * v);
            }
        var corners = new int[columns.Length, rows.Length];
        for (int i = 0; i < columns.Length; i++)
            for (int k = 0; k < rows.Length; k++)
            {
                Vector3 right = places[Math.Min(i + 1, columns.Length - 1), k] - places[Math.Max(i - 1, 0), k];
                Vector3 back = places[i, Math.Min(k + 1, rows.Length - 1)] - places[i, Math.Max(k - 1, 0)];
                var normal = Across(back, right, Vector3.Normalize(new(columns[i], 0, rows[k])));
                float worn = columns[i] == 0 ? .7f : 0;
                b.Paint = upper.Mixed(dust, .25f * MathF.Max(0, normal.Y)).Mixed(rust, worn).Tint(1 - worn * .4f);
                corners[i, k] = b.Add(places[i, k], normal, default);
            }
        for (int i = 1; i < columns.Length; i++)
            for (int k = 1; k < rows.Length; k++) b.Quad(corners[i - 1, k - 1], corners[i, k - 1], corners[i, k], corners[i - 1, k]);
    }

    void Door(int way)
    {
        float reach = size.X * .125f;
        foreach (int end in LeftAndRight)
        {
            b.Paint = lower.Tint(.3f);
            for (int i = 2; i < 7; i++)
            {
                float left = end * reach - .007f, right = end * reach + .007f, low = lines[i - 1].Up, high = lines[i].Up;
                b.Quad(On(left, low), On(right, low), On(right, high), On(left, high));
            }
        }
        using (b.Place(-reach * .55f * way, size.Y * .555f, -Out(reach * .55f, .57f) - .012f, 0, 0, 6))
        {
            b.Patch(lower.Tint(.35f), 0, -.018f, .004f, .19f, .055f);
            b.Slab(chrome, 0, -.005f, -.01f, .16f, .028f, .03f);
        }

        int On(float x, float up) => b.Add(new(x, up * size.Y, -Out(x, up) - .008f), -Vector3.UnitZ, default);
    }

    // The upper half of a wheel, pressed into its arch.
    void Corner(float x)
    {
        const float wide = .225f;
        const int steps = 7;
        float high = size.Y * .33f;
        using var _ = b.Place(x, size.Y * .015f, -half.Y);
        Arc(Tread, 0, -.008f, 1, -.012f, 0);
        Arc(chrome.Tint(.6f), 0, -.016f, .54f, -.016f, 0);
        Arc(Hollow, 0, -.024f, .3f, -.024f, 0);
        Arc(lower.Tint(.3f), .96f, .02f, 1.04f, -.03f, 0);
        Arc(lower, 1.04f, -.03f, 1.18f, .012f, .6f);

        void Arc(Paint paint, float inner, float innerFace, float outer, float outerFace, float slope)
        {
            b.Paint = paint;
            for (int step = 0; step < steps; step++)
                b.Quad(At(step, inner, innerFace), At(step + 1, inner, innerFace), At(step + 1, outer, outerFace), At(step, outer, outerFace));

            int At(int step, float radius, float z)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI * step / steps);
                return b.Add(new(cos * wide * radius, sin * high * radius, z), Vector3.Normalize(new(cos * slope, sin * slope, -1)), default);
            }
        }
    }

    void Face()
    {
        float wide = half.Y * .8f, y = size.Y * .36f;
        b.Slab(chrome, 0, y, .012f, wide, size.Y * .2f, .05f);
        b.Patch(Hollow, 0, y + .014f, -.021f, wide - .03f, size.Y * .2f - .028f);
        for (int bar = -3; bar <= 3; bar++) b.Patch(chrome, bar * wide * .13f, y + .014f, -.029f, .014f, size.Y * .2f - .028f);
        foreach (int side in LeftAndRight)
        {
            float x = side * half.Y * .68f;
            b.Turned(x, size.Y * .47f, -.005f, 10, (.075f, .05f, chrome), (.075f, -.012f, chrome), (.058f, 0, chrome));
            if (side > 0 == kind % 2 > 0) b.Spot(Hollow.Tint(.6f), x, size.Y * .47f, -.008f, .06f, 10);
            else b.Lens(Ivory with { Rgb = 0xC8C0A0, Gloss = .9f }, new(x, size.Y * .47f, -.012f), .058f, 10);
        }
        Bumper(.03f);
    }

    void Tail()
    {
        foreach (int side in LeftAndRight)
        {
            b.Slab(chrome, side * half.Y * .74f, size.Y * .38f, .005f, .1f, size.Y * .2f, .03f);
            b.Patch(Palette.Orange.Tint(.7f), side * half.Y * .74f, size.Y * .4f, -.016f, .07f, size.Y * .1f);
            b.Patch(Ivory, side * half.Y * .74f, size.Y * .5f, -.016f, .07f, size.Y * .05f);
        }
        using (b.Place(.02f, size.Y * .4f, -.006f, 0, 0, -5))
        {
            b.Slab(Ivory, 0, -.05f, 0, .36f, .1f, .012f);
            b.Words(Petrol.Tint(.5f), $"{kind * 37 % 90 + 10} RY", 0, 0, -.012f, .068f);
        }
        Bumper(-.02f);
    }

    void Bumper(float lean)
    {
        float y = size.Y * .2f, x = half.Y * .94f;
        b.Paint = chrome;
        b.Hose([new(-x, y - lean, .06f), new(-x * .85f, y - lean, -.005f), new(0, y + lean, .012f), new(x * .85f, y, -.005f), new(x, y + lean, .06f)], .034f, 6, 1);
    }

    // A band from the sill over the roof to the other sill.
    void Tied(float x)
    {
        const float wide = .022f;
        float side = half.Y + .005f, roof = half.Y - .05f;
        ReadOnlySpan<Vector2> way = [new(-side, size.Y * .02f), new(-side, size.Y * .6f), new(-roof * .96f - .01f, size.Y * .9f), new(-roof * .8f, size.Y * .99f)];
        for (int i = 1; i <= way.Length; i++)
        {
            Vector2 foot = way[i - 1], head = i < way.Length ? way[i] : Mirrored(foot);
            Vector3 normal = Vector3.Normalize(new(0, head.X - foot.X, foot.Y - head.Y));
            Strip(foot, head, normal);
            if (i < way.Length) Strip(Mirrored(foot), Mirrored(head), normal with { Z = -normal.Z });
        }
        b.BothSides(end => b.Patch(band.Tint(1.5f), x * end, size.Y * .5f, -side - .008f, wide * 3, .06f));       // its seals

        static Vector2 Mirrored(Vector2 at) => new(-at.X, at.Y);

        void Strip(Vector2 foot, Vector2 head, Vector3 normal)
        {
            b.Paint = band;
            b.Quad(At(foot, -wide), At(foot, wide), At(head, wide), At(head, -wide));

            int At(Vector2 at, float off) => b.Add(new(x + off, at.Y, at.X), normal, default);
        }
    }
}
