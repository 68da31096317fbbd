/*
 * Identifies an event's quest by two numbers, event and mission, and takes its progress from a
 * reply row or from another record.
 */
namespace Game;

// The older record of an event's quest.
public sealed class stEventMissionInfo : MissionData, IReplyRow
{
    public int event_no, mission_no;
    public DateTime clear_date;

    public stEventMissionInfo() { }
    public stEventMissionInfo(int event_no, int mission_no)
    {
        (this.event_no, this.mission_no) = (event_no, mission_no);
        // Without a current game the user number is 0.
        usn = GameRegistry.Current?.User.USN ?? 0;
    }
    /// <summary>
    /// Leaves event_no and mission_no at 0, as the plain source has neither; the overload for
    /// EventMissionData copies them.
    /// </summary>
    public stEventMissionInfo(MissionData source) : base(source) { }
    public stEventMissionInfo(EventMissionData source) : base(source) => (event_no, mission_no) = (source.event_idx, source.mission_idx);

    public override bool SetData(WebProcessor.JSResult result, int row)
    {
        usn = result.GetValue<long>("usn", row);
        event_no = result.GetValue<int>("event_no", row);
        mission_no = result.GetValue<int>("mission_no", row);
        clear_count = result.GetValue<int>("clear_value", row);
        // A capital Y anywhere in the text is enough, unlike IsYes, which wants exactly "Y".
        give_item_f = result.GetValue("give_f", row).Contains('Y');
        // An empty date gives the zero date; an unreadable one returns false after the other
        // fields are filled.
        return result.ReadDate("clear_date", row, ref clear_date);
    }
}
