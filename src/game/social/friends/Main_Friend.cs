/*
 * Runs the friends page from opening to closing. A tab's toggle calls UpdateTab, Choose makes that
 * tab the current one, and UpdateData reads its list if that is due. Redraw runs before the
 * request and again after it: it rebuilds the order, then ReflashCategory sorts it and draws the
 * tab. The lists belong to Me and change elsewhere too, and such a change shows only after a
 * redraw. While isReporting is true no other list is read and the current tab stays.
 */
using System.Numerics;

namespace Game;

// The page of friends: a tab for each list of the account. The page owns only the order in which they are shown.
public sealed partial class Main_Friend : LobbyPage
{
    public const int MAX_FRIENDLIST_CNT = 50, MAX_ACCEPTLIST_CNT = 20, MAX_REQUESTLIST_CNT = 20, MAX_DELETE_CNT = 10;
    const int ShortestName = 2, ShortList = 3, Stamina = 5601;
    static readonly TimeSpan reflashSec = TimeSpan.FromSeconds(10), One_hour = TimeSpan.FromHours(1), almostADay = new(23, 59, 59);

    public static Main_Friend? Instance => Only<Main_Friend>.Live;

    [Stored] public FriendCategory[] friendCatrgory = [];       // by FriendTab
    [Stored] public TextField uiNickInput;
    [Stored] public ItemTip objTooltip;
    [Stored] public UITooltipEx objstamina;
    [Stored] public bool isDrawTrace, bisFB_Sync;

    public FriendCategory? now;
    public bool isSearchUser;           // the tab of recommendations shows whom a search has found
    public bool bVisitFriendInfo;       // the page was left for a visit, and is to be found as it was
    /// <summary>
    /// True while a tab's newcomers are drawn as new. ReflashCategory sets it on an alarm, and
    /// ClearNewMark drops it when the tab is left or read again, or the page is closed.
    /// </summary>
    public readonly bool[] newMarkTab = new bool[(int)FriendTab.Count];

    readonly Errand errand = new();
    Toggle[] toggles = [];
    DateTime reflashTime;
    bool bActive;                       // the stamina's tip is shown

    public bool isReporting => errand.Busy;
    public FriendTab nowTab => now?.tab ?? FriendTab.None;
    public Dictionary<FriendTab, List<stFriendInfo>> fdata => Me.friendData;

    FriendTab ShownTab => isSearchUser ? FriendTab.SearchUser : nowTab;
    stFriendSubPage FriendsPage => friendCatrgory[(int)FriendTab.Normal].subPage[1];

    // Lists are read anew behind the page's back: who keeps a player for a while finds his place again by this. -1 when he has gone.
    public int IndexOf(long usn) => fdata.TryGetValue(ShownTab, out var list) ? list.FindIndex(friend => friend.usn == usn) : -1;

    /// <summary>
    /// The cast turns -1 into 4294967295, so one comparison refuses both a negative index and one
    /// past the end.
    /// </summary>
    stFriendInfo? At(FriendTab tab, int index) =>
        fdata.TryGetValue(tab, out var list) && (uint)index < (uint)list.Count ? list[index] : null;

    protected override void Created()
    {
        Only<Main_Friend>.Offer(this);
        toggles = Array.ConvertAll(friendCatrgory, category => category.bt_Toggle);
        foreach (var category in friendCatrgory) category.InitCategory(this);
    }

    public override void EnterPage()
    {
        base.EnterPage();
        // While his friends are being asked for.
        foreach (var picture in friendCatrgory[(int)FriendTab.Normal].objRoom!.AllInChildren<Sprite>(true)) picture.PaintAhead();
        pageOpen = true;
        // ClosePage shows the character again; the two calls belong together.
        Lobby.SetVisibleLobbyCharacter(false);
        // After a visit the tab that was open is picked again, otherwise the first one.
        Util.InitRadioBtnControl(toggles, bVisitFriendInfo ? (int)nowTab : 0, false);
        ChangeInput();
        CheckNewAlarmFriend();
        // Old marks go first; UpdatePage then sets the current tab's again if its alarm still
        // stands.
        Array.Clear(newMarkTab);
        UpdatePage();
        objTooltip.Object.Active = false;
    }

    public override void ClosePage()
    {
        // A visit keeps the lists, the marks and the typed name. Leaving for good drops
        // isInitReport, so that next time each list is read afresh.
        if (!bVisitFriendInfo)
        {
            ClearNewMark(nowTab);
            foreach (var category in friendCatrgory) category.isInitReport = false;
            uiNickInput.Text = "";
            Lobby.CheckNewFriend();
        }
        Lobby.SetVisibleLobbyCharacter(true);
        base.ClosePage();
    }

    public override void UpdatePage() => Redraw(false);

    public void UpdateOnlineFriend()
    {
        if (now == null) return;
        CheckNewAlarmFriend();
        UpdatePage();
    }

