using System.Numerics;

namespace Game.Tests;

public sealed class RaisedMuzzleTests
{
    const float Wall = .55f;        // metres before him

    /// Ready, or loading, he keeps his barrel out of what he stands at; to shoot he points it where he aims.
    [Theory, InlineData("AR00501"), InlineData("AS01101")]
    public void No_barrel_is_in_the_wall_before_him_until_he_aims(string weapon)
    {
        using (var open = new Duel(weapon: weapon)) Assert.True(Muzzle(Stand(open)) > Wall, "The wall is too far away to try.");
        using var duel = new Duel(weapon: weapon, scenery: $"""<BoxCollider size="8 3 0.2" centre="0 1.5 {Wall + .1f}" />""");
        var match = Stand(duel);
        Assert.InRange(Muzzle(match), 0, Wall);
        match.Me.currentWeapon!.iRemainAmmun--;
        match.Me.Reload();
        for (int frame = 0; frame < 60; frame++, match.Frames()) Assert.InRange(Muzzle(match), 0, Wall + .03f);
        Assert.True(match.Me.IsReloading);
        match.Until(() => !match.Me.IsReloading);
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => match.Me.eActionState == EActionState.Fire);
        match.Play(.5f);
        Assert.True(Muzzle(match) > Wall);
    }

    static LocalMatch Stand(Duel duel)
    {
        var match = duel.Quiet();
        match.Me.WarpPosition(default);
        match.Me.rViewRotation = Rotator.zero;
        match.Play(1);
        return match;
    }

    static float Muzzle(LocalMatch match)
    {
        var gun = match.Me.currentWeapon!.Object;
        return gun.ToWorld(Armoury.Of(gun)!.Muzzle).Z;
    }
}
