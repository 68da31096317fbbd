using System.Numerics;

namespace Game;

// The weapon that stands in the soldier's place. It turns slowly by itself, and the player can pull it round.
public sealed partial class MainWeaponInven
{
    const string LightName = "LobbyWeaponLight";
    static readonly string[] gradeColors = ["Color_Green", "Color_Sky", "Color_Purple", "Color_Yellow"];
    const float DegreesPerSecond = 5;

    public SceneObject? obj_3D_Weapon;
    int shownWeapon;
    int models;                 // counts the requests: only the last one makes a model
    float turned;               // by so many degrees
    bool mouseClicked;
    (float Beams, float Rim, float Sky, float Sun)? usual;        // as the level has them
    Camera? LobbyCam;

    void ShowModel(int weaponIndex)
    {
        Set3DWeaponOthers(true);
        if (weaponIndex == shownWeapon)
        {
            if (obj_3D_Weapon != null) Present(obj_3D_Weapon);      // by now it may have turned its muzzle to the player
            return;
        }
        RemoveModel();
        shownWeapon = weaponIndex;
        Run(CreateLobbyWeapon(weaponIndex));
    }

    // The stage takes on the colour that the weapon's card has, and an emblem of its class.
    public static void Dress(string color, string kind)
    {
        if (Scene.FindAny(LightName) is var lamp && lamp == null) return;
        lamp.Find("Stage")!.Get<Model>()!.Options = new(Mark: kind, Seed: Array.IndexOf(gradeColors, color) + 1);
    }

    void RemoveModel()
    {
        obj_3D_Weapon.Destroy();
        (obj_3D_Weapon, shownWeapon, mouseClicked) = (null, 0, false);
        models++;
    }

    Steps CreateLobbyWeapon(int weaponIndex)
    {
        int number = models;
        var info = GameFactory.Find<ovWeaponInfo>(weaponIndex);
        if (info == null) yield break;
        if (Resources.UseAssetBundle) yield return Resources.Run(Resources.LoadAssetBundle(info.objDirName));     // it outlives the page
        if (number != models) yield break;
        info.OnLoad();
        info.CreateLobbyWeaponInven(Vector3.Zero, Quaternion.Identity, null, out obj_3D_Weapon);
        if (obj_3D_Weapon == null) yield break;
        GunRest.Stand(obj_3D_Weapon);
        Present(obj_3D_Weapon);
        obj_3D_Weapon.Add<BoxCollider>().FitModel();
    }

    void Present(SceneObject weapon) => GunRest.Place(weapon, turned = GunRest.Turn);

    void Set3DWeaponOthers(bool weaponShown)
    {
        Lobby.SetVisibleLobbyCharacter(!weaponShown);
        foreach (var lamp in Scene.All<Lamp>(hidden: true))
            if (lamp.Object.Name == LightName) lamp.Object.Active = weaponShown;
            else if (lamp.Object.Name == "LobbySoldierLight") lamp.Object.Active = !weaponShown;

        if (CameraAnimControl.instance is var view && view != null) view.Set3DCameraMoveing("Weapon", weaponShown);

        var air = Atmosphere.Current;
        if (air == null) return;
        usual ??= (air.Beams, air.RimStrength, air.SkyStrength, air.SunStrength);
        if (weaponShown) GunRest.Light(air);
        else (air.Beams, air.RimStrength, air.SkyStrength, air.SunStrength) = usual.Value;
    }

    protected override void Tick()
    {
        if (obj_3D_Weapon == null) return;
        float degrees = Clock.Delta * DegreesPerSecond;
        if (Input.Touches is [var touch, ..])
        {
            if (touch.Phase == TouchPhase.Began) mouseClicked = Pointing.At(touch.Position) == null && IsLobbyWeaponPick(touch.Position);
            if (mouseClicked) degrees = touch.Moved.X;
        }
        else mouseClicked = false;
        GunRest.Place(obj_3D_Weapon, turned -= degrees);
    }

    // Only the model counts: the hidden soldier and the hangar may stand before it.
    bool IsLobbyWeaponPick(Vector2 at)
    {
        if (LobbyCam == null && Scene.FindAny("Main Camera") is var eye && eye != null) LobbyCam = eye.Get<Camera>();
        if (LobbyCam == null) return false;
        var (from, direction) = LobbyCam.ScreenRay(at);
        return Physics.Ray(from, direction, out var hit, mask: 1 << obj_3D_Weapon!.Layer) && hit.Object == obj_3D_Weapon;
    }

    public static void ChangeLayersRecursively(SceneObject top, string layerName) =>
        Util.ChangeLayer(top, Layers.Number(layerName), true, true);
}
