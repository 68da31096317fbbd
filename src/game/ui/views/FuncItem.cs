/*
 * Shows one inventory record: its code, count, picture and grade. SetItem by isn finds the record,
 * lets the other overload fill the widgets, and then sets the type that the overload leaves alone.
 */
namespace Game;

// An item that the player has or gets, and how many.
public sealed class FuncItem : Component
{
    public enum EFuncType
    {
        TK = 0,         // material for a weapon's levels
        SS = 1,
        None = 2,
    }

    [Stored] public Sprite uiItemImage, uiItemGrade;
    [Stored] public Label uiItemCnt;

    public string itemCode = "";
    public EFuncType eFuncItemType = EFuncType.None;

    public void SetItem(long isn)
    {
        if (Me.GetItemFromIsn(isn) is not { } owned) return;
        SetItem(owned);
        // Relies on the call above, which has just set itemCode.
        var item = GameFactory.FindItem(itemCode);
        if (item == null) return;
        // Any other pair keeps the type that was there before.
        eFuncItemType = (item.itemtype, item.part_type) switch
            { ("T", "K") => EFuncType.TK, ("S", "S") => EFuncType.SS, _ => eFuncItemType };
    }

    public void SetItem(ItemInven owned)
    {
        (itemCode, uiItemCnt.Text) = (owned.itemCode, owned.use_cnt.Written());
        // For an unknown code the count still changes, but both sprites stay as they were.
        if (GameFactory.FindItem(itemCode) is var item && item != null)
            (uiItemImage.SpriteName, uiItemGrade.SpriteName) = (item.itemimage, item.itemgradecolor);
    }

    [Handler] public void SelectExpItem() { }
}
