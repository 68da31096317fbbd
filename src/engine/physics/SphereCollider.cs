/*
 * Derives bounds, thickness and the solver's sphere from one scaled radius, so a change to that
 * scaling reaches them all.
 */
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

    public override Bounds Bounds => Bounds.Around(Object.ToWorld(Centre), new(Thickness));

    /// <summary>
    /// Mirrored axes count by their size: radius .5 at scale (1, -3, 2) gives 3.
    /// </summary>
    internal override float Thickness => 2 * Scaled(Vector3.Abs(Object.Scale));

    float Scaled(Vector3 scale) => radius * MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));

    /// <summary>
    /// The floor keeps a radius of 0 from reaching the solver.
    /// </summary>
    private protected override void Build(Vector3 scale, List<RigidBodyShape> shapes) =>
        shapes.Add(new SphereShape(MathF.Max(.001f, Scaled(scale))));
}
