using System.Numerics;

namespace Engine;

/// Moves its object, in the measures of the parent.
public sealed class MoveTween : Tween
{
    [Stored("from")] public Vector3 From;
    [Stored("to")] public Vector3 To;

    protected override void Apply(float share) => Object.LocalPosition = From + (To - From) * share;
}
