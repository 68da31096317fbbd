namespace Game;

// One side of a battle: who belongs to it, whom it fights and what it has achieved.
public sealed partial class TeamInfo(int teamid)
{
    public const int TeamPlayerRed = 0, TeamPlayerBlue = 1, TeamMonster = 2;

    public int iTeamID = teamid;
    public int TeamScore;

    public readonly List<GameActor> actorPlayers = [], actorMonsters = [], actorBoss = [];
    public readonly List<GameActor> actorTeamMember = [];       // all but equipment
    public readonly List<GameActor> enemies = [];               // the characters of the other teams
    public readonly List<KillResult> killResult = [];           // by kind, in the order of the first kill

    // The players and the score stay.
    public void Clear()
    {
        actorTeamMember.Clear();
        actorMonsters.Clear();
        actorBoss.Clear();
        enemies.Clear();
        playerStarts.Clear();
        killResult.Clear();
        lastStarts.Clear();
        Array.Fill(recentResurrectIndex, -1);
        Array.Clear(recentResurrectTime);
    }

    public void WriteAttackTeamResult(int factoryIndex)
    {
        foreach (var result in killResult)
        {
            if (result.factoryIndex != factoryIndex) continue;
            result.killCount++;
            return;
        }
        killResult.Add(new() { factoryIndex = factoryIndex, killCount = 1 });
    }
}
