/*
 * Starts a level by its name in a Client and tries LevelRules on the scene that this leaves. The
 * theory runs over the levels that PvpLevels lists, two tests run a single check on one level
 * each, and the last feeds in a small faulty level to see that the rules do report. Each test gets
 * its own client, which Dispose ends.
 */
namespace Game.Tests;

/// Every level that a PvP map names can be played.
public sealed class LevelRulesTests : IDisposable
{
    readonly Client client = new();

    public static TheoryData<string, bool> Levels => [.. PvpLevels.All()];

    [Theory, MemberData(nameof(Levels))]
    public void A_level_keeps_the_rules(string level, bool teams)
    {
        client.Start(level);
        // Problems from loading come first, so that a failure shows a slip in the level beside the
        // rules that it broke.
        string[] broken = [.. client.Problems, .. LevelRules.Check(teams)];
        Assert.True(broken.Length == 0, $"{level}:\n{string.Join('\n', broken)}");
    }

    [Fact]
    public void In_the_first_map_of_a_new_player_nobody_starts_under_fire()
    {
        client.Start("ffa_shanghai");
        Assert.Empty(LevelRules.CheckHiddenStarts());
    }

    [Fact]
    public void No_faces_tear_each_other_in_the_act()
    {
        client.Start("etc_TrainingGround");
        var torn = LevelRules.CheckTornFaces();
        Assert.True(torn.Count == 0, string.Join('\n', torn));
    }

    [Fact]
    public void A_broken_rule_and_a_slip_of_the_pen_name_their_points()
    {
        // Faults on purpose: A links to a missing X, A and B lie 4 m apart, no wall stands before
        // A, and two boxes of different colours overlap with faces a millimetre apart.
        client.With("Levels/Yard.xml", """
            <Object name="Yard">
              <Object layer="Floor"><BoxCollider size="30 1 30" centre="0 -0.5 0" /></Object>
              <Object at="2 0 5">
                <Scenery />
                <Object><Model shape="Box" paint="Teal" /></Object>
                <Object at="0.5 0 0.001"><Model shape="Box" paint="Orange" /></Object>
              </Object>
              <Object name="All">
                <LevelPlan />
                <PlanPart />
                <Object name="A" use="Plan/Low" to="B X" />
                <Object name="B" use="Plan/Low" at="4 0 0" />
              </Object>
            </Object>
            """).Start("Yard");
        Assert.Contains("All/A: there is no point 'X'.", Assert.Single(client.Problems));
        client.Problems.Clear();
        var broken = LevelRules.Check(teams: false);
        // A alone names the link, yet B is reported too, so the link back was made as well.
        Assert.Contains("All/B: the link to All/A is 4.0 m; 5 to 10 m.", broken);
        Assert.Contains("All/A: its cover leaves a hiding soldier in the open.", broken);
        Assert.Contains(broken, rule => rule.StartsWith("Box and Box lie in one plane"));
    }

    public void Dispose() => client.Dispose();
}
