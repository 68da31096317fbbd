/*
 * Checks how matches are counted, paid and ranked when the client's report and the game server's
 * view meet. A match takes its number from GetGameID, the clock moves on, Seen tells what the game
 * server saw, SaveGamePlay sends the client's score and RequestGameResult claims the reward. Play
 * runs this whole path and Claim its last step; tests that break the path call the steps
 * themselves. Later tests cover ranked points, leagues, seasons and the steps that experience
 * opens. Many of them write a starting state into the accounts table and read the result after
 * Reload or a new log-in.
 */
using System.Linq;
using Game;
using Servers;
using static Game.eErrorCode;

namespace WholeClient.Tests;

public class MatchCallTests : ClientOnServers
{
    /// <summary>
    /// The numbers are 6000 above the eGameMode values; Play subtracts it to tell Seen the mode.
    /// </summary>
    const int FreeForAll = 6003, Ranked = 6002, AgainstComputer = 6008;

    public MatchCallTests() => LogIn();

    // A whole match as the client reports it, and as the game server has seen it; what it was paid.
    GameRewardData? Play(int mode, int minutes, int outcome, int kills, int gold = 0, bool save = true,
        (MatchOutcome Outcome, int Kills)? seen = null)
    {
        Assert.True(Ask(done => Calls.GetGameID(Me.USN, mode, done)));
        Pass(TimeSpan.FromMinutes(minutes));
        // The pattern does not match null, so leaving out seen plays a match that the game server
        // knows nothing about.
        if (seen is var (result, hits)) Seen(result, hits, 4, 2, (eGameMode)(mode - 6000));
        if (save) Assert.True(Ask(done => Calls.SaveGamePlay(new() { usn = Me.USN, game_type_index = mode,
            clear_rate = outcome, kills = kills, death = 4, assist = 3, headshot = 2 }, done)));
        // Null stands for a refused claim, which lets a test tell it from a reward of nothing.
        return Claim(mode, outcome, kills, gold) ? Data.InGameRewardData : null;
    }

    bool Claim(int mode, int outcome, int kills, int gold)
    {
        // Starts with an empty reward, so that nothing from an earlier match can pass for the
        // answer to this claim.
        Data.InGameRewardData = new();
        return Ask(done => Data.RequestGameResult(Me.USN, Data.GamePlayID!.gameplay_id, mode,
            Me.lSelectedCharacterISN, 0, 0, false, outcome, 1, 7, "", "", "", "", gold, 50, kills, 3, done));
    }

    [Fact]
    public void A_match_is_counted_and_paid_once()
    {
        Have();
        // The client reports 100 kills and the server saw 15. The record checked below holds 15,
        // and the 252 experience fits it: 15 * 8 = 120, 3 assists * 4 = 12, and 120 for a won
        // match.
        var reward = Play(FreeForAll, 6, outcome: 1, kills: 100, seen: (MatchOutcome.Won, 15))!;
        Assert.Equal((252, 2190), (reward.exp, reward.gold));
        Assert.Equal("TK05201", Assert.Single(reward.rewardItems).itemCode);
        Reload();
        Assert.Equal((252, 2190), (Me.UserEXP, Me.GOLD));
        // The number was used up by the first claim, so a second claim, and a score sent after it,
        // are both refused.
        Assert.False(Claim(FreeForAll, 1, 15, 0));
        Assert.Equal(ERR_INVALID_PLAYID, Refused(done => Calls.SaveGamePlay(new() { usn = Me.USN, game_type_index = FreeForAll }, done)));
        Assert.True(Ask(done => Calls.GetPvPInfo(Me.USN, 3, done)));
        Assert.Equal([1, 0, 0, 15, 4, 3, 2], PopPvPUserInfo.PvP_MyInfo.data[FreeForAll]);
    }

