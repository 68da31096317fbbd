/*
 * Builds one side of a yard's fence as mesh, with its gate, its sign, the pictures on it and the
 * things that lean against it. Fence is the way in: it lays sheets, gate leaves and posts along x,
 * and hands the 4.5 m bays beyond the gate to Painted, which picks a picture and calls the smaller
 * methods for rust, ivy, bills and stowed goods. These draw in the frame that b.Place has set, y
 * going up from the ground and smaller z lying nearer the yard, so flat layers are stacked by
 * small steps in z. b.Paint is shared state: Strut and Add take no paint of their own, so it must
 * be set before them.
 */
using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What shuts the yard off, and what people have painted on it and left at it.
static partial class RepairBuildings
{
    /// <summary>
    /// Only the colour differs from Mint; whatever else that paint holds is carried over.
    /// </summary>
    static readonly Paint sand = Mint with { Rgb = 0x9C9484 }, ochre = Mint with { Rgb = 0xA0744C }, green = Mint with { Rgb = 0x4E7868 };

    /// Sheets in two colours, 3 m high, with a gate and its sign in the middle.
    public static void Fence(MeshBuilder b, string sign)
    {
        const float Sheet = 1.5f;
        // Seeded by the sign's length, so a sign gives the same fence at each build. Adding,
        // dropping or reordering a draw changes the sheets that follow.
        var chance = new Random(sign.Length);
        Paint strong = sign == "AIRFIELD" ? green : ochre;       // by it one knows the side
        Weeds(b, sign.Length);
        Weeds(b, sign.Length + 1, tall: true);
        int number = 0;
        // The first centre lies half a sheet in from the end. number steps in the loop's head and
        // so counts skipped sheets too, which keeps colours and gaps in step with the posts across
        // the gate.
        for (float x = (Sheet - Length) / 2; x < Length / 2; x += Sheet, number++)
        {
            // Leaves 4.5 m open on either side of the middle, where the two leaves hang.
            if (MathF.Abs(x) < 3 * Sheet) continue;
            // One colour from post to post; here and there a bare sheet has been put in.
            var paint = (chance.Next(9) == 0 ? sheet : number / 3 % 2 == 0 ? strong : sand).Tint(chance.Between(.94f, 1.06f));
            float height = chance.Between(2.95f, 3.15f);
            // The middle sheet of a bay, once in four bays: numbers 4, 16, 28. Paint and height
            // are drawn before this test, so a gap does not shift the random values of later
            // sheets.
            if (number % 12 == 4)
            {
                Gap(b, paint, x, Sheet);
                continue;
            }
            b.Screen(paint, x, 0, Sheet, height);
            foreach (int rib in LeftAndRight) b.Lath(paint.Tint(rib < 0 ? .86f : .95f), x + rib * Sheet / 4, 0, 0, .14f, height, .05f);       // its ribs
        }
        // A leaf is 4.44 m wide and centred 2.25 m out, so it reaches from .03 to 4.47 and leaves
        // 6 cm between the two.
        foreach (int side in LeftAndRight)
            using (b.Place(side * 1.5f * Sheet, 0, 0)) GateLeaf(b, 3 * Sheet - .06f, side);
        int field = sign.Length * 2;        // so that two sides do not bear the same where they meet
        // Steps from bay to bay, counting those of the gate as well. As 3 and 7 share no factor,
        // seven bays running get seven different kinds: AIRFIELD starts at 16, and 48 % 7 is 6,
        // then 51 % 7 is 2. The second choice repeats the sheets' colour rule, so that rust fades
        // into the right coat.
        for (float x = 1.5f * Sheet - Length / 2; x < Length / 2; x += 3 * Sheet, field++)
            if (MathF.Abs(x) > 3 * Sheet) using (b.Place(x, 0, -.062f)) Painted(b, field * 3 % 7, (field - sign.Length * 2) % 2 == 0 ? strong : sand);
        // The posts beside the gate rise to 6.4 m to carry the sign. The exact comparison works
        // because steps of 4.5 have no rounding in binary; a post falls on 4.5 only if Length is a
        // multiple of 9.
        for (float x = -Length / 2; x <= Length / 2; x += 3 * Sheet)
            b.Slab(Petrol, x, 0, -.02f, .2f, MathF.Abs(x) == 3 * Sheet ? 6.4f : 3.3f, .2f);                                 // posts
        if (!b.Coarse)
            for (float x = 3 * Sheet - Length / 2; x < Length / 2; x += 3 * Sheet)
            {
                // No prop stands at the gate posts, where it would be in the way of the leaves;
                // the loop's bounds leave out the two end posts as well.
                if (MathF.Abs(x) < 4 * Sheet) continue;
                b.Paint = Petrol.Tint(.9f);
                b.Strut(new(x, 2.5f, -.1f), new(x, .1f, -.7f), .05f);                                                       // what props the posts
                b.Slab(sand.Tint(1.1f), x, 0, -.7f, .34f, .16f, .34f);
            }
        // At 8.8 m wide it ends at 4.4 on both sides, just where the .2 m posts centred on 4.5
        // begin.
        b.Slab(Ivory, 0, 4.9f, 0, 8.8f, 1.4f, .12f);                                                                        // sign
        b.Words(Petrol, sign, 0, 5.6f, -.08f, .72f);
    }

