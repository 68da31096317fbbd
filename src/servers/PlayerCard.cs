namespace Servers;

/// Who a player is to the others. Without a clan its number is 0, and without a place in the ranking that.
public sealed record PlayerCard(long Usn, string Nick, int Level, int Exp, int Elo, uint Clan, string ClanName, string ClanMark,
    bool LeadsClan, int Place = 0)
{
    /// By which a client asks for his profile.
    public uint ProfileId => (uint)Usn;
}
