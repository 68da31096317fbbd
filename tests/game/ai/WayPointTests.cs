/*
 * Tests how a cover point chooses a neighbour for a direction key, given the view, the team and
 * whether the neighbour is usable, and how the lines to the neighbours are coloured, shown and
 * cleared. The constructor links one centre point to four others. xUnit creates a new instance for
 * each test, so changes to links and teams do not carry over. One test covers the place that an
 * AIWayPointGroup offers.
 */
using System.Numerics;
using static Game.EWayPointLinkDir;

namespace Game.Tests;

/// A point with a neighbour 6 m away on each side.
public sealed class WayPointTests : IDisposable
{
    readonly Session session = new();
    readonly MultyCoverPoint here, ahead, left, right, behind;

    public WayPointTests()
    {
        (here, ahead, left, right, behind) = (Point(0, 0), Point(0, 6), Point(-6, 0), Point(6, 0), Point(0, -6));
        (here.LinkForward, here.LinkLeft, here.LinkRight, here.LinkBackWard) = ([ahead], left, right, behind);
    }

    static MultyCoverPoint Point(float x, float z)
    {
        var place = new SceneObject { Position = new(x, 0, z) };
        place.Add<Ribbon>().Enabled = false;
        return place.Add<MultyCoverPoint>();
    }

    static Vector3 Heading(float yaw) => new Rotator(0, yaw, 0).forward;

    [Theory]
    [InlineData(20, Forward), InlineData(-80, Left), InlineData(100, Right), InlineData(170, BackWard)]
    public void Each_key_leads_the_way_it_points_from_the_view_and_its_line_has_its_colour(float yaw, EWayPointLinkDir faced)
    {
        Assert.Equal(faced, here.GetBaseWayPoint(Heading(yaw), here.forward));
        here.SetColorIndigatorToLink(faced);
        foreach (var key in (EWayPointLinkDir[])[Forward, Left, Right, BackWard])
        {
            var goal = here.GetWayPointIndigatorMode((int)key, faced, -1)!;
            // The view at 20 degrees is 20 off its nearest axis and the other three are 10 off, so
            // 21 admits the right neighbour and rules out the next, at least 70 off.
            Assert.InRange(Vectors.Angle(goal.position, WayPoint.Axis(key, Heading(yaw))), 0, 21);
            Assert.Equal(WayPoint.SlotColor(key), goal.indigatorLinRender!.Material!.Color);
        }
    }

    [Fact]
    public void Closed_points_and_those_of_the_other_team_are_neither_offered_nor_shown()
    {
        (left.TeamID, right.Usable) = (1, false);
        Assert.Null(here.GetWayPointIndigatorMode((int)Left, Forward, 0));
        Assert.Same(left, here.GetWayPointIndigatorMode((int)Left, Forward, 1));
        // The last argument decides whether Usable counts: with true the closed point is withheld,
        // with false it is handed out.
        Assert.Null(here.GetWayPoint((int)Right, default, false, true));
        Assert.Same(right, here.GetWayPoint((int)Right, default, false, false));
        Assert.Null(here.GetWayPointIndigatorMode(0, None, -1));
        Assert.Null(here.GetWayPoint(4, default, false, false));

        // Drawn for team 0, the line to the left point stays off, because that point belongs to
        // team 1.
        here.CallDrawIndigatorOnOffToLink(true, 0);
        Assert.Equal((true, false), (ahead.indigatorLinRender!.Enabled, left.indigatorLinRender!.Enabled));
    }

    [Fact]
    public void Of_several_forward_links_the_view_chooses()
    {
        // This point lies at 45 degrees and `ahead` at 0, so the choice tips at 22.5: a view at 15
        // takes `ahead`, one at 30 takes this one. The null entry is passed over.
        var slanting = Point(5, 5);
        here.LinkForward = [null, ahead, slanting];
        Assert.Same(ahead, here.GetWayPoint(0, Heading(15), false, true));
        Assert.Same(slanting, here.GetWayPoint(0, Heading(30), false, true));
        Assert.Equal([ahead, slanting, left, right, behind], here.LinkWayPoints());
    }

    [Fact]
    public void A_line_runs_from_its_point_to_the_soldiers_feet_until_he_sets_off()
    {
        for (int i = 0; i < 3; i++) Loop.Step();
        here.CallDrawIndigatorOnOffToLink(true, -1);
        var line = right.indigatorLinRender!;
        Assert.Equal(new(6, .05f, 0), line.Points[0]);
        // The line ends just short of the centre, between .1 and .5 m from it, on the side it
        // comes from.
        Assert.InRange(line.Points[^1].X, .1f, .5f);
        ActorEventListener.OnActorEvent(EActorEvent.IndigatorClear);
        Assert.False(line.Enabled);
    }

    /// <summary>
    /// The turn sets in somewhere above 100 degrees and by 111 at the latest, to either side alike.
    /// </summary>
    [Theory, InlineData(100, false), InlineData(111, true), InlineData(-111, true)]
    public void A_look_far_behind_turns_the_soldier_round(float yaw, bool turns) =>
        Assert.Equal(turns, here.CheckInverse(Heading(yaw), here.forward));

    [Fact]
    public void A_group_offers_places_that_are_worth_a_move()
    {
        var group = new SceneObject { Position = new(9, 0, 9) }.Add<AIWayPointGroup>();
        group.WayPointTransforms = [here.Object, null, ahead.Object];
        // The asker's own point and the null drop out, which leaves one candidate and makes the
        // random choice predictable.
        Assert.Equal(ahead.position, group.getRandomPosition(here));
        // With no other point left the group answers its own position, but a group with a single
        // entry answers that entry, even to the one who stands there.
        group.WayPointTransforms = [here.Object, null];
        Assert.Equal(group.position, group.getRandomPosition(here));
        group.WayPointTransforms = [here.Object];
        Assert.Equal(here.position, group.getRandomPosition(here));
    }

    public void Dispose() => session.Dispose();
}
