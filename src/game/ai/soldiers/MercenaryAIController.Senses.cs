using System.Numerics;

namespace Game;

// He sees all round, as far as his range and the walls allow.
public partial class MercenaryAIController
{
    [Stored] public float correctionEyePoint = 1.4f;
    public GameCharacter? targetChar;
    public SceneObject? targetCharAimPositionTr;        // a part of a boss
    public bool bFrontEnemy, bBakcEnemy;
    public List<GameActor> enemies_FFA = [];
    public readonly List<EnemyStateInfo> enemyState = [];
    readonly List<EnemyStateInfo> records = [];         // used again at every look

    public void CheckEnemyStateInfo() { }

    public void InitialEnemyStateInfo(EnemyStateInfo info)
    {
        (info.gameChar, info.distance) = (null, 0);
        info.bBoss = info.bObstacle = info.bAttacking = info.bMoving = info.bCoolTiming = false;
    }

    // Whether something is in the way.
    public bool CheckTargetCollision(GameCharacter gChar, bool bView) => default!;

    // Takes the nearest enemy in sight as the target, or none.
    public GameCharacter? GetTargetMonster() => default!;

    void TakeTarget(GameCharacter enemy)
    {
        targetChar = enemy;
        targetCharAimPositionTr = enemy.eActorRole == ActorRole.BossMonster ? GetBossTargetPosition(enemy) : null;
        OnNotifyEnemyChanged(enemy);
    }

    public GameCharacter? GetBossCharacter() => default!;

    public SceneObject? GetBossTargetPosition(GameCharacter bossChar) => default!;
}
