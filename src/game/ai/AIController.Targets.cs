/*
 * Chooses and holds targetEnemy. After a first delay, ScanEnemies looks through the team's enemies
 * at intervals; between scans, an attack on this character or on a nearby friend can name a target
 * through OnNotifyEnemyChanged. A challenge or a skill's scan pause blocks both ways, so a new
 * source of targets should go through that method, too. Challenge itself sets the target directly.
 */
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
    float challengedUntil;
    public bool bChangeTargetEnemyByAttacked;
    public readonly List<GameActor> enemyList = [];     // those of equal rank in the last scan
    readonly ActorEvent attackedEvent = new();

    /// <summary>
    /// 10 at an Intelligence of 1, and 5 at 0.
    /// </summary>
    float HelpRadius => Intelligence * 5 + 5;

    /// <summary>
    /// A target that cannot be seen is withheld here but stays in the field, so it counts again
    /// once it is visible.
    /// </summary>
    public override GameActor? GetTargetEnemy() => IsFairGame(targetEnemy) ? targetEnemy : null;

    protected static bool IsFairGame([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] GameActor? actor) =>
        actor != null && actor.CanBeSeen;

    // Shields and practice targets.
    protected static bool IsNeutral(GameActor actor) => actor.Object.Tag is GameTags.Guard or GameTags.Target;

    /// <summary>
    /// Without a list all tags rank equally at 1; with one, a tag that is not in it ranks 0.
    /// </summary>
    public float GetTargetPriority(string tag)
    {
        if (targetPriorities is not { Length: > 0 }) return 1;
        foreach (var priority in targetPriorities)
            if (priority.strTag == tag) return priority.fPriority;
        return 0;
    }

    public void AddEnemyList(GameActor ac)
    {
        // The held target can meet itself in a scan; listed twice, it would have a double chance
        // in the draw.
        if (!enemyList.Contains(ac)) enemyList.Add(ac);
    }

    public void OnNotifyEnemyChanged(GameActor? newTarget)
    {
        if (!bEnemyScanPause && !IsChallenged) targetEnemy = newTarget;
    }

    /// <summary>
    /// The challenge ends early when its foe dies or the target is cleared.
    /// </summary>
    bool IsChallenged => Clock.Now < challengedUntil && targetEnemy != null && !targetEnemy.IsDead();

    // For so many seconds he fights nobody else, while that one lives.
    public void Challenge(GameActor foe, float seconds) => (targetEnemy, challengedUntil) = (foe, Clock.Now + seconds);

    public override void SkillStateInfo(SkillStartInformation info)
    {
        // A pause without a target is ignored, since there is nobody to hold on to.
        if (info == SkillStartInformation.ScanEnemyResume) bEnemyScanPause = false;
        else if (info == SkillStartInformation.ScanEnemyPause && targetEnemy != null) bEnemyScanPause = true;
    }

    Steps ScanInitialTime()
    {
        yield return Wait.Seconds(scanInitialDelay);
        Run(ScanEnemies());
    }

    protected Steps ScanEnemies()
    {
        while (true)
        {
            // The loop outlasts a pause or a challenge; such rounds are merely skipped.
            if (!Pause && !bEnemyScanPause && !IsChallenged && IsMaster() && !Body.IsDead() && Body.teamInfo is { } team) Scan(team.enemies);
            yield return Wait.Seconds(fScanInterval);
        }
    }

    // The target that is held is the one to beat.
    void Scan(List<GameActor> enemies)
    {
        enemyList.Clear();
        // Clears dead references out of the very list that was passed in, before the loop reads
        // them.
        enemies.RemoveAll(static enemy => enemy == null);
        var (tie, nearest) = (false, float.PositiveInfinity);
        foreach (var enemy in enemies)
        {
            if (!Notices(enemy)) continue;
            float distance = Vector3.Distance(enemy.position, Body.position);
            if (targetEnemy == null || scanCheckByDistanceNotByPriority)
            {
                // By distance, the held target has no advantage: nearest starts at infinity, so
                // the first enemy noticed replaces it. If nobody is noticed, it stays.
                if (distance < nearest) (targetEnemy, nearest) = (enemy, distance);
                continue;
            }
            float lead = GetTargetPriority(enemy.Object.Tag) - GetTargetPriority(targetEnemy.Object.Tag);
            // By rank, only a higher one takes over at once; an equal one is left to the draw
            // below.
            if (lead > 0) (targetEnemy, tie) = (enemy, false);
            else if (lead == 0)
            {
                AddEnemyList(targetEnemy);
                AddEnemyList(enemy);
                tie = true;
            }
        }
        // Outside single play a tie changes nothing, and the held target stays.
        if (tie && Util.IsSinglePlay()) targetEnemy = enemyList[Chance.Game.Range(0, enemyList.Count)];
    }

    // Walls do not matter here.
    bool Notices(GameActor enemy)
    {
        if (!enemy.Object.ActiveInTree || IsNeutral(enemy) || enemy.bUnScaning || !IsFairGame(enemy)) return false;
        var way = enemy.position - Body.position;
        // Height counts for the distance but not for the angle. A SightAngle of 30 allows 15
        // degrees to either side.
        return way.Length() <= SightRange && Vectors.Angle(way with { Y = 0 }, Body.forward) <= SightAngle / 2;
    }

    public override void OnCharacterAttacked(GameActor? attacker, DamageInstance? dmgInstance)
    {
        if (attacker == null || IsNeutral(attacker) || Body.IsSameTeam(attacker)) return;
        (attackedEvent.eEventID, attackedEvent.senderActor, attackedEvent.instigator) = (EActorEvent.Attacked, Body, attacker);
        ActorEventListener.OnActorEvent(attackedEvent);
        if (!bChangeTargetEnemyByAttacked && Vector3.Distance(attacker.position, Body.position) <= SightRange) Run(TurnOn(attacker));
        // A hit wakes a paused boss even from beyond its sight.
        if (Body.Object.Tag == GameTags.Boss) Pause = false;
    }

    Steps TurnOn(GameActor attacker)
    {
        OnNotifyEnemyChanged(attacker);
        // Set even if the change was refused. For GrudgeTime further attackers cannot turn him:
        // after a hit at 0 seconds, one at 1 second is passed over.
        bChangeTargetEnemyByAttacked = true;
        yield return Wait.Seconds(GrudgeTime);
        bChangeTargetEnemyByAttacked = false;
    }

    // A character hears its own call too, and so answers an attack from any distance while it has no target.
    void HelpAlly(GameActor? victim, GameActor? attacker)
    {
        // Only an idle character helps; one with a target keeps to it.
        if (targetEnemy != null || victim == null || Body.IsDead() || !Body.IsSameTeam(victim) || Body.IsSameTeam(attacker)) return;
        if (Vector3.Distance(victim.position, Body.position) < HelpRadius) OnNotifyEnemyChanged(attacker);
    }
}