    // The upper half of a sheet is gone: over two rails and some wire one sees the country.
    static void Gap(MeshBuilder b, Paint paint, float x, float wide)
    {
        const float left = 1.15f;
        b.Screen(paint, x, 0, wide, left);
        b.Decal(paint, 0, [new(x - wide / 2, left), new(x + wide * .1f, left), new(x - wide * .2f, left + .34f), new(x - wide / 2, left + .62f)]);      // torn off
        foreach (float y in (ReadOnlySpan<float>)[1.45f, 2.75f]) b.Slab(Palette.WoodDark.Tint(1.2f), x, y, .03f, wide, .1f, .05f);
        if (b.Coarse) return;
        b.Paint = Zinc.Tint(1.1f);
        // Two wires cross in each quarter of the width: one has its foot moved a quarter to the
        // right, the other its head. For a 1.5 m sheet a cross is .375 m wide, and its ends lie
        // within the two rails.
        for (int wire = 0; wire < 4; wire++)
            foreach (int way in LeftAndRight)
                b.Strut(new(x + wide * (wire / 4f - .5f + (way < 0 ? .25f : 0)), 1.5f, .02f), new(x + wide * (wire / 4f - .5f + (way > 0 ? .25f : 0)), 2.8f, .02f), .012f);
    }

    // Of sheet in a white frame with a brace, and shut by a chain.
    static void GateLeaf(MeshBuilder b, float wide, int side)
    {
        const float high = 2.9f, frame = .16f;
        Paint leaf = slate.Tint(1.12f);
        b.Screen(leaf, 0, .06f, wide, high);
        for (int rib = -2; rib <= 2 && !b.Distant; rib++) b.Patch(leaf.Tint(rib % 2 == 0 ? .84f : 1.14f), rib * wide * .16f, .2f, -.006f, wide * .07f, high - .3f);
        foreach (float y in (ReadOnlySpan<float>)[.06f, high / 2, high - frame + .06f]) b.Patch(Ivory.Tint(1.1f), 0, y, -.02f, wide, frame);
        foreach (int end in LeftAndRight) b.Patch(Ivory.Tint(1.1f), end * (wide - frame) / 2, .06f, -.032f, frame, high);
        foreach (float y in (ReadOnlySpan<float>)[.14f, high / 2 + .08f])
        {
            // The brace climbs from the hinge to the latch, once in the lower half and once in the
            // upper. The upper one ends at 1.53 + 1.35 = 2.88, just below the top of the leaf.
            float hinge = side * (wide / 2 - frame), latch = -hinge, rise = high / 2 - .1f;
            b.Decal(Ivory, -.01f, [new(hinge, y), new(hinge, y + .24f), new(latch, y + rise), new(latch, y + rise - .24f)]);
        }
        b.Stripes(0, .24f, -.044f, wide - frame * 2, .34f);
        // Half a winged wheel, the yard's sign: shut, the leaves show all of it.
        float middle = -side * (wide / 2 - frame - .62f), away = side;
        b.Spot(Butter, middle, 1.98f, -.05f, .56f, 16);
        b.Spot(Petrol, middle, 1.98f, -.062f, .42f, 16);
        b.Spot(Butter, middle, 1.98f, -.074f, .16f, 10);
        for (int feather = 0; feather < 3; feather++)
        {
            float y = 2.24f - feather * .26f, from = middle + away * .62f, to = from + away * (1.5f - feather * .36f);
            b.Decal(Butter.Tint(1 - feather * .1f), -.05f, [new(from, y - .09f), new(to - away * .2f, y - .09f), new(to, y + .09f), new(from, y + .09f)]);
        }
        // Chain and lock hang across both leaves, so only the right one draws them.
        if (b.Coarse || side < 0) return;
        for (int link = 0; link < 7; link++)
        {
            // Runs from -1 to 1 over seven links. Its square makes the chain sag: 1.3 m high in
            // the middle, 1.46 at the ends. The offset of -wide / 2 - .03 brings it to the middle
            // of the gate.
            float at = link / 3f - 1;
            b.Spot(Hollow, at * .34f - wide / 2 - .03f, 1.3f + at * at * .16f, -.05f, .055f, 6);
        }
        b.Patch(Butter, -wide / 2 - .03f, 1.02f, -.06f, .22f, .24f);                                         // its lock
    }

