namespace Game;

// A window about one other player, member or applicant. Anybody may ask him to be a friend, or look at his equipment.
public abstract class ClanPlayerMenu : ClanPopUp
{
    const int NoVisitText = 9021;

    public bool IsMyFriend => UIUtil.IsFriendStateForUser(Target.Usn, true, false);

    protected abstract (long Usn, string Nickname) Target { get; }

    // The window in which he was chosen.
    protected abstract EPopUpMenu ChosenIn { get; }

    [Handler] public void OnClick_FriendInvite() => OnSend_FriendInvite();

    public void OnSend_FriendInvite()
    {
        var (usn, nickname) = Target;
        if (!IsMyFriend)
        {
            FriendRequest.Send(errand, usn, nickname, false, _ => ClosePopUp());
            return;
        }
        ClosePopUp();
        UIUtil.CheckFriendErrorCode((int)eErrorCode.ERR_EXIST_FRIEND_LIST, nickname);
    }

    public void OnSend_VisitUser()
    {
        var (usn, nickname) = Target;
        errand.Start(done => Lobby.Meet(usn, done), ok =>
        {
            ClosePopUp();
            if (ok) ShowVisited();
            else Refuse(Text(NoVisitText, ClanUtil.Highlight(nickname)));
        });
    }

    void ShowVisited()
    {
        PopUps.PopUpClose(ChosenIn);
        Lobby.ChangeQueuePageLockPrev(ELobbyPage.Inventory, ELobbyPage.MainClan, 0);
    }
}
