using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press has left of cars: a cube each, in whose folds its paint, its bumpers and its windows lie as layers.
static class RepairBales
{
    const float Pallet = .1f;

    /// Its sheet, and what a fold of it may show beside: the door or bonnet of another.
    static readonly (Paint Sheet, Paint Other)[] cars =
        [(Mint, Ivory), (Butter, Petrol), (Sky, Ivory), (Ivory, Clay), (Petrol, Butter), (Clay, Ivory)];

    /// Cubes side by side, and on each other where it is high, on a pallet.
    public static void Build(MeshBuilder b, Vector3 size, int seed)
    {
        var chance = new Random(seed);
        int rows = (int)MathF.Round(size.Y / 1.2f);
        float wide = size.X / 2, high = (size.Y - Pallet) / rows;
        b.Slab(Palette.Wood, 0, .05f, 0, size.X, Pallet - .05f, size.Z);
        foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * size.X * .4f, 0, 0, .16f, .05f, size.Z - .02f);
        b.Slab(Hollow, 0, Pallet, 0, size.X - .3f, size.Y - Pallet - .15f, size.Z - .3f);                       // what shows between them
        for (int row = 0; row < rows; row++)
            foreach (int side in LeftAndRight)
            {
                using var _ = b.Place(side * wide / 2, Pallet + row * high, 0, chance.Within(1.2f));
                var (sheet, other) = cars[(seed + row * 2 + (side + 1) / 2) % cars.Length];
                new Cube(b, new(wide - .03f, high - .012f, size.Z - .03f), sheet with { Gloss = .6f, Rough = .4f }, other with { Gloss = .6f }, chance)
                    .Build(showsWheel: (row * 2 + side + seed) % 4 is 1 or -1 or 2 ? 1 : -1);
            }
    }

    sealed class Cube(MeshBuilder b, Vector3 size, Paint sheet, Paint other, Random chance)
    {
        const float Deepest = .075f;        // metres that a crease lies behind the faces
        readonly int along = b.Coarse ? 2 : 5, across = b.Coarse ? 1 : 3;

        public void Build(int showsWheel)
        {
            int folds = size.Y > 1 ? 5 : 4;
            Span<float> high = stackalloc float[folds];
            float all = 0;
            for (int i = 0; i < folds; i++) all += high[i] = i % 2 == 0 ? chance.Between(.8f, 1.3f) : chance.Between(.3f, .6f);
            float y = 0;
            var bends = Bends(0);
            var crease = Ring(0, Deepest * .4f, bends);
            for (int fold = 0; fold < folds; fold++)
            {
                float from = y, lip = high[fold] / all * size.Y * .17f;
                y += high[fold] / all * size.Y;
                bool isLast = fold == folds - 1;
                var low = Ring(from + lip, .012f, bends, .05f);
                bends = Bends(isLast ? .012f : .045f);
                var top = Ring(y - lip, .012f, bends, .05f, 1);
                var next = Ring(isLast ? size.Y - .012f : y, isLast ? Deepest * .6f : Deepest, bends);
                var paint = fold % 2 == 0 ? sheet.Tint(chance.Between(.92f, 1.12f)) : (fold + chance.Next(2)) % 4 == 1 ? Zinc.Tint(1.1f) : other;
                if (!b.Shows(.03f)) Strip(crease, next, paint.Tint(.7f), paint);
                else
                {
                    Strip(crease, low, paint.Tint(b.Coarse ? .2f : .35f), paint);
                    Strip(low, top, paint.Tint(.95f), paint.Tint(1.08f));
                    Strip(top, next, paint.Tint(1.3f), paint.Tint(isLast ? 1.15f : .4f));
                }
                crease = next;
            }
            Lid(crease);
            if (b.Shows(.03f))
                b.BothSides(way =>
                {
                    float side = chance.Next(2) * 2 - 1, face = -size.Z / 2 - .012f;
                    if (way == showsWheel)
                    {
                        Wheel(side * size.X * .2f, size.Y * chance.Between(.3f, .62f), face);
                        Plate(-side * size.X * .2f, size.Y * chance.Between(.2f, .75f), face);
                    }
                    else Lamp(side * size.X * .26f, size.Y * chance.Between(.3f, .7f), face);
                });
        }

        // How far a crease runs up or down on its way round.
        float[] Bends(float most)
        {
            var bends = new float[2 * (along + across)];
            foreach (ref float bend in bends.AsSpan()) bend = chance.Within(most);
            return bends;
        }

        // Its outline at a height, pressed in here and there.
        Vector3[] Ring(float y, float inwards, float[] bends, float dents = .015f, int odd = 0)
        {
            var ring = new Vector3[bends.Length];
            for (int i = 0; i < ring.Length; i++)
            {
                var at = Corner(i);
                // From afar it is as large as its outermost corners: what lies behind the fine one counts as out of sight.
                float depth = b.Coarse ? 0 : inwards + ((i + odd) % 2 == 0 ? chance.Between(0, .3f) : chance.Between(.5f, 1)) * dents;
                ring[i] = new(at.X * (size.X / 2 - depth), y + bends[i], at.Y * (size.Z / 2 - depth));
            }
            return ring;
        }

        // What the press could not fold: a wheel, the number plate, a lamp.
        void Wheel(float x, float y, float face)
        {
            const float radius = .21f;
            using var _ = b.Place(Matrix4x4.CreateScale(1.12f, .8f, 1) * MeshBuilder.Turn(chance.Within(5), 0, chance.Within(30))
                * Matrix4x4.CreateTranslation(x, y, face));
            if (b.Coarse) b.Spot(Tread, 0, 0, 0, radius, 8);
            else b.Turned(0, 0, 0, 12, (radius, .1f, Tread), (radius, .01f, Tread.Tint(1.35f)), (radius * .62f, 0, Tread));
            b.Spot(Zinc.Tint(1.35f), 0, 0, b.Coarse ? -.012f : .012f, radius * .63f, 10);
            if (!b.Coarse) b.Spot(Hollow, 0, 0, .002f, radius * .2f, 6);
        }

        void Plate(float x, float y, float face)
        {
            using var _ = b.Place(x, y, face, chance.Within(4), -6, chance.Within(14));
            b.Slab(Ivory.Tint(1.3f), 0, -.055f, 0, .36f, .11f, .015f);
            b.Words(Petrol.Tint(.5f), $"{(char)('A' + chance.Next(8))}{chance.Next(10, 99)}-{chance.Next(10, 99)}", 0, 0, -.014f, .065f);
        }

        void Lamp(float x, float y, float face)
        {
            using var _ = b.Place(x, y, face, chance.Within(8), chance.Within(8));
            b.Headlamp(0, 0, -.01f, .1f, isBroken: false);
        }

        // On the square from -1 to 1, all round.
        Vector2 Corner(int i)
        {
            float x = i < along ? i : i < along + across ? along : i < 2 * along + across ? 2 * along + across - i : 0;
            float z = i < along ? 0 : i < along + across ? i - along : i < 2 * along + across ? across : 2 * (along + across) - i;
            return new(x * 2 / along - 1, z * 2 / across - 1);
        }

        void Strip(Vector3[] low, Vector3[] high, Paint below, Paint above)
        {
            for (int i = 0, next = 1; i < low.Length; i++, next = (i + 1) % low.Length)
            {
                Facet(low[i], low[next], high[next]);
                Facet(low[i], high[next], high[i]);
            }

            void Facet(Vector3 p, Vector3 q, Vector3 r)
            {
                var normal = Vector3.Cross(q - p, r - p);
                if (normal.LengthSquared() < 1e-9f) return;
                normal = Vector3.Normalize(normal);
                if (Vector3.Dot(normal, new(p.X + q.X, 0, p.Z + q.Z)) < 0) normal = -normal;
                float worn = chance.Between(.88f, 1.14f);
                b.Triangle(At(p), At(q), At(r));

                int At(Vector3 at)
                {
                    b.Paint = (Array.IndexOf(low, at) >= 0 ? below : above).Tint(worn);
                    return b.Add(at, normal, new(at.X + at.Z, at.Y));
                }
            }
        }

        void Lid(Vector3[] rim)
        {
            Vector3 pit = new(chance.Within(size.X * .2f), size.Y - .05f, chance.Within(size.Z * .2f));
            for (int i = 0; i < rim.Length; i++) b.Facet(pit, rim[i], rim[(i + 1) % rim.Length], (at, _) => sheet.Tint(at == pit ? .9f : 1.15f));
        }
    }
}
