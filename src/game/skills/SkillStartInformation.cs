/*
 * Signals that skills hand to Tell as they enter and exit; several come in pairs, such as
 * BodyCheck and BodyCheckEnd.
 */
namespace Game;

// What a skill tells its owner's controller.
public enum SkillStartInformation
{
    LaserScopeOn, LaserScopeOff, RangeAttackStart, RangeAttackEnd, Idle, IdleEnd, MoveTo, MoveToEnd, ScanEnemyPause, ScanEnemyResume,
    T_M1_MoveAttack, BodyCheck, BodyCheckEnd, GuardIdle, MoveToWithRangeStart, MoveToWithRangeEnd, T_M1_MoveAttackEnd, Arrive,
    ApproachAttackStart, GeneralSkillStart
}
