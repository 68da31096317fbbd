/*
 * Describes a rewarded quest by its number and its manager, both of which go into the key under
 * which records are summed.
 */
namespace Game;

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
        // Comes last because SetKey reads both fields; the base constructor leaves Key empty.
        SetKey();
    }

    public override void SetKey() => Key = $"{condition}{missionNo}{missionProcType}";
}
