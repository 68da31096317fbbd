/*
 * Holds one party member and carries him to and from a packet, field by field with no names or
 * lengths to guide the reader. Write and Read must therefore keep the same order and types. Write
 * begins with the account number, while Read expects that the caller has already taken it.
 */
namespace Game;

// A member of a PvP party as the party messages carry him.
public sealed class PartyMemberInfo
{
    public long usn;
    public string nickname = "";
    public string charItemCode = "";
    public uint exp;
    public int level;                       // follows from the experience
    public uint elo_point, elo_ranking;
    public string gunItemCode = "";
    public byte gunLevel;
    public byte vip_Level;
    public byte isReady;
    public string clanName = "", clanMark = "";

    public bool IsReady() => isReady != 0;

    /// <summary>
    /// The order here is that of the message, not of the fields: isReady goes before vip_Level. The
    /// level is not sent, and Read does not work it out either.
    /// </summary>
    public void Write(Packet packet)
    {
        packet.Write(usn);
        packet.Write(nickname);
        packet.Write(charItemCode);
        packet.Write(exp);
        packet.Write(elo_point);
        packet.Write(elo_ranking);
        packet.Write(gunItemCode);
        packet.Write(gunLevel);
        packet.Write(isReady);
        packet.Write(vip_Level);
        packet.Write(clanName);
        packet.Write(clanMark);
    }

    // All but the account's number, which stands in front.
    public void Read(Packet packet)
    {
        packet.Read(out nickname);
        packet.Read(out charItemCode);
        packet.Read(out exp);
        packet.Read(out elo_point);
        packet.Read(out elo_ranking);
        packet.Read(out gunItemCode);
        packet.Read(out gunLevel);
        packet.Read(out isReady);
        packet.Read(out vip_Level);
        packet.Read(out clanName);
        packet.Read(out clanMark);
    }
}
