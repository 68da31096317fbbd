/*
 * Numbers the operating systems, with 99 for others.
 */
namespace Game;

public enum eOS_Code
{
    iOS = 1,
    Android = 2,
    Tizen = 3,
    Windows = 4,
    others = 99,
}
