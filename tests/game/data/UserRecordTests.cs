/*
 * Checks how a row from the server becomes the state of a user: level, clock, coupons, penalties
 * and dispatch slots. The tests build JSON rows, pass them through Session.Reply to SetUserData
 * and read the results from the user and the registry. The time in db_time sets the registry's
 * clock, on which the coupon countdowns depend, so a row comes before the questions about time.
 */
namespace Game.Tests;

public class UserRecordTests
{
    /// <summary>
    /// The extra columns are put right before the closing brace, so the text must begin with a
    /// comma.
    /// </summary>
    static string Row(string more = "") =>
        $$"""{"usn":7,"nick":"Kim","exp":150,"db_time":"{{Session.Text(Session.Now.AddHours(9))}}"{{more}}}""";

    [Fact]
    public void The_account_row_sets_the_clock_the_level_and_when_coupons_are_ready()
    {
        using var session = new Session();
        // The server's time runs nine hours ahead of the session's clock, and the coupon dates
        // below are written in it.
        var server = Session.Now.AddHours(9);
        session.User.SetUserData(Session.Reply(Row($$"""
            ,"c_isn":55,"UnlockIndex":10,"admin_f":"y","normal_gacha_coupon":1,"normal_gacha_coupon_date":"{{Session.Text(server.AddMinutes(-10))}}",
            "jewel_gacha_coupon":0,"ad_jewel_coupon":2,"free_give_date":"{{Session.Text(server)}}"
            """)));
        var user = session.User;
        // The 150 experience points make level 2. A lower-case "y" in admin_f does not make an
        // administrator.
        Assert.Equal((2, "Kim", 10, false, 55L),
            (user.Level, user.NickName, user.UserUnlockIndex, user.is_admin, user.lSelectedCharacterISN));
        Assert.Equal(server, session.Registry.nowTime);
        // A gold coupon is ready 15 minutes after its date: ten have passed, so five minutes, or
        // 300 seconds, remain.
        Assert.Equal((0, "00:05:00", 300), (user.IsFreeGoldGacha(), user.GetFreeGoldCountDown(), user.GetGoldGachaFullTime()));
        // Without a coupon the jewel answer is -1, which differs from the 0 of a coupon that is
        // still waiting.
        Assert.Equal((-1, 1, "00:00:00"), (user.IsFreeJewelGacha(), user.IsAdJewelMoney(), user.GetAdJewelMoneyCountDown()));
        // The free gift comes three hours after its date, and that date is the present moment.
        Assert.Equal((false, "03:00:00"), (user.IsFreeGiveTime(), user.GetFreeGiveTimeStr()));

        // Only the local clock moves here. The server's time follows it, which ends the wait for
        // gold.
        Clock.SetDate(Session.Now.AddMinutes(5));
        Assert.Equal((1, "00:00:00"), (user.IsFreeGoldGacha(), user.GetFreeGoldCountDown()));

        // A friend's row without the time must not turn the clock back by two thousand years.
        session.Registry.FriendUser.SetUserData(Session.Reply("""{"usn":8,"nick":"Lee"}"""));
        Assert.Equal(server.AddMinutes(5), session.Registry.nowTime);
        // The next row has no c_isn, so a choice made on the client must survive the reload.
        session.User.lSelectedCharacterISN = 66;
        session.User.SetUserData(Session.Reply(Row()));
        Assert.Equal(66, session.User.lSelectedCharacterISN);
    }

    [Fact]
    public void A_season_reset_is_told_once_and_a_training_leaves_no_penalty()
    {
        using var session = new Session();
        var user = session.User;
        // This date lacks the nine hours, yet three minutes remain, so the penalty is measured on
        // the unshifted clock.
        var escape = $",\"escape_date\":\"{Session.Text(Session.Now.AddMinutes(3))}\"";
        user.SetUserData(Session.Reply(Row(""","season_reset":"Y" """ + escape)));
        Assert.Equal((true, TimeSpan.FromMinutes(3)), (user.season_reset, user.GetEscapePenaltyTime()));
        // By the second row the flag has been lowered by its reader and the mode is training; the
        // same columns then set neither the flag nor the penalty.
        user.season_reset = false;
        session.Registry.TrainingInfo.modeType = eModeType.Training;
        user.SetUserData(Session.Reply(Row(""","season_reset":"Y" """ + escape)));
        Assert.Equal((false, default), (user.season_reset, user.EscapeTime));
    }

    [Fact]
    public void What_stands_before_an_unreadable_column_is_taken()
    {
        using var session = new Session();
        session.User.SetUserData(Session.Reply(Row(""","gold":500,"free_give_date":"soon","vip_level":3""")));
        Assert.Equal((500L, 0), (session.User.GOLD, session.User.VIP_Level));
        // The bad date throws nothing out of SetUserData; it is reported once, with the name of
        // its column.
        Assert.Contains("free_give_date", Assert.Single(session.Problems));
    }

    [Fact]
    public void Long_waits_and_lent_weapons_count_down_in_their_own_ways()
    {
        using var session = new Session();
        var user = session.User;
        user.SetUserData(Session.Reply($$"""
            {"db_time":"{{Session.Text(Session.Now)}}","jewel_gacha_coupon":1,"ad_weapon_coupon":1,"normal_gacha_coupon":1,
             "jewel_gacha_coupon_date":"{{Session.Text(Session.Now.AddHours(1))}}","normal_gacha_coupon_date":"{{Session.Text(Session.Now.AddMinutes(24 * 60 + 45))}}"}
            """));
        // Both waits last 25 hours: one hour plus a day for jewels, 24:45 plus 15 minutes for
        // gold. The jewel text counts on past 24 hours, while the gold text drops the whole day.
        Assert.Equal(("25:00:00", "01:00:00"), (user.GetFreeJewelCountDown(), user.GetFreeGoldCountDown()));
        Assert.Equal(1, user.IsAdWeapon());
        // A weapon lent 30 minutes ago blocks the next one until an hour has passed, even with a
        // coupon in hand.
        user.CurrentPeriodGunInfo = new() { upt_datetime = Session.Now.AddMinutes(-30) };
        Assert.Equal((0, "00:30:00"), (user.IsAdWeapon(), user.GetAdWeaponCountDown()));
    }

    [Fact]
    public void Dispatch_slots_grow_with_their_item_and_vip_levels_end_with_the_table()
    {
        using var session = new Session()
            .Table<ovVIPInfoFactory>(new ovVIPInfo(), new ovVIPInfo { iFactoryIndex = 1 }, new ovVIPInfo { iFactoryIndex = 2 });
        var user = session.User;
        Assert.Equal(1, user.troopsNum);
        user.ItemInvenData.Add(new() { itemCode = "KZ200001" });
        user.ItemInvenData.Add(new() { itemCode = "FZ010001", use_cnt = 4 });
        Assert.Equal(5, user.troopsNum);
        // Emptying the inventory must not take away slots already gained, so the number stays at
        // 5.
        user.Clear(InvenDataClearType.Clear_ItemInven);
        Assert.Equal(5, user.troopsNum);
        user.SetUserData(Session.Reply(Row(""","vip_level":9""")));
        // Level 9 is cut to 2, the last record of the table.
        Assert.Equal(2, user.VIP_Level);
    }
}
