/*
 * Builds crates into a MeshBuilder, each standing on y = 0 about the middle of its floor. Crates
 * stacks a stained wooden crate, a smaller one and a steel one, with colours and marks chosen by
 * its seed. Crate lays a core and a lid, then calls Side for each of its four walls: a wall is
 * drawn once, facing -z, and turned into place with b.Place. What lies on a wall is kept apart by
 * small steps in z, so a new layer has to find its place between those of boards, gaps, brace and
 * print. When b.Coarse is set, flat patches take the place of boards and irons, and Crate ends
 * early.
 */
using System;
using System.Numerics;

namespace Art;

/// Crates, of wood and of steel.
static partial class DockCargo
{
    /// Boards in a frame that stands out from them, with irons at its corners.
    public static void Crate(MeshBuilder b, Vector3 size, string mark, float tint = 1, Paint? stain = null)
    {
        // A post is .006 thinner than a batten, so its faces lie .003 behind the frame's edge and
        // do not share a plane with it.
        const float lid = .035f, post = BattenWidth - .006f;
        // A stain replaces the colour only; grain and roughness remain those of Pine and Batten.
        // The frame takes the same stain at .68 of the tint, so it stands out darker.
        var wood = (stain is { } colour ? Pine with { Rgb = colour.Rgb } : Pine).Tint(tint);
        var frame = stain is { } tone ? (Batten with { Rgb = tone.Rgb }).Tint(tint * .68f) : Batten.Tint(tint);
        // The shift and mask take the green byte of the stain: 0x3E6070 gives 0x60, which is below
        // 0xB0, so the letters are pale. A light stain, or none, gets black ones.
        var ink = stain is { } dyed && (dyed.Rgb >> 8 & 255) < 0xB0 ? Paper : Palette.Black.Tint(1.5f);
        ink = ink.Towards(wood, .16f) with { Grain = Grain.Scratches };          // the paint is thin, and old
        // The core has to lie behind whatever covers it. In full detail the boards lie about Sunk
        // deep, so it goes .012 deeper; when coarse only patches down to .0065 cover it.
        float sunk = b.Coarse ? .012f : Sunk + .012f, iron = size.Y > 1.6f ? .17f : .155f;
        var irons = Palette.Steel.Tint(size.Y > 1.6f ? .62f : .8f);
        // In full detail the core is just the dark behind the boards. When coarse it is the wall
        // itself, hence the full tint.
        b.Slab(b.Coarse ? wood : wood.Tint(.4f), 0, 0, 0, size.X - 2 * sunk, size.Y - lid, size.Z - 2 * sunk);
        b.Slab(wood, 0, size.Y - lid, 0, size.X - .02f, lid, size.Z - .02f);
        // Size and mark give the seed, so equal crates look equal at each build: 2.4 x 1.25 with
        // "ANCHORS" gives 252 + 7 = 259.
        int seed = (int)(size.X * 100 + size.Y * 10) + mark.Length;
        // Labels have a generator of their own because a coarse Side draws nothing from chance;
        // with one for both, a label would change with the distance.
        Random chance = new(seed), labels = new(seed + 1);          // these are the same from afar
        // The four walls share both generators, so changing the order of these calls changes
        // boards and labels. The ends swap width and depth, and bear no letters.
        foreach (int turn in FrontAndBack)
        {
            using (b.Place(0, 0, 0, turn + 90)) Side(b, wood, frame, size.Z, size.Y, -size.X / 2, "", size.Z > 1, chance, ink, labels.Next(5));
            using (b.Place(0, 0, 0, turn)) Side(b, wood, frame, size.X, size.Y, -size.Z / 2, mark, mark == "", chance, ink, labels.Next(5));
        }
        // From here on there are only details that the coarse walls have already drawn flat.
        if (b.Coarse) return;
        // Only a low crate that stands low shows its lid. LeantOn asks the same below, and its
        // nails sit on the battens laid here.
        if (size.Y < 1.22f && !IsHigh(b)) CrateTop(b, size, mark, frame, ink);
        foreach (int x in LeftAndRight)
            foreach (int z in LeftAndRight)
            {
                // The post fills just the space between the rails: for a height of 1.25 it runs
                // from .13 to 1.112, where the upper rail begins.
                b.Slab(frame, x * (size.X - BattenWidth) / 2, BattenWidth, z * (size.Z - BattenWidth) / 2, post, size.Y - 2 * BattenWidth - .008f, post);
                // A cube of iron at the bottom and the top of each post, standing .0075 out from
                // the crate on its outer faces.
                foreach (float y in (ReadOnlySpan<float>)[.01f, size.Y - iron - .015f])
                    b.Slab(irons, x * (size.X - iron + .015f) / 2, y, z * (size.Z - iron + .015f) / 2, iron, iron, iron);
            }
        if (size.Y < 1.22f && !IsHigh(b)) LeantOn(b, size, wood, frame, irons);
        if (size.Y <= 1.6f) return;
        // The new board lies on the front wall only, and only where there are no letters for it to
        // cover.
        if (mark == "") Mended(b, size.X, size.Y, Sunk - size.Z / 2);
        // The irons start .008 before the frame, so that they lie on it and not in it.
        foreach (int turn in FrontAndBack)
        {
            using (b.Place(0, 0, 0, turn)) Irons(b, irons, size.X, size.Y, -size.Z / 2 - .008f, .34f);
            using (b.Place(0, 0, 0, turn + 90)) Irons(b, irons, size.Z, size.Y, -size.X / 2 - .008f, .34f);
        }
    }

