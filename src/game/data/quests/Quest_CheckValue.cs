namespace Game;

// Counts when the deed's value fits: a kind of game, a level, an item.
public sealed class Quest_CheckValue(ENewCondition condition, ECheckValueType calcType, eClearRange assentType) : QuestBase(condition)
{
    protected override bool Fits(ovQuestFactoryItemBase? questinfo, Quest_Data compareInfo) =>
        questinfo != null && ConvertData<Quest_CheckValueData>(compareInfo) is { } data && calcProc[calcType](assentType, questinfo, data);
}

// Counts for quests that ask for this value: a kind of game, a level, an item.
public sealed class Quest_CheckValueData : Quest_Data
{
    public int clearValue;

    public Quest_CheckValueData(ENewCondition condition, int addCount, int clearValue, eMissionLayer missionLayer)
        : base(condition, addCount, missionLayer, clearValue)
    {
        this.clearValue = clearValue;
        SetKey();
    }

    public override void SetKey() => Key = $"{condition}{clearValue}";
}

public enum ECheckValueType
{
    Equal_ClearValue = 0,
    Over_ClearValue = 1,
    Greater_ClearValue = 2,
    Count = 3,
}
