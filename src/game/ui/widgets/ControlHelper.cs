namespace Game;

// The widgets of a page, a pop-up or a list item, found by their paths below one object. A widget that is missing is none.
[Stored]
public abstract class ControlHelper
{
    public SceneObject? mainGO;
    public bool bUseLog = true;

    // Binds the widgets below `mainGO`, which the owner sets first.
    public abstract void Init();

    // A path of direct children: "Amount/Ground/Count_Txt".
    public static SceneObject? GetUIGameObject(SceneObject? go, string childName) => go == null ? null : go.Find(childName);

    public static T? GetUIControl<T>(SceneObject? go, string childName) where T : Component =>
        GetUIGameObject(go, childName) is var found && found != null ? found.Get<T>() : null;
}
