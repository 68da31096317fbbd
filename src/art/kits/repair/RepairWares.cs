/*
 * Builds the goods seen in a van's side hatch and the oversized sign on its roof, both chosen by
 * the firm's name. Show draws the recess, then either flat shapes coloured by FromAfar when the
 * builder is coarse, or a counter, a shelf and six solid goods from Piece. Sign moves to the roof
 * and hands over to one of three sign builders. A firm other than BAKERY or ICE CREAM gets parcels
 * and a letter. Names are matched exactly, so a new firm needs its case in Show's coarse branch,
 * FromAfar, Piece and Sign.
 */
using System;
using System.Numerics;
using static Art.RepairKit;

namespace Art;

/// What the vans sell: behind a hatch in each side, and larger than life on the roof.
static class RepairWares
{
    /// How wide the hatch is, and from where to where it reaches.
    public const float Hatch = 1.16f, Floor = .74f, Top = 1.75f;

    /// <summary>
    /// Distance from the skin to the recess's back wall, towards +z; the shelf's rear edge also
    /// ends here, at .18 + .12 = .3.
    /// </summary>
    const float deep = .3f;

    static readonly Paint
        board = Palette.Wood with { Rgb = 0x9C7850 }, inside = Hollow with { Rgb = 0x5A5248 }, crust = new(0xA8703C, .3f), parcel = Palette.Card with { Rgb = 0xB08C5C };
    static readonly Paint[] scoops = [new(0xE8A0A8, .4f), new(0x9CD0B0, .4f), new(0xF0E0B8, .4f), new(0x8C6048, .4f)];

    /// Into a side that faces -z, whose skin is at z = 0.
    public static void Show(MeshBuilder b, string firm)
    {
        b.Patch(inside, 0, Floor, deep, Hatch, Top - Floor);
        if (b.Coarse)       // as much of it as shows across the yard
        {
            for (int ware = 0; ware < 6; ware++)
            {
                // Three columns by two rows: ware 4 gives x = 0 and y = .77 + .46 = 1.23, matching
                // the detailed shelves below.
                float x = (ware % 3 - 1) * .365f, y = Floor + .03f + ware / 3 * .46f;
                if (firm == "BAKERY") b.Spot(FromAfar(firm, ware), x, y + .13f, deep - .05f, .16f, 8);
                else b.Patch(FromAfar(firm, ware), x, firm == "ICE CREAM" ? y + .24f : y, deep - .05f, .27f, firm == "ICE CREAM" ? .11f : .24f);
                if (firm == "ICE CREAM") b.Patch(Ivory.Tint(1.1f), x, y, deep - .05f, .25f, .24f);      // its cup
            }
            return;
        }
        b.Slab(Zinc.Tint(1.15f), 0, Top - .1f, .06f, Hatch, .1f, .12f);                                     // its shutter, rolled up
        // Its top is at Floor + .03, where the lower row stands, so only the upper row needs a
        // board.
        b.Slab(Zinc.Tint(1.15f), 0, Floor, .02f, Hatch, .03f, .1f);                                         // counter
        foreach (int end in LeftAndRight) b.Patch(Tread, end * (Hatch / 2 - .012f), Floor, -.006f, .05f, Top - Floor);
        for (int shelf = 0; shelf < 2; shelf++)
        {
            float y = Floor + .03f + shelf * .46f;
            if (shelf > 0) b.Slab(board, 0, y - .03f, deep / 2 + .03f, Hatch, .03f, deep - .06f);
            // Numbers run 0 to 2 below and 4 to 6 above, so number % 4 repeats by column while
            // number % 3 shifts between the rows. Each placement ends with its piece, so offsets
            // don't add up.
            for (int i = 0; i < 3; i++)
                using (b.Place((i - 1) * .365f, y, .17f)) Piece(b, firm, i + shelf * 4);
        }
    }

    static Paint FromAfar(string firm, int number) => firm switch
    {
        "BAKERY" => crust.Tint(.9f + number % 3 * .12f),
        "ICE CREAM" => scoops[number % scoops.Length],
        _ => number == 4 ? Sky.Tint(1.1f) : parcel.Tint(.85f + number % 3 * .13f),
    };

