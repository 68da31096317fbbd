using System;
using System.Numerics;

namespace Art;

/// What makes a plastered wall worth a look from close by. Walls face -z.
static class OldWalls
{
    extension(MeshBuilder b)
    {
        /// Bricks where the plaster has come off, by the middle of the place and its breadth. Its broken edge lies in the wall: above it shades the
        /// bricks, and below it takes the light.
        public void BareBricks(Paint plaster, Paint bricks, float x, float y, float wall, float size, int number)
        {
            if (!b.Shows(size * .12f)) return;
            const float high = .125f, wide = .27f, joint = .02f, least = .03f;
            int corners = b.Coarse ? 10 : 22;
            var chance = new Random(number * 7 + 3);
            // Each place has its own outline: long or tall, leaning, with a bay or two.
            float first = chance.NextSingle() * 6, tall = .58f + number * 5 % 7 * .06f, lean = (number * 3 % 5 - 2) * .1f, bays = 2 + number % 2;
            Vector2 middle = new(x, y);
            Span<Vector2> broken = stackalloc Vector2[corners];
            for (int i = 0; i < corners; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
                float reach = size * (.41f + .07f * MathF.Sin(bays * i * MathF.Tau / corners + first) + chance.Within(b.Coarse ? .02f : .05f));
                broken[i] = middle + new Vector2(cos * (1.5f - tall * .55f) + sin * lean, sin * tall) * reach;
            }
            float foot = float.MaxValue, head = float.MinValue;
            foreach (var corner in broken) (foot, head) = (MathF.Min(foot, corner.Y + .004f), MathF.Max(head, corner.Y - .004f));
            bricks = bricks.Towards(plaster, .2f);                      // dust of the plaster lies on them
            b.Decal(bricks.Towards(plaster, .3f).Tint(.66f) with { Grain = Grain.None }, wall - .008f, broken);        // the mortar, in shade
            int courses = (int)(size * 1.1f / high) | 1;
            for (int course = 0; course < courses; course++)
            {
                float level = y + (course - courses / 2f) * high + joint / 2, low = MathF.Max(level, foot), top = MathF.Min(level + high - joint, head);
                if (top - low < least) continue;
                var (lowLeft, lowRight) = Across(broken, low);
                var (topLeft, topRight) = Across(broken, top);
                float length = b.Coarse ? 9 : wide;
                for (float at = b.Coarse ? x - length / 2 : x - wide * (8 + course % 2 * .5f); at < MathF.Max(lowRight, topRight); at += length)
                {
                    float end = at + length - joint;
                    Vector2 from = new(MathF.Max(at, lowLeft), low), to = new(MathF.Min(end, lowRight), low),
                        over = new(MathF.Min(end, topRight), top), back = new(MathF.Max(at, topLeft), top);
                    if (to.X - from.X < least && over.X - back.X < least) continue;
                    if (to.X < from.X) from = to = Cut(end < lowLeft);
                    if (over.X < back.X) over = back = Cut(end < topLeft);
                    var brick = bricks.Tint(b.Coarse ? .94f + course % 2 * .12f : chance.Between(.82f, 1.14f)) with { Grain = Grain.Stone, Rough = .3f };
                    b.Decal(brick, wall - .02f, [from, to, over, back]);

                    // Where the plaster's edge meets this brick's end.
                    Vector2 Cut(bool isLeft)
                    {
                        var (x, foot, head) = isLeft ? (end, lowLeft, topLeft) : (at, lowRight, topRight);
                        return new(x, float.Lerp(low, top, Math.Clamp((x - foot) / (head - foot), 0, 1)));
                    }
                }
            }
            if (b.Coarse) return;
            float rim = wall - .025f;
            for (int i = 0; i < corners; i++)
            {
                Vector2 p = broken[i], q = broken[(i + 1) % corners];
                b.Blend(-Vector3.UnitZ, (new(p, rim), Edge(p)), (new(q, rim), Edge(q)), (new(Inner(q), rim), Edge(q)), (new(Inner(p), rim), Edge(p)));
            }

            // From -1 at its foot to 1 at its top.
            float Up(Vector2 at) => Vector2.Normalize(at - middle).Y;

            Vector2 Inner(Vector2 at) => at - Vector2.Normalize(at - middle) * (.024f + .014f * Up(at));

            Paint Edge(Vector2 at) => plaster.Tint(1.14f).Towards(plaster.Towards(bricks, .3f).Tint(.56f), Smoothing.Step(-.6f, .5f, Up(at)));

            static (float Left, float Right) Across(ReadOnlySpan<Vector2> outline, float level)
            {
                float left = float.MaxValue, right = float.MinValue;
                for (int i = 0; i < outline.Length; i++)
                {
                    Vector2 p = outline[i], q = outline[(i + 1) % outline.Length];
                    if (p.Y < level == q.Y < level) continue;
                    float at = float.Lerp(p.X, q.X, (level - p.Y) / (q.Y - p.Y));
                    (left, right) = (MathF.Min(left, at), MathF.Max(right, at));
                }
                return (left, right);
            }
        }