    /// <summary>
    /// The cases settle the open match by asking for the next number, by a new log-in, and by a new
    /// log-in after the score was saved without a claim.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_match_that_was_never_claimed_is_paid_once_with_the_next_match_or_log_in(bool startsAnew, bool wasSaved)
    {
        Have();
        Assert.True(Ask(done => Calls.GetGameID(Me.USN, FreeForAll, done)));
        Pass(TimeSpan.FromMinutes(5));
        Seen(MatchOutcome.Won, kills: 10);
        if (wasSaved) Assert.True(Ask(done => Calls.SaveGamePlay(new() { usn = Me.USN, game_type_index = FreeForAll }, done)));
        // The first round settles the match and the second must add nothing. Both expect 200
        // experience: 120 for the victory and 10 kills * 8, with no assists reported.
        for (int i = 0; i < 2; i++)
        {
            if (startsAnew)
            {
                Restart();
                LogIn();
            }
            else Assert.True(Ask(done => Calls.GetGameID(Me.USN, FreeForAll, done)));
            Reload();
            Assert.Equal((200, (1, 0, 10, 0)), (Me.UserEXP, OnlinePlayer.RecordOf(Me.USN)));
        }
    }

    [Fact]
    public void Only_what_the_game_server_saw_in_that_mode_is_paid()
    {
        Assert.Null(Play(AgainstComputer, 5, 1, 30, save: false));
        Assert.True(Ask(done => Calls.GetGameID(Me.USN, Ranked, done)));
        // The server saw a victory, but in another mode than the one the number was taken for, so
        // the claim for Ranked fails.
        Seen(MatchOutcome.Won, mode: eGameMode.Normal_Team_Demolition_Mode);
        Pass(TimeSpan.FromMinutes(5));
        Assert.False(Claim(Ranked, 1, 15, 0));

        var honest = Play(FreeForAll, 1, 1, 15, seen: (MatchOutcome.Won, 15))!;
        // Experience follows the 15 kills seen, whatever is claimed. Gold picked up is taken from
        // the client's word within a limit: a claimed million may add less than 30000.
        var boast = Play(FreeForAll, 1, 1, 100000, gold: 1000000, seen: (MatchOutcome.Won, 15))!;
        Assert.Equal(honest.exp, boast.exp);
        Assert.True(boast.gold < honest.gold + 30000);
    }

    [Fact]
    public void Who_leaves_has_lost_and_gets_nothing()
    {
        Change($"update accounts set elo_point = 1500 where usn = {Me.USN}");
        Assert.True(Ask(done => Calls.GetGameID(Me.USN, Ranked, done)));
        Pass(TimeSpan.FromMinutes(5));
        // Reports the player as having left, with foes as strong as he is. An even match moves 20
        // points, hence 1480, and his later claim of victory changes nothing.
        servers.Players.Abandon(MatchKind.Of((eGameMode)2), new(Me.USN, MatchOutcome.Lost, 3, 1, 0, Foes: 1500));
        Assert.False(Claim(Ranked, 1, 15, 0));
        Reload();
        Assert.Equal(1480, Me.EloPointPVP);
    }

    /// <summary>
    /// With false, the loser asked for no number before the match was seen; with true, he claims
    /// without saving his score. Either way the loss has to reach his record.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void A_ranked_loss_counts_once_whichever_call_the_loser_leaves_out(bool asksForNumber)
    {
        Change($"update accounts set elo_point = 1500 where usn = {Me.USN}");
        if (asksForNumber) Assert.True(Ask(done => Calls.GetGameID(Me.USN, Ranked, done)));
        Pass(TimeSpan.FromMinutes(5));
        Seen(MatchOutcome.Lost, mode: eGameMode.Rank_Team_DeathMatch_Mode, foes: 1500);
        if (asksForNumber) Assert.True(Claim(Ranked, 0, 0, 0));     // the reward, without saving the score
        // Asking twice shows that the first request may settle the match and that the second does
        // not take another 20 points.
        for (int i = 0; i < 2; i++) Assert.True(Ask(done => Calls.GetGameID(Me.USN, Ranked, done)));
        Reload();
        Assert.Equal((1480, 1), (Me.EloPointPVP, OnlinePlayer.RecordOf(Me.USN).Lost));
    }

    [Fact]
    public void Who_was_not_seen_in_a_match_has_not_won_it()
    {
        Assert.Null(Play(FreeForAll, 6, 1, 15, save: false));
        var left = Play(FreeForAll, 6, 1, 15, seen: (MatchOutcome.Lost, 3))!;
        // Paid as the server saw it: 60 for a lost match, 3 kills * 8 and 3 assists * 4 make 96,
        // although the client claimed a victory with 15 kills.
        Assert.Equal(60 + 3 * 8 + 3 * 4, left.exp);
        Assert.True(Ask(done => Calls.GetGameID(Me.USN, AgainstComputer, done)));
        int first = Data.GamePlayID!.gameplay_id;
        Assert.True(Ask(done => Calls.GetGameID(Me.USN, AgainstComputer, done)));
        Pass(TimeSpan.FromMinutes(6));
        // Puts the older number back after a second one was given out. Even with enough time gone
        // by, the older match can no longer be claimed.
        Data.GamePlayID.gameplay_id = first;        // two at once
        Assert.False(Claim(AgainstComputer, 1, 15, 0));
    }

