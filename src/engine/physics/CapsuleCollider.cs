using System;
using System.Collections.Generic;
using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Engine;

/// A cylinder with round ends along one of the object's axes.
public class CapsuleCollider : Collider
{
    static readonly Quaternion alongX = Rotations.FromEuler(0, 0, -90), alongZ = Rotations.FromEuler(90, 0, 0);

    [Stored] int direction = 1;
    [Stored] float radius = .5f;
    [Stored] float height = 2;

    /// The axis it lies along: 0 for x, 1 for y, 2 for z.
    public int Direction { get => direction; set { if (direction != value) { direction = value; Resized(); } } }
    public float Radius { get => radius; set { if (radius != value) { radius = value; Resized(); } } }

    /// From end to end, the round ends included; never less than the ends need.
    public float Height { get => height; set { if (height != value) { height = value; Resized(); } } }

    internal override Quaternion Lean => direction switch { 0 => alongX, 2 => alongZ, _ => Quaternion.Identity };

    public override Bounds Bounds
    {
        get
        {
            var (thick, half) = Scaled(Vector3.Abs(Object.Scale));
            Vector3 middle = Object.ToWorld(Centre), end = Vector3.Transform(half * Vector3.UnitY, Object.Rotation * Lean);
            return Bounds.Empty.Join(middle + end).Join(middle - end).Grow(thick);
        }
    }

    internal override float Thickness => 2 * Scaled(Vector3.Abs(Object.Scale)).Radius;

    /// The radius, and from the middle to where a round end begins.
    (float Radius, float Half) Scaled(Vector3 scale)
    {
        int along = Math.Clamp(direction, 0, 2);
        float thick = MathF.Max(.001f, radius * MathF.Max(scale[(along + 1) % 3], scale[(along + 2) % 3]));
        return (thick, MathF.Max(0, height * scale[along] / 2 - thick));
    }

    private protected override void Build(Vector3 scale, List<RigidBodyShape> shapes)
    {
        var (thick, half) = Scaled(scale);
        shapes.Add(new CapsuleShape(thick, 2 * half));
    }
}