    [Handler] public void Btn_Close() => Lobby.ChangePrevPage();
    [Handler] public void Click_FindFriends() => toggles[(int)FriendTab.LikeFriend].Value = true;

    // Every tab's toggle tells of its change, also the one that goes off.
    [Handler]
    public void UpdateTab(EPageGateWay gateway)
    {
        var category = friendCatrgory[(int)gateway];
        if (!category.bt_Toggle.Value) return;
        // On the way back from a visit the tab is already the current one, and Choose would end a
        // search and return to the first part, so the flag is only used up. During a read the old
        // tab is switched back on, so that the current tab remains the one that awaits the reply.
        if (bVisitFriendInfo) bVisitFriendInfo = false;
        else if (isReporting && now != null) now.bt_Toggle.Value = true;
        else Choose(category);
    }

    void Choose(FriendCategory category)
    {
        isSearchUser = false;
        // Must come before the next line changes nowTab, since the marks to clear are those of the
        // tab being left.
        ClearNewMark(nowTab);
        now = category;
        // The first part is chosen before UpdateData, whose redraw reaches only the parts that are
        // visible.
        category.ChooseFirstSubPage();
        ResetReflashTime();
        UpdateData(category.tab);
    }

    [Handler]
    public void Toggle_SubPage(Toggle toggle, EPageGateWay subPage)
    {
        if (toggle.Value) Click_SubPage(subPage);
    }

    public void Click_SubPage(EPageGateWay subPage)
    {
        if (now == null || (uint)subPage >= (uint)now.subPage.Length) return;
        now.iCurrentSubPage = subPage;
        now.SetSubPage(subPage);
        now.UpdateSubPage(true);
    }

    /// <summary>
    /// The flag makes UpdateData read a list that it already has. Pressed during a read, the button
    /// starts no second one, because UpdateData returns at once.
    /// </summary>
    [Handler]
    public void Click_Reflash()
    {
        if (now == null) return;
        (now.isReflash, isSearchUser) = (true, false);
        ClearNewMark(nowTab);
        UpdateData(nowTab);
    }

    // A list is read once a visit; recommendations every time, and the messenger's friends come with the others.
    public void UpdateData(FriendTab type)
    {
        if (isReporting || now is not { } category) return;
        ChangeInput();
        bool isDue = type != FriendTab.Kakao && (!category.isInitReport || category.isReflash);
        // Cleared and drawn with isLoading set, the tab shows neither old rows nor the empty
        // notice during the wait.
        if (isDue) fdata[type].Clear();
        category.isLoading = isDue;
        Redraw(true);
        if (!isDue) return;
        bool recommended = type == FriendTab.LikeFriend;
        // The reply settles the category it was asked for. isInitReport becomes true only for a
        // successful read that is not of recommendations, so after a failure the next choice of
        // the tab asks again.
        errand.Start(done => recommended ? Data.Get_Recommand_List(Me.Level, done) : Data.FriendList(type, done), ok =>
        {
            (category.isInitReport, category.isReflash, category.isLoading) = (ok && !recommended, false, false);
            if (ok && type == FriendTab.AnswerList) Registry.MarkRequests(fdata[type]);
            Redraw(true);
        });
    }

    // Requests outlive the page.
    void Redraw(bool fromTop)
    {
        if (this == null) return;
        _UpdateFriendData();
        ReflashCategory(fromTop);
    }

    public void ReflashCategory(bool isInit)
    {
        if (now == null) return;
        // Has to come before UpdateSubPage, as DrawItems looks at this flag to decide whether
        // newcomers are marked.
        if (Registry.IsAlarmNewFriend(nowTab)) newMarkTab[(int)nowTab] = true;
        if (nowTab == FriendTab.Normal) Data.UpdateOnlineFriend();
        Sorting(now);
        int count = fdata[nowTab].Count;
        switch (nowTab)
        {
            case FriendTab.Normal: ShowFriends(now, count); break;
            case FriendTab.LikeFriend when isInit: uiNickInput.Text = ""; break;
            case FriendTab.AnswerList: now.uiFriendCount.Show($"{count} / {MAX_ACCEPTLIST_CNT}"); break;
            case FriendTab.RequestList: now.uiFriendCount.Show($"{count} / {MAX_REQUESTLIST_CNT}"); break;
            case FriendTab.Kakao:
                // The part must be made visible before UpdateSubPage, which would pass it over.
                now.SetSubPage(now.iCurrentSubPage);
                now.uiFriendCount.Show(Text(25034, count));
                break;
        }
        // With 3 friends the hint is shown, with 4 it is not.
        now.objRoom.Show(!now.isLoading && count <= ShortList);
        now.UpdateSubPage(isInit);
    }

