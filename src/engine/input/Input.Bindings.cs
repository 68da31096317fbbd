using System;
using System.Collections.Generic;
using System.Globalization;

namespace Engine;

/// Named buttons and axes. Their file holds one binding a line: "Fire1 = MouseLeft", "Mouse X = mouse x 0.1", "Lean = keys Q E".
/// A name may be bound several times: buttons then help each other, axes add up.
public static partial class Input
{
    enum AxisKind : byte { Button, MouseX, MouseY, Keys }

    readonly record struct Binding(AxisKind Kind, Key Key, Key Other, float Scale);

    static readonly Dictionary<string, Binding[]> bindings = new(StringComparer.Ordinal);

    /// Takes the bindings of a text, in place of earlier ones of the same names; returns the first mistake as "line: what", or null.
    public static string? Bind(string text)
    {
        var read = new Dictionary<string, List<Binding>>(StringComparer.Ordinal);
        string? mistake = null;
        int number = 0;
        foreach (var raw in text.AsSpan().EnumerateLines())
        {
            number++;
            var line = raw.Trim();
            if (line.IsEmpty || line[0] == '#') continue;
            int equals = line.IndexOf('=');
            if (equals <= 0 || ReadBinding(line[(equals + 1)..].ToString()) is not { } binding)
            {
                mistake ??= $"{number}: not a binding: {line}";
                continue;
            }
            string name = line[..equals].Trim().ToString();
            if (!read.TryGetValue(name, out var list)) read[name] = list = [];
            list.Add(binding);
        }
        foreach (var (name, list) in read) bindings[name] = [.. list];
        return mistake;
    }

    /// Whether a named button went down in this frame.
    public static bool ButtonDown(string name) => Any(name, WentDown);

    /// Whether a named button is held.
    public static bool ButtonHeld(string name) => Any(name, IsHeld);

    /// Whether a named button was let go in this frame.
    public static bool ButtonUp(string name) => Any(name, WentUp);

    /// The way along a named axis in this frame; up and right are positive.
    public static float Axis(string name)
    {
        float sum = 0;
        if (!bindings.TryGetValue(name, out var list)) return 0;
        foreach (var binding in list)
            sum += binding.Scale * binding.Kind switch
            {
                AxisKind.MouseX => MouseMoved.X,
                AxisKind.MouseY => MouseMoved.Y,
                AxisKind.Keys => (Held(binding.Other) ? 1 : 0) - (Held(binding.Key) ? 1 : 0),
                _ => Held(binding.Key) ? 1 : 0,
            };
        return sum;
    }

    static bool Any(string name, byte flag)
    {
        if (!bindings.TryGetValue(name, out var list)) return false;
        foreach (var binding in list)
            if ((keys[(int)binding.Key] & flag) != 0) return true;
        return false;
    }

    static Binding? ReadBinding(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        float scale = 1;
        Key key = Key.None, other = Key.None;
        if (words is ["mouse", "x" or "y", .. var rest] && rest.Length < 2 && (rest.Length == 0 || ReadScale(rest[0], out scale)))
            return new Binding(words[1] == "x" ? AxisKind.MouseX : AxisKind.MouseY, key, other, scale);
        if (words is ["keys", var low, var high] && ReadKey(low, out key) && ReadKey(high, out other))
            return new Binding(AxisKind.Keys, key, other, 1);
        if (words is [var name] && ReadKey(name, out key)) return new Binding(AxisKind.Button, key, other, 1);
        return null;
    }

    static bool ReadKey(string name, out Key key) => Enum.TryParse(name, out key) && Enum.IsDefined(key) && key != Key.None && !char.IsDigit(name[0]);

    static bool ReadScale(string text, out float scale) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out scale) && float.IsFinite(scale);
}
