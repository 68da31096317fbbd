using System.Numerics;

namespace Engine;

/// What a ray or a sweep has met.
public readonly struct RayHit(Collider collider, Vector3 point, Vector3 normal, float distance)
{
    public readonly Collider Collider = collider;
    public readonly Vector3 Point = point;
    /// Points out of what was hit.
    public readonly Vector3 Normal = normal;
    /// From the start; 0 for what a sweep overlapped there.
    public readonly float Distance = distance;

    public SceneObject Object => Collider.Object;
    public int Layer => Collider.Object.Layer;
    public Surface? Surface => Collider.Surface;
}
