namespace Game;

// An item and how many of it; empty when the game does not know the item.
public sealed class stRewardItemInfo
{
    public readonly int itemID;
    public readonly string itemCode = "";
    public readonly int itemCnt;

    public stRewardItemInfo(int itemID, int itemCnt) : this(GameFactory.Find<ovItemInfo>(itemID), itemCnt) { }
    public stRewardItemInfo(string itemCode, int itemCnt) : this(GameFactory.FindItem(itemCode), itemCnt) { }

    stRewardItemInfo(ovItemInfo? info, int count)
    {
        if (info == null) return;
        itemID = info.iFactoryIndex;
        itemCode = info.itemcode;
        itemCnt = count;
    }
}
