namespace Game;

// A map from a key to a list. To ask for a list makes it.
public sealed class MultiDictionary<TKey, TValue> where TKey : notnull
{
    readonly Dictionary<TKey, List<TValue>> dic = [];

    public List<TValue> this[TKey key]
    {
        get
        {
            if (!dic.TryGetValue(key, out var list)) dic[key] = list = [];
            return list;
        }
    }

    public IEnumerable<TKey> keys => dic.Keys;

    public void Add(TKey key, TValue value) => this[key].Add(value);
    public bool ContainsKey(TKey key) => dic.ContainsKey(key);
    public bool ContainsPair(TKey key, TValue value) => this[key].Contains(value);
    public void Clear() => dic.Clear();
}
