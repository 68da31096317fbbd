namespace Game;

// Explains what the device lets the game do.
public sealed class Pop_Permission : Component
{
    public void EnterPopup() => Object.Active = true;
    [Handler] public void ClosePopup() => Object.Destroy();
}
