using System;
using System.Numerics;

namespace Art;

/// Crowns, hedges and herbs.
static class Foliage
{
    extension(MeshBuilder b)
    {
        /// A faceted clump of leaves, by its middle: lit from above, dark below.
        public void Clump(Paint leaves, Vector3 at, Vector3 radius, Random chance)
        {
            ReadOnlySpan<(float, float)> outline = [(0, -.8f), (.84f, -.4f), (.92f, .3f), (0, .92f)];
            using var _ = b.Place(at.X, at.Y, at.Z, chance.Next(360));
            b.Crag(Bodies.Rough(outline, b.Coarse ? 4 : 7, radius, .1f, chance),
                (place, normal) => leaves.Tint(.88f + normal.Y * .2f + place.Y / radius.Y * .1f));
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
