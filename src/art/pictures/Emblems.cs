/*
 * Draws the small flat icons for money, honours, gifts and the lobby's buttons out of simple
 * shapes. Each figure gives the width and height of its sheet, and its parts take coordinates on
 * that sheet, with y growing downwards. Parts are painted in the order listed, so a later one
 * covers an earlier one and reordering them changes the picture. Static fields are set from top to
 * bottom, so a finish has to stand above the first figure that uses it.
 */
using static Engine.FlatShapes;

namespace Art;

/// Small coloured things that stand beside numbers and events: money, honour, gifts. Sheet 40 x 40.
public static class Emblems
{
    /// <summary>
    /// Three colours to a finish, here from the lightest to the darkest. A deep metal sets off what
    /// lies lower or further back than its plain one, such as the inner disc of a coin or the
    /// handles of a cup.
    /// </summary>
    static readonly Finish
        gold = new(0xFFF3B8, 0xFFC12E, 0xB06A08), deepGold = new(0xFFE08A, 0xE89A14, 0x8A4C04), honour = new(0xD9F1FF, 0x5FB4F2, 0x1F5F9E),
        white = new(0xFFFFFF, 0xF0F5F8, 0xA6B4C0), silver = new(0xFFFFFF, 0xB9C9D6, 0x5E7285), deepSilver = new(0xD5E0E8, 0x8FA2B2, 0x45576A),
        bronze = new(0xFFD2A6, 0xC97A3E, 0x6E3410), deepBronze = new(0xE8AC78, 0xA05A28, 0x542408),
        red = new(0xFF9C88, 0xE8432F, 0x861D12), ribbon = new(0xFFB08A, 0xF0642E, 0x93300C), blue = new(0xA8DCFF, 0x3A8FE0, 0x1B4A80),
        violet = new(0xE3C6FF, 0x9655E0, 0x51258A),
        dark = new(0x7D8C9A, 0x39444F, 0x1A2027), green = new(0xCFFFC0, 0x4FC45E, 0x1C6B2E);

    /// <summary>
    /// Grow moves the edge .3 beyond the given corners, so the shape comes out a little larger than
    /// its numbers say.
    /// </summary>
    static FigurePart P(Finish m, params float[] xy) => new(m, Poly(xy).Grow(.3f), 1);
    /// <summary>
    /// The second and third colours are the same, so a facet has no darker shade of its own, and
    /// the cut of the jewel comes from the different colours of its neighbours. Facets share
    /// corners; growing each by .15 makes them overlap by .3, so that no seam opens between them.
    /// </summary>
    static FigurePart Facet(uint light, uint own, params float[] xy) => new(new(light, own, own), Poly(xy).Grow(.15f), .7f);

    /// <summary>
    /// The handles are one wide ring from x = 3 to 39; the cup, from 9 to 33, is painted over its
    /// middle, so only the sides look out. The cup joins a round box with a nearly square one,
    /// which keeps the rim straight above a round bottom. The stem starts at 25, inside the cup
    /// that ends at 26, and the foot covers its lower end.
    /// </summary>
    static Figure Trophy(string name, Finish metal, Finish inShade) => new(name, 42, 40,
        new(inShade, Box(3, 5, 36, 15, 7).Ring(3.4f), 1.2f), new(metal, Box(9, 2, 24, 24, 9).Or(Box(9, 2, 24, 10, 1)), 3.4f),
        new(inShade, Box(18, 25, 6, 8)),
        new(dark, Box(10, 32, 22, 7, 1.6f), 1.6f), new(white, Rays(21, 13, 5, 6.6f, 3).Grow(.5f), 1.2f));

    /// <summary>
    /// A head around the given point, with shoulders cut from a disc by a box. For y = 16 the head
    /// ends at 20.4, the shoulders begin at 22 and are cut flat at 29.
    /// </summary>
    static FlatShape Bust(float x, float y) => Disc(x, y, 4.4f).Or(Disc(x, y + 13.4f, 7.4f).And(Box(x - 8, y + 5.6f, 16, 7.4f)));

