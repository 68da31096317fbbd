/*
 * Small helpers for emptiness, clearing and random choice. Shuffle and the counted RandomValue are
 * lazy, so enumerating their result again draws anew.
 */
using System.Linq;
using System.Text;

namespace Game;

public static class Extensions
{
    public static bool IsEmpty(this string? text) => string.IsNullOrEmpty(text);
    public static bool IsEmpty(this StringBuilder text) => text.Length == 0;
    public static bool IsEmpty<T>(this IEnumerable<T> items) => !items.Any();

    public static void Clear(this StringBuilder text) => text.Length = 0;

    // A text cannot change: it stays as it is.
    public static void Clear(this string text) { }

    // In an order of chance.
    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> items) => items.OrderBy(_ => Chance.Game.Bits());
    /// <summary>
    /// Gives all the items when there are fewer than count.
    /// </summary>
    public static IEnumerable<T> RandomValue<T>(this IEnumerable<T> items, int count) => items.Shuffle().Take(count);
    /// <summary>
    /// Throws on an empty sequence, since Single needs exactly one item.
    /// </summary>
    public static T RandomValue<T>(this IEnumerable<T> items) => items.RandomValue(1).Single();
}
