using System;
using System.Numerics;

namespace Art;

/// What is painted on walls and floors: faces without thickness, at a triangle or two each.
static class Decals
{
    /// How far paint lies above a floor, so that the two do not flicker.
    public const float Coat = .012f;

    /// Mirrors what stands around it, the more the deeper it is: up to 255.
    public static Paint Water(uint deep) => new(deep * 0x010101, Grain: Grain.Water);

    extension(MeshBuilder b)
    {
        /// A patch of paint that faces -z; y is its lower edge.
        public void Patch(Paint paint, float x, float y, float z, float w, float h)
        {
            if (!b.Shows(MathF.Min(w, h))) return;
            b.Paint = paint;
            b.Quad(Corner(-w, -h), Corner(w, -h), Corner(w, h), Corner(-w, h));

            int Corner(float u, float v) =>
                b.Add(new(x + u / 2, y + (v + h) / 2, z), -Vector3.UnitZ, b.GrainAt(new Vector2(u, v) / 2, new(w, h), new(x, y + h / 2)));
        }

        /// A patch of paint that faces up, by its middle.
        public void Pool(Paint paint, float x, float y, float z, float w, float d)
        {
            using (b.Place(x, y, z, 0, 90)) b.Patch(paint, 0, -d / 2, 0, w, d);
        }

        /// A wall without thickness, that also stops light from behind; y is its lower edge.
        public void Screen(Paint paint, float x, float y, float w, float h)
        {
            b.Patch(paint, x, y, 0, w, h);
            using (b.Place(x, y, .02f, 180)) b.Patch(paint, 0, 0, 0, w, h);
        }

        /// A round patch of paint that faces -z, by its middle.
        public void Spot(Paint paint, float x, float y, float z, float radius, int sides = 10)
        {
            if (!b.Shows(radius * 2)) return;
            b.Paint = paint;
            sides = b.SidesOf(sides, radius, .002f);       // one costs a single triangle
            int first = b.Vertices.Count;
            for (int i = 0; i < sides; i++) b.Add(new(new Vector2(x, y) + Around(i, sides) * radius, z), -Vector3.UnitZ, default);
            for (int i = 2; i < sides; i++) b.Triangle(first, first + i - 1, first + i);
        }

        /// A patch with a round top that faces -z; y is its lower edge.
        public void Arch(Paint paint, float x, float y, float z, float w, float h)
        {
            int steps = b.Coarse ? 4 : w > .8f ? 12 : w > .4f ? 10 : 6;
            float radius = w / 2, spring = y + h - radius;
            b.Patch(paint, x, y, z, w, h - radius);
            for (int step = 1; step < steps; step++) b.Triangle(OnTop(0), OnTop(step), OnTop(step + 1));

            int OnTop(int step)
            {
                var (sin, cos) = MathF.SinCos(step * MathF.PI / steps);
                Vector2 at = new(x + cos * radius, spring + sin * radius);
                return b.Add(new(at, z), -Vector3.UnitZ, at);
            }
        }

        /// A patch of paint that faces -z. Its middle must see all of its outline.
        public void Decal(Paint paint, float z, ReadOnlySpan<Vector2> outline)
        {
            b.Paint = paint;
            int first = b.Vertices.Count;
            foreach (var corner in outline) b.Add(new(corner, z), -Vector3.UnitZ, corner);
            for (int i = 2; i < outline.Length; i++) b.Triangle(first, first + i - 1, first + i);
        }

        /// Lettering that faces -z, by its middle.
        public void Words(Paint paint, string text, float x, float y, float z, float height)
        {
            if (!b.Shows(height / 5)) return;
            b.Paint = paint;
            using (b.Place(x, y, z)) Markings.Stencil(b, text, height);
        }

        /// A frame full of slanted lines on a face towards -z: nothing may be put there.
        public void KeepClear(Paint paint, float left, float low, float right, float high)
        {
            const float line = .12f, stripe = .26f, pitch = .9f;
            foreach (float y in (ReadOnlySpan<float>)[low, high - line]) b.Patch(paint, (left + right) / 2, y, 0, right - left, line);
            foreach (float x in (ReadOnlySpan<float>)[left + line / 2, right - line / 2]) b.Patch(paint, x, low + line, 0, line, high - low - 2 * line);
            float floor = low + line, most = high - line - floor, end = right - line;
            for (float x = left + line - most; x < end - stripe; x += pitch)
            {
                float from = MathF.Max(0, left + line - x), to = MathF.Min(most, end - stripe - x);        // as far as the frame lets it
                if (to > from + .1f) b.Decal(paint, 0, [new(x + from, floor + from), new(x + from + stripe, floor + from),
                    new(x + to + stripe, floor + to), new(x + to, floor + to)]);
            }
        }

        /// A flat pool of several colours, from its rim inwards: `Rim` tells how far a share of it reaches at an angle.
        public void Rings(float up, int corners, ReadOnlySpan<(float Share, Paint Paint)> rings, Func<float, float, Vector2> Rim)
        {
            int before = -1;
            foreach (var (share, paint) in rings)
            {
                int here = b.Vertices.Count;
                b.Paint = paint;
                for (int i = 0; i <= corners; i++)
                {
                    var at = Rim(i * MathF.Tau / corners, share);
                    b.Add(new(at.X, up, at.Y), Vector3.UnitY, at);
                    if (before < 0 || i == 0) continue;
                    b.Triangle(before + i - 1, here + i - 1, before + i);
                    if (share > 0) b.Triangle(here + i - 1, here + i, before + i);
                }
                before = here;
            }
        }

        /// Warning stripes that face -z, by the middle of their lower edge.
        public void Stripes(float x, float y, float z, float w, float h)
        {
            using (b.Place(x - w / 2, y, z)) Markings.Hazard(b, w, h, h);
        }
    }
}
