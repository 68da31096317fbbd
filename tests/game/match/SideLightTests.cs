/*
 * Reads the side colour from the material of soldiers, drones and mines and checks that it tells
 * friend from foe. Soldiers are looked at in a whole match, where the colour also has to vanish at
 * death and come back with the soldier; monsters are spawned idle in a bare arena.
 */
namespace Game.Tests;

/// Anybody may wear any skin: the light on a body tells whose it is.
public sealed class SideLightTests
{
    static Color LightOn(CharacterHuman soldier) => soldier.Object.Get<Art.Soldier>()!.SharedMaterial!.GetColor("_SideColor");

    [Fact]
    public void Enemies_are_lit_red_and_mates_blue_and_my_own_soldier_not_at_all()
    {
        using var match = new LocalMatch();
        Assert.Equal(0, LightOn(match.Me).A);
        // Both sides must be there, or the loop below would prove only one of the two colours.
        Assert.Contains(match.Bots, bot => bot.IsMyPlayerTeam());
        Assert.Contains(match.Bots, bot => !bot.IsMyPlayerTeam());
        foreach (var bot in match.Bots)
        {
            var light = LightOn(bot);
            // The comparison of blue with red is made first and its result set against the side:
            // more blue for a mate, not so for an enemy.
            Assert.True(light.A > 0 && light.B > light.R == bot.IsMyPlayerTeam(), $"{bot.Object.Name}: {light}");
            Assert.Equal(bot.IsMyPlayerTeam() ? 0 : 1, bot.Object.Get<Art.Soldier>()!.SharedMaterial!.GetFloat("_Hostile"));
        }
    }

    [Fact]
    public void A_dead_man_is_dark_as_he_falls_and_until_he_returns()
    {
        using var match = new LocalMatch();
        match.PauseBots();
        var enemy = Array.Find(match.Bots, bot => !bot.IsMyPlayerTeam())!;
        var light = LightOn(enemy);
        match.Kill(enemy, by: match.Me);
        match.Play(.3f);
        Assert.Equal(0, LightOn(enemy).A);
        // Within 12 seconds he has to be alive and lit in exactly the colour he had before he
        // fell.
        match.Until(() => !enemy.IsDead() && LightOn(enemy) == light, 12);
    }

    /// <summary>
    /// Red is the name of the friendly team here and not the colour: its drone must show more blue
    /// than red.
    /// </summary>
    [Theory, InlineData(ETeam.Red, "Friend"), InlineData(ETeam.Monster, "Enemy")]
    public void A_drone_shows_its_side_by_its_light_and_its_trail(ETeam team, string trail)
    {
        using var arena = new Arena();
        var drone = arena.SpawnIdle(Monster.Hunter, new(0, 0, 9), team);
        var light = drone.skinRenderer[0]!.SharedMaterial!.GetColor("_SideColor");
        Assert.True(light.A > 0 && light.B > light.R == (team == ETeam.Red), $"{light}");
        Assert.True(drone.Object.Descendant(trail)!.ActiveInTree);
    }

    [Fact]
    public void A_mine_is_lit_down_to_its_feet()
    {
        using var arena = new Arena();
        var mine = arena.SpawnIdle(Monster.Crab, new(0, 0, 9));
        // Each leg has a model with a material of its own, so a lit body says nothing about the
        // legs.
        for (int leg = 1; leg <= 6; leg++)
            Assert.True(mine.Object.Descendant($"Leg {leg}")!.Get<Model>()!.SharedMaterial!.GetColor("_SideColor").A > 0, $"Leg {leg}");
    }
}
