/*
 * Builds the meshes of harbour cargo: a propeller shaft, tubs of fish, an opened crate with a
 * ship's wheel, a crate under a sheet and a lashed bundle. Each public method draws one piece into
 * the MeshBuilder it is handed, taking pallets and crates from DockCargo and adding its own parts
 * on top. The builder carries the state they share: the current Paint, the placement that Place
 * sets until its using ends, and Coarse, which asks for the cheap shape seen from afar. Parts on a
 * flat face are set a few millimetres apart in z, with -z pointing out of the face, so a part
 * moved in depth can vanish behind its neighbour.
 */
using System;
using System.Numerics;

namespace Art;

/// What ships bring and need, to hide behind: it says that this hall stands at a harbour. Low pieces are 2 x 1.2 x 0.8 m.
static class DockShip
{
    /// <summary>
    /// These are shared between pieces: bronze serves the shaft's bearings and the wheel's
    /// fittings, canvas the shaft's wrapping and Cargo's sheet, and rope the shaft, Cargo and the
    /// lashed bundle. A change for one shows on the others.
    /// </summary>
    static readonly Paint
        turned = Palette.SteelBright with { Rgb = 0x808C92, Gloss = .8f },
        bronze = new(0xA06C30, .6f, Grain.Scratches, .4f),
        canvas = Palette.Sack with { Rgb = 0x988C74 },
        cradle = Palette.Blue with { Rgb = 0x3E6276, Grain = Grain.Wood, Rough = .6f },
        rope = new(0x6C5A40, .05f, Grain.Cloth, .5f),
        brine = new(0x7098AC, .5f, Grain.Ice, .3f), ice = new(0xCCE4F0, .7f);

    /// <summary>
    /// Indexed by column in Catch, so it needs at least as many entries as there are tubs across.
    /// </summary>
    static readonly Paint[] tubs = [new(0x2C6C98, .35f, Grain.Scratches, .3f), new(0xC4CCC8, .35f, Grain.Scratches, .3f), new(0x2C6C98, .35f, Grain.Scratches, .3f)];

