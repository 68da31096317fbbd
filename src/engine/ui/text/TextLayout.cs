using System;
using System.Collections.Generic;
using System.Numerics;
using System.Text;

namespace Engine;

/// Breaks a text into lines and sets each letter in its place. Knows markup: [rrggbb] … [-], [i], [u], [sup], [sub] with their
/// ends [/i] and so on; whatever else stands in brackets is text.
sealed class TextLayout
{
    [Flags]
    internal enum Look : byte { Plain = 0, Italic = 1, Underlined = 2, Raised = 4, Lowered = 8, Coloured = 16 }

    /// `At` is its place in the text.
    internal readonly record struct Letter(int Rune, Look Look, Color Colour, Vector2 Foot, int At);

    const float LineSpacing = 1.25f, Smallest = .75f, SmallScript = .7f;

    static readonly List<Letter> parsed = [];
    static readonly List<Color> colours = [];
    static readonly List<(int From, int To, float Width)> paragraph = [];    // its lines, before their letters are set

    readonly List<Letter> letters = [];
    readonly List<(int From, float Width, int At)> lines = [];

    /// The letters with their feet seen from the upper left corner of the text, y up.
    internal List<Letter> Letters => letters;

    int length;
    bool isTyped;

    /// The style that was used; its size may be smaller than asked for.
    internal TextStyle Style { get; private set; }

    /// The size of the printed text.
    internal Vector2 Size { get; private set; }

    internal int Lines => lines.Count;

    internal float WidthOf(int line) => lines[line].Width;

    /// The line of the gap before a place in the text, and how far the gap lies from the line's start.
    internal (int Line, float X) Gap(int at)
    {
        int line = 0;
        while (line + 1 < lines.Count && (lines[line + 1].At <= at || lines[line + 1].At == int.MaxValue && EndsBefore(line, at))) line++;
        float x = 0;
        for (int i = lines[line].From; i < EndOf(line); i++)
        {
            if (letters[i].At >= at) return (line, letters[i].Foot.X);
            x = letters[i].Foot.X + Advance(letters[i]);
        }
        return (line, x);
    }

    /// The place in the text of the gap that is nearest to a point of a line.
    internal int PlaceAt(int line, float x)
    {
        int from = lines[line].From, end = EndOf(line);
        for (int i = from; i < end; i++)
            if (x < letters[i].Foot.X + Advance(letters[i]) / 2) return letters[i].At;
        if (end > from) return letters[end - 1].At + new Rune(letters[end - 1].Rune).Utf16SequenceLength;
        return lines[line].At == int.MaxValue ? length : lines[line].At;
    }

    int EndOf(int line) => line + 1 < lines.Count ? lines[line + 1].From : letters.Count;

    /// Behind a line break at the very end of the text begins an empty line.
    bool EndsBefore(int line, int at) => at == length && line + 2 == lines.Count;

    /// Sets a text into a box; 0 stands for no limit. What is too long is written smaller, down to three quarters, and then ends in dots.
    internal void Set(string text, TextStyle style, bool markup, bool wrap, Vector2 box, int mostLines)
    {
        Parse(text, markup);
        (length, isTyped) = (text.Length, !markup);
        Style = style;
        Break(wrap, box.X);
        if (!Fits(box, mostLines))
        {
            float least = MathF.Ceiling(style.Size * Smallest), size = style.Size;
            if (!wrap && Widest() is > 0 and var width) size = MathF.Min(size, MathF.Floor(style.Size * box.X / width) + 1);
            do
            {
                Style = style.Sized(size = MathF.Max(size - 1, least));
                Break(wrap, box.X);
            } while (size > least && !Fits(box, mostLines));
            if (!Fits(box, mostLines)) Shorten(wrap, box, mostLines);
        }
        Size = new(Widest(), Height(lines.Count));
    }

    /// What a text with markup reads.
    internal static string Plain(string text)
    {
        Parse(text, true);
        var plain = new StringBuilder(text.Length);
        foreach (var letter in parsed) plain.Append(new Rune(letter.Rune));
        return plain.ToString();
    }

    /// The letters of a text, without markup and places.
    static void Parse(string text, bool markup)
    {
        parsed.Clear();
        colours.Clear();
        var look = Look.Plain;
        for (int i = 0; i < text.Length;)
        {
            if (markup && text[i] == '[' && Tag(text.AsSpan(i), ref look) is > 0 and var length) { i += length; continue; }
            Rune.DecodeFromUtf16(text.AsSpan(i), out var rune, out int used);
            if (rune.Value != '\r') parsed.Add(new(rune.Value, look, colours.Count > 0 ? colours[^1] : default, default, i));
            i += used;
        }
    }

    /// The length of the tag at the start of the text, 0 if there is none.
    static int Tag(ReadOnlySpan<char> text, ref Look look)
    {
        int end = text.IndexOf(']');
        if (end is < 2 or > 7) return 0;
        var tag = text[1..end];
        if (tag is "-")
        {
            if (colours.Count > 0) colours.RemoveAt(colours.Count - 1);
            if (colours.Count == 0) look &= ~Look.Coloured;
            return end + 1;
        }
        if (tag.Length == 6 && Color.TryParse(tag, out var colour))
        {
            colours.Add(colour);
            look |= Look.Coloured;
            return end + 1;
        }
        bool closes = tag[0] == '/';
        var change = (closes ? tag[1..] : tag) switch
        {
            "i" or "I" => Look.Italic, "u" or "U" => Look.Underlined, "sup" or "SUP" => Look.Raised, "sub" or "SUB" => Look.Lowered,
            _ => Look.Plain,
        };
        if (change == Look.Plain) return 0;
        look = closes ? look & ~change : look | change;
        return end + 1;
    }

