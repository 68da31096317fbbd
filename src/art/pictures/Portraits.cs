using System.Collections.Generic;
using static Engine.FlatShapes;

namespace Art;

/// Faces of soldiers, made by number: who wears what in which colours. Sheet 60 x 60.
public static class Portraits
{
    static readonly Finish
        Olive = new(0xB5C283, 0x74824A, 0x3F4926), Sand = new(0xEBD7A8, 0xBFA26B, 0x7A6238),
            Steel = new(0xA8BDD0, 0x5D7389, 0x2A3947), Dark = new(0x7D8C9A, 0x39444F, 0x1A2027),
        Red = new(0xFF9C88, 0xC93A28, 0x6E170D), Blue = new(0x9CCBF5, 0x3673B8, 0x17395F),
            White = new(0xFFFFFF, 0xDDE5EA, 0x94A3AF), Violet = new(0xD9BDF7, 0x7E4CC0, 0x3F2069),
        Glass = new(0xE6FBFF, 0x5CC8E8, 0x1F6A8A), Amber = new(0xFFF0C0, 0xF2A52E, 0x8A4C08);

    static readonly Finish[] suits = [Olive, Steel, Sand, Dark, Blue, Red, White, Violet];
    static readonly Finish[] skins = [new(0xFFE3CB, 0xEDB893, 0xA8714F), new(0xF2C9A2, 0xC98F62, 0x7E5030),
        new(0xD2A07A, 0x94623F, 0x53331D), new(0xFFEBD8, 0xF5CBAA, 0xB88463)];
    static readonly Finish[] hairs = [new(0x7A5A42, 0x452E1F, 0x21140C), new(0x5A6068, 0x262B31, 0x101316),
        new(0xFFE9A8, 0xE0B45A, 0x94692A), new(0xF09A6A, 0xB8522A, 0x6B2A12)];

    public static Figure Face(int number)
    {
        int n = number < 1 ? 0 : number - 1;
        Finish suit = suits[n % suits.Length], trim = suits[(n + 3) % suits.Length],
            skin = skins[n * 3 % skins.Length], hair = hairs[(n + n / 4) % hairs.Length];
        var parts = new List<FigurePart>
        {
            new(suit, Poly(4, 60, 8, 47, 22, 42, 38, 42, 52, 47, 56, 60).Grow(1), 3),
            new(skin, Box(24, 34, 12, 14, 3), 2),
            new(trim, Poly(18, 44, 25, 42, 30, 49, 35, 42, 42, 44, 37, 56, 23, 56).Grow(.5f), 1.6f),
        };
        bool longHair = n % 3 == 1;
        if (longHair) parts.Add(new(hair, Box(15.4f, 12, 29.2f, 33, 11), 2.4f));
        parts.Add(new(skin, Box(18.6f, 11, 22.8f, 30, 10), 3));
        parts.Add(new(Dark, Disc(25, 27, 1.7f).Or(Disc(35, 27, 1.7f)), .8f));
        parts.Add(new(hair, Line(22.4f, 22.8f, 27, 22.2f, 1.7f).Or(Line(33, 22.2f, 37.6f, 22.8f, 1.7f)), .6f));
        parts.Add(new(skins[2], Line(27.4f, 35.4f, 32.6f, 35.4f, 1.4f), .6f));
        switch (n % 6)
        {
            case 0:   // helmet with a strap
                parts.Add(new(Dark, Line(18.6f, 22, 21, 38, 1.7f).Or(Line(41.4f, 22, 39, 38, 1.7f)), .7f));
                parts.Add(new(suit, Disc(30, 19, 15.6f).And(Box(10, 0, 40, 19.4f)), 4));
                parts.Add(new(trim, Box(13, 17, 34, 3.6f, 1.6f), 1));
                break;
            case 1:   // beret
                parts.Add(new(hair, Box(17.6f, 12, 24.8f, 8, 4), 1.6f));
                parts.Add(new(trim, Poly(14, 15, 18, 5, 34, 3, 47, 9, 48, 16, 40, 15.6f).Grow(1.6f), 3));
                parts.Add(new(Amber, Rays(22, 11.6f, 5, 3.4f, 1.6f).Grow(.4f), .7f));
                break;
            case 2:   // goggles on the forehead
                parts.Add(new(hair, Disc(30, 17, 13.4f).And(Box(10, 0, 40, 17)), 3));
                parts.Add(new(Dark, Box(15.6f, 12, 28.8f, 7.6f, 3), 1.4f));
                parts.Add(new(Glass, Box(18.6f, 13.4f, 10.4f, 5, 2).Or(Box(31, 13.4f, 10.4f, 5, 2)), 1));
                break;
            case 3:   // cap and head set
                parts.Add(new(suit, Disc(30, 17, 13.6f).And(Box(10, 0, 40, 16.4f)), 3));
                parts.Add(new(trim, Poly(28, 13.6f, 47, 15, 49, 18.6f, 28, 18.4f).Grow(.8f), 1.4f));
                parts.Add(new(Dark, Box(14.8f, 21, 6, 10, 2.6f).Or(Line(18, 30, 25, 37, 1.5f)), 1.2f));
                break;
            case 4:   // hood and mask
                parts.Add(new(suit, Box(14.6f, 6, 30.8f, 38, 14).Minus(Box(19.4f, 19, 21.2f, 11, 4)), 3));
                parts.Add(new(Dark, Box(19.4f, 30, 21.2f, 12, 5), 2));
                parts.Add(new(trim, Line(24, 35, 36, 35, 1.4f).Or(Line(25, 38, 35, 38, 1.4f)), .6f));
                break;
            default:  // visor
                parts.Add(new(suit, Disc(30, 22, 16.6f).Minus(Box(19, 30, 22, 14, 3)), 4));
                parts.Add(new(Amber, Box(17, 19.6f, 26, 9.6f, 4), 2));
                parts.Add(new(trim, Box(27.6f, 4.6f, 4.8f, 14, 2), 1.2f));
                break;
        }
        return new("Face " + number, 60, 60, [.. parts]);
    }
}
