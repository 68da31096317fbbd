namespace Game;

// Money or something to use, in the shop.
public sealed class ShopItem : AdvertCell
{
    [Stored] public Sprite uiGround, uiImage, uiPlayIcon;
    [Stored] public Label uiCount, uiImageCount, uiAbout;       // its name, how much of it, what it is for

    protected override Coupons? Advert => info == null || !info.isAdItem ? null
        : info.iSellType switch { Money.Gold => Coupons.AdGold, Money.Jewels => Coupons.AdJewels, _ => null };

    protected override void Fill(ovShopInfo row)
    {
        var item = GameFactory.FindItem(itemCode);
        (uiGround.SpriteName, uiImage.SpriteName) = (item.Ground(), row.Picture());
        (uiCount.Text, uiImageCount.Text) = (Text(row.strDescriptionLanguageTable), row.Amount());
        uiAbout.Text = item == null ? "" : item.strDescription;
        uiPlayIcon.Object.Active = row.isAdItem;
    }
}
