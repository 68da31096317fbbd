using System.Numerics;

namespace Engine;

/// How a thing that is known from its side view is held: the length of its sheet in metres, where the web of the right hand
/// meets the grip, and where the left hand lies below it, both on the sheet.
public sealed record Handling(float Metres, Vector2 Grip, Vector2 Fore)
{
    public Handling(float metres, float gripX, float gripY, float foreX, float foreY) : this(metres, new(gripX, gripY), new(foreX, foreY)) { }
}
