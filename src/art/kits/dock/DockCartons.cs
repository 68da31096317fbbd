using System;
using System.Numerics;
using static Art.DockCargo;

namespace Art;

/// Cartons: on shelves, and stacked on a pallet of 2.4 x 2.4 x 1.2 m to hide behind.
static class DockCartons
{
    // The one strong colour among brown board and wood: by it one sees from afar where the stacks are.
    static readonly Paint sunny = Paper with { Rgb = 0xE4B834 };

    // What comes in cartons: their board, the colour of the print, and the sender.
    static readonly (Paint Board, Paint Print, string Name)[] trades =
    [
        (Carton, new(0xA44C38, .2f, Grain.Scratches, .3f), "COFFEE"), (Carton, new(0x38605C, .2f, Grain.Scratches, .3f), "SALT"), (sunny, Palette.Teal, "LUMEN"),
            (Palette.Card with { Rgb = 0xA8B4A4 }, Palette.Blue, "POLAR"),
    ];

    public static int TradeCount => trades.Length;

    public static Paint BoardOf(int trade) => trades[trade].Board;

    public static Paint PrintOf(int trade) => trades[trade].Print;

    /// What is seen of a carton on a shelf.
    public static void Front(MeshBuilder b, int trade, float tint, float x, float y, float w, float h, float z, bool named)
    {
        var (board, print, name) = trades[trade];
        b.Patch(board.Tint(tint), x, y, z, w, h);
        b.Patch(print, x, y + h * .3f, z - .012f, w, h * .28f);
        if (!b.Shows(.03f)) return;
        b.Patch(board.Tint(tint * .72f), x, y + h * .7f, z - .012f, .07f, h * .3f);                                 // tape
        if (b.Coarse || !named || MathF.Min(h, w) * .16f < .085f) b.Patch(Paper.Tint(.85f), x, y + h * .39f, z - .024f, w * .55f, h * .1f);
        else b.Words(Paper, name, x, y + h * .44f, z - .024f, MathF.Min(h * .16f, w * .16f));
        b.Patch(Paper, x + w * .3f, y + h * .06f, z - .012f, w * .26f, h * .17f);                                   // label
    }

    /// Two senders' cartons on a pallet, in rows of brown and white: film holds the lower ones; on these lies one that has burst.
    /// <param name="toys">What it says on the burst one if it holds ducks for the bath.</param>
    public static void Stack(MeshBuilder b, int seed, string toys = "")
    {
        const float room = 2.4f - PalletHeight, strap = .04f;
        ReadOnlySpan<float> heights = [.35f, .3f, .35f], pairs = [.56f, .44f], threes = [.3f, .38f, .32f];
        var chance = new Random(seed);
        Pallet(b, 2.4f, 1.2f);
        b.Slab(Carton.Tint(.28f), 0, PalletHeight, 0, 2.2f, room - .03f, .86f);         // the dark between them
        float y = PalletHeight;
        int carton = 0;
        for (int row = 0; row < 3; row++)
        {
            float high = heights[(row + seed) % 3] * room, x = -1.2f;
            int count = 2 + (row + seed) % 2;
            for (int box = 0; box < count; box++, carton++)
            {
                float wide = 2.4f * (count == 2 ? pairs[(box + row / 2) % 2] : threes[(box + seed) % 3]);
                var size = new Vector3(wide - .03f, high - .008f, chance.Between(1.06f, 1.16f));
                float tint = .86f + chance.NextSingle() * .2f;
                using (b.Place(x + wide / 2, y, chance.Within(.025f), chance.Within(count == 2 ? 1 : 2)))
                {
                    var trade = trades[(seed + (row == 1 != (carton == 3) ? 2 : 0)) % trades.Length];        // one lies in the other's row
                    if (row < 2) Box(b, size, tint, Behind(trade), carton);
                    else if (box == 1) Burst(b, size, tint, toys == "" ? trade : (bathBlue, Palette.Blue, toys), hasToys: toys != "");
                    else if (seed % 3 == 1 && box == 0) OnItsSide(b, size, tint, trade);
                    else Box(b, size, tint, trade, carton);
                    if (row == 2) Top(b, size, isOpen: box == 0, tint, BoardOf(seed % trades.Length));
                }
                x += wide;
            }
            y += high;
            if (row == 1) Film(b, PalletHeight, y);
        }
        foreach (int side in LeftAndRight)
        {
            b.Slab(Palette.SteelDark.Tint(1.3f), side * 1.04f, PalletHeight, 0, strap, room + .012f, 1.225f);       // straps
            // what keeps them from cutting in
            foreach (int edge in LeftAndRight) b.Slab(Carton.Tint(.78f), side * 1.04f, 2.31f, edge * .595f, .15f, .112f, .06f);
        }
    }

