/*
 * Builds what stands or hangs at the outer wall of a house: alcoves and what fills them, shelves,
 * carpets, tiles, windows and niches. Smaller z is further out from the wall, and flat layers are
 * set a little apart in z so that they don't flicker. Seat moves the origin up to its bench and
 * then calls one of four fillers. Small goods come from Keepsake, which picks one of eight kinds
 * by number and leaves the drawing to Card when the builder is Coarse. Calls without a paint
 * argument use b.Paint, so it is set just before them.
 */
using System;
using System.Numerics;

namespace Art;

/// What people keep at the wall of their house: a seat in the shade, goods, carpets.
static partial class CampHouses
{
    /// <summary>
    /// The width of the panel that Seat draws. Its opening is 1.14 wide, which leaves .18 of frame
    /// on either side.
    /// </summary>
    const float Cell = 1.5f;

    // An alcove in the shade: somebody's seat, a fountain, or what he has to sell.
    static void Seat(MeshBuilder b, District district, Paint wall, float height, int seed, int house)
    {
        const float foot = .46f, wide = 1.14f, deep = .2f;
        Paint frame = wall.Tint(1.14f), low = wall.Towards(shade, .5f).Tint(.76f), high = wall.Towards(ceiling, .7f).Tint(.66f);
        // From afar there is no recess, just a dark arch painted at z = -.03. Whatever belongs
        // inside must then lie in front of that, so the sign and the fillers have a negative z for
        // Distant where they otherwise sit within the .2 of depth.
        if (b.Distant)
        {
            b.Patch(frame, 0, 0, 0, Cell, height);
            b.Arch(wall.Tint(.4f), 0, foot, -.03f, wide, 1.84f);
        }
        else b.Alcove(frame, frame.Tint(1.06f), low, high, new(Cell, height), foot, new(wide, 1.84f), deep, steps: 12);
        Aged(b, district, wall, Cell, wide, seed);
        // The district's sign is painted on its back wall.
        b.Spot(district.Dado, 0, foot + 1.38f, b.Distant ? -.04f : deep - .012f, .23f, 14);
        using (b.Place(0, foot + 1.38f, b.Distant ? -.055f : deep - .026f, scale: .34f)) district.Emblem(b, frame);
        // Lasts until the method ends, so the fillers measure y from the bench, .46 above the foot
        // of the wall.
        using var _ = b.Place(0, foot, 0);
        // Seeds share a filling in pairs: 0 and 1 cushions, 2 and 3 a fountain, 4 and 5 shelves, 6
        // and 7 shutters, then over again. The house number changes the goods, not the filling.
        switch (seed / 2 % 4)
        {
            case 3: Shutters(b, district, wide); break;
            case 0: Cushions(b, district, wide, house); break;
            case 1: Fountain(b, district, frame, deep); break;
            default: Shelves(b, district, wide, seed + house); break;
        }
    }

    // He has gone home: two leaves of planks with iron bands, and his sign on a board across them.
    static void Shutters(MeshBuilder b, District district, float wide)
    {
        const float high = 1.14f, face = -.052f;
        // Tints run 1.05, .85, .95 and repeat, as i * 5 % 3 gives 0, 2, 1. Plank 2 is narrower
        // than the rest, which widens the gap beside the middle: there the two leaves meet.
        for (int i = 0; i < 6; i++) b.Patch(district.Wood.Tint(1.05f - i * 5 % 3 * .1f), (i - 2.5f) * wide / 6, -.02f, face, wide / 6 - (i == 2 ? .03f : .012f), high);
        // Lies .012 behind the planks and is what one sees through their gaps.
        b.Patch(Palette.WoodDark.Tint(.6f), 0, -.02f, face + .012f, wide, high);
        foreach (float y in (ReadOnlySpan<float>)[.16f, .92f]) b.Patch(Palette.SteelDark, 0, y, face - .014f, wide, .07f);
        // The bar is .06 deep around face - .05, so its front is at face - .08. The disc and the
        // sign after it have to stay further out than that.
        b.Slab(district.Wood.Tint(.75f), 0, .5f, face - .05f, wide + .12f, .12f, .06f);                 // bar
        b.Spot(district.OtherCloth, 0, .56f, face - .095f, .24f, 14);
        using (b.Place(0, .56f, face - .11f, scale: .36f)) district.Emblem(b, district.Cloth);
        b.Slab(district.Wood, 0, -.07f, .02f, wide + .1f, .08f, .34f);                                  // sill
    }

