/*
 * Sells a soldier, and lets the player wear one he has. The purchase is refused just for one owned
 * for good; a lent one goes on to the common path of ShopCell, even before his time ends.
 */
namespace Game;

// A soldier in the shop. One who is only lent can be had again.
public sealed class SkinShopItem : CharacterShopCell
{
    protected override void Fill(ovShopInfo row)
    {
        base.Fill(row);
        ShowLock(view, row);
    }

    public override void BuyBtnClick()
    {
        if (!Util.IsExpiryItem(itemCode) && InvenCheck()) Refuse(OwnedText);
        else base.BuyBtnClick();
    }

    protected override void Tick()
    {
        base.Tick();
        // Looked up on each tick, so the button follows a change of the worn soldier without a new
        // fill.
        if (uiKept.Object.Active) uiKept.Enabled = Owned is { } soldier && !Belongings.IsWorn(soldier.isn);
    }

    [Handler]
    public void SelectBtnClick()
    {
        if (Owned is { } soldier) Lobby.WearSkin(soldier.isn);
    }

    public override void DetailViewBtnClick() => ShowDetails(EPopUpMenu.POP_SkinDetailView, PopSkinDetailView.InShop);
}
