/*
 * Checks the small files that the client keeps between starts: the sale list, promotion dates,
 * invitation times and settings. Each test saves through one object and then calls Read again,
 * which builds a new object from what lies on disk, as a restart would. Files.Write puts older or
 * damaged content in place to show what loading makes of it. The clock is set by hand where a
 * result depends on time.
 */
namespace Game.Tests;

public class ShopFileTests
{
    /// <summary>
    /// Gives a fresh object filled by Initialize, so nothing is carried over in memory from an
    /// earlier one and a value that survives must have come from the file.
    /// </summary>
    static T Read<T>() where T : BaseApp, new()
    {
        var file = new T();
        file.Initialize();
        return file;
    }

    [Fact]
    public void The_list_of_items_on_sale_is_kept_until_there_is_news()
    {
        using var client = new Client();
        var list = Read<SellItemList>();
        // With nothing saved yet, 0.0.1 counts as news and 0 does not.
        Assert.True(list.CheckNewVersion("0.0.1") && !list.CheckNewVersion("0"));
        list.Save("1.5.3", Session.Reply("""{"itemid":1},{"itemid":2},{"itemid":3}"""));
        // The second save replaces the first instead of adding to it, so the count falls from 3 to
        // 2.
        list.Save("1.5.4", Session.Reply("""{"itemid":1},{"itemid":"가"}"""));
        Assert.Equal("""{"version":"1.5.4","count":"2"}""", Files.ReadText("SellItemList.ver"));
        list = Read<SellItemList>();
        Assert.Equal((2, "가"), (list._itemCount, list.SellItemListData.SellItemLists[1]["itemid"]));
        Assert.True(list.CheckNewVersion("2.0.0") && !list.CheckNewVersion("1.5.4"));
        // The three cases are broken JSON, a version that is no version, and a missing count. Each
        // must give an empty list rather than an exception.
        foreach (string damaged in (string[])["{", """{"version":"x","count":"2"}""", """{"version":"1.0.0"}"""])
        {
            Files.Write("SellItemList.ver", damaged);
            list = Read<SellItemList>();
            Assert.Equal((0, 0), (list._itemCount, list.SellItemListData.SellItemLists.Length));
        }
    }

    [Fact]
    public void An_offer_rests_until_its_time()
    {
        using var client = new Client();
        Clock.SetDate(new(2026, 3, 10, 23, 59, 0));
        var offers = Read<PromotionData>();
        Assert.Equal("{}", Files.ReadText("PromotionPackageList.dat"));
        // The later call wins: the date set by the first is overwritten with the coming midnight,
        // just one minute away.
        offers.SetNextDate(8005, 8005, 30);
        offers.SetNextTomorrow(8005, 8005);
        Assert.Equal("""{"8005":{"itemid":8005,"date":"03/11/2026 00:00:00"}}""", Files.ReadText("PromotionPackageList.dat"));
        // The key here differs from the itemid inside, and the entry must be found under the
        // itemid, 8006.
        Files.Write("PromotionPackageList.dat", """{"1":{"itemid":8006,"date":"03/11/2026 00:00:00"}}""");     // by the kind of view
        Assert.Equal("03/11/2026 00:00:00", Read<PromotionData>().PromotionLists[8006].date);
        // Content that yields no offers is replaced on disk by an empty object, so the next start
        // reads a sound file.
        foreach (string damaged in (string[])["{ }", "no", """{"x":{}}"""])
        {
            Files.Write("PromotionPackageList.dat", damaged);
            Assert.Empty(Read<PromotionData>().PromotionLists);
            Assert.Equal("{}", Files.ReadText("PromotionPackageList.dat"));
        }
    }

    [Fact]
    public void A_friend_may_be_invited_once_a_minute()
    {
        using var client = new Client();
        Clock.SetDate(Session.Now);
        var invitations = Read<KakaoSendInfo>();
        Assert.True(invitations.IsPossibleSend("a"));
        invitations.RefreshData("a");
        // The wait is over at exactly 60 seconds, while 59 is still too soon. Both checks read the
        // file anew, so a restart does not shorten the wait.
        Clock.SetDate(Session.Now.AddSeconds(59));
        Assert.False(Read<KakaoSendInfo>().IsPossibleSend("a"));
        Clock.SetDate(Session.Now.AddSeconds(60));
        Assert.True(Read<KakaoSendInfo>().IsPossibleSend("a"));
    }

    [Fact]
    public void Settings_hold_and_damage_costs_no_start()
    {
        using var client = new Client();
        var option = Read<Option>();
        Assert.Equal((15, 2, 60), (option.AimSensitivity, option.GraphicLevel, option.FrameRate));
        option.SaveAimSensitivity(30);
        option.SaveFrameLevel(2);
        option.SaveVibration(false);
        // Setting the property is followed by SaveControlType, which writes it to the file; the
        // calls above save their own value.
        option.ControlType_Normal = true;
        option.SaveControlType();
        option = Read<Option>();
        Assert.Equal((30, 2f, 40, false, true),
            (option.AimSensitivity, option.AimSensitivity_f, option.FrameRate, option.Vibration, option.ControlType_Normal));

        // This file replaces the saved one. Its sensitivity of 1 is read as 30 and its quality of
        // 4 as Nomal, and Vibration, which it lacks, comes back as on although it was saved as off
        // before.
        Files.Write("uqz.opt", """{"version":2,"GraphicQuality":4,"AimSensitivity":1}""");
        option = Read<Option>();
        Assert.Equal((30, true, eGraphicQuality.Nomal), (option.AimSensitivity, option.Vibration, option.GraphicQuality));
        // An empty file, plain text and an unknown version all lead to the defaults, and the file
        // is written again as version 2.
        foreach (string damaged in (string[])["", "no json", """{"version":9,"AimSensitivity":1}"""])
        {
            Files.Write("uqz.opt", damaged);
            Assert.Equal(3, Read<Option>().FrameLevel);
            Assert.Contains("\"version\":2", Files.ReadText("uqz.opt"));
        }
    }

    [Fact]
    public void Locked_effects_leave_the_players_choice_in_the_file()
    {
        using var client = new Client();
        var option = Read<Option>();
        option.PostEffect = true;
        option.LockSetting_PostEffect(true);
        // Saving while the lock is on must write the player's own choice, 1, and not the false
        // that the property then reports. Otherwise unlocking after a restart would find the
        // effect switched off.
        option.SaveControlType();
        Assert.False(option.PostEffect);
        Assert.Contains("\"PostEffect\":1", Files.ReadText("uqz.opt"));
        option.LockSetting_PostEffect(false);
        Assert.True(option.PostEffect);
    }
}
