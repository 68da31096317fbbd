namespace Game;

// A soldier of the shop, and the way to buy him.
public sealed class PopShopSkinDetailView : ShopDetailPage
{
    const int OwnedText = 93;

    [Stored] public SceneObject[] objOffer = [];        // his price and the way to him, unless he is the player's already

    public override void EnterPopUp() => Init();

    public override void Init()
    {
        base.Init();
        objHave.Active = InvenCheck();
        foreach (var part in objOffer) part.Active = !objHave.Active;
    }

    public bool InvenCheck() => Belongings.OwnsCharacter(itemCode);

    [Handler]
    public void ItemBtnClick()
    {
        if (InvenCheck()) Refuse(OwnedText);
        else if (info != null)
        {
            info.Select();
            ClosePopUp();
            PopUps.PopUpClick(EPopUpMenu.POP_Buy);
        }
    }
}