    // Nobody sees the lid of what stands on another crate.
    static bool IsHigh(MeshBuilder b) => b.At.M42 > 1;

    // What one hides behind is nearest to the eye: its irons reach over the lid, which is nailed down, split and rubbed at its edges.
    static void LeantOn(MeshBuilder b, Vector3 size, Paint wood, Paint frame, Paint iron)
    {
        const float arm = .25f;
        // It is seeded anew by the width, so the wear does not depend on how much the walls have
        // drawn before.
        var chance = new Random((int)(size.X * 10));
        foreach (int turn in FrontAndBack)
        {
            using (b.Place(0, 0, 0, turn)) Rail(size.X, -size.Z / 2);
            using (b.Place(0, 0, 0, turn + 90)) Rail(size.Z, -size.X / 2);
        }
        using var _ = b.Place(0, size.Y, -size.Z / 2, 0, 90);       // its lid, from the front edge to the back
        Irons(b, iron.Tint(.7f) with { Gloss = .1f }, size.X - .012f, size.Z, 0, arm);       // the skylights would turn them white
        // Two columns of eight nails follow the battens of CrateTop, at .3 of the width. Halving
        // the number as an integer pairs them into four rows, and the odd ones step .06 aside. At
        // .024 above the lid they just clear the battens, which end at .02.
        foreach (int side in LeftAndRight)
            for (int nail = 0; nail < 8; nail++)
                Nail(side * size.X * .3f + (nail % 2 - .5f) * .06f, (nail / 2 + .5f) * size.Z / 4, -.024f, frame);
        // The first argument alternates between -1 and 1, so the splits start from both ends in
        // turn.
        for (int split = 0; split < 12; split++)
            Split(split % 2 * 2 - 1, size.X - .03f, chance.Between(.16f, size.Z - .16f), -.004f, chance.Between(.1f, .38f), wood);

        void Rail(float w, float face)
        {
            // Wears one upper edge of the crate; w is the length of that edge and face the z of
            // its frame. It counts on an edge well longer than two arms.
            Irons(b, iron, w, size.Y, face - .008f, arm);
            // Half the length that the irons leave free, with nails and splits measured from it:
            // 1.4 wide gives .7 - .25 = .45.
            float inner = w / 2 - arm, top = size.Y - .012f;
            foreach (int side in LeftAndRight)
                foreach (float y in (ReadOnlySpan<float>)[top - .035f, top - .1f]) Nail(side * (inner - .05f), y, face - .004f, frame);
            for (int split = 0; split < 4; split++)
                Split(split % 2 * 2 - 1, inner * 2, top - chance.Between(.03f, .11f), face - .003f, chance.Between(.08f, inner * .6f), frame);
            // The last start is .14 before the iron, which is the greatest length below, so no
            // worn spot runs under it. The steps of at least .2 keep the spots apart.
            for (float x = chance.Between(.02f, .1f) - inner; x < inner - .14f; x += chance.Between(.2f, .42f))
            {
                float length = chance.Between(.05f, .14f), deep = chance.Between(.012f, .026f);         // rubbed down to pale wood
                b.Decal(wood.Tint(1.2f), face - .005f, [new(x, top + .004f), new(x + length, top + .004f), new(x + length * .8f, top - deep * .7f),
                    new(x + length * .3f, top - deep)]);
            }
        }

        void Nail(float x, float y, float z, Paint around)
        {
            // The dark dent lies .002 behind the bright head and is wider, so it shows as a ring
            // round it.
            b.Spot(around.Tint(.55f), x, y - .003f, z - .002f, .014f, 6);
            b.Spot(Palette.SteelBright, x, y, z - .004f, .009f, 4);
        }

        // It follows the grain inwards from an end.
        void Split(int side, float w, float y, float z, float length, Paint around)
        {
            // The crack is .008 high at the edge and runs to a point; lean lets it wander a little
            // up or down on its way.
            float end = side * w / 2, lean = chance.Within(.006f);
            b.Decal(around.Tint(.5f), z, [new(end, y - .004f), new(end, y + .004f), new(end - side * length * .5f, y + .003f + lean),
                new(end - side * length, y + lean)]);
        }
    }

