/*
 * Ranks clans for the period chosen by tab and counts down to the end of the week or season. A tab
 * press sets clanRankingType and starts an errand that empties the shared clanRankingList, asks
 * for the player's own ranking, then for the list, and redraws. Tick renews only the countdown,
 * once a second.
 */
namespace Game;

// The best clans of a week or a season, with the player's own above them.
public sealed class PopClan_RankInfo : ClanPopUp
{
    const int Days = 9060, Hours = 9061, Minutes = 9062;

    public static readonly List<ClanInfo> clanRankingList = [];
    /// <summary>
    /// Must stand below clanRankingList: static fields are initialised from top to bottom, and the
    /// delegate needs the list to exist.
    /// </summary>
    static readonly bool reset = Statics.OnReset(clanRankingList.Clear);

    [Stored] public Toggle[] uiTopbarButton = [];
    [Stored] public ClanRankItem myClanRankItem;
    [Stored] public Listing list;
    [Stored] public SceneObject countdown;
    [Stored] public Label timeLeft;

    public eClanRankingType clanRankingType = eClanRankingType.Weekly;

    float updateTime;

    public static PopClan_RankInfo? instance => Only<PopClan_RankInfo>.Live;

    bool IsSeason => clanRankingType is eClanRankingType.Season or eClanRankingType.PreSeason;

    protected override void Created() => Only<PopClan_RankInfo>.Offer(this);

    public override void EnterPopUp()
    {
        Util.InitRadioBtnControl(uiTopbarButton, 0, false);
        OnClick_Tab((int)eClanRankingType.Weekly);
    }

    [Handler]
    public void OnClick_Tab(int n)
    {
        if (n is < (int)eClanRankingType.Weekly or > (int)eClanRankingType.PreSeason) return;
        clanRankingType = (eClanRankingType)n;
        OnSend_ClanRankingList();
    }

    [Handler] public void OnClick_RewardInfo() => PopUps.PopUpClick(EPopUpMenu.PopClan_RankingRewardInfo);

    public void OnSend_ClanRankingList() => errand.Start(_OnSend_RankingList());

    Steps _OnSend_RankingList()
    {
        clanRankingList.Clear();
        RefreshUI();
        // Follows the redraw with an emptied list, so that the notice for an empty list stays
        // hidden while the answers are awaited.
        ShowMessage(false);
        yield return Wait.For(Protocols.GetMyClanRanking(clanRankingType, _ => { }));
        yield return Wait.For(Protocols.GetClanRanking(clanRankingType, _ => { }));
        RefreshUI();
    }

    public void ShowMessage(bool bShow) => list.empty.Active = bShow;

    public void RefreshUI()
    {
        RefreshUI_BasicInfo();
        RefreshUI_ClanRankingList(clanRankingList);
    }

    public void RefreshUI_ClanRankingList(List<ClanInfo> clans)
    {
        // The player's own row is hidden while the list is empty, so also during loading.
        myClanRankItem.Object.Active = clans.Count > 0 && ClanUtil.HasClan();
        myClanRankItem.SetItem(Clan, IsSeason);
        list.Show(clans, (ClanRankItem cell, ClanInfo clan) => cell.SetItem(clan, IsSeason));
    }

    public void RefreshUI_BasicInfo()
    {
        countdown.Active = clanRankingType is eClanRankingType.Weekly or eClanRankingType.Season;
        if (countdown.Active) timeLeft.Text = Remaining((IsSeason ? Mine.nextClanSeasonDate : NextMonday(Clock.Local)) - Clock.Local);
    }

    /// <summary>
    /// Gives midnight at the start of the coming Monday. Sunday is 0 in DayOfWeek and needs its own
    /// case; Wednesday is 3, so 8 - 3 = 5 days on. A Monday gives 7, never the same day.
    /// </summary>
    public static DateTime NextMonday(DateTime now) => now.Date.AddDays(now.DayOfWeek == DayOfWeek.Sunday ? 1 : 8 - (int)now.DayOfWeek);

    /// <summary>
    /// A span of 26 hours and 5 minutes reads as 1 day, 2 hours, 5 minutes; a date already past
    /// reads as 0 minutes.
    /// </summary>
    public static string Remaining(TimeSpan left) =>
        left <= TimeSpan.Zero ? "0" + Text(Minutes) : $"{left.Days}{Text(Days)} {left.Hours}{Text(Hours)} {left.Minutes}{Text(Minutes)}";

    protected override void Tick()
    {
        updateTime += Clock.Delta;
        if (updateTime < 1) return;
        updateTime = 0;
        RefreshUI_BasicInfo();
    }
}
