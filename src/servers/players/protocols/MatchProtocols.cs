using System.Collections.Generic;
using System.Globalization;
using System;
using Game;
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Servers;

/// Matches: a number before, the score and the reward after. Each is saved once and paid for once, and for no more than its time allows.
static class MatchProtocols
{
    const double TeamsTakeLonger = 1.5, SecondsForFullPay = 60;        // no fair match is over before
    const double MostPoints = 40, TenTimesBetter = 400;        // of the ranking: what an upset moves, and what makes 10 victories to 1

    public static readonly Protocols All = new()
    {
        [PROTOCOL_GAMEID_RESEARCH] = Begin,
        [PROTOCOL_SAVE_GAMERESULT] = Save,
        [PROTOCOL_GAMERESULT] = Reward,
        [PROTOCOL_READ_HOT_TIME] = TellHotTimes,
        [PROTOCOL_GET_ACTPLAY_INFO] = call => call.Rows($"select * from acts where usn = {call.Me}"),
        [PROTOCOL_BUY_ACTPLAY] = call => throw new Refusal(ERR_LACK_DAY_GAME_COUNT),        // there are no acts whose plays are counted
    };

    /// Counts and pays what the game server has decided and the client never came to claim: it ended first, or the servers did.
    /// What only the client knows is not in that: assists, deeds and the soldiers who fought.
    public static void Settle(Call call, long usn)
    {
        foreach (var (match, mode, isSaved, isPaid) in call.All($"""
            select gameplay_id, play_type, saved = 'Y', paid = 'Y' from matches
            where usn = {usn} and (saved = 'N' or paid = 'N') and outcome is not null
            """, row => (row.GetInt64(0), row.GetInt32(1), row.GetBoolean(2), row.GetBoolean(3))))
        {
            call.Run($"update matches set saved = 'Y', paid = 'Y' where gameplay_id = {match}");
            if (!isSaved) Book(call.Players, call.Content, mode, Judge(call, match), assists: 0);
            if (!isPaid) Pay(call, match, assists: 0, forDeeds: 0);
        }
    }

    // One match at a time.
    static void Begin(Call call)
    {
        Settle(call, call.Me);
        call.Run($"delete from matches where usn = {call.Me} and outcome is null");
        long id = call.Get<long>(
            $"insert into matches (usn, play_type, begun) values ({call.Me}, {call.Number(3)}, {call.Now}) returning gameplay_id");
        call.Row(("usn", call.Me), ("gameplay_id", id), ("play_type", call.Number(3)));
    }

    // Only the game server's word counts.
    static MatchResult Judge(Call call, long match)
    {
        var told = call.All($"""
            select usn, outcome, kills, deaths, headshots, coalesce(foes, elo_point) from matches join accounts using (usn)
            where gameplay_id = {match} and outcome is not null
            """, row => new MatchResult(row.GetInt64(0), (MatchOutcome)row.GetInt32(1), row.GetInt32(2), row.GetInt32(3), row.GetInt32(4),
                row.GetInt32(5)));
        Call.Need(told.Count > 0, ERR_INVALID_PLAYID);
        return told[0];
    }

    /// What a play type stands for; none for an unknown one.
    public static MatchKind? KindOf(ServerContent content, int play) =>
        content.Find<ovModeInfo>(play - GLOBAL.INGAME.PVP_GAMETYPE) is var mode && mode != null
            ? new(mode.matchType, mode.playType, mode.modeType) : null;

    static void Save(Call call)
    {
        (long me, int mode) = (call.Me, call.Number(15));
        long match = call.Get<long>($"select max(gameplay_id) from matches where usn = {me} and play_type = {mode} and saved = 'N'");
        Call.Need(match != 0, ERR_INVALID_PLAYID);
        call.Run($"update matches set saved = 'Y' where gameplay_id = {match}");
        Book(call.Players, call.Content, mode, Judge(call, match), Math.Clamp(call.Number(9), 0, MostKills(call, match)));
    }

    /// Adds a match to the player's record, and moves him in the ranking.
    public static void Book(Database players, ServerContent content, int mode, MatchResult result, int assists)
    {
        var (usn, outcome, kills, deaths, headshots, foes) = result;
        (int won, int lost, int drawn) = outcome switch { MatchOutcome.Won => (1, 0, 0), MatchOutcome.Drawn => (0, 0, 1), _ => (0, 1, 0) };
        players.Run($"""
            insert into plays values ({usn}, {mode}, {won}, {lost}, {drawn}, {kills}, {deaths}, {assists}, {headshots})
            on conflict do update set win_count = win_count + {won}, lose_count = lose_count + {lost}, draw_count = draw_count + {drawn},
                kill_count = kill_count + {kills}, death_count = death_count + {deaths}, assist = assist + {assists},
                headshot = headshot + {headshots}
            """);
        players.Run($"""
            update accounts set pvp_win = pvp_win + {won}, pvp_lose = pvp_lose + {lost}, win_still = iif({won}, win_still + 1, 0)
            where usn = {usn}
            """);
        if (KindOf(content, mode)?.Match == eMatchType.RankMatch)
        {
            long points = players.Get<long>($"select elo_point from accounts where usn = {usn}");
            players.Run($"update accounts set elo_point = {Math.Max(0, points + PointsFor(outcome, points - foes))} where usn = {usn}");
        }
    }

