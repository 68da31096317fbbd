namespace Game;

// The weapon in that figure's hand.
public sealed partial class LobbyWeapon : Component
{
    public string dirName = "", muzzleFlashPrefabName = "";
    public Weapon? weaponCom;

    public void InitialLobbyWeapon() { }
}
