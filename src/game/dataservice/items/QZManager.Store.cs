namespace Game;

// What the server sells now, packages, the rewards of VIP levels, and items used up in a match.
public sealed partial class QZManager
{
    const int RealMoney = 3;                                // a shop row's kind of sale

    public stStoreInfo? GetStoreInfo(string itemcode, int effect) => GetStoreInfo(Util.GetFactoryIndexFromItemCode(itemcode), effect);

    public stStoreInfo? GetStoreInfo(int itemindex, int effect) => storeInfo.Find(entry =>
        entry.itemid == itemindex && entry.effect == effect && entry.InPeriod() != false && entry.InSale() != false);

    // The shop's row of that item, whether it is for sale or not.
    public static ovShopInfo? GetShopInfo(int itemid) =>
        GameFactory.First<ovShopInfo>(row => Util.GetFactoryIndexFromItemCode(row.strItemCode) == itemid);

    // What is sold for real money must be on sale in this market.
    public ovShopInfo? GetShopInfo(int itemid, int effect) => GameFactory.First<ovShopInfo>(row =>
        row.iItemCount == effect && Util.GetFactoryIndexFromItemCode(row.strItemCode) == itemid
        && (row.iSellType != RealMoney || GetStoreInfo(row.strItemCode, effect)?.market_code == GLOBAL.MARKET.USING_MARKET_CODE));

    public Steps GetStoreList(int view_type, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.GetStoreList(view_type, done), onComplete);
    public Steps Load_Popup_ShopItems(OnWebNetworkComplete onComplete) =>
        Ask(_protocol.Load_Popup_ShopItems, onComplete, "Load_Popup_ShopItems() Error.");
    public Steps GetDailyBuyInfo(OnWebNetworkComplete onComplete) => Ask(Counters, _ => onComplete(true));
    public Steps Save_VipLevel(int viplevel, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.Save_VipLevel(Me.USN, viplevel, done), onComplete);

    public Steps GetDailyVIPReward(OnWebNetworkComplete onComplete) =>
        InTurn(onComplete, [done => _protocol.GetDailyVIPReward(Me.USN, done), Anyway(Profile), Anyway(Items)]);

    public Steps Buy_Package(int itemid, int effect, OnWebNetworkComplete onComplete) =>
        InTurn(onComplete, [done => _protocol.Buy_Package(Me.USN, itemid, effect, done), RefreshPackage, Anyway(Counters), Profile]);

    Steps RefreshPackage(WebProtocols.OnProtocolComplete done)
    {
        yield return Wait.For(UpdateList(CreateUpdateList(_packageItemInfo.ConvertAll(item => item.itemCode))));
        done(true);
    }

    public Steps GetPostPackage(long seq, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.Get_Post_Package(Me.USN, seq, done), onComplete);

    public List<int> GetPromotionList(int promotionID)
    {
        var offers = new List<int>();
        for (int i = 0; i < promotionlist.Count; i++)
            if (promotionlist[i].view_type == promotionID && promotionlist[i].valid_f) offers.Add(i);
        return offers;
    }

    public int GetPromotionID(int promotionIndex) => promotionlist[promotionIndex].view_type;
    public IEnumerator<stPromotionItem> GetPromotionEnumerator() => promotionlist.GetEnumerator();

    // Which offers suit the match that has just ended.
    public void RecodePromotionID(bool isWin) => promotionID = !Util.IsPVPModePlay() ? -1 : isWin ? 1 : 2;

    // The place of the offer to show, or -1. Each that may show has a chance of its own, in per cent.
    public int GetShowPromotionPopup(int promotionID)
    {
        if (promotionID < 0) return -1;
        foreach (int place in GetPromotionList(promotionID))
        {
            var offer = promotionlist[place];
            if (GetStoreInfo(offer.itemid, 1) is { } entry && Util.CheckCanBuyItem(entry) > 0
                && Money.CanPay(UIUtil.SellTypeToInt(entry.selltype), entry.DiscountedPrice())
                && HasRested(offer.itemid) && Me.JEWEL < offer.view_limit_jewel
                && Chance.Game.Range(0, 10000) % 100 < offer.view_rate) return place;
        }
        return -1;
    }

    static bool HasRested(int itemid) =>
        !Promotions.PromotionLists.TryGetValue(itemid, out var last) || Dates.Read(last.date) <= Clock.Local;

    // In the background. Practice uses up nothing.
    public void UseItem(long isn, int useCount)
    {
        if (Me.GetItemFromIsn(isn) is not { } item || Util.IsPracticeSkill(item.factoryIndex) || Util.IsTrainingModePlay()) return;
        Run(_protocol.UseItem(Me.USN, item.itemCode, isn, useCount, ok =>
        {
            if (!ok) Log.Error("_UseItem() - _UseItem() Error.");
        }));
    }
}
