using System.Numerics;

namespace Engine;

/// Turns its object, from one set of Euler angles to another.
public sealed class TurnTween : Tween
{
    [Stored("from")] public Vector3 From;
    [Stored("to")] public Vector3 To;

    protected override void Apply(float share) => Object.LocalEuler = From + (To - From) * share;
}
