using System;
using System.Numerics;
using static Art.DockCargo;

namespace Art;

/// Cartons: on shelves, and stacked on a pallet of 2.4 x 2.4 x 1.2 m to hide behind.
static class DockCartons
{
    // What comes in cartons: their board, the colour of the print, and the sender.
    static readonly (Paint Board, Paint Print, string Name)[] trades =
    [
        (Carton, Palette.Olive, "COFFEE"), (Carton, Batten.Tint(.8f), "SALT"), (Paper, Palette.Teal, "LUMEN"),
            (Palette.Card with { Rgb = 0xA8B4A4 }, Palette.Blue, "POLAR"),
    ];

    public static int TradeCount => trades.Length;

    public static Paint BoardOf(int trade) => trades[trade].Board;

    /// What is seen of a carton on a shelf.
    public static void Front(MeshBuilder b, int trade, float tint, float x, float y, float w, float h, float z, bool named)
    {
        var (board, print, name) = trades[trade];
        b.Patch(board.Tint(tint), x, y, z, w, h);
        b.Patch(print, x, y + h * .3f, z - .012f, w, h * .28f);
        if (!b.Shows(.03f)) return;
        b.Patch(board.Tint(tint * .72f), x, y + h * .7f, z - .012f, .07f, h * .3f);                                 // tape
        if (b.Coarse || !named) b.Patch(Paper.Tint(.85f), x, y + h * .39f, z - .024f, w * .55f, h * .1f);
        else b.Words(Paper, name, x, y + h * .44f, z - .024f, MathF.Min(h * .16f, w * .16f));
        b.Patch(Paper, x + w * .3f, y + h * .06f, z - .012f, w * .26f, h * .17f);                                   // label
    }

    /// One sender's cartons on a pallet, as a ship's crew stacks them: one lies on its side, one has burst, and one was meant for somebody else.
    public static void Stack(MeshBuilder b, int seed)
    {
        const float room = 2.4f - PalletHeight, strap = .036f;
        ReadOnlySpan<float> heights = [.35f, .3f, .35f], pairs = [.56f, .44f], threes = [.3f, .38f, .32f];
        var chance = new Random(seed);
        Pallet(b, 2.4f, 1.2f);
        float y = PalletHeight;
        int carton = 0;
        for (int row = 0; row < 3; row++)
        {
            float high = heights[(row + seed) % 3] * room, x = -1.2f;
            int count = 2 + (row + seed) % 2;
            for (int box = 0; box < count; box++, carton++)
            {
                float wide = 2.4f * (count == 2 ? pairs[(box + row / 2) % 2] : threes[(box + seed) % 3]);
                var size = new Vector3(wide - .015f, high - .006f, 1.04f + chance.NextSingle() * .1f);
                float tint = .86f + chance.NextSingle() * .2f;
                using (b.Place(x + wide / 2, y, 0, count == 2 ? 0 : chance.Within(1.5f)))
                {
                    switch ((carton + seed) % 8)
                    {
                        case 1: OnItsSide(b, size, tint, BoardOf(seed % trades.Length)); break;
                        case 4: Burst(b, size, tint, trades[seed % trades.Length]); break;
                        case 6: Box(b, size, tint, trades[(seed + 2) % trades.Length]); break;
                        default: Box(b, size, tint, trades[seed % trades.Length]); break;
                    }
                    if (row == 2) Top(b, size);
                }
                x += wide;
            }
            y += high;
        }
        // straps
        foreach (int side in LeftAndRight) b.Slab(Palette.SteelDark.Tint(1.3f), side * 1.06f, PalletHeight, 0, strap, room + .006f, 1.22f);
    }

    // Taped over its flaps, with a waybill.
    static void Top(MeshBuilder b, Vector3 size)
    {
        b.Pool(Paper.Tint(.72f), 0, size.Y + .006f, 0, size.X, .1f);
        b.Pool(Paper, size.X * .2f, size.Y + .006f, -size.Z * .28f, .3f, .2f);
    }

