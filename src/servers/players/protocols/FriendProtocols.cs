/*
 * Keeps friendships, the requests that lead to them, and the favours friends do each other. Ask
 * writes a request from usn to f_usn, and Befriend turns it into two rows in friends, one for each
 * side; ending a friendship removes both. Medals and hiring are timed twice: in the friends row,
 * which goes with the friendship, and in favours, which outlasts it. Limits are checked before a
 * row is added, each with its own error for the client.
 */
using System;
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Servers;

/// Friends: lists, requests, medals and hiring. A friendship has a row for each side.
static class FriendProtocols
{
    /// <summary>
    /// MostFriends also limits in MayFavour how many different players can give or receive a kind
    /// of favour in a day.
    /// </summary>
    const int MostFriends = 50, MostRequests = 20, MostDeletions = 10, MostRecommended = 20;
    const int FriendPoints = 5851, PointsForMedal = 20;

    /// <summary>
    /// Recommended are the players nearest in exp, whether above or below, without those listed in
    /// acquaintances.
    /// </summary>
    public static readonly Protocols All = new()
    {
        [PROTOCOL_FRIENDLIST] = List,
        [PROTOCOL_GET_LAST_CONNECT_DATE] = call => call.Rows($"""
            select usn, last_login_date from accounts where usn in (select value from json_each({call.List(2)}))
            """),
        [PROTOCOL_SEARCH_FRIEND] = call => call.Rows($"select * from player_rows where nick = {call.Text(3)} and usn <> {call.Me}"),
        [PROTOCOL_GET_RECOMMANDLIST] = call => call.Rows($"""
            select * from player_rows where usn <> {call.Me} and nick <> '' and usn not in (select other from acquaintances
            where usn = {call.Me})
            order by abs(exp - (select exp from accounts where usn = {call.Me})) limit {MostRecommended}
            """),
        [PROTOCOL_FRIEND_ADD] = Ask,
        [PROTOCOL_FRIEND_STATE_CHANGE] = Answer,
        [PROTOCOL_SEND_FRIEND_MEDAL] = SendMedal,
        [PROTOCOL_RETAIN_FRIEND] = Hire,
        [PROTOCOL_SAVE_FACEBOOK_FRIEND] = call => Call.Need(call.Me > 0),                   // these friends are found one by one
        [PROTOCOL_FACETOKEN_TO_USN] = call => call.Rows($"select usn from logins where kind = 'F' and id = {call.Text(2)}"),
    };

    // "N" friends, "A" those who ask the player, "R" those whom he has asked.
    static void List(Call call)
    {
        long me = call.Me;
        ResidentFriends.Meet(call, me);
        switch (call.Raw(3))
        {
            case "A":
                // In a request usn has asked and f_usn was asked. Here the asker is renamed to
                // f_usn, so that this column names the other player in all three lists.
                call.Rows($"""
                    select player_rows.*, player_rows.usn f_usn from friend_requests
                    join player_rows on player_rows.usn = friend_requests.usn where f_usn = {me} order by date
                    """);
                break;
            case "R":
                call.Rows($"""
                    select player_rows.*, f_usn from friend_requests join player_rows on player_rows.usn = f_usn
                    where friend_requests.usn = {me} order by date
                    """);
                break;
            default: ListFriends(call, me); break;
        }
    }

    public static bool HasRoom(Call call, long usn) => call.Get<long>($"select count(*) from friends where usn = {usn}") < MostFriends;
    /// <summary>
    /// One side is enough to look at, because both rows are written and deleted together.
    /// </summary>
    static bool Are(Call call, long usn, long other) =>
        call.Get<long>($"select count(*) from friends where usn = {usn} and f_usn = {other}") > 0;
    /// <summary>
    /// The direction matters: this tells whether usn has asked other, not the reverse.
    /// </summary>
    static bool Asked(Call call, long usn, long other) =>
        call.Get<long>($"select count(*) from friend_requests where usn = {usn} and f_usn = {other}") > 0;

    static void Ask(Call call)
    {
        (long me, long other) = (call.Me, call.Long(3));
        Call.Need(me != other && call.Get<long>($"select count(*) from accounts where usn = {other}") > 0);
        Call.Need(!Are(call, me, other), ERR_EXIST_FRIEND_LIST);
        Call.Need(!Asked(call, me, other), ERR_EXIST_REQUEST_FRIEND);
        // If the other one has asked already, the player has to accept that request; a second one
        // the other way would leave two for the same pair.
        Call.Need(!Asked(call, other, me), ERR_EXIST_ACCEPT_FRIEND);
        Call.Need(HasRoom(call, me), ERR_OVER_MY_FRIEND_LIST);
        // The limit holds on both sides: what the player has sent and what the other one has
        // waiting.
        Call.Need(call.Get<long>($"select count(*) from friend_requests where usn = {me}") < MostRequests, ERR_OVER_MY_REQUEST_FRIEND);
        Call.Need(call.Get<long>($"select count(*) from friend_requests where f_usn = {other}") < MostRequests, ERR_OVER_REQUEST_FRIEND);
        call.Run($"insert into friend_requests values ({me}, {other}, {call.Now})");
    }

    // The other one has asked.
    public static void Befriend(Call call, long me, long other)
    {
        // Deleting the request is also the proof that there was one, so nobody can be made a
        // friend without having asked.
        Call.Need(call.Run($"delete from friend_requests where usn = {other} and f_usn = {me}") > 0, ERR_NOT_RECIVE_FRIEND_REQUEST);
        Call.Need(HasRoom(call, me), ERR_OVER_MY_FRIEND_LIST);
        Call.Need(HasRoom(call, other), ERR_OVER_USER_FRIEND_LIST);
        call.Run($"insert into friends (usn, f_usn) values ({me}, {other}), ({other}, {me})");
    }

