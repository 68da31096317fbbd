/*
 * Sets off rockets at a machine and at a wall in an arena and measures the health they cost.
 * RocketOf makes one projectile for the player and returns a function that deals its damage at a
 * point, without any flight, and reports the loss; both tests are built on that.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Blasts on what is no soldier.
public sealed class BlastTests
{
    const int Rocket = 1, Wall = 20;

    static Func<GameCharacter, Vector3, GameActor?, float> RocketOf(CharacterHuman me)
    {
        var rocket = (Projectile)Arena.Loaded(GameFactory.Find<ovProjectileInfo>(Rocket)!).Create(
            -1, me.iActorID, me.uNetId, 1, 0, new(0, 2, 1), Quaternion.Identity)!;
        rocket.Initialize(false, null);
        rocket.SetTeam(me.teamInfo!);
        return (victim, at, struck) =>
        {
            float before = victim.fHealth_s;
            rocket.ProjectileDamage(at, Vector3.UnitY, struck, false);
            return before - victim.fHealth_s;
        };
    }

    [Fact]
    public void A_rocket_that_strikes_a_machine_does_the_same_at_its_feet_and_at_its_top()
    {
        using var arena = new Arena();
        var anvil = arena.SpawnIdle(Monster.Anvil, new(0, 0, 15));
        var blast = RocketOf(arena.Me);
        var top = anvil.hitBoxArray.Select(box => box.Object.Get<Collider>()!.Bounds).MaxBy(bounds => bounds.Max.Y);
        // The middle of the top face of the highest hit box.
        var summit = top.Centre with { Y = top.Max.Y };
        float direct = blast(anvil, summit, anvil);
        Assert.True(direct > 100);
        Assert.Equal(direct, blast(anvil, anvil.position, anvil), 1f);
        // Nothing is struck a metre above the top, so the blast alone counts, with less than a
        // direct hit.
        Assert.InRange(blast(anvil, summit + Vector3.UnitY, null), direct * .4f, direct * .9f);
    }

    [Fact]
    public void A_wall_breaks_under_rockets_block_by_block()
    {
        using var arena = new Arena();
        var wall = (ObjectCharacter)arena.SpawnIdle(Wall, new(0, 0, 15));
        var blast = RocketOf(arena.Me);
        var struck = wall.position + new Vector3(1.5f, 2.2f, -.3f);
        Assert.True(blast(wall, struck, wall) > 100);
        // The cap of 30 ends the loop should the wall never fall; the assertion below then fails.
        for (int i = 0; i < 30 && !wall.IsDead(); i++) blast(wall, struck, wall);
        Assert.True(wall.IsDead());
    }
}
