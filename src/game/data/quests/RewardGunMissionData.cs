/*
 * Reads the weapon's own columns, then passes the same row to the base reader, whose result it
 * returns.
 */
namespace Game;

// Also tells how far the weapon's record has come.
public sealed class RewardGunMissionData : st_MissionRewardData
{
    public string part_type = "";
    public int pre_point, give_point;
    public int current_stage_id;

    /// <summary>
    /// Overrides the base method that implements IReplyRow, so ReadRows reaches it for records of
    /// this type.
    /// </summary>
    public override bool SetData(WebProcessor.JSResult result, int row)
    {
        part_type = result.GetValue("part_type", row);
        pre_point = result.GetValue<int>("pre_point", row);
        give_point = result.GetValue<int>("give_point", row);
        current_stage_id = result.GetValue<int>("current_stage_id", row);
        return base.SetData(result, row);
    }
}
