/*
 * Accepts any level deed for a quest that exists, without comparing levels; the deed carries the
 * levels before and after.
 */
namespace Game;

// Something has risen by a level.
public sealed class Quest_CheckLevel(ENewCondition condition) : QuestBase(condition)
{
    protected override bool Fits(ovQuestFactoryItemBase? questinfo, Quest_Data compareInfo) =>
        questinfo != null && ConvertData<Quest_CheckLevelData>(compareInfo) != null;
}

public sealed class Quest_CheckLevelData : Quest_Data
{
    public int prevLevel, NewLevel;

    public Quest_CheckLevelData(ENewCondition condition, int prevLevel, int NewLevel, int addCount, eMissionLayer missionLayer)
        : base(condition, addCount, missionLayer, prevLevel, NewLevel)
    {
        this.prevLevel = prevLevel;
        this.NewLevel = NewLevel;
        SetKey();
    }

    /// <summary>
    /// Both levels go into one number: 4 to 5 gives 4005. Pairs stay distinct while NewLevel is
    /// from 0 to 999.
    /// </summary>
    public override void SetKey() => Key = $"{condition}{prevLevel * 1000 + NewLevel}";
}
