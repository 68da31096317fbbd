using System.Linq;
using System.Numerics;

namespace Game.Tests;

/// Whoever runs to a bomb site, to plant or to defuse, stops behind its cover, as his enemies come from their end of the map.
public sealed class BombSideTests
{
    sealed class Round : ServedMatch
    {
        public LocalMatch Match => match;
        public Round(string level) : base(new LocalMatch(level, plan: new() { Mode = eGameMode.Normal_Team_Demolition_Mode, Bots = 5 })) => Begin();
    }

    public static TheoryData<string> TeamLevels => [.. PvpLevels.All().Where(map => map.Teams).Select(map => map.Level)];

    [Theory, MemberData(nameof(TeamLevels))]
    public void At_every_site_either_team_has_the_cover_between_itself_and_its_enemies_and_the_bomb_in_reach(string level)
    {
        using var round = new Round(level);
        var match = round.Match;
        match.Until(() => match.Soldiers.All(soldier => soldier.bFirstMoveArrived));
        match.PauseBots();
        match.Until(() => !match.Soldiers.Any(soldier => soldier.IsMoving()));
        var wrong = new List<string>();
        var home = Scene.All<WayPoint>().First(point => point.TeamID == 0);
        foreach (var bomb in match.Battle.currentLevelInfo!.demolitionBombList)
            foreach (var team in match.Soldiers.GroupBy(soldier => soldier.TeamID))
            {
                var site = Scene.All<WayPoint>().MinBy(point => Vector3.Distance(point.position, bomb.Object.Position))!;
                var (first, second) = (team.First(), team.Last());
                foreach (var from in site.LinkWayPoints().Where(from => from.IsOpenTo(team.Key)))
                {
                    string run = $"{LevelPlan.NameOf(from)} to {bomb.Object.Name}, team {team.Key}";
                    Run(first, from);
                    if (!IsCovered(first)) wrong.Add($"{run}: stands in the open at {first.position}.");
                    Run(second, from);
                    if (Vector3.Distance(first.position, second.position) < .7f) wrong.Add($"{run}: two stand in each other.");
                    foreach (var soldier in (CharacterHuman[])[first, second])
                    {
                        if (!CharacterHuman.Reaches(soldier.position, bomb)) wrong.Add($"{run}: the bomb is out of reach from {soldier.position}.");
                        soldier.WarpToWaypoint(home);
                    }
                }

                void Run(CharacterHuman soldier, WayPoint from)
                {
                    soldier.WarpToWaypoint(from);
                    match.Frames(2);
                    soldier.MoveTo(site);
                    match.Until(() => !soldier.IsMoving());
                    match.Play(.2f);
                }
            }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
        Assert.Empty(match.Problems);

        static bool IsCovered(CharacterHuman soldier)
        {
            const float Shoulder = .25f, Reach = 1.5f;
            var toEnemies = Vector3.UnitZ * (soldier.TeamID == 0 ? 1 : -1);
            return ((float[])[-Shoulder, Shoulder]).All(aside => Physics.Ray(
                soldier.position + new Vector3(aside, CharacterHuman.DuckedHead, 0), toEnemies, out _, Reach, GameRayCheckLayer.GroundLayerMask));
        }
    }
}
