/*
 * Holds one entry of a clan's history, which SetData fills from a row of a web reply; its result
 * speaks for the date alone.
 */
namespace Game;

public sealed class ClanBoard_History : IReplyRow
{
    public DateTime reg_Date;
    public string nickname = "";
    public int eventID;                             // an eClanHistoryEvent

    public bool SetData(WebProcessor.JSResult result, int row)
    {
        nickname = result.GetValue("nick", row);
        eventID = result.GetValue<int>("i_type", row);
        return result.ReadDate("regdate", row, ref reg_Date);
    }
}
