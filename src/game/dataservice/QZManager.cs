namespace Game;

// Brings and changes the player's data: the one service that the screens ask. A request is a task that the screen starts;
// its web calls run on this service, so that they end properly when the screen goes away.
public sealed partial class QZManager : Presenter, IInitializer
{
    public delegate void OnWebNetworkComplete(bool isSuccess);

    WebProtocols _protocol;

    public void Initialize() => _protocol = Protocols;

    public GameServerIP GameServerInfo => gameserverIP;
    public void SetGameServerIP(GameServerIP data) => gameserverIP = data;

    public void SetUsnID(long usn) => Me.USN = usn;
    public void SetLogInID(string id) => Me.Account = id;
    public void SetNickName(string nick)
    {
        foreach (var player in Registry.GetAllLobbyPlayers().Values) player.NickName = nick;        // any of them may become the master
    }

    public ELobbyPage GetCurrentPage() => currentPage;
    public void SetCurrentPage(ELobbyPage page) => currentPage = page;

    public int iSeason_number => SeasonInfo?.season_no ?? 0;

    public void PauseProtocol() => isPauseWebProtocol = true;
    public void ResumeProtocol() => isPauseWebProtocol = false;
    public void StartWebProtocol() => bProtocolEnd = false;
    public bool GetWebProtocol() => bProtocolEnd;
}
