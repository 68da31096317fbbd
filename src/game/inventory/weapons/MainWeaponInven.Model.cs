using System.Numerics;

namespace Game;

// The weapon that stands in the soldier's place. It turns slowly by itself, and the player can pull it round.
public sealed partial class MainWeaponInven
{
    const string LightName = "LobbyWeaponLight";
    const float ModelScale = 2.72f, ModelTurn = -108, DegreesPerSecond = 5, NarrowestModel = 1.9f, WidestModel = 2.6f;

    static readonly Vector3 modelPlace = new(-.3870275f, .498f, 2.790375f), middle = modelPlace + new Vector3(-.385f, 0, -.125f);

    public SceneObject? obj_3D_Weapon;
    Vector3 pivot;
    int shownWeapon;
    int models;                 // counts the requests: only the last one makes a model
    bool mouseClicked;
    float? beams;               // as the level has them
    Vector3? focus;
    Camera? LobbyCam;

    void ShowModel(int weaponIndex)
    {
        Set3DWeaponOthers(true);
        if (weaponIndex == shownWeapon) return;
        RemoveModel();
        shownWeapon = weaponIndex;
        Run(CreateLobbyWeapon(weaponIndex));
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
        info.CreateLobbyWeaponInven(modelPlace, Quaternion.Identity, null, out obj_3D_Weapon);
        if (obj_3D_Weapon == null) yield break;
        obj_3D_Weapon.LocalScale = new(ModelScale);
        obj_3D_Weapon.Euler = new(0, ModelTurn, 0);
        var box = obj_3D_Weapon.Add<BoxCollider>();
        box.FitModel();
        pivot = box.Bounds.Centre;
        float wide = box.Bounds.Size.X;
        if (wide > WidestModel) Scale(obj_3D_Weapon, WidestModel / wide);       // a long barrel would leave the screen
        if (wide >= NarrowestModel) yield break;
        Scale(obj_3D_Weapon, NarrowestModel / wide);        // a pistol would be lost on it
        obj_3D_Weapon.Position += middle - pivot;
        pivot = middle;
    }

    void Scale(SceneObject model, float share)
    {
        model.LocalScale *= share;
        pivot = model.Position + (pivot - model.Position) * share;
    }

    void Set3DWeaponOthers(bool weaponShown)
    {
        Lobby.SetVisibleLobbyCharacter(!weaponShown);
        foreach (var lamp in Scene.All<Lamp>(hidden: true))
            if (lamp.Object.Name == LightName) lamp.Object.Active = weaponShown;

        // The lens is set for the soldier, who stands nearer.
        if (Scene.First<LensEffect>() is var lens && lens != null)
        {
            focus ??= lens.FocusPoint;
            lens.FocusPoint = weaponShown ? middle : focus.Value;
        }

        // The sun's beam on the plinth stands between the camera and the weapon, and would wash it out.
        var air = Atmosphere.Current;
        if (air == null) return;
        beams ??= air.Beams;
        air.Beams = weaponShown ? 0 : beams.Value;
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
        obj_3D_Weapon.TurnAround(pivot, Vector3.UnitY, -degrees);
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