    static void Cushions(MeshBuilder b, District district, float wide, int house)
    {
        if (b.Distant)
        {
            foreach (int side in LeftAndRight) b.Patch(side > 0 ? district.OtherCloth : district.Cloth.Tint(1.25f), side * .3f, .06f, -.06f, .42f, .4f);
            b.Patch(district.Wood, 0, -.07f, -.08f, wide + .1f, .12f);
            return;
        }
        b.Slab(district.Wood, 0, -.07f, .02f, wide + .1f, .08f, .34f);                                  // bench
        b.Slab(district.Cloth, 0, .01f, .03f, wide - .08f, .1f, .28f);                                 // seat
        foreach (int side in LeftAndRight)
            using (b.Place(side * .35f, .1f, .07f, side * 4, -11, side * 6))
            {
                b.Paint = side > 0 ? district.OtherCloth : district.Cloth.Tint(1.25f);
                b.Block(0, 0, 0, .42f, .4f, .15f, .07f);
            }
        // Steps of 3 reach all eight kinds before one comes again, since 3 and 8 share no factor:
        // houses 0 to 3 get 0, 3, 6 and 9 % 8 = 1.
        using (b.Place(0, .11f, .06f, scale: 1.2f)) Keepsake(b, district, house * 3);
        b.Patch(district.OtherCloth.Tint(.9f), 0, .5f, .165f, wide - .2f, .3f);                         // a cloth behind the cushions
        for (int i = 0; i < 5; i++) b.Spot(district.Cloth, (i - 2) * .19f, .65f, .15f, .07f, 4);
    }

    // Before glazed tiles; its basin is full.
    static void Fountain(MeshBuilder b, District district, Paint stone, float deep)
    {
        const float tile = .24f, rim = .34f;
        b.Paint = stone.Tint(.84f);
        // Begins at -.46 to undo the height of the bench that Seat has moved to; the two numbers
        // belong together.
        b.Loft([new(-.46f, .19f, .14f), new(-.36f, .12f, .09f), new(-.1f, .12f, .09f)], b.Coarse ? 8 : 12, 0, false, false);     // its foot
        if (b.Distant)
            for (int row = 0; row < 3; row++) b.Patch(district.Stripe(row + 1), 0, rim + .04f + row * tile, -.04f, 4 * tile, tile);
        for (int i = 0; i < 12 && !b.Distant; i++)
        {
            // Adding the row, i / 4, shifts the stripes: the first column takes 0, 5, 10. With i
            // alone it would take 0, 4, 8, and with two or four colours each column would be of
            // one colour.
            var glaze = district.Stripe(i + i / 4).Tint(i % 3 == 0 ? .9f : 1) with { Grain = Grain.None, Gloss = .4f };
            b.Patch(glaze, (i % 4 - 1.5f) * tile, rim + .04f + i / 4 * tile, deep - .015f, tile - .015f, tile - .015f);
        }
        b.Paint = stone;
        // The rings climb the outside, turn inward at the height of the rim and go down again,
        // which gives the basin a thick lip. The last one is at .28, just under the water at .29.
        b.Loft([new(-.1f, .2f, .1f), new(.1f, .42f, .17f), new(rim - .08f, .52f, .2f), new(rim, .54f, .21f), new(rim, .47f, .16f), new(rim - .06f, .44f, .14f)],
            b.Coarse ? 8 : 14, 0, false, false);
        b.Pool(new(0x58A4B0, .9f), 0, rim - .05f, 0, .8f, .22f);
        b.Paint = Palette.Yellow.Tint(.75f);
        b.Hose([new(0, .78f, deep), new(0, .84f, .08f), new(0, .78f, .03f)], .026f, 5, 2);
        b.Paint = new(0xB4DCE0, .8f, Glow: .1f);
        // The jet starts at the mouth of the spout and ends at rim - .05, the same height as the
        // pool; move them together.
        b.Bar(new(0, .77f, .03f), new(0, rim - .05f, .01f), .012f, .02f, 4);
    }

    static void Shelves(MeshBuilder b, District district, float wide, int seed)
    {
        for (int shelf = 0; shelf < 2; shelf++)
        {
            float up = shelf * .66f;
            // The lower board is also the sill, so it is wider than the opening and deeper. The
            // upper one is .04 narrower and fits inside.
            b.Slab(district.Wood, 0, up - .035f, .06f, wide + (shelf == 0 ? .12f : -.04f), .06f, shelf == 0 ? .3f : .24f);
            // The four things get offsets 0, 3, 2 and 5, so no two are of one kind. At the largest
            // scale, 1.74, a thing of .3 is .52 high and still fits beneath the upper board.
            for (int i = 0; i < 2; i++)
                using (b.Place((i - .5f) * .5f, up + .025f, b.Distant ? -.04f : .06f, 0, 0, 0, 1.5f + (i + seed + shelf) % 3 * .12f)) Keepsake(b,
                    district, i * 3 + shelf * 2 + seed * 3);
        }
    }

