namespace Engine;

/// Lets the last pictures shine through the new one, towards its edges. A component of the camera's object; works while it is on.
public sealed class MotionBlur : Component
{
    /// A slower machine keeps less of a picture, so that no trail outlasts the movement.
    public const float FramesASecond = 60;

    /// The share of the old picture.
    [Stored("strength")] public float Strength = .6f;
}
