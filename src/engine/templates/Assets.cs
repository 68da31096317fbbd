using System;
using System.Collections.Generic;

namespace Engine;

/// A place that content files come from.
public interface IAssetSource
{
    /// The file of that name and ending, or null.
    AssetFile? Find(string name, string extension);
}

/// Content by name ("Hud/LoadWait"), read when first asked for and shared from then on.
public static class Assets
{
    static readonly Dictionary<Type, List<(string Extension, Func<AssetFile, object> Read)>> readers = [];
    static readonly Dictionary<(Type, string), object?> loaded = [];
    /// Told of every asset that a file outside its bundle names.
    public static Action<AssetFile, string>? Referred;

    /// Asked in their order.
    public static readonly List<IAssetSource> Sources = [];
    static readonly bool reset = Statics.OnReset(() =>
    {
        loaded.Clear();
        Sources.Clear();
        Referred = null;
    });

    static Assets() => Register(".xml", TemplateReader.Read);

    /// Tells how files with an ending become assets of a type.
    public static void Register<T>(string extension, Func<AssetFile, T> read) where T : class
    {
        if (!readers.TryGetValue(typeof(T), out var list)) readers[typeof(T)] = list = [];
        list.RemoveAll(r => r.Extension == extension);
        list.Add((extension, read));
    }

    /// Whether a type of field can name an asset.
    public static bool CanRead(Type type) => readers.ContainsKey(type);

    /// The endings of all files that become assets, with the type that they become.
    public static IEnumerable<(string Extension, Type Type)> Kinds
    {
        get
        {
            foreach (var (type, list) in readers)
                foreach (var reader in list) yield return (reader.Extension, type);
        }
    }

    /// The asset, or none when it is missing or damaged (which is logged).
    public static T? Get<T>(string name) where T : class => (T?)Get(typeof(T), name);

    /// `near`: the file that asks; names may leave out the bundle that both are in.
    public static object? Get(Type type, string name, AssetFile? near = null)
    {
        if (name == "" || !readers.TryGetValue(type, out var list)) return null;
        if (near != null && near.Bundle != "" && Load(type, near.Bundle + "/" + name, list) is { } found) return found;
        var asset = Load(type, name, list);
        if (asset != null && near != null) Referred?.Invoke(near, name);
        return asset;
    }

    static object? Load(Type type, string name, List<(string Extension, Func<AssetFile, object> Read)> list)
    {
        if (loaded.TryGetValue((type, name), out var known) && (known is not EngineObject || (EngineObject)known != null)) return known;
        foreach (var (extension, read) in list)
            foreach (var source in Sources)
                if (source.Find(name, extension) is { } file)
                    try { return loaded[(type, name)] = read(file); }
                    catch (Exception e)
                    {
                        Log.Error(e is ContentError ? e.ToString() : $"{file.Path} cannot be read: {e}");
                        return loaded[(type, name)] = null;
                    }
        return null;
    }

    /// Makes an asset known before it is complete, for files that name each other.
    internal static void Begin(AssetFile file, object asset) => loaded[(asset.GetType(), file.Name)] = asset;

    /// Destroys every loaded asset whose name the test accepts; references to them then read as none.
    public static void Unload(Predicate<string> which)
    {
        var gone = new List<(Type, string)>();
        foreach (var (key, asset) in loaded)
            if (which(key.Item2)) { gone.Add(key); if (asset is EngineObject thing) thing.DestroyNow(); }
        foreach (var key in gone) loaded.Remove(key);
    }
}
