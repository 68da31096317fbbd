using System.Numerics;

namespace Game;

// Things that turn for ever: fans, radars, pick-ups. All speeds are degrees a second.

// About an axis of the world.
public sealed class RotateObject : Component
{
    [Stored] public float rotateAngle = 10;
    [Stored] public Vector3 axis = Vector3.UnitY;

    protected override void Tick() => Object.Turn(axis, rotateAngle * Clock.Delta, own: false);
}

// About its own upright axis.
public sealed class Rotateobject : Component
{
    [Stored] public float speed;

    protected override void Tick() => Object.Turn(Vector3.UnitY, speed * Clock.Delta);
}

// About one of the main axes, its own or the world's.
public sealed class RotateTransform : Component
{
    public enum AxisType { Up, Forward, Left, Right }

    static readonly Vector3[] axes = [Vector3.UnitY, Vector3.UnitZ, -Vector3.UnitX, Vector3.UnitX];

    [Stored] public AxisType axisType;
    [Stored] public Space relativeTo = Space.Self;
    [Stored] public float rotateSpeed = 1;

    protected override void Tick() => Object.Turn(axes[(int)axisType], rotateSpeed * Clock.Delta, own: relativeTo == Space.Self);
}

// In a circle around a fixed point of the world.
public sealed class RotatePoint : Component
{
    static readonly Vector3 middle = new(0, 0, 5);

    [Stored] public float fRange = 3, fSpeed = 1;
    float fAngle;

    protected override void Tick()
    {
        fAngle = (fAngle + fSpeed * Clock.Delta) % 360;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(fAngle));
        Object.Position = middle + new Vector3(sin, 0, cos) * fRange;
    }
}
