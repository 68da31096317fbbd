/*
 * Checks the ranking window, another player's record and the popup for a new level, with one
 * player on servers. The tests write points or experience straight to the accounts table; the
 * client learns of it when it reloads or opens the ranking again. Best is filled by opening the
 * window, so Open comes before any read of it.
 */
using System.Collections.Generic;
using Game;

namespace WholeClient.Tests;

public sealed class RankingTests : PvpPlayer
{
    static PopRanking Window => PopRanking.instance!;
    static List<RankingUserInfo> Best => QZManager.rankingTop100_List;

    public RankingTests() => Arrive();

    /// <summary>
    /// The first wait is for the window's own request, the second for the tab's. Callers clear the
    /// table before they open it again.
    /// </summary>
    void Open(int tab)
    {
        Press("Places/More");
        Press("Places/Ranking");
        Settle();
        Window.OnClick_Tab(tab);
        Settle();
    }

    /// <summary>
    /// Plays the calls of a match without the match. The id comes first, because the result is sent
    /// with the gameplay_id kept from it; the reload at the end brings the new points to the
    /// client.
    /// </summary>
    void WinRankedMatch()
    {
        Assert.True(Ask(done => Calls.GetGameID(Me.USN, 6002, done)));
        Pass(TimeSpan.FromMinutes(6));
        Seen(MatchOutcome.Won, 12, 4, 3, eGameMode.Rank_Team_DeathMatch_Mode, foes: 9000);
        // The same 12 kills, 4 deaths and 3 headshots go into each report. The page later shows
        // them as 12/4 and 25.00%, which is 3 of 12.
        Assert.True(Ask(done => Calls.SaveGamePlay(
            new() { usn = Me.USN, game_type_index = 6002, clear_rate = 1, kills = 12, death = 4, headshot = 3 }, done)));
        Assert.True(Ask(done => Data.RequestGameResult(
            Me.USN, Data.GamePlayID!.gameplay_id, 6002, Me.lSelectedCharacterISN, 0, 0, false, 1, 1, 7, "", "", "", "", 0, 50,
            12, 3, done)));
        Reload();
    }

    [Fact]
    public void Both_rankings_list_a_hundred_and_won_matches_move_his_row()
    {
        foreach (int tab in (int[])[0, 1])
        {
            // Too few points for the hundred, so his own row has a dash for its place.
            Change($"update accounts set elo_point = 400 where usn = {Me.USN}");
            Open(tab);
            Assert.Equal((100, "-"), (Window.uiRankingList.Count, Window.myRankingItem.uiBasicInfo.ranking.Text));
            Assert.Contains(Best, row => row.clanName != "");
            ClearTable();
        }
        Assert.Contains(Best, row => UIUtil.GetCurrRankTier(row.elo_point, row.ranking) is eRankTier.Silver or eRankTier.Gold);

        // One point behind the leader he cannot be first, yet a single win is enough to pass him.
        Change($"update accounts set elo_point = {Best[0].elo_point - 1} where usn = {Me.USN}");
        Open(1);
        Assert.InRange(Window.myRankingUserInfo!.ranking, 2, 100);
        ClearTable();
        WinRankedMatch();
        Open(1);
        Assert.Equal(1, Window.myRankingUserInfo!.ranking);
        Assert.False(Window.myRankingItem.uiBasicInfo.infoButton.Active);
        ClearTable();

        Choose("Online/Ranked");
        foreach (string figure in (string[])["100%", "12/4", "25.00%", "Leagues"]) Read(figure);
        Assert.Empty(client.Problems);
    }

    [Fact]
    public void A_visit_shows_the_strangers_record_and_a_late_reply_nobodys()
    {
        Open(0);
        var first = Best[0];
        Press("RankingRow/UserInfo_Bt");
        client.Until(() => Here == ELobbyPage.Inventory);
        Press("Soldier/Record");
        Read($"{first.nickname}'s record");
        // One shared object that replies are written into, which is why it can be turned to
        // another player below while a reply is on its way.
        var record = PopPvPUserInfo.PvP_UserInfo;
        client.Until(() => record.EloRankingPVP > 0);
        Assert.True(record.GetPlayCount(6003) + record.GetPlayCount(6004) > 0);
        ClearTable();

        // The record now belongs to the second in the list, and the reply asked for is about the
        // first. It has to be dropped, leaving the data empty.
        record.Init(Best[1].usn, "Other", 1, 0, 0, 1);
        Assert.True(Ask(done => Data.Get_PvPUserInfo(first.usn, done)));
        Assert.Empty(record.data);
        Assert.Empty(client.Problems);
    }

    // "Next unlock: Mammoth, Lv 2" stood in the lobby; he came back from a match at level 3, and not a word came of it.
    [Fact]
    public void A_promotion_shows_what_the_lobby_had_promised_for_it_unless_he_has_bought_it()
    {
        // Read before the experience changes, while the banner still speaks of the next level.
        string promised = Scene.First<BannerControl>()!.listItem[0].Get<UnlockItem>()!.Content_Name.Text;
        Change($"update accounts set exp = 300 where usn = {Me.USN}");
        Reload();
        UIUtil.ShowRankUpUI();
        client.Frames(5);
        Assert.Equal((3, 2), (Me.Level, Shown().Count));
        Assert.Equal(promised, Shown()[0]);
        Press("POP_RankUP/OK");

        // Now he owns what level 2 opens, so of the two cells only the other may remain.
        Me.WeaponInvenData.Add(new() { itemcode = UnlockPop_Control.OpenedByLevels(1, 2)[0].ContentID, isn = 1 });
        // Set back to level 1, since a rise already told is not shown again.
        Data.HeardOfLevel = 1;
        UIUtil.ShowRankUpUI();
        client.Frames(5);
        Assert.DoesNotContain(promised, Assert.Single(Shown()));

        Press("OpenedItem");        // it leads to where it is sold, and from there back
        Assert.Equal((false, ELobbyPage.Market), (Shows(EPopUpMenu.POP_RankUP), LobbyUI.instance!.GetCurrentPage()));
        LobbyUI.instance!.ChangePrevPage();
        Assert.Equal(ELobbyPage.MainLobby, LobbyUI.instance!.GetCurrentPage());

        static List<string> Shown() => Scene.First<PopRankUp>()!.Object.AllInChildren<UnlockItem>(false).ConvertAll(static cell => cell.Content_Name.Text);
    }

    [Fact]
    public void A_rise_is_told_once_with_all_levels_since_the_last_and_the_table_opens_at_his_rank()
    {
        Change($"update accounts set exp = 9000 where usn = {Me.USN}");
        Reload();
        UIUtil.ShowRankUpUI();
        // The popup also names the rank of the level just below his new one.
        Read(UIUtil.GetCurrRankName(Me.Level - 1));
        Read($"Lv 1 → Lv {Me.Level}");
        Press("POP_RankUP/OK");
        UIUtil.ShowRankUpUI();
        Assert.False(Shows(EPopUpMenu.POP_RankUP));

        GlobalUI.instance!.PopUpClick(EPopUpMenu.POP_RankEXP);
        client.Frames(20);
        var mine = Assert.Single(Scene.All<RankExpItem>(), row => row.objSelect.Active);
        // Being marked is not enough: the table must have scrolled so far that his row can be
        // seen.
        Assert.True(Sight.Sees(mine.uiRankName) && mine.uiRankName.Text == UIUtil.GetCurrRankName(Me.Level));
    }
}
