/*
 * Hands deeds on to MissionCore, at once or as a step to wait for; without an instance they are
 * dropped.
 */
namespace Game;

public sealed partial class WebProtocols
{
    internal static partial void Report(params Quest_Data[] progress)
    {
        if (MissionCore.instance != null) MissionCore.UpdateQuestInfo(progress);
    }

    internal static partial Steps ReportAndWait(params Quest_Data[] progress)
    {
        if (MissionCore.instance != null) yield return Wait.For(MissionCore.UpdateQuestInfo_Coroutine(progress));
    }
}
