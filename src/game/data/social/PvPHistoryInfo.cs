/*
 * Takes one row of a web reply as four counts, overwriting what was there, and reports success
 * whatever the row holds.
 */
namespace Game;

public sealed class PvPHistoryInfo : IReplyRow
{
    public int win_count, lose_count, kill_count, death_count;

    public bool SetData(WebProcessor.JSResult result, int row)
    {
        win_count = result.GetValue<int>("win_count", row);
        lose_count = result.GetValue<int>("lose_count", row);
        kill_count = result.GetValue<int>("kill_count", row);
        death_count = result.GetValue<int>("death_count", row);
        return true;
    }
}
