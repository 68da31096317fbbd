/*
 * Hands itself to the current state's Event; without one, nothing happens.
 */
namespace Game;

public class FsmEvent
{
    public virtual void Notify(FsmProcess process, FsmState? state) => state?.Event(process, this);
}
