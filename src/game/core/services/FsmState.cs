/*
 * Reacts to nothing until overridden; Transition leaves the change to the process, which calls
 * Exit before Entry.
 */
namespace Game;

public class FsmState
{
    /// <summary>
    /// Here state is the one just left.
    /// </summary>
    public virtual void Entry(FsmProcess process, FsmState? state) { }
    public virtual void Exit(FsmProcess process, FsmState? state) { }
    public virtual void Event(FsmProcess process, FsmEvent fsmEvent) { }
    public virtual void Transition(FsmProcess? process, FsmState? state) => process?.Transition(state);
    public bool Is(FsmState? state) => ReferenceEquals(this, state);
}
