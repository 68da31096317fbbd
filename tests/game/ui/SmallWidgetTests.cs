/*
 * Drives ready-made widgets as a player would and checks what they then show. Page turns markup
 * into a scene and runs two frames; a test then presses, touches or calls a component, lets frames
 * pass on the shared stage, and reads texts, states and positions back. xUnit makes a new instance
 * for each test, so a stage serves one test only. Dispose fails a test whose own assertions held
 * if the stage has gathered a problem.
 */
using System.Numerics;

namespace Game.Tests;

/// Widgets that a template can have without any code of its page.
public sealed class SmallWidgetTests : IDisposable
{
    readonly PopUpStage stage = new(Client.Content);

    public void Dispose()
    {
        Assert.Empty(stage.Problems);
        stage.Dispose();
    }

    /// <summary>
    /// Elements outside an Object become components of the page itself, so a test reaches them with
    /// Get; an Object becomes a child, reached by name with Find or At.
    /// </summary>
    SceneObject Page(string widgets)
    {
        var page = Placed.Create("<UIRoot /><Panel />" + widgets);
        stage.Frames(2);
        return page;
    }

    /// <summary>
    /// The finger is put in the middle of the screen, where an object without a position of its own
    /// lies, and a frame must pass before widgets notice it.
    /// </summary>
    void Touch(bool down)
    {
        Input.FeedTouch(1, Screen.Size / 2, down);
        stage.Frames();
    }

    [Fact]
    public void A_tip_is_shown_as_long_as_the_finger_is_down()
    {
        var tip = Page("""
            <Object use="Common/Button/Plain"><UITooltipGObj Target="@../Tip" /></Object>
            <Object name="Tip" use="Common/Tooltip" at="0 100" text="Tip" />
            """).Find("Tip")!;
        // The first round, with no finger down, proves that the tip hides itself, as its markup
        // does not make it inactive.
        foreach (bool down in (bool[])[false, true, false])
        {
            Touch(down);
            Assert.Equal(down, tip.Active);
        }
    }

    [Fact]
    public void A_drawer_opens_and_shuts_by_one_button_and_its_arrow_turns()
    {
        var page = Page("""
            <Object name="Handle" use="Common/Button/Plain">
              <TweenControl objTweenGroup="@../Drawer" uiFlipImage="@../Arrow" /><On click="TweenControl.TweenObject" />
            </Object>
            <Object name="Arrow"><Sprite sprite="Sign/Next" /></Object>
            <Object name="Drawer" active="false"><ScaleTween /></Object>
            """);
        // The drawer starts inactive, so the first press opens it to share 1, the second takes it
        // back to 0 and flips the arrow, and the third opens it again. The comparison is exact, so
        // 20 frames have to be enough for the tween to end.
        foreach (var after in new[] { (1f, Flip.None), (0f, Flip.Horizontal), (1f, Flip.None) })
        {
            stage.Press(page.Find("Handle")!);
            stage.Frames(20);
            Assert.Equal(after, (page.At<Tween>("Drawer").Share, page.At<Sprite>("Arrow").Flip));
        }
    }

    [Fact]
    public void A_switch_that_is_off_can_be_switched_on_again()
    {
        var page = Page("""
            <Object name="Switch" use="Common/Button/Plain">
              <OnOffButton btnLabel="@Label" /><On click="OnOffButton.OnStateChange" />
            </Object>
            """);
        // The second press lands on a button in state Disabled and still has to reach
        // OnStateChange.
        foreach (var after in new[] { ("OFF", ButtonState.Disabled), ("ON", ButtonState.Normal) })
        {
            stage.Press(page.Find("Switch")!);
            stage.Frames();
            Assert.Equal(after, (page.At<Label>("Switch/Label").Text, page.At<Button>("Switch").State));
        }
    }

