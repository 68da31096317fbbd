/*
 * Fills an empty database with computer players from the list "Players" and keeps them playing.
 * Make goes through the lines in order: a clan line opens a clan, and the names after it become
 * its members by their place. It then plays the past days through LiveOn and deals the faces last,
 * because they follow the experience gained. Live later makes up for missed days through the same
 * LiveOn and lifts the best to their least points.
 */
using System;
using Game;

namespace Servers;

/// Players made by the computer: they have names, friends' faces, clans and ranks, and go on playing from day to day.
static partial class Residents
{
    const int FirstOwn = 1000;          // the numbers below are theirs
    const int DaysBefore = 40, NewcomersExp = 1500, NewcomersDays = 3;      // so that a recruit finds some on his level

    // Places 1 to 50 make a league of their own, above that which begins with 4000 points: it must be possible to have more than those
    // and none of the places.
    const int Best = 50, LeastOfBest = 4300, BetweenPlaces = 15;

    static readonly string[] rifles = ["AR00301", "AR00511", "AR00711", "AR00901", "AR01211"],
        others = ["AS01001", "AS01111", "AM02001", "AK02301"];

    /// Fills an empty file.
    public static void Make(Call call)
    {
        if (call.Get<long>($"select count(*) from accounts") > 0) return;
        // The check waits for the commit, so a clan may name master 1 before that account exists.
        call.Run($"pragma defer_foreign_keys = on");       // clans come before their masters
        long clan = 0, place = 0;
        foreach (string[] words in Lists.Read("Players"))
        {
            if (words[0] is "clan" or "alone")
            {
                (clan, place) = (0, 0);
                // The new clan's number holds for the lines after it, until the next "clan" or
                // "alone". Master 1 only fills the column until MakePlayer puts in the player at
                // place 0.
                if (words[0] == "clan") clan = call.Get<long>($"""
                    insert into clans (clan_name, clan_mark, join_type, join_limit, clan_description, master, reg_date)
                    values ({words[1]}, {words[2]}, {int.Parse(words[3])}, {int.Parse(words[4])}, {string.Join(' ', words[5..])}, 1,
                    {call.Now.AddDays(-Random.Shared.Next(100, 600))}) returning clanid
                    """);
                continue;
            }
            // A notice goes to the clan opened last. A board line needs its writer to be a member
            // already, since WriteOnBoard finds the clan through his nick. In other lines each
            // word is a name, and places count on from line to line.
            if (words[0] == "notice") call.Run($"update clans set clan_notice = {string.Join(' ', words[1..])} where clanid = {clan}");
            else if (words[0] == "board") WriteOnBoard(call, words[1], string.Join(' ', words[2..]));
            else foreach (string name in words) MakePlayer(call, name, clan, place++);
        }
        call.Run($"update accounts set vip_level = iif(usn = 1, 5, 2) where usn in (1, 4)");
        // SQLite numbers the next account from here, so the first one made afterwards gets 1001.
        call.Run($"update sqlite_sequence set seq = {FirstOwn} where name = 'accounts'");
        // Days 40 to 4 are played only by those with 1500 experience or more, the last three by
        // everybody, so that the weakest stay low.
        for (int day = DaysBefore; day > 0; day--) LiveOn(call, call.Now.AddDays(-day), day > NewcomersDays ? NewcomersExp : 0);
        DealFaces(call);
    }

    // In turn, so that the leaders of a ranking look different.
    static void DealFaces(Call call) => call.Run($"""
        update characters set itemcode = 'CZ0000' || (1 + place % 9)
        from (select c_isn, row_number() over (order by exp desc) place from accounts where made = 'Y') as ranked
        where isn = ranked.c_isn
        """);

