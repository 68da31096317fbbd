namespace Game;

// Where the player has got weapons from.
public enum WeaponCountType
{
    Gacha = 0,
    Mail = 1,
    GameResult = 2,
}
