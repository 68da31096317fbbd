using System;
using System.Collections.Generic;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// Cars that the press has folded flat: slabs of sheet metal with sharp creases, in which one still finds a door, a lamp and a grille.
static class RepairCrushed
{
    // As calm as what lies behind them: nobody is to look for an enemy among bright cars.
    static readonly uint[] faded = [0x44685C, 0x987430, 0x745C4C, 0x345880, 0x84745C, 0x4C7484];

    /// On a pallet.
    public static void Loose(MeshBuilder b, Vector3 size, int seed)
    {
        const float pallet = .1f;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        using (b.Place(0, pallet, 0)) Build(b, size with { Y = size.Y - pallet }, seed);
    }

    /// On top of each other, each across the one below: every side shows a nose and a door.
    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        int count = Math.Max(1, (int)MathF.Round(size.Y / .5f));
        float high = size.Y / count;
        for (int i = 0; i < count; i++)
        {
            int turn = i + seed;
            var along = turn % 2 == 0 ? size : new(size.Z, size.Y, size.X);
            using (b.Place(0, i * high, 0, turn % 4 * 90 + (i * 5 + seed) % 3 - 1))
                new Slab(b, along with { Y = high }, seed + i * 5, isCovered: i + 1 < count).Build();
        }
    }

    /// One car. Its nose looks to -z.
    sealed class Slab
    {
        static readonly Paint
            chrome = Zinc.Tint(.7f) with { Gloss = .7f }, dark = Hollow.Tint(.6f),
            glass = new(0x2C4450, .6f), shattered = new(0x34505E, .8f), red = Palette.Orange with { Rgb = 0x98382A, Gloss = .6f };

        /// A crease all round: its height as a share of the slab's, how far it lies within the outline, and how light it is.
        readonly record struct Crease(float Up, float In, float Light);

        // From the floor pan over the doors, which have buckled, to the slit that its windows have become, and the roof on top.
        static readonly Crease[] creases =
            [new(0, .1f, .5f), new(.13f, .03f, .72f), new(.36f, 0, 1.12f), new(.54f, .09f, .62f), new(.73f, 0, 1.2f), new(.765f, .13f, .25f), new(.85f, .13f, .25f),
                new(.87f, 0, .85f), new(1, .05f, 1.02f)];
        const int Sill = 1, Knee = 2, Waist = 3, Belt = 4, Slit = 5, Roof = 7;

        /// An upright fold: where it stands, which way is out there, and how far it is pushed in.
        readonly record struct Fold(Vector2 At, Vector2 Out, float In);

        const float Corner = .07f;

        readonly MeshBuilder b;
        readonly float wide, deep, high;
        readonly int seed;
        readonly bool isCovered;
        readonly Paint body, door, roof;
        readonly List<Fold> folds = [];
        readonly int[] faces = new int[5];      // the first fold of each face: nose, flank, tail, flank
        readonly Vector3[,] places;

        public Slab(MeshBuilder b, Vector3 size, int seed, bool isCovered)
        {
            (this.b, this.seed, this.isCovered) = (b, seed, isCovered);
            (wide, high, deep) = (size.X / 2 - .04f, size.Y, size.Z / 2 - .04f);
            body = Mint with { Rgb = faded[seed % faded.Length], Grain = Grain.Rust, Gloss = .4f, Rough = .3f };
            door = seed % 3 == 0 ? body with { Rgb = 0x7C8484, Gloss = .1f } : body;
            roof = seed % 4 == 1 ? body with { Rgb = faded[(seed + 2) % faded.Length] } : body;
            var chance = new Random(seed);
            for (int face = 0; face < 4; face++) Stand(face, chance);
            faces[4] = folds.Count;
            places = new Vector3[creases.Length, folds.Count];
            for (int row = 0; row < creases.Length; row++)
                for (int i = 0; i < folds.Count; i++) places[row, i] = Place(row, folds[i], chance);
        }

        // Flanks have the more folds: they were the longer sides.
        void Stand(int face, Random chance)
        {
            bool isFlank = face % 2 == 1;
            float half = isFlank ? deep : wide, off = isFlank ? wide : deep;
            int count = b.Coarse ? 1 : isFlank ? (int)MathF.Round(half * 2 / .29f) : 4;
            faces[face] = folds.Count;
            for (int i = 0; i <= count; i++)
            {
                bool isEdge = i == 0 || i == count;
                float along = (half - Corner) * (i * 2f / count - 1) + (isEdge ? 0 : chance.Within(.03f)),
                    into = isEdge || i % 2 == 0 ? 0 : isFlank ? chance.Between(.03f, .075f) : .015f;
                folds.Add(new(Turned(along, -off), Turned(0, -1), into));
            }

            Vector2 Turned(float u, float v) => face switch { 0 => new(u, v), 1 => new(-v, u), 2 => new(-u, -v), _ => new(v, -u) };
        }

        Vector3 Place(int row, Fold fold, Random chance)
        {
            var crease = creases[row];
            bool isBent = row is > 0 and < Slit && !b.Coarse, isNose = fold.Out.Y != 0;
            float into = crease.In * (isNose && row == Waist ? .25f : 1) + fold.In * (row is > 0 and < Slit ? 1 : .3f), up = crease.Up;
            if (isBent) (into, up) = (into + chance.Between(0, .022f), up + chance.Within(row == Belt ? .012f : .05f));
            var at = fold.At - fold.Out * into;
            return new(at.X, up * high, at.Y);
        }

        public void Build()
        {
            for (int row = 1; row < creases.Length; row++)
                for (int i = 0; i < folds.Count; i++) Sheet(row, i, (i + 1) % folds.Count);
            Lid();
            if (b.Coarse) return;
            for (int face = 1; face < 4; face += 2) Flank(faces[face], faces[face + 1] - 1, face == 1 ? 1 : -1);
            Nose();
            using (b.Place(0, 0, 0, 180)) Tail();
        }

        // Between two creases and two folds.
        void Sheet(int row, int i, int next)
        {
            Vector3 p = places[row - 1, i], q = places[row - 1, next], r = places[row, next], s = places[row, i];
            if ((row + i) % 2 == 0)
            {
                b.Facet(p, q, r, Paint);
                b.Facet(p, r, s, Paint);
            }
            else
            {
                b.Facet(p, q, s, Paint);
                b.Facet(q, r, s, Paint);
            }

            Paint Paint(Vector3 at, Vector3 normal)
            {
                var crease = creases[at == p || at == q ? row - 1 : row];
                if (row is Slit or Slit + 1 or Roof) return row == Slit + 1 ? glass.Tint(.6f) : dark;
                var paint = row > Roof ? roof : IsDoor(i) ? door : body;
                if (row == 1) paint = paint.Towards(Rust.Tint(.7f), .7f);
                return paint.Tint(crease.Light);
            }
        }

        // Two or one in the middle of each flank.
        bool IsDoor(int fold)
        {
            for (int face = 1; face < 4; face += 2)
                if (DoorsOn(faces[face], faces[face + 1] - 1) is var (from, to) && fold >= from && fold < to) return true;
            return false;
        }

        static (int From, int To) DoorsOn(int first, int last) => last - first > 6 ? (first + 3, first + 5) : (first + 1, Math.Min(first + 3, last));

        // The joints of its doors, a handle, chrome along the belt, and the arches that the wheels have been taken from.
        void Flank(int first, int last, int side)
        {
            var (from, to) = DoorsOn(first, last);
            foreach (int joint in last - first > 6 ? (ReadOnlySpan<int>)[from, to, to + 2] : [from, to])
                if (joint < last) Joint(joint);
            b.Paint = chrome;
            for (int i = first; i < last; i++)
            {
                Vector3 p = places[Belt, i], q = places[Belt, i + 1], proud = new(side * .014f, 0, 0), up = new(0, .016f, 0);
                b.Flat(proud, p + proud - up * 1.6f, q + proud - up * 1.6f, q + proud + up, p + proud + up);
            }
            Vector3 handle = (places[Belt, to - 1] * 2 + places[Waist, to - 1] + places[Belt, to] * 2 + places[Waist, to]) / 6;
            b.Slab(chrome.Tint(1.15f), handle.X + side * .01f, handle.Y - .03f, handle.Z, .05f, .04f, .16f);
            if (last - first > 6)
                foreach (int arch in (ReadOnlySpan<int>)[first, last - 3]) Arch(arch);

            void Joint(int fold)
            {
                for (int row = Knee; row <= Belt; row++)
                {
                    Vector3 p = places[row - 1, fold], q = places[row, fold], proud = new(side * .012f, 0, 0), aside = new(0, 0, .013f);
                    b.Paint = body.Tint(.28f);
                    b.Flat(proud, p + proud - aside, p + proud + aside, q + proud + aside, q + proud - aside);
                }
            }

            // A wheel that the press has caught: as flat as the rest, in what is left of its arch.
            void Arch(int fold)
            {
                float from = places[0, fold].Z, to = places[0, fold + 3].Z, half = MathF.Abs(to - from) * .36f, tall = high * .3f;
                using var _ = b.Place(side * (wide + .012f), high * .33f, (from + to) / 2, side * -90);
                Flattened(Tread.Tint(.8f), 1, 0);
                Flattened(Tread.Tint(1.5f), .84f, -.012f);
                Flattened(chrome, .52f, -.024f);
                Flattened(body.Tint(.7f), .24f, -.036f);

                void Flattened(Paint paint, float share, float z)
                {
                    Span<Vector2> outline = stackalloc Vector2[10];
                    for (int i = 0; i < outline.Length; i++) outline[i] = Around(i, outline.Length) * new Vector2(half, tall) * share;
                    b.Decal(paint, z, outline);
                }
            }
        }

        // What is on top: a folded rim, and within it bonnet, glass, roof and boot.
        void Lid()
        {
            const float rim = .09f, low = .05f;
            float w = wide - rim, d = deep - rim;
            if (isCovered)
            {
                b.Pool(dark, 0, high - low, 0, w * 2, d * 2);
                return;
            }
            Gutter(w, d, high - low);
            // The press has laid it in soft folds, from one side to the other.
            ReadOnlySpan<(float To, Paint Paint)> parts = [(-.5f, body), (-.27f, shattered), (.5f, roof), (.68f, shattered), (1, body)];
            float from = -1;
            int across = b.Coarse ? 1 : w > d ? 9 : 4;
            foreach (var (to, paint) in parts)
            {
                int along = b.Coarse ? 1 : (int)MathF.Ceiling((to - from) * d / .15f), first = b.Vertices.Count;
                for (int row = 0; row <= along; row++)
                    for (int i = 0; i <= across; i++)
                    {
                        float x = (i * 2f / across - 1) * w, z = float.Lerp(from, to, row / (float)along) * d;
                        const float e = .03f;
                        b.Paint = paint;
                        b.Add(new(x, Up(x, z), z), Vector3.Normalize(new(Up(x - e, z) - Up(x + e, z), 2 * e, Up(x, z - e) - Up(x, z + e))), new(x, z));
                        int here = first + row * (across + 1) + i;
                        if (row > 0 && i > 0) b.Quad(here - across - 2, here - across - 1, here, here - 1);
                    }
                from = to;
            }

            float Up(float x, float z)
            {
                float u = x / w, v = z / d, rim = MathF.Min(1, 4 - 4 * MathF.Max(MathF.Abs(u), MathF.Abs(v)));
                float fold = MathF.Sin((w > d ? x * 9 + z * 3 : z * 8 + x * 3) + seed), dent = MathF.Exp(-8 * ((u - .3f) * (u - .3f) + (v + .1f) * (v + .1f)));
                return high - low + MathF.Max(rim, 0) * (.012f + .03f * fold - .07f * dent);
            }
        }

        // From the folded rim down to what lies within it.
        void Gutter(float w, float d, float y)
        {
            int rim = creases.Length - 1;
            for (int i = 0; i < folds.Count; i++)
            {
                Vector3 p = places[rim, i], q = places[rim, (i + 1) % folds.Count], r = Within(q), s = Within(p);
                b.Facet(p, q, r, Shade);
                b.Facet(p, r, s, Shade);
            }

            Vector3 Within(Vector3 at) => new(Math.Clamp(at.X, -w, w), y, Math.Clamp(at.Z, -d, d));
            Paint Shade(Vector3 at, Vector3 _) => roof.Tint(at.Y > y ? .9f : .55f);
        }

        void Nose()
        {
            float y = high * .43f, tall = high * .34f, lamp = wide - .12f, grille = MathF.Min(.5f, lamp - .13f);
            Bumper(1);
            foreach (int side in LeftAndRight)
            {
                using (b.Place(side * grille / 2, y - tall / 2, -deep + .02f, side * 9, 0, side * 2))       // broken in its middle
                {
                    b.Slab(chrome, 0, 0, 0, grille, tall, .07f);
                    b.Patch(dark, 0, .02f, -.041f, grille - .035f, tall - .04f);
                    for (int bar = 0; bar < 3; bar++) b.Patch(chrome, 0, .035f + bar * tall * .27f, -.048f, grille - .035f, tall * .1f);
                }
                b.Headlamp(side * lamp, y, -deep - .02f, MathF.Min(.11f, tall * .62f), isBroken: side == seed % 2 * 2 - 1);
            }
        }

        void Tail()
        {
            float y = high * .34f, tall = high * .26f, light = MathF.Min(.24f, wide * .4f), at = wide - .06f - light / 2, plate = MathF.Min(.42f, wide * .66f);
            Bumper(-1);
            foreach (int side in LeftAndRight)
            {
                b.Slab(chrome, side * at, y, -deep + .01f, light, tall, .06f);
                b.Patch(red, side * at, y + .015f, -deep - .027f, light - .04f, tall * .5f);
                b.Patch(Palette.Orange.Tint(1.1f), side * at, y + .025f + tall * .5f, -deep - .027f, light - .04f, tall * .28f);
            }
            using (b.Place(wide > .5f ? .07f : 0, y + .02f, -deep, 0, 0, 9))
            {
                b.Slab(Ivory, 0, 0, 0, plate, .12f, .05f);
                b.Patch(Petrol.Tint(.6f), 0, .035f, -.031f, plate * .7f, .05f);
            }
        }

        // Kinked where it was hit.
        void Bumper(int way)
        {
            float y = high * .14f, kink = way * wide * .3f;
            b.Paint = chrome;
            Vector3 left = new(-wide + .02f, y + .03f, -deep), at = new(kink, y - .02f, -deep - .01f), right = new(wide - .02f, y + .02f, -deep);
            b.Bar(left, at, .05f, sides: 4, closed: true);
            b.Bar(at, right, .05f, sides: 4, closed: true);
        }
    }
}
