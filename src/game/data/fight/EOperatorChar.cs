/*
 * Tells two operator characters apart; an unset value means Female.
 */
namespace Game;

public enum EOperatorChar
{
    Female = 0,
    Male = 1,
}
