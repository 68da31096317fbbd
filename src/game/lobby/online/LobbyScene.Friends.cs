/*
 * Keeps the list of friends who are online, held in Data, in step with the lobby server. After the
 * log-in the friends' numbers go out in batches; the answers add those who are online, and an
 * offline notice or a deletion takes one out through Forget. Both ways end in Data.CheckFriend,
 * while ReflashOnlineFriend redraws the friend pages.
 */
using static Game.WYUSER_LOBBYSERVER_PROTOCOL;

namespace Game;

// Which friends are on line.
public sealed partial class LobbyScene
{
    void _FriendOnlineInfo_Req(List<stFriendInfo> friends)
    {
        // The batches of one log-in all go out before any answer is handled, so clearing for each
        // of them loses nothing.
        Data.ClearOnlineFriendUSN();
        var packet = Line.GetPacketForSend();
        packet.Write((byte)friends.Count);
        foreach (var friend in friends) packet.Write(friend.usn);
        Line.SendPacket((ushort)WY_FRIEND_LIST_REQ);
    }

    void _FriendOnline_Ack(Packet packet)
    {
        packet.Read(out byte count);
        for (int i = 0; i < count && packet.IsRemainData(); i++)
        {
            packet.Read(out long usn);
            Data.AddOnlineFriendUSN(usn);
        }
        Data.CheckFriend(false);
    }

    void _FriendOffline_Ack(Packet packet)
    {
        packet.Read(out long usn);
        Forget(usn, FriendTab.AllFriendList, false);
    }

    void Forget(long usn, FriendTab tab, bool isDeleted)
    {
        // Someone who is not in the given tab changes nothing.
        if (!Me.friendData[tab].Exists(friend => friend.usn == usn)) return;
        Data.DeleteOnlineFriendUSN(usn);
        Data.CheckFriend(isDeleted);
    }

    public void _FriendAddReq(long friendUSN) => NetUtil.OnSendPacket((ushort)WY_FRIEND_ADD_REQ, friendUSN);

    public void _FriendDelReq(long friendUSN)
    {
        NetUtil.OnSendPacket((ushort)WY_FRIEND_DEL_REQ, friendUSN);
        Forget(friendUSN, FriendTab.Normal, true);
    }

    // Shows them anew on the pages that show friends.
    public void ReflashOnlineFriend()
    {
        var (lobby, page) = (LobbyUI.instance, Main_Friend.Instance);
        if (Core.ScenePresenter != this || lobby == null || page == null || lobby.currentLobbyPage == null) return;
        if (lobby.currentLobbyPage.pageName is ELobbyPage.MainFriend or ELobbyPage.MainFriendInfo) page.UpdateOnlineFriend();
    }
}
