using System.Numerics;
using static Game.COMMAND_STATE;

namespace Game;

public enum COMMAND_STATE { CoverState = 0, MoveState = 1, AttackState = 2, ChangeWeaponState = 3, SkillState = 4 }

// A state is ready, then runs for its time and presses its command, then cools down. Only hiding takes no time.
public partial class MercenaryAIController
{
    public struct CommandStateInfo()
    {
        public bool bEnable = true;     // cooled down
        public bool bStateOccur;        // running
        public float timeInc;           // of the run, or of the cool-down
        public float durationTime, coolTime, weight;
    }

    public const int commandStateInfoCount = 5;
    const float Tap = .1f, ChangeWeaponTime = 5;
    const float Loneliness = 9, MeetingRange = 6, HuntingRange = 15;       // metres
    const float SniperSpread = .35f;        // of the usual: else no team of snipers reaches its goal in time

    public readonly CommandStateInfo[] commandStateInfo = [new(), new(), new(), new(), new()];
    public int currentStateIndex;
    public bool bChangeWeaponOccur;
    bool movePressed;
    float sawTargetAt;
    Vector3 placeToHit;                 // of the target, or where that was when he vanished
    float ease;                         // since his side was last clearly ahead; less than 0 since it was behind
    readonly List<EWayPointLinkDir> ways = [];

    protected ref CommandStateInfo State(COMMAND_STATE state) => ref commandStateInfo[(int)state];

    public bool CheckCurrentState() => currentStateIndex != -1 && commandStateInfo[currentStateIndex].bStateOccur;
    public bool IsJudgeEnable() => !CheckCurrentState();

    void Begin(COMMAND_STATE state, float duration, float coolTime)
    {
        if (CheckCurrentState()) End((COMMAND_STATE)currentStateIndex);     // else it would neither run on nor cool down
        State(state) = new() { bEnable = false, bStateOccur = true, durationTime = duration, coolTime = coolTime };
        currentStateIndex = (int)state;
    }

    void End(COMMAND_STATE state) => (State(state).bStateOccur, State(state).timeInc) = (false, 0);

    public void ForceStop()
    {
        foreach (var state in (ReadOnlySpan<COMMAND_STATE>)[AttackState, ChangeWeaponState, CoverState])
            if (State(state).bStateOccur) End(state);
    }

    public void ExcuteCoverState()
    {
        ChangeWeaponExcute();
        if (bPvP_Play) LookBehind();
        else if (Body.eMovingState is not (EMovingState.MoveWayPoint or EMovingState.CoverMove))
            Body.ChangeMoving(EMovingState.CoverMove, null);
    }

    public void ChangeWeaponExcute()
    {
        if (!State(ChangeWeaponState).bEnable || Body.KeepsItsWeapon) return;
        Begin(ChangeWeaponState, ChangeWeaponTime, changeWeaponCoolTime);
        bChangeWeaponOccur = false;
    }

    public void ChangeWeaponStateClearOnStart() => State(ChangeWeaponState) = new() { bEnable = false, coolTime = changeWeaponCoolTime };

    public void ExcuteMoveState()
    {
        var here = Body.waypointCurrent;
        if (Body.IsMoving() || here == null || commandInput == null) return;
        CollectWays(here);
        KeepWaysToGoal(here);
        KeepDistance(here);
        bool staysAround = goal is DemolitionBomb;      // who guards one goes up and down before it
        if (bPvP_Play && !staysAround) Prefer(way => here.Link(way) != Body.originMoveStartWayPoint);
        if (bPvP_Play && goal == null && targetChar == null) KeepWaysToFight(here);
        if (ways.Count > 0)
        {
            var way = ways[Chance.Game.Range(0, ways.Count)];
            commandInput[EInputCommand.Move].iValue = pHuman != null ? pHuman.SlotOf(way) : (int)way;
            movePressed = false;
            Begin(MoveState, Tap, moveCoolTime);
        }
        else if (bRush && rushWayPoint != null) Body.MoveTo(rushWayPoint);
        if (bRush && rushWayPoint != null) Run(HoldForRush());
        (bRush, rushWayPoint) = (false, null);
    }

