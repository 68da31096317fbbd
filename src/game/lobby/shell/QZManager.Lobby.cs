namespace Game;

// What the data services ask and tell the lobby, while it is there.
public sealed partial class QZManager
{
    internal static partial bool ShowsFriend() => LobbyUI.instance != null && LobbyUI.instance.isFriendPage;

    static partial void ShowRequests()
    {
        if (LobbyUI.instance != null) LobbyUI.instance.CheckNewFriend();
    }

    static partial void ShowMails()
    {
        if (PopMail.instance != null) PopMail.instance.Redraw();
        if (LobbyUI.instance != null) LobbyUI.instance.ShowGifts();
    }
}
