using System;
using System.Collections.Generic;
using System.IO;
using System.Text.RegularExpressions;
using Engine;

namespace Pack;

/// The content folder: Category/Bundle/files, BuiltIn/files, and "bundles.txt" with what makes some bundles special.
public sealed partial class ContentTree
{
    const string SettingsFile = "bundles.txt";

    static readonly string[] categories =
        ["Shaders", "ModelShareds", "Scripts", "Maps", "MapShareds", "Characters",
            "Weapons", "UI", "Effects", "Scenes", "Skills", "Sounds"];

    /// By name, in the order of categories and then of names.
    public readonly SortedDictionary<string, BundleFolder> Bundles = new(StringComparer.Ordinal);

    /// What comes with the program.
    public readonly BundleFolder BuiltIn = new("", nameof(BuiltIn));

    /// Mistakes, as the build shows them: "file(line): error CONTENT: message".
    public readonly SortedSet<string> Errors = new(StringComparer.Ordinal);

    public ContentTree(string root)
    {
        root = Path.GetFullPath(root);
        foreach (var folder in Folders(root))
        {
            var category = Path.GetFileName(folder);
            if (category == BuiltIn.Name) AddFiles(BuiltIn, folder, "");
            else if (Array.IndexOf(categories, category) < 0)
                Fail(folder, 0, $"'{category}' is no category. There are: {string.Join(", ", categories)} and {BuiltIn.Name}.");
            else foreach (var bundle in Folders(folder)) AddBundle(category, bundle);
        }
        foreach (var file in BuiltIn.Files)
            if (Bundles.ContainsKey(file.Bundle)) Fail(file.Path, 0, $"The folder '{file.Bundle}' has the name of a bundle.");
        ReadSettings(Path.Combine(root, SettingsFile));
    }

    /// The bundle that holds an asset, or null when it comes with the program.
    public BundleFolder? Home(AssetFile file) => Bundles.GetValueOrDefault(file.Bundle);

    public void Fail(string path, int line, string message) => Errors.Add($"{path}({Math.Max(line, 1)}): error CONTENT: {message}");

    /// Takes an error out of the log, which begins with its place when it has one.
    public void Fail(string path, string logged)
    {
        if (Place().Match(logged) is { Success: true } place)
            Fail(place.Groups[1].Value, int.Parse(place.Groups[2].Value), place.Groups[3].Value);
        else Fail(path, 0, logged);
    }

    void AddBundle(string category, string folder)
    {
        var bundle = new BundleFolder(category, Path.GetFileName(folder));
        if (!Bundles.TryAdd(bundle.Name, bundle))
            Fail(folder, 0, $"There is a bundle '{bundle.Name}' in {Bundles[bundle.Name].Category}, too.");
        else AddFiles(bundle, folder, bundle.Name + "/");
    }

    void AddFiles(BundleFolder bundle, string folder, string prefix)
    {
        var names = new HashSet<string>(StringComparer.Ordinal);
        var files = Directory.GetFiles(folder, "*", SearchOption.AllDirectories);
        Array.Sort(files, StringComparer.Ordinal);
        foreach (var path in files)
        {
            if (Path.GetFileName(path) == "README.md") continue;   // for those who make the content
            var name = prefix + Path.GetRelativePath(folder, path).Replace('\\', '/');
            name = name[..^Path.GetExtension(name).Length];
            if (!names.Add(name)) Fail(path, 0, $"There is another asset called '{name}'; within a bundle each needs its own name.");
            bundle.Files.Add(new(name, path, () => File.ReadAllBytes(path)));
        }
    }

    /// One bundle a line: its name, "unlock" and a level, and "listed" and a level when another one's lists name it.
    void ReadSettings(string path)
    {
        if (!File.Exists(path)) return;
        var lines = File.ReadAllLines(path);
        for (var i = 0; i < lines.Length; i++)
        {
            var words = lines[i].Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0) continue;
            if (!Bundles.TryGetValue(words[0], out var bundle)) Fail(path, i + 1, $"There is no bundle '{words[0]}'.");
            else if (words.Length is not (3 or 5) || words[1] != "unlock" || !Level(words[2], out bundle.Unlock))
                Fail(path, i + 1, "Expected: name unlock LEVEL [listed LEVEL]");
            else if (words.Length == 3) bundle.Listed = bundle.Unlock;
            else if (words[3] != "listed" || !Level(words[4], out bundle.Listed))
                Fail(path, i + 1, "Expected: name unlock LEVEL [listed LEVEL]");
        }

        static bool Level(string word, out int level) => int.TryParse(word, out level) && level is >= 0 and < 50;
    }

    static string[] Folders(string path)
    {
        var folders = Directory.Exists(path) ? Directory.GetDirectories(path) : [];
        Array.Sort(folders, StringComparer.Ordinal);
        return folders;
    }

    [GeneratedRegex(@"^(.+)\((\d+)\): (.+)$", RegexOptions.Singleline)]
    private static partial Regex Place();
}
