/*
 * Drives buttons, radio toggles, sliders and alpha tweens through fed touches and stepped frames,
 * and checks what they show and what they tell their listeners. Each test makes its World first,
 * then builds widgets, three of the four from a small XML page, and hooks up their events. The
 * touch helper feeds a finger and then steps the World, so the asserts after it see the outcome.
 * Values set from code are checked with no frame in between, so they must take effect at once.
 */
using System.Collections.Generic;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Ui;

public class Controls
{
    /// A page with the shared widgets, as the program ships them.
    static SceneObject Page(string widgets)
    {
        Loop.Install();
        // The widgets are pasted into the XML as they are, so they must be well formed and use
        // single quotes like the rest.
        var template = TemplateReader.Read(new("Page", "Page.xml", () => System.Text.Encoding.UTF8.GetBytes($"<Object name='Page'><UIRoot />{widgets}</Object>")));
        return Scene.Create(template);
    }

    static void Touch(World world, float x, float y, bool down)
    {
        // The place counts from the middle of the screen, where a widget without an 'at' lies:
        // (200, 0) hits the one at '200 0'.
        Input.FeedTouch(1, Screen.Size / 2 + new Vector2(x, y), down);
        world.Frames();
    }

    [Fact]
    public void A_button_shows_its_state_in_every_frame_and_clicks_only_when_it_can()
    {
        using var world = new World();
        var page = Page("<Object name='Ok' use='Common/Button/Go' text='OK' />");
        var button = page.Find("Ok")!.Get<Button>()!;
        var plate = button.Object.Get<Sprite>()!;
        int clicks = 0;
        button.Click += () => clicks++;
        world.Frames(2);
        // The resting height of the label, taken after two frames. A pressed button lowers its
        // label by 4, and the asserts below measure against this.
        float face = page.Find("Ok/Label")!.LocalPosition.Y;
        Touch(world, 0, 0, true);
        Assert.Equal((ButtonState.Pressed, "Button_Go_Down", face - 4), (button.State, plate.SpriteName, page.Find("Ok/Label")!.LocalPosition.Y));
        Touch(world, 0, 0, false);
        Assert.Equal((ButtonState.Normal, "Button_Go", face, 1), (button.State, plate.SpriteName, page.Find("Ok/Label")!.LocalPosition.Y, clicks));

        Touch(world, 0, 0, true);
        button.Enabled = false;   // while it is held
        Touch(world, 0, 0, false);
        // Neither letting go nor a direct call may click a disabled button, so the count stays at
        // 1.
        button.OnClick();
        Assert.Equal((ButtonState.Disabled, "Button_Off", 1), (button.State, plate.SpriteName, clicks));
        page.Active = false;
        // Enabled on a hidden page, the button must still ignore the click, and must look normal
        // as soon as the page is back, without a frame in between.
        button.Enabled = true;
        button.OnClick();
        page.Active = true;
        Assert.Equal((ButtonState.Normal, "Button_Go", face, 1), (button.State, plate.SpriteName, page.Find("Ok/Label")!.LocalPosition.Y, clicks));
        Assert.Equal(Theme.Umber, page.Find("Ok/Label")!.Get<Label>()!.Color);
        Assert.Empty(world.Problems);
    }

    [Fact]
    public void Of_a_radio_group_one_is_on_and_both_changes_are_told_at_once()
    {
        using var world = new World();
        var page = Page("<Object name='A' use='Common/Tab' value='true' /><Object name='B' use='Common/Tab' at='200 0' /><Object name='C' use='Common/Tab' at='400 0' />");
        var tabs = page.AllInChildren<Toggle>();
        var told = new List<string>();
        // The count of toggles that are on is taken inside the handler. It is 1 even in the first
        // call, which shows that both values are set before either change is told.
        foreach (var tab in tabs) tab.Change += () => told.Add($"{Toggle.Notifying!.Object.Name} {tab.Value} of {tabs.FindAll(t => t.Value).Count}");
        world.Frames(2);
        Assert.Empty(told);
        Touch(world, 200, 0, true);
        Touch(world, 200, 0, false);
        Assert.Equal(["A False of 1", "B True of 1"], told);
        tabs[1].Value = false;   // one must stay on
        Assert.True(tabs[1].Value);

        told.Clear();
        // This handler was added after the one that notes, so "C True" is noted before A is
        // switched on. It runs again on "C False", where A is on already and nothing more is told.
        tabs[2].Change += () => tabs[0].Value = true;   // the handler changes its mind
        tabs[2].Value = true;
        Assert.Equal(["B False of 1", "C True of 1", "C False of 1", "A True of 1"], told);
        Assert.Null(Toggle.Notifying);

        foreach (var tab in tabs) tab.AllowNone = true;
        tabs[0].Value = false;
        Assert.DoesNotContain(tabs, tab => tab.Value);
    }

    [Fact]
    public void Sliders_keep_to_their_range_and_steps()
    {
        using var world = new World();
        var page = Page("<Object name='Quality' use='Common/Slider' steps='3' value='0' />");
        var slider = page.Find("Quality")!.Get<Slider>()!;
        var values = new List<float>();
        slider.Change += () => values.Add(slider.Value);
        world.Frames(2);
        // Three steps leave 0, .5 and 1. So .2 becomes 0, which it was, and tells nothing; .3
        // becomes .5, 7 is cut to 1, and NaN ends at 0.
        foreach (float value in (float[])[.2f, .3f, 7, float.NaN]) slider.Value = value;
        // Leaves no entry, but moves the value off 0, so that the next touch has a change to tell.
        slider.SetSilently(1);
        Touch(world, -10, 0, true);    // the middle of the track
        Touch(world, -500, 0, true);
        Touch(world, -500, 0, false);
        Assert.Equal([.5f, 1, 0, .5f, 0], values);
    }

    [Fact]
    public void Tweens_end_headless_and_while_the_game_is_paused()
    {
        using var world = new World();
        var o = new SceneObject("Notice", new SceneObject("Root").Add<UIRoot>().Object);
        o.Add<Panel>();
        AlphaTween fade = o.Add<AlphaTween>(), game = o.Add<AlphaTween>();   // the second one waits
        (fade.From, fade.Duration, game.GameTime) = (0, .5f, true);
        int ends = 0;
        fade.Finished += () => ends++;
        // Stops the game's clock only: the first tween still reaches its end and switches itself
        // off, while the second stays enabled.
        Clock.SetScale("pause", 0);
        world.Frames(40);
        Assert.Equal((1, false, true, 1f), (ends, fade.Enabled, game.Enabled, o.Get<Panel>()!.Alpha));
        fade.PlayBackward();
        world.Frames(30);
        Assert.Equal((2, 0f), (ends, o.Get<Panel>()!.Alpha));
        fade.Rewind();
        fade.Enabled = true;
        world.Frames(10);
        // Ten frames of a .5 s tween that was sent back to its start: the range allows .15 to .25
        // s to have passed.
        Assert.InRange(fade.Share, .3f, .5f);
    }
}
