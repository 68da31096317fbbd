namespace Game;

// The connections to the lobby and game servers.
public sealed partial class GameNet : IInitializer, IDestroyer
{
    public void Initialize() { }
    public void Destroy() { }
}
