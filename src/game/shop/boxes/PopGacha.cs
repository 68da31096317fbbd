/*
 * Shows the drawn things as soon as the window opens. EnterPopUp chooses the single or the
 * multiple layout by the box's key, fills its slots and then sets the price of another try. The
 * retry button closes the window and hands the same key to MainMarket.
 */
namespace Game;

// What a box for gold or jewels has brought, all at once and without a reveal.
public sealed class PopGacha : PopUpPage
{
    [Stored] public Sprite uiMoney;
    [Stored] public Label uiMoneyText;
    [Stored] public SceneObject objSingle, objMulti;
    [Stored] public GachaSlot SingleData;
    [Stored] public GachaSlot[] MultiData = [];

    public bool bMultiItem;
    int box;

    public static PopGacha? instance => Only<PopGacha>.Live;

    protected override void Created() => Only<PopGacha>.Offer(this);

    public override void EnterPopUp()
    {
        box = Data.GetBuyItemId();
        objMulti.Active = bMultiItem = box is RandomBox.GoldTen or RandomBox.JewelTen;
        objSingle.Active = RandomBox.Paid(box) is RandomBox.Gold or RandomBox.Jewel || RandomBox.IsForAdvert(box);
        // A box of neither layout gets no slots, and its retry button then offers nothing again.
        GachaSlot[] slots = bMultiItem ? MultiData : objSingle.Active ? [SingleData] : [];
        for (int i = 0; i < slots.Length; i++)
        {
            // Cleared first, so that a slot without a known item stays blank instead of showing
            // the last draw.
            slots[i].Clear();
            if (Data.GetGachaItemInfo(i) is { } drawn && GameFactory.FindItem(drawn.itemCode) is var item && item != null)
                slots[i].Show(item, drawn.use_cnt, item.upgrade_level);
        }
        SetRetryBtn();
    }

    public void SetRetryBtn()
    {
        // Paid turns a free box into the one that costs something, so 5506 shows the price of
        // 5502.
        var item = GameFactory.Find<ovItemInfo>(RandomBox.Paid(box));
        (uiMoney.SpriteName, uiMoneyText.Text) = item == null ? ("", "") : item.selltype switch
        {
            ESellType.G => ("TopBar_Coin_Ico", item.gold_price.Written()),
            ESellType.J => ("TopBar_Gem_Ico", item.jewel_price.Written()),
            _ => ("", ""),
        };
    }

    [Handler]
    public void RetryBtnClick()
    {
        ClosePopUp();
        if ((objSingle.Active || bMultiItem) && MainMarket.instance != null) MainMarket.instance.OfferAgain(box);
    }
}
