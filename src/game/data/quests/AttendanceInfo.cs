namespace Game;

// One day of an attendance calendar.
public sealed class AttendanceInfo : IReplyRow
{
    public int user_level;
    public int attendance_count;                // the day, from 1
    public string give_itemcode = "";
    public int give_count;
    public int attended;                        // 1: the player was there
    public char end_f = 'N';                    // 'N': the day's reward is still to be paid
    public DateTime startdate, enddate;

    public bool SetData(WebProcessor.JSResult result, int row)
    {
        user_level = result.GetValue<int>("user_level", row);
        attendance_count = result.GetValue<int>("attendance_count", row);
        give_itemcode = result.GetValue("give_itemcode", row);
        give_count = result.GetValue<int>("give_count", row);
        attended = result.GetValue<int>("attended", row);
        end_f = result.GetValue<char>("end_f", row);
        return (!result.ContainsKey("startdate", row) || result.ReadDate("startdate", row, ref startdate))
            && (!result.ContainsKey("enddate", row) || result.ReadDate("enddate", row, ref enddate));
    }
}
