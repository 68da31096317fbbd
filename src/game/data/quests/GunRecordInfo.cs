namespace Game;

// What the player has done with one weapon, or one class of them.
public sealed class GunRecordInfo : IReplyRow
{
    public long usn;
    public int index;
    public string title_info = "";
    public int win, lose, kill, death, assist, headshot;

    // Deaths are not in the reply.
    public bool SetData(WebProcessor.JSResult result, int row)
    {
        usn = result.GetValue<long>("usn", row);
        index = result.GetValue<int>("index", row);
        title_info = result.GetValue("title_info", row);
        win = result.GetValue<int>("win", row);
        lose = result.GetValue<int>("lose", row);
        kill = result.GetValue<int>("kill", row);
        assist = result.GetValue<int>("assist", row);
        headshot = result.GetValue<int>("headshot", row);
        return true;
    }
}
