namespace Game;

// What the web calls change in the lobby, while it is there.
public sealed partial class WebProtocols
{
    static partial void ShowAccount()
    {
        if (LobbyUI.instance != null) LobbyUI.instance.MatchingUserInfo();
    }

    static partial void ShowMailCount(int count)
    {
        if (LobbyUI.instance != null) LobbyUI.instance.MarkMail(count > 0);
    }
}
