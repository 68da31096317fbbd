/*
 * NONE is 4, so Status sets it explicitly; 0 means ICE.
 */
namespace Game;

public enum EElementalType
{
    ICE = 0,
    POISON = 1,
    FIRE = 2,
    ELEC = 3,
    NONE = 4,
}
