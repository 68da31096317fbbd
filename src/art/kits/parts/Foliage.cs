using System;
using System.Numerics;

namespace Art;

/// Crowns, hedges and herbs.
static class Foliage
{
    extension(MeshBuilder b)
    {
        /// A round tuft of leaves, by the middle of its foot: dark below, light on top, with a fringe against the sky.
        /// <param name="sheer">How much light comes through it from above: blossom is hardly darker below.</param>
        public void Tuft(Paint leaves, Vector3 at, float radius, Random chance, float flat = .55f, float sheer = 0)
        {
            int sides = b.Coarse ? 6 : 9;
            ReadOnlySpan<(float Out, float Up, float Light)> rows = b.Coarse
                ? [(0, -.42f, .5f), (.72f, -.3f, .6f), (1, .06f, .84f), (.66f, .8f, 1.06f), (0, 1, 1.14f)]
                : [(0, -.5f, .48f), (.68f, -.38f, .58f), (1.02f, .02f, .84f), (.9f, .54f, 1), (.52f, .88f, 1.1f), (0, 1, 1.16f)];
            leaves = leaves with { Grain = sheer > 0 ? Grain.Plaster : Grain.Leaves, Rough = .95f };
            using var _ = b.Place(at.X, at.Y, at.Z, chance.Next(360), 0, 0, radius);
            Span<float> bumps = stackalloc float[sides];
            foreach (ref float bump in bumps) bump = 1 + chance.Within(.13f);
            int across = sides + 1, first = b.Vertices.Count;
            float length = 0;
            for (int row = 0; row < rows.Length; row++)
            {
                var (outward, up, light) = rows[row];
                up *= up > 0 ? flat : 1;
                if (row > 0) length += Vector2.Distance(new(outward, up), new(rows[row - 1].Out, rows[row - 1].Up * (rows[row - 1].Up > 0 ? flat : 1)));
                for (int side = 0; side <= sides; side++)
                {
                    float dapple = (side % sides * 7 + row * 3) % 4 * .06f - .09f;
                    b.Paint = leaves.Tint(light + (1.1f + dapple - light) * sheer);
                    var way = Symmetry.Around(side + row % 2 * .5f, sides) * outward * bumps[(side + row / 2) % sides];
                    int here = b.Add(new(way.X, up, way.Y), Vector3.Normalize(new(way.X, up - .1f + (1 - outward) * MathF.Sign(up), way.Y + .001f)),
                        new Vector2(side * MathF.Tau / sides, length) * radius);
                    if (row == 0 || side == 0) continue;
                    b.Triangle(here - across - 1, here - across, here - 1);
                    b.Triangle(here - across, here, here - 1);
                }
            }
            for (int i = 0; i < sides && !b.Coarse; i++)
            {
                var way = Symmetry.Around(i + chance.Within(.3f), sides);
                b.Paint = leaves.Tint(.78f + i % 3 * .14f + sheer * .2f) with { Grain = Grain.None };
                b.Sprig(new(way.X * .93f, i % 3 * .16f * flat, way.Y * .93f), Vector3.Normalize(new(way.X, .35f - i % 2 * .5f, way.Y)), .2f);
            }
        }

        /// A flower that lies on leaves.
        public void Blossom(Vector3 at, Vector3 normal, float radius)
        {
            const int petals = 5;
            var along = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) > .9f ? Vector3.UnitX : Vector3.UnitY));
            var across = Vector3.Cross(normal, along);
            int first = b.Vertices.Count;
            for (int i = 0; i < petals; i++)
            {
                var way = Symmetry.Around(i, petals) * radius;
                b.Add(at + along * way.X + across * way.Y, normal, default);
            }
            for (int i = 2; i < petals; i++) b.Triangle(first, first + i - 1, first + i);
        }

        /// A few leaves that stand out from a surface and hang a little.
        public void Sprig(Vector3 at, Vector3 normal, float size)
        {
            var along = Vector3.Normalize(Vector3.Cross(normal, MathF.Abs(normal.Y) > .9f ? Vector3.UnitX : Vector3.UnitY));
            var across = Vector3.Cross(normal, along);
            var tip = at + normal * size * .6f - Vector3.UnitY * size * .25f;
            Span<int> foot = stackalloc int[3];
            for (int i = 0; i < 3; i++)
            {
                var way = Symmetry.Around(i, 3) * size * .55f;
                foot[i] = Corner(at + along * way.X + across * way.Y);
            }
            int top = Corner(tip);
            for (int i = 0; i < 3; i++) b.Triangle(foot[i], foot[(i + 1) % 3], top);

            int Corner(Vector3 place) => b.Add(place, normal, new(place.X + place.Z, place.Y));
        }
    }
}
