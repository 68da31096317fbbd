using System;
using System.Buffers.Binary;
using System.Collections.Generic;
using System.IO;
using System.Numerics;

namespace Engine;

/// A font with quadratic outlines, read from its file: which letters it has, how wide they are and how they run.
/// Lengths are shares of the letter size, y up from the base line.
public sealed class FontFile
{
    readonly byte[] data;
    readonly Dictionary<string, int> tables = [];
    readonly int map, mapFormat, wideLetters;
    readonly bool longIndex;

    /// Units of the file in one letter size.
    public readonly float Units;

    /// The height of a line and the foot and the top of a capital H: texts are placed by them.
    public readonly float LineHeight, CapBottom, CapTop;

    /// The top of a Cyrillic capital: in some fonts it is lower.
    public readonly float CyrillicTop;

    /// Opens a font or the first one of a collection; none if it is missing, damaged or of another kind.
    public static FontFile? Open(string path)
    {
        try { return File.Exists(path) ? new FontFile(File.ReadAllBytes(path)) : null; }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException
            or InvalidDataException or ArgumentOutOfRangeException or IndexOutOfRangeException)
        {
            return null;
        }
    }

    FontFile(byte[] data)
    {
        this.data = data;
        int start = Long(0) == 0x74746366 ? Long(12) : 0;   // "ttcf": a collection
        for (int i = 0, at = start + 12; i < Word(start + 4); i++, at += 16)
            tables[System.Text.Encoding.ASCII.GetString(data, at, 4)] = Long(at + 8);
        if (!tables.ContainsKey("glyf") || !tables.ContainsKey("loca")) throw new InvalidDataException("No quadratic outlines");
        int head = tables["head"], hhea = tables["hhea"];
        Units = Word(head + 18);
        longIndex = Word(head + 50) != 0;
        LineHeight = (Short(hhea + 4) - Short(hhea + 6)) / Units;
        wideLetters = Word(hhea + 34);
        int cmap = tables["cmap"];
        for (int i = 0; i < Word(cmap + 2); i++)
        {
            int table = cmap + Long(cmap + 8 + 8 * i), format = Word(table);
            if (format == 12 || format == 4 && mapFormat != 12) (map, mapFormat) = (table, format);
        }
        if (mapFormat == 0) throw new InvalidDataException("No table of letters");
        int h = Outline(Glyph('H'));
        (CapBottom, CapTop) = h < 0 ? (0, .7f) : (Short(h + 4) / Units, Short(h + 8) / Units);
        int en = Glyph('\u041D') is > 0 and var glyph ? Outline(glyph) : -1;
        CyrillicTop = en < 0 ? CapTop : Short(en + 8) / Units;
    }

    int Word(int at) => BinaryPrimitives.ReadUInt16BigEndian(data.AsSpan(at));
    int Short(int at) => BinaryPrimitives.ReadInt16BigEndian(data.AsSpan(at));
    int Long(int at) => BinaryPrimitives.ReadInt32BigEndian(data.AsSpan(at));

    /// The number of a letter's glyph; 0 if the font lacks the letter.
    public int Glyph(int rune)
    {
        if (mapFormat == 12)
        {
            for (int low = 0, high = Long(map + 12) - 1; low <= high;)
            {
                int middle = (low + high) / 2, group = map + 16 + 12 * middle;
                if (rune < Long(group)) high = middle - 1;
                else if (rune > Long(group + 4)) low = middle + 1;
                else return Long(group + 8) + rune - Long(group);
            }
            return 0;
        }
        if (rune > 0xFFFF) return 0;
        int twice = Word(map + 6), ends = map + 14, starts = ends + twice + 2, deltas = starts + twice, offsets = deltas + twice;
        for (int low = 0, high = twice / 2 - 1; low <= high;)
        {
            int middle = (low + high) / 2;
            if (rune > Word(ends + 2 * middle)) low = middle + 1;
            else if (rune < Word(starts + 2 * middle)) high = middle - 1;
            else
            {
                int offset = Word(offsets + 2 * middle), delta = Word(deltas + 2 * middle);
                if (offset == 0) return rune + delta & 0xFFFF;
                int glyph = Word(offsets + 2 * middle + offset + 2 * (rune - Word(starts + 2 * middle)));
                return glyph == 0 ? 0 : glyph + delta & 0xFFFF;
            }
        }
        return 0;
    }

    /// How far the pen moves on.
    public float Advance(int glyph) => Word(tables["hmtx"] + 4 * Math.Min(glyph, wideLetters - 1)) / Units;

    int Outline(int glyph)
    {
        int loca = tables["loca"], from = longIndex ? Long(loca + 4 * glyph) : 2 * Word(loca + 2 * glyph);
        int to = longIndex ? Long(loca + 4 * glyph + 4) : 2 * Word(loca + 2 * glyph + 2);
        return from == to ? -1 : tables["glyf"] + from;
    }

    /// Adds a glyph's closed curves to the pen, moved, turned and sized by the matrix.
    public void Trace(int glyph, LetterPen pen, Matrix3x2 place, int depth = 0)
    {
        int at = Outline(glyph);
        if (at < 0 || depth > 5) return;
        int contours = Short(at);
        at += 10;
        if (contours < 0) { TraceParts(at, pen, place, depth); return; }
        if (contours == 0) return;

        int ends = at, count = Word(ends + 2 * contours - 2) + 1;
        at += 2 * contours;
        at += 2 + Word(at);   // skips the hinting program
        var points = new Vector2[count];
        var flags = new byte[count];
        for (int i = 0; i < count; i++)
        {
            byte flag = flags[i] = data[at++];
            if ((flag & 8) != 0) for (int repeat = data[at++]; repeat > 0 && i + 1 < count; repeat--) flags[++i] = flag;
        }
        for (int i = 0, x = 0; i < count; i++) { x += Delta(flags[i], 2, 16, ref at); points[i].X = x / Units; }
        for (int i = 0, y = 0; i < count; i++) { y += Delta(flags[i], 4, 32, ref at); points[i].Y = y / Units; }
        for (int i = 0; i < count; i++) points[i] = Vector2.Transform(points[i], place);
        for (int c = 0, first = 0; c < contours; c++)
        {
            int last = Word(ends + 2 * c);
            if (last > first) Contour(points.AsSpan(first, last - first + 1), flags.AsSpan(first, last - first + 1), pen);
            first = last + 1;
        }
    }

    int Delta(byte flag, int small, int same, ref int at)
    {
        if ((flag & small) != 0) return (flag & same) != 0 ? data[at++] : -data[at++];
        if ((flag & same) != 0) return 0;
        at += 2;
        return Short(at - 2);
    }

    /// Between two points off the curve lies one on it that the file leaves out.
    static void Contour(ReadOnlySpan<Vector2> points, ReadOnlySpan<byte> flags, LetterPen pen)
    {
        int n = points.Length, first = 0;
        while (first < n && (flags[first] & 1) == 0) first++;
        var start = first == n ? (points[0] + points[^1]) / 2 : points[first];
        if (first == n) first = n - 1;
        pen.Move(start);
        Vector2? bend = null;
        for (int i = 1; i <= n; i++)
        {
            int at = (first + i) % n;
            var point = points[at];
            if ((flags[at] & 1) != 0)
            {
                if (bend is { } b) pen.Curve(b, point); else pen.Line(point);
                bend = null;
            }
            else
            {
                if (bend is { } b) pen.Curve(b, (b + point) / 2);
                bend = point;
            }
        }
        if (bend is { } rest) pen.Curve(rest, start);
        pen.Close();
    }

    void TraceParts(int at, LetterPen pen, Matrix3x2 place, int depth)
    {
        for (var flags = PartFlags.MoreFollow; flags.HasFlag(PartFlags.MoreFollow);)
        {
            flags = (PartFlags)Word(at);
            int glyph = Word(at + 2);
            at += 4;
            var offset = ReadOffset(flags, ref at);
            var own = ReadScale(flags, ref at) with { Translation = offset };
            Trace(glyph, pen, own * place, depth + 1);
        }
    }

    Vector2 ReadOffset(PartFlags flags, ref int at)
    {
        bool wide = flags.HasFlag(PartFlags.Wide);
        int from = at;
        at += wide ? 4 : 2;
        if (!flags.HasFlag(PartFlags.Offset)) return Vector2.Zero;
        return wide ? new(Short(from) / Units, Short(from + 2) / Units) : new((sbyte)data[from] / Units, (sbyte)data[from + 1] / Units);
    }

    Matrix3x2 ReadScale(PartFlags flags, ref int at)
    {
        if (flags.HasFlag(PartFlags.OneScale)) return Matrix3x2.CreateScale(Fraction(ref at));
        if (flags.HasFlag(PartFlags.TwoScales)) return Matrix3x2.CreateScale(Fraction(ref at), Fraction(ref at));
        if (flags.HasFlag(PartFlags.Matrix)) return new(Fraction(ref at), Fraction(ref at), Fraction(ref at), Fraction(ref at), 0, 0);
        return Matrix3x2.Identity;
    }

    float Fraction(ref int at)
    {
        at += 2;
        return Short(at - 2) / 16384f;
    }

    /// What the file says of each part of a letter that is made of others.
    [Flags]
    enum PartFlags { Wide = 1, Offset = 2, OneScale = 8, MoreFollow = 32, TwoScales = 64, Matrix = 128 }
}
