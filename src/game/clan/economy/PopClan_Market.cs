/*
 * Shows the clan shop's stock, the player's coins and the price of a refresh. Opening draws what
 * is already known, then requests either the list or, when the daily flag is set, a refresh. A
 * refresh always ends by loading the list, and each list reply redraws the window, whether it
 * succeeded or not.
 */
namespace Game;

// The clan's shop. Stock, prices and coins are the server's; the stock changes once a day by itself, and when the player asks.
public sealed class PopClan_Market : ClanPopUp
{
    const int NotLoadedText = 9008, NotRefreshedText = 9009, NoCoinsText = 5056;

    public static readonly List<ClanShopItemInfo> clanShopItemList = [];
    static readonly bool reset = Statics.OnReset(clanShopItemList.Clear);

    [Stored] public LobbyGrid shelf;
    [Stored] public Label clanCoin, refreshCost;

    public static PopClan_Market? instance => Only<PopClan_Market>.Live;

    static int RefreshCost => ClanUtil.GetShopRefreshCost(Mine.shopRefreshCount);

    protected override void Created() => Only<PopClan_Market>.Offer(this);

    public override void EnterPopUp()
    {
        RefreshUI();
        // Hidden until the reply, as an empty shelf does not yet mean an empty shop. It must
        // follow RefreshUI, which refills the shelf.
        shelf.objEmpty.Show(false);
        OnSend_ShopList();
    }

    public void OnSend_ShopList()
    {
        // The flag is read before it is cleared; a second call then asks for the plain list.
        bool newDay = Mine.bNeedShopRefresh;
        Mine.bNeedShopRefresh = false;
        errand.Start(newDay ? _OnSend_ShopRefresh() : _OnSend_ShopList());
    }

    [Handler] public void OnClick_ShopRefresh() => OnSend_ShopRefresh();

    public void OnSend_ShopRefresh() => errand.Start(_OnSend_ShopRefresh());

    Steps _OnSend_ShopList() => Protocols.ClanShopList(ok =>
    {
        if (!ok) ClanUtil.SayRefusal(NotLoadedText);
        RefreshUI();
    });

    // The reply tells neither the new stock nor what is left of the coins.
    Steps _OnSend_ShopRefresh()
    {
        bool refreshed = false;
        // Coins and refresh count are read first, because the choice of refusal text below depends
        // on them.
        yield return Wait.For(Protocols.GetMyClanInfo_Simple(_ => { }));
        yield return Wait.For(Protocols.ClanShopRefresh(ok =>
        {
            refreshed = ok;
            // After 4 refreshes, if that is past the free ones, the price is 20: a player with 15
            // coins is told about coins, one with 25 gets the general text.
            if (!ok) ClanUtil.SayRefusal(Mine.clanCoin < RefreshCost ? NoCoinsText : NotRefreshedText);
        }));
        // A successful refresh changes the count and the coins, so both are read again before the
        // list reply redraws them.
        if (refreshed) yield return Wait.For(Protocols.GetMyClanInfo_Simple(_ => { }));
        yield return Wait.For(_OnSend_ShopList());
    }

    public void RefreshUI()
    {
        RefreshUI_BasicInfo();
        RefreshUI_ShopList(clanShopItemList);
    }

    public void RefreshUI_BasicInfo() => (clanCoin.Text, refreshCost.Text) = (Mine.clanCoin.Written(), RefreshCost.Written());
    public void RefreshUI_ShopList(List<ClanShopItemInfo> list) => shelf.Refill(list, shelf.AddClanShopItem);
}
