/*
 * Finds items by their code and hands out the upgrade table, both through mapFactories, where a
 * table is filed under the type of its records and not under its own.
 */
namespace Game;

public sealed partial class GameFactory
{
    // The item of exactly that code.
    public ovItemInfo? GetItemInfo(string? itemCode) =>
        string.IsNullOrEmpty(itemCode) || !mapFactories.TryGetValue(typeof(ovItemInfo), out var table) ? null : ((ovItemInfoFactory)table).GetItemInfo(itemCode);

    public ovItemUpgradeTableFactory? GetUpgradeTableFactory() => (ovItemUpgradeTableFactory?)mapFactories.GetValueOrDefault(typeof(ovItemUpgradeTable));

    /// <summary>
    /// Gives null while Core.Presenter has no GameFactory.
    /// </summary>
    public static ovItemInfo? FindItem(string? itemCode)
    {
        var factory = Core.Presenter.Get<GameFactory>();
        return factory == null ? null : factory.GetItemInfo(itemCode);
    }
}
