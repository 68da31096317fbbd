using System.Linq;

namespace Game.Tests;

/// What opens to the player, with the game's own table.
public sealed class UnlockTests : IDisposable
{
    readonly PopUpStage stage = new(Client.Content);
    readonly ScriptedWeb web = new();

    static UnlockPop_Control Unlock => UnlockPop_Control.Instance;

    public void Dispose() => stage.Dispose();

    static void Be(int step, int experience) =>
        GameRegistry.Current!.User.SetUserData(Session.Reply($$"""{"UnlockIndex":{{step}},"exp":{{experience}}}"""));

    string Account(int step, int experience) => ScriptedWeb.Rows($$"""{"UnlockIndex":{{step}},"exp":{{experience}}}""");

    static Pop_TwoButton News => Scene.First<Pop_TwoButton>(true)!;

    // Presses through all news and counts them.
    int ReadNews()
    {
        int read = 0;
        for (Unlock.UnLockPopUp(); News.Object.Active; News.OnClickButton_R())
        {
            Assert.InRange(read++, 0, 20);
            stage.Frames(3);
        }
        return read;
    }

    [Theory]
    [InlineData(1, 99, 0, 0)]
    [InlineData(1, 100, 0, 11)]        // after the first steps comes the sixth
    [InlineData(5, 100, 0, 11)]
    [InlineData(10, 3199, 0, 18)]      // several at once: only the last is saved
    [InlineData(15, 1429, 999, 0)]     // matches do not count for it
    [InlineData(15, 1430, 0, 16)]
    [InlineData(18, 3200, 0, 21)]      // the last of a download stage
    [InlineData(49, 999999999, 999, 0)]
    public void A_step_is_reached_by_experience_or_matches(int step, int experience, int matches, int saved)
    {
        Assert.Equal(saved > 0, Unlock.CheckUnLockIndex(step, experience, matches));
        Assert.Equal(saved > 0 ? [$"u1=141&u2=0&u3={saved}"] : [], web.Queries);
    }

    // A player was promoted to the rank that the lobby had named, and found the weapon still locked.
    [Fact]
    public void Whoever_has_the_rank_that_is_asked_for_has_enough_experience()
    {
        foreach (var row in UnlockPop_Control.Choose(0, XML_TYPE.Mission).Where(row => !row.IsByMatches && row.Threshold > 0))
        {
            int level = Enumerable.Range(1, 96).Last(level => row.ConditionText.StartsWith(GameFactory.Find<ovRankInfo>(level)!.strRepresentName + " "));
            Assert.True(QZManager.GetLevelFromExp(EExpType.User, row.Threshold - 1) < level, $"{row.ContentID}: {row.ConditionText}");
        }
    }

    [Fact]
    public void Each_of_the_first_levels_opens_something_and_none_more_than_one()
    {
        var levels = UnlockPop_Control.Choose(10, XML_TYPE.Mission).ConvertAll(row => row.Level);      // new accounts begin with ten
        Assert.Equal(Enumerable.Range(2, levels.Count), levels);
    }

    [Fact]
    public void News_of_all_steps_come_one_after_the_other_in_one_window_and_once()
    {
        Be(5, 600);
        web.On("u1=2&", Account(5, 600), Account(13, 600));         // the first profile is from before the save
        for (int page = 0; page < 2; page++)
        {
            InGameScene.GameEnd_IndexCheck();
            Assert.True(InGameScene.UnLockPopUpCheck);
            stage.Frames(5);
        }
        int told = 0, closed = 0;
        for (Unlock.UnLockPopUp(); Unlock.HasNews; told++)
        {
            News.OnClickButton_R();
            if (!News.Object.Active) closed++;
        }
        News.OnClickButton_R();
        Assert.Equal((5, 0, false), (told, closed, News.Object.Active));        // steps 6 (three things), 11, 12 and 13
        InGameScene.GameEnd_IndexCheck();
        Assert.Equal(0, ReadNews());
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void Something_unknown_does_not_hold_up_the_rest()
    {
        Assert.True(Unlock.CheckUnLockIndex(5, 100, 0));
        UnlockPop_Control.ListUnLockTabel[^1].ContentID = "AR99999";
        Assert.Equal(3, ReadNews());
    }

    // Window after window kept him from his next match.
    [Theory]
    [InlineData(700, "", "AR01301", "AR01301")]
    [InlineData(700, "AR01301", "AK02301", "AK02301")]      // he has bought the last one already
    [InlineData(1000, "", "CZ00002", "AR01301")]            // a soldier came after the gun
    public void However_many_levels_he_has_risen_he_hears_of_one_thing_for_sale_and_the_shop_shows_the_last_gun(
        int experience, string owned, string told, string shown)
    {
        foreach (var row in UnlockPop_Control.Choose(10, XML_TYPE.Mission))
            if (Util.GetFactoryIndexFromItemCode(row.ContentID) is var item && QZManager.GetShopInfo(item) is var sold && sold != null)
                Core.Presenter.Get<QZManager>()!.storeInfo.Add(new() { itemid = item, effect = sold.iItemCount, price = 40000 });
        GameRegistry.Current!.User.WeaponInvenData.Add(new() { itemcode = owned, isn = 1 });
        Be(10, experience);
        InGameScene.GameEnd_IndexCheck();
        Assert.Equal(1, ReadNews());
        Assert.Equal(shown, UnlockPop_Control.NewGun);
        bool isSoldier = told.StartsWith("CZ");
        var page = isSoldier ? News.uiUnlockMessage_Character : News.uiUnlockMessage;
        Assert.Equal(($"{GameFactory.FindItem(told)!.strRepresentName} for sale:", isSoldier ? "Emblem/Jewel" : "Emblem/Coin", "40,000"),
            (page.Message_title.Text, page.Money.SpriteName, page.Price.Text));

        Be(15, 2540);       // the next match on the same evening
        InGameScene.GameEnd_IndexCheck();
        Assert.Equal(0, ReadNews());
        Assert.NotEqual(shown, UnlockPop_Control.NewGun);       // the shop's button has it
    }

    [Fact]
    public void Lists_get_what_is_still_to_come_or_already_there()
    {
        Unlock.GetUnLockTable(10, XML_TYPE.Mission);
        var next = UnlockPop_Control.UnLockMissionTable[0];
        Assert.Equal(("11", "Gun", true),
            (next.StartIndex, next.Type, next.name == GameFactory.FindItem(next.ContentID)!.strRepresentName));
        Unlock.GetUnLockTable(50, XML_TYPE.Mission);
        Assert.Same(next, UnlockPop_Control.UnLockMissionTable[0]);
        Unlock.GetUnLockTable(6, XML_TYPE.ItemList);
        Assert.All(UnlockPop_Control.UnLockMissionTable, row => Assert.Contains(row.StartIndex, (string[])["1", ""]));
    }
}
