/*
 * Runs a ranking window with one tab for experience and one for ranked points. Each opening or
 * accepted tab press starts UpdateRankingList, which empties the rows, fetches the player's own
 * figures, then the best hundred, then their clans, and draws QZManager.rankingTop100_List. A
 * waiting window stays up meanwhile and keeps tab presses out. The player's own row is taken from
 * that list, or built from local data when he is not in it.
 */
namespace Game;

// The hundred best by experience or by the points of ranked matches, and the player's own row below them.
public sealed class PopRanking : PopUpPage
{
    const int NoRankingText = 690, RankedTab = 1;

    public static PopRanking? instance => Only<PopRanking>.Live;

    [Stored] public Label message;
    [Stored] public Listing uiRankingList;
    [Stored] public RankingItem myRankingItem;
    [Stored] public Toggle[] uiTab = [];

    public RankingUserInfo? myRankingUserInfo;
    public int TabIndex;

    bool isLoading;

    public bool IsRankMatch => TabIndex == RankedTab;

    static List<RankingUserInfo> Best => QZManager.rankingTop100_List;

    protected override void Created()
    {
        Only<PopRanking>.Offer(this);
        // This row belongs to the window and not to the list, whose cells get their Init in
        // ShowRows.
        myRankingItem.Init();
    }

    public void Init() { }

    public override void EnterPopUp() => Open(0);

    [Handler]
    public void OnClick_Tab(int tabIndex)
    {
        // The pattern covers both tabs before the && applies, so neither starts another load while
        // the waiting window is up.
        if (tabIndex is 0 or RankedTab && !PopUps.IsShow(EPopUpMenu.POP_AlphaStop)) Open(tabIndex);
    }

    void Open(int tab)
    {
        TabIndex = tab;
        Util.InitRadioBtnControl(uiTab, tab, false);
        Run(UpdateRankingList());
    }

    public Steps UpdateRankingList()
    {
        // Must be emptied before the next call, whose ??= would otherwise keep the row of the tab
        // shown before.
        myRankingUserInfo = null;
        RefreshUI_MyInfo();
        ShowRows([]);
        ShowMessage(false, "");
        ShowWaiting(true);
        // Starts as false, so a request that never reports back counts as failed and the next ones
        // are skipped.
        bool ok = false;
        yield return Wait.For(Data.Get_PvPUserInfo(Me.USN, done => ok = done));
        if (ok) yield return Wait.For(Protocols.GetPvP_RankingTop100(IsRankMatch, done => ok = done));
        Log.Write($"랭킹조회{ok}");
        // The clans only add to the rows, so their result is ignored.
        if (ok) yield return Wait.For(Protocols.GetClanSimpleInfos_ForRankingTop100(static _ => { }));
        ShowWaiting(false);
        RefreshUI();
        ShowMessage(Best.Count == 0, Text(NoRankingText));
    }

    /// <summary>
    /// isLoading remembers that this window put the waiting window up, so Deactivated can call this
    /// at any time without closing one that it did not open.
    /// </summary>
    void ShowWaiting(bool waiting)
    {
        if (waiting) PopUps.PopUpClick(EPopUpMenu.POP_AlphaStop);
        else if (isLoading && GlobalUI.instance != null) PopUps.PopUpClose(EPopUpMenu.POP_AlphaStop);
        isLoading = waiting;
    }

    // The list's task ends with the window.
    protected override void Deactivated() => ShowWaiting(false);

    public void ShowMessage(bool bShow, string errMsg) => (uiRankingList.empty.Active, message.Text) = (bShow, errMsg);

    public void RefreshUI()
    {
        RefreshUI_Ranking();
        RefreshUI_MyInfo();
    }

    public void RefreshUI_Ranking()
    {
        ShowRows(Best);
        // A row from the list carries the place and so wins over the one built locally, which
        // stays when the list does not name him.
        myRankingUserInfo = Best.Find(row => row.bMyInfo) ?? myRankingUserInfo;
    }

    void ShowRows(List<RankingUserInfo> rows) => uiRankingList.Show(rows, (RankingItem cell, RankingUserInfo row) =>
    {
        cell.Init();
        cell.SetItem(row, IsRankMatch);
    });

    public void RefreshUI_MyInfo() => myRankingItem.SetItem(myRankingUserInfo ??= GetMyRankingUserInfo(), IsRankMatch);

    // For a player whom the list does not name.
    public RankingUserInfo GetMyRankingUserInfo()
    {
        // No ranking is set here; RankingItem writes a dash for a place below 1.
        var me = Util.GetMyPartyMemberInfo();
        return new()
        {
            bMyInfo = true,
            usn = Me.USN,
            nickname = Me.NickName,
            level = Me.Level,
            exp = Me.UserEXP,
            elo_point = Me.EloPointPVP,
            characterIndex = Util.GetFactoryIndexFromItemCode(me.charItemCode),
            clanName = me.clanName,
            clanMark = me.clanMark,
        };
    }

    [Handler] public void OnClick_RewardInfo() => PopUps.PopUpClick(EPopUpMenu.POP_RankingRewardInfo);
    [Handler] public void OnClick_Close() => ClosePopUp();

    public override void ClosePopUp() => CloseItself();
}
