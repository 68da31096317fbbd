/*
 * Checks what the registry and its helpers make of the time: purchases of the day, hot times,
 * friends at rest and the text for time left. Each test opens a Session and places its dates
 * around Session.Now, which stays fixed while Clock.SetDate moves the game's clock.
 */
namespace Game.Tests;

public class CounterTests
{
    [Fact]
    public void Purchases_of_an_earlier_day_count_no_more()
    {
        using var session = new Session();
        // Leaves a single purchase of three in the registry, so that each result depends on its
        // date alone.
        int Count(DateTime bought)
        {
            session.Registry.dailyBuyInfo.Clear();
            session.Registry.dailyBuyInfo.Add(new() { itemId = 7, day_buy_count = 3, upt_datetime = bought });
            return session.Registry.GetDailyBuyingItemCount(7);
        }
        // The last date lies a year back but five days later in the calendar, which catches a
        // comparison that leaves out the year.
        Assert.Equal((3, 0, 0, 0),
            (Count(Session.Now.AddHours(-11)), Count(Session.Now.AddDays(-1)),
                Count(Session.Now.AddDays(-20)), Count(Session.Now.AddYears(-1).AddDays(5))));
        Assert.Equal(0, session.Registry.GetDailyBuyingItemCount(8));
    }

    [Fact]
    public void Hot_times_switch_their_kinds_on_and_off()
    {
        using var session = new Session();
        var registry = session.Registry;
        stHotTime HotTime(int stage, int from, int to) =>
            new() { stage_id = stage, up_gold = 50, startdate = Session.Now.AddHours(from), enddate = Session.Now.AddHours(to) };
        // Updates the flags first, since isHotTimeList only changes with UpdateProcessingHotTime,
        // then joins the kinds that run.
        string Running()
        {
            registry.UpdateProcessingHotTime();
            var on = new List<EHotTimeType>();
            foreach (var (type, runs) in registry.isHotTimeList) if (runs) on.Add(type);
            return string.Join(' ', on);
        }
        registry.hotTimeList.AddRange([HotTime(3500, -1, 1), HotTime(0, 2, 3)]);
        Assert.Equal("PVPMode", Running());
        // Stage 3500 also covers 3002, but not 2001.
        Assert.Equal(3500, QZManager.FIndProcessingHotTime(3002)!.stage_id);
        Assert.Null(QZManager.FIndProcessingHotTime(2001));
        // After 90 minutes the first hot time, which ended at 60, is over and the second, from 120
        // to 180, has not begun.
        Clock.SetDate(Session.Now.AddMinutes(90));
        Assert.Equal("", Running());
        Clock.SetDate(Session.Now.AddMinutes(150));
        // A hot time of stage 0 switches on all these kinds, not just one.
        Assert.Equal("ActPlayEvent PVEMode PVPMode COOPMode SpecialMode ALL", Running());
        Assert.Equal(50, QZManager.GetBuffInfo().goldPct);
    }

    [Fact]
    public void A_friend_rests_before_he_is_hired_again()
    {
        using var session = new Session();
        var friends = session.Registry.hireList;
        foreach (var hours in (int[])[-9, -2, -1])
        {
            var friend = new stFriendInfo();
            Assert.True(friend.SetData(
                Session.Reply($$"""{"f_usn":1,"UnlockIndex":1,"hire_datetime":"{{Session.Text(Session.Now.AddHours(hours))}}"}"""), 0,
                true));
            friends.Add(friend);
        }
        // With None and -1 no friend is picked; the states are only worked out from the hire
        // times. Nine hours are rest enough, two are not.
        session.Registry.SelectHireFriendState(eFriendHireState.None, -1);
        Assert.Equal([eFriendHireState.Normal, eFriendHireState.Timer, eFriendHireState.Timer],
            friends.ConvertAll(friend => friend.hireState));
        session.Registry.SelectHireFriendState(eFriendHireState.Hire, 2);
        // The pick overrides the state Timer, and the UnlockIndex of 1 from the reply gives way to
        // 5.
        Assert.Equal((eFriendHireState.Hire, 5), (friends[2].hireState, friends[2].UnLockIndex));
    }

    /// <summary>
    /// Leading units that are zero fall away, later ones stay: 2 h 0 min 5 s gives "02:00:05". With
    /// two units, 26 h 3 min become 1 day and 2 hours and the minutes are dropped. A negative time
    /// gives an empty text.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 59, 2, 1, "59")]
    [InlineData(5, 7, 9, 3, 1, "05:07:09")]
    [InlineData(2, 0, 5, 3, 1, "02:00:05")]
    [InlineData(0, 0, -5, 3, 1, "")]
    [InlineData(26, 3, 0, 2, 2, "1 2")]
    public void Times_left_begin_with_their_first_unit(int hours, int minutes, int seconds, int units, int view, string text)
    {
        using var session = new Session();
        Assert.Equal(text, Util.GetTimeToString(new(hours, minutes, seconds), units, view));
    }
}
