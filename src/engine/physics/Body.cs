using System;
using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// Lets the colliders of its object fall, bounce and be pushed. While kinematic it goes where the object is put.
public sealed class Body : Component
{
    [Stored] bool kinematic;
    [Stored] bool gravity = true;
    [Stored] bool fast;
    [Stored] float mass = 1;
    [Stored] Frozen frozen;
    bool collides = true;
    Solid? solid;

    /// Moved by code and animation alone; others still bump into it.
    public bool Kinematic { get => kinematic; set { kinematic = value; Refresh(); } }

    public bool Gravity { get => gravity; set { gravity = value; Apply(); } }

    /// For what is small and flies fast: it misses no thin wall, and bounces with the exact speed.
    public bool Fast { get => fast; set { fast = value; Apply(); } }

    /// In kilograms.
    public float Mass { get => mass; set { mass = value; Apply(); } }

    public Frozen Frozen { get => frozen; set { frozen = value; Apply(); } }

    /// Off: nothing meets its colliders, rays neither.
    public bool Collides { get => collides; set { collides = value; Refresh(); } }

    /// In metres per second; 0 while kinematic.
    public Vector3 Velocity
    {
        get => IsFree ? solid!.Core.Velocity : default;
        set { if (Vectors.Finite(value) && IsFree) { solid!.Core.Velocity = value; Wake(); } }
    }

    /// Along the axis of the turn, in radians per second; 0 while kinematic.
    public Vector3 AngularVelocity
    {
        get => IsFree ? solid!.Core.AngularVelocity : default;
        set { if (Vectors.Finite(value) && IsFree) { solid!.Core.AngularVelocity = value; Wake(); } }
    }

    /// A blow at once: changes the speed by the impulse over the mass.
    public void AddImpulse(Vector3 impulse) => Velocity += impulse / MathF.Max(.001f, mass);

    /// A push that lasts for one physics step, along the world's axes or the object's own.
    public void AddForce(Vector3 force, bool own = false) => AddImpulse(Along(force, own) * Clock.StepDelta);

    /// The same for a turn.
    public void AddTorque(Vector3 torque, bool own = false)
    {
        if (!IsFree) return;
        JQuaternion turn = solid!.Core.Orientation;
        var push = JVector.ConjugatedTransform(Along(torque, own) * Clock.StepDelta, turn);
        AngularVelocity += (Vector3)JVector.Transform(JVector.Transform(push, solid.Core.InverseInertia), turn);
    }

    Vector3 Along(Vector3 way, bool own) => own ? Vector3.Transform(way, Object.Rotation) : way;

    public void Wake() { if (IsFree) solid!.Core.SetActivationState(true); }

    /// Whether the solver moves it.
    bool IsFree
    {
        get
        {
            Refresh();
            return solid is { IsFree: true };
        }
    }

    /// Brings the solver in line with the switches. Other components may ask before this one's own hooks have run.
    void Refresh()
    {
        if (solid == null)
        {
            if (!Object.ActiveInTree) return;
            (solid = Solid.Of(Object)).Body = this;
        }
        solid.Refresh();
    }

    /// Hands the settings to the solver.
    internal void Apply()
    {
        if (solid == null || !solid.IsFree) return;
        var core = solid.Core;
        core.AffectedByGravity = gravity;
        core.EnableCcd = fast;
        core.AllowedMotion = (MotionAxes)(Frozen.All & ~frozen);
        solid.Weigh();
    }

    protected override void Created() => Refresh();
    protected override void Activated() => Refresh();
    protected override void Deactivated() => Refresh();

    protected override void Destroyed()
    {
        if (solid == null) return;
        solid.Body = null;
        solid.Refresh();
        solid.EndIfEmpty();
    }
}

/// The ways in which a body cannot move, by the world's axes.
[Flags]
public enum Frozen
{
    None = 0, MoveX = 1, MoveY = 2, MoveZ = 4, Move = 7, TurnX = 8, TurnY = 16, TurnZ = 32, Turn = 56, All = 63
}
