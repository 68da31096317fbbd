namespace Game;

// One burst of a machine or an object that is destroyed; its clip calls it by its place in the list.
[Stored]
public sealed class s_DeadEffect
{
    public SceneObject? effectPrefab, location;
    public bool Attached;                       // it goes along with its location

    public static void Show(s_DeadEffect[] effects, int index)
    {
        if ((uint)index >= (uint)effects.Length) return;
        var (template, place) = (effects[index].effectPrefab, effects[index].location);
        if (template == null || place == null) return;
        var burst = Scene.Create(template, place.Position, place.Rotation);
        if (effects[index].Attached) burst.SetParent(place);
        burst.Active = true;
    }
}
