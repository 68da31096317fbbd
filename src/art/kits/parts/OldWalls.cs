using System;
using System.Numerics;

namespace Art;

/// What makes a plastered wall worth a look from close by. Walls face -z.
static class OldWalls
{
    extension(MeshBuilder b)
    {
        /// Bricks where the plaster has come off, by the middle of the place and its breadth: a few in each course, some of which have moved.
        public void BareBricks(Paint plaster, Paint bricks, float x, float y, float wall, float size, int number)
        {
            if (!b.Shows(size * .12f)) return;
            const int corners = 16, courses = 5;
            const float high = .125f, wide = .27f, joint = .018f;
            var chance = new Random(number * 7 + 3);
            float first = chance.NextSingle() * 6;
            Span<Vector2> broken = stackalloc Vector2[corners];
            for (int i = 0; i < corners; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
                float reach = size * (.46f + .06f * MathF.Sin(2 * i * MathF.Tau / corners + first) + chance.Within(.045f));
                broken[i] = new Vector2(x, y) + new Vector2(cos * 1.2f, sin * .8f) * reach;
            }
            b.Decal(plaster.Tint(.7f), wall - .008f, broken);                           // the coat below
            for (int course = 0; course < courses; course++)
            {
                float up = (course - (courses - 1) / 2f) * high, room = MathF.Sqrt(1 - MathF.Pow(up / (size * .44f), 2)) * size * .98f;
                int count = Math.Max(1, (int)(room / wide + chance.NextSingle() * .6f));
                float from = x + (course % 2 - .5f) * wide * .5f - count * wide / 2;
                if (b.Coarse)
                {
                    b.Patch(bricks.Tint(.94f + course % 2 * .12f), from + count * wide / 2, y + up - high / 2, wall - .02f, count * wide - joint, high - joint);
                    continue;
                }
                for (int i = 0; i < count; i++)
                {
                    var clay = bricks.Tint(chance.Between(.8f, 1.16f)) with { Grain = Grain.Stone, Rough = .3f };
                    float at = from + (i + .5f) * wide, proud = chance.Next(4) == 0 ? chance.Between(.045f, .07f) : .02f;
                    if (proud > .03f) b.Lath(clay, at, y + up - high / 2, wall - .008f, wide - joint, high - joint, proud);
                    else b.Patch(clay, at, y + up - high / 2, wall - proud, wide - joint, high - joint);
                }
            }
        }

        /// What the rain has washed down from a sill, by the middle of its lower edge.
        public void Washed(Paint wall, float x, float y, float z, float width, float drop)
        {
            if (b.Coarse) return;
            var dirt = wall.Tint(.78f);
            foreach (int side in LeftAndRight)
            {
                float outer = x + side * width / 2, inner = x + side * width * .18f, low = y - drop * (side > 0 ? 1 : .7f);
                b.Blend(-Vector3.UnitZ, (new(outer, y, z), dirt), (new(inner, y, z), wall), (new(inner, low, z), wall), (new(outer - side * .03f, low, z), wall));
            }
        }

        /// A part of a wall with an arched hollow, by the middle of its foot.
        /// <param name="cell">How broad and high that part is.</param>
        /// <param name="edge">The paint around the opening.</param>
        /// <param name="low">The hollow's paint at its foot; high is that of its vault.</param>
        public void Alcove(Paint wall, Paint edge, Paint low, Paint high, Vector2 cell, float foot, Vector2 opening, float deep)
        {
            const float bevel = .024f;
            int steps = b.Coarse ? 4 : 8;
            float half = opening.X / 2, spring = foot + opening.Y - half;
            Span<Vector2> arch = stackalloc Vector2[steps + 3], rim = stackalloc Vector2[steps + 3];
            arch[0] = new(half, foot);
            arch[^1] = new(-half, foot);
            rim[0] = new(cell.X / 2, 0);
            rim[^1] = new(-cell.X / 2, 0);
            for (int i = 0; i <= steps; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.PI / steps);
                float outmost = MathF.Max(MathF.Abs(cos), sin);
                arch[i + 1] = new(cos * half, spring + sin * half);
                rim[i + 1] = new(cos / outmost * cell.X / 2, spring + sin / outmost * (cell.Y - spring));
            }
            Vector2 middle = new(0, spring);
            for (int i = 0; i < arch.Length; i++)
            {
                int next = (i + 1) % arch.Length;
                Vector2 p = arch[i], q = arch[next], from = Framed(p, rim[i]), to = Framed(q, rim[next]);
                b.Blend(-Vector3.UnitZ, (new(rim[i], 0), wall), (new(rim[next], 0), wall), (new(to, 0), wall), (new(from, 0), wall));
                // Its frame leans into the wall: one that stood out would shade the wall around it, corner by corner.
                b.Blend(Vector3.Normalize(new((middle - (p + q) / 2) * 2, -1)), (new(from, 0), edge), (new(to, 0), edge), (new(q, bevel), edge),
                    (new(p, bevel), edge));
                b.Blend(Vector3.Normalize(new(middle - (p + q) / 2, -.05f)), (new(p, bevel), edge), (new(q, bevel), edge), (new(q, deep), At(q)),
                    (new(p, deep), At(p)));
            }
            // Its back, in level strips: light from above and below does not show where they meet.
            for (int i = 1; i <= arch.Length / 2; i++)
            {
                Vector2 p = arch[i - 1], q = arch[i], r = arch[^(i + 1)], s = arch[^i];
                b.Blend(-Vector3.UnitZ, (new(p, deep), At(p)), (new(q, deep), At(q)), (new(r, deep), At(r)), (new(s, deep), At(s)));
            }

            Vector2 Framed(Vector2 inner, Vector2 outer) => Vector2.Lerp(inner, outer, MathF.Min(.6f, opening.X * .13f / Vector2.Distance(inner, outer)));
            Paint At(Vector2 at) => low.Towards(high, Math.Clamp((at.Y - foot) / opening.Y, 0, 1));
        }
    }
}