    /// <summary>
    /// Clan 0 means none. In a clan the places must start at 0, since the first four become master
    /// and admins.
    /// </summary>
    static void MakePlayer(Call call, string name, long clan, long place)
    {
        long usn = call.NewAccount();
        // The cube makes high values rare: a draw of 0.5 gives 7500, plus 100 for an ordinary
        // player or 6000 for a clan's first four.
        int exp = (int)(Math.Pow(Random.Shared.NextDouble(), 3) * 60000) + (clan != 0 && place <= Admins ? 6000 : 100);
        // An experience of 10000 gives 500 + 2000, and chance moves that to between 2300 and 2799.
        // The least possible is 500, the same floor that LiveOn keeps.
        int elo = 500 + (int)(Math.Sqrt(exp) * 20) + Random.Shared.Next(-200, 300);       // from the lowest league to the highest
        call.Run($"""
            update accounts set nick = {name}, made = 'Y', exp = {exp}, elo_point = {elo}, season = {Season.At(call.Now).Number},
            tutorial_idx = 99999,
                c_isn = (select min(isn) from characters where usn = {usn}) where usn = {usn}
            """);
        call.Run($"""
            update characters set exp = {exp / 3} where usn = {usn} and itemcode = 'CZ00001'
            """);
        foreach (long soldier in call.All($"select isn from characters where usn = {usn}", row => row.GetInt64(0)))
            WorkshopProtocols.SetLevel(call, soldier);
        call.Run($"update weapons set itemcode = {rifles[Random.Shared.Next(rifles.Length)]} where usn = {usn} and itemcode = 'AR00501'");
        // The weapon with the highest number is the one that the equipment below takes as its
        // second.
        call.Run($"""
            update weapons set itemcode = {others[Random.Shared.Next(others.Length)]} where isn = (select max(isn) from weapons
            where usn = {usn})
            """);
        // Only after both exchanges, because the stars depend on the item code that the weapon has
        // now.
        foreach (string code in call.All($"select itemcode from weapons where usn = {usn}", row => row.GetString(0)))
            call.Run($"update weapons set gun_star = {Call.StarsOf(call.Item(code))} where usn = {usn} and itemcode = {code}");
        // Each side of the join is held to one weapon, the lowest and the highest number, so
        // exactly one row comes out. The values go in by position and must follow the table's
        // columns.
        call.Run($"""
            insert into equipment select {usn}, 0, a.itemcode, a.isn, b.itemcode, b.isn, {exp / 50}, {exp / 60}, '', '', 0, 0, (select c_isn
                from accounts where usn = {usn}), 'N'
            from weapons a, weapons b where a.isn = (select min(isn) from weapons where usn = {usn}) and b.isn = (select max(isn)
                from weapons where usn = {usn})
            """);
        if (clan == 0) return;
        EnterLongAgo(call, clan, usn, place);
        // Each place writes its own column and leaves the others as they are; from place 4 on
        // nothing changes.
        call.Run($"""
            update clans set master = iif({place} = 0, {usn}, master), admin1 = iif({place} = 1, {usn}, admin1), admin2 = iif({place} = 2,
                {usn}, admin2), admin3 = iif({place} = 3, {usn}, admin3)
            where clanid = {clan}
            """);
    }

    /// Once a day, when somebody logs in: they have played, too.
    public static void Live(Call call)
    {
        var last = UIUtil.StringToDateTime(call.Get<string>($"select max(last_login_date) from accounts where made = 'Y'")).Date;
        // If they last played yesterday, the loop runs once, for today; on the same day it does
        // not run. After 100 days away it plays the latest 40 only.
        for (int day = Math.Min(DaysBefore, (call.Now.Date - last).Days) - 1; day >= 0; day--) LiveOn(call, call.Now.AddDays(-day));
        HoldPlaces(call);
    }

    // However their luck has gone, and in files of earlier versions too.
    static void HoldPlaces(Call call) => call.Run($"""
        update accounts set elo_point = max(elo_point, {LeastOfBest} + ({Best} - place) * {BetweenPlaces})
        from (select usn, row_number() over (order by elo_point desc, usn) place from accounts where made = 'Y') as best
        where best.usn = accounts.usn and place <= {Best}
        """);

    static void LiveOn(Call call, DateTime day, int leastExp = 0)
    {
        foreach (long usn in call.All($"select usn from accounts where made = 'Y' and exp >= {leastExp}", row => row.GetInt64(0)))
        {
            // From -4 to 7 matches, so on five days of twelve a player rests. The Max keeps the
            // upper bound valid when the number is negative, as Next would throw otherwise.
            int matches = Random.Shared.Next(-4, 8), won = Random.Shared.Next(0, Math.Max(1, matches) + 1);
            if (matches <= 0) continue;
            // Three wins in five matches bring 300 experience and 10 points; seven losses take 70
            // points, but never below 500.
            call.Run($"""
                update accounts set exp = exp + {matches * 60}, pvp_win = pvp_win + {won}, pvp_lose = pvp_lose + {matches - won},
                    elo_point = max(500, elo_point + {(2 * won - matches) * 10}),
                    last_login_date = {day.AddMinutes(-Random.Shared.Next(5, 300))} where usn = {usn}
                """);
            // The first matches of a game type make the row, later ones add to it.
            call.Run($"""
                insert into plays values ({usn}, {6003 + Random.Shared.Next(2)}, {won}, {matches - won}, 0, {matches * 8}, {matches * 7},
                    {matches * 2}, {matches * 2})
                on conflict do update set win_count = win_count + excluded.win_count, lose_count = lose_count + excluded.lose_count,
                    kill_count = kill_count + excluded.kill_count,
                    death_count = death_count + excluded.death_count, assist = assist + excluded.assist,
                    headshot = headshot + excluded.headshot
                """);
            // Who is in no clan gets no row, since the select finds no member. A row that the day
            // already has stays as it is.
            call.Run($"""
                insert into aid select {usn}, clanid, date({day}), {Math.Min(matches * 40, GLOBAL.CLAN.MAX_DAILY_AIDPOINT)} from members
                where usn = {usn} on conflict do nothing
                """);
        }
    }
}
