/*
 * Lists clans for a player who has none: recommended ones, search results, or those he has asked
 * to join. The sources share one static list, which the requests in WebProtocols fill directly.
 * Init resets the sorting and opens the first tab; from there each request goes through Load,
 * which blanks the page, and ends in OnRecv_ClanList, which sorts and draws. Sorting by a column
 * and Remove work on the list in memory and send nothing.
 */
namespace Game;

// For a player without a clan: those that are recommended or that he finds by name, and those that he has asked to take him.
public sealed class MainClan_ListPage : Component
{
    public enum eTabType { Recommand, JoinReq, Count }
    public enum eSortBy { ClanName, Tier, JoinType, MemberCount, Count }

    const int NoneRecommendedText = 9049, NoneFoundText = 9050, NoneAskedText = 9051, AllAskedText = 26095;

    public static readonly List<ClanInfo> clanList = [];
    static readonly bool reset = Statics.OnReset(clanList.Clear);

    [Stored] public Toggle[] uiTabButton = [];
    [Stored] public SortColumns uiTopbarInfo;
    [Stored] public Listing list;
    [Stored] public TextField search;
    [Stored] public Label message, count, maxCount;

    readonly Errand errand = ClanUtil.NewErrand();

    public static MainClan_ListPage? instance => Only<MainClan_ListPage>.Live;

    public eTabType TabType { get; private set; }
    public eSortBy CurrentSortType => (eSortBy)uiTopbarInfo.Current;

    protected override void Created() => Only<MainClan_ListPage>.Offer(this);

    public void Init()
    {
        maxCount.Text = GLOBAL.CLAN.MAX_JOINREQ_CLAN_COUNT.ToString();
        // Stands before the tab is opened, because the answer is sorted by the column chosen here.
        uiTopbarInfo.Reset((int)eSortBy.Tier);
        OnClick_Tab((int)eTabType.Recommand);
    }

    [Handler]
    public void OnClick_Tab(int n)
    {
        // Count is no tab, so it is turned away along with negative numbers.
        if (n is < 0 or >= (int)eTabType.Count) return;
        TabType = (eTabType)n;
        Util.InitRadioBtnControl(uiTabButton, n, false);
        if (TabType == eTabType.Recommand) OnSend_RecommandClanList();
        else OnSend_JoinClanList();
    }

    [Handler] public void OnClick_Refresh() => OnSend_RecommandClanList();
    [Handler] public void OnClick_Search() => OnSend_SearchClanList();

    [Handler]
    public void OnClick_CreateClan()
    {
        PopClan_ChangeMark.IsCreationMode = true;
        PopUps.PopUpClick(EPopUpMenu.PopClan_Change_Mark);
    }

    public void OnSend_RecommandClanList()
    {
        // The recommendations replace any search results, so the old search word must not stay
        // above them.
        search.Text = "";
        Load(Protocols.GetClanRecommandList, NoneRecommendedText);
    }

    public void OnSend_JoinClanList() => Load(Protocols.GetClanJoinList, NoneAskedText);

    public void OnSend_SearchClanList()
    {
        // An empty fault means that the word may be searched for; otherwise the fault itself is
        // the text shown and no request is sent.
        string word = search.Text, fault = ClanUtil.VerifyClanName(word);
        if (fault != "") Refuse(fault);
        else Load(done => Protocols.GetClanSearchList(word, done), NoneFoundText);
    }

    void Load(Func<WebProtocols.OnProtocolComplete, Steps> request, int emptyText)
    {
        // The request empties the list too, but only once its steps run. Emptying it here lets
        // RefreshUI show no rows and a count of 0 at once.
        clanList.Clear();
        RefreshUI();
        ShowMessage(false, "");
        errand.Start(request(ok => OnRecv_ClanList(ok, Text(emptyText))));
    }

    public void OnRecv_ClanList(bool bSuccess, string errMsg)
    {
        // Sorted before drawing, since RefreshUI shows the clans in list order and picks the
        // suggested one by it.
        if (bSuccess) SortList(CurrentSortType);
        RefreshUI();
        ShowMessage(clanList.Count == 0, errMsg);
    }

    public void ShowMessage(bool bShow, string errMsg) => (list.empty.Active, message.Text) = (bShow, errMsg);

    // The player has asked that clan, or has taken his request back.
    public void Remove(uint clid)
    {
        clanList.RemoveAll(clan => clan.clid == clid);
        RefreshUI();
        // On the first tab an empty list now means that he has asked the clans shown, not that
        // none were found.
        ShowMessage(clanList.Count == 0, Text(TabType == eTabType.JoinReq ? NoneAskedText : AllAskedText));
    }

    public void RefreshUI()
    {
        count.Text = clanList.Count.ToString();
        RefreshUI_ClanList(clanList);
    }

    public void RefreshUI_ClanList(List<ClanInfo> clans)
    {
        bool asked = TabType == eTabType.JoinReq;
        // Suggests the first clan in the present order that he can join at once. If there is none,
        // or on the tab of his requests, next is null and no row is marked.
        var next = asked ? null : clans.Find(static clan => clan.joinType == (int)eClanJoinType.Free && ClanUtil.CheckEnableJoin(clan.joinRank, clan.joinType));
        list.Show(clans, (ClanItem cell, ClanInfo clan) => cell.SetItem(clan, asked, clan == next));
    }

    [Handler]
    public void OnClick_SortMember(int index)
    {
        // When Press returns false the order stays as it is, and nothing is drawn again.
        if (!uiTopbarInfo.Press(index)) return;
        SortList(CurrentSortType);
        RefreshUI();
    }

    public void SortList(eSortBy sortBy)
    {
        var name = uiTopbarInfo.Alphabet<ClanInfo>(eSortBy.ClanName, clan => clan.clanName);
        var tier = uiTopbarInfo.Largest<ClanInfo>(eSortBy.Tier, clan => clan.season_AidPoint);
        var terms = uiTopbarInfo.Smallest<ClanInfo>(eSortBy.JoinType, clan => clan.joinType);
        var members = uiTopbarInfo.Largest<ClanInfo>(eSortBy.MemberCount, clan => clan.memberCount);
        // Later keys settle ties. By Tier, two clans with 500 points each are ordered by
        // memberCount, and if that is equal too, by name.
        SortColumns.Sort(clanList, sortBy switch
        {
            eSortBy.ClanName => [name],
            eSortBy.Tier => [tier, members, name],
            eSortBy.JoinType => [terms, members, name],
            eSortBy.MemberCount => [members, tier, name],
            _ => [],
        });
    }
}
