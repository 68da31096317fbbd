namespace Game;

// The page from which matches begin.
public sealed partial class MultiPvP : LobbyPage
{
    public static MultiPvP? instance => Only<MultiPvP>.Live;

    [Stored] public PVPBotDeathMatchTab PvpBotDeathMatch;

    protected override void Created()
    {
        Only<MultiPvP>.Offer(this);
    }
}
