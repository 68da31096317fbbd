/*
 * Holds one owned item, filled from a reply row, with its dates kept both as text and as parsed
 * times. SetData stops at the first bad column, and the fields before it are already changed by
 * then.
 */
using System.Globalization;

namespace Game;

// An owned item.
public sealed class ItemInven : IReplyRow
{
    public long isn;
    public string itemCode = "";
    public int factoryIndex;                    // the number in the code: the item's key in its table
    public string startDate = "";
    public DateTime startdate_datetime;
    public string endDate = "";                 // empty: kept for good
    public DateTime endDate_dateTime;
    public int use_cnt;
    public DateTime daily_effect_date;

    public bool SetData(WebProcessor.JSResult result, int index)
    {
        isn = result.GetValue<long>("isn", index);
        itemCode = result.GetValue("itemcode", index);
        // Skips the first two characters and reads the rest as a number: two letters followed by
        // 205 give 205. At least three characters are needed, or no digit would be left.
        if (itemCode.Length < 3 || !int.TryParse(itemCode.AsSpan(2), NumberStyles.Integer, CultureInfo.InvariantCulture, out factoryIndex))
            return WebProcessor.JSResult.Unreadable("itemcode");
        startDate = result.GetValue("startdate", index);
        // A start date is required, while an empty end date has a meaning of its own and is not
        // refused here.
        if (startDate.Length == 0) return WebProcessor.JSResult.Unreadable("startdate");
        if (!result.ReadStamp("startdate", index, ref startdate_datetime)) return false;
        endDate = result.GetValue("enddate", index);
        if (!result.ReadStamp("enddate", index, ref endDate_dateTime)) return false;
        use_cnt = result.GetValue<int>("use_cnt", index);
        // The column is optional: without it the row still succeeds and the field keeps its value.
        return !result.ContainsKey("daily_effect_date", index) || result.ReadDate("daily_effect_date", index, ref daily_effect_date);
    }

    public ItemInven Clone() => (ItemInven)MemberwiseClone();
}
