using System;
using System.Numerics;

namespace Art;

/// What stands out of a wall that faces -z and has a light side and a dark one: studs, tiles, fretwork.
static class Relief
{
    extension(MeshBuilder b)
    {
        /// A low pyramid, by its middle: a stud, or the figure on a tile. With four sides it stands on a corner.
        public void Boss(Paint paint, float x, float y, float wall, float radius, float proud, int sides = 4)
        {
            if (b.Coarse)
            {
                b.Spot(paint, x, y, wall - .012f, radius, sides);
                return;
            }
            Vector3 tip = new(x, y, wall - proud);
            for (int i = 0; i < sides; i++)
            {
                Vector2 from = Around(i, sides) * radius, to = Around(i + 1, sides) * radius;
                Vector3 low = new(x + from.X, y + from.Y, wall), high = new(x + to.X, y + to.Y, wall);
                b.Blend(Vector3.Normalize(new((from + to) / radius * .3f, -1)), (low, paint.Tint(.84f)), (high, paint.Tint(.84f)), (tip, paint.Tint(1.1f)));
            }
        }

        /// A glazed tile whose edges are rounded, by the middle of its lower edge.
        public void Glazed(Paint glaze, float x, float y, float wall, float size, float proud)
        {
            if (b.Coarse)
            {
                b.Patch(glaze, x, y, wall - proud, size, size);
                return;
            }
            const float round = .03f;
            b.Patch(glaze, x, y + round, wall - proud, size - 2 * round, size - 2 * round);
            float half = size / 2, inner = half - round;
            foreach (int turn in AllRound)
                using (b.Place(x, y + half, wall, 0, 0, turn))
                    b.Blend(Vector3.Normalize(new(0, -.8f, -1)), (new(-half, -half, 0), glaze.Tint(.7f)), (new(half, -half, 0), glaze.Tint(.7f)),
                        (new(inner, -inner, -proud), glaze.Tint(1.14f)), (new(-inner, -inner, -proud), glaze.Tint(1.14f)));
        }

        /// Fretwork over what is lit behind it, by the middle of its lower edge. It leaves out a round place in its middle, if it has a radius.
        public void Pierced(Paint bars, Paint lit, Paint dusk, float x, float y, float wall, float w, float h, float pitch, float around = 0)
        {
            const float thick = .035f, proud = .05f;
            using var _ = b.Place(x, y + h / 2, wall);
            Vector3 foot = new(-w / 2, -h / 2, -.008f), along = new(w, 0, 0), up = new(0, h, 0);
            b.Blend(-Vector3.UnitZ, (foot, lit), (foot + along, lit), (foot + along + up, dusk), (foot + up, dusk));
            if (b.Distant) return;
            if (!b.Coarse)
                foreach (int side in LeftAndRight)                              // a lantern on the far side, and the gable beside it
                {
                    b.Spot(lit.Towards(new(0xFF6028), .5f), side * w * .41f, h * (side > 0 ? .31f : -.1f), -.02f, MathF.Min(w, h) * .055f, 10);
                    b.Decal(dusk.Tint(.6f), -.02f, [new(side * w * .5f, -h * .5f), new(side * w * .5f, -h * .3f),
                        new(side * w * .4f, -h * .22f), new(side * w * .28f, -h * .5f)]);
                }
            Rods(w, h, 0);
            Rods(h, w, 90);

            // Upright ones, then those that lie; where they cross, the latter are behind.
            void Rods(float across, float length, float turn)
            {
                int count = Math.Max(2, (int)MathF.Round(across / (b.Coarse ? pitch * 2 : pitch)));
                using var _ = b.Place(0, 0, turn > 0 ? .012f : 0, 0, 0, turn);
                for (int i = 1; i < count; i++)
                {
                    float at = (i / (float)count - .5f) * across, gap = MathF.Sqrt(MathF.Max(0, around * around - at * at)), rod = length / 2 - gap;
                    if (gap == 0) b.Lath(bars, at, -length / 2, -.02f, thick, length, proud);
                    else if (rod > .03f)
                        foreach (int side in LeftAndRight) b.Lath(bars, at, side < 0 ? -length / 2 : gap, -.02f, thick, rod, proud);
                }
            }
        }
    }
}
