namespace Game;

// A match of one of the quest's kinds. Each may be a victory too.
public sealed class Quest_IngamePlay(ENewCondition condition) : QuestBase(condition)
{
    public override IReadOnlyList<Quest_Data> NextChainCondition(ovQuestFactoryItemBase? questinfo, Quest_Data compareInfo) =>
        ConvertData<Quest_CheckValueData>(compareInfo) is { } data
            ? [new Quest_CheckValueData(ENewCondition.Victory, data.addCount, data.clearValue, eMissionLayer.ALL)] : [];

    protected override bool Fits(ovQuestFactoryItemBase? questinfo, Quest_Data compareInfo) =>
        ConvertData<Quest_CheckValueData>(compareInfo) is { } data && Equal_ClearValue(eClearRange.ONCE, questinfo, data);
}
