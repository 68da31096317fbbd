namespace Game;

// A weapon's class as its item code begins.
public enum WeaponEnumType
{
    AR = 0,
    AS = 1,
    AK = 2,
    AM = 3,
    AG = 4,
    ALL = 5,
    NONE = 6,
}
