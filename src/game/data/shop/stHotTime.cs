/*
 * Reads a bonus period from a reply row, with SetItem doing the work behind the IReplyRow
 * interface.
 */
namespace Game;

// A time in which some kind of play brings more. Bonuses in per cent.
public sealed class stHotTime : IReplyRow
{
    public long seq;
    public DateTime startdate, enddate;
    public int up_exp, up_gold;
    public int stage_id;
    /// <summary>
    /// Holds only until SetItem runs, which writes 0 here when the column is missing.
    /// </summary>
    public int up_count = 101;

    public bool SetItem(WebProcessor.JSResult reply, int index)
    {
        seq = reply.GetValue<int>("seq", index);
        up_exp = reply.GetValue<int>("up_exp", index);
        up_gold = reply.GetValue<int>("up_gold", index);
        stage_id = reply.GetValue<int>("stage_id", index);
        up_count = reply.GetValue<int>("up_count", index);
        // Both dates must be readable for the row to count; a bad startdate leaves enddate unread.
        return reply.ReadDate("startdate", index, ref startdate) && reply.ReadDate("enddate", index, ref enddate);
    }

    bool IReplyRow.SetData(WebProcessor.JSResult result, int index) => SetItem(result, index);
}
