/*
 * Draws a pile of folded rugs on a board, with rolled ones lying on top, into a MeshBuilder. Build
 * goes through the folded rugs from the ground up and hands the top of each on as the bottom of
 * the next, then lays the rolls on the highest. Folded draws the round folds at front and back and
 * the layers that show at both ends; Rolled draws a tube with a spiral at each end. Settled bends
 * the heights of the detailed pile and also sets how high the rolls lie. A coarse builder gets
 * simpler shapes, and a distant one loses the figures too.
 */
using System;
using System.Numerics;

namespace Art;

/// Rugs that are for sale: folded ones in a pile on a board, which has settled by its own weight, and rolls on top of it. 2 x 1.2 x 0.8 m.
sealed class RugStack
{
    /// <summary>
    /// Pile is the height at which the uppermost rug ends, counted from the ground, so the rugs
    /// share Pile - Board = .83. Roll is a radius.
    /// </summary>
    const float Board = .09f, Pile = .92f, Wide = 1.96f, Deep = .77f, Roll = .135f;

    static readonly Paint thread = new(0xE8DCC0, .05f, Grain.Cloth, .4f);

    readonly MeshBuilder b;

    RugStack(MeshBuilder b) => this.b = b;

    /// Each by its field and its figures, from the ground up and from the front to the back.
    public static void Build(MeshBuilder b, ReadOnlySpan<(Paint Field, Paint Figures)> folded, ReadOnlySpan<(Paint Field, Paint Figures)> rolled)
    {
        var stack = new RugStack(b);
        // The fixed seed gives the same stack at every build. The draws are taken in order, so one
        // more or one fewer changes everything after it.
        var chance = new Random(4);
        b.Slab(Palette.WoodDark, 0, 0, 0, Wide - .06f, Board, Deep - .1f);
        // Five rugs get .83 / 5 = .166 each. With none the division gives infinity, but the loop
        // that reads it does not run.
        float y = Board, even = (Pile - Board) / folded.Length;
        for (int i = 0; i < folded.Length; i++)
        {
            // Each top is counted from the board and not from the rug below, so the random shifts
            // do not add up: the second of five ends near .09 + 2 * .166 = .422. The last ends at
            // Pile exactly, because the rolls are placed by that height.
            float top = i == folded.Length - 1 ? Pile : Board + (i + 1) * even + chance.Within(.018f);
            using (b.Place(chance.Within(.015f), 0, 0, chance.Within(1.2f)))
                stack.Folded(y, top - y, Wide - chance.NextSingle() * .07f, Deep - chance.NextSingle() * .09f, folded[i].Field, folded[i].Figures, i,
                    isTop: i == folded.Length - 1);
            y = top;
        }
        // The axis lies a radius above the settled pile, less .012, so that the roll presses in:
        // Settled(0, .92) is about .931, which gives 1.054. Three rolls lie at z = -.265, 0 and
        // .265, a step just under their diameter of .27. Their lengths run 1.86, 1.72, 1.79 and
        // then repeat.
        for (int i = 0; i < rolled.Length; i++)
            using (b.Place(chance.Within(.05f), Settled(0, Pile) + Roll - .012f, (i - (rolled.Length - 1) / 2f) * Roll * 1.96f,
                chance.Within(1.5f), 0, chance.Within(.8f)))
                stack.Rolled(1.86f - i * 2 % 3 * .07f, rolled[i].Field, rolled[i].Figures);
    }

    // How high a place of the pile lies: its ends hang, and the higher it is, the more it has given way.
    static float Settled(float x, float y) => y * (1 + .014f * MathF.Sin(x * 3.4f + 1) - .055f * x * x * x * x);

