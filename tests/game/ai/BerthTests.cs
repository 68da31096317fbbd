/*
 * Checks in played matches that two soldiers do not end up in one another at a cover. FreeBerth is
 * asked about a point before and after somebody is put .3 m from it, and a player is walked to
 * covers at which a mate sits. Each test first lets the soldiers arrive and then pauses the bots,
 * so that later positions come from the test's own warps and moves.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

public sealed class BerthTests
{
    [Fact]
    public void Nobody_stops_in_a_mate_who_has_stopped_beside_a_point_without_taking_it()
    {
        using var match = new LocalMatch();
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        match.PauseBots();
        var mates = match.Bots.Where(match.Me.IsSameTeam).ToList();
        match.Until(() => mates.All(mate => !mate.IsMoving()));
        // Nobody within 3 m, so the first answer is for an empty point; the second differs only by
        // the warp between them.
        var goal = mates[0].waypointCurrent!.LinkWayPoints().First(point =>
            match.Soldiers.All(soldier => Vector3.Distance(soldier.position, point.position) > 3));
        Assert.Equal(default, goal.FreeBerth(mates[0], default));
        mates[1].WarpPosition(goal.position + Vector3.UnitX * .3f);
        Assert.NotEqual(default, goal.FreeBerth(mates[0], default));
    }

    [Theory, InlineData(LocalMatch.Warehouse), InlineData("3vs3_whitenight")]
    public void The_middle_of_a_cover_is_the_players_and_a_mate_of_the_computers_who_sits_there_makes_room_behind_it(string level)
    {
        const float HalfBody = .2f, ShoulderToShoulder = .7f;
        using var match = new LocalMatch(level);
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        match.PauseBots();
        var (me, mate) = (match.Me, match.Bots.First(match.Me.IsSameTeam));
        int tried = 0;
        // The list is made before the loop, because the warps below would change the distances
        // this query compares.
        foreach (var cover in Scene.All<MultyCoverPoint>().Where(point => !point.IsCorner && point.IsOpenTo(me.TeamID)
            && match.Soldiers.All(soldier => Vector3.Distance(soldier.position, point.position) > 4)).Take(6).ToList())
        {
            mate.WarpToWaypoint(cover);
            me.WarpToWaypoint(cover.LinkWayPoints().First(next => next.IsOpenTo(me.TeamID)));
            me.MoveTo(cover);
            match.Until(() => !me.IsMoving(), 8);
            match.Play(.5f);
            // Covers where he does not end on the near side say nothing here; the count at the end
            // demands three that do.
            if (me.HidingSide != CoverSide.Near) continue;
            tried++;
            Assert.True(Vector3.Distance(me.position, cover.position) < .3f, $"{LevelPlan.NameOf(cover)}: {Vector3.Distance(me.position, cover.position):0.0} m from its middle");
            // Aside is added to the position, so room made by either of them counts.
            var figure = mate.position + mate.Aside;
            Assert.True(Vector3.Distance(me.position, figure) > ShoulderToShoulder, $"{LevelPlan.NameOf(cover)}: {Vector3.Distance(me.position, figure):0.0} m apart");
            // Both shoulders are tried, .2 m to either side: a figure half behind the cover fails.
            foreach (float aside in (float[])[-HalfBody, HalfBody])
                Assert.True(WayPoint.IsCovered(figure + cover.right * aside, cover.forward), $"{LevelPlan.NameOf(cover)}: the mate sits in the open");
        }
        Assert.True(tried > 2);
    }

    [Fact]
    public void Where_all_are_enemies_a_bot_does_not_stop_in_the_player_either()
    {
        using var match = new LocalMatch(LocalMatch.Desert);
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        match.PauseBots();
        var bot = match.Bots[0];
        // The player's own place is compared below, so he has to stand still as well.
        match.Until(() => !match.Me.IsMoving() && !bot.IsMoving());
        var goal = bot.waypointCurrent!.LinkWayPoints().First(point =>
            match.Soldiers.All(soldier => Vector3.Distance(soldier.position, point.position) > 3));
        Assert.Equal(default, goal.FreeBerth(bot, default));
        match.Me.WarpPosition(goal.position + Vector3.UnitX * .3f);
        Assert.NotEqual(default, goal.FreeBerth(bot, default));
    }
}