    // Who sees nobody leaves the ways that lead him nearer to an enemy: else whole teams wander past each other. Where all are enemies
    // only who is far from everybody looks for company.
    void KeepWaysToFight(WayPoint here)
    {
        var enemy = NearestEnemy();
        float left = enemy != null ? Vector3.Distance(here.position, enemy.position) : 0;
        if (enemy != null && (Util.IsTeamPlay() || left > Loneliness))
            Prefer(way => Vector3.Distance(here.Link(way)!.position, enemy.position) < left);
    }

    void Prefer(Predicate<EWayPointLinkDir> good)
    {
        if (ways.Exists(good)) ways.RemoveAll(way => !good(way));
    }

    // In team play forward counts twice, which draws both teams to the middle.
    void CollectWays(WayPoint here)
    {
        ways.Clear();
        foreach (var link in here.LinkForward)
        {
            if (!MayRunTo(link)) continue;
            ways.Add(EWayPointLinkDir.Forward);
            if (!bRush && Util.IsTeamPlay()) ways.Add(EWayPointLinkDir.Forward);
        }
        foreach (var way in (ReadOnlySpan<EWayPointLinkDir>)[EWayPointLinkDir.BackWard, EWayPointLinkDir.Left, EWayPointLinkDir.Right])
            if (MayRunTo(here.Link(way))) ways.Add(way);
    }

    int TeamFilter => pHuman != null ? pHuman.pvp_CheckTeamID_UseWaypoint : -1;

    bool MayRunTo(WayPoint? link) => link != null
        && (bRush ? link == rushWayPoint : link.Usable && MoveWayPointEnable(link, TeamFilter) && !IsInSightsOfMate(link.position) && !IsUponEnemy(link));

    // Whoever is there has not got to be at the point itself.
    bool IsUponEnemy(WayPoint point)
    {
        if (!bPvP_Play || HoldsWorker(point)) return false;
        foreach (var actor in Enemies)
            if (actor is CharacterHuman enemy && enemy != Body && !enemy.IsDead() && enemy.Claims(point.position, TooClose)) return true;
        return false;
    }

    public bool MoveWayPointEnable(WayPoint wp, int pvp_CheckTeamID_UseWaypoint) =>
        !(bPvP_Play && wp.IsOccupied && !HoldsWorker(wp)) && !IsGoalOfMate(wp) && wp.IsOpenTo(pvp_CheckTeamID_UseWaypoint);

    // Two soldiers on one point would stand within each other.
    bool IsGoalOfMate(WayPoint? point)
    {
        if (point == null || Body.teamInfo is not { } team) return false;
        foreach (var actor in team.actorPlayers)
            if (actor is CharacterHuman mate && mate != Body && mate.waypointTo == point && !mate.IsDead() && Body.IsSameTeam(mate)
                && (mate.IsMoving() || mate.waypointCurrent == point)) return true;
        return false;
    }

    public void ExcuteAttackState(bool targetChecked)
    {
        if (bPauseAttack || IsTruce || Staggers || IsJustBack(Body) || Body.IsMoving() && IsInSightsOfMate(Body.position)) return;
        if (targetChar == null || targetChar.IsCloacking() || Body.IsMoving() && (bNotMovingFire && !MeetsTarget || !bPvP_Play)) return;
        if (aiControllerType != AIControllerType.MERCENARY_AI && subAngryGage >= angryGage && _SkillActiveCheck()) return;
        BeginAttack();
    }

    // In his way: he stops and shoots, and does not run past him.
    bool MeetsTarget => targetChar != null && DistanceTo(targetChar) < (targetChar == prey ? HuntingRange : MeetingRange) && SeesTarget();

