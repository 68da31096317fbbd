namespace Game;

// Here a later level's names join those that are there.
public sealed class AssetBundleStringControlFile(string fileName) : AssetBundleControlFile<List<string>>(fileName)
{
    public override bool ReadFile(string text, int index)
    {
        if (index == 0) return ReadFile(text);
        if (!Parse(text, out var read)) return false;
        foreach (var (key, names) in read)
            if (Values.TryGetValue(key, out var known)) known.AddRange(names);
            else Values[key] = names;
        return true;
    }
}