    // Corners with arms along the frame, bolted on, with a bright worn edge.
    static void Irons(MeshBuilder b, Paint iron, float w, float h, float face, float arm)
    {
        const float wide = .115f, proud = .014f;
        foreach (int side in LeftAndRight)
            foreach (int up in LeftAndRight)
            {
                // The corner from which the rest is measured: .004 outside the edge, and .012 in
                // from the top or bottom.
                float x = side * (w / 2 + .004f), y = up > 0 ? h - .012f : .012f;
                // A lath is placed by its lower edge, so at the top it has to start one width
                // below the corner.
                b.Lath(iron, x - side * arm / 2, up > 0 ? y - wide : y, face, arm, wide, proud);
                // The upright arm starts where the level one ends and is shorter by its width, so
                // the two do not overlap.
                b.Lath(iron, x - side * wide / 2, up > 0 ? y - arm : y + wide, face, wide, arm - wide, proud);
                b.Patch(iron.Tint(1.7f), x - side * arm / 2, up > 0 ? y - .014f : y + wide - .014f, face - proud - .004f, arm, .014f);
                // Distances from the corner: one bolt in the corner itself and one near the end of
                // each arm. With an arm of .34 these are .06 and .28.
                foreach (var (along, down) in (ReadOnlySpan<(float, float)>)[(.06f, .06f), (arm - .06f, .06f), (.06f, arm - .06f)])
                    b.Spot(iron.Tint(1.9f), x - side * along, y - up * down, face - proud - .006f, .02f, 5);
            }
    }

    // A fork went through a board here: a new one, not painted yet, is nailed in its place.
    static void Mended(MeshBuilder b, float w, float h, float wall)
    {
        // Rows are counted as in Side, so that the new board covers exactly one old one: a height
        // of 2.4 gives 11 boards of about .215, and row 4 starts at about .87. Change the two
        // together.
        float boards = BoardsOf(h), step = (h - .04f) / boards, y = MathF.Round(boards * .4f) * step + .012f, inner = w - 2 * BattenWidth + .01f, high = step - .018f;
        var board = Pine.Tint(1.08f);
        b.Lath(board, 0, y, wall - .014f, inner, high, .024f);
        b.Patch(board.Tint(1.2f), 0, y + high - .014f, wall - .041f, inner, .014f);
        foreach (int side in LeftAndRight)
            foreach (float up in (ReadOnlySpan<float>)[.28f, .72f]) b.Spot(Palette.SteelDark, side * (inner / 2 - .06f), y + high * up, wall - .042f, .013f, 6);
    }

