using System;
using System.Numerics;

namespace Art;

/// Cloth that hangs.
static class Drapery
{
    extension(MeshBuilder b)
    {
        /// Makes a cloth of the vertices from `first` on, which are columns of so many rows. At a seam the row begins anew: it has another colour there.
        public void Weave(int first, int rows, int seam = 0)
        {
            for (int here = first + rows; here < b.Vertices.Count; here++)
                if ((here - first) % rows is var row && row != 0 && row != seam) b.Quad(here - rows - 1, here - rows, here, here - 1);
        }

        /// A light cloth that faces -z, held by its upper corners at the height of the origin: it sags between them, falls in soft folds and has a
        /// hem. The sun shines through it.
        public void Hang(Paint cloth, Paint hem, float width, float drop, int number = 0)
        {
            cloth = cloth with { Glow = .07f };
            int smooth = b.Coarse ? 1 : 2, columns = (b.Distant ? 1 : b.Coarse ? 2 : Math.Clamp((int)(width / .19f), 3, 12)) * smooth;
            float sag = MathF.Min(.12f, width * .13f), deep = .045f;
            if (b.Distant) Rows(cloth, [0, 1]);
            else if (b.Coarse)
            {
                Rows(cloth, [0, .86f]);
                Rows(hem with { Glow = .07f }, [.86f, 1]);
            }
            else
            {
                Rows(cloth, drop > 1.6f ? [0, .4f, .88f] : [0, .88f]);
                Rows(hem with { Glow = .07f }, [.88f, 1]);
            }

            void Rows(Paint paint, ReadOnlySpan<float> rows)
            {
                int first = b.Vertices.Count;
                for (int column = 0; column <= columns; column++)
                    foreach (float down in rows)
                    {
                        float across = column / (float)columns, pleat = column * 2.2f / smooth, fold = MathF.Sin(pleat + number * 1.7f + down * .7f);
                        b.Paint = paint.Tint(1.04f + fold * (b.Coarse ? .06f : .17f) - down * .08f);
                        float slack = sag * 4 * across * (1 - across) * (1 - down * .4f),
                            uneven = down * .06f * MathF.Sin(pleat * .6f + number);
                        Vector3 at = new((across - .5f) * width * (1 - .07f * MathF.Sin(down * MathF.PI)), -drop * down - slack - uneven,
                            -.012f - deep * (.25f + down) * (.5f + fold * .5f));
                        b.Add(at, Vector3.Normalize(new(MathF.Cos(pleat + number * 1.7f) * -.5f, .12f, -1)), new(at.X, at.Y));
                    }
                b.Weave(first, rows.Length);
            }
        }

