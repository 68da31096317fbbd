/*
 * Builds one shipping container, or its underside seen from below, as flat layers and a few solid
 * pieces in a MeshBuilder. Container draws the frame, then the two long sides, the closed end and
 * the doors, each inside a b.Place scope that turns it until its face looks along local -z; there
 * a smaller z is nearer to the viewer, so the small z offsets decide what covers what. What is
 * painted on the corrugated sheet must be given the same sheet length as Folds, or it misses the
 * ridges. Variety comes from the mark's length, the paint's colour bits and seeded Random, so
 * equal arguments choose the same details. b.Coarse, b.Distant and b.Shows leave out detail for
 * far views.
 */
using System;
using System.Linq;
using System.Numerics;

namespace Art;

/// Containers and, in .Racks, pallet racks, built sparingly: the hall holds dozens.
static partial class DockStorage
{
    /// <summary>
    /// Post is at once the height of the rails and the width of the corner posts, so the sheet
    /// between them is a length less 2 * Post long and 2.6 - .36 = 2.24 high.
    /// </summary>
    const float Height = 2.6f, Depth = 2.44f, Post = .18f;

    static readonly Paint film = new(0xC4D0D0, .6f), dirt = new(0x5C5448), rust = new(0x74340E),
        amber = Palette.Yellow with { Rgb = 0xE0A030 }, navy = new(0x1C4478), royal = Palette.Blue with { Rgb = 0x2C6CB4 }, zinc = Palette.SteelBright with { Rgb = 0xA8B4BC };

