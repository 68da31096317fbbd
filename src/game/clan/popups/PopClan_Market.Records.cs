/*
 * Keeps the clan shop's items for all instances, emptied through Statics.OnReset.
 */
namespace Game;

public partial class PopClan_Market
{
    public static readonly List<ClanShopItemInfo> clanShopItemList = [];
    static readonly bool resetRecords = Statics.OnReset(clanShopItemList.Clear);
}