    /// <summary>
    /// About one board for each .21 of height, but at least two: 1.25 gives 5.48, so 5. It stays a
    /// float so that fractions of a row can be reckoned from it.
    /// </summary>
    static float BoardsOf(float height) => MathF.Max(2, MathF.Round((height - .1f) / .21f));

    // Two battens across the lid, and again what is in it: whoever runs past looks down on it.
    static void CrateTop(MeshBuilder b, Vector3 size, string mark, Paint frame, Paint ink)
    {
        // LeantOn puts its nails at the same .3 of the width.
        foreach (int side in LeftAndRight) b.Slab(frame, side * size.X * .3f, size.Y - .01f, 0, .12f, .03f, size.Z - .04f);
        // Without a mark there is nothing to write, and beyond nine letters it would become too
        // small to read.
        if (mark.Length is 0 or > 9) return;
        // Written towards both sides, each time near that side's edge and small enough to fill at
        // most .42 of the width.
        b.BothSides(_ =>
        {
            using (b.Place(0, size.Y + .004f, 0, 0, 90)) b.Words(ink, mark, 0, -size.Z * .22f, 0, MathF.Min(.2f, size.X * .42f / mark.Length));
        });
    }

    // How far the boards lie behind their frame.
    const float Sunk = .045f;

    /// <summary>
    /// Draws one wall, w wide and h high, facing -z; face is the z of the frame's front, and
    /// negative. Each plank takes numbers from chance, so an earlier wall affects the next one. A
    /// braced wall without letters is given its label and arrows only when wider than 1.
    /// </summary>
    static void Side(MeshBuilder b, Paint wood, Paint frame, float w, float h, float face, string mark, bool isBraced, Random chance, Paint ink,
        int label)
    {
        // The boards' plane, behind the frame by Sunk. The layers in full detail are measured
        // forwards from it.
        float boards = BoardsOf(h), step = (h - .04f) / boards, wall = face + Sunk;
        if (b.Coarse)
        {
            foreach (float y in (float[])[0, h - BattenWidth]) b.Patch(frame, 0, y, face, w, BattenWidth);
            foreach (int side in LeftAndRight) b.Patch(frame, side * (w - BattenWidth) / 2, BattenWidth, face, BattenWidth, h - 2 * BattenWidth);
            // From afar the grain does not show them.
            for (int board = 1; board < boards; board++) b.Patch(wood.Tint(.74f), 0, board * step, face + .0065f, w - .1f, .034f);
            // Letters and brace exclude each other, as the brace would run through the word.
            if (mark != "") b.Words(ink, mark, 0, h / 2, face, LettersOf(mark, w, h));
            else if (isBraced) Brace(b, frame, w, h, face - .005f, 0);
            if (!b.Distant) IronsFromAfar(b, w, h, face - .01f);
            if (mark == "" && isBraced && w > 1) Consigned(b, ink, w, h, face - .01f, label);
            else if (mark != "" && w >= 1.5f) Treated(b, ink, w, face - .01f, label);
            return;
        }
        // A braced wall has no broken board and does not draw a number for it; -1 matches no row.
        int split = isBraced ? -1 : chance.Next((int)boards);        // one has lost an end
        for (int board = 0; board < boards; board++)
        {
            // The board is narrowed by .3 and moved left by half of that, so its left end stays
            // and the right one falls short.
            float lack = board == split && mark == "" ? .3f : 0, outwards = chance.NextSingle() * .01f;
            // On a tall crate the factor rises from .78 at the lowest board to about 1.05 at the
            // highest.
            var plank = wood.Tint(chance.Between(.86f, 1.08f) * (h > 1.6f ? .78f + .3f * board / boards : 1));      // a tall one is dirty below
            b.Patch(plank, -lack / 2, board * step + .006f, wall - .008f - outwards, w - .06f - lack, step - .014f);
            // A plank stands out by .018 at most, so at .0235 this strip lies before both of its
            // neighbours.
            if (board > 0) b.Patch(wood.Tint(.4f), 0, board * step - .01f, wall - .0235f, w - .06f, .02f);       // the gap below it
        }
        // rails
        foreach (float y in (ReadOnlySpan<float>)[0, h - BattenWidth - .008f]) b.Slab(frame, 0, y, face + Sunk / 2, w - .004f, BattenWidth, Sunk);
        if (mark == "")
        {
            // The brace stands .033 out from the boards, less than Sunk, so its ends disappear
            // behind the frame.
            if (isBraced) Brace(b, frame, w, h, wall, .033f);
            if (isBraced && w > 1) Consigned(b, ink, w, h, wall - .0285f, label);
            return;
        }
        // Just before the strips in the gaps, at .0235, so that the letters run across them
        // unbroken.
        float letters = LettersOf(mark, w, h), front = wall - .0285f;
        b.Words(ink, mark, 0, h * .54f, front, letters);
        if (w < 1.5f) return;
        Treated(b, ink, w, front, label);
        if (h < 1.6f) return;
        // The bands lie at .35 of the width to either side of the middle and reach .008 before the
        // frame.
        foreach (float strap in (ReadOnlySpan<float>)[.15f, .85f])                                      // strapped
            b.Slab(Palette.SteelDark.Tint(1.2f), w * (strap - .5f), 0, face + Sunk / 2 - .006f, .05f, h + .006f, Sunk + .004f);
    }

