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
        var mate = match.Bots.First(match.Me.IsSameTeam);
        match.Until(() => !mate.IsMoving());
        var goal = match.Me.waypointCurrent!.LinkWayPoints().First(point =>
            match.Soldiers.All(soldier => Vector3.Distance(soldier.position, point.position) > 3));
        Assert.Equal(default, goal.FreeBerth(match.Me, default));
        mate.WarpPosition(goal.position + Vector3.UnitX * .3f);
        Assert.NotEqual(default, goal.FreeBerth(match.Me, default));
    }

    [Fact]
    public void Where_all_are_enemies_a_bot_does_not_stop_in_the_player_either()
    {
        using var match = new LocalMatch(LocalMatch.Desert);
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        match.PauseBots();
        var bot = match.Bots[0];
        match.Until(() => !match.Me.IsMoving() && !bot.IsMoving());
        var goal = bot.waypointCurrent!.LinkWayPoints().First(point =>
            match.Soldiers.All(soldier => Vector3.Distance(soldier.position, point.position) > 3));
        Assert.Equal(default, goal.FreeBerth(bot, default));
        match.Me.WarpPosition(goal.position + Vector3.UnitX * .3f);
        Assert.NotEqual(default, goal.FreeBerth(bot, default));
    }
}
