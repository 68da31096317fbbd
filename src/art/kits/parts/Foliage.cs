using System;
using System.Numerics;

namespace Art;

/// Crowns and hedges: round bodies, whose outline is broken by small sprigs.
static class Foliage
{
    const float GoldenAngle = 2.39996f;     // strews evenly over a ball

    extension(MeshBuilder b)
    {
        /// A cloud of leaves, by its middle.
        public void LeafCloud(Paint leaves, Vector3 at, Vector3 radius, int sprigs, Random chance)
        {
            b.Paint = leaves;
            using var _ = b.Place(at.X, at.Y, at.Z, chance.Next(360), chance.Next(-9, 9));      // faces of two clouds are never parallel
            b.Ball(0, 0, 0, radius.X, radius.Y, radius.Z, b.Coarse ? 12 : 8);
            if (b.Coarse) return;
            for (int i = 0; i < sprigs; i++)
            {
                float up = 1 - (i + .5f) * 2 / sprigs, wide = MathF.Sqrt(1 - up * up);
                var (sin, cos) = MathF.SinCos(i * GoldenAngle);
                var normal = new Vector3(cos * wide, up, sin * wide);
                b.Paint = leaves.Tint(.82f + chance.NextSingle() * .42f);
                b.Sprig(normal * radius * .93f, normal, .32f + chance.NextSingle() * .18f);
            }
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
