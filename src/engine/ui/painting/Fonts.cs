using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;

namespace Engine;

/// The letters of this computer. The first font found sets the look; what it lacks comes from the others.
/// Without any font every letter is an empty box, so a text still has its length.
public static class Fonts
{
    /// Letter size as a share of the line height that text styles name.
    const float SizeOfLine = 1 / 1.15f;

    /// In Korean fonts Cyrillic letters are low and wide, stand too far apart, and those that are not bold are thin as wire.
    const float CyrillicWidth = .94f, CyrillicCloser = .02f, CyrillicGrow = .004f;

    readonly record struct Source(FontFile? File, int Glyph, float Advance, char Base = '\0', DrawnLetter? Drawn = null);

    /// Draws the letters of headings; those for which it gives none are taken from this computer's.
    public static Func<int, DrawnLetter?>? Headings
    {
        get;
        set { lock (sources) { field = value; sources.Clear(); } }      // the painting code is warmed up meanwhile, with a letter of a heading
    }

    static readonly (string Regular, string Bold)[] files =
        OperatingSystem.IsWindows() ? [("malgun.ttf", "malgunbd.ttf"), ("segoeui.ttf", "segoeuib.ttf"), ("arial.ttf", "arialbd.ttf")] :
        OperatingSystem.IsMacOS() ? [("AppleGothic.ttf", "AppleGothic.ttf"), ("Arial Unicode.ttf", "Arial Unicode.ttf"), ("Arial.ttf", "Arial Bold.ttf")] :
        [("NanumGothic.ttf", "NanumGothicBold.ttf"), ("DejaVuSans.ttf", "DejaVuSans-Bold.ttf"),
            ("LiberationSans-Regular.ttf", "LiberationSans-Bold.ttf"), ("FreeSans.ttf", "FreeSansBold.ttf")];

