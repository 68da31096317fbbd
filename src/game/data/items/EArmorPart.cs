/*
 * Numbers the five places where armour is worn; an unset value reads as Head.
 */
namespace Game;

public enum EArmorPart
{
    Head = 0,
    Body = 1,
    Glove = 2,
    Pants = 3,
    Boots = 4,
}
