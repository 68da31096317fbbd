/*
 * Checks how monsters choose points and travel between them: the patrol styles, the entry by a
 * route, waiting, paths and moves made by skill. The arena is a field, and xUnit builds a new
 * instance of the class for each case, so every case starts with a fresh arena that Dispose
 * closes. Points are wrapped by Arena.Group and given to the brain as a way-point group or spawn
 * route, or passed straight to a method. Some tests then question the brain directly without
 * playing time, and others let the match run and watch the body's position.
 */
using System.Linq;
using System.Numerics;
using static Game.EReferenceMoveStateType;

namespace Game.Tests;

public sealed class MonsterMoveTests : IDisposable
{
    static readonly Vector3[] row = [new(-9, 0, 20), new(-3, 0, 20), new(3, 0, 20), new(9, 0, 20)];
    readonly Arena arena = new();

    public void Dispose() => arena.Dispose();

    /// <summary>
    /// The cast throws for a body with another kind of controller, such as the summoned drones,
    /// whose brain is a SummonDroneAIController.
    /// </summary>
    static GeneralBotAIController BrainOf(GameCharacter body) => (GeneralBotAIController)body.Controller!;

    /// <summary>
    /// Each character of the order stands for one request: a digit is the index in row of the point
    /// returned, a dash any other destination. A guard with four points goes 0123 and back 210
    /// without repeating the ends, a step move goes through once, and an ambush offers none of the
    /// points.
    /// </summary>
    [Theory]
    [InlineData(GuardMove, 4, "012321012")]
    [InlineData(GuardMove, 1, "00-------")]
    [InlineData(StepMove, 3, "012------")]
    [InlineData(OneMove, 1, "0--------")]
    [InlineData(Ambush, 4, "---------")]
    public void A_style_visits_the_points_in_its_order(EReferenceMoveStateType style, int points, string order)
    {
        var brain = BrainOf(arena.SpawnIdle(Monster.Raider, new(0, 0, 25)));
        (brain.currentReferenceMoveStateType, brain.currentWayPointGroup) = (style, Arena.Group(row[..points]));
        Assert.Equal(order, string.Concat(order.Select(_ => Next())));

        string Next()
        {
            // IndexOf compares exactly, so the brain must return the point itself and not one near
            // it. A move is reported as started only when a point was found.
            int index = Array.IndexOf(row, brain.MakeDestination(""));
            if (index >= 0) brain.SkillStateInfo(SkillStartInformation.MoveTo);
            return index >= 0 ? $"{index}" : "-";
        }
    }

    [Fact]
    public void Nobody_picks_a_point_where_another_stands_or_is_going_unless_all_are_taken()
    {
        var (chooser, walker) = (arena.SpawnIdle(Monster.Raider, row[0]), arena.SpawnIdle(Monster.Raider, row[1]));
        walker.Controller!.MoveTo(row[2]);
        // The walker has been told to go but has not moved yet. Its goal row[2] is avoided, while
        // row[1], which it is about to leave, is chosen, and not the chooser's own place. Twenty
        // rounds would expose a choice that varies.
        for (int i = 0; i < 20; i++) Assert.Equal(row[1], BrainOf(chooser).GetMoveTargetPosition(Arena.Group(row[..3])));
        // The only point in the group is the walker's goal, and it is still returned rather than
        // nothing.
        Assert.Equal(row[2], BrainOf(chooser).GetMoveTargetPosition(Arena.Group(row[2])));
    }

    [Theory]
    [InlineData(Monster.Raider, 0)]
    [InlineData(Monster.Crab, 0)]
    [InlineData(Monster.RifleDrone, 3)]
    public void A_monster_enters_by_all_points_of_its_route_and_only_then_fights(int monster, float height)
    {
        Vector3[] route = [new(-8, height, 26), new(0, height, 22), new(8, height, 26)];
        var body = arena.Spawn(monster, route[0]);
        BrainOf(body).spawnMovingRoute = Arena.Group(route);
        foreach (var point in route[1..]) arena.Match.Until(() => Vector3.Distance(body.position, point) < 1.1f, 8);
        // On reaching the last point the body must be alive and must not have hurt the player; its
        // attacks are awaited only after this.
        Assert.Equal((0f, false), (arena.Hurt, body.IsDead()));
        arena.Match.Until(() => arena.Hurt > 0, 25);
    }

    [Theory, InlineData(Monster.Raider, 0), InlineData(Monster.RifleDrone, 3), InlineData(Monster.Anvil, 0)]
    public void One_that_is_told_to_wait_stands_and_then_goes_on_from_there(int monster, float height)
    {
        Vector3[] route = [new(-12, height, 26), new(12, height, 26)];
        var body = arena.Spawn(monster, route[0]);
        BrainOf(body).spawnMovingRoute = Arena.Group(route);
        arena.Match.Until(() => Vector3.Distance(body.position, route[0]) > 3, 8);
        BrainOf(body).AIWait(1);
        // The second call must prevail over the first: a wait of only 1 second would let the body
        // move during the 1.9 seconds measured below.
        BrainOf(body).AIWait(2);
        arena.Match.Frames(2);
        var place = body.position;
        arena.Match.Play(1.9f);
        Assert.InRange(Vector3.Distance(place, body.position), 0, .1f);
        // Follows the body step by step for 4 seconds. No step may exceed .4, so a jump ahead to
        // make up for the lost time would fail.
        for (float left = 4; left > 0; left -= LocalMatch.Step, place = body.position)
        {
            arena.Match.Frames();
            Assert.InRange(Vector3.Distance(place, body.position), 0, .4f);
        }
        Assert.True(body.position.X > -6, $"{body.position}");
    }

