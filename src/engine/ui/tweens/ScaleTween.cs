using System.Numerics;

namespace Engine;

/// Makes its object larger or smaller.
public sealed class ScaleTween : Tween
{
    [Stored("from")] public Vector3 From = Vector3.One;
    [Stored("to")] public Vector3 To = Vector3.One;

    protected override void Apply(float share) => Object.LocalScale = From + (To - From) * share;
}
