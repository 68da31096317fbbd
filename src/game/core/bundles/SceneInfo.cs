namespace Game;

// The first and the last bundle of a scene's chain.
public sealed class SceneInfo
{
    public string start = "", end = "";
}
