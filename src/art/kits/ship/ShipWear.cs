using System;
using System.Numerics;

namespace Art;

/// What the sea does to a painted ship.
static class ShipWear
{
    static readonly Paint undercoat = new(0xB0805C, .15f, Grain.Scratches, .5f), steel = new(0x6C6A62), grime = new(0x7C6248);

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

        /// Here a coat of paint has come off a face towards -z: by its middle. One sees the coat's edge in the light, the coat below it, and bare steel in its heart.
        public void Peeled(Paint coat, float x, float y, float z, float w, float h, int seed)
        {
            if (!b.Shows(MathF.Min(w, h) * .5f)) return;
            var chance = new Random(seed);
            Paint under = coat.Towards(undercoat, .5f), bare = coat.Towards(steel, .75f) with { Grain = Grain.Rust };
            int corners = b.Coarse ? 7 : 12;
            var reach = new float[corners];
            float bay = chance.Between(0, 6), tongue = chance.Between(0, 6);
            for (int i = 0; i < corners; i++)
            {
                float turn = i * MathF.Tau / corners;
                reach[i] = .8f + .13f * MathF.Sin(turn * 2 + bay) + .09f * MathF.Sin(turn * 3 + tongue) + chance.Within(.05f);
            }
            ReadOnlySpan<(float Share, Paint Paint)> rings = b.Coarse ? [(1, under), (.76f, bare)]
                : [(1, coat.Tint(1.2f)), (.95f, coat.Tint(1.2f)), (.95f, under.Tint(.8f)), (.91f, under), (.8f, under), (.79f, bare)];
            int before = 0, middle = 0;
            for (int ring = 0; ring < rings.Length; ring++)
            {
                b.Paint = rings[ring].Paint;
                int first = b.Vertices.Count;
                for (int i = 0; i < corners; i++)
                {
                    // The heart has an outline of its own, which comes near to the other here and there.
                    float share = rings[ring].Share;
                    Add(Around(i, corners) * reach[i] * (share > .85f ? share : share - .14f * (1 + MathF.Sin(i * 1.9f + bay))));
                }
                if (ring == rings.Length - 1) middle = Add(default);
                for (int i = 0; i < corners; i++)
                {
                    int next = (i + 1) % corners;
                    if (ring > 0 && rings[ring].Share < rings[ring - 1].Share) b.Quad(before + i, before + next, first + next, first + i);
                    if (ring == rings.Length - 1) b.Triangle(first + i, first + next, middle);
                }
                before = first;
            }

            int Add(Vector2 at)
            {
                Vector2 place = new(x + at.X * w / 2, y + at.Y * h / 2);
                return b.Add(new(place, z), -Vector3.UnitZ, place);
            }
        }
    }
}