    /// What somebody keeps by his door.
    static void Shelf(MeshBuilder b, District district, float x, int seed)
    {
        b.Slab(district.Wood, x, 1.3f, -.1f, 1, .05f, .2f);
        foreach (int side in LeftAndRight) b.Slab(district.Wood.Tint(.75f), x + side * .36f, 1.1f, -.06f, .05f, .2f, .1f);
        // Three numbers in a row are three different kinds. The scales .85, .97 and 1.09 each come
        // once, and the seed turns their order.
        for (int i = 0; i < 3; i++)
            using (b.Place(x + (i - 1) * .3f, 1.35f, -.1f, 0, 0, 0, .85f + (i + seed) % 3 * .12f)) Keepsake(b, district, i + seed);
    }

    /// Large jars and pots on a bench along a wall, a forearm deep.
    public static void Display(MeshBuilder b, District district, float wide)
    {
        b.Slab(district.Wood.Tint(1.1f), 0, .3f, -.2f, wide, .07f, .34f);
        foreach (int side in LeftAndRight) b.Slab(district.Wood.Tint(.8f), side * (wide / 2 - .12f), 0, -.2f, .1f, .3f, .3f);
        b.Patch(district.Cloth, 0, .06f, -.375f, wide * .7f, .3f);
        // One thing for each .42 of bench: a width of 2 holds 4, at -.75, -.25, .25 and .75. Below
        // .42 there are none, and the loop with its division is not entered.
        int things = (int)(wide / .42f);
        // Scales go 1.7, 2.3, 2.1, 1.9, as i * 3 % 4 gives 0, 3, 2, 1, so neighbours differ in
        // size as well as in kind.
        for (int i = 0; i < things; i++)
            using (b.Place(((i + .5f) / things - .5f) * wide, .37f, -.2f, 0, 0, 0, 1.7f + i * 3 % 4 * .2f)) Keepsake(b, district, i * 3 + district.Seed / 7);
    }

    /// <summary>
    /// Order matters: Keepsake turns a number into one of these by its remainder, so moving a name
    /// changes what stands on the shelves. A new name needs a larger divisor there, and a case both
    /// there and in Card.
    /// </summary>
    enum Kept { Jar, Plant, Lamp, Bread, Bird, Books, Jug, Slippers }

