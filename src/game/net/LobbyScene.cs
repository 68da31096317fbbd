namespace Game;

// Runs the lobby and its connection.
public sealed partial class LobbyScene : BaseScene
{
    // Joins the lobby server anew; false when that fails.
    public bool ConnectLobbyServer_Req() => false;

    // Asks for the account to be deleted.
    public void DropOut() { }

    public void Logout() { }

    // Goes on with the linked account, or forgets that it was offered.
    public void AccountLoadForAccountLink(bool isLoad) { }
}
