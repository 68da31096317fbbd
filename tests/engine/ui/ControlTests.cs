/*
 * Drives buttons, tabs, sliders, tweens, lists, text lines and web pages in a test world and
 * checks what they show and whom they tell. Page builds a small tree of widgets from template text
 * under a UIRoot, and Touch feeds a finger and steps a frame so that the widgets take it in.
 * Handlers collect what they are told in local lists or counters, and comparing these as a whole
 * also shows that nothing was told twice or needlessly. A click therefore takes two touches, down
 * and up, in separate frames. The tween test builds its objects by hand.
 */
using System.Collections.Generic;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Ui;

public class ControlTests
{
    /// A page with the shared widgets, as the program ships them.
    static SceneObject Page(string widgets)
    {
        Loop.Install();
        var template = TemplateReader.Read(new("Page", "Page.xml",
            () => System.Text.Encoding.UTF8.GetBytes($"<Object name='Page'><UIRoot />{widgets}</Object>")));
        return Scene.Create(template);
    }

    /// <summary>
    /// Measures from the middle of the screen with y upwards, so a widget without a place of its
    /// own is hit at 0, 0. The finger is always number 1, so two touches with down set make a drag.
    /// </summary>
    static void Touch(World world, float x, float y, bool down)
    {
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
        // The label's height at rest: pressing lowers it by 4, and it must come back exactly.
        float face = page.Find("Ok/Label")!.LocalPosition.Y;
        Touch(world, 0, 0, true);
        Assert.Equal((ButtonState.Pressed, "Button_Go_Down", face - 4),
            (button.State, plate.SpriteName, page.Find("Ok/Label")!.LocalPosition.Y));
        Touch(world, 0, 0, false);
        Assert.Equal((ButtonState.Normal, "Button_Go", face, 1),
            (button.State, plate.SpriteName, page.Find("Ok/Label")!.LocalPosition.Y, clicks));

        Touch(world, 0, 0, true);
        // Neither letting go of the button nor calling OnClick may count now, so clicks stays at
        // 1.
        button.Enabled = false;   // while it is held
        Touch(world, 0, 0, false);
        button.OnClick();
        Assert.Equal((ButtonState.Disabled, "Button_Off", 1), (button.State, plate.SpriteName, clicks));
        // OnClick does nothing on a hidden page either, but the change to Enabled made there has
        // to show once the page is back.
        page.Active = false;
        button.Enabled = true;
        button.OnClick();
        page.Active = true;
        Assert.Equal((ButtonState.Normal, "Button_Go", face, 1),
            (button.State, plate.SpriteName, page.Find("Ok/Label")!.LocalPosition.Y, clicks));
        Assert.Equal(Theme.Umber, page.Find("Ok/Label")!.Get<Label>()!.Color);
        Assert.Empty(world.Problems);
    }

    [Fact]
    public void Of_a_radio_group_one_is_on_and_both_changes_are_told_at_once()
    {
        using var world = new World();
        var page = Page(
            "<Object name='A' use='Common/Tab' value='true' /><Object name='B' use='Common/Tab' at='200 0' /><Object name='C' use='Common/Tab' at='400 0' />");
        var tabs = page.AllInChildren<Toggle>();
        var told = new List<string>();
        foreach (var tab in tabs)
            tab.Change += () => told.Add($"{Toggle.Notifying!.Object.Name} {tab.Value} of {tabs.FindAll(t => t.Value).Count}");
        world.Frames(2);
        // The value set in the template is a starting state and is told to nobody.
        Assert.Empty(told);
        Touch(world, 200, 0, true);
        Touch(world, 200, 0, false);
        // "of 1" in both lines proves that both values had changed before the first handler ran.
        Assert.Equal(["A False of 1", "B True of 1"], told);
        tabs[1].Value = false;   // one must stay on
        Assert.True(tabs[1].Value);

        told.Clear();
        // Added after the handler that notes, so "C True" is noted first. Switching A on then
        // nests a second round inside the first, which gives "C False" and "A True".
        tabs[2].Change += () => tabs[0].Value = true;   // the handler changes its mind
        tabs[2].Value = true;
        Assert.Equal(["B False of 1", "C True of 1", "C False of 1", "A True of 1"], told);
        // Set only while handlers run, and cleared even after the nested round.
        Assert.Null(Toggle.Notifying);

        foreach (var tab in tabs) tab.AllowNone = true;
        tabs[0].Value = false;
        Assert.DoesNotContain(tabs, tab => tab.Value);
    }

