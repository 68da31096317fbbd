/*
 * Holds the item given as a reward together with level figures, and serves as the base for rewards
 * that read more columns.
 */
namespace Game;

public class st_MissionRewardData : IReplyRow
{
    public long visn;
    public string vitemcode = "";
    public bool vitemtype;
    public int vgive_count;
    public int up_level, cur_level, cur_exp;

    /// <summary>
    /// Succeeds for whatever the row holds: a missing number becomes 0, a missing text empty, and
    /// vitemtype is true only for "Y".
    /// </summary>
    public virtual bool SetData(WebProcessor.JSResult result, int row)
    {
        visn = result.GetValue<long>("isn", row);
        vitemcode = result.GetValue("vitemcode", row);
        vitemtype = result.IsYes("vitemtype", row);
        vgive_count = result.GetValue<int>("vgive_count", row);
        up_level = result.GetValue<int>("up_level", row);
        cur_level = result.GetValue<int>("cur_level", row);
        cur_exp = result.GetValue<int>("cur_exp", row);
        return true;
    }
}
