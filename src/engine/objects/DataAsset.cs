using System;

namespace Engine;

/// Data without a place in the scene: tables, records, settings. Copies carry the stored fields; the others start anew.
public abstract class DataAsset : EngineObject
{
    /// Runs when the asset has been made, loaded or copied.
    protected virtual void Created() { }

    internal void TellCreated() { try { Created(); } catch (Exception e) { Log.Error(e); } }

    public static T Create<T>(string name = "") where T : DataAsset, new()
    {
        var made = new T { Name = name };
        made.TellCreated();
        return made;
    }
}

public static class DataAssetCopies
{
    /// A copy with its own nested records and lists; assets that it names stay shared.
    public static T Copy<T>(this T asset) where T : DataAsset
    {
        var copy = (T)Copier.Record(asset);
        copy.Name = asset.Name;
        copy.TellCreated();
        return copy;
    }
}
