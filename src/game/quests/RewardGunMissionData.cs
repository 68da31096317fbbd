/*
 * Holds one row of the server's reply about gun quest rewards, which SetData copies column by
 * column into the fields.
 */
namespace Game;

public sealed class RewardGunMissionData : IReplyRow
{
    public long visn;
    public string vitemcode = "";
    public bool vitemtype;
    public int vgive_count;
    public int up_level, cur_level, cur_exp;
    public string part_type = "";
    public int pre_point, give_point;
    public int current_stage_id;

    public bool SetData(WebProcessor.JSResult result, int row)
    {
        // The column is called isn, without the v of the field; the others bear their field's
        // name.
        visn = result.GetValue<long>("isn", row);
        vitemcode = result.GetValue("vitemcode", row);
        // Read through IsYes, as the reply carries this flag as a yes or no and not as a number.
        vitemtype = result.IsYes("vitemtype", row);
        vgive_count = result.GetValue<int>("vgive_count", row);
        up_level = result.GetValue<int>("up_level", row);
        cur_level = result.GetValue<int>("cur_level", row);
        cur_exp = result.GetValue<int>("cur_exp", row);
        part_type = result.GetValue("part_type", row);
        pre_point = result.GetValue<int>("pre_point", row);
        give_point = result.GetValue<int>("give_point", row);
        current_stage_id = result.GetValue<int>("current_stage_id", row);
        // No column's value makes the row count as refused.
        return true;
    }
}