    // What one keeps on a shelf, 0.3 m high.
    static void Keepsake(MeshBuilder b, District district, int number)
    {
        // The cast keeps a negative number in range: Counter passes -2 for seed 0, which wraps to
        // 4294967294, and that leaves 6, a jug. A plain remainder would be -2 and end in the
        // default case.
        var kind = (Kept)((uint)number % 8);
        Paint brass = new(0xC89440, .5f), wicker = new(0xB88A50, .05f), bread = new(0xC88844, .05f);
        if (b.Coarse)
        {
            Card(b, district, kind, brass, wicker, bread);
            return;
        }
        const int sides = 10;
        switch (kind)
        {
            case Kept.Jar:
                // Rings give height, radius and paint from the foot up. Those at .13 and .16 come
                // twice with different paints, so the painted band begins and ends sharply.
                b.Vessel(sides, [(0, .05f, clay.Tint(.7f)), (.05f, .09f, clay.Tint(.95f)), (.13f, .11f, clay.Tint(1.1f)), (.13f, .11f, district.OtherCloth),
                    (.16f, .105f, district.OtherCloth), (.16f, .105f, clay.Tint(1.1f)), (.22f, .06f, clay), (.255f, .045f, clay.Tint(.85f)),
                        (.3f, .07f, clay.Tint(1.2f))]);
                break;
            case Kept.Plant:
                // The last ring has radius 0 and lies .005 below the rim: it closes the pot with a
                // dark surface for the leaves to grow from.
                b.Vessel(sides, [(0, .06f, district.Dado.Tint(.8f)), (.1f, .085f, district.Dado), (.1f, .095f, district.Dado.Tint(1.2f)),
                    (.13f, .095f, district.Dado.Tint(1.2f)),
                    (.125f, 0, hollow)]);
                for (int i = 0; i < 9; i++)             // the outer ones hang over its rim
                {
                    bool isOuter = i % 3 > 0;
                    var way = Symmetry.Around(i, 9) * (isOuter ? .095f : .04f);
                    // Outer leaves point mostly sideways, about .86 out to .25 up, and inner ones
                    // mostly up, .36 out to 1.1. Leaves 0, 3 and 6 are the inner ones.
                    b.Leaflet(leaf.Tint(isOuter ? .82f + i % 2 * .12f : 1.1f), new(way.X, isOuter ? .17f : .23f, way.Y), new(way.X * 3, .7f, way.Y * 3),
                        Vector3.Normalize(new(way.X * 9, isOuter ? .25f : 1.1f, way.Y * 9)), isOuter ? .15f : .17f);
                }
                break;
            case Kept.Lamp:
                Lantern(b);
                break;
            case Kept.Bread:
                b.Vessel(sides, [(0, .09f, wicker.Tint(.7f)), (.07f, .13f, wicker), (.085f, .135f, wicker.Tint(1.2f)),
                    (.07f, .11f, wicker.Tint(.5f)), (.07f, 0, wicker.Tint(.5f))]);
                // Loaves lie two by two; i / 3 is 1 for the last alone, which is raised by .05 to
                // rest on the others.
                for (int i = 0; i < 4; i++)
                    using (b.Place((i % 2 - .5f) * .1f, .09f + i / 3 * .05f, (i / 2 - .5f) * .07f, i * 50))
                        b.Vessel(8, [(-.02f, .04f, bread.Tint(.7f)), (.01f, .062f, bread), (.04f, .045f, bread.Tint(1.25f)),
                            (.05f, 0, bread.Tint(1.35f))]);
                break;
            case Kept.Bird:
                b.Vessel(sides, [(0, .09f, brass.Tint(.8f)), (.025f, .09f, brass)]);
                b.Vessel(sides, [(.275f, .03f, brass), (.3f, 0, brass.Tint(1.2f))]);
                // Each wire is two bars that share the point at .2: upright to there, then inward
                // to .3 of the radius, about .026 at .28, where the cap of .03 covers the ends.
                for (int wire = 0; wire < 9; wire++)
                {
                    var way = Symmetry.Around(wire, 9) * .085f;
                    b.Paint = brass;
                    b.Bar(new(way.X, .02f, way.Y), new(way.X, .2f, way.Y), .005f, sides: 3);
                    b.Bar(new(way.X, .2f, way.Y), new(way.X * .3f, .28f, way.Y * .3f), .005f, sides: 3);
                }
                b.Vessel(7, [(.06f, .012f, Palette.Yellow), (.09f, .034f, Palette.Yellow.Tint(1.1f)), (.125f, .02f, Palette.Yellow),
                    (.145f, .024f, Palette.Yellow), (.165f, 0, Palette.Yellow)]);
                b.Decal(Palette.Orange, -.026f, [new(-.008f, .15f), new(.008f, .15f), new(0, .135f)]);
                break;
            case Kept.Books:
                // Books are .042 thick and .045 apart, so they don't cut into each other. They
                // turn by -9, 9, 3 and -3 degrees, get narrower upwards, and show back and leaves
                // in turn.
                for (int i = 0; i < 4; i++)
                    using (b.Place(i % 2 * .02f - .01f, i * .045f, 0, i * 7 % 4 * 6 - 9))
                        Book(b, i == 3 ? clay : district.Stripe(i).Tint(.85f), .23f - i * .012f, i % 2 == 0);
                break;
            case Kept.Jug:
                b.Vessel(sides, [(0, .065f, brass.Tint(.7f)), (.02f, .04f, brass), (.08f, .09f, brass.Tint(1.1f)),
                    (.14f, .085f, brass.Tint(1.2f)), (.21f, .03f, brass),
                    (.26f, .045f, brass.Tint(1.25f)), (.3f, 0, brass)]);
                b.Paint = brass;
                b.Bar(new(.07f, .09f, 0), new(.16f, .22f, 0), .018f, .01f, 6);
                b.Hose([new(-.04f, .23f, 0), new(-.13f, .21f, 0), new(-.12f, .12f, 0), new(-.08f, .09f, 0)], .009f, 5, 3);
                break;
            default:        // their tips curl up
                foreach (int side in LeftAndRight)
                    using (b.Place(side * .055f, 0, 0, side * 6))
                    {
                        b.Paint = district.Cloth;
                        b.Block(0, 0, .02f, .08f, .05f, .17f, .02f);
                        b.Bar(new(0, .03f, -.05f), new(0, .07f, -.12f), .032f, .006f, 6);
                        b.Spot(district.OtherCloth, 0, .04f, -.1f, .016f, 8);
                        // Lies .0055 above the shoe as a dark patch, which reads as the opening
                        // for the foot.
                        b.Pool(hollow, 0, .0555f, .04f, .05f, .1f);
                    }
                break;
        }
    }

