/*
 * Draws the bulk goods of the shop as flat figures: gold, the materials that raise weapons and
 * soldiers, grenades and name tags. Helpers return one part or an array of parts, and the figures
 * spread these arrays into their own lists. Parts are painted in list order, so a heap is listed
 * from the back or the bottom up, and moving an entry changes what covers what. Coordinates are
 * plain numbers on the sheet, with y growing downwards.
 */
using static Engine.FlatShapes;

namespace Art;

/// What the shop sells in bulk: heaps of gold, materials. Sheet 120 x 96.
public static class Goods
{
    /// <summary>
    /// The sheet most figures here share; the two grenades keep the height but are narrower, 60 and
    /// 72. The drawings use fixed coordinates, so changing these numbers alters the sheet and
    /// leaves the shapes where they are.
    /// </summary>
    public const float Width = 120, Height = 96;

    /// <summary>
    /// gold, deepGold, white and blue have the same colours as in Emblems but are separate fields:
    /// change both places to keep them alike. They must stand above the figures, since static
    /// fields are set in order.
    /// </summary>
    static readonly Finish
        gold = new(0xFFF3B8, 0xFFC12E, 0xB06A08), deepGold = new(0xFFE08A, 0xE89A14, 0x8A4C04),
        steel = new(0xD5DEE6, 0x8494A3, 0x46525E), dark = new(0x56636F, 0x2C353E, 0x14191E), white = new(0xFFFFFF, 0xF0F5F8, 0xA6B4C0),
        olive = new(0xB4CC7C, 0x6C8A3C, 0x36491B), blue = new(0xA8DCFF, 0x3A8FE0, 0x1B4A80),
        red = new(0xFF9C88, 0xD23E2B, 0x741A10), leather = new(0xD9A670, 0x9C6434, 0x55331A);

    /// <summary>
    /// In Treasure the coins come after the dark lid and before the leather front. The lower coins
    /// reach down to y = 57 while the front begins at 50, so it cuts them off and they seem to lie
    /// inside.
    /// </summary>
    public static readonly Figure
        Coins = new("Coins", Width, Height, [.. Stack(24, 84, 5), .. Stack(56, 80, 7), .. Coin(88, 74, 16)]),

        Purse = new("Purse", Width, Height,
        [
            new(leather, Poly(38, 8, 52, 13, 62, 6, 78, 10, 68, 32, 46, 32).Grow(2), 3),
            new(leather, Box(22, 30, 70, 62, 28), 9),
            new(deepGold, Box(42, 26, 30, 7, 3), 1.6f),
            .. Coin(57, 62, 16), .. Stack(82, 86, 4),
        ]),

        Treasure = new("Treasure", Width, Height,
        [
            new(dark, Box(16, 6, 88, 44, 12), 4),
            .. Coin(32, 44, 13), .. Coin(88, 44, 13), .. Coin(60, 28, 13), .. Coin(48, 42, 13), .. Coin(72, 41, 13),
            new(leather, Box(12, 50, 96, 42, 4), 4),
            new(gold, Box(9, 47, 102, 9, 2), 2),
            new(gold, Box(20, 56, 9, 36, 1), 1.6f), new(gold, Box(91, 56, 9, 36, 1), 1.6f),
            new(gold, Box(51, 52, 18, 22, 4), 2), new(dark, Disc(60, 63, 3)),
        ]);

    // What raises weapons, from the poorest to the best.
    public static readonly Figure
        Scrap = new("Scrap", Width, Height,
        [
            new(leather, Poly(10, 84, 22, 30, 58, 20, 50, 48, 66, 86), 3),                          // a rusty plate
            new(dark, Disc(28, 40, 3).Or(Disc(22, 74, 3)).Or(Disc(46, 31, 3))),
            new(steel, Line(50, 70, 104, 20, 11), 3), new(dark, Line(94, 29, 99, 24.6f, 15), 2),    // a pipe
            new(steel, Rays(78, 68, 9, 25, 17).And(Disc(78, 68, 22)).Grow(1).Minus(Disc(78, 68, 7)), 2.6f),   // a cog
        ]),
        SteelBars = new("Steel bars", Width, Height, [.. Bar(steel, 6, 50), .. Bar(steel, 62, 50), .. Bar(steel, 34, 20)]),
        FineBars = new("Plates of fine steel", Width, Height, [Plate(steel, 50), Plate(blue, 34), Plate(white, 18), Glint(98, 20)]),
        Titanium = new("Titanium", Width, Height, [.. Tube(20, 72), .. Tube(50, 72), .. Tube(35, 46), Glint(22, 20)]),
        Meteor = new("Meteor iron", Width, Height,
        [
            new(dark, Poly(18, 58, 30, 22, 66, 10, 98, 30, 104, 64, 76, 88, 36, 84).Grow(2), 9),
            new(deepGold, Line(36, 34, 58, 50, 4).Or(Line(58, 50, 52, 78, 4)).Or(Line(58, 50, 92, 58, 4))),   // glowing cracks
            Glint(92, 22),
        ]);

