/*
 * Answers the clan calls. WebServer finds the handler in All by the call's number and runs it
 * under its lock as one change, so a refusal thrown at any step undoes what was written before it.
 * Handlers read parameters by position, check the caller's post with NeedMember, NeedLeader or
 * NeedMaster, write, and answer with rows. Who belongs to a clan stands in members, while its
 * master and three admins stand in columns of clans, so the two must be kept in step: Enter and
 * Remove do this for comings and goings, HandOver and Appoint for posts.
 */
using System;
using Game;
using static Game.eClanHistoryEvent;
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Servers;

/// Clans: who belongs to them and leads them, what they write, and what members do for them.
static partial class ClanProtocols
{
    /// <summary>
    /// Requests that one player may have open at once: with ten waiting, the eleventh is refused.
    /// </summary>
    const int MostRequests = 10;

    /// <summary>
    /// Parameter 0 is the protocol's number, so a call's own values come after it. Their places
    /// differ between calls: the two rankings share Rank, but one has its type at 2 and the other
    /// at 3, behind the clan. A new call needs only its entry here, as WebServer joins this table
    /// with the others.
    /// </summary>
    public static readonly Protocols All = new()
    {
        // Lists
        [PROTOCOL_CLAN_RECOMMAND_LIST] = call => call.Rows($"""
            select * from clan_rows where join_type <> 0 and join_members < {GLOBAL.CLAN.MAX_MEMBER_COUNT} and clanid not in (select clanid
                from clan_requests where usn = {call.Me})
            order by aid_point_weekly desc limit {GLOBAL.CLAN.MAX_RECOMMAND_CLAN_COUNT}
            """),
        [PROTOCOL_CLAN_SEARCH_LIST] = call => Search(call, call.Text(2), call.Flag(3)),
        [PROTOCOL_CLAN_JOIN_LIST] = call =>
            call.Rows($"select * from clan_rows where clanid in (select clanid from clan_requests where usn = {call.Me})"),
        [PROTOCOL_CLAN_MEMBER_LIST] = call => call.Rows($"""
            select * from member_rows where clanid = {call.Long(2)} order by mgrade = 2 desc, aid_point_season desc
            """),
        [PROTOCOL_CLAN_MEMBER_LIST_EX] = call => call.Rows($"""
            select usn, vip_level, coalesce((select itemcode from characters where isn = c_isn), 'CZ00001') itemcode,
                coalesce((select damage_p from equipment where usn = accounts.usn
                    and slot_no = 0), 0) fire_point, coalesce((select defense_p from equipment
                    where usn = accounts.usn and slot_no = 0), 0) defence_point
            from accounts where usn in (select value from json_each({call.List(2)}))
            """),
        [PROTOCOL_CLAN_SIMPLE_INFOS] = call => call.Rows($"""
            select usn, clan_name, clan_mark from members join clans using (clanid)
            where usn in (select value from json_each({call.List(2)}))
            """),
        [PROTOCOL_CLAN_MYCLAN_NAME] = TellClan,
        [PROTOCOL_CLAN_MEMBER_GRADE] = call => call.Rows($"select usn, mgrade from member_rows where clanid = {call.Long(2)}"),

        // Joining and leaving
        [PROTOCOL_CLAN_CREATION] = Found,
        [PROTOCOL_CLAN_JOIN_REQ] = Ask,
        [PROTOCOL_CLAN_JOIN_CANCEL] = call =>
            Call.Need(call.Run($"delete from clan_requests where usn = {call.Me} and clanid = {call.Long(3)}") > 0, ERR_CLAN_NO_JOIN_REQ),
        [PROTOCOL_CLAN_JOINLIST_REQ] = ListRequests,
        [PROTOCOL_CLAN_JOIN_YES] = call => Answer(call, true),
        [PROTOCOL_CLAN_JOIN_NO] = call => Answer(call, false),
        [PROTOCOL_CLAN_LEAVE] = Leave,
        [PROTOCOL_CLAN_BREAKOUT] = Disband,
        [PROTOCOL_CLAN_KICK] = Kick,

        // Posts
        [PROTOCOL_CLAN_APPOINT_MASTER] = HandOver,
        [PROTOCOL_CLAN_APPOINT_ADMIN] = Appoint,

        // Notices and settings
        [PROTOCOL_CLAN_NOTICE_REQ] = call => call.Rows($"""
            select nick, mgrade, message, regdate from clan_board
            where clanid = {OwnClan(call)} order by regdate desc, rowid desc limit {GLOBAL.CLAN.MAX_NOTICE_COUNT}
            """),
        [PROTOCOL_CLAN_HISTORY_REQ] = call => call.Rows($"""
            select nick, i_type, regdate from clan_history
            where clanid = {OwnClan(call)} order by regdate desc, rowid desc limit {GLOBAL.CLAN.MAX_HISTORY_COUNT}
            """),
        [PROTOCOL_CLAN_CHANGE_NOTICE] = WriteOnBoard,
        [PROTOCOL_CLAN_CHANGE_MAIN_NOTICE] = ChangeMainNotice,
        [PROTOCOL_CLAN_CHANGE_SETTING] = Change,
        [PROTOCOL_CHANGE_CLANNAME] = Rename,

        // What members do, and get for it
        [PROTOCOL_CLAN_ATTENDANCE] = Attend,
        [PROTOCOL_CLAN_DONATION] = Donate,
        [PROTOCOL_CLAN_AID_REWARD] = TakeReward,
        [PROTOCOL_CLAN_RANKING] = call => Rank(call, call.Number(2), 0),
        [PROTOCOL_CLAN_MYCLAN_RANKING] = call => Rank(call, call.Number(3), call.Long(2)),
        [PROTOCOL_CLAN_CLANSHOP_LIST] = ListStock,
        [PROTOCOL_CLAN_CLANSHOP_REFRESH] = RefreshStock,
        [PROTOCOL_CLAN_CLANSHOP_BUY_ITEM] = Buy,
    };

