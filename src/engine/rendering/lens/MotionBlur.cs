namespace Engine;

/// Lets the last pictures shine through the new one. A component of the camera's object; works while it is on.
public sealed class MotionBlur : Component
{
    /// The share of the old picture.
    [Stored("strength")] public float Strength = .6f;
}
