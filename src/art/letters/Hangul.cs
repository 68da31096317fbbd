using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace Art;

/// Korean syllables in the strokes of the headings' letters: each is put together from its consonants and its vowel.
static class Hangul
{
    /// A syllable is as wide as high, and reaches a little above and below a capital.
    public const float Width = .98f;
    const float Foot = -.1f, Height = 1.18f, Stem = .125f, Bar = .115f;

    const int First = 0xAC00, Last = 0xD7A3, Vowels = 21, Finals = 28;

    const string initials = "ㄱㄲㄴㄷㄸㄹㅁㅂㅃㅅㅆㅇㅈㅉㅊㅋㅌㅍㅎ";
    const string vowels = "ㅏㅐㅑㅒㅓㅔㅕㅖㅗㅘㅙㅚㅛㅜㅝㅞㅟㅠㅡㅢㅣ";
    static readonly string[] finals = ["", "ㄱ", "ㄱㄱ", "ㄱㅅ", "ㄴ", "ㄴㅈ", "ㄴㅎ", "ㄷ",
        "ㄹ", "ㄹㄱ", "ㄹㅁ", "ㄹㅂ", "ㄹㅅ", "ㄹㅌ", "ㄹㅍ", "ㄹㅎ", "ㅁ", "ㅂ", "ㅂㅅ", "ㅅ", "ㅅㅅ", "ㅇ", "ㅈ", "ㅊ", "ㅋ", "ㅌ", "ㅍ", "ㅎ"];

    const string doubled = "ㄲㄸㅃㅆㅉ", single = "ㄱㄷㅂㅅㅈ";

    /// The strokes of a consonant, and how many bars lie above each other.
    static readonly Dictionary<char, (string Way, int Bars)> consonants = new()
    {
        ['ㄱ'] = ("793", 1),
        ['ㄴ'] = ("713", 1),
        ['ㄷ'] = ("9713", 2),
        ['ㄹ'] = ("796413", 3),
        ['ㅁ'] = ("o79.31", 2),
        ['ㅂ'] = ("7139 (0,.56)(1,.56)", 3),
        ['ㅅ'] = ("8(.5,.62)1 (.5,.62)3", 1),
        ['ㅇ'] = ("o7:9~3:1~", 2),
        ['ㅈ'] = ("79 (.5,1)(.5,.7)1 (.5,.7)3", 2),
        ['ㅊ'] = ("(.3,1)(.7,1) (0,.72)(1,.72) (.5,.72)(.5,.5)1 (.5,.5)3", 3),
        ['ㅋ'] = ("793 46", 2),
        ['ㅌ'] = ("9713 46", 3),
        ['ㅍ'] = ("79 13 (.27,1)(.27,0) (.73,1)(.73,0)", 2),
        ['ㅎ'] = ("(.3,1)(.7,1) (0,.74)(1,.74) o(.12,.46)~(.88,.46)~(.88,0)~(.12,0)~", 4),
    };

    /// What lies below the first consonant and what stands beside it.
    static (char Below, char Beside) Parts(char vowel) => vowel switch
    {
        'ㅗ' or 'ㅛ' or 'ㅜ' or 'ㅠ' or 'ㅡ' => (vowel, '\0'),
        'ㅘ' => ('ㅗ', 'ㅏ'), 'ㅙ' => ('ㅗ', 'ㅐ'), 'ㅚ' => ('ㅗ', 'ㅣ'),
        'ㅝ' => ('ㅜ', 'ㅓ'), 'ㅞ' => ('ㅜ', 'ㅔ'), 'ㅟ' => ('ㅜ', 'ㅣ'), 'ㅢ' => ('ㅡ', 'ㅣ'),
        _ => ('\0', vowel),
    };

    public static bool Has(int rune) => rune is >= First and <= Last;

