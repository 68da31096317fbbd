namespace Game;

// What an actor is in its team.
public enum ActorRole
{
    None = 0,
    Player = 1,
    Monster = 2,
    BossMonster = 3,
}
