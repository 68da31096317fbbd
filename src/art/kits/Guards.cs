/*
 * Registers four kinds of low cover by name and builds them from one scheme. Pair lays a foot for
 * each of the two halves, then reads the mark: a half that is named gets its kind's block, the
 * other gets a stump with debris. The block builders work in the half's own space, centred on x =
 * 0, starting at Foot and ending around y = 1.2. Mud and Firebricks share the brickwork of
 * Courses, and layers on a face are stepped outwards by a few millimetres so that they do not
 * flicker.
 */
using System;
using System.Numerics;
using static Art.Footing;

namespace Art;

/// Low cover of two blocks that can be shot away one by one, each on a foot that stays; each map has it in what it is built of itself.
/// The mark holds "L" and "R" for the blocks that are whole. They fill 2 x 1.2 x 0.5 m.
static class Guards
{
    /// <summary>
    /// Foot is where each block starts and where bars and bricks are measured from. Width is less
    /// than the pitch of 1 between halves, so a gap of .04 shows between two whole blocks.
    /// </summary>
    const float Foot = .2f, Width = .96f;

    static readonly Paint fired = FoundryKit.Firebrick with { Rgb = 0xA47048 };

    static readonly Paint painted = new(0x3F6E78, .25f, Grain.Concrete, .8f);

    /// <summary>
    /// The names are the keys under which the shapes are looked up, so they must match what the
    /// maps use. Each entry passes its block as a callback that gets 'L' or 'R', and only the
    /// concrete one asks for reinforced stumps.
    /// </summary>
    public static void Register()
    {
        Shapes.Add("Props/Guard", Standing((b, o) => Pair(b, o.Mark, Palette.Concrete,
            side => Concrete(b, o.PaintOr(painted), side == 'L' ? "07" : "08"), true)));
        Shapes.Add("Props/MudGuard", (b, o) => Pair(b, o.Mark, o.PaintOr(Palette.Stone), side => Mud(b, o.PaintOr(Palette.Stone), side)));
        Shapes.Add("Props/FireGuard", Standing((b, o) => Pair(b, o.Mark, fired, side => Firebricks(b, side))));
        Shapes.Add("Props/GardenGuard", Standing((b, o) => Pair(b, o.Mark, OldTownKit.Granite, _ => GardenWall(b))));
    }

    /// <summary>
    /// The letters are matched exactly, capitals only: "LR" gives two blocks, "R" a stump on the
    /// left, and an empty mark two stumps. A null mark throws.
    /// </summary>
    static void Pair(MeshBuilder b, string standing, Paint paint, Action<char> build, bool isReinforced = false)
    {
        foreach (var (side, x) in (ReadOnlySpan<(char, float)>)[('L', -.5f), ('R', .5f)])
            using (b.Place(x, 0, 0))
            {
                b.Paint = paint.Tint(.86f);
                b.Block(0, 0, 0, .985f, Foot, .5f, .03f);
                if (standing.Contains(side)) build(side);
                else Stump(b, paint, isReinforced);
            }
    }

    static void Stump(MeshBuilder b, Paint paint, bool isReinforced)
    {
        PropKit.Debris(b, paint, 1.1f, .14f);
        if (!isReinforced) return;
        b.Paint = Palette.SteelDark;
        // Three bent bars rise from the foot and spread as they go, ending at .43, .5 and .57,
        // well below a whole block.
        for (int i = -1; i <= 1; i++) b.Bar(new(i * .3f, Foot, 0), new(i * .36f, .5f + i * .07f, .08f * i + .05f), .012f, sides: 5);
    }

