/*
 * Turns a character code into a DrawnLetter: an advance width and the curves of its strokes, in
 * units where a capital is 1 high. Find tries the blanks, then Korean syllables, which Hangul
 * builds, then folds the rest to a capital and looks it up in the tables. The tables hold strokes
 * as text, which a pen turns into curves inside a box as wide as the letter. A letter with a mark
 * is composed of its bearer's strokes and the mark's. All but the blanks end in Draw, which adds
 * the gap to the width and moves the curves right by half of it.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace Art;

/// The letters of headings: capitals with their upper left and lower right corner cut as those of the interface's plates.
/// What stands in none of these tables is written in the computer's own letters.
public static class Alphabet
{
    /// <summary>
    /// Letters of a single upright, such as I, have Stem as their width. Blank is the whole advance
    /// of a space, as Gap is not added to it: .34, against .175 + .16 = .335 for an I.
    /// </summary>
    const float Stem = .175f, Bar = .148f, Gap = .16f, Blank = .34f;
    /// <summary>
    /// Marks get a thinner pen because their box is only .24 high.
    /// </summary>
    static readonly Strokes pen = new(Stem, Bar), accents = new(.12f, .12f);

    /// How wide each letter is, and its strokes.
    static readonly Dictionary<char, (float Width, string Way)> letters = new()
    {
        ['A'] = (.69f, "17:9.3 (0,.36)(1,.36)"),
        ['B'] = (.69f, "(.82,.5)(1,.36)3:179.(1,.64)(.82,.5) (0,.5)(.82,.5)"),
        ['C'] = (.62f, "97:1.3"),
        ['D'] = (.69f, "o179.3:"),
        ['E'] = (.58f, "9713 4(.85,.5)"),
        ['F'] = (.57f, "971 (0,.46)(.85,.46)"),
        ['G'] = (.68f, "97:1.3(1,.46)(.55,.46)"),
        ['H'] = (.70f, "71 93 46"),
        ['I'] = (Stem, "82"),
        ['J'] = (.58f, "93:1.(0,.3)"),
        ['K'] = (.71f, "71 (0,.36)9 (.3,.58)3"),
        ['L'] = (.55f, "713"),
        ['M'] = (.88f, "71 93 (0,.93)(.5,.25)(1,.93)"),
        ['N'] = (.72f, "71 93 (0,.93)(1,.07)"),
        ['O'] = (.69f, "o7:9.3:1."),
        ['P'] = (.67f, "179.(1,.42):(0,.42)"),
        ['Q'] = (.69f, "o7:9.3:1. (.6,.2)(.6,-.16)"),
        ['R'] = (.69f, "179.(1,.45)~(0,.45) (.42,.45)3"),
        ['S'] = (.64f, "97:4~6.3:1"),
        ['T'] = (.64f, "79 82"),
        ['U'] = (.69f, "71.3:9"),
        ['V'] = (.73f, "729"),
        ['W'] = (1.02f, "7(.27,0)(.5,.8)(.73,0)9"),
        ['X'] = (.73f, "73 19"),
        ['Y'] = (.71f, "7(.5,.42)9 (.5,.42)2"),
        ['Z'] = (.62f, "7913"),

        ['0'] = (.66f, "o7:9.3:1."),
        ['1'] = (.66f, "(.15,1)82 (.1,0)(.9,0)"),
        ['2'] = (.66f, "79.6~4.13"),
        ['3'] = (.66f, "79.(1,.64)(.8,.5) (.8,.5)(1,.36)3:1 (.25,.5)(.8,.5)"),
        ['4'] = (.66f, "7(0,.36)(1,.36) 93"),
        ['5'] = (.66f, "974 46.3:1"),
        ['6'] = (.66f, "o(0,.6)(1,.6).3:1. 97:(0,.6)"),
        ['7'] = (.66f, "79(.25,0)"),
        ['8'] = (.66f, "(.2,.5)(0,.64)7:9.(1,.64)(.8,.5) (.8,.5)(1,.36)3:1.(0,.36)(.2,.5) (.2,.5)(.8,.5)"),
        ['9'] = (.66f, "o7:9.(1,.4)(0,.4). (1,.4)3:1"),

        ['Б'] = (.67f, "971 13:(1,.54).(0,.54)"),
        ['Г'] = (.57f, "179"),
        ['Д'] = (.83f, "(.12,.12)(.3,1)(.86,1)(.86,.12) (0,.12)(1,.12) (0,.12)(0,-.12) (1,.12)(1,-.12)"),
        ['Ж'] = (1.02f, "82 7(.42,.5)1 9(.58,.5)3 (.42,.5)(.58,.5)"),
        ['З'] = (.65f, "79.(1,.64)(.8,.5) (.8,.5)(1,.36)3:1 (.25,.5)(.8,.5)"),
        ['И'] = (.72f, "71 93 (0,.07)(1,.93)"),
        ['Л'] = (.71f, "1(.25,1)93"),
        ['П'] = (.69f, "1793"),
        ['У'] = (.69f, "7(.52,.36) 9(.2,0)"),
        ['Ф'] = (.90f, "82 o(0,.8):(1,.8).(1,.2):(0,.2)."),
        ['Ц'] = (.77f, "71(1,0)(1,-.18) (.84,1)(.84,0)"),
        ['Ч'] = (.67f, "7(0,.42).(1,.42) 93"),
        ['Ш'] = (.96f, "7139 82"),
        ['Щ'] = (1.02f, "71(1,0)(1,-.18) (.9,1)(.9,0) (.45,1)(.45,0)"),
        ['Ъ'] = (.77f, "7(.2,1)(.2,0)3:(1,.54).(.2,.54)"),
        ['Ы'] = (.94f, "71(.62,0):(.62,.54).(0,.54) 93"),
        ['Ь'] = (.67f, "713:(1,.54).(0,.54)"),
        ['Э'] = (.65f, "79.3:1 (.3,.5)6"),
        ['Ю'] = (.96f, "71 (0,.5)(.34,.5) o(.34,1):9.3:(.34,0)."),
        ['Я'] = (.69f, "397:(0,.45).(1,.45) (.58,.45)1"),

        ['.'] = (Stem, "1(0,.03)"),
        [','] = (Stem, "1(0,-.12)"),
        [':'] = (Stem, "1(0,.03) (0,.6)(0,.63)"),
        [';'] = (Stem, "1(0,-.12) (0,.6)(0,.63)"),
        ['…'] = (.85f, "1(0,.03) 2(.5,.03) 3(1,.03)"),
        ['!'] = (Stem, "1(0,.03) 7(0,.36)"),
        ['¡'] = (Stem, "7(0,.97) 1(0,.64)"),
        ['?'] = (.59f, "79.(1,.5)~(.45,.5)(.45,.34) (.45,0)(.45,.03)"),
        ['¿'] = (.59f, "31.(0,.5)~(.55,.5)(.55,.66) (.55,1)(.55,.97)"),
        ['-'] = (.40f, "46"),
        ['–'] = (.58f, "46"),
        ['—'] = (.85f, "46"),
        ['_'] = (.58f, "13"),
        ['+'] = (.59f, "46 (.5,.78)(.5,.22)"),
        ['/'] = (.51f, "91"),
        ['\''] = (Stem, "7(0,.78)"),
        ['"'] = (.45f, "7(0,.78) 9(1,.78)"),
        ['’'] = (Stem, "7(0,.78)"),
        ['«'] = (.64f, "(.45,.72)(0,.42)(.45,.12) (1,.72)(.55,.42)(1,.12)"),
        ['»'] = (.64f, "(0,.72)(.45,.42)(0,.12) (.55,.72)(1,.42)(.55,.12)"),
        ['('] = (.36f, "97:1.3"),
        [')'] = (.36f, "79.3:1"),
        ['%'] = (.91f, "o7.(.34,1).(.34,.62).(0,.62). o(.66,.38).(1,.38).3.(.66,0). (.78,1)(.22,0)"),
        ['×'] = (.53f, "(0,.7)(1,.2) (0,.2)(1,.7)"),
    };

    /// Letters that are those of another alphabet.
    const string Cyrillic = "АВЕКМНОРСТХ", Latin = "ABEKMHOPCTX";

    /// What stands on a letter: its strokes, the letters that carry it, and what they are without.
    static readonly (string Way, string Letters, string Bearers)[] marks =
    [
        ("(.35,.2)(.65,1)", "ÁÉÍÓÚ", "AEIOU"),
        ("(.35,1)(.65,.2)", "ÀÈÌÒÙ", "AEIOU"),
        ("(.15,.2)(.5,.9)(.85,.2)", "ÂÊÔ", "AEO"),
        ("(0,.3)(.3,.7)(.7,.3)(1,.7)", "ÃÕÑ", "AON"),
        ("(.1,.5)(.2,.5) (.8,.5)(.9,.5)", "ÄËÏÖÜЁ", "AEIOUE"),
        ("(.1,.9)(.3,.3)(.7,.3)(.9,.9)", "Й", "И"),
    ];

    /// Draws a letter; none if it is not among these.
    public static DrawnLetter? Find(int rune)
    {
        // An empty list of curves, not null: the blank counts as found and still takes up its
        // width.
        if (rune is ' ' or '\u00A0') return new(Blank, []);
        // Hangul.Draw finds its parts by arithmetic on the code's distance from the first
        // syllable, so Has must have approved the code before.
        if (Hangul.Has(rune)) return Draw(Hangul.Width, Hangul.Draw(rune));
        // The cast below keeps only 16 bits: without this check 0x10041 would be drawn as 0x0041,
        // an A.
        if (rune > char.MaxValue) return null;
        // Small letters are drawn as capitals, so the tables need only these: é is found as É.
        char letter = char.ToUpperInvariant((char)rune);
        // The two strings are paired by position and must stay equally long and in the same order:
        // Н is at 5, and so is H.
        int twin = Cyrillic.IndexOf(letter);
        if (twin >= 0) letter = Latin[twin];
        if (letters.TryGetValue(letter, out var found)) return Draw(found.Width, pen.Draw(found.Way, Box(found.Width)));
        // The mark hangs below the letter, from -.02 down to -.22, and is drawn with the letters'
        // own pen.
        if (letter == 'Ç') return Marked('C', pen.Draw("(.5,1)(.5,0)", Box(letters['C'].Width) with { Y = -.22f, H = .2f }));
        // A letter's place among the marked gives its bearer: Õ is at 1 in ÃÕÑ, and O at 1 in AON.
        // Each bearer must have an entry in letters, or the lookup throws.
        foreach (var (way, marked, bearers) in marks)
            if (marked.IndexOf(letter) is >= 0 and var at) return Marked(bearers[at], accents.Draw(way, Over(letters[bearers[at]].Width)));
        return null;
    }

    /// <summary>
    /// From the baseline at 0 to the top of a capital at 1, so a negative height in the strokes, as
    /// in the comma's, reaches below the line.
    /// </summary>
    static Area Box(float width) => new(0, 0, width, 1);

    /// <summary>
    /// The box of a mark, centred over a letter of this width. It does not shrink for a narrow one:
    /// over an I, X is (.175 - .46) / 2 = -.1425, and the mark's box juts out on both sides.
    /// </summary>
    static Area Over(float width)
    {
        const float Wide = .46f, High = .24f;
        return new((width - Wide) / 2, 1.07f, Wide, High);
    }

    /// <summary>
    /// The mark must come in the bearer's own coordinates, without the half gap.
    /// </summary>
    static DrawnLetter Marked(char bearer, IEnumerable<Vector2[]> mark)
    {
        var (width, way) = letters[bearer];
        // Joined before Draw, so that letter and mark move by the same half gap. The width is the
        // bearer's alone, and a mark never widens the advance.
        return Draw(width, pen.Draw(way, Box(width)).Concat(mark));
    }

    /// Half of the gap to its neighbours is before a letter, as in other alphabets.
    static DrawnLetter Draw(float width, IEnumerable<Vector2[]> curves) =>
        new(width + Gap, [.. curves.Select(curve => Array.ConvertAll(curve, at => at + new Vector2(Gap / 2, 0)))]);
}
