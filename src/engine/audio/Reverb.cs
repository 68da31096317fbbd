namespace Engine;

/// Lets the world's sounds ring, for the ears on the same object.
public sealed class Reverb : Component
{
    /// The kind of room.
    [Stored] public Room Room = Room.Arena;
}