    /// <summary>
    /// In Friendship the rear bust loses the front one grown by 1.6 before the two are joined, so a
    /// gap of that width shows the disc between them. Without it they would run into one blot, both
    /// being white and one shape.
    /// </summary>
    public static readonly Figure
    Coin = new("Gold", 40, 40,
        new(gold, Disc(20, 20, 19), 3), new(deepGold, Disc(20, 20, 13.6f), 1.6f), new(gold, Rays(20, 20.6f, 5, 10, 4.6f).Grow(.8f), 2)),

    ClanCoin = new("Clan coins", 40, 40,
        new(green, Disc(20, 20, 19), 3),
        new(white, Poly(20, 8, 30, 11.6f, 30, 21, 26, 28, 20, 32, 14, 28, 10, 21, 10, 11.6f).Grow(.6f), 1.8f),
        new(green, Rays(20, 19.6f, 5, 7, 3.2f).Grow(.4f), 1.2f)),

    Jewel = new("Jewels", 40, 38,
        Facet(0xFF9AD5, 0xF0489F, 1, 14, 10, 2, 15, 14), Facet(0xFFD6EF, 0xFF8ACB, 10, 2, 30, 2, 25, 14, 15, 14),
        Facet(0xFF9AD5, 0xE83E94, 30, 2, 39, 14, 25, 14),
        Facet(0xF25CAB, 0xC92478, 1, 14, 15, 14, 20, 37), Facet(0xFFA8DB, 0xF25CAB, 15, 14, 25, 14, 20, 37),
        Facet(0xD63A8A, 0xA3145C, 25, 14, 39, 14, 20, 37)),

    Friendship = new("Friend points", 40, 40,
        new(honour, Disc(20, 20, 19), 3), new(white, Bust(26.4f, 13.6f).Minus(Bust(15.6f, 16).Grow(1.6f)).Or(Bust(15.6f, 16)), 1.4f)),

    Medal = new("Honour", 40, 42,
        P(ribbon, 8, 1, 18, 1, 24, 16, 14, 18), P(red, 32, 1, 22, 1, 16, 16, 26, 18),
        new(honour, Rays(20, 26, 8, 15.4f, 12.6f).Grow(.6f), 2.4f), new(white, Rays(20, 26.4f, 5, 8.4f, 3.9f).Grow(.6f), 1.6f)),

    Gift = new("Gift", 40, 40,
        new(gold, Disc(13, 7.4f, 5).Ring(3), 1.2f), new(gold, Disc(27, 7.4f, 5).Ring(3), 1.2f), new(red, Box(4, 16, 32, 23, 2), 2.4f),
        new(red, Box(2, 10, 36, 9, 2), 2), new(gold, Box(16, 10, 8, 29, .6f), 1.4f)),

    Calendar = new("Calendar", 40, 40,
        new(white, Box(3, 5, 34, 34, 4), 2.4f), new(red, Box(3, 5, 34, 11, 3), 2), new(dark, Box(9, 1, 4, 9, 2)),
        new(dark, Box(27, 1, 4, 9, 2)),
        new(green, Line(12, 27, 18, 33, 4.6f).Or(Line(18, 33, 29, 21, 4.6f)), 1.4f)),

    Boost = new("Double XP", 40, 40,
        new(violet, Rays(20, 20, 6, 19, 15.4f, .26f).Grow(.6f), 3),
        new(white, Poly(20, 6, 32, 18, 26, 18, 20, 12.4f, 14, 18, 8, 18).Grow(.6f), 1.3f),
        new(gold, Poly(20, 17.6f, 32, 29.6f, 26, 29.6f, 20, 24, 14, 29.6f, 8, 29.6f).Grow(.6f), 1.3f)),

    GoldBoost = new("More gold", 40, 40,
        new(deepGold, Rays(20, 20, 6, 19, 15.4f, .26f).Grow(.6f), 3),
        new(white, Poly(20, 5, 31, 16, 25.4f, 16, 20, 11, 14.6f, 16, 9, 16).Grow(.6f), 1.3f),
        new(gold, Disc(20, 25, 8.4f), 2), new(deepGold, Rays(20, 25.3f, 5, 5.4f, 2.4f).Grow(.3f), 1)),

    Cup = Trophy("Season cup", gold, deepGold), SilverCup = Trophy("Silver cup", silver, deepSilver), BronzeCup = Trophy("Bronze cup", bronze, deepBronze),

