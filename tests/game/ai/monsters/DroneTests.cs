/*
 * Plays drones, hunters and darts in simulated matches and checks how they choose a target, where
 * they burst and what they release afterwards. The drone from the shop is launched through the
 * player's skillManager in a SkillYard; hunters and darts are spawned or summoned in an Arena. The
 * AI state is read through BrainOf or by searching the Scene. Every test disposes its own yard or
 * arena, and lets time pass with Match.Play or Match.Until before it judges a flight.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class DroneTests
{
    static SummonDroneAIController BrainOf(GameCharacter drone) => (SummonDroneAIController)drone.Controller!;

    [Fact]
    public void The_drone_of_the_shop_finds_my_enemy_and_bursts_there_once()
    {
        using var yard = new SkillYard(item: 200007);
        float full = yard.Enemy.fHealth_s;
        Assert.True(yard.Me.skillManager.CheckAndStartSkill("Drone", false, null));
        yard.Match.Until(() => yard.Enemy.fHealth_s < full, 4);
        // One more second gives a second burst time to land. The loss is measured over the whole
        // time, so two bursts would add up in it.
        yard.Match.Play(1);
        Assert.InRange(full - yard.Enemy.fHealth_s, 300, 600);
        Assert.Equal(yard.Me.Status!.MaxHealth, yard.Me.fHealth_s);
        Assert.False(yard.Enemy.bTargetedSummon);
        Assert.Empty(Scene.All<SummonDroneAIController>());
        Assert.Empty(yard.Match.Problems);
    }

    [Fact]
    public void A_drone_that_bursts_beside_a_head_has_made_no_headshot_and_the_news_show_the_drone()
    {
        using var yard = new SkillYard(item: 200007);
        // A burst takes at least 300, as the test above demands, so a health of 100 makes the
        // first one deadly.
        yard.Enemy.fHealth_s = 100;
        yard.Enemy.Object.Position -= Vector3.UnitY * .7f;      // his head is where the drone flies
        Assert.True(yard.Me.skillManager.CheckAndStartSkill("Drone", false, null));
        yard.Match.Until(yard.Enemy.IsDead, 6);
        yard.Match.Play(.2f);
        var news = Scene.First<UIWnd_KillInfo>()!.uiKillInfo[0];
        Assert.Equal((true, false), (news.mainGO.Active, news.headshot.Object.Active));
        Assert.Equal("Goods/Drone", SpriteAtlas.Find(news.weaponType.Atlas, news.weaponType.SpriteName)!.Name);
    }

    [Fact]
    public void With_everybody_for_himself_my_rocket_and_my_drone_are_on_my_side_only()
    {
        using var yard = new SkillYard("AK02301", item: 200007);
        Assert.True(yard.Me.skillManager.CheckAndStartSkill("Drone", false, null));
        yard.Match.Until(() => Scene.First<SummonDroneAIController>() != null, 4);
        yard.Me.currentWeapon!.Fire();
        // The rocket is looked up directly after the shot, with no time played between, while the
        // drone had to be waited for first.
        var (rocket, drone) = (Scene.First<Projectile>()!, Scene.First<SummonDroneAIController>()!.controlledCharacter!);
        Assert.Equal((true, true, false), (rocket.IsMyPlayerTeam(), rocket.IsSameTeam(drone), rocket.IsSameTeam(yard.Enemy)));
        Assert.NotEqual(yard.Me.uNetId, rocket.uNetId);
    }

    [Fact]
    public void Hunters_share_out_the_enemies_that_they_can_reach_and_one_that_is_shot_down_lets_go()
    {
        // The box is 5 high around y = 2.5, so its top lies at y = 5, where the third raider
        // stands. He is the nearest to the hunters, yet none may choose him.
        using var arena = new Arena("""
            <Object name="Tower" layer="LevelObject" at="-6 2.5 6"><BoxCollider size="3 5 3" /></Object>
            """);
        var (near, far) = (arena.SpawnIdle(Monster.Raider, new(0, 0, 25)), arena.SpawnIdle(Monster.Raider, new(9, 0, 30)));
        arena.SpawnIdle(Monster.Raider, new(-6, 5, 6));
        var hunters = Enumerable.Range(0, 3).Select(i => arena.Spawn(Monster.Hunter, new(i, 0, 1), ETeam.Red)).ToList();
        arena.Match.Play(.6f);
        Assert.Equal([near, far, null], hunters.Select(hunter => BrainOf(hunter).targetActor));
        // With two reachable raiders for three hunters, the last gets no targetActor but still
        // heads for the far one.
        Assert.Equal(far.position, hunters[2].movetoPoint);

        arena.Hit(hunters[0], 1000);
        Assert.Equal((false, true), (near.bTargetedSummon, far.bTargetedSummon));
    }

    [Fact]
    public void A_hunter_follows_its_prey_and_bursts_where_it_is_when_its_time_is_up()
    {
        using var arena = new Arena();
        var prey = arena.SpawnIdle(Monster.Raider, new(0, 0, 30));
        var hunter = arena.Spawn(Monster.Hunter, new(0, 0, 1), ETeam.Red);
        // The hunter spends .6 of these 2 seconds on the first prey, which leaves about 1.4 to
        // turn after the warp. It therefore dies on the way to x = -30, between -15 and -5.
        BrainOf(hunter).limitLifeTime = 2;
        arena.Match.Play(.6f);
        prey.Warp(new(-30, 0, 0));
        arena.Match.Until(hunter.IsDead, 2);
        Assert.InRange(hunter.position.X, -15, -5);
    }

    [Fact]
    public void The_darts_that_the_walker_summons_dive_on_me()
    {
        using var arena = new Arena();
        arena.SpawnIdle(Monster.Anvil, new(0, 0, 15)).skillManager.CheckAndStartSkill("Darts", true, null);
        arena.Match.Until(() => arena.Hurt > 200 && Scene.First<SummonDroneAIController>() == null, 9);
    }

    [Fact]
    public void A_dart_takes_the_enemy_in_its_masters_line_of_fire_and_without_one_flies_straight_on()
    {
        using var arena = new Arena();
        var dart = arena.Spawn(Monster.Dart, new(0, 2, 1), ETeam.Red);
        dart.skillManager.AllSkillEnable(false);
        BrainOf(dart).summonCalledCharacter = arena.Me;
        Assert.Equal(dart.position + dart.forward * 20, BrainOf(dart).MakeDestination(""));
        // Seen from the origin, this raider is nearer but 45 degrees off the z axis; the next is
        // only about 2 degrees off and must win.
        arena.SpawnIdle(Monster.Raider, new(5, 0, 5));
        var ahead = arena.SpawnIdle(Monster.Raider, new(1, 0, 25));
        BrainOf(dart).MakeDestination("");
        Assert.Same(ahead, BrainOf(dart).targetActor);
    }
}
