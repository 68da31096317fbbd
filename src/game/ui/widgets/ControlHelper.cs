namespace Game;

// The widgets of a page, a pop-up or a list item, found by their paths below one object. A widget that is missing is none.
[Stored]
public abstract class ControlHelper
{
    [Stored] public SceneObject mainGO;
    public bool bUseLog = true;

    // Binds the widgets below `mainGO`, which the owner sets first.
    public abstract void Init();

    // What the template promises; what it may leave out goes into a nullable field.
    protected SceneObject Part(string path) => GetUIGameObject(mainGO, path)!;
    protected T Part<T>(string path) where T : Component => GetUIControl<T>(mainGO, path)!;

    // A path of direct children: "Amount/Ground/Count_Txt".
    public static SceneObject? GetUIGameObject(SceneObject? go, string childName) => go == null ? null : go.Find(childName);

    public static T? GetUIControl<T>(SceneObject? go, string childName) where T : Component =>
        GetUIGameObject(go, childName) is var found && found != null ? found.Get<T>() : null;
}
