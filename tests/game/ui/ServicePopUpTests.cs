/*
 * Checks pop-ups that deal with rewards, the server or time: reward windows, the review question,
 * coupons, notices, newly opened modes and the search for a match. Each test opens its kind
 * through Ui.PopUpClick, takes the page from stage.Top or its static instance, and lets a set
 * number of frames pass before it looks. ScriptedWeb stands in for the server, recording queries
 * and giving prepared answers. Field initialisers run in the order they are written, so the stage
 * stands before web is made.
 */
namespace Game.Tests;

public sealed class ServicePopUpTests : IDisposable
{
    readonly PopUpStage stage = new(Client.Content);
    readonly ScriptedWeb web = new();
    GlobalUI Ui => stage.Ui;

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Goes the way of a caller: open with a code, add the things, choose the button, and call
    /// OpenUI last, when the window knows all its rewards.
    /// </summary>
    Pop_SingleGetWnd Receive(int code, params (string Code, int Count)[] things)
    {
        Ui.PopUpClick(EPopUpMenu.POP_SingleGetWnd, code);
        var window = (Pop_SingleGetWnd)stage.Top;
        foreach (var (item, count) in things) window.AddItem(item, count, 0);
        window.ShowButton(0);
        window.OpenUI();
        return window;
    }

    /// <summary>
    /// Counts slots whose inner part is visible by now; a slot's own Object is already active while
    /// its reward still waits for its turn.
    /// </summary>
    static int Shown(Pop_SingleGetWnd window) => window.ui.FindAll(slot => slot.objActive!.ActiveInTree).Count;

    [Theory]
    [InlineData(111, "5 1")]
    [InlineData(110, "2 1 3")]
    public void Rewards_are_put_together_when_asked_for(int code, string counts)
    {
        // Code 111 adds equal items up at the place of the first, 2 + 3 = 5, while 110 keeps the
        // three entries in their order.
        var window = Receive(code, ("FG05701", 2), ("KZ200001", 1), ("FG05701", 3));
        Assert.Equal(counts, string.Join(' ', window.data.ConvertAll(reward => reward.cnt)));
        Assert.Equal(window.data.Count, window.ui.FindAll(slot => slot.Object.Active).Count);
    }

    [Fact]
    public void Rewards_appear_one_after_another_however_many_there_are()
    {
        var window = Receive(110, ("FG05701", 2), ("KZ200001", 1), ("AR00501", 1));
        var seen = new List<int>();
        for (int i = 0; i < 5; i++)
        {
            seen.Add(Shown(window));
            // Each round takes 5 * 0.021 = 0.105 seconds. The second reward is out by 0.21
            // seconds, and the count then stands at 2 because the weapon's own window opens in
            // between.
            stage.Frames(5, .021f);
        }
        Assert.Equal([1, 1, 2, 2, 2], seen);
        Assert.Equal("SingleGetWnd GetWeapon", stage.Stack);        // a weapon is presented first
        // Press works on the top pop-up, so this closes GetWeapon and the next one the reward
        // window.
        stage.Press("OK");
        Assert.Equal(3, Shown(window));
        stage.Press("OK");
        Assert.Equal("", stage.Stack);

        var things = new (string, int)[20];
        Array.Fill(things, ("FG05701", 1));
        // Under code 110 the twenty equal things stay apart; what can be seen ends at the number
        // of slots the window has.
        window = Receive(110, things);
        stage.Frames(50, .1f);
        Assert.Equal(window.ui.Count, Shown(window));
        stage.Press("OK");
        Assert.Equal("", stage.Stack);
        Assert.Empty(stage.Problems);
    }

    [Fact]
    public void A_step_shows_as_many_places_as_it_has_rewards()
    {
        var step = new RewardStepInfo { title = "Step" };
        // An item of 0 or a count of 0 takes up no place, so two of the four are left and they
        // fill the first two slots without a gap.
        foreach (var (item, count) in ((int, int)[])[(5701, 5), (0, 3), (501, 0), (501, 1)]) step.AddItem(new(item, count));
        Ui.PopUpClick(EPopUpMenu.POP_RewardStep, step);
        var page = (PopRewardStep)stage.Top;
        Assert.Equal([true, true, false, false, false], Array.ConvertAll(page.item, slot => slot.objItem.Active));
        page.ClosePopUp();
        // A string is no RewardStepInfo, so the page must not stay open.
        Ui.PopUpClick(EPopUpMenu.POP_RewardStep, (object)"no step");
        Assert.Equal("", stage.Stack);
    }

    [Theory]
    [InlineData("Later", 3, 1)]
    [InlineData("Later", 4, 0)]
    [InlineData("Bad", 3, 8)]
    [InlineData("Good", 3, 9)]
    [InlineData("Good", 12, 0)]
    public void The_answer_about_the_game_counts(string button, int before, int sent)
    {
        // With $$ the doubled braces insert the value and single ones remain part of the JSON.
        GameRegistry.Current!.User.SetUserData(Session.Reply($$"""{"popup_count":{{before}}}"""));
        int went = 0;
        Ui.PopUpClick(EPopUpMenu.POP_review, () => went++);
        stage.Frames(20);
        stage.Press(button);
        stage.Frames(3);
        // A sent of 0 in the data means that no query at all is expected, as for "Later" at a
        // count of 4.
        Assert.Equal(sent == 0 ? 0 : 1, web.Queries.Count);
        if (sent > 0) Assert.Contains("=" + sent, web.Queries[0]);
        // The callback runs a single time whatever the answer is, and even if nothing was sent.
        Assert.Equal(("", 1), (stage.Stack, went));
    }

