using System;
using System.Numerics;

namespace Art;

/// Crowns, hedges and herbs.
static class Foliage
{
    extension(MeshBuilder b)
    {
        /// A clump of sprays that lie over each other like shingles around a dark heart, by the middle of its foot: the tips stand out against
        /// what is behind it.
        /// <param name="sheer">How much light comes through it from above: blossom is hardly darker below.</param>
        /// <param name="aloft">Whether it is seen from below, as a crown is.</param>
        public void Tuft(Paint leaves, Vector3 at, float radius, Random chance, float flat = .55f, float sheer = 0, bool aloft = false)
        {
            leaves = leaves with { Grain = Grain.Leaves, Rough = .6f };
            using var _ = b.Place(at.X, at.Y, at.Z, chance.Next(360), 0, 0, radius);
            b.Paint = leaves.Tint(.56f + sheer * .4f);                      // what one sees between them
            if (b.Coarse) b.Loft([new(-.3f, .24f, .24f), new(flat * .2f, .55f, .55f), new(flat * .74f, .12f, .12f)], 5, 0, aloft, false);
            else b.Loft([new(-.3f, .24f, .24f), new(0, .55f, .55f), new(flat * .5f, .46f, .46f), new(flat * .74f, .12f, .12f)], 6, 0, aloft);
            // From the lowest row up: its height on a ball, how many there are, how steeply they rise, how light they are.
            ReadOnlySpan<(float Height, int Count, float Rise, float Light)> rows = (b.Coarse, aloft) switch
            {
                (true, true) => [(-.5f, 5, -.5f, .7f), (.3f, 6, -.8f, .98f)],
                (true, false) => [(-.05f, 6, -.1f, .8f), (.6f, 5, .4f, 1.06f)],
                (false, true) => [(-.82f, 5, -.1f, .66f), (-.3f, 8, -1, .8f), (.25f, 7, -.8f, .96f), (.75f, 4, -.3f, 1.12f)],
                _ => [(-.2f, 8, -.35f, .72f), (.2f, 8, .05f, .9f), (.6f, 6, .45f, 1.06f), (.92f, 3, 1, 1.18f)],
            };
            float size = b.Coarse ? 1.35f : sheer > 0 ? .84f : 1;
            for (int row = 0; row < rows.Length; row++)
            {
                var (height, count, rise, light) = rows[row];
                for (int i = 0; i < count; i++)
                {
                    var way = Symmetry.Around(i + row % 2 * .5f + chance.Within(.2f), count);
                    float wide = MathF.Sqrt(1 - height * height) * .72f;
                    Vector3 outward = Vector3.Normalize(new(way.X * wide, height * .8f, way.Y * wide)),
                        along = Vector3.Normalize(new(way.X, rise + chance.Within(.2f), way.Y));
                    float tint = light + (1.06f - light) * sheer + chance.Within(.07f);
                    b.Spray(leaves.Tint(tint), new(way.X * wide, height * (height > 0 ? flat : .6f) * .86f, way.Y * wide), outward, along,
                        size * chance.Between(.56f, .7f));
                }
            }
        }

        /// A spray of leaves, folded along its rib: one half takes the light.
        public void Spray(Paint leaves, Vector3 middle, Vector3 outward, Vector3 along, float length)
        {
            var across = Vector3.Normalize(Vector3.Cross(outward, along));
            var up = Vector3.Cross(along, across);
            if (Vector3.Dot(up, outward) < 0) up = -up;
            float metres = length * new Vector3(b.At.M11, b.At.M12, b.At.M13).Length(), other = middle.X * 7 + middle.Y * 3;
            foreach (int side in LeftAndRight)
            {
                b.Paint = leaves.Tint(side > 0 ? 1.08f : .9f) with { Grain = Grain.Leaves, Rough = .6f };
                var normal = Vector3.Normalize(up + outward + across * side * .4f);
                b.Triangle(Corner(0, -.45f, 0), Corner(side * .47f, .02f, -.13f), Corner(0, .55f, 0));

                int Corner(float aside, float ahead, float high) =>
                    b.Add(middle + (across * aside + along * ahead + up * high) * length, normal, new(aside * metres + other, other - ahead * metres));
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
