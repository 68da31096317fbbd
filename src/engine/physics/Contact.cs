using System.Numerics;

namespace Engine;

/// Where and how hard two bodies met, as one of them sees it.
public readonly struct Contact(Collider own, Collider other, Vector3 point, Vector3 normal, float speed)
{
    public readonly Collider Own = own, Other = other;
    public readonly Vector3 Point = point;
    /// Points out of the other.
    public readonly Vector3 Normal = normal;
    /// How fast they came together, in metres per second.
    public readonly float Speed = speed;
}
