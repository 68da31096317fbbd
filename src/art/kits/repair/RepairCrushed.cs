using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press makes of cars: bales of folded sheet steel, each bound with two bands. Here a lamp still shows, there a bumper or a wheel.
static class RepairCrushed
{
    static readonly Paint
        gap = Hollow.Tint(.45f) with { Gloss = 0 }, band = Zinc.Tint(.42f), chrome = Zinc.Tint(1.1f) with { Gloss = .35f },
        lens = Ivory.Tint(1.15f) with { Gloss = .5f };

    // As calm as what lies behind them: nobody is to look for an enemy among bright cars.
    static readonly uint[] faded = [0xA07828, 0x4C7468, 0x9C9484, 0x34608C, 0x7C6850, 0x5C7488];

    /// On a pallet.
    public static void Loose(MeshBuilder b, Vector3 size, int seed)
    {
        const float pallet = .1f;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        using (b.Place(0, pallet, 0)) Build(b, size with { Y = size.Y - pallet }, seed);
    }

    /// Two in each course, of which one is longer.
    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        int courses = Math.Max(2, (int)MathF.Round(size.Y / .75f));
        float high = size.Y / courses;
        b.Slab(gap, 0, 0, 0, size.X * .4f, size.Y - .06f, size.Z - .2f);       // nobody sees through between them
        for (int course = 0; course < courses; course++)
        {
            float joint = size.X * ((course + seed) % 2 == 0 ? .07f : -.05f);
            foreach (int side in LeftAndRight)
            {
                float length = size.X / 2 - side * joint;
                using (b.Place(joint + side * length / 2, course * high, 0, chance.Within(1)))
                    new Bale(b, new(length - .025f, high - .008f, size.Z - .01f), seed * 5 + course * 2 + (side + 1) / 2).Build();
            }
        }
    }

    /// Its skin is a box of corners, each a little pressed in, every other row deeper: there the sheets have folded. Between them lie sharp, broken creases.
    sealed class Bale(MeshBuilder b, Vector3 size, int seed)
    {
        readonly (int X, int Y, int Z) cells = b.Coarse ? (3, 2, 2) : (7, Math.Max(4, (int)MathF.Round(size.Y / .11f)), 6);
        readonly Paint body = Mint with { Rgb = faded[seed % faded.Length], Grain = Grain.Rust, Gloss = .45f, Rough = .5f };

        public void Build()
        {
            for (int j = 0; j < cells.Y; j++)
            {
                foreach (int k in (ReadOnlySpan<int>)[0, cells.Z])
                    for (int i = 0; i < cells.X; i++) Panel(k == 0 ? -Vector3.UnitZ : Vector3.UnitZ, (i, j, k), (i + 1, j, k), (i + 1, j + 1, k), (i, j + 1, k));
                foreach (int i in (ReadOnlySpan<int>)[0, cells.X])
                    for (int k = 0; k < cells.Z; k++) Panel(i == 0 ? -Vector3.UnitX : Vector3.UnitX, (i, j, k), (i, j, k + 1), (i, j + 1, k + 1), (i, j + 1, k));
            }
            for (int i = 0; i < cells.X; i++)
                for (int k = 0; k < cells.Z; k++) Panel(Vector3.UnitY, (i, cells.Y, k), (i + 1, cells.Y, k), (i + 1, cells.Y, k + 1), (i, cells.Y, k + 1));
            if (b.Coarse) return;
            foreach (int side in LeftAndRight) Band(side * size.X * .24f);
            foreach (int turn in AllRound)
                using (b.Place(0, 0, 0, turn)) Remains(seed + turn / 30, turn % 180 == 0 ? size.X : size.Z, turn % 180 == 0 ? size.Z : size.X);
        }

        // From 0 to 1, the same for every face that meets there.
        float Chance(int i, int j, int k, int what) => (uint)((i * 73 + j * 179 + k * 283 + what * 419 + seed * 547) * 2654435761u) / (float)uint.MaxValue;

        Vector3 At((int I, int J, int K) corner)
        {
            var (i, j, k) = corner;
            float deep = (j % 2 == 1 ? .028f : 0) + .024f * Chance(i, j, k, 0);
            var at = new Vector3(i / (float)cells.X - .5f, j / (float)cells.Y, k / (float)cells.Z - .5f) * size;
            if (i == 0 || i == cells.X) at.X -= MathF.Sign(at.X) * deep;
            else at.X += (Chance(i, j, k, 1) - .5f) * size.X / cells.X * .8f;
            if (k == 0 || k == cells.Z) at.Z -= MathF.Sign(at.Z) * deep;
            else at.Z += (Chance(i, j, k, 2) - .5f) * size.Z / cells.Z * .8f;
            if (j == cells.Y) at.Y -= .003f + .024f * Chance(i, j, k, 3);
            else if (j > 0) at.Y += (Chance(i, j, k, 4) - .5f) * size.Y / cells.Y * .55f;
            return at;
        }

        // Two triangles that meet in a fold; what lies deeper is darker.
        void Panel(Vector3 outward, (int I, int J, int K) p, (int I, int J, int K) q, (int I, int J, int K) r, (int I, int J, int K) s)
        {
            var paint = (int)(Chance(p.I, p.J, p.K, 5) * 26) switch { 0 => body.Mixed(Rust, .35f), 1 => body.Mixed(Zinc, .5f), _ => body };
            Vector3 a = At(p), c = At(r);
            Half(a, At(q), c);
            Half(a, c, At(s));

            void Half(Vector3 one, Vector3 two, Vector3 three)
            {
                var normal = Vector3.Normalize(Vector3.Cross(three - one, two - one));
                if (Vector3.Dot(normal, outward) < 0) (normal, two, three) = (-normal, three, two);
                normal = Vector3.Normalize(normal + outward * .5f);     // sheet steel shines softly from fold to fold
                b.Triangle(Corner(one), Corner(two), Corner(three));

                int Corner(Vector3 at)
                {
                    float deep = Vector3.Dot(outward, outward * size / 2 - (at - new Vector3(0, size.Y / 2, 0)));
                    b.Paint = paint.Tint(1.08f - deep * 11);
                    return b.Add(at, normal, new(at.X + at.Z, at.Y));
                }
            }
        }

        // Drawn tight: it lies in the groove that it has cut, and a buckle holds it.
        void Band(float x)
        {
            const float wide = .035f, sunk = .012f;
            foreach (int turn in FrontAndBack)
                using (b.Place(0, 0, 0, turn))
                {
                    float at = turn == 0 ? x : -x;
                    b.Lath(band, at, 0, sunk - size.Z / 2 + .008f, wide, size.Y - .004f, .008f);
                    if (turn == 0) b.Slab(band.Tint(1.7f), at, size.Y * .56f, sunk - size.Z / 2, wide + .03f, .07f, .02f);
                }
            b.Slab(band, x, size.Y - .02f, 0, wide, .026f, size.Z - sunk * 2);
        }

        // What one can still tell, on the side towards -z.
        void Remains(int number, float wide, float deep)
        {
            float face = .02f - deep / 2, middle = size.Y * .5f;
            switch (number % 4)
            {
                case 0:         // half a face: a lamp and what is left of the grille
                    b.Headlamp(-wide * .06f, middle, face, .085f, number % 8 == 0);
                    b.Slab(gap, wide * .1f, middle - .06f, face + .02f, .15f, .13f, .05f);
                    for (int bar = 0; bar < 3; bar++) b.Slab(chrome, wide * .1f, middle - .05f + bar * .045f, face, .15f, .018f, .03f);
                    break;
                case 1:         // a bumper, bent double
                    b.Paint = chrome;
                    b.Hose([new(-wide * .46f, middle + .1f, face), new(-wide * .1f, middle + .04f, face - .012f), new(wide * .08f, middle - .12f, face - .012f),
                        new(wide * .2f, middle - .08f, face + .02f)], .026f, 6, 1);
                    break;
                case 2:         // a wheel, pressed flat
                    using (b.Place(wide * .02f, middle, face, 0, 0, number * 17 % 40 - 20))
                    {
                        b.Profile(Tread.Tint(.9f), .04f, Oval(.17f));
                        b.Decal(Zinc.Mixed(Rust, .3f).Tint(.8f), -.024f, Oval(.1f));
                        b.Decal(Zinc.Tint(1.1f), -.03f, Oval(.045f));
                    }
                    break;
                default:        // a number plate
                    using (b.Place(0, middle - .05f, face - .004f, 0, 0, number * 13 % 30 - 15))
                    {
                        b.Slab(lens, 0, 0, 0, .25f, .085f, .015f);
                        b.Words(Petrol, $"RY {number * 37 % 90 + 10}", 0, .0425f, -.012f, .05f);
                    }
                    break;
            }

            static Vector2[] Oval(float radius)
            {
                var outline = new Vector2[12];
                for (int i = 0; i < outline.Length; i++) outline[i] = Around(i, outline.Length) * new Vector2(1.15f, .72f) * radius;
                return outline;
            }
        }
    }
}