    protected void BeginAttack()
    {
        var weapon = Body.currentWeapon;
        if (weapon == null)
        {
            (State(AttackState).bStateOccur, State(AttackState).timeInc) = (true, 0);
            return;
        }
        Begin(AttackState, weapon.IsOneShot ? Chance.Game.Range(Tap, 1) : Chance.Game.Range(1, attackDuration), attackCoolTime);
        bool takesCare = bPvP_Play && weapon.eType == EWeaponType.Sniper;
        float lead = ShareOfLead(), least = MathF.Max(LeastSpread(), spreadAngle * lead);
        float most = spreadAngle * (1 + MathF.Min(lead, 0)) * (1 - Respect());
        weapon.fSpreadAngle = Chance.Game.Range(MathF.Min(least, most), most) * (takesCare ? SniperSpread : 1);
    }

    // A side that falls back pulls itself together until it is ahead, and one that runs away grows careless until it is behind: a match among
    // players turns now and then, and stays open to its end. Both sides alike, and never worse than their rank's worst shot or better than
    // its best. A player's very first match turns less, for he shall win it. Against bots the difficulty alone counts.
    float ShareOfLead()
    {
        const float Most = .3f, AtFirst = .15f;         // of the spread
        if (!bPvP_Play || !IsTeamMatchAmongPlayers || GameInfo.Current is not GameInfo match
            || Body.TeamID is not (TeamInfo.TeamPlayerRed or TeamInfo.TeamPlayerBlue)) return 0;
        var (ours, theirs) = (match.teamInfos[Body.TeamID], match.teamInfos[1 - Body.TeamID]);
        int ahead = ours.TeamScore - theirs.TeamScore, turn = 1;        // rounds, or kills
        if (!Util.IsDemolitionModePlay()) (ahead, turn) = (ahead - MeritOf(ours) + MeritOf(theirs), 5);
        if (Math.Abs(ahead) >= turn) ease = Math.Sign(ahead) * (IsSomebodysFirstMatch ? AtFirst : Most);
        return ease;
    }

    // As kills that his side keeps: what a player has done is not taken back.
    static int MeritOf(TeamInfo side)
    {
        const int Most = 4;
        int merit = 0;
        foreach (var actor in side.actorPlayers)
            if (actor is CharacterHuman player && player != null && !player.IsAIPlayerActor()) merit += Math.Max(0, player.kill - player.death) / 2;
        return Math.Min(merit, Most);
    }

    // Now and then all shots of a beginner's burst would hit. A player is spared that: in full at first, then each kill of his takes half
    // of the mercy, and each death gives back a third.
    float LeastSpread()
    {
        const float SteadyHand = 4.75f, Sparing = 2.65f;    // degrees: whose hand strays no more spares nobody; and how many for each above
        if (!bPvP_Play || targetChar is not CharacterHuman player || player.IsAIPlayerActor()) return 0;
        float mercy = Math.Clamp(1 - player.kill / 2f + player.death / 3f, 0, 1);
        return Math.Clamp((spreadAngle - SteadyHand) * Sparing * mercy, 0, spreadAngle);
    }

    // Whoever kills and does not fall is worth a careful aim: from his third match on, and in full from his fourth.
    float Respect()
    {
        const float Most = .4f, Even = 1, Feared = 4;           // of the spread; kills more than deaths
        const int SecondMatch = 200, FourthMatch = 600;         // the experience that he has there
        if (!bPvP_Play || !InGameScene.IsNetworked || targetChar is not CharacterHuman soldier || soldier.IsAIPlayerActor()) return 0;
        var player = Registry.BattleRoom.Players.Find(one => one.GameCharacter == soldier);
        float seasoned = player == null ? 0 : Math.Clamp((player.Experience - SecondMatch) / (float)(FourthMatch - SecondMatch), 0, 1);
        return Most * seasoned * Math.Clamp((soldier.kill - soldier.death - Even) / Feared, 0, 1);
    }

