/*
 * Draws what belongs to the army's quarter of a camp: sand baskets, chests, water cans, posters, a
 * radio mast, roofs and marks on the ground. The drawing overrides are the entry points and fill
 * the MeshBuilder they are given, around its current placement. They share helpers, above all
 * Chests and Ends, which must get the same layers and size, and Emblem, the star. Upright faces
 * are mostly built towards -z, and small steps in depth keep flat layers from coinciding. Detail
 * falls away with b.Coarse and b.Distant. Random numbers come from fixed seeds, so the order of
 * the draws decides the look.
 */
using System;
using System.Numerics;
using static Art.CampWall;

namespace Art;

/// East: the soldiers who hold the place, with their stores and their radio.
sealed class ArmyCamp() : District("CAMP", Limed(0xD8CDB0), Limed(0x3A5F48), Painted(0x846040), Woven(0x365E42), Woven(0xD8CCA4))
{
    static readonly Paint can = new(0x5C6840, .35f, Grain.Scratches, .5f), heap = Palette.Sand with { Rgb = 0xA88E6C },
        lining = Woven(0x9C9478) with { Grain = Grain.Worn, Rough = .7f },
        canvas = Woven(0xCDB994) with { Rough = .5f }, rope = Woven(0x6A4C34), track = Palette.Sand.Tint(.62f);

    public override WallBay[] Rampart { get; } =
        [new(Merlons, Banners), new(Terrace, Awning), new(Merlons, Windows), Gate, new(Breach, Mural), new(HighWall, Banners)];

    /// <summary>
    /// OnPier writes the same two colours out again, so change both places together if the piers
    /// are to match.
    /// </summary>
    public override (Paint Dark, Paint Pale)? Camouflage { get; } = (Limed(0x4E5E3E), Limed(0xC4A874));

    /// Wire baskets, lined with cloth and filled with sand. On one of them somebody has passed his watch with a bucket.
    public override void Baskets(MeshBuilder b)
    {
        // Three baskets of 2/3 m make a row of 2 m. rim is how high the wire reaches, height how
        // high the sand is heaped above it.
        const float width = 2f / 3, height = 1.2f, depth = .8f, rim = 1.04f;
        var chance = new Random(4);
        for (int i = -1; i <= 1; i++)
        {
            float top = i == -1 ? height - .08f : height;
            // i & 1 is 1 for -1 as well as for 1, so the tints are .97, .9 and 1.03 from left to
            // right.
            Paint cloth = lining.Tint(.9f + (i & 1) * .1f + i * .03f);
            using (b.Place(i * width, 0, 0))
            {
                b.BothSides(_ => Mesh(b, cloth, width - .012f, depth / 2 - .02f, rim, 3, i + 1));
                // The wires go on the two outward ends, where side equals i; the sides between
                // baskets pass 0 columns and become a plain patch. Coarse drops the inner sides of
                // the outer baskets but keeps both of the middle one.
                foreach (int side in LeftAndRight)
                    if (i == 0 || side == i || !b.Coarse)
                        using (b.Place(0, 0, 0, side * -90)) Mesh(b, cloth, depth - .036f, width / 2 - .006f, rim, i == side ? 3 : 0, i + 4);
                b.Paint = heap.Tint(.96f + i * .06f) with { Grain = Grain.Drift, Rough = 1 };                // what it is filled with
                // The lowest ring lies .04 under the rim, so the open underside of the heap is
                // hidden by the lining.
                b.Loft([Heap(rim - .04f, .52f), Heap(rim + .035f, .45f), Heap(top - .045f, .31f), Heap(top, .12f)], b.Coarse ? 8 : 16, closeStart: false);
                if (i == -1 && !b.Coarse) using (b.Place(0, top - .035f, .02f, 20)) Castle(b);
            }
            for (int stone = 0; stone < 3 && !b.Coarse; stone++)
            {
                b.Paint = Palette.Stone.Tint(.6f + stone % 3 * .16f);
                // Size, x and z are drawn from one sequence that runs through all three baskets;
                // another draw in between would move the stones after it.
                float size = chance.Between(.035f, .06f);
                b.Ball(i * width + chance.Within(.22f), rim + .03f + size * .3f, chance.Within(.26f), size * 1.3f, size * .8f, size, 5);
            }

            Ring Heap(float y, float share)
            {
                // The smaller the ring, the further it slides: shares .52 and .12 give 0 and .4,
                // so the top of an outer heap shifts by .08 in x and .064 in z, while the last
                // value falls from 5 to 2.6.
                float slipped = .52f - share;
                return new(y, (width - .04f) * share, (depth - .04f) * share, slipped * i * .2f, slipped * .16f, 5 - slipped * 6);
            }
        }
    }

