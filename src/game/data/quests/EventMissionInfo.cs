namespace Game;

// A quest of an event: when it runs, what it asks and what it brings. Its key is the event's number times 100, plus its own.
public sealed class EventMissionInfo : IReplyRow
{
    public int event_NameIdx;
    public int event_idx, mission_idx;
    public int clear_Count;
    public int rewardID, rewardCount;
    public DateTime startDate, endDate;
    public int mission_Key;

    public bool SetData(WebProcessor.JSResult result, int row)
    {
        event_NameIdx = result.GetValue<int>("event_name", row);
        event_idx = result.GetValue<int>("event_idx", row);
        mission_idx = result.GetValue<int>("mission_idx", row);
        clear_Count = result.GetValue<int>("mission_end_value", row);
        rewardID = result.GetValue<int>("give_itemid", row);
        rewardCount = result.GetValue<int>("give_count", row);
        mission_Key = mission_idx + event_idx * 100;
        return result.ReadDate("start_date", row, ref startDate) && result.ReadDate("end_date", row, ref endDate);
    }
}
