/*
 * Numbers stamina, gold and jewels; None is 3, so an unset value reads as Stamina.
 */
namespace Game;

public enum EMoneyType
{
    Stamina = 0,
    Gold = 1,
    Jewel = 2,
    None = 3,
}
