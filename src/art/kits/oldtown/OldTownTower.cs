/*
 * Builds the mesh of the tower. Tower turns the builder to each side, draws the Frame there, then
 * moves the origin to the plane of the wall and runs the front that its table names. A front
 * describes its recess as an Opening, which Walls leaves free of plaster; Room and Casing take the
 * same Opening, so their edges agree, while Shrine sinks an alcove instead. In a front z runs
 * inwards from the plaster, and what stands out has a negative z. The steps share the builder's
 * placement, which lasts as long as its using block, and its current Paint.
 */
using System;
using System.Numerics;
using static Art.OldTownKit;

namespace Art;

/// The drum tower in the middle of the market: three storeys of eight sides, on a base of 8.4 m square. Each side of the base belongs to the trade
/// that it looks to, and is a front of its own, so that whoever comes round the corner knows where he is.
static class OldTownTower
{
    /// <summary>
    /// Wall is both the distance of a front from the middle and half its width, so that the four
    /// turned fronts meet at the corners. Top is the underside of the deck, 4.4 - .3, and has to
    /// follow when Deck changes.
    /// </summary>
    const float Deck = 4.4f, Wall = 4.17f, Top = 4.1f;

    static readonly Paint glow = new(0xF4B060, 0, Glow: .22f), dusk = new(0x9C5C30, 0, Glow: .08f), floor = Boards.Tint(.8f);

    public static void Tower(MeshBuilder b)
    {
        // The place in this table is the turn: entry 0 stands unturned, entry 1 at 90 degrees, and
        // so on. Another order moves the trades to other sides.
        ReadOnlySpan<(string Trade, Action<MeshBuilder, Trade> Front)> sides = [("SILK", ShowWindow), ("WINE", Stair), ("TEA", TeaRoom), ("TEMPLE", Shrine)];
        for (int side = 0; side < 4; side++)
            using (b.Place(0, 0, 0, side * 90))
            {
                Frame(b);
                using (b.Place(0, 0, -Wall)) sides[side].Front(b, Trade.Named(sides[side].Trade));
            }
        b.Slab(Granite, 0, Deck - .3f, 0, 8.9f, .3f, 8.9f);     // deck
        // The last number of each storey is the distance of the walls above it, where its roof has
        // to end; .1 makes the point. Walls reach 2.7 m up and begin .3 m below their own floor,
        // so the first end at Deck + 3.0, the second begin at Deck + 3.8, and the roof closes the
        // .8 m between them.
        Storey(b, Deck + .3f, 3.3f, 2.7f);
        Storey(b, Deck + 4.1f, 2.7f, 2.1f);
        Storey(b, Deck + 7.9f, 2.1f, .1f);
        b.Paint = Gold;                                         // the finial
        using (b.Place(0, Deck + 12.8f, 0))
            b.Loft([new(0, .5f, .5f), new(.5f, .2f, .2f), new(.9f, .45f, .45f), new(1.3f, .12f, .12f), new(3, .02f, .02f)], 8);
    }

    // What all four sides have: a post on its stone, and the rail of the deck.
    static void Frame(MeshBuilder b)
    {
        const float rail = -4.3f;
        // Only the post at x = 4 is drawn, since the next turn brings the next corner; one at -4
        // as well would double them. It starts on its stone at .8 and is Deck - 1.1 = 3.3 high,
        // which ends at 4.1, under the deck.
        b.Upright(Lacquer.Tint(1.25f), 4, .8f, -4, .44f, Deck - 1.1f, .44f);
        b.Slab(Granite.Tint(1.1f), 4, 0, -4, .5f, .8f, .5f);
        foreach (float y in (ReadOnlySpan<float>)[.95f, Deck - .75f]) b.Upright(Gold, 4, y, -4, .465f, .09f, .465f);
        b.Slab(Lacquer, 0, Deck + .8f, rail, 8.7f, .1f, .12f);
        for (int i = -4; i <= 4; i++) b.Patch(Lacquer, i * 1.07f, Deck, rail - .07f, .14f, 1.05f);
    }

