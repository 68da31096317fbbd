namespace Engine;

/// The way from one state to another, open when all conditions hold and the state has gone on so far.
sealed class Passage(GraphState to, Condition[] when, float after, float seconds)
{
    public readonly GraphState To = to;
    public readonly float Seconds = seconds;

    public bool Open(float[] values, float time)
    {
        if (time < after) return false;
        foreach (var condition in when) if (!condition.Holds(values)) return false;
        return true;
    }

    /// Triggers are used up by the passage that they open.
    public void Use(float[] values, bool[] used) { foreach (var condition in when) if (condition.Test == Test.Triggered) used[condition.Parameter] = true; }
}