    // A copy decides nothing: it shoots while its original is out of cover to do so, and at whom that one has chosen.
    void FightAsTold()
    {
        bool fights = Body.eMovingState == EMovingState.None && !isinSkillstate;
        if (!fights) ForceStop();
        else if (!CheckCurrentState())
        {
            if (!IsFairGame(targetChar)) GetTargetMonster();
            Begin(AttackState, attackDuration, attackCoolTime);
        }
    }

    // A soldier whom the level's script has lent to the computer keeps his items for his player.
    bool IsLent => Body.IsMyPlayerActor() && Registry.MyPlayer is { IsAI: false };

    public bool _SkillActiveCheck()
    {
        var skill = isinSkillstate || IsLent ? null : Skills.CheckSkillActiveCondition();
        if (skill == null || skill is ovSkillBuff || skill.UsableCount == 0) return false;
        bool ownCoolTime = aiControllerType is AIControllerType.MERCENARY_AI or AIControllerType.ENEMY_MERCENARY_AI;
        Begin(SkillState, Tap, ownCoolTime ? skill.SkillCooltime : skillCoolTime);
        if (GetBossCharacter() is var boss && boss != null) targetChar = boss;
        OnNotifyEnemyChanged(targetChar);
        subAngryGage = 0;
        return true;
    }

    public int GetSkillUseIndex() => Chance.Game.Range(0, Skills.skillCount);

    // Hands the character what was pressed in the last frame.
    public void UpdateInput()
    {
        if (commandInput == null) return;
        foreach (var slot in commandInput.Inputs)
        {
            if (slot.bOn) Body.OnInput(slot.eCommand, slot);
            slot.bOn = false;
        }
    }

    void ReleaseCommands()
    {
        if (commandInput != null) commandInput.ClearActionButton();
    }

    public void UpdateTargetPosition()
    {
        bool attacks = State(AttackState).bStateOccur;
        if (!attacks && !State(SkillState).bStateOccur) return;
        var target = IsFairGame(targetChar) ? targetChar : TakeNextTarget();
        if (target == null) End(AttackState);
        else if (attacks && IsUponTarget) StrikeDown(target);
        else if (attacks && bPvP_Play) FireWhereSeen(target);
        else if (attacks ? IsOutToFire : UsesSkillOnEnemy) AimAt(PartToHit(target));
    }

    Vector3 PartToHit(GameCharacter target) =>
        targetCharAimPositionTr != null && targetCharAimPositionTr.Active ? targetCharAimPositionTr.Position
        : IsAtBomb(target) && OpenPart(target) is { } open ? open : target.GetAimTarget(-1);

    // For a moment he fires on where his enemy has vanished: he does not follow him through the wall. Round a bomb he keeps heads down for longer.
    // Then he is ready for whoever shows himself.
    void FireWhereSeen(GameCharacter target)
    {
        const float Planter = 2, Defuser = 1.3f;          // degrees: he kneels still, and of the two one can only be stopped now
        const float Moment = .41f, RoundBomb = 1.51f;     // seconds; between two frames, or rounding would tell one match from its repetition
        if (!CheckTargetCollision(target, false)) (sawTargetAt, placeToHit) = (Clock.Now, PartToHit(target));
        else if (!Body.IsCopy && Clock.Now > sawTargetAt + (goal is DemolitionBomb ? RoundBomb : Moment))
        {
            End(AttackState);
            State(AttackState).bEnable = true;
            return;
        }
        if (!IsOutToFire) return;
        if (IsAtBomb(target)) HoldSteady(Defuses(target) ? Defuser : Planter);
        AimAt(PastTheUnaware(target, placeToHit));
    }

    // Chest to chest there is no rest between two bursts: one of them falls. In a match against bots guns are strong enough for that anyway.
    bool IsUponTarget => InGameScene.IsNetworked && HasTargetAtArmsLength;

    bool HasTargetAtArmsLength => bPvP_Play && IsFairGame(targetChar) && DistanceTo(targetChar) < ArmsLength && SeesTarget();