    public static List<Vector2[]> Draw(int rune)
    {
        int place = rune - First;
        char initial = initials[place / (Vowels * Finals)];
        string final = finals[place % Finals];
        var (below, beside) = Parts(vowels[place / Finals % Vowels]);
        bool isClosed = final != "", isStacked = below != '\0', isBeside = beside != '\0';

        // A final consonant pushes all others up.
        float foot = isStacked ? isClosed ? .67f : .47f : isClosed ? .48f : .12f;
        List<Vector2[]> lines = [.. Consonant(initial, (isStacked, isBeside) switch
        {
            (true, false) => Box(.12f, foot, .88f, 1),
            (true, true) => Box(.05f, foot, From(beside) - .12f, 1),
            _ => Box(0, foot, RoomBeside(beside), isClosed ? 1 : .95f),
        })];
        if (isStacked) lines.AddRange(Lying(below, isBeside ? From(beside) - .03f : 1, isClosed ? .39f : .05f, isClosed ? .6f : .39f));
        if (isBeside) lines.AddRange(Standing(beside, From(beside), isClosed ? .39f : 0));
        if (isClosed) lines.AddRange(Consonants(final, Box(.13f, 0, isBeside ? 1 : .88f, isStacked ? .31f : .34f)));
        return lines;
    }

    /// Where a vowel that stands begins, as a share of the syllable's width.
    static float From(char vowel) => vowel switch { 'ㅣ' => .84f, 'ㅏ' or 'ㅑ' or 'ㅓ' or 'ㅕ' => .67f, _ => .61f };

    /// How far a consonant reaches towards it: a short stroke may point at the consonant.
    static float RoomBeside(char vowel) => vowel switch { 'ㅣ' => .72f, 'ㅏ' or 'ㅑ' => .61f, 'ㅓ' or 'ㅕ' => .54f, _ => .49f };

    static Area Box(float left, float foot, float right, float top) =>
        new(left * Width, Foot + foot * Height, (right - left) * Width, (top - foot) * Height);

    static IEnumerable<Vector2[]> Consonant(char letter, Area box) =>
        doubled.IndexOf(letter) is >= 0 and var at ? Consonants($"{single[at]}{single[at]}", box) : Consonants($"{letter}", box);

    static IEnumerable<Vector2[]> Consonants(string letters, Area box)
    {
        const float Between = .08f;
        float width = (box.W - Between * (letters.Length - 1)) / letters.Length;
        return letters.SelectMany((letter, i) =>
        {
            var (way, bars) = consonants[letter];
            float bar = MathF.Min(Bar, box.H / (2.1f * bars));
            var pen = new Strokes(MathF.Min(Stem, MathF.Min(width / 4, bar * 1.3f)), bar);
            return pen.Draw(way, box with { X = box.X + i * (width + Between), W = width });
        });
    }

    /// A vowel whose long stroke lies.
    static IEnumerable<Vector2[]> Lying(char vowel, float right, float foot, float top)
    {
        if (vowel == 'ㅡ') (foot, top) = ((foot + top - Bar / Height) / 2, (foot + top + Bar / Height) / 2);
        return new Strokes(Stem, Bar).Draw(vowel switch
        {
            'ㅗ' => "13 82", 'ㅛ' => "13 (.3,1)(.3,0) (.7,1)(.7,0)",
            'ㅜ' => "79 82", 'ㅠ' => "79 (.3,1)(.3,0) (.7,1)(.7,0)",
            _ => "79",
        }, Box(0, foot, right, top));
    }

    /// A vowel whose long stroke stands; it begins so far from the left, and ends at the right edge.
    static IEnumerable<Vector2[]> Standing(char vowel, float left, float foot)
    {
        const float Second = .19f;         // the share of the outer stroke of two, and the gap before it
        const string One = " (0,.52)(1,.52)", Two = " (0,.68)(1,.68) (0,.34)(1,.34)";
        var pen = new Strokes(Stem, Bar);
        return vowel switch
        {
            'ㅣ' => pen.Draw("71", Box(1 - Stem / Width, foot, 1, 1)),
            'ㅏ' => pen.Draw("71" + One, Box(left + .04f, foot, 1, 1)),
            'ㅑ' => pen.Draw("71" + Two, Box(left + .04f, foot, 1, 1)),
            'ㅐ' => pen.Draw("71 93" + One, Box(left, foot, 1, 1)),
            'ㅒ' => pen.Draw("71 93" + Two, Box(left, foot, 1, 1)),
            'ㅓ' => pen.Draw("93" + One, Box(left - .06f, foot, 1, 1)),
            'ㅕ' => pen.Draw("93" + Two, Box(left - .06f, foot, 1, 1)),
            _ => pen.Draw("71", Box(1 - Stem / Width, foot, 1, 1))
                .Concat(pen.Draw("93" + (vowel == 'ㅔ' ? One : Two), Box(left - .08f, foot, 1 - Second, 1))),
        };
    }
}
