using System;
using System.Collections.Generic;
using System.Globalization;

namespace Engine;

/// What moves a named button or axis.
enum KeyBindingKind : byte { Button, MouseX, MouseY, Keys }

/// One line of the bindings.
readonly record struct KeyBinding(KeyBindingKind Kind, Key Key, Key Other, float Scale);

/// Named buttons and axes, from a file with one binding a line: "Fire1 = MouseLeft", "Mouse X = mouse x 0.1", "Lean = keys Q E".
/// A name may be bound several times: buttons then help each other, axes add up.
public sealed class KeyBindings : EngineObject
{
    readonly Dictionary<string, KeyBinding[]> lists = new(StringComparer.Ordinal);

    /// Reads a file; throws ContentError at a mistake.
    public KeyBindings(AssetFile file)
    {
        Name = file.Name;
        int number = 0;
        foreach (var raw in file.Text.AsSpan().EnumerateLines())
        {
            number++;
            var line = raw.Trim();
            if (line.IsEmpty || line[0] == '#') continue;
            int equals = line.IndexOf('=');
            if (equals <= 0 || Read(line[(equals + 1)..].ToString()) is not { } binding)
                throw file.Fail(number, $"\"{line}\" is no binding");
            string name = line[..equals].Trim().ToString();
            lists[name] = [.. lists.GetValueOrDefault(name, []), binding];
        }
    }

    internal ReadOnlySpan<KeyBinding> this[string name] => lists.TryGetValue(name, out var list) ? list : default;

    static KeyBinding? Read(string text)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        float scale = 1;
        Key key = Key.None, other = Key.None;
        if (words is ["mouse", "x" or "y", .. var rest] && rest.Length < 2 && (rest.Length == 0 || ReadScale(rest[0], out scale)))
            return new KeyBinding(words[1] == "x" ? KeyBindingKind.MouseX : KeyBindingKind.MouseY, key, other, scale);
        if (words is ["keys", var low, var high] && ReadKey(low, out key) && ReadKey(high, out other))
            return new KeyBinding(KeyBindingKind.Keys, key, other, 1);
        if (words is [var name] && ReadKey(name, out key)) return new KeyBinding(KeyBindingKind.Button, key, other, 1);
        return null;
    }

    static bool ReadKey(string name, out Key key) =>
        Enum.TryParse(name, out key) && Enum.IsDefined(key) && key != Key.None && !char.IsDigit(name[0]);

    static bool ReadScale(string text, out float scale) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out scale) && float.IsFinite(scale);
}
