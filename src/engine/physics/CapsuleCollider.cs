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

    private protected override Bounds LocalBounds
    {
        get
        {
            var size = new Vector3(2 * radius);
            size[Math.Clamp(direction, 0, 2)] = MathF.Max(height, 2 * radius);
            return Bounds.Around(default, size);
        }
    }

    private protected override void Build(Vector3 scale, List<RigidBodyShape> shapes)
    {
        int along = Math.Clamp(direction, 0, 2);
        float thick = MathF.Max(.001f, radius * MathF.Max(scale[(along + 1) % 3], scale[(along + 2) % 3]));
        shapes.Add(new CapsuleShape(thick, MathF.Max(0, height * scale[along] - 2 * thick)));
    }
}
