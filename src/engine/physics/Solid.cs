using System;
using System.Collections.Generic;
using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Engine;

/// What the solver knows of one scene object: a single body, the core, that carries the shapes of its colliders.
/// It stands where the object stands, until a Body sets it free; then the object goes where it goes.
sealed partial class Solid
{
    static readonly List<Solid> moved = [];
    static int movedLayers;
    static bool freeMoved;
    static readonly bool reset = Statics.OnReset(() => { moved.Clear(); (movedLayers, freeMoved) = (0, false); });

    internal readonly SceneObject Home;
    internal readonly RigidBody Core;
    internal Body? Body;
    internal int Layer { get; private set; }
    readonly List<Collider> colliders = [];
    List<Solid>? ignored;
    Vector3 scale, centre;   // where the core lies in the object, in world units
    Quaternion lean = Quaternion.Identity;
    bool waits, ended;

    Solid(SceneObject home)
    {
        Home = home;
        Layer = home.Layer;
        scale = home.Scale;
        Core = Physics.World.CreateRigidBody();
        Core.Tag = this;
        Core.MotionType = MotionType.Static;
        Core.Friction = .5f;
        Core.Damping = (0, .005f);
    }

    internal static Solid Of(SceneObject home) => home.Solid ??= new(home);

    internal static Solid Join(Collider collider)
    {
        var solid = Of(collider.Object);
        solid.colliders.Add(collider);
        solid.Measure();
        return solid;
    }

    internal void Leave(Collider collider)
    {
        Take(collider);
        colliders.Remove(collider);
        if (colliders.Count > 0) Measure(); else EndIfEmpty();
    }

    internal void EndIfEmpty()
    {
        if (colliders.Count == 0 && Body == null) End();
    }

    internal void End()
    {
        if (ended) return;
        ended = true;
        Home.Solid = null;
        SetFree(false);
        if (ignored != null) foreach (var other in ignored) other.ignored!.Remove(this);
        Physics.World.Remove(Core);
    }

    /// Works out anew where the core lies in the object, and the shapes about it.
    internal void Measure()
    {
        var at = isFree ? now : Standing;
        foreach (var collider in colliders) Take(collider);
        (scale, centre, lean) = (Home.Scale, default, Quaternion.Identity);
        int count = 0;
        foreach (var collider in colliders)
            if (!collider.Trigger)
            {
                centre += collider.Centre * scale;
                lean = collider.Lean;
                count++;
            }
        if (count > 1) { centre /= count; lean = Quaternion.Identity; }
        foreach (var collider in colliders)
            if (!collider.Trigger)
                if (count > 1) collider.Fit(scale, collider.Centre * scale - centre, collider.Lean);
                else collider.Fit(scale, default, Quaternion.Identity);
        Put(at);
        Refresh();
    }

    /// Brings the shapes in the world, and the way the core moves, in line with all switches.
    internal void Refresh()
    {
        bool collides = Body == null || Body.Collides, changed = false;
        float bounce = 0;
        foreach (var collider in colliders)
        {
            bool wanted = collides && !collider.Trigger && collider.IsOn;
            if (wanted && collider.Surface != null) bounce = MathF.Max(bounce, collider.Surface.Bounce);
            if (wanted == collider.InWorld) continue;
            if (wanted && !isFree && !changed) Put(Standing);
            changed = true;
            if (wanted) Give(collider); else Take(collider);
        }
        Bounce = bounce;
        SetFree(Body != null && Body.IsOn && !Body.Kinematic);
        if (changed && isFree) Weigh();
    }

    void Give(Collider collider)
    {
        collider.InWorld = true;
        foreach (var shape in collider.Shapes) Core.AddShape(shape, MassInertiaUpdateMode.Preserve);
    }

    void Take(Collider collider)
    {
        if (!collider.InWorld) return;
        collider.InWorld = false;
        foreach (var shape in collider.Shapes) Core.RemoveShape(shape, MassInertiaUpdateMode.Preserve);
    }

    internal Collider? Owner(ulong shape)
    {
        if (colliders.Count == 1) return colliders[0];
        foreach (var collider in colliders)
            foreach (var s in collider.Shapes) if (s.ShapeId == shape) return collider;
        return null;
    }

    internal void List(List<Collider> found)
    {
        foreach (var collider in colliders) if (collider.InWorld) found.Add(collider);
    }

    internal void Relayer()
    {
        Layer = Home.Layer;
        if (waits) Moved();
        EndContacts();
    }

    internal static void Ignore(Solid a, Solid b, bool ignore)
    {
        if (a == b || (a.ignored != null && a.ignored.Contains(b)) == ignore) return;
        if (ignore) { (a.ignored ??= []).Add(b); (b.ignored ??= []).Add(a); }
        else { a.ignored!.Remove(b); b.ignored!.Remove(a); }
        a.EndContacts();
        b.EndContacts();
    }

    /// Who may not meet any more is still held by the contacts that exist; placing the core ends them.
    void EndContacts()
    {
        if (isFree) Core.Position = Core.Position;
    }

    internal bool Meets(Solid other) =>
        other != this && (Layers.SolidFor(Layer) >> other.Layer & 1) != 0 && (ignored == null || !ignored.Contains(other));

    Placement Standing => new(Home.Position, Home.Rotation);

    /// Puts the core where it is when the object stands there.
    void Put(in Placement at)
    {
        var rotation = Quaternion.Normalize(at.Rotation * lean);
        var position = at.Position + Vector3.Transform(centre, at.Rotation);
        if (isFree || Core.Contacts.Count > 0)   // wakes what touches it
        {
            Core.Position = position;
            Core.Orientation = rotation;
            return;
        }
        ref var data = ref Core.Data;
        data.Position = position;
        data.Orientation = rotation;
        foreach (var shape in Core.Shapes) Refile(shape);
    }

    /// The tree keeps a margin round each shape. Filing it anew is dear, and needless as long as it stays within.
    static void Refile(RigidBodyShape shape)
    {
        var tree = Physics.World.DynamicTree;
        shape.UpdateWorldBoundingBox();
        if (!tree.Nodes[((IDynamicTreeProxy)shape).NodePtr].ExpandedBox.Contains(shape.WorldBoundingBox)) tree.Update(shape);
    }

    /// Notes that the object has moved; the core follows before anybody asks where it is.
    internal void Moved()
    {
        if (isFree) freeMoved = true; else movedLayers |= 1 << Layer;
        if (waits) return;
        waits = true;
        moved.Add(this);
    }

    /// Brings the free cores, and those on these layers, to where their objects stand. The others go on waiting: a body's
    /// hit boxes move several times a frame, and in most frames nobody asks for them.
    internal static void Follow(int layers)
    {
        if (!freeMoved && (movedLayers & layers) == 0) return;
        (freeMoved, movedLayers) = (false, movedLayers & ~layers);
        int left = 0;
        for (int i = 0; i < moved.Count; i++)
        {
            var solid = moved[i];
            if (solid.isFree || solid.ended || (layers >> solid.Layer & 1) != 0) solid.Follow();
            else moved[left++] = solid;
        }
        moved.RemoveRange(left, moved.Count - left);
    }

    void Follow()
    {
        waits = false;
        if (ended) return;
        if (Home.Scale != scale) Measure();
        if (isFree) Drag();
        else if (Core.Shapes.Count > 0) Put(Standing);
    }
}

/// A place and a turn in the world.
readonly record struct Placement(Vector3 Position, Quaternion Rotation);
