using System.Linq;

namespace Game;

public static partial class GLOBAL
{
    // Items with equal keys keep their order.
    public static IOrderedEnumerable<T> Order<T, TKey>(this IEnumerable<T> items, Func<T, TKey> key, bool ascending) =>
        ascending ? items.OrderBy(key) : items.OrderByDescending(key);

    // Orders the items that were equal so far.
    public static IOrderedEnumerable<T> Then<T, TKey>(this IOrderedEnumerable<T> items, Func<T, TKey> key, bool ascending) =>
        ascending ? items.ThenBy(key) : items.ThenByDescending(key);
}
