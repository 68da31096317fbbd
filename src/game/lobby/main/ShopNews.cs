namespace Game;

// On the way into the shop: the gun that has just opened, with its price, until the player has been there for it.
public sealed class ShopNews : Component
{
    [Stored] public Sprite picture, money;
    [Stored] public Label words, price;

    string usual = "", shown = "";

    protected override void Created() => usual = picture.SpriteName;

    protected override void Tick()
    {
        if (shown == UnlockPop_Control.NewGun) return;
        shown = UnlockPop_Control.NewGun;
        var gun = GameFactory.FindItem(shown);
        (picture.SpriteName, words.Text) = gun == null ? (usual, "") : (gun.itemimage, gun.strRepresentName);
        (money.SpriteName, price.Text) = gun != null && UnlockPop_Control.PriceOf(shown) is { } asked ? asked : ("", "");
    }
}
