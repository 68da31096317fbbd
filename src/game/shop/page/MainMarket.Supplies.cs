/*
 * Runs the shop's first tab, where random boxes are drawn for a price, for an advert or free.
 * InitSupplies fills the slots in pairs, a single draw and a tenfold one, and notes which single
 * boxes it showed. TickSupplies compares that note with the present state four times a second and
 * redraws the page when a box has become free or lost that state. Button presses end in Offer,
 * which selects the box's row and opens the purchase window or the advert.
 */
namespace Game;

// The first tab: boxes with a surprise, for money, for an advert, or free.
public sealed partial class MainMarket
{
    const int FreeGoldBoxes = 5, FreeText = 636;

    [Stored] public BuyEventController[] uiSupplies = [];       // one draw and ten, for gold, for jewels, for points
    [Stored] public Label uiGoldTimer, uiJewelTimer, uiGoldFreeCount;
    [Stored] public SceneObject[] objGachaNew = [];             // the free box for gold, and that for jewels
    [Stored] public Label uiAD_GoldTimer, uiAD_JewelTimer, uiAD_GoldCount, uiAD_JewelCount;
    [Stored] public SceneObject[] Adbt = [];                    // gold, its twin, jewels, its twin
    [Stored] public Label[] AdCount = [];                       // gold: left and daily; the same for jewels

    /// <summary>
    /// Real seconds since the last check in TickSupplies.
    /// </summary>
    float sinceTimers;
    (int, int) singlesShown;

    /// <summary>
    /// Worked out anew at each use, so the answer can change between two calls as a wait runs out.
    /// </summary>
    static int GoldSingle => Coupons.FreeGoldBox.IsReady ? RandomBox.FreeGold : RandomBox.Gold;
    static int JewelSingle => Coupons.FreeJewelBox.IsReady ? RandomBox.FreeJewel : RandomBox.Jewel;

    public void InitSupplies()
    {
        // TickSupplies compares against this note. Without it the page would be redrawn at each
        // check after a change.
        singlesShown = (GoldSingle, JewelSingle);
        ShowPair(0, GoldSingle, RandomBox.GoldTen);
        ShowPair(2, JewelSingle, RandomBox.JewelTen);
        ShowPair(4, RandomBox.Point, RandomBox.PointTen);
        ShowAdCount(0, RandomBox.AdNormal, Coupons.AdGoldBox);
        ShowAdCount(2, RandomBox.AdAdvanced, Coupons.AdJewelBox);
        ShowTimers();
    }

    /// <summary>
    /// Null both when the table has no such row and when the server does not sell it now.
    /// </summary>
    static stStoreInfo? StoreOf(int box) => QZManager.GetShopInfo(box) is var row && row != null ? row.Store() : null;

    // A pair has one mark, on its first slot.
    void ShowPair(int first, int single, int ten)
    {
        var (one, many) = (ShowSlot(first, single), ShowSlot(first + 1, ten));
        // Of the two styles the one with the higher enum value wins. ShowSlot has already hidden
        // the marks of both slots, so this has to come after it.
        uiSupplies[first].SetEventMark(one > many ? one : many);
    }

    eMarketEventStyle ShowSlot(int slot, int box)
    {
        var (events, store) = (uiSupplies[slot], StoreOf(box));
        // A box that is not sold now loses its whole slot.
        events.Object.Active = store != null;
        events.HideMarks();
        events.SetEvents(store);
        return events.GetTopEventStyle();
    }

    void ShowAdCount(int first, int box, Coupons coupons)
    {
        AdCount[first].Text = coupons.Left.ToString();
        // Without a store entry the daily limit keeps the text it had.
        if (StoreOf(box) is { } store) AdCount[first + 1].Text = store.day_buy_limit.ToString();
    }

    // A box that falls free while the player looks on loses its price.
    void TickSupplies()
    {
        if ((sinceTimers += Clock.RealDelta) < Coupons.RefreshSeconds) return;
        sinceTimers = 0;
        // This is checked on every tab, while the countdowns are refreshed only when the first one
        // is open. UpdatePage calls InitSupplies, which renews the note, so one change leads to
        // one redraw.
        if (singlesShown != (GoldSingle, JewelSingle)) UpdatePage();
        else if (gateway == Supplies) ShowTimers();
    }

