/*
 * Shows an item's picture, count and grade colour on those widgets that are set, from the entry
 * that SetItem finds by index.
 */
namespace Game;

// A cell with an item and how many there are.
public sealed class GridItem : Component
{
    [Stored] public Sprite? uiItemImage, uiItemGrade;
    [Stored] public Label? uiItemCount;

    public void SetItem(int index, int cnt)
    {
        var item = GameFactory.Find<ovItemInfo>(index);
        // An unknown index leaves the cell as it was.
        if (item == null) return;
        if (uiItemImage != null) uiItemImage.SpriteName = item.itemimage;
        if (uiItemCount != null) uiItemCount.Text = cnt.Written();
        if (uiItemGrade != null) uiItemGrade.SpriteName = item.itemgradecolor != "" ? item.itemgradecolor : "Color_Blue";
    }
}
