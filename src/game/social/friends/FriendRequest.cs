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
    public static void Send(Errand errand, stFriendInfo stranger, FriendTab foundIn, Action then) =>
        Send(errand, stranger.usn, stranger.nick, stranger.platformtype == "K", ok =>
        {
            if (ok) Me.friendData[foundIn].RemoveAll(other => other.usn == stranger.usn);
            then();
        });

    // Says how it went; `read` follows when the player has read that.
    public static void Send(Errand errand, long usn, string nickname, bool byMessenger, Action<bool> then,
        PopUpPage.ProcessAction? read = null)
    {
        if (errand.Busy) return;
        Registry.errCode_Friend = eErrorCode.SUCCESS;
        errand.Start(done => Data.AddFriend(usn, byMessenger, done), ok =>
        {
            then(ok);
            if (ok) PopUps.PopUpClick(EPopUpMenu.POP_Message, read, Text(9020, UIUtil.BBColor(nickname, GLOBAL.UI.BB_NICKNAME)));
            else UIUtil.CheckFriendErrorCode((int)Registry.errCode_Friend, nickname, read);
        });
    }

    public static void TellFailure(stFriendInfo other) => UIUtil.CheckFriendErrorCode((int)Registry.errCode_Friend, other.nick);
}