    [Fact]
    public void Sliders_keep_to_their_range_and_steps()
    {
        using var world = new World();
        // Three steps allow the values 0, .5 and 1.
        var page = Page("<Object name='Quality' use='Common/Slider' steps='3' value='0' />");
        var slider = page.Find("Quality")!.Get<Slider>()!;
        var values = new List<float>();
        slider.Change += () => values.Add(slider.Value);
        world.Frames(2);
        // .2 snaps to 0, which is no change and is not told; .3 gives .5, 7 is held to 1, and NaN
        // becomes 0.
        foreach (float value in (float[])[.2f, .3f, 7, float.NaN]) slider.Value = value;
        // Not told, but it moves the slider off 0, so the touches start from 1.
        slider.SetSilently(1);
        Touch(world, -10, 0, true);    // the middle of the track
        // Still the same finger, far beyond the end of the track: the value stops at 0, and
        // letting go there changes nothing more.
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
        // Stops game time alone. Forty frames of .02 s are .8 s, enough for the fade of .5 s,
        // while the other tween stands still and stays enabled.
        Clock.SetScale("pause", 0);
        world.Frames(40);
        Assert.Equal((1, false, true, 1f), (ends, fade.Enabled, game.Enabled, o.Get<Panel>()!.Alpha));
        fade.PlayBackward();
        // .6 s, again more than the .5 s it takes back to 0.
        world.Frames(30);
        Assert.Equal((2, 0f), (ends, o.Get<Panel>()!.Alpha));
        fade.Rewind();
        fade.Enabled = true;
        // .2 s of .5 s is a share of .4, reached only if Rewind went back to the start.
        world.Frames(10);
        Assert.InRange(fade.Share, .3f, .5f);
    }

    [Fact]
    public void A_drop_down_list_opens_chooses_and_closes()
    {
        using var world = new World();
        var page = Page("<Object name='Order' use='Common/DropDown' size='200 44' items='New;Rank;Name' index='0' />");
        var order = page.Find("Order")!.Get<DropDown>()!;
        var told = new List<string>();
        order.Change += () => told.Add(DropDown.Notifying!.Text);
        world.Frames(2);
        Press(0, 0);
        Assert.True(order.IsOpen);
        // From the middle of the box: 22 to its edge, 8 of margins and 90 to the middle of the
        // third row, so y = -120.
        Press(0, -44 / 2 - 4 - 4 - 36 * 2.5f);   // the third row
        Assert.Equal(("Name", false, "Name"), (order.Text, order.IsOpen, page.Find("Order/Label")!.Get<Label>()!.Text));
        Press(0, 0);
        // A press outside closes the list, so the next one opens it again for Escape to close.
        Press(-400, 0);
        Press(0, 0);
        Input.FeedKey(Key.Escape, true);
        world.Frames();
        // The list has used up Escape, so no step back is left for the page beneath.
        Assert.False(order.IsOpen || Input.TakeBack());
        (order.Index, order.Text) = (7, "no such text");
        // An index or text that is not in the list was ignored just before, without a word. -1 is
        // allowed and told as "", while Clear below is silent.
        order.Index = -1;
        order.Text = "Rank";
        order.Clear();
        Assert.Equal((-1, ""), (order.Index, order.Text));
        Assert.Equal(["Name", "", "Rank"], told);
        Press(0, 0);   // nothing to show
        Assert.False(order.IsOpen);
        Assert.Empty(world.Problems);

        void Press(float x, float y)
        {
            Touch(world, x, y, true);
            Touch(world, x, y, false);
        }
    }

