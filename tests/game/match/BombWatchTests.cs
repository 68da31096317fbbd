/*
 * Checks how computer-led soldiers behave round a bomb site: guards who hold a post, change cover
 * or go for a defuser, and defenders who close in or flee. The constructor builds a row of way
 * points with three walls and starts the match. Most tests then call LetMateWatch, which arms the
 * bomb and hands the mate to the computer, warp soldiers to named points and wait for a movement.
 * Where a test has no assertion, the time limit of its last wait is the check.
 */
using System;
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Where the computer's attackers wait over their burning bomb: on a row of covers that leads to it, one of them aside and behind a wall.
/// Another wall hides the bomb, and a third one who stands beside the row.
public sealed class BombWatchTests : ServedMatch
{
    const int Runs = 9, Turning = 3;

    /// <summary>
    /// The points P0 to P9 stand five apart along x, so P9 is at 45. Screen cuts the row at x = 3,
    /// between P0 and P1. The second wall covers x from 4 to 10 at z = 4.5, and the third stands at
    /// x = 17 between Aside and the far end. The tests rely on these numbers.
    /// </summary>
    public BombWatchTests() : base(eGameMode.Normal_Team_Demolition_Mode, $"""
        <Object>
          <LevelPlan />
          <PlanPart />
          {string.Concat(Enumerable.Range(0, Runs + 1).Select(i => $"""<Object name="P{i}" use="Plan/Low" at="{i * 5} 0 0" to="{Next(i)}" />"""))}
          <Object name="Aside" use="Plan/Low" at="{Turning * 5} 0 -6" />
          <Object name="Screen" layer="LevelObject"><BoxCollider size="1 4 20" centre="3 2 0" /></Object>
          <Object layer="LevelObject"><BoxCollider size="6 4 .5" centre="7 2 4.5" /></Object>
          <Object layer="LevelObject"><BoxCollider size="1 4 4" centre="{Turning * 5 + 2} 2 -6" /></Object>
        </Object>
        """) => Begin();

    /// <summary>
    /// Names the points to which point i is linked, parted by a space: 2 gives "P3", 3 gives "P4
    /// Aside", and the last has no follower.
    /// </summary>
    static string Next(int i) => (i < Runs ? $"P{i + 1}" : "") + (i == Turning ? " Aside" : "");

    static WayPoint Point(string name) => Scene.All<WayPoint>().Single(point => point.Object.Name == name);

    void LetMateWatch()
    {
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        Enemies[0].WarpToWaypoint(Point($"P{Runs}"));
        Mate.WarpToWaypoint(Point($"P{Turning}"));
        // The bomb burns without anybody having planted it. Forty seconds outlast the longest wait
        // that follows this method, which is 15.
        match.Battle.currentLevelInfo!.demolitionBombList[0].InstallBomb(true);
        ((DemolitionMode)match.Mode).CountdownTime = 40;
        // Comes last, so that the computer makes its first choice with posts, bomb and clock in
        // place.
        LocalMatch.LeaveToComputer(Mate, sight: 5);
    }

    [Fact]
    public void A_guard_who_cannot_see_the_bomb_keeps_his_post()
    {
        LetMateWatch();
        for (float began = Clock.Now; Clock.Now < began + 9; match.Frames()) Assert.False(Mate.IsMoving());
    }

    [Fact]
    public void He_leaves_it_to_a_player_who_takes_cover_there()
    {
        LetMateWatch();
        match.Play(2);
        Assert.False(Mate.IsMoving());
        // He is put 1.5 from the mate, and the height is taken out of the direction to keep him on
        // the ground. More than 2 at the end therefore means that the mate has gone away.
        Me.WarpPosition(Mate.position + Vectors.Normalise(Me.GetViewDirection() with { Y = 0 }) * 1.5f);      // behind his back
        match.Until(() => Mate.IsMoving(), 4);
        match.Until(() => !Mate.IsMoving(), 4);
        Assert.True(Vector3.Distance(Mate.position, Me.position) > 2);
    }

    [Fact]
    public void One_guard_kneels_where_the_bomb_would_be_defused_and_loads_while_it_is_calm()
    {
        LetMateWatch();
        Me.WarpToWaypoint(Point("P6"));
        Mate.WarpToWaypoint(Point("P1"));
        Mate.currentWeapon!.iRemainAmmun = 3;
        match.Until(() => Mate.currentWeapon.iRemainAmmun > 3, 9);
        match.Until(() => !Mate.IsMoving() && Mate.waypointCurrent == Point("P0"), 9);
    }