    // From some steps away they are plain plates.
    static void IronsFromAfar(MeshBuilder b, float w, float h, float z)
    {
        float arm = h > 1.6f ? .24f : .15f;
        Paint iron = Palette.Steel.Tint(h > 1.6f ? .5f : .62f);
        foreach (int side in LeftAndRight)
            foreach (float y in (ReadOnlySpan<float>)[0, h - arm]) b.Patch(iron, side * (w - arm) / 2, y, z, arm + .008f, arm);
    }

    // What stands below the letters: a label, and which side is up.
    static void Treated(MeshBuilder b, Paint ink, float w, float z, int label)
    {
        // On a wall 2.4 wide the label's middle comes to .76, and the arrows stand at -.92 and
        // -.78.
        Label(b, w / 2 - .44f, BattenWidth + .06f, z, .36f, .26f, label);
        foreach (int arrow in LeftAndRight)
            using (b.Place(BattenWidth + .22f - w / 2 + arrow * .07f, BattenWidth + .06f, z)) Upwards(b, ink, .035f, .13f, .2f);
    }

    // Its shaft counts as much as its head: from afar it would else be a triangle.
    static void Upwards(MeshBuilder b, Paint ink, float shaft, float neck, float tip)
    {
        // The head is 2.9 times as wide as the shaft and starts .01 below its end, so no gap opens
        // between them. The origin is the arrow's foot.
        float half = shaft * 1.45f;
        b.Decal(ink, 0, [new(-shaft / 2, 0), new(shaft / 2, 0), new(shaft / 2, neck), new(-shaft / 2, neck)]);
        b.Decal(ink, 0, [new(-half, neck - .01f), new(half, neck - .01f), new(0, tip)]);
    }

