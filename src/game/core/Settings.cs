using System.IO;

namespace Game;

// What differs from one installation to the next, above all the addresses of its servers: "settings.txt" beside the program, a
// name, "=" and a value a line.
public static class Settings
{
    const string FileName = "settings.txt";

    static Dictionary<string, string>? values;
    static readonly bool reset = Statics.OnReset(() => values = null);

    public static string Get(string name, string otherwise = "") => (values ??= Load()).GetValueOrDefault(name, otherwise);

    // For this run only.
    public static void Set(string name, string value) => (values ??= Load())[name] = value;

    static Dictionary<string, string> Load()
    {
        var read = new Dictionary<string, string>();
        foreach (var line in (Files.ReadText(Path.Combine(Files.ProgramFolder, FileName)) ?? "").Split('\n'))
            if (!line.StartsWith('#') && line.IndexOf('=') is > 0 and var cut && line[(cut + 1)..].Trim() is { Length: > 0 } value)
                read[line[..cut].Trim()] = value;
        return read;
    }
}