    /// 0.3 m high, of brass and glass, behind which the flame is brightest at its foot.
    public static void Lantern(MeshBuilder b)
    {
        Paint brass = new(0x9C7434, .6f), hot = new(0xFFE4A0, 0, Glow: .95f);
        // The coarse lantern keeps the height and widths of the full one, with one glowing shell
        // for glass and flame and one for the hood.
        if (b.Coarse)
        {
            b.Shell(flame, .03f, .07f, .2f, .06f, 6);
            b.Shell(brass, .2f, .09f, .29f, .012f, 6);
            return;
        }
        const int sides = 9, bars = 6;
        b.Vessel(sides, [(0, .07f, brass), (.012f, .088f, brass.Tint(1.2f)), (.03f, .08f, brass)]);
        b.Vessel(sides, [(.03f, .06f, flame with { Glow = .35f }), (.09f, .078f, hot), (.15f, .075f, flame with { Glow = .7f }),
            (.2f, .055f, new(0xE08038, 0, Glow: .3f))]);
        // The hood starts at .19 and the glass ends at .2, so the overlap hides the glass's open
        // top.
        b.Vessel(sides, [(.19f, .094f, brass.Tint(.7f)), (.2f, .096f, brass.Tint(1.25f)), (.235f, .06f, brass),
            (.262f, .03f, brass.Tint(1.2f)), (.29f, .012f, brass)]);
        b.Paint = brass;
        for (int bar = 0; bar < bars; bar++)
        {
            // At .084 the bars stand just outside the glass, which is .078 at its widest; wider
            // glass would swallow them.
            var way = Symmetry.Around(bar + .5f, bars) * .084f;
            b.Bar(new(way.X, .02f, way.Y), new(way.X, .2f, way.Y), .005f, sides: 3);
        }
    }

    // Lying: leaves between two covers. Its rounded back with golden bands looks to -z, or its leaves do.
    static void Book(MeshBuilder b, Paint cover, float wide, bool showsBack)
    {
        const float thick = .042f, board = .007f, deep = .16f, back = -deep / 2;
        // The leaves fill exactly the space between the covers, from .007 to .035, and stay back
        // from their edges.
        b.Slab(Palette.Cream.Tint(1.1f), 0, board, .002f, wide - .022f, thick - 2 * board, deep - .02f);
        foreach (float y in (ReadOnlySpan<float>)[0, thick - board]) b.Slab(cover, 0, y, 0, wide, board, deep);
        if (!showsBack)
        {
            // Thin dark lines .003 before the block of leaves, so that its edge looks like pages.
            // Within this loop, leaf is the counter and hides the paint of that name.
            for (int leaf = 1; leaf < 4; leaf++) b.Patch(Palette.Cream.Tint(.72f), 0, board + leaf * .007f, back + .009f, wide - .024f, .0018f);
            return;
        }
        b.Paint = cover.Tint(1.08f);
        // A bar as thick as the book: its radius is half of thick, so it meets both covers. The
        // golden bands are .0025 larger in radius and so stand out from it.
        b.Bar(new(-wide / 2, thick / 2, back + .004f), new(wide / 2, thick / 2, back + .004f), thick / 2, sides: 7, closed: true);
        b.Paint = new(0xD0A048, .5f);
        foreach (float at in (ReadOnlySpan<float>)[-.3f, .3f])
            b.Bar(new(at * wide - .004f, thick / 2, back + .004f), new(at * wide + .004f, thick / 2, back + .004f), thick / 2 + .0025f, sides: 7);
    }