    static readonly Paint film = new(0xB4CCD4, .85f), rolled = Carton.Towards(film, .4f) with { Gloss = .6f }, bathBlue = Paper with { Rgb = 0xA8C4C4 };

    // As its colours look through film.
    static (Paint Board, Paint Print, string Name) Behind(in (Paint Board, Paint Print, string Name) trade) =>
        (trade.Board.Towards(film, .1f).Tint(.84f) with { Gloss = .3f }, trade.Print.Towards(film, .08f).Tint(.9f) with { Gloss = .3f }, trade.Name);

    // Drawn so tight that one sees only its upper edge, which is rolled in, and its end, which has come loose.
    static void Film(MeshBuilder b, float low, float high)
    {
        if (b.Coarse) return;
        const float half = 1.2f, face = -.604f;
        float tall = high - low;
        foreach (int turn in FrontAndBack)
        {
            using (b.Place(0, low, 0, turn + 90))
            {
                b.Lath(rolled, 0, tall - .03f, -1.19f, 1.2f, .03f, .03f);
            }
            using (b.Place(0, low, 0, turn))
            {
                for (int part = 0; part < 4; part++)
                    using (b.Place((part - 1.5f) * half / 2, tall - .02f, face + .006f, 0, 0, part % 2 * 3 - 1.5f))
                        b.Lath(rolled, 0, -.01f, 0, half / 2 + .01f, .028f, .02f);
                LooseEnd(b, half * .42f, tall + .01f, face - .03f);
            }
        }
    }

    // Where the film was torn off the roll: a tail that has twisted itself into a cord, and hangs.
    static void LooseEnd(MeshBuilder b, float x, float y, float z)
    {
        const int steps = 12;
        int first = b.Vertices.Count;
        for (int step = 0; step <= steps; step++)
        {
            float along = step / (float)steps, turn = along * 5.2f, wide = .075f * (1 - along * .72f);
            var (sin, cos) = MathF.SinCos(turn);
            Vector3 middle = new(x + .03f * MathF.Sin(along * 4), y - along * .42f, z - .02f - .02f * MathF.Sin(along * 3));
            Vector3 aside = new(MathF.Max(.3f, MathF.Abs(cos)) * wide, 0, sin * wide * .3f);
            b.Paint = film.Tint(1.02f + .24f * sin);
            b.Add(middle - aside, new(-.4f * sin, .1f, -1), new(0, along));
            b.Add(middle + aside, new(.4f * cos, .1f, -1), new(wide, along));
            if (step > 0) b.Quad(first + step * 2 - 2, first + step * 2 - 1, first + step * 2 + 1, first + step * 2);
        }
    }

