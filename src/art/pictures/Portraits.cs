/*
 * Builds a head-and-shoulders picture from an Outfit, which supplies both the paints and the
 * switches for what is worn. Face joins four lists from back to front, and a later part lies over
 * an earlier one, so the order inside the lists matters as much as the coordinates. Of and Flat
 * turn a paint into a finish, When drops what is not worn, and Eyes and Dome are outlines that
 * several pieces share. Only the two fixed finishes are kept between calls.
 */
using System;
using static Engine.FlatShapes;

namespace Art;

/// A soldier's face, drawn from his skin: it has the colours and the headgear of his figure. Sheet 60 x 60.
public static class Portraits
{
    /// <summary>
    /// Light, own tone and shade, in the order that Of uses. These two do not follow the outfit's
    /// paints.
    /// </summary>
    static readonly Finish dark = new(0x7D8C9A, 0x39444F, 0x1A2027), brass = new(0xFFF0C0, 0xF2A52E, 0x8A4C08);

    /// <summary>
    /// The hat has to come last: the visor's shell, 15 to 45 across and 5.4 to 42.4 down, hides the
    /// eyes, nose and mouth that Head has drawn.
    /// </summary>
    public static Figure Face(string name, Outfit outfit) =>
        new(name, 60, 60, [.. HairBehind(outfit), .. Shoulders(outfit), .. Head(outfit), .. Hat(outfit)]);

    // A little brighter than the figure, which has the scene's lamps on it.
    static Finish Of(Paint paint)
    {
        var own = Color.Hex(paint.Tint(1.2f).Rgb);
        return new(Color.Mix(own, Color.White, .45f), own, Color.Mix(own, Color.Black, .5f));
    }

    /// <summary>
    /// An empty array spreads to nothing, so the list simply closes up. The arguments are evaluated
    /// before the call: Leaves(outfit) runs even for an outfit without leaves.
    /// </summary>
    static FigurePart[] When(bool worn, params FigurePart[] parts) => worn ? parts : [];

    /// <summary>
    /// The two cases exclude each other, and other outfits get nothing here. The slim one's hair
    /// spans 15.4 to 44.6, while her face reaches from 19 to 41, so 3.6 shows at either side.
    /// </summary>
    static FigurePart[] HairBehind(Outfit outfit) =>
    [
        .. When(outfit.Head == Headgear.Tail,
            new FigurePart(Of(outfit.Hair), Poly(38, 10, 47, 12, 51, 26, 48, 41, 43, 28).Grow(2), 2.4f)),
        .. When(outfit.Slim && outfit.Head != Headgear.Tail, new FigurePart(Of(outfit.Hair), Box(15.4f, 12, 29.2f, 28, 10), 2.4f)),
    ];