    /// <summary>
    /// 0 stands for no clan, and callers test for that.
    /// </summary>
    static long ClanOf(Call call, long usn) => call.Get<long>($"select clanid from members where usn = {usn}");
    static string Nick(Call call, long usn) => call.Get<string>($"select nick from accounts where usn = {usn}");

    // What nobody gets to see any more is not kept, here and on the board. Of a player's comings and goings the last counts: he would bury
    // all else.
    static void Note(Call call, long clan, long usn, eClanHistoryEvent what)
    {
        // Leave is written in full because the bare name means the method of this class.
        if (what is Join or eClanHistoryEvent.Leave)
            call.Run($"delete from clan_history where clanid = {clan} and nick = {Nick(call, usn)} and i_type = {what}");
        // The nick is copied into the line, so it can still be read when the player is gone; but
        // the account must exist while this runs.
        call.Run($"insert into clan_history values ({clan}, {Nick(call, usn)}, {what}, {call.Now})");
        // A limit of -1 is none in SQLite, so the offset skips the newest lines that are shown and
        // the rest are deleted. The rowid decides between lines of the same moment.
        call.Run($"""
            delete from clan_history where rowid in (select rowid from clan_history
                where clanid = {clan} order by regdate desc, rowid desc limit -1 offset {GLOBAL.CLAN.MAX_HISTORY_COUNT})
            """);
    }

    static void WriteOnBoard(Call call)
    {
        long clan = call.Long(2);
        // The values are worked out before the statement runs, so NeedLeader and Clean can still
        // refuse with nothing written. NeedLeader also gives the post that is kept beside the
        // notice.
        call.Run($"""
            insert into clan_board values ({clan}, {Nick(call, call.Player(3))}, {NeedLeader(call)}, {Clean(call, 4)}, {call.Now})
            """);
        call.Run($"""
            delete from clan_board where rowid in (select rowid from clan_board
                where clanid = {clan} order by regdate desc, rowid desc limit -1 offset {GLOBAL.CLAN.MAX_NOTICE_COUNT})
            """);
    }

    // The clan that a call names, for what only its members may read.
    static long OwnClan(Call call)
    {
        long clan = call.Long(2);
        Call.Need(ClanOf(call, call.Asker) == clan, ERR_CLAN_NOT_MEMBER);
        return clan;
    }

