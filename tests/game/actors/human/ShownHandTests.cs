using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class ShownHandTests
{
    /// Beside a wall the camera looks past his other shoulder, and his back would hide a weapon that stayed where it was.
    /// Also on a machine that draws but three pictures a second.
    [Theory, InlineData(1, true, 50), InlineData(-1, false, 50), InlineData(1, true, 3)]
    public void The_weapon_is_on_the_side_from_which_he_is_looked_at(int wall, bool left, int pictures)
    {
        using var duel = new Duel(scenery: $"""<BoxCollider size="0.4 6 14" centre="{wall * .8f} 3 0" />""");
        var match = duel.Quiet();
        match.Me.WarpPosition(default);
        match.Me.rViewRotation = Rotator.zero;
        for (int i = 0; i < 2 * pictures; i++) Loop.Step(1f / pictures);
        AssertShown();
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => match.Me.eActionState == EActionState.Fire);
        match.Play(.5f);
        AssertShown();
        Assert.False(match.Me.bHandFlip);       // for the rules he is right-handed all the time

        void AssertShown()
        {
            Assert.Equal(left, match.Me.HoldsInLeftHand);
            float gun = match.Me.currentWeapon!.Object.Position.X, eye = Camera.Main!.Object.Position.X;
            Assert.True(gun * eye > 0, $"The gun is at {gun:0.00}, the eye at {eye:0.00}.");
        }
    }

    /// With the cover on his right a weapon in his right hand would be folded before his chest, where his back hides it.
    [Fact]
    public void Looking_along_low_cover_he_rests_and_loads_his_weapon_on_the_free_side_and_fires_on_the_other()
    {
        using var match = new LocalMatch(plan: new() { Bots = 1 });
        match.PauseBots();
        match.Until(() => match.Me.bFirstMoveArrived);
        var me = match.Me;
        var cover = Scene.All<MultyCoverPoint>().First(point => !point.IsCorner);
        me.WarpToWaypoint(cover);
        me.SetCoverType();
        me.rViewRotation.FromLookDirection(Vector3.Transform(cover.forward, Rotations.About(Vector3.UnitY, -60)), Vector3.UnitY);
        match.Play(1);
        Assert.True(me.HoldsInLeftHand);
        match.Hold(Key.MouseLeft, .6f);
        Assert.False(me.HoldsInLeftHand);
        match.Hold(Key.R);
        match.Until(() => me.eActionState == EActionState.Reload);
        match.Play(.2f);
        Assert.True(me.HoldsInLeftHand);
    }
}
