namespace Game;

// The one thing out of a box.
public sealed class PopGachaResultOne : GachaResultPage
{
    [Stored] public GachaSlot SingleData;
    [Stored] public SceneObject AdBtnGroup;     // for a box that an advert has paid for

    public static PopGachaResultOne? instance => Only<PopGachaResultOne>.Live;

    protected override GachaSlot[] Slots => [SingleData];
    protected override SceneObject Buttons => RandomBox.IsForAdvert(box) ? AdBtnGroup : objBtnGroup;

    protected override void Created() => Only<PopGachaResultOne>.Offer(this);

    public override void EnterPopUp()
    {
        AdBtnGroup.Active = false;
        base.EnterPopUp();
    }

    protected override int PriceOf(ovShopInfo row) => (int)row.iSellPrice;
}
