using System.Linq;

namespace Game;

// Asking somebody for his friendship, from whichever screen shows him.
public static class FriendRequest
{
    // The one whom the lobby visits, as a list of the player names him.
    public static stFriendInfo? Visited => Me.friendData.GetValueOrDefault(Registry.selectTab)?.ElementAtOrDefault(Registry.selectIndex);

    public static bool IsPossible(stFriendInfo? other) =>
        other != null && other.usn != Me.USN && !UIUtil.IsExistFriendData(Me.friendData, other.usn);

    // He leaves the list in which he was found. `then` follows however it went.
    public static void Send(Errand errand, stFriendInfo stranger, FriendTab foundIn, Action then)
    {
        if (errand.Busy) return;
        Registry.errCode_Friend = eErrorCode.SUCCESS;
        errand.Start(done => Data.AddFriend(stranger.usn, stranger.platformtype == "K", done), ok =>
        {
            if (ok)
            {
                Say(Text(9020, UIUtil.BBColor(stranger.nick, GLOBAL.UI.BB_NICKNAME)));
                Me.friendData[foundIn].RemoveAll(other => other.usn == stranger.usn);
            }
            else TellFailure(stranger);
            then();
        });
    }

    public static void TellFailure(stFriendInfo other) => UIUtil.CheckFriendErrorCode((int)Registry.errCode_Friend, other.nick);
}