    /// A length of a propeller's shaft, bolted to nothing yet: bright where it turns in its bearings, wrapped where it must not rust.
    public static void Shaft(MeshBuilder b)
    {
        // The flange's underside lies at .81 - .385 = .425, below the cradle's top at .58, so the
        // shaft rests sunk in its bed and not on it.
        const float axis = .81f, flange = .385f, radius = .335f, bed = .58f;
        b.Slab(cradle, 0, .1f, 0, 1.94f, bed - .1f, .72f);
        foreach (int end in LeftAndRight)
        {
            b.Chunk(DockCargo.Batten.Tint(.9f), end * .66f, 0, 0, .26f, bed + .1f, .8f);            // chocks
            b.Slab(DockCargo.Batten.Tint(.7f), 0, 0, end * .3f, 2, .12f, .18f);                     // runners
        }
        b.BothSides(_ =>
        {
            // The cradle is .72 deep, so its face lies at -.36; the words stand .008 before it and
            // the line below them .006.
            b.Words(Palette.Cream, "SHAFT 2", 0, .33f, -.368f, .135f);
            b.Patch(cradle.Tint(.6f), 0, bed - .05f, -.366f, 1, .03f);
            // Tilted about the shaft's own axis, so that the words sit on the upper curve of the
            // wrapping. That is radius + .034 thick at most, and the words float .008 outside it.
            using (b.Place(0, axis, 0, 0, 38)) b.Words(cradle.Tint(.8f), "KEEP DRY", 0, -.04f, -radius - .042f, .075f);
        });
        using var _ = b.Place(-1, axis, 0, 0, 0, -90);      // y runs along it
        Paint dull = turned.Tint(.6f), tarred = canvas.Tint(.62f);
        const int sides = 24;
        // Each point is a distance along the shaft, a radius and a paint. Where a distance comes
        // twice, the radius or the paint changes in a sharp step there instead of over a length.
        // The five vessels mirror each other about the middle at 1, so a change at one end needs
        // its twin at the other.
        b.Vessel(sides, [(0, flange, turned), (.1f, flange, turned), (.1f, flange, dull), (.1f, radius - .03f, dull),
            (.1f, radius - .03f, turned), (.3f, radius - .03f, turned)]);
        b.Vessel(sides, [(.3f, radius - .03f, bronze.Tint(.7f)), (.3f, radius, bronze.Tint(1.2f)), (.3f, radius, bronze), (.62f, radius, bronze)]);
        // The wrapping runs from .6 to 1.4 and so laps .02 over each bearing, which leaves no gap.
        // Its tone swings between .88 and 1.12 in a spiral; the angle is multiplied by a whole
        // number so that the pattern meets itself where Atan2 jumps.
        b.Vessel(sides, [(.6f, radius, tarred), (.62f, radius + .03f, canvas.Tint(1.15f)), (1, radius + .034f, canvas), (1.38f, radius + .03f, canvas.Tint(1.15f)),
            (1.4f, radius, tarred)], tone: at => 1 + .12f * MathF.Sin(at.Y * 40 + MathF.Atan2(at.X, at.Z) * 2));
        b.Vessel(sides, [(1.38f, radius, bronze), (1.7f, radius, bronze), (1.7f, radius, bronze.Tint(1.2f)), (1.7f, radius - .03f, bronze.Tint(.7f))]);
        b.Vessel(sides, [(1.7f, radius - .03f, turned), (1.9f, radius - .03f, turned), (1.9f, radius - .03f, dull), (1.9f, flange, dull), (1.9f, flange, turned),
            (2, flange, turned)]);
        // From afar the ropes and the dressed end faces are left out. The placement opened above
        // still ends here, as its using covers the whole method.
        if (b.Coarse) return;
        // The ropes stand .011 proud of the canvas at its thickest, and in pairs at equal
        // distances from the middle.
        foreach (float at in (ReadOnlySpan<float>)[.67f, .74f, 1.26f, 1.33f])
            b.Ring(rope, at - .025f, .05f, radius + .045f, radius + .045f, sides);
        foreach (int end in LeftAndRight)
            using (b.Place(0, end > 0 ? 2 : 0, 0, 0, end * 90))
            {
                // Turned on a lathe: a bright seat that the next length is centred on, a groove about it, and the holes for its bolts. It is hollow.
                b.Paint = turned;
                // Turned again so that the vessel's y points out of the end face. A height of .012
                // in the profile is therefore z = -.012 for the bolts and the mark, which must lie
                // further out than that to be seen.
                using (b.Place(0, 0, 0, 0, -90))
                    b.Vessel(sides, [(0, flange, turned.Tint(1.2f)), (.012f, flange - .014f, turned.Tint(1.1f)), (.012f, .2f, turned.Tint(.8f)),
                        (.012f, .2f, dull.Tint(.45f)), (.012f, .188f, dull.Tint(.45f)), (.012f, .188f, turned.Tint(1.25f)), (.03f, .178f, turned.Tint(1.3f)),
                        (.03f, .12f, turned.Tint(.95f)), (.03f, .12f, bronze.Tint(.5f)), (0, .112f, Palette.Black), (0, 0, Palette.Black)]);
                for (int bolt = 0; bolt < 8; bolt++)
                {
                    // The half step puts the holes to either side of the axes. At .285 from the
                    // centre, with rims of .042, they keep to the flat ring between .2 and .371.
                    var at = Around(bolt + .5f, 8) * .285f;
                    // The bright disc is larger than the hole and hangs .004 lower, so .011 of it
                    // shows below the black and just .003 above: a lit lower lip.
                    b.Spot(turned.Tint(1.3f), at.X, at.Y - .004f, -.0165f, .042f, 10);
                    b.Spot(Palette.Black, at.X, at.Y, -.021f, .035f, 10);
                }
                using (b.Place(0, 0, -.036f, 0, 0, 12)) b.Patch(Palette.Yellow, -.25f, .02f, .02f, .1f, .06f);      // the inspector's
            }
    }

