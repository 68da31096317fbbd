namespace Game;

// The price of a soldier or mercenary in his window, and the way to buy him. It is hidden for one who is not on sale.
public sealed class CharacterOffer : Component
{
    [Stored] public SceneObject[] objMoneyIcon = [];        // by the kind of sale, counted from 1
    [Stored] public Label uiMoney;

    ovShopInfo? info;

    public void Show(string itemcode)
    {
        info = QZManager.GetShopInfo(Util.GetFactoryIndexFromItemCode(itemcode));
        Object.Active = info != null;
        if (info == null) return;
        objMoneyIcon.ShowOnly(info.iSellType - 1);
        uiMoney.Text = StoreEvents.PriceText(info.iSellPrice);
    }

    public void Buy(PopUpPage.ProcessAction? bought = null)
    {
        if (info == null) return;
        Data.SetBuyItemId(info, Util.GetFactoryIndexFromItemCode(info.strItemCode), info.iItemCount);
        PopUps.PopUpClick(EPopUpMenu.POP_Buy, bought);
    }
}
