using System.Numerics;

namespace Game;

// Effects that templates name by bundle and name. One that is missing is left out.
public static class Effects
{
    public static SceneObject? Template(string bundle, string name) =>
        name == "" ? null : Resources.Get<SceneObject>(bundle, name, ResourceManager.ResourceCategory.Effects);

    // A copy on the carrier, ready to be shown.
    public static SceneObject? HiddenOn(SceneObject carrier, string bundle, string name)
    {
        var template = Template(bundle, name);
        if (template == null) return null;
        var effect = Scene.Create(template, carrier.Position, carrier.Rotation, carrier);
        effect.Active = false;
        return effect;
    }

    public static void Show(SceneObject? effect, bool shown)
    {
        if (effect != null) effect.Active = shown;
    }

    public static void ShowOn(SceneObject? effect, SceneObject carrier)
    {
        if (effect != null) effect.SetParent(carrier, Keep.Nothing);
        Show(effect, true);
    }

    // In the world, where it stays.
    public static void ShowAt(SceneObject? effect, Vector3 point, Quaternion turn)
    {
        if (effect == null) return;
        effect.SetParent(null);
        effect.Place(point, turn);
        effect.Active = true;
    }
}