    [Theory]
    [InlineData(1, """{"msg":"Thank you"}""", "Thank you")]
    [InlineData(1, "", "Your gift is in your mailbox.")]
    [InlineData(-240, "", "Invalid code.")]
    [InlineData(-241, "", "You have already used this code.")]
    public void A_coupon_is_redeemed_once_and_the_answer_is_shown(int code, string row, string told)
    {
        // Answers are held back until Release, so the second click falls into the time when the
        // first is still under way.
        web.Holds = true;
        web.On("", ScriptedWeb.Refusal(code, row));
        Ui.PopUpClick(EPopUpMenu.POP_Coupon);
        var page = (PopCoupon)stage.Top;
        page.uiinput.Text = "ABC";
        page.Click_OK();
        page.Click_OK();
        stage.Frames(2);
        // The overlay lies over the page while it waits, and the second click has sent nothing.
        Assert.Equal(("Coupon AlphaStop", 1), (stage.Stack, web.Queries.Count));
        web.Release();
        stage.Frames(5);
        // A msg in the answer goes before the standard text for code 1. The coupon page stays open
        // below the message and is ready for another try.
        Assert.Equal(("Coupon Message", told, false), (stage.Stack, ((PopMessage)stage.Top).uiMsg.Text, page.isProccessing));
    }

    [Fact]
    public void A_notice_comes_rests_and_goes()
    {
        Ui.PopUpClick(EPopUpMenu.POP_PushAlarm, "yes");
        var notice = (POP_PushAlarm)stage.Top;
        Assert.StartsWith(Util.GetStringLanguageTable(7039) + "2026.03.10", notice.Text.Text);
        var panel = notice.Object.Get<Panel>()!;
        // Half a second is enough to come in fully; the 2.5 seconds after it cover the rest and
        // the going.
        stage.Frames(10, .05f);
        Assert.Equal((1f, true), (panel.Alpha, notice.bisshow));
        stage.Frames(50, .05f);
        Assert.False(notice.IsShow());

        Ui.PopUpClick(EPopUpMenu.POP_PushAlarm, "N");
        stage.Frames(10, .05f);
        // The panel is the one taken from the first notice, so the same object is used again and
        // must come back from its faded state.
        Assert.Equal(1f, panel.Alpha);
    }

    [Fact]
    public void New_modes_are_told_one_a_touch()
    {
        Ui.PopUpClick(EPopUpMenu.POP_ModeOpen);
        // With nothing in the queue the window does not stay open.
        Assert.Equal("", stage.Stack);
        stage.Lobby.ModeOpenQueue.Enqueue(EModeOpenType.PVPMode);
        stage.Lobby.ModeOpenQueue.Enqueue(EModeOpenType.CoopMode);
        Ui.PopUpClick(EPopUpMenu.POP_ModeOpen);
        var page = (PopModeOpen)stage.Top;
        Assert.False(page.objPop.Active);
        stage.Frames(30);
        Assert.True(page.objPop.Active && page.objMsg[(int)EModeOpenType.PVPMode].Active);
        Input.FeedTouch(1, new(5, 5), true);
        // The finger stays down for ten frames and still counts as one touch, so just the next
        // mode is shown.
        stage.Frames(10);
        Assert.Equal(EModeOpenType.CoopMode, page.eModeType);
        // Lifting is needed before another touch can count; that one finds the queue empty and
        // closes the window.
        Input.FeedTouch(1, new(5, 5), false);
        stage.Frames();
        Input.FeedTouch(1, new(5, 5), true);
        stage.Frames();
        Assert.Equal("", stage.Stack);
    }

    [Fact]
    public void The_search_counts_its_seconds_and_ends_below_an_overlay()
    {
        GameRegistry.Current!.User.TutorialScene = 10000;
        Ui.PopUpClick(EPopUpMenu.POP_MatchMaking);
        var page = PopMatchMaking.instance!;
        // 1235 * 0.1 is 123.5 seconds, half a second clear of the next change. The two digits show
        // the 2 and the 3 of 123, so seconds are not turned into minutes.
        stage.Frames(1235, .1f);
        Assert.Equal(("64_2", "64_3"), (page.uiWaitTime_10.SpriteName, page.uiWaitTime_1.SpriteName));
        Ui.PopUpClick(EPopUpMenu.POP_Stop);
        // The search ends while Stop lies above it, so it has to take itself out of the stack
        // instead of closing the top.
        page.OnGameStart();
        Assert.Equal(("Stop", true), (stage.Stack, Core.Presenter.Get<QZManager>()!.IsNeedTutorial));
        Assert.All(page.uiCancel_btn, button => Assert.False(button.Enabled));
    }
}
