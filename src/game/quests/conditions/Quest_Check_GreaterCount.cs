namespace Game;

// The deed tells a total; what the quest has of it already does not count again.
public sealed class Quest_Check_GreaterCount(ENewCondition condition) : QuestBase(condition)
{
    public override bool TellsTotal => true;

    public override int CalculationCount(ovQuestFactoryItemBase? questinfo, MissionData? missionData, Quest_Data compareInfo) =>
        Fits(questinfo, compareInfo) ? Math.Max(0, compareInfo.addCount - (missionData?.clear_count ?? 0)) : 0;

    protected override bool Fits(ovQuestFactoryItemBase? questinfo, Quest_Data compareInfo) =>
        questinfo != null && ConvertData<Quest_CheckValueData>(compareInfo) != null;
}
