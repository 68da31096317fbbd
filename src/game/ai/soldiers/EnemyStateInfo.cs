namespace Game;

// What a soldier of the computer's made of one enemy when he last looked round.
public sealed class EnemyStateInfo
{
    public GameCharacter? gameChar;
    public bool bBoss;
    public bool bObstacle;          // something is in the way
    public float distance;
    public bool bAttacking, bMoving;
    public bool bCoolTiming;        // at rest
    public WayPoint? wp;            // where he stands, or is running to
}