    // What somebody has put on three sheets of the fence, 4.5 m wide, or what the weather has done to their paint.
    static void Painted(MeshBuilder b, int kind, Paint coat)
    {
        switch (kind)
        {
            case 0:         // an aircraft over the hills
                b.Patch(slate.Tint(1.4f), 0, .7f, 0, 4.1f, 1.7f);
                b.Decal(Mint, -.012f, [new(-2.05f, .7f), new(2.05f, .7f), new(2.05f, 1.05f), new(.9f, 1.3f), new(-.4f, 1), new(-1.2f, 1.25f),
                    new(-2.05f, 1.1f)]);
                b.Decal(Ivory, -.024f, [new(-1.3f, 1.7f), new(1, 1.62f), new(1.35f, 1.74f), new(1.05f, 1.88f), new(-1.2f, 1.88f)]);     // fuselage
                b.Decal(Ivory, -.024f, [new(-1.35f, 1.8f), new(-.9f, 1.86f), new(-1.2f, 2.25f), new(-1.5f, 2.25f)]);                    // fin
                b.Decal(Butter, -.036f, [new(-.3f, 1.76f), new(.35f, 1.76f), new(-.15f, 1.4f), new(-.5f, 1.4f)]);                       // wing
                Wheels(b, 1.5f);
                break;
            case 1:         // an advertisement, and what grows on it
                b.Patch(Petrol, .3f, 1, 0, 2.6f, 1.3f);
                b.Patch(Butter, .3f, 1.08f, -.012f, 2.44f, 1.14f);
                b.Words(Petrol, "GOOD OIL", .3f, 1.78f, -.024f, .34f);
                b.Patch(Petrol, .3f, 1.22f, -.024f, 1.9f, .1f);
                b.Patch(Petrol, .3f, 1.4f, -.024f, 1.4f, .06f);
                Ivy(b, -1.7f);
                if (!b.Coarse) Stowed(b);
                break;
            case 2:         // rust, and a sheet that mends it
                Rusted(b, coat);
                b.Patch(Zinc, .9f, 1.1f, -.012f, 1.2f, .9f);
                if (!b.Coarse) Leaning(b);
                // The lower pair, at x .38 and 1.42 and y 1.16, is where two of the streaks in
                // Rusted begin; move them together.
                foreach (int side in LeftAndRight)
                    foreach (float y in (float[])[1.16f, 1.88f]) b.Spot(Hollow, .9f + side * .52f, y, -.024f, .045f, 5);
                break;
            case 4:         // the sun over the sea, as somebody's children have painted it
                b.Patch(Butter.Tint(1.15f), 0, .5f, 0, 4.2f, 2.1f);
                for (int ray = 0; ray < 5; ray++)
                {
                    Vector2 way = Around(ray * 2 + .5f, 20), next = Around(ray * 2 + 1.5f, 20);
                    // Cuts a ray off at a box 1.02 high and 1.02 / .55 = 1.85 to either side.
                    // Towards the box's corner that would give 2.12, which the limit of 2 below
                    // shortens.
                    float far = 1.02f / MathF.Max(way.Y, MathF.Abs(way.X) * .55f), further = 1.02f / MathF.Max(next.Y, MathF.Abs(next.X) * .55f);
                    b.Decal(Ivory.Tint(1.2f), -.012f,
                        [new(0, 1.1f), new Vector2(0, 1.1f) + way * MathF.Min(far, 2), new Vector2(0, 1.1f) + next * MathF.Min(further, 2)]);
                }
                b.Spot(Ivory.Tint(1.35f), 0, 1.1f, -.024f, .62f, 20);
                // Lies before the sun's disc and so hides its lower part: the waves reach 1.06 to
                // 1.16, and the sun's middle is at 1.1.
                b.Decal(Sky, -.036f, [new(-2.1f, .5f), new(2.1f, .5f), new(2.1f, 1.16f), new(1.4f, 1.06f), new(.7f, 1.16f), new(0, 1.06f), new(-.7f, 1.16f), new(-1.4f, 1.06f),
                    new(-2.1f, 1.16f)]);
                b.Decal(Ivory.Tint(1.35f), -.048f, [new(.7f, .86f), new(1.6f, .86f), new(1.15f, 1.7f)]);                              // a sail
                b.Decal(Petrol, -.048f, [new(.8f, .62f), new(1.5f, .62f), new(1.75f, .8f), new(.55f, .8f)]);
                if (b.Coarse) break;
                Wheels(b, 1.7f);
                using (b.Place(-.75f, 0, -.26f, 3, 13, 2)) RepairStock.Door(b, CarPaint(1), hasGlass: true, 2);       // nobody has fetched it yet
                break;
            case 5:         // keep clear
                b.Stripes(0, .16f, -.01f, 4.2f, .34f);
                b.Spot(Ivory.Tint(1.3f), -.9f, 1.7f, 0, .62f, 22);
                b.Spot(Butter, -.9f, 1.7f, -.012f, .56f, 22);
                b.Spot(Petrol, -.9f, 1.7f, -.024f, .42f, 20);
                // Patch counts y from its lower edge, so -.5 with a height of 1 centres the bar on
                // the point it is turned about, and its ends stay within the disc's radius of .56.
                using (b.Place(-.9f, 1.7f, -.036f, 0, 0, 45)) b.Patch(Butter, 0, -.5f, 0, .13f, 1);
                b.Words(Ivory.Tint(1.3f), "KEEP", .9f, 1.95f, 0, .42f);
                b.Words(Ivory.Tint(1.3f), "CLEAR", .9f, 1.4f, 0, .42f);
                break;
            case 6:         // what is on this month, one bill over the other
                // The small z from x puts each bill a little nearer the yard than the one to its
                // left, .005 to -.005, so that tilted edges do not share a plane.
                foreach (var (x, y, turn, bill) in (ReadOnlySpan<(float, float, float, int)>)[(-1.3f, .9f, 2, 0), (-.1f, 1.05f, -3, 1), (1.2f, .85f, 1.5f, 2)])
                    using (b.Place(x, y, x * -.004f, 0, 0, turn)) Bill(b, bill);
                break;
            default:
                b.Patch(Ivory.Tint(1.3f), .7f, 1.42f, 0, .8f, .16f);
                b.Decal(Ivory.Tint(1.3f), 0, [new(1.1f, 1.2f), new(1.1f, 1.8f), new(1.55f, 1.5f)]);
                b.Words(Ivory.Tint(1.3f), "OUT", -.8f, 1.5f, 0, .6f);
                Ivy(b, 2);
                break;
        }
    }

