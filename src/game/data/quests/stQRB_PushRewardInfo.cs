/*
 * Takes a reward from a reply row, and can be emptied by Clear for another use.
 */
namespace Game;

// A reward that came with a push message.
public sealed class stQRB_PushRewardInfo : IReplyRow
{
    public int serviceType;
    public int rewardIdx;
    public string msg = "";
    public string itemString = "";
    public DateTime expireDT;
    public long userIdx;
    public DateTime receiveDT;
    public int worldIdx;

    public bool SetData(WebProcessor.JSResult result, int row)
    {
        serviceType = result.GetValue<int>("ServiceType", row);
        rewardIdx = result.GetValue<int>("RewardIdx", row);
        msg = result.GetValue("Msg", row);
        itemString = result.GetValue("ItemString", row);
        userIdx = result.GetValue<long>("UserIdx", row);
        // Column names are matched with their exact case, and this one is all lower case unlike
        // its neighbours.
        worldIdx = result.GetValue<int>("worldidx", row);
        // An empty date skips ReadDate, so the field keeps its earlier value and the row still
        // passes. If ExpireDT is unreadable, ReceiveDT is not read at all.
        return (result.GetValue("ExpireDT", row).Length == 0 || result.ReadDate("ExpireDT", row, ref expireDT))
            && (result.GetValue("ReceiveDT", row).Length == 0 || result.ReadDate("ReceiveDT", row, ref receiveDT));
    }

    /// <summary>
    /// Matters before filling an object again, since SetData does not reset a date whose column is
    /// empty.
    /// </summary>
    public void Clear()
    {
        serviceType = rewardIdx = worldIdx = 0;
        msg = itemString = "";
        expireDT = receiveDT = default;
        userIdx = 0;
    }
}
