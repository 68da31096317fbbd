using System.Collections.Generic;

namespace Engine.Tests.Proving;

/// A volume that reports who goes through.
public sealed class Gateway : Component
{
    readonly HashSet<Collider> inside = [];

    public int Entered { get; private set; }
    public bool Empty => inside.Count == 0;

    protected override void TriggerEntered(Collider other)
    {
        if (inside.Count == 0) Entered++;   // a man has many hit boxes
        inside.Add(other);
    }

    protected override void TriggerLeft(Collider other) => inside.Remove(other);
}
