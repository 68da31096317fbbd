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

        /// Rust that climbs from the weld at the foot of a painted face towards -z, here more and there less: the paint is off up to a ragged edge.
        public void RustedFoot(Paint coat, float x, float y, float z, float w, float high, int seed)
        {
            if (b.Coarse) return;
            const float column = .12f;
            int columns = (int)MathF.Ceiling(w / column), first = b.Vertices.Count;
            for (int i = 0; i <= columns; i++)
            {
                float at = w * i / columns, wave = MathF.Sin(at * 4.1f + seed) + .7f * MathF.Sin(at * 9.7f + seed * 2.3f) + .5f * MathF.Sin(at * 23 + seed * 1.3f);
                float full = Math.Clamp(.34f + wave * .3f, .06f, 1);
                foreach (var (up, rust) in (ReadOnlySpan<(float, float)>)[(0, .9f), (.4f, .72f), (1, .5f)])
                {
                    b.Paint = coat.Towards(ShipKit.Washed.Tint(.74f), rust * MathF.Min(1, full * 1.7f));
                    Vector2 place = new(x - w / 2 + at, y + up * high * full);
                    int here = b.Add(new(place, z), -Vector3.UnitZ, place);
                    if (i > 0 && here % 3 != first % 3) b.Quad(here, here - 1, here - 4, here - 3);
                }
            }
        }
    }
}
