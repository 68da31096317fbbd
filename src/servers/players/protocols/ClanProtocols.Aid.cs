/*
 * Counts the points that members earn for their clan and pays out what comes of them. Attend and
 * Donate earn points through Aid, which writes them to the aid table by player, clan and day; Rank
 * and PaySeason sum that table over a span of days. Clan coins lie in the accounts table: Attend
 * and TakeReward add them, RefreshStock and Buy take them. Daily counters are not cleared at
 * midnight; a query takes them for 0 when the date beside them is not today. A handler may write
 * before its last check, since a refusal undoes the whole call.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using Game;
using static Game.eErrorCode;

namespace Servers;

// Points for the clan, and what they bring: coins, rewards, a place among the clans.
static partial class ClanProtocols
{
    const int PointsForAttendance = 20, CoinsForAttendance = 10, ShopSize = 6;

    /// <summary>
    /// Points of the day needed for the first, second and third reward; coins holds the pay at the
    /// same index, so both need the same length.
    /// </summary>
    static readonly int[] rewardFrom =
        [GLOBAL.CLAN.MAX_REWARD_AIDPOINT_1, GLOBAL.CLAN.MAX_REWARD_AIDPOINT_2, GLOBAL.CLAN.MAX_REWARD_AIDPOINT_3];
    static readonly int[] coins = [20, 30, 50];
    /// <summary>
    /// Indexed by how many refreshes the day has already seen: the first three cost nothing, the
    /// fourth 10.
    /// </summary>
    static readonly int[] refreshPrices = [0, 0, 0, 10, 20, 40, 60];
    static readonly int[] donations = [5000, 20000, 50000];     // gold, by kind; it brings a point for every 500

    /// <summary>
    /// Indexed by the tier grade as a number, so each grade that ClanUtil gives needs its entry
    /// here.
    /// </summary>
    static readonly int[] coinsForTier = [100, 200, 350, 500, 750, 1000];
    static readonly List<string[]> stock = Lists.Read("ClanShop");

    /// Counts for the member's clan, up to the most of a day. Nothing for players without a clan.
    public static int Aid(Call call, long usn, int points)
    {
        long clan = ClanOf(call, usn);
        if (clan == 0) return 0;
        // The day's sum goes by player and not by clan, so a change of clan brings no new
        // allowance. With 30 points left a donation of 40 counts as 30, with none left as nothing.
        points = (int)Math.Min(points,
            GLOBAL.CLAN.MAX_DAILY_AIDPOINT - call.Get<long>($"select sum(points) from aid where usn = {usn} and date = today()"));
        if (points <= 0) return 0;
        // Read ahead of the insert, as the tier without the new points is compared with the tier
        // with them; the rise is noted under the name of the player who caused it.
        uint before = (uint)call.Get<long>($"select aid_point_season from clan_rows where clanid = {clan}");
        call.Run($"insert into aid values ({usn}, {clan}, today(), {points}) on conflict do update set points = points + {points}");
        if (ClanUtil.GetTierGrade(before + (uint)points) != ClanUtil.GetTierGrade(before))
            Note(call, clan, usn, eClanHistoryEvent.Tier_Upgrade);
        return points;
    }

    /// Coins for the tier that his clan has reached in the last season, if he was a member when that ended.
    public static void PaySeason(Call call, long usn)
    {
        // The day before this season's start lies in the last one. Its end is the first moment
        // outside, so joining and points count only before it.
        var last = Season.At(Season.At(call.Now).Start.AddDays(-1));
        long clan = call.Get<long>($"select clanid from members where usn = {usn} and join_date < {last.End}");
        if (clan == 0) return;
        long points = call.Get<long>(
            $"select sum(points) from aid where clanid = {clan} and date >= {Day(last.Start)} and date < {Day(last.End)}");
        call.Post(usn, call.Item("GN05811"), coinsForTier[(int)ClanUtil.GetTierGrade((uint)points)], "클랜 시즌 보상");
    }

    static void Attend(Call call)
    {
        NeedMember(call);
        long me = call.Player(3);
        // One statement both checks and marks the day: a second attendance changes no row and is
        // refused. The points come after it, and their result is not looked at, so the coins are
        // paid even when the day's points are full.
        Call.Need(call.Run($"""
            update accounts set last_daily_check_date = {call.Now}, clan_coin = clan_coin + {CoinsForAttendance}
            where usn = {me} and last_daily_check_date < today()
            """) > 0, ERR_CLAN_OVER_DAILY_AID);
        Aid(call, me, PointsForAttendance);
        TellAid(call, me);
    }

    static void TellAid(Call call, long me) => call.Rows($"""
        select clan_rows.aid_point_weekly clan_aid_point_weekly, clan_rows.aid_point_season clan_aid_point_season,
            member_rows.aid_point_daily, member_rows.aid_point_weekly, member_rows.aid_point_season, clan_coin
        from member_rows join clan_rows using (clanid) join accounts using (usn) where usn = {me}
        """);

    static void Donate(Call call)
    {
        (long me, int kind) = (call.Me, call.Number(3));
        Call.Need(ClanOf(call, me) != 0, ERR_CLAN_NOT_JOIN);
        // The cast turns a negative kind into a huge number, so one comparison keeps out both
        // ends.
        Call.Need((uint)kind < (uint)donations.Length, ERR_CLAN_ARG_ERROR);
        call.Pay(me, ESellType.G, donations[kind]);
        // 20000 gold makes 40 points. When Aid counts none of them the refusal also gives back the
        // gold paid above; when it counts only some, the full price stands.
        Call.Need(Aid(call, me, donations[kind] / 500) > 0, ERR_CLAN_OVER_DAILY_AID);
        TellAid(call, me);
    }

    // The next of the day's three, when the member has done enough for it.
    static void TakeReward(Call call)
    {
        long me = call.Me;
        // Rewards taken today, which is also the index of the next one. With 1 taken, the member
        // needs rewardFrom[1] points, gets 30 coins, and the count becomes 2.
        long taken = call.Get<long>($"select iif(date(aid_give_date) = today(), aid_give_cnt, 0) from accounts where usn = {me}");
        Call.Need(taken < rewardFrom.Length, ERR_CLAN_OVER_AID_REWARD);
        Call.Need(call.Get<long>($"select aid_point_daily from member_rows where usn = {me}") >= rewardFrom[taken], ERR_CLAN_LACK_AIDPOINT);
        call.Run($"""
            update accounts set aid_give_cnt = {taken + 1}, aid_give_date = {call.Now}, clan_coin = clan_coin + {coins[taken]}
            where usn = {me}
            """);
        call.Rows($"select aid_give_cnt, clan_coin from accounts where usn = {me}");
    }

    // All clans, or one, by the points of a week or season; the client counts the tier from those of the season.
    static void Rank(Call call, int type, long clan)
    {
        var season = Season.At(call.Now);
        // The remainder takes the sign of the left side, so this goes back 0 days on a Monday, 2
        // on a Wednesday (-9 % 7) and 6 on a Sunday.
        var monday = call.Now.Date.AddDays(-((int)call.Now.DayOfWeek + 6) % 7);
        var before = Season.At(season.Start.AddDays(-1));
        // Each span includes its first day and leaves out its last. An unknown type gets the
        // current week.
        var (from, to) = (eClanRankingType)type switch
        {
            eClanRankingType.PreWeekly => (monday.AddDays(-7), monday),
            eClanRankingType.Season => (season.Start, season.End),
            eClanRankingType.PreSeason => (before.Start, before.End),
            _ => (monday, monday.AddDays(7)),
        };
        // Clan 0 asks for all, and then clans without points are left out. A clan asked for by
        // number is shown even so, with rank 0. Ranks are given before the filter, so a single
        // clan keeps its place among all.
        call.Rows($"""
            with sums as (select clanid, coalesce((select sum(points) from aid where clanid = clans.clanid and date >= {Day(from)}
                and date < {Day(to)}), 0) cexp from clans),
                ranked as (select clanid, cexp, iif(cexp > 0, row_number() over (order by cexp desc), 0) crank from sums)
            select clan_rows.*, crank, cexp, aid_point_season tier_point from ranked join clan_rows using (clanid)
            where {clan} in (0, clanid) and (crank > 0 or {clan} > 0) order by crank limit {GLOBAL.CLAN.MAX_CLAN_RANKING}
            """);
    }

    /// <summary>
    /// Text in this form sorts as the dates do, which the comparisons in the queries need; the
    /// invariant culture keeps other calendars out of it.
    /// </summary>
    static string Day(DateTime date) => date.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    static void ListStock(Call call)
    {
        long me = call.Me;
        Call.Need(ClanOf(call, me) != 0, ERR_CLAN_NOT_JOIN);
        // The stock is made at a player's first look and then stays until he refreshes it.
        if (call.Get<long>($"select count(*) from clan_shop where usn = {me}") == 0) Restock(call, me);
        call.Rows($"select itemid, effect, price, buy_count, buy_limit from clan_shop where usn = {me}");
    }

    static void Restock(Call call, long me)
    {
        call.Run($"delete from clan_shop where usn = {me}");
        // A copy is shuffled, because the list is shared by all calls. Fewer lines than ShopSize
        // are simply all taken.
        var order = stock.ToArray();
        Random.Shared.Shuffle(order);
        foreach (string[] words in order[..Math.Min(ShopSize, order.Length)])
            call.Run($"""
                insert into clan_shop
                values ({me}, {Util.GetFactoryIndexFromItemCode(words[0])}, {int.Parse(words[1])}, {int.Parse(words[2])}, 0,
                {int.Parse(words[3])})
                """);
    }

    // Three times a day for nothing, then for more and more coins.
    static void RefreshStock(Call call)
    {
        long me = call.Me;
        Call.Need(ClanOf(call, me) != 0, ERR_CLAN_NOT_JOIN);
        long count = call.Get<long>($"select iif(date(reflesh_date) = today(), reflesh_count, 0) from accounts where usn = {me}");
        Call.Need(count < GLOBAL.CLAN.MAX_CLANSHOP_REFRESH_COUNT, ERR_CLAN_OVER_SHOP_REFRESH_COUNT);
        // From the seventh refresh on the last price holds, should the day's limit allow so many.
        int price = refreshPrices[Math.Min(count, refreshPrices.Length - 1)];
        // Taking the coins and checking that there are enough is one statement; the old stock is
        // thrown away only after it succeeds.
        Call.Need(call.Run($"""
            update accounts set clan_coin = clan_coin - {price}, reflesh_count = {count + 1}, reflesh_date = {call.Now}
            where usn = {me} and clan_coin >= {price}
            """) > 0, ERR_CLAN_LACK_CLANCOIN);
        Restock(call, me);
    }

    static void Buy(Call call)
    {
        (long me, int number, int count) = (call.Me, call.Number(3), call.Number(4));
        // The amount comes from the client but must match a row of his own stock, which also gives
        // the price. No row returned means that the item is not there or is sold out. If the coins
        // then fall short, the refusal takes back the raised count.
        var prices = call.All($"""
            update clan_shop set buy_count = buy_count + 1
            where usn = {me} and itemid = {number} and effect = {count} and buy_count < buy_limit returning price
            """, row => row.GetInt32(0));
        Call.Need(prices.Count > 0, ERR_CLAN_OVER_SHOP_BUY_COUNT);
        Call.Need(call.Run($"""
            update accounts set clan_coin = clan_coin - {prices[0]} where usn = {me} and clan_coin >= {prices[0]}
            """) > 0, ERR_CLAN_LACK_CLANCOIN);
        call.Post(me, call.Item(number), count, "클랜상점에서 구매");
        call.Rows($"""
            select clan_coin, buy_count from accounts join clan_shop using (usn) where usn = {me} and itemid = {number} and effect = {count}
            """);
    }
}
