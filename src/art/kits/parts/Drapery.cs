using System;
using System.Numerics;

namespace Art;

/// Cloth that hangs.
static class Drapery
{
    extension(MeshBuilder b)
    {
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
                int columns = folds * 4, first = b.Vertices.Count;
                for (int i = 0; i <= columns; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.PI / 2);
                    b.Paint = paint.Tint(1 - cos * .13f);
                    Corner(from);
                    Corner(to);
                    if (i > 0) b.Quad(first + i * 2 - 2, first + i * 2, first + i * 2 + 1, first + i * 2 - 1);

                    void Corner(float down)
                    {
                        // No two folds are alike.
                        float x = ((i + .9f * MathF.Sin(i * 1.3f)) / columns - .5f) * width * float.Lerp(1, gathered, down);
                        float wave = deep * MathF.Min(1, .3f + down) * (.6f + i / 4 * 5 % 3 * .2f);
                        // Its foot is no ruled line.
                        float y = -drop * (down + (down == 1 ? .025f * MathF.Sin(i * 1.9f) : 0));
                        b.Add(new(x, y, wave * (cos - 1) / 2 - .004f), Vector3.Normalize(new(-sin * .8f, .1f, -1)), new(x, y));
                    }
                }
            }
        }
    }
}