    [Fact]
    public void A_guard_who_is_well_does_not_wait_for_a_hidden_enemy_on_his_way()
    {
        LetMateWatch();
        Me.WarpToWaypoint(Point("P6"));
        Mate.WarpToWaypoint(Point("P2"));
        ((MercenaryAIController)Mate.Controller!).SightRange = 20;
        // He stands 6.7 from P2, beyond the sight of 5 that LetMateWatch gives but well within the
        // 20 set here. So it is the wall that hides him, not the distance.
        Enemies[0].Object.Position = new(7, 0, 6);
        match.Until(() => Mate.waypointTo == Point("P0"), 9);
    }

    [Fact]
    public void A_guard_goes_for_whoever_defuses_the_bomb_though_a_mate_kneels_there_too()
    {
        LetMateWatch();
        Me.WarpToWaypoint(Point("P0"));
        Enemies[0].WarpToWaypoint(Point("P0"));
        Mate.WarpToWaypoint(Point("P1"));
        match.Until(() =>
        {
            Enemies[0].ProcessActionEventByNet(EActionState.Interaction);
            return Mate.waypointTo == Point("P0");
        }, 3);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void To_whoever_defuses_the_bomb_a_guard_runs_past_mates_who_kneel_on_his_way(bool isPlayer)
    {
        LetMateWatch();
        Me.WarpToWaypoint(Point("P2"));
        if (!isPlayer) LocalMatch.LeaveToComputer(Me, sight: 0);
        // Holds him at P2 whether he is a player's or the computer's soldier, so that he stays in
        // the way from P3 to the bomb.
        Me.Controller!.Pause = true;
        Enemies[0].WarpToWaypoint(Point("P0"));
        match.Until(() =>
        {
            Enemies[0].ProcessActionEventByNet(EActionState.Interaction);
            return Mate.waypointTo == Point("P0") || Mate.waypointTo == Point("P1");
        }, 4);
    }

    [Fact]
    public void A_defender_who_waits_in_vain_for_the_guard_of_the_bomb_to_show_himself_runs_up_to_him()
    {
        LetMateWatch();
        Me.WarpToWaypoint(Point("P0"));
        Mate.WarpToWaypoint(Point($"P{Runs}"));
        Enemies[0].WarpToWaypoint(Point("P2"));
        LocalMatch.LeaveToComputer(Enemies[0], sight: 5);
        match.Until(() => Enemies[0].waypointTo == Point("P0"), 9);
    }

    [Fact]
    public void A_defender_who_cannot_defuse_the_bomb_in_time_gets_out_of_its_reach()
    {
        LetMateWatch();
        Me.WarpToWaypoint(Point($"P{Runs}"));
        Enemies[0].WarpToWaypoint(Point("P2"));
        Enemies[1].WarpToWaypoint(Point("P8"));
        ((DemolitionMode)match.Mode).CountdownTime = 4.5f;
        LocalMatch.LeaveToComputer(Enemies[0], sight: 5);
        // P3 is one cover further from P0 than P2. The wait is as long as the countdown, so he has
        // to choose before the bomb goes off.
        match.Until(() => Enemies[0].waypointTo == Point("P3"), 4.5f);
    }

    [Fact]
    public void Who_has_stopped_to_shoot_and_finds_both_ends_of_his_run_taken_takes_another_cover()
    {
        const float Longest = 1.5f;     // seconds in the open
        LetMateWatch();
        Enemies[0].WarpToWaypoint(Point("P6"));
        Mate.MoveTo(Point("P4"));
        match.Until(() => Vector3.Distance(Mate.position, Point("P4").position) < 3);
        Mate.OnChangeActionState(ActionCommand.Fire);
        Me.WarpToWaypoint(Point("P3"));
        Enemies[1].WarpToWaypoint(Point("P4"));
        // The three stages must come in this order: he stands in the open, runs on within Longest,
        // and comes to rest in a cover.
        match.Until(() => Mate.bNotWayPoint && !Mate.IsMoving(), 1);
        match.Until(() => Mate.IsMoving(), Longest);
        match.Until(() => !Mate.bNotWayPoint && !Mate.IsMoving(), 5);
    }

    [Fact]
    public void Who_has_stopped_between_two_covers_to_shoot_at_a_defuser_does_not_stay_there()
    {
        const float Longest = 1.5f;     // seconds in the open
        Scene.Find("Screen")!.Active = false;
        LetMateWatch();
        Me.WarpToWaypoint(Point($"P{Runs}"));
        Enemies[0].WarpToWaypoint(Point("P0"));
        Enemies[0].fHealth_s = 100_000;
        Mate.MoveTo(Point("P4"));
        match.Until(() => Vector3.Distance(Mate.position, Point("P4").position) < 3);
        Mate.OnChangeActionState(ActionCommand.Fire);
        float ranAt = Clock.Now, stood = 0;
        for (float began = Clock.Now; Clock.Now < began + 3.5f; match.Frames())
        {
            Enemies[0].ProcessActionEventByNet(EActionState.Interaction);
            // ranAt moves along while he runs or is in cover and stays put while he halts in the
            // open. If he stops at 10.0 and runs on at 10.9, stood ends at .9.
            if (!Mate.bNotWayPoint || Mate.IsMoving()) ranAt = Clock.Now;
            stood = MathF.Max(stood, Clock.Now - ranAt);
        }
        // The lower bound proves that he did stop; one who ran straight on would otherwise pass
        // with 0.
        Assert.InRange(stood, .5f, Longest);
    }

    [Theory, InlineData(-1), InlineData(1)]
    public void Whoever_works_at_a_bomb_looks_past_it_on_that_side_from_which_enemies_come(int side)
    {
        var way = new Vector3(side, 0, 1) * 9;
        // The enemies' way lies 45 degrees to one side. To come under 32 he has to turn by more
        // than 13 degrees, and towards the proper side.
        float turn = WorkInView.TurnFor(default, Vector3.UnitZ, Vector3.UnitZ * 2, aside: .5f, walls: 0, [way]);
        Assert.True(Vectors.Angle(Vector3.Transform(Vector3.UnitZ, Rotations.About(Vector3.UnitY, turn)), way) < 32, $"{turn}");
    }

    [Fact]
    public void A_defender_leaves_his_post_for_a_player_who_has_killed_from_afar_and_stays_there()
    {
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        Me.WarpToWaypoint(Point($"P{Runs}"));
        Enemies[1].WarpToWaypoint(Point("P0"));
        Enemies[0].WarpToWaypoint(Point("P1"));
        match.Frames(2);
        Me.kill++;
        LocalMatch.LeaveToComputer(Enemies[0], sight: 5);
        match.Until(() => Enemies[0].waypointTo == Point("P5"), 20);
    }

    [Fact]
    public void A_defender_who_hears_a_planter_behind_a_wall_looks_round_more_often_but_not_in_each_frame()
    {
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        Me.WarpToWaypoint(Point("P0"));
        Enemies[0].WarpToWaypoint(Point($"P{Runs}"));
        LocalMatch.LeaveToComputer(Enemies[0], sight: 5);
        // The controller's own collection is held here, so the count works only while the
        // controller goes on using that same object.
        var (seen, mark, looks) = (((MercenaryAIController)Enemies[0].Controller!).enemyState, new EnemyStateInfo(), 0);
        Input.FeedKey(Key.E, true);
        match.Until(() => Me.WorksBomb, 2);
        match.Play(.5f);
        for (float began = Clock.Now; Clock.Now < began + 2; match.Frames())
            if (!seen.Contains(mark))       // each look takes it away
            {
                seen.Add(mark);
                looks++;
            }
        Assert.True(Me.WorksBomb);
        // The first pass counts one before any look, as the mark is not in there yet. So 5 to 12
        // stands for 4 to 11 looks in two seconds.
        Assert.InRange(looks, 5, 12);
    }

    [Fact]
    public void A_defender_comes_round_the_wall_to_whoever_plants_behind_it()
    {
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        Me.WarpToWaypoint(Point("P0"));
        Enemies[0].WarpToWaypoint(Point("P2"));
        match.Mode.Time.Start -= 20;        // nobody is on his way to his post
        LocalMatch.LeaveToComputer(Enemies[0], sight: 5);
        Input.FeedKey(Key.E, true);
        match.Until(() => Enemies[0].waypointTo == Point("P0"), 4);
        Assert.True(Me.WorksBomb);
    }

    [Fact]
    public void The_last_defender_does_not_hide_while_a_player_who_has_fallen_waits_for_the_end()
    {
        LetMateWatch();
        Me.WarpToWaypoint(Point("P8"));
        Mate.WarpToWaypoint(Point($"P{Runs}"));
        Enemies[0].WarpToWaypoint(Point("P4"));
        // Must come before the computer takes over, so that Enemies[0] is the last defender from
        // his first decision on.
        Enemies[1]._ProcessDead(null);
        LocalMatch.LeaveToComputer(Enemies[0], sight: 5);
        match.Until(() => Enemies[0].waypointTo == Point("P0"), 15);
    }

    [Fact]
    public void The_last_attacker_leaves_the_defenders_way()
    {
        LetMateWatch();
        Me._ProcessDead(null);
        match.Until(() => Mate.IsMoving(), 9);
        // The third wall hides Aside from P9, where a defender stands, and Aside lies off the row
        // that leads to the bomb.
        Assert.Equal("Aside", Mate.waypointTo!.Object.Name);
    }

    [Fact]
    public void The_last_attacker_stays_where_he_sees_the_bomb_though_the_defenders_come_that_way()
    {
        Scene.Find("Screen")!.Active = false;
        LetMateWatch();
        Me._ProcessDead(null);
        for (float began = Clock.Now; Clock.Now < began + 9; match.Frames()) Assert.False(Mate.IsMoving());
    }
}
