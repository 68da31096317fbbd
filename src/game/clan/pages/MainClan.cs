namespace Game;

// The page of the player's clan.
public sealed partial class MainClan : LobbyPage
{
    public static MainClan? instance => Only<MainClan>.Live;

    protected override void Created()
    {
        Only<MainClan>.Offer(this);
    }

    public static readonly ClanInfo visitClan = new();       // whose page the player is looking at; without an id his own
    public void OnEndVisit() => visitClan.Init();

    public void OnJoinClan(bool bBroadcast) { }
    public void RefreshUI_Simple() { }
    public void OnClick_Close() { }
    public void OnRecv_Chat(string nickname, string msg) { }
    public void OnRecv_SystemMessage(string message) { }
    public void ClearChattingMessage() { }
}
