namespace Game;

// What the server asks for one item and count, and when.
public sealed class stStoreInfo : IReplyRow
{
    public int itemid;
    public int effect;                  // pieces; hours for an item with a period
    public string selltype = "";
    public float price;
    public int view_type;
    public DateTime sell_start_date, sell_end_date;
    public int buy_limit_type, buy_limit_value, buy_limit_level;
    public int discount_rate;           // per cent
    public int add_gold, add_jewel;
    public int between_buy_limit;       // within the period below
    public DateTime between_buy_start, between_buy_end;
    public int day_buy_limit;
    public int market_code;             // the app market of a thing for real money

    public bool SetStoreData(WebProcessor.JSResult reply, int index)
    {
        itemid = reply.GetValue<int>("itemid", index);
        effect = reply.GetValue<int>("effect", index);
        selltype = reply.GetValue("selltype", index);
        price = reply.GetValue<float>("price", index);
        view_type = reply.GetValue<int>("view_type", index);
        buy_limit_type = reply.GetValue<int>("buy_limit_type", index);
        buy_limit_value = reply.GetValue<int>("buy_limit_value", index);
        buy_limit_level = reply.GetValue<int>("buy_limit_level", index);
        discount_rate = reply.GetValue<int>("discount_rate", index);
        add_gold = reply.GetValue<int>("add_gold", index);
        add_jewel = reply.GetValue<int>("add_jewel", index);
        between_buy_limit = reply.GetValue<int>("between_buy_limit", index);
        day_buy_limit = reply.GetValue<int>("day_buy_limit", index);
        market_code = reply.GetValue<int>("market_code", index);
        return reply.ReadDate("sell_start_date", index, ref sell_start_date)
            && reply.ReadDate("sell_end_date", index, ref sell_end_date)
            && reply.ReadDate("between_buy_start", index, ref between_buy_start)
            && reply.ReadDate("between_buy_end", index, ref between_buy_end);
    }

    bool IReplyRow.SetData(WebProcessor.JSResult result, int index) => SetStoreData(result, index);

    // An offer has no daily data, and VIP changes nothing in it: the server sends the prices that hold.
    public void SetDailyData(WebProcessor.JSResult reply, int index) { }
    public void SetVipEffect() { }
}
