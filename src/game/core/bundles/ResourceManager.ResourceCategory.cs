namespace Game;

public sealed partial class ResourceManager
{
    // Members name folders on the patch server and keys of its lists.
    public enum ResourceCategory
    {
        NONE = -1, Shaders, ModelShareds, Scripts, Maps, MapShareds, Characters, Weapons, UI, Effects, Scenes, Skills, Sounds,
        BuiltInResources,   // comes with the program
        CategoryCount
    }
}
