/*
 * Checks who hears presses, clicks and drags when areas overlap, are hidden, clipped or nested.
 * Areas are squares on one line through the middle of the screen, each with a listener that writes
 * down what reaches it. Fingers and the mouse are fed into the global Input, and the frames run
 * after that carry them to the listeners, so the order of feeding and stepping is part of each
 * test. Pointing.TouchId tells a handler which finger it is dealing with.
 */
using System.Collections.Generic;
using System.Numerics;
using Xunit;

namespace Engine.Tests.Ui;

public class PointingTests
{
    sealed class Listener : Component, IPressed, IClicked, IDragged
    {
        public readonly List<string> Heard = [];
        public bool HideWhenPressed;

        public void OnPress(bool pressed)
        {
            // Noted before the object hides itself, so the "down" is there even if the object is
            // gone a moment later.
            Heard.Add(pressed ? "down" : "up");
            if (pressed && HideWhenPressed) Object.Active = false;
        }

        /// <summary>
        /// The id is read while the handler runs; after a release it is -1 again. The mouse has id
        /// 0, the fed finger 1 unless a test says otherwise.
        /// </summary>
        public void OnClick() => Heard.Add("click " + Pointing.TouchId);
        public void OnDrag(Vector2 delta) => Heard.Add("drag " + delta.X);
    }

    static Listener Area(SceneObject parent, string name, float x, float size)
    {
        // The area and the listener sit on the same object, so switching the listener off leaves
        // the area in place.
        var area = new SceneObject(name, parent) { LocalPosition = new(x, 0, 0) }.Add<TouchArea>();
        area.Size = new(size);
        return area.Object.Add<Listener>();
    }

    static void Touch(World world, float x, bool down, int id = 1)
    {
        Input.FeedTouch(id, Screen.Size / 2 + new Vector2(x, 0), down);
        world.Frames();
    }

    [Theory]
    [InlineData(false, false, 2)]
    [InlineData(true, false, 1)]
    [InlineData(false, true, 1)]
    public void A_double_click_acts_twice_only_where_the_first_half_changed_nothing(bool opensWindow, bool asksServer, int clicks)
    {
        using var world = new World();
        var root = new SceneObject("Root").Add<UIRoot>().Object;
        Listener button = Area(root, "Button", 0, 200), window = Area(root, "Window", 0, 400);
        window.Object.Active = false;
        Input.FeedPointer(Screen.Size / 2);
        Input.FeedKey(Key.MouseLeft, true);
        // Press and release are fed before any frame runs, and must still make a click.
        Input.FeedKey(Key.MouseLeft, false);
        world.Frames(3);
        // Comes between the two halves of the double click: either a larger window opens above the
        // button, or the double click is spent. Both must cost the button its second click.
        window.Object.Active = opensWindow;
        if (asksServer) DoubleClick.Spend();
        world.Frames();
        Input.FeedSecondClick();
        Input.FeedKey(Key.MouseLeft, false);
        world.Frames(3);
        Assert.Equal(clicks, button.Heard.FindAll(heard => heard == "click 0").Count);
        // The window that opened under the pointer must not take the second half either.
        Assert.Empty(window.Heard);
    }

    [Fact]
    public void The_topmost_area_gets_it_all()
    {
        using var world = new World();
        var root = new SceneObject("Root").Add<UIRoot>().Object;
        // Low reaches from -100 to 100 and High from 0 to 100, so 50 lies in both and -50 only in
        // Low.
        Listener low = Area(root, "Low", 0, 200), high = Area(root, "High", 50, 100);
        var cover = new SceneObject("Cover", root) { Active = false };
        cover.Add<Panel>();
        Listener shield = Area(cover, "Shield", 0, 1000);
        Touch(world, 50, true);
        Touch(world, 50, false);
        Touch(world, -50, true);
        Touch(world, -50, false);
        cover.Active = true;
        Touch(world, 50, true);
        Touch(world, 50, false);
        // The listener is off but its area is not: High still covers Low at 50, so this last touch
        // is heard by neither.
        high.Enabled = false;
        cover.Active = false;
        Touch(world, 50, true);
        Touch(world, 50, false);
        Assert.Equal(["down", "up", "click 1"], high.Heard);
        Assert.Equal(["down", "up", "click 1"], low.Heard);
        Assert.Equal(["down", "up", "click 1"], shield.Heard);
    }