    // It has crept up from the ground, and fades into the paint.
    static void Rusted(MeshBuilder b, Paint coat)
    {
        const int columns = 14;
        const float wide = 4.1f;
        ReadOnlySpan<(float Up, float Share)> rows = [(0, .8f), (.35f, .55f), (1, 0)];
        // Marks where this grid begins, and must be read before the first Add. Weave then needs
        // the vertices as they are added here, column by column and three to a column from the
        // ground up.
        int first = b.Vertices.Count;
        for (int column = 0; column <= columns; column++)
            foreach (var (up, share) in rows)
            {
                // The two waves take away at most .32 from .34, so the rust is at least 2 cm high
                // and the grid never folds over. A share of 0 in the top row gives the bare coat,
                // which hides the edge.
                float x = (column / (float)columns - .5f) * wide, high = .34f + .2f * MathF.Sin(column * 1.9f) + .12f * MathF.Sin(column * 4.3f);
                b.Paint = coat.Towards(Rust.Tint(.7f), share);
                b.Add(new(x, up * high, 0), -Vector3.UnitZ, new(x, up * high));
            }
        b.Weave(first, rows.Length);
        foreach (float x in (ReadOnlySpan<float>)[-1.5f, .38f, 1.42f]) b.RustStreak(coat, x, x < 0 ? 2.5f : 1.16f, 0, x < 0 ? 1.1f : .6f);
    }

