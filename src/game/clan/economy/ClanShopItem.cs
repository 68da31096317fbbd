/*
 * Shows one shop offer and buys it. SetItem binds the cell to an offer; a purchase sends that
 * offer, writes the server's new count into it and draws the cell again through SetItem. The
 * market window is then asked to redraw its coins and refresh price.
 */
namespace Game;

// An offer of the clan's shop. What is bought comes by mail.
public sealed class ClanShopItem : Component
{
    const int LeftText = 7010, BoughtText = 9046, FailedText = 9047, ByMailText = 26071;

    [Stored] public Sprite icon, grade;
    [Stored] public Label itemName, itemCount, price, buyCount;
    [Stored] public SceneObject soldOut;
    [Stored] public Button buy;

    public ClanShopItemInfo? data;

    readonly Errand errand = ClanUtil.NewErrand();

    public void SetItem(ClanShopItemInfo? info)
    {
        if (info == null) return;
        data = info;
        var item = GameFactory.Find<ovItemInfo>(info.itemId);
        if (item == null) return;
        // Never below zero: a limit of 3 with 5 bought leaves 0, which marks the offer as sold out
        // and disables the button.
        int left = Math.Max(info.maxBuyCount - info.buyCount, 0);
        (icon.SpriteName, itemName.Text) = (item.itemimage, Text(item.strRepresentNameLanguageTable));
        // Items of type P show their count as a period, others as a plain number.
        itemCount.Text = item.usetype == EDurationType.P ? ShopRows.Period(info.itemCount) : info.itemCount.Written();
        price.Text = info.price.Written();
        buyCount.Text = $"{left}/{info.maxBuyCount} {Text(LeftText)}";
        (soldOut.Active, buy.Enabled) = (left < 1, left > 0);
        if (grade.HasSprite(item.itemgradecolor)) grade.SpriteName = item.itemgradecolor;
    }

    [Handler]
    public void OnClick_Buy()
    {
        if (!soldOut.Active) OnSend_Buy();
    }

    public void OnSend_Buy()
    {
        // The offer is held in a local, so the reply updates the one that was sent even if the
        // cell's data has changed meanwhile.
        if (data is not { } offer) return;
        errand.Start(Protocols.ClanShopBuyItem(offer.itemId, offer.itemCount, ok =>
        {
            if (ok) Bought(offer);
            else ClanUtil.SayRefusal(FailedText);
        }));
    }

    void Bought(ClanShopItemInfo offer)
    {
        Say($"{Text(BoughtText)}\n{Text(ByMailText)}");
        // The count comes from the reply instead of being added up here, so it follows the server.
        offer.buyCount = ClanUtil.LastReply.GetValue<byte>("buy_count", 0);
        SetItem(offer);
        if (PopClan_Market.instance != null) PopClan_Market.instance.RefreshUI_BasicInfo();
    }
}
