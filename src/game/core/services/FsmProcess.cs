namespace Game;

// Holds the current state; the states decide where to go.
public class FsmProcess
{
    FsmState? _state;

    public FsmState? State => _state;

    public virtual void Transition(FsmState? state)
    {
        var old = _state;
        old?.Exit(this, state);
        _state = state;
        state?.Entry(this, old);
    }

    public virtual void Notify(FsmEvent? fsmEvent) => fsmEvent?.Notify(this, _state);
}