    // Printed in two or three colours, 1.16 x 1.6 m: a flying day, a race and a film.
    static void Bill(MeshBuilder b, int kind)
    {
        const float half = .58f, high = 1.6f;
        Paint paper = Ivory.Tint(1.25f), red = Palette.Orange with { Rgb = 0xB84C34 }, ink = Petrol.Tint(.6f);
        var ground = kind switch { 0 => Sky.Tint(1.2f), 1 => Butter.Tint(1.15f), _ => ink };
        b.Patch(paper, 0, 0, 0, half * 2, high);
        // Leaves .05 m of paper at the sides and the top, and .36 below for the title.
        b.Patch(ground, 0, .36f, -.008f, half * 2 - .1f, high - .41f);
        if (!b.Coarse) b.Words(kind == 2 ? red : ink, kind switch { 0 => "AIR DAY", 1 => "RACES", _ => "MARS!" }, 0, .2f, -.01f, kind == 0 ? .19f : .23f);
        switch (kind)
        {
            case 0:         // it loops out of the sun and leaves a trail
                // From -.53 a ray of 1.05 reaches .52 at most, just inside the coloured ground,
                // which ends at .53.
                for (int ray = 0; ray < 3; ray++)
                    b.Decal(paper, -.014f, [new(-.53f, .4f), new Vector2(-.53f, .4f) + Around(ray * 2.6f + .4f, 32) * 1.05f,
                        new Vector2(-.53f, .4f) + Around(ray * 2.6f + 1.7f, 32) * 1.05f]);
                b.Spot(Butter.Tint(1.2f), -.28f, .62f, -.02f, .2f, 12);
                using (b.Place(.12f, 1.08f, -.026f, 0, 0, 28))
                {
                    b.Decal(red, 0, [new(-.4f, -.03f), new(.24f, -.09f), new(.36f, 0), new(.24f, .09f), new(-.4f, .05f)]);
                    b.Decal(red.Tint(.75f), -.006f, [new(-.02f, 0), new(.16f, 0), new(.02f, -.36f), new(-.12f, -.36f)]);
                    // A positive z puts this wing behind the fuselage, at -.019 on the bill, yet
                    // still before the rays at -.014.
                    b.Decal(red.Tint(.75f), .007f, [new(.02f, .05f), new(.16f, .05f), new(.06f, .3f), new(-.04f, .3f)]);
                    b.Decal(red, 0, [new(-.42f, 0), new(-.26f, .03f), new(-.36f, .2f), new(-.46f, .2f)]);
                    b.Patch(paper, .36f, -.17f, -.006f, .025f, .34f);
                }
                break;
            case 1:         // a low car, its number, and the flag behind it
                // Whole-number division gives the row: squares 0 to 4 start at x -.45 and y 1.38,
                // squares 5 to 9 one square to the right and one lower, which makes the chequers.
                for (int square = 0; square < 10; square++) b.Patch(ink, square % 5 * .2f - .4f + square / 5 * .1f - .05f, 1.38f - square / 5 * .1f, -.014f, .1f, .1f);
                b.Decal(red, -.02f, [new(-.5f, .58f), new(.5f, .58f), new(.52f, .7f), new(.2f, .8f), new(.02f, .98f), new(-.16f, .98f), new(-.24f, .84f), new(-.5f, .86f)]);
                foreach (int end in LeftAndRight)
                {
                    b.Spot(ink, end * .32f, .58f, -.026f, .13f, 9);
                    b.Spot(paper, end * .32f, .58f, -.032f, .06f, 5);
                }
                b.Spot(paper, -.06f, .74f, -.026f, .1f, 10);
                b.Words(ink, "7", -.06f, .74f, -.032f, .14f);
                b.Decal(paper, -.026f, [new(.04f, .82f), new(.16f, .82f), new(.05f, .94f), new(.0f, .94f)]);
                break;
            default:        // a saucer over a sleeping town
                b.Decal(Butter.Tint(1.2f), -.014f, [new(-.16f, 1.08f), new(.16f, 1.08f), new(.42f, .42f), new(-.42f, .42f)]);
                b.Decal(Mint.Tint(1.1f), -.02f, [new(-.44f, 1.14f), new(-.2f, 1.05f), new(.2f, 1.05f), new(.44f, 1.14f), new(.18f, 1.22f), new(-.18f, 1.22f)]);
                b.Decal(paper, -.03f, [new(-.17f, 1.2f), new(.17f, 1.2f), new(.1f, 1.34f), new(-.1f, 1.34f)]);
                b.Decal(red, -.026f, [new(-.53f, .36f), new(.53f, .36f), new(.53f, .56f), new(.3f, .66f), new(.12f, .52f), new(-.1f, .52f), new(-.28f, .7f), new(-.53f, .54f)]);
                foreach (float x in (ReadOnlySpan<float>)[-.3f, .3f]) b.Patch(Butter.Tint(1.3f), x, .47f, -.032f, .07f, .09f);
                break;
        }
        b.Decal(paper.Tint(.7f), -.034f, [new(half, high), new(half - .2f, high), new(half, high - .16f)]);      // a corner has come off
    }

