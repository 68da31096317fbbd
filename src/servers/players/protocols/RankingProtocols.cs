using System;
using Game;
using static Game.eProtocol;

namespace Servers;

/// Who is the best, and what a season brings.
static class RankingProtocols
{
    // What places and leagues bring at the end of a season, in jewels.
    static readonly int[] forPlace = [1400, 1300, 1200, 1100, 1000, 900], forTier = [100, 200, 300, 400, 500, 600, 700, 800];

    public static readonly Protocols All = new()
    {
        // By the points of ranked matches, or else by experience.
        [PROTOCOL_PVP_RANKING_TOP100] = call => call.Rows($"""
            select usn, row_number() over (order by iif({call.Flag(2)} = 'Y', elo_point, exp) desc, usn) rank, nick, elo_point, exp,
            pvp_win win, pvp_lose lose,
                coalesce((select sum(draw_count) from plays where usn = accounts.usn), 0) draw, coalesce((select itemcode from characters
                    where isn = c_isn), 'CZ00001') last_play_char
            from accounts where nick <> '' order by rank limit {GLOBAL.INGAME.PVP_MAX_TOP100}
            """),
        [PROTOCOL_PVP_TOPLEAGUE_RANKING] = call => call.Rows($"""
            select 1 + (select count(*) from accounts others where nick <> ''
                and others.elo_point > accounts.elo_point) user_rank_high, (select count(*) from accounts where nick <> '') total_count
            from accounts where usn = {call.Anybody}
            """),
    };

    /// At the first log-in of a season: the reward for the last one, and points to begin with.
    public static void BeginSeason(Call call, long usn)
    {
        int season = Season.At(call.Now).Number;
        var (last, elo) = call.All($"select season, elo_point from accounts where usn = {usn}",
            row => (row.GetInt32(0), row.GetInt32(1)))[0];
        call.Run($"update accounts set season = {season}, season_reset = {last != 0 && last < season} where usn = {usn}");
        if (last == 0 || last >= season) return;
        ClanProtocols.PaySeason(call, usn);
        long place = call.Get<long>($"select 1 + count(*) from accounts where elo_point > {elo}");
        ovTierInfo? tier = null;
        foreach (var record in call.Content.All<ovTierInfo>())
            if (record.iRanking > 0 ? place <= record.iRanking && tier != null
                && tier.eTier >= eRankTier.GrandMaster : record.iTierPT <= elo) tier = record;
        if (tier == null) return;
        call.Run($"update accounts set elo_point = {tier.iResetPoint} where usn = {usn}");
        call.Post(usn, call.Item("FJ05801"),
            place <= 10 ? forPlace[Math.Min(place, forPlace.Length) - 1] : forTier[(int)tier.eTier], "리그 시즌 종료 보상");
    }
}
