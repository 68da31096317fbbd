/*
 * Matches a bought item against the quest: the deed carries an item's ID, and it fits if that ID
 * is among the quest's clear values.
 */
namespace Game;

// One of the quest's items has been bought.
public sealed class Quest_BuyItem(ENewCondition condition) : QuestBase(condition)
{
    protected override bool Fits(ovQuestFactoryItemBase? questinfo, Quest_Data compareInfo) =>
        questinfo != null && ConvertData<Quest_BuyItemData>(compareInfo) is { } data && questinfo.iClearValue.Contains(data.itemID);
}

public sealed class Quest_BuyItemData : Quest_Data
{
    public int itemID;

    public Quest_BuyItemData(int itemID, int addCount, eMissionLayer missionLayer)
        : base(ENewCondition.Get_Item, addCount, missionLayer, itemID)
    {
        this.itemID = itemID;
        // Key is built from itemID, so the field has to be assigned first.
        SetKey();
    }

    public override void SetKey() => Key = $"{condition}{itemID}";
}