    [Fact]
    public void A_running_line_comes_from_beyond_the_left_edge_again_and_again()
    {
        // Not built with Page, whose two frames would have moved the line before its first place
        // is noted.
        var line = Placed.Create("""
            <UIRoot /><Object name="Line"><Label style="Body" /><Marquee message="The league begins on Monday" scrollSpeed="500" /></Object>
            """).At<Label>("Line");
        var lefts = new List<float>();
        for (int i = 0; i < 200; i++)
        {
            stage.Frames();
            lefts.Add(line.Object.Position.X + Screen.Width / 2);
        }
        // The leap is the frame in which the line is back beyond the left edge. The search starts
        // at 1 so that leap - 1 is a valid index; without a leap it gives -1, and reading
        // lefts[-2] fails the test.
        int leap = lefts.FindIndex(1, left => left < 1 - line.Width);
        Assert.True(line.Width > 100);
        Assert.Equal(10 - line.Width, lefts[0], 1f);
        Assert.InRange(lefts[leap - 1], Screen.Width - 10, Screen.Width);
    }

    [Fact]
    public void A_drop_down_hides_its_own_pattern_and_lends_its_width()
    {
        var page = Page("""
            <Object name="Order"><JX_PopupList customItemPrefab="@Pattern" /><Sprite width="300" /><Object name="Pattern" /></Object>
            <Object name="Caption"><Sprite width="40" /></Object>
            <ReSizePopupList>
              <ResizeList><Entry uiPopuplist="@Order" BaseSize="@Order" ConvertSize="@Caption" /></ResizeList>
            </ReSizePopupList>
            """);
        // The pattern is not marked inactive, so JX_PopupList must have hidden it, and the
        // caption's own 40 gives way to the 300 of the object named as BaseSize.
        Assert.Equal((false, 300), (page.Find("Order/Pattern")!.Active, page.At<Sprite>("Caption").Width));
    }

    [Fact]
    public void A_fade_clears_by_itself_and_can_be_turned_round_on_its_way()
    {
        var fade = Page("""<Object name="Dusk"><LobbyFadeIn durationTime="2" /></Object>""").At<LobbyFadeIn>("Dusk");
        var cover = fade.Object.At<Picture>("Fade");
        stage.Frames(48);
        Assert.Equal(.25f, cover.Alpha, .02f);
        // The turn comes while the cover is at about .25, so it has to darken again, to .5, and
        // hold that for the rest of the 100 frames.
        fade.SetFadeInOut(false, .5f);
        stage.Frames(100);
        Assert.Equal((.5f, Screen.Size), (cover.Alpha, cover.Size));
        fade.SetFadeInOut(true, 0);
        stage.Frames();
        Assert.Equal(0, cover.Alpha);
    }

    [Fact]
    public void An_explanation_waits_until_it_is_asked_for_and_is_gone_when_closed()
    {
        var panel = Page("""
            <Object name="Rights" active="false">
              <Pop_Permission /><Object name="OK" use="Common/Button/Go"><On click="Pop_Permission.ClosePopup" /></Object>
            </Object>
            """).At<Pop_Permission>("Rights");
        panel.EnterPopup();
        stage.Frames(2);
        stage.Press(panel.Object.Find("OK")!);
        // The variable still refers to the component, so this relies on its == answering true for
        // a destroyed one; Assert.Null would look at the reference alone.
        Assert.True(panel == null);
    }

    [Fact]
    public void A_message_that_ends_the_game_names_the_error_and_quits()
    {
        var program = new RecordedApplication();
        App.Host = program;
        var page = Page("""
            <PopMessageOut uiMsg="@Text" /><Object name="Text"><Label /></Object>
            <Object name="OK" use="Common/Button/Go"><On click="PopMessageOut.ExitApp" /></Object>
            """);
        PopMessageOut.instance!.EnterPopUp((int)eErrorCode.ERR_USED_COUPON);
        Assert.Equal(UIUtil.ParseErrCode((int)eErrorCode.ERR_USED_COUPON), page.At<Label>("Text").Text);
        stage.Press(page.Find("OK")!);
        stage.Frames();
        Assert.Equal(["quit"], program.Events);
    }

