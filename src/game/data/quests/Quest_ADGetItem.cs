/*
 * Records a deed without extra data, so its key is the condition's name alone.
 */
namespace Game;

public sealed class Quest_ADGetItem : Quest_Data
{
    public Quest_ADGetItem(ENewCondition condition, int addCount, eMissionLayer missionLayer)
        : base(condition, addCount, missionLayer) => SetKey();
}
