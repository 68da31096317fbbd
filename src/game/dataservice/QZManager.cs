namespace Game;

// Brings and changes the player's data through the web service.
public sealed partial class QZManager : Presenter, IInitializer
{
    public void Initialize() { }

    // Tells the server up to which unlock level this device has its content.
    public void Save_Resources_Index(int cnt) { }
}
