using System.Collections.Generic;
using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Engine;

/// A box along the object's axes.
public sealed class BoxCollider : Collider
{
    const float Thinnest = .001f;

    [Stored] Vector3 size = Vector3.One;

    public Vector3 Size { get => size; set { if (size != value) { size = value; Resized(); } } }

    private protected override Bounds LocalBounds => Bounds.Around(default, Vector3.Abs(size));

    private protected override void Build(Vector3 scale, List<RigidBodyShape> shapes) =>
        shapes.Add(new BoxShape(Vector3.Max(Vector3.Abs(size) * scale, new(Thinnest))));

    /// Makes the box just hold something given in the object's measures.
    public void Fit(in Bounds bounds)
    {
        Centre = bounds.Centre;
        Size = bounds.Size;
    }
}
