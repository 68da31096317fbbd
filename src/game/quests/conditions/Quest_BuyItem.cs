namespace Game;

// One of the quest's items has been bought.
public sealed class Quest_BuyItem(ENewCondition condition) : QuestBase(condition)
{
    protected override bool Fits(ovQuestFactoryItemBase? questinfo, Quest_Data compareInfo) =>
        questinfo != null && ConvertData<Quest_BuyItemData>(compareInfo) is { } data && questinfo.iClearValue.Contains(data.itemID);
}
