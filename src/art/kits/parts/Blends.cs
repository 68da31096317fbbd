using System;
using System.Numerics;

namespace Art;

/// Faces whose paint runs from corner to corner.
static class Blends
{
    extension(MeshBuilder b)
    {
        /// A face towards a side, whose three or four corners have paints of their own.
        public void Blend(Vector3 normal, params ReadOnlySpan<(Vector3 At, Paint Paint)> corners)
        {
            int first = b.Vertices.Count;
            foreach (var (at, paint) in corners)
            {
                b.Paint = paint;
                b.Add(at, normal, new(at.X + at.Z, at.Y));
            }
            if (corners.Length == 3) b.Triangle(first, first + 1, first + 2);
            else b.Quad(first, first + 1, first + 2, first + 3);
        }

        /// Closes the gap between a ring of points and the ring before it, which may be a single point: the middle.
        public void JoinTo(int inner, int ring, int sides)
        {
            bool isMiddle = ring == inner + 1;
            for (int i = 0; i < sides; i++)
            {
                int next = (i + 1) % sides;
                if (isMiddle) b.Triangle(inner, ring + i, ring + next);
                else b.Quad(inner + i, ring + i, ring + next, inner + next);
            }
        }
    }
}
