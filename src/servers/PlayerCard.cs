namespace Servers;

/// Who a player is to the others. Without a clan its number is 0.
public sealed record PlayerCard(long Usn, string Nick, int Level, int Exp, int Elo, uint Clan, string ClanName, string ClanMark,
    bool LeadsClan)
{
    /// By which a client asks for his profile.
    public uint ProfileId => (uint)Usn;
}