    [Fact]
    public void Ten_levels_and_a_weapon_take_an_evening()
    {
        Have();
        Play(FreeForAll, 5, outcome: 0, kills: 5, gold: 500, seen: (MatchOutcome.Lost, 5));
        Reload();
        Assert.True(Me.Level > 1, "the first match brings no level, lost or won");
        // With the first match this makes 25 of five minutes each, a little over two hours. The
        // remainder of i by 2 sets both the claimed and the seen outcome, so they agree, and 12 of
        // these 24 are won.
        for (int i = 1; i < 25; i++)
            Play(FreeForAll, 5, outcome: i % 2, kills: 8, gold: 500, save: false, seen: ((MatchOutcome)(i % 2), 8));
        Reload();
        Assert.InRange(Me.Level, 10, 15);
        Assert.InRange(Me.GOLD, 40000, 80000);      // a plain weapon, not the best
    }

    [Fact]
    public void Weekends_and_boosts_bring_more_and_ranked_matches_move_the_player()
    {
        Pass(TimeSpan.FromDays(4));     // Saturday
        // Puts the boost straight into the player's items, valid to the end of March and so on the
        // Saturday too.
        Change($"insert into items values (900000, {Me.USN}, 'FZ020105', 1, '2026-03-01 00:00:00', '2026-03-31 00:00:00', '')");
        Reload();
        int elo = Me.EloPointPVP;
        // The 50 percent of the weekend, checked below as up_exp, and 30 of the boost are added,
        // not multiplied: 240 * 1.8 gives 432.
        Assert.Equal((int)(240 * 1.8), Play(Ranked, 6, 1, 6, seen: (MatchOutcome.Won, 6))!.exp);
        Reload();
        Assert.Equal(elo + 20, Me.EloPointPVP);
        Assert.True(Ask(done => Data.Read_Hot_Time(done)));
        Assert.Equal(50, Registry.hotTimeList.Single().up_exp);

        Assert.True(Ask(done => Calls.GetPvP_RankingTop100(true, done)));
        var ranking = QZManager.rankingTop100_List;
        Assert.True(ranking.Count > 50 && ranking[0].elo_point >= ranking[1].elo_point);
        Assert.True(Ask(done => Calls.GetClanSimpleInfos_ForRankingTop100(done)));
        Assert.Contains(ranking, player => player.clanName == "Kestrels");
    }

    [Fact]
    public void A_step_of_the_game_opens_when_it_is_reached()
    {
        // Step 11 needs 100 experience: with 99 all three wishes fail and the index stays 10, with
        // 100 the first succeeds and 12 and 21 still fail. The answers are ignored because
        // refusals are expected here.
        foreach (var (exp, step) in ((int, int)[])[(99, 10), (100, 11)])
        {
            Change($"update accounts set exp = {exp} where usn = {Me.USN}");
            foreach (int wish in (int[])[11, 12, 21]) Ask(done => Calls.Save_UnLcok_Index(Me.USN, wish, done));
            Reload();
            Assert.Equal(step, Me.UserUnlockIndex);
        }
    }

    /// <summary>
    /// The cases stand on both sides of a border: 1429 experience gives three different rifles
    /// among the ten computer players, 1430 gives four.
    /// </summary>
    [Theory, InlineData(0, 3), InlineData(1429, 3), InlineData(1430, 4), InlineData(15640, 5)]
    public void The_computers_players_carry_only_what_the_shop_sells_to_a_player_of_their_experience(int exp, int rifles)
    {
        Change($"update accounts set exp = {exp} where usn = {Me.USN}");
        // Asks for every step in turn, so the player ends at the furthest one his experience
        // allows.
        for (int step = 11; step <= GLOBAL.MaxUnLockIndex; step++) Ask(done => Calls.Save_UnLcok_Index(Me.USN, step, done));
        Reload();
        // Takes just the weapon codes of the loadouts for seats 1 to 10; the first code in each is
        // the rifle that is counted below.
        string[][] armed = [.. Enumerable.Range(1, 10).Select(seat =>
            Loadout.CodesOf(Loadout.OfComputer(seat, exp, eModeType.DeathMatch, servers.Players))[Loadout.FirstWeapon..][..Loadout.Weapons])];
        Assert.DoesNotContain(armed.SelectMany(codes => codes), code => ItemLock.ByProgress(code) != null);
        Assert.Equal(rifles, armed.Select(codes => codes[0]).Distinct().Count());
    }

