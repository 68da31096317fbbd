/*
 * Shows a box with its price, and on a click checks the price, the money and the kind of box, in
 * that order, before it sends a request. SetItem keeps the key and price that those checks rely
 * on. BuySingle and BuyMulti leave the request to errand, and its answer comes to Finish, which
 * closes the window and opens the result page or a refusal.
 */
namespace Game;

// Asks before a box is bought, and draws from it.
public sealed class PopGachaBuy : PurchasePage
{
    const int PointsLackText = 131, FailedText = 132, BuyText = 221, FreeBoxText = 24045, OpenText = 24046;

    [Stored] public Label uiHeading, uiWord;        // the window's, and that on its button

    readonly Errand errand = new(EPopUpMenu.POP_Stop);

    public int itemindex;

    public override void EnterPopUp()
    {
        bBuyClick = false;
        SetItem();
    }

    public void SetItem()
    {
        itemindex = Data.GetBuyItemId();
        ShowThing(itemindex, GameFactory.Find<ovItemInfo>(itemindex) is var box && box != null ? box.itemname : "", "");
        var row = QZManager.GetShopInfo(itemindex);
        if (row != null) ShowPrice(row.iSellType, RandomBox.PriceOf(row));
        // Without a row no price is set here, so whatever price holds must not make the box look
        // free.
        bool isFree = row != null && price <= 0;
        uiHeading.iLanguageTableIndex = uiWord.iLanguageTableIndex = 0;     // else they would take their first words when they start
        (uiHeading.Text, uiWord.Text) = isFree ? (Text(FreeBoxText), Text(OpenText)) : (Text(BuyText), Text(BuyText));
    }

    public override void BuyBtnClick()
    {
        // Further clicks do nothing until EnterPopUp drops the flag.
        if (bBuyClick) return;
        bBuyClick = true;
        // Only a rise is refused: shown at 100, a box now at 120 stops here, while one at 80 goes
        // on.
        if (IsDearerThanShown) RefuseEnded();
        else if (!Money.CanPay(sellType, price))
        {
            ClosePopUp();
            if (!OfferMoreMoney(MoveBuyGoodsPopup) && sellType == Money.Points) Refuse(PointsLackText);
        }
        else if (RandomBox.IsSingle(itemindex)) BuySingle();
        else if (RandomBox.IsTen(itemindex)) BuyMulti();
        else Finish(false, EPopUpMenu.None, "");       // no request sells it
    }

    // A sale may have ended while the window stood open.
    bool IsDearerThanShown => QZManager.GetShopInfo(itemindex) is var row && row != null && RandomBox.PriceOf(row) > price;

    /// <summary>
    /// A sale at price 0 is counted with "free" after the item's name.
    /// </summary>
    public void BuySingle() => errand.Start(Data.RequestBuyMaterialItem, ok =>
        Finish(ok, EPopUpMenu.POP_GachaResultOne, "in_app_one_gacha", Data.GetBuyItemInfo() is { iSellPrice: 0 } ? "free" : ""));

    public void BuyMulti() =>
        errand.Start(Data.RequestBuyMaterialItemMulti, ok => Finish(ok, EPopUpMenu.POP_GachaResultTen, "in_app_multi_gacha"));

    void Finish(bool ok, EPopUpMenu result, string counted, string remark = "")
    {
        // Done after a failure too, before the refusal is shown.
        RefreshLobby();
        ClosePopUp();
        if (!ok)
        {
            Refuse(FailedText);
            return;
        }
        PopUps.PopUpClick(result);
        Analytics.Count(counted, "Name", Data.GetBuyItemInfo()?.itemName + remark);
    }

    public void MoveBuyGoodsPopup() => GoToTreasury();
}
