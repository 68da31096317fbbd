namespace Game;

// The other account that belongs to a log-in which the player wanted to link.
public sealed class stAccountInfoForAccountLink
{
    public long usn;
    public string nick = "";
    public int level;
    public eLoginType aType = eLoginType.TYPE_COUNT;

    public void clear()
    {
        usn = 0;
        nick = "";
        level = 0;
        aType = eLoginType.TYPE_COUNT;
    }
}
