/*
 * Builds a line of waypoints 5 apart, each leading to the next, and checks that a mate who plants
 * isn't called off by the player coming closer. PutMe moves the player along that line without a
 * run, while the mate works at its beginning.
 */
using System.Linq;

namespace Game.Tests;

/// Who of a side plants the bomb: the computer's soldier stands at it, and the player is some runs away.
public sealed class BombTurnTests : ServedMatch
{
    const int Runs = 9;

    public BombTurnTests() : base(eGameMode.Normal_Team_Demolition_Mode, $"""
        <Object>
          <LevelPlan />
          <PlanPart />
          {string.Concat(Enumerable.Range(0, Runs + 1).Select(i => $"""<Object name="P{i}" use="Plan/Low" at="{i * 5} 0 0" to="{(i < Runs ? $"P{i + 1}" : "")}" />"""))}
        </Object>
        """) => Begin();

    WayPoint Point(int runs) => Scene.All<WayPoint>().Single(point => point.Object.Name == $"P{runs}");

    /// <summary>
    /// Clears waypointTo along with the move, so no unfinished run carries him off.
    /// </summary>
    void PutMe(int runs)
    {
        (Me.waypointCurrent, Me.waypointTo) = (Point(runs), null);
        Me.Object.Position = Point(runs).position;
    }

    [Fact]
    public void A_soldier_who_has_begun_to_plant_stays_at_it_while_a_player_comes_nearer()
    {
        PutMe(8);
        match.Hold(Key.MouseLeft, .5f);
        Assert.True(Me.HasJoinedIn);
        (Mate.waypointCurrent, Mate.Object.Position) = (Point(0), Point(0).position);
        LocalMatch.LeaveToComputer(Mate, sight: 5);       // no enemy keeps him from it
        match.Until(() => Mate.WorksBomb);
        float begun = Clock.Now;
        match.Until(() =>
        {
            // Comes nearer each second, from 8 runs away to 7 and then 6.
            PutMe(Clock.Now < begun + 1 ? 8 : Clock.Now < begun + 2 ? 7 : 6);
            return !Mate.WorksBomb;
        });
        // The work takes its full 4 seconds, within .2: the player's approach doesn't cut it
        // short.
        Assert.Equal(4, Clock.Now - begun, .2f);
    }
}
