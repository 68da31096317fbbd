/*
 * Checks the data behind the windows: which quest records share a key, and how a dispatch is read
 * from a server's row and counts down.
 */
namespace Game.Tests;

public class QuestRecordTests
{
    [Fact]
    public void Records_of_one_key_are_those_that_may_be_summed()
    {
        var all = eMissionLayer.ALL;
        // The amount, 2, is not part of the key; condition and value are.
        Assert.Equal("KillCount6003", new Quest_CheckValueData(ENewCondition.KillCount, 2, 6003, all).Key);
        Assert.Equal("Send_Medal", new Quest_CountData(ENewCondition.Send_Medal, 1, all).Key);
        Assert.Equal("DailyClear1001Mission",
            new Quest_AccrueCountMissionData(eMissionManager.Mission, ENewCondition.DailyClear, 1001, 1, all).Key);
        Assert.Equal("CharacterMaxLevel5006", new Quest_CheckLevelData(ENewCondition.CharacterMaxLevel, 5, 6, 1, all).Key);
        var days = new Quest_CycleDaysData(EQuestType.Weekly, eMissionManager.GunMission, eMissionLayer.GunMission);
        // The layer passed in is GunMission, yet the record reports ALL.
        Assert.Equal(("WeeklyCountingWeeklyGunMission", all), (days.Key, days.missionLayer));
        // Amounts of 1 and 9 do not matter: both records mean getting item 5.
        Assert.True(Quest_Data.Equal(new Quest_BuyItemData(5, 1, all), new Quest_CheckValueData(ENewCondition.Get_Item, 9, 5, all)));
    }

    [Fact]
    public void Dispatches_keep_long_serials_and_count_down_by_the_servers_clock()
    {
        using var session = new Session();
        session.Registry.errorTimetoDB = TimeSpan.FromHours(1);
        // The serial is too large for an int. The server's clock runs an hour ahead here, so 61.5
        // minutes leave 1.5, or 90 seconds.
        Session.Reply($$"""{"mercenary_idx":2,"char_isn":3000000001,"end_date":"{{Session.Text(Session.Now.AddMinutes(61.5))}}"}""")
            .ReadRows(session.User.sendTroopData);
        var away = session.User.sendTroopData[0];
        Assert.Equal((true, 3_000_000_001, 90, 1.5), (away.isActiveTroop, away.c_isn, away.Remaining_time, away.Remaining_time_Min));
        Clock.SetDate(Session.Now.AddHours(1));
        // Past its end the time left stays at zero and does not go negative.
        Assert.Equal(0, away.Remaining_time);
    }
}
