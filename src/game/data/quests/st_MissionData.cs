/*
 * Takes a normal reply row whose mission_no serves directly as the key, without the multiplying
 * that GunMissionData does.
 */
namespace Game;

public sealed class st_MissionData : MissionData, IReplyRow
{
    public st_MissionData() { }
    public st_MissionData(int key, int count, bool complete, bool end_f, bool view_f) : base(key, count, complete, end_f, view_f) { }
    public st_MissionData(MissionData source) : base(source) { }

    /// <summary>
    /// Leaves usn, give_item_f and view_f as they were, so a new record keeps view_f true.
    /// </summary>
    public override bool SetData(WebProcessor.JSResult result, int row)
    {
        mission_Key = result.GetValue<int>("mission_no", row);
        clear_count = result.GetValue<int>("clear_count", row);
        clear_f = result.IsYes("clear_f", row);
        end_f = result.IsYes("end_f", row);
        return true;
    }
}