    // Taped over its flaps, with a waybill; or its flaps stand open.
    static void Top(MeshBuilder b, Vector3 size, bool isOpen, float tint, Paint board)
    {
        if (!isOpen)
        {
            b.Pool(Paper.Tint(.72f), 0, size.Y + .006f, 0, size.X, .1f);
            b.Pool(Paper, size.X * .2f, size.Y + .006f, -size.Z * .28f, .3f, .2f);
            return;
        }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, size.Y - .01f, 0, turn))
            using (b.Place(0, 0, .02f - size.Z / 2, 0, turn == 0 ? -38 : -64))
            {
                b.Slab(board.Tint(tint * 1.1f), 0, 0, 0, size.X - .1f, .3f, .014f);     // flap
                b.Patch(board.Tint(tint * .74f), 0, .05f, -.012f, size.X - .1f, .016f); // its crease, and what is left of the tape
                b.Patch(board.Tint(tint * .86f), size.X * .04f, .17f, -.012f, .09f, .13f);
            }
    }

    static void Body(MeshBuilder b, Paint paint, Vector3 size)
    {
        b.Paint = paint;
        b.Block(0, 0, 0, size.X, size.Y, size.Z, .014f);
    }

    // Its flaps meet in the middle of its side, and the arrows that should point up do not.
    static void OnItsSide(MeshBuilder b, Vector3 size, float tint, in (Paint Board, Paint Print, string Name) trade)
    {
        var (board, print, name) = trade;
        float face = -size.Z / 2, half = size.Y / 2 - .012f;
        Body(b, board.Tint(tint * .94f), size);
        if (!b.Shows(.03f)) return;
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                foreach (int flap in LeftAndRight)      // they do not quite close
                    using (b.Place(0, size.Y / 2 + flap * (half + .004f), face, 0, flap * 3.2f))
                        b.Slab(board.Tint(tint * (flap > 0 ? 1.06f : .98f)), 0, flap > 0 ? -half : 0, -.004f, size.X - .02f, half - .006f, .014f);
                b.Patch(board.Tint(tint * .35f), 0, size.Y / 2 - .012f, face - .004f, size.X - .04f, .024f);        // where they meet
                b.Slab(board.Tint(tint * .74f), -size.X * .1f, size.Y / 2 - .05f, face - .034f, .1f, .1f, .014f);   // what is left of the tape
                foreach (int arrow in LeftAndRight)
                    using (b.Place(-size.X * .26f, size.Y * .24f + arrow * .07f, face - .034f, 0, 0, 90))
                    {
                        b.Patch(Palette.Black, 0, -.1f, 0, .035f, .14f);
                        b.Decal(Palette.Black, 0, [new(-.05f, .03f), new(.05f, .03f), new(0, .11f)]);
                    }
                b.Patch(Palette.Yellow, size.X * .26f, size.Y * .68f, face - .034f, .24f, size.Y * .2f);            // somebody's note
            }
        foreach (int end in LeftAndRight)
            using (b.Place(0, 0, 0, end * 90)) Upended(b, size, board.Tint(tint), print, name);
    }

    // What its end shows: the sender's print runs upwards, a corner is crushed, and rain has left its mark along the foot.
    static void Upended(MeshBuilder b, Vector3 size, Paint board, Paint print, string name)
    {
        float face = -size.X / 2 - .006f, half = size.Z / 2 - .02f, high = size.Y;
        b.Patch(print, -half * .3f, .02f, face, half * .66f, high - .04f);
        b.Patch(board.Tint(.8f), half * .56f, 0, face, .08f, high);                                                 // tape
        b.Patch(Paper, half * .56f, high * .3f, face - .006f, .22f, .3f);                                           // label
        if (b.Coarse) return;
        using (b.Place(-half * .3f, high / 2, face - .006f, 0, 0, 90)) b.Words(Paper, name, 0, 0, 0, MathF.Min(half * .26f, high * .8f / name.Length));
        for (int line = 0; line < 4; line++)
            b.Patch(Palette.Steel, half * .56f - line % 2 * .015f, high * .3f + .05f + line * .055f, face - .012f, .16f - line % 2 * .03f, .02f);
        b.Decal(board.Tint(.7f), face - .012f, [new(half, high - .02f), new(half - .26f, high - .02f), new(half - .1f, high - .1f), new(half, high - .24f)]);
        b.Decal(board.Tint(1.16f), face - .016f, [new(half, high - .02f), new(half - .12f, high - .02f), new(half, high - .13f)]);
        b.Decal(board.Tint(.74f), face - .016f,
            [new(-half, .01f), new(half, .01f), new(half * .6f, .07f), new(half * .1f, .035f), new(-half * .4f, .09f), new(-half, .05f)]);
    }

    // Somebody has cut a window into its side and folded the piece down; in it stand the tins that it holds.
    static void Burst(MeshBuilder b, Vector3 size, float tint, in (Paint Board, Paint Print, string Name) trade, bool hasToys)
    {
        const float deep = .24f;
        var (board, print, name) = trade;
        float face = -size.Z / 2, h = size.Y, wide = size.X * .69f, low = h * .24f, high = h * .86f;
        b.Slab(b.Coarse ? board.Tint(tint) : board.Tint(.36f), 0, 0, 0, size.X - .02f, h - .01f, size.Z - (b.Coarse ? 0 : 2 * deep));
        if (!b.Coarse) foreach (int end in LeftAndRight)
            using (b.Place(0, 0, 0, end * 90))
            {
                b.Patch(board.Tint(tint), 0, 0, -size.X / 2 + .006f, size.Z - 2 * deep, h);
                b.Patch(print, 0, h * .34f, -size.X / 2 - .006f, size.Z - .05f, h * .3f);
                b.Words(Paper, name, 0, h * .49f, -size.X / 2 - .012f, .1f);
                b.Patch(board.Tint(tint * .8f), 0, h * .74f, -size.X / 2 - .006f, .08f, h * .24f);      // tape
            }
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                if (b.Coarse)
                {
                    b.Patch(board.Tint(.34f), 0, low, face - .01f, wide, high - low);
                    if (hasToys) foreach (int end in LeftAndRight) FarDuck(b, end * wide * .24f, low, face - .02f, (high - low) * .42f);
                    else for (int tin = -1; tin <= 1; tin++)
                    {
                        b.Patch(Paper.Tint(.8f), tin * wide * .3f, low, face - .015f, wide * .25f, (high - low) * .82f);
                        b.Patch(print, tin * wide * .3f, low + (high - low) * .08f, face - .02f, wide * .25f, (high - low) * .66f);
                    }
                    continue;
                }
                var side = board.Tint(tint);
                b.Slab(side, 0, 0, face + deep / 2, size.X, low, deep);                                 // what is left of its side
                b.Slab(side, 0, high, face + deep / 2, size.X, h - high, deep);
                foreach (int end in LeftAndRight)
                    b.Slab(side, end * (size.X + wide) / 4, low, face + deep / 2, (size.X - wide) / 2, high - low, deep);
                using (b.Place(0, low - .004f, face - .004f, 0, -9))                                    // flap
                    b.Slab(board.Tint(tint * 1.14f), 0, -low * .92f, -.012f, wide, low * .92f, .014f);
                if (hasToys)
                {
                    // On the other side one is missing.
                    float large = MathF.Min(wide * .22f, (high - low) * .4f);
                    using (b.Place(wide * -.23f, low, face + .1f, -34)) Duck(b, large);
                    if (turn == 0) using (b.Place(wide * .25f, low, face + .13f, -4, 0, -13)) Duck(b, large * .74f);       // a smaller one, which leans on the carton
                    continue;
                }
                float radius = wide * .155f, tall = (high - low) * .84f;
                for (int tin = -1; tin <= 1; tin++)
                    using (b.Place(tin * wide * .325f, low, face + radius + .03f))
                        Tin(b, print.Tint(1.2f), radius, tall);
            }
    }

    /// A family that has got out of its carton. It walks towards -z.
    public static void Ducks(MeshBuilder b)
    {
        float z = 0;
        if (!b.Shows(.03f)) return;
        foreach (var (size, aside) in (ReadOnlySpan<(float, float)>)[(.17f, 0), (.09f, .05f), (.09f, -.04f), (.09f, .03f)])
        {
            using (b.Place(aside, 0, z, aside * 300)) Duck(b, size, isFree: true);
            z += size == .09f ? .27f : .4f;
        }
    }

    static readonly Paint duck = new(0xF0BC24, .8f), bill = new(0xDC6C1C, .7f), pupil = Palette.Black with { Gloss = .9f };

    static void FarDuck(MeshBuilder b, float x, float y, float z, float size)
    {
        b.Spot(duck, x, y + size * .8f, z, size * .8f, 6);
        b.Spot(duck.Tint(1.05f), x, y + size * 1.55f, z - .006f, size * .6f, 6);
    }

    // For the bath: a hollow body with a lifted tail, on it a round head with a flat bill. It looks to -z; what stands in a carton has no back.
    public static void Duck(MeshBuilder b, float size, bool isFree = false)
    {
        bool isLarge = size > .1f;
        b.Vessel(isLarge ? 18 : 9, [(0, size * .6f, duck.Tint(.62f)), (size * .1f, size * .82f, duck.Tint(.8f)), (size * .36f, size, duck),
            (size * .62f, size * .98f, duck), (size * .86f, size * .76f, duck.Tint(1.04f)), (size * 1.02f, size * .42f, duck), (size * 1.06f, 0, duck)],
            at => at with { Y = at.Y + size * .5f * Tail(at.Z / size), Z = at.Z * (at.Z > 0 ? 1.3f : 1.08f) }, arc: isFree ? 1 : .62f);
        if (isLarge) foreach (int side in LeftAndRight)      // wings, moulded on
            using (b.Place(side * size * .86f, size * .6f, size * .08f, side * 8, -14, side * -12))
            {
                b.Paint = duck.Tint(1.03f);
                b.Ball(0, 0, 0, size * .2f, size * .3f, size * .58f, 9);
            }
        using var _ = b.Place(0, size * 1.46f, -size * .4f);
        float head = size * .64f;
        b.Paint = duck.Tint(1.05f);
        b.Ball(0, 0, 0, head, head * .96f, head, isLarge ? 16 : 8);
        Bill(b, head, isLarge ? 10 : 6);
        foreach (int side in LeftAndRight)
        {
            var towards = Vector3.Normalize(new Vector3(side * .5f, .26f, -.8f));
            using var eye = b.Place(MeshBuilder.Along(towards * head * .965f, towards * head * 2));
            b.Vessel(isLarge ? 10 : 5, [(0, head * .18f, pupil), (head * .05f, head * .13f, pupil), (head * .062f, 0, pupil)]);
            if (!isLarge) continue;
            using var glint = b.Place(0, head * .07f, 0, 0, 90);
            b.Spot(Palette.Lamp with { Glow = .2f }, -side * head * .04f, head * .05f, 0, head * .05f, 6);
        }
    }

    // None towards the front, steep at the very back.
    static float Tail(float back) => back < .3f ? 0 : (back - .3f) * (back - .3f) * 1.8f;

    // Broad and flat at its end, and a little open: it laughs.
    static void Bill(MeshBuilder b, float head, int sides)
    {
        foreach (int half in LeftAndRight)
        {
            using var _ = b.Place(0, head * (half * .07f - .12f), -head * .84f, 0, -90 + half * 11);
            b.Paint = half > 0 ? bill.Tint(1.1f) : bill.Tint(.8f);
            b.Loft([new(-head * .1f, head * .36f, head * .13f), new(head * .2f, head * .34f, head * .1f), new(head * .42f, head * .4f, head * .07f),
                new(head * (.54f + half * .04f), head * .3f, head * .05f), new(head * (.6f + half * .04f), head * .1f, head * .025f)], sides, .002f, closeStart: false);
        }
    }

    // What one sees of it in its row: a paper label between two stripes.
    static void Tin(MeshBuilder b, Paint stripe, float radius, float tall)
    {
        const float rolled = 1.035f;
        Paint steel = Palette.SteelBright, dark = steel.Tint(.6f);
        b.Vessel(8, [(0, radius * rolled, dark), (tall * .05f, radius * rolled, steel), (tall * .05f, radius, stripe), (tall * .3f, radius, stripe),
            (tall * .3f, radius, Paper), (tall * .68f, radius, Paper), (tall * .68f, radius, stripe), (tall * .93f, radius, stripe), (tall * .93f, radius * rolled, dark),
            (tall, radius * rolled, steel.Tint(1.2f)), (tall * .97f, radius * .9f, dark), (tall * .97f, 0, steel)], arc: .6f);
        b.Spot(stripe, 0, tall * .52f, -radius - .005f, radius * .3f, 9);                               // its mark, and what is in it
        b.Patch(stripe.Tint(.8f), 0, tall * .35f, -radius - .005f, radius * .7f, tall * .035f);
    }

    // No band, but how it is to be handled: this side up, a glass that breaks, and a line above and below.
    static void Handled(MeshBuilder b, Paint print, Vector3 size, float face)
    {
        float high = size.Y * .4f, wide = MathF.Min(size.X * .2f, high * .8f), low = size.Y * .24f;
        foreach (float y in (ReadOnlySpan<float>)[low - .05f, low + high + .03f]) b.Patch(print, 0, y, face, size.X - .05f, .022f);
        for (int arrow = 0; arrow < 2; arrow++)
        {
            float x = -size.X * .34f + arrow * wide * .62f;
            b.Patch(print, x, low, face, wide * .2f, high * .56f);
            b.Decal(print, face, [new(x - wide * .28f, low + high * .56f), new(x + wide * .28f, low + high * .56f), new(x, low + high)]);
        }
        float glass = size.X * .04f;
        b.Decal(print, face, [new(glass, low + high * .42f), new(glass + wide * .2f, low + high * .54f), new(glass + wide * .3f, low + high),
            new(glass - wide * .3f, low + high), new(glass - wide * .2f, low + high * .54f)]);
        b.Patch(print, glass, low + high * .08f, face, wide * .09f, high * .38f);
        b.Patch(print, glass, low, face, wide * .42f, high * .09f);
    }

    static void Box(MeshBuilder b, Vector3 size, float tint, in (Paint Board, Paint Print, string Name) trade, int number)
    {
        float face = -size.Z / 2 - .006f;
        var board = trade.Board;
        Body(b, trade.Board.Tint(tint), size);
        if (!b.Shows(.03f)) return;
        foreach (int turn in FrontAndBack)
        {
            using (b.Place(0, 0, 0, turn))
            {
                b.Patch(trade.Board.Tint(tint * .8f), 0, size.Y * .74f, face, .08f, size.Y * .24f);         // tape
                b.Patch(Paper, size.X * .33f, .07f, face, .2f, .14f);                                       // label
                if (number % 4 == 2)
                {
                    Handled(b, trade.Print, size, face - .005f);
                    continue;
                }
                b.Patch(trade.Print, 0, size.Y * .34f, face, size.X - .05f, size.Y * .3f);                  // what the sender prints on it
                if (b.Coarse && number % 3 > 0) b.Patch(Paper.Tint(.8f), 0, size.Y * .41f, face - .005f, size.Y * .17f, size.Y * .16f);
                else if (b.Coarse) b.Patch(Paper.Tint(.8f), 0, size.Y * .45f, face - .005f, size.X * .5f, size.Y * .08f);
                else
                {
                    // One in three says who sent it; the others bear his mark.
                    if (number % 3 > 0)
                    {
                        b.Spot(Paper.Tint(.9f), 0, size.Y * .49f, face - .005f, size.Y * .1f, 12);
                        b.Spot(trade.Print, 0, size.Y * .49f, face - .01f, size.Y * .07f, 12);
                        foreach (int wave in LeftAndRight) b.Patch(Paper.Tint(.9f), 0, size.Y * (.48f + wave * .02f), face - .015f, size.Y * .14f, size.Y * .016f);
                    }
                    else b.Words(Paper, trade.Name, 0, size.Y * .49f, face - .005f, MathF.Min(size.Y * .15f, size.X * .72f / trade.Name.Length));
                    float edge = (.016f - size.X / 2) * (number % 2 * 2 - 1), inwards = -MathF.Sign(edge);
                    Dent(.62f, .17f, -.008f);
                    Dent(1.16f, .07f, -.014f);
                    b.Patch(trade.Board.Tint(tint * .5f), -size.X * .3f, .1f, face, .13f, .045f);           // to hold it by

                    void Dent(float tone, float wide, float nearer) => b.Decal(board.Tint(tint * tone), face + nearer,
                        [new(edge, size.Y - .016f), new(edge + inwards * wide, size.Y - .016f), new(edge, size.Y - .13f)]);
                }
            }
            using (b.Place(0, 0, 0, turn + 90))
            {
                float side = -size.X / 2 - .006f;
                b.Patch(trade.Print, 0, size.Y * .34f, side, size.Z - .05f, size.Y * .3f);
                b.Patch(trade.Board.Tint(tint * .8f), 0, size.Y * .74f, side, .08f, size.Y * .24f);         // tape
                b.Patch(Paper, size.Z * .3f, .06f, side, .24f, .15f);                                       // label
                if (b.Coarse) continue;
                b.Patch(trade.Board.Tint(tint * .45f), -size.Z * .24f, size.Y * .76f, side, .2f, .06f);
                b.Words(Paper, $"{number * 7 + 12}", -.3f, size.Y * .49f, side - .005f, size.Y * .13f);
            }
        }
    }
}
