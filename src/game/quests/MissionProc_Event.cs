namespace Game;

// The quests of events.
public sealed partial class MissionProc_Event : Mission_BaseManager
{
    public override Steps Refresh(bool refresh_UI, Action<bool>? onComplete) => Web.GetEventMissionInfo(User.USN, ok => onComplete?.Invoke(ok));

    // Whether the quest runs now.
    public static bool CheckEventInfo(EventMissionInfo? data) =>
        data != null && GameRegistry.ServerNow is var now && data.startDate <= now && now <= data.endDate;

    // Whether the progress belongs to a quest that runs; also works out whether the quest's goal is reached.
    public static bool CheckCondition(EventMissionData? data)
    {
        if (data == null || !GameRegistry.Current!.eventMissionList.TryGetValue(data.mission_Key, out var info)) return false;
        data.clear_f = data.clear_count >= info.clear_Count;
        return CheckEventInfo(info);
    }
}
