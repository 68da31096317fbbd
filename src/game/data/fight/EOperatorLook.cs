/*
 * Tells two operator looks apart; an unset value means Left.
 */
namespace Game;

public enum EOperatorLook
{
    Left = 0,
    Right = 1,
}