    /// <summary>
    /// Tanks come first, so that the body hides their inner edges; the neck lies under the vest,
    /// whose notch leaves it open, and Head later covers its upper end. Slim wins over Broad when
    /// both are set. What is worn on top follows from pads to scarf, and several of these can be
    /// worn together.
    /// </summary>
    static FigurePart[] Shoulders(Outfit outfit) =>
    [
        .. When(outfit.Tanks, new FigurePart(Of(outfit.Accent), Box(12, 33, 8, 24, 4).Or(Box(40, 33, 8, 24, 4)), 2)),
        new(Of(outfit.Cloth), Poly(4, 60, 8, 47, 22, 42, 38, 42, 52, 47, 56, 60).Grow(outfit.Slim ? 0 : outfit.Broad ? 3 : 1), 3),
        new(Of(outfit.Skin), Box(24, 34, 12, 14, 3), 2),
        new(Of(outfit.Vest), Poly(17, 44, 23, 42.5f, 30, 50, 37, 42.5f, 43, 44, 43, 60, 17, 60), 1.6f),
        new(Of(outfit.Accent), Box(24, 54, 12, 2.6f, 1), .6f),
        .. When(outfit.HeavyArmour,
            new FigurePart(Of(outfit.Armour), Box(.5f, 42, 18, 15, 7).Or(Box(41.5f, 42, 18, 15, 7)), 2.8f),
            new FigurePart(Of(outfit.Accent), Box(1, 52, 17, 2.6f, 1).Or(Box(42, 52, 17, 2.6f, 1)), .6f)),
        .. When(outfit.Mantle, new FigurePart(Of(outfit.Cloth.Tint(.86f)), Poly(1, 60, 6, 46, 22, 40, 38, 40, 54, 46, 59, 60).Grow(1), 3)),
        .. When(outfit.Leaves, Leaves(outfit)),
        .. When(outfit.Coat, new FigurePart(Of(outfit.Cloth.Tint(.8f)),
            Poly(14, 45, 21, 39, 27, 52, 22, 60, 15, 60).Or(Poly(46, 45, 39, 39, 33, 52, 38, 60, 45, 60)), 1.8f)),      // its collar
        .. When(outfit.Collar, new FigurePart(Of(outfit.Armour),
            Any(Disc(15, 45, 5), Disc(20, 48.5f, 5), Disc(26, 50, 5), Disc(34, 50, 5), Disc(40, 48.5f, 5), Disc(45, 45, 5)), 2.6f)),
        .. When(outfit.Scarf, new FigurePart(Of(outfit.Accent), Poly(19, 40, 41, 40, 40, 47, 30, 53, 20, 47).Grow(1), 2)),
    ];

    static FigurePart[] Leaves(Outfit outfit)
    {
        var leaves = new FigurePart[10];
        for (int i = 0; i < leaves.Length; i++)
        {
            // Ten leaves run from x 5 to 55.4; an eleventh would stand at 61, off the sheet. The
            // remainder of i puts them in three rows 3.6 apart, and the last term lowers them
            // towards the shoulders: the first has y = 50 - 3.6 + 2.5 = 48.9.
            float x = 5 + i * 5.6f, y = 50 + (i % 3 - 1) * 3.6f + MathF.Abs(x - 30) * .1f;
            // The same remainder picks the paint, so each row has one colour: accent above, cloth
            // in the middle, armour below.
            leaves[i] = new(Of((i % 3) switch { 0 => outfit.Accent, 1 => outfit.Cloth, _ => outfit.Armour }),
                Poly(x, y - 6, x + 3.4f, y, x, y + 7, x - 3.4f, y), 1.2f);
        }
        return leaves;
    }

    /// <summary>
    /// Ears precede the skin, which covers their inner halves. The beard is a box with the face cut
    /// out down to y 32, and the mouth must follow it or the lips would vanish. Glasses come last
    /// and cover the eyes, but the brows end just above them.
    /// </summary>
    static FigurePart[] Head(Outfit outfit) =>
    [
        new(Of(outfit.Flushed(.4f)), Disc(18.8f, 29, 2.7f).Or(Disc(41.2f, 29, 2.7f)), 1.4f),                          // ears
        new(Of(outfit.Skin), outfit.Slim
            ? Poly(23, 14, 37, 14, 38, 28, 36.6f, 33, 32, 37.6f, 28, 37.6f, 23.4f, 33, 22, 28).Grow(3)
            : Poly(22, 14, 38, 14, 38.6f, 28, 37.6f, 34, 33.4f, 38, 26.6f, 38, 22.4f, 34, 21.4f, 28).Grow(3), 3),
        .. When(outfit.Beard, new FigurePart(Of(outfit.Hair), Box(18.6f, 22, 22.8f, 21, 9).Minus(Box(21, 18, 18, 14, 4)), 1.6f)),
        new(Of(outfit.Flushed(.2f)), Line(30, 29.6f, 30, 31.2f, 2).Or(Disc(30, 31.4f, 1.7f)), 1.2f),             // nose
        .. Mouth(outfit),
        new(dark, Disc(25.2f, 27, 1.7f).Or(Disc(34.8f, 27, 1.7f)), .8f),                                        // eyes
        new(Of(outfit.Hair.Tint(.7f)), Line(22.2f, 22.9f, 27.4f, 22.4f, 1.7f).Or(Line(32.6f, 22.4f, 37.8f, 22.9f, 1.7f)), .6f), // brows
        .. When(outfit.Glasses, new FigurePart(dark, Eyes.Or(Box(18.4f, 24.4f, 23.2f, 1.6f, .5f)), 1)),
    ];

