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
}
