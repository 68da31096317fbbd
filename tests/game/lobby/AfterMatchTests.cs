/*
 * Checks what the lobby shows after a match, and its two daily rules for the calendar and the
 * monthly pass. PopUpStage supplies the lobby and its stack of windows, while the tests put the
 * player's data into the current GameRegistry before they ask.
 */
namespace Game.Tests;

/// What the player is told when he is back from a match: one window after the other.
public sealed class AfterMatchTests : IDisposable
{
    readonly PopUpStage stage = new(Client.Content);
    static GameRegistry Registry => GameRegistry.Current!;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_guest_the_road_the_review_and_what_is_missing_follow_each_other()
    {
        var ranks = DataAsset.Create<ovRankInfoFactory>();
        // Both entries carry rank 3, which is the value expected in prevStartRank later.
        for (int level = 0; level < 2; level++) ranks.listItems.Add(new ovRankInfo { iFactoryIndex = level, rankIndex = 3 });
        Core.Presenter.Get<GameFactory>()!.Register(ranks);
        Registry.User.SetUserData(Session.Reply("""{"popup_count":2}"""));
        Registry.SetGameMode((int)eGameMode.Normal_Team_DeathMatch_Mode);
        (Registry.isRetainGuest, Registry.prevGuestNick) = (true, "Tundra");
        Registry.openSoldierCmp = true;

        stage.Lobby.ProcecssShowPopups();
        Assert.Equal("MessageStep", stage.Stack);
        Assert.Contains("Tundra", ((PopMessageStep)stage.Top).uiText_BB.Reading);
        stage.Frames(20);
        stage.Press("Cancel");
        // The flag is spent as its window opens, so the road cannot be shown twice.
        Assert.Equal(("Road_Complete", false), (stage.Stack, Registry.openSoldierCmp));
        stage.Frames(20);
        stage.Press("OK");
        Assert.Equal(("review", 3), (stage.Stack, Registry.prevStartRank));
        stage.Frames(20);
        stage.Press("Later");
        Assert.Equal("Message", stage.Stack);       // he has no character
        // A second call with nothing newly set must open no window, as each reason has been used
        // up.
        stage.Clear();
        stage.Lobby.ProcecssShowPopups();
        Assert.Equal("", stage.Stack);
    }

    [Theory]
    [InlineData(false, "2026-03-10", true)]      // the very first log-in
    [InlineData(true, "2026-03-10", false)]
    [InlineData(true, "2026-03-09", true)]
    [InlineData(true, "2026-02-10", true)]
    public void The_calendar_opens_once_a_day(bool known, string last, bool opens)
    {
        Registry.User.SetUserData(Session.Reply("""{"db_time":"2026-03-10 12:00:00"}"""));
        // The first row has the same day as the server's clock and opens only because of this
        // flag. The last has the same day of another month, so the day's number alone must not
        // decide.
        Registry.User.LogInInfo.new_f = !known;
        Registry.User.LogInInfo.last_login_date = DateTime.Parse(last);
        Assert.Equal(opens, stage.Lobby.CheckAttendancePopupOpen());
    }

    [Theory]
    [InlineData("FZ000001", 5, 0, -1)]      // no pass
    [InlineData("FF009998", -1, -3, -2)]    // it has run out
    [InlineData("FF009998", 5, 0, -3)]      // today's are taken
    [InlineData("FF009998", 5, -1, 1)]
    [InlineData("FF009998", 5, -12, 1)]     // in another month
    public void The_monthly_pass_pays_once_a_day(string item, int endsIn, int claimed, int state)
    {
        var now = Registry.nowTime;
        // Both times are offsets from the registry's clock: claimed 0 is today, and endsIn -1 is a
        // pass that ended yesterday.
        Registry.User.ItemInvenData.Add(new() { itemCode = item,
            endDate_dateTime = now.AddDays(endsIn), daily_effect_date = now.AddDays(claimed) });
        Assert.Equal(state, stage.Lobby.Check_MonthJewel());
    }
}
