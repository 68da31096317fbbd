/*
 * Checks helpers that work on other widgets: a counter for held buttons, the speaker's portrait, a
 * group of tweens and the base class of match windows. Tests build their objects by hand rather
 * than from a page, call the helper, and let frames pass on the stage where time matters.
 */
namespace Game.Tests;

public sealed class WidgetHelperTests : IDisposable
{
    readonly PopUpStage stage = new(Client.Content);

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Counting starts after a second of holding and then runs at 30 a second: .9 s gives none, 2 s
    /// give 30.
    /// </summary>
    [Theory]
    [InlineData(.9f, 0)]
    [InlineData(2, 30)]
    public void A_held_button_counts_on(float seconds, int repeats)
    {
        var root = new SceneObject("Root").Add<UIRoot>().Object;
        Button minus = new SceneObject("Minus", root).Add<Button>(), plus = new SceneObject("Plus", root).Add<Button>();
        int down = 0, up = 0;
        var counter = new AutoCounter();
        counter.Init(minus, plus, () => down++, () => up++, 1, 30, 1, 100);
        minus.SetState(ButtonState.Pressed);
        plus.SetState(ButtonState.Pressed);
        for (float time = 0; time < seconds; time += .01f)
        {
            stage.Frames(1, .01f);
            counter.Update();
        }
        Assert.InRange(down, repeats * .75f, repeats);      // a frame more each, as whole frames are counted
        // Both buttons are held, and only minus counts.
        Assert.Equal(0, up);
    }

    [Fact]
    public void The_speaker_stands_where_he_is_sent()
    {
        var home = new SceneObject("Speaker", new SceneObject("Root").Add<UIRoot>().Object);
        var portrait = new SceneObject("Female", home);
        Sprite picture = portrait.Add<Sprite>();
        var anchor = portrait.Add<Anchor>();
        anchor.PixelOffset = new(7, 20);
        var speaker = home.Add<Operator>().WithBlankWidgets();
        speaker.operatorList = [portrait];
        speaker.SetOperator(EOperatorChar.Female);
        // The sideways offset of 7 is replaced, while the height of 20 stays. The second call,
        // with Left and 1.2, changes neither flip nor offset.
        speaker.SetOperatorPos(EOperatorLook.Right, 1);
        Assert.Equal((Flip.Horizontal, new(640, 20)), (picture.Flip, anchor.PixelOffset));
        speaker.SetOperatorPos(EOperatorLook.Left, 1.2f);
        Assert.Equal((Flip.Horizontal, new(640, 20)), (picture.Flip, anchor.PixelOffset));
        speaker.ExitOperator();
        Assert.False(portrait.Active);
    }

    [Fact]
    public void Tweens_start_together()
    {
        var root = new SceneObject("Root").Add<UIRoot>().Object;
        var tween = new SceneObject("Moving", root).Add<ScaleTween>();
        var group = root.Add<TweenHelper>();
        // The null and the root, which has no tween, must be stepped over.
        group.objTweenForReset = [tween.Object, null!, root];
        stage.Frames(30);
        Assert.Equal((1f, false), (tween.Share, tween.Enabled));
        group.Reset();
        Assert.Equal((0f, true), (tween.Share, tween.Enabled));
        group.StopAndInit();
        // Three frames would have moved a running tween away from 0.
        stage.Frames(3);
        Assert.Equal(0, tween.Share);
    }

    [Fact]
    public void Windows_of_a_match_show_only_in_their_modes()
    {
        var window = new SceneObject("Window").Add<Bomb>();
        window.usingGameMode = [eGameMode.Normal_Team_Demolition_Mode];
        window.IsShowOnStart = true;
        window.Initialize();
        Assert.False(window.IsVisible());      // no mode is chosen
        GameRegistry.Current!.ModeInfo = GameFactory.Find<ovModeInfo>((int)eGameMode.Normal_Team_Demolition_Mode);
        window.Initialize();
        Assert.True(window.IsVisible());
        GameRegistry.Current.ModeInfo = GameFactory.Find<ovModeInfo>((int)eGameMode.Training_Mode);
        window.Initialize();
        // Even an explicit call must not show the window in a mode that it does not list.
        window.SetVisible(true);
        Assert.False(window.IsVisible());
    }

    /// <summary>
    /// Adds nothing, so that only the rules of the base class are tested.
    /// </summary>
    public sealed class Bomb : UIWndBase;
}