    // "N" accepts, "F" refuses or takes back, "D" ends a friendship.
    static void Answer(Call call)
    {
        (long me, long other) = (call.Me, call.Long(3));
        switch (call.Raw(4))
        {
            case "N": Befriend(call, me, other); break;
            case "F":
                // Both directions are covered, so the same answer refuses a request received and
                // takes back one sent.
                Call.Need(call.Run(
                    $"delete from friend_requests where (usn = {me} and f_usn = {other}) or (usn = {other} and f_usn = {me})") > 0,
                    ERR_NOT_RECIVE_FRIEND_REQUEST);
                break;
            case "D":
                call.Refill(me);
                Call.Need(Are(call, me, other), ERR_EMPTY_MY_FRIEND_LIST);
                // Counting and testing in one step: from 9 the count goes to 10, and at 10 no row
                // changes and the friendship stays.
                Call.Need(call.Run($"update accounts set del_cnt = del_cnt + 1 where usn = {me} and del_cnt < {MostDeletions}") > 0,
                    ERR_OVER_DELETE_FRIEND);
                call.Run($"delete from friends where (usn = {me} and f_usn = {other}) or (usn = {other} and f_usn = {me})");
                call.Rows($"select del_cnt from accounts where usn = {me}");
                break;
            default: throw new Refusal(ERR_UNKNOWN_DATA);
        }
    }

    // Once a day each; both get points for it.
    static void SendMedal(Call call)
    {
        (long me, long other) = (call.Me, call.Long(3));
        Call.Need(Are(call, me, other), ERR_NOTSEND_GIVE_FRIEND_HONER);
        // The time in the player's own row is set only if a full day has passed, so the wait is 24
        // hours and does not end at midnight. The friend's row has its own time for a medal back.
        Call.Need(call.Run($"""
            update friends set honor_give_datetime = {call.Now}
            where usn = {me} and f_usn = {other} and honor_give_datetime <= {call.Now.AddDays(-1)}
            """) > 0, ERR_NOT_SEND_MEDAL);
        // Ending a friendship and making it anew gives a fresh friends row, but the row in favours
        // is still there and keeps the wait.
        Call.Need(MayFavour(call, me, other, "medal", TimeSpan.FromDays(1)), ERR_NOT_SEND_MEDAL);
        PostMedal(call, me, other);
        call.Post(me, call.Item(FriendPoints), PointsForMedal, "우정훈장 보내기 보상");
    }

    // Not again before its time, and no more in a day than so many friends can do: else a player gets rich on friends whom he has invented.
    static bool MayFavour(Call call, long from, long to, string kind, TimeSpan wait)
    {
        // Whatever is older than a day goes first, so the counts below cover the last 24 hours.
        call.Run($"delete from favours where date <= {call.Now.AddDays(-1)}");
        // The pair itself is left out of both counts, since its row is renewed and not added: with
        // 50 others the favour is refused, with 49 it passes. The row is written last and only if
        // both counts allow it. For a wait of eight hours, a row of nine hours ago is renewed,
        // while one of three hours ago stays unchanged and gives false.
        return call.Get<long>($"select count(*) from favours where usn = {from} and f_usn <> {to} and kind = {kind}") < MostFriends
            && call.Get<long>($"select count(*) from favours where f_usn = {to} and usn <> {from} and kind = {kind}") < MostFriends
            && call.Run($"""
                insert into favours values ({from}, {to}, {kind}, {call.Now}) on conflict do update set date = excluded.date
                where date <= {call.Now - wait}
                """) > 0;
    }

    public static void PostMedal(Call call, long from, long to)
    {
        string nick = call.Get<string>($"select nick from accounts where usn = {from}");
        // Gives the receiver the same points as the sender gets in SendMedal, with the sender's
        // number and nick on the post.
        call.Post(to, call.Item(FriendPoints), PointsForMedal, nick + "님이 우정훈장 보냄", "", from, nick);
    }

    // A friend rests for eight hours between two matches; anybody else can be hired as a guest.
    static void Hire(Call call)
    {
        (long me, long other) = (call.Me, call.Long(3));
        Call.Need(call.Get<long>($"select count(*) from accounts where usn = {other}") > 0, ERR_NOT_RETAIN_FRIEND);
        // A guest is let through with nothing recorded, so neither the rest nor the daily limit
        // applies to him.
        if (!Are(call, me, other)) return;
        var rest = TimeSpan.FromHours(8);
        // MayFavour comes second because it writes: it must not note a hiring that the friend's
        // rest has already ruled out.
        Call.Need(call.Run($"""
            update friends set hire_datetime = {call.Now}, pay = 'Y'
            where usn = {me} and f_usn = {other} and hire_datetime <= {call.Now - rest}
            """) > 0 && MayFavour(call, me, other, "hire", rest), ERR_NOT_RETAIN_FRIEND);
    }

    // A client invites only friends on its own step of unlocks. Everybody has all levels here, so the rows carry the asker's step.
    static void ListFriends(Call call, long me) => call.Rows($"""
        select player_rows.*, f_usn, hire_datetime, honor_give_datetime, coalesce(place, 0) elo_ranking,
            (select UnlockIndex from accounts where usn = {me}) UnlockIndex
        from friends join player_rows on player_rows.usn = f_usn left join places on places.usn = f_usn
        where friends.usn = {me} order by nick
        """);
}
