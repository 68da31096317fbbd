using System.Numerics;

namespace Game;

// Whose the actor is, and on which side.
public partial class GameActor
{
    [Stored] public int TeamID = -1;            // see ETeam; -1 while it has none
    [Stored] public ActorRole eActorRole;
    public TeamInfo? teamInfo;
    [Stored] public bool bUnScaning;            // bots and automatic aim pass it over
    public bool bTargetedSummon;                // a drone has chosen it

    public int GetTeamID() => teamInfo == null ? -1 : teamInfo.iTeamID;

    public virtual void SetTeam(TeamInfo info)
    {
        if (teamInfo != null && teamInfo != info) teamInfo.actorTeamMember.Remove(this);
        teamInfo = info;
        TeamID = info.iTeamID;
        if (eActorRole == ActorRole.Player) Join(info.actorPlayers);
        if (this is not InventoryActor) Join(info.actorTeamMember);
        if (eActorRole == ActorRole.Monster) Join(info.actorMonsters);
        if (eActorRole == ActorRole.BossMonster) Join(info.actorBoss);
        if (GetGameInfo() is var match && match != null) match.OnTeamInfoChanged(true, this, info);
    }

    void Join(List<GameActor> list)
    {
        if (!list.Contains(this)) list.Add(this);
    }

    // Training targets and guards are nobody's friends.
    public bool IsSameTeam(GameActor? other)
    {
        if (other == null) return false;
        if (other == this) return true;
        if (teamInfo == null || other.teamInfo == null || other.objectTag is GameTags.Guard or GameTags.Target) return false;
        return Util.IsIndividualPlay() ? IsOfTheSamePlayer(other) : teamInfo.iTeamID == other.teamInfo.iTeamID;
    }

    // His drone bears his net id. What he launches does not: a hit on it would travel as one on him.
    bool IsOfTheSamePlayer(GameActor other) =>
        iActorID == other.iActorID || GetTopAttacker().uNetId == other.GetTopAttacker().uNetId;

    public bool IsMyPlayerTeam() => Registry.MyCharacter is var mine && mine != null && mine.IsSameTeam(this);

    // No server takes part: states change and hits count at once.
    public static bool IsLocalPlay => Util.IsTrainingModePlay() || Util.IsNotConnectPlay();

    // Whether this client decides for what nobody plays.
    public virtual bool IsMaster() => Util.IsHost() || Util.IsSinglePlay();

    public virtual bool IsMyPlayerActor() => false;
    public virtual bool IsAIPlayerActor() => false;
    public virtual bool IsMercenaryPlayerActor() => false;
    public virtual bool IsFriendActor() => false;
    public virtual bool IsMySummonedActor() => false;
    public virtual bool IsOpponentPlayerActor() => false;
    public virtual bool IsCloacking() => false;

    public bool CanBeSeen => !IsDead() && !IsCloacking();

    // Neither dead nor cloaked, wherever they are.
    public LivingSoldiers VisibleEnemies => new(teamInfo?.enemies, areSeen: true);

    public LivingSoldiers LivingMates => new(teamInfo?.actorPlayers, but: this);

    public CharacterHuman? NearestEnemy()
    {
        CharacterHuman? nearest = null;
        float least = float.PositiveInfinity;
        foreach (var enemy in VisibleEnemies)
            if (Vector3.Distance(enemy.position, position) is var away && away < least)
                (nearest, least) = (enemy, away);
        return nearest;
    }

    public CharacterHuman? EnemyAtBomb()
    {
        foreach (var actor in teamInfo?.enemies ?? [])
            if (actor is CharacterHuman { WorksBomb: true } enemy) return enemy;
        return null;
    }

    // The end of the chain of owners: the character behind a weapon or a projectile.
    public GameActor GetTopAttacker()
    {
        var top = this;
        while (top.OwnerActor != null) top = top.OwnerActor;
        return top;
    }
}
