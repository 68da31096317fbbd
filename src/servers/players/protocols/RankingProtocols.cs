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
            select usn, iif({call.Flag(2)} = 'Y', place, row_number() over (order by exp desc, usn)) rank, nick, elo_point, exp,
            pvp_win win, pvp_lose lose,
                coalesce((select sum(draw_count) from plays where usn = accounts.usn), 0) draw, coalesce((select itemcode from characters
                    where isn = c_isn), 'CZ00001') last_play_char
            from accounts join places using (usn) order by rank limit {GLOBAL.INGAME.PVP_MAX_TOP100}
            """),
        [PROTOCOL_PVP_TOPLEAGUE_RANKING] = call => call.Rows($"""
            select place user_rank_high, (select count(*) from places) total_count from places where usn = {call.Anybody}
            """),
    };

    /// What counts is where everybody stands at a season's last moment: so its end comes before anything else that happens in the new
    /// one. The league and the points to begin with follow from place and points by the rule that the screens go by.
    public static void EndSeason(Database players, ServerContent content, DateTime now)
    {
        foreach (var (usn, place, elo) in players.All($"""
            select usn, coalesce(place, 0), elo_point from accounts left join places using (usn)
            where made = 'N' and season <> 0 and season < {Season.At(now).Number} and usn not in (select usn from standings)
            """, row => (row.GetInt64(0), row.GetInt32(1), row.GetInt32(2))))
        {
            var tier = UIUtil.GetCurrRankTier(elo, place);
            players.Run($"insert into standings values ({usn}, {place}, {tier})");
            if (content.Find<ovTierInfo>((int)tier) is var league && league != null)
                players.Run($"update accounts set elo_point = {league.iResetPoint} where usn = {usn}");
        }
    }

    /// At the player's first log-in of a season: the reward for the last one in which he played.
    public static void BeginSeason(Call call, long usn)
    {
        int season = Season.At(call.Now).Number;
        long last = call.Get<long>($"select season from accounts where usn = {usn}");
        call.Run($"update accounts set season = {season}, season_reset = {last != 0 && last < season} where usn = {usn}");
        if (last == 0 || last >= season) return;
        ClanProtocols.PaySeason(call, usn);
        foreach (var (place, tier) in call.All($"delete from standings where usn = {usn} returning place, tier",
            row => (row.GetInt32(0), row.GetInt32(1))))
            call.Post(usn, call.Item("FJ05801"), place is > 0 and <= 10 ? forPlace[Math.Min(place, forPlace.Length) - 1] : forTier[tier],
                "리그 시즌 종료 보상");
    }
}
