/*
 * Checks which start a TeamInfo hands to a returning soldier: by the danger of enemies, by places
 * used before, by linked way points and by kind of squad member. Each test puts soldiers at chosen
 * places in a depot match, asks the first team for a start and compares indices. The clock moves
 * only where a test needs a rest period to run out. The match is built anew for each test and
 * disposed after it, so no start remembers a use from another test.
 */
using System.Linq;

namespace Game.Tests;

/// Where the dead come back. The depot's starts of a team stand in a row, 15 m apart.
public sealed class TeamStartTests : IDisposable
{
    readonly LocalMatch match = Depot.Teams();

    TeamInfo Red => match.Battle.teamInfos[0];
    Player Me => match.Registry.MyPlayer!;

    public void Dispose() => match.Dispose();

    [Fact]
    public void Among_enemies_the_least_dangerous_start_is_taken_and_then_rests_for_ten_seconds()
    {
        match.PauseBots();
        // With the starts at x = 0, 15, 30, 45 and 60, the bots at 20 are 40 m from start 4 and 25
        // m from start 3. So 4 is taken first, then 3 while 4 rests, and 4 again when both have
        // been used.
        foreach (var bot in match.Bots) bot.Object.Position = new(20, 0, 0);
        Assert.Equal([4, 3, 4], Enumerable.Range(0, 3).Select(_ => (int)Red.GetPlayerStartIndex_FFA_Safezone(Me)));
        Clock.SetDate(Clock.Utc.AddSeconds(10.1));
        Assert.Equal(4, Red.GetPlayerStartIndex_FFA_Safezone(match.Registry.BattleRoom.Players[^1]));       // who has not been there yet
    }

    [Fact]
    public void Where_every_start_is_about_as_dangerous_nobody_comes_back_at_a_place_that_he_knows()
    {
        match.PauseBots();
        for (int i = 0; i < match.Bots.Length; i++) match.Bots[i].Object.Position = new(i % 2 == 0 ? 15 : 45, 0, 16);
        // The own soldier goes far off to the side, so that only the bots decide how dangerous a
        // start is.
        match.Me.Object.Position = new(0, 0, -60);
        List<int> chosen = [];
        // The clock runs eleven seconds after each choice, longer than the rest of ten. A start
        // that is left out is therefore left out because he knows it, not because it still rests.
        for (int i = 0; i < 4; i++, Clock.SetDate(Clock.Utc.AddSeconds(11))) chosen.Add(Red.GetPlayerStartIndex_FFA_Safezone(Me));
        Assert.Equal(chosen.Distinct(), chosen);
    }

    /// The second and the fourth are equally far from three enemies.
    [Fact]
    public void Where_all_are_enemies_one_comes_back_behind_a_wall()
    {
        // The wall spans x 40 to 50 at z = 3, between the start at 45 and the enemies at z = 16.
        // Start 1 has the same distances but no cover, so only the wall can make 3 win.
        using var walled = Depot.Teams("""<Object layer="LevelObject" at="45 1.5 3"><BoxCollider size="10 3 0.5" /></Object>""");
        walled.PauseBots();
        for (int i = 0; i < 3; i++) walled.Bots[i].Object.Position = new(i * 30, 0, 16);
        Assert.Equal(3, walled.Battle.teamInfos[0].GetPlayerStartIndex_FFA_Safezone(walled.Registry.MyPlayer!));
    }

    [Fact]
    public void A_team_avoids_only_its_own_and_never_takes_a_start_twice_in_a_row()
    {
        // The last bot stands right on start 3, yet 3 stays among the expected choices: an enemy
        // does not close a start here.
        match.Bots[^1].Object.Position = Red.GetPlayerStart(3)!.Object.Position;
        // The choice is random, so sixty draws make it all but certain that each allowed start
        // turns up.
        int[] chosen = [.. Enumerable.Range(0, 60).Select(_ => (int)Red.GetPlayerStartIndex_Team_Random(Me))];
        Assert.Equal([0, 2, 3, 4], chosen.Distinct().Order());      // a mate stands at 1
        Assert.DoesNotContain(chosen.Zip(chosen.Skip(1)), pair => pair.First == pair.Second);
    }

    /// From the first and the last a way leads on.
    [Fact]
    public void A_soldier_comes_back_where_a_way_leads_on_and_at_another_place_than_before()
    {
        // The point links to itself, which is enough for a way that leads on.
        var point = new SceneObject("Point").Add<WayPoint>();
        point.LinkForward = [point];
        Red.GetPlayerStart(0)!.waypointToMove = Red.GetPlayerStart(4)!.waypointToMove = point;
        int[] chosen = [.. Enumerable.Range(0, 6).Select(_ => Chosen())];
        // The first choice is free between 0 and 4, so both orders are right; after it the two
        // must alternate.
        Assert.Equal(chosen[0] == 0 ? [0, 4, 0, 4, 0, 4] : [4, 0, 4, 0, 4, 0], chosen);

        int Chosen()
        {
            Clock.SetDate(Clock.Utc.AddSeconds(6));
            return Red.GetPlayerStartIndex_Team_Random(Me);
        }
    }

    [Fact]
    public void Starts_for_a_kind_of_squad_member_are_taken_in_turn()
    {
        var starts = Red.playerStarts;
        (starts[1].SlotType, starts[3].SlotType) = (UserSlotType.Mercenary1, UserSlotType.Mercenary1);
        // The turn goes on after the start used last: from 0 it reaches 1, then 3, then wraps
        // round to 1.
        Red.lastUsedPlayerStart = 0;
        Assert.Equal([starts[1], starts[3], starts[1]], Enumerable.Range(0, 3).Select(_ => Red.GetPlayerStart(UserSlotType.Mercenary1)));
        Assert.Same(starts[0], Red.GetPlayerStart(UserSlotType.Friend));
        // Start 4 is nearer to x = 99, but 3 is the nearest of the wanted kind.
        Assert.Same(starts[3], Red.GetClosestPlayerStart(new(99, 0, 0), UserSlotType.Mercenary1));
        Assert.Same(starts[4], Red.GetClosestPlayerStart(new(99, 0, 0), UserSlotType.Friend));
    }
}
