using System.Collections.Generic;
using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// A shape that rays, triggers and bodies meet. It follows its object; a Body beside it lets it move by itself.
/// A trigger is met by nothing: it tells who enters and leaves it.
public abstract class Collider : Component
{
    [Stored] Vector3 centre;
    [Stored] bool trigger;

    /// What it is made of; may be none.
    [Stored("surface")] public Surface? Surface;

    /// A gate, or a wall that breaks: ways are found anew whenever it comes or goes. That costs some frames' time.
    [Stored] bool barsWay;

    internal Solid? Solid;
    internal bool InWorld;   // its shapes are in the solver's world
    internal readonly List<RigidBodyShape> Shapes = [];
    (Vector3 Scale, Vector3 Offset, Quaternion Lean) built;

    /// The middle of the shape, in the object's own measures.
    public Vector3 Centre { get => centre; set { if (centre != value) { centre = value; Resized(); } } }

    /// Whether it only notices who is inside.
    public bool Trigger
    {
        get => trigger;
        set
        {
            if (trigger == value) return;
            trigger = value;
            if (Solid == null) return;
            Triggers.Set(this, trigger && IsOn);
            Solid.Measure();
        }
    }

    /// The box around it, along the world's axes.
    public abstract Bounds Bounds { get; }

    /// Of the thinnest side, in metres.
    internal abstract float Thickness { get; }

    /// How the shape is turned within the object.
    internal virtual Quaternion Lean => Quaternion.Identity;

    /// Adds the solver's form of the shape, at a scale above 0.
    private protected abstract void Build(Vector3 scale, List<RigidBodyShape> shapes);

    /// Makes the solver's form, moved and turned within its body. A scale of 0 leaves nothing of it.
    internal void Fit(Vector3 scale, Vector3 offset, Quaternion lean)
    {
        if (built == (scale, offset, lean)) return;
        built = (scale, offset, lean);
        Shapes.Clear();
        var size = Vector3.Abs(scale);
        if (size.X < 1e-4f || size.Y < 1e-4f || size.Z < 1e-4f) return;
        Build(size, Shapes);
        if (offset != default || lean != Quaternion.Identity)
            for (int i = 0; i < Shapes.Count; i++) Shapes[i] = new TransformedShape(Shapes[i], offset, JMatrix.CreateFromQuaternion(lean));
    }

    /// To be called when the shape has changed.
    private protected void Resized()
    {
        built = default;
        if (Solid != null) Solid.Measure();
    }

    protected override void Created()
    {
        Solid = Solid.Join(this);
        WalkSurvey.Note(this);
    }

    protected override void Activated()
    {
        if (barsWay) WalkSurvey.Note(this);
        if (trigger) Triggers.Set(this, true); else Solid!.Refresh();
    }

    protected override void Deactivated()
    {
        if (barsWay) WalkSurvey.Note(this);
        if (trigger) Triggers.Set(this, false); else Solid!.Refresh();
    }

    protected override void LayerChanged()
    {
        if (Solid != null) Solid.Relayer();
    }

    protected override void Destroyed() => Solid!.Leave(this);
}
