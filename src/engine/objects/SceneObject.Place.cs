using System.Numerics;

namespace Engine;

public sealed partial class SceneObject
{
    Vector3 localPosition, localScale = Vector3.One, position, scale = Vector3.One;
    Quaternion localRotation = Quaternion.Identity, rotation = Quaternion.Identity;
    bool moved = true;   // the world values are out of date; then those of everything below are, too
    int poseVersion;
    internal Solid? Solid;   // what physics knows of the object

    // What is no number changes nothing: it would spread to everything below, and end the physics.
    public Vector3 LocalPosition { get => localPosition; set { if (Vectors.Finite(value)) { localPosition = value; MarkMoved(); } } }

    /// Relative to the parent. Kept as given, number by number.
    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (float.IsFinite(value.LengthSquared())) { localRotation = value; MarkMoved(); }
        }
    }
    public Vector3 LocalScale { get => localScale; set { if (Vectors.Finite(value)) { localScale = value; MarkMoved(); } } }
    public Vector3 LocalEuler { get => Rotations.ToEuler(localRotation); set => LocalRotation = Rotations.FromEuler(value); }

    public Vector3 Position
    {
        get { Settle(); return position; }
        set => LocalPosition = parent == null ? value : parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get { Settle(); return rotation; }
        set => LocalRotation = parent == null ? value : Quaternion.Inverse(parent.Rotation) * value;
    }

    public Vector3 Euler { get => Rotations.ToEuler(Rotation); set => Rotation = Rotations.FromEuler(value); }

    /// The product of all scales from the top down, axis by axis.
    public Vector3 Scale
    {
        get { Settle(); return scale; }
        private set => LocalScale = parent == null ? value : Vectors.Divide(value, parent.Scale);
    }

    public Vector3 Forward
    {
        get => Vector3.Transform(Vector3.UnitZ, Rotation);
        set => Rotation = Rotations.Look(value, Vector3.UnitY, Rotation);
    }
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// Changes whenever the place in the world has changed. Who is moved to where he is already has not.
    public int PoseVersion { get { Settle(); return poseVersion; } }

    /// Where a point given in the object's own measures lies in the world.
    public Vector3 ToWorld(Vector3 local) { Settle(); return position + Vector3.Transform(scale * local, rotation); }

    /// Where a point of the world lies in the object's own measures.
    public Vector3 ToLocal(Vector3 world)
    {
        Settle();
        return Vectors.Divide(Vector3.Transform(world - position, Quaternion.Inverse(rotation)), scale);
    }

    /// From the object's own measures to the world.
    public Matrix4x4 Matrix
    {
        get
        {
            Settle();
            var m = Matrix4x4.CreateFromQuaternion(rotation);
            return new(m.M11 * scale.X, m.M12 * scale.X, m.M13 * scale.X, 0, m.M21 * scale.Y, m.M22 * scale.Y, m.M23 * scale.Y, 0,
                m.M31 * scale.Z, m.M32 * scale.Z, m.M33 * scale.Z, 0, position.X, position.Y, position.Z, 1);
        }
    }

    public void Place(Vector3 position, Quaternion rotation) { Position = position; Rotation = rotation; }

    /// Turns the object's forward side to a point; a point at its own place changes nothing.
    public void LookAt(Vector3 point, Vector3? up = null) => Rotation = Rotations.Look(point - Position, up ?? Vector3.UnitY, Rotation);

    /// Turns by degrees about an axis, the object's own or the world's.
    public void Turn(Vector3 axis, float degrees, bool own = true)
    {
        var turn = Rotations.About(axis, degrees);
        if (own) LocalRotation = localRotation * turn; else Rotation = turn * Rotation;
    }

    /// Turns and moves the object about an axis through a point of the world.
    public void TurnAround(Vector3 point, Vector3 axis, float degrees)
    {
        var turn = Rotations.About(axis, degrees);
        Place(point + Vector3.Transform(Position - point, turn), turn * Rotation);
    }

    void MarkMoved()
    {
        if (moved) return;
        moved = true;
        Solid?.Moved();
        foreach (var child in children) child.MarkMoved();
    }

    void Settle()
    {
        if (!moved) return;
        moved = false;
        var (oldPosition, oldRotation, oldScale) = (position, rotation, scale);
        if (parent == null) (position, rotation, scale) = (localPosition, localRotation, localScale);
        else
        {
            var p = parent;
            p.Settle();
            position = p.position + Vector3.Transform(p.scale * localPosition, p.rotation);
            rotation = p.rotation * localRotation;
            scale = p.scale * localScale;
        }
        if (position != oldPosition || rotation != oldRotation || scale != oldScale) poseVersion++;
    }
}
