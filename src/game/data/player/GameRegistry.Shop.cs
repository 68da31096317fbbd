/*
 * Answers how often a shop item was bought, from the records in dailyBuyInfo, and holds the hot
 * times. The first record with the item's id decides, and an item without a record counts as 0.
 */
namespace Game;

public sealed partial class GameRegistry
{
    public readonly List<stDailyBuyInfo> dailyBuyInfo = [];
    public readonly List<stHotTime> hotTimeList = [];
    public readonly Dictionary<EHotTimeType, bool> isHotTimeList = [];          // which kinds run

    public stDailyBuyInfo? GetBuyingInfo(int itemid) => dailyBuyInfo.Find(info => info.itemId == itemid);

    // What was bought on an earlier day counts no more.
    public int GetDailyBuyingItemCount(int itemid)
    {
        if (GetBuyingInfo(itemid) is not { } info) return 0;
        var now = nowTime;
        // Calendar parts are compared, not hours: bought on the 3rd at 23:59, the item counts 0
        // again on the 4th at 00:00.
        if (now.Year > info.upt_datetime.Year || now.Month > info.upt_datetime.Month) return 0;
        return now.Day > info.upt_datetime.Day ? 0 : info.day_buy_count;
    }

    public int GetBetweenBuyingItemCount(int itemid, DateTime resetDate) => GetBuyingInfo(itemid)?.between_buy_count ?? 0;
}