    /// Of any length along x, with its doors at +x.
    /// <param name="isOverhead">Nobody gets near enough to see what wear has done to it.</param>
    public static void Container(MeshBuilder b, Paint paint, float length, string mark, Paint? letters = null, bool isOverhead = false)
    {
        // The slabs are centred on x and z and stand on y, so the top rail starts at Height - Post
        // to end at Height.
        var frame = paint.Tint(.84f);
        b.Slab(frame, 0, 0, 0, length, Post, Depth);                                                                        // bottom rails
        b.Slab(frame, 0, Height - Post, 0, length, Post, Depth);                                                            // top rails
        // Both long sides come from the same code, the second after a half turn. Until the scope
        // closes, the outer plane of the side is z = -Depth / 2.
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                foreach (int end in LeftAndRight)
                {
                    b.Slab(frame, end * (length - Post) / 2, Post, (Post - Depth) / 2, Post, Height - 2 * Post, Post);      // corner post
                    if (b.Coarse) continue;
                    b.Patch(paint.Tint(1.4f), end * (length / 2 - .016f), 0, -Depth / 2 - .006f, .032f, Height - .035f);   // the light on its edge
                    // A half turn adds one to the mark's length, so the two sides of one container
                    // get different numbers, and with them different chips, dents and plates.
                    if (!isOverhead) OnPost(b, paint, end, length, turn / 180 + mark.Length);
                    using (b.Place(end * length / 2, 0, .016f - Depth / 2, end * -90)) b.Patch(paint.Tint(1.4f), 0, 0, -.006f, .032f, Height);
                }
                // From here z = 0 is the sheet's outermost ridge, .03 behind the rails. Folds,
                // Ledges and the painters below count their depths from there.
                using (b.Place(0, 0, .03f - Depth / 2))
                {
                    // Folds takes 0 for no dent and otherwise a place in dents counted from one,
                    // so this must stay within 1 to 3. A mark of five letters gives 1 + 5 % 3 = 3
                    // on the front and 1 + 6 % 3 = 1 on the back.
                    Folds(b, paint, length - 2 * Post, length > 4 && !isOverhead ? 1 + (turn / 180 + mark.Length) % 3 : 0);
                    Ledges(b, frame, length - 2 * Post);
                    if (length > 4 && !b.Coarse)
                    {
                        Runs(b, paint, length - 2 * Post, turn + mark.Length);
                        SmallPrint(b, Lettering(paint), length - 2 * Post);
                    }
                    // Long sides get wear, short ones with a name get Service. A short side
                    // without a name is left to ClosedSide further down, which brings its own
                    // rust, vent and picture.
                    if (length > 4 && !isOverhead) Worn(b, paint, length - 2 * Post, turn / 180 + mark.Length);
                    else if (length < 4 && mark != "") Service(b, paint, length, turn / 180 + mark.Length);
                    OnFolds(b, letters ?? Lettering(paint), mark, 0, Height * .62f, length > 4 ? .48f : .32f, length - 2 * Post);
                }
                if (!b.Coarse) b.Patch(paint.Tint(1.35f), 0, Height - .035f, -Depth / 2 - .006f, length, .035f);        // rubbed bare by slings
                if (b.Shows(.06f)) OnRails(b, frame, length, -Depth / 2);
                // This stands outside the sheet's scope because Placards and ClosedSide take the
                // outer plane and step back to the sheet themselves. A name of eight letters or
                // more leaves no placards on a long side, one of five to seven only drops the
                // papers.
                if (length > 4 && mark.Length < 8) Placards(b, paint, length / 2 - 1.08f, -Depth / 2, length, hasPapers: mark.Length < 5);
                else if (length < 4 && mark == "") ClosedSide(b, paint, -Depth / 2, length, turn / 180 + 1);
            }
        // A quarter turn makes local -z look towards -x, so the closed end is drawn like a side
        // whose length is Depth.
        using (b.Place(.03f - length / 2, 0, 0, 90))
        {
            Folds(b, paint, Depth - 2 * Post);
            Ledges(b, frame, Depth - 2 * Post);
        }
        // On a short container the end passes 0 and its blank sides 1 and 2. ClosedSide takes
        // these modulo 4 after adding the same colour term, so the three faces never show the same
        // picture.
        using (b.Place(0, 0, 0, 90)) ClosedSide(b, paint, -length / 2, Depth, length > 4 ? mark.Length : 0);
        if (b.Shows(.06f))
            foreach (int turn in FrontAndBack)
                using (b.Place(0, 0, 0, turn + 90)) Castings(b, frame, Depth, -length / 2);
        // The leaves lie .13 behind the end of the frame. Doors draws its flat layers up to .118
        // in front of them, so a smaller recess would push these out past the posts.
        using (b.Place(length / 2 - .13f, 0, 0, -90)) Doors(b, paint, mark);
    }

    /// What one sees of a container who stands below it: boards between steel bearers, the pockets for a fork, its number. The paint's glow is the light that comes up
    /// from a bright ground.
    public static void Underside(MeshBuilder b, Paint paint, float length, string number)
    {
        const int boards = 7;
        const float wide = 2.2f, apart = .65f;
        float light = paint.Glow;
        // All three paints take their glow from the one that was passed in, in different shares:
        // the flanges more than it has, boards and webs less, so that the structure still reads
        // when lit from below.
        Paint wood = new(0x8C7458, 0, Grain.Timber, .8f, light * .8f), steel = paint.Tint(.74f) with { Glow = light * .7f },
            flange = paint.Towards(Palette.Cream, .2f) with { Glow = light * 1.3f };
        // With no light from the ground the boards are darkened to half, as they have no glow to
        // dim them against the steel.
        if (light == 0) wood = wood.Tint(.5f);
        // The tilt lays the drawing flat, facing down: local y now runs across the container,
        // which is why things start at -wide / 2. The scope lasts to the end of the method.
        using var below = b.Place(0, -.004f, 0, 0, -90);
        // board * 3 % 5 runs 0, 3, 1, 4, 2, 0, 3, so neighbouring boards never share a tint. Each
        // board is .02 narrower than its share of the width, which leaves a dark joint.
        for (int board = 0; board < boards; board++)
            b.Patch(wood.Tint(.78f + board * 3 % 5 * .09f), 0, ((board + .03f) / boards - .5f) * wide, 0, length - .26f, wide / boards - .02f);
        // The bearers keep a fixed distance and their number follows the length: at 6 they run
        // from -2.54 to 2.01, eight in all. What is left over stays at the +x end.
        for (float x = .46f - length / 2; x < length / 2 - .36f; x += apart)
        {
            b.Lath(steel, x, -wide / 2, 0, .14f, wide, .07f);
            b.Patch(flange, x, -wide / 2, -.074f, .05f, wide);
        }
        foreach (int side in LeftAndRight) b.Lath(Palette.SteelDark, side * .98f, -wide / 2, -.01f, .36f, wide, .075f);       // pockets
        // The plate lies at -.09, in front of the flanges at -.074, so that no bearer cuts through
        // the number, which is another .01 nearer.
        b.Patch(Palette.Cream with { Glow = light }, 0, -.36f, -.09f, 1.5f, .72f);
        b.Words(navy with { Glow = light / 3 }, number, 0, 0, -.1f, .42f);
        foreach (int side in LeftAndRight) b.Stripes(side * (length / 2 - .28f), -wide / 2 + .1f, -.08f, .2f, wide - .2f);
    }

    // The corners by which cranes and lashings hold it, with their oval eyes.
    static void Castings(MeshBuilder b, Paint frame, float length, float wall)
    {
        // The length is that of the face being drawn, so the ends pass Depth. The blocks keep .004
        // off the ground and the roof and .008 off the face's edge, so their faces do not coincide
        // with those of the rails and posts.
        Paint steel = frame.Towards(zinc, .3f).Tint(.62f);
        foreach (int end in LeftAndRight)
            foreach (float y in (ReadOnlySpan<float>)[.004f, Height - .184f])
            {
                b.Lath(steel, end * (length / 2 - .108f), y, wall, .2f, .18f, .018f);
                if (b.Coarse)
                {
                    // From afar a plain rectangle replaces the eye, at nearly the size of the
                    // outline below once that is scaled by .05: .1 wide and .11 high.
                    b.Patch(Palette.Black, end * (length / 2 - .108f), y + .035f, wall - .024f, .09f, .11f);
                    continue;
                }
                b.Pool(steel.Tint(1.5f), end * (length / 2 - .108f), y + .18f, wall - .009f, .2f, .018f);
                using (b.Place(end * (length / 2 - .108f), y + .09f, wall - .024f, scale: .05f)) b.Decal(Palette.Black, 0, eye);
            }
    }

    static readonly Vector2[] eye = [new(-.6f, -1.1f), new(.6f, -1.1f), new(1, -.5f), new(1, .5f), new(.6f, 1.1f), new(-.6f, 1.1f), new(-1, .5f), new(-1, -.5f)];

    // A corner post is what is nearest to whoever runs past: knocked bare, riveted, and with the number that the harbour reads.
    static void OnPost(MeshBuilder b, Paint paint, int end, float length, int number)
    {
        const float wall = -Depth / 2;
        float post = end * (length - Post) / 2, edge = end * length / 2;
        var bare = paint.Towards(rust, .66f);
        // Plain arithmetic scatters the chips, without Random. For number 0 they sit at .34, .83,
        // 1.32, 1.81 and 2.06; another number shifts each by steps of .06, at most .18, so they
        // stay in order and below the roof.
        for (int chip = 0; chip < 5; chip++)
        {
            float y = .34f + chip * .43f + (chip * 5 + number * 3) % 4 * .06f;
            float high = .025f + (chip * 3 + number) % 4 * .02f, wide = .016f + (chip + number) % 3 * .009f;
            // The left post's chip is the mirror image of the right one's. Mirroring turns an
            // outline round, so its corners are listed in the opposite order to keep both running
            // the same way.
            b.Decal(bare, wall - .01f, end > 0
                ? [new(edge, y - high), new(edge, y + high), new(edge - wide, y + high * .5f), new(edge - wide * .7f, y - high * .3f)]
                : [new(edge, y + high), new(edge, y - high), new(edge + wide * .7f, y - high * .3f), new(edge + wide, y + high * .5f)]);
        }
        for (float y = .3f; y < Height - .25f; y += .48f) b.Spot(paint.Tint(.62f), post - end * .055f, y, wall - .006f, .013f, 4);
        // Only the post at +x bears the number, turned by 90 degrees to read along it. Number 5
        // gives 204 + 185 = 389 and so "PRT 389 5".
        if (end > 0) using (b.Place(post + .012f, 1.62f, wall - .008f, 0, 0, 90)) b.Words(Lettering(paint), $"PRT {204 + number * 37} {number % 9}", 0, 0, 0, .062f);
    }

    // Its castings, the pockets for a lift truck's forks, and tape that shines at night.
    static void OnRails(MeshBuilder b, Paint frame, float length, float wall)
    {
        Castings(b, frame, length, wall);
        foreach (int side in LeftAndRight)
        {
            // The pockets move inward on a short container, where .95 would bring them too near to
            // the castings.
            float pocket = side * (length > 4 ? .95f : .5f);
            b.Patch(frame.Tint(.5f), pocket, .012f, wall - .006f, .48f, Post - .03f);
            b.Patch(Palette.Black, pocket, .03f, wall - .012f, .38f, Post - .066f);
            if (length < 4)
            {
                if (!b.Coarse) foreach (float y in (ReadOnlySpan<float>)[.62f, 1.94f]) LashingRing(b, frame, side * (length - Post) / 2, y, wall);
                continue;
            }
            // Three pieces as wide as their spacing of .17 join into one tape, yellow, orange,
            // yellow. Short containers have left the loop by now and get lashing rings on their
            // posts instead.
            for (int strip = 0; strip < 3; strip++)
                b.Patch(strip % 2 == 0 ? Palette.Yellow : Palette.Orange, side * (1.5f + strip * .17f), .06f, wall - .006f, .17f, .06f);
        }
    }

    // A ring that hangs in a welded eye.
    static void LashingRing(MeshBuilder b, Paint frame, float x, float y, float wall)
    {
        b.Lath(frame.Tint(.7f), x, y - .02f, wall, .1f, .09f, .012f);
        b.Hoop(zinc.Tint(.8f), x, y - .035f, wall - .008f, .036f, .013f, .013f, 8);
        b.Lath(frame.Tint(1.15f), x, y, wall - .012f, .035f, .035f, .014f);
    }

    // What a short side with a name on it has besides: its plate, what may not be done with it, rust from its seams and chips down to the primer.
    static void Service(MeshBuilder b, Paint paint, float length, int number)
    {
        // This runs inside the sheet's scope, so z = 0 is the ridge. The places along x are fixed
        // and suit only a short side.
        float sheet = length - 2 * Post;
        Vent(b, paint, sheet / 2 - .26f);
        Weathered(b, paint, sheet, number);
        // From afar the plate and the warning keep their places but become a few flat shapes, and
        // quite far off they vanish; the vent and the rust decide for themselves.
        if (b.Coarse)
        {
            if (b.Distant) return;
            b.Patch(zinc, -.62f, 1.02f, -.018f, .46f, .3f);
            b.Patch(navy, -.62f, 1.2f, -.026f, .36f, .08f);
            b.Decal(Palette.Yellow, -.018f, [new(.62f, 1f), new(.79f, 1.17f), new(.62f, 1.34f), new(.45f, 1.17f)]);
            b.Patch(Palette.Black, .62f, 1.1f, -.026f, .05f, .14f);
            return;
        }
        var ink = Lettering(paint);
        Chipped(b, paint, sheet, number);
        using (b.Place(-.62f, 1.02f, -.036f))
        {
            Paint plate = zinc.Tint(.92f);
            b.Lath(plate, 0, 0, .01f, .46f, .3f, .012f);
            foreach (int side in LeftAndRight)
                foreach (float y in (ReadOnlySpan<float>)[.025f, .275f]) b.Spot(plate.Tint(.5f), side * .205f, y, -.006f, .009f, 5);
            b.Patch(navy, 0, .2f, -.007f, .36f, .06f);
            b.Words(Palette.Black, "24 T", -.1f, .13f, -.007f, .055f);
            // Bars stand in for lines of print. The odd ones are narrower by .03 and moved by half
            // of that, so all begin at x = .05 and only their right ends differ.
            for (int line = 0; line < 5; line++) b.Patch(Palette.Black, .12f - line % 2 * .015f, .035f + line * .03f, -.007f, .14f - line % 2 * .03f, .012f);
            b.Patch(Palette.Black, -.09f, .04f, -.007f, .16f, .025f);
        }
        b.Decal(Palette.Yellow, -.03f, [new(.62f, 1f), new(.79f, 1.17f), new(.62f, 1.34f), new(.45f, 1.17f)]);
        b.Decal(Palette.Black, -.036f, [new(.65f, 1.27f), new(.55f, 1.15f), new(.61f, 1.15f), new(.58f, 1.06f), new(.69f, 1.19f), new(.63f, 1.19f)]);
        using (b.Place(.02f, 1.18f, -.03f, 0, 0, 4)) b.Words(ink.Towards(paint, .35f), "OK 7", 0, 0, 0, .11f);       // in chalk, as the tallyman left it
    }

    /// <summary>
    /// An irregular outline about two units wide and high, around its middle; Chipped scales it
    /// separately in width and height.
    /// </summary>
    static readonly Vector2[] flake = [new(-1, -.3f), new(-.3f, -1), new(.8f, -.6f), new(1, .5f), new(.1f, 1), new(-.5f, .4f)];

    // Along the bent edges paint has come off in long flakes: a rim of primer, and rust within.
    static void Chipped(MeshBuilder b, Paint paint, float length, int seed)
    {
        // The seed is stretched so that the flakes do not follow the same random sequence as the
        // stains, which Weathered draws from the plain seed.
        var chance = new Random(seed * 7 + 3);
        int count = (int)(length / Pitch);
        Paint primer = paint.Towards(Palette.Cream, .3f);
        for (int ridge = 0; ridge < count; ridge++)
        {
            // fold[1].X is where a ridge ends and bends inward, so the flake sits just before that
            // edge. A sheet 2.08 long has 4 folds of .52, and the first flake lies at .36 * .52 -
            // 1.04 - .022 = -.875.
            float x = (ridge + fold[1].X) * length / count - length / 2 - .022f, y = chance.Between(1.06f, 2.1f);
            float wide = chance.Between(.016f, .034f), high = chance.Between(.05f, .15f);
            // Spray lets a coat stand .022 proud, plus the last argument: primer lies at .008 and
            // the smaller rust at .013. That puts rust over primer, and both below letters, which
            // are at .022.
            Spray(b, primer, Flake(1), length, -.014f);
            Spray(b, paint.Towards(rust, .85f), Flake(.66f), length, -.009f);

            Vector2[] Flake(float size) => [.. flake.Select(at => new Vector2(x, y) + at * new Vector2(wide, high) * size)];
        }
    }

    // Its weights and measures, above the name.
    static void SmallPrint(MeshBuilder b, Paint ink, float length)
    {
        ReadOnlySpan<float> widths = [.92f, .6f, .78f];
        for (int line = 0; line < 3; line++)
        {
            // A line takes words until one would pass its end, and then stops instead of trying a
            // shorter one. With these widths the lines hold three, two and three words, which
            // gives a ragged edge.
            float x = -.9f, y = 2.2f - line * .085f, end = x + widths[line];
            foreach (float word in (ReadOnlySpan<float>)[.3f, .12f, .22f, .28f])
            {
                if (x + word > end) break;
                Spray(b, ink, [new(x, y), new(x + word, y), new(x + word, y + .045f), new(x, y + .045f)], length);
                x += word + .04f;
            }
        }
    }

    // What closed ends and sides carry at the height of the eye: a number in large figures, a warning and its papers.
    static void Placards(MeshBuilder b, Paint paint, float x, float wall, float length, bool hasPapers = true)
    {
        var ink = Lettering(paint);
        // The number comes from the paint alone, between 20 and 79, and ClosedSide uses the same
        // formula, so all faces of one container agree. A paint of 0x2C6CB4 gives 20 + 43 = 63. It
        // follows the folds and therefore needs the sheet's plane and length; the rest is flat on
        // the outer plane.
        using (b.Place(0, 0, wall + .03f)) OnFolds(b, ink, $"{20 + (paint.Rgb >> 4) % 60}", x + .45f, 2.02f, .42f, length - 2 * Post);
        using var _ = b.Place(x, 0, wall);
        // The papers' ground comes before the test for detail, so that from afar a blank sheet
        // remains where they hang.
        if (hasPapers) b.Patch(ink, -.5f, 1.36f, .012f, .62f, .44f);
        if (!b.Shows(.03f)) return;
        b.Decal(Palette.Yellow, 0, [new(.5f, 1.2f), new(.7f, 1.4f), new(.5f, 1.6f), new(.3f, 1.4f)]);
        b.Patch(Palette.Black, .5f, 1.38f, -.012f, .05f, .13f);
        b.Patch(Palette.Black, .5f, 1.3f, -.012f, .05f, .05f);
        if (!hasPapers) return;
        b.Patch(paint.Tint(.7f), -.5f, 1.41f, 0, .54f, .34f);
        ReadOnlySpan<string> weights = ["NET 22 T", "TARE 2 T", "MAX 24 T"];
        // Just one of these two loops runs: words from near, bars from afar. Height grows with the
        // line, so the first weight stands lowest.
        for (int line = 0; line < 3 && !b.Coarse; line++) b.Words(ink, weights[line], -.5f, 1.48f + line * .1f, -.012f, .056f);
        for (int line = 0; line < 3 && b.Coarse; line++) b.Patch(ink, -.54f + line % 2 * .05f, 1.47f + line * .08f, -.012f, .36f - line % 2 * .1f, .035f);
    }

    // A short side or a closed end fills the view of whoever walks past it, so each has one large thing of its own.
    static void ClosedSide(MeshBuilder b, Paint paint, float wall, float length, int number)
    {
        var ink = Lettering(paint);
        float sheet = length - 2 * Post;
        string figures = $"{20 + (paint.Rgb >> 4) % 60}";
        // The colour shifts the choice, so that containers with equal numbers still differ, while
        // the faces of one container stay apart as long as their numbers do modulo 4.
        int kind = (int)((number + (paint.Rgb >> 5)) % 4);
        using (b.Place(0, 0, wall + .03f))
        {
            Weathered(b, paint, sheet, number + kind);
            if (!b.Coarse) Chipped(b, paint, sheet, number + kind);
            // The stripes of kind 1 come with figures at the upper left, so there the vent moves
            // to the right; otherwise it is on the left.
            Vent(b, paint, (sheet / 2 - .26f) * (kind == 1 ? 1 : -1));
        }
        switch (kind)
        {
            case 0:
                // Placards makes its own step back to the sheet, so it gets the outer plane and
                // must not be called inside such a scope.
                Placards(b, paint, 0, wall, length);
                break;
            case 1:
                using (b.Place(0, 0, wall + .03f))
                {
                    Bands(b, ink, -.05f, sheet);
                    OnFolds(b, ink, figures, -.56f, 1.96f, .46f, sheet);
                }
                break;
            case 2:
                using (b.Place(0, 0, wall + .03f))
                {
                    OnFolds(b, ink, figures, .42f, 1.98f, .46f, sheet);
                    if (!IsPale(paint)) Mended(b, paint, -.4f, .98f, sheet);
                }
                break;
            default:
                using (b.Place(0, 0, wall + .03f))
                {
                    Spray(b, ink, [.. Enumerable.Range(0, 24).Select(corner => new Vector2(0, 1.42f) + Around(corner, 24) * .74f)], sheet);
                    // Sprayed takes only the shapes and colours them all with its own ink, so the
                    // two paints given to Figure have no effect. The anchor needs a second paint
                    // for the hole in its ring; a colour bit times two yields 0 or 2, the star or
                    // the waves, and never the anchor. The extra coat of .012 lifts the sign off
                    // its disc.
                    Sprayed(b, paint.Tint(.86f), sign => Figure(sign, paint, paint, (int)(paint.Rgb >> 4 & 1) * 2), new(0, 1.42f), .74f, sheet, .012f);
                }
                break;
        }
    }

    // Rust that runs from the upper rail's seam, and eats its way in from the posts.
    static void Weathered(MeshBuilder b, Paint paint, float length, int seed)
    {
        // The top is where Ledges ends its upper seam, .075 below the rail, so the stains start
        // from the weld.
        const float top = Height - Post - .075f, stain = -.008f;
        var chance = new Random(seed);
        if (b.Coarse)
        {
            for (int run = 0; run < 3 && !b.Distant; run++)
            {
                float x = (run - 1) * length * .4f + chance.Within(.12f), down = chance.Between(.35f, .9f);
                var brown = paint.Towards(rust, .6f);
                b.Blend(-Vector3.UnitZ, (new(x - .05f, top, -.009f), brown), (new(x + .05f, top, -.009f), brown), (new(x + .01f, top - down, -.009f), SheetAt(paint, top - down)));
            }
            return;
        }
        float half = length / 2 - .01f;
        // On pale paint the side rust starts above the coloured waves, whose crests reach about
        // 1.085; on dark paint it may begin just over the lower rail.
        float foot = IsPale(paint) ? Band + .16f : Post + .08f;
        for (float x = .05f - half; x < half - .05f; x += chance.Between(.16f, .42f))
        {
            // Near the posts, within .3 of them, runs are up to 1.2 long, elsewhere up to .7. Even
            // the longest ends at about 1.145, still above the waves, so the sheet's colour it
            // fades into is the right one.
            float wide = chance.Between(.012f, .034f), down = chance.Between(.2f, 1) * (MathF.Abs(x) > half - .3f ? 1.2f : .7f);
            Spray(b, paint.Towards(rust, .7f), [new(x - wide, top), new(x + wide, top), new(x + wide * .5f, top - down), new(x - wide * .3f, top - down)], length, stain,
                SheetAt(paint, top - down));
        }
        foreach (int side in LeftAndRight)
            for (float y = foot + .1f; y < top - .2f; y += chance.Between(.2f, .45f))
            {
                float high = chance.Between(.05f, .13f), wide = chance.Between(.02f, .06f);
                Spray(b, paint.Towards(rust, .6f), [new(side * half, y), new(side * half, y + high), new(side * (half - wide), y + high * .6f),
                    new(side * (half - wide * .6f), y + high * .2f)], length, -.004f);
            }
    }

    // The company's stripes, from the lower left to the upper right: a broad one and a narrow one.
    static void Bands(MeshBuilder b, Paint ink, float x, float length)
    {
        const float low = Post + .08f, high = Height - Post - .08f, lean = .62f;
        // Each stripe is a parallelogram whose upper edge is moved by lean. The gap between the
        // two, from .02 to .14, is as wide as the narrow one.
        foreach (var (from, wide) in (ReadOnlySpan<(float, float)>)[(-.42f, .44f), (.14f, .12f)])
            Spray(b, ink, [new(x + from, low), new(x + from + wide, low), new(x + from + wide + lean, high), new(x + from + lean, high)], length);
    }

    // A plate welded over a hole, in paint that is newer than the rest, with cut corners, rivets and a little rust below them.
    static void Mended(MeshBuilder b, Paint paint, float x, float y, float length)
    {
        const float wide = .66f, high = .5f, face = -.034f;
        if (!b.Shows(.1f)) return;
        Paint plate = paint.Tint(1.08f);
        // The local Cut hides the method of that name which trims outlines. The weld is the same
        // shape, larger by .022 all round and .01 further back, so only its rim shows.
        Cut(paint.Tint(.62f), .022f, face + .01f);                                              // weld
        Cut(plate, 0, face);
        if (b.Coarse) return;
        b.Patch(plate.Tint(1.18f), x, y + high - .016f, face - .006f, wide - .16f, .016f);
        foreach (float edge in (ReadOnlySpan<float>)[.05f, high - .05f])
            for (int rivet = -2; rivet <= 2; rivet++)
            {
                // The added 7 and 2 keep the remainders from going negative for rivets left of the
                // middle: -2 gives (-6 + 7) % 4 = 1 and a run of .085.
                float at = x + rivet * .125f, run = .05f + (rivet * 3 + 7) % 4 * .035f, half = .007f + (rivet + 2) % 3 * .003f;
                b.Spot(plate.Tint(.6f), at, y + edge, face - .008f, .017f, 6);
                // In the upper row only the rivets at -1 and 1 have rusted, in the lower all but
                // the one at 1.
                if (edge > .1f ? rivet % 2 == 0 : rivet == 1) continue;
                // A run may not leave the plate. In the lower row it starts .038 above the foot
                // and even the shortest is .05 long, so all of those end at the plate's edge.
                float top = y + edge - .012f, foot = MathF.Max(y, top - run);
                b.Blend(-Vector3.UnitZ, (new(at - half, top, face - .006f), plate.Towards(rust, .6f)),
                    (new(at + half, top, face - .006f), plate.Towards(rust, .5f)),
                    (new(at + half * .3f, foot, face - .006f), plate.Towards(rust, .1f)), (new(at - half * .5f, foot, face - .006f), plate.Towards(rust, .1f)));
            }
        foreach (int side in LeftAndRight) b.Spot(plate.Tint(.6f), x + side * (wide / 2 - .05f), y + high / 2, face - .008f, .017f, 6);

        void Cut(Paint paint, float more, float z)
        {
            const float corner = .08f;
            float half = wide / 2 + more, foot = y - more, top = y + high + more;
            b.Decal(paint, z, [new(x - half, foot + corner), new(x - half, top - corner), new(x - half + corner, top), new(x + half - corner, top),
                new(x + half, top - corner), new(x + half, foot + corner), new(x + half - corner, foot), new(x - half + corner, foot)]);
        }
    }

    // Below the upper rail the air gets in.
    static void Vent(MeshBuilder b, Paint paint, float x)
    {
        const float y = Height - Post - .26f, face = -.012f;
        if (b.Coarse) return;
        b.Lath(paint.Tint(1.1f), x, y, face, .3f, .14f, .035f);
        for (int slit = 0; slit < 3; slit++) b.Patch(paint.Tint(.36f), x, y + .025f + slit * .037f, face - .041f, .24f, .016f);
    }

    // What a long side has gone through: rust from its upper castings, and below the name a plate, each on another place.
    static void Worn(MeshBuilder b, Paint paint, float length, int number)
    {
        if (b.Coarse) return;
        // The last ridge has number count - 1, hence last + 1 as the count below. Each share along
        // a fold is under .36, which keeps the middle of the run on the ridge that stands out.
        int last = (int)(length / Pitch) - 1;
        foreach (var (ridge, along, half, down) in (ReadOnlySpan<(int, float, float, float)>)
            [(0, .1f, .032f, 1.4f), (0, .26f, .018f, .8f), (1, .18f, .026f, .7f), (last, .24f, .032f, 1.2f), (last, .1f, .018f, .6f)])
        {
            float x = (ridge + along) * length / (last + 1) - length / 2, top = Height - Post - .07f, foot = top - down;
            b.Blend(-Vector3.UnitZ, (new(x - half, top, -.012f), paint.Towards(rust, .8f)), (new(x + half, top, -.012f), paint.Towards(rust, .66f)),
                (new(x + half * .3f, foot, -.012f), SheetAt(paint, foot)), (new(x + half * .1f, foot, -.012f), SheetAt(paint, foot)));
        }
        Vent(b, paint, .3f - length / 2);
        Scraped(b, paint, length, number);
        // number % 3 - 1 is -1, 0 or 1: on a sheet 5.64 long the plate is centred at about -1.17,
        // .3 or 1.77.
        if (!IsPale(paint)) Mended(b, paint, length * (number % 3 - 1) * .26f + .3f, .5f, length);       // the foot of those is painted in waves
    }

    // Another one has been drawn along it: on a row of ridges the paint is off, with a light edge above.
    static void Scraped(MeshBuilder b, Paint paint, float length, int number)
    {
        var chance = new Random(number + 9);
        // Half of the ridges are scraped, in the left or in the right half by turns. With 13 folds
        // that is 1 to 6 or 5 to 10, so the last fold is never passed.
        int count = (int)(length / Pitch), first = number % 2 == 0 ? 1 : count / 2 - 1;
        float pitch = length / count, height = 1.14f + number % 3 * .05f;
        for (int ridge = first; ridge < first + count / 2; ridge++)
        {
            // The scratch keeps .01 off both ends of the flat ridge. It starts in the first .35 of
            // what is left and ends beyond .7, so it cannot turn inside out.
            float left = ridge * pitch - length / 2 + .01f, right = left + fold[1].X * pitch - .02f;
            float y = height + chance.Within(.025f) - (ridge - first) * .012f, high = chance.Between(.008f, .024f);
            float from = float.Lerp(left, right, chance.Between(0, .35f)), to = float.Lerp(left, right, chance.Between(.7f, 1));
            var sheet = y < Band ? Palette.Blue : paint;
            b.Decal(sheet.Towards(zinc, .5f).Tint(.88f), -.005f,
                [new(from, y + high * .3f), new(to, y), new(to, y + high * .8f), new((from + to) / 2, y + high), new(from, y + high * .6f)]);
        }
    }

    // Rust that has run down from the upper rail, on ridges of the sheet.
    static void Runs(MeshBuilder b, Paint paint, float length, int seed)
    {
        var chance = new Random(seed);
        int count = (int)(length / Pitch);
        float pitch = length / count;
        // The upper bound of Next is exclusive: the first run is on ridge 1 to 3 and the following
        // ones 3 to 6 further on. Each fades at its foot into the sheet's colour at that height.
        for (int i = chance.Next(1, 4); i < count; i += chance.Next(3, 7))
        {
            float x = (i + chance.Between(.1f, .26f)) * pitch - length / 2, half = chance.Between(.025f, .055f), down = chance.Between(.5f, 1.3f);
            Vector3 top = new(x, Height - Post, -.005f), foot = top with { Y = Height - Post - down }, aside = new(half, 0, 0);
            b.Blend(-Vector3.UnitZ, (top - aside, paint.Towards(rust, .7f)), (top + aside, paint.Towards(rust, .5f)),
                (foot + aside * .1f, SheetAt(paint, foot.Y)), (foot - aside * .2f, SheetAt(paint, foot.Y)));
        }
    }

    // In the company's colours, with its sign across both leaves. Feet, forks and rain have darkened them below, hands have worn them at the handles.
    static void Doors(MeshBuilder b, Paint paint, string mark)
    {
        const float half = Depth / 2 - Post, top = Height - Post, knee = .86f;
        // Dark containers have doors in their own colour. Pale ones get blue leaves if they bear
        // no name and amber ones if they do, and amber alone calls for dark ink and a pale figure
        // in its sign.
        Paint leaf = !IsPale(paint) ? paint.Tint(1.1f) : mark == "" ? royal : amber, ink = leaf == amber ? navy : Palette.Cream.Tint(1.1f);
        Paint shade = leaf.Tint(.42f), foot = leaf.Towards(dirt, .45f).Tint(.55f);
        // Two blends meet at the knee in the same colour, so the dirt ends there without a visible
        // seam.
        b.Blend(-Vector3.UnitZ, (new(-half, Post, 0), foot), (new(half, Post, 0), foot), (new(half, knee, 0), leaf), (new(-half, knee, 0), leaf));
        b.Blend(-Vector3.UnitZ, (new(-half, knee, 0), leaf), (new(half, knee, 0), leaf), (new(half, top, 0), leaf.Tint(1.12f)), (new(-half, top, 0), leaf.Tint(1.12f)));
        foreach (float y in (ReadOnlySpan<float>)[.62f, 2.06f])
        {
            b.Patch(leaf.Tint(.6f), 0, y, -.006f, 2 * half - .1f, .04f);                // pressed grooves
            if (!b.Coarse) b.Patch(leaf.Tint(1.3f), 0, y - .018f, -.012f, 2 * half - .1f, .018f);
        }
        Sign(b, ink, leaf == amber ? Palette.Cream.Tint(1.1f) : leaf.Tint(.8f), 1.34f, .62f, mark.Length + (int)(paint.Rgb >> 4));
        if (b.Coarse) b.Patch(shade, 0, Post, -.043f, .04f, top - Post);
        else
        {
            // Each leaf has a lip of rubber, and between them lies the dark.
            foreach (int side in LeftAndRight) b.Lath(shade.Tint(1.35f), side * .026f, Post, -.02f, .036f, top - Post, .026f);
            b.Patch(shade.Tint(.5f), 0, Post, -.03f, .018f, top - Post);
        }
        if (b.Shows(.03f))
        {
            // The number on the leaf always has three digits, from 100 to 899: 0x2C6CB4 gives 726
            // + 100 = 826.
            b.Words(ink, $"{(paint.Rgb >> 3) % 800 + 100}", .56f, 2.17f, -.018f, .1f);
            foreach (int side in LeftAndRight)
                foreach (float y in (ReadOnlySpan<float>)[.36f, 1.2f, 2.16f])
                {
                    b.Lath(leaf.Tint(.86f), side * .98f, y, -.002f, .14f, .13f, .035f);         // hinge
                    b.Patch(leaf.Tint(1.3f), side * .98f, y + .112f, -.043f, .14f, .018f);
                    if (!b.Coarse) b.Spot(zinc.Tint(.8f), side * .98f, y + .055f, -.043f, .02f, 6);
                }
        }
        foreach (float x in (ReadOnlySpan<float>)[-.8f, -.28f, .28f, .8f])
        {
            b.Patch(leaf.Tint(.7f), x + .044f, Post, -.05f, .03f, top - Post);          // locking bar's shade
            if (b.Coarse) b.Patch(zinc, x, Post, -.07f, .06f, top - Post);              // locking bar
            else
            {
                b.Lath(zinc, x, Post, -.055f, .06f, top - Post, .04f);
                b.Patch(zinc.Tint(1.5f), x - .014f, Post, -.102f, .018f, top - Post);
            }
            // Its guides.
            if (b.Shows(.03f)) foreach (float y in (ReadOnlySpan<float>)[.3f, 1.5f, 2.3f]) b.Lath(zinc.Tint(.62f), x, y, -.05f, .13f, .075f, .06f);
        }
        // Each handle is .4 long and so crosses one locking bar, the left one that at -.28 and the
        // right one that at .8.
        foreach (float x in (ReadOnlySpan<float>)[-.44f, .64f])
        {
            b.Patch(zinc.Tint(.45f), x, .985f, -.118f, .4f, .02f);                      // underside of the handle
            b.Lath(zinc.Tint(1.1f), x, 1.004f, -.09f, .4f, .045f, .04f);
            b.Lath(Palette.Orange, x + .06f, .965f, -.1f, .07f, .1f, .045f);            // its seal
        }
    }

    // A company's sign on doors: a disc with a star, an anchor or waves.
    static void Sign(MeshBuilder b, Paint disc, Paint figure, float y, float radius, int number)
    {
        b.Spot(disc, 0, y, -.018f, radius, 24);
        if (!b.Shows(.05f)) return;
        // The scale makes the disc's radius one unit, the measure in which Figure draws.
        using (b.Place(0, y, -.024f, scale: radius)) Figure(b, disc, figure, number);
    }

    /// <summary>
    /// Draws around the origin inside a circle of radius 1, and the caller sets place and size. The
    /// remainder by 3 picks star, anchor or waves; the disc's paint matters only to the anchor.
    /// </summary>
    static void Figure(MeshBuilder b, Paint disc, Paint figure, int number)
    {
        switch (number % 3)
        {
            case 0:
                for (int point = 0; point < 5; point++)
                {
                    Vector2 tip = Around(point + .25f, 5) * .86f;
                    // Each point of the star is two triangles that share the line from the middle
                    // to the tip, one of them darker, so that it looks folded. The order of
                    // corners is swapped for the second, which keeps both running the same way
                    // round.
                    foreach (int side in LeftAndRight)
                    {
                        var aside = Around(point + .25f + side * .5f, 5) * .36f;
                        b.Decal(side > 0 ? figure : figure.Tint(.72f), 0, side > 0 ? [default, tip, aside] : [default, aside, tip]);
                    }
                }
                break;
            case 1:
                b.Spot(figure, 0, .62f, 0, .2f, 12);
                // The ring's hole is a smaller spot in the disc's colour laid on top, so it passes
                // for a hole only on a disc of that paint.
                b.Spot(disc, 0, .62f, -.01f, .1f, 8);
                b.Patch(figure, 0, -.7f, 0, .16f, 1.2f);
                b.Patch(figure, 0, .2f, -.01f, .76f, .14f);
                for (int part = 0; part < 8; part++)
                {
                    Vector2 from = Around(part + 8.5f, 17), to = Around(part + 9.5f, 17), rise = new(0, .02f);
                    b.Decal(figure, -.01f, [from * .56f + rise, from * .74f + rise, to * .74f + rise, to * .56f + rise]);
                }
                foreach (int side in LeftAndRight)
                    b.Decal(figure, -.02f, side > 0 ? [new(.46f, -.06f), new(.66f, .2f), new(.86f, -.1f)] : [new(-.46f, -.06f), new(-.86f, -.1f), new(-.66f, .2f)]);
                break;
            default:
                for (int wave = -1; wave <= 1; wave++)
                    for (int part = 0; part < 8; part++)
                    {
                        // The outer waves are shorter because the disc is narrower there.
                        // Neighbouring parts take their height from the same x, so they join
                        // without a step.
                        float half = wave == 0 ? .84f : .66f, from = (part / 4f - 1) * half, to = ((part + 1) / 4f - 1) * half;
                        b.Decal(figure, 0, [At(from, 0), At(to, 0), At(to, .19f), At(from, .19f)]);

                        Vector2 At(float x, float up) => new(x, wave * .4f - .1f + up + .09f * MathF.Sin(x * 9));
                    }
                break;
        }
    }
}