    [Fact]
    public void Lines_of_text_stay_at_the_newest_unless_somebody_reads()
    {
        using var world = new World();
        var page = Page("<Object name='Chat' use='Common/TextLines' size='300 100' limit='20' />");
        var chat = page.Find("Chat/View")!.Get<TextLines>()!;
        var area = chat.Object.Get<ScrollArea>()!;
        for (int i = 0; i < 25; i++) chat.Add("[ff0000]Line " + i);
        Assert.Equal((20, 1f), (chat.Count, area.DragAmount.Y));
        Assert.Equal("[ff0000]Line 5", area.Object.InChildren<Label>()!.Text);
        // Halfway up somebody is reading, and the next line must not pull the view down to 1.
        area.SetDragAmount(0, .5f, true);
        chat.Add("unseen");
        Assert.InRange(area.DragAmount.Y, .3f, .6f);
        chat.Clear();
        Assert.Equal(0, chat.Count);
        chat.Add("one");
        Assert.Equal("one", area.Object.InChildren<Label>()!.Text);
    }

    sealed class Answer(string text, string? error = null) : IWebCall
    {
        /// <summary>
        /// Set by the test, which thus decides in which frame an answer arrives.
        /// </summary>
        public bool Done { get; set; }
        public string Text => text;
        public string? Error => error;
        public void Abandon() { }
    }

    [Fact]
    public void A_web_page_is_shown_as_text()
    {
        using var world = new World();
        var page = Page("<Object name='Terms' use='Common/WebPage' />");
        var area = page.Find("Terms")!.Get<PageArea>()!;
        // The addresses are mere keys. "a" tries text and markup, "b" a failure and "c" articles.
        var answers = new Dictionary<string, Answer>
        {
            ["a"] = new("<html><head><title>no</title></head><body><h1>Terms &amp; [u]more</h1><p>One\n  two<br>three<script>no<b></script><ul><li>point</ul></body>"),
            ["c"] = new("<p>First<article><img src=\"Poster/A\"><time datetime=\"2027-01-31\"></time><h2>One &amp; two</h2><p>Text<p>more</article><ARTICLE>Bare"),
            ["b"] = new("", "404"),
        };
        // Answers come from the dictionary, without a network; an address missing there would
        // throw.
        PageArea.Fetch = address => answers[address];
        int loaded = 0;
        area.Loaded += () => loaded++;
        world.Frames(2);
        area.Open("a");
        page.Active = false;   // it comes all the same
        world.Frames(2);
        answers["a"].Done = true;
        world.Frames();
        page.Active = true;
        var texts = page.Find("Terms/View")!.AllInChildren<Label>(false).ConvertAll(label => label.Text);
        // Title and script are left out, the line break in the source becomes a space, and <br>
        // starts a new label. The page's own [u] is escaped, so it is shown as text and does not
        // style anything.
        Assert.Equal(["[ffc62e]" + Label.Escape("Terms & [u]more") + "[-]", "One two", "three", "•  point"], texts);
        answers["b"].Done = true;
        area.Open("b");
        world.Frames(2);
        // A failed page also counts as loaded, so that whoever waits for it goes on.
        Assert.Equal((2, true), (loaded, page.Find("Terms/Failed")!.ActiveInTree));
        area.Back();
        world.Frames(2);
        Assert.Equal((3, false, "a"), (loaded, page.Find("Terms/Failed")!.ActiveInTree, area.Address));
        answers["c"].Done = true;
        area.Open("c");
        world.Frames(2);
        // Text ahead of the first article belongs to none. Paragraphs are joined by a line break,
        // and an article without a heading takes its text as the title and keeps no body.
        Assert.Equal([new("Poster/A", "2027-01-31", "One & two", "Text\nmore"), new("", "", "Bare", "")], area.Articles);
        Assert.Empty(world.Problems);
    }
}
