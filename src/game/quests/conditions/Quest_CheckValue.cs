namespace Game;

// Counts when the deed's value fits: a kind of game, a level, an item.
public sealed class Quest_CheckValue(ENewCondition condition, ECheckValueType calcType, eClearRange assentType) : QuestBase(condition)
{
    protected override bool Fits(ovQuestFactoryItemBase? questinfo, Quest_Data compareInfo) =>
        questinfo != null && ConvertData<Quest_CheckValueData>(compareInfo) is { } data && calcProc[calcType](assentType, questinfo, data);
}
