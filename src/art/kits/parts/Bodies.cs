using System;
using System.Collections.Generic;
using System.Numerics;

namespace Art;

/// The plain bodies that every kit builds with. Blocks stand on y, around x and z.
static class Bodies
{
    /// Rings of corners about the y axis, shaken by chance: the outline of a mountain or a rock.
    public static Vector3[,] Rough(ReadOnlySpan<(float Out, float Up)> profile, int sides, Vector3 size, float jagged, Random chance)
    {
        var corners = new Vector3[profile.Length, sides];
        for (int side = 0; side < sides; side++)
        {
            float ridge = 1 + chance.Within(.26f);
            for (int ring = 0; ring < profile.Length; ring++)
            {
                var (sin, cos) = MathF.SinCos((side + chance.Within(jagged * 2)) * MathF.Tau / sides);
                float outward = profile[ring].Out * (ridge + chance.Within(jagged));
                float up = profile[ring].Up + chance.Within(jagged) * profile[ring].Out * Math.Min(ring, 1);
                corners[ring, side] = new Vector3(cos * outward, up, sin * outward) * size;
            }
        }
        return corners;
    }

    extension(MeshBuilder b)
    {
        /// A block with sharp edges, at a quarter of a bevelled one's triangles.
        public void Slab(Paint paint, float x, float y, float z, float w, float h, float d)
        {
            b.Paint = paint;
            b.Block(x, y, z, w, h, d, 0);
        }

        /// A block with worn edges.
        public void Chunk(Paint paint, float x, float y, float z, float w, float h, float d, float taperX = 1, float taperZ = 1)
        {
            b.Paint = paint;
            b.Block(x, y, z, w, h, d, .035f, taperX, taperZ);
        }

        /// A sharp-edged block without top and underside, for posts and walls that stand under something.
        public void Upright(Paint paint, float x, float y, float z, float w, float h, float d)
        {
            for (int side = 0; side < 4; side++)
                using (b.Place(x, y, z, side * 90)) b.Patch(paint, 0, 0, -(side % 2 == 0 ? d : w) / 2, side % 2 == 0 ? w : d, h);
        }

        /// A strip that stands out from a wall towards -z: its face and its two sides. From afar its face does.
        public void Lath(Paint paint, float x, float y, float wall, float w, float h, float proud)
        {
            b.Patch(paint, x, y, wall - proud, w, h);
            if (b.Coarse) return;
            foreach (int side in LeftAndRight)
                using (b.Place(x + side * w / 2, y, wall - proud / 2, side * -90)) b.Patch(paint, 0, 0, 0, proud, h);
        }

        /// A frame on a wall that faces -z, with slats that stand out of the dark behind them; y is its lower edge.
        public void Slats(Paint rim, Paint slat, float x, float y, float wall, float w, float h, int count)
        {
            const float thick = .05f, deep = .045f;
            b.Patch(slat.Tint(.22f), x, y, wall - .006f, w, h);
            foreach (int side in LeftAndRight) b.Slab(rim, x + side * (w + thick) / 2, y - thick, wall - deep / 2, thick, h + 2 * thick, deep);
            foreach (float edge in (ReadOnlySpan<float>)[-thick, h]) b.Slab(rim, x, y + edge, wall - deep / 2, w, thick, deep);
            float step = h / count;
            for (int i = 0; i < count; i++)
                using (b.Place(x, y + (i + .96f) * step, wall - .012f, 0, 24)) b.Patch(slat, 0, -step * .74f, 0, w, step * .74f);
        }

        /// A ring that lies on a wall that faces -z, by its middle: a wheel's rim, a gauge's frame.
        public void Hoop(Paint paint, float x, float y, float wall, float radius, float thick, float deep, int sides = 14)
        {
            b.Paint = paint;
            using (b.Place(x, y, wall, 0, 90))
                b.Loft([new(0, radius, radius), new(-deep, radius, radius), new(-deep, radius, radius), new(-deep, radius + thick, radius + thick),
                    new(-deep, radius + thick, radius + thick), new(0, radius + thick, radius + thick)], sides, 0, false, false);
        }

        /// An outline in x and y with a depth along z.
        public void Profile(Paint paint, float depth, ReadOnlySpan<Vector2> outline, float bevel = 0)
        {
            b.Paint = paint;
            using (b.Place(0, 0, 0, 90)) b.Plate(outline, depth, bevel);
        }

        /// An open round skin about y, from one height and radius to another.
        public void Shell(Paint paint, float y0, float r0, float y1, float r1, int sides)
        {
            b.Paint = paint;
            b.Loft([new(y0, r0, r0), new(y1, r1, r1)], sides, closeStart: false, closeEnd: false);
        }

        /// A band around a body that is not quite round, from a height up.
        public void Ring(Paint paint, float y, float high, float radiusX, float radiusZ, int sides)
        {
            b.Paint = paint;
            b.Loft([new(y, radiusX, radiusZ), new(y + high, radiusX, radiusZ)], sides, closeStart: false, closeEnd: false);
        }

        /// A round slice about y.
        public void Disc(Paint paint, float y, float height, float radius, int sides)
        {
            b.Paint = paint;
            b.Cylinder(y, y + height, radius, sides: sides, bevel: 0);
        }