    /// <summary>
    /// The distance is measured from the axis to the middle of a wall, not to a corner, and the
    /// width of the wall grows with it through HalfSide. A next below 1 means that no storey
    /// follows.
    /// </summary>
    static void Storey(MeshBuilder b, float y, float distance, float next)
    {
        const float Height = 2.7f;
        float side = distance * TiledRoofs.HalfSide * 2;
        for (int turn = 0; turn < 360; turn += 45)
            using (b.Place(0, y, 0, turn))
            {
                b.Patch(Plaster, 0, -.3f, -distance, side, Height + .3f);                                               // wall
                b.Patch(Jade, 0, Height - .5f, -distance - .03f, side, .4f);                                            // frieze
                b.Lattice(Paper, 0, .7f, -distance, side * .62f, 1.3f, aloft: true);
                // The corner lies half a step of 45 degrees further on, at distance / cos 22.5 =
                // 1.082 times the distance. The factor 1.085 puts the post just outside it: at
                // 3.581 against 3.572 m for the lowest storey.
                using (b.Place(0, 0, 0, 22.5f)) b.Patch(Lacquer, 0, -.3f, -distance * 1.085f, .34f, Height + .3f);      // post
            }
        using (b.Place(0, y + Height, 0)) TiledRoofs.Octagonal(b, Jade, distance + 1.6f, next, next < 1 ? 2.5f : 1.2f);
    }

    // A room that one looks into, as broad as deep as given.
    readonly record struct Opening(float X, float Wide, float Foot, float High, float Deep)
    {
        /// <summary>
        /// X is the middle of the opening, not an edge: the show window's -1.05 and 4.1 give -3.1
        /// and 1. Foot counts from the ground, and Deep from the plaster inwards.
        /// </summary>
        public float Left => X - Wide / 2;
        public float Right => X + Wide / 2;
        public float Head => Foot + High;
    }

    static Paint Limed(Trade trade) => trade.Wall.Towards(new(0xC8AC88), .4f);