    [Fact]
    public void A_drone_patrols_between_its_points_facing_me()
    {
        Vector3 left = new(-6, 3, 15), right = new(6, 4, 15);
        var drone = arena.Spawn(Monster.RifleDrone, new(0, 3, 20));
        (BrainOf(drone).currentReferenceMoveStateType, BrainOf(drone).currentWayPointGroup) = (GuardMove, Arena.Group(left, right));
        foreach (var point in (Vector3[])[left, right, left]) arena.Match.Until(() => Vector3.Distance(drone.position, point) < .2f, 30);
        // The height is removed from the direction, because the drone flies above the player and
        // only its heading counts.
        Assert.True(Vectors.Angle(drone.forward, (arena.Me.position - drone.position) with { Y = 0 }) < 5);
    }

    [Fact]
    public void The_walkers_escort_patrols_leaves_when_it_is_nearly_done_for_and_takes_its_points_along()
    {
        var boss = arena.SpawnIdle(Monster.Anvil, new(0, 0, 20));
        boss.skillManager.CheckAndStartSkill("Wingmen", true, null);
        arena.Match.Play(.2f);
        // The bodies are collected before they leave, because their brains can no longer be found
        // in the scene afterwards.
        var escort = Scene.All<SummonDroneAIController>().Select(brain => brain.controlledCharacter!).ToList();
        Assert.Equal(2, escort.Count);
        foreach (var drone in escort)
        {
            // The hit leaves each drone exactly 10 health, whatever it had before.
            arena.Hit(drone, drone.fHealth_s - 10);
            drone.skillManager.GetSkill("Leave")!.ResetCoolTime();
        }
        arena.Match.Until(() => escort.TrueForAll(drone => drone == null), 15);
        arena.Match.Frames(3);
        Assert.Empty(Scene.All<AIWayPointGroup>());
    }

    [Fact]
    public void A_one_way_path_is_the_first_five_points_of_the_group()
    {
        var brain = BrainOf(arena.SpawnIdle(Monster.RifleDrone, new(0, 3, 25)));
        Vector3[] points = [.. Enumerable.Range(0, 7).Select(i => new Vector3(i, 3, 20))];
        (brain.makePathOneWay, brain.currentWayPointGroup) = (true, Arena.Group(points));
        // The goal passed in, row[0], is not among the five points returned: the path comes from
        // the group alone.
        Assert.Equal(points[..5], brain.MakePathTo(row[0]));
    }

    [Theory, InlineData(Monster.Raider), InlineData(Monster.Brute), InlineData(Monster.Sharpshooter), InlineData(Monster.Anvil)]
    public void A_walker_goes_to_his_point_by_his_skill(int monster)
    {
        var body = arena.SpawnIdle(monster, new(0, 0, 25));
        (BrainOf(body).currentReferenceMoveStateType, BrainOf(body).currentWayPointGroup) = (OneMove, Arena.Group(row[2]));
        Assert.True(body.skillManager.CheckAndStartSkill("Move", true, null));
        arena.Match.Until(() => Vector3.Distance(body.position, row[2]) < .5f && !body.skillManager.IsInSkillState, 8);
    }

    /// Drawn to his gun, that arm would go through a chest as broad as his.
    [Fact]
    public void The_giant_waits_with_one_fist_free_and_fires_with_both()
    {
        var giant = arena.SpawnIdle(Monster.Brute, new(0, 0, 25));
        arena.Match.Play(1);
        Assert.True(LeftHand().X < -.35f, $"{LeftHand()}");
        giant.Animator!.SetBool("Fire", true);
        arena.Match.Play(1);
        Assert.True(LeftHand().X > 0, $"{LeftHand()}");

        // Measured in the giant's own space, so his place and heading do not matter. The hand
        // rests at a negative X and must cross the middle of the body to fire.
        Vector3 LeftHand() => giant.Object.ToLocal(giant.Object.Descendant(Rig.Names[(int)Bone.HandL])!.Position);
    }

    [Fact]
    public void A_rest_holds_a_monster_for_its_time()
    {
        var skills = arena.SpawnIdle(Monster.Sentry, new(0, 0, 9)).skillManager;
        Assert.True(skills.CheckAndStartSkill("Rest", true, null));
        arena.Match.Frames();
        // One frame has already passed before the timing starts; the tolerance of .1 takes it up.
        Assert.Equal(skills.GetSkill("Rest")!.SkillDuration, arena.Match.Until(() => !skills.IsInSkillState), .1f);
    }
}