    internal static TextStyle StyleOf(in TextStyle style, Look look)
    {
        if ((look & (Look.Italic | Look.Raised | Look.Lowered)) == 0) return style;
        var own = (look & (Look.Raised | Look.Lowered)) == 0 ? style : style.Sized(style.Size * SmallScript);
        return (look & Look.Italic) != 0 ? own with { Slant = Theme.Lean } : own;
    }

    float Advance(in Letter letter) => Fonts.Advance(StyleOf(Style, letter.Look), letter.Rune);
    float Height(int count) => Style.Size * (1 + (count - 1) * LineSpacing);

    float Widest()
    {
        float widest = 0;
        foreach (var line in lines) widest = MathF.Max(widest, line.Width);
        return widest;
    }

    bool Fits(Vector2 box, int mostLines) =>
        (box.X <= 0 || Widest() <= box.X + .5f) && (box.Y <= 0 || lines.Count == 1 || Height(lines.Count) <= box.Y + .5f)
        && (mostLines <= 0 || lines.Count <= mostLines);

    /// Lines end at blanks; a word that is too long for any line is cut.
    void Break(bool wrap, float width)
    {
        letters.Clear();
        lines.Clear();
        int from = 0, blank = -1;
        float x = 0, atBlank = 0, limit = wrap && width > 0 ? width + .5f : float.MaxValue;
        for (int i = 0; i < parsed.Count; i++)
        {
            var letter = parsed[i];
            if (letter.Rune == '\n')
            {
                EndParagraph(from, i, x, limit);
                (from, x, blank) = (i + 1, 0, -1);
                continue;
            }
            float advance = Advance(letter);
            if (letter.Rune == ' ') (blank, atBlank) = (i, x);
            else if (x + advance - Style.Spacing > limit && i > from)
            {
                if (blank >= from) { paragraph.Add((from, blank, atBlank)); from = blank + 1; }
                else { paragraph.Add((from, i, x)); from = i; }
                (x, blank) = (0, -1);
                for (int k = from; k < i; k++) x += Advance(parsed[k]);
            }
            x += advance;
        }
        EndParagraph(from, parsed.Count, x, limit);
    }

    void EndParagraph(int from, int to, float width, float limit)
    {
        paragraph.Add((from, to, width));
        if (paragraph.Count > 1 && !isTyped) KeepLastWordCompany(limit);     // under the writer's hands words would jump
        foreach (var line in paragraph) EndLine(line.From, line.To, line.Width);
        paragraph.Clear();
    }

    /// A word that would stand alone in the last line gets the one before it if that makes the two lines more even.
    void KeepLastWordCompany(float limit)
    {
        var (above, last) = (paragraph[^2], paragraph[^1]);
        int gap = above.To - 1;
        while (gap > above.From && parsed[gap].Rune != ' ') gap--;
        bool isAlone = parsed.FindIndex(last.From, last.To - last.From, letter => letter.Rune == ' ') < 0;
        if (!isAlone || gap == above.From || above.To == last.From) return;
        float moved = 0;
        for (int i = gap; i < above.To; i++) moved += Advance(parsed[i]);
        if (last.Width + moved > limit || MathF.Abs(above.Width - last.Width - 2 * moved) >= above.Width - last.Width) return;
        (paragraph[^2], paragraph[^1]) = ((above.From, gap, above.Width - moved), (gap + 1, last.To, last.Width + moved));
    }

    void EndLine(int from, int to, float width)
    {
        while (to > from && parsed[to - 1].Rune == ' ' && lines.Count >= 0 && width > 0 && to < parsed.Count)
            width -= Advance(parsed[--to]);
        float y = -(Style.Size + Fonts.CapHeight(Style)) / 2 - lines.Count * Style.Size * LineSpacing, x = 0;
        lines.Add((letters.Count, MathF.Max(0, width - Style.Spacing), from < parsed.Count ? parsed[from].At : int.MaxValue));
        for (int i = from; i < to; i++)
        {
            var letter = parsed[i];
            float lift = (letter.Look & Look.Raised) != 0 ? .3f : (letter.Look & Look.Lowered) != 0 ? -.12f : 0;
            letters.Add(letter with { Foot = new(x, y + lift * Style.Size) });
            x += Advance(letter);
        }
    }

    /// Takes letters away at the end until the rest fits with dots after it.
    void Shorten(bool wrap, Vector2 box, int mostLines)
    {
        const int dot = '.';
        var end = parsed.Count > 0 ? parsed[^1] with { Rune = dot } : default;
        int kept = parsed.Count;
        if (wrap || lines.Count > 1)   // first away with whole lines
        {
            int fitting = mostLines > 0 ? mostLines : lines.Count;
            while (fitting > 1 && box.Y > 0 && Height(fitting) > box.Y + .5f) fitting--;
            if (fitting < lines.Count) kept = Math.Min(kept, lines[fitting].From + fitting + 3);
        }
        while (true)
        {
            while (kept > 0 && parsed[kept - 1].Rune is ' ' or '\n') kept--;
            parsed.RemoveRange(kept, parsed.Count - kept);
            for (int i = 0; i < 3; i++) parsed.Add(end);
            Break(wrap, box.X);
            if (kept == 0 || Fits(box, mostLines)) return;
            kept--;
        }
    }
}
