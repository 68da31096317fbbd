/*
 * Draws one player of the friends' page and passes clicks on to Main_Friend, whose instance must
 * exist for that. SetItem stores the player, his index and the style before UpdateTime, which
 * reads them to set the login state and the buttons. Drawing uses the stored index, but clicks
 * look up the place again by usn, so that they still mean the same player after the list has
 * changed. UpdateTime can be called again by itself to refresh the cell.
 */
namespace Game;

// Another player in a list of the friends' page, with the buttons that belong to that list.
public sealed class FriendItem : Component
{
    public enum eFriendItemStyle
    {
        None = 0,
        FriendStyle = 1,
        RecommandStyle = 2,
        ConsentStyle = 3,
        RequestStyle = 4,
        KakaoFriendStyle = 5,
        KakaoInviteMissionStyle = 6,
        KakaoInviteStyle = 7,
    }

    // The buttons of one style; of the two that are named, one stands in the other's place.
    [Stored]
    public sealed class stFriendItemButton
    {
        public eFriendItemStyle style;
        public SceneObject StyleObj;
        public SceneObject? objPossible, objDone;
    }

    const int MostDays = 30;

    [Stored] public PlayerLine line;
    [Stored] public SceneObject uiNewMark, objDialog, objOnline;
    [Stored] public Label uiLoginState, uiTimer;
    [Stored] public stFriendItemButton[] uiButtonStyle = [];

    public stFriendInfo item = new();
    /// <summary>
    /// His place in the list when the cell was drawn; used for drawing only.
    /// </summary>
    public int index;
    public eFriendItemStyle buttonStyle;

    static Main_Friend Page => Main_Friend.Instance!;

    // His place now: the list may have been read anew since the cell was drawn.
    int Place => Page.IndexOf(item.usn);

    public void SetItem(stFriendInfo item, int index, FriendTab tab, eFriendItemStyle style, bool isNew)
    {
        (this.item, this.index, buttonStyle) = (item, index, style);
        line.Show(item);
        uiNewMark.Active = isNew;
        objDialog.Active = tab is FriendTab.Normal or FriendTab.Kakao;
        UpdateTime();
    }

    public void UpdateTime()
    {
        uiLoginState.Text = item.isOnline ? Text(606) : Absence(GameRegistry.ServerNow - item.last_login_date);
        (uiLoginState.Color, objOnline.Active) = (item.isOnline ? Theme.Leaf : Theme.Mist, item.isOnline);
        SelectButtonType(buttonStyle);
    }

    /// <summary>
    /// Fractions are cut off, not rounded: 90 minutes give 1 hour, 47 hours give 1 day, and 45 days
    /// are held at 30. A time below one minute, even a negative one, gives the first text.
    /// </summary>
    public static string Absence(TimeSpan time) =>
        time.TotalMinutes < 1 ? Text(611, 1)
        : time.TotalHours < 1 ? time.Minutes + Text(7032)
        : time.TotalDays < 1 ? time.Hours + Text(7031)
        : Math.Min(time.Days, MostDays) + Text(7030);

    void SelectButtonType(eFriendItemStyle style)
    {
        // The friend and recommended styles show one of the two buttons. Other styles, and the
        // player himself among the recommended, get neither.
        var (possible, done) = style switch
        {
            eFriendItemStyle.FriendStyle => Either(Page.IsPossibleSendMedal(index)),
            eFriendItemStyle.RecommandStyle when item.usn != Me.USN => Either(!UIUtil.IsFriendStateForUser(item.usn, true, true)),
            _ => (false, false),
        };
        foreach (var buttons in uiButtonStyle)
        {
            buttons.StyleObj.Active = buttons.style == style;
            buttons.objPossible.Show(possible);
            buttons.objDone.Show(done);
        }
        if (style == eFriendItemStyle.FriendStyle) uiTimer.Text = Page.GetSendMedalTime(index);

        static (bool, bool) Either(bool first) => (first, !first);
    }

    [Handler] public void Click_Medal() => Page.Click_Medal(Place);
    [Handler] public void Click_Visit() => Page.Click_Visit(Place);
    [Handler] public void Click_Request() => Page.Click_Request(Place);
    [Handler] public void Click_Deny() => Page.Click_Deny(Place);
    [Handler] public void Click_Dialog() => Page.Click_Dialog(Place);

    [Handler]
    public void Click_Accept()
    {
        Page.Click_Accept(Place);
        Page.Click_Reflash();
    }

    // The cell may show somebody else by the time of the answer.
    [Handler]
    public void Click_Delete()
    {
        long usn = item.usn;
        // The question names the deletions left, then the limit.
        string question = Text(7094, item.nick, Main_Friend.MAX_DELETE_CNT - Me.del_cnt, Main_Friend.MAX_DELETE_CNT);
        PopUps.PopUpClick(EPopUpMenu.POP_MessageStep, () => Page.Click_Delete(Page.IndexOf(usn)), question);
        PopMessageStep.About(Topic.Of(26060, UIUtil.GetCharIcon(item.itemcode, "Slot"), isLoss: true));
    }

    [Handler]
    public void Click_Cancle()
    {
        // A request that has left the list while its player is now a friend was accepted; there is
        // nothing to cancel, so the player is told that instead.
        bool acceptedMeanwhile = Place < 0 && Me.friendData[FriendTab.Normal].Exists(friend => friend.usn == item.usn);
        if (acceptedMeanwhile) UIUtil.CheckFriendErrorCode((int)eErrorCode.ERR_EXIST_FRIEND_LIST, item.nick);
        else Page.Click_CancelRequest(Place);
    }
}
