/*
 * Checks quests, timed events, attendance rewards and the dispatch of troops against the running
 * servers. Most tests send a call, move the clock with Pass, and look at the client's data or at
 * the error code. The constructor empties the mailbox after log-in, because rewards for events and
 * attendance arrive as mail and are counted there. Attendance is checked over a new log-in per
 * day, quests and dispatches within one session.
 */
using System.Linq;
using Game;
using static Game.eErrorCode;

namespace WholeClient.Tests;

/// Quests, events, attendance and dispatches.
public class QuestAndEventCallTests : ClientOnServers
{
    const int ThreeMatches = 1001;      // a daily quest

    /// <summary>
    /// xUnit builds a new instance for each test, so each one begins logged in and with an empty
    /// mailbox.
    /// </summary>
    public QuestAndEventCallTests()
    {
        LogIn();
        Change("delete from mail");     // the welcome gifts
    }

    /// <summary>
    /// Loads the quests from the server before looking, so the counts are those stored there. A
    /// number that is not in the list ends in a null reference as soon as it is used.
    /// </summary>
    st_MissionData Quest(int number)
    {
        Assert.True(Ask(done => Calls.LoadMissionResult(Me.USN, done)));
        return Me.missiondata.Find(quest => quest.mission_Key == number)!;
    }

    bool Claim(int quest) => Ask((WebProtocols.OnProtocolComplete done) => Calls.RewardMission(Me.USN, quest, (ok, _) => done(ok)));

    [Fact]
    public void A_quest_pays_when_it_is_done_and_daily_ones_begin_anew()
    {
        Have();
        string name = GameFactory.Find<ovQuestInfo>(ThreeMatches)!.strClearCondition;
        // The text holds pairs of a condition's name and a count, each followed by a comma; here
        // the quest advances by 2 of the 3 it needs.
        Assert.True(Ask(done => Calls.SaveMissionResult(Me.USN, $"{name},2,", done)));
        Assert.Equal((2, false), (Quest(ThreeMatches).clear_count, Quest(ThreeMatches).clear_f));
        Assert.False(Claim(ThreeMatches));
        // An unknown name, a count far too high, a negative one and an empty one in the same text
        // must not break the call; the count ends at the goal of 3.
        Assert.True(Ask(done => Calls.SaveMissionResult(Me.USN, $"nonsense,5,{name},99,{name},-7,{name},", done)));
        Assert.Equal((3, true), (Quest(ThreeMatches).clear_count, Quest(ThreeMatches).clear_f));
        Assert.True(Claim(ThreeMatches));
        Assert.False(Claim(ThreeMatches));
        Reload();
        Assert.Equal(3000, Me.GOLD);
        Pass(TimeSpan.FromDays(1));
        // After a day both the count and the mark for the paid reward are back at their beginning,
        // so the quest can be done again.
        Assert.Equal((0, false), (Quest(ThreeMatches).clear_count, Quest(ThreeMatches).end_f));
    }

    [Fact]
    public void Events_run_in_their_time()
    {
        Assert.True(Ask(done => Calls.GetEventMissionList(done)));
        Assert.Equal([301, 302, 303, 304, 305], Registry.eventMissionList.Keys);
        Pass(TimeSpan.FromDays(4));
        Reload();                           // tells the client the time
        Assert.True(Ask(done => Calls.GetEventMissionList(done)));
        Assert.Equal(5, Registry.eventMissionList.Count);
        Assert.True(Ask(done => Calls.GetEventMissionInfo(Me.USN, done)));
        // The order matters: the reward is refused before progress is saved, paid once after it,
        // and refused again with the same code.
        Assert.Equal(ERR_UNKNOWN_DATA, Refused(done => Calls.RewardEventMission(Me.USN, 1, 1, done)));
        Assert.True(Ask(done => Calls.SaveEventMission(Me.USN, 1, 1, 10, done)));
        Assert.True(Ask(done => Calls.RewardEventMission(Me.USN, 1, 1, done)));
        Assert.Equal(ERR_UNKNOWN_DATA, Refused(done => Calls.RewardEventMission(Me.USN, 1, 1, done)));
        Assert.Equal(ERR_EMPTY_EVENT_MISSION, Refused(done => Calls.SaveEventMission(Me.USN, 2, 1, 10, done)));
        Ask(done => Data.ReadMail(false, done));
        // Single throws unless there is exactly one mail, so this also shows that the refused
        // claims sent nothing.
        Assert.Equal(5701, Me.MailDatas.Values.Single().give_itemid);
    }

