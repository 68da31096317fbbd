namespace Game;

// Calls to the device, and its answers.
public sealed partial class AndroidPlugin : Presenter, IInitializer
{
    public void Initialize() { }
}