    static readonly string[] folders =
        OperatingSystem.IsWindows() ? [Environment.GetFolderPath(Environment.SpecialFolder.Fonts)] :
        OperatingSystem.IsMacOS() ? ["/System/Library/Fonts", "/Library/Fonts"] :
        ["/usr/share/fonts", "/usr/local/share/fonts",
            Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".local/share/fonts")];

    // Each system sorts them into folders of its own.
    static readonly Lazy<ILookup<string, string>> installed = new(() => folders.Where(Directory.Exists)
        .SelectMany(folder => Directory.EnumerateFiles(folder, "*.ttf",
            new EnumerationOptions { RecurseSubdirectories = true, MaxRecursionDepth = 4, IgnoreInaccessible = true }))
        .ToLookup(path => Path.GetFileName(path), StringComparer.OrdinalIgnoreCase));

    static readonly FontFile?[] opened = new FontFile?[files.Length * 2];
    static readonly bool[] tried = new bool[files.Length * 2];
    static readonly Dictionary<int, Source> sources = [];

    /// Letters that the main font may lack, with those that carry their accent.
    const string Accented = "ãÃõÕ", Carriers = "aAoO";
    const char Tilde = '\u02DC';

    static FontFile? Font(int index, bool bold)
    {
        int at = index * 2 + (bold ? 1 : 0);
        if (tried[at]) return opened[at];
        tried[at] = true;
        foreach (string path in installed.Value[bold ? files[index].Bold : files[index].Regular])
            if ((opened[at] = FontFile.Open(path)) != null) break;
        return opened[at];
    }

    /// Throws MissingDevice, and names the fonts that would do, where no text could be read.
    public static void Check()
    {
        if (Main(false) == null)
            throw new MissingDevice($"No letters to write with. The game needs one of these fonts in {string.Join(" or ", folders)}: "
                + string.Join(", ", files.Select(file => file.Regular)));
    }

    static FontFile? Main(bool bold)
    {
        lock (sources) for (int i = 0; i < files.Length; i++) if (Font(i, bold) is { } font) return font;
        return null;
    }

    static Source Find(in TextStyle style, int rune)
    {
        bool bold = style.Bold;
        int key = rune << 2 | (style.IsHeading ? 2 : 0) | (bold ? 1 : 0);
        lock (sources)   // pictures with words are painted on other threads
        {
            if (sources.TryGetValue(key, out var source)) return source;
            if (style.IsHeading && Headings?.Invoke(rune) is { } drawn)
                return sources[key] = new(null, 0, drawn.Advance * CapShare(bold), Drawn: drawn);
            source = Search(bold, rune);
            if (IsCyrillic(rune) && source.File is { } font)
                source = source with { Advance = source.Advance * font.CapTop / font.CyrillicTop * CyrillicWidth - CyrillicCloser };
            return sources[key] = source;
        }
    }

    static bool IsCyrillic(int rune) => rune is >= 0x400 and < 0x500;

    static Source Search(bool bold, int rune)
    {
        int accented = rune < 0x10000 ? Accented.IndexOf((char)rune) : -1;
        if (accented >= 0 && Main(bold) is { } main && main.Glyph(rune) == 0 && main.Glyph(Tilde) != 0)
        {
            int carrier = main.Glyph(Carriers[accented]);
            return new(main, carrier, main.Advance(carrier), Carriers[accented]);
        }
        for (int i = 0; i < files.Length; i++)
            if (Font(i, bold) is { } font && font.Glyph(rune) is > 0 and var glyph) return new(font, glyph, font.Advance(glyph));
        return rune < ' ' || rune == 0x200B ? new(null, -1, 0) : rune == '?' || Main(bold) == null ? new(null, 0, .55f) : Search(bold, '?');
    }

    /// How far the pen moves on after a letter.
    public static float Advance(in TextStyle style, int rune) => Find(style, rune).Advance * style.Size * SizeOfLine + style.Spacing;

    /// The height of a capital H: text is centred by it, not by the line.
    public static float CapHeight(in TextStyle style) =>
        CapShare(style.Bold) * style.Size * SizeOfLine;

    static float CapShare(bool bold) => Main(bold) is { } font ? font.CapTop - font.CapBottom : .74f;

    /// Draws a letter with its foot on the base line and the pen at x, in real pixels.
    public static void Trace(in TextStyle style, int rune, float scale, float x, LetterPen pen)
    {
        var source = Find(style, rune);
        float size = style.Size * SizeOfLine * scale;
        pen.Clear();
        if (source.Drawn is { } drawn)
        {
            float cap = size * CapShare(style.Bold);
            drawn.Trace(pen, new(cap, 0, style.Slant * cap, -cap, x - style.Slant * cap / 2, 0));
            pen.Grow(style.Grow * scale);
            return;
        }
        if (source.File is not { } font)
        {
            if (source.Glyph < 0 || rune == ' ') return;
            Box(pen, x + size * .08f, -size * .7f, size * .39f, size * .7f);
            Box(pen, x + size * .43f, -size * .66f, -size * .31f, size * .62f);   // the other way round: a hole
            return;
        }
        var main = Main(style.Bold)!;
        float fit = size * (main.CapTop - main.CapBottom) / ((IsCyrillic(rune) ? font.CyrillicTop : font.CapTop) - font.CapBottom);
        float middle = (font.CapBottom + font.CapTop) / 2;   // leaning letters stay in their place
        float wide = IsCyrillic(rune) ? fit * CyrillicWidth : fit;
        var place = new Matrix3x2(wide, 0, style.Slant * fit, -fit, x - middle * style.Slant * fit, font.CapBottom * fit);
        font.Trace(source.Glyph, pen, place);
        if (source.Base != 0)
        {
            int tilde = font.Glyph(Tilde);
            float across = (font.Advance(source.Glyph) - font.Advance(tilde)) / 2, up = char.IsUpper(source.Base) ? .17f : 0;
            font.Trace(tilde, pen, Matrix3x2.CreateTranslation(across, up) * place);
        }
        pen.Grow(style.Grow * scale + (IsCyrillic(rune) && !style.Bold ? size * CyrillicGrow : 0));
    }

    static void Box(LetterPen pen, float x, float y, float w, float h)
    {
        pen.Move(new(x, y));
        pen.Line(new(x + w, y));
        pen.Line(new(x + w, y + h));
        pen.Line(new(x, y + h));
        pen.Close();
    }
}
