namespace Engine;

/// The way from one state to another, open when all conditions hold and the state has gone on so far.
sealed class Passage(GraphState to, Condition[] when, float after, float seconds, bool anywhere)
{
    public readonly GraphState To = to;
    public readonly float Seconds = seconds;

    /// From any state: when it is the first open way and leads to where the layer is, the layer stays there.
    public readonly bool Anywhere = anywhere;

    public bool Open(float[] values, float time)
    {
        if (time < after) return false;
        foreach (var condition in when) if (!condition.Holds(values)) return false;
        return true;
    }

    /// Triggers are used up by the passage that they open.
    public void Use(bool[] used) { foreach (var condition in when) if (condition.Test == Test.Triggered) used[condition.Parameter] = true; }
}
