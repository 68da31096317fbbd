namespace Game;

// An item that can be bought, by its name and picture.
public class FuncShopItem : Component
{
    [Stored] public Label? uiItemName;
    [Stored] public Sprite? uiItemImage;

    public int iItemId;

    public void SetItem(ovItemInfo item)
    {
        iItemId = item.iFactoryIndex;
        uiItemName.Show(item.strRepresentName);
        uiItemImage.Show(item.itemimage);
    }

    [Handler] public void ItemBtnClick() => ShopRows.Buy(iItemId);
}
