using System;
using System.Numerics;
using System.Runtime.InteropServices;
using static Art.RepairKit;

namespace Art;

/// What the press leaves of cars: each still has its face, its wheels and its windows, but its roof has come down, its bonnet has buckled up
/// and a bumper hangs loose. Old sleepers keep them apart.
static class RepairCrushed
{
    const float Pitch = 1.06f;      // from one to the next before the press: its wheels straddle the roof below

    // Faded, and none as strong as what a soldier wears.
    static readonly uint[] cars = [0x3E6480, 0x9C7434, 0x54705F, 0x8A5440, 0x98907E];

    static readonly Paint
        sleeper = Palette.WoodDark with { Rgb = 0x9C8468 },
        glass = new(0x2C4854, .8f), chrome = Zinc.Tint(1.05f), splinters = new(0xA8C4C8, .6f);

    /// On a pallet.
    public static void Loose(MeshBuilder b, Vector3 size, int seed)
    {
        const float pallet = .1f;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        using (b.Place(0, pallet, 0)) Build(b, size with { Y = size.Y - pallet }, seed);
    }

    /// One on the other, each looking the other way. They fill their box.
    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        int count = Math.Max(1, (int)MathF.Round(size.Y / .7f));
        var shrunk = new Vector3(size.X / 4.3f, size.Y / ((count - 1) * Pitch + RepairCar.Height), size.Z / 1.86f);
        var chance = new Random(seed);
        using var pressed = b.Place(Matrix4x4.CreateScale(shrunk));
        for (int i = 0; i < count; i++)
            using (b.Place(0, i * Pitch, 0, (i + seed) % 2 * 180 + chance.Within(1.5f)))
            {
                int kind = seed + i;
                Paint paint = Mint with { Rgb = cars[kind % cars.Length] };
                if (b.Coarse) Outline(b, paint, kind);
                else
                {
                    int first = b.Vertices.Count;
                    RepairCar.Pressed(b, paint, kind);
                    Broken(b, kind);
                    Press(b, first, kind);
                }
                if (i + 1 < count) Propped(b, kind);
            }
    }

    // Between bonnet and boot and the next one. Nobody sees through there.
    static void Propped(MeshBuilder b, int kind)
    {
        foreach (int end in LeftAndRight)
            for (int tie = 0; tie < (b.Coarse ? 1 : 2); tie++)
                b.Slab(sleeper.Tint(.82f + (kind + tie * 2 + end) % 3 * .12f), end * (b.Coarse ? 1.3f : 1.05f + tie * .46f), .8f, 0, b.Coarse ? .9f : .42f, .45f, 1.3f - tie * .1f);
    }

    // From afar: the same outline, with its windows and wheels.
    static void Outline(MeshBuilder b, Paint paint, int kind)
    {
        b.Profile(paint, 1.7f, [new(-2.1f, .25f), new(2.1f, .25f), new(2.05f, .72f), new(.95f, .86f), new(.5f, 1.24f), new(-.95f, 1.2f), new(-1.4f, .85f), new(-2.1f, .78f)]);
        if (b.Distant) return;
        b.BothSides(way =>
        {
            b.Paint = glass;
            if (way > 0) b.Flat(Vector3.Normalize(new(.6f, .7f, 0)), new(.94f, .89f, -.68f), new(.94f, .89f, .68f), new(.54f, 1.2f, .6f), new(.54f, 1.2f, -.6f));
            else b.Flat(Vector3.Normalize(new(.6f, .7f, 0)), new(1.4f, .88f, -.68f), new(1.4f, .88f, .68f), new(1, 1.17f, .6f), new(1, 1.17f, -.6f));
            using (b.Place(2.11f, 0, 0, -90))       // its face, or its tail
            {
                if (way > 0) b.Patch(Hollow, 0, .42f, 0, .9f, .2f);
                foreach (int side in LeftAndRight) b.Patch(way > 0 ? Ivory.Tint(1.1f) : Palette.Orange.Tint(.8f), side * .66f, .46f, 0, .2f, .16f);
                using (b.Place(0, .28f, -.01f, 0, 0, way * (kind % 2 * 12 - 6))) b.Patch(chrome, 0, 0, 0, 1.7f, .1f);
            }
            b.Decal(glass, -.865f, [new(way * -1.2f, .86f), new(way * .78f, .86f), new(way * .42f, 1.14f), new(way * -.88f, 1.12f)]);
            foreach (int end in LeftAndRight) b.Spot(Tread, end * 1.32f, .33f, -.87f, .36f, 7);
        });
    }

    // A stone has gone through one window of each side, and most of the rear one is gone.
    static void Broken(MeshBuilder b, int kind) => b.BothSides(way =>
    {
        using var _ = b.Place(way * (kind % 2 == 0 ? .16f : -.52f), .95f, -.76f, 0, 24);
        Span<Vector2> hole = stackalloc Vector2[10];
        for (int i = 0; i < hole.Length; i++) hole[i] = Around(i, hole.Length) * (i * 3 % 4 * .03f + .14f) * new Vector2(1.3f, .66f);
        b.Decal(Hollow.Tint(.5f), -.012f, hole);
        for (int i = 1; i < hole.Length; i += 3) b.Decal(splinters, -.034f, [hole[i], hole[i] * 1.5f + new Vector2(.02f, 0), hole[i] + new Vector2(.02f, .012f)]);
    });

    // All that a car was built of gives way together.
    static void Press(MeshBuilder b, int first, int kind)
    {
        Matrix4x4.Invert(b.At, out var inwards);
        int aside = kind % 2 * 2 - 1;
        foreach (ref var corner in CollectionsMarshal.AsSpan(b.Vertices)[first..])
        {
            var at = Vector3.Transform(corner.Position, inwards);
            // How it leans is told by what lies a little further on.
            Vector3 here = Bent(at), along = Bent(at + new Vector3(.05f, 0, 0)) - here,
                across = Bent(at + new Vector3(0, 0, .05f)) - here, up = Bent(at + new Vector3(0, .05f, 0)) - here;
            var normal = Vector3.TransformNormal(corner.Normal, inwards);
            float length = corner.Normal.Length();
            var leant = normal.X * Vector3.Cross(up, across) + normal.Y * Vector3.Cross(across, along) + normal.Z * Vector3.Cross(along, up);
            corner.Position = Vector3.Transform(here, b.At);
            corner.Normal = Vector3.Normalize(Vector3.TransformNormal(leant, b.At)) * length;
        }

        Vector3 Bent(Vector3 at)
        {
            float roof = Smoothing.Step(.84f, 1.2f, at.Y), bonnet = Smoothing.Step(.6f, .8f, at.Y) * (1 - roof);
            float sunk = MathF.Exp(-(at.X + .3f * aside + .2f) * (at.X + .3f * aside + .2f) * 5 - (at.Z - .25f * aside) * (at.Z - .25f * aside) * 4);
            float door = MathF.Exp(-(at.X - .35f * aside) * (at.X - .35f * aside) * 7) * MathF.Exp(-(at.Y - .55f) * (at.Y - .55f) * 9);
            float fold = at.X is > .95f and < 2 ? MathF.Sin((at.X - .95f) / 1.05f * MathF.PI) : 0;
            return new(
                at.X - roof * .14f * aside + .16f * aside * at.Z * MathF.Max(0, MathF.Abs(at.X) - 1.4f),
                at.Y - roof * sunk * .3f + bonnet * fold * (.17f + .07f * MathF.Sin(at.Z * 4 + kind)) + .03f * aside * at.Z * MathF.Sin(at.X * 1.6f),
                at.Z * (1 - .2f * door) + roof * .1f * aside);
        }
    }
}