    // Nearly every round sits.
    void StrikeDown(GameCharacter target)
    {
        const float SureHand = 2;       // degrees
        if (!IsOutToFire) return;
        HoldSteady(SureHand);
        AimAt(PastTheUnaware(target, IsAtBomb(target) ? PartToHit(target) : target.HeadPosition));
    }

    void HoldSteady(float most)
    {
        if (Body.currentWeapon is var weapon && weapon != null) weapon.fSpreadAngle = MathF.Min(weapon.fSpreadAngle, most);
    }

    // In cover he does not turn with his enemy, nor to treat his own wounds.
    bool IsOutToFire => pHuman == null || pHuman.eActionState == EActionState.Fire;
    bool UsesSkillOnEnemy => Skills.SkillInUse is var skill && skill != null && !skill.IsForOwnSide;

    GameCharacter? TakeNextTarget()
    {
        var before = targetChar;
        var next = GetTargetMonster();
        if (next != null && next != before && pHuman != null) pHuman.TellWhomHeFights();
        return next;
    }

    protected void AimAt(Vector3 point)
    {
        if (Body.currentWeapon == null) return;
        var start = StartOfShot(Body.currentWeapon.GetBulletSpawnPosition(), point);
        var direction = Vectors.Normalise(point - start);
        Body.SetWeaponTarget(start, point, direction);
        if (Body.IsMyPlayerActor()) Body.RotateViewLookAt(point, false, false);        // whoever watches him play looks where he aims
        if (pHuman == null) return;
        var level = direction with { Y = 0 };
        float pitch = Vectors.Angle(direction, level) + pHuman.AimOffsetAdj.Y;
        if (Body.Animator != null) Body.Animator.SetFloat("AimPitch", pHuman.GetPitchRatio(direction.Y > 0 ? -pitch : pitch));
        Body.Object.Forward = Vector3.Transform(level, Rotations.About(Vector3.UnitY, pHuman.AimOffsetAdj.X));
    }

    // The muzzle. But at arm's length that is beside his enemy or beyond him, and he would turn away to aim from there:
    // then it is on the way from his shoulder, a little before his enemy.
    Vector3 StartOfShot(Vector3 muzzle, Vector3 point)
    {
        const float Barrel = 1.4f, BeforeHim = .45f;
        var shoulder = Body.position + Vector3.UnitY * correctionEyePoint;
        var way = point - shoulder;
        float length = way.Length();
        bool isOverHisCover = IsAtBomb(targetChar) && Vector3.Dot(way, point - muzzle) > 0 && LineOfSight.IsFreeToShoot(muzzle, point);
        return length > Barrel + BeforeHim || isOverHisCover ? muzzle : shoulder + way * MathF.Max(0, 1 - BeforeHim / length);
    }

    public void UpdateState(float timeDelta)
    {
        if (!CheckCurrentState()) return;
        var current = (COMMAND_STATE)currentStateIndex;
        State(current).timeInc += timeDelta;
        bool over = State(current).timeInc >= State(current).durationTime && !(current == AttackState && (IsUponTarget || catchesWorker && Defuses(targetChar)));
        if (commandInput != null && (!over || current == MoveState)) Press(current, commandInput);    // a slow frame must not eat a move
        if (over) End(current);
    }

    void Press(COMMAND_STATE state, GameInput input)
    {
        switch (state)
        {
            case MoveState when !movePressed:
                input[EInputCommand.Move].bOn = movePressed = true;
                break;
            case AttackState:
                input[EInputCommand.Fire1].bOn = true;
                break;
            case ChangeWeaponState when !bChangeWeaponOccur:
                input[EInputCommand.ChangeWeapon].bOn = bChangeWeaponOccur = true;
                break;
            case SkillState:
                input.Give(EInputCommand.SkillUse, GetSkillUseIndex());
                break;
        }
    }

    public void UpdateCoolTime(float timeDelta)
    {
        foreach (ref var state in commandStateInfo.AsSpan())
        {
            if (state.bStateOccur || state.bEnable) continue;
            state.timeInc += timeDelta;
            state.bEnable = state.timeInc >= state.coolTime;
        }
    }
}
