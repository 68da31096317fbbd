/*
 * Checks the fade that darkens a match together with its interface, and how far an observer's
 * camera can be dragged. Both run in a bare session with only an engine and a game object, stepped
 * by hand at 50 frames a second. Dispose fails a test whose session has gathered problems, even if
 * its own checks held.
 */
using System.Numerics;

namespace Game.Tests;

/// What lies over the picture of a match, and who else looks at it.
public sealed class MatchPictureTests : IDisposable
{
    readonly Session session = new();
    readonly GameInfo battle;

    public MatchPictureTests()
    {
        // The engine is reached through a static field, so each test puts its own there and does
        // not meet the one of the test before.
        GameEngine.instance = new SceneObject("Engine").Add<GameEngine>();
        battle = GameEngine.instance.currentGameinfo = new SceneObject("Battle").Add<GameInfo>();
    }

    public void Dispose()
    {
        Assert.Empty(session.Problems);
        session.Dispose();
    }

    static void Frames(int count)
    {
        for (int i = 0; i < count; i++) Loop.Step(1 / 50f);
    }

    [Fact]
    public void The_picture_fades_to_black_and_back_and_the_interface_with_it()
    {
        var hud = battle.currentUI = new SceneObject("GameUI") { Active = false }.Add<GameUI>();
        var panel = new SceneObject("Main", hud.Object).Add<Panel>();
        (hud.objMainPanel, hud.objSkill) = (panel.Object, new SceneObject("Skills", hud.Object));
        var fade = new SceneObject("Fade").Add<FadeInOut>();
        var cover = fade.Object.Get<ScreenPicture>()!;

        fade.SetFadeInOut(false, 1, true, CutSceneUICommandType.MainObject);
        Frames(25);
        // 25 frames are half of the one second asked for: the cover is at half of its final .5,
        // the panel has lost half of its alpha, and the skills are already off.
        Assert.Equal((.25f, .5f, false), (MathF.Round(cover.Color.A, 2), MathF.Round(panel.Alpha, 2), hud.objSkill!.Active));
        Frames(30);
        Assert.Equal((.5f, 0), (cover.Color.A, panel.Alpha));
        fade.SetFadeInOut(true, 0, true, CutSceneUICommandType.CutObject);      // at once
        Assert.Equal((0, 1, true), (cover.Color.A, panel.Alpha, hud.objSkill.Active));
        fade.BlackScreen(false, CutSceneUICommandType.MainObject);
        Assert.Equal((.5f, 1), (cover.Color.A, panel.Alpha));
    }

    [Theory]
    [InlineData("Follow_TPS_Control", 85, 10, 90)]
    [InlineData("Follow_TPS_Control", 10, -200, -90)]
    [InlineData("Limit_XZmove_ThirdView_Control", -5, 0, -3)]
    public void A_look_around_has_its_limits(string kind, float first, float second, float end)
    {
        session.Registry.MyCharacter = new SceneObject("Me").Add<GameCharacter>();
        var eye = Scene.Create(TemplateReader.Read(new("Eye", "Eye.xml", () => System.Text.Encoding.UTF8.GetBytes(
            $"""<Object><ObserverCamera controlType="{kind}" limitScrollMoveRange="3 2" /></Object>""")))).Get<ObserverCamera>()!;
        // The limit holds for the sum of the drags: 85 and 10 make 95 and stop at 90, while 10 and
        // -200 stop at -90.
        eye.Drag(new(first, 1));
        eye.Drag(new(second, 0));
        // Euler angles may come as 270 for -90; adding 180, taking the rest by 360 and subtracting
        // 180 brings them back to a signed angle. The other kind moves sideways, so its X is read.
        Assert.Equal(end, kind[0] == 'F' ? (eye.Object.LocalEuler.Y + 180) % 360 - 180 : eye.Object.Position.X, .01f);
    }
}
