/*
 * Takes a newly granted item from the replies of several calls, which do not all send the same
 * columns. Optional columns are looked for first, and an absent one leaves its field as it was;
 * the end dates are not read here.
 */
namespace Game;

// An item just granted: bought, drawn or taken from the mail.
public sealed class NewItemInfo : IReplyRow
{
    public int result_i;
    public long isn;
    public string itemCode = "";
    public string itemType = "";
    public string endDate = "";
    public int use_cnt;
    public int cgrade;
    public DateTime enddate_datetime;

    public bool SetData(WebProcessor.JSResult result, int index)
    {
        if (result.ContainsKey("result", index)) result_i = result.GetValue<int>("result", index);
        isn = result.GetValue<long>("isn", index);
        itemCode = result.GetValue("itemcode", index);
        if (result.ContainsKey("itemtype", index)) itemType = result.GetValue("itemtype", index);
        // Each call names the count in its own way.
        string? count = result.ContainsKey("use_cnt", index) ? "use_cnt" : result.ContainsKey("give_count", index) ? "give_count"
            : result.ContainsKey("vgive_count", index) ? "vgive_count" : null;
        // The first name found wins, use_cnt before give_count before vgive_count; with none of
        // them the old count stays.
        if (count != null) use_cnt = result.GetValue<int>(count, index);
        if (result.ContainsKey("cgrade", index)) cgrade = result.GetValue<int>("cgrade", index);
        return true;
    }
}
