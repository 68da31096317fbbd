/*
 * Checks how an AIController notices, loses and regains its target, and how it turns a spawn route
 * into a path. The constructor removes the duel's own mind and puts a fresh controller in charge
 * of the bot, which each test sets up and then starts or calls directly.
 */
using System.Numerics;

namespace Game.Tests;

/// Whom a monster's controller picks. The bot of a duel stands in for the monster, 18 m from the player and facing him.
public sealed class AIControllerTests : IDisposable
{
    readonly Duel duel = new();
    readonly AIController brain;

    public AIControllerTests()
    {
        duel.Mind.Object.DestroyNow();
        brain = new SceneObject("Brain", duel.Bot.Object).Add<AIController>();
        brain.Possess(duel.Bot);
    }

    /// <summary>
    /// 14 degrees aside is inside the cone and 16 is outside. The player is 18 m away, so a range
    /// of 17 misses him.
    /// </summary>
    [Theory]
    [InlineData(0, 50, "Player", true), InlineData(14, 50, "Player", true)]
    [InlineData(16, 50, "Player", false), InlineData(0, 17, "Player", false), InlineData(0, 50, GameTags.Target, false)]
    public void It_notices_an_enemy_within_its_cone_and_range(float aside, float range, string tag, bool noticed)
    {
        (brain.SightRange, duel.Match.Me.Object.Tag) = (range, tag);
        // Any turn under way is ended first, so that it does not undo the angle set next.
        duel.Bot.StopRotate();
        duel.Bot.Object.Euler = new(0, 180 + aside, 0);
        brain.SpawnCompleted();
        duel.Match.Play(1.2f);
        Assert.Equal(noticed, brain.GetTargetEnemy() == duel.Match.Me);
    }

    [Fact]
    public void Without_a_target_it_answers_an_attack_from_beyond_its_sight_and_a_boss_wakes_up()
    {
        (brain.SightRange, brain.Pause, duel.Bot.Object.Tag) = (5, true, GameTags.Boss);
        // The sight of 5 m falls short of the 18, so the target can come only from the attack
        // itself, and no frame is played before the asserts.
        brain.OnCharacterAttacked(duel.Match.Me, null);
        Assert.Same(duel.Match.Me, brain.targetEnemy);
        Assert.False(brain.Pause);
    }

    [Fact]
    public void A_flash_takes_its_target_for_a_while()
    {
        brain.OnNotifyEnemyChanged(duel.Match.Me);
        brain.AIPauseDurationTime(2, targetLost: true);
        brain.SpawnCompleted();
        // Just short of the 2 s pause, he must still have no target.
        duel.Match.Play(1.9f);
        Assert.Null(brain.targetEnemy);
        duel.Match.Until(() => brain.targetEnemy != null, 5);
    }

    [Fact]
    public void A_spawn_route_gives_five_points_at_most()
    {
        brain.spawnMovingRoute = new SceneObject().Add<AIWayPointGroup>();
        // The null uses up one of the five places, so 1, 3, 4 and 5 remain and the sixth entry is
        // cut off.
        brain.spawnMovingRoute.WayPointTransforms = [Place(1), null, Place(3), Place(4), Place(5), Place(6)];
        Assert.Equal([1, 3, 4, 5], brain.MakeSpawnPathTo()!.ConvertAll(point => point.X));

        static SceneObject Place(float x) => new() { Position = Vector3.UnitX * x };
    }

    public void Dispose() => duel.Dispose();
}
