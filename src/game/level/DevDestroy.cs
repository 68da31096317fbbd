namespace Game;

// On what is there for developers only.
public sealed class DevDestroy : Component
{
    protected override void Started()
    {
        if (GameEngine.instance == null || !GameEngine.instance.IsDevEngine()) Object.Destroy();
    }
}
