using System.Numerics;

namespace Game.Tests;

public sealed class RaisedMuzzleTests
{
    const float Wall = .7f;         // metres to his sides: to one he holds his barrel

    /// Ready, or loading, he keeps his barrel out of what he stands at; to shoot he points it where he aims.
    [Theory, InlineData("AR00501"), InlineData("AS01101")]
    public void No_barrel_is_in_a_wall_until_he_aims(string weapon)
    {
        using (var open = new Duel(weapon: weapon)) Assert.True(Muzzle(Stand(open)) > Wall, "The wall is too far away to try.");
        using var duel = new Duel(weapon: weapon, scenery: $"""
            <Object layer="LevelObject"><BoxCollider size="0.2 3 8" centre="{Wall + .1f} 1.5 0" /></Object>
            <Object layer="LevelObject"><BoxCollider size="0.2 3 8" centre="{-Wall - .1f} 1.5 0" /></Object>
            """);
        var match = Stand(duel);
        Assert.InRange(Muzzle(match), 0, Wall);
        Assert.InRange(Steepness(match), -30, 35);          // beside him, not upright before his head
        match.Me.currentWeapon!.iRemainAmmun--;
        match.Me.Reload();
        for (int frame = 0; frame < 60; frame++, match.Frames()) Assert.InRange(Muzzle(match), 0, Wall + .03f);
        Assert.True(match.Me.IsReloading);
        match.Until(() => !match.Me.IsReloading);
        Input.FeedKey(Key.MouseLeft, true);
        match.Until(() => match.Me.eActionState == EActionState.Fire);
        match.Play(.5f);
        Assert.True(match.Me.currentWeapon!.Object.Forward.Z > .99f);
    }

    static LocalMatch Stand(Duel duel)
    {
        var match = duel.Quiet();
        match.Me.WarpPosition(default);
        match.Me.rViewRotation = Rotator.zero;
        match.Play(1);
        return match;
    }

    static float Steepness(LocalMatch match) => MathF.Asin(match.Me.currentWeapon!.Object.Forward.Y) * 180 / MathF.PI;

    static float Muzzle(LocalMatch match)
    {
        var gun = match.Me.currentWeapon!.Object;
        return MathF.Abs(gun.ToWorld(Armoury.Of(gun)!.Muzzle).X);
    }
}