    /// <summary>
    /// The dark line at 35.5 lies over the lips and parts the upper from the lower.
    /// </summary>
    static FigurePart[] Mouth(Outfit outfit)
    {
        var lip = outfit.Flushed(outfit.Slim ? 1.5f : .6f).Tint(.82f);
        return
        [
            new(Flat(lip), Poly(27.2f, 35.4f, 29.2f, 34.5f, 30, 34.8f, 30.8f, 34.5f, 32.8f, 35.4f, 31.2f, 37, 28.8f, 37), .4f),
            new(Flat(lip.Tint(.55f)), Line(27.4f, 35.5f, 32.6f, 35.5f, .6f), .2f),
        ];
    }

    /// Without light and shade of its own.
    static Finish Flat(Paint paint)
    {
        // The same 1.2 as in Of, so that flat parts match the middle tone of the shaded ones.
        var own = Color.Hex(paint.Tint(1.2f).Rgb);
        return new(own, own, own);
    }

    /// <summary>
    /// Serves the glasses and the lenses of the hood, so moving it moves both. The gap of 2 lies
    /// evenly about the middle, x 30.
    /// </summary>
    static FlatShape Eyes => Box(20.4f, 24, 8.6f, 5.6f, 2.4f).Or(Box(31, 24, 8.6f, 5.6f, 2.4f));

    /// <summary>
    /// The box starts at y 0, so downTo is the sheet's own y where the disc is cut straight.
    /// Dome(13.6, 18) reaches from 5.4 to 18. A radius above 19 would lose its top to the box.
    /// </summary>
    static FlatShape Dome(float radius, float downTo) => Disc(30, 19, radius).And(Box(10, 0, 40, downTo));