    // Plaster around an opening, in fields with shared corners, so that light and shade show no seams. Below it grey bricks.
    static void Walls(MeshBuilder b, Trade trade, Opening open)
    {
        var paint = Limed(trade);
        // Either case has five rows, with the opening between columns 2 and 4 and its top at row
        // 3. If it stands on the ground, a row at Foot would coincide with the one at 0, so two
        // rows divide its height instead. For the show window the columns are -4.17, -3.635, -3.1,
        // -1.05, 1, 2.585 and 4.17.
        ReadOnlySpan<float> columns = [-Wall, (open.Left - Wall) / 2, open.Left, open.X, open.Right, (open.Right + Wall) / 2, Wall],
            rows = open.Foot > 0 ? [0, open.Foot, open.Foot + open.High / 2, open.Head, Top] : [0, open.High / 3, open.High / 1.5f, open.Head, Top];
        for (int column = 0; column < columns.Length; column++)
            for (int row = 0; row < rows.Length; row++)
            {
                Vector2 at = new(columns[column], rows[row]);
                b.Paint = OldTownGates.Weathered(paint, at.Y);
                // Each corner is added, even where no field needs it, because the numbers below
                // count on that: the same row one column back is rows.Length less, and the row
                // beneath is 1 less.
                int corner = b.Add(new(at, 0), -Vector3.UnitZ, at);
                // A field goes by its upper corner in the later column, so those that end at
                // columns 3 and 4 are the two halves of the opening. The field that ends at Foot
                // is still wall, and the one that ends at Head is still open.
                bool isOpen = column is 3 or 4 && rows[row] > open.Foot && rows[row] <= open.Head;
                if (column > 0 && row > 0 && !isOpen) b.Quad(corner - rows.Length - 1, corner - rows.Length, corner, corner - 1);
            }
        foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(-3.76f, open.Left), (open.Right, 3.76f)])
            using (b.Place((from + to) / 2, 0, 0)) b.Foot(-.03f, to - from);
        // Only a high sill has bricks below it: .8 at the show window passes, while .16, .08 and 0
        // at the other fronts do not.
        if (open.Foot > .7f) using (b.Place(open.X, 0, 0)) b.Foot(-.03f, open.Wide);
    }

    // Back, sides, ceiling and floor. Its lamp hangs high.
    static void Room(MeshBuilder b, Opening open)
    {
        Vector3 left = new(open.Left, open.Foot, 0), right = left with { X = open.Right }, up = new(0, open.High, 0), back = new(0, 0, open.Deep);
        // The light is made by the colours of the corners: the back fades from glow at the ceiling
        // to dusk at the floor, and the side walls lighten only towards their upper corner at the
        // back.
        b.Blend(-Vector3.UnitZ, (left + back, dusk), (right + back, dusk), (right + back + up, glow), (left + back + up, glow));
        b.Blend(Vector3.UnitX, (left, dusk), (left + back, dusk), (left + back + up, dusk.Tint(1.4f)), (left + up, dusk));
        b.Blend(-Vector3.UnitX, (right, dusk), (right + back, dusk), (right + back + up, dusk.Tint(1.4f)), (right + up, dusk));
        b.Paint = dusk;
        b.Flat(-Vector3.UnitY, left + up, right + up, right + up + back, left + up + back);
        b.Paint = floor;
        b.Flat(Vector3.UnitY, left, right, right + back, left + back);
    }

    // Two posts and a beam around an opening.
    static void Casing(MeshBuilder b, Paint wood, Opening open, float broad = .2f)
    {
        const float deep = .2f, proud = .03f;
        // The posts overlap the opening by .015, which covers the edge of the plaster. In depth
        // they run from -.11 to .09; the beam shares their back, comes .04 further forward, and
        // passes them by .6 * broad + .015 at either end.
        foreach (int side in LeftAndRight) b.Slab(wood, open.X + side * ((open.Wide + broad) / 2 - .015f), open.Foot, deep / 2 - proud - .08f, broad, open.High, deep);
        b.Slab(wood.Tint(1.1f), open.X, open.Head - .03f, deep / 2 - proud - .1f, open.Wide + 3.2f * broad, broad * 1.2f, deep + .04f);
    }

    // North of the market people sit down to tea: a counter with what is brewed on it, tins up to the ceiling, and a round window at the back.
    static void TeaRoom(MeshBuilder b, Trade trade)
    {
        Opening open = new(0, 5.3f, .16f, 2.6f, 1.6f);
        Walls(b, trade, open);
        Room(b, open);
        Casing(b, Timber, open);
        b.Slab(Granite.Tint(1.05f), 0, 0, -.06f, open.Wide + .5f, .16f, .12f);                                            // threshold
        foreach (int side in LeftAndRight)
            for (int shelf = 0; shelf < 3; shelf++)
            {
                float y = .98f + shelf * .5f, x = side * 1.72f;
                if (b.Coarse) b.Patch(Timber, x, y - .05f, open.Deep - .31f, 1.7f, .05f);
                else b.Slab(Timber, x, y - .05f, open.Deep - .16f, 1.7f, .05f, .3f);
                using (b.Place(x, y, open.Deep - .16f)) b.ShelveBehind(trade, 1.6f, shelf * 2 + side + 1, .32f);
            }
        b.Spot(Timber.Tint(.8f), 0, 1.68f, open.Deep - .02f, .74f, 24);                                                 // moon window
        b.Spot(SilkLit.Tint(1.1f), 0, 1.68f, open.Deep - .035f, .66f, 24);
        for (int i = -1; i <= 1 && !b.Distant; i++)
        {
            // The outer bars are shorter because the circle is narrower there: .27 from its
            // centre, half the chord is the root of .66² - .27², which is .6.
            float reach = i == 0 ? .66f : .6f;
            b.Patch(Timber.Tint(.8f), i * .27f, 1.68f - reach, open.Deep - .05f, .05f, 2 * reach);
            b.Patch(Timber.Tint(.8f), 0, 1.655f + i * .27f, open.Deep - .055f, 2 * reach, .05f);
        }
        const float counter = .52f;
        b.Upright(Boards, -.5f, open.Foot, counter, 3.7f, .86f, .42f);
        for (int i = -2; i <= 2; i++) b.Patch(trade.Cloth.Tint(i % 2 == 0 ? 1 : 1.2f), -.5f + i * .72f, open.Foot + .12f, counter - .222f, .66f, .62f);
        for (int i = -2; i <= 2; i += 2) using (b.Place(-.5f + i * .72f, .6f, counter - .235f, scale: .4f)) trade.Emblem(b, Plaster);
        b.Slab(Timber.Tint(1.2f), -.5f, 1.02f, counter, 3.86f, .07f, .54f);
        using (b.Place(-.5f, 1.09f, counter)) b.Shelve(trade, 3.3f, 1, .42f, open: true);
        using (b.Place(2, open.Foot, .62f, scale: .9f)) Stool(b, trade);
        for (int i = -1; i <= 1 && !b.Distant; i++) b.Lantern(i * 1.5f, open.Head - .1f, .56f, .17f);
        // The strips differ in length by i * 3 % 4, which runs 0, 3, 2, 1 and begins again: .46,
        // .37, .4 and .43 m. It looks irregular without a random number.
        for (int i = 0; i < 8; i++)                                                                                     // curtain
            using (b.Place((i - 3.5f) * .65f, open.Head - .02f, -.1f))
                b.Hang(trade.Cloth.Tint(i % 2 == 0 ? 1 : 1.25f), i % 2 == 0 ? Plaster : trade.Cloth.Tint(.8f), .62f, .46f - i * 3 % 4 * .03f, i);
        using (b.Place(0, 3.08f, 0)) TiledRoofs.Pent(b, Jade, 6.2f);
        Lanterns(b, 3.35f);
    }

    static void Stool(MeshBuilder b, Trade trade)
    {
        b.Disc(Lacquer.Tint(1.2f), 0, .5f, .24f, 12);
        b.Disc(trade.Cloth, .5f, .07f, .25f, 12);
    }

    // South of it hangs what the silk merchants are proud of.
    static void ShowWindow(MeshBuilder b, Trade trade)
    {
        Opening open = new(-1.05f, 4.1f, .8f, 2.05f, .95f);
        Walls(b, trade, open);
        Room(b, open);
        Casing(b, Timber, open, .16f);
        b.Slab(Timber.Tint(1.2f), open.X, open.Foot - .1f, -.11f, open.Wide + .5f, .1f, .22f);                           // sill
        ReadOnlySpan<uint> dyes = [0xD85C78, 0xE8B850, 0x5C9CB8, 0xE8DCC8, 0x8468A8, 0x58A080];
        for (int i = 0; i < dyes.Length; i++)
            using (b.Place(open.X + (i - 2.5f) * .66f, open.Head - .16f, open.Deep - .2f + i % 2 * .05f))
                b.Drape(Indigo with { Rgb = dyes[i], Glow = .05f }, Gold with { Gloss = .1f }, .6f, 1.3f + i * 3 % 4 * .09f, 3, .07f);
        b.Slab(Bamboo, open.X, open.Head - .17f, open.Deep - .22f, open.Wide - .1f, .05f, .05f);                        // their rod
        using (b.Place(open.X - .95f, open.Foot, .42f)) b.Shelve(trade, 1.9f, 1, .36f, open: true);
        using (b.Place(open.X + 1.05f, open.Foot, .45f)) Robe(b, trade);
        // A sixth of the width to either side of the middle, .683 m, parts the window into three
        // equal panes.
        foreach (int side in LeftAndRight) b.Slab(Timber, open.X + side * open.Wide / 6, open.Foot, .02f, .06f, open.High, .06f);       // mullions
        b.Slab(Timber, open.X, open.Head - .42f, .02f, open.Wide, .05f, .05f);
        foreach (int side in b.Distant ? [] : LeftAndRight) b.Lantern(open.X + side * .68f, open.Head - .02f, .36f, .13f);
        using (b.Place(open.X, 2.98f, 0)) Awning(b, trade, open.Wide + .5f);
        // Walls leaves out only the one opening that it is given, so the plaster runs on behind
        // the door, which stands between the window's edge at 1 and the corner.
        b.Door(trade.Cloth.Tint(1.1f), 2.5f, 0, 1.3f, 2.35f);
        using (b.Place(2.5f, 3.32f, -.05f, scale: .62f)) trade.Emblem(b, trade.Cloth);
        b.Lantern(3.4f, Deck - .55f, -.3f, .26f);
    }

    // On its stand.
    static void Robe(MeshBuilder b, Trade trade)
    {
        b.Slab(Timber, 0, 0, 0, .5f, .05f, .3f);
        b.Slab(Timber, 0, 0, .02f, .05f, 1.5f, .05f);
        b.Slab(Timber, 0, 1.42f, .02f, 1.3f, .04f, .04f);
        Paint silk = Indigo with { Rgb = 0xC8404C, Glow = .05f }, lining = Gold with { Gloss = .1f };
        // The flat pieces cover each other by their z, the lowest in front: sleeves at -.02, body
        // at -.04, lining at -.05 and sash at -.06. A new piece needs a z of its own.
        b.Decal(silk, -.04f, [new(0, 1.46f), new(-.2f, 1.46f), new(-.27f, 1.2f), new(-.38f, .2f), new(.38f, .2f), new(.27f, 1.2f), new(.2f, 1.46f)]);
        foreach (int side in LeftAndRight)
        {
            b.Decal(silk.Tint(.84f), -.02f, [new(side * .2f, 1.46f), new(side * .62f, 1.42f), new(side * .66f, .86f), new(side * .4f, .88f), new(side * .25f, 1.12f)]);
            b.Decal(lining, -.05f, [new(side * .14f, 1.46f), new(side * .2f, 1.46f), new(side * .03f, .96f), new(side * -.03f, .96f)]);
            b.Patch(lining, side * .53f, .86f, -.05f, .26f, .06f);
        }
        b.Patch(lining, 0, .2f, -.05f, .76f, .08f);
        b.Patch(trade.Cloth.Tint(.8f), 0, .84f, -.06f, .6f, .14f);                                                      // sash
    }

    // Stripes that slope away from the wall; their hem is 0.45 m lower.
    static void Awning(MeshBuilder b, Trade trade, float width)
    {
        // An odd number gives both outer stripes the colour of the trade. The cloth falls from
        // drop at the wall to 0 at reach, and the valance hangs below that edge, by .12 at the
        // sides of a stripe and .2 in its middle.
        const int stripes = 9;
        const float drop = .4f, reach = .75f, valance = .2f;
        for (int i = 0; i < stripes; i++)
        {
            float wide = width / stripes, x = (i + .5f) * wide - width / 2;
            var cloth = b.Paint = (i % 2 == 0 ? trade.Cloth.Tint(1.15f) : Plaster) with { Grain = Grain.Cloth, Glow = .05f };
            b.Flat(Vector3.UnitY, new(x - wide / 2, drop, 0), new(x + wide / 2, drop, 0), new(x + wide / 2, 0, -reach), new(x - wide / 2, 0, -reach));
            b.Paint = cloth.Tint(.6f);
            if (!b.Distant) b.Flat(-Vector3.UnitY, new(x - wide / 2, drop - .02f, 0), new(x + wide / 2, drop - .02f, 0), new(x + wide / 2, -.02f, -reach + .01f),
                new(x - wide / 2, -.02f, -reach + .01f));
            b.Decal(cloth, -reach, [new(x, 0), new(x - wide / 2, 0), new(x - wide / 2, -valance * .6f), new(x, -valance),
                new(x + wide / 2, -valance * .6f), new(x + wide / 2, 0)]);
        }
        foreach (int side in LeftAndRight)
        {
            float end = side * width / 2;
            b.Paint = (trade.Cloth with { Grain = Grain.Cloth }).Tint(.95f);
            // From afar only the outer face of a cheek is drawn; otherwise a second one with the
            // opposite normal shows from beneath the awning.
            foreach (int face in b.Distant ? [side] : LeftAndRight)                                                     // its cheeks
                b.Flat(Vector3.UnitX * face, new(end, drop, 0), new(end, 0, -reach), new(end, -valance * .6f, -reach), new(end, -valance * .6f, 0));
            b.Paint = Timber;
            b.Strut(new(end - side * .1f, -.62f, -.03f), new(end - side * .1f, -.03f, .06f - reach), .035f);
        }
        b.Paint = Bamboo;
        b.Strut(new(-width / 2, -.02f, .04f - reach), new(width / 2, -.02f, .04f - reach), .03f);                       // the rod in its hem
    }

    // West of it a stair leads up to the deck, over the wine merchants' casks.
    static void Stair(MeshBuilder b, Trade trade)
    {
        const int steps = 12;
        Opening open = new(-.75f, 4.7f, .08f, 3.3f, 1.3f);
        Walls(b, trade, open);
        Room(b, open);
        Casing(b, Timber, open, .18f);
        b.Slab(Granite.Tint(1.05f), open.X, 0, -.06f, open.Wide + .36f, .08f, .12f);                                      // threshold
        // Here the run is 4.2 / 12 = .35 and the rise 3.3 / 12 = .275. The half metre taken off
        // leaves floor before the first step at -2.6, and head comes out at the right edge of the
        // opening, 1.6, so that the last tread is level with its top.
        float run = (open.Wide - .5f) / steps, rise = open.High / steps, foot = open.Left + .5f, head = foot + steps * run;
        b.Decal(Timber.Tint(1.1f), .2f, [new(foot, open.Foot), new(foot, open.Foot + rise), new(head, open.Head),
            new(head, open.Head - .42f), new(foot + run * 1.4f, open.Foot)]);
        for (int i = 0; i < steps; i++)
        {
            float x = foot + (i + .5f) * run, y = open.Foot + (i + 1) * rise;
            if (b.Coarse) b.Patch(Boards.Tint(1.2f), x, y - .06f, .13f, run + .05f, .06f);
            else b.Slab(Boards.Tint(1.2f), x, y - .06f, .7f, run + .05f, .06f, 1.14f);                                       // tread
            using (b.Place(x - run / 2, y - rise, .72f, 90)) b.Patch(trade.Cloth.Tint(.9f), 0, 0, 0, 1.1f, rise - .06f);        // riser
            // Balusters stand on every second tread up to i = 8, whose top is at 2.555. The tread
            // of i = 10 is at 3.105, beyond the limit of 2.8, and a baluster there would go far
            // past the top of the opening.
            if (i % 2 == 0 && y < open.High - .5f) b.Lath(Timber.Tint(1.3f), x, y, .25f, .06f, .86f, .06f);               // baluster
        }
        b.Paint = Timber.Tint(1.3f);
        b.Bar(new(foot - .1f, open.Foot + rise + .84f, .22f), new(head, open.Head + .9f, .22f), .05f, sides: 6);   // handrail
        b.Slab(Timber.Tint(1.3f), foot - .1f, open.Foot, .22f, .14f, 1.24f, .14f);                                        // newel
        // They are counted from the high end of the stair. The third stands where the steps are
        // lower, and so is only .67 m high in place of .9.
        for (int i = 0; i < 3; i++)                                                                                     // casks below
            using (b.Place(open.Right - .45f - i * .8f, open.Foot, .78f, scale: i == 2 ? .74f : 1)) Cask(b, trade);
        b.Lantern(open.Left + 1.1f, open.Head - .2f, .8f, .24f);
        using (b.Place(open.Left + 1.7f, 2.7f, open.Deep - .02f)) b.Hang(trade.Cloth, Gold with { Gloss = .1f }, .7f, 1.1f, 2);
        b.BareBricks(Limed(trade), BareBrick, 2.75f, 1.5f, 0, 1.15f, 4);
        OldTownHouses.Hanging(b, trade, 2.75f, 3.72f, .9f, 1.3f);
        b.Lantern(-3.45f, Deck - .55f, -.3f, .26f);
    }

    // Upright, 0.9 m high.
    static void Cask(MeshBuilder b, Trade trade)
    {
        b.Paint = Boards.Tint(.9f);
        b.Loft([new(0, .3f, .3f), new(.45f, .37f, .37f), new(.9f, .3f, .3f)], 12, 0, closeStart: false);
        if (b.Distant) return;
        foreach (float y in (ReadOnlySpan<float>)[.14f, .7f]) b.Shell(Palette.SteelDark, y, .345f, y + .07f, .35f, 12);
        using (b.Place(0, .46f, -.385f, scale: .3f)) trade.Emblem(b, Plaster);
    }

    // East of it a lotus of gold stands in a hollow full of candles, where the plaster has long begun to fall.
    static void Shrine(MeshBuilder b, Trade trade)
    {
        const float cell = 3.9f, deep = 1.15f, step = .3f;
        var plaster = Limed(trade);
        // Deep is 0 because Room is not called here: Walls needs only the outline, and Alcove
        // fills the gap. Both are given cell and Top, or a slit would show between plaster and
        // hollow.
        Opening open = new(0, cell, 0, Top, 0);
        Walls(b, trade, open);
        b.Alcove(plaster, Granite.Tint(1.16f), dusk.Tint(1.1f), glow, new(cell, Top), step, new(2.7f, 3), deep, steps: 16);
        // Walls lays its bricks only from 1.95 outwards, but the hollow is just 2.7 wide. These
        // pieces cover 1.71 to 1.97 and so carry the bricks on towards it.
        foreach (int side in LeftAndRight) using (b.Place(side * 1.84f, 0, 0)) b.Foot(-.03f, .26f);
        b.Slab(Granite.Tint(1.05f), 0, 0, -.1f, 3.2f, step, .2f);                                                       // step
        b.Pool(Granite.Tint(.9f), 0, step + .012f, deep / 2, 2.7f, deep);
        b.Slab(Lacquer.Tint(1.1f), 0, step, .76f, 2.1f, .72f, .5f);                                                     // altar
        using (b.Place(0, step + .74f, .5f)) b.Drape(trade.Cloth, Gold with { Gloss = .1f }, 1.2f, .6f, 4, .03f);
        b.Spot(Gold.Tint(.7f), 0, 2.1f, deep - .03f, .86f, 24);                                                         // halo
        b.Spot(Silk with { Glow = .1f }, 0, 2.1f, deep - .045f, .76f, 24);
        using (b.Place(0, 2.05f, deep - .09f, scale: 1.35f)) trade.Emblem(b, Gold with { Glow = .25f });
        using (b.Place(0, step + .72f, .66f)) b.Shelve(trade, 1.9f, 0, .38f, open: true);
        foreach (int side in LeftAndRight)
        {
            if (!b.Distant) b.Lantern(side * .86f, 2.75f, .5f, .16f);
            b.Lantern(side * 2, Deck - .55f, -.3f, .26f);
            OldTownHouses.Hanging(b, trade, side * 2.9f, 3.72f, .8f, 1.5f);
        }
        OldTownHouses.Nook(b, trade, -2.8f, 0);
        b.Crack(plaster, 3.5f, 2.9f, 0, 1.2f, 3);
        b.AirBrick(Granite.Tint(1.12f), Tile, glow, 2.9f, 1.5f, 0, .96f, .72f);
    }

    static void Lanterns(MeshBuilder b, float apart)
    {
        foreach (int side in LeftAndRight) b.Lantern(side * apart, Deck - .55f, -.3f, .34f);
    }
}
