using System.Numerics;

namespace Game;

// Whom to fight: a look around now and then, whoever attacks, and whoever attacks a friend nearby.
public partial class AIController
{
    const float GrudgeTime = 2;

    [Stored] public float scanInitialDelay = 1, fScanInterval = 5;
    [Stored] public float SightRange = 50;
    [Stored] public float SightAngle = 30;              // the whole width of the view
    [Stored] public float Intelligence = 1;
    [Stored] public TargetPriority[]? targetPriorities = [new("Player"), new("TeamMate"), new("Boss"), new("Monster")];
    [Stored] public bool scanCheckByDistanceNotByPriority;
    public GameActor? targetEnemy;
    public bool bEnemyScanPause;                        // a skill holds on to the target
    public bool bChangeTargetEnemyByAttacked;
    public readonly List<GameActor> enemyList = [];     // those of equal rank in the last scan
    readonly ActorEvent attackedEvent = new();

    float HelpRadius => Intelligence * 5 + 5;

    // Shields and practice targets.
    protected static bool IsNeutral(GameActor actor) => actor.Object.Tag is "InterActiveGuardObject" or "SwissTeam";

    public float GetTargetPriority(string tag)
    {
        if (targetPriorities is not { Length: > 0 }) return 1;
        foreach (var priority in targetPriorities)
            if (priority.strTag == tag) return priority.fPriority;
        return 0;
    }

    public void AddEnemyList(GameActor ac)
    {
        if (!enemyList.Contains(ac)) enemyList.Add(ac);
    }

    public void OnNotifyEnemyChanged(GameActor? newTarget)
    {
        if (!bEnemyScanPause) targetEnemy = newTarget;
    }

    Steps TurnOn(GameActor attacker)
    {
        OnNotifyEnemyChanged(attacker);
        bChangeTargetEnemyByAttacked = true;
        yield return Wait.Seconds(GrudgeTime);
        bChangeTargetEnemyByAttacked = false;
    }

}
