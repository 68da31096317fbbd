/*
 * Deed of gaining an item, tied to Get_Item; item 5 gets the key "Get_Item5", so deeds for
 * different items differ.
 */
namespace Game;

public sealed class Quest_BuyItemData : Quest_Data
{
    public int itemID;

    public Quest_BuyItemData(int itemID, int addCount, eMissionLayer missionLayer) : base(ENewCondition.Get_Item, addCount, missionLayer, itemID)
    {
        this.itemID = itemID;
        SetKey();
    }

    public override void SetKey() => Key = $"{condition}{itemID}";
}
