using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// Whole cars, pressed flat and bound in steel band, two colours to a bale. Each is still known by its flank: the arches with what is left of its
/// wheels, the doors, a strip of broken window below the roof.
static class RepairCrushed
{
    static readonly Paint
        gap = Hollow.Tint(.45f), glass = new(0x20343F, .6f), band = Hollow with { Gloss = .5f },
        chrome = Zinc.Tint(1.25f) with { Gloss = .7f }, lens = Ivory.Tint(1.25f) with { Gloss = .5f }, amber = Palette.Orange with { Gloss = .5f };

    static readonly (uint Lower, uint Upper)[] pairs =
        [(0x2F66A0, 0xD0C4A8), (0x4C6874, 0xE0A030), (0xC88C38, 0x2C5C8C), (0xC8BEA8, 0x48667C), (0xD89830, 0x34688C)];

    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        int count = Math.Max(2, (int)MathF.Round(size.Y / .6f));
        float high = size.Y / count;
        var (lower, upper) = pairs[seed % pairs.Length];
        b.Slab(gap, 0, 0, 0, size.X - .4f, size.Y - .14f, size.Z - .44f);           // what shows between them, behind the deepest fold
        for (int i = 0; i < count; i++)
        {
            bool isTop = i == count - 1;
            using (b.Place(chance.Within(.015f), i * high, 0, i % 2 * 180 + (i > 0 ? chance.Within(1.5f) : 0)))
                new Car(b, new(size.X - .06f, high - (isTop ? 0 : .03f), size.Z - .05f),
                    CarPaint(0) with { Rgb = i % 2 == 0 ? lower : upper, Gloss = .5f, Rough = .25f }, chance, isTop)
                    .Build();
        }
        foreach (int side in LeftAndRight)
            if (b.Shows(.05f)) b.Slab(band, side * size.X * .235f, 0, 0, .035f, size.Y + .014f, size.Z + .01f);
    }

    /// Its length is along x, its bonnet at +x.
    sealed class Car(MeshBuilder b, Vector3 size, Paint sheet, Random chance, bool isTop)
    {
        /// How high, as a share, and how far in, in metres.
        readonly record struct Fold(float Up, float In, Paint Body, Paint Cabin);

        const float Rear = -.56f, Front = .44f;       // of its cabin

        readonly Fold[] folds =
        [
            new(0, .05f, sheet, sheet), new(.12f, .01f, sheet.Tint(.55f), sheet.Tint(.55f)), new(.52f, 0, sheet, sheet), new(.6f, .03f, sheet.Tint(1.25f), sheet.Tint(1.25f)),
            new(.82f, .1f, sheet.Tint(.85f), glass), new(.85f, .03f, sheet.Tint(.7f), sheet.Tint(.5f)), new(1, .06f, sheet.Tint(1.05f), sheet.Tint(1.1f)),
        ];
        readonly float[] stations = b.Coarse ? [-1, Rear, Front, 1] : [-1, -.78f, Rear, -.2f, .14f, Front, .72f, 1];
        readonly float slump = chance.Within(.3f), phase = chance.Between(0, 6);

        public void Build()
        {
            foreach (int side in FrontAndBack)
                using (b.Place(0, 0, 0, side))
                {
                    int way = side == 0 ? 1 : -1;
                    for (int fold = 1; fold < folds.Length; fold++)
                        for (int i = 1; i < stations.Length; i++) Panel(fold, i, way);
                    Flank(way);
                }
            foreach (int end in LeftAndRight)
                using (b.Place(0, 0, 0, end * -90)) End(isFront: end > 0);
            if (isTop) Top();
        }

        // On the flank that is seen towards +z; on the other one x runs the other way.
        Vector3 On(int fold, int station, int way)
        {
            float x = stations[station] * way, inner = MathF.Abs(x) < 1 ? 1 : 0, up = folds[fold].Up;
            // A roof that carries another car is pressed level; only the top one sags.
            float sunk = isTop && up > .8f ? inner * MathF.Max(0, 1 - MathF.Abs(stations[station] - slump) * 1.2f) * .1f : 0;
            float dent = inner * (.5f + .5f * MathF.Sin(stations[station] * 9 + phase)) * .03f;       // one fold from sill to roof
            return new(x * size.X / 2, (up - sunk) * size.Y, folds[fold].In + dent - size.Z / 2);
        }

        void Panel(int fold, int station, int way)
        {
            bool isCabin = stations[station] > Rear && stations[station] <= Front;
            var paint = isCabin ? folds[fold].Cabin : folds[fold].Body;
            b.Paint = paint == glass ? glass : paint.Tint(1 + .035f * MathF.Sin(station * 2.7f + fold * 1.9f + phase));
            Vector3 p = On(fold - 1, station - 1, way), q = On(fold - 1, station, way), r = On(fold, station, way), s = On(fold, station - 1, way);
            var facing = Vector3.Cross(q - p, s - p);
            b.Flat(facing.Z > 0 ? -facing : facing, p, q, r, s);
        }

        void Flank(int way)
        {
            float face = -size.Z / 2 - .012f;
            foreach (float wheel in (ReadOnlySpan<float>)[-.74f, .72f])
            {
                float x = wheel * way * size.X / 2, lean = chance.Within(.02f);
                Squashed(sheet.Tint(.24f), x, size.X * .115f, .5f, face);        // arch
                Squashed(Tread.Tint(1.25f), x + lean, size.X * .105f, .42f, face - .014f);
                if (!b.Shows(.05f)) continue;
                Rim(chrome, x + lean, .125f, .1f, face - .028f);
                Rim(sheet.Tint(.62f), x + lean, .08f, .062f, face - .04f);
                Rim(chrome, x + lean, .032f, .026f, face - .05f);
            }
            if (!b.Shows(.03f)) return;
            foreach (float door in (ReadOnlySpan<float>)[-.5f, -.04f, .42f])
                using (b.Place(door * way * size.X / 2, size.Y * .1f, face, 0, 0, chance.Within(5))) b.Patch(sheet.Tint(.35f), 0, 0, 0, .018f, size.Y * .46f);      // their seams
            foreach (float door in (ReadOnlySpan<float>)[-.14f, .32f])
                using (b.Place(door * way * size.X / 2, size.Y * .44f, face - .006f, 0, 0, chance.Within(12))) b.Patch(chrome, 0, 0, 0, .11f, .026f);               // handles
            b.Patch(chrome, -.04f * way, size.Y * .3f, face, size.X * .46f, .022f);                                                                                // trim
            foreach (float post in (ReadOnlySpan<float>)[Rear, -.06f, Front])       // bent as the roof came down
                using (b.Place(post * way * size.X / 2, size.Y * .59f, .005f - size.Z / 2, 0, 0, (post + .06f) * way * 16))
                    b.Patch(sheet.Tint(1.1f), 0, 0, 0, .05f, size.Y * .24f);
        }

        void Rim(Paint paint, float x, float half, float high, float face)
        {
            const int corners = 12;
            Span<Vector2> outline = stackalloc Vector2[corners];
            for (int i = 0; i < corners; i++) outline[i] = Around(i, corners) * new Vector2(half, high * size.Y) + new Vector2(x, size.Y * .22f);
            b.Decal(paint, face, outline);
        }

        // A round thing under the press: broad, low, and flat where it stands.
        void Squashed(Paint paint, float x, float half, float top, float face)
        {
            const int corners = 13;
            Span<Vector2> outline = stackalloc Vector2[corners];
            for (int i = 0; i < corners; i++)
            {
                var (sin, cos) = MathF.SinCos((i / (corners - 1f) * 1.36f - .18f) * MathF.PI);
                outline[i] = new(x + cos * half, size.Y * MathF.Max(.02f, .2f + sin * (top - .2f)));
            }
            b.Decal(paint, face, outline);
        }

        // Its face or its tail, seen towards -z; its breadth is the bale's depth.
        void End(bool isFront)
        {
            float face = -size.X / 2, wide = size.Z - .06f, high = size.Y;
            b.Patch(sheet.Tint(.9f), 0, 0, face, wide, high * .84f);
            b.Patch(sheet.Tint(1.1f), 0, high * .84f, face + .004f, wide - .06f, high * .16f);
            b.Patch(sheet.Tint(.45f), 0, high * .78f, face - .008f, wide, high * .05f);            // where the bonnet has come down on it
            if (!b.Shows(.05f)) return;
            b.Patch(gap, 0, high * .3f, face - .01f, wide * .5f, high * .34f);                      // grille, or the boot's gap
            for (int bar = 0; bar < 3 && isFront; bar++) b.Patch(chrome, 0, high * (.34f + bar * .1f), face - .02f, wide * .48f, high * .04f);
            foreach (int side in LeftAndRight)
                if (isFront) b.Headlamp(side * wide * .37f, high * .46f, face - .01f, MathF.Min(.085f, wide * .11f), isBroken: side * slump > .1f);
                else b.Patch(amber, side * wide * .38f, high * .36f, face - .01f, wide * .15f, high * .22f);
            if (!isFront) b.Patch(lens, 0, high * .38f, face - .02f, wide * .34f, high * .17f);       // plate
            using (b.Place(0, high * .1f, face - .02f, 0, 0, slump * 14)) b.Slab(chrome, 0, 0, 0, wide * .94f, high * .11f, .03f);       // bumper
        }

        // What whoever crouches behind it looks down on: the bonnet, the roof folded in its middle, and dark glass on either side of it.
        void Top()
        {
            for (int i = 1; i < stations.Length; i++)
            {
                float from = stations[i - 1], to = stations[i];
                bool isCabin = to > Rear && to <= Front;
                foreach (int way in LeftAndRight)
                {
                    // On the far flank the stations run the other way.
                    Vector3 p = On(folds.Length - 1, i - 1, 1), q = On(folds.Length - 1, i, 1);
                    if (way > 0) (p, q) = (Turned(On(folds.Length - 1, i - 1, -1)), Turned(On(folds.Length - 1, i, -1)));
                    b.Paint = (isCabin ? sheet.Tint(1.12f) : sheet).Tint(way > 0 ? .94f : 1.06f);
                    b.Flat(Vector3.UnitY, p, q, Spine(to), Spine(from));
                }
            }
            if (!b.Shows(.05f)) return;
            foreach (float pane in (ReadOnlySpan<float>)[Rear - .06f, Front + .07f])
                b.Pool(glass, pane * size.X / 2, size.Y + .004f, 0, .13f, size.Z * .74f);
            using (b.Place(.72f * size.X / 2, size.Y + .006f, 0, 0, 90)) b.Patch(sheet.Tint(.5f), 0, -size.Z * .3f, 0, .02f, size.Z * .6f);       // the bonnet's crease

            Vector3 Spine(float station) => new(station * size.X / 2, size.Y * (MathF.Abs(station) < 1 ? 1 - MathF.Max(0, 1 - MathF.Abs(station - slump) * 1.2f) * .2f : 1), 0);
            static Vector3 Turned(Vector3 at) => new(-at.X, at.Y, -at.Z);
        }
    }
}
