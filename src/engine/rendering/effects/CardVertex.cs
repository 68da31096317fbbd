using System.Numerics;

namespace Engine;

/// A corner of a card on its way to the screen.
/// <param name="Color">Green, red, blue, and how much it hides.</param>
readonly record struct CardVertex(Vector3 Position, uint Color, Vector2 Uv)
{
    public const int Size = 24;
}
