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
        for (Unlock.TellNews(); News.Object.Active; News.OnClickButton_R())
        {
            Assert.InRange(read++, 0, 20);
            stage.Frames(3);
        }
        return read;
    }

    [Theory]
    [InlineData(1, 99, 0, 0)]
    [InlineData(1, 100, 0, 10)]        // after the first steps comes the sixth
    [InlineData(5, 100, 0, 10)]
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
    public void News_come_one_after_the_other_and_once()
    {
        Be(5, 2500);
        web.On("u1=2&", Account(5, 2500), Account(10, 2500));      // the first profile is from before the save
        InGameScene.GameEnd_IndexCheck();
        Assert.True(InGameScene.UnLockPopUpCheck);
        stage.Frames(5);
        int first = UnlockPop_Control.ListUnLockTabel.Count;
        Assert.Equal(first, ReadNews());            // looked at anew after the last, when the server had not heard of the step
        Assert.Equal(0, ReadNews());
        stage.Frames(5);
        InGameScene.GameEnd_IndexCheck();           // after the next match
        Assert.Equal("11", UnlockPop_Control.ListUnLockTabel[0].StartIndex);
        Assert.Equal(UnlockPop_Control.ListUnLockTabel.Count, ReadNews());
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void The_promotion_comes_first_and_what_it_has_opened_follows_in_one_window()
    {
        Be(5, 100);
        Assert.True(Unlock.CheckUnLockIndex(5, 100, 0));
        UIUtil.CheckRankUp(1, 2);
        Unlock.UnLockPopUp();
        var promotion = Scene.First<PopRankUp>()!;
        Assert.False(News.Object.Active);
        promotion.OnClick_Close();
        Assert.Equal((false, true), (promotion.Object.Active, News.Object.Active));
        int closed = 0;
        for (int read = 1; read < UnlockPop_Control.ListUnLockTabel.Count; read++)
        {
            News.OnClickButton_R();
            if (!News.Object.Active) closed++;
        }
        News.OnClickButton_R();
        Assert.Equal((0, false), (closed, News.Object.Active));
    }

    [Fact]
    public void Something_unknown_does_not_hold_up_the_rest()
    {
        Be(5, 600);
        Assert.True(Unlock.CheckUnLockIndex(5, 100, 0));
        UnlockPop_Control.ListUnLockTabel[0].Type = "Tank";
        UnlockPop_Control.ListUnLockTabel[2].ContentID = "AR99999";
        int known = UnlockPop_Control.ListUnLockTabel.Count - 2;
        Assert.Equal(known, ReadNews());
    }

    [Fact]
    public void Of_what_is_for_sale_only_the_last_is_announced_and_never_what_is_bought_already()
    {
        Be(5, 100);
        Assert.True(Unlock.CheckUnLockIndex(5, 100, 0));
        var guns = UnlockPop_Control.ListUnLockTabel.FindAll(row => row.Type == "Gun");
        foreach (var gun in guns)
        {
            int item = Util.GetFactoryIndexFromItemCode(gun.ContentID);
            Core.Presenter.Get<QZManager>()!.storeInfo.Add(new() { itemid = item, effect = QZManager.GetShopInfo(item)!.iItemCount, price = 40000 });
        }
        GameRegistry.Current!.User.WeaponInvenData.Add(new() { itemcode = guns[^1].ContentID, isn = 1 });
        Assert.Equal(UnlockPop_Control.ListUnLockTabel.Count - (guns.Count - 1), ReadNews());
        Assert.Equal(guns[^2].ContentID, UnlockPop_Control.ToldGun);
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