    [Theory, InlineData("left", true, false), InlineData("RIGHT", false, true), InlineData("up", false, false)]
    public void A_caption_points_to_the_side_that_is_named(string side, bool left, bool right)
    {
        var caption = Page("""
            <Arrow uiText="@Text" uiArrowL="@Left" uiArrowR="@Right" /><Object name="Text"><Label /></Object>
            <Object name="Left" active="false" /><Object name="Right" active="false" />
            """).Get<Arrow>()!;
        // Both arrows start inactive, so an active one was switched on here. Upper and lower case
        // count alike, and a side that is neither left nor right shows no arrow.
        caption.SetArrow(true, side);
        Assert.Equal((left, right), (caption.uiArrowL.Active, caption.uiArrowR.Active));
    }

    [Fact]
    public void A_result_shows_the_new_total_and_a_loss_with_its_sign()
    {
        var result = new SceneObject("Result").Add<ResultEffect>().WithBlankWidgets();
        // The old total comes first: 1185 - 1200 = -15.
        result.SetEffect(1200, 1185);
        Assert.Equal(("1,185", "-15"), (result.uiTotalPoint.Text, result.uiOffsetPoint.Text));
    }

    [Fact]
    public void A_grid_brings_a_cell_into_the_middle_of_its_view()
    {
        var grid = Page("""
            <Object name="View">
              <Panel clipping="Hard" clipSize="200 200" /><ScrollArea />
              <Object name="Grid"><LobbyGrid />
                <Object name="First"><Sprite sprite="Plain" height="100" /></Object>
                <Object name="Wanted" at="0 -500"><Sprite sprite="Plain" height="100" /></Object>
                <Object name="Last" at="0 -1000"><Sprite sprite="Plain" height="100" /></Object>
              </Object>
            </Object>
            """).At<LobbyGrid>("View/Grid");
        // While objAutoScroll is empty, index 0 has no cell and the answer is false. Wanted lies
        // 500 below the middle of the view, so the grid has to rise by 500.
        Assert.False(grid.AutoScroll(0));
        grid.objAutoScroll.Add(grid.Object.Find("Wanted")!);
        Assert.True(grid.AutoScroll(0));
        stage.Frames(100);
        Assert.True(Vector3.Distance(grid.Object.Find("Wanted")!.Position, default) < 1);
    }

    [Fact]
    public void The_banner_of_a_finished_training_stands_for_ten_seconds()
    {
        GameRegistry.Current!.ModeInfo = GameFactory.Find<ovModeInfo>((int)eGameMode.Training_Mode);
        var banner = Page("""<Object name="Done"><UIWnd_TrainingClear usingGameMode="Training_Mode" /></Object>""")
            .At<UIWnd_TrainingClear>("Done");
        banner.Initialize();
        banner.ShowClear();
        foreach (bool shown in (bool[])[true, false])
        {
            // 24 frames of .25 s are 6 s, so the two looks come at 6 s and 12 s, on either side of
            // the ten.
            stage.Frames(24, .25f);
            Assert.Equal(shown, banner.IsVisible());
        }
    }

    [Fact]
    public void A_chapters_entry_opens_its_list_and_counts_from_one()
    {
        var entry = Page("""
            <GachaItem objDropDown="@List" uiChapterName="@Name" />
            <Object name="List" active="false" /><Object name="Name"><Label /></Object>
            """).Get<GachaItem>()!;
        entry.PushDropDown();
        entry.SetSelectIndex(2);
        Assert.Equal((true, true), (entry.objDropDown!.Active, entry.uiChapterName!.Text.Contains('3')));
        entry.PushDropDown();
        Assert.False(entry.objDropDown.Active);
    }

    [Fact]
    public void A_guide_finds_only_places_that_are_shown()
    {
        var places = Page("""
            <MaskPointGroup /><Object name="Shop"><MaskPoint /></Object><Object name="Clan" active="false"><MaskPoint /></Object>
            """).Get<MaskPointGroup>()!;
        Assert.Equal((true, false), (places.GetMaskObject("Shop") != null, places.GetMaskObject("Clan") != null));
    }
}
