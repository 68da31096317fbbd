namespace Game;

// What the server says when the player logs in.
public sealed class LogInInfo
{
    public bool new_f;                          // the account has just been made
    public long usn;
    public DateTime today_datetime;
    public DateTime last_login_date;

    public bool SetData(WebProcessor.JSResult result)
    {
        usn = result.GetValue<long>("usn", 0);
        new_f = result.IsYes("new_f", 0);
        return result.ReadStamp("cur_datetime", 0, ref today_datetime) && result.ReadDate("last_login_date", 0, ref last_login_date);
    }
}
