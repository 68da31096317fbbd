/*
 * Names the kinds of package items; None is 5, so an unset value reads as Armor.
 */
namespace Game;

public enum EPackageItemType
{
    Armor = 0,
    Part = 1,
    Exp = 2,
    Special = 3,
    Recommend = 4,
    None = 5,
}