    // The same from afar: its outline.
    static void Card(MeshBuilder b, District district, Kept kind, Paint brass, Paint wicker, Paint bread)
    {
        // The outlines keep close to the sizes that Keepsake models, about .3 high for jar, cage
        // and jug, so that little jumps when the detail changes. Whatever is changed there should
        // be changed here.
        switch (kind)
        {
            case Kept.Jar:
                b.Decal(clay, -.04f, [new(-.05f, 0), new(-.11f, .13f), new(-.045f, .25f), new(-.065f, .3f), new(.065f, .3f), new(.045f, .25f),
                    new(.11f, .13f), new(.05f, 0)]);
                break;
            case Kept.Plant:
                b.Decal(leaf, -.035f, [new(0, .1f), new(-.12f, .27f), new(-.03f, .2f), new(.01f, .34f), new(.04f, .2f), new(.12f, .25f)]);
                // Drawn .005 in front of the leaves, so the pot hides their lower ends. The basket
                // hides the loaves in the same way.
                b.Patch(district.Dado, 0, 0, -.04f, .16f, .13f);
                break;
            case Kept.Lamp:
                b.Patch(flame with { Glow = .8f }, 0, 0, -.04f, .14f, .2f);
                b.Decal(Palette.SteelDark, -.045f, [new(-.09f, .2f), new(0, .3f), new(.09f, .2f)]);
                break;
            case Kept.Bread:
                b.Patch(bread, 0, .05f, -.035f, .18f, .1f);
                b.Patch(wicker, 0, 0, -.04f, .26f, .085f);
                break;
            case Kept.Bird:
                b.Decal(brass.Tint(.7f), -.04f, [new(-.085f, 0), new(-.085f, .2f), new(0, .3f), new(.085f, .2f), new(.085f, 0)]);
                break;
            case Kept.Books:
                // Two thick books stand for four: 2 * .09 is as high as 4 * .045.
                for (int i = 0; i < 2; i++) b.Patch(i == 1 ? clay : district.Stripe(i).Tint(.85f), 0, i * .09f, -.08f, .22f, .085f);
                break;
            case Kept.Jug:
                b.Decal(brass, -.04f, [new(-.05f, 0), new(-.09f, .12f), new(-.03f, .22f), new(0, .3f), new(.03f, .22f), new(.15f, .22f),
                    new(.09f, .1f), new(.05f, 0)]);
                break;
            default:
                b.Patch(district.Cloth, 0, 0, -.08f, .18f, .05f);
                break;
        }
    }

    /// Hung out to air.
    static void Carpet(MeshBuilder b, District district, float x, int pattern)
    {
        b.Slab(district.Wood, x, 2.42f, -.07f, 1.2f, .06f, .06f);                                   // pole
        // Reaches up to 2.45, behind the front of the pole, which hides its upper edge. The
        // smaller carpet lies .015 further out, and the figures at -.12 before both.
        Folded(b, district.Cloth, x, .95f, -.075f, 1, 1.5f);
        Folded(b, district.OtherCloth, x, 1.08f, -.09f, .78f, 1.24f);
        Paint figure = district.Cloth.Tint(1.05f);
        // The mask keeps the last two bits, so a negative pattern also lands on 0 to 3: -1 gives
        // 3.
        switch (pattern & 3)
        {
            case 0:
                // Three diamonds, at 1.4, 1.7 and 2. Each is .26 high, which leaves .04 between
                // them.
                for (float y = 1.4f; y < 2.1f; y += .3f)
                    b.Decal(figure, -.12f, [new(x - .18f, y), new(x, y - .13f), new(x + .18f, y), new(x, y + .13f)]);
                break;
            case 1:     // a sun
                b.Spot(figure, x, 1.7f, -.12f, .22f, 12);
                b.Spot(district.OtherCloth, x, 1.7f, -.135f, .12f, 10);
                foreach (int end in LeftAndRight) b.Patch(figure, x, 1.68f + end * .37f, -.12f, .4f, .05f);
                break;
            case 2:     // waves
                // Four chevrons, each of two mirrored slanting bands that meet at x. A band is .08
                // high and the next one begins .22 above it.
                for (int i = 0; i < 4; i++)
                    for (int half = -1; half <= 1; half += 2)
                        b.Decal(figure, -.12f, [new(x, 1.3f + i * .22f), new(x, 1.38f + i * .22f), new(x + half * .26f, 1.5f + i * .22f),
                            new(x + half * .26f, 1.42f + i * .22f)]);
                break;
            default:    // the district's sign
                using (b.Place(x, 1.7f, -.12f, scale: .56f)) district.Emblem(b, figure);
                break;
        }
    }