    // Most calls name the clan first and then the player. His post in it, of an eClanPosition.
    static int NeedMember(Call call, int player = 3)
    {
        // Player and clan must meet in one row. After this a handler can use parameter 2 as the
        // clan of that player without asking again.
        var grade = call.All($"select mgrade from member_rows where usn = {call.Player(player)} and clanid = {call.Long(2)}",
            row => row.GetInt32(0));
        Call.Need(grade.Count > 0, ERR_CLAN_NOT_MEMBER);
        return grade[0];
    }

    static int NeedLeader(Call call)
    {
        int grade = NeedMember(call);
        // Whoever is not a plain member leads: the master and the admins alike.
        Call.Need(grade != (int)eClanPosition.Member, ERR_CLAN_NOT_MASTER_OR_ADMIN);
        return grade;
    }

    static void NeedMaster(Call call, int player = 3) =>
        Call.Need(NeedMember(call, player) == (int)eClanPosition.Master, ERR_CLAN_NOT_MASTER_OR_ADMIN);

    /// <summary>
    /// Checks and returns the text unchanged, or refuses it; nothing is cut out of it. Up to 300
    /// characters pass.
    /// </summary>
    static string Clean(Call call, int parameter)
    {
        string text = call.Text(parameter);
        Call.Need(text.Length <= 300 && UIUtil.IsPossibleClanText(text), ERR_CLAN_ARG_ERROR);
        Call.Allow(call.Content.ForbiddenIn(text));
        return text;
    }

    static string NewName(Call call, int parameter)
    {
        string name = Clean(call, parameter);
        Call.Need(NameRule.HasGoodLength(name) && UIUtil.IsPossibleNick(name), ERR_CLAN_ARG_ERROR);
        // Calls run one at a time under the server's lock, so nobody can take the name between
        // this check and the write that follows in Found or Rename.
        Call.Need(call.Get<long>($"select count(*) from clans where clan_name = {name}") == 0, ERR_CLAN_DUPLICATE_CLANNAME);
        return name;
    }

    // Wildcards in the word are letters like others.
    static void Search(Call call, string word, bool whole)
    {
        if (whole) call.Rows($"select * from clan_rows where clan_name = {word}");
        else call.Rows($"""
            select * from clan_rows where instr(lower(clan_name), lower({word})) > 0
            order by aid_point_season desc limit {GLOBAL.CLAN.MAX_SEARCH_CLAN_COUNT}
            """);
    }

    // Without a clan this fails, and the client knows that there is none.
    static void TellClan(Call call)
    {
        long usn = call.Anybody;
        // Comes before the clan is looked up, so that ClanOf sees the state after the requests
        // have been dealt with.
        Residents.AnswerRequests(call, usn);
        Call.Need(ClanOf(call, usn) != 0, ERR_CLAN_NOT_JOIN);
        Residents.CallOn(call, ClanOf(call, usn));
        var season = Season.At(call.Now);
        // The counts of rewards and refreshes are shown as 0 when their date is not today, by the
        // same rule as TakeReward and RefreshStock use.
        call.Rows($"""
            select clan_name, clan_mark, clan_coin, {season.Number} clan_season_no, {season.End} next_season_startdate,
                last_daily_check_date, aid_point_daily, aid_point_weekly, aid_point_season,
                iif(date(aid_give_date) = today(), aid_give_cnt, 0) aid_give_cnt,
                iif(date(reflesh_date) = today(), reflesh_count, 0) reflesh_count, reflesh_date
            from accounts join member_rows using (usn) join clans using (clanid) where usn = {usn}
            """);
    }

    static void Found(Call call)
    {
        (long me, string name) = (call.Me, NewName(call, 3));
        Call.Need(ClanOf(call, me) == 0, ERR_CLAN_MYCLAN_EXIST);
        Call.Need(call.Rank(me) >= GLOBAL.CLAN.CREATE_CONDITION_RANK, ERR_CLAN_NOT_CREATE_LEVEL);
        // Checks and takes the gold in one statement; no changed row means too little of it.
        // Should a later step refuse, the gold comes back with the rest.
        Call.Need(call.Run($"""
            update accounts set gold = gold - {GLOBAL.CLAN.CREATE_CONDITION_GOLD}
            where usn = {me} and gold >= {GLOBAL.CLAN.CREATE_CONDITION_GOLD}
            """) > 0, ERR_CLAN_NOT_CREATE_GOLD);
        long clan = call.Get<long>($"""
            insert into clans (clan_name, clan_mark, master, reg_date)
            values ({name}, {Mark(call.Raw(4))}, {me}, {call.Now}) returning clanid
            """);
        // The founder is already the master in the clan's row, but belongs to the clan only once
        // he is in members too.
        Enter(call, clan, me);
        call.Row(("clanid", clan));
    }

