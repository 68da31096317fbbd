namespace Engine;

/// What a layer of an animator is doing. Of a missing layer: nothing.
public readonly struct StateInfo
{
    readonly GraphState? state;

    /// Passes since the state began: 1 is the end of the first, and it goes on from there.
    public readonly float Time;

    internal StateInfo(GraphState state, float time) { this.state = state; Time = time; }

    /// The hash of "State"; 0 for nothing.
    public int Hash => state?.Hash ?? 0;

    /// Accepts the hash of "State" and of "Layer.State".
    public bool Is(int hash) => state != null && (state.Hash == hash || state.FullHash == hash);
    public bool Is(string name) => Is(Animator.Hash(name));
}
