/*
 * Holds one notice of a clan's board with its writer, which SetData fills from a row of a web
 * reply. The date is read last, so the other fields are set whatever the result.
 */
namespace Game;

public sealed class ClanBoard_Notice : IReplyRow
{
    public DateTime reg_Date;
    public int position;                            // of the writer, an eClanPosition
    public string nickname = "";
    public string message = "";

    public bool SetData(WebProcessor.JSResult result, int row)
    {
        position = result.GetValue<int>("mgrade", row);
        nickname = result.GetValue("nick", row);
        message = result.GetValue("message", row);
        return result.ReadDate("regdate", row, ref reg_Date);
    }
}
