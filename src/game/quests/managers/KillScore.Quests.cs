/*
 * Reports a condition with the value 1 to the quest engine, and does nothing without an engine,
 * outside PVP play or in unconnected play.
 */
namespace Game;

public static partial class KillScore
{
    public static partial void AdvanceQuests(ENewCondition condition, eMissionLayer layers)
    {
        if (MissionCore.instance != null && Util.IsPVPModePlay() && !Util.IsNotConnectPlay())
            MissionCore.InputData(new Quest_CheckValueData(condition, 1, Util.GetGameTypeIndex(), layers));
    }
}
