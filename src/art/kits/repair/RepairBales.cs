using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the press has left of cars: a cube each, of thick folds of its sheet with dark gaps between them. On one side its face looks out,
/// lamps, grille and bumper, on the other a door and a wheel.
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
                    .Build(showsWheel: (row * 2 + side + seed) % 4 is 1 or -1 or 2 ? 1 : -1, outer: side);
            }
    }

    sealed class Cube(MeshBuilder b, Vector3 size, Paint sheet, Paint other, Random chance)
    {
        const float Deepest = .075f;        // metres that a crease lies behind the faces
        readonly int along = b.Coarse ? 2 : 3, across = b.Coarse ? 1 : 2;

        public void Build(int showsWheel, int outer)
        {
            const int folds = 5;
            Span<float> high = stackalloc float[folds];
            float all = 0;
            for (int i = 0; i < folds; i++) all += high[i] = i % 2 == 0 ? chance.Between(.8f, 1.3f) : chance.Between(.22f, .34f);
            float y = 0;
            var bends = Bends(0);
            var crease = Ring(0, Deepest * .4f, bends);
            for (int fold = 0; fold < folds; fold++)
            {
                float from = y, lip = high[fold] / all * size.Y * .17f;
                y += high[fold] / all * size.Y;
                bool isLast = fold == folds - 1;
                var low = Ring(from + lip, fold % 2 == 0 ? .025f : .05f, bends, .02f);
                bends = Bends(isLast ? .012f : .02f);
                var top = Ring(y - lip, fold % 2 == 0 ? .025f : .05f, bends, .02f, 1);
                var next = Ring(isLast ? size.Y - .012f : y, isLast ? Deepest * .6f : Deepest, bends);
                var paint = fold % 2 == 0 ? sheet.Tint(chance.Between(.92f, 1.08f)) : Zinc.Tint(.6f);
                if (!b.Shows(.03f)) Strip(crease, next, paint.Tint(.7f), paint);
                else
                {
                    Strip(crease, low, Hollow, paint.Tint(.5f));
                    Strip(low, top, paint.Tint(.9f), paint.Tint(1.05f));
                    Strip(top, next, Zinc.Tint(1.5f), isLast ? paint.Tint(1.15f) : Hollow);
                }
                crease = next;
            }
            Lid(crease);
            if (b.Shows(.03f)) Tail(outer, size.Y * chance.Between(.3f, .6f));
            if (b.Shows(.03f))
                b.BothSides(way =>
                {
                    float side = chance.Next(2) * 2 - 1, face = -size.Z / 2;
                    if (way != showsWheel) Front(size.Y * chance.Between(.3f, .42f), face);
                    else
                    {
                        Wheel(side * size.X * .25f, size.Y * chance.Between(.26f, .4f), face - .012f);
                        Door(-side * size.X * .2f, size.Y * chance.Between(.26f, .36f), face);
                    }
                });
        }

        // Its face, pressed flat.
        void Front(float y, float face)
        {
            using var _ = b.Place(0, y, face, 0, 0, chance.Within(4));
            b.Slab(other.Tint(1.1f), 0, .2f, .005f, size.X * .92f, .07f, .07f);                 // the bonnet's edge
            b.Slab(Hollow, 0, -.04f, .012f, size.X * .88f, .23f, .05f);
            for (int bar = 0; bar < 3; bar++) b.Slab(Zinc.Tint(1.3f), 0, -.01f + bar * .065f, .002f, size.X * .4f, .025f, .05f);
            foreach (int side in LeftAndRight) b.Headlamp(side * size.X * .32f, .08f, -.014f, .1f, isBroken: false);
            using (b.Place(0, 0, 0, 0, 0, chance.Between(2, 5) * (chance.Next(2) * 2 - 1)))
                b.Slab(Zinc.Tint(1.45f), 0, -.18f, .005f, size.X * .94f, .1f, .08f);            // the bumper, torn off at one end
            Plate(chance.Within(.1f), -.12f, -.055f);
        }

        // Its rear bumper and lamps, at the end of the row.
        void Tail(int end, float y)
        {
            using var _ = b.Place(end * size.X / 2, y, 0, end * -90, 0, chance.Within(4));
            b.Slab(Zinc.Tint(1.45f), 0, 0, .005f, size.Z * .88f, .09f, .07f);
            foreach (int side in LeftAndRight) b.Slab(Clay with { Rgb = 0xC83A30 }, side * size.Z * .32f, .11f, .012f, size.Z * .18f, .08f, .06f);
        }

        // With the frame of its window.
        void Door(float x, float y, float face)
        {
            const float wide = .46f, sill = .26f, head = .5f;
            using var _ = b.Place(x, y, face, 0, 0, chance.Within(9));
            b.Slab(other, 0, 0, .01f, wide, sill, .06f);
            b.Slab(Hollow, 0, sill, .018f, wide - .05f, head - sill, .05f);
            foreach (int side in LeftAndRight) b.Slab(other.Tint(1.1f), side * (wide / 2 - .025f), sill, .006f, .05f, head - sill, .06f);
            b.Slab(other.Tint(1.2f), 0, head, .004f, wide, .05f, .06f);
            b.Slab(Zinc.Tint(1.5f), wide * .28f, sill - .08f, -.02f, .12f, .03f, .03f);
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

        // What the press could not fold.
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
                var normal = Vector3.Cross(high[next] - low[i], high[i] - low[next]);
                if (normal.LengthSquared() < 1e-9f) continue;
                normal = Vector3.Normalize(normal);
                if (Vector3.Dot(normal, new(low[i].X + low[next].X, 0, low[i].Z + low[next].Z)) < 0) normal = -normal;
                float worn = chance.Between(.95f, 1.06f);
                int from = At(low[i], below), to = At(low[next], below), over = At(high[next], above), back = At(high[i], above);
                b.Triangle(from, to, over);
                b.Triangle(from, over, back);

                int At(Vector3 at, Paint paint)
                {
                    b.Paint = paint.Tint(worn);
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
