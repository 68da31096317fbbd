/*
 * Fills whichever of its optional labels and sprites the cell has from the held item and its
 * factory record, and tints the name by grade.
 */
namespace Game;

// An item with its name in the colour of its grade.
public sealed class WarehouseItem : Component
{
    [Stored] public Label? uiItemName, uiItemCnt;
    [Stored] public Sprite? uiItemImage, uiItemGrade;

    public void SetItem(long isn)
    {
        var held = Me.GetItemFromIsn(isn);
        var item = GameFactory.FindItem(held?.itemCode);
        // Leaving here keeps whatever the cell showed before.
        if (held == null || item == null) return;
        uiItemName.Show(item.strRepresentName);
        uiItemImage.Show(item.itemimage);
        uiItemGrade.Show(item.itemgradecolor);
        uiItemCnt.Show(held.use_cnt.Written());
        if (uiItemName != null) uiItemName.Color = GetRealColor(item.itemgradecolor);
    }

    /// <summary>
    /// A null or unlisted name takes the last colour: "Color_Sky", for example, gives 0xE68D1B.
    /// </summary>
    public static Color GetRealColor(string? colorname) => Color.Hex(colorname switch
    {
        "Color_Gray" => 0x86888A,
        "Color_Red" => 0xC83535,
        "Color_Blue" => 0x0C7EBF,
        "Color_Yellow" => 0xBF903B,
        "Color_Green" => 0x188455,
        "Color_Purple" => 0x86009B,
        _ => 0xE68D1B,
    });
}