    [Fact]
    public void A_season_ends_with_a_reward_and_a_new_beginning()
    {
        Change($"update accounts set elo_point = 2600 where usn = {Me.USN}");
        Pass(TimeSpan.FromDays(60));
        Restart();
        LogIn();
        Assert.Equal((2100, true), (Me.EloPointPVP, Me.season_reset));
        Assert.Contains(Me.MailDatas.Values, mail => mail.give_itemid == 5801 && mail.give_count == 400);
    }

    /// <summary>
    /// The points fit the Elo formula with a factor of 40. Against 1600, a player of 1000 is
    /// expected to score 1 / (1 + 10^1.5), about 0.03, so a victory brings 40 * 0.97, rounded to
    /// 39. Against equals it is 20, against 400 it is 1.
    /// </summary>
    [Theory, InlineData(1600, 39), InlineData(1000, 20), InlineData(400, 1)]
    public void A_victory_brings_the_more_points_the_better_the_others_were(int foes, int points)
    {
        Change($"update accounts set elo_point = 1000 where usn = {Me.USN}");
        Assert.True(Ask(done => Calls.GetGameID(Me.USN, Ranked, done)));
        Pass(TimeSpan.FromMinutes(5));
        Seen(MatchOutcome.Won, mode: eGameMode.Rank_Team_DeathMatch_Mode, foes: foes);
        Restart();      // the match is counted with the next log-in
        LogIn();
        Assert.Equal(1000 + points, Me.EloPointPVP);
    }

    [Theory, InlineData(2600, eRankTier.Platinum), InlineData(3100, eRankTier.Diamond), InlineData(3600, eRankTier.Master),
        InlineData(4100, eRankTier.GrandMaster), InlineData(6000, eRankTier.Ranker)]
    public void Every_league_can_be_reached(int points, eRankTier league)
    {
        // Sets the accounts marked as made to the same 1000 points, so that they do not stand in
        // the way of the player's own place.
        Change($"update accounts set elo_point = 1000 where made = 'Y'; update accounts set elo_point = {points}, nick = 'Falcon7' where usn = {Me.USN}");
        Restart();
        LogIn();
        Assert.Equal(league, UIUtil.GetCurrRankTier(Me.EloPointPVP, PopPvPUserInfo.PvP_MyInfo.EloRankingPVP));
        // The client's place and the server's must agree, because the league depends on the place
        // as well as on the points.
        Assert.Equal(PopPvPUserInfo.PvP_MyInfo.EloRankingPVP, servers.Players.Find(Me.USN)!.Place);
    }

    // One of the first fifty is a Ranker on his screens, in his record and when the season pays, whatever his points are.
    [Fact]
    public void A_season_pays_the_league_of_its_last_moment()
    {
        Change($"update accounts set elo_point = 10 where made = 'Y'; update accounts set elo_point = 4400, nick = 'Falcon7' where usn = {Me.USN}");
        Restart();
        LogIn();
        var record = PopPvPUserInfo.PvP_MyInfo;
        Assert.Equal((44, eRankTier.Ranker), (record.EloRankingPVP, UIUtil.GetCurrRankTier(Me.EloPointPVP, record.EloRankingPVP)));
        Pass(TimeSpan.FromDays(28));
        // On 7 April this call is the first to touch the account after the season's end, so his
        // place has to be settled from then and not from a later log-in.
        Assert.True(Ask(done => Calls.GetUserInfo(Me.USN, done)));                  // the new season has begun
        Change($"update accounts set elo_point = 9000 where made = 'Y'");           // he is the last by now
        Pass(TimeSpan.FromDays(3));
        Restart();
        LogIn();
        // Raising the others to 9000 must not touch what was earned: he still gets the reward of
        // 800 and begins again at 3500.
        Assert.Equal(3500, Me.EloPointPVP);
        Assert.Contains(Me.MailDatas.Values, mail => mail.give_itemid == 5801 && mail.give_count == 800);
    }
}