        /// A crack that runs down through plaster from a place, ever finer, and branches twice.
        public void Crack(Paint plaster, float x, float y, float wall, float length, int number)
        {
            if (b.Coarse) return;
            const int parts = 9;
            var chance = new Random(number * 5 + 1);
            Paint dark = plaster.Tint(.42f);
            Run(new(x, y), new(chance.Within(.3f), -1), parts);

            void Run(Vector2 from, Vector2 way, int left)
            {
                for (way = Vector2.Normalize(way); left > 0; left--)
                {
                    Vector2 aside = new(-way.Y, way.X), to = from + Vector2.Normalize(way + aside * chance.Within(.8f)) * length / parts;
                    float wide = .009f * left / parts, end = .009f * (left - 1) / parts;
                    b.Decal(dark, wall - .008f, [from - aside * wide, to - aside * end, to + aside * end, from + aside * wide]);
                    if (left is 7 or 4) Run(to, way + aside * (left == 7 ? 1.1f : -1.2f), left - 3);
                    from = to;
                }
            }
        }

        /// An opening with a lattice of burnt tiles, which lets the air through and keeps the neighbours out; by its middle.
        /// <param name="dusk">What one sees behind it: shade, or somebody's lamp.</param>
        public void AirBrick(Paint frame, Paint tile, Paint dusk, float x, float y, float wall, float w, float h)
        {
            const float rim = .075f, proud = .045f;
            float low = y - h / 2;
            b.Patch(dusk, x, low, wall - .008f, w, h);
            if (b.Distant)
            {
                b.Patch(tile, x, y - .03f, wall - .02f, w, .06f);
                return;
            }
            foreach (int side in LeftAndRight) b.Lath(frame, x + side * (w + rim) / 2, low, wall, rim, h, proud);
            if (b.Coarse) foreach (float edge in (ReadOnlySpan<float>)[low - rim, low + h]) b.Patch(frame, x, edge, wall - proud, w + 2 * rim, rim);
            else
                foreach (float edge in (ReadOnlySpan<float>)[low - rim, low + h])
                    b.Slab(frame, x, edge, wall - proud / 2 - .004f, w + 2 * rim + .03f, rim, proud + .02f);
            // Rings of tile stand on each other like scales: each is two bows that meet in a tip.
            int across = Math.Max(2, (int)MathF.Round(w / .24f)), rows = Math.Max(2, (int)MathF.Round(h / .24f));
            float wide = w / across, high = h / rows, half = b.Coarse ? .03f : .02f;
            for (int row = 0; row < rows; row++)
                for (int column = 0; column < across; column++)
                {
                    Vector2 middle = new(x + (column + .5f - across / 2f) * wide, low + (row + .5f) * high);
                    foreach (int side in LeftAndRight)
                    {
                        Vector2 foot = middle - new Vector2(0, high / 2), top = middle + new Vector2(0, high / 2),
                            bow = middle + new Vector2(side * (wide / 2 - half * .4f), 0);
                        Vector2 thick = new(side * half * 1.5f, 0);
                        b.Decal(tile.Tint(side > 0 ? 1.06f : .88f), wall - .022f, [foot, foot + thick, bow + thick * .3f, top + thick, top, bow - thick]);
                    }
                }
        }

        /// A small window that is shut for the heat: two leaves of boards on iron hinges, by the middle of its sill.
        public void Shutters(Paint frame, Paint leaves, float x, float y, float wall, float w, float h)
        {
            const float rim = .09f;
            leaves = leaves with { Grain = Grain.Wood };
            b.Patch(frame, x, y - .02f, wall - .012f, w + 2 * rim, h + rim);
            b.Patch(leaves.Tint(.3f), x, y, wall - .024f, w, h);
            foreach (int side in LeftAndRight)
            {
                float middle = x + side * (w / 4 + .004f), wide = w / 2 - .022f;
                b.Lath(leaves.Tint(side > 0 ? 1 : .92f), middle, y + .01f, wall - .02f, wide, h - .025f, .035f);
                if (b.Coarse) continue;
                for (int board = 1; board < 3; board++) b.Patch(leaves.Tint(.5f), middle + (board / 3f - .5f) * wide, y + .01f, wall - .064f, .012f, h - .025f);
                foreach (float up in (ReadOnlySpan<float>)[.16f, .76f])
                {
                    b.Patch(Palette.SteelDark, middle + side * .02f, y + h * up, wall - .071f, wide - .05f, .05f);
                    b.Spot(Palette.Steel, middle + side * wide * .3f, y + h * up + .025f, wall - .08f, .012f, 5);
                }
            }
            if (b.Distant) return;
            b.Slab(frame.Tint(1.06f), x, y - .08f, wall - .07f, w + 2 * rim + .08f, .08f, .16f);
        }

