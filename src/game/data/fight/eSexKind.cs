/*
 * Numbers the kinds of character as male, female or robot; an unset value reads as Male.
 */
namespace Game;

public enum eSexKind
{
    Male = 0,
    Female = 1,
    Robot = 2,
}
