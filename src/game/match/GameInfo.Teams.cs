/*
 * Keeps the teams' member and enemy lists in step and answers questions about them. Joining or
 * leaving goes through OnTeamInfoChanged, which updates the enemies of the other teams, and the
 * counts read the monster team's lists.
 */
namespace Game;

public partial class GameInfo
{
    TeamInfo Monsters => teamInfos[TeamInfo.TeamMonster];

    /// <summary>
    /// The cast turns a negative id into a huge number, so one comparison rejects both ends: -1
    /// becomes 4294967295 and gives null.
    /// </summary>
    public TeamInfo? GetTeam(int teamID) => (uint)teamID < (uint)teamInfos.Length ? teamInfos[teamID] : null;

    // A character is the enemy of all other teams.
    public void OnTeamInfoChanged(bool bAdd, GameActor ac, TeamInfo teamofActor)
    {
        if (ac is not GameCharacter) return;
        foreach (var team in teamInfos)
        {
            if (team == teamofActor) continue;
            if (!bAdd) team.enemies.Remove(ac);
            else if (!team.enemies.Contains(ac)) team.enemies.Add(ac);
        }
    }

    /// <summary>
    /// An actor need not be in all these lists; removing one that is absent changes nothing.
    /// </summary>
    void Leave(TeamInfo team, GameActor actor)
    {
        team.actorTeamMember.Remove(actor);
        team.actorPlayers.Remove(actor);
        team.actorMonsters.Remove(actor);
        team.actorBoss.Remove(actor);
        OnTeamInfoChanged(false, actor, team);
    }

    /// <summary>
    /// A copy, so a caller can go through it while actors leave the team.
    /// </summary>
    public GameActor[] AllMonsters() => [.. Monsters.actorMonsters];
    public GameActor[] AllBoss() => [.. Monsters.actorBoss];

    // The first, who is the one that counts.
    public GameActor? Boss => Monsters.actorBoss is [var boss, ..] && boss != null ? boss : null;

    public int RemainMonsterCount() => CountLiving(Monsters.actorMonsters, null);
    public int RemainMonsterCount(ActorRole monsterRole) => CountLiving(Monsters.actorMonsters, monsterRole);
    public int RemainBossCount() => CountLiving(Monsters.actorBoss, ActorRole.BossMonster);

    /// <summary>
    /// A null role counts every living actor in the list; destroyed entries are passed over.
    /// </summary>
    static int CountLiving(List<GameActor> actors, ActorRole? role)
    {
        int count = 0;
        foreach (var actor in actors)
            if (actor != null && !actor.IsDead() && (role == null || actor.eActorRole == role)) count++;
        return count;
    }

    public PlayerStart? FindPlayerStart(int TeamID, UserSlotType type) => GetTeam(TeamID)?.GetPlayerStart(type);

    public PlayerStart? FindPlayerStart_MultiPlayGameStart(int TeamID, int SeatIndex) =>
        GetTeam(TeamID)?.GetPlayerStart_MultiPlayGameStart(SeatIndex);
}