    // A victory over somebody better brings more than one that was to be expected.
    static int PointsFor(MatchOutcome outcome, long ahead)
    {
        double expected = 1 / (1 + Math.Pow(10, -ahead / TenTimesBetter));
        double reached = outcome switch { MatchOutcome.Won => 1, MatchOutcome.Drawn => .5, _ => 0 };
        return (int)Math.Round(MostPoints * (reached - expected));
    }

    static double Seconds(Call call, long match) => Math.Round(call.Get<double>(
        $"select (julianday({call.Now}) - julianday(begun)) * 86400 from matches where gameplay_id = {match}"));

    // Nobody hits more often than once in two seconds.
    static int MostKills(Call call, long match) => (int)Math.Min(200, Seconds(call, match) / 2);

    static void Reward(Call call)
    {
        (long me, int match) = (call.Me, call.Number(3));
        Call.Need(call.Run($"update matches set paid = 'Y' where gameplay_id = {match} and usn = {me} and paid = 'N'") > 0,
            ERR_INVALID_PLAYID);
        int assists = Math.Clamp(call.Number(19), 0, MostKills(call, match)), forDeeds = Math.Clamp(call.Number(16), 0, MostForDeeds(call));
        var (exp, gold, gift) = Pay(call, match, assists, forDeeds);
        foreach (long soldier in new HashSet<long> { call.Long(10), call.Long(11), call.Long(12) })
            if (call.Run($"update characters set exp = exp + {exp / 2} where isn = {soldier} and usn = {me}") > 0)
                WorkshopProtocols.SetLevel(call, soldier);
        ClanProtocols.Aid(call, me, Math.Clamp(call.Number(17), 0, GLOBAL.CLAN.REWARD_AIDPOINT_PVP_FFA_1));

        if (gift.Isn == 0) call.Row(("give_exp", exp), ("give_gold", gold));
        else call.Row(("give_exp", exp), ("give_gold", gold), ("usn", me), ("itemcode", gift.Code),
            ("itemtype", gift.Type), ("enddate", ""), ("isn", gift.Isn), ("use_cnt", gift.Count));
    }

    // More for a victory and for every enemy, and more again in hot hours and with a boost.
    static (int Exp, int Gold, Gift Gift) Pay(Call call, long match, int assists, int forDeeds)
    {
        var (me, outcome, kills, _, _, _) = Judge(call, match);
        if (MostKills(call, match) == 0) return default;
        double part = Math.Min(1, Seconds(call, match) / SecondsForFullPay);
        bool won = outcome == MatchOutcome.Won, drawn = outcome == MatchOutcome.Drawn;
        int play = (int)call.Get<long>($"select play_type from matches where gameplay_id = {match}");
        double share = (won ? 1 : drawn ? .75 : .5) * (KindOf(call.Content, play) is { Teams: true } ? TeamsTakeLonger : 1);
        double exp = 120 * share + kills * 8 + assists * 4, gold = 1200 * share + kills * 60 + assists * 30 + forDeeds;
        var vip = call.Content.Find<ovVIPInfo>((int)call.Get<long>($"select vip_level from accounts where usn = {me}"));
        var hot = HotTime.At(call.Now);
        exp *= 1 + Boost(call, me, "FZ020105", 0.3) + Boost(call, me, "FZ020101", 1) + (hot?.Exp ?? 0) / 100.0;
        gold *= 1 + Boost(call, me, "FZ020005", 0.3) + (hot?.Gold ?? 0) / 100.0 + (vip != null ? vip.fPvPGold : 0);
        (exp, gold) = (exp * part, gold * part);
        call.Run($"update accounts set exp = exp + {(int)exp}, gold = gold + {(int)gold} where usn = {me}");
        return ((int)exp, (int)gold, won && part == 1 ? call.Give(me, "TK05201", 2) : default);
    }

    // What all deeds of a match can bring together.
    static int MostForDeeds(Call call)
    {
        int most = 0;
        foreach (var deed in call.Content.All<ovAchievements>())
            if (deed.rewardItemCode.StartsWith("FG", StringComparison.Ordinal)) most += deed.rewardItemCount;
        return most;
    }

    static double Boost(Call call, long me, string item, double gain) =>
        call.Get<long>($"""
            select count(*) from items where usn = {me} and itemcode = {item} and startdate <= {call.Now} and enddate >= {call.Now}
            """) > 0 ? gain : 0;

    static void TellHotTimes(Call call)
    {
        int number = 0;
        foreach (var hot in HotTime.On(call.Now))
            call.Row(("seq", ++number), ("startdate", call.Now.Date + hot.From), ("enddate", call.Now.Date + hot.To),
                ("up_exp", hot.Exp), ("up_gold", hot.Gold), ("up_count", hot.Items), ("stage_id", hot.Stage));
    }
}

/// Hours of the week in which matches bring more.
sealed record HotTime(string Days, TimeSpan From, TimeSpan To, int Exp, int Gold, int Items, int Stage)
{
    static readonly List<HotTime> all = Lists.Read("HotTimes").ConvertAll(words => new HotTime(words[0], Time(words[1]),
        Time(words[2]), int.Parse(words[3]), int.Parse(words[4]), int.Parse(words[5]), int.Parse(words[6])));

    static TimeSpan Time(string text) => TimeSpan.Parse(text, CultureInfo.InvariantCulture);

    /// Those of the day.
    public static List<HotTime> On(DateTime date) =>
        all.FindAll(hot => hot.Days.Contains(date.DayOfWeek.ToString()[..3], StringComparison.Ordinal));

    /// The one that runs, or none.
    public static HotTime? At(DateTime now) => On(now).Find(hot => hot.From <= now.TimeOfDay && now.TimeOfDay <= hot.To);
}
