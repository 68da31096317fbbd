using System;
using System.Numerics;

namespace Art;

/// What makes a plastered wall worth a look from close by. Walls face -z.
static class OldWalls
{
    // Where plaster has come off: by the middle of the place, 1 m across.
    static readonly Vector2[][] gaps =
    [
        [new(-.5f, -.1f), new(-.44f, .16f), new(-.2f, .2f), new(-.12f, .4f), new(.18f, .44f), new(.3f, .22f), new(.52f, .14f), new(.44f, -.12f),
            new(.16f, -.18f), new(.06f, -.42f), new(-.2f, -.36f), new(-.26f, -.16f)],
        [new(-.62f, .02f), new(-.4f, .22f), new(-.02f, .16f), new(.2f, .28f), new(.6f, .2f), new(.7f, -.02f), new(.38f, -.1f), new(.24f, -.28f),
            new(-.1f, -.2f), new(-.34f, -.26f)],
        [new(-.26f, -.5f), new(-.34f, -.1f), new(-.2f, .12f), new(-.28f, .46f), new(.04f, .58f), new(.2f, .34f), new(.14f, .06f), new(.34f, -.12f),
            new(.26f, -.42f), new(0, -.6f)],
    ];

    extension(MeshBuilder b)
    {
        /// Bricks where the plaster has come off, by the middle of the place and its breadth. Numbers give shapes.
        public void BareBricks(Paint plaster, Paint bricks, float x, float y, float wall, float size, int number)
        {
            if (!b.Shows(size * .12f)) return;
            var outline = gaps[number % gaps.Length];
            int mirror = number / gaps.Length % 2 * 2 - 1;
            // The broken edge catches the light below and throws a shade above.
            Gap(plaster.Tint(1.16f), wall - .012f, 1.1f, -.012f);
            Gap(bricks.Tint(.4f), wall - .024f, 1, 0);
            Gap(bricks with { Grain = Grain.Brick, Rough = .95f }, wall - .036f, .96f, -.018f);

            void Gap(Paint paint, float z, float wide, float down)
            {
                b.Paint = paint;
                int first = b.Add(new(x, y + down, z), -Vector3.UnitZ, new(x, y + down));
                foreach (var corner in outline)
                {
                    var at = new Vector2(x, y + down) + corner * new Vector2(mirror, 1) * size * wide;
                    b.Add(new(at, z), -Vector3.UnitZ, at);
                }
                for (int i = 0; i < outline.Length; i++) b.Triangle(first, first + 1 + i, first + 1 + (i + 1) % outline.Length);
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