    /// <summary>
    /// Reads the client's text into a mark and writes it out again, so that what is stored has the
    /// form ClanMarkInfo itself produces.
    /// </summary>
    static string Mark(string text)
    {
        var mark = new ClanMarkInfo();
        mark.ConvertToValue(text);
        return mark.ConvertToString();
    }

    /// <summary>
    /// Expects a player without a clan; Found, Ask and Answer check that first. The limit of
    /// members is checked here, so it holds for every way in that uses this method.
    /// </summary>
    public static void Enter(Call call, long clan, long usn)
    {
        Call.Need(call.Get<long>($"select count(*) from members where clanid = {clan}") < GLOBAL.CLAN.MAX_MEMBER_COUNT,
            ERR_CLAN_OVER_MEMBER_COUNT);
        call.Run($"insert into members values ({usn}, {clan}, {call.Now})");
        // Requests to other clans go as well, or their leaders could still accept a player who has
        // already found a place.
        call.Run($"delete from clan_requests where usn = {usn}");
        Note(call, clan, usn, Join);
    }

    // A free clan takes everybody of the rank at once, another one's leaders decide.
    static void Ask(Call call)
    {
        (long me, long clan) = (call.Me, call.Long(3));
        Call.Need(ClanOf(call, me) == 0, ERR_CLAN_MYCLAN_EXIST);
        // An empty list means that there is no such clan, which a single value could not tell
        // apart from a setting of 0.
        var terms = call.All($"select join_type, join_limit from clans where clanid = {clan}",
            row => (Type: row.GetInt32(0), Rank: row.GetInt32(1)));
        Call.Need(terms.Count > 0, ERR_CLAN_NOT_FOUND);
        var (type, rank) = terms[0];
        Call.Need(type != (int)eClanJoinType.Closed, ERR_CLAN_OVER_MEMBER_NOT_JOIN);
        Call.Need(call.Rank(me) >= rank, ERR_CLAN_NOT_JOIN_LEVEL);
        if (type == (int)eClanJoinType.Free) Enter(call, clan, me);
        else
        {
            // Two limits hold: one for the player's open requests, one for the clan's list.
            Call.Need(call.Get<long>($"select count(*) from clan_requests where usn = {me}") < MostRequests, ERR_CLAN_OVER_JOIN_COUNT);
            Call.Need(call.Get<long>($"select count(*) from clan_requests where clanid = {clan}") < GLOBAL.CLAN.MAX_JOIN_REQ_LIST_COUNT,
                ERR_CLAN_OVER_JOINREQ_USER);
            // A request that is already there is ignored and changes no row, and so it is refused
            // as a repeated one.
            Call.Need(call.Run($"insert or ignore into clan_requests values ({me}, {clan}, {call.Now})") > 0, ERR_CLAN_ALREADY_JOIN_REQ);
        }
        // From the type the client can tell whether the player is in at once or has to wait.
        call.Row(("join_type", type));
    }

    static void ListRequests(Call call)
    {
        long clan = OwnClan(call);
        // The player alone is enough to find the post, as OwnClan has just shown that he belongs
        // to this clan.
        Call.Need(call.Get<long>($"select mgrade from member_rows where usn = {call.Asker}") != (int)eClanPosition.Member,
            ERR_CLAN_NOT_MASTER_OR_ADMIN);
        Residents.CallOn(call, clan);
        call.Rows($"""
            select usn, nick, exp, date join_date, last_login_date from clan_requests join accounts using (usn)
            where clanid = {clan} order by date
            """);
    }

