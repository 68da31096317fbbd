using System.Collections.Generic;
using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Engine;

/// Hangs the body of its object on the next one above, as a limb hangs on its bone. All angles are in degrees and
/// count from the pose in which the object is first shown.
public sealed class LimbJoint : Component
{
    /// The middle of the joint, in the object's own measures.
    [Stored("at")] public Vector3 At;

    /// Along the limb; of a hinge, the axis that it turns about.
    [Stored("axis")] public Vector3 Axis = Vector3.UnitY;

    /// An elbow or a knee: turns about the axis, from Least to Most.
    [Stored("hinge")] public bool Hinge;
    [Stored("least")] public float Least;
    [Stored("most")] public float Most = 130;

    /// A shoulder or a neck: how far the limb swings to any side, and how far it turns about itself.
    [Stored("swing")] public float Swing = 40;
    [Stored("twist")] public float Twist = 25;

    readonly List<Constraint> constraints = [];

    protected override void Activated()
    {
        if (constraints.Count > 0) return;
        var above = Object.Parent != null ? Object.Parent.InParents<Body>() : null;
        if (above == null)
        {
            Log.Error($"The joint on '{Object.Name}' finds no body above it.");
            return;
        }
        RigidBody upper = Solid.Of(above.Object).AsLimb(), lower = Solid.Of(Object).AsLimb();
        JVector middle = Object.ToWorld(At), axis = Vector3.Transform(Vectors.Normalise(Axis), Object.Rotation);
        if (Hinge)
        {
            constraints.AddRange(
                new HingeJoint(Physics.World, upper, lower, middle, axis, AngularLimit.FromDegree(Least, Most)).Constraints);
            return;
        }
        var socket = Add<BallSocket>(upper, lower);
        socket.Initialize(middle);
        Add<ConeLimit>(upper, lower).Initialize(axis, AngularLimit.FromDegree(0, Swing));
        Add<TwistAngle>(upper, lower).Initialize(axis, axis, AngularLimit.FromDegree(-Twist, Twist));
    }

    T Add<T>(RigidBody upper, RigidBody lower) where T : Constraint, new()
    {
        var constraint = Physics.World.CreateConstraint<T>(upper, lower);
        constraints.Add(constraint);
        return constraint;
    }

    protected override void Destroyed()
    {
        // Not valid when a body went first.
        foreach (var constraint in constraints) if (constraint.IsValid) Physics.World.Remove(constraint);
        constraints.Clear();
    }
}