    Vip = new("VIP", 44, 34,
        new(gold, Poly(3, 7, 12, 15, 22, 2, 32, 15, 41, 7, 37, 27, 7, 27).Grow(1.4f), 3), new(deepGold, Box(7, 27, 30, 6, 1), 1.4f),
        new(red, Disc(22, 19, 3.4f), 1.4f)),

    Star = new("Star", 40, 38, new FigurePart(gold, Rays(20, 20.6f, 5, 17.6f, 8.2f).Grow(1.6f), 4)),

    Experience = new("Experience", 40, 40, new FigurePart(blue, Rays(20, 20, 4, 19, 12.6f).Grow(.5f), 3),
        new FigurePart(white, Rays(20, 20, 4, 10, 3.4f).Grow(.5f), 1.2f));

    // The places behind the lobby's small buttons.
    static readonly Finish skin = new(0xFFE2C4, 0xE9AE80, 0x8E5230), wood = new(0xF0C088, 0xC98A4A, 0x6E4018);

    /// <summary>
    /// What is further away comes first: the blue friend before the pale one, and the helicopter's
    /// tail before the hull that hides its joint. The storage lid is wider than its box and
    /// overlaps it by 2, so the seam is covered.
    /// </summary>
    public static readonly Figure
    Friends = new("Friends", 44, 40,
        P(blue, 19, 39, 21, 27, 30, 23, 40, 27, 42, 39), new(skin, Disc(30, 14, 7.2f), 2),
        P(honour, 2, 39, 4, 28, 15, 23, 26, 28, 28, 39), new(skin, Disc(15, 13, 8), 2.2f), new(dark, Box(6.6f, 4, 16.8f, 6.6f, 3), 1.4f)),

    Clan = new("Clan", 40, 42,
        new(gold, Poly(20, 1, 37, 7, 36, 25, 30, 34, 20, 41, 10, 34, 4, 25, 3, 7).Grow(.6f), 2.6f),
        new(blue, Poly(20, 5.4f, 33, 10, 32, 24, 27.4f, 31, 20, 36, 12.6f, 31, 8, 24, 7, 10).Grow(.4f), 2),
        new(white, Rays(20, 20, 5, 8.6f, 3.9f).Grow(.6f), 1.6f)),

    Dispatch = new("Deployment", 50, 38,
        new(green, Line(24, 19, 46, 14, 4.4f), 1.4f), new(deepGold, Line(46, 8, 46, 19, 2.6f), 1),
        new(green, Box(5, 12, 26, 18, 8), 3), new(blue, Poly(6.4f, 21, 9, 15.4f, 16, 14.6f, 16, 22).Grow(.8f), 1.6f),
        new(dark, Line(4, 6, 34, 6, 3), 1), new(dark, Box(17, 5, 4, 8, 1), 1),
        new(dark, Line(8, 35, 30, 35, 3).Or(Line(13, 29, 12, 35, 2.4f)).Or(Line(24, 29, 25, 35, 2.4f)), 1)),

    Storage = new("Storage", 42, 38,
        new(wood, Box(3, 12, 36, 25, 1.6f), 2.6f), new(deepGold, Line(8, 33, 34, 17, 4), 1.4f), new(wood, Box(1, 3, 40, 11, 1.6f), 2.4f),
        new(dark, Box(16, 6.6f, 10, 4, 1.4f), 1));

    /// <summary>
    /// Battle borrows the parts of Arsenal.Kestrel twice, turned by 38 either way, so a change to
    /// that weapon shows here too. The rings of Range are whole discs from radius 28 down to 3.4,
    /// each covering the middle of the last; the holes come after them to stay visible.
    /// </summary>
    public static readonly Figure
    Battle = new("Battle", 100, 92, [.. Arsenal.Kestrel.Turned(-38, 26), .. Arsenal.Kestrel.Turned(38, 26, true)]),

    Range = new("Range", 60, 60,
        new(red, Disc(30, 30, 28), 3), new(white, Disc(30, 30, 21.6f), 1.4f), new(red, Disc(30, 30, 15), 1.4f),
        new(white, Disc(30, 30, 8.6f), 1.4f),
        new(red, Disc(30, 30, 3.4f), 1.2f),
        new(dark, Disc(38.6f, 20, 2.3f), .8f), new(dark, Disc(19, 35, 2.3f), .8f), new(dark, Disc(41, 38.4f, 2.3f), .8f));
}
