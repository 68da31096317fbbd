/*
 * Deed without a value of its own; its key comes from the inherited SetKey.
 */
namespace Game;

public sealed class Quest_UpgradeData : Quest_Data
{
    public Quest_UpgradeData(ENewCondition condition, int addCount, eMissionLayer missionLayer)
        : base(condition, addCount, missionLayer) => SetKey();
}
