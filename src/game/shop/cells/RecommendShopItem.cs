namespace Game;

// A package that the shop recommends, with its contents in a list.
public sealed class RecommendShopItem : ShopCell
{
    [Stored] public Sprite uiGround, uiImage;
    [Stored] public Label uiName;
    [Stored] public SceneObject objLines;
    [Stored] public ContentLine[] UIPack = [];

    protected override void Fill(ovShopInfo row)
    {
        (uiName.Text, uiImage.SpriteName, uiGround.SpriteName) = (row.strDescription, row.Picture(), GameFactory.FindItem(itemCode).Ground());
        var contents = ShopRows.Contents(itemCode);
        for (int i = 0; i < UIPack.Length; i++)
            if (i < contents.Length) UIPack[i].Show(contents[i].itemcode, contents[i].count);
            else UIPack[i].Object.Active = false;
        // A few stand in the middle of the room for all.
        float apart = UIPack[0].Object.LocalPosition.Y - UIPack[1].Object.LocalPosition.Y, free = Math.Max(0, UIPack.Length - contents.Length);
        objLines.LocalPosition = new(0, -free * apart / 2, 0);
    }
}
