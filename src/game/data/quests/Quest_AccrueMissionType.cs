/*
 * Lets a quest count the rewards claimed for other quests of one type, and defines the record that
 * reports such a claim.
 */
namespace Game;

// Another quest of a certain type has been rewarded.
public sealed class Quest_AccrueMissionType(ENewCondition condition, EQuestType questType) : QuestBase(condition)
{
    /// <summary>
    /// The record names the rewarded quest only by manager and number, so its type is taken from
    /// that manager's factory item. No usable record or no such item means no fit; questinfo plays
    /// no part.
    /// </summary>
    protected override bool Fits(ovQuestFactoryItemBase? questinfo, Quest_Data compareInfo) =>
        ConvertData<Quest_AccrueCountMissionData>(compareInfo) is { } data
        && MissionCore.Get(data.missionProcType).GetMissionFactoryItem(data.missionNo) is var rewarded && rewarded != null
        && rewarded.QuestType == questType;
}

// A quest of one manager has been rewarded.
public sealed class Quest_AccrueCountMissionData : Quest_Data
{
    public int missionNo;
    public eMissionManager missionProcType;

    public Quest_AccrueCountMissionData(eMissionManager missionProcType, ENewCondition condition, int missionNo, int addCount,
        eMissionLayer missionLayer)
        : base(condition, addCount, missionLayer, missionNo)
    {
        this.missionNo = missionNo;
        this.missionProcType = missionProcType;
        SetKey();
    }

    /// <summary>
    /// Number 7 of GunMission gives the condition's name followed by "7GunMission", which keeps
    /// equal numbers of different managers apart.
    /// </summary>
    public override void SetKey() => Key = $"{condition}{missionNo}{missionProcType}";
}

public enum eAccrueType
{
    AllAccrue = 0,
    LevelAccrue = 1,
    NoneAccrue = 2,
}
