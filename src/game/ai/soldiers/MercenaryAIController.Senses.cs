/*
 * Builds a picture of the enemies around the soldier and picks a target from it.
 * CheckEnemyStateInfo filters the candidates through Matters, and Note measures each one,
 * including whether something blocks the view. Target choice and the questions about who is near,
 * seen or a boss then read enemyState instead of casting rays again, so their answers are as old
 * as the last look. A choice goes through TakeTarget, which also settles where to aim.
 */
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

    float DistanceTo(GameActor other) => Body.DistanceFromCenter(other.collisionCenter);

    bool IsBehind(GameActor other) => Vectors.Angle(other.position - Body.position, Body.forward)
        > (Body.waypointCurrent != null ? Body.waypointCurrent.inverseBackAngle : WayPoint.UsualBackAngle);

    static WayPoint? GoalOf(GameCharacter soldier) => soldier.waypointTo != null ? soldier.waypointTo : soldier.waypointCurrent;

    /// <summary>
    /// The shared team list serves team play only; if the team or its list is missing, enemies_FFA
    /// stands in for it.
    /// </summary>
    List<GameActor> Enemies => Util.IsIndividualPlay() ? enemies_FFA : Body.teamInfo?.enemies ?? enemies_FFA;

    public void CheckEnemyStateInfo()
    {
        enemyState.Clear();
        bFrontEnemy = bBakcEnemy = false;
        foreach (var actor in Enemies)
            if (actor is GameCharacter enemy && Matters(enemy)) Note(enemy);
    }

    bool Matters(GameCharacter enemy) =>
        enemy != null && enemy != Body && !enemy.IsDead() && !IsNeutral(enemy)
        && (enemy.Controller == null || !enemy.Controller.Pause) && DistanceTo(enemy) <= SightRange;

    void Note(GameCharacter enemy)
    {
        // The flags are set before the view is tested, so enemies behind walls count as well.
        // Outside PvP both stay false.
        if (bPvP_Play && IsBehind(enemy)) bBakcEnemy = true;
        else if (bPvP_Play) bFrontEnemy = true;

        // The count of enemies noted so far is the index of the next free record. With two records
        // and a third enemy, one is added; the next look overwrites all three from the start. So
        // don't keep an EnemyStateInfo beyond a look.
        if (records.Count == enemyState.Count) records.Add(new());
        var seen = records[enemyState.Count];
        enemyState.Add(seen);
        InitialEnemyStateInfo(seen);
        (seen.gameChar, seen.distance, seen.bObstacle) = (enemy, DistanceTo(enemy), CheckTargetCollision(enemy, false));
        if (!seen.bObstacle) NoteMeeting(enemy);
        seen.bBoss = enemy.eActorRole == ActorRole.BossMonster;
        seen.wp = enemy is CharacterHuman ? GoalOf(enemy) : null;
        (seen.bAttacking, seen.bMoving) = enemy is CharacterHuman soldier ? DoingsOfSoldier(soldier) : DoingsOfMonster(enemy);
        seen.bCoolTiming = !seen.bAttacking && !seen.bMoving;
    }

    void NoteMeeting(GameCharacter enemy)
    {
        if (enemy is CharacterHuman soldier) soldier.MetAt = Clock.Now;
        if (pHuman != null) pHuman.MetAt = Clock.Now;
    }

    /// <summary>
    /// A skill counts as an attack even if he moves meanwhile. Shots count only while he is idle,
    /// so one who fires on the run is merely moving.
    /// </summary>
    static (bool Attacks, bool Moves) DoingsOfSoldier(CharacterHuman soldier) => soldier.skillManager.IsInSkillState
        ? (true, false)
        : (soldier.eMovingState == EMovingState.Idle && soldier.eActionState == EActionState.Fire, soldier.IsMoving());

    /// <summary>
    /// Outside a skill a monster counts as neither. Within one, movement rules out attack, and a
    /// driver that is idle and not moving gives neither, which Note turns into bCoolTiming.
    /// </summary>
    static (bool Attacks, bool Moves) DoingsOfMonster(GameCharacter monster)
    {
        if (!monster.skillManager.IsInSkillState) return (false, false);
        var driver = monster.Controller;
        if (driver == null) return (true, false);
        bool moves = driver.MoveStartByNavi || driver.StartMoveByPath;
        return (!moves && !driver.bIdle, moves);
    }

    public void InitialEnemyStateInfo(EnemyStateInfo info)
    {
        (info.gameChar, info.distance) = (null, 0);
        info.bBoss = info.bObstacle = info.bAttacking = info.bMoving = info.bCoolTiming = false;
    }

    // Whether something is in the way.
    public bool CheckTargetCollision(GameCharacter gChar, bool bView)
    {
        // One at work on a bomb is hidden only if no part of him can be hit, so a single ray does
        // not decide.
        if (IsAtBomb(gChar)) return OpenPart(gChar) == null;
        var head = !bView && gChar.Controller != null ? gChar.Controller.headObjectTr : null;
        var eye = Eye();
        // Not normalised, because its length is also the range of the ray: walls beyond the target
        // do not count.
        var way = (head != null ? head.Position : gChar.GetAimTarget(-1)) - eye;
        return Physics.Ray(eye, way, out var hit, way.Length(), GameRayCheckLayer.GroundLayerMask)
            && hit.Object.Tag is not (GameTags.Guard or "GuardObject")
            && !(bPvP_Play && pHuman != null && pHuman.OverTheEdge(gChar) != null);
    }

    // Whoever kneels close behind a bomb's crate shows little of himself. From the muzzle that may be less than from the eye.
    // He keeps still: there is time to aim at his head.
    Vector3? OpenPart(GameCharacter atBomb)
    {
        var eye = Body.currentWeapon is var gun && gun != null && pHuman != null && IsOutToFire ? gun.GetBulletSpawnPosition() : Eye();
        return LineOfSight.IsFreeToShoot(eye, atBomb.HeadPosition) ? atBomb.HeadPosition : atBomb.OpenPart(eye);
    }

    static bool IsAtBomb(GameCharacter? enemy) => enemy is CharacterHuman { WorksBomb: true };
    static bool Defuses(GameCharacter? enemy) => enemy is CharacterHuman { WorksBomb: true } && Util.IsDefenceTeam(enemy);

    // At a corner he peers round it.
    Vector3 Eye()
    {
        var shoulder = Body.bHandFlip ? Body.trViewPostionFlip : Body.trViewPostion;
        bool atCorner = Body.waypointCurrent != null && Body.waypointCurrent.IsCorner;
        return atCorner && shoulder != null ? shoulder.Position : Body.position + Object.Up * correctionEyePoint;
    }

    // Takes the nearest enemy in sight as the target, or none. Whoever is busy with a bomb or comes to defuse it is first, as is his prey;
    // and on the hunt he heeds only who is nearer than that.
    public GameCharacter? GetTargetMonster()
    {
        targetChar = null;
        if (!IsFairGame(prey)) prey = null;     // he has got him
        // The prey's distance is the limit to beat. With prey 12 metres off, an enemy at 15 is
        // passed over and one at 9 is taken.
        float nearest = prey != null ? DistanceTo(prey) : float.PositiveInfinity;
        var raider = Util.IsOffenceTeam(Body) && Util.GetGameMode<DemolitionMode>() is var mode && mode != null ? mode.Raider : null;
        foreach (var seen in enemyState)
        {
            bool comesFirst = seen.gameChar is CharacterHuman { eActionState: EActionState.Interaction } || prey != null && seen.gameChar == prey
                || raider != null && seen.gameChar == raider;
            // Zero beats any real distance, and between two such enemies the first in the list
            // wins. Others count by the shorter way, to him or to a working mate: 20 metres from
            // him but 3 from the mate makes 3.
            float distance = comesFirst ? 0 : MathF.Min(seen.distance, DistanceToWorkingMate(seen.gameChar));
            if (seen.bObstacle || distance >= nearest || !IsFairGame(seen.gameChar) || IsGettingHisBearings(seen.gameChar) || IsLeftToAnother(seen)) continue;
            (targetChar, nearest) = (seen.gameChar, distance);
        }
        // Called once, after the loop, so that passed-over candidates cause no notification and no
        // random choice of a boss's part.
        if (targetChar != null) TakeTarget(targetChar);
        return targetChar;
    }

    // Whoever comes upon a mate at work on a bomb is fought first: that one cannot defend himself.
    float DistanceToWorkingMate(GameActor? enemy)
    {
        // Stays infinite when no mate is at a bomb, so the caller's minimum leaves his own
        // distance unchanged.
        float least = float.PositiveInfinity;
        foreach (var mate in Body.LivingMates)
            if (mate.WorksBomb && enemy != null) least = MathF.Min(least, mate.DistanceFromCenter(enemy.collisionCenter));
        return least;
    }

    GameCharacter? NearestInSight(float range)
    {
        GameCharacter? nearest = null;
        // Each find shrinks the range to its own distance, so only a strictly nearer enemy can
        // replace it.
        foreach (var seen in enemyState)
            if (!seen.bObstacle && seen.distance < range) (nearest, range) = (seen.gameChar, seen.distance);
        return nearest;
    }

    bool SeesTarget() => Sees(targetChar);

    bool Sees(GameCharacter? enemy)
    {
        foreach (var seen in enemyState)
            if (seen.gameChar == enemy) return !seen.bObstacle;
        return false;
    }

    public void TakeTarget(GameCharacter enemy)
    {
        (targetChar, sawTargetAt) = (enemy, Clock.Now);
        // Despite the field's name for bosses' parts, other targets get whatever DrumBeside
        // returns.
        targetCharAimPositionTr = enemy.eActorRole == ActorRole.BossMonster ? GetBossTargetPosition(enemy) : DrumBeside(enemy);
        placeToHit = PartToHit(enemy);
        // Comes last, so that whatever it sets off finds the new target, time and aim already in
        // place.
        OnNotifyEnemyChanged(enemy);
    }

    public GameCharacter? GetBossCharacter()
    {
        foreach (var seen in enemyState)
            if (seen.bBoss && seen.gameChar != null && !seen.gameChar.IsDead()) return seen.gameChar;
        return null;
    }

    public SceneObject? GetBossTargetPosition(GameCharacter bossChar)
    {
        if (bossChar is not MechCharacter { hitBoxArray: { Length: > 0 } boxes, weakBoxIndexList: var weak }) return null;
        // The roll runs from 0 to 99 and equality passes, so an ability of 30 succeeds on 31 of
        // 100 rolls. Otherwise any box may be drawn, a weak one included.
        bool findsWeakSpot = weakFindAbility >= Chance.Game.Range(0, 100) && weak.Count > 0;
        return boxes[findsWeakSpot ? weak[Chance.Game.Range(0, weak.Count)] : Chance.Game.Range(0, boxes.Length)].Object;
    }
}