    // One side of a basket, towards -z. Sand presses the lining out through each mesh, so that the wires lie in furrows; rain and boots have darkened its foot.
    static void Mesh(MeshBuilder b, Paint cloth, float width, float face, float high, int columns, int seed)
    {
        const int rows = 4;
        // Without columns there is nothing to divide the width by, so this case has to leave
        // before wide is worked out.
        if (columns == 0 || b.Distant)
        {
            b.Patch(cloth.Tint(.7f), 0, 0, -face, width, high);
            return;
        }
        // The wire is .017 thick or, where b.MinSize is large, thicker in proportion to it.
        float wide = width / columns, tall = high / rows, wire = MathF.Max(.017f, b.MinSize * .42f);
        for (int row = 0; row < rows; row++)
            for (int column = 0; column < columns; column++)
            {
                // full is how far the sand bulges, in four steps from .014 to .029. Row 1, column
                // 2, seed 0 gives 11 % 4 = 3, thus .029. The seed must not be negative, or the
                // remainder could be too.
                float x = (column - columns / 2f) * wide, y = row * tall, full = .014f + (row * 5 + column * 3 + seed) % 4 * .005f;
                float worn = row == 0 ? .72f : .92f + (row * 3 + column + seed) % 3 * .08f;
                Paint furrow = cloth.Tint(worn * .62f), lit = cloth.Tint(worn * 1.16f), low = cloth.Tint(worn * .94f);
                Vector3 Outer(int right, int up) => new(x + right * wide, y + up * tall, -face);
                Vector3 Inner(int right, int up) => new(x + (right == 0 ? .24f : .76f) * wide, y + (up == 0 ? .2f : .72f) * tall, -face - full);
                ReadOnlySpan<(int Right, int Up)> round = [(0, 0), (1, 0), (1, 1), (0, 1)];
                // Each mesh adds eight vertices, outer and inner in turn for the four corners. The
                // quads below count on that order: odd offsets are the bulge, even ones the
                // furrow.
                int first = b.Vertices.Count;
                foreach (var (right, up) in round)
                {
                    b.Paint = furrow;
                    // aside points from the middle of the mesh to this corner. Leaning the normals
                    // that way, more at the furrow than on the bulge, shades the flat faces as if
                    // they were round.
                    Vector3 outer = Outer(right, up), inner = Inner(right, up), aside = new(right * 2 - 1, up * 2 - 1, 0);
                    b.Add(outer, Vector3.Normalize(aside * .5f - Vector3.UnitZ), new(outer.X + seed, outer.Y));
                    b.Paint = up == 0 ? low : lit;
                    b.Add(inner, Vector3.Normalize(aside * .22f - Vector3.UnitZ), new(inner.X + seed, inner.Y));
                }
                b.Quad(first + 1, first + 3, first + 5, first + 7);
                for (int side = 0; side < 4; side++)
                {
                    // The remainder closes the ring: at side 3 the next corner is the first one
                    // again.
                    int here = first + side * 2, next = first + (side + 1) % 4 * 2;
                    b.Quad(here, next, next + 1, here + 1);
                }
            }
        Paint steel = Palette.SteelDark.Tint(1.15f);
        // The outermost columns get no wire here, as the corner posts stand there. Wires lie .009
        // to .012 in front of the face, less than the .014 of the flattest bulge, so that they
        // sink between the meshes.
        for (int column = 1; column < columns; column++) b.Patch(steel, (column - columns / 2f) * wide, 0, -face - .009f, wire, high);
        // The wires are centred on the row lines, except the lowest, which is raised by .01 so
        // that it does not reach below the ground.
        for (int row = 0; row < rows; row++) b.Patch(steel, 0, row * tall + (row == 0 ? .01f : -wire / 2), -face - .011f, width, wire);
        b.Patch(steel.Tint(1.2f), 0, high - .034f, -face - .027f, width, wire * 1.2f);
        foreach (int side in LeftAndRight) b.Patch(steel.Tint(.85f), side * (width / 2 - wire * .7f), 0, -face - .012f, wire * 1.4f, high);     // corner post
        // The lining is turned out over the upper wire, and hangs down unevenly.
        const int folds = 6;
        int hem = b.Vertices.Count;
        for (int fold = 0; fold <= (b.Coarse ? 1 : folds); fold++)
        {
            // Coarse divides by 1 and takes the two ends alone, so across still runs from -.5 to
            // .5. slack lies between -1 and 1.
            float across = fold / (float)(b.Coarse ? 1 : folds) - .5f, slack = MathF.Sin(fold * 2.1f + seed);
            // Three points to a fold: behind the face, on the crest, and hanging in front. With
            // slack 1 the hem ends .122 below the rim, with slack -1 .078 below it.
            foreach (var (up, proud, light) in (ReadOnlySpan<(float, float, float)>)[(high + .012f, -.035f, 1.05f), (high + .02f, .004f, 1.24f),
                (high - .1f - slack * .022f, .017f + slack * .005f, .98f)])
            {
                b.Paint = cloth.Tint(light + slack * .09f);
                b.Add(new(across * width, up, -face - proud), Vector3.Normalize(new(slack * .35f, proud < 0 ? 2 : proud < .01f ? 1 : 0, -1)),
                    new(across * width + seed, up));
            }
        }
        // The 3 is the number of points added per fold above; the two must change together.
        b.Weave(hem, 3);
    }

    // Four towers round a keep, with a flag on it.
    static void Castle(MeshBuilder b)
    {
        Paint wet = heap.Tint(.74f) with { Grain = Grain.Concrete, Rough = 1 };
        for (int tower = 0; tower < 5; tower++)
        {
            // Towers 0 to 3 stand on the diagonals, .125 from the middle; number 4 is the keep,
            // larger and in the centre.
            var at = tower == 4 ? Vector2.Zero : Around(tower + .5f, 4) * .125f;
            float radius = tower == 4 ? .072f : .045f, high = tower == 4 ? .15f : .085f;
            // The upper edge is listed twice with two tints, so that the colour breaks sharply
            // between the wall and its top instead of blending.
            b.Vessel(8, [(0, radius * 1.25f, wet.Tint(.8f)), (high, radius, wet.Tint(1.1f)), (high, radius, wet.Tint(1.3f)), (high, 0, wet.Tint(1.3f))],
                p => p + new Vector3(at.X, 0, at.Y));
        }
        b.Upright(Palette.WoodDark, 0, .14f, 0, .009f, .13f, .009f);
        b.BothSides(_ => b.Decal(Palette.Orange with { Glow = .08f }, -.006f, [new(0, .27f), new(0, .2f), new(.1f, .235f)]));
    }

    /// Chests of ammunition.
    public override void Wares(MeshBuilder b)
    {
        // One size goes to both calls, since Ends works out from it where the outer faces of the
        // chests lie.
        Vector3 size = new(2, 1.2f, .8f);
        Chests(b, 2, size);
        Ends(b, 2, size);
        // The lids lie on the upper chests: their middles are at a quarter of the length, and
        // their tops end .015 below size.Y, the gap that Chests leaves.
        foreach (int side in LeftAndRight)
            using (b.Place(side * size.X / 4, size.Y - .015f, 0)) Lid(b, side, size.X / 2 - .02f, size.Z - .04f);
    }

