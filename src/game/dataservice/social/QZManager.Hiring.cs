/*
 * Builds the list of friends the player can hire, loads the chosen friend for the next match, and
 * asks the server for hirings and mercenaries. GetHireList loads the friends once, runs
 * GetGuestUser and sorts with _HireFriendSorting. The guest lives in Registry.guestNick:
 * GetGuestUser fills it, and RetainFriend empties it and moves the name to prevGuestNick. The two
 * mercenary requests are step lists that share AfterHiring.
 */
namespace Game;

// Friends who fight for the player in his next match, and mercenaries of his own.
public sealed partial class QZManager
{
    static readonly TimeSpan rest = TimeSpan.FromHours(8);      // before a friend can be hired again

    // All friends, and one guest who is none yet.
    public Steps GetHireList(OnWebNetworkComplete onComplete)
    {
        bool ok = true;
        // The friend list is asked for only until one request succeeds. A failure leaves
        // isInitFriend false, so the next call tries again.
        if (!isInitFriend)
        {
            yield return Run(_protocol.GetFriendList(Me.USN, FriendTab.Normal, done => ok = isInitFriend = done));
            if (!ok)
            {
                onComplete(false);
                yield break;
            }
        }
        // The result is ignored because the friends can be listed without a guest.
        yield return Wait.For(GetGuestUser(Ignore));
        var friends = Me.friendData;
        Registry.hireList.Clear();
        Registry.hireList.AddRange(friends[FriendTab.AllFriendList]);
        // The test for an empty name is needed because Contains("") is true for every nick, which
        // would add the first suggested player.
        if (Registry.guestNick != "" && friends[FriendTab.LikeFriend].Find(player => player.nick.Contains(Registry.guestNick)) is { } guest)
            Registry.hireList.Add(guest);
        Registry.SelectHireFriendState(eFriendHireState.None, -1);
        Registry.hireList.Sort(_HireFriendSorting);
        onComplete(true);
    }

    // The guest stays until he is hired or becomes a friend. The one hired last is passed over once.
    public Steps GetGuestUser(OnWebNetworkComplete onComplete)
    {
        bool ok = true;
        var friends = Me.friendData;
        // A guest who has become a friend would stand in the hire list twice, so his name is
        // dropped and a new guest is sought.
        if (friends[FriendTab.AllFriendList].Exists(friend => friend.nick == Registry.guestNick)) Registry.guestNick = "";
        if (Registry.guestNick == "")
        {
            yield return Run(_protocol.Get_RecommandList(Me.USN, GetLevelFromExp(EExpType.User, Me.UserEXP), done => ok = done));
            var players = friends[FriendTab.LikeFriend];
            // If the last guest is not among the players suggested now, his name is kept and he is
            // passed over at a later search.
            int previous = players.FindIndex(player => player.nick == Registry.prevGuestNick);
            if (previous >= 0)
            {
                players.RemoveAt(previous);
                Registry.prevGuestNick = "";
            }
            players.Sort(_HireFriendSorting);
            if (players.Count > 0) Registry.guestNick = players[0].nick;
            else ok = false;
        }
        onComplete(ok);
    }

    // Who rests stands last, the one who is ready soonest first; then the stronger.
    public static int _HireFriendSorting(stFriendInfo a, stFriendInfo b)
    {
        if (a.usn == b.usn) return 0;
        bool rests = a.hireState == eFriendHireState.Timer, otherRests = b.hireState == eFriendHireState.Timer;
        // False sorts before true, so a ready friend with 300 fire points stands before a resting
        // one with 900. The later comparisons swap a and b to put the higher points first.
        int order = rests.CompareTo(otherRests);
        if (order == 0 && rests) order = a.hire_datetime.CompareTo(b.hire_datetime);
        if (order == 0) order = b.fire_point.CompareTo(a.fire_point);
        return order != 0 ? order : b.defence_point.CompareTo(a.defence_point);
    }

