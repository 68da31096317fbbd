namespace Game;

// What the lobby server's messages ask of the pages for matches and parties. These pages are not there yet.
public sealed partial class LobbyUI
{
    // From the press of the start button to the search.
    public void MultiGameLaunchingProcess() { }
    public void SingleGameLaunchingProcess() { }

    public void OnRecv_Chat_MultiParty(string nickname, string text) { }
    public void Clear_Chat_MultiParty() { }
    public void RefreshUI_MultiParty() { }
    public void RefreshUI_MultiParty_PartyList() { }
    public void RefreshUI_MultiParty_FriendList(long usn) { }       // 0: all friends
}
