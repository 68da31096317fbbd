/*
 * Passes each life-cycle call to the plain singletons first, then to the components.
 */
namespace Game;

// The services of the process, or of a scene.
public sealed class Element
{
    public readonly Singletons Singleton = new();
    public readonly Presenters Presenter = new();

    public void Initialize()
    {
        Singleton.Initialize();
        Presenter.Initialize();
    }

    public void Update(float deltaTime)
    {
        Singleton.Update(deltaTime);
        Presenter.Update(deltaTime);
    }

    public void Destroy()
    {
        // Singletons end first here too, so a presenter's Destroy runs after theirs.
        Singleton.Destroy();
        Presenter.Destroy();
    }
}