        /// An upright round body with a band of another colour.
        public void Drum(Paint paint, Paint band, float radius, float height, int sides)
        {
            float from = height * .45f, to = height * .68f;
            b.Paint = paint;
            b.Loft([new(0, radius, radius), new(height, radius, radius)], sides, b.Coarse ? 0 : .015f, closeStart: false);
            b.Paint = band;
            radius += .012f;
            b.Loft([new(from, radius, radius), new(to, radius, radius)], sides, closeStart: false, closeEnd: false);
        }

        /// A drum of sheet steel, with its ribs.
        public void Barrel(Paint paint, Paint band, float radius, float height, int sides)
        {
            b.Drum(paint, band, radius, height, sides);
            if (b.Coarse) return;
            foreach (float share in (ReadOnlySpan<float>)[.26f, .85f]) b.Rib(paint, height * share, radius, sides);
            b.Shell(paint.Tint(1.2f), height - .035f, radius + .016f, height - .004f, radius + .01f, sides);       // the rolled rim
        }

        /// A fold that runs all the way round a drum: in shade below, with the light on top.
        public void Rib(Paint paint, float y, float radius, int sides)
        {
            const float half = .026f, proud = .024f;
            b.Shell(paint.Tint(.62f), y - half, radius, y, radius + proud, sides);
            b.Shell(paint.Tint(1.22f), y, radius + proud, y + half, radius, sides);
        }

        /// A thin steel member.
        public void Strut(Vector3 from, Vector3 to, float radius) => b.Bar(from, to, radius, sides: 4);

        /// Stanchions and two bars between two places on a deck.
        public void Railing(Paint paint, Vector3 from, Vector3 to)
        {
            const float height = 1.1f;
            b.Paint = paint;
            b.Strut(from + Vector3.UnitY * height, to + Vector3.UnitY * height, .04f);
            b.Strut(from + Vector3.UnitY * height * .58f, to + Vector3.UnitY * height * .58f, .024f);
            int gaps = Math.Max(1, (int)(Vector3.Distance(from, to) / 2));
            for (int i = 0; i <= gaps; i++)
            {
                var foot = Vector3.Lerp(from, to, i / (float)gaps);
                b.Strut(foot, foot + Vector3.UnitY * height, .035f);
            }
        }

        /// A flat face of four corners, turned roughly the given way.
        public void Flat(Vector3 facing, Vector3 p, Vector3 q, Vector3 r, Vector3 s)
        {
            var normal = Vector3.Normalize(Vector3.Cross(r - p, s - q));
            if (Vector3.Dot(normal, facing) < 0) normal = -normal;
            b.Quad(Corner(p), Corner(q), Corner(r), Corner(s));

            int Corner(Vector3 at) => b.Add(at, normal, new(at.X, MathF.Abs(normal.Z) > .95f ? at.Y : at.Z));
        }

        /// A flat face, painted at each corner by place and normal.
        public void Facet(Vector3 p, Vector3 q, Vector3 r, Func<Vector3, Vector3, Paint> paintAt)
        {
            var normal = Vector3.Cross(r - p, q - p);
            if (normal.LengthSquared() < 1e-8f) return;
            normal = Vector3.Normalize(normal);
            b.Triangle(Corner(p), Corner(q), Corner(r));

            int Corner(Vector3 at)
            {
                b.Paint = paintAt(at, normal);
                return b.Add(at, normal, new(at.X + at.Z, at.Y));
            }
        }

        /// A flat face that turns away from a place inside the body.
        public void Facing(Vector3 heart, Vector3 p, Vector3 q, Vector3 r, Paint paint)
        {
            bool isOutward = Vector3.Dot(Vector3.Cross(r - p, q - p), (p + q + r) / 3 - heart) > 0;
            b.Facet(p, isOutward ? q : r, isOutward ? r : q, (_, _) => paint);
        }

        /// Leaves out what turns its back on every place between two corners of a box, where the eyes are.
        public void DropBacks(Vector3 from, Vector3 to)
        {
            var kept = new List<int>();
            for (int first = 0; first < b.Indices.Count; first += 3)
            {
                var corner = b.Vertices[b.Indices[first]];
                // Of the box's corners this one is the farthest before the face.
                var eye = new Vector3(corner.Normal.X > 0 ? to.X : from.X, corner.Normal.Y > 0 ? to.Y : from.Y, corner.Normal.Z > 0 ? to.Z : from.Z);
                if (Vector3.Dot(corner.Normal, eye - corner.Position) > 0) kept.AddRange(b.Indices.GetRange(first, 3));
            }
            b.Indices.Clear();
            b.Indices.AddRange(kept);
        }

        /// Facets over rings of corners, from the lowest ring up; each ring runs from +x towards +z.
        public void Crag(Vector3[,] corners, Func<Vector3, Vector3, Paint> paintAt)
        {
            int sides = corners.GetLength(1);
            for (int ring = 1; ring < corners.GetLength(0); ring++)
                for (int side = 0, next = 1; side < sides; side++, next = (side + 1) % sides)
                {
                    b.Facet(corners[ring - 1, side], corners[ring - 1, next], corners[ring, side], paintAt);
                    b.Facet(corners[ring - 1, next], corners[ring, next], corners[ring, side], paintAt);
                }
        }
    }
}