        /// The bare stones that a wall stands on, from x to x: no two are alike, and they lean against it.
        /// Around a corner they meet if both ends reach a hand beyond it. From afar some show as one, yet `chance` is drawn for all.
        public void Plinth(Paint stone, float from, float to, float wall, float high, Random chance)
        {
            const float foot = .1f, lean = .045f;
            int together = b.Distant ? 6 : b.Coarse ? 2 : 1, stones = 0;
            Vector3 low = new(from, -.06f, wall - foot), top = new(from + lean, high, wall - foot + lean);
            for (float at = from; at < to - .01f;)
            {
                float next = at + chance.Between(.4f, .84f);
                bool isLast = next > to - .3f;
                float deep = isLast ? foot : chance.Between(.07f, .14f);
                Vector3 nextLow = new(isLast ? to : next, -.06f, wall - deep),
                    nextTop = new(isLast ? to - lean : next, high * (isLast ? 1 : chance.Between(.86f, 1.06f)), wall - deep + lean);
                var paint = b.Paint = stone.Tint(chance.Between(.78f, 1.08f));
                at = nextLow.X;
                if (!isLast && ++stones % together != 0) continue;
                b.Flat(-Vector3.UnitZ, low, nextLow, nextTop, top);
                if (b.Distant)
                {
                    (low, top) = (nextLow, nextTop);
                    continue;
                }
                b.Paint = paint.Tint(1.16f);
                b.Flat(Vector3.UnitY, top, nextTop,
                    nextTop with { Y = nextTop.Y + .05f, Z = wall + .06f }, top with { Y = top.Y + .05f, Z = wall + .06f });
                if (!isLast && !b.Coarse)
                {
                    Vector3 wide = new(.032f, 0, 0), proud = new(.016f, 0, .004f);
                    b.Paint = stone.Tint(.52f);                                                             // the joint
                    b.Flat(-Vector3.UnitZ, nextLow - proud, nextLow - proud + wide, nextTop - proud + wide, nextTop - proud);
                }
                (low, top) = (nextLow, nextTop);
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
        /// <param name="around">The wall next to the opening, where light falls out of it.</param>
        /// <param name="steps">Stones of its vault: the larger it is, the more it takes to be round.</param>
        public void Alcove(Paint wall, Paint edge, Paint low, Paint high, Vector2 cell, float foot, Vector2 opening, float deep, Paint? around = null, int steps = 8,
            bool isOpen = false)
        {
            float bevel = b.Distant ? 0 : .024f;
            steps /= b.Distant ? 3 : b.Coarse ? 2 : 1;
            float half = opening.X / 2, spring = foot + opening.Y - half;
            Vector2[] arch = new Vector2[steps + 3], rim = new Vector2[steps + 3];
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
                b.Blend(-Vector3.UnitZ, (new(rim[i], 0), wall), (new(rim[next], 0), wall), (new(to, 0), around ?? wall), (new(from, 0), around ?? wall));
                // Its frame leans into the wall: one that stood out would shade the wall around it, corner by corner.
                Vector2 here = next == 0 ? Vector2.UnitY : Inwards(i), there = next == 0 ? Vector2.UnitY : Inwards(next);
                if (!b.Distant)
                    b.Quad(Corner(from, 0, here, -.8f, edge), Corner(to, 0, there, -.8f, edge),
                        Corner(q, bevel, there, -.8f, edge), Corner(p, bevel, here, -.8f, edge));
                b.Quad(Corner(p, bevel, here, -.05f, edge), Corner(q, bevel, there, -.05f, edge),
                    Corner(q, deep, there, -.05f, At(q)), Corner(p, deep, here, -.05f, At(p)));
            }
            if (isOpen) return;
            // Its back, in level strips: light from above and below does not show where they meet.
            for (int i = 1; i <= arch.Length / 2; i++)
            {
                Vector2 p = arch[i - 1], q = arch[i], r = arch[^(i + 1)], s = arch[^i];
                b.Blend(-Vector3.UnitZ, (new(p, deep), At(p)), (new(q, deep), At(q)), (new(r, deep), At(r)), (new(s, deep), At(s)));
            }

            // Its stones share the light where they meet, so that it is round.
            int Corner(Vector2 at, float z, Vector2 inwards, float outwards, Paint paint)
            {
                b.Paint = paint;
                return b.Add(new(at, z), Vector3.Normalize(new(inwards, outwards)), new(at.X + z, at.Y));
            }

            Vector2 Inwards(int corner) => corner == 0 ? -Vector2.UnitX : corner == steps + 2 ? Vector2.UnitX : Vector2.Normalize(middle - arch[corner]);
            Vector2 Framed(Vector2 inner, Vector2 outer) => b.Distant ? inner : Vector2.Lerp(inner, outer, MathF.Min(.6f, opening.X * .13f / Vector2.Distance(inner, outer)));
            Paint At(Vector2 at) => low.Towards(high, Math.Clamp((at.Y - foot) / opening.Y, 0, 1));
        }
    }
}
