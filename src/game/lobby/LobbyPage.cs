namespace Game;

// A page of the lobby.
public abstract partial class LobbyPage : Component
{
    [Stored] public ELobbyPage pageName = ELobbyPage.None;
}
