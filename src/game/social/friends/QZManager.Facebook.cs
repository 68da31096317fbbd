/*
 * Fills the Facebook list in two rounds of requests: the friends' ids are turned into account
 * numbers, gathered in Registry.convertUSN, and then each account's name and experience are
 * fetched. The caller hears of it only after Find has ended and an open friends page has been
 * redrawn.
 */
namespace Game;

public sealed partial class QZManager
{
    // Finds the accounts of the player's friends on the other service, and lists them with their names.
    public Steps GetFaceTokenListToUSN(OnWebNetworkComplete onComplete)
    {
        bool ok = false;
        yield return Run(Find());
        onComplete(ok);

        Steps Find()
        {
            var popups = GlobalUI.instance;
            if (popups != null) popups.PopUpClick(EPopUpMenu.POP_Stop);
            Registry.convertUSN.Clear();
            foreach (var friend in Platform.FacebookFriends)
                yield return Wait.For(_protocol.FaceToken_To_USN(friend.id, done => ok = done));
            var list = Me.friendData[FriendTab.Facebook];
            list.Clear();
            foreach (long usn in Registry.convertUSN)
            {
                // Registry.FriendUser holds one user, so the requests go one after another and
                // each answer is copied before the next.
                yield return Wait.For(_protocol.GetFriendUserInfo(usn, done => ok = done));
                if (ok) list.Add(new() { nick = Registry.FriendUser.NickName, exp = Registry.FriendUser.UserEXP });
            }
            if (popups != null) popups.PopUpClose(EPopUpMenu.POP_Stop);
            var (lobby, friends) = (LobbyUI.instance, Main_Friend.Instance);
            bool isShown = lobby != null && lobby.GetCurrentPage() is ELobbyPage.MainFriend or ELobbyPage.MainFriendInfo;
            // The list has changed, so an open page must rebuild its order.
            if (isShown && friends != null && friends.nowTab != FriendTab.None) friends.UpdatePage();
        }
    }
}
