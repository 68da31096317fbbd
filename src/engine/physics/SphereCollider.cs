using System;
using System.Collections.Generic;
using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Engine;

/// A ball; of an uneven scale the largest axis counts.
public sealed class SphereCollider : Collider
{
    [Stored] float radius = .5f;

    public float Radius { get => radius; set { if (radius != value) { radius = value; Resized(); } } }

    private protected override Bounds LocalBounds => Bounds.Around(default, new(2 * radius));

    private protected override void Build(Vector3 scale, List<RigidBodyShape> shapes) =>
        shapes.Add(new SphereShape(MathF.Max(.001f, radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z)))));
}
