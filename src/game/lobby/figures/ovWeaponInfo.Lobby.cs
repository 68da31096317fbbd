using System.Numerics;

namespace Game;

public sealed partial class ovWeaponInfo
{
    // For a close look only: it does not fire.
    SceneObject? Exhibit(Vector3 position)
    {
        if (objPrefab == null) return null;
        var backstage = new SceneObject("Backstage") { Active = false };
        var shown = Scene.Create(objPrefab, position, Quaternion.Identity, backstage);
        shown.Get<EventSound>().DestroyNow();       // before it makes sounds, which would stay until the scene ends
        shown.SetParent(null);
        backstage.DestroyNow();
        if (shown.Get<Weapon>() is var weapon && weapon != null) weapon.Enabled = false;
        if (shown.Get<Model>() is var model && model != null) model.Finest = Detail.Close;
        return shown;
    }

    // In the hand of the lobby's figure.
    public void CreateLobbyWeapon(Vector3 position, Quaternion rotation, SceneObject? parent, out SceneObject? obj)
    {
        obj = Exhibit(Vector3.Zero);
        if (obj == null) return;
        Armoury.ShowInLobby(obj);
        var weapon = obj.Get<Weapon>();
        if (weapon != null)
        {
            var lobby = obj.Add<LobbyWeapon>();
            lobby.dirName = weapon.dirName;
            lobby.muzzleFlashPrefabName = weapon.muzzleFlashPrefabName;
            lobby.weaponCom = weapon;
            lobby.InitialLobbyWeapon();
        }
        obj.SetParent(parent);
        obj.LocalPosition = position;
        obj.LocalRotation = rotation;
        obj.LocalScale = Vector3.One;
    }

    // The big model of the inventory, seen from its side whatever rotation is asked for.
    public void CreateLobbyWeaponInven(Vector3 position, Quaternion rotation, SceneObject? parent, out SceneObject? obj)
    {
        obj = Exhibit(position);
        if (obj == null) return;
        obj.LocalScale = new(1.5f);
        obj.SetParent(parent);
        obj.Euler = new(0, -90, 0);
    }
}