    /// <summary>
    /// Within a case the covering piece follows what it covers: the hood's cloth frames mask and
    /// lenses through its opening, and the beanie's dome hides the foot of the bobble. Tail has no
    /// case of its own and ends in the default, its tail having come from HairBehind.
    /// </summary>
    static FigurePart[] Hat(Outfit outfit) => outfit.Head switch
    {
        Headgear.Helmet =>
        [
            new(dark, Line(18.6f, 22, 21, 38, 1.7f).Or(Line(41.4f, 22, 39, 38, 1.7f)), .7f),    // strap
            new(Of(outfit.Armour), Dome(15.6f, 21), 4),
            new(dark, Box(17, 22, 26, 9, 3.6f), 1.2f),                                          // goggles
            new(Of(outfit.Lens), Box(19, 23.6f, 22, 5.8f, 2.6f), 1),
        ],
        Headgear.Cap =>
        [
            new(Of(outfit.Cloth), Dome(13.6f, 18), 3),
            new(Of(outfit.Cloth.Tint(.75f)), Box(15.6f, 16.4f, 28.8f, 4, 2), 1.4f),             // peak
            new(Of(outfit.Accent), Box(26.6f, 9.6f, 6.8f, 4, 1), .6f),
            new(dark, Box(14.8f, 22, 5, 10, 2.4f).Or(Line(18, 31, 24, 37, 1.5f)), 1.2f),        // head set
        ],
        Headgear.Hood =>
        [
            new(Of(outfit.Vest), Box(19.4f, 30, 21.2f, 12, 5), 2),                              // mask
            new(Of(outfit.Lens), Eyes, 1),
            new(Of(outfit.Cloth), Box(14.6f, 5, 30.8f, 39, 14).Minus(Box(19.4f, 18, 21.2f, 23, 8)), 3),
        ],
        Headgear.Visor =>
        [
            new(Of(outfit.Armour), Box(15, 5.4f, 30, 37, 13), 4),
            new(Of(outfit.Lens), Box(17.4f, 20.6f, 25.2f, 8.6f, 4), 2),
            new(Of(outfit.Accent), Box(27.6f, 4.6f, 4.8f, 13, 2), 1.2f),                        // crest
            new(dark, Box(25, 33, 10, 6, 2), 1),                                                // filter
        ],
        Headgear.Beret =>
        [
            new(Of(outfit.Hair), Box(17.6f, 12, 24.8f, 8, 4), 1.6f),
            new(Of(outfit.Accent), Poly(14, 15, 18, 5, 34, 3, 47, 9, 48, 16, 40, 15.6f).Grow(1.6f), 3),
            new(brass, Rays(22, 11.6f, 5, 3.4f, 1.6f).Grow(.4f), .7f),                          // badge
        ],
        Headgear.Brim =>
        [
            new(Of(outfit.Hair), Box(17.6f, 12, 24.8f, 8, 4), 1.6f),
            new(Of(outfit.Cloth.Tint(.8f)), Poly(19, 16, 21, 3.6f, 26, 1.4f, 30, 3, 34, 1.4f, 39, 3.6f, 41, 16).Grow(1), 3),
            new(Of(outfit.Accent), Box(18.4f, 11.4f, 23.2f, 4, 1), .8f),                        // ribbon
            new(Of(outfit.Cloth.Tint(.8f)), Box(6, 15, 48, 4.6f, 2.3f), 1.8f),                  // brim
        ],
        Headgear.HardHat =>
        [
            new(Of(outfit.Armour), Dome(15, 18), 4),
            new(Of(outfit.Accent), Box(27.6f, 3.4f, 4.8f, 12, 2), 1.2f),                        // ridge
            new(Of(outfit.Armour.Tint(.85f)), Box(11.6f, 15.6f, 36.8f, 4.4f, 2.2f), 1.6f),      // rim
        ],
        Headgear.Beanie =>
        [
            new(Of(outfit.Armour), Disc(30, 4.6f, 3.4f), 1.6f),                                 // bobble
            new(Of(outfit.Accent.Tint(.85f)), Dome(13.8f, 18), 3),
            new(Of(outfit.Accent.Tint(.7f)), Box(15.2f, 14, 29.6f, 6.4f, 2.6f), 1.8f),          // turned up
        ],
        Headgear.Crest =>
        [
            new(Of(outfit.Hair.Tint(.6f)), Dome(12.2f, 22).Minus(Poly(20.6f, 40, 21.6f, 16, 30, 13, 38.4f, 16, 39.4f, 40)), 1.6f),
            new(Of(outfit.Hair), Poly(26.4f, 17, 24.6f, 8, 27.4f, 9, 27, 1.4f, 30, 5, 33, 1.4f, 32.6f, 9, 35.4f, 8, 33.6f, 17).Grow(.6f), 2),
        ],
        Headgear.Buns =>
        [
            new(Of(outfit.Hair), Disc(17.4f, 9.6f, 6.2f).Or(Disc(42.6f, 9.6f, 6.2f)), 3),
            .. LooseHair(outfit),
        ],
        _ => LooseHair(outfit),
    };

    /// <summary>
    /// The face is cut out of a dome whose crown is at y 6.2. The cut runs on to y 40, past the
    /// dome's end at 24, so hair stays only above and beside the face; its peak at x 33 sets the
    /// fringe off the middle.
    /// </summary>
    static FigurePart[] LooseHair(Outfit outfit) =>
    [
        new(Of(outfit.Hair), Dome(12.8f, 24).Minus(Poly(20.6f, 40, 21.6f, 18, 33, 15, 38.4f, 18.6f, 39.4f, 40)), 2.6f),
        new(Flat(outfit.Hair.Tint(.62f)), Any(Line(26, 6.6f, 33, 14.6f, .8f), Line(24, 8.6f, 21, 15.6f, .7f),       // between the locks
            Line(30, 7.2f, 37, 14.8f, .7f), Line(35, 8.4f, 40.4f, 16, .7f), Line(21, 10.6f, 18.6f, 17.6f, .7f)), .2f),
    ];
}
