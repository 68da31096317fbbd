namespace Game;

// How a projectile flies.
public enum EProjectileType
{
    UnLockType = 0,         // straight
    LockType = 1,           // homing
    Bot_Missile = 2,        // along a path drawn by chance
    Canon = 3,              // in an arc
    Grenade = 4,            // as the physics takes it
    Bomb = 5,               // not at all: it bursts where it is launched
    ScrewType = 6,          // straight, in a corkscrew
    ScrewTypeFree = 7,      // along a path, in a corkscrew
    ScrewTypeCanon = 8,     // in an arc, in a corkscrew
    None = 9,
}

// Where a skill's projectiles come down: on the target, beside it, or short of it.
public enum ProjectileHitGroupType { OnePoint = 0, SpreadSideLine = 1, SpreadFrontLine = 2 }