    /// Cast with a skirt that turns wheels away, painted so that drivers see it, and rubbed bare again where they did not.
    static void Concrete(MeshBuilder b, Paint field, string number)
    {
        const float face = -.185f, low = .47f;
        Paint bare = Palette.Concrete.Tint(1.04f);
        b.Paint = bare.Tint(.94f);
        b.Block(0, Foot, 0, Width, .24f, .48f, .03f, 1, .8f);
        b.Edge = bare.Tint(1.16f);
        b.Paint = bare;
        // Starts .01 inside the skirt, so no slit shows, and ends at .43 + .77 = 1.2. Its depth is
        // twice face, which keeps the painted layers on its surface.
        b.Block(0, .43f, 0, Width, .77f, -2 * face, .045f);
        // Edge stays on the builder like Paint, so it is cleared here or later blocks would take
        // the light edge too.
        b.Edge = null;
        b.BothSides(_ =>
        {
            // The hazard band starts at .93, just where the field ends: low + .46. Field and band
            // are .005 off the wall, number and bare spots .011, the crack .017 and more; keep
            // this order when adding a layer.
            using (b.Place(-.43f, .93f, face - .005f)) Markings.Hazard(b, .86f, .2f, .21f);
            if (b.Coarse) b.Patch(field, 0, low, face - .005f, .86f, .46f);
            else b.Stained(field, field, field.Tint(.62f), 0, low, face - .005f, .86f, .46f, 3, number[1]);
            b.Words(Palette.Cream, number, -.1f, .7f, face - .011f, .25f);
            foreach (int side in LeftAndRight) b.Patch(Palette.Black, side * .25f, .05f, -.256f, .22f, .09f);              // for the forks that set it down
            // Leaves only the callback for this face; the free end below is still built in the
            // coarse version.
            if (b.Coarse) return;
            b.Decal(bare, face - .011f, [new(-.43f, low), new(-.12f, low), new(-.2f, low + .05f), new(-.32f, low + .06f), new(-.38f, low + .15f),
                new(-.43f, low + .17f)]);
            b.Decal(bare.Tint(1.1f), face - .011f, [new(.2f, 1.13f), new(.26f, 1.05f), new(.36f, 1.07f), new(.43f, .97f),
                new(.43f, 1.13f)]);                                                                                           // chipped corner
            Crack(b, bare, face - .017f);
        });
        // Turns the end that faces away from the other block to the front: -x for "07", +x
        // otherwise. The wall's end is at Width / 2 = .48, so -.485 lies just outside it.
        using (b.Place(0, 0, 0, number == "07" ? 90 : -90))            // its free end
        {
            using (b.Place(-.15f, .93f, -.485f)) Markings.Hazard(b, .3f, .2f, .15f);
            b.Patch(field.Tint(.9f), 0, low, -.485f, .3f, .46f);
        }
        if (b.Coarse) return;
        b.Slab(Palette.SteelDark, 0, 1.18f, 0, .3f, .026f, .16f);                                                             // by this it is lifted
        b.Paint = Palette.SteelBright;
        b.Hose([new(-.08f, 1.2f, 0), new(-.07f, 1.27f, 0), new(.07f, 1.27f, 0), new(.08f, 1.2f, 0)], .016f, 5, 2);
    }

    // By it one sees that the block will give way. Its lower lip catches the light.
    static void Crack(MeshBuilder b, Paint bare, float wall)
    {
        ReadOnlySpan<Vector2> way = [new(.3f, 1.06f), new(.2f, .9f), new(.29f, .78f), new(.17f, .64f), new(.22f, .55f), new(.12f, .47f)];
        // Two passes along the same path: a light one shifted sideways by .014, then the dark one
        // .005 in front, which leaves the light one showing at one edge only.
        foreach (var (paint, aside, z) in (ReadOnlySpan<(Paint, float, float)>)[(bare.Tint(1.15f), .014f, wall), (bare.Tint(.3f), 0, wall - .005f)])
            for (int i = 1; i < way.Length; i++)
            {
                Vector2 from = way[i - 1] + new Vector2(aside, 0), to = way[i] + new Vector2(aside, 0);
                // The crack thins on its way down, from .015 to .007 half width. Each piece ends
                // at 85% of its start, close to where the next begins: .0128 against .013.
                float wide = .017f - i * .002f;
                b.Decal(paint, z, [from - new Vector2(wide, 0), from + new Vector2(wide, 0), to + new Vector2(wide * .85f, 0), to - new Vector2(wide * .85f, 0)]);
            }
    }

    /// Sun-dried bricks; the plaster has come off but for a patch.
    static void Mud(MeshBuilder b, Paint paint, char side)
    {
        // Half the bricks' depth of .4 in Courses. The coarse plaster is a flat shape .03 in front
        // of it, with the same outline as the solid one.
        const float wall = .2f, thick = .03f;
        Courses(b, paint, paint.Tint(.5f), side);
        b.BothSides(_ =>
        {
            ReadOnlySpan<Vector2> plaster = side == 'L'
                ? [new(-.47f, .78f), new(-.3f, .7f), new(-.12f, .8f), new(.1f, .76f), new(.2f, .94f), new(.12f, 1.1f), new(-.2f, 1.16f), new(-.47f, 1.14f)]
                : [new(.05f, .28f), new(.3f, .24f), new(.47f, .3f), new(.47f, .86f), new(.32f, .8f), new(.2f, .62f), new(.02f, .56f), new(-.06f, .4f)];
            if (b.Coarse) b.Decal(paint.Tint(1.16f), -wall - thick, plaster);
            else using (b.Place(0, 0, -wall)) b.Profile(paint.Tint(1.16f), thick * 2, plaster, .012f);
        });
    }

