namespace Game;

// Something in a level that a soldier can work on.
public class InteractionBase : Component
{
    public new int Id;      // among those of its kind in the level, from 1

    public virtual void Init(int id) => Id = id;

    public virtual bool IsEnableInteraction(GameActor soldier) => false;
}
