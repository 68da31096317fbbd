namespace Game;

// One offer in a list of the shop. Cells are used again for other rows, so each fill sets all that they show.
public abstract class ShopCell : JX_ScrollObject
{
    // The terms of the offer, in one of two designs.
    [Stored] public BuyEventController? uieventController;
    [Stored] public MarketBuyEventUI? uiEvent;

    public ovShopInfo? info;
    public string itemCode = "";
    public int factoryindex, count, iSellNumber;

    protected override void Created()
    {
        if (uieventController != null) uieventController.Init();
    }

    public override void Draw(object? data, poolingInfo drawData) => Draw(drawData.dataIndex);

    public void Draw(int key)
    {
        if (GameFactory.Find<ovShopInfo>(key) is var row && row != null) SetItem(row);
    }

    public virtual void SetItem(ovShopInfo row)
    {
        (info, itemCode, factoryindex, count, iSellNumber) = (row, row.strItemCode, row.ItemId(), row.iItemCount, row.iSellNulber);
        Object.Name = iSellNumber.ToString();
        Fill(row);
        ShowTerms(row);
    }

    protected abstract void Fill(ovShopInfo row);

    void ShowTerms(ovShopInfo row)
    {
        if (uiEvent != null) uiEvent.SetShopEventUI(Object, row);
        if (uieventController == null) return;
        var store = row.Store();
        uieventController.Object.Active = store != null;
        uieventController.HideMarks();
        uieventController.SetShopInfo(row);
        uieventController.SetEvents(store);
    }

    // What the player has not opened yet says what opens it, and cannot be bought.
    protected void ShowLock(ItemView view, ovShopInfo row)
    {
        OpenTerms(!view.ShowLock(row.Store() == null ? null : ItemLock.ByProgress(itemCode)));
    }

    protected void OpenTerms(bool open)
    {
        if (uieventController == null) return;
        foreach (var button in uieventController.Object.AllInChildren<Button>(true)) button.Enabled = open;
    }

    [Handler]
    public virtual void BuyBtnClick()
    {
        if (info == null || !Util.IsCanBuyItem(info.strItemCode, info.iItemCount)) return;
        info.Select();
        if (info.isAdItem) Coupons.ShowAdvert();
        else PopUps.PopUpClick(EPopUpMenu.POP_Buy);
    }

    [Handler] public virtual void ItemBtnClick() => BuyBtnClick();
}
