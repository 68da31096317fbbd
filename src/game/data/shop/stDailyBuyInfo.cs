namespace Game;

// How often the player has bought an item, today and in its period.
public sealed class stDailyBuyInfo : IReplyRow
{
    public long usn;
    public int itemId;
    public int day_buy_limit;
    public int day_buy_count;           // on the day of the date below
    public DateTime upt_datetime;
    public int between_buy_count;

    public bool SetData(WebProcessor.JSResult reply, int index)
    {
        usn = reply.GetValue<long>("usn", index);
        itemId = reply.GetValue<int>("itemid", index);
        day_buy_limit = reply.GetValue<int>("day_buy_limit", index);
        day_buy_count = reply.GetValue<int>("day_buy_count", index);
        between_buy_count = reply.GetValue<int>("between_buy_count", index);
        return reply.ReadDate("upt_datetime", index, ref upt_datetime);
    }
}
