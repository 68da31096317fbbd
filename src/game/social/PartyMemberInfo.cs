namespace Game;

// A member of a PvP party as the party messages carry him.
public sealed class PartyMemberInfo
{
    public long usn;
    public string nickname = "";
    public string charItemCode = "";
    public uint exp;
    public int level;
    public uint elo_point, elo_ranking;
    public string gunItemCode = "";
    public byte gunLevel;
    public byte vip_Level;
    public byte isReady;
    public string clanName = "", clanMark = "";

    public bool IsReady() => isReady != 0;
}
