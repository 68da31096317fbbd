/*
 * Carries one row of a user's item history, with the item's number, its effect, the kind of entry
 * and a count; SetData checks nothing and always reports success.
 */
namespace Game;

public sealed class stItemHistoryInfo : IReplyRow
{
    public long usn;
    public int itemid;
    public int effect;
    public string logtype = "";
    public int buy_count;

    public bool SetData(WebProcessor.JSResult result, int index)
    {
        usn = result.GetValue<long>("usn", index);
        itemid = result.GetValue<int>("itemid", index);
        effect = result.GetValue<int>("effect", index);
        logtype = result.GetValue("logtype", index);
        buy_count = result.GetValue<int>("buy_count", index);
        return true;
    }
}
