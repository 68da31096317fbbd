/*
 * Checks the end of a match on the winner himself: that the camera flying round him keeps to the
 * side of his face, even at corners where he took cover, and that a key still held for firing does
 * not keep him from his winning pose. The bot is paused in both tests, so that it does not
 * interfere.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// The last film of a match goes round whoever has decided it.
public sealed class VictorFilmTests
{
    [Fact]
    public void He_shows_his_face_also_where_he_has_fought_from_close_behind_a_wall()
    {
        const float Film = 4;       // seconds
        using var match = new LocalMatch(plan: new() { Bots = 1 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        foreach (var corner in Scene.All<MultyCoverPoint>().Where(point => point.IsCorner))
        {
            match.Me.WarpToWaypoint(corner);
            match.Frames(2);
            match.Me.Cheer();
            CutSceneControl.instance!.FlyRound(match.Me.Object, match.Me);
            for (float until = Clock.Now + Film; Clock.Now < until; match.Frames(10))
            {
                match.Frames();
                // The height is left out of the angle, so a lens high above him passes as long as
                // it stands within 45 degrees of where he looks.
                var lens = GameCamera.Current!.Object.Position - match.Me.position;
                Assert.InRange(Vectors.Angle(match.Me.forward, lens with { Y = 0 }), 0, 45);
            }
        }
        Assert.Empty(match.Problems);
    }

    [Fact]
    public void Who_fires_until_the_last_moment_cheers_all_the_same()
    {
        using var match = new LocalMatch(plan: new() { Bots = 1 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => match.Me.Animator!.State(0).Is("Fire"));
        match.Me.Cheer();
        match.Play(1);
        Assert.True(match.Me.Animator!.State(0).Is("WinPose"));
        Input.FeedKey(Key.MouseLeft, false);
    }
}
