using System;
using System.Numerics;

namespace Art;

/// Crowns, hedges and herbs.
static class Foliage
{
    extension(MeshBuilder b)
    {
        /// A ragged tuft of leaves, by the middle of its foot: light on top, and against the sky one sees its fringe.
        public void Tuft(Paint leaves, Vector3 at, float radius, Random chance, float flat = .55f)
        {
            int tips = b.Coarse ? 3 : 5;
            using var _ = b.Place(at.X, at.Y, at.Z, chance.Next(360), 0, 0, radius);
            Span<Vector3> fringe = stackalloc Vector3[tips * 2], crown = stackalloc Vector3[tips];
            for (int i = 0; i < fringe.Length; i++)
            {
                bool tip = i % 2 == 0;
                var way = Symmetry.Around(i + chance.Within(.25f), fringe.Length) * (tip ? 1 + chance.Within(.16f) : .7f);
                fringe[i] = new(way.X, tip ? -.18f + chance.Within(.12f) : .08f, way.Y);
            }
            Vector3 top = new(0, flat, 0), heart = new(0, .12f, 0);
            for (int i = 0; i < tips; i++)
            {
                var way = Symmetry.Around(i * 2 + 1, tips * 2) * .5f;
                crown[i] = b.Coarse ? top : new(way.X, flat * .8f + chance.Within(.06f), way.Y);
            }
            for (int i = 0; i < tips; i++)
            {
                Vector3 tip = fringe[i * 2], notch = fringe[i * 2 + 1], next = fringe[(i * 2 + 2) % fringe.Length];
                Vector3 before = crown[(i + tips - 1) % tips], after = crown[i];
                b.Facet(tip, notch, after, Lit);
                b.Facet(notch, next, after, Lit);
                b.Facet(before, tip, after, Lit);
                b.Facet(before, after, top, Lit);
                b.Facet(notch, tip, heart, Shaded);
                b.Facet(next, notch, heart, Shaded);
            }

            Paint Lit(Vector3 place, Vector3 normal) => leaves.Tint(.84f + place.Y * .5f);
            Paint Shaded(Vector3 place, Vector3 normal) => leaves.Tint(.66f + (place.X * place.X + place.Z * place.Z) * .22f);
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
