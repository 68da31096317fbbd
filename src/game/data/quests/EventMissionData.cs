/*
 * Holds the player's progress in an event's mission, read from a row of the server's reply or
 * copied from other progress data.
 */
namespace Game;

// How far the player is with a quest of an event.
public sealed class EventMissionData : MissionData, IReplyRow
{
    public int event_idx, mission_idx;

    public EventMissionData() { }
    /// <summary>
    /// Copies what the base class holds; event_idx and mission_idx stay 0.
    /// </summary>
    public EventMissionData(MissionData source) : base(source) { }
    public EventMissionData(EventMissionData source) : base(source) => (event_idx, mission_idx) = (source.event_idx, source.mission_idx);

    public override bool SetData(WebProcessor.JSResult result, int row)
    {
        usn = result.GetValue<long>("usn", row);
        event_idx = result.GetValue<int>("event_idx", row);
        mission_idx = result.GetValue<int>("mission_idx", row);
        clear_count = result.GetValue<int>("mission_value", row);
        give_item_f = result.IsYes("give_item_f", row);
        end_f = result.IsYes("mission_end_f", row);
        // Built as in EventMissionInfo, so the two can be matched: event 12, mission 3 gives 1203.
        // Mission numbers must stay below 100, or keys of different events could coincide.
        mission_Key = mission_idx + event_idx * 100;
        return true;
    }
}
