namespace Game;

// Brings and changes the player's data through the web service.
public sealed partial class QZManager : Presenter, IInitializer
{
    public void Initialize() { }
}
