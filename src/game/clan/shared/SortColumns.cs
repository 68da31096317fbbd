using System.Linq;

namespace Game;

// The heads above a list. Each column remembers its direction; a press on the one that leads turns it round.
public sealed class SortColumns : Component
{
    [Stored] SortHeader[] heads = [];

    public int Current { get; private set; }

    public void Reset(int column)
    {
        foreach (var head in heads) head.Up = true;
        Choose(column);
    }

    // False for a column that is not there.
    public bool Press(int column)
    {
        if ((uint)column >= (uint)heads.Length) return false;
        if (column == Current) heads[column].Up = !heads[column].Up;
        Choose(column);
        return true;
    }

    void Choose(int column)
    {
        Current = column;
        Util.InitRadioBtnControl(Array.ConvertAll(heads, head => head.Object.Get<Toggle>()!), column, false);
    }

    // Orders by a column, each as it is before the player turns it round.
    public Comparison<T> Smallest<T>(Enum column, Func<T, long> key) => Directed<T>(column, (a, b) => key(a).CompareTo(key(b)));
    public Comparison<T> Largest<T>(Enum column, Func<T, long> key) => Directed<T>(column, (a, b) => key(b).CompareTo(key(a)));

    public Comparison<T> Alphabet<T>(Enum column, Func<T, string> key) =>
        Directed<T>(column, (a, b) => string.Compare(key(a), key(b), StringComparison.CurrentCultureIgnoreCase));

    Comparison<T> Directed<T>(Enum column, Comparison<T> order) => heads[Convert.ToInt32(column)].Up ? order : (a, b) => order(b, a);

    // A later order decides where those before it do not; rows that none tells apart stay as they are.
    public static void Sort<T>(List<T> rows, Comparison<T>[] orders)
    {
        var sorted = rows.Order(Comparer<T>.Create((a, b) => orders.Select(order => order(a, b)).FirstOrDefault(n => n != 0))).ToArray();
        rows.Clear();
        rows.AddRange(sorted);
    }
}
