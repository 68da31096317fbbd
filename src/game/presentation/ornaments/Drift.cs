using System.Numerics;

namespace Game;

// Goes a way and jumps back to its start. What repeats after that way seems to stream past without end.
public sealed class Drift : Component
{
    [Stored] public Vector3 way;
    [Stored] public float seconds = 10;
    Vector3 start;

    protected override void Created() => start = Object.LocalPosition;

    protected override void Tick() => Object.LocalPosition = start + way * (Clock.Now / seconds % 1);
}
