using System.Numerics;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;

namespace Engine;

/// The world of colliders and bodies: steps it, and answers what lies where.
/// The same calls give the same results, bit by bit, in every run.
public static partial class Physics
{
    static World? world;
    static readonly bool reset = Statics.OnReset(() => { world?.Dispose(); world = null; });

    internal static World World => world ??= new()
    {
        SubstepCount = 2,
        SolveMode = SolveMode.Deterministic,
        Gravity = Gravity,
        BroadPhaseFilter = new Pairs()
    };

    /// What a free body gains in speed each second.
    public static Vector3 Gravity => new(0, -9.81f, 0);

    /// The objects of two colliders pass through each other from now on, or meet again.
    public static void Ignore(Collider a, Collider b, bool ignore = true) => Solid.Ignore(Solid.Of(a.Object), Solid.Of(b.Object), ignore);

    internal static void Install()
    {
        Assets.Register(".surface", Surface.Read);
        Values.Register<LayerSet>(text => LayerSet.Parse(text));
        Loop.On(Phase.Physics, Step);
        Loop.On(Phase.Tick, () => Solid.Show(Clock.StepShare));
        Loop.On(Phase.Follow, FollowFreeBodies);
    }

    static void FollowFreeBodies() => Solid.Follow(layers: 0);

    static void Step()
    {
        Solid.BeforeStep();
        World.Step(Clock.StepDelta, false);
        Contacts.Settle();
        Solid.AfterStep();
        Solid.Show(1);
        FollowFreeBodies();
        Triggers.Look();
        Contacts.Tell();
        Triggers.Tell();
    }

    sealed class Pairs : IBroadPhaseFilter
    {
        public bool Filter(IDynamicTreeProxy a, IDynamicTreeProxy b) => Of((RigidBodyShape)a).Meets(Of((RigidBodyShape)b));
    }
}
