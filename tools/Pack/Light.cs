using System;
using System.Collections.Concurrent;
using System.IO;
using System.Linq;
using Engine;
using Game;

namespace Pack;

/// Casts the light of all levels ahead of time, and the shade of what moves. What is there already stays.
static class Light
{
    /// <param name="copy">Gets all that the content needs, and nothing older; "" for none.</param>
    public static void Bake(string content, string baked, string copy)
    {
        Art.GameArt.Install();
        DataType.Know(typeof(Core).Assembly);
        Loop.Install();
        var files = new FolderSource(content);
        Assets.Sources.Insert(0, files);
        var used = new ConcurrentDictionary<string, bool>();
        Scenery.Used = file => used[file] = true;
        Scenery.Folders = [Path.GetFullPath(baked)];
        Directory.CreateDirectory(baked);
        foreach (var file in files.Files.OrderBy(TurnOf))
            if (Show(file) is var shown && shown != null) Scenery.Bake(shown);
        File.WriteAllText(Path.Combine(baked, "done"), "");      // the game looks at its date
        if (copy == "") return;
        if (Directory.Exists(copy)) Directory.Delete(copy, true);
        Directory.CreateDirectory(copy);
        foreach (string file in used.Keys) File.Copy(file, Path.Combine(copy, Path.GetFileName(file)));
    }

    // A new player may be about to enter a level: first the one in which he learns, then those of the matches to which he is led.
    static int TurnOf(AssetFile file)
    {
        string[] turns = ["/Maps/Bootcamp/", "/Maps/3vs3_", "/Maps/ffa_", "/Maps/"];
        int turn = Array.FindIndex(turns, file.Path.Contains);
        return turn < 0 ? turns.Length : turn;
    }

    static SceneObject? Show(AssetFile file)
    {
        string kind = Path.GetExtension(file.Path);
        if (kind == ".xml") return Assets.Get<SceneObject>(file.Name);
        if (kind != ".skin") return null;
        var body = new SceneObject(file.Name);
        body.Add<Art.Soldier>().Skin = Path.GetFileNameWithoutExtension(file.Path);
        return body;
    }
}
