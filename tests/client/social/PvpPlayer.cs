using Game;

namespace WholeClient.Tests;

/// A player who knows his way about the pages round a match.
public abstract class PvpPlayer : PlayerOnServers
{
    protected static MultiPvP Page => MultiPvP.instance!;
    protected static ELobbyPage Here => LobbyUI.instance == null ? ELobbyPage.None : LobbyUI.instance.GetCurrentPage();

    protected static bool Shows(EPopUpMenu pop) => GlobalUI.instance!.IsShow(pop);

    protected void Arrive(string name = "Abc")
    {
        Visit(name);
        client.Until(() => LobbyScene.IsLobbyServerConnected);
        ClearTable();
    }

    /// From the lobby's first page by a card of the modes.
    protected void Choose(string card)
    {
        if (Here == ELobbyPage.MainLobby) Press("Play/PvP");
        else LobbyUI.instance!.OpenPage(ELobbyPage.MultiMode);
        Press(card);
        ClearTable();
    }

    protected void Settle() => client.Until(() => !Shows(EPopUpMenu.POP_Stop) && !Shows(EPopUpMenu.POP_AlphaStop));
}