    /// <summary>
    /// The heights y and thick are meant before settling. The thickness has to stay below the
    /// depth, as the folds at front and back each take half of it. The number sets pattern, bulges
    /// and fringe, so that neighbours in the pile differ.
    /// </summary>
    void Folded(float y, float thick, float wide, float deep, Paint field, Paint figures, int number, bool isTop)
    {
        if (b.Coarse)
        {
            b.Slab(field, 0, y, 0, wide, thick, deep);
            float half = wide / 2, face = -deep / 2 - .008f, up = y + thick * .42f;
            b.BothSides(_ =>
            {
                // Round as a fold is: dark below, light above.
                b.Blend(-Vector3.UnitZ, (new(-half, y, face), figures.Tint(.4f)), (new(half, y, face), figures.Tint(.4f)),
                    (new(half, up, face), figures), (new(-half, up, face), figures));
                // Odd rugs start one place further on, so that the figures of neighbours are
                // staggered.
                for (int i = number % 2; i < 8 && !b.Distant; i += 2)
                {
                    float x = (i - 3.5f) * wide / 8.4f;
                    b.Decal(figures, face, [new(x - .12f, up), new(x + .12f, up), new(x, y + thick * .86f)]);
                }
            });
            return;
        }
        const int columns = 6;
        float round = thick * .5f;
        // What a fold shows by its angle, from the crease below it up: two borders around a band of figures, and its upper side, which lies in the shade of the next.
        ReadOnlySpan<(float To, Paint Low, Paint High)> bands = [(-.42f, figures.Tint(.4f), figures.Tint(.88f)),
            (.46f, field.Tint(.9f), field.Tint(1.08f)), (.74f, figures.Tint(1.04f), figures.Tint(1.14f)), (1.12f, field.Tint(1.16f), field.Tint(1.1f)),
            (MathF.PI / 2, field.Tint(isTop ? 1.1f : .8f), field.Tint(isTop ? 1.14f : .2f))];
        foreach (int side in FrontAndBack)
            using (b.Place(0, 0, 0, side))
            {
                // Angles are in radians: 0 faces the front, pi / 2 points up. What lies below -.9
                // is turned into the crease and stays open.
                float from = -.9f;
                foreach (var (to, low, high) in bands)
                {
                    // Each band gets its own vertices, though it begins where the last one ended;
                    // shared ones would blur the colours into each other. They go in pairs, low
                    // and then high, so the pair of a column is at first + column * 2.
                    int first = b.Vertices.Count;
                    for (int column = 0; column <= columns; column++)
                    {
                        float x = (column / (float)columns - .5f) * wide;
                        Corner(x, from, low);
                        Corner(x, to, high);
                        if (column > 0) b.Quad(first + column * 2 - 2, first + column * 2 - 1, first + column * 2 + 1, first + column * 2);
                    }
                    from = to;
                }
                int count = number % 2 == 0 ? 11 : 15;
                for (int i = 0; i < count; i++) Figure((i + .5f - count / 2f) * (wide - .08f) / count, (wide - .08f) / count);
                // Nothing covers the uppermost rug, so its upper side is closed from the crest of
                // the fold to z = 0, where the half drawn from the other side meets it.
                if (!isTop) continue;
                b.Paint = field.Tint(1.14f);
                for (int column = 0; column < columns; column += 2)
                {
                    Vector3 left = On((column / (float)columns - .5f) * wide, MathF.PI / 2), right = On(((column + 2f) / columns - .5f) * wide, MathF.PI / 2);
                    b.Flat(Vector3.UnitY, left, right, right with { Z = 0 }, left with { Z = 0 });
                }
            }
        foreach (int end in LeftAndRight) End(end);

        int Corner(float x, float angle, Paint paint)
        {
            b.Paint = paint;
            var (sin, cos) = MathF.SinCos(angle);
            return b.Add(On(x, angle), Vector3.Normalize(new(0, sin, -cos)), new(x, angle * round));
        }

        // It bulges between the places where it was pressed.
        Vector3 On(float x, float angle, float proud = 0)
        {
            // But for the slack, angle 0 lies at z = -deep / 2 and at half the thickness, and pi /
            // 2 lies half a thickness further in, at full height. The ninth power leaves the
            // middle alone and pulls in the corners, by about .04 at x = .98.
            var (sin, cos) = MathF.SinCos(angle);
            float slack = .012f * MathF.Sin(x * 4.1f + number * 2.3f) - .05f * MathF.Pow(MathF.Abs(x), 9);
            // Settled works on the finished height, so the top of one rug and the bottom of the
            // next sink by the same share. At x = .98 about .94 of the height is left.
            float up = y + thick * (.5f + .5f * sin);
            return new(x, Settled(x, up), round - deep / 2 - slack - MathF.Max(cos, 0) * round - proud);
        }

        // Diamonds, or teeth that stand on each other.
        void Figure(float x, float pitch)
        {
            const float low = -.34f, high = .38f;
            float half = pitch * .4f;
            b.Paint = figures.Tint(1.05f);
            if (number % 2 == 0)
            {
                b.Quad(Stitch(x - half, .02f), Stitch(x, low), Stitch(x + half, .02f), Stitch(x, high));
                b.Paint = field;
                b.Quad(Stitch(x - half * .4f, .02f, 2), Stitch(x, low * .4f, 2), Stitch(x + half * .4f, .02f, 2), Stitch(x, high * .4f, 2));
            }
            else b.Triangle(Stitch(x - half, low), Stitch(x + half, low), Stitch(x, high));

            // Layer 2 stands .01 out against .005, so the heart of a diamond lies in front of it.
            int Stitch(float at, float angle, int layer = 1) => b.Add(On(at, angle, .005f * layer), -Vector3.UnitZ, new(at, angle));
        }

        // Its layers, and the fringe of the uppermost.
        void End(int end)
        {
            using var _ = b.Place(end * wide / 2, 0, 0, end * -90);
            const int layers = 3;
            // Settled is proportional to the height, so its value for height 1 is a factor for any
            // height at this end.
            float drawn = Settled(wide / 2, 1);
            for (int i = 0; i < layers; i++)
            {
                float low = (i + .06f) / layers, high = (i + .94f) / layers;
                b.Paint = i % 2 == 0 ? field.Tint(.8f) : thread.Tint(.72f);
                b.Flat(-Vector3.UnitZ, Layer(-1, low), Layer(1, low), Layer(1, high), Layer(-1, high));
            }
            b.Paint = field.Tint(.56f);            // a line so thin would be a row of dots if it were black
            // This lies .01 behind the layers and shows only as lines in the gaps between them,
            // each .04 of the thickness.
            b.Flat(-Vector3.UnitZ, Layer(-1, .02f, .01f), Layer(1, .02f, .01f), Layer(1, .98f, .01f), Layer(-1, .98f, .01f));
            if (number % 2 == 0 && number > 0) return;
            const float each = .046f;
            float top = (y + thick * .93f) * drawn;
            // Only the straight stretch between the two folds carries threads, and the cast drops
            // the remainder: .7 deep and .166 thick leaves .534 / .046, so 11.
            int threads = (int)((deep - round * 2) / each);
            b.Patch(thread.Tint(.8f), 0, top - .03f, -.014f, threads * each, .045f);                // its hem
            for (int i = 0; i < threads; i++)
            {
                float x = (i + .5f - threads / 2f) * each, sway = .006f * MathF.Sin(i * 2.7f + number), low = top - .03f - thick * (.36f + .05f * MathF.Sin(i * 4.1f));
                b.Decal(thread.Tint(.78f + i * 2 % 5 * .035f), -.018f, [new(x - each * .46f, top - .03f), new(x + each * .46f, top - .03f), new(x + sway + each * .24f, low),
                    new(x + sway - each * .24f, low)]);
            }

            Vector3 Layer(int side, float up, float behind = 0)
            {
                // The outline follows the half circle of the fold: full reach at half height, half
                // a thickness less at top and bottom. Max keeps a rounding error from going under
                // the root.
                float out2 = 1 - (up * 2 - 1) * (up * 2 - 1);
                return new(side * (deep / 2 - round + round * MathF.Sqrt(MathF.Max(out2, 0)) - .02f), (y + thick * up) * drawn, behind);
            }
        }
    }

