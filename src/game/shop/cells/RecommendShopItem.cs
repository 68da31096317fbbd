namespace Game;

// A package that the shop recommends, with its contents in a list.
public sealed class RecommendShopItem : ShopCell
{
    [Stored] public Sprite uiImage;
    [Stored] public Label uiName;
    [Stored] public ContentLine[] UIPack = [];

    protected override void Fill(ovShopInfo row)
    {
        (uiName.Text, uiImage.SpriteName) = (row.strDescription, row.Picture());
        var contents = ShopRows.Contents(itemCode);
        for (int i = 0; i < UIPack.Length; i++)
            if (i < contents.Length) UIPack[i].Show(contents[i].itemcode, contents[i].count);
            else UIPack[i].Object.Active = false;
    }
}
