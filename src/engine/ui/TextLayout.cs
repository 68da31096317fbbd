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

    internal readonly record struct Letter(int Rune, Look Look, Color Colour, Vector2 Foot);

    const float LineSpacing = 1.25f, Smallest = .75f, SmallScript = .7f;

    static readonly List<Letter> parsed = [];
    static readonly List<Color> colours = [];

    readonly List<Letter> letters = [];
    readonly List<(int From, float Width)> lines = [];

    /// The letters with their feet seen from the upper left corner of the text, y up.
    internal List<Letter> Letters => letters;

    /// The style that was used; its size may be smaller than asked for.
    internal TextStyle Style { get; private set; }

    /// The size of the printed text.
    internal Vector2 Size { get; private set; }

    internal int Lines => lines.Count;

    internal float WidthOf(int line) => lines[line].Width;

    /// Sets a text into a box; 0 stands for no limit. What is too long is written smaller, down to three quarters, and then ends in dots.
    internal void Set(string text, TextStyle style, bool markup, bool wrap, Vector2 box, int mostLines)
    {
        Parse(text, markup);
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
            i += used;
            if (rune.Value == '\r') continue;
            parsed.Add(new(rune.Value, look, colours.Count > 0 ? colours[^1] : default, default));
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

    bool Fits(Vector2 box, int mostLines) => (box.X <= 0 || Widest() <= box.X + .5f) && (box.Y <= 0 || lines.Count == 1 || Height(lines.Count) <= box.Y + .5f) && (mostLines <= 0 || lines.Count <= mostLines);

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
                EndLine(from, i, x);
                (from, x, blank) = (i + 1, 0, -1);
                continue;
            }
            float advance = Advance(letter);
            if (letter.Rune == ' ') (blank, atBlank) = (i, x);
            else if (x + advance - Style.Spacing > limit && i > from)
            {
                if (blank >= from) { EndLine(from, blank, atBlank); from = blank + 1; }
                else { EndLine(from, i, x); from = i; }
                (x, blank) = (0, -1);
                for (int k = from; k < i; k++) x += Advance(parsed[k]);
            }
            x += advance;
        }
        EndLine(from, parsed.Count, x);
    }

    void EndLine(int from, int to, float width)
    {
        while (to > from && parsed[to - 1].Rune == ' ' && lines.Count >= 0 && width > 0 && to < parsed.Count) width -= Advance(parsed[--to]);
        float y = -(Style.Size + Fonts.CapHeight(Style)) / 2 - lines.Count * Style.Size * LineSpacing, x = 0;
        lines.Add((letters.Count, MathF.Max(0, width - Style.Spacing)));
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
