namespace Game;

// What the lobby server's messages ask of the pages. The pages are not there yet.
public sealed partial class LobbyUI
{
    [Stored] public MiniChatting? MiniChat;

    public LobbyPage? currentLobbyPage;         // shown now
    public bool isInitLobby { get; set; }       // ready for invitations

    public void ChangeQueuePageLockPrev(ELobbyPage page, ELobbyPage prevPage, int gateWay) { }
    public void CheckNewFriend() { }

    // From the press of the start button to the search.
    public void MultiGameLaunchingProcess() { }
    public void SingleGameLaunchingProcess() { }

    public void OnRecv_Chat_MultiParty(string nickname, string text) { }
    public void RefreshUI_MultiParty_PartyList() { }
    public void RefreshUI_MultiParty_FriendList(long usn) { }       // 0: all friends
}
