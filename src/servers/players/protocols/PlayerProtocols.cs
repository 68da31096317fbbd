/*
 * Answers what a player is and owns, and saves his settings, name and unlocked steps. Most entries
 * are a single statement. Reads that go by call.Anybody may concern another player, while every
 * update is bound to call.Me. Open and Rename check their conditions on the server before they
 * write, and TellAccount holds back the purse when somebody else asks.
 */
using Game;
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Servers;

/// What a player is and owns. These may be asked about others, too: for their profile, or to hire them.
static class PlayerProtocols
{
    /// <summary>
    /// The tutorial index only goes up, as the larger of old and new is kept; the other settings
    /// are simply overwritten. The inventory leaves out items whose use_cnt has run down to 0.
    /// </summary>
    public static readonly Protocols All = new()
    {
        [PROTOCOL_USERINFO] = TellAccount,
        [PROTOCOL_CHARACTERINFO] = call => call.Rows($"select * from characters where usn = {call.Anybody} order by isn"),
        [PROTOCOL_WEAPONINFO] = call => call.Rows($"select * from weapons where usn = {call.Anybody} order by isn"),
        [PROTOCOL_SEARCH_CARTRIDGE] = call => call.Rows($"select * from cartridges where usn = {call.Anybody} order by isn"),
        [PROTOCOL_CARTRIDGE_ALLUSER] = call =>
            call.Rows($"select * from cartridges where isn in (select value from json_each({call.List(2)})) order by isn"),
        [PROTOCOL_INVENTORY] = call => call.Rows($"""
            select usn, isn, itemcode, use_cnt, strftime('%Y%m%d%H%M%S', startdate) startdate, strftime('%Y%m%d%H%M%S', enddate) enddate,
            daily_effect_date
            from items where usn = {call.Anybody} and use_cnt > 0 order by isn
            """),
        [PROTOCOL_USER_GAMEINFO] = call => call.Rows($"select * from plays where usn = {call.Me}"),
        [PROTOCOL_CHARACTER_GAMEINFO] = Protocols.Nothing,
        [PROTOCOL_WEAPON_GAMEINFO] = Protocols.Nothing,
        [PROTOCOL_STARCOUNTINFO] = call => call.Rows($"select * from stars where usn = {call.Me}"),
        [PROTOCOL_GET_PVP_INFO] = call => call.Rows($"select * from plays where usn = {call.Anybody} and game_type = {call.Number(3)}"),

        [PROTOCOL_SAVE_TUTORIALINDEX] = call =>
            call.Run($"update accounts set tutorial_idx = max(tutorial_idx, {call.Number(3)}) where usn = {call.Me}"),
        [PROTOCOL_SAVE_MODE_OPEN_ALARM] = call => call.Run($"update accounts set alarm_f = {call.Number(3)} where usn = {call.Me}"),
        [PROTOCOL_SAVE_REVIEW_COUNT] = call => call.Run($"update accounts set popup_count = {call.Number(3)} where usn = {call.Me}"),
        [PROTOCOL_UPDATE_USER_UNLOCKINDEX] = Open,
        [PROTOCOL_UPDATE_RESOURCSEINDEX] = call => call.Run($"update accounts set ResourceIndex = {call.Number(3)} where usn = {call.Me}"),
        [PROTOCOL_ALARM_SETTING] = call => call.Run($"""
            update accounts set push_alarm = {call.Number(4)}, kakao_profile_f = {call.Flag(5)}, kakao_messege_f = {call.Flag(6)}
            where usn = {call.Me}
            """),
        [PROTOCOL_SAVE_VIPLEVEL] = Protocols.Nothing,       // the server knows what was bought
        [PROTOCOL_SAVE_GCM_TOKEN] = Protocols.Nothing,      // nobody sends messages to this device
        [PROTOCOL_SAVE_ADID] = Protocols.Nothing,
        [PROTOCOL_NICKNAME] = call =>
        {
            // Read before Rename, which overwrites it.
            string before = call.Get<string>($"select nick from accounts where usn = {call.Me}");
            Rename(call, call.Text(3));
            // Sending the present name once more passes too, so a repeated request is not refused.
            Call.Need(before == "" || before == call.Text(3));      // only the first name is free
        },
        [PROTOCOL_CHANGE_NICKNAME] = call =>
        {
            // The request has to name the very item that is spent below; any other code is refused
            // before anything is taken.
            Call.Need(call.Raw(3) == NewName);
            call.Spend(call.Me, NewName, call.Long(4), 1);
            Rename(call, call.Text(5));
        },
    };

    public const string NewName = "FZ06201";       // the item that a new name costs

    /// <summary>
    /// Column names of accounts, which is read with select *. A new column for money must be added
    /// here too, or other players get to see it.
    /// </summary>
    static readonly string[] purse =
        ["gold", "jewel", "cash", "friend_point", "clan_coin", "total_gold", "last_buy_gold", "total_jewel", "last_buy_jewel"];

    // What a player has and spends is his own affair.
    static void TellAccount(Call call)
    {
        long usn = call.Anybody;
        // Nothing is withheld from the player himself. The server's time goes along as db_time.
        call.Rows($"select *, {call.Now} db_time from accounts where usn = {usn}", withheld: usn == call.Asker ? [] : purse);
    }

    static void Open(Call call)
    {
        (long me, int step) = (call.Me, call.Number(3));
        // Each step has its own measure, matches or experience, and its own threshold. A step that
        // is not in the content is refused.
        Call.Need(call.Content.Openings.TryGetValue(step, out var opening));
        // Draws count only for type 6004: 3 victories, 2 defeats and 1 draw make 6 there, but 5 in
        // 6003 or 6007. Other types do not count at all.
        long reached = opening.IsByMatches
            ? call.Get<long>($"""
                select sum(win_count + lose_count + iif(game_type = 6004, draw_count, 0)) from plays
                where usn = {me} and game_type in (6003, 6004, 6007)
                """)
            : call.Get<long>($"select exp from accounts where usn = {me}");
        Call.Need(reached >= opening.Needed);
        // Opening an earlier step again does not set the player back: with 5 reached, step 3
        // leaves 5. Only the condition of the step asked for is checked, not those of the steps
        // below it.
        call.Run($"update accounts set UnlockIndex = max(UnlockIndex, {step}) where usn = {me}");
    }

    /// <summary>
    /// Shared by the first name and the paid change; whether the player may rename at all is for
    /// the caller to decide.
    /// </summary>
    static void Rename(Call call, string name)
    {
        Call.Need(NameRule.HasGoodLength(name) && UIUtil.IsPossibleNick(name));
        Call.Allow(call.Content.ForbiddenIn(name));
        // The player's own row is left out, so that his present name does not count as taken.
        Call.Need(call.Get<long>($"select count(*) from accounts where nick = {name} and usn <> {call.Me}") == 0,
            ERR_OVERLAP_USER_NICKNAME);
        call.Run($"update accounts set nick = {name} where usn = {call.Me}");
    }
}