    // Glazed ones in the wall, three by three.
    static void Tiles(MeshBuilder b, District district, float x)
    {
        const float tile = .3f, mortar = -.02f, proud = .035f;
        b.Patch(district.Wall.Tint(.8f), x, 1.24f, mortar, tile * 3 + .12f, tile * 3 + .12f);
        // The laths lie at one edge and are turned about the middle of the panel. Level ones are
        // 1.08 long and upright ones .93, so that these fit between them instead of overlapping at
        // the corners. The one turned by 180 is on top and lighter.
        if (!b.Coarse)
            foreach (int turn in AllRound)                                                                  // a moulded frame
                using (b.Place(x, 1.3f + tile * 1.5f, 0, 0, 0, turn))
                    b.Lath(district.Wall.Tint(turn == 180 ? 1.2f : 1.1f), 0, -tile * 1.5f - .09f, 0, tile * 3 + (turn % 180 == 0 ? .18f : .03f), .075f, .07f);
        for (int i = 0; i < 9; i++)
        {
            float at = x + (i % 3 - 1) * tile, up = 1.3f + i / 3 * tile;
            // Leaves tiles 0, 2, 4, 6 and 8, a chequer with the panel behind showing between them.
            if (b.Distant && i % 2 == 1) continue;
            Paint glaze = district.Stripe(i).Tint(.94f + i * 5 % 3 * .06f) with { Gloss = .5f, Grain = Grain.None };
            // Tile 2 is the last of the lowest row. The broken outline lies at the height of the
            // whole tile's face, mortar - proud, and skips the boss.
            if (i == 2 && !b.Coarse && !district.IsTidy)                                                    // half of one has come off
            {
                b.Decal(glaze, mortar - proud, [new(at - .14f, up + .01f), new(at + .14f, up + .01f),
                    new(at + .08f, up + .13f), new(at - .02f, up + .12f), new(at - .14f, up + .2f)]);
                continue;
            }
            b.Glazed(glaze, at, up + .008f, mortar, tile - .016f, proud);
            if (!b.Coarse) b.Boss(district.Stripe(i + 1) with { Gloss = .5f, Grain = Grain.None }, at, up + tile / 2, mortar - proud - .004f, tile * .3f, .03f);
        }
    }

    // Cloth that hangs in shallow folds, of which each has a lit side and a shaded one; dark below its pole, pale where it has hung in the sun.
    static void Folded(MeshBuilder b, Paint cloth, float x, float y, float z, float w, float h)
    {
        if (b.Coarse)
        {
            b.Patch(cloth, x, y, z, w, h);
            return;
        }
        const float fold = .125f;
        // Rounds to whole folds and then shares out the width: 1 gives 8 folds of .125, .78 gives
        // 6 of .13.
        int columns = (int)MathF.Round(w / fold);
        for (int i = 0; i < columns; i++)
        {
            float left = x + (i / (float)columns - .5f) * w, right = left + w / columns, high = y + h, middle = high - .2f;
            int way = i % 2 * 2 - 1;
            // Shades match where columns meet: column 0 goes from .86 to 1.08 and column 1 from
            // 1.08 back to .86. The cloth itself is flat at z; these tints and the tilted normals
            // make the folds.
            Paint from = cloth.Tint(way > 0 ? 1.08f : .86f), to = cloth.Tint(way > 0 ? .86f : 1.08f);
            Vector3 facing = Vector3.Normalize(new(way * .3f, 0, -1));
            b.Blend(facing, (new(left, y, z), from), (new(right, y, z), to), (new(right, middle, z), to), (new(left, middle, z), from));
            // The top .2 darkens to .6 under the pole. It shares its lower corners and their
            // paints with the piece below, so no seam shows; h has to be more than .2 for that.
            b.Blend(facing, (new(left, middle, z), from), (new(right, middle, z), to), (new(right, high, z), to.Tint(.6f)), (new(left, high, z), from.Tint(.6f)));
        }
    }

