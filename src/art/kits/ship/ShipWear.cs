using System;
using System.Numerics;

namespace Art;

/// What the sea does to a painted ship.
static class ShipWear
{
    static readonly Paint grime = new(0x7C6248);

    extension(MeshBuilder b)
    {
        /// A painted wall towards -z as the weather leaves it; y is its lower edge. What rain washes down gathers below, and above it lies in the shade of its roof.
        public void Weathered(Paint wall, float x, float y, float z, float w, float h)
        {
            Paint low = wall.Towards(grime, .46f), high = wall.Tint(.84f);
            ReadOnlySpan<(float Up, Paint Paint)> levels = b.Coarse ? [(0, low), (.5f, wall), (1, high)]
                : [(0, low), (.2f, wall.Towards(grime, .2f)), (.5f, wall), (.86f, wall), (1, high)];
            int first = b.Vertices.Count;
            foreach (var (up, paint) in levels)
            {
                b.Paint = paint;
                foreach (int side in LeftAndRight)
                {
                    Vector2 at = new(side * w / 2, (up - .5f) * h);
                    b.Add(new(x + at.X, y + h / 2 + at.Y, z), -Vector3.UnitZ, b.GrainAt(at, new(w, h), new(x, y + h / 2)));
                }
            }
            for (int corner = first + 2; corner < b.Vertices.Count; corner += 2) b.Quad(corner - 2, corner - 1, corner + 1, corner);
        }

        /// Rust that creeps up from the weld at the foot of a painted face towards -z, where water stands: a low seam, and a few tongues that run out in a point.
        public void RustedFoot(Paint coat, float x, float y, float z, float w, float high, int seed)
        {
            if (b.Coarse) return;
            const float column = .07f;
            int columns = (int)MathF.Ceiling(w / column);
            for (int i = 0; i <= columns; i++)
            {
                float at = w * i / columns, wave = MathF.Sin(at * 2.9f + seed) + .6f * MathF.Sin(at * 7.3f + seed * 2.3f);
                float tongue = Math.Clamp(wave - .75f, 0, 1) * (i % 2 == 0 ? 1 : .45f), up = high * (.09f + .06f * (i * 5 % 3) / 2f + .62f * tongue);
                foreach (bool isTop in (ReadOnlySpan<bool>)[false, true])
                {
                    b.Paint = coat.Towards(ShipKit.Washed.Tint(isTop ? .8f : .6f), isTop ? .78f : .92f);
                    Vector2 place = new(x - w / 2 + at, isTop ? y + up : y);
                    int here = b.Add(new(place, z), -Vector3.UnitZ, place);
                    if (i > 0 && isTop) b.Quad(here, here - 1, here - 3, here - 2);
                }
            }
        }
    }
}