    // Tied with two cords. At its ends one sees how often it goes round.
    void Rolled(float length, Paint field, Paint figures)
    {
        // Radians to each side of straight up. The strip left open beneath, about 120 degrees, is
        // turned to the pile.
        const float arc = 2.1f;
        int steps = b.Coarse ? 4 : 11;
        float half = length / 2;
        (float From, float To, float Proud, Paint Paint)[] bands = b.Coarse
            ? [(-half, -half + .2f, 0, figures), (-half + .2f, half - .2f, 0, field), (half - .2f, half, 0, figures)]
            : [(-half, -half + .15f, 0, figures), (-half + .15f, -half + .19f, 0, thread), (-half + .19f, half - .19f, 0, field), (half - .19f, half - .15f, 0, thread),
                (half - .15f, half, 0, figures), (-.5f, -.47f, .007f, Palette.WoodDark), (.42f, .45f, .007f, Palette.WoodDark)];
        // The cords come last and stand .007 out, over a field that runs on beneath them. Their
        // places are counted from the middle, so they do not move with the length.
        foreach (var (from, to, proud, paint) in bands)
        {
            int first = b.Vertices.Count;
            for (int step = 0; step <= steps; step++)
            {
                float angle = (step * 2f / steps - 1) * arc;
                var (sin, cos) = MathF.SinCos(angle);
                b.Paint = paint.Tint(.78f + .3f * MathF.Max(cos, 0));
                foreach (float x in (ReadOnlySpan<float>)[from, to]) b.Add(new(x, cos * (Roll + proud), sin * (Roll + proud)), new(0, cos, sin), new(x, angle * Roll));
                if (step > 0) b.Quad(first + step * 2 - 2, first + step * 2 - 1, first + step * 2 + 1, first + step * 2);
            }
        }
        foreach (int end in LeftAndRight)
            using (b.Place(end * half, 0, 0, end * -90))
            {
                b.Spot(field.Towards(thread, .5f).Tint(.78f), 0, 0, 0, Roll, b.Coarse ? 8 : 16);
                if (b.Coarse)
                {
                    // Smaller discs in front of larger ones, .8, .52 and .24 of the radius, stand
                    // in for the spiral.
                    for (int turn = 0; turn < 3 && !b.Distant; turn++)
                        b.Spot(turn % 2 == 0 ? figures.Towards(field, .45f).Tint(.8f) : field.Towards(thread, .5f).Tint(.9f), 0, 0,
                            -.006f * (turn + 1),
                            Roll * (.8f - turn * .28f), 8);
                    continue;
                }
                const int turns = 3, pieces = 10;
                int last = -1;
                // The spiral is a strip from radius .02 out to Roll, in three turns of ten pieces.
                // Each step adds the outer vertex and then the inner one, so here + 1 and last + 1
                // are inner. While last is -1 there is no pair to join to.
                for (int i = 0; i <= turns * pieces; i++)
                {
                    float share = i / (float)(turns * pieces), radius = float.Lerp(.02f, Roll, share);
                    var way = Around(i % pieces, pieces);
                    b.Paint = figures.Tint(.5f);
                    int here = b.Add(new(way * radius, -.006f), -Vector3.UnitZ, new(radius, 0));
                    b.Add(new(way * (radius - .009f), -.006f), -Vector3.UnitZ, new(radius, .02f));
                    if (last >= 0) b.Quad(last, here, here + 1, last + 1);
                    last = here;
                }
            }
    }
}
