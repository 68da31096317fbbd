namespace Game;

// A package in the shop; a press on it shows what lies inside.
public sealed class PackageShopItem : ShopCell
{
    [Stored] public Sprite uiGround, uiImage;
    [Stored] public Label uiCount, uiAbout;     // its name, and a word on its contents

    protected override void Fill(ovShopInfo row)
    {
        (uiCount.Text, uiImage.SpriteName) = (row.strDescription, row.Picture());
        var item = GameFactory.FindItem(itemCode);
        (uiGround.SpriteName, uiAbout.Text) = (item.Ground(), item != null ? item.strDescription : "");
    }

    public override void ItemBtnClick()
    {
        if (info == null) return;
        info.Select();
        PopUps.PopUpClick(EPopUpMenu.POP_PackageItemBuy);
    }
}
