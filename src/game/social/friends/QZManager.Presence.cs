using System.Linq;

namespace Game;

// Friends who come and go. One who is on line and no friend yet has just become one.
public sealed partial class QZManager
{
    static readonly FriendTab[] friendTabs = [FriendTab.Normal, FriendTab.Kakao, FriendTab.AllFriendList];

    public void CheckFriend(bool isDeleteFriend)
    {
        var newcomers = _onlineFriendUSN_List.FindAll(usn => !GetFriendState(usn).Intersect(friendTabs).Any());
        if (newcomers.Count == 0)
        {
            UpdateFriendUI();
            return;
        }
        Run(FriendList(FriendTab.Normal, _ =>
        {
            if (!isDeleteFriend) Welcome(newcomers.FindAll(usn => Me.GetFriend(usn) != null));
            UpdateFriendUI();
        }));
    }

    // They are marked as new, and stand in no list of requests or strangers any more.
    static void Welcome(List<long> friends)
    {
        if (friends.Count == 0) return;
        Registry.bIsAddFriend = true;
        foreach (var tab in (ReadOnlySpan<FriendTab>)[FriendTab.Normal, FriendTab.Kakao])
        {
            Registry.ClearAddFriend(tab);
            Registry.addFriendList[tab].AddRange(friends.FindAll(usn => Me.friendData[tab].Exists(friend => friend.usn == usn)));
        }
        foreach (var (tab, list) in Me.friendData)
            if (!friendTabs.Contains(tab)) list.RemoveAll(friend => friends.Contains(friend.usn));
    }

    public void UpdateFriendUI()
    {
        UpdateOnlineFriend();
        if (Core.ScenePresenter is not LobbyScene scene) return;
        var lobby = LobbyUI.instance;
        if (lobby != null)
        {
            lobby.CheckNewFriend();
            lobby.RefreshUI_MultiParty_FriendList(Multi_FriendInviteTab.Nobody);
        }
        scene.ReflashOnlineFriend();
    }
}
