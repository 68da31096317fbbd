using System.Collections.Generic;

namespace Engine;

/// The player's small settings by name: whole numbers and texts, kept in memory and written when asked.
public static class Preferences
{
    const string File = "Preferences";

    static Dictionary<string, (int Number, string? Text)>? values;
    static readonly bool reset = Statics.OnReset(Reset);

    static Dictionary<string, (int Number, string? Text)> Values => values ??= Load();

    /// True when the name has a value, of either kind.
    public static bool Has(string name) => Values.ContainsKey(name);

    /// The number under a name, or the other one when there is none.
    public static int Get(string name, int otherwise = 0) =>
        Values.TryGetValue(name, out var value) && value.Text == null ? value.Number : otherwise;

    /// The text under a name, or the other one when there is none.
    public static string Get(string name, string otherwise) =>
        Values.TryGetValue(name, out var value) && value.Text != null ? value.Text : otherwise;

    public static void Set(string name, int number) => Values[name] = (number, null);

    public static void Set(string name, string text) => Values[name] = (0, text);

    public static void Remove(string name) => Values.Remove(name);

    /// Writes all values to the data folder; false when that failed.
    public static bool Save()
    {
        var all = new Dictionary<string, object>();
        foreach (var (name, value) in Values) all[name] = value.Text ?? (object)value.Number;
        return Files.Write(File, JsonRecord.Write(all));
    }

    /// Forgets what is in memory; the next question reads the file again.
    public static void Reset() => values = null;

    /// A damaged file means that nothing was set.
    static Dictionary<string, (int, string?)> Load()
    {
        var loaded = new Dictionary<string, (int, string?)>();
        JsonTree.Read(Files.ReadText(File), out var tree);
        foreach (var (name, value) in tree.Members)
            loaded[name] = value.IsText ? (0, value.Text) : ((int)value.Number(), null);
        return loaded;
    }
}
