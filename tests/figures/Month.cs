/*
 * Plays a month of one player's evenings against the web server and keeps what he earned, opened
 * and held. The constructor does all of it: it makes the account, takes the first mails and plays
 * the evenings, so the public members are complete once it returns. Requests go through Ask; Call
 * puts the player's number in front and makes a refusal an empty list, and Earn books the change
 * in wealth. The server takes its time from the field now, so moving that field moves the month.
 * Dispose has to follow, to stop the server and remove its folder.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Engine;
using Game;
using Servers;
using static Game.eProtocol;

namespace Figures;

/// Thirty evenings of an hour on the real web server, by a false clock. The player wins every other match, takes all that is free, sees
/// every film, puts his steel into the rifle and buys the best rifle and the best machine gun that are open.
sealed class Month : IDisposable
{
    const int Evenings = 30, TopLevel = 5;
    const string Rifles = "AR", MachineGuns = "AM";

    readonly ServerContent content = new(BuiltIn.PackedFolder);
    readonly string folder = Directory.CreateTempSubdirectory("month").FullName;
    readonly WebServer server;
    readonly Caller line = new("line");
    readonly Random chance;
    /// <summary>
    /// Known only from the reply to the first login, so Call and Earn, which send it, can't be used
    /// before that.
    /// </summary>
    readonly long me;
    DateTime now = new(2026, 3, 2, 19, 0, 0);       // a Monday
    /// <summary>
    /// guns and rifleLevel are what has already been reported to the quests; only what goes beyond
    /// them is counted.
    /// </summary>
    int matches, guns = 3, rifleLevel = 1;

    /// What he has earned, in gold, by where it came from; a jewel counts for 1000.
    public readonly Dictionary<string, long> Earned = [];
    /// The evenings on which something opened.
    public readonly List<int> Opened = [1];
    /// What he holds after the first mails, as a share of the cheapest gun of the shop.
    public double FirstGold { get; }
    /// The most gold that he ever held at an evening's end, as so many times the dearest gun that was open.
    public double MostHeld { get; private set; }
    /// <summary>
    /// One past the last evening, 31, means that the top level was never reached.
    /// </summary>
    public int TopLevelOn { get; private set; } = Evenings + 1;

    public Month(int seed)
    {
        // The seed decides the matches' outcomes and kills, so the same seed plays them alike.
        chance = new(seed);
        // The clock is passed as a function that reads the field anew, not as a moment.
        server = new(Path.Combine(folder, "players.db"), content, () => now);
        // Ask and not Call, since there is no number to send yet. A refusal ends the run here with
        // an exception.
        me = Ask(PROTOCOL_LOGIN_NEW, "D", "month")![0]["usn"].Number();
        Call(PROTOCOL_SAVE_SKIN, Account("c_isn"));
        TakeMail();
        FirstGold = Account("gold") / GunsInShop().Min(row => row.iSellPrice);
        for (int evening = 1; evening <= Evenings; evening++)
        {
            Play(evening);
            var (dearest, gold) = (OpenGuns().Max(row => row.iSellPrice), Account("gold"));
            // Measured after the evening's shopping, against the dearest gun that is open by then.
            MostHeld = Math.Max(MostHeld, gold / dearest);
            System.Console.WriteLine($"  Evening {evening}: {matches} matches, level {Level}, {gold} gold, {Account("jewel")} jewels, "
                + $"rifle {Rifle.Code} level {Rifle.Level}, step {Account("UnlockIndex")}{(Opened[^1] == evening ? " is new" : "")}");
            // The evening has moved the clock on by an hour or more; cutting it back to midnight
            // first makes the next one begin at 19:00 sharp.
            now = now.Date.AddDays(1).AddHours(19);
        }
        foreach (var (source, gold) in Earned.OrderByDescending(pair => pair.Value)) System.Console.WriteLine($"  {source}: {gold}");
    }

    public void Dispose()
    {
        // The server goes first, as its database lies in the folder.
        server.Dispose();
        Directory.Delete(folder, true);
    }

    void Play(int evening)
    {
        Ask(PROTOCOL_LOGIN_NEW, "D", "month");
        // Refused or empty lists simply give no days, so the evening goes on.
        foreach (var day in Call(PROTOCOL_ATTENDANCE_INFO, 1).Where(IsDue))
            Call(PROTOCOL_ATTENDANCE_REWARD, 1, day["attendance_count"].Number());
        foreach (var day in Call(PROTOCOL_ATTENDANCE_CONTINUE_INFO, 1).Where(IsDue))
            Call(PROTOCOL_ATTENDANCE_CONTINUE_REWARD, 1, 1, day["attendance_count"].Number());
        Earn("daily gift", PROTOCOL_FREE_GET_ITEM);
        Count(ENewCondition.Daily_Count, 1);
        Count(ENewCondition.DailyAccessTime, 30);
        // A match of 5 or 8 minutes and 80 seconds of rest: ten matches fit if all are played
        // alone, seven if all are in teams. The hour is tested only between matches, so the last
        // may run over.
        for (var end = now.AddHours(1); now < end; now = now.AddSeconds(80))
        {
            TakeWhatIsFree();
            PlayMatch();
            TakeMail();
            // Opening comes before Equip, so that a gun just opened can be bought after the same
            // match.
            if (Open()) Opened.Add(evening);
            Equip();
            if (Rifle.Level == TopLevel) TopLevelOn = Math.Min(TopLevelOn, evening);
        }

        static bool IsDue(JsonTree day) => day["attended"].Number() == 1 && day["end_f"].Text != "Y";
    }

    void TakeWhatIsFree()
    {
        int boxes = 0, films = 0;
        foreach (int box in (int[])[5505, 5506, 5521, 5522])
        {
            // Earn is false when the server refuses, and then the box isn't counted. Two of the
            // boxes count as films too.
            if (!Earn("boxes", PROTOCOL_PULLOUT_ITEMMATERIAL, 0, box)) continue;
            boxes++;
            if (box is 5521 or 5522) films++;
        }
        foreach (var row in content.All<ovShopInfo>().Where(row => row.isAdItem && row.strItemCode is "FG05701" or "FJ05801"))
            if (Earn("films", PROTOCOL_BUYITEM, Util.GetFactoryIndexFromItemCode(row.strItemCode), row.iItemCount)) films++;
        Count(ENewCondition.Buy_RandomBox, boxes);
        Count(ENewCondition.Ad_Total, films);
    }

    void PlayMatch()
    {
        // Won by an even chance each time, not strictly in turn; so too whether he plays alone.
        bool won = chance.Next(2) == 0, alone = chance.Next(2) == 0;
        var mode = alone ? eGameMode.Normal_Individual_DeathMatch_Mode : eGameMode.Normal_Team_DeathMatch_Mode;
        int type = GLOBAL.INGAME.PVP_GAMETYPE + (int)mode;
        // The upper bound of Next is exclusive: 5 to 11 kills alone, 3 to 9 in a team, 0 to 3
        // heads and 0 to 5 assists.
        int kills = (alone ? 8 : 6) + chance.Next(-3, 4), heads = chance.Next(4), assists = chance.Next(6);
        // The level is kept from before the match, to find the levels gained by it. The two
        // rewards add up: 5 kills give 500, 6 or more give 800.
        int before = Level, forDeeds = (kills >= 5 ? 500 : 0) + (kills >= 6 ? 300 : 0);
        // The match's number has to be fetched first, as the result below is handed in under it.
        long match = Call(PROTOCOL_GAMEID_RESEARCH, type)[0]["gameplay_id"].Number();
        // The clock moves on before the server is told of the end, so that by its time the match
        // has lasted.
        now = now.AddMinutes(alone ? 5 : 8);
        server.Finish(MatchKind.Of(mode), [new(me, won ? MatchOutcome.Won : MatchOutcome.Lost, kills, 8, heads, 1000)]);
        Call(PROTOCOL_SAVE_GAMERESULT, "", 0, "", 0, 300, kills, assists, 8, heads, 0, 0, 0, type, won ? 1 : 0, 0, 0, 0, 0);
        Earn("matches", PROTOCOL_GAMERESULT, match, type, false, "", "", "", "", Account("c_isn"), 0, 0, won ? 1 : 0, 1, 0,
            forDeeds, 50, kills, assists);
        matches++;
        Count(ENewCondition.IngamePlay, 1, type);
        if (won) Count(ENewCondition.Victory, 1, type);
        Count(ENewCondition.KillCount, kills);
        Count(ENewCondition.HeadShotCount, heads);
        Count(ENewCondition.AssistCount, assists);
        // From level 4 to 6 this counts 5 and 6. Level is asked anew each round, so levels gained
        // through the quests claimed meanwhile are caught as well.
        for (int level = before + 1; level <= Level; level++) Count(ENewCondition.PVP_Rank, 1, level);
    }

    void TakeMail()
    {
        foreach (var mail in Call(PROTOCOL_READ_MAIL_LIST, "N"))
        {
            (long letter, int item) = (mail["seq"].Number(), (int)mail["give_itemid"].Number());
            string code = content.Find<ovItemInfo>(item)!.itemcode;
            // The beginning of the item's code decides which request takes the letter: a draw, a
            // package, a choice, of which he takes the first, or the plain one. Codes with RR stay
            // in the mailbox.
            if (code.StartsWith("FP")) Earn("mail", PROTOCOL_MAIL_PULLOUT_GACHA, 0, item, 1, letter);
            else if (code.StartsWith("FT")) Earn("mail", PROTOCOL_MAIL_GET_PACKAGE, letter);
            else if (code.StartsWith("FU"))
            {
                var choice = content.All<ovWeaponSelectTable>().First(row => row.itemcode == code).TableData;
                Earn("mail", PROTOCOL_MAIL_ITEM_SELECT, letter, Util.GetFactoryIndexFromItemCode(choice[0].itemcode), 1);
            }
            else if (!code.StartsWith("RR")) Earn("mail", PROTOCOL_GET_MAIL_RESULT, letter);
        }
    }

    bool Open()
    {
        bool any = false;
        foreach (int step in content.Openings.Keys.Order())
            if (step > Account("UnlockIndex")) any |= Ask(PROTOCOL_UPDATE_USER_UNLOCKINDEX, me, step) != null;
        return any;
    }

    // ---- what he does with it

    ovItemInfo Item(string code) => content.All<ovItemInfo>().First(item => item.itemcode == code);

    IEnumerable<ovShopInfo> GunsInShop() => content.All<ovShopInfo>().Where(row => row.strItemCode.StartsWith('A') && row.iSellPrice > 0);

    /// <summary>
    /// A gun without an entry in Locks gets 0 and so is open from the start.
    /// </summary>
    IEnumerable<ovShopInfo> OpenGuns() =>
        GunsInShop().Where(row => content.Locks.GetValueOrDefault(row.strItemCode) <= Account("UnlockIndex"));

    /// <summary>
    /// Each reading asks the server, so it reflects purchases at once. Guns with an end date are
    /// left out. Rifle picks from these by buy_limit first and level second, and there must be at
    /// least one that is open.
    /// </summary>
    List<(long Isn, string Code, int Level)> Guns => [.. Call(PROTOCOL_WEAPONINFO).Where(row => row["enddate"].Text == "")
        .Select(row => (row["isn"].Number(), row["itemcode"].Text, (int)row["level"].Number()))];

    (long Isn, string Code, int Level) Rifle => Guns.Where(gun => gun.Code.StartsWith(Rifles)
        && content.Locks.GetValueOrDefault(gun.Code) <= Account("UnlockIndex")).MaxBy(gun => (Item(gun.Code).buy_limit, gun.Level));

    void Equip()
    {
        foreach (string kind in (string[])[Rifles, MachineGuns])
        {
            // The best he owns of this kind, or 0 if he has none, so that only something strictly
            // better is bought.
            int grade = Guns.Where(gun => gun.Code.StartsWith(kind)).Select(gun => Item(gun.Code).buy_limit).DefaultIfEmpty().Max();
            var better = OpenGuns().Where(row => row.strItemCode.StartsWith(kind) && Item(row.strItemCode).buy_limit > grade)
                .MaxBy(row => row.iSellPrice);
            // The answer is ignored: if the purchase is refused he keeps what he has and tries
            // again after the next match.
            if (better != null) Call(PROTOCOL_BUYITEM, Util.GetFactoryIndexFromItemCode(better.strItemCode), 1);
        }
        foreach (var steel in Call(PROTOCOL_INVENTORY).Where(row => row["itemcode"].Text.StartsWith("TK")))
        {
            // Read inside the loop, because the steel before may have raised the rifle.
            var (gun, record) = (Rifle, Item(steel["itemcode"].Text));
            // As much as both the steel and the gold allow: 10 pieces at 500 each with 3000 gold
            // make 6. The 1 guards against dividing by a price of zero.
            long count = Math.Min(steel["use_cnt"].Number(), Account("gold") / Math.Max(1, record.addsp));
            if (gun.Level == TopLevel || count == 0) continue;
            Call(PROTOCOL_REINFORCE_WEAPON, gun.Code, gun.Isn, record.itemcode, steel["isn"].Number(), count, 0, 0);
            Count(ENewCondition.Weapone_Upgrade, 1);
            // Reports each level gained once: from 1 to 3 it counts 2 and 3.
            for (; rifleLevel < Rifle.Level; rifleLevel++) Count(ENewCondition.WeaponMaxLevel, 1, rifleLevel + 1);
        }
        int owned = Guns.Count;
        // Count drops amounts of 0 or less, so nothing is reported when he owns no more than
        // before, and guns never falls.
        Count(ENewCondition.WeaponCollect, owned - guns);
        guns = Math.Max(guns, owned);
    }

    // ---- quests, which the client counts

    void Count(ENewCondition condition, int amount, int value = 0)
    {
        if (amount <= 0) return;
        // Fetched once before the stages are walked. Each quest that is visited must have a row
        // here, or the lookup throws.
        var done = Call(PROTOCOL_LOAD_MISSION_INFO).ToDictionary(row => (int)row["mission_no"].Number());
        var quests = content.All<ovQuestInfo>().ToList();
        // Starts at quests that no other names as its next, that is, at the head of each chain.
        foreach (var head in quests.Where(quest => quest.eNewClearCondition == condition
            && !quests.Exists(other => other.iNextQuestIndex == quest.iFactoryIndex)))
        {
            int left = amount;
            for (var stage = head; stage != null && left > 0; stage = quests.Find(quest => quest.iFactoryIndex == stage.iNextQuestIndex))
            {
                // A stage above his level also bars those after it.
                if (stage.eViewCondition == EViewCondition.Level && Level < stage.iViewValue) break;
                // Finished stages are stepped over, not stopped at: the loop still moves on to the
                // next.
                if (done[stage.iFactoryIndex]["clear_f"].Text == "Y" || done[stage.iFactoryIndex]["end_f"].Text == "Y") continue;
                // From PVP_GAMETYPE on, the value is a play type and its number must occur in the
                // wanted text; below that it is a level that must be reached, so 5 fits a wanted
                // 3.
                if (stage.strClearValue != "" && !Fits(stage.strClearValue, value)) break;
                // With LevelAccrue the amount is used up along the chain: 7 to count, a stage at 6
                // of 10 takes 4, and 3 go on to the next. Otherwise each open stage gets the full
                // amount.
                int part = stage.eAccrueType == eAccrueType.LevelAccrue
                    ? Math.Min(left, stage.iClearCount - (int)done[stage.iFactoryIndex]["clear_count"].Number()) : left;
                if (stage.eAccrueType == eAccrueType.LevelAccrue) left -= part;
                Call(PROTOCOL_SAVE_MISSION_RESULT, $"{stage.strClearCondition},{part}");
            }
        }
        Claim();
    }

    // A play type must be named; a level must be reached.
    static bool Fits(string wanted, int value) =>
        value >= GLOBAL.INGAME.PVP_GAMETYPE ? wanted.Contains(value.ToString()) : int.TryParse(wanted, out int least) && value >= least;

    void Claim()
    {
        // Fetched once, while the Count below claims in its turn. A row taken by that inner round
        // comes up here again, and if the server then refuses it, it isn't counted twice.
        foreach (var row in Call(PROTOCOL_LOAD_MISSION_INFO).Where(row => row["clear_f"].Text == "Y" && row["end_f"].Text != "Y"))
        {
            var quest = content.Find<ovQuestInfo>((int)row["mission_no"].Number())!;
            if (!Earn($"{quest.eQuestType} quests", PROTOCOL_REWARD_MISSION, quest.iFactoryIndex)) continue;
            // Quests that count other quests are not counted themselves, which keeps Claim and
            // Count from calling each other on and on.
            if (quest.eNewClearCondition is ENewCondition.DailyCounting or ENewCondition.WeeklyCounting) continue;
            if (quest.eQuestType == EQuestType.Daily) Count(ENewCondition.DailyCounting, 1);
            if (quest.eQuestType == EQuestType.Weekly) Count(ENewCondition.WeeklyCounting, 1);
        }
    }

    // ---- the line to the server

    long Account(string column) => Call(PROTOCOL_USERINFO, 0)[0][column].Number();
    /// <summary>
    /// Worked out from the experience on the server's side at each reading, so it is never out of
    /// date.
    /// </summary>
    int Level => content.Level(EExpType.User, Account("exp"));
    long Wealth => Account("gold") + 1000 * Account("jewel");

    /// Null when the server refuses.
    List<JsonTree>? Ask(eProtocol what, params object[] values)
    {
        // The request's number goes first as u1 and the values follow from u2 on: 7 and "N" become
        // &u2=7&u3=N.
        string query = $"u1={(int)what}{string.Concat(values.Select((value, i) => $"&u{i + 2}={value}"))}";
        JsonTree.Read(server.Serve(query, line), out var reply);
        // Accepted without rows gives an empty list, not null; Earn and Open rely on the
        // difference.
        return reply["result"].Number() == 1 ? [.. Enumerable.Range(0, reply["rows"].Count).Select(row => reply["rows"][row])] : null;
    }

    /// <summary>
    /// With a refusal turned into an empty list, a foreach does nothing, while a caller who takes
    /// [0] gets an exception.
    /// </summary>
    List<JsonTree> Call(eProtocol what, params object[] values) => Ask(what, [me, .. values]) ?? [];

    bool Earn(string source, eProtocol what, params object[] values)
    {
        // Books the change in wealth around the request, so a reward without gold or jewels adds 0
        // yet still counts as a success.
        long before = Wealth;
        if (Ask(what, [me, .. values]) == null) return false;
        Earned[source] = Earned.GetValueOrDefault(source) + Wealth - before;
        return true;
    }
}
