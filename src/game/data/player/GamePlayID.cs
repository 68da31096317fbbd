namespace Game;

// The server's number for one play; the result goes back with it.
public sealed class GamePlayID : IReplyRow
{
    public long usn { get; set; }
    public int gameplay_id { get; set; }
    public int play_type { get; set; }

    public bool SetData(WebProcessor.JSResult result, int row)
    {
        usn = result.GetValue<long>("usn", row);
        gameplay_id = result.GetValue<int>("gameplay_id", row);
        play_type = result.GetValue<int>("play_type", row);
        return true;
    }

    public GamePlayID Clone() => (GamePlayID)MemberwiseClone();
}
