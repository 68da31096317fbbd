using System;
using Game;

namespace Servers;

// Their clans have a past and take players in; those without a clan come to the clans that players found.
static partial class Residents
{
    const int MostCallers = 5, Admins = 3;
    static readonly TimeSpan betweenCallers = TimeSpan.FromMinutes(1);

    // One after the other since the clan's founding; the three after the master became his admins.
    static void EnterLongAgo(Call call, long clan, long usn, long place)
    {
        var joined = UIUtil.StringToDateTime(call.Get<string>($"select reg_date from clans where clanid = {clan}")).AddDays(place * 2);
        call.Run($"insert into members values ({usn}, {clan}, {joined})");
        Note(eClanHistoryEvent.Join, joined);
        if (place is >= 1 and <= Admins) Note(eClanHistoryEvent.Admin1_Changed + (int)place - 1, joined.AddDays(21));

        void Note(eClanHistoryEvent what, DateTime date) =>
            call.Run($"insert into clan_history select {clan}, nick, {what}, {date} from accounts where usn = {usn}");
    }

    static void WriteOnBoard(Call call, string nick, string message) => call.Run($"""
        insert into clan_board select clanid, nick, mgrade, {message}, {call.Now.AddHours(-Random.Shared.Next(20, 400))}
        from member_rows where nick = {nick}
        """);

    /// Clans that the computer leads take whoever has asked a minute ago.
    public static void AnswerRequests(Call call, long usn)
    {
        long clan = call.Get<long>($"""
            select clanid from clan_requests join clans using (clanid) join accounts on accounts.usn = master
            where clan_requests.usn = {usn} and made = 'Y' and date <= {call.Now.AddMinutes(-1)} order by date
            """);
        if (clan != 0 && HasMembersPlace(call, clan)) ClanProtocols.Enter(call, clan, usn);
    }

    static bool HasMembersPlace(Call call, long clan) =>
        call.Get<long>($"select count(*) from members where clanid = {clan}") < GLOBAL.CLAN.MAX_MEMBER_COUNT;

    /// Those who were due since somebody last looked: one a minute, each once. They enter a free clan and ask any other that is not closed.
    public static void CallOn(Call call, long clan)
    {
        var terms = call.All($"""
            select join_type, join_limit, coalesce((select max(date) from clan_callers where clanid = {clan}), clans.reg_date),
                (select count(*) from clan_callers where clanid = {clan})
            from clans join accounts on usn = master where clanid = {clan} and made <> 'Y' and join_type <> {eClanJoinType.Closed}
            """, row => ((eClanJoinType)row.GetInt32(0), row.GetInt32(1), UIUtil.StringToDateTime(row.GetString(2)), row.GetInt32(3)));
        if (terms is not [var (type, rank, last, count)]) return;
        for (var due = last + betweenCallers; due <= call.Now && count < MostCallers && HasRoom(call, clan); due += betweenCallers, count++)
        {
            long usn = NextCaller(call, clan, rank);
            if (usn == 0) return;
            call.Run($"insert into clan_callers values ({clan}, {usn}, {due})");
            if (type == eClanJoinType.Free) ClanProtocols.Enter(call, clan, usn);
            else call.Run($"insert or ignore into clan_requests values ({usn}, {clan}, {due})");
        }
    }

    static bool HasRoom(Call call, long clan) =>
        HasMembersPlace(call, clan)
        && call.Get<long>($"select count(*) from clan_requests where clanid = {clan}") < GLOBAL.CLAN.MAX_JOIN_REQ_LIST_COUNT;

    static long NextCaller(Call call, long clan, int rank) => call.All($"""
        select usn from accounts where made = 'Y' and usn not in (select usn from members)
            and usn not in (select usn from clan_callers where clanid = {clan}) order by usn
        """, row => row.GetInt64(0)).Find(usn => call.Rank(usn) >= rank);
}
