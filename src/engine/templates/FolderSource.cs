/*
 * Lists all files below a root folder when it is made and later finds them by name and ending in
 * memory. The bytes are read only when an AssetFile is asked for them.
 */
using System;
using System.Collections.Generic;
using System.IO;

namespace Engine;

/// Content straight from its folders: content/Category/Bundle/Path, and content/BuiltIn/Path for what comes with the program.
public sealed class FolderSource : IAssetSource
{
    readonly Dictionary<string, AssetFile> files = new(StringComparer.Ordinal);

    public IEnumerable<AssetFile> Files => files.Values;

    public FolderSource(string root)
    {
        if (!Directory.Exists(root)) return;
        var found = Directory.GetFiles(root, "*", SearchOption.AllDirectories);
        Array.Sort(found, StringComparer.Ordinal);
        foreach (var path in found)
        {
            var name = Path.GetRelativePath(root, path).Replace('\\', '/');
            int cut = name.IndexOf('/');
            // A file directly in the root has no category folder and is left out.
            if (cut < 0) continue;
            name = name[(cut + 1)..];
            // "Category/Hud/LoadWait.xml" is kept as "Hud/LoadWait.xml". Where two categories hold
            // the same name, the first in ordinal path order wins.
            files.TryAdd(name, new(name[..^Path.GetExtension(name).Length], path, () => File.ReadAllBytes(path)));
        }
    }

    public AssetFile? Find(string name, string extension) => files.GetValueOrDefault(name + extension);
}
