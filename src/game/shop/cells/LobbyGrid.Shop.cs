/*
 * Adds one cell to the grid for each call, with the cell's type chosen by the method. Rows of
 * ovShopInfo pass through AddOffer, which leaves out those without a store entry; the function and
 * chapter cells go straight to Fill and skip that test.
 */
namespace Game;

// The cells of offers. What the server does not sell now gets none.
public sealed partial class LobbyGrid
{
    public void AddWeaponShopItem(ovShopInfo shopinfo) => AddOffer<WeaponShopItem>(shopinfo);
    public void AddMercenaryShopItem(ovShopInfo shopinfo) => AddOffer<MercenaryShopItem>(shopinfo);
    public void AddSkinShopItem(ovShopInfo shopinfo) => AddOffer<SkinShopItem>(shopinfo);
    public void AddShopItem(ovShopInfo shopinfo) => AddOffer<ShopItem>(shopinfo);
    public void AddPackageShopItem(ovShopInfo shopinfo) => AddOffer<PackageShopItem>(shopinfo);
    public void AddRecommendShopItem(ovShopInfo shopinfo) => AddOffer<RecommendShopItem>(shopinfo);
    public void AddFunctionItem(long isn) => Fill<FuncItem>(cell => cell.SetItem(isn));
    public void AddFunctionShopItem(ovItemInfo itemcode) => Fill<FuncShopItem>(cell => cell.SetItem(itemcode));
    public void AddGachaChapterItem() => Fill<GachaItem>(cell => cell.SetItem());

    void AddOffer<T>(ovShopInfo row) where T : ShopCell
    {
        // Tested before Fill, so a row left out takes no cell.
        if (row.Store() != null) Fill<T>(cell => cell.SetItem(row));
    }
}
