namespace Game;

// Counts the daily or weekly quests that are over, whatever has happened.
public sealed class Quest_CycleDays(EQuestType questType) : QuestBase(Quest_CycleDaysData.ConditionOf(questType))
{
    public override int CalculationCount(ovQuestFactoryItemBase? questinfo, MissionData? missionData, Quest_Data compareInfo)
    {
        if (questinfo == null || !Fits(questinfo, compareInfo)) return 0;
        var manager = MissionCore.Get(((Quest_CycleDaysData)compareInfo).dataType);
        foreach (int index in manager.nowList)
            if (manager.GetMissionData(index) is { } progress && progress.mission_Key == questinfo.iFactoryIndex)
                return Math.Max(0, Math.Min(questinfo.ClearCount, _Calculation(manager) - progress.clear_count));
        return 0;
    }

    protected override bool Fits(ovQuestFactoryItemBase? questinfo, Quest_Data compareInfo) =>
        ConvertData<Quest_CycleDaysData>(compareInfo) is { } data && data.questType == questType;

    // How many quests of the type are over.
    int _Calculation(Mission_BaseManager manager)
    {
        int over = 0;
        foreach (var progress in manager)
        {
            if (!progress.end_f) continue;
            var quest = manager.GetMissionFactoryItem(progress.mission_Key);
            if (quest == null) Log.Error(progress.mission_Key + " 인덱스에 해당하는 미션이 팩토리에 존재하지 않습니다.");
            else if (quest.QuestType == questType) over++;
        }
        return over;
    }
}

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