        /// A sheet that was thrown over a box, with its top and so much of its sides: it falls in sharp pleats to an uneven hem with eyelets, and two
        /// straps, tightened on the box, press it in.
        public void Shroud(Paint cloth, Paint rope, float w, float h, float d, float drop)
        {
            const float round = .05f;
            cloth = cloth with { Grain = Grain.Cloth };
            b.Pool(cloth.Tint(1.08f), 0, h + .02f, 0, w - round, d - round);
            // How far down, out and up, and how light it is there; the hem is sewn over.
            ReadOnlySpan<(float Down, float Out, float Light)> rows = b.Coarse ? [(0, -round / 2, 1.1f), (1, .01f, .84f)]
                : [(0, -round / 2, 1.2f), (.07f, .006f, 1.08f), (.87f, .022f, .9f), (.87f, .022f, .56f), (1, .026f, .74f)];
            int first = b.Vertices.Count;
            foreach (int turn in AllRound)
            {
                int columns = Columns(turn);
                using var _ = b.Place(0, 0, 0, -turn);
                for (int column = 0; column < columns + (turn == 270 ? 1 : 0); column++)
                    foreach (var (down, outward, light) in rows)
                    {
                        float fold = Fold(column, columns, turn);
                        var at = On(column, turn, down, outward);
                        b.Paint = cloth.Tint(light * (1 + .24f * fold * MathF.Min(1, down * 4)));
                        b.Add(at, Vector3.Normalize(new(column == 0 ? -.7f : 0, down < .04f ? 1.4f : .1f, -1)), new(at.X + turn, at.Y));
                    }
            }
            b.Weave(first, rows.Length, seam: b.Coarse ? 0 : 3);
            int strapped = b.Coarse ? 0 : (int)MathF.Round(Columns(0) * .08f) * 2;       // between two pleats
            foreach (int side in LeftAndRight)
            {
                float x = side * w * (b.Coarse ? .35f : .5f - strapped / (float)Columns(0));
                b.Pool(rope, x, h + .03f, 0, .075f, d - round + .01f);
                foreach (int turn in FrontAndBack)
                    using (b.Place(0, 0, 0, turn))
                    {
                        if (b.Coarse) b.Patch(rope, x, h - drop * 1.2f, -d / 2 - .03f, .075f, drop * 1.2f + .02f);
                        else Strap(side < 0 ? strapped : Columns(0) - strapped, turn);
                    }
            }
            if (b.Coarse) return;
            foreach (int turn in AllRound)
                using (b.Place(0, 0, 0, -turn))
                    for (int column = 3; column < Columns(turn) - 1; column += 4)
                    {
                        var at = On(column, turn, .935f, .024f);
                        b.Spot(rope.Tint(1.2f), at.X, at.Y, at.Z - .006f, .03f, 8);
                        b.Spot(rope.Tint(.25f), at.X, at.Y, at.Z - .011f, .015f, 6);
                    }

            // It follows the cloth down to the hem and goes on to a buckle on the box.
            void Strap(int column, int turn)
            {
                const float half = .037f, thick = .02f;
                ReadOnlySpan<(float Across, float Lift, float Light)> section = [(-half - .004f, 0, .55f), (-half, thick, 1), (half, thick, 1.1f), (half + .004f, 0, .55f)];
                ReadOnlySpan<float> downs = [0, .07f, .3f, .6f, .87f, 1, 1.16f, 1.34f];
                Vector3 hem = On(column, turn, 1, .026f), end = new(hem.X, hem.Y - drop * .34f, .012f - d / 2);
                int first = b.Vertices.Count;
                foreach (float down in downs)
                {
                    var at = down > 1 ? Vector3.Lerp(hem, end, (down - 1) / .34f) : On(column, turn, down, down == 0 ? -round / 2 : .02f);
                    foreach (var (across, lift, light) in section)
                    {
                        b.Paint = rope.Tint(light * (1.12f - down * .2f));
                        b.Add(new(at.X + across, at.Y + (down == 0 ? .01f : 0), at.Z - lift), Vector3.Normalize(new(across * 12, down == 0 ? 1 : .1f, -1)), new(across, at.Y));
                    }
                    int here = b.Vertices.Count - section.Length;
                    for (int i = 1; i < section.Length && here > first; i++)
                        b.Quad(here + i - 1, here + i, here + i - section.Length, here + i - 1 - section.Length);
                }
                b.Lath(Palette.SteelDark, end.X, end.Y - .05f, end.Z + .01f, .11f, .13f, .045f);
                b.Lath(Palette.SteelBright, end.X, end.Y + .03f, end.Z - .035f, .06f, .1f, .014f);
            }

            int Columns(int turn) => b.Coarse ? 1 : (int)((turn % 180 == 0 ? w : d) / .28f) * 2;

            // 1 on a pleat's ridge, less than 0 between two.
            float Fold(int column, int columns, int turn) => b.Coarse ? 0 : column == 0 || column == columns ? 1
                : (column % 2 * 2 - 1) * (.62f + .38f * MathF.Sin(column * 1.9f + turn));

            Vector3 On(int column, int turn, float down, float outward)
            {
                int columns = Columns(turn);
                float wide = turn % 180 == 0 ? w : d, deep = turn % 180 == 0 ? d : w, fold = Fold(column, columns, turn);
                float across = column / (float)columns - .5f, corner = MathF.Pow(MathF.Abs(across) * 2, 6), x = across * wide;
                float away = outward + fold * .026f * down, slip = b.Coarse ? 0 : .04f * down * MathF.Sin(column * 2.7f + turn) * (1 - corner);
                float y = h + .02f - down * (drop + (b.Coarse ? 0 : .05f * MathF.Sin(x * 4 + turn) + .012f * fold) - corner * .07f);
                return new(x + slip + MathF.Sign(across) * corner * away, y, -deep / 2 - away);
            }
        }

        /// A length of cloth that faces -z and hangs in folds from the origin, with a hem in another colour.
        /// <param name="gathered">The width of its foot, as a share of that of its head.</param>
        public void Drape(Paint cloth, Paint hem, float width, float drop, int folds = 4, float deep = .05f, float gathered = 1)
        {
            if (b.Coarse)
            {
                b.Patch(cloth, 0, -drop, -deep, width * (1 + gathered) / 2, drop);
                b.Patch(hem, 0, -drop * .94f, -deep - .012f, width * gathered, drop * .09f);
                return;
            }
            Row(cloth, 0, .3f);
            Row(cloth, .3f, .84f);
            Row(hem, .84f, .95f);
            Row(cloth, .95f, 1);

            void Row(Paint paint, float from, float to)
            {
                // The fewer the folds, the rounder they are.
                int smooth = folds < 3 ? 2 : 1, columns = folds * 4 * smooth, first = b.Vertices.Count;
                for (int i = 0; i <= columns; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.PI / 2 / smooth);
                    b.Paint = paint.Tint(1 - cos * .13f);
                    Corner(from);
                    Corner(to);
                    if (i > 0) b.Quad(first + i * 2 - 2, first + i * 2, first + i * 2 + 1, first + i * 2 - 1);

                    void Corner(float down)
                    {
                        // No two folds are alike.
                        float at = i / (float)smooth, x = ((at + .9f / smooth * MathF.Sin(at * 1.3f)) * smooth / columns - .5f) * width * float.Lerp(1, gathered, down);
                        float wave = deep * MathF.Min(1, .3f + down) * (.6f + (int)at / 4 * 5 % 3 * .2f);
                        // Its foot is no ruled line.
                        float y = -drop * (down + (down == 1 ? .025f * MathF.Sin(at * 1.9f) : 0));
                        b.Add(new(x, y, wave * (cos - 1) / 2 - .004f), Vector3.Normalize(new(-sin * .8f, .1f, -1)), new(x, y));
                    }
                }
            }
        }
    }
}
