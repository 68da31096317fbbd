using System;
using System.Collections.Generic;
using System.IO;
using System.IO.Compression;

namespace Engine;

/// The files of one bundle, held in memory. Once opened, its assets are found under its name, "/" and their own.
public sealed class Bundle : EngineObject, IAssetSource
{
    /// The ending of packed bundles.
    public const string Extension = ".uqz";

    const int Largest = 256 << 20;      // unpacked: a small archive can hold any number of equal bytes

    readonly Dictionary<string, AssetFile> files = new(StringComparer.Ordinal);
    readonly string prefix;

    Bundle(string name)
    {
        Name = name;
        prefix = name == "" ? "" : name + "/";
    }

    /// False for names that would lead elsewhere when they become part of an address or path.
    public static bool NameIsSafe(string? name) =>
        !string.IsNullOrEmpty(name) && name.AsSpan().IndexOfAny("/\\:") < 0 && !name.Contains("..");

    /// The same for assets, whose names may hold "/".
    public static bool AssetNameIsSafe(string? name) =>
        !string.IsNullOrEmpty(name) && name.AsSpan().IndexOfAny("\\:") < 0 && !name.StartsWith('/') && !name.Contains("..");

    /// Reads a packed bundle to its end; damage throws InvalidDataException. A bundle without a name holds assets of several.
    public static Bundle Unpack(string name, byte[] archive)
    {
        var bundle = new Bundle(name);
        using var zip = new ZipArchive(new MemoryStream(archive));
        long length = 0;
        foreach (var entry in zip.Entries)
        {
            if ((length += entry.Length) > Largest) throw new InvalidDataException("it unpacks to too much");
            var copy = new MemoryStream();
            using (var stream = entry.Open()) stream.CopyTo(copy);
            var bytes = copy.ToArray();
            if (Checksum.Of(bytes) != entry.Crc32) throw new InvalidDataException($"{entry.FullName} is damaged");
            bundle.Add(entry.FullName, $"{name}{Extension}/{entry.FullName}", () => bytes);
        }
        return bundle;
    }

    /// Takes a folder as a bundle, which spares the packing while content is being made.
    public static Bundle FromFolder(string name, string folder)
    {
        var bundle = new Bundle(name);
        foreach (var path in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
            bundle.Add(Path.GetRelativePath(folder, path).Replace('\\', '/'), path, () => File.ReadAllBytes(path));
        return bundle;
    }

    void Add(string file, string path, Func<byte[]> read)
    {
        var name = prefix + file;
        files[name] = new(name[..^Path.GetExtension(name).Length], path, read);
    }

    /// Makes the assets available, from now until the bundle is released or destroyed.
    public void Open()
    {
        if (!Assets.Sources.Contains(this)) Assets.Sources.Add(this);
    }

    /// The asset of that name and type, or none.
    public T? Get<T>(string asset) where T : class => this == null ? null : Assets.Get<T>(prefix + asset);

    /// Lets the files go; the assets that were taken from them live on. Destroying the bundle ends them, too.
    public void Release() => Assets.Sources.Remove(this);

    public AssetFile? Find(string name, string extension) => files.GetValueOrDefault(name + extension);

    internal override void Annihilate()
    {
        if (Assets.Sources.Remove(this)) Assets.Unload(name => name.StartsWith(prefix, StringComparison.Ordinal));
        base.Annihilate();
    }
}
