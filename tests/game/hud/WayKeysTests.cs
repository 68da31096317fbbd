/*
 * Checks when the movement keys of the HUD can be seen, by reading the alpha of the panel around
 * the first move button. One test varies the matches played and the touch screen, the other marks
 * places near the soldier during an act.
 */
using System.Numerics;

namespace Game.Tests;

public class WayKeysTests
{
    [Theory, InlineData(0, false, 1), InlineData(4, false, 0), InlineData(4, true, 1)]
    public void Keys_to_run_are_shown_to_who_does_not_know_the_game_and_on_a_touch_screen(int matches, bool touch, float alpha)
    {
        using var stage = new HudStage(Client.Content, eGameMode.Normal_Team_DeathMatch_Mode, touch: touch);
        // The first number holds the matches played: 0 leaves the keys visible after the first
        // cover, 4 hides them unless the screen is a touch screen.
        PopPvPUserInfo.PvP_MyInfo.data[6004] = [matches, 0, 0, 0, 0, 0, 0];
        stage.Play(1);
        var pad = stage.Hud.controller;
        float Shown() => pad.btnMove[0].Object.InParents<Panel>()!.Alpha;
        Assert.Equal(touch ? 1 : 0, Shown());       // until he is at his first cover they do nothing
        stage.Soldiers[0].bFirstMoveArrived = true;
        stage.Play(1);
        Assert.Equal(alpha, Shown());
        // A refused way brings the keys back. That shows in the case of 4 matches without touch,
        // where alpha was 0 just before.
        pad.Refuse(0);
        stage.Play(.6f);
        Assert.Equal(1, Shown());
    }

    [Fact]
    public void In_an_act_they_come_back_for_whoever_stands_where_a_shell_will_come_down()
    {
        const float Taught = 125, Reach = 3;        // seconds, metres
        using var stage = new HudStage(Client.Content, eGameMode.Training_Mode);
        var me = stage.Soldiers[0];
        me.eActionState = EActionState.Fire;
        stage.Play(Taught);
        Assert.Equal(0, Shown());
        // This mark is 6 away with a radius of 3, so he stands outside it and the keys stay
        // hidden. The next one is 1 away and covers him.
        stage.Hud.NoteMark(me.position + Vector3.UnitX * Reach * 2, Reach);
        stage.Play(.3f);
        Assert.Equal(0, Shown());
        stage.Hud.NoteMark(me.position + Vector3.UnitX, Reach);
        stage.Play(.3f);
        Assert.Equal(1, Shown());
        stage.Play(4);
        Assert.Equal(0, Shown());

        float Shown() => stage.Hud.controller.btnMove[0].Object.InParents<Panel>()!.Alpha;
    }
}