    // A tall window, its shutters thrown open, over a trough of flowers.
    static void Casement(MeshBuilder b, District district, int seed)
    {
        const float wide = .84f, high = 1.18f, foot = 1.14f, trough = .26f;
        b.Patch(district.Wall.Tint(1.16f), 0, foot - .06f, -.02f, wide + .24f, high + .2f);
        Vector3 low = new(-wide / 2, foot, -.034f), across = new(wide, 0, 0), up = new(0, high, 0);
        Paint lamplit = new(0xA8683C, .02f, Glow: .12f);
        // A flat pane, lamplit at its foot and fading to the ceiling's paint above, stands for the
        // room. Lamp, curtains and bars follow at z from -.038 to -.05, each in front of the last.
        b.Blend(-Vector3.UnitZ, (low, lamplit), (low + across, lamplit), (low + across + up, ceiling), (low + up, ceiling));
        if (!b.Distant) b.Spot(flame with { Glow = .8f }, 0, foot + high * .5f, -.038f, .07f, 8);         // the lamp on its table
        foreach (int side in LeftAndRight)                                                              // curtains
            b.Decal(district.OtherCloth.Tint(side > 0 ? 1 : .92f), -.042f, [new(side * wide / 2, foot), new(side * wide / 2, foot + high), new(side * .06f, foot + high),
                new(side * wide * .34f, foot + high * .42f), new(side * wide * .28f, foot)]);
        b.Slab(district.Wood.Tint(1.2f), 0, foot, -.05f, .06f, high, .03f);
        b.Slab(district.Wood.Tint(1.2f), 0, foot + high * .6f, -.05f, wide, .06f, .028f);
        foreach (int side in LeftAndRight)
        {
            // The leaves are .42 wide, so their inner edges are .3 - .21 = .09 beyond the opening
            // and cover the outer edge of the frame.
            float x = side * (wide / 2 + .3f);
            b.Slab(district.Wood, x, foot - .02f, -.05f, .42f, high + .08f, .06f);
            for (int i = 0; i < 5 && !b.Distant; i++) b.Patch(district.Wood.Tint(.6f), x, foot + .1f + i * .22f, -.086f, .3f, .06f);
        }
        b.Slab(district.Cloth.Tint(1.1f), 0, foot - trough - .06f, -.14f, wide + .5f, trough, .3f);
        var chance = new Random(seed);
        // Near by four tufts stand .32 apart. From afar the step of 3 leaves numbers 0 and 3,
        // moved in to -.3 and .3 by the smaller spacing.
        for (int i = 0; i < 4; i += b.Distant ? 3 : 1)
        {
            float x = (i - 1.5f) * (b.Distant ? .2f : .32f);
            b.Tuft(leaf.Tint(1.1f + i % 2 * .14f), new(x, foot - .05f, -.17f), .25f, chance, .8f);
            b.Paint = i % 2 == 0 ? Palette.Cream : new(0xD86C7C, .1f);
            // The middle blossom hangs lowest and furthest out, at -.39, and its neighbours sit
            // .06 higher and nearer. All three are in front of the trough, whose face is at -.29.
            for (int k = -1; k <= 1 && !b.Distant; k++)         // around the leaves, so that from beside them too one sees flowers
                b.Blossom(new(x + k * .12f, foot + (k == 0 ? .01f : .07f), k == 0 ? -.39f : -.33f), Vector3.Normalize(new(k * 1.1f, .6f, -1)), .055f);
        }
    }

    static void Niche(MeshBuilder b, District district, int seed)
    {
        // The niche is painted, not cut into the wall: three arches, .67, .55 and .46 wide, each a
        // little further out, leave two borders around a dark middle.
        b.Arch(district.Cloth, 0, 1.04f, -.012f, .67f, 1.04f);                                         // painted around it, as a door's frame is
        b.Arch(district.Wall.Tint(1.12f), 0, 1.06f, -.024f, .55f, .94f);
        b.Spot(district.Cloth, 0, 2.4f, -.012f, .19f, 12);
        using (b.Place(0, 2.4f, -.024f, scale: .26f)) district.Emblem(b, district.Wall.Tint(1.12f));
        for (int i = -2; i <= 2 && !b.Coarse; i++)
            b.Decal(district.Wall.Tint(1.1f), -.012f, [new(i * .2f, .62f), new(i * .2f + .07f, .72f), new(i * .2f, .82f), new(i * .2f - .07f, .72f)]);
        b.Arch(district.Wall.Towards(shade, .6f).Tint(.7f), 0, 1.16f, -.04f, .46f, .78f);
        b.Slab(district.Wood, 0, 1.1f, -.06f, .7f, .08f, .14f);
        // Stands on the board, whose top is at 1.1 + .08 = 1.18.
        using (b.Place(0, 1.18f, -.07f, scale: 1.25f)) Keepsake(b, district, seed);
    }
    // A window that he sells from, under the cloth of his roof.
    static void Counter(MeshBuilder b, District district, int seed)
    {
        const float top = 1.06f;
        b.Arch(district.Cloth, 0, top - .06f, -.012f, .68f, 1.16f);                                    // painted around it
        // The dark arch passes for the room behind. It starts at top, level with the upper side of
        // the board, so the goods seem to stand in the window.
        b.Arch(district.Wall.Towards(shade, .75f).Tint(.55f), 0, top, -.024f, .54f, 1);
        b.Slab(district.Wood, 0, top - .07f, -.1f, .8f, .07f, .26f);
        foreach (int side in LeftAndRight) b.Slab(district.Wood.Tint(.75f), side * .3f, top - .27f, -.05f, .05f, .2f, .14f);       // its brackets
        // The two numbers differ by 4, so the two things are never of one kind. For seed 1 they
        // are 1 and 5, a plant and books.
        foreach (int side in LeftAndRight)
            using (b.Place(side * .17f, top, -.09f, scale: 1.15f)) Keepsake(b, district, seed * 3 + side * 2);
        b.Spot(district.OtherCloth, 0, .55f, -.012f, .2f, 14);
        using (b.Place(0, .55f, -.026f, scale: .3f)) district.Emblem(b, district.Cloth);
    }
}
