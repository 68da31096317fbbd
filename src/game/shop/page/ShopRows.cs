namespace Game;

// What the shop's screens ask about a row of its table.
public static class ShopRows
{
    public const int EndedText = 7042;

    public static int ItemId(this ovShopInfo row) => Util.GetFactoryIndexFromItemCode(row.strItemCode);

    // None while the server does not sell it.
    public static stStoreInfo? Store(this ovShopInfo row) => Data.GetStoreInfo(row.strItemCode, row.iItemCount);

    // Its own picture, or else that of its item.
    public static string Picture(this ovShopInfo row) =>
        row.strImageName == "" && GameFactory.FindItem(row.strItemCode) is var item && item != null ? item.itemimage : row.strImageName;

    // How much of it is sold: pieces, or a period. One piece needs no words.
    public static string Amount(this ovShopInfo row) =>
        Util.IsExpiryItem(row.strItemCode) ? Period(row.iItemCount) : row.iItemCount > 1 ? $"x {row.iItemCount.Written()}" : "";

    // The same for something that is given.
    public static string Amount(ovItemInfo item, int count) => Util.IsExpiryItem(item) ? Period(count) : $"x {count.Written()}";

    // What lies in a package.
    public static ovItemPackageInfo.ItemData[] Contents(string packageCode) =>
        GameFactory.First<ovItemPackageInfo>(record => record.itemcode == packageCode) is var package && package != null ? package.PackageData : [];

    public static string Period(int hours) => Util.GetSeasonalItemTime(hours).Trim('(', ')');

    // The colour of an item's grade.
    public static string Ground(this ovItemInfo? item) => item == null || item.itemgradecolor == "" ? "Color_Gray" : item.itemgradecolor;

    // Makes it the purchase that waits.
    public static void Select(this ovShopInfo row) => Data.SetBuyItemId(row, row.ItemId(), row.iItemCount);

    // Opens the confirmation for an item, through its row.
    public static void Buy(int itemId)
    {
        var row = QZManager.GetShopInfo(itemId);
        if (row == null)
        {
            Refuse(EndedText);
            return;
        }
        row.Select();
        PopUps.PopUpClick(EPopUpMenu.POP_Buy);
    }
}