    static void Answer(Call call, bool yes)
    {
        NeedLeader(call);
        (long clan, long other) = (call.Long(2), call.Long(4));
        // Deleting shows at once whether there was a request. A no ends here. After a yes, a clan
        // that is full makes Enter refuse, and the undone call leaves the request in place.
        Call.Need(call.Run($"delete from clan_requests where usn = {other} and clanid = {clan}") > 0, ERR_CLAN_NO_JOIN_REQ);
        if (!yes) return;
        Call.Need(ClanOf(call, other) == 0, ERR_CLAN_MYCLAN_EXIST);
        Enter(call, clan, other);
    }

    /// <summary>
    /// Ends a membership and any admin post with it, but not the master's: callers must keep the
    /// master out, as Leave and Kick do, or name a new one, as Forget does. Points in aid stay, so
    /// the clan keeps what the player earned for it.
    /// </summary>
    static void Remove(Call call, long clan, long usn, eClanHistoryEvent why)
    {
        Note(call, clan, usn, why);
        call.Run($"delete from members where usn = {usn} and clanid = {clan}");
        Dismiss(call, clan, usn);
    }

    /// <summary>
    /// Empties whichever admin post the player holds; for one who holds none the row stays as it
    /// is.
    /// </summary>
    static void Dismiss(Call call, long clan, long usn) =>
        call.Run($"""
            update clans set admin1 = iif(admin1 = {usn}, 0, admin1), admin2 = iif(admin2 = {usn}, 0, admin2),
            admin3 = iif(admin3 = {usn}, 0, admin3) where clanid = {clan}
            """);

    static void Leave(Call call)
    {
        Call.Need(NeedMember(call) != (int)eClanPosition.Master, ERR_CLAN_MASTER_LEAVE_ERROR);
        Remove(call, call.Long(2), call.Player(3), eClanHistoryEvent.Leave);
    }

    static void Disband(Call call)
    {
        long clan = call.Long(2);
        Call.Need(NeedMember(call) == (int)eClanPosition.Master, ERR_CLAN_BREAKOUT_NOT_MASTER);
        // The one member left must be the master, as he has just been found to be in the clan.
        Call.Need(call.Get<long>($"select count(*) from members where clanid = {clan}") == 1, ERR_CLAN_BREAKOUT_MEMBER_EXIST);
        Delete(call, clan);
    }

    /// <summary>
    /// Removes the clan from each table that names it here, its own row last. A new table with a
    /// clanid needs its line too, or its rows would outlive the clan.
    /// </summary>
    static void Delete(Call call, long clan)
    {
        call.Run($"delete from members where clanid = {clan}");
        call.Run($"delete from clan_requests where clanid = {clan}");
        call.Run($"delete from clan_callers where clanid = {clan}");
        call.Run($"delete from clan_board where clanid = {clan}");
        call.Run($"delete from clan_history where clanid = {clan}");
        call.Run($"delete from aid where clanid = {clan}");
        call.Run($"delete from clans where clanid = {clan}");
    }

    /// A player who is deleted leaves his clan. If he led it, the next in rank does from now on; a clan without members ends.
    public static void Forget(Call call, long usn)
    {
        long clan = ClanOf(call, usn);
        if (clan == 0) return;
        Remove(call, clan, usn, eClanHistoryEvent.Leave);
        // Asked after the removal, so the player himself cannot be chosen. Grade 0 comes last,
        // then the lowest grade and the longest membership win: of the grades 0, 4 and 3 the heir
        // is 3.
        long heir = call.Get<long>($"select usn from member_rows where clanid = {clan} order by mgrade = 0, mgrade, join_date");
        // No heir means no members. Otherwise the update matches only if the player was the
        // master, and just then the heir gives up his admin post, so that nobody holds two.
        if (heir == 0) Delete(call, clan);
        else if (call.Run($"update clans set master = {heir} where clanid = {clan} and master = {usn}") > 0) Dismiss(call, clan, heir);
    }

    // Admins send members away, the master everybody.
    static void Kick(Call call)
    {
        int mine = NeedLeader(call);
        var other = call.All($"select mgrade from member_rows where usn = {call.Long(4)} and clanid = {call.Long(2)}",
            row => row.GetInt32(0));
        Call.Need(other.Count > 0, ERR_CLAN_NOT_FOUND_USER);
        // A plain member can be sent away by any leader. Beyond that only the master may, and the
        // comparison with his own grade keeps him from sending himself away.
        Call.Need(other[0] == (int)eClanPosition.Member || mine == (int)eClanPosition.Master && other[0] != mine,
            ERR_CLAN_NOT_MASTER_OR_ADMIN);
        Remove(call, call.Long(2), call.Long(4), eClanHistoryEvent.Kick);
    }

