/*
 * Reads one item of a package from a reply row, in which the date decides whether the row is kept.
 */
namespace Game;

// What came out of a package.
public sealed class stPackageInfo : IReplyRow
{
    public long usn;
    public string itemCode = "";
    public DateTime endate;
    public int use_cnt;
    public long isn;

    public bool SetData(WebProcessor.JSResult result, int row)
    {
        usn = result.GetValue<long>("usn", row);
        itemCode = result.GetValue("itemcode", row);
        // Wants the form yyyyMMddHHmmss, though an empty text passes and leaves endate unchanged.
        // On failure use_cnt and isn stay unread.
        if (!result.ReadStamp("endate", row, ref endate)) return false;
        use_cnt = result.GetValue<int>("use_cnt", row);
        isn = result.GetValue<long>("isn", row);
        return true;
    }
}