    // Loads the friend for the next match. He counts as hired only with all that he needs there.
    public Steps __GetEmployFriendInfo(long usn, string nickName, OnWebNetworkComplete onComplete)
    {
        // Without a yield in this method, the resets run at the call itself, before the returned
        // steps do. The flag is set again only in the last step, after the four requests.
        Registry.IsEmployFriend = false;
        Registry.EmployFriend_isn = Registry.FriendUser.lSelectedCharacterISN = 0;
        Registry.FriendUser.Clear(InvenDataClearType.Clear_All);
        Registry.ClearFriendLobbyPlayers();
        return InTurn(onComplete,
        [
            done => _protocol.GetEmployCharacterInfo(usn, done), done => _protocol.GetFriendUserInfo(usn, done),
            done => _protocol.GetFriendEquipInfo(usn, done), done => _protocol.Get_Friend_WeaponInfo(usn, done),
            done =>
            {
                (Registry.IsEmployFriend, Registry.EmployFriend_nickName, Registry.EmployFriend_Usn) = (true, nickName, usn);
                return Say(true, done);
            },
        ]);
    }

    public void GetEmployFriendInfo(long usn, string nickName) => Run(__GetEmployFriendInfo(usn, nickName, Ignore));
    public Steps _GetEmployFriendInfo(long usn, string nickName, int dindex, OnWebNetworkComplete onComplete) =>
        __GetEmployFriendInfo(usn, nickName, onComplete);

    public Steps RetainFriend(long f_usn, OnWebNetworkComplete onComplete) => Ask(done => _protocol.Retain_Friend(Me.USN, f_usn, ok =>
    {
        if (ok)
        {
            // The nick compared here is the one that __GetEmployFriendInfo stored, so that load
            // has to come first. The right side is read before anything is assigned, so
            // prevGuestNick gets the name before guestNick is emptied.
            if (Registry.EmployFriend_nickName.Contains(Registry.guestNick))
                (Registry.prevGuestNick, Registry.isRetainGuest, Registry.guestNick) = (Registry.guestNick, Registry.guestNick != "", "");
            // The field holds the end of the rest, not its start: hired at 10:00 gives 18:00. The
            // sorting relies on this.
            if (Me.FindFriend(f_usn) is { } friend) friend.hire_datetime = Registry.nowTime + rest;
        }
        done(ok);
    }), onComplete);

    public Steps RequestMercenaryByPost(long mail_box_seq, OnWebNetworkComplete onComplete) => InTurn(onComplete,
    [
        Logged(nameof(RequestMercenaryByPost), "GetMailResult", done => _protocol.GetMailResult(Me.USN, mail_box_seq, done)),
        done => Say(GetGachaItemInfo(0) != null, done),
        .. AfterHiring(nameof(RequestMercenaryByPost)),
        Anyway(Equipment),
    ]);

    /// <summary>
    /// What is bought comes from iBuyItemId and iBuyItemCnt, which must be set before the steps
    /// run. A reply without an item counts as a failure.
    /// </summary>
    public Steps RequestBuyMercenary(OnWebNetworkComplete onComplete) => InTurn(onComplete,
    [
        Logged(nameof(RequestBuyMercenary), "GetBuyItemInfo",
            done => _protocol.GetBuyItemInfo(Me.USN, iBuyItemId, iBuyItemCnt, (ok, item) => done(ok && item != null))),
        .. AfterHiring(nameof(RequestBuyMercenary)),
        Logged(nameof(RequestBuyMercenary), "GetUserInfo", Profile),
        Anyway(Equipment),
    ]);

    Step[] AfterHiring(string request) =>
    [
        Anyway(Logged(request, "GetCharacterInfo", Characters)),
        Logged(request, "GetWeaponInfo", Weapons),
        Anyway(Logged(request, "GetInvenInfo", Items)),
    ];
}
