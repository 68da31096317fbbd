/*
 * Drives the options window as a player would, with presses and sliders, and compares the Option
 * singleton with what the widgets show. Open must run before Switch, which searches the open
 * window. Device and login type are set before Open, so that the window is built for them.
 */
namespace Game.Tests;

/// The settings as a player changes them.
public sealed class SettingsWindowTests : IDisposable
{
    readonly PopUpStage stage = new(Client.Content);
    static Option Option => Core.Singleton.Get<Option>()!;

    public SettingsWindowTests() => _ = new ScriptedWeb();       // takes what is saved

    public void Dispose() => stage.Dispose();

    void Open()
    {
        stage.Ui.PopUpClick(EPopUpMenu.POP_Option);
        stage.Frames(20);
    }

    Toggle Switch(string name) => stage.Ui.FindPopup(EPopUpMenu.POP_Option)!.Object.Find(name + "/Switch")!.Get<Toggle>()!;

    [Fact]
    public void Without_notifications_there_are_none_at_night_and_the_switch_takes_its_time()
    {
        Device.Current = new PlainDevice { Handheld = true };
        Open();
        stage.Press(Switch("Notices").Object);
        // After the press the night switch is off while both options still hold true, and a popup
        // lies on top.
        Assert.Equal((true, true, false), (Option.PushAlarm, Option.AtNightAlarm, Switch("Night").Value));
        Assert.Equal("Option PushAlarm", stage.Stack);
        stage.Ui.PopUpClose(EPopUpMenu.POP_PushAlarm);
        stage.Frames(2);
        // Only two frames have passed since the popup closed, so this press changes nothing.
        stage.Press(Switch("Notices").Object);      // too soon
        Assert.Equal((true, false), (Option.PushAlarm, Switch("Notices").Value));
        // Night notices can't be switched on while the switch for notices is off.
        stage.Press(Switch("Night").Object);
        Assert.Equal((true, false), (Option.AtNightAlarm, Switch("Night").Value));
    }

    [Theory]
    [InlineData(eLoginType.TYPE_GUEST, false)]
    [InlineData(eLoginType.TYPE_KAKAO, true)]
    public void The_messengers_switches_are_for_who_came_by_it(eLoginType way, bool areShown)
    {
        GameRegistry.Current!.User.LoginType = way;
        Open();
        Assert.Equal(areShown, Switch("Messenger/Profile").Object.ActiveInTree);
        // For a guest the switch is hidden, so the press must not reach the option.
        stage.Press(Switch("Messenger/Profile").Object);
        Assert.Equal(areShown, Option.KakaoProfile);
    }

    [Fact]
    public void A_slider_moved_is_saved_and_shown_again()
    {
        Open();
        var window = stage.Top.Object;
        window.Find("Scope/Slider")!.Get<Slider>()!.Value = 1;
        window.Find("Aim/Slider")!.Get<Slider>()!.Value = 1;            // the same value for the other one
        window.Find("Frames/Slider")!.Get<Slider>()!.Value = 0;
        // The right end stands for 30 with both sensitivities; the left end of the frame slider
        // gives level 1, not 0.
        Assert.Equal((30, 30, 1), (Option.zoomInAimSensitivity, Option.AimSensitivity, Option.FrameLevel));
        stage.Top.ClosePopUp();
        Open();
        Assert.Equal("30", window.Find("Scope/Value")!.Get<Label>()!.Text);
        stage.Press("Reset");
        Assert.Equal(Option.zoomInAimSensitivity.ToString(), window.Find("Scope/Value")!.Get<Label>()!.Text);
        // Without this the reset could do nothing and the label would still agree with the option.
        Assert.NotEqual(30, Option.zoomInAimSensitivity);
    }
}