    /// The night's catch in tubs, three wide and four high; the upper ones stand open.
    public static void Catch(MeshBuilder b)
    {
        const int rows = 4, across = 3;
        // The pallet's height is taken off first, so that pallet and four rows together come to
        // 1.2.
        const float wide = 2f / across, high = (1.2f - DockCargo.PalletHeight) / rows;
        DockCargo.Pallet(b, 2, .8f);
        // A fixed seed gives the same load at each build. Tub draws from this same sequence, so
        // one more or one fewer draw in it changes the tubs that come after.
        var chance = new Random(4);
        for (int column = 0; column < across; column++)
            for (int row = 0; row < rows; row++)
                using (b.Place((column - 1) * wide, DockCargo.PalletHeight + row * high, 0, b.Coarse ? 0 : chance.Within(1.2f)))
                    Tub(b, tubs[column].Tint(.88f + (row * 2 + column) % 3 * .08f), wide - .014f, high, row == rows - 1, chance);
    }

    static void Tub(MeshBuilder b, Paint paint, float wide, float high, bool isOpen, Random chance)
    {
        const float deep = .79f, rim = .05f;
        b.Paint = paint;
        b.Block(0, 0, 0, wide - .07f, high - rim, deep - .06f, 0, 1.06f, 1.04f);
        // A closed tub gets one solid slab as its rim. An open one gets four strips, the front and
        // back ones .08 shorter so that they fit between the sides without overlapping.
        if (!isOpen) b.Slab(paint.Tint(1.12f), 0, high - rim, 0, wide, rim, deep);
        else
        {
            foreach (int side in LeftAndRight)
            {
                b.Slab(paint.Tint(1.12f), side * (wide - .04f) / 2, high - rim, 0, .04f, rim, deep);
                b.Slab(paint.Tint(1.12f), 0, high - rim, side * (deep - .04f) / 2, wide - .08f, rim, .04f);
            }
            // The rim is .05 high, so the brine lies .022 above the tub's body and .028 below the
            // edge. Any lower than the body's top and it would be hidden.
            b.Pool(brine, 0, high - .028f, 0, wide - .08f, deep - .08f);
            // Six fish at a pitch of .112 lie between -.28 and .28, every second one turned about,
            // head to tail. They rest .006 above the brine.
            for (int fish = 0; fish < 6 && !b.Coarse; fish++)
                using (b.Place(chance.Within(.06f), high - .022f, (fish - 2.5f) * .112f, chance.Within(14) + fish % 2 * 180)) Fish(b, .22f + chance.Within(.02f));
            // The lumps go in pairs, one near each side wall: lump % 2 picks the side and lump / 2
            // one of five places along it, from -.31 to .31.
            for (int lump = 0; lump < 10 && !b.Coarse; lump++)       // crushed ice between them
                using (b.Place((lump % 2 - .5f) * (wide - .2f) + chance.Within(.05f), high - .03f, (lump / 2 - 2) * .155f, chance.Next(360), chance.Within(40)))
                    b.Ore(ice, chance.Between(.05f, .085f));
        }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                b.Patch(paint.Tint(.4f), 0, high * .5f, -deep / 2 + .012f, .2f, .05f);              // for the hands
                if (b.Coarse) continue;
                foreach (int side in LeftAndRight) b.Lath(paint.Tint(.8f), side * wide * .33f, .01f, -deep / 2 + .03f, .035f, high - rim - .01f, .026f);
            }
    }

    // On its side: a blue back, silver flanks, a pale belly, an eye, and a tail that spreads.
    static void Fish(MeshBuilder b, float half)
    {
        Paint back = new(0x1C4464, .6f), flank = new(0x6C90A4, .85f), belly = new(0xC8CCC4, .6f), dark = new(0x18242C, .8f);
        ReadOnlySpan<(float Along, float Wide)> body = [(-1, .1f), (-.8f, .55f), (-.42f, 1), (.08f, .9f), (.52f, .4f), (.74f, .2f)];
        ReadOnlySpan<(float Across, float Up, Paint Paint)> skin = [(-1, 0, belly), (-.45f, .9f, flank), (.4f, .95f, flank.Towards(back, .6f)), (1, 0, back)];
        // The skin is a grid of 6 ribs by 4 points, and each quad finds its corners by counting
        // back: here - 4 is the same point on the rib before. Nothing else may add vertices inside
        // these loops. The skin starts and ends at height 0 and has no underside, so a fish must
        // be seen from above.
        for (int rib = 0; rib < body.Length; rib++)
            for (int i = 0; i < skin.Length; i++)
            {
                var (across, up, paint) = skin[i];
                b.Paint = paint;
                var (along, wide) = body[rib];
                int here = b.Add(new(along * half, up * .042f * wide, across * .055f * wide), Vector3.Normalize(new(0, up + .15f, across)), default);
                if (rib > 0 && i > 0) b.Quad(here - skin.Length - 1, here - skin.Length, here, here - 1);
            }
        b.Paint = back;
        // The last corner repeats the first, which makes each lobe a triangle. The lobes start at
        // .7, just before the body ends at .74, so that no gap shows.
        foreach (int side in LeftAndRight)
            b.Flat(Vector3.UnitY, new(half * .7f, .014f, 0), new(half, .014f, side * .062f), new(half * .9f, .014f, 0), new(half * .7f, .014f, 0));
        // Turned by 90 so that the spots, which face -z, look upwards. The skin is about .024 high
        // at this place, and the eye at .028 clears it.
        using (b.Place(half * -.74f, .028f, .006f, 0, 90))
        {
            b.Spot(new(0xF0D890, .3f), 0, 0, 0, .017f, 8);
            b.Spot(dark, 0, 0, -.004f, .01f, 7);
        }
        b.Paint = back.Tint(.8f);                                                                                   // its gill
        b.Flat(Vector3.UnitY, new(half * -.52f, .041f, -.025f), new(half * -.47f, .041f, 0), new(half * -.52f, .043f, .026f), new(half * -.5f, .043f, 0));
    }

    /// A crate whose front and back are off already: a ship's wheel stands in it, in straw.
    public static void Wheel(MeshBuilder b, Vector3 size, Paint stain)
    {
        // These don't grow with the crate. The handles reach from .76 to 1.68 in height and .46 to
        // each side, so the crate must be roomier than that.
        const float middle = 1.22f, radius = .3f, handle = .46f;
        DockCargo.Crate(b, size, " ", 1, stain);
        Paint back = Palette.Wood with { Rgb = 0x8A6A48, Gloss = .05f }, shade = back.Tint(.42f);
        Paint straw = Palette.Sack with { Rgb = 0xC09C58 }, oak = Palette.Wood with { Rgb = 0x9C5C30, Gloss = .5f };
        float half = size.X / 2 - .12f, face = (b.Coarse ? -.005f : .011f) - size.Z / 2;      // before the boards, which lie flat from afar
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                // The boards behind it, in the shade of the lid, and its own shadow on them: so there is room in the crate.
                float top = size.Y - .13f;
                for (int board = 0; board < 5; board++)
                {
                    float from = half * (board * .4f - 1), to = from + half * .4f - .014f;
                    Paint low = back.Tint(board is 0 or 4 ? .7f : 1 + board % 2 * .1f), high = low.Tint(.45f);
                    b.Blend(-Vector3.UnitZ, (new(from, .5f, face), low), (new(to, .5f, face), low), (new(to, top, face), high), (new(from, top, face), high));
                }
                // The shadow is the wheel's outline moved .06 aside and .08 down. Four bars
                // through the centre are enough for its eight spokes.
                b.Hoop(shade, .06f, middle - .08f, face, radius - .03f, .1f, .005f, 16);
                for (int spoke = 0; spoke < 4; spoke++)
                    using (b.Place(.06f, middle - .08f, 0, 0, 0, spoke * 45)) b.Patch(shade, 0, -.4f, face - .005f, .05f, .8f);
                // Straw wells out over the board that is left.
                int tufts = b.Coarse ? 5 : 14;
                // Each tuft ends at the x where the next begins, and both ask Heap for the height
                // there, so the straw's edge is unbroken. It starts at .46, below the boards' foot
                // at .5. Heap sinks with the square of x, to about .42 at x = 1, so half must stay
                // well below 1.
                for (int tuft = 0; tuft < tufts; tuft++)
                {
                    float from = half * (tuft * 2f / tufts - 1), to = half * ((tuft + 1) * 2f / tufts - 1);
                    b.Blend(-Vector3.UnitZ, (new(from, .46f, face - .0145f), straw.Tint(.6f)), (new(to, .46f, face - .0145f), straw.Tint(.6f)),
                        (new(to, Heap(to), face - .0145f), straw), (new(from, Heap(from), face - .0145f), straw));
                }
                for (int blade = 0; blade < 34 && !b.Coarse; blade++)       // one sees them singly at its edge, and some in it
                {
                    // As 7 and 34 have no common divisor, blade * 7 % 34 gives each blade a slot
                    // of its own, in scattered order. Every third blade starts .1 below the edge
                    // of the heap and, being .15 long, sticks out by up to .05. The others are
                    // spread over the heap and lean over further.
                    float x = half * ((blade * 7 % 34 + .5f) / 17 - 1) * .94f, y = blade % 3 == 0 ? Heap(x) - .1f : float.Lerp(.5f, Heap(x) - .03f, blade % 5 / 4f);
                    using var _ = b.Place(x, y, face - .0205f - blade % 3 * .005f, 0, 0, (blade * 47 % 100 - 50) * (blade % 3 == 0 ? 1 : 1.7f));
                    b.Decal(straw.Tint(blade % 4 == 0 ? .72f : blade % 4 == 1 ? 1.28f : 1.1f), 0, [new(-.006f, 0), new(.006f, 0), new(.003f, .15f), new(-.002f, .15f)]);
                }
                for (int spoke = 0; spoke < 8; spoke++)
                    using (b.Place(0, middle, 0, 0, 0, spoke * 45))
                    {
                        // From the centre outwards the parts follow on: the spoke from .07 to .35,
                        // hidden at its ends by hub and rim, a bronze ring from .37 to .39, and
                        // the handle from there to .46.
                        b.Lath(oak.Tint(spoke % 2 == 0 ? 1.1f : .94f), 0, .07f, face - .012f, .045f, radius - .02f, .022f);
                        b.Lath(bronze, 0, radius + .07f, face - .008f, .05f, .02f, .03f);
                        b.Lath(oak.Tint(1.2f), 0, radius + .09f, face - .008f, .052f, handle - radius - .09f, .03f);
                    }
                b.Hoop(oak, 0, middle, face - .014f, radius - .03f, .1f, .034f, 20);
                b.Spot(bronze.Tint(.8f), 0, middle, face - .041f, .095f, 16);
                b.Spot(bronze.Tint(1.3f), 0, middle, face - .047f, .06f, 12);
            }
    }

    // How high the straw lies there.
    static float Heap(float x) => .72f + .05f * MathF.Sin(x * 9 + 1) + .035f * MathF.Sin(x * 21) - x * x * .3f;

    /// A large crate that has come on deck: a sheet is still tied over it. That of a warm one is blue, and the other way round.
    public static void Cargo(MeshBuilder b, Vector3 size, string mark, Paint stain)
    {
        const float over = .075f;
        DockCargo.Crate(b, size, mark, 1, stain);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn)) Rubbed(b, size, turn / 180);
        // Warm means that red exceeds blue by more than a fifth. 0x8A6A48 has 138 against 72 * 1.2
        // = 86 and is warm; 0x3E6276 has 62 against 142 and is not.
        bool isWarm = (stain.Rgb >> 16 & 255) > (stain.Rgb & 255) * 1.2f;
        b.Shroud(isWarm ? Palette.Blue.Tint(.9f) : canvas.Tint(1.1f), rope.Tint(1.3f), size.X + over, size.Y, size.Z + over, size.Y * .3f);
    }

    // Where forks and ropes have touched it the paint is off: along the lower rail, at the posts, and in a few strokes across its boards.
    static void Rubbed(MeshBuilder b, Vector3 size, int seed)
    {
        if (b.Coarse) return;
        Paint bare = DockCargo.Pine.Tint(.95f);
        float face = -size.Z / 2 - .006f, rail = DockCargo.BattenWidth;
        for (int i = 0; i < 7; i++)
        {
            // The remainders stand in for chance: strokes .08 to .23 to each side and .02 to .048
            // deep, the same at each build.
            float x = ((i + .5f) / 7 - .5f) * (size.X - .5f) + i * 5 % 3 * .07f, wide = .08f + (i * 3 + seed) % 4 * .05f, deep = .02f + (i + seed) % 3 * .014f;
            b.Decal(bare, face, [new(x - wide, rail), new(x - wide * .4f, rail - deep), new(x + wide * .6f, rail - deep * .7f), new(x + wide, rail)]);
        }
        foreach (int side in LeftAndRight)
            for (int i = 0; i < 4; i++)
            {
                float x = side * (size.X / 2 - .004f), y = size.Y * (.14f + i * .14f) + (i + seed) % 2 * .09f, tall = .05f + (i * 3 + seed) % 4 * .03f;
                // The left side lists its corners in another order, so that both run the same way
                // round despite being mirrored.
                b.Decal(bare, face, side > 0 ? [new(x, y - tall), new(x, y + tall), new(x - .03f, y + tall * .4f), new(x - .022f, y - tall * .5f)]
                    : [new(x, y + tall), new(x, y - tall), new(x + .022f, y - tall * .5f), new(x + .03f, y + tall * .4f)]);
            }
    }

    /// Nobody knows what it is: all of it is under a sheet, lashed twice, with a card.
    public static void Lashed(MeshBuilder b, Vector3 size, Paint cloth)
    {
        DockCargo.Pallet(b, size.X, size.Z);
        using var _ = b.Place(0, DockCargo.PalletHeight, 0);
        // size.Y includes the pallet, while Bundle counts its heights from the top of it.
        float high = size.Y - DockCargo.PalletHeight;
        Bundle(b, cloth, size.X - .02f, high, size.Z - .02f, high * .3f, high * .72f);
    }

    // Whatever is in it, the sheet bulges between its ropes, is drawn in by them, and falls in folds from one to the next. It is sewn of lengths, has the
    // ship's stripe, and its hem is frayed.
    static void Bundle(MeshBuilder b, Paint cloth, float w, float h, float d, float low, float high)
    {
        const float square = 9, tight = .075f, pleat = .021f, hem = .075f;
        // A whole number, or the folds would not meet where the angle jumps from one end of its
        // range to the other.
        const int pleats = 10;
        Paint dark = cloth.Tint(.66f), light = cloth.Tint(1.16f), stripe = cloth.Towards(Palette.Cream, .62f);
        float foot = low + (high - low) * .42f, head = foot + .11f;
        // Radii are shares of the half width, with 1 as the full sheet; Drawn turns these circles
        // into the box. Four sides to a pleat keep the folds visible. The heights must rise from
        // point to point: low - .13 has to stay above hem + .015, which with low at .3 of h needs
        // h above about .73.
        b.Vessel(b.Coarse ? 24 : pleats * 4, b.Coarse ? [(0, 1, dark), (hem, 1, cloth), (low - .1f, 1, cloth), (low, 1, dark),
            (foot, 1, cloth), (foot, 1, stripe), (head, 1, stripe), (head, 1, light),
                (high, 1, dark), (h * .94f, 1, light), (h, .9f, light), (h, 0, light)]
            : [(0, 1.02f, dark), (hem, 1.012f, cloth), (hem, 1.012f, dark), (hem + .015f, 1, cloth), (low - .13f, 1, light), (low - .05f, 1, cloth), (low, 1, dark),
                (low + .05f, 1, cloth), (foot, 1, light), (foot, 1, stripe), (head, 1, stripe), (head, 1, light),
                (high - .05f, 1, cloth), (high, 1, dark), (high + .05f, 1, cloth),
                (h - .14f, 1, light), (h - .04f, .985f, light.Tint(1.1f)), (h, .9f, light), (h + .004f, .4f, cloth),
                (h + .004f, 0, cloth)], Drawn, tone: at => b.Coarse ? 1 : 1.08f - .2f * Creased(at));
        // The ropes go through Drawn as well, so they are pulled in together with the cloth and
        // keep just outside it.
        foreach (float at in (ReadOnlySpan<float>)[low, high])
            if (b.Coarse) b.Vessel(24, [(at - .02f, 1.03f, rope), (at + .02f, 1.03f, rope)], Drawn);
            else b.Vessel(32, [(at - .03f, .99f, rope.Tint(.6f)), (at - .015f, 1.035f, rope), (at, 1.01f, rope.Tint(.5f)), (at + .015f, 1.035f, rope.Tint(1.2f)),
                (at + .03f, .99f, rope.Tint(.6f))], Drawn);
        for (int side = 0; side < 4; side++)
        {
            bool isBroad = side % 2 == 0;
            if (b.Coarse && !isBroad) continue;
            using var _ = b.Place(0, 0, 0, side * 90);
            float wide = isBroad ? w : d, deep = isBroad ? d : w;
            // What is painted here is flat, about z = 0, until Laid moves it onto the cloth. The
            // return for coarse meshes leaves just this lambda, so the card still gets laid.
            Laid(() =>
            {
                if (isBroad) Printed(wide * .24f);
                if (b.Coarse) return;
                Seam(wide * (side < 2 ? -.41f : .4f));
                // A side 1.98 wide gets 6 eyelets. One narrower than .3 gets none, and the
                // division by their number is then never reached.
                for (int eyelet = 0; eyelet < (int)(wide / .3f); eyelet++)
                {
                    float x = ((eyelet + .5f) / (int)(wide / .3f) - .5f) * wide * .94f;
                    b.Spot(Palette.SteelBright, x, hem * .5f, -.004f, .02f, 7);
                    b.Spot(Palette.Black, x, hem * .5f, -.008f, .01f, 5);
                }
                using (b.Place(wide * (isBroad ? .3f : -.12f), high + (h - high) * .4f, 0, 0, 0, side * 31 - 38))      // a tear that was taped over
                    foreach (int strip in LeftAndRight) b.Patch(Palette.SteelBright.Tint(.8f + strip * .06f), strip * .03f, strip * .028f - .024f, strip * -.002f, .26f, .05f);
            });

            // Each place at the height where the cloth lies there.
            void Laid(Action paint)
            {
                // Remembers where the new vertices begin, as those from here on are the ones to
                // move. They are stored with the placement applied, so each is taken back into
                // this side's own frame, moved in z and placed again. Without an inverse they stay
                // flat.
                int first = b.Vertices.Count;
                paint();
                if (!Matrix4x4.Invert(b.At, out var inward)) return;
                for (int i = first; i < b.Vertices.Count; i++)
                {
                    var vertex = b.Vertices[i];
                    var at = Vector3.Transform(vertex.Position, inward);
                    // Must match Drawn and the vessel's profile: the same pinch at the ropes, and
                    // .02 more at the hem. The pleats are left out; they go inwards, so what is
                    // laid here spans their ridges.
                    float round = 1 - tight * Near(at.Y) - (at.Y < hem ? -.02f : 0);
                    // Solves the rounded square for its depth at this x. Halfway to the corner it
                    // is still almost 1, at .94 of the way about .91. The clamps give 0 beyond the
                    // edge, where a negative base would yield NaN.
                    float edge = MathF.Pow(MathF.Max(0, 1 - MathF.Pow(MathF.Min(1, MathF.Abs(at.X) * 2 / wide / round), square)), 1 / square);
                    vertex.Position = Vector3.Transform(at with { Z = at.Z - .004f - deep / 2 * round * edge }, b.At);
                    b.Vertices[i] = vertex;
                }
            }
        }

        void Printed(float card)
        {
            Card(card, foot - .3f);
            // Between stripe and upper rope there must be room for the print. With the ropes at .3
            // and .72 of h the space is .2436 * h - .11, so a bundle needs to be about 1.7 high to
            // get it.
            if (high - head <= .3f) return;
            b.Words(stripe, "KEEP DRY", .06f, head + .13f, 0, .105f);
            for (int arrow = 0; arrow < 2; arrow++)                                                     // this way up
                b.Decal(stripe, 0, [new(.04f + arrow * .15f, head + .23f), new(.14f + arrow * .15f, head + .23f), new(.09f + arrow * .15f, head + .36f)]);
        }

        // Two lengths overlap there: a lip, and the shade below it.
        void Seam(float x)
        {
            const int pieces = 14;
            // Cut into pieces because Laid moves vertices and adds none: a single long patch would
            // run straight past the ropes instead of following the cloth in. The local high is the
            // height of a piece and hides the upper rope's.
            for (int piece = 0; piece < pieces; piece++)
            {
                float y = float.Lerp(hem, h - .06f, piece / (float)pieces), high = (h - .06f - hem) / pieces;
                b.Patch(dark, x, y, 0, .014f, high);
                b.Patch(light, x + .02f, y, -.004f, .024f, high);
            }
        }

        void Card(float x, float y)
        {
            b.Patch(DockCargo.Paper, x, y, 0, .25f, .2f);
            // Each line is .03 shorter and its middle .015 further left, so they all begin at
            // -.09.
            for (int line = 0; line < 3; line++) b.Patch(Palette.Steel, x - line * .015f, y + .045f + line * .046f, -.005f, .18f - line * .03f, .018f);
        }

        Vector3 Drawn(Vector3 at)
        {
            float radius = MathF.Sqrt(at.X * at.X + at.Z * at.Z);
            // At the centre there is no direction to divide by; the top of the sheet closes there.
            if (radius < .001f) return at;
            // Stretches a circle to a square with rounded corners: the factor is 1 towards the
            // middle of a side and about 1.31 on the diagonal, where both coordinates reach some
            // .93 of the half width.
            float x = at.X / radius, z = at.Z / radius, corner = MathF.Pow(MathF.Pow(MathF.Abs(x), square) + MathF.Pow(MathF.Abs(z), square), -1 / square);
            float outward = radius * corner * (b.Coarse ? 1 - tight * Near(at.Y) : 1 - tight * Near(at.Y) - pleat * Creased(at));
            return new(x * outward * w / 2, at.Y, z * outward * d / 2);
        }

        // 1 at a rope and fading fast on both sides: about .72 at a distance of .05, .27 at .1 and
        // next to nothing at .2.
        float Near(float y) => MathF.Max(MathF.Exp(-(y - low) * (y - low) * 130), MathF.Exp(-(y - high) * (y - high) * 130));

        // 0 on a fold's ridge. They are deepest at the ropes, and run aslant below each.
        float Creased(Vector3 at) => (.3f + Near(at.Y + .08f) * .7f) * (1 + MathF.Sin(MathF.Atan2(at.X, at.Z) * pleats + MathF.Sin(at.Y * 4) * 1.3f));
    }
}
