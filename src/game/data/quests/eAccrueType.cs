/*
 * Lists the ways of accruing; a field left unset means AllAccrue, which is 0.
 */
namespace Game;

public enum eAccrueType
{
    AllAccrue = 0,
    LevelAccrue = 1,
    NoneAccrue = 2,
}
