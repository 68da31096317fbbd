/*
 * Keeps the progress of quests and gun missions and pays for those that are done. The client
 * reports amounts, which are added up no further than the goal; a reward needs the full count and
 * marks the entry as ended. For quests, List, Save and Reward all start from Read, which leaves
 * out progress of a past day or week, and Write stamps the row with the present time. Gun missions
 * have no such period and are checked within their SQL statements.
 */
using System;
using System.Collections.Generic;
using Game;
using static Game.eProtocol;

namespace Servers;

/// Quests. The client counts what the player does; the server knows the goals, begins the daily and weekly ones anew, and pays once.
static class QuestProtocols
{
    public static readonly Protocols All = new()
    {
        [PROTOCOL_LOAD_MISSION_INFO] = List,
        [PROTOCOL_SAVE_MISSION_RESULT] = Save,
        [PROTOCOL_REWARD_MISSION] = Reward,

        [PROTOCOL_GUNMISSION_SAVE] = SaveGunMission,
        [PROTOCOL_GUNMISSION_REWARD] = RewardGunMission,
        [PROTOCOL_GUNRECORD_SAVE] = Protocols.Nothing,      // nobody reads them back
    };

    /// <summary>
    /// The default, a count of 0 and not ended, stands for a quest without a valid row; the lookups
    /// with GetValueOrDefault rely on that.
    /// </summary>
    readonly record struct Progress(int Count, bool Ended);

    // Progress of an earlier day or week is gone.
    static Dictionary<int, Progress> Read(Call call, long me)
    {
        var all = new Dictionary<int, Progress>();
        var (today, monday) = (call.Get<string>($"select today()"), call.Get<string>($"select monday()"));
        foreach (var (number, count, end, date) in call.All($"select mission_no, clear_count, end_f, date from missions where usn = {me}",
            row => (row.GetInt32(0), row.GetInt32(1), row.GetString(2), row.GetString(3))))
        {
            var quest = call.Content.Find<ovQuestInfo>(number);
            // A row whose quest is no longer in the content is passed over.
            if (quest == null) continue;
            string from = quest.eCheckInterval switch { ECheckInterval.Daily => today, ECheckInterval.Weekly => monday, _ => "" };
            // Text comparison is enough because the dates sort as text in order of time. An
            // outdated row stays in the table but counts as absent until the next Write replaces
            // it.
            if (string.CompareOrdinal(date, from) >= 0) all[number] = new(count, end == "Y");
        }
        return all;
    }

    static void List(Call call)
    {
        var progress = Read(call, call.Me);
        // Goes by the content, not by the stored rows, so quests that were never begun are listed
        // too, with a count of 0.
        foreach (var quest in call.Content.All<ovQuestInfo>())
        {
            var (count, ended) = progress.GetValueOrDefault(quest.iFactoryIndex);
            call.Row(("mission_no", quest.iFactoryIndex), ("clear_count", count),
                ("clear_f", count >= quest.iClearCount), ("end_f", ended));
        }
    }

    /// <summary>
    /// Replaces the whole row, so the caller must pass count and end together. The new date makes
    /// the progress count for the current day or week.
    /// </summary>
    static void Write(Call call, long me, int quest, Progress progress) =>
        call.Run($"""
            insert or replace into missions (usn, mission_no, clear_count, end_f, date)
            values ({me}, {quest}, {progress.Count}, {progress.Ended}, {call.Now})
            """);

    // Pairs of the name that a quest has for the server, and how much was done.
    static void Save(Call call)
    {
        long me = call.Me;
        var progress = Read(call, me);
        string[] words = call.Text(3).Split(',');
        // A last word without a partner is ignored.
        for (int i = 0; i + 1 < words.Length; i += 2)
        {
            // Anything but a positive number is skipped, so a report cannot lower the count.
            if (!int.TryParse(words[i + 1], out int amount) || amount <= 0) continue;
            // Several quests may share one condition, and a single report moves them all.
            foreach (var quest in call.Content.All<ovQuestInfo>())
            {
                if (quest.strClearCondition != words[i] || progress.GetValueOrDefault(quest.iFactoryIndex) is not { Ended: false } before)
                    continue;
                // With 7 done, a goal of 10 and 5 reported, 10 is stored. Adding as long keeps a
                // huge amount from overflowing before it is cut to the goal.
                Write(call, me, quest.iFactoryIndex, before with { Count = (int)Math.Min((long)before.Count + amount, quest.iClearCount) });
            }
        }
    }

    static void Reward(Call call)
    {
        (long me, int number) = (call.Me, call.Number(3));
        var quest = call.Content.Find<ovQuestInfo>(number);
        Call.Need(quest != null);
        var progress = Read(call, me).GetValueOrDefault(number);
        Call.Need(!progress.Ended && progress.Count >= quest!.iClearCount);
        // Marked before the gift is given. A daily or weekly quest can be earned again once Read
        // drops this row in the next period.
        Write(call, me, number, progress with { Ended = true });
        var gift = call.Give(me, quest!.strRewardItemCode, quest.iRewardItemNumber);
        call.Row(("isn", gift.Isn), ("vitemcode", gift.Code), ("vitemtype", false), ("vgive_count", gift.Count));
    }

    static ovGunRecordMissionInfo GunMission(Call call, int record, int number)
    {
        // Record and mission number form one key: record 12, mission 3 is 1203.
        var mission = call.Content.Find<ovGunRecordMissionInfo>(record * 100 + number);
        Call.Need(mission != null);
        return mission!;
    }

    static void SaveGunMission(Call call)
    {
        (long me, int record, int number) = (call.Me, call.Number(3), call.Number(4));
        int goal = GunMission(call, record, number).value;
        // The report is cut to between 0 and the goal, then added: 40 stored and 30 reported with
        // a goal of 50 make 50. A conflict leaves end_f alone, so a paid mission stays paid.
        call.Run($"""
            insert into gun_missions values ({me}, {record}, {number}, {Math.Clamp(call.Number(5), 0, goal)}, 'N')
            on conflict do update set clear_count = min({goal}, clear_count + excluded.clear_count)
            """);
    }

    static void RewardGunMission(Call call)
    {
        (long me, int record, int number) = (call.Me, call.Number(3), call.Number(4));
        var mission = GunMission(call, record, number);
        // Check and mark are one statement. No row changes if the mission was not begun, falls
        // short of its goal or has been paid, and the request is refused.
        Call.Need(call.Run($"""
            update gun_missions set end_f = 'Y'
            where usn = {me} and related_index = {record} and mission_num = {number} and end_f = 'N' and clear_count >= {mission.value}
            """) > 0);
        // Every reward_type other than "J" pays in FG05701.
        var gift = call.Give(me, mission.reward_type == "J" ? "FJ05801" : "FG05701", mission.reward_value);
        call.Row(("isn", gift.Isn), ("vitemcode", gift.Code), ("vitemtype", false), ("vgive_count", gift.Count));
    }
}
