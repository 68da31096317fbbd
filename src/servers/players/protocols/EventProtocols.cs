/*
 * Runs timed events with missions and two calendars of attendance, and posts their rewards to the
 * player. Events and calendars are read from lists once and shared by all calls, while progress is
 * kept in event_missions and attendance. For missions, TellProgress creates the rows, Save adds to
 * them and Reward marks them as paid, so TellProgress has to come first. Attendance works alike:
 * Attend enters the day and shows the calendar, then Pay settles one day of it.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Game;
using static Game.eErrorCode;
using static Game.eProtocol;

namespace Servers;

/// Events with their missions, and what players get for coming every day.
static class EventProtocols
{
    const int Daily = 0, First = 1;         // the two calendars of attendance
    /// <summary>
    /// HasFirstDays also wants the registration to lie before today and some day of the calendar to
    /// be still unpaid.
    /// </summary>
    const int DaysForFirst = 14;            // within which a new player can come seven times

    /// <summary>
    /// Each event has its number, its name, and then either two dates as MM-dd or one word with
    /// weekdays; Runs tells them apart by the count of words.
    /// </summary>
    static readonly List<string[]> events = Lists.Read("Events");
    static readonly List<(string Code, int Count)>[] calendars = ReadCalendars();

    public static readonly Protocols All = new()
    {
        [PROTOCOL_EVENT_MISSION_LIST] = ListMissions,
        [PROTOCOL_EVENT_MISSION_INFO] = TellProgress,
        [PROTOCOL_EVENT_MISSION_SAVE] = Save,
        [PROTOCOL_EVENT_MISSION_REWARD] = Reward,

        [PROTOCOL_ATTENDANCE_INFO] = call => Attend(call, Daily),
        [PROTOCOL_ATTENDANCE_REWARD] = call => Pay(call, Daily, call.Number(4), "일일 출석 보상"),
        [PROTOCOL_ATTENDANCE_CONTINUE_INFO] = call => Attend(call, First),
        [PROTOCOL_ATTENDANCE_CONTINUE_REWARD] = call => Pay(call, First, call.Number(5), "연속 출석보상"),

        // Events of an older kind: none runs.
        [PROTOCOL_EVENTINFO] = Protocols.Nothing,
        [PROTOCOL_USEREVENTINFO] = call => Call.Need(call.Me > 0),
        [PROTOCOL_SAVE_USEREVENT] = call => Call.Need(call.Me > 0),
        [PROTOCOL_NOTICEINFO] = call => Call.Need(call.Me > 0),
        [PROTOCOL_LOAD_EVENT_MISSION] = call => Call.Need(call.Me > 0),
        [PROTOCOL_SAVE_EVENT_MISSION] = call => throw new Refusal(ERR_EMPTY_EVENT_MISSION),
        [PROTOCOL_REWARD_EVENT_MISSION] = call => throw new Refusal(ERR_EMPTY_EVENT_MISSION),
    };

    // When an event began and ends, if it runs.
    static (DateTime Start, DateTime End)? Runs(string[] words, DateTime now)
    {
        if (words.Length == 4)
        {
            // The last day counts in full: an end of 03-05 becomes 03-05 23:59:59. The year is
            // taken from now.
            var (start, end) = (Date(words[2]), Date(words[3]).AddDays(1).AddSeconds(-1));
            return start <= now && now <= end ? (start, end) : null;
        }
        if (!IsDay(now)) return null;
        // Neighbouring weekdays form one run. With "SatSun" on a Sunday, first goes back to
        // Saturday and last stays on Monday 00:00, so the run ends on Sunday at 23:59:59. Progress
        // made on Saturday thus still counts on Sunday.
        var (first, last) = (now.Date, now.Date.AddDays(1));
        while (IsDay(first.AddDays(-1))) first = first.AddDays(-1);
        while (IsDay(last)) last = last.AddDays(1);
        return (first, last.AddSeconds(-1));

        // The names of DayOfWeek are English whatever the culture, so the list has to write Mon,
        // Tue and so on, with the same capitals.
        bool IsDay(DateTime day) => words[2].Contains(day.DayOfWeek.ToString()[..3], StringComparison.Ordinal);
        DateTime Date(string day) => DateTime.ParseExact($"{now.Year}-{day}", "yyyy-MM-dd", CultureInfo.InvariantCulture);
    }

    static (DateTime Start, DateTime End)? Running(Call call, int number)
    {
        var words = events.Find(words => int.Parse(words[0]) == number);
        return words == null ? null : Runs(words, call.Now);
    }

    /// When the last of the events ends that run now; none without one.
    public static DateTime? EndOfRunning(DateTime now) => events.Max(words => Runs(words, now)?.End);

    static void ListMissions(Call call)
    {
        foreach (string[] words in events)
        {
            if (Runs(words, call.Now) is not { } time) continue;
            foreach (var mission in call.Content.All<ovEventMissionInfo>())
                if (mission.iEvent_No == int.Parse(words[0]))
                    call.Row(("event_name", words[1]), ("event_idx", mission.iEvent_No),
                        ("mission_idx", mission.iMission_No), ("mission_end_value", mission.iClearCount),
                        ("give_itemid", Util.GetFactoryIndexFromItemCode(mission.strRewardItemCode)),
                        ("give_count", mission.iRewardItemNumber), ("start_date", time.Start), ("end_date", time.End));
        }
    }

    // Every mission that runs has its row; what was done at an earlier time of the event is gone.
    static void TellProgress(Call call)
    {
        long me = call.Me;
        bool any = false;
        foreach (var mission in call.Content.All<ovEventMissionInfo>())
        {
            if (Running(call, mission.iEvent_No) is not { } time) continue;
            any = true;
            // Rows from before this run go, so that an event which comes back starts from nothing:
            // a row made last Saturday is deleted on the next one, but is kept on the Sunday
            // between.
            call.Run($"delete from event_missions where usn = {me} and event_idx = {mission.iEvent_No} and date < {time.Start}");
            // A row that exists keeps its progress and its date. A new one leaves mission_value
            // and give_item_f to the defaults of the table.
            call.Run($"""
                insert or ignore into event_missions (usn, event_idx, mission_idx, date)
                values ({me}, {mission.iEvent_No}, {mission.iMission_No}, {call.Now})
                """);
            call.Rows($"""
                select * from event_missions where usn = {me} and event_idx = {mission.iEvent_No} and mission_idx = {mission.iMission_No}
                """);
        }
        Call.Need(any, ERR_EMPTY_EVENT_MISSION);
    }

    static void Save(Call call)
    {
        (long me, int number, int index) = (call.Me, call.Number(3), call.Number(4));
        // Missions are found by event and mission in one number: event 3 with mission 2 is 302.
        var mission = call.Content.Find<ovEventMissionInfo>(number * 100 + index);
        Call.Need(mission != null && Running(call, number) != null, ERR_EMPTY_EVENT_MISSION);
        // The client reports what it has added, not the total. The addition is clamped and the sum
        // capped: with a goal of 5, a value of 4 and a report of 3, the row holds 5. A negative
        // report adds nothing. Without a row from TellProgress nothing is stored, and no error is
        // given.
        call.Run($"""
            update event_missions set mission_value = min({mission!.iClearCount},
            mission_value + {Math.Clamp(call.Number(5), 0, mission.iClearCount)})
            where usn = {me} and event_idx = {number} and mission_idx = {index}
            """);
    }

    // A paid mission is not ended: the client would hide it, and with the last one the whole event.
    static void Reward(Call call)
    {
        (long me, int number, int index) = (call.Me, call.Number(3), call.Number(4));
        var mission = call.Content.Find<ovEventMissionInfo>(number * 100 + index);
        Call.Need(mission != null && Running(call, number) != null, ERR_EMPTY_EVENT_MISSION);
        // Testing and marking in one statement lets a mission be paid once: a second request finds
        // give_item_f at 'Y', changes no row and is refused before the post.
        Call.Need(call.Run($"""
            update event_missions set give_item_f = 'Y' where usn = {me} and event_idx = {number} and mission_idx = {index}
                and give_item_f = 'N' and mission_value >= {mission!.iClearCount}
            """) > 0);
        call.Post(me, call.Item(mission.strRewardItemCode), mission.iRewardItemNumber, "이벤트 미션 완료 보상");
    }

    static List<(string, int)>[] ReadCalendars()
    {
        List<(string, int)>[] read = [[], []];
        int calendar = Daily;
        // A line of one word names the calendar for the lines after it, "first" or else the daily
        // one. Other lines give an item and its count, in the order of the days.
        foreach (string[] words in Lists.Read("Attendance"))
            if (words.Length == 1) calendar = words[0] == "first" ? First : Daily;
            else read[calendar].Add((words[0], int.Parse(words[1])));
        return read;
    }

    /// Whether a new player can still fill his first days, which begin with the second.
    public static bool HasFirstDays(Call call, long usn) => call.Get<long>($"""
        select count(*) from accounts where usn = {usn} and reg_date < today() and reg_date > {call.Now.AddDays(-DaysForFirst)}
            and (select count(*) from attendance where usn = {usn} and event_no = {First} and end_f = 'Y') < {calendars[First].Count}
        """) > 0;

    // Whoever asks is there today. After the last day the daily calendar begins again.
    static void Attend(Call call, int number)
    {
        long me = call.Me;
        Call.Need(number == Daily || HasFirstDays(call, me), ERR_NO_DATA);
        var calendar = calendars[number];
        // There is one row for each day the player came, so the count is also the number of the
        // last day reached. Days missed are not lost, they just come later.
        long days = call.Get<long>($"select count(*) from attendance where usn = {me} and event_no = {number}");
        if (call.Get<long>($"select count(*) from attendance where usn = {me} and event_no = {number} and date >= today()") == 0
            && (days < calendar.Count || number == Daily))
        {
            // Only the daily calendar gets here, as the condition above stops the first one when
            // it is full. The old rows go, with rewards not yet fetched, and today becomes day 1.
            if (days == calendar.Count)
            {
                call.Run($"delete from attendance where usn = {me} and event_no = {number}");
                days = 0;
            }
            call.Run($"insert into attendance (usn, event_no, day, date) values ({me}, {number}, {++days}, {call.Now})");
        }
        // Sorted by day, so that paid[i] belongs to day i + 1; days not reached yet are shown as
        // "N" below.
        var paid = call.All($"select end_f from attendance where usn = {me} and event_no = {number} order by day", row => row.GetString(0));
        // The daily start is reckoned back from today as if no day had been missed: on the third
        // day it is the day before yesterday.
        var start = number == Daily ? call.Now.Date.AddDays(1 - days) : Registered(call, me);
        for (int i = 0; i < calendar.Count; i++)
            call.Row(("user_level", 1), ("attendance_count", i + 1), ("give_itemcode", calendar[i].Code),
                ("give_count", calendar[i].Count), ("attended", i < days ? 1 : 0),
                ("end_f", i < paid.Count ? paid[i] : "N"), ("startdate", start),
                ("enddate", start.AddDays(number == Daily ? calendar.Count : DaysForFirst)));
    }

    static DateTime Registered(Call call, long usn) =>
        DateTime.ParseExact(call.Get<string>($"select reg_date from accounts where usn = {usn}"),
            Database.DateForm, CultureInfo.InvariantCulture);

    static void Pay(Call call, int number, int day, string title)
    {
        long me = call.Me;
        // The row must exist and be unpaid, so a day not reached or already paid is refused before
        // the calendar is looked up with it.
        Call.Need(call.Run(
            $"update attendance set end_f = 'Y' where usn = {me} and event_no = {number} and day = {day} and end_f = 'N'") > 0);
        var (code, count) = calendars[number][day - 1];
        call.Post(me, call.Item(code), count, title);
    }
}
