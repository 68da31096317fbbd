/*
 * Loads the files of a ContentTree through the engine's own readers and gathers the mistakes in
 * its Errors instead of stopping at the first. Run makes a Shelf over the tree the only asset
 * source, loads each file as each type known for its ending, and then checks widgets and tables.
 * During loading the engine calls Refer for references between assets, which fills the Needs of
 * the bundles; these can be relied on only after Run.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Engine;
using Game;

namespace Pack;

/// Reads every file as the game will, so that a mistake shows before a player meets it.
public static class ContentCheck
{
    public static void Run(ContentTree content)
    {
        Art.GameArt.Install();
        DataType.Know(typeof(Core).Assembly);
        Loop.Install();   // the modules tell which files they read
        TableReader.Install();
        TableCheck.Begin();
        // Assets loaded earlier and other sources have to go first, or a file could be answered
        // from them and not be read from the tree.
        Assets.Unload(_ => true);
        Assets.Sources.Clear();
        Assets.Sources.Add(new Shelf(content));
        Assets.Referred = (from, to) => Refer(content, from, to);
        // One ending can belong to several types, and a file is tried as each of them.
        var kinds = new Dictionary<string, List<Type>>();
        foreach (var (extension, type) in Assets.Kinds)
            if (kinds.TryGetValue(extension, out var types)) types.Add(type);
            else kinds[extension] = [type];
        AssetFile[] files = [.. content.BuiltIn.Files, .. content.Bundles.Values.SelectMany(bundle => bundle.Files)];
        foreach (var file in files) Check(file);
        CheckWidgets(content, [.. files.Where(file => Path.GetExtension(file.Path) == ".xml")]);
        TableCheck.Finish(content);

        void Check(AssetFile file)
        {
            Log.OnTerminal = false;
            // Set anew for each file, so that a logged problem without a place of its own is
            // charged to the file being read.
            Log.Sink = (message, _, kind) => { if (kind != LogKind.Message) content.Fail(file.Path, message); };
            if (!kinds.TryGetValue(Path.GetExtension(file.Path), out var types))
                content.Fail(file.Path, 0, "Nothing reads files with this ending.");
            else
                try
                {
                    // An exception ends the check of this file, but the files after it are still
                    // read.
                    foreach (var type in types) Assets.Get(type, file.Name);
                }
                catch (Exception e)
                {
                    content.Fail(file.Path, 0, $"{e.GetType().Name}: {e.Message}");
                }
        }
    }

    static void CheckWidgets(ContentTree content, AssetFile[] templates)
    {
        if (content.Errors.Count > 0) return;       // a misspelt name would be told twice
        var check = new WidgetCheck(templates);
        foreach (var file in templates)
            foreach (string problem in check.Problems(file, Assets.Get<SceneObject>(file.Name)!)) content.Fail(file.Path, 0, problem);
    }

    /// <summary>
    /// The part before the first slash names the bundle: "A/b" needs bundle A. Names without one,
    /// with an unknown one or with the file's own bundle need nothing. Built-in files may not name
    /// a bundle, nor a resident bundle one that is not resident; whatever is left becomes a need.
    /// </summary>
    static void Refer(ContentTree content, AssetFile from, string to)
    {
        var home = content.Home(from);
        if (to.IndexOf('/') is not (> 0 and var cut) || !content.Bundles.TryGetValue(to[..cut], out var needed) || needed == home) return;
        if (home == null) content.Fail(from.Path, 0, $"'{to}' is not there before its bundle is loaded, but this comes with the program.");
        else if (Stays(home) && !Stays(needed)) content.Fail(from.Path, 0, $"'{to}' goes with its scene, but this stays loaded.");
        else home.Needs.Add(needed.Name);
    }

    /// <summary>
    /// Enum.Parse throws for an unknown name, so a bundle's category must also be a
    /// ResourceCategory.
    /// </summary>
    static bool Stays(BundleFolder bundle) =>
        ResourceManager.IsResident(Enum.Parse<ResourceManager.ResourceCategory>(bundle.Category), bundle.Name);

    sealed class Shelf : IAssetSource
    {
        readonly Dictionary<string, AssetFile> files = new(StringComparer.Ordinal);

        public Shelf(ContentTree content)
        {
            Add(content.BuiltIn);
            foreach (var bundle in content.Bundles.Values) Add(bundle);
        }

        void Add(BundleFolder bundle)
        {
            // The first file of a name and ending wins, and built-in files are added before the
            // bundles.
            foreach (var file in bundle.Files) files.TryAdd(file.Name + Path.GetExtension(file.Path), file);
        }

        public AssetFile? Find(string name, string extension) => files.GetValueOrDefault(name + extension);
    }
}
