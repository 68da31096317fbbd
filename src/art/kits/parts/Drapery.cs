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
            float sag = MathF.Min(.09f, width * .1f), deep = .045f;
            if (b.Coarse) Rows(cloth, [0, 1]);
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
                        float slack = sag * 4 * across * (1 - across) * (1 - down * .4f), uneven = down * .035f * MathF.Sin(pleat * .6f + number);
                        Vector3 at = new((across - .5f) * width * (1 - .07f * MathF.Sin(down * MathF.PI)), -drop * down - slack - uneven,
                            -.012f - deep * (.25f + down) * (.5f + fold * .5f));
                        b.Add(at, Vector3.Normalize(new(MathF.Cos(pleat + number * 1.7f) * -.5f, .12f, -1)), new(at.X, at.Y));
                    }
                b.Weave(first, rows.Length);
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
