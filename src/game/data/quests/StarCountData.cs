/*
 * Keeps one reply row about an act's result, with a missing or unreadable number read as 0.
 */
namespace Game;

// The player's best result in one act.
public sealed class StarCountData : IReplyRow
{
    public long usn;
    public int game_type;
    public int clear_rate;                      // stars
    public string datetime = "";
    public DateTime last_play_datetime;

    public bool SetData(WebProcessor.JSResult result, int row)
    {
        usn = result.GetValue<long>("usn", row);
        game_type = result.GetValue<int>("game_type", row);
        clear_rate = result.GetValue<int>("clear_rate", row);
        // Kept as the reply's text without parsing, so a date in an odd form does not cause the
        // row to be left out.
        datetime = result.GetValue("last_play_datetime", row);
        return true;
    }
}
