namespace Game;

// A service that keeps a file in the player's data folder.
public abstract class BaseApp(string filename) : IInitializer
{
    protected readonly string mFilePath = Files.PathOf(filename);

    public abstract void Initialize();
}
