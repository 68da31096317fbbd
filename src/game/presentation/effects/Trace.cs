using System.Numerics;

namespace Game;

// Knows where fire and smoke are, and may set down a mark there. That stays after the effect itself has been hidden, and moves on with the next.
public sealed class Trace : Component
{
    const float Reach = 3.5f;         // metres across a blast's smoke, from its middle

    static readonly List<Trace> shown = [];
    static readonly bool reset = Statics.OnReset(shown.Clear);

    [Stored] public SceneObject? mark;
    [Stored] public float burns = 1.7f;     // seconds
    bool due;
    float since;

    // Whether fire and smoke of a blast are there now: a sign would hang in their midst.
    public static bool BurnsAt(Vector3 place)
    {
        foreach (var trace in shown)
            if (Clock.Now < trace.since + trace.burns && Vector3.DistanceSquared(trace.Object.Position, place) < Reach * Reach) return true;
        return false;
    }

    protected override void Created()
    {
        if (mark != null) mark.Active = false;
    }

    protected override void Activated()
    {
        (due, since) = (mark != null, Clock.Now);
        shown.Add(this);
    }

    protected override void Deactivated() => shown.Remove(this);

    // An effect is also shown for a moment while it is made, elsewhere: no frame passes then.
    protected override void Tick()
    {
        if (!due) return;
        due = false;
        Effects.Show(mark!, false);      // it begins anew
        Effects.ShowAt(mark!, Object.Position, Quaternion.Identity);
    }

    protected override void Destroyed()
    {
        if (mark != null) mark.Destroy();
    }
}
