/*
 * Makes the first page created reachable through instance; a later one takes over only once first
 * equals null, as after a reset.
 */
namespace Game;

// The page from which matches begin.
public sealed partial class MultiPvP : LobbyPage
{
    static MultiPvP? first;
    static readonly bool reset = Statics.OnReset(() => first = null);
    public static MultiPvP? instance => first == null ? null : first;

    [Stored] public PVPBotDeathMatchTab PvpBotDeathMatch;

    protected override void Created()
    {
        if (first == null) first = this;
    }
}
