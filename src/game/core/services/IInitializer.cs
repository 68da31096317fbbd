namespace Game;

public interface IInitializer
{
    // Once, when the container is initialised; at once in a container that already is.
    void Initialize();
}
