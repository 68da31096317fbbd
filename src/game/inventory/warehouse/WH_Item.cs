/*
 * Fills a warehouse cell from what the player holds under an isn and from the factory record of
 * its code, and decides what a press on it opens. SetItem has to come first, because the press
 * goes by the isn and code stored there.
 */
namespace Game;

// An item in the warehouse. A press uses the one that changes the player's name, and offers any other for sale.
public sealed class WH_Item : Component
{
    [Stored] public Sprite uiGround, uiItemImage;
    [Stored] public Label uiItemName, uiItemDesc, uiItemCnt;

    public long itemIsn;
    public string itemCode = "";

    /// <summary>
    /// A code without a record gives null here and so counts as an item for sale.
    /// </summary>
    public static bool IsNameChange(ovItemInfo? item) =>
        item != null && item.iFactoryIndex == POP_NicknameChange.Ticket && item.itemcode.StartsWith("FZ", StringComparison.Ordinal);

    public void SetItem(long isn)
    {
        var held = Me.GetItemFromIsn(isn);
        (itemIsn, itemCode) = (isn, held?.itemCode ?? "");
        var item = GameFactory.FindItem(itemCode);
        // The isn and code are stored by now, so a press follows the new item even if the cell
        // keeps its former picture and texts.
        if (held == null || item == null) return;
        (uiGround.SpriteName, uiItemImage.SpriteName) = (item.itemgradecolor, item.itemimage);
        (uiItemName.Text, uiItemDesc.Text, uiItemCnt.Text) = (item.strRepresentName, item.strDescription, held.use_cnt.Written());
    }

    [Handler]
    public void Click_Item()
    {
        if (IsNameChange(GameFactory.FindItem(itemCode))) PopUps.PopUpClick(EPopUpMenu.POP_NicknameChange, POP_NicknameChange.Nickname);
        else ItemSaleBtnClick();
    }

    public void ItemSaleBtnClick() => PopSale.Open(ESaleType.Item, itemIsn, EPopUpMenu.POP_Sale_Count);
}