    void ShowFriends(FriendCategory friends, int count)
    {
        // During a read the list's part is shown though it has no rows yet, so that the part for a
        // player without friends does not flash up.
        bool hasList = count > 0 || friends.isLoading;
        (friends.subPage[0].pageObj.Active, FriendsPage.pageObj.Active) = (!hasList, hasList);
        friends.objFriendCount.Show(hasList);
        friends.objFriendOrder.Show(hasList);
        friends.uiFriendCount.Show($"{count} / {MAX_FRIENDLIST_CNT}");
        ShowAllMedalButton();
    }

    /// <summary>
    /// One friend who may get a medal is enough for the button; with none its grey twin is shown.
    /// </summary>
    void ShowAllMedalButton() => FriendsPage.registObj.ShowOnly(fdata[FriendTab.Normal].Exists(MayGetMedal) ? 0 : 1);

    /// <summary>
    /// A name of one character still shows the object at 1; from two characters on it is the one at
    /// 0.
    /// </summary>
    [Handler]
    public void ChangeInput() =>
        friendCatrgory[(int)FriendTab.LikeFriend].subPage[0].registObj.ShowOnly(uiNickInput.Text.Length >= ShortestName ? 0 : 1);

    public void CheckNewAlarmFriend()
    {
        foreach (var category in friendCatrgory) category.objNewMark.Active = Registry.IsAlarmNewFriend(category.tab);
        // Newcomers in the other tabs light their own marks but do not set this flag.
        Registry.bIsAddFriend = Registry.IsAlarmNewFriend(FriendTab.AnswerList);
    }

    // Only a tab that the player has seen loses its mark.
    public void ClearNewMark(FriendTab tab)
    {
        // Requests count as seen whether or not the tab bears a mark, so this stands before the
        // test that returns.
        if (tab == FriendTab.AnswerList) Registry.SeeRequests(fdata[tab]);
        if (tab >= FriendTab.Count || !newMarkTab[(int)tab]) return;
        Registry.ClearAddFriend(tab);
        newMarkTab[(int)tab] = friendCatrgory[(int)tab].objNewMark.Active = false;
    }

    /// <summary>
    /// honor_give_datetime is the first moment at which the friend may get a medal. That moment
    /// itself counts, by the server's clock.
    /// </summary>
    static bool MayGetMedal(stFriendInfo friend) => friend.honor_give_datetime <= GameRegistry.ServerNow;

    public bool IsPossibleSendMedal(FriendTab tab, int index) => At(tab, index) is { } friend && MayGetMedal(friend);
    public bool IsPossibleSendMedal(int index) => IsPossibleSendMedal(nowTab, index);

    // A full day would read as "00:00".
    public string GetSendMedalTime(int index)
    {
        if (nowTab is not (FriendTab.Normal or FriendTab.Kakao) || At(nowTab, index) is not { } friend) return "";
        // With 59 minutes and 30 seconds left the text is "59:30", in minutes and seconds; with 5
        // hours and 20 minutes it is "05:20", in hours and minutes. A moment already past is
        // raised to zero and reads "00:00", and 24 hours are cut to 23:59:59 and read "23:59".
        long ticks = (friend.honor_give_datetime - GameRegistry.ServerNow).Ticks;
        var left = new TimeSpan(Math.Clamp(ticks, 0, almostADay.Ticks));
        return left.ToString(left < One_hour ? @"mm\:ss" : @"hh\:mm");
    }

    void ResetReflashTime() => reflashTime = Clock.Local + reflashSec;

    protected override void Tick()
    {
        if (objstamina.NeedsTip(ref bActive)) ToolTip(GameFactory.Find<ovItemInfo>(Stamina)!, objstamina.TipPlace, bActive);
        if (Clock.Local < reflashTime) return;
        // Set before the tab is tested, so the ten seconds run on whichever tab is open. On the
        // friends' tab the cells then rewrite their times without a redraw of the list, and the
        // medal button follows as waits run out.
        ResetReflashTime();
        if (nowTab != FriendTab.Normal || !FriendsPage.pageObj.Active) return;
        foreach (var cell in FriendsPage.scrollview!.GetItems<FriendItem>()) cell.UpdateTime();
        ShowAllMedalButton();
    }

    public void ToolTip(ovItemInfo item, Vector3 position, bool press) => objTooltip.Show(item, position, press);

    /// <summary>
    /// With bisFB_Sync off the account is to be linked first, which only a LobbyScene can start;
    /// under another scene the button does nothing.
    /// </summary>
    [Handler]
    public void Btn_FacebookLogin()
    {
        if (bisFB_Sync) Platform.Facebook_AppInvite();
        else if (Core.ScenePresenter is LobbyScene scene) scene.AccountLink(eLoginType.TYPE_FACEBOOK);
    }

    // The messenger sends no invitations from here, and nothing follows their reward.
    public void Click_KakaoInviteReward(int index) { }
    public void Click_KakaoInviteGuide() { }
    public void Update_KakaoRecommandList() { }
    public void SetPluginUI() { }
}
