using System;
using System.Numerics;

namespace Engine.Tests.Proving;

/// Looks over a soldier's shoulder.
[Order(Order.Default, Order.Camera)]
public sealed class ShoulderCamera : Component
{
    static readonly Vector3 eye = new(.64f, 1.74f, -1.95f);

    public SceneObject Man = null!;

    /// What is to be in the picture's middle; ahead of him without one.
    public Vector3? Watched;

    /// Degrees to the side, degrees down.
    Vector2 turn;
    Vector3 at;
    bool placed;

    protected override void LateTick()
    {
        var head = Man.Position;
        head.Y += (Man.Descendant("Head")!.Position.Y - head.Y - 1.5f) * .6f;   // goes down with him behind cover
        var way = Watched is { } goal ? goal - head - new Vector3(0, 1.6f, 0) : Man.Forward;
        Vector2 wanted = new(MathF.Atan2(way.X, way.Z) * 180 / MathF.PI,
            -MathF.Atan2(way.Y, new Vector2(way.X, way.Z).Length()) * 180 / MathF.PI);
        float soon = placed ? 1 - MathF.Exp(-7 * Clock.Delta) : 1;
        turn += new Vector2(Rotations.Signed(wanted.X - turn.X), wanted.Y - turn.Y) * soon;
        at = Vector3.Lerp(at, head, placed ? 1 - MathF.Exp(-14 * Clock.Delta) : 1);
        placed = true;
        Object.Rotation = Rotations.FromEuler(turn.Y + 1.6f, turn.X + 3, 0);
        Object.Position = at + Vector3.Transform(eye, Rotations.FromEuler(0, turn.X, 0));
    }
}
