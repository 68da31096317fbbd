namespace Game;

// A weapon that the player does not have yet, and what it takes: his next levels, its price, or luck with a box.
public sealed class MissingGun : Component
{
    const int LevelText = 22125, BoxesText = 25002;

    [Stored] public Sprite picture, sign;
    [Stored] public Label name, words;

    string code = "";

    public void Show(ovItemInfo gun)
    {
        code = gun.itemcode;
        (picture.SpriteName, name.Text) = (gun.itemimage, gun.strRepresentName);
        (sign.SpriteName, words.Text) = ItemLock.LevelFor(code) is > 0 and var level ? ("Sign/Lock", $"{Text(LevelText)} {level}")
            : UnlockPop_Control.PriceOf(code) ?? ("Sign/Crate", Text(BoxesText));
    }

    [Handler] public void Click() => PopWeaponDetailView.OpenOffer(code);
}