    sealed class Stick : Component, IPressed
    {
        public Touch Finger;
        /// <summary>
        /// Runs on press and on release, and each time the finger must be found. The second call
        /// overwrites Finger, which is why the phase read later is Ended.
        /// </summary>
        public void OnPress(bool pressed) => Assert.True(Input.FindTouch(Pointing.TouchId, out Finger));
    }

    [Fact]
    public void Whoever_is_pressed_finds_the_finger_also_when_it_is_the_mouse()
    {
        using var world = new World();
        var stick = Area(new SceneObject("Root").Add<UIRoot>().Object, "Stick", 0, 100).Object.Add<Stick>();
        Input.FeedPointer(Screen.Size / 2 + new Vector2(20, 0));
        Input.FeedKey(Key.MouseLeft, true);
        world.Frames();
        Assert.Equal(Screen.Size / 2 + new Vector2(20, 0), stick.Finger.Position);
        Input.FeedKey(Key.MouseLeft, false);
        world.Frames();
        Assert.Equal(TouchPhase.Ended, stick.Finger.Phase);
        Assert.Equal(-1, Pointing.TouchId);
        Assert.Empty(world.Problems);
    }

    [Fact]
    public void Whoever_was_pressed_is_let_go_even_when_hidden()
    {
        using var world = new World();
        var root = new SceneObject("Root").Add<UIRoot>().Object;
        var button = Area(root, "Button", 0, 100);
        button.HideWhenPressed = true;
        Touch(world, 0, true);
        Touch(world, 0, false);
        // The release reaches the hidden button, so it is not left held, but there is no click.
        Assert.Equal(["down", "up"], button.Heard);
    }

    [Fact]
    public void Drags_reach_the_list_behind_a_button_and_end_its_click()
    {
        using var world = new World();
        var root = new SceneObject("Root").Add<UIRoot>().Object;
        var list = Area(root, "List", 0, 400);
        var button = new SceneObject("Button", list.Object).Add<TouchArea>();
        button.Size = new(100);
        Touch(world, 0, true);
        Touch(world, 30, true);
        Touch(world, 30, false);
        // The finger went down on the button, so the list hears no press and no click, only the
        // movement that the button has no use for.
        Assert.Equal(["drag 30"], list.Heard);
        list.Enabled = false;   // nothing moves: a finger may slide about the button
        var clicked = button.Object.Add<Button>();
        int clicks = 0;
        clicked.Click += () => clicks++;
        // The button was only just added; these frames let it start before it is touched.
        world.Frames(2);
        Touch(world, 0, true);
        Touch(world, 30, true);
        // The finger slid by 30 but is still on the button, which reaches to 50, so with no list
        // to drag this remains a click.
        Touch(world, 30, false);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_clipped_area_is_touched_only_where_it_is_seen()
    {
        using var world = new World();
        var root = new SceneObject("Root").Add<UIRoot>().Object;
        var panel = new SceneObject("Panel", root).Add<Panel>();
        (panel.Clipping, panel.BaseClip) = (Clipping.Hard, new(default, new(100, 100)));
        var area = Area(panel.Object, "Wide", 0, 400);
        world.Frames();
        Assert.True(Pointing.At(Screen.Size / 2) == area.Object.Get<TouchArea>());
        // The area itself reaches to 200, but its panel ends at 50, so 80 finds nothing.
        Assert.True(Pointing.At(Screen.Size / 2 + new Vector2(80, 0)) == null);
        area.Object.LocalScale = new(0, 1, 1);
        // An area squeezed to no width cannot be hit, and the search has to give null instead of
        // failing.
        Assert.True(Pointing.At(Screen.Size / 2) == null);
    }
}
