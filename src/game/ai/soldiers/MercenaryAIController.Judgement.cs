using System.Numerics;
using static Game.COMMAND_STATE;

namespace Game;

// Every enemy adds weight to hiding, moving or attacking; the heaviest of those that have cooled down is done.
public partial class MercenaryAIController
{
    const float TooClose = 2, ArmsLength = 3, CloseFightCoolTime = 1;
    const float StaysInFight = 5;       // seconds

    [Stored] public float halfWeightValue = .5f, generalWeightValue = 1, expressWeightValue = 2;
    [Stored] public float nearDistanceByEnemy = 20;

    float ranAt;
    bool seeksCover;                    // he has stood between two points for long enough
    bool makesWay;                      // to an enemy who is upon him, or a mate who cannot see past him

    static bool OneIn(int count) => Chance.Game.Range(0, 100) % count == 0;

    public void JudgeState()
    {
        CheckEnemyStateInfo();
        ResetCommandStateInfoWeight();
        if (bRush) enemyState.Clear();
        else if (IsJudgeEnable() || HasWorseUponHim) TakeNextTarget();
        if (ServesBomb()) return;
        ChoosePrey();
        if (aiControllerType == AIControllerType.MERCENARY_AI && IsJudgeEnable() && _SkillActiveCheck()) return;
        Weigh();
        if (CheckCurrentState()) return;
        switch (GetChoiceState())
        {
            case AttackState: ExcuteAttackState(true); return;
            case MoveState when SetsOut(): break;
            case MoveState when bPvP_Play && targetChar != null && State(AttackState).bEnable: ExcuteAttackState(true); return;
            default: ExcuteCoverState(); break;
        }
        if (bPvP_Play && targetChar != null && DistanceTo(targetChar) < nearDistanceByEnemy)
            State(AttackState).coolTime = CloseFightCoolTime;
    }

    void Weigh()
    {
        makesWay = false;
        bool isInTheWay = HasBlockedMate() || IsGoalOfMate(Body.waypointCurrent);
        if (isInTheWay && !HuntsWorker && !Body.IsMoving() && HasWayOut()) Flee();
        else if (enemyState.Count == 0 && !KeepsWatch || IsCalledAway)
        {
            State(MoveState).bEnable |= hurries;
            Favour(MoveState, expressWeightValue);
        }
        else
        {
            SettingWeightByEnemayState();
            if (pHuman != null && pHuman.bNotWayPoint) Favour(MoveState, generalWeightValue);
        }
    }

    public void SettingWeightByEnemayState()
    {
        if (MustFaceTarget)
        {
            State(AttackState).bEnable |= IsJudgeEnable();
            Favour(AttackState, expressWeightValue);
            return;
        }
        foreach (var enemy in enemyState)
        {
            if (CheckForceMove(enemy) && (Body.IsMoving() || HasWayOut()))      // else he fights where he stands
            {
                Flee();
                return;
            }
            bool isFaceToFace = IsFaceToFace(enemy);
            if (isFaceToFace) State(AttackState).bEnable = true;        // no cover helps, and there is no time to rest
            if (enemy.bAttacking && WarnsOfBlow(enemy)) Favour(MoveState, expressWeightValue);
            else if (enemy.bAttacking && isFaceToFace) FavourFighting();
            else if (enemy.bAttacking) ThinkingByEnemyAttacking();
            if (enemy.bCoolTiming) FavourFighting();
            if (enemy.bMoving) Favour(AttackState, generalWeightValue);
            if (!enemy.bObstacle) continue;
            Favour(AttackState, generalWeightValue);
            Favour(CoverState, generalWeightValue);
            Favour(MoveState, OneIn(2) ? generalWeightValue : halfWeightValue);
        }
        if (KeepsWatch || IsSettled) State(MoveState).weight = 0;
    }

    // In a fight he rests behind his cover between two bursts, and does not run off after each.
    bool IsSettled => bPvP_Play && targetChar != null && !Body.IsMoving() && Body.waypointCurrent != null && Clock.Now < ranAt + StaysInFight;

    bool IsFaceToFace(EnemyStateInfo enemy) => bPvP_Play && !enemy.bObstacle && enemy.distance < MeetingRange && enemy.gameChar == targetChar;

    static bool WarnsOfBlow(EnemyStateInfo enemy) =>
        enemy.bBoss && enemy.gameChar != null && enemy.gameChar.skillManager.currentSkill is var skill
        && skill != null && skill.WarningEffectPrefab != null;

