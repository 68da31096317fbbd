namespace Game;

// What the first places and the leagues bring at the end of a season. Experience brings ranks only, which the first tab says
// in the ranking's window. The one of the ranked page has no tabs.
public sealed class PopRankingRewardInfo : PopUpPage
{
    const int FirstPlaceText = 9077, Places = 6, MostJewels = 1400, JewelsLess = 100;       // each row brings less than the one above

    [Stored] public Toggle[] uiTab = [];
    [Stored] public CellList uiRewardList = new();
    [Stored] public CellList? uiLeagues;         // the leagues alone, in short, the lowest first

    protected override void Created()
    {
        uiRewardList.Init();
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

    public override void EnterPopUp() => Util.InitRadioBtnControl(uiTab, 0, false);

    public void InitUI_Reward() => uiRewardList.Fill(grid =>
    {
        int jewels = MostJewels;
        for (int place = 0; place < Places; place++, jewels -= JewelsLess)
            grid.AddRankingRewardInfoItem(eRankTier.Count, FirstPlaceText + place, EMoneyType.Jewel, jewels);
        for (var tier = eRankTier.Ranker; tier >= eRankTier.Bronze; tier--)
            grid.AddRankingRewardInfoItem(tier, 0, EMoneyType.Jewel, LeagueJewels(tier));
    });

    [Handler] public void OnClick_Close() => ClosePopUp();

    public override void ClosePopUp() => CloseItself();
}
