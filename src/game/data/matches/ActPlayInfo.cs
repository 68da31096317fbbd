namespace Game;

// How often the player may play one kind of act a day.
public sealed class ActPlayInfo : IReplyRow
{
    public int play_type;
    public int dayplaytime, buyplaytime;
    public int maxdayplaytime, maxbuyplaytime;

    public bool SetData(WebProcessor.JSResult reply, int row)
    {
        play_type = reply.GetValue<int>("play_type", row);
        dayplaytime = reply.GetValue<int>("dayplaytime", row);
        buyplaytime = reply.GetValue<int>("buyplaytime", row);
        maxdayplaytime = reply.GetValue<int>("maxdayplaytime", row);
        maxbuyplaytime = reply.GetValue<int>("maxbuyplaytime", row);
        return true;
    }
}
