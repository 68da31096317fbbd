/*
 * Asks the server about friends, remembers who is on line, and loads another player's state for a
 * visit. Simple requests go through Ask; those that change something else as well use InTurn to
 * reload it afterwards. The on-line numbers live in a list of their own and reach the friend
 * entries when UpdateOnlineFriend runs. Get_FriendInfo starts with the user's data, because the
 * search for a stranger needs the nickname from it.
 */
namespace Game;

// The player's friends, who of them is on line, and whom he visits.
public sealed partial class QZManager
{
    public Steps FriendList(FriendTab state, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.GetFriendList(Me.USN, state, done), onComplete);

    // Nobody is his own friend. The request then stands in the list of those sent.
    public Steps AddFriend(long funs, bool is_kakao, OnWebNetworkComplete onComplete) => funs == Me.USN ? Refuse(onComplete)
        : InTurn(onComplete, [done => _protocol.AddFriend(Me.USN, funs, is_kakao, done),
            Anyway(done => _protocol.GetFriendList(Me.USN, FriendTab.RequestList, done))]);

    // To end a friendship costs something.
    public Steps ChangeFriendState(long funs, string state, OnWebNetworkComplete onComplete) => funs == Me.USN ? Refuse(onComplete)
        : InTurn(onComplete,
            [done => _protocol.ChangeFriendState(Me.USN, funs, state, done), .. state.Contains('D') ? (Step[])[Profile] : []]);

    public Steps SendFriendMedal(long f_usn, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.Send_Friend_Medal(Me.USN, f_usn, done), onComplete);
    public Steps Search_Friend(string unickName, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.Search_Friend(Me.USN, unickName, done), onComplete);
    public Steps Get_Recommand_List(int level, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.Get_RecommandList(Me.USN, level, done), onComplete);
    public Steps SaveFacebookFriend(string list, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.Save_Facebook_Friend(Me.USN, list, done), onComplete);
    public Steps FaceTokenToUSN(string facebooktoken, OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.FaceToken_To_USN(facebooktoken, done), onComplete);

    // The platforms have nothing to tell here; the log-in asks all the same.
    public Steps GetPlatformFriendInfo(OnWebNetworkComplete onComplete) => Say(true, done => onComplete(done));

    // Marks those who wait for an answer.
    public Steps Check_AcceptFriend(OnWebNetworkComplete onComplete) =>
        Ask(done => _protocol.GetFriendList(Me.USN, FriendTab.AnswerList, ok =>
        {
            // The marks are set before done is called, so the caller already finds them. After a
            // failure the earlier marks stay.
            if (ok)
            {
                Registry.MarkRequests(Me.friendData[FriendTab.AnswerList]);
                ShowRequests();
            }
            done(ok);
        }), onComplete);

    static partial void ShowRequests();

    public void AddOnlineFriendUSN(long usn)
    {
        // Each number is held once, so a single Remove is enough to take a friend off line.
        if (!isOnlineFriend(usn)) _onlineFriendUSN_List.Add(usn);
    }

    public void DeleteOnlineFriendUSN(long usn) => _onlineFriendUSN_List.Remove(usn);
    public void ClearOnlineFriendUSN() => _onlineFriendUSN_List.Clear();
    public bool isOnlineFriend(long usn) => _onlineFriendUSN_List.Contains(usn);

    public void UpdateOnlineFriend()
    {
        // Writes false as well as true, so friends who have left lose their mark. Changes to the
        // list do not show on the entries until this runs.
        foreach (var friend in Me.friendData[FriendTab.AllFriendList]) friend.SetOnline(isOnlineFriend(friend.usn));
    }

    // The lists that name the player.
    public FriendTab[] GetFriendState(long usn)
    {
        var tabs = new List<FriendTab>();
        // Relies on the order of the enum: the tabs from Normal up to, but not including, Count
        // are searched. A player can stand in several, and one in none gives an empty array.
        for (var tab = FriendTab.Normal; tab < FriendTab.Count; tab++)
            if (Me.friendData[tab].Exists(friend => friend.usn == usn)) tabs.Add(tab);
        return [.. tabs];
    }

    // All of another player's state, into the records of the one who is visited. A stranger is first searched by his name.
    public Steps Get_FriendInfo(long usn, OnWebNetworkComplete onComplete) => InTurn(onComplete,
    [
        done => _protocol.GetFriendUserInfo(usn, done),
        done => UIUtil.SetVisitData(Me.friendData, usn) ? Say(true, done)
            : _protocol.Search_Friend(Me.USN, Registry.FriendUser.NickName, ok => done(ok && IsAmongFound(usn))),
        done =>
        {
            // Old records are cleared when their own step comes, right before the request for new
            // ones. If an earlier step fails, they are left as they were.
            Registry.ClearALLFriendLobbyPlayers();
            return _protocol.GetFriendCharacterInfo(usn, done);
        },
        Anyway(done =>
        {
            // Anyway wraps this step, so a failed inventory request does not keep the equipment
            // and weapons from being fetched.
            Registry.FriendUser.Clear(InvenDataClearType.Clear_ItemInven);
            return _protocol.GetFriendInvenInfo(usn, done);
        }),
        done => _protocol.GetFriendEquipInfo(usn, done),
        done =>
        {
            Registry.FriendUser.Clear(InvenDataClearType.Clear_WeaponInven);
            return _protocol.GetFriendWeaponInfo(usn, done);
        },
    ]);

    /// <summary>
    /// Has a side effect: it selects the found player in the search tab, with index -1 when the
    /// number is not among the results. The caller tests ok first, so a failed search leaves the
    /// selection alone.
    /// </summary>
    static bool IsAmongFound(long usn)
    {
        (Registry.selectTab, Registry.selectIndex) =
            (FriendTab.SearchUser, Me.friendData[FriendTab.SearchUser].FindIndex(player => player.usn == usn));
        return Registry.selectIndex >= 0;
    }
}