    // Boards between the straps, each worn in its own way; on one is what it holds, on the other a star and the rope it came with.
    void Lid(MeshBuilder b, int side, float width, float depth)
    {
        const int boards = 4;
        if (b.Distant) return;
        // This repeats the chequer of Chests for the upper of two layers: cloth-coloured on the
        // left, wood on the right. If the pattern there changes, the lids no longer match their
        // chests.
        var wood = (side < 0 ? Cloth : Palette.Wood) with { Grain = Grain.Wood };
        // strap is the same .34 of the width at which Chests sets its straps. end measures the
        // boards beyond a strap, where the nails go.
        float each = (depth - .05f) / boards, strap = width * .34f, end = width / 2 - strap - .08f;
        // A dark sheet under the boards: each board is .014 narrower than its share, and the sheet
        // shows through as the joint.
        b.Pool(wood.Tint(.3f), 0, .004f, 0, width - .07f, depth - .05f);                                        // the joints
        for (int i = 0; i < boards; i++)
        {
            float z = (i - (boards - 1) / 2f) * each;
            // The remainder hands the four boards four different tints from .6 to .81, in another
            // order on each lid.
            b.Pool(wood.Tint(.6f + (i * 3 + side + 1) % 4 * .07f), 0, .008f, z, width - .07f, each - .014f);
            if (b.Coarse) continue;
            b.Pool(wood.Tint(1.02f), 0, .012f, z - each / 2 + .012f, width - .07f, .008f);                       // rubbed edge
            foreach (int at in LeftAndRight)
                using (b.Place(at * (strap + .035f + end * .7f), .013f, z, 0, 90)) b.Spot(Palette.SteelDark.Tint(.7f), 0, 0, 0, .012f, 6);
        }
        if (b.Coarse) return;
        // The straps stand .019 above the lid, so the bolts at .024 come out on top of them.
        foreach (int at in LeftAndRight)                                                                        // bolts of the straps
            foreach (int edge in LeftAndRight)
                using (b.Place(at * strap, .024f, edge * (depth / 2 - .07f), 0, 90)) b.Spot(Palette.SteelBright, 0, 0, 0, .018f, 6);
        // This local hides the static field ink for the rest of the method.
        var ink = Palette.Cream.Towards(wood, .25f).Tint(.86f);
        using (b.Place(0, .013f, 0, 0, 90))
        {
            if (side > 0) b.Words(ink, "AMMO", 0, -.02f, 0, .13f);
            else using (b.Place(0, 0, 0, scale: .3f)) Emblem(b, ink);
            foreach (int edge in LeftAndRight) b.Patch(ink, 0, edge * .21f - .01f, 0, .5f, .02f);
        }
        if (side < 0) Coil(b, -strap, .03f);
    }

