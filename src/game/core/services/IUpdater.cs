/*
 * BaseElement calls this once initialised, and logs what it throws.
 */
namespace Game;

public interface IUpdater
{
    void Update(float deltaTime);
}
