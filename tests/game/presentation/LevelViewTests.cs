/*
 * Lets a quiet match's player run with his view lowered and checks where its pitch ends: 30
 * degrees left alone must come to between 7 and 13.
 */
namespace Game.Tests;

public sealed class LevelViewTests
{
    [Theory, InlineData(30, 0, 12), InlineData(5, 0, 5), InlineData(30, .2f, 30)]
    public void On_the_run_his_view_rises_from_the_ground_unless_he_himself_looks_down(float pitch, float turnAFrame, float most)
    {
        using var duel = new Duel();
        var match = duel.Quiet();
        var me = match.Me;
        me.rViewRotation = new(pitch, 0, 0);
        match.Play(1.5f);
        Assert.Equal(pitch, me.rViewRotation.Pitch, .5f);       // at rest he may look where he likes
        match.Hold(Key.A);
        // He looks down and up by the same small angle in turn, so his own input adds up to
        // nothing over 60 frames.
        for (int frame = 0; frame < 60; frame++, match.Frames()) me.RotateAxis(frame % 2 == 0 ? turnAFrame : -turnAFrame, 0);
        Assert.InRange(me.rViewRotation.Pitch, most - 5, most + 1);
    }
}
