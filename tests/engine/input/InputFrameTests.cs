/*
 * Checks how input fed between frames turns into the state that game code reads during a frame.
 * Each test queues events with the Feed methods, takes a frame with Loop.Step and then reads
 * Input, so the number of steps between feeding and reading matters. Input is static and xUnit
 * builds a new instance for each test, which is why the constructor resets the statics.
 */
using System.Numerics;
using System.Text;
using Xunit;

namespace Engine.Tests;

public class InputFrameTests
{
    public InputFrameTests() => Statics.Reset();

    sealed class TextField : EngineObject;

    [Fact]
    public void A_tap_between_two_frames_is_down_in_one_and_up_in_the_next()
    {
        Loop.Install();
        // Two lines for one button add up: F alone raises Fire1 although MouseLeft is bound to it
        // as well.
        Input.Bindings = Read("Fire1 = MouseLeft\nFire1 = F\nMouse X = mouse x 0.5\nLean = keys Q E");
        Input.FeedKey(Key.F, true);
        Input.FeedKey(Key.F, false);
        Input.FeedKey(Key.Q, true);
        Input.FeedMouse(new Vector2(3, 0));
        Input.FeedMouse(new Vector2(1, 0));
        Loop.Step();
        Assert.True(Input.Down(Key.F) && Input.Held(Key.F) && Input.ButtonDown("Fire1") && !Input.ButtonUp("Fire1"));
        // Mouse moves are summed within the frame and scaled: (3 + 1) * 0.5 = 2. Lean is -1
        // because the first key of its pair is held and the second is not.
        Assert.Equal((2f, -1f), (Input.Axis("Mouse X"), Input.Axis("Lean")));
        Loop.Step();
        Assert.True(!Input.Held(Key.F) && !Input.ButtonHeld("Fire1") && Input.ButtonUp("Fire1"));
        Assert.Equal(0, Input.Axis("Mouse X"));
        Loop.Step();
        Assert.False(Input.ButtonUp("Fire1"));
    }

    [Fact]
    public void The_free_mouse_is_touch_0_until_it_is_captured()
    {
        Input.FeedPointer(new Vector2(10, 20));
        Input.FeedKey(Key.MouseLeft, true);
        Input.FeedTouch(7, new Vector2(500, 500), true);
        Input.FeedTouch(7, new Vector2(500, 500), false);
        Loop.Step();
        Input.FindTouch(0, out var mouse);
        Input.FindTouch(7, out var finger);
        Assert.Equal((TouchPhase.Began, TouchPhase.Began), (mouse.Phase, finger.Phase));

        Input.FeedPointer(new Vector2(15, 20));
        Loop.Step();
        Input.FindTouch(0, out mouse);
        Input.FindTouch(7, out finger);
        Assert.Equal((TouchPhase.Moved, new Vector2(5, 0), TouchPhase.Ended), (mouse.Phase, mouse.Moved, finger.Phase));

        // Capturing ends the mouse's touch with one frame of Cancelled, while the button itself
        // stays held. Finger 7 ended a frame earlier, so a single touch is left.
        Input.MouseCaptured = true;
        Loop.Step();
        Assert.Equal(1, Input.Touches.Length);
        Assert.Equal(TouchPhase.Cancelled, Input.Touches[0].Phase);
        Loop.Step();
        Assert.True(Input.Touches.IsEmpty && Input.Held(Key.MouseLeft));
        Input.MouseCaptured = false;
        Loop.Step();
        Assert.True(Input.Touches.IsEmpty); // a button held since before is no new touch
    }

    [Fact]
    public void Who_types_stops_running_and_no_key_reaches_the_game()
    {
        Input.FeedKey(Key.W, true);
        Input.FeedKey(Key.Enter, true);
        Loop.Step();
        var field = new TextField();
        Input.TextFocus = field;
        Assert.True(Input.Typed.IsEmpty); // the key that opened the field is not its first one

        Input.FeedKey(Key.Escape, true);
        Input.FeedText("я");
        Loop.Step();
        // Focus makes W read as released though no release was fed. Escape goes to the field as
        // typing, so neither Down nor TakeBack reports it.
        Assert.True(Input.Up(Key.W) && !Input.Held(Key.W) && !Input.Down(Key.Escape) && !Input.TakeBack());
        Assert.Equal([new Typing(0, Key.Escape), new Typing('я', Key.None)], Input.Typed.ToArray());

        field.DestroyNow(); // a field that died holding the focus gives it back
        // The key must come up first, or the next feed would be no new press.
        Input.FeedKey(Key.Escape, false);
        Loop.Step();
        Input.FeedKey(Key.Escape, true);
        Loop.Step();
        // The first TakeBack uses up the press, so a second call in the same frame gets nothing.
        Assert.True(Input.TakeBack() && !Input.TakeBack() && !Input.Down(Key.Escape));
    }

    [Theory]
    [InlineData("Fire1 = Trigger", 1)]
    [InlineData("# comment\n\nFire1 = MouseLeft\nMouse X = mouse z", 4)]
    [InlineData("A = 3", 1)]
    public void A_bad_binding_is_named_by_its_line(string text, int line) =>
        Assert.Equal(line, Assert.Throws<ContentError>(() => Read(text)).Line);

    static KeyBindings Read(string text) => new(new AssetFile("Keys", "Keys.keys", () => Encoding.UTF8.GetBytes(text)));
}
