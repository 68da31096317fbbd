using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;

namespace Engine;

/// Reads the values that stand in content files. Modules add their own kinds.
public static class Values
{
    static readonly Dictionary<Type, Func<string, object?>> readers = new()
    {
        [typeof(string)] = s => s,
        [typeof(bool)] = s => s switch { "true" => true, "false" => false, _ => null },
        [typeof(int)] = s => int.TryParse(s, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var v) ? v : null,
        [typeof(long)] = s => long.TryParse(s, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var v) ? v : null,
        [typeof(uint)] = s => uint.TryParse(s, NumberStyles.None, CultureInfo.InvariantCulture, out var v) ? v : null,
        [typeof(short)] = s => short.TryParse(s, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var v) ? v : null,
        [typeof(byte)] = s => byte.TryParse(s, NumberStyles.None, CultureInfo.InvariantCulture, out var v) ? v : null,
        [typeof(float)] = s => float.TryParse(s, NumberStyles.Float, CultureInfo.InvariantCulture, out var v) ? v : null,
        [typeof(double)] = s => double.TryParse(s, NumberStyles.Float, CultureInfo.InvariantCulture, out var v) ? v : null,
        [typeof(Vector2)] = s => Numbers(s, 2) is { } n ? new Vector2(n[0], n[1]) : null,
        [typeof(Vector3)] = s => Numbers(s, 3) is { } n
            ? new Vector3(n[0], n[1], n[2]) : Numbers(s, 2) is { } p ? new Vector3(p[0], p[1], 0) : null,
        [typeof(Vector4)] = s => Numbers(s, 4) is { } n ? new Vector4(n[0], n[1], n[2], n[3]) : null,
        [typeof(Quaternion)] = s =>
            Numbers(s, 4) is { } n ? new Quaternion(n[0], n[1], n[2], n[3])
            : Numbers(s, 3) is { } e ? Rotations.FromEuler(e[0], e[1], e[2]) : null,
        [typeof(Color)] = s => Theme.TryFind(s, out var c) ? c : null,
        [typeof(TextStyle)] = s => TextStyle.TryFind(s, out var style) ? style : null
    };

    /// Adds a kind of value; the reader answers null for a text that is none.
    public static void Register<T>(Func<string, object?> read) => readers[typeof(T)] = read;

    public static bool CanRead(Type type) => type.IsEnum || readers.ContainsKey(type);

    /// The value, or null when the text is no such value. An enumeration is read by its members' names, "A, B" for flags.
    public static object? Read(Type type, string text)
    {
        if (type.IsEnum)
            return text.Length > 0 && !char.IsAsciiDigit(text[0]) && text[0] != '-'
                && Enum.TryParse(type, text, out var member) ? member : null;
        return readers.TryGetValue(type, out var read) ? read(text) : null;
    }

    /// So many numbers, parted by blanks; one alone stands for all.
    public static float[]? Numbers(string text, int count)
    {
        var parts = text.Split((char[])[' ', '\t', '\n'], StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length != count && parts.Length != 1) return null;
        var numbers = new float[count];
        for (int i = 0; i < count; i++)
            if (!float.TryParse(parts[parts.Length == 1 ? 0 : i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                return null;
        return numbers;
    }
}