    void ShowTimers()
    {
        var (gold, jewel) = (Coupons.FreeGoldBox, Coupons.FreeJewelBox);
        (objGachaNew[0].Active, objGachaNew[1].Active) = (gold.IsReady, jewel.IsReady);
        (uiGoldTimer.Object.Active, uiGoldFreeCount.Object.Active) = (gold.IsWaiting, !gold.IsWaiting);
        // The jewel timer stays for any state but ready, whereas the gold timer gives way to the
        // count of free draws as soon as there is no wait.
        uiJewelTimer.Object.Active = !jewel.IsReady;
        (uiGoldTimer.Text, uiJewelTimer.Text) = (Text(24020, gold.Countdown), Text(24020, jewel.Countdown));
        uiGoldFreeCount.Text = $"{Text(FreeText)} {gold.Left}/{FreeGoldBoxes}";
        Coupons.AdGoldBox.Show(uiAD_GoldTimer, uiAD_GoldCount, Adbt[0], Adbt[1]);
        Coupons.AdJewelBox.Show(uiAD_JewelTimer, uiAD_JewelCount, Adbt[2], Adbt[3]);
    }

    /// <summary>
    /// The box is chosen at the moment of the press, so it may already be the free one although the
    /// slot still shows a price.
    /// </summary>
    [Handler] public void BuyMaterialGoldBtnClick() => Offer(GoldSingle);
    [Handler] public void BuyMaterialCashBtnClick() => Offer(JewelSingle);
    [Handler] public void BuyMaterialGoldMultiBtnClick() => Offer(RandomBox.GoldTen);
    [Handler] public void BuyMaterialCashMultiBtnClick() => Offer(RandomBox.JewelTen);
    [Handler] public void BuyMaterialPointBtnClick() => Offer(RandomBox.Point);
    [Handler] public void BuyMaterialPointMultiBtnClick() => Offer(RandomBox.PointTen);
    [Handler] public void BuyCartridgeBtnClick() => Offer(RandomBox.Cartridge);
    [Handler] public void BuyCartridgeMultiBtnClick() => Offer(RandomBox.CartridgeTen);
    [Handler] public void BuyMaterialAD_Normal_BtnClick() => Offer(RandomBox.AdNormal);
    [Handler] public void BuyMaterialAD_Advanced_BtnClick() => Offer(RandomBox.AdAdvanced);

    // The same box once more: free again if it is, else for its price.
    public void OfferAgain(int box) =>
        Offer(RandomBox.Paid(box) switch { RandomBox.Gold => GoldSingle, RandomBox.Jewel => JewelSingle, _ => box });

    void Offer(int box)
    {
        var row = QZManager.GetShopInfo(box);
        if (row == null || row.Store() == null) return;
        // The row is selected before any window or advert opens, so that the waiting purchase is
        // already this box.
        row.Select();
        // This choice counts only for the two advert boxes; for others the first branch below is
        // taken and coupons is not read.
        var coupons = box == RandomBox.AdNormal ? Coupons.AdGoldBox : Coupons.AdJewelBox;
        if (!RandomBox.IsForAdvert(box)) PopUps.PopUpClick(EPopUpMenu.POP_GachaBuy);
        else if (coupons.IsReady) Coupons.ShowAdvert();
        else Refuse(coupons.Refusal);      // the result window offers another one at once
    }

    /// <summary>
    /// The disabled twin of the advert button tells either how long to wait or that none are left.
    /// </summary>
    [Handler] public void Ad_Gold_Disabled_BtnClick() => Refuse(Coupons.AdGoldBox.Refusal);
    [Handler] public void Ad_Jewel_Disabled_BtnClick() => Refuse(Coupons.AdJewelBox.Refusal);
    [Handler] public void Ad_Disabled_BtnClick() => Refuse(20112);
    [Handler] public void ItemList_PopupBtnClick() => PopUps.PopUpClick(EPopUpMenu.POP_GetItemList);
}
