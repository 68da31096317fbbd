namespace Game;

// The engine of a developers' level. It does not outlive that.
public sealed class GameEngineDev : GameEngine
{
    [Stored] public OnlineUserDev? SimulatedUser;
    [Stored] public int[] battleInfoFactoryIndex = [];
    [Stored] public eGameMode gameMode = eGameMode.Normal_Individual_DeathMatch_Mode;
    bool bLockCursor = true;

    protected override void Created()
    {
        if (!GiveWay(Object, nameof(GameEngine))) instance = this;
    }

    // Whether there is another object of that tag; then the own one goes.
    public static bool GiveWay(SceneObject own, string tag)
    {
        foreach (var other in Scene.WithTag(tag))
        {
            if (other == own) continue;
            own.Active = false;
            own.Destroy();
            return true;
        }
        return false;
    }

    public override bool IsDevEngine() => true;

    protected override void Tick()
    {
        if (Input.Up(Key.BackQuote)) bLockCursor = !bLockCursor;
        Input.MouseCaptured = bLockCursor;
    }
}