    // Only its front is seen.
    static void Piece(MeshBuilder b, string firm, int number)
    {
        switch (firm)
        {
            case "BAKERY":
                Paint baked = crust.Tint(.9f + number % 3 * .12f), floury = crust.Towards(Ivory, .45f);
                b.Vessel(7, [(0, .13f, baked.Tint(.6f)), (.07f, .17f, baked), (.17f, .145f, baked.Tint(1.1f)), (.235f, .06f, floury), (.245f, 0, floury)], arc: .56f);
                break;
            case "ICE CREAM":
                var scoop = scoops[number % scoops.Length];
                b.Vessel(7, [(0, .11f, Ivory), (.24f, .145f, Ivory.Tint(1.2f)), (.24f, .15f, scoop), (.32f, .12f, scoop), (.37f, 0, scoop.Tint(1.1f))], arc: .56f);
                break;
            default:
                // Widths reach .34, just inside the .365 spacing. As 5 % 4 is 1, the height
                // follows number % 4: .18, .23 and .28 from left to right on both shelves.
                float wide = .28f + number % 3 * .03f, high = .18f + number * 5 % 4 * .05f;
                b.Slab(number % 4 == 1 ? Sky.Tint(1.1f) : parcel.Tint(.85f + number % 3 * .13f), 0, 0, 0, wide, high, .2f);
                b.Patch(Ivory.Tint(1.2f), 0, 0, -.106f, .035f, high);                                       // its string
                break;
        }
    }

    /// On a roof at a height.
    public static void Sign(MeshBuilder b, string firm, float roof)
    {
        // Held until the method returns, so whichever sign is built has its origin on the roof.
        using var _ = b.Place(-.55f, roof, 0);
        switch (firm)
        {
            case "BAKERY": Croissant(b); break;
            case "ICE CREAM": Cone(b); break;
            default: Letter(b); break;
        }
    }

    // It stands on its tips; each fold begins wider than the last one ends.
    static void Croissant(MeshBuilder b)
    {
        ReadOnlySpan<float> thick = [.07f, .15f, .22f, .27f, .22f, .15f, .07f];
        int sides = b.Distant ? 6 : 10;
        for (int i = 0; i < thick.Length; i++)
        {
            Vector3 from = On(i), to = On(i + 1);
            b.Paint = crust.Tint(i % 2 == 0 ? 1.12f : .94f);
            // Thickness jumps at the joints to mark the folds: segment 2 ends at .22, the middle
            // one runs from .194 to .254, and the next starts at .22. The first four swell and the
            // last three taper.
            float before = i < 4 ? thick[i] * .72f : thick[i], after = i < 3 ? thick[i] : i == 3 ? thick[i] * .94f : thick[i] * .72f;
            b.Bar(from, to, before, after, sides, closed: true);
        }

        static Vector3 On(int joint)
        {
            // Seven segments need joints 0 to 7. The angle runs from -.08 to 1.08 of a half turn,
            // so the ends curl in below the arc's centre, down to y of about .01.
            var (sin, cos) = MathF.SinCos(MathF.PI * (joint / 7f * 1.16f - .08f));
            return new(cos * .58f, .12f + sin * .44f, 0);
        }
    }

    static void Cone(MeshBuilder b)
    {
        int sides = b.Distant ? 6 : 14;
        using var _ = b.Place(0, 0, 0, 0, 0, 12);
        b.Paint = crust.Tint(1.1f);
        b.Bar(new(0, 0, 0), new(0, .72f, 0), .05f, .27f, sides);
        b.Shell(crust.Tint(.85f), .66f, .29f, .76f, .31f, sides);
        for (int scoop = 0; scoop < 2; scoop++)
        {
            b.Paint = scoops[scoop];
            // The lower ball reaches down to .62, inside the rim that ends at .76, and the upper
            // one starts at .97, below the lower one's top at 1.14, so no gap shows.
            b.Ball(0, .88f + scoop * .32f, 0, .3f - scoop * .05f, .26f - scoop * .03f, .3f - scoop * .05f, sides);
        }
    }

    static void Letter(MeshBuilder b)
    {
        const float wide = 1.1f, high = .7f, thick = .1f;
        b.Slab(Ivory.Tint(1.25f), 0, .04f, 0, wide, high, thick);
        b.BothSides(way =>
        {
            // Each layer lies .012 further out than the last, starting from the slab's face, so
            // they don't share a plane and flicker. The smaller, lighter triangle leaves this one
            // showing as a border.
            b.Decal(Ivory, -thick / 2 - .012f, [new(-wide / 2, high + .03f), new(0, .3f), new(wide / 2, high + .03f)]);         // its flap
            b.Decal(Ivory.Tint(1.3f), -thick / 2 - .024f, [new(-wide / 2 + .05f, high + .035f), new(0, .345f), new(wide / 2 - .05f, high + .035f)]);
            b.Spot(Sky, 0, .35f, -thick / 2 - .036f, .1f, 14);                                              // seal
        });
    }
}
