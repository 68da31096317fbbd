/*
 * Lets players in and looks after their accounts: log-in, token check, linking and leaving. LogIn
 * finds the account by its provider login or makes one, brings it up to date, and stores the hash
 * of a fresh session token; Check later compares a token with that hash. A request to drop out
 * only leaves a row in farewells, and the deletion itself is done in LogIn, by whichever player
 * comes in after the time has run out.
 */
using System;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Servers;

/// The door: who the player is, and whether he may stay.
static class LoginProtocols
{
    public static readonly Protocols All = new()
    {
        [PROTOCOL_GET_SEASON_INFO] = TellSeason,
        [PROTOCOL_LOGIN_NEW] = LogIn,
        [PROTOCOL_LOGIN] = LogIn,
        [PROTOCOL_CHECK_USER_TOKEN] = call => Check(call, call.Long(2), call.Raw(3)),
        [PROTOCOL_CHECK_PLATFORM_USN] = call => call.Rows($"select usn from logins where kind = {call.Raw(2)} and id = {call.Text(3)}"),
        [PROTOCOL_REQUEST_DROP_OUT] = call => call.Run($"insert or ignore into farewells values ({call.Me}, {call.Now})"),
        [PROTOCOL_CANCEL_DROP_OUT] = call => call.Run($"delete from farewells where usn = {call.Me}"),
        [PROTOCOL_ACCOUNT_LINK] = Link,
    };

    /// So long a player can still keep an account that he has asked to delete.
    static readonly TimeSpan regret = TimeSpan.FromDays(7);

    const int LongestId = 200;

    /// <summary>
    /// Fourteen digits, from the year down to the second. The invariant culture keeps the server's
    /// own calendar out of it.
    /// </summary>
    static string Stamp(DateTime date) => date.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture);

    static void TellSeason(Call call)
    {
        var season = Season.At(call.Now);
        call.Row(("season_no", season.Number), ("startdate", Stamp(season.Start)), ("enddate", Stamp(season.End)));
    }

    // A provider's letter, and the id that it knows the player by.
    static (string Kind, string Id) Login(Call call, int parameter)
    {
        (string kind, string id) = (call.Raw(parameter), call.Text(parameter + 1));
        // The list pattern wants exactly one character, a capital from A to Z, so an empty or
        // longer kind is refused. An id of exactly 200 characters still passes.
        Call.Need(kind is [>= 'A' and <= 'Z'] && id.Length is > 0 and <= LongestId);
        return (kind, id);
    }

    // Makes an account for whoever comes first. A new player has no equipment yet: the client makes it.
    static void LogIn(Call call)
    {
        var (kind, id) = Login(call, 2);
        // Clears the accounts of all who asked to go at least seven days ago, not just the
        // caller's. It has to come before the lookup below, which could otherwise find an account
        // that is due to go.
        foreach (long gone in call.All($"select usn from farewells where date <= {call.Now - regret}", row => row.GetInt64(0)))
            Delete(call, gone);
        long usn = call.Get<long>($"select usn from logins where kind = {kind} and id = {id}");
        if (usn == 0)
        {
            usn = call.NewAccount();
            call.Run($"insert into logins values ({kind}, {id}, {usn})");
            call.Welcome(usn);
        }
        Residents.Live(call);
        call.Refill(usn);
        Armourer.Mend(call, usn);
        call.TakeBackLent(usn);
        MatchProtocols.Settle(call, usn);
        RankingProtocols.BeginSeason(call, usn);
        call.Run($"update accounts set attendance_event_no = {(EventProtocols.HasFirstDays(call, usn) ? 1 : 0)} where usn = {usn}");
        // Sixteen random bytes make 32 hex digits. The connection and the client get the token
        // itself, the database only its hash.
        string token = call.Caller.Session = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));
        // The row is replaced, so a token from an earlier log-in no longer passes Check. The
        // subquery reads the old tx_idx before that: 4 becomes 5, and a first log-in gets 1.
        call.Run($"""
            insert or replace into sessions values ({usn}, {Hash(token)}, coalesce((select tx_idx from sessions where usn = {usn}), 0) + 1)
            """);
        call.Rows($"""
            select usn, {token} user_token, iif(exists (select * from equipment where usn = accounts.usn
                and helper_f = 'N'), 'N', 'Y') new_f, {Stamp(call.Now)} cur_datetime, last_login_date,
                push_alarm, kakao_profile_f, kakao_messege_f, iif(usn in (select usn from farewells), 'U', '') ustatus, (select tx_idx
                    from sessions where usn = accounts.usn) tx_idx
            from accounts where usn = {usn}
            """);
        // Must stay behind the answer above, which tells the client when the player was last here
        // before now.
        call.Run($"update accounts set last_login_date = {call.Now} where usn = {usn}");
    }

    // Whatever belongs to the account goes with it, in every table that refers to accounts.
    static void Delete(Call call, long usn)
    {
        ClanProtocols.Forget(call, usn);
        // The tables are taken from the schema's foreign keys, so a new table that declares one to
        // accounts is cleared without a change here, while one that declares none keeps its rows.
        foreach (var (table, column) in call.All($"""
            select name, "from" from sqlite_master join pragma_foreign_key_list(name) on "table" = 'accounts'
            where sqlite_master.type = 'table'
            """,
            row => (new Column(row.GetString(0)), new Column(row.GetString(1))))) call.Run($"delete from {table} where {column} = {usn}");
        // Last, because the rows deleted above refer to this one.
        call.Run($"delete from accounts where usn = {usn}");
    }

    /// <summary>
    /// SHA-256 over the text of the token, so upper and lower case matter. LogIn and Check must
    /// both go through here, or no token would match.
    /// </summary>
    public static string Hash(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));

    static void Check(Call call, long usn, string token)
    {
        string known = call.Get<string>($"select token from sessions where usn = {usn}");
        Call.Need(known != "", ERR_CLEAR_USER_TOKEN);
        // A token from before the latest log-in ends here, since only the latest hash is kept.
        Call.Need(known == Hash(token), ERR_INVALID_USER_TOKEN);
        call.Row(("vresult", 1));
    }

    // Binds another service's account to the player; if it belongs to somebody already, the answer names him.
    static void Link(Call call)
    {
        long me = call.Me;
        var (kind, id) = Login(call, 3);
        // Three cases follow: the login is free and gets bound, it is the player's own already, or
        // it is another's. In the last two nothing is written.
        long owner = call.Get<long>($"select usn from logins where kind = {kind} and id = {id}");
        if (owner == 0)
        {
            // One login of each kind for a player: a second id of the same kind is refused, one of
            // another kind is not.
            Call.Need(call.Get<long>($"select count(*) from logins where usn = {me} and kind = {kind}") == 0,
                ERR_ALREADY_USN_CONNECT_SAME_PLATFORM);
            call.Run($"insert into logins values ({kind}, {id}, {me})");
        }
        call.Row(("usn", owner == 0 ? me : owner));
    }
}