    public bool CheckForceMove(EnemyStateInfo info) =>
        bPvP_Play && (info.distance < TooClose || info.wp != null && info.wp == GoalOf(Body));

    // Between two points there is no getting away from who runs beside him: he stops and shoots until one of them falls.
    // Where all are enemies he does so wherever they meet, and only among players: against bots everybody would always stand in somebody's fire.
    // With an empty gun he runs on, and loads it on the way.
    bool MustFaceTarget => catchesWorker && !seeksCover || (Util.IsTeamPlay() ? IsBetweenPoints && !IsLoading && HasTargetAtArmsLength : IsUponTarget);

    bool IsLoading => pHuman != null && pHuman.eActionState == EActionState.Reload;

    bool IsBetweenPoints => Body.IsMoving() || pHuman != null && pHuman.bNotWayPoint;

    // By his next look round he would have run up against him.
    void StopBeforeTarget()
    {
        if (!Body.IsMoving() || !IsJudgeEnable() || !MustFaceTarget) return;
        State(AttackState).bEnable = true;
        ExcuteAttackState(true);
    }

    // Who has stopped between two points to shoot does not stand there like a post until one of them falls: he runs on, and shoots from cover.
    // There any is better than none. On the way he does not stop again for one who works on a bomb.
    void LeaveTheOpen()
    {
        const float Longest = 1.2f;     // seconds
        seeksCover &= IsBetweenPoints;
        if (!StandsInTheOpen || !IsLoading && Clock.Now < ranAt + Longest) return;
        if (isinSkillstate || State(MoveState).bStateOccur) return;
        seeksCover = true;
        ForceStop();
        makesWay = true;
        if (SetsOut()) return;
        if (HasWayOut()) SetOut(ways[Chance.Game.Range(0, ways.Count)]);
        else if (!pHuman!.IsBusy) Body.MoveTo(NearestCover());
    }

    // There he begins nothing that takes long.
    bool StandsInTheOpen => bPvP_Play && pHuman != null && pHuman.bNotWayPoint && !Body.IsMoving() && Util.IsTeamPlay();

    // Where both ends of his run have been taken.
    WayPoint? NearestCover()
    {
        const float Farthest = 12;      // metres
        var (nearest, least) = ((WayPoint?)null, Farthest);
        foreach (var place in AllPoints)
            if (place.Get<WayPoint>() is var point && point != null && Vector3.Distance(point.position, Body.position) is var away && away < least && MayRunTo(point))
                (nearest, least) = (point, away);
        return nearest;
    }

    // Nobody shoots on at one far off while another stands beside him.
    bool HasWorseUponHim
    {
        get
        {
            if (!bPvP_Play || !Util.IsTeamPlay() || !State(AttackState).bStateOccur || targetChar == null) return false;
            float upon = MathF.Min(MeetingRange, DistanceTo(targetChar) / 2);
            foreach (var seen in enemyState)
                if (!seen.bObstacle && seen.distance < upon && IsFairGame(seen.gameChar)) return true;
            return false;
        }
    }

    bool HasWayOut()
    {
        ways.Clear();
        if (Body.waypointCurrent is var here && here != null) CollectWays(here);
        return ways.Count > 0;
    }

    void Flee()
    {
        makesWay = true;
        ResetCommandStateInfoWeight();
        State(MoveState).bEnable = true;
        Favour(MoveState, expressWeightValue);
        ForceStop();
    }

    public void ThinkingByEnemyAttacking()
    {
        bool hides = responseTendency switch
        {
            RESPONSE_Tendency.defence => !OneIn(4),
            RESPONSE_Tendency.attack => OneIn(4),
            _ => OneIn(2),
        };
        if (hides) Favour(CoverState, halfWeightValue);
        else FavourFighting();
    }

    void FavourFighting()
    {
        Favour(AttackState, generalWeightValue);
        Favour(MoveState, halfWeightValue);
    }

    void Favour(COMMAND_STATE state, float weight) => SetCommandStateInfo((int)state, weight);

    public void SetCommandStateInfo(int index, float weight)
    {
        if (commandStateInfo[index].bEnable) commandStateInfo[index].weight += weight;
    }

    public void ResetCommandStateInfoWeight()
    {
        foreach (ref var state in commandStateInfo.AsSpan()) state.weight = 0;
    }

    // Of equal weights the more careful state wins.
    public COMMAND_STATE GetChoiceState()
    {
        if (targetChar == null) State(AttackState).weight = 0;
        var choice = CoverState;
        for (var state = MoveState; state <= SkillState; state++)
            if (State(state).weight > State(choice).weight) choice = state;
        return choice;
    }
}
