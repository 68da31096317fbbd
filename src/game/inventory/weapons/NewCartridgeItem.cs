/*
 * Reads one row of a server reply into its fields. SetData stops at an end date or isn that cannot
 * be read; the fields after that point then keep their earlier values.
 */
namespace Game;

public sealed class NewCartridgeItem : IReplyRow
{
    public string itemCode = "";
    public string itemType = "";
    public DateTime enddate_datetime;
    public long isn;
    public string cattr = "", ctype = "";
    public int cvalue;
    public int gacha_level, gacha_exp;

    public bool SetData(WebProcessor.JSResult result, int index)
    {
        itemCode = result.GetValue("itemcode", index);
        itemType = result.GetValue("itemtype", index);
        if (!result.ReadStamp("enddate", index, ref enddate_datetime)) return false;
        // A failed TryParse leaves isn at 0, while the code, type and end date already come from
        // the new row.
        if (!long.TryParse(result.GetValue("isn", index), out isn)) return WebProcessor.JSResult.Unreadable("isn");
        cattr = result.GetValue("cattr", index);
        ctype = result.GetValue("ctype", index);
        cvalue = result.GetValue<int>("cvalue", index);
        gacha_exp = result.GetValue<int>("gacha_exp", index);
        return true;
    }
}
