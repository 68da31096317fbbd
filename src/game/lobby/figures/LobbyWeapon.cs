/*
 * Keeps a displayed weapon's hand places and replays its muzzle flash. Its creator must fill the
 * names and weaponCom, then call InitialLobbyWeapon, before Started runs. Started builds a single
 * flash from those names, and PostFire restarts it for each shot.
 */
namespace Game;

// The weapon in that figure's hands. It can flash, but not fire.
public sealed class LobbyWeapon : Component
{
    public string dirName = "", muzzleFlashPrefabName = "";
    public Weapon? weaponCom;
    public IKProfile[] weaponIK = [];

    SceneObject trFireStart;
    SceneObject? _muzzleFlashPrefab;

    public void InitialLobbyWeapon()
    {
        if (weaponCom != null) weaponIK = weaponCom.weaponIK;
    }

    protected override void Started()
    {
        var muzzle = Object.Find("bullet Spawn Pos");
        // A model without a named muzzle flashes at its own origin.
        trFireStart = muzzle != null ? muzzle : Object;
        if (muzzleFlashPrefabName == "") return;
        var flash = Resources.Get<SceneObject>(dirName, muzzleFlashPrefabName, ResourceManager.ResourceCategory.Effects);
        if (flash == null) return;
        _muzzleFlashPrefab = Scene.Create(flash, trFireStart.Position, trFireStart.Rotation, trFireStart);
    }

    public void PostFire()
    {
        if (_muzzleFlashPrefab != null && _muzzleFlashPrefab.Get<Particles>() is var flash && flash != null) flash.Restart();
    }
}
