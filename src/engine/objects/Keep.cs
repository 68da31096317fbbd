namespace Engine;

/// What an object keeps when it gets another parent.
public enum Keep
{
    /// Its place in the world.
    World,
    /// Its place relative to the parent.
    Local,
    /// Neither: it moves to the parent's own place and turn.
    Nothing
}
