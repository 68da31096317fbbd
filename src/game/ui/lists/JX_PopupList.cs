namespace Game;

// A drop-down list with a template for entries of its own kind.
public sealed class JX_PopupList : DropDown
{
    [Stored] public SceneObject? customItemPrefab;
    public readonly Dictionary<string, SceneObject> customItems = [];

    protected override void Created()
    {
        base.Created();
        if (customItemPrefab != null) customItemPrefab.Active = false;
    }
}
