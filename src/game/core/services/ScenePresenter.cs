namespace Game;

// Runs a level, and owns the services that live as long as it.
public abstract class ScenePresenter : Presenter
{
    public Element? Element;
    public string StateCoroutine = "";   // the routine to start with; empty for the usual one

    public abstract void Release();      // leave the scene
    public abstract void Initialize();   // start it

    protected override void Tick() => Element?.Update(Clock.Delta);

    protected override void Destroyed()
    {
        StopAll();
        Element?.Destroy();
    }
}
