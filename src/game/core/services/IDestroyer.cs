namespace Game;

public interface IDestroyer
{
    // When the container ends, or another object takes this one's place in it.
    void Destroy();
}
