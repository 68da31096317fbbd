/*
 * Counts a deed by its condition alone, which is also its whole key.
 */
namespace Game;

public sealed class Quest_CountData : Quest_Data
{
    public Quest_CountData(ENewCondition processType, int addCount, eMissionLayer missionLayer)
        : base(processType, addCount, missionLayer) => SetKey();
}
