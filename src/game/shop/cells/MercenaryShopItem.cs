/*
 * Refuses to sell a mercenary whom the player has, a lent one included until his time ends.
 */
namespace Game;

// A mercenary in the shop.
public sealed class MercenaryShopItem : CharacterShopCell
{
    public override void BuyBtnClick()
    {
        if (InvenCheck()) Refuse(OwnedText);
        else base.BuyBtnClick();
    }

    public override void DetailViewBtnClick() => ShowDetails(EPopUpMenu.POP_CharacterDetailView, PopCharacterDetailView.InShop);
}
