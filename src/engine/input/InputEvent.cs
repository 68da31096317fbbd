using System.Numerics;

namespace Engine;

enum InputKind : byte { Key, Pointer, Mouse, Wheel, Touch }

/// Something that was fed to Input and waits for the next frame.
struct InputEvent
{
    public InputKind Kind;
    public Key Key;
    public bool Down;
    public int Id;
    public Vector2 At;
}