    // This call names the other player first.
    static void HandOver(Call call)
    {
        (long clan, long other) = (call.Long(2), call.Long(3));
        // The caller is parameter 4 here, not 3 as in the other calls.
        NeedMaster(call, 4);
        Call.Need(ClanOf(call, other) == clan && other != call.Player(4), ERR_CLAN_NOT_FOUND_USER);
        // The new master gives up an admin post he may hold. The old one gets none and stays in
        // the clan as a plain member.
        Dismiss(call, clan, other);
        call.Run($"update clans set master = {other} where clanid = {clan}");
        Note(call, clan, other, Master_Changed);
    }

    static void Appoint(Call call)
    {
        (long clan, long other, int post) = (call.Long(2), call.Long(4), call.Number(5));
        NeedMaster(call);
        Call.Need(post is >= 1 and <= 3, ERR_CLAN_ARG_ERROR);
        // Player 0 empties the post. The master cannot appoint himself.
        Call.Need(other == 0 || ClanOf(call, other) == clan && other != call.Player(3), ERR_CLAN_NOT_FOUND_USER);
        long holder = call.Get<long>(
            $"select case {post} when 1 then admin1 when 2 then admin2 else admin3 end from clans where clanid = {clan}");
        // Only a holder who loses the post to somebody else, or to nobody, gets a line; naming the
        // same player again does not count as a loss.
        if (holder != 0 && holder != other) Note(call, clan, holder, Admin_Changed);
        if (other != 0)
        {
            // Must come before the update below. If player 7 is admin1 and gets post 3, this
            // clears admin1 and the update then sets admin3; the other way round it would clear
            // the new post as well.
            Dismiss(call, clan, other);
            // Rests on the three events following each other in the enum: post 1 gives
            // Admin1_Changed, post 2 the one after it.
            Note(call, clan, other, Admin1_Changed + post - 1);
        }
        call.Run($"""
            update clans set admin1 = iif({post} = 1, {other}, admin1), admin2 = iif({post} = 2, {other}, admin2),
            admin3 = iif({post} = 3, {other}, admin3) where clanid = {clan}
            """);
    }

    static void ChangeMainNotice(Call call)
    {
        // Stricter than the board, where admins may write too.
        NeedMaster(call);
        call.Run($"update clans set clan_notice = {Clean(call, 4)} where clanid = {call.Long(2)}");
    }

    // 1 the emblem, 2 the lowest rank, 4 the introduction, 5 who may join.
    static void Change(Call call)
    {
        NeedMaster(call);
        long clan = call.Long(2);
        // Parameter 4 chooses the setting and 5 is its new value. Numbers out of range are brought
        // to the nearest end, so a rank of 25 becomes 19, while a setting not listed, such as 3,
        // is refused.
        switch (call.Number(4))
        {
            case 1: call.Run($"update clans set clan_mark = {Mark(call.Raw(5))} where clanid = {clan}"); break;
            case 2: call.Run($"update clans set join_limit = {Math.Clamp(call.Number(5), 0, 19)} where clanid = {clan}"); break;
            case 4: call.Run($"update clans set clan_description = {Clean(call, 5)} where clanid = {clan}"); break;
            case 5: call.Run($"update clans set join_type = {Math.Clamp(call.Number(5), 0, 2)} where clanid = {clan}"); break;
            default: throw new Refusal(ERR_CLAN_ARG_ERROR);
        }
    }

    static void Rename(Call call)
    {
        (long me, string name) = (call.Me, NewName(call, 5));
        // The item is spent before it is known whether the player leads a clan. If he does not,
        // the update finds no row, and the refusal gives the item back.
        call.Spend(me, PlayerProtocols.NewName, call.Long(4), 1);
        Call.Need(call.Run($"update clans set clan_name = {name} where master = {me}") > 0, ERR_CLAN_NOT_MASTER_OR_ADMIN);
    }
}
