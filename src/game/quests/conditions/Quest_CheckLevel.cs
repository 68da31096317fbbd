namespace Game;

// Something has risen by a level.
public sealed class Quest_CheckLevel(ENewCondition condition) : QuestBase(condition)
{
    protected override bool Fits(ovQuestFactoryItemBase? questinfo, Quest_Data compareInfo) => questinfo != null && ConvertData<Quest_CheckLevelData>(compareInfo) != null;
}
