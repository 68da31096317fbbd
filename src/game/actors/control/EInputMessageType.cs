/*
 * The input an ActorEvent carries; None until set, and Clear leaves it.
 */
namespace Game;

public enum EInputMessageType
{
    Foward = 0,
    Left = 1,
    Right = 2,
    Back = 3,
    Fire = 4,
    Reload = 5,
    Skill = 6,
    None = 7,
}
