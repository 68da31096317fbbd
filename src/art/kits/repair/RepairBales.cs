using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press has left of cars, one on the other. Each still has its face on one side and its tail on the other: bumper, lamps and bonnet,
/// a strip of broken window, and above it the roof, bent down in its middle. The wheels are off.
static class RepairBales
{
    const float Pallet = .1f;

    static readonly Paint[] cars = [CarPaint(0), CarPaint(1), Faded(0xC0B498), CarPaint(2), Faded(0xB4623A), Faded(0x8894A0)];

    static Paint Faded(uint rgb) => CarPaint(0) with { Rgb = rgb };

    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        int count = (int)MathF.Round(size.Y / .6f);
        float loose = count > 2 ? 3.8f : 2, y = Pallet, left = size.Y - Pallet;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, Pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        b.Slab(Rust.Tint(.55f), 0, Pallet, 0, size.X - .3f, size.Y - Pallet - .16f, size.Z * .36f);             // what shows between them
        for (int i = 0; i < count; i++)
        {
            // The press was not as hard on each of them.
            float high = i == count - 1 ? left : left / (count - i) * ((seed + i) % 2 == 0 ? 1.24f : .82f);
            var paint = cars[(seed * 2 + i) % cars.Length] with { Gloss = .5f, Rough = .25f };
            using (b.Place(chance.Within(.03f), y, 0, (seed + i) % 2 * 180 + (i % 2 * 2 - 1) * chance.Between(loose * .4f, loose)))
                new Pressed(b, new(size.X - .08f, high, size.Z - .16f), paint, chance).Build(isTop: i == count - 1);
            (y, left) = (y + high, left - high);
        }
    }

    /// One car, its face towards -z.
    sealed class Pressed(MeshBuilder b, Vector3 size, Paint sheet, Random chance)
    {
        /// From the floor up and over to the middle of the roof: how far it lies back and how high it is, as shares, and how much the bend takes there.
        readonly record struct Fold(float Back, float Up, float Bend, Paint Paint);

        const float Bend = .17f;
        static readonly Paint
            chrome = Zinc.Tint(1.05f) with { Gloss = .7f },
            glass = new(0x2C4654, .4f), shard = new(0x4C6878, .4f),
            lens = Ivory with { Rgb = 0xC8B478, Gloss = .4f },
            amber = Palette.Orange with { Rgb = 0xE07820, Gloss = .5f };

        readonly Fold[] folds =
        [
            new(.2f, .02f, 0, sheet), new(.03f, .1f, 0, Hollow), new(0, .45f, 0, sheet), new(.1f, .53f, 0, sheet.Tint(1.12f)),
            new(.42f, .58f, 0, sheet.Tint(1.05f)), new(.46f, .76f, .7f, glass), new(.16f, .8f, .95f, sheet.Tint(.5f)), new(.08f, .95f, 1, sheet.Tint(.92f)),
            new(.22f, 1, 1, sheet.Tint(1.12f)), new(1, 1, 1.15f, sheet),
        ];
        readonly float[] stations = b.Coarse ? [-1, 0, 1] : [-1, -.62f, -.14f, .4f, 1];
        readonly float crease = chance.Within(.45f);
        readonly bool isBlind = chance.Next(3) == 0;        // on one eye

        public void Build(bool isTop)
        {
            foreach (int turn in FrontAndBack)
                using (b.Place(0, 0, 0, turn))
                {
                    for (int fold = 1; fold < folds.Length; fold++)
                        for (int i = 1; i < stations.Length; i++) Sheet(fold, i, turn == 0 ? 1 : -1);
                    if (b.Shows(.03f)) Fittings(isFace: turn == 0);
                }
            foreach (int side in LeftAndRight)
                using (b.Place(0, 0, 0, side * -90)) End(side);
            if (isTop) Number(crease > 0 ? -1 : 1);
        }

        // Sprayed on the broader half of its roof by whoever weighed it.
        void Number(int side)
        {
            Vector3 inner = On(folds[^1], side * .25f, 1), outer = On(folds[^1], side * .75f, 1), middle = (inner + outer) / 2;
            float slope = MathF.Atan((outer.Y - inner.Y) / (outer.X - inner.X)) * 180 / MathF.PI;
            using (b.Place(middle.X, middle.Y + .025f, 0, 0, 0, slope))
            using (b.Place(0, 0, 0, chance.Within(9), 90)) b.Words(Hollow, $"{chance.Next(3, 9)}40 KG", 0, 0, 0, size.Z * .22f);
        }

        void Sheet(int fold, int station, int way)
        {
            float from = stations[station - 1], to = stations[station];
            var (low, high) = (folds[fold - 1], folds[fold]);
            var paint = high.Paint == glass && station % 2 == 0 && !b.Coarse ? shard : high.Paint;      // one pane has cracked white
            Vector3 facing = new(0, high.Back - low.Back + .01f, low.Up - high.Up);
            b.Paint = paint;
            b.Flat(fold == 6 ? -Vector3.UnitY : facing, On(low, from, way), On(low, to, way), On(high, to, way), On(high, from, way));
        }

        Vector3 On(Fold fold, float x, int way)
        {
            float bent = MathF.Max(0, 1 - MathF.Abs(x * way - crease)) * Bend * fold.Bend;
            // Between its ends no edge is straight any more.
            float crumpled = (1 - x * x) * MathF.Sin(x * way * 7.3f + fold.Up * 11 + crease * 9);
            return new(x * size.X / 2, (fold.Up - bent + crumpled * .045f * (fold.Up is > .5f and < 1 ? 1 : 0)) * size.Y,
                (fold.Back - 1 + (fold.Up is > .5f and < 1 ? crumpled * .09f : 0)) * size.Z / 2);
        }

        // Its side: an empty wheel arch below the end of the roof. This is seen towards -z, and its breadth is the car's depth.
        void End(int side)
        {
            float face = -size.X / 2;
            Outline(sheet.Tint(.94f), [1, 2, 3, 4], 0);
            Outline(glass, [4, 5], .02f);
            Outline(sheet, [6, 7, 8], 0);
            if (!b.Shows(.05f)) return;
            RepairCrushed.Wheel(b, sheet, new(0, size.Y * .2f, face - .046f), size.Z * .2f, size.Y * .19f / (size.Z * .2f), hasCap: side > 0);

            void Outline(Paint paint, ReadOnlySpan<int> rows, float inside)
            {
                Span<Vector2> outline = stackalloc Vector2[rows.Length * 2];
                for (int i = 0; i < rows.Length; i++)
                {
                    var at = On(folds[rows[i]], side, 1);
                    (outline[i], outline[^(i + 1)]) = (new(at.Z, at.Y), new(-at.Z, at.Y));
                }
                b.Decal(paint, face + inside, outline);
            }
        }

        Paint Lens(int side) => isBlind && side > 0 ? Hollow.Tint(1.3f) : lens;

        void Fittings(bool isFace)
        {
            float face = -size.Z / 2 - .012f, y = size.Y * .32f;
            foreach (int side in LeftAndRight)
            {
                // Bent in its middle, where it hit something.
                using (b.Place(side * size.X * .24f, size.Y * .05f, face + .005f, 0, 0, side * (isFace ? -3 : 2)))
                    if (b.Coarse) b.Patch(chrome, 0, 0, -.03f, size.X * .48f, .075f);
                    else b.Chunk(chrome, 0, 0, 0, size.X * .49f, .065f, .075f);
                float x = side * size.X * .37f;
                if (!isFace)
                {
                    b.Patch(amber, x, y - .055f, face, size.X * .15f, .11f);
                    if (!b.Coarse) b.Patch(lens, x - side * size.X * .055f, y - .055f, face - .01f, size.X * .035f, .11f);
                }
                else if (b.Coarse) b.Spot(Lens(side), x, y, face, .075f, 8);
                else
                {
                    b.Turned(x, y, face, 12, (.082f, .02f, chrome), (.082f, -.03f, chrome), (.066f, -.025f, chrome));
                    b.Spot(Hollow, x, y, face - .006f, .07f, 12);
                    b.Spot(Lens(side), x, y, face - .018f, .058f, 12);
                    b.Spot(Lens(side).Tint(1.35f), x - .014f, y + .016f, face - .028f, .02f, 8);
                }
            }
            if (isFace)
            {
                b.Patch(Hollow.Tint(.7f), 0, y - .06f, face, size.X * .5f, .12f);                      // grille
                for (int bar = 0; bar < 3 && !b.Coarse; bar++) b.Patch(chrome, 0, y - .045f + bar * .038f, face - .01f, size.X * .48f, .018f);
                return;
            }
            b.Patch(lens.Tint(.9f), 0, y - .05f, face, .36f, .1f);                                      // plate
            if (!b.Coarse) b.Words(Petrol.Tint(.5f), $"{(char)('A' + chance.Next(8))}{chance.Next(10, 99)}-{chance.Next(10, 99)}", 0, y, face - .01f, .06f);
        }
    }
}
