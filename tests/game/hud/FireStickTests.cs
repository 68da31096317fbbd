/*
 * Feeds touches and keys to a HUD without a match and reads the fire stick. Its pressed state is
 * static and outlives a HUD, which is why a second HUD is created at the end of the first test to
 * see it cleared.
 */
using System.Numerics;

namespace Game.Tests;

public class FireStickTests
{
    [Fact]
    public void The_stick_belongs_to_the_finger_that_took_it_and_a_new_match_finds_it_free()
    {
        using var stage = new HudStage(Client.Content, eGameMode.AI_Team_DeathMatch_Mode, touch: true);
        var stick = stage.Hud.Object.InChildren<UIJoystickre>()!;
        Vector2 centre = OnScreen(stick.Object), reload = OnScreen(stage.Hud.uiReloadBtn.Object);
        Finger(3, reload, true);
        Finger(7, centre, true);
        // 500 pixels from the centre, far beyond the stick, so its position is the direction at
        // length one: -300/500 and 400/500 give (-.6, .8).
        Finger(7, centre + new Vector2(-300, 400), true);
        Assert.Equal((true, true, false), (UIJoystickre.isPressed, stage.Hud.CheckID(3), stage.Hud.CheckID(7)));
        Assert.True(Vector2.Distance(new(-.6f, .8f), stick.position) < .01f);

        Finger(3, reload, false);
        Assert.Equal((true, false), (UIJoystickre.isPressed, stage.Hud.CheckID(3)));

        // Finger 7 is still down here, so it is the new HUD that frees the stick, not a lifted
        // finger.
        Scene.Create(Core.Presenter.Get<ResourceManager>()!.Get<SceneObject>("InGame", "GameUI", ResourceManager.ResourceCategory.UI)!);
        Assert.False(UIJoystickre.isPressed);

        void Finger(int id, Vector2 at, bool down)
        {
            Input.FeedTouch(id, at, down);
            stage.Frames();
        }
    }

    static Vector2 OnScreen(SceneObject widget) => UIRoot.WorldToScreen(widget, widget.Position);

    [Fact]
    public void Keys_can_stand_in_for_the_finger()
    {
        using var stage = new HudStage(Client.Content, eGameMode.AI_Team_DeathMatch_Mode, touch: true);
        var stick = stage.Hud.Object.InChildren<UIJoystickre>()!;
        // Both keys down give a diagonal of length one, and both up must bring the stick back to
        // the middle.
        foreach (var (down, place) in new[] { (true, Vector2.Normalize(new(-1, 1))), (false, Vector2.Zero) })
        {
            Input.FeedKey(Key.W, down);
            Input.FeedKey(Key.A, down);
            stage.Frames();
            stick.EmulateKeyboard();
            Assert.InRange(Vector2.Distance(place, stick.position), 0, .01f);
        }
    }
}
