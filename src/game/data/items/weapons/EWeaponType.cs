namespace Game;

// How a weapon behaves. Numbered unlike WeaponEnumType: never cast one to the other.
public enum EWeaponType
{
    Assault = 0,
    Machinegun = 1,
    Sniper = 2,
    Rocket = 3,
    Shotgun = 4,
    None = 5,
    Count = 5,
}
