namespace Game;

// The other account that a platform account already belongs to.
public sealed class stAccountInfoForAccountLink
{
    public long usn;
    public string nick = "";
    public int level;
    public eLoginType aType = eLoginType.TYPE_COUNT;    // TYPE_COUNT: none

    public void clear() => (usn, nick, level, aType) = (0, "", 0, eLoginType.TYPE_COUNT);
}