    // What a side without letters carries, in the corners that its brace leaves free: the way up, and who gets it.
    static void Consigned(MeshBuilder b, Paint ink, float w, float h, float z, int label)
    {
        // Arrows grow with the wall up to .3: a height of 1.15 gives .23, and their feet stand at
        // .65.
        float high = MathF.Min(.3f, h * .2f), x = w / 2 - BattenWidth - .27f, y = h - BattenWidth - .14f - high;
        foreach (int arrow in LeftAndRight)
            using (b.Place(x + .05f + arrow * .08f, y, z)) Upwards(b, ink, .04f, high * .58f, high);
        // The label's left edge comes .06 inside the post whatever its size, since half its width,
        // .65 of side, is added to its middle.
        float side = MathF.Min(.32f, (h - 2 * BattenWidth) * .6f);         // pasted over the brace, within the frame
        Label(b, BattenWidth + .06f + side * .65f - w / 2, BattenWidth + .05f, z - .0095f, side * 1.3f, side, label);
    }

    // What is pasted on a crate, a little askew; y is its lower edge. Of five kinds, two say where it goes, the others how to treat it.
    static void Label(MeshBuilder b, float x, float y, float z, float w, float h, int kind)
    {
        Paint black = Palette.Black.Tint(1.4f), blue = Palette.Blue with { Rgb = 0x2C5C84 }, teal = Palette.Teal with { Rgb = 0x2C8078 };
        // It turns about its middle, from which all below is measured. Kinds 0 to 4 are askew by
        // -2.4, .6, -1.4, 1.6 and -.4 degrees.
        using var _ = b.Place(x, y + h / 2, z, 0, 0, kind * 3 % 5 - 2.4f);
        float half = w / 2, top = h / 2;
        // Each layer lies a little further towards -z than the one it covers; keep that order when
        // adding to a label.
        switch (kind)
        {
            case 0:
                b.Patch(Paper.Tint(1.08f), 0, -top, 0, w, h);
                b.Patch(blue, 0, top - h * .4f, -.005f, w, h * .4f);
                b.Words(Paper.Tint(1.1f), "LIMA", 0, top - h * .2f, -.01f, h * .22f);
                BarCode(w * .04f - half, .09f - top, h * .3f);
                b.Patch(black, w * .04f, .035f - top, -.005f, w * .84f, .016f);
                break;
            case 1:                     // half of it is torn off
                b.Decal(Paper, 0, [new(-half, -top), new(half * .7f, -top), new(half * .46f, -top * .3f), new(half * .62f, top * .1f), new(half * .3f, top), new(-half, top)]);
                b.Words(teal, "K7", -half * .4f, top * .42f, -.005f, h * .3f);
                BarCode(-half * .94f, .05f - top, h * .3f);
                break;
            case 2:                     // glass
                b.Patch(Paper.Tint(1.08f), 0, -top, 0, w * .74f, h);
                b.Patch(blue, 0, .012f - top, -.004f, w * .74f - .024f, h - .024f);
                // The bowl, with the stem and the foot below. They are measured by the height
                // alone, so a wider label does not stretch them.
                b.Decal(Paper, -.008f, [new(-h * .2f, top * .7f), new(-h * .14f, top * .04f), new(0, -top * .14f), new(h * .14f, top * .04f), new(h * .2f, top * .7f)]);
                b.Patch(Paper, 0, -top * .66f, -.008f, .022f, h * .3f);
                b.Patch(Paper, 0, -top * .74f, -.008f, h * .34f, .024f);
                break;
            case 3:                     // heavy
                b.Patch(Palette.Yellow.Tint(.95f), 0, -top, 0, w, h);
                b.Decal(black, -.005f, [new(-half * .86f, -top * .76f), new(half * .06f, -top * .76f), new(-half * .4f, top * .78f)]);
                // A stroke that narrows downwards, with the dot below it, makes an exclamation
                // mark in the triangle.
                b.Decal(Palette.Yellow, -.01f, [new(-half * .46f, top * .3f), new(-half * .43f, -top * .3f), new(-half * .37f, -top * .3f), new(-half * .34f, top * .3f)]);
                b.Patch(Palette.Yellow, -half * .4f, -top * .6f, -.01f, .022f, .022f);
                b.Words(black, "2 T", half * .5f, 0, -.005f, h * .36f);
                break;
            default:                    // seen by the customs
                b.Patch(Paper, 0, -top, 0, w, h);
                b.Patch(teal, -half + .035f, -top, -.005f, .07f, h);
                for (int line = 0; line < 3; line++) b.Patch(black, half * -.02f - line % 2 * .03f, top * (.5f - line * .34f), -.005f, w * (.58f - line % 2 * .14f), .022f);
                b.Spot(blue, half * .52f, -top * .4f, -.01f, h * .27f, b.Coarse ? 6 : 12);
                // From afar the stamp stays a plain disc; near by a smaller one in paper colour
                // leaves only a ring.
                if (b.Coarse) break;
                b.Spot(Paper, half * .52f, -top * .4f, -.014f, h * .2f, 10);
                b.Words(blue, "9", half * .52f, -top * .4f, -.018f, h * .2f);
                break;
        }

        void BarCode(float from, float low, float high)
        {
            // Remainders vary the widths and gaps without a generator, so the bars are the same at
            // each distance: widths run .03, .066, .054, .042 of the label, then again.
            for (int bar = 0; bar < 7; bar++) b.Patch(black, from + .04f + bar * w * .1f + bar * 5 % 3 * .006f, low, -.005f, w * (.03f + bar * 3 % 4 * .012f), high);
        }
    }

