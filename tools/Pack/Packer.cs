/*
 * Turns the content into the folder of a patch server: an archive for the built-in bundle, one for
 * each other bundle, and a set of control files for each unlock level. Write gathers everything in
 * memory first, as bytes under a relative path. Only then does Replace touch the folder, deleting
 * what the gathered output lacks and writing what differs. A failure while archiving thus leaves
 * the old folder as it was.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;
using System.Linq;
using System.Security.Cryptography;
using System.Text;
using System.Threading.Tasks;
using Engine;

namespace Pack;

/// Writes bundles and control files as a patch server hands them out. Files that stay the same are left alone.
public static class Packer
{
    sealed class VersionInfo { public int version, size, unlockindex; public string category = ""; }

    sealed class SceneInfo { public string start = "", end = ""; }

    const int HighestUnlock = 9;   // the client asks for the lists of every level that a player can reach

    static readonly DateTimeOffset always = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);   // the same content gives the same bytes

    public static void Write(ContentTree content, string folder)
    {
        // Keys are paths relative to the folder, always with '/', which Replace relies on. The
        // built-in archive lies at the top, and its empty prefix keeps the full names of its
        // entries.
        var output = new Dictionary<string, byte[]> { [content.BuiltIn.Name + Bundle.Extension] = Archive(content.BuiltIn, "") };
        var bundles = content.Bundles.Values.OrderBy(bundle => bundle.Category, StringComparer.Ordinal).ToArray();
        var archives = new byte[bundles.Length][];
        // Each turn writes only the slot of its own index, so no lock is needed, and archives[i]
        // stays the archive of bundles[i].
        Parallel.For(0, bundles.Length, i => archives[i] = Archive(bundles[i], bundles[i].Name + "/"));
        var versions = new Dictionary<string, VersionInfo>();
        for (var i = 0; i < bundles.Length; i++)
        {
            var bundle = bundles[i];
            output[$"Unlock{bundle.Unlock}/{bundle.Category}/{bundle.Name}{Bundle.Extension}"] = archives[i];
            // Version keeps 27 bits of the hash, at most 134,217,727; ten times that is
            // 1,342,177,270, which still fits an int.
            versions[bundle.Name] = new()
            {
                version = Version(archives[i]), size = archives[i].Length, unlockindex = bundle.Unlock, category = bundle.Category,
            };
        }
        // The levels run up to the highest Unlock or Listed of a bundle, but at least to
        // HighestUnlock: a bundle listed at 12 gives 0 to 12, no bundles at all give 0 to 9.
        // Levels without bundles still get their control files, with empty lists.
        for (var level = 0; level <= bundles.Select(bundle => Math.Max(bundle.Unlock, bundle.Listed)).Append(HighestUnlock).Max(); level++)
        {
            // A bundle's archive lies under its Unlock, but the lists that name it lie under its
            // Listed. With Unlock 3 and Listed 1 the archive is in Unlock3 and its entry in the
            // lists of Unlock1, where unlockindex tells 3.
            var listed = bundles.Where(bundle => bundle.Listed == level).ToArray();
            void Control(string name, object value) =>
                output[$"Unlock{level}/uqz_{name}.abr"] = Encoding.UTF8.GetBytes(JsonRecord.Write(value));
            Control("versions", listed.ToDictionary(bundle => bundle.Name, bundle => versions[bundle.Name]));
            Control("contents", listed.ToDictionary(bundle => bundle.Name, Names));
            Control("scriptables", listed.Where(bundle => bundle.Category == "Scripts").ToDictionary(bundle => bundle.Name, Names));
            Control("shaders", new Dictionary<string, string>());
            Control("dependencies",
                listed.GroupBy(bundle => bundle.Category).ToDictionary(group => group.Key, group => group.Select(bundle => bundle.Name)));
            Control("linkinfo", new Dictionary<string, string>());   // scenes get what they need by the last list
            Control("sceneinfo", listed.Where(bundle => bundle.Category == "Scenes").ToDictionary(bundle => bundle.Name,
                bundle => new SceneInfo { start = bundle.Name, end = bundle.Name }));
            Control("modelDependencies",
                listed.Where(bundle => bundle.Needs.Count > 0).ToDictionary(bundle => bundle.Name, bundle => bundle.Needs));
        }
        Replace(folder, output);
    }

    /// <summary>
    /// Cuts the bundle's name and the slash: in the bundle "A" the file "A/b" becomes "b". It
    /// counts characters and does not compare, so each name must begin with that of its bundle.
    /// </summary>
    static string[] Names(BundleFolder bundle) => [.. bundle.Files.Select(file => file.Name[(bundle.Name.Length + 1)..])];

    static byte[] Archive(BundleFolder bundle, string prefix)
    {
        var archive = new MemoryStream();
        // The zip writes its directory only when it is disposed, so the bytes may be taken only
        // after this block.
        using (var zip = new ZipArchive(archive, ZipArchiveMode.Create))
            foreach (var file in bundle.Files)
            {
                // The extension comes from the path, since Name is used without one; a table made
                // by RowTable is therefore packed as .txt.
                var entry = zip.CreateEntry(file.Name[prefix.Length..] + Path.GetExtension(file.Path));
                entry.LastWriteTime = always;
                using var stream = entry.Open();
                stream.Write(file.Bytes);
            }
        return archive.ToArray();
    }

    /// Differs whenever the content does; small enough for the client, which multiplies it by ten.
    static int Version(byte[] archive) => BitConverter.ToInt32(SHA256.HashData(archive)) & 0x7FFFFFF;

    static void Replace(string folder, Dictionary<string, byte[]> output)
    {
        Directory.CreateDirectory(folder);
        // Whatever lies in the folder and is not part of the output is deleted, so it must hold
        // nothing else. The slashes are turned to match the keys where the platform uses '\'.
        foreach (var path in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
            if (!output.ContainsKey(Path.GetRelativePath(folder, path).Replace('\\', '/'))) File.Delete(path);
        foreach (var (name, bytes) in output)
        {
            var path = Path.GetFullPath(Path.Combine(folder, name));
            // The cheap comparison of lengths comes first, so a file is read only when its length
            // is the same.
            if (File.Exists(path) && new FileInfo(path).Length == bytes.Length && File.ReadAllBytes(path).AsSpan().SequenceEqual(bytes))
                continue;
            if (!Files.Write(path, bytes)) throw new IOException($"{path} cannot be written.");
        }
    }
}
