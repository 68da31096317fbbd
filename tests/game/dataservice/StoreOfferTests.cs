/*
 * Checks how an item is offered when the shop's table and the server's list both describe it. The
 * constructor registers two table rows and adds three server entries to data.storeInfo; the tests
 * then change entries by position, so their order matters. GetShopInfo joins the two sources,
 * SetBuyItemId remembers a choice for the buy box, and GetShowPromotionPopup picks an offer by its
 * place in the list.
 */
namespace Game.Tests;

/// What the shop's table and the server's list say together.
public class StoreOfferTests : WebTest
{
    public StoreOfferTests()
    {
        var rows = DataAsset.Create<ovShopInfoFactory>();
        rows.listItems.AddRange([
            new ovShopInfo { iFactoryIndex = 1, strItemCode = "FJ05802", iItemCount = 1,
                iSellType = 3, iSellPrice = 5, strDescription = "Jewels" },
            new ovShopInfo { iFactoryIndex = 2, strItemCode = "FT08001", iItemCount = 1,
                iSellType = 2, iSellPrice = 120, strDescription = "Rookie kit" }]);
        Core.Presenter.Get<GameFactory>()!.Register(rows);
        data.storeInfo.AddRange([Entry(5802, GLOBAL.MARKET.MARKET_CODE_IOS), Entry(8001), Entry(8002)]);
    }

    /// <summary>
    /// The price of 90 differs from the table's 120, which shows the source of a price.
    /// </summary>
    static stStoreInfo Entry(int item, int market = 0) => new() { itemid = item, effect = 1, price = 90, market_code = market };

    [Fact]
    public void What_costs_real_money_must_be_for_sale_in_this_market()
    {
        // The table has the item, but its entry belongs to another market. The static lookup below
        // asks the table alone and finds it.
        Assert.Null(data.GetShopInfo(5802, 1));
        Assert.NotNull(QZManager.GetShopInfo(5802));
        data.storeInfo[0].market_code = GLOBAL.MARKET.USING_MARKET_CODE;
        Assert.NotNull(data.GetShopInfo(5802, 1));
    }

    [Fact]
    public void The_buy_box_learns_what_is_chosen()
    {
        var row = data.GetShopInfo(8001, 1)!;
        data.SetBuyItemId(row, 8001, 1);
        // The buy box shows the table's price of 120, not the 90 of the server's entry.
        Assert.Equal(("Rookie kit", 120f, 8001), (data.GetBuyItemInfo()!.itemName, data.GetBuyItemInfo()!.iSellPrice, data.GetBuyItemId()));
        Assert.Same(row, data.GetBuyItemShopInfo());
        data.storeInfo.Clear();
        Assert.False(data.SetBuyItemId(new stPromotionItem(), 8002, 1));
        // With the server's list empty this choice is rejected, and the earlier one, 8001, stays.
        data.SetBuyItemId(row, 7, 7);
        Assert.Equal(8001, data.GetBuyItemId());
        // This overload behaves differently: an unknown item clears what was chosen.
        data.SetBuyItemId(9, 2);
        Assert.Null(data.GetBuyItemInfo());
    }

    [Fact]
    public void An_offer_shows_itself_to_whom_it_is_for_and_then_rests()
    {
        data.promotionlist.AddRange([
            new() { itemid = 8009, view_type = 5, valid_f = true, view_rate = 100, view_limit_jewel = 10 },     // not on sale
            new() { itemid = 8001, view_type = 5, valid_f = true, view_rate = 0, view_limit_jewel = 10 },
            new() { itemid = 8002, view_type = 5, valid_f = true, view_rate = 100, view_limit_jewel = 10 }]);
        // No offer has view type -1 or 1. For type 5 the first is not in the store and the second
        // has a rate of 0, so the answer is position 2.
        Assert.Equal((-1, -1, 2), (data.GetShowPromotionPopup(-1), data.GetShowPromotionPopup(1), data.GetShowPromotionPopup(5)));
        // The limit itself is already too much: 10 jewels hide the offer, 9 show it.
        registry.User.JEWEL = 10;
        Assert.Equal(-1, data.GetShowPromotionPopup(5));
        registry.User.JEWEL = 9;
        // The offer rests for 30 minutes, so it is silent now and returns once the clock has moved
        // 31.
        Core.Singleton.Get<PromotionData>()!.SetNextDate(8002, 8002, 30);
        Assert.Equal(-1, data.GetShowPromotionPopup(5));
        Clock.SetDate(Clock.Local.AddMinutes(31));
        Assert.Equal(2, data.GetShowPromotionPopup(5));
        data.storeInfo[2].selltype = "J";       // 90 jewels, and he has nine
        Assert.Equal(-1, data.GetShowPromotionPopup(5));
    }
}
