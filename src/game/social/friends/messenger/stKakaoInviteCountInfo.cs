/*
 * Reads one invitation from a row of the server's reply; the row counts as good only if its date
 * can be read.
 */
namespace Game;

// A messenger friend whom the player has invited.
public sealed class stKakaoInviteCountInfo : IReplyRow
{
    public string kakao_id = "";
    public DateTime datetime;

    public bool SetItem(WebProcessor.JSResult reply, int row)
    {
        kakao_id = reply.GetValue("f_kakao_id", row);
        return reply.ReadDate("invite_date", row, ref datetime);
    }

    bool IReplyRow.SetData(WebProcessor.JSResult result, int index) => SetItem(result, index);
}
