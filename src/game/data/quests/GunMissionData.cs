namespace Game;

// A quest of a weapon's record; its key is the record's times 100, plus its number there.
public sealed class GunMissionData : MissionData, IReplyRow
{
    public int related_index;
    public int mission_num;

    public GunMissionData() { }
    public GunMissionData(MissionData source) : base(source) { }

    public override bool SetData(WebProcessor.JSResult result, int row)
    {
        usn = result.GetValue<long>("usn", row);
        related_index = result.GetValue<int>("related_index", row);
        mission_num = result.GetValue<int>("mission_num", row);
        clear_count = result.GetValue<int>("clear_count", row);
        clear_f = result.IsYes("clear_f", row);
        give_item_f = end_f = result.IsYes("end_f", row);
        mission_Key = related_index * 100 + mission_num;
        return true;
    }
}