    /// For the next lining of a furnace, held by two bands of steel. A striped board closes the stack's end: from there it would be a pale post.
    static void Firebricks(MeshBuilder b, char side)
    {
        Courses(b, fired, FoundryKit.Soot, side);
        foreach (int end in LeftAndRight) b.Slab(FoundryKit.DarkIron, end * .27f, Foot, 0, .06f, 1.006f, .43f);
        // The left block's free end is at -x, the right one's at +x; the same sign sets both place
        // and turn, so that the board's front faces outwards.
        int outwards = side == 'L' ? -1 : 1;
        using (b.Place(outwards * .478f, 0, 0, outwards * -90))
        {
            b.Slab(FoundryKit.DarkIron, 0, .02f, 0, .5f, 1.18f, .03f);
            b.Stripes(0, .08f, -.021f, .42f, .21f);
            b.Stripes(0, .93f, -.021f, .42f, .21f);
            b.Patch(Palette.Cream, 0, .38f, -.021f, .4f, .46f);
            b.Words(FoundryKit.Soot, "FIRE", 0, .69f, -.028f, .12f);
            b.Words(FoundryKit.Soot, "BRICK", 0, .51f, -.028f, .1f);
        }
        // The label stands .016 off the bricks, just clear of the steel bands at .215, and fits
        // between them.
        b.BothSides(_ =>
        {
            b.Patch(Palette.Cream, 0, .62f, -.216f, .3f, .22f);
            b.Words(FoundryKit.Soot, side == 'L' ? "1600" : "A1", 0, .73f, -.222f, .08f);
        });
    }

    /// <summary>
    /// The side's letter arrives as the seed, so the two halves differ while each looks the same at
    /// every build.
    /// </summary>
    static void Courses(MeshBuilder b, Paint paint, Paint mortar, int seed)
    {
        const int courses = 6;
        const float course = 1f / courses;
        var chance = new Random(seed);
        // A core smaller than the brickwork in length, height and depth. It shows only through the
        // gaps of about .017 left between bricks and so reads as mortar.
        b.Slab(mortar, 0, Foot, 0, .94f, .98f, .36f);
        for (int row = 0; row < courses; row++)
        {
            // Even rows have their joint in the middle; odd ones shift it by .14 to .2 and add a
            // second at .26, so joints do not line up from row to row. Six courses of 1/6 from
            // Foot end at 1.2.
            float joint = row % 2 == 0 ? 0 : chance.Between(-.2f, -.14f), y = Foot + row * course;
            if (b.Coarse)
            {
                // From afar a row is one slab, and three shades in turn, .86, .95 and 1.04, keep
                // the rows apart.
                b.Slab(paint.Tint(.86f + row % 3 * .09f), 0, y, 0, .96f, course - .018f, .4f);
                continue;
            }
            ReadOnlySpan<(float From, float To)> bricks = row % 2 == 0 ? [(-.48f, 0), (0, .48f)] : [(-.48f, joint), (joint, .26f), (.26f, .48f)];
            foreach (var (from, to) in bricks)
            {
                b.Paint = paint.Tint(chance.Between(.82f, 1.14f));
                b.Block((from + to) / 2, y, chance.Within(.01f), to - from - .018f, course - .016f, .4f, .018f);
            }
        }
    }

    /// A piece of a garden's wall: grey bricks between stone posts, a lattice to look through, and tiles on top.
    static void GardenWall(MeshBuilder b)
    {
        const float thick = .32f, face = -thick / 2;
        Paint stone = OldTownKit.Granite, tiles = OldTownKit.Jade.Tint(.92f);
        b.Upright(OldTownKit.GreyBrick.Tint(1.06f), 0, Foot, 0, Width - .1f, .82f, thick);
        // The posts end flush with Width and cover the ends of the brick wall, which reaches .43
        // while they begin at .34.
        foreach (int side in LeftAndRight) b.Upright(stone.Tint(1.04f), side * (Width / 2 - .07f), Foot, 0, .14f, .82f, thick + .06f);
        b.BothSides(_ =>
        {
            using (b.Place(0, .61f, face, scale: .62f)) b.AirBrick(stone.Tint(1.12f), OldTownKit.Tile.Tint(.9f), OldTownKit.Slate.Tint(.5f), 0, 0, 0, .72f, .72f);
        });
        b.Paint = stone.Tint(1.1f);
        // Sits .02 down into wall and posts, which end at 1.02, and carries the roof at 1.07.
        b.Block(0, 1, 0, Width + .02f, .07f, .46f, b.Coarse ? 0 : .015f);
        b.Paint = tiles.Tint(.86f);
        b.Plate([new(-.25f, 1.07f), new(0, 1.19f), new(.25f, 1.07f)], Width, 0);
        // The plain gable above is already closed, so the coarse version can do without round
        // tiles and ridge.
        if (b.Coarse) return;
        for (int tile = 0; tile < 5; tile++)                            // round ones over the joints of the flat
            foreach (int slope in LeftAndRight)
            {
                b.Paint = tiles.Tint(1.1f + tile % 2 * .08f);
                float x = (tile - 2) * .2f;
                b.Bar(new(x, 1.08f, slope * .26f), new(x, 1.185f, 0), .034f, sides: 5, closed: true);
            }
        b.Paint = tiles;
        b.Bar(new(-Width / 2, 1.18f, 0), new(Width / 2, 1.18f, 0), .045f, sides: 6, closed: true);
    }
}
