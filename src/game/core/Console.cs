namespace Game;

// The developer console.
public static partial class Console
{
    public static void OnGUIConsole(SceneObject go) { }
}
