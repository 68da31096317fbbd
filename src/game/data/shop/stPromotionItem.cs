namespace Game;

// An offer that shows itself after a match or in the shop. Intervals in minutes.
public sealed class stPromotionItem : IReplyRow
{
    public int itemid;
    public int view_interval_time, view_interval_time_buy;
    public int view_limit_jewel;        // only for players with fewer
    public int view_rate;               // per cent
    public int view_type;               // 1 after a victory, 2 after a defeat, 5 in the shop
    public string image_url = "";
    public string pName = "";
    public bool valid_f;

    public bool SetData(WebProcessor.JSResult result, int row)
    {
        itemid = result.GetValue<int>("itemid", row);
        view_interval_time = result.GetValue<int>("view_interval_time", row);
        view_interval_time_buy = result.GetValue<int>("view_interval_time_buy", row);
        view_limit_jewel = result.GetValue<int>("view_limit_jewel", row);
        view_rate = result.GetValue<int>("view_rate", row);
        view_type = result.GetValue<int>("view_type", row);
        image_url = result.GetValue("image_url", row);
        if (result.ContainsKey("name", row)) pName = result.GetValue("name", row);
        if (result.GetValue("valid_f", row) is { Length: > 0 } valid) valid_f = valid is "Y" or "y";
        return true;
    }
}
