namespace Game;

// What the first places and the leagues bring at the end of a season. Experience brings ranks only, which the first tab says
// in the ranking's window. The one of the ranked page has no tabs.
public sealed class PopRankingRewardInfo : PopUpPage
{
    const int FirstPlaceText = 9077, Places = 6, LastPrizedPlace = 10, MostJewels = 1400, JewelsLess = 100;       // each row brings less than the one above
    const float Gap = 4;

    [Stored] public Toggle[] uiTab = [];
    [Stored] public CellList uiRewardList = new();
    [Stored] public CellList? uiLeagues;         // the leagues alone, in short, the lowest first

    protected override void Created()
    {
        uiRewardList.Init();
        uiRewardList.grid.Repositioned = StackRows;
        InitUI_Reward();
        if (uiLeagues == null) return;
        uiLeagues.Init();
        uiLeagues.Fill(static grid =>
        {
            for (var tier = eRankTier.Bronze; tier <= eRankTier.Ranker; tier++)
                grid.AddRankingRewardInfoItem(tier, 0, EMoneyType.Jewel, LeagueJewels(tier));
        });
    }

    static int LeagueJewels(eRankTier tier) => MostJewels - (Places + eRankTier.Ranker - tier) * JewelsLess;

    public override void EnterPopUp()
    {
        Util.InitRadioBtnControl(uiTab, 0, false);
        int mine = MyRow, row = 0;
        foreach (var item in Rows) item.mine.Show(row++ == mine);
    }

    List<RankingRewardInfoItem> Rows => uiRewardList.lobbyGrid.Object.AllInChildren<RankingRewardInfoItem>();

    // Who has not played a ranked match has none.
    static int MyRow
    {
        get
        {
            int place = PopPvPUserInfo.PvP_MyInfo.EloRankingPVP;
            if (place < 1) return -1;
            return place <= LastPrizedPlace ? Math.Min(place, Places) - 1 : Places + eRankTier.Ranker - UIUtil.GetCurrRankTier(Me.EloPointPVP, place);
        }
    }

    // The first places have higher rows.
    void StackRows()
    {
        float top = 0, first = 0;
        foreach (var row in Rows)
        {
            if (top == 0) first = row.Height / 2;
            row.Object.LocalPosition = row.Object.LocalPosition with { Y = first - top - row.Height / 2 };
            top += row.Height + Gap;
        }
        if (uiRewardList.scrollView != null) uiRewardList.scrollView.UpdateScrollbars(true);
    }

    public void InitUI_Reward() => uiRewardList.Fill(grid =>
    {
        int jewels = MostJewels;
        for (int place = 0; place < Places; place++, jewels -= JewelsLess)
            grid.AddRankingRewardInfoItem(eRankTier.Count, FirstPlaceText + place, EMoneyType.Jewel, jewels);
        for (var tier = eRankTier.Ranker; tier >= eRankTier.Bronze; tier--)
            grid.AddRankingRewardInfoItem(tier, 0, EMoneyType.Jewel, LeagueJewels(tier));
        for (int place = 0; place < Places; place++) Rows[place].ShowPlace(place);
    });

    [Handler] public void OnClick_Close() => ClosePopUp();

    public override void ClosePopUp() => CloseItself();
}
