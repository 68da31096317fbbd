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
    const float MeetingRange = 6, HuntingRange = 15;       // metres

    public readonly CommandStateInfo[] commandStateInfo = [new(), new(), new(), new(), new()];
    public int currentStateIndex;
    public bool bChangeWeaponOccur;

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

    public void ExcuteAttackState(bool targetChecked)
    {
        if (bPauseAttack || IsTruce || Staggers || IsJustBack(Body) || Body.IsMoving() && IsInSightsOfMate(Body.position)) return;
        if (targetChar == null || targetChar.IsCloacking() || Body.IsMoving() && (bNotMovingFire && !MeetsTarget || !bPvP_Play || IsLoading && Util.IsTeamPlay())) return;
        if (aiControllerType != AIControllerType.MERCENARY_AI && subAngryGage >= angryGage && _SkillActiveCheck()) return;
        BeginAttack();
    }

    // In his way: he stops and shoots, and does not run past him. Whoever has just left the open does not stop there again, unless the other is upon him.
    bool MeetsTarget => targetChar != null && DistanceTo(targetChar) < (seeksCover ? ArmsLength : targetChar == prey ? HuntingRange : MeetingRange) && SeesTarget();

    protected void BeginAttack()
    {
        var weapon = Body.currentWeapon;
        if (weapon == null)
        {
            (State(AttackState).bStateOccur, State(AttackState).timeInc) = (true, 0);
            return;
        }
        Begin(AttackState, weapon.IsOneShot ? Chance.Game.Range(Tap, 1) : Chance.Game.Range(1, attackDuration),
            attackCoolTime * (PressesOn ? RestWhenAwaited : 1));
        weapon.fSpreadAngle = SpreadOfBurst(weapon);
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
        var skill = isinSkillstate || IsLent || StandsInTheOpen ? null : Skills.CheckSkillActiveCondition();
        if (skill == null || skill is ovSkillBuff || skill.UsableCount == 0) return false;
        bool ownCoolTime = aiControllerType is AIControllerType.MERCENARY_AI or AIControllerType.ENEMY_MERCENARY_AI;
        Begin(SkillState, Tap, ownCoolTime ? skill.SkillCooltime : skillCoolTime);
        if (GetBossCharacter() is var boss && boss != null) targetChar = boss;
        OnNotifyEnemyChanged(targetChar);
        subAngryGage = 0;
        return true;
    }

    // Any of them: the skill that was found ready only says that it is time for one.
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

    public void UpdateState(float timeDelta)
    {
        if (!CheckCurrentState()) return;
        var current = (COMMAND_STATE)currentStateIndex;
        State(current).timeInc += timeDelta;
        bool over = State(current).timeInc >= State(current).durationTime 
            && !(current == AttackState && (IsUponTarget || TakesAim || catchesWorker && Defuses(targetChar)));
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
            case AttackState when !GivesBreathAtArmsLength:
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
