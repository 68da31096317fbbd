namespace Game;

// The lobby page that an object of a template stands for.
public sealed class PageEnum : Component
{
    [Stored] public ELobbyPage targetPage = ELobbyPage.None;
    [Stored] public int gateWay;
}
