/*
 * Reads a season's number and dates from a reply row.
 */
namespace Game;

// A season of the PvP ranking.
public sealed class SeasonInfo : IReplyRow
{
    public int season_no;
    public DateTime startDate, endDate;

    public bool SetData(WebProcessor.JSResult result, int row)
    {
        season_no = result.GetValue<int>("season_no", row);
        // An unreadable start date ends the reading, so endDate is left untouched.
        return result.ReadStamp("startdate", row, ref startDate) && result.ReadStamp("enddate", row, ref endDate);
    }
}
