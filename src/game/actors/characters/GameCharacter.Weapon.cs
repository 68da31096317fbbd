namespace Game;

public partial class GameCharacter
{
    public Weapon? currentWeapon;       // the one in his hands
}
