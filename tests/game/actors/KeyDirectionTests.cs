/*
 * Checks which way point each of the four movement keys leads to. Both tests put my character at
 * covers of a LocalMatch with paused bots, let a few frames pass, and ask for the way point in
 * each slot. The first turns him round in steps and compares slots with directions; the second
 * puts an enemy on a linked point and looks at the key he is told to press instead.
 */
using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Where W, A, D and S lead, from every cover and whichever way the player looks.
public sealed class KeyDirectionTests
{
    [Theory, MemberData(nameof(PvpLevels.Names), MemberType = typeof(PvpLevels))]
    public void No_key_leads_against_its_direction_and_one_of_them_takes_every_way(string level)
    {
        // More than 90 degrees off would mean walking against the key.
        const float Against = 90, AStep = 20;       // degrees
        using var match = new LocalMatch(level, 1, new() { Bots = 1, Seconds = 1800 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        // Far outside the level, so that the bot has no part in how the keys are dealt out.
        match.Bots[0].WarpPosition(new(200, 0, 200));
        var (me, wrong) = (match.Me, new List<string>());
        int team = me.pvp_CheckTeamID_UseWaypoint;
        foreach (var point in Scene.All<MultyCoverPoint>().Where(point => point.IsOpenTo(team)).ToList())
        {
            me.WarpToWaypoint(point);
            match.Frames(2);
            for (float turned = 0; turned < 360; turned += AStep)
            {
                me.RotateAxis(0, AStep);
                // Deals the links out to the slots for the new view. It must follow the turn and
                // precede the reading, or the slots would belong to the direction before.
                me.InverseWayPointRoutine(me.GetViewDirection());
                var ways = Enumerable.Range(0, 4).Select(me.WayPointInSlot).ToArray();
                for (int key = 0; key < 4; key++)
                    if (ways[key] is WayPoint goal && goal != null && Off(goal, key) is > Against and var off)
                        wrong.Add($"{LevelPlan.NameOf(point)}: {(EWayPointLinkDir)key} leads to {LevelPlan.NameOf(goal)}, {off:0} degrees off");
                // The other half of the rule: a link that is open to his team but in no slot could
                // not be reached by key.
                wrong.AddRange(Links(point).Where(link => !ways.Contains(link)).Select(link => $"{LevelPlan.NameOf(point)}: no key leads to {LevelPlan.NameOf(link)}"));
            }
        }
        // The same fault turns up at several of the 18 angles and is listed once.
        Assert.True(wrong.Count == 0, string.Join('\n', wrong.Distinct()));

        IEnumerable<WayPoint> Links(WayPoint point) => Enumerable.Range(0, 4).Select(way => point.Link((EWayPointLinkDir)way))
            .Where(link => link != null && link.IsOpenTo(team)).Select(link => link!);

        // Both directions are laid flat, so that neither a slope nor a look up or down adds to the
        // angle.
        float Off(WayPoint goal, int key) =>
            Vectors.Angle((goal.position - me.position) with { Y = 0 }, WayPoint.Axis((EWayPointLinkDir)key, me.GetViewDirection() with { Y = 0 }));
    }

    [Fact]
    public void Who_presses_a_key_in_vain_is_not_told_to_run_into_who_sees_him()
    {
        using var match = new LocalMatch(LocalMatch.Warehouse, 1, new() { Bots = 1, Seconds = 1800 });
        match.Until(() => match.Me.bFirstMoveArrived);
        match.PauseBots();
        var (me, enemy, told) = (match.Me, match.Bots[0], 0);
        foreach (var point in Scene.All<MultyCoverPoint>().Where(point => point.IsOpenTo(me.pvp_CheckTeamID_UseWaypoint)).ToList())
            foreach (var link in point.LinkWayPoints())
            {
                me.WarpToWaypoint(point);
                enemy.WarpPosition(link.position);
                match.Frames(2);
                // Only an enemy who would see him standing makes the link a bad one to advise.
                if (!enemy.WouldSee(me.position, CharacterHuman.StandingEye)) continue;
                for (int key = 0; key < 4; key++)
                {
                    // Null means that no other key is suggested, which is allowed.
                    if (me.KeyInsteadOf(key, me.SlotTo(link)) is not { } other) continue;
                    told++;
                    Assert.NotSame(link, me.WayPointInSlot(other));
                }
            }
        // Keeps the test from passing because no advice was given at all.
        Assert.True(told > 20);
    }
}
