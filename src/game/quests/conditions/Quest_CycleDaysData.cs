namespace Game;

// Has a manager count its finished daily or weekly quests anew; the amount comes from there.
public sealed class Quest_CycleDaysData : Quest_Data
{
    public EQuestType questType;
    public eMissionManager dataType;

    // Meant for every layer, whatever the argument says.
    public Quest_CycleDaysData(EQuestType questType, eMissionManager dataType, eMissionLayer missionLayer)
        : base(ConditionOf(questType), 0, eMissionLayer.ALL, questType, dataType, missionLayer)
    {
        this.questType = questType;
        this.dataType = dataType;
        SetKey();
    }

    public static ENewCondition ConditionOf(EQuestType questType) => questType switch
    {
        EQuestType.Daily => ENewCondition.DailyCounting,
        EQuestType.Weekly => ENewCondition.WeeklyCounting,
        _ => ENewCondition.None,
    };

    public override void SetKey() => Key = $"{condition}{questType}{dataType}";
}