    // Its flaps meet in the middle of its side, and the arrows that should point up do not.
    static void OnItsSide(MeshBuilder b, Vector3 size, float tint, Paint board)
    {
        float face = -size.Z / 2;
        b.Slab(board.Tint(tint * .94f), 0, 0, 0, size.X, size.Y, size.Z);
        if (!b.Shows(.03f)) return;
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                b.Patch(board.Tint(tint * .6f), 0, size.Y / 2 - .008f, face - .006f, size.X, .016f);                // where they meet
                b.Patch(board.Tint(tint * .78f), 0, size.Y / 2 - .045f, face - .012f, size.X * .96f, .09f);         // tape over it
                foreach (int arrow in LeftAndRight)
                    using (b.Place(-size.X * .22f, size.Y * .25f + arrow * .07f, face - .006f, 0, 0, 90))
                    {
                        b.Patch(Palette.Black, 0, -.1f, 0, .035f, .14f);
                        b.Decal(Palette.Black, 0, [new(-.05f, .03f), new(.05f, .03f), new(0, .11f)]);
                    }
                b.Patch(Palette.Yellow, size.X * .26f, size.Y * .68f, face - .006f, .24f, size.Y * .2f);            // somebody's note
            }
    }

    // Torn open, with a flap that hangs and what it holds behind.
    static void Burst(MeshBuilder b, Vector3 size, float tint, in (Paint Board, Paint Print, string Name) trade)
    {
        var (board, print, _) = trade;
        float face = -size.Z / 2, w = size.X / 2, h = size.Y;
        b.Slab(board.Tint(tint), 0, 0, 0, size.X, size.Y, size.Z);
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                b.Patch(print, 0, h * .1f, face - .006f, size.X - .01f, h * .22f);
                b.Decal(board.Tint(.34f), face - .01f, [new(-w * .84f, h), new(w * .35f, h), new(w * .24f, h * .8f), new(w * .42f, h * .64f),
                    new(w * .05f, h * .5f), new(-w * .2f, h * .56f), new(-w * .52f, h * .42f), new(-w * .9f, h * .54f)]);
                if (!b.Shows(.03f)) continue;
                for (int packet = 0; packet < 3; packet++)
                {
                    float x = w * (packet * .32f - .6f), foot = h * .54f, high = h * (.4f - packet * 2 % 3 * .04f);
                    b.Patch(Paper.Tint(.98f - packet % 2 * .12f), x, foot, face - .018f, w * .3f, high);
                    b.Patch(print.Tint(1.25f), x, foot + high * .3f, face - .024f, w * .3f, high * .34f);
                }
                b.Decal(board.Tint(tint * 1.15f), face - .03f,
                    [new(w * .24f, h * .8f), new(w * .6f, h * .72f), new(w * .66f, h * .44f), new(w * .42f, h * .64f)]);        // flap
            }
    }

    static void Box(MeshBuilder b, Vector3 size, float tint, in (Paint Board, Paint Print, string Name) trade)
    {
        float face = -size.Z / 2 - .006f;
        b.Slab(trade.Board.Tint(tint), 0, 0, 0, size.X, size.Y, size.Z);                        // carton
        if (!b.Shows(.03f)) return;
        foreach (int turn in FrontAndBack)
            using (b.Place(0, 0, 0, turn))
            {
                b.Patch(trade.Board.Tint(tint * .8f), 0, size.Y * .74f, face, .08f, size.Y * .25f);     // tape
                b.Patch(Paper, size.X * .33f, .07f, face, .2f, .14f);                                   // label
                b.Patch(trade.Print, 0, size.Y * .34f, face, size.X - .01f, size.Y * .3f);              // what the sender prints on it
                if (b.Coarse) b.Patch(Paper.Tint(.8f), 0, size.Y * .45f, face - .005f, size.X * .5f, size.Y * .08f);
                else
                {
                    b.Words(Paper, trade.Name, 0, size.Y * .49f, face - .005f, size.Y * .15f);
                    float edge = -size.X / 2;
                    b.Decal(trade.Board.Tint(tint * .7f), face, [new(edge, size.Y), new(edge + .16f, size.Y), new(edge, size.Y - .11f)]);       // dent
                }
            }
    }
}
