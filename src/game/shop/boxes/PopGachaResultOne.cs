namespace Game;

// The one thing out of a box.
public sealed class PopGachaResultOne : GachaResultPage
{
    [Stored] public GachaSlot SingleData;
    const int KeptText = 24027, CarriedText = 24051;

    [Stored] public SceneObject AdBtnGroup;     // for a box that an advert has paid for
    [Stored] public Label uiWhere;              // it is now

    public static PopGachaResultOne? instance => Only<PopGachaResultOne>.Live;

    protected override GachaSlot[] Slots => [SingleData];
    protected override SceneObject Buttons => RandomBox.IsForAdvert(box) ? AdBtnGroup : objBtnGroup;

    protected override void Created() => Only<PopGachaResultOne>.Offer(this);

    public override void EnterPopUp()
    {
        AdBtnGroup.Active = false;
        TellWhere();
        base.EnterPopUp();
    }

    // He may have taken the weapon into his hands at once.
    protected override void ShowEnd()
    {
        TellWhere();
        base.ShowEnd();
    }

    void TellWhere()
    {
        bool isCarried = Data.GetGachaItemInfo(0) is { } drawn && Util.IsEquip(drawn.isn)
            && GameFactory.FindItem(drawn.itemCode) is var item && item != null && item.itemtype == "A";
        uiWhere.Text = Text(isCarried ? CarriedText : KeptText);
    }

    protected override int PriceOf(ovShopInfo row) => (int)row.iSellPrice;
}
