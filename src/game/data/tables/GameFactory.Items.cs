/*
 * Looks up items by code in the registered item table; an empty code or a missing table gives
 * null.
 */
namespace Game;

public sealed partial class GameFactory
{
    // The item of exactly that code.
    public static ovItemInfo? FindItem(string? itemCode) =>
        !string.IsNullOrEmpty(itemCode) && TableOf<ovItemInfo>.Current is var table && table != null
            ? ((ovItemInfoFactory)table).GetItemInfo(itemCode) : null;

    public ovItemInfo? GetItemInfo(string? itemCode) => FindItem(itemCode);

    /// <summary>
    /// Null before registration; the cast demands this very factory type.
    /// </summary>
    public ovItemUpgradeTableFactory? GetUpgradeTableFactory() => (ovItemUpgradeTableFactory?)TableOf<ovItemUpgradeTable>.Current;
}