    /// <summary>
    /// A fifth of the height, unless the word would then be too wide: "ANCHORS" on 2.4 x 1.25 gets
    /// .25, as the width would allow .254.
    /// </summary>
    static float LettersOf(string mark, float w, float h) => MathF.Min(h * .2f, w * .74f / mark.Length);

    static void Brace(MeshBuilder b, Paint paint, float w, float h, float wall, float proud)
    {
        // The field inside the frame, whose diagonal gives the brace its length and slope: 2.4 x
        // 1.25 leaves 2.14 x .99, so 2.36 long and 65 degrees from upright.
        var across = new Vector2(w - 2 * BattenWidth, h - 2 * BattenWidth);
        using (b.Place(0, h / 2, 0, 0, 0, MathF.Atan2(across.X, across.Y) * 180 / MathF.PI))
            b.Patch(paint, 0, -across.Length() / 2, wall - proud, BattenWidth, across.Length());
    }

    /// Three of a kind each: painted, of weathered wood, of steel. None is warm in colour: men stand before them. Few say what is in them, so that
    /// the eye finds the fight.
    public static void Crates(MeshBuilder b, int seed)
    {
        // The seed wraps round the table and must not be negative, as the remainder would then be
        // no index.
        ReadOnlySpan<(string Mark, uint Below, uint Above, string Steel)> loads =
            [("", 0x44708C, 0x8CA49C, "K-4"), ("ANCHORS", 0x3E6070, 0x7C9C90, "M-2"), ("", 0x3E7074, 0xA4A498, "R-7"), ("SIGNALS", 0x4C6888, 0x7C9C84, "K-9")];
        var (mark, below, above, steel) = loads[seed % loads.Length];
        // Odd seeds swap the two upper crates. Together they fill the width of 2.4: 1.4 of wood, a
        // gap of .02 and .98 of steel.
        int side = seed % 2 == 0 ? 1 : -1;
        Crate(b, new(2.4f, 1.25f, 1.2f), mark, 1, new(below));
        using (b.Place(side * -.5f, 1.25f, 0))
        {
            Crate(b, new(1.4f, 1.15f, 1.16f), "", 1, new(above));
            // Seeds 1 and 2 of each four show the hole, on both sides of the stack, and only near
            // by.
            if (seed % 4 is 1 or 2 && !b.Coarse) b.BothSides(_ => Broken(b, new(above)));
        }
        using (b.Place(side * .71f, 1.25f, 0)) SteelCrate(b, new(.98f, 1.1f, 1.1f), steel);
    }