    // A rope, laid down in two turns, its end over the edge.
    static void Coil(MeshBuilder b, float x, float y)
    {
        const int corners = 9, turns = 2;
        // Room for points 0 to 18 of the two turns and two more for the loose end, 21 in all.
        Span<Vector3> line = stackalloc Vector3[corners * turns + 3];
        for (int i = 0; i <= corners * turns; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / corners);
            float radius = .125f - i * .0035f;
            // i / corners is a whole-number division, so the rope climbs by .022 once per turn and
            // not steadily. The radius shrinks from .125 to .062, which lays the second turn
            // inside the first.
            line[i] = new(x + sin * radius, y + i / corners * .022f, .1f + cos * radius);
        }
        // The last two points lead over the lid's edge at z = .38 and .2 down in front of it.
        line[^2] = new(x + .13f, y, .3f);
        line[^1] = new(x + .11f, y - .2f, .405f);
        b.Paint = rope.Tint(1.5f);
        b.Hose(line, .019f, 5, 1);
    }

    /// More of them, under a cloth against the sun.
    public override void Pile(MeshBuilder b)
    {
        Chests(b, 3, new(2.4f, 2.3f, 1.2f));
        Ends(b, 3, new(2.4f, 2.3f, 1.2f));
        // It sags between the chests, where dust and leaves gather; two ropes hold it down.
        b.Paint = canvas.Tint(.8f);
        // The darker layer ends at 2.35 and the two cloths above it at 2.4. They leave .03 free
        // between them in the middle, and there the lower one shows as the sag.
        b.Block(0, 2.26f, 0, 2.34f, .09f, 1.14f, .03f);
        foreach (int side in LeftAndRight)
        {
            b.Paint = canvas;
            b.Block(side * .6f, 2.28f, 0, 1.17f, .12f, 1.2f, .06f);
            if (!b.Coarse) b.Slab(rope, side * .57f, 2.39f, 0, .04f, .025f, 1.22f);
        }
        // The long sides are 2.4 wide and .6 from the middle, the short ones 1.2 wide and 1.2
        // away. Each width is twice the other's distance, so the curtains meet at the corners.
        foreach (int turn in AllRound)
            using (b.Place(0, 2.36f, 0, turn)) Curtain(b, turn % 180 == 0 ? 2.4f : 1.2f, turn % 180 == 0 ? .6f : 1.2f, turn);
    }

    // What hangs over a side in uneven folds, with dust in them: low at the corners and at each tie, with a seam and eyelets, through which it is roped down.
    static void Curtain(MeshBuilder b, float width, float face, int seed)
    {
        const float knot = -.76f;
        // A tie comes every .6 m: 4 on a side of 2.4, 2 on one of 1.2. Eight columns between ties
        // are enough to bend the folds.
        int ties = (int)MathF.Round(width / .6f), columns = b.Coarse ? ties : ties * 8;
        // Down is a share of the hanging length, 0 at the top and 1 at the hem. The row at .86 is
        // there twice, and its light drops from .9 to .62 without a blend: that is the seam.
        ReadOnlySpan<(float Down, float Out, float Light)> rows = b.Coarse ? [(0, 0, 1.1f), (1, .03f, .84f)]
            : [(0, 0, 1.12f), (.12f, .018f, 1.04f), (.55f, .022f, .94f), (.86f, .034f, .9f), (.86f, .036f, .62f), (1, .038f, .78f)];
        int first = b.Vertices.Count;
        for (int column = 0; column <= columns; column++)
            foreach (var (down, away, light) in rows)
            {
                float across = column / (float)columns, fold = b.Coarse ? 0 : Fold(across);
                float x = (across - .5f) * (width + away * 2), y = -down * Hang(across);
                // Dust gathers where the cloth lies back and towards the hem. A fold of -1 at the
                // hem gives .675, held to .6; from .35 upwards there is none.
                Paint dusty = canvas.Towards(Palette.Sand.Tint(.5f) with { Grain = canvas.Grain }, Math.Clamp((.35f - fold) * .5f * down, 0, .6f));
                b.Paint = dusty.Tint(light * (1 + .24f * fold * MathF.Min(1, down * 2)));
                b.Add(new(x, y, -face - away - .038f * fold * MathF.Min(1, down * 1.6f)), Vector3.Normalize(new(fold * -.4f * down, .15f, -1)), new(x, y));
            }
        // rows.Length must be the number of points per column. 4 is the index of the second row at
        // .86, so it has to move with the table.
        b.Weave(first, rows.Length, seam: 4);
        if (b.Coarse) return;
        b.Patch(rope, 0, knot, -face - .022f, width + .04f, .03f);
        // The long sides alone are wide enough for these. They hang at .57 from the middle and end
        // at .05, where they meet the ropes that Pile lays over the top.
        for (int edge = 0; edge < ties / 2 && width > 2; edge++)                                                // the ropes from above
            b.Patch(rope, (edge * 2 - 1) * .57f, knot, -face - .085f, .04f, .05f - knot);
        for (int tie = 0; tie <= ties; tie++)
        {
            // The first and last eyelet are moved .05 in from the corners, and each sits .05 above
            // the hem at its own place. The hem hangs .625 at the lowest, so the height y - knot
            // stays positive.
            float across = Math.Clamp(tie / (float)ties, .05f / width, 1 - .05f / width), x = (across - .5f) * width, y = .05f - Hang(across);
            b.Patch(rope, x, knot, -face - .062f, .022f, y - knot);
            b.Spot(Palette.SteelDark, x, y, -face - .067f, .026f, 8);
        }

        // How far the cloth hangs down at a point from 0 to 1 along the side. The cube adds up to
        // .13 near the corners; the last term is zero at each tie and lifts the hem by .045
        // halfway between two.
        float Hang(float across) => .44f + .13f * MathF.Pow(MathF.Abs(across * 2 - 1), 3) + .055f * MathF.Sin(across * width * 2.6f + seed)
            - .045f * MathF.Abs(MathF.Sin(across * ties * MathF.PI));

        // The first factor is zero at both ends, so neighbouring curtains meet without a fold, and
        // reaches 1 at about .11 of the width. The two waves add up to no more than 1 either way.
        float Fold(float across) => MathF.Min(1, 10 * across * (1 - across))
            * (MathF.Sin(across * ties * MathF.Tau + seed) * .6f + MathF.Sin(across * width * 9 + seed * 3) * .4f);
    }

    void Chests(MeshBuilder b, int layers, Vector3 size)
    {
        float width = size.X / 2 - .02f, height = size.Y / layers, depth = size.Z - .04f;
        // Two chests to a layer: i % 2 picks left or right, i / 2 the layer, counted from the
        // ground.
        for (int i = 0; i < layers * 2; i++)
            using (b.Place((i % 2 - .5f) * size.X / 2, i / 2 * height, 0))
            {
                // The colours alternate like a chequer: the bits are equal for 0, 3 and 4, which
                // are wood, and differ for 1, 2 and 5. The lowest layer is darker.
                var boards = ((i & 1) == (i >> 1 & 1) ? Palette.Wood : Cloth).Tint(i < 2 ? .85f : 1) with { Grain = Grain.Wood };
                b.Edge = boards.Tint(1.28f);            // rubbed by hands and ropes
                b.Chunk(boards, 0, 0, 0, width, height - .015f, depth);
                // Edge stays set on the builder, so without this the straps and whatever is drawn
                // later could take on the rubbed colour.
                b.Edge = null;
                // straps
                foreach (int side in LeftAndRight) b.Slab(Palette.SteelDark, side * width * .34f, 0, 0, .07f, height + .004f, depth + .02f);
                b.BothSides(_ => b.Slab(Palette.SteelBright.Tint(.8f), 0, height * .62f, -depth / 2 - .01f, .16f, .1f, .03f));    // lock
            }
    }

    // What one sees of a stack of chests at its end: iron at the corners, a grip, and whose they are.
    void Ends(MeshBuilder b, int layers, Vector3 size)
    {
        float height = size.Y / layers, half = size.Z / 2;
        foreach (int side in LeftAndRight)
            for (int i = 0; i < layers; i++)
                using (b.Place(side * (size.X / 2 - .01f), i * height, 0, side * -90))
                {
                    foreach (int edge in LeftAndRight)
                        foreach (float y in (ReadOnlySpan<float>)[.02f, height - .17f]) b.Patch(Palette.SteelDark, edge * (half - .125f), y, -.012f, .13f, .13f);
                    b.Slab(Palette.SteelDark, 0, height * .76f, -.035f, .34f, .045f, .05f);
                    if (b.Distant) continue;
                    foreach (int end in LeftAndRight) if (!b.Coarse) b.Slab(Palette.SteelBright.Tint(.8f), end * .17f, height * .71f, -.025f, .07f, .13f, .04f);
                    for (int nail = 0; nail < 6 && !b.Coarse; nail++)
                        b.Spot(Palette.SteelDark, (nail % 2 - .5f) * (size.Z - .16f), height * (.32f + nail / 2 * .16f), -.014f, .011f, 5);
                    // From the top down: the word, the star, then a plain band. Two layers
                    // therefore have no band, and three or more count as food.
                    if (i == layers - 1) b.Words(Palette.Cream.Tint(.9f), layers > 2 ? "FOOD" : "AMMO", 0, height * .36f, -.014f, layers > 2 ? .18f : .14f);
                    else if (i == layers - 2) using (b.Place(0, height * .36f, -.014f, scale: layers > 2 ? .4f : .2f)) Emblem(b, Palette.Cream);
                    else b.Patch(Palette.Cream.Tint(.9f), 0, height * .3f, -.014f, size.Z - .5f, .08f);
                }
    }

    /// Cans of water on a crate.
    public override void Supplies(MeshBuilder b)
    {
        const float table = .62f;
        b.Slab(Palette.Wood.Tint(.85f), 0, 0, 0, 1.96f, table, .76f);
        b.BothSides(_ =>
        {
            foreach (float y in (ReadOnlySpan<float>)[.02f, table - .13f]) b.Patch(Palette.Wood.Tint(1.1f), 0, y, -.4f, 2, .11f);    // rails
            using (b.Place(.5f, .31f, -.4f, scale: .3f)) Emblem(b, Palette.Cream);
        });
        b.BothSides(side =>
        {
            for (int i = 0; i < 4; i++)
                using (b.Place((i - 1.5f) * .49f, table, -.185f, 0, 0, i == 3 && side > 0 ? -3 : 0))
                    Can(b, i == 1 && side > 0 ? Palette.Blue.Tint(.85f) : i == 0 && side < 0 ? lining : can.Tint(.92f + i % 2 * .14f), isMarked: i is 1 or 3);
            b.Patch(rope.Tint(1.3f), 0, table + .3f, -.4f, 1.94f, .035f);                                   // what ties them
        });
    }

    // Of pressed steel, 0.45 x 0.5 m: a cross within a frame stiffens its side, three bars carry it, its spout sits on the shoulder.
    void Can(MeshBuilder b, Paint paint, bool isMarked)
    {
        const float half = .225f, high = .46f, deep = .34f, shoulder = .08f, face = -deep / 2, edge = .165f, low = .05f, top = .35f;
        // The outline with its slanted shoulder is all that is left when details of .03 no longer
        // show.
        b.Profile(paint, deep, [new(-half, 0), new(-half, high), new(half - .16f, high), new(half, high - shoulder), new(half, 0)], b.Coarse ? 0 : .03f);
        if (!b.Shows(.03f)) return;
        Paint groove = paint.Tint(.6f), lit = paint.Tint(1.35f);
        b.Patch(groove, 0, low, face - .006f, edge * 2, top - low);                                    // pressed in
        b.Patch(paint.Tint(.88f), 0, low + .012f, face - .011f, edge * 2 - .03f, top - low - .03f);
        b.Patch(lit, 0, low, face - .011f, edge * 2, .01f);
        // The two strokes of the cross lie .004 apart in depth, so that they do not coincide where
        // they meet.
        foreach (int way in LeftAndRight)
            b.Decal(way > 0 ? lit : groove, face - .018f - way * .002f, [new(-way * edge, low + .02f), new(-way * (edge - .035f), low + .02f),
                new(way * edge, top - .02f), new(way * (edge - .035f), top - .02f)]);
        if (isMarked)
        {
            // The star's tips reach .52 times .15, or .078, and so stay inside the disc of .085.
            b.Spot(Palette.Cream.Tint(.9f), 0, (low + top) / 2, face - .026f, .085f, 12);
            using (b.Place(0, (low + top) / 2, face - .033f, scale: .15f)) Emblem(b, paint.Tint(.7f));
        }
        // This is the middle of the slanted shoulder, which falls .08 over .16. That is an angle
        // of about 27 degrees, so the spout stands square on it.
        using (b.Place(half - .08f, high - shoulder / 2, 0, 0, 0, -27))
        {
            b.Paint = Palette.SteelDark;
            b.Loft([new(-.01f, .05f, .05f), new(.06f, .042f, .042f)], 7, 0, closeStart: false);       // spout
        }
        foreach (int side in LeftAndRight) b.Upright(paint.Tint(.8f), side * .09f - .07f, high - .01f, 0, .035f, .07f, .16f);
        b.Slab(paint.Tint(1.1f), -.07f, high + .05f, 0, .24f, .03f, .05f);                          // grip
    }

    /// Chests, and on them a taller load, over which somebody has thrown a cloth and roped it down: below its hem one sees the boards.
    public override void Stock(MeshBuilder b)
    {
        const float half = 1.2f, width = 2.34f, depth = 1.14f, hem = .72f;
        Vector3 size = new(2.4f, half, 1.2f);
        Chests(b, 2, size);
        Ends(b, 2, size);
        // Everything from here to the end of the method stands on the chests, as the placement
        // lasts until the method returns.
        using var _ = b.Place(0, half, 0);
        Paint pale = Palette.Wood.Tint(.92f);
        b.Slab(pale, 0, 0, 0, width - .06f, half - .04f, depth - .06f);
        b.Shroud(Cloth.Tint(1.1f), rope.Tint(1.7f), width, half - .04f, depth, hem);
        b.BothSides(side =>
        {
            // The load is depth - .06 deep, so this puts z = 0 on its own face, .54 from the
            // middle.
            using var face = b.Place(0, 0, .03f - depth / 2);
            for (int batten = -1; batten <= 1; batten++) b.Lath(Palette.WoodDark, batten * .76f, 0, 0, .13f, .5f, .022f);
            b.Patch(Palette.WoodDark.Tint(.5f), 0, .2f, -.006f, width - .08f, .016f);
            using (b.Place(side * .02f, .82f, -.085f, scale: .5f)) Emblem(b, Palette.Cream);
        });
    }

    static readonly Paint ink = Limed(0x243C34), signal = Limed(0xD07830), paper = Limed(0xDCCCA4), teal = Limed(0x2C7478);

    /// Posters, one of them the sergeant's, and the loudspeaker by which he is heard.
    public override void OnPier(MeshBuilder b, int number)
    {
        if (!b.Distant) Camouflage(b, (Limed(0x4E5E3E), Limed(0xC4A874)), 0, .86f, -.08f, 1.5f, 0);
        using var _ = b.Place(0, 0, -.006f);
        // Numbers 2, 5 and 8 get the loudspeaker. Of the others the even ones, such as 0, 4 and 6,
        // get the camel and the odd ones, such as 1, 3 and 7, the can.
        if (number % 3 == 2)
        {
            b.Slab(Palette.SteelDark, 0, 1.02f, -.06f, .1f, .1f, .16f);
            using (b.Place(0, 1.07f, -.1f, 0, -90)) b.Shell(Palette.Cream, 0, .07f, .3f, .24f, b.Coarse ? 7 : 12);
            b.Spot(Palette.Cream.Tint(.35f), 0, 1.07f, -.385f, .215f, 12);
            b.Spot(Palette.Cream.Tint(.8f), 0, 1.07f, -.395f, .07f, 8);
            b.Patch(paper, 0, .1f, -.008f, .5f, .44f);
            using (b.Place(0, .32f, -.016f, scale: .36f)) Emblem(b, Cloth);
            return;
        }
        Paint ground = number % 2 == 0 ? signal : teal;
        b.Patch(paper, 0, 0, -.008f, .76f, 1.06f);
        b.Patch(ground, 0, .25f, -.014f, .68f, .77f);
        b.Patch(ink, 0, .15f, -.014f, .58f, .06f);
        b.Patch(ink, 0, .06f, -.014f, .4f, .05f);
        if (b.Distant) return;
        // The camel is 1.22 high, at this scale .76, and so fits the .77 of the coloured ground it
        // stands on.
        if (number % 2 == 0) using (b.Place(-.04f, .25f, -.02f, scale: .62f)) Camel(b);
        else                                                        // a can of water, and its drop
        {
            b.Decal(paper, -.02f, [new(-.2f, .32f), new(.2f, .32f), new(.2f, .74f), new(.1f, .86f), new(-.2f, .86f)]);
            b.Decal(ground, -.026f, [new(0, .4f), new(.1f, .48f), new(.1f, .56f), new(0, .76f), new(-.1f, .56f), new(-.1f, .48f)]);
        }
    }

    /// Lamps on a cable from pier to pier; below it stand bags of sand, as high as a knee.
    public override void AlongWall(MeshBuilder b, int number)
    {
        const int steps = 8;
        const float half = 3.1f, high = 3.4f, sag = .42f, z = -.56f;
        Paint cable = ink.Tint(.7f), bulb = new(0xFFDC98, 0, Glow: .8f);
        for (int i = 0; i < steps; i++)
        {
            Vector2 from = On(i), to = On(i + 1), thick = new(0, .024f);
            b.Decal(cable, z, [from, to, to + thick, from + thick]);
            // Point 0 is at the pier and gets no lamp, so there are seven, at points 1 to 7.
            if (i > 0) b.Decal(bulb, z - .012f, [from - new Vector2(0, .17f), from + new Vector2(.07f, -.08f), from + thick, from - new Vector2(.07f, .08f)]);
        }
        if (b.Distant || number is not (2 or 4)) return;
        var chance = new Random(number + 2);
        b.Paint = lining.Towards(Palette.Wood, .3f).Tint(.8f);
        // bag / 3 is a whole number: bags 0 to 2 lie below, 3 and 4 lie .17 higher and .28 to the
        // side, over the joints.
        for (int bag = 0; bag < 5; bag++)
            b.Ball(2.1f - bag % 3 * .56f - bag / 3 * .28f, .2f + bag / 3 * .17f, -.5f + chance.Within(.04f), .3f, .12f, .19f, 7, 2.8f);

        static Vector2 On(int step)
        {
            // along runs from -1 to 1, and the square makes a parabola: 3.4 high at both ends,
            // 2.98 in the middle.
            float along = step * 2f / steps - 1;
            return new(along * half, high - sag * (1 - along * along));
        }
    }

    public override void Sun(MeshBuilder b)
    {
        b.Spot(signal.Tint(1.1f), 0, -.08f, 0, .56f, 24);
        // The smaller disc lies .006 in front of the larger and leaves a ring of .08 around it.
        b.Spot(paper.Towards(signal, .25f), 0, -.08f, -.006f, .48f, 24);
    }

    public override void OnMural(MeshBuilder b) => Camel(b);

    // The camp's sergeant: 1.2 m of camel, to the left, in a helmet and dark glasses.
    void Camel(MeshBuilder b)
    {
        // The parts are stacked towards the viewer in steps of .007, neck first and the glint on
        // the glasses last. Parts that share a depth, such as muzzle and ear, do not overlap; a
        // new part needs a depth of its own wherever it covers another.
        Paint coat = Limed(0xA06C3C), pale = Limed(0xC89860), dark = Limed(0x6C4424), steel = Cloth with { Grain = Grain.Plaster };
        b.Decal(coat, 0, [new(-.16f, 0), new(.42f, 0), new(.36f, .66f), new(0, .66f)]);                                                  // neck
        b.Decal(dark, -.007f, [new(.3f, 0), new(.42f, 0), new(.36f, .66f), new(.26f, .66f)]);                                           // its shade
        b.Decal(Limed(0xA03828), -.014f, [new(-.14f, .1f), new(.44f, .14f), new(.4f, .32f), new(-.08f, .28f)]);                                      // scarf
        b.Decal(coat, -.021f, [new(.02f, .56f), new(.34f, .6f), new(.38f, .86f), new(.2f, .98f), new(-.16f, .94f), new(-.46f, .8f), new(-.5f, .6f)]);      // head
        b.Decal(pale, -.028f, [new(-.34f, .5f), new(-.2f, .56f), new(-.24f, .78f), new(-.46f, .8f), new(-.6f, .7f), new(-.62f, .58f), new(-.52f, .5f)]);     // muzzle
        b.Decal(dark, -.035f, [new(-.6f, .6f), new(-.4f, .59f), new(-.28f, .64f), new(-.4f, .565f)]);                                      // smile
        b.Spot(dark, -.54f, .69f, -.035f, .025f, 6);
        b.Decal(dark, -.028f, [new(.28f, .8f), new(.52f, .92f), new(.46f, .78f), new(.34f, .72f)]);                                       // ear
        b.Decal(steel, -.042f, [new(-.2f, .88f), new(.38f, .86f), new(.36f, 1.04f), new(.24f, 1.17f), new(.06f, 1.22f), new(-.1f, 1.15f), new(-.19f, 1.02f)]);
        b.Decal(steel.Tint(.6f), -.049f, [new(-.28f, .84f), new(.44f, .82f), new(.42f, .91f), new(-.24f, .93f)]);                         // brim
        using (b.Place(.08f, 1.05f, -.056f, scale: .22f)) Emblem(b, paper);
        b.Decal(ink.Tint(.5f), -.056f, [new(-.34f, .8f), new(-.02f, .82f), new(-.04f, .7f), new(-.14f, .65f), new(-.28f, .68f)]);             // glasses
        b.Decal(teal.Tint(1.5f), -.063f, [new(-.26f, .785f), new(-.18f, .79f), new(-.25f, .71f), new(-.28f, .74f)]);
    }

    public override void OverArcade(MeshBuilder b, Paint wall, Vector3 size) => CampHouses.Stepped(b, this, wall, size);

    /// The radio's mast and its dish, among sandbags.
    public override void Landmark(MeshBuilder b)
    {
        const float height = 6.4f, foot = .62f;
        const int storeys = 4;
        for (int i = 0; i < 4; i++)
            using (b.Place(0, 0, 0, i * 90)) b.Chunk(OtherCloth.Tint(.9f + i % 2 * .1f), .1f, 0, -1.04f, 2.2f, .4f, .34f);    // sandbags
        for (int storey = 0; storey < storeys; storey++)
            for (int leg = 0; leg < 3; leg++)
            {
                b.Paint = storey % 2 == 0 ? Palette.Orange : Palette.Cream;
                b.Bar(Node(storey, leg), Node(storey + 1, leg), .07f, sides: 3);
                // The brace climbs to the next leg. For leg 2 that is leg 3, turned by 360 degrees
                // and thus leg 0 again, so no remainder is needed.
                b.Bar(Node(storey, leg), Node(storey + 1, leg + 1), .045f, sides: 3);
            }
        b.Paint = Palette.Steel;
        b.Bar(new(0, height - .2f, 0), new(0, height + 1.6f, 0), .04f, sides: 3);    // aerial
        for (int i = 0; i < 3; i++) b.Slab(Palette.Steel, 0, height + .3f + i * .4f, 0, 1.5f - i * .35f, .06f, .06f);
        using (b.Place(0, height * .56f, -.3f, 20, 62))
        {
            b.Paint = Palette.Cream;
            b.Loft([new(0, .1f, .1f), new(.12f, .6f, .6f), new(.36f, 1.05f, 1.05f)], 12, 0, closeEnd: false);    // dish
            b.Paint = Palette.Cream.Tint(.7f);
            // The second bowl sits within the first, with a rim of 1.03 against 1.05, and gives
            // the inside its darker colour.
            b.Loft([new(.37f, 1.03f, 1.03f), new(.16f, .5f, .5f), new(.1f, 0, 0)], 12, 0, false, false);    // its inside
            b.Slab(Palette.SteelDark, 0, .1f, 0, .07f, .85f, .07f);    // receiver
        }

        // The mast narrows by a fifth of its foot with each storey, from .62 on the ground to .124
        // at the top. A fifth storey would bring the legs together in one point, so storeys and .2
        // depend on each other.
        Vector3 Node(int storey, int leg) => Vector3.Transform(new(foot * (1 - .2f * storey), height * storey / storeys, 0),
            MeshBuilder.Turn(leg * 120));
    }

    /// Tarpaulins, tied between the roofs.
    public override void Overhead(MeshBuilder b, float reach, Func<float, float> height) =>
        Shade(b, reach, height, Math.Max(1, (int)MathF.Round(reach * .7f)), i => i % 3 == 1 ? OtherCloth : Cloth.Tint(1 + i % 2 * .1f));

    public override void Giant(MeshBuilder b) => CampGiants.Hangar(b, this);

    /// A ridge of canvas and a flag.
    public override void HouseRoof(MeshBuilder b, Paint wall, Vector3 size)
    {
        b.Paint = Cloth;
        using (b.Place(0, .2f, 0)) b.Block(0, 0, 0, size.X + .5f, 1.15f, size.Z + .5f, 0, .72f, .04f);
        // The pole starts .05 inside the canvas, whose ridge is at 1.35, and ends at 2.8, just
        // above the flag.
        b.Upright(Palette.WoodDark, size.X * .36f, 1.3f, 0, .07f, 1.5f, .07f);
        // Seen from behind, x is reversed; multiplying by side brings both faces of the flag back
        // to the one pole.
        b.BothSides(side => b.Decal(Stripe(0).Tint(1.2f), -.04f,
            [new(side * size.X * .36f, 2.75f), new(side * size.X * .36f, 2.15f), new(side * (size.X * .36f - 1.1f), 2.45f)]));
    }

    public override void TurretRoof(MeshBuilder b, Paint wall, Vector2 size)
    {
        b.Paint = Cloth with { Grain = Grain.Plaster };
        // size has two parts here, and its Y is the depth along z.
        b.Block(0, 0, 0, size.X + .5f, 1.3f, size.Y + .4f, 0, .04f, .04f);
    }

    /// The tracks of a truck that came and went.
    public override void Yard(MeshBuilder b)
    {
        CampGround.WheelTracks(b, new(2.9f, 18), new(13.4f, 16.3f), new(17.1f, 6.3f));
        CampGround.WheelTracks(b, new(6.2f, 23), new(17.2f, 21.4f), new(21.4f, 9.2f));
        Pad(b, new(17, 17.4f), 2.3f);
        CampCarpets.Spreads(b, this, 1, 2);
    }

    // Dug into the sand with a spade, so that a pilot knows whose it is: a star in a ring. Boots have trodden some of it away.
    static void Pad(MeshBuilder b, Vector2 middle, float radius)
    {
        const int arcs = 28;
        var chance = new Random(8);
        for (int i = 0; i < arcs; i++)
            if (chance.Next(9) > 0) Dig(Around(i, arcs) * radius, Around(i + .9f, arcs) * radius);
        // Ten strokes join the corners in turn, the last one returning to the first. Even corners
        // are tips at .84 of the radius, odd ones the notches at .36.
        for (int tip = 0; tip < 10; tip++) Dig(On(tip), On(tip + 1));

        Vector2 On(int corner) => Around(corner, 10) * (radius * (corner % 2 == 0 ? .84f : .36f));

        // What came out of it lies beside it, in the light.
        void Dig(Vector2 from, Vector2 to)
        {
            // At a right angle to the stroke, .1 long: from (0, 0) to (1, 0) it is (0, -.1). from
            // and to must differ, since a stroke without length has no direction to normalize.
            Vector2 aside = Vector2.Normalize(new(to.Y - from.Y, from.X - to.X)) * .1f;
            b.Draw(middle + from + aside, middle + to + aside, .11f, 1.4f, .03f);
            b.Groove(middle + from, middle + to, .13f, .52f);
        }
    }

    /// What lies on the sand of its yard: a way of boards for boots, and the sheets on which the truck got out. Strokes on the ground end below them.
    public static void Boards(MeshBuilder b)
    {
        Boardwalk(b, new(-2.6f, 22.8f), new(8.3f, 22.7f), new(14.4f, 19.6f), new(19, 12.6f));
        using var _ = b.Place(15.3f, 0, 10, 148.6f);
        foreach (int wheel in LeftAndRight)
        {
            b.Slab(Palette.Olive with { Grain = Grain.Scratches }, wheel * .78f, 0, 0, .36f, .035f, 1.5f);
            // At .047 the holes lie .012 above the sheet, which is .035 thick.
            for (int hole = -2; hole <= 2; hole++) b.Pool(track.Tint(.5f), wheel * .78f, .047f, hole * .26f, .2f, .11f);
        }
    }

    // Ladders of slats, laid end to end for boots. Some have been carried off, and the sand drifts over the rest.
    static void Boardwalk(MeshBuilder b, params ReadOnlySpan<Vector2> places)
    {
        const float length = 1.9f, width = 1.05f;
        const int slats = 8;
        Paint weathered = Palette.Wood.Towards(CampGround.Slate, .4f) with { Grain = Grain.Scratches };        // each is one board
        var chance = new Random(4);
        for (int i = 1; i < places.Length; i++)
        {
            Vector2 way = places[i] - places[i - 1];
            // Rounding down means that ladders do not overlap lengthwise, and the rest becomes
            // gaps: the first leg in Boards, 10.9 long, holds 5 with about .28 between them. A leg
            // shorter than 1.9 stays empty.
            int ladders = (int)(way.Length() / length);
            for (int ladder = 0; ladder < ladders; ladder++)
            {
                var middle = Vector2.Lerp(places[i - 1], places[i], (ladder + .5f) / ladders);
                // x comes before y because the angle is measured from the z axis, along which a
                // ladder is built.
                float turn = MathF.Atan2(way.X, way.Y) * 180 / MathF.PI + chance.Within(5);
                bool isGone = chance.Next(6) == 0;
                int drift = chance.Next(-3, slats);            // from where on it lies deep
                using var _ = b.Place(middle.X + chance.Within(.08f), 0, middle.Y + chance.Within(.08f), turn, 0, chance.Within(.8f));
                // The check comes after the draws for turn, drift and place, so a missing ladder
                // uses those up too; moving it would change the ladders that follow.
                if (isGone) continue;
                foreach (int side in LeftAndRight) b.Slab(Palette.WoodDark, side * width * .34f, 0, 0, .07f, .024f, length - .06f);
                for (int slat = 0; slat < slats; slat++)
                {
                    Paint wood = weathered.Tint(chance.Between(.72f, 1)), sand = CampCarpets.Drifted;
                    // About one slat in nine is broken to .6 of its width. The shift by half the
                    // loss keeps its left end in line with the others.
                    float askew = chance.Within(1.5f), wide = chance.Next(9) == 0 ? width * .6f : width;
                    using (b.Place((wide - width) / 2, .02f, ((slat + .5f) / slats - .5f) * length, askew))
                        b.Slab(wood.Towards(sand, slat == drift ? .5f : Math.Abs(slat - drift) == 1 ? .25f : .04f), 0, 0, 0, wide, .028f, .15f);
                }
            }
        }
    }

    /// A star. Nothing on it may point like the arrows of the way.
    public override void Emblem(MeshBuilder b, Paint paint)
    {
        // The tips reach .52 from the middle, so callers get the size of their star by multiplying
        // that by their scale.
        const float inner = .23f;
        for (int tip = 0; tip < 5; tip++)
            b.Decal(paint, 0, [default, On(tip * 2 - 1, inner), On(tip * 2, .52f), On(tip * 2 + 1, inner)]);

        static Vector2 On(int tenth, float reach)
        {
            var (sin, cos) = MathF.SinCos(tenth * MathF.Tau / 10);
            return new Vector2(sin, cos) * reach;
        }
    }
}
