namespace Game;

public static partial class Util
{
    // Of several toggles one is on, whatever they were before. The others may be locked.
    public static void InitRadioBtnControl(Toggle[] toggles, int index, bool bCloseOthers)
    {
        foreach (var toggle in toggles) toggle.AllowNone = true;
        foreach (var toggle in toggles) toggle.Value = false;
        foreach (var toggle in toggles)
        {
            toggle.AllowNone = false;
            if (bCloseOthers) toggle.Enabled = false;
        }
        if ((uint)index >= (uint)toggles.Length) return;
        toggles[index].Value = true;
        toggles[index].Enabled = true;
    }

    // The object itself, or the first below it that has the name and is shown.
    public static SceneObject? FindChild(SceneObject obj, string name) => obj.Name == name ? obj : obj.Descendant(name, false);

    public static T? FindComponent<T>(SceneObject? node) where T : Component => node == null ? null : node.InChildren<T>();
    public static T[]? FindAllComponent<T>(SceneObject? node) where T : Component =>
        node == null ? null : [.. node.AllInChildren<T>(false)];

    // Everything below the object always goes along.
    public static void ChangeLayer(SceneObject obj, int layer, bool bApplyChild, bool bApplyRoot)
    {
        if (bApplyRoot) obj.Layer = layer;
        foreach (var child in obj.Children) ChangeLayer(child, layer, bApplyChild, true);
    }

    public static void ControlFXRenderer(SceneObject obj, bool bOn)
    {
        foreach (var particles in obj.AllInChildren<Particles>(false)) particles.Visible = bOn;
    }
}