    // Something hit a board there: splinters stand round a hole, and the straw of the packing looks out.
    static void Broken(MeshBuilder b, Paint stain)
    {
        const float x = 0, y = 0, z = 0;
        Paint split = Pine.Tint(1.15f), straw = Palette.Sack with { Rgb = 0xA89060 }, dark = Palette.Wood with { Rgb = 0x241C18, Gloss = 0 };
        // The depth is worked out for the upper crate of Crates, 1.16 deep: -.58 is the front of
        // its frame, and so before its boards and brace. Change the two together.
        using var _ = b.Place(.34f, .5f, Sunk - .625f, scale: .72f);       // above the brace, below the arrows
        b.Decal(dark, z,
            [new(x - .2f, y + .02f), new(x - .1f, y - .03f), new(x + .2f, y), new(x + .26f, y + .1f), new(x + .16f, y + .19f), new(x - .12f, y + .2f), new(x - .25f, y + .12f)]);
        // Multiplying and taking the remainder scatters the blades between -35 and 34 degrees,
        // alike at each build.
        for (int blade = 0; blade < 9; blade++)
            using (b.Place(x - .15f + blade * .038f, y, z - .006f, 0, 0, blade * 37 % 70 - 35))
                b.Decal(straw.Tint(.7f + blade % 3 * .25f), 0, [new(-.008f, 0), new(.008f, 0), new(.002f, .1f + blade % 4 * .02f)]);
        // Lower and upper edge of a splinter, and how far it reaches in from the right. Its
        // partner on the left reaches .24 less that, so the tips stay .3 apart and the break runs
        // jagged: .17 puts them at .1 and -.2.
        foreach (var (from, to, way) in (ReadOnlySpan<(float, float, float)>)[(.0f, .07f, .17f), (.06f, .12f, .1f), (.12f, .2f, .14f)])
            foreach (int side in LeftAndRight)
            {
                float edge = x + side * .27f, tip = edge - side * (side > 0 ? way : .24f - way);
                b.Decal(split.Towards(stain, .3f), z - .012f, [new(edge, y + from), new(edge, y + to), new(tip, y + (from + to) / 2)]);
            }
    }

    /// Pressed sheet between yellow corners.
    public static void SteelCrate(MeshBuilder b, Vector3 size, string mark)
    {
        const float rail = .1f, sunk = .045f;
        Paint sheet = Palette.SteelBright with { Rgb = 0x8C9CA0, Grain = Grain.Plates, Rough = .4f }, frame = Palette.Steel.Tint(1.15f);
        // The core lies back by sunk, which leaves room for the ribs inside the outline of the
        // rails.
        b.Slab(sheet, 0, .02f, 0, size.X - 2 * sunk, size.Y - .04f, size.Z - 2 * sunk);
        foreach (float y in (ReadOnlySpan<float>)[0, size.Y - rail]) b.Chunk(frame, 0, y, 0, size.X, rail, size.Z);
        foreach (int turn in AllRound)
        {
            // At a quarter turn depth and width change places.
            float wide = turn % 180 == 0 ? size.X : size.Z, face = -(turn % 180 == 0 ? size.Z : size.X) / 2;
            using var _ = b.Place(0, 0, 0, turn);
            // Each turn sets only its left corner; the next one adds the other.
            b.Slab(Palette.Yellow.Tint(.9f), .06f - wide / 2, rail, face + .06f, .115f, size.Y - 2 * rail, .115f);      // corner
            for (int rib = -1; rib <= 1; rib++) b.Lath(sheet.Tint(1.12f), rib * wide * .25f, rail, face + sunk, wide * .12f, size.Y - 2 * rail, .03f);
            // Only front and back bear a plate and a latch, and only where details this small are
            // drawn.
            if (!b.Shows(.03f) || turn % 180 > 0) continue;
            b.Lath(frame, 0, size.Y * .46f, face + .012f, .46f, .26f, .008f);
            b.Words(Paper, mark, 0, size.Y * .46f + .13f, face - .002f, .14f);
            b.Lath(Palette.SteelDark, 0, size.Y - .2f, face + .012f, .16f, .14f, .03f);                                 // latch
        }
    }
}
