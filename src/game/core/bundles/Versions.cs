namespace Game;

// What this build calls itself. The start level sets it.
public sealed class Versions : Presenter, IDestroyer
{
    [Stored] public string BuildVersion = "0.0.0";
    [Stored] public string ServerVersion = "1.1";   // asked for at the version server

    public void Destroy() { }
}