    /// <summary>
    /// Each wheel is lifted by its own radius, .4 and .36, so that it stands on the ground.
    /// </summary>
    static void Wheels(MeshBuilder b, float x)
    {
        using (b.Place(x - .36f, .4f, -.16f, 0, -14)) b.RoadWheel(Ivory, 0, 0, -.1f, .4f, .2f);
        using (b.Place(x + .37f, .36f, -.26f, 8, -18)) b.RoadWheel(Butter, 0, 0, -.1f, .36f, .2f);
    }

    // What nobody has fetched yet: wheels, a bonnet, a bumper.
    static void Leaning(MeshBuilder b)
    {
        Wheels(b, -1);
        using (b.Place(.75f, 0, -.34f, 0, 14, 4))
        {
            Paint bonnet = CarPaint(1);
            b.Profile(bonnet, .05f, [new(-.7f, 0), new(.7f, 0), new(.76f, .3f), new(.66f, 1.05f), new(-.66f, 1.05f), new(-.76f, .3f)]);
            foreach (int side in LeftAndRight)
                b.Decal(bonnet.Tint(.7f), -.032f, [new(side * .3f, .06f), new(side * .36f, .06f), new(side * .26f, 1), new(side * .2f, 1)]);
        }
        b.Paint = Zinc.Tint(1.3f);
        b.Strut(new(1.45f, 0, -.3f), new(1.8f, 1.7f, -.06f), .05f);
    }

    // Tyres in a heap, boards and a ladder against the sheets.
    static void Stowed(MeshBuilder b)
    {
        // The tyres are .2 m thick and lie flat, each on the one below and a little out of line.
        // Only the top one, above .3, shows a coloured rim.
        foreach (var (x, y, z) in (ReadOnlySpan<(float, float, float)>)[(1.55f, 0, -.42f), (1.52f, .2f, -.45f), (1.58f, .4f, -.4f)])
            using (b.Place(x, y, z, 0, 90)) b.Turned(0, 0, -.2f, 12, (.36f, .2f, Tread), (.36f, 0, Tread.Tint(1.2f)), (.2f, .02f, y > .3f ? Butter : Hollow), (0, .03f, Hollow));
        using (b.Place(.55f, 0, -.3f, 0, 12, 3))
            for (int board = 0; board < 3; board++) b.Slab(Palette.Wood.Tint(.8f + board * .12f), board * .2f - .2f, 0, board * -.03f, .18f, .95f - board * .13f, .04f);
        // This placing lasts to the end of the method, so whatever is added below leans with the
        // ladder.
        using var ladder = b.Place(-1.15f, 0, -.26f, 0, 4.5f, -2);
        foreach (int side in LeftAndRight) b.Slab(Palette.Yellow.Tint(.9f), side * .2f, 0, 0, .055f, 2.75f, .055f);
        for (int rung = 0; rung < 8; rung++) b.Patch(Palette.Yellow.Tint(.75f), 0, .22f + rung * .32f, 0, .36f, .04f);
    }

    // It climbs to the top, from above the grass: small leaves that lie over each other, in the light where they are young.
    static void Ivy(MeshBuilder b, float x)
    {
        const float foot = .7f, high = 2.3f;
        var chance = new Random((int)(x * 10));
        // Fewer leaves are made larger to cover about as much: 14 x 1.7 x 1.7 is some 40, against
        // 46.
        int count = b.Coarse ? 14 : 46;
        for (int leaf = 0; leaf < count; leaf++)
        {
            float up = leaf / (float)count, aside = chance.Within(1), size = (.2f - .05f * up) * chance.Between(.85f, 1.15f) * (b.Coarse ? 1.7f : 1);
            // The spread narrows from .3 at the foot to .1 at the top. Seven steps in z, from -.12
            // to -.168, keep leaves that follow each other out of one plane.
            Vector3 at = new(x + MathF.Sin(up * 7 + x) * .09f + aside * (.3f - up * .2f), foot + up * high, -.12f - leaf % 7 * .008f);
            b.Spray(grass.Tint(.62f + .3f * up + chance.Within(.14f)), at, new(aside * .4f, .4f, -1), Vector3.Normalize(new(aside * .8f, -1, -.1f)), size, isRound: true);
        }
    }
}
