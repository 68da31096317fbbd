/*
 * Passes no data to the base, so deeds of one condition share one key.
 */
namespace Game;

public sealed class Quest_ADRandomBox : Quest_Data
{
    public Quest_ADRandomBox(ENewCondition condition, int addCount, eMissionLayer missionLayer)
        : base(condition, addCount, missionLayer) => SetKey();
}
