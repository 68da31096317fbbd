namespace Game;

// A soldier of the shop, and the way to buy him.
public sealed class PopShopSkinDetailView : ShopDetailPage
{
    const int OwnedText = 93;

    public override void EnterPopUp() => Init();

    public override void Init()
    {
        base.Init();
        objHave.Active = InvenCheck();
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
