namespace Game;

// An offer of the money shop.
public sealed class MoneyShopItem : Component
{
    [Stored] public Label uiItemName;
    [Stored] public Sprite uiItemImage;

    public int iItemId;

    public void SetItem(ovItemInfo item)
    {
        iItemId = item.iFactoryIndex;
        uiItemName.Show(item.strRepresentName);
        uiItemImage.Show(item.itemimage);
    }

    [Handler] public void ItemBtnClick() => ShopRows.Buy(iItemId);
}