    [Fact]
    public void Whoever_comes_every_day_gets_something_every_day()
    {
        Assert.False(Data.GetAttendanceContinueOpen());         // the first week begins tomorrow
        Data.SetAttendaceInfo();
        Assert.True(Ask(done => Data.GetAttendanceReward(done)));
        for (int day = 1; day <= 7; day++)
        {
            Pass(TimeSpan.FromDays(1));
            Restart();
            LogIn();
            Assert.True(Data.GetAttendanceContinueOpen());
            // The rewards are claimed for the days that these calls work out, so they come before
            // the claims on every visit.
            Data.SetAttendaceInfo();
            Data.SetAttendaceContinueInfo();
            // The ordinary count is one ahead, because its first day was taken before the loop and
            // the other series began a day later.
            Assert.Equal((day + 1, day), (Data.iLastAttendanceDate, Data.iLastAttendanceContinueDate));
            Assert.True(Ask(done => Data.GetAttendanceReward(done)));
            Assert.True(Ask(done => Data.GetAttendanceContinueReward(done)));
            Assert.False(Ask(done => Data.GetAttendanceReward(done)));
        }
        Pass(TimeSpan.FromDays(1));
        Restart();
        LogIn();
        Assert.False(Data.GetAttendanceContinueOpen());
        // One reward on the first day and two on each of the next seven: 1 + 7 * 2 = 15 mails.
        Assert.Equal(15, Me.MailDatas.Count);
        Pass(TimeSpan.FromDays(15));
        Restart();
        LogIn();
        Assert.Equal(0, Me.attendance_event_no);
    }

    [Fact]
    public void The_first_days_keep_their_dates_however_many_he_misses()
    {
        Pass(TimeSpan.FromDays(13));
        Restart();
        LogIn();
        var day = Data.GetAttendanceContinueInfo(1)!;
        // The log-in falls on 23 March, yet the dates are still counted from the first visit on 10
        // March.
        Assert.Equal((new DateTime(2026, 3, 10), new DateTime(2026, 3, 24)), (day.startdate.Date, day.enddate.Date));
    }

    [Fact]
    public void A_dispatch_takes_its_time_or_jewels()
    {
        // Gives him a second soldier and a second weapon under known numbers, since those in use
        // may not be sent away.
        Change($"insert into characters (isn, usn, itemcode) values (800001, {Me.USN}, 'CZ00002'); insert into weapons (isn, usn, itemcode) values (800002, {Me.USN}, 'AR00511')");
        long carried = Me.WeaponInvenData[0].isn, own = Me.lSelectedCharacterISN;
        Assert.Equal([0, 0, 0], Me.sendTroopData.ConvertAll(slot => slot.mapNum));
        Assert.Equal(ERR_DISPATCH_USING_CHARACTER, Refused(done => Calls.SetSendTroopInfo(Me.USN, 1, 1, own, 800002, done)));
        Assert.Equal(ERR_DISPATCH_USING_WEAPON, Refused(done => Calls.SetSendTroopInfo(Me.USN, 1, 1, 800001, carried, done)));
        Assert.Equal(ERR_UNKNOWN_DATA, Refused(done => Calls.SetSendTroopInfo(Me.USN, 2, 2, 800001, 800002, done)));     // one slot is open
        Assert.True(Ask(done => Data.SetSendTroopInfo(1, 1, 800001, 800002, done)));
        Assert.Equal(1, Me.sendTroopData[0].mapNum);

        Assert.False(Ask(done => Calls.RewardSendTroop(Me.USN, 1, 1, 800001, 800002, 0, false, done)));
        Have(jewels: 20);
        Pass(TimeSpan.FromMinutes(10));
        Assert.True(Ask(done => Calls.RewardSendTroop(Me.USN, 1, 1, 800001, 800002, 0, true, done)));       // 50 minutes too early
        Assert.Equal((130, 45), (Data.rewardDispatch!.char_exp, Data.rewardDispatch.gun_exp));
        Reload();
        // 16 of the 20 jewels paid for the 50 minutes that were left. The slot is free afterwards,
        // so the same pair can be sent out again.
        Assert.Equal(4, Me.JEWEL);             // as the client reckons the price
        Assert.True(Ask(done => Data.SetSendTroopInfo(1, 1, 800001, 800002, done)));
        Pass(TimeSpan.FromHours(1));
        Assert.True(Ask(done => Calls.RewardSendTroop(Me.USN, 1, 1, 800001, 800002, 0, false, done)));
        Assert.False(Ask(done => Calls.RewardSendTroop(Me.USN, 1, 1, 800001, 800002, 0, false, done)));
    }

    [Fact]
    public void An_older_events_quests_load_as_none_and_pay_nothing()
    {
        // Puts an entry into the client's list by hand, so that an empty list afterwards proves
        // that loading has cleared it.
        Me.EventMission.Add(new(1, 1));
        Assert.True(Ask(done => Calls.Load_Event_Mission(Me.USN, done)));
        Assert.Empty(Me.EventMission);
        Assert.False(Ask(done => Data.Reward_Event_Mission(1, 1, done)));
    }
}
