/*
 * Turns clicks in the friends' lists into server requests and fits the lists to the answers.
 * Chosen finds the player and gives nobody while the shared errand is busy, so such a click during
 * a request does nothing. The errand's first callback sends, and the second runs on the answer.
 * Accepting, denying, cancelling and deleting go through ChangeState; medals go through
 * _Process_AllMedal, for one friend or many. Click_Dialog starts no request and so works during
 * one.
 */
namespace Game;

// What the player does with others. An index is a place in the list that is shown, not in its order.
public sealed partial class Main_Friend
{
    const string Accepted = "N", Dropped = "F", Deleted = "D";
    const int PointsOfMedal = 20;

    // Nobody while a request runs.
    stFriendInfo? Chosen(int index) => isReporting ? null : At(ShownTab, index);

    public void Click_Request(int index)
    {
        if (Chosen(index) is { } stranger) FriendRequest.Send(errand, stranger, ShownTab, ShowRest);
    }

    // When all who were found have been asked, there are others to meet.
    void ShowRest()
    {
        if (this != null && fdata[ShownTab].Count == 0) Click_Reflash();
        else Redraw(false);
    }

    public void Click_Accept(int index) => ChangeState(index, Accepted, friend =>
    {
        if (Core.ScenePresenter is LobbyScene scene) scene._FriendAddReq(friend.usn);
        friendCatrgory[(int)FriendTab.Normal].isReflash = true;     // the lobby server tells of him only if he is on line
        Say(Text(106, friend.nick));
    });

    public void Click_Deny(int index) => ChangeState(index, Dropped);
    public void Click_CancelRequest(int index) => ChangeState(index, Dropped);

    public void Click_Delete(int index) => ChangeState(index, Deleted, friend =>
    {
        if (Core.ScenePresenter is LobbyScene scene) scene._FriendDelReq(friend.usn);
        // ChangeState clears only the tab that was shown, so the list of all friends is cleared of
        // him here.
        Remove(FriendTab.AllFriendList, friend);
    });

    // When the server agrees he leaves the list that is shown.
    void ChangeState(int index, string state, Action<stFriendInfo>? changed = null)
    {
        if (Chosen(index) is not { } friend) return;
        // Kept from the start, since the player may turn to another tab before the answer comes.
        var tab = nowTab;
        // Cleared first, so that TellFailure does not report the code of an earlier request.
        Registry.errCode_Friend = eErrorCode.SUCCESS;
        errand.Start(done => Data.ChangeFriendState(friend.usn, state, done), ok =>
        {
            if (ok)
            {
                changed?.Invoke(friend);
                Remove(tab, friend);
            }
            else FriendRequest.TellFailure(friend);
            Redraw(false);
        });
    }

    void Remove(FriendTab tab, stFriendInfo friend) => fdata[tab].RemoveAll(other => other.usn == friend.usn);

    public void Click_Medal(int index)
    {
        if (Chosen(index) is not { } friend) return;
        int sent = 0;
        Registry.errCode_Friend = eErrorCode.SUCCESS;
        // The result is read from sent, which the steps raise to 1 on success, not from the
        // errand's own flag.
        errand.Start(_ => _Process_AllMedal([friend], () => sent++), _ =>
        {
            if (sent == 0) FriendRequest.TellFailure(friend);
            else Say(Text(7086, friend.nick));
            CountMedals(sent);
        });
    }

    [Handler]
    public void Click_AllMedal()
    {
        if (isReporting || now == null) return;
        _UpdateFriendData();
        Sorting(now);
        // dataIdx holds positions in fdata in the sorted order, so the update and the sorting must
        // come before this line.
        var waiting = dataIdx[nowTab].ConvertAll(index => fdata[nowTab][index]).FindAll(MayGetMedal);
        int sent = 0;
        errand.Start(_ => _Process_AllMedal(waiting, () => sent++), _ =>
        {
            CountMedals(sent);
            if (this != null && Object.Active) Click_Reflash();
            Say(sent == 0 ? Text(104) : Text(7087, sent, sent * PointsOfMedal));
        });
    }

    [Handler] public void Click_NonAllMedal() => Refuse(107);

    /// <summary>
    /// Sends one medal at a time and waits for each answer. A refusal skips just that friend: with
    /// 5 friends and one refusal, sent runs 4 times. The player's own data is read again at the
    /// end, even if none went through.
    /// </summary>
    Steps _Process_AllMedal(List<stFriendInfo> friends, Action sent)
    {
        foreach (var friend in friends)
        {
            bool ok = false;
            yield return Wait.For(Data.SendFriendMedal(friend.usn, done => ok = done));
            if (!ok) continue;
            sent();
            (Me.GetFriend(friend.usn) ?? friend).ResetHonor();      // the list may have been read anew meanwhile
            Redraw(false);
        }
        yield return Wait.For(Data.GetUserInfo(static _ => { }));
    }

    static void CountMedals(int sent)
    {
        if (sent > 0) MissionCore.UpdateQuestInfo(new Quest_CountData(ENewCondition.Send_Medal, sent, eMissionLayer.ALL));
    }

    [Handler]
    public void Click_Search()
    {
        if (uiNickInput.Text.Length >= ShortestName) Click_SearchUser(uiNickInput.Text.Trim());
    }

    public void Click_SearchUser(string nick)
    {
        if (isReporting) return;
        Registry.errCode_Friend = eErrorCode.SUCCESS;
        errand.Start(done => Data.Search_Friend(nick, done), ok =>
        {
            isSearchUser = true;
            if (!ok) Refuse(101);
            Redraw(true);
        });
    }

    public void Click_Visit(int index)
    {
        if (Chosen(index) is not { } friend) return;
        errand.Start(done => Lobby.Meet(friend.usn, done), ok =>
        {
            if (!ok) return;
            // The page may have been closed while the visit was prepared; then the visit is ended
            // and the inventory page stays shut.
            if (this == null || !Object.Active)
            {
                Lobby.EndVisit();
                return;
            }
            bVisitFriendInfo = true;
            Lobby.ChangeQueuePage(ELobbyPage.Inventory, LobbyUI.INVALID_GATEWAY);
        });
    }

    public void Click_Dialog(int index)
    {
        if (At(nowTab, index) is not { } friend) return;
        PopUps.PopUpClick(EPopUpMenu.POP_Chat);
        // PopChat takes the name up in its Tick and then clears it, so setting it after the
        // opening is in time.
        Data.Chat_WhisperUserNick = friend.nick;
    }
}
