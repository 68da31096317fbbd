namespace Game;

// Work for later: it goes to the callbacks that are registered for its exact type.
public class Command
{
    public virtual void Execute() => CommandRegister.InvokeCallback(GetType(), this);
}
