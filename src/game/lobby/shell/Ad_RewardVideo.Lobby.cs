/*
 * Refreshes the lobby's user info and page if a lobby exists, and presents a reward through
 * Pop_SingleGetWnd.
 */
namespace Game;

public sealed partial class Ad_RewardVideo
{
    static partial void RefreshLobby()
    {
        var lobby = LobbyUI.instance;
        if (lobby == null) return;
        lobby.MatchingUserInfo();
        lobby.UpdatePage();
    }

    static partial void ShowReward(int heading, string itemcode, int count) => Pop_SingleGetWnd.PresentOne(heading, itemcode, count);
}
