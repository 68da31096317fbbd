namespace Engine;

/// Tells which object the sequence events on this object and below it are about.
public sealed class Timeline : Component
{
    [Stored("target")] public SceneObject? Target;
}
