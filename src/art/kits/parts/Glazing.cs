using System;
using System.Numerics;

namespace Art;

/// What glass shows of the world before it.
static class Glazing
{
    /// How high the skyline stands in a pane, as a share, for a place along a wall. It runs on from pane to pane.
    public static float Skyline(float along) => .36f + .11f * MathF.Sin(along * 1.3f) + .06f * MathF.Sin(along * 3.7f + 1);

    static readonly Paint haze = new(0x74A0B4, .5f), sky = new(0x4880A8, .7f);

    extension(MeshBuilder b)
    {
        /// What clear glass that faces -z mirrors: the sky above a skyline. Below it one sees in.
        public void SkyOnGlass(float x, float y, float z, float w, float h)
        {
            const int steps = 3;
            for (int i = 0; i < steps; i++)
            {
                float left = x + (i / (float)steps - .5f) * w, right = left + w / steps;
                b.Blend(-Vector3.UnitZ, (new(left, Roofs(left), z), haze), (new(right, Roofs(right), z), haze), (new(right, y + h, z), sky), (new(left, y + h, z), sky));
            }

            float Roofs(float at)
            {
                var place = Vector3.Transform(new(at, y, z), b.At);
                return y + h * (.26f + Skyline(place.X + place.Z));
            }
        }

        /// A pane that faces -z and mirrors the ground below and the sky above; y is its lower edge.
        public void Mirroring(Paint glass, float x, float y, float z, float w, float h)
        {
            if (!b.Shows(MathF.Min(w, h))) return;
            float left = x - w / 2, right = x + w / 2;
            if (b.Coarse)
            {
                b.Quad(Corner(left, 0, .7f), Corner(right, 0, .7f), Corner(right, 1, 1.75f), Corner(left, 1, 1.75f));
                return;
            }
            float from = SkylineAt(left), to = SkylineAt(right);
            b.Quad(Corner(left, 0, .55f), Corner(right, 0, .55f), Corner(right, to, .85f), Corner(left, from, .85f));
            b.Quad(Corner(left, from, 1.2f), Corner(right, to, 1.2f), Corner(right, 1, 1.85f), Corner(left, 1, 1.85f));

            float SkylineAt(float side)
            {
                var place = Vector3.Transform(new(side, y, z), b.At);
                return Skyline(place.X + place.Z + place.Y * 2);
            }

            int Corner(float side, float up, float tint)
            {
                b.Paint = glass.Tint(tint);
                return b.Add(new(side, y + up * h, z), -Vector3.UnitZ, default);
            }
        }
    }
}
