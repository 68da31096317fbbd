/*
 * Loads the shop's offers, the pop-up offers and the day's purchases into shared lists, and opens
 * packages. The two offer lists are filled first and then rid of what belongs to another market.
 * Packages bought and packages from the mail go through TakePackage into the same list.
 */
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Game;

// What the shop offers, what the player has bought already, and packages.
public sealed partial class WebProtocols
{
    // Things for real money belong to one app market each.
    public Steps GetStoreList(int view_type, OnProtocolComplete onComplete) =>
        Silent(new(PROTOCOL_GET_STORELIST) { view_type }, onComplete, reply =>
    {
        // Filled before it is sifted. An offer of selltype "c" or "C" for another market goes; one
        // of any other selltype stays, whatever its market.
        Into(Data.storeInfo)(reply);
        Data.storeInfo.RemoveAll(entry => entry.selltype.ToUpperInvariant() == "C" && entry.market_code != GLOBAL.MARKET.USING_MARKET_CODE);
    });

    // An offer's picture tells for which market it is.
    public Steps Load_Popup_ShopItems(OnProtocolComplete onComplete) => Call(new(PROTOCOL_LOAD_POPUP_SHOP_ITEMS), onComplete, reply =>
    {
        // On Android a picture address with "AOS" or "aos" in it stays and the others go. In a
        // market that is neither of these two, market is null and nothing is removed.
        string? market = GLOBAL.MARKET.USING_MARKET_CODE switch { GLOBAL.MARKET.MARKET_CODE_ANDROID => "aos",
            GLOBAL.MARKET.MARKET_CODE_IOS => "ios", _ => null };
        Into(Data.promotionlist)(reply);
        if (market != null) Data.promotionlist.RemoveAll(offer => !offer.image_url.Contains(market, StringComparison.OrdinalIgnoreCase));
    }, failed: "_Load_Popup_ShopItems");

    public Steps GetDailyBuyInfo(long usn, OnProtocolComplete onComplete)
    {
        // Emptied before asking, because ERR_NO_DATA is an expected answer and brings no rows:
        // yesterday's purchases would otherwise stay.
        Registry.dailyBuyInfo.Clear();
        yield return Wait.For(Call(new(PROTOCOL_GET_DAILY_BUY_INFO) { usn },
            onComplete, Into(Registry.dailyBuyInfo), expected: ERR_NO_DATA));
    }

    public Steps GetDailyVIPReward(long usn, OnProtocolComplete onComplete) => Call(new(PROTOCOL_REWARD_VIP) { usn }, onComplete);

    public Steps Buy_Package(long usn, int itemid, int effect, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_BUY_PACKAGE) { usn, itemid, effect }, onComplete, TakePackage);
    public Steps Get_Post_Package(long usn, long seq, OnProtocolComplete onComplete) =>
        Call(new(PROTOCOL_MAIL_GET_PACKAGE) { usn, seq }, onComplete, TakePackage);

    void TakePackage(WebProcessor.JSResult reply)
    {
        // Holds one package at a time, so a second package replaces the contents of the first.
        Data.ClearPackageItemInfo();
        Each<stPackageInfo>(reply, Data.SetPackageItemInfo);
    }
}