    // What raises soldiers.
    public static readonly Figure
        Notes = new("Field notes", Width, Height,
        [
            new(olive, Box(26, 8, 62, 82, 5), 3), new(white, Box(31, 18, 52, 66, 2), 1.4f),
            new(steel, Box(38, 34, 38, 3, 1).Or(Box(38, 46, 38, 3, 1)).Or(Box(38, 58, 26, 3, 1)), .6f),
            new(dark, Box(44, 4, 26, 17, 3), 2), new(gold, Line(74, 80, 104, 34, 7), 2),            // clip and pencil
        ]),
        Film = new("Training film", Width, Height,
        [
            new(dark, Box(56, 78, 54, 10, 2), 1.4f),
            new(steel, Disc(56, 48, 40), 4),
            new(dark, Disc(56, 25, 10).Or(Disc(79, 48, 10)).Or(Disc(56, 71, 10)).Or(Disc(33, 48, 10)).Or(Disc(56, 48, 4))),
        ]),
        Diary = new("Diary", Width, Height,
        [
            new(white, Box(30, 14, 64, 76, 4), 1.6f), new(red, Box(24, 6, 68, 78, 5), 4), new(leather, Box(24, 6, 12, 84, 4), 2),
            new(gold, Rays(63, 44, 5, 17, 7.4f).Grow(.7f), 2),
        ]);

    /// <summary>
    /// Ring and fuse come first so that the body, from y = 20 on, hides the fuse's lower end at 24.
    /// The flame joins a disc with a jagged shape whose base, 19 to 41 at y = 57, is about as wide
    /// as the disc there, so the outline runs on without a notch.
    /// </summary>
    public static readonly Figure FireGrenade = new("Fire grenade", 60, Height,
    [
        new(steel, Disc(47, 15, 8).Ring(3), 1), new(dark, Box(17, 6, 24, 18, 3), 2),                // ring and fuse
        new(red, Box(8, 20, 44, 70, 7), 6),
        new(gold, Disc(30, 62, 12).Or(Poly(19, 57, 22, 43, 27, 50, 32, 32, 41, 57)), 2),            // a flame
    ]);

    // Smooth and blue, so that nobody takes it for the real one.
    public static readonly Figure BlueGrenade = new("Practice grenade", 72, Height,
    [
        new(steel, Disc(54, 17, 8).Ring(3), 1), new(dark, Box(24, 9, 24, 20, 3), 2),                // ring and fuse
        new(blue, Disc(36, 58, 32), 9),
        new(white, Box(6, 53, 60, 10, 3), 1),                                                       // a band
    ]);

    /// <summary>
    /// Both tags are turned about (58, 33), the middle of their holes, so the holes stay in line at
    /// any angle and the chain, painted first, can be seen through them. The lines of writing take
    /// the same -18 degrees and the same point as the front tag; change the two together or the
    /// writing slides off.
    /// </summary>
    public static readonly Figure NameTags = new("Name tags", Width, Height,
    [
        new(dark, Disc(58, 20, 15).Ring(3.4f), 1),                                                  // the chain
        new(steel, Box(38, 24, 40, 64, 13).Minus(Disc(58, 33, 4)).Turned(24, 58, 33), 3),
        new(gold, Box(38, 24, 40, 64, 13).Minus(Disc(58, 33, 4)).Turned(-18, 58, 33), 3),
        new(leather, Any(Box(46, 48, 24, 5, 2), Box(46, 58, 24, 5, 2), Box(46, 68, 15, 5, 2)).Turned(-18, 58, 33), .8f),
    ]);

    /// <summary>
    /// 52 wide at the foot, 36 at the top and 28 high. In Steel bars the upper bar ends at 48 and
    /// the lower ones begin at 50; each is grown by 1, so they meet at 49.
    /// </summary>
    static FigurePart[] Bar(Finish metal, float left, float top) =>
    [
        new(metal, Poly(left + 8, top, left + 44, top, left + 52, top + 28, left, top + 28).Grow(1), 3.4f),
        new(dark, Box(left + 17, top + 11, 18, 6, 2), .8f),     // the stamp
    ];

    /// <summary>
    /// Spans 34 from top to bottom, while Fine steel sets its plates 16 apart, so each covers part
    /// of the one below. The lowest has to be listed first.
    /// </summary>
    static FigurePart Plate(Finish metal, float top) => new(metal, Poly(44, top, 110, top + 8, 78, top + 34, 10, top + 24).Grow(2), 2.6f);

    // Lies with its open end at that point.
    static FigurePart[] Tube(float x, float y) =>
        [new(white, Line(x, y, x + 50, y - 26, 28), 9), new(steel, Disc(x, y, 14), 2), new(dark, Disc(x, y, 8), 1)];

    /// <summary>
    /// A four-pointed spark. It belongs at the end of a list, where nothing covers it.
    /// </summary>
    static FigurePart Glint(float x, float y) => new(gold, Rays(x, y, 4, 17, 4.4f), 1.4f);

    /// <summary>
    /// The inner disc and the star follow the radius: for 16 they measure 11.5 and 8.3. The bevels
    /// and the star's Grow are fixed, so they look heavier on a smaller coin.
    /// </summary>
    static FigurePart[] Coin(float x, float y, float radius) =>
    [
        new(gold, Disc(x, y, radius), 2.6f), new(deepGold, Disc(x, y, radius * .72f), 1.4f),
        new(gold, Rays(x, y + .5f, 5, radius * .52f, radius * .24f).Grow(.6f), 1.6f),
    ];

    // Coins seen from the side, from the lowest up.
    static FigurePart[] Stack(float left, float bottom, int coins)
    {
        // None gives an empty array; a negative count throws.
        var parts = new FigurePart[coins];
        // Remainders shift the coins by 0, 3, 1.5 and then 0 again, so the pile looks stacked by
        // hand. bottom is the upper edge of the lowest coin: for 84 it spans 84 to 92, and the
        // fifth begins at 52.
        for (int i = 0; i < coins; i++) parts[i] = new(gold, Box(left + i * 5 % 3 * 1.5f, bottom - i * 8, 32, 8, 3), 2.2f);
        return parts;
    }
}
