/*
 * Keeps one JSON list as a dictionary; a text is parsed whole before Values changes, so a damaged
 * one leaves the old entries standing.
 */
using System.Collections;

namespace Game;

// Of two levels that name the same key, the later one holds.
public class AssetBundleControlFile<T>(string fileName) : IControlFile where T : class
{
    protected Dictionary<string, T> Values = [];

    public virtual bool ReadFile(string text)
    {
        if (!Parse(text, out var read)) return false;
        Values = read;
        return true;
    }

    public virtual bool ReadFile(string text, int index)
    {
        if (index == 0) return ReadFile(text);
        if (!Parse(text, out var read)) return false;
        foreach (var (key, value) in read) Values[key] = value;
        return true;
    }

    /// <summary>
    /// A null value counts as damage too, so Values holds no null entry.
    /// </summary>
    protected static bool Parse(string text, out Dictionary<string, T> read) =>
        JsonRecord.Read(text, out read) && !read.ContainsValue(null!);

    public object? GetFileData(string key) => Values.GetValueOrDefault(key);
    /// <summary>
    /// The live dictionary itself, which LoadControlFile casts back to its concrete type.
    /// </summary>
    public IDictionary GetEnumerator() => Values;
    public string GetFileName() => fileName;
}
