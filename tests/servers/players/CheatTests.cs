/*
 * Sends requests straight to a WebServer, as a changed client could, and checks that they bring
 * nothing undue. Two accounts, cheat and victim, are logged in for each test on a fresh database
 * in a temporary folder. Requests go through Serve, or through Ask when the cheat speaks for
 * himself. The tests also read and write the same database file with Sql, to set up a situation or
 * to see what was really stored.
 */
using System.IO;
using System.Linq;
using System.Text;
using System.Text.Json;
using System.Threading.Tasks;
using Game;
using Microsoft.Data.Sqlite;
using static Game.eProtocol;

namespace Servers.Tests;

/// A client that is logged in, but asks what the game never would.
public sealed class CheatTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no test sees the database of
    /// another.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory().FullName;
    readonly WebServer server;
    readonly Player cheat, victim;

    sealed record Player(Caller Caller, long Usn);

    public CheatTests()
    {
        DataType.Know(typeof(Core).Assembly);
        // The clock stands still at noon. Times that tests write into the database are therefore
        // exact distances from now: 11:50 is ten minutes ago.
        server = new(Path.Combine(folder, "players.db"), new(BuiltIn.PackedFolder), () => new DateTime(2026, 3, 3, 12, 0, 0));
        (cheat, victim) = (LogIn("cheat"), LogIn("victim"));
    }

    public void Dispose()
    {
        // The server goes first, since Windows does not delete a file that is still open.
        server.Dispose();
        Directory.Delete(folder, true);
        Statics.Reset();
    }

    Player LogIn(string name)
    {
        // Logs in through the server, then writes purse, experience and unlock index past it. The
        // added stack of five gets the negated account number as its isn, so tests can name it
        // without a search: account 12 owns stack -12.
        var caller = new Caller(name);
        long usn = Rows(Serve(caller, PROTOCOL_LOGIN_NEW, "D", name))[0].GetProperty("usn").GetInt64();
        Sql($"update accounts set nick = '{name}', gold = 100000, jewel = 1000, exp = 50000, UnlockIndex = 37 where usn = {usn}");
        Sql($"insert into items (isn, usn, itemcode, use_cnt, startdate) values ({-usn}, {usn}, 'TK05201', 5, '')");
        return new(caller, usn);
    }

    /// <summary>
    /// The protocol number becomes u1 and the words follow from u2 on: the words 7 and x give
    /// "&amp;u2=7&amp;u3=x". They are joined as they are, without escaping.
    /// </summary>
    JsonElement Serve(Caller caller, eProtocol protocol, params object[] words) => JsonDocument.Parse(
        server.Serve($"u1={(int)protocol}" + string.Concat(words.Select((word, i) => $"&u{i + 2}={word}")), caller)).RootElement;

    /// <summary>
    /// Puts the cheat's account number in u2. Requests that begin with something else, such as a
    /// clan, or that name another account there, call Serve instead.
    /// </summary>
    JsonElement Ask(eProtocol protocol, params object[] words) => Serve(cheat.Caller, protocol, [cheat.Usn, .. words]);

    /// <summary>
    /// Any result but 1 counts as a refusal, whatever its reason.
    /// </summary>
    static bool Granted(JsonElement answer) => answer.GetProperty("result").GetInt32() == 1;
    static JsonElement[] Rows(JsonElement answer) => [.. answer.GetProperty("rows").EnumerateArray()];
    static string Typed(string text) => Util.encodeUTF_8(text);

    object? Sql(string sql)
    {
        // Without pooling the file is let go as soon as the connection is disposed, so that
        // Dispose can delete the folder.
        using var file = new SqliteConnection($"Data Source={Path.Combine(folder, "players.db")};Pooling=False");
        file.Open();
        using var command = file.CreateCommand();
        command.CommandText = sql;
        return command.ExecuteScalar();
    }

    /// <summary>
    /// Unboxing fails when no row is found, so a lookup of something missing stops the test instead
    /// of going on with 0.
    /// </summary>
    long Number(string sql) => (long)Sql(sql)!;
    long Weapon(Player owner) => Number($"select isn from weapons where usn = {owner.Usn} and itemcode = 'AR00501'");
    long Soldier(Player owner, string code = "CZ00001") =>
        Number($"select isn from characters where usn = {owner.Usn} and itemcode = '{code}'");
    long Mail(Player owner, int item) => Number($"select seq from mail where usn = {owner.Usn} and give_itemid = {item}");

    string Belongings()
    {
        // Takes in all accounts, so a loss of the victim shows as well as a gain of the cheat. The
        // entry "use_cnt from items" becomes "select group_concat(x) from (select use_cnt x from
        // items)". A try that could change something else needs its column added here.
        var all = new StringBuilder();
        foreach (string what in (string[])["gold || '/' || jewel from accounts", "isn || '/' || exp from weapons", "use_cnt from items",
            "isn from characters", "seq from mail"])
            all.Append(Sql($"select group_concat(x) from (select {what.Replace(" from", " x from")})"));
        return all.ToString();
    }

    [Fact]
    public void A_profile_shows_its_purse_to_the_owner_only()
    {
        // The same request, once for the cheat's own number and once for the victim's. The purse
        // must read 0 for the stranger, while the experience stays visible.
        var (own, others) = (Rows(Ask(PROTOCOL_USERINFO))[0], Rows(Serve(cheat.Caller, PROTOCOL_USERINFO, victim.Usn))[0]);
        Assert.Equal((100000, 1000), Purse(own));
        Assert.Equal((0, 0), Purse(others));
        Assert.Equal(50000, others.GetProperty("exp").GetInt32());

        static (int, int) Purse(JsonElement row) => (row.GetProperty("gold").GetInt32(), row.GetProperty("jewel").GetInt32());
    }

    [Fact]
    public void Odd_counts_and_the_things_of_others_are_refused_and_change_nothing()
    {
        // The scrap is the stack of five that LogIn added.
        long rifle = Weapon(cheat), soldier = Soldier(cheat), scrap = -cheat.Usn;
        // Among these are things of the victim, codes that do not match the isn (the rifle is an
        // AR00501, not an AR00531), and one rifle for both hands.
        List<(eProtocol Protocol, object[] Words)> tries =
        [
            (PROTOCOL_ITEM_SALE, ["AR00501", Weapon(victim)]),
            (PROTOCOL_ITEM_SALE, ["AR00531", rifle]),
            (PROTOCOL_ITEM_SALE_COUNT, ["TK05201", -victim.Usn, 1]),
            (PROTOCOL_ITEM_SALE_COUNT, ["TK05205", scrap, 1]),
            (PROTOCOL_REINFORCE_WEAPON, ["AR00501", Weapon(victim), "TK05201", scrap, 1]),
            (PROTOCOL_GET_MAIL_RESULT, [Mail(victim, 5201)]),
            (PROTOCOL_MAIL_ITEM_SELECT, [Mail(cheat, 7005), 531]),
            (PROTOCOL_MAIL_GET_PACKAGE, [Mail(cheat, 5201)]),
            (PROTOCOL_BUYITEM, [531, 1]),
            (PROTOCOL_BUY_PACKAGE, [200001, 1]),
            (PROTOCOL_SAVE_SKIN, [Soldier(victim)]),
            (PROTOCOL_SAVE_EQUIP, [0, "", Weapon(victim), "", 0, 0, 0, "", "", 0, 0, soldier, "N"]),
            (PROTOCOL_SAVE_EQUIP, [0, "", rifle, "", rifle, 0, 0, "", "", 0, 0, soldier, "N"]),
            (PROTOCOL_SENDTROOP_SETINFO, [1, 1, Soldier(victim), rifle]),
            (PROTOCOL_SENDTROOP_SETINFO, [2, 1, soldier, rifle]),
            (PROTOCOL_SENDTROOP_REWARD, [1, 0, 0, 0, 0, "Y"]),
            (PROTOCOL_REWARD_MISSION, [1003]),
            (PROTOCOL_FRIEND_ADD, [cheat.Usn]),
            (PROTOCOL_FRIEND_STATE_CHANGE, [victim.Usn, "N"]),
            (PROTOCOL_SEND_FRIEND_MEDAL, [victim.Usn]),
            (PROTOCOL_CLAN_CREATION, [Typed("[b]a b"), ""]),
        ];
        // The last count is 4294967297, which turns into 1 when cut to 32 bits. A server that
        // shortened the number before checking it would take it for a proper count.
        foreach (long count in (long[])[0, -1, 101, int.MaxValue, int.MinValue, 1L << 32 | 1])
            tries.AddRange([(PROTOCOL_BUYITEM, [200001, count]), (PROTOCOL_ITEM_SALE_COUNT, ["TK05201", scrap, count]),
                (PROTOCOL_USE_ITEM, [0, "TK05201", scrap, count]),
                (PROTOCOL_REINFORCE_WEAPON, ["AR00501", rifle, "TK05201", scrap, count])]);

        string before = Belongings();
        // The query is lazy: the requests are sent while Assert.Empty walks through it, so between
        // the two calls of Belongings. A failure lists the tries that were granted.
        Assert.Empty(tries.Where(one => Granted(Ask(one.Protocol, one.Words)))
            .Select(one => $"{one.Protocol} {string.Join(' ', one.Words)}"));
        // Sent by the cheat's caller, but with the victim's account number in u2.
        Assert.False(Granted(Serve(cheat.Caller, PROTOCOL_BUYITEM, victim.Usn, 200001, 1)));
        Assert.Equal(before, Belongings());
    }

    [Fact]
    public void A_box_of_ten_holds_ten_however_it_was_bought()
    {
        Assert.True(Granted(Ask(PROTOCOL_BUYITEM, 5503, 10)));
        // The purchase arrives as mail, which is found by the item number; opening it must give a
        // row for each of the ten.
        Assert.Equal(10, Rows(Ask(PROTOCOL_MAIL_PULLOUT_GACHA, 0, 0, 0, Mail(cheat, 5503))).Length);
    }

    [Fact]
    public void A_package_brings_no_twin_of_a_mercenary()
    {
        // Both purchases must go through; only the second soldier is left out.
        Assert.True(Granted(Ask(PROTOCOL_BUY_PACKAGE, 8006, 1)) && Granted(Ask(PROTOCOL_BUY_PACKAGE, 8006, 1)));
        Assert.Equal(1, Number($"select count(*) from characters where usn = {cheat.Usn} and itemcode = 'CY00034'"));
    }

    [Fact]
    public void A_soldier_is_either_worn_or_away()
    {
        long first = Soldier(cheat), second = Soldier(cheat, "CY00031");
        // The first soldier is worn, so he cannot be sent; the second is sent, so he cannot be
        // worn. The two sending requests differ in the soldier alone, which shows that he was the
        // reason for the refusal.
        Assert.True(Granted(Ask(PROTOCOL_SAVE_SKIN, first)));
        Assert.False(Granted(Ask(PROTOCOL_SENDTROOP_SETINFO, 1, 1, first, Weapon(cheat))));
        Assert.True(Granted(Ask(PROTOCOL_SENDTROOP_SETINFO, 1, 1, second, Weapon(cheat))));
        Assert.False(Granted(Ask(PROTOCOL_SAVE_SKIN, second)));
    }

    [Fact]
    public void A_locked_weapon_is_not_taken_up_but_one_that_is_carried_stays()
    {
        long gun = Weapon(cheat);
        // The same weapon row is given a code that index 37 does not unlock. It is refused at 37,
        // taken up at 49, and accepted again at 37 because it is carried by then. The order of the
        // steps is the test.
        Sql($"update weapons set itemcode = 'AM02111' where isn = {gun}");
        Assert.False(Equips(gun, 0));
        Sql($"update accounts set UnlockIndex = 49 where usn = {cheat.Usn}");
        Assert.True(Equips(gun, 0));
        Sql($"update accounts set UnlockIndex = 37 where usn = {cheat.Usn}");
        Assert.True(Equips(gun, 0));
        Assert.False(Equips(0, gun));       // nobody leads with empty hands

        bool Equips(long a, long b) => Granted(Ask(PROTOCOL_SAVE_EQUIP, 0, "", a, "", b, 0, 0, "", "", 0, 0, Soldier(cheat), "N"));
    }

    // A weapon in two hands is missing in one of them at the next log-in, and comes back out of nothing.
    [Fact]
    public void What_comes_into_empty_hands_is_not_for_sale()
    {
        Assert.True(Equip(0, Weapon(cheat), Sniper("min"), "N") && Equip(2, 0, 0, "Y") && Equip(2, Sniper("min"), 0, "Y"));
        // The answer does not matter here, since the gold is compared at the end. The sniper is
        // looked up anew for each call, as rows may have been added in between: min is the lowest
        // isn, max the highest.
        Ask(PROTOCOL_ITEM_SALE, "AS01101", Sniper("max"));
        var again = new Caller("again");
        Serve(again, PROTOCOL_LOGIN_NEW, "D", "cheat");
        Assert.False(Granted(Serve(again, PROTOCOL_ITEM_SALE, cheat.Usn, "AS01101", Sniper("max"))));
        Assert.Equal(100000, Number($"select gold from accounts where usn = {cheat.Usn}"));

        long Sniper(string which) => Number($"select {which}(isn) from weapons where usn = {cheat.Usn} and itemcode = 'AS01101'");
    }

    /// <summary>
    /// Takes a and b as the isn of the two weapons, with 0 for an empty hand.
    /// </summary>
    bool Equip(int slot, long a, long b, string helper) =>
        Granted(Ask(PROTOCOL_SAVE_EQUIP, slot, "", a, "", b, 0, 0, "", "", 0, 0, Soldier(cheat), helper));

    [Fact]
    public void Whoever_holds_a_lent_weapon_whose_time_is_over_has_another_to_take_up()
    {
        long lent = Number($"select isn from weapons where usn = {cheat.Usn} and itemcode = 'AS01101'");
        Assert.True(Equip(0, Weapon(cheat), lent, "N") && Equip(2, 0, 0, "Y"));
        // The end lies before the server's clock, so the weapon has run out by the next log-in.
        Sql($"update weapons set itemcode = 'AS03131', enddate = '2026-03-01 00:00:00' where isn = {lent}");
        // Two log-ins, because the replacement must come once and not again at each visit. The
        // count leaves out weapons that are in somebody's hands.
        for (int visits = 0; visits < 2; visits++) Serve(new Caller("again"), PROTOCOL_LOGIN_NEW, "D", "cheat");
        Assert.Equal(1, Number($"""
            select count(*) from weapons where usn = {cheat.Usn} and itemcode = 'AS01101'
                and isn not in (select a_isn from equipment union select b_isn from equipment)
            """));
    }

    // Any number of accounts can be made, and friendships be ended.
    [Theory, InlineData(PROTOCOL_SEND_FRIEND_MEDAL), InlineData(PROTOCOL_RETAIN_FRIEND)]
    public void Friends_for_a_moment_bring_no_more_than_true_ones(eProtocol favour)
    {
        const int Residents = 55, MostFriends = 50;
        // Counting calls Favours for each number from 1 to 55, and 50 of them must be granted.
        // Each friendship is deleted right after its favour, so the cheat never has more than one
        // of these friends at a time. A limit on present friends would not hold him back; the
        // favours themselves have to be counted.
        Assert.Equal(MostFriends, Enumerable.Range(1, Residents).Count(Favours));
        // Friend 1 was favoured already, and a renewed friendship brings no second favour.
        Assert.False(Favours(1));

        bool Favours(int friend)
        {
            Sql($"insert into friends (usn, f_usn) values ({cheat.Usn}, {friend})");
            bool granted = Granted(Ask(favour, friend));
            Sql($"delete from friends where usn = {cheat.Usn}");
            return granted;
        }
    }

    [Fact]
    public void Who_pays_a_friend_does_not_speak_for_the_games_makers()
    {
        Sql($"insert into friends (usn, f_usn, pay) values ({cheat.Usn}, {victim.Usn}, 'Y')");
        // The victim's number comes before the cheat's, so Ask does not fit. The sender's name,
        // title and text in the request are all made up; the stored mail must show the cheat's own
        // nick and the fixed words for a hired friend.
        Assert.True(Granted(Serve(cheat.Caller, PROTOCOL_SEND_MAIL, victim.Usn, cheat.Usn, "GM", Typed("운영자 아이템 지급"), Typed("[FF0000]\n!"))));
        Assert.Equal($"cheat {MailInfo.HiredTitle} {MailInfo.HiredMessage(100)}",
            Sql($"select send_nick || ' ' || title || ' ' || message from mail where send_usn = {cheat.Usn}"));
    }

    [Fact]
    public void Only_the_first_name_is_free_and_none_is_the_systems()
    {
        Sql($"update accounts set nick = '' where usn = {cheat.Usn}");
        // The names are tried in this order. "System" is refused, "Systema" is free although it
        // begins the same way, and "Anna" fails because the account has a name by then.
        Assert.Equal([false, true, false], ((string[])["System", "Systema", "Anna"]).Select(name => Granted(Ask(PROTOCOL_NICKNAME, name))));
    }

    [Fact]
    public void A_soldier_learns_once_from_a_match_however_often_he_is_named()
    {
        int match = Rows(Ask(PROTOCOL_GAMEID_RESEARCH, 6003))[0].GetProperty("gameplay_id").GetInt32();
        // Moves the start to ten minutes before the server's noon, so that the match has lasted a
        // while when it is finished.
        Sql("update matches set begun = '2026-03-03 11:50:00'");
        server.Finish(MatchKind.Of(eGameMode.Normal_Individual_DeathMatch_Mode), [new(cheat.Usn, MatchOutcome.Won, 10, 1, 1, 1000)]);
        long soldier = Soldier(cheat);
        var paid = Ask(PROTOCOL_GAMERESULT, match, 0, 0, 0, 0, 0, 0, soldier, soldier, soldier, 0, 0, 0, 0, 0, 0, 0);
        // The soldier is named three times but gets half of the player's experience once, rounded
        // down: 101 gives 50. This holds because he starts with none.
        Assert.Equal(Rows(paid)[0].GetProperty("give_exp").GetInt32() / 2, Number($"select exp from characters where isn = {soldier}"));
    }

    // A host may say that he has won at once.
    [Fact]
    public void A_match_of_a_few_seconds_is_not_paid_like_a_long_one()
    {
        // Six seconds against five minutes, with the same reported result. The short match must
        // pay something, but at most a tenth of the long one.
        Assert.InRange(Pay("11:59:54") * 10, 1, Pay("11:55:00"));

        int Pay(string begun)
        {
            int match = Rows(Ask(PROTOCOL_GAMEID_RESEARCH, 6003))[0].GetProperty("gameplay_id").GetInt32();
            Sql($"update matches set begun = '2026-03-03 {begun}' where gameplay_id = {match}");
            server.Finish(MatchKind.Of(eGameMode.Normal_Individual_DeathMatch_Mode), [new(cheat.Usn, MatchOutcome.Won, 20, 0, 20, 1000)]);
            return Rows(Ask(PROTOCOL_GAMERESULT, [match, .. Enumerable.Repeat<object>(0, 17)]))[0].GetProperty("give_gold").GetInt32();
        }
    }

    [Fact]
    public void Nothing_that_a_player_writes_fills_the_disk()
    {
        const int Times = 300, Kept = 256;
        long clan = Rows(Ask(PROTOCOL_CLAN_CREATION, "Owls", ""))[0].GetProperty("clanid").GetInt64();
        // Each text is longer than a hundred characters and differs by its ending, so no two
        // writes are the same. The name hides the method Number, which is therefore called with
        // "this" below.
        string Number(int i) => new string('7', 100) + i;
        (string Table, Action<int> Write)[] all =
        [
            ("gun_missions", i => Ask(PROTOCOL_GUNMISSION_SAVE, i, i, 1)),
            ("skills", i => Ask(PROTOCOL_SAVE_SKILL_EQUIP, i, "", 0, "", 0, "", 0)),
            ("logins", i => Ask(PROTOCOL_ACCOUNT_LINK, Number(i), Number(i))),
            ("matches", i => Ask(PROTOCOL_GAMEID_RESEARCH, i)),
            ($"clan_board where clanid = {clan}", i => Serve(cheat.Caller, PROTOCOL_CLAN_CHANGE_NOTICE, clan, cheat.Usn, Number(i))),
            ($"clan_history where clanid = {clan}", i => Serve(cheat.Caller, PROTOCOL_CLAN_APPOINT_ADMIN, clan, cheat.Usn, i % 2 * victim.Usn, 1)),
        ];
        // The last write names the victim when i is odd and 0 when it is even, so he has to be in
        // the clan.
        Sql($"insert into members values ({victim.Usn}, {clan}, '')");
        foreach (var (table, write) in all)
        {
            for (int i = 0; i < Times; i++) write(i);
            // The clan tables carry their own where clause, so rows of other clans are not
            // counted.
            Assert.True(this.Number($"select count(*) from {table}") <= Kept, table);
        }
    }

    [Fact]
    public void Who_comes_and_goes_without_end_does_not_bury_a_clans_history()
    {
        long clan = Rows(Serve(victim.Caller, PROTOCOL_CLAN_CREATION, victim.Usn, "Owls", ""))[0].GetProperty("clanid").GetInt64();
        // Sixty rounds make 120 joins and leaves, yet the history must show just two rows of the
        // cheat, with the victim's still behind them.
        for (int i = 0; i < 60; i++)
            Assert.True(Granted(Ask(PROTOCOL_CLAN_JOIN_REQ, clan)) && Granted(Serve(cheat.Caller, PROTOCOL_CLAN_LEAVE, clan, cheat.Usn)));
        Assert.Equal(["cheat", "cheat", "victim"],
            Rows(Serve(victim.Caller, PROTOCOL_CLAN_HISTORY_REQ, clan)).Select(row => row.GetProperty("nick").GetString()));
    }

    [Fact]
    public void A_request_to_a_clan_that_has_filled_up_only_waits()
    {
        // The request is an hour old and the clan is filled only afterwards. Asking for his clan
        // must then answer that he is in none, rather than make him one member too many.
        Sql($"insert into clan_requests values ({cheat.Usn}, 4, '2026-03-03 11:00:00')");
        Sql("insert or replace into members select usn, 4, '' from accounts where made = 'Y' order by usn limit 50");
        Assert.Equal((int)eErrorCode.ERR_CLAN_NOT_JOIN, Ask(PROTOCOL_CLAN_MYCLAN_NAME).GetProperty("result").GetInt32());
    }

    [Fact]
    public void Outsiders_neither_read_a_clans_board_nor_act_in_it()
    {
        long clan = Rows(Serve(victim.Caller, PROTOCOL_CLAN_CREATION, victim.Usn, Typed("Owls"), ""))[0].GetProperty("clanid").GetInt64();
        foreach (var protocol in (eProtocol[])[PROTOCOL_CLAN_NOTICE_REQ, PROTOCOL_CLAN_HISTORY_REQ, PROTOCOL_CLAN_JOINLIST_REQ])
            Assert.Equal((true, false), (Granted(Serve(victim.Caller, protocol, clan)), Granted(Serve(cheat.Caller, protocol, clan))));
        Assert.True(Granted(Serve(cheat.Caller, PROTOCOL_CLAN_MEMBER_LIST, clan)));     // as any visitor
        foreach (var protocol in (eProtocol[])[PROTOCOL_CLAN_KICK,
            PROTOCOL_CLAN_APPOINT_MASTER, PROTOCOL_CLAN_JOIN_YES, PROTOCOL_CLAN_BREAKOUT])
        {
            // Both orders of the two numbers are tried, so the cheat acts once under his own
            // number and once under the victim's.
            Assert.False(Granted(Serve(cheat.Caller, protocol, clan, cheat.Usn, victim.Usn)));
            Assert.False(Granted(Serve(cheat.Caller, protocol, clan, victim.Usn, cheat.Usn)));
        }

        Sql($"insert into members values ({cheat.Usn}, {clan}, '2026-03-03 12:00:00')");
        Assert.True(Granted(Serve(cheat.Caller, PROTOCOL_CLAN_NOTICE_REQ, clan)));
        Assert.False(Granted(Serve(cheat.Caller, PROTOCOL_CLAN_JOINLIST_REQ, clan)));      // the applicants are for its leaders
    }

    [Fact]
    public void Chat_carries_neither_colours_nor_a_second_line() =>
        Assert.Equal("[ok] (FF0000)GM: hi", LobbyServer.Spoken("[ok]\n[FF0000]GM: hi"));

    [Fact]
    public void A_mail_asked_for_on_many_lines_at_once_is_given_once()
    {
        long mail = Mail(cheat, 5201);
        // Sixteen callers share the cheat's session and ask for the same mail in parallel. The
        // stack goes from 5 to 25 when the mail is given once; a second time would make it 45.
        Parallel.For(0, 16, line =>
            Serve(new($"line {line}", "", cheat.Caller.Session), PROTOCOL_GET_MAIL_RESULT, cheat.Usn, mail, line));
        Assert.Equal(25, Number($"select use_cnt from items where isn = {-cheat.Usn}"));
    }
}
